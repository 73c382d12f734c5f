"""Music as text: lines, chords and drum patterns become notes (beat, pitch, beats long, strength)."""
import re

STEPS = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}
BENDS = {"#": 1, "b": -1, "d": -.5}
CHORDS = {"": (0, 4, 7), "m": (0, 3, 7), "7": (0, 4, 7, 10), "m7": (0, 3, 7, 10), "maj7": (0, 4, 7, 11), "9": (0, 4, 10, 14),
          "m9": (0, 3, 10, 14), "maj9": (0, 4, 11, 14), "6": (0, 4, 7, 9), "sus": (0, 5, 7), "sus2": (0, 2, 7), "5": (0, 7), "dim": (0, 3, 6),
          "13": (0, 4, 10, 21), "add9": (0, 4, 7, 14), "m6": (0, 3, 7, 9)}


def pitch(name):
    """'Bb4' -> 70; a 'd' is half a flat, as in many Arabic scales."""
    letter, bends, octave = re.fullmatch(r"([A-G])([#bd]*)(-?\d)", name).groups()
    return STEPS[letter] + sum(BENDS[b] for b in bends) + 12 * (int(octave) + 1)


def line(text, up=0, strength=.8, bar=4):
    """'D5:1.5 r:.5 Eb5 | ...' - a length stays until it changes; '!' stresses a note, '+' joins notes into a chord."""
    notes, beat, length = [], 0.0, 1.0
    for word in text.replace("|", " | ").split():
        if word == "|":
            if beat % bar:
                raise ValueError(f"the bar before beat {beat} of '{text.strip()[:40]}...' is not full")
            continue
        stressed = "!" in word
        name, _, beats = word.replace("!", "").partition(":")
        length = float(beats) if beats else length
        for one in name.split("+"):
            if one != "r":
                notes.append((beat, pitch(one) + up, length, min(strength * (1.2 if stressed else 1), 1)))
        beat += length
    return notes


def chord(name):
    """'F#m7/A' -> (bass pitch class, pitch classes above the root)."""
    root, kind, bass = re.fullmatch(r"([A-G][#b]?)([^/]*)(?:/([A-G][#b]?))?", name).groups()
    low = pitch(root + "0") % 12
    return (pitch(bass + "0") % 12 if bass else low), [low + step for step in CHORDS[kind]]


def voiced(names, middle=62):
    """Chords whose notes move as little as possible from one to the next."""
    shapes, last = [], None
    for name in names:
        _, classes = chord(name)
        options = []
        for turn in range(len(classes)):
            for octave in range(1, 7):
                shape = sorted(c + 12 * (octave + (1 if i < turn else 0)) for i, c in enumerate(classes))
                distance = abs(sum(shape) / len(shape) - middle)
                if last:
                    distance = .35 * distance + sum(min(abs(p - q) for q in last) for p in shape)
                distance += 12 * sum(q - p in (1, 13) for p in shape for q in shape)  # semitones rub
                options.append((distance, shape))
        last = min(options)[1]
        shapes.append(last)
    return shapes


def comped(names, rhythm, beats=4, middle=62, strength=.7):
    """Each chord played to a rhythm: (beat, length) pairs."""
    return [(i * beats + at, p, length, strength) for i, shape in enumerate(voiced(names, middle)) for at, length in rhythm for p in shape]


def bassline(names, rhythm, beats=4, low=33, strength=.85):
    """Follows the chords' lowest notes: (beat, length, semitones above) triples."""
    notes = []
    for i, name in enumerate(names):
        root = chord(name)[0]
        root += 12 * -(-(low - root) // 12)
        notes += [(i * beats + at, root + up, length, strength) for at, length, up in rhythm]
    return notes


def arpeggio(names, order, step=.25, beats=4, middle=66, strength=.65):
    notes = []
    for i, shape in enumerate(voiced(names, middle)):
        for k in range(int(beats / step)):
            which = order[k % len(order)]
            if which is not None:
                notes.append((i * beats + k * step, shape[which % len(shape)] + 12 * (which // len(shape)), step * .95, strength * (1.15 if k % 4 == 0 else .9)))
    return notes


def hits(text, drum, bars=1, step=.25):
    """'X..x..o.' - loud, normal and ghost strokes, repeated for so many bars."""
    levels = {"X": 1.0, "x": .78, "o": .42}
    text = text.replace(" ", "")
    return [((bar * len(text) + i) * step, drum, step, levels[c]) for bar in range(bars) for i, c in enumerate(text) if c in levels]


def later(notes, beats):
    return [(at + beats, p, length, strength) for at, p, length, strength in notes]


def times(notes, count, beats):
    return [note for i in range(count) for note in later(notes, i * beats)]


def moved(notes, semitones, strength=1.0):
    return [(at, p + semitones, length, v * strength) for at, p, length, v in notes]
