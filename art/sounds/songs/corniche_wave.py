"""Surf guitar by the sea: fast, wet and a little dangerous."""
from band import *

A = line("""E4:1.5! F4:.5 G#4:1 A4 | B4:2 A4:.5 G#4 F4 G#4 | A4:1.5! B4:.5 C5:1 B4:.5 A4 | B4:4 |
    E5:1.5! D5:.5 C5:1 B4 | C5:.5 B4 A4 G#4 A4:1 F4 | G#4:1 F4:.5 E4 D4:1 F4 | E4:4""")
B = line("""C5:1! E5:.5 D5 C5:1 G4 | D5:1! F#5:.5 E5 D5:1 A4 | E5:1! G5:.5 F#5 E5:1 B4 | E5:3 r:1 |
    C5:1! E5:.5 D5 C5:1 E5 | D5:1! F#5:.5 E5 D5:1 F#5 | D#5:1 F#5 A5 F#5 | B5:2 A5:.5 F#5 D#5 B4""")
A_CHORDS, B_CHORDS = "E E Am E Am F E E".split(), "C D Em Em C D B7 B7".split()


def shaken(notes):
    """Tremolo picking: long notes become many quick strokes."""
    out = []
    for at, p, length, strength in notes:
        count = max(int(length * 4), 1)
        out += [(at + i * .25, p, .27, strength * (1 if i % 2 == 0 else .8)) for i in range(count)]
    return out


def play():
    song = Song("corniche-wave", 164, 60)
    form = ((4, A, A_CHORDS, False), (12, A, A_CHORDS, True), (20, B, B_CHORDS, False), (28, A, A_CHORDS, True), (36, B, B_CHORDS, False), (44, A, A_CHORDS, True), (52, A, A_CHORDS, True))
    slide = [(i * .25, 88 - i * 1.5, .2, .9) for i in range(24)]
    song.write("lead", 0, slide)
    song.write("kit", 0, later(hits("X.X.X.X.XxXxXxXx", TOM_MID, 2), 8) + [(16, CRASH, 1, 1)])
    for bar, tune, chords, high in form:
        song.write("lead", bar, shaken(tune) if tune is A else tune)
        if high:
            song.write("double", bar, moved(shaken(tune), 12, .8))
        song.write("rhythm", bar, comped(chords, [(.5, .2), (1, .4), (1.5, .2), (2.5, .2), (3, .4), (3.5, .2)], middle=59, strength=.7))
        song.write("organ", bar, comped(chords, [(0, 3.8)], middle=64, strength=.5) if tune is B else [])
        song.write("bass", bar, bassline(chords, [(0, .45, 0), (.5, .45, 0), (1, .45, 7), (1.5, .45, 7), (2, .45, 12), (2.5, .45, 12), (3, .45, 7), (3.5, .45, 0)], low=28))
        song.write("kit", bar, hits("X.....X.X.......", KICK, 8) + hits("....X.X.....X...", SNARE, 8) + hits("x.x.x.x.x.x.x.x.", RIDE if tune is B else HAT, 8))
        song.write("kit", bar, [(0, CRASH, 1, .9)])
        song.write("kit", bar + 7, hits("........XxXxXxXx", SNARE, 1) + hits("............x.x.", TOM_LOW, 1))
    song.write("lead", 59, [(3, 40, 3, 1)])
    shimmer = lambda x: x * (1 + .22 * np.sin(TAU * 6.1 * time(x.shape[-1] / RATE)[:x.shape[-1]]))
    lead_tone = ((90, -12), (250, 0), (900, 1), (2600, 5), (6000, 0), (11000, -12))
    song.play("lead", own(twang, .12), -18.5, side=-.15, eq=lead_tone, drive=1.6, wet=.5, hall=1.9, effect=shimmer)
    song.play("double", own(twang, .12), -23.5, side=.45, eq=lead_tone, drive=1.4, wet=.55, hall=1.9)
    song.play("rhythm", font(27), -24.5, side=.4, eq=((120, -8), (800, 0), (3000, 3)), wet=.25)
    song.play("organ", font(16), -29, side=-.4, wet=.2)
    song.play("bass", font(34), -20.5, eq=((40, 0), (100, 2), (900, 2), (4000, -4)), wet=0, even=.4)
    song.play("kit", kit, -19, eq=((40, 1), (300, -2), (6000, 2)), wet=.14, hall=.8)
    song.finish("radio")
