"""Writes the parts of the city's kit, and the list by which the game finds them.

assets/models/town/catalogue.json speaks in the game's axes: Y up, fronts facing -Z. Each script that makes
parts replaces its own entries and leaves those of the others.
"""
import contextlib
import io
import json
import os
import sys

import backs
import kit
from shapes import Shape

PATH = os.path.join(kit.MODELS, "town", "catalogue.json")
PARTS = []
WALLS, SEAM = ("wall", "window", "door", "shop", "garage", "gate", "balcony"), 1.5
BUILT_IN, ON_WALLS = (*WALLS, "corner", "roofedge", "arcade"), ("side", "advert", "light")


def running():
    """Whether the caller's caller is the script that was started: parts of imported scripts are theirs to write."""
    return sys._getframe(2).f_globals["__name__"] == "__main__"


def part(category, style="oldtown", region="any", floor="any", ground=True, reach=1.2, occlusion=0.75, folder="town", **facts):
    """Marks a function that fills a Shape; the function's name becomes the part's."""
    mine = running()

    def keep(build):
        if mine:
            PARTS.append((build.__name__, build, dict(category=category, style=style, region=region, floor=floor, **facts),
                          dict(ground=ground, reach=reach, occlusion=occlusion, seam=SEAM if category in WALLS else None), folder))
        return build
    return keep


def add(name, build, category, folder="town", ground=True, reach=1.2, occlusion=0.75, style="oldtown", region="any", floor="any", **facts):
    """The same for parts that are made from one function in many variations."""
    if running():
        PARTS.append((name, build, dict(category=category, style=style, region=region, floor=floor, **facts),
                      dict(ground=ground, reach=reach, occlusion=occlusion, seam=SEAM if category in WALLS else None), folder))


def game(v):
    return [round(c, 3) + 0.0 for c in (v[0], v[2], -v[1])]


def write(maker):
    """Builds every part that was asked for: `-- NAME...` after the script limits it to names that start so."""
    wanted = tuple(sys.argv[sys.argv.index("--") + 1:]) if "--" in sys.argv else ("",)
    entries = []
    for name, build, facts, shading, folder in PARTS:
        if not name.startswith(wanted):
            continue
        kit.clear()
        shape = Shape(name)
        build(shape)
        # Behind the parts of a house are its other walls.
        if facts["category"] not in BUILT_IN:
            backs.complete(shape, on_ground=facts["floor"] != "sky", on_wall=facts["category"] in ON_WALLS)
        shape.build(**shading)
        with contextlib.redirect_stdout(io.StringIO()):
            kit.export(f"{folder}/{name}")
        corners = [game(p) for points, *_ in shape.faces for p in points]
        entry = dict(name=name, file=f"{folder}/{name}", **facts, maker=maker,
                     min=[min(c[i] for c in corners) for i in range(3)], max=[max(c[i] for c in corners) for i in range(3)],
                     triangles=shape.triangles, colliders=[], lamps=[game(p) for p in shape.lamps])
        for a, b in shape.colliders:
            a, b = game(a), game(b)
            entry["colliders"].append({"at": [round((p + q) / 2, 3) for p, q in zip(a, b)],
                                       "size": [round(abs(p - q), 3) for p, q in zip(a, b)]})
        entries.append(entry)
    kept = []
    if os.path.exists(PATH):
        with open(PATH, encoding="utf-8") as file:
            old = json.load(file)["parts"]
        made = {entry["name"] for entry in entries}
        known = {name for name, *_ in PARTS}
        kept = [e for e in old if e["name"] not in made and (e["maker"] != maker or e["name"] in known)]
    everything = sorted(kept + entries, key=lambda e: (e["maker"], e["category"], e["name"]))
    os.makedirs(os.path.dirname(PATH), exist_ok=True)
    with open(PATH, "w", encoding="utf-8") as file:
        file.write('{"parts": [\n' + ",\n".join(json.dumps(e) for e in everything) + "\n]}\n")
    print(f"{maker}: {len(entries)} parts, {sum(e['triangles'] for e in entries)} triangles")
