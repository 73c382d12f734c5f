"""The walls of the town's houses: modules 3 m wide and 3.2 m high, and what closes them at the top and the corners."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import add, part, write
from plaster import (GLASS, HALF, STOREY, WIDTH, below, bricks, lattice, leaf, pane, plaster, shutter, sill, step, studs,
                     surround, wall)
from shapes import arch, rectangle


# Walls and windows

def plain(s, ground):
    wall(s, ground)


def worn(s, ground):
    wall(s, ground, bricks(s, 5, -0.9, 0.75 if ground else 1.5), depth=0)


def small(s, ground):
    hole = rectangle(-0.4, 0.4, 1.3, 2.4)
    wall(s, ground, hole)
    pane(s, 0, 1.3, 0.8, 1.1, -0.2, (1, 1), "teal_dark")
    sill(s, 1.05, 1.3)


def latticed(s, ground):
    """A carved bay that stands out of the wall."""
    wall(s, ground)
    z0, z1, out, w = 0.85, 2.6, 0.42, 0.75
    if ground:
        s.solid((2 * w, out, z1 - z0), (0, out / 2, z0))
    s.box((2 * w + 0.16, out + 0.06, 0.12), (0, out / 2 + 0.03, z0 - 0.1), "wood", "flrtd", bevel=0.03)
    for x in (-0.5, 0.5):
        s.face([(x + 0.06, 0, z0 - 0.5), (x + 0.06, out, z0 - 0.1), (x + 0.06, 0, z0 - 0.1)], "wood", 0.9)
        s.face([(x - 0.06, 0, z0 - 0.5), (x - 0.06, 0, z0 - 0.1), (x - 0.06, out, z0 - 0.1)], "wood", 0.9)
        s.face([(x + 0.06, 0, z0 - 0.5), (x - 0.06, 0, z0 - 0.5), (x - 0.06, out, z0 - 0.1), (x + 0.06, out, z0 - 0.1)], "wood", 1.1)
    lattice(s, 0, z0 + 0.5, 2 * w, z1 - z0 - 0.5, out, (4, 3))
    s.box((2 * w, 0.05, 0.5), (0, out - 0.025, z0), "wood", "f", bevel=0.04)
    for side in (-1, 1):
        with s.at(side * w, out / 2, 0, turn=-90 * side):
            s.sheet(rectangle(-out / 2, out / 2, z0, z1), (), 0, "wood", 0.8)
            s.sheet(rectangle(-out / 4, out / 4, z0 + 0.6, z1 - 0.12), (), 0.012, "wood_dark", 0.6)
    for x in (-w, 0, w):
        s.box((0.09, 0.05, z1 - z0), (x, out + 0.025, z0), "wood_light", "flr")
    s.box((2 * w + 0.24, out + 0.12, 0.08), (0, out / 2 + 0.06, z1), "wood_light", "flrd", bevel=0.02)
    a, b, y, t = w + 0.12, w - 0.2, out + 0.12, z1 + 0.28
    s.face([(a, y, z1 + 0.08), (-a, y, z1 + 0.08), (-b, 0, t), (b, 0, t)], "wood", 1.25)
    s.face([(a, 0, z1 + 0.08), (a, y, z1 + 0.08), (b, 0, t)], "wood", 1.1)
    s.face([(-a, y, z1 + 0.08), (-a, 0, z1 + 0.08), (-b, 0, t)], "wood", 1.1)


def shuttered(colour):
    def build(s, ground):
        hole = rectangle(-0.5, 0.5, 1.05, 2.45)
        wall(s, ground, hole)
        surround(s, hole, rectangle(-0.6, 0.6, 1.05, 2.58))
        pane(s, 0, 1.05, 1.0, 1.4, -0.2, (1, 2), "wood_light")
        sill(s, 1.3, 1.05)
        shutter(s, -1, 1.08, 0.5, 1.36, colour, 14, -0.52)
        shutter(s, 1, 1.08, 0.5, 1.36, colour, -9, 0.52)
    return build


def arched(s, ground):
    hole = arch(1.0, 0.95, 1.95, 2.5)
    wall(s, ground, hole, depth=0.28)
    surround(s, hole, arch(1.26, 0.95, 1.95, 2.64))
    s.sheet(hole, (), -0.28, GLASS[0], lambda p: 0.5 + 0.5 * (p[2] - 0.95))
    lattice(s, 0, 0.95, 1.0, 0.85, -0.16, (4, 3), "teal", 1.0, "teal_dark")
    s.box((1.0, 0.06, 0.07), (0, -0.2, 1.92), "teal", "ftd")
    s.box((0.06, 0.06, 0.62), (0, -0.2, 1.9), "teal", "flr")
    sill(s, 1.4, 0.95)


def twin(s, ground):
    """Two slim arches beside each other."""
    holes = [arch(0.56, 0.95, 1.95, 2.3, 5, x) for x in (-0.42, 0.42)]
    wall(s, ground, *holes)
    for x, hole in zip((-0.42, 0.42), holes):
        s.sheet(hole, (), -0.25, "teal_dark", lambda p: 0.45 + 0.5 * (p[2] - 0.95))
        s.box((0.045, 0.04, 1.3), (x, -0.2, 0.95), "wood_light", "flr")
        s.box((0.56, 0.04, 0.045), (x, -0.2, 1.7), "wood_light", "ftd")
    s.box((1.5, 0.07, 0.1), (0, 0.035, 2.42), "limewash", "flrtd", bevel=0.03)
    sill(s, 1.6, 0.95)


def vent(s, ground):
    """High triangles that let the air in."""
    holes = [[(x - 0.17, 2.25), (x + 0.17, 2.25), (x, 2.6)] for x in (-0.6, -0.2, 0.2, 0.6)]
    holes += [[(x + 0.17, 2.68), (x - 0.17, 2.68), (x, 2.33)][::-1] for x in (-0.4, 0.0, 0.4)]
    wall(s, ground, *holes, depth=0.15)
    for hole in holes:
        s.sheet(hole, (), -0.15, "wood_dark", 0.6)


# Doors

def carved(colour, pointed=False):
    def build(s, ground):
        w, spring, top = 1.3, 1.95, 2.55
        hole = arch(w, 0, spring, top, 6, 0, pointed)
        wall(s, ground, hole, depth=0.3)
        surround(s, hole, arch(w + 0.36, 0, spring, top + 0.2, 6, 0, pointed), 0.08)
        s.sheet(rectangle(-w / 2, w / 2, 0, spring), (), -0.28, "black")
        for x in (-w / 4, w / 4):
            leaf(s, x, w / 2 - 0.02, spring, -0.22, colour, 4)
        s.box((0.07, 0.05, spring), (0, -0.2, 0), colour, "flr", shade=1.3)
        s.box((w, 0.08, 0.09), (0, -0.2, spring), colour, "ftd", shade=1.25)
        fan = arch(w, spring, spring + 0.09, top)
        s.sheet(fan, (), -0.26, "wood_dark", 0.7)
        for i in range(1, 5):
            a = math.pi * i / 5
            s.beam((0, -0.23, spring + 0.05), (math.cos(a) * w / 2, -0.23, spring + 0.05 + math.sin(a) * 0.52), 0.045, colour, shade=1.2)
        studs(s, [(-0.08, 1.1), (0.08, 1.1)], -0.2, "ui_gold", 0.05)
        s.box((w + 0.3, 0.3, 0.12), (0, 0.1, 0), "plaster_shade", "flrt", bevel=0.03)
    return build


def studded(colour):
    def build(s, ground):
        hole = rectangle(-0.7, 0.7, 0, 2.35)
        wall(s, ground, hole, depth=0.28)
        frame = rectangle(-0.92, 0.92, 0, 2.62)
        surround(s, hole, frame, 0.09, "wood", 0.95)
        s.sheet(hole, (), -0.26, "black")
        for x in (-0.35, 0.35):
            s.box((0.68, 0.06, 2.35), (x, -0.2, 0), colour, "f", bevel=0.03)
            for z in (0.5, 1.2, 1.9):
                s.face([(x + 0.31, -0.155, z - 0.06), (x - 0.31, -0.155, z - 0.06), (x - 0.31, -0.155, z + 0.06), (x + 0.31, -0.155, z + 0.06)],
                       colour, 0.65)
        studs(s, [(x, z) for z in (0.5, 1.2, 1.9) for x in (-0.56, -0.35, -0.14, 0.14, 0.35, 0.56)], -0.153)
        s.box((1.9, 0.32, 0.12), (0, 0.1, 0), "plaster_shade", "flrt", bevel=0.03)
    return build


def modest(colour):
    def build(s, ground):
        hole = rectangle(-0.5, 0.5, 0, 2.15)
        high = rectangle(0.85, 1.25, 1.6, 2.15)
        wall(s, ground, hole, high, depth=0.2)
        leaf(s, 0, 1.0, 2.15, -0.16, colour, 3)
        studs(s, [(0.38, 1.05)], -0.16, "ui_gold", 0.045)
        pane(s, 1.05, 1.6, 0.4, 0.55, -0.18, (1, 0), colour)
        s.box((1.3, 0.45, 0.08), (0, 0.22, 2.3), "wood_light", "flrtd", bevel=0.02)
        s.box((1.15, 0.3, 0.12), (0, 0.1, 0), "plaster_shade", "flrt", bevel=0.03)
    return build


# Roof edges and corners

def edge(s, top, colour="white"):
    """A low wall round a roof: `top` is its outline from left to right as (x, z)."""
    thick = 0.25
    loop = [(-HALF, 0), (HALF, 0)] + [p for p in reversed(top)]
    s.sheet(loop, (), 0, colour, lambda p: 0.94 + 0.1 * p[2], "paint")
    with s.at(0, -thick, 0, turn=180):
        s.sheet([(-x, z) for x, z in loop], (), 0, colour, 0.9, "paint")
    for (ax, az), (bx, bz) in zip(top, top[1:]):
        s.face([(bx, 0, bz), (ax, 0, az), (ax, -thick, az), (bx, -thick, bz)], colour, 1.08 if az == bz else 0.95, "paint")


def cornice(s, z=0.0):
    step(s, -HALF, HALF, 0.12, 0.08, "limewash", 0.95, z, under=True)


@part("roofedge", floor="roof", ground=False)
def roof_plain(s):
    edge(s, [(-HALF, 0.6), (HALF, 0.6)])
    s.box((WIDTH, 0.35, 0.08), (0, -0.125, 0.6), "limewash", "fbtd", bevel=0.03)
    cornice(s)


@part("roofedge", floor="roof", ground=False)
def roof_beams(s):
    edge(s, [(-HALF, 0.7), (HALF, 0.7)])
    for i in range(5):
        s.box((0.12, 0.34, 0.12), (-1.2 + i * 0.6, 0.17, 0.08), "wood", "flrtd", vary=0.15)
    s.box((WIDTH, 0.32, 0.07), (0, -0.125, 0.7), "plaster_light", "fbt", bevel=0.025)


@part("roofedge", floor="roof", ground=False)
def roof_crenellated(s):
    top = []
    for i in range(4):
        x = -HALF + i * 0.75
        top += [(x, 0.5), (x + 0.19, 0.5), (x + 0.19, 0.85), (x + 0.28, 1.0), (x + 0.47, 1.0), (x + 0.56, 0.85), (x + 0.56, 0.5)]
    edge(s, top + [(HALF, 0.5)])
    cornice(s, 0.08)


@part("roofedge", floor="roof", ground=False)
def roof_stepped(s):
    top = [(-HALF, 0.45), (-1.0, 0.45), (-1.0, 0.7), (-0.6, 0.7), (-0.6, 0.95), (-0.25, 0.95), (-0.25, 1.2),
           (0.25, 1.2), (0.25, 0.95), (0.6, 0.95), (0.6, 0.7), (1.0, 0.7), (1.0, 0.45), (HALF, 0.45)]
    edge(s, top)
    s.sheet([(-0.16, 0.62), (0, 0.46), (0.16, 0.62), (0, 0.78)], (), 0.015, "teal", 1.0)
    cornice(s)


@part("roofedge", floor="roof", ground=False)
def roof_rail(s):
    """Low wall with turned openings, for terraces."""
    thick, slots = 0.2, [[(x - 0.15, 0.2), (x + 0.15, 0.2), (x, 0.62)] for x in (-1.25 + i * 0.5 for i in range(6))]
    loop = rectangle(-HALF, HALF, 0, 0.75)
    s.sheet(loop, slots, 0, "white", 1.0, "paint")
    with s.at(0, -thick, 0, turn=180):
        s.sheet(loop, [[(-x, z) for x, z in reversed(slot)] for slot in slots], 0, "white", 0.9, "paint")
    for slot in slots:
        s.reveal(slot, 0, -thick, "white", 0.75, "paint")
    s.box((WIDTH, 0.32, 0.09), (0, -0.1, 0.75), "limewash", "fbtd", bevel=0.03)


def corner(s, ground, colour="white", kind="paint", out=0.08, wide=0.38, height=STOREY):
    shade = plaster(ground)
    tone = lambda p: shade((HALF, 0, p[2])) * 1.03
    rows = (0, 0.45, 0.95, height) if ground else (0, height)
    if ground:
        below(s, (out, out), (-wide, out))
        below(s, (out, -wide), (out, out))
    for a, b in zip(rows, rows[1:]):
        s.face([(out, out, a), (-wide, out, a), (-wide, out, b), (out, out, b)], colour, tone, kind)
        s.face([(out, -wide, a), (out, out, a), (out, out, b), (out, -wide, b)], colour, tone, kind)
        s.face([(-wide, out, a), (-wide, 0, a), (-wide, 0, b), (-wide, out, b)], colour, tone, kind)
        s.face([(0, -wide, a), (out, -wide, a), (out, -wide, b), (0, -wide, b)], colour, tone, kind)
    s.face([(out, out, height), (-wide, out, height), (-wide, 0, height), (0, 0, height)], colour, 1.05, kind)
    s.face([(out, out, height), (0, 0, height), (0, -wide, height), (out, -wide, height)], colour, 1.05, kind)


@part("corner", floor="roof", ground=False)
def corner_roof(s):
    """Ends a roof edge at a corner: a short post with a cap."""
    s.box((0.46, 0.46, 0.95), (-0.15, -0.15, 0), "white", "fblr", kind="paint")
    s.box((0.56, 0.56, 0.1), (-0.15, -0.15, 0.95), "limewash", "fblrtd", bevel=0.03)
    s.lathe([(0.17, 1.05), (0.19, 1.15), (0.0, 1.42)], 6, (-0.15, -0.15, 0), "limewash")


@part("corner", floor="any", ground=False)
def corner_stones(s):
    """Bare corner stones, long and short by turns."""
    for i in range(8):
        long, short = (0.55, 0.32) if i % 2 else (0.32, 0.55)
        h, o, tone = STOREY / 8, 0.05, s.rng.uniform(0.88, 1.05)
        z = i * h
        s.face([(o, o, z + .015), (-long, o, z + .015), (-long, o, z + h - .015), (o, o, z + h - .015)], "plaster_light", tone)
        s.face([(o, -short, z + .015), (o, o, z + .015), (o, o, z + h - .015), (o, -short, z + h - .015)], "plaster_light", tone)
        s.face([(o, o, z + h - .015), (-long, o, z + h - .015), (-long, 0, z + h - .015), (0, 0, z + h - .015)], "plaster_light", tone * 1.1)
        s.face([(o, o, z + h - .015), (0, 0, z + h - .015), (0, -short, z + h - .015), (o, -short, z + h - .015)], "plaster_light", tone * 1.1)
        s.face([(-long, o, z + .015), (-long, 0, z + .015), (-long, 0, z + h - .015), (-long, o, z + h - .015)], "plaster_light", tone * 0.85)
        s.face([(0, -short, z + .015), (o, -short, z + .015), (o, -short, z + h - .015), (0, -short, z + h - .015)], "plaster_light", tone * 0.85)


def both(name, build, category, **facts):
    add(name, lambda s: build(s, False), category, floor="upper", ground=False, reach=0.6, occlusion=0.6, **facts)
    add(name + "_ground", lambda s: build(s, True), category, floor="ground", reach=0.7, **facts)


both("wall_plain", plain, "wall")
both("wall_worn", worn, "wall")
both("wall_vents", vent, "wall")
# Stands where a neighbour's wall hides all but a crack.
add("wall_hidden", lambda s: s.sheet(rectangle(-HALF, HALF, 0, STOREY), (), 0, "white", 0.6, "paint"), "wall", floor="neighbour", ground=False, occlusion=0)
both("window_small", small, "window")
both("window_lattice", latticed, "window")
both("window_shuttered_teal", shuttered("teal"), "window")
both("window_shuttered_wood", shuttered("wood"), "window")
both("window_shuttered_rose", shuttered("terracotta"), "window")
both("window_arched", arched, "window")
both("window_twin", twin, "window")
both("corner_pilaster", corner, "corner")
for name, build in dict(door_carved=carved("wood"), door_carved_teal=carved("teal", True), door_studded=studded("wood"),
                        door_studded_teal=studded("teal_dark"), door_modest=modest("turquoise"), door_modest_red=modest("terracotta")).items():
    add(name, lambda s, build=build: build(s, True), "door", floor="ground")

if __name__ == "__main__":
    write("town_walls")
