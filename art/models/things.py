"""What people left on the island: crates, barrels, benches."""
from mathutils import Vector

from catalogue import breakable
from toy import box, loft

WOOD = ("#D08A45", "#F4BE74")
FRAME = ("#96592C", "#C98447")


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
