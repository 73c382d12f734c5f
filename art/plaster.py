"""Plastered walls with openings, and what fills them: shared by all scripts that build houses."""
import math

from shapes import inside, rectangle

WIDTH, STOREY = 3.0, 3.2
HALF = WIDTH / 2
GLASS = ("teal_dark", "teal_dark", "sky_high", "sky_high")


# Plaster

def plaster(ground):
    """Shade by height and place. At the module's sides it depends on height alone, so that neighbours meet."""
    def shade(p):
        x, z = p[0], p[2]
        edge = max(0.0, 1 - (x / HALF) ** 2)
        patches = 0.05 * edge * math.sin(2.3 * x + 1.7 * z) * math.cos(3.1 * z - x)
        foot = 0.74 + 0.26 * min(1.0, z / 0.9) if ground else 1.0
        return (foot + 0.05 * (z / STOREY - 0.5) + patches) * 0.97
    return shade


GRAIN = [(x, z) for z in (0.45, 0.95, 1.7, 2.5) for x in (-HALF, -0.5, 0.5, HALF)]


def wall(s, ground, *openings, depth=0.25, kind="paint", foot=True):
    """A plastered front with openings that are recessed by `depth`."""
    shade = plaster(ground)
    left = [(-HALF, z) for z in (STOREY, 2.5, 1.7, 0.95, 0.45)]
    outer = [(-HALF, 0), (HALF, 0)] + [(HALF, z) for z in (0.45, 0.95, 1.7, 2.5, STOREY)] + left
    s.sheet(outer, openings, 0, "white", shade, kind, [p for p in GRAIN if abs(p[0]) < HALF])
    if ground:
        below(s, (HALF, 0), (-HALF, 0))
    for hole in openings if depth else ():
        s.reveal(hole, 0, -depth, "white", lambda p: shade(p) * (0.9 if p[1] > -0.01 else 0.72), kind)
    if ground and foot:
        plinth(s, openings)


def plinth(s, openings=()):
    """A stone foot along the wall, broken where a door stands."""
    doors = sorted((min(x for x, _ in h), max(x for x, _ in h)) for h in openings if min(z for _, z in h) < 0.3)
    left = -HALF
    for a, b in doors + [(HALF, HALF)]:
        if a - left > 0.08:
            step(s, left, a, 0.34, 0.07, "plaster_shade", 0.82, ends=bool(doors))
        left = b


def step(s, a, b, height, out, colour, shade=1.0, z=0.0, ends=False, kind="solid", under=False):
    """A ledge with a sloping top between x = a and b."""
    slope = out * 0.8
    if z == 0 and not under:
        below(s, (b, out), (a, out), colour)
    s.face([(b, out, z), (a, out, z), (a, out, z + height - slope), (b, out, z + height - slope)], colour, shade, kind)
    s.face([(b, out, z + height - slope), (a, out, z + height - slope), (a, 0, z + height), (b, 0, z + height)], colour, shade * 1.15, kind)
    if under:
        s.face([(b, 0, z), (a, 0, z), (a, out, z), (b, out, z)], colour, shade * 0.7, kind)
    if ends:
        s.face([(a, out, z), (a, 0, z), (a, 0, z + height), (a, out, z + height - slope)], colour, shade, kind)
        s.face([(b, 0, z), (b, out, z), (b, out, z + height - slope), (b, 0, z + height)], colour, shade, kind)


def below(s, a, b, colour="plaster_shade"):
    """Carries a foot under the ground between two points (x, y), for streets that slope."""
    s.face([(*a, -0.7), (*b, -0.7), (*b, 0), (*a, 0)], colour, 0.6)


def surround(s, inner, outer, out=0.05, colour="limewash", shade=0.97, kind="solid"):
    """A raised border round an opening."""
    s.sheet(outer, [inner], out, colour, shade, kind)
    s.reveal(outer, out, 0, colour, shade * 0.9, kind, outward=True)
    s.reveal(inner, out, -0.02, colour, shade * 0.85, kind)


def sill(s, width, z, x=0.0, colour="limewash", out=0.14):
    s.box((width, out, 0.09), (x, out / 2, z - 0.09), colour, "flrtd", bevel=0.03)


def bricks(s, cells, x, z):
    """Bare brick where plaster fell off: answers the hole to cut."""
    w, h = 0.27, 0.125
    ragged = [(x - 0.12, z + 0.02), (x + 0.3, z - 0.09), (x + 0.75, z + 0.03), (x + 0.98, z + 0.22), (x + 0.84, z + 0.52),
              (x + 0.5, z + 0.62), (x + 0.28, z + 0.5), (x - 0.05, z + 0.42), (x - 0.2, z + 0.2)]
    s.sheet(ragged, (), -0.05, "plaster_shade", 0.72)
    s.reveal(ragged, 0, -0.05, "plaster_light", 1.0)
    for row in range(cells):
        for k in range(4):
            bx, bz = x - 0.12 + k * w + (row % 2) * w / 2, z + 0.02 + row * h
            corners = rectangle(bx + 0.012, bx + w - 0.012, bz + 0.012, bz + h - 0.012)
            if all(inside(c, ragged) for c in corners):
                tone = s.rng.uniform(0.8, 1.25)
                s.face([(px, -0.02, pz) for px, pz in reversed(corners)], "brick", tone)
    return ragged


# What fills the openings

def pane(s, x, z, w, h, y, bars=(1, 1), frame="wood", thick=0.07):
    """Glass that mirrors the sky, in a wooden frame with glazing bars."""
    s.face([(x + w / 2, y, z), (x - w / 2, y, z), (x - w / 2, y, z + h), (x + w / 2, y, z + h)], GLASS, (0.7, 0.55, 0.8, 1.0))
    outer, inner = rectangle(x - w / 2, x + w / 2, z, z + h), rectangle(x - w / 2 + thick, x + w / 2 - thick, z + thick, z + h - thick)
    s.sheet(outer, [inner], y + 0.05, frame)
    for i in range(1, bars[0] + 1):
        bx = x - w / 2 + w * i / (bars[0] + 1)
        s.face([(bx + 0.025, y + 0.04, z), (bx - 0.025, y + 0.04, z), (bx - 0.025, y + 0.04, z + h), (bx + 0.025, y + 0.04, z + h)], frame, 1.1)
    for i in range(1, bars[1] + 1):
        bz = z + h * i / (bars[1] + 1)
        s.face([(x + w / 2, y + 0.04, bz - 0.025), (x - w / 2, y + 0.04, bz - 0.025), (x - w / 2, y + 0.04, bz + 0.025),
                (x + w / 2, y + 0.04, bz + 0.025)], frame, 1.1)


def lattice(s, x, z, w, h, y, cells, colour="wood", shade=1.1, dark="wood_dark"):
    """Carved screen: diamonds cut out of a board, dark behind."""
    holes = []
    nx, nz = cells
    cw, ch = w / nx, h / nz
    for i in range(nx):
        for k in range(nz):
            cx, cz = x - w / 2 + cw * (i + 0.5), z + ch * (k + 0.5)
            holes.append([(cx - cw * 0.4, cz), (cx, cz - ch * 0.42), (cx + cw * 0.4, cz), (cx, cz + ch * 0.42)])
    s.sheet(rectangle(x - w / 2, x + w / 2, z, z + h), holes, y, colour, shade)
    s.face([(x + w / 2, y - 0.02, z), (x - w / 2, y - 0.02, z), (x - w / 2, y - 0.02, z + h), (x + w / 2, y - 0.02, z + h)], dark, 0.45)


def shutter(s, x, z, w, h, colour, swing, hinge):
    """A louvred leaf, hinged at one side of the opening and standing a little off the wall."""
    with s.at(hinge, 0.04, z, turn=swing):
        d = 1 if x > hinge else -1
        cx = d * w / 2
        s.box((w, 0.05, h), (cx, 0.03, 0), colour, "flrtb", bevel=0.02)
        for i in range(5):
            lz = 0.12 + i * (h - 0.2) / 5
            s.face([(cx + w / 2 - 0.07, 0.07, lz), (cx - w / 2 + 0.07, 0.07, lz), (cx - w / 2 + 0.07, 0.058, lz + 0.1),
                    (cx + w / 2 - 0.07, 0.058, lz + 0.1)], colour, 0.72)


def studs(s, points, y, colour="ui_gold", size=0.035):
    for x, z in points:
        tip = (x, y + size * 0.8, z)
        ring = [(x + size, y, z), (x, y, z + size), (x - size, y, z), (x, y, z - size)]
        for i in range(4):
            s.face([ring[(i + 1) % 4], ring[i], tip][::-1], colour, 0.75 + 0.1 * i)


def leaf(s, x, w, h, y, colour, panels=3, shade=1.0):
    """Half a door with sunken panels."""
    holes = []
    for i in range(panels):
        a = 0.12 + i * (h - 0.14) / panels
        holes.append(rectangle(x - w / 2 + 0.1, x + w / 2 - 0.1, a, a + (h - 0.14) / panels - 0.1))
    s.sheet(rectangle(x - w / 2, x + w / 2, 0, h), holes, y, colour, shade)
    s.sheet(rectangle(x - w / 2, x + w / 2, 0, h), (), y - 0.035, colour, shade * 0.5)
    for hole in holes:
        (a, b), (c, d) = hole[0], hole[2]
        s.sheet(hole, (), y - 0.03, colour, shade * 0.72)
        m, n = (c - a) * 0.22, (d - b) * 0.22
        s.sheet([(a + m, (b + d) / 2), ((a + c) / 2, b + n), (c - m, (b + d) / 2), ((a + c) / 2, d - n)], (), y - 0.012, colour, shade * 1.2)
