"""What makes a race track a place: a roof over the stand, the commentator's tower, walls of tyres."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import part, write
from shapes import rectangle
from town_places import PLACE, chequer, tyre_stack
from writing import both, letters


@part("place", **PLACE)
def stand_roof(s):
    """Spans 9 m of benches that begin at the front's plane and rise to the back: posts, striped cloth, flags."""
    front, back, wide = 0.3, -3.9, 9.2
    for x in (-wide / 2, 0, wide / 2):
        s.beam((x, front, 0), (x, front, 4.3), 0.11, "steel_dark")
        s.beam((x, back, 0), (x, back, 5.0), 0.11, "steel_dark")
        s.beam((x, front + 0.5, 4.2), (x, back - 0.2, 5.05), 0.09, "steel_dark", ends=True)
    count = 12
    for i in range(count):
        a, b = -wide / 2 - 0.3 + i * (wide + 0.6) / count, -wide / 2 - 0.3 + (i + 1) * (wide + 0.6) / count
        tone = ("container_red", "limewash")[i % 2]
        quad = [(b, front + 0.7, 4.22), (a, front + 0.7, 4.22), (a, back - 0.3, 5.12), (b, back - 0.3, 5.12)]
        s.face(quad, tone, 1.0)
        s.face([(x, y, z - 0.05) for x, y, z in quad[::-1]], tone, 0.72)
        s.face([(b, front + 0.72, 3.8), (a, front + 0.72, 3.8), (a, front + 0.72, 4.24), (b, front + 0.72, 4.24)], ("limewash", "container_red")[i % 2], 1.0)
    s.face([(wide / 2, back, 0.4), (-wide / 2, back, 0.4), (-wide / 2, back, 2.6), (wide / 2, back, 2.6)], "teal", (0.7, 0.7, 0.95, 0.95))
    s.face([(-wide / 2, back - 0.02, 0.4), (wide / 2, back - 0.02, 0.4), (wide / 2, back - 0.02, 2.6), (-wide / 2, back - 0.02, 2.6)], "teal", 0.9)
    for i in range(5):
        x, tone = -wide / 2 + i * wide / 4, ("ui_gold", "turquoise", "bougainvillea")[i % 3]
        s.beam((x, back, 5.0), (x, back, 7.0), 0.05, "white")
        s.face([(x, back, 6.95), (x, back, 6.2), (x + 1.1, back, 6.3), (x + 1.2, back, 6.8)], tone, (0.95, 0.9, 1.1, 1.05), "foliage", sway=(0, 0, 0.6, 0.6))


@part("place", **PLACE)
def race_tower(s):
    """From up there somebody shouts into a microphone all day."""
    for x in (-1.4, 1.4):
        for y in (-1.4, 1.4):
            s.beam((x, y, 0), (x, y, 4.6), 0.16, "steel_dark")
    for turn in (0, 90, 180, 270):
        with s.at(turn=turn):
            for i in range(3):
                side = 1 if i % 2 else -1
                s.beam((-1.4 * side, 1.4, 0.2 + i * 1.4), (1.4 * side, 1.4, 1.6 + i * 1.4), 0.07, "steel")
            s.face([(1.7, 1.7, 4.5), (-1.7, 1.7, 4.5), (-1.7, 1.7, 5.4), (1.7, 1.7, 5.4)], "ui_primary", 1.0)
            s.face([(1.7, 1.7, 5.4), (-1.7, 1.7, 5.4), (-1.9, 1.9, 6.7), (1.9, 1.9, 6.7)], "teal_dark", (0.6, 0.6, 1.2, 1.2))
            for x in (-1.7, 0, 1.7):
                s.beam((x, 1.72, 5.4), (x * 1.12, 1.92, 6.7), 0.09, "limewash")
            with s.at(0, 1.71, 0):
                chequer(s, 3.4, 0.3, (0, 0, 4.5), 12, 1)
    s.box((3.4, 3.4, 0.1), (0, 0, 4.42), "steel_dark", "d")
    s.box((4.6, 4.6, 0.22), (0, 0, 6.7), "limewash", "fblrtd", bevel=0.05)
    letters(s, both("LIVE"), 0.54, (0, 1.73, 5.1), "white")
    for x in (-1.5, 1.5):
        with s.at(x, 2.1, 6.55, tilt=-95):
            s.lathe([(0.07, 0), (0.12, 0.3), (0.34, 0.62)], 8, colour="steel")
            s.lathe([(0, 0.2), (0.32, 0.6)][::-1], 8, colour="black")
    s.beam((0, 0, 6.9), (0, 0, 9.4), 0.05, "steel")
    s.face([(0, 0, 9.35), (0, 0, 8.5), (1.4, 0, 8.65), (1.5, 0, 9.2)], "container_red", (0.95, 0.9, 1.1, 1.05), "foliage", sway=(0, 0, 0.6, 0.6))
    s.solid((3.2, 3.2, 6.5), (0, 0, 0))


@part("fence", **PLACE)
def tyre_tower(s):
    """Three metres of tyres, six high, painted by turns."""
    for i in range(4):
        tyre_stack(s, -1.12 + i * 0.75, 0.12 * (i % 2), 5 + i % 2, ("container_red", "limewash") if i % 2 else ("limewash", "container_red"))


if __name__ == "__main__":
    write("town_race")
