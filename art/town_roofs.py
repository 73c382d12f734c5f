"""What stands on flat roofs, and the towers by which a player finds his way."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import add, part, write
from plaster import leaf, pane
from shapes import arch, rectangle

ROOF = dict(floor="roof", style="any", region="any", reach=1.0)
OLD = dict(floor="roof", style="oldtown", region="village", reach=1.0)


def tank(colour):
    def build(s):
        """A water tank on its frame."""
        for x in (-0.45, 0.45):
            for y in (-0.45, 0.45):
                s.beam((x, y, 0), (x, y, 0.5), 0.07, "steel_dark")
        s.box((1.15, 1.15, 0.07), (0, 0, 0.48), "steel_dark", "fblrd")
        s.lathe([(0.62, 0.55, colour, 0.85), (0.62, 0.8, colour, 1.0), (0.66, 0.83, colour, 1.1), (0.66, 0.9, colour, 1.1), (0.62, 0.93, colour),
                 (0.62, 1.5, colour),
                 (0.45, 1.72, colour, 1.15), (0.2, 1.78, colour, 1.2), (0.2, 1.86, colour, 0.9), (0, 1.88, colour)], 10)
        s.tube([(0.55, 0.2, 0.65), (0.8, 0.2, 0.65), (0.8, 0.2, 0)], 0.03, "steel", 4)
        s.solid((1.2, 1.2, 1.8), (0, 0, 0))
    return build


add("roof_tank", tank("limewash"), "rooftop", **ROOF)
add("roof_tank_blue", tank("container_blue"), "rooftop", **ROOF)
add("roof_tank_dark", tank("asphalt_dark"), "rooftop", **ROOF)


@part("rooftop", **ROOF)
def roof_dish(s):
    """A satellite dish that listens to the south."""
    s.lathe([(0.18, 0), (0.18, 0.04), (0.04, 0.06), (0.04, 0.75)], 6, colour="steel")
    with s.at(0, 0.1, 0.85, tilt=-50):
        s.lathe([(0, -0.02, "concrete", 0.7), (0.3, 0.03, "concrete", 0.8), (0.56, 0.17, "concrete")], 10)
        s.lathe([(0.56, 0.18, "limewash"), (0.3, 0.05, "limewash", 0.95), (0, 0, "chrome", 0.9)], 10)
        s.beam((0, -0.5, 0.15), (0, 0, 0.6), 0.03, "steel")
        s.box((0.1, 0.1, 0.12), (0, 0, 0.55), "steel_dark", "fblrtd")
    s.solid((0.7, 0.7, 1.3), (0, 0, 0))


@part("rooftop", **ROOF)
def roof_aerial(s):
    s.beam((0, 0, 0), (0, 0, 2.4), 0.04, "steel")
    s.beam((0, -0.5, 2.25), (0, 0.6, 2.25), 0.025, "steel")
    for i in range(6):
        w = 0.42 - i * 0.04
        s.beam((-w, -0.45 + i * 0.2, 2.25), (w, -0.45 + i * 0.2, 2.25), 0.02, "steel")
    s.solid((0.1, 0.1, 2.2), (0, 0, 0))


@part("rooftop", **ROOF)
def roof_laundry(s):
    """Washing in the wind."""
    for x in (-1.7, 1.7):
        s.beam((x, 0, 0), (x, 0, 1.8), 0.06, "wood")
        s.beam((x, -0.5, 1.75), (x, 0.5, 1.75), 0.05, "wood", ends=True)
        s.solid((0.15, 0.15, 1.8), (x, 0, 0))
    for y in (-0.42, 0.42):
        s.beam((-1.7, y, 1.78), (1.7, y, 1.78), 0.015, "asphalt_dark")
    cloths = ((-1.2, 0.42, 0.75, 1.0, "limewash"), (-0.3, 0.42, 0.55, 0.7, "terracotta"), (0.45, 0.42, 0.6, 0.95, "turquoise"),
              (1.2, 0.42, 0.5, 0.6, "taxi"),
              (-1.0, -0.42, 0.9, 1.1, "sky"), (0.2, -0.42, 0.8, 0.8, "bougainvillea"), (1.1, -0.42, 0.6, 1.0, "limewash"))
    for x, y, w, h, tone in cloths:
        sway = s.rng.uniform(0.08, 0.2)
        for k in range(2):
            a, b = x - w / 2 + k * w / 2, x + k * w / 2
            s.face([(a, y, 1.78), (a, y + sway * (0.6 + 0.5 * k), 1.78 - h), (b, y + sway * (1.2 - 0.6 * k), 1.78 - h), (b, y, 1.78)], tone,
                   (1.05, 0.9, 0.95, 1.05) if k else (1.0, 0.8, 0.9, 1.0), "foliage")


def cooler(s):
    """Air conditioner: origin at the middle of its back, so it also fits on a wall."""
    s.box((0.85, 0.34, 0.6), (0, 0.22, 0), "limewash", "fblrtd", bevel=0.03)
    ring = [(-0.12 + 0.23 * math.cos(math.tau * i / 10), 0.3 + 0.23 * math.sin(math.tau * i / 10)) for i in range(10)]
    s.sheet(ring, (), 0.395, "asphalt_dark")
    for i in range(4):
        a = math.tau * i / 4 + 0.3
        c, n = math.cos(a), math.sin(a)
        s.face([(-0.12, 0.4, 0.3), (-0.12 + 0.2 * c - 0.06 * n, 0.4, 0.3 + 0.2 * n + 0.06 * c),
                (-0.12 + 0.2 * c + 0.06 * n, 0.4, 0.3 + 0.2 * n - 0.06 * c)], "steel", 1.0)
    for z in (0.15, 0.27, 0.39):
        s.sheet(rectangle(0.2, 0.36, z, z + 0.05), (), 0.396, "steel_dark")
    for x in (-0.3, 0.3):
        s.beam((x, 0, -0.03), (x, 0.42, -0.03), 0.05, "steel_dark")


add("ac_unit", cooler, "rooftop", **{**ROOF, "ground": False})


@part("rooftop", **ROOF)
def roof_vents(s):
    for x, y, h in ((0, 0, 0.8), (0.5, 0.2, 0.55)):
        s.lathe([(0.13, 0), (0.13, h), (0.24, h + 0.03), (0.22, h + 0.12), (0, h + 0.24)], 7, (x, y, 0), "steel")
    s.box((0.9, 0.7, 0.45), (-0.85, 0, 0), "concrete", "fblrt", bevel=0.05)
    s.solid((0.9, 0.7, 0.45), (-0.85, 0, 0))
    s.solid((0.9, 0.6, 0.9), (0.25, 0.1, 0))


@part("rooftop", **ROOF)
def roof_solar(s):
    """Water heater with its panel."""
    quad = [(0.8, 0.6, 0.15), (-0.8, 0.6, 0.15), (-0.8, -0.45, 0.95), (0.8, -0.45, 0.95)]
    s.face(quad, "container_blue", (0.6, 0.7, 1.1, 0.8))
    s.face([(x, y - .02, z - .05) for x, y, z in reversed(quad)], "steel_dark")
    for i in range(5):
        x = -0.8 + i * 0.4
        s.beam((x, 0.6, 0.165), (x, -0.45, 0.965), 0.035, "chrome")
    with s.at(-0.85, -0.6, 1.05, roll=90):
        s.lathe([(0.0, 0), (0.22, 0.02), (0.22, 1.68), (0, 1.7)], 8, colour="limewash")
    for x in (-0.7, 0.7):
        s.beam((x, -0.5, 0), (x, -0.5, 0.9), 0.05, "steel")
    s.solid((1.7, 1.3, 1.1), (0, -0.05, 0))


@part("rooftop", **OLD)
def roof_room(s):
    """The little house in which the stairs end."""
    w, d, h = 2.8, 2.4, 2.5
    s.box((w, d, h), (0, 0, 0), "white", "fblr", lambda p: 0.85 + 0.15 * min(1, p[2] / 0.8), "paint")
    s.box((w + 0.2, d + 0.2, 0.16), (0, 0, h), "limewash", "fblrt", bevel=0.05)
    s.box((w + 0.2, d + 0.2, 0.02), (0, 0, h - .01), "limewash", "d")
    with s.at(0.45, d / 2 + 0.07, 0):
        leaf(s, 0, 0.9, 2.0, 0, "teal", 3)
        s.box((1.05, 0.06, 0.1), (0, 0, 2.0), "wood", "flrtd")
    with s.at(0, d / 2 + 0.02, 0):
        pane(s, -0.75, 1.1, 0.6, 0.75, 0, (1, 0))
    s.solid((w, d, h), (0, 0, 0))


def dome(s, colour):
    """On a low drum."""
    s.lathe([(1.55, 0, "white", 0.9), (1.55, 0.5, "white", 1.0)], 12, kind="paint")
    s.lathe([(1.63, 0.5), (1.63, 0.62), (1.5, 0.64)], 12, colour="limewash", smooth=False)
    s.lathe([(1.5, 0.62, colour, 0.9), (1.46, 1.0, colour, 0.95), (1.2, 1.55, colour, 1.0), (0.75, 1.98, colour, 1.03),
             (0.25, 2.2, colour, 1.05), (0.08, 2.26, colour),
             (0.13, 2.4, "ui_gold"), (0.0, 2.65, "ui_gold")], 12)
    s.solid((2.6, 2.6, 1.6), (0, 0, 0))


@part("rooftop", **OLD)
def roof_dome(s):
    dome(s, "limewash")


@part("rooftop", **OLD)
def roof_seat(s):
    """Cushions and tea under a shade."""
    for x in (-1.3, 1.3):
        for y in (-1.0, 1.0):
            s.beam((x, y, 0), (x, y, 2.1 + 0.15 * (y < 0)), 0.07, "wood")
            s.solid((0.15, 0.15, 2.1), (x, y, 0))
    s.solid((2.2, 0.5, 0.55), (0, -0.75, 0))
    sag = [(-1.5, -1.2, 2.25), (1.5, -1.2, 2.25), (1.5, 1.2, 2.05), (-1.5, 1.2, 2.05)]
    s.face([sag[0], sag[1], (0, 0, 1.95)], "sand_light", (1, 1, 0.85), "foliage", sway=0)
    s.face([sag[1], sag[2], (0, 0, 1.95)], "terracotta", (1, 1, 0.85), "foliage", sway=0)
    s.face([sag[2], sag[3], (0, 0, 1.95)], "sand_light", (1, 1, 0.85), "foliage", sway=0)
    s.face([sag[3], sag[0], (0, 0, 1.95)], "terracotta", (1, 1, 0.85), "foliage", sway=0)
    s.box((2.4, 1.8, 0.03), (0, 0, 0), "container_red", "fblrt")
    s.box((2.2, 0.5, 0.22), (0, -0.65, 0.03), "teal", "fblrt", bevel=0.06)
    for i, tone in enumerate(("ui_gold", "terracotta", "turquoise")):
        with s.at(-0.7 + i * 0.7, -0.85, 0.25, tilt=15):
            s.box((0.5, 0.16, 0.36), (0, 0, 0), tone, "fblrt", bevel=0.05)
    s.lathe([(0.34, 0.03), (0.34, 0.25)], 8, (0.2, 0.25, 0), "wood_light", cap=True, smooth=False)
    s.lathe([(0.08, 0.25), (0.1, 0.33), (0.04, 0.45), (0, 0.5)], 6, (0.2, 0.25, 0), "ui_gold")


# Wind towers catch the breeze high up and lead it into the rooms below.

def wind_tower(s, w, h, bays, solid_part, crown=True, poles=2):
    """A square shaft, w wide and h high; its upper part is open on all sides between slim piers."""
    r, base = w / 2, h * solid_part
    s.lathe([(r * 1.414 * 1.06, 0, "white", 0.84), (r * 1.414 * 1.03, h * 0.08, "white", 0.95), (r * 1.414, base, "white", 1.0)], 4, kind="paint",
            start=45, smooth=False)
    s.box((w * 1.1, w * 1.1, h * 0.022), (0, 0, base), "limewash", "fblrtd", bevel=h * 0.006)
    top, low = h * 0.93, base + h * 0.022
    for side in range(4):
        with s.at(0, 0, 0, turn=90 * side):
            with s.at(0, r, 0):
                bay = w / bays
                slot = bay * 0.56
                holes = [arch(slot, low + h * 0.03, top - h * 0.05, top - h * 0.05 + slot / 2 * 1.3, 6, -w / 2 + bay * (i + 0.5),
                              True) for i in range(bays)]
                s.sheet(rectangle(-r, r, low, top), holes, 0, "white", lambda p: 0.95 + 0.06 * (p[2] - low) / (top - low), "paint")
                deep = min(w * 0.13, bay * 0.19)
                for hole in holes:
                    s.reveal(hole, 0, -deep, "white", 0.8, "paint")
                    s.sheet(hole, (), -deep, "wood_dark", lambda p: 0.35 + 0.35 * (p[2] - low) / (top - low))
                    x = (hole[0][0] + hole[1][0]) / 2
                    s.box((slot, deep * 0.3, h * 0.008), (x, -deep * 0.4, low + (top - low) * 0.5), "wood", "ftd")
                for k in range(poles):
                    z = low + (top - low) * (0.3 + 0.45 * k) if poles > 1 else low + (top - low) * 0.62
                    for i in range(bays + 1):
                        x = -r + bay * i
                        x = max(-r + w * 0.05, min(r - w * 0.05, x))
                        s.box((w * 0.045, w * 0.2, w * 0.045), (x, w * 0.1, z), "wood", "flrtd", vary=0.15)
    s.box((w * 1.14, w * 1.14, h * 0.025), (0, 0, top), "limewash", "fblrtd", bevel=h * 0.007)
    if crown:
        n = max(3, bays)
        for side in range(4):
            with s.at(0, 0, 0, turn=90 * side):
                for i in range(n):
                    m = w * 1.06 / n
                    s.box((m * 0.56, w * 0.09, h * 0.032), (-w * 0.53 + m * (i + 0.5), w * 0.485, top + h * 0.025), "white", "fblrt", kind="paint",
                          taper=0.75)
        s.face([(-r, -r, top + h * 0.026), (r, -r, top + h * 0.026), (r, r, top + h * 0.026), (-r, r, top + h * 0.026)], "plaster_light")
    s.solid((w, w, h), (0, 0, 0))


add("wind_tower_house", lambda s: wind_tower(s, 2.0, 5.2, 2, 0.42, False, 2), "rooftop", **OLD)
add("wind_tower_small", lambda s: wind_tower(s, 1.6, 3.8, 2, 0.35, False, 1), "rooftop", **OLD)


@part("landmark", floor="street", style="oldtown", region="village", reach=3.0)
def wind_tower_landmark(s):
    """The tall one that is seen from all over the town."""
    wind_tower(s, 7.0, 27.0, 4, 0.55)
    for side in range(4):
        with s.at(0, 0, 0, turn=90 * side):
            for z, tone in ((9.0, "teal"), (12.4, "terracotta")):
                for i in range(5):
                    x = -2.4 + i * 1.2
                    # The shaft leans in a little: its face is nearer to the middle higher up.
                    s.sheet([(x - 0.4, z), (x, z - 0.55), (x + 0.4, z), (x, z + 0.55)], (), 3.62, tone)
            s.sheet(arch(1.1, 5.0, 6.5, 7.2, 6), (), 3.66, "wood_dark", 0.6)
            s.box((1.6, 0.2, 0.16), (0, 3.7, 4.85), "limewash", "flrtd")
    with s.at(0, 3.74, 0):
        s.sheet(arch(2.5, 0, 2.4, 3.5, 8, 0, True), [arch(1.7, 0.01, 2.3, 3.05, 8, 0, True)], 0.05, "limewash")
        s.sheet(arch(1.7, 0, 2.3, 3.05, 8, 0, True), (), 0.01, "wood_dark")
        for x in (-0.42, 0.42):
            leaf(s, x, 0.8, 2.3, 0.1, "teal", 4)
    s.colliders.clear()
    s.solid((7.4, 7.4, 26), (0, 0, 0))


@part("landmark", floor="street", style="harbour", region="any", reach=3.0)
def lighthouse(s):
    """White with red bands, on a round base of stone."""
    s.lathe([(5.2, -1.0, "rock"), (5.0, 0.8, "sand_dark"), (4.6, 1.0, "plaster_light"), (3.0, 1.02, "plaster_light")], 14, smooth=False)
    h, profile = 22.0, []
    for i, tone in enumerate(("limewash", "terracotta") * 3 + ("limewash",)):
        for t in (i / 7, (i + 1) / 7):
            profile.append((3.0 - 1.15 * t ** 0.8, 1.0 + (h - 1) * t, tone, 0.88 + 0.12 * min(1, i + t)))
    s.lathe(profile, 14)
    s.lathe([(1.85, h), (2.6, h + 0.5), (2.75, h + 0.5), (2.75, h + 0.75), (1.2, h + 0.76)], 14, colour="limewash", smooth=False)
    for i in range(14):
        a, b = math.tau * i / 14, math.tau * (i + 1) / 14
        p, q = [(2.6 * math.cos(t), 2.6 * math.sin(t)) for t in (a, b)]
        s.beam((*p, h + 0.75), (*p, h + 1.75), 0.06, "teal_dark")
        for z in (1.3, 1.75):
            s.beam((*p, h + z), (*q, h + z), 0.05, "teal_dark")
    s.lathe([(1.45, h + 0.76, "terracotta"), (1.45, h + 1.3, "terracotta")], 10)
    s.lathe([(1.35, h + 1.3), (1.35, h + 3.2)], 10, colour="lamp", kind="glow_lamp", smooth=False)
    for i in range(10):
        a = math.tau * i / 10
        s.beam((1.4 * math.cos(a), 1.4 * math.sin(a), h + 1.3), (1.4 * math.cos(a), 1.4 * math.sin(a), h + 3.2), 0.09, "teal_dark")
    s.lathe([(1.8, h + 3.15), (1.75, h + 3.3), (1.2, h + 4.2), (0.3, h + 4.75), (0.12, h + 4.85), (0.22, h + 5.1), (0, h + 5.9)], 12,
            colour="terracotta")
    for i, z in enumerate((5.0, 9.5, 14.0, 18.5)):
        with s.at(0, 0, z, turn=i * 70):
            r = 3.02 - 1.15 * ((z + 0.3) / 21) ** 0.8
            s.box((0.8, 0.3, 1.3), (0, r - 0.05, 0), "limewash", "flrt", bevel=0.06)
            s.sheet(rectangle(-0.25, 0.25, 0.15, 1.1), (), r + 0.105, "teal_dark", 0.8)
    with s.at(0, 3.0, 1.0):
        s.box((1.6, 0.7, 2.5), (0, -0.1, 0), "limewash", "flrt", bevel=0.08)
        leaf(s, 0, 1.0, 2.0, 0.31, "teal", 3)
    s.lamp(0, 0, h + 2.2)
    s.solid_round(3.0, 24)
    s.solid_round(4.8, 1.0)
    s.solid((1.6, 0.7, 3.5), (0, 2.9, 0))


@part("landmark", floor="street", style="oldtown", region="any", reach=2.5)
def watch_tower(s):
    """A round, leaning-in fort tower with a toothed crown."""
    s.lathe([(2.9, -0.2, "white", 0.72), (2.8, 0.9, "white", 0.92), (2.45, 5.0, "white", 1.0), (2.25, 8.2, "white", 1.03)], 12, kind="paint")
    s.lathe([(2.25, 8.15), (2.55, 8.5), (2.55, 8.75), (2.15, 8.76), (2.15, 8.5), (0, 8.5)], 12, colour="limewash", smooth=False)
    for i in range(12):
        with s.at(0, 0, 8.75, turn=i * 30 + 15):
            s.box((0.72, 0.36, 0.95), (0, 2.3, 0), "white", "fblrt", kind="paint", taper=0.82)
    for i in range(9):
        with s.at(0, 0, (2.9, 4.3, 5.8)[i % 3], turn=i * 40):
            s.box((0.34, 0.1, 0.8), (0, 2.62 - 0.085 * (2.9, 4.3, 5.8)[i % 3] + 0.2, 0), "wood_dark", "f", shade=0.6)
    for i in range(12):
        with s.at(0, 0, 7.3, turn=i * 30):
            s.box((0.14, 0.5, 0.14), (0, 2.42, 0), "wood", "flrtd")
    with s.at(0, 2.78, 0):
        s.box((1.7, 0.5, 2.6), (0, -0.1, 0), "limewash", "flrt", bevel=0.06)
        leaf(s, 0, 1.1, 2.1, 0.21, "wood", 4)
    s.beam((0, 0, 8.5), (0, 0, 12.4), 0.1, "wood")
    s.face([(0, 0.05, 12.3), (0, 1.7, 12.0), (0, 1.6, 11.2), (0, 0.05, 11.3)], "terracotta", (1, 1.1, 0.85, 0.9), "foliage")
    s.solid_round(2.75, 9.5)
    s.solid((1.7, 0.5, 2.6), (0, 2.68, 0))


if __name__ == "__main__":
    write("town_roofs")
