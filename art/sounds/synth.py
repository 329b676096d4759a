"""Tones, noises, strikes and rooms: what all the game's sounds are built from."""

import numpy as np

RATE = 44100


def samples(seconds):
    return int(round(seconds * RATE))


def clock(seconds):
    return np.arange(samples(seconds)) / RATE


def noise(seconds, seed):
    return np.random.default_rng(seed).standard_normal(samples(seconds))


def glide(start, end, seconds, bend=1.0):
    """A pitch that moves from start to end; a bend below 1 moves early, one above 1 late."""
    position = np.linspace(0, 1, samples(seconds)) ** bend
    return start * (end / start) ** position


def tone(pitch, seconds, partials=((1, 1),)):
    """Sines above a pitch (a number, or one for each sample): (ratio, strength) each."""
    phase = 2 * np.pi * np.cumsum(np.broadcast_to(pitch, samples(seconds))) / RATE
    return sum(strength * np.sin(ratio * phase) for ratio, strength in partials)


def struck(pitch, modes, seconds, attack=0.001):
    """Something solid that rings after a blow; modes are (ratio, strength, seconds to fade by 60 dB)."""
    t = clock(seconds)
    rings = sum(
        s * np.sin(2 * np.pi * pitch * r * t) * np.exp(-6.9 * t / fade)
        for r, s, fade in modes
        if pitch * r < 16000
    )
    return rings * rise(t, attack)


def rise(t, attack):
    return 0.5 - 0.5 * np.cos(np.pi * np.clip(t / max(attack, 1e-5), 0, 1))


def fade(seconds, attack, decay):
    """A soft start, then a fall by 60 dB in `decay` seconds."""
    t = clock(seconds)
    return rise(t, attack) * np.exp(-6.9 * np.maximum(t - attack, 0) / decay)


def swell(seconds, peak=0.5):
    """Up and down again without a corner; `peak` is where the top lies."""
    t = np.linspace(0, 1, samples(seconds))
    return np.sin(np.pi * t ** (np.log(0.5) / np.log(peak))) ** 2


def passed(x, low=None, high=None, order=2, loops=False):
    """Lets through what lies between low and high (Hz). A loop is filtered round its seam."""
    length = len(x) if loops else len(x) + samples(0.25)
    frequency = np.fft.rfftfreq(length, 1 / RATE)
    response = np.ones(len(frequency), complex)
    for _ in range(order // 2):
        if high:
            s = 1j * frequency / high
            response /= 1 + np.sqrt(2) * s + s * s
        if low:
            s = 1j * np.maximum(frequency, 1e-3) / low
            response *= s * s / (1 + np.sqrt(2) * s + s * s)
    return np.fft.irfft(np.fft.rfft(x, length) * response, length)[: len(x)]


def swept(x, centre, width=0.7):
    """A moving band-pass: `centre` is a pitch for each sample, `width` in octaves."""
    steps = np.arange(np.log2(centre.min()) - width, np.log2(centre.max()) + width, width / 2)
    position = np.log2(centre)
    return sum(
        passed(x, 2 ** (step - width / 2), 2 ** (step + width / 2))
        * np.exp(-(((position - step) / width) ** 2) * 2)
        for step in steps
    )


def mixed(*parts):
    """Puts (start in seconds, sound, strength) together."""
    length = max(samples(start) + len(x) for start, x, _ in parts)
    out = np.zeros(length)
    for start, x, strength in parts:
        begin = samples(start)
        out[begin : begin + len(x)] += strength * x
    return out


def wrapped(seconds, *parts):
    """The same for a loop: what rings on past the end is heard at its beginning."""
    length = samples(seconds)
    line = mixed((0, np.zeros(length), 1), *parts)
    return np.pad(line, (0, -len(line) % length)).reshape(-1, length).sum(axis=0)


def in_room(x, amount, seconds=0.5, seed=1, loops=False, bright=4500):
    """A small friendly room around a sound."""
    echo = passed(noise(seconds, seed), 250, bright) * fade(seconds, 0.012, seconds)
    echo /= np.sqrt(np.sum(echo**2))
    length = len(x) if loops else len(x) + len(echo)
    wet = np.fft.irfft(np.fft.rfft(x, length) * np.fft.rfft(echo, length), length)
    dry = np.zeros(length)
    dry[: len(x)] = x
    return dry + amount * wet


def soft(x, drive=1.5):
    """Rounds off the tops, as a small speaker does."""
    return np.tanh(x * drive / np.max(np.abs(x))) / np.tanh(drive)


def loudness(x):
    """How loud the loudest eighth of a second is for an ear, in dB below full scale."""
    x = x if x.ndim == 1 else x.mean(axis=1)
    heard = passed(x, 180, 9000) + 0.7 * passed(x, 1800, 9000)
    window = samples(0.125)
    energy = np.cumsum(np.pad(heard**2, window))
    return 10 * np.log10(np.max(energy[window:] - energy[:-window]) / window + 1e-12)


def average_loudness(x):
    """How loud a piece of music is as a whole, in LUFS; of two channels."""
    f = np.fft.rfftfreq(len(x), 1 / RATE)[:, None]
    heard = f**2 / (f**2 + 38**2) * (1 + 0.58 * f**2 / (f**2 + 1680**2))
    return 10 * np.log10(2 * np.sum(np.abs(np.fft.rfft(x, axis=0) * heard) ** 2) / len(x) ** 2) - 0.7


def levelled(x, target=-17.0, ceiling=0.8, measure=loudness):
    """Brings a sound to the common loudness; tops that would stick out are pressed down softly."""
    x = x * 10 ** ((target - measure(x)) / 20)
    over = np.abs(x) > ceiling * 0.6
    knee = ceiling * 0.6
    x[over] = np.sign(x[over]) * (
        knee + (ceiling - knee) * np.tanh((np.abs(x[over]) - knee) / (ceiling - knee))
    )
    return x


def trimmed(x, attack=0.0015, end=0.006):
    """Cuts off what nobody hears any more and lets both ends meet zero."""
    audible = np.nonzero(np.abs(x) > end * np.max(np.abs(x)))[0]
    x = x[: audible[-1] + 1].copy()
    n = min(samples(0.12), len(x) // 4)
    x[-n:] *= 0.5 + 0.5 * np.cos(np.linspace(0, np.pi, n))
    m = samples(attack)
    x[:m] *= np.linspace(0, 1, m)
    return x
