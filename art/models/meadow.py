"""Grass and flowers, which stand by the thousand: few triangles, normals that look up.

Grass is grey: a shade from root to tip that the game tints. Flowers are tinted only where alpha is 1: at the petals.

Of what stands in fields, low quality draws only the first half of the triangles: what a plant is known by comes first.
"""
import math
import random

from mathutils import Vector

from catalogue import model
from toy import Shape, blades, circle, fan, linear, steps_of


def grey(value):
    return (value, value, value, 1)


def leaf(root, angle, length, width, lean, rows, shade=(0.35, 1)):
    """A blade of grass that stands at `root`, leans towards `angle` and bends as it rises. `rows`: (height, width)."""
    out, across = Vector((math.cos(angle), math.sin(angle), 0)), Vector(
        (-math.sin(angle), math.cos(angle), 0)
    )
    made = []
    for height, share in rows:
        middle = (
            Vector(root)
            + out * lean * height**2
            + Vector((0, 0, length * height * (1 - 0.12 * lean * height)))
        )
        half = across * width * share / 2
        made.append((middle + half, middle - half, grey(shade[0] + (shade[1] - shade[0]) * height)))
    return made


def tuft(count, lengths, width, lean, rows, spread=0.12, seed=1, shade=(0.35, 1)):
    """Leaves around the origin, normals up and a little outwards."""
    chance = random.Random(seed)
    leaves = []
    for i in range(count):
        angle = 2 * math.pi * (i + chance.uniform(-0.25, 0.25)) / count
        away = spread * chance.uniform(0.3, 1)
        root = (away * math.cos(angle), away * math.sin(angle), 0)
        leaves.append(
            leaf(
                root,
                angle + chance.uniform(-0.5, 0.5),
                chance.uniform(*lengths),
                width * chance.uniform(0.85, 1.15),
                chance.uniform(*lean),
                rows,
                shade,
            )
        )
    return upward(blades(leaves))


def mixed_up(leaves, triangles=1):
    """A tuft whose leaves, of so many triangles each, take turns: the first half of them stands on all sides."""
    each = [leaves.faces[i : i + triangles] for i in range(0, len(leaves.faces), triangles)]
    leaves.faces = sum(each[::2] + each[1::2], [])
    return leaves


def upward(shape):
    """The shape, lit like the lawn that it stands in."""
    shape.normals = [Vector((p.x * 0.5, p.y * 0.5, 1)).normalized() for p in shape.points]
    return shape


@model(shaded=False)
def grass_tuft():
    """There are thousands, so that a leaf is one triangle. It begins where its neighbours hide that."""
    rows = [(0.25, 1.55), (1, 0)]
    return [mixed_up(tuft(7, (0.75, 1.02), 0.145, (0.05, 0.2), rows, 0.21, seed=4, shade=(0.15, 1)))]


STEM, LEAF = linear("#3E9B35"), linear("#6CC644")


def fixed(colour):
    return (*colour, 0)


def stalk(height, thick=0.03, leaves=1):
    """A three-sided stem with leaves at its foot."""
    corner = lambda a, z, r: Vector((r * math.cos(a), r * math.sin(a), z))
    angles = [2 * math.pi * k / 3 for k in range(3)]
    points = [corner(a, 0, thick) for a in angles] + [corner(a, height, thick * 0.7) for a in angles]
    faces = [f for i in range(3) for f in ((i, (i + 1) % 3, i + 3), ((i + 1) % 3, (i + 1) % 3 + 3, i + 3))]
    stem = Shape(
        points,
        [Vector((p.x * 8, p.y * 8, 1)).normalized() for p in points],
        [fixed(STEM * (0.5 if p.z == 0 else 1)) for p in points],
        faces,
    )
    made = [stem]
    for i in range(leaves):
        a = 2.2 + 2.6 * i
        rows = leaf((0, 0, 0.02), a, height * 0.55, 0.11, 0.2, [(0, 0.3), (0.55, 1), (1, 0)])
        made.append(
            blades([[(l, r, fixed(LEAF * (0.45 + 0.55 * k / 2))) for k, (l, r, _) in enumerate(rows)]])
        )
    return made


PETAL = (
    ((0, -0.25), (0.45, -0.5), (0.83, -0.4), (1, 0), (0.83, 0.4), (0.45, 0.5), (0, 0.25)),
    ((0, 1, 6), (1, 5, 6), (1, 2, 5), (2, 4, 5), (2, 3, 4)),
)


def petals(count, near, far, width, z, rise, shade=0.82):
    """A ring of petals, white where the game tints them."""
    points, colours, faces = [], [], []
    for i in range(count):
        a = 2 * math.pi * i / count
        out, across = Vector((math.cos(a), math.sin(a), 0)), Vector((-math.sin(a), math.cos(a), 0))
        start = len(points)
        for along, wide in PETAL[0]:
            points.append(
                out * (near + (far - near) * along) + across * wide * width + Vector((0, 0, z + rise * along))
            )
            colours.append(grey(shade + (1 - shade) * min(along * 1.6, 1)))
        faces += [(start + a, start + b, start + c) for a, b, c in PETAL[1]]
    normals = [Vector((p.x, p.y, 0.6)).normalized().lerp(Vector((0, 0, 1)), 0.6).normalized() for p in points]
    return Shape(points, normals, colours, faces)


def button(radius, height, z, low, high, sides=7):
    """The small dome in a flower's middle."""
    points = [
        Vector((radius * math.cos(a), radius * math.sin(a), z))
        for a in (2 * math.pi * k / sides for k in range(sides))
    ]
    points += [p * 0.6 + Vector((0, 0, z * 0.4 + height * 0.8)) for p in points] + [
        Vector((0, 0, z + height))
    ]
    faces = []
    for i in range(sides):
        j = (i + 1) % sides
        faces += [(i, j, i + sides), (j, j + sides, i + sides), (i + sides, j + sides, 2 * sides)]
    return Shape(
        points,
        [Vector((p.x * 4, p.y * 4, 0.5)).normalized() for p in points],
        [fixed(linear(low if i < sides else high)) for i in range(len(points))],
        faces,
    )


@model(shaded=False)
def flower_daisy():
    return stalk(0.45) + [
        petals(6, 0.02, 0.22, 0.165, 0.44, 0.03),
        button(0.075, 0.06, 0.45, "#F29A12", "#FFD23F"),
    ]


@model(shaded=False)
def flowers_painted():
    """Blossoms in a bunch, darker in the middle, all in the colour that a picture gives them."""
    places = ((0, 0.02, 0.44), (0.2, 0.14, 0.33), (-0.2, 0.12, 0.36), (0.09, -0.21, 0.3))
    bowl = fan(circle(0.19, 0.03, 6), (0, 0, 0), lambda p, n: Vector((1, 1, 1)) * (1 if p.z else 0.7))
    heads = [bowl.at(x, y, z, turn=(0, 0, 50 * i)) for i, (x, y, z) in enumerate(places)]
    return heads + [tuft(4, (0.3, 0.4), 0.1, (0.05, 0.15), [(0, 1.1), (1, 0)], 0.15, seed=3, shade=(0.3, 0.6))]


@model(shaded=False)
def grass_tuft_tall():
    """Thin at the foot, heavy and bowed at the tips."""
    leaves = tuft(6, (1.3, 1.75), 0.15, (0.3, 0.62), [(0, 0), (0.7, 1.2), (1, 0)], 0.1, seed=8)
    return [mixed_up(leaves, 2)]


def ear(root, angle, height, lean, size=0.46):
    """A straw with a plump ear on it."""
    straw = leaf(root, angle, height, 0.05, lean, [(0, 0), (1, 1)], (0.35, 0.8))
    foot = (straw[1][0] + straw[1][1]) / 2
    out = (Vector((math.cos(angle) * lean, math.sin(angle) * lean, 1))).normalized()
    return [
        blades([straw]),
        grain(size).at(*foot, turn=(0, math.degrees(math.acos(out.z)), math.degrees(angle))),
    ]


def grain(size, is_lying=False):
    """Pointed at both ends, with its foot at the origin: four points, and the sides that are seen."""
    points = [Vector(p) * size for p in ((0.1, 0, -0.05), (-0.13, -0.24, 0.4), (0.1, 0, 1), (-0.13, 0.24, 0.4))]
    return Shape(
        points,
        [Vector((p.x * 8, p.y * 8, 1)).normalized() for p in points],
        [grey(v) for v in (0.75, 0.95, 1, 0.95)],
        [(1, 2, 3), (0, 1, 3)] if is_lying else [(1, 2, 3), (0, 2, 1), (0, 3, 2)],
    )


@model(shaded=False)
def grass_wheat():
    chance = random.Random(5)
    shapes = [tuft(3, (0.45, 0.6), 0.11, (0.3, 0.5), [(0.16, 1.45), (1, 0)], seed=3)]
    for i in range(6):
        a = 2 * math.pi * i / 6 + chance.uniform(-0.3, 0.3)
        shapes += ear(
            (0.1 * math.cos(a), 0.1 * math.sin(a), 0),
            a,
            chance.uniform(0.66, 0.85),
            chance.uniform(0.06, 0.2),
        )
    return shapes


# The rims of clover leaves, as (along, across, tone): those on top are rounder.
UPPER_LEAF = ((0.6, -0.5, 0.78), (1, -0.24, 0.72), (1, 0.24, 0.72), (0.6, 0.5, 0.86))
LOWER_LEAF = ((0.66, -0.52, 0.74), (1.04, 0, 0.7), (0.66, 0.52, 0.8))


def sprig(x, y, z, size, first, rim):
    """Three leaves around a shared middle, each a fan over its `rim`."""
    points, colours, faces = [Vector((x, y, z - 0.03))], [grey(0.45 * (0.72 + z * 0.66))], []
    for a in (first + turn for turn in steps_of(3)):
        out, across = Vector((math.cos(a), math.sin(a), 0)), Vector((-math.sin(a), math.cos(a), 0))
        start = len(points)
        for along, wide, tone in rim:
            points.append(Vector((x, y, z)) + (out * along + across * wide) * size)
            colours.append(grey(tone + z * 0.66))
        faces += [(0, i, i + 1) for i in range(start, len(points) - 1)]
    return upward(Shape(points, [], colours, faces))


@model(shaded=False)
def grass_clover():
    """Threefold leaves, close to the ground and without stems, which they hide: there are thousands of them."""
    return [sprig(0.1, 0.08, 0.39, 0.3, 0.4, UPPER_LEAF), sprig(-0.12, -0.1, 0.29, 0.3, 1.3, LOWER_LEAF)]


@model(shaded=False)
def flower_tulip(sides=8):
    """A cup of petals, open at the top."""
    flare = lambda i: 0.03 * (i % 2 * 2 - 1)
    rim = [p + Vector((0, 0, flare(i))) for i, p in enumerate(circle(0.085, 0.6, sides))]
    points = circle(0.02, 0.36, sides) + circle(0.1, 0.4, sides) + circle(0.115, 0.5, sides) + rim
    faces = []
    for a in range(3 * sides):
        b = a + 1 if (a + 1) % sides else a + 1 - sides
        faces += [(a, b, a + sides), (b, b + sides, a + sides)]
    normals = [Vector((p.x * 6, p.y * 6, 0.8)).normalized() for p in points]
    outside = Shape(points, normals, [grey(v) for v in (0.6, 0.78, 0.95, 1) for _ in range(sides)], faces)
    inside = fan(rim, (0, 0, 0.45), lambda p, n: Vector((1, 1, 1)) * (0.85 if p.x else 0.4))
    return stalk(0.38, leaves=2) + [outside, inside]


@model(shaded=False)
def flower_poppy():
    """Wide petals around a dark heart."""
    low, high = petals(4, 0.02, 0.23, 0.3, 0.42, 0.06, 0.6), petals(4, 0.02, 0.2, 0.26, 0.45, 0.09, 0.7)
    return stalk(0.43) + [low, high.at(turn=(0, 0, 45)), button(0.065, 0.06, 0.475, "#1E1B2E", "#4A4468", 6)]


@model(shaded=False)
def flower_cornflower():
    """Two rings of narrow petals that stand up like a crown."""
    low, high = petals(7, 0.03, 0.21, 0.12, 0.5, 0.07, 0.75), petals(6, 0.02, 0.12, 0.09, 0.52, 0.1, 0.55)
    return stalk(0.52) + [low, high.at(turn=(0, 0, 25)), button(0.05, 0.07, 0.5, "#3A2A7A", "#8A6AE0", 5)]


BROWN = ("#6B3A1E", "#B06A38")


def cattail(length=0.42, radius=0.06, sides=5):
    """The reed's brown head, with its foot at the origin."""
    rings = [(radius * 0.9, 0), (radius, length - 0.05)]
    points = [Vector((r * math.cos(a), r * math.sin(a), z)) for r, z in rings for a in steps_of(sides)] + [
        Vector((0, 0, length + 0.14))
    ]
    pairs = [(i, (i + 1) % sides) for i in range(sides)]
    faces = [f for a, b in pairs for f in ((a, b, a + sides), (b, b + sides, a + sides), (a + sides, b + sides, 2 * sides))]
    low, high = linear(BROWN[0]), linear(BROWN[1])
    return Shape(
        points,
        [Vector((p.x * 12, p.y * 12, 0.6)).normalized() for p in points],
        [fixed(low.lerp(high, min(p.z / length, 1))) for p in points],
        faces,
    )


@model(shaded=False)
def reed():
    """Stands at the water's edge. The heads keep their brown."""
    shapes = [tuft(6, (1, 1.55), 0.12, (0.12, 0.4), [(0, 0), (0.55, 1.1), (1, 0)], 0.12, seed=9)]
    for a, height, lean in ((0.8, 1.25, 0.1), (3.6, 1.0, 0.16)):
        straw = leaf((0.05 * math.cos(a), 0.05 * math.sin(a), 0), a, height, 0.045, lean, [(0, 1), (1, 0.8)])
        foot = (straw[1][0] + straw[1][1]) / 2
        shapes += [blades([straw]), cattail().at(*foot, turn=(0, 8, math.degrees(a)))]
    return shapes


@model(shaded=False)
def reed_tip():
    """A head that was cut off and lies on the ground."""
    return [
        cattail().at(0, -0.28, 0.055, turn=(-88, 0, 0)),
        blades(
            [
                [
                    ((-0.02, -0.55, 0.03), (0.02, -0.55, 0.03), grey(0.7)),
                    ((-0.02, -0.26, 0.05), (0.02, -0.26, 0.05), grey(0.9)),
                ]
            ]
        ),
    ]


@model(shaded=False)
def wheat_tip():
    """An ear that was cut off and lies on the ground."""
    return [
        upward(grain(0.46, is_lying=True).at(0, -0.05, 0.07, turn=(-90, 90, 0))),
        blades(
            [
                [
                    ((-0.015, -0.3, 0.02), (0.015, -0.3, 0.02), grey(0.6)),
                    ((-0.015, -0.03, 0.04), (0.015, -0.03, 0.04), grey(0.85)),
                ]
            ]
        ),
    ]
