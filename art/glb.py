"""Writes skinned pieces, one skeleton and its clips into a .glb file.

Every joint rests unturned, so a joint's rotation reads in the figure's own axes: the game's reaching
and looking stay simple. Input is Z up, facing +Y; the file is Y up, facing -Z.
"""
import json
import os
import struct

import numpy as np

from kit import MODELS
from sculpt import Shell

TO_GAME = np.array([[1.0, 0, 0], [0, 0, 1], [0, -1, 0]])


class File:
    def __init__(self):
        self.data, self.views, self.accessors = bytearray(), [], []

    def add(self, array, shape, kind, target=None, normalized=False, bounds=False):
        while len(self.data) % 4:
            self.data.append(0)
        raw = np.ascontiguousarray(array).tobytes()
        view = {"buffer": 0, "byteOffset": len(self.data), "byteLength": len(raw)}
        if target:
            view["target"] = target
        self.data += raw
        self.views.append(view)
        accessor = {"bufferView": len(self.views) - 1, "componentType": kind, "count": len(array), "type": shape}
        if normalized:
            accessor["normalized"] = True
        if bounds:
            low, high = array.min(0), array.max(0)
            accessor["min"], accessor["max"] = np.atleast_1d(low).tolist(), np.atleast_1d(high).tolist()
        self.accessors.append(accessor)
        return len(self.accessors) - 1


FLOAT, BYTE, SHORT, INT = 5126, 5121, 5123, 5125


def write(path, bones, pieces, clips):
    """bones: [(name, parent index or -1, position)]; pieces: {name: [Shell]};
    clips: {name: (times, {bone index: quaternions wxyz}, {bone index: translations}, {bone index: scales}, extras)}"""
    out = File()
    heads = np.array([b[2] for b in bones], float) @ TO_GAME.T
    nodes = []
    for i, (name, parent, _) in enumerate(bones):
        at = heads[i] - (heads[parent] if parent >= 0 else 0)
        children = [j for j, b in enumerate(bones) if b[1] == i]
        nodes.append({"name": name, "translation": at.tolist(), **({"children": children} if children else {})})
    inverse = np.tile(np.eye(4, dtype=np.float32), (len(bones), 1, 1))
    inverse[:, 3, :3] = -heads
    skin = {"name": "skeleton", "joints": list(range(len(bones))), "skeleton": 0,
            "inverseBindMatrices": out.add(inverse.reshape(-1, 16).astype(np.float32), "MAT4", FLOAT)}
    if clips:  # what the clips mean to the game: the readers of clips have no room for it
        nodes[0]["extras"] = {"clips": {name: clip[4] for name, clip in clips.items()}}
    materials, meshes = [], []
    for name, shells in pieces.items():
        primitives = []
        for shell in merged(shells):
            if shell.kind not in materials:
                materials.append(shell.kind)
            colours = np.concatenate([np.clip(shell.colours, 0, 1), np.ones((len(shell.points), 1))], 1)
            primitives.append({
                "attributes": {
                    "POSITION": out.add((shell.points @ TO_GAME.T).astype(np.float32), "VEC3", FLOAT, 34962, bounds=True),
                    "NORMAL": out.add((shell.normals @ TO_GAME.T).astype(np.float32), "VEC3", FLOAT, 34962),
                    "COLOR_0": out.add(np.round(colours * 65535).astype(np.uint16), "VEC4", SHORT, 34962, True),
                    "JOINTS_0": out.add(shell.joints.astype(np.uint8), "VEC4", BYTE, 34962),
                    "WEIGHTS_0": out.add(shell.weights.astype(np.float32), "VEC4", FLOAT, 34962)},
                "indices": out.add(shell.triangles.reshape(-1).astype(np.uint16), "SCALAR", SHORT, 34963),
                "material": materials.index(shell.kind)})
        meshes.append({"name": name, "primitives": primitives})
        nodes.append({"name": name, "mesh": len(meshes) - 1, "skin": 0})
    animations = []
    for name, (times, turns, moves, scales, extras) in clips.items():
        full = out.add(np.array(times, np.float32), "SCALAR", FLOAT, bounds=True)
        still = out.add(np.array([0], np.float32), "SCALAR", FLOAT, bounds=True)
        samplers, channels = [], []

        def channel(bone, what, values, shape):
            constant = np.abs(values - values[0]).max() < 1e-5
            samplers.append({"input": still if constant else full, "interpolation": "LINEAR",
                             "output": out.add((values[:1] if constant else values).astype(np.float32), shape, FLOAT)})
            channels.append({"sampler": len(samplers) - 1, "target": {"node": bone, "path": what}})

        for bone, q in turns.items():
            q = np.array(q)
            v = q[:, 1:] @ TO_GAME.T
            if np.abs(q[:, 1:]).max() > 1e-5:
                channel(bone, "rotation", np.concatenate([v, q[:, :1]], 1), "VEC4")
        for bone, p in moves.items():
            channel(bone, "translation", np.array(p) @ TO_GAME.T, "VEC3")
        for bone, s in scales.items():
            channel(bone, "scale", np.array(s)[:, [0, 2, 1]], "VEC3")
        animations.append({"name": name, "samplers": samplers, "channels": channels})
    gltf = {"asset": {"version": "2.0", "generator": "art/glb.py"}, "scene": 0,
            "scenes": [{"nodes": [0] + list(range(len(bones), len(nodes)))}],
            "nodes": nodes, "skins": [skin], "meshes": meshes,
            "materials": [{"name": m, "pbrMetallicRoughness": {"metallicFactor": 0.0, "roughnessFactor": 0.9}} for m in materials],
            "accessors": out.accessors, "bufferViews": out.views, "buffers": [{"byteLength": len(out.data)}]}
    if animations:
        gltf["animations"] = animations
    text = json.dumps(gltf, separators=(",", ":")).encode()
    text += b" " * (-len(text) % 4)
    out.data += b"\0" * (-len(out.data) % 4)
    target = os.path.join(MODELS, path + ".glb")
    os.makedirs(os.path.dirname(target), exist_ok=True)
    with open(target, "wb") as file:
        file.write(struct.pack("<III", 0x46546C67, 2, 28 + len(text) + len(out.data)))
        file.write(struct.pack("<II", len(text), 0x4E4F534A) + text)
        file.write(struct.pack("<II", len(out.data), 0x004E4942) + out.data)
    print("wrote", target, f"{os.path.getsize(target) / 1e6:.1f} MB,", len(pieces), "pieces,", len(clips), "clips")


def merged(shells):
    """One shell for each kind of material."""
    result = []
    for kind in dict.fromkeys(s.kind for s in shells):
        group = [s for s in shells if s.kind == kind]
        offsets = np.cumsum([0] + [len(s.points) for s in group])
        whole = Shell(*[np.concatenate([getattr(s, part) for s in group]) for part in ("points", "normals", "colours")],
                      np.concatenate([s.triangles + o for s, o in zip(group, offsets)]), kind)
        whole.joints = np.concatenate([s.joints for s in group])
        whole.weights = np.concatenate([s.weights for s in group])
        result.append(whole)
    return result
