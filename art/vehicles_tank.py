"""The tank: hull, turret, barrel, tracks and wheels, each a node that the game moves."""
import math

import bmesh
from mathutils import Matrix, Vector

import bodywork as bw
import kit

HUB = 0.42              # radius of a road wheel
GAUGE = 1.16            # middle of a track from the car's middle
TRACK = 0.56            # width of a track
PHASES = 3              # pictures in which a link moves to the place of the next
AXLES = (1.55, 0.78, 0.0, -0.78, -1.55)
RING = Vector((0, -0.15, 1.42))
TRUNNION = Vector((0, 0.75, 1.78))
MUZZLE = Vector((0, 3.35, 1.78))


def loft(name, rings, hue="white", kind="solid", bevel=0.0, shade=1.0):
    """A solid through outlines of equal length, each [(x, y), ...] at a height."""
    bm = bmesh.new()
    rows = [[bm.verts.new((x, y, z)) for x, y in outline] for z, outline in rings]
    for a, b in zip(rows, rows[1:]):
        for i in range(len(a)):
            j = (i + 1) % len(a)
            bm.faces.new([a[i], a[j], b[j], b[i]])
    bm.faces.new(list(reversed(rows[0])))
    bm.faces.new(rows[-1])
    bmesh.ops.recalc_face_normals(bm, faces=bm.faces[:])
    return kit.finish(bm, name, hue, kind, bevel, 1, shade)


def scaled(outline, k, dy=0.0):
    return [(x * k, y * k + dy) for x, y in outline]


def profile(name, points, width, x, hue="white", kind="solid", bevel=0.03, shade=1.0):
    """A side view (y, z) pushed out across the car."""
    return kit.outline(name, points, width, (x, 0, 0), hue, kind, bevel, (0, 0, 90), shade)


def track(name, x, far, ahead=0.0):
    """Links laid round the wheels, moved on by a share of a link."""
    path = []
    radius, top = HUB + 0.05, 1.02
    front, rear = AXLES[0] + 0.52, AXLES[-1] - 0.52
    corners = bw.fillet([(rear, top, .34), (front, top, .34), (front + 0.06, 0.58, .3), (AXLES[0], 0.0, .35), (AXLES[-1], 0.0, .35), (rear - 0.06, 0.58, .3)], 0.3, 1 if far else 4)
    loop = [Vector((y, max(0.035, z))) for y, z, _ in corners]
    if far:
        return profile(name, [tuple(p) for p in loop], TRACK, x, "rubber", bevel=0)
    length = sum((loop[i] - loop[i - 1]).length for i in range(len(loop)))
    links = 34
    step, walked, target = length / links, 0.0, length / links * ahead
    for i in range(len(loop)):
        a, b = loop[i], loop[(i + 1) % len(loop)]
        span = (b - a).length
        while target < walked + span and len(path) < links:
            path.append((a + (b - a) * ((target - walked) / span), (b - a).normalized()))
            target += step
        walked += span
    metal = bw.Metal()
    for n, (at, along) in enumerate(path):
        out = Vector((-along.y, along.x))
        for width, half, thick, lift, hue in ((TRACK, step * 0.43, 0.035, 0.0, ("rubber", 1.5)), (TRACK * 0.86, step * 0.2, 0.03, 0.03, ("rubber", 0.9))):
            corners = []
            for s in (-1, 1):
                for k, o in ((-half, -thick), (half, -thick), (half, thick), (-half, thick)):
                    p = at + along * k + out * (o + lift)
                    corners.append(metal.bm.verts.new((x + s * width / 2, p.x, p.y)))
            for ring in ((3, 2, 6, 7), (0, 1, 2, 3), (4, 7, 6, 5), (0, 3, 7, 4), (1, 5, 6, 2)):
                metal.face([corners[i] for i in ring], 0, "solid", hue)
    bmesh.ops.recalc_face_normals(metal.bm, faces=metal.bm.faces[:])
    thing = bw.to_object(metal, name, sharp=20)
    inside = profile("belt", [tuple(p) for p in loop], TRACK * 0.5, x, "black", bevel=0, shade=0.8)
    return kit.join([thing, inside], name)


def phase(still, side, step):
    """A track a little further on, in the same shade. The game shows one after the other, and the links run."""
    moved = track(f"{still.name}_{step}", side * GAUGE, False, step / PHASES)
    bw.soften(moved, 30)
    shades = [value for at in still.data.color_attributes["Col"].data for value in at.color]
    moved.data.color_attributes["Col"].data.foreach_set("color", shades)
    return moved


def hull(far):
    soft = 0 if far else 0.05
    lower = [(-2.15, 0.62), (-1.95, 0.42), (1.75, 0.42), (2.25, 0.72), (2.25, 0.86), (1.45, 1.20), (-2.15, 1.20)]
    deck = [(-2.30, 1.02), (2.42, 1.02), (2.30, 1.13), (1.35, 1.38), (-1.85, 1.42), (-2.34, 1.22)]
    parts = [profile("lower", lower, 1.76, 0, "white", "paint", soft),
             profile("deck", deck, 2.94, 0, "white", "paint", soft)]
    for side in (-1, 1):
        x = side * (GAUGE + TRACK / 2 + 0.015)
        parts.append(profile("skirt", [(-2.05, 0.82), (2.10, 0.82), (2.28, 1.10), (-2.25, 1.10)], 0.05, x, "white", "paint", 0 if far else 0.015, 0.92))
        lamp = (side * 0.98, 2.30, 1.18)
        parts.append(kit.cylinder("lamp", 0.15, 0.22, lamp, "black", turn=(-90, 0, 0), sides=6 if far else 12, shade=1.6))
        parts.append(kit.cylinder("lens", 0.12, 0.24, (lamp[0], lamp[1] + 0.015, lamp[2]), "lamp", "glow_head", turn=(-90, 0, 0), sides=6 if far else 12))
        parts.append(kit.box("tail", (0.24, 0.06, 0.12), (side * 1.12, -2.35, 1.12), "brake_light", "glow_brake", bevel=0 if far else 0.015))
        if far:
            continue
        parts.append(kit.cylinder("pipe", 0.10, 0.75, (side * 0.62, -2.32, 1.34), "steel_dark", turn=(90, 0, 0), sides=10, bevel=0.015))
        parts.append(kit.cylinder("soot", 0.075, 0.77, (side * 0.62, -2.32, 1.34), "black", turn=(90, 0, 0), sides=10, shade=0.5))
        parts.append(kit.box("box", (0.40, 1.05, 0.20), (side * 1.20, -1.05, 1.49), "white", "paint", bevel=0.03, shade=0.85))
        for y in (-1.8, -0.9, 0.0, 0.9, 1.8):
            parts.append(kit.cylinder("bolt", 0.05, 0.04, (x + side * 0.03, y, 0.96), "steel_dark", turn=(0, 90, 0), sides=6))
        parts.append(kit.box("hook", (0.12, 0.12, 0.16), (side * 0.6, 2.26, 0.74), "steel_dark", bevel=0.02))
    if not far:
        for i in range(5):
            parts.append(kit.box("slat", (1.05, 0.08, 0.05), (0, -1.42 - i * 0.14, 1.43), "black", bevel=0, shade=1.4))
        parts.append(kit.box("hatch", (0.52, 0.42, 0.05), (-0.42, 1.34, 1.41), "white", "paint", bevel=0.015, turn=(-15, 0, 0), shade=0.85))
        parts.append(kit.box("slit", (0.34, 0.05, 0.06), (-0.42, 1.60, 1.36), "black", bevel=0))
        parts.append(kit.cylinder("shovel", 0.03, 1.1, (0.98, 0.75, 1.47), "wood_light", turn=(90, 0, 0), sides=6))
        parts.append(kit.box("blade", (0.18, 0.26, 0.03), (0.98, 1.38, 1.44), "steel", bevel=0, turn=(-8, 0, 0)))
    return kit.join(parts, "body")


def turret(far):
    ring = [(-0.52, 1.00), (0.52, 1.00), (1.02, 0.38), (1.02, -0.52), (0.70, -1.08), (-0.70, -1.08), (-1.02, -0.52), (-1.02, 0.38)]
    at = (0, RING.y)
    place = lambda k, dy=0.0: [(x, y + at[1]) for x, y in scaled(ring, k, dy)]
    parts = [loft("dome", [(1.40, place(0.86)), (1.62, place(1.0)), (2.02, place(0.80, -0.04)), (2.10, place(0.62, -0.05))], "white", "paint", 0 if far else 0.04)]
    parts.append(kit.box("shield", (0.62, 0.34, 0.46), (0, 0.80, 1.76), "white", "paint", bevel=0 if far else 0.07, shade=0.9))
    if not far:
        parts.append(kit.cylinder("cupola", 0.34, 0.14, (-0.32, -0.42, 2.14), "white", "paint", bevel=0.03, sides=14, shade=0.9))
        parts.append(kit.cylinder("lid", 0.28, 0.06, (-0.32, -0.42, 2.23), "steel_dark", bevel=0.02, sides=14))
        for i in range(6):
            a = math.radians(60 * i + 30)
            parts.append(kit.box("glass", (0.11, 0.03, 0.06), (-0.32 + math.sin(a) * 0.335, -0.42 + math.cos(a) * 0.335, 2.15), "glass", bevel=0, turn=(0, 0, -math.degrees(a))))
        parts.append(kit.cylinder("lid", 0.22, 0.07, (0.40, -0.40, 2.12), "white", "paint", bevel=0.02, sides=12, shade=0.85))
        parts.append(kit.cylinder("aerial", 0.012, 1.25, (0.66, -0.92, 2.50), "black", sides=5))
        parts.append(kit.outline("pennant", [(0, -0.13), (0, 0.13), (0.46, 0.0)], 0.015, (0.66, -0.92, 2.96), "ui_gold", turn=(0, 0, -90)))
        parts.append(kit.box("basket", (1.26, 0.36, 0.34), (0, -1.38, 1.74), "white", "paint", bevel=0.05, shade=0.82))
        parts.append(kit.cylinder("roll", 0.13, 1.16, (0, -1.40, 2.02), "sand_dark", bevel=0.03, turn=(0, 90, 0), sides=10))
        for side in (-1, 1):
            parts.append(star((side * 0.935, -0.24, 1.80), side))
            for i in range(3):
                parts.append(kit.cylinder("smoke", 0.065, 0.26, (side * (0.84 - 0.08 * i), 0.38 + 0.11 * i, 1.88), "black", bevel=0.01, turn=(-55, 0, side * -25), sides=8, shade=1.6))
    return kit.join(parts, "turret")


def star(at, side):
    points = [((0.26 if i % 2 == 0 else 0.11) * math.sin(math.pi * i / 5), (0.26 if i % 2 == 0 else 0.11) * math.cos(math.pi * i / 5)) for i in range(10)]
    thing = kit.outline("star", points, 0.03, (0, 0, 0), "limewash")
    # Lies on the turret's leaning flank.
    thing.matrix_world = Matrix.Translation(at) @ Matrix.Rotation(side * math.radians(-27), 4, "Y") @ Matrix.Rotation(math.radians(90), 4, "Z")
    return thing


def barrel(far):
    sides = 8 if far else 14
    y = TRUNNION.y
    pieces = [(0.19, 0.70, y + 0.45, "white", "paint"), (0.125, 1.9, y + 1.35, "white", "paint"), (0.155, 0.34, y + 1.25, "steel_dark", "solid"), (0.20, 0.42, y + 2.38, "steel_dark", "solid")]
    parts = [kit.cylinder("tube", r, length, (0, at, TRUNNION.z), hue, kind, bevel=0 if far else 0.02, turn=(-90, 0, 0), sides=sides) for r, length, at, hue, kind in pieces]
    if not far:
        parts.append(kit.cylinder("bore", 0.12, 0.43, (0, y + 2.382, TRUNNION.z), "black", turn=(-90, 0, 0), sides=sides, shade=0.5))
        for side in (-1, 1):
            parts.append(kit.box("vent", (0.03, 0.16, 0.12), (side * 0.195, y + 2.38, TRUNNION.z), "black", bevel=0, shade=0.5))
    return kit.join(parts, "barrel")


def road_wheel(name, side):
    x = side * (TRACK * 0.5 - 0.03)
    thing = kit.join([
        kit.cylinder("tyre", HUB, TRACK * 0.80, (0, 0, 0), "rubber", bevel=0.03, turn=(0, 90, 0), sides=12),
        kit.cylinder("dish", HUB * 0.74, 0.04, (x * 0.90, 0, 0), "white", "paint", turn=(0, 90, 0), sides=12, shade=0.9),
        kit.cylinder("hub", HUB * 0.30, 0.10, (x * 0.96, 0, 0), "steel_dark", turn=(0, 90, 0), sides=8)]
        + [kit.cylinder("nut", 0.035, 0.06, (x * 0.94, math.sin(a) * HUB * 0.54, math.cos(a) * HUB * 0.54), "steel_dark", turn=(0, 90, 0), sides=4)
           for a in (math.tau * i / 5 for i in range(5))], name)
    return thing


def build(far, vehicles):
    """Makes the model; the near one answers its catalogue entry."""
    kit.clear()
    made = {"body": hull(far), "turret": turret(far), "barrel": barrel(far)}
    for side, letter in ((-1, "l"), (1, "r")):
        made["track_" + letter] = track("track_" + letter, side * GAUGE, far)
    for thing in made.values():
        bw.soften(thing, 30)
    kit.occlusion(list(made.values()), rays=32, reach=1.2, strength=0.75)
    if far:
        whole = kit.join(list(made.values()), "body_far")
        bw.soften(whole, 30)
        kit.export("vehicles/tank_far")
        return vehicles.triangles([whole]), None
    phases = [phase(made["track_" + letter], side, step) for side, letter in ((-1, "l"), (1, "r")) for step in range(1, PHASES)]
    wheels = {}
    for side, letter in ((-1, "l"), (1, "r")):
        first = None
        for i, y in enumerate(AXLES):
            name = {0: "wheel_f", len(AXLES) - 1: "wheel_r"}.get(i, f"roller_{i}") + letter
            if first:
                thing = bw.bpy.data.objects.new(name, first.data)
                bw.bpy.context.scene.collection.objects.link(thing)
            else:
                thing = first = road_wheel(name, side)
                bw.soften(thing, 30)
                kit.occlusion([thing], reach=0.2, ground=False)
            thing.location = (side * GAUGE, y, HUB + 0.07)
            wheels[name] = thing
    low, high = vehicles.box_of(list(made.values()))
    body_low, body_high = vehicles.box_of([made["body"], made["track_l"], made["track_r"]])
    bw.turn_about(made["turret"], RING)
    bw.turn_about(made["barrel"], TRUNNION)
    made["barrel"].parent, made["barrel"].location = made["turret"], TRUNNION - RING
    muzzle = bw.empty("muzzle", MUZZLE - TRUNNION)
    muzzle.parent = made["barrel"]
    places = {"seat_driver": (-0.32, -0.42, 1.5), "seat_passenger": (0.4, -0.4, 1.5), "exit_l": (-2.3, 0, 0), "exit_r": (2.3, 0, 0),
              "roof": (0, -0.2, 2.1), "exhaust": (0.62, -2.72, 1.34)}
    for name, at in places.items():
        bw.empty(name, at)
    everything = [o for o in bw.bpy.context.scene.objects if o.type == "MESH"]
    kit.export("vehicles/tank")
    game = vehicles.game
    return vehicles.triangles(everything), {
        "name": "tank", "title": "Tank", "kind": "tank",
        "size": [round(high[0] - low[0], 3), round(high[2], 3), round(high[1] - low[1], 3)],
        "bodyMin": game((body_low[0], body_high[1], 0.42)), "bodyMax": game((body_high[0], body_low[1], 2.1)),
        "massKg": 9000, "wheelRadius": HUB + 0.07, "wheelWidth": TRACK,
        "wheels": {name: game(wheels[name].location) for name in ("wheel_fl", "wheel_fr", "wheel_rl", "wheel_rr")},
        "seats": [game(places["seat_driver"])], "doors": {}, "exits": [game(places["exit_l"]), game(places["exit_r"])],
        "roof": game(places["roof"]), "exhaust": game(places["exhaust"]),
        "turret": game(RING), "barrel": game(TRUNNION), "muzzle": game(MUZZLE),
        "lights": {"head": [game((s * 0.98, 2.42, 1.18)) for s in (-1, 1)], "brake": [game((s * 1.12, -2.38, 1.12)) for s in (-1, 1)],
                   "reverse": [], "indicator": [], "siren_red": [], "siren_blue": [], "sign": []},
        "paint": "#6E9A3C"}
