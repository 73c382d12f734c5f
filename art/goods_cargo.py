"""What jobs carry: pizza, sweets, barrels, chickens."""
import math

import kit
from goods_shapes import Good, facets, sign_text, tube, turned
from kit import ball, box, cylinder, outline


def slice_of_pizza(at=(0, 0, 0), turn=0.0, radius=0.34, angle=45):
    """Its tip at `at`, the crust outwards."""
    half = math.radians(angle / 2 - 1)
    rim = [(radius * math.sin(a), radius * math.cos(a)) for a in (-half, 0, half)]
    crust = [(radius * 1.14 * math.sin(a), radius * 1.14 * math.cos(a)) for a in (half, 0, -half)]
    flat = (-90, 0, turn)
    x, y, z = at
    things = [outline("cheese", [(0, 0), *rim[::-1]], 0.03, (x, y, z + 0.02), "ui_gold", turn=flat),
              outline("crust", [*rim, *crust], 0.06, (x, y, z + 0.03), "wood_light", bevel=0.014, turn=flat)]
    t = math.radians(turn)
    for across, out, size in ((-0.22, 0.72, 0.048), (0.22, 0.66, 0.05), (0.0, 0.36, 0.042)):
        px, py = radius * out * math.sin(across), radius * out * math.cos(across)
        px, py = px * math.cos(t) - py * math.sin(t), px * math.sin(t) + py * math.cos(t)
        things.append(cylinder("salami", size, 0.02, (x + px, y + py, z + 0.04), "terracotta", sides=9))
    things.append(cylinder("olive", 0.02, 0.018, (x - math.sin(t) * radius * 0.55, y + math.cos(t) * radius * 0.55, z + 0.04), "palm_dark", sides=6))
    return things


def pizza_slice():
    return Good({"slice": slice_of_pizza((0, -0.2, 0), radius=0.40)}, ground=False, strength=0.3, reach=0.2)


def pizza():
    things = [cylinder("base", 0.40, 0.02, (0, 0, 0.01), "wood_light", sides=24)]
    for i in range(8):
        things += slice_of_pizza((0, 0, 0.01), 45 * i, 0.36)
    return Good({"pizza": things}, strength=0.4, reach=0.2)


def pizza_box():
    base = [box("tray", (0.92, 0.92, 0.13), (0, 0, 0.065), "plaster_light", bevel=0.015), box("inside", (0.86, 0.86, 0.01), (0, 0, 0.128), "wood_light", bevel=0)]
    for i in range(8):
        base += slice_of_pizza((0, 0, 0.125), 45 * i, 0.33)
    lid = [box("lid", (0.96, 0.96, 0.06), (0, 0, 0.225), "limewash", bevel=0.015), box("rim", (0.95, 0.95, 0.07), (0, 0, 0.18), "plaster_light", bevel=0.012, shade=0.95)]
    for i in range(8):
        lid.append(box("stripe", (0.06, 0.965, 0.062), (-0.42 + i * 0.12, 0, 0.225), "terracotta", bevel=0))
    lid.append(cylinder("disc", 0.33, 0.02, (0, 0, 0.26), "limewash", sides=20))
    lid += [outline("slice", [(0, -0.22), (0.20, 0.13), (0, 0.18), (-0.20, 0.13)], 0.02, (0, 0, 0.275), "ui_gold", turn=(-90, 0, 0)),
            outline("crust", [(-0.22, 0.12), (0, 0.18), (0.22, 0.12), (0.22, 0.18), (0, 0.24), (-0.22, 0.18)], 0.03, (0, 0, 0.275), "wood", turn=(-90, 0, 0))]
    for x, y in ((-0.08, 0.08), (0.08, 0.06), (0, -0.06)):
        lid.append(cylinder("salami", 0.034, 0.02, (x, -y, 0.288), "terracotta", sides=8))
    return Good({"box": base, "lid": lid}, {"lid": (0, -0.47, 0.16)}, reach=0.4)


def sweets_box():
    base = [turned("tray", [(0.0, 0.0), (0.42, 0.0), (0.46, 0.03), (0.46, 0.20), (0.43, 0.22), (0.42, 0.15), (0.0, 0.15)], 8, hue="bougainvillea", hues=[None, None, None, "ui_gold", "ui_gold", "limewash"])]
    palette = ("palm", "ui_gold", "limewash", "terracotta", "wood", "bougainvillea")
    for ring, count, radius in ((0, 1, 0.0), (1, 6, 0.17), (2, 11, 0.32)):
        for i in range(count):
            a = math.tau * i / count + ring
            hue = palette[(i * 2 + ring) % len(palette)]
            at = (radius * math.cos(a), radius * math.sin(a), 0.205)
            base.append(box("square", (0.11, 0.11, 0.09), at, hue, bevel=0.02, turn=(0, 0, math.degrees(a))) if i % 2 else ball("round", 0.062, at, hue, detail=1))
    lid = [turned("lid", [(0.43, 0.27), (0.49, 0.27), (0.49, 0.35), (0.46, 0.38), (0.20, 0.46), (0.0, 0.47)], 8, (0, 0, -0.05), hue="bougainvillea", hues=[None, "ui_gold", "ui_gold"], shade=1.1),
           turned("knob", [(0.03, 0.46), (0.03, 0.50), (0.07, 0.54), (0.06, 0.58), (0.0, 0.60)], 8, (0, 0, -0.05), hue="ui_gold")]
    return Good({"box": base, "lid": lid}, {"lid": (0, 0, 0.22)}, sharp=25, reach=0.4)


def barrel(body, band, top, badge):
    hoop = 0.385
    rise = [(0.0, 0.0), (0.33, 0.0), (0.36, 0.02), (0.36, 0.30), (hoop, 0.32), (hoop, 0.36), (0.36, 0.38), (0.36, 0.66), (hoop, 0.68), (hoop, 0.72), (0.36, 0.74), (0.36, 1.02), (0.34, 1.04), (0.31, 1.04), (0.31, 1.00), (0.0, 1.00)]
    hues = [None] * (len(rise) - 1)
    for i in (3, 4, 5, 7, 8, 9):
        hues[i] = band
    hues[-1] = top
    things = [turned("barrel", rise, 18, hue=body, hues=hues), cylinder("cap", 0.06, 0.04, (0.16, 0.08, 1.015), "steel_dark", bevel=0.01, sides=8), cylinder("cap", 0.035, 0.03, (-0.18, -0.06, 1.01), "steel_dark", sides=8)]
    return things + badge


def barrel_chemical():
    badge = []
    for y, turn in ((0.372, 0), (-0.372, 180)):
        badge.append(outline("warning", [(-0.15, -0.12), (0.15, -0.12), (0, 0.15)], 0.02, (0, y, 0.51), "ui_gold", bevel=0))
        badge.append(box("mark", (0.03, 0.026, 0.10), (0, y, 0.51), "black", bevel=0))
        badge.append(box("dot", (0.03, 0.026, 0.03), (0, y, 0.42), "black", bevel=0))
    # What leaks out glows a little.
    badge.append(turned("drip", [(0.03, 0.0), (0.045, 0.05), (0.03, 0.16), (0.025, 0.30)], 6, (0.33, 0.10, 0.72), "alien"))
    badge.append(turned("puddle", [(0.30, 0.0), (0.26, 0.015), (0.0, 0.02)], 10, (0.28, 0.10, 0.0), "alien"))
    return Good({"barrel": barrel("palm", "black", "palm_dark", badge)}, reach=0.5)


def barrel_golden():
    badge = [kit.outline("star", [(0.15 * (1 if i % 2 == 0 else 0.5) * math.sin(math.pi * i / 5), 0.15 * (1 if i % 2 == 0 else 0.5) * math.cos(math.pi * i / 5)) for i in range(10)],
                         0.03, (0, y, 0.52), "limewash", bevel=0.006) for y in (0.372, -0.372)]
    return Good({"barrel": barrel("ui_gold", "ui_primary", "sun", badge)}, reach=0.5, strength=0.5)


def chicken_cage():
    w, d, h = 1.30, 1.00, 0.95
    cage = [box("floor", (w, d, 0.08), (0, 0, 0.06), "wood", bevel=0.015), box("straw", (w - 0.1, d - 0.1, 0.05), (0, 0, 0.11), "leaf_dry", bevel=0.01)]
    for x in (-w / 2, w / 2):
        for y in (-d / 2, d / 2):
            cage.append(box("post", (0.08, 0.08, h + 0.06), (x, y, h / 2 + 0.03), "wood", bevel=0.015))
    for z in (h,):
        for x in (-w / 2, w / 2):
            cage.append(box("beam", (0.07, d, 0.07), (x, 0, z), "wood", bevel=0.012, shade=1.1))
        for y in (-d / 2, d / 2):
            cage.append(box("beam", (w, 0.07, 0.07), (0, y, z), "wood", bevel=0.012, shade=1.1))
    for i in range(8):
        x = -w / 2 + w * (i + 1) / 9
        cage.append(box("bar", (0.025, 0.025, h), (x, -d / 2, h / 2), "wood_light", bevel=0))
        cage.append(box("top", (0.035, d, 0.025), (x, 0, h + 0.02), "wood_light", bevel=0))
    for i in range(6):
        y = -d / 2 + d * (i + 1) / 7
        for x in (-w / 2, w / 2):
            cage.append(box("bar", (0.025, 0.025, h), (x, y, h / 2), "wood_light", bevel=0))
    gate = [box("frame", (0.06, 0.05, h - 0.12), (x, d / 2, h / 2), "wood_light", bevel=0.01) for x in (-0.55, 0.55)]
    gate += [box("frame", (1.14, 0.05, 0.06), (0, d / 2, z), "wood_light", bevel=0.01) for z in (0.14, h - 0.08)]
    gate += [box("bar", (0.025, 0.025, h - 0.2), (-0.55 + 1.1 * (i + 1) / 8, d / 2, h / 2), "wood", bevel=0) for i in range(7)]
    gate.append(box("latch", (0.10, 0.05, 0.05), (0.52, d / 2 + 0.04, h / 2), "rust_dark", bevel=0.01))
    return Good({"cage": cage, "door": gate}, {"door": (-0.58, d / 2, 0.5)}, reach=0.5)


DESIGNS = {"pizza_box": pizza_box, "pizza": pizza, "pizza_slice": pizza_slice, "sweets_box": sweets_box,
           "barrel_chemical": barrel_chemical, "barrel_golden": barrel_golden, "chicken_cage": chicken_cage}
