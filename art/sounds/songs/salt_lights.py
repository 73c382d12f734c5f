"""Slow electro for driving home: soft keys, a pad that breathes with the kick, and a small bell tune."""
from band import *
from voices import throat

CHORDS = "Fmaj7 Em7 Dm9 Cmaj7".split()
OTHER = "Am9 Fmaj7 Cmaj7 G6".split()
TUNE = line("""r:.5 E5:.5! G5 A5 G5:1 E5:.5 D5 | B4:1.5 D5:.5 E5:1.5 r:.5 | r:.5 D5:.5 E5 F5 A5:1 G5:.5 E5 | G5:2.5 r:1.5 |
    r:.5 E5:.5! G5 A5 C6:1 B5:.5 G5 | A5:.5 G5 E5 D5 E5:1.5 r:.5 | A5:1 F5:.5 E5 D5:1 A4:.5 B4 | G5:1 E5:2 r:1""")
HUM = line("E5:3 D5:1 | C5:3 A4:1 | G4:2 E5 | B4:4 | E5:3 G5:1 | A5:3 G5:1 | E5:2 D5 | D5:4", strength=.7)


@functools.lru_cache(64)
def ooh(note, seconds, strength):
    t = time(seconds)
    sung = hz(note) * (1 + .006 * np.sin(TAU * 5 * t) * np.clip(t - .3, 0, 1)) * (1 - .05 * np.exp(-t / .06))
    x = throat(seconds, sung, [(0, "u"), (min(.25, seconds / 2), "o"), (seconds, "u")], 1.12, .12, 1.5, f"ooh{note}")
    return x * np.clip(t / .12, 0, 1) * np.clip((seconds - t) / .25, 0, 1)


def play():
    song = Song("salt-lights", 92, 36, swing=.22)
    bell = synth(8, 2, .004, .003, .5, 1800, 3500, .12, tilt=1.5)
    for bar, chords in ((0, CHORDS), (4, CHORDS), (8, CHORDS), (12, OTHER), (16, OTHER), (20, CHORDS), (24, CHORDS), (28, OTHER), (32, CHORDS)):
        song.write("keys", bar, comped(chords, [(0, 1.4), (1.75, .6), (2.5, 1.4)], middle=62, strength=.55))
        song.write("pad", bar, comped(chords, [(0, 3.95)], middle=58, strength=.6))
        if 4 <= bar < 32:
            song.write("kick", bar, hits("X.....x...X.....", KICK, 4))
            song.write("drums", bar, hits("....X.......X...", SNARE, 4) + hits("x.o.x.ox.ox.x.oo", HAT, 4) + hits(".......o.......o", RIM, 4) + hits("o.xoo.xoo.xoo.xo", SHAKER, 4))
            song.write("bass", bar, bassline(chords, [(0, 1.2, 0), (1.5, .4, 0), (2.5, .9, 0), (3.5, .4, 7)], low=29))
        if bar >= 12:
            song.write("arp", bar, arpeggio(chords, [0, 2, 1, 3, 2, 4, 3, 1], .25, middle=70, strength=.5))
    for bar in (4, 20):
        song.write("bell", bar, TUNE)
    for bar in (12, 28):
        song.write("ooh", bar, HUM if bar == 12 else HUM[:7])
    song.write("bell", 32, TUNE[:8])
    song.write("drums", 3, hits("............X.XX", SNARE, 1))
    song.write("drums", 19, hits("........X.x.XxXx", RIM, 1))

    song.play("keys", font(4), -22.5, side=-.1, wet=.2, hall=1.8, eq=((80, -4), (300, 0), (2500, 1), (8000, 0)), duck=.25)
    song.play("pad", synth(14, 3, .008, .5, .5, 900, 500, 1.2), -25, wet=.4, hall=2.6, duck=.6, wide=.013)
    song.play("bell", bell, -20.5, side=.12, wet=.3, hall=2.2, repeat=.75)
    song.play("ooh", own(ooh, .25), -22, wet=.4, hall=2.4, repeat=.75)
    song.play("arp", synth(10, 2, .005, .004, .12, 1100, 1500, .08), -28.5, side=-.4, wet=.3, repeat=.75, duck=.4)
    song.play("bass", synth(6, 1, 0, .01, .08, 420, 300, .1, sub=.5), -19.5, wet=0, duck=.5, eq=((30, -4), (60, 2), (400, 0)))
    song.play("kick", own(drum_machine), -20, wet=0)
    song.play("drums", own(drum_machine), -23, wet=.12, hall=1.0)
    song.finish("radio")
