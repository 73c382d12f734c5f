"""Faces: a soft head, with eyes, brows and mouth drawn flat and laid onto it, so they stay crisp."""
from dataclasses import dataclass

import numpy as np

from figure import INDEX, follow, neck, pin, trunk, weigh
from kit import colour
from sculpt import blend, both_sides, carve, common, cut, egg, grow, half_space, limb, strip

EYE = np.array([0.047, 1.566])


@dataclass
class Face:
    jaw: float = 1.0          # width
    chin: float = 0.0         # metres further down
    nose: float = 1.0
    eyes: float = 1.0
    brow: float = 1.0         # thickness
    frown: float = 0.0        # radians, inner end down
    smile: float = 1.0
    grin: bool = False        # shows teeth
    lashes: bool = False
    lips: bool = False
    cheeks: float = 1.0
    iris: str = "wood"
    brow_tone: str = "hair"


def shape(face):
    head = blend(0.045,
                 egg((0, -0.014, 1.600), (0.121, 0.138, 0.122)),
                 egg((0, 0.030, 1.520 - face.chin / 2), (0.094 * face.jaw, 0.094, 0.104 + face.chin / 2)),
                 both_sides(egg((0.058, 0.068, 1.515), (0.042 * face.cheeks, 0.042, 0.040))))
    head = blend(0.03, head, egg((0, 0.086, 1.440 - face.chin), (0.036 * face.jaw, 0.034, 0.026)))
    head = cut(head, both_sides(egg((0.050, 0.150, 1.570), (0.036, 0.036, 0.032))), k=0.03)
    size = face.nose
    nose = blend(0.012, limb((0, 0.112, 1.580), (0, 0.136 + 0.008 * size, 1.527), 0.010, 0.0165 * size),
                 both_sides(egg((0.0135 * size, 0.128, 1.519), (0.0115 * size, 0.014, 0.010))))
    head = blend(0.012, head, nose)
    ear = cut(egg((0.124, -0.006, 1.556), (0.013, 0.025, 0.036), (12, 0, 18)), egg((0.139, 0.002, 1.560), (0.012, 0.013, 0.021)), k=0.006)
    return blend(0.008, head, both_sides(ear))


def onto(field, x, z, out=0.0):
    """Drops points onto the face from the front."""
    x, z = np.broadcast_arrays(np.asarray(x, float), np.asarray(z, float))
    p = np.stack([x.ravel(), np.full(x.size, 0.22), z.ravel()], 1)
    for _ in range(40):
        p[:, 1] -= np.clip(field(p), 0, 0.05) * 0.9
    p[:, 1] += np.broadcast_to(out, x.shape).ravel()
    return p.reshape(*x.shape, 3)


def tone(name, shade=1.0):
    return np.array(colour(name, shade)[:3])


def skin_tint(face):
    def tint(p, n, c):
        c = c.copy()
        ax = np.abs(p[:, 0])

        def spot(x, y, z, r):
            return np.exp(-(((ax - x) / r) ** 2 + ((p[:, 1] - y) / (r * 1.6)) ** 2 + ((p[:, 2] - z) / r) ** 2))
        blush = 0.55 * spot(0.066, 0.10, 1.522, 0.026) + 0.42 * spot(0, 0.15, 1.524, 0.018) + 0.5 * spot(0.128, 0, 1.556, 0.03)
        c *= 1 - blush[:, None] * np.array([0.04, 0.36, 0.36])
        return c
    return tint


def eye(field, face, side):
    around = np.linspace(0, 2 * np.pi, 21)
    wide, high = 0.0300 * face.eyes, (0.0255 if face.lashes else 0.0238) * face.eyes
    bound = 1 / (np.abs(np.cos(around) / wide) ** 2.3 + np.abs(np.sin(around) / high) ** 2.3) ** (1 / 2.3)
    bound = np.where(np.sin(around) > 0, np.minimum(bound, 0.0182 * face.eyes / np.maximum(np.sin(around), 0.05)), bound)
    iris, pupil = 0.0205 * face.eyes, 0.0118 * face.eyes
    white, rim = tone("limewash"), tone(face.iris, 0.35)
    rings = [(0, "black"), (pupil, "black"), (pupil, face.iris), (iris * 0.9, face.iris), (iris * 0.9, None), (iris, None), (iris, "white"), (1, "white")]
    rows, colours = [], []
    gaze = -side * 0.0015
    for radius, name in rings:
        r = np.minimum(radius, bound) if radius < 1 else bound
        x, z = gaze * (radius < 1) + r * np.cos(around), r * np.sin(around)
        bulge = 0.0042 + 0.0045 * (1 - np.minimum(1, (r / wide) ** 2))
        rows.append(onto(field, side * EYE[0] + x, EYE[1] + z, bulge))
        lit = 1 - 0.30 * np.clip(z / high, 0, 1)
        base = white if name == "white" else rim if name is None else tone(name, 1.0 if name == "black" else 1.25)
        if name == face.iris:
            lit = 0.75 - 0.6 * z / iris
        colours.append(base[None] * lit[:, None])
    eyeball = strip(rows, colours)
    eyeball.far = strip([rows[i][::4] for i in (0, 3, 6, 7)], [colours[i][::4] for i in (0, 3, 6, 7)])
    shells = [pin(eyeball, "eyes")]
    spot = np.linspace(0, 2 * np.pi, 9)
    glint = [onto(field, side * EYE[0] + 0.0068 + r * np.cos(spot), EYE[1] + 0.0082 + r * np.sin(spot), 0.0105) for r in (0.0, 0.0046)]
    shells.append(pin(strip(glint, [tone("white")] * 2), "eyes"))
    lid = np.linspace(-0.12 if not face.lashes else -0.05, np.pi + 0.12, 15)
    lid_bound = np.interp(lid % (2 * np.pi), around, bound)
    thick = (0.0062 if face.lashes else 0.0040) * (0.35 + np.sin(np.clip(lid, 0, np.pi)) ** 0.5)
    outer = np.cos(lid) * side > 0.75
    if face.lashes:
        thick = thick + np.where(outer, 0.006, 0)
    dark = tone("black")
    lash = []
    for grown, out in ((-0.0015, 0.0062), (thick / 2, 0.0082), (thick, 0.0035)):
        r = lid_bound + grown
        lift = 0.004 * outer * (np.array(grown) > 0.002) if face.lashes else 0
        lash.append(onto(field, side * EYE[0] + r * np.cos(lid), EYE[1] + r * np.sin(lid) + lift, out))
    shells.append(pin(strip(lash, [dark] * 3), "eyes"))
    return shells


def brow(field, face, side):
    t = np.linspace(0, 1, 8)
    x = 0.017 + 0.062 * t
    z = 1.6085 + 0.013 * np.sin(np.pi * (0.15 + 0.72 * t)) - 0.010 * t ** 2 + face.frown * (t - 0.55) * 0.03
    half = 0.0070 * face.brow * (0.55 + 0.75 * np.sin(np.pi * (0.12 + 0.62 * t))) * np.where(t > 0.98, 0.35, 1)
    rows = [onto(field, side * x, z + k * half, out) for k, out in ((-1, 0.0015), (-0.4, 0.0085), (0.5, 0.0085), (1, 0.0015))]
    base = tone(face.brow_tone)
    hair = strip(rows, [base * 0.8, base, base * 1.2, base])
    hair.far = strip([rows[0][::2], rows[2][::2], rows[3][::2]], [base] * 3)
    return pin(hair, "brow_l" if side < 0 else "brow_r")


def mouth(field, face):
    """Rows below the upper lip hang on the jaw: the mouth opens by turning that joint."""
    t = np.linspace(-1, 1, 15)
    half = 0.036 if face.grin else 0.031
    base = 1.4765 + 0.0085 * face.smile * (t ** 2 - 0.3) + 0.0012 * t
    open_by = (0.0135 if face.grin else 0.0) * (1 - t ** 2) ** 0.6
    line = 0.0021 * (1 - 0.55 * t ** 2)
    dark = tone("wood_dark", 0.55)
    lip = tone("terracotta", 0.8) if face.lips else None
    rows, colours, jaws = [], [], []

    def row(z, out, tint, hang):
        rows.append(onto(field, t * half, z, out))
        colours.append(tint)
        jaws.append(hang * np.sqrt(np.maximum(0, 1 - t ** 2)))
    if lip is not None:
        row(base + line + 0.0058 * (1 - t ** 2) ** 0.5 * (1 - 0.3 * np.exp(-(t / 0.2) ** 2)), 0.0012, lip, 0)
        row(base + line, 0.0042, lip, 0)
    row(base + line, 0.0032, dark, 0)
    row(base, 0.0032, dark, 0)
    row(base, 0.0032, tone("limewash"), 0)
    row(base - open_by * 0.62, 0.0032, tone("limewash", 0.9), 0.35)
    row(base - open_by * 0.62, 0.0032, dark, 0.35)
    row(base - open_by - line, 0.0032, dark, 1)
    if lip is not None:
        row(base - open_by - line, 0.0046, lip * 1.15, 1)
        row(base - open_by - line - 0.0075 * (1 - t ** 2) ** 0.6, 0.0012, lip, 1)
    shell = strip(rows, colours)
    hang = np.concatenate(jaws)
    return weigh(shell, ["head", "jaw"], np.stack([1.0001 - hang, hang], 1))


def head(face, detail=900):
    field = shape(face)
    bust = common(0.01, trunk, half_space((0, 0, 1.255), (0, 0, -1)), both_sides(half_space((0.085, 0, 0), (1, 0, 0))))
    whole = blend(0.028, field, neck)
    whole = blend(0.02, whole, bust)
    skin = carve(whole, (-0.16, -0.17, 1.245), (0.16, 0.18, 1.74), detail, "white", "skin", 0.0075, skin_tint(face))
    hang_jaw(skin)
    hang_jaw(skin.far)
    shells = [skin, mouth(field, face)]
    for side in (-1, 1):
        shells += eye(field, face, side) + [brow(field, face, side)]
    return field, shells


def hang_jaw(skin):
    """Below the lips the skin follows the jaw."""
    follow(skin, ["chest", "neck", "head"])
    p = skin.points
    hang = np.clip((1.474 - p[:, 2]) / 0.012, 0, 1) * np.clip((p[:, 1] - 0.02) / 0.05, 0, 1) * np.clip((p[:, 2] - 1.39) / 0.02, 0, 1)
    above = np.clip((p[:, 2] - 1.41) / 0.03, 0, 1)[:, None]
    pulls = np.zeros((len(p), 4))
    names = ["chest", "neck", "head", "jaw"]
    for k in range(4):
        for j in range(3):
            pulls[:, j] += skin.weights[:, k] * (skin.joints[:, k] == INDEX[names[j]])
    pulls[:, :3] = pulls[:, :3] * (1 - above) + np.array([0, 0, 1.0]) * above
    pulls = pulls * (1 - hang[:, None])
    pulls[:, 3] = hang
    weigh(skin, names, pulls + 1e-9)


# --- hair and beards --------------------------------------------------------------------------------

def strands(amount=0.10, turns=26):
    """Lighter and darker locks, so that hair is no helmet."""
    def tint(p, n, c):
        around = np.arctan2(p[:, 0], p[:, 1] + 0.02)
        return c * (1 + amount * np.sin(around * turns / 2 + p[:, 2] * 60))[:, None] * (0.95 + 0.75 * np.clip((p[:, 2] - 1.52) / 0.22, 0, 1))[:, None]
    return tint


def hair(field, style):
    def ridges(size, count):
        return lambda p: size * np.sin(np.arctan2(p[:, 0], p[:, 1]) * count + 14 * p[:, 2])
    brow_line = egg((0, 0.150, 1.556), (0.108, 0.108, 0.116))
    ears = both_sides(egg((0.135, 0.004, 1.545), (0.05, 0.030, 0.048)))
    nape = half_space((0, -0.10, 1.475), (0, 0.35, 1))
    low = both_sides(half_space((0.1, 0.02, 1.535), (0, -0.5, 1)))
    skull = egg((0, -0.018, 1.606), (0.121, 0.138, 0.122))
    tip, box, triangles = "white", ((-0.17, -0.2, 1.38), (0.17, 0.18, 1.81)), 420
    trimmed = grow(skull, lambda p: 0.0045 + 0.015 * np.clip((p[:, 2] - 1.575) / 0.085, 0, 1) ** 1.5)
    if style == "quiff":
        locks = []
        for x, lean, high in ((-0.078, 0.004, -0.014), (-0.044, 0.016, 0.002), (-0.004, 0.024, 0.012), (0.038, 0.028, 0.006), (0.074, 0.016, -0.012)):
            base, rise = (x, 0.030, 1.694 + high * 0.5), (x + lean * 0.5, 0.098 - abs(x) * 0.35, 1.728 + high)
            locks.append(blend(0.010, limb(base, rise, 0.036, 0.027), limb(rise, (x + lean * 1.6, 0.122 - abs(x) * 0.45, 1.716 + high), 0.026, 0.006)))
        for x, high in ((-0.055, 0), (0.0, 0.012), (0.055, 0)):
            locks.append(limb((x, -0.085, 1.690 + high), (x + 0.014, 0.035, 1.738 + high), 0.034, 0.018))
        for x, low_end in ((-0.082, 1.625), (-0.030, 1.585), (0.026, 1.600), (0.078, 1.620)):  # combed down behind
            locks.append(limb((x * 0.7, -0.088, 1.700), (x + 0.008, -0.150 + abs(x) * 0.45, low_end), 0.034, 0.010))
        whole = blend(0.006, cut(trimmed, brow_line, k=0.01), *locks)
        whole = cut(whole, ears, nape, low, k=0.008)
        triangles = 1050
    elif style == "crop":
        whole = cut(grow(trimmed, ridges(0.0010, 12)), brow_line, ears, nape, low, k=0.006)
    elif style == "curls":
        rng = np.random.default_rng(4)
        balls = []
        for _ in range(46):
            a, up = rng.uniform(0, 2 * np.pi), rng.uniform(0.05, 1)
            ring = np.sqrt(1 - up ** 2)
            balls.append(egg((0.118 * ring * np.sin(a), -0.02 + 0.132 * ring * np.cos(a), 1.618 + 0.118 * up), (0.030, 0.030, 0.030)))
        whole = cut(blend(0.010, grow(skull, 0.012), *balls), egg((0, 0.165, 1.55), (0.105, 0.105, 0.112)), ears, nape, low, k=0.008)
        triangles = 800
    elif style == "bob":
        side = both_sides(limb((0.098, -0.005, 1.64), (0.118, -0.005, 1.455), 0.042, 0.030))
        back = limb((0, -0.07, 1.62), (0, -0.085, 1.44), 0.100, 0.078)
        fringe = limb((-0.07, 0.08, 1.700), (0.088, 0.088, 1.655), 0.034, 0.022)
        whole = blend(0.012, cut(blend(0.03, grow(skull, 0.018), side, back), egg((0, 0.150, 1.53), (0.099, 0.135, 0.128)), k=0.010), fringe)
        whole = cut(grow(whole, ridges(0.002, 14)), half_space((0, 0, 1.425), (0, 0, 1)), k=0.012)
        triangles = 620
    elif style == "bun":
        sweep = both_sides(limb((0.006, 0.098, 1.708), (0.108, 0.012, 1.625), 0.026, 0.026))
        whole = blend(0.014, cut(grow(grow(skull, 0.014), ridges(0.002, 10)), brow_line, ears, nape, low, k=0.01), sweep)
        whole = blend(0.008, whole, egg((0, -0.115, 1.735), (0.058, 0.055, 0.052)))
        triangles = 560
    elif style == "pressed":
        whole = cut(common(0.004, grow(skull, 0.006), half_space((0, 0, 1.672), (0, 0, 1))), brow_line, ears, nape, low, k=0.006)
        triangles = 200
    elif style == "fringe_of_age":
        whole = cut(grow(skull, 0.012), brow_line, ears, nape, low, egg((0, 0.03, 1.74), (0.118, 0.17, 0.115)), k=0.008)
    else:
        raise ValueError(style)
    shell = carve(whole, *box, triangles, tip, "hair", 0.0080, strands())
    return [pin(shell, "head")]


def beard(face, style):
    field = shape(face)
    mouth_gap = egg((0, 0.13, 1.474), (0.040, 0.05, 0.0135 if not face.grin else 0.018))
    behind = half_space((0, 0.012, 0), (0, -1, 0))
    under = half_space((0, 0.06, 1.405 - face.chin), (0, -0.5, -1))
    lip = both_sides(limb((0.004, 0.128, 1.495), (0.040, 0.106, 1.478), 0.0105, 0.0055))
    if style == "moustache":
        whole, triangles = blend(0.004, both_sides(limb((0.006, 0.130, 1.496), (0.046, 0.104, 1.482), 0.0125, 0.0055))), 120
    else:
        thick = {"stubble": 0.0045, "short": 0.0090, "full": 0.016}[style]
        wall = grow(field, lambda p: thick * np.clip((1.555 - p[:, 2]) / 0.07, 0.12, 1))
        side_top = lambda p: (p[:, 2] - (1.492 + np.clip((0.100 - p[:, 1]) * 0.75, 0, 0.055)))
        whole = common(0.005, wall, side_top, behind, under)
        if style == "full":
            whole = blend(0.03, whole, egg((0, 0.072, 1.408), (0.056, 0.046, 0.048)))
        whole = blend(0.004, cut(whole, mouth_gap, k=0.005), lip)
        triangles = 380
    shell = carve(whole, (-0.14, -0.05, 1.33), (0.14, 0.2, 1.58), triangles, "white", "hair", 0.006, strands(0.06, 40))
    for each in filter(None, (shell, shell.far)):
        hang = np.clip((1.472 - each.points[:, 2]) / 0.015, 0, 1)
        weigh(each, ["head", "jaw"], np.stack([1.0001 - hang, hang], 1))
    return [shell]
