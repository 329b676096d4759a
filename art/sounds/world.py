"""What the island sounds like: the saw, plants, things that break, bombs, wind."""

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
    soft,
    struck,
    swell,
    swept,
    tone,
    wrapped,
)


# The saw


@loop
def saw_loop():
    """It wanders slowly, so that nobody hears it repeat. Every part runs a whole number of times in its eight
    seconds: the loop has no seam."""
    seconds, t = 8.0, clock(8.0)
    wander = lambda times, start: np.sin(2 * np.pi * (times * t / seconds + start))
    teeth = 0.5 + 0.5 * np.sin(2 * np.pi * 21 * t)
    motor = tone(87.5, seconds, ((1, 0.5), (2, 1), (3, 0.5), (4, 0.4), (6, 0.15)))
    second = tone(88, seconds, ((2, 0.6), (4, 0.3)))
    air = passed(noise(seconds, 31), 480, 1900, loops=True)
    motor, second = motor * (1 + 0.22 * wander(1, 0.1)), second * (1 + 0.3 * wander(2, 0.6))
    bite = 0.65 + 0.2 * wander(3, 0.3) * wander(1, 0)
    return (motor + second) * (0.8 + 0.2 * teeth) * 0.16 + air * (1 - bite + bite * teeth) * (
        0.6 + 0.12 * wander(1, 0.7)
    )


@one_shot
def saw_start():
    seconds = 0.75
    speed = glide(34, 87.5, seconds, 0.5)
    teeth = 0.5 + 0.5 * np.sin(2 * np.pi * np.cumsum(speed * 21 / 87.5) / RATE)
    motor = tone(speed, seconds, ((1, 0.3), (2, 0.8), (3, 0.6), (4, 0.5), (6, 0.2)))
    air = swept(noise(seconds, 32), speed * 10, 0.9)
    return mixed(
        (0, (motor * 0.22 + air * 0.8 * (0.4 + 0.6 * teeth)) * swell(seconds, 0.45), 1),
        (0, knock(330, 0.06, 6), 0.3),
    )


@loop
def grind_loop():
    """Small chips knock while the blade growls."""
    seconds, t = 1.2, clock(1.2)
    chance = np.random.default_rng(33)
    chips = wrapped(
        seconds,
        *[
            (
                (i + chance.uniform(-0.3, 0.3)) * seconds / 30 % seconds,
                knock(chance.uniform(330, 760), 0.045, i),
                chance.uniform(0.3, 1),
            )
            for i in range(30)
        ]
    )
    bite = passed(noise(seconds, 34), 450, 2300, loops=True) * (
        0.3 + 0.7 * (0.5 + 0.5 * np.sin(2 * np.pi * 25 * t)) ** 2
    )
    growl = tone(125, seconds, ((1, 1), (2, 0.7), (3, 0.4), (5, 0.12))) * (
        0.7 + 0.3 * np.sin(2 * np.pi * 25 * t)
    )
    return 0.5 * chips + 0.45 * bite + 0.16 * growl


# Plants


def snip(seed):
    """A tuft falls: a soft brush of air with a few stalks in it."""
    chance = np.random.default_rng(seed)
    seconds = chance.uniform(0.12, 0.17)
    centre = chance.uniform(1500, 2100)
    stalks = scattered(
        lambda c, i: passed(noise(0.012, seed + i), 1500, 4500) * fade(0.012, 0.002, 0.012),
        5,
        seconds * 0.6,
        seed,
        1,
    )
    return passed(
        mixed((0, whoosh(centre, centre * 1.5, seconds, seed, 0.28), 1), (0.01, stalks, 0.4)), None, 4200
    )


@one_shot
def grass_cut():
    return snip(41)


@one_shot
def grass_cut_2():
    return snip(42)


@one_shot
def grass_cut_3():
    return snip(43)


@one_shot
def grass_cut_4():
    return snip(44)


@one_shot
def leaves():
    rustle = scattered(
        lambda c, i: whoosh(c.uniform(1400, 2600), c.uniform(2200, 3800), c.uniform(0.05, 0.12), 50 + i, 0.3),
        15,
        0.4,
        51,
        1.2,
    )
    return passed(mixed((0, rustle, 1), (0, whoosh(900, 1700, 0.4, 52, 0.2), 0.4)), None, 4500)


# Things that are hit and break


@one_shot
def unit_hit():
    return mixed(
        (0, knock(410, 0.11, 61), 1), (0, tone(glide(190, 120, 0.07), 0.07) * fade(0.07, 0.002, 0.08), 0.6)
    )


@one_shot
def unit_hit_2():
    return mixed(
        (0, knock(460, 0.1, 62), 1), (0, tone(glide(205, 130, 0.07), 0.07) * fade(0.07, 0.002, 0.08), 0.6)
    )


@one_shot
def unit_cut():
    """A chop, and a bubble that says: that one is yours."""
    bubble = tone(glide(300, 720, 0.13, 1.4), 0.13, ((1, 1), (2, 0.15))) * swell(0.13, 0.35)
    return mixed(
        (0, knock(350, 0.09, 63), 0.9), (0, whoosh(1500, 2800, 0.2, 64, 0.2), 0.35), (0.045, bubble, 0.65)
    )


@one_shot
def part_break():
    bits = scattered(lambda c, i: knock(c.uniform(480, 1050), c.uniform(0.04, 0.07), 70 + i), 7, 0.24, 71)
    return mixed((0, knock(290, 0.1, 72), 0.9), (0.02, bits, 0.6))


@one_shot
def wood_break():
    crack = passed(noise(0.06, 73), 500, 2600) * fade(0.06, 0.001, 0.05)
    planks = scattered(lambda c, i: knock(c.uniform(300, 800), c.uniform(0.06, 0.11), 80 + i), 11, 0.42, 74)
    return in_room(mixed((0, crack, 0.5), (0, knock(205, 0.14, 75), 1), (0.03, planks, 0.7)), 0.12, 0.3)


@one_shot
def stone_break():
    def pebble(chance, i):
        f = chance.uniform(420, 1250)
        return struck(f, [(1, 1, 0.05), (1.41, 0.7, 0.04), (2.23, 0.4, 0.025)], 0.06, 0.001)

    crumble = passed(noise(0.4, 76), 160, 900) * fade(0.4, 0.004, 0.42)
    return mixed(
        (0, struck(150, [(1, 1, 0.2), (1.58, 0.7, 0.15), (2.6, 0.4, 0.09)], 0.22, 0.002), 0.9),
        (0, crumble, 0.5),
        (0.02, scattered(pebble, 16, 0.45, 77), 0.5),
    )


@one_shot
def pot_break():
    def shard(chance, i):
        f = chance.uniform(900, 2100)
        return struck(f, [(1, 1, 0.11), (1.53, 0.6, 0.08), (2.31, 0.3, 0.05)], 0.13, 0.0015)

    return in_room(
        mixed(
            (0, struck(520, [(1, 1, 0.12), (1.62, 0.7, 0.1), (2.47, 0.5, 0.07)], 0.14, 0.001), 1),
            (0.015, scattered(shard, 12, 0.38, 78), 0.5),
        ),
        0.12,
        0.3,
    )


@one_shot
def glass_break():
    """A pane bursts, and its splinters ring on the stones."""

    def splinter(chance, i):
        f = chance.uniform(1900, 3900)
        return struck(f, [(1, 1, 0.16), (1.47, 0.5, 0.1), (2.09, 0.25, 0.06)], 0.18, 0.001)

    crack = passed(noise(0.05, 111), 1800, 7000) * fade(0.05, 0.001, 0.04)
    return in_room(
        mixed(
            (0, crack, 0.6),
            (0, struck(1350, [(1, 1, 0.1), (1.52, 0.7, 0.08), (2.31, 0.5, 0.06)], 0.12, 0.001), 0.8),
            (0.01, scattered(splinter, 18, 0.5, 112, 1.4), 0.45),
        ),
        0.15,
        0.35,
    )


@one_shot
def balloon_pop():
    """A pop, and the air that rushes out after it."""
    pop = tone(glide(520, 160, 0.05, 0.5), 0.05, ((1, 1), (2, 0.3))) * fade(0.05, 0.001, 0.05)
    snap = passed(noise(0.03, 113), 700, 5000) * fade(0.03, 0.0008, 0.02)
    flutter = whoosh(2400, 700, 0.38, 114, 0.1) * (0.55 + 0.45 * np.sin(2 * np.pi * 34 * clock(0.38)))
    return passed(mixed((0, pop, 1), (0, snap, 0.8), (0.03, flutter, 0.45)), None, 3800)


@one_shot
def cloth_fly():
    """A sheet that the wind takes: two slaps, and off it goes."""
    slap = passed(noise(0.09, 115), 250, 1500) * fade(0.09, 0.004, 0.07)
    sail = whoosh(450, 1300, 0.55, 116, 0.35, 0.9)
    return passed(mixed((0, slap, 1.3), (0.13, slap, 0.9), (0.02, sail, 0.7)), None, 2600)


@one_shot
def pot_clang():
    """Iron on iron, with a splash of soup."""
    ring = struck(410, [(1, 1, 0.5), (1.71, 0.8, 0.4), (2.63, 0.6, 0.28), (4.1, 0.35, 0.14)], 0.55, 0.001)
    return in_room(
        mixed((0, ring, 0.8), (0, knock(300, 0.08, 117), 0.7), (0.05, whoosh(1300, 600, 0.3, 118, 0.2), 0.5)),
        0.12,
        0.3,
    )


@one_shot
def snow_burst():
    """Packed snow gives way."""
    crunch = scattered(
        lambda c, i: passed(noise(0.05, 120 + i), c.uniform(350, 700), c.uniform(1600, 3000))
        * fade(0.05, 0.003, 0.04),
        16,
        0.32,
        119,
        1.3,
    )
    thud = tone(glide(150, 75, 0.14), 0.14) * fade(0.14, 0.004, 0.14)
    puff = whoosh(900, 400, 0.35, 139, 0.2)
    return passed(mixed((0, thud, 0.8), (0, crunch, 0.9), (0.02, puff, 0.4)), None, 2800)


@one_shot
def too_big():
    """A rubber mallet on something that doesn't mind."""
    bonk = tone(glide(215, 135, 0.2, 0.4), 0.2, ((1, 1), (2, 0.35), (3, 0.12))) * fade(0.2, 0.003, 0.24)
    return mixed((0, bonk, 1), (0, knock(430, 0.05, 65), 0.35))


@one_shot
def splash():
    def drop(chance, i):
        f = chance.uniform(450, 1100)
        return tone(glide(f, f * 1.8, 0.06, 1.5), 0.06) * swell(0.06, 0.3)

    return mixed(
        (0, whoosh(1500, 600, 0.45, 79, 0.15, 1.1), 1),
        (0, tone(glide(170, 90, 0.15), 0.15) * fade(0.15, 0.004, 0.17), 0.4),
        (0.07, scattered(drop, 11, 0.45, 80, 1.1), 0.35),
    )


@loop
def bomb_tick_loop():
    def tick(f):
        return struck(f, [(1, 1, 0.05), (2.7, 0.3, 0.025)], 0.06, 0.001)

    fuse = passed(noise(1.0, 91), 1800, 4200, loops=True) * 0.035
    return fuse + wrapped(1.0, (0.05, tick(1150), 1), (0.55, tick(860), 1))


@one_shot
def bomb_explode():
    thump = tone(glide(170, 48, 0.5, 0.45), 0.5, ((1, 1), (2, 0.3))) * fade(0.5, 0.003, 0.55)
    cloud = swept(noise(1.0, 92), glide(1100, 150, 1.0, 0.6), 1.2) * fade(1.0, 0.006, 1.0)
    bits = scattered(lambda c, i: knock(c.uniform(300, 800), 0.06, 93 + i), 9, 0.6, 94)
    return soft(mixed((0, thump, 0.8), (0, cloud, 1.3), (0.12, bits, 0.16)), 1.8)


# The island


@loop
def ambience_loop():
    """Wind that comes and goes, soft waves, and a bird now and then."""
    seconds, t = 32.0, clock(32.0)

    def breath(times, phase):
        return 0.5 + 0.5 * np.sin(2 * np.pi * (times * t / seconds + phase))

    wind = passed(noise(seconds, 101), 150, 480, loops=True) * (
        0.35 + 0.65 * breath(3, 0) * breath(5, 0.3)
    ) + 0.6 * passed(noise(seconds, 102), 500, 1400, loops=True) * breath(3, 0.05) * breath(7, 0.2)
    waves = passed(noise(seconds, 103), 300, 1000, loops=True) * breath(6, 0.4) ** 3
    chance = np.random.default_rng(104)

    def chirp(low, high, length):
        return tone(glide(low, high, length, 0.8), length, ((1, 1), (2, 0.06))) * swell(length, 0.4)

    birds = []
    for start, base, calls in (
        (3.1, 2500, 3),
        (11.4, 3000, 2),
        (13.0, 2450, 2),
        (21.7, 2700, 4),
        (27.9, 2200, 2),
    ):
        for i in range(calls):
            at = start + i * 0.21 + chance.uniform(0, 0.03)
            birds.append((at, chirp(base * chance.uniform(0.95, 1.05), base * 1.28, 0.09), 0.9))
            birds.append((at + 0.085, chirp(base * 1.22, base * 0.98, 0.07), 0.6))
    song = in_room(passed(wrapped(seconds, *birds), 900, 4200, loops=True), 0.8, 0.9, 5, loops=True)
    return 0.5 * wind + 0.3 * waves + 0.05 * song
