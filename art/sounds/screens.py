"""Clicks, coins and other answers of the screens: soft mallets and glass, all in C major or A minor, so that they agree."""
from synth import *

NOTES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}


def hertz(note):
    """'A4' or 'F#5'."""
    return 440 * 2 ** ((NOTES[note[0]] + note.count("#") + 12 * (int(note[-1]) + 1) - 69) / 12)


def mallet(note, seconds=.5, soft=1.0):
    f = hertz(note)
    return modes(seconds, [(f, 1, .16 * soft), (f * 4, .22 / soft, .05), (f * 10.1, .07 / soft, .015)]) \
        + band(noise(seconds, note), 500, 4000) * fall(seconds, .004) * .05


def bell(note, seconds=.9):
    f = hertz(note)
    return modes(seconds, [(f, 1, .28), (f * 2.0, .5, .2), (f * 2.98, .33, .13), (f * 4.21, .2, .08), (f * 5.43, .14, .05)])


def tune(sound, notes, spacing, length=.9, levels=None):
    return mixed(*[(sound(n, length), levels[i] if levels else 1, i * spacing) for i, n in enumerate(notes)])


def pop(low, high, seconds=.07):
    return np.sin(phase(glide(seconds, (0, low), (seconds, high)))) * fall(seconds, .018, .002)


def sparkle(seconds, seed, count=22, low=3000, high=9000):
    d = seeded(seed)
    out = silence(seconds + .3)
    for _ in range(count):
        f = d.uniform(low, high)
        at = d.uniform(0, seconds)
        place(out, modes(.25, [(f, 1, .05), (f * 1.5, .4, .03)]), at, d.uniform(.1, .5) * (1 - at / seconds * .6))
    return out


def presses():
    save("screens/click", mixed((pop(820, 430, .06), 1, 0), (modes(.03, [(2400, .4, .003)]), .6, 0)), -27)
    save("screens/hover", pop(1150, 1320, .035) * .5, -36)
    save("screens/toggle", mixed((pop(620, 620, .04), .7, 0), (pop(930, 930, .05), 1, .06)), -28)
    save("screens/slider", pop(1500, 1500, .02), -36)
    air = lambda a, b, seed: swept(noise(.28, seed), [(0, a), (.28, b)], .8) * np.hanning(int(.28 * RATE)) * .5
    save("screens/panel-open", mixed((air(500, 2600, "open"), 1, 0), (tune(mallet, ["G4", "C5"], .07, .35), .7, .05)), -27)
    save("screens/panel-close", mixed((air(2300, 450, "close"), 1, 0), (tune(mallet, ["C5", "G4"], .07, .3), .55, .02)), -28)
    save("screens/toast", tune(mallet, ["E5", "A5"], .1, .5), -25)
    save("screens/map-pin", mixed((pop(1300, 500, .07), 1, 0), (mallet("C5", .3), .8, .06)), -25)
    save("screens/refused", tune(lambda n, s: np.tanh(mallet(n, s, .7) * 1.6) + .1 * saw(hertz(n), s, 8) * fall(s, .07), ["E4", "C#4"], .12, .32), -22)
    save("screens/low-fuel", tune(bell, ["D5", "D5"], .22, .5), -23)


def rewards():
    for i, (a, b) in enumerate([("B5", "E6"), ("A5", "E6"), ("B5", "F#6")], 1):
        save(f"screens/coin.{i}", mixed((bell(a, .2) * fall(.2, .05), .8, 0), (bell(b, .6), 1, .065), (modes(.1, [(7400, .3, .01), (9800, .2, .01)]), .6, 0)), -24)
    save("screens/gem", mixed((tune(bell, ["E6", "B6", "E7"], .055, .7, [.7, .7, .8]), 1, 0), (sparkle(.35, "gem", 14), .35, .05)), -24)
    save("screens/xp", tune(mallet, ["C5", "E5", "G5"], .055, .4, [.7, .8, 1]), -26)
    till = mixed((modes(.25, [(180, 1, .03), (420, .6, .03), (1150, .4, .015)]), .8, 0), (band(noise(.14, "drawer"), 500, 4500) * np.hanning(int(.14 * RATE)), .4, .03),
                 (bell("E6", 1.1), 1, .14), (bell("B6", 1.0), .55, .145), (sparkle(.25, "change", 12, 4000, 9000), .3, .2))
    save("screens/purchase", till, -21)
    save("screens/coins-pour", mixed(*[(bell(seeded(f"pour{i}").choice(["B5", "E6", "F#6", "A5", "C#6"]), .35), .35 + .5 * seeded(f"l{i}").random(),
                                        1.1 * (i / 26) ** .8) for i in range(26)]), -22)
    chord = lambda notes, s: sum(bell(n, s) for n in notes) / len(notes)
    rise = tune(mallet, ["C5", "E5", "G5", "C6"], .085, .5, [.7, .75, .8, .9])
    save("screens/level-up", room(mixed((rise, 1, 0), (chord(["C5", "E5", "G5", "C6", "E6"], 1.6), 2.2, .36), (sparkle(.9, "level", 34), .35, .38)), 1.6, .3), -18, quality=3)
    save("screens/achievement", room(mixed((tune(bell, ["G5", "C6", "E6"], .09, 1.0), 1, 0), (sparkle(.6, "badge", 18), .3, .25)), 1.3, .25), -20)
    save("screens/star", mixed((tune(lambda n, s: np.tanh(bell(n, s) * 2), ["A5", "D6"], .08, .5), 1, 0)), -22)
    for i, note in enumerate(["C5", "D5", "E5", "G5", "A5", "C6", "D6", "E6"], 1):
        save(f"screens/combo.{i}", mixed((mallet(note, .4), 1, 0), (pop(hertz(note), hertz(note) * 2, .05), .3, 0)), -24)
    # A line for a stunt flies in from the side and off to the top: air, with a note that says which of the two.
    gust = lambda a, b, seconds, seed: swept(noise(seconds, seed), [(0, a), (seconds, b)], .7) * np.hanning(int(seconds * RATE)) * .5
    for i, note in enumerate(["G5", "A5", "C6"], 1):
        save(f"screens/stunt-in.{i}", mixed((gust(700, 3400, .16, f"in{i}"), 1, 0), (mallet(note, .22), .5, .1)), -28)
        save(f"screens/stunt-out.{i}", mixed((gust(3200, 900, .14, f"out{i}"), 1, 0), (pop(hertz(note), hertz(note) * .6, .06), .25, .01)), -32)
    save("screens/claim", mixed((pop(500, 1100, .08), .8, 0), (tune(bell, ["C6", "G6"], .07, .6), .8, .04)), -23)
    save("screens/tick", modes(.05, [(1900, 1, .006), (950, .5, .008)]), -29)
    beep = lambda n, s: faded((sine(hertz(n), s) + .25 * sine(hertz(n) * 2, s) + .1 * sine(hertz(n) * 3, s)) * fall(s, s * .7, .004), 0, .03)
    save("screens/countdown", beep("A4", .22), -21)
    save("screens/go", mixed((beep("A5", .7), 1, 0), (beep("E5", .6), .5, 0)), -19)


def make():
    presses(), rewards()


if __name__ == "__main__":
    make()
