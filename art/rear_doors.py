"""Cuts the rear doors out of a finished four-door car: `python3 art/rear_doors.py NAME ...`.

vehicles.py does this for each car that has them. It works on the .glb file alone and needs no Blender, so that a
door can be looked at again without making the whole car. Here Y is up and forward is -Z, as in the game.
"""
import json
import os
import struct
import sys

import vehicle_list

SIZES = {"SCALAR": 1, "VEC2": 2, "VEC3": 3, "VEC4": 4}
LETTERS = {5121: "B", 5123: "H", 5125: "I", 5126: "f"}
BLACK = (0.012, 0.010, 0.013, 1.0)

CARS = ("saloon", "taxi", "police")
# The seams that their shell has for them.
EDGES = (0.08, 0.76)


class Mesh:
    """Triangles by material; each corner is (position, normal, colour)."""

    def __init__(self):
        self.parts = {}

    def add(self, material, triangle):
        self.parts.setdefault(material, []).append(triangle)


class File:
    def __init__(self, path):
        self.path = path
        with open(path, "rb") as file:
            data = file.read()
        length = struct.unpack_from("<I", data, 12)[0]
        self.gltf = json.loads(data[20:20 + length])
        self.data = data[28 + length:]

    def read(self, index):
        accessor = self.gltf["accessors"][index]
        view = self.gltf["bufferViews"][accessor["bufferView"]]
        size, letter = SIZES[accessor["type"]], LETTERS[accessor["componentType"]]
        at = view.get("byteOffset", 0) + accessor.get("byteOffset", 0)
        flat = struct.unpack_from(f"<{size * accessor['count']}{letter}", self.data, at)
        return flat if size == 1 else [flat[i:i + size] for i in range(0, len(flat), size)]

    def mesh(self, name):
        found = Mesh()
        for part in next(m for m in self.gltf["meshes"] if m["name"] == name)["primitives"]:
            corners = list(zip(*(self.read(part["attributes"][what]) for what in ("POSITION", "NORMAL", "COLOR_0"))))
            order = self.read(part["indices"])
            found.parts[part["material"]] = [tuple(corners[i] for i in order[k:k + 3]) for k in range(0, len(order), 3)]
        return found

    def write(self, meshes):
        """Puts these meshes, by name, in place of the old ones or beside them, and packs all anew."""
        gltf, old = self.gltf, self.gltf["accessors"]
        views, accessors, packed, kept = [], [], bytearray(), {}

        def store(raw, description, target=None):
            packed.extend(b"\0" * (-len(packed) % 4))
            views.append({"buffer": 0, "byteOffset": len(packed), "byteLength": len(raw), **({"target": target} if target else {})})
            packed.extend(raw)
            accessors.append({**description, "bufferView": len(views) - 1})
            return len(accessors) - 1

        def keep(index):
            if index not in kept:
                view = gltf["bufferViews"][old[index]["bufferView"]]
                at = view.get("byteOffset", 0)
                kept[index] = store(self.data[at:at + view["byteLength"]], old[index], view.get("target"))
            return kept[index]

        def pack(material, triangles):
            corners = {}
            order = [corners.setdefault(corner, len(corners)) for triangle in triangles for corner in triangle]
            attributes = {}
            for i, (what, shape) in enumerate((("POSITION", "VEC3"), ("NORMAL", "VEC3"), ("COLOR_0", "VEC4"))):
                values = [corner[i] for corner in corners]
                bounds = {"min": [min(v) for v in zip(*values)], "max": [max(v) for v in zip(*values)]} if i == 0 else {}
                raw = struct.pack(f"<{len(values) * len(values[0])}f", *(x for v in values for x in v))
                attributes[what] = store(raw, {"componentType": 5126, "count": len(values), "type": shape, **bounds}, 34962)
            indices = store(struct.pack(f"<{len(order)}H", *order), {"componentType": 5123, "count": len(order), "type": "SCALAR"}, 34963)
            return {"attributes": attributes, "indices": indices, "material": material}

        for mesh in gltf["meshes"]:
            if mesh["name"] in meshes:
                continue
            for part in mesh["primitives"]:
                part["attributes"] = {what: keep(index) for what, index in part["attributes"].items()}
                part["indices"] = keep(part["indices"])
        for name, made in meshes.items():
            parts = [pack(material, triangles) for material, triangles in made.parts.items() if triangles]
            known = next((m for m in gltf["meshes"] if m["name"] == name), None)
            if known:
                known["primitives"] = parts
            else:
                gltf["meshes"].append({"name": name, "primitives": parts})
        packed.extend(b"\0" * (-len(packed) % 4))
        gltf.update(accessors=accessors, bufferViews=views, buffers=[{"byteLength": len(packed)}])
        text = json.dumps(gltf, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        with open(self.path, "wb") as file:
            file.write(struct.pack("<III", 0x46546C67, 2, 28 + len(text) + len(packed)))
            file.write(struct.pack("<II", len(text), 0x4E4F534A) + text + struct.pack("<II", len(packed), 0x004E4942) + packed)


def between(a, b, share):
    return tuple(tuple(x + (y - x) * share for x, y in zip(one, other)) for one, other in zip(a, b))


def split(polygon, axis, level, sign):
    """The part of a polygon on the wanted side of a plane, and the rest."""
    inside, outside = [], []
    for here, after in zip(polygon, polygon[1:] + polygon[:1]):
        a, b = ((corner[0][axis] - level) * sign for corner in (here, after))
        if a >= -1e-4:
            inside.append(here)
        if a <= 1e-4:
            outside.append(here)
        if a * b < 0 and min(abs(a), abs(b)) > 1e-4:
            cut = between(here, after, a / (a - b))
            inside.append(cut)
            outside.append(cut)
    return inside if len(inside) > 2 else [], outside if len(outside) > 2 else []


def fan(polygon):
    return [(polygon[0], polygon[i], polygon[i + 1]) for i in range(1, len(polygon) - 1)]


def pieces(triangles):
    """Groups of triangles that hang together."""
    leader = {}

    def find(point):
        while leader.setdefault(point, point) != point:
            point = leader[point]
        return point

    def corner(c):
        return tuple(round(x, 3) for x in c[0])

    for triangle in triangles:
        for c in triangle[1:]:
            leader[find(corner(c))] = find(corner(triangle[0]))
    groups = {}
    for triangle in triangles:
        groups.setdefault(find(corner(triangle[0])), []).append(triangle)
    return list(groups.values())


def extent(triangles, axis):
    values = [c[0][axis] for t in triangles for c in t]
    return min(values), max(values)


class Opening:
    """One doorway: its edges along the car, and how high its metal reaches."""

    def __init__(self, sign, front, back, low, rail):
        self.sign, self.front, self.back, self.low, self.rail = sign, front, back, low, rail
        self.door, self.rest = Mesh(), Mesh()

    def is_window(self, group):
        (low, _), (front, back) = extent(group, 1), extent(group, 2)
        near = min(x * self.sign for x in extent(group, 0))
        return near > 0.6 and low > self.rail - 0.03 and front > self.front - 0.02 and back < self.back + 0.02

    def cut(self, material, triangle):
        polygon = list(triangle)
        # Floor and seats end before the door's lining, which leans inwards under the window.
        middle = sum(c[0][0] for c in triangle) / 3 * self.sign
        if middle < (0.815 if max(c[0][1] for c in triangle) < self.rail - 0.06 else 0.70):
            return self.rest.add(material, triangle)
        for axis, level, sign in ((2, self.front, 1), (2, self.back, -1), (1, self.low, 1), (1, self.rail, -1)):
            polygon, outside = split(polygon, axis, level, sign)
            for t in fan(outside):
                self.rest.add(material, t)
            if not polygon:
                return
        for t in fan(polygon):
            self.door.add(material, t)

    def metal(self, y, z):
        """How far from the car's middle the door's inner and outer side are there; none above its lining."""
        found = []
        for triangle in (t for part in self.door.parts.values() for t in part):
            (_, y0, z0), (_, y1, z1), (_, y2, z2) = (c[0] for c in triangle)
            area = (y1 - y0) * (z2 - z0) - (y2 - y0) * (z1 - z0)
            if abs(area) < 1e-9:
                continue
            u = ((y - y0) * (z2 - z0) - (y2 - y0) * (z - z0)) / area
            v = ((y1 - y0) * (z - z0) - (y - y0) * (z1 - z0)) / area
            if u >= -1e-4 and v >= -1e-4 and u + v <= 1.0002:
                found.append(abs(triangle[0][0][0] + u * (triangle[1][0][0] - triangle[0][0][0]) + v * (triangle[2][0][0] - triangle[0][0][0])))
        outer = [x for x in found if x > min(found) + 0.015]
        return (min(found), min(outer)) if outer else None

    def edge(self, solid):
        """Closes the metal's thickness, on the door and round its opening."""
        high, inset = self.rail - 0.095, 0.003
        upright = [self.low + inset + (high - self.low) * i / 8 for i in range(9)]
        along = [self.front + inset + (self.back - self.front - 2 * inset) * i / 6 for i in range(7)]
        for points, inwards in (([(y, self.front + inset) for y in upright], (0, 0, 1)), ([(y, self.back - inset) for y in upright], (0, 0, -1)),
                                ([(self.low + inset, z) for z in along], (0, 1, 0))):
            rims = [(*sides, y, z) for y, z in points if (sides := self.metal(y, z))]
            for a, b in zip(rims, rims[1:]):
                for mesh, way, shift, deep in ((self.door, -1, 0.0, 0.0), (self.rest, 1, -inset - 0.001, 0.02)):
                    normal = tuple(n * way for n in inwards)
                    quad = [((self.sign * x, y + inwards[1] * shift, z + inwards[2] * shift), normal, BLACK)
                            for x, y, z in ((a[0] - deep, *a[2:]), (b[0] - deep, *b[2:]), (b[1] - 0.006, *b[2:]), (a[1] - 0.006, *a[2:]))]
                    p, q, r = (c[0] for c in quad[:3])
                    u, v = ([j - i for i, j in zip(p, one)] for one in (q, r))
                    facing = sum(n * w for n, w in zip(normal, (u[1] * v[2] - u[2] * v[1], u[2] * v[0] - u[0] * v[2], u[0] * v[1] - u[1] * v[0])))
                    for t in fan(quad if facing > 0 else quad[::-1]):
                        mesh.add(solid, t)

    def furnish(self, solid, ahead, hinge):
        """An armrest, a pull and a pocket like those of the door before it, as long as there is room."""
        share = (self.back - self.front) / extent([t for part in ahead.parts.values() for t in part], 2)[1]
        for group in pieces(ahead.parts[solid]):
            near, far = sorted(x * self.sign for x in extent(group, 0))
            if -0.125 < near and far < 0.035 and extent(group, 1)[1] < 0.3:
                for triangle in group:
                    # Half as thick: the metal is thinner here.
                    self.door.add(solid, tuple((((x + far * self.sign) / 2 + hinge[0], y + hinge[1], self.front + z * share), n, c) for (x, y, z), n, c in triangle))


def cut(name):
    """Gives the model and its entry in the catalogue two doors more."""
    file = File(os.path.join(vehicle_list.FOLDER, name + ".glb"))
    nodes, materials = file.gltf["nodes"], [m["name"] for m in file.gltf["materials"]]
    if any(node["name"] == "door_rl" for node in nodes):
        raise SystemExit(f"{name} has its rear doors already: make it anew first.")
    solid, glass, gap = materials.index("solid"), materials.index("glass"), 0.011
    front, back = EDGES[0] + gap, EDGES[1] - gap
    body, made = file.mesh("body"), {}
    for side, sign in (("l", -1), ("r", 1)):
        hinge = next(node for node in nodes if node["name"] == f"door_{side}")["translation"]
        ahead = file.mesh(f"door_{side}")
        low = hinge[1] + min(extent(part, 1)[0] for part in ahead.parts.values())
        window = [g for g in pieces(body.parts[glass]) if g[0][0][0][0] * sign > 0 and front - 0.02 < extent(g, 2)[0] and extent(g, 2)[1] < back + 0.02]
        opening = Opening(sign, front, back, low, extent(window[0], 1)[0] - 0.02)
        for material, triangles in body.parts.items():
            for group in pieces(triangles) if material in (solid, glass) else [triangles]:
                if material in (solid, glass) and opening.is_window(group):
                    for t in group:
                        opening.door.add(material, t)
                else:
                    for t in group:
                        opening.cut(material, t)
        opening.edge(solid)
        opening.furnish(solid, ahead, hinge)
        at = (hinge[0], hinge[1], front)
        for material, triangles in opening.door.parts.items():
            opening.door.parts[material] = [tuple((tuple(x - h for x, h in zip(p, at)), n, c) for p, n, c in t) for t in triangles]
        body = opening.rest
        made[f"door_r{side}"] = (opening.door, at)
    first = len(file.gltf["meshes"])
    for i, (door, (_, at)) in enumerate(made.items()):
        nodes.append({"name": door, "mesh": first + i, "translation": list(at)})
        file.gltf["scenes"][0]["nodes"].append(len(nodes) - 1)
    file.write({"body": body, **{door: mesh for door, (mesh, _) in made.items()}})
    entries = vehicle_list.read()
    entries[name]["doors"].update({door: [round(x, 3) for x in at] for door, (_, at) in made.items()})
    vehicle_list.write(entries.values())


if __name__ == "__main__":
    for car in sys.argv[1:]:
        cut(car)
