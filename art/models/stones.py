"""Rocks: round stones with flat sides that run softly into each other."""
import random

import bmesh
from mathutils import Vector

from catalogue import breakable, model
from colours import GREEN, STONE
from toy import Shape, ball, cut, paint


def stone(size, colour=STONE, sides=9, seed=1, soft=20, detail=4):
    """A rock of `size` (x, y, z), a little of it in the ground. The higher `soft`, the sharper its edges."""
    chance = random.Random(seed)
    ways = [Vector((.15, -.2, 1)).normalized()]
    while len(ways) < sides:
        way = Vector((chance.gauss(0, 1), chance.gauss(0, 1), chance.uniform(-.4, 1.2))).normalized()
        if all(way.angle(w) > .7 for w in ways):
            ways.append(way)
    ways = [w / chance.uniform(.72, .9) for w in ways]
    bm = bmesh.new()
    bmesh.ops.create_icosphere(bm, subdivisions=1, radius=1)
    bmesh.ops.subdivide_edges(bm, edges=bm.edges, cuts=detail - 1, use_grid_fill=True)
    points, normals = [], []
    for v in bm.verts:  # a ball whose sides are pressed flat
        v.co.normalize()
        pulls = [(max(v.co.dot(w), 0), w) for w in ways] + [(1, v.co)]
        points.append(v.co * sum(a ** soft for a, _ in pulls) ** (-1 / soft))
        normals.append(sum((w * a ** (soft - 1) for a, w in pulls), Vector()))
    faces = [tuple(v.index for v in f.verts) for f in bm.faces]
    bm.free()
    ends = [(min(p[k] for p in points), max(p[k] for p in points)) for k in range(3)]
    foot = ends[2][0] * .35
    scale = Vector((size[0] / (ends[0][1] - ends[0][0]), size[1] / (ends[1][1] - ends[1][0]), size[2] / (ends[2][1] - foot)))
    points = [Vector((p.x * scale.x, p.y * scale.y, max((p.z - foot) * scale.z, -.1 * size[2]))) for p in points]
    normals = [Vector([a / s for a, s in zip(n, scale)]).normalized() for n in normals]
    return Shape(points, normals, paint(points, normals, colour), faces)


@model()
def rock():
    return [stone((1.6, 1.4, 1.1), seed=11).at(-.15, .1), stone((.8, .75, .5), seed=2).at(.75, -.4)]


@breakable
def boulder():
    """Breaks along three cuts that cross inside it."""
    pieces = [stone((3, 2.7, 2.2), seed=11, soft=30, detail=5)]
    for point, way in (((0, 0, 1), (1, .25, .2)), ((0, 0, 1), (-.3, 1, .15)), ((0, 0, 1.15), (.1, -.2, 1))):
        pieces = [half for p in pieces for half in cut(p, Vector(point), Vector(way).normalized(), "#8C9BB5")]
    return {f"piece{i + 1}": [p] for i, p in enumerate(pieces)}
