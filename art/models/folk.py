"""Everybody who has a face: gnomes, snowmen, clay pigs, birds, fish, and a cloud that is surely a sheep."""
import math

from mathutils import Vector

from catalogue import breakable, model
from colours import BARK, BLUE, COAL, CREAM, DARK, GOLD, LEAVES, ORANGE, RED, TEAL, WHITE, YELLOW
from saws import FIN, STEEL, disc
from stones import stone
from toy import ball, box, drum, linear, onto, ring, ring_part, slab, steps_of, tube, turned

SKIN = ("#EFA274", "#FFDDBE")
STRAW = ("#D99A2B", "#FFE08A")


def dot(radius, colour, height=0.5, sides=8):
    """A flat button, to be put onto something round."""
    return turned(
        [(radius, -radius * 0.2), (radius * 0.8, radius * height * 0.7), (0, radius * height)],
        colour,
        sides,
        sharp=85,
    )


def eyes(apart, y, z, size=0.05, way=(0.25, -1, 0.3)):
    """Two dark eyes, each with a glint."""
    made = []
    for s in (-1, 1):
        out = Vector((s * way[0], way[1], way[2])).normalized()
        place = Vector((s * apart, y, z))
        made.append(onto(dot(size, COAL, 0.6).at(size=(1, 1.2, 1)), place, out))
        glint = place + out * size * 0.5 + Vector((-0.25, 0, 0.4)) * size
        made.append(onto(dot(size * 0.34, ("#FFFFFF", "#FFFFFF"), 0.6, 5), glint, out))
    return made


# Garden gnomes


@breakable
def gnome():
    """Hugs a mushroom, and looks as if it were his idea."""
    coat = turned([(0.3, 0.06), (0.36, 0.12), (0.36, 0.3), (0.3, 0.52), (0.2, 0.68)], BLUE, 12, sharp=60)
    belt = [
        ring([(0.3, 0.25), (0.375, 0.26), (0.375, 0.33), (0.3, 0.34)], DARK, 12, 60),
        box(0.13, 0.05, 0.12, GOLD, 0.02).at(0, -0.37, 0.235),
    ]
    boots = [
        ball(0.16, ("#5A321C", "#A8693C"), 1, 0.75).at(s * 0.16, -0.14, 0.08, size=(0.9, 1.3, 1))
        for s in (-1, 1)
    ]
    sleeves = [
        tube(
            [(s * 0.2, 0, 0.6), (s * 0.36, -0.06, 0.5), (s * 0.37, -0.22, 0.41), (s * 0.25, -0.35, 0.41)],
            [0.09, 0.115, 0.11, 0.085],
            BLUE,
            8,
            sharp=85,
        )
        for s in (-1, 1)
    ]
    hands = [ball(0.08, SKIN, 1).at(s * 0.17, -0.41, 0.45) for s in (-1, 1)]
    beard = turned(
        [(0.001, 0), (0.1, 0.05), (0.21, 0.2), (0.27, 0.36), (0.22, 0.44), (0.001, 0.44)], WHITE, 10, sharp=85
    ).at(0, -0.23, 0.42, turn=(-6, 0, 0), size=(1.1, 0.62, 1))
    moustache = [
        ball(0.08, ("#DDE8F4", "#FFFFFF"), 2, 0.6).at(
            s * 0.085, -0.35, 0.81, turn=(0, s * 22, 0), size=(1.4, 1, 1)
        )
        for s in (-1, 1)
    ]
    hat = tube(
        [(0, 0.07, 0.95), (0, 0.08, 1.08), (0.01, 0.12, 1.32), (0.06, 0.15, 1.53), (0.17, 0.16, 1.66)],
        [0.27, 0.26, 0.17, 0.09, 0.02],
        ("#C4262E", "#FF6A55"),
        12,
        sharp=85,
    )
    brim = ring([(0.2, 0.83), (0.34, 0.85), (0.34, 0.94), (0.2, 0.99)], RED, 14, 100).at(
        0, -0.01, 0.14, turn=(-9, 0, 0)
    )
    mushroom = [
        turned([(0.05, 0), (0.045, 0.13)], CREAM, 7).at(0, -0.45, 0.38),
        turned([(0.05, 0.1), (0.13, 0.11), (0.11, 0.2), (0, 0.25)], ORANGE, 9, sharp=70).at(0, -0.45, 0.38),
        dot(0.035, WHITE, 0.4, 6).at(-0.03, -0.5, 0.595, turn=(25, -20, 0)),
        dot(0.03, WHITE, 0.4, 6).at(0.06, -0.47, 0.58, turn=(15, 30, 0)),
    ]
    return {
        "body": [coat] + belt + boots + sleeves,
        "mushroom": mushroom + hands,
        "head": [ball(0.26, SKIN, 3).at(0, 0, 0.86), beard]
        + moustache
        + [ball(0.08, ("#E87A5A", "#FFB59A"), 1).at(0, -0.31, 0.87)]
        + eyes(0.1, -0.215, 0.94, 0.036),
        "hat": [hat, brim, ball(0.055, GOLD, 1).at(0.2, 0.16, 1.67)],
    }


# Snowmen


def top_hat():
    return [
        drum(0.3, 0.05, DARK, 0.015, 16),
        drum(0.2, 0.27, DARK, 0.03, 16, 1.08).at(z=0.02),
        drum(0.212, 0.07, RED, 0.01, 16).at(z=0.05),
    ]


def bobble_hat():
    stripes = lambda p, n: linear("#FFF3DC" if int(p.z / 0.075) % 2 else "#18A0A8")
    levels = [
        (0.265, 0.05),
        (0.262, 0.124),
        (0.26, 0.126),
        (0.235, 0.199),
        (0.232, 0.201),
        (0.17, 0.274),
        (0.165, 0.276),
        (0, 0.33),
    ]
    return [
        turned(levels, stripes, 14, sharp=60),
        ring([(0.2, -0.05), (0.28, -0.04), (0.305, 0.02), (0.28, 0.08), (0.2, 0.09)], TEAL, 14, 80),
        ball(0.1, WHITE, 3, lumps=0.25, seed=3, pitch=5).at(z=0.37),
    ]


def bucket_hat():
    """Upside down."""
    tin = ("#5B7FB0", "#BBD4EE")
    return [
        turned(
            [(0.31, -0.04), (0.32, 0), (0.29, 0.02), (0.23, 0.34), (0.2, 0.36), (0.17, 0.34), (0, 0.34)],
            tin,
            14,
            sharp=45,
        ),
        ring([(0.2, 0.1), (0.29, 0.1), (0.282, 0.14), (0.2, 0.14)], YELLOW, 14),
        ring([(0.2, 0.22), (0.265, 0.22), (0.258, 0.25), (0.2, 0.25)], tin, 14),
    ]


def straw_hat(band=RED):
    brim = turned(
        [(0.38, 0), (0.43, 0.03), (0.4, 0.055), (0.24, 0.07), (0.215, 0.2), (0.13, 0.26), (0, 0.27)],
        STRAW,
        16,
        sharp=55,
    )
    return [
        brim,
        turned([(0.243, 0.065), (0.232, 0.135)], band, 16),
        onto(dot(0.07, WHITE, 0.3, 7), (0.13, -0.2, 0.11)),
        onto(dot(0.035, YELLOW, 1, 6), (0.138, -0.213, 0.115)),
    ]


def saw_hat():
    """A saw blade. Somebody was braver than the others."""
    blade = disc(FIN, 11, 0.16, STEEL, bevel=0.05).at(size=0.47)
    return [
        blade.at(z=0.05),
        drum(0.24, 0.06, DARK, 0.02, 14).at(z=0.06),
        drum(0.18, 0.1, ORANGE, 0.03, 14).at(z=0.07),
        ball(0.08, YELLOW, 2, 0.5).at(z=0.17),
    ]


def snowman(hat, scarf):
    """From the bottom up, so that it falls apart from the top."""
    snow = ("#B4CCE8", "#FFFFFF")
    buttons = [ball(0.035, COAL, 1).at(0, y, z) for y, z in ((-0.36, 1.08), (-0.345, 0.93))]
    arms = {}
    for s, name in ((-1, "left_arm"), (1, "right_arm")):
        arms[name] = [
            tube(
                [(s * 0.3, 0, 1.05), (s * 0.6, -0.05, 1.2), (s * 0.78, -0.08, 1.38)],
                [0.035, 0.03, 0.025],
                BARK,
                5,
            ),
            tube([(s * 0.62, -0.05, 1.22), (s * 0.8, -0.05, 1.22)], [0.025, 0.018], BARK, 5),
        ]
    carrot = turned([(0.05, 0), (0.035, 0.12), (0, 0.26)], ORANGE, 7, sharp=80)
    smile = [
        ball(0.017, COAL, 1).at(0.1 * x, -0.262 + 0.025 * x * x, 1.375 + 0.03 * x * x)
        for x in (-1, -0.35, 0.35, 1)
    ]
    return {
        "foot": [ball(0.5, snow, 3, 0.92).at(z=0.4)],
        "belly": [ball(0.36, snow, 3, 0.94).at(z=1.0)] + buttons,
        **arms,
        "scarf": [
            ring([(0.2, -0.05), (0.3, -0.045), (0.32, 0), (0.3, 0.045), (0.2, 0.05)], scarf, 18, 80).at(
                z=1.26
            ),
            box(0.13, 0.06, 0.36, scarf, 0.02).at(0.17, -0.33, 0.9, turn=(-10, 8, 0)),
        ],
        "head": [ball(0.27, snow, 3).at(z=1.47), carrot.at(0, -0.24, 1.46, turn=(96, 0, 0))]
        + eyes(0.09, -0.235, 1.55, 0.036)
        + smile,
        "hat": [s.at(0, 0.02, 1.67, turn=(-6, 0, 0)) for s in hat],
    }


for suffix, hat, scarf in (
    ("", top_hat, RED),
    ("_bobble", bobble_hat, ORANGE),
    ("_bucket", bucket_hat, ("#7A3FC0", "#C08AF2")),
    ("_straw", straw_hat, ("#279B41", "#8BDC4C")),
    ("_saw", saw_hat, BLUE),
):

    def dressed(hat=hat, scarf=scarf):
        return snowman(hat(), scarf)

    dressed.__name__ = "snowman" + suffix
    breakable(dressed)


# Clay pigs


def pig_bits(clay, dark):
    """What the body carries: in front, and behind."""
    snout = turned([(0.13, 0), (0.175, 0.03), (0.175, 0.1), (0.145, 0.135), (0, 0.125)], clay, 12, sharp=60)
    front = [snout.at(0, -0.5, 0.56, turn=(78, 0, 0), size=(1.1, 0.95, 1))]
    front += [
        onto(dot(0.034, dark, 0.3, 7).at(size=(0.8, 1.3, 1)), (s * 0.063, -0.62, 0.6), (0, -1, 0.2))
        for s in (-1, 1)
    ]
    front += eyes(0.175, -0.455, 0.74, 0.06, (0.4, -1, 0.5))
    front += [
        onto(dot(0.07, ("#FF8FA6", "#FF9FB4"), 0.12, 8), (s * 0.325, -0.385, 0.6), (0.75 * s, -1, 0.1))
        for s in (-1, 1)
    ]
    ear = turned([(0.12, 0), (0.115, 0.07), (0.06, 0.19), (0, 0.25)], clay, 8, sharp=80).at(size=(1, 0.45, 1))
    front += [ear.at(s * 0.25, -0.24, 0.9, turn=(42, s * 26, 0)) for s in (-1, 1)]
    leg = turned([(0.11, 0), (0.135, 0.05), (0.135, 0.25)], clay, 8, sharp=60)
    curl = [
        (0.07 * math.sin(a), 0.55 + 0.025 * a, 0.62 + 0.07 * math.cos(a))
        for a in (0, 1.6, 3.2, 4.8, 6.4)
    ]
    front += [leg.at(s * 0.24, -0.25) for s in (-1, 1)]
    back = [leg.at(s * 0.24, 0.27) for s in (-1, 1)]
    return front, back + [tube(curl, [0.04, 0.038, 0.034, 0.03, 0.02], clay, 4, 100)]


def pig_whole(clay, dark, extra):
    front, back = pig_bits(clay, dark)
    return [ball(0.5, clay, 3).at(z=0.59, size=(0.94, 1.12, 0.9))] + front + back + extra


def pig_shards(clay, dark, extra, count=7):
    """A hollow shell in pieces; the face stays in one."""
    arcs = [math.pi * (k / 6 - 0.5) for k in range(7)]
    shell = [(max(0.5 * math.cos(a), 0.002), 0.5 * math.sin(a)) for a in arcs]
    shell += [(max(0.42 * math.cos(a), 0.001), 0.42 * math.sin(a)) for a in reversed(arcs)]
    front, back = pig_bits(clay, dark)
    parts = {}
    for i in range(count):
        ends = [-90 + 360 * (i + k - 0.5) / count for k in (0, 1)]
        shard = ring_part(shell, *ends, clay, 2, sharp=60)
        parts[f"shard{i + 1}"] = [shard.at(z=0.59, size=(0.94, 1.12, 0.9))]
    parts["shard1"] += front
    parts["shard4"] += back
    parts["shard2"] += extra
    return parts


def slot_with_coin():
    """A coin that did not quite go in."""
    return [
        box(0.3, 0.07, 0.03, ("#8A2F4C", "#8A2F4C"), 0.01).at(0, 0.06, 1.02, turn=(0, 0, 90)),
        turned([(0.14, 0), (0.16, 0.015), (0.16, 0.04), (0.14, 0.055), (0, 0.055)], GOLD, 14, sharp=60).at(
            -0.027, 0.06, 1.08, turn=(0, 90, 0)
        ),
    ]


def crown():
    spike = [
        turned([(0.055, 0.07), (0.03, 0.14), (0, 0.2)], GOLD, 5, sharp=80),
        ball(0.03, RED, 1).at(z=0.21),
    ]
    made = [ring([(0.15, 0), (0.2, 0), (0.215, 0.09), (0.165, 0.09)], GOLD, 12, 50)]
    made += [s.at(0.19 * math.cos(a), 0.19 * math.sin(a)) for a in steps_of(6) for s in spike]
    return [s.at(0, 0.02, 1.0, turn=(-4, 10, 0)) for s in made]


PINK_CLAY, GOLD_CLAY = ("#E4668C", "#FFC4D4"), ("#F0980F", "#FFE468")
for name, clay, dark, extra in (
    ("clay_pig", PINK_CLAY, ("#8A2F4C", "#8A2F4C"), slot_with_coin),
    ("clay_pig_gold", GOLD_CLAY, ("#8A4A08", "#8A4A08"), crown),
):
    model(name)(lambda clay=clay, dark=dark, extra=extra: pig_whole(clay, dark, extra()))
    model(name + "_parts", parted=True)(
        lambda clay=clay, dark=dark, extra=extra: pig_shards(clay, dark, extra())
    )


# Birds


def bird(body, wing, tip):
    """A plump bird without head and legs that looks along -y: its trunk, folded wings and tail."""
    trunk = tube(
        [(0, -0.3, 0.16), (0, -0.2, 0.1), (0, 0, 0.02), (0, 0.22, 0), (0, 0.4, 0.06)],
        [0.12, 0.21, 0.27, 0.2, 0.06],
        body,
        10,
        sharp=85,
    )
    made = [trunk.at(size=(0.95, 1, 1))]
    feather = lambda p, n: linear(tip if p.y > 0.36 else wing[1]).lerp(
        linear(tip if p.y > 0.36 else wing[0]), 0.4 - p.y
    )
    for s in (-1, 1):
        folded = tube(
            [(0, -0.22, 0.1), (0, -0.05, 0.06), (0, 0.2, 0.05), (0, 0.37, 0.1), (0, 0.6, 0.17)],
            [0.05, 0.15, 0.15, 0.085, 0.015],
            feather,
            8,
            sharp=85,
        )
        made.append(folded.at(s * 0.2, 0, 0, turn=(0, s * -16, s * 9), size=(0.5, 1, 1)))
    return made + [
        slab([(-0.05, 0), (0.05, 0), (0.12, 0.28), (-0.12, 0.28)], 0.05, body, 0.015).at(
            0, 0.34, 0.03, turn=(8, 0, 0)
        )
    ]


@model()
def gull():
    """On a post in the water, and not as busy as it looks."""
    post = [
        turned([(0.18, -0.9), (0.17, 0.84), (0.14, 0.9), (0, 0.9)], BARK, 9, sharp=60),
        ring([(0.15, 0.5), (0.2, 0.51), (0.21, 0.56), (0.2, 0.61), (0.15, 0.62)], CREAM, 12, 80),
        ring([(0.15, 0.6), (0.2, 0.61), (0.21, 0.66), (0.2, 0.71), (0.15, 0.72)], CREAM, 12, 80),
    ]
    legs = [tube([(s * 0.08, 0, 0.88), (s * 0.08, 0, 1.08)], [0.022] * 2, ORANGE, 5) for s in (-1, 1)]
    beak = turned([(0.055, 0), (0.05, 0.1), (0.04, 0.16), (0, 0.2)], YELLOW, 8, sharp=85)
    head = [
        ball(0.17, WHITE, 3).at(0, -0.3, 1.5),
        tube([(0, -0.24, 1.22), (0, -0.3, 1.45)], [0.17, 0.13], WHITE, 9, sharp=85),
        beak.at(0, -0.44, 1.49, turn=(97, 0, 0)),
        ball(0.03, RED, 1).at(0, -0.585, 1.445),
    ]
    return (
        post
        + legs
        + [s.at(0, 0, 1.2) for s in bird(WHITE, ("#7C93B5", "#B9CBE2"), "#2B3350")]
        + head
        + eyes(0.09, -0.43, 1.55, 0.034, (0.6, -1, 0.3))
    )


@model()
def heron():
    """On one leg, on a stone in the water."""
    grey, blue = ("#A9BCD6", "#F6FAFF"), ("#4F6C96", "#96B2D6")
    neck = tube(
        [
            (0, -0.2, 1.0),
            (0, -0.42, 1.16),
            (0, -0.4, 1.36),
            (0, -0.27, 1.52),
            (0, -0.3, 1.7),
            (0, -0.4, 1.76),
        ],
        [0.14, 0.095, 0.075, 0.07, 0.085, 0.08],
        grey,
        9,
        sharp=85,
    )
    head = [
        ball(0.125, grey, 3).at(0, -0.43, 1.78, size=(0.9, 1.3, 1)),
        turned([(0.05, 0), (0.035, 0.18), (0, 0.42)], ORANGE, 7, sharp=85).at(
            0, -0.55, 1.765, turn=(96, 0, 0)
        ),
        tube([(0, -0.42, 1.88), (0, -0.24, 1.88), (0, -0.02, 1.78)], [0.045, 0.035, 0.008], DARK, 6),
    ]
    legs = [
        tube([(0.02, 0, 0.3), (0.03, 0.03, 0.62), (0.04, 0, 0.9)], [0.028, 0.034, 0.03], ORANGE, 6),
        tube([(-0.1, 0, 0.86), (-0.1, -0.2, 0.68), (-0.08, 0.04, 0.6)], [0.03, 0.032, 0.024], ORANGE, 6),
    ]
    rock = stone((1, 0.9, 0.5), seed=3).at(0, 0, -0.12)
    moss = ball(0.2, LEAVES[1], 2, 0.4).at(0.25, 0.1, 0.3)
    return (
        [rock, moss]
        + legs
        + [s.at(0, 0, 1.0) for s in bird(grey, blue, "#2B3E66")]
        + [neck]
        + head
        + eyes(0.075, -0.5, 1.82, 0.03, (0.8, -1, 0.4))
    )


def penguin(scarf, wing):
    """Stands and looks on; its right wing leads from the shoulder to the two places in `wing`."""
    coat, beak = ("#1B2A4E", "#3F5A94"), ("#F08A12", "#FFC04A")
    made = [
        ball(0.36, coat, 4, 1.3).at(0, 0, 0.5),
        ball(0.3, WHITE, 4, 1.35).at(0, -0.1, 0.47),
        ball(0.27, coat, 4).at(0, 0, 1.03),
        ball(0.13, WHITE, 3).at(-0.1, -0.16, 1.03),
        ball(0.13, WHITE, 3).at(0.1, -0.16, 1.03),
        turned([(0.075, 0), (0, 0.2)], beak, 7, sharp=60).at(0, -0.25, 0.97, turn=(95, 0, 0)),
        ring([(0.2, -0.05), (0.3, -0.04), (0.31, 0.05), (0.2, 0.06)], scarf, 14, 80).at(0, 0, 0.85),
    ]
    made += [ball(0.13, beak, 2, 0.4).at(s * 0.15, -0.18, 0.05, size=(1, 1.4, 1)) for s in (-1, 1)]
    for s in (-1, 1):
        made.append(tube([(s * x, y, z) for x, y, z in [(0.3, 0, 0.75), *wing]], [0.08, 0.1, 0.06], coat, 7))
    return made + eyes(0.1, -0.275, 1.07, 0.042)


# Butterflies


def butterfly(low, high):
    """Flies along -y, its wings half raised."""
    body = tube(
        [(0, -0.2, 0.02), (0, -0.1, 0.03), (0, 0.05, 0.01), (0, 0.22, 0)],
        [0.035, 0.045, 0.04, 0.012],
        DARK,
        6,
    )
    head = [ball(0.055, DARK, 2).at(0, -0.23, 0.03)]
    head += [
        tube(
            [(0, -0.26, 0.05), (s * 0.07, -0.36, 0.1), (s * 0.11, -0.4, 0.1)], [0.009, 0.008, 0.014], DARK, 4
        )
        for s in (-1, 1)
    ]
    upper = [(0, -0.06), (0.16, -0.26), (0.38, -0.36), (0.47, -0.28), (0.43, -0.08), (0.24, 0.05), (0, 0.04)]
    lower = [(0, 0), (0.22, 0.04), (0.34, 0.14), (0.3, 0.3), (0.18, 0.34), (0.06, 0.2)]

    def scales(p, n):
        away = math.hypot(p.x, p.y)
        return linear(low).lerp(linear(high), min(away * 2.6, 1)) if away < 0.44 else linear("#2B3350")

    wing = [slab(upper, 0.025, scales, 0), slab(lower, 0.025, scales, 0).at(z=-0.014)]
    wing += [
        dot(r, WHITE, 0.25, 7).at(x, y, 0.022) for x, y, r in ((0.33, -0.23, 0.045), (0.22, 0.21, 0.045))
    ]
    right = [w.at(0.02, 0, 0.02, turn=(0, -32, 0)) for w in wing]
    left = [w.at(size=(-1, 1, 1)) for w in right]
    for w in left:  # mirrored: its faces look inwards
        w.faces = [tuple(reversed(f)) for f in w.faces]
    return [body] + head + right + left


for name, low, high in (
    ("pink", "#FFD23F", "#F0508A"),
    ("blue", "#C9F2FF", "#2A86E0"),
    ("orange", "#FFE680", "#F0641A"),
):
    model("butterfly_" + name, ground=False)(lambda low=low, high=high: butterfly(low, high))


# Fish


@model(ground=False)
def carp():
    """Swims along -y in a soft bow, its back just out of the water at its origin's height."""
    bow = lambda y: 0.1 * math.sin(2.6 * y)
    levels = [-0.72 + 1.3 * k / 11 for k in range(12)]
    girth = lambda y: 0.255 * max(1 - abs((y + 0.2) / (0.54 if y < -0.2 else 0.86)) ** 2.2, 0) ** 0.7 + 0.035
    body = tube([(bow(y), y, 0) for y in levels], [girth(y) for y in levels], WHITE, 12, sharp=85)
    patch = ("#F0561A", "#FF8F3A")
    spots = [
        ball(r, patch, 3).at(x + bow(y), y, girth(y) * 0.85 - r * 0.62 + 0.012, size=(1, long, 0.62))
        for x, y, r, long in ((0.03, -0.47, 0.15, 1.1), (-0.07, -0.1, 0.18, 1.2), (0.03, 0.26, 0.115, 1.4))
    ]
    veil = ("#F0561A", "#FF9A55")
    tail = slab(
        [(0, 0), (0.1, 0.1), (0.3, 0.36), (0.12, 0.33), (0, 0.24), (-0.12, 0.33), (-0.3, 0.36), (-0.1, 0.1)],
        0.04,
        veil,
        0.012,
    )
    fin = slab([(0, -0.06), (0.16, -0.02), (0.32, 0.14), (0.2, 0.2), (0.04, 0.12)], 0.035, veil, 0.01)
    comb = slab([(-0.2, 0), (0.2, 0), (0.16, 0.08), (-0.12, 0.17)], 0.035, veil, 0.01).at(
        0, 0, 0.2, turn=(90, 0, 90)
    )
    whiskers = [
        tube([(s * 0.07, -0.7, -0.02), (s * 0.2, -0.84, -0.03)], [0.016, 0.006], veil, 4) for s in (-1, 1)
    ]
    return (
        [
            body.at(size=(1, 1, 0.85)),
            *spots,
            tail.at(bow(0.55), 0.52, -0.02, turn=(0, 0, -12)),
            comb.at(bow(-0.1) + 0.02, -0.05, 0),
        ]
        + [fin.at(0.17, -0.32, -0.05), fin.at(turn=(0, 180, 0)).at(-0.26, -0.32, -0.02)]
        + whiskers
        + [e.at(bow(-0.58)) for e in eyes(0.14, -0.575, 0.11, 0.045, (0.8, -0.4, 0.8))]
    )


# Clouds


def cloud_of(balls):
    """Balls (x, y, z, radius) over a flat underside."""
    shapes = [ball(r, ("#B9D6F2", "#FFFFFF"), 4 if r > 0.45 else 3).at(x, y, z) for x, y, z, r in balls]
    for s in shapes:
        s.points = [Vector((p.x, p.y, p.z if p.z > 0.1 else 0.1 + (p.z - 0.1) * 0.25)) for p in s.points]
    return shapes


@model(ground=False)
def cloud():
    big = [(0, 0, 0.55, 0.62), (0.7, 0.05, 0.4, 0.48), (-0.68, 0.05, 0.42, 0.5)]
    return cloud_of(
        big
        + [(1.2, 0, 0.26, 0.3), (-1.2, 0, 0.27, 0.32), (0.3, -0.3, 0.35, 0.42), (-0.35, -0.28, 0.36, 0.42)]
    )


@model(ground=False)
def cloud_small():
    return cloud_of(
        [(0, 0, 0.42, 0.46), (0.5, 0.04, 0.28, 0.34), (-0.46, 0.06, 0.26, 0.32), (0.18, -0.24, 0.24, 0.3)]
    )


@model(ground=False)
def cloud_tall():
    """Piled up high, with a curl on top."""
    return cloud_of(
        [
            (0, 0, 0.6, 0.68),
            (0.8, 0.1, 0.42, 0.5),
            (-0.78, 0, 0.4, 0.48),
            (0.36, 0.12, 1.1, 0.52),
            (-0.3, 0.1, 1.2, 0.5),
        ]
        + [
            (0.06, 0.1, 1.62, 0.4),
            (0.3, 0.08, 1.95, 0.22),
            (-0.3, -0.4, 0.34, 0.42),
            (0.42, -0.36, 0.32, 0.4),
        ]
    )


@model(ground=False)
def sheep_cloud():
    """Surely only a cloud. It drifts to the right."""
    wool = ("#BDD6F2", "#FFFFFF")
    face = ("#4E6292", "#97ABD6")
    puffs = [
        (0, 0, 0.72, 0.62),
        (0.58, 0.05, 0.66, 0.46),
        (-0.6, 0.05, 0.66, 0.48),
        (0.28, -0.08, 1.06, 0.42),
    ]
    puffs += [
        (-0.28, 0.05, 1.08, 0.44),
        (0.32, -0.34, 0.55, 0.38),
        (-0.3, -0.34, 0.55, 0.4),
        (-1.02, 0, 0.86, 0.2),
    ]
    head = [
        ball(0.27, face, 3, 1.1).at(1.08, -0.2, 0.92, turn=(0, 14, 0), size=(1, 0.9, 1.1)),
        ball(0.2, wool, 3).at(1.0, -0.16, 1.22),
        ball(0.14, wool, 2).at(1.18, -0.2, 1.18),
        *[
            ball(0.12, face, 2, 0.5).at(x, y, 1.04, turn=(0, a, 0), size=(1.5, 0.8, 1))
            for x, y, a in ((0.78, -0.3, -24), (1.36, 0.02, 34))
        ],
    ]
    look = [e.at(1.14, -0.18, 0.93, turn=(0, 0, 16)) for e in eyes(0.1, -0.235, 0.04, 0.036)]
    smile = [
        ball(0.018, COAL, 1).at(1.2 + 0.05 * k, -0.415 + 0.014 * k, 0.79 + 0.016 * k * k) for k in (-1, 0, 1)
    ]
    legs = [
        turned([(0.06, 0), (0.08, 0.05), (0.09, 0.35)], face, 8, sharp=60).at(x, y, 0.0)
        for x, y in ((0.42, -0.26), (-0.42, -0.26), (0.5, 0.2), (-0.4, 0.2))
    ]
    return (
        [ball(r, wool, 4 if r > 0.45 else 3).at(x, y, z) for x, y, z, r in puffs] + head + look + smile + legs
    )


# The octopus of the sample `tentacle`


@model()
def octopus():
    """A head with big eyes; its tentacles are made by the game."""
    skin, big = ("#E9503F", "#FF8A69"), 0.3
    made = [
        ball(0.95, skin, 6, 1.08).at(0, 0, 0.75),
        *(ball(size, "#D23F38", 2, 0.35).at(x, y, z, turn=turn) for x, y, z, size, turn in (
            (0.42, 0.2, 1.62, 0.13, (0, 26, 0)), (0.2, 0.42, 1.66, 0.08, (-20, 10, 0)), (-0.5, 0.3, 1.54, 0.1, (0, -30, 0)),
        )),
    ]
    for side in (-1, 1):
        out = Vector((side * 0.42, -0.75, 0.5)).normalized()
        place = Vector((0, 0, 0.78)) + out * 0.86
        made.append(ball(big, ("#DCE8F4", "#FFFFFF"), 4).at(*place))
        look = (out + Vector((-side * 0.18, -0.05, 0.12))).normalized()
        made.append(onto(dot(big * 0.56, COAL, 0.25, 14), place + look * big * 0.93, look))
        glint = place + look * big * 1.06 + Vector((-0.05, 0, 0.07))
        made.append(onto(dot(big * 0.17, ("#FFFFFF", "#FFFFFF"), 0.5, 8), glint, look))
        made.append(ball(0.12, ("#FF9C8C", "#FFB5A0"), 2, 0.5).at(side * 0.62, -0.68, 0.72, turn=(60, 0, side * 40)))
    smile = [(0.2 * math.sin(a), -0.955 + 0.05 * abs(math.sin(a)), 0.76 - 0.09 * math.cos(a)) for a in (-1.3, -0.65, 0, 0.65, 1.3)]
    made.append(tube(smile, [0.02, 0.03, 0.034, 0.03, 0.02], ("#8E2330", "#A82C38"), 6))
    return made
