"""The road: its deck, its rails and its pits. The game gives deck and rails the colours of a level's theme."""
import os
import tempfile
from functools import lru_cache

import bpy
from glb import GLOSSY, MATT, Material, Node, box_collider
from shapes import *

HALF_WIDTH = 13
LANE = 8  # also the size of one repeat of the deck's texture
RAIL_LENGTH = 20
BRINK_LENGTH = 2 * HALF_WIDTH / 3
PIT_DEPTH = 34
RAIL = Material("rail", tint("runner.edge"), rough=0.2)
ABYSS = tint("#160a2e")


@lru_cache(None)
def tiles():
    """Two by two soft tiles in two tones, with a light line between lanes. Texture coordinate 0 is a lane's middle."""
    size, pixels = 256, []
    ramp = lambda low, high, t: min(1, max(0, (t - low) / (high - low)))
    for row in range(size):
        for column in range(size):
            u, v = (column + 0.5) / size, (row + 0.5) / size
            to_seam = min(abs((t * 2 + 0.5) % 1 - 0.5) for t in (u, v))
            tone = (0.9 if (u < 0.5) == (v < 0.5) else 0.845) - 0.05 * (1 - ramp(0, 0.06, to_seam))
            tone += (1 - tone) * (1 - ramp(0.016, 0.024, abs(u - 0.5)))
            pixels += [tone, tone, tone**0.8, 1]
    image = bpy.data.images.new("tiles", size, size)
    image.pixels = pixels
    image.filepath_raw, image.file_format = os.path.join(tempfile.mkdtemp(), "tiles.jpg"), "JPEG"
    image.save(quality=95)
    return Material("tiles", tint("#e4d4ff"), rough=0.7, picture=image.filepath_raw)


def deck(start, end):
    """One textured rectangle. The game sets tiling and offset, so that tiles keep their size on a stretched piece."""
    corners = [(-HALF_WIDTH, 0, start), (-HALF_WIDTH, 0, end), (HALF_WIDTH, 0, end), (HALF_WIDTH, 0, start)]
    top = Shape(corners, [(0, 1, 2, 3)], WHITE, uvs=[(x / LANE, z / LANE) for x, _, z in corners])
    return Node("road_base_01", finished(top, shade=0), tiles(), extras={"shadow": False})


def rails(start, end):
    """A round rail on each side, over the side of the road, with a pearl every 10."""
    bar = tube([(0, 0.35, start), (0, 0.35, end)], 0.85, WHITE, 10)
    side = box(0.9, 3, end - start, deep(WHITE, 0.45), 0).at(0, -3, (start + end) / 2)
    count = round((end - start) / 10)
    pearls = together(
        ball((1.1, 1.1, 0.9), dim(WHITE, 0.88), 10, 6).at(0, 0.4, start + (k + 0.5) * (end - start) / count)
        for k in range(count))
    return [
        Node(name, finished(both_sides(shape), shade=0), material, extras={"shadow": False})
        for name, shape, material in (("edge", bar + side, RAIL), ("pearls", pearls, GLOSSY))
    ]


def both_sides(shape, x=HALF_WIDTH):
    return together([shape.at(x), shape.at(x).mirrored()])


def link():
    """A short free stretch: arrows on the tiles lead on."""
    arrow = plate([(-2.4, -1.2), (0, 0.6), (2.4, -1.2), (2.4, 0.4), (0, 2.2), (-2.4, 0.4)], 0.1,
                  dim(WHITE, 0.85)).turned(x=90)
    arrows = together(arrow.at(x, 0.12, z) for x in (-LANE, 0, LANE) for z in (6, 12))
    return Node("RoadTied", children=[deck(0, 20), Node("arrows", finished(arrows, shade=0), MATT)])


def hole():
    """The floor of a pit, scaled to the gap. The collider forgives a little, so the floor is wider, to meet the walls."""
    floor = box(2 * HALF_WIDTH * 1.6, 0.1, 20, ABYSS, 0).at(0, -PIT_DEPTH, 10)
    return Node("drop",
                finished(floor, shade=0),
                Material("abyss", unlit=True),
                collider=box_collider(26, 4, 19, (0, 1, 10)),
                extras={"shadow": False})


def brink():
    """One lane's length of a pit's wall, which faces -z: a striped kerb, layers of rock that darken, and spikes."""
    half = BRINK_LENGTH / 2
    layers = [(0, "#8a4ab5"), (1.4, "#542a82"), (3.4, "#3a1b62"), (6, "#2a134d"), (10, "#200e40"), (16, "#1a0c36")]
    ends = [depth for depth, _ in layers[1:]] + [PIT_DEPTH]
    wall = together(
        Shape([(half, -top, 0), (-half, -top, 0), (-half, -low, 0), (half, -low, 0)], [(3, 2, 1, 0)],
              [mix(tint(colour), ABYSS, 0.35)] * 2 + [tint(colour) if low < PIT_DEPTH else ABYSS] * 2)
        for (top, colour), low in zip(layers, ends))
    spikes = together(
        lathe([(1.5, -PIT_DEPTH), (1.25, tip - 7), (0.55, tip - 2.6), (0, tip)],
              [ABYSS, tint("#2c1250"), tint("#b0268a"), tint("#ff8ad0")], 5).at(x, 0, z)
        for x, z, tip in ((-2.3, -2.2, -5), (2, -2.8, -7)))
    stripes = 6
    kerb = together(
        tube([(-half + BRINK_LENGTH * (k + end) / stripes, -0.1, -0.4) for end in (0, 1)], 0.6,
             INK if k % 2 else YELLOW, 8, caps=False) for k in range(stripes))
    knobs = both_sides(ball(0.62, YELLOW, 8, 4).at(0, -0.1, -0.4), half)
    return Node("brink",
                children=[
                    Node("wall", finished(wall + spikes, shade=0), Material("abyss", unlit=True)),
                    Node("kerb", finished(kerb + knobs, shade=0), GLOSSY)
                ],
                extras={"shadow": False})


PIECES = {
    "Road_Base": lambda: Node("Road_Base", children=[deck(0, 40)]),
    "RoadTied": link,
    "rails": lambda: Node("rails", children=rails(0, RAIL_LENGTH)),
    "drop": hole,
    "brink": brink,
}
