"""What stands on pavements and squares: lamps, seats, stalls, poles, pots, signs and the rest."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import add, part, write
from plants import agave_leaves, blossoms, clump
from shapes import rectangle
from town_shops import crate, oval

STREET = dict(floor="street", style="any", region="any")
VILLAGE = dict(floor="street", style="oldtown", region="village")


def lantern(s, x, y, z, size=1.0, metal="teal_dark"):
    """Four panes of warm glass under a little roof; z is its foot."""
    with s.at(x, y, z, scale=size):
        s.lathe([(0.05, -0.06), (0.13, 0)], 4, colour=metal, start=45, smooth=False)
        s.lathe([(0.12, 0), (0.17, 0.3)], 4, colour="lamp", kind="glow_lamp", start=45, smooth=False)
        s.lathe([(0.23, 0.29), (0.1, 0.42), (0, 0.5)], 4, colour=metal, start=45, smooth=False)
        s.lamp(0, 0, 0.15)


@part("streetlamp", **STREET)
def lamp_street(s):
    """Old iron post with a lantern on a curled arm; the arm reaches over the road, towards the front."""
    iron = "teal_dark"
    s.lathe([(0.2, 0), (0.2, 0.16), (0.13, 0.24), (0.11, 0.75), (0.14, 0.8), (0.075, 0.9), (0.055, 3.5)], 6, colour=iron)
    s.tube([(0, 0, 3.4), (0, 0.05, 3.8), (0, 0.35, 4.1), (0, 0.75, 4.08), (0, 0.95, 3.9)], (0.055, 0.05, 0.045, 0.04, 0.035), iron, 5)
    s.beam((0, 0.04, 3.3), (0, 0.42, 4.05), 0.03, iron)
    lantern(s, 0, 0.95, 3.4, 1.15, iron)
    s.lathe([(0.08, 3.8), (0, 4.05)], 5, colour=iron)
    s.solid((0.25, 0.25, 3.5), (0, 0, 0))


@part("streetlamp", **STREET)
def lamp_double(s):
    """Two lanterns on one post, for squares and the corniche."""
    iron = "teal_dark"
    s.lathe([(0.24, 0), (0.24, 0.2), (0.14, 0.3), (0.12, 0.9), (0.15, 0.96), (0.08, 1.05), (0.06, 3.7), (0.0, 4.1)], 6, colour=iron)
    for d in (-1, 1):
        s.tube([(0, 0, 3.3), (d * 0.3, 0, 3.35), (d * 0.55, 0, 3.6), (d * 0.55, 0, 3.7)], 0.03, iron, 4)
        lantern(s, d * 0.55, 0, 3.68, 1.0, iron)
    s.solid((0.3, 0.3, 3.5), (0, 0, 0))


@part("furniture", **STREET)
def traffic_light(s):
    """Stands at the right kerb and looks at the cars that come: its arm reaches over their lane, towards +X."""
    s.lathe([(0.16, 0), (0.14, 0.4), (0.075, 0.45), (0.065, 4.9)], 6, colour="steel_dark")
    s.tube([(0, 0, 4.6), (0.25, 0, 4.85), (2.6, 0, 4.95)], (0.05, 0.05, 0.04), "steel_dark", 5, cap=True)
    for x, z, size in ((2.5, 4.35, 1.15), (0.0, 2.35, 0.85)):
        with s.at(x, 0.12, z, scale=size):
            s.box((0.36, 0.24, 1.02), (0, 0, 0), "asphalt_dark", "fblrtd", bevel=0.03)
            for i, (tone, name) in enumerate((("palm", "green"), ("taxi", "yellow"), ("brake_light", "red"))):
                lens = oval(0.22, 0.22, 0, 0.19 + i * 0.32, 8)
                s.sheet(lens, (), 0.13, tone, 0.8, "glow_" + name)
                s.reveal(lens[:5], 0.24, 0.12, "asphalt_dark", 0.8, closed=False, outward=True)
                s.reveal(lens[:5], 0.24, 0.12, "asphalt_dark", 0.6, closed=False)
    s.solid((0.3, 0.3, 4), (0, 0, 0))


@part("streetlamp", floor="street", style="newhouse", region="any")
def lamp_road(s):
    """Tall and plain, for the ring road."""
    s.lathe([(0.14, 0), (0.13, 0.5), (0.08, 0.55), (0.06, 6.3)], 6, colour="steel")
    s.tube([(0, 0, 6.2), (0, 0.5, 6.75), (0, 1.5, 6.9)], (0.06, 0.05, 0.04), "steel", 5)
    s.box((0.3, 0.8, 0.1), (0, 1.8, 6.84), "steel", "fblrt", bevel=0.03)
    s.box((0.22, 0.66, 0.03), (0, 1.8, 6.815), "lamp", "fblrd", kind="glow_lamp")
    s.lamp(0, 1.8, 6.75)
    s.solid((0.25, 0.25, 4), (0, 0, 0))


@part("light", **VILLAGE, ground=False)
def lantern_wall(s):
    """Hangs from a bracket on a wall: origin where the bracket meets it, about 2.6 m up."""
    s.tube([(0, 0, 0), (0, 0.22, 0.08), (0, 0.4, 0.0)], 0.022, "teal_dark", 4)
    s.box((0.1, 0.03, 0.26), (0, 0.015, -0.16), "teal_dark", "flrt")
    lantern(s, 0, 0.4, -0.52, 0.95)


def hanging(s, width, sag, each, count):
    """A line sagging between two walls; `each(i, x, z)` adds what hangs from it."""
    line = [(width * (i / 8 - 0.5), 0, -sag * (1 - (i / 4 - 1) ** 2)) for i in range(9)]
    for a, b in zip(line, line[1:]):
        s.beam(a, b, 0.025, "asphalt_dark")
    for i in range(count):
        t = (i + 0.5) / count
        each(i, width * (t - 0.5), -sag * (1 - (2 * t - 1) ** 2))


def lights(width):
    def build(s):
        def bulb(i, x, z):
            tone = ("lamp", "taxi", "lamp", "ui_primary")[i % 4]
            s.lathe([(0, -0.24), (0.085, -0.14), (0.05, -0.03)], 5, (x, 0, z), tone, kind="glow_lamp")
        hanging(s, width, 0.7, bulb, int(width * 1.4))
        s.lamp(0, 0, -0.8)
    return build


def flags(width):
    def build(s):
        tones = ("terracotta", "teal", "taxi", "limewash", "bougainvillea")

        def flag(i, x, z):
            s.face([(x - 0.17, 0, z), (x, 0.03, z - 0.42), (x + 0.17, 0, z)], tones[i % 5], (1, 0.8, 1), "foliage")
        hanging(s, width, 0.6, flag, int(width * 2))
    return build


for width in (7, 10):
    add(f"string_lights_{width}", lights(width), "light", width=width, ground=False, occlusion=0, **STREET)
    add(f"string_flags_{width}", flags(width), "light", width=width, ground=False, occlusion=0, **STREET)


# Furniture

def bench(wood, leg):
    def build(s):
        for i in range(3):
            s.box((1.7, 0.13, 0.05), (0, -0.15 + i * 0.15, 0.42), wood, "fblrtd")
        for i in range(2):
            with s.at(0, -0.24, 0.58 + i * 0.16, tilt=12):
                s.box((1.7, 0.04, 0.12), (0, 0, 0), wood, "fbtd")
        for x in (-0.7, 0.7):
            s.box((0.07, 0.4, 0.42), (x, 0, 0), leg, "fblr")
            s.beam((x, -0.2, 0.35), (x, -0.3, 0.88), 0.06, leg)
        s.solid((1.7, 0.55, 0.85), (0, -0.05, 0))
    return build


add("bench_wood", bench("wood_light", "teal_dark"), "furniture", **STREET)
add("bench_stone", lambda s: (s.box((1.8, 0.5, 0.12), (0, 0, 0.36), "limewash", "fblrtd", bevel=0.03),
                              s.box((0.3, 0.42, 0.36), (-0.6, 0, 0), "plaster", "fblr"),
                              s.box((0.3, 0.42, 0.36), (0.6, 0, 0), "plaster", "fblr"), s.solid((1.8, 0.5, 0.48), (0, 0, 0))), "furniture", **STREET)


@part("furniture", **STREET)
def bin_street(s):
    s.lathe([(0.2, 0.05), (0.25, 0.75), (0.27, 0.78), (0.27, 0.84), (0.21, 0.84, "black"), (0.18, 0.6, "black")], 8, colour="teal")
    s.lathe([(0.09, 0.0), (0.09, 0.06)], 5, colour="steel_dark")
    s.solid((0.5, 0.5, 0.85), (0, 0, 0))


@part("furniture", **STREET)
def bin_big(s):
    """On wheels, for lanes and yards."""
    s.box((1.15, 0.8, 0.95), (0, 0, 0.16), "palm_dark", "fblr", taper=1.12)
    with s.at(0, -0.42, 1.1, tilt=-6):
        s.box((1.36, 0.98, 0.09), (0, 0.45, 0), "palm_dark", "fblrt", shade=1.25, bevel=0.04)
    for x in (-0.45, 0.45):
        for y in (-0.3, 0.3):
            with s.at(x, y, 0.09, tilt=0, roll=90):
                s.lathe([(0.09, -0.03), (0.09, 0.03)], 6, colour="rubber", cap=True)
    s.solid((1.3, 0.9, 1.2), (0, 0, 0))


def pot(colour, size, plant):
    def build(s):
        r = size
        s.lathe([(r * 0.62, 0, colour, 0.8), (r * 0.95, r * 0.9, colour), (r * 0.8, r * 1.5, colour), (r, r * 1.62, colour, 1.1),
                 (r, r * 1.8, colour, 1.15),
                 (r * 0.8, r * 1.8, colour), (r * 0.75, r * 1.65, "wood_dark", 0.7), (0, r * 1.7, "wood_dark", 0.7)], 8)
        plant(s, r * 1.65, r)
        s.solid((r * 2, r * 2, r * 2), (0, 0, 0))
    return build


def olive(s, z, r):
    s.tube([(0, 0, z), (0.06, 0, z + 0.5), (0, 0, z + 0.95)], 0.035, "wood", 4)
    clump(s, (0, 0, z + 0.65), (r * 3.2, r * 3.2, r * 2.8), "palm", 7, 0.9, count=10)


def flowering(s, z, r):
    clump(s, (0, 0, z - 0.08), (r * 2.5, r * 2.5, r * 1.6), "palm_dark", 7, 1.3, count=6)
    blossoms(s, (0, 0, z - 0.05), (r * 2.6, r * 2.6, r * 1.6), "bougainvillea", 18)


add("pot_large", pot("terracotta", 0.34, olive), "pot", **STREET)
add("pot_flowers", pot("terracotta", 0.26, flowering), "pot", **STREET)
add("pot_blue", pot("container_blue", 0.28, lambda s, z, r: agave_leaves(s, 0, 0, z, 0.62, "palm")), "pot", **STREET)
add("pot_empty", pot("brick", 0.3, lambda s, z, r: None), "pot", **STREET)


@part("pot", **STREET)
def amphoras(s):
    """Clay jars beside each other."""
    for x, y, k, tone in ((0, 0, 1.0, "terracotta"), (0.5, 0.1, 0.75, "sand_dark"), (0.25, 0.45, 0.6, "brick")):
        s.loose()
        s.lathe([(0.1 * k, 0), (0.27 * k, 0.45 * k), (0.25 * k, 0.65 * k), (0.1 * k, 0.9 * k), (0.13 * k, 1.0 * k),
                 (0.08 * k, 1.0 * k, "wood_dark", 0.5), (0, 0.9 * k, "wood_dark", 0.4)],
                8, (x, y, 0), tone, foot=True)
    s.solid((0.9, 0.8, 0.9), (0.2, 0.15, 0))


@part("pot", **STREET)
def planter_long(s):
    s.box((2.2, 0.6, 0.55), (0, 0, 0), "limewash", "fblrt", bevel=0.05)
    s.box((2.0, 0.42, 0.02), (0, 0, 0.55), "wood_dark", "t")
    for i in range(4):
        bed = (-0.75 + i * 0.5, 0, 0.48), (0.72, 0.55, 0.42 + 0.1 * (i % 2))
        clump(s, *bed, "palm", 6, 0.85, count=4)
        blossoms(s, *bed, ("taxi", "bougainvillea")[i % 2], 7)
    s.solid((2.2, 0.6, 0.8), (0, 0, 0))


@part("structure", **STREET)
def planter_round(s):
    """A raised bed with a seat round it; a palm or tree fits in its middle."""
    s.lathe([(1.15, 0, "plaster_shade"), (1.15, 0.36, "plaster"), (1.25, 0.36, "limewash", 0.9), (1.25, 0.47, "limewash"), (0.85, 0.47, "limewash"),
             (0.82, 0.4, "wood_dark", 0.8),
             (0, 0.46, "wood_dark")], 12, smooth=False)
    for i in range(5):
        a = math.tau * i / 5
        clump(s, (0.55 * math.cos(a), 0.55 * math.sin(a), 0.36), (0.55, 0.55, 0.4), ("palm", "palm_dark")[i % 2], 6, 1.0, count=3)
    s.solid((2.3, 2.3, 0.5), (0, 0, 0))


@part("structure", floor="street", style="oldtown", region="village")
def fountain(s):
    """An eight-sided basin with tiles and a bowl from which water falls."""
    s.lathe([(2.2, 0, "plaster_shade"), (2.2, 0.12, "limewash"), (1.9, 0.12, "limewash"), (1.8, 0.2, "teal", 0.9), (1.8, 0.52, "turquoise"),
             (1.92, 0.52, "limewash", 0.95), (1.92, 0.66, "limewash"),
             (1.55, 0.66, "limewash"), (1.5, 0.45, "teal", 0.8)], 8, smooth=False, start=22.5)
    s.lathe([(1.52, 0.5, "turquoise", 0.85), (0.25, 0.53, "sky", 1.1), (0, 0.53, "sky")], 8, start=22.5)
    s.lathe([(0.32, 0.4), (0.2, 0.65), (0.16, 1.05), (0.75, 1.3), (0.8, 1.4), (0.68, 1.4)], 8, colour="limewash")
    s.lathe([(0.69, 1.36, "turquoise"), (0.0, 1.38, "sky")], 8)
    s.lathe([(0.1, 1.3), (0.08, 1.65), (0.26, 1.78), (0.28, 1.84), (0, 1.84)], 7, colour="limewash")
    s.lathe([(0.03, 1.84), (0.07, 2.1), (0.0, 2.3)], 5, colour="sky", kind="glass")
    for i in range(8):
        a = math.tau * i / 8
        c, n = math.cos(a), math.sin(a)
        s.tube([(0.76 * c, 0.76 * n, 1.4), (0.98 * c, 0.98 * n, 1.3), (1.08 * c, 1.08 * n, 0.5)], (0.03, 0.035, 0.05), "sky", 3, kind="glass")
    s.solid((4.0, 4.0, 0.7), (0, 0, 0))
    s.solid((0.6, 0.6, 1.8), (0, 0, 0))


@part("structure", **VILLAGE, reach=1.0)
def pergola(s):
    """Beams over four posts, grown over."""
    for x in (-1.7, 1.7):
        for y in (-1.2, 1.2):
            s.box((0.28, 0.28, 2.5), (x, y, 0), "white", "fblr", kind="paint")
            s.solid((0.3, 0.3, 2.5), (x, y, 0))
    for y in (-1.2, 1.2):
        s.box((4.2, 0.16, 0.2), (0, y, 2.5), "wood", "fblrtd")
    for i in range(7):
        s.box((0.1, 3.1, 0.13), (-1.8 + i * 0.6, 0, 2.7), "wood_light", "fblrtd")
    for x, y, w in ((-1.2, 0.8, 1.6), (0.6, -0.7, 1.9), (1.5, 0.9, 1.2), (-1.0, -1.0, 1.1)):
        clump(s, (x, y, 2.65), (w, w * 0.8, 0.5), "palm_dark", 7, 1.25, count=6)
        blossoms(s, (x, y, 2.6), (w, w * 0.8, 0.6), "bougainvillea", 12)


@part("furniture", **STREET)
def table_set(s):
    """A cafe table with two chairs and an umbrella."""
    s.lathe([(0.28, 0), (0.05, 0.05), (0.04, 2.35)], 6, colour="wood")
    s.lathe([(0.45, 0.7), (0.45, 0.75)], 9, colour="limewash", cap=True, smooth=False)
    for i in range(8):
        a, b = math.tau * i / 8, math.tau * (i + 1) / 8
        tone = ("terracotta", "plaster_light")[i % 2]
        rim = [(1.35 * math.cos(t), 1.35 * math.sin(t), 2.08) for t in (a, b)]
        s.face([rim[0], rim[1], (0, 0, 2.5)], tone, (0.95, 0.95, 1.1))
        s.face([rim[1], rim[0], (0, 0, 2.46)], tone, 0.7)
        s.face([rim[1], rim[0], (rim[0][0] * 1.01, rim[0][1] * 1.01, 1.92), (rim[1][0] * 1.01, rim[1][1] * 1.01, 1.92)][::-1], tone, 0.9, "foliage",
               sway=0)
    for side in (-1, 1):
        with s.at(side * 0.75, 0, 0, turn=90 * side):
            s.box((0.42, 0.4, 0.05), (0, 0, 0.42), "teal", "fblrtd")
            s.box((0.42, 0.04, 0.4), (0, -0.2, 0.5), "teal", "fblrt")
            for x in (-0.18, 0.18):
                for y in (-0.17, 0.17):
                    s.beam((x, y, 0), (x, y, 0.43), 0.035, "teal_dark")
    s.solid((1.9, 0.9, 0.8), (0, 0, 0))


# Poles, signs and small things

@part("structure", **STREET)
def pole_cables(s):
    """Wooden pole; cables go from the lamps' points of one to those of the next."""
    s.lathe([(0.13, -0.1), (0.09, 6.6)], 6, colour="wood")
    s.box((1.5, 0.1, 0.12), (0, 0, 6.0), "wood", "fblrtd")
    for x in (-0.65, 0.0, 0.65):
        s.lathe([(0.05, 6.12), (0.06, 6.2), (0.03, 6.3)], 5, (x, 0, 0), "limewash", cap=True)
    s.box((0.35, 0.25, 0.5), (0, 0.2, 4.6), "steel", "fblrtd", bevel=0.03)
    s.solid((0.26, 0.26, 4), (0, 0, 0))


@part("furniture", **STREET, ground=False, occlusion=0)
def cable_span(s):
    """One sagging cable 20 m long, from the origin to the front; scale it along its length."""
    line = [(0, 20 * i / 6, -0.9 * (1 - (i / 3 - 1) ** 2)) for i in range(7)]
    for a, b in zip(line, line[1:]):
        s.beam(a, b, 0.03, "asphalt_dark")


def sign(colour, shape, picture):
    def build(s):
        s.lathe([(0.04, 0), (0.035, 2.7)], 5, colour="steel")
        with s.at(0, 0.05, 2.35):
            s.slab(shape, 0.0, -0.03, colour, both=True)
            with s.at(0, 0.008, 0):
                picture(s)
        s.solid((0.12, 0.12, 2.7), (0, 0, 0))
    return build


DISC = oval(0.7, 0.7, n=12)


def arrow(s, angle=0):
    with s.at(0, 0, 0, roll=angle):
        s.sheet([(-0.05, -0.22), (0.05, -0.22), (0.05, 0.05), (0.16, 0.05), (0, 0.26), (-0.16, 0.05), (-0.05, 0.05)], (), 0, "white")


add("sign_stop", sign("container_red", oval(0.72, 0.72, n=8), lambda s: s.sheet(rectangle(-0.24, 0.24, -0.06, 0.06), (), 0, "white")), "sign",
    **STREET)
add("sign_oneway", sign("container_blue", DISC, lambda s: arrow(s)), "sign", **STREET)
add("sign_slow", sign("container_red", [(-0.42, -0.3), (0.42, -0.3), (0, 0.42)], lambda s: s.sheet([(-0.29, -0.23), (0.29, -0.23), (0, 0.27)], (), 0,
        "white")), "sign", **STREET)
add("sign_parking", sign("container_blue", rectangle(-0.33, 0.33, -0.33, 0.33),
                         lambda s: (s.sheet(rectangle(0.05, 0.14, -0.23, 0.23), (), 0, "white"),
                                    s.sheet([(0.05, -0.04), (0.05, 0.23), (-0.1, 0.23), (-0.18, 0.15), (-0.18, 0.04), (-0.1, -0.04)],
                                            [rectangle(-0.09, 0.04, 0.05, 0.14)], 0, "white"))), "sign", **STREET)


@part("sign", **STREET)
def signpost(s):
    """Arms to four places."""
    s.lathe([(0.07, 0), (0.06, 2.9), (0, 3.05)], 6, colour="wood")
    for i, (turn, tone) in enumerate(((10, "teal"), (115, "terracotta"), (200, "container_blue"), (300, "ui_gold"))):
        with s.at(0, 0, 2.65 - i * 0.3, turn=turn):
            shape = [(0.0, -0.11), (0.75, -0.11), (0.92, 0), (0.75, 0.11), (0.0, 0.11)]
            s.slab(shape, 0.085, 0.05, tone, both=True)
    s.solid((0.2, 0.2, 2.8), (0, 0, 0))


@part("structure", **STREET)
def billboard(s):
    """A painted board with a sunset, for roads out of town."""
    for x in (-1.6, 1.6):
        s.box((0.18, 0.18, 3.0), (x, -0.1, 0), "steel_dark", "fblr")
        s.solid((0.25, 0.25, 3), (x, -0.1, 0))
    s.box((5.0, 0.2, 2.6), (0, 0, 2.6), "teal_dark", "fblrtd", bevel=0.04)
    for turn in (0, 180):
        with s.at(turn=turn):
            s.sheet(rectangle(-2.38, 2.38, 2.72, 5.08), (), 0.11, "ui_primary", lambda p: 0.75 + 0.25 * (p[2] - 2.7))
            s.sheet(oval(1.5, 1.5, 0.7, 3.8, 14), (), 0.12, "taxi")
            s.sheet([(-2.38, 2.72), (2.38, 2.72), (2.38, 3.35), (1.2, 3.55), (0.2, 3.3), (-1.0, 3.7), (-2.38, 3.4)], (), 0.13, "sea_deep")
            s.sheet([(-1.6, 2.72), (-1.45, 2.72), (-1.3, 4.3), (-1.4, 4.3)], (), 0.14, "black")
            for a in (15, 55, 100, 145, 185):
                c, n = math.cos(math.radians(a)), math.sin(math.radians(a))
                s.sheet([(-1.35 - n * 0.08, 4.3 + c * 0.08), (-1.35 + n * 0.08, 4.3 - c * 0.08), (-1.35 + c * 0.75, 4.35 + n * 0.55 - 0.15)], (), 0.142,
                        "black")


@part("prop", **STREET)
def bicycle(s):
    """Leans on its stand, pointing to the front."""
    with s.at(0, 0, 0, roll=5):
        for y in (-0.52, 0.52):
            ring = [(0, y + 0.32 * math.cos(math.tau * i / 10), 0.33 + 0.32 * math.sin(math.tau * i / 10)) for i in range(11)]
            for a, b in zip(ring, ring[1:]):
                s.beam(a, b, 0.035, "rubber")
            for i in range(3):
                a = math.pi * i / 3
                s.beam((0, y - 0.3 * math.cos(a), 0.33 - 0.3 * math.sin(a)), (0, y + 0.3 * math.cos(a), 0.33 + 0.3 * math.sin(a)), 0.01, "chrome")
        frame = ((0, -0.52, 0.33), (0, -0.05, 0.3), (0, -0.2, 0.8), (0, 0.35, 0.78), (0, 0.52, 0.33))
        for a, b in ((0, 1), (0, 2), (1, 2), (2, 3), (1, 3), (3, 4)):
            s.beam(frame[a], frame[b], 0.04, "terracotta")
        s.beam((0, 0.35, 0.78), (0, 0.3, 0.98), 0.035, "chrome")
        s.beam((-0.26, 0.26, 1.0), (0.26, 0.26, 1.0), 0.03, "chrome", ends=True)
        s.box((0.14, 0.26, 0.06), (0, -0.22, 0.84), "wood_dark", "fblrtd")
        s.box((0.3, 0.24, 0.2), (0, 0.55, 0.78), "wood_light", "fblrd")
    s.solid((0.4, 1.6, 1.0), (0, 0, 0))


@part("prop", **STREET)
def crates(s):
    """Fruit boxes stacked by somebody in a hurry."""
    for x, y, z, turn in ((0, 0, 0, 4), (0.62, 0.05, 0, -6), (0.25, 0, 0.25, 12), (0.85, 0.5, 0, 40)):
        s.loose()
        crate(s, x, y, z, 0.58, 0.42, 0.24, turn=turn, sides="fblrd")
    s.solid((1.4, 0.7, 0.45), (0.35, 0.1, 0))


@part("prop", **STREET)
def sacks(s):
    for x, y, k in ((0, 0, 1), (0.5, 0.12, 0.9), (0.22, 0.5, 0.85)):
        s.loose()
        s.lathe([(0.2 * k, 0), (0.28 * k, 0.25 * k), (0.22 * k, 0.6 * k), (0.06 * k, 0.68 * k), (0.1 * k, 0.78 * k)], 7, (x, y, 0), "sand_light",
                cap=True, foot=True)
    s.solid((0.9, 0.9, 0.7), (0.2, 0.2, 0))


def stairs(steps, wide):
    """Climbs away from the front; origin at the foot of the lowest step."""
    def build(s):
        run, rise = 0.3, 0.16
        for i in range(steps):
            s.box((wide, run, rise), (0, -run * (i + 0.5), rise * i), "limewash", "ft", bevel=0.0, vary=0.05)
        for side in (-1, 1):
            x = side * (wide / 2)
            for i in range(steps):
                quad = [(x, -run * i, 0), (x, -run * (i + 1), 0), (x, -run * (i + 1), rise * (i + 1)), (x, -run * i, rise * (i + 1))]
                s.face(quad[::-1] if side > 0 else quad, "plaster", (0.8, 0.8, 1, 1) if side < 0 else (1, 1, 0.8, 0.8))
        s.face([(-wide / 2, -run * steps, 0), (wide / 2, -run * steps, 0), (wide / 2, -run * steps, rise * steps),
                (-wide / 2, -run * steps, rise * steps)], "plaster", 0.9)
        for k in range(max(1, steps // 3)):
            a, b = k * 3, min(steps, k * 3 + 3)
            s.colliders.append(((-wide / 2, -run * b, rise * a), (wide / 2, -run * a, rise * b)))
    return build


add("stairs_5", stairs(5, 3.0), "stairs", **STREET)
add("stairs_10", stairs(10, 3.0), "stairs", **STREET)
add("stairs_door", stairs(3, 1.6), "stairs", **STREET)


@part("furniture", **STREET)
def hydrant(s):
    s.lathe([(0.15, 0), (0.15, 0.06), (0.1, 0.1), (0.1, 0.5), (0.14, 0.53), (0.1, 0.64), (0, 0.72)], 7, colour="container_red")
    for side in (-1, 1):
        with s.at(side * 0.1, 0, 0.38, roll=90 * side):
            s.lathe([(0.05, 0), (0.05, 0.09)], 5, colour="taxi", cap=True)
    s.solid((0.3, 0.3, 0.7), (0, 0, 0))


@part("furniture", **STREET)
def bus_stop(s):
    """A shelter with a bench and a picture of the sea."""
    for x in (-1.6, 1.6):
        s.box((0.1, 0.1, 2.4), (x, -0.6, 0), "teal_dark", "fblr")
        s.box((0.08, 0.08, 2.45), (x, 0.6, 0), "teal_dark", "fblr")
    s.box((3.8, 1.7, 0.12), (0, 0, 2.42), "teal", "fblrtd", bevel=0.04)
    s.face([(1.55, -0.6, 0.5), (-1.55, -0.6, 0.5), (-1.55, -0.6, 2.1), (1.55, -0.6, 2.1)], "sky", 1.0, "glass")
    s.face([(-1.55, -0.61, 0.5), (1.55, -0.61, 0.5), (1.55, -0.61, 2.1), (-1.55, -0.61, 2.1)], "sky", 1.0, "glass")
    s.box((2.6, 0.4, 0.07), (0, -0.3, 0.45), "wood_light", "fblrtd")
    for x in (-1.0, 1.0):
        s.box((0.08, 0.3, 0.45), (x, -0.3, 0), "teal_dark", "fblr")
    s.box((0.9, 0.12, 1.4), (2.1, 0.1, 0.5), "teal_dark", "fblrtd")
    s.sheet(rectangle(1.73, 2.47, 0.6, 1.8), (), 0.165, "sky", 1.0)
    s.sheet([(1.73, 0.6), (2.47, 0.6), (2.47, 1.0), (2.1, 1.15), (1.73, 1.0)], (), 0.17, "sea")
    s.solid((3.4, 0.2, 2.4), (0, -0.6, 0))
    s.solid((2.6, 0.4, 0.5), (0, -0.3, 0))


if __name__ == "__main__":
    write("town_street")
