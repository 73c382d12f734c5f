"""Things of the minigames: boxing, paintball, slingshot, tank boosters."""
import math

from mathutils import Vector

import kit
from goods_shapes import Good, facets, star, tube, turned
from kit import ball, box, cylinder, outline


def glove(side):
    """The wrist at the origin, knuckles forwards, palm down; the thumb points to the body's middle."""
    def design():
        thumb = -side
        things = [ball("fist", 0.125, (0, 0.175, 0.015), "white", "paint", 3, (0.92, 1.12, 0.90)), ball("back", 0.10, (0, 0.08, 0.0), "white", "paint", 2, (0.98, 1.0, 0.85)),
                  ball("thumb", 0.062, (thumb * 0.112, 0.15, -0.005), "white", "paint", 2, (0.75, 1.7, 0.95), 0.9),
                  turned("cuff", [(0.066, 0.0), (0.088, 0.02), (0.090, 0.10), (0.074, 0.12)], 12, (0, -0.06, 0), "limewash", turn=(-90, 0, 0)), cylinder("band", 0.093, 0.03, (0, -0.01, 0), "ui_gold", turn=(90, 0, 0), sides=12)]
        return Good({"glove": things}, ground=False, strength=0.5, reach=0.08, sharp=60)
    return design


def slingshot():
    """Grip at the origin, shooting forwards. `band` is the relaxed rubber; the game draws the pulled one."""
    fork = [tube("grip", [(0, 0, -0.11), (0, 0, -0.04), (0, 0, 0.04)], 0.020, 8, "wood"), cylinder("wrap", 0.025, 0.09, (0, 0, -0.03), "terracotta", sides=8)]
    for side in (-1, 1):
        fork += [tube("arm", [(0, 0, 0.03), (side * 0.035, 0, 0.065), (side * 0.065, 0, 0.11), (side * 0.07, 0, 0.175)], 0.016, 7, "wood", shade=1.1), cylinder("tie", 0.021, 0.022, (side * 0.07, 0, 0.155), "limewash", sides=8)]
    band = [tube("rubber", [(side * 0.07, -0.01, 0.155), (side * 0.045, -0.07, 0.13), (side * 0.018, -0.10, 0.12)], 0.006, 4, "ui_danger") for side in (-1, 1)]
    band.append(box("pouch", (0.05, 0.012, 0.035), (0, -0.102, 0.12), "wood_dark", bevel=0.004))
    return Good({"fork": fork, "band": band}, {"band": (0, 0, 0.155)}, ground=False, strength=0.4, reach=0.08)


def rock():
    stone = ball("rock", 0.05, (0, 0, 0), "rock", detail=1, stretch=(1.0, 1.2, 0.85), smooth=False)
    for i, v in enumerate(stone.data.vertices):
        v.co *= 1 + 0.12 * math.sin(i * 12.9)
    return Good({"rock": [facets(stone, 0.12)]}, ground=False, sharp=5, strength=0)


def paintball_gun():
    """Grip at the origin, muzzle forwards."""
    things = [box("grip", (0.04, 0.06, 0.14), (0, 0.0, -0.06), "black", bevel=0.012, turn=(-14, 0, 0), shade=1.6), box("body", (0.055, 0.34, 0.085), (0, 0.08, 0.045), "white", "paint", bevel=0.015),
              box("rail", (0.03, 0.26, 0.025), (0, 0.07, 0.095), "black", bevel=0.005, shade=1.4), cylinder("barrel", 0.020, 0.34, (0, 0.40, 0.05), "black", bevel=0.004, turn=(90, 0, 0), sides=10, shade=1.6), cylinder("muzzle", 0.027, 0.07, (0, 0.56, 0.05), "ui_gold", bevel=0.005, turn=(90, 0, 0), sides=10),
              box("front", (0.035, 0.045, 0.11), (0, 0.20, -0.04), "black", bevel=0.01, shade=1.6), tube("guard", [(0, 0.03, 0.0), (0, 0.05, -0.05), (0, 0.11, -0.05), (0, 0.13, 0.0)], 0.007, 4, "black", shade=1.5), box("trigger", (0.012, 0.015, 0.045), (0, 0.065, -0.018), "ui_gold", bevel=0),
              cylinder("neck", 0.026, 0.06, (0.0, 0.12, 0.12), "black", sides=8), ball("hopper", 0.078, (0.0, 0.10, 0.20), "white", "paint", 2, (0.85, 1.35, 0.85), 0.85), cylinder("lid", 0.045, 0.02, (0, 0.07, 0.265), "black", sides=10, shade=1.5),
              turned("bottle", [(0.0, 0.0), (0.035, 0.01), (0.042, 0.03), (0.042, 0.20), (0.03, 0.23), (0.018, 0.25), (0.018, 0.28)], 12, (0, -0.36, -0.02), "ui_danger", turn=(-78, 0, 0))]
    return Good({"gun": things}, empties={"muzzle": (0, 0.60, 0.05)}, ground=False, strength=0.4, reach=0.08)


def paintball():
    return Good({"ball": [ball("ball", 0.05, (0, 0, 0), "white", "paint", 2)]}, ground=False, strength=0)


def booster(hue, badge):
    """A crate of power for tanks, with a shining ring below."""
    def design():
        things = [box("crate", (0.95, 0.95, 0.95), (0, 0, 0.85), hue, bevel=0.07)]
        for x in (-1, 1):
            for y in (-1, 1):
                things.append(box("edge", (0.15, 0.15, 1.03), (x * 0.43, y * 0.43, 0.85), "steel_dark", bevel=0.03))
                things += [box("edge", (0.15, 1.03, 0.15), (x * 0.43, 0, 0.85 + y * 0.43), "steel_dark", bevel=0.03), box("edge", (1.03, 0.15, 0.15), (0, x * 0.43, 0.85 + y * 0.43), "steel_dark", bevel=0.03)]
        for turn in range(4):
            a = math.radians(90 * turn)
            things += badge((0.49 * math.sin(a), -0.49 * math.cos(a), 0.85), 90 * turn)
        ring = [turned("ring", [(0.66, 0.05), (0.66, 0.12), (0.80, 0.12), (0.80, 0.05)], 24, hue=hue, kind="unlit")]
        return Good({"crate": things, "ring": ring}, {"crate": (0, 0, 0.85)}, strength=0.45)
    return design


def cross(at, turn):
    return [box("bar", (0.46, 0.05, 0.15), at, "limewash", bevel=0.01, turn=(0, 0, turn)), box("bar", (0.15, 0.052, 0.46), at, "limewash", bevel=0.01, turn=(0, 0, turn))]


def bolt(at, turn):
    return [outline("bolt", [(0.06, 0.28), (-0.17, -0.03), (-0.02, -0.03), (-0.07, -0.28), (0.17, 0.06), (0.02, 0.06)], 0.05, at, "limewash", bevel=0.006, turn=(0, 0, turn))]


def shell():
    """A tank's shot, flying forwards."""
    profile = [(0.0, -0.30), (0.10, -0.30), (0.115, -0.28), (0.115, 0.02), (0.105, 0.04), (0.105, 0.08), (0.095, 0.16), (0.060, 0.27), (0.0, 0.33)]
    return Good({"shell": [turned("shell", profile, 12, hue="ui_gold", turn=(-90, 0, 0), hues=[None, None, None, None, "ui_danger", "steel_dark", "steel_dark", "steel_dark"])]}, ground=False, strength=0)


def missile():
    things = [turned("body", [(0.0, -0.62), (0.07, -0.62), (0.10, -0.52), (0.12, -0.50), (0.12, 0.30), (0.115, 0.32), (0.09, 0.48), (0.045, 0.60), (0.0, 0.64)], 14, hue="limewash", turn=(-90, 0, 0), hues=["black", "steel_dark", None, None, "ui_danger", "ui_danger", "ui_danger", "ui_danger"])]
    for i in range(4):
        things.append(outline("fin", [(0.08, -0.58), (0.30, -0.66), (0.30, -0.48), (0.10, -0.22)], 0.025, (0, 0, 0), "ui_danger", turn=(-90, 0, 0)))
        things[-1].rotation_euler = (kit.Matrix.Rotation(math.tau * (i + 0.5) / 4, 3, "Y") @ kit.Matrix.Rotation(-math.pi / 2, 3, "X")).to_euler()
    things.append(cylinder("band", 0.125, 0.06, (0, 0.10, 0), "ui_gold", turn=(90, 0, 0), sides=14))
    return Good({"missile": things}, ground=False, strength=0.3, reach=0.2)


DESIGNS = {"boxing_glove_l": glove(-1), "boxing_glove_r": glove(1), "slingshot": slingshot, "rock": rock, "paintball_gun": paintball_gun,
           "paintball": paintball, "booster_health": booster("palm", cross), "booster_power": booster("ui_xp", bolt), "shell": shell, "missile": missile}
