"""Boats, buoys and jetties. They float with the water's surface at z = 0 and point to the front."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from catalogue import add, part, write
from harbour import WHEEL
from shapes import rectangle


def hull(s, length, beam, depth, colour, band, rail=0.5, sheer=0.35, stern=0.75, inside="wood_light", draught=0.4, deck=None):
    """Pointed at the front; `stern` is its width at the back as a share of the beam."""
    n = 8
    ribs = []
    for i in range(n + 1):
        t = i / n
        half = beam / 2 * (stern + (1 - stern) * math.sin(min(1, t * 1.8) * math.pi / 2)) * (1 - max(0, (t - 0.45) / 0.55) ** 2.2)
        y = -length / 2 + length * t
        up = rail + sheer * (abs(t - 0.4) / 0.6) ** 2 + (0.2 * sheer if t < 0.2 else 0)
        ribs.append((y, half, up))
    group, inner = s.smooth(), s.smooth()
    for (y0, h0, u0), (y1, h1, u1) in zip(ribs, ribs[1:]):
        for hand in (-1, 1):
            def ring(y, h, u):
                lean = 0.07 * length * (y / (length / 2)) ** 3 if y > 0 else 0
                return [(0, y - lean, -draught), (hand * h * 0.68, y - lean * 0.5, -draught * 0.45), (hand * h * 0.95, y, u * 0.45),
                        (hand * h, y + lean * 0.3, u * 0.72), (hand * h * 1.02, y + lean * 0.5, u)]
            a, b = ring(y0, h0, u0), ring(y1, h1, u1)
            for k in range(4):
                quad = [a[k], b[k], b[k + 1], a[k + 1]]
                tone = (band, colour, colour, band)[k] if k != 3 else band
                s.face(quad if hand > 0 else quad[::-1], tone, (0.8, 0.8, 1, 1) if k < 2 else 1.0, "solid", group)
            floor_z = deck if deck is not None else 0.08
            inside_quad = [a[4], b[4], (b[4][0] * 0.86, b[1][1], floor_z), (a[4][0] * 0.86, a[1][1], floor_z)]
            s.face(inside_quad if hand > 0 else inside_quad[::-1], inside, (1, 1, 0.7, 0.7), "solid", inner)
            base = [(0, a[1][1], floor_z), (a[4][0] * 0.86, a[1][1], floor_z), (b[4][0] * 0.86, b[1][1], floor_z), (0, b[1][1], floor_z)]
            s.face(base if hand > 0 else base[::-1], inside, 0.85)
    y, h, u = ribs[0]
    s.face([(h * 1.02, y, u), (h * 0.95, y, u * 0.45), (h * 0.68, y, -draught * 0.45), (0, y, -draught), (-h * 0.68, y, -draught * 0.45),
            (-h * 0.95, y, u * 0.45), (-h * 1.02, y, u)][::-1], colour, 0.95)
    s.face([(-h * 0.95, y + 0.02, u), (-h * 0.8, y + 0.02, 0.1), (h * 0.8, y + 0.02, 0.1), (h * 0.95, y + 0.02, u)][::-1], inside, 0.8)
    return ribs


BOAT = dict(floor="water", style="harbour", region="any", folder="harbour", ground=False)


@part("boat", **BOAT)
def boat_rowing(s):
    hull(s, 4.2, 1.6, 0.5, "turquoise", "limewash", 0.42, 0.25)
    for y in (-1.1, 0.1, 1.0):
        s.box((1.35 - 0.25 * max(0, y), 0.3, 0.05), (0, y, 0.27), "wood", "fbt")
    for x in (-0.35, 0.3):
        s.beam((x, -1.7, 0.4), (x * 0.8, 1.3, 0.42), 0.05, "wood_light")
        s.box((0.2, 0.5, 0.03), (x, -1.75, 0.39), "wood_light", "fblrt")
    s.solid((1.5, 4.0, 0.6), (0, 0, 0))


@part("boat", **BOAT)
def boat_fishing(s):
    """A stout fishing boat with a wheelhouse and a mast."""
    hull(s, 8.5, 3.0, 1, "container_blue", "limewash", 0.95, 0.7, 0.8, "wood_light", 0.6, 0.35)
    s.box((1.7, 1.9, 1.9), (0, -1.2, 0.35), "limewash", "fblr", bevel=0.04)
    s.box((2.0, 2.4, 0.14), (0, -1.15, 2.25), "container_red", "fblrtd", bevel=0.04)
    for turn, w, y in ((0, 1.3, -0.25), (90, 1.4, 0), (-90, 1.4, 0)):
        with s.at(0 if turn == 0 else (-0.85 if turn > 0 else 0.85), y if turn == 0 else -1.2, 1.35, turn=turn):
            s.sheet(rectangle(-w / 2, w / 2, 0, 0.6), (), 0.02, "teal_dark", lambda p: 0.7 + p[2])
    s.beam((0, 0.6, 0.3), (0, 0.6, 4.6), 0.12, "wood")
    s.beam((0, 0.6, 1.7), (0, 3.2, 3.6), 0.08, "wood")
    s.beam((0, 0.6, 4.5), (0, 4.4, 1.6), 0.03, "asphalt_dark")
    s.beam((0, 0.6, 4.5), (0, -3.9, 1.4), 0.03, "asphalt_dark")
    for x, y, tone in ((-0.5, 1.6, "ui_primary"), (0.4, 1.9, "turquoise"), (0.1, 1.3, "wood_light")):
        s.box((0.65, 0.5, 0.35), (x, y, 0.36), tone, "fblrt", bevel=0.03)
    s.lathe([(0.6, 0.36), (0.4, 0.6), (0, 0.7)], 8, (0, -3.0, 0), "teal")
    for y in (-2, 0, 1.8):
        for hand in (-1, 1):
            with s.at(hand * 1.5 * (1 if y < 1 else 0.93), y, 0.35, roll=90):
                s.lathe([(0.12, -0.1, "black"), (0.28, -0.1, WHEEL), (0.28, 0.1, WHEEL), (0.12, 0.1, "black")], 7)
    s.solid((2.8, 8.0, 2.2), (0, 0, 0))


@part("boat", **BOAT)
def dhow(s):
    """The old trading ship with its slanting sail: a sight from the whole corniche."""
    hull(s, 15, 4.6, 1.5, "wood", "wood_light", 1.6, 1.9, 0.72, "wood_light", 0.9, 0.75)
    s.box((3.3, 3.0, 1.2), (0, -5.2, 0.75), "wood", "fblr")
    s.box((3.6, 3.4, 0.14), (0, -5.2, 1.95), "wood_light", "fblrtd", bevel=0.04)
    for x in (-1.6, 1.6):
        for y in (-6.7, -5.2, -3.7):
            s.beam((x, y, 2.0), (x, y, 2.8), 0.07, "wood_light")
        s.beam((x, -6.8, 2.8), (x, -3.6, 2.8), 0.08, "teal")
    s.beam((0, 0.8, 0.3), (0, 2.0, 10.5), 0.28, "wood_light")
    low, high = (0.25, 7.2, 3.0), (0.25, -4.2, 14.5)
    s.beam(low, high, 0.2, "wood_light", ends=True)
    n = 6
    tack = (0.9, -5.0, 3.6)
    group = s.smooth()
    rows = []
    for i in range(n + 1):
        t = i / n
        top = [a + (b - a) * t for a, b in zip(low, high)]
        row = []
        for k in range(4):
            u = k / 3
            p = [a + (b - a) * u for a, b in zip(top, tack)]
            p[0] += 1.3 * math.sin(u * math.pi) * math.sin(t * math.pi)
            row.append(tuple(p))
        rows.append(row)
    for a, b in zip(rows, rows[1:]):
        for k in range(3):
            s.face([a[k], a[k + 1], b[k + 1], b[k]], "plaster_light", 1.0 if k != 1 else 0.96, "foliage", group, 0)
    s.beam((0, 1.9, 10.3), (0, 8.6, 3.6), 0.05, "asphalt_dark")
    for x in (-2.1, 2.1):
        s.beam((0, 1.9, 10.0), (x, -1.5, 1.7), 0.05, "asphalt_dark")
    for x, y in ((-0.9, 3.0), (0.5, 3.4), (-0.2, -1.5)):
        s.box((0.9, 0.8, 0.6), (x, y, 0.76), "wood_light", "fblrt", bevel=0.04)
    s.solid((4.2, 14, 3), (0, 0, 0))


@part("boat", **BOAT)
def boat_motor(s):
    """A small speedboat."""
    hull(s, 5.6, 2.1, 0.6, "limewash", "ui_primary", 0.75, 0.15, 0.92, "limewash", 0.35, 0.25)
    s.face([(0.85, 1.0, 0.78), (-0.85, 1.0, 0.78), (-0.68, 0.55, 1.25), (0.68, 0.55, 1.25)], "glass", 1.0, "glass")
    s.face([(-0.85, 1.0, 0.78), (0.85, 1.0, 0.78), (0.68, 0.55, 1.25), (-0.68, 0.55, 1.25)], "glass", 1.0, "glass")
    s.face([(0.93, 0.9, 0.77), (0.05, 2.75, 0.86), (-0.05, 2.75, 0.86), (-0.93, 0.9, 0.77)], "limewash")
    for x in (-0.45, 0.45):
        s.box((0.6, 0.55, 0.3), (x, -0.3, 0.26), "ui_primary", "fblrt", bevel=0.05)
        s.box((0.6, 0.14, 0.5), (x, -0.6, 0.5), "ui_primary", "fblrt", bevel=0.04)
    s.box((0.4, 0.5, 0.85), (0, -2.95, 0.1), "asphalt_dark", "fblrt", bevel=0.08)
    s.solid((2.0, 5.6, 1.0), (0, 0, 0))


def buoy(colour):
    def build(s):
        s.lathe([(0.2, -0.4, "rust"), (0.65, -0.15, colour), (0.7, 0.2, colour), (0.5, 0.35, colour), (0.25, 0.5, "limewash"),
                 (0.16, 1.4, "limewash"), (0.12, 1.5, colour), (0.2, 1.55, colour), (0, 2.0, colour)], 9)
        s.lathe([(0.08, 1.95), (0.1, 2.15), (0, 2.2)], 5, colour="lamp", kind="glow_lamp")
    return build


add("buoy_red", buoy("container_red"), "boat", **BOAT)
add("buoy_green", buoy("container_green"), "boat", **BOAT)


@part("boat", **BOAT)
def jetty(s):
    """Three metres of planks on piles, running along the front's direction; the deck is at 1.0 m."""
    for i in range(8):
        s.box((2.4, 0.35, 0.08), (0, -1.31 + i * 0.375, 0.92), "wood_light", "fblrtd", vary=0.12)
    for x in (-1.05, 1.05):
        s.box((0.14, 3, 0.18), (x, 0, 0.74), "wood", "lr")
        s.lathe([(0.14, -3), (0.13, 1.35)], 6, (x * 1.05, -1.2, 0), "wood", cap=True)
        s.lathe([(0.15, 1.1), (0.15, 1.2)], 6, (x * 1.05, -1.2, 0), "limewash")
    s.solid((2.4, 3, 0.3), (0, 0, 0.7))


if __name__ == "__main__":
    write("harbour_boats")
