"""Makes people/people.glb: one skeleton, its clips, all heads and everything to wear; and people_far.glb,
the same with few triangles."""
import os
import sys

sys.path.insert(0, os.path.dirname(os.path.abspath(__file__)))

import glb
import heads
import kit
import wardrobe
from clips import CLIPS
from figure import FINAL, stylise
from heads import Face

HEADS = {
    "hero": (Face(), "quiff", None),
    "youth": (Face(jaw=0.96, grin=True, nose=0.9), "curls", None),
    "fisher": (Face(jaw=1.05, nose=1.15, brow=1.15), "crop", "short"),
    "driver": (Face(jaw=1.08, nose=1.25, cheeks=1.12, grin=True, brow=1.2), "crop", "moustache"),
    "elder": (Face(jaw=1.04, nose=1.3, brow=1.35, smile=0.8, brow_tone="concrete"), "fringe_of_age", "full"),
    "officer": (Face(jaw=1.12, chin=0.008, nose=1.1, brow=1.25, frown=0.45, smile=0.3), "crop", "moustache"),
    "boxer": (Face(jaw=1.14, chin=0.010, nose=1.3, brow=1.2, frown=0.7, smile=0.0, eyes=0.94), "crop", "stubble"),
    "woman": (Face(jaw=0.92, nose=0.8, brow=0.62, eyes=1.06, lashes=True, lips=True, grin=True), "bob", None),
    "aunt": (Face(jaw=1.0, nose=1.0, brow=0.7, cheeks=1.15, lashes=True, lips=True, smile=1.2), "bun", None),
    "girl": (Face(jaw=0.90, nose=0.7, brow=0.6, eyes=1.10, lashes=True, lips=True), "bun", None),
}


def face_and_hair(name):
    """The head's slot holds face and beard; hair is a piece of its own, for hats press it flat."""
    face, style, beard = HEADS[name]
    field, shells = heads.head(face)
    return {f"head_{name}": shells + (heads.beard(face, beard) if beard else []), f"hair_{name}": heads.hair(field, style)}


# Late sun warms everything: skin starts a little redder and hair a little cooler than the palette says.
UNDERTONE = {"skin": (0.97, 0.85, 0.84), "hair": (0.80, 0.92, 1.05)}


def shaped(shells):
    """Proportions last; normals stay, for the change is gentle."""
    for shell in shells:
        shell.points = stylise(shell.points)
        shell.colours = shell.colours * UNDERTONE.get(shell.kind, (1, 1, 1))
    return shells


def far(shells):
    return [s.far for s in shells if s.far]


def pieces():
    made = {}
    for name in HEADS:
        made.update(face_and_hair(name))
    made["hair_pressed"] = heads.hair(heads.shape(Face()), "pressed")
    for name, make in wardrobe.PIECES.items():
        made[name] = make()
    return made


def main():
    kit.clear()
    made = pieces()
    near = {name: shaped(shells) for name, shells in made.items()}
    distant = {name: shaped(far(shells)) for name, shells in made.items()}
    glb.write("people/people", FINAL, near, {name: clip.bake() for name, clip in CLIPS.items()})
    glb.write("people/people_far", FINAL, {name: shells for name, shells in distant.items() if shells}, {})


if __name__ == "__main__":
    main()
