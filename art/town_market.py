"""The souk: shade cloths, market stalls and carpets."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import add, part, write
from town_shops import crate, heap, sack

VILLAGE = dict(floor="street", style="oldtown", region="village")


def souk_cloth(width, tones, seed):
    """Shade cloth over a street: origin in the middle, at the height of its two edges."""
    def build(s):
        n, m, long = 6, 4, 3.4
        grid = [[(width * (i / n - 0.5), long * (k / m - 0.5) + 0.1 * math.sin(i * 2 + seed),
                  -0.75 * (1 - (2 * i / n - 1) ** 2) + 0.12 * math.sin(k * 2.4 + i + seed))
                 for i in range(n + 1)] for k in range(m + 1)]
        group = s.smooth()
        for k in range(m):
            for i in range(n):
                tone = tones[i % len(tones)]
                quad = (grid[k][i], grid[k][i + 1], grid[k + 1][i + 1], grid[k + 1][i])
                # Its hems are fast, its middle moves.
                loose = [0.5 * min(1, c[0] / width + 0.5, 0.5 - c[0] / width) * (0 < row < m) * 2 for c, row in zip(quad, (k, k, k + 1, k + 1))]
                s.face(quad, tone, 1.0, "foliage", group, loose)
        for k in (0, m):
            for a, b in zip(grid[k], grid[k][1:]):
                s.beam(a, b, 0.03, "wood_dark")
    return build


for i, tones in enumerate((("plaster_light", "terracotta"), ("sand_light", "teal"), ("taxi", "plaster_light"), ("plaster_light",))):
    for width in (5, 7):
        add(f"souk_cloth_{i + 1}_{width}", souk_cloth(width, tones, i * 1.7), "cloth", width=width, ground=False, occlusion=0,
            floor="street", style="souk", region="village")


def stall(tones, goods):
    """A free market stall under striped cloth, seen from all sides."""
    def build(s):
        s.box((2.3, 1.0, 0.75), (0, 0, 0), "wood_light", "fblr", bevel=0.03)
        s.box((2.5, 1.2, 0.06), (0, 0, 0.75), "wood", "fblrtd")
        for x in (-1.15, 1.15):
            for y, h in ((-0.55, 2.5), (0.55, 2.2)):
                s.beam((x, y, 0), (x, y, h), 0.06, "wood")
        w = 2.7 / 6
        for i in range(6):
            a, b, tone = -1.35 + i * w, -1.35 + (i + 1) * w, tones[i % len(tones)]
            quad = [(b, 0.95, 2.12), (a, 0.95, 2.12), (a, -0.75, 2.56), (b, -0.75, 2.56)]
            s.face(quad, tone)
            s.face([(x, y, z - 0.015) for x, y, z in reversed(quad)], tone, 0.7)
            for y, z, d in ((0.95, 2.12, 1), (-0.75, 2.56, -1)):
                flap = [(b, y, z), (a, y, z), (a, y, z - 0.13), ((a + b) / 2, y, z - 0.2), (b, y, z - 0.13)]
                s.face(flap, tone, 0.95, "foliage", sway=0)
        goods(s)
        s.solid((2.5, 1.2, 1.0), (0, 0, 0))
    return build


def fruit_goods(s):
    for i in range(3):
        crate(s, -0.78 + i * 0.78, 0.12, 0.81, 0.7, 0.6, 0.14)
        heap(s, -0.78 + i * 0.78, 0.12, 0.9, 0.7, 0.4, (("container_red",), ("ui_primary", "taxi"), ("palm",))[i], 8, 0.09)


def cloth_goods(s):
    tones = ("teal", "terracotta", "ui_gold", "bougainvillea", "container_blue", "limewash")
    for i in range(6):
        for k in range(2 + i % 2):
            s.box((0.34, 0.6, 0.08), (-0.97 + i * 0.39, 0.1, 0.81 + k * 0.085), tones[(i + k * 2) % 6], "fblrt")


def pottery_goods(s):
    for i in range(6):
        k, tone = 0.5 + 0.25 * (i % 3) / 2, ("terracotta", "container_blue", "sand_dark", "turquoise")[i % 4]
        s.lathe([(0.1 * k, 0), (0.24 * k, 0.3 * k), (0.1 * k, 0.55 * k), (0.14 * k, 0.62 * k)], 7, (-0.95 + i * 0.38, 0.1 * (-1) ** i, 0.81), tone)


def spice_goods(s):
    for i in range(10):
        sack(s, -0.95 + (i % 5) * 0.47, 0.3 - (i // 5) * 0.5, ("taxi", "container_red", "palm", "terracotta", "leaf_dry", "ui_primary",
                "sand")[i % 7], 0.16, 0.8)


for name, tones, goods in (("fruit", ("palm", "plaster_light"), fruit_goods), ("cloth", ("bougainvillea", "plaster_light"), cloth_goods),
                           ("pottery", ("sea", "plaster_light"), pottery_goods), ("spice", ("terracotta", "sand_light"), spice_goods)):
    add("stall_" + name, stall(tones, goods), "stall", floor="street", style="souk", region="village")


def carpet(tones):
    def build(s):
        w, d = 0.95, 1.5
        for i, (tone, inset) in enumerate(zip(tones, (0, 0.1, 0.2, 0.32))):
            a, b = w - inset, d - inset
            s.face([(-a, -b, 0.012 + i * 0.006), (a, -b, 0.012 + i * 0.006), (a, b, 0.012 + i * 0.006), (-a, b, 0.012 + i * 0.006)], tone)
        for y in (-0.75, 0, 0.75):
            s.face([(-0.35, y, 0.04), (0, y - 0.3, 0.04), (0.35, y, 0.04), (0, y + 0.3, 0.04)], tones[1])
            s.face([(-0.18, y, 0.046), (0, y - 0.15, 0.046), (0.18, y, 0.046), (0, y + 0.15, 0.046)], tones[0])
        for i in range(9):
            x = -w + 0.1 + i * 0.21
            for e in (-1, 1):
                s.face([(x - 0.04, e * d, 0.012), (x + 0.04, e * d, 0.012), (x, e * (d + 0.12), 0.012)][::e], "limewash")
    return build


add("carpet_red", carpet(("container_red", "ui_gold", "teal_dark", "terracotta")), "prop", occlusion=0, **VILLAGE)
add("carpet_blue", carpet(("container_blue", "limewash", "terracotta", "teal_dark")), "prop", occlusion=0, **VILLAGE)


@part("prop", **VILLAGE)
def carpet_rack(s):
    """Carpets hung over a bar beside a shop."""
    for x in (-1.1, 1.1):
        s.beam((x, -0.3, 0), (x, 0, 1.7), 0.05, "wood")
        s.beam((x, 0.3, 0), (x, 0, 1.7), 0.05, "wood")
    s.beam((-1.2, 0, 1.7), (1.2, 0, 1.7), 0.05, "wood", ends=True)
    for i, (a, b) in enumerate((("container_red", "ui_gold"), ("teal_dark", "plaster_light"), ("terracotta", "container_blue"))):
        x = -0.72 + i * 0.72
        for d in (1, -1):
            low, y = 0.45 + 0.12 * i, 0.06 * d
            def strip(w, z0, z1, out, tone):
                quad = [(x + w, y + (1.7 - z0) * 0.1 * d + out * d, z0), (x - w, y + (1.7 - z0) * 0.1 * d + out * d, z0),
                        (x - w, y + (1.7 - z1) * 0.1 * d + out * d, z1), (x + w, y + (1.7 - z1) * 0.1 * d + out * d, z1)]
                s.face(quad if d > 0 else quad[::-1], tone)
            strip(0.32, low, 1.75, 0, a)
            strip(0.24, low + 0.1, 1.66, 0.01, b)
            strip(0.17, low + 0.18, 1.58, 0.02, a)
    s.solid((2.4, 0.6, 1.7), (0, 0, 0))


@part("structure", **VILLAGE)
def flag_mast(s):
    """Holds the strings of flags over the market."""
    s.lathe([(0.26, 0), (0.22, 0.28), (0.07, 0.3)], 8, colour="limewash")
    s.lathe([(0.07, 0.28), (0.045, 5.9), (0.09, 5.98), (0, 6.1)], 6, colour="wood_light")
    s.face([(0, 0, 5.85), (0.95, 0, 5.55), (0, 0, 5.25)], "ui_primary", 1.0, "foliage", sway=(0, 0.6, 0))
    s.solid((0.35, 0.35, 5.9), (0, 0, 0))


if __name__ == "__main__":
    write("town_market")
