"""The road: its deck and its pits. The game gives the deck its pattern and colour."""
import math
import random

from glb import GLOSSY, MATT, Material, Node, box_collider
from runner.decks import blank
from shapes import *

HALF_WIDTH = 13
LANE = 8  # also the size of one repeat of the deck's pattern
BRINK_LENGTH = 2 * HALF_WIDTH / 3
PIT_DEPTH = 34
ABYSS = tint("#160a2e")


def deck(start, end):
    """One rectangle. The game lays a pattern on it, which keeps its size on a stretched piece."""
    corners = [(-HALF_WIDTH, 0, start), (-HALF_WIDTH, 0, end), (HALF_WIDTH, 0, end), (HALF_WIDTH, 0, start)]
    top = Shape(corners, [(0, 1, 2, 3)], WHITE, uvs=[(x / LANE, z / LANE) for x, _, z in corners])
    return Node("road_base_01", finished(top, shade=0), blank(), extras={"shadow": False})


def both_sides(shape, x=HALF_WIDTH):
    return together([shape.at(x), shape.at(x).mirrored()])


def link():
    """A short free stretch with round studs on the tiles."""
    stud = lathe([(0.9, 0), (0.8, 0.12), (0, 0.14)], dim(WHITE, 0.85), 16)
    studs = together(stud.at(x, 0, z) for x in (-LANE, 0, LANE) for z in (6, 12))
    return Node("RoadTied", children=[deck(0, 20), Node("studs", finished(studs, shade=0), MATT)])


def hole():
    """The floor of a pit, scaled to the gap. The collider forgives a little, so the floor is wider, to meet the walls."""
    floor = box(2 * HALF_WIDTH * 1.6, 0.1, 20, ABYSS, 0).at(0, -PIT_DEPTH, 10)
    return Node("drop",
                finished(floor, shade=0),
                Material("abyss", unlit=True),
                collider=box_collider(26, 4, 19, (0, 1, 10)),
                extras={"shadow": False})


def brink():
    """One lane's length of a pit's wall, which faces -z: a striped kerb, and layers of rock that darken."""
    half = BRINK_LENGTH / 2
    layers = [(0, "#8a4ab5"), (1.4, "#542a82"), (3.4, "#3a1b62"), (6, "#2a134d"), (10, "#200e40"), (16, "#1a0c36")]
    ends = [depth for depth, _ in layers[1:]] + [PIT_DEPTH]
    wall = together(
        Shape([(half, -top, 0), (-half, -top, 0), (-half, -low, 0), (half, -low, 0)], [(3, 2, 1, 0)],
              [mix(tint(colour), ABYSS, 0.35)] * 2 + [tint(colour) if low < PIT_DEPTH else ABYSS] * 2)
        for (top, colour), low in zip(layers, ends))
    stripes = 6
    kerb = together(
        tube([(-half + BRINK_LENGTH * (k + end) / stripes, -0.1, -0.4) for end in (0, 1)], 0.6,
             INK if k % 2 else YELLOW, 8, caps=False) for k in range(stripes))
    knobs = both_sides(ball(0.62, YELLOW, 8, 4).at(0, -0.1, -0.4), half)
    return Node("brink",
                children=[
                    Node("wall", finished(wall, shade=0), Material("abyss", unlit=True)),
                    Node("kerb", finished(kerb + knobs, shade=0), GLOSSY)
                ],
                extras={"shadow": False})


def foam():
    """A square of one lane's width at the bottom of a pit: soft bubbles of foam, which catch whoever falls."""
    dice, side = random.Random(7), BRINK_LENGTH / 3

    def puff(size, colour):
        tones = [mix(tint("#5b2f96"), colour, 0.2), mix(tint("#a97be0"), colour, 0.4), pale(colour, 0.55), pale(colour, 0.85)]
        return lathe([(1.05, 0), (1, 0.45), (0.62, 0.85), (0, 1)], tones, 9).scaled(size, size * 1.35, size)

    puffs = together(
        puff(dice.uniform(1.35, 2.7), dice.choice([RED, PURPLE, PURPLE, BLUE])).at(
            (x + dice.uniform(-0.25, 0.25)) * side, -PIT_DEPTH, (z + dice.uniform(-0.25, 0.25)) * side)
        for x in (-1, 0, 1)
        for z in (-1, 0, 1))
    return Node("foam", finished(puffs, shade=0), Material("abyss", unlit=True), extras={"shadow": False})


def drift():
    """What the wind has blown over both edges of the road: sand, snow, petals. The game gives it its colour."""
    inner = lambda z: 9.6 + 1.5 * math.sin(z * math.pi / 10) + 0.7 * math.sin(z * 3 * math.pi / 20 + 1)
    rows = [40 * k / 32 for k in range(33)]
    edge = together(
        Shape([(HALF_WIDTH, 0.05, a), (inner(a), 0.05, a), (inner(b), 0.05, b), (HALF_WIDTH, 0.05, b)], [(0, 1, 2, 3)], WHITE)
        for a, b in zip(rows, rows[1:]))
    spots = together(
        lathe([(size, 0.05), (0, 0.05)], WHITE, 14).scaled(1, 1, 1.5).at(x, 0, z) for x, z, size in ((7.6, 6, 0.8), (6.2, 9.5, 0.45), (7, 26, 0.9), (8.2, 30.5, 0.5),
                                                                                                (4.2, 17, 0.5)))
    half = edge + spots
    return Node("drift", finished(half + half.mirrored(), shade=0), MATT, extras={"shadow": False})


def picture(outline, colour):
    """A picture painted on the road around (0, 16), with a white rim and a light middle: small bubbles are its lamps."""
    lay = lambda grown, high, paint: Shape([(x * grown, high, 16 + z * grown) for x, z in outline] + [(0, high, 16)],
                                           [((k + 1) % len(outline), k, len(outline)) for k in range(len(outline))], paint)
    return lay(1.13, 0.06, dim(WHITE, 0.95)) + lay(1, 0.1, dim(colour, 0.86)) + lay(0.9, 0.14, colour) + lay(0.74, 0.18, pale(colour, 0.3))


def pictures():
    """Named for the segments that they lie on."""
    turns = [2 * math.pi * k / 72 for k in range(72)]
    heart_ = [(-10.5 * math.sin(t)**3, (13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t)) * 1.22 + 1.5) for t in turns]
    face = [(-10.8 * math.sin(t), 19.5 * math.cos(t)) for t in turns]
    star_ = [(-11.5 * x, 20.5 * y) for x, y in star(5, 1, 0.5)]
    eyes = together(lathe([(1.5, 0.22), (0, 0.22)], INK, 28).scaled(1, 1, 2).at(x, 0, 22) for x in (-3.6, 3.6))
    glints = together(lathe([(0.5, 0.26), (0, 0.26)], WHITE, 14).at(x, 0, 23.6) for x in (-3.1, 4.1))
    grin = [(6.4 * math.cos(t), 13 - 9 * math.sin(t)) for t in (math.pi * k / 24 for k in range(25))]
    mouth = Shape([(x, 0.22, z) for x, z in grin], [tuple(range(25))], INK)
    tongue = lathe([(2.6, 0.26), (0, 0.26)], RED, 24).scaled(1, 1, 1.1).at(0, 0, 7.6)
    shapes = {
        "Road_050": picture(heart_, tint("#ff9fb8")),
        "Road_051": picture(star_, tint("#a48cf5")),
        "Road_035": picture(face, tint("#8fe6c0")) + eyes + glints + mouth + tongue,
    }
    return Node("pictures", children=[Node(name, finished(shape, shade=0), MATT) for name, shape in shapes.items()], extras={"shadow": False})


PIECES = {
    "drift": drift,
    "pictures": pictures,
    "Road_Base": lambda: Node("Road_Base", children=[deck(0, 40)]),
    "RoadTied": link,
    "drop": hole,
    "brink": brink,
    "foam": foam,
}
