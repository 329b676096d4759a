"""Trimmed gardens, and who digs in them."""
import math
import random

from mathutils import Quaternion, Vector, geometry, noise

from catalogue import breakable, model
from colours import BARK, CREAM, GOLD, LEAVES, WHITE
from folk import eyes, straw_hat
from plants import blossom, trunk
from toy import Shape, ball, box, circle, cut, drum, fan, linear, loft, onto, ring, steps_of, tube, turned


def leafy():
    """Leaves that catch the light here and there."""
    ends = [[linear(c) for c in pair] for pair in (LEAVES[0], LEAVES[2])]

    def colour(p, n):
        spot = min(max(0.5 + 1.1 * noise.noise(p * 3.7), 0), 1)
        dark, light = (pair[0].lerp(pair[1], 0.5 + 0.5 * n.z) for pair in ends)
        return dark.lerp(light, spot)

    return colour


def sprigs(ground, count, size=0.13, seed=1):
    """Small leaves all over a shape, each of two triangles."""
    chance = random.Random(seed)
    corners = [[ground.points[i] for i in f] for f in ground.faces]
    areas = [geometry.area_tri(*c) for c in corners]
    points, normals, colours, faces = [], [], [], []
    for face in chance.choices(range(len(corners)), areas, k=count):
        a, b, c = corners[face]
        u, v = sorted((chance.random(), chance.random()))
        place = a * u + b * (v - u) + c * (1 - v)
        out = sum((ground.normals[i] for i in ground.faces[face]), Vector()).normalized()
        if out.z < -0.3:
            continue
        along = out.orthogonal().normalized()
        along.rotate(Quaternion(out, chance.uniform(0, 6.28)))
        across, wide, long = (
            out.cross(along),
            size * chance.uniform(0.4, 0.55),
            size * chance.uniform(0.8, 1.2),
        )
        start, tone = len(points), linear("#2E9A3A").lerp(linear("#C4F26A"), chance.uniform(0.1, 0.9))
        for x, y, lift in ((0, -long, 0.0), (wide, 0, 0.035), (0, long, 0.05), (-wide, 0, 0.02)):
            points.append(place + across * x + along * y + out * lift)
            normals.append((out + across * x * 4).normalized())
            colours.append((*tone, 1))
        faces += [(start, start + 2, start + 1), (start, start + 3, start + 2)]
    return Shape(points, normals, colours, faces)


def rose(size, colours):
    """Petals wound round each other, lying on the ground."""
    dark, light = colours
    return [
        turned(
            [(size * 0.5, -0.2 * size), (size, 0.26 * size), (size * 0.6, 0.28 * size)],
            (dark, light),
            7,
            sharp=50,
        ),
        turned(
            [(size * 0.55, 0.1 * size), (size * 0.66, 0.5 * size), (size * 0.38, 0.4 * size)],
            (dark, light),
            6,
            sharp=50,
        ).at(turn=(0, 0, 30)),
        fan(circle(0.4 * size, 0.5 * size, 5), (0, 0, 0.64 * size), dark),
    ]


ROSES = [("#B3122E", "#FF5468"), ("#D92B62", "#FF93B4"), ("#B3122E", "#FF5468")]


@breakable
def rose_bush():
    """Trimmed to a ball on a stem."""
    middle = Vector((0, 0, 1.18))
    parts = {
        "stem": [trunk(0.75, 0.14), ring([(0.12, 0.42), (0.2, 0.43), (0.2, 0.5), (0.12, 0.51)], ROSES[1], 9)]
    }
    crown = ball(0.8, LEAVES[1], 5, lumps=0.12, seed=5, pitch=3).at(*middle).painted(leafy())
    halves = cut(crown, middle, Vector((1, 0.4, 0)).normalized(), "#1F7A3C")
    for half, name in zip(halves, ("right_leaves", "left_leaves")):
        skin = half.only([f for f in half.faces if all((half.points[i] - middle).length > 0.6 for i in f)])
        parts[name] = [half, sprigs(skin, 48, 0.14)]
    for k in range(17):
        z, a = 0.94 - 1.4 * k / 17, k * 2.4 + 0.5
        flat = math.sqrt(max(1 - z * z, 0))
        way = Vector((flat * math.cos(a), flat * math.sin(a), z))
        side = "right_leaves" if way.dot(Vector((1, 0.4, 0))) > 0 else "left_leaves"
        parts[side] += [
            onto(s, middle + way * 0.78, way) for s in rose(0.16 if k % 3 else 0.19, ROSES[k % 3])
        ]
    return parts


@breakable
def hedge():
    """With white blossoms, and a ball that took somebody all morning."""
    block = box(0.99, 0.9, 1.05, leafy(), 0.12, 2, 0.96)
    globe = ball(0.38, LEAVES[2], 3).at(0, 0, 1.32).painted(leafy())
    parts = {
        "left": [block.at(-0.48), sprigs(block, 80, 0.1, 1).at(-0.48)],
        "right": [block.at(0.48), sprigs(block, 80, 0.1, 2).at(0.48)],
        "top": [globe, sprigs(globe, 34, 0.1, 3), tube([(0, 0, 0.9), (0, 0, 1.1)], [0.06, 0.06], BARK, 6)],
    }
    for x, y, z, way in (
        (-0.72, -0.47, 0.7, (0, -1, 0.1)),
        (-0.3, -0.47, 0.36, (0, -1, 0.1)),
        (0.62, -0.47, 0.62, (0, -1, 0.1)),
        (0.25, -0.47, 0.82, (0, -1, 0.1)),
        (-0.66, 0.1, 1.06, (0, 0, 1)),
        (0.7, 0.16, 1.06, (0, 0, 1)),
        (0.58, -0.22, 1.06, (0, 0, 1)),
    ):
        parts["left" if x < 0 else "right"] += [onto(s, (x, y, z), way) for s in blossom(0.085, WHITE)]
    return parts


@model()
def gate(width=4.2, height=2.6):
    """An arch over the way into a garden, with roses on their way up. As wide as two fences."""
    side, spring = width / 2 - 0.15, 1.45  # where the posts stand, and how high the arch begins
    along = lambda a, out=0.0: Vector(
        ((side + out) * math.cos(a), 0, spring + (height - 0.15 - spring + out) * math.sin(a))
    )
    bow = [
        [along(a, out) + Vector((0, y, 0)) for out, y in ((-0.1, -0.04), (0.1, -0.04), (0.1, 0.04), (-0.1, 0.04))]
        for a in steps_of(13, math.pi * 13 / 12)
    ]
    wood = loft(bow, WHITE, sharp=40, bevel=0.015)
    parts = [wood.at(y=-0.12), wood.at(y=0.12)]
    for k in range(1, 12):
        a = math.pi * k / 12
        parts.append(box(0.13, 0.36, 0.07, WHITE, 0.02).at(*along(a, 0.07), turn=(0, 90 - math.degrees(a), 0)))
    for x in (-side, side):
        parts += [
            box(0.26, 0.34, spring + 0.04, WHITE, 0.04).at(x),
            box(0.3, 0.4, 0.2, WHITE, 0.04).at(x),
            box(0.3, 0.4, 0.1, WHITE, 0.03).at(x, z=spring - 0.06),
        ]
    for k, degrees in enumerate((22, 33, 45, 58, 71, 112, 125, 137, 149, 159)):
        place = along(math.radians(degrees), 0.02)
        bush = ball(0.19 - 0.015 * (k % 3), LEAVES[1], 2, lumps=0.2, seed=k).at(*place).painted(leafy())
        parts += [bush, sprigs(bush, 9, 0.09, k)]
        way = Vector((0.3, -1, 0.6) if k % 2 else (-0.3, 1, 0.6)).normalized()
        parts += [onto(s, place + way * 0.13, way) for s in rose(0.1, ROSES[k % 3])]
    return parts


# Earth


EARTH = ("#4E2A18", "#B07A48")


def clod(x, y, z, radius, seed, detail=3):
    return ball(radius, EARTH, detail, 0.8, 0.2, seed, 3.2).at(x, y, z)


def sod(size):
    """A round piece of lawn, dug out with its earth."""
    return [
        turned([(size * 0.9, 0), (size, 0.1)], ("#5A3420", "#8A5632"), 9),
        drum(size * 1.08, 0.1, ("#23842F", "#6CC63C"), 0.04, 9).at(z=0.08),
        *[
            s.at(x, y, 0.17)
            for x, y in ((size * 0.4, 0.1), (-size * 0.3, -size * 0.4))
            for s in blossom(0.07, WHITE)
        ],
    ]


@breakable
def molehill():
    """Loose earth around a hole; its lid has daisies."""
    lumps = [
        (0, 0.02, 0.13, 0.5),
        (0.36, 0.1, 0.04, 0.3),
        (-0.32, 0.16, 0.04, 0.33),
        (-0.1, -0.36, 0.02, 0.3),
        (0.26, -0.28, 0.01, 0.27),
        (0.05, 0.38, 0.02, 0.3),
    ]
    parts = {f"clod{i + 1}": [clod(*lump, i, 2 if i else 3)] for i, lump in enumerate(lumps)}
    crumbs = [
        turned([(0, -0.08), (0.08 - 0.02 * (k % 2), 0), (0, 0.07)], ("#7A4A2C", "#D09A62"), 4, 180).at(
            0.66 * math.cos(a), 0.62 * math.sin(a), 0.03
        )
        for k, a in enumerate((0.3, 1.4, 2.7, 3.7, 4.6, 5.6))
    ]
    parts["clod1"] += [ball(0.19, ("#24100A", "#3E2014"), 2, 0.5).at(0, -0.07, 0.52)] + crumbs
    parts["lid"] = [s.at(0.1, 0.3, 0.56, turn=(48, 10, 0)) for s in sod(0.23)]
    return parts


@model()
def mole():
    """Has put his glasses on to see what is going on up there."""
    fur, pink = ("#2E2840", "#80729C"), ("#F0789A", "#FFC4D2")
    mound = [
        clod(0, 0.04, -0.06, 0.62, 3),
        clod(0.48, -0.1, -0.03, 0.3, 4),
        clod(-0.5, -0.02, -0.03, 0.33, 5),
        clod(0.1, -0.46, -0.08, 0.3, 6),
        clod(-0.26, -0.42, -0.06, 0.25, 7),
    ]
    glasses = []
    for s in (-1, 1):
        lens = ring([(0.085, -0.02), (0.125, -0.02), (0.125, 0.02), (0.085, 0.02)], GOLD, 12, 80)
        glasses += [onto(lens, (s * 0.14, -0.375, 0.98), (s * 0.22, -1, 0.16))]
    glasses.append(tube([(-0.045, -0.4, 0.99), (0, -0.41, 1.005), (0.045, -0.4, 0.99)], [0.016] * 3, GOLD, 4))
    paw = lambda s: [
        ball(0.15, pink, 3, 0.6).at(s * 0.37, -0.36, 0.46, turn=(25, 0, 0)),
        *[
            tube(
                [(s * 0.37 + 0.075 * k, -0.46, 0.46), (s * 0.37 + 0.095 * k, -0.58, 0.41)],
                [0.035, 0.012],
                CREAM,
                5,
            )
            for k in (-1, 0, 1)
        ],
    ]
    return (
        mound
        + [
            ball(0.4, fur, 5, 1.3).at(0, 0, 0.68),
            ball(0.2, ("#6A5A80", "#B8A8CC"), 3, 0.8).at(0, -0.3, 0.8),
            ball(0.105, pink, 3, 0.85).at(0, -0.5, 0.86),
            box(0.1, 0.04, 0.1, WHITE, 0.012).at(0, -0.44, 0.62),
        ]
        + eyes(0.14, -0.36, 0.98, 0.045, (0.22, -1, 0.16))
        + glasses
        + paw(-1)
        + paw(1)
        + [s.at(0, 0.02, 1.13, turn=(-8, 6, 0), size=1.05) for s in straw_hat()]
    )
