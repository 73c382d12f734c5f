"""Plays every score in songs/, or those named on the command line."""
import concurrent.futures
import glob
import importlib
import os
import sys

FOLDER = os.path.join(os.path.dirname(os.path.abspath(__file__)), "songs")


def play(name):
    importlib.import_module(f"songs.{name}").play()


def make(names=()):
    names = names or sorted(os.path.basename(p)[:-3] for p in glob.glob(FOLDER + "/*.py"))
    with concurrent.futures.ProcessPoolExecutor(4) as workers:
        list(workers.map(play, names))


if __name__ == "__main__":
    make(sys.argv[1:])
