"""What stands off the shore, and tells from afar where one is."""
import math

from mathutils import Vector, noise

from catalogue import model
from colours import BARK, COAL, DARK, GOLD, RED, STONE, WHITE, YELLOW
from fabric import cloth
from folk import dot
from stones import stone
from toy import ball, box, drum, linear, loft, onto, ring, slab, steps_of, tube, turned

STRATA = ["#B8432A", "#E06A3C", "#F59A5E", "#D65A34", "#FFB87A", "#E87444"]


def layered(foot=0.0, thick=0.62):
    """Red sandstone in bands, lighter where the sun lies on it."""

    def colour(p, n):
        band = (p.z + 0.16 * noise.noise(p * 0.8) - foot) / thick
        tone = linear(STRATA[int(band) % len(STRATA)])
        return tone.lerp(linear("#FFD9A8"), 0.35 * max(n.z, 0)) * (0.86 + 0.14 * n.z)

    return colour


def cliff(rings, seed=1, sides=15):
    """A rock of flat sides that goes up in steps: `rings` lists radius and height."""
    loops = []
    for r, z in rings:
        loop = []
        for a in steps_of(sides):
            bulge = 1 + 0.26 * noise.noise(Vector((math.cos(a) * 1.5, math.sin(a) * 1.5, seed * 5.1)))
            loop.append(Vector((r * bulge * math.cos(a), r * bulge * math.sin(a), z)))
        loops.append(loop)
    return loft(loops, layered(), 24, bevel=0.05)


@model()
def mesa():
    """A table of red rock, with a smaller one beside it and a tree that made it to the top."""
    table = cliff(
        [(2.5, -0.6), (2.3, 0.2), (1.75, 0.8), (1.7, 1.9), (1.5, 2.0), (1.46, 3.3), (1.62, 3.4), (1.58, 3.8)], 2
    )
    small = cliff([(1.5, -0.6), (1.3, 0.2), (0.8, 0.6), (0.74, 1.6), (0.86, 1.7), (0.8, 2.0)], 7, 12)
    green = ("#2F9A45", "#A4DF55")
    top = [ball(0.42, green, 3, 0.7, 0.2, k).at(x, y, 3.9) for k, (x, y) in enumerate(((0.5, 0.3), (0.95, 0.0)))]
    return [table, small.at(2.35, -0.7)] + top


@model()
def rock_arch():
    """The sea has made a gate of it."""
    path, radii = [], []
    for k in range(11):
        a = math.pi * (k / 10)
        path.append((2.3 * math.cos(a), 0.15 * math.sin(3 * a), 3.1 * math.sin(a) ** 0.8 - 0.5))
        radii.append(0.95 - 0.32 * math.sin(a) + 0.1 * noise.noise(Vector((k * 0.9, 3, 1))))
    bow = tube(path, radii, layered(), 9, sharp=24)
    feet = [cliff([(1.5, -0.7), (1.35, 0), (0.95, 0.5)], 3 + s, 11).at(s * 2.3) for s in (-1, 1)]
    return [bow] + feet


@model()
def lighthouse():
    """Red and white, with a keeper's door that only he fits through."""
    bands = [("#D92B35", "#FF5A4A"), ("#DDE6F2", "#FFFFFF")]
    radius = lambda z: 0.86 - 0.36 * (z / 4.6) ** 0.8
    tower = []
    for k in range(5):
        low, high = 0.92 * k, 0.92 * (k + 1)
        tower.append(turned([(radius(low), low), (radius(high), high)], bands[k % 2], 18, 60).at(z=0.75))
    rock = [
        stone((3.2, 2.9, 1.5), STONE, 15, 4, 0.1).at(0, 0, -0.6),
        stone((1.6, 1.4, 0.9), STONE, 12, 6, 0.08).at(1.9, -0.9, -0.5),
    ]
    top = 0.75 + 4.6
    room = [
        turned([(0.5, 0), (0.8, 0.14), (0.8, 0.24), (0, 0.24)], DARK, 18).at(z=top - 0.05),
        ring([(0.72, 0.5), (0.78, 0.5), (0.78, 0.57), (0.72, 0.57)], WHITE, 18).at(z=top),
        *[box(0.05, 0.05, 0.36, WHITE, 0).at(0.75 * math.cos(a), 0.75 * math.sin(a), top + 0.17) for a in steps_of(9)],
        drum(0.4, 0.72, ("#FFD95A", "#FFF9D0"), 0.03, 12).at(z=top + 0.18),
        *[box(0.06, 0.06, 0.72, DARK, 0).at(0.41 * math.cos(a), 0.41 * math.sin(a), top + 0.18) for a in steps_of(6)],
        turned([(0.62, 0), (0.6, 0.08), (0.3, 0.4), (0.07, 0.52), (0, 0.54)], bands[0], 16, 50).at(z=top + 0.88),
        ball(0.1, GOLD, 2).at(z=top + 1.46),
    ]
    door = [(-0.2, 0), (0.2, 0), (0.2, 0.42), (0, 0.6), (-0.2, 0.42)]
    face = [
        slab(door, 0.12, ("#12808C", "#3FC9C4"), 0.03).at(0, -0.76, 0.78, turn=(90, 0, 0)),
        *[onto(dot(0.13, DARK, 0.3, 10), (0, -radius(z) - 0.01, z + 0.75), (0, -1, 0.08)) for z in (1.75, 3.4)],
    ]
    return rock + tower + room + face


@model()
def galleon():
    """Waits for the treasure, and looks as if it had waited a while."""
    black = ("#2B2440", "#5A4E7C")

    def rib(t):
        """From stern (0) to bow (1)."""
        wide = 0.95 * math.sin(math.pi * (0.22 + 0.76 * t)) ** 0.6 + 0.05
        high = 1.05 + 1.0 * max(0.32 - t, 0) ** 0.6 + 0.5 * max(t - 0.72, 0)
        x = 4.6 * (t - 0.5)
        return [
            Vector((x, y * wide, z))
            for y, z in ((-1, high), (-0.98, 0.6), (-0.72, 0.05), (0, -0.15), (0.72, 0.05), (0.98, 0.6), (1, high))
        ]

    def planking(p, n):
        if n.z > 0.7:
            return linear("#F0BE7C")
        board = int(p.z * 4.2) % 2
        tone = linear("#FFC93E") if 0.86 < p.z < 1.02 else linear(("#8A4A26", "#A45C30")[board])
        return tone.lerp(linear("#E9A868"), 0.25 + 0.25 * n.z)

    hull = loft([rib(k / 12) for k in range(13)], planking, 38)
    made = [hull, tube([(2.2, 0, 1.1), (3.3, 0, 1.65)], [0.09, 0.05], BARK, 6)]
    for x, high, wide in ((-1.25, 3.5, 0.85), (0.15, 4.2, 1.1), (1.45, 3.4, 0.8)):
        made.append(tube([(x, 0, 0.8), (x, 0, high + 0.2)], [0.1, 0.06], BARK, 7))
        for low, top, share in ((1.45, 0.62, 1.0), (high * 0.66, 1.0, 0.72)):
            upper = high * top if top < 1 else high
            w = wide * share
            corners = [(x - w, -0.1, upper), (x + w, -0.1, upper), (x + w * 1.12, -0.2, low), (x - w * 1.12, -0.2, low)]
            made.append(cloth(corners, [black], 0.05, 0.02, 2, 0.28, 6))
            made.append(tube([(x - w - 0.1, -0.08, upper), (x + w + 0.1, -0.08, upper)], [0.05] * 2, BARK, 6))
    bone = ("#DDE3F0", "#FFFFFF")
    made += [
        ball(0.36, bone, 3, 0.9).at(0.15, -0.5, 2.15, size=(1, 0.4, 1)),
        box(0.34, 0.16, 0.2, bone, 0.04).at(0.15, -0.5, 1.72),
        *[onto(dot(0.1, COAL, 0.3, 8), (0.15 + s * 0.14, -0.63, 2.12), (0, -1, 0)) for s in (-1, 1)],
        *[tube([(0.15 - s * 0.62, -0.42, 1.62), (0.15 + s * 0.62, -0.42, 2.4)], [0.065] * 2, bone, 6) for s in (-1, 1)],
        slab([(0, 0), (0, 0.44), (-0.75, 0.3), (-0.6, 0.16), (-0.75, 0.02)], 0.04, RED, 0.01).at(
            0.15, 0.02, 4.0, turn=(90, 0, 0)
        ),
    ]
    for x in (-1.5, -0.6, 0.3, 1.2):  # gun ports, each with a lid
        made += [
            box(0.32, 0.06, 0.28, ("#1E1626", "#2E2238"), 0.02).at(x, -0.98 + 0.05 * abs(x), 0.44),
            box(0.34, 0.05, 0.3, RED, 0.02).at(x, -1.08 + 0.05 * abs(x), 0.76, turn=(-70, 0, 0)),
        ]
    lamp = [drum(0.13, 0.26, YELLOW, 0.03, 8).at(-2.35, 0, 1.95), drum(0.16, 0.07, DARK, 0.02, 8).at(-2.35, 0, 2.2)]
    return made + lamp


@model()
def skull_rock():
    """Looks like one from every ship that passes."""
    bone, hollow = ("#7C86A6", "#E9EDF2"), ("#141A2C", "#2B3350")
    head = ball(1.5, bone, 5, 0.92, 0.1, 3, 1.2).at(0, 0.1, 2.2)
    jaw = ball(1.02, bone, 4, 0.8, 0.12, 8, 1.4).at(0, -0.22, 0.75, size=(1, 0.95, 1))
    made = [head, jaw, stone((3.4, 2.8, 0.9), STONE, 15, 5, 0.1).at(0, 0.1, -0.5)]
    for s in (-1, 1):
        way = (s * 0.42, -1, 0.02)
        made.append(onto(dot(0.5, hollow, 0.16, 11), (s * 0.6, -1.24, 2.32), way))
        made.append(onto(dot(0.1, ("#FFB92E", "#FFF3A8"), 0.5, 7), (s * 0.58, -1.34, 2.24), way))
        made.append(onto(slab([(-0.12, 0), (0.1, 0), (0.02, 0.34)], 0.1, hollow, 0.01), (s * 0.13, -1.4, 1.4), (0, -1, -0.1)))
    made += [box(0.25, 0.22, 0.32, ("#C9CCD8", "#FFFFFF"), 0.05).at(0.3 * k, -1.16 + 0.05 * k * k, 0.66) for k in range(-2, 3)]
    green = ("#2F9A45", "#A4DF55")
    made += [ball(0.42 - 0.06 * k, green, 3, 0.55, 0.25, k).at(x, y, z) for k, (x, y, z) in enumerate(((0.3, 0.2, 3.5), (0.85, 0.1, 3.2), (-0.2, 0.3, 3.55)))]
    return made


@model()
def dug_hole():
    """Somebody has been here before, and given up a step too early."""
    wet = ("#B07A3A", "#F0CB86")
    heap = [ball(0.5 - 0.1 * k, wet, 3, 0.6, 0.15, k, 3).at(x, y, 0) for k, (x, y) in enumerate(((0.75, 0.2), (1.2, -0.15), (0.5, 0.62)))]
    rim = turned([(0.72, 0), (0.62, 0.09), (0.5, 0.05), (0, 0.02)], wet, 14, 80)
    pit = turned([(0.52, 0.05), (0, 0.06)], ("#5A3A1E", "#6E4826"), 14, 80)
    handle = tube([(0.8, 0.2, 0.3), (0.95, 0.05, 1.45)], [0.05, 0.05], BARK, 6)
    grip = tube([(0.78, 0.02, 1.45), (1.12, 0.1, 1.47)], [0.055] * 2, RED, 6)
    return heap + [rim.at(-0.3, -0.1), pit.at(-0.3, -0.1), handle, grip]
