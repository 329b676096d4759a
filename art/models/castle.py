"""A castle that somebody trimmed from hedges."""
import math

from mathutils import Vector, noise

from catalogue import breakable
from colours import BLUE, CLAY, CREAM, DARK, GOLD, LEAVES, PINK, RED, SLAB, WOOD, YELLOW
from gardens import ROSES, leafy, rose, sprigs
from toy import ball, box, loft, onto, slab, steps_of, tube, turned


def grown(profile, leaves, sides=14, seed=0):
    """Turned on the lathe, but a hedge."""
    shape = turned(profile, LEAVES[1], sides, sharp=75)
    for p in shape.points:
        if p.xy.length > 0.05:
            p.xy *= 1 + 0.07 * noise.noise(p * 2.7 + Vector((seed, 0, seed)))
    return [shape.painted(leafy()), sprigs(shape, leaves, 0.2, seed + 1)]


def crenels(radius, height, count, size):
    leaf = box(size, 0.24, 0.34, LEAVES[2], 0.08)
    return [
        leaf.at(radius * math.cos(a), radius * math.sin(a), height, turn=(0, 0, math.degrees(a) + 90))
        for a in steps_of(count)
    ]


def tower(radius, height, seed):
    steps = [
        (1.1, 0),
        (1, 0.2),
        (0.97, 0.4),
        (0.95, 0.6),
        (0.96, 0.8),
        (1.2, 0.92),
        (1.22, 1.03),
        (0.9, 1.05),
    ]
    wall = grown([(radius * r, height * z) for r, z in steps] + [(0, height * 1.03)], 44, 14, seed)
    return wall + crenels(radius * 1.05, height - 0.02, 7, radius * 0.55)


def flag(colour, height=0.95):
    """Waves to the right."""
    cloth = []
    for k in range(4):
        x, y, tall = 0.03 + 0.18 * k, 0.05 * math.sin(1.7 * k), 0.19 - 0.045 * k
        corners = ((tall, 0.02), (-tall, 0.02), (-tall, -0.02), (tall, -0.02))
        cloth.append([Vector((x, y + thick, height - 0.22 + z)) for z, thick in corners])
    pole = tube([(0, 0, 0), (0, 0, height)], [0.04, 0.035], CREAM, 6)
    return [pole, ball(0.065, GOLD, 2).at(z=height), loft(cloth, colour, 60)]


def arch(width, height, thick, colour):
    """Upright, its back at y = 0."""
    w, h = width / 2, height
    outline = [
        (-w, 0),
        (w, 0),
        (w, 0.63 * h),
        (0.64 * w, 0.9 * h),
        (0, h),
        (-0.64 * w, 0.9 * h),
        (-w, 0.63 * h),
    ]
    return slab(outline, thick, colour, thick * 0.25).at(turn=(90, 0, 0))


@breakable
def castle():
    """Its gardener has a ladder, a spirit level, and no other friends."""
    parts = {}
    window = arch(0.22, 0.36, 0.08, ("#14532E", "#1F7A3C"))
    places = (
        (-1.5, -1.5, RED),
        (1.5, -1.5, YELLOW),
        (1.5, 1.5, BLUE),
        (-1.5, 1.5, PINK[0]),
    )
    for i, (x, y, colour) in enumerate(places):
        made = tower(0.55, 2.0, i) + [s.at(z=2.02) for s in flag(colour)]
        if y < 0:
            made.append(window.at(0, -0.48, 1.05))
        parts[f"tower{i + 1}"] = [s.at(x, y) for s in made]
    for i, name in enumerate(("front", "right", "back", "left")):
        hedge = box(2.3, 0.66, 1.28, LEAVES[1], 0.13, 2)
        wall = [hedge.painted(leafy()), sprigs(hedge, 60, 0.2, i)]
        wall += [box(0.42, 0.56, 0.36, LEAVES[2], 0.1).at(0.64 * k, 0, 1.18) for k in (-1, 0, 1)]
        parts[name] = [s.at(0, -1.5).at(turn=(0, 0, 90 * i)) for s in wall]
    parts["gate"] = [
        arch(1.02, 1.08, 0.12, SLAB).at(0, -1.76),
        arch(0.84, 0.98, 0.1, ("#8A4A22", "#D08A4A")).at(0, -1.84),
        *[box(0.8, 0.05, 0.07, DARK, 0.015).at(0, -1.95, z) for z in (0.2, 0.55)],
        ball(0.055, GOLD, 2).at(0.18, -1.97, 0.42),
        box(0.85, 0.7, 0.07, WOOD, 0.02).at(0, -2.22),
    ]
    for s in (-1, 1):  # two who keep guard
        parts["gate"] += [
            turned([(0.14, 0), (0.19, 0.24), (0.2, 0.3), (0, 0.28)], CLAY, 9, sharp=40).at(s * 0.72, -2.12),
            ball(0.25, LEAVES[2], 3, lumps=0.1, seed=3).at(s * 0.72, -2.12, 0.5),
        ]
    keep = [(1, 0), (0.93, 0.5), (0.88, 1.1), (0.86, 1.7), (0.85, 2.3), (0.87, 2.7), (0.98, 3.0), (0.5, 3.06)]
    parts["keep"] = grown(keep, 90, 16, 5) + [window.at(0, -0.85, 2.42)]
    for k, a in enumerate(steps_of(9)):
        out = Vector((math.cos(a + 0.35), math.sin(a + 0.35), 0.2))
        place = Vector((out.x * 0.87, out.y * 0.87, 2.2 + 0.12 * math.sin(3 * a)))
        parts["keep"] += [onto(s, place, out) for s in rose(0.16, ROSES[k % 3])]
    spire = [(0.8, 3.0), (0.95, 3.08), (0.78, 3.3), (0.58, 3.55), (0.34, 3.9), (0, 4.3)]
    parts["spire"] = grown(spire, 40, 14, 7) + [s.at(0, 0, 4.16) for s in flag(RED, 0.85)]
    return parts
