"""Renders models as a player would see them, to judge them by eye.

`blender -b --python art/contact_sheet.py -- OUT.png vehicles/saloon [vehicles/taxi ...] [--views front,back,side,top] [--size 480x300] [--across 1]`
"""
import json
import math
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import addon_utils
import bpy
import numpy
from mathutils import Vector

import kit

# The importer of Blender 3.4 still uses the old name.
numpy.bool = bool

VIEWS = {"front": (35, 18), "back": (205, 22), "side": (90, 6), "top": (180, 62), "chase": (180, 16), "nose": (0, 10), "other": (325, 30)}
PAINTS = ["container_red", "teal", "ui_gold", "container_blue", "limewash", "bougainvillea", "palm", "ui_primary"]


def own_paint(model, number):
    """The colour a vehicle is sold in, or one of the palette's."""
    catalogue = os.path.join(kit.MODELS, "vehicles", "catalogue.json")
    if os.path.exists(catalogue):
        with open(catalogue, encoding="utf-8") as file:
            paints = {"vehicles/" + v["name"]: v["paint"] for v in json.load(file)["vehicles"]}
        if model.replace("_far", "") in paints:
            return kit.linear(paints[model.replace("_far", "")])
    return kit.colour(PAINTS[number % len(PAINTS)])


def dress(index, tint):
    """Materials as the game draws them."""
    for material in bpy.data.materials:
        material.use_nodes = True
        nodes, links = material.node_tree.nodes, material.node_tree.links
        shader = nodes.get("Principled BSDF")
        if not shader:
            continue
        name = material.name.split(".")[0]
        for link in list(links):
            if link.to_socket == shader.inputs["Base Color"]:
                links.remove(link)
        reader = nodes.new("ShaderNodeVertexColor")
        colour = reader.outputs["Color"]
        if name == "paint":
            mix = nodes.new("ShaderNodeMixRGB")
            mix.blend_type, mix.inputs[0].default_value = "MULTIPLY", 1
            mix.inputs[2].default_value = tint
            links.new(colour, mix.inputs[1])
            colour = mix.outputs[0]
        links.new(colour, shader.inputs["Base Color"])
        shader.inputs["Roughness"].default_value = {"paint": 0.3, "glass": 0.06}.get(name, 0.6)
        if name == "glass":
            shader.inputs["Alpha"].default_value = 0.45
        if name.startswith("glow"):
            links.new(colour, shader.inputs["Emission"])
            shader.inputs["Emission Strength"].default_value = 0.35


def main():
    argv = sys.argv[sys.argv.index("--") + 1:]
    options = {}
    while "--" in "".join(a[:2] for a in argv):
        i = next(i for i, a in enumerate(argv) if a.startswith("--"))
        options[argv[i][2:]] = argv[i + 1]
        del argv[i:i + 2]
    out, models = argv[0], argv[1:]
    views = options.get("views", "front,back,side,top").split(",")
    width, height = map(int, options.get("size", "480x300").split("x"))
    rows = []
    for number, model in enumerate(models):
        kit.clear()
        addon_utils.enable("cycles")
        scene = bpy.context.scene
        bpy.ops.import_scene.gltf(filepath=os.path.join(kit.MODELS, model + ".glb"))
        things = [o for o in scene.objects if o.type == "MESH"]
        dress(number, kit.colour(options["paint"]) if "paint" in options else own_paint(model, number))
        corners = [t.matrix_world @ Vector(c) for t in things for c in t.bound_box]
        low = Vector([min(c[i] for c in corners) for i in range(3)])
        high = Vector([max(c[i] for c in corners) for i in range(3)])
        bpy.ops.mesh.primitive_plane_add(size=200, location=(0, 0, min(0, low.z) - 0.002))
        ground = bpy.data.materials.new("ground")
        ground.use_nodes = True
        ground.node_tree.nodes["Principled BSDF"].inputs["Base Color"].default_value = kit.colour("paving", 0.8)
        bpy.context.object.data.materials.append(ground)
        sun = bpy.data.objects.new("sun", bpy.data.lights.new("sun", "SUN"))
        sun.data.energy, sun.data.angle, sun.data.color = 3.2, 0.03, (1, 0.86, 0.68)
        sun.rotation_euler = (math.radians(50), 0, math.radians(60))
        scene.collection.objects.link(sun)
        world = scene.world = bpy.data.worlds.new("sky")
        world.use_nodes = True
        world.node_tree.nodes["Background"].inputs[0].default_value = (0.45, 0.62, 0.8, 1)
        world.node_tree.nodes["Background"].inputs[1].default_value = 0.8
        camera = bpy.data.objects.new("camera", bpy.data.cameras.new("camera"))
        camera.data.lens = 50
        scene.collection.objects.link(camera)
        scene.camera = camera
        scene.render.engine = "CYCLES"
        scene.cycles.samples, scene.cycles.use_denoising = 12, False
        scene.cycles.max_bounces = 4
        scene.render.threads_mode, scene.render.threads = "FIXED", 4
        scene.render.resolution_x, scene.render.resolution_y = width, height
        scene.view_settings.view_transform = "Standard"
        centre, size = (low + high) / 2, (high - low).length
        row = []
        for view in views:
            turn, up = (math.radians(a) for a in VIEWS[view])
            away = Vector((math.sin(turn) * math.cos(up), math.cos(turn) * math.cos(up), math.sin(up)))
            camera.location = centre + away * size * 1.35
            camera.rotation_euler = (-away).to_track_quat("-Z", "Y").to_euler()
            scene.render.filepath = out + ".part.png"
            bpy.ops.render.render(write_still=True)
            image = bpy.data.images.load(scene.render.filepath)
            row.append(numpy.array(image.pixels[:], dtype=numpy.float32).reshape(height, width, 4))
            bpy.data.images.remove(image)
        rows.append(numpy.concatenate(row, axis=1))
    across = int(options.get("across", 1))
    rows += [numpy.zeros_like(rows[0])] * (-len(rows) % across)
    rows = [numpy.concatenate(rows[i:i + across], axis=1) for i in range(0, len(rows), across)]
    sheet = numpy.concatenate(rows[::-1], axis=0)
    image = bpy.data.images.new("sheet", sheet.shape[1], sheet.shape[0])
    image.pixels = sheet.ravel()
    image.filepath_raw, image.file_format = out, "PNG"
    image.save()
    os.remove(out + ".part.png")


main()
