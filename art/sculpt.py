"""Soft shapes for living things: distance fields, blended like clay, then cut into a light mesh.

A field is a function from an array of points to their distances (negative inside). `carve` turns one
into a `Shell`: few triangles, but normals taken from the field, so that a cheek stays round.
"""
import numpy as np
import bpy

from kit import colour


class Shell:
    """Points with normals, colours, joints and weights, and the triangles between them."""

    def __init__(self, points, normals, colours, triangles, kind="solid"):
        self.points, self.normals, self.colours = points, normals, colours
        self.triangles, self.kind = triangles, kind
        self.far = None           # the same thing with a third of the triangles, for people far away
        self.joints = np.zeros((len(points), 4), np.uint8)
        self.weights = np.tile([1.0, 0, 0, 0], (len(points), 1))

    def mirrored(self):
        flip = np.array([-1.0, 1, 1])
        made = Shell(self.points * flip, self.normals * flip, self.colours.copy(), self.triangles[:, ::-1].copy(), self.kind)
        made.far = self.far and self.far.mirrored()
        return made


# --- shapes ---------------------------------------------------------------------------------------

def rotation(degrees):
    x, y, z = np.radians(degrees)
    cx, sx, cy, sy, cz, sz = np.cos(x), np.sin(x), np.cos(y), np.sin(y), np.cos(z), np.sin(z)
    rx = np.array([[1, 0, 0], [0, cx, -sx], [0, sx, cx]])
    ry = np.array([[cy, 0, sy], [0, 1, 0], [-sy, 0, cy]])
    rz = np.array([[cz, -sz, 0], [sz, cz, 0], [0, 0, 1]])
    return rz @ ry @ rx


def egg(at, radii, turn=None):
    at, radii = np.array(at, float), np.array(radii, float)
    back = rotation(turn) if turn else None

    def field(p):
        q = p - at
        if back is not None:
            q = q @ back
        near = np.linalg.norm(q / radii, axis=1)
        slope = np.linalg.norm(q / radii ** 2, axis=1)
        return np.where(near < 1e-6, -radii.min(), near * (near - 1) / np.maximum(slope, 1e-9))
    return field


def limb(a, b, start, end, flat=None):
    """A tapered limb from a to b. `flat` = (axis, factor) squeezes it along a direction."""
    a, b = np.array(a, float), np.array(b, float)
    along = b - a
    length = along @ along

    def field(p):
        t = np.clip((p - a) @ along / length, 0, 1)
        off = p - a - t[:, None] * along
        if flat:
            axis = np.array(flat[0], float)
            axis /= np.linalg.norm(axis)
            off = off + (off @ axis)[:, None] * axis * (1 / flat[1] - 1)
        return np.linalg.norm(off, axis=1) - (start + (end - start) * t)
    return field


def block(at, half, corner=0.01, turn=None):
    at, half = np.array(at, float), np.array(half, float)
    back = rotation(turn) if turn else None

    def field(p):
        q = p - at
        if back is not None:
            q = q @ back
        q = np.abs(q) - half + corner
        return np.linalg.norm(np.maximum(q, 0), axis=1) + np.minimum(q.max(axis=1), 0) - corner
    return field


def half_space(at, out):
    at, out = np.array(at, float), np.array(out, float)
    out = out / np.linalg.norm(out)
    return lambda p: (p - at) @ out


def blend(k, *fields):
    """Union with soft seams k wide."""
    def field(p):
        d = fields[0](p)
        for other in fields[1:]:
            e = other(p)
            h = np.clip(0.5 + 0.5 * (e - d) / k, 0, 1)
            d = e + (d - e) * h - k * h * (1 - h)
        return d
    return field


def common(k, *fields):
    inner = blend(k, *[(lambda p, f=f: -f(p)) for f in fields])
    return lambda p: -inner(p)


def cut(field, *tools, k=0.006):
    return common(k, field, *[(lambda p, t=t: -t(p)) for t in tools])


def grow(field, by):
    if callable(by):
        return lambda p: field(p) - by(p)
    return lambda p: field(p) - by


def both_sides(field):
    return lambda p: field(np.abs(p) * [1, 0, 0] + p * [0, 1, 1])


def local(field, at, axes):
    """The field, built around the origin, placed at `at` with the given axes (as rows)."""
    axes = np.array(axes, float)
    return lambda p: field((p - np.array(at)) @ axes.T)


# --- from field to mesh ----------------------------------------------------------------------------

def slope(field, p, step=0.003):
    n = np.stack([field(p + np.eye(3)[i] * step) - field(p - np.eye(3)[i] * step) for i in range(3)], 1)
    return n / np.maximum(np.linalg.norm(n, axis=1, keepdims=True), 1e-9)


def settle(field, p, rounds=3, most=0.006):
    for _ in range(rounds):
        p = p - slope(field, p) * np.clip(field(p), -most, most)[:, None]
    return p


def net(field, low, high, step):
    """Surface nets: one point per crossed cell, one quad per crossed edge."""
    low, high = np.array(low, float), np.array(high, float)
    count = np.ceil((high - low) / step).astype(int) + 1
    axes = [low[i] + np.arange(count[i]) * step for i in range(3)]
    grid = np.stack(np.meshgrid(*axes, indexing="ij"), -1)
    value = field(grid.reshape(-1, 3)).reshape(count)
    cells = count - 1
    total, hits = np.zeros((*cells, 3)), np.zeros(cells)

    def corner(a, dx, dy, dz):
        return a[dx:dx + cells[0], dy:dy + cells[1], dz:dz + cells[2]]

    for axis in range(3):
        others = [i for i in range(3) if i != axis]
        for u in (0, 1):
            for v in (0, 1):
                d = [0, 0, 0]
                d[others[0]], d[others[1]] = u, v
                e = list(d)
                e[axis] = 1
                a, b = corner(value, *d), corner(value, *e)
                crossed = (a < 0) != (b < 0)
                t = np.where(crossed, a / np.where(crossed, a - b, 1), 0)
                point = np.zeros((*cells, 3))
                point[..., axis] = t
                point[..., others[0]], point[..., others[1]] = u, v
                total += point * crossed[..., None]
                hits += crossed
    used = hits > 0
    index = np.full(cells, -1)
    index[used] = np.arange(used.sum())
    where = np.argwhere(used)
    points = low + (where + total[used] / hits[used][:, None]) * step
    quads = []
    for axis in range(3):
        o1, o2 = [(1, 2), (2, 0), (0, 1)][axis]
        d = [0, 0, 0]
        d[axis] = 1
        a = value[:count[0] - d[0], :count[1] - d[1], :count[2] - d[2]]
        b = value[d[0]:, d[1]:, d[2]:]
        crossing = np.argwhere((a < 0) != (b < 0))
        inside = np.array([a[tuple(c)] < 0 for c in crossing]) if len(crossing) else np.zeros(0, bool)
        ok = (crossing[:, o1] > 0) & (crossing[:, o2] > 0) & (crossing[:, o1] < cells[o1]) & (crossing[:, o2] < cells[o2])
        crossing, inside = crossing[ok], inside[ok]
        u, v = np.zeros(3, int), np.zeros(3, int)
        u[o1], v[o2] = 1, 1
        ring = [index[tuple((crossing - s).T)] for s in (u + v, v, 0 * u, u)]
        ring = np.stack(ring, 1)
        ring[~inside] = ring[~inside][:, ::-1]
        quads.append(ring)
    return points, np.concatenate(quads)


def lighten(points, faces, triangles):
    mesh = bpy.data.meshes.new("carved")
    mesh.from_pydata(points.tolist(), [], faces.tolist())
    thing = bpy.data.objects.new("carved", mesh)
    bpy.context.scene.collection.objects.link(thing)
    modifier = thing.modifiers.new("lighten", "DECIMATE")
    modifier.ratio = min(1.0, triangles / (2 * len(faces)))
    modifier.use_collapse_triangulate = True
    light = thing.evaluated_get(bpy.context.evaluated_depsgraph_get()).to_mesh()
    light.calc_loop_triangles()
    p, t = np.empty(len(light.vertices) * 3), np.empty(len(light.loop_triangles) * 3, np.int32)
    light.vertices.foreach_get("co", p)
    light.loop_triangles.foreach_get("vertices", t)
    bpy.data.objects.remove(thing)
    bpy.data.meshes.remove(mesh)
    return p.reshape(-1, 3), t.reshape(-1, 3)


def creased(points, triangles, normals, angle=55):
    """Gives a corner its face's normal where the round one would smear an edge."""
    a, b, c = (points[triangles[:, i]] for i in range(3))
    face = np.cross(b - a, c - a)
    area = np.linalg.norm(face, axis=1)
    keep = area > 1e-9
    triangles, face = triangles[keep], face[keep] / area[keep][:, None]
    limit = np.cos(np.radians(angle))
    corner_points, corner_normals, index, seen = [], [], np.empty_like(triangles), {}
    for f, triangle in enumerate(triangles):
        for i, v in enumerate(triangle):
            round_enough = normals[v] @ face[f] > limit
            n = normals[v] if round_enough else face[f]
            key = (v, round_enough or tuple(np.round(n * 2).astype(int)))
            if key not in seen:
                seen[key] = len(corner_points)
                corner_points.append(points[v])
                corner_normals.append(n)
            index[f, i] = seen[key]
    return np.array(corner_points), np.array(corner_normals), index


def carve(field, low, high, triangles, colour_name="white", kind="solid", step=0.01, tint=None, shade=1.0, occluder=None):
    surface, faces = net(field, low, high, step)
    surface = settle(field, surface)

    def made(count):
        points, tris = lighten(surface, faces, count)
        points = settle(field, points, 1)
        points, normals, tris = creased(points, tris, slope(field, points))
        colours = np.tile(np.array(colour(colour_name, shade)[:3]), (len(points), 1))
        if tint:
            colours = tint(points, normals, colours)
        shell = Shell(points, normals, colours, tris, kind)
        shade_by(shell, field if occluder is None else (lambda p: np.minimum(field(p), occluder(p))))
        return shell
    shell = made(triangles)
    if triangles >= 100:
        shell.far = made(max(24, triangles * 0.32))
        # Coarse layers would cut through each other: cloth moves out a little, skin in.
        shell.far.points += shell.far.normals * (-0.004 if kind == "skin" else 0.004)
    return shell


def shade_by(shell, field, strength=1.2):
    """Ambient occlusion read off the field: how much closer than expected is something above here?"""
    hidden = 0
    for i, reach in enumerate((0.02, 0.045, 0.09, 0.16)):
        free = field(shell.points + shell.normals * reach)
        hidden = hidden + np.clip(reach - free, 0, reach) / reach * (0.32, 0.28, 0.22, 0.18)[i]
    light = np.clip(1 - strength * hidden * 0.55, 0.35, 1) * (0.93 + 0.07 * shell.normals[:, 2])
    shell.colours *= np.stack([light ** 0.85, light, light ** 1.05], 1)


def strip(rows, colours, kind="solid", towards=(0, 1, 0)):
    """A surface through rows of points; colours one a row (or an array for each point)."""
    rows = np.array(rows, float)
    count, width = rows.shape[:2]
    points = rows.reshape(-1, 3)
    index = np.arange(count * width).reshape(count, width)
    a, b, c, d = (index[:-1, :-1].ravel(), index[:-1, 1:].ravel(), index[1:, 1:].ravel(), index[1:, :-1].ravel())
    triangles = np.concatenate([np.stack([a, b, c], 1), np.stack([a, c, d], 1)])
    e1, e2 = points[triangles[:, 1]] - points[triangles[:, 0]], points[triangles[:, 2]] - points[triangles[:, 0]]
    face = np.cross(e1, e2)
    wrong = face @ np.array(towards, float) < 0
    triangles[wrong] = triangles[wrong][:, ::-1]
    face[wrong] *= -1
    normals = np.zeros_like(points)
    for i in range(3):
        np.add.at(normals, triangles[:, i], face)
    normals /= np.maximum(np.linalg.norm(normals, axis=1, keepdims=True), 1e-9)
    colours = np.array(colours, float)
    if colours.ndim == 2:
        colours = np.repeat(colours[:, None], width, 1)
    return Shell(points, normals, colours.reshape(-1, 3), triangles[np.linalg.norm(face, axis=1) > 1e-10], kind)
