"""What tells the player something. Tuned ones keep to F major, the key of the music."""

import numpy as np

from gestures import knock, run, scattered, short, whoosh
from instruments import bells, drum, marimba, pitch, ukulele, whistle, xylophone
from recipes import one_shot
from synth import clock, fade, glide, in_room, mixed, noise, passed, rise, soft, struck, swell, swept, tone


# Buttons and windows


@one_shot
def button():
    pop = tone(glide(390, 640, 0.075, 0.6), 0.075, ((1, 1), (2, 0.12))) * fade(0.075, 0.004, 0.085)
    return mixed((0, pop, 1), (0, passed(noise(0.012, 1), 900, 2600) * fade(0.012, 0.001, 0.01), 0.12))


@one_shot
def window_open():
    return mixed(
        (0, whoosh(500, 1500, 0.24, 2), 0.5),
        (0.03, tone(glide(262, 523, 0.2, 0.7), 0.2, ((1, 1), (2, 0.1))) * swell(0.2, 0.4), 0.35),
    )


@one_shot
def countdown():
    return in_room(
        mixed((0, short(marimba(pitch("C5"), 0.4, 0.9), 0.6), 1), (0, drum("block"), 0.25)), 0.12, 0.3
    )


@one_shot
def star():
    return in_room(
        mixed(
            (0, bells(pitch("F6"), 0.8, 0.9), 0.7),
            (0.0, marimba(pitch("F5"), 0.5, 0.9), 0.8),
            (0.07, run(bells, "C7 F7", 0.05, 0.4), 0.35),
        ),
        0.25,
    )


# Goals, coins, growth


@one_shot
def goal_fly():
    return mixed(
        (0, whoosh(700, 2200, 0.3, 81, 0.45), 0.5),
        (0.02, tone(glide(349, 698, 0.26), 0.26, ((1, 1), (2, 0.1))) * swell(0.26, 0.5), 0.4),
    )


@one_shot
def goal_done():
    return in_room(
        mixed(
            (0, marimba(pitch("C5"), 0.4, 0.9), 1),
            (0.1, marimba(pitch("F5"), 0.5, 0.95), 1),
            (0.1, bells(pitch("F6"), 0.8, 0.7), 0.4),
        ),
        0.2,
    )


@one_shot
def coin():
    ting = struck(
        pitch("A5"), [(1, 0.7, 0.3), (2.01, 0.6, 0.3), (2.98, 0.25, 0.16), (5.2, 0.08, 0.06)], 0.32, 0.002
    )
    return mixed(
        (0, ting, 0.5),
        (0.05, struck(pitch("D6"), [(1, 1, 0.4), (2.01, 0.4, 0.3), (3.1, 0.1, 0.1)], 0.42, 0.002), 0.7),
    )


@one_shot
def coin_fly():
    return mixed(
        (0, whoosh(900, 2400, 0.35, 82, 0.4), 0.45),
        (0.03, short(run(bells, "F5 A5 C6 D6", 0.045, 0.5), 0.5), 0.35),
    )


@one_shot
def level_up():
    return in_room(
        mixed(
            (0, run(marimba, "F4 A4 C5 F5", 0.075), 1),
            (0.225, run(bells, "F6 A6", 0.09, 0.7), 0.35),
            (0, whoosh(500, 2000, 0.45, 83, 0.6), 0.22),
        ),
        0.25,
    )


@one_shot
def booster():
    rise_up = tone(glide(262, 1047, 0.5, 1.3), 0.5, ((1, 1), (2, 0.2), (3, 0.08))) * swell(0.5, 0.65)
    return in_room(
        mixed(
            (0, rise_up, 0.4),
            (0, whoosh(500, 2600, 0.5, 84, 0.65), 0.35),
            (0.36, run(bells, "C6 F6 A6", 0.055, 0.8), 0.6),
            (0.36, marimba(pitch("F4"), 0.6, 0.9), 0.8),
        ),
        0.22,
    )


@one_shot
def power_up():
    """A motor that howls up, and stays hungry for a moment."""
    seconds = 0.95
    speed = np.concatenate([glide(70, 330, 0.6, 1.6), glide(330, 318, 0.35)])
    motor = tone(speed, seconds, ((1, 0.8), (2, 1), (3, 0.6), (4, 0.4), (6, 0.25), (9, 0.1)))
    loudness = rise(clock(seconds), 0.5) * (1 - rise(clock(seconds) - 0.58, 0.36))
    air = swept(noise(seconds, 85), speed * 7, 0.8)
    return in_room(
        mixed(
            (0, soft(motor, 2) * loudness, 0.6),
            (0, air * loudness, 0.7),
            (0.52, run(marimba, "F4 C5", 0.05, 0.9), 0.5),
        ),
        0.18,
    )


@one_shot
def bonus():
    return in_room(
        mixed(
            (0, run(xylophone, "C5 F5 A5 C6", 0.085), 0.8),
            (0.34, run(marimba, "F4 A4 C5", 0.012, 0.8), 0.6),
            (0.34, run(bells, "F6 C7", 0.1, 0.6), 0.4),
            (0.34, drum("tambourine"), 0.15),
        ),
        0.22,
    )


@one_shot
def revive():
    return in_room(
        mixed(
            (0, run(ukulele, "F4 G4 A4 C5 D5 F5 G5 A5 C6", 0.055, 0.7, 1.0), 0.7),
            (0.5, run(bells, "F6", 0.1, 0.8), 0.4),
            (0, whoosh(400, 1900, 0.6, 85, 0.7), 0.2),
        ),
        0.3,
    )


# How a level ends


@one_shot
def win():
    chord = mixed(*[(i * 0.014, ukulele(pitch(n), 1.3, 0.9), 1) for i, n in enumerate("F4 A4 C5 F5".split())])
    tune = mixed(
        *[
            (at, marimba(pitch(n), 0.5, 0.95), 1)
            for at, n in ((0, "C5"), (0.14, "C5"), (0.28, "D5"), (0.42, "C5"), (0.7, "E5"), (0.98, "F5"))
        ]
    )
    low = mixed(
        (0, marimba(pitch("F3"), 0.6, 0.8), 1),
        (0.42, marimba(pitch("C4"), 0.6, 0.7), 1),
        (0.98, marimba(pitch("F3"), 0.6, 0.9), 1),
    )
    return in_room(
        mixed(
            (0, tune, 1),
            (0, low, 0.6),
            (0.98, chord, 0.45),
            (0.98, drum("kick"), 0.5),
            (0.98, run(bells, "F6 A6 C7 F7", 0.07, 0.6), 0.35),
            (0.98, drum("tambourine"), 0.12),
        ),
        0.28,
        0.7,
    )


@one_shot
def lose():
    """Oh well: three steps down, and a friendly low one."""
    sigh = [(0, "C5", 0.26), (0.3, "Bb4", 0.26), (0.6, "Ab4", 0.26), (0.95, "F4", 0.7)]
    return in_room(
        mixed(
            *[(at, marimba(pitch(n), length, 0.8), 0.8) for at, n, length in sigh],
            *[(at, whistle(pitch(n) / 2, length, 0.7), 0.22) for at, n, length in sigh],
            (0.95, marimba(pitch("F3"), 0.8, 0.7), 0.6)
        ),
        0.25,
        0.6,
    )


@one_shot
def revive_ask():
    """Two soft heartbeats, and two notes that ask."""
    beat = mixed((0, knock(88, 0.12, 51), 1), (0.11, knock(70, 0.12, 52), 0.8))
    notes = mixed((0, marimba(pitch("C5"), 0.2, 0.7), 0.6), (0.15, marimba(pitch("F5"), 0.35, 0.8), 0.7))
    return in_room(short(mixed((0, beat, 0.9), (0.26, beat, 0.7), (0.42, notes, 0.8)), 0.8), 0.2, 0.4)


@one_shot
def life_lost():
    """Something of glass cracks, but it goes on."""
    crack = scattered(lambda chance, i: knock(1500 + 1900 * chance.random(), 0.05, 60 + i), 7, 0.14, 53)
    return in_room(short(mixed((0, crack, 0.8), (0.3, run(marimba, "C5 F5 A5", 0.1, 0.8), 0.8)), 0.9), 0.25, 0.4)


# The gardener's bag


@one_shot
def bag_show():
    flaps = scattered(lambda chance, i: whoosh(260, 900, 0.09, 400 + i, 0.3, 1.2), 4, 0.22, 41)
    return mixed((0, whoosh(350, 1500, 0.4, 42, 0.45), 0.8), (0.04, flaps, 0.5))


@one_shot
def bag_open():
    cork = tone(glide(210, 760, 0.07, 0.5), 0.07, ((1, 1), (2, 0.2))) * fade(0.07, 0.002, 0.07)
    rustle = scattered(
        lambda chance, i: passed(noise(0.05, 430 + i), 1800, 6500) * fade(0.05, 0.004, 0.04), 9, 0.3, 43
    )
    return in_room(mixed((0, cork, 1), (0.05, rustle, 0.4), (0.09, run(bells, "C6 F6", 0.05, 0.5), 0.3)), 0.15)


@one_shot
def bag_items():
    def plop(note):
        f = pitch(note)
        return tone(glide(f * 0.55, f * 1.15, 0.11, 0.6), 0.11, ((1, 1), (2, 0.15))) * fade(0.11, 0.003, 0.1)

    return in_room(mixed((0, plop("F4"), 1), (0.1, plop("A4"), 1), (0.2, plop("C5"), 1)), 0.18)


@one_shot
def item_taken():
    return in_room(
        mixed((0, run(bells, "F5 C6 F6", 0.045, 0.8), 0.8), (0, marimba(pitch("F5"), 0.4, 0.8), 0.6)), 0.22
    )


# The race


@one_shot
def race_face():
    """A soft pop, as of a bubble."""
    return tone(glide(420, 760, 0.07, 0.5), 0.07, ((1, 1), (2, 0.12))) * fade(0.07, 0.002, 0.065)


@one_shot
def race_jump():
    """A spring lets go."""
    boing = tone(glide(230, 640, 0.16, 0.7), 0.16, ((1, 1), (2, 0.35), (3, 0.12))) * fade(0.16, 0.003, 0.14)
    return mixed((0, boing, 0.9), (0.02, whoosh(500, 1800, 0.16, 71, 0.4), 0.25))


@one_shot
def race_fall():
    """A whistle downwards, and a soft landing."""
    whistle = tone(glide(1500, 420, 0.5, 1.2), 0.5, ((1, 1), (2, 0.08))) * fade(0.5, 0.02, 0.3)
    puff = passed(noise(0.16, 72), 200, 1400) * fade(0.16, 0.01, 0.14)
    return mixed((0, whistle, 0.55), (0.5, puff, 0.5))
