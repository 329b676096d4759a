"""What people put up in their gardens and camps: a greenhouse, balloons, lanterns, pots and fires."""
import math

from mathutils import Vector

from bits import splinter
from catalogue import breakable, model
from colours import (
    BARK,
    BLUE,
    CLAY,
    COAL,
    CREAM,
    GOLD,
    GREEN,
    LEAVES,
    LINEN,
    ORANGE,
    PINK,
    RED,
    SLAB,
    TEAL,
    WHITE,
    WOOD,
    YELLOW,
)
from folk import dot, eyes
from toy import ball, box, drum, linear, loft, onto, ring, ring_part, steps_of, tube, turned


@model(shaded=False)
def shard():
    """A flat splinter, white for effects to tint: of glass, clay or ice."""
    return [
        splinter(
            [
                (0.02, 0.02, 0.03),
                (0.12, -0.03, 0),
                (0.01, 0.13, 0),
                (-0.11, 0.02, 0),
                (-0.02, -0.11, 0),
                (0, 0, -0.03),
            ],
            ("#C4CEDA", "#FFFFFF"),
        )
    ]


GLASS = ("#74CDEC", "#DDF8FF")


def pane(corners):
    """A sheet of glass; a streak of sky runs across it."""
    a, b, c, d = (Vector(p) for p in corners)
    out = (b - a).cross(d - a).normalized()
    middle, size = (a + c) / 2, (a - c).length

    def sky(p, n):
        away = (p - middle).dot((a - c).normalized()) / size
        return linear("#6FC9EA").lerp(linear("#F4FEFF"), min(max(0.5 + away, 0), 1))

    return loft([[p + out * 0.02 for p in (a, b, c, d)], [p - out * 0.02 for p in (a, b, c, d)]], sky, 40)


@breakable
def greenhouse(width=2.7, depth=3.2, height=1.25, rise=0.95):
    """Shatters pane by pane. The tomatoes have outgrown it."""
    h, d = width / 2, depth / 2
    bar = lambda a, b, r=0.05: tube([a, b], [r, r], WHITE, 6)
    brick = ("#B5562F", "#F0986A")
    parts = {}
    rows = [-d + depth * k / 3 for k in range(4)]
    parts["base"] = [box(width + 0.12, depth + 0.12, 0.24, brick, 0.04)]
    ridge = [bar((0, -d - 0.08, height + rise), (0, d + 0.08, height + rise), 0.08)]
    for s, name in ((-1, "left_frame"), (1, "right_frame")):
        parts[name] = [bar((s * h, -d - 0.04, height), (s * h, d + 0.04, height), 0.065)] + (
            ridge if s > 0 else []
        )
        for y in rows:
            parts[name] += [
                bar((s * h, y, 0.2), (s * h, y, height)),
                bar((s * h, y, height), (0, y, height + rise)),
            ]
        parts[name] += [
            bar((0, s * d, height), (0, s * d, height + rise)),
            bar((-h, s * d, height), (h, s * d, height)),
        ]
    for s, name in ((-1, "left"), (1, "right")):
        for k in range(3):
            near, far = rows[k] + 0.04, rows[k + 1] - 0.04
            if s < 0:
                near, far = far, near
            parts[f"{name}{k + 1}"] = [
                pane(
                    [
                        (s * h, near, height - 0.03),
                        (s * h, far, height - 0.03),
                        (s * h, far, 0.24),
                        (s * h, near, 0.24),
                    ]
                )
            ]
            roof = pane(
                [
                    (0, near, height + rise),
                    (0, far, height + rise),
                    (s * h, far, height),
                    (s * h, near, height),
                ]
            )
            if (s, k) == (1, 0):  # this one stands open
                hinge = Vector((0, 0, height + rise))
                roof.points = [p - hinge for p in roof.points]
                roof = roof.at(*hinge, turn=(0, -15, 0))
            parts[f"{name}_roof{k + 1}"] = [roof]
    for y, way, name in ((-d, 1, "front"), (d, -1, "back")):
        top = height + rise * 0.97
        for s, side in ((-1, "left"), (1, "right")):
            edge = s * (0.46 if way > 0 else 0.03)
            corners = [
                (edge, y, height - 0.03),
                (s * h * 0.97, y, height - 0.03),
                (s * h * 0.97, y, 0.24),
                (edge, y, 0.24),
            ]
            gable = [
                (0.02 * s, y, top),
                (s * h * 0.95, y, height + 0.03),
                (s * 0.03, y, height + 0.03),
                (s * 0.02, y, height + 0.3),
            ]
            parts[f"{name}_{side}"] = [
                pane(corners if s * way > 0 else corners[::-1]),
                pane(gable if s * way > 0 else gable[::-1]),
            ]
    door = [
        box(0.9, 0.1, 1.22, TEAL, 0.03).at(0, -d - 0.03, 0.08),
        box(0.62, 0.06, 0.56, GLASS, 0.02).at(0, -d - 0.08, 0.62),
        ball(0.05, GOLD, 2).at(0.33, -d - 0.11, 0.55),
        box(1.0, 0.42, 0.09, SLAB, 0.03).at(0, -d - 0.28),
    ]
    tomato = [
        ball(r, LEAVES[t], 3 if r > 0.3 else 2, lumps=0.1, seed=t).at(x, y, z)
        for x, y, z, r, t in (
            (0.4, -d + 0.55, 1.4, 0.4, 1),
            (0.85, -d + 0.5, 1.42, 0.4, 1),
            (1.02, -d + 0.3, 1.3, 0.3, 0),
            (1.14, -d + 0.55, 1.5, 0.26, 2),
            (1.1, -d + 0.8, 1.36, 0.28, 0),
        )
    ]
    tomato += [
        ball(0.115, RED, 2).at(x, y, z)
        for x, y, z in (
            (1.18, -d + 0.26, 1.46),
            (1.34, -d + 0.5, 1.42),
            (1.26, -d + 0.78, 1.52),
            (0.9, -d + 0.16, 1.42),
        )
    ]
    parts["tomatoes"] = tomato
    pots = []
    for s in (-1, 1):
        pots += [
            turned(
                [(0.13, 0), (0.2, 0.26), (0.21, 0.32), (0.16, 0.32), (0, 0.29)],
                CLAY,
                9,
                sharp=40,
            ).at(s * 0.84, -d - 0.3),
            ball(0.2, LEAVES[1], 2).at(s * 0.84, -d - 0.3, 0.42),
            ball(0.075, PINK[0] if s < 0 else YELLOW, 2).at(s * 0.84 - 0.05, -d - 0.42, 0.55),
            ball(0.06, PINK[0] if s < 0 else YELLOW, 2).at(s * 0.84 + 0.1, -d - 0.36, 0.58),
        ]
    parts["door"] = door + pots
    return parts


def balloon(colours):
    """The basket is a piece of its own: it drops when the rest has popped."""
    outline = [
        (0.1, 0.93),
        (0.2, 1.05),
        (0.44, 1.36),
        (0.62, 1.72),
        (0.64, 2.0),
        (0.52, 2.28),
        (0.28, 2.47),
        (0.002, 2.53),
    ]
    skin = []
    count = 10
    for i in range(count):
        loops = []
        for k in range(4):
            a, out = 2 * math.pi * (i + k / 3) / count, (0.95, 1.03, 1.03, 0.95)[k]
            loops.append(
                [
                    Vector((r * out * math.cos(a), r * out * math.sin(a), z))
                    for r, z in [(0.001, 0.98)] + outline
                ]
            )
        skin.append(loft(loops, colours[i % len(colours)], sharp=85))
    band = ring([(0.5, 1.83), (0.665, 1.8), (0.675, 1.88), (0.66, 1.95), (0.5, 1.94)], colours[-1], 20, 60)
    return skin + [band, ball(0.07, GOLD, 2, 0.8).at(z=2.54)]


@model("balloon_parts", parted=True)
def balloon_basket():
    """With a teddy who looks over its rim."""
    wicker = lambda p, n: linear("#B8733A" if round(p.z / 0.075) % 2 else "#EDB877")
    basket = turned(
        [
            (0.17, 0.27),
            (0.2, 0.3),
            (0.215, 0.375),
            (0.222, 0.45),
            (0.228, 0.525),
            (0.23, 0.6),
            (0.18, 0.6),
            (0.17, 0.5),
            (0, 0.5),
        ],
        wicker,
        12,
        sharp=60,
    )
    rim = ring(
        [(0.17, 0.57), (0.25, 0.58), (0.26, 0.62), (0.24, 0.655), (0.17, 0.65)],
        ("#8A4A22", "#C98447"),
        14,
        80,
    )
    bags = [
        ball(0.055, CREAM, 1, 1.3).at(0.245 * math.cos(a), 0.245 * math.sin(a), 0.44) for a in steps_of(6)
    ]
    ropes = [
        tube(
            [(0.2 * math.cos(a), 0.2 * math.sin(a), 0.62), (0.15 * math.cos(a), 0.15 * math.sin(a), 1.06)],
            [0.014] * 2,
            WOOD,
            4,
        )
        for a in (0.79, 2.36, 3.93, 5.5)
    ]
    fur = ("#A8632E", "#E0A060")
    teddy = [
        ball(0.115, fur, 3).at(0, -0.05, 0.69),
        ball(0.055, ("#E3BE92", "#FFE9CC"), 2).at(0, -0.145, 0.665),
        ball(0.02, COAL, 1).at(0, -0.197, 0.68),
        *[ball(0.046, fur, 1).at(s * 0.085, -0.03, 0.78) for s in (-1, 1)],
        *[ball(0.045, fur, 1).at(s * 0.12, -0.225, 0.655) for s in (-1, 1)],
    ]
    return {"basket": [basket, rim] + bags, "ropes": ropes, "teddy": teddy + eyes(0.045, -0.15, 0.73, 0.017)}


for name, colours in {
    "red": [RED, LINEN],
    "blue": [BLUE, YELLOW],
    "pink": [("#E0568B", "#FFA9C4"), ("#F3E0C8", "#FFF8E6")],
}.items():
    model("balloon_" + name, ground=False)(
        lambda colours=colours: balloon(colours) + sum(balloon_basket().values(), [])
    )


@breakable
def stone_lantern():
    """A light for the evening, moss on its roof."""
    glow, slate = ("#FF9A1E", "#FFE27A"), ("#4F628A", "#A9BAD2")

    def roof_ring(radius, z, lift):
        """Six corners, drawn up."""
        points = []
        for k, a in enumerate(steps_of(12)):
            r = radius if k % 2 == 0 else radius * 0.9
            points.append(Vector((r * math.cos(a), r * math.sin(a), z + (lift if k % 2 == 0 else 0))))
        return points

    roof = loft(
        [
            roof_ring(0.42, 1.26, 0.1),
            roof_ring(0.6, 1.27, 0.13),
            roof_ring(0.57, 1.35, 0.13),
            roof_ring(0.28, 1.45, 0.03),
            roof_ring(0.13, 1.58, 0),
        ],
        slate,
        40,
    )
    knob = turned(
        [(0.13, 1.54), (0.15, 1.59), (0.08, 1.64), (0.12, 1.72), (0.09, 1.8), (0, 1.88)], slate, 8, sharp=80
    )
    moss = [
        ball(r, LEAVES[1], 2, 0.3, 0.2, 4).at(x, y, z, turn=(0, a, 0))
        for x, y, z, r, a in (
            (0.3, -0.16, 1.43, 0.17, 20),
            (-0.3, -0.2, 0.17, 0.16, 0),
            (0.4, -0.12, 0.1, 0.12, 0),
        )
    ]
    posts = [
        box(0.085, 0.085, 0.52, SLAB, 0.02).at(
            0.35 * math.cos(a), 0.35 * math.sin(a), 0.76, turn=(0, 0, math.degrees(a))
        )
        for a in steps_of(6)
    ]
    return {
        "foot": [
            drum(0.46, 0.17, SLAB, 0.05, 6),
            turned([(0.27, 0.15), (0.2, 0.24), (0.16, 0.4), (0.22, 0.58), (0.3, 0.62)], SLAB, 10, sharp=70),
        ]
        + moss[1:],
        "lamp": [
            drum(0.46, 0.15, SLAB, 0.05, 6).at(z=0.62),
            drum(0.33, 0.5, glow, 0.02, 6).at(z=0.76).glowing(),
        ]
        + posts,
        "roof": [roof, moss[0]],
        "knob": [knob],
    }


IRON = ("#2A3248", "#6F80A2")


@breakable
def cooking_pot():
    """Dinner is nearly ready."""
    side = [
        (0.001, 0.1),
        (0.24, 0.12),
        (0.44, 0.24),
        (0.5, 0.42),
        (0.45, 0.62),
        (0.42, 0.68),
        (0.5, 0.72),
        (0.5, 0.79),
        (0.42, 0.8),
        (0.37, 0.72),
        (0.37, 0.62),
        (0.001, 0.62),
    ]
    parts = {
        f"shard{i + 1}": [ring_part(side, 90 * i + 45, 90 * i + 135, IRON, 4, sharp=60)] for i in range(4)
    }
    soup = [turned([(0.4, 0.66), (0.4, 0.71), (0.2, 0.735), (0, 0.73)], ("#E8641E", "#FFB347"), 14)]
    carrot = turned([(0, 0), (0.06, 0.2), (0.085, 0.34), (0, 0.37)], ORANGE, 8, sharp=80)
    soup += [carrot.at(0.14, 0.08, 0.62, turn=(-20, 28, 0)), ball(0.08, LEAVES[2], 1).at(0.31, 0.2, 0.97)]
    soup += [
        dot(r, c, 0.8).at(x, y, 0.735)
        for x, y, r, c in (
            (-0.17, 0.14, 0.09, RED),
            (-0.2, -0.1, 0.08, GREEN),
            (0.08, -0.22, 0.085, YELLOW),
            (-0.02, 0.02, 0.06, CREAM),
        )
    ]
    ladle = [
        tube(
            [(-0.08, -0.1, 0.7), (-0.26, -0.06, 1.0), (-0.36, -0.04, 1.16), (-0.46, -0.04, 1.14)],
            [0.03, 0.028, 0.028, 0.022],
            WOOD,
            6,
        )
    ]
    ears = [
        tube(
            [(s * 0.47, -0.12, 0.6), (s * 0.62, -0.1, 0.64), (s * 0.62, 0.1, 0.64), (s * 0.47, 0.12, 0.6)],
            [0.04] * 4,
            IRON,
            6,
            85,
        )
        for s in (-1, 1)
    ]
    legs = [
        turned([(0.05, 0), (0.075, 0.08), (0.09, 0.24)], IRON, 7, sharp=60).at(
            0.28 * math.cos(a), 0.28 * math.sin(a)
        )
        for a in (0.5, 2.6, 4.7)
    ]
    parts["soup"] = soup
    parts["ladle"] = ladle
    parts["shard2"] += [ears[0], legs[1]]
    parts["shard4"] += [ears[1], legs[0]]
    parts["shard3"] += [legs[2]]
    return parts


@breakable
def campfire():
    """Somebody forgot a marshmallow. It has noticed."""
    stones = [
        ball(0.16, ("#66769A", "#D0DAE6"), 2, 0.8, 0.15, k).at(
            0.62 * math.cos(a), 0.62 * math.sin(a), 0.05, turn=(0, 0, 50 * k)
        )
        for k, a in enumerate(steps_of(9))
    ]
    logs = [
        tube(
            [(0.5 * math.cos(a), 0.5 * math.sin(a), 0.08), (-0.08 * math.cos(a), -0.08 * math.sin(a), 0.42)],
            [0.09, 0.075],
            BARK,
            7,
        )
        for a in (0.3, 1.6, 2.8, 4.1, 5.3)
    ]
    flame = lambda h, r, low, high: turned(
        [(r * 0.6, 0), (r, h * 0.22), (r * 0.72, h * 0.5), (r * 0.25, h * 0.8), (0, h)],
        (low, high),
        8,
        sharp=85,
    )
    fire = [
        flame(0.85, 0.26, "#E8350F", "#FF9A1E").at(0, 0.03, 0.12),
        flame(0.55, 0.17, "#F04A12", "#FFB02E").at(0.2, -0.02, 0.12, turn=(0, 12, 0)),
        flame(0.5, 0.16, "#F04A12", "#FFB02E").at(-0.2, 0.02, 0.12, turn=(0, -12, 0)),
        flame(0.46, 0.15, "#FF9A1E", "#FFE24A").at(0.02, -0.17, 0.12),
    ]
    stick = tube([(0.95, -0.35, 0), (0.55, -0.32, 0.62), (0.12, -0.28, 1.12)], [0.035, 0.03, 0.022], BARK, 6)
    toasted = lambda p, n: linear("#C98A4A").lerp(linear("#FFFAF0"), min(max(p.z * 6.5 + 0.1, 0), 1))
    sweet = [turned([(0.12, 0), (0.155, 0.03), (0.15, 0.25), (0.12, 0.28), (0, 0.28)], toasted, 12, sharp=80)]
    sweet += eyes(0.055, -0.148, 0.17, 0.026, (0.3, -1, 0.1))
    sweet += [onto(dot(0.026, COAL, 0.3, 7), (0, -0.153, 0.095), (0, -1, 0))]
    parts = {f"stones{i + 1}": stones[3 * i : 3 * i + 3] for i in range(3)}
    return {
        **parts,
        "logs1": logs[:3],
        "logs2": logs[3:],
        "fire": [f.glowing() for f in fire],
        "marshmallow": [stick] + [s.at(0.09, -0.28, 1.02, turn=(-14, -10, 6)) for s in sweet],
    }
