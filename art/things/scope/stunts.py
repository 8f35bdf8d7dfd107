"""What people ride, hide in and jump on, and what comes down on them. Each stands on its origin, or hangs about a head."""

from glb import Node, box_collider
from scope import moods
from scope.looks.decor import SNOW, duck, jack, present, sledge
from scope.parts import *
from scope.plants import bush
from scope.props import money_bag, safe, swim_ring
from scope.stage import Stage


def skateboard():
    deck = plate(rounded(1.15, 0.36, 0.17), 0.05, AZURE, 0.02).turned(x=-90).at(0, 0.16)
    wheel = rod(0.075, 0.06, GOLD, 10).turned(x=90).at(0.36, 0.08, 0.12)
    return group(deck, both(wheel), both(wheel.at(0, 0, -0.27)))


def circus_ball():
    stripes = [(0.62 * math.sin(a), 0.62 - 0.62 * math.cos(a)) for a in spaced(0, math.pi, 11)]
    return shiny(striped(stripes, [CHERRY, CHALK, AZURE, GOLD], 20, 5))


def trampoline():
    legs = around(6, pole((0.78, 0, 0), (0.72, 0.45, 0), 0.035, STEEL, 6))
    return group(ring(0.8, 0.09, AZURE, 22, 8, 0.6).at(0, 0.45), lying(decal(circle(0.74, 22), COAL, 0.44)), legs)


BUNCH = [(0, 1.9, 0, CHERRY), (0.42, 1.65, 0.1, GOLD), (-0.42, 1.7, 0.05, AZURE), (0.2, 2.1, -0.3, VIOLET)]


def balloon(x, y, z, colour):
    """One of a bunch, on its string; the knot is in a hand, at (-x, -y, -z)."""
    string = pole((-x, -y, -z), (0, -0.36, 0), 0.012, CHALK, 3)
    return shiny(group(string, orb((0.32, 0.39, 0.32), colour, 14), lathe([(0.06, -0.45), (0, -0.36)], colour, 6)))


def broom():
    twigs = lathe([(0.05, 0), (0.17, 0.25), (0.2, 0.65), (0, 0.6)], AMBER, 10).turned(z=90).at(-0.5)
    return group(pole((-0.55, 0, 0), (0.95, 0, 0), 0.04, BARK, 7), twigs, ring(0.08, 0.03, CHERRY, 10, 5).turned(z=90).at(-0.58)).at(0, 0.1)


def gondola():
    """A window cleaner's platform on two ropes."""
    rail = group(pole((-0.85, 0.75, 0.42), (0.85, 0.75, 0.42), 0.03, GOLD, 6), both(pole((0.85, 0, 0.42), (0.85, 0.75, 0.42), 0.03, GOLD, 6)))
    return group(box(1.9, 0.1, 1, STEEL, 0.03).at(0, -0.1), rail, both(pole((0.9, 0, 0), (0.9, 9, 0), 0.018, COAL, 4)))


def carton():
    """A cardboard box without a lid or a bottom, to be worn from the knees up to the chin."""
    walls = group(box(0.92, 1.3, 0.05, OAK, 0.02).at(0, 0, 0.435).turned(y=90 * k) for k in range(4))
    tape = box(0.16, 1.31, 0.01, SAND, 0).at(0, 0, 0.465) + box(0.16, 1.31, 0.01, SAND, 0).at(0, 0, -0.465)
    arrow = decal([(-0.06, 0), (0.06, 0), (0.06, 0.2), (0.15, 0.2), (0, 0.38), (-0.15, 0.2), (-0.06, 0.2)], BARK, 0.47)
    flaps = both(box(0.42, 0.03, 0.86, OAK, 0.01).turned(z=-38).at(0.66, 1.3))
    return group(walls, tape, arrow.at(0.27, 0.5), arrow.at(-0.27, 0.5), flaps)


def walking_bush():
    return group(bush(LEAF, ROSE).scaled(0.95, 1.5, 0.95), bush(MOSS).scaled(0.7, 1.6, 0.7).at(0, 0.25, -0.15))


def tub():
    """An open barrel to look out of."""
    wall = [(0.37, 0), (0.46, 0.31), (0.5, 0.62), (0.46, 0.94), (0.37, 1.25), (0.33, 1.25), (0.4, 0.62)]
    hoops = (lathe([(r, y - 0.05), (r + 0.025, y), (r, y + 0.05)], SLATE, 16) for r, y in ((0.445, 0.25), (0.445, 1)))
    return group(striped(wall, [OAK, WOOD], 16, 16), hoops)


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


def white_flag():
    """In a hand that gives up."""
    cloth = profile([(0, 0), (0.55, 0.05), (0.5, 0.2), (0.58, 0.38), (0, 0.36)], 0.02, CHALK, 0)
    return group(pole((0, -0.2, 0), (0, 0.85, 0), 0.025, WOOD, 5), cloth.at(0, 0.45))


MADE = {
    shape.__name__: shape
    for shape in (
        skateboard, circus_ball, trampoline, broom, gondola, carton, walking_bush, tub, piano, cake,
        torn_painting, bucket, pumpkin_head, bell, coconut, fish, snowball, flower_pot, bath_duck, white_flag,
    )
} | {"safe": safe, "money_bag": money_bag, "sledge": sledge, "swim_ring": swim_ring, "present": present}


def stunts():
    stage = Stage(moods.NOON, group(orb(0.1, WHITE, 6)))
    models = {name: stage.model(name, make(), 0.3) for name, make in MADE.items()}
    models["tub"].children.append(Node("ground", collider=box_collider(0.9, 1.1, 0.9), at=(0, 0.55, 0)))
    bunch = [stage.model("balloon", balloon(*each), 0.3) for each in BUNCH]
    for model, (x, y, z, _) in zip(bunch, BUNCH):
        model.at = (x, y, z)
    return Node("Stunts", children=[*models.values(), Node("balloons", children=bunch)])


PIECES = {"Stunts": stunts}
