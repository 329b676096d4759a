"""What makes somebody cross a desert: gems, and a pool with a guest in it."""
import math

from mathutils import Vector

from catalogue import breakable, model
from colours import COAL, WHITE
from stones import stone
from toy import ball, loft, steps_of, turned
from woods import crystal


@breakable
def gems():
    """A cluster of crystals; each is a piece of its own."""
    parts = {"foot": [stone((2.1, 1.9, 0.5), ("#7A4468", "#E8B4B8"), sides=12, seed=3, bevel=0.06)]}
    parts["tall"] = [crystal(0.05, 0.1, 0.25, 1.85, 0.4, 3, 40, 0)]
    for k, (away, height, width) in enumerate(((0.55, 1.3, 0.31), (0.62, 1, 0.28), (0.58, 1.4, 0.3), (0.66, 0.95, 0.27), (0.6, 1.15, 0.3))):
        a = 2 * math.pi * k / 5 + 0.4
        parts[f"side{k + 1}"] = [
            crystal(away * math.cos(a), away * math.sin(a), 0.2, height, width, 30, math.degrees(a), (k + 1) % 3)
        ]
    return parts


@model()
def rubber_duck():
    """Floats; the water stands at its origin's height."""
    yellow = ("#FFB51E", "#FFEE7A")
    body = loft(
        [
            [Vector((wide * math.cos(a), y, 0.28 + lift + high * math.sin(a))) for a in steps_of(14)]
            for y, wide, high, lift in (
                (-0.98, 0.2, 0.2, 0.1),
                (-0.8, 0.52, 0.42, 0.04),
                (-0.35, 0.78, 0.55, 0),
                (0.2, 0.76, 0.52, 0),
                (0.7, 0.5, 0.34, 0.04),
                (1, 0.25, 0.16, 0.17),
                (1.18, 0.08, 0.05, 0.3),
            )
        ],
        yellow,
        100,
    )
    head = ball(0.55, yellow, 4).at(0, -0.5, 1.18)
    beak = [
        turned([(0.2, 0), (0.17, 0.16), (0, 0.3)], ("#F0641A", "#FF9A3C"), 10, sharp=70).at(
            0, -0.98, 1.08, turn=(82, 0, 0), size=(1.25, 0.55, 1)
        )
    ]
    eyes = []
    for side in (-1, 1):
        eyes.append(ball(0.09, COAL, 2).at(side * 0.26, -0.96, 1.31, size=(0.8, 0.5, 1.15)))
        eyes.append(ball(0.03, WHITE, 1).at(side * 0.26 - 0.02, -1.01, 1.36))
    wings = [
        ball(0.42, yellow, 3).at(side * 0.68, 0.05, 0.4, turn=(24, 0, side * 8), size=(0.3, 1.15, 0.62))
        for side in (-1, 1)
    ]
    return [body, head] + beak + eyes + wings
