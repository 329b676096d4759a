"""The player's saws. The teeth reach radius 1 and lean the way the saw turns: clockwise, seen from above."""
import math

from mathutils import Vector

from catalogue import model
from colours import DARK, GOLD, ORANGE, RED, WHITE, YELLOW
from toy import drum, linear, loft, slab, steps_of, turned

FIN = [(0, 0.86), (0.22, 0.885), (0.45, 0.925), (0.66, 0.97), (0.8, 1), (0.86, 0.93)]
HOOK = [(0, 0.8), (0.2, 0.81), (0.42, 0.86), (0.62, 0.93), (0.8, 1), (0.85, 0.92), (0.9, 0.84)]
FLAME = [(0, 0.72), (0.18, 0.72), (0.4, 0.77), (0.62, 0.87), (0.8, 1), (0.84, 0.9), (0.88, 0.8), (0.93, 0.74)]


def metal(inner, outer, edge, reach=1):
    """A colour that changes from a disc's middle to its rim, and shines at the cutting edge."""
    inner, outer, edge = linear(inner), linear(outer), linear(edge)

    def colour(p, n):
        r = math.hypot(p.x, p.y) / reach
        return inner.lerp(outer, min(r / 0.8, 1)).lerp(edge, min(max(r - 0.8, 0) * 6, 1))

    return colour


def disc(tooth, teeth, thickness, colour, radius=1, waist=0.6, bevel=0.035, way=1):
    """A toothed disc around the origin. `tooth` lists (share of the tooth's turn, share of the radius)."""
    outline = [
        (-way * 2 * math.pi * (i + turn) / teeth, radius * r) for i in range(teeth) for turn, r in tooth
    ][::-way]
    ring = lambda inset, z: [
        Vector(((r - inset) * math.cos(a), (r - inset) * math.sin(a), z)) for a, r in outline
    ]
    inner = lambda z: [Vector((waist * math.cos(a), waist * math.sin(a), z)) for a, _ in outline]
    half = thickness / 2
    return loft(
        [inner(-half), ring(bevel * 1.5, -half), ring(0, 0), ring(bevel * 1.5, half), inner(half)],
        colour,
        sharp=35,
    )


def around(shape, count, radius, z, shift=0):
    """Copies of a shape in a circle, each turned outwards."""
    return [
        shape.at(
            radius * math.cos(a + shift),
            radius * math.sin(a + shift),
            z,
            turn=(0, 0, math.degrees(a + shift)),
        )
        for a in steps_of(count)
    ]


def bolt(radius, colour=YELLOW):
    return turned([(radius, 0), (radius * 0.8, radius * 0.6), (0, radius * 0.85)], colour, 8, sharp=70)


def spike(radius, length, colour):
    """A horn that points outwards and a little up."""
    return turned([(radius, 0), (radius * 0.75, length * 0.35), (0, length)], colour, 7, sharp=80).at(
        turn=(0, 72, 0)
    )


def slots(count, radius, z, colour="#4F6C90"):
    """Dark slots in a disc's upper side, which show that it turns."""
    bow = [
        (radius + side * 0.026 * way, 0.2 * way * k / 3)
        for way, side in ((1, 1), (-1, 1))
        for k in range(-3, 4)
    ]
    slot = slab([(r * math.cos(a), r * math.sin(a)) for r, a in bow], 0.03, colour, 0)
    return [slot.at(z=z - 0.026, turn=(0, 0, 360 * k / count)) for k in range(count)]


STEEL = metal("#7394B5", "#AFC9DD", "#FFFFFF")


@model(parted=True, spins=True, ground=False)
def saw_1():
    hub = [
        drum(0.6, 0.14, DARK, 0.04, 24).at(z=0.42),
        drum(0.49, 0.24, ORANGE, 0.07, 24).at(z=0.46),
        turned([(0.29, 0), (0.28, 0.06), (0.2, 0.11), (0, 0.13)], YELLOW, 18, sharp=70).at(z=0.68),
    ]
    return {
        "blade": [disc(FIN, 13, 0.13, STEEL).at(z=0.4)] + slots(6, 0.73, 0.465),
        "hub": hub + around(bolt(0.055), 6, 0.385, 0.69),
    }


@model(parted=True, spins=True, ground=False)
def saw_2():
    counter = disc(FIN, 12, 0.1, metal("#F07A1A", "#FFB02E", "#FFF0A0", 0.74), 0.74, 0.4, way=-1).at(z=0.53)
    hub = [
        counter,
        drum(0.5, 0.16, DARK, 0.05, 24).at(z=0.54),
        drum(0.4, 0.26, RED, 0.08, 24).at(z=0.56),
        turned([(0.23, 0), (0.22, 0.07), (0.14, 0.13), (0, 0.15)], WHITE, 16, sharp=70).at(z=0.8),
    ]
    return {
        "blade": [disc(HOOK, 12, 0.15, STEEL).at(z=0.38)],
        "hub": hub + around(bolt(0.05), 6, 0.315, 0.81),
    }


@model(parted=True, spins=True, ground=False)
def saw_3():
    blade = disc(HOOK, 10, 0.17, metal("#E8851A", "#FFC03A", "#FFF6B8")).at(z=0.38)
    counter = disc(FIN, 10, 0.12, metal("#7394B5", "#B9D2E4", "#FFFFFF", 0.78), 0.78, 0.4, way=-1).at(z=0.55)
    hub = [
        counter,
        drum(0.54, 0.18, RED, 0.06, 24).at(z=0.57),
        drum(0.38, 0.32, DARK, 0.08, 20).at(z=0.6),
        turned([(0.26, 0), (0.25, 0.08), (0.15, 0.17), (0, 0.21)], GOLD, 16, sharp=70).at(z=0.9),
    ]
    return {"blade": [blade], "hub": hub + around(spike(0.075, 0.26, WHITE), 8, 0.44, 0.72)}


@model(parted=True, spins=True, ground=False)
def saw_4():
    blade = [disc(FLAME, 9, 0.19, metal("#8A1420", "#E8322E", "#FFD94A")).at(z=0.36)]
    counter = disc(HOOK, 9, 0.14, metal("#E8851A", "#FFC03A", "#FFFBD0", 0.82), 0.82, 0.4, way=-1).at(z=0.55)
    hub = [
        counter,
        drum(0.56, 0.2, DARK, 0.06, 24).at(z=0.58),
        drum(0.44, 0.34, GOLD, 0.09, 20).at(z=0.62),
        turned([(0.3, 0), (0.3, 0.08), (0.2, 0.2), (0, 0.27)], RED, 16, sharp=70).at(z=0.94),
    ]
    horns = around(spike(0.1, 0.38, WHITE), 9, 0.45, 0.74) + around(
        spike(0.05, 0.18, GOLD), 5, 0.2, 1.06, 0.3
    )
    return {"blade": blade, "hub": hub + horns}
