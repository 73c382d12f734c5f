"""For the ring: a heavy beat, low brass, a choir that wants a winner."""
from band import *

CHORDS = "Cm Cm Ab G".split()
HORNS = line("""C4:.75! r:.25 C4:.25 Eb4 G4:.5 r:.5 F4:.25 Eb4 F4:.5 r:.5 | C4:.75! r:.25 C4:.25 Eb4 G4:.5 Bb4:.5 G4 F4:.25 Eb4 r:.5 |
    C5:.75! r:.25 Bb4:.25 Ab4 G4:.5 Ab4 Eb4 C4:1 | B3:.5 D4 G4 F4 D4:1! r:1""")
TOP = line("""G5:1.5! F5:.5 Eb5:1 C5 | Eb5:.5 F5 G5:2 r:1 | Ab5:1.5! G5:.5 Eb5:1 C5 | D5:.5 Eb5 D5 B4 G4:2""")


def play():
    song = Song("boxing", 94, 24, swing=.2, loop=True)
    for bar in range(0, 24, 4):
        song.write("kick", bar, hits("X..x......Xx..x.", KICK, 4))
        song.write("drums", bar, hits("....X.......X...", SNARE, 4) + hits("....X.......X...", CLAP, 4) + hits("x.xxx.x.x.xxx.xo", HAT, 4))
        song.write("bass", bar, bassline(CHORDS, [(0, .7, 0), (.75, .3, 0), (2.5, .4, 0), (2.75, .5, 12), (3.5, .4, 7)], low=27))
        song.write("piano", bar, comped(CHORDS, [(0, .4), (1.5, .3), (2.5, .4)], middle=55, strength=.7))
        if bar not in (0, 12):
            song.write("horns", bar, HORNS)
            song.write("low horns", bar, moved(HORNS, -12))
        if bar in (8, 12, 20):
            song.write("strings", bar, TOP)
            song.write("choir", bar, comped(CHORDS, [(0, 3.9)], middle=62, strength=.8))
    song.write("drums", 23, hits("........X.XX.XXX", SNARE) + hits("........x...x...", TOM_LOW))
    song.play("kick", own(drum_machine), -17.5, wet=0)
    song.play("drums", own(drum_machine), -19.5, wet=.2, hall=.7)
    song.play("bass", synth(8, 1, 0, .006, .08, 400, 600, .1, sub=.6), -19, wet=0, drive=1.4)
    song.play("piano", font(0), -24, side=-.2, wet=.2, eq=((100, -4), (2000, 2)))
    song.play("horns", font(61), -19.5, side=.1, wet=.25)
    song.play("low horns", font(57), -23, side=-.15, wet=.2)
    song.play("strings", font(48), -21, wet=.3, hall=2)
    song.play("choir", font(52), -25, wet=.4, hall=2.2)
    song.finish("music")
