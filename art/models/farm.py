"""What stands between fields and fruit trees: a ladder, a basket, a mill, a haystack, a scarecrow."""
import math

from mathutils import Vector

from catalogue import breakable, model
from colours import BARK, CREAM, DARK, FRAME, GOLD, GREEN, ORANGE, RED, WHITE, WOOD, YELLOW
from fabric import cloth
from folk import dot, straw_hat
from plants import apple, blossom, fir
from toy import ball, box, drum, linear, onto, ring, slab, steps_of, tube, turned


# Orchard


@breakable
def ladder():
    """Stands by itself; a bucket hangs on it."""
    parts = {}
    for side, lean in (("front", -1), ("back", 1)):
        legs = [
            tube([(s * 0.42, lean * 0.62, 0), (s * 0.26, lean * 0.05, 2.3)], [0.065, 0.06], WOOD, 6)
            for s in (-1, 1)
        ]
        rungs = []
        for k in range(6 if lean < 0 else 2):
            t = (k + 0.7) / 6.3 if lean < 0 else (0.25, 0.7)[k]
            wide, y, z = 0.42 - 0.16 * t, lean * (0.62 - 0.57 * t), 2.3 * t
            rungs.append(box(2 * wide, 0.15 if lean < 0 else 0.06, 0.06, FRAME, 0.02).at(0, y, z))
        parts[side] = legs + rungs
    parts["top"] = [box(0.72, 0.34, 0.08, ("#C4262E", "#FF6A55"), 0.03).at(z=2.28)]
    pail = [
        turned(
            [(0.13, 0), (0.19, 0.3), (0.2, 0.33), (0.165, 0.32), (0.15, 0.2), (0, 0.2)],
            ("#5B7FB0", "#BBD4EE"),
            12,
            sharp=50,
        ),
        tube([(-0.18, 0, 0.3), (-0.13, 0, 0.46), (0.13, 0, 0.46), (0.18, 0, 0.3)], [0.016] * 4, DARK, 4),
        *[ball(0.095, RED, 2).at(x, y, 0.31) for x, y in ((0.06, 0.04), (-0.07, 0.03), (0, -0.08))],
    ]
    parts["bucket"] = [s.at(0.46, -0.36, 1.18) for s in pail]
    return parts


def wicker():
    """A basket without anything in it."""
    coils = []
    for k, (r, tone) in enumerate(
        zip((0.37, 0.42, 0.46, 0.5), (("#A8642A", "#E0A256"), ("#C98A3E", "#FBD58A")) * 2)
    ):
        coils.append(
            ring(
                [(r - 0.09, 0), (r, 0), (r + 0.045, 0.06), (r + 0.02, 0.125), (r - 0.05, 0.125)], tone, 16, 80
            )
        )
    shell = [coil.at(z=0.115 * k) for k, coil in enumerate(coils)] + [drum(0.36, 0.1, WOOD, 0.02, 14)]
    rim = ring([(0.47, 0.43), (0.55, 0.44), (0.57, 0.49), (0.53, 0.54), (0.46, 0.52)], WOOD, 16, 80)
    return shell + [rim]


@breakable
def basket():
    """Full of apples, one with a bite taken out."""
    arc = [(0.5 * math.cos(a), 0, 0.44 + 0.72 * math.sin(a)) for a in (math.pi * k / 8 for k in range(9))]
    parts = {"basket": wicker(), "handle": [tube(arc, [0.045] * 9, FRAME, 6)]}
    spots = (
        (0, 0, 0.52),
        (0.26, 0.05, 0.44),
        (-0.25, 0.08, 0.45),
        (0.1, -0.26, 0.44),
        (-0.16, -0.22, 0.45),
        (0.08, 0.27, 0.43),
        (-0.1, 0.28, 0.42),
    )
    fruit = apple()
    for k, (x, y, z) in enumerate(spots):
        skin = (RED, RED, GREEN)[k % 3]
        parts[f"apple{k + 1}"] = [
            fruit[0].painted(skin).at(x, y, z - 0.18, turn=(14 * y * 9, 14 * x * 9, 0), size=0.72),
            fruit[1].at(x, y, z - 0.18, size=0.72),
        ]
    return parts


@breakable
def linen_basket():
    """Clean, folded, and on its way to the line."""
    parts = {"basket": [s.at(size=(1.25, 1, 0.9)) for s in wicker()]}
    cottons = (("#C3D6EE", "#FFFFFF"), ("#3FA9E8", "#A5E2FF"), ("#F0648F", "#FFB3CB"), ("#FFB92E", "#FFE88A"))
    for k, cotton in enumerate(cottons):
        x, z = (-0.27, 0.27)[k % 2], 0.42 + 0.15 * (k // 2)
        folds = [box(0.5, 0.62 - 0.05 * k, 0.085, cotton, 0.035).at(x, 0, z + 0.075 * fold) for fold in (0, 1)]
        parts[f"linen{k + 1}"] = [s.at(0, 0, 0, turn=(0, 0, 5 * k - 8)) for s in folds]
    hem = [(-0.5, -0.5, 0.49), (-0.12, -0.5, 0.49), (-0.12, -0.62, 0.16), (-0.5, -0.62, 0.16)]
    parts["linen1"].append(cloth(hem, [("#C3D6EE", "#FFFFFF"), ("#3FA9E8", "#A5E2FF")], 0.05, 0.02, 1, 0, 4))
    return parts


# A mill


def mill_sails():
    """Turn about y; their origin is the hub."""
    made = [ball(0.2, GOLD, 3).at(0, -0.16, 0, size=(1, 0.7, 1))]
    for k in range(4):
        arm = [
            box(0.13, 0.12, 2.3, FRAME, 0.03),
            *[box(0.62, 0.06, 0.07, FRAME, 0.015).at(0.3, 0, 0.55 + 0.4 * i) for i in range(5)],
            box(0.07, 0.07, 1.72, FRAME, 0.015).at(0.6, 0, 0.53),
            slab(
                [(0.06, 0.5), (0.6, 0.5), (0.56, 1.35), (0.6, 2.22), (0.06, 2.22), (0.1, 1.35)],
                0.05,
                (CREAM, ("#E8604A", "#FF9A80"))[k % 2],
                0.015,
            ).at(0, -0.05, turn=(90, 0, 0)),
        ]
        made += [s.at(turn=(0, 90 * k + 22, 0)) for s in arm]
    return made


@model(parted=True)
def windmill():
    """The tower, and the sails as a part that can turn."""
    levels = [(1.3, 0), (1.27, 0.16), (1.12, 0.3), (1.0, 1.5), (0.88, 2.6), (0.84, 3.3)]
    tower = turned(levels, ("#D9C7A8", "#FFFBEE"), 10, sharp=40)
    foot = ring([(1.0, 0), (1.42, 0), (1.38, 0.3), (1.1, 0.42)], ("#66779A", "#C4D0DF"), 10, 40)
    cap = turned(
        [(1.02, 3.26), (1.04, 3.36), (0.86, 3.8), (0.5, 4.22), (0, 4.42)],
        ("#A8252B", "#FF6F55"),
        10,
        sharp=40,
    )
    gallery = [
        drum(1.42, 0.12, WOOD, 0.03, 10).at(z=1.5),
        ring([(1.33, 1.98), (1.41, 1.98), (1.41, 2.06), (1.33, 2.06)], WHITE, 10),
        *[
            box(0.07, 0.07, 0.42, WHITE, 0.015).at(
                1.37 * math.cos(a), 1.37 * math.sin(a), 1.6, turn=(0, 0, math.degrees(a))
            )
            for a in steps_of(20)
        ],
    ]
    door = [
        slab(
            [(-0.36, 0), (0.36, 0), (0.36, 0.8), (0.2, 1.02), (0, 1.1), (-0.2, 1.02), (-0.36, 0.8)],
            0.14,
            FRAME,
            0.03,
        ).at(0, -1.1, 0.1, turn=(86, 0, 0)),
        slab(
            [(-0.26, 0), (0.26, 0), (0.26, 0.76), (0.14, 0.9), (0, 0.95), (-0.14, 0.9), (-0.26, 0.76)],
            0.18,
            ("#12808C", "#3FC9C4"),
            0.02,
        ).at(0, -1.1, 0.12, turn=(86, 0, 0)),
        ball(0.05, YELLOW, 2).at(0.16, -1.27, 0.55),
        box(0.9, 0.4, 0.12, ("#66779A", "#C4D0DF"), 0.03).at(0, -1.4),
    ]
    window = [
        turned([(0.27, 0), (0.27, 0.1), (0.22, 0.14)], WHITE, 12).at(0, -0.84, 2.5, turn=(86, 0, 0)),
        turned([(0.19, 0), (0.19, 0.16)], ("#FFC24A", "#FFF3B0"), 12)
        .at(0, -0.84, 2.5, turn=(86, 0, 0))
        .glowing(),
        *[
            s.at(0.28 * k, -1.02, 2.2, turn=(60, 0, 0))
            for k in (-0.6, 0, 0.6)
            for s in blossom(0.11, (RED, WHITE)[k == 0])
        ],
        box(0.6, 0.2, 0.14, WOOD, 0.03).at(0, -0.95, 2.05),
    ]
    hub = [tube([(0, -0.5, 3.72), (0, -1.16, 3.72)], [0.15, 0.12], FRAME, 8)]
    return {
        "tower": [tower, foot, cap, ball(0.12, GOLD, 2).at(0, 0, 4.46)] + gallery + door + window + hub,
        "sails": [s.at(0, -1.2, 3.72) for s in mill_sails()],
    }


# Hay


@breakable
def hay_stack():
    """With a pitchfork, and with what is never found in one."""
    tiers = [(0.06, 1.28, 1.2), (0.55, 1.1, 1.1), (1.02, 0.86, 1.0), (1.45, 0.58, 0.85)]
    hay = lambda p, n: linear("#D9800A").lerp(
        linear("#FFE066"), min(max(0.15 + 0.75 * n.z + 0.2 * math.sin(9 * math.atan2(p.y, p.x)), 0), 1)
    )
    parts = {f"layer{i + 1}": [skirt] for i, skirt in enumerate(fir(tiers, hay)[1:])}
    prongs = [
        tube([(x, 0, 0.1), (x * 1.1, 0, -0.1), (x * 1.1, 0.05, -0.5)], [0.03, 0.028, 0.01], DARK, 5)
        for x in (-0.15, 0, 0.15)
    ]
    fork = prongs + [
        tube([(-0.17, 0, 0.1), (0.17, 0, 0.1)], [0.035, 0.035], DARK, 5),
        tube([(0, 0, 0.08), (0, 0, 1.35)], [0.045, 0.04], WOOD, 7),
        tube([(-0.11, 0, 1.37), (0.11, 0, 1.37)], [0.05, 0.05], RED, 7),
    ]
    parts["fork"] = [s.at(0.5, -0.42, 1.42, turn=(24, 26, 0)) for s in fork]
    steel = ("#8FA6C4", "#FFFFFF")
    needle = [
        tube([(0, 0, -0.2), (0, 0, 0.52), (0, 0, 0.56)], [0.034, 0.034, 0.03], steel, 6),
        ring([(0.05, -0.025), (0.095, -0.025), (0.095, 0.025), (0.05, 0.025)], steel, 10, 80).at(
            z=0.66, turn=(90, 0, 0), size=(1, 1, 1.5)
        ),
        tube(
            [
                (-0.02, 0.05, 0.66),
                (0.02, -0.08, 0.68),
                (-0.12, -0.16, 0.56),
                (-0.3, -0.15, 0.44),
                (-0.38, -0.22, 0.24),
            ],
            [0.018] * 5,
            RED,
            4,
            sharp=180,
        ),
    ]
    parts["needle"] = [s.at(-0.52, -0.62, 0.94, turn=(28, -34, 0)) for s in needle]
    return parts


# Who keeps watch


SHIRT = ("#1B62B4", "#62B2F2")
SACK = ("#C8924A", "#FBE3AE")
STRAW = ("#E09A22", "#FFE68A")


def straw(place, way, size=1.0, count=7):
    """A wisp that sticks out."""
    stalks = []
    for k, a in enumerate(steps_of(count)):
        lean = Vector((math.cos(a), math.sin(a), 0)) * 0.075 * size
        stalks.append(
            tube(
                [
                    (0, 0, -0.04),
                    lean * 0.5 + Vector((0, 0, 0.1 * size)),
                    lean * 1.6 + Vector((0, 0, (0.2 + 0.05 * (k % 2)) * size)),
                ],
                [0.035 * size, 0.03 * size, 0.006],
                STRAW,
                4,
            )
        )
    return [onto(s, place, way) for s in stalks]


def patch_of(x, z, size, colour, lean):
    """Sewn on, a little askew."""
    return box(size, 0.04, size, colour, 0.012).at(x, -0.335 - 0.02 * abs(x), z, turn=(-6, lean, x * 60))


def no_saws():
    """He has a sign, and it has never helped."""
    teeth = [
        (r * math.cos(a), r * math.sin(a))
        for k, a in enumerate(steps_of(20))
        for r in [0.15 if k % 2 else 0.115]
    ]
    face = lambda s, y: s.at(0, y, 0, turn=(90, 0, 0))
    return [
        face(drum(0.29, 0.05, WHITE, 0.015, 18), 0.02),
        face(slab(teeth, 0.03, DARK, 0.008), -0.02),
        face(ring([(0.215, 0), (0.285, 0), (0.285, 0.04), (0.215, 0.04)], RED, 18), -0.025),
        box(0.46, 0.03, 0.065, RED, 0.008).at(0, -0.065, -0.03, turn=(0, 45, 0)).at(0.02, 0, 0.01),
        tube([(0, 0.02, -0.85), (0, 0.02, -0.2)], [0.035, 0.035], FRAME, 6),
    ]


@breakable
def scarecrow():
    sleeve = lambda s: tube(
        [(s * 0.14, 0, 1.27), (s * 0.5, 0, 1.3), (s * 0.86, -0.03, 1.24)],
        [0.17, 0.15, 0.19],
        SHIRT,
        9,
        sharp=60,
    )
    cuff = lambda s: ring([(0.13, 0), (0.2, 0), (0.2, 0.06), (0.13, 0.06)], RED, 9).at(
        s * 0.83, -0.03, 1.245, turn=(0, s * 97, 0)
    )
    shirt = turned([(0.38, 0.64), (0.4, 0.7), (0.33, 0.95), (0.31, 1.2), (0.14, 1.42)], SHIRT, 12, sharp=60)
    hem = [
        w
        for k, a in enumerate(steps_of(7))
        for w in straw(
            (0.29 * math.cos(a), 0.29 * math.sin(a), 0.68), (math.cos(a) * 0.5, math.sin(a) * 0.5, -1), 0.9, 4
        )
    ]
    rope = ring([(0.3, 0.83), (0.39, 0.84), (0.39, 0.9), (0.3, 0.91)], CREAM, 12)
    stitches = [
        tube(
            [(x - 0.012, -0.318 + 0.5 * x * x, z + 0.035), (x + 0.012, -0.32 + 0.5 * x * x, z - 0.035)],
            [0.014] * 2,
            DARK,
            4,
        )
        for x, z in ((-0.14, 1.625), (-0.07, 1.6), (0, 1.592), (0.07, 1.6), (0.14, 1.625))
    ]
    smile = tube(
        [(-0.19, -0.28, 1.66), (-0.09, -0.315, 1.605), (0.09, -0.315, 1.605), (0.19, -0.28, 1.66)],
        [0.016] * 4,
        DARK,
        4,
    )
    hat = [s.at(0.01, 0.05, 1.93, turn=(-14, 7, 0), size=1.2) for s in straw_hat()]
    return {
        "post": [
            box(0.15, 0.15, 1.5, BARK, 0.03),
            tube([(-0.94, 0, 1.27), (0.94, 0, 1.27)], [0.055, 0.055], BARK, 6),
        ],
        "shirt": [
            shirt,
            rope,
            sleeve(-1),
            sleeve(1),
            cuff(-1),
            cuff(1),
            patch_of(-0.14, 1.02, 0.17, YELLOW, 12),
            patch_of(0.15, 0.74, 0.15, RED, -9),
        ]
        + hem
        + straw((-0.93, -0.03, 1.24), (-1, 0, -0.15), 1.2)
        + straw((0.93, -0.03, 1.24), (1, 0, -0.15), 1.2),
        "sign": [s.at(-1.02, -0.16, 1.5, turn=(-14, 0, 0)) for s in no_saws()],
        "head": [
            ball(0.32, SACK, 4, lumps=0.05).at(0, 0, 1.68, size=(1.03, 1, 0.98)),
            ring([(0.14, 0), (0.24, 0.01), (0.26, 0.07), (0.14, 0.1)], RED, 12, 80).at(0, 0, 1.31),
            box(0.14, 0.05, 0.3, RED, 0.02).at(0.14, -0.26, 1.12, turn=(-12, 10, 0)),
            turned([(0.05, 0), (0.035, 0.1), (0, 0.2)], ORANGE, 7, sharp=80).at(
                0, -0.3, 1.72, turn=(98, 0, 0)
            ),
            onto(dot(0.062, DARK, 0.5), (-0.12, -0.285, 1.81), (-0.35, -1, 0.25)),
            onto(dot(0.048, DARK, 0.5), (0.12, -0.285, 1.81), (0.35, -1, 0.25)),
            smile,
        ]
        + stitches
        + straw((-0.27, -0.02, 1.78), (-1, -0.2, -0.5), 0.8, 4)
        + straw((0.27, -0.02, 1.78), (1, -0.2, -0.5), 0.8, 4),
        "hat": hat,
    }
