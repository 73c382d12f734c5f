"""What a vehicle's design consists of, and the fittings that many share."""
import math
import zlib
from dataclasses import dataclass, field

from mathutils import Vector, geometry

import bodywork as bw
import kit
from bodywork import Form, rounded

# From a few metres behind, a 4 or an 8 is a smudge.
LEGIBLE = str.maketrans("48", "75")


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
    deck: float = 9                 # the height of an open load bed
    trim: tuple = ("wood", 1.0)
    steering: float = 0.18
    column: float = 62
    column_lift: float = 0.0
    exhaust: tuple = (-0.5, -2.3, 0.28)
    roof_at: float = -0.2
    livery: callable = None
    more: callable = None
    mirror: tuple = None            # y, z of the mirrors' foot

    def form(self, far):
        return Form(**self.shape, far=far)

    def decorate(self, body, cabin, form):
        if self.livery:
            self.livery(body, cabin, form)

    def fit(self, surface, form):
        surface.numbers = [f"{zlib.crc32((self.name + other).encode()) % 90000 + 10000}".translate(LEGIBLE) for other in ("", "b", "c", "d")]
        self.fittings(surface, form)
        light_band(surface, form)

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
    face = s.put(view, rounded(-wide, z - 0.055, wide, z + 0.055, 0.015, 1), 0.022, "marking", bevel=0, flat=True)
    if not s.far:
        # Each car of the game shows one of them.
        for i, number in enumerate(s.numbers):
            s.write(view, number, 0, z, 0.088, "teal_dark", face, f"mark_{i}")


def lamp(s, view, outline, hue, glow, rim="black", thick=0.03, margin=0.02, both=True):
    """A lens in a dark or bright housing, on both sides of the car."""
    if s.far:
        s.put(view, outline, thick, hue, "glow_" + glow, bevel=margin, grid=0.12, both=both, rim=rim)
        return
    if glow != "head":
        # Darker glass round a bright heart: the player looks at these all day.
        s.put(view, outline, thick, (hue, 0.5), "glow_" + glow, bevel=margin, grid=0.12, both=both, rim=rim)
        u, v = (sum(p[i] for p in outline) / len(outline) for i in (0, 1))
        heart = [(u + (x - u) * 0.56, v + (y - v) * 0.56) for x, y in outline]
        s.put(view, heart, thick + 0.007, hue, "glow_" + glow, bevel=0.012, grid=0.12, both=both, sink=0)
        return
    s.put(view, outline, thick, ("chrome", 0.72), bevel=margin, grid=0.12, both=both, rim=rim)
    for u, v, radius in reflectors(outline, margin):
        s.put(view, circle(u, v, radius, 16), thick + 0.006, hue, "glow_" + glow, bevel=radius * 0.2, both=both, rim=("steel_dark", 0.8), sink=0)
        # Two strokes of sky, always from the same side.
        for at, wide in ((-0.30, 0.11), (-0.02, 0.05)):
            for side in (-1, 1) if both else (1,):
                x, r = side * u + at * radius, radius
                s.put(view, [(x - (wide + 0.2) * r, v - 0.4 * r), (x + (wide - 0.2) * r, v - 0.4 * r), (x + (wide + 0.2) * r, v + 0.4 * r), (x + (0.2 - wide) * r, v + 0.4 * r)],
                      thick + 0.010, "white", bevel=0, skirt=False)


def reflectors(outline, margin):
    """The round mirrors that fit into a lamp of any shape: one, or two side by side where it is long."""
    sides = [(Vector(a), Vector(b)) for a, b in zip(outline, outline[1:] + outline[:1])]
    us = [p[0] for p in outline]
    long = max(us) - min(us)

    def fitting(u):
        heights = [a.y + (b.y - a.y) * (u - a.x) / (b.x - a.x) for a, b in sides if (a.x - u) * (b.x - u) < 0]
        middle = Vector((u, (min(heights) + max(heights)) / 2))
        room = min((middle - geometry.intersect_point_line(middle, a, b)[0].xy).length for a, b in sides)
        return middle.x, middle.y, (room - margin) * 0.98

    one = fitting(min(us) + long * 0.5)
    if long < one[2] * 4.6:
        return [one]
    return [fitting(min(us) + long * 0.30), fitting(min(us) + long * 0.68)]


def handle(s, y, z, hue="chrome"):
    if not s.far:
        s.put("right", rounded(y - 0.08, z - 0.014, y + 0.08, z + 0.014, 0.012, 1), 0.035, hue, bevel=0.006, both=True)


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


def light_band(s, form):
    """The sky's reflection, drawn across the windscreen as two slanting stripes."""
    if s.far or not form.cabin:
        return
    low, high = form.cabin[-1][1], form.cabin[-2][1]
    low, high, slant = low + (high - low) * 0.22, low + (high - low) * 0.70, (high - low) * 0.55
    for x, wide in ((0.12, 0.15), (0.34, 0.05)):
        s.put("front", [(x, low), (x + wide, low), (x + wide + slant, high), (x + slant, high)], 0.004, "white", "glass", bevel=0, skirt=False)


def wipers(s, y, z_out=0.02, reach=0.5):
    if s.far:
        return
    for x in (-0.42, 0.12):
        s.put("top", [(x, y), (x + reach, y - 0.06), (x + reach, y - 0.035), (x, y + 0.025)], z_out, "black", bevel=0, sink=0.0)


def circle(u, v, radius, sides=12):
    return [(u + radius * math.cos(2 * math.pi * i / sides), v + radius * math.sin(2 * math.pi * i / sides)) for i in range(sides)]


def small_lamps(s, view, x, z, hue="ui_primary", glow="indicator", wide=0.08, high=0.025):
    s.put(view, rounded(x - wide, z - high, x + wide, z + high, 0.015, 1), 0.02, hue, "glow_" + glow, bevel=0, both=True)
