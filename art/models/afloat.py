"""What stands and swims off the shore: boats, a bottle, somebody's tiny door."""
import math

from mathutils import Vector

from catalogue import model
from colours import BARK, BLUE, CREAM, DARK, FRAME, GOLD, LEAVES, RED, SLAB, TEAL, WHITE, WOOD, YELLOW
from folk import dot
from fabric import ROPE
from stones import stone
from toy import ball, box, drum, linear, loft, onto, ring, slab, tube, turned


@model()
def tiny_door():
    """In a rock, ajar, with light behind it. Somebody has swept the step."""
    arch = [(-0.27, 0), (0.27, 0), (0.27, 0.46), (0.2, 0.66), (0, 0.76), (-0.2, 0.66), (-0.27, 0.46)]
    wide = lambda k: [(x * k, y * (1 + (k - 1) * 0.6)) for x, y in arch]
    front = -0.66
    frame = slab(wide(1.32), 0.12, FRAME, 0.035).at(0, front + 0.14, 0.06, turn=(90, 0, 0))
    light = (
        slab(arch, 0.05, ("#FFB92E", "#FFF3A8"), 0.01).at(0, front + 0.01, 0.08, turn=(90, 0, 0)).glowing()
    )
    planks_ = lambda p, n: linear("#B5262C").lerp(linear("#FF6A55"), p.y / 0.8)
    door = [
        slab(arch, 0.08, planks_, 0.02),
        ball(0.04, GOLD, 2).at(0.18, 0.36, 0.1),
        box(0.5, 0.05, 0.09, DARK, 0.01).at(-0.02, 0.18, 0),
        box(0.5, 0.05, 0.09, DARK, 0.01).at(-0.02, 0.5, 0),
    ]
    door = [
        s.at(0.27, 0, 0).at(turn=(90, 0, 0)).at(-0.27, front - 0.05, 0.08, turn=(0, 0, -62)) for s in door
    ]
    step = [drum(0.4, 0.09, SLAB, 0.03, 12).at(0, front - 0.12, 0, size=(1, 0.8, 1))]
    window = [
        onto(drum(0.16, 0.06, FRAME, 0.02, 12), (0.56, -0.47, 0.95), (0.35, -1, 0.35)),
        onto(
            drum(0.11, 0.08, ("#FFB92E", "#FFF3A8"), 0.01, 10), (0.56, -0.47, 0.95), (0.35, -1, 0.35)
        ).glowing(),
    ]
    chimney = [
        drum(0.13, 0.42, ("#B5562F", "#F0986A"), 0.03, 9).at(-0.3, 0.2, 1.3),
        drum(0.17, 0.09, SLAB, 0.03, 9).at(-0.3, 0.2, 1.68),
    ]
    toadstool = [
        turned([(0.06, 0), (0.05, 0.22)], CREAM, 7),
        turned([(0.06, 0.18), (0.18, 0.2), (0.15, 0.32), (0, 0.39)], RED, 10, sharp=70),
        dot(0.035, WHITE, 0.4, 6).at(0.06, -0.08, 0.34, turn=(30, 20, 0)),
        dot(0.035, WHITE, 0.4, 6).at(-0.07, -0.05, 0.345, turn=(20, -25, 0)),
    ]
    post = [
        box(0.05, 0.05, 0.34, BARK, 0.01).at(-0.6, -0.82),
        box(0.17, 0.12, 0.13, TEAL, 0.03).at(-0.6, -0.84, 0.32),
        box(0.02, 0.03, 0.1, RED, 0.005).at(-0.5, -0.84, 0.4),
    ]
    moss = [
        ball(r, LEAVES[1], 2, 0.4, 0.15).at(x, y, z, turn=(0, a, 0))
        for x, y, z, r, a in (
            (0.35, 0.05, 1.46, 0.32, 12),
            (-0.72, -0.2, 0.95, 0.22, -50),
            (0.1, -0.32, 1.32, 0.2, 0),
        )
    ]
    return (
        [stone((2.1, 1.6, 1.65), seed=12).at(0, 0.15, -0.05), frame, light]
        + door
        + step
        + window
        + chimney
        + moss
        + [s.at(0.66, -0.75) for s in toadstool]
        + post
    )


@model(ground=False)
def bottle():
    """Bobs on the waves at its origin's height, with the reply in it."""
    clear = ("#2F9A78", "#BDF7DC")
    made = [
        turned(
            [
                (0, 0),
                (0.17, 0.01),
                (0.21, 0.06),
                (0.21, 0.44),
                (0.17, 0.55),
                (0.085, 0.66),
                (0.08, 0.82),
                (0.105, 0.83),
                (0.105, 0.89),
                (0.07, 0.9),
            ],
            clear,
            12,
            sharp=55,
        ),
        turned([(0.065, 0.86), (0.08, 1.0), (0, 1.0)], WOOD, 9),
        turned([(0.19, 0.1), (0.216, 0.11), (0.216, 0.4), (0.19, 0.41)], CREAM, 12),
        ring([(0.2, 0.23), (0.226, 0.235), (0.226, 0.275), (0.2, 0.28)], RED, 12),
        onto(dot(0.05, RED, 0.4, 8), (0, -0.226, 0.255), (0, -1, 0)),
    ]
    return [s.at(-0.36, 0, -0.08, turn=(0, 50, 0)).at(turn=(0, 0, 18)) for s in made]


@model()
def canoe():
    """Along y; the water stands at its origin's height."""

    def rib(t):
        w, lift = 0.44 * (1 - abs(t) ** 2.6) + 0.015, 0.36 * abs(t) ** 3
        rim = [
            (-w, 0.34 + lift),
            (-w * 1.02, 0.15 + lift * 0.8),
            (-w * 0.7, -0.02 + lift * 0.6),
            (0, -0.08 + lift * 0.5),
            (w * 0.7, -0.02 + lift * 0.6),
            (w * 1.02, 0.15 + lift * 0.8),
            (w, 0.34 + lift),
        ]
        inner = [
            (w * 0.86, 0.34 + lift),
            (w * 0.7, 0.08 + lift * 0.8),
            (-w * 0.7, 0.08 + lift * 0.8),
            (-w * 0.86, 0.34 + lift),
        ]
        return [Vector((x, 1.6 * t, z)) for x, z in rim + inner]

    def lacquer(p, n):
        if n.z > 0.3:
            return linear("#E8B070")
        return (
            linear("#FFF3DC")
            if 0.16 < p.z - 0.36 * abs(p.y / 1.6) ** 3 < 0.2
            else linear("#B5262C").lerp(linear("#FF5F4A"), min(max(p.z * 2, 0), 1))
        )

    hull = loft([rib(k / 5 - 1) for k in range(11)], lacquer, 45)
    trim = [
        tube([rib(k / 5 - 1)[i] + Vector((0, 0, 0.01)) for k in range(11)], [0.035] * 11, FRAME, 5, 85)
        for i in (0, 6)
    ]
    paddle = [
        tube([(-0.42, -0.75, 0.44), (0.32, 0.55, 0.46)], [0.032, 0.032], WOOD, 6),
        ball(0.17, YELLOW, 3, 0.25).at(0.42, 0.73, 0.46, turn=(0, 0, -30), size=(0.75, 1.5, 1)),
    ]
    cushion = box(0.5, 0.3, 0.1, BLUE, 0.04).at(0, -0.62, 0.28)
    return (
        [hull]
        + trim
        + [box(0.78, 0.2, 0.07, WOOD, 0.02).at(0, y, 0.21) for y in (-0.62, 0.6)]
        + [cushion]
        + paddle
    )


@model()
def jetty():
    """Runs out to sea along -y; the water stands at its origin's height. Somebody is fishing, or was."""
    deck = [
        box(1.5, 0.27, 0.1, (WOOD, ("#C07C3C", "#E9B070"))[k % 2], 0.03).at(
            0.02 * math.sin(5 * k), -0.15 - 0.3 * k, -0.1, turn=(0, 0, 1.5 * math.sin(3 * k))
        )
        for k in range(13)
    ]
    beams = [box(0.14, 3.9, 0.14, FRAME, 0.02).at(x, -1.95, -0.24) for x in (-0.5, 0.5)]
    posts = []
    for x in (-0.76, 0.76):
        for y in (-0.5, -2.1, -3.7):
            posts += [
                turned([(0.12, -2), (0.115, 0.42), (0.08, 0.47), (0, 0.47)], BARK, 9, sharp=60).at(x, y)
            ]
            posts += [
                ring([(0.1, 0.2), (0.15, 0.21), (0.16, 0.26), (0.15, 0.31), (0.1, 0.32)], ROPE, 10, 80).at(
                    x, y
                )
            ]
    rod = [
        tube(
            [(0.35, -3.3, 0.0), (0.25, -4.1, 0.75), (0.22, -4.6, 1.0)],
            [0.035, 0.022, 0.012],
            ("#8A4A22", "#E8AE66"),
            6,
        ),
        tube([(0.22, -4.6, 1.0), (0.22, -4.75, -1.3)], [0.008] * 2, WHITE, 3),
        ball(0.1, RED, 2, 1.1).at(0.22, -4.75, -1.3),
        box(0.34, 0.3, 0.26, TEAL, 0.05).at(-0.42, -3.35),
    ]
    return [s.at(z=1.5) for s in deck + beams + posts + rod]
