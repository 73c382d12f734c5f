"""The hero's feet and clothes, and what he does with his hands."""
from synth import *


def step(ground, i):
    """A heel, then a sole, on the given ground."""
    d = seeded(f"{ground}{i}")
    heel, sole = .0, d.uniform(.045, .07)
    vary = d.uniform(.9, 1.12)
    grit = band(noise(.12, f"grit{i}"), 2500, 9000) * np.hanning(int(.12 * RATE)) * .12
    if ground == "asphalt":
        hit = lambda n: band(noise(.08, f"{ground}{i}{n}"), 250, 3800 * vary) * fall(.08, .011) + modes(.08, [(135 * vary, .5, .014)]) * .8
        return mixed((hit("h"), 1, heel), (hit("s"), .55, sole), (grit, 1, sole - .03))
    if ground == "stone":
        hit = lambda n, up: .5 * modes(.12, [(310 * vary, .6, .006), (820 * vary * up, 1, .004), (1730 * vary, .7, .003), (3300 * vary, .35, .002)]) \
            + band(noise(.12, f"{ground}{i}{n}"), 300, 7000) * fall(.12, .007)
        return mixed((hit("h", 1), 1, heel), (hit("s", 1.13), .5, sole), (grit, 1, sole - .03))
    if ground == "wood":
        hit = lambda n, up: .5 * modes(.22, [(112 * vary, 1, .02), (205 * vary * up, .8, .014), (388 * vary, .45, .009), (790 * vary, .2, .005)]) \
            + 1.5 * band(noise(.22, f"{ground}{i}{n}"), 90, 2600, 1) * fall(.22, .014)
        creak = sine(glide(.16, (0, 410 * vary), (.16, 530 * vary)), .16) * np.hanning(int(.16 * RATE)) * (.05 if i % 2 else 0)
        return mixed((hit("h", 1), 1, heel), (hit("s", 1.1), .5, sole), (creak, 1, .05))
    # sand: many grains pressed and pushed
    seconds = .24
    grains = np.abs(band(noise(seconds, f"grain{i}"), 60, 700)) ** 1.5
    press = curve(seconds, (0, 0), (.025, 1), (.07, .45), (.12, .75), (seconds, 0))
    return band(noise(seconds, f"sand{i}") * grains, 350, 5200 * vary, 1) * press


def steps():
    for ground, loud in {"asphalt": -27, "stone": -27, "wood": -26, "sand": -28}.items():
        for i in range(1, 7):
            save(f"body/step-{ground}.{i}", step(ground, i), loud)


def cloth(name, seconds, shape, bright=3800):
    folds = np.abs(band(noise(seconds, name + "f"), 5, 45)); folds /= folds.mean()
    return band(noise(seconds, name) * folds, 300, bright, 1) * curve(seconds, *shape)


def moves():
    for i in range(1, 4):
        save(f"body/cloth.{i}", cloth(f"cloth{i}", .3, [(0, 0), (.08, 1), (.17, .4), (.3, 0)]), -31)
        d = seeded(f"swish{i}")
        rush = swept(noise(.28, f"swish{i}"), [(0, 500), (.13, 2300 * d.uniform(.9, 1.2)), (.28, 700)], .8) * np.hanning(int(.28 * RATE))
        save(f"body/whoosh.{i}", rush, -25)
        thud = modes(.3, [(70 + 8 * i, 1.2, .05), (130, .7, .03)]) + band(noise(.3, f"land{i}"), 120, 1500) * fall(.3, .025) * .8
        save(f"body/land.{i}", mixed((thud, 1, 0), (cloth(f"lc{i}", .22, [(0, .6), (.06, 1), (.22, 0)]), .4, .015)), -23)
    push = swept(noise(.3, "jump"), [(0, 420), (.3, 1700)], .9) * curve(.3, (0, 0), (.05, 1), (.3, 0))
    save("body/jump", mixed((push, 1, 0), (step("asphalt", 9), .35, 0)), -25)
    dash = swept(noise(.55, "dash"), [(0, 350), (.13, 3000), (.55, 600)], 1.0) * curve(.55, (0, 0), (.07, 1), (.2, .6), (.55, 0))
    save("body/dash", dash, -22)
    for i in range(1, 3):
        tumble = mixed((modes(.3, [(62, 1.3, .06), (118, .8, .04)]), 1, 0), (band(noise(.2, f"f{i}"), 100, 1200) * fall(.2, .035), 1, 0),
                       (modes(.25, [(80, 1, .04)]), .5, .14 + i * .02), (cloth(f"fc{i}", .5, [(0, 1), (.15, .7), (.5, 0)]), .5, .02))
        save(f"body/fall.{i}", tumble, -20)
    roll = mixed(*[(modes(.2, [(75 + 12 * i, 1, .035), (150, .5, .02)]), .9 - i * .17, .03 + i * .13) for i in range(4)],
                 (cloth("roll", .65, [(0, .4), (.1, 1), (.3, .8), (.65, 0)], 2800), 1.1, 0))
    save("body/roll", roll, -23)
    air = 3
    save("body/flying", tone(noise(air, "flying"), (60, -8), (300, 2), (900, 2), (3000, -8), (9000, -24)) * (1 + .3 * np.sin(TAU * 3 * time(air))), -22, loop=True)
    for i in range(1, 4):
        chew = silence(.55)
        for k in range(3):
            bite = band(noise(.09, f"chew{i}{k}"), 350, 3200) * fall(.09, .018, .004) * (1 + np.sign(band(noise(.09, f"cr{i}{k}"), 50, 400)))
            place(chew, bite, .02 + k * .17, 1 - k * .2)
        save(f"body/eat.{i}", chew, -26)
    catch = mixed((band(noise(.1, "grab"), 200, 2400) * fall(.1, .014), 1, .03), (cloth("grab", .2, [(0, 0), (.04, 1), (.2, 0)]), .6, 0), (modes(.1, [(160, 1, .02)]), .7, .03))
    save("body/grab", catch, -23)
    save("body/throw", swept(noise(.3, "throw"), [(0, 600), (.1, 2600), (.3, 900)], .7) * curve(.3, (0, 0), (.09, 1), (.3, 0)), -25)
    save("body/handcuffs", mixed(*[(modes(.05, [(2600, 1, .006), (4300, .8, .005), (6100, .4, .004)]), .5 + .06 * i, i * .034) for i in range(7)],
                                 (modes(.2, [(1800, 1, .02), (3120, .8, .02), (5200, .5, .012)]), 1.2, .28)), -23)


def make():
    steps(), moves()


if __name__ == "__main__":
    make()
