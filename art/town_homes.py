"""The houses that the player can buy, from the cheapest to the dearest: each has colours and something to long for of its own.

The front stands on the plane y = 0 with its middle at x = 0; the garage is at the left as one stands before it.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import town_houses as new
import town_roofs as roofs
import town_street as street
import town_walls as old
from catalogue import part, write
from plants import bougainvillea_wall, clump, hedge
from plaster import HALF, STOREY, WIDTH, pane, sill, wall
from shapes import rectangle
from town_beach import lounger, parasol, thatch
from town_blocks import block, painted, put, quiet

HOME = dict(floor="street", region="village", reach=1.4, occlusion=0.65)


@part("building", **HOME)
def home_old_town(s):
    """White and turquoise, one storey, with washing on its roof."""
    top = block(s, 0, 0, 3, 2, 1, [[new.garage("teal", "oldtown"), old.modest("turquoise"), old.shuttered("teal")]], quiet(old.worn, old.small),
                quiet(old.plain, old.vent, old.small), old.roof_beams)
    put(s, roofs.roof_room, -2.6, -4.2, top)
    put(s, roofs.tank("container_blue"), 3.0, -4.8, top)
    put(s, roofs.roof_laundry, 1.4, -2.2, top, 8)
    put(s, street.pot("terracotta", 0.3, street.flowering), 1.15, 0.55)
    with s.at(-4.35, 0, 0):
        bougainvillea_wall(s)
    painted(s, "limewash")


@part("building", **HOME)
def home_palm(s):
    """Rose and blue, with a roof of palm leaves over a place to sit."""
    top = block(s, 0, 0, 3, 2, 1, [[new.garage("wood_light", "oldtown"), old.carved("container_blue"), old.shuttered("container_blue")]],
                quiet(old.small, old.plain), None, old.roof_stepped)
    with s.at(-1.9, -2.95, top):
        for x in (-1.7, 1.7):
            for y in (-1.2, 1.2):
                s.beam((x, y, 0), (x, y, 2.3), 0.11, "wood")
        with s.at(0, 0.82, 0.75, scale=(0.75, 0.68, 0.62)):
            thatch(s)
    put(s, street.table_set, -1.9, -3.0, top, 30)
    put(s, roofs.tank("limewash"), 3.1, -4.6, top)
    for x in (-4.2, 1.2):
        put(s, street.pot("container_blue", 0.32, street.olive), x, 0.6)
    painted(s, "plaster_rose")


@part("building", **HOME)
def home_garden(s):
    """Yellow and green: a wind tower, a bower full of flowers over the garage."""
    green = "palm_dark"
    top = block(s, -1.5, 0, 3, 3, 2, [[old.shuttered(green), old.carved(green, True), old.shuttered(green)], [old.arched, new.balcony(green, True), old.arched]],
                quiet(old.plain, old.small, old.plain), quiet(old.small, old.vent, old.plain), old.roof_crenellated)
    low = block(s, 4.5, -0.6, 1, 2, 1, [[new.garage(green, "oldtown")]], quiet(old.plain), None, old.roof_rail)
    put(s, lambda t: roofs.wind_tower(t, 2.0, 5.2, 2, 0.42, False, 2), -4.2, -6.8, top)
    for x in (3.4, 5.6):
        for y in (-1.2, -6.0):
            s.beam((x, y, low), (x, y, low + 2.4), 0.1, "wood_light")
        s.beam((x, -0.9, low + 2.4), (x, -6.3, low + 2.4), 0.1, "wood_light", ends=True)
    for i in range(6):
        y = -1.1 - i * 0.98
        s.beam((3.0, y, low + 2.5), (6.0, y, low + 2.5), 0.07, "wood_light", ends=True)
        clump(s, (4.2 + 0.7 * (i % 2), y, low + 2.4), (2.2, 1.3, 0.55), "palm", 6, 0.85, "bougainvillea", 8)
    put(s, street.table_set, 4.4, -3.4, low, 20)
    for x in (-4.6, 1.7):
        with s.at(x, 0, 0):
            bougainvillea_wall(s)
    put(s, hedge, -4.4, 1.1)
    painted(s, "sun")


def brick(s, ground, *holes):
    """A wall of bricks, some burnt darker than the others, under a beam of concrete."""
    wall(s, ground, *holes, depth=0.22, foot=False)
    for i in range(16):
        x, z = s.rng.uniform(-HALF + 0.1, HALF - 0.45), 0.15 * s.rng.randrange(1, 18)
        if not any(min(p[0] for p in hole) - 0.4 < x < max(p[0] for p in hole) + 0.05 and min(p[1] for p in hole) - 0.2 < z < max(p[1] for p in hole) + 0.05 for hole in holes):
            s.face([(x + 0.34, 0.012, z), (x, 0.012, z), (x, 0.012, z + 0.12), (x + 0.34, 0.012, z + 0.12)], "brick", s.rng.choice((0.62, 0.75, 1.3)))
    s.box((WIDTH, 0.1, 0.22), (0, 0.05, STOREY - 0.22), "concrete", "ftd", vary=0)


def loft_window(s, ground=False):
    hole = rectangle(-1.15, 1.15, 0.7, 2.65)
    brick(s, ground, hole)
    pane(s, 0, 0.7, 2.3, 1.95, -0.2, (4, 3), "steel_dark", 0.08)
    sill(s, 2.5, 0.7, colour="concrete")


def loft_door(s, ground=True):
    """A sliding door of red steel on its rail."""
    hole = rectangle(-0.8, 0.8, 0, 2.4)
    brick(s, ground, hole)
    pane(s, 0, 0, 1.6, 2.4, -0.2, (2, 2), "steel_dark", 0.08)
    s.box((1.25, 0.08, 2.45), (0.75, 0.1, 0.05), "container_red", "flr", vary=0)
    for z in (0.1, 1.2, 2.25):
        s.box((1.25, 0.04, 0.12), (0.75, 0.16, z), "container_red", "ftd", shade=1.25, vary=0)
    s.box((2.8, 0.08, 0.1), (0, 0.12, 2.52), "steel_dark", "fblrtd")


@part("building", **HOME)
def home_loft(s):
    """A store house by the quay made into a home: bricks, steel, and a water tower that the whole harbour knows."""
    blank = lambda t, ground: brick(t, ground)
    top = block(s, 0, 0, 4, 3, 2, [[new.garage("container_red", "newhouse"), loft_window, loft_door, loft_window], [loft_window] * 4], quiet(blank, loft_window), None,
                new.newhouse_roof, new.new_corner, roof="concrete")
    for x in (-5.0, -2.6):
        for y in (-7.6, -5.2):
            s.beam((x, y, top), (x, y, top + 2.3), 0.13, "steel_dark")
    with s.at(-3.8, -6.4, top + 2.2):
        s.lathe([(1.65, 0, "wood", 0.8), (1.65, 0.12, "wood", 1.1), (1.55, 0.14, "wood", 0.9), (1.5, 1.0, "wood_light", 1.0), (1.52, 1.05, "steel_dark"), (1.52, 1.15, "steel_dark"),
                 (1.5, 1.2, "wood_light", 1.0), (1.45, 2.3, "wood_light", 1.1), (1.7, 2.28, "container_red", 0.9), (0, 3.3, "container_red", 1.1)], 12)
    # Skylights like saw teeth, their glass to the north.
    for x in (0.4, 3.2):
        s.face([(x + 2.4, -7.4, top), (x + 2.4, -2.0, top), (x, -2.0, top + 1.5), (x, -7.4, top + 1.5)], "steel", (0.8, 0.8, 1.1, 1.1))
        s.face([(x, -7.4, top), (x, -7.4, top + 1.5), (x, -2.0, top + 1.5), (x, -2.0, top)], "sky", (0.6, 1.0, 1.0, 0.6))
        s.face([(x, -2.0, top), (x, -2.0, top + 1.5), (x + 2.4, -2.0, top)], "brick")
        s.face([(x + 2.4, -7.4, top), (x, -7.4, top + 1.5), (x, -7.4, top)], "brick")
    # The hoist that once lifted bales.
    s.beam((4.5, -1.2, top + 0.9), (4.5, 1.7, top + 0.9), 0.2, "taxi", ends=True)
    s.beam((4.5, 1.4, top + 0.8), (4.5, 1.4, top - 0.9), 0.035, "steel_dark")
    s.box((0.2, 0.16, 0.3), (4.5, 1.4, top - 1.2), "taxi", "fblrtd")
    # A steel balcony before the upper floor.
    s.box((5.9, 1.2, 0.1), (-2.9, 0.7, STOREY + 0.2), "steel_dark", "fblrtd")
    for z in (0.75, 1.2):
        s.box((5.9, 0.05, 0.05), (-2.9, 1.27, STOREY + z), "steel_dark", "fbtd")
    for i in range(7):
        s.beam((-5.8 + i * 0.97, 1.27, STOREY + 0.3), (-5.8 + i * 0.97, 1.27, STOREY + 1.2), 0.05, "steel_dark")
    put(s, street.pot("steel_dark", 0.34, street.olive), -5.3, 0.8)
    painted(s, "brick", 0.62)


@part("building", **HOME)
def home_corniche(s):
    """A palace of sand and turquoise: a tiled dome, two wings, a tower and a tent on the roof."""
    arched, blue = old.arched, new.balcony("teal", True)
    top = block(s, 0, -1.5, 4, 4, 2, [[arched, old.carved("teal", True), old.carved("teal", True), arched], [old.latticed, blue, blue, old.latticed]],
                quiet(old.small, old.plain, old.plain), quiet(old.plain, old.small), old.roof_stepped)
    left = block(s, 7.5, 0, 1, 3, 1, [[new.garage("teal", "oldtown")]], quiet(old.plain, old.vent), None, old.roof_rail)
    right = block(s, -7.5, 0, 1, 3, 2, [[arched], [old.twin]], quiet(old.plain, old.small), None, old.roof_crenellated)
    s.lathe([(2.9, 0, "white"), (2.9, 1.3, "white")], 8, (0, -4.9, top), kind="paint", smooth=False, start=22.5)
    s.lathe([(3.05, 1.3), (3.05, 1.5), (2.4, 1.5)], 8, (0, -4.9, top), "limewash", smooth=False, start=22.5)
    with s.at(0, -4.9, top + 1.5, scale=1.6):
        roofs.dome(s, "turquoise")
    for x in (-4.2, 4.2):
        with s.at(x, -3.6, top, scale=0.62):
            roofs.dome(s, "turquoise")
    put(s, lambda t: roofs.wind_tower(t, 2.4, 6.5, 3, 0.4, False, 2), -7.5, -6.0, right)
    put(s, roofs.roof_seat, 7.5, -4.5, left, 90)
    for x in (-4.9, 4.9):
        put(s, street.pot("container_blue", 0.4, street.olive), x, -0.6)
    for x in (-3.075, 3.075):
        with s.at(x, -1.5, 2.55):
            street.lantern_wall(s)
    # Steps and a terrace before the doors.
    s.box((7.4, 1.5, 0.14), (0, -0.75, 0), "limewash", "flrt", bevel=0.04)
    s.solid((7.4, 1.5, 0.14), (0, -0.75, 0))
    painted(s, "plaster")


@part("building", **HOME)
def home_beach(s):
    """White walls, wood and glass round a pool."""
    block(s, 7.5, 0, 1, 3, 1, [[new.garage("wood_light", "newhouse")]], quiet(new.new_slats, new.new_stone), None, new.newhouse_roof, new.new_corner, roof="limewash")
    low = block(s, 0, -4.5, 4, 3, 1, [[new.new_window, new.new_door, new.new_window, new.new_stone]], quiet(new.new_stone, new.new_tall), None,
                new.newhouse_roof, new.new_corner, roof="limewash")
    top = block(s, 1.5, -5.5, 3, 2, 1, [[new.new_slats, new.new_balcony, new.new_balcony]], quiet(new.new_window, new.new_wall), None, new.newhouse_roof,
                new.new_corner, z=low, roof="limewash")
    put(s, roofs.roof_solar, 3.2, -9.2, top, 180)
    with s.at(-4.4, -7.0, low):
        put(s, parasol(("taxi", "white")), 0, 0)
        put(s, street.table_set, 0.2, -0.3)
    pool(s, -4.1, -2.1, 5.6, 2.6)
    for x, turn in ((0.4, 172), (1.9, 186)):
        put(s, lounger, x, -2.1, 0.3, turn)
    # Beside them, not behind the sign at the door.
    put(s, parasol(("sea", "white")), -0.5, -3.4, 0.3)
    for x in (-8.4, 3.9):
        with s.at(x, -3.6, 0.3):
            put(s, street.pot("limewash", 0.36, street.olive), 0, 0)
    painted(s, "white")


def pool(s, x, y, wide, deep):
    """Sunk into a deck of wood that reaches from the wall of the garage to the plot's edge."""
    left, right, front, back, high = -9.0, 5.9, -0.1, -4.4, 0.3
    for a, b, c, d in ((left, right, y + deep / 2, front), (left, right, back, y - deep / 2), (left, x - wide / 2, y - deep / 2, y + deep / 2), (x + wide / 2, right, y - deep / 2, y + deep / 2)):
        s.box((b - a, d - c, high), ((a + b) / 2, (c + d) / 2, 0), "wood_light", "t", vary=0)
    s.box((right - left, front - back, high + 0.7), ((left + right) / 2, (front + back) / 2, -0.7), "limewash", "flr", vary=0)
    for k in range(1, 9):
        line = left + k * (right - left) / 9
        for c, d in ((y + deep / 2, front), (back, y - deep / 2)):
            s.face([(line, c, high + 0.01), (line + 0.05, c, high + 0.01), (line + 0.05, d, high + 0.01), (line, d, high + 0.01)], "wood", 0.9)
    w, d = wide / 2, deep / 2
    for a, b in (((-w, -d), (w, -d)), ((w, -d), (w, d)), ((w, d), (-w, d)), ((-w, d), (-w, -d))):
        s.face([(x + a[0], y + a[1], high + 0.02), (x + b[0], y + b[1], high + 0.02), (x + b[0] * 0.93, y + b[1] * 0.86, high + 0.02), (x + a[0] * 0.93, y + a[1] * 0.86, high + 0.02)], "white", 0.98)
    w, d = w * 0.93, d * 0.86
    s.face([(x - w, y - d, high - 0.06), (x + w, y - d, high - 0.06), (x + w, y + d, high - 0.06), (x - w, y + d, high - 0.06)], "turquoise", (1.25, 1.0, 0.85, 1.1))
    for i in range(5):
        px, py = x - w * 0.75 + i * w * 0.38, y + d * 0.55 * math.sin(2.2 * i)
        s.face([(px, py, high - 0.05), (px + 0.55, py + 0.06, high - 0.05), (px + 0.9, py - 0.02, high - 0.05), (px + 0.5, py + 0.14, high - 0.05)], "white", 0.95)
    s.solid((right - left, front - back, high), ((left + right) / 2, (front + back) / 2, 0))


if __name__ == "__main__":
    write("town_homes")
