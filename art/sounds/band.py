"""The players: a general sound font for acoustic instruments, and our own oud, darbuka and synthesisers."""
import functools
import struct

from notation import *
from synth import *

FONT = "/usr/share/sounds/sf2/FluidR3_GM.sf2"
KICK, RIM, SNARE, CLAP, TOM_LOW, HAT, TOM_MID, HAT_OPEN, TOM_HIGH, CRASH, RIDE, TAMBOURINE, COWBELL = 36, 37, 38, 39, 41, 42, 45, 46, 48, 49, 51, 54, 56
BONGO_HIGH, BONGO_LOW, CONGA_MUTE, CONGA, SHAKER = 60, 61, 62, 63, 70


PAGE = 16384


def hz(note):
    return 440 * 2 ** ((note - 69) / 12)


# ---- sound font

def _midi(events, channel, program):
    """A single-track file: 480 ticks to the half second."""
    number = lambda n: bytes([b | 0x80 for b in _sevens(n)[:-1]] + [_sevens(n)[-1]])
    body, now = bytes([0, 0xC0 | channel, program]) if channel != 9 else bytes([0, 0xC9, program]), 0
    for tick, _, data in sorted(events, key=lambda e: (e[0], e[1])):
        body += number(tick - now) + data
        now = tick
    body += number(1920) + b"\xff\x2f\x00"
    return b"MThd" + struct.pack(">IHHH", 6, 0, 1, 480) + b"MTrk" + struct.pack(">I", len(body)) + body


def _sevens(n):
    out = [n & 127]
    while n := n >> 7:
        out.insert(0, n & 127)
    return out


def font(program, drums=False):
    """An instrument of the sound font by its general MIDI number."""
    def play(notes, seconds):
        events = []
        channel = 9 if drums else 0
        for start, note, length, strength in notes:
            key = int(round(note))
            on, off = int(start * 960), int((start + length) * 960)
            bend = int(8192 + (note - key) * 4096)
            if not drums:
                events.append((on, 1, bytes([0xE0, bend & 127, bend >> 7])))
            events.append((on, 2, bytes([0x90 | channel, key, max(1, min(127, int(strength * 118)))])))
            events.append((max(off, on + 10), 0, bytes([0x80 | channel, key, 0])))
        with tempfile.TemporaryDirectory() as folder:
            score, out = os.path.join(folder, "a.mid"), os.path.join(folder, "a.wav")
            with open(score, "wb") as file:
                file.write(_midi(events, channel, program))
            subprocess.run(["fluidsynth", "-niq", "-R", "0", "-C", "0", "-g", "0.5", "-r", str(RATE), "-F", out, FONT, score], check=True,
                           stdout=subprocess.DEVNULL, stderr=subprocess.DEVNULL)
            return read(out)
    return play


kit = font(0, True)


def own(voice, release=.0):
    """An instrument of ours: voice(hertz, seconds, strength) for each note."""
    def play(notes, seconds):
        out = silence(seconds + 4)
        for start, note, length, strength in notes:
            x = voice(round(note, 2), round(length + release, 2), round(strength * 3) / 3)  # few different ones: they are remembered
            place(out, x, max(start, 0), strength)
        return out
    return play


# ---- strings under a plectrum

@functools.lru_cache(1024)
def _string(note, seconds, sustain, spot, dull, courses, slide):
    f = hz(note)
    length = min(max(seconds * 1.15, .25), sustain * 1.8)
    t = time(length)
    out = np.zeros(len(t))
    fading = np.exp(-t * 2.2 / sustain)
    faster = np.exp(-t * .35 / sustain)
    for course in range(courses):
        detune = 1 + (course - (courses - 1) / 2) * .0016
        bend = 1 - slide * np.exp(-t / .022)
        still = fading.copy()
        for k, partial in enumerate(overtones(phase(f * detune * bend) + course, int(min(26, 13000 / f))), 1):
            still *= faster
            out += partial * still * (np.sin(np.pi * k * spot) / k ** dull)
    release = np.clip((length - t) / .09, 0, 1)
    pick = band(seeded(f"pick{note}").standard_normal(int(.02 * RATE)), 900, 6000) * fall(.02, .004)[:int(.02 * RATE)]
    out = out * release * np.clip(t / .0015, 0, 1)
    out[:len(pick)] += pick * .3
    return out


def oud(note, seconds, strength):
    return _string(note, seconds, 1.1, .13, 1.15, 2, .012)


def qanun(note, seconds, strength):
    return _string(note, seconds, 1.4, .09, .85, 3, .003)


def twang(note, seconds, strength):
    return _string(note, seconds, 1.7, .07, .8, 1, .004)


def ukulele(note, seconds, strength):
    return _string(note, seconds, .55, .2, 1.3, 1, .002)


# ---- hand drums: notes 0 dum, 1 tek, 2 ka, 3 slap, 4 jingle (4.1 and 4.2 are other shakes), 5 clap

@functools.lru_cache(64)
def darbuka(note, seconds=0, strength=1):
    kind = int(note)
    if kind == 0:
        return np.sin(phase(glide(.6, (0, 118), (.05, 86), (.6, 78)))) * fall(.6, .16, .002) + modes(.6, [(178, .35, .06), (390, .12, .02)])
    if kind in (1, 2):
        tight = 1 if kind == 1 else .93
        return (modes(.3, [(425 * tight, .6, .045), (790 * tight, .8, .03), (1260 * tight, .6, .02), (2150 * tight, .35, .012)])
                + band(noise(.3, f"tek{kind}"), 1500, 9000) * fall(.3, .008) * .35) * (1 if kind == 1 else .75)
    if kind == 3:
        return band(noise(.2, "slap"), 500, 6500) * fall(.2, .018) * .7 + modes(.2, [(330, .6, .03), (620, .5, .02)])
    if kind == 4:
        return modes(.2, [(hertz * (1 + note % 1 / 4), .3, third) for hertz, third in ((6100, .03), (7350, .04), (8800, .03), (10400, .02))]) \
            + band(noise(.2, f"riq{note}"), 5500, 14000) * fall(.2, .022) * .25
    clap = silence(.25)
    for at in (0, .011, .021, .03):
        place(clap, band(noise(.16, f"clap{at}"), 800, 5000) * fall(.16, .006 if at < .03 else .045), at, .7)
    return clap


# ---- machines

@functools.lru_cache(64)
def drum_machine(note, seconds=0, strength=1):
    if note == KICK:
        return np.tanh(1.8 * np.sin(phase(glide(.45, (0, 210), (.03, 92), (.12, 52), (.45, 44)))) * fall(.45, .15, .0015)) + band(noise(.45, "k"), 1500, 7000) * fall(.45, .004) * .25
    if note == SNARE:
        return modes(.35, [(188, .8, .05), (332, .5, .035)]) + band(noise(.35, "s"), 900, 10000, 1) * fall(.35, .075) * .55
    if note == CLAP:
        return darbuka(5)
    if note in (HAT, HAT_OPEN):
        length = .09 if note == HAT else .4
        metalness = sum(np.sign(np.sin(TAU * f * time(length))) for f in (2043, 3317, 4127, 5391, 6011)) * .1
        return shaped(metalness + noise(length, "hat") * .35, lambda f: 1 / (1 + (7200 / f) ** 6)) * fall(length, length * .28)
    if note == RIM:
        return modes(.08, [(1720, 1, .008), (480, .6, .012)])
    if note == SHAKER:
        return band(noise(.09, "sh"), 5000, 12000) * np.hanning(int(.09 * RATE)) ** 1.5 * .6
    pitchy = {TOM_LOW: 92, TOM_MID: 132, TOM_HIGH: 184}.get(note)
    if pitchy:
        return np.sin(phase(glide(.5, (0, pitchy * 1.7), (.06, pitchy), (.5, pitchy * .9)))) * fall(.5, .15) + band(noise(.5, "tom"), 300, 3000) * fall(.5, .02) * .3
    return band(noise(2.2, "crash"), 3500, 14000) * fall(2.2, .5)


def synth(partials=24, voices=3, spread=.006, attack=.01, release=.15, bright=3000, opening=0.0, closing=.2, hollow=False, vibrato=0.0, sub=0.0, tilt=1.0):
    """Detuned saws (or squares) through a filter that opens by so many hertz at the start and closes again."""
    @functools.lru_cache(1024)
    def voice(note, seconds, strength):
        f = hz(note)
        length = seconds + release
        t = time(length)
        cutoff = bright * (.6 + .5 * strength) + opening * np.exp(-t / closing)
        wobble = 1 + vibrato * np.sin(TAU * 5.4 * t) * np.clip((t - .18) / .25, 0, 1)
        out = np.zeros(len(t))
        for v in range(voices):
            angle = phase(f * (1 + (v - (voices - 1) / 2) * spread) * wobble) + v * 2.1
            for k, partial in enumerate(overtones(angle, int(min(partials, 15000 / f))), 1):
                if k % 2 or not hollow:
                    share = k * f / cutoff
                    out += partial / (k ** tilt * (1 + share * share * share))
        out += sub * voices * np.sin(phase(f / 2 * wobble))
        return out / voices * np.clip(t / attack, 0, 1) * np.clip((length - t) / release, 0, 1) ** 1.5
    return own(voice)


# ---- the desk

def echo(x, seconds, feedback=.4, wrap=False, repeats=5):
    out = np.array(x)
    dull = band(x, 250, 3200, 1)
    for i in range(1, repeats + 1):
        place(out, dull[::-1] if i % 2 else dull, i * seconds, feedback ** i, wrap)
    return out


def pressed(x, amount=.5, floor=-30):
    """Evens out loud and soft over a twentieth of a second."""
    power = np.clip(band((np.atleast_2d(x) ** 2).mean(0), 0, 9, 2), 1e-9, None)
    level = power / power.mean()
    return x * np.clip(level, 10 ** (floor / 10), None) ** (-amount / 2)


class Song:
    """Parts are written in bars; each is played by one instrument, then mixed at a loudness."""

    def __init__(self, name, tempo, bars, beats=4, swing=0.0, loop=False):
        # Whole pages of samples: spectra of odd lengths take many times longer.
        frames = round(bars * beats * 60 / tempo * RATE / PAGE) * PAGE
        self.name, self.beats, self.swing, self.loop = name, beats, swing, loop
        self.seconds = frames / RATE
        self.beat = self.seconds / bars / beats
        self.parts = {}
        self.out = np.zeros((2, frames + (0 if loop else PAGE * 10)))

    def write(self, part, bar, notes):
        self.parts.setdefault(part, []).extend(later(notes, bar * self.beats))

    def _timed(self, part, loose):
        dice = seeded(self.name + part)
        notes = []
        for at, p, length, strength in self.parts[part]:
            if self.swing and round(at * 4) % 2 == 1:
                at += self.swing / 4
            notes.append((max(at * self.beat + dice.normal(0, loose), 0), p, length * self.beat, float(np.clip(strength * dice.normal(1, .05), .05, 1))))
        return notes

    def play(self, part, instrument, loud, side=0.0, eq=None, wet=.12, hall=1.4, repeat=None, duck=0.0, drive=0.0, wide=0.0, even=0.0, effect=None, loose=.004):
        """Level in LUFS. repeat: an echo in beats. duck: how far the kick pushes it down."""
        played = instrument(self._timed(part, loose), self.seconds)
        whole = -(-played.shape[-1] // PAGE) * PAGE
        x = np.pad(played, [(0, 0)] * (played.ndim - 1) + [(0, whole - played.shape[-1])])
        if x.ndim == 1:
            x = panned(x, side)
            if wide:
                shift = int(wide * RATE)
                x[1] = np.roll(x[1], shift)
        elif side:
            x = panned(mono(x), side)
        if drive:
            x = driven(x, drive)
        if even:
            x = pressed(x, even)
        if eq:
            x = tone(x, *eq)
        if effect:
            x = effect(x)
        x = place(np.zeros_like(self.out), x, 0, 1, self.loop)
        if repeat:
            x = echo(x, repeat * self.beat, wrap=self.loop)
        if wet:
            x = room(x, hall, wet, 6000, self.name + part, wrap=self.loop)[:, :self.out.shape[-1]]
        if duck:
            push = np.zeros(self.out.shape[-1])
            shape = np.exp(-time(.5) / .11) * np.clip(time(.5) / .004, 0, 1)
            for at, p, _, _ in self.parts.get("kick", []):
                place(push, shape, at * self.beat, 1, self.loop)
            x = x * (1 - duck * np.clip(push, 0, 1))
        self.out += x * 10 ** ((loud - loudness(x, True)) / 20)

    def finish(self, folder, loud=-16.5):
        x = tone(self.out, (25, -18), (40, 0), (200, 0), (3000, 0), (9000, 1.5), (15000, 1))
        x = pressed(x, .22)
        middle, sides = (x[0] + x[1]) / 2, band((x[0] - x[1]) / 2, 160, 0)
        x = np.stack([middle + 1.7 * sides, middle - 1.7 * sides])
        if not self.loop:
            x = faded(x, .001, 2.2)
        save(f"{folder}/{self.name}", x, loud, self.loop, RATE, 3)
