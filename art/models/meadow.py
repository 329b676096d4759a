"""Grass and flowers, which stand by the thousand: few triangles, normals that look up.

Grass is grey: a shade from root to tip that the game tints. Flowers are tinted only where alpha is 1: at the petals.
"""
import math
import random

from mathutils import Vector

from catalogue import model
from toy import Shape, blades, linear


def grey(value):
    return (value, value, value, 1)


def leaf(root, angle, length, width, lean, rows, shade=(.35, 1)):
    """A blade of grass that stands at `root`, leans towards `angle` and bends as it rises. `rows`: (height, width)."""
    out, across = Vector((math.cos(angle), math.sin(angle), 0)), Vector((-math.sin(angle), math.cos(angle), 0))
    made = []
    for height, share in rows:
        middle = Vector(root) + out * lean * height ** 2 + Vector((0, 0, length * height * (1 - .12 * lean * height)))
        half = across * width * share / 2
        made.append((middle + half, middle - half, grey(shade[0] + (shade[1] - shade[0]) * height)))
    return made


def tuft(count, lengths, width, lean, rows, spread=.12, seed=1, shade=(.35, 1)):
    """Leaves around the origin, normals up and a little outwards."""
    chance = random.Random(seed)
    leaves = []
    for i in range(count):
        angle = 2 * math.pi * (i + chance.uniform(-.25, .25)) / count
        away = spread * chance.uniform(.3, 1)
        root = (away * math.cos(angle), away * math.sin(angle), 0)
        leaves.append(leaf(root, angle + chance.uniform(-.5, .5), chance.uniform(*lengths), width * chance.uniform(.85, 1.15),
                           chance.uniform(*lean), rows, shade))
    shape = blades(leaves)
    shape.normals = [Vector((p.x * .5, p.y * .5, 1)).normalized() for p in shape.points]
    return shape


@model(shaded=False)
def grass_tuft():
    return [tuft(7, (.72, 1), .15, (.12, .34), [(0, .8), (.5, 1), (1, 0)], seed=4)]


STEM, LEAF = linear("#3E9B35"), linear("#6CC644")


def fixed(colour):
    return (*colour, 0)


def stalk(height, thick=.03, leaves=1):
    """A three-sided stem with leaves at its foot."""
    corner = lambda a, z, r: Vector((r * math.cos(a), r * math.sin(a), z))
    angles = [2 * math.pi * k / 3 for k in range(3)]
    points = [corner(a, 0, thick) for a in angles] + [corner(a, height, thick * .7) for a in angles]
    faces = [f for i in range(3) for f in ((i, (i + 1) % 3, i + 3), ((i + 1) % 3, (i + 1) % 3 + 3, i + 3))]
    stem = Shape(points, [Vector((p.x * 8, p.y * 8, 1)).normalized() for p in points],
                 [fixed(STEM * (.5 if p.z == 0 else 1)) for p in points], faces)
    made = [stem]
    for i in range(leaves):
        a = 2.2 + 2.6 * i
        rows = leaf((0, 0, .02), a, height * .55, .11, .2, [(0, .3), (.55, 1), (1, 0)])
        made.append(blades([[(l, r, fixed(LEAF * (.45 + .55 * k / 2))) for k, (l, r, _) in enumerate(rows)]]))
    return made


def petals(count, near, far, width, z, rise, shade=.82):
    """A ring of round petals, white where the game tints them."""
    points, colours, faces = [], [], []
    for i in range(count):
        a = 2 * math.pi * i / count
        out, across = Vector((math.cos(a), math.sin(a), 0)), Vector((-math.sin(a), math.cos(a), 0))
        start = len(points)
        for along, wide in ((0, -.25), (.45, -.5), (.83, -.4), (1, 0), (.83, .4), (.45, .5), (0, .25)):
            points.append(out * (near + (far - near) * along) + across * wide * width + Vector((0, 0, z + rise * along)))
            colours.append(grey(shade + (1 - shade) * min(along * 1.6, 1)))
        faces += [(start + a, start + b, start + c) for a, b, c in ((0, 1, 6), (1, 5, 6), (1, 2, 5), (2, 4, 5), (2, 3, 4))]
    normals = [Vector((p.x, p.y, .6)).normalized().lerp(Vector((0, 0, 1)), .6).normalized() for p in points]
    return Shape(points, normals, colours, faces)


def button(radius, height, z, low, high, sides=7):
    """The small dome in a flower's middle."""
    points = [Vector((radius * math.cos(a), radius * math.sin(a), z)) for a in (2 * math.pi * k / sides for k in range(sides))]
    points += [p * .6 + Vector((0, 0, z * .4 + height * .8)) for p in points] + [Vector((0, 0, z + height))]
    faces = []
    for i in range(sides):
        j = (i + 1) % sides
        faces += [(i, j, i + sides), (j, j + sides, i + sides), (i + sides, j + sides, 2 * sides)]
    return Shape(points, [Vector((p.x * 4, p.y * 4, .5)).normalized() for p in points],
                 [fixed(linear(low if i < sides else high)) for i in range(len(points))], faces)


@model(shaded=False)
def flower_daisy():
    return stalk(.45) + [petals(6, .03, .21, .19, .44, .03), button(.075, .06, .45, "#F29A12", "#FFD23F")]
