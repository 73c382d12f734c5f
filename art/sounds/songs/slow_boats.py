"""Acoustic, for an empty morning: picked nylon strings, a ukulele, an accordion that remembers."""
from band import *

VERSE, CHORUS = "G Em C D G Em Am D".split(), "C D G Em C D G G".split()
PICK = [0, 2, 1, 2, 3, 2, 1, 2]
TUNE = line("""B4:1.5 A4:.5 G4:1 D4 | E4:.5 G4 B4:2 r:1 | C5:1.5 B4:.5 A4:1 G4 | A4:2.5 r:.5 D4 G4 |
    B4:1.5 C5:.5 D5:1 B4 | G4:.5 B4 E5:2 D5:1 | C5:1 B4:.5 A4 G4:1 C5 | A4:1 F#4 D4:1.5 r:.5""", strength=.75)
HOOK = line("""E5:1! D5:.5 C5 E5:1 G5 | F#5:1! E5:.5 D5 A4:2 | G5:1.5! F#5:.5 D5:1 B4 | G4:.5 B4 E5:2.5 r:.5 |
    E5:1! D5:.5 C5 E5:1 G5 | A5:1! G5:.5 F#5 D5:1.5 E5:.5 | D5:1 B4:.5 A4 G4:2 | G4:2.5 r:1.5""", strength=.8)


def play():
    song = Song("slow-boats", 98, 36, swing=.1)
    for bar, chords in ((0, VERSE[:4]), (4, VERSE), (12, CHORUS), (20, VERSE), (28, CHORUS)):
        n = len(chords)
        song.write("guitar", bar, arpeggio(chords, PICK, .5, middle=60, strength=.7))
        song.write("guitar", bar, bassline(chords, [(0, 1.9, 0), (2, 1.9, 7)], low=40, strength=.75))
        if bar >= 4:
            song.write("bass", bar, bassline(chords, [(0, 1.4, 0), (2, 1.2, 7), (3.5, .4, 0)], low=28, strength=.7))
            song.write("shaker", bar, hits("x.o.X.o.x.o.X.oo", SHAKER, n))
        if bar >= 12:
            song.write("ukulele", bar, comped(chords, [(0, .4), (1, .4), (1.5, .2), (2.5, .4), (3, .4), (3.5, .2)], middle=69, strength=.6))
            song.write("drums", bar, hits("X.......x.x.....", KICK, n) + hits("....x.......x..o", RIM, n) + hits("..x...x...x...x.", TAMBOURINE, n))
        if chords is CHORUS:
            song.write("strings", bar, comped(chords, [(0, 3.9)], middle=66, strength=.5))
    song.write("accordion", 4, TUNE)
    song.write("whistle", 12, moved(HOOK, 12))
    song.write("accordion", 12, moved(HOOK, 0, .6))
    song.write("accordion", 20, moved(TUNE, 0))
    song.write("whistle", 28, moved(HOOK, 12))
    song.write("accordion", 28, moved(HOOK, 0, .8))

    song.play("guitar", font(24), -20, side=-.2, wet=.15, hall=1.2, eq=((70, -3), (250, 0), (3000, 3), (9000, 1)))
    song.play("ukulele", own(ukulele, .1), -25.5, side=.5, wet=.12, hall=1.0)
    song.play("accordion", font(21), -21, side=.12, wet=.2, hall=1.5, eq=((200, -4), (800, 0), (4000, -1)))
    song.play("whistle", font(73), -22, side=-.1, wet=.3, hall=1.8)
    song.play("strings", font(48), -28.5, wet=.35, hall=2.2)
    song.play("bass", font(32), -21, wet=.03, even=.4)
    song.play("shaker", own(drum_machine), -33, side=.35, wet=.1)
    song.play("drums", kit, -25, wet=.15, hall=.8)
    song.finish("radio")
