"""Synthesisers for the ring road at sunset: a driving bass, a gated snare and a tune to shout."""
from band import *

VERSE, CHORUS = "Am F C G".split(), "F G Am C F G Am E".split()
TUNE = line("""A4:.5! C5 E5:1.5 D5:.5 C5 D5 | C5:1 A4:2.5 r:.5 | G4:.5 C5 E5:1.5 F5:.5 E5 D5 | D5:1 B4:2.5 r:.5 |
    A4:.5! C5 E5:1.5 G5:.5 E5 D5 | C5:1 F5:1.5 E5:.5 D5 C5 | E5:1.5 D5:.5 C5:1 G4 | B4:1 D5 G5:1.5 r:.5""")
HOOK = line("""A5:1.5! G5:.5 F5:1 C5 | B4:.5 C5 D5:1 G5:1.5 F5:.5 | E5:1.5! D5:.5 C5:1 A4 | G5:1.5 E5:.5 C5:1.5 r:.5 |
    A5:1.5! G5:.5 F5:1 A5 | B5:1.5 A5:.5 G5:1 D5 | C6:1.5! B5:.5 A5:1 E5 | G#5:1.5 B5:.5 E5:1.5 r:.5""")



def play():
    song = Song("ring-road", 118, 44)
    plan = ((0, VERSE), (4, VERSE), (8, VERSE), (12, VERSE), (16, CHORUS), (24, VERSE), (28, VERSE), (32, CHORUS), (40, VERSE))
    for bar, chords in plan:
        n = len(chords)
        song.write("bass", bar, bassline(chords, [(i * .25, .2, 12 if i % 4 == 2 else 0) for i in range(16) if i % 4 != 3 or i == 15], low=33))
        if bar >= 4:
            song.write("arp", bar, arpeggio(chords, [0, 1, 2, 3, 4, 3, 2, 1], .25, middle=69, strength=.6))
        if bar >= 4 and bar < 40:
            song.write("kick", bar, hits("X...X...X...X.x.", KICK, n))
            song.write("hats", bar, hits("..x...x...x...x.", HAT_OPEN, n) + hits("x.oxx.oxx.oxx.ox", HAT, n))
        if 8 <= bar < 40:
            song.write("snare", bar, hits("....X.......X...", SNARE, n))
            song.write("snare", bar + n - 1, hits("..........X.XXXX", SNARE, 1))
            song.write("toms", bar + n - 1, hits("........X.x.....", TOM_HIGH, 1) + hits("..........X.x...", TOM_MID, 1) + hits("............X.X.", TOM_LOW, 1))
            song.write("snare", bar, [(0, CRASH, 1, .6)])
        song.write("pad", bar, comped(chords, [(0, 3.95)], middle=60, strength=.7))
    song.write("lead", 8, TUNE)
    song.write("lead", 24, TUNE)
    for bar in (16, 32):
        song.write("lead", bar, HOOK)
        song.write("harmony", bar, moved(HOOK, -12, .9))
        song.write("brass", bar, comped(CHORUS, [(0, .4), (.75, .4), (1.5, .8), (2.5, .4), (3.5, .4)], middle=64, strength=.7))
    song.write("lead", 40, TUNE[:10])

    song.play("bass", synth(18, 2, .004, .004, .04, 700, 2200, .06, sub=.35), -19.5, wet=0, duck=.45, even=.3)
    song.play("arp", synth(12, 2, .006, .003, .1, 1400, 2600, .07), -26, side=.35, wet=.25, repeat=.75, duck=.35)
    song.play("pad", synth(18, 3, .009, .25, .4, 1500, 700, 1.0), -25.5, wet=.35, hall=2.4, duck=.5, wide=.012)
    song.play("lead", synth(22, 3, .006, .012, .18, 2600, 2200, .25, vibrato=.006), -19, side=-.05, wet=.3, hall=2.0, repeat=.75)
    song.play("harmony", synth(18, 2, .008, .02, .15, 1700, 900, .2, vibrato=.005), -25, side=.3, wet=.3, repeat=.75)
    song.play("brass", synth(20, 3, .01, .02, .12, 1300, 3200, .12), -25, side=-.3, wet=.25)
    song.play("kick", own(drum_machine), -19, wet=0)
    song.play("snare", own(drum_machine), -21, wet=.7, hall=.55, eq=((100, 0), (200, 3), (5000, 2)))
    song.play("toms", own(drum_machine), -24, wet=.6, hall=.6)
    song.play("hats", own(drum_machine), -29, side=.15, wet=.05)
    song.finish("radio")
