"""Pictures of the kit put together, to judge it by eye: `blender -b --python art/town_preview.py -- SCENE OUT.png [SAMPLES] [check]`.

Scenes: street, harbour, desert, or `row PREFIX`, which stands the parts whose names start so beside each other.
"""
import json
import math
import os
import random
import sys

import bpy
import numpy
from mathutils import Vector

numpy.bool = bool  # the importer of Blender 3.4 still asks for the name that newer numpy dropped
sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))
import kit

with open(os.path.join(kit.MODELS, "town", "catalogue.json"), encoding="utf-8") as file:
    PARTS = {p["name"]: p for p in json.load(file)["parts"]}
MESHES = {}
TINTS = ["plaster", "plaster_light", "plaster_rose", "limewash", "sand_light", "plaster"]


def look(name):
    found = bpy.data.materials.get("look_" + name)
    if found:
        return found
    made = bpy.data.materials.new("look_" + name)
    made.use_nodes = True
    nodes, links = made.node_tree.nodes, made.node_tree.links
    surface = nodes["Principled BSDF"]
    surface.inputs["Roughness"].default_value = 0.85
    surface.inputs["Specular"].default_value = 0.15
    reader, tint, mix = nodes.new("ShaderNodeVertexColor"), nodes.new("ShaderNodeObjectInfo"), nodes.new("ShaderNodeMixRGB")
    reader.layer_name = "Col"
    mix.blend_type, mix.inputs["Fac"].default_value = "MULTIPLY", 1.0 if name == "paint" else 0.0
    links.new(reader.outputs["Color"], mix.inputs["Color1"])
    links.new(tint.outputs["Color"], mix.inputs["Color2"])
    links.new(mix.outputs["Color"], surface.inputs["Base Color"])
    if name.startswith("glow"):
        links.new(mix.outputs["Color"], surface.inputs["Emission"])
        surface.inputs["Emission Strength"].default_value = 1.2
    if CHECK and name not in ("foliage", "floor"):
        # The game does not draw the backs of faces: here they glow, so that a wrongly wound one is found.
        side, glow, choose = nodes.new("ShaderNodeNewGeometry"), nodes.new("ShaderNodeEmission"), nodes.new("ShaderNodeMixShader")
        glow.inputs["Color"].default_value = (1, 0, 1, 1)
        links.new(side.outputs["Backfacing"], choose.inputs["Fac"])
        links.new(surface.outputs[0], choose.inputs[1])
        links.new(glow.outputs[0], choose.inputs[2])
        links.new(choose.outputs[0], nodes["Material Output"].inputs["Surface"])
    if name == "glass":
        surface.inputs["Alpha"].default_value, surface.inputs["Roughness"].default_value = 0.35, 0.05
        surface.inputs["Specular"].default_value = 0.8
    return made


def put(name, x=0, y=0, z=0, turn=0, tint="plaster", scale=1):
    if name not in MESHES:
        before = set(bpy.data.objects)
        bpy.ops.import_scene.gltf(filepath=os.path.join(kit.MODELS, PARTS[name]["file"] + ".glb"))
        made = kit.join([o for o in bpy.data.objects if o not in before], name)
        mesh = made.data
        mesh.color_attributes[0].name = "Col"
        for i, m in enumerate(mesh.materials):
            mesh.materials[i] = look(m.name.split(".")[0])
        bpy.data.objects.remove(made)
        MESHES[name] = mesh
    thing = bpy.data.objects.new(name, MESHES[name])
    thing.location, thing.rotation_euler, thing.scale = (x, y, z), (0, 0, math.radians(turn)), (scale,) * 3
    thing.color = kit.colour(tint)
    bpy.context.scene.collection.objects.link(thing)
    return thing


def floor(size, at, colour, z=0.0, height=0.02):
    thing = kit.box("floor", (*size, height), (*at, z - height / 2), colour, bevel=0)
    thing.data.materials[0] = look("solid")
    return thing


def house(x, y, turn, wide, deep, storeys, rng, tint, shops=(), door=True):
    """A house with its street front at y, from x to the right (seen from the street: to the left)."""
    a = math.radians(turn)

    def local(name, lx, ly, lz, lturn=0):
        put(name, x + lx * math.cos(a) - ly * math.sin(a), y + lx * math.sin(a) + ly * math.cos(a), lz, turn + lturn, tint)

    upper = [n for n, p in PARTS.items() if p["floor"] == "upper" and p["category"] in ("wall", "window") and p["style"] == "oldtown"]
    doors = [n for n, p in PARTS.items() if p["category"] == "door" and p["style"] == "oldtown"]
    choice = rng.sample(upper, 3)
    edge = rng.choice([n for n, p in PARTS.items() if p["category"] == "roofedge"])
    sides = ((wide, 0, 0, 0), (deep, wide * 3, 0, -90), (wide, wide * 3, -deep * 3, 180), (deep, 0, -deep * 3, 90))
    for side, (count, sx, sy, sturn) in enumerate(sides):
        b = math.radians(sturn)
        for floor_number in range(storeys):
            for i in range(count):
                px, py = sx + (i * 3 + 1.5) * math.cos(b), sy + (i * 3 + 1.5) * math.sin(b)
                if floor_number == 0:
                    if side == 0 and i < len(shops):
                        name = shops[i]
                    elif side == 0 and i == len(shops) and door:
                        name = rng.choice(doors)
                    else:
                        name = rng.choice(["wall_plain_ground", "wall_worn_ground", choice[0] + "_ground"])
                else:
                    name = choice[(i + floor_number) % 3] if side == 0 else rng.choice(["wall_plain", choice[0]])
                local(name, px, py, floor_number * 3.2, sturn)
        for i in range(count):
            local(edge, sx + (i * 3 + 1.5) * math.cos(b), sy + (i * 3 + 1.5) * math.sin(b), storeys * 3.2, sturn)
        b2 = math.radians(sturn)
        for f in range(storeys):
            local("corner_pilaster_ground" if f == 0 else "corner_pilaster", sx + count * 3 * math.cos(b2), sy + count * 3 * math.sin(b2), f * 3.2,
                  sturn)
    roof = floor((wide * 3 - .3, deep * 3 - .3), (0, 0), "plaster_light", storeys * 3.2 + 0.05)
    roof.location = (x + wide * 1.5 * math.cos(a) + deep * 1.5 * math.sin(a), y + wide * 1.5 * math.sin(a) - deep * 1.5 * math.cos(a), storeys * 3.2)
    roof.rotation_euler = (0, 0, a)
    return local


def have(*names):
    return [n for n in names if n in PARTS]


def maybe(name, *args, **more):
    if name in PARTS:
        put(name, *args, **more)


def street():
    rng = random.Random(8)
    floor((300, 300), (0, 0), "sand", -0.16)
    floor((7, 120), (0, 0), "asphalt", -0.1)
    for side in (-1, 1):
        floor((2.4, 120), (side * 4.7, 0), "paving", 0.0, 0.25)
        floor((0.2, 120), (side * 3.5, 0), "kerb", 0.02, 0.3)
    shops = have("shop_spice", "shop_sweets", "shop_cloth", "shop_cafe", "shop_fish", "shop_phone")
    rng.shuffle(shops)
    y, k = 0, 0
    for wide, storeys in ((3, 2), (2, 3), (3, 2), (4, 3), (3, 2)):
        # Left side looking along +Y: the fronts face +X.
        house(-6, y + wide * 3, -90, wide, 3, storeys, rng, TINTS[k % 6], shops[k % 6:][:2])
        k += 1
        y += wide * 3 + (1.5 if k % 2 else 0)
    y = -3
    for wide, storeys in ((4, 2), (3, 3), (2, 2), (3, 2), (4, 3)):
        house(6, y, 90, wide, 3, storeys, rng, TINTS[(k * 2 + 1) % 6], shops[(k + 1) % 6:][:2])
        k += 1
        y += wide * 3
    house(8, y + 16, 180, 5, 3, 3, rng, "plaster_light", shops[:3])
    for i in range(5):
        maybe("lamp_street", -3.9, 4 + i * 12, 0.12, -90)
        maybe("lamp_street", 3.9, 10 + i * 12, 0.12, 90)
    for i, (px, py) in enumerate(((4.4, 6), (-4.4, 13), (4.5, 27), (-4.4, 31))):
        maybe("palm_%d" % (i % 4 + 1), px, py, 0.12, i * 70)
    extras = [("bench_wood", -5.3, 9.7, -90), ("bin_street", -4, 7.8, 0), ("planter_round", 4.6, 12.2, 0), ("pot_large", -5.5, 10.9, 0),
              ("bicycle", 5.1, 13.5, 78), ("crates", 5.2, 4.2, 30), ("bougainvillea_wall", 5.95, 7.5, 90), ("planter_long", 4.8, 17, 90)]
    for name, px, py, turn in extras:
        maybe(name, px, py, 0.12, turn)
    maybe("wind_tower_landmark", -14, 40, 0, 0)
    for px, py, pz in ((-9, 3, 6.4), (9, 14, 9.6), (-10, 25, 6.4), (9, 3, 6.4)):
        maybe(rng.choice(have("roof_tank", "roof_dish", "wind_tower_house") or ["wall_plain"]), px, py, pz, 90)
    maybe("wind_tower_house", -8.6, 6, 6.4, 0)
    maybe("cable_lights", 0, 18, 5.2, 0)
    maybe("cloth_lines", 0, 24, 5.4, 0)
    return (1.4, -6, 1.75), (-0.8, 14, 3.1), 60


def souk():
    """A narrow lane under cloths, with arches on one side."""
    rng = random.Random(3)
    floor((300, 300), (0, 0), "paving", 0)
    shops = [n for n in PARTS if n.startswith("shop_")]
    house(-2.6, 21, -90, 7, 3, 2, rng, "plaster", (shops * 2)[:6])
    house(2.6, 0, 90, 7, 3, 2, rng, "plaster_rose", (shops * 2)[3:9])
    house(6, 31, 180, 4, 3, 3, rng, "limewash")
    for i in range(5):
        put(f"souk_cloth_{i % 4 + 1}_5", 0, 3 + i * 4, 4.6 + 0.2 * (i % 2))
    for i, (name, x, y, turn) in enumerate((("stall_spice", -0.9, 9, -80), ("stall_fruit", 0.9, 15.5, 85), ("carpet_rack", 1.35, 3.6, 80),
                                            ("pot_large", -1.7, 4, 0), ("sacks", 1.7, 7, 0), ("amphoras", -1.8, 12, 0),
                                            ("crates", 1.6, 11, 70), ("carpet_red", 0.2, 6.2, 10), ("lantern_wall", -2.6, 3, -90), ("lantern_wall",
            2.6, 6, 90))):
        put(name, x, y, 2.9 if "lantern" in name else 0, turn)
    put("wind_tower_landmark", 6, 48, 0)
    return (0.3, -3.5, 1.7), (0, 12, 2.6), 66


def suburb():
    """The player's houses along a road."""
    floor((300, 300), (0, 0), "sand", -0.05)
    floor((90, 7), (0, 10), "asphalt", 0.0)
    floor((90, 2.5), (0, 5.2), "paving", 0.1, 0.3)
    for name, x in (("home_beach", -36), ("home_old_town", -17), ("home_palm", -3), ("home_loft", 11), ("home_garden", 27), ("home_corniche", 47)):
        put(name, x)
    for i, x in enumerate((-24, -9, 3, 15, 29)):
        put(f"palm_{i % 4 + 1}", x, 2.5, 0, i * 50)
        put("lamp_street", x + 3, 5.9, 0.1)
        put(("bush_flowers", "hedge", "agave", "bush_green")[i % 4], x + 1.2, 1.2, 0)
    return (24, 15.5, 1.8), (0, -3, 2.8), 66


def harbour():
    rng = random.Random(4)
    floor((200, 100), (0, -50), "concrete", 0)
    floor((400, 300), (0, 150), "sea", -2.0)
    for i in range(24):
        put("quay_edge", -36 + i * 3, 0, 0)
    put("crane_harbour", 8, -7, 0)
    put("crane_harbour", 40, -7, 0)
    kinds = [n for n in PARTS if n.startswith("container_")]
    for i, (x, y) in enumerate(((-16, -9), (-13.2, -9), (-10.4, -9), (-16, -16), (-13.2, -16), (-10.4, -16), (18, -20), (21, -20), (24, -20))):
        for k in range(rng.choice((1, 2, 3))):
            put(rng.choice(kinds), x, y, k * 2.6, 0 if k else rng.uniform(-2, 2))
    put("warehouse_rust", -6, -34, 0)
    put("warehouse_blue", 14, -36, 0)
    put("warehouse_sand", -24, -33, 0)
    put("silo", 34, -36, 0)
    for name, x, y, turn in (("forklift", -4, -12, 200), ("barrels", -7.5, -10, 0), ("pallets", -7, -13, 10), ("cargo_pallet", -5.5, -15, 20),
                             ("pipes", 1, -22, 90), ("bollard", -6, -0.8, 0),
                             ("bollard", 2, -0.8, 0), ("tyres", -8, -8, 0), ("cable_drum", -3, -8, 0), ("lamp_mast", -8, -20, 0), ("office_harbour",
            2, -30, 0)):
        put(name, x, y, 0, turn)
    put("dhow", -9, 5, -2.0, 95)
    put("boat_fishing", -20, 4, -2.0, 80)
    return (-2.5, -2.5, 1.8), (-3.5, -20, 5.5), 65


def desert():
    rng = random.Random(4)
    floor((600, 600), (0, 0), "sand", 0)
    put("rock_arch", 6, -45, 0, 10)
    put("cliff_wall", -30, -50, 0, 20)
    put("cliff_spire", 34, -60, 0)
    put("rock_table", -22, -30, 0, 40)
    put("rock_tall", 22, -28, 0)
    put("rock_medium", -9, -13, 0)
    put("rock_flat", 7, -8, 0, 30)
    put("tent_long", -5, -20, 0, 15)
    put("tent_round", 6, -19, 0, -20)
    put("campfire", 0, -13, 0)
    put("camel_standing", 4, -12, 0, 110)
    put("camel_resting", 7.5, -13.5, 0, 60)
    put("well", -8, -9, 0, 20)
    put("signpost_desert", 2.4, -5.5, 0)
    put("tree_dead", -4.8, -7, 0)
    for i in range(26):
        put(rng.choice(["grass_dry", "stones", "rock_small", "bush_dry", "grass_dry"]), rng.uniform(-14, 14), rng.uniform(-26, -3), 0,
            rng.uniform(0, 360))
    for x, y, n in ((12, -22, 1), (14, -21, 3), (-14, -22, 2), (10.5, -24, 4)):
        put(f"palm_{n}", x, y, 0, x * 50)
    return (0, 2, 1.8), (1, -20, 4), 65


def row(prefix):
    floor((200, 200), (0, 0), "sand_light", -0.02)
    names = [n for n in PARTS if any(n.startswith(p) for p in prefix.split(","))]
    x, tall, widths = 0, 0, []
    per = max(1, math.ceil(len(names) / max(1, round(math.sqrt(len(names) / 2.2)))))
    rows, depth = [names[i:i + per] for i in range(0, len(names), per)], 0
    for line in rows:
        x, deepest, high = 0, 0, 0
        for name in line:
            low, top = PARTS[name]["min"], PARTS[name]["max"]
            put(name, x - low[0], depth, 0, 0, "plaster")
            x += top[0] - low[0] + 0.4
            deepest, high = max(deepest, top[2] - low[2]), max(high, top[1])
        widths.append(x)
        tall = max(tall, high)
        depth -= deepest + high * 1.1 + 0.6
    wide = max(widths)
    reach = max(wide * 0.95, tall * 1.6)
    return (wide * 0.62, reach * 1.05 + 2, tall * 0.9 + 1.5 + len(rows) * tall * 0.3), (wide / 2, depth * 0.4, tall * 0.4), 56


def light(samples, out, eye, target, angle):
    scene = bpy.context.scene
    sun = bpy.data.objects.new("sun", bpy.data.lights.new("sun", "SUN"))
    sun.data.energy, sun.data.angle, sun.data.color = 4.6, math.radians(1.5), kit.colour("sun")[:3]
    sun.rotation_euler = (math.radians(-50), math.radians(0), math.radians(SUN))
    scene.collection.objects.link(sun)
    world = scene.world = bpy.data.worlds.new("sky")
    world.use_nodes = True
    nodes, links = world.node_tree.nodes, world.node_tree.links
    ramp, position, split = nodes.new("ShaderNodeValToRGB"), nodes.new("ShaderNodeTexCoord"), nodes.new("ShaderNodeSeparateXYZ")
    links.new(position.outputs["Generated"], split.inputs[0])
    links.new(split.outputs["Z"], ramp.inputs["Fac"])
    links.new(ramp.outputs["Color"], nodes["Background"].inputs["Color"])
    ramp.color_ramp.elements[0].color, ramp.color_ramp.elements[1].color = kit.colour("haze"), kit.colour("sky_high")
    middle = ramp.color_ramp.elements.new(0.22)
    middle.color = kit.colour("sky")
    nodes["Background"].inputs["Strength"].default_value = 0.75
    camera = bpy.data.objects.new("camera", bpy.data.cameras.new("camera"))
    camera.location = eye
    camera.rotation_euler = (Vector(target) - Vector(eye)).to_track_quat("-Z", "Y").to_euler()
    camera.data.angle = math.radians(angle)
    scene.collection.objects.link(camera)
    scene.camera = camera
    scene.render.engine = "CYCLES"
    scene.cycles.samples, scene.cycles.use_denoising, scene.cycles.max_bounces = samples, False, 2
    scene.render.resolution_x, scene.render.resolution_y = 1280, 720
    scene.render.threads_mode, scene.render.threads = "FIXED", 6
    scene.view_settings.view_transform = "Standard"
    scene.render.filepath = out
    bpy.ops.render.render(write_still=True)


words = sys.argv[sys.argv.index("--") + 1:]
SUN = -50
CHECK = "check" in words
words = [w for w in words if w != "check"]
kit.clear()
if words[0] == "row":
    SUN = 35
    view, words = row(words[1]), words[1:]
else:
    view = globals()[words[0]]()
light(int(words[2]) if len(words) > 2 else 24, os.path.abspath(words[1]), *view)
