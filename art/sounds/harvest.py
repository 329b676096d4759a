"""What ripe, hollow and precious things sound like when they break."""

import numpy as np

from gestures import knock, scattered, whoosh
from recipes import loop, one_shot
from synth import (
    RATE,
    clock,
    fade,
    glide,
    in_room,
    mixed,
    noise,
    passed,
    struck,
    swell,
    swept,
    tone,
)


def thump(start, end, seconds=0.16):
    """Something heavy and hollow."""
    return tone(glide(start, end, seconds, 0.5), seconds, ((1, 1), (2, 0.25))) * fade(
        seconds, 0.003, seconds * 1.1
    )


def squish(seconds, seed, low=500, high=1900):
    """Wet flesh gives way: a band of noise that opens and closes."""
    way = np.concatenate([glide(low, high, seconds * 0.35, 0.6), glide(high, low * 0.8, seconds * 0.65)])
    x = noise(len(way) / RATE, seed)
    gurgle = 0.6 + 0.4 * np.sin(2 * np.pi * 34 * np.arange(len(way)) / RATE)
    return passed(swept(x, way, 0.7) * swell(len(way) / RATE, 0.25)[: len(way)] * gurgle, None, 3600)


def drop(chance, i, low=420, high=1000):
    f = chance.uniform(low, high)
    return tone(glide(f, f * 1.9, 0.055, 1.5), 0.055) * swell(0.055, 0.3)


def chime(f, seconds=0.5):
    """Glass or crystal."""
    return struck(
        f, [(1, 1, seconds), (2.76, 0.45, seconds * 0.6), (5.4, 0.2, seconds * 0.3)], seconds, 0.002
    )


@one_shot
def pumpkin_break():
    """A hollow knock, a squelch, and seeds that patter down."""
    seeds = scattered(lambda c, i: knock(c.uniform(700, 1300), 0.03, 210 + i), 9, 0.35, 201, 1.1)
    return mixed(
        (0, thump(230, 105), 1),
        (0, knock(300, 0.1, 202), 0.7),
        (0.02, squish(0.22, 203), 0.9),
        (0.14, seeds, 0.3),
    )


@loop
def hive_loop():
    """They are at home, and not amused."""
    seconds, t = 2.0, clock(2.0)
    bees = np.zeros(len(t))
    for k, f in enumerate((176, 187.5, 201, 224, 238.5)):  # each flies a whole number of rounds
        near = 0.45 + 0.55 * np.sin(2 * np.pi * ((k % 3 + 1) * t / seconds + k * 0.23)) ** 2
        pitch = f + 5 * np.sin(2 * np.pi * ((k + 2) * t / seconds + k * 0.37))
        bees += near * tone(pitch, seconds, ((1, 0.7), (2, 1), (3, 0.6), (4, 0.35), (5, 0.2)))
    wings = passed(noise(seconds, 205), 700, 2200, loops=True) * (0.5 + 0.5 * np.sin(2 * np.pi * 95 * t))
    return 0.16 * bees + 0.18 * wings


@one_shot
def hive_break():
    """Straw tears, honey plops, and a swarm takes off."""
    seconds = 0.9
    swarm = sum(
        tone(glide(f, f * 1.7, seconds, 1.3), seconds, ((1, 0.6), (2, 1), (3, 0.5), (4, 0.25)))
        for f in (185, 204, 231)
    ) * swell(seconds, 0.3)
    straw = scattered(
        lambda c, i: whoosh(c.uniform(1200, 2200), c.uniform(2000, 3200), 0.07, 220 + i, 0.3), 10, 0.25, 206
    )
    return mixed(
        (0, straw, 0.9),
        (0, thump(210, 110), 0.8),
        (0.03, squish(0.2, 207, 350, 1100), 0.5),
        (0.06, swarm, 0.1),
    )


@one_shot
def earth_break():
    """Soft, dry and dull, with a few crumbs."""
    puff = passed(noise(0.3, 208), 140, 900) * fade(0.3, 0.006, 0.28)
    crumbs = scattered(
        lambda c, i: passed(noise(0.02, 230 + i), 400, 1600) * fade(0.02, 0.001, 0.02), 14, 0.32, 209, 1.2
    )
    return mixed((0, thump(150, 70, 0.18), 1), (0, puff, 0.9), (0.04, crumbs, 0.5))


@one_shot
def coconut_break():
    """The well-known clop, and a splash of milk."""
    shell = struck(640, [(1, 1, 0.07), (1.9, 0.5, 0.04), (3.1, 0.2, 0.02)], 0.09, 0.001)
    return mixed(
        (0, shell, 1),
        (0.055, 0.8 * shell, 0.7),
        (0, thump(330, 190, 0.07), 0.5),
        (0.05, scattered(drop, 5, 0.2, 211), 0.3),
    )


@one_shot
def grapes_break():
    """A handful of small pops in juice."""
    pops = scattered(
        lambda c, i: tone(glide(c.uniform(260, 420), c.uniform(600, 950), 0.05, 1.6), 0.05)
        * swell(0.05, 0.4),
        9,
        0.24,
        212,
        1.1,
    )
    return mixed(
        (0, squish(0.24, 213, 600, 2300), 0.8), (0.01, pops, 0.6), (0, whoosh(1400, 2600, 0.18, 214), 0.3)
    )


@one_shot
def vat_break():
    """Staves spring open, and it all runs out."""
    staves = scattered(lambda c, i: knock(c.uniform(230, 560), c.uniform(0.07, 0.13), 240 + i), 9, 0.35, 215)
    flood = passed(whoosh(1300, 450, 0.7, 216, 0.2, 1.1), None, 3600)
    return mixed(
        (0, knock(170, 0.16, 217), 1),
        (0.02, staves, 0.7),
        (0.06, flood, 0.9),
        (0.15, scattered(drop, 14, 0.6, 218, 1.1), 0.35),
    )


@one_shot
def glow_out():
    """A little light goes up."""
    notes = [(i * 0.05, chime(f, 0.4), 0.8 - 0.12 * i) for i, f in enumerate((784, 988, 1319, 1568))]
    return in_room(
        mixed((0, tone(glide(240, 520, 0.12, 1.4), 0.12) * swell(0.12, 0.4), 0.8), *notes), 0.25, 0.6
    )


@one_shot
def treasure_break():
    """Wood gives way, and gold pours out."""
    coins = scattered(
        lambda c, i: struck(
            c.uniform(1700, 3100), [(1, 1, 0.16), (1.47, 0.7, 0.12), (2.09, 0.4, 0.08)], 0.17, 0.001
        ),
        17,
        0.6,
        219,
        1.1,
    )
    planks = scattered(lambda c, i: knock(c.uniform(280, 640), 0.08, 250 + i), 6, 0.2, 220)
    return in_room(mixed((0, knock(200, 0.13, 221), 1), (0.01, planks, 0.6), (0.06, coins, 0.42)), 0.12, 0.35)


@one_shot
def crystal_break():
    """A stone cracks, and rings."""
    crack = passed(noise(0.09, 222), 300, 2400) * fade(0.09, 0.001, 0.08)
    splinters = scattered(
        lambda c, i: chime(c.choice([1047, 1319, 1568, 2093, 2637]) * c.uniform(0.995, 1.005), 0.3),
        16,
        0.7,
        223,
        1.2,
    )
    return in_room(
        mixed(
            (0, struck(140, [(1, 1, 0.2), (1.6, 0.7, 0.14)], 0.22, 0.002), 1),
            (0, crack, 0.6),
            (0.04, splinters, 0.34),
        ),
        0.3,
        0.8,
    )


def icicle(seed):
    """One snip through frost: a tick and two tiny bells."""
    chance = np.random.default_rng(seed)
    tick = passed(noise(0.03, seed), 1800, 5000) * fade(0.03, 0.001, 0.025)
    f = chance.choice([1568, 1760, 2093, 2349])
    return mixed((0, tick, 0.6), (0.002, chime(f, 0.14), 0.4), (0.03, chime(f * 1.5, 0.12), 0.22))


@one_shot
def ice_cut():
    return icicle(224)


@one_shot
def ice_cut_2():
    return icicle(226)


@one_shot
def ice_cut_3():
    return icicle(229)


def cane(seed):
    """Hollow bamboo, cut through."""
    f = np.random.default_rng(seed).uniform(430, 640)
    tock = struck(f, [(1, 1, 0.08), (2.02, 0.35, 0.04), (3.9, 0.15, 0.02)], 0.1, 0.001)
    return mixed((0, tock, 1), (0, whoosh(1500, 2600, 0.13, seed, 0.25), 0.45))


@one_shot
def bamboo_cut():
    return cane(231)


@one_shot
def bamboo_cut_2():
    return cane(232)


@one_shot
def bamboo_cut_3():
    return cane(235)
