"""The patterns of the road's deck. Each repeats every 8 units, and the game gives it the colour of a road. Texture
coordinate 0 is the middle of a lane; a light line runs between lanes."""
import os
import tempfile
from functools import lru_cache

import bpy
import numpy as np
from glb import Material, Node
from shapes import *

SIZE = 256
V, U = np.meshgrid(*[(np.arange(SIZE) + 0.5) / SIZE] * 2, indexing="ij")
X, Z = np.minimum(U, 1 - U), np.minimum(V, 1 - V)  # the distance from the middle of the lane, and from a seam


def ramp(low, high, t):
    return np.clip((t - low) / (high - low), 0, 1)


def groove(t, width=0.05):
    """1 on the whole numbers of t, 0 beside them."""
    return 1 - ramp(0.3 * width, width, np.abs((t + 0.5) % 1 - 0.5))


def blobs(places, radius, soft=0.012):
    """1 inside the circles about these places, which may lie over the border."""
    far = np.full(U.shape, 9.0)
    for u, v in places:
        du, dv = (np.abs((a - b + 0.5) % 1 - 0.5) for a, b in ((U, u), (V, v)))
        far = np.minimum(far, np.hypot(du, dv))
    return 1 - ramp(radius - soft, radius + soft, far)


def tiles():
    """Two by two soft tiles in two tones."""
    seam = np.minimum(*(np.abs((t * 2 + 0.5) % 1 - 0.5) for t in (U, V)))
    return np.where((U < 0.5) == (V < 0.5), 0.9, 0.845) - 0.05 * (1 - ramp(0, 0.06, seam))


def wafer():
    return 0.9 - 0.1 * np.maximum(groove((U + V) * 3, 0.16), groove((U - V) * 3, 0.16))


def stripes():
    """Broad bands across the road."""
    return 0.94 - 0.14 * ramp(-0.02, 0.02, np.sin(2 * np.pi * V) * 0.2)


def planks():
    board = np.floor(V * 4)
    grain = 0.015 * np.sin(U * 44 + board * 2 + 2.5 * np.sin(V * 25 + board)) + 0.025 * np.sin(board * 2.4)
    nails = blobs([(u, (k + 0.5) / 4) for k in range(4) for u in (0.42, 0.58)], 0.014)
    return 0.89 + grain - 0.2 * groove(V * 4, 0.07) - 0.16 * nails


def ice():
    """Large plates with light cracks between them."""
    seeds = [(0.12, 0.2), (0.45, 0.08), (0.8, 0.3), (0.3, 0.55), (0.66, 0.7), (0.95, 0.85), (0.15, 0.86)]
    far = np.sort([np.hypot((U - u + 0.5) % 1 - 0.5, (V - v + 0.5) % 1 - 0.5) for u, v in seeds], axis=0)
    return 0.82 + 0.1 * far[0] + 0.16 * (1 - ramp(0.006, 0.022, far[1] - far[0]))


def lawn():
    """Mown stripes with daisies."""
    flowers = np.zeros(U.shape)
    for u, v, size in ((0.2, 0.2, 1), (0.78, 0.42, 0.75), (0.3, 0.72, 0.8), (0.7, 0.9, 1)):
        petals = [(u + 0.032 * size * np.cos(a), v + 0.032 * size * np.sin(a)) for a in np.arange(5) * 1.2566]
        flowers = np.maximum(flowers, blobs(petals, 0.021 * size, 0.006) - 0.6 * blobs([(u, v)], 0.014 * size, 0.006))
    return np.where(V < 0.5, 0.8, 0.74) + 0.26 * flowers


def bricks():
    row = np.floor(V * 4)
    wide = U * 2 + 0.5 * (row % 2)
    tone = 0.86 + 0.05 * np.sin(row * 5 + np.floor(wide) * 3)
    return tone - 0.13 * np.maximum(groove(wide, 0.045), groove(V * 4, 0.09))


def waves():
    return 0.87 + 0.07 * np.sin(2 * np.pi * (V * 3 + 0.12 * np.sin(2 * np.pi * U * 2)))


def dots():
    return 0.82 + 0.15 * blobs([(0, 0), (0.5, 0.5), (0.25, 0.25), (0.75, 0.75), (0.25, 0.75), (0.75, 0.25), (0.5, 0), (0, 0.5)], 0.075)


def chevrons():
    """Arrows that point ahead."""
    return 0.93 - 0.12 * ramp(-0.03, 0.03, ((V * 2 + X * 1.6) % 1) - 0.5)


@lru_cache(None)
def blank():
    """What the deck wears until the game gives it a pattern. Without a picture it would lose its texture coordinates."""
    return Material("deck", tint("#e4d4ff"), rough=0.7, picture=saved("blank", np.ones((8, 8))))


PATTERNS = [tiles, wafer, stripes, planks, ice, lawn, bricks, waves, dots, chevrons]


def painted(pattern):
    tone = np.clip(pattern(), 0, 1)
    tone += (1 - tone) * (1 - ramp(0.016, 0.024, np.abs(U - 0.5)))
    return saved(pattern.__name__, tone)


def saved(name, tone):
    """Writes a picture, and returns its path."""
    pixels = np.stack([tone, tone, tone**0.8, np.ones_like(tone)], axis=-1)
    image = bpy.data.images.new(name, *tone.shape)
    image.pixels = pixels.astype(np.float32).ravel()
    image.filepath_raw, image.file_format = os.path.join(tempfile.mkdtemp(), f"{name}.jpg"), "JPEG"
    image.save(quality=90)
    return image.filepath_raw


def samples():
    """A small square in each pattern, from which the game takes the picture."""
    square = Shape([(0, 0, 0), (0, 0, 1), (1, 0, 1), (1, 0, 0)], [(0, 1, 2, 3)], WHITE, uvs=[(0, 0), (0, 1), (1, 1), (1, 0)])
    return Node("decks", children=[
        Node(pattern.__name__, finished(square, shade=0), Material(pattern.__name__, rough=0.7, picture=painted(pattern)))
        for pattern in PATTERNS
    ])


PIECES = {"decks": samples}
