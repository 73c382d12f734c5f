"""Puts wall modules together into whole houses."""
import kit
import town_houses as new
import town_walls as old
from plaster import STOREY


def block(s, x, y, wide, deep, storeys, front, side, back=None, edge=None, corner=old.corner, z=0, roof="plaster_light"):
    """A box of wall modules: `wide` by `deep` modules, its front's middle at (x, y).

    `front[storey]` lists the modules from the left as one stands before the house; `side` and `back` answer one for (storey, i).
    """
    w, d = wide * 3, deep * 3
    back = back or side
    for level in range(storeys):
        ground = level == 0 and z == 0
        for i in range(wide):
            with s.at(x + w / 2 - 1.5 - i * 3, y, z + level * STOREY):
                front[level][i](s, ground)
            with s.at(x - w / 2 + 1.5 + i * 3, y - d, z + level * STOREY, turn=180):
                back(level, i)(s, ground)
        for i in range(deep):
            for hand in (-1, 1):
                with s.at(x + hand * w / 2, y - 1.5 - i * 3, z + level * STOREY, turn=-90 * hand):
                    side(level, i)(s, ground)
        if corner:
            for cx, cy, turn in ((w / 2, 0, 0), (w / 2, -d, -90), (-w / 2, -d, 180), (-w / 2, 0, 90)):
                with s.at(x + cx, y + cy, z + level * STOREY, turn=turn):
                    corner(s, ground)
                if edge and level == storeys - 1:
                    with s.at(x + cx, y + cy, z + storeys * STOREY, turn=turn):
                        (new.newhouse_corner_roof if corner is new.new_corner else old.corner_roof)(s)
    top = z + storeys * STOREY
    s.face([(x - w / 2, y - d, top + 0.02), (x + w / 2, y - d, top + 0.02), (x + w / 2, y, top + 0.02), (x - w / 2, y, top + 0.02)], roof, 0.95)
    if edge:
        for i in range(wide):
            with s.at(x - w / 2 + 1.5 + i * 3, y, top):
                edge(s)
            with s.at(x - w / 2 + 1.5 + i * 3, y - d, top, turn=180):
                edge(s)
        for i in range(deep):
            for hand in (-1, 1):
                with s.at(x + hand * w / 2, y - 1.5 - i * 3, top, turn=-90 * hand):
                    edge(s)
    s.solid((w, d, storeys * STOREY), (x, y - d / 2, z))
    return top


def quiet(*modules):
    """Chooses side and back walls by place."""
    return lambda level, i: modules[(level * 2 + i) % len(modules)]


def put(s, build, x, y, z=0, turn=0):
    """Adds a thing that stands by itself elsewhere, and what is solid of it."""
    with s.at(x, y, z, turn=turn):
        build(s)


def painted(s, colour, shade=1.0):
    """Gives the plaster its colour for good: whole buildings have no paint of their own in the game."""
    tone = kit.colour(colour, shade)
    s.faces[:] = [(points, [(r * tone[0], g * tone[1], b * tone[2], w) for r, g, b, w in colours], "solid", *rest) if kind == "paint" else (points, colours, kind, *rest)
                  for points, colours, kind, *rest in s.faces]
