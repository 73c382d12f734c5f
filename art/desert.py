"""The desert: rock in layers, tents, camels, and the few things people leave there."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from mathutils import Vector, noise

from catalogue import add, part, write
from town_market import carpet

SAND = dict(folder="desert", floor="street", style="desert", region="desert")
LAYERS = (("rock", 0.82), ("rock", 1.0), ("sand_dark", 0.9), ("rock", 1.1), ("rock", 0.7), ("sand_dark", 1.02), ("rock", 0.92), ("sand_dark", 0.8))


def stack(s, outline, height, levels, seed, centre=(0, 0), shrink=0.75, ledge=0.07, rough=0.2):
    """A rock mass of layers: each juts out over the joint beneath it. `outline` answers the radius for an angle."""
    n = 11 if levels < 6 else 13
    rings, z = [], -0.35
    # Thick banks and thin seams by turns.
    weights = [(1.5, 0.55, 1.0, 0.7, 1.3)[(k + int(seed)) % 5] * s.rng.uniform(0.85, 1.15) for k in range(levels)]
    for k in range(levels + 1):
        t = sum(weights[:k]) / sum(weights)
        zk = z + (height + 0.35) * t
        size = 1 - (1 - shrink) * t ** 1.3
        rings.append((zk, size))
    tops = []
    for k in range(levels):
        (z0, s0), (z1, s1) = rings[k], rings[k + 1]
        wobble = s.rng.uniform(0.95, 1.05)
        tone, depth = LAYERS[(k + int(seed)) % len(LAYERS)]
        thin = 0.955 if weights[k] < 0.8 else 1.0
        loop_low, loop_high = [], []
        for i in range(n):
            a = math.tau * i / n
            bump = 1 + rough * noise.noise(Vector((math.cos(a) * 1.3 + seed, math.sin(a) * 1.3, k * 0.3))) * 2
            r = outline(a) * bump * wobble * thin
            low, high = r * s0 * (1 + ledge), r * s1 * (1 + ledge * 0.35)
            zj = s.rng.uniform(-0.06, 0.06) * (z1 - z0)
            loop_low.append(Vector((centre[0] + low * math.cos(a), centre[1] + low * math.sin(a), z0 + (0 if k == 0 else zj * 0.4))))
            loop_high.append(Vector((centre[0] + high * math.cos(a), centre[1] + high * math.sin(a), z1 + zj)))
        for i in range(n):
            j = (i + 1) % n
            tint = s.rng.uniform(0.92, 1.08)
            s.face((loop_low[i], loop_low[j], loop_high[j], loop_high[i]), tone, [k * tint * depth for k in (0.86, 0.86, 1.06, 1.06)])
        if tops:
            # The underside of a ledge, or the step below it.
            for i in range(n):
                j = (i + 1) % n
                s.face((tops[i], tops[j], loop_low[j], loop_low[i]), tone, depth * 0.9)
        tops = loop_high
    middle = sum(tops, Vector()) / n + Vector((0, 0, height * 0.03))
    for i in range(n):
        s.face((tops[i], tops[(i + 1) % n], middle), "sand_dark", (1.12, 1.12, 1.25))


def solid_stack(s, outline, height, centre=(0, 0)):
    """Its lowest ledges stand out a little."""
    s.solid_round(lambda a: 1.07 * outline(a), height, (*centre, 0))


def rock(rx, ry, h, levels, seed, shrink=0.7, extra=()):
    def build(s):
        for x, y, across, along, high, layers, own_seed in ((0, 0, rx, ry, h, levels, seed), *((x, y, k, k * 0.85, hh, max(2, int(hh / 0.9)), seed + 2.3) for x, y, k, hh in extra)):
            def outline(a):
                return 1 / math.sqrt((math.cos(a) / across) ** 2 + (math.sin(a) / along) ** 2)
            stack(s, outline, high, layers, own_seed, (x, y), shrink)
            if max(across, along) > 1.7:
                solid_stack(s, outline, high * 0.95, (x, y))
            else:
                s.solid((1.6 * across, 1.6 * along, high * 0.95), (x, y, 0))
    return build


ROCKS = dict(reach=2.0, occlusion=0.65)
add("rock_small", rock(0.7, 0.55, 0.65, 2, 1.0), "rock", **ROCKS, **SAND)
add("rock_flat", rock(1.9, 1.3, 0.8, 2, 3.0, 0.85, ((1.8, 0.6, 0.7, 0.5),)), "rock", **ROCKS, **SAND)
add("rock_medium", rock(1.5, 1.2, 1.9, 3, 2.0, 0.7, ((1.4, 0.7, 0.7, 0.8),)), "rock", **ROCKS, **SAND)
add("rock_tall", rock(2.1, 1.8, 6.2, 6, 4.0, 0.72, ((2.0, 1.0, 1.2, 2.2), (-1.8, 1.2, 0.9, 1.1))), "rock", **ROCKS, **SAND)
add("rock_table", rock(6.0, 4.6, 7.5, 6, 5.0, 0.82, ((5.2, 2.2, 2.1, 3.4), (-5.0, 2.2, 2.4, 2.2), (1.5, 4.6, 1.8, 1.4))), "rock", **ROCKS, **SAND)
add("cliff_wall", rock(9.0, 3.6, 11.0, 8, 7.0, 0.8, ((-7.0, 2.0, 2.8, 6.5), (6.6, 2.2, 3.0, 4.6), (0.5, 3.4, 2.2, 2.6))), "rock", **ROCKS, **SAND)
add("cliff_spire", rock(3.4, 3.0, 15.0, 10, 9.0, 0.5, ((2.8, 1.2, 1.9, 7.0), (-2.6, 1.4, 1.8, 4.2))), "rock", **ROCKS, **SAND)


@part("rock", **SAND)
def stones(s):
    """A scatter of pebbles and lumps."""
    for _ in range(7):
        x, y, r = s.rng.uniform(-1, 1), s.rng.uniform(-0.8, 0.8), s.rng.uniform(0.09, 0.24)
        tone = s.rng.choice(("rock", "sand_dark", "rock_dark"))
        s.lathe([(r, -0.03), (r * 1.05, r * 0.45), (r * 0.5, r * 0.95), (0, r)], 5, (x, y, 0), tone, s.rng.uniform(0.9, 1.1), smooth=False,
                start=s.rng.uniform(0, 90))


@part("landmark", reach=5.0, occlusion=0.6, **SAND)
def rock_arch(s):
    """The great arch: a road fits under it. Its opening faces the front."""
    steps, sides = 18, 9
    rings = []
    for i in range(steps + 1):
        t = i / steps
        a = math.pi * t
        # A span that is thicker on one leg and thinnest left of its crown.
        x, z = -13.5 * math.cos(a) * (1.0 + 0.08 * math.sin(a)), -0.8 + 18.5 * math.sin(a) ** 0.72
        thick = 3.0 + 2.7 * abs(math.cos(a)) ** 1.5 + (1.7 * (1 - t) if t < 0.5 else 0.3) - 0.8 * math.exp(-((t - 0.62) / 0.12) ** 2)
        nx, nz = -math.cos(a), max(0.0, math.sin(a))
        length = math.hypot(nx, nz)
        nx, nz = nx / length, nz / length
        ring = []
        for k in range(sides):
            b = math.tau * k / sides
            r = thick * (1 + 0.26 * noise.noise(Vector((x * 0.16 + math.cos(b), math.sin(b) * 1.2, z * 0.16))))
            ring.append(Vector((x + nx * math.cos(b) * r * 0.85, math.sin(b) * r * 0.95, z + nz * math.cos(b) * r * 0.85)))
        rings.append(ring)
    for a, b in zip(rings, rings[1:]):
        for k in range(sides):
            j = (k + 1) % sides
            quad = (a[j], a[k], b[k], b[j])
            s.faces_by_layer(quad, lambda z: LAYERS[int((z + 30) / 1.5) % len(LAYERS)])
    for x, seed in ((-13.8, 3.0), (14.0, 6.0)):
        outline = lambda a: 7.0 + 1.0 * math.cos(a * 2 + seed)
        stack(s, outline, 5.2, 4, seed, (x, 0), 0.74)
        solid_stack(s, outline, 14, (x, 0))
    for x, y, r, height, levels in ((-12.0, 8.4, 2.6, 2.6, 3), (12.5, -8.2, 2.1, 1.6, 2)):
        stack(s, lambda a: r, height, levels, 2.0, (x, y), 0.7)
        solid_stack(s, lambda a: r, height, (x, y))


# Camps

def cloth(s, points, colour, shade=1.0, under=0.62):
    """A piece of tent cloth, seen from both sides and darker inside; the tent's middle lies near the origin."""
    points = [Vector(p) for p in points]
    shades = list(shade) if isinstance(shade, (list, tuple)) else [shade] * 4
    out = (points[1] - points[0]).cross(points[2] - points[0]).normalized()
    if out.dot(sum(points, Vector()) / len(points) - Vector((0, -0.8, 0.8))) < 0:
        points.reverse()
        shades.reverse()
        out.negate()
    # Cut into triangles here, so that both sides of a twisted piece bend along the same line.
    for i in range(1, len(points) - 1):
        corners, tones = (points[0], points[i], points[i + 1]), (shades[0], shades[i], shades[i + 1])
        s.face(corners, colour, tones)
        s.face([p - out * 0.02 for p in reversed(corners)], colour, [k * under for k in reversed(tones)])


@part("camp", reach=1.5, **SAND)
def tent_long(s):
    """The low black-and-white tent of the herders, open to the front."""
    wide, deep = 7.5, 4.2
    poles = (-wide / 2, -wide / 6, wide / 6, wide / 2)
    ridge = (1.65, 2.5, 2.5, 1.65)
    for i in range(3):
        (a, b), (za, zb) = (poles[i], poles[i + 1]), (ridge[i], ridge[i + 1])
        for k in range(4):
            t0, t1 = k / 4, (k + 1) / 4
            tone = ("rock_dark", "plaster_light", "wood_dark", "terracotta")[k]
            def back(x, z, t):
                return (x, -0.2 - (deep - 0.9) * t, z * (1 - t * 0.82) - 0.12 * math.sin(t * math.pi))
            cloth(s, [back(a, za, t0), back(a, za, t1), back(b, zb, t1), back(b, zb, t0)], tone, (1.0, 0.9, 0.9, 1.0))
        cloth(s, [(b, -0.2, zb), (b * 1.03, 1.5, zb * 0.83), (a * 1.03, 1.5, za * 0.83), (a, -0.2, za)], ("rock_dark", "terracotta", "rock_dark")[i],
              (1.05, 0.92, 0.92, 1.05))
    for x, z in zip(poles, ridge):
        s.beam((x, -0.2, 0), (x, -0.2, z + 0.15), 0.08, "wood_light", ends=True)
        s.beam((x * 1.03, 1.5, 0), (x * 1.03, 1.5, z * 0.83 + 0.1), 0.07, "wood_light", ends=True)
        s.beam((x * 1.03, 1.5, z * 0.83), (x * 1.12, 3.0, 0), 0.025, "sand_light")
        s.beam((x, -deep + 0.7, z * 0.18), (x * 1.05, -deep - 0.6, 0), 0.025, "sand_light")
    for hand in (-1, 1):
        side = [(hand * wide / 2, -0.2, 1.65), (hand * wide / 2, -3.5, 0.3), (hand * (wide / 2 + 0.5), -3.5, 0), (hand * (wide / 2 + 0.6), -0.2, 0)]
        cloth(s, side if hand > 0 else side[::-1], "plaster_light", 0.95)
    with s.at(-1.2, -1.4, 0):
        carpet(("container_red", "ui_gold", "teal_dark", "terracotta"))(s)
    with s.at(1.6, -1.4, 0):
        carpet(("container_blue", "limewash", "terracotta", "teal_dark"))(s)
    for i, tone in enumerate(("terracotta", "ui_gold", "teal", "container_red", "turquoise")):
        s.box((0.7, 0.3, 0.35), (-2.3 + i * 1.1, -2.6, 0), tone, "fblrt", bevel=0.08)
    s.solid((wide, 1.2, 1.2), (0, -3.0, 0))
    for hand in (-1, 1):
        s.solid((0.5, 3.3, 1.2), (hand * (wide / 2 + 0.25), -1.85, 0))


@part("camp", reach=1.2, **SAND)
def tent_round(s):
    """A white festive tent with a pointed roof and coloured rim."""
    n = 10
    for i in range(n):
        a, b = math.tau * i / n, math.tau * (i + 1) / n
        def at(t, r, z):
            return (r * math.cos(t), r * math.sin(t), z)
        tone = ("limewash", "terracotta")[i % 2]
        cloth(s, [at(a, 2.5, 2.0), at(b, 2.5, 2.0), at(b, 1.0, 2.9), at(a, 1.0, 2.9)], tone, (0.95, 0.95, 1.02, 1.02))
        cloth(s, [at(a, 1.0, 2.9), at(b, 1.0, 2.9), at(b, 0.02, 4.3), at(a, 0.02, 4.3)], tone, 1.05)
        m = (a + b) / 2
        s.face([at(a, 2.52, 2.0), at(a, 2.53, 1.72), at(m, 2.5, 1.55), at(b, 2.53, 1.72), at(b, 2.52, 2.0)], "teal", 1.0, "foliage", sway=0)
        # The front, towards +Y, stays open.
        if not 0.2 * math.pi < m < 0.8 * math.pi:
            cloth(s, [at(a, 2.45, 0), at(b, 2.45, 0), at(b, 2.45, 2.0), at(a, 2.45, 2.0)], "limewash", (0.82, 0.82, 1, 1))
    s.beam((0, 0, 0), (0, 0, 4.5), 0.1, "wood")
    s.face([(0, 0, 4.9), (0, 0.9, 4.7), (0, 0, 4.5)], "terracotta", 1.0, "foliage")
    s.beam((0, 0, 4.3), (0, 0, 4.9), 0.05, "wood")
    for angle in (55, 125):
        a = math.radians(angle)
        s.beam((2.45 * math.cos(a), 2.45 * math.sin(a), 0), (2.45 * math.cos(a), 2.45 * math.sin(a), 2.0), 0.08, "wood")
    with s.at(0, 0.4, 0):
        carpet(("container_red", "ui_gold", "teal_dark", "terracotta"))(s)
    s.solid((4.2, 2.2, 2.0), (0, -1.2, 0))


@part("camp", **SAND)
def campfire(s):
    """Stones round a fire, a coffee pot beside it."""
    for i in range(9):
        a = math.tau * i / 9
        s.lathe([(0.13, 0), (0.14, 0.09), (0, 0.2)], 5, (0.55 * math.cos(a), 0.55 * math.sin(a), 0), ("rock", "rock_dark")[i % 2], smooth=False,
                start=i * 31)
    for i in range(4):
        a = math.tau * i / 4 + 0.4
        s.beam((0.42 * math.cos(a), 0.42 * math.sin(a), 0.03), (0, 0, 0.28), 0.09, "wood_dark", ends=True)
    for i in range(5):
        a = math.tau * i / 5
        r = 0.12 if i else 0
        s.lathe([(0.09, 0.1, "ui_primary"), (0.13, 0.25, "ui_primary"), (0.05, 0.48, "taxi"), (0, 0.62, "taxi")], 5,
                (r * math.cos(a), r * math.sin(a), 0), kind="glow_lamp")
    s.lathe([(0.12, 0), (0.14, 0.1), (0.05, 0.24), (0.08, 0.3), (0, 0.42)], 7, (0.8, 0.25, 0), "ui_gold")
    s.lamp(0, 0, 0.5)
    s.solid((1.1, 1.1, 0.3), (0, 0, 0))


@part("camp", **SAND)
def cushions(s):
    """A carpet with low seats round a tray."""
    carpet(("container_blue", "limewash", "terracotta", "teal_dark"))(s)
    for x, y, turn, tone in ((-0.9, 0.5, 90, "terracotta"), (-0.9, -0.5, 90, "teal"), (0.9, 0.5, -90, "ui_gold"), (0.9, -0.5, -90, "container_red")):
        with s.at(x, y, 0.04, turn=turn):
            s.box((0.75, 0.5, 0.16), (0, 0, 0), tone, "fblrt", bevel=0.05)
            s.box((0.75, 0.16, 0.4), (0, 0.26, 0.05), tone, "fblrt", bevel=0.05)
    s.lathe([(0.35, 0.04), (0.4, 0.1)], 10, colour="ui_gold", cap=True)
    s.lathe([(0.08, 0.1), (0.1, 0.2), (0.04, 0.32), (0, 0.4)], 6, colour="chrome")


@part("camp", **SAND)
def camp_chest(s):
    s.box((0.9, 0.5, 0.42), (0, 0, 0), "wood", "fblr", bevel=0.03)
    s.box((0.96, 0.56, 0.14), (0, 0, 0.42), "wood_light", "fblrt", bevel=0.05)
    for x in (-0.3, 0.3):
        s.box((0.08, 0.6, 0.58), (x, 0, 0), "ui_gold", "fbt")
    s.solid((0.95, 0.55, 0.55), (0, 0, 0))


def camel(sitting):
    def build(s):
        """Looks to the front; saddle and tassels in bright wool."""
        coat = "sand_dark"
        lift = 0.42 if sitting else 1.18
        sections = ((-0.95, 0.14, 0.2, 0.42), (-0.8, 0.33, 0.4, 0.42), (-0.35, 0.42, 0.46, 0.4), (0.1, 0.44, 0.48, 0.38), (0.55, 0.38, 0.46, 0.4),
                    (0.85, 0.2, 0.3, 0.52))
        group, rings, n = s.smooth(), [], 8
        for y, w, h, z in sections:
            hump = 0.42 * math.exp(-((y + 0.05) / 0.3) ** 2)
            ring = []
            for i in range(n):
                a = math.tau * i / n + math.pi / n
                up = math.sin(a)
                top = hump if up > 0.5 else 0
                ring.append((w * math.cos(a) * (0.7 if top else 1), y, lift + z + h * up + top))
            rings.append(ring)
        for a, b in zip(rings, rings[1:]):
            for i in range(n):
                k = (i + 1) % n
                s.face((a[k], a[i], b[i], b[k]), coat, (1, 1, 1, 1) if i < n / 2 else 0.9, "solid", group)
        s.face(rings[0], coat)
        s.face(rings[-1][::-1], coat)
        base = lift + 0.5
        s.tube([(0, 0.7, base), (0, 1.05, base - 0.06), (0, 1.38, base + 0.28), (0, 1.5, base + 0.75), (0, 1.58, base + 0.95)],
               (0.25, 0.19, 0.14, 0.12, 0.13), coat, 6)
        with s.at(0, 1.5, base + 0.95, tilt=-72):
            s.lathe([(0.02, -0.08), (0.14, 0.0), (0.15, 0.18), (0.1, 0.36), (0.11, 0.5), (0.04, 0.58)], 7, colour=coat, cap=True)
        for x in (-0.11, 0.11):
            s.lathe([(0.03, 0), (0.045, 0.08), (0, 0.16)], 4, (x, 1.5, base + 1.08), coat)
            s.box((0.035, 0.06, 0.06), (x * 1.15, 1.72, base + 0.99), "black", "fblrt", vary=0)
            for y in (0.6, -0.62):
                if sitting:
                    s.tube([(x * 2.2, y, lift + 0.25), (x * 2.6, y + 0.25, 0.14), (x * 2.4, y - 0.3, 0.09)], (0.14, 0.1, 0.07), coat, 5, cap=True)
                else:
                    s.tube([(x * 2.0, y, lift + 0.35), (x * 2.1, y + 0.03, 0.66), (x * 2.0, y - 0.02, 0.1), (x * 2.0, y + 0.03, 0.0)],
                           (0.17, 0.1, 0.07, 0.12), coat, 6, (0.95, 1, 0.9, 0.75))
        s.tube([(0, -0.95, lift + 0.5), (0, -1.1, lift + 0.25), (0, -1.08, lift - 0.05)], (0.04, 0.03, 0.06), coat, 4)
        # Saddle cloth over the hump.
        def over(w, z, y0, y1, tone, k):
            for hand in (-1, 1):
                quad = [(0, y0, lift + 1.34 * 1.0 - 0.02), (0, y1, lift + 1.32), (hand * w, y1, lift + z), (hand * w, y0, lift + z)]
                s.face(quad if hand < 0 else quad[::-1], tone, (1.1, 1.1, k, k))
        over(0.5, 0.32, -0.42, 0.35, "container_red", 0.85)
        over(0.515, 0.48, -0.3, 0.22, "ui_gold", 0.95)
        over(0.53, 0.6, -0.2, 0.12, "teal", 0.95)
        for y in (-0.38, -0.12, 0.14, 0.32):
            for hand in (-1, 1):
                s.lathe([(0, -0.14), (0.035, -0.1), (0.02, 0.02)], 4, (hand * 0.5, y, lift + 0.32), "taxi")
        s.solid((0.9, 2.4, lift + 1.0), (0, 0.1, 0))
    return build


add("camel_standing", camel(False), "animal", **SAND)
add("camel_resting", camel(True), "animal", **SAND)


@part("prop", **SAND)
def well(s):
    """A stone ring with a roller and a bucket."""
    for row in range(3):
        for i in range(10):
            with s.at(0, 0, row * 0.28, turn=i * 36 + (row % 2) * 18):
                s.box((0.6, 0.26, 0.27), (0, 0.86, 0), ("sand_dark", "rock", "plaster_shade")[(i + row) % 3], "fblrt", vary=0.1)
    s.face([(0.75 * math.cos(math.tau * i / 10), 0.75 * math.sin(math.tau * i / 10), 0.35) for i in range(10)], "sea_deep", 0.8)
    for x in (-0.95, 0.95):
        s.beam((x, 0, 0), (x, 0, 2.1), 0.14, "wood", ends=True)
    s.beam((-1.2, 0, 1.95), (1.2, 0, 1.95), 0.13, "wood_light", ends=True)
    s.beam((0.1, 0, 1.95), (0.1, 0, 1.2), 0.03, "sand_light")
    s.lathe([(0.12, 0.92), (0.16, 1.2)], 7, (0.1, 0, 0), "wood_light")
    for hand in (-1, 1):
        quad = [(1.35, hand * 0.85, 1.95), (-1.35, hand * 0.85, 1.95), (-1.35, 0, 2.55), (1.35, 0, 2.55)]
        quad = quad if hand > 0 else quad[::-1]
        s.face(quad, "leaf_dry", 1.05)
        s.face([(x, y, z - 0.05) for x, y, z in reversed(quad)], "wood", 0.8)
    for x in (-0.95, 0.95):
        s.beam((x, 0, 2.0), (x, 0, 2.5), 0.1, "wood")
    s.solid((2.0, 2.0, 0.85), (0, 0, 0))


@part("tree", **SAND)
def tree_dead(s):
    """Bleached and bent by the wind."""
    s.tube([(0, 0, -0.1), (0.1, 0, 0.9), (0.4, 0.1, 1.7), (0.9, 0.1, 2.6)], (0.26, 0.18, 0.14, 0.07), "sand_dark", 6, (0.75, 1, 1.05, 1.1))
    for path, r in (([(0.3, 0.05, 1.45), (-0.3, 0.3, 2.2), (-0.5, 0.35, 3.0), (-0.9, 0.4, 3.5)], 0.09),
                    ([(0.6, 0.1, 2.1), (1.3, -0.3, 2.6), (1.9, -0.4, 2.7)], 0.07),
                    ([(-0.4, 0.3, 2.5), (-1.0, 0.0, 2.7), (-1.4, -0.1, 3.1)], 0.05), ([(0.85, 0.1, 2.5), (1.1, 0.4, 3.2), (1.0, 0.6, 3.8)],
                            0.055), ([(1.3, -0.3, 2.6), (1.6, -0.1, 3.2)], 0.04)):
        s.tube(path, [r * (1 - 0.75 * i / (len(path) - 1)) for i in range(len(path))], "sand_dark", 5, 1.05)
    s.solid((0.5, 0.5, 2), (0.1, 0, 0))


@part("sign", **SAND)
def signpost_desert(s):
    """Crooked boards on a crooked pole, with somebody's hat on top."""
    with s.at(0, 0, 0, roll=5):
        s.beam((0, 0, 0), (0, 0, 2.7), 0.12, "wood")
        for z, hand, tone, tilt in ((2.2, 1, "wood_light", 4), (1.75, -1, "teal", -5), (1.32, 1, "terracotta", -3)):
            with s.at(0, 0.09, z, roll=tilt):
                s.slab([(hand * x, v) for x, v in ((-0.25, -0.14), (0.75, -0.14), (0.95, 0), (0.75, 0.14), (-0.25, 0.14))], 0, -0.05, tone, both=True)
        s.lathe([(0.3, 2.68), (0.3, 2.71), (0.15, 2.73), (0.13, 2.88), (0, 2.9)], 8, colour="sand_light")
    s.solid((0.25, 0.25, 2.5), (0, 0, 0))


@part("prop", **SAND)
def post_track(s):
    """Tells where the track goes when the sand has covered it: a painted stake in an old tyre."""
    s.lathe([(0.2, 0.0), (0.34, 0.02), (0.37, 0.1), (0.33, 0.19), (0.18, 0.2)], 9, colour="rubber")
    s.lathe([(0.17, 0.15), (0, 0.17)], 7, colour="sand_dark")
    with s.at(0, 0, 0, roll=3):
        for low, high, tone in ((0.1, 0.75, "limewash"), (0.75, 1.05, "container_red"), (1.05, 1.3, "limewash")):
            s.lathe([(0.055, low), (0.055, high)], 6, colour=tone)
        s.lathe([(0.055, 1.3), (0, 1.33)], 6, colour="limewash")
    s.solid((0.5, 0.5, 0.75), (0, 0, 0))


@part("prop", reach=1.0, **SAND)
def car_wreck(s):
    """It was a good car until the sand got into everything."""
    with s.at(0, 0, -0.28, tilt=5, roll=-7):
        s.box((1.75, 4.2, 0.62), (0, 0, 0.3), "rust", "fblrt", 0.62, bevel=0.12, vary=0.16)
        s.box((1.5, 0.9, 0.03), (0, 1.5, 0.92), "black", "t", vary=0)
        for x in (-0.72, 0.72):
            for y, top in ((0.75, 0.25), (-0.35, -0.35), (-1.35, -1.05)):
                s.beam((x, y, 0.9), (x * 0.86, top, 1.45), 0.08, "rust_dark")
            s.box((0.3, 0.06, 0.2), (x * 0.85, 2.1, 0.55), "black", "f", vary=0)
        s.box((1.35, 1.45, 0.07), (0, -0.4, 1.43), "rust", "fblrtd", 0.7, bevel=0.03)
        s.box((1.3, 0.5, 0.5), (0, -0.6, 0.75), "wood_dark", "fblrt")
        s.box((1.7, 0.1, 0.14), (0, 2.14, 0.34), "steel", "fblrt")
    with s.at(1.3, 2.6, 0.05, tilt=12):
        s.box((1.45, 1.0, 0.05), (0, 0, 0), "rust", "fblrt", 0.7)
    s.lathe([(0.14, 0.0), (0.31, 0.02), (0.31, 0.16), (0.14, 0.18)], 10, (-1.5, 1.5, 0), "rubber")
    s.solid((1.8, 4.2, 1.3), (0, 0, 0))


@part("prop", **SAND)
def bones(s):
    """Ribs of something large, half under the sand."""
    for i in range(5):
        y, r = -0.9 + i * 0.45, 0.75 - 0.08 * abs(i - 1.5)
        for hand in (-1, 1):
            s.tube([(hand * r, y, -0.1), (hand * r * 1.1, y, r * 0.6), (hand * r * 0.7, y + 0.05, r * 1.2), (hand * 0.12, y + 0.1, r * 1.4)],
                   (0.06, 0.055, 0.045, 0.03), "limewash", 4)
    s.tube([(0, -1.2, 0.8), (0, 0, 1.05), (0, 1.1, 0.75)], 0.08, "limewash", 5)
    s.solid((1.3, 2.1, 1.0), (0, 0, 0))


@part("camp", reach=1.0, **SAND)
def watch_hut(s):
    """Palm leaves on four posts: shade for one."""
    for x in (-1.3, 1.3):
        for y in (-1.1, 1.1):
            s.beam((x, y, 0), (x * 0.95, y * 0.95, 2.2), 0.1, "wood")
    for hand in (-1, 1):
        for i in range(8):
            x = -1.75 + i * 0.5
            cloth(s, [(x + 0.54, hand * 1.7, 1.95 + 0.05 * (i % 2)), (x, hand * 1.75, 1.9), (x, 0, 2.95),
                      (x + 0.54, 0, 3.0)][::1 if hand > 0 else -1], "leaf_dry", (0.8 + 0.08 * (i % 3),) * 4)
    s.box((2.2, 0.5, 0.4), (0, -0.7, 0), "wood_light", "fblrt", bevel=0.04)
    s.solid((2.2, 0.5, 0.4), (0, -0.7, 0))


if __name__ == "__main__":
    write("desert")
