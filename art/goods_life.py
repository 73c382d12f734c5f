"""Small life of the town: gulls, pigeons, a cat; and the glazier's pane that never gets home whole."""
import random

from goods_shapes import Good, tube
from kit import ball, box, cylinder, outline


def flat(name, points, thickness, at, hue, tilt=0, shade=1.0):
    """A thin level shape, given as (x, y) points."""
    return outline(name, points, thickness, at, hue, bevel=0, turn=(-90, tilt, 0), shade=shade)


def wing(side, length, depth, hue, tip):
    """Bent at the wrist, with a dark end."""
    s = side
    inner = [(0, depth * 0.5), (s * length * 0.45, depth * 0.85), (s * length * 0.5, depth * 0.1), (s * length * 0.42, -depth * 0.25), (0, -depth * 0.5)]
    outer = [(s * length * 0.45, depth * 0.85), (s * length * 0.78, depth * 0.55), (s * length * 0.74, depth * 0.1), (s * length * 0.5, -depth * 0.1), (s * length * 0.42, -depth * 0.25)]
    end = [(s * length * 0.78, depth * 0.55), (s * length, -depth * 0.05), (s * length * 0.74, depth * 0.1)]
    order = (lambda points: points) if s < 0 else (lambda points: points[::-1])
    return [flat("inner", order(inner), 0.022, (0, 0, 0.0), hue), flat("outer", order(outer), 0.018, (0, 0, 0.004), hue, shade=0.94), flat("end", order(end), 0.014, (0, 0, 0.006), tip)]


def gull():
    """Flies: 1.5 metres across."""
    body = [ball("breast", 0.1, (0, 0.02, 0), "limewash", stretch=(1.0, 2.3, 0.95)), ball("back", 0.088, (0, -0.03, 0.035), "steel", stretch=(0.95, 2.0, 0.7)),
            ball("head", 0.072, (0, 0.24, 0.05), "limewash", stretch=(0.95, 1.1, 1)), cylinder("beak", 0.02, 0.12, (0, 0.345, 0.04), "ui_gold", turn=(-90, 0, 0), sides=6, top=0.006),
            ball("eye", 0.013, (0.055, 0.27, 0.07), "black", detail=1), ball("eye", 0.013, (-0.055, 0.27, 0.07), "black", detail=1),
            flat("tail", [(-0.03, -0.18), (0.03, -0.18), (0.085, -0.40), (-0.085, -0.40)], 0.016, (0, 0, 0.02), "limewash")]
    return Good({"body": body, "wing_l": wing(-1, 0.78, 0.22, "steel", "black"), "wing_r": wing(1, 0.78, 0.22, "steel", "black")},
                pivots={"wing_l": (-0.05, 0.02, 0.04), "wing_r": (0.05, 0.02, 0.04)}, ground=False, strength=0.25, reach=0.2)


def pigeon():
    """Stands with folded wings, which are part of the body; the spread ones are for flying."""
    body = [ball("breast", 0.07, (0, 0.01, 0.125), "steel", stretch=(0.95, 1.55, 0.95)), ball("neck", 0.042, (0, 0.095, 0.19), "teal_dark", stretch=(0.9, 0.9, 1.5)),
            ball("head", 0.035, (0, 0.115, 0.25), "steel", stretch=(0.9, 1.1, 1)), cylinder("beak", 0.009, 0.035, (0, 0.165, 0.245), "black", turn=(-95, 0, 0), sides=5, top=0.003),
            ball("eye", 0.008, (0.03, 0.125, 0.258), "ui_primary", detail=1), ball("eye", 0.008, (-0.03, 0.125, 0.258), "ui_primary", detail=1),
            ball("folded", 0.055, (0.04, -0.03, 0.135), "concrete", stretch=(0.5, 1.9, 0.85)), ball("folded", 0.055, (-0.04, -0.03, 0.135), "concrete", stretch=(0.5, 1.9, 0.85)),
            box("bar", (0.13, 0.018, 0.05), (0, -0.07, 0.14), "steel_dark", bevel=0.005), box("tail", (0.07, 0.13, 0.016), (0, -0.155, 0.11), "steel_dark", bevel=0.004, turn=(12, 0, 0))]
    for x in (-0.022, 0.022):
        body += [cylinder("leg", 0.006, 0.07, (x, 0.01, 0.035), "bougainvillea", sides=5), box("toes", (0.018, 0.05, 0.008), (x, 0.022, 0.004), "bougainvillea", bevel=0)]
    wings = {side: [*wing(s, 0.32, 0.12, "concrete", "steel_dark")] for side, s in (("wing_l", -1), ("wing_r", 1))}
    for things in wings.values():
        for thing in things:
            thing.location.z += 0.16
    return Good({"body": body, **wings}, pivots={"wing_l": (-0.03, 0.01, 0.16), "wing_r": (0.03, 0.01, 0.16)}, strength=0.3, reach=0.2)


def cat():
    """Sits and looks; its head and tail move."""
    fur, dark = "ui_primary", "terracotta"
    body = [ball("rump", 0.115, (0, -0.07, 0.115), fur, stretch=(1, 1.15, 1)), ball("chest", 0.088, (0, 0.045, 0.185), fur, stretch=(0.92, 0.9, 1.55)), ball("bib", 0.06, (0, 0.085, 0.19), "limewash", stretch=(0.8, 0.7, 1.4))]
    for x in (-0.045, 0.045):
        body += [cylinder("foreleg", 0.026, 0.17, (x, 0.095, 0.085), fur, sides=8, top=0.03), ball("paw", 0.03, (x, 0.112, 0.02), "limewash", stretch=(0.9, 1.3, 0.7)),
                 ball("thigh", 0.062, (x * 2, -0.03, 0.075), fur, stretch=(0.7, 1.25, 1)), ball("foot", 0.03, (x * 2, 0.055, 0.02), "limewash", stretch=(0.9, 1.6, 0.7))]
    for y, z in ((-0.15, 0.195), (-0.10, 0.232)):
        body.append(box("stripe", (0.10, 0.022, 0.012), (0, y, z - 0.008), dark, bevel=0.004, turn=(32, 0, 0)))
    head = [ball("skull", 0.075, (0, 0.075, 0.365), fur, stretch=(1.1, 0.95, 0.92)), ball("cheeks", 0.04, (0, 0.135, 0.345), "limewash", stretch=(1.3, 0.7, 0.75)), ball("nose", 0.010, (0, 0.166, 0.357), "bougainvillea", detail=1)]
    for x in (-1, 1):
        head += [cylinder("ear", 0.030, 0.07, (x * 0.048, 0.068, 0.442), fur, turn=(0, x * 14, 0), sides=4, top=0.002), ball("eye", 0.0135, (x * 0.034, 0.133, 0.378), "palm", detail=2), ball("pupil", 0.0085, (x * 0.034, 0.1435, 0.379), "black", detail=1, stretch=(0.6, 1, 1.2))]
    tail = [tube("tail", [(0, -0.17, 0.04), (0.05, -0.25, 0.035), (0.14, -0.27, 0.035), (0.22, -0.22, 0.04)], 0.022, 8, fur), ball("tip", 0.025, (0.225, -0.215, 0.04), dark, detail=2)]
    return Good({"body": body, "head": head, "tail": tail}, pivots={"head": (0, 0.055, 0.31), "tail": (0, -0.15, 0.05)}, strength=0.4, reach=0.25)


def glass_pane():
    """A sheet of glass on its rack, 2.6 metres wide, with what is left in the frame once it is broken."""
    rack = [box("foot", (0.12, 0.95, 0.10), (x, 0, 0.09), "wood", bevel=0.02) for x in (-1.05, 1.05)]
    rack += [box("sill", (2.5, 0.14, 0.10), (0, 0, 0.18), "wood_light", bevel=0.02), box("top", (2.5, 0.08, 0.07), (0, 0, 2.0), "wood_light", bevel=0.02)]
    rack += [box("post", (0.08, 0.08, 1.84), (x, 0, 1.08), "wood_light", bevel=0.02) for x in (-1.22, 1.22)]
    rack += [box("strut", (0.06, 0.06, 0.85), (x, side * 0.22, 0.44), "wood", bevel=0.01, turn=(side * 31, 0, 0)) for x in (-1.05, 1.05) for side in (-1, 1)]
    pane = [box("glass", (2.36, 0.025, 1.74), (0, 0, 1.1), "turquoise", "glass", bevel=0)]
    for x in (-0.6, 0.6):
        pane += [box("tape", (0.05, 0.03, 0.9), (x, 0, 1.1), "limewash", bevel=0, turn=(0, side, 0)) for side in (45, -45)]
    rng = random.Random(4)
    left = []
    for x in [i * 0.21 - 1.05 for i in range(11)]:
        height = rng.uniform(0.08, 0.42)
        left.append(outline("shard", [(x - 0.11, 0), (x + 0.11, 0), (x + rng.uniform(-0.08, 0.08), height)], 0.02, (0, 0, 0.23), "turquoise", "glass"))
    return Good({"rack": rack, "pane": pane, "shards": left}, strength=0.4, reach=0.5)


DESIGNS = {"gull": gull, "pigeon": pigeon, "cat": cat, "glass_pane": glass_pane}
