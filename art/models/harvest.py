"""What is gathered in: pumpkins, beehives, coconuts, grapes."""
import math

import bmesh
from mathutils import Vector
from mathutils.bvhtree import BVHTree

from catalogue import breakable, model
from colours import BARK, CREAM, DARK, ORANGE, RED, WHITE, WOOD, YELLOW
from toy import (
    Shape,
    ball,
    box,
    circle,
    drum,
    linear,
    loft,
    onto,
    paint,
    ring_part,
    slab,
    steps_of,
    tube,
    turned,
)


# Pumpkins


def plump(share, bulge):
    """How far a rib stands out: its middle most, the creases least."""
    return 1 + bulge * (math.sin(math.pi * share) ** 0.7 - 0.6)


def skin_of(ribs):
    """Dark in the creases and below, light on the ribs and above."""
    ends = [[linear(c) for c in pair] for pair in (("#A83404", "#F57A12"), ("#E4670E", "#FFB03A"))]

    def colour(p, n):
        share = (math.atan2(p.y, p.x) / (2 * math.pi) * ribs) % 1
        rib = math.sin(math.pi * share) ** 0.8
        crease, ridge = (pair[0].lerp(pair[1], 0.5 + 0.5 * n.z) for pair in ends)
        return crease.lerp(ridge, rib)

    return colour


def plump_side(width, height, steps=7, hollow=0.16):
    """From the foot up, and a little down again into the hollow of the stem."""
    side = []
    for k in range(steps + 1):
        a = math.radians(-78 + 150 * k / steps)
        side.append((width / 2 * math.cos(a) ** 0.7, height * (0.5 + 0.51 * math.sin(a))))
    return side + [(width * 0.09, height * (1 - hollow))]


def ribbed(side, ribs, bulge, steps=4):
    """The whole fruit."""
    loops = [
        [
            Vector((r * math.cos(a), r * math.sin(a), z))
            for k, a in enumerate(steps_of(ribs * steps))
            for r in [radius * plump(k % steps / steps, bulge)]
        ]
        for radius, z in side
    ]
    return loft(loops, skin_of(ribs), sharp=80)


def wedge(side, ribs, index, bulge, inside, steps=4):
    """One rib of it with its flesh."""
    loops = []
    for k in range(steps + 1):
        a = 2 * math.pi * (index + k / steps) / ribs
        out = plump(k / steps, bulge)
        loops.append(
            [Vector((0.001, 0, side[0][1]))]
            + [Vector((r * out * math.cos(a), r * out * math.sin(a), z)) for r, z in side]
        )
    shape = loft(loops, skin_of(ribs), sharp=60)
    flesh, rind = (linear(c) for c in inside)
    for i, (p, n) in enumerate(zip(shape.points, shape.normals)):
        out = Vector((p.x, p.y, 0))
        if abs(n.z) < 0.5 and out.length > 0.01 and abs(n.dot(out.normalized())) < 0.3:
            share = min(out.length / max(r for r, _ in side) * 1.1, 1) ** 3
            shape.colours[i] = (*flesh.lerp(rind, share), 1)
    return shape


def stem_of(width, top):
    """Five-sided, with a wide foot and a light cut."""
    green = ("#3F7A22", "#A6C84A")
    path = [(0, 0, top - 0.05), (0, 0, top + 0.06), (0.03, 0.02, top + 0.16), (0.12, 0.03, top + 0.27)]
    stick = tube(
        [Vector(p) * Vector((width, width, 1)) if i else Vector(p) for i, p in enumerate(path)],
        [0.17 * width, 0.095 * width, 0.07 * width, 0.085 * width],
        green,
        5,
        sharp=30,
    )
    return [stick]


def lobed_leaf(size, colours=(("#1F8A3A", "#5CC23C"), ("#4FB03A", "#B4EE5C"))):
    """A broad leaf that lies on something round, its stalk at the origin; its two halves fold upwards."""
    rim = [(0, 0.05), (0.14, 0.42), (0.42, 0.34), (0.6, 0.47), (0.74, 0.2), (1, 0)]
    halves = []
    for side, colour in zip((1, -1), colours):
        outline = [(x * size, side * y * size) for x, y in rim] + [(0.5 * size, 0), (0, 0)]
        half = slab(outline[::-side], 0.05 * size**0.5, colour, 0.012)
        for p in half.points:  # hangs down at its rim
            p.z += 0.22 * abs(p.y) - 0.4 * (p.x * p.x + p.y * p.y * 1.5) / size
        halves.append(half)
    return halves


LOOK = Vector((0, math.cos(math.radians(35)), -math.sin(math.radians(35))))  # as one who looks down on it


def patch(outline, ground, height, lift, colour, scale=1.0):
    """An outline (x, up) laid onto the front of `ground`, around a point at `height`."""
    bm = bmesh.new()
    up = Vector((0, -LOOK.z, LOOK.y))
    middle = Vector((0, 0, height)) - LOOK * 5
    bm.faces.new([bm.verts.new(middle + (Vector((x, 0, 0)) + up * z) * scale) for x, z in outline])
    bmesh.ops.triangulate(bm, faces=bm.faces)
    for _ in range(3):
        long = [e for e in bm.edges if e.calc_length() > 0.07 * scale]
        if long:
            bmesh.ops.subdivide_edges(bm, edges=long, cuts=1)
            bmesh.ops.triangulate(bm, faces=bm.faces)
    bm.verts.index_update()
    points, normals = [], []
    tree = BVHTree.FromPolygons(ground.points, ground.faces)
    for v in bm.verts:
        hit, normal, _, _ = tree.ray_cast(v.co, LOOK)
        points.append(hit - LOOK * lift)
        normals.append(normal)
    faces = []
    for f in bm.faces:
        i, j, k = (v.index for v in f.verts)
        front = (points[j] - points[i]).cross(points[k] - points[i]).dot(LOOK) < 0
        faces.append((i, j, k) if front else (i, k, j))
    bm.free()
    return Shape(points, normals, paint(points, [Vector((0, 0, 1))] * len(points), colour), faces)


def widened(outline, by):
    """The outline, moved outwards."""
    wide = []
    for i, p in enumerate(outline):
        a, b = Vector(outline[i - 1]), Vector(outline[(i + 1) % len(outline)])
        p = Vector(p)
        one, two = (p - a).normalized(), (b - p).normalized()
        out = Vector((one.y + two.y, -one.x - two.x))
        wide.append(p + out.normalized() * by * min(1 / max(out.length / 2, 0.5), 1.7))
    return wide


def oval(x, z, wide, high, sides=12):
    return [(x + wide * math.cos(a), z + high * math.sin(a)) for a in steps_of(sides)]


def mirrored(outline):
    return [(-x, z) for x, z in reversed(outline)]


EYE = [(0.06, 0.05), (0.25, 0.07), (0.15, 0.25)]
GRIN = [
    (-0.32, 0.0),
    (-0.2, -0.24),
    (0, -0.31),
    (0.2, -0.24),
    (0.32, 0.0),
    (0.2, -0.07),
    (0.15, -0.04),
    (0.1, -0.13),
]
GRIN += [(0.03, -0.14), (-0.04, -0.14), (-0.1, -0.13), (-0.15, -0.04), (-0.2, -0.07)]
SMIRK = [
    (-0.26, -0.07),
    (-0.12, -0.2),
    (0.1, -0.25),
    (0.28, -0.11),
    (0.31, 0.02),
    (0.2, -0.07),
    (0.06, -0.13),
    (-0.1, -0.11),
]
WINK = [
    (0.04, 0.1),
    (0.12, 0.13),
    (0.2, 0.13),
    (0.27, 0.08),
    (0.27, 0.15),
    (0.19, 0.2),
    (0.12, 0.2),
    (0.04, 0.16),
]
FACES = {
    "_glad": [EYE, mirrored(EYE), GRIN],
    "_wink": [WINK, mirrored(EYE), SMIRK],
    "_scared": [oval(0.16, 0.12, 0.095, 0.13), oval(-0.16, 0.12, 0.095, 0.13), oval(0, -0.2, 0.12, 0.1)],
}


def carving(width, height, ribs, face):
    """What is cut into the skin: a dark rim, and light behind it."""
    fruit, middle, scale = ribbed(plump_side(width, height), ribs, CARVED), height * 0.4, width * 0.88
    made = []
    for outline in face:
        made += [
            patch(widened(outline, 0.035), fruit, middle, 0.012, ("#8F2A04", "#C4500C"), scale),
            patch(outline, fruit, middle, 0.042, ("#FFB31A", "#FFF08A"), scale).glowing(),
        ]
    return made


def pumpkin_whole(width, height, ribs, face=()):
    fruit = ribbed(plump_side(width, height), ribs, CARVED if face else PLAIN)
    return [fruit] + stem_of(width, height * 0.86) + carving(width, height, ribs, face)


def pumpkin_wedges(width, height, ribs, face=()):
    side = plump_side(width, height)
    parts = {
        f"wedge{i + 1}": [wedge(side, ribs, i, CARVED if face else PLAIN, ("#FFE08A", "#FFA63A"))]
        for i in range(ribs)
    }
    for shape in carving(width, height, ribs, face):  # each wedge keeps its share of the face
        for i in range(ribs):
            own = [
                f
                for f in shape.faces
                for p in [sum((shape.points[k] for k in f), Vector())]
                if int(math.atan2(p.y, p.x) / (2 * math.pi) * ribs % ribs) == i
            ]
            if own:
                parts[f"wedge{i + 1}"].append(shape.only(own))
    seed = ball(0.045, CREAM, 1).at(size=(1, 0.6, 1.5))
    for i in range(ribs):
        a = 2 * math.pi * (i + 0.02) / ribs
        parts[f"wedge{i + 1}"] += [
            seed.at(width * r * math.cos(a), width * r * math.sin(a), height * z, size=width**0.5)
            for r, z in ((0.16, 0.35), (0.22, 0.5), (0.15, 0.62))
        ]
    parts["stem"] = stem_of(width, height * 0.86)
    return parts


PLAIN, CARVED = 0.17, 0.09  # how far the ribs stand out
SMALL, GIANT = (1.15, 0.92, 8), (3, 2.15, 10)


@model()
def pumpkin():
    return pumpkin_whole(*SMALL) + [s.at(0.07, 0, 0.99, turn=(0, -8, -35)) for s in lobed_leaf(0.6)]


for suffix, face in FACES.items():
    model("pumpkin" + suffix)(lambda face=face: pumpkin_whole(*SMALL, face))
    model(f"pumpkin{suffix}_parts", parted=True)(lambda face=face: pumpkin_wedges(*SMALL, face))


@model(parted=True)
def pumpkin_parts():
    return pumpkin_wedges(*SMALL)


@model()
def pumpkin_giant():
    """Has won the first prize."""
    width, height, _ = GIANT
    made = pumpkin_whole(*GIANT)
    fruit = made[0]
    for k in (0, 1):
        made += [s.at(0.1, 0, height * 1.06, turn=(0, -4, -30 + 150 * k)) for s in lobed_leaf(1.25)]
    ribbon = lambda lean: [(-0.12, 0), (0.12, 0), (0.12 + lean, -0.62), (lean, -0.52), (-0.12 + lean, -0.62)]
    for outline, lift, colour in (
        (ribbon(-0.16), 0.03, ("#0F57A8", "#3FA0EA")),
        (ribbon(0.16), 0.04, ("#0F57A8", "#3FA0EA")),
        (
            [
                (r * math.sin(a), r * math.cos(a))
                for k, a in enumerate(steps_of(20))
                for r in [0.33 if k % 2 else 0.27]
            ],
            0.08,
            ("#1F7FD4", "#7FD0FF"),
        ),
        (oval(0, 0, 0.19, 0.19), 0.12, ("#FFF3D0", "#FFFFFF")),
        (
            [
                (-0.035, -0.1),
                (0.045, -0.1),
                (0.045, 0.11),
                (-0.01, 0.11),
                (-0.07, 0.05),
                (-0.07, 0.02),
                (-0.035, 0.03),
            ],
            0.14,
            RED,
        ),
    ):
        made.append(patch(outline, fruit, height * 0.52, lift, colour, 1.25))
    return made


@model(parted=True)
def pumpkin_giant_parts():
    return pumpkin_wedges(*GIANT)


# Honey


def bee(size=1.0):
    """Sits, its head towards -y."""
    dark, gold = ("#2B1A14", "#6B4630"), ("#FFB81F", "#FFE680")
    rings = [(0.02, -0.14), (0.07, -0.1), (0.095, -0.045), (0.1, 0.0), (0.09, 0.05), (0.06, 0.1), (0, 0.15)]
    made = []
    for k, pair in enumerate(zip(rings, rings[1:])):
        piece = turned(list(pair), dark if k % 2 == 0 else gold, 8, sharp=180)
        made.append(piece.at(turn=(-90, 0, 0), size=size))
    wing = turned([(0.08, -0.01), (0.08, 0.01)], ("#D8F0FF", "#FFFFFF"), 6, sharp=180)
    return made + [
        wing.at(
            s * 0.1 * size,
            0.04 * size,
            0.1 * size,
            turn=(10, s * -25, s * -30),
            size=(0.65 * size, 1.3 * size, size),
        )
        for s in (-1, 1)
    ]


def hive_radius(z):
    """Of the hive's outline."""
    return (
        0.62 * math.sqrt(max(1 - (max(z - 0.36, 0) / 0.95) ** 2.2, 0)) * (1 - 0.12 * max(0.36 - z, 0) / 0.2)
    )


def honey_cap(top, sides=20):
    """Runs down from the top in drops of different lengths."""
    loops = []
    for share, out in ((1, -0.02), (1, 0.05), (0.88, 0.09), (0.6, 0.08), (0.3, 0.09), (0.12, 0.08)):
        loop = []
        for k, a in enumerate(steps_of(sides)):
            long = 0.26 + share**2 * (0.13 * math.cos(a * 6 + 0.6) + 0.06 * math.cos(a * 2 + 2))
            z = top - long * share
            r = hive_radius(z) + out
            loop.append(Vector((r * math.cos(a), r * math.sin(a), z + 0.1 * (1 - share))))
        loops.append(loop)
    return loft(loops + [circle(0.001, top + 0.13, sides)], ("#E06A06", "#FFC23A"), sharp=120)


@breakable
def beehive(coils=7):
    """Coils of straw, honey that runs down from the top, and some who live there."""
    foot, high = 0.14, 0.165
    parts = {}
    for i in range(coils):
        z = foot + (high - 0.012) * i
        low, r, top = (hive_radius(z + high * t) for t in (0, 0.5, 1))
        tone = [("#C87A1C", "#FFCB5A"), ("#D88C26", "#FFDA78")][i % 2]
        coil = turned(
            [(low * 0.9, 0), (r + 0.05, high * 0.3), (r + 0.045, high * 0.7), (top * 0.95, high), (0, high)],
            tone,
            13,
            sharp=70,
        )
        parts[f"coil{i + 1}"] = [coil.at(z=z)]
    door = slab(
        [(-0.14, 0), (0.14, 0), (0.14, 0.13), (0.09, 0.23), (0, 0.27), (-0.09, 0.23), (-0.14, 0.13)],
        0.1,
        ("#2B140C", "#4A2616"),
        0.01,
    )
    parts["coil1"] += [
        door.at(0, -0.58, foot, turn=(90, 0, 0)),
        drum(0.66, 0.08, WOOD, 0.025, 14).at(z=0.08),
        box(0.4, 0.24, 0.05, WOOD, 0.015).at(0, -0.72, foot - 0.04),
    ]
    top = foot + (high - 0.012) * coils
    parts["honey"] = [honey_cap(top - 0.12)]
    tiles = [
        (0.6, -0.2),
        (0.69, -0.19),
        (0.52, 0.0),
        (0.55, 0.01),
        (0.35, 0.17),
        (0.38, 0.18),
        (0.12, 0.38),
        (0, 0.4),
    ]
    parts["roof"] = [
        turned(tiles, ("#0C6F8C", "#5FD9DC"), 14, sharp=40).at(z=top, size=(0.92, 0.92, 1)),
        ball(0.07, WHITE, 2).at(z=top + 0.42),
    ]
    places = (
        ((-0.42, -0.46, 0.62), (62, 0, -42)),
        ((0.2, -0.76, 0.22), (0, 0, 70)),
        ((0.5, -0.36, 0.78), (60, 0, 40)),
    )
    parts["bees"] = [s.at(*place, turn=turn) for place, turn in places for s in bee()]
    return parts


@model("bee", ground=False)
def bee_flying():
    return bee(1.6)


# Coconuts


@model(ground=False)
def coconut():
    """Its three spots look a little surprised."""

    def husk(p, n):
        light = 0.5 + 0.35 * n.z + 0.16 * math.sin(math.atan2(p.y, p.x) * 13)
        return linear("#542C17").lerp(linear("#B9783F"), min(max(light, 0), 1))

    nut = ball(0.26, BARK, 3).at(size=(1, 1, 1.06)).painted(husk)
    spot = turned([(0.05, 0), (0.04, 0.014), (0, 0.018)], ("#2B140C", "#3F2014"), 8, sharp=80)
    spots = [
        onto(spot, Vector((x, -1, z)).normalized() * 0.252, (x, -1, z))
        for x, z in ((-0.32, 0.62), (0.32, 0.62))
    ]
    mouth = onto(spot.at(size=1.25), Vector((0, -1, 0.12)).normalized() * 0.252, (0, -1, 0.12))
    return [s.at(z=0.27) for s in [nut, mouth] + spots]


# Grapes

GRAPE = [("#52207C", "#B56BE0"), ("#6B2A8C", "#D08CF0"), ("#47206E", "#9C5AD6")]


def bunch(x, y, top, size=1.0):
    """Grapes that hang, most of them above."""
    rows = ((0, 3, 0.1), (0.14, 3, 0.125), (0.28, 2, 0.07), (0.41, 1, 0))
    grape = turned([(0, -0.12 * size), (0.11 * size, 0.03 * size), (0, 0.1 * size)], WHITE, 5, sharp=180)
    return [
        grape.painted(GRAPE[(k + i) % 3]).at(
            x + size * r * math.cos(a + i * 0.7), y + size * r * math.sin(a + i * 0.7), top - size * down
        )
        for i, (down, count, r) in enumerate(rows)
        for k, a in enumerate(steps_of(count))
    ]


def vine_leaf(size):
    """Without thickness, its stalk at the origin, its tip towards -y; the two halves catch different light."""
    rim = [(0, 0.02), (0.46, 0.14), (0.34, 0.42), (0.54, 0.64), (0, 1.05)]
    halves = []
    for side, colours in ((1, ("#2E9440", "#7CD048")), (-1, ("#4FAE3E", "#B6EC62"))):
        points = [Vector((side * x, -y, 0.1 * x - 0.16 * y * y)) * size for x, y in rim]
        faces = [(0, 1, 2), (0, 2, 4), (2, 3, 4)]
        normals = [Vector((-0.35 * side, -0.1, 1)).normalized()] * len(points)
        ends = [linear(c) for c in colours]
        tones = [(*ends[0].lerp(ends[1], min(-p.y / size, 1)), 1) for p in points]
        halves.append(Shape(points, normals, tones, faces if side < 0 else [f[::-1] for f in faces]))
    return halves


def leafy_ball(x, z, radius, seed):
    """A dark heart under leaves that lie like tiles."""
    middle = Vector((x, 0, z))
    profile = [(radius * r, radius * z) for r, z in ((0.55, -0.66), (0.97, -0.1), (0.62, 0.65), (0, 0.84))]
    made = [turned(profile, ("#14693A", "#3C9C3C"), 8, sharp=180).at(*middle)]
    for row, (slope, count) in enumerate(((12, 3), (46, 5), (78, 6))):
        for k, a in enumerate(steps_of(count)):
            a += 0.5 * row + seed
            way = Vector(
                (
                    math.sin(math.radians(slope)) * math.cos(a),
                    math.sin(math.radians(slope)) * math.sin(a),
                    math.cos(math.radians(slope)),
                )
            )
            place = middle + Vector((way.x, way.y, way.z * 0.9)) * radius * (1.07 - 0.02 * row)
            made += [onto(s, place, way) for s in vine_leaf(radius * (0.95 - 0.06 * (k % 2)))]
    return made


@breakable
def vine():
    """A piece of a row, along x."""
    return {
        "post": [
            box(0.1, 0.1, 0.8, BARK, 0.025),
            tube([(0, 0, 0.3), (0.1, -0.08, 0.5), (-0.04, 0, 0.75)], [0.05, 0.04, 0.04], BARK, 5),
        ],
        "left_leaves": leafy_ball(-0.33, 0.82, 0.4, 1),
        "right_leaves": leafy_ball(0.32, 0.88, 0.43, 2),
        "left_grapes": bunch(-0.33, -0.5, 0.82, 1.2),
        "right_grapes": bunch(0.3, -0.52, 0.82, 1.2),
        "back_grapes": bunch(-0.02, 0.48, 0.84, 1.2),
    }


def duck():
    """Of rubber."""
    return [
        ball(0.16, YELLOW, 2).at(0, 0, 0.1, size=(0.85, 1.15, 0.75)),
        ball(0.11, YELLOW, 2).at(0, -0.12, 0.27),
        turned([(0.045, 0), (0.05, 0.05), (0, 0.07)], ORANGE, 6).at(
            0, -0.21, 0.26, turn=(90, 0, 0), size=(1.3, 1, 0.7)
        ),
        turned([(0.06, 0), (0, 0.1)], YELLOW, 6).at(0, 0.15, 0.12, turn=(-70, 0, 0)),
        *[ball(0.02, DARK, 1).at(s * 0.055, -0.21, 0.31) for s in (-1, 1)],
    ]


@breakable
def vat(height=1.0, staves=10):
    """A wide tub full of grapes. Somebody is having a bath."""
    side = [(0.66, 0.02), (0.84, height), (0.72, height), (0.58, 0.12), (0.001, 0.12), (0.001, 0.02)]
    tones = [("#B06A30", "#EAB067"), ("#BF783A", "#F6C57C")]
    parts = {}
    for i in range(staves):
        ends = 360 * i / staves, 360 * (i + 1) / staves
        hoops = [
            ring_part(
                [(r, z), (r + 0.05, z + 0.01), (r + 0.065, z + 0.1), (r, z + 0.11)], *ends, DARK, 2, sharp=50
            )
            for r, z in ((0.68, 0.16), (0.785, 0.74))
        ]
        parts[f"stave{i + 1}"] = [ring_part(side, *ends, tones[i % 2], 2, sharp=40), *hoops]
    heap = [
        ball(0.145, GRAPE[(k + row) % 3], 1).at(
            r * math.cos(a + row), r * math.sin(a + row), height * 0.9 + lift
        )
        for row, (r, count, lift) in enumerate(
            ((0.0, 1, 0.12), (0.25, 6, 0.1), (0.49, 11, 0.03), (0.64, 14, -0.04))
        )
        for k, a in enumerate(steps_of(count))
    ]
    parts["grapes"] = [turned([(0.6, 0.2), (0.7, height * 0.86), (0, height * 0.94)], GRAPE[0], 12)] + heap
    parts["duck"] = [s.at(0.16, -0.2, height + 0.06, turn=(4, -8, 25), size=1.25) for s in duck()]
    return parts


@model(shaded=False)
def grape():
    return [ball(0.09, ("#6B2A8C", "#D08CF0"), 1)]


@model(shaded=False)
def puddle():
    """White, for the game to tint; lies flat."""
    rim = [(0.95 + 0.16 * math.sin(a * 3) + 0.1 * math.sin(a * 5 + 1), a) for a in steps_of(28)]
    points = [Vector((r * math.cos(a), r * math.sin(a), 0)) for r, a in rim] + [Vector()]
    faces = [(i, (i + 1) % 28, 28) for i in range(28)]
    return [Shape(points, [Vector((0, 0, 1))] * 29, [(1, 1, 1, 1)] * 29, faces)]
