"""Listens by measuring: `check.py PATTERN... [--sheet out.png]` lists length, level, peak, and the jump
where a loop closes (1 is an ordinary step between samples), how much of the power lies in the four strongest
semitones (a step or an impact above 0.6 is a note, not a noise), and draws spectrograms on one sheet."""
import glob
import struct
import sys

from synth import *

CELL = (260, 150)


def decode(path):
    with tempfile.NamedTemporaryFile(suffix=".wav") as raw:
        subprocess.run(["oggdec", "-Q", "-o", raw.name, path], check=True)
        return read(raw.name, LOOP_MARGIN if ".loop." in path else 0)


def seam(x):
    """How far the first sample is from where the last ones were heading."""
    x = np.concatenate([mono(x)[-300:], mono(x)[:300]])
    bends = np.abs(np.diff(x, 2))
    return bends[298:300].max() / (np.sqrt((bends ** 2).mean()) + 1e-9)


def notes(power, hertz):
    """The share of the four strongest semitones."""
    steps = np.round(12 * np.log2(np.maximum(hertz, 20) / 440)).astype(int)
    bands = np.bincount(steps - steps.min(), power)
    return np.sort(bands)[-4:].sum() / bands.sum()


def picture(x):
    width, height = CELL[0] - 4, CELL[1] - 4
    size = 1024
    x = np.pad(mono(x), (size // 2, size))
    starts = np.linspace(0, len(x) - size, width).astype(int)
    power = np.abs(np.fft.rfft(x[starts[:, None] + np.arange(size)] * np.hanning(size)))
    hertz = np.geomspace(60, 15000, height)[::-1]
    rows = power[:, np.clip((hertz * size / RATE).round().astype(int), 1, size // 2)].T
    return np.clip((20 * np.log10(rows / size + 1e-9) + 95) / 75, 0, 1)


def write_png(path, grey):
    grey = (grey * 255).astype(np.uint8)
    raw = b"".join(b"\0" + row.tobytes() for row in grey)
    chunk = lambda tag, data: struct.pack(">I", len(data)) + tag + data + struct.pack(">I", zlib.crc32(tag + data))
    with open(path, "wb") as out:
        out.write(b"\x89PNG\r\n\x1a\n" + chunk(b"IHDR", struct.pack(">IIBBBBB", grey.shape[1], grey.shape[0], 8, 0, 0, 0, 0))
                  + chunk(b"IDAT", zlib.compress(raw)) + chunk(b"IEND", b""))


def main():
    words = sys.argv[1:]
    sheet = words.pop(words.index("--sheet") + 1) if "--sheet" in words else None
    patterns = [w for w in words if w != "--sheet"] or ["**/*"]
    paths = sorted({p for w in patterns for p in glob.glob(os.path.join(ASSETS, w + ".ogg"), recursive=True)})
    columns = 5
    canvas = np.zeros((-(-len(paths) // columns) * CELL[1], columns * CELL[0]))
    for i, path in enumerate(paths):
        x = decode(path)
        power = np.abs(np.fft.rfft(mono(x))) ** 2
        hertz = np.fft.rfftfreq(x.shape[-1], 1 / RATE)
        print(f"{i:3} {os.path.relpath(path, ASSETS)[:-4]:38} {x.shape[-1] / RATE:6.2f} s {loudness(x):6.1f} LUFS "
              f"peak {np.abs(x).max():.2f} notes {notes(power, hertz):.2f} {f'seam {seam(x):4.1f}' if '.loop' in path else ' ' * 9} centre {np.exp((power * np.log(hertz + 1)).sum() / power.sum()):6.0f} Hz")
        if sheet:
            top, left = i // columns * CELL[1], i % columns * CELL[0]
            canvas[top:top + CELL[1] - 4, left:left + CELL[0] - 4] = picture(x)
    if sheet:
        write_png(sheet, canvas)


if __name__ == "__main__":
    main()
