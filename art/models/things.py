"""What people left on the island. Each thing is made of the pieces that it breaks into."""
import math

from mathutils import Vector

from catalogue import breakable
from colours import CLAY, DARK, FRAME, LEAVES, ORANGE, PINK, RED, TEAL, WHITE, WOOD, YELLOW
from plants import blossom
from toy import ball, box, linear, loft, onto, ring_part, slab, tube, turned


def planks(width, length, thickness, count, colour=WOOD, groove=0.035):
    """Boards side by side, lying on the ground along y."""
    outline = [(-width / 2, 0)]
    for i in range(count):
        left, right = (width * (k / count - 0.5) for k in (i, i + 1))
        outline += [(left, thickness - groove), (left + groove, thickness), (right - groove, thickness)]
    outline += [(width / 2, thickness - groove), (width / 2, 0)]
    return loft(
        [[Vector((x, y, z)) for x, z in outline] for y in (-length / 2, length / 2)], colour, sharp=35
    )


@breakable
def crate(size=1.08, beam=0.17):
    half = (size - beam) / 2
    post = box(beam + 0.03, beam + 0.03, size, FRAME, 0.035)
    rail = box(size - beam, beam, beam, FRAME, 0.035)
    wall = planks(size - beam, size - beam, 0.12, 3)
    parts = {"lid": [wall.at(z=size - 0.16)], "floor": [wall.at(z=0.16, turn=(180, 0, 0))]}
    for i, name in enumerate(("front", "right", "back", "left")):
        side = [
            wall.at(y=-half + 0.06, z=size / 2, turn=(90, 0, 0)),
            post.at(half, -half),
            rail.at(y=-half, z=0.012),
            rail.at(y=-half, z=size - beam - 0.012),
        ]
        parts[name] = [s.at(turn=(0, 0, 90 * i)) for s in side]
    return parts


@breakable
def barrel(height=1.15, staves=8):
    belly = lambda z: 0.4 + 0.12 * math.sin(math.pi * z / height)
    levels = [height * k / 5 for k in range(6)]
    stave = [(belly(z), z) for z in levels] + [(belly(z) - 0.09, z) for z in reversed(levels)]
    parts = {}
    for i in range(staves):
        start = 360 * i / staves
        tone = WOOD if i % 2 else ("#BC7638", "#E8AB62")
        parts[f"stave{i + 1}"] = [ring_part(stave, start, start + 360 / staves, tone)] + [
            ring_part(
                [
                    (belly(z - 0.06) + 0.03, z - 0.06),
                    (belly(z + 0.06) + 0.03, z + 0.06),
                    (belly(z) - 0.02, z + 0.06),
                    (belly(z) - 0.02, z - 0.06),
                ],
                start,
                start + 360 / staves,
                DARK,
            )
            for z in (height * 0.22, height * 0.78)
        ]
    lid = turned([(0.36, 0), (0.36, 0.08)], FRAME, 16)
    parts["lid"] = [lid.at(z=height - 0.16), lid.at(z=0.03)]
    return parts


@breakable
def fence(width=2.1, pickets=5):
    outline = [(-0.14, 0), (0.14, 0), (0.14, 0.82), (0, 1.02), (-0.14, 0.82)]
    picket = slab(outline, 0.1, WHITE, 0.035).at(turn=(90, 0, 0))
    rail = box(width, 0.09, 0.15, WHITE, 0.03)
    parts = {
        f"picket{i + 1}": [picket.at(width * ((i + 0.5) / pickets - 0.5), -0.02, 0.02 * (i % 2))]
        for i in range(pickets)
    }
    return {**parts, "lower_rail": [rail.at(y=0.02, z=0.22)], "upper_rail": [rail.at(y=0.02, z=0.58)]}


@breakable
def bench(width=1.9):
    parts = {
        f"seat{i + 1}": [box(width, 0.2, 0.09, WOOD, 0.03).at(y=0.23 * (i - 1), z=0.46)] for i in range(3)
    }
    for i in range(2):
        parts[f"back{i + 1}"] = [
            box(width, 0.09, 0.2, WOOD, 0.03).at(y=0.41 + 0.05 * i, z=0.68 + 0.26 * i, turn=(-11, 0, 0))
        ]
    for side, name in ((-1, "left_leg"), (1, "right_leg")):
        x = side * width * 0.36
        parts[name] = [
            box(0.13, 0.14, 0.46, TEAL, 0.035).at(x, -0.24),
            box(0.13, 0.72, 0.1, TEAL, 0.035).at(x, 0.02, 0.38),
            box(0.13, 0.13, 1.16, TEAL, 0.035).at(x, 0.36, 0, turn=(-6, 0, 0)),
        ]
    return parts


@breakable
def flower_pot(shards=5):
    side = [
        (0.2, 0),
        (0.31, 0.36),
        (0.36, 0.36),
        (0.38, 0.4),
        (0.38, 0.49),
        (0.35, 0.52),
        (0.3, 0.52),
        (0.27, 0.4),
        (0.17, 0.05),
        (0.001, 0.05),
        (0.001, 0),
    ]
    parts = {
        f"shard{i + 1}": [ring_part(side, 360 * i / shards, 360 * (i + 1) / shards, CLAY, 3, sharp=40)]
        for i in range(shards)
    }
    parts["plant"] = [
        turned([(0.17, 0.06), (0.28, 0.44), (0.2, 0.47), (0, 0.48)], ("#4A2B1C", "#6E4228"), 12)
    ]
    parts["plant"] += [
        ball(r, LEAVES[t], 3 if r > 0.2 else 2, squash=0.9).at(x, y, z)
        for x, y, z, r, t in (
            (0, 0, 0.66, 0.28, 1),
            (0.19, 0.02, 0.57, 0.19, 0),
            (-0.19, 0.04, 0.58, 0.19, 0),
        )
    ]
    for way, colour in (
        ((0.05, -0.5, 0.75), RED),
        ((0.75, -0.3, 0.42), YELLOW),
        ((-0.72, -0.34, 0.5), PINK[1]),
        ((0.1, 0.42, 0.85), WHITE),
    ):
        out = Vector(way).normalized()
        place = out.x * 0.31, out.y * 0.28, 0.65 + out.z * 0.26
        parts["plant"] += [onto(s, place, way) for s in blossom(0.14, colour, ORANGE)]
    return parts


@breakable
def hay_bale(radius=0.95, width=1.5, slices=6):
    def straw(p, n):  # wound up like a snail
        r = math.hypot(p.x, p.y)
        return linear("#E3A436" if round(r / radius * 6) % 2 else "#FFE28A")

    face = [(radius * k / 6, 0.05 * (k % 2)) for k in range(6)]
    side = [(r if r else 0.001, d) for r, d in face] + [(radius - 0.06, 0.02), (radius, 0.1)]
    outline = side + [(r, width - z) for r, z in reversed(side)]
    bands = [
        [
            (radius - 0.03, z - 0.06),
            (radius + 0.02, z - 0.06),
            (radius + 0.02, z + 0.06),
            (radius - 0.03, z + 0.06),
        ]
        for z in (width * 0.28, width * 0.72)
    ]
    parts = {}
    for i in range(slices):
        ends = 360 * i / slices, 360 * (i + 1) / slices
        wedge = [ring_part(outline, *ends, straw, 4, sharp=60)] + [ring_part(b, *ends, RED, 4) for b in bands]
        parts[f"slice{i + 1}"] = [s.at(0, width / 2, radius - 0.03, turn=(90, 0, 0)) for s in wedge]
    return parts


@breakable
def shed(width=2.6, depth=2.2, height=1.7, rise=1.0):
    boards = ("#B5342F", "#EF6A4E")
    trim = WHITE
    gable = [(-width / 2, 0), (width / 2, 0), (width / 2, height), (0, height + rise), (-width / 2, height)]
    front = slab(gable, 0.12, boards, 0.03).at(y=-depth / 2 + 0.12, turn=(90, 0, 0))
    post = box(0.16, 0.16, height, trim, 0.03)
    y = -depth / 2 - 0.02
    door = [
        box(0.86, 0.08, 1.2, TEAL, 0.03).at(0, y, 0.05),
        box(1.06, 0.12, 0.12, trim, 0.03).at(0, y, 1.24),
        box(0.12, 0.12, 1.26, trim, 0.03).at(-0.48, y),
        box(0.12, 0.12, 1.26, trim, 0.03).at(0.48, y),
        box(0.09, 0.1, 1.3, trim, 0.02).at(-0.39, y - 0.02, 0.08, turn=(0, 33, 0)),
        ball(0.06, YELLOW, 2).at(0.3, y - 0.07, 0.62),
    ]
    window = [
        turned([(0.27, 0), (0.27, 0.1), (0.22, 0.14)], trim, 12).at(
            0, y + 0.06, height + 0.18, turn=(90, 0, 0)
        ),
        turned([(0.19, 0), (0.19, 0.15)], ("#2E6FA8", "#8FD3F5"), 12).at(
            0, y + 0.06, height + 0.18, turn=(90, 0, 0)
        ),
    ]
    corners = [post.at(s * (width / 2 - 0.02), y + 0.06) for s in (-1, 1)]
    parts = {
        "front": [front] + corners + window,
        "door": door,
        "back": [front.at(y=depth - 0.12)] + [c.at(y=depth - 0.08) for c in corners],
    }
    wall = planks(height, depth - 0.2, 0.12, 5, boards)
    for s, name in ((-1, "left"), (1, "right")):
        parts[name] = [wall.at(s * (width / 2 - 0.12), 0, height / 2, turn=(0, 90 * s, 0))]
    slope = math.hypot(width / 2, rise)
    angle = math.degrees(math.atan2(rise, width / 2))
    tiles = planks(depth + 0.5, slope + 0.28, 0.16, 6, ("#2B5C93", "#5FA3DE"), 0.05)
    for s, name in ((-1, "left_roof"), (1, "right_roof")):
        down = (slope + 0.28) / 2 - 0.03
        parts[name] = [
            tiles.at(
                s * down * math.cos(math.radians(angle)),
                0,
                height + rise + 0.05 - down * math.sin(math.radians(angle)),
                turn=(angle, 0, 90 * s),
            )
        ]
    parts["ridge"] = [
        tube([(0, -depth / 2 - 0.3, 0), (0, depth / 2 + 0.3, 0)], [0.13, 0.13], WHITE, 8).at(
            z=height + rise + 0.14
        )
    ]
    return parts
