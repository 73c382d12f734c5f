"""What gathers on the plain sides of houses: small windows, pipes, coolers, mended plaster, faded advertisements.

Each is hung on a wall module, its origin at the middle of the module's foot. They stand a little off the plaster.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import add, part, write
from plaster import STOREY
from shapes import arch, rectangle
from writing import both, letters
from town_shops import oval

SIDE = dict(style="any", region="any", ground=False, reach=0.5, occlusion=0.5)
OFF = 0.02


def ragged(width, height, middle, count, rng, rough=0.12):
    """An uneven patch, as a trowel leaves it."""
    x, z = middle
    return [(x + width / 2 * math.cos(a) * q, z + height / 2 * math.sin(a) * q)
            for a in (math.tau * i / count for i in range(count)) for q in (1 + rng.uniform(-rough, rough),)]


def glass(s, left, right, bottom, top):
    s.face([(right, OFF, bottom), (left, OFF, bottom), (left, OFF, top), (right, OFF, top)], "teal_dark", (0.55, 0.45, 0.75, 0.9))


def ledge(s, width, out, z, colour="limewash"):
    """A sill or a lintel of which one sees the front, the top and the underside."""
    s.box((width, out, 0.08), (0, out / 2, z), colour, "flrtd", vary=0)


@part("side", floor="any", **SIDE)
def side_window(s):
    """Barred, in a frame of lime."""
    s.sheet(rectangle(-0.45, 0.45, 1.45, 2.46), [rectangle(-0.34, 0.34, 1.45, 2.35)], OFF * 2, "limewash", 0.97)
    glass(s, -0.34, 0.34, 1.45, 2.35)
    for x in (-0.12, 0.12):
        s.face([(x + 0.02, OFF * 2, 1.45), (x - 0.02, OFF * 2, 1.45), (x - 0.02, OFF * 2, 2.35), (x + 0.02, OFF * 2, 2.35)], "wood_dark", 0.8)
    ledge(s, 1.05, 0.12, 1.38)


@part("side", floor="any", **SIDE)
def side_shutters(s):
    """Closed against the sun, one leaf ajar."""
    glass(s, -0.42, 0.42, 1.2, 2.4)
    for hinge, swing in ((-0.42, 0), (0.42, -38)):
        with s.at(hinge, 0.05, 1.2, turn=swing):
            x = 0.21 if hinge < 0 else -0.21
            for low in (0, 0.4, 0.8):
                s.face([(x + 0.21, 0, low), (x - 0.21, 0, low), (x - 0.21, 0, low + 0.4), (x + 0.21, 0, low + 0.4)], "teal", (0.68, 0.68, 1.08, 1.08))
    ledge(s, 1.15, 0.12, 1.12)


@part("side", floor="any", **SIDE)
def side_slot(s):
    """The long low window of a new house's bathroom."""
    glass(s, -0.85, 0.85, 1.75, 2.3)
    ledge(s, 1.95, 0.16, 2.3)
    ledge(s, 1.95, 0.1, 1.67)


@part("side", floor="any", **SIDE)
def side_tall(s):
    """A new house's stairs get light from the side, through a window with one leaf of slats."""
    s.sheet(rectangle(-0.62, 0.62, 0.62, 2.72), [rectangle(-0.52, 0.52, 0.72, 2.62)], OFF * 2, "limewash", 0.95)
    glass(s, -0.52, 0.52, 0.72, 2.62)
    for low in (0.72, 1.1, 1.48, 1.86, 2.24):
        s.face([(0.52, 0.03, low), (0.06, 0.03, low), (0.06, 0.09, low + 0.38), (0.52, 0.09, low + 0.38)], "wood_light", (0.72, 0.72, 1.05, 1.05))
    ledge(s, 1.3, 0.12, 0.55)


@part("side", floor="ground", **SIDE)
def side_vine(s):
    """Somebody waters it, and it has nearly reached the roof."""
    for a, b, c in (((0.3, 0), (0.12, 1.3), (-0.2, 2.4)), ((0.12, 1.2), (0.6, 2.2), (0.7, 3.0))):
        s.tube([(x, 0.04, z) for x, z in (a, b, c)], 0.05, "wood", 3)
    clumps = [(0.25, 0.35, 0.34), (0.1, 0.85, 0.44), (0.4, 1.2, 0.46), (-0.15, 1.55, 0.56), (0.4, 1.95, 0.6), (-0.45, 2.15, 0.55),
              (0.1, 2.55, 0.66), (0.85, 2.5, 0.5), (-0.65, 2.85, 0.5), (0.5, 3.1, 0.6), (-0.2, 3.4, 0.55), (0.1, 3.8, 0.4)]
    for x, z, size in clumps:
        green = s.rng.uniform(0.75, 1.1)
        rim = ragged(size * 2, size * 1.6, (x, z), 7, s.rng, 0.22)
        tip = (x + s.rng.uniform(-0.1, 0.1), 0.16 + 0.2 * size, z + 0.15 * size)
        for (a, b), (c, d) in zip(rim, rim[1:] + rim[:1]):
            s.face([(a, 0.01, b), tip, (c, 0.01, d)], "palm", (0.6 * green, green, 0.6 * green), "foliage", sway=0)
        for _ in range(2 if z > 1.3 else 0):
            fx, fz, f = x + s.rng.uniform(-0.6, 0.6) * size, z + s.rng.uniform(-0.4, 0.5) * size, s.rng.uniform(0.07, 0.11)
            s.face([(fx + f, 0.24, fz), (fx, 0.3, fz - f), (fx - f, 0.24, fz), (fx, 0.28, fz + f)], "bougainvillea", (0.95, 0.85, 1.0, 1.2), "foliage", sway=0)


@part("side", floor="any", **SIDE)
def side_pipe(s):
    """Rain water comes down storey by storey."""
    for a, b, tone in (((0.84, 0), (0.9, 0.11), 0.75), ((0.9, 0.11), (0.96, 0), 0.95)):
        s.face([(*b, 0), (*a, 0), (*a, STOREY), (*b, STOREY)], "plaster_shade", tone)
    for z in (0.5, 2.1):
        s.face([(1.0, 0.12, z), (0.8, 0.12, z), (0.8, 0.12, z + 0.07), (1.0, 0.12, z + 0.07)], "steel_dark")


@part("side", floor="any", **SIDE)
def side_cooler(s):
    """It has dripped down the plaster for years."""
    s.face([(0.2, OFF, 0.1), (0.02, OFF, 0.05), (-0.12, OFF, 1.62), (0.26, OFF, 1.62)], "plaster_shade", (0.98, 0.98, 0.68, 0.68))
    s.box((0.9, 0.36, 0.6), (0, 0.25, 1.62), "limewash", "flrtd")
    s.sheet(oval(0.46, 0.46, -0.14, 1.92, 8), (), 0.435, "asphalt_dark")
    for z in (1.75, 1.88, 2.01):
        s.face([(0.38, 0.436, z), (0.18, 0.436, z), (0.18, 0.436, z + 0.05), (0.38, 0.436, z + 0.05)], "steel_dark")
    for x in (-0.3, 0.3):
        s.face([(x, 0, 1.4), (x, 0.4, 1.62), (x, 0, 1.62)], "steel_dark", kind="foliage", sway=0)


@part("side", floor="any", **SIDE)
def side_mended(s):
    """New plaster never has the old one's colour."""
    for width, height, middle, tone in ((1.7, 1.1, (-0.3, 1.5), 1.02), (0.8, 0.6, (0.75, 2.35), 0.9)):
        s.sheet(ragged(width, height, middle, 9, s.rng), (), OFF, "plaster_light", tone)


@part("side", floor="ground", **SIDE)
def side_arch(s):
    """An archway that somebody closed with bricks."""
    loop = arch(1.5, 0, 1.5, 2.25)
    s.sheet(loop, (), OFF, "plaster_shade", lambda p: 0.66 + 0.1 * p[2])
    for row in range(7):
        for k in range(4 - row % 2):
            x, z = -0.52 + k * 0.35 + row % 2 * 0.17, 0.1 + row * 0.25
            if s.rng.random() < 0.62:
                s.face([(x + 0.15, OFF * 2, z), (x - 0.15, OFF * 2, z), (x - 0.15, OFF * 2, z + 0.19), (x + 0.15, OFF * 2, z + 0.19)], "brick",
                       s.rng.uniform(0.9, 1.25))
    outer = arch(1.9, 0, 1.5, 2.45)
    for (a, b), (c, d) in zip(zip(loop[2:], loop[3:]), zip(outer[2:], outer[3:])):
        s.face([(a[0], 0.06, a[1]), (c[0], 0.06, c[1]), (d[0], 0.06, d[1]), (b[0], 0.06, b[1])][::-1], "plaster_light", s.rng.uniform(0.86, 1.02))
        s.face([(d[0], 0.06, d[1]), (d[0], 0, d[1]), (c[0], 0, c[1]), (c[0], 0.06, c[1])], "plaster_light", 0.8)


@part("side", floor="ground", **SIDE)
def side_lamp(s):
    """A lamp that hangs on its own cable."""
    s.tube([(-1.5, 0.03, 2.75), (-0.7, 0.03, 2.6), (0, 0.03, 2.72), (0.75, 0.03, 2.58), (1.5, 0.03, 2.75)], 0.018, "asphalt_dark", 3)
    s.beam((0, 0, 2.7), (0, 0.34, 2.8), 0.035, "steel_dark")
    s.lathe([(0.17, 2.58, "teal_dark"), (0.05, 2.76, "teal_dark"), (0, 2.8, "teal_dark")], 6, (0, 0.34, 0))
    s.lathe([(0, 2.5), (0.08, 2.58)], 6, (0, 0.34, 0), "lamp", kind="glow_lamp")


# Two modules wide and painted on by hand long ago: holes are where the paint has come off.

def advertisement(words, field, ink, draw):
    def build(s):
        wide, low, high = 5.2, 1.1, 5.3
        chips = [ragged(w, h, (x, z), 7, s.rng, 0.3) for w, h, x, z in ((0.8, 0.5, -2.2, 2.6), (0.5, 0.7, 2.15, 4.4), (0.5, 0.16, 0.9, 1.44))]
        s.sheet(rectangle(-wide / 2, wide / 2, low, high), chips, OFF, field, lambda p: 0.88 + 0.05 * math.sin(2 * p[0] + 3 * p[2]), grain=[(x, z) for x in (-1.5, 0, 1.5) for z in (2.2, 3.4, 4.4)])
        border = rectangle(-wide / 2 + 0.14, wide / 2 - 0.14, low + 0.14, high - 0.14)
        s.sheet(border, [rectangle(-wide / 2 + 0.22, wide / 2 - 0.22, low + 0.22, high - 0.22)], OFF * 1.6, ink)
        letters(s, both(words), 0.95, (0, OFF * 1.6, 1.84), ink)
        with s.at(0, OFF * 1.6, 3.65, scale=(2.1, 1, 2.1)):
            draw(s)
    return build


def tea(s):
    s.sheet(oval(1.25, 1.25, 0, 0.02, 14), (), 0, "ui_gold", 0.85)
    s.sheet([(-0.3, 0.36), (-0.16, -0.02), (-0.26, -0.36), (0.26, -0.36), (0.16, -0.02), (0.3, 0.36)], (), 0.012, "limewash", 0.95)
    s.sheet([(-0.24, 0.24), (-0.12, -0.02), (-0.2, -0.3), (0.2, -0.3), (0.12, -0.02), (0.24, 0.24)], (), 0.024, "terracotta", 0.9)
    s.sheet(oval(0.9, 0.12, 0, -0.42, 10), (), 0.012, "limewash", 0.9)


def sardine(s):
    for z, tone in ((0.24, "limewash"), (-0.24, "ui_gold")):
        s.sheet(oval(1.25, 0.34, -0.06, z, 12), (), 0, tone, 0.92)
        s.sheet([(0.48, z), (0.82, z - 0.19), (0.74, z), (0.82, z + 0.19)], (), 0, tone, 0.8)
        s.sheet(oval(0.07, 0.07, -0.48, z + 0.04, 6), (), 0.012, "teal_dark")


def sail(s):
    s.sheet([(-0.62, -0.3), (0.66, -0.3), (0.44, -0.52), (-0.44, -0.52)][::-1], (), 0, "wood", 1.1)
    s.sheet([(-0.5, -0.2), (0.62, -0.08), (0.1, 0.66)], (), 0, "limewash", 0.95)
    s.sheet([(-0.24, -0.02), (0.54, 0.07), (0.42, 0.24), (-0.1, 0.17)], (), 0.012, "terracotta")


for name, words, field, ink, draw in (("advert_tea", "SUNSET TEA", "terracotta", "plaster_light", tea), ("advert_sardines", "SARDINES", "turquoise", "limewash", sardine),
                                      ("advert_sail", "BAHR LINE", "sky", "teal_dark", sail)):
    add(name, advertisement(words, field, ink, draw), "advert", floor="any", **SIDE)

if __name__ == "__main__":
    write("town_sides")
