"""What stands on the beach and along the corniche."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import add, part, write
from shapes import rectangle
from town_shops import draw_cup, jars, oval, shelf
from town_street import STREET

BEACH = dict(floor="street", style="beach", region="village")


def parasol(tones):
    def build(s):
        """Stuck into the sand, a little aslant."""
        with s.at(0, 0, 0, roll=7):
            s.beam((0, 0, -0.2), (0, 0, 2.35), 0.05, "wood_light")
            for i in range(8):
                a, b = math.tau * i / 8, math.tau * (i + 1) / 8
                rim = [(1.45 * math.cos(t), 1.45 * math.sin(t), 1.95) for t in (a, b)]
                tone = tones[i % 2]
                s.face([*rim, (0, 0, 2.4)], tone, (0.95, 0.95, 1.1))
                s.face([rim[1], rim[0], (0, 0, 2.36)], tone, 0.7)
                s.face([*rim, (rim[1][0], rim[1][1], 1.8), (rim[0][0], rim[0][1], 1.8)], tone, 0.9, "foliage", sway=0)
        s.solid((0.15, 0.15, 2.0), (0, 0, 0))
    return build


for name, tones in (("red", ("container_red", "white")), ("blue", ("sea", "white")), ("yellow", ("taxi", "white"))):
    add("parasol_" + name, parasol(tones), "beach", **BEACH)


@part("beach", **BEACH)
def lounger(s):
    """A sun bed with its back raised; feet to the front."""
    for i in range(7):
        s.box((0.66, 0.16, 0.04), (0, 0.85 - i * 0.2, 0.3), "white", "fblrt")
    with s.at(0, -0.45, 0.32, tilt=-38):
        s.box((0.66, 0.8, 0.05), (0, -0.4, 0), "turquoise", "fblrtd", bevel=0.0)
    s.box((0.6, 1.3, 0.03), (0, 0.25, 0.34), "turquoise", "fblrt")
    for x in (-0.32, 0.32):
        s.beam((x, -0.5, 0.3), (x, 0.95, 0.3), 0.05, "wood_light", ends=True)
        for y in (-0.4, 0.8):
            s.beam((x, y, 0), (x, y, 0.3), 0.05, "wood_light")
    s.solid((0.7, 1.9, 0.4), (0, 0, 0))


def towel(tones):
    def build(s):
        for i in range(5):
            y = -0.8 + i * 0.32
            s.face([(-0.42, y, 0.025), (0.42, y, 0.025), (0.42, y + 0.32, 0.025), (-0.42, y + 0.32, 0.025)], tones[i % 2])
        s.lathe([(0.14, 0.02), (0.15, 0.13), (0, 0.17)], 6, (0.25, -0.62, 0), tones[0], 0.85)
    return build


add("towel_red", towel(("terracotta", "plaster_light")), "beach", occlusion=0, **BEACH)
add("towel_blue", towel(("sea", "white")), "beach", occlusion=0, **BEACH)


@part("beach", **BEACH)
def lifeguard_tower(s):
    """A cabin on legs that looks at the sea, with a ramp behind."""
    for x in (-1.0, 1.0):
        for y in (-0.9, 0.9):
            s.beam((x * 1.25, y * 1.25, 0), (x, y, 1.9), 0.14, "wood_light")
        s.beam((x * 1.2, -1.1, 0.2), (x, 0.95, 1.75), 0.07, "wood_light")
    s.box((2.7, 2.9, 0.12), (0, 0.2, 1.85), "wood_light", "fblrtd")
    s.box((2.0, 1.7, 1.9), (0, -0.25, 1.97), "limewash", "fblr", bevel=0.0)
    for i in range(4):
        s.box((2.04, 1.74, 0.2), (0, -0.25, 2.05 + i * 0.5), "container_red", "fblr", vary=0)
    s.sheet(rectangle(-0.8, 0.8, 2.75, 3.55), (), 0.65, "teal_dark", lambda p: 0.5 + 0.4 * (p[2] - 2.7))
    for hand in (-1, 1):
        quad = [(1.35, hand * 1.35 - 0.15, 3.8), (-1.35, hand * 1.35 - 0.15, 3.8), (-1.35, -0.15, 4.3), (1.35, -0.15, 4.3)]
        quad = quad if hand > 0 else quad[::-1]
        s.face(quad, "container_red")
        s.face([(x, y, z - 0.05) for x, y, z in reversed(quad)], "wood", 0.8)
        s.beam((hand * 1.3, 1.6, 1.95), (hand * 1.3, 1.6, 2.85), 0.06, "white")
        s.beam((hand * 1.3, -1.2, 2.85), (hand * 1.3, 1.6, 2.85), 0.06, "white")
    s.beam((-1.3, 1.6, 2.85), (1.3, 1.6, 2.85), 0.06, "white")
    for i in range(9):
        s.box((0.9, 0.3, 0.05), (0, -1.4 - i * 0.3, 1.75 - i * 0.2), "wood_light", "fblrt", vary=0.1)
        s.solid((0.9, 0.3, 1.8 - i * 0.2), (0, -1.4 - i * 0.3, 0))
    for x in (-0.42, 0.42):
        s.beam((x, -1.2, 1.8), (x, -4.0, 0), 0.09, "wood")
    s.beam((-1.2, -1.0, 4.2), (-1.2, -1.0, 5.9), 0.05, "white")
    s.face([(-1.2, -1.0, 5.85), (-1.2, 0.0, 5.7), (-1.2, 0.0, 5.2), (-1.2, -1.0, 5.25)], "taxi", 1.0, "foliage", sway=(0, 0.6, 0.6, 0))
    s.solid((2.5, 2.5, 4), (0, 0, 0))


@part("beach", **BEACH)
def surfboards(s):
    """Boards leaning on a rail."""
    s.beam((-1.3, -0.2, 1.15), (1.3, -0.2, 1.15), 0.08, "wood", ends=True)
    for x in (-1.2, 1.2):
        s.beam((x, -0.2, 0), (x, -0.2, 1.2), 0.09, "wood")
    for i, (tone, band) in enumerate((("taxi", "terracotta"), ("turquoise", "white"), ("white", "container_red"), ("bougainvillea", "taxi"))):
        with s.at(-0.9 + i * 0.6, 0.12, 0, tilt=12):
            shape = [(0.2 * math.sin(min(1, 0.25 + t * 1.3) * math.pi * 0.5 if t < 0.6 else (1 - t) / 0.4 * math.pi / 2), 2.05 * t) for t in (0, 0.2,
                    0.4, 0.6, 0.75, 0.9, 1)]
            loop = shape[:-1] + [(0, 2.05)] + [(-x, z) for x, z in reversed(shape[:-1])]
            s.slab(loop, 0.03, -0.03, tone, both=True)
            s.sheet([(-0.05, 0.08), (0.05, 0.08), (0.05, 1.8), (-0.05, 1.8)], (), 0.036, band)
    s.solid((2.6, 0.6, 1.6), (0, 0, 0))


@part("beach", **BEACH)
def volleyball_net(s):
    for x in (-4.0, 4.0):
        s.lathe([(0.07, -0.2), (0.06, 2.5)], 6, (x, 0, 0), "container_red", cap=True)
        s.solid((0.2, 0.2, 2.4), (x, 0, 0))
    for z in (1.5, 2.4):
        s.box((8, 0.03, 0.07), (0, 0, z), "white", "fbtd", vary=0)
    for i in range(27):
        x = -3.9 + i * 0.3
        s.face([(x, 0, 1.5), (x + 0.02, 0, 1.5), (x + 0.02, 0, 2.4), (x, 0, 2.4)], "white", 0.9, "foliage", sway=0)
    for z in (1.8, 2.1):
        s.face([(-4, 0, z), (4, 0, z), (4, 0, z + 0.02), (-4, 0, z + 0.02)], "white", 0.9, "foliage", sway=0)


def thatch(s):
    """A roof of palm leaves in three rings, over 6 m by 4.5 m."""
    for ring, (r0, z0, r1, z1) in enumerate(((3.1, 2.35, 2.1, 2.95), (2.25, 2.85, 1.1, 3.5), (1.25, 3.4, 0.02, 4.1))):
        for i in range(12):
            a, b = math.tau * i / 12, math.tau * (i + 1) / 12
            low = [(r0 * math.cos(t), r0 * 0.78 * math.sin(t) - 1.2, z0 - 0.09 * (k == i % 2)) for k, t in enumerate((a, b))]
            high = [(r1 * math.cos(t), r1 * 0.78 * math.sin(t) - 1.2, z1) for t in (b, a)]
            s.face([*low, *high], "leaf_dry", s.rng.uniform(0.85, 1.15))
            if ring == 0:
                s.face([low[1], low[0], (0, -1.2, 3.9)], "wood", 0.65)


@part("beach", reach=1.0, **BEACH)
def beach_kiosk(s):
    """Drinks under a roof of palm leaves; open to the front."""
    s.box((3.4, 2.4, 1.05), (0, -1.2, 0), "turquoise", "fblrt", bevel=0.04)
    s.box((3.7, 0.6, 0.08), (0, 0.0, 1.05), "wood_light", "fblrtd", bevel=0.02)
    s.face([(1.7, -2.38, 1.05), (-1.7, -2.38, 1.05), (-1.7, -2.38, 2.6), (1.7, -2.38, 2.6)], "plaster_light", 0.85)
    s.face([(-1.7, -2.4, 1.05), (1.7, -2.4, 1.05), (1.7, -2.4, 2.6), (-1.7, -2.4, 2.6)], "turquoise")
    for x in (-1.65, 1.65):
        for y in (-2.35, -0.05):
            s.beam((x, y, 0), (x, y, 2.65), 0.12, "wood")
    with s.at(0, -1.9, 0):
        for z in (1.4, 1.85):
            shelf(s, z, 3.0)
            jars(s, z + 0.05, 2.8, -0.32, ("taxi", "sea", "container_red", "palm", "white"), 12, 0.1)
    thatch(s)
    for i, tone in enumerate(("taxi", "bougainvillea", "sea")):
        s.lathe([(0.05, 1.13), (0.09, 1.33)], 6, (-0.6 + i * 0.5, 0.05, 0), tone, cap=True)
    for x in (-1.1, 0, 1.1):
        s.lathe([(0.17, 0), (0.05, 0.05), (0.05, 0.68), (0.2, 0.7), (0.2, 0.76)], 7, (x, 0.85, 0), "wood_light", cap=True)
    with s.at(0, 0.16, 2.1, scale=(0.55, 1, 0.55)):
        s.slab(oval(1.5, 1.0, 0, 0, 10), 0, -0.08, "terracotta", both=True)
        with s.at(0, 0.01, 0, scale=(0.7, 1, 0.7)):
            draw_cup(s, "plaster_light")
    s.solid((3.5, 2.7, 2.6), (0, -1.1, 0))


@part("beach", **STREET)
def telescope(s):
    """For a coin one sees the ships."""
    s.lathe([(0.2, 0), (0.08, 0.06), (0.07, 1.05), (0.11, 1.1), (0.0, 1.2)], 7, colour="teal_dark")
    with s.at(0, -0.25, 1.3, tilt=-86):
        s.lathe([(0.06, 0), (0.08, 0.05), (0.09, 0.45), (0.12, 0.5), (0.13, 0.72), (0.1, 0.7, "sky")], 8, colour="ui_gold", cap=True)
    s.solid((0.3, 0.4, 1.4), (0, 0, 0))


@part("beach", **BEACH)
def sandcastle(s):
    for x, y, r, h in ((0, 0, 0.3, 0.5), (0.42, 0.3, 0.16, 0.36), (-0.42, 0.3, 0.16, 0.36), (0.4, -0.3, 0.16, 0.3), (-0.4, -0.3, 0.16, 0.3)):
        s.lathe([(r * 1.1, 0), (r * 0.9, h), (r * 1.05, h), (0, h * 1.35)], 7, (x, y, 0), "sand_dark", smooth=False)
    s.box((0.9, 0.1, 0.18), (0, 0.32, 0), "sand_dark", "fblrt")
    s.beam((0, 0, 0.6), (0, 0, 0.95), 0.02, "wood")
    s.face([(0, 0, 0.95), (0.2, 0, 0.89), (0, 0, 0.82)], "container_red", 1.0, "foliage", sway=0)
    s.lathe([(0.1, 0), (0.14, 0.2)], 7, (0.75, 0.1, 0), "container_blue")


if __name__ == "__main__":
    write("town_beach")
