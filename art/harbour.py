"""The harbour: cranes, containers, sheds, rails, boats and what lies about between them."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import add, part, write
from shapes import rectangle

YARD = dict(folder="harbour", floor="street", style="harbour", region="industrial")
WHEEL = "rubber"


def truss(s, start, end, width, bar, colour, bays, faces=4):
    """A lattice girder of four chords between two points."""
    from mathutils import Vector
    a, b = Vector(start), Vector(end)
    along = (b - a).normalized()
    side = along.cross(Vector((0, 0, 1)))
    side = side.normalized() if side.length > 0.05 else Vector((1, 0, 0))
    up = side.cross(along)
    corners = [side * i * width / 2 + up * j * width / 2 for i, j in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
    for c in corners:
        s.beam(a + c, b + c, bar * 1.4, colour)
    for k in range(bays):
        p, q = a.lerp(b, k / bays), a.lerp(b, (k + 1) / bays)
        for f in range(faces):
            c, d = corners[f], corners[(f + 1) % 4]
            if (k + f) % 2:
                c, d = d, c
            s.beam(p + c, q + d, bar, colour)


def wheel(s, x, y, z, r, w=0.2, colour=WHEEL):
    with s.at(x - w / 2, y, z, roll=90):
        s.lathe([(0, 0, "steel"), (r * 0.55, -0.005, "steel"), (r * 0.6, 0.0, colour), (r, 0.02, colour), (r, w - 0.02, colour), (r * 0.6, w, colour),
                 (r * 0.55, w + .005, "steel"), (0, w, "steel")], 9, smooth=False)


@part("landmark", reach=3.0, **YARD)
def crane_harbour(s):
    """The great crane on the quay: its boom reaches to the front, over the water."""
    red, white, h = "container_red", "limewash", 24.0
    for x in (-6, 6):
        for y in (-5, 5):
            s.beam((x, y, 1.2), (x * 0.88, y * 0.8, h), 1.0, red)
            s.box((1.4, 3.4, 1.1), (x, y, 0.25), "steel_dark", "fblrt", bevel=0.15)
            for k in (-1.1, 0, 1.1):
                wheel(s, x, y + k, 0.35, 0.35, 0.5, "steel")
            s.solid((1.5, 3.4, 6), (x, y, 0))
        s.beam((x, -5, 9.5), (x, 5, 9.5), 0.8, red)
        s.beam((x, -4.8, 9.5), (x * 0.9, 4.1, 20), 0.35, red)
        s.beam((x * 0.95, -4.4, h - 0.6), (x * 0.95, 4.4, h - 0.6), 0.9, red)
    for y in (-4.2, 4.2):
        s.beam((-5.6, y, h - 0.6), (5.6, y, h - 0.6), 0.9, red)
        s.beam((-5.8, y * 1.15, 9.5), (5.8, y * 1.15, 9.5), 0.7, red)
    # Two girders from the land side out over the ships.
    for x in (-1.8, 1.8):
        for i in range(9):
            y = -16 + i * 5.6
            s.beam((x, y, h + 0.8), (x, y + 5.6, h + 0.8), 0.9, red if i % 2 else white, 1.3)
    for i in range(10):
        y = -16 + i * 5.6
        s.beam((-1.8, y, h + 1.2), (1.8, y, h + 1.2), 0.35, red)
    peak = (0, 3.2, h + 11.5)
    for x in (-3.4, 3.4):
        s.beam((x, 3.6, h), (peak[0] + x * 0.22, peak[1], peak[2]), 0.75, red)
        s.beam((x, -4, h), (peak[0] + x * 0.22, peak[1] - 0.3, peak[2]), 0.45, red)
    s.box((2.6, 1.0, 0.9), (0, 3.2, h + 11), white, "fblrtd", bevel=0.1)
    for x in (-1.7, 1.7):
        for y in (20, 33):
            s.beam((x * 0.4, 3.3, h + 11.5), (x, y, h + 1.4), 0.16, "steel_dark")
        s.beam((x * 0.4, 3.0, h + 11.5), (x, -15, h + 1.4), 0.16, "steel_dark")
    # Machine house, driver's cabin, trolley with a container on its ropes.
    s.box((6.0, 7.0, 3.6), (0, -11, h + 1.6), white, "fblrt", bevel=0.2)
    s.box((6.1, 7.1, 0.7), (0, -11, h + 2.6), red, "fblr", vary=0)
    s.box((2.3, 2.4, 2.2), (2.6, 13.2, h - 2.6), white, "fblrtd", bevel=0.1)
    s.face([(3.6, 14.43, h - 2.1), (1.6, 14.43, h - 2.1), (1.6, 14.43, h - 0.9), (3.6, 14.43, h - 0.9)], ("teal_dark", "teal_dark", "sky", "sky"))
    s.box((3.4, 3.0, 0.7), (0, 17, h - 0.3), "steel_dark", "fblrtd")
    for x in (-1.0, 1.0):
        for y in (16.2, 17.8):
            s.beam((x, y, h), (x, y, 14.9), 0.08, "steel_dark")
    s.box((2.3, 5.8, 0.4), (0, 17, 14.5), "taxi", "fblrtd")
    with s.at(0, 17, 11.85):
        container_body(s, "container_blue")
        s.box((2.4, 6.0, 0.1), (0, 0, 0.02), "container_blue", "d", shade=0.5)
    # Stairs up one leg.
    for i in range(7):
        y = 3.8 if i % 2 else -3.8
        s.beam((6.9, -y, 1.5 + i * 3.1), (6.75, y, 4.6 + i * 3.1), 0.5, "steel", 0.12)
    s.lamp(0, 10, h - 0.5)


def container_body(s, colour, length=6.06, w=2.44, h=2.59):
    """Ribbed sides, doors at the front, corner posts."""
    def ribs(at_y, width, count, turn, cx):
        with s.at(cx, at_y, 0, turn=turn):
            step = width / count
            for i in range(count):
                x = -width / 2 + i * step
                # Each rib is a slanted valley: cheap, and it catches the light.
                s.face([(x + step * 0.5, 0, 0.15), (x, -0.05, 0.15), (x, -0.05, h - 0.15), (x + step * 0.5, 0, h - 0.15)], colour,
                       (0.88, 0.72, 0.82, 1.0))
                s.face([(x + step, -0.05, 0.15), (x + step * 0.5, 0, 0.15), (x + step * 0.5, 0, h - 0.15), (x + step, -0.05, h - 0.15)], colour,
                       (0.78, 0.9, 1.03, 0.88))
    ribs(0, length - 0.3, 11, -90, w / 2 - 0.02)
    ribs(0, length - 0.3, 11, 90, -w / 2 + 0.02)
    ribs(-length / 2 + 0.02, w - 0.3, 5, 180, 0)
    s.face([(-w / 2, -length / 2, h + 0.01), (w / 2, -length / 2, h + 0.01), (w / 2, length / 2, h + 0.01), (-w / 2, length / 2, h + 0.01)], colour,
           1.08)
    for x in (-w / 2 + 0.07, w / 2 - 0.07):
        for y in (-length / 2 + 0.07, length / 2 - 0.07):
            s.box((0.17, 0.17, h), (x, y, 0), colour, "fblr", shade=0.85, vary=0)
        for z in (0, h - 0.16):
            s.box((0.15, length - 0.3, 0.16), (x, 0, z), colour, "lr", shade=0.92, vary=0)
    y = length / 2
    for z in (0, h - 0.16):
        for side in (1, -1):
            s.box((w - 0.3, 0.15, 0.16), (0, side * (y - 0.07), z), colour, "fb", shade=0.92, vary=0)
    # It is dark between the doors.
    s.face([(0.1, y - 0.11, 0.16), (-0.1, y - 0.11, 0.16), (-0.1, y - 0.11, h - 0.16), (0.1, y - 0.11, h - 0.16)], colour, 0.35)
    for x in (-0.55, 0.55):
        s.box((1.06, 0.06, h - 0.32), (x, y - 0.05, 0.16), colour, "f", bevel=0.03)
        for k in (-0.25, 0.25):
            s.box((0.05, 0.05, h - 0.4), (x + k, y + 0.0, 0.2), "chrome", "flr", vary=0)
            s.box((0.22, 0.05, 0.06), (x + k, y + 0.02, 1.05), "steel_dark", "ft")
    # Rust runs down from the edges.
    for _ in range(6):
        px, hand = s.rng.uniform(-2.6, 2.6), s.rng.choice((-1, 1))
        k, wide = s.rng.uniform(0.5, 1.5), s.rng.uniform(0.05, 0.12)
        quad = [(hand * (w / 2 + 0.012), px - wide, h - 0.16), (hand * (w / 2 + 0.012), px + wide, h - 0.16),
                (hand * (w / 2 + 0.012), px + wide * 0.3, h - 0.16 - k)]
        tones = ("rust", "rust", colour)
        s.face(quad if hand < 0 else quad[::-1], tones if hand < 0 else tones[::-1], 0.85)


def container(colour):
    def build(s):
        container_body(s, colour)
        s.solid((2.44, 6.06, 2.59), (0, 0, 0))
    return build


for tone, colour in (("blue", "container_blue"), ("red", "container_red"), ("green", "container_green"), ("rust", "rust"), ("white", "limewash"),
                     ("orange", "ui_primary")):
    add("container_" + tone, container(colour), "container", **YARD)


@part("container", **YARD)
def container_open(s):
    """Doors stand open, crates inside: somebody is hiding something."""
    w, h, l, tone = 2.44, 2.59, 6.06, "container_green"
    container_body(s, tone)
    y = l / 2 + 0.08
    s.sheet(rectangle(-1.05, 1.05, 0.16, h - 0.16), (), y, "black", 1.4)
    for x in (-1.0, 1.0):
        with s.at(x * 1.2, y, 0.1, turn=100 * (1 if x < 0 else -1)):
            s.box((1.1, 0.08, h - 0.2), (0.55 * (1 if x < 0 else -1), 0, 0), tone, "fblrt", bevel=0.02)
    for x, z, k in ((-0.5, 0.16, 0.9), (0.45, 0.16, 0.75), (-0.45, 1.06, 0.7)):
        s.box((k, 0.2, k), (x, y + 0.12, z), "wood_light", "flrt", bevel=0.04)
    s.solid((w, l, h), (0, 0, 0))


def ribbed(s, left, right, bottom, top, colour, step=0.6, shade=None):
    """Corrugated sheet on the plane y = 0."""
    n = max(1, round((right - left) / step))
    step = (right - left) / n
    for i in range(n):
        x = left + i * step
        low, high = (0.75, 1.0) if not shade else shade
        k = s.rng.uniform(0.95, 1.05)
        s.face([(x + step / 2, 0.04, bottom), (x, 0, bottom), (x, 0, top), (x + step / 2, 0.04, top)], colour, (low * k, low * k, high * k, high * k))
        s.face([(x + step, 0, bottom), (x + step / 2, 0.04, bottom), (x + step / 2, 0.04, top), (x + step, 0, top)], colour,
               (low * k * 0.88, low * k * 0.88, high * k * 0.88, high * k * 0.88))


def warehouse(colour, trim, wide, deep, high, doors, round_roof=False):
    def build(s):
        w = wide / 2
        ridge = high + (wide * 0.17)
        span = wide / (doors * 2 + 1)
        openings = [(-w + span * (2 * i + 1), -w + span * (2 * i + 2)) for i in range(doors)]
        edges = [-w] + [v for o in openings for v in o] + [w]
        for i in range(0, len(edges), 2):
            ribbed(s, edges[i], edges[i + 1], 0.7, high, colour)
        for number, (a, b) in enumerate(openings):
            ribbed(s, a, b, 4.4, high, colour, shade=(0.95, 1.0))
            tone = ("teal", "taxi", "container_blue")[number % 3]
            for k in range(8):
                z = k * 0.55
                s.face([(b, -0.25, z), (a, -0.25, z), (a, -0.32, z + 0.55), (b, -0.32, z + 0.55)], tone, (0.95, 0.95, 0.78, 0.78))
            for x in (a, b):
                s.box((0.25, 0.5, 4.4), (x, 0, 0), trim, "flr", vary=0)
            s.box((b - a + 0.5, 0.9, 0.18), ((a + b) / 2, 0.3, 4.4), trim, "flrtd", bevel=0.04)
            s.lathe([(0.3, 5.1), (0.12, 5.35), (0.0, 5.4)], 7, ((a + b) / 2, 0.7, 0), "steel_dark")
            s.box((0.16, 0.16, 0.06), ((a + b) / 2, 0.7, 5.07), "lamp", "fblrd", kind="glow_lamp")
            s.beam(((a + b) / 2, 0, 5.5), ((a + b) / 2, 0.7, 5.35), 0.05, "steel_dark")
            s.lamp((a + b) / 2, 0.7, 5.0)
        for i in range(0, len(edges), 2):
            s.box((edges[i + 1] - edges[i], 0.14, 0.7), ((edges[i] + edges[i + 1]) / 2, 0.0, 0), "concrete", "f", vary=0)
        gable = [(-w, high), (w, high), (0, ridge)] if not round_roof else [(-w, high),
                (w,
                high)] + [(w * math.cos(math.pi * i / 8),
                high + (ridge - high) * math.sin(math.pi * i / 8)) for i in range(1, 8)]
        s.sheet(gable, (), 0.02, colour, 0.95)
        with s.at(0, -deep, 0, turn=180):
            ribbed(s, -w, w, 0, high, colour, 0.9)
            s.sheet([(x, z) for x, z in gable], (), 0.02, colour, 0.95)
        for hand in (-1, 1):
            with s.at(hand * w, -deep / 2, 0, turn=-90 * hand):
                ribbed(s, -deep / 2, deep / 2, 0, high, colour, 0.9)
                for i in range(max(2, int(deep / 5))):
                    x = -deep / 2 + (i + 0.5) * deep / max(2, int(deep / 5))
                    s.sheet(rectangle(x - 1.1, x + 1.1, high - 1.7, high - 0.8), (), 0.06, "teal_dark", lambda p: 0.8 + 0.6 * (p[2] - high + 1.7))
        # Roof sheets with a broad overhang.
        over = 0.5
        line = [(-w - over, high - over * 0.34), (0, ridge + 0.05), (w + over, high - over * 0.34)] if not round_roof else \
               [((w + 0.25) * math.cos(math.pi * (1 - i / 8)), high + (ridge - high + 0.1) * math.sin(math.pi * i / 8)) for i in range(9)]
        bays = max(4, int(deep / 3))
        for (xa, za), (xb, zb) in zip(line, line[1:]):
            for i in range(bays):
                ya, yb = -deep - over + (deep + 2 * over) * i / bays, -deep - over + (deep + 2 * over) * (i + 1) / bays
                rusty = s.rng.random()
                tone = "rust" if rusty < 0.12 else trim
                s.face([(xa, ya, za), (xb, ya, zb), (xb, yb, zb), (xa, yb, za)], tone, s.rng.uniform(0.9, 1.05))
            for y, hand in ((over, 1), (-deep - over, -1)):
                quad = [(xb, y, zb - 0.25), (xa, y, za - 0.25), (xa, y, za), (xb, y, zb)]
                s.face(quad if hand > 0 else quad[::-1], trim, 1.1)
            s.face([(xa, over, za - 0.04), (xb, over, zb - 0.04), (xb, -deep - over, zb - 0.04), (xa, -deep - over, za - 0.04)], trim, 0.6)
        for i in range(3):
            s.lathe([(0.4, ridge - 0.3), (0.4, ridge + 0.5), (0.6, ridge + 0.6), (0.45, ridge + 0.95), (0, ridge + 1.05)], 8,
                    (0, -deep * (i + 0.5) / 3, 0), "steel")
        s.solid((wide, deep, high), (0, -deep / 2, 0))
    return build


HALL = dict(reach=2.0, **YARD)
add("warehouse_rust", warehouse("rust", "steel", 16, 20, 7, 2), "building", **HALL)
add("warehouse_blue", warehouse("container_blue", "concrete", 20, 24, 7.5, 3), "building", **HALL)
add("warehouse_sand", warehouse("plaster_shade", "rust_dark", 12, 15, 6, 1, True), "building", **HALL)
add("warehouse_green", warehouse("container_green", "limewash", 16, 18, 6.5, 2, True), "building", **HALL)


@part("building", reach=2.0, **YARD)
def office_harbour(s):
    """Two stacked cabins with an outside stair."""
    for z, tone, x in ((0, "limewash", 0), (2.8, "ui_primary", -0.6)):
        s.box((6.4, 3.0, 2.7), (x, -1.5, z), tone, "fblrtd", bevel=0.05)
        for i in range(2):
            s.sheet(rectangle(x - 2.4 + i * 2.2, x - 0.8 + i * 2.2, z + 1.0, z + 2.1), (), 0.02, "teal_dark", lambda p: 0.7 + 0.4 * (p[2] - z - 1))
            s.sheet(rectangle(x - 2.5 + i * 2.2, x - 0.7 + i * 2.2, z + 0.9, z + 2.2), [rectangle(x - 2.4 + i * 2.2, x - 0.8 + i * 2.2, z + 1.0,
                    z + 2.1)], 0.05, "steel_dark")
        s.box((0.95, 0.06, 2.1), (x + 2.3, 0.03, z + 0.05), "teal", "ftlr", bevel=0.02)
    s.box((6.8, 1.2, 0.1), (-0.4, 0.6, 2.72), "steel", "fblrtd")
    for x in (-3.7, -2, -0.3, 1.4, 2.9):
        s.beam((x, 1.15, 2.8), (x, 1.15, 3.8), 0.05, "taxi")
        s.beam((x, 1.15, 0), (x, 1.15, 2.75), 0.08, "steel_dark")
    s.beam((-3.7, 1.15, 3.8), (2.9, 1.15, 3.8), 0.06, "taxi")
    for i in range(9):
        s.box((0.34, 1.0, 0.05), (3.2 + i * 0.32, 0.6, 2.5 - i * 0.3), "steel", "fblrtd")
    for y in (0.1, 1.1):
        s.beam((3.0, y, 2.7), (5.9, y, 0), 0.07, "taxi", 0.2)
    s.solid((7.0, 3.0, 5.5), (-0.3, -1.5, 0))
    s.solid((6.8, 1.2, 0.12), (-0.4, 0.6, 2.7))
    # Too steep to be walked up; a jump for each of these leads to the landing.
    for x, high in ((3.5, 2.3), (4.47, 1.4), (5.44, 0.5)):
        s.solid((0.97, 1.0, high), (x, 0.6, 0))


@part("landmark", reach=2.5, **YARD)
def silo(s):
    """Three towers of concrete joined by a gallery."""
    for i, x in enumerate((-4.3, 0, 4.3)):
        s.lathe([(2.2, 0, "concrete", 0.75), (2.2, 2.0, "concrete", 0.92), (2.2, 14, "limewash", 0.95), (2.35, 14.1, "container_red"),
                 (2.35, 14.7, "container_red"), (2.1, 14.8, "steel"), (0.5, 16, "steel", 1.1),
                 (0.5, 16.5, "steel"), (0, 16.6, "steel")], 12, (x, 0, 0))
        for z in (4.5, 8, 11.5):
            s.lathe([(2.24, z), (2.24, z + 0.2)], 12, (x, 0, 0), "steel_dark")
        s.lathe([(1.1, 0.3, "steel_dark"), (1.1, 2.4, "steel_dark")], 8, (x, 1.4, 0))
        s.solid((4.2, 4.2, 15), (x, 0, 0))
    s.box((13, 1.5, 1.9), (0, 0, 16.2), "container_red", "fblrtd", bevel=0.1)
    s.box((13.02, 1.52, 0.5), (0, 0, 17.0), "teal_dark", "fblr", vary=0)
    truss(s, (6.2, 3.5, 0), (6.2, 0.6, 16.5), 1.1, 0.08, "steel_dark", 9)
    s.solid((1.2, 1.6, 3), (6.2, 3.2, 0))
    s.tube([(-6.4, 0, 15.8), (-7.6, 0.6, 12), (-7.6, 2.4, 4), (-7.6, 3.0, 2.2)], 0.35, "steel", 7)


@part("machine", **YARD)
def forklift(s):
    """Parked; its fork points to the front."""
    s.box((1.15, 1.7, 0.55), (0, -0.3, 0.3), "taxi", "fblrt", bevel=0.08)
    s.box((1.1, 0.6, 0.6), (0, -0.85, 0.82), "taxi", "fblrt", bevel=0.1)
    s.box((0.55, 0.5, 0.12), (0, -0.3, 0.85), "black", "fblrt")
    s.box((0.55, 0.12, 0.5), (0, -0.55, 0.95), "black", "fblrt", bevel=0.03)
    for x in (-0.5, 0.5):
        s.beam((x, -0.95, 1.3), (x, -0.75, 2.1), 0.07, "asphalt_dark")
        s.beam((x, 0.45, 0.8), (x, 0.15, 2.1), 0.07, "asphalt_dark")
        s.box((0.12, 0.14, 2.3), (x * 0.75, 0.68, 0.12), "steel_dark", "fblrt")
        s.box((0.14, 1.1, 0.05), (x * 0.6, 1.3, 0.12), "steel", "fblrt")
        for y, r in ((0.3, 0.32), (-0.85, 0.27)):
            wheel(s, x * 1.08, y, r, r, 0.22)
    s.box((1.15, 1.1, 0.06), (0, -0.3, 2.1), "taxi", "fblrtd")
    s.box((0.9, 0.08, 0.4), (0, 0.76, 0.15), "steel_dark", "fblrt")
    s.beam((0, 0.2, 0.85), (0, 0.05, 1.25), 0.04, "black")
    s.solid((1.2, 1.9, 2.1), (0, -0.2, 0))
    s.solid((1.0, 1.1, 0.2), (0, 1.3, 0))


@part("rail", **YARD)
def rails(s):
    """Six metres of track, along the front's direction."""
    s.face([(-1.4, -3, 0.04), (1.4, -3, 0.04), (1.4, 3, 0.04), (-1.4, 3, 0.04)], "rock_dark", 1.1)
    for i in range(8):
        s.box((2.3, 0.24, 0.07), (0, -2.62 + i * 0.75, 0.04), "wood", "fbt", vary=0.2)
    for x in (-0.72, 0.72):
        s.box((0.08, 6, 0.13), (x, 0, 0.08), "rust", "lr")
        s.box((0.08, 6, 0.01), (x, 0, 0.21), "chrome", "t")


@part("rail", **YARD)
def rail_end(s):
    """A buffer stop; trains come from its front."""
    for x in (-0.72, 0.72):
        s.beam((x, -0.9, 0), (x, 0.1, 1.2), 0.2, "container_red")
        s.beam((x, 0.1, 0), (x, 0.1, 1.3), 0.2, "container_red")
        with s.at(x, 0.2, 1.0, tilt=-90):
            s.lathe([(0.12, 0), (0.12, 0.25), (0.24, 0.26), (0.24, 0.32)], 8, colour="steel_dark", cap=True)
    s.box((2.3, 0.25, 0.4), (0, 0.1, 0.8), "limewash", "fblrtd", bevel=0.03)
    for i in range(3):
        s.sheet([(-0.95 + i * 0.7, 0.83), (-0.65 + i * 0.7, 0.83), (-0.4 + i * 0.7, 1.17), (-0.7 + i * 0.7, 1.17)], (), 0.235, "container_red")
    s.solid((2.3, 1.0, 1.3), (0, -0.3, 0))


def wagon_base(s, length):
    s.box((2.2, length, 0.3), (0, 0, 0.85), "steel_dark", "fblrtd")
    for y in (-length / 2 + 1.3, length / 2 - 1.3):
        for k in (-0.55, 0.55):
            for x in (-0.72, 0.72):
                wheel(s, x, y + k, 0.62, 0.42, 0.14, "steel")
        s.box((1.8, 1.7, 0.3), (0, y, 0.5), "rust_dark", "fblr")
    for y, hand in ((length / 2, 1), (-length / 2, -1)):
        for x in (-0.7, 0.7):
            with s.at(x, y, 1.0, tilt=-90 * hand):
                s.lathe([(0.08, 0), (0.08, 0.35), (0.2, 0.36), (0.2, 0.42)], 7, colour="steel_dark", cap=True)


@part("rail", **YARD)
def wagon_box(s):
    wagon_base(s, 8)
    s.box((2.5, 7.8, 2.5), (0, 0, 1.15), "rust", "fblr", bevel=0.0)
    for i in range(4):
        a, b = math.pi * i / 4, math.pi * (i + 1) / 4
        p, q = (1.32 * math.cos(a), 3.6 + 0.5 * math.sin(a)), (1.32 * math.cos(b), 3.6 + 0.5 * math.sin(b))
        s.face([(p[0], -3.95, p[1]), (p[0], 3.95, p[1]), (q[0], 3.95, q[1]), (q[0], -3.95, q[1])], "steel", 0.95)
    for y in (3.92, -3.92):
        with s.at(0, y, 0, turn=0 if y > 0 else 180):
            s.sheet([(1.32 * math.cos(math.pi * i / 4), 3.6 + 0.5 * math.sin(math.pi * i / 4)) for i in range(5)], (), 0, "rust", 1.05)
    for hand in (-1, 1):
        with s.at(hand * 1.25, 0, 1.15, turn=-90 * hand):
            for i in range(7):
                s.box((0.1, 0.06, 2.5), (-3.75 + i * 1.25, 0.03, 0), "rust_dark", "flr", vary=0)
            s.box((2.2, 0.1, 2.2), (0, 0.05, 0.1), "rust", "flrt", bevel=0.04)
            s.beam((-0.95, 0.12, 0.25), (0.95, 0.12, 2.1), 0.08, "rust_dark")
    s.solid((2.5, 8.6, 4), (0, 0, 0))


@part("rail", **YARD)
def wagon_tank(s):
    wagon_base(s, 8)
    with s.at(0, -3.8, 2.25, tilt=-90):
        s.lathe([(0, 0, "limewash"), (0.8, 0.12, "limewash"), (1.15, 0.45, "limewash"), (1.15, 3.4, "limewash"), (1.17, 3.4, "teal"),
                 (1.17, 4.2, "teal"), (1.15, 4.2, "limewash"), (1.15, 7.15, "limewash"),
                 (0.8, 7.48, "limewash"), (0, 7.6, "limewash")], 12)
    s.lathe([(0.4, 3.3), (0.4, 3.65), (0, 3.7)], 8, colour="steel")
    for y in (-2.6, 2.6):
        s.box((1.9, 0.3, 0.9), (0, y, 1.15), "steel_dark", "fblr")
    s.solid((2.3, 8.6, 3.4), (0, 0, 0))


@part("rail", **YARD)
def locomotive(s):
    """A small shunter, its cab at the back."""
    wagon_base(s, 7)
    s.box((1.7, 4.4, 1.6), (0, 1.1, 1.15), "container_green", "fblrt", bevel=0.15)
    s.box((2.4, 2.0, 2.6), (0, -2.2, 1.15), "container_green", "fblr", bevel=0.0)
    s.box((2.7, 2.5, 0.2), (0, -2.2, 3.75), "limewash", "fblrtd", bevel=0.08)
    for turn, w, y in ((0, 2.4, -1.2), (180, 2.4, -3.2)):
        with s.at(0, y, 0, turn=turn):
            for x in (-0.6, 0.6):
                s.sheet(rectangle(x - 0.42, x + 0.42, 2.8, 3.5), (), 0.02, "teal_dark", lambda p: 0.7 + 0.7 * (p[2] - 2.8))
    for hand in (-1, 1):
        with s.at(hand * 1.2, -2.2, 0, turn=-90 * hand):
            s.sheet(rectangle(-0.7, 0.7, 2.6, 3.5), (), 0.02, "teal_dark", lambda p: 0.7 + 0.6 * (p[2] - 2.6))
        with s.at(hand * 0.85, 1.1, 0, turn=-90 * hand):
            for i in range(4):
                s.sheet(rectangle(-1.8 + i * 0.95, -1.1 + i * 0.95, 1.4, 2.3), (), 0.02, "palm_dark", 0.8)
    s.box((2.3, 0.2, 0.4), (0, 3.5, 0.9), "taxi", "flrt")
    for x in (-0.55, 0.55):
        with s.at(x, 3.3, 2.2, tilt=-90):
            s.lathe([(0.16, 0), (0.16, 0.1)], 8, colour="lamp", kind="glow_lamp", cap=True)
    s.lathe([(0.15, 2.7), (0.15, 3.2), (0.22, 3.35)], 7, (0, 2.4, 0), "steel_dark")
    s.solid((2.4, 7.8, 3.8), (0, 0, 0))


# Things on the quay

@part("structure", **YARD)
def bollard(s):
    s.lathe([(0.3, 0, "steel_dark"), (0.3, 0.08, "steel_dark"), (0.17, 0.14, "rust_dark"), (0.16, 0.45, "rust_dark"), (0.3, 0.52, "taxi"),
             (0.28, 0.68, "taxi"), (0, 0.72, "taxi")], 9)
    s.solid((0.5, 0.5, 0.7), (0, 0, 0))


@part("prop", **YARD)
def pallets(s):
    for i in range(5):
        with s.at(s.rng.uniform(-.05, .05), s.rng.uniform(-.05, .05), i * 0.15, turn=s.rng.uniform(-6, 6)):
            for k in range(5):
                s.box((1.2, 0.15, 0.03), (0, -0.42 + k * 0.21, 0.11), "wood_light", "fblrtd", vary=0.12)
            for x in (-0.5, 0, 0.5):
                s.box((0.12, 1.0, 0.11), (x, 0, 0), "wood", "fblrt")
    s.solid((1.25, 1.05, 0.75), (0, 0, 0))


@part("prop", **YARD)
def cargo_pallet(s):
    """Boxes wrapped on a pallet."""
    for x in (-0.5, 0, 0.5):
        s.box((0.12, 1.0, 0.11), (x, 0, 0), "wood", "fblr")
    s.box((1.2, 1.0, 0.04), (0, 0, 0.11), "wood_light", "fblrt")
    for i in range(2):
        for j in range(2):
            for k in range(2 + (i + j) % 2):
                s.box((0.56, 0.46, 0.42), (-0.29 + i * 0.58, -0.24 + j * 0.48, 0.15 + k * 0.43), "sand_dark", "fblrt", bevel=0.03, vary=0.12)
    for z in (0.45, 0.8):
        s.box((1.18, 0.98, 0.06), (0, 0, z), "ui_primary", "fblr", vary=0)
    s.solid((1.25, 1.05, 1.3), (0, 0, 0))


@part("prop", **YARD)
def pipes(s):
    """A stack of pipes between posts, seen from their ends."""
    for row, count in enumerate((4, 3, 2)):
        for i in range(count):
            x = (i - (count - 1) / 2) * 0.72
            with s.at(x, -2.2, 0.36 + row * 0.62, tilt=-90):
                tone = ("concrete", "rust", "concrete", "steel")[(i + row) % 4]
                s.lathe([(0.28, 0, tone, 0.6), (0.35, 0, tone), (0.35, 4.4, tone), (0.28, 4.4, tone, 0.7), (0.26, 3.9, "black")], 9, cap=True)
    for x in (-1.6, 1.6):
        for y in (-1.4, 1.4):
            s.box((0.12, 0.12, 1.7), (x, y, 0), "steel_dark", "fblrt")
    s.solid((3.2, 4.4, 1.9), (0, 0, 0))


@part("prop", **YARD)
def barrels(s):
    for x, y, tone in ((0, 0, "container_blue"), (0.65, 0.1, "rust"), (0.3, 0.62, "container_red")):
        s.loose()
        s.lathe([(0.28, 0), (0.29, 0.28), (0.31, 0.3), (0.29, 0.32), (0.29, 0.58), (0.31, 0.6), (0.29, 0.62), (0.28, 0.88)], 9, (x, y, 0), tone,
                cap=True, foot=True, smooth=False)
    s.solid((1.25, 1.2, 0.9), (0.32, 0.25, 0))


@part("prop", **YARD)
def tyres(s):
    for i in range(4):
        s.loose()
        s.lathe([(0.2, 0.02, "black"), (0.4, 0.0, WHEEL), (0.44, 0.1, WHEEL, 1.3), (0.4, 0.2, WHEEL), (0.2, 0.19, "black"), (0.18, 0.1, "black"),
                 (0.2, 0.02, "black")], 10, (s.rng.uniform(-.05, .05), s.rng.uniform(-.05, .05), i * 0.2))
    s.solid((0.85, 0.85, 0.8), (0, 0, 0))


@part("prop", **YARD)
def cable_drum(s):
    """A wooden reel on its side."""
    s.lathe([(0.8, 0), (0.8, 0.08), (0.35, 0.08, "rust"), (0.35, 0.7, "rust"), (0.8, 0.7, "wood", 0.7), (0.8, 0.78)], 12, colour="wood_light",
            cap=True, smooth=False)
    s.solid((1.4, 1.4, 0.8), (0, 0, 0))


@part("fence", **YARD)
def fence_mesh(s):
    """Wire between posts, 3 m wide, barbed on top."""
    for x in (-1.46,):
        s.box((0.08, 0.08, 2.2), (x, 0, 0), "steel", "fblr")
        s.beam((x, 0, 2.15), (x, 0.3, 2.5), 0.06, "steel")
    for z in (0.08, 1.1, 2.12):
        s.box((3, 0.035, 0.035), (0, 0, z), "steel", "fbt")
    for i in range(12):
        x = -1.5 + i * 0.25
        s.face([(x, 0, 0.1), (x + 0.02, 0, 0.1), (min(1.5, x + 1.02), 0, 2.1), (min(1.5, x + 1.0), 0, 2.1)], "steel", 0.85, "foliage", sway=0)
        s.face([(x + 0.25, 0.004, 0.1), (x + 0.27, 0.004, 0.1), (max(-1.5, x - 0.73), 0.004, 2.1), (max(-1.5, x - 0.75), 0.004, 2.1)], "steel", 0.85,
               "foliage", sway=0)
    for k in (0.12, 0.28):
        s.box((3, 0.015, 0.015), (0, k, 2.15 + k * 1.15), "steel_dark", "fbt")
    s.solid((3, 0.12, 2.2), (0, 0, 0))


@part("fence", **YARD)
def fence_sheet(s):
    """Old roofing sheets set upright, no two alike."""
    tones = ("rust", "steel", "teal", "rust_dark", "concrete")
    for i in range(5):
        x, top = -1.2 + i * 0.6, s.rng.uniform(2.0, 2.35)
        for turn in (0, 180):
            with s.at(x, 0, 0, turn=turn):
                ribbed(s, -0.3, 0.3, 0, top, tones[i], 0.3)
    s.box((3, 0.1, 0.08), (0, 0, 0.5), "wood", "fbt")
    s.solid((3, 0.15, 2.2), (0, 0, 0))


@part("fence", **YARD)
def quay_edge(s):
    """Kerb of the quay with a tyre as a fender; the water is in front."""
    s.box((3, 0.6, 0.25), (0, -0.3, 0), "concrete", "fbt", bevel=0.05)
    s.box((3, 0.1, 2.6), (0, -0.05, -2.6), "concrete", "f", lambda p: 0.55 + 0.16 * (p[2] + 2.6))
    for i in range(3):
        s.sheet([(-1.4 + i, 0.02), (-1.1 + i, 0.02), (-0.7 + i, 0.2), (-1.0 + i, 0.2)], (), 0.006, "taxi")
    with s.at(0.2, 0.04, -0.9, tilt=-90):
        s.lathe([(0.22, 0.02, "black"), (0.45, 0, WHEEL), (0.5, 0.12, WHEEL, 1.3), (0.45, 0.24, WHEEL), (0.22, 0.22, "black"), (0.2, 0.1, "black")],
                9)
    s.beam((0.2, 0.15, -0.5), (0.2, 0.05, 0.1), 0.04, "sand_dark")
    s.solid((3, 0.6, 0.25), (0, -0.3, 0))


@part("streetlamp", **YARD)
def lamp_mast(s):
    """Flood lights over the yard."""
    s.lathe([(0.4, 0, "concrete"), (0.35, 0.5, "concrete"), (0.16, 0.5, "steel"), (0.1, 11, "steel")], 6)
    s.box((2.2, 0.14, 0.14), (0, 0, 10.8), "steel", "fblrtd")
    for x in (-0.85, -0.28, 0.28, 0.85):
        with s.at(x, 0.15, 10.95, tilt=-35):
            s.box((0.42, 0.2, 0.4), (0, 0, 0), "steel_dark", "blrtd")
            s.box((0.42, 0.01, 0.4), (0, 0.1, 0), "lamp", "f", kind="glow_lamp")
    s.lamp(0, 0.5, 10.8)
    s.solid((0.8, 0.8, 5), (0, 0, 0))


if __name__ == "__main__":
    write("harbour")
