"""Bombs, coins, and the small things that fly about; those that fly have their origin in their middle."""
import math

from mathutils import Vector

from catalogue import model
from colours import CREAM, DARK, GOLD, RED
from toy import Shape, ball, blades, drum, linear, loft, paint, ring, slab, steps_of, tube, turned


def star_outline(outer, inner, corners=5):
    """A star with blunt tips."""
    outline = []
    for k, a in enumerate(steps_of(2 * corners)):
        spots = [(inner, 0)] if k % 2 else [(outer * 0.92, -0.1), (outer, 0), (outer * 0.92, 0.1)]
        outline += [(r * math.sin(a + turn), r * math.cos(a + turn)) for r, turn in spots]
    return outline


@model()
def bomb():
    night = ("#1B2236", "#56658A")
    body = ball(0.5, night, 4).at(z=0.5)
    lean = (0, 24, 0)
    tip = Vector((math.sin(math.radians(24)), 0, math.cos(math.radians(24))))
    band = ring([(0.44, -0.27), (0.475, -0.25), (0.51, -0.14), (0.48, -0.12)], RED, 18).at(z=0.5, turn=lean)
    neck = drum(0.17, 0.15, DARK, 0.03, 14).at(*(tip * 0.45 + Vector((0, 0, 0.5))), turn=lean)
    start = tip * 0.58 + Vector((0, 0, 0.5))
    fuse = tube(
        [
            start,
            start + Vector((0.06, 0, 0.1)),
            start + Vector((0.16, 0, 0.16)),
            start + Vector((0.27, 0, 0.14)),
        ],
        [0.035, 0.035, 0.035, 0.035],
        CREAM,
        6,
    )
    glow = turned(
        [(0, -0.09), (0.06, -0.02), (0.03, 0.06), (0, 0.12)], ("#FF5A1F", "#FFE680"), 7, sharp=30
    ).at(*(start + Vector((0.3, 0, 0.15))), turn=(0, 40, 0))
    eyes = []
    for side in (-1, 1):  # it looks at you
        way = Vector((0.3 * side, -1, 0.5)).normalized()
        place = way * 0.475 + Vector((0, 0, 0.5))
        turn = (math.degrees(math.acos(way.z)), 0, math.degrees(math.atan2(way.x, -way.y)))
        eyes += [
            ball(0.095, ("#FFFFFF", "#FFFFFF"), 2).at(*place, turn=turn, size=(1, 1.25, 0.45)),
            turned([(0.05, 0), (0.035, 0.02), (0, 0.025)], ("#10131F", "#10131F"), 8).at(
                *(place + way * 0.035), turn=turn, size=(1, 1.25, 1)
            ),
        ]
    return [body, band, neck, fuse, glow] + eyes


@model(shaded=False)
def bomb_ring(stripes=16):
    """Lies flat; its stripes slant."""
    points, colours, faces = [], [], []
    for k in range(stripes):
        colour = (*linear("#FF3B30" if k % 2 else "#FFE9D6"), 1)
        start = len(points)
        for step in range(3):
            for radius, shift in ((0.82, 0), (1, 0.35)):
                a = 2 * math.pi * (k + step / 2 + shift) / stripes
                points.append(Vector((radius * math.cos(a), radius * math.sin(a), 0.03)))
                colours.append(colour)
        faces += [
            (start, start + 1, start + 2),
            (start + 1, start + 3, start + 2),
            (start + 2, start + 3, start + 4),
            (start + 3, start + 5, start + 4),
        ]
    return [Shape(points, [Vector((0, 0, 1))] * len(points), colours, faces)]


@model(shaded=False)
def shock_ring(sides=40):
    """Lies flat, and fades away towards both edges."""
    points, colours, faces = [], [], []
    for a in steps_of(sides):
        for radius, alpha in ((0.76, 0), (0.93, 1), (1, 0)):
            points.append(Vector((radius * math.cos(a), radius * math.sin(a), 0)))
            colours.append((1, 1, 1, alpha))
    for k in range(sides):
        one, next_one = 3 * k, 3 * ((k + 1) % sides)
        for i in (0, 1):
            faces += [(one + i, one + i + 1, next_one + i), (one + i + 1, next_one + i + 1, next_one + i)]
    return [Shape(points, [Vector((0, 0, 1))] * len(points), colours, faces)]


@model(ground=False)
def coin(radius=0.5, thick=0.16, sides=16):
    """Levels hold a hundred of them, so that it has no more triangles than one sees from above."""
    profile = [(-0.045, 0), (0, thick / 2), (-0.045, thick), (-0.12, thick - 0.04), (-0.12, 0.04)]
    rim = ring([(radius + r, z) for r, z in profile], GOLD, sides, sharp=100)
    hollow = turned([(radius - 0.1, 0.036), (radius - 0.1, thick - 0.036)], ("#F08A12", "#F9A826"), sides)
    corners = [
        Vector((math.sin(a), math.cos(a), 0)) * (0.14 if k % 2 else 0.285) for k, a in enumerate(steps_of(10))
    ]
    steps = [(0.88, 0.01), (1, 0.04), (1, thick - 0.04), (0.88, thick - 0.01)]
    star = loft([[p * size + Vector((0, 0, z)) for p in corners] for size, z in steps], ("#FFC93A", "#FFE680"))
    flat = [rim, hollow, star]
    bright = lambda p, n: linear("#F59A12").lerp(
        linear("#FFE055"), min(max(p.z / radius / 2, 0), 1) * 0.8 + 0.2
    )
    standing = [s.at(0, thick / 2, radius, turn=(90, 0, 0)) for s in flat]
    return [
        standing[0].painted(bright),
        standing[1].painted(("#E8830F", "#FFB02E")),
        standing[2].painted(("#FFC22E", "#FFF0A0")),
    ]


def flake(outline, low, high, bend=0.06):
    """A thin bent leaf along y, seen from both sides; `outline` is its right side (x, y) from end to end."""
    spine = [outline[0]] + [(0, y) for _, y in outline[1:-1]] + [outline[-1]]
    colour = lambda y: (
        *linear(low).lerp(linear(high), (y - outline[0][1]) / (outline[-1][1] - outline[0][1])),
        1,
    )
    rows = [
        [
            ((-x, y, bend * (1 - (2 * y) ** 2)), (x, y, bend * (1 - (2 * y) ** 2)), colour(y))
            for x, y in outline
        ]
    ]
    top = blades(rows)
    return [
        top,
        Shape(
            [p - Vector((0, 0, 0.005)) for p in top.points],
            [-n for n in top.normals],
            top.colours,
            [tuple(reversed(f)) for f in top.faces],
        ),
    ]


@model(shaded=False)
def leaf():
    return flake([(0, -0.16), (0.085, -0.05), (0.08, 0.05), (0, 0.18)], "#3FA53C", "#A4E64F")


@model(shaded=False)
def petal():
    """White, for the game to tint."""
    return flake([(0.02, -0.1), (0.075, 0), (0.06, 0.08), (0, 0.11)], "#D8D8D8", "#FFFFFF")


@model(shaded=False)
def petal_tip():
    """A petal that lies on the ground."""
    return petal()[:1]


@model(shaded=False)
def grass_piece():
    return flake([(0.03, -0.14), (0.035, 0), (0, 0.16)], "#B0B0B0", "#FFFFFF", 0.04)


def splinter(points, colour):
    """A small angular solid: a flat-sided piece over a four-cornered waist."""
    top, waist, low = Vector(points[0]), [Vector(p) for p in points[1:5]], Vector(points[5])
    corners, faces = [], []
    for i in range(4):
        for tip, a, b in ((top, waist[i], waist[(i + 1) % 4]), (low, waist[(i + 1) % 4], waist[i])):
            corners += [tip, a, b]
            faces.append((len(corners) - 3, len(corners) - 2, len(corners) - 1))
    normals = [
        n
        for a, b, c in (corners[i : i + 3] for i in range(0, len(corners), 3))
        for n in [(b - a).cross(c - a).normalized()] * 3
    ]
    return Shape(corners, normals, paint(corners, normals, colour), faces)


@model(shaded=False)
def chip_wood():
    return [
        splinter(
            [
                (0, 0.16, 0.03),
                (0.05, 0.02, 0.03),
                (-0.04, 0.03, 0.035),
                (-0.05, -0.03, -0.03),
                (0.045, -0.02, -0.025),
                (0.01, -0.15, -0.02),
            ],
            ("#C07A3C", "#FFD08A"),
        )
    ]


@model(shaded=False)
def chip_stone():
    return [
        splinter(
            [
                (0.02, 0.01, 0.1),
                (0.1, 0.02, 0.01),
                (-0.01, 0.1, -0.02),
                (-0.1, -0.01, 0.02),
                (0, -0.09, 0.01),
                (-0.01, 0, -0.08),
            ],
            ("#66769A", "#D8E2EC"),
        )
    ]


@model(shaded=False)
def crumb():
    """White, for the game to tint: flesh of a fruit, earth, crystal."""
    corners = [(0.02, 0.01, 0.09), (0.09, 0.02, 0.01), (-0.01, 0.09, -0.02), (-0.09, -0.01, 0.02), (0, -0.08, 0.01), (0, 0, -0.07)]
    return [splinter(corners, ("#A8A8B4", "#FFFFFF"))]


@model(ground=False)
def star():
    """Stands on two of its tips."""
    shape = slab(star_outline(0.52, 0.28), 0.2, GOLD, 0.045).at(0, 0.1, 0.42, turn=(90, 0, 0))
    return [shape.painted(("#FFA51F", "#FFE65A"))]
