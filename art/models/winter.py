"""The big fir in the square, and snow on what stands around it."""
import math

from mathutils import Vector

from bits import star_outline
from catalogue import breakable
from colours import GOLD, WHITE

from plants import FIR, fir
from things import bench, fence, shed
from toy import ball, slab, tube, turned


SNOW = ("#BFD6F2", "#FFFFFF")
BULBS = [
    ("#FF9A0A", "#FFE45A"),
    ("#E81F2E", "#FF7A5A"),
    ("#1478F0", "#6AD0FF"),
    ("#1FA83A", "#A4F05A"),
    ("#E02A94", "#FF94CC"),
]


@breakable
def fir_lights():
    """The big one in the square: a light on every bough, and a star."""
    tiers = [(0.95, 2.05, 1.7), (1.93, 1.72, 1.65), (2.88, 1.38, 1.55), (3.78, 1.04, 1.5), (4.62, 0.7, 1.4)]
    made = fir(tiers, FIR, SNOW)
    parts = {"trunk": [made[0].at(size=(2.1, 2.1, 1.5))]}
    bulb = ball(0.115, WHITE, 2).at(size=(1, 1, 1.25))
    for i, (z, radius, height) in enumerate(tiers):
        lights, chain = [], []
        for k in range(9):
            a = 2 * math.pi * (2 * k + 1) / 18 + i * 0.4
            place = Vector((radius * math.cos(a), radius * math.sin(a), z - 0.05))
            lights.append(bulb.at(*place).painted(BULBS[(k + i) % 5]).glowing())
            b = a + math.pi / 9  # the chain sags towards the next bough
            chain += [
                place + Vector((0, 0, 0.12)),
                Vector((radius * 0.86 * math.cos(b), radius * 0.86 * math.sin(b), z + 0.01)),
            ]
        wire = tube(chain + chain[:1], [0.025] * 19, ("#0B3D2E", "#1F6B4A"), 3, sharp=180)
        parts[f"tier{i + 1}"] = made[1 + 2 * i : 3 + 2 * i] + lights + [wire]
    star = slab(star_outline(0.52, 0.27), 0.2, GOLD, 0.05).at(0, 0.1, 6.2, turn=(90, 0, 0))
    parts["star"] = [star.painted(("#FFB81F", "#FFF6A8")).glowing()]
    return parts


def snow_on(width, length, thick=0.15, waves=4):
    """A blanket of snow on a slope: along y, its lower edge (-y) in soft waves."""
    outline = [(width / 2, length / 2), (-width / 2, length / 2)]
    for k in range(waves * 4 + 1):
        t = k / (waves * 4)
        outline.append(
            (
                width * (t - 0.5),
                -length / 2 - 0.09 * math.cos(t * waves * 2 * math.pi) - 0.05 * math.sin(t * 9),
            )
        )
    return slab(outline, thick, SNOW, 0.055)


@breakable
def shed_snow(width=2.6, depth=2.2, height=1.7, rise=1.0):
    """The shed under a thick blanket, with icicles."""
    parts = shed(width, depth, height, rise)
    slope, angle = math.hypot(width / 2, rise), math.atan2(rise, width / 2)
    blanket = snow_on(depth + 0.62, slope + 0.06)
    icicle = turned([(0, -0.3), (0.035, -0.1), (0.055, 0)], ("#8FD0F7", "#F2FCFF"), 5)
    for s, name in ((-1, "left_roof"), (1, "right_roof")):
        down = slope / 2 + 0.02
        x, z = s * down * math.cos(angle), height + rise + 0.2 - down * math.sin(angle)
        parts[name] = parts[name] + [blanket.at(x, 0, z, turn=(math.degrees(angle), 0, 90 * s))]
        edge = s * (width / 2 + 0.2), height - 0.14
        parts[name] += [
            icicle.at(edge[0], y, edge[1], size=(1, 1, long))
            for y, long in ((-1.1, 1), (-0.82, 0.6), (0.3, 0.7), (0.95, 1.1))
        ]
    parts["ridge"] = [
        tube(
            [(0, -depth / 2 - 0.34, 0), (0, 0, 0.03), (0, depth / 2 + 0.34, 0)], [0.19, 0.21, 0.19], SNOW, 8
        ).at(z=height + rise + 0.2)
    ]
    return parts


@breakable
def fence_snow():
    """Of brown wood, with a white cap on each picket."""
    parts = {name: [s.painted(("#8A4A2A", "#D08A54")) for s in own] for name, own in fence().items()}
    cap = turned([(0.13, -0.07), (0.18, 0), (0.12, 0.075), (0, 0.1)], SNOW, 7, 180)
    for i in range(5):
        x = 2.1 * ((i + 0.5) / 5 - 0.5)
        parts[f"picket{i + 1}"] = parts[f"picket{i + 1}"] + [
            cap.at(x, -0.07, 1.0 + 0.02 * (i % 2), size=(1 + 0.08 * (i % 3), 0.8, 1))
        ]
    parts["upper_rail"] = parts["upper_rail"] + [
        tube([(-1.04, 0.02, 0), (0, 0.02, 0.02), (1.04, 0.02, 0)], [0.06, 0.075, 0.06], SNOW, 5).at(z=0.73)
    ]
    return parts


@breakable
def bench_snow():
    parts = bench()
    parts["seat2"] = parts["seat2"] + [snow_on(1.7, 0.5, 0.13, 3).at(0, 0.02, 0.53)]
    parts["back2"] = parts["back2"] + [
        tube([(-0.9, 0.49, 0), (0, 0.49, 0.03), (0.9, 0.49, 0)], [0.07, 0.09, 0.07], SNOW, 7).at(z=1.15)
    ]
    return parts
