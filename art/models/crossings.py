"""What leads over water, wide enough for a saw that has grown."""
from mathutils import Vector

from catalogue import model
from colours import GOLD, RED
from toy import box, loft, tube, turned


@model()
def garden_bridge(length=8.4, width=5.3):
    """Lies flat on its bank and leads along y; only its rails rise. Its middle is its origin."""
    planks = round(length / 0.42)
    step = length / planks
    made = [
        box(width, step - 0.05, 0.1, (("#B4633A", "#E8A56C"), ("#A65834", "#DC965E"))[k % 2], 0.02).at(
            0.03 * (k % 3 - 1), step * (k + 0.5) - length / 2, 0
        )
        for k in range(planks)
    ]
    arch = lambda y: 0.3 + 0.95 * (1 - (2 * y / length) ** 2)
    posts = [length * (k / 6 - 0.5) * 0.97 for k in range(7)]
    for x in (-width / 2 - 0.02, width / 2 + 0.02):
        beam = [(-0.13, -0.75), (0.13, -0.75), (0.13, 0.2), (-0.13, 0.2)]
        made.append(loft([[Vector((x + u, y, v)) for u, v in beam] for y in (-length / 2, length / 2)], RED, 50, bevel=0.03))
        rail = [(x, y, arch(y) + 0.2) for y in posts]
        made.append(tube(rail, [0.11] * 7, RED, 7))
        for k, y in enumerate(posts):
            if k in (0, 6):
                made.append(box(0.36, 0.36, 1.15, RED, 0.04).at(x, y, 0))
                made.append(turned([(0.24, 0), (0.26, 0.08), (0.14, 0.18), (0.19, 0.34), (0, 0.58)], GOLD, 8, sharp=70).at(x, y, 1.13))
            else:
                made.append(box(0.16, 0.16, arch(y) + 0.12, RED, 0).at(x, y, 0.1))
    return made
