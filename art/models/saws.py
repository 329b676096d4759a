"""The player's saws. The teeth reach radius 1 and lean the way the saw turns: clockwise, seen from above."""
import math

from mathutils import Vector

from catalogue import model
from toy import drum, linear, loft, turned

DARK = ("#26324A", "#4A5C7C")
ORANGE = ("#F0641A", "#FF9A3C")
YELLOW = ("#FFB92E", "#FFE680")


BOLT = turned([(.055, 0), (.045, .03), (0, .045)], YELLOW, 8, sharp=70)


def steel(inner, outer, edge):
    """A colour that changes from the disc's middle to its rim, and shines at the cutting edge."""
    inner, outer, edge = linear(inner), linear(outer), linear(edge)

    def colour(p, n):
        r = math.hypot(p.x, p.y)
        return inner.lerp(outer, min(r / .8, 1)).lerp(edge, min(max(r - .8, 0) * 6, 1))
    return colour


def disc(tooth, teeth, thickness, colour, radius=1, waist=.6, bevel=.035):
    """A toothed disc around the origin. `tooth` lists (share of the tooth's turn, share of the radius)."""
    outline = [(-2 * math.pi * (i + turn) / teeth, radius * r) for i in range(teeth) for turn, r in tooth][::-1]
    ring = lambda inset, z: [Vector(((r - inset) * math.cos(a), (r - inset) * math.sin(a), z)) for a, r in outline]
    inner = lambda z: [Vector((waist * math.cos(a), waist * math.sin(a), z)) for a, _ in outline]
    half = thickness / 2
    return loft([inner(-half), ring(bevel * 1.5, -half), ring(0, -half * .25), ring(0, half * .25), ring(bevel * 1.5, half),
                 inner(half)], colour, sharp=60)


FIN = [(0, .86), (.22, .885), (.45, .925), (.66, .97), (.8, 1), (.86, .93)]


@model(parted=True, spins=True)
def saw_1():
    blade = [disc(FIN, 13, .13, steel("#7394B5", "#AFC9DD", "#FFFFFF")).at(z=.4)]
    hub = [drum(.6, .14, DARK, .04, 28).at(z=.42), drum(.49, .24, ORANGE, .07, 28).at(z=.46),
           turned([(.29, 0), (.28, .06), (.2, .11), (0, .13)], YELLOW, 20, sharp=70).at(z=.68)]
    hub += [BOLT.at(.385 * math.cos(a), .385 * math.sin(a), .69)
            for a in (math.pi * k / 3 for k in range(6))]
    return {"blade": blade, "hub": hub}
