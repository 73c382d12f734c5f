"""What stands at the city's named places: gates of the minigames, pens, race flags, terraces and forts that one climbs."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import add, part, write
from shapes import rectangle
from town_buildings import draw_car, star
from town_shops import oval
from town_street import STREET
from writing import both, letters

PLACE = dict(floor="street", style="place", region="any")


def stripes(s, width, height, at, tones, count, lean=0.5):
    """Slanting stripes on a board."""
    step = width / count
    for i in range(count):
        x = at[0] - width / 2 + i * step
        quad = [(x + step, 0), (x, 0), (x + lean * height, height), (x + step + lean * height, height)]
        quad = [(min(max(px, at[0] - width / 2), at[0] + width / 2), pz) for px, pz in quad]
        s.face([(px, at[1], at[2] + pz) for px, pz in quad], tones[i % 2])


def chequer(s, width, height, at, columns, rows, tones=("white", "black")):
    for i in range(columns):
        for j in range(rows):
            x, z = at[0] - width / 2 + i * width / columns, at[2] + j * height / rows
            s.face([(x + width / columns, at[1], z), (x, at[1], z), (x, at[1], z + height / rows), (x + width / columns, at[1], z + height / rows)], tones[(i + j) % 2])


def draw_tank(s, tone):
    s.sheet([(-1.1, -0.45), (1.0, -0.45), (1.25, -0.15), (1.1, 0.05), (-1.2, 0.05), (-1.3, -0.15)], [oval(0.2, 0.2, x, -0.2, 8) for x in (-0.8, -0.3, 0.2, 0.7)], 0, tone)
    s.sheet([(-0.55, 0.1), (0.6, 0.1), (0.45, 0.5), (-0.4, 0.5)], (), 0, tone)
    s.sheet([(0.5, 0.26), (1.6, 0.36), (1.6, 0.48), (0.5, 0.4)], (), 0, tone)


def tyre_stack(s, x, y, count, tones=("rubber", "rubber")):
    for i in range(count):
        s.lathe([(0.2, 0.0), (0.34, 0.02), (0.38, 0.11), (0.34, 0.2), (0.2, 0.21)], 9, (x, y, i * 0.21), tones[i % 2])
    s.solid((0.74, 0.74, 0.21 * count), (x, y, 0))


def sandbags(s, x, y, wide, rows, turn=0):
    with s.at(x, y, 0, turn=turn):
        for row in range(rows):
            count = round(wide / 0.6) - row % 2
            for i in range(count):
                px = (i - (count - 1) / 2) * 0.6
                s.lathe([(0.1, 0), (0.3, 0.05), (0.31, 0.15), (0.14, 0.22), (0, 0.23)], 7, (px, 0, row * 0.2), "sand_dark", s.rng.uniform(0.9, 1.12), stretch=0.7)
        s.solid((wide, 0.5, rows * 0.2), (0, 0, 0))


@part("entrance", **PLACE)
def gate_tankwars(s):
    """Two bunkers, a board with a tank on it, and sandbags for those who wait."""
    for hand in (-1, 1):
        x = hand * 5.0
        s.box((2.6, 2.6, 3.4), (x, 0, 0), "concrete", "fblr", bevel=0.12, taper=0.88)
        s.box((2.7, 2.7, 0.3), (x, 0, 3.4), "concrete", "fblrtd", shade=1.1, bevel=0.06)
        with s.at(x, 1.3, 0.0, tilt=2.6):
            stripes(s, 2.3, 0.45, (0, 0.03, 0.35), ("taxi", "black"), 8)
            s.box((1.1, 0.05, 0.28), (0, 0.0, 2.1), "black", "f", vary=0)
        s.beam((x, -0.4, 3.6), (x, -0.4, 7.2), 0.1, "steel_dark")
        s.face([(x, -0.4, 7.1), (x + 1.5, -0.2, 6.9), (x + 1.45, -0.3, 6.1), (x, -0.4, 6.2)], "palm", (1, 1.15, 0.9, 0.95), "foliage", sway=(0, 0.5, 0.5, 0))
        s.solid((2.5, 2.5, 3.7), (x, 0, 0))
        sandbags(s, hand * 6.2, 2.2, 2.6, 4, hand * 25)
        for y in (-0.55, 0.55):
            s.beam((hand * 4.3, y, 3.6), (hand * 4.3, y, 4.4), 0.16, "steel_dark")
    s.box((9.4, 0.35, 2.0), (0, 0.1, 4.1), "palm_dark", "fblrtd", bevel=0.08)
    # Who comes back from a match sees it from behind.
    for turn in (0, 180):
        with s.at(0, 0.1, 0, turn=turn):
            s.sheet(rectangle(-4.5, 4.5, 4.25, 5.95), [rectangle(-4.38, 4.38, 4.37, 5.83)], 0.185, "ui_gold")
            with s.at(3.1, 0.2, 5.05, scale=(0.85, 1, 1.0)):
                draw_tank(s, "sand_light")
            letters(s, both("TANK WARS"), 1.3, (-1.0, 0.2, 5.1), "sand_light")
            stripes(s, 9.3, 0.26, (0, 0.176, 6.12), ("taxi", "black"), 24)
    s.box((9.4, 0.34, 0.28), (0, 0.1, 6.1), "black", "lrt", vary=0)


@part("entrance", **PLACE)
def gate_drift(s):
    """Tyres in red and white, a chequered board, and the marks of those who could not wait."""
    for hand in (-1, 1):
        for k, (dx, dy, n) in enumerate(((0, 0, 12), (0.75 * hand, 0.1, 7), (1.5 * hand, 0.0, 4), (0.4 * hand, 0.75, 5), (1.15 * hand, 0.75, 2))):
            tyre_stack(s, hand * 4.7 + dx, dy, n, (("container_red", "limewash") if k % 2 == 0 else ("limewash", "container_red")))
        s.lathe([(0.16, 0), (0.13, 4.0)], 8, (hand * 4.7, 0, 0), "steel_dark")
    s.box((10.6, 0.3, 2.5), (0, 0, 3.3), "ui_primary", "fblrtd", bevel=0.08)
    for turn in (0, 180):
        with s.at(turn=turn):
            chequer(s, 10.3, 0.44, (0, 0.16, 3.36), 24, 1)
            chequer(s, 10.3, 0.3, (0, 0.16, 5.44), 34, 1)
            letters(s, both("DRIFT"), 1.4, (-1.1, 0.16, 4.62), "white")
            with s.at(2.9, 0.17, 4.55, roll=-8, scale=(1.15, 1, 1.15)):
                draw_car(s, "white")
            for i in range(3):
                s.sheet([(0.9 - i * 0.12, 4.25 + i * 0.2), (1.45 - i * 0.12, 4.25 + i * 0.2), (1.45 - i * 0.12, 4.32 + i * 0.2), (0.9 - i * 0.12, 4.32 + i * 0.2)], (), 0.17, "white")
    for i in range(5):
        x = -4 + i * 2
        s.beam((x, -0.05, 5.75), (x, -0.05, 6.9), 0.05, "steel")
        s.face([(x, 0, 6.85), (x + 0.95, 0.1, 6.7), (x + 0.9, 0, 6.15), (x, 0, 6.2)], ("container_red", "limewash")[i % 2], (1, 1.1, 0.9, 0.95), "foliage", sway=(0, 0.5, 0.5, 0))


@part("entrance", **PLACE)
def gate_paintball(s):
    """Planks that have been shot at with every colour there is."""
    tones = ("ui_primary", "turquoise", "bougainvillea", "ui_gold", "palm", "container_blue")

    def splash(x, y, z, size, tone):
        points = []
        for i in range(14):
            r = size * (s.rng.uniform(0.85, 1.35) if i % 2 == 0 else s.rng.uniform(0.5, 0.7))
            points.append((x + r * math.cos(math.tau * i / 14), z + r * math.sin(math.tau * i / 14)))
        s.sheet(points, (), y, tone)

    for hand in (-1, 1):
        s.box((0.45, 0.45, 4.6), (hand * 4.4, 0, 0), "wood", "fblrt", bevel=0.04)
        s.solid((0.5, 0.5, 4.6), (hand * 4.4, 0, 0))
        for i in range(6):
            with s.at(hand * (4.95 + i * 0.5), 0, 0, roll=s.rng.uniform(-2, 2)):
                s.box((0.46, 0.1, 2.3 + 0.25 * (i * 3 % 4)), (0, 0, 0), "wood_light", "fblrt", vary=0.16)
        s.solid((3.0, 0.25, 2.4), (hand * 6.2, 0, 0))
        for i in range(7):
            splash(hand * s.rng.uniform(4.95, 7.3), 0.056 + i * 0.002, s.rng.uniform(0.4, 2.0), s.rng.uniform(0.16, 0.34), tones[(i * 5 + hand) % 6])
    for i in range(4):
        with s.at(0, 0.05 * (i % 2), 3.0 + i * 0.46, roll=(-1.2, 0.8, -0.4, 1)[i]):
            s.box((9.6 - 0.5 * (i % 2), 0.14, 0.44), (0, 0, 0), "wood_light", "fblrtd", vary=0.12)
    for i in range(11):
        splash(-4.2 + i * 0.84, 0.14 + i * 0.001, 3.9 + 0.55 * math.sin(i * 2.3), s.rng.uniform(0.24, 0.46), tones[i % 6])
    for turn in (0, 180):
        with s.at(turn=turn):
            letters(s, both("PAINTBALL"), 1.45, (0, 0.17, 3.93), "limewash")
    for i, x in enumerate((-3.1, 3.2)):
        s.lathe([(0.3, 0), (0.3, 0.86), (0.27, 0.9), (0, 0.9)], 10, (x, 0.9, 0), tones[i * 2 + 1])
        s.solid((0.6, 0.6, 0.9), (x, 0.9, 0))


@part("fence", **PLACE)
def fence_picket(s):
    """Keeps chickens in, and nobody else out."""
    for i in range(10):
        x = -1.35 + i * 0.3
        s.box((0.12, 0.04, 0.78 + 0.05 * (i % 2)), (x, 0.03, 0), "limewash" if i % 5 else "wood_light", "fblrt", vary=0.09)
    for z in (0.22, 0.6):
        s.box((3, 0.05, 0.07), (0, -0.02, z), "wood_light", "fblrtd")
    s.solid((3, 0.14, 0.8), (0, 0, 0))


@part("camp", **PLACE)
def coop(s):
    """A house for hens: on legs, with a ladder and a red roof."""
    for x in (-0.85, 0.85):
        for y in (-0.6, 0.6):
            s.box((0.1, 0.1, 0.6), (x, y, 0), "wood", "fblr")
    s.box((2.0, 1.5, 1.05), (0, 0, 0.55), "teal", "fblrd", bevel=0.0)
    for i in range(4):
        s.box((2.02, 1.52, 0.03), (0, 0, 0.78 + i * 0.2), "teal_dark", "fblr", vary=0)
    for y in (0.751, ):
        s.sheet(rectangle(-0.75, -0.3, 0.62, 1.2), (), y + 0.012, "black", 1.3)
        s.sheet(rectangle(-0.82, -0.23, 0.6, 1.27), [rectangle(-0.75, -0.3, 0.62, 1.2)], y + 0.02, "limewash")
        for x in (0.25, 0.68):
            s.sheet(oval(0.3, 0.3, x, 1.05, 10), (), y + 0.02, "limewash")
            s.sheet(oval(0.2, 0.2, x, 1.05, 10), (), y + 0.025, "black", 1.3)
    for hand in (-1, 1):
        slope = [(1.2, hand * 1.0, 1.5), (-1.2, hand * 1.0, 1.5), (-1.2, 0, 2.1), (1.2, 0, 2.1)]
        s.face(slope if hand > 0 else slope[::-1], "terracotta", (0.95, 0.95, 1.1, 1.1))
        s.face([(x, y, z - 0.06) for x, y, z in (slope[::-1] if hand > 0 else slope)], "wood", 0.7)
    for x in (-1.0, 1.0):
        tri = [(x, 0.75, 1.6), (x, -0.75, 1.6), (x, 0, 2.05)]
        s.face(tri if x < 0 else tri[::-1], "teal")
    with s.at(-0.52, 0.78, 0.6, tilt=-38):
        s.box((0.4, 0.95, 0.04), (0, 0.47, 0), "wood_light", "fblrt")
        for i in range(5):
            s.box((0.4, 0.04, 0.03), (0, 0.12 + i * 0.18, 0.04), "wood", "fbt")
    s.solid((2.0, 1.5, 2.0), (0, 0, 0))


@part("camp", **PLACE)
def hay_bales(s):
    for x, y, z, turn in ((0, 0, 0, 4), (1.15, 0.1, 0, -7), (0.5, 0.05, 0.5, 12)):
        s.loose()
        with s.at(x - 0.5, y, z, turn=turn):
            s.box((1.05, 0.6, 0.5), (0, 0, 0), "leaf_dry", "fblrtd", 1.25, bevel=0.05, vary=0.1)
            for k in (-0.28, 0.28):
                s.box((0.05, 0.62, 0.51), (k, 0, 0), "terracotta", "fbt", vary=0)
    s.solid((2.2, 0.7, 0.5), (0, 0, 0))
    s.solid((1.0, 0.7, 0.5), (0, 0.05, 0.5))


@part("camp", **PLACE)
def trough(s):
    s.box((1.5, 0.4, 0.28), (0, 0, 0.05), "wood_light", "fblr", taper=1.12)
    s.face([(-0.78, -0.2, 0.27), (0.78, -0.2, 0.27), (0.78, 0.2, 0.27), (-0.78, 0.2, 0.27)], "ui_gold", 0.85)
    for i in range(9):
        s.lathe([(0.1, 0), (0, 0.05)], 5, (-1.4 + s.rng.uniform(0, 2.8), s.rng.uniform(0.4, 1.1), 0.01), "ui_gold", 0.9)
    s.solid((1.6, 0.45, 0.3), (0, 0, 0))


@part("arch", **PLACE)
def arch_race(s):
    """Spans a wide road with its kerbs: its feet stand at x = +-8.4."""
    for hand in (-1, 1):
        x = hand * 8.4
        s.box((0.9, 1.5, 0.4), (x, 0, 0), "concrete", "fblrt", bevel=0.06)
        for dx in (-0.28, 0.28):
            for dy in (-0.38, 0.38):
                s.beam((x + dx, dy, 0.35), (x + dx, dy, 6.9), 0.1, "steel")
        for i in range(9):
            z, side = 0.5 + i * 0.7, 1 if i % 2 else -1
            for dy in (-0.4, 0.4):
                s.beam((x - 0.28 * side, dy, z), (x + 0.28 * side, dy, z + 0.7), 0.05, "steel")
        s.box((0.95, 0.08, 2.2), (x, 0.46, 0.6), "ui_primary", "fblrtd", vary=0)
        with s.at(x, 0.51, 1.7, scale=(0.34, 1, 0.34)):
            s.sheet(star(1.1), (), 0, "white")
        s.solid((0.9, 1.3, 6.9), (x, 0, 0))
    s.box((17.8, 0.9, 2.0), (0, 0, 5.7), "ui_ink", "fblrtd", bevel=0.08)
    # Read from both sides: the road has two directions.
    for turn in (0, 180):
        with s.at(0, 0, 0, turn=turn):
            chequer(s, 17.3, 0.26, (0, 0.46, 5.76), 66, 1)
            chequer(s, 17.3, 0.26, (0, 0.46, 7.38), 66, 1)
            letters(s, both("START"), 1.2, (0, 0.47, 6.7), "ui_gold")
            for x in (-5.5, 5.5):
                with s.at(x, 0.47, 6.67, scale=(0.6, 1, 0.6)):
                    draw_car(s, "white")


@part("sign", **PLACE)
def banner_race(s):
    """A feather flag, chequered at its head."""
    s.lathe([(0.24, 0), (0.2, 0.16), (0, 0.18)], 8, colour="ui_ink")
    s.tube([(0, 0, 0.1), (0, 0, 3.3), (0.12, 0, 3.9), (0.42, 0, 4.25)], 0.035, "steel")
    rows = [(0.05, 0.75, 0.6), (0.05, 0.82, 1.5), (0.05, 0.85, 2.4), (0.06, 0.85, 3.1), (0.12, 0.78, 3.7), (0.4, 0.62, 4.2)]
    for i, ((a, b, z), (c, d, w)) in enumerate(zip(rows, rows[1:])):
        for k in range(3):
            p, q = a + (b - a) * k / 3, a + (b - a) * (k + 1) / 3
            r, t = c + (d - c) * k / 3, c + (d - c) * (k + 1) / 3
            tone = ("white", "black")[(i + k) % 2] if i > 2 else "ui_primary"
            s.face([(q, 0, z), (p, 0, z), (r, 0, w), (t, 0, w)], tone, 1.0, "foliage", sway=0.15)
    s.solid((0.4, 0.4, 3.5), (0, 0, 0))


@part("fence", **PLACE)
def tyre_wall(s):
    for i in range(4):
        s.loose()
        tyre_stack(s, -1.12 + i * 0.75, 0, 4, ("container_red", "limewash") if i % 2 else ("limewash", "container_red"))
        s.lathe([(0.2, 0.84), (0.2, 0)], 9, (-1.12 + i * 0.75, 0, 0), "black")


RUN, RISE = 0.32, 0.16


def flight(s, wide, steps, colour="limewash", cheeks="plaster", thick=True):
    """Stairs down to the front from the frame's origin, their top at z = 0; each step is one that feet find."""
    for i in range(steps):
        top, y = -RISE * (i + 1), RUN * i
        s.face([(-wide / 2, y, top), (wide / 2, y, top), (wide / 2, y + RUN, top), (-wide / 2, y + RUN, top)], colour, s.rng.uniform(0.98, 1.06))
        s.face([(wide / 2, y + RUN, top - RISE), (-wide / 2, y + RUN, top - RISE), (-wide / 2, y + RUN, top), (wide / 2, y + RUN, top)], colour, 0.8)
        s.solid((wide, RUN, RISE * (steps - i) + 0.3), (0, y + RUN / 2, -RISE * (steps + 1) - 0.3))
    if cheeks:
        low, long = -RISE * (steps + 1), RUN * steps
        for hand in (-1, 1):
            x = hand * (wide / 2 + 0.15)
            with s.at(x, 0, 0):
                a = [(0.15, -0.0, low - 0.5), (0.15, long, low - 0.5), (0.15, long, low + 0.45), (0.15, 0, 0.3)]
                s.face([(-px, py, pz) for px, py, pz in a], cheeks, 0.9)
                s.face(a[::-1], cheeks, 0.95)
                s.face([(-0.18, long, low + 0.45), (-0.18, 0, 0.3), (0.18, 0, 0.3), (0.18, long, low + 0.45)][::-1], colour)
                s.face([(0.15, long, low - 0.5), (-0.15, long, low - 0.5), (-0.15, long, low + 0.45), (0.15, long, low + 0.45)], cheeks)
            for k in range(4):
                y = long * (k + 0.5) / 4
                s.solid((0.3, long / 4, (low + 0.45) * (k + 0.5) / 4 + 0.3 * (3.5 - k) / 4 - low), (x, y, low))


def rail_along(s, a, b, height=0.95):
    """A balustrade between two points that one cannot walk through."""
    length = math.dist(a, b)
    with s.at((a[0] + b[0]) / 2, (a[1] + b[1]) / 2, a[2], turn=math.degrees(math.atan2(b[1] - a[1], b[0] - a[0]))):
        s.box((length, 0.3, 0.14), (0, 0, 0), "limewash", "fblrt")
        s.box((length + 0.1, 0.34, 0.12), (0, 0, height - 0.12), "limewash", "fblrtd", bevel=0.03)
        count = max(2, round(length / 0.45))
        for i in range(count):
            s.lathe([(0.07, 0.14), (0.1, 0.34), (0.05, 0.62), (0.08, height - 0.12)], 5, (-length / 2 + (i + 0.5) * length / count, 0, 0), "limewash", 0.95)
        s.solid((length, 0.3, height), (0, 0, 0))


@part("stairs", **PLACE)
def belvedere(s):
    """A terrace one storey up, for those who like to see the sea. Its stairs come down to the front."""
    with s.at(0, -7.6, 0):
        high, wide, deep = RISE * 15, 9.0, 7.0
        s.box((wide, deep, high + 0.6), (0, -deep / 2 + 3, -0.6), "plaster", "blr", taper=1)
        s.face([(wide / 2, 3, -0.6), (-wide / 2, 3, -0.6), (-wide / 2, 3, high), (wide / 2, 3, high)], "plaster")
        s.box((wide + 0.3, deep + 0.3, 0.18), (0, -deep / 2 + 3, high - 0.18), "limewash", "fblrtd", bevel=0.05)
        for hand in (-1, 1):
            for k in range(2):
                with s.at(hand * (wide / 2 + 0.01), -0.0 - k * 2.6 + 1.0, 0, turn=-90 * hand):
                    s.sheet([(-0.8, 0), (0.8, 0), (0.8, 1.1), (0.55, 1.6), (0, 1.85), (-0.55, 1.6), (-0.8, 1.1)], (), 0.0, "teal_dark", lambda p: 0.45 + 0.25 * p[2])
                    s.box((0.14, 0.1, 1.2), (-0.87, 0, 0), "limewash", "fblrt")
                    s.box((0.14, 0.1, 1.2), (0.87, 0, 0), "limewash", "fblrt")
        s.solid((wide, deep, high + 0.6), (0, -deep / 2 + 3, -0.6))
        with s.at(0, 3, high):
            flight(s, 2.6, 14)
        e, back, front = wide / 2 - 0.15, -3.85, 2.85
        for a, b in (((-e, front, high), (-1.6, front, high)), ((1.6, front, high), (e, front, high)), ((-e, back, high), (e, back, high)),
                     ((-e, back, high), (-e, front, high)), ((e, back, high), (e, front, high))):
            rail_along(s, a, b)
        # Shade, a seat and something to look through.
        for x in (-3.6, -0.9):
            for y in (-3.2, -0.6):
                s.box((0.14, 0.14, 2.5), (x, y, high), "wood", "fblr")
        for i in range(9):
            s.box((3.3, 0.1, 0.12), (-2.25, -3.4 + i * 0.38, high + 2.5), "wood_light", "fblrtd", vary=0.1)
        s.box((2.3, 0.5, 0.08), (-2.25, -2.8, high + 0.42), "wood_light", "fblrtd")
        s.box((2.2, 0.4, 0.42), (-2.25, -2.8, high), "limewash", "fblr")
        s.solid((2.3, 0.5, 0.5), (-2.25, -2.8, high))
        for x, y, tone in ((3.7, 2.1, "bougainvillea"), (-3.7, 2.1, "bougainvillea"), (3.7, -3.1, "ui_gold")):
            s.lathe([(0.22, 0), (0.36, 0.5), (0.38, 0.58), (0.28, 0.56), (0, 0.54)], 8, (x, y, high), "terracotta")
            for i in range(7):
                a = i * 0.9
                s.lathe([(0.2, 0), (0.22, 0.18), (0, 0.34)], 5, (x + 0.2 * math.cos(a), y + 0.2 * math.sin(a), high + 0.5 + 0.07 * (i % 3)), tone if i % 3 else "palm", smooth=False)
            s.solid((0.7, 0.7, 0.8), (x, y, high))


@part("stairs", **PLACE)
def roof_garden(s):
    """An old house whose roof is everybody's: stairs climb along its side."""
    with s.at(-0.85, -1.3, 0):
        high, wide, deep = RISE * 20, 8.0, 6.4
        s.box((wide, deep, high + 0.6), (0, -deep / 2, -0.6), "plaster_rose", "fblr", 0.97)
        s.box((wide + 0.12, deep + 0.12, 0.55), (0, -deep / 2, -0.2), "plaster_shade", "fblr")
        s.face([(-wide / 2, -deep, high), (wide / 2, -deep, high), (wide / 2, 0, high), (-wide / 2, 0, high)], "plaster_light")
        s.solid((wide, deep, high + 0.6), (0, -deep / 2, -0.6))
        for x, tone in ((-2.4, "teal"), (2.4, "teal")):
            with s.at(x, 0.02, 0):
                s.sheet(rectangle(-0.55, 0.55, 1.0, 2.3), (), 0, "wood_dark", 0.7)
                for hand in (-1, 1):
                    s.box((0.5, 0.06, 1.3), (hand * 0.82, 0.03, 1.0), tone, "fblrtd")
                s.box((1.3, 0.2, 0.1), (0, 0.05, 0.9), "limewash", "fblrtd")
        s.sheet([(-0.7, 0), (0.7, 0), (0.7, 2.0), (0.4, 2.45), (0, 2.6), (-0.4, 2.45), (-0.7, 2.0)], (), 0.03, "wood")
        for z in (0.5, 1.0, 1.5, 2.0):
            s.box((1.3, 0.04, 0.06), (0, 0.05, z), "ui_gold", "ft", vary=0)
        # The landing at the back, then down to the front along the wall.
        with s.at(4.9, -4.9, high):
            flight(s, 1.5, 19, cheeks=None)
            for hand, tone in ((1, "plaster"), ):
                long, low = RUN * 19, -high
                s.face([(0.75, long, low), (0.75, 0, low), (0.75, 0, 0), (0.75, long, -RISE * 19)][::-1], tone, 0.95)
                s.face([(0.75, long, low - 0.5), (0.75, 0, low - 0.5), (0.75, 0, low), (0.75, long, low)][::-1], tone, 0.85)
                for i in range(7):
                    y = long * i / 6 * 0.97 + 0.1
                    z = -RISE * (y / RUN + 0.5)
                    s.box((0.08, 0.08, 1.0), (0.7, y, z - 0.1), "teal_dark", "fblrt", vary=0)
                s.beam((0.7, 0.0, 0.85), (0.7, long, -RISE * 19 + 0.85), 0.08, "teal_dark", ends=True)
                for k in range(6):
                    y = long * (k + 0.5) / 6
                    s.solid((0.12, long / 6, -RISE * y / RUN + 1.0 - low), (0.74, y, low))
        s.box((1.7, 1.5, high + 0.6), (4.85, -deep + 0.75, -0.6), "plaster", "blrt", 1.0)
        s.solid((1.7, 1.5, high + 0.6), (4.85, -deep + 0.75, -0.6))

        def parapet(a, b):
            length = math.dist(a, b)
            with s.at((a[0] + b[0]) / 2, (a[1] + b[1]) / 2, high, turn=math.degrees(math.atan2(b[1] - a[1], b[0] - a[0]))):
                s.box((length + 0.24, 0.24, 0.7), (0, 0, 0), "plaster_rose", "fblrt")
                for i in range(max(1, round(length / 1.1))):
                    s.box((0.5, 0.26, 0.3), (-length / 2 + 0.55 + i * 1.1, 0, 0.7), "plaster_rose", "fblrt", taper=0.8)
                s.solid((length, 0.26, 1.0), (0, 0, 0))
        w, d = wide / 2 - 0.12, deep - 0.12
        parapet((-w, -0.12), (w, -0.12))
        parapet((-w, -d), (-w, -0.12))
        parapet((w, -4.8), (w, -0.12))
        parapet((-w, -d), (5.6, -d))
        parapet((5.6, -d), (5.6, -4.95))
        # A carpet, cushions, a low table, washing and a tent against the sun.
        s.box((3.4, 2.4, 0.02), (-1.7, -3.2, high), "terracotta", "fblrt", vary=0)
        s.box((3.0, 2.0, 0.02), (-1.7, -3.2, high + 0.015), "ui_gold", "t", vary=0)
        s.box((2.7, 1.7, 0.02), (-1.7, -3.2, high + 0.02), "bougainvillea", "t", vary=0)
        s.lathe([(0.1, 0), (0.5, 0.3), (0.52, 0.36), (0, 0.36)], 10, (-1.7, -3.2, high), "ui_gold", smooth=False)
        for i, tone in enumerate(("teal", "container_blue", "ui_primary", "palm", "teal")):
            a = math.tau * i / 5 + 0.3
            s.box((0.62, 0.62, 0.22), (-1.7 + 1.25 * math.cos(a), -3.2 + 0.95 * math.sin(a), high + 0.02), tone, "fblrt", bevel=0.05)
        for x in (-3.5, 0.3):
            for y in (-5.6, -0.9):
                s.beam((x, y, high), (x, y, high + 2.4), 0.09, "wood_light")
        s.face([(-3.7, -5.8, high + 2.4), (0.5, -5.8, high + 2.4), (0.5, -3.2, high + 2.15), (-3.7, -3.2, high + 2.15)], "plaster_light", 1.0, "foliage", sway=0.1)
        s.face([(-3.7, -3.2, high + 2.15), (0.5, -3.2, high + 2.15), (0.5, -0.7, high + 2.4), (-3.7, -0.7, high + 2.4)], "plaster_rose", 1.0, "foliage", sway=0.1)
        for x, y in ((3.2, -1.0), (2.4, -5.7), (3.3, -2.0)):
            s.lathe([(0.2, 0), (0.34, 0.45), (0.36, 0.52), (0, 0.5)], 8, (x, y, high), "terracotta")
            s.lathe([(0.34, 0.5), (0.42, 0.8), (0, 1.2)], 6, (x, y, high), "palm", smooth=False)
            s.solid((0.7, 0.7, 0.9), (x, y, high))


@part("stairs", **PLACE)
def fort(s):
    """The old fort: four walls with a walk on top, a gate in front, stairs inside. 32 metres square, its middle the origin."""
    half, thick, high = 16.0, 2.2, RISE * 20
    mud, pale = "plaster", "plaster_light"

    def wall(length, at, turn):
        with s.at(*at, 0, turn=turn):
            s.box((length, thick, high + 1.2), (0, 0, -1.2), mud, "fblr", lambda p: 0.8 + 0.06 * max(0, p.z))
            s.face([(-length / 2, -thick / 2, high), (length / 2, -thick / 2, high), (length / 2, thick / 2, high), (-length / 2, thick / 2, high)], pale, 0.98)
            s.solid((length, thick, high + 1.2), (0, 0, -1.2))
            s.box((length, 0.5, 0.75), (0, thick / 2 - 0.25, high), mud, "fbtlr", 1.05)
            count = int(length / 1.5)
            for i in range(count):
                s.box((0.85, 0.5, 0.65), (-length / 2 + (i + 0.5) * length / count, thick / 2 - 0.25, high + 0.75), mud, "fblrt", 1.08, taper=0.85)
            s.solid((length, 0.5, 1.4), (0, thick / 2 - 0.25, high))
            for i in range(int(length / 4)):
                s.box((0.24, 0.06, 0.9), (-length / 2 + 2 + i * 4, thick / 2, 1.5), "wood_dark", "f", 0.6)

    side = half - thick / 2
    wall(2 * half, (0, -side), 180)
    wall(2 * half - 2 * thick, (-side, 0), 90)
    wall(2 * half - 2 * thick, (side, 0), -90)
    gate = 5.0
    for hand in (-1, 1):
        length = half - gate / 2
        wall(length, (hand * (gate / 2 + length / 2), side), 0)
    # Over the gate the walk goes on.
    s.box((gate, thick, 0.5), (0, side, high - 0.5 + 0.001), mud, "fbtd", 1.02)
    s.box((gate, 0.5, 1.4), (0, half - 0.25, high), mud, "fbt", 1.05)
    s.solid((gate, thick, 0.5), (0, side, high - 0.5))
    s.solid((gate, 0.5, 1.4), (0, half - 0.25, high))
    for hand in (-1, 1):
        s.box((1.1, 0.6, high + 2.6), (hand * (gate / 2 + 0.55), half + 0.1, -0.6), "limewash", "fblrt", bevel=0.08)
        with s.at(hand * gate / 2, half - thick - 0.1, 0, turn=180):
            s.box((gate / 2 - 0.1, 0.16, 2.6), (-hand * (gate / 4), 0, 0), "wood", "fblrt")
            for z in (0.4, 1.2, 2.0):
                s.box((gate / 2 - 0.2, 0.2, 0.1), (-hand * (gate / 4), 0, z), "steel_dark", "fb", vary=0)
            s.solid((gate / 2 - 0.1, 0.16, 2.6), (-hand * (gate / 4), 0, 0))
    with s.at(0, half + 0.06, high + 0.7):
        s.slab([(-0.9, 0.6), (-0.9, -0.1), (0, -0.7), (0.9, -0.1), (0.9, 0.6)], 0.12, -0.05, "terracotta")
        s.sheet(star(0.42), (), 0.14, "ui_gold")
    # Round towers at the corners.
    for x in (-1, 1):
        for y in (-1, 1):
            at = (x * (half + 1), y * (half + 1), 0)
            s.lathe([(2.5, -1.2, mud, 0.75), (2.4, 0.6, mud, 0.9), (2.1, high + 0.0, mud, 1.0), (2.05, high + 1.6, mud, 1.04), (1.75, high + 1.6, mud, 0.9), (1.75, high + 0.9, pale, 0.8), (0, high + 0.9, pale)], 12, at)
            for i in range(8):
                with s.at(at[0], at[1], high + 1.6, turn=i * 45):
                    s.box((0.7, 0.34, 0.6), (0, 1.88, 0), mud, "fblrt", 1.08, taper=0.85)
            s.solid_round(2.3, high + 2.3, at)
    # Two flights lead down from the walk beside the gate, along the front wall.
    for hand in (-1, 1):
        with s.at(hand * 11.0, side - thick / 2 - 0.9, high, turn=90 * hand):
            flight(s, 1.8, 19, pale, None)
            long = RUN * 19
            for edge in (-0.9, 0.9):
                quad = [(edge, 0, -high - 0.5), (edge, long, -high - 0.5), (edge, long, -high), (edge, 0, 0)]
                s.face(quad if edge > 0 else quad[::-1], mud, 0.92)
        s.box((1.9, 1.8, high + 0.6), (hand * 11.95, side - thick / 2 - 0.9, -0.6), mud, "fblrt")
        s.solid((1.9, 1.8, high + 0.6), (hand * 11.95, side - thick / 2 - 0.9, -0.6))
    # A flag on each tower in front, awnings and jars in the yard.
    for x in (-1, 1):
        s.beam((x * (half + 1), half + 1, high + 0.9), (x * (half + 1), half + 1, high + 5.2), 0.09, "wood")
        s.face([(x * (half + 1), half + 1, high + 5.1), (x * (half + 1) - 1.7, half + 1.2, high + 4.9), (x * (half + 1) - 1.6, half + 1.2, high + 4.0), (x * (half + 1), half + 1, high + 4.1)],
               "terracotta", (1, 1.1, 0.85, 0.9), "foliage", sway=(0, 0.5, 0.5, 0))
    for k, tone in enumerate(("terracotta", "teal")):
        x = (-1, 1)[k] * (side - thick / 2)
        s.face([(x, -6, 2.7), (x, 0, 2.7), (x - (-1, 1)[k] * 2.6, 0, 2.2), (x - (-1, 1)[k] * 2.6, -6, 2.2)][::(1, -1)[k]], tone, 1.0, "foliage", sway=0.1)
        for y in (-5.8, -0.2):
            s.beam((x - (-1, 1)[k] * 2.5, y, 0), (x - (-1, 1)[k] * 2.5, y, 2.25), 0.1, "wood")
        for i in range(4):
            s.lathe([(0.16, 0), (0.32, 0.35), (0.22, 0.75), (0.26, 0.82), (0, 0.8)], 8, (x - (-1, 1)[k] * 0.7, -5.2 + i * 1.3, 0), ("terracotta", "plaster_rose")[i % 2])
            s.solid((0.6, 0.6, 0.8), (x - (-1, 1)[k] * 0.7, -5.2 + i * 1.3, 0))


CARGO = ("container_blue", "container_red", "rust", "container_green", "limewash", "ui_primary")


@part("ship", floor="water", style="harbour", region="industrial", occlusion=0.5, reach=3)
def ship_cargo(s):
    """A freighter at the quay, 66 metres long, its bow to the front."""
    half, wide, deck = 33.0, 5.6, 4.2
    stations = [(-half, 0.72), (-half + 3, 0.95), (-half + 9, 1), (0, 1), (half - 14, 1), (half - 7, 0.8), (half - 2.5, 0.36), (half, 0.02)]
    group = s.smooth()
    for hand in (-1, 1):
        for (y0, w0), (y1, w1) in zip(stations, stations[1:]):
            rise0, rise1 = (max(0, y - (half - 12)) * 0.12 for y in (y0, y1))
            levels = ((-1.2, 0.86, "rust_dark"), (0.7, 0.97, "container_red"), (0.72, 0.97, "sea_deep"), (deck, 1.0, "sea_deep"), (deck + 0.02, 1.0, "limewash"), (deck + 0.9, 1.01, "limewash"))
            for (z0, k0, tone), (z1, k1, _) in zip(levels, levels[1:]):
                if z1 - z0 < 0.05:
                    continue
                quad = [(hand * wide * w0 * k0, y0, z0 + rise0 * (z0 > 1)), (hand * wide * w1 * k0, y1, z0 + rise1 * (z0 > 1)),
                        (hand * wide * w1 * k1, y1 + 0.5 * (y1 > half - 3), z1 + rise1 * (z1 > 1)), (hand * wide * w0 * k1, y0 + 0.5 * (y0 > half - 3), z1 + rise0 * (z1 > 1))]
                s.face(quad if hand > 0 else quad[::-1], tone, 1.0, "solid", 0)
                if z0 >= deck:
                    s.face(quad[::-1] if hand > 0 else quad, tone, 0.85)
    for (y0, w0), (y1, w1) in zip(stations, stations[1:]):
        rise0, rise1 = (max(0, y - (half - 12)) * 0.12 for y in (y0, y1))
        s.face([(-wide * w0, y0, deck + rise0), (wide * w0, y0, deck + rise0), (wide * w1, y1, deck + rise1), (-wide * w1, y1, deck + rise1)], "rust", 0.9)
    s.face([(wide * 0.72, -half, -1), (-wide * 0.72, -half, -1), (-wide * 0.72, -half, deck + 0.9), (wide * 0.72, -half, deck + 0.9)][::-1], "sea_deep", 0.9)
    # The bridge, white and tall, with a funnel behind it.
    for i, (w, d) in enumerate(((10.2, 7.5), (9.6, 6.6), (9.6, 6.6), (9.0, 6.0))):
        z = deck + i * 2.6
        s.box((w, d, 2.5), (0, -half + 8.5, z), "limewash", "fblr", vary=0.01)
        s.box((w + 0.7, d + 0.9, 0.14), (0, -half + 8.5, z + 2.5), "limewash", "fblrtd", 1.05)
        for k in range(6):
            x = -w / 2 + (k + 0.5) * w / 6
            s.box((0.8, 0.05, 0.8 if i < 3 else 1.2), (x, -half + 8.5 + d / 2, z + 1.1), "glass", "f", 0.5, vary=0.1)
        for hand in (-1, 1):
            for k in range(4):
                s.box((0.05, 0.8, 0.8), (hand * w / 2, -half + 6.6 + k * 1.3, z + 1.1), "glass", "lr", 0.5, vary=0.1)
    s.box((13.4, 2.0, 1.3), (0, -half + 10.2, deck + 7.9), "limewash", "fblrtd")
    s.box((3.2, 3.0, 5.5), (0, -half + 3.4, deck + 4.5), "container_red", "fblrt", bevel=0.0)
    s.box((3.24, 3.04, 0.9), (0, -half + 3.4, deck + 8.4), "limewash", "fblr", vary=0)
    s.beam((0, -half + 8, deck + 10.4), (0, -half + 8, deck + 15), 0.16, "limewash")
    s.beam((-1.6, -half + 8, deck + 13), (1.6, -half + 8, deck + 13), 0.1, "limewash")
    # Containers in bays, never as high as the bridge.
    for bay in range(5):
        y = -half + 17 + bay * 6.7
        for row in range(4):
            for level in range(1 + (bay * 5 + row * 3) % 3):
                tone = CARGO[(bay * 5 + row * 2 + level * 3) % 6]
                s.box((2.42, 6.1, 2.55), ((row - 1.5) * 2.5, y, deck + 0.2 + level * 2.58), tone, "fblrt", vary=0.12)
                for k in range(1, 5):
                    for hand in (-1, 1):
                        if row in (0, 3):
                            s.box((0.05, 0.5, 2.2), ((row - 1.5) * 2.5 + hand * 1.2, y - 3 + k * 1.22, deck + 0.37 + level * 2.58), tone, "lr", 0.86, vary=0)
    for y in (half - 9, ):
        s.beam((0, y, deck + 0.3), (0, y, deck + 9), 0.4, "ui_gold")
        s.beam((0, y, deck + 3), (0, y - 9, deck + 10.5), 0.3, "ui_gold")
    for hand in (-1, 1):
        with s.at(hand * wide * 1.0, half - 17, 2.3, turn=-90 * hand):
            letters(s, both("SALMA"), 2.2, (0, 0.06, 0), "limewash")
    s.solid((2 * wide, 2 * half - 8, deck + 2), (0, -4, -1.2))


@part("plane", floor="sky", style="place", region="any", ground=False, occlusion=0.4)
def plane_show(s):
    """A little two-seater for aerobatics; 7 metres, flying to the front."""
    group = s.smooth()
    rings = [(-3.4, 0.12, 0.5), (-2.2, 0.32, 0.4), (-0.6, 0.55, 0.2), (1.0, 0.62, 0.1), (2.4, 0.55, 0.0), (2.9, 0.3, -0.02)]
    for (y0, r0, z0), (y1, r1, z1) in zip(rings, rings[1:]):
        for i in range(8):
            a, b = math.tau * i / 8, math.tau * (i + 1) / 8
            tone = "limewash" if 0 < i < 4 else "container_red"
            s.face([(r0 * math.cos(b), y0, z0 + r0 * math.sin(b)), (r0 * math.cos(a), y0, z0 + r0 * math.sin(a)), (r1 * math.cos(a), y1, z1 + r1 * math.sin(a)), (r1 * math.cos(b), y1, z1 + r1 * math.sin(b))], tone, 1.0, "solid", group)
    for hand in (-1, 1):
        s.box((3.6, 1.3, 0.12), (hand * 2.1, 0.9, -0.15), "container_red", "fblrtd", bevel=0.03)
        s.box((0.5, 1.3, 0.13), (hand * 3.2, 0.9, -0.155), "limewash", "fblrtd", vary=0)
        s.box((1.2, 0.7, 0.08), (hand * 0.75, -3.0, 0.5), "container_red", "fblrtd")
        s.beam((hand * 0.6, 1.2, -0.3), (hand * 0.8, 1.3, -1.0), 0.09, "steel")
        s.lathe([(0.0, -0.08), (0.26, -0.06), (0.26, 0.06), (0, 0.08)], 8, (hand * 0.8, 1.3, -1.05), "rubber")
    s.box((0.09, 0.9, 1.1), (0, -3.1, 0.5), "container_red", "fblrt", taper=0.7)
    s.lathe([(0.5, 0.45), (0.42, 0.8), (0.2, 1.0), (0, 1.05)], 8, (0, 0.2, 0), "glass", kind="glass", stretch=1.9)
    s.lathe([(0.2, 0), (0, 0.3)], 8, (0, 3.0, -0.05), "ui_gold")
    s.box((2.3, 0.04, 0.14), (0, 3.02, -0.1), "steel_dark", "fblrtd")
    s.solid((1.1, 5.6, 1.8), (0, 0, -1.2))
    s.solid((7.8, 1.3, 0.3), (0, 0.9, -0.25))


if __name__ == "__main__":
    write("town_places")
