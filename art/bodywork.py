"""Bends sheet metal: car bodies and cabins from side profiles.

A body starts as its side contour, pushed out across the car with rounded shoulders. Wheel arches are part
of the contour. Everything is drawn square, then `Form.bend` gives the whole its curves: tucked sills, flared
wings, a bowed nose. Right is +X, forward +Y, up +Z.
"""
import math
from dataclasses import dataclass, field

import bmesh
import bpy
from mathutils import Matrix, Vector

import kit

BODY, DOOR_L, DOOR_R = 0, 1, 2
SHELL, UNDER, SIDE, ROOF, CABIN_SIDE = 1, 2, 3, 4, 5


def clamp(t):
    return max(0.0, min(1.0, t))


def ease(t):
    t = clamp(t)
    return t * t * (3 - 2 * t)


def fillet(points, radius, steps):
    """Rounds the corners of a closed outline; a point may carry its own radius as third value.

    Answers (u, v, shoulder): the fourth value of the point, for bodies whose edge is sharper there, or None.
    """
    out = []
    count = len(points)
    for i, point in enumerate(points):
        here = Vector(point[:2])
        before, after = Vector(points[i - 1][:2]), Vector(points[(i + 1) % count][:2])
        wanted = point[2] if len(point) > 2 else radius
        shoulder = point[3] if len(point) > 3 else None
        back, ahead = before - here, after - here
        cut = min(wanted, back.length * 0.45, ahead.length * 0.45)
        if cut < 0.004 or steps == 0 or back.normalized().dot(ahead.normalized()) < -0.985:
            out.append((here.x, here.y, shoulder))
            continue
        start, end = here + back.normalized() * cut, here + ahead.normalized() * cut
        for s in range(steps + 1):
            t = s / steps
            p = start * (1 - t) ** 2 + here * 2 * t * (1 - t) + end * t * t
            out.append((p.x, p.y, shoulder))
    return out


def rounded(u0, v0, u1, v1, radius=0.03, steps=2):
    corners = [(u0, v0), (u1, v0), (u1, v1), (u0, v1)]
    return [p[:2] for p in fillet(corners, radius, steps)]


def soft(points, radius=0.03, steps=2):
    return [p[:2] for p in fillet(points, radius, steps)]


@dataclass
class Form:
    """The numbers that give one car its shape. Lengths in metres."""
    upper: list                       # side contour from the rear's lower edge over the top to the front's
    cabin: list                       # contour of the glasshouse, from its rear foot over the roof to its front foot
    half_width: float
    wheels: tuple                     # y of the front and of the rear axle
    wheel_radius: float
    belt: float                       # height at which glass begins
    wheel_width: float = 0.24
    arch_gap: float = 0.055
    sill: float = 0.25
    shoulder: float = 0.08            # radius where wings meet bonnet and nose
    crease: float = 0.62              # height of the widest line
    tuck_low: float = 0.06
    tuck_high: float = 0.03
    taper: float = 0.07
    bow: float = 0.16
    flare: float = 0.03
    crown: float = 0.025
    cabin_inset: float = 0.05         # how far the glass stands inside the wings
    lean: float = 0.17                # how much narrower the roof is than the belt
    cabin_bow: float = 0.10
    pillar: float = 0.065
    windows: list = field(default_factory=list)   # (y from, y to, "glass" | "panel") along the cabin's side
    screens: tuple = (0, -2)          # control sides of the cabin contour that are glass
    doors: tuple = None               # y of the doors' rear and front edge
    seams: list = field(default_factory=list)     # further seams across the side: (y, z from, z to)
    lids: list = field(default_factory=list)      # bonnet and boot: (y from, y to, half width)
    open: list = field(default_factory=list)      # stretches of the top that are cut out: (y from, y to, floor, colour)
    cladding: float = 0.0             # below this height the body is bare plastic
    roof_colour: str = None
    steps: int = 2
    far: bool = False

    def __post_init__(self):
        self.front = max(p[0] for p in self.upper)
        self.rear = min(p[0] for p in self.upper)
        self.top = max((p[1] for p in self.cabin), default=self.belt)

        # Half the width of the hole under the cabin.
        self.deck = self.half_width - max(self.shoulder, self.cabin_inset - 0.02)

    def breadth(self, y, z):
        if z < self.crease:
            k = 1 - self.tuck_low * clamp((self.crease - z) / (self.crease - self.sill)) ** 2
        else:
            k = 1 - self.tuck_high * clamp((z - self.crease) / max(0.05, self.belt - self.crease)) ** 2
        middle, half = (self.front + self.rear) / 2, (self.front - self.rear) / 2
        end = clamp((abs(y - middle) - (half - 1.0)) / 1.0)
        return k - self.taper * end * end

    def bend(self, p):
        u = abs(p.x) / self.half_width
        x, y, z = p.x * self.breadth(p.y, p.z), p.y, p.z
        if u > 0.7 and self.flare:
            for axle in self.wheels:
                away = math.hypot(p.y - axle, p.z - self.wheel_radius) - self.wheel_radius - self.arch_gap
                x += math.copysign(self.flare * math.exp(-(away / 0.17) ** 2), p.x)
        for end, sign in ((self.front, 1), (self.rear, -1)):
            near = ease(1 - (end - p.y) * sign / 0.75)
            y -= sign * self.bow * (1 if sign > 0 else 0.75) * u ** 2.6 * near
        z += self.crown * (1 - min(1, u) ** 2) * ease((p.z - self.crease) / 0.2)
        return Vector((x, y, z))

    def bend_cabin(self, p):
        rise = max(0.0, (p.z - self.belt) / (self.top - self.belt))
        u = min(1.0, abs(p.x) / self.half_width)
        x = p.x * self.breadth(p.y, self.belt) * (1 - self.lean * rise)
        middle = (self.cabin[0][0] + self.cabin[-1][0]) / 2
        half = (self.cabin[-1][0] - self.cabin[0][0]) / 2
        y = p.y - self.cabin_bow * u * u * max(-1, min(1, (p.y - middle) / half)) ** 3
        z = p.z + self.crown * 1.4 * (1 - u * u) * clamp(rise)
        return Vector((x, y, z))


class Metal:
    """A mesh whose faces remember material, colour, the part they belong to and what they are."""

    def __init__(self):
        self.bm = bmesh.new()
        self.part = self.bm.faces.layers.int.new("part")
        self.kind = self.bm.faces.layers.int.new("kind")
        self.hue = self.bm.faces.layers.int.new("hue")

    def face(self, verts, kind, material="paint", hue=("white", 1.0)):
        made = self.bm.faces.new(verts)
        made[self.kind] = kind
        self.dress([made], material, hue)
        return made

    def dress(self, faces, material, hue):
        for f in faces:
            f.material_index = slot(material)
            f[self.hue] = tint(hue)

    def cut(self, faces, at, normal):
        faces = [f for f in faces if f.is_valid]
        geometry = list({v for f in faces for v in f.verts}) + list({e for f in faces for e in f.edges}) + faces
        bmesh.ops.bisect_plane(self.bm, geom=geometry, plane_co=at, plane_no=normal, dist=0.0005)

    def of(self, *kinds):
        return [f for f in self.bm.faces if f[self.kind] in kinds]

    def lining(self, faces, depth, hue):
        """The inside of thin metal: the same faces, turned round and a little further in."""
        faces = list(faces)
        moved = {}
        for f in faces:
            f.normal_update()
        for v in {v for f in faces for v in f.verts}:
            normal = sum((f.normal for f in v.link_faces if f in faces), Vector())
            # Each part has corners of its own: a face that ran on from a door into the body would swing through it.
            for part in {f[self.part] for f in v.link_faces}:
                moved[v, part] = self.bm.verts.new(v.co - normal.normalized() * depth)
        made = []
        for f in faces:
            inner = self.face([moved[v, f[self.part]] for v in reversed(f.verts)], 0, "solid", hue)
            inner[self.part] = f[self.part]
            made.append(inner)
        self.simplify(made)

    def simplify(self, faces, angle=9):
        """Merges what is flat enough: nobody counts the facets of a lining."""
        for f in faces:
            f.normal_update()
        bmesh.ops.dissolve_limit(self.bm, angle_limit=math.radians(angle), use_dissolve_boundaries=False,
                                 verts=list({v for f in faces for v in f.verts}), edges=list({e for f in faces for e in f.edges}))


_slots, _tints = [], []


def slot(material):
    if material not in _slots:
        _slots.append(material)
    return _slots.index(material)


def tint(hue):
    if isinstance(hue, str):
        hue = (hue, 1.0)
    if hue not in _tints:
        _tints.append(hue)
    return _tints.index(hue)


def to_object(metal, name, part=None, sharp=38):
    """The faces of one part as an object with the house's materials and vertex colours."""
    bm = metal.bm.copy()
    part_layer, hue_layer = bm.faces.layers.int["part"], bm.faces.layers.int["hue"]
    if part is not None:
        bmesh.ops.delete(bm, geom=[f for f in bm.faces if f[part_layer] != part], context="FACES")
    if not bm.faces:
        bm.free()
        return None
    bmesh.ops.triangulate(bm, faces=bm.faces[:], quad_method="BEAUTY", ngon_method="BEAUTY")
    layer = bm.loops.layers.float_color.new("Col")
    for f in bm.faces:
        value = kit.colour(*_tints[f[hue_layer]])
        for loop in f.loops:
            loop[layer] = value
    for extra in ("part", "kind", "hue"):
        bm.faces.layers.int.remove(bm.faces.layers.int[extra])
    mesh = bpy.data.meshes.new(name)
    used = sorted({f.material_index for f in bm.faces})
    for f in bm.faces:
        f.material_index = used.index(f.material_index)
    bm.to_mesh(mesh)
    bm.free()
    for index in used:
        mesh.materials.append(kit.material(_slots[index]))
    thing = bpy.data.objects.new(name, mesh)
    bpy.context.scene.collection.objects.link(thing)
    soften(thing, sharp)
    return thing


def soften(thing, sharp=38):
    """Smooth over gentle bends, crisp at edges."""
    thing.data.use_auto_smooth = True
    thing.data.auto_smooth_angle = math.radians(sharp)
    for polygon in thing.data.polygons:
        polygon.use_smooth = True


def arches(form):
    """The lower edge from front to rear, with a round opening over each wheel."""
    points = []
    radius = form.wheel_radius + form.arch_gap
    steps = 4 if form.far else 16
    for axle in form.wheels:
        drop = math.asin(clamp((form.wheel_radius - form.sill) / radius))
        for s in range(steps + 1):
            angle = -drop + (math.pi + 2 * drop) * s / steps
            points.append((axle + math.cos(angle) * radius, form.wheel_radius + math.sin(angle) * radius))
    return points


def push_out(metal, contour, flat_from, half_width, shoulder, kinds, steps, columns):
    """Extrudes a closed side contour across the car, its upper edges rounded by `shoulder`."""
    bm, count = metal.bm, len(contour)
    bottom = min(z for _, z, _ in contour)
    rows = []
    for i, (y, z, own) in enumerate(contour):
        edge = shoulder if own is None else own
        here = Vector((y, z))
        a = (here - Vector(contour[i - 1][:2])).normalized()
        b = (Vector(contour[(i + 1) % count][:2]) - here).normalized()
        inward = Vector((a.y, -a.x)) + Vector((b.y, -b.x))
        inward = inward.normalized() / max(0.7, inward.length / 2)
        if flat_from < count:
            # Near the underside corners are rounded in plan only, or its dark would show from the side.
            inward.y *= clamp((z - bottom) / 0.15)
        if i >= flat_from:
            rows.append([bm.verts.new((x, y, z)) for x in (-half_width, half_width)])
            continue
        right = []
        for s in range(steps + 1):
            angle = math.pi / 2 * s / steps
            depth = edge * (1 - math.sin(angle))
            x = half_width - edge * (1 - math.cos(angle))
            right.append((x, y + inward.x * depth, z + inward.y * depth))
        flat = half_width - shoulder
        middle = [(flat * c, y, z) for c in columns]
        row = [(-x, v, w) for x, v, w in right] + middle + list(reversed(right))
        rows.append([bm.verts.new(p) for p in row])
    for i in range(count):
        here, ahead = rows[i], rows[(i + 1) % count]
        under = i >= flat_from or (i + 1) % count >= flat_from
        if len(here) == len(ahead):
            for j in range(len(here) - 1):
                made = metal.face([here[j], here[j + 1], ahead[j + 1], ahead[j]], UNDER if under else kinds[0])
                made[metal.part] = BODY
        else:
            metal.face(here + list(reversed(ahead)), UNDER)
    for end, flip in ((0, False), (-1, True)):
        ring = [row[end] for row in rows]
        metal.face(list(reversed(ring)) if flip else ring, kinds[1])
    bmesh.ops.recalc_face_normals(bm, faces=bm.faces[:])
    if bm.calc_volume(signed=True) < 0:
        bmesh.ops.reverse_faces(bm, faces=bm.faces[:])


def build_body(form):
    """The painted shell with arches, seams, doors (as parts of their own) and cut-outs."""
    metal = Metal()
    steps = 1 if form.far else form.steps
    upper = fillet(form.upper, 0.035, 0 if form.far else steps)
    lower = [(y, z, 0) for y, z in arches(form)]
    contour = upper + lower
    columns = (-0.5, 0.5) if form.far else (-0.55, 0, 0.55)
    push_out(metal, contour, len(upper), form.half_width, form.shoulder, (SHELL, SIDE), steps, columns)

    metal.bm.normal_update()

    def side():
        return metal.of(SIDE)

    if form.deck < form.half_width - form.shoulder:
        for x in (-form.deck, form.deck):
            metal.cut([f for f in metal.of(SHELL) if f.normal.z > 0.5], (x, 0, 0), (1, 0, 0))
    if form.cladding:
        metal.cut(metal.of(SIDE, SHELL), (0, 0, form.cladding), (0, 0, 1))
    metal.cut(side(), (0, 0, form.crease), (0, 0, 1))
    if not form.far:
        metal.cut(side(), (0, 0, (form.crease + form.belt) / 2 + 0.03), (0, 0, 1))
        metal.cut(side(), (0, 0, form.sill + 0.1), (0, 0, 1))
        y = form.rear + 0.3
        while y < form.front - 0.2:
            metal.cut(side(), (0, y, 0), (0, 1, 0))
            y += 0.42
    gap = 0.011
    low = form.sill + 0.06
    if not form.far:
        lines = [(y, low, form.belt + 0.2) for y in form.doors or ()] + list(form.seams)
        for y, _, _ in lines:
            for edge in (y - gap, y + gap):
                metal.cut(side(), (0, edge, 0), (0, 1, 0))
        if lines:
            for edge in (low - gap, low + gap):
                metal.cut(side(), (0, 0, edge), (0, 0, 1))
        for f in side():
            c = f.calc_center_median()
            seam = any(abs(c.y - y) < gap and z0 < c.z < z1 for y, z0, z1 in lines)
            if form.doors:
                first = min([y for y, _, _ in lines])
                last = max(form.doors)
                seam = seam or (abs(c.z - low) < gap and first < c.y < last)
                if min(form.doors) + gap < c.y < max(form.doors) - gap and c.z > low + gap and not seam:
                    f[metal.part] = DOOR_R if c.x > 0 else DOOR_L
            if seam:
                metal.dress([f], "paint", ("white", 0.22))
        if form.doors:
            give_shoulder_to_doors(metal, form, gap)
    for y0, y1, half in () if form.far else form.lids:
        draw_lid(metal, y0, y1, half, gap)
    for y0, y1, floor, colour in form.open:
        for y in (y0, y1):
            metal.cut(metal.of(SHELL) if form.far else metal.of(SHELL, SIDE), (0, y, 0), (0, 1, 0))
    if form.cladding:
        metal.dress([f for f in metal.of(SIDE, SHELL) if f.calc_center_median().z < form.cladding], "solid", ("rubber", 1.5))
    metal.dress(metal.of(UNDER), "solid", ("black", 0.8))
    edge = form.deck - 0.001
    for y0, y1, floor, colour in form.open:
        metal.bm.normal_update()
        gone = [f for f in metal.of(SHELL) if y0 < f.calc_center_median().y < y1
                and abs(f.calc_center_median().x) < edge and f.normal.z > 0.5]
        bmesh.ops.delete(metal.bm, geom=gone, context="FACES")
        if not form.far:
            # Doors have panels of their own, and a lining that ran on behind them would stay in their openings.
            metal.lining([f for f in side() if y0 < f.calc_center_median().y < y1 and f[metal.part] == BODY], 0.05, colour)
    for v in metal.bm.verts:
        v.co = form.bend(v.co)
    return metal


def give_shoulder_to_doors(metal, form, gap):
    """The rounded edge above a door opens with it, or a bar would stay across the way in."""
    inner = form.deck - 0.001

    def shoulder():
        return [f for f in metal.of(SHELL) if all(abs(v.co.x) > inner and v.co.z > form.belt - 0.3 for v in f.verts)]

    for y in form.doors:
        for edge in (y - gap, y + gap):
            metal.cut(shoulder(), (0, edge, 0), (0, 1, 0))
    for f in shoulder():
        c = f.calc_center_median()
        if any(abs(c.y - y) < gap for y in form.doors):
            metal.dress([f], "paint", ("white", 0.22))
        elif min(form.doors) < c.y < max(form.doors):
            f[metal.part] = DOOR_R if c.x > 0 else DOOR_L


def draw_lid(metal, y0, y1, half, gap):
    """The shut lines of a bonnet or boot."""
    def lid():
        return [f for f in metal.of(SHELL) if f.normal.z > 0.5 and y0 - gap * 2 < f.calc_center_median().y < y1 + gap * 2]

    def top():
        return [f for f in metal.of(SHELL) if f.normal.z > 0.5 and any(y0 - 0.01 < v.co.y < y1 + 0.01 for v in f.verts)]

    metal.bm.normal_update()
    for y in (y0 - gap, y0 + gap, y1 - gap, y1 + gap):
        metal.cut(top(), (0, y, 0), (0, 1, 0))
    metal.bm.normal_update()
    for x in (-half - gap, -half + gap, half - gap, half + gap):
        metal.cut(lid(), (x, 0, 0), (1, 0, 0))
    metal.bm.normal_update()
    for f in lid():
        c = f.calc_center_median()
        if abs(abs(c.x) - half) < gap or abs(c.x) < half and min(abs(c.y - y0), abs(c.y - y1)) < gap:
            metal.dress([f], "paint", ("white", 0.22))


def build_cabin(form):
    """Roof, pillars and glass."""
    metal = Metal()
    steps = 1 if form.far else 2
    contour = fillet(form.cabin, 0.09, 0 if form.far else 2)
    half = form.half_width - form.cabin_inset
    columns = () if form.far else (-0.5, 0, 0.5)
    push_out(metal, contour, len(contour), half, form.pillar, (ROOF, CABIN_SIDE), steps, columns)
    controls = [tuple(p[:2]) for p in form.cabin]
    screens = [s % len(controls) for s in form.screens]

    def on_screen(f):
        c = f.calc_center_median()
        if abs(c.x) > half - form.pillar:
            return None
        for s in screens:
            a, b = Vector(controls[s]), Vector(controls[(s + 1) % len(controls)])
            d = (b - a).normalized()
            off = Vector((c.y, c.z)) - a
            if abs(off.x * d.y - off.y * d.x) < 0.004 and 0 < off.dot(d) < (b - a).length:
                return s
        return None

    bmesh.ops.delete(metal.bm, geom=[f for f in metal.of(ROOF) if f.normal.z < -0.9], context="FACES")
    panes = []
    for s in screens:
        panes.append(([f for f in metal.of(ROOF) if on_screen(f) == s], BODY))
    for y0, y1, kind in form.windows:
        for y in (y0, y1):
            metal.cut(metal.of(CABIN_SIDE), (0, y, 0), (0, 1, 0))
    for y0, y1, kind in form.windows:
        if kind != "glass":
            continue
        y0, y1 = blunt(metal, y0, y1)
        for sign, door in ((1, DOOR_R), (-1, DOOR_L)):
            pane = [f for f in metal.of(CABIN_SIDE) if y0 < f.calc_center_median().y < y1 and f.calc_center_median().x * sign > 0]
            belongs = form.doors and not form.far and min(form.doors) - 0.1 < (max(y0, form.cabin[0][0]) + min(y1, form.cabin[-1][0])) / 2 < max(form.doors)
            panes.append((pane, door if belongs else BODY))
    for pane, part in panes:
        if not pane:
            continue
        if not form.far:
            ring = bmesh.ops.inset_region(metal.bm, faces=pane, thickness=0.022, depth=-0.008, use_even_offset=True, use_boundary=True)["faces"]
            metal.dress(ring, "solid", ("black", 1.3))
            for f in ring:
                f[metal.part] = part
        # Far away nobody looks inside, and opaque glass is cheaper to draw.
        metal.dress(pane, *(("solid", ("glass", 0.35)) if form.far else ("glass", "glass")))
        for f in pane:
            f[metal.part] = part
    if not form.far:
        # Slanting pillars bow with the cabin: in one piece, a window beside them would stand out over the paint.
        for foot, head in ((form.cabin[0][0], form.cabin[1][0]), (form.cabin[-1][0], form.cabin[-2][0])):
            for share in (0.2, 0.4, 0.6, 0.8) if abs(head - foot) > 0.25 else ():
                metal.cut(metal.bm.faces[:], (0, foot + (head - foot) * share, 0), (0, 1, 0))
    if form.doors and not form.far:
        foot = max(form.cabin[0][1], form.cabin[-1][1]) + form.pillar + 0.03

        def rail():
            return [f for f in metal.of(ROOF) if all(v.co.z < foot for v in f.verts)]

        for y in form.doors:
            metal.cut(rail(), (0, y, 0), (0, 1, 0))
        over = [f for f in rail() if min(form.doors) < f.calc_center_median().y < max(form.doors)]
        for f in over:
            f[metal.part] = DOOR_R if f.calc_center_median().x > 0 else DOOR_L
        # The pillar's tip is thinner than its lining.
        metal.lining([f for f in over if f.calc_center_median().y < form.cabin[-1][0] - 0.14], 0.02, ("black", 1.4))
    if form.roof_colour:
        metal.dress([f for f in metal.bm.faces if f.material_index == slot("paint")], "solid", form.roof_colour)
    if not form.far:
        # Not at the pillars' feet, which stand in the metal: there it would come out beside the bonnet.
        metal.lining([f for f in metal.bm.faces if f.material_index != slot("glass") and f[metal.part] == BODY
                      and f.calc_center_median().z > form.belt + 0.04], 0.025, ("plaster_shade", 0.45))
    for v in metal.bm.verts:
        v.co = form.bend_cabin(v.co)
    return metal


def blunt(metal, y0, y1):
    """Ends a side window before it runs out into a tip: there its frame would cross itself, and stand out beside the pillar."""
    narrow, short = 0.05, 0.09
    faces = [f for f in metal.of(CABIN_SIDE) if y0 < f.calc_center_median().y < y1]
    corners = [v.co for f in faces for v in f.verts]
    ends = [min(c.y for c in corners), max(c.y for c in corners)]
    for i, inwards in enumerate((1, -1)):
        heights = [c.z for c in corners if abs(c.y - ends[i]) < 0.01]
        if max(heights) - min(heights) < narrow:
            ends[i] += inwards * short
            metal.cut(faces, (0, ends[i], 0), (0, 1, 0))
            faces = [f for f in metal.of(CABIN_SIDE) if y0 < f.calc_center_median().y < y1]
    return ends


def thicken_doors(metal, hue):
    """Closes the back of each door with an inner panel, and the frame round its opening."""
    bm = metal.bm
    bm.normal_update()
    for part, sign in ((DOOR_L, -1), (DOOR_R, 1)):
        faces = [f for f in bm.faces if f[metal.part] == part and f.material_index != slot("glass")]
        if not faces:
            continue
        chosen = set(faces)
        edges = {e for f in faces for e in f.edges if sum(g in chosen for g in e.link_faces) == 1}
        # Straight into the metal, also where the shoulder lies flat: it would show beside the pillar.
        inwards = {v: -Vector((v.normal.x, 0, v.normal.z)).normalized() for v in {v for f in faces for v in f.verts}}
        inner = {v: bm.verts.new(v.co + way * 0.055) for v, way in inwards.items()}
        # Facet by facet: any flatter, and it would come through the metal where that bends inwards.
        for f in faces:
            made = metal.face([inner[v] for v in reversed(f.verts)], 0, "solid", hue)
            made[metal.part] = part
        for e in edges:
            a, b = e.verts
            loop = next(l for l in e.link_loops if l.face in chosen)
            if loop.vert != a:
                a, b = b, a
            rim = metal.face([b, a, inner[a], inner[b]], 0, "solid", ("black", 1.3))
            rim[metal.part] = part
            # The body's side of the gap: the same strip seen from the other side, a hair further out.
            jamb = [bm.verts.new(v.co + inwards[v] * d) for v, d in ((a, 0.002), (b, 0.002), (b, 0.07), (a, 0.07))]
            metal.face(jamb, 0, "solid", ("black", 1.3))


def turn_about(thing, pivot):
    """Gives an object its origin at `pivot` without moving what is seen."""
    thing.data.transform(Matrix.Translation(-Vector(pivot)))
    thing.location = pivot
    return thing


def empty(name, at, turn=0):
    thing = bpy.data.objects.new(name, None)
    thing.location = at
    thing.rotation_euler = (0, 0, math.radians(turn))
    bpy.context.scene.collection.objects.link(thing)
    return thing
