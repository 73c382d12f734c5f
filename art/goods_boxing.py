"""Everything of a boxing night in the open: the ring, the stands round it, and the lights above."""
import math

from goods_shapes import Good, arc, star, tube, turned
from kit import ball, box, cylinder


def boxing_ring():
    """7 by 7 metres, its canvas at 0.95 m; inside the ropes 5.8 by 5.8."""
    top, half, post = 0.95, 3.5, 2.95
    things = [box("platform", (7.0, 7.0, 0.18), (0, 0, top - 0.09), "ui_ink", bevel=0.04), box("canvas", (6.3, 6.3, 0.03), (0, 0, top + 0.005), "plaster_light", bevel=0.01),
              box("under", (6.5, 6.5, top - 0.2), (0, 0, (top - 0.2) / 2), "black", bevel=0)]
    for side in range(4):
        turn = 90 * side
        a = math.radians(turn)
        out = lambda x, y: (x * math.cos(a) - y * math.sin(a), x * math.sin(a) + y * math.cos(a))
        # Aprons hang in folds of two colours.
        for i in range(14):
            x, y = out(-3.2 + i * 0.4923, half - 0.04)
            things.append(box("apron", (0.4923, 0.06 + 0.05 * (i % 2), top - 0.20), (x, y, (top - 0.16) / 2), ("police", "ui_danger")[(i // 7 + side) % 2], bevel=0.012, turn=(0, 0, turn)))
        corner = out(post, post)
        hue = ("ui_danger", "limewash", "police", "limewash")[side]
        things += [cylinder("post", 0.075, 1.62, (*corner, top + 0.81), "steel_dark", bevel=0.015, sides=10), cylinder("cap", 0.10, 0.10, (*corner, top + 1.64), "ui_gold", bevel=0.02, sides=10)]
        pad = out(post - 0.13, post - 0.13)
        things.append(box("pad", (0.24, 0.30, 1.25), (*pad, top + 0.82), hue, bevel=0.05, turn=(0, 0, turn + 45)))
    things.append(star("emblem", 1.15, 0.02, (0, 0, top + 0.018), "ui_danger", bevel=0, turn=(-90, 0, 0)))
    things.append(turned("circle", [(1.50, 0.0), (1.50, 0.014), (1.38, 0.014), (1.38, 0.0)], 40, (0, 0, top + 0.018), "ui_danger"))
    for i in range(4):
        things.append(box("step", (1.3, 0.32, 0.22), (-post + 0.2, -half - 0.22 - i * 0.30, 0.83 - i * 0.23), "steel_dark", bevel=0.02))
        things.append(box("riser", (1.2, 0.26, 0.78 - i * 0.23), (-post + 0.2, -half - 0.24 - i * 0.30, (0.78 - i * 0.23) / 2), "black", bevel=0, shade=1.3))
    # Between the rounds they stand on the apron, outside the ropes.
    for side, hue in ((1, "ui_danger"), (-1, "police")):
        spot = side * (post + 0.30)
        things += [cylinder("stool", 0.19, 0.07, (spot, spot, top + 0.46), hue, bevel=0.02, sides=14), cylinder("leg", 0.035, 0.44, (spot, spot, top + 0.22), "chrome", sides=8),
                   cylinder("foot", 0.16, 0.03, (spot, spot, top + 0.02), "chrome", sides=12), cylinder("bucket", 0.11, 0.20, (spot, spot - side * 0.42, top + 0.10), hue, sides=12, top=0.14),
                   cylinder("water", 0.125, 0.01, (spot, spot - side * 0.42, top + 0.19), "turquoise", sides=12)]
    return Good({"ring": things}, reach=1.0)


def boxing_ropes():
    """Belong to the ring; apart from it, since their shadows would be thinner than a shadow can be drawn."""
    top, post = 0.95, 2.95
    things = []
    for side in range(4):
        a = math.pi / 2 * side
        out = lambda x, y: (x * math.cos(a) - y * math.sin(a), x * math.sin(a) + y * math.cos(a))
        for height, rope in ((0.42, "ui_danger"), (0.82, "limewash"), (1.22, "police")):
            things.append(tube("rope", arc((*out(-post, post), top + height), (*out(post, post), top + height), 0.015, 4), 0.032, 6, rope))
        for third in (-1.0, 1.0):
            things.append(box("tie", (0.04, 0.02, 0.84), (*out(third, post), top + 0.82), "limewash", bevel=0, turn=(0, 0, 90 * side)))
    return Good({"ropes": things}, ground=False, strength=0.2)


def gym_shutter():
    """Rolled down before the door of a closed gym, 2.8 metres wide; its back at the origin."""
    things = [box("slat", (2.84, 0.05, 0.155), (0, 0.05 + 0.012 * (i % 2), 0.09 + i * 0.16), "steel", bevel=0.02, shade=0.85 + 0.1 * (i % 2)) for i in range(17)]
    things += [box("back", (2.84, 0.02, 2.80), (0, 0.035, 1.40), "steel_dark", bevel=0)]
    things += [box("rail", (0.14, 0.14, 2.86), (side * 1.46, 0.06, 1.43), "steel_dark", bevel=0.02) for side in (-1, 1)]
    things += [box("roll", (3.1, 0.30, 0.30), (0, 0.10, 2.82), "steel_dark", bevel=0.08), box("foot", (2.84, 0.10, 0.10), (0, 0.07, 0.05), "ui_danger", bevel=0.02)]
    # A padlock needs no language.
    things += [box("board", (1.10, 0.05, 1.10), (0, 0.13, 1.45), "limewash", bevel=0.02), box("lock", (0.56, 0.10, 0.44), (0, 0.18, 1.30), "ui_gold", bevel=0.05),
               tube("shackle", [(0.18 * math.cos(a), 0.18, 1.58 + 0.20 * math.sin(a)) for a in (math.pi * i / 10 for i in range(11))], 0.045, 8, "steel_dark"),
               cylinder("keyhole", 0.06, 0.03, (0, 0.235, 1.34), "ui_ink", turn=(90, 0, 0)), box("slot", (0.045, 0.03, 0.14), (0, 0.235, 1.25), "ui_ink", bevel=0)]
    return Good({"shutter": things}, strength=0.4)


def boxing_stand():
    """Four steps to stand on, 9 metres wide, facing forwards; the front edge at the origin, each step 0.9 deep and 0.42 higher."""
    width, deep, rise = 9.0, 0.9, 0.42
    things = []
    for row in range(4):
        height, y = rise * (row + 1), -deep * (row + 0.5)
        things += [box("step", (width, deep, 0.07), (0, y, height - 0.035), "wood_light", bevel=0.012, shade=0.9 + 0.07 * (row % 2)),
                   box("riser", (width, 0.05, rise - 0.07), (0, y + deep / 2 - 0.03, height - rise / 2 - 0.035), "ui_ink", bevel=0, shade=1.5)]
    # Cloth hangs before the first step, in the colours of the corners.
    for i in range(18):
        things.append(box("cloth", (0.5, 0.04 + 0.03 * (i % 2), 0.40), (-4.25 + i * 0.5, 0.02, 0.21), ("ui_danger", "limewash", "police", "limewash")[i // 2 % 4], bevel=0.01))
    back = -4 * deep
    for x in (-4.45, -1.48, 1.48, 4.45):
        things.append(cylinder("pole", 0.04, 2.85, (x, back, 1.425), "steel_dark", sides=8))
    for height in (2.2, 2.75):
        things.append(tube("rail", [(-4.45, back, height), (4.45, back, height)], 0.03, 6, "steel"))
    for side in (-1, 1):
        x = side * 4.45
        things += [cylinder("pole", 0.035, 1.40, (x, -0.05, 0.70), "steel_dark", sides=8), tube("rail", [(x, -0.05, 1.38), (x, back, 2.75)], 0.03, 6, "steel")]
    # Flags of the two corners behind the last row.
    for i in range(5):
        x, hue = -3.56 + i * 1.78, ("ui_danger", "police")[i % 2]
        things += [box("banner", (1.05, 0.03, 1.75), (x, back - 0.06, 3.35), hue, bevel=0.01), box("hem", (1.05, 0.045, 0.10), (x, back - 0.06, 2.50), "ui_gold", bevel=0.01),
                   box("rod", (1.2, 0.06, 0.06), (x, back - 0.06, 4.24), "ui_gold", bevel=0.015), star("star", 0.34, 0.05, (x, back - 0.06, 3.40), "limewash", bevel=0)]
        things += [cylinder("pole", 0.03, 1.6, (x + side * 0.57, back - 0.06, 3.45), "steel_dark", sides=6) for side in (-1, 1)]
    return Good({"stand": things}, reach=0.8)


def boxing_lights():
    """Four masts 12.4 metres apart with a frame of lamps 6.4 metres up; the ring stands between them."""
    half, up = 6.2, 6.4
    things, lamps = [], []
    for side in range(4):
        a = math.pi / 2 * side
        out = lambda x, y: (x * math.cos(a) - y * math.sin(a), x * math.sin(a) + y * math.cos(a))
        corner = out(half, half)
        hue = ("ui_danger", "police")[side % 2]
        things += [cylinder("mast", 0.09, up + 0.3, (*corner, up / 2 + 0.15), "steel_dark", sides=8), cylinder("base", 0.34, 0.22, (*corner, 0.11), hue, bevel=0.03, sides=12, top=0.26),
                   cylinder("sleeve", 0.15, 1.5, (*corner, 1.0), hue, bevel=0.04, sides=10), ball("knob", 0.15, (*corner, up + 0.36), "ui_gold")]
        for height in (up, up - 0.42):
            things.append(tube("beam", [(*out(-half, half), height), (*out(half, half), height)], 0.04, 6, "steel"))
        for i in range(16):
            start, end = -half + i * half / 8, -half + (i + 1) * half / 8
            things.append(tube("strut", [(*out(start, half), up - 0.42 * (i % 2)), (*out(end, half), up - 0.42 * ((i + 1) % 2))], 0.022, 4, "steel"))
        # They lean towards the middle of the ring.
        for x in (-4.2, -1.4, 1.4, 4.2):
            lean = (0.42, 0.25)
            head = [(*out(x, half - 0.08 - k * lean[0]), up - 0.55 - k * lean[1]) for k in (0, 1)]
            things.append(tube("hood", head, 0.23, 12, "ui_ink", shade=1.4))
            face = [(*out(x, half - 0.08 - k * lean[0]), up - 0.55 - k * lean[1]) for k in (0.9, 1.04)]
            lamps.append(tube("lamp", face, 0.195, 12, "lamp", "glow_lamp"))
        # Bulbs on a sagging line from mast to mast, at the height of the eyes of the last row.
        line = arc((*out(-half, half), 4.3), (*out(half, half), 4.3), 0.55, 18)
        things.append(tube("wire", line, 0.012, 4, "black"))
        lamps += [ball("bulb", 0.085, (x, y, z - 0.09), ("lamp", "ui_gold", "lamp", "ui_primary")[i % 4], "glow_lamp", 1) for i, (x, y, z) in enumerate(line[1:-1])]
    return Good({"lights": things + lamps}, reach=0.5, strength=0.3)


DESIGNS = {"boxing_ring": boxing_ring, "boxing_ropes": boxing_ropes, "gym_shutter": gym_shutter, "boxing_stand": boxing_stand, "boxing_lights": boxing_lights}
