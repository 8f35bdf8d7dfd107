"""What fills the distance and the air of several scenes."""

from scope.buildings import tower_block
from scope.parts import *
from scope.plants import flower, hill, tuft


def around_eye(count, far, spread=60, depth=10, seed=0):
    """Places in an arc before the player, as `scatter` gives them."""
    dice = random.Random(seed)
    return [
        (math.sin(a) * r, 21 - math.cos(a) * r, dice.uniform(-25, 25), dice.uniform(0.8, 1.25))
        for degrees in spaced(-spread, spread, count)
        for a, r in [(math.radians(degrees + dice.uniform(-1, 1)), far + dice.uniform(0, depth))]
    ]


def skyline(s, colours, lit=False, far=85, size=0.8):
    places = around_eye(34, far, depth=35)
    for k, colour in enumerate(colours):
        s.strew(tower_block(colour, (13, 18, 10)[k], lit), places[k :: len(colours)], size)


def hills(s, colour, far=75, size=1.5):
    s.strew(hill(colour), around_eye(12, far, depth=30, seed=3), size)


def flanks(count, inner=7.5, back=-14, front=6, seed=0):
    """Places to both sides of the rest view."""
    return [(x * (-1) ** k, *rest) for k, (x, *rest) in enumerate(scatter(count, inner, inner + 11, back, front, seed))]


def meadow(s, colour, is_free, blooms=(CHALK, GOLD), count=130):
    """Grass and flowers wherever `is_free(x, z)`."""
    places = [place for place in scatter(count, -8, 8, -9, 8, 7) if is_free(*place[:2])]
    third = len(places) // 3 if blooms else 0
    s.strew(tuft(colour), places[third:])
    for k, bloom in enumerate(blooms):
        s.strew(flower(bloom), places[k : third : len(blooms)], turning=False)


def smoke(colour="#f1eef6", size=0.9):
    return {
        "rate": 6,
        "life": [1.8, 2.6],
        "speed": [0.9, 1.4],
        "spread": 14,
        "size": [size * 0.7, size],
        "colors": [colour],
        "grow": [0.4, 1.3, 2],
        "fade": [0, 0.85, 0.5, 0],
    }


def drifting(colours, size=0.14, rate=26, additive=False):
    """Snow, petals, leaves or fireflies all over the view."""
    return {
        "burst": rate * 2,
        "rate": rate,
        "life": [3, 5],
        "radius": 8,
        "speed": [0.5, 1.1],
        "spread": 35,
        "size": [size, size * 1.6],
        "colors": colours,
        "fade": [0, 1, 1, 1, 0],
        "additive": additive,
    }
