"""Lamps, grilles, handles and letters: flat outlines thrown onto finished metal, so that they follow any curve."""
import math

import bmesh
import bpy
from mathutils import Vector
from mathutils.bvhtree import BVHTree

import kit
from bodywork import DOOR_L, DOOR_R, Metal


class Surface:
    """Finished metal onto which fittings are thrown."""
    VIEWS = {
        "front": (lambda u, v: Vector((u, 9, v)), Vector((0, -1, 0))),
        "back": (lambda u, v: Vector((u, -9, v)), Vector((0, 1, 0))),
        "right": (lambda u, v: Vector((9, u, v)), Vector((-1, 0, 0))),
        "left": (lambda u, v: Vector((-9, u, v)), Vector((1, 0, 0))),
        "top": (lambda u, v: Vector((u, v, 9)), Vector((0, 0, -1))),
    }

    def __init__(self, metals, form):
        verts, faces = [], []
        for metal in metals:
            start = len(verts)
            metal.bm.verts.index_update()
            verts += [v.co.copy() for v in metal.bm.verts]
            faces += [[start + v.index for v in f.verts] for f in metal.bm.faces]
        self.tree = BVHTree.FromPolygons(verts, faces)
        self.far = form.far
        self.doors = None if form.far else form.doors
        self.metal = Metal()

    def point(self, view, u, v, out=0.0):
        place, ray = self.VIEWS[view]
        hit = self.tree.ray_cast(place(u, v), ray)[0]
        return None if hit is None else hit - ray * out

    def put(self, view, outline, thick=0.02, hue="white", material="solid", bevel=0.008, grid=0.22, sink=0.03,
            flat=False, both=False, rim=None, skirt=True):
        """Throws a flat outline onto the metal as a raised piece. `both` repeats it on the other side of the car.

        `rim` colours the bevel and the skirt: a lamp in its housing is one piece. Answers how far out its front lies.
        """
        if both:
            rest = (thick, hue, material, bevel, grid, sink, flat, False, rim, skirt)
            self.put(view, outline, *rest)
            if view in ("right", "left"):
                self.put("left" if view == "right" else "right", outline, *rest)
            else:
                self.put(view, [(-u, v) for u, v in reversed(outline)], *rest)
            return
        if self.far and max(max(c) - min(c) for c in zip(*outline)) < 0.2:
            return
        place, ray = self.VIEWS[view]
        piece = Metal()
        face = piece.face([piece.bm.verts.new(place(u, v)) for u, v in outline], 0, material, hue)
        face.normal_update()
        if face.normal.dot(ray) > 0:
            face.normal_flip()
        if bevel and not self.far:
            ring = bmesh.ops.inset_region(piece.bm, faces=[face], thickness=bevel, use_even_offset=True, use_boundary=True)["faces"]
            if rim:
                piece.dress(ring, "solid", rim)
        if not self.far:
            for axis in range(3):
                if abs(ray[axis]) > 0.5:
                    continue
                values = [v.co[axis] for v in piece.bm.verts]
                low, high = min(values), max(values)
                parts = math.ceil((high - low) / grid)
                for i in range(1, parts):
                    at, normal = Vector(), Vector()
                    at[axis], normal[axis] = low + (high - low) * i / parts, 1
                    piece.cut(piece.bm.faces[:], at, normal)
        if self.doors and view in ("right", "left"):
            for y in self.doors:
                piece.cut(piece.bm.faces[:], (0, y, 0), (0, 1, 0))
        depths = {}
        for v in piece.bm.verts:
            hit = self.tree.ray_cast(v.co, ray)
            depths[v] = hit[3] if hit[0] is not None else None
        known = sorted(d for d in depths.values() if d is not None)
        if not known:
            print("nothing to hold", view, outline[:2])
            return
        middle = known[len(known) // 2]
        border = {v for v in piece.bm.verts if v.is_boundary}
        edges = [e for e in piece.bm.edges if e.is_boundary]
        for v in piece.bm.verts:
            depth = depths[v]
            if depth is None or abs(depth - middle) > 0.45:
                depth = middle
            if flat:
                depth = known[0]
            raised = (thick + 0.02 * self.far) * (0.45 if bevel and not self.far and v in border else 1)
            v.co += ray * (depth - raised)
        skirt = () if self.far or not skirt else bmesh.ops.extrude_edge_only(piece.bm, edges=edges)["geom"]
        for v in skirt:
            if isinstance(v, bmesh.types.BMVert):
                v.co += ray * (thick + sink)
        if rim and not self.far:
            piece.dress([f for f in piece.bm.faces if any(e.is_boundary for e in f.edges)], "solid", rim)
        self.share_out(piece, view)
        self.absorb(piece)
        return known[0] - thick

    def share_out(self, piece, view):
        """What sits on a door goes with it."""
        if self.doors and view in ("right", "left"):
            for f in piece.bm.faces:
                if min(self.doors) < f.calc_center_median().y < max(self.doors):
                    f[piece.part] = DOOR_R if view == "right" else DOOR_L

    def write(self, view, text, u, v, height, hue="white", depth=None, material="solid"):
        """Painted letters, centred on (u, v): on the metal, or flat where `put` said that a plate is."""
        if self.far:
            return
        place, ray = self.VIEWS[view]
        along = -1 if view in ("front", "left") else 1
        letters = kit.lettering("letters", text, height)
        piece = Metal()
        verts = []
        for vertex in letters.data.vertices:
            start = place(u + along * vertex.co.x, v + vertex.co.z)
            hit = start + ray * depth if depth else self.tree.ray_cast(start, ray)[0]
            verts.append(piece.bm.verts.new((hit or start) - ray * (0.003 if depth else 0.02)))
        for polygon in letters.data.polygons:
            f = piece.face([verts[i] for i in polygon.vertices], 0, material, hue)
            f.normal_update()
            if f.normal.dot(ray) > 0:
                f.normal_flip()
        self.share_out(piece, view)
        bpy.data.objects.remove(letters)
        self.absorb(piece)

    def absorb(self, piece):
        verts = {v: self.metal.bm.verts.new(v.co) for v in piece.bm.verts}
        for f in piece.bm.faces:
            made = self.metal.bm.faces.new([verts[v] for v in f.verts])
            made.material_index = f.material_index
            made[self.metal.hue], made[self.metal.part] = f[piece.hue], f[piece.part]
        piece.bm.free()
