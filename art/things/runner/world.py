"""The landscapes beside the road, one for each theme: islands and things that fly, high above the clouds."""
import random
from functools import lru_cache

from glb import Material, Node
from nature import GRASS, cloud, island, palm, pine, round_tree
from runner.props import *
from shapes import *

STRIP = 200
# Fog would flatten them to cut-outs. The game lets them grow in the distance instead.
CLEAR = Material("clear", fog=False)
SAND, SNOW, ICE = pale(YELLOW, 0.4), dim(pale(BLUE, 0.85), 0.9), mix(BLUE, PURPLE, 0.45)

# ---- landmarks: each stands about the origin


@lru_cache(None)
def sweets():
    return [
        island(11, 14, 1, PINK) + ice_peak(14, pale(RED, 0.6)).at(1, 0, 2) + lolly(11, PURPLE).at(-5, 0, -4),
        island(9, 11, 2, MINT) + lolly(17, RED).at(2, 0, 2) + lolly(11, BLUE).at(-3, 0, -2),
        castle(SAND, dim(CREAM), RED, BLUE),
        balloon(13, [RED, dim(WHITE), YELLOW, dim(WHITE)]).at(0, 8),
        island(10, 12, 4, MINT) + round_tree(13, PINK).at(2, 0, -2) + round_tree(9, YELLOW, 2).at(-4, 0, 3),
        doughnut(6.5, PINK).turned(x=-55).at(0, 12),
    ]


@lru_cache(None)
def lagoon():
    return [
        island(10, 12, 10, SAND) + palm(15).at(-1, 0, -2) + palm(10).turned(y=160).at(-3, 0, 3),
        whale(10).turned(y=200).at(0, 9),
        island(10, 13, 11, SAND) + lighthouse(21),
        jelly(7, RED).at(2, 12) + jelly(4.5, PURPLE).at(-4, 17, 6),
        island(10, 12, 3, MINT) + palm(13).turned(y=70).at(3, 0, 3) + parasol(9, RED).at(-3, 0, -3),
        rainbow(11, 4).at(0, 3) + together(cloud(10, k).at(x, 1.5, -1) for k, x in enumerate((9, -9))),
    ]


@lru_cache(None)
def fair():
    return [
        island(12, 15, 5, MINT) + wonder_wheel(9),
        island(10, 12, 6, SAND) + toy_blocks(7, 1).at(2, 0, 0) + toy_blocks(4, 2).at(-5, 0, -3),
        island(11, 13, 8, MINT) + circus_tent(8.5),
        balloon(12, [BLUE, dim(WHITE), BLUE, YELLOW]).at(0, 9),
        island(10, 13, 7, PINK) + windmill(19, dim(CREAM, 0.9), RED),
        balloon(9, [PURPLE, dim(WHITE)]).at(0, 12),
    ]


@lru_cache(None)
def winter():
    fir = lambda high: pine(high, tint("#1fb592")).fading(SNOW, high * 0.55, high * 1.1)
    return [
        island(10, 13, 15, SNOW, ICE) + snowman(14).at(-1, 0, -2) + fir(11).at(5, 0, 4),
        island(10, 12, 16, SNOW, ICE) + fir(18).at(1, 0, 2) + fir(12).at(-5, 0, -2) + fir(9).at(5, 0, -4),
        castle(SNOW, pale(BLUE, 0.6), PURPLE, RED, ICE),
        gold_star(4).at(0, 15) + gold_star(2.2).at(5, 9, 5),
        island(9, 12, 17, SNOW, ICE) + crystal(15, tint("#5fe0ff"), 3),
        balloon(10, [ORANGE, YELLOW]).at(0, 10),
    ]


@lru_cache(None)
def garden():
    return [
        island(11, 14, 21, GRASS) + toadstool(16, PURPLE).at(1, 0, 2) + toadstool(8, ORANGE).at(-6, 0, -4),
        island(9, 12, 22, MINT) + flower(20, dim(WHITE, 0.95)).at(1, 0, 1) + flower(13, PINK).at(-4, 0, -3),
        island(12, 14, 23, GRASS) + mushroom_house(17) + flower(9, YELLOW, ORANGE).at(7, 0, -4),
        bee(8).turned(y=160).at(0, 12),
        island(10, 12, 24, GRASS) + round_tree(15, tint("#36c97a")).at(2, 0, 1) + round_tree(9, tint("#8fdc5a"), 2).at(-5, 0, -2),
        island(9, 11, 25, MINT) + snail(10).turned(y=60),
    ]


@lru_cache(None)
def desert():
    ground, rock = mix(SAND, ORANGE, 0.12), mix(ORANGE, PURPLE, 0.3)
    return [
        island(13, 14, 31, ground, rock) + pyramid(15),
        island(9, 12, 32, ground, rock) + obelisk(20).at(1, 0, 1) + palm(9).at(-4, 0, -3),
        island(12, 13, 33, ground, rock) + temple(17) + palm(13).turned(y=120).at(7, 0, 5),
        carpet(11).turned(y=24, x=-14).at(0, 12),
        island(9, 12, 34, ground, rock) + saguaro(15).at(1, 0, 1) + saguaro(8).turned(y=70).at(-5, 0, -2),
        island(10, 11, 35, ground, rock) + ball((5, 0.4, 4), BLUE, 14, 4).at(0, 0.1) + palm(15).at(-5, 0, 3) + palm(11).turned(y=170).at(5, 0, 3),
    ]


@lru_cache(None)
def star_land():
    top, rock = pale(PURPLE, 0.35), mix(PURPLE, INK, 0.35)
    return [
        island(11, 14, 12, top, rock) + crystal(15, RED, 1).at(-2, 0, -2) + crystal(8, BLUE, 2).at(5, 0, 5),
        planet(4.5, ORANGE, YELLOW).at(0, 14),
        castle(top, pale(PURPLE, 0.65), RED, BLUE, rock),
        gold_star(4).at(0, 15) + gold_star(2.2).at(5, 9, 5),
        island(9, 12, 13, top, rock) + crystal(15, BLUE, 3),
        planet(3.6, BLUE, PINK).at(0, 12),
    ]


def castle(ground, wall, roof, second_roof, *earth):
    return (island(12, 15, 3, ground, *earth) + cone_tower(20, wall, roof).at(-2, 0, -2) +
            cone_tower(14, wall, second_roof).at(4, 0, 4))


# ---- strips of 200 beside the road


def landscape(name, landmarks, cloud_colour):
    """Each landmark stands once on each side, over clouds. A node each, so that the game can move and scale them."""
    dice = random.Random(name)
    meshes = [finished(shape, shade=0.7, reach=5) for shape in landmarks()]
    puff = finished(cloud(24, 1, cloud_colour, 2.2), shade=0.5, reach=5)
    order = [0, 3, 1, 2, 5, 4, 3, 0, 2, 1]
    nodes = []
    for k, number in enumerate(order):
        side, z = 1 if k % 2 else -1, (k + 0.5) * STRIP / len(order)
        nodes.append(Node("landmark", meshes[number], CLEAR, at=(side * dice.uniform(26, 30), dice.uniform(-11, -5), z)))
        if k % 3:
            size = dice.uniform(0.8, 1.3)
            nodes.append(
                Node("cloud", puff, CLEAR, at=(-side * dice.uniform(26, 40), dice.uniform(-36, -26), z),
                     turn=(0, dice.uniform(-30, 30), 0), scale=(size,) * 3))
    return Node(name, children=nodes, extras={"shadow": False})


PIECES = {
    name: lambda name=name, look=look: landscape(name, *look) for name, look in {
        "scene_1": (sweets, dim(pale(RED, 0.88), 0.85)),
        "scene_1b": (fair, dim(pale(ORANGE, 0.62), 0.88)),
        "scene_1c": (lagoon, dim(WHITE, 0.8)),
        "scene_1d": (winter, dim(pale(ICE, 0.3), 0.7)),
        "scene_1e": (garden, dim(pale(GREEN, 0.85), 0.85)),
        "scene_1f": (desert, dim(pale(ORANGE, 0.7), 0.88)),
        "scene_2": (star_land, mix(dim(WHITE, 0.75), PURPLE, 0.22)),
    }.items()
}
