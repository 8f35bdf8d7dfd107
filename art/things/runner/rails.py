"""The rails on both sides of the road, one kind for each landscape. The game lays its own colour on their "edge"."""
import math

from glb import GLOSSY, Material, Node
from nature import GRASS
from shapes import *

HALF_WIDTH, LENGTH = 13, 20
RAIL = Material("rail", tint("runner.edge"), rough=0.2)
SIDE = deep(WHITE, 0.45)


def bar(radius=0.85, high=0.35, sides=10):
    return tube([(0, high, 0), (0, high, LENGTH)], radius, WHITE, sides, caps=False)


def side(wide=0.9, deep_=3):
    """The side of the road, below the rail."""
    return box(wide, deep_, LENGTH, SIDE, 0).at(0, -deep_, LENGTH / 2)


def every(way, thing, start=0.5):
    """Copies along the rail. The first one lies at the fraction `start` of the way."""
    return together(thing(k).at(0, 0, (k + start) * way) for k in range(round(LENGTH / way)))


# the first of two large things on a rail: elsewhere, one would lie right before the camera of the home screen
CLEAR = 0.75


# Each gives two shapes: what takes the colour, and what keeps its own.


def pearls():
    return bar() + side(), every(10, lambda k: ball((1.1, 1.1, 0.9), dim(WHITE, 0.88), 10, 6).at(0, 0.4), CLEAR)


def bulbs():
    """A striped barrier with lamps."""
    wall = every(2.5, lambda k: box(1.1, 2.1, 2.5, dim(WHITE, 0.92) if k % 2 else deep(WHITE, 0.75), 0).at(0, -0.6))
    return wall + side(), every(5, lambda k: ball(0.62, YELLOW if k % 2 else dim(WHITE), 8, 5).at(0, 1.9))


def buoys():
    """A rope that hangs from buoy to buoy."""
    rope = [(0, 1.2 - 0.9 * math.sin(math.pi * ((k - 1) % 4) / 4), k * 2.5) for k in range(9)]
    buoy = ball((1.15, 1.5, 1.15), dim(WHITE, 0.9), 10, 6).at(0, 0.5)
    band = lathe([(1.17, 0.2), (1.25, 0.5), (1.17, 0.8)], RED, 10)
    return tube(rope, 0.42, WHITE, 7, caps=False) + box(1.5, 3, LENGTH, SIDE, 0).at(0, -3, 10), every(
        10, lambda k: buoy + band, CLEAR)


def snow():
    """A wall of snow with icicles."""
    heaps = every(2.5, lambda k: ball((1.15, (1.25, 0.85, 1.05, 0.7)[k % 4], 1.7), dim(WHITE, 0.92), 8, 5).at(0, 0.2))
    icicles = every(2.5, lambda k: rod(0.4, (2.6, 1.6, 3.2, 2)[k % 4], WHITE, 5, 0, 0).turned(x=180).at(0.6, 0))
    return icicles + side(), heaps


def hedge():
    """Bushes with blossoms."""
    bushes = every(2.5, lambda k: ball((1.2, (1.5, 1.15)[k % 2], 1.6), mix(GRASS, GREEN, 0.5 * (k % 2)), 7, 5).at(0, 0.3))
    blossoms = every(5, lambda k: around(5, ball((0.36, 0.2, 0.5), WHITE, 5, 3).at(0, 0, 0.45)).at(-0.35, 1.7 - 0.3 * (k % 2)))
    return blossoms + box(1.2, 3, LENGTH, SIDE, 0).at(0, -3, 10), bushes


def battlements():
    """Blocks of stone, every second one higher."""
    stone = dim(mix(YELLOW, CREAM, 0.65), 0.85)
    blocks = every(5, lambda k: box(1.8, 1.2, 4.8, stone, 0.15).at(0, -0.5) + box(1.6, 1.5, 2.3, stone, 0.15).at(0, 0.6))
    gems = every(5, lambda k: lathe([(0.55, 0), (0.75, 0.3), (0, 1)], WHITE, 6).at(0, 2.05))
    return gems + side(1.6), blocks


def comets():
    """Two thin tubes of light, and stars between them."""
    tubes = bar(0.38, 0.1, 7) + bar(0.38, 1.5, 7)
    stars = every(5, lambda k: plate(star(5, 1.25, 0.65), 0.5, YELLOW, 0).turned(y=-90).at(0.25, 0.8))
    return tubes + side(), stars


KINDS = {"sweets": pearls, "fair": bulbs, "lagoon": buoys, "winter": snow, "garden": hedge, "desert": battlements,
         "stars": comets}


def rails():
    """All of them at one place; the game shows the one of its landscape."""
    lands = []
    for land, build in KINDS.items():
        own, rest = (finished(together([shape.at(HALF_WIDTH), shape.at(HALF_WIDTH).mirrored()]), shade=0) for shape in build())
        parts = [Node("edge", own, RAIL, extras={"shadow": False}), Node("trim", rest, GLOSSY, extras={"shadow": False})]
        lands.append(Node(land, children=parts, active=land == "sweets"))
    return Node("rails", children=lands)


PIECES = {"rails": rails}
