"""Trees, bushes and what else grows as a solid thing."""
import math

from mathutils import Vector

from catalogue import breakable, model
from colours import AUTUMN, BARK, CREAM, GREEN, LEAVES, PINK, RED, YELLOW
from toy import Shape, ball, blades, circle, fan, linear, loft, steps_of, tube, turned


def trunk(
    height,
    radius,
    roots=4,
    sides=4,
    profile=((2.1, -0.04, 0.36), (1.5, 0.05, 0.26), (1.1, 0.18, 0.12), (0.9, 0.45, 0), (0.82, 1, 0)),
):
    """Stands on roots. `profile` lists radius, height and how far the roots stand out, as shares."""
    loops = [
        [
            Vector((r * math.cos(a), r * math.sin(a), height * z))
            for a in steps_of(roots * sides)
            for r in [radius * share * (1 + swing * math.cos(roots * a))]
        ]
        for share, z, swing in profile
    ]
    return loft(loops, BARK, sharp=70)


def crown(balls, leaves):
    """Balls (x, y, z, radius, tone) with soft lumps."""
    return [
        ball(r, leaves[tone], detail=4 if r > 0.7 else 3, squash=0.92, lumps=0.06, seed=i).at(x, y, z)
        for i, (x, y, z, r, tone) in enumerate(balls)
    ]


def tree(leaves):
    return [trunk(1.95, 0.25)] + crown(
        [
            (0, 0, 2.52, 0.88, 1),
            (0.54, 0.1, 2.22, 0.62, 0),
            (-0.5, 0.29, 2.24, 0.64, 0),
            (-0.1, -0.5, 2.12, 0.58, 0),
            (0.34, -0.27, 2.88, 0.5, 1),
            (-0.08, 0.08, 3.1, 0.64, 2),
        ],
        leaves,
    )


def bush(leaves):
    return crown(
        [
            (0, 0, 0.52, 0.64, 1),
            (0.46, 0.1, 0.36, 0.5, 0),
            (-0.44, 0.14, 0.34, 0.5, 0),
            (-0.08, -0.36, 0.26, 0.46, 0),
            (0.3, -0.26, 0.54, 0.36, 2),
        ],
        leaves,
    )


def blossom(size, colours, heart=YELLOW):
    """Five round petals, lying on the ground."""
    rim = [
        Vector((r * math.cos(a + turn), r * math.sin(a + turn), 0.08)) * size
        for a in steps_of(5)
        for r, turn in ((0.68, -0.63), (1, -0.34), (1, 0.34))
    ]
    petals = fan(rim, (0, 0, 0.3 * size), colours)
    return [petals, fan(circle(0.36 * size, 0.2 * size, 5), (0, 0, 0.55 * size), heart)]


def apart(shapes, stems=1):
    """The pieces that a tree falls into: its trunk, and each ball of leaves."""
    return {"trunk": shapes[:stems]} | {f"leaves{i + 1}": [s] for i, s in enumerate(shapes[stems:])}


for suffix, leaves in ("", LEAVES), ("_pink", PINK), ("_orange", AUTUMN):
    model("tree" + suffix)(lambda leaves=leaves: tree(leaves))
    model(f"tree{suffix}_parts", parted=True)(lambda leaves=leaves: apart(tree(leaves)))
    model("bush" + suffix)(lambda leaves=leaves: bush(leaves))


@model()
def bush_small():
    return crown([(0, 0, 0.26, 0.34, 1), (0.24, -0.06, 0.18, 0.25, 0), (-0.22, 0.06, 0.17, 0.24, 0)], LEAVES)


@model()
def tree_big():
    boughs = [
        tube([(0, 0, 1.7), (x * 0.5, y * 0.5, 2.35), (x * 0.8, y * 0.8, 3)], [0.2, 0.16, 0.12], BARK, 7)
        for x, y in ((1, 0.2), (-0.9, 0.4), (-0.1, -1))
    ]
    return (
        [trunk(2.9, 0.46, 6)]
        + boughs
        + crown(
            [
                (0, 0, 3.85, 1.32, 1),
                (1.08, 0.16, 3.41, 0.88, 0),
                (-1.04, 0.4, 3.45, 0.92, 0),
                (0.16, 0.96, 3.53, 0.8, 0),
                (-0.28, -0.96, 3.29, 0.84, 0),
                (0.76, -0.6, 4.01, 0.68, 1),
                (-0.76, -0.36, 4.29, 0.68, 1),
                (0.08, 0.08, 4.69, 0.92, 2),
            ],
            LEAVES,
        )
    )


@model(parted=True)
def tree_big_parts():
    return apart(tree_big(), stems=4)


@breakable
def tree_apple():
    leaves = crown(
        [
            (0, 0, 2.41, 0.92, 1),
            (0.4, -0.24, 2.17, 0.68, 0),
            (-0.4, -0.16, 2.21, 0.68, 0),
            (0, 0.36, 2.25, 0.68, 0),
        ],
        LEAVES,
    )
    return apart([trunk(1.85, 0.2)] + leaves)


@model(ground=False)
def apple():
    fruit = turned(
        [(0, 0.05), (0.09, 0), (0.2, 0.06), (0.25, 0.2), (0.22, 0.33), (0.13, 0.4), (0.05, 0.38), (0, 0.34)],
        RED,
        10,
        sharp=180,
    )
    stem = tube([(0, 0, 0.34), (0.01, 0, 0.42), (0.05, 0, 0.5)], [0.018, 0.018, 0.026], BARK, 5)
    green = (*linear("#7FD843"), 1)
    leaf = blades(
        [
            [
                ((0.03, 0.03, 0.43), (0.03, 0.03, 0.43), green),
                ((0.13, 0.07, 0.5), (0.1, -0.05, 0.5), green),
                ((0.25, 0.03, 0.46), (0.25, 0.03, 0.46), green),
            ]
        ]
    )
    return [fruit, stem, leaf]


def speckles(dot, radius, foot, height, count=6):
    """Dots of several sizes on a round cap."""
    made = []
    for angle, slope, size in (
        (0, 0, 0.085),
        (20, 48, 0.07),
        (160, 46, 0.075),
        (300, 45, 0.075),
        (235, 55, 0.06),
        (95, 52, 0.055),
    )[:count]:
        a, down = math.radians(angle), math.radians(slope)
        away = radius * math.sin(down)
        place = away * math.cos(a), away * math.sin(a), foot + height * math.cos(down)
        made.append(dot(size).at(*place, turn=(0, slope, angle)))
    return made


@model()
def mushroom():
    stem = turned([(0.13, 0), (0.15, 0.06), (0.1, 0.2), (0.09, 0.36)], CREAM, 10)
    gills = turned([(0.08, 0.3), (0.3, 0.33), (0.3, 0.36), (0.08, 0.4)], ("#D9B48A", "#F2DDBB"), 14)
    cap = turned(
        [(0.29, 0.325), (0.35, 0.36), (0.34, 0.45), (0.25, 0.57), (0.12, 0.64), (0, 0.66)], RED, 16, sharp=60
    )
    dot = lambda size: turned(
        [(size, 0), (size * 0.75, 0.025), (0, 0.035)], ("#FFF3E0", "#FFFFFF"), 7, sharp=70
    )
    dots = speckles(dot, 0.345, 0.36, 0.285)
    small = [s.at(0.3, -0.16, turn=(0, 0, 50), size=0.5) for s in (stem, gills, cap)]
    return [stem, gills, cap] + dots + small


@model()
def stump():
    def wood(p, n):  # year rings
        r = math.hypot(p.x, p.y)
        return linear("#E0A25C" if round(r / 0.1) % 2 else "#FFD596")

    bark = trunk(
        0.6,
        0.42,
        5,
        6,
        (
            (1.55, -0.08, 0.3),
            (1.35, 0.1, 0.2),
            (1.1, 0.35, 0.1),
            (1.05, 0.85, 0.03),
            (1.02, 0.98, 0),
            (0.92, 1, 0),
            (0.9, 0.8, 0),
        ),
    )
    top = turned(
        [(0.4, 0.5), (0.39, 0.585), (0.3, 0.59), (0.2, 0.595), (0.1, 0.6), (0, 0.6)], wood, 16, sharp=60
    )
    moss = [ball(0.17, GREEN, 3, 0.35).at(0.3, -0.24, 0.6), ball(0.12, GREEN, 3, 0.4).at(-0.52, -0.3, 0.1)]
    return [bark, top] + moss


def fir(tiers, colour, snow=None):
    """Skirts of boughs, one above the other; `snow` lies on each."""
    shapes = [trunk(0.8, 0.2)]
    for i, (z, radius, height) in enumerate(tiers):

        def skirt(low, grow, lift, paint):
            points = 9
            rim = [
                (radius * grow * (1 if k % 2 else 0.84), a + i * 0.4, z + lift + (0 if k % 2 else 0.07))
                for k, a in enumerate(steps_of(points * 2))
            ]
            rows = [
                [Vector((r * low * math.cos(a), r * low * math.sin(a), h + 0.12)) for r, a, h in rim],
                [Vector((r * math.cos(a), r * math.sin(a), h)) for r, a, h in rim],
                [Vector((r * 0.97 * math.cos(a), r * 0.97 * math.sin(a), h + 0.09)) for r, a, h in rim],
                [
                    Vector((r * 0.5 * math.cos(a), r * 0.5 * math.sin(a), z + lift + height * 0.5))
                    for r, a, h in rim
                ],
                [Vector((0.03 * math.cos(a), 0.03 * math.sin(a), z + lift + height)) for r, a, h in rim],
            ]
            return loft(rows, paint, sharp=70)

        shapes.append(skirt(0.5, 1, 0, colour))
        if snow:
            shapes.append(skirt(0.5, 0.8, 0.17 * height, snow))
    return shapes


TIERS = [(0.65, 1.15, 1.35), (1.35, 0.95, 1.25), (2.05, 0.72, 1.15), (2.7, 0.48, 1.0)]
FIR = ("#0F6B4B", "#4FBF5A")


@model()
def pine():
    return fir(TIERS, FIR)


@model(parted=True)
def pine_parts():
    return apart(pine())


@model()
def pine_snow():
    return fir(TIERS, ("#0F6658", "#3FA77A"), ("#C9DDF2", "#FFFFFF"))


@model(parted=True)
def pine_snow_parts():
    made = pine_snow()
    return {"trunk": made[:1]} | {f"leaves{i + 1}": made[1 + 2 * i : 3 + 2 * i] for i in range(len(TIERS))}


@model()
def palm():
    path = [(0, 0, -0.05), (0.08, 0, 0.5), (0.24, 0, 1.15), (0.5, 0, 1.8), (0.85, 0, 2.4), (1.05, 0, 2.7)]
    shapes = []
    for k, (a, b) in enumerate(zip(path, path[1:])):  # rings that open upwards
        a, b = Vector(a), Vector(b)
        shapes.append(
            tube(
                [a, a.lerp(b, 0.9), a.lerp(b, 1.08)],
                [0.25 - 0.02 * k, 0.29 - 0.02 * k, 0.14],
                ("#A9703F", "#DDA868"),
                9,
            )
        )
    top = Vector(path[-1])
    for i in range(8):  # long ones hang, short ones stand between them
        shape = frond(2.35, 0.4, 36, -72) if i % 2 else frond(1.8, 0.36, 60, -35)
        shapes.append(shape.at(*top, turn=(0, 0, 360 * i / 8 + 12)))
    shapes += [
        ball(0.17, ("#6B3E22", "#A8693C"), 2).at(
            top.x + 0.24 * math.cos(a), top.y + 0.24 * math.sin(a), top.z - 0.14
        )
        for a in (0.5, 2.6, 4.6)
    ]
    return shapes


@model(parted=True)
def palm_parts():
    return apart(palm(), stems=5)


def frond(length, width, rise, fall):
    """A folded, notched palm leaf along x that sets out at the angle `rise` and ends at `fall`."""
    low, high = linear("#1B8F45"), linear("#A9E84F")
    shares = (0.2, 0.75, 0.8, 1, 0.82, 0.9, 0.6, 0.55, 0)
    points, colours, spot = [], [], Vector()
    for k, share in enumerate(shares):
        t = k / (len(shares) - 1)
        angle = math.radians(rise + (fall - rise) * t)
        for side in (-1, 0, 1):
            fold = Vector((math.sin(angle), 0, -math.cos(angle))) * abs(side) * share * width * 0.45
            points.append(spot + Vector((0, side * share * width, 0)) + fold)
            colours.append((*low.lerp(high, 0.3 + 0.7 * t - (0.2 if side else 0)), 1))
        spot = spot + Vector((math.cos(angle), 0, math.sin(angle))) * length / len(shares)
    faces = []
    for a in range(0, len(points) - 3, 3):
        faces += [(a, a + 3, a + 1), (a + 1, a + 3, a + 4), (a + 1, a + 4, a + 2), (a + 2, a + 4, a + 5)]
    normals = [Vector((0.25 * p.x, p.y * 1.2, 1)).normalized() for p in points]
    count = len(points)  # an underside of its own
    return Shape(
        points + [p - Vector((0, 0, 0.035)) for p in points],
        normals + [-n for n in normals],
        colours + [(*(c * 0.55 for c in q[:3]), 1) for q in colours],
        faces + [tuple(i + count for i in reversed(f)) for f in faces],
    )


@model()
def cactus():
    skin = ("#17805A", "#7BDB72")

    def column(path, radius):
        """A stem with a round head."""
        low, end = Vector(path[-2]), Vector(path[-1])
        head = [end + (end - low).normalized() * radius * h for h in (0.45, 0.8, 0.97)]
        return tube(
            path + head, [radius] * len(path) + [radius * r for r in (0.88, 0.58, 0.2)], skin, 12, sharp=180
        )

    shapes = [
        column([(0, 0, -0.05), (0, 0, 0.9), (0, 0, 1.75)], 0.34),
        column([(0.2, 0, 0.82), (0.5, 0, 0.84), (0.68, 0, 1), (0.7, 0, 1.35)], 0.17),
        column([(-0.2, 0, 0.55), (-0.48, 0, 0.57), (-0.64, 0, 0.72), (-0.66, 0, 1.0)], 0.16),
    ]
    thorn = turned([(0.035, 0), (0, 0.07)], ("#FFE9B8", "#FFFFFF"), 4, sharp=80)
    for row in range(4):
        for a in steps_of(6):
            a += 0.5 * (row % 2)
            shapes.append(
                thorn.at(
                    0.33 * math.cos(a), 0.33 * math.sin(a), 0.35 + 0.42 * row, turn=(0, 80, math.degrees(a))
                )
            )
    petals = [
        ball(0.1, ("#F0508C", "#FF9DBB"), 2, squash=0.6).at(0.1 * math.cos(a), 0.1 * math.sin(a), 2.07)
        for a in steps_of(5)
    ]
    return shapes + petals + [ball(0.07, ("#FFB92E", "#FFE680"), 2).at(0, 0, 2.12)]
