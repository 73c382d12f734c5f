"""Ska in bright colours: off-beat guitar, organ, and horns that can't stand still."""
from band import *

CHORDS, LIFT = "G Em C D".split(), "C D Bm Em C D G G".split()
TUNE = line("""r:.5 D5:.5! D5 B4 G4:1 A4:.5 B4 | r:.5 B4:.5! B4 G4 E4:1 G4:.5 A4 | C5:.75! B4:.25 A4:.5 G4 E5:1 D5:.5 C5 | A4:.5 D5 F#5 A5:1! r:1.5""")
TALL = line("""E5:1! G5:.5 E5 C5:1 E5 | F#5:1! A5:.5 F#5 D5:1 F#5 | F#5:1 D5:.5 B4 F#5:1 A5 | G5:2 E5:1 r:1 | E5:.5! E5 G5 E5 C6:1 B5:.5 G5 | A5:.5 F#5 D5 F#5 A5:1 B5:.5 A5 | G5:.5! D5 B4 D5 G5:1 r:1 | G5:.25 G5 r:.5 G5 r G5:1! r:1""")


def play():
    song = Song("paintball", 150, 32, loop=True)
    for bar, chords in ((0, CHORDS * 2), (8, LIFT), (16, CHORDS * 2), (24, LIFT)):
        song.write("guitar", bar, comped(chords, [(.5, .18), (1.5, .18), (2.5, .18), (3.5, .18)], middle=67, strength=.8))
        song.write("organ", bar, comped(chords, [(.5, .2), (.75, .15), (1.5, .2), (2.5, .2), (2.75, .15), (3.5, .2)], middle=64, strength=.6))
        song.write("bass", bar, bassline(chords, [(0, .45, 0), (.5, .45, 7), (1, .45, 7), (1.5, .45, 12), (2, .45, 0), (2.5, .45, 7), (3, .45, 12), (3.5, .45, 7)], low=31))
        song.write("kit", bar, hits("X.......X.......", KICK, 8) + hits("....X.......X..o", SNARE, 8) + hits("..X...X...X...X.", HAT, 8) + [(0, CRASH, 1, .9)])
        song.write("kit", bar + 7, hits("........X.XxX.XX", SNARE))
    song.write("horns", 0, times(TUNE, 2, 16))
    song.write("horns", 8, TALL)
    song.write("marimba", 16, times(moved(TUNE, 0), 2, 16))
    song.write("horns", 20, TUNE)
    song.write("horns", 24, TALL)
    song.write("low horns", 24, moved(TALL, -12))
    song.play("horns", font(61), -19.5, side=-.1, wet=.15, hall=.9)
    song.play("low horns", font(66), -23, side=.25, wet=.15)
    song.play("marimba", font(12), -20, side=.2, wet=.15)
    song.play("guitar", font(27), -23, side=.45, wet=.08)
    song.play("organ", font(16), -26, side=-.45, wet=.1)
    song.play("bass", font(33), -19.5, wet=0, even=.4)
    song.play("kit", kit, -19, wet=.1, hall=.7)
    song.finish("music")
