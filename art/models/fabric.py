"""What is made of cloth: washing, a tent, an awning."""
import math

from mathutils import Vector

from catalogue import breakable, model
from colours import BLUE, FRAME, GOLD, GREEN, LINEN, ORANGE, PINK, RED, TEAL, WHITE, WOOD, YELLOW
from folk import dot
from toy import ball, box, linear, loft, onto, slab, steps_of, tube, turned

ROPE = ("#C99A55", "#F2D79A")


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


def hung(shapes):
    """Takes the second material, which flutters in the views of washing."""
    return [s.glowing() for s in shapes]


SHEET, SKY = ("#C3D6EE", "#FFFFFF"), ("#3FA9E8", "#A5E2FF")
ROSY, LEMON = ("#F0648F", "#FFB3CB"), ("#FFB92E", "#FFE88A")


WIDTH, HIGH = 3.2, 2.1  # of each piece of a washing line


def washing(sheet, small, sock):
    """A sheet to get lost behind, something small, and the sock that nobody misses."""
    parts = washing_line(WIDTH, HIGH)
    top, foot = HIGH - 0.06, 0.5
    big = [(-1.44, 0, top), (0.42, 0, top - 0.05), (0.42, 0, foot), (-1.44, 0, foot)]
    little = [(0.55, 0, top - 0.05), (1.13, 0, top - 0.02), (1.13, 0, 1.2), (0.55, 0, 1.2)]
    parts["big"] = [cloth(big, sheet, waves=0.15, folds=1.5, belly=0.09, strips=9)]
    parts["big"] += [peg(x, top - 0.05) for x in (-1.34, -0.82, -0.24, 0.32)]
    parts["small"] = [cloth(little, [small], waves=0.09, folds=1, belly=0.04, strips=5, phase=1)]
    parts["small"] += [peg(x, top - 0.06, TEAL) for x in (0.62, 1.06)]
    for x, z in ((0.7, 1.86), (0.97, 1.8), (0.84, 1.62), (1.0, 1.44), (0.68, 1.4)):
        parts["small"].append(onto(dot(0.07, WHITE, 0.3, 7), (x, -0.1, z), (0, -1, 0)))
    toe = [(1.36, 0, top - 0.07), (1.36, 0, 1.74), (1.33, -0.02, 1.58), (1.18, -0.04, 1.52)]
    parts["sock"] = [tube(toe, [0.09, 0.09, 0.1, 0.07], sock, 7, 85), peg(1.36, top - 0.04, GREEN)]
    return {name: own if "post" in name else hung(own) for name, own in parts.items()}


@breakable
def washing_sheet():
    return washing([SHEET, SHEET, SKY], YELLOW, PINK[0])


@breakable
def washing_rose():
    return washing([ROSY, ROSY, SHEET], ("#12808C", "#5FD9D0"), YELLOW)


@breakable
def washing_lemon():
    return washing([LEMON, SHEET], PINK[0], BLUE)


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
    pegs = [peg(-0.4, 1.5, TEAL), peg(0.4, 1.5, TEAL)]
    whole = [seat, waist] + legs + frills + bow + dots + pegs
    whole = [s.at(0, 0, HIGH - 0.08 - 1.54 * 1.6, size=1.6) for s in whole]
    return {**washing_line(WIDTH, HIGH), "bloomers": hung(whole)}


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


@breakable
def market_stall(width=2.5, depth=1.5):
    """Fruit in trays before a striped awning."""
    h, d = width / 2, depth / 2
    stripes = [RED, LINEN]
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
        awning.append(slab(tongue, 0.05, stripes[k % 2], 0).at(x, -0.19, 1.96, turn=(90, 0, 0)))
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
            tray.append(dot(r, colour, 1, 7).at(0.145 * u, 0.145 * v, 0.16 + 0.12 * w))
        x = (width - 0.1) * ((i + 0.5) / 4 - 0.5)
        parts[f"tray{i + 1}"] = [s.at(x, -0.52, 0.74, turn=(14, 0, 0)) for s in tray]
    return parts
