"""Tall plants that stand in fields, and what lies on the ground when they are cut.

They stand by the thousand, so each has few points, and low quality draws only the first half of its triangles.
Their colours are their own; only the frost flowers take those of a picture."""
import math

from mathutils import Vector

from catalogue import model
from colours import WHITE
from meadow import fixed, grey, leaf, upward
from toy import Shape, blades, circle, fan, joined, linear, steps_of


def mixed(low, high, share):
    return fixed(linear(low).lerp(linear(high), share))


def stem(rings, sides=3):
    """A thin stem through `rings` of (place, radius, colour)."""
    angles = [a + rings[-1][0][0] * 9 for a in steps_of(sides)]
    points = [Vector(p) + r * Vector((math.cos(a), math.sin(a), 0)) for p, r, _ in rings for a in angles]
    faces = []
    for k in range(0, len(points) - sides, sides):
        for i in range(sides):
            a, b = k + i, k + (i + 1) % sides
            faces += [(a, b, a + sides), (b, b + sides, a + sides)]
    normals = [Vector((math.cos(a), math.sin(a), 0.4)).normalized() for _ in rings for a in angles]
    return Shape(points, normals, [c for _, _, c in rings for _ in angles], faces)


def leaves(places, length, width, colours, droop=0.6, widest=0.4):
    """Pointed leaves (x, y, z, angle) that hang outwards."""
    made = []
    for x, y, z, angle in places:
        rows = leaf((x, y, z), angle, length, width, droop, [(0, 0.25), (widest, 1), (1, 0)])
        made.append([(l, r, mixed(*colours, k / 2)) for k, (l, r, _) in enumerate(rows)])
    return upward(blades(made))


def cane(x, y, height, thick, joints, lean=0.0, sides=4):
    """Bamboo: pieces between light rings, cut flat at the top."""
    place = lambda z: (x + lean * (z / height) ** 2, y, z)
    tone = lambda colour, dark: fixed(linear(colour) * dark)
    made = []
    for k in range(joints):
        low, high = height * k / joints, height * (k + 1) / joints
        dark = 0.3 + 0.7 * min(k / (joints - 1), 1)  # little light reaches the roots
        if k:
            pale = tone("#EAF296", dark)
            made.append([(place(low - 0.03), thick * 1.25, pale), (place(low + 0.07), thick, pale)])
        foot = low + 0.07 if k else low
        made.append([(place(foot), thick, tone("#3FA53C", dark)), (place(high), thick, tone("#A5DC45", dark))])
    top = place(height)
    made.append([(top, thick * 1.15, tone("#E4F296", 1)), (top, 0, tone("#A8D24A", 1))])
    return [stem(rings, sides) for rings in made]


LEAF = ("#0F6E3C", "#7FD24A")


@model(shaded=False)
def bamboo():
    """Two canes that rise out of their leaves."""
    twigs = [(0.02, 0, 1.25, a) for a in (0.3, 2.2, 3.9)] + [(0.3, 0.2, 0.95, a) for a in (1.2, 5.3)]
    tall, low = cane(0, 0, 2.05, 0.105, 4, 0.08), cane(0.3, 0.2, 1.5, 0.09, 3, -0.05)
    tall_leaves, low_leaves = (leaves(own, 0.62, 0.26, LEAF, 0.75) for own in (twigs[:3], twigs[3:]))
    # The first half is the tall cane in its leaves, for which a ring makes room. It ends at a leaf's narrow foot.
    tall_leaves.faces.reverse()
    ring = tall.pop(1)
    return tall + [tall_leaves, ring] + low + [low_leaves]


@model(shaded=False)
def bamboo_tip():
    """A piece of cane that lies on the ground."""
    return [upward(s.at(0, 0.37, 0.07, turn=(90, 0, 0))) for s in cane(0, 0, 0.75, 0.08, 2)]


def ranked(parts):
    """Shapes as one, each with how many of its triangles come first."""
    whole = joined([shape for shape, _ in parts])
    faces, first, rest = iter(whole.faces), [], []
    for shape, count in parts:
        own = [next(faces) for _ in shape.faces]
        first += own[:count]
        rest += own[count:]
    whole.faces = first + rest
    return whole


def flower_head(petals, radius):
    """A sunflower's head, lying on the ground: blunt petals around a heart full of seeds."""
    rim = []
    for a in steps_of(petals):
        step = math.pi / petals
        rim += [(0.62, a - step, "#F08C12"), (1, a - step * 0.45, "#FFD62E"), (1, a + step * 0.45, "#FFE04A")]
    points = [radius * Vector((r * math.cos(a), r * math.sin(a), 0.12 - 0.08 * r)) for r, a, _ in rim]
    petals = fan(points, (0, 0, 0.05), WHITE)
    petals.colours = [fixed(linear(c)) for c in ["#E07A10"] + [colour for _, _, colour in rim]]
    heart = fan(circle(0.47 * radius, 0.055, 7), (0, 0, 0.135), WHITE)
    heart.colours = [fixed(linear(c)) for c in ["#A8662A"] + 7 * ["#4A2412"]]
    petals.normals, heart.normals = ([Vector((0, 0, 1))] * len(s.points) for s in (petals, heart))
    return [petals, heart]


@model(shaded=False)
def sunflower():
    """Looks at whoever looks at the island."""
    stalk = stem(
        [
            ((0, 0.06, 0), 0.045, fixed(linear("#0F5A30"))),
            ((0, -0.02, 1.3), 0.035, fixed(linear("#7ACB48"))),
        ]
    )
    foliage = leaves([(0, 0.05, 0.5, -0.5), (0, 0.05, 0.7, 3.5)], 0.55, 0.36, LEAF, 0.75, 0.5)
    petals, heart = (s.at(0, -0.05, 1.3, turn=(36, 0, 0)) for s in flower_head(9, 0.43))
    # The first half has the stalk's front, the heart, and the middle of each petal before its sides.
    stalk.faces.reverse()
    petals.faces = petals.faces[1::3] + petals.faces[::3] + petals.faces[2::3]
    return [ranked([(stalk, 2), (heart, 7), (petals, 14), (foliage, 0)])]


@model(shaded=False)
def sunflower_tip():
    return flower_head(9, 0.36)


def crystal_star(arms, radius, rise):
    """A blossom of ice: each arm is a kite with a light and a dark side."""
    points, colours, faces = [], [], []
    for a in steps_of(arms):
        out, across = Vector((math.cos(a), math.sin(a), 0)), Vector((-math.sin(a), math.cos(a), 0))
        tip, middle = out * radius + Vector((0, 0, rise)), Vector((0, 0, 0.05))
        for side, shade in ((-1, 0.62), (1, 1)):
            corners = [
                middle,
                out * radius * 0.55 + across * side * radius * 0.27 + Vector((0, 0, rise * 0.2)),
                tip,
            ]
            start = len(points)
            points += corners
            colours += [grey(shade * 0.7), grey(shade), grey(1)]
            faces.append((start, start + 1, start + 2) if side < 0 else (start, start + 2, start + 1))
    return Shape(points, [Vector((0, 0, 1))] * len(points), colours, faces)


def shard(x, y, height, lean, width=0.075):
    """A needle of ice with a light and a dark side."""
    foot, tip = Vector((x * 0.6, y * 0.6, 0)), Vector((x * lean, y * lean, height))
    across = Vector((width, 0, 0))
    front = Vector((0, -width * 0.6, height * 0.25))
    corners = [foot - across, foot + front, tip, foot + front, foot + across, tip]
    shades = (0.6, 0.75, 1, 0.45, 0.5, 0.85)
    return Shape(corners, [Vector((0, 0, 1))] * 6, [grey(s) for s in shades], [(0, 1, 2), (3, 4, 5)])


@model(shaded=False)
def frost_flowers():
    """A star of ice among needles, white where a picture colours it."""
    star = crystal_star(6, 0.3, 0.08).at(0, 0, 0.5, turn=(14, 0, 12))
    needles = [
        shard(*place)
        for place in (
            (0.22, 0.14, 0.44, 1.3),
            (-0.24, 0.1, 0.48, 1.2),
            (0.02, 0.26, 0.52, 1.1),
            (-0.12, -0.22, 0.3, 1.5),
            (0.18, -0.18, 0.34, 1.4),
        )
    ]
    return [star] + needles


@model(shaded=False)
def frost_tip():
    """A star that was cut off and lies on the ground."""
    return [crystal_star(6, 0.24, 0.02).at(z=0.03)]
