"""A march for tanks that take themselves too seriously: tuba, snare, trombones and a xylophone."""
from band import *

CHORDS, TRIO = "C C F G C A7 D7 G".split(), "F C G C F C D7 G".split()
TUNE = line("""G4:.75! G4:.25 C5:1 E5:.75 D5:.25 C5:1 | E5:.5 G5 E5 C5 G4:2 | A4:.75! A4:.25 F5:1 E5:.5 D5 C5 A4 | B4:.5 D5 G5 F5 D5:2 |
    G4:.75! G4:.25 C5:1 E5:.75 D5:.25 C5:1 | C#5:.5 E5 A5 G5 E5:2 | F#5:.5! A5 F#5 D5 C5 A4 F#4 D4 | G4:1 B4:.5 D5 G5:1! r:1""")
HERO = line("""A4:1.5! C5:.5 F5:2 | E5:1.5 D5:.5 C5:2 | D5:1.5! B4:.5 G4:1 B4 | C5:1 E5 G5:2 | A5:1.5! G5:.5 F5:2 | G5:1.5 E5:.5 C5:2 | F#5:1 D5 A4 C5 | B4:1 D5 G4:2""")


def play():
    song = Song("tank-wars", 122, 24, loop=True)
    for bar, chords in ((0, CHORDS), (8, TRIO), (16, CHORDS)):
        song.write("tuba", bar, bassline(chords, [(0, .6, 0), (1, .3, 7), (2, .6, 0), (3, .3, 7)], low=29))
        song.write("horns", bar, comped(chords, [(.5, .25), (1.5, .25), (2.5, .25), (3.5, .25)], middle=62, strength=.65))
        song.write("kit", bar, hits("X...X...X...X...", KICK, 8) + hits("X.oox.ooX.ooxoxo", SNARE, 8))
        song.write("kit", bar, [(0, CRASH, 1, 1)])
        song.write("kit", bar + 7, hits("X.xxX.xxXxxxXxxx", SNARE))
    for bar in (0, 16):
        song.write("trumpet", bar, TUNE)
        song.write("trombone", bar, moved(TUNE, -12))
    song.write("xylophone", 16, moved(TUNE, 12))
    song.write("trombone", 8, HERO)
    song.write("strings", 8, moved(HERO, 12, .8))
    song.write("piccolo", 8, [n for n in arpeggio(TRIO, [0, 1, 2, 3, 2, 1], .5, middle=86, strength=.6)])
    song.write("timpani", 7, line("G2:.5 G2 G2 G2 D3 D3 G2:1"))
    song.write("timpani", 15, line("G2:.25 G2 G2 G2 G2 G2 G2 G2 D3:.5 D3 G2:1"))
    song.play("trumpet", font(56), -19.5, side=-.1, wet=.2)
    song.play("trombone", font(57), -20, side=.2, wet=.2)
    song.play("horns", font(60), -25, side=.35, wet=.2)
    song.play("tuba", font(58), -20.5, side=-.1, wet=.1)
    song.play("xylophone", font(13), -24, side=.4, wet=.2)
    song.play("piccolo", font(72), -28, side=-.4, wet=.25)
    song.play("strings", font(48), -25, wet=.3, hall=2)
    song.play("timpani", font(47), -22, wet=.3)
    song.play("kit", kit, -19.5, wet=.2, hall=1.2)
    song.finish("music")
