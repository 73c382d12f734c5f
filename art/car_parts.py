"""What a car is fitted with inside and below: wheels, a steering wheel, seats."""
import math

import bmesh
from mathutils import Matrix

import kit
from bodywork import Metal, to_object


def lathe(name, profile, sides, hue="white", material="solid", shade=None):
    """Turns (x, radius) points round the X axis, from the far end to the near one; `shade(i, j)` may colour a face by its place."""
    metal = Metal()
    rings = []
    for x, radius in profile:
        rings.append([metal.bm.verts.new((x, radius * math.sin(2 * math.pi * s / sides), radius * math.cos(2 * math.pi * s / sides)))
                      for s in range(sides)])
    for i in range(len(rings) - 1):
        for s in range(sides):
            t = (s + 1) % sides
            metal.face([rings[i][s], rings[i + 1][s], rings[i + 1][t], rings[i][t]], 0, material, shade(i, s) if shade else hue)
    bmesh.ops.remove_doubles(metal.bm, verts=metal.bm.verts[:], dist=0.0005)
    return to_object(metal, name)


def wheel(name, radius, width, rim="spokes", spokes=5, rim_colour="chrome", size=0.68, sides=28, wall=None):
    """A right-hand wheel round X: tyre with tread, rim, disc, spokes and nut cap."""
    w, r, lip = width / 2, radius, radius * size
    grooves = {2: 0.55, 3: 0.8, 4: 0.55}

    def tread(i, s):
        if i == 6:
            return (wall, 1.0) if wall else ("rubber", 1.25)
        if i == 5:
            return ("rubber", 1.1)
        if i in grooves:
            return ("rubber", 0.55 if (s // 2 + (i % 2)) % 2 else 1.1)
        return ("rubber", 1.0)

    tyre = lathe(name + "_tyre", [(-w * 0.8, 0.0), (-w, r * 0.84), (-w * 0.84, r * 0.97), (-w * 0.3, r), (w * 0.3, r),
                                  (w * 0.84, r * 0.97), (w, r * (0.8 if wall else 0.86)), (w * 0.86, lip)], sides, shade=tread)
    things = [tyre]
    things.append(lathe(name + "_rim", [(w * 0.25, lip * 0.9), (w * 0.78, lip * 0.92), (w * 0.93, lip * 0.97), (w * 0.9, lip * 1.02)][::-1], sides, rim_colour))
    if rim == "dish":       # pressed steel with a bright cap
        things.append(lathe(name + "_dish", [(w * 0.5, lip * 0.95), (w * 0.5, lip * 0.72), (w * 0.78, lip * 0.6), (w * 0.7, lip * 0.4)], sides, (rim_colour, 0.8)))
        things.append(lathe(name + "_cap", [(w * 0.7, lip * 0.42), (w * 0.95, lip * 0.34), (w * 1.02, 0.0)], 12, "chrome"))
    else:
        things.append(lathe(name + "_disc", [(w * 0.3, lip * 0.92), (w * 0.36, lip * 0.6), (w * 0.36, 0.0)], sides, shade=lambda i, s: ("steel_dark", 0.5 if i == 0 else 1.0)))
        for s in range(spokes):
            turn = 360 * s / spokes
            things.append(spoke(name, lip, w, turn, rim_colour, 0.30 if spokes <= 5 else 0.17))
        things.append(lathe(name + "_cap", [(w * 0.55, lip * 0.26), (w * 0.84, lip * 0.22), (w * 0.86, 0.0)], 10, (rim_colour, 0.85)))
    return kit.join(things, name)


def spoke(name, lip, w, turn, hue, broad):
    metal = Metal()
    a, b = lip * 0.14, lip * 0.95
    inner, outer = lip * broad * 0.62, lip * broad * 0.5
    rows = []
    for at, half, front in ((a, inner, w * 0.82), (b, outer, w * 0.82)):
        rows.append([metal.bm.verts.new(p) for p in ((w * 0.45, -half, at), (front, -half * 0.6, at), (front, half * 0.6, at), (w * 0.45, half, at))])
    for i in range(3):
        metal.face([rows[0][i], rows[1][i], rows[1][i + 1], rows[0][i + 1]], 0, "solid", (hue, 1.0 if i == 1 else 0.75))
    bmesh.ops.recalc_face_normals(metal.bm, faces=metal.bm.faces[:])
    for f in metal.bm.faces:
        if f.normal.x < 0:
            f.normal_flip()
    bmesh.ops.rotate(metal.bm, verts=metal.bm.verts[:], cent=(0, 0, 0), matrix=Matrix.Rotation(math.radians(turn), 3, "X"))
    return to_object(metal, name + "_spoke", sharp=20)


def steering_wheel(radius=0.18):
    """Round its local Z, the column, facing the driver."""
    metal = Metal()
    sides, around = 12, 4
    rings = []
    for s in range(sides):
        a = 2 * math.pi * s / sides
        rings.append([metal.bm.verts.new(((radius + 0.016 * math.cos(b)) * math.cos(a), (radius + 0.016 * math.cos(b)) * math.sin(a), 0.016 * math.sin(b)))
                      for b in (2 * math.pi * k / around for k in range(around))])
    for s in range(sides):
        for k in range(around):
            n, m = (s + 1) % sides, (k + 1) % around
            metal.face([rings[s][k], rings[n][k], rings[n][m], rings[s][m]], 0, "solid", ("black", 1.4))
    ring = to_object(metal, "ring")
    bars = [kit.box("bar", (radius * 2, 0.035, 0.014), (0, 0, 0), "steel_dark", bevel=0),
            kit.box("bar", (0.035, radius, 0.014), (0, -radius / 2, 0), "steel_dark", bevel=0),
            kit.cylinder("hub", 0.05, 0.035, (0, 0, 0.004), "black", sides=8, shade=1.6)]
    return kit.join([ring] + bars, "steering_wheel")


def seat(x, y, z, hue="wood", shade=1.0, width=0.48):
    """A cushion and a back that leans. z is the height of the cushion's top. All end below the shoulders: from behind one sees who drives."""
    high = 0.42 if width < 0.7 else 0.36
    parts = [kit.box("cushion", (width, 0.5, 0.16), (x, y, z - 0.08), hue, bevel=0.04, shade=shade),
             kit.box("back", (width * 0.96, 0.13, high), (x, y - 0.23 - high / 9, z + high / 2 - 0.03), hue, bevel=0.04, turn=(12, 0, 0), shade=shade * 0.92)]
    return parts
