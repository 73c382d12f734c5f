"""Invented babble. Nobody speaks a language; everybody has a character and a mood."""
import sys

from synth import *

# ---- a throat of our own, for yawns, cheers, animals and aliens

VOWELS = {"a": (750, 1250, 2600), "e": (480, 1900, 2600), "i": (300, 2250, 3000), "o": (480, 880, 2500), "u": (330, 760, 2300), "m": (250, 1000, 2200)}


def throat(seconds, pitch, vowels, size=1.0, breath=.1, tilt=1.1, seed="throat"):
    """A pitch curve sung through moving vowels: (second, vowel)."""
    jitter = band(noise(seconds, seed), 1, 14)
    pitch = np.broadcast_to(pitch, int(seconds * RATE)) * (1 + .008 * jitter / jitter.std())
    source = saw(pitch, seconds, 60, tilt) + breath * noise(seconds, seed + "air")
    at = [s for s, _ in vowels]
    tracks = [np.array([VOWELS[v][k] for _, v in vowels]) / size for k in range(3)]

    def gain(f, t):
        out = .015
        for track, width, strength in zip(tracks, (110, 160, 260), (1, .6, .3)):
            centre = np.interp(t, at, track)
            out = out + strength / (1 + ((f - centre) / width) ** 2)
        return out
    return morphed(source, gain)


# ---- people: a formant machine speaks nonsense, and we bend it until it's somebody

# pitch and pace of the machine, size of the head (above 1 is smaller), rasp, syllables they like
PEOPLE = {
    "hero": dict(voice="it+m3", pitch=42, pace=165, size=1.1, rasp=.15, sounds="ba do le ra mi to ve na".split()),
    "baker": dict(voice="it+m7", pitch=22, pace=145, size=.92, rasp=.35, sounds="bo mu gro la bam do ru ma".split()),
    "aunt": dict(voice="it+f2", pitch=52, pace=175, size=1.08, rasp=.05, sounds="la li ya na si ra mi ha".split()),
    "boy": dict(voice="it+f4", pitch=72, pace=185, size=1.38, rasp=.05, sounds="pi ta ki bi do ya ti po".split()),
    "captain": dict(voice="it+m8", pitch=20, pace=135, size=.86, rasp=.35, sounds="ar ga ro ba dor hu ra mo".split()),
    "student": dict(voice="it+f3", pitch=62, pace=200, size=1.2, rasp=.08, sounds="sa ne fi le tu ri va ji".split()),
    "grandfather": dict(voice="it+m5", pitch=48, pace=115, size=1.0, rasp=.5, sounds="he mo ne wa la he bu lo".split()),
    "guard": dict(voice="it+m2", pitch=28, pace=170, size=.97, rasp=.3, sounds="ka to da re ko ta du ba".split()),
}

# syllables in each word, end of the phrase, pace, pitch over the phrase, drive
MOODS = {
    "greeting": dict(words=[2, 3], end="!", pace=1.0, bend=[.96, 1.14, 1.0, 1.08], drive=1.2),
    "thanks": dict(words=[3, 2], end=".", pace=.95, bend=[1.08, 1.05, .93], drive=1.0),
    "angry": dict(words=[2, 1, 3], end="!", pace=1.2, bend=[1.05, 1.2, 1.1, .92], drive=3.0),
    "scared": dict(words=[1, 1, 3], end="!", pace=.9, bend=[1.3, 1.45, 1.28, 1.5], drive=1.8, shake=.05),
    "happy": dict(words=[2, 1, 2], end="!", pace=1.12, bend=[1.0, 1.25, 1.02, 1.3, 1.12], drive=1.3),
    "hurry": dict(words=[2, 2, 2], end="!", pace=1.15, bend=[1.0, 1.1, 1.1, 1.22], drive=1.6),
    "talk": dict(words=[2, 3, 1, 3], end=",", pace=1.0, bend=[1.03, .98, 1.08, .97, .94], drive=1.0),
    "question": dict(words=[2, 3], end="?", pace=1.0, bend=[.98, 1.0, 1.25], drive=1.0),
}


def machine(text, voice, pitch, pace):
    with tempfile.NamedTemporaryFile(suffix=".wav") as raw:
        subprocess.run(["espeak-ng", "-v", voice, "-p", str(pitch), "-s", str(int(pace)), "-w", raw.name, text], check=True)
        x = read(raw.name)
    loud = np.flatnonzero(np.abs(x) > .02)
    return x[max(loud[0] - 400, 0):loud[-1] + 1200]


def babble(person, mood, take, pace=1.0):
    who, how = PEOPLE[person], MOODS[mood]
    dice = seeded(f"{person}{mood}{take}")
    text = " ".join("".join(dice.choice(who["sounds"], n)) for n in how["words"]) + how["end"]
    x = machine(text, who["voice"], who["pitch"], who["pace"] * how["pace"] * pace / who["size"] ** .7)
    n = len(x)
    t = np.arange(n) / RATE
    bend = np.interp(np.linspace(0, 1, n), np.linspace(0, 1, len(how["bend"])), how["bend"])
    wander = band(seeded(text).standard_normal(n), .5, 5)
    shake = 1 + how.get("shake", .006) * np.sin(TAU * 7.5 * t)
    x = resampled(x, who["size"] * (1 + (bend - 1) * .7) * shake * (1 + .015 * wander / wander.std()))
    loudness_curve = np.sqrt(np.convolve(x ** 2, np.ones(500) / 500, "same"))
    air = band(seeded(text + "air").standard_normal(len(x)), 1800, 8000) * loudness_curve
    x = driven(x, how["drive"] + who["rasp"])
    if who["rasp"] > .2:
        x = x * (1 + who["rasp"] * .5 * np.sin(TAU * 38 * np.arange(len(x)) / RATE + 3 * np.sin(np.arange(len(x)) / 3000)))
    x = tone(x / x.std() + .35 * air / (air.std() + 1e-9) * .5, (80, -18), (160, 0), (1000, 0), (2800, 4), (7000, 1), (12000, -12))
    return faded(x, .004, .03)


def people():
    for person in PEOPLE:
        for mood in MOODS:
            for take in range(1, 3):
                save(f"voices/{person}-{mood}.{take}", babble(person, mood, take), -19, rate=24000)


def panting(i):
    """Out of breath: in and out, a little slower each time."""
    x, at = silence(2.6), 0
    for k in range(3):
        pull = .26 + .04 * k + .02 * i
        for gain, low, high in ((.55, 1500, 2600), (1, 1900, 750)):
            place(x, swept(noise(pull, f"pant{i}{k}{low}"), [(0, low), (pull, high)], .8) * np.hanning(int(pull * RATE)) ** .7, at, gain)
            at += pull + .03
    return x[:int(at * RATE)]


def rumbling(i):
    """A stomach that has waited too long: bubbles of air on their way."""
    d = seeded(f"stomach{i}")
    x, at = silence(1.9), .02
    while at < 1.4:
        length = d.uniform(.07, .22)
        low = d.uniform(85, 170)
        bubble = np.sin(phase(glide(length, (0, low), (length, low * d.uniform(1.2, 1.9)))))
        place(x, np.tanh(2 * bubble * (1 + .5 * np.sin(TAU * d.uniform(22, 40) * time(length)))) * np.hanning(int(length * RATE)), at, d.uniform(.4, 1))
        at += length * d.uniform(.5, 1.1)
    return peaks(x, (140, 120, 1), (330, 260, .8), (700, 500, .3), floor=.05)


def hero():
    for i in range(1, 7):
        slow = babble("hero", "thanks", f"tired{i}", .72)
        sigh = swept(noise(.8, f"sigh{i}"), [(0, 1500), (.8, 600)], .9) * np.hanning(int(.8 * RATE))
        drop = resampled(slow, np.linspace(.97, .8, len(slow)))
        save(f"voices/hero-tired.{i}", mixed((sigh / sigh.std(), .22, 0), (drop, 1, .35)), -21, rate=24000)
    for i in range(1, 4):
        length = 1.7 + .25 * i
        pitch = glide(length, (0, 130), (.3 * length, 215 + 12 * i), (.55 * length, 190), (length, 88))
        x = throat(length, pitch, [(0, "e"), (.25 * length, "a"), (.6 * length, "a"), (.8 * length, "o"), (length, "m")], 1.05, .5, 1.2, f"yawn{i}")
        save(f"voices/hero-yawn.{i}", x * curve(length, (0, 0), (.3 * length, .8), (.5 * length, 1), (length, 0)), -22, rate=24000)
        groan = throat(1.1, glide(1.1, (0, 128 + 6 * i), (.2, 150 + 8 * i), (1.1, 92)), [(0, "m"), (.15, "o"), (.7, "u"), (1.1, "m")], 1.05, .3, 1.1, f"groan{i}")
        save(f"voices/hero-groan.{i}", groan * curve(1.1, (0, 0), (.12, 1), (.6, .8), (1.1, 0)), -22, rate=24000)
        save(f"voices/hero-pant.{i}", panting(i), -25, rate=24000)
        save(f"voices/hero-hungry.{i}", rumbling(i), -22, rate=24000)
        grunt = throat(.24, glide(.24, (0, 150), (.06, 185 + 14 * i), (.24, 115)), [(0, "u"), (.08, "a"), (.24, "o")], 1.05, .35, 1.0, f"effort{i}")
        save(f"voices/hero-effort.{i}", grunt * curve(.24, (0, 0), (.03, 1), (.12, .7), (.24, 0)), -23, rate=24000)
        ouch = throat(.42, glide(.42, (0, 210), (.07, 300 + 15 * i), (.42, 140)), [(0, "a"), (.15, "a"), (.42, "u")], 1.05, .3, .9, f"hurt{i}")
        save(f"voices/hero-hurt.{i}", np.tanh(ouch / ouch.std() * .6) * curve(.42, (0, 0), (.02, 1), (.2, .7), (.42, 0)), -20, rate=24000)


def animals():
    def cluck(high, seconds, seed, rough=.0):
        pitch = glide(seconds, (0, high * .72), (seconds * .35, high), (seconds, high * .6))
        x = throat(seconds, pitch, [(0, "o"), (seconds * .4, "a"), (seconds, "o")], .62, .25, .8, seed)
        return x * curve(seconds, (0, 0), (seconds * .15, 1), (seconds * .6, .6), (seconds, 0)) * (1 + rough * np.sin(TAU * 67 * time(seconds)))
    for i in range(1, 5):
        d = seeded(f"hen{i}")
        x = silence(1.0)
        at = 0
        for k in range(d.integers(2, 5)):
            place(x, cluck(d.uniform(380, 470), d.uniform(.07, .12), f"hen{i}{k}"), at, d.uniform(.5, .9))
            at += d.uniform(.13, .22)
        if i % 2:
            place(x, cluck(620, .26, f"henl{i}", .3), at, 1)
        save(f"voices/chicken-cluck.{i}", x[:int((at + .3) * RATE)], -23, rate=24000)
        x = silence(1.0)
        at = 0
        for k in range(4):
            place(x, cluck(d.uniform(720, 1050), d.uniform(.12, .22), f"panic{i}{k}", .6), at, 1)
            at += d.uniform(.13, .2)
        flap = band(noise(1.0, f"flap{i}"), 250, 3000) * np.clip(np.sin(TAU * 14 * time(1.0)), 0, 1) ** 2
        save(f"voices/chicken-panic.{i}", (x / x.std() + .3 * flap / flap.std())[:int((at + .15) * RATE)], -20, rate=24000)
    crow = throat(1.9, glide(1.9, (0, 520), (.18, 640), (.3, 560), (.5, 820), (.95, 900), (1.9, 520)), [(0, "u"), (.2, "o"), (.45, "i"), (.9, "a"), (1.9, "o")], .68, .2, .75, "rooster")
    save("voices/rooster", crow * curve(1.9, (0, 0), (.05, .8), (.17, .7), (.21, .1), (.28, .8), (.42, .7), (.46, .2), (.55, 1), (1.4, .9), (1.9, 0)), -22, rate=24000)
    for i in range(1, 4):
        d = seeded(f"gull{i}")
        x = silence(1.6)
        for k in range(3):
            length = .34 - .05 * k
            cry = throat(length, glide(length, (0, 900), (.07, 1350 * d.uniform(.9, 1.1)), (length, 780)), [(0, "e"), (length, "a")], .6, .15, .7, f"gull{i}{k}")
            place(x, cry * np.hanning(len(cry)) ** .5, k * .4, 1 - .2 * k)
        save(f"voices/gull.{i}", x, -24, rate=24000)


def aliens():
    def chatter(seconds, name, base, pace):
        d = seeded(name)
        n = int(seconds * pace) + 2
        knots = [(k / (n - 1) * seconds, base * 2 ** d.uniform(-.6, .9)) for k in range(n)]
        vowels = [(k / (n - 1) * seconds, d.choice(list("aeiou"))) for k in range(n)]
        x = throat(seconds, glide(seconds, *knots), vowels, .72, .05, .9, name)
        gate = .55 + .45 * np.sin(TAU * pace * time(seconds))
        ring = .5 + .5 * np.sin(phase(glide(seconds, (0, 70), (seconds, 140))))
        return faded(x * gate * ring, .01, .04)
    for i in range(1, 5):
        save(f"voices/alien-chatter.{i}", room(chatter(.6 + .2 * i, f"alien{i}", 260, 9), .5, .2), -20, rate=24000)
    x = throat(1.0, glide(1.0, (0, 900), (1, 130)) * (1 + .12 * np.sin(TAU * 13 * time(1.0))), [(0, "i"), (.5, "a"), (1, "u")], .7, .1, .8, "alienhurt")
    save("voices/alien-hurt", faded(x, .005, .2), -19, rate=24000)
    x = throat(.9, glide(.9, (0, 300), (.9, 420)), [(0, "a"), (.9, "e")], .7, .1, .8, "alienlaugh")
    save("voices/alien-laugh", x * np.clip(np.sin(TAU * 7 * time(.9)), 0, 1), -20, rate=24000)


def crowds():
    bank = [babble(p, m, f"crowd{k}") for p in PEOPLE for m in ("talk", "happy", "question") for k in range(3)]
    n = 12
    murmur = silence(n, 2)
    dice = seeded("murmur")
    for _ in range(240):
        x = bank[dice.integers(len(bank))]
        place(murmur, panned(resampled(x, dice.uniform(.85, 1.15)), dice.uniform(-.9, .9)), dice.uniform(0, n), dice.uniform(.2, 1), wrap=True)
    murmur = room(tone(murmur, (100, -6), (300, 2), (900, 0), (3000, -6), (9000, -18)), 1.3, .5, wrap=True)
    save("world/crowd", murmur, -24, loop=True)

    def choir(name, seconds, count, contour, vowels):
        out = silence(seconds + .5, 2)
        for i in range(count):
            d = seeded(f"{name}{i}")
            base = d.choice([130, 160, 230, 290]) * d.uniform(.85, 1.2)
            pitch = base * curve(seconds, *[(s, v * d.uniform(.93, 1.07)) for s, v in contour])
            x = throat(seconds, pitch, [(s, d.choice(list(v))) for s, v in vowels], d.uniform(.85, 1.1), .3, .85, f"{name}{i}")
            place(out, panned(x, d.uniform(-1, 1)), d.uniform(0, .35), d.uniform(.4, 1))
        return out
    shape = lambda s, *p: curve(s, *p)
    claps = silence(3.4, 2)
    for _ in range(900):
        at = dice.beta(1.6, 2.2) * 3.3
        clap = band(noise(.03, f"clap{_ % 40}"), 700 + 50 * (_ % 17), 3800) * fall(.03, .0055)
        place(claps, panned(clap, dice.uniform(-1, 1)), at, dice.uniform(.2, 1))
    cheer = choir("cheer", 2.9, 46, [(0, 1), (.35, 1.55), (1.4, 1.45), (2.9, 1.05)], [(0, "eo"), (.4, "ae"), (2.9, "ao")])
    cheer = cheer * shape(3.4, (0, 0), (.25, 1), (1.6, .8), (3.4, 0)) / cheer.std()
    save("world/crowd-cheer", room(cheer + claps / claps.std() * .5, 1.2, .4), -18, rate=32000)
    save("world/applause", room(claps, 1.2, .3), -20)
    boo = choir("boo", 2.6, 36, [(0, 1.1), (.5, 1.15), (2.6, .8)], [(0, "u"), (1, "uo"), (2.6, "u")])
    save("world/crowd-boo", room(boo * shape(3.1, (0, 0), (.3, 1), (1.8, .8), (3.1, 0)), 1.2, .4), -19)
    gasp = choir("gasp", .7, 30, [(0, 1), (.2, 1.5), (.7, 1.2)], [(0, "o"), (.7, "o")])
    save("world/crowd-ooh", room(gasp * shape(1.2, (0, 0), (.15, 1), (.6, .6), (1.2, 0)), 1.2, .4), -19)


def make():
    people(), hero(), animals(), aliens(), crowds()


if __name__ == "__main__":
    [globals()[part]() for part in sys.argv[1:]] or make()
