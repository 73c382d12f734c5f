"""How townspeople move. Gaits are built from their speed, so that a foot on the ground stays there."""
import numpy as np

from rig import Clip, both, left, right

TAU = 2 * np.pi
CLIPS = {}


def clip(name, *arguments, **more):
    CLIPS[name] = Clip(name, *arguments, **more)
    return CLIPS[name]


# --- gaits ------------------------------------------------------------------------------------------

def smooth(x):
    x = np.clip(x, 0, 1)
    return x * x * (3 - 2 * x)


def tread(travel, ahead, behind):
    """Where a foot is along the way: on the ground it moves back with it, and it lifts and lands at the ground's own speed."""
    ground = (ahead + behind) / travel

    def forward(p):
        p = p % 1
        if p < ground:
            return ahead - travel * p
        u, span = (p - ground) / (1 - ground), travel * (1 - ground)
        return ((1 + 2 * u) * (1 - u) ** 2 * -behind + u * (1 - u) ** 2 * -span + u * u * (3 - 2 * u) * ahead + u * u * (u - 1) * -span)
    return forward


def gait(name, speed, cycle, ahead, behind, lift, kick, heel, strike, sink, bounce, arms, base, sway=0.012, roll=3.0, yaw=8.0, wide=0.0, extra=None):
    """One cycle: right heel down at 0, left at one half. The foot is on the ground over `ahead` + `behind` metres."""
    ground = (ahead + behind) / (speed * cycle)
    forward = tread(speed * cycle, ahead, behind)

    def high(p):
        p = p % 1
        if p < ground:
            return 0.0
        u = (p - ground) / (1 - ground)
        return 0.008 * smooth(u / 0.05) * smooth((1 - u) / 0.05) + kick * np.sin(np.pi * u ** 0.72) ** 2 * (1 - u) ** 0.5 + lift * np.sin(np.pi * u) ** 1.3

    def pitch(p):
        p = p % 1
        if p < ground:
            q = p / ground
            return strike * (1 - smooth(q / 0.22)) - heel * smooth((q - 0.42) / 0.58) ** 1.3
        u = (p - ground) / (1 - ground)
        return -heel - (kick * 110) * np.sin(np.pi * np.clip(u / 0.6, 0, 1)) * (u < 0.6) + (heel + strike) * smooth(u / 0.92)

    def swing(p, back, front):
        # Arms lag a little behind the opposite leg, and rest longer at the ends than a pendulum.
        s = np.sin(TAU * (p + 0.22))
        s = np.sign(s) * abs(s) ** 0.85
        return back + (front - back) * (0.5 + 0.5 * s)
    out, fwd, up = arms
    moving = {
        "hz": lambda p: -sink + bounce * np.cos(2 * TAU * (p - ground / 2 - (0.25 if ground < 0.5 else 0.0))),
        "hx": lambda p: sway * np.cos(TAU * (p - ground / 2)),
        "tilt": lambda p: roll * np.cos(TAU * (p - ground / 2)) * -1,
        "turn": lambda p: yaw * np.cos(TAU * p),
        "twist": lambda p: -2.0 * yaw * np.cos(TAU * (p - 0.02)),
        "side": lambda p: 1.3 * roll * np.cos(TAU * (p - ground / 2)),
        "tail": lambda p: 5 * np.sin(2 * TAU * p),
    }
    for side, offset in (("r.", 0.0), ("l.", 0.5)):
        moving[side + "fy"] = lambda p, o=offset: forward(p + o)
        moving[side + "fz"] = lambda p, o=offset: high(p + o)
        moving[side + "pitch"] = lambda p, o=offset: pitch(p + o)
        for channel, ends in (("out", out), ("fwd", fwd), ("up", up)):
            moving[side + channel] = lambda p, o=offset, e=ends: swing(p + o + 0.5, *e)
    zero = {k: 0 for k in both(out=0, fwd=0, up=0)}
    return clip(name, cycle, [(0, base | zero | both(fx=-wide))], loop=True, speed=speed, moving=moving | (extra or {}),
                events=[(0.0, "step_right"), (cycle / 2, "step_left")])


gait("walk", 1.6, 0.76, 0.27, 0.43, 0.030, 0.050, 56, 22, 0.017, 0.014,
     ((0.09, 0.04), (-0.17, 0.22), (-0.405, -0.385)), {"lean": 2, "nod": 2} | both(fist=0.35, yaw=5), wide=0.035, yaw=6)
gait("jog", 4.0, 0.60, 0.24, 0.48, 0.05, 0.17, 58, 10, 0.050, 0.030,
     ((0.13, 0.0), (-0.20, 0.24), (-0.27, -0.17)), {"lean": 8, "bend": 4, "nod": 4} | both(fist=0.75, yaw=3, palm=-8), wide=0.050, yaw=8)
gait("run", 10.0, 0.46, 0.25, 0.54, 0.07, 0.30, 66, 2, 0.070, 0.036,
     ((0.13, -0.03), (-0.27, 0.30), (-0.22, -0.04)), {"lean": 14, "bend": 6, "nod": 6, "frown": 8} | both(fist=0.8, yaw=2, palm=-8), wide=0.060, yaw=11)
gait("dash", 14.0, 0.40, 0.19, 0.58, 0.08, 0.34, 70, 0, 0.095, 0.034,
     ((0.14, -0.05), (-0.32, 0.33), (-0.20, 0.02)), {"lean": 24, "bend": 9, "nod": 8, "frown": 16, "brow": -0.4} | both(fist=0.9, yaw=1, palm=-8), wide=0.060, yaw=13)
gait("walk_tired", 1.1, 1.05, 0.24, 0.36, 0.020, 0.035, 38, 10, 0.045, 0.014,
     ((0.05, 0.03), (-0.03, 0.14), (-0.445, -0.43)), {"lean": 6, "bend": 20, "nod": 26, "steady": 0.2, "blink": 0.45, "brow": -0.3, "frown": -14} | both(fist=0.15, yaw=9), wide=0.02, yaw=5, roll=5)
gait("walk_carry", 1.5, 0.76, 0.27, 0.40, 0.035, 0.045, 48, 16, 0.030, 0.016,
     ((-0.02, -0.02), (0.30, 0.30), (-0.205, -0.205)), {"lean": -3, "bend": -4, "nod": 3} | both(fist=0.2, yaw=6, palm=-58, flex=-10), wide=0.03, yaw=3)



def strafe(name, degrees):
    """A quick jog in shorter steps, but to one side: the hips turn halfway after the feet, the chest goes on looking ahead."""
    # Always a little on their toes: a foot that is turned aside rolls over one point only.
    made = gait(name, 3.6, 0.52, 0.26, 0.30, 0.05, 0.13, 46, 0, 0.065, 0.026,
                ((0.13, 0.0), (-0.20, 0.24), (-0.27, -0.17)), {"lean": 4, "bend": 4, "nod": 4} | both(fist=0.75, palm=-8, pitch=-0.5), yaw=8)
    cos, sin, hips = np.cos(np.radians(degrees)), np.sin(np.radians(degrees)), degrees * 0.6
    turn, twist = made.moving["turn"], made.moving["twist"]
    made.moving["turn"] = lambda p: hips + turn(p)
    made.moving["twist"] = lambda p: -hips + twist(p)
    for side, s in (("r.", 1), ("l.", -1)):
        ahead, lane = made.moving[side + "fy"], 0.075
        # Both feet keep to their own side of a line that leads where he goes.
        made.moving[side + "fx"] = lambda p, f=ahead, s=s: s * (-sin * f(p) + cos * s * lane) - lane
        made.moving[side + "fy"] = lambda p, f=ahead, s=s: cos * f(p) + sin * s * lane
        made.tracks[side + "yaw"] = [(0, 4 - s * hips)]


strafe("jog_left", 90)
strafe("jog_right", -90)
gait("jog_back", 3.4, 0.56, 0.26, 0.36, 0.04, 0.10, 40, 6, 0.055, 0.022,
     ((0.12, 0.02), (-0.10, 0.16), (-0.30, -0.22)), {"lean": -1, "bend": 5, "nod": 2} | both(fist=0.75, yaw=6), wide=0.02, yaw=5)
# Played the other way round, each foot still comes down when it does in the jog, so that the two mix.
CLIPS["jog_back"].moving = {c: lambda p, f=f, on=(0.26 + 0.36) / (3.4 * 0.56): f(on - p) for c, f in CLIPS["jog_back"].moving.items()}

# --- standing ----------------------------------------------------------------------------------------

STAND = both(fx=0.005) | right(fy=-0.02, yaw=12) | left(fy=0.03, yaw=5)
BREATH_OUT = {"hz": -0.010, "bend": 1.5, "nod": 1} | both(shrug=0, up=-0.440)
BREATH_IN = {"hz": -0.007, "bend": -2.0, "nod": -1} | both(shrug=2.2, up=-0.430)


def blinks(*times):
    return [(t + d, {"blink": v}) for t in times for d, v in ((0, 0), (0.07, 1), (0.11, 1), (0.20, 0))]


# The weight on the right leg, the other knee loose: from behind, which is how the player sees him, nobody stands straight.
ON_RIGHT = {"hx": 0.036, "tilt": -4.5, "side": 6.5, "turn": -3} | right(pitch=0) | left(pitch=-13)
ON_LEFT = {"hx": -0.034, "tilt": 4.5, "side": -6.5, "turn": 3} | right(pitch=-13) | left(pitch=0)
EASY = both(fx=0.005, fist=0.34, flex=7, shrug=0) | right(fy=-0.03, yaw=12, out=0.085, fwd=0.035, up=-0.428) | left(fx=0.030, fy=0.055, yaw=17, out=0.115, fwd=0.060, up=-0.415)
CHEST_OUT, CHEST_IN = {"hz": -0.012, "bend": 1.5, "nod": 1} | both(shrug=0), {"hz": -0.009, "bend": -2.0, "nod": -1} | both(shrug=2.4)

clip("idle", 4.0, [(0, EASY | ON_RIGHT | CHEST_OUT), (0.9, CHEST_IN), (2.0, CHEST_OUT | {"hx": 0.042, "tilt": -5.2, "side": 7.5, "cock": 2}),
                   (2.9, CHEST_IN), (3.2, {"cock": -1}), *blinks(1.1, 3.3)], loop=True)
CLIPS["idle_left"] = CLIPS["idle"].mirrored("idle_left")
clip("idle_look", 5.0, [
    (0, EASY | ON_RIGHT | CHEST_OUT | {"look": 0, "twist": 0, "brow": 0}),
    (0.5, {"look": 0, "twist": 0}), (0.85, {"look": 50, "twist": 9, "brow": 0.4, "cock": -4}), (1.0, CHEST_IN), (1.9, {"look": 54, "twist": 11, "brow": 0.5} | CHEST_OUT),
    (2.0, ON_RIGHT), (2.35, {"look": -10, "hz": -0.022}), (2.7, ON_LEFT | {"look": -52, "twist": -11, "brow": 0.2, "cock": 5, "hz": -0.012}), (3.0, CHEST_IN), (3.6, ON_LEFT | {"look": -48, "twist": -10}),
    (4.3, ON_RIGHT | {"look": 0, "twist": 0, "brow": 0, "cock": 0}), *blinks(0.6, 2.25, 4.0)], loop=True)
clip("idle_stretch", 3.4, [
    (0, EASY | ON_RIGHT | CHEST_OUT), (0.5, {"hx": 0, "tilt": 0, "side": 0, "turn": 0, "hz": -0.045, "bend": 10, "nod": 12} | both(out=0.08, fwd=0.14, up=-0.36, fist=0.4, pitch=0)),
    (1.2, {"hz": 0.0, "bend": -14, "nod": -14, "blink": 0.9, "jaw": 14} | both(out=0.10, fwd=0.05, up=0.43, fist=0.9, palm=40, shrug=14, pitch=-16)),
    (1.9, {"bend": -17, "nod": -18, "side": 7, "blink": 1, "jaw": 17} | both(pitch=-20)), (2.3, {"side": -5, "jaw": 5}),
    (2.8, {"hz": -0.028, "bend": 5, "nod": 4, "side": 0, "blink": 0, "jaw": 0} | both(out=0.16, fwd=0.10, up=-0.36, fist=0.3, palm=0, shrug=0, pitch=0)),
    (3.4, EASY | ON_RIGHT | CHEST_OUT)])
clip("idle_kick", 2.2, [
    (0, EASY | ON_RIGHT | CHEST_OUT | left(fz=0)), (0.45, {"nod": 24, "look": 8, "bend": 5} | left(pitch=-13)),
    (0.80, {"hx": 0.060, "hz": -0.03, "tilt": -6} | left(fy=-0.20, fz=0.075, pitch=-42, fwd=0.14) | right(fwd=-0.06)),
    (0.98, {"turn": -9, "hz": -0.014} | left(fy=0.26, fz=0.055, pitch=2, fwd=-0.10, out=0.15) | right(fwd=0.13)), (1.14, {"nod": 14} | left(fy=0.31, fz=0.12, pitch=10)),
    (1.55, {"nod": -2, "look": 0, "bend": 1} | left(fz=0.01)), (2.2, EASY | ON_RIGHT | CHEST_OUT | left(fz=0))])
clip("tired", 2.2, [
    (0, {"hz": -0.065, "hy": -0.06, "lean": 18, "bend": 24, "nod": 14, "steady": 0.3, "jaw": 6, "blink": 0.35, "frown": -16} | both(fx=0.05, out=0.02, fwd=0.26, up=-0.335, palm=25, fist=0.25, wing=40, shrug=4)),
    (0.9, {"hz": -0.050, "bend": 15, "nod": 6, "jaw": 13} | both(shrug=12)), (1.3, {"jaw": 13}), (2.2, {"hz": -0.065, "bend": 24, "nod": 14, "jaw": 6} | both(shrug=4))], loop=True)
clip("dizzy", 2.4, [
    (0, {"hz": -0.04, "hx": 0.05, "hy": 0.01, "lean": 3, "tilt": 7, "side": 5, "nod": 10, "cock": 15, "look": 0, "steady": 0.2, "blink": 0.4, "frown": -18, "jaw": 5} | both(fx=0.06, out=0.26, fwd=0.10, up=-0.30, fist=0.1)),
    (0.6, {"hx": 0, "hy": 0.045, "lean": 8, "tilt": 0, "side": 0, "nod": 20, "cock": 0, "look": 12} | right(up=-0.22) | left(up=-0.36)),
    (1.2, {"hx": -0.05, "hy": 0.0, "lean": 3, "tilt": -7, "side": -5, "nod": 10, "cock": -15, "look": 0, "jaw": 9} | both(up=-0.30)),
    (1.8, {"hx": 0, "hy": -0.045, "lean": -5, "tilt": 0, "side": 0, "nod": -8, "cock": 0, "look": -12} | right(up=-0.36) | left(up=-0.22))], loop=True)

# --- air and ground -------------------------------------------------------------------------------------

clip("jump", 0.34, [
    (0, {"hz": -0.14, "hy": -0.05, "lean": 11, "bend": 10, "nod": 4} | both(out=0.10, fwd=-0.24, up=-0.36, fist=0.6, fy=-0.02)),
    (0.10, {"hz": 0.02, "hy": 0, "lean": 6, "bend": -4, "nod": -8, "brow": 0.6} | both(fwd=0.12, up=-0.20, pitch=-48)),
    (0.20, {"hz": 0.06, "bend": -9} | both(out=0.16, fwd=0.26, up=0.14, fz=0.04, pitch=-58)),
    (0.34, {"hz": 0.04, "lean": 5, "bend": -3, "nod": 0} | both(out=0.20, fwd=0.18, up=0.06, fist=0.2) | right(fy=0.22, fz=0.30, pitch=-18) | left(fy=-0.22, fz=0.16, pitch=-50))])
AIR = {"hz": 0.04, "lean": 5, "bend": -3, "brow": 0.5} | both(out=0.22, fwd=0.16, up=0.04, fist=0.15) | right(fy=0.22, fz=0.30, pitch=-18) | left(fy=-0.22, fz=0.16, pitch=-50)
clip("air", 0.9, [(0, AIR), (0.45, {"bend": 3, "lean": 7} | both(up=0.09, out=0.26) | right(fy=0.19, fz=0.26) | left(fy=-0.20, fz=0.19)), (0.9, AIR)], loop=True)
clip("fall", 0.7, [
    (0, {"hz": 0.03, "lean": 16, "bend": -12, "nod": 14, "jaw": 17, "brow": 1.0, "frown": -12, "steady": 0.4} | right(out=0.34, fwd=0.10, up=0.20) | left(out=0.36, fwd=-0.08, up=0.02) | both(fist=0.0, splay=12) | right(fy=0.16, fz=0.24, pitch=-15) | left(fy=-0.24, fz=0.22, pitch=-42)),
    (0.35, {"tilt": 6, "side": -5} | right(out=0.36, fwd=-0.08, up=0.0) | left(out=0.34, fwd=0.12, up=0.22) | right(fy=-0.20, fz=0.24, pitch=-42) | left(fy=0.14, fz=0.22, pitch=-15)), (0.53, {"tilt": 0, "side": 0})], loop=True)
clip("land", 0.42, [
    (0, {"hz": -0.02, "lean": 4, "bend": 2} | both(out=0.26, fwd=0.10, up=-0.05, fist=0.2, pitch=-14) | right(fy=0.07) | left(fy=-0.05)),
    # He sits back into it, his head over his toes: who jumps against a wall does not land inside.
    (0.09, {"hz": -0.20, "hy": -0.11, "lean": 16, "bend": 13, "nod": 6, "blink": 0.8} | both(out=0.24, fwd=0.08, up=-0.34, pitch=0)),
    (0.16, {"hz": -0.21, "blink": 0.6}), (0.42, STAND | BREATH_OUT | {"hy": 0, "lean": 0, "blink": 0} | both(out=0.075, fwd=0.035, fist=0.3))], events=[(0.02, "land")])
clip("leap", 1.0, [
    (0, {"hz": -0.17, "lean": 26, "bend": 16, "nod": 0} | both(out=0.08, fwd=-0.26, up=-0.34) | right(fy=0.08) | left(fy=-0.20, pitch=-30)),
    (0.14, {"hz": 0.06, "lean": 42, "bend": -4, "nod": 8, "brow": 0.8, "jaw": 8} | both(out=0.05, fwd=0.34, up=0.16, fist=0.0) | right(fy=-0.42, fz=0.10, pitch=-70) | left(fy=-0.50, fz=0.06, pitch=-70)),
    (0.38, {"hz": -0.10, "lean": 78, "bend": -14, "nod": 4} | both(out=-0.02, fwd=0.20, up=0.41, splay=8) | right(fy=-0.94, fz=0.62, pitch=-140) | left(fy=-0.90, fz=0.50, pitch=-140)),
    (0.66, {"hz": -0.52, "lean": 88, "bend": -16} | right(fz=0.34, fy=-0.99) | left(fz=0.24, fy=-0.98)),
    (0.80, {"hz": -0.735, "lean": 91, "bend": -3, "nod": 6, "blink": 1} | both(out=0.06, fwd=0.12, up=0.42) | right(fz=0.035, fy=-1.005, pitch=-150) | left(fz=0.035, fy=-0.995, pitch=-150)),
    (0.90, {"hz": -0.715, "bend": -9} | right(fz=0.13)), (1.0, {"hz": -0.735, "bend": -4, "blink": 0.3} | right(fz=0.035))], events=[(0.78, "thud")])
PRONE = {"hz": -0.735, "hy": 0, "lean": 90, "bend": -2, "nod": -2, "look": 0, "steady": 0.3} | both(out=0.17, fwd=0.09, up=0.17, elbow=20, wing=70, fist=0.2, palm=0, pitch=-150, fz=0.035) | right(fy=-1.005, fx=0.04) | left(fy=-0.99, fx=0.07)
clip("fall_flat", 0.75, [
    (0, {"hz": -0.02, "lean": 8, "bend": -8, "nod": -6, "brow": 1.0, "jaw": 14, "steady": 0.6} | both(out=0.26, fwd=0.12, up=-0.05, fist=0, fz=0) | right(fy=0.12) | left(fy=-0.16, pitch=-40)),
    (0.16, {"hz": -0.06, "lean": 34, "bend": -10} | both(out=0.24, fwd=0.32, up=0.10) | right(fy=-0.14, pitch=-45) | left(fy=-0.30, fz=0.10, pitch=-70)),
    (0.34, {"hz": -0.44, "lean": 72, "bend": -12, "nod": -4} | both(out=0.19, fwd=0.30, up=0.20) | right(fy=-0.60, fz=0.14, pitch=-100) | left(fy=-0.74, fz=0.30, pitch=-120)),
    (0.44, PRONE | {"bend": 2, "blink": 1, "jaw": 4}), (0.54, {"hz": -0.70, "bend": -8} | right(fz=0.20) | left(fz=0.12)),
    (0.68, PRONE | {"blink": 1, "jaw": 3}), (0.75, PRONE | {"blink": 1, "jaw": 2})], events=[(0.42, "thud")])
clip("lie", 2.0, [(0, PRONE | {"blink": 1, "look": 18, "jaw": 2}), (1.0, {"bend": -5, "jaw": 5}), (2.0, {"bend": -2, "jaw": 2})], loop=True)
clip("get_up", 2.0, [
    (0, PRONE | {"blink": 1} | both(plant=0, px=0.22, py=0.42, pz=0.075)),
    (0.25, {"nod": -20, "blink": 0.2} | both(plant=1, flex=-40)),
    (0.62, {"hz": -0.62, "hy": -0.10, "lean": 66, "bend": -14, "nod": -14, "frown": 12} | both(px=0.22, py=0.42, pz=0.075)),
    (0.95, {"hz": -0.44, "hy": -0.12, "lean": 52, "bend": 14, "nod": 0} | right(fy=0.08, fz=0.03, fx=0.04, pitch=-10) | left(fy=-0.50, fz=0.02, fx=0.0, pitch=-74) | both(plant=1, px=0.20, py=0.36, pz=0.10)),
    (1.25, {"hz": -0.28, "hy": -0.02, "lean": 34, "bend": 22, "nod": 8} | right(fy=0.06, fz=0, pitch=0, plant=0, out=0.02, fwd=0.27, up=-0.28, flex=0, elbow=0, wing=0) | left(fy=-0.30, fz=0.02, pitch=-50, plant=0.0, out=0.16, fwd=0.20, up=-0.36, flex=0, elbow=0, wing=0)),
    (1.55, {"hz": -0.06, "hy": 0, "lean": 10, "bend": 14, "nod": 14, "frown": 0} | left(fy=0.03, pitch=0, fz=0, fx=0.005) | right(fx=0.005, fy=-0.02, out=0.10, fwd=0.10, up=-0.42, elbow=0)),
    (1.72, {"look": 14, "cock": 6, "blink": 1}), (1.84, {"look": -12, "cock": -6}),
    (2.0, STAND | BREATH_OUT | {"lean": 0, "look": 0, "cock": 0, "blink": 0, "steady": 0.8} | both(out=0.075, fwd=0.035, elbow=0, flex=4, plant=0))])
SUPINE = {"hz": -0.725, "hy": 0, "lean": -90, "bend": 2, "nod": 4, "steady": 0.2, "blink": 1} | both(out=0.27, fwd=-0.05, up=-0.20, fist=0.15, palm=30, pitch=62, fz=0.0, yaw=22) | right(fy=0.86, fx=0.08) | left(fy=0.83, fx=0.10)
clip("knocked", 0.95, [
    (0, {"hz": -0.01, "lean": -6, "bend": -10, "nod": -22, "steady": 0, "brow": 1, "jaw": 16} | both(out=0.18, fwd=0.26, up=-0.16, fist=0.1)),
    (0.14, {"hz": -0.05, "hy": -0.08, "lean": -20, "bend": -12} | both(out=0.32, fwd=0.16, up=0.08) | right(fy=0.10, fz=0.10, pitch=20) | left(fy=-0.16)),
    (0.36, {"hz": -0.42, "hy": -0.06, "lean": -58, "bend": 8, "nod": 12} | both(out=0.30, fwd=0.22, up=0.18) | right(fy=0.50, fz=0.42, pitch=40) | left(fy=0.36, fz=0.20, pitch=30)),
    (0.50, SUPINE | {"nod": -6} | right(fz=0.42, fy=0.72) | left(fz=0.28, fy=0.74)), (0.68, {"hz": -0.70} | right(fz=0.03, fy=0.86) | left(fz=0.12, fy=0.82)), (0.80, SUPINE), (0.95, SUPINE)], events=[(0.50, "thud")])
clip("get_up_back", 2.0, [
    (0, SUPINE | both(px=0.24, py=-0.26, pz=0.08, plant=0)), (0.2, {"blink": 0.2}),
    (0.55, {"hz": -0.70, "lean": -46, "bend": 40, "nod": 14} | both(plant=1, flex=-40, palm=0, fist=0.05)),
    (0.95, {"hz": -0.66, "hy": 0.04, "lean": -10, "bend": 34, "nod": 10} | right(fy=0.30, fz=0, pitch=0, yaw=8) | left(fy=0.26, fz=0, pitch=0, yaw=8) | both(px=0.24, py=-0.22)),
    (1.25, {"hz": -0.46, "hy": 0.20, "lean": 38, "bend": 26, "nod": 0} | both(plant=0, out=0.10, fwd=0.34, up=-0.22, flex=0)),
    (1.60, {"hz": -0.10, "hy": 0.14, "lean": 16, "bend": 14, "nod": 10} | both(fwd=0.16, up=-0.40) | right(fy=0.14) | left(fy=0.22)),
    (1.80, {"look": 10} | left(fz=0.04) | right(fy=0.06)), (2.0, STAND | BREATH_OUT | {"hy": 0, "lean": 0, "look": 0, "blink": 0, "steady": 0.8} | both(fz=0, out=0.075, fwd=0.035))])

# --- in a car: the figure's origin is the top of the seat's cushion -----------------------------------------

SEAT = -0.808   # the hips' joint, 7 cm above the cushion
WHEEL = both(plant=1, px=0.160, py=0.365, pz=0.385, elbow=25, fist=0.82, palm=18, flex=-4)
SIT = {"hz": SEAT, "lean": -24, "bend": 13, "nod": 4, "steady": 0.8} | both(fx=-0.01, fy=0.63, fz=-0.205, pitch=26, yaw=5, knee=12) | WHEEL
clip("drive", 2.6, [(0, SIT), (1.3, {"bend": 11.5, "nod": 3} | both(shrug=1.5)), (2.6, {"bend": 13} | both(shrug=0)), *blinks(1.5)], loop=True)
steer = Clip("drive_left", 1.0, [(0, SIT | {"tilt": 3, "twist": 5, "side": -5, "look": 14, "cock": 3} | right(px=0.04, py=0.42, pz=0.51, palm=35) | left(px=0.07, py=0.32, pz=0.27, palm=5)), (0.5, {"bend": 12}), (1.0, {"bend": 13})], loop=True)
CLIPS["drive_left"], CLIPS["drive_right"] = steer, steer.mirrored("drive_right")
clip("ride", 3.4, [(0, SIT | both(plant=0, out=0.0, fwd=0.30, up=-0.27, fist=0.25, palm=45, fx=0.0, fy=0.50, fz=-0.33, pitch=6)), (1.0, {"look": 0}), (1.4, {"look": -30}), (2.3, {"look": -32}), (2.8, {"look": 0}), *blinks(1.2, 2.6)], loop=True)
STEP_IN = [
    (0, STAND | BREATH_OUT | {"turn": 0, "look": 0, "hx": 0, "hy": 0, "lean": 0} | both(plant=0, px=0.16, py=0.365, pz=0.385)),
    (0.16, {"turn": -8, "look": -24, "hz": -0.05} | right(out=0.24, fwd=0.28, up=-0.12, fist=0.6)),
    (0.42, {"hz": -0.22, "lean": 20, "bend": 22, "side": 16, "nod": 18, "hx": 0.05} | right(fx=0.26, fy=0.16, fz=0.26, pitch=8)),
    (0.70, {"hz": -0.62, "hx": 0.0, "lean": 4, "bend": 24, "side": 8, "nod": 16, "turn": 10, "look": 0} | right(fx=0.02, fy=0.56, fz=-0.10, pitch=20) | left(fx=0.22, fy=0.10, fz=0.02, out=0.22, fwd=0.22, up=-0.24)),
    (0.86, both(plant=0)), (0.88, {"hz": SEAT - 0.03, "turn": 2} | left(fx=0.10, fy=0.46, fz=0.0, pitch=10)), (1.10, SIT | {"turn": 0, "side": 0, "hx": 0, "look": 0})]
enter = Clip("enter_left", 1.1, STEP_IN, events=[(1.0, "seated")])
CLIPS["enter_left"], CLIPS["enter_right"] = enter, enter.mirrored("enter_right")


def reversed_clip(source, name, seconds):
    made = Clip(name, seconds, [])
    made.tracks = {c: [(seconds * (1 - t / source.seconds), v) for t, v in reversed(keys)] for c, keys in source.tracks.items()}
    return made


CLIPS["leave_left"] = reversed_clip(enter, "leave_left", 0.95)
CLIPS["leave_right"] = reversed_clip(CLIPS["enter_right"], "leave_right", 0.95)

# --- talk and gestures -----------------------------------------------------------------------------------------


def chatter(start, end, size=9):
    beats, t, up = [], start, True
    rng = np.random.default_rng(int(start * 100) + 5)
    while t < end:
        beats.append((round(t, 3), {"jaw": size * rng.uniform(0.6, 1.2) if up else rng.uniform(0, 2)}))
        t += rng.uniform(0.07, 0.13)
        up = not up
    return beats + [(end, {"jaw": 0})]


REST_ARMS = both(out=0.075, fwd=0.035, up=-0.44, palm=0, fist=0.3, flex=4, elbow=0, point=0, splay=0)
clip("talk", 3.2, [
    (0, EASY | REST_ARMS | ON_RIGHT | {"nod": 0, "brow": 0, "bend": 1, "cock": 0, "hz": -0.012}), *chatter(0.15, 2.7),
    (0.35, {"nod": 5, "brow": 0.5} | right(out=0.06, fwd=0.27, up=-0.26, palm=-45, fist=0.12, flex=-8)), (0.7, {"nod": -3, "cock": 5} | right(out=0.17, fwd=0.27, up=-0.21, palm=-70)),
    (1.1, {"nod": 4, "hx": 0.012, "tilt": -1, "side": 2} | right(out=0.08, fwd=0.28, up=-0.27, palm=-40) | left(out=0.08, fwd=0.20, up=-0.30, palm=-30)),
    (1.5, {"nod": -2, "cock": -5, "brow": 0.7} | left(out=0.15, fwd=0.28, up=-0.20, palm=-65, fist=0.1) | right(out=0.15, fwd=0.28, up=-0.20, palm=-65)),
    (2.0, {"nod": 6, "brow": 0.2} | both(out=0.05, fwd=0.24, up=-0.29, palm=-30)), (2.6, {"nod": 1, "cock": 0, "brow": 0} | REST_ARMS), (3.2, ON_RIGHT), *blinks(0.9, 2.2)], loop=True)
clip("gesture_shrug", 1.6, [
    (0, STAND | REST_ARMS | {"brow": 0, "cock": 0}), (0.18, {"hz": -0.03, "nod": 6} | both(up=-0.42, fwd=0.06, shrug=-3)),
    (0.48, {"hz": 0.0, "cock": 13, "brow": 1, "nod": -2, "bend": -3} | both(out=0.20, fwd=0.21, up=-0.22, palm=-80, fist=0.05, shrug=18, flex=-25)), (0.95, {"cock": 11, "jaw": 3} | both(shrug=16)),
    (1.25, {"hz": -0.02} | both(shrug=0)), (1.6, STAND | REST_ARMS | {"brow": 0, "cock": 0, "hz": -0.01, "jaw": 0, "bend": 1} | both(shrug=0))])
clip("gesture_point", 1.7, [
    (0, STAND | REST_ARMS | {"look": 0, "twist": 0}), (0.2, {"twist": -8, "look": 4} | right(out=0.08, fwd=0.10, up=-0.28, fist=0.7)),
    (0.46, {"twist": 12, "look": 10, "brow": 0.5, "lean": 4, "hy": 0.02} | right(out=0.07, fwd=0.45, up=0.03, fist=0.85, point=1, palm=35, elbow=12)), (0.58, right(fwd=0.44, up=-0.01)),
    (0.8, {"jaw": 8}), (0.9, {"jaw": 1} | right(fwd=0.455, up=0.03)), (1.1, {"twist": 10, "lean": 4}), (1.7, STAND | REST_ARMS | {"look": 0, "twist": 0, "lean": 0, "hy": 0, "brow": 0})])
clip("gesture_laugh", 1.9, [
    (0, STAND | REST_ARMS | {"bend": 1, "nod": 0}), (0.25, {"bend": -9, "nod": -14, "jaw": 16, "blink": 0.75, "brow": 0.8} | both(out=0.02, fwd=0.20, up=-0.33, palm=10, elbow=20)),
    *[(0.45 + 0.15 * i, {"bend": 8 if i % 2 else 1, "hz": -0.03 if i % 2 else -0.012, "jaw": 10 if i % 2 else 17} | both(shrug=1 if i % 2 else 8)) for i in range(7)],
    (1.5, {"nod": 4, "blink": 0.5}), (1.9, STAND | REST_ARMS | {"bend": 1, "nod": 0, "jaw": 0, "blink": 0, "brow": 0, "hz": -0.01} | both(shrug=0))])
clip("wave", 1.9, [
    (0, STAND | REST_ARMS | {"cock": 0, "side": 0, "hz": -0.01}), (0.14, {"hz": -0.03, "side": 3} | right(out=0.09, fwd=0.06, up=-0.40)),
    (0.42, {"hz": 0, "side": -6, "cock": 8, "brow": 0.8, "jaw": 9} | right(out=0.28, fwd=0.13, up=0.28, palm=-12, fist=0.02, splay=0, flex=-8, elbow=-25, shrug=10)),
    *[(0.60 + 0.17 * i, right(out=0.34 if i % 2 == 0 else 0.20, up=0.25 if i % 2 == 0 else 0.31, splay=16 if i % 2 == 0 else -16)) for i in range(5)],
    (1.35, {"side": -5, "cock": 6, "jaw": 3}), (1.9, STAND | REST_ARMS | {"cock": 0, "side": 0, "brow": 0, "jaw": 0, "hz": -0.01} | right(shrug=0))])
clip("pick_up", 1.0, [
    (0, STAND | REST_ARMS | {"lean": 0, "hy": 0, "hz": -0.01}), (0.42, {"hz": -0.36, "hy": -0.08, "lean": 34, "bend": 34, "nod": 20} | both(out=-0.01, fwd=0.36, up=-0.24, fist=0.1, palm=-20) | left(fy=-0.14, pitch=-36)), (0.55, {"hz": -0.36} | both(fist=0.5)),
    (1.0, {"hz": -0.02, "hy": 0, "lean": -3, "bend": -4, "nod": 3} | both(out=-0.02, fwd=0.30, up=-0.205, palm=-58, flex=-10, fist=0.2) | left(fy=0.03, pitch=0))], events=[(0.5, "grab")])
clip("carry", 3.0, [(0, STAND | {"lean": -3, "bend": -4, "nod": 3, "hz": -0.02} | both(out=-0.02, fwd=0.30, up=-0.205, palm=-58, flex=-10, fist=0.2)), (1.5, {"bend": -6, "hz": -0.015} | both(up=-0.198)), (3.0, {"bend": -4, "hz": -0.02} | both(up=-0.205)), *blinks(1.2)], loop=True)
clip("throw", 0.95, [
    (0, STAND | REST_ARMS | {"twist": 0, "turn": 0, "hy": 0, "lean": 0}),
    (0.30, {"hy": -0.09, "hz": -0.05, "lean": -9, "turn": -16, "twist": -28, "look": 10, "frown": 10} | right(out=0.14, fwd=-0.20, up=0.20, fist=0.7, elbow=-10) | left(out=0.02, fwd=0.38, up=-0.06, fist=0.1, fy=0.12, fz=0.07)),
    (0.44, {"hy": 0.06, "hz": -0.06, "lean": 8, "turn": 8, "twist": 10} | right(out=0.10, fwd=0.10, up=0.36) | left(fy=0.24, fz=0, out=0.12, fwd=0.10, up=-0.30)),
    (0.52, {"lean": 14, "twist": 26} | right(out=-0.02, fwd=0.42, up=0.12, fist=0.0, flex=30, pitch=-30)), (0.66, {"hy": 0.10, "bend": 16, "twist": 30, "turn": 10} | right(out=-0.18, fwd=0.26, up=-0.26, pitch=-46)),
    (0.95, STAND | REST_ARMS | {"twist": 0, "turn": 0, "hy": 0, "lean": 0, "hz": -0.01, "bend": 1, "look": 0, "frown": 0} | right(pitch=0) | left(fz=0))], events=[(0.50, "throw")])
clip("aim", 2.0, [(0, {"hz": -0.045, "turn": -28, "twist": -12, "lean": 2, "nod": 1, "look": 2, "steady": 1, "frown": 10} | left(out=-0.03, fwd=0.46, up=0.045, ahead=1, fist=0.9, fy=0.14, yaw=-8, fx=0.02) | right(out=-0.06, fwd=0.17, up=0.035, ahead=1, fist=0.75, elbow=-15, palm=20, fy=-0.13, yaw=36, fx=0.04)),
                  (1.0, {"hz": -0.049, "bend": 1.5} | left(up=0.05)), (2.0, {"hz": -0.045, "bend": 0} | left(up=0.045))], loop=True)
GUN_UP = {"hz": -0.05, "lean": 6, "bend": 4, "nod": 4, "steady": 1, "frown": 10, "turn": -10, "twist": -4, "look": 0} \
    | right(out=0.04, fwd=0.30, up=0.02, ahead=1, fist=0.85, point=0.5, elbow=30, palm=0, fy=-0.13, yaw=22, fx=0.03) | left(out=-0.30, fwd=0.40, up=0.03, ahead=1, fist=0.7, palm=-45, elbow=40, fy=0.14, fx=0.02)
clip("aim_gun", 2.0, [(0, GUN_UP), (1.0, {"bend": 5.5}), (2.0, {"bend": 4})], loop=True)
clip("reload", 1.4, [
    (0, GUN_UP), (0.18, {"nod": 18, "bend": 10} | right(out=0.0, fwd=0.27, up=-0.10, palm=-20) | left(out=0.04, fwd=0.10, up=-0.36, fist=0.4)),
    (0.42, left(out=0.05, fwd=0.02, up=-0.42)), (0.66, {"nod": 20} | left(out=-0.17, fwd=0.30, up=0.02, fist=0.8)), (0.74, left(up=-0.05) | right(up=-0.14)), (0.86, left(up=0.0) | right(up=-0.10)),
    (1.02, {"frown": 16} | left(up=-0.05)), (1.4, GUN_UP)], events=[(0.74, "grab")])
clip("ready_gun", 2.8, [
    (0, STAND | {"nod": 8, "lean": 2, "bend": 6, "blink": 0.5} | both(out=0.10, fwd=0.04, up=-0.42)), (0.35, {"look": -24, "blink": 0, "nod": 16} | right(out=0.10, fwd=0.0, up=-0.42, fist=0.3)),
    (0.75, {"look": -8, "brow": 0.8, "nod": 12} | right(out=0.0, fwd=0.31, up=-0.06, fist=0.85, point=0.5, elbow=10)), (1.05, {"cock": 12} | right(palm=-60)), (1.45, {"cock": -10, "jaw": 8} | right(palm=50)),
    (1.8, {"cock": 0, "jaw": 2} | right(palm=0) | left(out=0.0, fwd=0.22, up=-0.20, fist=0.7)), (1.98, left(out=-0.16, fwd=0.30, up=-0.09) | right(up=-0.02)), (2.1, left(up=-0.03)), (2.8, GUN_UP | {"brow": 0, "jaw": 0})], events=[(1.98, "grab")])
clip("eat", 2.0, [
    (0, STAND | {"nod": 6, "jaw": 0} | both(out=-0.05, fwd=0.30, up=-0.13, palm=-15, fist=0.55, elbow=45)), (0.30, {"jaw": 17, "nod": 2}),
    (0.45, {"nod": 14, "jaw": 15} | both(out=-0.10, fwd=0.225, up=0.07)), (0.55, {"jaw": 1}), (0.68, {"nod": -2, "cock": 5} | both(fwd=0.28, up=-0.02)), (0.9, {"brow": 0.8} | both(out=-0.05, fwd=0.30, up=-0.13)),
    *[(0.85 + 0.14 * i, {"jaw": 7 if i % 2 == 0 else 1}) for i in range(7)], (1.2, {"blink": 0.8, "cock": -4, "nod": 2}), (1.7, {"blink": 0, "cock": 0, "brow": 0}), (2.0, {"nod": 6})], loop=True, events=[(0.52, "bite")])

# --- boxing: the left side leads ------------------------------------------------------------------------------------

GUARD = {"hz": -0.075, "hx": 0, "hy": 0, "turn": -30, "twist": -6, "lean": 4, "bend": 13, "nod": 8, "look": 0, "steady": 0.85, "frown": 12, "side": 0, "tilt": 0, "jaw": 0, "blink": 0} \
    | left(out=-0.085, fwd=0.255, up=0.035, fist=1, elbow=45, ahead=1, palm=12, fy=0.15, fx=0.03, fz=0, yaw=-10, pitch=0) \
    | right(out=-0.085, fwd=0.235, up=0.055, fist=1, elbow=50, ahead=1, palm=8, fy=-0.15, fx=0.045, fz=0, yaw=36, pitch=-14)
clip("box_guard", 0.9, [(0, GUARD), (0.22, {"hz": -0.050, "hx": 0.014}), (0.45, {"hz": -0.078, "hx": 0.0, "side": 2} | both(up=0.05)), (0.67, {"hz": -0.052, "hx": -0.014}), (0.9, GUARD)], loop=True)


# Shuffling: the feet take turns.
shuffle = tread(0.7, 0.175, 0.175)
clip("box_step", 0.5, [(0, GUARD)], loop=True, speed=1.4, events=[(0.0, "step_left"), (0.25, "step_right")], moving={
    "hz": lambda p: 0.014 * np.cos(2 * TAU * p), "l.fy": lambda p: shuffle(p), "r.fy": lambda p: shuffle(p + 0.5),
    "l.fz": lambda p: 0.012 + 0.03 * np.sin(np.pi * (p - 0.5) * 2) if p % 1 > 0.5 else 0.0, "r.fz": lambda p: 0.012 + 0.03 * np.sin(np.pi * (p % 1) * 2) if p % 1 < 0.5 else 0.0})
clip("box_jab", 0.42, [(0, GUARD), (0.06, {"twist": -10, "hy": -0.015} | left(fwd=0.21)), (0.15, {"twist": -26, "turn": -36, "hy": 0.07, "lean": 9, "jaw": 6} | left(out=-0.05, fwd=0.42, up=0.215, palm=68, elbow=10, shrug=8, fy=0.21)),
                       (0.20, left(fwd=0.41)), (0.42, GUARD | left(shrug=0))], events=[(0.15, "punch")])
clip("box_cross", 0.58, [(0, GUARD), (0.10, {"twist": -20, "turn": -38, "hy": -0.03, "hz": -0.09} | right(fwd=0.17, up=0.04, out=-0.05)),
                         (0.22, {"twist": 34, "turn": 8, "hy": 0.09, "lean": 12, "hz": -0.10, "jaw": 8} | right(out=-0.09, fwd=0.41, up=0.25, palm=72, elbow=10, shrug=10, yaw=-4, pitch=-46) | left(out=-0.04, fwd=0.17, up=0.035)),
                         (0.29, {"twist": 36}), (0.58, GUARD | right(shrug=0))], events=[(0.22, "punch")])
clip("box_charge", 0.6, [(0, GUARD), (0.35, {"hz": -0.16, "hy": -0.06, "turn": -44, "twist": -34, "lean": 2, "bend": 18, "side": 10, "frown": 22, "look": 6} | right(out=0.06, fwd=-0.12, up=-0.18, elbow=10) | left(fwd=0.24, up=0.05)),
                         (0.6, {"hz": -0.165, "twist": -38})])
clip("box_charging", 0.16, [(0, {**GUARD, "hz": -0.165, "hy": -0.06, "turn": -44, "twist": -38, "lean": 2, "bend": 18, "side": 10, "frown": 22, "look": 6} | right(out=0.06, fwd=-0.12, up=-0.18, elbow=10) | left(fwd=0.24, up=0.05)),
                            (0.04, {"hx": 0.006} | right(up=-0.152)), (0.12, {"hx": -0.006} | right(up=-0.168))], loop=True)
clip("box_power", 0.78, [(0, {"hz": -0.165, "hy": -0.06, "turn": -44, "twist": -38, "lean": 2, "bend": 18, "side": 10, "frown": 22} | {k: v for k, v in GUARD.items() if "." in k} | right(out=0.06, fwd=-0.12, up=-0.18, elbow=10)),
                         (0.15, {"hz": -0.02, "hy": 0.13, "turn": 20, "twist": 42, "lean": 10, "bend": 0, "side": -8, "jaw": 15} | right(out=-0.05, fwd=0.40, up=0.24, palm=-40, elbow=15, shrug=14, yaw=-10, pitch=-56) | left(out=0.10, fwd=0.05, up=-0.12)),
                         (0.28, {"turn": 24, "twist": 46, "hz": -0.03} | right(up=0.30, fwd=0.32)), (0.78, GUARD | right(shrug=0))], events=[(0.15, "punch")])
clip("box_block", 0.6, [(0, GUARD | {"bend": 24, "nod": 16, "turn": -12, "twist": 0, "hz": -0.12} | both(out=-0.105, fwd=0.20, up=0.13, elbow=75, palm=-20)), (0.3, {"hz": -0.115, "bend": 25}), (0.6, {"hz": -0.12, "bend": 24})], loop=True)
clip("box_block_hit", 0.32, [(0, GUARD | {"bend": 24, "nod": 16, "turn": -12, "twist": 0, "hz": -0.12} | both(out=-0.105, fwd=0.20, up=0.13, elbow=75, palm=-20)),
                             (0.07, {"hy": -0.07, "lean": -7, "bend": 16, "blink": 1, "hz": -0.14} | both(fwd=0.16)), (0.32, {"hy": 0, "lean": 4, "bend": 24, "blink": 0, "hz": -0.12} | both(fwd=0.20))])
clip("box_hit", 0.5, [(0, GUARD), (0.07, {"look": 46, "cock": -20, "nod": -10, "twist": 18, "hy": -0.06, "lean": -8, "bend": -2, "steady": 0.2, "blink": 1, "jaw": 14} | both(fwd=0.20, up=-0.06, out=0.08)),
                      (0.18, {"look": 34, "hy": -0.07}), (0.5, GUARD)])
clip("box_hit_body", 0.55, [(0, GUARD), (0.08, {"bend": 42, "hy": -0.10, "lean": 4, "hz": -0.11, "nod": 10, "blink": 0.9, "jaw": 18, "brow": 1} | both(fwd=0.24, up=-0.18)), (0.24, {"bend": 38}), (0.55, GUARD | {"brow": 0})])
clip("box_knockout", 1.5, [(0, GUARD), (0.08, {"look": 50, "cock": -22, "nod": -20, "twist": 26, "steady": 0, "lean": -8, "jaw": 18, "blink": 0.6} | both(fwd=0.14, up=-0.10, out=0.14, fist=0.5)),
                           (0.42, {"hy": -0.06, "hz": -0.10, "lean": 4, "twist": -8, "look": -10, "cock": 14, "nod": 10, "tilt": 6} | both(up=-0.38, fwd=0.06) | right(fy=-0.20)),
                           (0.66, {"hy": -0.08, "hz": -0.16, "lean": -14, "tilt": -4, "cock": -12, "blink": 1} | both(out=0.20, up=-0.32) | left(fy=0.20)),
                           (0.98, {"hz": -0.50, "lean": -62, "turn": -8, "twist": 0} | both(out=0.30, fwd=0.12, up=0.12) | left(fy=0.46, fz=0.24, pitch=30) | right(fy=0.40, fz=0.16, pitch=30)),
                           (1.12, SUPINE | {"turn": 0, "tilt": 0, "cock": 12, "look": 10, "frown": 0, "hz": -0.725} | right(fz=0.24)), (1.24, {"hz": -0.705, "jaw": 8}), (1.5, SUPINE | {"jaw": 6})], events=[(1.10, "thud")])
clip("victory", 1.6, [(0, {"hz": -0.10, "lean": 2, "bend": 12, "nod": 4, "jaw": 10} | both(out=0.12, fwd=0.14, up=-0.20, fist=0.9, fx=0.04)),
                      (0.18, {"hz": 0.02, "bend": -12, "nod": -14, "jaw": 19, "brow": 1} | both(out=0.15, fwd=0.05, up=0.43, shrug=14, palm=30, pitch=-42)),
                      (0.32, {"hz": 0.13} | both(fz=0.14, pitch=-60)), (0.50, {"hz": -0.09, "bend": -4} | both(fz=0, pitch=0, up=0.34, out=0.20)),
                      (0.75, {"hz": -0.01, "side": 8, "cock": 6} | right(up=0.44) | left(up=0.30)), (1.0, {"hz": -0.04, "side": -8, "cock": -6} | right(up=0.30) | left(up=0.44)),
                      (1.3, {"hz": -0.01, "side": 4} | right(up=0.42) | left(up=0.36)), (1.6, {"hz": -0.10, "side": 0, "cock": 0, "bend": 12, "nod": 4, "jaw": 10} | both(out=0.12, fwd=0.14, up=-0.20, shrug=0))], loop=True)
clip("hands_up", 2.0, [(0, STAND | {"brow": 0.8, "frown": -10} | both(out=0.16, fwd=0.10, up=0.22, palm=-10, fist=0.02, flex=-10)), (1.0, {"hz": -0.012} | both(up=0.235)), (2.0, both(up=0.22))], loop=True)
