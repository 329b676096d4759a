"""What stands around the different islands: at sea, on the beach, in snow, by the path."""
import math

from mathutils import Vector

from catalogue import breakable, model
from colours import BARK, DARK, GOLD, RED, TEAL, WHITE, WOOD, YELLOW
from stones import stone
from toy import Shape, ball, box, drum, linear, loft, ring, ring_part, slab, steps_of, tube, turned


@model()
def sea_rock():
    def washed(p, n):  # dark where the water reaches
        return linear("#2F5470").lerp(linear("#A9B9CC"), min(max(p.z * 2.2 - 0.25, 0), 1) * (0.8 + 0.2 * n.z))

    return [
        s.painted(washed)
        for s in (
            stone((1.9, 1.5, 1.5), seed=12).at(z=-0.1),
            stone((1.1, 1, 0.8), seed=2).at(1, -0.4, -0.1),
            stone((0.7, 0.6, 0.42), seed=7).at(-0.95, -0.5, -0.08),
        )
    ]


@model(shaded=False)
def lily_pad():
    def pad(radius, notch, turn):
        angles = [notch + (2 * math.pi - 2 * notch) * k / 12 for k in range(13)]
        rim = [Vector((radius * math.cos(a + turn), radius * math.sin(a + turn), 0.05)) for a in angles]
        points = [Vector((0, 0, 0.03))] + rim + [Vector((p.x * 1.03, p.y * 1.03, 0)) for p in rim]
        shade = ["#2E9B4A"] + ["#8FDC55"] * 13 + ["#1C7A45"] * 13
        faces = [
            f for i in range(1, 13) for f in ((0, i, i + 1), (i, i + 13, i + 1), (i + 1, i + 13, i + 14))
        ]
        return Shape(
            points,
            [Vector((p.x * 0.3, p.y * 0.3, 1)).normalized() for p in points],
            [(*linear(c), 1) for c in shade],
            faces,
        )

    shapes = [pad(0.5, 0.3, 0.6), pad(0.3, 0.35, 3.6).at(0.62, 0.34), pad(0.24, 0.35, 5).at(-0.3, 0.62)]
    for ring, (count, lean, size) in enumerate(((7, 62, 0.24), (5, 32, 0.22))):
        petal = turned(
            [(0, 0), (0.065, 0.4 * size), (0.05, 0.75 * size), (0, size)], ("#F27BA6", "#FFE3EC"), 4, sharp=100
        )
        for a in steps_of(count):
            shapes.append(petal.at(-0.08, 0.02, 0.05, turn=(0, lean, math.degrees(a) + 20 * ring)))
    return shapes + [ball(0.065, YELLOW, 1).at(-0.08, 0.02, 0.14)]


@model()
def buoy():
    """Swims: the water stands at its origin's height."""
    float_ = [
        turned([(0.25, -0.2), (0.48, -0.08), (0.5, 0.08), (0.42, 0.2)], RED, 18, sharp=60),
        turned([(0.42, 0.2), (0.34, 0.45)], WHITE, 18),
        turned([(0.34, 0.45), (0.25, 0.75), (0.21, 0.78)], RED, 18, sharp=40),
    ]
    lamp = [
        drum(0.17, 0.08, DARK, 0.02, 12).at(z=0.76),
        turned([(0.12, 0.82), (0.13, 0.95), (0.09, 1.05), (0, 1.09)], ("#FFB92E", "#FFF6B0"), 12, sharp=70),
    ]
    return float_ + lamp


@model()
def sail_boat():
    """Sails to the right; the water stands at its origin's height."""

    def planking(p, n):
        if n.z > 0.5:
            return linear("#E8AE66")
        return linear("#D8352F").lerp(linear("#FFF6E6"), min(max(p.z * 4 - 0.6, 0), 1))

    def rib(x, wide, low, high):
        rise = high - low
        return [
            Vector((x, y * wide, z))
            for y, z in (
                (0, low),
                (0.6, low + rise * 0.2),
                (0.92, low + rise * 0.6),
                (1, high),
                (0.82, high),
                (0.78, high - 0.1),
                (-0.78, high - 0.1),
                (-0.82, high),
                (-1, high),
                (-0.92, low + rise * 0.6),
                (-0.6, low + rise * 0.2),
            )
        ]

    hull = loft(
        [
            rib(-1, 0.32, -0.08, 0.42),
            rib(-0.5, 0.42, -0.18, 0.38),
            rib(0.2, 0.42, -0.2, 0.4),
            rib(0.8, 0.27, -0.12, 0.48),
            rib(1.2, 0.04, 0.1, 0.62),
        ],
        planking,
        sharp=45,
    )
    mast = tube([(0.1, 0, 0.1), (0.1, 0, 2.25)], [0.045, 0.035], WOOD, 6)

    def sail(corners, colour, belly=0.22):
        a, b, c = (Vector(p) for p in corners)
        rows = []
        for k in range(5):
            t = k / 4
            left, right = a.lerp(c, t), b.lerp(c, t)
            row = [
                left.lerp(right, s) + Vector((0, -belly * math.sin(math.pi * s) * (1 - t) ** 0.6, 0))
                for s in (0, 0.33, 0.67, 1)
            ]
            rows.append(row + [p + Vector((0, 0.05, 0)) for p in reversed(row)])
        return loft(rows, colour, sharp=50)

    return [
        hull,
        mast,
        sail([(0.04, 0, 0.66), (-0.95, 0, 0.7), (0.06, 0, 2.15)], WHITE),
        sail([(1.05, 0, 0.72), (0.2, 0, 0.68), (0.18, 0, 1.85)], ("#FF8A3C", "#FFC24A"), 0.14),
        tube([(0.04, 0, 0.61), (-1, 0, 0.65)], [0.035, 0.03], WOOD, 6),
        slab([(0, 0), (0, 0.2), (-0.34, 0.1)], 0.03, RED, 0.008).at(0.1, 0.015, 2.22, turn=(90, 0, 0)),
    ]


@model()
def signpost():
    def arrow(length, colour):
        return slab(
            [
                (-length / 2, 0),
                (length / 2 - 0.16, 0),
                (length / 2, 0.15),
                (length / 2 - 0.16, 0.3),
                (-length / 2, 0.3),
            ],
            0.09,
            colour,
            0.03,
        ).at(turn=(90, 0, 0))

    post = [box(0.16, 0.16, 1.55, BARK, 0.04, taper=0.85), ball(0.11, GOLD, 3, 0.8).at(z=1.6)]
    boards = [
        arrow(1.05, WOOD).at(0.14, -0.06, 1.08, turn=(0, -4, 0)),
        arrow(0.9, ("#E8A55C", "#FFDDA0")).at(turn=(0, 0, 180)).at(-0.12, -0.15, 0.66, turn=(0, -4, 0)),
    ]
    stones = [
        stone((0.3, 0.26, 0.2), seed=k).at(x, y)
        for k, x, y in ((1, 0.16, -0.1), (4, -0.15, -0.08), (9, 0.02, 0.17))
    ]
    return post + boards + stones


@model()
def lamp_post():
    foot = turned(
        [(0.22, 0), (0.22, 0.09), (0.15, 0.13), (0.13, 0.3), (0.075, 0.36), (0.06, 1.72), (0.09, 1.8)],
        TEAL,
        9,
        sharp=40,
    )
    glass = ball(0.27, ("#FFC24A", "#FFFBE0"), 3).at(z=2.03)
    collar = turned([(0.12, 1.76), (0.17, 1.84), (0.15, 1.88)], TEAL, 9)
    cap = turned([(0.17, 2.22), (0.18, 2.26), (0.08, 2.35), (0.03, 2.37)], TEAL, 9, sharp=40)
    return [foot, collar, glass, cap, ball(0.06, GOLD, 1).at(z=2.4)]


def gores(colours, count, outline):
    """Coloured slices around an axis: `outline` (radius, height) is closed."""
    return [
        ring_part(outline, 360 * i / count, 360 * (i + 1) / count, colours[i % len(colours)], 3, sharp=60)
        for i in range(count)
    ]


@model()
def beach_ball(radius=0.45):
    arc = [
        (max(radius * math.sin(a), 0.001), -radius * math.cos(a)) for a in (math.pi * k / 8 for k in range(9))
    ]
    blue = ("#1E88C9", "#5CC4F2")
    cap = turned([(0.1, 0), (0.07, 0.03), (0, 0.035)], WHITE, 10, sharp=80).at(z=radius - 0.015)
    ball = gores([RED, WHITE, YELLOW, WHITE, blue, WHITE], 6, arc) + [cap]
    return [s.at(z=radius, turn=(28, 18, 0)) for s in ball]


@breakable
def parasol():
    shade = [
        (0.001, 0.52),
        (0.45, 0.42),
        (0.85, 0.2),
        (1.12, -0.06),
        (1.08, -0.07),
        (0.8, 0.13),
        (0.42, 0.34),
        (0.001, 0.43),
    ]
    parts = {
        "cloth": gores([RED, WHITE], 10, shade) + [ball(0.08, GOLD, 2).at(z=0.56)],
        "pole": [tube([(0, 0, -1.75), (0, 0, 0.5)], [0.045, 0.045], WHITE, 8)],
    }
    parts = {name: [s.at(0.3, -0.24, 1.72, turn=(8, 10, 0)) for s in own] for name, own in parts.items()}
    return {**parts, "sand": [ball(0.36, ("#E8C27A", "#FFEBB5"), 3, 0.45)]}
