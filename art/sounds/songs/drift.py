"""For the drift circuit: broken beats, a growling bass and a snake of a tune in E."""
from band import *

CHORDS = "Em Em F E E G F E".split()
TUNE = line("""E5:.75! F5:.25 E5:.5 D5 B4:1 r:.5 B4 | D5:.5 E5 F5 E5 D5:1 B4 | C5:.75! D5:.25 C5:.5 B4 A4:1 r:.5 A4 | B4:.5 C5 B4 A4 G#4:1 E4 |
    E5:.75! F5:.25 G#5:.5 A5 B5:1 r:.5 B5 | A5:.5 G5 F5 E5 D5:1 G5 | F5:.5 E5 D5 C5 A4 C5 F5 A5 | G#5:1.5! F5:.25 G#5 E5:1 r:1""")


def play():
    song = Song("drift", 148, 32, loop=True)
    beat = hits("X..x..x...X...x.", KICK) + later(hits("X.x...x...X..x..", KICK), 4)
    for bar in range(0, 32, 8):
        song.write("bass", bar, bassline(CHORDS, [(0, .4, 0), (.75, .2, 0), (1.25, .2, 12), (1.5, .4, 0), (2.25, .2, 0), (2.75, .2, 10), (3, .4, 0), (3.5, .2, 12), (3.75, .2, 7)], low=28))
        song.write("kick", bar, times(beat, 4, 8))
        song.write("drums", bar, hits("....X..o.o..X..o", SNARE, 8) + hits("x.x.x.x.x.x.x.xx", HAT, 8) + [(0, CRASH, 1, .8)])
        song.write("drums", bar + 7, hits("........X.XXxXXX", SNARE))
        song.write("darbuka", bar, times([(0, 0, .2, .7), (.5, 1, .2, .8), (.75, 2, .2, .4), (1.25, 2, .2, .5), (1.5, 1, .2, .9), (2, 0, .2, .7), (2.5, 2, .2, .5), (3, 1, .2, .9), (3.25, 2, .2, .4), (3.5, 2, .2, .6)], 8, 4))
        if bar != 16:
            song.write("stabs", bar, comped(CHORDS, [(0, .3), (1.5, .3), (3, .2)], middle=64, strength=.7))
    song.write("arp", 16, arpeggio(CHORDS, [0, 1, 2, 4, 3, 2, 1, 2], .25, middle=72))
    song.write("lead", 8, TUNE)
    song.write("lead", 24, TUNE)
    song.write("oud", 24, moved(TUNE, -12))
    song.write("oud", 16, moved(TUNE, -12))
    song.play("bass", synth(26, 2, .01, .004, .05, 650, 2800, .09, sub=.4), -18.5, wet=0, duck=.4, drive=1.8)
    song.play("lead", synth(22, 3, .008, .006, .12, 2600, 2600, .2, vibrato=.005), -20, wet=.25, repeat=.75)
    song.play("oud", own(oud, .1), -21.5, side=.25, wet=.2)
    song.play("stabs", synth(20, 3, .01, .005, .1, 1500, 3000, .1), -25, side=-.2, wet=.3)
    song.play("arp", synth(12, 2, .006, .003, .08, 1300, 2800, .07), -24, side=-.3, wet=.25, repeat=.75, duck=.3)
    song.play("kick", own(drum_machine), -18.5, wet=0)
    song.play("drums", own(drum_machine), -20.5, wet=.12, hall=.6)
    song.play("darbuka", own(darbuka), -23, side=.3, wet=.1)
    song.finish("music")
