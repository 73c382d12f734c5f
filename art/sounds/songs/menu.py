"""The title: the town's tune, unhurried, on guitar, oud and strings."""
from band import *

CHORDS = "Dm Bb F C Dm Bb Gm A".split()
TUNE = line("""A4:1.5! Bb4:.5 A4:1 F4 | D5:2 C5:.5 Bb4 C5:1 | A4:1.5! G4:.5 F4:1 A4 | G4:3 r:.5 G4 |
    A4:1.5! Bb4:.5 A4:1 D5 | F5:2 E5:.5 D5 C5:1 | Bb4:1 A4:.5 G4 Bb4:1 D5 | C#5:2 A4:2""")
SONG = line("""F5:1.5! E5:.5 D5:1 A4 | Bb4:.5 C5 D5:2 r:1 | C5:1.5! Bb4:.5 A4:1 F4 | G4:.5 A4 G4:2 r:1 |
    F5:1.5! E5:.5 D5:1 F5 | G5:1 F5:.5 D5 Bb4:1 D5 | E5:1 D5:.5 C#5 E5:1 G5 | A5:2 E5:1 C#5""")


def play():
    song = Song("menu", 96, 24, loop=True)
    for bar in (0, 8, 16):
        song.write("guitar", bar, arpeggio(CHORDS, [0, 2, 3, 2, 4, 2, 3, 2], .5, middle=59, strength=.65))
        song.write("guitar", bar, bassline(CHORDS, [(0, 3.8, 0)], low=38, strength=.7))
        song.write("bass", bar, bassline(CHORDS, [(0, 1.4, 0), (1.5, .4, 0), (2, 1.4, 7), (3.5, .4, 12)], low=29, strength=.7))
        song.write("darbuka", bar, times([(0, 0, .5, .9), (.5, 1, .5, .6), (1.5, 1, .5, .7), (2, 0, .5, .8), (3, 1, .5, .7), (3.5, 2, .5, .4), (3.75, 2, .5, .4)], 8, 4))
        song.write("riq", bar, times([(i * .5, 4 + i % 3 / 10, .5, .8 if i % 2 else .4) for i in range(8)], 8, 4))
        song.write("strings", bar, comped(CHORDS, [(0, 3.95)], middle=62, strength=.6))
    song.write("oud", 0, TUNE)
    song.write("flute", 8, SONG)
    song.write("oud", 16, TUNE)
    song.write("high strings", 8, moved(TUNE, 12, .7))
    song.write("high strings", 16, moved(SONG, 0))
    song.write("qanun", 16, arpeggio(CHORDS, [0, 1, 2, 3, 4, 3, 2, 1], .25, middle=74, strength=.5))
    song.play("oud", own(oud, .3), -19.5, side=-.1, wet=.25, hall=1.8, eq=((80, -6), (200, 1), (4000, 3)))
    song.play("flute", font(73), -21, side=.12, wet=.35, hall=2.2)
    song.play("high strings", font(48), -23, wet=.35, hall=2.4)
    song.play("strings", font(49), -26, wet=.35, hall=2.4)
    song.play("guitar", font(24), -22, side=-.3, wet=.2)
    song.play("qanun", own(qanun, .3), -28, side=.5, wet=.3)
    song.play("bass", font(32), -21.5, wet=0, even=.4)
    song.play("darbuka", own(darbuka), -22, side=.1, wet=.18, hall=1.2)
    song.play("riq", own(darbuka), -33, side=.4, wet=.1)
    song.finish("music")
