"""What lies flat on the ground or the water, and saws pass over: a frozen pond, footprints, raked sand, paving."""
import math
import random

from mathutils import Vector

from catalogue import model
from toy import Shape, blades, box, linear, slab, steps_of

ICE = ("#3F9FE0", "#9AD6F7")


def flat(outline, colour, z=0.0, middle=(0, 0)):
    """A figure (x, y) that lies on the ground; `colour` is its middle's and its rim's."""
    points = [Vector((*middle, z))] + [Vector((x, y, z)) for x, y in outline]
    colours = [(*linear(colour[0]), 1)] + [(*linear(colour[1]), 1)] * len(outline)
    count = len(outline)
    faces = [(0, 1 + i, 1 + (i + 1) % count) for i in range(count)]
    return Shape(points, [Vector((0, 0, 1))] * (count + 1), colours, faces)


def trace(path, width, colour, z):
    """A thin line over the ground, pointed at both ends."""
    rows = []
    for i, (x, y) in enumerate(path):
        ahead, behind = path[min(i + 1, len(path) - 1)], path[max(i - 1, 0)]
        along = Vector((ahead[0] - behind[0], ahead[1] - behind[1], 0)).normalized()
        side = Vector((-along.y, along.x, 0)) * width / 2 * (0.15 if i in (0, len(path) - 1) else 1)
        rows.append((Vector((x, y, z)) + side, Vector((x, y, z)) - side, (*linear(colour), 1)))
    return blades([rows])


@model(shaded=False)
def ice_pond(radius=3):
    """Somebody has skated a heart, fallen, and gone on."""
    rim = lambda r, turn: [
        (
            r * math.cos(a) * (1.18 + 0.05 * math.sin(3 * a + turn)),
            r * math.sin(a) * (0.9 + 0.05 * math.sin(2 * a)),
        )
        for a in steps_of(30)
    ]
    made = [flat(rim(radius * 1.1, 0.4), ("#FFFFFF", "#C9E2F8"), 0.012), flat(rim(radius, 0), ICE, 0.022)]
    heart = []
    for k in range(31):
        a = 2 * math.pi * (k / 30)
        x = 16 * math.sin(a) ** 3
        y = 13 * math.cos(a) - 5 * math.cos(2 * a) - 2 * math.cos(3 * a) - math.cos(4 * a)
        heart.append((0.085 * x + 0.5, 0.085 * y + 0.2))
    made.append(trace(heart, 0.07, "#FFFFFF", 0.03))
    for path in (
        [(-3.2, -0.6), (-2.6, -0.9), (-1.9, -0.75), (-1.2, -1.05), (-0.4, -1.2)],
        [(-3.1, -0.45), (-2.5, -0.74), (-1.85, -0.6), (-1.15, -0.88), (-0.35, -1.05)],
        [(-2.2, 1.6), (-1.9, 1.2), (-2.05, 0.9), (-1.7, 0.5)],
        [(-1.9, 1.2), (-1.5, 1.15), (-1.25, 0.95)],
    ):
        made.append(trace(path, 0.06, "#F4FCFF", 0.03))
    return made


@model(shaded=False)
def footprints(steps=9):
    """A walk through the snow along y, not quite straight."""
    made = []
    for k in range(steps):
        side = 1 if k % 2 else -1
        x, y = 0.2 * side + 0.25 * math.sin(k * 0.6), 0.62 * (k - steps / 2)
        for size, ahead, long in ((0.13, 0.1, 1.35), (0.1, -0.15, 1.0)):
            print_ = [(x + size * math.cos(a), y + ahead + size * long * math.sin(a)) for a in steps_of(9)]
            made.append(flat(print_, ("#5F88C4", "#86AADB"), 0.015, (x, y + ahead)))
    return made


@model(ground=False)
def paving():
    """A garden path of round slabs along y."""
    made = []
    for k, (x, y, size) in enumerate(((-0.42, -1.5, 0.5), (0.4, -0.72, 0.56), (-0.36, 0.12, 0.54), (0.42, 0.92, 0.5), (-0.4, 1.66, 0.46))):
        rim = [(size * r * math.cos(a), size * 0.9 * r * math.sin(a)) for i, a in enumerate(steps_of(9)) for r in [1 + 0.09 * math.sin(2.3 * i + k)]]
        made.append(slab(rim, 0.09, (("#857F98", "#C6BFC2"), ("#9C8468", "#D9BF98"))[k % 2], 0.035).at(x, y, -0.01))
    return made


@model(shaded=False)
def map_rose(radius=2.0):
    """A compass rose, drawn into the sand with a stick; north is where the treasure lies."""
    made, ink, red = [], "#B5793C", "#E0483A"
    for k, a in enumerate(steps_of(8)):
        tip = radius * (0.62 if k % 2 else 1)
        way, side = Vector((math.sin(a), math.cos(a), 0)), Vector((math.cos(a), -math.sin(a), 0))
        for s, colour in ((-1, ink), (1, "#F6DCA0")):
            if k == 0:
                colour = red if s < 0 else "#FF8A70"
            foot = (way + side * s * 0.42).normalized() * radius * 0.26
            points = [Vector((0, 0, 0.03)), foot + Vector((0, 0, 0.03)), way * tip + Vector((0, 0, 0.03))]
            made.append(Shape(points, [Vector((0, 0, 1))] * 3, [(*linear(colour), 1)] * 3, [(0, 1, 2) if s > 0 else (0, 2, 1)]))
    for r in (0.7, 0.78):
        path = [(r * radius * math.cos(a), r * radius * math.sin(a)) for a in steps_of(33, 2 * math.pi * 33 / 32)]
        made.append(trace(path, 0.06, ink, 0.02))
    return made


def band(path, width, colour, z):
    """A ribbon over the ground; `colour` is that of its left and its right edge."""
    points, colours, faces = [], [], []
    for i, (x, y) in enumerate(path):
        ahead, behind = path[min(i + 1, len(path) - 1)], path[max(i - 1, 0)]
        along = Vector((ahead[0] - behind[0], ahead[1] - behind[1], 0)).normalized()
        for side, paint in zip((-1, 1), colour):
            points.append(Vector((x - side * along.y * width / 2, y + side * along.x * width / 2, z)))
            colours.append((*linear(paint), 1))
        if i:
            faces += [(2 * i - 2, 2 * i, 2 * i - 1), (2 * i - 1, 2 * i, 2 * i + 1)]
    return Shape(points, [Vector((0, 0, 1))] * len(points), colours, faces)


@model(shaded=False)
def sand_spiral(turns=3, radius=10.6):
    """A way that somebody has raked, winding inwards from -y."""
    def way(shift):
        made = []
        for k in range(12, 145):
            a = 2 * math.pi * turns * k / 144
            r = radius * k / 144 + shift
            made.append((r * math.sin(a), -r * math.cos(a)))
        return made

    damp = ("#E8C176", "#E8C176")
    made = [band(way(0), 1.9, damp, 0.012)]
    made.append(flat([(0.95 * math.cos(a), 0.95 * math.sin(a) - radius) for a in steps_of(24)], damp, 0.011, (0, -radius)))
    made += [band(way(shift), 0.13, ("#DDB063", "#FFF0BC"), 0.02) for shift in (-0.95, -0.55, 0.55, 0.95)]
    return made


@model(shaded=False)
def raked_rings():
    """Rings in the sand around a stone."""
    made = []
    for k in range(4):
        r = 1.05 + 0.32 * k
        ring = [(r * math.cos(a) * 1.1, r * math.sin(a)) for a in steps_of(36)]
        made.append(band(ring + ring[:1], 0.15, ("#FFFFFF", "#D9A592"), 0.015))
    return [flat([(2.2 * math.cos(a) * 1.1, 2.2 * math.sin(a)) for a in steps_of(30)], ("#FBE6D8", "#F6DCCB"), 0.01)] + made


@model(shaded=False)
def fallen_petals():
    """What a cherry tree has let go."""
    chance, made = random.Random(5), []
    for k in range(46):
        away, a = 0.5 + 1.9 * chance.random() ** 0.8, k * 2.4
        x, y, turn, size = away * math.cos(a), away * math.sin(a), chance.random() * 6.3, chance.uniform(0.09, 0.17)
        form = [(x + size * math.cos(t + turn) * 1.3, y + size * math.sin(t + turn) * 0.8) for t in steps_of(6)]
        made.append(flat(form, (("#FFB9CF", "#F07FA8"), ("#FFD9E6", "#FF9DBB"))[k % 2], 0.015 + 0.001 * (k % 5), (x, y)))
    return made


@model(shaded=False)
def market_paving(radius=4.6):
    """Rings of round stones about a middle."""
    chance = random.Random(3)
    made = [flat([(radius * math.cos(a), radius * math.sin(a)) for a in steps_of(40)], ("#D9B98C", "#D9B98C"), 0.01)]
    tones = (("#FBE9C6", "#EBD0A0"), ("#F4D8AC", "#E2BE8A"), ("#FFF3DA", "#F2DDB4"))
    for row in range(6):
        near, far = radius * (row + 0.1) / 6.1, radius * (row + 0.94) / 6.1
        count = max(row * 7, 1)
        for k in range(count):
            start, end = (k + 0.05 + 0.5 * (row % 2)) / count, (k + 0.95 + 0.5 * (row % 2)) / count
            turns = [2 * math.pi * (start + (end - start) * t) for t in (0.1, 0.5, 0.9)]
            if row == 0:
                stone = [(far * math.cos(a), far * math.sin(a)) for a in steps_of(12)]
            else:
                stone = [(far * math.cos(a), far * math.sin(a)) for a in turns]
                stone += [(near * math.cos(a), near * math.sin(a)) for a in reversed(turns)]
            middle = [sum(p[i] for p in stone) / len(stone) for i in (0, 1)]
            made.append(flat(stone, chance.choice(tones), 0.02, middle))
    return made


@model(shaded=False)
def moon_glade():
    """The moon on the water, broken by the waves."""
    made = [flat([(2.3 * math.cos(a), 1.7 * math.sin(a)) for a in steps_of(28)], ("#FFFBE0", "#FFF0B4"), 0.02)]
    for k, (x, wide, high) in enumerate(((0.3, 2.1, 0.16), (-0.4, 1.75, 0.14), (0.35, 1.4, 0.13), (-0.1, 1.0, 0.1), (0.1, 0.55, 0.08))):
        y = -2.05 - 0.52 * k
        made.append(flat([(x + wide * math.cos(a), y + high * math.sin(a)) for a in steps_of(12)], ("#FFFBE0", "#FFE9A0"), 0.02, (x, y)))
    return [s.glowing() for s in made]


@model(ground=False)
def boardwalk(length=4.0, width=4.4):
    """Planks over the sand, one of them replaced lately. Joins the next one along x."""
    made, count = [], 9
    for k in range(count):
        x = length * ((k + 0.5) / count - 0.5)
        tone = ("#9C8FA0", "#CFC6CC") if k == 6 else (("#A8683A", "#DFA266"), ("#9A5C32", "#D2925A"))[k % 2]
        plank = box(length / count - 0.05, width + 0.16 * math.sin(5 * k), 0.09, tone, 0.02)
        made.append(plank.at(x, 0.05 * math.cos(3 * k), -0.005))
        made += [box(0.07, 0.07, 0.03, ("#4A4452", "#6A6472"), 0).at(x, s * width * 0.42, 0.075) for s in (-1, 1)]
    return made


@model(ground=False)
def mine_track():
    """From the geode's place, its origin, down to the western shore. Its builder was in a hurry."""
    posts = [(-1.9, -1.6), (-3.4, -2.5), (-5.4, -2.6), (-7.6, -2.9), (-8.9, -4.4), (-9.1, -6.6), (-8.2, -8.8), (-7.7, -11), (-8.6, -13.2)]
    path = []
    for a, b, c, d in zip(posts, posts[1:], posts[2:], posts[3:]):
        for t in (0, 0.25, 0.5, 0.75):
            path.append(Vector([0.5 * (2 * q + (r - p) * t + (2 * p - 5 * q + 4 * r - u) * t * t + (3 * q - p - 3 * r + u) * t**3) for p, q, r, u in zip(a, b, c, d)]))
    made = []
    for k, (here, there) in enumerate(zip(path, path[1:])):
        way, middle = there - here, (here + there) / 2
        turn = math.degrees(math.atan2(way.y, way.x))
        crooked = 7 * math.sin(2.7 * k)
        made.append(box(0.2, 1.25, 0.07, ("#7A4526", "#B97A45"), 0.015).at(*middle, 0, turn=(0, 0, turn + crooked)))
        side = Vector((-way.y, way.x)).normalized() * 0.4
        for s in (-1, 1):
            made.append(box(way.length + 0.05, 0.08, 0.08, ("#55668A", "#C9D5E2"), 0).at(*(middle + side * s), 0.06, turn=(0, 0, turn)))
    return made
