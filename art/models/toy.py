"""Rounded solids in soft colours, and what turns them into a model: hiding, shading, writing.

Lengths are the game's units, z is up, angles are degrees. A colour is "#RRGGBB", a pair of them (from the solid's
foot to its top), or a function of point and normal that gives a linear colour.
"""
import array
import json
import math
import struct

import bmesh
from mathutils import Euler, Vector, geometry, noise
from mathutils.bvhtree import BVHTree

SHADE = Vector((0.90, 0.95, 1.12))  # the hue of what sees little sky


class Shape:
    """A closed solid of triangles. Each point has a normal and a linear colour with alpha (1: the game may tint it).
    What `glows` gets a material of its own, the second one."""

    def __init__(self, points, normals, colours, faces, glows=False):
        self.points, self.normals, self.colours, self.faces = points, normals, colours, faces
        self.glows = glows

    def at(self, x=0, y=0, z=0, turn=(0, 0, 0), size=1):
        """A copy, scaled, turned about x, y, z, and moved."""
        sizes = Vector((size,) * 3 if isinstance(size, (int, float)) else size)
        rotation = Euler([math.radians(a) for a in turn]).to_matrix()
        place = lambda p: rotation @ (p * sizes) + Vector((x, y, z))
        lean = lambda n: (rotation @ Vector([a / s for a, s in zip(n, sizes)])).normalized()
        return Shape(
            [place(p) for p in self.points],
            [lean(n) for n in self.normals],
            list(self.colours),
            list(self.faces),
            self.glows,
        )

    def painted(self, colour):
        """A copy in another colour."""
        colours = paint(self.points, self.normals, colour)
        return Shape(self.points, self.normals, colours, self.faces, self.glows)

    def glowing(self):
        """A copy that shines in the dark."""
        return Shape(self.points, self.normals, self.colours, self.faces, True)

    def only(self, faces):
        """A copy with some of its faces, and the points that they need."""
        used = sorted({i for f in faces for i in f})
        place = {old: new for new, old in enumerate(used)}
        pick = lambda values: [values[i] for i in used]
        return Shape(
            pick(self.points),
            pick(self.normals),
            pick(self.colours),
            [tuple(place[i] for i in f) for f in faces],
            self.glows,
        )

    def is_closed(self):
        """Whether it has an inside: each edge then has a face on both of its sides."""
        place = [tuple(round(x, 4) for x in p) for p in self.points]
        edges = {
            (place[a], place[b]) for f in self.faces for a, b in zip(f, f[1:] + f[:1]) if place[a] != place[b]
        }
        return all((b, a) in edges for a, b in edges)

    def holds(self, point):
        """Whether the point is inside."""
        self.tree = getattr(self, "tree", None) or BVHTree.FromPolygons(self.points, self.faces)
        crossings, ray = 0, Vector((0.31, 0.23, 0.92)).normalized()
        hit = self.tree.ray_cast(point, ray)
        while hit[0] and crossings < 50:
            crossings += 1
            hit = self.tree.ray_cast(hit[0] + ray * 1e-4, ray)
        return crossings % 2 == 1


def linear(text):
    """The linear colour of "#RRGGBB"."""
    parts = [int(text[i : i + 2], 16) / 255 for i in (1, 3, 5)]
    return Vector([c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055) ** 2.4 for c in parts])


def paint(points, normals, colour):
    if isinstance(colour, str):
        colour = (colour, colour)
    if isinstance(colour, tuple):
        low, high = min(p.z for p in points), max(p.z for p in points)
        ends, span = [linear(c) for c in colour], max(high - low, 1e-6)
        colour = lambda p, n: ends[0].lerp(ends[1], 0.6 * (p.z - low) / span + 0.2 * (n.z + 1))
    return [(*colour(p, n), 1) for p, n in zip(points, normals)]


def solid(bm, colour, bevel=0, steps=1, sharp=50):
    """Closes the work on `bm`: bevels its edges, smooths all that is blunter than `sharp`, and paints it."""
    bmesh.ops.recalc_face_normals(bm, faces=bm.faces)
    if bevel:
        edges = [e for e in bm.edges if e.calc_face_angle(0) > math.radians(25)]
        bmesh.ops.bevel(
            bm, geom=edges, offset=bevel, segments=steps, profile=0.5, affect="EDGES", clamp_overlap=True
        )
    bmesh.ops.split_edges(bm, edges=[e for e in bm.edges if e.calc_face_angle(0) > math.radians(sharp)])
    bm.normal_update()
    # Large faces decide the normals, so that flat sides look flat and only the bevels look round.
    normals = [sum((f.normal * f.calc_area() for f in v.link_faces), Vector()).normalized() for v in bm.verts]
    bmesh.ops.triangulate(bm, faces=bm.faces)
    bm.verts.index_update()
    points = [v.co.copy() for v in bm.verts]
    shape = Shape(
        points, normals, paint(points, normals, colour), [tuple(v.index for v in f.verts) for f in bm.faces]
    )
    bm.free()
    return shape


def box(x, y, z, colour, bevel=0.04, steps=1, taper=1):
    """A box standing on the ground; `taper` is the top's size as a share of the foot's."""
    bm = bmesh.new()
    bmesh.ops.create_cube(bm, size=1)
    for v in bm.verts:
        share = taper if v.co.z > 0 else 1
        v.co = Vector((v.co.x * x * share, v.co.y * y * share, (v.co.z + 0.5) * z))
    return solid(bm, colour, bevel, steps)


def ball(radius, colour, detail=4, squash=1, lumps=0, seed=0, pitch=1.6):
    """A ball around the origin of 20 * detail² triangles, with `lumps` as a share of its radius."""
    bm = bmesh.new()
    bmesh.ops.create_icosphere(bm, subdivisions=1, radius=1)
    bmesh.ops.subdivide_edges(bm, edges=bm.edges, cuts=detail - 1, use_grid_fill=True)
    for v in bm.verts:
        v.co.normalize()
        v.co *= radius * (1 + lumps * noise.noise(v.co * pitch + Vector((seed * 7.3, seed * 3.1, seed))))
        v.co.z *= squash
    return solid(bm, colour, sharp=180)


def loft(loops, colour, sharp=50, closed=False, bevel=0):
    """A skin over loops of equally many points, with flat ends; or a ring, if `closed`."""
    bm = bmesh.new()
    rows = [[bm.verts.new(p) for p in loop] for loop in loops]
    pairs = list(zip(rows, rows[1:] + rows[:1])) if closed else list(zip(rows, rows[1:]))
    for a, b in pairs:
        for i in range(len(a)):
            j = (i + 1) % len(a)
            bm.faces.new((a[i], a[j], b[j], b[i]))
    if not closed:
        bm.faces.new(reversed(rows[0]))
        bm.faces.new(rows[-1])
    bmesh.ops.remove_doubles(bm, verts=bm.verts, dist=1e-5)
    return solid(bm, colour, bevel, sharp=sharp)


def circle(radius, z=0, sides=12):
    return [Vector((radius * math.cos(a), radius * math.sin(a), z)) for a in steps_of(sides)]


def steps_of(count, full=2 * math.pi):
    return [full * i / count for i in range(count)]


def turned(profile, colour, sides=12, sharp=50):
    """A solid turned on the lathe: `profile` lists radius and height from the foot up."""
    return loft([circle(max(r, 1e-7), z, sides) for r, z in profile], colour, sharp)


def ring_part(outline, start, end, colour, steps=2, sharp=50):
    """A piece of a ring: the closed outline (radius, height), swept from one angle to another."""
    loops = []
    for k in range(steps + 1):
        a = math.radians(start + (end - start) * k / steps)
        loops.append([Vector((r * math.cos(a), r * math.sin(a), z)) for r, z in outline])
    shape = loft(loops, colour, sharp)
    for i, (p, n) in enumerate(zip(shape.points, shape.normals)):  # as round at its ends as the whole ring is
        along = Vector((-p.y, p.x, 0)).normalized()
        if abs(n.dot(along)) < 0.7:
            shape.normals[i] = (n - along * n.dot(along)).normalized()
    return shape


def ring(outline, colour, sides=20, sharp=50):
    """A closed ring around z: `outline` (radius, height) swept all around."""
    return loft(
        [[Vector((r * math.cos(a), r * math.sin(a), z)) for r, z in outline] for a in steps_of(sides)],
        colour,
        sharp,
        closed=True,
    )


def drum(radius, height, colour, bevel=0.04, sides=16, top=1):
    """A round slab standing on the ground with a rounded edge; `top` is its upper radius as a share of the lower."""
    upper = radius * top
    return turned(
        [(radius - bevel, 0), (radius, bevel), (upper, height - bevel), (upper - bevel, height)],
        colour,
        sides,
        sharp=60,
    )


def tube(path, radii, colour, sides=8, sharp=50):
    """A bent round stick along the points of `path`."""
    path = [Vector(p) for p in path]
    loops = []
    for i, point in enumerate(path):
        along = (path[min(i + 1, len(path) - 1)] - path[max(i - 1, 0)]).normalized()
        turn = Vector((0, 0, 1)).rotation_difference(along).to_matrix()
        loops.append([point + turn @ p for p in circle(radii[i], 0, sides)])
    return loft(loops, colour, sharp)


def slab(outline, thickness, colour, bevel=0.04):
    """A flat outline (x, y) made thick, standing on the ground."""
    return loft([[Vector((x, y, z)) for x, y in outline] for z in (0, thickness)], colour, bevel=bevel)


def onto(shape, place, way=None):
    """The shape with its top towards `way`, which is also where `place` lies if that isn't given."""
    way = Vector(way or place).normalized()
    turn = (math.degrees(math.acos(way.z)), 0, math.degrees(math.atan2(way.x, -way.y)))
    return shape.at(*place, turn=turn)


def fan(rim, middle, colour):
    """An open cone or bowl that looks up: one triangle from `middle` to each side of the rim."""
    points = [Vector(middle)] + rim
    reach = (rim[0] - points[0]).length
    normals = [(0.5 * (p - points[0]) / reach + Vector((0, 0, 1))).normalized() for p in points]
    faces = [(0, i, i % len(rim) + 1) for i in range(1, len(points))]
    return Shape(points, normals, paint(points, normals, colour), faces)


def blades(leaves):
    """Flat leaves, each a list of rows from root to tip: (left, right, colour), one point twice for a tip."""
    points, colours, faces = [], [], []
    for rows in leaves:
        start, flip = len(points), rows[0][0] == rows[0][1]
        for left, right, colour in rows:
            for p in [left] if left == right else [left, right]:
                points.append(Vector(p))
                colours.append(colour)
        faces += [
            (i, i + 1, i + 2) if (i - start) % 2 == flip else (i + 1, i, i + 2)
            for i in range(start, len(points) - 2)
        ]
    return Shape(points, [Vector((0, 0, 1))] * len(points), colours, faces)


def cut(shape, point, normal, inside):
    """Both halves of a convex shape, cut through `point`; the cuts get the colour `inside`."""
    halves = []
    for way in (normal, -normal):
        heights = [(p - point).dot(way) for p in shape.points]
        half, places, rim = Shape([], [], [], []), {}, []

        def place(a, b):
            """The kept point a, or the point where the edge from a to b is cut."""
            key = (a, a) if heights[a] >= 0 else (min(a, b), max(a, b))
            if key not in places:
                a, b = key
                t = 0 if a == b else heights[a] / (heights[a] - heights[b])
                places[key] = len(half.points)
                half.points.append(shape.points[a].lerp(shape.points[b], t))
                half.normals.append(shape.normals[a].lerp(shape.normals[b], t).normalized())
                half.colours.append(tuple(Vector(shape.colours[a]).lerp(Vector(shape.colours[b]), t)))
                if a != b:
                    rim.append(half.points[-1])
            return places[key]

        for face in shape.faces:
            corners = []
            for a, b in zip(face, face[1:] + face[:1]):
                if heights[a] >= 0:
                    corners.append(place(a, a))
                if (heights[a] >= 0) != (heights[b] >= 0):
                    corners.append(place(a, b) if heights[a] < 0 else place(b, a))
            half.faces += [(corners[0], corners[i], corners[i + 1]) for i in range(1, len(corners) - 1)]
        if rim:
            middle = sum(rim, Vector()) / len(rim)
            side = way.orthogonal().normalized()
            rim.sort(key=lambda p: math.atan2((p - middle).dot(way.cross(side)), (p - middle).dot(side)))
            start = len(half.points)
            half.points += [middle] + rim
            half.normals += [-way] * (len(rim) + 1)
            half.colours += [(*linear(inside), 1)] * (len(rim) + 1)
            half.faces += [(start, start + 1 + (i + 1) % len(rim), start + 1 + i) for i in range(len(rim))]
        halves.append(half)
    return halves


def joined(shapes):
    """All shapes as one, without empty triangles."""
    whole = Shape([], [], [], [])
    for s in shapes:
        start = len(whole.points)
        whole.points += s.points
        whole.normals += s.normals
        whole.colours += s.colours
        full = [f for f in s.faces if geometry.area_tri(*(s.points[i] for i in f)) > 1e-7]
        whole.faces += [tuple(i + start for i in f) for f in full]
    return whole


def without_hidden(shapes, stands=False):
    """The shapes without the triangles that another of them covers, or the ground below what `stands`."""
    seen, solids = [], [s for s in shapes if s.is_closed()]
    for shape in shapes:
        others = [s for s in solids if s is not shape]

        def is_hidden(face):
            a, b, c = corners = [shape.points[i] for i in face]
            if stands and max(p.z for p in corners) < 0.001:
                return True
            middle, out = (a + b + c) / 3, (b - a).cross(c - a).normalized() * 0.003
            probes = [middle + out] + [p.lerp(middle, 0.05) + out for p in corners]
            return any(all(s.holds(p) for p in probes) for s in others)

        seen.append(shape.only([f for f in shape.faces if not is_hidden(f)]))
    return seen


def shade(shapes, ground=True, count=24):
    """Darkens what sees little sky. Light that bounces between neighbours keeps their colours strong."""
    whole = joined(shapes)
    reach = 0.45 * max(max(p[k] for p in whole.points) - min(p[k] for p in whole.points) for k in range(3))
    tree = BVHTree.FromPolygons(whole.points, whole.faces)
    rays = []
    for i in range(count):  # denser around the pole, as light counts
        away, angle = math.sqrt((i + 0.5) / count), i * 2.399963
        rays.append(Vector((away * math.cos(angle), away * math.sin(angle), math.sqrt(1 - away * away))))

    def light(point, normal):
        """The share of sky over a point, or None inside a solid."""
        start = point + normal * 0.01 * reach
        turn = Vector((0, 0, 1)).rotation_difference(normal).to_matrix()
        sky = 0
        for ray in rays:
            ray = turn @ ray
            _, side, _, distance = tree.ray_cast(start, ray, reach)
            if side and side.dot(ray) > 0:
                return None
            free = 1 if distance is None else (distance / reach) ** 0.7
            if ground and ray.z < 0 and -point.z / ray.z < reach:
                free = min(free, 0.45 + 0.55 * max(point.z, 0) / -ray.z / reach)
            sky += free / count
        return sky

    for shape in shapes:
        if shape.glows:
            continue
        seen = [[] for _ in shape.points]
        for face in shape.faces:  # look from beside each point, as the point itself may be buried
            centre = sum((shape.points[i] for i in face), Vector()) / 3
            for i in face:
                sky = light(shape.points[i].lerp(centre, 0.3), shape.normals[i])
                if sky is not None:
                    seen[i].append(sky)
        for k, skies in enumerate(seen):
            dark = 1 - max(sum(skies) / len(skies), 0.2) if skies else 0.3
            tint = [1 + (hue - 1) * dark for hue in SHADE]
            *colour, alpha = shape.colours[k]
            shape.colours[k] = (
                *(c * t * (1 - dark) / (1 - 0.8 * c * dark) for c, t in zip(colour, tint)),
                alpha,
            )


def write(path, nodes):
    """Writes a .glb with one node for each name, shapes and origin in `nodes`. (glTF has y up and z to the viewer.)
    The shapes of a node become one, or two when some of them glow."""
    swap = lambda v: (v[0], v[2], -v[1])
    data, views, accessors, meshes, listed = bytearray(), [], [], [], []

    def put(rows, kind, target, **more):
        flat = array.array("H" if kind == "SCALAR" else "f", [x for row in rows for x in row])
        accessors.append(
            {
                "bufferView": len(views),
                "componentType": 5123 if kind == "SCALAR" else 5126,
                "count": len(rows) if kind != "SCALAR" else len(flat),
                "type": kind,
                **more,
            }
        )
        views.append(
            {"buffer": 0, "byteOffset": len(data), "byteLength": len(flat) * flat.itemsize, "target": target}
        )
        data.extend(flat.tobytes() + b"\0" * (-len(flat) * flat.itemsize % 4))
        return len(accessors) - 1

    for name, shapes, origin in nodes:
        primitives = []
        for material in (0, 1):
            own = joined([s for s in shapes if s.glows == bool(material)])
            if not own.faces:
                continue
            points = [swap([round(x, 5) for x in p - origin]) for p in own.points]
            attributes = {
                "POSITION": put(
                    points,
                    "VEC3",
                    34962,
                    min=[min(c) for c in zip(*points)],
                    max=[max(c) for c in zip(*points)],
                ),
                "NORMAL": put([swap([round(x, 4) for x in n]) for n in own.normals], "VEC3", 34962),
                "COLOR_0": put([[round(x, 4) for x in c] for c in own.colours], "VEC4", 34962),
            }
            primitives.append({"attributes": attributes, "indices": put(own.faces, "SCALAR", 34963)})
            if material:
                primitives[-1]["material"] = 1
        listed.append({"name": name, "mesh": len(meshes), "translation": swap(origin)})
        meshes.append({"name": name, "primitives": primitives})
    glowing = any("material" in p for mesh in meshes for p in mesh["primitives"])
    text = json.dumps(
        {
            "asset": {"version": "2.0"},
            "scene": 0,
            "scenes": [{"nodes": list(range(len(listed)))}],
            "nodes": listed,
            "meshes": meshes,
            **({"materials": [{"name": "surface"}, {"name": "light"}]} if glowing else {}),
            "accessors": accessors,
            "bufferViews": views,
            "buffers": [{"byteLength": len(data)}],
        },
        separators=(",", ":"),
    ).encode()
    text += b" " * (-len(text) % 4)
    with open(path, "wb") as file:
        file.write(
            struct.pack("<4sIIII", b"glTF", 2, 28 + len(text) + len(data), len(text), 0x4E4F534A)
            + text
            + struct.pack("<II", len(data), 0x004E4942)
            + data
        )
