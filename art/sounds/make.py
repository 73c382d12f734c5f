#!/usr/bin/python3
"""Makes all sounds (or the named modules only) and the list by which the game knows them.

    art/sounds/make.py [cars body screens fights voices world music]

Needs python3-numpy, vorbis-tools, espeak-ng, fluidsynth and fluid-soundfont-gm.
"""
import collections
import concurrent.futures
import glob
import importlib
import os
import re
import sys

os.environ.setdefault("OPENBLAS_NUM_THREADS", "1")
import cars  # noqa: E402
import voices  # noqa: E402
from synth import ASSETS  # noqa: E402

MODULES = ["cars", "body", "screens", "fights", "voices", "world", "music"]
LIST = os.path.join(os.path.dirname(__file__), "../../game/content/SoundList.cs")
HEAD = """// Written by art/sounds/make.py from the files in assets/sounds.
// How loud a sound is says whoever plays it: search the game for its name. Its file has the loudness with which art/sounds saves it.
using Engine.Audio;

namespace Game.Content;

public static partial class Sounds
{
"""


def csharp_name(file):
    return "".join(word[0].upper() + word[1:] for word in re.split(r"[-. ]", file))


def write_list():
    folders = collections.defaultdict(lambda: collections.defaultdict(int))
    for path in sorted(glob.glob(os.path.join(ASSETS, "*/*.ogg"))):
        folder, file = os.path.relpath(path, ASSETS)[:-4].split(os.sep)
        name, take = re.fullmatch(r"(.*?)(?:\.(\d+))?", file).groups()
        folders[folder][name] += 1 if take else 0

    lines = [HEAD]
    for folder, names in folders.items():
        lines.append(f"    // {folder}\n")
        whole = set()
        for name, takes in names.items():
            shown = name.removesuffix(".loop")
            owner, _, part = shown.removeprefix("engine-").rpartition("-")
            if folder == "cars" and part in cars.SPEEDS:
                kind, made = "EngineSound", f'new("{folder}/engine-{owner}")'
                shown = f"{owner}-engine"
            elif folder == "voices" and owner in voices.PEOPLE and part in voices.MOODS:
                kind, made = "Voice", f'new("{folder}/{owner}")'
                shown = f"{owner}-voice"
            elif takes:
                kind, made = "Takes", f'Several("{folder}/{name}", {takes})'
            else:
                kind, made = "Clip", f'One("{folder}/{name}")'
            if shown not in whole:
                whole.add(shown)
                lines.append(f"    public static {kind} {csharp_name(shown)} {{ get; }} = {made};\n")
        lines.append("\n")
    songs = ", ".join(csharp_name(name) for name in folders["radio"])
    lines.append(f"    /// <summary>What the car radio plays, in order.</summary>\n    public static IReadOnlyList<Clip> Radio {{ get; }} = [{songs}];\n}}\n")
    with open(LIST, "w") as out:
        out.write("".join(lines))


def make(module):
    importlib.import_module(module).make()


if __name__ == "__main__":
    wanted = sys.argv[1:] or MODULES
    with concurrent.futures.ProcessPoolExecutor(4) as workers:
        list(workers.map(make, [module for module in wanted if module != "list"]))
    write_list()
