"""What signs say, in both scripts: Arabic above, Latin below."""
import os
import unicodedata

import bpy
from mathutils import Matrix
from mathutils.geometry import delaunay_2d_cdt

TYPEFACE = os.path.join(os.path.dirname(os.path.dirname(os.path.abspath(__file__))), "assets", "fonts", "Cairo_700Bold.ttf")

ARABIC = {
    "START": "البداية", "FINISH": "النهاية", "STOP": "قف", "POLICE": "شرطة", "TAXI": "تاكسي", "SALE": "للبيع", "PAINT": "طلاء", "CINEMA": "سينما", "LIVE": "مباشر",
    "DRIFT": "الانجراف", "TANK WARS": "حرب الدبابات", "PAINTBALL": "كرات الطلاء", "BAHR LINE": "خط البحر", "SUNSET TEA": "شاي الغروب", "SARDINES": "سردين", "WAHA FUEL": "وقود الواحة",
    "CORNICHE": "كورنيش", "SAHIL": "ساحل", "SALMA": "سلمى", "7 SOUK": "7 السوق",
}

# Each letter has up to four forms, by the neighbours that it joins.
FORMS = {}
for code in range(0xFE80, 0xFEFD):
    kind, *letters = unicodedata.decomposition(chr(code)).split()
    FORMS["".join(chr(int(letter, 16)) for letter in letters), kind] = chr(code)


def joined(text):
    """Blender sets one letter after the other from left to right, so here each takes its form, and the last comes first."""
    letters = []
    for letter in text:
        if letters and (letters[-1] + letter, "<isolated>") in FORMS:
            letters[-1] += letter
        else:
            letters.append(letter)
    shown = []
    for i, letter in enumerate(letters):
        after_one = i > 0 and (letters[i - 1], "<initial>") in FORMS and (letter, "<final>") in FORMS
        before_one = i + 1 < len(letters) and (letter, "<initial>") in FORMS and (letters[i + 1], "<final>") in FORMS
        kind = {(False, False): "<isolated>", (False, True): "<initial>", (True, True): "<medial>", (True, False): "<final>"}[after_one, before_one]
        # The typeface has the letters that stand alone under their own numbers only.
        shown.append(letter if kind == "<isolated>" and len(letter) == 1 else FORMS[letter, kind])
    return "".join(reversed(shown))


def both(word):
    return f"{ARABIC[word]}\n{word}"


def set_line(text, size, resolution, offset, depth, typeface=None):
    """A mesh of letters round the origin, read from above."""
    curve = bpy.data.curves.new("text", "FONT")
    curve.body, curve.size, curve.resolution_u = text, size, resolution
    curve.align_x, curve.align_y = "CENTER", "CENTER"
    curve.offset, curve.extrude = offset, depth / 2
    if typeface:
        curve.font = bpy.data.fonts.load(typeface, check_existing=True)
        curve.fill_mode = "NONE"
    thing = bpy.data.objects.new("text", curve)
    bpy.context.scene.collection.objects.link(thing)
    mesh = bpy.data.meshes.new_from_object(thing.evaluated_get(bpy.context.evaluated_depsgraph_get()))
    bpy.data.objects.remove(thing)
    return filled(mesh) if typeface else mesh


def filled(outlines):
    """Strokes of Arabic letters overlap, in a letter and where two join. Blender would leave holes there."""
    # The points of an outline follow each other; one edge leads from the last back to the first.
    loops = [list(range(min(edge.vertices), max(edge.vertices) + 1)) for edge in outlines.edges if abs(edge.vertices[0] - edge.vertices[1]) > 1]
    points = [v.co.xy for v in outlines.vertices]
    # Holes run the other way round.
    ways = [1 if sum(points[a].cross(points[b]) for a, b in zip(loop, loop[1:] + loop[:1])) > 0 else -1 for loop in loops]
    corners, _, faces, _, _, inside = delaunay_2d_cdt(points, [], [loop[::way] for loop, way in zip(loops, ways)], 1, 1e-5)
    kept = [face for face, around in zip(faces, inside) if sum(ways[i] for i in around)]
    used = {corner: i for i, corner in enumerate(sorted({corner for face in kept for corner in face}))}
    mesh = bpy.data.meshes.new("text")
    mesh.from_pydata([(*corners[corner], 0) for corner in used], [], [[used[corner] for corner in face] for face in kept])
    return mesh


def fitted(mesh, height, widest, middle):
    """As high as that, unless it would be too wide."""
    low, high = ([pick(v.co[i] for v in mesh.vertices) for i in range(2)] for pick in (min, max))
    scale = min(height / (high[1] - low[1]), widest / (high[0] - low[0]))
    mesh.transform(Matrix.Translation((0, middle, 0)) @ Matrix.Diagonal((scale, scale, 1, 1)) @ Matrix.Translation((-(low[0] + high[0]) / 2, -(low[1] + high[1]) / 2, 0)))
    return mesh


def meshes(text, height, resolution=2, bold=0.0, depth=0.0):
    """Meshes of one line, or of the two that `both` gives, together as high as that. Arabic is always flat."""
    if not text.isascii() and "\n" not in text:
        return [fitted(set_line(joined(text), 1, 1, 0, 0, TYPEFACE), height, 1000, 0)]
    if "\n" not in text:
        return [set_line(text, height * 1.4, resolution, height * bold, depth)]
    above, below = text.split("\n")
    latin = fitted(set_line(below, 1, 1, 0, 0, TYPEFACE), height * 0.36, 1000, height * -0.32)
    wide = max(v.co.x for v in latin.vertices) * 2
    return [fitted(set_line(joined(above), 1, 1, 0, 0, TYPEFACE), height * 0.56, wide * 1.25, height * 0.22), latin]


def letters(s, text, height, at, colour):
    """Flat letters facing the front, centred on a point."""
    for mesh in meshes(text, height, resolution=1, bold=0.035):
        for polygon in mesh.polygons:
            corners = [mesh.vertices[i].co for i in polygon.vertices]
            if polygon.normal.z < 0:
                corners.reverse()
            s.face([(at[0] - p.x, at[1], at[2] + p.y) for p in corners], colour)
        bpy.data.meshes.remove(mesh)
