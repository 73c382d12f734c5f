"""Walls round gardens and railings above the water, in pieces of three metres."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import add, part, write
from plants import blossoms, clump
from plaster import below
from shapes import rectangle
from town_street import STREET

TALL, GATE = 1.9, 1.3


@part("fence", **STREET)
def wall_low(s):
    s.box((3, 0.3, 0.6), (0, 0, 0), "white", "fblr", lambda p: 0.8 + 0.2 * min(1, p[2] / 0.5), "paint")
    s.box((3, 0.42, 0.12), (0, 0, 0.6), "limewash", "fblrtd", bevel=0.03)
    s.solid((3, 0.35, 0.72), (0, 0, 0))


def weathered(p):
    return (0.78 + 0.22 * min(1, p[2] / 0.7)) * 0.97


def masonry(s, left, right, *holes):
    """Warm plaster on a stone foot, with holes cut through."""
    for turn in (0, 180):
        a, b = (-right, -left) if turn else (left, right)
        with s.at(turn=turn):
            s.sheet(rectangle(a, b, 0, TALL), [[(-x, z) for x, z in reversed(hole)] for hole in holes] if turn else holes, 0.13, "plaster_light", weathered, grain=[(x, 0.7) for x in (-1, 0, 1)])
            below(s, (b, 0.2), (a, 0.2))
            s.face([(b, 0.2, 0), (a, 0.2, 0), (a, 0.2, 0.3), (b, 0.2, 0.3)], "plaster_shade", 0.85)
            s.face([(b, 0.2, 0.3), (a, 0.2, 0.3), (a, 0.13, 0.36), (b, 0.13, 0.36)], "plaster_shade", 1.0)
    for hole in holes:
        s.reveal(hole, 0.13, -0.13, "plaster_shade", 0.85)
    # The next piece's pillar hides this end; the last piece of a row shows it.
    for low, high, deep in ((0.3, TALL, 0.13), (-0.7, 0.3, 0.2)):
        s.face([(right, -deep, low), (right, deep, low), (right, deep, high), (right, -deep, high)], "plaster_light" if low > 0 else "plaster_shade", 0.9)
    s.box((right - left, 0.4, 0.1), ((left + right) / 2, 0, TALL), "limewash", "fbtdr", vary=0)


def garden_wall(s, *holes, gap=0.0):
    """From its pillar to the next one's, as one piece or with a gap in its middle."""
    for left, right in ((-1.5, -gap / 2), (gap / 2, 1.5)) if gap else ((-1.5, 1.5),):
        masonry(s, left, right, *holes)
    s.box((0.4, 0.4, TALL + 0.22), (-1.5, 0, 0), "plaster_light", "fblr", weathered, vary=0)
    s.box((0.52, 0.52, 0.1), (-1.5, 0, TALL + 0.22), "limewash", "fblrtd", vary=0)
    s.solid((3, 0.35, TALL + 0.12), (0, 0, 0))


def pierced(s):
    """Air and glances pass through a row of diamonds."""
    garden_wall(s, *[[(x - 0.17, 1.42), (x, 1.2), (x + 0.17, 1.42), (x, 1.64)] for x in (-0.9, -0.45, 0, 0.45, 0.9)])


def overgrown(s):
    garden_wall(s)
    for x, w, h in ((-0.5, 1.3, 0.62), (0.45, 1.5, 0.75)):
        clump(s, (x, 0.06, 1.62), (w, 0.7, h), "palm_dark", 7, 1.25, count=8)
        blossoms(s, (x, 0.06, 1.62), (w, 0.82, h), "bougainvillea", 14)


def gated(s):
    """Open to the sky, so that one walks through upright. The game hangs `garden_gate` into it."""
    jamb = 0.2
    garden_wall(s, gap=GATE + jamb)
    for side in (-1, 1):
        s.box((jamb, 0.44, TALL + 0.44), (side * (GATE + jamb) / 2, 0, -0.3), "limewash", "fblrt", weathered, bevel=0.03)


@part("fence", **STREET)
def garden_gate(s):
    """Boards that hang at x = 0."""
    boards, width = 6, GATE / 6
    for i in range(boards):
        s.box((width, 0.05, 1.39 + 0.24 * math.sin(math.pi * (i + 0.5) / boards)), ((i + 0.5) * width, 0, 0.05), "teal", "fblrt", vary=0.07)
    for z in (0.28, 1.16):
        s.box((GATE - 0.06, 0.1, 0.12), (GATE / 2, 0, z), "teal_dark", "fblrtd")
    s.beam((0.12, 0, 0.42), (GATE - 0.12, 0, 1.14), 0.09, "teal_dark", 0.1)
    s.box((0.05, 0.18, 0.14), (GATE - 0.12, 0, 0.86), "ui_gold", "fblrtd")


@part("fence", **STREET)
def wall_splashed(s):
    """Padded cover for a paintball yard; nobody missed it."""
    s.box((3, 0.36, 0.66), (0, 0, 0), "ui_accent", "fblr", lambda p: 0.7 + 0.4 * min(1, p[2] / 0.6))
    s.box((3.04, 0.46, 0.14), (0, 0, 0.62), "ui_gold", "fblrtd", bevel=0.04)
    tones = ("bougainvillea", "ui_primary", "turquoise", "ui_gold", "limewash", "ui_xp")
    for turn in (0, 180):
        with s.at(turn=turn):
            for i in range(7):
                x, z, size = s.rng.uniform(-1.3, 1.3), s.rng.uniform(0.16, 0.5), s.rng.uniform(0.1, 0.2)
                star = [(x + size * q * math.cos(a), z + size * q * math.sin(a)) for a, q in ((math.tau * k / 12, (1.25, 0.6)[k % 2] * s.rng.uniform(0.8, 1.1)) for k in range(12))]
                s.face([(px, 0.185 + 0.002 * i, max(0.02, pz)) for px, pz in reversed(star)], tones[(i + turn) % 6])
    s.solid((3, 0.35, 0.72), (0, 0, 0))


for name, build in dict(wall_garden=lambda s: garden_wall(s), wall_garden_pierced=pierced, wall_garden_overgrown=overgrown, wall_garden_gate=gated).items():
    add(name, build, "fence", **STREET)


@part("fence", **STREET)
def balustrade(s):
    """For the corniche: white, see-through."""
    s.box((3, 0.3, 0.14), (0, 0, 0), "limewash", "fblrt")
    s.box((3, 0.32, 0.12), (0, 0, 0.82), "limewash", "fblrtd", bevel=0.03)
    s.box((0.36, 0.36, 1.02), (-1.32, 0, 0), "limewash", "fblrt", bevel=0.04)
    for i in range(6):
        s.lathe([(0.07, 0.14), (0.1, 0.34), (0.05, 0.62), (0.08, 0.82)], 5, (-0.88 + i * 0.42, 0, 0), "limewash", 0.95)
    s.solid((3, 0.32, 1.0), (0, 0, 0))


@part("fence", **STREET)
def railing(s):
    for x in (-1.45, 0):
        s.box((0.07, 0.07, 1.05), (x, 0, 0), "teal_dark", "fblrt")
    for z in (0.35, 0.68, 1.0):
        s.box((3, 0.05, 0.05), (0, 0, z), "teal_dark", "fbtd")
    s.solid((3, 0.1, 1.05), (0, 0, 0))


if __name__ == "__main__":
    write("town_fences")
