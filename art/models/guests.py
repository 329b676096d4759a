"""Who looks on from off the shore while the saw is at work, and what lies in the grass until it comes."""
import math

from catalogue import model
from colours import BLUE, COAL, CREAM, DARK, FRAME, GOLD, GREEN, LEAVES, LINEN, ORANGE, PINK, RED
from colours import SLAB, WHITE, WOOD, YELLOW
from folk import bobble_hat, butterfly, crown, dot, eyes, penguin
from islands import lily_pad
from plants import apple
from saws import saw_1
from shore import starfish
from toy import ball, box, drum, linear, onto, ring, slab, steps_of, tube, turned


def smile(places, thick=0.02, colour=COAL):
    return tube(places, [thick * 0.6] + [thick] * (len(places) - 2) + [thick * 0.6], colour, 5, 85)


@model()
def sheep():
    """Mowed this lawn before there were saws, and is still chewing."""
    wool, face = ("#C9D2E8", "#FFFFFF"), ("#3D4262", "#7A82A8")
    puffs = [(0, 0.12, 0.74, 0.5), (0, 0.4, 0.98, 0.33), (0, -0.12, 1.03, 0.34), (0, 0.74, 0.84, 0.15)]
    puffs += [(s * 0.27, y, 0.74, 0.35) for s in (-1, 1) for y in (-0.2, 0.14, 0.44)]
    made = [
        ball(r, wool, 4 if r > 0.4 else 3, lumps=0.14, seed=k, pitch=4).at(x, y, z)
        for k, (x, y, z, r) in enumerate(puffs)
    ]
    leg = turned([(0.08, 0), (0.1, 0.04), (0.09, 0.42)], face, 8, sharp=60)
    made += [leg.at(x, y) for x in (-0.24, 0.24) for y in (-0.2, 0.44)]
    head = [ball(0.27, face, 4).at(size=(0.86, 1.2, 0.95)), ball(0.17, wool, 2).at(0, 0.12, 0.24)]
    head += [ball(0.12, wool, 2).at(s * 0.13, 0.06, 0.2) for s in (-1, 1)]
    head += [
        ball(0.14, face, 2, 0.45).at(s * 0.33, 0.12, 0.1, turn=(0, s * 24, 0), size=(1.5, 0.8, 1))
        for s in (-1, 1)
    ]
    for s in (-1, 1):
        head += [ball(0.08, ("#FFFFFF", "#FFFFFF"), 3).at(s * 0.115, -0.17, 0.14)]
        head += [onto(dot(0.045, COAL, 0.5, 8), (s * 0.11, -0.225, 0.19), (s * 0.05, -0.7, 0.7))]
    for x, far in ((-0.16, 0.16), (-0.06, 0.26), (0.07, 0.2), (0.17, 0.27)):
        head += [
            tube(
                [(x * 0.2, -0.26, -0.06), (x, -0.4, -0.04), (x * 2.2, -0.4 - far, 0.04)],
                [0.024, 0.032, 0.004],
                GREEN,
                4,
            )
        ]
    made += [s.at(0, -0.62, 1.2, turn=(-32, 0, 0)) for s in head]
    bell = turned([(0.1, 0), (0.09, 0.04), (0.07, 0.12), (0.02, 0.15)], GOLD, 9, sharp=60)
    return made + [
        bell.at(0, -0.58, 0.6),
        ring([(0.17, -0.03), (0.23, -0.02), (0.23, 0.03), (0.17, 0.04)], RED, 12).at(
            0, -0.46, 0.78, turn=(38, 0, 0)
        ),
    ]


@model()
def saw_snail():
    """Carries a saw for a house. It is in no hurry."""
    skin = ("#F2A65A", "#FFE3A6")
    foot = tube(
        [(0, 0.95, 0.05), (0, 0.55, 0.12), (0, 0, 0.16), (0, -0.5, 0.17), (0, -0.78, 0.3), (0, -0.86, 0.56)],
        [0.03, 0.15, 0.22, 0.21, 0.18, 0.15],
        skin,
        10,
        85,
    )
    made = [foot, ball(0.21, skin, 4).at(0, -0.88, 0.66)]
    for s in (-1, 1):
        made += [tube([(s * 0.08, -0.88, 0.8), (s * 0.16, -0.94, 1.12)], [0.04, 0.03], skin, 6)]
        made += [ball(0.1, WHITE, 3).at(s * 0.17, -0.95, 1.18)]
        made += [onto(dot(0.055, COAL, 0.5), (s * 0.155, -1.04, 1.19), (-s * 0.1, -1, 0.1))]
        made += [onto(dot(0.05, ("#FF8F7A", "#FF9F8A"), 0.2), (s * 0.15, -1.02, 0.62), (s * 0.7, -1, 0))]
    made += [smile([(-0.07, -1.08, 0.63), (0, -1.1, 0.58), (0.07, -1.08, 0.63)], 0.018)]
    return made + [
        s.at(size=0.68).at(0, 0.22, 0.78, turn=(62, 0, 0)) for part in saw_1().values() for s in part
    ]


@model()
def mouse_tub():
    """Has got away with one ear of the wheat. The water stands at its origin's height."""
    fur, rose = ("#B87440", "#F0BC86"), ("#F08A8A", "#FFC4BC")
    hoop = lambda r, z: ring(
        [(r - 0.06, z), (r, z), (r + 0.01, z + 0.07), (r - 0.05, z + 0.07)], ("#5B7FB0", "#BBD4EE"), 14
    )
    made = [
        turned([(0.5, -0.2), (0.64, 0.3), (0.66, 0.34), (0.58, 0.34), (0.54, 0.1), (0, 0.1)], WOOD, 14, 50),
        hoop(0.62, 0.14),
        hoop(0.575, -0.05),
    ]
    made += [ball(0.3, fur, 4, 1.15).at(0, 0.1, 0.38), ball(0.22, CREAM, 3, 1.2).at(0, -0.03, 0.38)]
    made += [
        ball(0.24, fur, 4).at(0, -0.04, 0.82, size=(1, 1.12, 0.95)),
        ball(0.1, CREAM, 2).at(0, -0.25, 0.77),
        ball(0.045, rose, 2).at(0, -0.35, 0.8),
    ]
    for s in (-1, 1):
        made += [onto(drum(0.19, 0.06, fur, 0.025, 12), (s * 0.23, 0.04, 1.0), (s * 0.25, -1, 0.2))]
        made += [onto(drum(0.13, 0.03, rose, 0.01, 12), (s * 0.245, -0.02, 1.012), (s * 0.25, -1, 0.2))]
        made += [
            tube([(s * 0.07, -0.3, 0.77), (s * 0.26, -0.32, 0.77 + 0.05 * k)], [0.008, 0.004], WHITE, 3)
            for k in (-1, 1)
        ]
        made += [
            tube([(s * 0.24, 0.02, 0.55), (0.24 + s * 0.1, -0.2, 0.52 + s * 0.08)], [0.07, 0.06], fur, 6, 85)
        ]
    made += eyes(0.1, -0.25, 0.88, 0.042, (0.4, -1, 0.3))
    ear = [
        tube([(0.26, -0.22, 0.1), (0.27, -0.22, 1.1), (0.33, -0.22, 1.5)], [0.026, 0.024, 0.02], YELLOW, 5)
    ]
    for k in range(5):
        for s in (-1, 0, 1):
            ear += [
                ball(0.075, GOLD, 2).at(
                    0.33 + s * 0.085 + 0.02 * k,
                    -0.22 - 0.05 * (s == 0),
                    1.42 + 0.12 * k + 0.05 * (s == 0),
                    turn=(0, s * 24, 0),
                    size=(0.8, 0.8, 1.5),
                )
            ]
    sail = slab([(0, 0), (0.5, 0.1), (0.62, 0.36), (0.36, 0.5), (0, 0.42)], 0.03, LEAVES[1], 0.01).at(
        0.28, -0.2, 0.82, turn=(90, 0, 0)
    )
    return made + ear + [sail]


@model()
def frog_king():
    """On a lily pad, waiting for somebody braver."""
    skin, belly = ("#2C9A46", "#A6E64E"), ("#D8E88A", "#FFFBD0")
    made = [s.at(size=2.1).at(0, 0.15) for s in lily_pad()]
    frog = [ball(0.42, skin, 4, 0.86).at(0, 0.06, 0.36), ball(0.33, belly, 4, 0.9).at(0, -0.11, 0.32)]
    frog += [ball(0.36, skin, 4, 0.66).at(0, -0.1, 0.72, size=(1.15, 1, 1))]
    for s in (-1, 1):
        frog += [
            ball(0.13, skin, 3).at(s * 0.21, -0.14, 0.93),
            ball(0.105, WHITE, 3).at(s * 0.215, -0.21, 0.95),
        ]
        frog += [onto(dot(0.06, COAL, 0.4), (s * 0.2, -0.305, 0.965), (0, -1, 0.2))]
        frog += [ball(0.22, skin, 3, 0.7).at(s * 0.38, 0.12, 0.2, turn=(0, 0, s * 20), size=(0.8, 1.3, 1))]
        frog += [
            tube(
                [(s * 0.24, -0.2, 0.46), (s * 0.3, -0.33, 0.24), (s * 0.24, -0.4, 0.07)],
                [0.08, 0.065, 0.06],
                skin,
                7,
                85,
            )
        ]
        frog += [
            ball(0.05, skin, 2, 0.5).at(s * 0.24 + 0.08 * k, -0.47 + 0.03 * abs(k), 0.06) for k in (-1, 0, 1)
        ]
        frog += [onto(dot(0.055, ("#FF9FA0", "#FFB0A8"), 0.15), (s * 0.3, -0.36, 0.7), (s * 0.7, -1, 0))]
    frog += [
        smile(
            [
                (-0.25, -0.37, 0.74),
                (-0.12, -0.455, 0.68),
                (0, -0.47, 0.665),
                (0.12, -0.455, 0.68),
                (0.25, -0.37, 0.74),
            ],
            0.02,
        )
    ]
    return made + [s.at(z=0.08) for s in frog] + [s.at(0, -0.02, -0.02, turn=(0, 0, 0)) for s in crown()]


@model()
def starfish_float():
    """Has the day off. The water stands at its origin's height."""

    def stripes(p, n):
        return linear("#FFF6E6" if int(math.atan2(p.y, p.x) / math.pi * 4 + 8.01) % 2 else "#F0443A")

    tyre = [(0.62 + 0.27 * math.cos(a), 0.06 + 0.23 * math.sin(a)) for a in steps_of(10)]
    made = [ring(tyre, stripes, 48, 80)]
    star = [s.at(size=(4.2, 4.2, 3.4)) for s in starfish(ORANGE, 0.2)]
    face = [onto(drum(0.125, 0.05, COAL, 0.02, 12), (s * 0.15, 0.1, 0.19), (s * 0.1, 0, 1)) for s in (-1, 1)]
    face += [
        box(0.12, 0.04, 0.04, COAL, 0.01).at(0, 0.12, 0.21),
        smile([(-0.11, -0.12, 0.2), (0, -0.17, 0.21), (0.11, -0.12, 0.2)], 0.024),
    ]
    made += [s.at(0, 0.08, 0.27, turn=(26, 0, 6)) for s in star + face]
    drink = [
        turned([(0.07, 0), (0.1, 0.2), (0.09, 0.2), (0.06, 0.14), (0, 0.14)], ("#FFB92E", "#FFF0A0"), 9),
        tube([(0, 0, 0.1), (0.05, 0, 0.36)], [0.014] * 2, RED, 4),
        turned([(0.14, 0), (0, 0.08)], PINK[1], 8).at(-0.03, 0, 0.28, turn=(0, -16, 0)),
    ]
    return made + [s.at(0.66, -0.18, 0.27) for s in drink]


@model()
def apple_worm():
    """An apple that went to sea, and its captain. The water stands at its origin's height."""
    skin = ("#7CBF3A", "#D8F27A")
    profile = [
        (0, 0.12),
        (0.26, 0),
        (0.56, 0.12),
        (0.78, 0.42),
        (0.86, 0.78),
        (0.78, 1.1),
        (0.55, 1.28),
        (0.3, 1.26),
        (0, 1.08),
    ]
    made = [turned(profile, RED, 24, 180).at(0, 0.2, -0.36, turn=(0, 8, 0))]
    made += [s.at(size=2.6).at(0.12, 0.2, -0.1) for s in apple()[1:]]
    worm = [(0.12, -0.35, 0.5), (0.16, -0.72, 0.62), (0.2, -0.86, 0.86), (0.2, -0.8, 1.12)]
    made += [tube(worm, [0.13, 0.135, 0.13, 0.13], skin, 10, 85), ball(0.2, skin, 4).at(0.2, -0.82, 1.24)]
    made += [
        ring([(0.13, -0.02), (0.22, -0.02), (0.2, 0.05), (0.13, 0.05)], ("#A8642A", "#FFF0C0"), 12, 80).at(
            0.12, -0.56, 0.55, turn=(68, 0, 8)
        )
    ]
    face = eyes(0.085, -0.165, 0.06, 0.046, (0.4, -1, 0.3)) + [
        smile([(-0.08, -0.17, -0.07), (0, -0.195, -0.11), (0.08, -0.17, -0.07)], 0.018)
    ]
    cap = [
        drum(0.17, 0.09, WHITE, 0.03, 12, 1.25),
        drum(0.175, 0.05, DARK, 0.01, 12),
        ball(0.12, DARK, 2, 0.3).at(0, -0.13, 0.02),
        ball(0.035, GOLD, 2).at(0, -0.19, 0.07),
    ]
    face += [s.at(0, 0.02, 0.15, turn=(-8, 10, 0)) for s in cap]
    return made + [s.at(0.2, -0.82, 1.24, turn=(-34, 0, 0)) for s in face]


@model("penguin")
def fishing_penguin():
    """Fishes from a floe, in a hat that somebody knitted. The water stands at its origin's height."""
    ice = ("#7FC4EE", "#F6FCFF")
    outline = [
        (-1, -0.5),
        (-0.3, -0.8),
        (0.6, -0.7),
        (1.05, -0.1),
        (0.8, 0.6),
        (0.1, 0.85),
        (-0.7, 0.65),
        (-1.1, 0.1),
    ]
    made = [slab(outline, 0.34, ice, 0.08).at(z=-0.14)]
    bird = penguin(RED, [(0.46, -0.08, 0.52), (0.42, -0.22, 0.36)])
    bird += [s.at(0, 0.02, 1.15, turn=(-6, 0, 0), size=0.95) for s in bobble_hat()]
    made += [s.at(0.1, 0.1, 0.2) for s in bird]
    rod = [
        tube([(-0.3, -0.05, 0.5), (-0.75, -0.42, 1.15), (-1.1, -0.72, 1.4)], [0.03, 0.022, 0.012], WOOD, 5),
        tube([(-1.1, -0.72, 1.4), (-1.12, -0.76, 0)], [0.007] * 2, WHITE, 3),
        ball(0.08, RED, 2).at(-1.12, -0.76, 0.02),
    ]
    pail = turned(
        [(0.13, 0), (0.18, 0.25), (0.15, 0.25), (0.13, 0.16), (0, 0.16)], ("#5B7FB0", "#BBD4EE"), 10, 50
    ).at(0.66, -0.12, 0.2)
    fish = ball(0.07, ("#F0703A", "#FFB07A"), 2).at(0.66, -0.12, 0.44, size=(0.6, 1, 2))
    return made + rod + [pail, fish]


@model()
def caterpillar():
    """Paints what it is going to be. Stands on a leaf that swims: the water stands at its origin's height."""
    rim = [
        (-1.5, 0),
        (-1.1, -0.6),
        (-0.3, -0.85),
        (0.6, -0.7),
        (1.3, -0.25),
        (1.7, 0.05),
        (1.2, 0.45),
        (0.4, 0.8),
        (-0.5, 0.8),
        (-1.2, 0.5),
    ]
    made = [
        slab(rim, 0.09, ("#2A8A3E", "#8FDC55"), 0.03).at(z=-0.02),
        tube(
            [(-1.45, 0, 0.07), (0, 0, 0.08), (1.6, 0.04, 0.07)],
            [0.03, 0.025, 0.01],
            ("#B8F07A", "#D8FFA0"),
            5,
        ),
    ]
    body = [
        (-1.05, 0.2, 0.26),
        (-0.84, 0.1, 0.32),
        (-0.6, 0.04, 0.3),
        (-0.36, 0, 0.32),
        (-0.16, -0.02, 0.5),
        (-0.08, -0.04, 0.76),
    ]
    for k, (x, y, z) in enumerate(body):
        made += [ball(0.2 if k else 0.16, (GREEN, ("#C8B820", "#FFF07A"))[k % 2], 3).at(x, y, z)]
        made += [ball(0.05, ORANGE, 1).at(x + s * 0.07, y - 0.15, 0.09) for s in (-1, 1) if k < 4]
    head = [
        ball(0.27, ("#4FB03A", "#C4F06A"), 4),
        *eyes(0.1, -0.235, 0.05, 0.05, (0.3, -1, 0.2)),
        smile([(-0.08, -0.25, -0.08), (0, -0.265, -0.12), (0.08, -0.25, -0.08)], 0.02),
        ball(0.25, RED, 3, 0.34).at(0.04, 0.02, 0.23, turn=(0, 14, 0)),
        ball(0.035, RED, 1).at(0.07, 0.02, 0.33),
    ]
    made += [s.at(-0.06, -0.08, 1.08, turn=(0, 0, 16)) for s in head]
    made += [
        tube([(0.08, -0.1, 0.66), (0.3, -0.16, 0.74), (0.5, -0.13, 0.9)], [0.05, 0.04, 0.035], GREEN, 6, 85),
        tube([(0.42, -0.14, 0.84), (0.64, -0.08, 0.98)], [0.018, 0.022], WOOD, 5),
        ball(0.04, BLUE, 1).at(0.66, -0.07, 1.0),
    ]
    easel = [tube([(s * 0.42, 0, 0), (s * 0.1, 0.12, 1.55)], [0.035] * 2, FRAME, 5) for s in (-1, 1)]
    easel += [
        tube([(0, 0.6, 0), (0, 0.12, 1.5)], [0.03] * 2, FRAME, 5),
        box(0.95, 0.1, 0.06, WOOD, 0.02).at(0, -0.02, 0.45),
    ]
    canvas = [box(0.9, 0.06, 0.82, LINEN, 0.02)]
    canvas += [
        s.at(size=(0.85, 0.85, 0.12)).at(0, -0.045, 0.42, turn=(90, 0, 0))
        for s in butterfly("#1E78C9", "#6FCBF7")
    ]
    easel += [s.at(0, 0.0, 0.5, turn=(-7, 0, 0)) for s in canvas]
    return made + [s.at(0.95, 0.16, 0.06, turn=(0, 0, -14)) for s in easel]


@model()
def owl():
    """Awake, on what is left of a tree."""
    bark = ("#3F2A3A", "#8A6078")
    made = [
        tube(
            [(0, 0, -0.2), (0.05, 0, 0.7), (-0.1, 0.05, 1.5), (0.12, 0, 2.3), (0.5, 0, 2.9)],
            [0.42, 0.27, 0.22, 0.16, 0.03],
            bark,
            9,
            85,
        )
    ]
    limbs = (
        ((-0.1, 0, 1.45), (-0.6, -0.05, 1.72), (-1.1, -0.05, 1.75), (-1.45, 0, 2.1)),
        ((0.08, 0, 2.1), (-0.25, 0, 2.6), (-0.3, 0, 3.1)),
        ((0, 0, 1.1), (0.45, 0.1, 1.45), (0.95, 0.05, 1.5), (1.2, 0, 1.8)),
        ((-0.85, 0, 1.75), (-0.95, 0, 2.2)),
        ((0.7, 0.08, 1.5), (0.72, 0, 1.95)),
    )
    made += [tube(limb, [0.14, 0.1, 0.075][: len(limb) - 1] + [0.015], bark, 7, 85) for limb in limbs]
    made += [
        tube(
            [
                (0, 0, 0.2),
                (0.5 * math.cos(a), 0.5 * math.sin(a), 0.02),
                (0.75 * math.cos(a), 0.75 * math.sin(a), -0.1),
            ],
            [0.2, 0.12, 0.04],
            bark,
            6,
            85,
        )
        for a in steps_of(5)
    ]
    feather, breast = ("#7A4A32", "#C98A5A"), ("#D8A878", "#FFE6C0")
    bird = [
        ball(0.34, feather, 4, 1.2).at(z=0.4),
        ball(0.27, breast, 4, 1.2).at(0, -0.12, 0.36),
        ball(0.3, feather, 4, 0.85).at(0, -0.02, 0.84, size=(1.15, 1, 1)),
    ]
    for s in (-1, 1):
        bird += [onto(drum(0.16, 0.05, breast, 0.02, 12), (s * 0.14, -0.27, 0.87), (s * 0.25, -1, 0.1))]
        bird += [
            onto(
                drum(0.115, 0.05, ("#FFB92E", "#FFF3A0"), 0.02, 12),
                (s * 0.145, -0.31, 0.875),
                (s * 0.25, -1, 0.1),
            ).glowing()
        ]
        bird += [onto(dot(0.055, COAL, 0.4), (s * 0.145, -0.365, 0.88), (0, -1, 0.1))]
        bird += [
            turned([(0.1, 0), (0.06, 0.12), (0, 0.26)], feather, 6, 80).at(
                s * 0.23, -0.02, 1.0, turn=(0, s * 24, 0)
            )
        ]
        bird += [
            ball(0.22, feather, 3, 1.5).at(s * 0.3, 0.04, 0.4, turn=(0, s * -8, 0), size=(0.45, 1, 1)),
            ball(0.06, ORANGE, 1).at(s * 0.1, -0.22, 0.02),
        ]
    bird += [turned([(0.05, 0), (0, 0.14)], ORANGE, 6).at(0, -0.33, 0.8, turn=(130, 0, 0))]
    return made + [s.at(-0.72, -0.08, 1.83, turn=(-24, 0, 0), size=1.35) for s in bird]


@model()
def tussock():
    """Long grass with a few flowers, for where no saw comes."""
    made = []
    for k in range(15):
        a, away = k * 2.4, 0.12 + 0.034 * k
        x, y, high = away * math.cos(a), away * math.sin(a), 0.75 - 0.02 * k
        made += [
            tube(
                [(x, y, 0), (x * 1.25, y * 1.25, high * 0.55), (x * 1.8, y * 1.8, high)],
                [0.05, 0.055, 0.004],
                LEAVES[k % 3],
                4,
                85,
            )
        ]
    for k, colour in enumerate((WHITE, PINK[1], WHITE, YELLOW)):
        x, y = 0.42 * math.cos(k * 1.7 + 0.5), 0.42 * math.sin(k * 1.7 + 0.5)
        made += [tube([(x * 0.6, y * 0.6, 0), (x, y, 0.5)], [0.018] * 2, GREEN, 3)]
        made += [
            ball(0.065, colour, 1, 0.6).at(x + 0.085 * math.cos(a), y + 0.085 * math.sin(a), 0.52)
            for a in steps_of(5)
        ] + [ball(0.05, GOLD, 1).at(x, y, 0.55)]
    return made


@model(ground=False)
def pebble_smile():
    """Somebody laid it in the grass, and it grew over. Lies flat, one unit in radius."""
    places = [(s * 0.36 + 0.13 * math.cos(a), 0.36 + 0.2 * math.sin(a)) for s in (-1, 1) for a in steps_of(5)]
    places += [
        (0.72 * math.sin(a), -0.72 * math.cos(a)) for a in (math.radians(d) for d in range(-72, 73, 18))
    ]
    return [
        ball(0.105, (WHITE, CREAM, WHITE)[k % 3], 2, 0.55).at(
            x, y, 0.012, turn=(0, 0, 50 * k), size=(1.12, 0.92, 1)
        )
        for k, (x, y) in enumerate(places)
    ]


@model(ground=False)
def stepping_stones():
    """Five flat stones in a winding row along y, as far apart as a step."""
    stones = ((0.1, -2.4, 0.44), (-0.14, -1.2, 0.4), (0.12, 0, 0.46), (-0.1, 1.2, 0.41), (0.08, 2.4, 0.44))
    return [
        slab(
            [
                (r * (1 + 0.12 * math.sin(3 * a + k)) * math.cos(a), r * 0.86 * math.sin(a))
                for a in steps_of(9)
            ],
            0.07,
            SLAB,
            0.025,
        ).at(x, y, 0, turn=(0, 0, 40 * k))
        for k, (x, y, r) in enumerate(stones)
    ]
