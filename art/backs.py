"""The game draws a face from its front only. Where one can look at its back, as into a bin or under a roof's edge, it gets
another one there."""
import math
from collections import Counter

from mathutils import Vector
from mathutils.bvhtree import BVHTree

EYE = 0.9       # how low people and cameras look from
HIGH = 6        # nobody looks down on what is higher
FAR = 300
THIN = 0.0008   # how near the two sides of a cloth may lie
LEAST = 0.005   # square metres of a back that somebody would miss
SLIT = 0.12     # nobody looks in between boards that lie so near, and from afar they would show through the roof above them
LOOKS = 90


def all_round():
    """Evenly spread over a ball."""
    for i in range(LOOKS):
        z, turn = 1 - (2 * i + 1) / LOOKS, i * math.pi * (3 - math.sqrt(5))
        yield Vector((math.sqrt(1 - z * z) * math.cos(turn), math.sqrt(1 - z * z) * math.sin(turn), z))


WAYS = list(all_round())


def complete(shape, on_ground=True, on_wall=False):
    corners = [corner for face, _, kind, *_ in shape.faces if kind != "glass" for triangle in triangles(face) for corner in triangle]
    for stands, place in ((on_ground, lambda x, y: (x, y, -0.02)), (on_wall, lambda x, z: (x, 0, z))):
        if stands:
            a, b, c, d = (Vector(place(x * FAR, y * FAR)) for x, y in ((-1, -1), (1, -1), (1, 1), (-1, 1)))
            corners += [a, b, c, a, c, d]
    tree = BVHTree.FromPolygons(corners, [(i, i + 1, i + 2) for i in range(0, len(corners), 3)])
    missed = [0 if kind in ("glass", "foliage") else back_seen(tree, face) for face, _, kind, *_ in shape.faces]
    # What is round is judged as a whole: half an inside would look worse than none.
    together = Counter()
    for area, (*_, group, _) in zip(missed, shape.faces):
        together[group] += area
    inside, backs = {}, []
    for area, (face, colours, kind, group, thing) in zip(missed, shape.faces):
        if area and (together[group] if group else area) > LEAST:
            if group and group not in inside:
                inside[group] = shape.smooth()
            backs.append((face[::-1], colours[::-1], kind, inside.get(group, 0), thing))
    shape.faces += backs


def triangles(face):
    return [(face[0], b, c) for b, c in zip(face[1:], face[2:])]


def back_seen(tree, face):
    """How many square metres of a face's back are to be seen, on average over all who could look there."""
    total = 0
    for corners in triangles(face):
        across = (corners[2] - corners[0]).cross(corners[1] - corners[0])
        if across.length < 1e-6:
            continue
        out, middle = across.normalized(), sum(corners, Vector()) / 3
        spots = [spot + out * THIN for spot in (middle, *(middle.lerp(corner, 0.8) for corner in corners))]
        if all(tree.ray_cast(spot, out, SLIT)[0] for spot in spots):
            continue
        ways = [way for way in WAYS if way.dot(out) > 0.08]
        total += across.length / 2 * sum(is_seen(tree, spot, way) for spot in spots for way in ways) / len(spots) / len(ways)
    return total


def is_seen(tree, spot, way):
    """Whether somebody stands in that direction and sees the spot."""
    if spot.z < 0 or spot.z > HIGH and way.z > 0:
        return False
    hit = tree.ray_cast(spot, way, FAR)[0]
    if hit is None:
        return True
    if hit.z > -0.01 or spot.z < EYE:
        return False
    # The ground is there: he stands on it, unless that is inside the thing itself.
    level = Vector((way.x, way.y, 0))
    return level.length > 0.3 and tree.ray_cast(spot + way * ((spot.z - EYE) / -way.z), level, FAR)[0] is None
