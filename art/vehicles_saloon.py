"""The saloon, and the taxi and the police car that are built on it."""
import bodywork as bw
import kit
from bodywork import rounded, soft
from vehicle_design import Design, grille, handle, lamp, plate, small_lamps, wipers
from writing import both

SALOON = dict(
    upper=[(-2.02, 0.25, .04), (-2.13, 0.33, .05), (-2.14, 0.57, .03), (-2.08, 0.62, .02), (-2.05, 0.97, .08), (-1.52, 1.02, .1),
           (0.98, 0.97, .1), (1.60, 0.91, .2), (2.00, 0.81, .12), (2.08, 0.61, .02), (2.16, 0.57, .03), (2.16, 0.33, .05), (2.04, 0.24, .04)],
    cabin=[(-1.62, 0.95), (-1.06, 1.47, .16), (0.20, 1.51, .16), (1.00, 0.93)],
    half_width=0.93, wheels=(1.32, -1.25), wheel_radius=0.365, wheel_width=0.26, belt=0.98, crease=0.66, flare=0.045, tuck_low=0.09,
    windows=[(-1.6, -0.82, "glass"), (-0.75, -0.12, "glass"), (-0.04, 0.99, "glass")],
    doors=(-0.08, 0.82), seams=[(-0.76, 0.62, 1.2)], lids=[(1.07, 1.93, 0.7), (-1.98, -1.68, 0.66)],
    open=[(-1.40, 0.86, 0.3, ("plaster_shade", 0.5))])


def saloon_fittings(s, form):
    lamp(s, "front", soft([(0.49, 0.64), (0.85, 0.66), (0.85, 0.80), (0.46, 0.78)], 0.03), "lamp", "head")
    small_lamps(s, "front", 0.72, 0.425, "ui_primary", "indicator", 0.08, 0.025)
    grille(s, soft([(-0.39, 0.64), (0.39, 0.64), (0.42, 0.77), (-0.42, 0.77)], 0.03), 3)
    s.put("front", soft([(-0.55, 0.30), (0.55, 0.30), (0.48, 0.408), (-0.48, 0.408)], 0.03), 0.024, "black", bevel=0, grid=0.11)
    plate(s, 0.47, "front", 0.22)
    lamp(s, "back", soft([(0.50, 0.70), (0.86, 0.70), (0.86, 0.92), (0.56, 0.92)], 0.03), "brake_light", "brake")
    small_lamps(s, "back", 0.46, 0.750, "white", "reverse", 0.04, 0.050)
    small_lamps(s, "back", 0.70, 0.445, "ui_primary", "indicator", 0.10, 0.025)
    plate(s, 0.76)
    s.put("back", soft([(-0.60, 0.30), (0.60, 0.30), (0.52, 0.40), (-0.52, 0.40)], 0.03), 0.024, "black", bevel=0, grid=0.11)
    handle(s, 0.07, 0.82)
    handle(s, -0.62, 0.82)
    if not s.far:
        s.put("right", rounded(-0.94, 0.40, 0.95, 0.44, 0.015, 1), 0.02, "black", bevel=0.006, both=True)
        s.put("back", rounded(-0.38, 0.895, 0.38, 0.915, 0.01, 1), 0.016, "chrome", bevel=0)
    wipers(s, 1.02)


def saloon():
    return Design("saloon", "Saloon", SALOON, saloon_fittings, paint="#2F8F8B", mass=1350, mirror=(0.74, 0.98))


def checks(s, form, y0, y1, z, size=0.085):
    """Two rows of squares along the flanks."""
    if s.far:
        s.put("right", [(y0, z), (y1, z), (y1, z + size), (y0, z + size)], 0.004, "black", both=True)
        return
    for i in range(int((y1 - y0) / size)):
        y, low = y0 + i * size, z + (i % 2) * size
        s.put("right", [(y, low), (y + size, low), (y + size, low + size), (y, low + size)], 0.018, "black", bevel=0, both=True, skirt=False)


def taxi_fittings(s, form):
    saloon_fittings(s, form)
    checks(s, form, -0.84, 0.84, 0.69)


def taxi_sign(surface, form):
    z = form.top + form.crown
    things = [("body", kit.box("foot", (0.62, 0.16, 0.05), (0, -0.35, z + 0.03), "black", bevel=0, shade=1.5)),
              ("body", kit.outline("sign", [(-0.33, 0), (0.33, 0), (0.27, 0.28), (-0.27, 0.28)], 0.15, (0, -0.35, z + 0.055), "lamp", "glow_sign", bevel=0.02))]
    if not form.far:
        for y, turn in ((-0.435, 0), (-0.265, 180)):
            things.append(("body", kit.lettering("word", both("TAXI"), 0.235, (0, y, z + 0.19), "black", turn=(0, 0, turn))))
    return things


def taxi():
    return Design("taxi", "Taxi", SALOON, taxi_fittings, kind="taxi", paint="#F8B92E", mass=1400, mirror=(0.74, 1.0),
                  wheel=dict(rim="dish", rim_colour="steel"), more=taxi_sign, trim=("black", 2.5), roof_at=-0.75)


def police_livery(body, cabin, form):
    if form.far:
        for y in (-0.75, 0.81):
            body.cut(body.of(bw.SIDE), (0, y, 0), (0, 1, 0))
    body.dress([f for f in body.of(bw.SIDE) if -0.75 < f.calc_center_median().y < 0.81 and f[body.hue] == bw.tint("white")
                and f.calc_center_median().z > form.sill + 0.07], "solid", "police")


def police_fittings(s, form):
    saloon_fittings(s, form)
    s.write("right", both("POLICE"), 0.37, 0.64, 0.3)
    s.write("left", both("POLICE"), 0.37, 0.64, 0.3)
    s.write("back", both("POLICE"), 0, 0.50, 0.17, "police")
    s.write("top", "07", 0, -0.85, 0.34, "police")


def police_gear(surface, form):
    z, y = form.top + form.crown + 0.02, -0.32
    things = [("body", kit.box("bar", (1.14, 0.26, 0.05), (0, y, z + 0.02), "black", bevel=0, shade=1.5)),
              ("body", kit.box("middle", (0.22, 0.24, 0.10), (0, y, z + 0.09), "chrome", bevel=0.015))]
    for sign, hue, glow in ((-1, "brake_light", "glow_siren_red"), (1, "container_blue", "glow_siren_blue")):
        things.append(("body", kit.box("siren", (0.44, 0.25, 0.12), (sign * 0.335, y, z + 0.10), hue, glow, bevel=0.035)))
    if not form.far:
        for x in (-0.36, 0.36):
            things.append(("body", kit.box("post", (0.07, 0.07, 0.44), (x, form.front + 0.06, 0.52), "black", bevel=0.015, shade=1.6)))
        for height in (0.40, 0.66):
            things.append(("body", kit.box("bumper", (0.86, 0.05, 0.06), (0, form.front + 0.08, height), "black", bevel=0.015, shade=1.6)))
    return things


def police():
    return Design("police", "Police car", SALOON, police_fittings, kind="police", paint="#F6F1E6", mass=1600, mirror=(0.74, 1.0),
                  wheel=dict(rim="dish", rim_colour="steel_dark"), livery=police_livery, more=police_gear, trim=("black", 2.5), roof_at=0.1)
