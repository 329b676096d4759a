"""Who looks on from the sea: a snail, judges on a floe, a flower that turns around; a gate, a wreck, a sign."""
import math

from mathutils import Vector

from catalogue import model
from colours import BLUE, COAL, CREAM, FRAME, GOLD, LINEN, ORANGE, RED, TEAL, WHITE, WOOD
from folk import dot, penguin
from stones import stone
from toy import ball, box, drum, linear, onto, ring, slab, steps_of, tube, turned


def smile(width, drop, y, z, thick=0.02, bow=0.05):
    """A mouth on something round, seen from -y."""
    turns = [math.pi * (k / 6 - 0.5) for k in range(7)]
    path = [(width * math.sin(a), y + bow * abs(math.sin(a)), z - drop * math.cos(a)) for a in turns]
    return tube(path, [thick * 0.6] + [thick] * 5 + [thick * 0.6], ("#5A2430", "#7A3040"), 5, sharp=180)


@model()
def snail():
    """Carries the island's own figure on its back, and looks at whoever walks it."""
    skin = ("#E8A04E", "#FFE0A0")
    body = tube(
        [
            (1.35, 0, 0.05),
            (0.9, 0, 0.16),
            (0.2, 0, 0.24),
            (-0.5, 0, 0.26),
            (-0.86, -0.04, 0.5),
            (-0.96, -0.1, 0.84),
        ],
        [0.04, 0.17, 0.27, 0.27, 0.22, 0.23],
        skin,
        12,
        sharp=180,
    )
    head = ball(0.3, skin, 4).at(-0.98, -0.12, 0.98)
    turns, steps, coil, girths = 2.6, 44, [], []
    tones = [(linear("#D9502E"), linear("#FF8A4E")), (linear("#F0B868"), linear("#FFE9B0"))]

    def stripes(p, n):
        low, high = tones[int(math.atan2(p.z - 1.06, p.x - 0.2) / math.pi * 7 + 7) % 2]
        return low.lerp(high, 0.5 + 0.5 * n.z)

    for k in range(steps + 1):
        share = 1 - k / steps
        a = 2 * math.pi * turns * k / steps + 3.6
        away = 0.7 * share**0.9
        coil.append((0.2 + away * math.cos(a), -0.2 * (1 - share), 1.06 + away * math.sin(a)))
        girths.append(0.06 + 0.29 * share)
    made = [body, head, tube(coil, girths, stripes, 10, sharp=180)]
    for s in (-1, 1):
        top = Vector((-0.98 + 0.2 * s, -0.24, 1.56))
        made.append(tube([(-0.98 + 0.1 * s, -0.14, 1.12), top], [0.05, 0.04], skin, 6))
        made.append(ball(0.13, WHITE, 3).at(*top))
        made.append(onto(dot(0.075, COAL, 0.5, 9), top + Vector((0, -0.115, 0.03)), (0, -1, 0.25)))
    return made + [smile(0.13, 0.08, -0.42, 0.99).at(-0.98)]


def score(digits):
    """A card with a number of one or two digits."""
    ink, made = COAL, [box(1.0, 0.06, 0.66, LINEN, 0.03)]
    curve = lambda x, z, r, high, start=0, end=360: [
        (x + r * math.cos(math.radians(a)), -0.045, z + high * math.sin(math.radians(a)))
        for a in [start + (end - start) * k / 12 for k in range(13)]
    ]
    strokes = {
        "1": lambda x: [[(x - 0.08, -0.045, 0.42), (x + 0.02, -0.045, 0.52), (x + 0.02, -0.045, 0.14)]],
        "0": lambda x: [curve(x, 0.33, 0.12, 0.19)],
        "9": lambda x: [
            curve(x, 0.41, 0.11, 0.11),
            [(x + 0.11, -0.045, 0.41), (x + 0.09, -0.045, 0.24), (x - 0.05, -0.045, 0.14)],
        ],
    }
    for k, digit in enumerate(digits):
        for path in strokes[digit](0.36 * (k - (len(digits) - 1) / 2)):
            made.append(tube(path, [0.045] * len(path), ink, 5, sharp=180))
    return made


@model()
def penguin_judges():
    """Three who have watched the skating, on a floe."""
    outline = [
        (2.1 * math.cos(a) * (1 + 0.08 * math.sin(3 * a)), 1.05 * math.sin(a) * (1 + 0.1 * math.cos(2 * a)))
        for a in steps_of(11)
    ]
    floe = [slab(outline, 0.42, ("#7FC4F0", "#FFFFFF"), 0.1).at(z=-0.12)]
    for x, size, card, scarf, lean in (
        (-1.2, 0.95, "9", RED, -8),
        (0, 1.15, "10", TEAL, 0),
        (1.2, 0.85, "10", GOLD, 9),
    ):
        judge = penguin(scarf, [(0.5, -0.1, 0.95), (0.4, -0.16, 1.4)])
        judge += [s.at(0, -0.16, 1.36) for s in score(card)]
        floe += [s.at(x, 0.1, 0.28, turn=(0, 0, lean), size=size) for s in judge]
    return floe


@model()
def water_gate():
    """Stands in the sea, and leads nowhere in particular."""
    made = []
    for s in (-1, 1):
        made.append(tube([(s * 1.55, 0, -0.6), (s * 1.32, 0, 3.1)], [0.19, 0.15], RED, 12))
        made.append(drum(0.27, 0.5, ("#26324A", "#3F4E66"), 0.05, 12).at(s * 1.54, 0, -0.2))
    beam = [(-2.3, 0, 3.42), (-1.5, 0, 3.2), (0, 0, 3.12), (1.5, 0, 3.2), (2.3, 0, 3.42)]
    cap = [(x * 1.03, y, z + 0.2) for x, y, z in beam]
    made.append(tube(beam, [0.15, 0.17, 0.17, 0.17, 0.15], RED, 4, sharp=40))
    made.append(tube(cap, [0.13, 0.19, 0.19, 0.19, 0.13], ("#26324A", "#4A5C7C"), 4, sharp=40))
    made.append(box(3.5, 0.2, 0.22, RED, 0.03).at(z=2.35))
    made.append(box(0.5, 0.12, 0.62, ("#26324A", "#4A5C7C"), 0.03).at(z=2.5))
    made.append(box(0.34, 0.05, 0.44, GOLD, 0.02).at(0, -0.07, 2.59))
    for x in (-0.8, 0.8):
        made.append(
            turned(
                [(0.02, 0), (0.14, 0.06), (0.17, 0.17), (0.13, 0.28), (0.02, 0.34)], ORANGE, 10, sharp=70
            ).at(x, 0, 1.95)
        )
        made.append(tube([(x, 0, 2.25), (x, 0, 2.4)], [0.02, 0.02], COAL, 4))
    return made


@model()
def sunflower_awake():
    """The one that looks the other way: at the saw."""
    stalk = tube(
        [(0, 0.1, -0.05), (0.06, 0.12, 0.9), (0, 0, 1.9)], [0.1, 0.085, 0.07], ("#0F6B34", "#7ACB48"), 8
    )
    leafy = [
        ball(0.3, ("#1F9447", "#8BE04C"), 3, 0.28).at(
            s * 0.34, 0.08, high, turn=(0, -24 * s, 0), size=(1.25, 0.62, 1)
        )
        for s, high in ((-1, 0.62), (1, 0.95))
    ]
    petal = ball(0.24, ("#F59A12", "#FFE04A"), 3, 0.3)
    head = [
        petal.at(
            0.62 * math.cos(a), 0.62 * math.sin(a), 0.02, turn=(0, 0, math.degrees(a)), size=(1.35, 0.8, 1)
        )
        for a in steps_of(13)
    ]
    head += [
        petal.painted(("#E8800F", "#FFC22E")).at(
            0.56 * math.cos(a + 0.24),
            0.56 * math.sin(a + 0.24),
            -0.05,
            turn=(0, 0, math.degrees(a + 0.24)),
            size=(1.35, 0.8, 1),
        )
        for a in steps_of(13)
    ]
    face = [
        ball(0.5, ("#6B3A1C", "#A8642E"), 4, 0.34).at(z=0.04),
        *(ball(0.125, WHITE, 3, 0.6).at(s * 0.17, 0.12, 0.19) for s in (-1, 1)),
        *(dot(0.07, COAL, 0.5, 10).at(s * 0.16, 0.11, 0.265) for s in (-1, 1)),
        *(dot(0.025, ("#FFFFFF", "#FFFFFF"), 0.5, 6).at(s * 0.16 - 0.02, 0.14, 0.295) for s in (-1, 1)),
        *(ball(0.07, ("#E8604A", "#FF9A7A"), 2, 0.4).at(s * 0.3, -0.06, 0.165) for s in (-1, 1)),
        tube(
            [(0.16 * math.sin(a), -0.06 - 0.12 * math.cos(a), 0.215) for a in (-1.4, -0.7, 0, 0.7, 1.4)],
            [0.02, 0.03, 0.034, 0.03, 0.02],
            CREAM,
            6,
            sharp=180,
        ),
    ]
    return [stalk] + leafy + [s.at(0, -0.05, 1.95, turn=(52, 0, 0)) for s in head + face]


@model()
def wreck():
    """What is left of the ship: its bow on a rock, and a sail that is a rag by now."""
    planks = []
    for s in (-1, 1):
        for row in range(5):
            wide = 0.42 + 0.14 * row
            path = [
                (-1.3 - 0.12 * ((row * 7) % 3), s * wide, 0.26 * row),
                (0, s * wide * 0.96, 0.26 * row),
                (1.1, s * wide * 0.6, 0.28 * row + 0.06),
                (1.9 + 0.1 * row, s * 0.05, 0.3 * row + 0.14),
            ]
            colour = (("#8A4E2A", "#C98447"), ("#7A4022", "#B87440"))[row % 2]
            planks.append(tube(path, [0.13, 0.14, 0.14, 0.1], colour, 5, sharp=60))
    deck = slab(
        [
            (-1.0, -0.85),
            (-1.2, -0.3),
            (-0.9, 0.1),
            (-1.15, 0.5),
            (-0.95, 0.85),
            (0.4, 0.8),
            (1.4, 0.35),
            (1.8, 0),
            (1.4, -0.35),
            (0.4, -0.8),
        ],
        0.08,
        WOOD,
        0.02,
    ).at(z=0.88)
    mast = tube([(0.1, 0, 0.2), (0.1, 0, 3.1)], [0.11, 0.085], FRAME, 8)
    yard = tube([(0.1, -1.15, 2.55), (0.1, 1.15, 2.72)], [0.055, 0.055], FRAME, 6)
    rag = slab(
        [
            (-1.05, 1.5),
            (-0.98, 0.5),
            (-0.7, 0.7),
            (-0.45, 0.15),
            (-0.1, 0.45),
            (0.25, -0.05),
            (0.5, 0.5),
            (0.75, 0.3),
            (1.0, 1.6),
        ],
        0.05,
        LINEN,
        0.015,
    )
    patch = slab([(-0.5, 0.9), (-0.15, 0.88), (-0.13, 1.25), (-0.48, 1.27)], 0.07, BLUE, 0.01)
    sail = [s.at(0.02, 0, 1.12, turn=(90, 0, 96)) for s in (rag, patch)]
    figure = [
        ball(0.17, GOLD, 3).at(2.28, 0, 1.46),
        tube([(1.8, 0, 1.1), (2.26, 0, 1.42)], [0.1, 0.12], GOLD, 8),
    ]
    ship = [s.at(0, 0, 0, turn=(14, -24, -28)) for s in planks + [deck, mast, yard] + sail + figure]
    return ship + [
        stone((2.2, 1.9, 1.1), seed=12).at(1.2, -0.5, -0.2),
        stone((1.2, 1, 0.7), seed=2).at(-0.9, -1, -0.2),
    ]


@model()
def no_moles():
    """Whoever put it up hadn't asked the mole."""
    plate = [
        drum(0.62, 0.09, LINEN, 0.02, 24),
        ring([(0.5, 0.06), (0.66, 0.06), (0.66, 0.13), (0.5, 0.13)], RED, 26),
        ball(0.24, COAL, 3, 0.3).at(0, -0.08, 0.1, size=(1, 1.25, 1)),
        ball(0.07, ("#F07A8A", "#FFB0B8"), 2, 0.5).at(0, 0.1, 0.17),
        *(
            ball(0.085, ("#F07A8A", "#FFB0B8"), 2, 0.4).at(
                s * 0.22, -0.12, 0.13, turn=(0, 0, s * 30), size=(1.3, 0.8, 1)
            )
            for s in (-1, 1)
        ),
        *(ball(0.03, WHITE, 2, 0.5).at(s * 0.07, 0.17, 0.16) for s in (-1, 1)),
        box(1.1, 0.1, 0.06, RED, 0.015).at(0, 0, 0.16, turn=(0, 0, -45)),
    ]
    post = tube([(0, 0.05, -0.5), (0.03, 0.05, 1.5)], [0.08, 0.07], WOOD, 7)
    return [post, stone((1.3, 1.1, 0.5), seed=2).at(z=-0.1)] + [
        s.at(0, -0.04, 1.5, turn=(62, 0, 0)) for s in plate
    ]
