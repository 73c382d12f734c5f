"""Poses in an animator's words: where hands and feet are, how the back bends. Bones follow.

Angles in degrees, lengths in metres. `lean`, `bend` and `nod` tip forward, `turn`, `twist` and `look`
go left, `tilt`, `side` and `cock` go right. Hands are placed from the shoulder (out, fwd, up), feet
from where they stand at rest (fx out, fy forward, fz up), so both sides read alike. `elbow` lowers the
elbow, `wing` spreads it; `ahead` = 1 places a hand as if the chest faced forward, for punches.
"""
import numpy as np

from figure import FINAL as BONES

INDEX = {b[0]: i for i, b in enumerate(BONES)}
REST = np.array([b[2] for b in BONES])
PARENT = [b[1] for b in BONES]

BODY = {"hx": 0, "hy": 0, "hz": 0, "lean": 0, "turn": 0, "tilt": 0, "bend": 0, "twist": 0, "side": 0,
        "nod": 0, "look": 0, "cock": 0, "steady": 0.8, "jaw": 0, "blink": 0, "brow": 0, "frown": 0, "tail": 0}
HAND = {"out": 0.075, "fwd": 0.035, "up": -0.445, "elbow": 0, "wing": 0, "ahead": 0, "palm": 0, "flex": 4, "splay": 0, "fist": 0.30, "point": 0, "shrug": 0,
        "plant": 0, "px": 0, "py": 0, "pz": 0}
FOOT = {"fx": 0, "fy": 0, "fz": 0, "pitch": 0, "yaw": 7, "knee": 7}
DEFAULTS = dict(BODY) | {s + k: v for s in ("l.", "r.") for k, v in (HAND | FOOT).items()}

# Parts further out arrive later: seconds behind the hips.
DRAG = {"bend": 0.015, "twist": 0.02, "side": 0.02, "nod": 0.05, "look": 0.0, "cock": 0.06, "flex": 0.05, "fist": 0.04, "tail": 0.09}


def both(**channels):
    return {side + name: value for name, value in channels.items() for side in ("l.", "r.")}


def left(**channels):
    return {"l." + name: value for name, value in channels.items()}


def right(**channels):
    return {"r." + name: value for name, value in channels.items()}


def about(axis, degrees):
    a = np.radians(degrees)
    axis = np.array(axis, float)
    x, y, z = axis / np.linalg.norm(axis)
    k = np.array([[0, -z, y], [z, 0, -x], [-y, x, 0]])
    return np.eye(3) + np.sin(a) * k + (1 - np.cos(a)) * k @ k


def body_turn(lean, turn, tilt):
    return about((0, 0, 1), turn) @ about((1, 0, 0), -lean) @ about((0, 1, 0), tilt)


def unit(v):
    return v / max(np.linalg.norm(v), 1e-9)


def frame(along, hinge):
    along = unit(along)
    hinge = unit(hinge - along * (hinge @ along))
    return np.stack([along, hinge, np.cross(along, hinge)], 1)


def reach(start, goal, pole, first, second):
    """Directions of both bones of a limb that ends at the goal, its joint pointing to the pole."""
    way = goal - start
    far = np.clip(np.linalg.norm(way), abs(first - second) + 0.005, (first + second) * 0.998)
    way = unit(way)
    out = unit(pole - way * (pole @ way))
    along = (first ** 2 + far ** 2 - second ** 2) / (2 * first * far)
    upper = way * along + out * np.sqrt(max(0, 1 - along ** 2))
    return upper, unit(way * far - upper * first), np.cross(out, way)


def solve(c):
    """World turns of all joints, the hips' place, and the joints' world places."""
    turns, place = [None] * len(BONES), [None] * len(BONES)

    def put(name, turn):
        i, p = INDEX[name], PARENT[INDEX[name]]
        turns[i] = turn
        place[i] = place[p] + turns[p] @ (REST[i] - REST[p])
        return place[i]
    turns[0], place[0] = np.eye(3), np.zeros(3)
    hips = body_turn(c["lean"], c["turn"], c["tilt"])
    turns[INDEX["hips"]] = hips
    place[INDEX["hips"]] = REST[INDEX["hips"]] + [c["hx"], c["hy"], c["hz"]]
    spine = hips @ body_turn(c["bend"] * 0.45, c["twist"] * 0.45, c["side"] * 0.45)
    put("spine", spine)
    chest = spine @ body_turn(c["bend"] * 0.55, c["twist"] * 0.55, c["side"] * 0.55)
    put("chest", chest)
    still = c["steady"]
    nod, look, cock = (c[a] - still * (c[b] + c[d]) for a, b, d in
                       (("nod", "lean", "bend"), ("look", "turn", "twist"), ("cock", "tilt", "side")))
    nod, look, cock = np.clip(nod, -55, 50), np.clip(look, -80, 80), np.clip(cock, -40, 40)
    neck = chest @ body_turn(nod * 0.4, look * 0.35, cock * 0.4)
    put("neck", neck)
    head = neck @ body_turn(nod * 0.6, look * 0.65, cock * 0.6)
    put("head", head)
    put("jaw", head @ about((1, 0, 0), -c["jaw"]))
    put("eyes", head)
    put("tail", head @ about((1, 0, 0), c["tail"]))
    for side, s in (("_l", -1), ("_r", 1)):
        mirror = np.array([s, 1, 1])
        limb = {k: c[side[1] + "." + k] for k in HAND | FOOT}
        put("brow" + side, head @ about((0, 1, 0), s * c["frown"]))
        shoulder = chest @ about((0, 1, 0), -s * limb["shrug"])
        put("shoulder" + side, shoulder)
        rest = [REST[INDEX[n + side]] for n in ("arm", "forearm", "hand")]
        start = place[INDEX["shoulder" + side]] + shoulder @ (rest[0] - REST[INDEX["shoulder" + side]])
        facing = chest @ about((0, 0, 1), -limb["ahead"] * (c["turn"] + c["twist"]))
        goal = start + facing @ (np.array([limb["out"], limb["fwd"], limb["up"]]) * mirror)
        planted = np.array([limb["px"], limb["py"], limb["pz"]]) * mirror
        goal = goal + (planted - goal) * limb["plant"]
        drop, spread = limb["elbow"] / 30, limb["wing"] / 30
        pole = facing @ (np.array([0.42 - 0.25 * drop + spread, -1.0, -0.35 - 0.9 * drop]) * mirror)
        first, second = np.linalg.norm(rest[1] - rest[0]), np.linalg.norm(rest[2] - rest[1])
        upper, lower, hinge = reach(start, goal, pole, first, second)
        rest_upper, rest_lower = unit(rest[1] - rest[0]), unit(rest[2] - rest[1])
        rest_hinge = np.cross(rest_upper, [0, 1, 0])
        put("arm" + side, frame(upper, hinge) @ frame(rest_upper, rest_hinge).T)
        forearm = frame(lower, hinge) @ frame(rest_lower, rest_hinge).T
        put("forearm" + side, about(lower, -s * limb["palm"] * 0.5) @ forearm)
        hand = about(lower, -s * limb["palm"]) @ forearm
        across = np.array([0, 1, 0]) - rest_lower * rest_lower[1]
        hand = hand @ about(across, s * limb["flex"]) @ about(np.cross(rest_lower, across), limb["splay"] * s)
        put("hand" + side, hand)
        put("grip" + side, hand)
        curl = limb["fist"]
        for finger, much in (("index", curl * (1 - limb["point"])), ("fingers", max(curl, limb["point"]))):
            first_joint = hand @ about(across, s * 82 * much)
            put(finger + side, first_joint)
            put(finger + "_tip" + side, first_joint @ about(across, s * 95 * much))
        thumb = hand @ about(rest_lower, -s * 38 * curl) @ about(across, s * 30 * curl)
        put("thumb" + side, thumb)
        put("thumb_tip" + side, thumb @ about(across, s * 30 * curl) @ about(np.cross(rest_lower, across), -s * 35 * curl))

        thigh, shin, foot, toe = (REST[INDEX[n + side]] for n in ("thigh", "shin", "foot", "toe"))
        start = place[INDEX["hips"]] + hips @ (thigh - REST[INDEX["hips"]])
        yaw, pitch = about((0, 0, 1), -s * limb["yaw"]), limb["pitch"]
        sole = yaw @ about((1, 0, 0), pitch)
        pivot = toe if pitch < 0 else (foot + [0, -0.055, 0]) * [1, 1, 0]
        ankle = pivot + sole @ (foot - pivot) + np.array([limb["fx"], limb["fy"], limb["fz"]]) * mirror
        pole = about((0, 0, 1), -s * limb["knee"]) @ np.array([0, 1.0, 0])
        upper, lower, hinge = reach(start, ankle, hips @ pole, np.linalg.norm(shin - thigh), np.linalg.norm(foot - shin))
        hinge = -hinge
        rest_upper, rest_lower = unit(shin - thigh), unit(foot - shin)
        straight = np.cross(rest_upper, [0, 1, 0])
        if hinge @ (hips @ straight) < 0:
            hinge = -hinge
        put("thigh" + side, frame(upper, hinge) @ frame(rest_upper, straight).T)
        put("shin" + side, frame(lower, hinge) @ frame(rest_lower, straight).T)
        put("foot" + side, sole)
        grounded = np.clip(1 - limb["fz"] / 0.06, 0.25, 1)
        put("toe" + side, sole @ about((1, 0, 0), max(0, min(-pitch, 48)) * grounded * np.clip((115 + pitch) / 30, 0, 1)))
    return turns, np.array(place)


def quaternion(m):
    w = np.sqrt(max(0, 1 + m[0, 0] + m[1, 1] + m[2, 2])) / 2
    if w > 1e-3:
        return np.array([w, (m[2, 1] - m[1, 2]) / (4 * w), (m[0, 2] - m[2, 0]) / (4 * w), (m[1, 0] - m[0, 1]) / (4 * w)])
    i = int(np.argmax(np.diag(m)))
    j, k = (i + 1) % 3, (i + 2) % 3
    s = np.sqrt(max(1e-12, 1 + m[i, i] - m[j, j] - m[k, k])) * 2
    q = np.zeros(4)
    q[0], q[1 + i], q[1 + j], q[1 + k] = (m[k, j] - m[j, k]) / s, s / 4, (m[j, i] + m[i, j]) / s, (m[k, i] + m[i, k]) / s
    return q


def curve(keys, at, length, loop):
    """A smooth line through the keys that never overshoots a held value."""
    t, v = np.array([k[0] for k in keys], float), np.array([k[1] for k in keys], float)
    if len(t) == 1:
        return v[0]
    if loop:
        at = at % length
        t, v = np.concatenate([t - length, t, t + length]), np.tile(v, 3)
        t, first = np.unique(t.round(6), return_index=True)
        v = v[first]
    at = np.clip(at, t[0], t[-1])
    step, slope = np.diff(t), np.diff(v) / np.diff(t)
    tangent = np.zeros(len(t))
    same = slope[:-1] * slope[1:] > 0
    with np.errstate(divide="ignore", invalid="ignore"):
        tangent[1:-1] = np.where(same, 3 * (step[:-1] + step[1:]) / ((2 * step[1:] + step[:-1]) / slope[:-1] + (step[1:] + 2 * step[:-1]) / slope[1:]), 0)
    i = min(max(int(np.searchsorted(t, at, "right")) - 1, 0), len(t) - 2)
    u, h = (at - t[i]) / step[i], step[i]
    return ((1 + 2 * u) * (1 - u) ** 2 * v[i] + u * (1 - u) ** 2 * h * tangent[i]
            + u * u * (3 - 2 * u) * v[i + 1] + u * u * (u - 1) * h * tangent[i + 1])


class Clip:
    """Keys: [(seconds, {channel: value})]; a channel holds until its next key. `moving` adds functions of time."""

    def __init__(self, name, seconds, keys, loop=False, speed=0.0, events=(), moving=None, base=None):
        self.name, self.seconds, self.loop, self.speed, self.events = name, seconds, loop, speed, list(events)
        self.moving = moving or {}
        self.tracks = {}
        for at, pose in keys:
            for channel, value in pose.items():
                assert channel in DEFAULTS, channel
                self.tracks.setdefault(channel, []).append((at, value))
        self.base = {**DEFAULTS, **(base or {})}
        if not loop:  # a part that moves later starts from rest, not from its first key
            for channel, keys in self.tracks.items():
                if keys[0][0] > 0:
                    keys.insert(0, (0, self.base[channel]))

    def mirrored(self, name):
        made = Clip(name, self.seconds, [], self.loop, self.speed, self.events)

        def other(channel):
            return {"l.": "r.", "r.": "l."}.get(channel[:2], channel[:2]) + channel[2:]
        flips = ("hx", "turn", "tilt", "twist", "side", "look", "cock")
        made.tracks = {other(c): [(t, -v if c in flips else v) for t, v in keys] for c, keys in self.tracks.items()}
        made.base = {other(c): -v if c in flips else v for c, v in self.base.items()}
        return made

    def pose(self, at):
        c = dict(self.base)
        for channel, keys in self.tracks.items():
            drag = DRAG.get(channel.split(".")[-1], 0)
            c[channel] = curve(keys, at - drag if self.loop else max(0, at - drag * min(1, (self.seconds - at) / 0.15)), self.seconds, self.loop)
        for channel, function in self.moving.items():
            c[channel] = c[channel] + function(at / self.seconds)
        return c

    def bake(self):
        rate = 60 if self.speed else 30  # quick feet need the finer grid
        count = max(2, int(round(self.seconds * rate)) + 1)
        times = np.linspace(0, self.seconds, count)
        turns = {i: [] for i in range(1, len(BONES)) if not BONES[i][0].startswith(("eyes", "grip"))}
        hips, blink, brows = [], [], {INDEX["brow_l"]: [], INDEX["brow_r"]: []}
        for at in times:
            c = self.pose(at)
            world, place = solve(c)
            for i in turns:
                q = quaternion(world[PARENT[i]].T @ world[i])
                if turns[i] and turns[i][-1] @ q < 0:
                    q = -q
                turns[i].append(q / np.linalg.norm(q))
            hips.append(place[INDEX["hips"]])
            blink.append([1, 1, 1 - 0.93 * np.clip(c["blink"], 0, 1)])
            for i in brows:
                brows[i].append(REST[i] - REST[PARENT[i]] + [0, 0, c["brow"] * 0.01])
        extras = {"loop": self.loop}
        if self.speed:
            extras["speed"] = self.speed
        if self.events:
            extras["events"] = [{"at": round(t, 3), "name": n} for t, n in self.events]
        moves = {INDEX["hips"]: np.array(hips)}
        moves.update({i: np.array(b) for i, b in brows.items() if np.ptp(np.array(b), 0).max() > 1e-5 or abs(np.array(b)[0] - REST[i] + REST[PARENT[i]]).max() > 1e-5})
        scales = {INDEX["eyes"]: np.array(blink)} if np.array(blink).min() < 0.99 else {}
        return times, turns, moves, scales, extras
