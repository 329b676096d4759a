"""Makes the models anew: all of them, or those named behind "--". Each function marked `model` makes one file."""
import importlib
import os
import sys

from mathutils import Vector

HERE = os.path.dirname(os.path.abspath(__file__))
sys.path.insert(0, HERE)
import toy  # noqa: E402
from catalogue import MODELS  # noqa: E402

CONTENT = os.path.join(HERE, "../../content/models")


def middle(points, entry):
    """A part's origin: its own centre, or for what spins the middle of the axis."""
    ends = [(min(p[k] for p in points), max(p[k] for p in points)) for k in range(3)]
    centre = Vector([round((low + high) / 2, 3) for low, high in ends])
    return Vector((0, 0, centre.z)) if entry.spins else centre


def make(name, entry):
    made = entry.make()
    parts = made if isinstance(made, dict) else {name: made}
    shapes = [s for part in parts.values() for s in part]
    if entry.shaded:
        toy.shade(shapes, ground=entry.ground)
    if entry.parted:
        origins = {part: middle(toy.joined(own).points, entry) for part, own in parts.items()}
        nodes = [(part, toy.without_hidden(own), origins[part]) for part, own in parts.items()]
    else:
        nodes = [(name, toy.without_hidden(shapes, entry.stands) if entry.shaded else shapes, Vector())]
    toy.write(os.path.join(CONTENT, name + ".glb"), nodes)
    shapes = [s for _, own, _ in nodes for s in own]
    points = [p for s in shapes for p in s.points]
    size = [max(p[k] for p in points) - min(p[k] for p in points) for k in range(3)]
    print(
        "{:20} {:5} triangles {:3} parts   {:.2f} wide {:.2f} deep {:.2f} high".format(
            name, sum(len(s.faces) for s in shapes), len(nodes), *size
        )
    )


for module in sorted(f[:-3] for f in os.listdir(HERE) if f.endswith(".py")):
    if module not in ("make", "sheet"):
        importlib.import_module(module)
wanted = sys.argv[sys.argv.index("--") + 1 :] or sorted(MODELS)
unknown = [name for name in wanted if name not in MODELS]
if unknown:
    sys.exit("no such model: " + " ".join(unknown))
os.makedirs(CONTENT, exist_ok=True)
for name in wanted:
    make(name, MODELS[name])
