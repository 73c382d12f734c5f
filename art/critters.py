"""Makes people/chicken.glb and people/alien.glb: small skeletons of their own, with their clips."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import numpy as np

import glb
import kit
from rig import about, curve, quaternion
from sculpt import blend, both_sides, carve, common, cut, egg, half_space, limb, strip

TAU = 2 * np.pi


class Creature:
    """Bones, the shells that hang on them, and clips made of turns in degrees and moves in metres."""

    def __init__(self, bones):
        names = [b[0] for b in bones]
        self.bones = [(name, names.index(parent) if parent else -1, at) for name, parent, at in bones]
        self.index = {name: i for i, name in enumerate(names)}
        self.shells, self.clips = [], {}

    def hang(self, shell, *anchors, sharp=5):
        """One bone, or several (name, point, reach): the nearest pulls most."""
        for each in filter(None, (shell, shell.far)):
            each.joints[:], each.weights[:] = 0, [1, 0, 0, 0]
            if len(anchors) == 1:
                each.joints[:, 0] = self.index[anchors[0]]
                continue
            near = np.stack([np.linalg.norm(each.points - np.array(at), axis=1) / reach for _, at, reach in anchors], 1)
            pull = np.maximum(near, 0.2) ** -float(sharp)
            order = np.argsort(-pull, 1)[:, :4]
            weights = np.take_along_axis(pull, order, 1)
            each.joints[:, :order.shape[1]] = np.array([self.index[a[0]] for a in anchors])[order]
            each.weights[:] = 0
            each.weights[:, :order.shape[1]] = weights / weights.sum(1, keepdims=True)
        self.shells.append(shell)

    def clip(self, name, seconds, channels, loop=False, speed=0.0, events=()):
        """channels: "bone.nod|turn|tilt|x|y|z": keys or a function of the part played."""
        times = np.linspace(0, seconds, max(2, int(round(seconds * 30)) + 1))
        turns, moves = {}, {}
        for i, (bone, parent, at) in enumerate(self.bones):
            mine = {c.split(".")[1]: v for c, v in channels.items() if c.split(".")[0] == bone}
            if not mine:
                continue

            def value(what, t):
                way = mine.get(what, 0)
                return way(t / seconds) if callable(way) else curve(way, t, seconds, loop) if isinstance(way, list) else way
            turns[i] = [quaternion(about((0, 0, 1), value("turn", t)) @ about((1, 0, 0), -value("nod", t)) @ about((0, 1, 0), value("tilt", t))) for t in times]
            if any(k in mine for k in "xyz"):
                rest = np.array(at) - (np.array(self.bones[parent][2]) if parent >= 0 else 0)
                moves[i] = np.array([rest + [value("x", t), value("y", t), value("z", t)] for t in times])
        extras = {"loop": loop} | ({"speed": speed} if speed else {}) | ({"events": [{"at": t, "name": n} for t, n in events]} if events else {})
        self.clips[name] = (times, turns, moves, {}, extras)

    def write(self, path):
        glb.write(path, self.bones, {"body": self.shells}, self.clips)
        # Legs and beaks are too small for a twin of their own, but not to be missed.
        glb.write(path + "_far", self.bones, {"body": [s.far or s for s in self.shells]}, {})


def eye(creature, bone, at, radius, pupil, white="limewash", out=(1, 0, 0)):
    """A ball with a dark spot towards `out` and a glint."""
    at, out = np.array(at, float), np.array(out, float) / np.linalg.norm(out)
    creature.hang(carve(egg(at, (radius,) * 3), at - radius * 1.3, at + radius * 1.3, 60, white, step=radius / 4), bone)
    creature.hang(carve(egg(at + out * radius * 0.55, (pupil,) * 3), at - radius * 1.8, at + radius * 1.8, 50, "black", step=radius / 5), bone)
    glint = at + out * (radius * 0.55 + pupil * 0.8) + np.array([0, 0, pupil * 0.45])
    creature.hang(carve(egg(glint, (pupil * 0.3,) * 3), glint - pupil * 0.5, glint + pupil * 0.5, 16, "white", step=pupil / 6), bone)


def strut(p, ground, ahead, behind, lift):
    """A foot that stays on the ground for part `ground` of the round: forward and up."""
    p = p % 1
    if p < ground:
        return ahead - (ahead + behind) * p / ground, 0.0
    u = (p - ground) / (1 - ground)
    return -behind + (ahead + behind) * u * u * (3 - 2 * u), lift * np.sin(np.pi * u)


# --- chicken: 38 cm of pride ----------------------------------------------------------------------------

def chicken():
    c = Creature([("root", None, (0, 0, 0)), ("body", "root", (0, 0, 0.17)), ("neck", "body", (0, 0.075, 0.235)), ("head", "neck", (0, 0.110, 0.330)),
                  ("beak", "head", (0, 0.145, 0.340)), ("tail", "body", (0, -0.105, 0.235)), ("wing_l", "body", (-0.070, 0.045, 0.235)), ("wing_r", "body", (0.070, 0.045, 0.235)),
                  ("leg_l", "body", (-0.038, 0.0, 0.125)), ("leg_r", "body", (0.038, 0.0, 0.125)), ("foot_l", "leg_l", (-0.038, -0.005, 0.018)), ("foot_r", "leg_r", (0.038, -0.005, 0.018))])
    box = ((-0.16, -0.26, 0.0), (0.16, 0.22, 0.46))
    trunk = blend(0.05, egg((0, 0, 0.195), (0.086, 0.118, 0.086)), egg((0, 0.055, 0.215), (0.068, 0.070, 0.075)), limb((0, 0.065, 0.24), (0, 0.108, 0.335), 0.052, 0.040),
                  limb((0, -0.07, 0.215), (0, -0.155, 0.275), 0.050, 0.022), egg((0, 0.112, 0.345), (0.039, 0.042, 0.040)))

    def plumage(p, n, colours):
        shade = np.array(kit.colour("sand_dark")[:3])
        low = np.clip((0.19 - p[:, 2]) / 0.10, 0, 1) * 0.45 + np.clip((-p[:, 1] - 0.08) / 0.08, 0, 1) * 0.5
        return colours * (1 - low[:, None]) + shade * low[:, None]
    c.hang(carve(trunk, *box, 460, "limewash", "paint", tint=plumage, step=0.009), ("body", (0, -0.01, 0.19), 0.10), ("neck", (0, 0.085, 0.275), 0.05), ("head", (0, 0.112, 0.345), 0.045), ("tail", (0, -0.15, 0.27), 0.05))
    feathers = blend(0.004, *[limb((x * 0.3, -0.125, 0.255), (x, -0.200 + abs(x) * 0.5, 0.350 - abs(x) * 0.9), 0.018, 0.012, ((1, 0, 0), 0.6)) for x in (-0.045, -0.016, 0.016, 0.045)])
    c.hang(carve(feathers, *box, 220, "terracotta", step=0.006), "tail")
    comb = blend(0.004, *[egg((0, y, z), (0.009, 0.016, 0.021)) for y, z in ((0.130, 0.388), (0.108, 0.397), (0.086, 0.386))])
    wattle = egg((0, 0.147, 0.312), (0.010, 0.010, 0.017))
    c.hang(carve(comb, *box, 130, "ui_danger", step=0.005), "head")
    c.hang(carve(wattle, *box, 40, "ui_danger", step=0.005), "head")
    c.hang(carve(limb((0, 0.146, 0.345), (0, 0.186, 0.336), 0.015, 0.002), *box, 40, "ui_primary", step=0.005), "head")
    c.hang(carve(limb((0, 0.146, 0.334), (0, 0.174, 0.328), 0.010, 0.002), *box, 30, "taxi", step=0.005), "beak")
    for side, s in (("_l", -1), ("_r", 1)):
        wing = blend(0.010, egg((s * 0.084, 0.005, 0.212), (0.016, 0.072, 0.050), (-18, 0, 0)), *[limb((s * 0.088, -0.02, 0.205 - 0.018 * i), (s * 0.090, -0.092 + 0.012 * i, 0.188 - 0.020 * i), 0.015, 0.009) for i in range(3)])
        c.hang(carve(wing, *box, 150, "plaster", "paint", step=0.007), "wing" + side)
        eye(c, "head", (s * 0.032, 0.128, 0.357), 0.0160, 0.0118, out=(s, 0.55, 0.1))
        c.hang(carve(limb((s * 0.038, 0, 0.135), (s * 0.038, 0, 0.105), 0.028, 0.012), *box, 50, "plaster_light", "paint", step=0.007), "leg" + side)
        c.hang(carve(limb((s * 0.038, 0, 0.11), (s * 0.038, -0.004, 0.02), 0.0065, 0.006), *box, 30, "ui_primary", step=0.004), "leg" + side)
        toes = blend(0.003, *[limb((s * 0.038, -0.004, 0.012), (s * 0.038 + x, y, 0.005), 0.0075, 0.004) for x, y in ((-0.026, 0.036), (0, 0.046), (0.026, 0.036), (0, -0.030))])
        c.hang(carve(common(0.001, toes, half_space((0, 0, 0), (0, 0, -1))), *box, 100, "ui_primary", step=0.004), "foot" + side)

    def gait(name, speed, seconds, ground, nod, flap):
        half = speed * seconds * ground / 2
        channels = {"body.z": lambda p: 0.006 * np.cos(2 * TAU * p) + (0.01 if flap else 0), "body.tilt": lambda p: 5 * np.sin(TAU * p), "body.nod": 4 if not flap else 14,
                    # The head holds still in the air, then catches up with the body: twice a round.
                    "neck.nod": lambda p: nod * (2 * ((2 * p) % 1) - 1 if (2 * p) % 1 < 0.7 else 0.4 - 1.4 * ((2 * p) % 1 - 0.7) / 0.3), "head.nod": lambda p: -nod * (2 * ((2 * p) % 1) - 1 if (2 * p) % 1 < 0.7 else 0.4 - 1.4 * ((2 * p) % 1 - 0.7) / 0.3) - (14 if flap else 4),
                    "tail.nod": lambda p: 5 * np.sin(2 * TAU * p)}
        for side, offset, s in (("_l", 0, -1), ("_r", 0.5, 1)):
            channels["leg" + side + ".nod"] = lambda p, o=offset: -np.degrees(np.arctan2(strut(p + o, ground, half, half, 0)[0], 0.115))
            channels["leg" + side + ".z"] = lambda p, o=offset: strut(p + o, ground, half, half, 0.03)[1]
            channels["foot" + side + ".nod"] = lambda p, o=offset: np.degrees(np.arctan2(strut(p + o, ground, half, half, 0)[0], 0.115)) + 900 * strut(p + o, ground, half, half, 0.03)[1]
            if flap:
                channels["wing" + side + ".tilt"] = lambda p, s=s: -s * (55 + 35 * np.sin(2 * TAU * p))
        c.clip(name, seconds, channels, True, speed)
    gait("walk", 0.5, 0.44, 0.6, 13, False)
    gait("run", 3.5, 0.20, 0.30, 7, True)
    c.clip("idle", 4.0, {"body.nod": [(0, 0), (1.4, 0), (1.6, 34), (1.75, 26), (1.9, 36), (2.2, 0), (4, 0)], "neck.nod": [(0, 0), (1.4, -6), (1.62, 48), (1.75, 30), (1.9, 50), (2.2, 0), (4, 0)],
                        "head.turn": [(0, 0), (0.4, 0), (0.48, 45), (0.95, 45), (1.02, -20), (1.35, -20), (1.45, 0), (2.6, 0), (2.68, -50), (3.3, -50), (3.38, 0)],
                        "head.tilt": [(0, 0), (2.9, 0), (3.0, 22), (3.25, 22), (3.36, 0)], "beak.nod": [(0, 0), (1.55, 0), (1.62, 20), (1.7, 0), (1.9, 20), (2.0, 0)],
                        "leg_l.nod": [(0, 0), (1.4, 0), (1.6, -34), (1.75, -26), (1.9, -36), (2.2, 0)], "leg_r.nod": [(0, 0), (1.4, 0), (1.6, -34), (1.75, -26), (1.9, -36), (2.2, 0)],
                        "tail.nod": [(0, 0), (0.5, 0), (0.6, 12), (0.7, 0)], "wing_l.tilt": [(0, 0), (3.5, 0), (3.6, 14), (3.7, 2), (3.8, 0)], "wing_r.tilt": [(0, 0), (3.5, 0), (3.6, -14), (3.7, -2), (3.8, 0)]}, True)
    beat = {"wing_l.tilt": lambda p: 68 + 52 * np.sin(TAU * p), "wing_r.tilt": lambda p: -68 - 52 * np.sin(TAU * p), "body.z": lambda p: 0.02 - 0.02 * np.cos(TAU * (p - 0.1)), "neck.nod": -16, "beak.nod": 18,
            "leg_l.nod": lambda p: 28 + 24 * np.sin(TAU * p), "leg_r.nod": lambda p: 28 - 24 * np.sin(TAU * p), "tail.nod": lambda p: 10 * np.sin(TAU * p)}
    c.clip("flap", 0.20, beat, True)
    c.clip("carried", 0.9, {"body.nod": 8, "wing_l.tilt": lambda p: 12 + 12 * np.sin(3 * TAU * p), "wing_r.tilt": lambda p: -12 - 12 * np.sin(3 * TAU * p), "head.turn": [(0, -30), (0.35, -30), (0.45, 35), (0.8, 35)],
                           "leg_l.nod": lambda p: 20 * np.sin(2 * TAU * p), "leg_r.nod": lambda p: -20 * np.sin(2 * TAU * p)}, True)
    c.clip("knocked", 0.8, {"body.tilt": [(0, 0), (0.12, -25), (0.38, 172), (0.5, 180)], "body.z": [(0, 0), (0.16, 0.16), (0.40, -0.065), (0.50, -0.045), (0.60, -0.068)], "neck.nod": [(0, 0), (0.2, -30), (0.5, 24), (0.8, 20)],
                           "wing_l.tilt": [(0, 0), (0.15, 95), (0.5, 70), (0.62, 86), (0.8, 82)], "wing_r.tilt": [(0, 0), (0.15, -95), (0.5, -70), (0.62, -86), (0.8, -82)], "beak.nod": [(0, 0), (0.1, 28), (0.8, 16)],
                           "leg_l.nod": [(0, 0), (0.4, -30), (0.55, 24), (0.7, -8), (0.8, 0)], "leg_r.nod": [(0, 0), (0.4, 30), (0.55, -14), (0.7, 10), (0.8, 0)]}, events=[(0.4, "thud")])
    c.write("people/chicken")


# --- alien: 1.1 m, mostly head --------------------------------------------------------------------------------

def alien():
    c = Creature([("root", None, (0, 0, 0)), ("body", "root", (0, 0, 0.38)), ("chest", "body", (0, 0, 0.50)), ("head", "chest", (0, 0.0, 0.62)), ("antenna_l", "head", (-0.08, 0, 1.02)), ("antenna_r", "head", (0.08, 0, 1.02)),
                  ("arm_l", "chest", (-0.105, 0, 0.565)), ("arm_r", "chest", (0.105, 0, 0.565)), ("forearm_l", "arm_l", (-0.195, 0, 0.475)), ("forearm_r", "arm_r", (0.195, 0, 0.475)),
                  ("grip_l", "forearm_l", (-0.285, 0.01, 0.385)), ("grip_r", "forearm_r", (0.285, 0.01, 0.385)),
                  ("leg_l", "body", (-0.062, 0, 0.33)), ("leg_r", "body", (0.062, 0, 0.33)), ("foot_l", "leg_l", (-0.066, 0, 0.05)), ("foot_r", "leg_r", (0.066, 0, 0.05))])
    box = ((-0.42, -0.32, 0.0), (0.42, 0.34, 1.30))
    body = blend(0.06, egg((0, 0, 0.43), (0.108, 0.092, 0.125)), egg((0, 0, 0.54), (0.085, 0.070, 0.080)), limb((0, 0, 0.56), (0, 0, 0.66), 0.042, 0.042))
    head = blend(0.08, egg((0, -0.01, 0.875), (0.215, 0.195, 0.170)), egg((0, 0.045, 0.735), (0.120, 0.115, 0.095)))
    sockets = both_sides(egg((0.092, 0.215, 0.835), (0.070, 0.065, 0.080), (0, 22, 0)))
    spots = [egg(at, (r, r, r)) for at, r in (((0.09, -0.16, 0.96), 0.035), ((-0.03, -0.19, 0.90), 0.028), ((-0.13, -0.12, 0.98), 0.03), ((0.02, -0.10, 1.03), 0.03), ((0.17, -0.08, 0.90), 0.025))]

    def skin(p, n, colours):
        belly = np.clip(1 - np.linalg.norm((p - [0, 0.09, 0.43]) / [0.075, 0.08, 0.11], axis=1), 0, 1) * 1.6
        pale = np.clip(belly, 0, 1)[:, None]
        dark = np.clip(sum(np.clip(0.012 - s(p), 0, 0.02) / 0.02 for s in spots), 0, 1)[:, None]
        colours = colours * (1 - pale) + np.array(kit.colour("sand_light")[:3]) * pale
        return colours * (1 - dark * 0.45)
    c.hang(carve(body, *box, 420, "alien", tint=skin, step=0.014), ("body", (0, 0, 0.42), 0.11), ("chest", (0, 0, 0.55), 0.08), ("head", (0, 0, 0.70), 0.07))
    c.hang(carve(cut(head, sockets, k=0.03), *box, 700, "alien", tint=skin, step=0.015), "head")
    eyes = both_sides(egg((0.088, 0.158, 0.838), (0.058, 0.036, 0.070), (0, 22, 0)))
    c.hang(carve(eyes, *box, 240, "black", step=0.010), "head")
    glints = blend(0.001, *[egg((s * 0.088 + 0.020, 0.190, 0.868), (0.014, 0.008, 0.017)) for s in (-1, 1)], *[egg((s * 0.088 - 0.014, 0.192, 0.812), (0.006, 0.005, 0.007)) for s in (-1, 1)])
    c.hang(carve(glints, *box, 90, "white", step=0.005), "head")
    smile = strip([[(x, 0.163 - x * x * 6 + o, 0.715 + 3.2 * x * x + z) for x in np.linspace(-0.055, 0.055, 9)] for z, o in ((0.006, 0.0), (-0.001, 0.004), (-0.009 , 0.0))], [np.array(kit.colour("palm_dark")[:3])] * 3)
    c.hang(smile, "head")
    for side, s in (("_l", -1), ("_r", 1)):
        c.hang(carve(limb((s * 0.07, 0, 1.00), (s * 0.13, 0.01, 1.15), 0.014, 0.009), *box, 60, "palm", step=0.007), "antenna" + side)
        c.hang(carve(egg((s * 0.135, 0.01, 1.165), (0.030,) * 3), *box, 90, "ui_gold", "glow_lamp", step=0.010), "antenna" + side)
        arm = blend(0.01, limb((s * 0.09, 0, 0.575), (s * 0.195, 0, 0.475), 0.032, 0.025), limb((s * 0.195, 0, 0.475), (s * 0.275, 0.008, 0.395), 0.025, 0.029))
        fingers = blend(0.006, egg((s * 0.288, 0.010, 0.382), (0.034, 0.034, 0.034)), *[limb((s * 0.290, 0.010, 0.380), (s * (0.330 - 0.012 * abs(i)), 0.012 + 0.034 * i, 0.335), 0.017, 0.014) for i in (-1, 0, 1)])
        c.hang(carve(arm, *box, 150, "alien", step=0.010), ("arm" + side, (s * 0.145, 0, 0.52), 0.05), ("forearm" + side, (s * 0.24, 0, 0.43), 0.05), sharp=7)
        c.hang(carve(fingers, *box, 170, "alien", step=0.009), "forearm" + side)
        c.hang(carve(limb((s * 0.060, 0, 0.34), (s * 0.066, 0, 0.07), 0.045, 0.030), *box, 130, "alien", step=0.012), "leg" + side)
        boot = common(0.003, blend(0.02, egg((s * 0.070, 0.030, 0.035), (0.046, 0.080, 0.042)), egg((s * 0.066, 0.0, 0.06), (0.040, 0.042, 0.040))), half_space((0, 0, 0), (0, 0, -1)))
        c.hang(carve(boot, *box, 130, "ui_xp", step=0.010), "foot" + side)
    wobble = {"antenna_l.tilt": lambda p: 9 * np.sin(TAU * p - 0.8), "antenna_r.tilt": lambda p: 9 * np.sin(TAU * p - 0.8), "antenna_l.nod": lambda p: 8 * np.sin(2 * TAU * p - 1), "antenna_r.nod": lambda p: 8 * np.sin(2 * TAU * p - 1)}
    c.clip("idle", 2.2, wobble | {"chest.nod": lambda p: 3 * np.sin(TAU * p), "body.z": lambda p: -0.006 + 0.006 * np.sin(TAU * p), "head.tilt": [(0, -7), (1.0, -7), (1.25, 9), (2.0, 9), (2.2, -7)], "head.turn": [(0, 0), (0.8, 16), (1.5, -14), (2.2, 0)],
                                  "arm_l.tilt": lambda p: -22 + 6 * np.sin(TAU * p), "arm_r.tilt": lambda p: 22 - 6 * np.sin(TAU * p), "forearm_l.nod": -20, "forearm_r.nod": -20}, True)
    speed, seconds, ground = 3.5, 0.36, 0.36
    half = speed * seconds * ground / 2
    run = wobble | {"body.z": lambda p: 0.02 + 0.022 * np.cos(2 * TAU * (p - 0.45)), "body.nod": 12, "body.tilt": lambda p: 7 * np.sin(TAU * p), "head.nod": lambda p: -8 + 5 * np.sin(2 * TAU * p), "head.tilt": lambda p: -9 * np.sin(TAU * p),
                    # Arms up and waving: it has never been so excited.
                    "arm_l.tilt": lambda p: 95 + 14 * np.sin(TAU * p), "arm_r.tilt": lambda p: -95 + 14 * np.sin(TAU * p), "forearm_l.tilt": lambda p: 25 * np.sin(2 * TAU * p), "forearm_r.tilt": lambda p: 25 * np.sin(2 * TAU * p)}
    for side, offset in (("_l", 0), ("_r", 0.5)):
        run["leg" + side + ".nod"] = lambda p, o=offset: -12 - np.degrees(np.arctan2(strut(p + o, ground, half, half, 0)[0], 0.30))
        run["leg" + side + ".z"] = lambda p, o=offset: strut(p + o, ground, half, half, 0.075)[1]
        run["foot" + side + ".nod"] = lambda p, o=offset: np.degrees(np.arctan2(strut(p + o, ground, half, half, 0)[0], 0.30)) + 420 * strut(p + o, ground, half, half, 0.07)[1]
    c.clip("run", seconds, run, True, speed, [(0.0, "step_left"), (seconds / 2, "step_right")])
    c.clip("throw", 0.9, {"body.nod": [(0, 0), (0.34, -16), (0.50, 24), (0.65, 20), (0.9, 0)], "chest.turn": [(0, 0), (0.34, -34), (0.50, 36), (0.9, 0)], "head.nod": [(0, 0), (0.34, 12), (0.5, -12), (0.9, 0)], "body.z": [(0, 0), (0.2, -0.03), (0.48, 0.02), (0.9, 0)],
                          "arm_r.tilt": [(0, 22), (0.30, -120), (0.44, -130), (0.54, -10), (0.9, 22)], "arm_r.nod": [(0, 0), (0.34, 35), (0.52, -70), (0.9, 0)], "arm_l.tilt": [(0, -22), (0.34, 55), (0.9, -22)],
                          "antenna_l.nod": [(0, 0), (0.5, -30), (0.62, 34), (0.75, -12), (0.9, 0)], "antenna_r.nod": [(0, 0), (0.5, -30), (0.62, 34), (0.75, -12), (0.9, 0)],
                          "leg_l.nod": [(0, 0), (0.34, -6), (0.5, -34), (0.9, 0)], "leg_r.nod": [(0, 0), (0.34, 20), (0.5, 10), (0.9, 0)]}, events=[(0.48, "throw")])
    c.clip("knocked", 1.0, {"body.nod": [(0, 0), (0.1, 14), (0.45, -84), (0.6, -80), (0.7, -86)], "body.z": [(0, 0), (0.16, 0.14), (0.46, -0.26), (0.58, -0.22), (0.7, -0.265)], "body.y": [(0, 0), (0.46, -0.28)], "head.nod": [(0, 0), (0.2, 24), (0.46, -10), (0.6, 14), (1.0, 4)],
                            "arm_l.tilt": [(0, -22), (0.2, 90), (0.5, 40), (0.62, 66), (1.0, 52)], "arm_r.tilt": [(0, 22), (0.2, -90), (0.5, -40), (0.62, -66), (1.0, -52)], "leg_l.nod": [(0, 0), (0.4, -50), (0.6, -12), (0.7, -22), (1.0, -5)], "leg_r.nod": [(0, 0), (0.4, -30), (0.6, -30), (0.72, 0), (1.0, -8)],
                            "antenna_l.nod": [(0, 0), (0.46, 40), (0.58, -30), (0.7, 20), (0.85, -8), (1.0, 0)], "antenna_r.nod": [(0, 0), (0.46, 40), (0.6, -30), (0.72, 20), (0.87, -8), (1.0, 0)]}, events=[(0.46, "thud")])
    c.write("people/alien")


if __name__ == "__main__":
    kit.clear()
    chicken()
    alien()
