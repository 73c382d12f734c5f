"""What every model script shares: palette colours, simple solids, baked ambient occlusion, export.

Scripts run as `blender -b --python art/NAME.py`. Build in metres, Z up, facing +Y: the exporter
turns that into the game's Y up, facing -Z. A material's name tells the game how to draw it:

    solid    vertex colours, opaque            paint    recoloured by the game (vertex colour white)
    glass    tinted, see-through, glossy       foliage  two-sided, sways in the wind
    mark_N   of these each thing shows one only: number plates
    glow_X   shines when the game switches X on (head, brake, reverse, siren_red, siren_blue, lamp, sign)
"""
import json
import math
import os
import random

import bmesh
import bpy
from mathutils import Matrix, Vector
from mathutils.bvhtree import BVHTree

import writing

ROOT = os.path.dirname(os.path.dirname(os.path.abspath(__file__)))
MODELS = os.path.join(ROOT, "assets", "models")

with open(os.path.join(ROOT, "assets", "palette.json"), encoding="utf-8") as palette_file:
    PALETTE = json.load(palette_file)


def colour(name, shade=1.0):
    """The palette's colour in linear light, as vertex colours are stored."""
    return linear(PALETTE[name], shade)


def linear(text, shade=1.0):
    text = text.lstrip("#")
    srgb = [int(text[i:i + 2], 16) / 255 for i in (0, 2, 4)]
    channels = [c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055) ** 2.4 for c in srgb]
    return tuple(min(1.0, c * shade) for c in channels) + (1.0,)


def clear():
    bpy.ops.wm.read_factory_settings(use_empty=True)


def material(name):
    found = bpy.data.materials.get(name)
    if found:
        return found
    made = bpy.data.materials.new(name)
    made.use_nodes = True
    # The exporter keeps vertex colours only where a material reads them.
    nodes, links = made.node_tree.nodes, made.node_tree.links
    reader = nodes.new("ShaderNodeVertexColor")
    reader.layer_name = "Col"
    links.new(reader.outputs["Color"], nodes["Principled BSDF"].inputs["Base Color"])
    return made


def finish(bm, name, colour_name="white", kind="solid", bevel=0.0, segments=1, shade=1.0, smooth=False):
    """Turns a bmesh into a coloured object."""
    mesh = bpy.data.meshes.new(name)
    bm.normal_update()
    bm.to_mesh(mesh)
    bm.free()
    thing = bpy.data.objects.new(name, mesh)
    bpy.context.scene.collection.objects.link(thing)
    mesh.materials.append(material(kind))
    if bevel > 0:
        modifier = thing.modifiers.new("bevel", "BEVEL")
        modifier.width, modifier.segments, modifier.limit_method = bevel, segments, "ANGLE"
        apply_modifiers(thing)
    paint(thing, colour_name, shade)
    for polygon in thing.data.polygons:
        polygon.use_smooth = smooth
    return thing


def apply_modifiers(thing):
    depsgraph = bpy.context.evaluated_depsgraph_get()
    mesh = bpy.data.meshes.new_from_object(thing.evaluated_get(depsgraph))
    thing.modifiers.clear()
    thing.data = mesh


def paint(thing, colour_name, shade=1.0, where=None):
    """Colours the faces for which `where(polygon)` holds, or all."""
    mesh = thing.data
    layer = mesh.color_attributes.get("Col") or mesh.color_attributes.new("Col", "FLOAT_COLOR", "CORNER")
    value = colour(colour_name, shade)
    for polygon in mesh.polygons:
        if where is None or where(polygon):
            for corner in polygon.loop_indices:
                layer.data[corner].color = value


def box(name, size, at=(0, 0, 0), colour_name="white", kind="solid", bevel=0.02, turn=(0, 0, 0), shade=1.0, segments=1):
    bm = bmesh.new()
    bmesh.ops.create_cube(bm, size=1.0, matrix=Matrix.Diagonal((*size, 1.0)))
    return place(finish(bm, name, colour_name, kind, bevel, segments, shade), at, turn)


def cylinder(name, radius, depth, at=(0, 0, 0), colour_name="white", kind="solid", bevel=0.0, turn=(0, 0, 0),
             sides=12, top=None, shade=1.0, smooth=False):
    bm = bmesh.new()
    bmesh.ops.create_cone(bm, cap_ends=True, segments=sides, radius1=radius,
                          radius2=radius if top is None else top, depth=depth)
    return place(finish(bm, name, colour_name, kind, bevel, 1, shade, smooth), at, turn)


def ball(name, radius, at=(0, 0, 0), colour_name="white", kind="solid", detail=2, stretch=(1, 1, 1), shade=1.0, smooth=True):
    bm = bmesh.new()
    bmesh.ops.create_icosphere(bm, subdivisions=detail, radius=radius, matrix=Matrix.Diagonal((*stretch, 1.0)))
    return place(finish(bm, name, colour_name, kind, 0, 1, shade, smooth), at)


def outline(name, points, depth, at=(0, 0, 0), colour_name="white", kind="solid", bevel=0.0, turn=(0, 0, 0), shade=1.0):
    """A flat shape, given as (x, z) points, pushed out along Y."""
    bm = bmesh.new()
    front = [bm.verts.new((x, -depth / 2, z)) for x, z in points]
    face = bm.faces.new(front)
    pushed = bmesh.ops.extrude_face_region(bm, geom=[face])
    bmesh.ops.translate(bm, vec=(0, depth, 0), verts=[v for v in pushed["geom"] if isinstance(v, bmesh.types.BMVert)])
    bmesh.ops.recalc_face_normals(bm, faces=bm.faces)
    return place(finish(bm, name, colour_name, kind, bevel, 1, shade), at, turn)


def lettering(name, text, height, at=(0, 0, 0), colour_name="white", kind="solid", turn=(0, 0, 0), depth=0.0, bold=0.0):
    """Flat or raised letters, centred, read from -Y."""
    bm = bmesh.new()
    for mesh in writing.meshes(text, height, bold=bold, depth=depth):
        bm.from_mesh(mesh)
        bpy.data.meshes.remove(mesh)
    bmesh.ops.remove_doubles(bm, verts=bm.verts, dist=height * (0.002 if "\n" in text else 0.01))
    bmesh.ops.rotate(bm, verts=bm.verts, cent=(0, 0, 0), matrix=Matrix.Rotation(math.pi / 2, 3, "X"))
    return place(finish(bm, name, colour_name, kind), at, turn)


def place(thing, at=(0, 0, 0), turn=(0, 0, 0)):
    thing.location = at
    thing.rotation_euler = [math.radians(angle) for angle in turn]
    bpy.context.view_layer.update()
    return thing


def join(things, name):
    """One object out of many, its origin at the world's; materials are merged by name."""
    things = [thing for thing in things if thing]
    bpy.ops.object.select_all(action="DESELECT")
    for thing in things:
        thing.select_set(True)
    bpy.context.view_layer.objects.active = things[0]
    bpy.ops.object.transform_apply(location=True, rotation=True, scale=True)
    if len(things) > 1:
        bpy.ops.object.join()
    joined = bpy.context.view_layer.objects.active
    joined.name = joined.data.name = name
    return joined


def occlusion(things, strength=0.65, reach=1.5, rays=24, ground=True, seed=1):
    """Darkens vertex colours where a corner sees little of the sky."""
    rng = random.Random(seed)
    directions = []
    while len(directions) < rays:
        v = Vector((rng.uniform(-1, 1), rng.uniform(-1, 1), rng.uniform(-1, 1)))
        if 0.01 < v.length <= 1:
            directions.append(v.normalized())
    vertices, faces = [], []
    for thing in things:
        offset = len(vertices)
        vertices += [thing.matrix_world @ v.co for v in thing.data.vertices]
        # Glass lets the light in.
        clear_slots = {i for i, m in enumerate(thing.data.materials) if m and m.name == "glass"}
        faces += [[offset + i for i in p.vertices] for p in thing.data.polygons if p.material_index not in clear_slots]
    if ground:
        offset = len(vertices)
        vertices += [Vector((x, y, -0.01)) for x, y in ((-50, -50), (50, -50), (50, 50), (-50, 50))]
        faces.append([offset, offset + 1, offset + 2, offset + 3])
    tree = BVHTree.FromPolygons(vertices, faces)
    for thing in things:
        mesh = thing.data
        layer = mesh.color_attributes.get("Col")
        if layer is None:
            continue
        normals = thing.matrix_world.to_3x3().inverted_safe().transposed()
        seen = {}
        for polygon in mesh.polygons:
            normal = (normals @ polygon.normal).normalized()
            for corner in polygon.loop_indices:
                index = mesh.loops[corner].vertex_index
                key = (index, tuple(round(n, 1) for n in normal))
                if key not in seen:
                    start = thing.matrix_world @ mesh.vertices[index].co
                    inward = (thing.matrix_world @ polygon.center - start) * 0.02
                    start = start + normal * 0.01 + inward
                    blocked = 0.0
                    for direction in directions:
                        ray = direction if direction.dot(normal) > 0 else -direction
                        hit = tree.ray_cast(start, ray, reach)
                        if hit[0] is not None:
                            blocked += 1 - hit[3] / reach
                    seen[key] = 1 - strength * blocked / rays
                r, g, b, a = layer.data[corner].color
                k = seen[key]
                # Shade is never grey: shadowed plaster keeps some of the sun's warmth.
                layer.data[corner].color = (r * k ** 0.9, g * k, b * k ** 1.05, a)


def mend_exporter():
    """Blender 3.4's exporter takes a corner's colour from the wrong corner; this reads the right one."""
    import numpy
    from io_scene_gltf2.blender.exp.gltf2_blender_gather_primitives_extract import PrimitiveCreator

    def corner_colours(self, attribute):
        colours = numpy.empty(len(self.blender_mesh.loops) * 4, dtype=numpy.float32)
        self.blender_mesh.color_attributes[self.blender_mesh.color_attributes.render_color_index].data.foreach_get("color", colours)
        for i, channel in enumerate(colours.reshape(-1, 4).T):
            self.dots[attribute["gltf_attribute_name"] + str(i)] = channel

    PrimitiveCreator._PrimitiveCreator__get_color_attribute = corner_colours


def export(path, animations=False):
    """Writes every object of the scene to assets/models/PATH.glb."""
    target = os.path.join(MODELS, path + ".glb")
    os.makedirs(os.path.dirname(target), exist_ok=True)
    mend_exporter()
    bpy.ops.export_scene.gltf(
        filepath=target, export_format="GLB", export_yup=True, export_apply=not animations,
        export_colors=True, export_normals=True, export_texcoords=False, export_materials="EXPORT",
        export_animations=animations, export_skins=animations, export_extras=True)
    print("wrote", target)
