"""Small movements that many sounds are put together from: runs, knocks, scattered bits, whooshes."""

import numpy as np

from instruments import pitch
from synth import RATE, fade, glide, mixed, noise, passed, struck, swell, swept


def run(instrument, notes, gap, strength=0.9, length=0.6):
    """Notes one after another, each a little later than the last."""
    return mixed(
        *[(i * gap, instrument(pitch(note), length, strength), 1) for i, note in enumerate(notes.split())]
    )


def short(x, seconds):
    """Lets something that rings for long die away sooner."""
    return x * fade(len(x) / RATE, 0, seconds)


def knock(f, seconds=0.09, seed=0):
    """Wood on wood."""
    wood = struck(
        f, [(1, 1, seconds), (1.72, 0.5, seconds * 0.6), (2.9, 0.25, seconds * 0.35)], seconds * 1.2
    )
    return mixed((0, wood, 1), (0, passed(noise(0.02, seed), f, 5 * f) * fade(0.02, 0.001, 0.015), 0.3))


def scattered(make, count, seconds, seed, early=1.6):
    """`count` small sounds, thick at first, thinning out and growing softer."""
    chance = np.random.default_rng(seed)
    parts = []
    for i in range(count):
        position = ((i + chance.random()) / count) ** early
        parts.append((position * seconds, make(chance, i), (1 - 0.75 * position) * chance.uniform(0.5, 1)))
    return mixed(*parts)


def whoosh(start, end, seconds, seed, peak=0.4, width=0.8):
    return swept(noise(seconds, seed), glide(start, end, seconds), width) * swell(seconds, peak)
