"""What people make of open ground between the houses and the water: a pitch, beds of vegetables, nets, a cinema under the stars."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import part, write
from harbour_boats import hull
from plants import clump
from writing import both, letters
from town_shops import oval
from town_street import STREET

YARD = dict(STREET, region="village")


@part("prop", **YARD)
def goal(s):
    """A football goal; its net hangs at the back."""
    wide, high, deep = 4.4, 2.1, 1.2
    for x in (-wide / 2, wide / 2):
        s.beam((x, 0, 0), (x, 0, high), 0.1, "white")
        s.beam((x, -deep, 0), (x, 0, high), 0.05, "white")
        s.solid((0.15, 0.15, high), (x, 0, 0))
    s.beam((-wide / 2 - 0.05, 0, high), (wide / 2 + 0.05, 0, high), 0.1, "white", ends=True)
    s.beam((-wide / 2, -deep, 0.03), (wide / 2, -deep, 0.03), 0.05, "white")
    for i in range(12):
        x = -wide / 2 + (i + 0.5) * wide / 12
        s.face([(x - 0.012, -deep, 0), (x + 0.012, -deep, 0), (x + 0.012, 0, high), (x - 0.012, 0, high)], "limewash", 0.9, "foliage", sway=0)
    for i in range(1, 6):
        t = i / 6
        y, z = -deep * (1 - t), high * t
        s.face([(-wide / 2, y, z - 0.012), (wide / 2, y, z - 0.012), (wide / 2, y, z + 0.012), (-wide / 2, y, z + 0.012)], "limewash", 0.9, "foliage", sway=0)


@part("bush", **YARD)
def crop_row(s):
    """Three metres of a vegetable bed in its ridge of dark earth."""
    s.face([(-1.5, 0.42, 0), (-1.5, -0.42, 0), (1.5, -0.42, 0), (1.5, 0.42, 0)][::-1], "wood", 0.7)
    for side in (1, -1):
        ridge = [(-1.5, 0.4 * side, 0), (1.5, 0.4 * side, 0), (1.5, 0, 0.16), (-1.5, 0, 0.16)]
        s.face(ridge if side < 0 else ridge[::-1], "wood", (0.75, 0.75, 0.95, 0.95))
    for i in range(5):
        x = -1.2 + i * 0.6
        for k in range(5):
            a, h = math.tau * k / 5 + i, s.rng.uniform(0.3, 0.42)
            c, n = math.cos(a), math.sin(a)
            s.face([(x, 0, 0.12), (x + 0.3 * c + 0.09 * n, 0.3 * n - 0.09 * c, 0.12 + h * 0.7), (x + 0.38 * c, 0.38 * n, 0.12 + h), (x + 0.3 * c - 0.09 * n, 0.3 * n + 0.09 * c, 0.12 + h * 0.7)],
                   "palm", (0.6, 1.0, 1.2, 1.0), "foliage", sway=0.15)
        if i % 2:
            s.lathe([(0, 0.12), (0.11, 0.2), (0, 0.32)], 5, (x + 0.2, 0.18, 0), "terracotta")


@part("prop", **YARD)
def net_rack(s):
    """A fishing net hung up to dry, with its floats."""
    for x in (-2.1, 0, 2.1):
        s.beam((x, 0.5, 0), (x, 0, 1.75), 0.08, "wood")
        s.beam((x, -0.5, 0), (x, 0, 1.75), 0.08, "wood")
    s.beam((-2.4, 0, 1.75), (2.4, 0, 1.75), 0.07, "wood_light", ends=True)
    rows, columns = 5, 13
    spot = lambda i, k: (-2.15 + 4.3 * i / columns, 0.12 + 0.42 * (k / rows) ** 1.6 + 0.05 * math.sin(i * 1.7), 1.78 - 1.5 * k / rows - 0.12 * math.sin(math.pi * i / columns) * k / rows)
    for i in range(columns):
        for k in range(rows):
            a, b, c = spot(i, k), spot(i + 1, k + 1), spot(i + 1, k)
            d = spot(i, k + 1)
            for p, q in ((a, b), (c, d)):
                s.face([p, q, (q[0] + 0.03, q[1], q[2]), (p[0] + 0.03, p[1], p[2])], "teal", 0.9, "foliage", sway=0.1)
    for i in range(7):
        s.lathe([(0, -0.07), (0.08, 0), (0, 0.07)], 5, (-2.0 + i * 0.66, 0.56, 0.27), "ui_primary")
    s.solid((4.4, 0.8, 1.7), (0, 0, 0))


@part("prop", **YARD)
def boat_drying(s):
    """Keel up on two trestles, half painted."""
    for y in (-1.2, 1.1):
        s.beam((-0.8, y, 0.6), (0.8, y, 0.6), 0.09, "wood_light", ends=True)
        for x in (-0.7, 0.7):
            for out in (-0.25, 0.25):
                s.beam((x, y + out, 0), (x, y, 0.6), 0.06, "wood_light")
    with s.at(0, 0, 1.1, roll=180):
        hull(s, 4.2, 1.6, 0.5, "ui_primary", "limewash", 0.42, 0.25)
    s.lathe([(0.13, 0), (0.15, 0.26)], 7, (1.25, 0.3, 0), "steel", cap=True)
    s.solid((1.5, 4.0, 1.4), (0, 0, 0))


@part("prop", **YARD)
def swings(s):
    """Two seats, one of them still moving."""
    for x in (-1.9, 1.9):
        for y in (-0.9, 0.9):
            s.beam((x, y, 0), (x, 0, 2.5), 0.1, "container_red")
    s.beam((-2.1, 0, 2.5), (2.1, 0, 2.5), 0.1, "taxi", ends=True)
    for x, out in ((-0.85, 0.0), (0.85, 0.55)):
        foot = 2.5 - math.sqrt(1.95 ** 2 - out ** 2)
        for side in (-0.24, 0.24):
            s.beam((x + side, 0, 2.48), (x + side, out, foot), 0.025, "steel_dark")
        s.box((0.56, 0.24, 0.05), (x, out, foot), "sea", "fblrtd")
    s.solid((0.3, 1.8, 2.4), (-1.9, 0, 0))
    s.solid((0.3, 1.8, 2.4), (1.9, 0, 0))


@part("prop", **YARD)
def slide(s):
    """Up the ladder and down again."""
    for x in (-0.32, 0.32):
        s.beam((x, -1.3, 0), (x, -0.8, 1.7), 0.07, "container_blue")
        s.beam((x, -0.1, 0), (x, -0.1, 1.7), 0.07, "container_blue")
        s.beam((x, -0.8, 1.7), (x, -0.8, 2.4), 0.05, "container_blue")
    for i in range(5):
        t = (i + 0.7) / 5.5
        s.beam((-0.32, -1.3 + 0.5 * t, 1.7 * t), (0.32, -1.3 + 0.5 * t, 1.7 * t), 0.05, "steel")
    s.box((0.7, 0.8, 0.06), (0, -0.45, 1.68), "container_blue", "fblrtd")
    path = [(-0.05, 1.72), (0.9, 1.05), (1.9, 0.42), (2.5, 0.3)]
    for (a, h), (b, g) in zip(path, path[1:]):
        s.face([(-0.28, a, h), (0.28, a, h), (0.28, b, g), (-0.28, b, g)], "taxi", 1.0)
        s.face([(-0.28, a, h - 0.04), (0.28, a, h - 0.04), (0.28, b, g - 0.04), (-0.28, b, g - 0.04)][::-1], "taxi", 0.7)
        for x in (-0.3, 0.3):
            s.beam((x, a, h + 0.1), (x, b, g + 0.1), 0.06, "container_red", 0.2)
    s.solid((0.8, 1.4, 2.2), (0, -0.6, 0))
    s.solid((0.7, 1.0, 1.2), (0, 0.5, 0))
    s.solid((0.7, 1.5, 0.5), (0, 1.75, 0))


@part("fence", **YARD)
def ruin_wall(s):
    """Three metres of a house that nobody remembers."""
    top = [(-1.5, 0.75), (-1.15, 1.3), (-0.7, 1.15), (-0.55, 1.75), (-0.05, 1.9), (0.2, 1.35), (0.6, 1.2), (0.85, 0.7), (1.5, 0.45)]
    loop = [(-1.5, 0), (1.5, 0)] + top[::-1]
    shade = lambda p: 0.72 + 0.16 * min(2, p[2])
    s.sheet(loop, (), 0.22, "plaster", shade)
    with s.at(0, 0, 0, turn=180):
        s.sheet([(-x, z) for x, z in loop], (), 0.22, "plaster", shade)
    for (ax, az), (bx, bz) in zip(top, top[1:]):
        s.face([(bx, 0.22, bz), (ax, 0.22, az), (ax, -0.22, az), (bx, -0.22, bz)], "plaster_shade", s.rng.uniform(0.95, 1.15))
    for x, z in ((-1.5, 0.75), (1.5, 0.45)):
        side = [(x, -0.22, -0.3), (x, 0.22, -0.3), (x, 0.22, z), (x, -0.22, z)]
        s.face(side if x > 0 else side[::-1], "plaster", 0.8)
    for i in range(7):
        x, z = s.rng.uniform(-1.1, 0.4), s.rng.uniform(0.3, 1.0)
        s.face([(x + 0.27, 0.235, z), (x, 0.235, z), (x, 0.235, z + 0.12), (x + 0.27, 0.235, z + 0.12)], "brick", s.rng.uniform(0.8, 1.2))
    for x, y, size in ((0.9, 0.6, 0.22), (0.3, 0.75, 0.15), (-0.9, -0.6, 0.2)):
        s.box((size * 1.5, size, size), (x, y, 0), "plaster", "fblrt", 0.9)
    s.solid((2.6, 0.45, 1.2), (-0.2, 0, 0))


@part("structure", **YARD)
def cinema_screen(s):
    """A white wall for films under the stars, this week's picture painted beside it."""
    for x in (-4.2, 0, 4.2):
        s.beam((x, -0.3, 0), (x, -0.3, 5.6), 0.2, "wood")
        s.beam((x, -2.0, 0), (x, -0.35, 3.8), 0.14, "wood")
    s.box((9.4, 0.14, 4.7), (0, -0.1, 1.2), "limewash", "fblrtd", vary=0)
    s.sheet([(-4.7, 1.2), (4.7, 1.2), (4.7, 5.9), (-4.7, 5.9)], [[(-4.4, 1.5), (4.4, 1.5), (4.4, 5.6), (-4.4, 5.6)]], 0, "asphalt_dark")
    s.sheet(oval(1.5, 1.5, 2.4, 4.3, 12), (), 0, "sun", 0.9)
    s.sheet([(-4.4, 1.5), (4.4, 1.5), (4.4, 2.5), (2.9, 2.9), (1.2, 2.45), (-0.6, 3.1), (-2.6, 2.5), (-4.4, 2.9)], (), 0.01, "sand", 0.85)
    s.sheet([(-2.2, 2.6), (-1.95, 2.6), (-1.9, 3.2), (-1.2, 3.15), (-1.1, 2.7), (-0.9, 2.7), (-0.9, 3.4), (-0.55, 3.9), (-0.2, 3.95), (-0.25, 4.15), (-0.7, 4.2), (-1.1, 3.7), (-1.45, 4.0),
             (-1.8, 3.65), (-2.3, 3.5)], (), 0.02, "wood_dark")
    letters(s, both("CINEMA"), 0.82, (0, 0.02, 2.0), "terracotta")
    s.solid((9.4, 0.6, 5.9), (0, -0.2, 0))


@part("bush", **YARD)
def scarecrow(s):
    s.beam((0, 0, 0), (0, 0, 1.7), 0.07, "wood")
    s.beam((-0.7, 0, 1.3), (0.7, 0, 1.3), 0.06, "wood", ends=True)
    for side in (0.05, -0.05):
        cloth = [(0.65, side, 1.38), (-0.65, side, 1.38), (-0.6, side, 1.12), (-0.25, side, 1.1), (-0.32, side, 0.55), (0.32, side, 0.55), (0.25, side, 1.1), (0.6, side, 1.12)]
        s.face(cloth if side > 0 else cloth[::-1], "bougainvillea" if side > 0 else "bougainvillea", 0.95, "foliage", sway=0.1)
    s.lathe([(0, 1.45), (0.17, 1.6), (0.15, 1.8), (0, 1.88)], 7, colour="sand_light")
    s.lathe([(0.42, 1.78), (0.18, 1.8), (0.14, 2.02), (0, 2.06)], 9, colour="leaf_dry")
    s.solid((0.25, 0.25, 1.9), (0, 0, 0))


if __name__ == "__main__":
    write("town_yards")
