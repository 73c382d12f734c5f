"""Police behind you: strings that saw, drums that run, no time for a tune."""
from band import *

CHORDS = "Dm Dm Eb Dm Dm Gm Eb A".split()
RISE = line("""D5:.5! r D5 Eb5 D5 C5 A4:1 | D5:.5! r F5 Eb5 D5:1 A4 | G4:.5! Bb4 Eb5 G5 F5 Eb5 Bb4:1 | A4:.5 D5 F5 E5 D5:1 r |
    A5:.5! r A5 Bb5 A5 G5 F5:1 | G5:.5! r Bb5 A5 G5 F5 D5:1 | Eb5:.5! G5 Bb5 G5 F5 Eb5 D5 Bb4 | C#5:.5 E5 A5 G5 E5:1 C#5""")


def play():
    song = Song("chase", 144, 24, loop=True)
    for bar in (0, 8, 16):
        song.write("cellos", bar, bassline(CHORDS, [(i * .5, .3, 0 if i % 4 else 12) for i in range(8)], low=38))
        song.write("violas", bar, arpeggio(CHORDS, [0, 0, 1, 0, 2, 0, 1, 0], .25, middle=62, strength=.75))
        song.write("bass", bar, bassline(CHORDS, [(0, .4, 0), (.75, .2, 0), (1.5, .4, 0), (2, .4, 0), (2.75, .2, 0), (3.5, .4, 7)], low=26))
        song.write("kick", bar, hits("X.....X.X.....X.", KICK, 8))
        song.write("drums", bar, hits("....X.......X...", SNARE, 8) + hits("xoxxxoxxxoxxxoxx", HAT, 8))
        song.write("toms", bar + 3, hits("........XxXxXxXx", TOM_MID) + hits("............X.X.", TOM_LOW))
        song.write("toms", bar + 7, hits("XxXxXxXxXxXxXxXx", TOM_MID) + hits("X...X...X.X.XXXX", TOM_LOW))
        song.write("darbuka", bar, times([(0, 0, .2, .9), (.5, 1, .2, .7), (.75, 1, .2, .6), (1.25, 2, .2, .5), (1.5, 1, .2, .9), (2, 0, .2, .9), (2.5, 1, .2, .6), (3, 1, .2, .9), (3.5, 2, .2, .6), (3.75, 2, .2, .6)], 8, 4))
    song.write("brass", 8, RISE)
    song.write("violins", 16, moved(RISE, 0))
    song.write("brass", 16, moved(RISE, -12))
    song.play("cellos", font(48), -20.5, side=.25, wet=.2, eq=((100, -3), (1500, 3)))
    song.play("violas", font(45), -23, side=-.3, wet=.2)
    song.play("violins", font(48), -20, side=-.1, wet=.25)
    song.play("brass", font(61), -20, side=.1, wet=.25)
    song.play("bass", synth(12, 2, .006, .005, .06, 500, 1500, .08, sub=.4), -19.5, wet=0)
    song.play("kick", own(drum_machine), -19, wet=0)
    song.play("drums", own(drum_machine), -22, wet=.15, hall=.7)
    song.play("toms", own(drum_machine), -22, wet=.35, hall=1)
    song.play("darbuka", own(darbuka), -21, side=.2, wet=.12)
    song.finish("music")
