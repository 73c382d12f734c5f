"""Whole buildings with a purpose: the police, the gym, the shops one enters, the filling station.

The front stands on the plane y = 0 with its middle at x = 0; the house lies behind it.
"""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import bpy
import numpy

import kit
import town_houses as new
import town_roofs as roofs
import town_street as street
import town_walls as old
from catalogue import part, write
from plaster import STOREY, leaf, studs
from shapes import rectangle
from town_blocks import block, put, quiet
from town_shops import awning, draw_shirt, oval
from writing import letters

numpy.bool = bool  # Blender 3.4's importer still asks for the name that newer numpy dropped

HOUSE = dict(floor="street", region="village", reach=1.4, occlusion=0.65)


def glass_front(s, wide, high, bays, y=0.0, frame="teal_dark"):
    """Real glass: one sees what stands behind."""
    for i in range(bays):
        x = -wide / 2 + (i + 0.5) * wide / bays
        w = wide / bays / 2 - 0.03
        s.face([(x + w, y, 0.1), (x - w, y, 0.1), (x - w, y, high), (x + w, y, high)], "glass", 1.0, "glass")
    for i in range(bays + 1):
        s.box((0.09, 0.14, high), (-wide / 2 + i * wide / bays, y, 0), frame, "fblr")
    s.box((wide, 0.18, 0.12), (0, y, 0), frame, "fbt")
    s.box((wide, 0.18, 0.12), (0, y, high - 0.06), frame, "fbtd")


def room(s, wide, deep, high, wall_colour, floor_colour, glass=True):
    """Three walls seen from inside and outside, floor and ceiling; the front stays open."""
    w = wide / 2
    s.face([(-w, -deep, 0.03), (w, -deep, 0.03), (w, 0, 0.03), (-w, 0, 0.03)], floor_colour)
    s.solid((wide, deep, 0.33), (0, -deep / 2, -0.3))
    s.face([(-w, 0, high), (w, 0, high), (w, -deep, high), (-w, -deep, high)], "limewash", 0.95)
    t = 0.2
    for hand in (-1, 1):
        inner = [(hand * w, 0, 0), (hand * w, -deep, 0), (hand * w, -deep, high), (hand * w, 0, high)]
        s.face(inner if hand > 0 else inner[::-1], wall_colour, 0.92)
        outer = [(hand * (w + t), 0, 0), (hand * (w + t), -deep - t, 0), (hand * (w + t), -deep - t, high), (hand * (w + t), 0, high)]
        s.face(outer[::-1] if hand > 0 else outer, "white", (0.85, 0.85, 1, 1), "paint")
        s.face([(hand * w + t * (hand > 0), 0, 0), (hand * w - t * (hand < 0), 0, 0), (hand * w - t * (hand < 0), 0, high),
                (hand * w + t * (hand > 0), 0, high)], "white", 1.0, "paint")
        s.solid((t, deep, high), (hand * (w + t / 2), -deep / 2, 0))
    s.face([(w, -deep, 0), (-w, -deep, 0), (-w, -deep, high), (w, -deep, high)], wall_colour, 1.0)
    s.face([(-w - t, -deep - t, 0), (w + t, -deep - t, 0), (w + t, -deep - t, high), (-w - t, -deep - t, high)], "white", (0.85, 0.85, 1, 1), "paint")
    s.solid((wide + 2 * t, t, high), (0, -deep - t / 2, 0))


def draw_car(s, tone):
    s.sheet([(-1.0, -0.22), (1.0, -0.22), (1.02, 0.05), (0.62, 0.12), (0.35, 0.4), (-0.4, 0.4), (-0.68, 0.12), (-1.02, 0.02)],
            [[(-0.5, 0.13), (-0.05, 0.13), (-0.05, 0.32), (-0.33, 0.32)],
            [(0.03, 0.13), (0.45, 0.13), (0.28, 0.32), (0.03, 0.32)]], 0, tone)
    for x in (-0.55, 0.57):
        s.sheet(oval(0.42, 0.42, x, -0.24), [oval(0.18, 0.18, x, -0.24, 8)], 0.02, tone)


def car_on_show(s, name, colour, x, turn):
    """A car behind glass is the one that is seen from afar elsewhere; its wheels are part of it."""
    before = set(bpy.data.objects)
    bpy.ops.import_scene.gltf(filepath=os.path.join(kit.MODELS, "vehicles", name + "_far.glb"))
    made, tint, group = [o for o in bpy.data.objects if o not in before], kit.colour(colour), s.smooth()
    with s.at(x, -4.2, 0.26, turn=turn):
        for thing in (o for o in made if o.type == "MESH"):
            mesh, tones = thing.data, thing.data.color_attributes[0].data
            for polygon in mesh.polygons:
                points = [s.frame @ thing.matrix_world @ mesh.vertices[i].co for i in polygon.vertices]
                paint = mesh.materials[polygon.material_index].name.startswith("paint")
                colours = [tuple(c * (t if paint else 1) for c, t in zip(tones[i].color[:3], tint)) + (1,) for i in polygon.loop_indices]
                s.faces.append((points, colours, "solid", group if polygon.use_smooth else 0, s.things))
    for thing in made:
        bpy.data.objects.remove(thing)


def furnish_dealership(s, wide, deep, high):
    """Pictures of cars on a dark wall, lamps over the platforms, a desk where one signs."""
    w, back = wide / 2 - 0.02, -deep + 0.02
    s.face([(w, back, 0.1), (-w, back, 0.1), (-w, back, 3.2), (w, back, 3.2)], "teal_dark", (0.8, 0.8, 1.1, 1.1))
    for i, (tone, ink) in enumerate((("ui_primary", "limewash"), ("ui_gold", "teal_dark"), ("container_red", "limewash"), ("turquoise", "teal_dark"))):
        x = 5.4 - i * 3.6
        s.box((2.9, 0.06, 1.7), (x, back + 0.04, 1.1), tone, "f", vary=0)
        with s.at(x, back + 0.09, 1.95):
            draw_car(s, ink)
    car_on_show(s, "supercar", "bougainvillea", 3.8, 25)
    car_on_show(s, "classic", "turquoise", -3.8, -30)
    for x in (-3.8, 3.8):
        for dx in (-1.3, 1.3):
            s.beam((x + dx, -4.2, high), (x + dx, -4.2, high - 0.6), 0.04, "steel_dark")
            s.lathe([(0.3, high - 0.95), (0.1, high - 0.6)], 8, (x + dx, -4.2, 0), "ui_primary")
            s.lathe([(0, high - 0.94), (0.28, high - 0.95)][::-1], 8, (x + dx, -4.2, 0), "lamp", 1.3, kind="glow_lamp")
    s.box((2.2, 0.8, 1.0), (0, -7.2, 0), "wood_light", "fblrt", bevel=0.05)
    s.box((0.5, 0.06, 0.36), (0.3, -7.3, 1.05), "ui_ink", "fblrt")
    for x in (-6.9, 6.9):
        put(s, street.pot("limewash", 0.4, street.olive), x, -0.8, 0.03)


@part("building", style="newhouse", purpose="car_dealership", **HOUSE)
def car_dealership(s):
    """A glass hall for two cars, under a broad curved roof; six more stand before it."""
    wide, deep, high = 15, 9, 4.4
    room(s, wide, deep, high, "limewash", "paving")
    glass_front(s, wide, high - 0.1, 6)
    s.solid((wide, 0.2, high), (0, 0, 0))
    for x in (-3.8, 3.8):
        s.lathe([(2.7, 0.03), (2.7, 0.2), (2.6, 0.24)], 16, (x, -4.2, 0), "ui_primary", cap=True, smooth=False)
    steps = 8
    for i in range(steps):
        a, b = i / steps, (i + 1) / steps
        za, zb = [high + 0.5 + 0.75 * math.sin(t * math.pi) for t in (a, b)]
        xa, xb = [-9.2 + 18.4 * t for t in (a, b)]
        s.face([(xa, -deep - 0.8, za), (xb, -deep - 0.8, zb), (xb, 2.2, zb), (xa, 2.2, za)], "limewash")
        s.face([(xa, 2.2, za - 0.3), (xb, 2.2, zb - 0.3), (xb, -deep - 0.8, zb - 0.3), (xa, -deep - 0.8, za - 0.3)], "wood_light", 0.85)
        s.face([(xb, 2.2, zb - 0.3), (xa, 2.2, za - 0.3), (xa, 2.2, za), (xb, 2.2, zb)], "ui_primary")
        s.face([(xa, -deep - 0.8, za - 0.3), (xb, -deep - 0.8, zb - 0.3), (xb, -deep - 0.8, zb), (xa, -deep - 0.8, za)], "ui_primary")
        for y, hand in ((0.05, 1), (-deep - 0.15, -1)):
            quad = [(xb, y, high), (xa, y, high), (xa, y, za - 0.3), (xb, y, zb - 0.3)]
            if abs(xa + xb) < 15.4:
                s.face(quad if hand > 0 else quad[::-1], "white", 0.98, "paint")
    for hand in (-1, 1):
        end = [(hand * 9.2, 2.2, high + 0.2), (hand * 9.2, -deep - 0.8, high + 0.2), (hand * 9.2, -deep - 0.8, high + 0.5),
               (hand * 9.2, 2.2, high + 0.5)]
        s.face(end[::-1] if hand > 0 else end, "ui_primary", 0.95)
    for x in (-8.6, 8.6):
        s.lathe([(0.22, 0), (0.14, 0.1), (0.14, high + 0.45)], 8, (x, 1.7, 0), "ui_primary")
        s.solid((0.4, 0.4, 3), (x, 1.7, 0))
    with s.at(0, 2.3, 5.95):
        s.box((5.6, 0.2, 1.7), (0, -0.12, -0.75), "teal_dark", "fblrtd", bevel=0.06)
        with s.at(0, 0.0, 0, scale=(1.15, 1, 1.15)):
            draw_car(s, "ui_gold")
    furnish_dealership(s, wide, deep, high)
    s.lamp(0, -4, 4.2)


def hanging(s, x, y, z, tone, long=0.95, turn=0):
    """A shirt or a robe on its hanger, seen from the side."""
    with s.at(x, y, z, turn=turn):
        s.box((0.1, 0.5, long), (0, 0, -long), tone, "fblrt", vary=0.08, taper=0.82)
        s.box((0.07, 0.16, 0.3), (0, 0.3, -0.38), tone, "fblrt", 0.92)
        s.box((0.07, 0.16, 0.3), (0, -0.3, -0.38), tone, "fblrt", 0.92)


def folded(s, x, y, z, tones):
    """A pile of folded things."""
    for i, tone in enumerate(tones):
        s.box((0.42, 0.34, 0.07), (x + s.rng.uniform(-0.02, 0.02), y, z + i * 0.072), tone, "fblrt", vary=0.1)


def furnish_clothes_shop(s, wide, deep, high):
    """Rails along the walls, shelves between them, a carpet that leads to the counter, a mirror, and two cabins to try things on."""
    bright = ("teal", "container_blue", "terracotta", "limewash", "ui_gold", "palm", "bougainvillea", "sand", "sky_high", "ui_primary", "turquoise", "container_red")
    # Boards, skirting and a cornice, so that the walls are no plain colour.
    for i in range(15):
        x = -wide / 2 + 0.3 + i * 0.6
        s.face([(x - 0.285, -deep, 0.035), (x + 0.285, -deep, 0.035), (x + 0.285, -0.1, 0.035), (x - 0.285, -0.1, 0.035)], "wood_light", s.rng.uniform(0.85, 1.12))
    for hand in (-1, 1):
        s.box((0.05, deep, 0.22), (hand * (wide / 2 - 0.03), -deep / 2, 0.03), "limewash", "lrt", vary=0)
        s.box((0.12, deep, 0.14), (hand * (wide / 2 - 0.06), -deep / 2, high - 0.15), "limewash", "lrd", vary=0)
    s.box((wide, 0.05, 0.22), (0, -deep + 0.03, 0.03), "limewash", "ft", vary=0)
    s.box((wide, 0.12, 0.14), (0, -deep + 0.06, high - 0.15), "limewash", "fd", vary=0)
    # A carpet from the door to the counter.
    for size, tone, z in (((2.0, 4.0), "bougainvillea", 0.045), ((1.76, 3.76), "ui_gold", 0.05), ((1.6, 3.6), "container_red", 0.055)):
        s.face([(-size[0] / 2, -2.5 - size[1] / 2, z), (size[0] / 2, -2.5 - size[1] / 2, z), (size[0] / 2, -2.5 + size[1] / 2, z), (-size[0] / 2, -2.5 + size[1] / 2, z)], tone)
    for i in range(4):
        s.face([(0, -1.35 - i * 0.8 - 0.26, 0.06), (0.34, -1.35 - i * 0.8, 0.06), (0, -1.35 - i * 0.8 + 0.26, 0.06), (-0.34, -1.35 - i * 0.8, 0.06)], ("ui_gold", "plaster_light")[i % 2])
    # Rails on both side walls, a shelf with hats and bags above them.
    for hand in (-1, 1):
        x = hand * (wide / 2 - 0.45)
        s.beam((x, -1.5, 1.75), (x, -4.0, 1.75), 0.05, "ui_gold")
        for y in (-1.5, -4.0):
            s.beam((x, y, 0.05), (x, y, 1.78), 0.05, "ui_gold")
        for i in range(12):
            hanging(s, x, -1.7 - i * 0.19, 1.7, bright[(i * 5 + (hand > 0) * 3) % 12], 0.75 if i % 3 else 1.2, 90)
        s.box((0.42, 2.7, 0.05), (hand * (wide / 2 - 0.22), -2.75, 2.15), "wood", "fblrtd")
        for i in range(6):
            y = -1.65 - i * 0.44
            if i % 2 == 0:
                s.lathe([(0.19, 0), (0.19, 0.02), (0.12, 0.04), (0.11, 0.15), (0, 0.17)], 9, (hand * (wide / 2 - 0.24), y, 2.2), bright[(i + 3) % 12])
            else:
                s.box((0.2, 0.32, 0.24), (hand * (wide / 2 - 0.24), y, 2.2), bright[(i + 7) % 12], "fblrt", bevel=0.03)
        s.solid((0.8, 2.7, 1.9), (x, -2.75, 0))
    # The counter, with a till, a bell and a vase; behind it shelves of folded things.
    s.box((2.3, 0.62, 0.95), (0, -4.75, 0.03), "teal", "fblr", vary=0)
    for i in range(5):
        s.box((0.36, 0.03, 0.66), (-0.88 + i * 0.44, -4.43, 0.17), "teal_dark", "fblrtd", vary=0)
    s.box((2.5, 0.8, 0.07), (0, -4.75, 0.98), "wood_light", "fblrtd", bevel=0.02)
    s.box((0.42, 0.36, 0.2), (-0.6, -4.8, 1.05), "ui_gold", "fblrt", bevel=0.03)
    s.box((0.3, 0.06, 0.16), (-0.6, -4.9, 1.25), "ui_ink", "fblrt")
    s.lathe([(0.07, 0), (0.05, 0.06), (0, 0.07)], 8, (0.1, -4.6, 1.05), "chrome")
    s.lathe([(0.07, 0), (0.12, 0.12), (0.05, 0.26), (0.07, 0.3)], 8, (0.8, -4.8, 1.05), "container_blue")
    for i in range(6):
        a = i * 1.05
        s.lathe([(0, 0), (0.09, 0.06), (0, 0.14)], 5, (0.8 + 0.12 * math.cos(a), -4.8 + 0.12 * math.sin(a), 1.4 + 0.05 * (i % 3)), ("bougainvillea", "ui_gold", "palm")[i % 3], smooth=False)
    s.solid((2.5, 0.8, 1.1), (0, -4.75, 0))
    for k in range(4):
        z = 0.95 + k * 0.56
        s.box((3.3, 0.42, 0.05), (0, -deep + 0.23, z), "wood", "fblrtd")
        for i in range(6):
            folded(s, -1.35 + i * 0.54, -deep + 0.25, z + 0.05, [bright[(i * 3 + k * 5 + j * (1 + i % 2)) % 12] for j in range(2 + (i + k) % 4)])
    for x in (-1.67, 1.67):
        s.box((0.06, 0.42, 2.75), (x, -deep + 0.23, 0.03), "wood", "fblrt")
    s.solid((3.4, 0.42, 2.78), (0, -deep + 0.23, 0))
    # A cabin in either corner, its curtain half drawn; between it and the shelves a mirror.
    for hand, tone in ((-1, "bougainvillea"), (1, "teal")):
        x = hand * (wide / 2 - 0.75)
        s.beam((x - 0.75, -4.55, 2.35), (x + 0.75, -4.55, 2.35), 0.05, "ui_gold")
        for i in range(7):
            dx = hand * (0.68 - i * 0.13)
            s.box((0.14, 0.1 + 0.05 * (i % 2), 2.15), (x + dx, -4.55, 0.15), tone, "fblr", 0.9 + 0.14 * (i % 2), vary=0.02)
        s.box((0.06, 1.4, 2.4), (x - hand * 0.78, -5.3, 0.03), "limewash", "fblrt")
        s.lathe([(0.28, 0), (0.28, 0.36), (0.24, 0.42), (0, 0.43)], 10, (x - hand * 0.2, -5.4, 0.03), "ui_gold")
        s.solid((1.5, 0.25, 2.3), (x, -4.55, 0))
        s.solid((0.1, 1.4, 2.4), (x - hand * 0.78, -5.3, 0))
        with s.at(hand * 2.25, -deep + 0.1, 0):
            s.sheet(oval(0.62, 1.7, 0, 1.35, 16), [oval(0.52, 1.58, 0, 1.35, 16)], 0.05, "ui_gold")
            s.sheet(oval(0.54, 1.6, 0, 1.35, 16), (), 0.03, "sky", lambda p: 0.8 + 0.25 * p[2])
    # A round table with new things, seats, plants, lanterns.
    for hand in (-1, 1):
        s.lathe([(0.3, 0), (0.08, 0.06), (0.08, 0.66), (0.5, 0.7), (0.5, 0.75), (0, 0.75)], 12, (hand * 2.1, -2.7, 0.03), "wood", smooth=False)
        for i in range(3):
            a = math.tau * i / 3 + 0.5
            folded(s, hand * 2.1 + 0.26 * math.cos(a), -2.7 + 0.22 * math.sin(a), 0.78, [bright[(i * 4 + j + (hand > 0) * 5) % 12] for j in range(3)])
        s.solid((0.9, 0.9, 0.8), (hand * 2.1, -2.7, 0))
        s.lathe([(0.3, 0), (0.36, 0.12), (0.34, 0.4), (0.28, 0.44), (0, 0.45)], 12, (hand * 1.55, -3.9, 0.03), ("turquoise", "ui_primary")[hand > 0])
        s.lathe([(0.16, 0), (0.24, 0.38), (0, 0.36)], 8, (hand * 1.5, -0.75, 0.03), "terracotta")
        for i in range(7):
            a = i * 0.9
            s.face([(hand * 1.5, -0.75, 0.4), (hand * 1.5 + 0.28 * math.cos(a), -0.75 + 0.28 * math.sin(a), 0.85), (hand * 1.5 + 0.5 * math.cos(a + 0.15), -0.75 + 0.5 * math.sin(a + 0.15), 1.0),
                    (hand * 1.5 + 0.22 * math.cos(a + 0.4), -0.75 + 0.22 * math.sin(a + 0.4), 0.8)], "palm", (0.7, 1.05, 1.2, 0.95), "foliage", sway=0.02)
    for x, y in ((-2.4, -1.6), (2.4, -1.6), (0, -3.0), (-2.4, -3.9), (2.4, -3.9)):
        s.beam((x, y, high), (x, y, 3.28), 0.02, "ui_ink")
        s.lathe([(0.05, 0.34), (0.2, 0.24), (0.2, 0.1), (0.08, 0)][::-1], 8, (x, y, 2.95), "lamp", 1.3, kind="glow_lamp")


@part("building", style="newhouse", purpose="clothes_shop", **HOUSE)
def clothes_shop(s):
    """Shop windows with figures in coloured robes."""
    wide, deep, high = 9, 6, 3.6
    room(s, wide, deep, high, "plaster_rose", "wood_light")
    # Whoever jumps onto a rack still stands upright below it.
    s.solid((wide + 0.4, deep + 0.2, 0.2), (0, -(deep + 0.2) / 2, high + 0.15))
    for x in (-2.9, 2.9):
        with s.at(x, 0, 0):
            glass_front(s, 3.2, 2.9, 2, frame="bougainvillea")
        s.solid((3.2, 0.2, 3), (x, 0, 0))
        for k, tone in ((-0.8, "teal"), (0.0, "ui_gold"), (0.8, "bougainvillea")):
            # A dressed dummy on a stand.
            s.lathe([(0.3, 0.1, "wood"), (0.3, 0.2, "wood"), (0.3, 0.22, tone, 0.75), (0.24, 0.7, tone), (0.16, 1.15, tone, 1.05),
                     (0.24, 1.5, tone, 1.1), (0.2, 1.6, tone),
                     (0.07, 1.66, "skin"), (0.07, 1.74, "skin"), (0.13, 1.86, "skin"), (0.1, 2.0, "skin"), (0, 2.05, "skin")], 8, (x + k, -0.75, 0))
            s.solid((0.5, 0.5, 2), (x + k, -0.75, 0))
    for x in (-1.2, 1.2):
        s.box((0.3, 0.3, 3.0), (x, -0.05, 0), "white", "fblr", kind="paint")
    for x in (-4.5, 4.5):
        s.box((0.4, 0.4, 3.0), (x, -0.05, 0), "white", "fblr", kind="paint")
    s.box((9.5, 0.5, 1.5), (0, 0, 2.95), "white", "fblrtd", kind="paint")
    s.face([(-4.7, -deep - .2, high + 0.6), (4.7, -deep - .2, high + 0.6), (4.7, 0, high + 0.6), (-4.7, 0, high + 0.6)], "plaster_light")
    for hand in (-1, 1):
        quad = [(hand * 4.7, 0, high), (hand * 4.7, -deep - .2, high), (hand * 4.7, -deep - .2, high + 0.8), (hand * 4.7, 0, high + 0.8)]
        s.face(quad[::-1] if hand > 0 else quad, "white", 1.0, "paint")
    s.face([(-4.7, -deep - .2, high), (4.7, -deep - .2, high), (4.7, -deep - .2, high + 0.8), (-4.7, -deep - .2, high + 0.8)], "white", 1.0, "paint")
    s.box((6.4, 0.12, 1.05), (0, 0.3, 3.2), "bougainvillea", "flrtd", bevel=0.04)
    for x, size in ((0, 0.85), (-2.2, 0.6), (2.2, 0.6)):
        with s.at(x, 0.375, 3.72, scale=(size, 1, size)):
            draw_shirt(s, "plaster_light")
    furnish_clothes_shop(s, wide, deep, high)
    for x in (-2.9, 2.9):
        with s.at(x, 0.05, 0.2):
            awning(s, ("bougainvillea", "plaster_light"), 1.0, 2.75, 0.45, 3.2)
    s.lamp(0, -3, 3.3)


def star(size, points=5, inner=0.45):
    return [(size * (1 if i % 2 == 0 else inner) * math.sin(math.pi * i / points),
             size * (1 if i % 2 == 0 else inner) * math.cos(math.pi * i / points)) for i in range(points * 2)][::-1]


@part("building", style="oldtown", purpose="police_station", **HOUSE)
def police_station(s):
    """White and blue, with a porch, a shield and a mast."""
    plain, shut = old.plain, old.shuttered("police")
    top = block(s, 0, 0, 5, 3, 2, [[shut, shut, old.plain, shut, shut], [old.small, old.twin, old.arched, old.twin, old.small]],
                quiet(old.small, old.twin, plain), None, old.roof_plain)
    with s.at(0, 0.04, 0):
        s.sheet(rectangle(-1.1, 1.1, 0, 2.6), (), 0, "teal_dark", lambda p: 0.5 + 0.2 * p[2])
        for x in (-0.55, 0.55):
            s.sheet(rectangle(x - 0.54, x + 0.54, 0, 2.5), [rectangle(x - 0.42, x + 0.42, 0.5, 2.36)], 0.03, "police")
            s.box((0.05, 0.05, 0.5), (x * 0.2, 0.06, 0.95), "chrome", "flr")
    for x in (-2.1, 2.1):
        s.lathe([(0.3, 0), (0.3, 0.2), (0.21, 0.26), (0.19, 2.75), (0.3, 2.9)], 8, (x, 2.2, 0.15), "limewash")
        s.solid((0.5, 0.5, 3), (x, 2.2, 0))
        with s.at(x * 0.9, 2.75, 3.35):
            s.lathe([(0.12, 0), (0.17, 0.1), (0.16, 0.35), (0, 0.45)], 7, colour="police", kind="glow_siren_blue")
    s.box((5.2, 2.9, 0.5), (0, 1.4, 3.05), "police", "flrtd", bevel=0.06)
    s.box((5.2, 2.8, 0.15), (0, 1.4, 0), "limewash", "flrt", bevel=0.04)
    for k in range(2):
        s.box((15.2, 0.02, 0.26), (0, 0.03, 2.72 + k * 3.3), "police", "f", vary=0)
    shield = [(-0.75, 0.7), (-0.75, -0.1), (-0.45, -0.7), (0, -1.0), (0.45, -0.7), (0.75, -0.1), (0.75, 0.7), (0, 0.92)]
    with s.at(0, 0.1, top + 0.55):
        s.slab([(x * 1.35, z * 1.35) for x, z in shield], 0.15, -0.15, "ui_gold", both=True)
        s.sheet([(x * 1.15, z * 1.15) for x, z in shield], (), 0.17, "police")
        s.sheet(star(0.62), (), 0.19, "white")
    s.lathe([(0.07, 0), (0.05, 6.5)], 6, (5.4, -2.5, top), "steel")
    s.face([(5.4, -2.45, top + 6.3), (5.4, -0.7, top + 6.1), (5.4, -0.8, top + 5.1), (5.4, -2.45, top + 5.2)], "police", (1, 1.2, 0.9, 0.9),
           "foliage")
    put(s, roofs.roof_aerial, -5, -4, top)
    put(s, roofs.roof_dish, -3, -5, top)
    put(s, roofs.cooler, 2, -6, top)
    put(s, street.planter_long, 4.6, 0.7)
    put(s, street.planter_long, -4.6, 0.7)


@part("building", style="oldtown", purpose="boxing_gym", **HOUSE)
def boxing_gym(s):
    """A brick hall with a painted front and a glove as big as a car on its roof."""
    wide, deep, high = 12, 9, 5.6
    s.box((wide, deep, high + 0.8), (0, -deep / 2, -0.8), "brick", "fblr", lambda p: 0.75 + 0.3 * max(0, p[2]) / high)
    for row in range(22):
        for i in range(9):
            if s.rng.random() < 0.3:
                x, z = -5.6 + i * 1.3 + (row % 2) * 0.3, 0.1 + row * 0.25
                s.face([(x + 0.3, 0.012, z), (x - 0.3, 0.012, z), (x - 0.3, 0.012, z + 0.2), (x + 0.3, 0.012, z + 0.2)], "brick",
                       s.rng.choice((0.8, 1.15, 1.3)))
    for x in (-5.9, -2.6, 2.6, 5.9):
        s.box((0.5, 0.35, high + 0.4), (x, 0.05, 0), "plaster_shade", "flrt", bevel=0.05)
    s.box((wide + 0.5, deep + 0.4, 0.35), (0, -deep / 2, high), "plaster_shade", "fblrt", bevel=0.08)
    for x in (-4.25, 4.25):
        s.sheet(rectangle(x - 1.2, x + 1.2, 1.0, 4.2), (), 0.04, "teal_dark", lambda p: 0.45 + 0.2 * p[2])
        s.sheet(rectangle(x - 1.3, x + 1.3, 0.9, 4.3), [rectangle(x - 1.2, x + 1.2, 1.0, 4.2)], 0.1, "plaster_light")
        for i in range(1, 4):
            s.box((0.07, 0.06, 3.2), (x - 1.2 + i * 0.6, 0.06, 1.0), "steel_dark", "f")
            s.box((2.4, 0.06, 0.07), (x, 0.06, 1.0 + i * 0.8), "steel_dark", "f")
    s.sheet(rectangle(-1.4, 1.4, 0, 2.9), (), 0.05, "black", 1.0)
    for x in (-0.62, 0.62):
        leaf(s, x, 1.2, 2.6, 0.14, "container_red", 2)
    studs(s, [(-0.12, 1.2), (0.12, 1.2)], 0.14, size=0.07)
    s.box((4.4, 1.2, 0.16), (0, 0.6, 2.95), "container_red", "flrtd", bevel=0.05)
    s.box((4.4, 0.25, 1.3), (0, 0.2, 3.6), "black", "flrtd", bevel=0.05)
    s.sheet(rectangle(-2.05, 2.05, 3.72, 4.78), [rectangle(-1.95, 1.95, 3.82, 4.68)], 0.34, "taxi", 1.0, "glow_sign")
    for hand in (-1, 1):
        with s.at(hand * 0.85, 0.34, 4.25, scale=(hand, 1, 1)):
            draw_glove(s)
    with s.at(0, -1.6, high + 0.35, scale=2.3):
        big_glove(s)
    for x in (-1.9, 1.9):
        s.lathe([(0.16, 1.2), (0.24, 1.3), (0.26, 2.2), (0.2, 2.35)], 8, (x, 0.75, 0), "container_red", cap=True)
        s.beam((x, 0.75, 2.3), (x, 0.75, 3.0), 0.03, "steel_dark")
    s.solid((wide, deep, high), (0, -deep / 2, 0))
    s.lamp(0, 1, 3.8)


def draw_glove(s):
    s.sheet([(-0.3, -0.38), (0.18, -0.38), (0.2, -0.18), (0.42, 0.0), (0.45, 0.3), (0.2, 0.42), (-0.15, 0.4), (-0.35, 0.15)], (), 0.01,
            "container_red")
    s.sheet(rectangle(-0.32, 0.2, -0.4, -0.24), (), 0.02, "white")
    s.sheet([(-0.35, 0.0), (-0.12, 0.02), (-0.1, 0.2), (-0.35, 0.24), (-0.5, 0.12)], (), 0.02, "container_red", 1.25)


def big_glove(s):
    """Upright, with a cuff and a thumb."""
    s.lathe([(0.42, 0, "limewash"), (0.46, 0.5, "limewash"), (0.44, 0.52, "container_red", 0.8), (0.58, 0.85, "container_red", 0.95),
             (0.72, 1.25, "container_red", 1.0), (0.68, 1.65, "container_red", 1.05),
             (0.42, 1.95, "container_red", 1.1), (0, 2.03, "container_red", 1.15)], 11, stretch=0.8)
    with s.at(0.55, 0.25, 0.85, roll=-14):
        s.lathe([(0.08, -0.15, "container_red", 0.85), (0.27, 0.05, "container_red", 0.95), (0.28, 0.4, "container_red", 1.05),
                 (0.15, 0.66, "container_red", 1.15), (0, 0.7, "container_red", 1.2)], 8)
    s.lathe([(0.47, 0.2, "taxi"), (0.475, 0.32, "taxi")], 11, stretch=0.8)


@part("building", style="newhouse", purpose="gas_station", pumps=[[-3.0, 0, -5.0], [3.0, 0, -5.0]], floor="street", region="any", reach=1.4,
      occlusion=0.6)
def gas_station(s):
    """A kiosk and a canopy; the pumps stand on the two islands before the kiosk."""
    room(s, 7.5, 4.5, 3.2, "limewash", "paving")
    glass_front(s, 7.5, 2.7, 5, frame="container_red")
    s.solid((7.5, 0.2, 2.7), (0, 0, 0))
    s.box((8.2, 5.2, 0.55), (0, -2.2, 2.75), "limewash", "fblrtd", bevel=0.06)
    s.box((8.24, 0.04, 0.24), (0, 0.41, 2.9), "container_red", "f", vary=0)
    for i in range(3):
        s.box((1.6, 0.4, 1.7), (-2.4 + i * 2.4, -3.2, 0), ("teal", "ui_gold", "container_red")[i], "fblrt", bevel=0.03)
        for k in range(3):
            for j in range(5):
                s.box((0.2, 0.2, 0.28), (-3.0 + i * 2.4 + j * 0.29, -2.95, 0.2 + k * 0.5),
                      ("taxi", "sky", "bougainvillea", "palm", "limewash")[(j + k + i) % 5], "ft")
    s.box((12.4, 7.4, 0.2), (0, 5, 4.75), "limewash", "d", vary=0)
    s.box((12.4, 7.4, 0.7), (0, 5, 4.75), "container_red", "fblr", vary=0)
    s.box((12.44, 7.44, 0.2), (0, 5, 4.98), "limewash", "fblr", vary=0)
    s.box((12.4, 7.4, 0.7), (0, 5, 4.75), "limewash", "t", vary=0)
    for x in (-3.0, 3.0):
        s.box((1.3, 5.4, 0.17), (x, 5, 0), "kerb", "fblrt", bevel=0.05)
        s.solid((1.3, 5.4, 0.17), (x, 5, 0))
        for y in (2.75, 7.25):
            s.box((0.36, 0.36, 4.6), (x, y, 0.17), "limewash", "fblr", bevel=0.0)
            s.box((0.4, 0.4, 0.7), (x, y, 0.17), "container_red", "fblrt")
            s.solid((0.4, 0.4, 4.6), (x, y, 0))
        for y in (3.6, 6.4):
            s.box((1.2, 0.6, 0.05), (x, y, 4.71), "lamp", "fblrd", kind="glow_lamp")
    s.lamp(-3, 5, 4.5)
    s.lamp(3, 5, 4.5)
    # The price mast, seen from the road.
    with s.at(7.6, 7.5, 0):
        s.box((0.3, 0.3, 6.2), (0, 0, 0), "steel_dark", "fblr")
        s.box((1.9, 0.35, 3.0), (0, 0, 3.4), "container_red", "fblrtd", bevel=0.08)
        for turn in (0, 180):
            with s.at(0, 0, 0, turn=turn):
                drop = [(0, 6.05), (-0.4, 5.3), (-0.36, 5.0), (0, 4.8), (0.36, 5.0), (0.4, 5.3)]
                s.sheet(drop, (), 0.19, "white", 1.0, "glow_sign")
                for i in range(2):
                    s.sheet(rectangle(-0.7, 0.7, 3.6 + i * 0.5, 3.98 + i * 0.5), (), 0.19, "limewash")
                    letters(s, ("2.4", "1.9")[i], 0.3, (0, 0.2, 3.79 + i * 0.5), "black")
        s.solid((1.0, 0.4, 6), (0, 0, 0))


if __name__ == "__main__":
    write("town_buildings")
