"""What stands around the different islands: at sea, on the beach, in snow, by the path."""
import math

from mathutils import Vector

from catalogue import model
from colours import BARK, CREAM, DARK, GOLD, GREEN, ORANGE, PINK, RED, TEAL, WHITE, WOOD, YELLOW
from stones import stone
from toy import Shape, ball, box, drum, linear, loft, ring, ring_part, slab, steps_of, tube, turned


@model()
def sea_rock():
    def washed(p, n):  # dark where the water reaches
        return linear("#2F5470").lerp(linear("#A9B9CC"), min(max(p.z * 2.2 - .25, 0), 1) * (.8 + .2 * n.z))
    return [s.painted(washed) for s in (stone((1.9, 1.5, 1.5), seed=12).at(z=-.1), stone((1.1, 1, .8), seed=2).at(1, -.4, -.1),
                                        stone((.7, .6, .42), seed=7).at(-.95, -.5, -.08))]


@model(shaded=False)
def lily_pad():
    def pad(radius, notch, turn):
        angles = [notch + (2 * math.pi - 2 * notch) * k / 12 for k in range(13)]
        rim = [Vector((radius * math.cos(a + turn), radius * math.sin(a + turn), .05)) for a in angles]
        points = [Vector((0, 0, .03))] + rim + [Vector((p.x * 1.03, p.y * 1.03, 0)) for p in rim]
        shade = ["#2E9B4A"] + ["#8FDC55"] * 13 + ["#1C7A45"] * 13
        faces = [f for i in range(1, 13) for f in ((0, i, i + 1), (i, i + 13, i + 1), (i + 1, i + 13, i + 14))]
        return Shape(points, [Vector((p.x * .3, p.y * .3, 1)).normalized() for p in points],
                     [(*linear(c), 1) for c in shade], faces)
    shapes = [pad(.5, .3, .6), pad(.3, .35, 3.6).at(.62, .34), pad(.24, .35, 5).at(-.3, .62)]
    for ring, (count, lean, size) in enumerate(((7, 62, .24), (5, 32, .22))):
        petal = turned([(0, 0), (.065, .4 * size), (.05, .75 * size), (0, size)], ("#F27BA6", "#FFE3EC"), 5, sharp=80)
        for a in steps_of(count):
            shapes.append(petal.at(-.08, .02, .05, turn=(0, lean, math.degrees(a) + 20 * ring)))
    return shapes + [ball(.06, YELLOW, 2).at(-.08, .02, .14)]


@model()
def buoy():
    """Swims: the water stands at its origin's height."""
    float_ = [turned([(.25, -.2), (.48, -.08), (.5, .08), (.42, .2)], RED, 18, sharp=60),
              turned([(.42, .2), (.34, .45)], WHITE, 18), turned([(.34, .45), (.25, .75), (.21, .78)], RED, 18, sharp=40)]
    lamp = [drum(.17, .08, DARK, .02, 12).at(z=.76), turned([(.12, .82), (.13, .95), (.09, 1.05), (0, 1.09)],
                                                            ("#FFB92E", "#FFF6B0"), 12, sharp=70)]
    return float_ + lamp


@model()
def sail_boat():
    """Sails to the right; the water stands at its origin's height."""
    def planking(p, n):
        if n.z > .5:
            return linear("#E8AE66")
        return linear("#D8352F").lerp(linear("#FFF6E6"), min(max(p.z * 4 - .6, 0), 1))

    def rib(x, wide, low, high):
        rise = high - low
        return [Vector((x, y * wide, z)) for y, z in (
            (0, low), (.6, low + rise * .2), (.92, low + rise * .6), (1, high), (.82, high), (.78, high - .1), (-.78, high - .1),
            (-.82, high), (-1, high), (-.92, low + rise * .6), (-.6, low + rise * .2))]
    hull = loft([rib(-1, .32, -.08, .42), rib(-.5, .42, -.18, .38), rib(.2, .42, -.2, .4), rib(.8, .27, -.12, .48),
                 rib(1.2, .04, .1, .62)], planking, sharp=45)
    mast = tube([(.1, 0, .1), (.1, 0, 2.25)], [.045, .035], WOOD, 6)

    def sail(corners, colour, belly=.22):
        a, b, c = (Vector(p) for p in corners)
        rows = []
        for k in range(5):
            t = k / 4
            left, right = a.lerp(c, t), b.lerp(c, t)
            row = [left.lerp(right, s) + Vector((0, -belly * math.sin(math.pi * s) * (1 - t) ** .6, 0)) for s in (0, .33, .67, 1)]
            rows.append(row + [p + Vector((0, .05, 0)) for p in reversed(row)])
        return loft(rows, colour, sharp=50)
    return [hull, mast, sail([(.04, 0, .66), (-.95, 0, .7), (.06, 0, 2.15)], WHITE),
            sail([(1.05, 0, .72), (.2, 0, .68), (.18, 0, 1.85)], ("#FF8A3C", "#FFC24A"), .14),
            tube([(.04, 0, .61), (-1, 0, .65)], [.035, .03], WOOD, 6),
            slab([(0, 0), (0, .2), (-.34, .1)], .03, RED, .008).at(.1, .015, 2.22, turn=(90, 0, 0))]


@model()
def snowman():
    snow = ("#B4CCE8", "#FFFFFF")
    coal = ("#1B2236", "#3A4660")
    body = [ball(.5, snow, 4, .92).at(z=.4), ball(.36, snow, 4, .94).at(z=1.0), ball(.27, snow, 4).at(z=1.47)]
    face = [ball(.035, coal, 2).at(x, y, z) for x, y, z in ((-.09, -.245, 1.55), (.09, -.245, 1.55), (0, -.36, 1.08), (0, -.345, .93))]
    carrot = turned([(.05, 0), (.035, .12), (0, .26)], ORANGE, 7, sharp=80).at(0, -.24, 1.46, turn=(96, 0, 0))
    scarf = [ring([(.2, -.05), (.3, -.045), (.32, 0), (.3, .045), (.2, .05)], RED, 18, 80).at(z=1.26),
             box(.13, .06, .36, RED, .02).at(.17, -.33, .9, turn=(-10, 8, 0))]
    hat = [drum(.3, .05, DARK, .015, 16).at(0, .02, 1.67, turn=(-6, 0, 0)), drum(.2, .27, DARK, .03, 16, 1.08).at(0, .02, 1.69, turn=(-6, 0, 0)),
           drum(.212, .07, RED, .01, 16).at(0, .02, 1.72, turn=(-6, 0, 0))]
    arms = []
    for s in (-1, 1):
        arms += [tube([(s * .3, 0, 1.05), (s * .6, -.05, 1.2), (s * .78, -.08, 1.38)], [.035, .03, .025], BARK, 5),
                 tube([(s * .62, -.05, 1.22), (s * .8, -.05, 1.22)], [.025, .018], BARK, 5)]
    return body + face + [carrot] + scarf + hat + arms


@model()
def signpost():
    def arrow(length, colour):
        return slab([(-length / 2, 0), (length / 2 - .16, 0), (length / 2, .15), (length / 2 - .16, .3), (-length / 2, .3)], .09,
                    colour, .03).at(turn=(90, 0, 0))
    post = [box(.16, .16, 1.55, BARK, .04, taper=.85), ball(.11, GOLD, 3, .8).at(z=1.6)]
    boards = [arrow(1.05, WOOD).at(.14, -.06, 1.08, turn=(0, -4, 0)), arrow(.9, ("#E8A55C", "#FFDDA0")).at(-.12, -.06, .66, turn=(0, 3, 180))]
    boards[1] = arrow(.9, ("#E8A55C", "#FFDDA0")).at(0, 0, 0, turn=(0, 0, 180)).at(-.12, -.15, .66, turn=(0, -4, 0))
    stones = [stone((.3, .26, .2), seed=k).at(x, y) for k, x, y in ((1, .16, -.1), (4, -.15, -.08), (9, .02, .17))]
    return post + boards + stones


@model()
def lamp_post():
    foot = turned([(.22, 0), (.22, .09), (.15, .13), (.13, .3), (.075, .36), (.06, 1.72), (.09, 1.8)], TEAL, 12, sharp=40)
    glass = ball(.27, ("#FFC24A", "#FFFBE0"), 4).at(z=2.03)
    collar = turned([(.12, 1.76), (.17, 1.84), (.15, 1.88)], TEAL, 12)
    cap = turned([(.17, 2.22), (.18, 2.26), (.08, 2.35), (.03, 2.37)], TEAL, 12, sharp=40)
    return [foot, collar, glass, cap, ball(.055, GOLD, 2).at(z=2.4)]


def gores(colours, count, outline):
    """Coloured slices around an axis: `outline` (radius, height) is closed."""
    return [ring_part(outline, 360 * i / count, 360 * (i + 1) / count, colours[i % len(colours)], 3, sharp=60) for i in range(count)]


@model()
def beach_ball(radius=.45):
    arc = [(max(radius * math.sin(a), .001), -radius * math.cos(a)) for a in (math.pi * k / 8 for k in range(9))]
    slices = gores([RED, WHITE, YELLOW, WHITE, ("#1E88C9", "#5CC4F2"), WHITE], 6, arc)
    caps = [turned([(.1, 0), (.07, .03), (0, .035)], WHITE, 10, sharp=80).at(z=radius - .015)]
    return [s.at(0, 0, radius, turn=(28, 18, 0)) for s in slices] + [c.at(z=-radius).at(0, 0, radius, turn=(28, 18, 0)) for c in
                                                                     [c.at(z=radius) for c in caps]]


@model()
def parasol():
    shade = [(.001, .52), (.45, .42), (.85, .2), (1.12, -.06), (1.08, -.07), (.8, .13), (.42, .34), (.001, .43)]
    cloth = gores([RED, WHITE], 10, shade)
    pole = [tube([(0, 0, -1.75), (0, 0, .5)], [.045, .045], WHITE, 8), ball(.08, GOLD, 2).at(z=.56)]
    tilted = [s.at(0, 0, 0, turn=(8, 10, 0)) for s in cloth + pole]
    return [s.at(.3, -.24, 1.72) for s in tilted] + [ball(.36, ("#E8C27A", "#FFEBB5"), 3, .45).at(0, 0, 0)]
