"""What comes down on people who have been hit. Each stands on its origin, or hangs about a head."""

from glb import Node
from scope import moods
from scope.looks.decor import SNOW, duck, jack, present
from scope.parts import *
from scope.props import money_bag, safe
from scope.stage import Stage


def piano():
    keys = (box(0.09, 0.03, 0.3, CHALK, 0).at(x, 0.78, 0.5) for x in spaced(-0.65, 0.65, 13))
    black = (box(0.05, 0.04, 0.18, COAL, 0).at(x, 0.79, 0.43) for x in spaced(-0.6, 0.6, 12) if abs(x) > 0.08)
    return group(
        box(1.6, 1.3, 0.6, BRICK, 0.05),
        box(1.6, 0.14, 0.42, deep(BRICK, 0.3), 0.03).at(0, 0.65, 0.42),
        keys,
        black,
        both(box(0.1, 0.65, 0.1, BRICK, 0.02).at(0.7, 0, 0.55)),
        box(0.5, 0.34, 0.02, CHALK, 0).turned(x=-12).at(0, 0.88, 0.33),
    )


def cake():
    """A feast for three dozen, upside down once it has landed."""
    tiers = lathe([(0, 0), (0.72, 0), (0.72, 0.34), (0.5, 0.36), (0.5, 0.64), (0.28, 0.66), (0.28, 0.9), (0, 0.9)], [ROSE, ROSE, CHALK, IVORY, ROSE, CHALK, IVORY, ROSE], 20)
    return group(tiers, around(10, orb(0.09, CHERRY, 8).at(0.64, 0.38)), around(6, orb(0.08, CHERRY, 8).at(0.4, 0.68)), pole((0, 0.9, 0), (0, 1.2, 0), 0.04, AZURE, 6), glowing(orb((0.05, 0.09, 0.05), LAMP, 6)).at(0, 1.27))


def torn_painting():
    """Hangs around a neck."""
    frame = lambda w, h, colour, z: [box(w, 0.12, 0.08, colour, 0.02).at(0, y, z) for y in (-h / 2 - 0.06, h / 2 - 0.06)]
    sides = both(box(0.12, 1.05, 0.08, GOLD, 0.02).at(0.62, -0.52))
    shred = decal([(-0.24, 0), (0.24, 0), (0, 0.34)], AZURE, 0.03)
    shreds = (shred.turned(x=-24).at(0, -0.42).turned(z=90 * k) for k in range(4))
    return group(frame(1.3, 1.05, GOLD, 0), sides, shreds).at(0, -0.35, 0.1)


def bucket():
    """Over a head, upside down."""
    return group(lathe([(0.4, -0.2), (0.37, -0.16), (0.27, 0.42), (0, 0.42)], STEEL, 16), ring(0.4, 0.035, CHALK, 16, 5).at(0, -0.2), lathe([(0.34, 0.1), (0.325, 0.18)], CHERRY, 16).scaled(1.04, 1, 1.04))


def pumpkin_head():
    return jack().scaled(0.8).at(0, -0.35)


def bell():
    """A temple bell over somebody down to his knees."""
    return shiny(group(lathe([(0.72, 0), (0.66, 0.1), (0.52, 0.9), (0.4, 1.25), (0.16, 1.42), (0, 1.42)], GOLD, 20), ring(0.71, 0.05, AMBER, 20, 6).at(0, 0.06), ring(0.55, 0.03, AMBER, 20, 5).at(0, 0.8), ring(0.12, 0.04, AMBER, 10, 5).turned(x=90).at(0, 1.52)))


def coconut():
    return group(orb(0.24, BARK, 12), (orb(0.035, COAL, 5).at(x, y, 0.21) for x, y in ((-0.07, 0.06), (0.07, 0.06), (0, -0.05)))).at(0, 0.22)


def fish():
    body = orb((0.85, 0.36, 0.22), AZURE, 16).fading(CHALK, 0, -0.25)
    tail = plate([(0, 0), (-0.45, 0.38), (-0.32, 0), (-0.45, -0.38)], 0.05, TEAL, 0.01).at(-0.75)
    return shiny(group(body, tail, orb(0.09, CHALK, 8).at(0.55, 0.12, 0.15), orb(0.05, COAL, 6).at(0.58, 0.12, 0.21), plate([(-0.25, 0), (0.25, 0), (-0.1, 0.28)], 0.05, TEAL, 0.01).at(0, 0.3))).at(0, 0.32).scaled(1.8)


def snowball():
    return orb(0.75, SNOW, 16).at(0, 0.72) + group(orb((0.2, 0.15, 0.2), CHALK, 6).at(x, y, 0.55) for x, y in ((0.3, 0.9), (-0.35, 0.6)))


def flower_pot():
    stem = pole((0, 0.4, 0), (0, 0.85, 0), 0.03, LEAF, 5)
    petals = group(orb((0.1, 0.15, 0.04), ROSE, 8).at(0, 0.16).turned(z=60 * k) for k in range(6))
    return group(lathe([(0, 0), (0.2, 0), (0.28, 0.36), (0.33, 0.36), (0.33, 0.46), (0, 0.44)], BRICK, 14), stem, petals.at(0, 0.98), orb((0.1, 0.1, 0.06), GOLD, 8).at(0, 0.98, 0.02))


def bath_duck():
    return duck().scaled(0.55)


MADE = {
    shape.__name__: shape
    for shape in (
        *(piano, cake, torn_painting, bucket, pumpkin_head, bell, coconut, fish, snowball, flower_pot, bath_duck),
        *(safe, money_bag, present),
    )
}


def stunts():
    stage = Stage(moods.NOON, group(orb(0.1, WHITE, 6)))
    return Node("Stunts", children=[stage.model(name, make(), 0.3) for name, make in MADE.items()])


PIECES = {"Stunts": stunts}
