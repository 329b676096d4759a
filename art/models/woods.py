"""What waits in woods and deserts: logs, gold, light, crystals, and a cactus at siesta."""
import math
import random

from mathutils import Vector

from catalogue import breakable, model
from colours import BARK, CREAM, GOLD, GREEN, LEAVES, ORANGE, PINK, RED, WHITE
from plants import apart, blossom, cactus, palm, speckles, trunk
from stones import stone
from toy import Shape, ball, box, circle, cut, drum, fan, linear, loft, onto, ring, steps_of, tube, turned


# Wood


def year_rings(step):
    return lambda p, n: linear("#E0A25C" if round(math.hypot(p.x, p.y) / step) % 2 else "#FFD596")


def toadstool(size, colours=RED):
    return [
        turned([(0.05, 0), (0.035, 0.12)], CREAM, 6).at(size=size),
        turned([(0.1, 0.1), (0.115, 0.13), (0.07, 0.2), (0, 0.22)], colours, 8, sharp=70).at(size=size),
    ]


@breakable
def log():
    """With moss, toadstools, and a branch that never gave up."""

    def piece(low, high):
        round_off = lambda z, way: [(0.3, z), (0.34, z + 0.05 * way)] if abs(z) > 0.5 else [(0.34, z)]
        bark = loft(
            [
                [
                    Vector((r * math.cos(a), r * math.sin(a), z))
                    for k, a in enumerate(steps_of(20))
                    for r in [radius * (1 if k % 2 else 0.92)]
                ]
                for radius, z in round_off(low, 1) + round_off(high, -1)[::-1]
            ],
            lambda p, n: linear(BARK[0]).lerp(linear("#C98A52"), max((math.hypot(p.x, p.y) - 0.3) / 0.04, 0)),
            sharp=30,
        )
        end = turned(
            [(0.3, -0.01), (0.29, 0.012), (0.22, 0.014), (0.15, 0.014), (0.08, 0.014), (0, 0.014)],
            year_rings(0.072),
            12,
        )
        lying = lambda s: s.at(0, 0, 0.32, turn=(0, 90, 0))
        return [lying(bark), lying(end.at(z=high)), lying(end.at(turn=(180, 0, 0)).at(z=low))]

    twig = [tube([(0.3, 0, 0.5), (0.36, -0.04, 0.74), (0.44, -0.04, 0.86)], [0.075, 0.055, 0.04], BARK, 6)]
    leaves = [
        ball(0.1, LEAVES[2], 2, 0.6).at(x, y, z) for x, y, z in ((0.47, -0.04, 0.93), (0.36, 0.03, 0.86))
    ]
    moss = lambda x, y, r: ball(r, GREEN, 2, 0.4, 0.15).at(x, y, 0.62)
    return {
        "left": piece(-0.78, 0)
        + [moss(-0.42, -0.05, 0.2), moss(-0.24, 0.05, 0.14)]
        + [s.at(-0.55, -0.18, 0.58, turn=(18, 0, 0)) for s in toadstool(1)]
        + [s.at(-0.38, -0.24, 0.53, turn=(28, 0, 0)) for s in toadstool(0.7)],
        "right": piece(0, 0.78) + twig + leaves + [moss(0.62, 0.02, 0.13)],
    }


def heap_coin(x, y, z, lean, turn):
    edge = [(0.13, 0), (0.145, 0.015), (0.145, 0.035), (0.13, 0.05), (0.1, 0.05), (0.09, 0.042), (0, 0.042)]
    return turned(edge, GOLD, 12, sharp=50).at(x, y, z, turn=(lean, 0, turn))


def gem(radius, colours, sides=6):
    """Cut like a diamond, its point down."""
    return turned(
        [(0, -radius), (radius, 0), (radius * 0.62, radius * 0.45), (0, radius * 0.45)],
        colours,
        sides,
        sharp=10,
    )


@breakable
def stump_treasure():
    """Hollow, with a lid; whoever hid the gold was in a hurry."""
    bark = trunk(
        0.62,
        0.44,
        5,
        6,
        (
            (1.55, -0.08, 0.3),
            (1.35, 0.1, 0.2),
            (1.1, 0.35, 0.1),
            (1.05, 0.85, 0.03),
            (1.04, 0.98, 0),
            (0.93, 1, 0),
            (0.74, 0.97, 0),
            (0.7, 0.72, 0),
        ),
    )
    rim = ring([(0.325, 0.56), (0.41, 0.6), (0.41, 0.625), (0.325, 0.63)], ("#D9974F", "#FFD596"), 15, 60)
    lid = [
        drum(0.43, 0.09, BARK, 0.02, 14),
        turned([(0.4, 0.08), (0.39, 0.1), (0.27, 0.1), (0.14, 0.1), (0, 0.1)], year_rings(0.1), 14),
    ]
    coins = [
        heap_coin(0.2 * math.cos(a), 0.2 * math.sin(a), 0.58, 14 + 5 * (k % 3), 60 * k)
        for k, a in enumerate(steps_of(7))
    ]
    coins += [
        heap_coin(0.08 * math.cos(a), 0.08 * math.sin(a), 0.66, 16, 120 * k + 20)
        for k, a in enumerate(steps_of(3))
    ]
    coins += [
        heap_coin(0.56, -0.4, 0.03, 0, 0),
        heap_coin(0.64, -0.28, 0.05, 22, 70),
        heap_coin(0.3, -0.62, 0.03, 0, 0),
    ]
    return {
        "stump": [bark, rim, ball(0.17, GREEN, 2, 0.4).at(-0.5, -0.34, 0.1)]
        + [s.at(-0.62, 0.1, 0, size=1.1) for s in toadstool(1)],
        "lid": [s.at(0.08, 0.5, 0.42, turn=(-64, 0, 0)) for s in lid],
        "coins": [ball(0.3, GOLD, 3, 0.42).at(z=0.54)] + coins,
        "gems": [
            gem(0.1, ("#C4102E", "#FF8A9A")).at(-0.14, -0.16, 0.7, turn=(30, 10, 0)).glowing(),
            gem(0.08, ("#1470D9", "#9FE4FF")).at(0.15, -0.12, 0.72, turn=(-20, 20, 0)).glowing(),
        ],
    }


@breakable
def palm_gold():
    """A palm whose foot stands in a heap of gold."""
    made = palm()
    heap = turned([(1.12, -0.02), (0.95, 0.1), (0.62, 0.3), (0.2, 0.42)], GOLD, 16, sharp=80)
    rows = (1.08, 9, 0.05, 10), (0.78, 8, 0.2, 26), (0.46, 5, 0.34, 20)
    coins = [
        heap_coin(0, 0, 0, lean + 9 * (k % 3), math.degrees(a + i) + 90).at(
            r * math.cos(a + i), r * math.sin(a + i), z, size=1.75
        )
        for i, (r, count, z, lean) in enumerate(rows)
        for k, a in enumerate(steps_of(count))
    ]
    gems = [
        gem(0.15, ("#C4102E", "#FF8A9A")).at(-0.5, -0.72, 0.36, turn=(30, 10, 0)).glowing(),
        gem(0.13, ("#1470D9", "#9FE4FF")).at(0.62, -0.6, 0.32, turn=(-20, 20, 0)).glowing(),
        gem(0.12, ("#138A3A", "#A4F7A0")).at(0.05, -0.98, 0.2, turn=(20, 0, 40)).glowing(),
    ]
    return apart(made, stems=5) | {"gold": [heap] + coins, "gems": gems}


# Mushrooms that shine


def lantern_mushroom(size, lean, turn, sides=12):
    """Light falls out of its gills and its spots."""
    stalk = tube([(0, 0, -0.02), (0.05, 0, 0.42)], [0.13, 0.08], ("#7FD8D8", "#F4FFFB"), 7)
    gills = turned([(0.07, 0.36), (0.34, 0.385)], ("#B8FFE8", "#FFFFE0"), sides).glowing()
    cap = turned(
        [(0.33, 0.375), (0.4, 0.41), (0.37, 0.54), (0.22, 0.7), (0, 0.765)],
        ("#0468A0", "#74FFE0"),
        sides,
        sharp=75,
    )
    dot = lambda size: fan(circle(size, -0.05 * size, 6), (0, 0, 0.3 * size), ("#E4FFF4", "#FFFFFF")).glowing()
    spots = speckles(dot, 0.385, 0.39, 0.36, sides // 2)
    return [s.at(turn=(0, lean, turn), size=size) for s in [stalk, gills, cap.glowing()] + spots]


@model()
def mushroom_glow():
    return (
        lantern_mushroom(1, -4, 20)
        + [s.at(0.4, -0.14) for s in lantern_mushroom(0.55, 10, -30, 8)]
        + [s.at(-0.3, -0.26) for s in lantern_mushroom(0.4, 12, 200, 7)]
    )


# Stone and crystal


CRYSTAL = [("#7A1FE0", "#D88CFF"), ("#B03AE8", "#FFB4F4"), ("#1578E0", "#A4ECFF")]


def faceted(colours, foot, height):
    """What glows has no shade: each side gets a tone of its own, and tips are lightest."""
    dark, light = (linear(c) for c in colours)
    sun = Vector((-0.55, -0.35, 0.75))

    def colour(p, n):
        return dark.lerp(
            light, min(max(0.42 + 0.5 * n.dot(sun) + 0.3 * ((p - foot).length / height - 0.5), 0), 1)
        )

    return colour


def crystal(x, y, z, height, width, lean, turn, tone):
    """A six-sided column with a slanting point."""
    column = turned([(width * 0.82, 0), (width, height * 0.7), (0, height)], WHITE, 6, sharp=10)
    return (
        column.at(x, y, z, turn=(0, lean, turn))
        .painted(faceted(CRYSTAL[tone], Vector((x, y, z)), height))
        .glowing()
    )


def heart():
    """The crystals in the middle, in a row along the crack."""
    return [
        crystal(
            0.06 + 0.04 * (k % 2),
            -0.9 + 0.25 * k,
            0.3,
            2.2 - 0.1 * abs(k - 3.5) ** 1.7,
            0.2,
            (-9, 8, 0)[k % 3],
            0,
            k % 3,
        )
        for k in range(8)
    ]


@breakable
def geode():
    """A boulder with a crack; what is inside can't wait."""
    whole = stone((3, 2.7, 2.3), ("#5F5274", "#CDBBD4"), sides=18, seed=5)
    middle, way = Vector((0.05, 0, 1)), Vector((1, 0.25, 0.12)).normalized()
    left, right = cut(whole, middle, way, "#E9C8FF")[::-1]
    chance = random.Random(4)
    parts = {}
    for name, half, side in (("left", left, -1), ("right", right, 1)):
        lining = []
        for k in range(9):  # what the broken half shows
            spot = middle + Vector((0, chance.uniform(-0.8, 0.8), chance.uniform(-0.5, 0.75)))
            lining.append(
                onto(crystal(0, 0, 0, 0.3, 0.12, 0, 30 * k, k % 3), spot + way * side * 0.06, way * -side)
            )
        parts[name] = [s.at(side * 0.13, 0, 0, turn=(0, side * 4, 0)) for s in [half] + lining]
    return parts | {"crystals": heart()}


@model("crystals", ground=False)
def crystals():
    """What stays standing when the boulder is gone."""
    ring_of = [
        crystal(
            0.5 * math.cos(a),
            0.5 * math.sin(a),
            0,
            0.9 + 0.25 * (k % 2),
            0.17,
            24,
            math.degrees(a),
            (k + 1) % 3,
        )
        for k, a in enumerate(steps_of(9))
    ]
    return [Shape(s.points, s.normals, s.colours, s.faces) for s in heart() + ring_of]


# Where it is dry


SKIN = ("#17805A", "#7BDB72")


@breakable
def mine_cart():
    """Full of what the geode's neighbours were."""
    tub = [(-0.62, -0.42), (0.62, -0.42), (0.62, 0.42), (-0.62, 0.42)]
    wide = lambda share, z: [Vector((x * share, y * share, z)) for x, y in tub]
    iron, rust = ("#4A5678", "#93A4C4"), ("#A8502A", "#E08A4A")
    parts = {"tub": [loft([wide(0.86, 0.3), wide(1.18, 1.02)], iron, 30, bevel=0.04)]}
    parts["tub"] += [box(1.62, 0.08, 0.1, rust, 0.02).at(0, y, 0.97) for y in (-0.52, 0.52)]
    parts["tub"] += [box(0.08, 1.1, 0.1, rust, 0.02).at(x, 0, 0.97) for x in (-0.77, 0.77)]
    for s, name in ((-1, "front_wheels"), (1, "back_wheels")):
        parts[name] = [
            drum(0.24, 0.1, rust, 0.03, 12).at(x, s * 0.4 + 0.05, 0.24, turn=(90, 0, 0)) for x in (-0.4, 0.4)
        ]
    places = ((-0.42, 0.1, -16), (-0.12, -0.16, 4), (0.4, 0.12, 18), (0.12, 0.2, -4), (0.36, -0.2, 12), (-0.42, -0.22, -10))
    for k, (x, y, lean) in enumerate(places):
        parts[f"crystal{k + 1}"] = [crystal(x, y, 0.8, 0.8 + 0.14 * (k % 2), 0.22, lean, 0, k % 3)]
    return parts


def barrel_of(height, radius, x=0, z=0.0, ribs=8):
    """A piece of a cactus, ribbed, juicy where it is cut."""
    loops = []
    for share, r in ((0, 1), (1, 1)):
        loops.append(
            [
                Vector(
                    (
                        x + radius * r * (1 + 0.07 * math.cos(ribs * a)) * math.cos(a),
                        radius * r * (1 + 0.07 * math.cos(ribs * a)) * math.sin(a),
                        z + height * share,
                    )
                )
                for a in steps_of(ribs * 2)
            ]
        )
    shape = loft(loops, SKIN, sharp=60)
    for i, n in enumerate(shape.normals):
        if abs(n.z) > 0.9:
            shape.colours[i] = (*linear("#D8F7A0"), 1)
    return shape


def cactus_pieces():
    """Slices, the arms, and the head with its blossom."""
    whole = cactus()
    parts = {f"slice{i + 1}": [barrel_of(0.42, 0.33, z=0.42 * i)] for i in range(4)}
    parts["head"] = [ball(0.345, SKIN, 3).at(0, 0, 1.72)] + whole[-6:]
    return parts | {"left_arm": [whole[2]], "right_arm": [whole[1]]}


@model(parted=True)
def cactus_parts():
    return cactus_pieces()


def siesta():
    """A sombrero, closed eyes and a moustache."""
    band = lambda p, n: linear(
        ("#E8303A", "#FFF3D0", "#12908C", "#FFC21F")[int(math.atan2(p.y, p.x) / (2 * math.pi) * 16 + 16) % 4]
    )
    straw_low, straw_high = "#DE9526", "#FFE08A"
    hat = [
        turned(
            [
                (0.5, 0.02),
                (0.78, 0.09),
                (0.83, 0.17),
                (0.8, 0.19),
                (0.74, 0.13),
                (0.36, 0.07),
                (0.27, 0.3),
                (0.16, 0.5),
                (0, 0.54),
            ],
            (straw_low, straw_high),
            18,
            sharp=60,
        ),
        turned([(0.35, 0.08), (0.37, 0.13), (0.335, 0.19), (0.3, 0.19)], band, 32, sharp=50),
        *[
            ball(0.045, (RED, WHITE)[k % 2], 1).at(0.81 * math.cos(a), 0.81 * math.sin(a), 0.18)
            for k, a in enumerate(steps_of(14))
        ],
    ]
    lids = [
        tube(
            [(s * 0.2, -0.3, 1.5), (s * 0.13, -0.335, 1.455), (s * 0.06, -0.35, 1.49)],
            [0.018] * 3,
            ("#0B3D2E", "#0B3D2E"),
            4,
        )
        for s in (-1, 1)
    ]
    beard = [
        tube(
            [(0, -0.37, 1.33), (s * 0.1, -0.385, 1.3), (s * 0.2, -0.34, 1.29), (s * 0.28, -0.3, 1.37)],
            [0.045, 0.055, 0.035, 0.008],
            ("#2B1A14", "#6B4630"),
            6,
        )
        for s in (-1, 1)
    ]
    return [s.at(0, 0.03, 1.93, turn=(-13, 5, 0)) for s in hat], lids + beard


@model()
def cactus_sombrero():
    hat, face = siesta()
    return cactus()[:-6] + hat + face


@model(parted=True)
def cactus_sombrero_parts():
    hat, face = siesta()
    parts = cactus_pieces()
    parts["head"] = parts["head"][:1]
    parts["slice4"] = parts["slice4"] + face
    return parts | {"hat": hat}


@breakable
def palm_coconut():
    """Its crown comes apart; the nuts are things of their own. It has been given a wreath."""
    made = palm()
    wreath = []
    for k, a in enumerate(steps_of(9)):
        place = Vector((0.2 + 0.33 * math.cos(a), 0.33 * math.sin(a), 1.04 - 0.1 * math.cos(a)))
        wreath += [
            onto(s, place, (math.cos(a), math.sin(a), 0.5))
            for s in blossom(0.13, (PINK[2], WHITE, ORANGE)[k % 3])
        ]
    return {"trunk": made[:5] + wreath} | {f"leaf{i + 1}": [leaf] for i, leaf in enumerate(made[5:13])}
