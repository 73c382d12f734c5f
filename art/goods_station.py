"""Where cars are looked after, and what is left of them: fuel, paint, wrecks."""
import math
import random

import bmesh
from mathutils import Vector

import bodywork as bw
import kit
from goods_shapes import Good, arc, sign_text, tube, turned
from kit import ball, box, cylinder, outline
from vehicles_saloon import SALOON
from writing import ARABIC, both


def nozzle(at=(0, 0, 0), turn=(0, 0, 0), hue="ui_danger"):
    """Grip at the origin, spout forwards."""
    parts = [box("body", (0.055, 0.20, 0.075), (0, 0.10, 0.03), hue, bevel=0.015), box("grip", (0.045, 0.16, 0.05), (0, -0.05, 0.0), "black", bevel=0.015, shade=1.6),
             tube("spout", [(0, 0.19, 0.035), (0, 0.27, 0.04), (0, 0.34, 0.02), (0, 0.42, -0.05)], 0.018, 8, "chrome"),
             tube("guard", [(0, -0.11, -0.02), (0, -0.09, -0.085), (0, 0.05, -0.085), (0, 0.09, 0.0)], 0.009, 5, "black", shade=1.6), box("trigger", (0.02, 0.03, 0.065), (0, 0.0, -0.045), "chrome", bevel=0)]
    holder = kit.join(parts, "nozzle")
    return kit.place(holder, at, turn)


def fuel_nozzle():
    return Good({"nozzle": [nozzle()]}, ground=False, strength=0.4, reach=0.1)


def gas_pump():
    """A pump with a side for each lane; its face looks along +Y and -Y."""
    things = [box("island", (1.9, 1.1, 0.16), (0, 0, 0.08), "kerb", bevel=0.05, segments=2), box("body", (0.86, 0.56, 1.30), (0, 0, 0.81), "limewash", bevel=0.05),
              box("belt", (0.88, 0.58, 0.30), (0, 0, 0.34), "teal", bevel=0.03), box("head", (0.94, 0.62, 0.44), (0, 0, 1.66), "teal", bevel=0.07), box("crown", (0.80, 0.46, 0.10), (0, 0, 1.93), "ui_primary", bevel=0.03)]
    for side in (-1, 1):
        turn = (0, 0, 0 if side < 0 else 180)
        things += [box("frame", (0.66, 0.03, 0.28), (0, side * 0.315, 1.66), "black", bevel=0.01), box("screen", (0.58, 0.03, 0.20), (0, side * 0.322, 1.66), "turquoise", "glow_sign", bevel=0),
                   kit.lettering("price", "24.7", 0.12, (0, side * 0.345, 1.66), "ui_ink", turn=turn),
                   outline("drop", [(0, 0.20), (0.10, 0.02), (0.115, -0.05), (0.07, -0.12), (0, -0.14), (-0.07, -0.12), (-0.115, -0.05), (-0.10, 0.02)], 0.03, (0, side * 0.285, 1.05), "ui_primary", bevel=0.008)]
        x = side * 0.47
        things += [box("cradle", (0.10, 0.20, 0.32), (x, 0.0, 1.14), "black", bevel=0.02, shade=1.5), nozzle((side * 0.53, 0.05, 1.16), (68, 0, 0)),
                   tube("hose", [(side * 0.53, 0.02, 1.10), *arc((side * 0.56, -0.02, 0.95), (side * 0.52, -0.16, 1.50), 0.62, 9)[1:], (side * 0.40, -0.16, 1.62)], 0.022, 6, "black", shade=1.3)]
    for x in (-0.78, 0.78):
        things.append(cylinder("bollard", 0.07, 0.75, (x, 0, 0.52), "ui_gold", bevel=0.02, sides=10))
    return Good({"pump": things})


def gas_canopy():
    """Roof over two pumps: 12 by 7 metres, 4.6 clear; its columns stand at x = -3.2 and 3.2."""
    things = [box("roof", (12.0, 7.0, 0.55), (0, 0, 4.90), "limewash", bevel=0.08), box("stripe", (12.06, 7.06, 0.20), (0, 0, 4.92), "teal", bevel=0.03), box("thin", (12.08, 7.08, 0.06), (0, 0, 4.74), "ui_primary", bevel=0.01),
              box("ceiling", (11.6, 6.6, 0.03), (0, 0, 4.62), "plaster_light", bevel=0)]
    for x in (-3.2, 3.2):
        things += [box("column", (0.46, 0.46, 4.6), (x, 0, 2.3), "limewash", bevel=0.05), box("foot", (0.60, 0.60, 0.9), (x, 0, 0.45), "teal", bevel=0.05), box("head", (0.9, 0.9, 0.25), (x, 0, 4.50), "limewash", bevel=0.05)]
    for x in (-4.4, -1.5, 1.5, 4.4):
        for y in (-1.9, 1.9):
            things.append(box("light", (1.2, 0.42, 0.05), (x, y, 4.60), "lamp", "glow_lamp", bevel=0.01))
    for side in (-1, 1):
        things += [box("cooler", (1.4, 1.1, 0.6), (side * 3.6, side * 1.2, 5.45), "concrete", bevel=0.05), cylinder("fan", 0.42, 0.06, (side * 3.6, side * 1.2, 5.76), "steel_dark", sides=12), box("hatch", (0.9, 0.9, 0.18), (side * -2.2, side * 1.4, 5.24), "steel", bevel=0.03),
                   box("board", (3.9, 0.12, 1.0), (0, side * 3.50, 5.25), "teal", bevel=0.05), kit.lettering("word", both("WAHA FUEL"), 0.84, (0, side * 3.58, 5.25), "limewash", turn=(0, 0, 0 if side < 0 else 180), depth=0.05)]
    return Good({"canopy": things}, reach=1.6)


def fuel_sign():
    things = [box("foot", (1.5, 0.7, 0.3), (0, 0, 0.15), "kerb", bevel=0.05), box("mast", (0.24, 0.24, 5.4), (-0.6, 0, 2.9), "limewash", bevel=0.03), box("mast", (0.24, 0.24, 5.4), (0.6, 0, 2.9), "limewash", bevel=0.03),
              box("board", (1.9, 0.34, 1.7), (0, 0, 5.1), "teal", bevel=0.08), box("prices", (1.6, 0.26, 1.5), (0, 0, 3.2), "ui_ink", bevel=0.05)]
    drop = [(0, 0.62), (0.30, 0.08), (0.36, -0.14), (0.22, -0.38), (0, -0.46), (-0.22, -0.38), (-0.36, -0.14), (-0.30, 0.08)]
    things.append(outline("drop", drop, 0.46, (0, 0, 5.05), "ui_primary", bevel=0.02))
    for side in (-1, 1):
        for i, (word, hue) in enumerate((("A 2.4", "ui_gold"), ("B 1.9", "turquoise"), ("D 1.7", "limewash"))):
            things.append(kit.lettering("price", word, 0.28, (0, side * 0.14, 3.65 - i * 0.45), hue, "glow_sign", (0, 0, 0 if side < 0 else 180)))
    return Good({"sign": things})


def spray_gun():
    """Grip at the origin, the nozzle forwards."""
    things = [box("grip", (0.05, 0.06, 0.16), (0, 0, -0.05), "steel_dark", bevel=0.015, turn=(-12, 0, 0)), cylinder("body", 0.032, 0.20, (0, 0.07, 0.05), "chrome", bevel=0.006, turn=(90, 0, 0), sides=10),
              turned("nozzle", [(0.034, 0.0), (0.042, 0.02), (0.042, 0.045), (0.018, 0.06), (0.0, 0.06)], 10, (0, 0.16, 0.05), "ui_gold", turn=(-90, 0, 0)), box("trigger", (0.015, 0.02, 0.08), (0, 0.07, -0.02), "chrome", bevel=0),
              cylinder("neck", 0.014, 0.06, (0, 0.09, 0.10), "chrome", sides=6), turned("cup", [(0.022, 0.0), (0.062, 0.045), (0.068, 0.15), (0.062, 0.16), (0.0, 0.175)], 12, (0, 0.09, 0.12), "white", "paint"),
              tube("hose", [(0, -0.01, -0.12), (0, -0.02, -0.20), (0, -0.08, -0.28)], 0.013, 6, "black", shade=1.4)]
    return Good({"gun": things}, ground=False, strength=0.4, reach=0.1)


def paint_booth():
    """A car drives in and out at the front (+Y). Inside 5.4 by 8.4 metres, 3.4 high.

    `door_front` slides up by 3.2 metres.
    """
    w, d, h = 6.2, 8.8, 3.9
    things = [box("floor", (w, d, 0.06), (0, 0, 0.03), "concrete", bevel=0.0, shade=0.8), box("roof", (w + 0.3, d + 0.3, 0.26), (0, 0, h), "teal", bevel=0.06), box("lining", (w - 0.5, d - 0.2, 0.04), (0, 0, h - 0.17), "limewash", bevel=0)]
    for side in (-1, 1):
        x = side * (w / 2 - 0.16)
        things += [box("wall", (0.32, d, h - 0.1), (x, 0, h / 2 - 0.05), "limewash", bevel=0.03), box("dado", (0.36, d + 0.04, 0.95), (x, 0, 0.48), "teal", bevel=0.03)]
        for i, hue in enumerate(("ui_danger", "ui_gold", "ui_xp", "ui_gem", "ui_primary")):
            y = -3.2 + i * 1.6
            # Splashes of every colour, dripping.
            around = [math.tau * k / 24 for k in range(24)]
            shape = [((0.42 + 0.09 * math.sin(3 * a + i) + 0.06 * math.sin(7 * a + 2 * i)) * math.cos(a), (0.42 + 0.09 * math.sin(3 * a + i) + 0.06 * math.sin(7 * a + 2 * i)) * math.sin(a)) for a in around]
            for face in (0.17, -0.17):
                things.append(outline("splash", shape, 0.03, (x + face, y, 2.0 + 0.35 * math.sin(i * 2.2)), hue, turn=(0, 0, 90)))
                things.append(box("drip", (0.03, 0.07, 0.7), (x + face, y + 0.12, 1.62 + 0.35 * math.sin(i * 2.2)), hue, bevel=0))
        things += [box("rail", (0.08, d - 1.4, 0.08), (side * (w / 2 - 0.55), 0, 2.75), "steel_dark", bevel=0.01), box("lamp", (0.16, d - 2.0, 0.06), (side * 1.4, 0, h - 0.22), "lamp", "glow_lamp", bevel=0.01)]
        for y in (-2.2, 0, 2.2):
            things += [box("arm", (0.07, 0.07, 0.9), (side * (w / 2 - 0.55), y, 2.3), "steel_dark", bevel=0), turned("jet", [(0.03, 0.0), (0.09, 0.10), (0.09, 0.16), (0.0, 0.16)], 8, (side * (w / 2 - 0.60), y, 1.85), "ui_gold", turn=(0, -side * 90, 0))]
    door_y, back = d / 2 - 0.05, -d / 2 + 0.1
    things += [box("lintel", (w, 0.36, 0.62), (0, door_y, h - 0.40), "teal", bevel=0.04), box("stripe", (w - 0.7, 0.40, 0.10), (0, door_y, h - 0.68), "ui_gold", bevel=0.01)]
    for x in (-w / 2 + 0.18, w / 2 - 0.18):
        things.append(box("jamb", (0.42, 0.46, h - 0.6), (x, door_y, h / 2 - 0.3), "teal", bevel=0.04, shade=0.9))
    # Plainly a wall, with the shop's stock on it: nobody looks for a way out there.
    things += [box("back", (w, 0.28, h - 0.1), (0, back, h / 2 - 0.05), "limewash", bevel=0.03), box("dado", (w + 0.04, 0.32, 0.95), (0, back, 0.48), "teal", bevel=0.03)]
    for level, count in ((1.55, 9), (2.25, 8)):
        things.append(box("shelf", (4.6, 0.26, 0.05), (0, back + 0.26, level), "wood", bevel=0.01))
        for i in range(count):
            hue = ("ui_danger", "ui_gold", "turquoise", "ui_gem", "bougainvillea", "ui_primary", "alien")[(i * 3 + count) % 7]
            things.append(cylinder("tin", 0.13, 0.28, (-2.0 + i * 4.0 / (count - 1), back + 0.27, level + 0.165), hue, bevel=0.015, sides=12))
    front = d / 2 + 0.12
    things += [box("board", (4.7, 0.22, 1.75), (0, front - 0.1, h + 1.05), "ui_ink", bevel=0.07),
               kit.lettering("word", ARABIC["PAINT"], 0.72, (0.35, front + 0.04, h + 1.42), "ui_gold", "glow_sign", (0, 0, 180), 0.05)]
    for i, (letter, hue) in enumerate(zip("PAINT", ("ui_danger", "ui_gold", "alien", "ui_gem", "bougainvillea"))):
        things.append(kit.lettering("letter", letter, 0.56, (1.39 - i * 0.52, front + 0.04, h + 0.62), hue, "glow_sign", (0, 0, 180), 0.05))
    # A giant tin tips its paint over the edge.
    tin = Vector((-2.55, front - 0.7, h + 0.85))
    things += [turned("tin", [(0.0, -0.55), (0.55, -0.55), (0.58, -0.50), (0.55, -0.46), (0.55, 0.42), (0.60, 0.46), (0.60, 0.52), (0.50, 0.52), (0.48, 0.40), (0.0, 0.40)], 16, tin, "chrome", turn=(-38, 0, 0), hues=[None, None, None, "ui_danger", None, None, None, "ui_gold", "ui_gold"]),
               turned("pour", [(0.10, 0.0), (0.16, 0.12), (0.11, 0.55), (0.24, 1.05), (0.0, 1.12)], 10, (tin.x, front + 0.10, h - 0.55), "ui_gold")]

    def door(y):
        slats = [box("slat", (w - 0.8, 0.07, 0.30), (0, y, 0.17 + i * 0.318), "steel", bevel=0.02, shade=1.1 if i % 2 else 1.0) for i in range(10)]
        for i in range(8):
            x = -2.4 + i * 0.68
            slats.append(outline("stripe", [(x, -0.14), (x + 0.30, -0.14), (x + 0.50, 0.14), (x + 0.20, 0.14)], 0.08, (0, y, 0.17), "ui_gold"))
        return slats
    return Good({"booth": things, "door_front": door(door_y)}, {"door_front": (0, door_y, 0)}, reach=1.5)


def house_garage(d):
    """Room for two cars side by side behind one roller door; the front (+Y) stands at 4.4 whatever the depth.

    `door_front` rolls up into the lintel, 2.75 metres high.
    """
    w, h, front = 7.7, 3.3, 4.4
    middle = front - d / 2
    things = [box("floor", (w, d, 0.04), (0, middle, 0.02), "concrete", bevel=0, shade=0.9), box("roof", (w + 0.1, d + 0.1, 0.22), (0, middle, h), "plaster", bevel=0.05),
              box("ceiling", (w - 0.5, d - 0.4, 0.03), (0, middle, h - 0.13), "limewash", bevel=0),
              box("back", (w, 0.26, h), (0, front - d + 0.13, h / 2), "limewash", bevel=0.03), box("shelf", (w - 1.6, 0.34, 0.05), (0, front - d + 0.42, 1.75), "wood", bevel=0.01),
              box("lintel", (w, 0.34, 0.62), (0, front - 0.17, h - 0.25), "limewash", bevel=0.04), box("drum", (w - 0.9, 0.30, 0.30), (0, front - 0.46, h - 0.36), "steel_dark", bevel=0.05),
              box("lamp", (0.20, d - 2.0, 0.05), (0, middle, h - 0.17), "lamp", "glow_lamp", bevel=0.01)]
    for i, hue in enumerate(("ui_danger", "ui_gold", "turquoise", "steel", "ui_primary")):
        things.append(box("tin", (0.20, 0.20, 0.26 + 0.05 * (i % 3)), (-2.2 + i * 1.05, front - d + 0.42, 1.92), hue, bevel=0.03))
    for side in (-1, 1):
        x = side * (w / 2 - 0.14)
        things += [box("wall", (0.28, d - 0.2, h), (x, middle, h / 2), "limewash", bevel=0.03), box("dado", (0.32, d - 0.16, 0.45), (x, middle, 0.22), "sand_dark", bevel=0.03),
                   box("parapet", (0.30, d, 0.42), (x, middle, h + 0.28), "limewash", bevel=0.05), box("jamb", (0.50, 0.40, h), (side * (w / 2 - 0.23), front - 0.20, h / 2), "limewash", bevel=0.05),
                   box("lantern", (0.16, 0.14, 0.26), (side * (w / 2 - 0.23), front + 0.08, 2.5), "lamp", "glow_lamp", bevel=0.02)]
    things += [box("parapet", (w - 0.56, 0.28, 0.40), (0, y, h + 0.28), "limewash", bevel=0.05) for y in (front - 0.15, front - d + 0.15)]
    # Beam ends, as on the houses next to it.
    things += [cylinder("beam", 0.07, 0.34, (-3.3 + i * 1.1, front + 0.05, h + 0.02), "wood", turn=(90, 0, 0), sides=8) for i in range(7)]
    slats = [box("slat", (w - 0.9, 0.07, 0.262), (0, front - 0.25, 0.14 + i * 0.275), "teal", bevel=0.02, shade=1.1 if i % 2 else 1.0) for i in range(10)]
    slats.append(box("handle", (0.5, 0.06, 0.06), (0, front - 0.19, 0.42), "steel", bevel=0.02))
    return Good({"garage": things, "door_front": slats}, {"door_front": (0, front - 0.25, 0)}, reach=1.5)


def wreck():
    """A burnt saloon. Its doors, bonnet and one wheel lie on it as nodes of their own, to fly off when it blows up."""
    form = bw.Form(**{**SALOON, "seams": [], "lids": [], "crown": 0.0})
    rng = random.Random(7)
    body, cabin = bw.build_body(form), bw.build_cabin(form)
    burnt = [("black", 0.7), ("black", 1.3), ("rust_dark", 0.22), ("rust_dark", 0.4), ("steel_dark", 0.22)]
    bw.thicken_doors(body, ("black", 1.0))
    for metal in (body, cabin):
        glass = [f for f in metal.bm.faces if f.material_index == bw.slot("glass")]
        bmesh.ops.delete(metal.bm, geom=glass, context="FACES")
        for v in metal.bm.verts:
            # Dents are a slow wave, so that the sheet stays whole.
            wave = 0.035 * math.sin(v.co.y * 3.1 + v.co.z * 2) + 0.03 * math.sin(v.co.x * 4.3 + v.co.y * 1.7)
            v.co.z += wave * (1.0 if v.co.z > 0.7 else 0.3)
            v.co.x -= 0.05 * math.sin(v.co.y * 2.3 + 1) * (v.co.z > 0.6)
            if metal is cabin:
                v.co.z -= 0.10 * max(0, v.co.z - 1.0) / 0.5 * (1 + math.sin(v.co.x * 2))
        for f in metal.bm.faces:
            c = f.calc_center_median()
            patch = 0.5 + 0.5 * math.sin(c.x * 2.7 + c.y * 2.1 + c.z * 3.3) + rng.uniform(-0.25, 0.25)
            metal.dress([f], "solid", burnt[max(0, min(4, int(patch * 5)))])
    things = [bw.to_object(m, "metal", bw.BODY) for m in (body, cabin)]
    things += [box("floor", (1.6, 2.4, 0.05), (0, -0.3, 0.30), "black", bevel=0), box("dash", (1.6, 0.25, 0.2), (0, 0.70, 0.82), "black", bevel=0.03, shade=0.8)]
    for x in (-0.38, 0.38):
        things += [box("frame", (0.42, 0.42, 0.05), (x, 0.0, 0.46), "rust_dark", bevel=0, shade=0.8), box("frame", (0.42, 0.04, 0.5), (x, -0.25, 0.72), "rust_dark", bevel=0, turn=(14, 0, 0), shade=0.4)]
    for x, y, tilt in ((-0.80, 1.32, 12), (0.80, -1.25, -8), (-0.80, -1.25, 4)):
        things.append(cylinder("rim", 0.24, 0.20, (x, y, 0.25), "rust_dark", bevel=0.02, turn=(0, 90 + tilt, 0), sides=12, shade=0.45))
        things.append(cylinder("hole", 0.16, 0.22, (x, y, 0.25), "black", turn=(0, 90 + tilt, 0), sides=12))
    doors = {name: [t for t in (bw.to_object(m, "metal", part) for m in (body, cabin)) if t] for name, part in (("door_l", bw.DOOR_L), ("door_r", bw.DOOR_R))}
    bonnet = [box("bonnet", (1.42, 0.92, 0.05), (0, 1.52, 1.06), "black", bevel=0.02, turn=(-16, 6, 8), shade=2.0), box("fold", (1.0, 0.25, 0.04), (0.1, 1.62, 1.07), "rust_dark", bevel=0.01, turn=(-12, 8, 8))]
    wheel = [turned("tyre", [(0.20, -0.12), (0.31, -0.13), (0.35, -0.07), (0.35, 0.07), (0.31, 0.13), (0.20, 0.12), (0.0, 0.05)], 14, (0.80, 1.32, 0.35), "black", turn=(0, 90, 0), hues=[None, None, None, None, None, "rust"])]
    return Good({"body": things, **doors, "bonnet": bonnet, "wheel": wheel}, {"door_l": (-0.90, 0.3, 0.65), "door_r": (0.90, 0.3, 0.65), "bonnet": (0, 1.5, 1.05), "wheel": (0.80, 1.32, 0.35)}, strength=0.6)


DESIGNS = {"gas_pump": gas_pump, "gas_canopy": gas_canopy, "fuel_sign": fuel_sign, "fuel_nozzle": fuel_nozzle, "spray_gun": spray_gun, "paint_booth": paint_booth,
           "garage_2": lambda: house_garage(6.2), "garage_4": lambda: house_garage(10.4), "wreck": wreck}
