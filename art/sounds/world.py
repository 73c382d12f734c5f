"""The places: what a street, the shore or the desert sounds like, and the things that stand there."""
from cars import metal
from synth import *
from voices import PEOPLE, babble, throat


# ---- beds: long stereo loops, full of small events

def wind(seconds, seed, low=150, high=900, gusts=.5, whistle=0.0):
    sides = []
    for side in "lr":
        swell = band(noise(seconds, f"{seed}{side}swell"), .05, .4, 1)
        swell = np.clip(1 + gusts * swell / swell.std(), .08, None)
        air = band(noise(seconds, f"{seed}{side}"), low, high, 1.6) * swell
        if whistle:
            thin = peaks(noise(seconds, f"{seed}{side}w"), (640, 60, 1), (905, 70, .6))
            air = air / air.std() + whistle * thin / thin.std() * np.clip(swell - .8, 0, None) ** 1.5
        sides.append(air / air.std())
    return np.stack(sides)


def sparrow(seed):
    d = seeded(seed)
    out = silence(.9)
    at = 0
    for _ in range(d.integers(2, 6)):
        length = d.uniform(.04, .09)
        top = d.uniform(3600, 5400)
        chirp = np.sin(phase(glide(length, (0, top * .8), (length * .4, top), (length, top * d.uniform(.65, .9))))) * np.hanning(int(length * RATE))
        place(out, chirp, at, d.uniform(.5, 1))
        at += d.uniform(.08, .16)
    return out


def dove(seed):
    d = seeded(seed)
    base = d.uniform(430, 500)
    out = silence(1.9)
    for at, length, up in ((0, .16, 1), (.24, .16, 1.08), (.46, .3, 1.16), (.86, .2, 1.03), (1.14, .25, .97)):
        coo = np.sin(phase(base * up * curve(length, (0, .93), (length * .5, 1.03), (length, .92)))) * np.hanning(int(length * RATE))
        place(out, coo, at)
    return out


def scatter(bed, make, count, seed, level, spread=.9, dull=0.0):
    d = seeded(seed)
    seconds = bed.shape[-1] / RATE
    for i in range(count):
        x = make(i)
        x = x / (np.abs(x).max() + 1e-9)
        place(bed, panned(x, d.uniform(-spread, spread)), (i + d.uniform(0, .9)) * seconds / count, level * d.uniform(.35, 1), wrap=True)
    return bed


def far_traffic(seconds, seed):
    out = silence(seconds, 2)
    base = np.stack([band(noise(seconds, f"{seed}{s}"), 45, 240, 2.2) for s in "lr"])
    out += base / base.std() * .6
    d = seeded(seed)
    for i in range(int(seconds / 2.6)):
        length = d.uniform(5, 8)
        pass_by = band(noise(length, f"{seed}{i}"), 90, 420 * d.uniform(.7, 1.6), 2) * np.hanning(int(length * RATE)) ** 2
        side = curve(length, (0, -.9), (length, .9)) * d.choice([-1, 1])
        place(out, panned(pass_by / pass_by.std(), side), d.uniform(0, seconds), d.uniform(.4, 1.1), wrap=True)
    return out


def beds():
    n = 30
    bank = [tone(babble(p, m, f"far{k}"), (100, -8), (400, 0), (1500, -3), (4000, -16)) for p in PEOPLE for m in ("talk", "question", "happy") for k in range(2)]
    people = scatter(silence(n, 2), lambda i: bank[(i * 7) % len(bank)], 26, "people", .5)
    people = room(people, 1.8, .9, 2600, "alley", wrap=True)
    town = wind(n, "town", 120, 420, .35) * .011
    town = scatter(town, lambda i: sparrow(f"town{i}"), 16, "birds", .10)
    town = scatter(town, lambda i: dove(f"town{i}"), 4, "doves", .12)
    knocks = lambda i: mixed(*[(modes(.15, [(620, 1, .02), (1440, .6, .014), (2900, .3, .008)]), .8 + .2 * (k % 2), k * .31) for k in range(5)])
    town = scatter(town, knocks, 2, "smith", .04)
    town += people * .3 + far_traffic(n, "town") * .012
    save("world/town", room(town, 1.2, .25, wrap=True), -29, loop=True, quality=1)

    n = 28
    sea = silence(n, 2)
    for i in range(7):
        d = seeded(f"wave{i}")
        length = d.uniform(7, 9.5)
        rise = length * .45
        swash = lambda s: morphed(noise(length, f"wave{i}{s}"), lambda f, t: 1 / (1 + (f / (500 + 3800 * np.exp(-((t - rise) / 1.1) ** 2) + 900 * np.clip(1 - (t - rise) / 4, 0, 1) * (t > rise))) ** 2.5) / (1 + (90 / f) ** 2))
        shape = curve(length, (0, 0), (rise * .7, .45), (rise, 1), (rise + 1.2, .55), (length, 0)) ** 1.4
        side = d.uniform(-.4, .4)
        place(sea, np.stack([swash("l") * (1 - side), swash("r") * (1 + side)]) * shape, i * n / 7 + d.uniform(-.6, .6) + n, d.uniform(.75, 1.1), wrap=True)
    deep = np.stack([band(noise(n, f"deep{s}"), 50, 300, 1) for s in "lr"])
    save("world/sea", sea / sea.std() + .3 * deep / deep.std(), -27, loop=True, quality=1)

    n = 30
    lap = lambda i: band(noise(.5, f"lap{i}"), 250, 1500) * np.hanning(int(.5 * RATE)) * (1 + .8 * np.sin(phase(glide(.5, (0, 9), (.5, 19)))))
    gull = lambda i: mixed(*[(throat(.33, glide(.33, (0, 880), (.08, 1300 + 30 * i), (.33, 760)), [(0, "e"), (.33, "a")], .6, .15, .7, f"hg{i}{k}") * np.hanning(int(.33 * RATE)) ** .5, 1 - .2 * k, k * .4) for k in range(2 + i % 3)])
    clank = lambda i: metal(f"dock{i}", 1.4, 180, 2600, 12, .3)
    creak = lambda i: peaks(noise(1.2, f"rope{i}") * np.clip(np.sin(phase(glide(1.2, (0, 16), (.6, 34), (1.2, 12)))), 0, 1) ** 6, (310, 60, 1), (720, 90, .7), (1250, 140, .4)) * np.hanning(int(1.2 * RATE))
    ship = lambda i: saw(92, 2.6, 16, 1.2) * curve(2.6, (0, 0), (.3, 1), (2.1, 1), (2.6, 0))
    port = wind(n, "port", 90, 380, .3) * .014
    for make_one, count, level in ((lap, 34, .05), (gull, 6, .09), (clank, 6, .06), (creak, 7, .07), (ship, 1, .05)):
        port = scatter(port, make_one, count, f"port{count}", level)
    crane = sum(np.sin(TAU * f * time(n)) * a for f, a in ((50, 1), (100, .8), (150, .3), (300, .15)))
    save("world/harbour", room(port + crane * .008, 2.2, .6, 3500, "quay", wrap=True), -28, loop=True, quality=1)
    desert = wind(26, "desert", 130, 750, .55, .16)
    grains = band(noise(26, "grains"), 3500, 9000) * np.clip(band(noise(26, "gg"), .1, .6) * 90, 0, 1)
    save("world/desert", desert + .12 * grains / grains.std(), -29, loop=True, quality=1)
    save("world/traffic", far_traffic(26, "ring"), -29, loop=True, quality=1)


# ---- things

def creaking(name, seconds, low, high):
    pulses = np.clip(np.sin(phase(glide(seconds, (0, low), (seconds * .6, high), (seconds, low)))), 0, 1) ** 8
    return peaks(noise(seconds, name) * pulses, (380, 70, 1), (890, 110, .8), (1600, 200, .5), floor=.04) * np.hanning(int(seconds * RATE)) ** .5


def thud(seconds, low, name):
    return modes(seconds, [(low, 1.2, .06), (low * 1.9, .7, .04), (low * 3.3, .35, .02)]) + band(noise(seconds, name), 150, 1600) * fall(seconds, .02) * .5


def doors():
    n = 2
    motor = sum(np.sin(TAU * f * time(n)) * a for f, a in ((75, 1), (150, .6), (225, .4), (610, .15)))
    rattle = silence(n)
    for i in range(20):
        place(rattle, metal(f"slat{i % 5}", .12, 420, 4200, 7, .016), i * n / 20, .7 + .3 * (i % 2), wrap=True)
    save("world/garage-door", motor * .3 + rattle + band(noise(n, "shutter"), 300, 3000) * .2, -23, loop=True)
    save("world/garage-door-stop", mixed((metal("shutter stop", .8, 130, 2600, 14, .1), 1, 0), (thud(.3, 70, "stop"), 1, 0)), -20)
    save("world/shop-bell", room(mixed(*[(modes(1.1, [(2350, 1, .28), (4720, .6, .16), (7100, .3, .08)]), 1 - .3 * k, k * .11) for k in range(3)]), .6, .15), -25)
    save("world/barrier", mixed((sine(glide(1.3, (0, 130), (.2, 185), (1.1, 185), (1.3, 120)), 1.3) * .4 + band(noise(1.3, "barrier"), 200, 2200) * .25, 1, 0), (thud(.25, 120, "boom"), 1, 1.25)), -24)


def services():
    n = 2.0
    hiss = band(noise(n, "spray"), 2200, 11000, 1)
    save("world/spray", hiss * (1 + .25 * np.sin(TAU * 6 * time(n))), -24, loop=True)
    balls = mixed(*[(modes(.07, [(2100 + 170 * (i % 3), 1, .009), (3900, .6, .006)]), .6 + .4 * (i % 2), i * .085) for i in range(8)])
    save("world/spray-shake", balls, -26)
    bubbles = silence(n)
    d = seeded("fuel")
    for _ in range(70):
        low = d.uniform(170, 420)
        length = d.uniform(.03, .08)
        place(bubbles, np.sin(phase(glide(length, (0, low), (length, low * 1.7)))) * np.hanning(int(length * RATE)), d.uniform(0, n), d.uniform(.2, 1), wrap=True)
    pump = sum(np.sin(TAU * f * time(n)) * a for f, a in ((50, .8), (100, 1), (200, .5), (400, .2)))
    save("world/fuel-pump", bubbles * .8 + pump * .28 + band(noise(n, "hose"), 300, 2200) * .22, -24, loop=True)
    save("world/fuel-nozzle", mixed((metal("nozzle", .3, 500, 4200, 9, .03), 1, 0), (thud(.2, 160, "noz"), .6, .01), (modes(.06, [(1500, 1, .006)]), .6, .16)), -24)
    save("world/wrench", mixed(*[(modes(.05, [(2300, 1, .005), (3600, .7, .004), (900, .5, .007)]), .7, i * .06) for i in range(7)]), -25)


def treasures():
    magic = mixed(*[(modes(1.0, [(hz, 1, .25), (hz * 2.01, .4, .12)]), .45, .45 + i * .07) for i, hz in enumerate((523, 659, 784, 988, 1175, 1568))])
    save("world/chest-open", room(mixed((modes(.1, [(800, 1, .012), (1900, .7, .008)]), .8, 0), (creaking("lid", .6, 18, 42), 3, .06), (magic, 1, 0)), 1.4, .3), -20)
    save("world/chest-fall", mixed((thud(.5, 66, "chest"), 1.2, 0), (thud(.3, 84, "chest2"), .5, .19), (metal("hinges", .3, 700, 4000, 8, .04), .4, .01)), -18)
    whistle = np.sin(phase(glide(1.1, (0, 700), (1.1, 2900)) * (1 + .01 * np.sin(TAU * 23 * time(1.1))))) * curve(1.1, (0, .2), (.3, 1), (1.1, .3))
    save("world/firework-rise", whistle * .6 + swept(noise(1.1, "rocket"), [(0, 1500), (1.1, 4200)], .9) * 1.2, -25)
    for i in range(1, 4):
        d = seeded(f"burst{i}")
        bang = np.tanh(2 * (np.sin(phase(glide(1.0, (0, 170), (.08, 62), (1.0, 40)))) * fall(1.0, .1) + band(noise(1.0, f"burst{i}"), 120, 4500, 1) * fall(1.0, .05)))
        crackle = silence(1.6)
        for _ in range(110):
            place(crackle, band(noise(.012, f"cr{_ % 20}"), 2000, 10000) * fall(.012, .002), min(.15 + d.exponential(.4), 1.55), d.uniform(.1, .6))
        save(f"world/firework-burst.{i}", room(mixed((bang, 1, 0), (crackle, .9, .05)), 1.8, .35, 3500), -18)
    pops = mixed((band(noise(.05, "party"), 400, 7000) * fall(.05, .006), 1.4, 0), (band(noise(.05, "party2"), 500, 7000) * fall(.05, .006), 1, .09))
    flutter = band(noise(1.2, "paper") * np.clip(band(noise(1.2, "fl"), 15, 60) * 6, 0, 1), 2500, 9000) * curve(1.2, (0, 0), (.15, 1), (1.2, 0))
    save("world/confetti", mixed((pops, 1, 0), (flutter, .7, .02)), -21)
    save("world/flag", mixed((band(noise(.5, "flag") * (1 + np.sign(np.sin(phase(glide(.5, (0, 22), (.5, 12)))))), 250, 3200) * np.hanning(int(.5 * RATE)), .6, 0), (magic[int(.45 * RATE):], 1, .08)), -22)


def radio():
    """Between the stations: hiss, a whistle that slides by, scraps of voices and of a tune."""
    n = 5
    hiss = band(noise(n, "static"), 400, 5200, 1) * (.55 + .45 * np.clip(band(noise(n, "fading"), .5, 4) * 60, -1, 1))
    whistles = sum(np.sin(phase(glide(n, *points))) * curve(n, *level) for points, level in (
        ([(0, 2600), (.7, 350), (1.3, 1900), (n, 2600)], [(0, .5), (1.2, .4), (1.5, 0), (n, 0)]),
        ([(0, 500), (2.2, 700), (3.0, 3200), (n, 500)], [(0, 0), (2.1, 0), (2.4, .4), (3.1, .3), (3.3, 0), (n, 0)])))
    scraps = silence(n)
    for i, (person, at) in enumerate((("captain", .3), ("aunt", 1.7), ("guard", 3.3))):
        place(scraps, babble(person, "talk", f"radio{i}")[:int(.7 * RATE)], at, .8)
    for i, hertz in enumerate((440, 554, 659, 880, 740, 587)):
        place(scraps, saw(hertz, .16, 8) * fall(.16, .1), 2.5 + i * .13, .7)
    scraps = np.tanh(band(scraps, 500, 2600, 3) * 2)
    save("world/radio-tuning", hiss / hiss.std() * .3 + whistles * .5 + scraps, -21)


def breaking():
    for i in range(1, 4):
        d = seeded(f"plank{i}")
        x = silence(.8)
        for k in range(9):
            place(x, modes(.12, [(d.uniform(220, 900), 1, .016), (d.uniform(900, 2400), .6, .008)]) + band(noise(.12, f"sp{i}{k}"), 500, 6000) * fall(.12, .007), d.exponential(.08) if k else 0, d.uniform(.3, 1))
        save(f"world/break-wood.{i}", mixed((x, 1, 0), (thud(.3, 100, f"bw{i}"), .7, 0)), -18)
        save(f"world/break-metal.{i}", mixed((metal(f"bin{i}", 1.0, 210, 4800, 20, .1), 1, 0), (thud(.2, 120, f"bm{i}"), .8, 0), (metal(f"bin2{i}", .5, 500, 5200, 9, .05), .4, .2)), -18)
        crumble = silence(.9)
        for k in range(26):
            place(crumble, modes(.06, [(d.uniform(500, 2600), 1, .006)]), min(d.exponential(.16), .8), d.uniform(.05, .45))
        save(f"world/break-stone.{i}", mixed((crumble, 1, 0), (band(noise(.4, f"bs{i}"), 150, 3000, 1) * fall(.4, .05), 1.1, 0), (thud(.3, 78, f"bst{i}"), .8, 0)), -18)
    for i in range(1, 3):
        drops = silence(1.1)
        for k in range(40):
            d = seeded(f"drop{i}{k}")
            low = d.uniform(400, 1500)
            place(drops, np.sin(phase(glide(.04, (0, low), (.04, low * 2)))) * np.hanning(int(.04 * RATE)), .08 + min(d.exponential(.2), .9), d.uniform(.05, .3))
        splash = morphed(noise(1.1, f"splash{i}"), lambda f, t: 1 / (1 + (f / (5200 * np.exp(-t / .22) + 500)) ** 3)) * fall(1.1, .2, .01)
        save(f"world/splash.{i}", mixed((splash, 1, 0), (drops, 1, 0), (thud(.2, 90, f"spl{i}"), .5, 0)), -19)


def make():
    beds(), doors(), services(), treasures(), radio(), breaking()


if __name__ == "__main__":
    make()
