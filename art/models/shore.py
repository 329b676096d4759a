"""What lies on beaches and in harbours."""
import math

from mathutils import Vector

from catalogue import breakable, model
from colours import BARK, BLUE, COAL, CREAM, DARK, FRAME, GOLD, LINEN, ORANGE, PINK, RED, WHITE, WOOD, YELLOW
from folk import dot
from fabric import ROPE, cloth
from woods import gem, heap_coin
from toy import ball, box, drum, linear, loft, onto, ring, slab, steps_of, tube, turned

SAND = ("#D9A85C", "#FFEBB8")


def starfish(colour=ORANGE, radius=0.2):
    """Lies flat."""
    outline = []
    for k, a in enumerate(steps_of(10)):
        r = radius * (0.42 if k % 2 else 1)
        outline.append((r * math.sin(a), r * math.cos(a)))
    return [slab(outline, radius * 0.32, colour, radius * 0.13)] + [
        ball(radius * 0.09, CREAM, 1).at(
            radius * 0.5 * math.sin(a), radius * 0.5 * math.cos(a), radius * 0.33
        )
        for a in steps_of(5)
    ]


@breakable
def raft():
    """Six logs, a sail of three shirts, and a drink for the captain."""
    parts = {}
    for i in range(6):
        x, length = 0.4 * (i - 2.5), 2.7 + (0.25, -0.1, 0.15, -0.05, 0.2, 0)[i]
        rings = lambda p, n: linear("#FFD596" if abs(n.y) > 0.8 else "#8A4F28").lerp(
            linear("#E9B070" if abs(n.y) > 0.8 else "#C98A52"), 0.5 + 0.5 * n.z
        )
        parts[f"log{i + 1}"] = [
            tube([(x, -length / 2, 0.2), (x, 0, 0.21), (x, length / 2, 0.2)], [0.19, 0.205, 0.19], rings, 9)
        ]
        for y in (-0.85, 0.85):
            parts[f"log{i + 1}"].append(
                ring([(0.18, -0.06), (0.235, -0.05), (0.235, 0.05), (0.18, 0.06)], ROPE, 9, 60).at(
                    x, y, 0.205, turn=(90, 0, 0)
                )
            )
    mast = [
        tube([(0, 0.35, 0.3), (0, 0.35, 2.75)], [0.075, 0.055], BARK, 8),
        tube([(-0.95, 0.3, 2.42), (0.95, 0.3, 2.42)], [0.045, 0.045], BARK, 7),
        ball(0.1, ROPE, 2).at(0, 0.3, 2.42),
        ball(0.09, GOLD, 2).at(0, 0.35, 2.8),
    ]
    parts["mast"] = mast
    shirt = [("#C9D9EE", "#FFFFFF"), ("#E8571A", "#FF9A4A"), ("#C9D9EE", "#FFFFFF")]
    parts["sail"] = [
        cloth(
            [(-0.82, 0.22, 2.4), (0.82, 0.22, 2.4), (0.82, 0.12, 1.0), (-0.82, 0.12, 1.0)],
            shirt,
            0.05,
            0.02,
            2,
            0.3,
            9,
        ),
        box(0.26, 0.06, 0.26, BLUE, 0.02).at(-0.36, -0.13, 1.4, turn=(0, 10, -14)),
        box(0.2, 0.06, 0.2, YELLOW, 0.02).at(0.38, -0.1, 1.9, turn=(0, -14, 14)),
    ]
    nut = turned(
        [(0.05, 0), (0.15, 0.05), (0.17, 0.15), (0.13, 0.19), (0.1, 0.15), (0, 0.15)],
        ("#5A321C", "#A8693C"),
        10,
    )
    shade = turned([(0.15, 0), (0.08, 0.06), (0, 0.09)], PINK[1], 8, sharp=20)
    parts["drink"] = [
        nut,
        turned([(0.13, 0.15), (0.12, 0.17), (0, 0.17)], WHITE, 10),
        tube([(0.04, 0, 0.15), (0.1, 0, 0.42), (0.19, 0, 0.44)], [0.018] * 3, RED, 5),
        tube([(-0.04, 0, 0.15), (-0.1, 0, 0.4)], [0.01] * 2, WOOD, 4),
        shade.at(-0.1, 0, 0.36, turn=(0, -14, 0)),
    ]
    parts["drink"] = [s.at(0.6, -0.6, 0.38, size=1.25) for s in parts["drink"]]
    return parts


@breakable
def raft_crate(size=1.06):
    """Washed ashore: tied up with a rope, and already lived in."""
    half = size / 2
    pale, beam = ("#C98A4E", "#F2C88E"), ("#8A5A38", "#C08A5E")
    parts = {}
    slat = box(size - 0.08, 0.09, 0.27, pale, 0.03)
    post = box(0.17, 0.17, size * 0.94, beam, 0.035)
    for i, name in enumerate(("front", "right", "back", "left")):
        side = [
            slat.at(0.012 * (k % 2), -half + 0.08, 0.05 + 0.31 * k, turn=(0, 1.5 * (k - 1), 0))
            for k in range(3)
        ]
        parts[name] = [s.at(turn=(0, 0, 90 * i)) for s in side + [post.at(half - 0.07, -half + 0.07)]]
    inside = box(size - 0.22, size - 0.22, 0.62, ("#5A3A24", "#7A5234"), 0.02).at(z=0.04)
    lid = [
        box(0.3, size + 0.04, 0.09, pale, 0.03).at(0.335 * (k - 1), 0, size * 0.92, turn=(0, 0, 2 * (k - 1)))
        for k in range(3)
    ]
    parts["lid"] = lid + [
        s.at(0.2, -0.2, size * 0.92 + 0.08, turn=(0, 0, 20)) for s in starfish(("#E8503A", "#FF9A7A"), 0.22)
    ]
    wrap = half - 0.015
    rope = tube(
        [
            (-wrap, 0, 0.05),
            (-wrap, 0, 1.0),
            (-half * 0.8, 0, 1.09),
            (half * 0.8, 0, 1.09),
            (wrap, 0, 1.0),
            (wrap, 0, 0.05),
        ],
        [0.045] * 6,
        ROPE,
        6,
        85,
    )
    parts["rope"] = [rope.at(0, 0.22, 0), ball(0.09, ROPE, 2).at(0, 0.22, 1.1)]
    parts["floor"] = [inside]
    return parts


def fish(length, colour):
    """Lies on its side along x, its nose to the right."""
    body = tube(
        [(x * length, 0, 0) for x in (-0.32, -0.2, 0, 0.2, 0.36, 0.46)],
        [length * r for r in (0.035, 0.09, 0.19, 0.2, 0.12, 0.03)],
        colour,
        10,
        85,
    ).at(size=(1, 1, 0.55))
    tail = slab([(0, -0.03), (0, 0.03), (-0.24, 0.2), (-0.17, 0), (-0.24, -0.2)], 0.05, colour, 0.012).at(
        -0.28 * length, 0, -0.02, size=length
    )
    fin = slab([(-0.1, 0), (0.12, 0), (0.0, 0.12)], 0.04, colour, 0.01).at(0, 0.16 * length, 0, size=length)
    eye = [
        onto(dot(0.05 * length, WHITE, 0.4, 8), (0.3 * length, 0.02 * length, 0.075 * length), (0.3, 0, 1)),
        onto(dot(0.028 * length, COAL, 0.5, 7), (0.307 * length, 0.02 * length, 0.092 * length), (0.3, 0, 1)),
    ]
    return [body, tail, fin] + eye


@breakable
def fish_crate():
    """Today's catch, on ice. One of them would rather leave."""
    parts = {}
    for name, x, y, w, d in (
        ("front", 0, -0.47, 1.26, 0.09),
        ("back", 0, 0.47, 1.26, 0.09),
        ("left", -0.59, 0, 0.09, 0.9),
        ("right", 0.59, 0, 0.09, 0.9),
    ):
        parts[name] = [box(w, d, 0.21, WOOD, 0.03).at(x, y, z) for z in (0.05, 0.3)]
        if name in ("front", "back"):
            parts[name] += [
                box(0.12, 0.07, 0.5, FRAME, 0.02).at(s * 0.54, y - 0.06 * (1 if y < 0 else -1), 0.03)
                for s in (-1, 1)
            ]
    ice = ("#9AD8F5", "#FFFFFF")
    parts["ice"] = [box(1.12, 0.88, 0.44, ice, 0.05)]
    for k, (x, y, r) in enumerate(
        (
            (-0.45, -0.33, 0.13),
            (-0.2, -0.38, 0.1),
            (0.46, -0.3, 0.13),
            (0.2, -0.36, 0.11),
            (0.48, 0.02, 0.12),
            (-0.48, 0.02, 0.12),
            (-0.4, 0.34, 0.13),
            (0.06, 0.36, 0.11),
            (0.44, 0.34, 0.13),
        )
    ):
        parts["ice"].append(
            box(r * 1.4, r * 1.4, r * 1.3, ice, 0).at(x, y, 0.4, turn=(20 * (k % 3) - 20, 15, 37 * k))
        )
    blue, pink = ("#2A86D0", "#A5E2FF"), ("#E0508A", "#FFB9CE")
    parts["fish1"] = [s.at(-0.02, -0.14, 0.5, turn=(0, -4, 10)) for s in fish(0.98, ("#E8571A", "#FFB465"))]
    parts["fish2"] = [s.at(0.04, 0.2, 0.52, turn=(0, 4, 186)) for s in fish(0.9, blue)]
    parts["fish3"] = [s.at(0.36, 0.1, 0.62, turn=(0, -62, 40)) for s in fish(0.72, pink)]
    return parts


@breakable
def treasure_chest():
    """Open, and far too full to be closed again."""
    wood, dark = ("#8A4A22", "#D08A4A"), ("#5A2E18", "#7A4526")
    arc = [(0.48 * math.cos(a), 0.48 * math.sin(a)) for a in (math.pi * k / 8 for k in range(9))]
    hollow = [(y * 0.84, z * 0.84) for y, z in reversed(arc)]
    lid = loft([[Vector((x, y, z)) for y, z in arc + hollow] for x in (-0.66, 0.66)], wood, 45)
    ends = [slab(arc, 0.07, wood, 0.015).at(turn=(90, 0, 90)).at(x) for x in (-0.7, 0.63)]
    bands = [
        loft([[Vector((x + w, y * 1.07, z * 1.07)) for y, z in arc] for w in (-0.075, 0.075)], GOLD, 45)
        for x in (-0.48, 0.48)
    ]
    hinge = lambda shapes: [s.at(0, -0.48).at(0, 0.48, 0.56, turn=(-68, 0, 0)) for s in shapes]
    body = [box(1.36, 0.94, 0.58, wood, 0.04)] + [
        box(0.16, 1.0, 0.6, GOLD, 0.03).at(x) for x in (-0.48, 0.48)
    ]
    body += [box(1.42, 0.09, 0.09, GOLD, 0.025).at(0, y, 0.53) for y in (-0.45, 0.45)]
    body += [box(0.09, 0.9, 0.09, GOLD, 0.025).at(x, 0, 0.53) for x in (-0.665, 0.665)]
    body += [box(1.28, 0.86, 0.05, dark, 0).at(z=0.545)]
    body += [
        drum(0.15, 0.07, GOLD, 0.02, 12).at(0, -0.48, 0.42, turn=(90, 0, 0)),
        onto(dot(0.045, COAL, 0.3, 7), (0, -0.555, 0.43), (0, -1, 0)),
    ]
    heap = [ball(0.5, ("#E8890F", "#FFD23F"), 3, 0.5, 0.12, 3, 5).at(0, 0, 0.54, size=(1.18, 0.82, 1))]
    for k in range(15):
        a, r = 2.4 * k, 0.13 * math.sqrt(k)
        x, y, z = 1.05 * r * math.cos(a), 0.72 * r * math.sin(a), 0.79 - 0.6 * r * r
        heap.append(heap_coin(x, y, z, 50 * math.sin(2.1 * k), 70 * k))
    heap += [
        heap_coin(x, y, 0.02, 8, turn)
        for x, y, turn in ((0.86, -0.52, 10), (-0.75, -0.7, 40), (0.55, -0.75, 0))
    ]
    jewels = [
        gem(0.13, ("#C4163A", "#FF8FA5")).at(0.3, -0.26, 0.84, turn=(30, 20, 0)),
        gem(0.12, ("#1B8FD6", "#B5F0FF")).at(-0.38, -0.2, 0.83, turn=(24, -28, 0)),
        gem(0.1, ("#169A5A", "#A5FFC9")).at(0, -0.36, 0.8, turn=(40, 0, 10)),
    ]
    pearls = [
        ball(0.045, ("#D9CDE8", "#FFFFFF"), 1).at(
            -0.5 + 0.085 * k, -0.5 - 0.015 * (k % 3), 0.63 - 0.055 * math.sin(math.pi * k / 7) * 3
        )
        for k in range(8)
    ]
    return {"chest": body, "lid": hinge([lid] + ends + bands), "gold": heap, "jewels": jewels + pearls}


@model()
def sand_castle():
    """With a flag, a moat, and a crab on the highest tower."""
    wet = ("#C48A42", "#F7D591")

    def tower(r, h):
        teeth = [
            box(r * 0.42, r * 0.34, 0.1, wet, 0.02).at(
                r * 0.8 * math.cos(a), r * 0.8 * math.sin(a), h - 0.01, turn=(0, 0, math.degrees(a) + 90)
            )
            for a in steps_of(6)
        ]
        return [turned([(r * 1.2, 0), (r, h * 0.85), (r * 1.06, h), (0, h)], wet, 12, sharp=50)] + teeth

    made = [turned([(0.98, 0), (0.95, 0.05), (0.82, 0.1), (0, 0.12)], SAND, 18, sharp=80)]
    for x, y, r, h in (
        (-0.42, -0.3, 0.21, 0.5),
        (0.42, -0.3, 0.21, 0.5),
        (0, 0.26, 0.3, 0.86),
        (-0.46, 0.34, 0.18, 0.42),
        (0.46, 0.34, 0.18, 0.42),
    ):
        made += [s.at(x, y, 0.08) for s in tower(r, h)]
    made += [box(0.6, 0.18, 0.3, wet, 0.04).at(0, -0.32, 0.08)]
    made += [
        slab(
            [(-0.1, 0), (0.1, 0), (0.1, 0.14), (0, 0.22), (-0.1, 0.14)], 0.04, ("#8A5A2A", "#9A6A34"), 0.01
        ).at(0, -0.4, 0.1, turn=(90, 0, 0))
    ]
    made += [
        tube([(-0.42, -0.3, 0.55), (-0.42, -0.3, 0.98)], [0.018] * 2, WOOD, 5),
        slab([(0, 0), (0, 0.2), (0.27, 0.1)], 0.025, RED, 0.006).at(-0.41, -0.29, 0.76, turn=(90, 0, 0)),
    ]
    made += [s.at(0.42, -0.52, 0.3, turn=(70, 0, 0)) for s in starfish(PINK[0], 0.09)]
    crab = [ball(0.13, RED, 2, 0.7).at(size=(1.2, 0.9, 1))]
    for s in (-1, 1):
        crab += [
            ball(0.055, RED, 2).at(s * 0.2, -0.07, 0.05),
            ball(0.04, ("#FFFFFF", "#FFFFFF"), 1).at(s * 0.055, -0.06, 0.11),
            onto(dot(0.024, COAL, 0.5, 6), (s * 0.055, -0.095, 0.12), (0, -1, 0.4)),
        ]
        crab += [
            tube([(s * 0.1, y, 0), (s * 0.21, y * 1.3, 0.03), (s * 0.25, y * 1.5, -0.06)], [0.02] * 3, RED, 4)
            for y in (0, 0.06)
        ]
    return made + [s.at(0, 0.26, 1.02) for s in crab]


@model()
def bucket():
    """With a spade in it."""
    tin = [
        turned(
            [
                (0.2, 0),
                (0.22, 0.02),
                (0.29, 0.42),
                (0.32, 0.44),
                (0.31, 0.49),
                (0.27, 0.48),
                (0.25, 0.36),
                (0, 0.36),
            ],
            YELLOW,
            14,
            sharp=50,
        ),
        ring([(0.2, 0.15), (0.251, 0.15), (0.268, 0.27), (0.2, 0.27)], BLUE, 14),
        turned([(0.27, 0.38), (0.15, 0.47), (0, 0.5)], SAND, 12, sharp=80),
        tube(
            [(-0.3, 0, 0.45), (-0.27, -0.24, 0.36), (0, -0.38, 0.3), (0.27, -0.24, 0.36), (0.3, 0, 0.45)],
            [0.022] * 5,
            WHITE,
            5,
            85,
        ),
    ]
    spade = [tube([(0, 0, 0), (0, 0, 0.5)], [0.035] * 2, WOOD, 6), box(0.2, 0.07, 0.07, RED, 0.02).at(z=0.48)]
    tin += [s.at(0.06, 0.05, 0.4, turn=(-14, 16, 0)) for s in spade]
    return tin + [s.at(0.46, -0.2, 0, turn=(0, 0, 12)) for s in starfish(PINK[0], 0.15)]


def cockle(size, low, high):
    """A fan of ribs that lies on its rim."""
    ribs, loops = 8, []
    angles = [math.radians(-105 + 210 * k / (2 * ribs)) for k in range(2 * ribs + 1)]
    for share, rise in ((1, 0), (0.95, 0.2), (0.75, 0.4), (0.45, 0.5), (0.12, 0.42)):
        row = []
        for k, a in enumerate(angles):
            r = share * (1 - 0.3 * (a / 1.83) ** 2) * (1 if k % 2 else 0.94)
            row.append(
                Vector(
                    (
                        r * math.sin(a),
                        r * math.cos(a),
                        rise * math.cos(a * 0.84) ** 0.6 * (1 if k % 2 else 0.88),
                    )
                )
            )
        loops.append(row)
    bands = lambda p, n: linear(low).lerp(linear(high), 0.5 + 0.5 * math.sin((p.xy / size).length * 13 + 2.5))
    hinge = box(0.42, 0.2, 0.16, (low, high), 0.05).at(0, -0.16, 0)
    return [loft(loops, ("#F27F96", "#FFE9E0"), 80).painted(bands).at(size=size), hinge.at(size=size)]


@model(stands=True)
def shell():
    """One of many that lie about."""
    return cockle(0.4, "#F27F96", "#FFF0E6")


@model()
def shells():
    """What the sea has left: a cockle, a snail's house, a starfish."""
    spiral, made = [], [s.at(-0.3, 0.05, 0, turn=(0, 0, 24)) for s in cockle(0.32, "#F27F96", "#FFF0E6")]
    for k in range(6):
        spiral.append(
            ball(0.17 * 0.76**k, ("#E0A060", "#FFF0D0") if k % 2 else ("#C97A3A", "#FFC890"), 2).at(
                0.24 * (1 - 0.76**k) / 0.55, 0, 0.13 + 0.05 * k * 0.5
            )
        )
    made += [s.at(0.22, 0.24, 0, turn=(0, 0, 30)) for s in spiral]
    return made + [s.at(0.28, -0.26, 0, turn=(0, 0, 10)) for s in starfish(ORANGE, 0.22)]


@model(ground=False)
def map_cross():
    """Marks the spot. Lies flat."""
    stroke = [
        (-1, -0.17),
        (-0.3, -0.2),
        (0.4, -0.15),
        (1.02, -0.19),
        (0.98, 0.15),
        (0.3, 0.2),
        (-0.4, 0.15),
        (-1.04, 0.18),
    ]
    return [
        slab(stroke, 0.04, ("#C4262E", "#F0443A"), 0.01).at(z=0.01 * k, turn=(0, 0, 45 + 90 * k))
        for k in range(2)
    ]


@breakable
def deck_chair():
    """Out of the wind, with a book that nobody will finish."""
    stick = lambda a, b: tube([a, b], [0.045] * 2, WOOD, 6)
    parts = {}
    for x, name in ((-0.42, "left"), (0.42, "right")):
        parts[name] = [
            stick((x, -0.62, 0.04), (x, 0.52, 1.12)),
            stick((x * 0.9, 0.42, 0.04), (x * 0.9, -0.36, 0.52)),
        ]
    parts["left"] += [stick((-0.46, y, z), (0.46, y, z)) for y, z in ((0.5, 1.1), (-0.36, 0.5), (0.4, 0.06))]
    top, foot = [(-0.36, 0.5, 1.1), (0.36, 0.5, 1.1)], [(0.36, -0.36, 0.5), (-0.36, -0.36, 0.5)]
    parts["seat"] = [cloth(top + foot, [BLUE, LINEN], belly=-0.16, strips=5)]
    parts["book"] = [
        box(0.26, 0.34, 0.05, RED, 0.01).at(0.03, -0.02, 0.62, turn=(32, 0, 14)),
        box(0.23, 0.31, 0.05, CREAM, 0.005).at(0.03, -0.03, 0.64, turn=(32, 0, 14)),
    ]
    return parts


@model()
def beach_towel():
    """With a pair of sunglasses."""
    stripes = [PINK[1], LINEN, YELLOW, LINEN]
    towel = cloth(
        [(-0.5, 0.9, 0.03), (0.5, 0.9, 0.03), (0.5, -0.9, 0.03), (-0.5, -0.9, 0.03)], stripes, 0.05, strips=8
    )
    glasses = [drum(0.11, 0.05, DARK, 0.02, 10).at(x, 0.45, 0.05) for x in (-0.13, 0.13)]
    glasses += [tube([(-0.05, 0.45, 0.09), (0.05, 0.45, 0.09)], [0.02] * 2, RED, 5)]
    return [towel] + glasses + [s.at(0.66, -0.4, 0, turn=(0, 0, 30)) for s in starfish(ORANGE, 0.17)]
