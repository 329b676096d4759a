"""What people put up: washing, tents, a stall, a greenhouse, balloons, pots and lanterns."""
import math

from mathutils import Vector

from bits import splinter
from catalogue import breakable, model
from colours import (
    BARK,
    CREAM,
    FRAME,
    GOLD,
    GREEN,
    LEAVES,
    ORANGE,
    PINK,
    RED,
    TEAL,
    WHITE,
    WOOD,
    YELLOW,
)
from folk import COAL, dot, eyes
from harvest import onto
from toy import ball, box, drum, linear, loft, ring, ring_part, slab, steps_of, tube, turned

ROPE = ("#C99A55", "#F2D79A")
STONE_GREY = ("#71809C", "#DCE4EE")


def cloth(corners, colours, thick=0.04, waves=0.0, folds=2, belly=0.0, strips=8, phase=0.0):
    """Cloth between four corners (top left, top right, bottom right, bottom left, as seen from its front) in
    upright strips whose colours take turns. It hangs in `folds` and fills out by `belly`."""
    a, b, c, d = (Vector(p) for p in corners)
    out = (b - a).cross(a - d).normalized()
    down = (d - a).normalized()
    across = (b - a) - down * (b - a).dot(down)
    loops, finer = [], 2 if waves else 1
    for k in range(strips * finer + 1):
        is_seam = k % finer == 0 and 0 < k < strips * finer
        for shift in (-0.001, 0.001) if is_seam else (0,):
            t = k / strips / finer + shift
            column = []
            for v in (0, 0.4, 0.75, 1):
                swing = waves * math.sin(2 * math.pi * folds * t + phase) * v
                fill = belly * math.sin(math.pi * t) * math.sin(math.pi * (0.15 + 0.7 * v))
                column.append(a.lerp(b, t).lerp(d.lerp(c, t), v) + out * (swing + fill))
            loops.append(
                [p + out * thick / 2 for p in column] + [p - out * thick / 2 for p in reversed(column)]
            )
    low, high = min(a.z, b.z, c.z, d.z), max(a.z, b.z, c.z, d.z)

    def dye(p, n):
        strip = int((p - a).dot(across) / across.length_squared * strips)
        foot, top = colours[min(max(strip, 0), strips - 1) % len(colours)]
        return linear(foot).lerp(
            linear(top), 0.45 + 0.55 * min(max((p.z - low) / max(high - low, 0.1), 0), 1)
        )

    return loft(loops, dye, sharp=75)


def peg(x, z, colour=RED):
    return box(0.055, 0.11, 0.16, colour, 0).at(x, 0, z)


def washing_line(width, height):
    """Two posts with a rope between them."""
    parts, timber = {}, ("#B57038", "#EBB272")
    for s, name in ((-1, "left_post"), (1, "right_post")):
        parts[name] = [
            turned([(0.085, 0), (0.075, height), (0.06, height + 0.05)], timber, 9, sharp=60).at(
                s * width / 2
            ),
            ball(0.1, RED, 2, 0.9).at(s * width / 2, 0, height + 0.1),
        ]
    sag = [(width * (k / 6 - 0.5), 0, height - 0.09 * (1 - (k / 3 - 1) ** 2)) for k in range(7)]
    parts["left_post"].append(tube(sag, [0.02] * 7, ROPE, 5))
    return parts


SHEET, SKY = ("#C3D6EE", "#FFFFFF"), ("#3FA9E8", "#A5E2FF")


@breakable
def washing_sheet():
    """A big sheet and a small one, and the sock that nobody misses."""
    parts = washing_line(2.2, 1.62)
    big = [(-0.98, 0, 1.57), (0.12, 0, 1.52), (0.12, 0, 0.38), (-0.98, 0, 0.38)]
    small = [(0.21, 0, 1.52), (0.75, 0, 1.55), (0.75, 0, 0.78), (0.21, 0, 0.78)]
    parts["big"] = [cloth(big, [SHEET, SHEET, SKY], waves=0.11, folds=1.5, belly=0.05, strips=9)]
    parts["big"] += [peg(x, z) for x, z in ((-0.9, 1.5), (0.04, 1.46), (-0.42, 1.47))]
    parts["small"] = [cloth(small, [YELLOW], waves=0.09, folds=1, belly=0.04, strips=5, phase=1)]
    parts["small"] += [peg(0.27, 1.46, TEAL), peg(0.69, 1.48, TEAL)]
    for x, z in ((0.36, 1.3), (0.61, 1.22), (0.46, 1.05), (0.64, 0.95), (0.32, 0.9)):
        parts["small"].append(onto(dot(0.05, WHITE, 0.3, 7), (x, -0.1, z), (0, -1, 0)))
    sock = [(0.93, 0, 1.46), (0.93, 0, 1.26), (0.9, -0.02, 1.13), (0.78, -0.04, 1.08)]
    parts["sock"] = [tube(sock, [0.07, 0.07, 0.08, 0.05], PINK[0], 7, 85), peg(0.93, 1.49, GREEN)]
    return parts


@breakable
def washing_bloomers():
    """Somebody's huge bloomers, with dots, full of wind."""
    cotton = ("#D5E0F0", "#FFFFFF")
    flat = lambda x, z, r, depth=0.5: [
        Vector((x + r * math.cos(a), r * depth * math.sin(a), z)) for a in steps_of(14)
    ]
    seat = loft(
        [
            flat(0, 1.5, 0.5, 0.3),
            flat(0, 1.4, 0.54, 0.42),
            flat(0, 1.22, 0.64, 0.5),
            flat(0, 1.04, 0.66, 0.46),
        ],
        cotton,
        85,
    )
    legs, frills = [], []
    for s in (-1, 1):
        legs.append(
            loft(
                [
                    flat(s * 0.3, 1.16, 0.33, 0.7),
                    flat(s * 0.36, 0.98, 0.37, 0.85),
                    flat(s * 0.42, 0.78, 0.34, 0.85),
                    flat(s * 0.44, 0.66, 0.2, 0.85),
                ],
                cotton,
                85,
            )
        )
        frills.append(
            turned([(0.2, 0), (0.28, -0.1), (0.24, -0.1), (0.15, 0)], PINK[1], 12, 80).at(s * 0.44, 0, 0.67)
        )
    waist = loft([flat(0, 1.47, 0.5, 0.36), flat(0, 1.5, 0.54, 0.36), flat(0, 1.54, 0.5, 0.36)], PINK[1], 85)
    bow = [ball(0.07, RED, 2, 0.8).at(s * 0.08, -0.2, 1.49, size=(1.2, 0.6, 1)) for s in (-1, 1)]
    dots = []
    for x, z, y, lean in (
        (-0.33, 1.34, -0.2, -0.3),
        (0.02, 1.3, -0.3, 0),
        (0.36, 1.33, -0.2, 0.3),
        (-0.17, 1.13, -0.31, 0),
        (0.2, 1.12, -0.3, 0),
        (-0.52, 1.08, -0.2, -0.7),
        (0.54, 1.07, -0.2, 0.7),
        (-0.36, 0.92, -0.31, 0),
        (0.37, 0.91, -0.31, 0),
        (-0.6, 0.82, -0.2, -0.7),
        (0.6, 0.82, -0.2, 0.7),
        (-0.3, 0.74, -0.24, 0.2),
        (0.32, 0.73, -0.24, -0.2),
    ):
        dots.append(onto(dot(0.068, RED, 0.35, 8), (x, y, z), (lean, -1, 0.1)))
    return {
        **washing_line(2.2, 1.62),
        "bloomers": [seat, waist] + legs + frills + bow + dots + [peg(-0.4, 1.5, TEAL), peg(0.4, 1.5, TEAL)],
    }


def tent(is_flat, width=2.4, depth=2.5, height=1.85):
    """Its owner is asleep: the boots stand outside. `is_flat` lays each side down around its own middle, so that
    it falls flat where the game has raised it."""
    h, d = width / 2, depth / 2
    stripes = [("#E8571A", "#FF9A4A"), ("#F0DDB8", "#FFF8E4")]
    lean = math.degrees(math.atan2(height, h))
    parts = {}
    for s, name in ((-1, "left"), (1, "right")):
        ridge, foot = [(0, s * d, height), (0, -s * d, height)], [(s * h, -s * d, 0.04), (s * h, s * d, 0.04)]
        side = cloth(ridge + foot, stripes, 0.08, 0, 1, 0.08, 8)
        if is_flat:
            side = side.at(-s * h / 2, 0, -height / 2).at(turn=(0, -s * lean, 0)).at(s * h / 2, 0, height / 2)
        parts[name] = [side]
    gable = [(-h + 0.08, 0), (h - 0.08, 0), (0, height - 0.08)]
    parts["inside"] = [
        slab(gable, 0.05, stripes[1], 0.015).at(0, d - 0.08, turn=(90, 0, 0)),
        slab(gable, 0.04, ("#5A2410", "#7A3418"), 0.01).at(0, -d + 0.32, turn=(90, 0, 0)),
    ]
    for s, name in ((-1, "left_flap"), (1, "right_flap")):
        flap = slab(
            [(0.34, 0), (h - 0.04, 0), (0, height - 0.06), (0.06, height * 0.6)], 0.06, stripes[1], 0.02
        )
        rolled = tube(
            [(0.36, 0, 0.04), (0.2, -0.01, 0.7), (0.02, 0, 1.55)], [0.07, 0.075, 0.03], stripes[0], 7, 85
        )
        parts[name] = [
            flap.at(0, -d + (0.04 if s > 0 else -0.02), turn=(90, 0, 0 if s > 0 else 180)),
            rolled.at(0, -d, turn=(0, 0, 0 if s > 0 else 180)),
        ]
    leather = ("#7A4526", "#B97A45")
    parts["boots"] = []
    for x, turn in ((0.5, 14), (0.74, -8)):
        boot = [
            tube([(0, 0.05, 0.3), (0, 0.05, 0.12)], [0.085, 0.08], leather, 8),
            ball(0.1, leather, 2, 0.8).at(0, -0.04, 0.08, size=(0.9, 1.5, 1)),
        ]
        parts["boots"] += [b.at(x, -d - 0.3, turn=(0, 0, turn)) for b in boot]
    parts["poles"] = [
        *[tube([(0, y, 0), (0, y, height + 0.24)], [0.05, 0.045], FRAME, 7) for y in (-d * 1.03, d * 1.03)],
        tube([(0, -d - 0.05, height), (0, d + 0.05, height)], [0.07, 0.07], stripes[1], 8),
        ball(0.08, GOLD, 2).at(0, -d * 1.03, height + 0.28),
        slab([(0, 0), (0, 0.26), (0.42, 0.13)], 0.035, TEAL, 0.01).at(
            0.03, d * 1.03, height + 0.02, turn=(90, 0, 0)
        ),
    ]
    return parts


model("tent")(lambda: sum(tent(False).values(), []))
model("tent_parts", parted=True)(lambda: tent(True))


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


def pane(corners, glint=True):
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
        box(1.0, 0.42, 0.09, ("#8A97AE", "#D5DEE8"), 0.03).at(0, -d - 0.28),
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
                ("#C2562B", "#F59560"),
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
    "red": [RED, ("#E6D6C8", "#FFFFFF")],
    "blue": [("#1E78C9", "#6FCBF7"), YELLOW],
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
        box(0.085, 0.085, 0.52, STONE_GREY, 0.02).at(
            0.35 * math.cos(a), 0.35 * math.sin(a), 0.76, turn=(0, 0, math.degrees(a))
        )
        for a in steps_of(6)
    ]
    return {
        "foot": [
            drum(0.46, 0.17, STONE_GREY, 0.05, 6),
            turned(
                [(0.27, 0.15), (0.2, 0.24), (0.16, 0.4), (0.22, 0.58), (0.3, 0.62)], STONE_GREY, 10, sharp=70
            ),
        ]
        + moss[1:],
        "lamp": [
            drum(0.46, 0.15, STONE_GREY, 0.05, 6).at(z=0.62),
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


@model()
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
    sweet += [e.at(0, 0, 0) for e in eyes(0.055, -0.148, 0.17, 0.026, (0.3, -1, 0.1))]
    sweet += [onto(dot(0.026, COAL, 0.3, 7), (0, -0.153, 0.095), (0, -1, 0))]
    return (
        stones
        + logs
        + [f.glowing() for f in fire]
        + [stick]
        + [s.at(0.09, -0.28, 1.02, turn=(-14, -10, 6)) for s in sweet]
    )


@breakable
def market_stall(width=2.5, depth=1.5):
    """Fruit in trays before a striped awning."""
    h, d = width / 2, depth / 2
    stripes = [RED, ("#E6D6C8", "#FFFFFF")]
    top = [
        (-h - 0.15, d + 0.1, 2.3),
        (h + 0.15, d + 0.1, 2.3),
        (h + 0.15, -0.2, 1.95),
        (-h - 0.15, -0.2, 1.95),
    ]
    awning = [cloth(top, stripes, 0.07, 0, 1, 0, 8)]
    tongue = [(0.175 * math.cos(a), 0.2 * math.sin(a)) for a in (math.pi + math.pi * i / 5 for i in range(6))]
    for k in range(8):  # a scalloped edge
        x = (width + 0.3) * ((k + 0.5) / 8 - 0.5)
        awning.append(slab(tongue, 0.05, stripes[k % 2], 0.012).at(x, -0.19, 1.96, turn=(90, 0, 0)))
    posts = [
        box(0.12, 0.12, 1.98 if y < 0 else 2.26, WOOD, 0.03).at(x, y) for x in (-h, h) for y in (-0.14, d)
    ]
    parts = {"awning": awning, "posts": posts}
    parts["table"] = [
        box(width, 0.95, 0.12, WOOD, 0.03).at(0, -0.5, 0.62, turn=(14, 0, 0)),
        box(width - 0.14, 0.1, 0.6, TEAL, 0.03).at(0, -0.82, 0.04),
        *[onto(dot(0.13, YELLOW, 0.15, 10), (x, -0.88, 0.34), (0, -1, 0)) for x in (-0.8, 0, 0.8)],
    ]
    heaps = ((RED, 0.13), (ORANGE, 0.135), (("#7A3FC0", "#C08AF2"), 0.12), (GREEN, 0.14))
    for i, (colour, r) in enumerate(heaps):
        tray = [box(0.56, 0.86, 0.15, FRAME, 0.03)]
        for u, v, w in (
            (-1, -2, 0),
            (1, -2, 0),
            (0, -1, 0),
            (-1, 0, 0),
            (1, 0, 0),
            (0, 1, 0),
            (-1, 2, 0),
            (1, 2, 0),
            (0, 0, 1),
        ):
            tray.append(dot(r, colour, 1).at(0.145 * u, 0.145 * v, 0.16 + 0.12 * w))
        x = (width - 0.1) * ((i + 0.5) / 4 - 0.5)
        parts[f"tray{i + 1}"] = [s.at(x, -0.52, 0.74, turn=(14, 0, 0)) for s in tray]
    return parts
