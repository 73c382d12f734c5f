"""Shapes that the goods are put together from, and the way they become files."""
import json
import math
import os
import random
import re
from dataclasses import dataclass, field

import bmesh
import bpy
from mathutils import Matrix, Vector

import bodywork as bw
import kit

CATALOGUE = os.path.join(kit.MODELS, "goods", "catalogue.json")


@dataclass
class Good:
    """Things by node name. A node moves about its pivot; the others about the model's origin."""
    nodes: dict
    pivots: dict = field(default_factory=dict)
    empties: dict = field(default_factory=dict)
    sharp: float = 32
    ground: bool = True          # whether it stands on something that shades it
    strength: float = 0.65
    reach: float = 0.8


def turned(name, profile, sides=16, at=(0, 0, 0), hue="white", kind="solid", turn=(0, 0, 0), shade=1.0, hues=None):
    """Turns (radius, z) points round Z, from below to above; `hues` may name a colour for each band."""
    bm = bmesh.new()
    rows = []
    for radius, z in profile:
        if radius < 0.0005:
            rows.append([bm.verts.new((0, 0, z))] * sides)
        else:
            rows.append([bm.verts.new((radius * math.cos(math.tau * s / sides), radius * math.sin(math.tau * s / sides), z)) for s in range(sides)])
    bands = []
    for a, b in zip(rows, rows[1:]):
        for s in range(sides):
            t = (s + 1) % sides
            corners = list(dict.fromkeys([a[s], a[t], b[t], b[s]]))
            if len(corners) > 2:
                bm.faces.new(corners)
                bands.append(rows.index(a))
    thing = kit.finish(bm, name, hue, kind, shade=shade)
    if hues:
        for i, colour in enumerate(hues):
            if colour:
                kit.paint(thing, colour, shade, lambda p: bands[p.index] == i)
    return kit.place(thing, at, turn)


def tube(name, points, radius, sides=6, hue="black", kind="solid", shade=1.0):
    """A hose, rope or bent pipe through the given points."""
    path = [Vector(p) for p in points]
    bm = bmesh.new()
    rows = []
    side = None
    for i, p in enumerate(path):
        along = (path[min(i + 1, len(path) - 1)] - path[max(i - 1, 0)]).normalized()
        if side is None:
            side = along.orthogonal().normalized()
        side = (side - along * side.dot(along)).normalized()
        up = along.cross(side)
        rows.append([bm.verts.new(p + (side * math.cos(a) + up * math.sin(a)) * radius) for a in (math.tau * s / sides for s in range(sides))])
    for a, b in zip(rows, rows[1:]):
        for s in range(sides):
            bm.faces.new([a[s], a[(s + 1) % sides], b[(s + 1) % sides], b[s]])
    bm.faces.new(list(reversed(rows[0])))
    bm.faces.new(rows[-1])
    return kit.finish(bm, name, hue, kind, shade=shade)


def arc(start, end, sag, steps=8):
    """Points of a hanging line."""
    a, b = Vector(start), Vector(end)
    return [a.lerp(b, i / steps) - Vector((0, 0, sag * 4 * (i / steps) * (1 - i / steps))) for i in range(steps + 1)]


def star_points(outer, inner=None, tips=5):
    inner = inner or outer * 0.5
    return [((outer if i % 2 == 0 else inner) * math.sin(math.pi * i / tips), (outer if i % 2 == 0 else inner) * math.cos(math.pi * i / tips)) for i in range(2 * tips)]


def star(name, radius, depth, at, hue="ui_gold", kind="solid", bevel=0.02, turn=(0, 0, 0), shade=1.0):
    return kit.outline(name, star_points(radius), depth, at, hue, kind, bevel, turn, shade)


def facets(thing, spread=0.25, seed=3):
    """Gives each face its own brightness, as cut stone has."""
    rng = random.Random(seed)
    layer = thing.data.color_attributes["Col"]
    for polygon in thing.data.polygons:
        k = 1 + rng.uniform(-spread, spread)
        for corner in polygon.loop_indices:
            r, g, b, a = layer.data[corner].color
            layer.data[corner].color = (min(1, r * k), min(1, g * k), min(1, b * k), a)
    return thing


def sign_text(text, height, at, hue="white", kind="solid", depth=0.02, both=0.0):
    """Letters read from the front (+Y); `both` is how far behind the same text is read from the back."""
    things = [kit.lettering("text", text, height, at, hue, kind, (0, 0, 180), depth)]
    if both:
        things.append(kit.lettering("text", text, height, (at[0], at[1] - both, at[2]), hue, kind, (0, 0, 0), depth))
    return things


def spin(things, degrees, about=(0, 0, 0)):
    """Turns things as a group round a vertical axis."""
    turn = Matrix.Translation(about) @ Matrix.Rotation(math.radians(degrees), 4, "Z") @ Matrix.Translation(-Vector(about))
    for thing in things:
        thing.matrix_world = turn @ thing.matrix_world
    return things


def make(name, design):
    kit.clear()
    good = design()
    made = {node: kit.join(things, node) for node, things in good.nodes.items()}
    for thing in made.values():
        bw.soften(thing, good.sharp)
    kit.occlusion(list(made.values()), strength=good.strength, reach=good.reach, ground=good.ground)
    corners = [thing.matrix_world @ Vector(c) for thing in made.values() for c in thing.bound_box]
    low, high = [[f(c[i] for c in corners) for i in range(3)] for f in (min, max)]
    for node, pivot in good.pivots.items():
        bw.turn_about(made[node], pivot)
    for node, at in good.empties.items():
        bw.empty(node, at)
    kit.export("goods/" + name)
    count = sum(len(p.vertices) - 2 for t in made.values() for p in t.data.polygons)
    print(f"TRIANGLES {name}: {count}")
    rounded = lambda x, y, z: [round(x, 3), round(z, 3), round(-y, 3)]
    return {"name": name, "min": rounded(low[0], high[1], low[2]), "max": rounded(high[0], low[1], high[2]), "triangles": count,
            "nodes": {node: rounded(*at) for node, at in {**{n: (0, 0, 0) for n in made}, **good.pivots, **good.empties}.items()}}


def remember(entries, order):
    known = {}
    if os.path.exists(CATALOGUE):
        with open(CATALOGUE, encoding="utf-8") as file:
            known = {e["name"]: e for e in json.load(file)["goods"]}
    known.update({e["name"]: e for e in entries})
    text = json.dumps({"goods": [known[n] for n in order if n in known]}, indent=1)
    with open(CATALOGUE, "w", encoding="utf-8") as file:
        file.write(re.sub(r"\[[-\d.,\s]+\]", lambda m: " ".join(m[0].split()).replace("[ ", "[").replace(" ]", "]"), text) + "\n")
