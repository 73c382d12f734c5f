"""Everything people wear, carved around the one body. A piece's name starts with its slot."""
from copy import copy

import numpy as np

import heads
from figure import (ANKLE, ARM, ARMS, ELBOW, FOREARM, HAND_AXES, HANDS, HIP, INDEX, KNEE, LEGS, SHOULDER, TRUNK, WRIST,
                    arm, everybody, foot, follow, hand, leg, pin, trunk, weigh)
from kit import colour
from sculpt import blend, block, both_sides, carve, common, cut, egg, grow, half_space, limb, local, strip

PIECES = {}


def piece(name):
    def keep(make):
        PIECES[name] = make
        return make
    return keep


def hoop(at, radii, thick, turn=0.0):
    """A ring around an upright axis, tipped forward by `turn` radians."""
    at, (rx, ry) = np.array(at, float), radii
    c, s = np.cos(turn), np.sin(turn)

    def field(p):
        q = p - at
        y, z = q[:, 1] * c + q[:, 2] * s, -q[:, 1] * s + q[:, 2] * c
        far = np.hypot(q[:, 0] / rx, y / ry)
        return np.hypot((far - 1) * min(rx, ry), z) - thick
    return field


def ripples(size, where, spacing=70.0):
    """Creases where cloth gathers."""
    where = np.array(where, float)

    def by(p):
        q = np.abs(p) * [1, 0, 0] + p * [0, 1, 1]
        near = np.exp(-(np.linalg.norm(q - where, axis=1) / 0.07) ** 2)
        return size * near * np.sin((q[:, 2] + 0.5 * q[:, 1] + 0.35 * q[:, 0]) * spacing)
    return by


def sleeve(thick, until, loose=0.0):
    """`until` runs from 0 at the shoulder over 1 at the elbow to 2 at the wrist."""
    cloth = both_sides(blend(0.02, limb(SHOULDER, ELBOW, 0.054 + thick, 0.043 + thick + loose),
                             limb(ELBOW, WRIST, 0.043 + thick + loose, 0.031 + thick + loose * 2)))
    end = SHOULDER + ARM * 0.25 * until if until < 1 else ELBOW + FOREARM * 0.228 * (until - 1)
    along = ARM if until < 1 else FOREARM
    return common(0.005, cloth, both_sides(half_space(end, along))), end, along


def cuffs(cloth, end, along, high, thick=0.004):
    """The last bit of a sleeve, a little thicker."""
    return common(0.002, grow(cloth, thick), both_sides(half_space(end + along * 0.007, along)), both_sides(half_space(end - along * high, -along)),
                  both_sides(limb(end - along * high, end, 0.11, 0.11)))


def sewn_on(cloth, region, thick=0.005):
    """A patch of cloth on cloth, where `region` is inside."""
    return common(0.002, grow(cloth, thick), region)


def folded_collar(thick, wide=0.104, gap=0.036, low=1.262):
    """A collar that lies on the cloth and parts at the throat."""
    fold = grow(cut(top(thick, 0.3, 0.9, creases=0)[0], egg((0, 0.030, 1.40), (0.070, 0.084, 0.075))), 0.004)
    return common(0.004, fold, lambda p: np.hypot(p[:, 0], (p[:, 1] + 0.010) * 0.85) - wide, half_space((0, 0.11, low), (0, -0.55, -1)),
                  lambda p: np.where(p[:, 1] > 0, gap + 0.25 * np.clip(p[:, 2] - low + 0.012, 0, 1) - np.abs(p[:, 0]), -1.0))


def braid(cloth, heights, aside, half, tint="ui_gold", raised=0.009):
    """A ribbon sewn down the front of a garment, its middle `aside` from the body's at each height."""
    def ribbon(heights, across):
        rows = [heads.onto(cloth, np.array([aside(z) + x for x, _ in across]), np.full(len(across), z), np.array([out for _, out in across])) for z in heights]
        return strip(rows, [heads.tone(tint)] * len(rows))
    shell = ribbon(heights, [(-half, -0.003), (-half * 0.75, raised), (half * 0.75, raised), (half, -0.003)])
    shell.far = ribbon(heights[::4], [(-half, raised + 0.004), (half, raised + 0.004)])
    return shell


FRONT = half_space((0, 0.04, 0), (0, -1, 0))


SHIRT_BOX = ((-0.62, -0.2, 0.74), (0.62, 0.2, 1.42))
NECK_HOLE = egg((0, 0.016, 1.385), (0.068, 0.078, 0.058))


def top(thick=0.014, until=0.62, hem=0.84, loose=0.0, neck=NECK_HOLE, creases=0.004):
    arms, end, along = sleeve(thick, until, loose)
    body = grow(trunk, thick)
    tail = limb((0, -0.004, 1.06), (0, -0.006, 0.70), 0.132 + thick, 0.184 + thick, ((0, 1, 0), 0.76))
    over_belt = common(0.01, grow(seat(0), thick + 0.019), half_space((0, 0, 0.985), (0, 0, 1)))
    whole = blend(0.015, blend(0.035, body, arms, tail), over_belt)
    whole = grow(whole, ripples(creases, (0.12, 0.05, 1.20)))
    whole = grow(whole, ripples(creases, (0.09, 0.08, 0.98), 110))
    return cut(whole, neck, half_space((0, 0, hem), (0, 0, 1)), k=0.006), end, along


def dress(field, triangles, tint="white", kind="solid", box=SHIRT_BOX, names=None, step=0.011, **more):
    shell = carve(field, *box, triangles, tint, kind, step, occluder=everybody, **more)
    return follow(shell, names or TRUNK + ARMS + ["thigh_l", "thigh_r"])


def patch(field, low, high, triangles, tint, kind="solid", names=None, step=0.006):
    return follow(carve(field, low, high, triangles, tint, kind, step), names or TRUNK + ["thigh_l", "thigh_r"])


def collar(tint, kind="solid", thick=0.011, drop=0.0):
    ring = hoop((0, 0.004, 1.362 - drop), (0.066, 0.072), thick, -0.32)
    return patch(ring, (-0.12, -0.13, 1.28), (0.12, 0.14, 1.42), 200, tint, kind, ["chest", "neck", "shoulder_l", "shoulder_r"])


def forearms(start=0.5):
    """Bare arms below a sleeve."""
    at = SHOULDER + ARM * 0.25 * start if start < 1 else ELBOW + FOREARM * 0.228 * (start - 1)
    along = ARM if start < 1 else FOREARM
    bare = common(0.004, arm, both_sides(half_space(at, -along)), both_sides(half_space(WRIST - FOREARM * 0.008, FOREARM)))
    return follow(carve(bare, (-0.56, -0.1, 0.9), (0.56, 0.1, 1.36), 260, "white", "skin", 0.009), ARMS + ["hand_l", "hand_r"])


def hands(kind="skin", tint="white"):
    wrist = both_sides(limb(WRIST - FOREARM * 0.03, WRIST, 0.0314, 0.0290))
    right = carve(common(0.001, blend(0.012, hand, wrist), half_space((0.2, 0, 0), (-1, 0, 0))),
                  (0.42, -0.08, 0.76), (0.70, 0.12, 1.01), 330, tint, kind, 0.0052)
    return [follow(right, [n for n in HANDS if n.endswith("_r")], 9), follow(right.mirrored(), [n for n in HANDS if n.endswith("_l")], 9)]


# --- shirts ------------------------------------------------------------------------------------------

def tucked(thick, until, neck=NECK_HOLE):
    """A shirt that ends inside the trousers."""
    arms, end, along = sleeve(thick, until)
    cloth = grow(blend(0.035, grow(trunk, thick), arms), ripples(0.004, (0.10, 0.06, 1.01), 110))
    return cut(cloth, neck, half_space((0, 0, 0.945), (0, 0, 1)), k=0.005), end, along


@piece("shirt_tee")
def tee():
    cloth, end, along = top(until=0.66)
    hems = cuffs(cloth, end, along, 0.018, 0.006)
    return [dress(cloth, 680, kind="paint"), dress(hems, 260, "white", "paint", shade=0.86, step=0.008), collar("white", "paint", 0.008), forearms(0.45), *hands()]


def sun_over_sea(cloth):
    """The print on the hero's back, which the player sees all day long."""
    mirrored = lambda p: cloth(p * [1, -1, 1])

    def behind(x, z, out=0.003):
        return heads.onto(mirrored, x, z, out) * [1, -1, 1]

    def printed(rows, tint):
        return follow(strip([behind(x, z) for x, z in rows], [heads.tone(tint)] * len(rows), towards=(0, -1, 0)), TRUNK)
    middle, around = 1.165, np.linspace(0, np.pi, 15)
    shells = [printed([(r * np.cos(around), middle + r * np.sin(around)) for r in (0.001, 0.024, 0.046)], "ui_gold")]
    for ray in np.linspace(0.16, np.pi - 0.16, 7):
        side = np.array([-0.0045, 0.0045])
        shells.append(printed([(r * np.cos(ray) - k * side * np.sin(ray), middle + r * np.sin(ray) + k * side * np.cos(ray)) for r, k in ((0.056, 1), (0.067, 1), (0.078, 0.5))], "ui_gold"))
    along = np.linspace(-1, 1, 19)
    for i, wide in enumerate((0.078, 0.060, 0.040)):
        wave = middle - 0.016 - 0.018 * i + 0.0045 * np.sin(along * wide * 150)
        shells.append(printed([(along * wide, wave - 0.004), (along * wide, wave + 0.004)], "limewash"))
    return shells


@piece("shirt_overshirt")
def overshirt():
    """An open shirt with rolled sleeves over a white tee: the hero's."""
    cloth, end, along = top(0.024, 0.93, 0.815, 0.004, egg((0, 0.030, 1.385), (0.076, 0.090, 0.070)))
    opening = lambda p: np.abs(p[:, 0] - 0.004) - (0.040 + 0.030 * np.clip((p[:, 2] - 1.15) / 0.2, 0, 1) + 0.030 * np.clip((1.0 - p[:, 2]) / 0.2, 0, 1))
    front = half_space((0, 0.02, 0), (0, -1, 0))
    cloth = cut(cloth, common(0.002, opening, front), k=0.007)
    rolls = cuffs(cloth, end, along, 0.036, 0.007)
    under, _, _ = top(0.0145, 0.3, 0.855, creases=0.002)
    vest = common(0.003, under, lambda p: np.abs(p[:, 0]) - 0.105, half_space((0, 0.0, 0), (0, -1, 0)))
    lapel = folded_collar(0.030)
    pocket = sewn_on(cloth, common(0.004, both_sides(block((0.112, 0.1, 1.172), (0.030, 0.10, 0.034), 0.006)), FRONT))
    return [dress(cloth, 1000, kind="paint", step=0.010), *sun_over_sea(cloth), dress(rolls, 200, "white", "paint"), dress(vest, 260, "limewash"),
            patch(lapel, (-0.14, -0.14, 1.22), (0.14, 0.14, 1.43), 240, "white", "paint", ["chest", "neck", "shoulder_l", "shoulder_r"]),
            patch(pocket, (-0.17, 0.04, 1.1), (0.17, 0.14, 1.22), 90, "white", "paint", ["chest"]),
            collar("limewash", thick=0.007, drop=0.006), forearms(0.78), *hands()]


@piece("shirt_buttoned")
def buttoned():
    cloth, end, along = top(0.017, 1.93, 0.83, 0.002)
    placket = common(0.002, grow(top(0.020, 0.3, 0.84)[0], 0), lambda p: np.abs(p[:, 0]) - 0.013, half_space((0, 0.03, 0), (0, -1, 0)))
    ends = cuffs(cloth, end, along, 0.035)
    points = folded_collar(0.021, 0.098, 0.006, 1.285)
    return [dress(cloth, 760, kind="paint"), dress(placket, 90, kind="paint", shade=0.86), dress(ends, 160, kind="paint", shade=0.86),
            patch(points, (-0.14, -0.14, 1.22), (0.14, 0.15, 1.43), 220, "white", "paint", ["chest", "neck", "shoulder_l", "shoulder_r"]), *hands()]


@piece("shirt_hoodie")
def hoodie():
    cloth, end, along = top(0.028, 1.95, 0.83, 0.003, egg((0, 0.024, 1.40), (0.074, 0.084, 0.060)), 0.006)
    hood = blend(0.03, hoop((0, -0.018, 1.372), (0.084, 0.088), 0.024, -0.35), egg((0, -0.115, 1.335), (0.082, 0.048, 0.060)))
    band = common(0.002, grow(cloth, 0.004), half_space((0, 0, 0.862), (0, 0, 1)))
    ends = cuffs(cloth, end, along, 0.035)
    pouch = sewn_on(cloth, common(0.006, lambda p: np.abs(p[:, 0]) - (0.105 - 0.5 * np.clip(p[:, 2] - 0.98, 0, 1)),
                                  half_space((0, 0, 1.055), (0, 0, 1)), half_space((0, 0, 0.900), (0, 0, -1)), FRONT), 0.010)
    strings = both_sides(limb((0.026, 0.094, 1.330), (0.030, 0.132, 1.235), 0.0042, 0.0042))
    return [dress(cloth, 820, kind="paint"), dress(band, 200, kind="paint", shade=0.75), dress(ends, 140, kind="paint", shade=0.75),
            patch(hood, (-0.14, -0.2, 1.25), (0.14, 0.13, 1.46), 420, "white", "paint", ["chest", "neck"]),
            patch(pouch, (-0.13, 0.04, 0.9), (0.13, 0.19, 1.07), 130, "white", "paint", ["spine", "hips"]),
            patch(strings, (-0.05, 0.06, 1.21), (0.05, 0.16, 1.35), 60, "limewash", names=["chest"], step=0.004), *hands()]


@piece("shirt_vest")
def waistcoat():
    """A shirt under an embroidered vest."""
    shirt = buttoned()[:-2]
    cloth, placket, ends, _ = shirt
    # From afar only its sleeves are white: two layers so close would show through each other.
    sleeves = np.abs(cloth.far.points[:, 0])[cloth.far.triangles].min(axis=1) > 0.195
    placket.far = copy(cloth.far)
    placket.far.triangles, cloth.far.triangles = cloth.far.triangles[sleeves], cloth.far.triangles[~sleeves]
    for shell in [*shirt, placket.far, ends.far]:
        if shell.kind == "paint":
            shell.kind = "solid"
            shell.colours = shell.colours * np.array(colour("plaster_light")[:3])
    vest, _, _ = top(0.030, 0.16, 0.855, 0, egg((0, 0.08, 1.36), (0.066, 0.10, 0.125)), 0.002)
    vest = cut(vest, common(0.002, lambda p: np.abs(p[:, 0]) - 0.012 - 0.06 * np.clip(0.97 - p[:, 2], 0, 1), half_space((0, 0.02, 0), (0, -1, 0))), k=0.004)
    closed, _, _ = top(0.030, 0.16, 0.855, 0, egg((0, 0, 9), (0.01, 0.01, 0.01)), 0.002)

    def edge(z):
        throat = 0.066 * np.sqrt(max(0, 1 - ((1.36 - z) / 0.125) ** 2))
        return max(0.024 + 0.05 * max(0, 0.97 - z), throat + 0.012)
    edges = [follow(braid(closed, np.linspace(0.860, 1.335, 29), lambda z, s=side: s * edge(z), 0.0075), TRUNK + ["thigh_l", "thigh_r"]) for side in (-1, 1)]
    return [*shirt, dress(vest, 900, kind="paint"), *edges, *hands()]


@piece("shirt_police")
def uniform():
    cloth, _, _ = tucked(0.017, 0.72)
    pockets = blend(0.001, sewn_on(cloth, common(0.003, both_sides(block((0.080, 0.1, 1.185), (0.032, 0.1, 0.034), 0.005)), FRONT), 0.004),
                    sewn_on(cloth, common(0.003, both_sides(block((0.080, 0.1, 1.212), (0.034, 0.1, 0.010), 0.004)), FRONT), 0.007))
    straps = both_sides(block((0.122, -0.012, 1.390), (0.040, 0.020, 0.007), 0.004, (0, 10, 0)))
    badge = egg((-0.080, 0.122, 1.258), (0.016, 0.007, 0.019))
    tie = blend(0.003, limb((0, 0.088, 1.318), (0, 0.115, 1.250), 0.009, 0.014, ((0, 1, 0), 0.5)), limb((0, 0.115, 1.25), (0, 0.122, 1.12), 0.014, 0.017, ((0, 1, 0), 0.4)))
    radio = both_sides(block((0.178, 0.0, 0.922), (0.020, 0.030, 0.040), 0.006))
    buckle = block((0, 0.142, 0.925), (0.022, 0.010, 0.016), 0.003)
    return [dress(cloth, 680, "sky"), belt("black", 0.012), patch(pockets, (-0.14, 0.06, 1.14), (0.14, 0.14, 1.24), 120, "sky", names=["chest"]),
            patch(straps, (-0.18, -0.05, 1.33), (0.18, 0.04, 1.41), 90, "police", names=["shoulder_l", "shoulder_r", "chest"]),
            patch(badge, (-0.11, 0.1, 1.23), (-0.05, 0.14, 1.29), 70, "ui_gold", names=["chest"], step=0.004), patch(tie, (-0.03, 0.06, 1.09), (0.03, 0.15, 1.34), 100, "police", names=["chest"]),
            patch(radio, (-0.21, -0.05, 0.87), (0.21, 0.05, 0.98), 80, "black", names=["hips"]), patch(buckle, (-0.03, 0.12, 0.9), (0.03, 0.16, 0.95), 40, "chrome", names=["hips"], step=0.004),
            patch(folded_collar(0.021, 0.098, 0.006, 1.285), (-0.14, -0.14, 1.22), (0.14, 0.15, 1.43), 220, "sky", names=["chest", "neck", "shoulder_l", "shoulder_r"]), forearms(0.5), *hands()]


@piece("shirt_boxer")
def bare_chest():
    """Bare and trained, with gloves."""
    chests = both_sides(egg((0.066, 0.066, 1.232), (0.074, 0.038, 0.052)))
    belly = both_sides(blend(0.008, *[egg((0.032, 0.088, z), (0.030, 0.020, 0.026)) for z in (1.115, 1.060, 1.005)]))
    shoulder = both_sides(egg(SHOULDER + [0.008, 0, -0.004], (0.068, 0.064, 0.070)))
    biceps = both_sides(egg(SHOULDER + ARM * 0.14 + [0, 0.010, 0], (0.052, 0.054, 0.070), (0, 45, 0)))
    back = both_sides(egg((0.100, -0.040, 1.19), (0.070, 0.066, 0.115)))
    body = blend(0.016, blend(0.03, trunk, arm, back), chests, belly, shoulder, biceps)
    body = common(0.004, body, both_sides(half_space(WRIST - FOREARM * 0.02, FOREARM)), half_space((0, 0, 0.87), (0, 0, -1)))
    glove = gloves()
    bands = both_sides(limb(WRIST - FOREARM * 0.040, WRIST - FOREARM * 0.010, 0.046, 0.048))
    return [follow(carve(body, *SHIRT_BOX, 1100, "white", "skin", 0.011), TRUNK + ARMS), *glove,
            follow(carve(bands, (-0.56, -0.1, 0.9), (0.56, 0.1, 1.06), 120, "limewash"), ["forearm_l", "forearm_r"])]


def gloves():
    fist = blend(0.02, egg((0.078, 0.0, -0.010), (0.066, 0.056, 0.052)), egg((0.100, 0, -0.030), (0.044, 0.052, 0.040)), limb((0.0, 0, 0), (0.05, 0, 0), 0.042, 0.044))
    thumb = limb((0.040, 0.046, -0.020), (0.086, 0.052, -0.034), 0.022, 0.020)
    shape = local(blend(0.005, fist, thumb), WRIST, HAND_AXES)
    right = carve(shape, (0.42, -0.1, 0.76), (0.70, 0.12, 1.04), 420, "white", "paint", 0.008)
    return [pin(right, "hand_r"), pin(right.mirrored(), "hand_l")]


# --- trousers ------------------------------------------------------------------------------------------

PANTS_BOX = ((-0.26, -0.2, 0.05), (0.26, 0.2, 1.0))
SEAT = egg((0, -0.012, 0.905), (0.146, 0.108, 0.105))


def seat(thick=0.013):
    return blend(0.030, both_sides(limb(HIP, KNEE, 0.080 + thick, 0.060 + thick)), grow(SEAT, thick))


def trousers(thick=0.013, end=0.085, flare=0.004, creases=0.005, wide=0.0):
    legs = both_sides(blend(0.02, limb(HIP, KNEE, 0.080 + thick, 0.060 + thick + wide), limb(KNEE, ANKLE, 0.060 + thick + wide, 0.042 + thick + flare)))
    whole = blend(0.055, legs, grow(SEAT, thick))
    whole = grow(whole, ripples(creases, (0.1, -0.03, 0.49), 95))
    whole = grow(whole, ripples(creases, (0.1, 0.04, 0.17), 120))
    return common(0.005, whole, half_space((0, 0, end), (0, 0, -1)), half_space((0, 0, 0.965), (0, 0, 1)))


def wear_low(field, triangles, tint="white", kind="solid", box=PANTS_BOX, **more):
    return follow(carve(field, *box, triangles, tint, kind, 0.011, occluder=everybody, **more), ["hips", "spine"] + LEGS)


def belt(tint="wood_dark", thick=0.005, high=0.964, low=0.930):
    band = common(0.003, grow(blend(0.03, seat(), grow(trunk, 0.010)), thick), half_space((0, 0, high), (0, 0, 1)), half_space((0, 0, low), (0, 0, -1)))
    shell = wear_low(band, 160, tint)
    shell.far = None
    return shell


@piece("pants_jeans")
def jeans():
    turn_ups = common(0.002, grow(trousers(), 0.006), half_space((0, 0, 0.130), (0, 0, 1)), half_space((0, 0, 0.080), (0, 0, -1)))
    pockets = sewn_on(trousers(), common(0.004, both_sides(block((0.072, -0.12, 0.872), (0.034, 0.08, 0.038), 0.006)), half_space((0, -0.05, 0), (0, 1, 0))))
    return [wear_low(trousers(), 640, kind="paint"), wear_low(turn_ups, 180, "white", "paint", shade=1.0), wear_low(pockets, 90, "white", "paint", shade=0.85), belt()]


@piece("pants_slacks")
def slacks():
    return [wear_low(trousers(0.015, 0.07, 0.016, 0.003), 600, kind="paint"), belt("black")]


@piece("pants_shorts")
def shorts():
    cloth = common(0.005, trousers(0.013, 0.05, wide=0.018), half_space((0, 0, 0.53), (0, 0, -1)))
    bare = common(0.004, leg, half_space((0, 0, 0.56), (0, 0, 1)), half_space((0, 0, 0.07), (0, 0, -1)))
    return [wear_low(cloth, 600, kind="paint"), follow(carve(bare, *PANTS_BOX, 420, "white", "skin", 0.010), LEGS + ["foot_l", "foot_r"])]


@piece("pants_boxer")
def boxer_shorts():
    cloth = common(0.005, trousers(0.018, 0.05, wide=0.034), half_space((0, 0, 0.56), (0, 0, -1)))
    stripe = both_sides(common(0.003, grow(cloth, 0.004), lambda p: np.abs(p[:, 1]) - 0.020, half_space((0.12, 0, 0), (-1, 0, 0)), half_space((0, 0, 0.92), (0, 0, 1))))
    bare = common(0.004, leg, half_space((0, 0, 0.60), (0, 0, 1)), half_space((0, 0, 0.07), (0, 0, -1)))
    return [wear_low(cloth, 600, kind="paint"), belt("limewash", 0.014, 0.985, 0.925), wear_low(stripe, 120, "limewash"),
            follow(carve(bare, *PANTS_BOX, 420, "white", "skin", 0.010), LEGS + ["foot_l", "foot_r"])]


# --- shoes -----------------------------------------------------------------------------------------------

FOOT_BOX = ((0.03, -0.1, -0.01), (0.18, 0.22, 0.2))


def shoe(field, triangles, tint="white", kind="solid", box=FOOT_BOX, shade=1.0):
    right = carve(common(0.002, field, half_space((0.01, 0, 0), (-1, 0, 0)), half_space((0, 0, 0.001), (0, 0, -1))), *box, triangles, tint, kind, 0.0075, shade=shade)
    return [follow(right, ["shin_r", "foot_r", "toe_r"]), follow(right.mirrored(), ["shin_l", "foot_l", "toe_l"])]


SOLE = blend(0.03, block((0.106, 0.105, 0.014), (0.050, 0.075, 0.015), 0.012), block((0.101, -0.015, 0.016), (0.041, 0.055, 0.017), 0.012))
UPPER = blend(0.03, egg((0.104, 0.100, 0.040), (0.047, 0.078, 0.038)), egg((0.101, -0.012, 0.060), (0.040, 0.056, 0.052)), limb((0.100, -0.016, 0.06), (0.100, -0.018, 0.115), 0.041, 0.043))


@piece("boots_trainers")
def trainers():
    upper = common(0.006, UPPER, half_space((0, 0.0, 0.118), (0, -0.25, 1)))
    stripe = common(0.002, grow(upper, 0.004), lambda p: np.abs(p[:, 1] - 0.030 + (p[:, 2] - 0.05) * 0.9) - 0.010, half_space((0, 0, 0.075), (0, 0, 1)))
    laces = blend(0.002, *[limb((0.084, y, z), (0.122, y, z), 0.0065, 0.0065) for y, z in ((0.052, 0.083), (0.072, 0.077), (0.091, 0.0725))])
    return shoe(upper, 200, kind="paint") + shoe(SOLE, 130, "limewash") + shoe(stripe, 60, "limewash") + shoe(laces, 60, "limewash")


@piece("boots_leather")
def leather():
    upper = common(0.005, grow(UPPER, 0.001), half_space((0, 0, 0.128), (0, 0, 1)))
    return shoe(upper, 230, kind="paint") + shoe(common(0.004, grow(SOLE, 0.003), half_space((0, 0, 0.020), (0, 0, 1))), 110, "black")


@piece("boots_sandals")
def sandals():
    toes = blend(0.006, *[limb((0.075 + 0.019 * i, 0.12, 0.036), (0.076 + 0.0195 * i, 0.170 - 0.007 * i, 0.032), 0.013 - 0.0008 * i, 0.0115 - 0.0008 * i) for i in range(4)])
    bare = blend(0.012, foot, toes)
    strap = common(0.002, grow(foot, 0.006), lambda p: np.abs(p[:, 1] - 0.085) - 0.018, half_space((0, 0, 0.02), (0, 0, -1)))
    strap2 = common(0.002, grow(foot, 0.006), lambda p: np.abs(p[:, 1] - 0.028 - (p[:, 2] - 0.05) * 0.5) - 0.011, half_space((0, 0, 0.02), (0, 0, -1)))
    flat = common(0.003, grow(SOLE, 0.001), half_space((0, 0, 0.022), (0, 0, 1)))
    return shoe(common(0.003, bare, half_space((0, 0, 0.014), (0, 0, -1))), 420, kind="skin") + shoe(blend(0.002, strap, strap2), 140, "wood") + shoe(flat, 90, "wood_dark")


# --- whole-body costumes -----------------------------------------------------------------------------------

ROBE_BOX = ((-0.62, -0.28, 0.04), (0.62, 0.28, 1.42))


def drape(shell):
    """A long hem hangs between both legs, and follows each a little."""
    follow(shell, TRUNK + ARMS)
    if shell.far:
        drape(shell.far)
    p = shell.points
    low = np.clip((0.93 - p[:, 2]) / 0.22, 0, 1)
    low = low * low * (3 - 2 * low) * (np.abs(p[:, 0]) < 0.30)
    right = np.clip(0.5 + p[:, 0] / 0.17, 0, 1)
    right = right * right * (3 - 2 * right)
    knee = np.clip((0.60 - p[:, 2]) / 0.24, 0, 1) * 0.72
    names = ["hips", "thigh_l", "thigh_r", "shin_l", "shin_r"]
    hang = np.stack([1 - low, low * (1 - right) * (1 - knee), low * right * (1 - knee), low * (1 - right) * knee, low * right * knee], 1)
    upper = shell.joints.copy(), shell.weights.copy()
    weigh(shell, names, hang + 1e-9)
    keep = low == 0
    shell.joints[keep], shell.weights[keep] = upper[0][keep], upper[1][keep]
    return shell


def robe(hem_width, thick, loose, folds, hem=0.075, neck=NECK_HOLE):
    arms, end, along = sleeve(thick, 1.96, loose)
    skirt = limb((0, -0.004, 0.98), (0, 0.006, 0.02), 0.135 + thick, hem_width, ((0, 1, 0), 0.80))
    whole = blend(0.05, grow(trunk, thick), skirt, arms)

    def fold(p):
        low = np.clip((1.05 - p[:, 2]) / 0.9, 0, 1)
        return folds * low * np.sin(np.arctan2(p[:, 0], p[:, 1]) * 9 + 1.2 * np.sin(p[:, 2] * 5))
    whole = grow(whole, fold)
    whole = grow(whole, ripples(0.004, (0.12, 0.05, 1.18)))
    return cut(whole, neck, half_space((0, 0, hem), (0, 0, 1)), k=0.006), end, along


@piece("costume_robe")
def white_robe():
    cloth, _, _ = robe(0.205, 0.020, 0.007, 0.007)
    placket = common(0.002, grow(trunk, 0.0245), lambda p: np.abs(p[:, 0]) - 0.014, half_space((0, 0.03, 0), (0, -1, 0)), half_space((0, 0, 1.10), (0, 0, -1)), half_space((0, 0.09, 1.345), (0, 0, 1)))
    tassel = blend(0.002, egg((0, 0.098, 1.318), (0.010, 0.010, 0.012)), limb((0, 0.104, 1.31), (0, 0.128, 1.225), 0.006, 0.011))
    pocket = sewn_on(cloth, common(0.003, block((-0.078, 0.1, 1.205), (0.030, 0.10, 0.032), 0.004), FRONT), 0.004)
    shell = drape(carve(cloth, *ROBE_BOX, 1150, "white", "paint", 0.012, occluder=everybody))
    return [shell, dress(placket, 70, "white", "paint", shade=0.88), patch(tassel, (-0.02, 0.08, 1.2), (0.02, 0.15, 1.34), 60, "white", "paint", ["chest"], 0.004),
            patch(pocket, (-0.12, 0.09, 1.15), (-0.03, 0.14, 1.25), 40, "white", "paint", ["chest"]), collar("white", "paint", 0.012), *hands()]


@piece("costume_abaya")
def abaya():
    cloth, end, along = robe(0.235, 0.022, 0.016, 0.010, 0.05)
    shell = drape(carve(cloth, *ROBE_BOX, 1150, "white", "paint", 0.012, occluder=everybody))
    border = drape(braid(cloth, np.linspace(0.055, 1.325, 49), lambda z: 0.0, 0.012))
    ends = cuffs(cloth, end, along, 0.022)
    return [shell, border, dress(ends, 240, "ui_gold"), *hands()]


# --- hats and glasses -----------------------------------------------------------------------------------------

SKULL = egg((0, -0.016, 1.604), (0.122, 0.139, 0.122))
HAT_BOX = ((-0.26, -0.30, 1.18), (0.26, 0.28, 1.86))


def hat(field, triangles, tint="white", kind="solid", box=HAT_BOX, step=0.009, names=None):
    shell = carve(field, *box, triangles, tint, kind, step)
    return pin(shell, "head") if names is None else follow(shell, names)


@piece("hat_cap")
def cap():
    dome = common(0.004, egg((0, -0.016, 1.640), (0.142, 0.159, 0.122)), half_space((0, 0.02, 1.640), (0, -0.06, -1)))
    peak = common(0.003, egg((0, 0.140, 1.648), (0.104, 0.122, 0.030), (-13, 0, 0)), half_space((0, 0.10, 0), (0, -1, 0)), lambda p: -(p[:, 2] - 1.646 + (p[:, 1] - 0.13) * 0.28 + p[:, 0] ** 2 * 2.2))
    button = egg((0, -0.016, 1.762), (0.012, 0.012, 0.007))
    front = common(0.002, grow(dome, 0.0035), egg((0, 0.14, 1.698), (0.034, 0.10, 0.024)), half_space((0, 0.03, 0), (0, -1, 0)))
    return [hat(dome, 300, kind="paint"), hat(blend(0.002, peak, button), 220, "white", "paint"), hat(front, 60, "limewash", step=0.006)]


def mantle(thick, face_hole, low):
    """Cloth over head and shoulders."""
    hood = grow(SKULL, thick)
    sides = both_sides(limb((0.104, -0.020, 1.60), (0.128, -0.018, 1.375), 0.040, 0.042, ((1, 0, 0), 0.62)))
    back = limb((0, -0.070, 1.62), (0, -0.090, low), 0.110, 0.150, ((0, 1, 0), 0.55))
    whole = blend(0.045, hood, sides, back)
    whole = grow(whole, lambda p: 0.005 * np.clip((1.60 - p[:, 2]) / 0.15, 0, 1) * np.sin(np.arctan2(p[:, 0], p[:, 1] - 0.1) * 15 + p[:, 2] * 12))
    inside = blend(0.02, egg((0, 0.0, 1.52), (0.107, 0.13, 0.14)), limb((0, -0.02, 1.45), (0, -0.01, 1.28), 0.066, 0.090))
    return cut(whole, face_hole, common(0.002, inside, half_space((0, 0.03, 0), (0, -1, 0))), k=0.008)


@piece("hat_headscarf")
def headscarf():
    """White cloth held by a black cord."""
    opening = blend(0.03, egg((0, 0.155, 1.560), (0.098, 0.125, 0.110)), limb((0, 0.16, 1.54), (0, 0.15, 1.30), 0.096, 0.100))
    cloth = cut(mantle(0.019, opening, 1.265), half_space((0, 0, 1.235), (0, 0, 1)), k=0.01)
    cord = blend(0.002, hoop((0, -0.014, 1.672), (0.127, 0.144), 0.0105, 0.10), hoop((0, -0.016, 1.692), (0.120, 0.137), 0.0105, 0.10))
    return [hat(cloth, 760, "limewash", "paint", names=["head", "neck", "chest", "tail"]), hat(cord, 240, "black", step=0.007)]


@piece("hat_shayla")
def shayla():
    opening = egg((0, 0.150, 1.552), (0.090, 0.115, 0.125))
    chin = blend(0.03, hoop((0, -0.004, 1.392), (0.086, 0.086), 0.034, -0.25), limb((-0.03, 0.088, 1.36), (0.085, 0.104, 1.24), 0.036, 0.026))
    cloth = blend(0.02, cut(mantle(0.016, opening, 1.30), half_space((0, 0, 1.265), (0, 0, 1)), k=0.01), cut(chin, opening))
    return [hat(cloth, 820, kind="paint", names=["head", "neck", "chest", "tail"])]


@piece("hat_police")
def police_cap():
    band = common(0.003, grow(SKULL, 0.021), half_space((0, 0, 1.648), (0, -0.10, -1)), half_space((0, 0, 1.694), (0, -0.10, 1)))
    crown = cut(egg((0, 0.004, 1.722), (0.168, 0.178, 0.044), (8, 0, 0)), half_space((0, 0, 1.690), (0, -0.1, 1)), k=0.01)
    peak = common(0.003, egg((0, 0.112, 1.650), (0.098, 0.082, 0.014), (-22, 0, 0)), half_space((0, 0.085, 0), (0, -1, 0)))
    badge = egg((0, 0.146, 1.712), (0.018, 0.010, 0.022), (-10, 0, 0))
    return [hat(crown, 260, "police"), hat(band, 200, "black"), hat(peak, 110, "black", step=0.006), hat(badge, 60, "ui_gold", step=0.005)]


@piece("hat_kufi")
def kufi():
    dome = common(0.010, grow(SKULL, 0.016), half_space((0, 0, 1.655), (0, 0.02, -1)), half_space((0, 0, 1.742), (0, 0, 1)))
    trims = sewn_on(dome, lambda p: np.minimum(np.abs(p[:, 2] - 1.666), np.abs(p[:, 2] - 1.712)) - 0.0055, 0.004)
    return [hat(dome, 260, kind="paint"), hat(trims, 200, "ui_gold", step=0.006)]


@piece("glasses_sun")
def sunglasses():
    field = heads.shape(heads.Face())
    lenses, rims = [], []
    for side in (-1, 1):
        around = np.linspace(0, 2 * np.pi, 17)
        shape = 1 / (np.abs(np.cos(around) / 0.037) ** 3 + np.abs(np.sin(around) / 0.027) ** 3) ** (1 / 3)
        centre = side * 0.046
        depth = heads.onto(field, np.array([centre]), np.array([1.566]))[0, 1] + 0.020

        def ring(scale, out):
            x, z = centre + shape * scale * np.cos(around), 1.564 + shape * scale * np.sin(around)
            return np.stack([x, depth + out - np.abs(x) * 0.14, z], 1)
        dark = heads.tone("black")
        lenses.append(pin(strip([ring(0.01, 0.004), ring(0.6, 0.003), ring(1, 0)], [heads.tone("teal_dark"), heads.tone("black", 1.6), dark]), "head"))
        rims.append(pin(strip([ring(0.96, 0.001), ring(1.03, 0.005), ring(1.12, 0.002), ring(1.14, -0.008)], [heads.tone("black")] * 4), "head"))
    frame = blend(0.002, limb((-0.012, 0.146, 1.574), (0.012, 0.146, 1.574), 0.0045, 0.0045), both_sides(limb((0.084, 0.126, 1.572), (0.130, -0.006, 1.580), 0.005, 0.005)))
    return lenses + rims + [hat(frame, 160, "black", step=0.0045, box=((-0.15, -0.03, 1.55), (0.15, 0.17, 1.60)))]


@piece("glasses_round")
def spectacles():
    rings = both_sides(lambda p: np.hypot(np.hypot(p[:, 0] - 0.047, p[:, 2] - 1.564) - 0.036, p[:, 1] - 0.150 + np.abs(p[:, 0]) * 0.15) - 0.0038)
    frame = blend(0.002, limb((-0.012, 0.148, 1.572), (0.012, 0.148, 1.572), 0.0035, 0.0035), both_sides(limb((0.084, 0.134, 1.572), (0.130, -0.006, 1.580), 0.0038, 0.0038)))
    return [hat(blend(0.001, rings, frame), 520, "ui_gold", step=0.0042, box=((-0.15, -0.03, 1.51), (0.15, 0.17, 1.62)))]
