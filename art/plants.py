"""Palms, trees, bushes, grass, hedges and potted plants."""
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
from mathutils import Vector

from catalogue import add, part, write

PLANT = dict(folder="plants", style="any", ground=True)


def frond(s, base, azimuth, rise, length, bend, width, colour="palm", shade=1.0, steps=7):
    """A feathered leaf: `rise` is the angle at which it leaves the trunk, `bend` how far it then falls, in degrees."""
    a, pitch = math.radians(azimuth), math.radians(rise)
    side = Vector((-math.sin(a), math.cos(a), 0))
    spine, p = [], Vector(base)
    for i in range(steps + 1):
        spine.append(p.copy())
        p += Vector((math.cos(a) * math.cos(pitch), math.sin(a) * math.cos(pitch), math.sin(pitch))) * length / steps
        pitch -= math.radians(bend) / steps * (0.5 + i / steps)
    for i in range(steps):
        t = (i + 0.5) / steps
        spread = width * (math.sin(min(1.0, t * 1.25 + 0.15) * math.pi) ** 0.6 + 0.18)
        ahead = (spine[i + 1] - spine[i]) * 1.15
        for hand in (1, -1):
            tip = spine[i] + side * hand * spread + ahead * 1.1 - Vector((0, 0, spread * 0.5))
            tone = shade * s.rng.uniform(0.9, 1.1) * (0.78 + 0.4 * t)
            points = (spine[i], spine[i + 1], tip) if hand < 0 else (spine[i + 1], spine[i], tip)
            s.face(points, colour, (tone, tone, tone * 1.25), "foliage")


def crown(s, top, fronds, length, dry=5, dates=True, colour="palm"):
    for i in range(fronds):
        ring = i % 3
        rise = (62, 34, 8)[ring] + s.rng.uniform(-7, 7)
        frond(s, top, i * 360 / fronds * 1.0 + ring * 13 + s.rng.uniform(-8, 8), rise, length * (0.86, 1.05, 1.0)[ring] * s.rng.uniform(0.92, 1.08),
              (95, 92, 80)[ring], length * 0.2, colour, (1.2, 1.0, 0.8)[ring])
    for i in range(dry):
        frond(s, (top[0], top[1], top[2] - 0.15), i * 360 / dry + 20, -42, length * 0.55, 45, length * 0.1, "leaf_dry", 0.85, 4)
    if dates:
        for i in range(3):
            a = math.radians(i * 120 + 40)
            s.lathe([(0.0, -0.62), (0.17, -0.42), (0.12, -0.12), (0.0, 0.05)], 5, (top[0] + math.cos(a) * 0.42, top[1] + math.sin(a) * 0.42,
                    top[2] - 0.1),
                    "terracotta", 1.05)


def trunk(s, path, thick, rings, colour="wood_light"):
    """A ringed stem: each ring flares where old leaves were cut."""
    points, radii, shades = [], [], []
    for i in range(rings + 1):
        t = i / rings
        p = bezier(path, t)
        if i == 0:
            p.z -= 0.2
        r = thick * (1 - 0.35 * t) * (1.35 if i == 0 else 1)
        if i:
            points.append(p - (p - bezier(path, t - 0.15 / rings)))
            radii.append(r * 1.2)
            shades.append(1.2)
        points.append(p)
        radii.append(r * 0.9)
        shades.append(0.62)
        if i == 0:
            # The foot widens into roots, so that it grows out of the ground instead of being stuck into it.
            radii[0] = thick * 2.1
            for up, wide in ((0.12, 1.6), (0.34, 1.15)):
                points.append(bezier(path, up / rings))
                radii.append(thick * wide)
                shades.append(0.6 + up)
    s.tube(points, radii, colour, 6, shades)
    return points[-1]


def bezier(path, t):
    points = [Vector(p) for p in path]
    while len(points) > 1:
        points = [a.lerp(b, t) for a, b in zip(points, points[1:])]
    return points[0]


def palm(path, thick, fronds, length, **more):
    def build(s):
        top = trunk(s, path, thick, 9 if path[-1][2] > 4 else 5)
        s.lathe([(thick * 0.6, -0.35), (thick * 1.25, 0.0), (0.0, 0.35)], 6, top, "leaf_dry", 0.8)
        crown(s, top, fronds, length, **more)
        s.solid((thick * 2.2, thick * 2.2, 3), (path[0][0], path[0][1], 0))
    return build


PALMS = {
    "palm_1": palm([(0, 0, 0), (0.1, 0, 2.5), (0.5, 0.1, 4.6), (0.35, 0.1, 7.2)], 0.22, 15, 3.1),
    "palm_2": palm([(0, 0, 0), (0.9, 0, 1.6), (1.7, 0.2, 3.6), (1.7, 0.2, 6.0)], 0.2, 14, 2.8),
    "palm_3": palm([(0, 0, 0), (-0.1, 0, 3.5), (0.1, 0.3, 6.5), (-0.5, 0.2, 9.6)], 0.21, 15, 3.0, dry=7),
    "palm_4": palm([(0, 0, 0), (0.05, 0, 1), (0, 0, 1.9), (0.05, 0, 2.7)], 0.34, 15, 2.7, dates=False, dry=4),
}
for name, build in PALMS.items():
    add(name, build, "palm", reach=1.0, occlusion=0.5, **PLANT)


@part("palm", reach=1.0, occlusion=0.5, **PLANT)
def palm_pair(s):
    """Two that grew from one root and lean apart."""
    for path, length in (([(0.1, 0, 0), (0.9, 0.1, 2), (1.9, 0.1, 4), (2.1, 0.1, 6.4)], 2.7), ([(-0.1, 0, 0), (-0.7, 0, 1.6), (-1.3, -0.2, 3), (-1.5,
            -0.2, 4.7)], 2.5)):
        top = trunk(s, path, 0.22, 6)
        crown(s, top, 12, length, 3)
    s.solid((0.8, 0.5, 3), (0, 0, 0))


@part("kerb", **PLANT)
def tree_pit(s):
    """Earth within a low stone rim: where a tree stands in paved ground."""
    s.lathe([(0.7, -0.1, "limewash", 0.75), (0.68, 0.06, "limewash", 0.9), (0.56, 0.06)], 9, colour="limewash", smooth=False)
    s.face([(0.57 * math.cos(a), 0.57 * math.sin(a), 0.03) for a in (math.tau * i / 9 for i in range(9))], "wood", 0.85)


def clump(s, at, size, colour, detail=7, shade=1.0, flowers=None, count=0):
    """A rounded mass of leaves with an uneven outline, darker below."""
    x, y, z = at
    soft = s.smooth()
    w, d, h = size
    rows = ((0.62, 0.0), (1.0, 0.3), (0.86, 0.68), (0.45, 0.94))
    rings = []
    for k, (r, v) in enumerate(rows):
        rings.append([Vector((x + w / 2 * r * q * math.cos(a), y + d / 2 * r * q * math.sin(a), z + h * v + s.rng.uniform(-.05, .05) * h))
                      for a in (math.tau * (i + 0.5 * (k % 2)) / detail for i in range(detail)) for q in (s.rng.uniform(0.86, 1.14),)])
    tones = [0.55, 0.8, 1.05, 1.25]
    for k in range(3):
        for i in range(detail):
            n = (i + 1) % detail
            a, b, c, e = rings[k][i], rings[k][n], rings[k + 1][n], rings[k + 1][i]
            if k % 2:
                s.face((a, b, e), colour, [shade * t for t in (tones[k], tones[k], tones[k + 1])], "solid", soft)
                s.face((b, c, e), colour, [shade * t for t in (tones[k], tones[k + 1], tones[k + 1])], "solid", soft)
            else:
                s.face((a, b, c), colour, [shade * t for t in (tones[k], tones[k], tones[k + 1])], "solid", soft)
                s.face((a, c, e), colour, [shade * t for t in (tones[k], tones[k + 1], tones[k + 1])], "solid", soft)
    top = Vector((x, y, z + h))
    for i in range(detail):
        s.face((rings[3][i], rings[3][(i + 1) % detail], top), colour, [shade * t for t in (1.25, 1.25, 1.4)], "solid", soft)
    if z > 0.3:
        s.face(rings[0][::-1], colour, shade * 0.5)
    # Loose leaves break the outline.
    for _ in range((count or detail * 2) * 3 // 2):
        a, v = s.rng.uniform(0, math.tau), s.rng.uniform(0.2, 0.95)
        r = math.sqrt(max(0.05, 1 - (v * 1.5 - 0.5) ** 2)) * 0.97
        p = Vector((x + w / 2 * r * math.cos(a), y + d / 2 * r * math.sin(a), z + h * v))
        out = (p - Vector((x, y, z + h * 0.35))).normalized()
        across = out.cross(Vector((0, 0, 1))).normalized()
        up = across.cross(out) * s.rng.choice((-1, 1, 1))
        m = (w + d + h) / 3 * s.rng.uniform(0.07, 0.12)
        tone = shade * s.rng.uniform(0.8, 1.0) * (0.75 + 0.75 * v)
        blossom = flowers and s.rng.random() < 0.8
        m *= 0.65 if blossom else 1
        s.face((p - across * m * 0.55 - up * m * 0.5, p + across * m * 0.55 - up * m * 0.5, p + up * m * 0.8 + out * m * 0.55),
               flowers if blossom else colour,
               (tone, tone, tone * 1.35), "foliage")


def blossoms(s, at, size, colour, count):
    x, y, z = at
    for _ in range(count):
        a, v = s.rng.uniform(0, math.tau), s.rng.uniform(0.1, 0.95)
        r = math.sqrt(max(0.1, 1 - (v * 1.5 - 0.5) ** 2)) * 1.04
        p = Vector((x + size[0] / 2 * r * math.cos(a), y + size[1] / 2 * r * math.sin(a), z + size[2] * v))
        with s.at(*p, turn=math.degrees(a) - 90, tilt=-50 + 70 * v):
            m, tone = s.rng.uniform(0.05, 0.095), s.rng.uniform(0.85, 1.25)
            s.face([(m * math.cos(math.tau * i / 5), 0.03, m * math.sin(math.tau * i / 5)) for i in range(5)], colour,
                   (tone, tone * 0.85, tone * 1.1, tone * 0.9, tone * 1.15), "foliage", sway=0.2)


@part("tree", reach=1.5, occlusion=0.5, **PLANT)
def acacia(s):
    """Flat-topped, wide, on a crooked stem."""
    s.tube([(0, 0, 0), (0.15, 0, 1.0), (0.0, 0.1, 1.9)], (0.24, 0.17, 0.14), "wood", 6, (0.7, 1, 1))
    for x, y, z, w, h in ((1.5, 0.3, 3.5, 2.9, 0.8), (-1.3, 0.5, 3.8, 2.8, 0.85), (0.2, -1.1, 4.1, 2.6, 0.75), (0.1, 0.9, 4.35, 2.4, 0.7)):
        s.tube([(0.0, 0.1, 1.8), (x * 0.5, y * 0.5, z * 0.75), (x * 0.85, y * 0.85, z + 0.15)], (0.12, 0.09, 0.05), "wood", 4)
        clump(s, (x, y, z), (w, w * 0.85, h), "palm_dark", 8, 1.2, count=18)
    s.solid((0.45, 0.45, 2.5), (0, 0, 0))


@part("tree", reach=1.5, occlusion=0.5, **PLANT)
def tree_round(s):
    """The shady tree of squares and pavements."""
    s.tube([(0, 0, 0), (0.05, 0, 1.1), (0.0, 0, 2.3)], (0.2, 0.14, 0.12), "wood", 6, (0.7, 1, 1))
    for x, y, z, w, h, tone in ((0, 0, 1.95, 2.3, 1.7, 0.92), (0.85, 0.35, 2.25, 1.6, 1.25, 1.0), (-0.85, 0.3, 2.35, 1.6, 1.3, 0.96),
                                (0.1, -0.8, 2.4, 1.6, 1.3, 1.04), (0.05, 0.25, 2.95, 1.9, 1.35, 1.14)):
        clump(s, (x, y, z), (w, w, h), "palm", 8, tone, count=12)
    s.solid((0.4, 0.4, 2.5), (0, 0, 0))


@part("tree", reach=1.5, occlusion=0.5, **PLANT)
def tree_blossom(s):
    """A flowering tree for gardens and courts."""
    s.tube([(0, 0, 0), (0.2, 0, 0.9), (0.1, 0, 1.9)], (0.17, 0.12, 0.1), "wood", 5, (0.7, 1, 1))
    for x, y, z, w, h in ((0.1, 0, 1.7, 2.0, 1.2), (-0.6, 0.25, 2.05, 1.4, 1.05), (0.65, -0.3, 2.1, 1.4, 1.0), (0.0, 0.1, 2.45, 1.5, 1.1)):
        clump(s, (x, y, z), (w, w, h), "palm_dark", 7, 1.3, "bougainvillea", 10)
        blossoms(s, (x, y, z), (w, w, h), "bougainvillea", 24)
    s.solid((0.4, 0.4, 2.0), (0, 0, 0))


@part("tree", reach=1.5, occlusion=0.5, **PLANT)
def cypress(s):
    s.lathe([(0.1, 0, "wood"), (0.1, 0.4, "wood"), (0.42, 0.42, "palm_dark", 0.7), (0.55, 1.3, "palm_dark", 0.9),
             (0.44, 2.8, "palm_dark", 1.1), (0.2, 4.0, "palm_dark", 1.3), (0, 4.7, "palm_dark", 1.5)], 7)
    s.solid((0.5, 0.5, 2.5), (0, 0, 0))


def bush(size, colour, shade=1.0, flowers=None):
    def build(s):
        clump(s, (0, 0, -0.05), size, colour, 7, shade, count=22)
        clump(s, (size[0] * 0.4, size[1] * 0.15, -0.05), [v * 0.66 for v in size], colour, 6, shade * 0.92, count=10)
        if flowers:
            blossoms(s, (0, 0, 0), size, flowers, 26)
    return build


add("bush_green", bush((1.3, 1.2, 0.95), "palm", 0.8), "bush", **PLANT)
add("bush_dark", bush((1.0, 1.0, 0.8), "palm_dark", 1.2), "bush", **PLANT)
add("bush_dry", bush((1.2, 1.0, 0.6), "leaf_dry", 0.9), "bush", **PLANT)
add("bush_flowers", bush((1.3, 1.2, 0.9), "palm_dark", 1.2, "bougainvillea"), "bush", **PLANT)
add("bush_yellow", bush((1.1, 1.1, 0.8), "palm", 0.8, "taxi"), "bush", **PLANT)


@part("bush", reach=0.5, occlusion=0.4, **PLANT)
def bougainvillea_wall(s):
    """Climbs a house front and spills over: origin at the foot of the wall plane."""
    s.tube([(0.1, 0.08, 0), (-0.05, 0.1, 1.0), (0.2, 0.1, 2.0)], (0.06, 0.05, 0.04), "wood", 4)
    s.tube([(0.0, 0.1, 0), (0.3, 0.1, 0.9), (0.9, 0.12, 1.9)], (0.05, 0.04, 0.03), "wood", 4)
    for x, z, w, h in ((0, 1.9, 1.9, 1.1), (0.95, 1.5, 1.3, 1.0), (-0.8, 2.3, 1.3, 0.96), (0.3, 2.7, 1.5, 0.8)):
        clump(s, (x, 0.18, z), (w, 0.6, h), "palm_dark", 7, 1.25, count=8)
        blossoms(s, (x, 0.18, z), (w, 0.72, h), "bougainvillea", 26)


def tuft(s, x, y, blades, height, colour, spread=0.35):
    for i in range(blades):
        a = math.tau * i / blades + s.rng.uniform(-0.4, 0.4)
        h, lean = height * s.rng.uniform(0.65, 1.1), spread * s.rng.uniform(0.6, 1.2)
        c, n = math.cos(a), math.sin(a)
        s.face([(x - n * 0.035, y + c * 0.035, 0), (x + n * 0.035, y - c * 0.035, 0), (x + c * lean, y + n * lean, h)], colour, (0.6, 0.6, 1.25),
               "foliage")


def grass(colour, height):
    def build(s):
        for x, y in ((0, 0), (0.35, 0.2), (-0.3, 0.28), (0.05, -0.35)):
            tuft(s, x, y, 7, height * s.rng.uniform(0.7, 1.1), colour, height * 0.5)
    return build


add("grass_dry", grass("leaf_dry", 0.55), "grass", occlusion=0, **PLANT)
add("grass_green", grass("palm", 0.45), "grass", occlusion=0, **PLANT)
add("reeds", grass("palm", 1.5), "grass", occlusion=0, **PLANT)


@part("bush", **PLANT)
def cactus_column(s):
    """Thick ribbed arms."""
    def arm(path, radius):
        s.tube(path, [radius] * (len(path) - 1) + [radius * 0.55], "palm_dark", 7, [0.9] + [1.25] * (len(path) - 1), cap=True)
    arm([(0, 0, 0), (0, 0, 1.2), (0.03, 0, 2.3), (0.03, 0, 2.5)], 0.2)
    arm([(0.1, 0, 0.9), (0.5, 0.05, 0.95), (0.55, 0.05, 1.7), (0.55, 0.05, 1.82)], 0.13)
    arm([(-0.1, 0, 1.2), (-0.42, -0.05, 1.25), (-0.46, -0.05, 1.85), (-0.46, -0.05, 1.97)], 0.12)
    s.lathe([(0.1, 0), (0.13, 0.08), (0, 0.14)], 5, (0.03, 0, 2.48), "bougainvillea")
    s.solid((0.5, 0.5, 2.2), (0, 0, 0))


def agave_leaves(s, x, y, z, size, colour="teal", leaves=11):
    for i in range(leaves):
        a = math.degrees(math.tau * i * 0.382)
        rise = 25 + 50 * i / leaves
        with s.at(x, y, z, turn=a):
            r, L = math.radians(rise), size * s.rng.uniform(0.85, 1.1)
            mid, tip = (L * 0.55 * math.cos(r), L * 0.55 * math.sin(r)), (L * math.cos(r * 0.85), L * math.sin(r * 0.85))
            w = size * 0.11
            for h in (1, -1):
                points = [(0.03, 0, 0), (mid[0], w * h, mid[1] + 0.05), (tip[0], 0, tip[1]), (mid[0], 0, mid[1] - 0.02)]
                s.face(points if h < 0 else points[::-1], colour, (0.6, 1.0, 1.25, 0.85) if h < 0 else (0.85, 1.25, 1.0, 0.6), "foliage")


@part("bush", occlusion=0.3, **PLANT)
def agave(s):
    agave_leaves(s, 0, 0, 0.02, 0.95, "palm_dark")


@part("hedge", reach=0.8, **PLANT)
def hedge(s):
    """Clipped, 3 m long."""
    group = s.smooth()
    steps = 6
    rows = [(-0.38, 0.0, 0.6), (-0.42, 0.7, 0.95), (-0.3, 0.95, 1.25), (0.3, 0.95, 1.25), (0.42, 0.7, 0.95), (0.38, 0.0, 0.6)]
    grid = [[(-1.5 + 3 * i / steps, y + s.rng.uniform(-.03, .03) * (0 < i < steps),
              z + s.rng.uniform(-.03, .03) * (0 < i < steps and z > 0)) for i in range(steps + 1)] for y, z, _ in rows]
    for k in range(len(rows) - 1):
        for i in range(steps):
            tones = (rows[k][2], rows[k][2], rows[k + 1][2], rows[k + 1][2])
            s.face((grid[k][i], grid[k][i + 1], grid[k + 1][i + 1], grid[k + 1][i]), "palm", [0.75 * t for t in tones], "solid", group)
    for i, side in ((0, -1), (steps, 1)):
        loop = [grid[k][i] for k in range(len(rows))]
        s.face(loop[::-1] if side > 0 else loop, "palm", 0.65)
    for _ in range(34):
        x, y = s.rng.uniform(-1.45, 1.45), s.rng.choice((-0.4, 0.4, s.rng.uniform(-0.3, 0.3)))
        z = s.rng.uniform(0.3, 0.8) if abs(y) == 0.4 else 0.95
        d = 1 if y == 0.4 else -1
        s.face([(x - 0.07, y, z), (x + 0.07, y, z), (x, y + (0.08 * d if abs(y) == 0.4 else 0), z + 0.1)], "palm", s.rng.uniform(0.85, 1.15),
               "foliage")
    s.solid((3, 0.8, 1.0), (0, 0, 0))


if __name__ == "__main__":
    write("plants")
