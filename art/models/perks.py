"""The gardener's bag in its sizes, its seeds, and the presents that grow from them."""
import math

from mathutils import Vector

from bits import star_outline
from catalogue import model
from colours import GOLD
from toy import ball, drum, linear, loft, ring_part, slab, steps_of, tube, turned

SACK = ("#A8703A", "#E3B473")
HEM = ("#C48D4E", "#F6D79E")
RIBBON = ("#C81F33", "#FF5B5B")
LEAF = ("#2F9E3A", "#8BE04E")


def gathered(outline, colour, folds, depth, sides=40):
    """A ring around z, drawn together in folds; the deeper, the further up."""
    low, high = min(z for _, z in outline), max(z for _, z in outline)
    loops = []
    for a in steps_of(sides):
        wave = lambda z: 1 + depth * (0.3 + 0.7 * (z - low) / (high - low)) * math.cos(folds * a)
        loops.append([Vector((r * wave(z) * math.cos(a), r * wave(z) * math.sin(a), z)) for r, z in outline])
    return loft(loops, colour, 60, closed=True)


def seed_drop(size):
    return turned([(0, 0), (0.34, 0.12), (0.46, 0.36), (0.3, 0.74), (0, 1)], ("#F08A12", "#FFE26A"), 10, 60).at(
        size=size
    )


def bag(level):
    """Fuller with each level: the patch tells how many seeds there are."""
    fat = 0.82 + 0.045 * level
    profile = [(0.2, 0), (0.36, 0.03), (0.45, 0.14), (0.47, 0.27), (0.42, 0.41), (0.32, 0.53), (0.26, 0.6)]
    body = turned([(r * fat if z < 0.55 else r, z) for r, z in profile], SACK, 28, 70)
    reach = lambda z: next(
        (r0 + (r1 - r0) * (z - z0) / (z1 - z0)) * fat
        for (r0, z0), (r1, z1) in zip(profile, profile[1:])
        if z0 <= z <= z1
    )
    spot = lambda degrees, z, out: (
        (reach(z) + out) * math.cos(math.radians(degrees - 90)),
        (reach(z) + out) * math.sin(math.radians(degrees - 90)),
        z,
    )
    half, heights = 11 + 5.5 * level, [0.15, 0.2, 0.26, 0.32, 0.37]
    outline = [(reach(z) - 0.02, z) for z in heights[::-1]] + [(reach(z) + 0.014, z) for z in heights]
    patch = [ring_part(outline, -90 - half, -90 + half, ("#F1D9A4", "#FFF4D6"), 10)]
    stitches = [(x, z) for x in (2.5 - half, half - 2.5) for z in (0.185, 0.26, 0.335)]
    stitches += [(x * half / 3, z) for x in (-2, 0, 2) for z in (0.168, 0.352)]
    patch += [ball(0.013, ("#A5622B", "#C98447"), 2).at(*spot(x, z, 0.014)) for x, z in stitches]
    for k in range(level):
        patch.append(seed_drop(0.115).at(*spot((k - (level - 1) / 2) * 10.5, 0.2, 0.012), size=(0.8, 0.45, 1)))
    neck = gathered(
        [(0.275, 0.555), (0.16, 0.66), (0.2, 0.78), (0.3, 0.9), (0.265, 0.905), (0.17, 0.79), (0.13, 0.66), (0.235, 0.565)],
        HEM, 9, 0.13,
    )  # fmt: skip
    band = gathered([(0.165, 0.62), (0.205, 0.64), (0.205, 0.69), (0.165, 0.71)], RIBBON, 9, 0.02)
    knot = ball(0.062, RIBBON, 3).at(0, -0.215, 0.665)
    loops = [
        ball(0.1, RIBBON, 3, 0.62).at(side * 0.12, -0.22, 0.70, turn=(70, side * -24, 0), size=(1.15, 1, 0.7))
        for side in (-1, 1)
    ]
    ends = [
        tube([(side * 0.02, -0.22, 0.66), (side * 0.08, -0.26, 0.57), (side * 0.13, -0.27, 0.47)],
             [0.026, 0.036, 0.045], RIBBON, 8).at(size=1)
        for side in (-1, 1)
    ]  # fmt: skip
    ribbon = [band, knot] + loops + ends
    if level == 5:
        star = slab(star_outline(0.15, 0.075), 0.05, GOLD, 0.015)
        ribbon.append(star.at(0, -0.26, 0.675, turn=(82, 0, 0)))
    stem = tube([(0, 0, 0.6), (0.01, 0, 0.85), (0, 0, 0.98)], [0.03, 0.026, 0.022], LEAF, 8)
    leaves = [
        ball(0.11, LEAF, 3, 0.4).at(side * 0.1, 0, 1.01, turn=(0, side * -28, 0), size=(1, 0.62, 1))
        for side in (-1, 1)
    ]
    light = drum(0.235, 0.03, ("#FFE873", "#FFF6B8"), 0.01, 20).at(z=0.575)
    return {
        "body": [body] + patch,
        "neck": [neck],
        "ribbon": ribbon,
        "sprout": [stem] + leaves,
        "light": [light.glowing()],
    }


for number in range(1, 6):
    model(f"bag_{number}", parted=True, spins=True, ground=False)(lambda level=number: bag(level))


@model(ground=False)
def seed():
    """Flies with its tip ahead; its origin is in its middle."""
    return [seed_drop(0.34).at(z=-0.17).glowing()]


@model(ground=False)
def item_time():
    """An hourglass."""
    sand, glass = [linear(c) for c in ("#1E6FE8", "#58C4FF")], linear("#E9F8FF")

    def filled(p, n):
        is_sand = 0.14 < p.z < 0.36 or 0.57 < p.z < 0.73
        return sand[0].lerp(sand[1], 0.5 + 0.5 * n.z) if is_sand else glass

    bulbs = turned(
        [(0.2, 0.12), (0.33, 0.2), (0.34, 0.3), (0.335, 0.355), (0.33, 0.365), (0.25, 0.46), (0.09, 0.55),
         (0.2, 0.63), (0.32, 0.725), (0.325, 0.735), (0.34, 0.8), (0.33, 0.9), (0.2, 0.98)],
        filled, 24, 70,
    )  # fmt: skip
    frame = ("#F07A12", "#FFC93D")
    caps = [drum(0.46, 0.15, frame, 0.05, 24), drum(0.46, 0.15, frame, 0.05, 24).at(z=0.95)]
    posts = [
        tube([(x, y, 0.1), (x, y, 1)], [0.05, 0.05], frame, 10)
        for x, y in [(0.4 * math.cos(a), 0.4 * math.sin(a)) for a in steps_of(3)]
    ]
    return [bulbs] + caps + posts


def upright(shape, z):
    """A slab that stood on the ground, set up on its edge."""
    return shape.at(turn=(90, 0, 0)).at(z=z)


@model(ground=False)
def item_experience():
    """An arrow that points up."""
    outline = [(0, 0.56), (0.52, 0.02), (0.23, 0.02), (0.23, -0.5), (-0.23, -0.5), (-0.23, 0.02), (-0.52, 0.02)]
    rim = slab([(x * 1.13, y * 1.13 + 0.01) for x, y in outline][::-1], 0.2, ("#DDF5E0", "#FFFFFF"), 0.06)
    face = slab([(x * 0.84, y * 0.84 + 0.01) for x, y in outline][::-1], 0.32, ("#1FA838", "#5FE04A"), 0.05)
    return [upright(rim.at(z=-0.1), 0.58), upright(face.at(z=-0.16), 0.58)]


@model(ground=False)
def item_boost():
    """A star with a tail."""
    star = slab(star_outline(0.56, 0.3), 0.28, ("#FFB31A", "#FFF27A"), 0.06).at(z=-0.13)
    tails = []
    for x, width, length in ((-0.27, 0.15, 0.62), (0.0, 0.19, 0.78), (0.27, 0.15, 0.6)):
        path = [(x, 0, 0.62), (x * 1.05, 0, 0.62 - 0.5 * length), (x * 1.15, 0, 0.62 - length)]
        tails.append(tube(path, [width, width * 0.8, 0.012], ("#D9A3FF", "#8A3DF5"), 12))
    return [upright(star, 0.8)] + tails
