"""Everything that a car is heard by."""
from synth import *

# Character: cylinders, exhaust resonances, bite (overload), rasp (noise), unevenness between cylinders.
ENGINES = {
    "small": dict(cylinders=3, pipe=[(170, 90, 1.0), (420, 160, .7), (1150, 500, .35), (2600, 1200, .12)], bite=1.6, rasp=.38, uneven=.3),
    "saloon": dict(cylinders=4, pipe=[(120, 80, 1.0), (300, 140, .8), (800, 420, .3), (1900, 1000, .1)], bite=1.6, rasp=.36, uneven=.24),
    "sport": dict(cylinders=6, pipe=[(190, 110, .9), (520, 200, 1.0), (1300, 500, .65), (3100, 1300, .3)], bite=2.6, rasp=.34, uneven=.14),
    "classic": dict(cylinders=8, pipe=[(85, 60, 1.2), (210, 110, 1.0), (560, 260, .5), (1500, 900, .15)], bite=2.4, rasp=.22, uneven=.55),
    "diesel": dict(cylinders=4, pipe=[(95, 60, 1.0), (260, 130, .6), (1400, 700, .4), (3300, 1200, .25)], bite=1.8, rasp=.45, uneven=.3),
    "tank": dict(cylinders=12, pipe=[(60, 50, 1.3), (150, 90, 1.0), (420, 240, .5), (2200, 1400, .15)], bite=2.8, rasp=.5, uneven=.4),
}
SPEEDS = {"idle": 900, "low": 2000, "mid": 3600, "high": 5800}


def engine(name, revolutions, load):
    """One firing after another through the exhaust. A whole number of cycles, so that it loops."""
    kind = ENGINES[name]
    cylinders = kind["cylinders"]
    cycle = 120 / revolutions * RATE
    cycles = round(3.4 * RATE / cycle)
    n = int(round(cycles * cycle))
    order = seeded(name + "order")
    strength = 1 + (0.2 + kind["uneven"]) * order.uniform(-1, 1, cylinders)
    offset = (0.2 + kind["uneven"]) * order.uniform(-.12, .12, cylinders)
    dice = seeded(f"{name}{revolutions}")
    firing = np.zeros((cylinders, n))
    for i in range(cycles * cylinders):
        at = (i + offset[i % cylinders]) * n / (cycles * cylinders) + dice.normal(0, 0.015) * cycle / cylinders
        firing[i % cylinders, int(at) % n] += strength[i % cylinders] * (1 + dice.normal(0, 0.12))
    seconds = n / RATE
    t = np.arange(n) / RATE
    # Pipes of different lengths lead away from the cylinders: each bangs in its own colour.
    width = 0.0011 * (3000 / revolutions) ** 0.7 * np.exp(kind["uneven"] * order.uniform(-2, 2, (cylinders, 1)) + order.uniform(-.25, .25, (cylinders, 1)))
    pulse = np.exp(-t / width) - np.exp(-t / (width * 0.35))
    press = np.fft.irfft((np.fft.rfft(firing) * np.fft.rfft(pulse)).sum(0), n)
    hiss = seeded(name + "hiss").standard_normal(n)
    hiss = band(hiss, 400, 5000, 1)
    breath = hiss * (press / (press.max() + 1e-9)) ** 0.7 if press.min() >= 0 else hiss * np.abs(press) / np.abs(press).max()
    x = press / press.std() + kind["rasp"] * (0.5 + load) * breath / breath.std()
    x = peaks(x, *kind["pipe"], floor=0.5)
    x -= x.mean()
    x = np.tanh(x / x.std() * (0.6 + 0.9 * load) * kind["bite"] / 1.6)
    # lifted in the middle, so that small loudspeakers have an engine too
    body = tone(band(x, 60, 3000 + 5500 * load, 1.5), (50, -8), (110, -3), (250, 2), (700, 7), (1800, 9), (5000, 5), (12000, 0))
    whirr = sum(np.sin(TAU * t * round(revolutions / 60 * k * seconds) / seconds) * a for k, a in ((7, .5), (11, .35), (17, .2)))
    ticks = band(np.roll(firing.sum(0), 200) * dice.uniform(.5, 1, n), 2500, 7500)
    knock = 0.35 if name in ("diesel", "tank") else 0.1
    return body / body.std() + 0.03 * load * whirr + knock * (1.2 - load) * ticks / (ticks.std() + 1e-9) * 0.5


def engines():
    for name in ENGINES:
        for speed, revolutions in SPEEDS.items():
            if name in ("diesel", "tank"):
                revolutions *= 0.7
            x = engine(name, revolutions, {"idle": 0.0, "low": .35, "mid": .7, "high": 1.0}[speed])
            save(f"cars/engine-{name}-{speed}", x, -20, loop=True)
    # the starter turns, catches, and settles
    crank = silence(1.5)
    for i in range(7):
        place(crank, band(noise(.13, f"crank{i}"), 150, 2400) * np.hanning(int(.13 * RATE)), i * .115, .5 + .1 * (i % 2))
    crank += sine(glide(1.5, (0, 210), (.8, 260), (1.5, 260)), 1.5) * curve(1.5, (0, .0), (.02, .25), (.75, .25), (.85, 0), (1.5, 0)) * (1 + .5 * sine(8.7, 1.5))
    catch = np.tile(engine("saloon", 1500, .6), 1)[:int(.9 * RATE)]
    catch = resampled(catch, curve(len(catch) / RATE, (0, 1.5), (.25, 1.25), (.9, .62)))
    save("cars/engine-start", mixed((crank, 1, 0), (faded(catch, .03, .35), .38, .78)), -19)


def tyres_and_air():
    n = 2.4
    t = time(n)
    wobble = 1 + .012 * np.sin(TAU * t * 5 / n) + .008 * np.sin(TAU * t * 13 / n)
    cry = sum(a * np.sin(TAU * np.round(f * n) / n * t + k + 9 * np.sin(TAU * t * k / n)) for f, a, k in
              ((760, 1, 2), (811, .8, 3), (1130, .6, 5), (1545, .4, 2), (1900, .25, 7), (2290, .18, 4)))
    grain = band(noise(n, "rubber"), 3, 45, 2)
    squeal = cry * (1 + .8 * grain / grain.std() * .5) * wobble + .9 * peaks(noise(n, "skid"), (900, 500, 1), (1700, 900, .6), (3400, 2000, .2)) * 3
    save("cars/tyre-squeal", np.tanh(squeal * .5), -21, loop=True)
    sand = noise(n, "sand")
    bumps = np.abs(band(noise(n, "bumps"), 8, 60)); bumps /= bumps.mean()
    save("cars/skid-sand", tone(sand * (.4 + .6 * bumps), (60, 0), (300, 4), (1500, 0), (5000, -6), (12000, -20)), -22, loop=True)
    save("cars/roll-asphalt", tone(noise(n, "road"), (40, -6), (120, 6), (400, 0), (900, 3), (2500, -12), (8000, -30)), -24, loop=True)
    stones = silence(n)
    for i in range(140):
        d = seeded(f"stone{i}")
        place(stones, modes(.03, [(d.uniform(900, 4200), 1, .004)]), d.uniform(0, n), d.uniform(.1, 1) ** 2, wrap=True)
    rumble = tone(noise(n, "track"), (40, 0), (150, 6), (600, 0), (3000, -10), (9000, -20))
    save("cars/roll-sand", rumble / rumble.std() * .6 + stones / stones.std() * .35, -24, loop=True)
    n = 4
    gusts = 1 + .25 * np.sin(TAU * time(n) * 2 / n) + .15 * np.sin(TAU * time(n) * 5 / n + 1)
    save("cars/wind", tone(noise(n, "air"), (40, -10), (200, 3), (600, 0), (1500, -6), (6000, -22)) * gusts, -23, loop=True)
    brake = peaks(noise(n / 2, "pads"), (1900, 160, 1), (3850, 240, .4), (240, 300, .9), floor=.06)
    save("cars/brakes", brake * (1 + .3 * np.sin(TAU * 11 * time(n / 2))), -23, loop=True)
    hiss = swept(noise(.5, "air brake"), [(0, 5200), (.5, 2200)], 1.2) * fall(.5, .12, .01)
    save("cars/air-brake", hiss, -22)


def boost_and_gears():
    for i in range(1, 4):
        d = seeded(f"blow{i}")
        x = swept(noise(.55, f"blow{i}"), [(0, 6500), (.12, 3800), (.5, 1500 * d.uniform(.8, 1.3))], .9) * fall(.55, .13, .012)
        flutter = 1 + .7 * np.sin(phase(glide(.55, (0, 34), (.55, 17 + 4 * i))))
        save(f"cars/blow-off.{i}", x * flutter, -22)
    roar = tone(noise(2.5, "flame"), (40, 6), (150, 8), (500, 2), (1600, 4), (5000, -4), (14000, -14))
    pulse = 1 + .35 * np.sin(TAU * 28 * time(2.5))
    save("cars/boost", np.tanh(roar / roar.std() * .8 * pulse), -19, loop=True)
    kick = np.sin(phase(glide(1.1, (0, 160), (.2, 48), (1.1, 38)))) * fall(1.1, .25)
    up = swept(noise(1.1, "ignite"), [(0, 500), (.35, 4200), (1.1, 1500)], 1.1) * curve(1.1, (0, 0), (.08, 1), (.4, .7), (1.1, 0))
    save("cars/boost-start", np.tanh(kick * 1.3 + up * 3), -17)
    for i in range(1, 4):
        d = seeded(f"gear{i}")
        clunk = modes(.25, [(d.uniform(150, 190), 1, .025), (410 * d.uniform(.9, 1.1), .6, .018), (1320, .25, .01), (2900, .12, .006)])
        slide = band(noise(.09, f"lever{i}"), 900, 5000) * np.hanning(int(.09 * RATE)) * .18
        save(f"cars/gear.{i}", mixed((slide, 1, 0), (clunk, 1, .07), (clunk, .35, .12)), -24)
    for i in range(1, 5):
        d = seeded(f"crackle{i}")
        x, at = silence(.9), .02
        for k in range(d.integers(4, 8)):
            pop = band(noise(.12, f"pop{i}{k}"), 140, 4200 * d.uniform(.6, 1), 1) * fall(.12, d.uniform(.006, .014)) + modes(.12, [(d.uniform(95, 140), .5, .02)])
            place(x, pop, at, d.uniform(.35, 1) * .88 ** k)
            at += d.uniform(.03, .13)
        save(f"cars/crackle.{i}", np.tanh(x * 1.5), -20)
    # straight teeth sing; the game lets them climb with the speed
    n = 2.0
    t = time(n)
    teeth = sum(np.sin(TAU * f * t + 2 * k * np.sin(TAU * t * k / n)) * a for f, a, k in ((410, 1, 1), (820, .5, 3), (1230, .35, 2), (1640, .15, 5)))
    save("cars/reverse", teeth * (1 + .2 * np.sin(TAU * 14 * t)) + 1.2 * peaks(noise(n, "reverse"), (430, 300, 1), (1300, 900, .5)) * 2, -26, loop=True)
    beep = sine(1250, .5) * curve(.5, (0, 1), (.5, 1)) + .2 * sine(2500, .5)
    save("cars/reverse-beep", np.concatenate([faded(beep, .005, .01), silence(.5)]), -26, loop=True)
    tick = modes(.06, [(1900, 1, .004), (3100, .6, .003), (700, .5, .008)])
    save("cars/indicator", mixed((tick, 1, 0), (modes(.06, [(1500, 1, .004), (2500, .5, .003)]), .7, .36), (silence(.01), 1, .71)), -32, loop=True)


def horns():
    def horn(name, notes, presses, tilt=.75, high=5500):
        """Each press lasts so long."""
        x, at = silence(sum(presses) + .1 * (len(presses) - 1)), 0
        for seconds in presses:
            t = time(seconds)
            tones = sum(saw(hertz * (1 - .03 * np.exp(-t / .02)), seconds, 30, tilt) for hertz in notes)
            place(x, faded(np.tanh(tones), .012, .05), at)
            at += seconds + .1
        x = peaks(x, (900, 900, 1), (2300, 1200, 1.1), (420, 300, .7), floor=.12)
        save(f"cars/{name}", faded(band(x, 200, high), .012, .05), -17)
    horn("horn.1", (415, 520), [.42])
    horn("horn.2", (349, 440), [.75])
    horn("horn.3", (466, 587), [.24])
    # a driver who waits taps it, taps it twice, or leans on it
    for i, presses in enumerate(([.3], [.12, .16], [.9], [.1, .1, .45]), 1):
        horn(f"horn-small.{i}", (622, 740), presses, .9)
    for i, presses in enumerate(([.9], [.3, .5], [1.5]), 1):
        horn(f"horn-truck.{i}", (185, 233, 277), presses, .7, 3500)
    tune = [(523, .13), (523, .13), (523, .13), (392, .2), (440, .13), (392, .28)]
    for i, notes in enumerate((tune, [(523, .3)], [(523, .13), (392, .45)]), 1):
        x, at = silence(sum(length + .03 for _, length in notes) + .02), 0
        for hertz, length in notes:
            place(x, faded(np.tanh(saw(hertz, length, 20, .8) + saw(hertz * 1.26, length, 20, .8)), .006, .02), at)
            at += length + .03
        save(f"cars/horn-tune.{i}", peaks(x, (1100, 1200, 1), (2600, 1500, .8), floor=.1), -17)
    # two wails, then yelps; each a whole number of sweeps, so that it loops
    t = time(4)
    sweep = 620 * 2 ** (.95 * (.5 - .5 * np.cos(TAU * t / 4)) ** .8)
    sweep *= round(np.sum(sweep) / RATE) / (np.sum(sweep) / RATE)
    save("cars/siren", peaks(np.tanh(2 * saw(sweep, 4, 14, .9)), (1200, 1100, 1), (2500, 1500, .7), floor=.1), -19, loop=True)
    t = time(2)
    yelp = 700 * 2 ** (1.0 * (1 - np.abs((t * 3) % 1 * 2 - 1)))
    yelp *= round(np.sum(yelp) / RATE) / (np.sum(yelp) / RATE)
    save("cars/siren-yelp", peaks(np.tanh(2 * saw(yelp, 2, 14, .9)), (1300, 1100, 1), (2700, 1500, .7), floor=.1), -19, loop=True)


def doors():
    thud = modes(.35, [(78, 1.2, .05), (142, .9, .04), (233, .5, .03), (560, .25, .02), (1240, .12, .012)])
    latch = modes(.08, [(1700, 1, .006), (2600, .7, .005), (4100, .4, .004), (820, .7, .01)])
    seal = band(noise(.12, "seal"), 200, 1800) * fall(.12, .03, .01)
    save("cars/car-door-open", mixed((latch, .35, 0), (latch, .25, .05), (seal, .5, .07), (modes(.2, [(190, .5, .03), (330, .3, .02)]), .5, .08)), -23)
    save("cars/car-door-close", mixed((seal, .25, 0), (thud, 1, .03), (latch, .35, .035), (band(noise(.1, "slam"), 80, 900) * fall(.1, .02), .5, .03)), -20)


def metal(name, seconds, low, high, count, third):
    """Sheet metal: many close, uneven ways to ring."""
    d = seeded(name)
    return modes(seconds, [(hz, d.uniform(.3, 1) * (low / hz) ** .5, third * d.uniform(.4, 1.2) * (low / hz) ** .4)
                           for hz in np.exp(d.uniform(np.log(low), np.log(high), count))])


def glass(name, seconds=1.1, pieces=46, size=1.0):
    """A crack, then pieces that fall and ring."""
    d = seeded(name)
    out = silence(seconds + .4)
    place(out, band(noise(.1, name), 1800, 12000) * fall(.1, .015), 0, 1.4)
    for _ in range(pieces):
        at = min(d.exponential(.16), seconds - .05)
        hz = d.uniform(2200, 7800) / size
        ring = modes(.28, [(hz, 1, .035), (hz * 1.47, .7, .025), (hz * 2.09, .5, .018)])
        place(out, ring, at, d.uniform(.08, .45) * (1 - at / seconds * .7))
    return out


def crashes():
    for strength, (loud, seconds, low, bits) in {"light": (-20, .45, 260, 3), "medium": (-17, .9, 150, 8), "heavy": (-14.5, 1.7, 85, 18)}.items():
        for i in range(1, 4):
            d = seeded(f"{strength}{i}")
            name = f"crash-{strength}-{i}"
            thump = np.sin(phase(glide(seconds, (0, low * 1.5), (.08, low * .55), (seconds, low * .4)))) * fall(seconds, .06 + seconds * .07)
            crunch = band(noise(seconds, name), 150, 6500, 1) * fall(seconds, .035 + seconds * .06)
            grain = np.abs(band(noise(seconds, name + "g"), 20, 120)); crunch *= grain / grain.mean()
            x = np.tanh(1.6 * thump + 2.2 * crunch) + .28 * metal(name, seconds, low * 2.4, 4800, 26, .05 + seconds * .1)
            for b in range(bits):
                at = d.uniform(.06, seconds * .75)
                place(x, metal(f"{name}{b}", .3, 700, 6000, 6, .05), at, d.uniform(.03, .14))
            if strength == "heavy":
                place(x, glass(name, 1.1, 34), .05, .35)
            save(f"cars/crash-{strength}.{i}", x, loud)
    for i in range(1, 3):
        save(f"world/glass-break.{i}", glass(f"pane{i}", 1.1 + .2 * i, 40 + 14 * i), -18)
    n = 1.8
    bite = np.abs(band(noise(n, "bite"), 6, 70)); bite /= bite.mean()
    scrape = peaks(noise(n, "scrape") * bite, (620, 400, .8), (1370, 700, 1), (2240, 1000, .9), (3610, 1500, .7), (5400, 2000, .4), floor=.2)
    save("cars/scrape", np.tanh(scrape / scrape.std() * .7), -20, loop=True)


def make():
    engines(), tyres_and_air(), boost_and_gears(), horns(), doors(), crashes()


if __name__ == "__main__":
    make()
