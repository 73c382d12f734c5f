"""catalogue.json, in which the game finds what it must know of each vehicle."""
import json
import os
import re

FOLDER = os.path.normpath(os.path.join(os.path.dirname(os.path.abspath(__file__)), "..", "assets", "models", "vehicles"))
PATH = os.path.join(FOLDER, "catalogue.json")


def read():
    if not os.path.exists(PATH):
        return {}
    with open(PATH, encoding="utf-8") as file:
        return {entry["name"]: entry for entry in json.load(file)["vehicles"]}


def write(entries):
    text = json.dumps({"vehicles": list(entries)}, indent=1)
    with open(PATH, "w", encoding="utf-8") as file:
        # A vector reads best on one line.
        file.write(re.sub(r"\[[-\d.,\s]+\]", lambda m: " ".join(m[0].split()).replace("[ ", "[").replace(" ]", "]"), text) + "\n")
