"""What all our sounds are built from: oscillators, noise, filters, rooms, and saving at an even loudness.

Signals are numpy arrays at 44.1 kHz: one row for mono, two for stereo. Filters work on the whole
spectrum at once, which joins end and beginning: what they make of noise loops without a seam.
"""
import os
import subprocess
import tempfile
import wave
import zlib

import numpy as np

RATE = 44100
TAU = 2 * np.pi
# Coding blurs the first and last moments of a file. Loops carry this many frames more at both
# ends, taken from the other end; the game blends them and cuts them off (Clip.CloseLoop).
LOOP_MARGIN = 2048
ASSETS = os.path.join(os.path.dirname(__file__), "../../assets/sounds")


# ---- sources

def seeded(name):
    """The same name always gives the same randomness, so that a sound is the same on every run."""
    return np.random.default_rng(zlib.crc32(str(name).encode()))


def time(seconds):
    return np.arange(int(seconds * RATE)) / RATE


def noise(seconds, seed):
    return seeded(seed).standard_normal(int(seconds * RATE))


def phase(frequency):
    """The running phase of a frequency curve."""
    return TAU * np.cumsum(frequency) / RATE


def sine(frequency, seconds):
    return np.sin(phase(np.broadcast_to(frequency, int(seconds * RATE))))


def saw(frequency, seconds, partials=40, tilt=1.0):
    """A saw from its partials, so that nothing folds back; tilt above 1 is softer."""
    frequency = np.broadcast_to(frequency, int(seconds * RATE))
    out = np.zeros(len(frequency))
    count = int(min(partials, 16000 / max(frequency.min(), 1)))
    for k, partial in enumerate(overtones(phase(frequency), count), 1):
        out += partial * (np.clip((19000 - k * frequency) / 3000, 0, 1) / k ** tilt)
    return out * 0.6


def overtones(angle, count):
    """sin(k * angle) for k = 1, 2, ...: each from the one before, which is quicker than asking for sines."""
    base = np.exp(1j * angle)
    turning = base.copy()
    for k in range(count):
        yield turning.imag
        turning *= base


def modes(seconds, parts):
    """A struck body: (hertz, strength, seconds to fall to a third) for each way it rings."""
    t = time(seconds)
    out = np.zeros(len(t))
    for i, (hertz, strength, fall) in enumerate(parts):
        if hertz < 18000:
            out += strength * np.sin(TAU * hertz * t + i * 1.7) * np.exp(-t / fall)
    return out * np.clip(t / 0.0006, 0, 1)


# ---- shapes in time

def curve(seconds, *points):
    """Straight lines through (second, value) points."""
    at, values = zip(*points)
    return np.interp(time(seconds), at, values)


def glide(seconds, *points):
    """Like curve, but even to the ear: for frequencies."""
    at, values = zip(*points)
    return np.exp(np.interp(time(seconds), at, np.log(values)))


def fall(seconds, third, attack=0.001):
    t = time(seconds)
    return np.exp(-t / third) * np.clip(t / max(attack, 1e-5), 0, 1)


def faded(x, start=0.002, end=0.01):
    x = np.array(x, float)
    n = x.shape[-1]
    a, b = min(int(start * RATE), n), min(int(end * RATE), n)
    if a:
        x[..., :a] *= np.sin(np.linspace(0, np.pi / 2, a)) ** 2
    if b:
        x[..., n - b:] *= np.cos(np.linspace(0, np.pi / 2, b)) ** 2
    return x


# ---- filters

def shaped(x, gain):
    """Multiplies the spectrum by gain(hertz)."""
    n = x.shape[-1]
    return np.fft.irfft(np.fft.rfft(x) * gain(np.fft.rfftfreq(n, 1 / RATE) + 1e-3), n)


def band(x, low=0, high=0, slope=2):
    """Keeps what lies between two frequencies."""
    def gain(f):
        g = np.ones_like(f)
        if low:
            g /= np.sqrt(1 + (low / f) ** (2 * slope))
        if high:
            g /= np.sqrt(1 + (f / high) ** (2 * slope))
        return g
    return shaped(x, gain)


def peaks(x, *formants, floor=0.0):
    """Resonances: (hertz, width, strength)."""
    def gain(f):
        return floor + sum(s / (1 + ((f - c) / (w / 2)) ** 2) for c, w, s in formants)
    return shaped(x, gain)


def tone(x, *points):
    """An equaliser: (hertz, decibels) joined by lines."""
    hz, db = zip(*points)
    return shaped(x, lambda f: 10 ** (np.interp(np.log(f), np.log(hz), db) / 20))


def morphed(x, gain, size=1024):
    """A filter that changes: gain(hertz, second) for whole arrays that broadcast."""
    hop = size // 4
    padded = np.concatenate([np.zeros(size), x, np.zeros(size * 2)])
    window = np.hanning(size + 1)[:-1]
    starts = np.arange(0, len(padded) - size, hop)
    frames = padded[starts[:, None] + np.arange(size)] * window
    at = (starts + size / 2 - size)[:, None] / RATE
    spectrum = np.fft.rfft(frames) * gain(np.fft.rfftfreq(size, 1 / RATE)[None, :] + 1e-3, at)
    frames = np.fft.irfft(spectrum, size) * window
    out = np.zeros(len(padded))
    for start, frame in zip(starts, frames):
        out[start:start + size] += frame
    return out[size:size + len(x)] / 1.5


def swept(x, centre_points, width=1.0):
    """Noise through a moving band: (second, hertz) points, width in octaves."""
    at, hz = zip(*centre_points)
    return morphed(x, lambda f, t: np.exp(-(np.log2(f / np.exp(np.interp(t, at, np.log(hz)))) / width) ** 2))


def driven(x, amount):
    """Warm overload, at an even level."""
    x = x / (np.abs(x).max() + 1e-9)
    return np.tanh(x * amount) / np.tanh(amount)


def resampled(x, factor):
    """Faster and higher by a factor, which may change on the way."""
    n = x.shape[-1]
    factor = np.broadcast_to(factor, n)
    place = np.cumsum(np.concatenate([factor, factor]))
    place = place[place < n - 1]
    read = lambda row: np.interp(place, np.arange(n), row)
    return read(x) if x.ndim == 1 else np.stack([read(row) for row in x])


# ---- putting together

def place(target, x, second, gain=1.0, wrap=False):
    """Adds x into target; with wrap, what runs over the end goes on at the start."""
    start, n = int(second * RATE), target.shape[-1]
    if wrap:
        index = (start + np.arange(x.shape[-1])) % n
        if x.shape[-1] <= n:
            target[..., index] += x * gain
        else:
            np.add.at(target, (Ellipsis, index), x * gain)
    else:
        end = min(start + x.shape[-1], n)
        if end > start:
            target[..., start:end] += x[..., :end - start] * gain
    return target


def silence(seconds, channels=1):
    n = int(seconds * RATE)
    return np.zeros(n) if channels == 1 else np.zeros((channels, n))


def mixed(*parts):
    """(signal, gain, second) each, as long as the longest."""
    end = max(int(s * RATE) + x.shape[-1] for x, _, s in parts)
    out = np.zeros(end)
    for x, gain, second in parts:
        place(out, x, second, gain)
    return out


def panned(x, side):
    """-1 left, 1 right."""
    angle = (side + 1) * np.pi / 4
    return np.stack([x * np.cos(angle), x * np.sin(angle)]) * 1.2


def convolved(x, response):
    """Piece by piece: long songs would not fit a processor's memory at once."""
    block = 1 << max((2 * response.shape[-1] - 1).bit_length(), 14)
    step = block - response.shape[-1] + 1
    spectrum = np.fft.rfft(response, block)
    out = np.zeros((*x.shape[:-1], x.shape[-1] + response.shape[-1] - 1))
    for start in range(0, x.shape[-1], step):
        piece = np.fft.irfft(np.fft.rfft(x[..., start:start + step], block) * spectrum, block)
        end = min(start + block, out.shape[-1])
        out[..., start:end] += piece[..., :end - start]
    return out


def room(x, seconds=1.2, wet=0.25, high=5000, seed="room", wrap=False, late=0.012):
    """Stereo reverberation. Mono in, stereo out when seconds is long enough to matter."""
    t = time(seconds * 1.3)
    response = np.stack([band(noise(seconds * 1.3, f"{seed}{side}"), 180, high, 1) for side in "lr"])
    response *= np.exp(-6.9 * t / seconds) * np.clip((t - late) / 0.01, 0, 1)
    response /= np.sqrt((response ** 2).sum(-1, keepdims=True))
    dry = np.stack([x, x]) if x.ndim == 1 else x
    tail = convolved(dry, response)
    out = np.zeros_like(dry) if wrap else np.zeros_like(tail)
    place(out, dry, 0, 1)
    return place(out, tail, 0, wet, wrap)


def mono(x):
    return x if x.ndim == 1 else x.mean(0)


def looped(x, seconds):
    """Fades the end over the beginning, which makes anything steady a loop."""
    n = int(seconds * RATE)
    ramp = np.sqrt(np.linspace(0, 1, n))
    head, body, tail = x[..., :n], x[..., n:x.shape[-1] - n], x[..., x.shape[-1] - n:]
    return np.concatenate([body, tail * ramp[::-1] + head * ramp], -1)


# ---- loudness and saving

def _k_weight(f):
    """How loud each frequency seems: the ear's curve of ITU-R BS.1770."""
    z = np.exp(-1j * TAU * f / 48000)
    shelf = (1.53512485958697 - 2.69169618940638 * z + 1.19839281085285 * z ** 2) / \
            (1 - 1.69065929318241 * z + 0.73248077421585 * z ** 2)
    low = (1 - 2 * z + z ** 2) / (1 - 1.99004745483398 * z + 0.99007225036621 * z ** 2)
    return np.abs(shelf * low)


def loudness(x, whole=False):
    """Loudness in LUFS: of the loudest 0.4 s, or of the whole. Mono counts as one ear; the game plays it 3 dB louder, in both."""
    rows = np.atleast_2d(x)
    block = int(0.4 * RATE)
    rows = np.pad(rows, ((0, 0), (0, block)))
    step = block if whole else block // 4
    count = (rows.shape[-1] - block) // step + 1
    weight = _k_weight(np.fft.rfftfreq(block, 1 / RATE)) ** 2 * 2 / block ** 2
    power = np.array([(np.abs(np.fft.rfft(rows[:, i * step:i * step + block])) ** 2 * weight).sum() for i in range(count)])
    if whole:
        heard = power[power > 1e-7]
        heard = heard[heard > heard.mean() / 10] if len(heard) else np.array([1e-12])
        return -0.691 + 10 * np.log10(heard.mean())
    return -0.691 + 10 * np.log10(power.max() + 1e-12)


def limited(x, ceiling=0.89):
    """Turns down around peaks, smoothly, so that nothing clips."""
    peak = np.abs(np.atleast_2d(x)).max(0)
    need = np.minimum(1, ceiling / np.maximum(peak, 1e-9))
    if need.min() >= 1:
        return x
    reach = 128
    lowest = np.pad(need, reach, constant_values=1)
    for step in (1, 2, 4, 8, 16, 32, 64, 128):
        lowest = np.minimum(lowest[step:], lowest[:-step])
    lowest = lowest[:len(need)]
    smooth = np.pad(lowest, reach // 2, mode="edge")
    total = np.cumsum(np.concatenate([[0], smooth]))
    gain = (total[reach + 1:] - total[:-reach - 1]) / (reach + 1)
    return x * gain[:x.shape[-1]]


def save(name, x, loud=-20, loop=False, rate=32000, quality=2):
    """Writes assets/sounds/NAME.ogg, or NAME.loop.ogg. The quality goes from 0 to 10; 2 suits effects and 4 music."""
    x = np.asarray(x, float)
    if not loop:
        x = faded(x, 0.0005, min(0.03, x.shape[-1] / RATE / 8))
    whole = loop or x.shape[-1] > 20 * RATE
    for _ in range(2):
        x = limited(x * 10 ** ((loud - loudness(x, whole)) / 20))
    if rate != RATE:
        n = x.shape[-1]
        m = int(round(n * rate / RATE))
        spectrum = np.fft.rfft(x)[..., :m // 2 + 1]
        x = np.fft.irfft(spectrum, m) * m / n
    if loop:
        x = np.concatenate([x[..., -LOOP_MARGIN:], x, x[..., :LOOP_MARGIN]], -1)
    frames = (np.clip(np.atleast_2d(x).T, -1, 1) * 32767).astype("<i2")
    target = os.path.join(ASSETS, name + (".loop.ogg" if loop else ".ogg"))
    os.makedirs(os.path.dirname(target), exist_ok=True)
    with tempfile.NamedTemporaryFile(suffix=".wav") as raw:
        with wave.open(raw.name, "wb") as out:
            out.setparams((frames.shape[1], 2, rate, 0, "NONE", ""))
            out.writeframes(frames.tobytes())
        subprocess.run(["oggenc", "-Q", "--serial", "1", "-q", str(quality), "-o", target, raw.name], check=True)


def read(path, margin=0):
    """A .wav as a signal at our rate."""
    with wave.open(path) as file:
        data = np.frombuffer(file.readframes(file.getnframes()), "<i2").reshape(-1, file.getnchannels()).T / 32768
        if margin:
            data = np.array(data)
            end = data[:, -2 * margin:-margin]
            end += (data[:, :margin] - end) * np.arange(margin) / margin
            data = data[:, margin:-margin]
        if file.getframerate() == RATE:
            return data[0] if len(data) == 1 else data
        n = int(data.shape[-1] * RATE / file.getframerate())
        places = np.arange(n) * file.getframerate() / RATE
        x = np.stack([np.interp(places, np.arange(data.shape[-1]), row, period=data.shape[-1]) for row in data])
    return x[0] if len(x) == 1 else x
