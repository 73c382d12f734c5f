"""Shots, hits and blasts of the minigames and the slingshot."""
from synth import *
from cars import glass, metal


def thump(seconds, high, low, third):
    return np.sin(phase(glide(seconds, (0, high), (min(.07, seconds / 3), low), (seconds, low * .7)))) * fall(seconds, third)


def boxing():
    for i in range(1, 5):
        d = seeded(f"jab{i}")
        slap = band(noise(.09, f"slap{i}"), 500 * d.uniform(.8, 1.2), 4200) * fall(.09, .011)
        save(f"fights/punch-light.{i}", np.tanh(mixed((thump(.16, 240, 95 * d.uniform(.9, 1.1), .03), 1.2, 0), (slap, 1.1, 0)) * 1.6), -20)
        save(f"fights/punch-heavy.{i}", np.tanh(mixed((thump(.35, 210, 58 * d.uniform(.9, 1.1), .07), 1.6, 0), (slap, 1, .002),
                                                     (band(noise(.2, f"body{i}"), 90, 900) * fall(.2, .035), .9, 0)) * 1.8), -17)
    crack = mixed((thump(.7, 260, 46, .14), 1.7, 0), (band(noise(.12, "ko"), 700, 7000) * fall(.12, .015), 1.3, 0), (band(noise(.5, "kob"), 70, 700) * fall(.5, .08), 1, 0))
    save("fights/knock-out", room(np.tanh(tone(crack, (40, -8), (150, 0), (600, 8), (4000, 8)) * 1.8), 1.4, .3), -15)
    for i in range(1, 3):
        save(f"fights/block.{i}", mixed((thump(.14, 170, 110 + 10 * i, .025), 1, 0), (band(noise(.1, f"pad{i}"), 200, 1500) * fall(.1, .018), 1, 0)), -22)
    save("fights/parry", mixed((thump(.12, 320, 160, .02), .8, 0), (modes(.5, [(1320, .6, .09), (1985, .5, .07), (2960, .3, .05)]), .5, .005)), -21)
    t = 2
    heart = 1 + .6 * np.sin(TAU * 9 * time(t))
    save("fights/charge", (sum(np.sin(TAU * f * time(t)) * a for f, a in ((110, 1), (165, .6), (220.5, .5), (331, .25))) + .3 * peaks(noise(t, "charge"), (900, 300, 1))) * heart, -22, loop=True)
    ring = modes(2.2, [(520, .9, .7), (1043, .7, .6), (1391, .8, .5), (2085, .5, .35), (2790, .45, .25), (3920, .3, .15), (5300, .2, .08)]) * (1 + .15 * np.sin(TAU * 5.2 * time(2.2)))
    save("fights/bell", room(mixed(*[(ring, 1, i * .32) for i in range(3)]), 1.5, .2), -18, quality=3)
    save("fights/bell-once", room(ring, 1.2, .2), -20)


def blast(name, seconds, low, loud, bits=0):
    """A bang, its body and the rumble that rolls away."""
    crack = band(noise(.2, name + "c"), 300, 9000, 1) * fall(.2, .02)
    body = band(noise(seconds, name), 35, 1100, 1) * fall(seconds, seconds * .12, .004)
    roll = morphed(noise(seconds, name + "r"), lambda f, t: 1 / (1 + (f / (900 * np.exp(-t / (seconds * .3)) + 90)) ** 3)) * curve(seconds, (0, 0), (.1, 1), (seconds * .4, .5), (seconds, 0))
    x = np.tanh(2.4 * (thump(seconds, low * 3.2, low, seconds * .13) * 1.3 + body + .5 * roll + place(silence(seconds), crack, 0, .9)))
    # the bang must also reach small loudspeakers
    x = np.tanh(tone(x, (35, -9), (90, -4), (250, 5), (900, 10), (3000, 12), (9000, 8)) * .9)
    for i in range(bits):
        d = seeded(f"{name}{i}")
        place(x, modes(.08, [(d.uniform(300, 2600), 1, .012)]), d.uniform(.25, seconds * .8), d.uniform(.03, .12))
    save(f"fights/{name}", x, loud, quality=3)


def guns():
    blast("tank-shot.1", 1.3, 44, -15)
    blast("tank-shot.2", 1.3, 49, -15)
    for i in range(1, 4):
        blast(f"explosion.{i}", 2.4, 34 + 3 * i, -14, 26)
        blast(f"explosion-small.{i}", .9, 62 + 6 * i, -17, 8)
    blast("cannon", 1.9, 38, -14)
    save("fights/tank-reload", mixed((metal("breech", .3, 240, 3000, 9, .05), .7, 0), (band(noise(.22, "shell"), 300, 3000) * np.hanning(int(.22 * RATE)), .5, .18),
                                     (metal("lock", .4, 150, 2400, 10, .07), 1, .46)), -21)
    motor = sum(np.sin(TAU * f * time(1)) * a for f, a in ((96, 1), (192, .7), (288, .5), (610, .35), (1220, .2)))
    save("fights/turret", motor * .5 + band(noise(1, "turret"), 300, 2500) * .35, -27, loop=True)
    n = 1.6
    tracks = silence(n)
    for i in range(16):
        place(tracks, metal(f"plate{i % 4}", .14, 260, 3400, 8, .02), i * n / 16, .8 + .2 * (i % 2), wrap=True)
    save("fights/tank-tracks", tracks + band(noise(n, "tracks"), 50, 600) * .5, -24, loop=True)
    whistle = np.sin(phase(glide(.9, (0, 2300), (.9, 900)))) * .4 + band(noise(.9, "fly"), 900, 4000) * .25
    save("fights/shell-flight", whistle * curve(.9, (0, 0), (.15, .6), (.9, 1)), -26)
    for i in range(1, 4):
        d = seeded(f"marker{i}")
        puff = band(noise(.14, f"marker{i}"), 500, 6500 * d.uniform(.85, 1.1)) * fall(.14, .016)
        save(f"fights/paint-shot.{i}", np.tanh(mixed((puff, 1.2, 0), (thump(.12, 520, 170 * d.uniform(.9, 1.1), .02), 1, 0), (modes(.06, [(1850, .5, .006), (3300, .3, .004)]), .5, .02)) * 1.5), -21)
        wet = swept(noise(.26, f"splat{i}"), [(0, 2800), (.05, 1100), (.26, 480)], .9) * fall(.26, .04, .001)
        drops = mixed(*[(np.sin(phase(glide(.04, (0, d.uniform(500, 900)), (.04, d.uniform(1100, 2000))))) * np.hanning(int(.04 * RATE)), .22, d.uniform(.05, .22)) for _ in range(5)])
        save(f"fights/paint-splat.{i}", mixed((wet, 3, 0), (thump(.1, 260, 120, .02), .7, 0), (drops, 1, 0)), -21)
    save("fights/paint-reload", mixed((modes(.08, [(900, 1, .01), (2300, .7, .006)]), .8, 0), (mixed(*[(modes(.05, [(seeded(i).uniform(1100, 1900), 1, .006)]), .4, i * .035) for i in range(12)]), .8, .14),
                                      (modes(.1, [(620, 1, .014), (1500, .8, .008)]), 1, .62)), -24)
    save("fights/hit-mark", mixed((modes(.07, [(1650, 1, .012), (2480, .5, .008)]), 1, 0)), -25)


def slingshot():
    strain = .9
    rubber = np.sin(phase(glide(strain, (0, 95), (strain, 210)))) + .5 * np.sin(phase(glide(strain, (0, 190), (strain, 428))))
    ticks = np.clip(band(noise(strain, "stretch"), 30, 90) * 3, 0, 1)
    save("fights/slingshot-pull", (rubber * .3 + band(noise(strain, "st"), 400, 2200)) * ticks * curve(strain, (0, .3), (strain, 1)), -27)
    twang = modes(.4, [(168, 1, .06), (340, .6, .04), (508, .4, .03), (850, .2, .02)]) * (1 + .4 * np.sin(TAU * 31 * time(.4)))
    save("fights/slingshot-release", mixed((twang, 1, 0), (swept(noise(.25, "stone"), [(0, 2800), (.25, 900)], .6) * fall(.25, .07), 1.3, .01)), -21)
    knock = lambda i: modes(.2, [(230 + 20 * i, .6, .014), (510 + 33 * i, .5, .01), (1130, .35, .005)]) + 1.4 * band(noise(.2, f"knock{i}"), 140, 3200, 1) * fall(.2, .012)
    for i in range(1, 3):
        save(f"fights/hit-wood.{i}", mixed((knock(i), 1, 0), (band(noise(.05, f"hw{i}"), 600, 5000) * fall(.05, .006), .5, 0)), -20)
        save(f"fights/hit-stone.{i}", mixed((modes(.12, [(900 + 90 * i, .8, .005), (2150, 1, .004), (4100, .5, .003)]), .6, 0), (band(noise(.14, f"hs{i}"), 500, 7000) * fall(.14, .012), 1.3, 0),
                                            (modes(.05, [(2600, 1, .005)]), .25, .12), (modes(.05, [(3100, 1, .005)]), .15, .19)), -20)
        save(f"fights/hit-metal.{i}", mixed((metal(f"can{i}", .9, 480, 6800, 16, .16), 1, 0), (band(noise(.03, f"hm{i}"), 900, 9000) * fall(.03, .004), .6, 0)), -19)
        save(f"fights/hit-glass.{i}", glass(f"bottle{i}", .7, 26, .85), -19)
        save(f"fights/hit-sand.{i}", mixed((band(noise(.25, f"hsa{i}"), 200, 3400, 1) * fall(.25, .035, .003), 1, 0), (thump(.12, 160, 75, .025), .8, 0)), -21)


def make():
    boxing(), guns(), slingshot()


if __name__ == "__main__":
    make()
