"""Draws models side by side on a lawn, in the game's kind of light.   … -- OUT.png WIDTH SAMPLES ANGLE SCALED FILE…"""
import math
import os
import sys

import bpy
import numpy
from mathutils import Vector

numpy.bool = bool  # which the importer still asks for
out, width, samples, angle, scaled, *files = sys.argv[sys.argv.index("--") + 1 :]
bpy.ops.wm.read_factory_settings(use_empty=True)
scene = bpy.context.scene


def material(name, colour=None, tint=(1, 1, 1, 1)):
    """A plain colour, or the model's own; `tint` shows where the game may colour it."""
    made = bpy.data.materials.new(name)
    made.use_nodes = True
    links, shader = made.node_tree.links, made.node_tree.nodes["Principled BSDF"]
    shader.inputs["Roughness"].default_value = 0.75
    shader.inputs["Specular"].default_value = 0.15
    if colour:
        shader.inputs["Base Color"].default_value = colour
        return made
    own = made.node_tree.nodes.new("ShaderNodeVertexColor")
    mix = made.node_tree.nodes.new("ShaderNodeMixRGB")
    mix.blend_type = "MULTIPLY"
    mix.inputs["Color2"].default_value = tint
    links.new(own.outputs["Alpha"], mix.inputs["Fac"])
    links.new(own.outputs["Color"], mix.inputs["Color1"])
    links.new(mix.outputs["Color"], shader.inputs["Base Color"])
    return made


plain = material("plain")
green = material("grass", tint=(0.42, 0.80, 0.10, 1))
gold = material("corn", tint=(1, 0.62, 0.12, 1))
columns = math.ceil(math.sqrt(len(files) * 1.3))
rows = math.ceil(len(files) / columns)
tilt = math.radians(float(angle))  # from the horizon
cell = 2.6
row = cell / math.sin(tilt)
for i, file in enumerate(files):
    before = set(bpy.data.objects)
    bpy.ops.import_scene.gltf(filepath=file)
    new = [o for o in bpy.data.objects if o not in before]
    bpy.context.view_layer.update()
    corners = [o.matrix_world @ Vector(c) for o in new if o.type == "MESH" for c in o.bound_box]
    size = [max(c[k] for c in corners) - min(c[k] for c in corners) for k in range(3)]
    factor = cell * 0.85 / max(size[0], (size[1] + size[2]) * 0.75) if scaled == "1" else 1
    place = Vector(((i % columns - (columns - 1) / 2) * cell, ((rows - 1) / 2 - i // columns) * row, 0))
    # What is tall stands further down in its field, or it would cover the name above.
    at = place - Vector((0, size[2] * factor / 2 / math.tan(tilt), 0))
    if scaled == "1":  # some lie far from their origin
        at -= factor * Vector([sum(f(c[k] for c in corners) for f in (min, max)) / 2 for k in (0, 1)] + [0])
    name = os.path.basename(file)[:-4]
    for o in new:
        if o.type == "MESH":
            o.data.materials.clear()
            o.data.materials.append(
                gold if "wheat" in name else green if name.startswith(("grass", "reed")) else plain
            )
        if o.parent is None:
            o.location = (
                o.location * factor * (1.4 if name.endswith("_parts") else 1) + at
            )  # pieces drift apart
            o.scale *= factor
    text = bpy.data.curves.new(name, "FONT")
    text.body, text.size, text.align_x = name, 0.2, "CENTER"
    label = bpy.data.objects.new(name, text)
    label.location = place + Vector((0, -row * 0.5, 0.02))
    label.data.materials.append(material("ink", (0.02, 0.06, 0.03, 1)))
    scene.collection.objects.link(label)

bpy.ops.mesh.primitive_plane_add(size=200)
bpy.context.object.data.materials.append(material("lawn", (0.26, 0.56, 0.09, 1)))
bpy.ops.object.light_add(type="SUN", rotation=(math.radians(40), math.radians(10), math.radians(-38)))
sun = bpy.context.object.data
sun.energy, sun.angle, sun.color = 2.7, 0.05, (1, 0.95, 0.84)
scene.world = bpy.data.worlds.new("sky")
scene.world.use_nodes = True
sky = scene.world.node_tree.nodes["Background"].inputs
sky[0].default_value, sky[1].default_value = (0.62, 0.80, 1, 1), 0.62

camera = bpy.data.objects.new("camera", bpy.data.cameras.new("camera"))
scene.collection.objects.link(camera)
scene.camera = camera
camera.data.type = "ORTHO"
spread = columns * cell, (rows * row + 0.4) * math.sin(tilt)
camera.data.ortho_scale = max(spread)
middle = Vector((0, -0.2, 0))
camera.location = middle + Vector((0, -math.cos(tilt), math.sin(tilt))) * 60
camera.rotation_euler = (math.pi / 2 - tilt, 0, 0)
scene.render.resolution_x = int(width)
scene.render.resolution_y = int(int(width) * spread[1] / spread[0])
scene.render.engine = "CYCLES"
scene.cycles.samples = int(samples)
scene.cycles.use_denoising = False
scene.cycles.max_bounces = 3
scene.render.threads_mode, scene.render.threads = "FIXED", 2
scene.view_settings.view_transform = "Standard"
scene.render.filepath = out
bpy.ops.render.render(write_still=True)
