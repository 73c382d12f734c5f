"""Makes every vehicle: `blender -b --python art/vehicles.py [-- NAME ...]`.

Each design in vehicle_designs.py gives a near model, a light one for traffic far away (NAME_far.glb), and an
entry in catalogue.json with all the places that the game must know.
"""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import bpy
from mathutils import Vector

import bodywork as bw
import car_parts
import kit
import rear_doors
import vehicle_designs
import vehicle_list
import vehicles_tank
from fittings import Surface


def game(p):
    """Blender's axes into the game's: Y up, forward -Z."""
    return [round(p[0], 3), round(p[2], 3), round(-p[1], 3)]


def box_of(things):
    corners = [thing.matrix_world @ Vector(c) for thing in things for c in thing.bound_box]
    return [min(c[i] for c in corners) for i in range(3)], [max(c[i] for c in corners) for i in range(3)]


def wheels_of(design, form, far):
    """Four wheels at their hubs; those of one side share a mesh."""
    wheels = []
    track = design.track or form.half_width - form.wheel_width / 2 - 0.015
    for axle, letter in zip(form.wheels, "fr"):
        for side, sign in (("l", -1), ("r", 1)):
            name = f"wheel_{letter}{side}"
            twin = next((w for w in wheels if w.name[-1] == side), None)
            if twin:
                thing = bpy.data.objects.new(name, twin.data)
                bpy.context.scene.collection.objects.link(thing)
            else:
                thing = (far_wheel if far else car_parts.wheel)(name, form.wheel_radius, form.wheel_width, **({} if far else design.wheel))
                if sign < 0:
                    # Half a turn keeps the faces' direction, which a mirror would not.
                    thing.data.transform(bw.Matrix.Rotation(bw.math.pi, 4, "Z"))
                if not far:
                    kit.occlusion([thing], strength=0.7, reach=0.25, ground=False)
            thing.location = (sign * track, axle, form.wheel_radius)
            wheels.append(thing)
    return wheels


def far_wheel(name, radius, width):
    w = width / 2
    return car_parts.lathe(name, [(-w, radius), (w, radius), (w, radius * 0.66), (w * 0.9, 0.0)], 8,
                    shade=lambda i, s: ("steel", 0.9) if i == 2 else ("rubber", 1.0))


def interior(design, form, surface):
    """Floor, bulkhead, dashboard and seats, seen through the glass and the open door."""
    if not design.seats:
        return []
    hue, shade = design.trim
    wide = (form.half_width - 0.09) * 2
    y0, y1 = form.open[0][0], form.open[0][1]
    floor = design.floor
    front = design.dash

    def across(y, low, high):
        """As wide as the metal leaves room there, which bends inwards on fast cars."""
        sides = [surface.point("right", y + dy, low + (high - low) * share) for dy in (-0.06, 0, 0.06) for share in (0.1, 0.3, 0.5, 0.7, 0.9)]
        return min([wide] + [2 * (p.x - 0.075) for p in sides if p and p.x > 0.3])

    fire = across(y1 + 0.02, floor, form.belt)
    # Where wings fall off to the sides, it stays below them.
    lids = [surface.point("top", fire / 2, y1 + dy) for dy in (-0.02, 0.06)]
    top = min([form.belt - 0.02] + [p.z - 0.035 for p in lids if p and p.z > form.belt - 0.2])
    things = [kit.box("floor", (wide * 0.96, y1 - y0 + 0.05, 0.05), (0, (y0 + y1) / 2, floor), "black", bevel=0, shade=1.4),
              kit.box("firewall", (fire, 0.05, top - floor), (0, y1 + 0.02, (top + floor) / 2), "black", bevel=0, shade=1.4),
              kit.box("bulkhead", (across(y0 - 0.02, floor, form.belt) * 0.96, 0.05, form.belt - floor), (0, y0 - 0.02, (form.belt + floor) / 2 - 0.02), "black", bevel=0, shade=1.8),
              kit.box("dash", (across(front, form.belt - 0.27, form.belt - 0.03), 0.34, 0.24), (0, front, form.belt - 0.15), "black", bevel=0.05, shade=2.2),
              kit.box("dials", (0.34, 0.12, 0.09), (design.seats[0][0], front - 0.12, form.belt - 0.03), "black", bevel=0.03, shade=1.5)]
    for x, y, z, width in design.seats:
        things += car_parts.seat(x, y, z, hue, shade, width)
    return things


def door_trim(surface, form, sign):
    """What one sees of an open door: a rest for the arm, a pull, a pocket with a loudspeaker."""
    back, front = min(form.doors), max(form.doors)
    long, high = front - back, form.belt - form.sill
    pieces = []
    for name, along, up, length, height, thick, hue, shade in (
            ("rest", 0.44, 0.64, long * 0.55, 0.055, 0.12, "black", 2.4), ("pull", 0.76, 0.80, 0.15, 0.03, 0.11, "chrome", 1.0),
            ("strip", 0.50, 0.89, long * 0.84, 0.05, 0.12, "black", 2.4), ("pocket", 0.48, 0.26, long * 0.58, high * 0.20, 0.11, "black", 2.0),
            ("speaker", 0.80, 0.46, 0.13, 0.13, 0.09, "black", 1.4)):
        y, z = back + long * along, form.sill + high * up
        # Behind the metal, wherever that bends inwards.
        metal = [surface.point("right", y + dy * length / 2, z + dz * height / 2) for dy in (-1, 0, 1) for dz in (-1, 1)]
        if all(metal):
            pieces.append(kit.box(name, (thick, length, height), (sign * (min(p.x for p in metal) - 0.025 - thick / 2), y, z), hue, bevel=0.012, shade=shade))
    return pieces


def assemble(design, far):
    kit.clear()
    form = design.form(far)
    body = bw.build_body(form)
    cabin = bw.build_cabin(form) if form.cabin else None
    metals = [m for m in (body, cabin) if m]
    design.decorate(body, cabin, form)
    surface = Surface(metals, form)
    design.fit(surface, form)
    if not far and form.doors:
        bw.thicken_doors(body, ("plaster_shade", 0.8))
    metals.append(surface.metal)

    parts = {"body": [bw.to_object(m, "metal", bw.BODY) for m in metals]}
    if not far and form.doors:
        parts["door_l"] = [bw.to_object(m, "metal", bw.DOOR_L) for m in metals]
        parts["door_r"] = [bw.to_object(m, "metal", bw.DOOR_R) for m in metals]
        for name, sign in (("door_l", -1), ("door_r", 1)):
            parts[name] += door_trim(surface, form, sign)
    for name, thing in design.extras(surface, form):
        parts[name if name in parts else "body"].append(thing)
    for axle in form.wheels:
        # As high as the arches, or one would see through from one to the other; but below the metal.
        metal = surface.point("top", 0, axle)
        top = min(2 * form.wheel_radius + form.arch_gap + 0.02, metal.z - 0.08 if metal else 9, design.deck)
        well = kit.box("well", (2 * (form.half_width - form.wheel_width - 0.1), 2 * form.wheel_radius + 0.25, top - form.sill),
                       (0, axle, (top + form.sill) / 2), "black", bevel=0, shade=0.6)
        parts["body"].append(well)
    if not far:
        parts["body"] += interior(design, form, surface)
    made = {name: kit.join([t for t in things if t], name) for name, things in parts.items()}
    for name in made.keys() & {"door_l", "door_r"}:
        low, high = box_of([made[name]])
        # The window may be longer than the metal.
        assert min(form.doors) - 0.5 < low[1] and high[1] < max(form.doors) + 0.5, f"{design.name}: {name} reaches into the body: {low[1]:.2f} to {high[1]:.2f}"
    for thing in made.values():
        bw.soften(thing)
    wheels = wheels_of(design, form, far)

    if far:
        tell_sides(made["body"])
        kit.occlusion([made["body"]], rays=32, reach=1.2)
        whole = kit.join([made["body"]] + [single(w) for w in wheels], "body_far")
        bw.soften(whole)
        kit.export(f"vehicles/{design.name}_far")
        return triangles([whole]), None

    kit.occlusion(list(made.values()), rays=32, reach=0.9, strength=0.75)
    entry = describe(design, form, made, wheels)
    for thing in made.values():
        tell_sides(thing)
    if form.doors:
        hinge = max(form.doors)
        for name, sign in (("door_l", -1), ("door_r", 1)):
            bw.turn_about(made[name], (sign * (form.half_width - 0.06), hinge, form.belt * 0.65))
    if design.seats:
        x, y, z, _ = design.seats[0]
        wheel = car_parts.steering_wheel(design.steering)
        wheel.rotation_euler = (bw.math.radians(design.column), 0, 0)
        wheel.location = (x, design.dash - 0.27, form.belt - 0.02 + design.column_lift)
    for name, at in entry.pop("empties").items():
        bw.empty(name, at)
    everything = [o for o in bpy.context.scene.objects if o.type == "MESH"]
    kit.export(f"vehicles/{design.name}")
    return triangles(everything), entry


def tell_sides(thing):
    """Gives the indicators of each side a glow of their own."""
    slots = thing.data.materials
    both = slots.find("glow_indicator")
    if both < 0:
        return
    sides = []
    for name in ("glow_indicator_l", "glow_indicator_r"):
        lamp = bpy.data.materials.get(name) or slots[both].copy()
        lamp.name = name
        slots.append(lamp)
        sides.append(len(slots) - 1)
    for p in thing.data.polygons:
        if p.material_index == both:
            p.material_index = sides[(thing.matrix_world @ p.center).x > 0]


def single(thing):
    thing.data = thing.data.copy()
    return thing


def triangles(things):
    return sum(len(p.vertices) - 2 for t in things for p in t.data.polygons)


def lamps(things, material):
    """The middles of the lamps of one kind, left to right."""
    found = {}
    for thing in things:
        index = thing.data.materials.find(material)
        for p in thing.data.polygons:
            if index >= 0 and p.material_index == index:
                found.setdefault((p.center.x > 0, p.center.y > 0), []).append(thing.matrix_world @ p.center)
    return [game(sum(points, Vector()) / len(points)) for _, points in sorted(found.items())]


def describe(design, form, made, wheels):
    bpy.context.view_layer.update()
    low, high = box_of(list(made.values()) + wheels)
    shell_low, shell_high = box_of([made["body"]])
    seats = design.seats or [(0, 0, 1, 0.5)]
    driver = Vector(seats[0][:3])
    passenger = Vector(seats[1][:3]) if len(seats) > 1 and seats[1][3] < 0.7 else driver
    out = form.half_width + 0.75
    hit, roof, _, _ = made["body"].ray_cast(Vector((0, design.roof_at, 9)), Vector((0, 0, -1)))
    assert hit, design.name + " has no roof"
    empties = {"seat_driver": driver, "seat_passenger": passenger, "exit_l": Vector((-out, driver.y, 0)),
               "exit_r": Vector((out, driver.y, 0)), "roof": roof, "exhaust": Vector(design.exhaust)}
    bodies = list(made.values())
    return {
        "name": design.name, "title": design.title, "kind": design.kind,
        "size": [round(high[0] - low[0], 3), round(high[2], 3), round(high[1] - low[1], 3)],
        "bodyMin": game((shell_low[0], shell_high[1], form.sill)), "bodyMax": game((shell_high[0], shell_low[1], shell_high[2])),
        "massKg": design.mass, "wheelRadius": form.wheel_radius, "wheelWidth": form.wheel_width,
        "wheels": {w.name: game(w.location) for w in wheels},
        "seats": [game(s[:3]) for s in seats],
        "doors": {n: game((s * (form.half_width - 0.06), max(form.doors), form.belt * 0.65)) for n, s in (("door_l", -1), ("door_r", 1))} if form.doors else {},
        "exits": [game(empties["exit_l"]), game(empties["exit_r"])],
        "roof": game(roof), "exhaust": game(design.exhaust),
        "lights": {kind: lamps(bodies, "glow_" + kind) for kind in ("head", "brake", "reverse", "indicator", "siren_red", "siren_blue", "sign")},
        "paint": design.paint, "empties": empties,
    }


def remember(entries):
    known = vehicle_list.read()
    known.update({e["name"]: e for e in entries})
    order = {n: i for i, n in enumerate(vehicle_designs.ORDER)}
    vehicle_list.write(sorted((e for e in known.values() if e["name"] in order), key=lambda e: order[e["name"]]))


if __name__ == "__main__":
    wanted = sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else vehicle_designs.ORDER
    entries = []
    for name in wanted:
        if name == "tank":
            make = lambda far: vehicles_tank.build(far, sys.modules[__name__])
        else:
            design = vehicle_designs.DESIGNS[name]()
            make = lambda far: assemble(design, far)
        (count, entry), (far_count, _) = make(False), make(True)
        print(f"TRIANGLES {name}: {count}, far {far_count}")
        entries.append(entry)
    remember(entries)
    for name in wanted:
        if name in rear_doors.CARS:
            rear_doors.cut(name)
