"""What the player collects: coins, gems, stars, chests, flags."""
import math

import kit
from goods_shapes import Good, facets, star, tube, turned
from kit import ball, box, cylinder, outline


def coin():
    face = [(0.0, 0.028), (0.235, 0.028), (0.255, 0.048), (0.315, 0.048), (0.335, 0.030)]
    profile = [(r, -z) for r, z in face] + [(r, z) for r, z in reversed(face)]
    things = [turned("coin", profile, 18, (0, 0, 0.34), "ui_gold", turn=(90, 0, 0), hues=["sun", "ui_primary", None, None, None, None, None, "ui_primary", "sun"])]
    things.append(star("star", 0.17, 0.10, (0, 0, 0.34), "ui_gold", bevel=0))
    return Good({"coin": things}, ground=False, strength=0.35, reach=0.15)


def gem():
    thing = turned("gem", [(0.0, 0.02), (0.30, 0.40), (0.30, 0.43), (0.18, 0.56), (0.0, 0.56)], 8, hue="ui_gem")
    return Good({"gem": [facets(thing, 0.35, 5)]}, sharp=5, ground=False, strength=0.0)


def xp_star():
    things = [star("star", 0.36, 0.15, (0, 0, 0.34), "ui_xp", bevel=0.045),
              star("inner", 0.21, 0.18, (0, 0, 0.34), "ui_gold", bevel=0.02)]
    return Good({"star": things}, ground=False, strength=0.3, reach=0.2)


def bow(at, hue="ui_gold", size=1.0):
    x, y, z = at
    loops = []
    for side in (-1, 1):
        loops.append(outline("loop", [(0, 0), (side * 0.10 * size, 0.12 * size), (side * 0.26 * size, 0.13 * size), (side * 0.30 * size, 0.02 * size), (side * 0.14 * size, -0.01)][::side],
                             0.13 * size, (x, y, z), hue, bevel=0.025 * size))
        loops.append(outline("tail", [(0, 0.02), (side * 0.16 * size, 0.03), (side * 0.26 * size, -0.02), (side * 0.20 * size, 0.0)][::side], 0.10 * size, (x, y - 0.1 * size, z), hue, bevel=0, shade=0.85))
    return loops + [ball("knot", 0.07 * size, (x, y, z + 0.04 * size), hue, detail=1, shade=0.9)]


def gift():
    base = [box("box", (0.80, 0.80, 0.56), (0, 0, 0.28), "ui_danger", bevel=0.03),
            box("ribbon", (0.15, 0.82, 0.57), (0, 0, 0.283), "ui_gold", bevel=0.01), box("ribbon", (0.82, 0.15, 0.57), (0, 0, 0.283), "ui_gold", bevel=0.01),
            box("dark", (0.70, 0.70, 0.01), (0, 0, 0.575), "black", bevel=0)]
    lid = [box("lid", (0.90, 0.90, 0.17), (0, 0, 0.65), "ui_danger", bevel=0.03, shade=1.15),
           box("ribbon", (0.16, 0.92, 0.18), (0, 0, 0.652), "ui_gold", bevel=0.01), box("ribbon", (0.92, 0.16, 0.18), (0, 0, 0.652), "ui_gold", bevel=0.01)]
    return Good({"box": base, "lid": lid + bow((0, 0, 0.75), size=1.15)}, {"lid": (0, -0.45, 0.57)})


def treasure_chest():
    wood, gold = "wood", "ui_gold"
    base = []
    for z, shade in ((0.09, 0.9), (0.25, 1.05), (0.41, 0.95)):
        base.append(box("plank", (1.02, 0.64, 0.15), (0, 0, z), wood, bevel=0.018, shade=shade))
    for x in (-0.40, 0.40):
        base.append(box("strap", (0.11, 0.68, 0.50), (x, 0, 0.25), gold, bevel=0.015, shade=0.85))
    for x in (-0.51, 0.51):
        for y in (-0.32, 0.32):
            base.append(box("corner", (0.09, 0.09, 0.50), (x, y, 0.25), "rust_dark", bevel=0.015))
        base.append(tube("handle", [(x * 1.03, -0.12, 0.30), (x * 1.14, -0.10, 0.24), (x * 1.14, 0.10, 0.24), (x * 1.03, 0.12, 0.30)], 0.02, 6, "rust_dark"))
    base.append(box("dark", (0.94, 0.56, 0.02), (0, 0, 0.499), "black", bevel=0))
    # A heap of gold, seen when the lid is up.
    heap = turned("heap", [(0.30, 0.0), (0.22, 0.09), (0.10, 0.14), (0.0, 0.15)], 12, (0, 0, 0.48), gold)
    heap.scale = (1.45, 0.85, 0.5)
    gold_heap = [heap]
    for i in range(9):
        a = i * 2.4
        gold_heap.append(cylinder("coin", 0.055, 0.014, (0.36 * math.cos(a) * (i / 9), 0.19 * math.sin(a) * (i / 9), 0.572 - 0.006 * i), "sun" if i % 2 else gold, turn=(20 * math.sin(a), 24 * math.cos(a), 0), sides=8))
    lid = []
    steps = 7
    arch = [(0.33 * math.cos(math.pi * i / steps), 0.27 * math.sin(math.pi * i / steps)) for i in range(steps + 1)]
    lid.append(outline("lid", arch, 1.00, (0, 0, 0.50), wood, bevel=0.012, turn=(0, 0, 90), shade=1.05))
    for x in (-0.40, 0.40):
        lid.append(outline("strap", [(a * 1.06, b * 1.08) for a, b in arch], 0.11, (x, 0, 0.50), gold, bevel=0.01, turn=(0, 0, 90), shade=0.85))
    for x in (-0.50, 0.50):
        lid.append(outline("rim", [(a * 1.05, b * 1.06) for a, b in arch], 0.06, (x, 0, 0.50), "rust_dark", bevel=0.01, turn=(0, 0, 90)))
    lid.append(box("lock", (0.18, 0.06, 0.22), (0, 0.345, 0.48), gold, bevel=0.025))
    lid.append(cylinder("hole", 0.028, 0.07, (0, 0.35, 0.49), "black", turn=(90, 0, 0), sides=8))
    # Or folded clothes.
    clothes = [box("cloth", (0.34, 0.40, 0.07), (x, 0.0, 0.50 + 0.065 * i), hue, bevel=0.03, turn=(0, 0, 4 * (i % 3) - 4))
               for x, hues in ((-0.22, ("teal", "limewash", "ui_primary")), (0.20, ("ui_gem", "ui_gold"))) for i, hue in enumerate(hues)]
    return Good({"chest": base, "lid": lid, "gold": gold_heap, "clothes": clothes}, {"lid": (0, -0.33, 0.50)})


def flag():
    pole = [cylinder("pole", 0.035, 2.6, (0, 0, 1.3), "wood_light", sides=8), ball("knob", 0.075, (0, 0, 2.64), "ui_gold", detail=1),
            turned("foot", [(0.26, 0.0), (0.24, 0.07), (0.09, 0.12), (0.06, 0.20), (0.0, 0.20)], 12, hue="rock")]
    import bmesh
    bm = bmesh.new()
    columns, front, back = 8, [], []
    for i in range(columns + 1):
        x = 0.03 + 1.15 * i / columns
        wave = 0.10 * math.sin(i * 1.1) * i / columns
        for rows, sign in ((front, 1), (back, -1)):
            rows.append([bm.verts.new((x - (0.18 if i == columns and k == 1 else 0), wave + sign * 0.006, 2.50 - k * 0.37 - 0.04 * i / columns)) for k in range(3)])
    for rows, flip in ((front, True), (back, False)):
        for i in range(columns):
            for k in range(2):
                quad = [rows[i][k], rows[i + 1][k], rows[i + 1][k + 1], rows[i][k + 1]]
                bm.faces.new(quad if flip else quad[::-1])
    cloth = kit.finish(bm, "cloth", "white", "paint", smooth=True)
    return Good({"pole": pole, "cloth": [cloth]}, {"cloth": (0, 0, 2.1)}, sharp=60)


def crown():
    points = 7
    things = [turned("band", [(0.30, 0.0), (0.33, 0.02), (0.33, 0.13), (0.30, 0.15), (0.28, 0.13), (0.28, 0.02), (0.30, 0.0)], 21, hue="ui_gold")]
    for i in range(points):
        a = math.tau * i / points
        at = (0.31 * math.sin(a), 0.31 * math.cos(a), 0.0)
        things.append(outline("spike", [(-0.135, 0.12), (0.135, 0.12), (0.0, 0.36)], 0.04, at, "ui_gold", bevel=0.008, turn=(0, 0, -math.degrees(a)), shade=0.95))
        things.append(ball("pearl", 0.035, (0.315 * math.sin(a), 0.315 * math.cos(a), 0.375), "limewash", detail=1))
        things.append(ball("stone", 0.035, (0.335 * math.sin(a), 0.335 * math.cos(a), 0.075), ("ui_danger", "ui_gem")[i % 2], detail=1))
    return Good({"crown": things}, ground=False, strength=0.4, reach=0.3)


def shine_ring():
    """Rays that turn behind a golden thing."""
    rays = []
    for i in range(12):
        a = math.tau * i / 12
        long = 1.0 if i % 2 == 0 else 0.78
        ray = [(-0.05, 0.42), (0.05, 0.42), (0.13 * long, long), (-0.13 * long, long)]
        turn = lambda p: (p[0] * math.cos(a) + p[1] * math.sin(a), -p[0] * math.sin(a) + p[1] * math.cos(a))
        rays.append(outline("ray", [turn(p) for p in ray], 0.015, (0, 0, 0), "ui_gold" if i % 2 == 0 else "sun", "unlit"))
    return Good({"rays": rays}, ground=False, strength=0)


def parachute():
    segments, things = 10, []
    top = turned("canopy", [(1.15, 0.0), (1.05, 0.35), (0.72, 0.65), (0.32, 0.80), (0.0, 0.84)], segments, (0, 0, 1.9), "ui_danger")
    kit.paint(top, "limewash", 1.0, lambda p: int((math.atan2(p.center.y, p.center.x) % math.tau) / math.tau * segments) % 2 == 0)
    inside = top.copy()
    inside.data = top.data.copy()
    inside.data.flip_normals()
    inside.scale = (0.985, 0.985, 0.985)
    kit.bpy.context.scene.collection.objects.link(inside)
    things = [top, inside]
    for i in range(segments):
        a = math.tau * i / segments
        things.append(tube("cord", [(1.14 * math.cos(a), 1.14 * math.sin(a), 1.9), (0.05 * math.cos(a), 0.05 * math.sin(a), 0.0)], 0.009, 3, "wood"))
    return Good({"parachute": things}, ground=False, sharp=60, strength=0.4)


DESIGNS = {"coin": coin, "gem": gem, "xp_star": xp_star, "gift": gift, "treasure_chest": treasure_chest, "flag": flag, "crown": crown,
           "shine_ring": shine_ring, "parachute": parachute}
