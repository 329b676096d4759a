"""Trees, bushes and what else grows as a solid thing."""
import math

from mathutils import Vector

from catalogue import model
from colours import AUTUMN, BARK, CREAM, GREEN, LEAVES, ORANGE, PINK, RED, STRAW, WHITE
from toy import Shape, ball, blades, cut, linear, loft, steps_of, tube, turned


def trunk(height, radius, sides=9):
    profile = [(1.75, 0), (1.2, .14), (.95, .4), (.85, 1)]
    return tube([(0, 0, height * z) for _, z in profile], [radius * r for r, _ in profile], BARK, sides)


def crown(balls, leaves):
    """Balls (x, y, z, radius, tone) with soft lumps."""
    return [ball(r, leaves[tone], detail=4 if r > .6 else 3, squash=.92, lumps=.06, seed=i).at(x, y, z)
            for i, (x, y, z, r, tone) in enumerate(balls)]


def tree(leaves):
    return [trunk(1.6, .25)] + crown([
        (0, 0, 2.3, 1.1, 1), (.68, .12, 1.92, .78, 0), (-.62, .36, 1.95, .8, 0), (-.12, -.62, 1.8, .72, 0),
        (.42, -.34, 2.75, .62, 1), (-.1, .1, 3.02, .8, 2)], leaves)


def bush(leaves):
    return crown([(0, 0, .52, .64, 2), (.46, .1, .36, .5, 1), (-.44, .14, .34, .5, 1), (-.08, -.36, .26, .46, 0),
                  (.3, -.26, .52, .36, 1)], leaves)


for suffix, leaves in ("", LEAVES), ("_pink", PINK), ("_orange", AUTUMN):
    model("tree" + suffix)(lambda leaves=leaves: tree(leaves))
    model("bush" + suffix)(lambda leaves=leaves: bush(leaves))


@model()
def bush_small():
    return crown([(0, 0, .26, .34, 2), (.24, -.06, .18, .25, 1), (-.22, .06, .17, .24, 0)], LEAVES)


@model()
def tree_big():
    boughs = [tube([(0, 0, 1.3), (x * .6, y * .6, 1.9), (x, y, 2.6)], [.2, .16, .12], BARK, 7)
              for x, y in ((1, .2), (-.9, .4), (-.1, -1))]
    roots = [tube([(.2 * math.cos(a), .2 * math.sin(a), .5), (.55 * math.cos(a), .55 * math.sin(a), .16),
                   (.95 * math.cos(a), .95 * math.sin(a), -.08)], [.18, .16, .07], BARK, 6) for a in (.4, 2.2, 3.6, 5.2)]
    return [trunk(2.4, .42, 11)] + boughs + roots + crown([
        (0, 0, 3.5, 1.6, 1), (1.3, .2, 2.9, 1.05, 0), (-1.25, .5, 3, 1.1, 0), (.2, 1.2, 3.1, 1, 0), (-.3, -1.2, 2.75, 1, 0),
        (.95, -.75, 3.6, .85, 1), (-.95, -.5, 4.05, .8, 1), (.1, .1, 4.6, 1.1, 2)], LEAVES)


@model()
def tree_apple():
    return [trunk(1.5, .2)] + crown([
        (0, 0, 2.2, 1.15, 2), (.5, -.3, 1.9, .85, 1), (-.5, -.2, 1.95, .85, 1), (0, .45, 2, .85, 1)], LEAVES)


@model(ground=False)
def apple():
    fruit = turned([(0, .05), (.09, 0), (.2, .06), (.25, .2), (.22, .33), (.13, .4), (.05, .38), (0, .34)], RED, 12, sharp=180)
    stem = tube([(0, 0, .34), (.01, 0, .42), (.05, 0, .5)], [.018, .018, .026], BARK, 5)
    green = (*linear("#7FD843"), 1)
    leaf = blades([[((.03, .03, .43), (.03, .03, .43), green), ((.1, -.05, .5), (.13, .07, .5), green),
                    ((.25, .03, .46), (.25, .03, .46), green)]])
    return [fruit, stem, leaf]


@model()
def mushroom():
    stem = turned([(.13, 0), (.15, .06), (.1, .2), (.09, .36)], CREAM, 10)
    gills = turned([(.08, .3), (.3, .33), (.3, .36), (.08, .4)], ("#D9B48A", "#F2DDBB"), 14)
    cap = turned([(.29, .325), (.35, .36), (.34, .45), (.25, .57), (.12, .64), (0, .66)], RED, 14, sharp=60)
    dots = []
    for angle, slope, size in ((0, 0, .085), (20, 48, .07), (95, 52, .055), (160, 46, .075), (235, 55, .06), (300, 45, .075)):
        out = Vector((math.sin(math.radians(slope)), 0, math.cos(math.radians(slope))))
        a = math.radians(angle)
        dots.append(turned([(size, 0), (size * .75, .025), (0, .035)], ("#FFF3E0", "#FFFFFF"), 7, sharp=70).at(
            .345 * out.x * math.cos(a), .345 * out.x * math.sin(a), .36 + .285 * out.z, turn=(0, slope, angle)))
    small = [s.at(.3, -.16, turn=(0, 0, 50), size=.5) for s in (stem, gills, cap)]
    return [stem, gills, cap] + dots + small


@model()
def stump():
    def wood(p, n):  # year rings
        r = math.hypot(p.x, p.y)
        return linear("#E0A25C" if round(r / .1) % 2 else "#FFD596")
    bark = turned([(.62, 0), (.5, .1), (.44, .3), (.45, .56), (.41, .6), (.37, .6), (.36, .5)], BARK, 14, sharp=60)
    top = turned([(.38, .5), (.38, .585), (.3, .59), (.2, .595), (.1, .6), (0, .6)], wood, 14, sharp=60)
    roots = [tube([(.3 * math.cos(a), .3 * math.sin(a), .22), (.56 * math.cos(a), .56 * math.sin(a), .08),
                   (.78 * math.cos(a), .78 * math.sin(a), -.05)], [.13, .12, .06], BARK, 7) for a in (.3, 2.4, 4.3)]
    shoot = [tube([(-.42, -.1, .3), (-.52, -.16, .42), (-.54, -.18, .58)], [.04, .035, .03], BARK, 5),
             ball(.12, GREEN, 2, squash=.8).at(-.55, -.18, .64)]
    return [bark, top] + roots + shoot


def fir(tiers, colour, snow=None):
    """Skirts of boughs, one above the other; `snow` lies on each."""
    shapes = [trunk(.8, .2)]
    for i, (z, radius, height) in enumerate(tiers):
        def skirt(low, grow, lift, paint):
            points = 9
            rim = [(radius * grow * (1 if k % 2 else .84), a + i * .4, z + lift + (0 if k % 2 else .07))
                   for k, a in enumerate(steps_of(points * 2))]
            rows = [[Vector((r * low * math.cos(a), r * low * math.sin(a), h + .12)) for r, a, h in rim],
                    [Vector((r * math.cos(a), r * math.sin(a), h)) for r, a, h in rim],
                    [Vector((r * .97 * math.cos(a), r * .97 * math.sin(a), h + .09)) for r, a, h in rim],
                    [Vector((r * .5 * math.cos(a), r * .5 * math.sin(a), z + lift + height * .5)) for r, a, h in rim],
                    [Vector((.03 * math.cos(a), .03 * math.sin(a), z + lift + height)) for r, a, h in rim]]
            return loft(rows, paint, sharp=70)
        shapes.append(skirt(.5, 1, 0, colour))
        if snow:
            shapes.append(skirt(.5, .8, .17 * height, snow))
    return shapes


TIERS = [(.65, 1.15, 1.35), (1.35, .95, 1.25), (2.05, .72, 1.15), (2.7, .48, 1.0)]
FIR = ("#0F6B4B", "#4FBF5A")


@model()
def pine():
    return fir(TIERS, FIR)


@model()
def pine_snow():
    return fir(TIERS, ("#0F6658", "#3FA77A"), ("#C9DDF2", "#FFFFFF"))


@model()
def palm():
    path = [(0, 0, -.05), (.08, 0, .5), (.24, 0, 1.15), (.5, 0, 1.8), (.85, 0, 2.4), (1.05, 0, 2.7)]
    shapes = []
    for k, (a, b) in enumerate(zip(path, path[1:])):  # rings that open upwards
        a, b = Vector(a), Vector(b)
        shapes.append(tube([a, a.lerp(b, .9), a.lerp(b, 1.08)], [.2 - .02 * k, .23 - .02 * k, .12], ("#A9703F", "#DDA868"), 9))
    top = Vector(path[-1])
    for i in range(7):
        shapes.append(frond(1.55 + .15 * (i % 2), .5, 1.0 if i % 2 else .55).at(*top, turn=(0, 0, 360 * i / 7 + 12)))
    shapes += [ball(.15, ("#6B3E22", "#A8693C"), 3).at(top.x + .17 * math.cos(a), top.y + .17 * math.sin(a), top.z - .12)
               for a in (.5, 2.6, 4.6)]
    return shapes


def frond(length, width, droop):
    """A palm leaf along x: folded along its middle, toothed at both sides."""
    low, high = linear("#1F9447"), linear("#A4E64F")
    points, colours, faces = [], [], []
    rows = 7
    for k in range(rows):
        t = k / (rows - 1)
        x, z = length * t * (1 - .12 * droop * t), .42 * math.sin(t * 2.1) - droop * t ** 2.2
        half = width * math.sin(min(t * 1.25 + .12, 1) ** .8 * math.pi * .96 + .05) * (1 if k % 2 else .72) * .62 + .02
        for side, drop in ((-1, .16), (0, 0), (1, .16)):
            points.append(Vector((x + (.1 if side else 0), side * half, z - drop * half * 2)))
            colours.append((*low.lerp(high, .25 + .75 * t if side else .55 + .45 * t), 1))
    for k in range(rows - 1):
        for s in (0, 1):
            a, b = 3 * k + s, 3 * k + s + 1
            faces += [(a, a + 3, b), (b, a + 3, b + 3)]
    normals = [Vector((.15, p.y * .8, 1)).normalized() for p in points]
    thick = [p - Vector((0, 0, .05)) for p in points]  # an underside of its own
    count = len(points)
    return Shape(points + thick, normals + [-n for n in normals], colours + [(*(c * .6 for c in q[:3]), 1) for q in colours],
                 faces + [tuple(i + count for i in reversed(f)) for f in faces])


@model()
def cactus():
    def column(path, radius):
        """A ribbed stem with a round head."""
        radii = [radius * .9] + [radius] * (len(path) - 2) + [radius * .95]
        body = tube(path, radii, ("#1E8A5A", "#6FD36B"), 14, sharp=180)
        for i, p in enumerate(body.points):
            pass
        return [body, ball(radius * .95, ("#1E8A5A", "#7BDB72"), 3).at(*path[-1])]
    shapes = column([(0, 0, -.05), (0, 0, .5), (0, 0, 1.2), (0, 0, 1.75)], .34)
    shapes += column([(.2, 0, .8), (.52, 0, .82), (.68, 0, 1), (.7, 0, 1.4)], .17)
    shapes += column([(-.2, 0, .55), (-.5, 0, .57), (-.64, 0, .72), (-.66, 0, 1.05)], .16)
    petals = [ball(.1, ("#F0508C", "#FF9DBB"), 2, squash=.6).at(.1 * math.cos(a), .1 * math.sin(a), 2.09) for a in steps_of(5)]
    return shapes + petals + [ball(.07, ("#FFB92E", "#FFE680"), 2).at(0, 0, 2.14)]
