"""Funk on a warm roof: slapped bass, clavinet, brass that answers."""
from band import *

GROOVE, LIFT = "Em9 A13 Em9 A13".split(), "Cmaj7 Bm7 Am7 D9".split()
BASS = line("E2:.75! E3:.25 r:.5 D3:.25 E3 r:.25 G2:.25 A2:.5 B2 D3:.25 B2 | A2:.75! A3:.25 r:.5 G3:.25 A3 r:.25 E2:.25 G2:.5 A2 B2:.25 D3", strength=.9)
BASS_LIFT = line("C3:.75 C3:.25 r:.5 G2 C3:.5 r:.5 B2:.25 C3 r:.5 | B2:.75 B2:.25 r:.5 F#2 B2:.5 r:.5 A2:.25 B2 r:.5 | A2:.75 A2:.25 r:.5 E2 A2:.5 r:.5 G2:.25 A2 r:.5 | D2:.75 D3:.25 r:.5 A2 D3:.25 C3 A2 F#2 E2 F#2 A2 D3")
HORNS = line("""r:1 B4:.25! D5 E5:.5! r:.5 D5:.25 B4 A4:.5 B4 | r:2 G4:.25 A4 B4:.5! A4 G4 | r:1 B4:.25! D5 E5:.5! r:.5 G5:.25 E5 D5:.5 E5 | F#5:.75! E5:.25 C#5:1 A4:.5 r:1.5""")
SING = line("""E5:1.5! D5:.5 B4:1 G4:.5 A4 | B4:1.5 A4:.5 F#4:1.5 r:.5 | C5:1! B4:.5 A4 C5:1 E5 | F#5:1.5 E5:.5 D5:1 C5:.5 A4 |
    E5:1.5! D5:.5 B4:1 G5:.5 F#5 | D5:1.5 B4:.5 A4:1.5 r:.5 | C5:.5 D5 E5 G5 A5:1 G5:.5 E5 | F#5:2! r:2""")


def play():
    song = Song("rooftop-party", 108, 44, swing=.16)
    beat = hits("X..x..x...X..x..", KICK, 2) + hits("....X..o.o..X..o", SNARE, 2) + hits("x.xox.x.x.xox.xx", HAT, 2)
    full = lambda bar, count: song.write("kit", bar, times(beat, count // 2, 8))
    song.write("bass", 0, times(BASS, 2, 8))
    song.write("kit", 2, times(beat, 1, 8) + hits("................ ........X.XXX.XX", SNARE, 1))
    for bar, horns, solo in ((4, False, False), (8, True, False), (20, True, False), (32, False, True), (36, True, True)):
        full(bar, 4)
        song.write("bass", bar, times(BASS, 2, 8))
        song.write("clav", bar, comped(GROOVE, [(0, .2), (.75, .15), (1.5, .2), (1.75, .1), (2.75, .15), (3.25, .2), (3.75, .1)], middle=62, strength=.7))
        song.write("guitar", bar, comped(GROOVE, [(.5, .12), (.75, .1), (1.25, .12), (2.5, .12), (3, .1), (3.25, .12)], middle=71, strength=.6))
        song.write("keys", bar, comped(GROOVE, [(0, 1.4), (1.75, 2)], middle=64, strength=.5))
        if horns:
            song.write("horns", bar, HORNS)
            song.write("low horns", bar, moved(HORNS, -5, .8))
    for bar in (12, 24):
        full(bar, 8)
        song.write("kit", bar, [(0, CRASH, 1, .9)])
        song.write("bass", bar, times(BASS_LIFT, 2, 16))
        song.write("sax", bar, SING)
        song.write("horns", bar, [n for n in comped(LIFT * 2, [(0, .3), (1.5, .25), (3.5, .3)], middle=69, strength=.6)])
        song.write("keys", bar, comped(LIFT * 2, [(0, 1.4), (1.5, 2.3)], middle=64, strength=.6))
        song.write("guitar", bar, comped(LIFT * 2, [(i * .5 + .25, .1) for i in range(8)], middle=71, strength=.55))
    song.write("sax", 32, line("""B4:.25 D5 E5:.5! r:.5 G5:.25 E5 D5:.5 E5:1 r:.5 | A5:.5! G5:.25 E5 G5:.5 E5:.25 D5 E5:1 r:1 | G5:.25 F#5 E5 D5 B4:.5 D5:.25 E5 G5:.5 A5 B5:1! |
        A5:.25 G5 E5 D5 E5:.5 C#5 A4:1 r:1""") + later(line("E5:3! r:1 | r:4 | B5:1 A5:.5 G5 E5:1 D5 | E5:3"), 16))
    song.write("bass", 40, times(BASS, 1, 8))
    full(40, 2)
    song.write("horns", 42, line("E5+B4+G4:.5! r:1 E5+B4+G4:.25! r:.25 G5+D5+B4:.5! r:1.5 | E5+B4+G4+E4:1.5!"))
    song.write("kit", 42, hits("X.....X.X....... X", KICK, 1) + hits("X.....X.X.......", CRASH, 1) + [(4, CRASH, 2, 1)])
    song.write("bass", 42, [(0, 40, .5, 1), (1.5, 40, .25, 1), (2, 43, .5, 1), (4, 28, 2, 1)])

    song.play("bass", font(36), -19, eq=((40, -2), (90, 3), (800, 0), (3000, 3)), wet=0, even=.45)
    song.play("kit", kit, -18.5, eq=((50, 2), (300, -2), (7000, 2)), wet=.08, hall=.6)
    song.play("clav", font(7), -25, side=-.5, wet=.06)
    song.play("guitar", font(28), -27, side=.55, wet=.08)
    song.play("keys", font(4), -26, side=.2, wet=.15)
    song.play("horns", font(61), -21.5, side=-.15, wet=.18, hall=1.1, eq=((150, -6), (1000, 0), (4000, 2)))
    song.play("low horns", font(57), -26, side=.25, wet=.18)
    song.play("sax", font(65), -20, side=.05, wet=.22, hall=1.3, eq=((150, -6), (700, 0), (3000, 1)))
    song.finish("radio")
