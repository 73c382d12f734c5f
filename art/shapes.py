"""Low-poly parts put together face by face, for models of which a street shows hundreds.

A `Shape` collects coloured faces and leaves out the ones nobody sees. Axes as in kit.py: metres, Z up,
the front of a part faces +Y. Faces wind counter-clockwise seen from outside.
"""
import math
import random
from contextlib import contextmanager

import bpy
from mathutils import Matrix, Vector
from mathutils.geometry import delaunay_2d_cdt

import kit

BOX_SIDES = {"f": (2, 3, 7, 6), "b": (0, 1, 5, 4), "l": (3, 0, 4, 7), "r": (1, 2, 6, 5), "t": (4, 5, 6, 7), "d": (3, 2, 1, 0)}


class Shape:
    def __init__(self, name):
        self.name = name
        self.rng = random.Random(name)
        self.frame = Matrix()
        self.faces = []
        self.groups = self.things = 0
        self.colliders, self.lamps = [], []

    # Placing

    @contextmanager
    def at(self, x=0, y=0, z=0, turn=0, tilt=0, roll=0, scale=1):
        """Everything inside is built in a moved frame; turn about Z, tilt about X, roll about Y, in degrees."""
        before = self.frame
        size = (scale,) * 3 if isinstance(scale, (int, float)) else scale
        self.frame = (before @ Matrix.Translation((x, y, z)) @ Matrix.Rotation(math.radians(turn), 4, "Z")
                      @ Matrix.Rotation(math.radians(tilt), 4, "X") @ Matrix.Rotation(math.radians(roll), 4, "Y")
                      @ Matrix.Diagonal((*size, 1)))
        yield self
        self.frame = before

    def solid(self, size, at):
        """A box the player bumps into, `at` its bottom centre."""
        corners = [self.frame @ Vector((at[0] + x * size[0] / 2, at[1] + y * size[1] / 2, at[2] + z * size[2])) for x in (-1, 1) for y in (-1, 1) for z in (0, 1)]
        self.colliders.append((Vector(map(min, *corners)), Vector(map(max, *corners))))

    def solid_round(self, outline, height, at=(0, 0, 0)):
        """Fills what is round up to its edge; `outline` is its radius, or tells it for each angle."""
        radius = outline if callable(outline) else lambda angle: outline
        edge = [(radius(a) * math.cos(a), radius(a) * math.sin(a)) for a in (math.tau * i / 90 for i in range(90))]
        low, high = min(y for _, y in edge), max(y for _, y in edge)
        count = 5 if high - low < 8 else 9
        for i in range(count):
            y, deep = low + (high - low) * (i + 0.5) / count, (high - low) / count
            across = sorted(x for x, z in edge if abs(z - y) <= deep / 2)
            half = len(across) // 2
            left, right = sum(across[:half]) / half, sum(across[-half:]) / half
            self.solid((right - left, deep, height), (at[0] + (left + right) / 2, at[1] + y, at[2]))

    def lamp(self, x, y, z):
        self.lamps.append(self.frame @ Vector((x, y, z)))

    # Faces

    def face(self, points, colour="white", shade=1.0, kind="solid", group=0, sway=1.0):
        """`shade` is one number, one for each point, or a function of the point in the part's frame.

        `sway` says how far the wind moves foliage and cloth: one number, or one for each point.
        """
        moved = [self.frame @ Vector(p) for p in points]
        if self.frame.determinant() < 0:
            moved.reverse()
        if callable(shade):
            shades = [shade(p) for p in points]
        else:
            shades = list(shade) if isinstance(shade, (list, tuple)) else [shade] * len(points)
        if self.frame.determinant() < 0:
            shades.reverse()
        tones = [colour] * len(points) if isinstance(colour, str) else list(colour)
        winds = list(sway) if isinstance(sway, (list, tuple)) else [sway] * len(points)
        self.faces.append((moved, [(*kit.colour(t, s)[:3], w) for t, s, w in zip(tones, shades, winds)], kind, group, self.things))

    def faces_by_layer(self, quad, layer, height=1.5):
        """Cuts a face into level strips, each with the colour and shade that `layer(z)` gives for its middle: rock in strata."""
        low, high = min(p.z for p in quad), max(p.z for p in quad)
        cuts = [height * k for k in range(math.floor(low / height), math.ceil(high / height) + 1)]
        for a, b in zip(cuts, cuts[1:]):
            piece = clip(clip(list(quad), a, 1), b, -1)
            if len(piece) > 2:
                colour, shade = layer((a + b) / 2)
                self.face(piece, colour, [shade * (0.9 + 0.16 * (p.z - a) / height) for p in piece])

    def smooth(self):
        """A new group: faces given it share their normals with each other and with no others."""
        self.groups += 1
        return self.groups

    def loose(self):
        """What follows only stands with the rest, and flies off on its own when something hits the part."""
        self.things += 1

    def box(self, size, at=(0, 0, 0), colour="white", sides="fblrt", shade=1.0, kind="solid", bevel=0.0, taper=1.0, vary=0.04):
        """`at` is the bottom centre. `bevel` slopes the rim of the front (or of the top when there is no front)."""
        w, d, h = size[0] / 2, size[1] / 2, size[2]
        x, y, z = at
        tone = shade * (1 + self.rng.uniform(-vary, vary)) if not callable(shade) else shade
        c = [Vector((x + i * w * k, y + j * d * k, z + v)) for v, k in ((0, 1), (h, taper))
             for i, j in ((-1, -1), (1, -1), (1, 1), (-1, 1))]
        bevelled = None
        if bevel:
            bevelled = "t" if "t" in sides and ("f" not in sides or "b" in sides) else "f"
        if bevelled == "t":
            rim = [p.copy() for p in c[4:]]
            for p in c[4:]:
                p.z -= bevel
            for p, (i, j) in zip(rim, ((1, 1), (-1, 1), (-1, -1), (1, -1))):
                p.x += i * bevel
                p.y += j * bevel
            for i in range(4):
                k = (i + 1) % 4
                self.face((c[4 + i], c[4 + k], rim[k], rim[i]), colour, self._edge(tone), kind)
            self.face(rim, colour, tone, kind)
            sides = sides.replace("t", "")
        elif bevelled == "f":
            order = (2, 3, 7, 6)
            rim = [c[i].copy() for i in order]
            for i in order:
                c[i].y -= bevel
            for p, (i, j) in zip(rim, ((-1, 1), (1, 1), (1, -1), (-1, -1))):
                p.x += i * bevel
                p.z += j * bevel
            for i in range(4):
                k = (i + 1) % 4
                self.face((c[order[i]], c[order[k]], rim[k], rim[i]), colour, self._edge(tone), kind)
            self.face(rim, colour, tone, kind)
            sides = sides.replace("f", "")
        for side in sides:
            self.face([c[i] for i in BOX_SIDES[side]], colour, tone, kind)

    @staticmethod
    def _edge(tone):
        return tone if callable(tone) else tone * 1.12

    def beam(self, start, end, width, colour, depth=None, shade=1.0, kind="solid", ends=False):
        """A straight bar of four sides between two points."""
        a, b = Vector(start), Vector(end)
        along = (b - a).normalized()
        side = along.cross(Vector((0, 0, 1)))
        side = side.normalized() if side.length > 0.01 else Vector((1, 0, 0))
        up = side.cross(along)
        side, up = side * width / 2, up * (depth or width) / 2
        ring = (-side - up, side - up, side + up, -side + up)
        for i in range(4):
            k = (i + 1) % 4
            self.face((a + ring[k], a + ring[i], b + ring[i], b + ring[k]), colour, shade, kind)
        if ends:
            self.face([b + r for r in reversed(ring)], colour, shade, kind)
            self.face([a + r for r in ring], colour, shade, kind)

    def lathe(self, profile, sides=8, at=(0, 0, 0), colour="white", shade=1.0, kind="solid", smooth=True, cap=False, foot=False,
              arc=360, start=0, stretch=1.0):
        """Turns a profile of (radius, z) or (radius, z, colour, shade), from the bottom up, about Z."""
        group = self.smooth() if smooth else 0
        full = arc == 360
        rows = []
        for row in profile:
            r, z = row[0], row[1]
            rows.append(([Vector((at[0] + r * math.cos(a), at[1] + r * math.sin(a) * stretch, at[2] + z)) for a in
                          (math.radians(start + arc * i / sides) for i in range(sides + (not full)))],
                         row[2] if len(row) > 2 else colour, (row[3] if len(row) > 3 else 1) * shade, r))
        for (low, c0, s0, r0), (high, c1, s1, r1) in zip(rows, rows[1:]):
            for i in range(sides):
                k = (i + 1) % len(low)
                if r0 < 1e-4:
                    self.face((low[i], high[k], high[i]), (c0, c1, c1), (s0, s1, s1), kind, group)
                elif r1 < 1e-4:
                    self.face((low[i], low[k], high[i]), (c0, c0, c1), (s0, s0, s1), kind, group)
                else:
                    self.face((low[i], low[k], high[k], high[i]), (c0, c0, c1, c1), (s0, s0, s1, s1), kind, group)
        if cap:
            self.face(rows[-1][0], rows[-1][1], rows[-1][2], kind)
        if foot:
            self.face(rows[0][0][::-1], rows[0][1], rows[0][2], kind)

    def tube(self, path, radius, colour, sides=5, shade=1.0, kind="solid", cap=False):
        """A round bar along points; `radius` is one number or one for each point."""
        path = [Vector(p) for p in path]
        radii = radius if isinstance(radius, (list, tuple)) else [radius] * len(path)
        shades = shade if isinstance(shade, (list, tuple)) else [shade] * len(path)
        group, rings, side = self.smooth(), [], None
        for i, p in enumerate(path):
            along = (path[min(i + 1, len(path) - 1)] - path[max(i - 1, 0)]).normalized()
            if side is None:
                side = along.cross(Vector((0, 1, 0)) if abs(along.y) < 0.9 else Vector((1, 0, 0)))
            side = (side - along * side.dot(along)).normalized()
            up = along.cross(side)
            rings.append([p + (side * math.cos(a) + up * math.sin(a)) * radii[i] for a in
                          (math.tau * k / sides for k in range(sides))])
        for i in range(len(path) - 1):
            for k in range(sides):
                n = (k + 1) % sides
                self.face((rings[i][k], rings[i][n], rings[i + 1][n], rings[i + 1][k]), colour,
                          (shades[i], shades[i], shades[i + 1], shades[i + 1]), kind, group)
        if cap:
            self.face(rings[-1], colour, shades[-1], kind)

    def sheet(self, outer, holes=(), y=0.0, colour="white", shade=1.0, kind="solid", grain=()):
        """A flat front facing +Y: (x, z) outline with holes cut out. `grain` are more points, for finer shading."""
        points, edges = [], []
        for loop in (outer, *holes):
            first = len(points)
            points += [Vector(p) for p in loop]
            edges += [(first + i, first + (i + 1) % len(loop)) for i in range(len(loop))]
        points += [Vector(p) for p in grain if inside(p, outer) and not any(inside(p, hole) for hole in holes)]
        verts, _, triangles, *_ = delaunay_2d_cdt(points, edges, [], 0, 1e-5)
        for triangle in triangles:
            corners = [verts[i] for i in triangle]
            middle = sum(corners, Vector((0, 0))) / 3
            if not inside(middle, outer) or any(inside(middle, hole) for hole in holes):
                continue
            area = (corners[1] - corners[0]).cross(corners[2] - corners[0])
            if abs(area) < 1e-7:
                continue
            if area > 0:
                corners.reverse()
            self.face([(p.x, y, p.y) for p in corners], colour, shade, kind)

    def reveal(self, loop, front, back, colour="white", shade=1.0, kind="solid", closed=True, outward=False):
        """The sides between a flat outline's front and back: the inside of a hole, or the outside of a slab."""
        loop = list(loop)
        turning = sum(a[0] * b[1] - b[0] * a[1] for a, b in zip(loop, loop[1:] + loop[:1])) > 0
        for i in range(len(loop) if closed else len(loop) - 1):
            a, b = loop[i], loop[(i + 1) % len(loop)]
            quad = [(a[0], front, a[1]), (b[0], front, b[1]), (b[0], back, b[1]), (a[0], back, a[1])]
            if turning != outward:
                quad.reverse()
            self.face(quad, colour, shade, kind)

    def slab(self, loop, front, back, colour="white", shade=1.0, kind="solid", both=False):
        """A flat outline of (x, z) points with thickness; `both` adds its back."""
        self.sheet(loop, (), front, colour, shade, kind)
        self.reveal(loop, front, back, colour, shade, kind, outward=True)
        if both:
            with self.at(0, 0, 0, turn=180):
                self.sheet([(-x, z) for x, z in loop], (), -back, colour, shade, kind)

    # Result

    @property
    def triangles(self):
        return sum(len(points) - 2 for points, *_ in self.faces)

    def build(self, occlusion=0.75, reach=1.2, ground=True, rays=32, seam=None):
        """The finished object, its origin at the world's, or one for each loose thing. Where x = +-`seam`, it stays unshaded to match its neighbour."""
        made = []
        for thing in sorted({thing for *_, thing in self.faces}):
            faces = [face for face in self.faces if face[-1] == thing]
            made.append((self.mesh(f"{self.name}_{thing}" if thing else self.name, faces), faces))
        bpy.context.view_layer.update()
        if occlusion:
            kit.occlusion([thing for thing, _ in made], occlusion, reach, rays, ground)
        for thing, faces in made:
            layer = thing.data.color_attributes["Col"]
            for polygon, (points, colours, _, _, loose) in zip(thing.data.polygons, faces):
                # What is loose shows its underside only when it lies elsewhere.
                lit = loose and polygon.normal.z < -0.9
                for corner, point, value in zip(polygon.loop_indices, points, colours):
                    if lit or seam and abs(abs(point.x) - seam) < 0.001 and abs(point.y) < 0.001:
                        layer.data[corner].color = value

    @staticmethod
    def mesh(name, faces):
        kinds = sorted({kind for _, _, kind, *_ in faces})
        vertices, polygons, shared = [], [], {}
        for points, _, _, group, _ in faces:
            polygon = []
            for point in points:
                spot = (group, *(round(c, 4) for c in point)) if group else None
                if spot is None or spot not in shared:
                    vertices.append(point)
                    if spot:
                        shared[spot] = len(vertices) - 1
                    polygon.append(len(vertices) - 1)
                else:
                    polygon.append(shared[spot])
            polygons.append(polygon)
        mesh = bpy.data.meshes.new(name)
        mesh.from_pydata(vertices, [], polygons)
        thing = bpy.data.objects.new(name, mesh)
        bpy.context.scene.collection.objects.link(thing)
        for kind in kinds:
            mesh.materials.append(kit.material(kind))
        layer = mesh.color_attributes.new("Col", "FLOAT_COLOR", "CORNER")
        for polygon, (_, colours, kind, group, _) in zip(mesh.polygons, faces):
            polygon.material_index = kinds.index(kind)
            polygon.use_smooth = bool(group)
            for corner, value in zip(polygon.loop_indices, colours):
                layer.data[corner].color = value
        return thing


def clip(points, level, side):
    """The part of a face above (side 1) or below (side -1) a level."""
    kept = []
    for a, b in zip(points, points[1:] + points[:1]):
        da, db = (a.z - level) * side, (b.z - level) * side
        if da >= 0:
            kept.append(a)
        if da * db < 0:
            kept.append(a.lerp(b, da / (da - db)))
    return kept


def inside(point, loop):
    """Whether (x, z) lies within an outline."""
    x, z = point
    within = False
    for (ax, az), (bx, bz) in zip(loop, list(loop[1:]) + [loop[0]]):
        if (az > z) != (bz > z) and x < (bx - ax) * (z - az) / (bz - az) + ax:
            within = not within
    return within


def rectangle(left, right, bottom, top):
    return [(left, bottom), (right, bottom), (right, top), (left, top)]


def arch(width, bottom, spring, top, steps=6, x=0.0, pointed=False):
    """An opening with a round or pointed head, anti-clockwise from its lower left."""
    w = width / 2
    head = []
    for i in range(steps + 1):
        t = i / steps * math.pi
        rise = math.sin(t)
        if pointed:
            rise = rise * 0.8 + 0.2 * (1 - abs(math.cos(t)))
        head.append((x + w * math.cos(t), spring + (top - spring) * rise))
    return [(x - w, bottom), (x + w, bottom)] + head
