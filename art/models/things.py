"""What people left on the island. Each thing is made of the pieces that it breaks into."""
import math

from mathutils import Vector

from catalogue import breakable
from colours import BARK, CREAM, DARK, FRAME, GREEN, LEAVES, ORANGE, RED, STRAW, TEAL, WHITE, WOOD, YELLOW
from toy import ball, box, drum, linear, loft, ring_part, slab, steps_of, tube, turned


def planks(width, length, thickness, count, colour=WOOD, groove=.035):
    """Boards side by side, lying on the ground along y."""
    outline = [(-width / 2, 0)]
    for i in range(count):
        left, right = (width * (k / count - .5) for k in (i, i + 1))
        outline += [(left, thickness - groove), (left + groove, thickness), (right - groove, thickness)]
    outline += [(width / 2, thickness - groove), (width / 2, 0)]
    return loft([[Vector((x, y, z)) for x, z in outline] for y in (-length / 2, length / 2)], colour, sharp=35)


@breakable
def crate(size=1.08, beam=.17):
    half = (size - beam) / 2
    post = box(beam + .03, beam + .03, size, FRAME, .035)
    rail = box(size - beam, beam, beam, FRAME, .035)
    wall = planks(size - beam, size - beam, .12, 3)
    parts = {"lid": [wall.at(z=size - .16)], "floor": [wall.at(z=.16, turn=(180, 0, 0))]}
    for i, name in enumerate(("front", "right", "back", "left")):
        side = [wall.at(y=-half + .06, z=size / 2, turn=(90, 0, 0)), post.at(half, -half), rail.at(y=-half, z=.012),
                rail.at(y=-half, z=size - beam - .012)]
        parts[name] = [s.at(turn=(0, 0, 90 * i)) for s in side]
    return parts


@breakable
def barrel(height=1.15, staves=8):
    belly = lambda z: .4 + .12 * math.sin(math.pi * z / height)
    levels = [height * k / 5 for k in range(6)]
    stave = [(belly(z), z) for z in levels] + [(belly(z) - .09, z) for z in reversed(levels)]
    parts = {}
    for i in range(staves):
        start = 360 * i / staves
        tone = WOOD if i % 2 else ("#BC7638", "#E8AB62")
        parts[f"stave{i + 1}"] = [ring_part(stave, start, start + 360 / staves, tone)] + [
            ring_part([(belly(z - .06) + .03, z - .06), (belly(z + .06) + .03, z + .06), (belly(z) - .02, z + .06),
                       (belly(z) - .02, z - .06)], start, start + 360 / staves, DARK)
            for z in (height * .22, height * .78)]
    lid = turned([(.36, 0), (.36, .08)], FRAME, 16)
    parts["lid"] = [lid.at(z=height - .16), lid.at(z=.03)]
    return parts


@breakable
def fence(width=2.1, pickets=5):
    outline = [(-.14, 0), (.14, 0), (.14, .82), (0, 1.02), (-.14, .82)]
    picket = slab(outline, .1, WHITE, .035).at(turn=(90, 0, 0))
    rail = box(width, .09, .15, WHITE, .03)
    parts = {f"picket{i + 1}": [picket.at(width * ((i + .5) / pickets - .5), -.02, .02 * (i % 2))] for i in range(pickets)}
    return {**parts, "lower_rail": [rail.at(y=.02, z=.22)], "upper_rail": [rail.at(y=.02, z=.58)]}


@breakable
def bench(width=1.9):
    parts = {f"seat{i + 1}": [box(width, .2, .09, WOOD, .03).at(y=.23 * (i - 1), z=.46)] for i in range(3)}
    for i in range(2):
        parts[f"back{i + 1}"] = [box(width, .09, .2, WOOD, .03).at(y=.41 + .05 * i, z=.68 + .26 * i, turn=(-11, 0, 0))]
    for side, name in ((-1, "left_leg"), (1, "right_leg")):
        x = side * width * .36
        parts[name] = [box(.13, .14, .46, TEAL, .035).at(x, -.24), box(.13, .72, .1, TEAL, .035).at(x, .02, .38),
                       box(.13, .13, 1.16, TEAL, .035).at(x, .36, 0, turn=(-6, 0, 0))]
    return parts


CLAY = ("#C2562B", "#F59560")


@breakable
def flower_pot(shards=5):
    side = [(.2, 0), (.31, .36), (.36, .36), (.38, .4), (.38, .49), (.35, .52), (.3, .52), (.27, .4), (.17, .05), (.001, .05),
            (.001, 0)]
    parts = {f"shard{i + 1}": [ring_part(side, 360 * i / shards, 360 * (i + 1) / shards, CLAY, 3, sharp=40)]
             for i in range(shards)}
    parts["plant"] = [turned([(.17, .06), (.28, .44), (.2, .47), (0, .48)], ("#4A2B1C", "#6E4228"), 12)]
    parts["plant"] += [ball(r, LEAVES[t], 3, squash=.9).at(x, y, z)
                       for x, y, z, r, t in ((0, 0, .64, .25, 1), (.16, .04, .55, .18, 0), (-.16, .06, .56, .18, 0))]
    for x, y, z, colour in ((.02, -.14, .81, RED), (.2, -.06, .7, YELLOW), (-.17, -.1, .72, WHITE), (.0, .1, .84, YELLOW)):
        blossom = turned([(.03, 0), (.1, .035), (.085, .06), (0, .05)], colour, 7, sharp=80)
        parts["plant"] += [blossom.at(x, y, z - .02, turn=(-y * 120, x * 150, 0)),
                           ball(.035, ORANGE, 1).at(x * 1.06, y * 1.06, z + .035)]
    return parts


@breakable
def hay_bale(radius=.95, width=1.5, slices=6):
    def straw(p, n):  # wound up like a snail
        r = math.hypot(p.x, p.y)
        return linear("#E3A436" if round(r / radius * 6) % 2 else "#FFE28A")
    face = [(radius * k / 6, .05 * (k % 2)) for k in range(6)]
    side = [(r if r else .001, d) for r, d in face] + [(radius - .06, .02), (radius, .1)]
    outline = side + [(r, width - z) for r, z in reversed(side)]
    bands = [[(radius - .03, z - .06), (radius + .02, z - .06), (radius + .02, z + .06), (radius - .03, z + .06)]
             for z in (width * .28, width * .72)]
    parts = {}
    for i in range(slices):
        ends = 360 * i / slices, 360 * (i + 1) / slices
        wedge = [ring_part(outline, *ends, straw, 4, sharp=60)] + [ring_part(b, *ends, RED, 4) for b in bands]
        parts[f"slice{i + 1}"] = [s.at(0, width / 2, radius - .03, turn=(90, 0, 0)) for s in wedge]
    return parts


@breakable
def shed(width=2.6, depth=2.2, height=1.7, rise=1.0):
    boards = ("#B5342F", "#EF6A4E")
    trim = WHITE
    gable = [(-width / 2, 0), (width / 2, 0), (width / 2, height), (0, height + rise), (-width / 2, height)]
    front = slab(gable, .12, boards, .03).at(y=-depth / 2 + .12, turn=(90, 0, 0))
    post = box(.16, .16, height, trim, .03)
    y = -depth / 2 - .02
    door = [box(.86, .08, 1.2, TEAL, .03).at(0, y, .05), box(1.06, .12, .12, trim, .03).at(0, y, 1.24),
            box(.12, .12, 1.26, trim, .03).at(-.48, y), box(.12, .12, 1.26, trim, .03).at(.48, y),
            box(.09, .1, 1.3, trim, .02).at(-.39, y - .02, .08, turn=(0, 33, 0)), ball(.06, YELLOW, 2).at(.3, y - .07, .62)]
    window = [turned([(.27, 0), (.27, .1), (.22, .14)], trim, 12).at(0, y + .06, height + .18, turn=(90, 0, 0)),
              turned([(.19, 0), (.19, .15)], ("#2E6FA8", "#8FD3F5"), 12).at(0, y + .06, height + .18, turn=(90, 0, 0))]
    corners = [post.at(s * (width / 2 - .02), y + .06) for s in (-1, 1)]
    parts = {"front": [front] + corners + window, "door": door,
             "back": [front.at(y=depth - .12)] + [c.at(y=depth - .08) for c in corners]}
    wall = planks(height, depth - .2, .12, 5, boards)
    for s, name in ((-1, "left"), (1, "right")):
        parts[name] = [wall.at(s * (width / 2 - .12), 0, height / 2, turn=(0, 90 * s, 0))]
    slope = math.hypot(width / 2, rise)
    angle = math.degrees(math.atan2(rise, width / 2))
    tiles = planks(depth + .5, slope + .28, .16, 6, ("#2B5C93", "#5FA3DE"), .05)
    for s, name in ((-1, "left_roof"), (1, "right_roof")):
        down = (slope + .28) / 2 - .03
        parts[name] = [tiles.at(s * down * math.cos(math.radians(angle)), 0, height + rise + .05 -
                                down * math.sin(math.radians(angle)), turn=(angle, 0, 90 * s))]
    parts["ridge"] = [tube([(0, -depth / 2 - .3, 0), (0, depth / 2 + .3, 0)], [.13, .13], WHITE, 8).at(z=height + rise + .14)]
    return parts
