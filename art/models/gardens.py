"""What stands in gardens and woods: roses, hedges, molehills, logs, crystals, and a fir full of lights."""
import math
import random

from mathutils import Vector, noise

from catalogue import breakable, model
from bits import star_outline
from colours import BARK, CREAM, DARK, FRAME, GOLD, GREEN, LEAVES, ORANGE, PINK, RED, WHITE, WOOD, YELLOW
from folk import dot, eyes, straw_hat
from plants import FIR, apple, cactus, fir, palm, trunk
from stones import stone
from things import bench, fence, shed
from toy import Shape, ball, box, cut, drum, linear, loft, onto, ring, slab, steps_of, tube, turned

# Trimmed greenery


def leafy(low=LEAVES[0], high=LEAVES[2]):
    """Leaves that catch the light here and there."""
    ends = [[linear(c) for c in pair] for pair in (low, high)]

    def colour(p, n):
        spot = min(max(0.5 + 1.1 * noise.noise(p * 3.7), 0), 1)
        dark, light = (pair[0].lerp(pair[1], 0.5 + 0.5 * n.z) for pair in ends)
        return dark.lerp(light, spot)

    return colour


def foliage(width, depth, height, seed=0, edge=6):
    """A trimmed block of leaves, not quite even."""
    shape = ball(1, GREEN, 5)
    for i, p in enumerate(shape.points):
        norm = sum(abs(x) ** edge for x in p) ** (1 / edge)
        bump = 1 + 0.07 * noise.noise(p * 3.1 + Vector((seed, seed, 0)))
        p *= bump / norm
        p.x, p.y, p.z = p.x * width / 2, p.y * depth / 2, (p.z + 1) * height / 2
        n = Vector([math.copysign(abs(x) ** 3.4, x) for x in shape.normals[i]])
        shape.normals[i] = n.normalized()
    return shape.painted(leafy())


def blossom(size, colours, heart=YELLOW):
    """Five round petals, lying on the ground."""
    outline = [(size * r * math.cos(a), size * r * math.sin(a)) for k, a in enumerate(steps_of(10)) for r in [1 if k % 2 else 0.62]]
    return [slab(outline, size * 0.3, colours, size * 0.1), ball(size * 0.36, heart, 1, 0.7).at(z=size * 0.3)]


def rose(size, colours):
    """Petals wound round each other, lying on the ground."""
    dark, light = colours
    return [
        turned([(size * 0.5, -0.2 * size), (size, 0.14 * size), (size * 0.92, 0.34 * size), (size * 0.62, 0.26 * size)], (dark, light), 7, sharp=50),
        turned([(size * 0.55, 0.1 * size), (size * 0.66, 0.5 * size), (size * 0.38, 0.4 * size)], (dark, light), 6, sharp=50).at(turn=(0, 0, 30)),
        turned([(size * 0.3, 0.3 * size), (size * 0.34, 0.62 * size), (0, 0.56 * size)], (dark, dark), 5, sharp=50),
    ]


ROSES = [("#B3122E", "#FF5468"), ("#D92B62", "#FF93B4"), ("#B3122E", "#FF5468")]


@breakable
def rose_bush():
    """Trimmed to a ball on a stem."""
    middle = Vector((0, 0, 1.18))
    parts = {"stem": [trunk(0.75, 0.14), ring([(0.12, 0.42), (0.2, 0.43), (0.2, 0.5), (0.12, 0.51)], ROSES[1], 9)]}
    crown = ball(0.8, LEAVES[1], 5, lumps=0.12, seed=5, pitch=3).at(*middle).painted(leafy())
    halves = cut(crown, middle, Vector((1, 0.4, 0)).normalized(), "#1F7A3C")
    parts["left_leaves"], parts["right_leaves"] = [halves[1]], [halves[0]]
    for k in range(17):
        z, a = 0.94 - 1.4 * k / 17, k * 2.4 + 0.5
        flat = math.sqrt(max(1 - z * z, 0))
        way = Vector((flat * math.cos(a), flat * math.sin(a), z))
        side = "right_leaves" if way.dot(Vector((1, 0.4, 0))) > 0 else "left_leaves"
        parts[side] += [onto(s, middle + way * 0.78, way) for s in rose(0.16 if k % 3 else 0.19, ROSES[k % 3])]
    return parts


@breakable
def hedge():
    """With white blossoms, and a ball that took somebody all morning."""
    parts = {
        "left": [foliage(0.98, 0.9, 1.05, seed=1).at(-0.48)],
        "right": [foliage(0.98, 0.9, 1.05, seed=7).at(0.48)],
        "top": [ball(0.38, LEAVES[2], 4, lumps=0.08, pitch=4).at(0, 0, 1.3).painted(leafy()), tube([(0, 0, 0.9), (0, 0, 1.1)], [0.06, 0.06], BARK, 6)],
    }
    for x, y, z, way in (
        (-0.72, -0.47, 0.7, (0, -1, 0.1)), (-0.3, -0.47, 0.36, (0, -1, 0.1)), (0.62, -0.47, 0.62, (0, -1, 0.1)),
        (0.25, -0.47, 0.82, (0, -1, 0.1)), (-0.66, 0.1, 1.06, (0, 0, 1)), (0.7, 0.16, 1.06, (0, 0, 1)), (0.58, -0.22, 1.06, (0, 0, 1)),
    ):
        parts["left" if x < 0 else "right"] += [onto(s, (x, y, z), way) for s in blossom(0.085, WHITE)]
    return parts


# Earth


EARTH = ("#4E2A18", "#B07A48")


def clod(x, y, z, radius, seed):
    return ball(radius, EARTH, 3, 0.8, 0.2, seed, 3.2).at(x, y, z)


def sod(size):
    """A round piece of lawn, dug out with its earth."""
    return [
        drum(size, 0.1, ("#5A3420", "#8A5632"), 0.02, 9),
        drum(size * 1.08, 0.1, ("#3E9F2E", "#A8EC50"), 0.04, 9).at(z=0.08),
        *[s.at(x, y, 0.17) for x, y in ((size * 0.4, 0.1), (-size * 0.3, -size * 0.4)) for s in blossom(0.07, WHITE)],
    ]


@breakable
def molehill():
    """Loose earth around a hole; its lid has daisies."""
    lumps = [(0, 0.02, 0.13, 0.5), (0.36, 0.1, 0.04, 0.3), (-0.32, 0.16, 0.04, 0.33), (-0.1, -0.36, 0.02, 0.3), (0.26, -0.28, 0.01, 0.27), (0.05, 0.38, 0.02, 0.3)]
    parts = {f"clod{i + 1}": [clod(*lump, i)] for i, lump in enumerate(lumps)}
    crumbs = [ball(0.075 - 0.02 * (k % 2), ("#7A4A2C", "#D09A62"), 1).at(0.66 * math.cos(a), 0.62 * math.sin(a), 0.03) for k, a in enumerate((0.3, 1.4, 2.7, 3.7, 4.6, 5.6))]
    parts["clod1"] += [ball(0.19, ("#24100A", "#3E2014"), 3, 0.5).at(0, -0.07, 0.52)] + crumbs
    parts["lid"] = [s.at(0.1, 0.3, 0.56, turn=(48, 10, 0)) for s in sod(0.26)]
    return parts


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
        round_off = lambda z, way: [(0.3, z), (0.34, z + 0.05 * way)] if abs(z) > 0.5 else [(0.33, z)]
        bark = turned(round_off(low, 1) + round_off(high, -1)[::-1], BARK, 12, sharp=40)
        end = turned([(0.3, -0.01), (0.29, 0.012), (0.22, 0.014), (0.15, 0.014), (0.08, 0.014), (0, 0.014)], year_rings(0.072), 12)
        lying = lambda s: s.at(0, 0, 0.32, turn=(0, 90, 0))
        return [lying(bark).painted(BARK), lying(end.at(z=high)), lying(end.at(turn=(180, 0, 0)).at(z=low))]

    twig = [tube([(0.3, 0, 0.5), (0.36, -0.04, 0.74), (0.44, -0.04, 0.86)], [0.075, 0.055, 0.04], BARK, 6)]
    leaves = [ball(0.1, LEAVES[2], 2, 0.6).at(x, y, z) for x, y, z in ((0.47, -0.04, 0.93), (0.36, 0.03, 0.86))]
    moss = lambda x, y, r: ball(r, GREEN, 3, 0.4, 0.15).at(x, y, 0.62)
    return {
        "left": piece(-0.78, 0) + [moss(-0.42, -0.05, 0.2), moss(-0.24, 0.05, 0.14)] + [s.at(-0.55, -0.18, 0.58, turn=(18, 0, 0)) for s in toadstool(1)] + [s.at(-0.38, -0.24, 0.53, turn=(28, 0, 0)) for s in toadstool(0.7)],
        "right": piece(0, 0.78) + twig + leaves + [moss(0.62, 0.02, 0.13)],
    }


def heap_coin(x, y, z, lean, turn):
    edge = [(0.13, 0), (0.145, 0.015), (0.145, 0.035), (0.13, 0.05), (0.1, 0.05), (0.09, 0.042), (0, 0.042)]
    return turned(edge, GOLD, 12, sharp=50).at(x, y, z, turn=(lean, 0, turn))


def gem(radius, colours, sides=6):
    """Cut like a diamond, its point down."""
    return turned([(0, -radius), (radius, 0), (radius * 0.62, radius * 0.45), (0, radius * 0.45)], colours, sides, sharp=10)


@breakable
def stump_treasure():
    """Hollow, with a lid; whoever hid the gold was in a hurry."""
    bark = trunk(
        0.62, 0.44, 5, 6,
        ((1.55, -0.08, 0.3), (1.35, 0.1, 0.2), (1.1, 0.35, 0.1), (1.05, 0.85, 0.03), (1.04, 0.98, 0), (0.93, 1, 0), (0.74, 0.97, 0), (0.7, 0.72, 0)),
    )
    rim = ring([(0.325, 0.56), (0.41, 0.6), (0.41, 0.625), (0.325, 0.63)], ("#D9974F", "#FFD596"), 15, 60)
    lid = [drum(0.43, 0.09, BARK, 0.02, 14), turned([(0.4, 0.08), (0.39, 0.1), (0.27, 0.1), (0.14, 0.1), (0, 0.1)], year_rings(0.1), 14)]
    coins = [heap_coin(0.2 * math.cos(a), 0.2 * math.sin(a), 0.58, 14 + 5 * (k % 3), 60 * k) for k, a in enumerate(steps_of(7))]
    coins += [heap_coin(0.08 * math.cos(a), 0.08 * math.sin(a), 0.66, 16, 120 * k + 20) for k, a in enumerate(steps_of(3))]
    coins += [heap_coin(0.56, -0.4, 0.03, 0, 0), heap_coin(0.64, -0.28, 0.05, 22, 70), heap_coin(0.3, -0.62, 0.03, 0, 0)]
    return {
        "stump": [bark, rim, ball(0.17, GREEN, 3, 0.4).at(-0.5, -0.34, 0.1)] + [s.at(-0.62, 0.1, 0, size=1.1) for s in toadstool(1)],
        "lid": [s.at(0.08, 0.5, 0.42, turn=(-64, 0, 0)) for s in lid],
        "coins": [ball(0.3, GOLD, 3, 0.42).at(z=0.54)] + coins,
        "gems": [
            gem(0.1, ("#C4102E", "#FF8A9A")).at(-0.14, -0.16, 0.7, turn=(30, 10, 0)).glowing(),
            gem(0.08, ("#1470D9", "#9FE4FF")).at(0.15, -0.12, 0.72, turn=(-20, 20, 0)).glowing(),
        ],
    }


# Stone and crystal


CRYSTAL = [("#7A1FE0", "#D88CFF"), ("#B03AE8", "#FFB4F4"), ("#1578E0", "#A4ECFF")]


def faceted(colours, foot, height):
    """What glows has no shade: each side gets a tone of its own, and tips are lightest."""
    dark, light = (linear(c) for c in colours)
    sun = Vector((-0.55, -0.35, 0.75))

    def colour(p, n):
        return dark.lerp(light, min(max(0.42 + 0.5 * n.dot(sun) + 0.3 * ((p - foot).length / height - 0.5), 0), 1))

    return colour


def crystal(x, y, z, height, width, lean, turn, tone):
    """A six-sided column with a slanting point."""
    column = turned([(width * 0.82, 0), (width, height * 0.7), (0, height)], WHITE, 6, sharp=10)
    return column.at(x, y, z, turn=(0, lean, turn)).painted(faceted(CRYSTAL[tone], Vector((x, y, z)), height)).glowing()


def heart():
    """The crystals in the middle, in a row along the crack."""
    return [
        crystal(0.06 + 0.04 * (k % 2), -0.9 + 0.25 * k, 0.3, 2.2 - 0.1 * abs(k - 3.5) ** 1.7, 0.2, (-9, 8, 0)[k % 3], 0, k % 3)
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
            lining.append(onto(crystal(0, 0, 0, 0.3, 0.12, 0, 30 * k, k % 3), spot + way * side * 0.06, way * -side))
        parts[name] = [s.at(side * 0.13, 0, 0, turn=(0, side * 4, 0)) for s in [half] + lining]
    return parts | {"crystals": heart()}


@model("crystals", ground=False)
def crystals():
    """What stays standing when the boulder is gone."""
    ring_of = [crystal(0.5 * math.cos(a), 0.5 * math.sin(a), 0, 0.9 + 0.25 * (k % 2), 0.17, 24, math.degrees(a), (k + 1) % 3) for k, a in enumerate(steps_of(9))]
    return [Shape(s.points, s.normals, s.colours, s.faces) for s in heart() + ring_of]


# Where it is dry


SKIN = ("#17805A", "#7BDB72")


def barrel_of(height, radius, x=0, z=0.0, ribs=8):
    """A piece of a cactus, ribbed, juicy where it is cut."""
    loops = []
    for share, r in ((0, 1), (1, 1)):
        loops.append([
            Vector((x + radius * r * (1 + 0.07 * math.cos(ribs * a)) * math.cos(a), radius * r * (1 + 0.07 * math.cos(ribs * a)) * math.sin(a), z + height * share))
            for a in steps_of(ribs * 2)
        ])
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
    band = lambda p, n: linear(("#E8303A", "#FFF3D0", "#12908C", "#FFC21F")[int(math.atan2(p.y, p.x) / (2 * math.pi) * 16 + 16) % 4])
    straw_low, straw_high = "#DE9526", "#FFE08A"
    hat = [
        turned([(0.5, 0.02), (0.78, 0.09), (0.83, 0.17), (0.8, 0.19), (0.74, 0.13), (0.36, 0.07), (0.27, 0.3), (0.16, 0.5), (0, 0.54)], (straw_low, straw_high), 18, sharp=60),
        turned([(0.35, 0.08), (0.37, 0.13), (0.335, 0.19), (0.3, 0.19)], band, 32, sharp=50),
        *[ball(0.045, (RED, WHITE)[k % 2], 1).at(0.81 * math.cos(a), 0.81 * math.sin(a), 0.18) for k, a in enumerate(steps_of(14))],
    ]
    lids = [tube([(s * 0.2, -0.3, 1.5), (s * 0.13, -0.335, 1.455), (s * 0.06, -0.35, 1.49)], [0.018] * 3, ("#0B3D2E", "#0B3D2E"), 4) for s in (-1, 1)]
    beard = [tube([(0, -0.37, 1.33), (s * 0.1, -0.385, 1.3), (s * 0.2, -0.34, 1.29), (s * 0.28, -0.3, 1.37)], [0.045, 0.055, 0.035, 0.008], ("#2B1A14", "#6B4630"), 6) for s in (-1, 1)]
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
        wreath += [onto(s, place, (math.cos(a), math.sin(a), 0.5)) for s in blossom(0.13, (PINK[2], WHITE, ORANGE)[k % 3])]
    return {"trunk": made[:5] + wreath} | {f"leaf{i + 1}": [leaf] for i, leaf in enumerate(made[5:13])}


# Winter

SNOW = ("#BFD6F2", "#FFFFFF")
BULBS = [("#FF9A0A", "#FFE45A"), ("#E81F2E", "#FF7A5A"), ("#1478F0", "#6AD0FF"), ("#1FA83A", "#A4F05A"), ("#E02A94", "#FF94CC")]


@breakable
def fir_lights():
    """The big one in the square: a light on every bough, and a star."""
    tiers = [(0.95, 2.05, 2.0), (1.85, 1.75, 1.9), (2.75, 1.42, 1.75), (3.6, 1.08, 1.6), (4.4, 0.72, 1.45)]
    made = fir(tiers, FIR, SNOW)
    parts = {"trunk": [made[0].at(size=(2.1, 2.1, 1.5))]}
    bulb = ball(0.115, WHITE, 2).at(size=(1, 1, 1.25))
    for i, (z, radius, height) in enumerate(tiers):
        lights, chain = [], []
        for k in range(9):
            a = 2 * math.pi * (2 * k + 1) / 18 + i * 0.4
            place = Vector((radius * math.cos(a), radius * math.sin(a), z - 0.05))
            lights.append(bulb.at(*place).painted(BULBS[(k + i) % 5]).glowing())
            b = a + math.pi / 9  # the chain sags towards the next bough
            chain += [place + Vector((0, 0, 0.12)), Vector((radius * 0.86 * math.cos(b), radius * 0.86 * math.sin(b), z + 0.01))]
        wire = tube(chain + chain[:1], [0.025] * 19, ("#0B3D2E", "#1F6B4A"), 3, sharp=180)
        parts[f"tier{i + 1}"] = made[1 + 2 * i : 3 + 2 * i] + lights + [wire]
    star = slab(star_outline(0.52, 0.27), 0.2, GOLD, 0.05).at(0, 0.1, 6.1, turn=(90, 0, 0))
    parts["star"] = [star.painted(("#FFB81F", "#FFF6A8")).glowing()]
    return parts


def snow_on(width, length, thick=0.15, waves=4):
    """A blanket of snow on a slope: along y, its lower edge (-y) in soft waves."""
    outline = [(width / 2, length / 2), (-width / 2, length / 2)]
    for k in range(waves * 4 + 1):
        t = k / (waves * 4)
        outline.append((width * (t - 0.5), -length / 2 - 0.09 * math.cos(t * waves * 2 * math.pi) - 0.05 * math.sin(t * 9)))
    return slab(outline, thick, SNOW, 0.055)


@breakable
def shed_snow(width=2.6, depth=2.2, height=1.7, rise=1.0):
    """The shed under a thick blanket, with icicles."""
    parts = shed(width, depth, height, rise)
    slope, angle = math.hypot(width / 2, rise), math.atan2(rise, width / 2)
    blanket = snow_on(depth + 0.62, slope + 0.06)
    icicle = turned([(0, -0.3), (0.035, -0.1), (0.055, 0)], ("#8FD0F7", "#F2FCFF"), 5)
    for s, name in ((-1, "left_roof"), (1, "right_roof")):
        down = slope / 2 + 0.02
        x, z = s * down * math.cos(angle), height + rise + 0.2 - down * math.sin(angle)
        parts[name] = parts[name] + [blanket.at(x, 0, z, turn=(math.degrees(angle), 0, 90 * s))]
        edge = s * (width / 2 + 0.2), height - 0.14
        parts[name] += [icicle.at(edge[0], y, edge[1], size=(1, 1, long)) for y, long in ((-1.1, 1), (-0.82, 0.6), (0.3, 0.7), (0.95, 1.1))]
    parts["ridge"] = [tube([(0, -depth / 2 - 0.34, 0), (0, 0, 0.03), (0, depth / 2 + 0.34, 0)], [0.19, 0.21, 0.19], SNOW, 8).at(z=height + rise + 0.2)]
    return parts


@breakable
def fence_snow():
    """A white cap on each picket."""
    parts = fence()
    cap = ball(0.17, SNOW, 3, 0.55)
    for i in range(5):
        x = 2.1 * ((i + 0.5) / 5 - 0.5)
        parts[f"picket{i + 1}"] = parts[f"picket{i + 1}"] + [cap.at(x, -0.07, 1.0 + 0.02 * (i % 2), size=(1 + 0.08 * (i % 3), 0.8, 1))]
    parts["upper_rail"] = parts["upper_rail"] + [tube([(-1.04, 0.02, 0), (0, 0.02, 0.02), (1.04, 0.02, 0)], [0.06, 0.075, 0.06], SNOW, 6).at(z=0.73)]
    return parts


@breakable
def bench_snow():
    parts = bench()
    parts["seat2"] = parts["seat2"] + [snow_on(1.7, 0.5, 0.13, 3).at(0, 0.02, 0.53)]
    parts["back2"] = parts["back2"] + [tube([(-0.9, 0.49, 0), (0, 0.49, 0.03), (0.9, 0.49, 0)], [0.07, 0.09, 0.07], SNOW, 7).at(z=1.15)]
    return parts


# Orchard


@breakable
def ladder():
    """Stands by itself; a bucket hangs on it."""
    parts = {}
    for side, lean in (("front", -1), ("back", 1)):
        legs = [tube([(s * 0.42, lean * 0.62, 0), (s * 0.26, lean * 0.05, 2.3)], [0.065, 0.06], WOOD, 6) for s in (-1, 1)]
        rungs = []
        for k in range(6 if lean < 0 else 2):
            t = (k + 0.7) / 6.3 if lean < 0 else (0.25, 0.7)[k]
            wide, y, z = 0.42 - 0.16 * t, lean * (0.62 - 0.57 * t), 2.3 * t
            rungs.append(box(2 * wide, 0.15 if lean < 0 else 0.06, 0.06, FRAME, 0.02).at(0, y, z))
        parts[side] = legs + rungs
    parts["top"] = [box(0.72, 0.34, 0.08, ("#C4262E", "#FF6A55"), 0.03).at(z=2.28)]
    pail = [
        turned([(0.13, 0), (0.19, 0.3), (0.2, 0.33), (0.165, 0.32), (0.15, 0.2), (0, 0.2)], ("#5B7FB0", "#BBD4EE"), 12, sharp=50),
        tube([(-0.18, 0, 0.3), (-0.13, 0, 0.46), (0.13, 0, 0.46), (0.18, 0, 0.3)], [0.016] * 4, DARK, 4),
        *[ball(0.095, RED, 2).at(x, y, 0.31) for x, y in ((0.06, 0.04), (-0.07, 0.03), (0, -0.08))],
    ]
    parts["bucket"] = [s.at(0.46, -0.36, 1.18) for s in pail]
    return parts


def woven(p, n):
    """Strips that go over and under each other."""
    a, row = math.atan2(p.y, p.x) / (2 * math.pi) * 16, round(p.z / 0.11)
    return linear("#B9742F").lerp(linear("#F7CF86"), 0.25 + 0.5 * ((int(a + 16) + row) % 2) + 0.2 * n.z)


@breakable
def basket():
    """Full of apples, one with a bite taken out."""
    side = [(0.34, 0), (0.4, 0.11), (0.45, 0.22), (0.49, 0.33), (0.52, 0.44)]
    parts = {}
    shell = turned(side + [(0.45, 0.44), (0.36, 0.1), (0, 0.1)], woven, 16, sharp=50)
    rim = ring([(0.47, 0.4), (0.54, 0.41), (0.56, 0.46), (0.52, 0.51), (0.46, 0.49)], WOOD, 16, 80)
    arc = [(0.5 * math.cos(a), 0, 0.44 + 0.72 * math.sin(a)) for a in (math.pi * k / 8 for k in range(9))]
    parts["basket"] = [shell, rim]
    parts["handle"] = [tube(arc, [0.045] * 9, FRAME, 6)]
    spots = ((0, 0, 0.52), (0.26, 0.05, 0.44), (-0.25, 0.08, 0.45), (0.1, -0.26, 0.44), (-0.16, -0.22, 0.45), (0.08, 0.27, 0.43), (-0.1, 0.28, 0.42))
    fruit = apple()
    for k, (x, y, z) in enumerate(spots):
        skin = (RED, RED, GREEN)[k % 3]
        parts[f"apple{k + 1}"] = [fruit[0].painted(skin).at(x, y, z - 0.18, turn=(14 * y * 9, 14 * x * 9, 0), size=0.72), fruit[1].at(x, y, z - 0.18, size=0.72)]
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
            slab([(0.06, 0.5), (0.6, 0.5), (0.56, 1.35), (0.6, 2.22), (0.06, 2.22), (0.1, 1.35)], 0.05, (CREAM, ("#E8604A", "#FF9A80"))[k % 2], 0.015).at(0, -0.05, turn=(90, 0, 0)),
        ]
        made += [s.at(turn=(0, 90 * k + 22, 0)) for s in arm]
    return made


@model(parted=True)
def windmill():
    """The tower, and the sails as a part that can turn."""
    levels = [(1.3, 0), (1.27, 0.16), (1.12, 0.3), (1.0, 1.5), (0.88, 2.6), (0.84, 3.3)]
    tower = turned(levels, ("#D9C7A8", "#FFFBEE"), 10, sharp=40)
    foot = ring([(1.0, 0), (1.42, 0), (1.38, 0.3), (1.1, 0.42)], ("#66779A", "#C4D0DF"), 10, 40)
    cap = turned([(1.02, 3.26), (1.04, 3.36), (0.86, 3.8), (0.5, 4.22), (0, 4.42)], ("#A8252B", "#FF6F55"), 10, sharp=40)
    gallery = [
        drum(1.42, 0.12, WOOD, 0.03, 10).at(z=1.5),
        ring([(1.33, 1.98), (1.41, 1.98), (1.41, 2.06), (1.33, 2.06)], WHITE, 10),
        *[box(0.07, 0.07, 0.42, WHITE, 0.015).at(1.37 * math.cos(a), 1.37 * math.sin(a), 1.6, turn=(0, 0, math.degrees(a))) for a in steps_of(20)],
    ]
    door = [
        slab([(-0.36, 0), (0.36, 0), (0.36, 0.8), (0.2, 1.02), (0, 1.1), (-0.2, 1.02), (-0.36, 0.8)], 0.14, FRAME, 0.03).at(0, -1.1, 0.1, turn=(86, 0, 0)),
        slab([(-0.26, 0), (0.26, 0), (0.26, 0.76), (0.14, 0.9), (0, 0.95), (-0.14, 0.9), (-0.26, 0.76)], 0.18, ("#12808C", "#3FC9C4"), 0.02).at(0, -1.1, 0.12, turn=(86, 0, 0)),
        ball(0.05, YELLOW, 2).at(0.16, -1.27, 0.55),
        box(0.9, 0.4, 0.12, ("#66779A", "#C4D0DF"), 0.03).at(0, -1.4),
    ]
    window = [
        turned([(0.27, 0), (0.27, 0.1), (0.22, 0.14)], WHITE, 12).at(0, -0.84, 2.5, turn=(86, 0, 0)),
        turned([(0.19, 0), (0.19, 0.16)], ("#FFC24A", "#FFF3B0"), 12).at(0, -0.84, 2.5, turn=(86, 0, 0)).glowing(),
        *[s.at(0.28 * k, -1.02, 2.2, turn=(60, 0, 0)) for k in (-0.6, 0, 0.6) for s in blossom(0.11, (RED, WHITE)[k == 0])],
        box(0.6, 0.2, 0.14, WOOD, 0.03).at(0, -0.95, 2.05),
    ]
    hub = [tube([(0, -0.5, 3.72), (0, -1.16, 3.72)], [0.15, 0.12], FRAME, 8)]
    return {
        "tower": [tower, foot, cap, ball(0.12, GOLD, 2).at(0, 0, 4.46)] + gallery + door + window + hub,
        "sails": [s.at(0, -1.2, 3.72) for s in mill_sails()],
    }


# Who keeps watch


SHIRT = ("#1B62B4", "#62B2F2")
SACK = ("#C8924A", "#FBE3AE")
STRAW = ("#E09A22", "#FFE68A")


def straw(place, way, size=1.0, count=7):
    """A wisp that sticks out."""
    stalks = []
    for k, a in enumerate(steps_of(count)):
        lean = Vector((math.cos(a), math.sin(a), 0)) * 0.075 * size
        stalks.append(tube([(0, 0, -0.04), lean * 0.5 + Vector((0, 0, 0.1 * size)), lean * 1.6 + Vector((0, 0, (0.2 + 0.05 * (k % 2)) * size))], [0.035 * size, 0.03 * size, 0.006], STRAW, 4))
    return [onto(s, place, way) for s in stalks]


def patch_of(x, z, size, colour, lean):
    """Sewn on, a little askew."""
    return box(size, 0.04, size, colour, 0.012).at(x, -0.335 - 0.02 * abs(x), z, turn=(-6, lean, x * 60))


def no_saws():
    """He has a sign, and it has never helped."""
    teeth = [(r * math.cos(a), r * math.sin(a)) for k, a in enumerate(steps_of(20)) for r in [0.15 if k % 2 else 0.115]]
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
    sleeve = lambda s: tube([(s * 0.14, 0, 1.27), (s * 0.5, 0, 1.3), (s * 0.86, -0.03, 1.24)], [0.17, 0.15, 0.19], SHIRT, 9, sharp=60)
    cuff = lambda s: ring([(0.13, 0), (0.2, 0), (0.2, 0.06), (0.13, 0.06)], RED, 9).at(s * 0.83, -0.03, 1.245, turn=(0, s * 97, 0))
    shirt = turned([(0.38, 0.64), (0.4, 0.7), (0.33, 0.95), (0.31, 1.2), (0.14, 1.42)], SHIRT, 12, sharp=60)
    hem = [w for k, a in enumerate(steps_of(7)) for w in straw((0.29 * math.cos(a), 0.29 * math.sin(a), 0.68), (math.cos(a) * 0.5, math.sin(a) * 0.5, -1), 0.9, 4)]
    rope = ring([(0.3, 0.83), (0.39, 0.84), (0.39, 0.9), (0.3, 0.91)], CREAM, 12)
    stitches = [
        tube([(x - 0.012, -0.318 + 0.5 * x * x, z + 0.035), (x + 0.012, -0.32 + 0.5 * x * x, z - 0.035)], [0.014] * 2, DARK, 4)
        for x, z in ((-0.14, 1.625), (-0.07, 1.6), (0, 1.592), (0.07, 1.6), (0.14, 1.625))
    ]
    smile = tube([(-0.19, -0.28, 1.66), (-0.09, -0.315, 1.605), (0.09, -0.315, 1.605), (0.19, -0.28, 1.66)], [0.016] * 4, DARK, 4)
    hat = [s.at(0.01, 0.05, 1.93, turn=(-14, 7, 0), size=1.2) for s in straw_hat()]
    return {
        "post": [box(0.15, 0.15, 1.5, BARK, 0.03), tube([(-0.94, 0, 1.27), (0.94, 0, 1.27)], [0.055, 0.055], BARK, 6)],
        "shirt": [shirt, rope, sleeve(-1), sleeve(1), cuff(-1), cuff(1), patch_of(-0.14, 1.02, 0.17, YELLOW, 12), patch_of(0.15, 0.74, 0.15, RED, -9)]
        + hem + straw((-0.93, -0.03, 1.24), (-1, 0, -0.15), 1.2) + straw((0.93, -0.03, 1.24), (1, 0, -0.15), 1.2),
        "sign": [s.at(-1.02, -0.16, 1.5, turn=(-14, 0, 0)) for s in no_saws()],
        "head": [
            ball(0.32, SACK, 4, lumps=0.05).at(0, 0, 1.68, size=(1.03, 1, 0.98)),
            ring([(0.14, 0), (0.24, 0.01), (0.26, 0.07), (0.14, 0.1)], RED, 12, 80).at(0, 0, 1.31),
            box(0.14, 0.05, 0.3, RED, 0.02).at(0.14, -0.26, 1.12, turn=(-12, 10, 0)),
            turned([(0.05, 0), (0.035, 0.1), (0, 0.2)], ORANGE, 7, sharp=80).at(0, -0.3, 1.72, turn=(98, 0, 0)),
            onto(dot(0.062, DARK, 0.5), (-0.12, -0.285, 1.81), (-0.35, -1, 0.25)),
            onto(dot(0.048, DARK, 0.5), (0.12, -0.285, 1.81), (0.35, -1, 0.25)),
            smile,
        ]
        + stitches
        + straw((-0.27, -0.02, 1.78), (-1, -0.2, -0.5), 0.8, 4)
        + straw((0.27, -0.02, 1.78), (1, -0.2, -0.5), 0.8, 4),
        "hat": hat,
    }


@model()
def mole():
    """Has put his glasses on to see what is going on up there."""
    fur, pink = ("#2E2840", "#80729C"), ("#F0789A", "#FFC4D2")
    mound = [clod(0, 0.04, -0.06, 0.62, 3), clod(0.48, -0.1, -0.03, 0.3, 4), clod(-0.5, -0.02, -0.03, 0.33, 5), clod(0.1, -0.46, -0.08, 0.3, 6), clod(-0.26, -0.42, -0.06, 0.25, 7)]
    glasses = []
    for s in (-1, 1):
        lens = ring([(0.085, -0.02), (0.125, -0.02), (0.125, 0.02), (0.085, 0.02)], GOLD, 12, 80)
        glasses += [onto(lens, (s * 0.14, -0.375, 0.98), (s * 0.22, -1, 0.16))]
    glasses.append(tube([(-0.045, -0.4, 0.99), (0, -0.41, 1.005), (0.045, -0.4, 0.99)], [0.016] * 3, GOLD, 4))
    paw = lambda s: [
        ball(0.15, pink, 3, 0.6).at(s * 0.37, -0.36, 0.46, turn=(25, 0, 0)),
        *[tube([(s * 0.37 + 0.075 * k, -0.46, 0.46), (s * 0.37 + 0.095 * k, -0.58, 0.41)], [0.035, 0.012], CREAM, 5) for k in (-1, 0, 1)],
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
