"""Colours and small building blocks of the scope game's scenery. Metres; x right, y up, fronts face +z."""

import math
import random
from collections import defaultdict
from functools import lru_cache

import bpy
import toykit
from shapes import *

# A shape's points carry their layer in the place of a bone number. The stage makes one mesh of each layer.
MATT_LAYER, SHINY, GLOW, HALO = range(4)

(
    CHALK,
    IVORY,
    SAND,
    OCHRE,
    GOLD,
    AMBER,
    BRICK,
    CHERRY,
    ROSE,
    PLUM,
    VIOLET,
    NAVY,
    AZURE,
    AQUA,
    TEAL,
    MINT,
    LEAF,
    LIME,
    MOSS,
    WOOD,
    OAK,
    BARK,
    SLATE,
    STEEL,
    COAL,
    LAMP,
) = (
    tint(colour)
    for colour in (
        "#f1eef6 #f6e6c8 #f0cf94 #e0a458 #ffc52e #ff9526 #d4684a #e8384a #ff8fb0 #8a3f8f #7f63e0 #2f4488 #3d9bf0 #3fd6e0 "
        "#1fa69a #9fe3c4 #49b24a #a3d645 #2f8a55 #b5743f #dca566 #74462f #6d7396 #aab3cf #2e2b45 #ffe2a0"
    ).split()
)
CANDY = CHERRY, AMBER, GOLD, LEAF, AZURE, VIOLET
GLASS = tint("#3f6fb5")

prop = lru_cache(None)  # equal arguments give the same shape, which the stage can draw as instances


def group(*shapes):
    """Shapes, and lists or generators of shapes, as one."""
    return together(shape if isinstance(shape, Shape) else together(shape) for shape in shapes)


def shiny(shape):
    return shape.on(SHINY)


def glowing(shape):
    """Unlit: lamps, lit windows, neon."""
    return shape.on(GLOW)


def layers(shape):
    """layer -> the faces that belong to it."""
    faces = defaultdict(list)
    for face in shape.faces:
        faces[shape.bones[face[0]]].append(face)
    return {layer: shape.changed(faces=faces[layer]) for layer in sorted(faces)}


def both(shape):
    """A shape and its mirror image across x 0."""
    return shape + shape.mirrored()


def spaced(start, end, count):
    return [start + (end - start) * k / (count - 1) for k in range(count)]


def orb(size, colour, steps=14):
    return ball(size, colour, steps, max(4, round(steps * 0.6)))


def pole(start, end, radius, colour, sides=8):
    """A straight rod between two points."""
    way = Vector(end) - Vector(start)
    return tube([start, end], radius, colour, sides, up=(1, 0, 0) if abs(way.y) > 0.7 * way.length else (0, 1, 0))


def sagging(start, end, sag, steps=10):
    """The points of a rope between two ends."""
    return [
        tuple(Vector(start).lerp(Vector(end), t) - Vector((0, sag * 4 * t * (1 - t), 0)))
        for t in spaced(0, 1, steps + 1)
    ]


def decal(outline, colour, z=0.02):
    """A flat polygon that faces +z."""
    return Shape([(x, y, z) for x, y in outline], [tuple(range(len(outline)))], colour)


def circle(radius, steps=20, tall=None):
    return [(math.cos(a) * radius, math.sin(a) * (tall or radius)) for a in spaced(0, math.tau, steps + 1)[:-1]]


def oblong(wide, high):
    return [(-wide / 2, -high / 2), (wide / 2, -high / 2), (wide / 2, high / 2), (-wide / 2, high / 2)]


def arch(wide, high, steps=8):
    """An outline that stands on y 0 and is round above."""
    r = wide / 2
    return [(-r, 0), (r, 0)] + [(math.cos(a) * r, high - r + math.sin(a) * r) for a in spaced(0, math.pi, steps + 1)]


def lying(shape):
    """Lays on the ground what faces +z; its top then points away from the player."""
    return shape.turned(x=-90)


def patch(wide, long, colour, y=0.02, seed=0, wobble=0.1):
    """An uneven round spot on the ground."""
    return lying(
        decal(
            [
                (x * k, z * k)
                for n, (x, z) in enumerate(circle(wide / 2, 24, long / 2))
                for k in [1 + wobble * math.sin(n * math.tau / 8 + seed) * math.cos(n * math.tau / 12 + seed)]
            ],
            colour,
            y,
        )
    )


def sheet(left, right, back, front, colour, y=0.02):
    return Shape([(left, y, front), (right, y, front), (right, y, back), (left, y, back)], [(0, 1, 2, 3)], colour)


def profile(outline, thick, colour, rounding=0.05, steps=1):
    """An outline extruded to both sides of z 0."""
    return plate(outline, thick, colour, rounding, steps).at(0, 0, -thick / 2)


def text(words, high, colour):
    """Flat letters about the origin, round enough for the scope."""
    letters = bpy.data.curves.new("text", "FONT")
    letters.body, letters.align_x, letters.align_y, letters.resolution_u, letters.offset = (
        words,
        "CENTER",
        "CENTER",
        4,
        0.014,
    )
    holder = toykit.link(letters, "text")
    mesh = holder.evaluated_get(bpy.context.evaluated_depsgraph_get()).to_mesh()
    shape = Shape([tuple(v.co) for v in mesh.vertices], [tuple(p.vertices) for p in mesh.polygons], colour)
    bpy.data.objects.remove(holder)
    return shape.scaled(high * 1.4)


def sign(words, wide, high, board, ink, frame=CHALK, lit=False):
    """A framed board about the origin."""
    letters = text(words, min(high * 0.58, wide * 0.95 / len(words)), ink).at(0, 0, 0.15)
    return group(
        plate(rounded(wide + 0.2, high + 0.2, high * 0.3), 0.1, frame, 0.03),
        decal(rounded(wide, high, high * 0.24), board, 0.12),
        glowing(letters) if lit else letters,
    )


def varied(colour, dice, by=0.1):
    return mix(deep(colour, dice.uniform(0, by * 1.6)), WHITE, dice.uniform(0, by * 0.5))


def tiles(left, right, back, front, wide, long, colours, y=0.02, gap=0.05, stagger=0.5, joint=None):
    """Paving, planks or a chequered floor: tiles of slightly different tones on a darker bed."""
    dice, out = random.Random(1), [sheet(left, right, back, front, joint or deep(colours[0], 0.55), y)]
    rows = max(1, round((front - back) / long))
    for row, (far, near) in enumerate(zip(*(spaced(back, front, rows + 1)[k:] for k in (0, 1)))):
        start = left - wide * (stagger * row % 1)
        for column in range(math.ceil((right - start) / wide)):
            a, b = max(left, start + column * wide), min(right, start + (column + 1) * wide)
            if b - a > gap * 2:
                out.append(
                    sheet(
                        a + gap / 2,
                        b - gap / 2,
                        far + gap / 2,
                        near - gap / 2,
                        varied(colours[(row + column) % len(colours)], dice),
                        y + 0.012,
                    )
                )
    return together(out)


def masonry(wide, high, colour, brick=(0.7, 0.3), share=0.3):
    """Some bricks that stand out of a wall at z 0, from y 0 up."""
    dice, (w, h) = random.Random(round(wide * 7 + high)), brick
    return group(
        decal(oblong(w * 0.92, h * 0.84), varied(colour, dice, 0.25), 0.015).at(x, (row + 0.5) * h)
        for row in range(int(high / h))
        for column in range(int(wide / w) - row % 2)
        for x in [(column + 0.5 + row % 2 / 2) * w - int(wide / w) * w / 2]
        if dice.random() < share
    )


def siding(wide, high, colour, board=0.34):
    """Overlapping boards on a wall at z 0, from y 0 up."""
    dice, rows = random.Random(2), round(high / board)
    return group(
        decal(oblong(wide, high / rows), paint)
        .fading(deep(paint, 0.45), 0, high / rows / 2)
        .at(0, (k + 0.5) * high / rows)
        for k in range(rows)
        for paint in [varied(colour, dice)]
    )


def halo(radius, colour, strength=0.5):
    """A soft round glare that faces the player."""
    rings = [(radius, 0), (radius * 0.55, 0), (radius * 0.25, 0), (0, 0)]
    return lathe(rings, [(*colour, strength * part) for part in (0, 0.2, 0.6, 1)], 16).turned(x=90).on(HALO)


def beam(start, end, radius, colour, strength=0.3):
    """A shaft of light that widens and fades; flat, facing the player."""
    a, b = Vector(start), Vector(end)
    side = (b - a).cross(Vector((0, 0, 1))).normalized()
    points = [tuple(p + side * r * u) for p, r in ((a, 0.15), (b, radius)) for u in (-1, -0.7, 0.7, 1)]
    paints = [(*colour, strength * far * edge) for far in (1, 0.15) for edge in (0, 1, 1, 0)]
    return Shape(points, [(k, k + 1, k + 5, k + 4) for k in range(3)], paints).on(HALO)


def scatter(count, left, right, back, front, seed=0):
    """(x, z, a turn, a size about 1) for things strewn over an area."""
    dice = random.Random(seed)
    return [
        (dice.uniform(left, right), dice.uniform(back, front), dice.uniform(0, 360), dice.uniform(0.75, 1.25))
        for _ in range(count)
    ]
