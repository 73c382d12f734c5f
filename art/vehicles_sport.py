"""Fast ones: a coupe, a drift car with stripes, a wedge."""
import kit
from bodywork import rounded, soft
from vehicle_design import Design, circle, handle, lamp, plate, small_lamps, wipers

SPORTS = dict(
    upper=[(-1.92, 0.22, .04), (-2.04, 0.34, .06), (-2.06, 0.58, .04), (-2.02, 0.64, .02), (-2.10, 0.95, .05), (-1.50, 0.93, .3),
           (0.50, 0.87, .1), (1.34, 0.88, .4), (2.00, 0.66, .14), (2.14, 0.50, .06), (2.16, 0.28, .05), (2.04, 0.18, .03)],
    cabin=[(-1.66, 0.86), (-0.74, 1.26, .3), (-0.10, 1.30, .25), (0.66, 0.83)],
    half_width=0.96, wheels=(1.30, -1.22), wheel_radius=0.35, wheel_width=0.29, arch_gap=0.04, belt=0.90, sill=0.19, crease=0.60, flare=0.07, tuck_low=0.10,
    shoulder=0.12, bow=0.26, taper=0.10, crown=0.03, lean=0.22, cabin_bow=0.14, cabin_inset=0.10, pillar=0.075,
    windows=[(-1.30, -0.58, "glass"), (-0.50, 0.66, "glass")],
    doors=(-0.54, 0.56), lids=[(0.74, 1.84, 0.56)], open=[(-1.30, 0.55, 0.22, ("plaster_shade", 0.5))])


def sports_fittings(s, form):
    lamp(s, "front", soft([(0.46, 0.54), (0.84, 0.60), (0.82, 0.70), (0.56, 0.66)], 0.03), "lamp", "head", thick=0.025)
    s.put("front", soft([(-0.52, 0.27), (0.52, 0.27), (0.40, 0.44), (-0.40, 0.44)], 0.05), 0.024, "black", bevel=0, grid=0.11)
    s.put("front", soft([(0.60, 0.27), (0.84, 0.29), (0.80, 0.43), (0.66, 0.42)], 0.03), 0.024, "black", bevel=0, grid=0.11, both=True)
    # One band of light across the tail.
    s.put("back", soft([(-0.86, 0.74), (0.86, 0.74), (0.84, 0.85), (-0.84, 0.85)], 0.04), 0.02, "black", bevel=0)
    s.put("back", soft([(0.16, 0.765), (0.84, 0.765), (0.82, 0.825), (0.16, 0.825)], 0.02), 0.034, "brake_light", "glow_brake", bevel=0, both=True)
    s.put("back", soft([(-0.70, 0.26), (0.70, 0.26), (0.58, 0.42), (-0.58, 0.42)], 0.04), 0.024, "black", bevel=0, grid=0.11)
    small_lamps(s, "back", 0.74, 0.52)
    small_lamps(s, "back", 0.52, 0.52, "white", "reverse", 0.05)
    small_lamps(s, "front", 0.74, 0.48, wide=0.05, high=0.015)
    plate(s, 0.62)
    if not s.far:
        s.put("right", soft([(0.68, 0.42), (0.84, 0.42), (0.78, 0.60), (0.66, 0.60)], 0.02), 0.012, "black", bevel=0, both=True)
        for x in (0.30, 0.44):
            s.put("back", circle(x, 0.30, 0.05, 10), 0.06, "chrome", bevel=0.012, both=True)
        for y in (1.05, 1.18, 1.31):
            s.put("top", [(0.26, y), (0.46, y - 0.03), (0.46, y + 0.03), (0.26, y + 0.06)], 0.008, "black", bevel=0, both=True)
        s.put("right", rounded(-0.78, 0.22, 0.84, 0.27, 0.01, 1), 0.05, "black", bevel=0.01, both=True)
    handle(s, -0.40, 0.74, hue="black")
    wipers(s, 0.72, reach=0.42)


def sports():
    return Design("sports", "Sports car", SPORTS, sports_fittings, paint="#E0483E", mass=1250, mirror=(0.42, 0.92), dash=0.38, floor=0.22,
                  wheel=dict(spokes=5, rim_colour="steel_dark", size=0.76), exhaust=(0.37, -2.1, 0.3), roof_at=-0.4,
                  seats=[(-0.38, -0.32, 0.44, 0.5), (0.38, -0.32, 0.44, 0.5)], trim=("black", 2.5), steering=0.17, column=70)


MUSCLE = dict(
    upper=[(-2.10, 0.28, .04), (-2.22, 0.36, .04), (-2.22, 0.56, .03), (-2.16, 0.60, .02), (-2.20, 1.00, .04), (-1.72, 1.02, .15),
           (0.40, 0.98, .1), (1.95, 0.93, .10), (2.16, 0.88, .05), (2.10, 0.60, .02), (2.22, 0.56, .03), (2.22, 0.34, .04), (2.10, 0.26, .04)],
    cabin=[(-1.80, 0.94), (-0.72, 1.38, .25), (-0.10, 1.42, .16), (0.48, 0.94)],
    half_width=0.98, wheels=(1.40, -1.28), wheel_radius=0.385, wheel_width=0.31, belt=0.99, sill=0.26, crease=0.68, flare=0.085, tuck_low=0.08,
    shoulder=0.07, bow=0.10, taper=0.05, crown=0.03, lean=0.18, cabin_bow=0.08, cabin_inset=0.08, pillar=0.08,
    windows=[(-1.12, -0.62, "glass"), (-0.53, 0.48, "glass")],
    doors=(-0.58, 0.38), lids=[(0.58, 2.00, 0.66)], open=[(-1.35, 0.36, 0.28, ("plaster_shade", 0.5))])


def muscle_fittings(s, form):
    s.put("front", soft([(-0.86, 0.64), (0.86, 0.64), (0.84, 0.84), (-0.84, 0.84)], 0.03), 0.024, "black", bevel=0, grid=0.11)
    for x in (0.72, 0.49):
        lamp(s, "front", circle(x, 0.74, 0.082, 8 if s.far else 12), "lamp", "head", rim="chrome", thick=0.045, margin=0.014)
    s.put("front", soft([(-0.6, 0.31), (0.6, 0.31), (0.52, 0.42), (-0.52, 0.42)], 0.03), 0.024, "black", bevel=0, grid=0.11)
    s.put("back", soft([(-0.88, 0.70), (0.88, 0.70), (0.88, 0.90), (-0.88, 0.90)], 0.03), 0.024, "black", bevel=0, grid=0.11)
    for x in (0.30, 0.52, 0.74):
        s.put("back", rounded(x - 0.085, 0.735, x + 0.085, 0.865, 0.02, 1), 0.035, "brake_light", "glow_brake", bevel=0, both=True)
    small_lamps(s, "front", 0.70, 0.47)
    small_lamps(s, "back", 0.70, 0.47)
    small_lamps(s, "back", 0.48, 0.47, "white", "reverse", 0.05)
    plate(s, 0.47, wide=0.22)
    # Twin stripes from nose to tail, painted on the metal.
    for y0, y1 in ((0.56, 2.12), (-0.70, -0.16), (-2.16, -1.84)):
        s.put("top", [(0.07, y0), (0.27, y0), (0.27, y1), (0.07, y1)], 0.016, "limewash", bevel=0, both=True, sink=0.01, grid=0.13)
    if not s.far:
        s.put("right", soft([(-0.80, 0.33), (0.90, 0.33), (0.90, 0.43), (-0.80, 0.40)], 0.01, 1), 0.008, "limewash", bevel=0, both=True)
        s.write("right", "77", -0.14, 0.68, 0.26, "limewash")
        s.write("left", "77", -0.14, 0.68, 0.26, "limewash")
    handle(s, -0.44, 0.88)
    wipers(s, 0.54, reach=0.40)


def muscle_gear(surface, form):
    parts = [kit.outline("scoop", [(-0.24, 0), (0.24, 0), (0.18, 0.12), (-0.18, 0.12)], 0.62, (0, 1.22, 0.97), "black", bevel=0 if form.far else 0.03, shade=1.4),
             kit.box("wing", (1.66, 0.28, 0.035), (0, -2.10, 1.24), "white", "paint", bevel=0 if form.far else 0.012, turn=(-6, 0, 0))]
    for x in (-0.62, 0.62):
        parts.append(kit.box("strut", (0.04, 0.16, 0.26), (x, -2.06, 1.12), "black", bevel=0, shade=1.5))
    if not form.far:
        for x in (-0.83, 0.83):
            parts.append(kit.box("fin", (0.025, 0.34, 0.14), (x, -2.10, 1.24), "white", "paint", bevel=0.008))
        parts.append(kit.box("mouth", (0.34, 0.02, 0.06), (0, 1.535, 1.03), "ui_primary", bevel=0))
        for x in (-0.52, 0.52):
            parts.append(kit.cylinder("pipe", 0.055, 0.20, (x, -2.20, 0.28), "chrome", turn=(90, 0, 0), sides=10))
            parts.append(kit.cylinder("soot", 0.042, 0.205, (x, -2.20, 0.28), "black", turn=(90, 0, 0), sides=10))
    return [("body", p) for p in parts]


def muscle():
    return Design("muscle", "Drift car", MUSCLE, muscle_fittings, paint="#F28C28", mass=1500, mirror=(0.24, 1.02), dash=0.22, floor=0.28,
                  wheel=dict(spokes=5, rim_colour="ui_gold", size=0.68), exhaust=(-0.52, -2.32, 0.28), roof_at=-0.4, more=muscle_gear,
                  seats=[(-0.38, -0.42, 0.54, 0.5), (0.38, -0.42, 0.54, 0.5)], trim=("container_red", 0.8), column=68)


SUPERCAR = dict(
    upper=[(-1.98, 0.24, .04), (-2.08, 0.40, .04), (-2.02, 0.60, .02), (-2.12, 0.90, .03), (-1.30, 0.94, .3),
           (0.98, 0.78, .2), (1.34, 0.85, .25), (1.84, 0.66, .25), (2.18, 0.43, .05), (2.22, 0.28, .03), (2.10, 0.17, .03)],
    cabin=[(-1.45, 0.86), (-0.42, 1.15, .35), (0.10, 1.17, .3), (1.14, 0.74)],
    half_width=1.01, wheels=(1.30, -1.26), wheel_radius=0.345, wheel_width=0.31, arch_gap=0.035, belt=0.84, sill=0.17, crease=0.52, flare=0.085, tuck_low=0.06,
    shoulder=0.09, bow=0.34, taper=0.08, crown=0.02, lean=0.24, cabin_bow=0.24, cabin_inset=0.16, pillar=0.06,
    windows=[(-0.74, 1.1, "glass")], screens=(-2,),
    doors=(-0.44, 0.62), lids=[], open=[(-0.60, 0.95, 0.2, ("plaster_shade", 0.5))])


def supercar_fittings(s, form):
    lamp(s, "front", soft([(0.50, 0.44), (0.88, 0.50), (0.86, 0.57), (0.62, 0.52)], 0.015), "lamp", "head", thick=0.025, margin=0.012)
    s.put("front", soft([(0.34, 0.20), (0.86, 0.20), (0.82, 0.36), (0.46, 0.34)], 0.03), 0.035, "black", bevel=0, both=True)
    s.put("back", soft([(-0.92, 0.56), (0.92, 0.56), (0.92, 0.80), (-0.92, 0.80)], 0.04), 0.024, "black", bevel=0, grid=0.11)
    lamp(s, "back", soft([(0.42, 0.69), (0.88, 0.72), (0.88, 0.77), (0.42, 0.74)], 0.01, 1), "brake_light", "brake", margin=0.008)
    s.put("back", soft([(-0.80, 0.24), (0.80, 0.24), (0.70, 0.42), (-0.70, 0.42)], 0.04), 0.024, "black", bevel=0, grid=0.11)
    small_lamps(s, "back", 0.72, 0.62, wide=0.07, high=0.016)
    small_lamps(s, "back", 0.52, 0.62, "white", "reverse", 0.05, 0.016)
    small_lamps(s, "front", 0.60, 0.40, wide=0.05, high=0.012)
    plate(s, 0.50, wide=0.24)
    # Air for the engine behind the doors, and slats over it.
    s.put("right", soft([(-0.88, 0.42), (-0.52, 0.36), (-0.50, 0.66), (-0.74, 0.70)], 0.03), 0.012, "black", bevel=0, both=True)
    if not s.far:
        for i in range(5):
            y = -0.72 - i * 0.17
            s.put("top", soft([(-0.44 + i * 0.02, y), (0.44 - i * 0.02, y), (0.44 - i * 0.02, y + 0.09), (-0.44 + i * 0.02, y + 0.09)], 0.02, 1), 0.02, "black", bevel=0)
        s.put("top", soft([(0.24, 1.50), (0.50, 1.42), (0.52, 1.62), (0.30, 1.72)], 0.03, 1), 0.006, "black", bevel=0, both=True)
        s.put("back", soft([(-0.16, 0.28), (0.16, 0.28), (0.16, 0.38), (-0.16, 0.38)], 0.04), 0.05, "chrome", bevel=0.015)
        s.put("right", soft([(-0.80, 0.19), (0.84, 0.19), (0.84, 0.24), (-0.80, 0.27)], 0.01, 1), 0.05, "black", bevel=0.01, both=True)
    wipers(s, 1.10, reach=0.38)


def supercar_gear(surface, form):
    parts = [kit.box("wing", (1.76, 0.30, 0.035), (0, -2.02, 1.15), "black", bevel=0 if form.far else 0.012, turn=(-7, 0, 0), shade=1.5)]
    for x in (-0.60, 0.60):
        parts.append(kit.box("strut", (0.035, 0.18, 0.26), (x, -1.96, 1.02), "black", bevel=0, shade=1.5))
    if not form.far:
        for x in (-0.88, 0.88):
            parts.append(kit.box("fin", (0.025, 0.36, 0.12), (x, -2.02, 1.15), "white", "paint", bevel=0.008))
    return [("body", p) for p in parts]


def supercar():
    return Design("supercar", "Supercar", SUPERCAR, supercar_fittings, paint="#8E5BE8", mass=1350, mirror=(0.60, 0.82), dash=0.62, floor=0.2,
                  wheel=dict(spokes=10, rim_colour="steel_dark", size=0.78), exhaust=(0.0, -2.12, 0.33), roof_at=-0.15, more=supercar_gear,
                  seats=[(-0.36, 0.02, 0.36, 0.48), (0.36, 0.02, 0.36, 0.48)], trim=("black", 2.5), steering=0.16, column=72)
