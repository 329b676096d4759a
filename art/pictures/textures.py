"""Textures that repeat without a seam."""

import numpy as np

ALL = {}


def texture(make):
    ALL[make.__name__] = make
    return make


def waves(size):
    """How often each part of a picture's spectrum repeats across it: down, across."""
    height, width = size
    return np.fft.fftfreq(height)[:, None] * height, np.fft.rfftfreq(width)[None] * width


def shaped(field, response):
    return np.fft.irfft2(np.fft.rfft2(field) * response, field.shape)


def clouds(size, seed, widest=4.0, roughness=1.6, stretch=1.0):
    """Soft clouds from 0 to 1, about `widest` of them across; stretched ones lie flat."""
    down, across = waves(size)
    scale = np.hypot(down / stretch, across) / widest
    field = shaped(
        np.random.default_rng(seed).standard_normal(size),
        np.exp(-0.4 / (scale + 1e-6) ** 2) / (scale + 0.3) ** (roughness + 1),
    )
    return ranked(field)


def ranked(field):
    """Spreads values over 0 to 1 without losing the softness of their extremes."""
    field = (field - field.mean()) / field.std()
    return 0.5 + 0.5 * np.tanh(field * 0.8)


def strokes(size, seed, count, length, width, lean=0.0, spread=0.6):
    """Many small brush strokes that stand upright, more or less; a light one adds, a dark one takes away."""
    chance = np.random.default_rng(seed)
    height, wide = size
    y = (np.arange(height)[:, None] + height // 2) % height - height // 2
    x = (np.arange(wide)[None] + wide // 2) % wide - wide // 2
    field = np.zeros(size)
    for angle in lean + np.linspace(-spread, spread, 9):
        dots = np.zeros(size)
        np.add.at(
            dots,
            (chance.integers(0, height, count // 9), chance.integers(0, wide, count // 9)),
            chance.choice([-1, 1], count // 9) * chance.uniform(0.5, 1, count // 9),
        )
        along, beside = x * np.sin(angle) + y * np.cos(angle), x * np.cos(angle) - y * np.sin(angle)
        field += shaped(dots, np.fft.rfft2(np.exp(-((along / length) ** 2) - (beside / width) ** 2)))
    return field


def mixed(low, high, share):
    """From one colour to another; shares lie between 0 and 1."""
    return np.array(low, float) + (np.array(high, float) - low) * np.clip(share, 0, 1)[..., None]


def picture(colours):
    pixels = np.full(colours.shape[:2] + (4,), 255, np.uint8)
    pixels[..., :3] = np.clip(np.round(colours), 0, 255)
    return pixels


@texture
def ground_grass():
    size = (512, 512)
    blades = strokes(size, 1, 26000, 7, 1.5)
    light = 0.5 + 0.17 * blades / blades.std() + 0.25 * (clouds(size, 2, 4) - 0.5)
    return picture(mixed((222, 232, 214), (255, 255, 250), light))


@texture
def ground_sand():
    size = (512, 512)
    y, x = np.mgrid[:512, :512] / 512
    bent = clouds(size, 3, 2) * 1.1
    ripples = 0.5 + 0.5 * np.sin(2 * np.pi * (9 * y + 2 * x + bent * 1.5))
    grains = strokes(size, 4, 30000, 1.1, 1.1)
    light = (
        0.35
        + 0.3 * ripples**2 * clouds(size, 5, 3)
        + 0.1 * grains / grains.std()
        + 0.3 * clouds(size, 6, 4)
    )
    return picture(mixed((232, 222, 206), (255, 253, 246), light))


@texture
def ground_raked():
    """Sand as a garden's rake leaves it: furrows side by side in one slow wave, each with a sunny flank."""
    size = (512, 512)
    y, x = np.mgrid[:512, :512] / 512
    furrows = 2 * np.pi * (8 * y + 0.55 * np.sin(2 * np.pi * x) + 0.1 * (clouds(size, 20, 2, 4) - 0.5))
    grains = strokes(size, 21, 30000, 1.1, 1.1)
    light = 0.7 + 0.26 * np.sin(furrows) + 0.08 * np.sin(2 * furrows) + 0.07 * grains / grains.std()
    return picture(mixed((224, 214, 200), (255, 254, 250), light))


@texture
def ground_snow():
    size = (512, 512)
    drifts = clouds(size, 7, 4, 2.2)
    slope = np.roll(drifts, 3, 0) - np.roll(drifts, -3, 0) + np.roll(drifts, 3, 1) - np.roll(drifts, -3, 1)
    glitter = np.random.default_rng(8).random(size) > 0.9985
    return picture(
        mixed((220, 233, 247), (255, 255, 255), 0.62 + slope * 1.6 + 0.25 * (drifts - 0.5) + glitter)
    )


@texture
def earth_layers():
    """The island's wall: light under the turf, darker with each layer below."""
    size = (256, 512)
    y, x = np.mgrid[:256, :512].astype(float)
    layers = (
        (0.00, (240, 186, 122)),
        (0.20, (222, 157, 96)),
        (0.43, (193, 126, 76)),
        (0.64, (160, 99, 63)),
        (0.84, (126, 77, 56)),
    )
    colours = np.zeros(size + (3,))
    for i, (top, colour) in enumerate(layers):
        wave = sum(
            h * np.sin(2 * np.pi * (n * x / 512 + p))
            for h, n, p in ((5, 2 + i % 2, i * 0.37), (2.5, 5 + i, i * 0.21), (1.2, 11, i * 0.6))
        )
        below = y - (top * 256 + wave) if i else y + 99
        inside = np.clip(below + 0.5, 0, 1)[..., None]
        lip = np.exp(-np.clip(below, 0, None) / 2.2)[..., None] * (
            0.16 if i else 0
        )  # each layer catches some light on its edge
        colours = colours * (1 - inside) + (np.array(colour) * (1 + lip)) * inside
    stones = np.random.default_rng(11)
    for px, py, r in zip(stones.uniform(0, 512, 30), stones.uniform(30, 240, 30), stones.uniform(3, 8, 30)):
        dx, dy = (x - px + 256) % 512 - 256, y - py
        body = np.clip(r + 0.5 - np.hypot(dx * 0.72, dy), 0, 1)[..., None]
        shade = np.clip(0.5 - dy / r * 0.5, 0, 1)[..., None]
        colours += (
            body * (0.14 + 0.2 * shade) * (np.array((255, 232, 200)) - colours) - body * (1 - shade) * 14
        )
    return picture(colours * (0.965 + 0.07 * clouds(size, 12, 8, 1.2, 0.25))[..., None])
