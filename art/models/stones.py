"""Rocks: round stones with flat sides and soft edges."""
import math
import random

import bmesh
from mathutils import Vector

from catalogue import breakable, model
from colours import STONE
from toy import cut, solid


def stone(size, colour=STONE, sides=15, seed=1, bevel=0.1):
    """A rock of `size` (x, y, z), a little of it in the ground."""
    chance = random.Random(seed)
    bm = bmesh.new()
    bmesh.ops.create_cube(bm, size=4)
    for k in range(sides):  # sides spread evenly around a ball, each a bit off its place
        z, angle = 1 - 2 * (k + 0.5) / sides, k * 2.4 + seed
        flat = math.sqrt(1 - z * z)
        way = Vector((flat * math.cos(angle), flat * math.sin(angle), z)) + Vector(
            [chance.uniform(-0.3, 0.3) for _ in range(3)]
        )
        way.normalize()
        edges = bmesh.ops.bisect_plane(
            bm,
            geom=bm.verts[:] + bm.edges[:] + bm.faces[:],
            plane_co=way * chance.uniform(0.88, 1.05),
            plane_no=way,
            clear_outer=True,
        )["geom_cut"]
        bmesh.ops.contextual_create(bm, geom=[e for e in edges if isinstance(e, bmesh.types.BMEdge)])
    bmesh.ops.remove_doubles(bm, verts=bm.verts, dist=0.22)
    ends = [(min(v.co[k] for v in bm.verts), max(v.co[k] for v in bm.verts)) for k in range(3)]
    foot = ends[2][0] * 0.4
    scale = [
        size[0] / (ends[0][1] - ends[0][0]),
        size[1] / (ends[1][1] - ends[1][0]),
        size[2] / (ends[2][1] - foot),
    ]
    for v in bm.verts:
        v.co = Vector(
            (v.co.x * scale[0], v.co.y * scale[1], max((v.co.z - foot) * scale[2], -0.08 * size[2]))
        )
    return solid(bm, colour, bevel * min(size), 1, sharp=70)


@model()
def rock():
    return [stone((1.6, 1.4, 1.1), seed=7).at(-0.15, 0.1), stone((0.8, 0.75, 0.5), seed=8).at(0.75, -0.4)]


@breakable
def boulder():
    """Breaks along three cuts that cross inside it."""
    pieces = [stone((3, 2.7, 2.2), sides=18, seed=9)]
    for point, way in (
        ((0, 0, 1), (1, 0.25, 0.2)),
        ((0, 0, 1), (-0.3, 1, 0.15)),
        ((0, 0, 1.15), (0.1, -0.2, 1)),
    ):
        pieces = [half for p in pieces for half in cut(p, Vector(point), Vector(way).normalized(), "#8C9BB5")]
    return {f"piece{i + 1}": [p] for i, p in enumerate(pieces)}
