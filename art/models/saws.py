"""The player's saws. The teeth reach radius 1 and lean the way the saw turns: clockwise, seen from above."""
import math

from mathutils import Vector

from catalogue import model
from colours import DARK, GOLD, ORANGE, RED, WHITE, YELLOW
from toy import ball, drum, linear, loft, slab, steps_of, turned

FIN = [(0, .86), (.22, .885), (.45, .925), (.66, .97), (.8, 1), (.86, .93)]
HOOK = [(0, .8), (.2, .81), (.42, .86), (.62, .93), (.8, 1), (.85, .92), (.9, .84)]
FLAME = [(0, .72), (.18, .72), (.4, .77), (.62, .87), (.8, 1), (.84, .9), (.88, .8), (.93, .74)]


def metal(inner, outer, edge, reach=1):
    """A colour that changes from a disc's middle to its rim, and shines at the cutting edge."""
    inner, outer, edge = linear(inner), linear(outer), linear(edge)

    def colour(p, n):
        r = math.hypot(p.x, p.y) / reach
        return inner.lerp(outer, min(r / .8, 1)).lerp(edge, min(max(r - .8, 0) * 6, 1))
    return colour


def disc(tooth, teeth, thickness, colour, radius=1, waist=.6, bevel=.035, way=1):
    """A toothed disc around the origin. `tooth` lists (share of the tooth's turn, share of the radius)."""
    outline = [(-way * 2 * math.pi * (i + turn) / teeth, radius * r) for i in range(teeth) for turn, r in tooth][::-way]
    ring = lambda inset, z: [Vector(((r - inset) * math.cos(a), (r - inset) * math.sin(a), z)) for a, r in outline]
    inner = lambda z: [Vector((waist * math.cos(a), waist * math.sin(a), z)) for a, _ in outline]
    half = thickness / 2
    return loft([inner(-half), ring(bevel * 1.5, -half), ring(0, 0), ring(bevel * 1.5, half), inner(half)], colour, sharp=35)


def around(shape, count, radius, z, shift=0):
    """Copies of a shape in a circle, each turned outwards."""
    return [shape.at(radius * math.cos(a + shift), radius * math.sin(a + shift), z, turn=(0, 0, math.degrees(a + shift)))
            for a in steps_of(count)]


def bolt(radius, colour=YELLOW):
    return turned([(radius, 0), (radius * .8, radius * .6), (0, radius * .85)], colour, 8, sharp=70)


def spike(radius, length, colour):
    """A horn that points outwards and a little up."""
    return turned([(radius, 0), (radius * .75, length * .35), (0, length)], colour, 7, sharp=80).at(turn=(0, 72, 0))


def slots(count, radius, z, colour="#4F6C90"):
    """Dark slots in a disc's upper side, which show that it turns."""
    bow = [(radius + side * .026 * way, .2 * way * k / 3) for way, side in ((1, 1), (-1, 1)) for k in range(-3, 4)]
    slot = slab([(r * math.cos(a), r * math.sin(a)) for r, a in bow], .03, colour, 0)
    return [slot.at(z=z - .026, turn=(0, 0, 360 * k / count)) for k in range(count)]


STEEL = metal("#7394B5", "#AFC9DD", "#FFFFFF")


@model(parted=True, spins=True, ground=False)
def saw_1():
    hub = [drum(.6, .14, DARK, .04, 24).at(z=.42), drum(.49, .24, ORANGE, .07, 24).at(z=.46),
           turned([(.29, 0), (.28, .06), (.2, .11), (0, .13)], YELLOW, 18, sharp=70).at(z=.68)]
    return {"blade": [disc(FIN, 13, .13, STEEL).at(z=.4)] + slots(6, .73, .465), "hub": hub + around(bolt(.055), 6, .385, .69)}


@model(parted=True, spins=True, ground=False)
def saw_2():
    counter = disc(FIN, 12, .1, metal("#F07A1A", "#FFB02E", "#FFF0A0", .74), .74, .4, way=-1).at(z=.53)
    hub = [counter, drum(.5, .16, DARK, .05, 24).at(z=.54), drum(.4, .26, RED, .08, 24).at(z=.56),
           turned([(.23, 0), (.22, .07), (.14, .13), (0, .15)], WHITE, 16, sharp=70).at(z=.8)]
    return {"blade": [disc(HOOK, 12, .15, STEEL).at(z=.38)], "hub": hub + around(bolt(.05), 6, .315, .81)}


@model(parted=True, spins=True, ground=False)
def saw_3():
    blade = disc(HOOK, 10, .17, metal("#E8851A", "#FFC03A", "#FFF6B8")).at(z=.38)
    counter = disc(FIN, 10, .12, metal("#7394B5", "#B9D2E4", "#FFFFFF", .78), .78, .4, way=-1).at(z=.55)
    hub = [counter, drum(.54, .18, RED, .06, 24).at(z=.57), drum(.38, .32, DARK, .08, 20).at(z=.6),
           turned([(.26, 0), (.25, .08), (.15, .17), (0, .21)], GOLD, 16, sharp=70).at(z=.9)]
    return {"blade": [blade], "hub": hub + around(spike(.075, .26, WHITE), 8, .44, .72)}


@model(parted=True, spins=True, ground=False)
def saw_4():
    blade = [disc(FLAME, 9, .19, metal("#8A1420", "#E8322E", "#FFD94A")).at(z=.36)]
    counter = disc(HOOK, 9, .14, metal("#E8851A", "#FFC03A", "#FFFBD0", .82), .82, .4, way=-1).at(z=.55)
    hub = [counter, drum(.56, .2, DARK, .06, 24).at(z=.58), drum(.44, .34, GOLD, .09, 20).at(z=.62),
           turned([(.3, 0), (.3, .08), (.2, .2), (0, .27)], RED, 16, sharp=70).at(z=.94)]
    horns = around(spike(.1, .38, WHITE), 9, .45, .74) + around(spike(.05, .18, GOLD), 5, .2, 1.06, .3)
    return {"blade": blade, "hub": hub + horns}
