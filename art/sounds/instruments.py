"""The toy band: each plays one note of a pitch in Hz, a length in seconds and a strength up to 1."""

import functools

import numpy as np

from synth import clock, fade, glide, mixed, noise, passed, rise, struck, tone

NAMES = {"C": 0, "D": 2, "E": 4, "F": 5, "G": 7, "A": 9, "B": 11}


def pitch(note):
    """ "A4" is 440 Hz; "Bb3" and "F#4" work too."""
    step = NAMES[note[0]] + {"b": -1, "#": 1}.get(note[1], 0)
    return 440 * 2 ** ((step - 9) / 12 + int(note[-1]) - 4)


@functools.cache
def marimba(f, length=0.5, strength=1.0):
    ring = 1.5 * (300 / f) ** 0.55
    bar = struck(
        f,
        [(1, 1, ring), (3.93, 0.22 * strength, ring * 0.22), (9.3, 0.07 * strength, ring * 0.08)],
        min(ring, 1.6),
        0.002,
    )
    mallet = passed(noise(0.03, 3), 200, 900) * fade(0.03, 0.002, 0.02)
    return strength * mixed((0, bar, 1), (0, mallet, 0.25))


@functools.cache
def xylophone(f, length=0.3, strength=1.0):
    ring = 0.55 * (600 / f) ** 0.5
    return strength * struck(
        f, [(1, 1, ring), (3, 0.3 * strength, ring * 0.4), (6.2, 0.08, ring * 0.15)], ring, 0.0015
    )


@functools.cache
def bells(f, length=1.0, strength=1.0):
    ring = 2.2 * (1000 / f) ** 0.5
    return strength * struck(
        f,
        [(1, 1, ring), (2.76, 0.18 * strength, ring * 0.3), (5.4, 0.05, ring * 0.12)],
        min(ring, 2.2),
        0.003,
    )


@functools.cache
def music_box(f, length=1.0, strength=1.0):
    ring = 1.9 * (700 / f) ** 0.4
    comb = struck(
        f,
        [(1, 1, ring), (2, 0.16, ring * 0.5), (3.01, 0.1, ring * 0.3), (6.1, 0.05, ring * 0.1)],
        min(ring, 2),
        0.002,
    )
    return strength * comb


@functools.cache
def kalimba(f, length=1.0, strength=1.0):
    """A steel tongue over a gourd; the thumb on its hole makes it sway."""
    ring = 1.7 * (500 / f) ** 0.4
    tongue = struck(
        f,
        [(1, 1, ring), (2, 0.1, ring * 0.5), (5.9, 0.14 * strength, ring * 0.1), (7.1, 0.05, ring * 0.06)],
        min(ring, 1.8),
        0.003,
    )
    sway = 1 + 0.14 * np.sin(2 * np.pi * 4.3 * clock(min(ring, 1.8)))
    thumb = passed(noise(0.04, 13), 250, 1100) * fade(0.04, 0.002, 0.03)
    return strength * mixed((0, tongue * sway, 1), (0, thumb, 0.16))


@functools.cache
def steel_pan(f, length=0.5, strength=1.0):
    """The dented lid of a barrel: its octave blooms a moment after the blow."""
    ring = 0.95 * (500 / f) ** 0.5
    blow = struck(
        f, [(1, 1, ring), (3.01, 0.16 * strength, ring * 0.4), (5.2, 0.05, ring * 0.15)], ring, 0.002
    )
    bloom = struck(f, [(2.003, 0.5, ring * 0.75), (4.01, 0.16 * strength, ring * 0.4)], ring, 0.025)
    return strength * (blow + bloom)


def string(f, length, strength, where, ring):
    """Nylon, plucked `where` along its length; it is damped when its time is over."""
    n = np.arange(1, 13)
    strengths = np.abs(np.sin(n * np.pi * where)) / n ** (1.45 - 0.5 * strength)
    sound = struck(
        f,
        [(k * np.sqrt(1 + 0.0004 * k * k), s, ring / (1 + 0.24 * k)) for k, s in zip(n, strengths)],
        length + 0.08,
        0.0015,
    )
    finger = passed(noise(0.05, 5), 180, 700) * fade(0.05, 0.002, 0.04)
    damped = np.clip((length + 0.08 - clock(length + 0.08)) / 0.08, 0, 1)
    return strength * mixed((0, sound * damped, 1), (0, finger, 0.12))


@functools.cache
def ukulele(f, length=0.6, strength=1.0):
    return string(f, length, strength, 0.31, 1.5 * (330 / f) ** 0.5)


@functools.cache
def guitar(f, length=1.0, strength=1.0):
    return string(f, length, strength, 0.23, 3.2 * (200 / f) ** 0.5)


@functools.cache
def bass(f, length=0.5, strength=1.0):
    t = clock(length + 0.06)
    body = tone(f, length + 0.06, ((1, 1), (2, 0.45), (3, 0.2), (4, 0.06)))
    held = rise(t, 0.008) * np.exp(-2.4 * t) * np.clip((length + 0.06 - t) / 0.06, 0, 1)
    return strength * body * held


@functools.cache
def whistle(f, length=1.0, strength=1.0):
    """Slides in from just below and begins to tremble once it is held."""
    t = clock(length + 0.09)
    scoop = -0.035 * np.exp(-t / 0.03)
    tremble = 0.005 * np.sin(2 * np.pi * 5.1 * t) * rise(np.maximum(t - 0.25, 0), 0.4)
    air = passed(noise(length + 0.09, 11), f * 0.9, f * 1.6) * 0.035
    held = rise(t, 0.05) * (0.5 + 0.5 * np.cos(np.pi * np.clip((t - length) / 0.09, 0, 1)))
    return (
        strength
        * (tone(f * (1 + scoop + tremble), length + 0.09, ((1, 1), (2, 0.1), (3, 0.03))) + air)
        * held
    )


@functools.cache
def flute(f, length=1.0, strength=1.0):
    """Of wood, and with breath in it; long notes swell a little."""
    seconds = length + 0.12
    t = clock(seconds)
    tremble = 0.0045 * np.sin(2 * np.pi * 4.6 * t) * rise(np.maximum(t - 0.3, 0), 0.6)
    body = tone(f * (1 + tremble), seconds, ((1, 1), (2, 0.28), (3, 0.1), (4, 0.03)))
    breath = passed(noise(seconds, 12), f * 0.8, f * 3) * (0.05 + 0.16 * np.exp(-t / 0.03))
    held = rise(t, 0.07) * (0.5 + 0.5 * np.cos(np.pi * np.clip((t - length) / 0.12, 0, 1)))
    return strength * (body * (0.85 + 0.15 * np.sin(np.pi * np.clip(t / seconds, 0, 1))) + breath) * held


@functools.cache
def pad(f, length=2.0, strength=1.0):
    """A far accordion that breathes in and out."""
    t = clock(length + 0.4)
    reeds = sum(
        tone(f * detuned, length + 0.4, ((1, 1), (2, 0.3), (3, 0.12), (4, 0.04)))
        for detuned in (0.9985, 1.0015)
    )
    return strength * 0.5 * reeds * rise(t, 0.35) * rise(length + 0.4 - t, 0.4)


@functools.cache
def drum(kind, strength=1.0):
    if kind == "kick":
        beat = tone(glide(125, 52, 0.2, 0.35), 0.2, ((1, 1), (2, 0.15))) * fade(0.2, 0.003, 0.22)
        return strength * beat
    if kind in ("bongo", "low_bongo"):
        f = 430 if kind == "bongo" else 290
        skin = tone(glide(f * 1.12, f, 0.16, 0.3), 0.16, ((1, 1), (1.6, 0.35))) * fade(0.16, 0.002, 0.15)
        slap = passed(noise(0.02, 24), 900, 3000) * fade(0.02, 0.001, 0.015)
        return strength * mixed((0, skin, 1), (0, slap, 0.35))
    if kind == "shaker":
        return strength * 1.6 * passed(noise(0.09, 21), 4000, 8000) * fade(0.09, 0.018, 0.07)
    if kind == "tambourine":
        return strength * mixed(
            (0, struck(5300, [(1, 1, 0.12), (1.27, 0.8, 0.1), (1.61, 0.5, 0.08)], 0.12, 0.004), 0.3),
            (0, passed(noise(0.1, 22), 4500, 9500) * fade(0.1, 0.008, 0.09), 0.7),
        )
    if kind == "block":
        return strength * struck(760, [(1, 1, 0.07), (2.4, 0.35, 0.04)], 0.08, 0.001)
    if kind == "clap":
        hands = passed(noise(0.12, 23), 900, 3200)
        spread = sum(
            np.pad(fade(0.12 - d, 0.001, e), (len(hands) - len(fade(0.12 - d, 0.001, e)), 0))
            for d, e in ((0, 0.012), (0.011, 0.012), (0.022, 0.1))
        )
        return strength * 0.6 * hands * spread
    raise ValueError(kind)
