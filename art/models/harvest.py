"""What is gathered in: pumpkins, beehives, coconuts, grapes."""
import math

import bmesh
from mathutils import Vector
from mathutils.bvhtree import BVHTree

from catalogue import breakable, model
from colours import BARK, CREAM, DARK, GOLD, GREEN, LEAVES, ORANGE, RED, WHITE, WOOD, YELLOW
from toy import Shape, ball, blades, box, drum, joined, linear, loft, paint, ring, ring_part, slab, steps_of, tube, turned


def onto(shape, place, way=None):
    """The shape with its top towards `way`, which is also where `place` lies if that isn't given."""
    way = Vector(way or place).normalized()
    turn = (math.degrees(math.acos(way.z)), 0, math.degrees(math.atan2(way.x, -way.y)))
    return shape.at(*place, turn=turn)


# Pumpkins


def plump(share, bulge):
    """How far a rib stands out: its middle most, the creases least."""
    return 1 + bulge * (math.sin(math.pi * share) ** 0.7 - 0.6)


def skin_of(ribs, low=("#A83404", "#F57A12"), high=("#E4670E", "#FFB03A")):
    """Dark in the creases and below, light on the ribs and above."""
    ends = [[linear(c) for c in pair] for pair in (low, high)]

    def colour(p, n):
        share = (math.atan2(p.y, p.x) / (2 * math.pi) * ribs) % 1
        rib = math.sin(math.pi * share) ** 0.8
        crease, ridge = (pair[0].lerp(pair[1], 0.5 + 0.5 * n.z) for pair in ends)
        return crease.lerp(ridge, rib)

    return colour


def plump_side(width, height, steps=7, hollow=0.16):
    """From the foot up, and a little down again into the hollow of the stem."""
    side = []
    for k in range(steps + 1):
        a = math.radians(-78 + 150 * k / steps)
        side.append((width / 2 * math.cos(a) ** 0.7, height * (0.5 + 0.51 * math.sin(a))))
    return side + [(width * 0.09, height * (1 - hollow))]


def ribbed(side, ribs, bulge, steps=4):
    """The whole fruit."""
    loops = [
        [
            Vector((r * math.cos(a), r * math.sin(a), z))
            for k, a in enumerate(steps_of(ribs * steps))
            for r in [radius * plump(k % steps / steps, bulge)]
        ]
        for radius, z in side
    ]
    return loft(loops, skin_of(ribs), sharp=80)


def wedge(side, ribs, index, bulge, inside, steps=4):
    """One rib of it with its flesh."""
    loops = []
    for k in range(steps + 1):
        a = 2 * math.pi * (index + k / steps) / ribs
        out = plump(k / steps, bulge)
        loops.append(
            [Vector((0.001, 0, side[0][1]))] + [Vector((r * out * math.cos(a), r * out * math.sin(a), z)) for r, z in side]
        )
    shape = loft(loops, skin_of(ribs), sharp=60)
    flesh, rind = (linear(c) for c in inside)
    for i, (p, n) in enumerate(zip(shape.points, shape.normals)):
        out = Vector((p.x, p.y, 0))
        if abs(n.z) < 0.5 and out.length > 0.01 and abs(n.dot(out.normalized())) < 0.3:
            share = min(out.length / max(r for r, _ in side) * 1.1, 1) ** 3
            shape.colours[i] = (*flesh.lerp(rind, share), 1)
    return shape


def stem_of(width, top):
    """Five-sided, with a wide foot and a light cut."""
    green = ("#3F7A22", "#A6C84A")
    path = [(0, 0, top - 0.05), (0, 0, top + 0.06), (0.03, 0.02, top + 0.16), (0.12, 0.03, top + 0.27)]
    stick = tube([Vector(p) * Vector((width, width, 1)) if i else Vector(p) for i, p in enumerate(path)], [0.17 * width, 0.095 * width, 0.07 * width, 0.085 * width], green, 5, sharp=30)
    return [stick]


def lobed_leaf(size, colour=GREEN):
    """A broad leaf that lies on something round, its stalk at the origin."""
    outline = [(0, 0.06), (0.16, 0.42), (0.42, 0.34), (0.6, 0.46), (0.74, 0.2), (1, 0), (0.74, -0.2), (0.6, -0.46), (0.42, -0.34), (0.16, -0.42), (0, -0.06)]
    shape = slab([(x * size, y * size) for x, y in reversed(outline)], 0.05 * size ** 0.5, colour, 0.015)
    for p in shape.points:  # hangs down at its rim
        p.z -= 0.35 * (p.x * p.x + p.y * p.y * 1.5) / size
    return shape


LOOK = Vector((0, math.cos(math.radians(35)), -math.sin(math.radians(35))))  # as one who looks down on it


def patch(outline, ground, height, lift, colour, scale=1.0):
    """An outline (x, up) laid onto the front of `ground`, around a point at `height`."""
    bm = bmesh.new()
    up = Vector((0, -LOOK.z, LOOK.y))
    middle = Vector((0, 0, height)) - LOOK * 5
    bm.faces.new([bm.verts.new(middle + (Vector((x, 0, 0)) + up * z) * scale) for x, z in outline])
    bmesh.ops.triangulate(bm, faces=bm.faces)
    for _ in range(3):
        long = [e for e in bm.edges if e.calc_length() > 0.07 * scale]
        if long:
            bmesh.ops.subdivide_edges(bm, edges=long, cuts=1)
            bmesh.ops.triangulate(bm, faces=bm.faces)
    bm.verts.index_update()
    points, normals = [], []
    tree = BVHTree.FromPolygons(ground.points, ground.faces)
    for v in bm.verts:
        hit, normal, _, _ = tree.ray_cast(v.co, LOOK)
        points.append(hit - LOOK * lift)
        normals.append(normal)
    faces = []
    for f in bm.faces:
        i, j, k = (v.index for v in f.verts)
        front = (points[j] - points[i]).cross(points[k] - points[i]).dot(LOOK) < 0
        faces.append((i, j, k) if front else (i, k, j))
    bm.free()
    return Shape(points, normals, paint(points, [Vector((0, 0, 1))] * len(points), colour), faces)


def widened(outline, by):
    """The outline, moved outwards."""
    wide = []
    for i, p in enumerate(outline):
        a, b = Vector(outline[i - 1]), Vector(outline[(i + 1) % len(outline)])
        p = Vector(p)
        one, two = (p - a).normalized(), (b - p).normalized()
        out = Vector((one.y + two.y, -one.x - two.x))
        wide.append(p + out.normalized() * by * min(1 / max(out.length / 2, 0.5), 1.7))
    return wide


def oval(x, z, wide, high, sides=12):
    return [(x + wide * math.cos(a), z + high * math.sin(a)) for a in steps_of(sides)]


def mirrored(outline):
    return [(-x, z) for x, z in reversed(outline)]


EYE = [(0.06, 0.05), (0.25, 0.07), (0.15, 0.25)]
GRIN = [(-0.32, 0.0), (-0.2, -0.24), (0, -0.31), (0.2, -0.24), (0.32, 0.0), (0.2, -0.07), (0.15, -0.04), (0.1, -0.13)]
GRIN += [(0.03, -0.14), (-0.04, -0.14), (-0.1, -0.13), (-0.15, -0.04), (-0.2, -0.07)]
SMIRK = [(-0.26, -0.07), (-0.12, -0.2), (0.1, -0.25), (0.28, -0.11), (0.31, 0.02), (0.2, -0.07), (0.06, -0.13), (-0.1, -0.11)]
WINK = [(0.04, 0.1), (0.12, 0.13), (0.2, 0.13), (0.27, 0.08), (0.27, 0.15), (0.19, 0.2), (0.12, 0.2), (0.04, 0.16)]
BROW = [(0.05, 0.33), (0.25, 0.26), (0.26, 0.31), (0.06, 0.39)]
FACES = {
    "_glad": [EYE, mirrored(EYE), GRIN],
    "_wink": [WINK, mirrored(EYE), SMIRK],
    "_scared": [oval(0.16, 0.12, 0.095, 0.13), oval(-0.16, 0.12, 0.095, 0.13), oval(0, -0.2, 0.12, 0.1)],
}


def pumpkin_whole(width, height, ribs, face=None):
    side = plump_side(width, height)
    fruit = ribbed(side, ribs, 0.09 if face else 0.17)
    made = [fruit] + stem_of(width, height * 0.86)
    for outline in face or []:
        made += [
            patch(widened(outline, 0.035), fruit, height * 0.4, 0.012, ("#8F2A04", "#C4500C"), width * 0.88),
            patch(outline, fruit, height * 0.4, 0.03, ("#FFB31A", "#FFF08A"), width * 0.88).glowing(),
        ]
    return made


def pumpkin_leaf(width, height, turn=-35):
    """A leaf and a tendril beside the stem."""
    return [
        lobed_leaf(0.5 * width ** 0.8).at(0.06 * width, 0, height * 1.08, turn=(0, -8, turn)),
    ]


def pumpkin_wedges(width, height, ribs):
    side = plump_side(width, height)
    parts = {f"wedge{i + 1}": [wedge(side, ribs, i, 0.17, ("#FFE08A", "#FFA63A"))] for i in range(ribs)}
    seed = ball(0.045, CREAM, 1).at(size=(1, 0.6, 1.5))
    for i in range(ribs):
        a = 2 * math.pi * (i + 0.02) / ribs
        parts[f"wedge{i + 1}"] += [
            seed.at(width * r * math.cos(a), width * r * math.sin(a), height * z, size=width ** 0.5)
            for r, z in ((0.16, 0.35), (0.22, 0.5), (0.15, 0.62))
        ]
    parts["stem"] = stem_of(width, height * 0.86)
    return parts


SMALL, GIANT = (1.15, 0.92, 8), (3, 2.15, 10)


@model()
def pumpkin():
    return pumpkin_whole(*SMALL) + pumpkin_leaf(*SMALL[:2])


for suffix, face in FACES.items():
    model("pumpkin" + suffix)(lambda face=face: pumpkin_whole(*SMALL, face))


@model(parted=True)
def pumpkin_parts():
    return pumpkin_wedges(*SMALL)
