"""Arabic pop in hijaz on D: oud asks, strings answer, darbuka plays maqsum."""
from band import *

VERSE = line("""A4:.5! Bb4 A4 G4 F#4:1 G4:.5 A4 | G4:.5 F#4 Eb4 F#4 D4:2 | F#4:.5 G4 A4 Bb4 C5:1 Bb4:.5 A4 |
    Bb4:.25 C5 Bb4 A4 G4:.5 F#4 G4 F#4 Eb4 D4 | D5:1! D5:.5 C5 Bb4 A4 Bb4 C5 | A4:1.5 Bb4:.25 A4 G4:1 F#4 |
    G4:.5 A4 G4 F#4 Eb4 F#4 G4 Eb4 | D4:2.5 A3:.5 D4 Eb4""")
CHORUS = line("""D5:1.5! Eb5:.5 D5:1 C5:.5 Bb4 | C5:1.5! D5:.5 C5:1 Bb4:.5 A4 | A4:1.5! Bb4:.25 A4 G4:1 F#4:.5 A4 | Bb4:.5 A4 G4 F#4 D4:2 |
    D5:1.5! Eb5:.5 D5:1 C5:.5 Bb4 | C5:1.5! D5:.5 Eb5:1 D5:.5 C5 | Bb4:.5 C5 Bb4 A4 G4 A4 F#4 Eb4 | D4:3 r:1""")
ANSWER = line("r:4 | r:2 D5:.5 C5 Bb4 A4 | r:4 | r:4 | r:4 | r:2 Bb4:.5 A4 G4 F#4 | r:4 | r:1 D5:.25 Eb5 D5 C5 Bb4 A4 G4 F#4 Eb4:.5 D4")
OPENING = line("D4:2! r:.5 Eb4:.25 F#4 G4:.5 A4 | A4:1.5 Bb4:.25 A4 G4:.5 F#4 Eb4 F#4 | G4:.25 F#4 Eb4 F#4 D4:1 r:.5 A3 C4 Eb4 | D4:3 D4:.25 Eb4 F#4 G4")
VERSE_CHORDS = "D D Gm D Gm D Cm D".split()
CHORUS_CHORDS = "Gm Cm D D Gm Cm Cm D".split()
MAQSUM = [(0, 0, .5, 1), (.5, 1, .5, .8), (1.5, 1, .5, .85), (2, 0, .5, .95), (3, 1, .5, .85)]
FILL = [(.75, 2, .25, .35), (1, 2, .25, .4), (1.25, 2, .25, .35), (2.5, 2, .25, .4), (2.75, 2, .25, .35), (3.5, 2, .25, .5), (3.75, 2, .25, .4)]


def play():
    song = Song("souk-at-noon", 104, 40)
    song.write("oud", 0, OPENING)
    song.write("darbuka", 2, times(MAQSUM, 2, 4))
    for bar, verse in ((4, True), (12, False), (20, True), (28, False)):
        second = bar >= 20
        chords = VERSE_CHORDS if verse else CHORUS_CHORDS
        song.write("darbuka", bar, times(MAQSUM + FILL, 8, 4))
        song.write("darbuka", bar + 7, [(3, 3, .25, .9), (3.25, 1, .25, .8), (3.5, 3, .25, .9), (3.75, 1, .25, .8)])
        song.write("riq", bar, times([(i * .5, 4 + i % 3 / 10, .25, .9 if i % 2 else .45) for i in range(8)], 8, 4))
        song.write("bass", bar, bassline(chords, [(0, .9, 0), (1.5, .4, 0), (2, .9, 0), (3, .45, 7), (3.5, .4, 5)], low=33))
        song.write("kick", bar, hits("X.......X.....o.", KICK, 8))
        song.write("clap", bar, hits("....X.......X...", CLAP, 8))
        if verse:
            song.write("oud", bar, VERSE)
            song.write("strings", bar, moved(ANSWER, 0))
            song.write("strings", bar, moved(ANSWER, 12, .7))
            song.write("chords", bar, comped(chords, [(.5, .3), (1.5, .3), (2.5, .3), (3.5, .3)], middle=64, strength=.5))
            if second:
                song.write("qanun", bar, arpeggio(chords, [0, 1, 2, 3, 2, 1, 2, 1], .25, middle=74, strength=.5))
        else:
            song.write("strings", bar, CHORUS)
            song.write("strings", bar, moved(CHORUS, 12, .8))
            song.write("oud", bar, moved(CHORUS, 0, .75))
            song.write("pad", bar, comped(chords, [(0, 3.9)], middle=60, strength=.6))
            song.write("qanun", bar, moved([n for n in CHORUS if n[2] < 1], 12, .8))
            song.write("chords", bar, comped(chords, [(.5, .3), (1.5, .3), (2.5, .3), (3.5, .3)], middle=64, strength=.6))
    song.write("oud", 36, OPENING[:-4])
    song.write("darbuka", 36, times(MAQSUM, 3, 4) + [(12, 0, 1, 1)])
    song.write("pad", 36, comped(["D", "D", "Cm", "D"], [(0, 3.9)], middle=60, strength=.5))

    song.play("oud", own(oud, .25), -19, side=-.12, eq=((80, -6), (200, 2), (1500, 1), (4000, 3), (9000, 0)), wet=.16, repeat=None)
    song.play("strings", font(48), -21, side=.1, eq=((150, -8), (800, 0), (4000, 2)), wet=.3, hall=2.2)
    song.play("qanun", own(qanun, .3), -25, side=.5, eq=((200, -10), (2000, 0), (6000, 2)), wet=.2)
    song.play("pad", font(49), -28, wet=.3, hall=2.2)
    song.play("chords", font(24), -27, side=-.45, wet=.12)
    song.play("bass", font(33), -20, eq=((40, 0), (90, 3), (700, 0), (3000, -6)), wet=0, even=.4)
    song.play("darbuka", own(darbuka), -18.5, side=.08, wet=.12, hall=.9, eq=((60, 2), (400, -1), (5000, 2)))
    song.play("riq", own(darbuka), -30, side=-.35, wet=.1)
    song.play("kick", own(drum_machine), -22, wet=0)
    song.play("clap", own(drum_machine), -26, wet=.25, hall=.8)
    song.finish("radio")
