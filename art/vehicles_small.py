"""Cars with character: a round hatchback, a chrome-laden classic, a square off-roader."""
import math

import kit
from bodywork import rounded, soft
from vehicle_design import Design, circle, grille, handle, lamp, plate, small_lamps, wipers

HATCHBACK = dict(
    upper=[(-1.62, 0.26, .04), (-1.74, 0.34, .06), (-1.75, 0.60, .04), (-1.69, 0.65, .02), (-1.66, 1.00, .06), (-1.52, 1.05, .05),
           (0.92, 1.00, .1), (1.32, 0.97, .2), (1.62, 0.84, .16), (1.68, 0.64, .02), (1.77, 0.59, .04), (1.77, 0.34, .06), (1.64, 0.25, .04)],
    cabin=[(-1.55, 0.98), (-1.33, 1.53, .16), (0.14, 1.60, .2), (0.94, 0.97)],
    half_width=0.86, wheels=(1.12, -1.10), wheel_radius=0.35, wheel_width=0.24, belt=1.01, crease=0.66, flare=0.055, tuck_low=0.10,
    shoulder=0.11, bow=0.22, taper=0.10, crown=0.04, lean=0.15, cabin_bow=0.15,
    windows=[(-1.6, -0.55, "glass"), (-0.46, 0.93, "glass")],
    doors=(-0.50, 0.64), lids=[(0.98, 1.46, 0.60)], open=[(-1.45, 0.80, 0.3, ("plaster_shade", 0.5))])


def hatchback_fittings(s, form):
    for view, hue, glow, x, z, radius in (("front", "lamp", "head", 0.60, 0.755, 0.115), ("back", "brake_light", "brake", 0.66, 0.84, 0.10)):
        lamp(s, view, circle(x, z, radius, 8 if s.far else 14), hue, glow, rim="chrome", thick=0.05)
    s.put("front", soft([(-0.40, 0.70), (0.40, 0.70), (0.40, 0.76), (-0.40, 0.76)], 0.03), 0.02, "black", bevel=0)
    s.put("front", soft([(-0.50, 0.34), (0.50, 0.34), (0.42, 0.48), (-0.42, 0.48)], 0.05), 0.024, "black", bevel=0, grid=0.11)
    small_lamps(s, "front", 0.66, 0.43)
    small_lamps(s, "back", 0.60, 0.44)
    small_lamps(s, "back", 0.66, 0.69, "white", "reverse", 0.05, 0.02)
    plate(s, 0.56, "front", 0.22)
    plate(s, 0.76)
    if not s.far:
        s.put("back", rounded(-0.30, 0.90, 0.30, 0.93, 0.01, 1), 0.02, "chrome", bevel=0)
        s.put("right", rounded(-0.62, 0.42, 0.62, 0.48, 0.02, 1), 0.022, "black", bevel=0, both=True)
    handle(s, -0.36, 0.86)
    wipers(s, 0.97, reach=0.42)


def hatchback():
    return Design("hatchback", "Hatchback", HATCHBACK, hatchback_fittings, paint="#55C2B7", mass=1000, mirror=(0.58, 1.04),
                  wheel=dict(spokes=7, rim_colour="chrome"), dash=0.56, exhaust=(-0.4, -1.8, 0.27), roof_at=-0.5, trim=("terracotta", 0.8),
                  seats=[(-0.34, -0.15, 0.6, 0.46), (0.34, -0.15, 0.6, 0.46), (0, -0.95, 0.62, 1.15)])


CLASSIC = dict(
    upper=[(-2.06, 0.30, .05), (-2.18, 0.42, .08), (-2.22, 0.80, .16), (-2.02, 1.02, .16), (-1.5, 1.06, .2),
           (0.88, 1.04, .1), (1.55, 1.03, .3), (2.02, 0.96, .18), (2.10, 0.66, .1), (2.08, 0.42, .08), (1.96, 0.29, .05)],
    cabin=[(-1.55, 1.00), (-1.08, 1.50, .32), (0.12, 1.56, .28), (0.72, 1.00)],
    half_width=0.93, wheels=(1.34, -1.26), wheel_radius=0.37, wheel_width=0.21, belt=1.05, sill=0.29, crease=0.72, flare=0.06, tuck_low=0.10,
    tuck_high=0.07, shoulder=0.17, bow=0.20, taper=0.12, crown=0.05, lean=0.20, pillar=0.10, cabin_bow=0.16, cabin_inset=0.12,
    windows=[(-1.5, -0.50, "glass"), (-0.42, 0.72, "glass")], roof_colour="plaster_light",
    doors=(-0.46, 0.58), lids=[(0.92, 1.86, 0.52)], open=[(-1.35, 0.62, 0.33, ("plaster_shade", 0.5))])


def classic_fittings(s, form):
    lamp(s, "front", circle(0.66, 0.80, 0.115, 8 if s.far else 14), "lamp", "head", rim="chrome", thick=0.07, margin=0.028)
    grille(s, soft([(-0.36, 0.58), (0.36, 0.58), (0.42, 0.72), (0.30, 0.86), (-0.30, 0.86), (-0.42, 0.72)], 0.05), 4)
    for view, z in (("front", 0.47), ("back", 0.50)):
        s.put(view, soft([(-0.88, z - 0.06), (0.88, z - 0.06), (0.88, z + 0.06), (-0.88, z + 0.06)], 0.04), 0.09, "chrome", bevel=0.03, sink=0.05)
        if not s.far:
            s.put(view, rounded(0.38, z - 0.11, 0.47, z + 0.12, 0.03, 1), 0.13, "chrome", bevel=0.02, both=True)
    lamp(s, "back", soft([(0.66, 0.68), (0.80, 0.68), (0.79, 0.92), (0.67, 0.92)], 0.06), "brake_light", "brake", rim="chrome", thick=0.05)
    small_lamps(s, "back", 0.56, 0.72, "white", "reverse", 0.04, 0.03)
    small_lamps(s, "back", 0.56, 0.82, wide=0.04, high=0.03)
    small_lamps(s, "front", 0.66, 0.60, wide=0.05, high=0.025)
    plate(s, 0.72)
    # The chrome spear along the flank, and the bonnet's badge.
    s.put("right", soft([(-2.0, 0.735), (1.95, 0.80), (1.95, 0.825), (-2.0, 0.785)], 0.01, 1), 0.018, "chrome", bevel=0, both=True, grid=0.3)
    if not s.far:
        s.put("top", soft([(-0.02, 1.1), (0.02, 1.1), (0.03, 1.93), (-0.03, 1.93)], 0.01, 1), 0.025, "chrome", bevel=0)
        s.put("right", rounded(-0.72, 0.33, 0.78, 0.38, 0.02, 1), 0.015, "chrome", bevel=0, both=True)
    handle(s, -0.32, 0.90)
    wipers(s, 0.78, reach=0.36)


def classic():
    return Design("classic", "Classic", CLASSIC, classic_fittings, paint="#E3B493", mass=1450, mirror=(0.46, 1.06), dash=0.42,
                  wheel=dict(rim="dish", rim_colour="terracotta", wall="limewash", size=0.56), exhaust=(-0.5, -2.2, 0.3), roof_at=-0.45,
                  seats=[(-0.36, -0.30, 0.66, 0.5), (0.36, -0.30, 0.66, 0.5), (0, -0.88, 0.58, 1.2)], trim=("bougainvillea", 0.6), steering=0.20)


OFFROADER = dict(
    upper=[(-1.84, 0.46, .03), (-1.96, 0.52, .03), (-1.96, 0.74, .03), (-1.88, 0.76, .02), (-1.88, 1.22, .03), (-1.8, 1.25, .03),
           (0.70, 1.23, .05), (1.72, 1.18, .08), (1.80, 1.12, .05), (1.82, 0.78, .02), (1.95, 0.74, .03), (1.95, 0.54, .03), (1.84, 0.46, .03)],
    cabin=[(-1.87, 1.18), (-1.80, 1.86, .08), (0.42, 1.88, .08), (0.76, 1.18)],
    half_width=0.94, wheels=(1.22, -1.18), wheel_radius=0.43, wheel_width=0.29, belt=1.24, sill=0.46, crease=0.84, flare=0.0, tuck_low=0.02,
    tuck_high=0.01, shoulder=0.045, bow=0.05, taper=0.02, crown=0.015, lean=0.07, cabin_bow=0.03, cabin_inset=0.03, pillar=0.05,
    windows=[(-1.72, -0.72, "glass"), (-0.60, 0.75, "glass")], cladding=0.60, roof_colour="limewash",
    doors=(-0.64, 0.58), seams=[], lids=[(0.82, 1.66, 0.66)], open=[(-1.72, 0.64, 0.5, ("plaster_shade", 0.5))])


def offroader_fittings(s, form):
    s.put("front", rounded(-0.84, 0.82, 0.84, 1.08, 0.03, 1), 0.02, "black", bevel=0)
    lamp(s, "front", circle(0.66, 0.955, 0.11, 8 if s.far else 14), "lamp", "head", rim="chrome", thick=0.06)
    if not s.far:
        for i in range(7):
            x = -0.39 + i * 0.13
            s.put("front", rounded(x - 0.04, 0.85, x + 0.04, 1.05, 0.02, 1), 0.03, "limewash", bevel=0, sink=0)
    lamp(s, "back", rounded(0.74, 0.84, 0.88, 1.12, 0.02, 1), "brake_light", "brake", thick=0.04)
    small_lamps(s, "front", 0.74, 0.66, wide=0.07)
    small_lamps(s, "back", 0.66, 0.66, wide=0.07)
    small_lamps(s, "back", 0.50, 0.66, "white", "reverse", 0.05)
    plate(s, 0.64, "front", 0.22)
    plate(s, 0.65, wide=0.22)
    # Wheel arch extensions, following the round of the tyre.
    radius = form.wheel_radius + form.arch_gap - 0.01
    for axle in form.wheels:
        steps = 4 if s.far else 8
        angles = [math.radians(-8 + 196 * i / steps) for i in range(steps + 1)]
        ring = [(axle + math.cos(a) * (radius + 0.10), form.wheel_radius + math.sin(a) * (radius + 0.10)) for a in angles]
        ring += [(axle + math.cos(a) * radius, form.wheel_radius + math.sin(a) * radius) for a in reversed(angles)]
        s.put("right", ring, 0.07, ("rubber", 1.5), bevel=0.02, both=True)
    handle(s, -0.50, 1.10, hue="black")
    wipers(s, 0.80)


def offroader_gear(surface, form):
    z = form.top + 0.06
    parts = []
    # A roof rack with a jerrycan and a roll, and the spare wheel on the rear door.
    for x in (-0.68, 0.68):
        parts.append(kit.box("rail", (0.04, 1.9, 0.04), (x, -0.75, z + 0.08), "black", bevel=0, shade=1.6))
    for i in range(2 if form.far else 6):
        parts.append(kit.box("slat", (1.36, 0.05, 0.03), (0, -1.65 + i * (1.8 if form.far else 0.36), z + 0.04), "black", bevel=0, shade=1.6))
    parts.append(kit.cylinder("spare", 0.36, 0.24, (0, form.rear - 0.08, 1.08), "rubber", bevel=0 if form.far else 0.05, turn=(90, 0, 0), sides=8 if form.far else 16))
    if not form.far:
        for y in (-1.65, 0.15):
            for x in (-0.68, 0.68):
                parts.append(kit.box("post", (0.04, 0.04, 0.12), (x, y, z + 0.02), "black", bevel=0, shade=1.6))
        parts.append(kit.cylinder("cover", 0.24, 0.03, (0, form.rear - 0.21, 1.08), "limewash", turn=(90, 0, 0), sides=16))
        parts.append(kit.box("can", (0.20, 0.40, 0.34), (0.48, -1.35, z + 0.24), "palm_dark", bevel=0.03))
        parts.append(kit.cylinder("roll", 0.13, 0.95, (-0.18, -1.38, z + 0.19), "sand_dark", bevel=0.03, turn=(0, 90, 0), sides=10))
        parts.append(kit.cylinder("snorkel", 0.045, 0.85, (0.95, 0.66, 1.52), "black", turn=(26, 0, 0), sides=8, shade=1.5))
        parts.append(kit.box("snout", (0.12, 0.14, 0.14), (0.95, 0.50, 1.96), "black", bevel=0.02, shade=1.5))
        for x in (-0.45, -0.15, 0.15, 0.45):
            parts.append(kit.cylinder("spot", 0.085, 0.08, (x, 0.30, z + 0.10), "lamp", "glow_head", turn=(90, 0, 0), sides=10))
    return [("body", p) for p in parts]


def offroader():
    return Design("offroader", "Off-roader", OFFROADER, offroader_fittings, paint="#6E9A3C", mass=1900, mirror=(0.50, 1.28), dash=0.42, floor=0.5,
                  wheel=dict(spokes=6, rim_colour="steel", size=0.56), exhaust=(-0.6, -1.95, 0.5), roof_at=-0.75, more=offroader_gear,
                  seats=[(-0.38, -0.22, 0.86, 0.5), (0.38, -0.22, 0.86, 0.5), (0, -1.15, 0.86, 1.3)], trim=("sand_dark", 0.9), column=50)
