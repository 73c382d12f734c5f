"""Names the parts with faces whose backs can be seen: the game does not draw those, so they would be holes.

`blender -b --python art/check_faces.py -- [PREFIX...]`
"""
import json
import os
import random
import sys

import bpy
import numpy
from mathutils import Vector
from mathutils.bvhtree import BVHTree

numpy.bool = bool
sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import kit

FRONTS = ("wall", "window", "door", "shop", "garage", "balcony", "gate")


def directions(part):
    rng = random.Random(1)
    found = []
    while len(found) < 40:
        v = Vector([rng.uniform(-1, 1) for _ in range(3)])
        # A wall is only looked at from before; nothing is looked at from under the ground.
        if 0.2 < v.length < 1 and v.z > -0.5 * v.length and (part["category"] not in FRONTS or v.y > 0.25 * v.length) \
                and not (part["category"] == "corner" and min(v.x, v.y) < -0.1):
            found.append(v.normalized())
    return found


with open(os.path.join(kit.MODELS, "town", "catalogue.json"), encoding="utf-8") as file:
    parts = json.load(file)["parts"]
wanted = tuple(sys.argv[sys.argv.index("--") + 1:]) if "--" in sys.argv else ("",)
for part in parts:
    if not part["name"].startswith(wanted):
        continue
    kit.clear()
    sys.stdout.flush()
    quiet = os.dup(1)
    null = os.open(os.devnull, os.O_WRONLY)
    os.dup2(null, 1)
    bpy.ops.import_scene.gltf(filepath=os.path.join(kit.MODELS, part["file"] + ".glb"))
    sys.stdout.flush()
    os.dup2(quiet, 1)
    os.close(null)
    os.close(quiet)
    mesh = next(o for o in bpy.data.objects if o.type == "MESH").data
    points, faces = [v.co.copy() for v in mesh.vertices], [tuple(p.vertices) for p in mesh.polygons]
    if part["floor"] in ("street", "ground", "roof"):
        points += [Vector((x, y, -0.02)) for x, y in ((-200, -200), (200, -200), (200, 200), (-200, 200))]
        faces.append(tuple(range(len(points) - 4, len(points))))
    tree, seen = BVHTree.FromPolygons(points, faces), []
    rays = directions(part)
    for polygon in mesh.polygons:
        if mesh.materials[polygon.material_index].name.startswith("foliage") or polygon.area < 0.002 or polygon.center.z < 0:
            continue
        behind = [d for d in rays if d.dot(polygon.normal) < -0.1]
        free = sum(tree.ray_cast(polygon.center - polygon.normal * 0.004, d, 300)[0] is None for d in behind)
        if free > 1:
            seen.append((round(polygon.area * free / len(behind), 3), [round(c, 2) for c in polygon.center], [round(c, 1) for c in polygon.normal]))
    if seen:
        seen.sort(reverse=True)
        print(f"{part['name']}: {len(seen)} backs, {sum(a for a, *_ in seen):.2f} m2;", *seen[:3])
