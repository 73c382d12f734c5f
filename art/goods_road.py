"""What stands on roads: markers, arrows, boosts, ramps, cones, barriers, race arches."""
import math

import bmesh
from mathutils import Vector

import bodywork as bw
import kit
from goods_shapes import Good, sign_text, spin, star, tube, turned
from kit import ball, box, cylinder, outline
from writing import both

CHEVRON = [(-0.5, -0.28), (0.0, 0.12), (0.5, -0.28), (0.5, 0.02), (0.0, 0.42), (-0.5, 0.02)]


def marker_ring():
    """Lies round a customer or a goal: radius 1, scaled by the game. It shines by itself."""
    ring = [turned("ring", [(0.90, 0.02), (0.90, 0.07), (1.0, 0.07), (1.0, 0.02)], 32, hue="ui_gold", kind="unlit")]
    for i in range(8):
        a = math.tau * i / 8
        mark = outline("tick", [(-0.12, -0.05), (0.12, -0.05), (0.0, 0.10)], 0.03, (0, 0, 0), "ui_gold", "unlit", turn=(-90, 0, 0))
        mark.location = (0.74 * math.sin(a), 0.74 * math.cos(a), 0.04)
        mark.rotation_euler = (math.radians(-90), 0, -a + math.pi)
        ring.append(mark)
    return Good({"ring": ring}, ground=False, strength=0)


def parking_frame():
    """Lies on the yard of a house: two places side by side, in a colour that the game chooses."""
    line = lambda width, length, x, y: box("line", (width, length, 0.03), (x, y, 0.015), "white", "paint")
    things = [line(0.14, 8.4, x, 0) for x in (-3.5, 0, 3.5)] + [line(7.14, 0.14, 0, -4.2)]
    for x in (-1.75, 1.75):
        things += [line(0.2, 1.5, x - 0.35, 0), line(0.7, 0.2, x, 0.65), line(0.7, 0.2, x, -0.05), line(0.2, 0.9, x + 0.35, 0.3)]
    return Good({"frame": things}, ground=False, strength=0)


def marker_arrow():
    """Bobs above a goal, pointing down."""
    down = [(-0.17, 0.95), (0.17, 0.95), (0.17, 0.48), (0.38, 0.48), (0.0, 0.0), (-0.38, 0.48), (-0.17, 0.48)]
    return Good({"arrow": [outline("arrow", down, 0.24, (0, 0, 0), "ui_gold", "paint", bevel=0.045)]}, ground=False, strength=0.2)


def navigation_arrow():
    """Floats before the camera and points the way (forward is -Z in the game)."""
    flat = (-90, 0, 0)
    body = [(0.0, 0.72), (0.5, 0.1), (0.19, 0.1), (0.19, -0.56), (-0.19, -0.56), (-0.19, 0.1), (-0.5, 0.1)]
    rim = [(0.0, 0.85), (0.66, 0.02), (0.27, 0.02), (0.27, -0.65), (-0.27, -0.65), (-0.27, 0.02), (-0.66, 0.02)]
    arrow = outline("arrow", body, 0.2, (0, 0, 0), "white", "paint", bevel=0.05, turn=flat)
    edge = outline("edge", rim, 0.1, (0, 0, 0), "limewash", bevel=0.02, turn=flat)
    return Good({"arrow": [arrow, edge]}, sharp=10, ground=False, strength=0.1)


def boost_strip():
    """Three by four metres, flush with the road; its chevrons shine."""
    things = [box("plate", (3.0, 4.0, 0.05), (0, 0, 0.015), "steel_dark", bevel=0.012, shade=0.7)]
    for x in (-1.42, 1.42):
        things.append(box("rail", (0.14, 4.0, 0.09), (x, 0, 0.035), "ui_primary", bevel=0.02))
    for i in range(4):
        things.append(outline("chevron", [(x * 2.3, z * 1.1) for x, z in CHEVRON], 0.03, (0, -1.45 + i * 0.95, 0.045), ("ui_gold", "sun")[i % 2], "glow_lamp", turn=(-90, 0, 0)))
    return Good({"strip": things}, strength=0.2)


def ramp():
    """Four wide, six long, 1.4 high: drive on from behind (+Z in the game)."""
    side = [(-3.0, 0.0), (3.0, 0.0), (3.0, 1.40), (1.4, 0.92), (-0.8, 0.32), (-3.0, 0.03)]
    things = [outline("bed", side, 3.9, (0, 0, 0), "container_blue", bevel=0.02, turn=(0, 0, 90))]
    for x in (-1.96, 1.96):
        things.append(outline("rail", [(y, z + (0.10 if z > 0.01 else 0)) for y, z in side], 0.12, (x, 0, 0), "ui_gold", bevel=0.02, turn=(0, 0, 90)))
    slope = lambda y: next(z0 + (z1 - z0) * (y - y0) / (y1 - y0) for (y0, z0), (y1, z1) in (((-3.0, .03), (-0.8, .32)), ((-0.8, .32), (1.4, .92)), ((1.4, .92), (3.001, 1.40))) if y0 <= y <= y1)
    for y in (-1.95, 0.25, 2.2):
        tilt = math.degrees(math.atan2(slope(y + 0.3) - slope(y - 0.3), 0.6))
        things.append(outline("chevron", [(x * 2.6, z * 1.25) for x, z in CHEVRON], 0.03, (0, y, slope(y) + 0.012), "limewash", turn=(-90 + tilt, 0, 0)))
    for i in range(6):
        things.append(box("check", (0.65, 0.03, 0.62), (-1.62 + 0.65 * i, 3.0, 0.98), ("black", "limewash")[i % 2], bevel=0))
        things.append(box("check", (0.65, 0.03, 0.62), (-1.62 + 0.65 * i, 3.0, 0.36), ("limewash", "black")[i % 2], bevel=0))
    return Good({"ramp": things}, sharp=25)


def traffic_cone():
    cone = turned("cone", [(0.19, 0.05), (0.155, 0.20), (0.125, 0.33), (0.095, 0.46), (0.065, 0.59), (0.045, 0.68), (0.0, 0.69)], 14, hue="ui_primary", hues=[None, "limewash", None, "limewash"])
    return Good({"cone": [box("foot", (0.46, 0.46, 0.06), (0, 0, 0.03), "ui_primary", bevel=0.02, shade=0.6), cone]}, reach=0.3)


def barrier():
    """Two metres of striped board on legs."""
    things = []
    for x in (-0.78, 0.78):
        for y in (-0.24, 0.24):
            things.append(box("leg", (0.07, 0.05, 1.06), (x, y * 0.55, 0.51), "steel_dark", bevel=0, turn=(math.copysign(14, y), 0, 0)))
        things.append(cylinder("lamp", 0.09, 0.07, (x, 0, 1.15), "ui_primary", "glow_lamp", bevel=0.015, turn=(90, 0, 0), sides=10))
    for z, flip in ((0.84, 1), (0.48, -1)):
        things.append(box("board", (2.0, 0.06, 0.26), (0, 0, z), "limewash", bevel=0.012))
        for i in range(5):
            x = -0.80 + i * 0.40
            stripe = [(x - 0.14 - 0.06 * flip, -0.128), (x + 0.03 - 0.06 * flip, -0.128), (x + 0.14 + 0.06 * flip, 0.128), (x - 0.03 + 0.06 * flip, 0.128)]
            things.append(outline("stripe", stripe, 0.068, (0, 0, z), "ui_danger"))
    return Good({"barrier": things}, reach=0.5)


def police_barrier():
    """A boom five metres long: `arm` turns about its pivot, up to 80 degrees round the road's direction."""
    post = [box("foot", (0.62, 0.62, 0.10), (0, 0, 0.05), "concrete", bevel=0.02), box("post", (0.42, 0.42, 1.02), (0, 0, 0.58), "police", bevel=0.04),
            box("cap", (0.48, 0.48, 0.10), (0, 0, 1.12), "limewash", bevel=0.025), cylinder("lamp", 0.09, 0.14, (0, 0, 1.24), "brake_light", "glow_siren_red", bevel=0.025, sides=10),
            box("rest", (0.16, 0.16, 0.94), (5.0, 0, 0.47), "steel_dark", bevel=0.015), box("fork", (0.20, 0.26, 0.06), (5.0, 0, 0.93), "steel_dark", bevel=0.01)]
    arm = [box("arm", (5.3, 0.09, 0.15), (2.50, 0.29, 1.02), "limewash", bevel=0.02), box("weight", (0.50, 0.15, 0.30), (-0.42, 0.29, 1.02), "steel_dark", bevel=0.03),
           cylinder("axle", 0.09, 0.20, (0, 0.26, 1.02), "steel", turn=(90, 0, 0), sides=10)]
    for i in range(5):
        arm.append(box("stripe", (0.52, 0.10, 0.16), (0.62 + i * 1.02, 0.29, 1.02), "ui_danger", bevel=0.012))
    arm.append(cylinder("stop", 0.28, 0.03, (2.6, 0.36, 1.02), "ui_danger", turn=(90, 22.5, 0), sides=8))
    arm += sign_text(both("STOP"), 0.32, (2.6, 0.385, 1.02))
    return Good({"post": post, "arm": arm}, {"arm": (0, 0.29, 1.02)})


def police_booth():
    """A guard's box, 2 by 2 metres; its window and door look forward."""
    wall, trim = "limewash", "police"
    things = [box("floor", (2.3, 2.3, 0.16), (0, 0, 0.08), "concrete", bevel=0.03), box("band", (2.04, 2.04, 0.75), (0, 0, 0.53), trim, bevel=0.03),
              box("sill", (2.14, 2.14, 0.07), (0, 0, 0.93), wall, bevel=0.015), box("roof", (2.6, 2.6, 0.14), (0, 0, 2.42), trim, bevel=0.04), box("eave", (2.3, 2.3, 0.22), (0, 0, 2.26), wall, bevel=0.03)]
    for x in (-0.95, 0.95):
        for y in (-0.95, 0.95):
            things.append(box("post", (0.14, 0.14, 1.3), (x, y, 1.55), wall, bevel=0.02))
    for x, y, size in ((0, 0.96, (1.8, 0.03, 1.2)), (0, -0.96, (1.8, 0.03, 1.2)), (0.96, 0, (0.03, 1.8, 1.2)), (-0.96, 0, (0.03, 1.8, 1.2))):
        things.append(box("pane", size, (x, y, 1.55), "glass", "glass", bevel=0))
    things += [box("desk", (1.7, 0.5, 0.06), (0, 0.6, 0.98), "wood", bevel=0.01), box("screen", (0.42, 0.06, 0.28), (-0.4, 0.62, 1.18), "black", bevel=0.015), cylinder("mug", 0.05, 0.10, (0.4, 0.6, 1.06), "ui_danger", sides=8),
               box("door", (0.03, 0.76, 1.85), (-1.03, -0.35, 1.10), trim, bevel=0.01, shade=1.2), cylinder("knob", 0.035, 0.06, (-1.06, -0.05, 1.1), "chrome", turn=(0, 90, 0), sides=8)]
    things.append(box("sign", (1.5, 0.08, 0.54), (0, 1.30, 2.70), trim, bevel=0.03))
    things += sign_text(both("POLICE"), 0.44, (0, 1.35, 2.70))
    things += [box("beacon", (0.18, 0.18, 0.12), (x, 0, 2.55), hue, glow, bevel=0.03) for x, hue, glow in ((-0.14, "brake_light", "glow_siren_red"), (0.14, "container_blue", "glow_siren_blue"))]
    return Good({"booth": things})


def race_arch():
    """Spans a road of eleven metres; read START from behind the line, FINISH from beyond."""
    things, half, high = [], 6.0, 5.2
    for x in (-half, half):
        things.append(box("foot", (1.3, 1.5, 0.35), (x, 0, 0.175), "concrete", bevel=0.05))
        for dx in (-0.24, 0.24):
            for dy in (-0.24, 0.24):
                things.append(cylinder("pole", 0.05, high + 0.6, (x + dx, dy, high / 2 + 0.5), "chrome", sides=6))
        for i in range(8):
            for dy in (-0.24, 0.24):
                things.append(box("brace", (0.035, 0.035, 0.80), (x, dy, 0.70 + i * 0.64), "chrome", bevel=0, turn=(0, 38 if i % 2 else -38, 0), shade=0.9))
        things.append(box("pad", (0.75, 0.75, 1.25), (x, 0, 0.95), "ui_danger", bevel=0.06))
        things.append(box("pad", (0.77, 0.77, 0.25), (x, 0, 0.95), "limewash", bevel=0.05))
    things.append(box("banner", (2 * half + 0.9, 0.42, 1.35), (0, 0, high), "ui_ink", bevel=0.05))
    squares = 34
    for i in range(squares):
        x = -half - 0.35 + (2 * half + 0.70) * (i + 0.5) / squares
        for k in range(2):
            if (i + k) % 2 == 0:
                things.append(box("check", ((2 * half + 0.70) / squares, 0.44, 0.17), (x, 0, high - 0.55 + k * 0.17), "limewash", bevel=0))
    things += [kit.lettering("start", both("START"), 0.86, (0, -0.22, high + 0.18), "ui_gold", depth=0.05), kit.lettering("finish", both("FINISH"), 0.86, (0, 0.22, high + 0.18), "ui_gold", turn=(0, 0, 180), depth=0.05)]
    for x in (-4.4, -3.2, 3.2, 4.4):
        things.append(star("star", 0.30, 0.50, (x, 0, high + 0.17), "ui_primary", bevel=0))
    for i in range(6):
        things.append(cylinder("spot", 0.12, 0.22, (-4.5 + i * 1.8, 0, high - 0.78), "lamp", "glow_lamp", sides=8))
    return Good({"arch": things})


def race_board():
    """The best times of a race. The game writes them on the dark field: 6.2 wide, 3.5 high, its middle at 3.55, read like START."""
    things, half, low, high = [], 3.3, 1.7, 5.4
    for x in (-half + 0.5, half - 0.5):
        things.append(box("foot", (0.9, 1.2, 0.25), (x, 0.1, 0.125), "concrete", bevel=0.05))
        for dy in (0.12, 0.52):
            things.append(cylinder("pole", 0.05, high, (x, dy, high / 2), "chrome", sides=6))
        for i in range(6):
            things.append(box("brace", (0.035, 0.035, 0.92), (x, 0.32, 0.62 + i * 0.82), "chrome", bevel=0, turn=(26 if i % 2 else -26, 0, 0), shade=0.9))
    middle = (low + high) / 2
    things.append(box("frame", (2 * half, 0.26, high - low), (0, 0, middle), "ui_gold", bevel=0.08))
    things.append(box("field", (2 * half - 0.3, 0.1, high - low - 0.3), (0, -0.1, middle), "ui_ink", bevel=0.03))
    squares = 22
    for i in range(squares):
        for k in range(2):
            things.append(box("check", (2 * half / squares, 0.2, 0.2), (-half + 2 * half * (i + 0.5) / squares, 0, high + 0.12 + k * 0.2), "ui_ink" if (i + k) % 2 else "limewash", bevel=0))
    for x in (-2.2, 0, 2.2):
        things.append(tube("arm", [(x, 0, high + 0.4), (x, -0.35, high + 0.75), (x, -0.75, high + 0.65)], 0.025, hue="chrome"))
        things.append(cylinder("lamp", 0.13, 0.2, (x, -0.8, high + 0.56), "lamp", "glow_lamp", sides=8))
    return Good({"board": things})


def race_board_far():
    """So few faces are drawn as they are from any distance; simplified, the dark field would sink into its frame."""
    half, low, high = 3.3, 1.7, 5.4

    def plate(name, left, right, bottom, top, y, side, hue):
        return sheet(name, [(left, y, bottom), (right, y, bottom), (right, y, top), (left, y, top)], side, hue)

    things = [box("frame", (2 * half, 0.26, high - low), (0, 0, (low + high) / 2), "ui_gold", bevel=0),
              box("checks", (2 * half, 0.2, 0.4), (0, 0, high + 0.22), "limewash", bevel=0),
              plate("field", -half + 0.15, half - 0.15, low + 0.15, high - 0.15, -0.15, -1, "ui_ink")]
    squares, width = 11, 2 * half / 11
    for i in range(squares):
        left, bottom = -half + i * width, high + 0.02 + 0.2 * (i % 2)
        things.append(plate("check", left, left + width, bottom, bottom + 0.2, -0.115, -1, "ui_ink"))
    for x in (-half + 0.5, half - 0.5):
        things += [plate("pole", x - 0.06, x + 0.06, 0, low, 0.12, side, "chrome") for side in (-1, 1)]
    return Good({"board": things})


def race_arrow(mirror):
    def design():
        sign = -1 if mirror else 1
        things = [box("foot", (1.9, 0.60, 0.16), (0, 0, 0.08), "rubber", bevel=0.04), box("board", (2.2, 0.10, 0.95), (0, 0, 1.02), "ui_danger", bevel=0.03), box("rim", (2.3, 0.07, 1.05), (0, -0.01, 1.02), "limewash", bevel=0.03)]
        for x in (-0.8, 0.8):
            things.append(box("leg", (0.10, 0.08, 0.60), (x, -0.02, 0.38), "steel_dark", bevel=0.01))
        for y in (0.052, -0.062):
            for i in range(3):
                x = (-0.68 + i * 0.68) * sign
                # To the right of one who drives towards the board, on both faces the same way in the world.
                shape = [(x + sign * z * 0.9, w * 0.72) for w, z in CHEVRON]
                things.append(outline("chevron", shape if sign > 0 else shape[::-1], 0.03, (0, y, 1.02), "limewash"))
        return Good({"board": things})
    return design


def sheet(name, points, side, hue):
    """One face that is seen from the given side of the board only."""
    bm = bmesh.new()
    face = bm.faces.new([bm.verts.new(p) for p in points])
    face.normal_update()
    if face.normal.y * side < 0:
        face.normal_flip()
    return kit.finish(bm, name, hue)


def race_arrow_far(mirror):
    """So few faces are drawn as they are from any distance; simplified, the arrows would vanish into the board."""
    def design():
        sign = -1 if mirror else 1
        things = [box("foot", (1.9, 0.60, 0.16), (0, 0, 0.08), "rubber", bevel=0), box("board", (2.3, 0.10, 1.05), (0, 0, 1.02), "ui_danger", bevel=0)]
        for side in (-1, 1):
            for i in range(3):
                x = (-0.68 + i * 0.68) * sign
                things.append(sheet("chevron", [(x + sign * z * 0.9, side * 0.08, 1.02 + w * 0.72) for w, z in CHEVRON], side, "limewash"))
            for x in (-0.8, 0.8):
                things.append(sheet("leg", [(x + a * 0.05, 0, z) for a, z in ((-1, 0), (1, 0), (1, 0.5), (-1, 0.5))], side, "steel_dark"))
        return Good({"board": things})
    return design


def launch_cannon():
    """`base` turns round Y, `barrel` tilts round X; `muzzle` is where the hero leaves."""
    base = [turned("plate", [(1.25, 0.0), (1.25, 0.10), (1.12, 0.20), (0.0, 0.20)], 20, hue="police", hues=[None, "ui_gold"])]
    for x in (-0.78, 0.78):
        base.append(outline("cheek", [(-0.85, 0.2), (0.85, 0.2), (0.42, 1.32), (0.16, 1.52), (-0.16, 1.52), (-0.42, 1.32)], 0.16, (x, 0, 0), "ui_danger", bevel=0.035, turn=(0, 0, 90)))
        side = math.copysign(1, x)
        base.append(cylinder("wheel", 0.62, 0.16, (x + side * 0.20, -0.1, 0.78), "wood", bevel=0.03, turn=(0, 90, 0), sides=18))
        base.append(cylinder("rim", 0.50, 0.18, (x + side * 0.20, -0.1, 0.78), "ui_gold", turn=(0, 90, 0), sides=18))
        for i in range(6):
            base.append(box("spoke", (0.20, 0.11, 0.98), (x + side * 0.20, -0.1, 0.78), "ui_danger", bevel=0, turn=(30 * i * 2, 0, 0))) if i < 3 else None
        base.append(cylinder("hub", 0.14, 0.26, (x + side * 0.22, -0.1, 0.78), "ui_gold", bevel=0.02, turn=(0, 90, 0), sides=10))
    pivot = Vector((0, 0, 1.34))
    tube_profile = [(0.0, -0.98), (0.16, -0.94), (0.22, -0.84), (0.16, -0.76), (0.40, -0.68), (0.56, -0.42), (0.58, 0.0), (0.62, 0.02), (0.62, 0.16), (0.56, 0.18), (0.50, 1.10), (0.54, 1.12), (0.64, 1.32), (0.64, 1.44), (0.48, 1.44), (0.44, 0.9), (0.0, 0.9)]
    hues = [None] * 16
    hues[0] = hues[1] = hues[2] = hues[6] = hues[7] = hues[8] = hues[10] = hues[11] = hues[12] = "ui_gold"
    hues[13] = hues[14] = hues[15] = "black"
    barrel = [turned("barrel", tube_profile, 20, pivot, "police", turn=(-45, 0, 0), hues=hues)]
    along = Vector((0, math.sin(math.radians(45)), math.cos(math.radians(45))))
    for side in (-1, 1):
        at = pivot + along * 0.62 + Vector((side * 0.545, 0, 0))
        barrel.append(star("star", 0.22, 0.05, at, "limewash", bevel=0, turn=(0, 0, 90)))
    barrel.append(cylinder("axle", 0.14, 1.86, pivot, "ui_gold", bevel=0.02, turn=(0, 90, 0), sides=12))
    return Good({"base": base, "barrel": barrel}, {"barrel": tuple(pivot)}, {"muzzle": tuple(pivot + along * 1.44)})


def sale_sign():
    """Stands before a car that can be bought."""
    things = [cylinder("foot", 0.34, 0.07, (0, 0, 0.035), "steel_dark", bevel=0.02, sides=14), cylinder("pole", 0.045, 1.4, (0, 0, 0.7), "chrome", sides=8),
              outline("tag", bw.soft([(-0.66, -0.38), (0.48, -0.38), (0.80, 0.0), (0.48, 0.38), (-0.66, 0.38)], 0.06), 0.10, (0, 0, 1.60), "ui_danger", bevel=0.02),
              cylinder("hole", 0.055, 0.12, (0.58, 0, 1.60), "ui_panel", turn=(90, 0, 0), sides=10)]
    things += [kit.lettering("sale", both("SALE"), 0.66, (-0.10, -0.07, 1.60), "limewash", "lettering", depth=0.02), kit.lettering("sale", both("SALE"), 0.66, (-0.10, 0.07, 1.60), "limewash", "lettering", turn=(0, 0, 180), depth=0.02)]
    return Good({"sign": things})


DESIGNS = {"marker_ring": marker_ring, "marker_arrow": marker_arrow, "parking_frame": parking_frame, "navigation_arrow": navigation_arrow, "boost_strip": boost_strip, "ramp": ramp,
           "traffic_cone": traffic_cone, "barrier": barrier, "police_barrier": police_barrier, "police_booth": police_booth, "race_arch": race_arch,
           "race_board": race_board, "race_board_far": race_board_far, "race_arrow_left": race_arrow(True), "race_arrow_right": race_arrow(False), "race_arrow_left_far": race_arrow_far(True), "race_arrow_right_far": race_arrow_far(False), "launch_cannon": launch_cannon, "sale_sign": sale_sign}
