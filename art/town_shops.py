"""Shop fronts for the ground floor: an awning, a sign that says with a picture what is sold, and the goods outside."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import part, write
from plaster import surround, wall
from shapes import arch, rectangle

SHOP = dict(floor="ground", style="oldtown", region="village", reach=0.9)


def awning(s, colours, out=1.25, z=2.62, drop=0.5, wide=2.8, strips=8):
    """Striped cloth on two arms, seen from above and from below, with a scalloped rim."""
    w = wide / strips
    for i in range(strips):
        a, b, tone = -wide / 2 + i * w, -wide / 2 + (i + 1) * w, colours[i % len(colours)]
        sag = 0.05
        back, mid, front = (0.02, z), (out * 0.5, z - drop * 0.5 - sag), (out, z - drop)
        for (y0, z0), (y1, z1), k in ((back, mid, 1.05), (mid, front, 0.97)):
            s.face([(a, y0, z0), (a, y1, z1), (b, y1, z1), (b, y0, z0)][::-1], tone, k)
            s.face([(a, y0, z0 - .01), (a, y1, z1 - .01), (b, y1, z1 - .01), (b, y0, z0 - .01)], tone, k * 0.72)
        m, y, t = (a + b) / 2, out, z - drop
        flap = [(b, y + .01, t - 0.14), (m, y + .01, t - 0.22), (a, y + .01, t - 0.14), (a, y, t), (b, y, t)]
        s.face(flap, tone, 1.0)
        s.face([(x, yy - 0.012, zz) for x, yy, zz in reversed(flap)], tone, 0.7)
    for x in (-wide / 2 + 0.03, wide / 2 - 0.03):
        s.beam((x, 0, z - 0.62), (x, out, z - drop - 0.03), 0.035, "steel_dark")


def board(s, colour, picture, tone="plaster_light", wide=2.6, z=2.68):
    """The sign over the shop; `picture` draws in a field one unit high around (0, 0)."""
    s.box((wide, 0.1, 0.46), (0, 0.05, z), colour, "flrtd", bevel=0.03)
    s.sheet(rectangle(-wide / 2 + 0.07, wide / 2 - 0.07, z + 0.06, z + 0.4), [rectangle(-wide / 2 + 0.1, wide / 2 - 0.1, z + 0.09, z + 0.37)], 0.108,
            tone, 0.95)
    for x, size in ((0, 0.34), (-0.85, 0.2), (0.85, 0.2)):
        with s.at(x, 0.112, z + 0.23, scale=(size, 1, size)):
            picture(s, tone)


def oval(w, h, x=0.0, z=0.0, n=10):
    return [(x + w / 2 * math.cos(math.tau * i / n), z + h / 2 * math.sin(math.tau * i / n)) for i in range(n)]


def draw_fish(s, tone):
    s.sheet([(-0.5, 0), (-0.2, -0.3), (0.25, -0.25), (0.5, 0), (0.85, -0.3), (0.85, 0.3), (0.5, 0), (0.25, 0.25), (-0.2, 0.3)][:4]
            + [(0.25, 0.25), (-0.2, 0.3)], (), 0, tone)
    s.sheet([(0.42, 0), (0.8, -0.3), (0.8, 0.3)], (), 0, tone)


def draw_cup(s, tone):
    s.sheet([(-0.35, 0.2), (-0.22, -0.4), (0.22, -0.4), (0.35, 0.2)], (), 0, tone)
    s.sheet(oval(0.4, 0.4, 0.42, -0.05, 8), [oval(0.2, 0.2, 0.42, -0.05, 8)], -0.002, tone)
    for x in (-0.15, 0.12):
        s.sheet([(x, 0.28), (x + 0.07, 0.28), (x + 0.12, 0.45), (x + 0.03, 0.6), (x + 0.05, 0.45)], (), 0, tone)


def draw_spice(s, tone):
    s.sheet([(-0.5, -0.1), (-0.3, -0.45), (0.3, -0.45), (0.5, -0.1)], (), 0, tone)
    s.sheet([(-0.4, -0.04), (0.4, -0.04), (0, 0.5)], (), 0, tone)


def draw_sweet(s, tone):
    s.sheet(oval(0.55, 0.55), (), 0, tone)
    s.sheet([(-0.26, 0), (-0.62, -0.28), (-0.62, 0.28)][::-1], (), 0, tone)
    s.sheet([(0.26, 0), (0.62, -0.28), (0.62, 0.28)], (), 0, tone)


def draw_shirt(s, tone):
    s.sheet([(-0.32, -0.5), (0.32, -0.5), (0.32, 0.08), (0.46, -0.04), (0.68, 0.2), (0.34, 0.48), (0.15, 0.48), (0, 0.34), (-0.15, 0.48), (-0.34, 0.48), (-0.68, 0.2), (-0.46, -0.04), (-0.32, 0.08)], (), 0, tone)


def draw_phone(s, tone):
    s.sheet(rectangle(-0.26, 0.26, -0.5, 0.5), [rectangle(-0.19, 0.19, -0.32, 0.4)], 0, tone)


def draw_bread(s, tone):
    s.sheet(oval(1.0, 0.7), [oval(0.3, 0.2)], 0, tone)


def opening(s, wide=2.5, high=2.3, depth=0.5, back="wood_dark", shade=0.75):
    hole = rectangle(-wide / 2, wide / 2, 0, high)
    wall(s, True, hole, depth=depth)
    s.face([(wide / 2, -depth, 0), (-wide / 2, -depth, 0), (-wide / 2, -depth, high), (wide / 2, -depth, high)], back,
           (shade * 0.8, shade * 0.8, shade * 1.2, shade * 1.2))
    s.face([(-wide / 2, -depth, 0.01), (wide / 2, -depth, 0.01), (wide / 2, 0.05, 0.01), (-wide / 2, 0.05, 0.01)], "paving", 0.7)
    return hole


def shelf(s, z, wide, y=-0.32, deep=0.3, colour="wood_light"):
    s.box((wide, deep, 0.05), (0, y, z), colour, "ftd")


def jars(s, z, wide, y, colours, count, size=0.11):
    for i in range(count):
        x = -wide / 2 + (i + 0.5) * wide / count
        tone = colours[(i * 7 + int(z * 10)) % len(colours)]
        h = size * s.rng.uniform(1.5, 2.4)
        s.box((size * 1.6, size * 1.4, h), (x, y, z), tone, "ft", vary=0.15)


def sack(s, x, y, colour, size=0.24, z=0.0):
    """An open sack with a cone of spice in it."""
    s.lathe([(size * 0.85, z, "sand_dark", 0.85), (size * 1.08, z + size * 0.8, "sand", 0.95), (size, z + size * 1.5, "sand_light")], 6, (x, y, 0))
    s.lathe([(size * 0.97, z + size * 1.42, colour, 0.9), (0, z + size * 2.35, colour, 1.2)], 6, (x, y, 0), smooth=False)


def crate(s, x, y, z, w=0.55, d=0.4, h=0.24, colour="wood_light", turn=0, sides="fblr"):
    with s.at(x, y, z, turn=turn):
        s.box((w, d, h), (0, 0, 0), colour, sides)
        s.box((w + 0.03, d + 0.03, 0.05), (0, 0, h - 0.06), colour, "fblr", shade=1.15)
        s.face([(-w / 2, -d / 2, h - 0.05), (w / 2, -d / 2, h - 0.05), (w / 2, d / 2, h - 0.05), (-w / 2, d / 2, h - 0.05)], "wood_dark", 0.8)


def heap(s, x, y, z, w, d, colours, count, size=0.07):
    """Round goods in a crate."""
    for i in range(count):
        px, py = x + (i % 4 - 1.5) * w / 4.4, y + (i // 4 - 0.5 * (count // 4 - 1)) * d / 2.6
        s.lathe([(size, 0), (0, size * 1.1)], 5, (px, py, z + s.rng.uniform(0, 0.03)), colours[i % len(colours)], s.rng.uniform(0.85, 1.1))


@part("shop", **SHOP)
def shop_spice(s):
    opening(s)
    for z in (1.15, 1.6):
        shelf(s, z, 2.4)
        jars(s, z + 0.05, 2.2, -0.32, ("terracotta", "ui_gold", "palm", "sand", "turquoise"), 7)
    s.box((2.4, 0.4, 0.42), (0, 0.12, 0), "wood", "flrt", bevel=0.03)
    for i, tone in enumerate(("ui_gold", "terracotta", "palm", "container_red", "taxi")):
        sack(s, -0.98 + i * 0.49, 0.12, tone, 0.2, 0.42)
    for i, tone in enumerate(("container_red", "taxi", "leaf_dry", "terracotta")):
        sack(s, -0.95 + i * 0.6, 0.56, tone, 0.235)
    s.solid((2.4, 0.8, 0.75), (0, 0.36, 0))
    board(s, "terracotta", draw_spice)
    awning(s, ("terracotta", "plaster_light"))


@part("shop", **SHOP)
def shop_sweets(s):
    opening(s, back="bougainvillea", shade=0.45)
    for z in (1.25, 1.7):
        shelf(s, z, 2.4, colour="limewash")
        jars(s, z + 0.05, 2.2, -0.32, ("bougainvillea", "turquoise", "ui_gold", "limewash"), 8, 0.1)
    s.box((2.3, 0.6, 0.8), (0, 0.2, 0), "turquoise", "flr", bevel=0.05)
    for i in range(3):
        with s.at(-0.76 + i * 0.76, 0.2, 0.8):
            s.box((0.72, 0.56, 0.04), (0, 0, 0), "limewash", "flrt")
            for k in range(6):
                s.box((0.17, 0.17, 0.1), ((k % 3 - 1) * 0.22, (k // 3 - 0.5) * 0.24, 0.04),
                      ("ui_gold", "wood_light", "bougainvillea", "palm")[(k // 3 + i) % 4], "flrt", taper=0.7)
    s.face([(1.14, 0.5, 0.8), (-1.14, 0.5, 0.8), (-1.14, 0.4, 1.12), (1.14, 0.4, 1.12)], "sky", 1.0, "glass")
    s.solid((2.3, 0.5, 1.1), (0, 0.25, 0))
    board(s, "bougainvillea", draw_sweet)
    awning(s, ("bougainvillea", "plaster_light"))


@part("shop", **SHOP)
def shop_cloth(s):
    opening(s, back="wood", shade=0.8)
    tones = ("container_blue", "terracotta", "ui_gold", "teal", "bougainvillea", "limewash", "palm")
    for i in range(7):
        x = -1.05 + i * 0.35
        s.lathe([(0.12, 0), (0.12, 1.45 + 0.3 * ((i * 5) % 3) / 2)], 6, (x, -0.25, 0.05), tones[i], 0.95, cap=True)
    for i, tone in enumerate(("teal", "ui_gold", "container_red")):
        # Lengths of cloth hang from the beam in soft folds.
        x = (-0.95, 0.55, 0.98)[i]
        for k in range(4):
            a, b = x - 0.2 + k * 0.1, x - 0.1 + k * 0.1
            ya, yb = (0.1, 0.15) if k % 2 else (0.15, 0.1)
            s.face([(b, yb, 0.95), (a, ya, 0.95), (a, ya, 2.25), (b, yb, 2.25)], tone, 0.9 + 0.15 * (k % 2))
    s.box((1.5, 0.55, 0.6), (-0.1, 0.45, 0), "wood_light", "flrt", bevel=0.03)
    for i in range(4):
        for k in range(3):
            s.box((0.32, 0.42, 0.07), (-0.64 + i * 0.36, 0.45, 0.6 + k * 0.072), tones[(i * 3 + k * 2) % 7], "flrt", bevel=0.015)
    s.solid((1.5, 0.7, 0.85), (-0.1, 0.37, 0))
    board(s, "teal_dark", draw_shirt)
    awning(s, ("teal", "sand_light"))


def stool(s, x, y, h=0.42, colour="wood_light"):
    s.lathe([(0.19, h - 0.05), (0.19, h)], 7, (x, y, 0), colour, cap=True, smooth=False)
    for i in range(3):
        a = math.tau * i / 3
        s.beam((x + 0.17 * math.cos(a), y + 0.17 * math.sin(a), 0), (x + 0.1 * math.cos(a), y + 0.1 * math.sin(a), h - 0.04), 0.035, "wood")


@part("shop", **SHOP)
def shop_cafe(s):
    """A wide arch with a counter, two stools and a small table before it."""
    hole = arch(2.3, 0, 1.7, 2.35, 8)
    wall(s, True, hole, depth=0.5)
    surround(s, hole, arch(2.56, 0, 1.7, 2.5, 8), 0.06, "teal")
    s.sheet(hole, (), -0.5, "wood", lambda p: 0.6 + 0.12 * p[2])
    s.face([(-1.15, -0.5, 0.01), (1.15, -0.5, 0.01), (1.15, 0, 0.01), (-1.15, 0, 0.01)], "paving", 0.7)
    shelf(s, 1.5, 1.9)
    jars(s, 1.55, 1.8, -0.32, ("chrome", "ui_gold", "turquoise"), 6, 0.1)
    s.box((1.5, 0.3, 0.95), (-0.35, -0.15, 0), "teal", "fr", bevel=0.05)
    s.box((1.6, 0.42, 0.06), (-0.35, -0.12, 0.95), "wood_light", "flrtd")
    s.lathe([(0.13, 0), (0.15, 0.12), (0.07, 0.26), (0.09, 0.3), (0, 0.4)], 7, (-0.7, -0.1, 1.01), "ui_gold")
    s.lathe([(0.04, 0), (0.06, 0.1)], 5, (-0.3, -0.05, 1.01), "white")
    s.lathe([(0.2, 0), (0.05, 0.06), (0.05, 0.66)], 6, (0.55, 0.75, 0), "steel_dark")
    s.lathe([(0.33, 0.66), (0.33, 0.71)], 8, (0.55, 0.75, 0), "limewash", cap=True, smooth=False)
    s.lathe([(0.04, 0), (0.055, 0.1)], 5, (0.65, 0.8, 0.71), "turquoise", cap=True)
    stool(s, 0.05, 0.7)
    stool(s, 1.05, 0.85)
    s.solid((0.6, 0.6, 0.75), (0.55, 0.75, 0))
    board(s, "wood", draw_cup, "ui_gold")
    awning(s, ("palm_dark", "plaster_light"), 1.15, 2.66, 0.42)


@part("shop", **SHOP)
def shop_fish(s):
    opening(s, back="sea_deep", shade=0.8)
    s.box((2.4, 0.85, 0.5), (0, 0.2, 0), "sea", "flr", bevel=0.04)
    slope = [(1.2, 0.64, 0.52), (-1.2, 0.64, 0.52), (-1.2, -0.25, 0.85), (1.2, -0.25, 0.85)]
    s.face(slope, "limewash", (0.9, 0.95, 1.0, 1.0))
    s.face([(1.2, 0.64, 0.46), (-1.2, 0.64, 0.46), slope[1], slope[0]], "chrome")
    for side in (-1, 1):
        rim = [(side * 1.2, -0.25, 0.5), (side * 1.2, 0.64, 0.5), (side * 1.2, 0.64, 0.52), (side * 1.2, -0.25, 0.85)]
        s.face(rim if side > 0 else rim[::-1], "chrome", 0.8)
    for i in range(9):
        for k in range(2):
            y = 0.42 - k * 0.42
            z = 0.6 + (0.64 - y) * 0.37 - 0.06
            with s.at(-1.03 + i * 0.26, y, z, turn=s.rng.uniform(-14, 14), tilt=-20):
                tone = ("steel", "chrome", "terracotta", "sky")[(i // 2 + k * 2) % 4]
                top, size = (0, 0.02, 0.075), 0.17
                ring = [(0, size, 0), (-0.055, 0.04, 0), (0, -size * 0.75, 0), (0.055, 0.04, 0)]
                for n in range(4):
                    s.face([ring[n], ring[(n + 1) % 4], top], tone, 0.85 + 0.12 * n)
                s.face([(0, -size * 0.6, 0.03), (-0.06, -size * 1.2, 0.02), (0.06, -size * 1.2, 0.02)], tone, 0.9)
    shelf(s, 1.55, 2.3)
    jars(s, 1.6, 2.1, -0.32, ("sky", "limewash", "sea"), 6, 0.12)
    s.beam((1.15, 0.0, 2.2), (1.15, 0.35, 2.2), 0.03, "steel_dark")
    s.lathe([(0.0, 0), (0.16, 0.04), (0.17, 0.1)], 7, (1.15, 0.34, 1.75), "chrome")
    s.solid((2.4, 0.62, 0.85), (0, 0.31, 0))
    board(s, "sea_deep", draw_fish)
    awning(s, ("sea", "plaster_light"))


@part("shop", **SHOP)
def shop_phone(s):
    """Phones and repairs: a shining sign, posters, a glass door."""
    hole = rectangle(-1.3, 1.3, 0, 2.35)
    wall(s, True, hole, depth=0.3)
    s.box((1.55, 0.16, 0.7), (-0.52, -0.2, 0), "ui_accent", "f", bevel=0.03)
    s.face([(0.25, -0.2, 0.7), (-1.3, -0.2, 0.7), (-1.3, -0.2, 2.35), (0.25, -0.2, 2.35)], ("teal_dark", "teal_dark", "sky_high", "sky_high"),
           (0.8, 0.6, 0.9, 1.1))
    s.face([(1.25, -0.24, 0.1), (0.33, -0.24, 0.1), (0.33, -0.24, 2.3), (1.25, -0.24, 2.3)], ("teal_dark", "teal_dark", "sky_high", "sky_high"),
           (0.8, 0.6, 1.0, 0.9))
    for x in (-1.27, 0.29, 1.27):
        s.box((0.07, 0.1, 2.35), (x, -0.17, 0), "chrome", "flr")
    s.box((0.04, 0.06, 0.5), (0.45, -0.18, 0.9), "chrome", "flr")
    for i in range(4):
        x, z = -1.08 + (i % 4) * 0.36, 0.85
        s.sheet(rectangle(x - 0.11, x + 0.11, z, z + 0.4), (), -0.175, "asphalt_dark")
        s.sheet(rectangle(x - 0.085, x + 0.085, z + 0.05, z + 0.35), (), -0.168, ("ui_gold", "bougainvillea", "turquoise", "ui_xp")[i], 1.0)
    s.sheet(rectangle(-1.1, -0.2, 1.5, 2.1), (), -0.18, "ui_primary")
    s.sheet(oval(0.4, 0.4, -0.85, 1.8), (), -0.172, "ui_gold")
    s.sheet(rectangle(-0.58, -0.3, 1.72, 1.8), (), -0.172, "white")
    s.sheet(rectangle(-0.58, -0.38, 1.84, 1.92), (), -0.172, "white")
    s.box((2.8, 0.2, 0.55), (0, 0.1, 2.45), "container_blue", "flrtd", bevel=0.04)
    for x, size in ((-1.0, 0.36), (1.0, 0.36)):
        with s.at(x, 0.212, 2.725, scale=(size, 1, size)):
            draw_phone(s, "white")
    s.sheet(rectangle(-0.65, 0.65, 2.6, 2.85), (), 0.212, "taxi", 1.0, "glow_sign")
    s.lamp(0, 0.5, 2.7)


@part("shop", **SHOP)
def shop_fruit(s):
    """Crates of fruit in steps."""
    opening(s, back="palm_dark", shade=0.7)
    fruit = (("container_red",), ("taxi",), ("palm",), ("ui_primary",), ("bougainvillea", "container_red"), ("leaf_dry", "taxi"))
    for row in range(2):
        for i in range(3):
            x, y, z = -0.75 + i * 0.75, 0.62 - row * 0.45, 0.2 + row * 0.28
            s.box((0.7, 0.42, z), (x, y, 0), "wood", "flr")
            crate(s, x, y, z, 0.68, 0.42, 0.18)
            heap(s, x, y, z + 0.12, 0.66, 0.3, fruit[row * 3 + i], 8, 0.085)
    shelf(s, 1.35, 2.3)
    jars(s, 1.4, 2.1, -0.32, ("taxi", "terracotta", "palm"), 7, 0.11)
    s.solid((2.2, 0.82, 0.6), (0, 0.41, 0))
    board(s, "palm_dark", draw_bread, "taxi")
    awning(s, ("ui_primary", "plaster_light"))


def draw_scissors(s, tone):
    for hand in (-1, 1):
        s.sheet(oval(0.34, 0.34, hand * 0.24, -0.32, 8), [oval(0.18, 0.18, hand * 0.24, -0.32, 8)], 0, tone)
        s.sheet([(hand * 0.14, -0.2), (-hand * 0.24, 0.52), (-hand * 0.1, 0.5), (hand * 0.24, -0.17)], (), 0.002, tone)


def draw_loaf(s, tone):
    s.sheet([(-0.6, -0.3), (0.6, -0.3), (0.66, 0.05), (0.45, 0.3), (-0.45, 0.3), (-0.66, 0.05)], (), 0, tone)


def draw_spanner(s, tone):
    s.sheet([(-0.1, -0.5), (0.1, -0.5), (0.1, 0.1), (0.3, 0.25), (0.3, 0.5), (0.12, 0.36), (-0.12, 0.36), (-0.3, 0.5), (-0.3, 0.25), (-0.1, 0.1)],
            (), 0, tone)


def draw_lantern(s, tone):
    s.sheet([(-0.18, -0.5), (0.18, -0.5), (0.34, -0.2), (0.34, 0.1), (0.12, 0.35), (-0.12, 0.35), (-0.34, 0.1), (-0.34, -0.2)],
            [[(-0.06, -0.32), (0.06, -0.32), (0.14, -0.12), (0.14, 0.04), (-0.14, 0.04), (-0.14, -0.12)]], 0, tone)
    s.sheet(oval(0.2, 0.2, 0, 0.46, 8), [oval(0.1, 0.1, 0, 0.46, 8)], 0, tone)


@part("shop", **SHOP)
def shop_bakery(s):
    """Bread in baskets, and an oven that glows at the back."""
    opening(s, back="brick", shade=0.8)
    s.sheet(arch(0.9, 0.9, 1.3, 1.7, 6, 0.55), (), -0.49, "ui_primary", 1.0, "glow_lamp")
    s.sheet(arch(1.2, 0.8, 1.3, 1.9, 6, 0.55), [arch(0.9, 0.9, 1.3, 1.7, 6, 0.55)], -0.47, "plaster_shade")
    s.box((2.4, 0.5, 0.75), (0, 0.12, 0), "wood_light", "flrt", bevel=0.04)
    for i in range(3):
        x = -0.78 + i * 0.78
        s.lathe([(0.26, 0), (0.34, 0.16)], 8, (x, 0.14, 0.75), "sand_dark")
        for k in range(6):
            a = math.tau * k / 6
            if i == 1:
                with s.at(x - 0.2 + k * 0.08, 0.14, 0.8, tilt=8, roll=-18 + k * 7):
                    s.box((0.07, 0.08, 0.55), (0, 0, 0), "sand_dark", "fblrt", taper=0.7)
            else:
                s.lathe([(0.1, 0), (0, 0.11)], 6, (x + 0.17 * math.cos(a), 0.14 + 0.17 * math.sin(a), 0.87), ("wood_light", "sand_dark")[k % 2], 1.1)
    s.solid((2.4, 0.38, 0.95), (0, 0.19, 0))
    board(s, "wood", draw_loaf, "sand_light")
    awning(s, ("wood_light", "plaster_light"))


@part("shop", **SHOP)
def shop_barber(s):
    """A chair before a mirror, and the striped pole."""
    hole = rectangle(-1.3, 1.3, 0, 2.35)
    wall(s, True, hole, depth=0.5)
    s.face([(1.3, -0.5, 0), (-1.3, -0.5, 0), (-1.3, -0.5, 2.35), (1.3, -0.5, 2.35)], "turquoise", 0.8)
    s.face([(-1.3, -0.5, 0.01), (1.3, -0.5, 0.01), (1.3, 0, 0.01), (-1.3, 0, 0.01)], "limewash", 0.8)
    for x in (-0.55, 0.65):
        s.sheet(oval(0.75, 1.0, x, 1.55, 12), (), -0.48, "ui_gold")
        s.sheet(oval(0.63, 0.88, x, 1.55, 12), (), -0.465, "sky", lambda p: 0.5 + 0.5 * (p[2] - 1.1))
        s.box((0.9, 0.14, 0.06), (x, -0.42, 0.92), "wood_light", "ftd")
        s.lathe([(0.22, 0.02), (0.05, 0.06), (0.05, 0.42)], 7, (x, 0.1, 0), "chrome")
        s.box((0.5, 0.48, 0.12), (x, 0.1, 0.42), "container_red", "fblrt", bevel=0.04)
        s.box((0.5, 0.12, 0.55), (x, 0.34, 0.5), "container_red", "fblrt", bevel=0.04)
    for i in range(6):
        s.lathe([(0.085, i * 0.11), (0.085, i * 0.11 + 0.11)], 7, (1.4, 0.14, 1.4), ("container_red", "white", "container_blue")[i % 3])
    for z in (1.34, 2.06):
        s.lathe([(0.11, 0), (0.11, 0.06), (0, 0.1)], 7, (1.4, 0.14, z), "ui_gold")
    s.solid((0.5, 0.44, 1), (-0.55, 0.18, 0))
    s.solid((0.5, 0.44, 1), (0.65, 0.18, 0))
    board(s, "container_blue", draw_scissors, "white")
    awning(s, ("container_red", "white", "container_blue", "white"), 0.9, 2.66, 0.38)


@part("shop", **SHOP)
def shop_tools(s):
    """Ladders, buckets, pipes and paint."""
    opening(s, back="steel_dark", shade=0.9)
    for z in (1.1, 1.55):
        shelf(s, z, 2.3, colour="steel")
        jars(s, z + 0.05, 2.1, -0.32, ("container_red", "taxi", "container_blue", "limewash"), 8, 0.11)
    for i in range(3):
        s.lathe([(0.15, 0), (0.2, 0.32)], 7, (-0.95 + i * 0.42, 0.3, 0), ("container_blue", "container_red", "taxi")[i])
    for i in range(4):
        s.beam((0.45 + i * 0.12, 0.25, 0), (0.5 + i * 0.1, -0.25, 1.9), 0.05, ("wood_light", "container_red", "wood_light", "teal")[i])
    for x in (0.98, 1.3):
        s.beam((x, 0.55, 0), (x, 0.05, 2.25), 0.05, "ui_primary")
    for i in range(6):
        t = (i + 0.7) / 6.5
        s.beam((0.98, 0.55 - 0.5 * t, 2.25 * t), (1.3, 0.55 - 0.5 * t, 2.25 * t), 0.04, "ui_primary")
    s.solid((1.3, 0.5, 0.4), (-0.53, 0.25, 0))
    s.solid((0.4, 0.6, 2), (1.14, 0.3, 0))
    board(s, "asphalt_dark", draw_spanner, "taxi")
    awning(s, ("taxi", "asphalt_dark"), 1.0, 2.64, 0.4)


@part("shop", **SHOP)
def shop_lamps(s):
    """Brass lanterns hang in rows and shine."""
    opening(s, back="wood_dark", shade=0.9)
    for i in range(9):
        x, y, drop = -1.0 + (i % 5) * 0.5 + (0.25 if i > 4 else 0), (0.25, -0.2)[i > 4], 0.2 + 0.28 * ((i * 7) % 3)
        z = 2.2 - drop
        s.beam((x, y, z), (x, y, 2.3), 0.015, "ui_gold")
        tone = ("lamp", "ui_primary", "turquoise", "lamp", "bougainvillea")[i % 5]
        s.lathe([(0.03, -0.34, "ui_gold"), (0.12, -0.24, tone), (0.12, -0.1, tone), (0.03, 0, "ui_gold")], 6, (x, y, z), kind="glow_lamp",
                smooth=False)
    s.box((2.3, 0.45, 0.5), (0, 0.0, 0), "wood", "flrt", bevel=0.04)
    for i in range(6):
        s.lathe([(0.09, 0), (0.12, 0.1), (0.04, 0.24), (0.07, 0.3), (0, 0.38)], 6, (-0.95 + i * 0.38, 0.02, 0.5),
                ("ui_gold", "chrome", "rust")[i % 3])
    s.solid((2.3, 0.24, 0.85), (0, 0.12, 0))
    board(s, "wood_dark", draw_lantern, "ui_gold")
    awning(s, ("ui_gold", "wood_dark"), 1.0, 2.64, 0.4)


@part("shop", **SHOP)
def shop_closed(s):
    """A rolled-down shutter, for streets that need a rest."""
    hole = rectangle(-1.2, 1.2, 0, 2.35)
    wall(s, True, hole, depth=0.18)
    for i in range(9):
        z, h = 0.03 + i * 0.258, 0.258
        s.face([(1.2, -0.1, z), (-1.2, -0.1, z), (-1.2, -0.15, z + h), (1.2, -0.15, z + h)], "turquoise", 0.85 + 0.05 * (i % 2))
    s.box((2.5, 0.22, 0.2), (0, 0.06, 2.33), "steel", "flrtd", bevel=0.03)
    s.box((0.3, 0.06, 0.05), (0, -0.09, 0.12), "steel_dark", "flrt")


if __name__ == "__main__":
    write("town_shops")
