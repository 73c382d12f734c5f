"""Pictures of people while they are being made: `picture([(shells, offset, turn)...], path)`."""
import numpy as np
import bpy

from kit import colour, material

SKINS = {"skin": "skin", "hair": "hair", "paint": "teal"}


def picture(groups, path, size=(1400, 800), focus=(0, 0, 0.9), wide=2.2, from_=(0, 8, 1.2), samples=32, tints=None):
    scene = bpy.context.scene
    for thing in list(scene.objects):
        bpy.data.objects.remove(thing)
    for n, group in enumerate(groups):
        shells, offset, turn = group[:3]
        own = {**SKINS, **(tints or {}), **(group[3] if len(group) > 3 else {})}
        c, s = np.cos(np.radians(turn)), np.sin(np.radians(turn))
        spin = np.array([[c, s, 0], [-s, c, 0], [0, 0, 1]])
        for shell in shells:
            mesh = bpy.data.meshes.new("look")
            mesh.from_pydata((shell.points @ spin + np.array(offset)).tolist(), [], shell.triangles.tolist())
            layer = mesh.color_attributes.new("Col", "FLOAT_COLOR", "POINT")
            tint = np.array(colour(getattr(shell, "tone", None) or own[shell.kind])[:3]) if shell.kind in own else np.ones(3)
            layer.data.foreach_set("color", np.concatenate([shell.colours * tint, np.ones((len(shell.points), 1))], 1).ravel())
            mesh.polygons.foreach_set("use_smooth", [True] * len(mesh.polygons))
            mesh.use_auto_smooth = True
            mesh.normals_split_custom_set_from_vertices((shell.normals @ spin).tolist())
            mesh.materials.append(material("look"))
            bpy.data.materials["look"].node_tree.nodes["Principled BSDF"].inputs["Roughness"].default_value = 0.625
            bpy.data.materials["look"].node_tree.nodes["Principled BSDF"].inputs["Specular"].default_value = 0.15
            scene.collection.objects.link(bpy.data.objects.new("look", mesh))
    ground = bpy.data.meshes.new("ground")
    ground.from_pydata([(-30, -30, 0), (30, -30, 0), (30, 30, 0), (-30, 30, 0)], [], [(0, 1, 2, 3)])
    layer = ground.color_attributes.new("Col", "FLOAT_COLOR", "POINT")
    layer.data.foreach_set("color", colour("sand") * 4)
    ground.materials.append(material("look"))
    scene.collection.objects.link(bpy.data.objects.new("ground", ground))
    sun = bpy.data.objects.new("sun", bpy.data.lights.new("sun", "SUN"))
    sun.data.energy, sun.data.color, sun.data.angle = 2.5, (1, 0.88, 0.72), 0.05
    sun.rotation_euler = (np.radians(-48), np.radians(26), 0)
    scene.collection.objects.link(sun)
    camera = bpy.data.objects.new("camera", bpy.data.cameras.new("camera"))
    camera.data.type, camera.data.ortho_scale = "ORTHO", wide
    from mathutils import Vector
    eye, at = Vector(from_), Vector(focus)
    camera.location = eye
    camera.rotation_euler = (at - eye).to_track_quat("-Z", "Y").to_euler()
    scene.collection.objects.link(camera)
    scene.camera = camera
    world = bpy.data.worlds.get("sky") or bpy.data.worlds.new("sky")
    world.use_nodes = True
    world.node_tree.nodes["Background"].inputs[0].default_value = (0.55, 0.72, 0.9, 1)
    world.node_tree.nodes["Background"].inputs[1].default_value = 0.62
    scene.world = world
    scene.render.engine = "CYCLES"
    scene.cycles.samples, scene.cycles.max_bounces = samples, 2
    scene.cycles.use_denoising = False
    scene.view_settings.view_transform = "Standard"
    scene.render.resolution_x, scene.render.resolution_y = size
    scene.render.filepath = path
    bpy.ops.render.render(write_still=True)
