"""The designs: each is a side contour, a cabin, wheels and fittings."""
import math
from dataclasses import dataclass, field, replace

import bpy
from mathutils import Vector

import bodywork as bw
import kit
from bodywork import DOOR_L, DOOR_R, Form, rounded, soft


@dataclass
class Design:
    name: str
    title: str
    shape: dict
    fittings: callable
    kind: str = "car"
    paint: str = "#C2402F"
    mass: int = 1300
    wheel: dict = field(default_factory=dict)
    track: float = 0.0
    seats: list = field(default_factory=lambda: [(-0.38, -0.05, 0.58, 0.5), (0.38, -0.05, 0.58, 0.5), (0, -0.95, 0.6, 1.3)])
    dash: float = 0.68
    floor: float = 0.3
    trim: tuple = ("wood", 1.0)
    steering: float = 0.18
    column: float = 62
    column_lift: float = 0.0
    exhaust: tuple = (-0.5, -2.3, 0.28)
    roof_at: float = -0.2
    top_point: Vector = None
    livery: callable = None
    more: callable = None
    mirror: tuple = None            # y, z of the mirrors' foot

    def form(self, far):
        return Form(**self.shape, far=far)

    def decorate(self, body, cabin, form):
        if self.livery:
            self.livery(body, cabin, form)

    def fit(self, surface, form):
        self.fittings(surface, form)

    def extras(self, surface, form):
        things = []
        if self.mirror and not form.far:
            y, z = self.mirror
            for sign, door, view in ((-1, "door_l", "left"), (1, "door_r", "right")):
                foot = surface.point(view, y, z) or Vector((sign * form.half_width, y, z))
                x = foot.x + sign * 0.12
                things.append((door, kit.box("arm", (0.16, 0.035, 0.03), (x - sign * 0.07, y, z), "black", bevel=0, shade=1.4)))
                things.append((door, kit.box("mirror", (0.17, 0.09, 0.13), (x, y, z + 0.05), "white", "paint", bevel=0.025, turn=(0, 0, sign * -12))))
                things.append((door, kit.box("silver", (0.13, 0.01, 0.09), (x, y - 0.048, z + 0.05), "chrome", bevel=0, turn=(0, 0, sign * -12))))
        if self.more:
            things += self.more(surface, form)
        return things


# Fittings that many cars share ------------------------------------------------------------------------

def plate(s, z, view="back", wide=0.26):
    s.put(view, rounded(-wide, z - 0.055, wide, z + 0.055, 0.015, 1), 0.022, "marking", bevel=0, flat=True)
    if not s.far:
        s.put(view, rounded(-wide * 0.8, z - 0.022, wide * 0.8, z + 0.022, 0.01, 1), 0.026, "teal_dark", bevel=0, flat=True)


def lamp(s, view, outline, hue, glow, rim="black", thick=0.03, margin=0.02, both=True):
    """A lens in a dark or bright housing, on both sides of the car."""
    s.put(view, outline, thick, hue, "glow_" + glow, bevel=margin, grid=0.12, both=both, rim=rim)


def handle(s, y, z, door=True, hue="chrome"):
    if not s.far:
        s.put("right", rounded(y - 0.08, z - 0.014, y + 0.08, z + 0.014, 0.012, 1), 0.035, hue, bevel=0.006, both=True, part=DOOR_R if door else 0)


def grille(s, outline, bars, hue="black", bar_hue="chrome", rim="chrome"):
    us, vs = [p[0] for p in outline], [p[1] for p in outline]
    if rim and not s.far:
        cu, cv = (min(us) + max(us)) / 2, (min(vs) + max(vs)) / 2
        s.put("front", [(u + (0.018 if u > cu else -0.018), v + (0.018 if v > cv else -0.018)) for u, v in outline], 0.018, rim, bevel=0.006)
    s.put("front", outline, 0.024, hue, bevel=0)
    if not s.far:
        low, high = min(vs), max(vs)
        for i in range(bars):
            z = low + (high - low) * (i + 1) / (bars + 1)
            s.put("front", [(min(us) + 0.02, z - 0.008), (max(us) - 0.02, z - 0.008), (max(us) - 0.02, z + 0.008), (min(us) + 0.02, z + 0.008)], 0.034, bar_hue, bevel=0, sink=0)


def wipers(s, y, z_out=0.02, reach=0.5):
    if s.far:
        return
    for x in (-0.42, 0.12):
        s.put("top", [(x, y), (x + reach, y - 0.06), (x + reach, y - 0.035), (x, y + 0.025)], z_out, "black", bevel=0, sink=0.0)


def circle(u, v, radius, sides=12):
    return [(u + radius * math.cos(2 * math.pi * i / sides), v + radius * math.sin(2 * math.pi * i / sides)) for i in range(sides)]


def small_lamps(s, view, x, z, hue="ui_primary", glow="indicator", wide=0.08, high=0.025):
    s.put(view, rounded(x - wide, z - high, x + wide, z + high, 0.015, 1), 0.02, hue, "glow_" + glow, bevel=0, both=True)


# Saloon, and what is built on it ----------------------------------------------------------------------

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
    s.put("front", rounded(0.64, 0.40, 0.80, 0.45, 0.015, 1), 0.02, "ui_primary", "glow_indicator", bevel=0, both=True)
    grille(s, soft([(-0.39, 0.64), (0.39, 0.64), (0.42, 0.77), (-0.42, 0.77)], 0.03), 3)
    s.put("front", soft([(-0.55, 0.31), (0.55, 0.31), (0.48, 0.43), (-0.48, 0.43)], 0.03), 0.012, "black", bevel=0)
    plate(s, 0.47, "front", 0.22)
    lamp(s, "back", soft([(0.50, 0.70), (0.86, 0.70), (0.86, 0.92), (0.56, 0.92)], 0.03), "brake_light", "brake")
    s.put("back", rounded(0.42, 0.70, 0.50, 0.80, 0.015, 1), 0.02, "white", "glow_reverse", bevel=0, both=True)
    s.put("back", rounded(0.60, 0.42, 0.80, 0.47, 0.015, 1), 0.02, "ui_primary", "glow_indicator", bevel=0, both=True)
    plate(s, 0.76)
    s.put("back", soft([(-0.60, 0.30), (0.60, 0.30), (0.52, 0.40), (-0.52, 0.40)], 0.03), 0.012, "black", bevel=0)
    handle(s, 0.07, 0.82)
    handle(s, -0.62, 0.82, False)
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
        middle = y + size / 2
        part = DOOR_R if min(form.doors) < middle < max(form.doors) else 0
        s.put("right", [(y, low), (y + size, low), (y + size, low + size), (y, low + size)], 0.005, "black", bevel=0, both=True, part=part, skirt=False)


def taxi_fittings(s, form):
    saloon_fittings(s, form)
    checks(s, form, -0.84, 0.84, 0.69)


def taxi_sign(surface, form):
    z = form.top + form.crown
    things = [("body", kit.box("foot", (0.62, 0.16, 0.05), (0, -0.35, z + 0.03), "black", bevel=0, shade=1.5)),
              ("body", kit.outline("sign", [(-0.33, 0), (0.33, 0), (0.27, 0.19), (-0.27, 0.19)], 0.15, (0, -0.35, z + 0.055), "lamp", "glow_sign", bevel=0.02))]
    if not form.far:
        for y, turn in ((-0.435, 0), (-0.265, 180)):
            things.append(("body", kit.lettering("word", "TAXI", 0.13, (0, y, z + 0.14), "black", turn=(0, 0, turn))))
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
    s.write("right", "POLICE", 0.02, 0.71, 0.17, part=DOOR_R)
    s.write("left", "POLICE", 0.02, 0.71, 0.17, part=DOOR_L)
    s.write("back", "POLICE", 0, 0.66, 0.08, "police")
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


DESIGNS = {"saloon": saloon, "taxi": taxi, "police": police}
ORDER = list(DESIGNS)
