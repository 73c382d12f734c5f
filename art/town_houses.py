"""More wall modules: balconies, arcades, garages and gates, and the clean-lined fronts of the new houses."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import add, part, write
from plants import clump
from plaster import GLASS, HALF, STOREY, WIDTH, leaf, plaster, sill, studs, surround, wall
from shapes import arch, rectangle

OLD = dict(region="village", ground=False, reach=0.9, occlusion=0.65)
NEW = dict(style="newhouse", region="village", reach=0.8, occlusion=0.65)


# Old town

def balcony(colour, roofed):
    def build(s, ground=False):
        """A door to a wooden balcony on carved brackets."""
        hole = arch(0.95, 0.05, 1.85, 2.3, 6)
        wall(s, False, hole, depth=0.25)
        s.sheet(rectangle(-0.475, 0.475, 0.05, 1.85), (), -0.24, "black")
        for x in (-0.235, 0.235):
            with s.at(0, 0, 0.05):
                leaf(s, x, 0.47, 1.8, -0.2, colour, 3)
        s.sheet(arch(0.95, 1.85, 1.86, 2.3, 6), (), -0.22, GLASS[0], lambda p: 0.6 + (p[2] - 1.85))
        out, w = 1.0, 1.28
        s.box((2 * w, out, 0.12), (0, out / 2, -0.07), "wood", "flrtd", bevel=0.03)
        for x in (-1.05, 0, 1.05):
            for side in (-1, 1):
                px = x + side * 0.05
                tri = [(px, 0, -0.6), (px, out * 0.85, -0.07), (px, 0, -0.07)]
                s.face(tri if side > 0 else tri[::-1], "wood", 0.85)
            s.face([(x + .05, 0, -0.6), (x - .05, 0, -0.6), (x - .05, out * 0.85, -0.07), (x + .05, out * 0.85, -0.07)], "wood", 1.1)
        top = 0.98
        s.box((2 * w, 0.07, 0.07), (0, out - 0.05, top), "wood_light", "fbtd")
        for side in (-1, 1):
            s.box((0.07, out - 0.08, 0.07), (side * (w - 0.035), out / 2 - 0.04, top), "wood_light", "lrtd")
            for y in (0.17, 0.37, 0.57, 0.77):
                s.beam((side * (w - 0.035), y, 0.05), (side * (w - 0.035), y, top), 0.04, colour)
        for i in range(10):
            x = -w + 0.13 + i * (2 * w - 0.26) / 9
            s.beam((x, out - 0.05, 0.05), (x, out - 0.05, top), 0.045, colour)
        posts = 2.3 if roofed else top + 0.05
        for x in (-w + 0.05, w - 0.05):
            s.box((0.1, 0.1, posts), (x, out - 0.05, 0.05), "wood", "fblrt")
        if roofed:
            quad = [(w + 0.12, out + 0.12, 2.32), (-w - 0.12, out + 0.12, 2.32), (-w - 0.12, 0, 2.72), (w + 0.12, 0, 2.72)]
            s.face(quad, "terracotta", (0.9, 0.9, 1.05, 1.05))
            s.face([(x, y, z - 0.07) for x, y, z in reversed(quad)], "wood_dark", 0.9)
            s.face([quad[0], *[(x, y, z - 0.07) for x, y, z in (quad[0], quad[1])], quad[1]], "wood", 1.1)
            for i in range(9):
                x = -w + i * 2 * w / 8
                s.beam((x, out + 0.1, 2.35), (x, 0, 2.745), 0.07, "terracotta", 0.05, 1.12)
        else:
            for x in (-0.7, 0.75):
                s.box((0.6, 0.16, 0.16), (x, out + 0.05, 0.72), "terracotta", "flrtd")
                clump(s, (x, out + 0.05, 0.8), (0.66, 0.26, 0.28), "palm", 6, 0.9, "bougainvillea", 8)
    return build


for name, colour, roofed in (("balcony_wood", "teal", True), ("balcony_open", "wood", False), ("balcony_blue", "container_blue", True)):
    add(name, balcony(colour, roofed), "balcony", floor="upper", **OLD)


@part("arcade", floor="ground", region="village", style="souk", reach=1.2)
def arcade_arch(s):
    """A pointed arch on pillars, open: stands in front of shops, or carries an upper floor. 0.5 m deep."""
    hole, deep = arch(2.2, 0, 1.75, 2.75, 8, 0, True), 0.5
    shade = plaster(True)
    outer = [(-HALF, 0), (-1.1, 0)] + [(x, z) for x, z in reversed(hole[2:])] + [(1.1, 0), (HALF, 0), (HALF, STOREY), (-HALF, STOREY)]
    s.sheet(outer, (), 0, "white", shade, "paint")
    with s.at(0, -deep, 0, turn=180):
        s.sheet([(-x, z) for x, z in outer], (), 0, "white", lambda p: shade(p) * 0.92, "paint")
    inner = [hole[1]] + hole[2:] + [hole[0]]
    s.reveal(inner, 0, -deep, "white", lambda p: 0.9 * shade(p), "paint", closed=False)
    for side in (-1, 1):
        end = [(side * HALF, 0, 0), (side * HALF, -deep, 0), (side * HALF, -deep, STOREY), (side * HALF, 0, STOREY)]
        s.face(end[::-1] if side > 0 else end, "white", shade, "paint")
    surround(s, hole, arch(2.5, 0, 1.75, 2.92, 8, 0, True), 0.05, "limewash")
    for side in (-1, 1):
        s.box((0.46, deep + 0.16, 0.14), (side * 1.3, -deep / 2, 1.68), "limewash", "fblrtd", bevel=0.03)
        s.box((0.46, deep + 0.16, 0.36), (side * 1.3, -deep / 2, 0), "plaster_shade", "fblrt", bevel=0.04)
        s.solid((0.42, deep, 2.4), (side * 1.3, -deep / 2, 0))
    s.face([(HALF, 0, STOREY), (-HALF, 0, STOREY), (-HALF, -deep, STOREY), (HALF, -deep, STOREY)], "white", 1.05, "paint")


@part("gate", floor="ground", region="village", reach=1.2)
def gate_court(s):
    """A tall portal with a wicket in one wing, into a courtyard."""
    hole = arch(2.2, 0, 1.9, 2.75, 8, 0, True)
    wall(s, True, hole, depth=0.4)
    surround(s, hole, arch(2.6, 0, 1.9, 3.0, 8, 0, True), 0.1, "limewash")
    s.sheet(hole, (), -0.4, "wood_dark", 0.9)
    for x in (-0.55, 0.55):
        leaf(s, x, 1.06, 1.9, -0.33, "wood", 4, 1.1)
    s.box((2.2, 0.12, 0.14), (0, -0.32, 1.9), "wood_light", "ftd")
    for i in range(1, 6):
        a = math.pi * i / 6
        s.beam((0, -0.36, 2.0), (math.cos(a) * 1.05, -0.36, 2.0 + math.sin(a) * 0.7), 0.07, "wood")
    studs(s, [(x, z) for z in (0.3, 1.0, 1.7) for x in (-0.98, -0.55, -0.12, 0.12, 0.55, 0.98)], -0.32, size=0.045)
    for x in (-1.2, 1.2):
        s.sheet([(x - 0.09, 2.7), (x, 2.56), (x + 0.09, 2.7), (x, 2.84)], (), 0.012, "turquoise")


def garage(colour, style):
    def build(s, ground=True):
        hole = rectangle(-1.3, 1.3, 0, 2.4)
        wall(s, True, hole, depth=0.22)
        for i in range(5):
            z, h = 0.02 + i * 0.476, 0.476
            s.sheet(rectangle(-1.3, 1.3, z, z + h), (), -0.17, colour, 0.62)
            for k in range(4):
                s.box((0.59, 0.035, h - 0.07), (-0.975 + k * 0.65, -0.15, z + 0.035), colour, "ft")
        s.box((0.4, 0.05, 0.05), (0, -0.12, 0.28), "chrome", "flrt")
        surround(s, hole, rectangle(-1.42, 1.42, 0, 2.54), 0.05, "limewash" if style == "oldtown" else "concrete")
        s.box((2.6, 0.3, 0.05), (0, 0.1, 0), "concrete", "ft")
    return build


add("garage_teal", garage("teal", "oldtown"), "garage", floor="ground", region="village", reach=0.7)
add("garage_wood", garage("wood_light", "oldtown"), "garage", floor="ground", region="village", reach=0.7)
add("newhouse_garage", garage("steel", "newhouse"), "garage", floor="ground", **NEW)


# New houses: smooth white plaster, dark frames, wooden slats, deep slabs between the storeys

def slab_line(s):
    s.box((WIDTH, 0.2, 0.24), (0, 0.1, STOREY - 0.24), "limewash", "ftd", bevel=0.03, vary=0)


def big_pane(s, x, z, w, h, y, splits):
    """Large glass with a slanting gleam."""
    s.face([(x + w / 2, y, z), (x - w / 2, y, z), (x - w / 2, y, z + h), (x + w / 2, y, z + h)], GLASS, (0.9, 0.6, 0.8, 1.15))
    g = w * 0.16
    for k, size in ((0.28, 1.0), (0.5, 0.4)):
        gx = x - w / 2 + w * k
        s.face([(gx + g * size, y + 0.008, z), (gx, y + 0.008, z), (gx + h * 0.3, y + 0.008, z + h), (gx + h * 0.3 + g * size, y + 0.008, z + h)],
               "sky", 0.75)
    s.sheet(rectangle(x - w / 2, x + w / 2, z, z + h), [rectangle(x - w / 2 + .06, x + w / 2 - .06, z + .06, z + h - .06)], y + 0.05, "steel_dark")
    for i in range(1, splits):
        s.box((0.06, 0.05, h), (x - w / 2 + w * i / splits, y + 0.025, z), "steel_dark", "f")


def slats(s, x, z, w, h, count, y=0.06, colour="wood_light"):
    step_x = w / count
    s.face([(x + w / 2, 0.012, z), (x - w / 2, 0.012, z), (x - w / 2, 0.012, z + h), (x + w / 2, 0.012, z + h)], "wood_dark", 0.8)
    for i in range(count):
        s.box((step_x * 0.6, y, h), (x - w / 2 + (i + 0.5) * step_x, y / 2, z), colour, "flr", vary=0.1)


def new_wall(s, ground):
    wall(s, ground, foot=False)
    slab_line(s)


def new_slats(s, ground):
    wall(s, ground, foot=False)
    slats(s, 0, 0.25, 1.6, 2.6, 9)
    slab_line(s)


def new_stone(s, ground):
    """Clad with flat stones in rows."""
    wall(s, ground, foot=False)
    z = 0.0
    for row in range(8):
        h, x = (0.32, 0.42, 0.36, 0.4)[row % 4], -HALF
        for w in ((0.8, 1.25, 0.95), (1.15, 0.7, 1.15), (0.6, 1.3, 1.1))[row % 3]:
            tone = s.rng.choice(("sand_light", "plaster_shade", "plaster", "sand"))
            s.box((w - 0.02, 0.045, h - 0.02), (x + w / 2, 0.0225, z), tone, "f", bevel=0.02, vary=0.08)
            x += w
        z += h
    slab_line(s)


def new_window(s, ground):
    hole = rectangle(-1.1, 1.1, 0.8, 2.5)
    wall(s, ground, hole, depth=0.22, foot=False)
    big_pane(s, 0, 0.8, 2.2, 1.7, -0.18, 3)
    sill(s, 2.4, 0.8, colour="concrete")
    s.box((2.5, 0.4, 0.08), (0, 0.2, 2.55), "wood", "flrtd", bevel=0.02)
    slab_line(s)


def new_tall(s, ground):
    hole = rectangle(-0.45, 0.45, 0.25, 2.7)
    wall(s, ground, hole, depth=0.22, foot=False)
    big_pane(s, 0, 0.25, 0.9, 2.45, -0.18, 1)
    slats(s, 0.95, 0.25, 0.7, 2.45, 4)
    slab_line(s)


def new_screen(s, ground):
    """A wall of pierced blocks before a stair."""
    holes = [[(x, z - 0.25), (x + 0.25, z), (x, z + 0.25), (x - 0.25, z)] for x in (-0.84, -0.28, 0.28, 0.84) for z in (0.7, 1.25, 1.8, 2.35)]
    wall(s, ground, *holes, depth=0.14, foot=False)
    s.sheet(rectangle(-1.1, 1.1, 0.4, 2.65), (), -0.14, "teal_dark", 0.7)
    slab_line(s)


for name, build, category in (("newhouse_wall", new_wall, "wall"), ("newhouse_slats", new_slats, "wall"), ("newhouse_stone", new_stone, "wall"),
                              ("newhouse_window", new_window, "window"), ("newhouse_tall", new_tall, "window"), ("newhouse_screen", new_screen,
        "window")):
    add(name, lambda s, build=build: build(s, False), category, floor="upper", **{**NEW, "ground": False})
    add(name + "_ground", lambda s, build=build: build(s, True), category, floor="ground", **NEW)


def new_balcony(s, ground):
    hole = rectangle(-1.1, 1.1, 0.05, 2.45)
    wall(s, False, hole, depth=0.25, foot=False)
    big_pane(s, 0, 0.05, 2.2, 2.4, -0.2, 2)
    s.box((WIDTH, 1.2, 0.22), (0, 0.6, -0.17), "limewash", "flrtd", bevel=0.04)
    for side in (-1, 1):
        s.box((0.06, 0.06, 1.0), (side * 1.42, 1.12, 0.05), "steel_dark", "fblrt")
    for z in (0.3, 0.52, 0.74, 0.98):
        s.box((2.84, 0.05, 0.05), (0, 1.12, z), "wood_light" if z > 0.9 else "steel_dark", "fbtd")
        for side in (-1, 1):
            s.box((0.05, 1.1, 0.05), (side * 1.42, 0.55, z), "wood_light" if z > 0.9 else "steel_dark", "lrtd")
    slab_line(s)


add("newhouse_balcony", lambda s: new_balcony(s, False), "balcony", floor="upper", **{**NEW, "ground": False})


def new_door(s, ground):
    hole = rectangle(-0.95, 0.75, 0, 2.45)
    wall(s, True, hole, depth=0.3, foot=False)
    s.sheet(hole, (), -0.28, "black")
    s.box((1.1, 0.05, 2.45), (0.18, -0.24, 0), "terracotta", "f", bevel=0.02)
    for z in (0.45, 0.95, 1.45, 1.95):
        s.sheet(rectangle(-0.28, 0.64, z, z + 0.05), (), -0.212, "terracotta", 0.6)
    s.box((0.05, 0.06, 0.9), (-0.2, -0.19, 0.75), "chrome", "flr")
    big_pane(s, -0.66, 0, 0.56, 2.45, -0.24, 1)
    s.box((2.3, 0.8, 0.12), (-0.1, 0.4, 2.55), "limewash", "flrtd", bevel=0.03)
    s.box((1.9, 0.5, 0.12), (-0.1, 0.15, 0), "concrete", "flrt", bevel=0.03)
    slats(s, 1.15, 0.25, 0.45, 2.5, 3)
    s.box((0.12, 0.08, 0.25), (0.92, 0.04, 1.75), "lamp", "flrtd", kind="glow_lamp")
    slab_line(s)


add("newhouse_door", lambda s: new_door(s, True), "door", floor="ground", **NEW)


def new_corner(s, ground):
    """Joins the slabs between the storeys round a corner."""
    s.box((0.2, 0.2, 0.24), (0.1, 0.1, STOREY - 0.24), "limewash", "frtd", vary=0)


add("newhouse_corner", lambda s: new_corner(s, False), "corner", floor="any", **{**NEW, "ground": False})


@part("corner", style="newhouse", floor="roof", ground=False, region="village")
def newhouse_corner_roof(s):
    """Joins two roof edges."""
    s.box((0.07, 0.07, 0.55), (0.035, 0.035, 0), "white", "fr", kind="paint", vary=0)
    s.box((0.13, 0.13, 0.1), (0.065, 0.065, 0.55), "limewash", "frtd", vary=0)


@part("roofedge", style="newhouse", floor="roof", ground=False, region="village")
def newhouse_roof(s):
    s.box((WIDTH, 0.34, 0.55), (0, -0.1, 0), "white", "fb", kind="paint", vary=0)
    s.box((WIDTH, 0.46, 0.1), (0, -0.1, 0.55), "limewash", "fbtd", bevel=0.03, vary=0)
    s.face([(HALF, 0.07, 0), (HALF, 0, 0), (-HALF, 0, 0), (-HALF, 0.07, 0)], "white", 0.7, "paint")


if __name__ == "__main__":
    write("town_houses")
