"""Cars that earn their keep: pick-up, van, delivery truck, bus."""
import bodywork as bw
import kit
from bodywork import rounded, soft
from vehicle_design import Design, circle, grille, handle, lamp, plate, small_lamps, wipers
from writing import both

PICKUP = dict(
    upper=[(-2.36, 0.42, .03), (-2.50, 0.48, .04), (-2.50, 0.66, .03), (-2.40, 0.70, .02), (-2.40, 1.14, .03), (-2.3, 1.15, .02),
           (1.04, 1.14, .1), (1.62, 1.12, .2), (2.14, 1.04, .12), (2.22, 0.72, .02), (2.34, 0.68, .04), (2.34, 0.47, .05), (2.20, 0.40, .04)],
    cabin=[(-0.66, 1.08), (-0.50, 1.78, .12), (0.44, 1.82, .16), (1.12, 1.08)],
    half_width=0.99, wheels=(1.50, -1.48), wheel_radius=0.42, wheel_width=0.29, belt=1.14, sill=0.41, crease=0.80, flare=0.055, tuck_low=0.05,
    shoulder=0.065, bow=0.12, taper=0.04, crown=0.03, lean=0.13, cabin_bow=0.07,
    windows=[(-0.6, 1.1, "glass")], cladding=0.50,
    doors=(-0.46, 0.92), lids=[(1.20, 2.02, 0.74)],
    open=[(-0.50, 0.94, 0.46, ("plaster_shade", 0.5)), (-2.32, -0.74, 0.7, ("steel_dark", 0.8))])


def pickup_fittings(s, form):
    lamp(s, "front", soft([(0.60, 0.78), (0.90, 0.78), (0.90, 0.98), (0.60, 0.98)], 0.02), "lamp", "head")
    grille(s, soft([(-0.54, 0.76), (0.54, 0.76), (0.54, 0.98), (-0.54, 0.98)], 0.03), 2)
    for view in ("front", "back"):
        s.put(view, soft([(-0.90, 0.48), (0.90, 0.48), (0.90, 0.64), (-0.90, 0.64)], 0.03), 0.01, "chrome", bevel=0.008)
        plate(s, 0.565, view, 0.2)
    lamp(s, "back", rounded(0.80, 0.76, 0.94, 1.08, 0.02, 1), "brake_light", "brake")
    small_lamps(s, "front", 0.75, 0.735, wide=0.12, high=0.018)
    small_lamps(s, "back", 0.70, 0.80, "white", "reverse", 0.04, 0.03)
    small_lamps(s, "back", 0.70, 0.90, wide=0.04, high=0.03)
    if not s.far:
        s.put("back", rounded(-0.10, 0.98, 0.10, 1.04, 0.02, 1), 0.02, "black", bevel=0)
        s.write("back", both("SAHIL"), 0, 0.86, 0.22, "limewash")
    handle(s, -0.30, 0.98)
    wipers(s, 1.15)


def pickup_bed(surface, form):
    y0, y1 = form.open[1][0], form.open[1][1]
    parts = [kit.box("bed", (1.84, y1 - y0 + 0.06, 0.05), (0, (y0 + y1) / 2, 0.74), "steel_dark", bevel=0),
             kit.box("front", (1.84, 0.04, 0.40), (0, y1, 0.94), "steel_dark", bevel=0, shade=0.8)]
    if not form.far:
        parts.append(kit.box("gate", (1.84, 0.04, 0.40), (0, y0, 0.94), "steel_dark", bevel=0, shade=0.8))
        for x in (-0.6, -0.3, 0, 0.3, 0.6):
            parts.append(kit.box("rib", (0.06, y1 - y0, 0.02), (x, (y0 + y1) / 2, 0.775), "steel_dark", bevel=0, shade=1.3))
        for x in (-0.80, 0.80):
            parts.append(kit.cylinder("hoop", 0.035, 0.62, (x, -0.84, 1.42), "chrome", sides=8))
            parts.append(kit.cylinder("brace", 0.03, 0.85, (x, -1.14, 1.40), "chrome", turn=(-45, 0, 0), sides=8))
        parts.append(kit.cylinder("top", 0.035, 1.67, (0, -0.84, 1.73), "chrome", turn=(0, 90, 0), sides=8))
    return [("body", p) for p in parts]


def pickup():
    return Design("pickup", "Pick-up", PICKUP, pickup_fittings, paint="#2E6AA0", mass=1800, mirror=(0.82, 1.18), dash=0.78, floor=0.45,
                  wheel=dict(spokes=6, rim_colour="chrome", size=0.60), exhaust=(-0.6, -2.45, 0.42), roof_at=0.0, more=pickup_bed, deck=0.74,
                  seats=[(-0.40, 0.08, 0.78, 0.52), (0.40, 0.08, 0.78, 0.52)], trim=("wood", 0.9), column=55)


VAN = dict(
    upper=[(-2.28, 0.30, .03), (-2.38, 0.38, .04), (-2.38, 0.58, .03), (-2.32, 0.61, .02, .05), (-2.32, 1.16, 0, .012), (1.60, 1.16, .05, .012),
           (1.74, 1.13, .1), (2.10, 0.96, .14), (2.20, 0.64, .02), (2.28, 0.60, .04), (2.28, 0.36, .05), (2.16, 0.28, .04)],
    cabin=[(-2.32, 1.15), (-2.28, 2.08, .14), (0.84, 2.12, .30), (1.72, 1.14)],
    half_width=0.98, wheels=(1.58, -1.38), wheel_radius=0.365, wheel_width=0.25, belt=1.16, sill=0.29, crease=0.70, flare=0.03, tuck_low=0.05,
    tuck_high=0.0, shoulder=0.11, bow=0.20, taper=0.05, crown=0.03, lean=0.09, cabin_bow=0.14, cabin_inset=0.0, pillar=0.085,
    windows=[(0.12, 1.7, "glass")], screens=(-2,),
    doors=(0.08, 1.14), seams=[(-1.10, 0.35, 1.4)], open=[(0.0, 1.50, 0.35, ("plaster_shade", 0.5))])


def van_fittings(s, form):
    lamp(s, "front", soft([(0.54, 0.72), (0.90, 0.72), (0.86, 0.93), (0.66, 0.90)], 0.03), "lamp", "head")
    grille(s, soft([(-0.46, 0.70), (0.46, 0.70), (0.52, 0.82), (-0.52, 0.82)], 0.03), 1, rim=None)
    s.put("front", soft([(-0.84, 0.35), (0.84, 0.35), (0.84, 0.54), (-0.84, 0.54)], 0.03), 0.02, ("rubber", 1.6), bevel=0.01)
    s.put("back", soft([(-0.90, 0.37), (0.90, 0.37), (0.90, 0.57), (-0.90, 0.57)], 0.03), 0.02, ("rubber", 1.6), bevel=0.01)
    lamp(s, "back", rounded(0.82, 0.78, 0.93, 1.14, 0.02, 1), "brake_light", "brake", margin=0.012)
    small_lamps(s, "back", 0.74, 0.47)
    small_lamps(s, "back", 0.52, 0.47, "white", "reverse", 0.06)
    small_lamps(s, "front", 0.70, 0.64, wide=0.06, high=0.02)
    plate(s, 0.47, "front", 0.22)
    plate(s, 0.72, wide=0.24)
    # Rear doors: two dark panes, a middle seam and hinges.
    s.put("back", soft([(0.08, 1.28), (0.70, 1.28), (0.66, 1.84), (0.08, 1.84)], 0.05), 0.010, ("glass", 0.35), bevel=0.02, both=True, rim="black")
    s.put("right", rounded(-2.2, 0.86, -0.02, 0.93, 0.02, 1), 0.025, ("rubber", 1.6), bevel=0, both=True, grid=0.5)
    if not s.far:
        s.put("back", [(-0.008, 0.64), (0.008, 0.64), (0.008, 2.0), (-0.008, 2.0)], 0.005, ("black", 1.4), bevel=0, grid=0.3)
        s.put("back", rounded(0.10, 1.12, 0.26, 1.16, 0.01, 1), 0.03, "chrome", bevel=0)
        s.put("right", [(-1.96, 1.30), (-0.10, 1.30), (-0.10, 1.318), (-1.96, 1.318)], 0.02, ("black", 1.4), bevel=0, both=True, grid=0.5)
        for z in (1.22, 1.86):
            s.put("back", rounded(0.74, z - 0.03, 0.82, z + 0.03, 0.01, 1), 0.025, ("rubber", 1.6), bevel=0, both=True)
    handle(s, 0.22, 1.02, hue="black")
    handle(s, -0.94, 1.02, hue="black")
    wipers(s, 1.74, reach=0.5)


def van():
    return Design("van", "Van", VAN, van_fittings, kind="van", paint="#F6E6C8", mass=2000, mirror=(1.10, 1.24), dash=1.30, floor=0.34,
                  wheel=dict(rim="dish", rim_colour="steel"), exhaust=(-0.5, -2.4, 0.3), roof_at=-0.5,
                  seats=[(-0.42, 0.58, 0.86, 0.5), (0.42, 0.58, 0.86, 0.5)], trim=("steel_dark", 0.9), column=45)


DELIVERY = dict(
    upper=[(-1.66, 0.30, .02), (-1.70, 0.36, .02), (-1.70, 0.74, .02, .02), (0.34, 0.74, .0, .02), (0.40, 0.76, .0, .04), (0.40, 1.06, .0),
           (1.36, 1.06, .04), (1.56, 0.98, .10), (1.66, 0.60, .04), (1.70, 0.56, .03), (1.70, 0.32, .05), (1.60, 0.25, .04)],
    cabin=[(0.40, 1.02), (0.44, 1.72, .12), (1.02, 1.76, .18), (1.44, 1.02)],
    half_width=0.78, wheels=(1.12, -0.98), wheel_radius=0.29, wheel_width=0.20, belt=1.06, sill=0.26, crease=0.62, flare=0.045, tuck_low=0.07,
    shoulder=0.09, bow=0.20, taper=0.06, crown=0.03, lean=0.13, cabin_bow=0.10, cabin_inset=0.04, pillar=0.07,
    windows=[(0.42, 1.42, "glass")], doors=None, open=[(0.50, 1.32, 0.4, ("plaster_shade", 0.5))])


def delivery_fittings(s, form):
    lamp(s, "front", circle(0.50, 0.74, 0.115, 8 if s.far else 14), "lamp", "head", rim="chrome", thick=0.05)
    s.put("front", soft([(-0.30, 0.68), (0.30, 0.68), (0.24, 0.80), (-0.24, 0.80)], 0.04), 0.02, "chrome", bevel=0.015)
    s.put("front", soft([(-0.62, 0.34), (0.62, 0.34), (0.62, 0.44), (-0.62, 0.44)], 0.03), 0.02, "black", bevel=0.01)
    plate(s, 0.50, "front", 0.18)
    small_lamps(s, "front", 0.54, 0.52, wide=0.06, high=0.025)
    lamp(s, "back", rounded(0.50, 0.39, 0.70, 0.53, 0.02, 1), "brake_light", "brake", margin=0.012)
    small_lamps(s, "back", 0.40, 0.46, wide=0.05, high=0.03)
    small_lamps(s, "back", 0.28, 0.46, "white", "reverse", 0.04, 0.03)
    if not s.far:
        plate(s, 0.46, wide=0.18)
    handle(s, 0.60, 0.90)
    wipers(s, 1.46, reach=0.36)


def delivery_box(surface, form):
    far = form.far
    bevel = 0 if far else 0.05
    parts = [kit.box("box", (1.54, 2.06, 1.22), (0, -0.67, 1.34), "plaster_light", bevel=bevel, segments=2 if not far else 1),
             kit.box("band", (1.57, 2.09, 0.18), (0, -0.67, 0.84), "white", "paint", bevel=0 if far else 0.03)]
    if not far:
        # A slice of pizza on both flanks, an awning-striped edge, and the rear shutter.
        for sign in (-1, 1):
            x = sign * 0.778
            parts.append(kit.outline("crust", soft([(-0.40, 0.22), (0.0, 0.32), (0.40, 0.22), (0.40, 0.32), (0, 0.43), (-0.40, 0.32)], 0.05), 0.04, (x, -0.67, 1.38), "wood_light", bevel=0.01, turn=(0, 0, 90)))
            parts.append(kit.outline("slice", [(0, -0.38), (0.36, 0.23), (0, 0.33), (-0.36, 0.23)], 0.03, (x, -0.67, 1.38), "ui_gold", turn=(0, 0, 90)))
            for y, z, r in ((-0.14, 0.16, 0.07), (0.13, 0.12, 0.075), (0.0, -0.10, 0.06)):
                parts.append(kit.cylinder("salami", r, 0.05, (x, -0.67 + y, 1.38 + z), "terracotta", turn=(0, 90, 0), sides=10))
        parts.append(kit.box("shutter", (1.24, 0.03, 0.92), (0, -1.70, 1.42), "steel", bevel=0.01))
        for i in range(5):
            parts.append(kit.box("slat", (1.2, 0.02, 0.02), (0, -1.72, 1.08 + i * 0.17), "steel_dark", bevel=0))
        for i in range(9):
            parts.append(kit.box("stripe", (1.6 / 9, 0.04, 0.14), (-0.71 + i * 0.1778, 0.375, 1.84), "terracotta" if i % 2 == 0 else "limewash", bevel=0))
        for sign in (-1, 1):
            parts.append(kit.box("arm", (0.34, 0.03, 0.03), (sign * 0.73, 1.24, 1.13), "black", bevel=0, shade=1.4))
            parts.append(kit.box("mirror", (0.05, 0.05, 0.20), (sign * 0.90, 1.24, 1.20), "black", bevel=0.015, shade=1.6))
    return [("body", p) for p in parts]


def delivery():
    return Design("delivery", "Pizza truck", DELIVERY, delivery_fittings, kind="van", paint="#C65F3B", mass=900, dash=1.16, floor=0.40,
                  wheel=dict(rim="dish", rim_colour="limewash"), exhaust=(-0.3, -1.72, 0.28), roof_at=-0.7, more=delivery_box,
                  seats=[(-0.32, 0.82, 0.76, 0.42), (0.32, 0.82, 0.76, 0.42)], trim=("sand_dark", 0.9), column=35, steering=0.16)


BUS = dict(
    upper=[(-3.12, 0.36, .04), (-3.22, 0.44, .05), (-3.22, 0.66, .03), (-3.16, 0.70, .02, .05), (-3.16, 1.26, 0, .012), (2.80, 1.26, .02, .012),
           (2.98, 1.22, .06), (3.10, 0.72, .04), (3.18, 0.68, .04), (3.18, 0.42, .06), (3.06, 0.34, .04)],
    cabin=[(-3.16, 1.25), (-3.06, 2.56, .22), (2.62, 2.60, .30), (2.96, 1.24)],
    half_width=1.10, wheels=(2.02, -1.90), wheel_radius=0.44, wheel_width=0.28, belt=1.26, sill=0.36, crease=0.80, flare=0.03, tuck_low=0.05,
    tuck_high=0.0, shoulder=0.13, bow=0.20, taper=0.04, crown=0.05, lean=0.07, cabin_bow=0.14, cabin_inset=0.0, pillar=0.13,
    windows=[(-2.92, -2.02, "glass"), (-1.94, -1.04, "glass"), (-0.96, -0.06, "glass"), (0.02, 0.92, "glass"), (1.00, 1.90, "glass"), (1.98, 2.9, "glass")],
    doors=None, seams=[], open=[(-2.96, 2.66, 0.5, ("plaster_shade", 0.5))])


def bus_livery(body, cabin, form):
    body.dress([f for f in body.of(1, 3) if f.calc_center_median().z < form.crease and f.material_index == bw.slot("paint")], "solid", "limewash")


def bus_fittings(s, form):
    lamp(s, "front", circle(0.78, 0.90, 0.12, 8 if s.far else 14), "lamp", "head", rim="chrome", thick=0.05)
    grille(s, soft([(-0.50, 0.82), (0.50, 0.82), (0.50, 0.98), (-0.50, 0.98)], 0.05), 3)
    for view in ("front", "back"):
        s.put(view, soft([(-1.0, 0.44), (1.0, 0.44), (1.0, 0.62), (-1.0, 0.62)], 0.03), 0.04, "chrome", bevel=0.02)
    lamp(s, "back", rounded(0.80, 0.80, 0.96, 1.10, 0.03, 1), "brake_light", "brake")
    small_lamps(s, "back", 0.66, 0.90)
    small_lamps(s, "back", 0.66, 1.02, "white", "reverse")
    small_lamps(s, "front", 0.78, 0.74)
    plate(s, 0.53, "front", 0.24)
    plate(s, 0.80, wide=0.24)
    s.put("right", [(-3.0, 0.80), (2.9, 0.80), (2.9, 0.84), (-3.0, 0.84)], 0.02, "chrome", bevel=0, both=True, grid=0.7)
    if not s.far:
        s.put("back", soft([(-0.55, 0.92), (0.55, 0.92), (0.55, 1.16), (-0.55, 1.16)], 0.03), 0.024, "black", bevel=0, grid=0.11)
        s.write("right", both("CORNICHE"), -0.9, 0.99, 0.28, "limewash")
        s.write("left", both("CORNICHE"), -0.9, 0.99, 0.28, "limewash")
        # The passengers' folding door, on the kerb side.
        for y in (1.02, 1.27):
            s.put("right", rounded(y, 0.44, y + 0.24, 1.24, 0.02, 1), 0.02, ("glass", 0.45), bevel=0.025, rim="black")
    wipers(s, 2.96, reach=0.6)


def bus_gear(surface, form):
    top = form.top + 0.05
    parts = [kit.box("board", (1.16, 0.12, 0.34), (0, 2.46, top + 0.13), "black", bevel=0 if form.far else 0.03, shade=1.4)]
    if not form.far:
        parts.append(kit.lettering("line", both("7 SOUK"), 0.27, (0, 2.525, top + 0.13), "lamp", "glow_sign", turn=(0, 0, 180)))
        for row in range(5):
            for x in (-0.62, 0.62):
                y = -2.3 + row * 0.85
                parts.append(kit.box("seat", (0.80, 0.42, 0.12), (x, y, 0.98), "teal", bevel=0))
                parts.append(kit.box("back", (0.80, 0.10, 0.62), (x, y - 0.22, 1.30), "teal", bevel=0, shade=0.9))
        for x in (-0.72, 0.72):
            parts.append(kit.box("rail", (0.05, 3.6, 0.05), (x, -0.9, top + 0.14), "chrome", bevel=0))
        for i in range(5):
            parts.append(kit.box("bar", (1.5, 0.05, 0.04), (0, -2.6 + i * 0.85, top + 0.09), "chrome", bevel=0))
        parts.append(kit.box("trunk", (0.7, 0.5, 0.32), (0.2, -1.4, top + 0.28), "wood", bevel=0.03))
        parts.append(kit.box("case", (0.5, 0.36, 0.26), (-0.32, -2.0, top + 0.25), "terracotta", bevel=0.03))
        for sign in (-1, 1):
            parts.append(kit.box("arm", (0.50, 0.04, 0.04), (sign * 1.02, 2.62, 1.82), "black", bevel=0, shade=1.4))
            parts.append(kit.box("mirror", (0.07, 0.08, 0.34), (sign * 1.26, 2.62, 1.74), "black", bevel=0.02, shade=1.6))
    return [("body", p) for p in parts]


def bus():
    return Design("bus", "Bus", BUS, bus_fittings, kind="bus", paint="#2F8F8B", mass=5500, dash=2.52, floor=0.52, livery=bus_livery,
                  wheel=dict(rim="dish", rim_colour="steel"), exhaust=(-0.6, -3.24, 0.4), roof_at=0.6, more=bus_gear,
                  seats=[(-0.56, 1.92, 1.02, 0.5)], trim=("wood", 0.9), column=30, steering=0.24)


LORRY = dict(
    upper=[(-3.70, 0.56, .02), (-3.78, 0.64, .02), (-3.78, 1.12, .02, .02), (1.50, 1.12, .0, .02), (1.60, 1.16, .0, .05), (1.60, 1.82, .0),
           (3.02, 1.82, .04), (3.16, 1.76, .08), (3.22, 1.00, .04), (3.30, 0.94, .04), (3.30, 0.58, .06), (3.16, 0.50, .04)],
    cabin=[(1.60, 1.78), (1.64, 2.80, .16), (2.72, 2.84, .22), (3.08, 1.78)],
    half_width=1.20, wheels=(2.42, -2.30), wheel_radius=0.50, wheel_width=0.36, belt=1.82, sill=0.52, crease=1.05, flare=0.03, tuck_low=0.05,
    tuck_high=0.02, shoulder=0.11, bow=0.16, taper=0.03, crown=0.04, lean=0.07, cabin_bow=0.10, cabin_inset=0.03, pillar=0.10,
    windows=[(1.80, 3.05, "glass")], doors=None, open=[(1.70, 2.94, 1.0, ("plaster_shade", 0.5))])


def lorry_fittings(s, form):
    lamp(s, "front", rounded(0.72, 0.64, 1.04, 0.86, 0.04, 2), "lamp", "head", rim="chrome")
    grille(s, soft([(-0.68, 1.10), (0.68, 1.10), (0.74, 1.52), (-0.74, 1.52)], 0.05), 4)
    s.put("front", soft([(-0.58, 0.60), (0.58, 0.60), (0.58, 0.84), (-0.58, 0.84)], 0.03), 0.010, "steel_dark", bevel=0, grid=0.12)
    plate(s, 0.72, "front", 0.26)
    small_lamps(s, "front", 0.92, 1.16, wide=0.10, high=0.04)
    lamp(s, "back", rounded(0.74, 0.72, 1.06, 0.92, 0.03, 1), "brake_light", "brake")
    small_lamps(s, "back", 0.60, 0.82, wide=0.07, high=0.05)
    small_lamps(s, "back", 0.42, 0.82, "white", "reverse", 0.06, 0.05)
    plate(s, 0.80, wide=0.26)
    handle(s, 1.90, 1.50)
    if not s.far:
        s.put("right", rounded(-1.55, 0.60, 1.50, 0.98, 0.03, 1), 0.03, "steel_dark", bevel=0.015, both=True, grid=0.8)
        for z in (0.66, 0.95):
            s.put("right", rounded(1.66, z - 0.03, 1.90, z + 0.03, 0.01, 1), 0.10, "chrome", bevel=0, both=True)
    wipers(s, 3.06, reach=0.55)


def container(surface, form):
    """A harbour container with ribbed flanks and two doors behind."""
    y, z, length, wide, high = -1.12, 2.42, 5.20, 2.42, 2.44
    parts = [kit.box("box", (wide - 0.08, length - 0.04, high - 0.04), (0, y, z), "white", "paint", bevel=0, shade=0.9)]
    for x in (-1, 1):
        for end in (-1, 1):
            parts.append(kit.box("corner", (0.14, 0.14, high), (x * (wide / 2 - 0.07), y + end * (length / 2 - 0.07), z), "white", "paint", bevel=0 if form.far else 0.02))
        for end in (-1, 1):
            parts.append(kit.box("edge", (0.12, length, 0.14), (x * (wide / 2 - 0.06), y, z + end * (high / 2 - 0.07)), "white", "paint", bevel=0 if form.far else 0.02))
    if not form.far:
        for i in range(17):
            for x in (-1, 1):
                parts.append(kit.box("rib", (0.05, 0.15, high - 0.26), (x * (wide / 2 - 0.035), y - length / 2 + 0.30 + i * 0.2875, z), "white", "paint", bevel=0))
        back = y - length / 2
        for x in (-0.52, 0.52):
            parts.append(kit.box("leaf", (1.02, 0.05, high - 0.40), (x, back + 0.01, z), "white", "paint", bevel=0.02))
        for x in (-0.86, -0.32, 0.32, 0.86):
            parts.append(kit.cylinder("bar", 0.025, high - 0.2, (x, back - 0.035, z), "steel", sides=6))
            parts.append(kit.box("lever", (0.22, 0.05, 0.05), (x + 0.09, back - 0.055, z - 0.35), "steel_dark", bevel=0))
        parts.append(kit.box("gap", (0.03, 0.02, high - 0.2), (0, back - 0.01, z), "black", bevel=0))
        for side, turn in ((1, 90), (-1, -90)):
            parts.append(kit.lettering("line", both("BAHR LINE"), 0.95, (side * (wide / 2 + 0.004), y, z + 0.35), "limewash", turn=(0, 0, turn)))
            parts.append(kit.box("arm", (0.42, 0.04, 0.04), (side * 1.16, 2.86, 2.44), "black", bevel=0, shade=1.4))
            parts.append(kit.box("mirror", (0.08, 0.10, 0.44), (side * 1.38, 2.86, 2.30), "black", bevel=0.02, shade=1.6))
            parts.append(kit.cylinder("stack", 0.075, 1.9, (side * 0.98, 1.545, 2.25), "chrome", sides=10))
        parts.append(kit.box("visor", (1.9, 0.30, 0.05), (0, 2.98, 2.74), "black", bevel=0.01, turn=(-18, 0, 0), shade=1.5))
    return [("body", p) for p in parts]


def lorry():
    return Design("lorry", "Lorry", LORRY, lorry_fittings, kind="lorry", paint="#2E6AA0", mass=7500, dash=2.72, floor=1.02,
                  wheel=dict(rim="dish", rim_colour="steel", size=0.6), exhaust=(0.98, 1.545, 3.2), roof_at=-1.1, more=container,
                  seats=[(-0.60, 2.16, 1.60, 0.52), (0.60, 2.16, 1.60, 0.52)], trim=("wood", 0.9), column=35, steering=0.24)
