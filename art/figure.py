"""The one body all townspeople share: joints, flesh, and how skin follows the joints.

Z up, facing +Y, right is +X; arms rest half lowered. 1.75 m tall, five and a half heads.
"""
import numpy as np

from sculpt import blend, block, both_sides, egg, limb, local

SHOULDER = np.array([0.168, -0.008, 1.302])
ARM = np.array([0.700, -0.030, -0.714]) / np.linalg.norm([0.700, -0.030, -0.714])
FOREARM = np.array([0.690, 0.110, -0.716]) / np.linalg.norm([0.690, 0.110, -0.716])
ELBOW = SHOULDER + ARM * 0.250
WRIST = ELBOW + FOREARM * 0.228
HIP, KNEE, ANKLE = np.array([0.083, 0, 0.870]), np.array([0.094, 0.012, 0.480]), np.array([0.100, -0.018, 0.090])
BALL = np.array([0.104, 0.105, 0.028])

# A hand's own axes: along the fingers, towards the thumb, out of the back of the hand.
ALONG = FOREARM
THUMBWARD = np.array([0, 1, 0]) - ALONG * ALONG[1]
THUMBWARD /= np.linalg.norm(THUMBWARD)
BACKWARD = np.cross(ALONG, THUMBWARD)
HAND_AXES = np.array([ALONG, THUMBWARD, BACKWARD])


def in_hand(along, thumb, back):
    return WRIST + np.array([along, thumb, back]) @ HAND_AXES


KNUCKLES = {"index": (0.088, 0.024, 0.0), "fingers": (0.088, -0.014, 0.0), "thumb": (0.022, 0.030, -0.006)}
TIPS = {"index": 0.072, "middle": 0.080, "ring": 0.068}


def skeleton():
    bones = [("root", -1, (0, 0, 0)), ("hips", 0, (0, 0, 0.900)), ("spine", 1, (0, -0.005, 1.000)),
             ("chest", 2, (0, -0.010, 1.130)), ("neck", 3, (0, -0.020, 1.350)), ("head", 4, (0, -0.012, 1.430)),
             ("jaw", 5, (0, 0.010, 1.515)), ("eyes", 5, (0, 0.105, 1.566)),
             ("brow_l", 5, (-0.048, 0.115, 1.612)), ("brow_r", 5, (0.048, 0.115, 1.612)), ("tail", 5, (0, -0.120, 1.560))]
    for side, suffix in ((-1, "_l"), (1, "_r")):
        def add(name, parent, at):
            at = np.array(at, float) * [side, 1, 1]
            bones.append((name + suffix, next(i for i, b in enumerate(bones) if b[0] in (parent + suffix, parent)), tuple(at)))
        add("shoulder", "chest", (0.040, -0.008, 1.305))
        add("arm", "shoulder", SHOULDER)
        add("forearm", "arm", ELBOW)
        add("hand", "forearm", WRIST)
        add("thumb", "hand", in_hand(*KNUCKLES["thumb"]))
        add("thumb_tip", "thumb", in_hand(0.058, 0.052, -0.012))
        add("index", "hand", in_hand(*KNUCKLES["index"]))
        add("index_tip", "index", in_hand(0.125, 0.026, 0))
        add("fingers", "hand", in_hand(*KNUCKLES["fingers"]))
        add("fingers_tip", "fingers", in_hand(0.127, -0.014, 0))
        add("grip", "hand", in_hand(0.080, 0.004, -0.030))
        add("thigh", "hips", HIP)
        add("shin", "thigh", KNEE)
        add("foot", "shin", ANKLE)
        add("toe", "foot", BALL)
    return bones


def stylise(points):
    """Bigger heads, hands and feet than life has: they carry the character. Last step for points and joints."""
    p = np.array(points, float)
    high = np.clip((p[:, 2] - 1.36) / 0.07, 0, 1)
    high = (high * high * (3 - 2 * high))[:, None] * (np.abs(p[:, :1]) < 0.25)
    pivot = np.array([0, -0.012, 1.395])
    p = p + (p - pivot) * 0.15 * high
    flip = np.where(p[:, :1] < 0, -1.0, 1.0) * [1, 0, 0] + [0, 1, 1]
    out = np.clip(((p * flip - WRIST) @ FOREARM + 0.02) / 0.035, 0, 1)[:, None] * (np.abs(p[:, :1]) > 0.40)
    p = p + (p * flip - WRIST) * flip * 0.16 * out
    low = np.clip((0.125 - p[:, 2:]) / 0.06, 0, 1)
    p = p + (p - ANKLE * flip) * [0.10, 0.08, 0] * low * (np.abs(p[:, :1]) < 0.18) * (p[:, 2:] > -1)
    return p * 0.975


BONES = skeleton()
# The joints as they are written, in their last proportions.
FINAL = [(bone[0], bone[1], tuple(at)) for bone, at in zip(BONES, stylise([b[2] for b in BONES]))]
INDEX = {bone[0]: i for i, bone in enumerate(BONES)}

# How far each joint's flesh reaches: from, to, thickness. Right side; the left mirrors it.
REACH = {
    "hips": ((0, 0, 0.85), (0, 0, 0.93), 0.150), "spine": ((0, 0, 0.98), (0, 0, 1.07), 0.140),
    "chest": ((0, 0, 1.14), (0, 0, 1.26), 0.160), "neck": ((0, -0.015, 1.355), (0, -0.012, 1.40), 0.055),
    "head": ((0, 0, 1.47), (0, 0, 1.65), 0.120), "tail": ((0, -0.12, 1.50), (0, -0.13, 1.30), 0.080),
    "shoulder": ((0.060, -0.008, 1.300), (0.130, -0.008, 1.300), 0.062),
    "arm": (SHOULDER + ARM * 0.03, ELBOW - ARM * 0.01, 0.050), "forearm": (ELBOW + FOREARM * 0.01, WRIST - FOREARM * 0.01, 0.040),
    "hand": (WRIST + ALONG * 0.02, in_hand(0.07, 0, 0), 0.038),
    "thumb": (in_hand(0.026, 0.032, -0.006), in_hand(0.054, 0.050, -0.012), 0.014),
    "thumb_tip": (in_hand(0.062, 0.054, -0.012), in_hand(0.088, 0.064, -0.014), 0.013),
    "index": (in_hand(0.094, 0.025, 0), in_hand(0.120, 0.026, 0), 0.013), "index_tip": (in_hand(0.130, 0.026, 0), in_hand(0.155, 0.027, 0), 0.013),
    "fingers": (in_hand(0.094, -0.014, 0), in_hand(0.122, -0.014, 0), 0.022), "fingers_tip": (in_hand(0.132, -0.014, 0), in_hand(0.160, -0.014, 0), 0.022),
    "thigh": (HIP - [0, 0, 0.03], KNEE + [0, 0, 0.01], 0.075), "shin": (KNEE - [0, 0, 0.01], ANKLE + [0, 0, 0.03], 0.050),
    "foot": ((0.1, -0.03, 0.05), (0.103, 0.08, 0.035), 0.045), "toe": ((0.104, 0.13, 0.025), (0.105, 0.17, 0.025), 0.045),
}
TRUNK = ["hips", "spine", "chest", "neck", "shoulder_l", "shoulder_r"]
ARMS = [name + side for side in ("_l", "_r") for name in ("arm", "forearm")]
HANDS = [name + side for side in ("_l", "_r") for name in
         ("forearm", "hand", "thumb", "thumb_tip", "index", "index_tip", "fingers", "fingers_tip")]
LEGS = [name + side for side in ("_l", "_r") for name in ("thigh", "shin")]
FEET = [name + side for side in ("_l", "_r") for name in ("shin", "foot", "toe")]


def follow(shell, names, sharp=7):
    """Weights by nearness to each joint's flesh."""
    if shell.far:
        follow(shell.far, names, sharp)
    pulls = []
    for name in names:
        side = {"_l": -1, "_r": 1}.get(name[-2:], 0)
        a, b, thick = REACH[name[:-2] if side else name]
        flip = np.array([-1.0 if side < 0 else 1.0, 1, 1])
        a, b = np.array(a, float) * flip, np.array(b, float) * flip
        along = b - a
        t = np.clip((shell.points - a) @ along / (along @ along), 0, 1)
        near = np.linalg.norm(shell.points - a - t[:, None] * along, axis=1) / thick
        if side and name[:-2] in ("thigh", "shin", "foot", "toe"):
            near = near * (1 + np.maximum(0, -side * shell.points[:, 0]) / 0.012)
        elif side:
            near = near * (1 + np.maximum(0, -side * shell.points[:, 0]) / 0.05)
        pulls.append(np.maximum(near, 0.35) ** -float(sharp))
    return weigh(shell, names, np.stack(pulls, 1))


def weigh(shell, names, pulls):
    """Keeps the four strongest pulls of each point."""
    order = np.argsort(-pulls, axis=1)[:, :4]
    strongest = np.take_along_axis(pulls, order, 1)
    strongest = strongest / strongest.sum(1, keepdims=True)
    strongest[strongest < 0.02] = 0
    strongest /= strongest.sum(1, keepdims=True)
    joints = np.array([INDEX[n] for n in names])[order]
    shell.joints, shell.weights = np.zeros((len(shell.points), 4), np.uint8), np.zeros((len(shell.points), 4))
    shell.joints[:, :joints.shape[1]], shell.weights[:, :joints.shape[1]] = joints, strongest
    shell.joints[shell.weights == 0] = 0
    return shell


def pin(shell, name):
    if shell.far:
        pin(shell.far, name)
    shell.joints[:] = 0
    shell.joints[:, 0] = INDEX[name]
    shell.weights[:] = [1, 0, 0, 0]
    return shell


# --- flesh -----------------------------------------------------------------------------------------

chest = blend(0.05, egg((0, -0.010, 1.205), (0.160, 0.104, 0.155)), egg((0, 0.010, 1.03), (0.132, 0.100, 0.13)),
              egg((0, -0.012, 0.905), (0.146, 0.108, 0.105)))
yoke = both_sides(limb((0, -0.018, 1.318), SHOULDER + [-0.008, 0, -0.002], 0.062, 0.056))
trunk = blend(0.05, chest, yoke)
arm = both_sides(blend(0.02, limb(SHOULDER, ELBOW, 0.054, 0.041), limb(ELBOW, WRIST, 0.042, 0.029),
                       egg(ELBOW + FOREARM * 0.06, (0.042, 0.042, 0.055))))
leg = both_sides(blend(0.025, limb(HIP, KNEE, 0.080, 0.054), limb(KNEE, ANKLE, 0.053, 0.036),
                       egg(KNEE + [0.002, -0.018, -0.12], (0.050, 0.050, 0.10))))
neck = limb((0, -0.022, 1.30), (0, -0.012, 1.47), 0.055, 0.050)


def finger(start, length, radius):
    return limb(start, (start[0] + length * 0.98, start[1] * 1.08, -0.010), radius, radius * 0.86)


hand_shape = blend(0.010,
    blend(0.016, block((0.052, 0.002, 0), (0.046, 0.037, 0.0155), 0.014), limb((0.0, 0, 0), (0.04, 0.004, 0), 0.029, 0.026, ((0, 0, 1), 0.72)),
          limb((0.018, 0.024, -0.006), (0.052, 0.048, -0.012), 0.017, 0.0145)),
    limb((0.052, 0.048, -0.012), (0.086, 0.061, -0.014), 0.0145, 0.0125),
    finger((0.090, 0.025, 0.001), TIPS["index"], 0.0132), finger((0.092, 0.0, 0.002), TIPS["middle"], 0.0136),
    finger((0.088, -0.024, 0.001), TIPS["ring"], 0.0130))
hand = both_sides(local(hand_shape, WRIST, HAND_AXES))
foot = both_sides(blend(0.025, egg((0.102, 0.05, 0.035), (0.044, 0.125, 0.034)), egg((0.100, -0.025, 0.045), (0.034, 0.042, 0.046)),
                        limb(ANKLE + [0, 0.005, 0], (0.102, 0.07, 0.03), 0.036, 0.03)))
everybody = blend(0.02, trunk, arm, leg, neck)
