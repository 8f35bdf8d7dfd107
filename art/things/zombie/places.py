"""Five arenas around a player who stands at the origin and looks along -z; skies, camera and light."""
import random

from glb import Node
from shapes import *
from town import CHALK, awning
from zombie.desert import desert
from zombie.fair import fair
from zombie.graveyard import graveyard
from zombie.scenery import BAKED, land, spawn_points
from zombie.skies import dusk, golden
from zombie.street import street
from zombie.view import EYE, FIELD_OF_VIEW, PITCH


def yard():
    """Plain: it is loaded, but no level leads here."""
    return Node("Ground2", finished(land(tint("zombie.edge")), shade=0), BAKED, children=spawn_points())


def rock(size, seed=0, colour=None):
    dice = random.Random(seed)
    colour = colour or mix(ORANGE, RED, 0.3)
    rows = [(1, 0), (0.95, 0.5), (0.8, 0.55), (0.78, 1.1), (0.6, 1.15), (0.55, 1.6), (0, 1.65)]
    wide = [dice.uniform(0.82, 1.15) for _ in range(9)]
    stone = lathe(rows, [mix(dim(colour, 0.8), CREAM, 0.15 * (k // 2 % 3)) for k in range(7)], 9)
    return stone.bent(lambda x, y, z: (x * wide[int((math.atan2(x, z) + math.pi) / 6.29 * 9)], y, z * wide[int(
        (math.atan2(x, z) + math.pi) / 6.29 * 9)])).scaled(size)


def tent(size, colours):
    return together([
        striped([(1, 0), (1.02, 0.75), (1.15, 0.72), (0.55, 1.25), (0.08, 1.75), (0, 1.78)], colours, 24,
                12).scaled(size),
        tube([(0, 1.75 * size, 0), (0, 2.1 * size, 0)], 0.05 * size, CHALK, 4, up=(1, 0, 0)),
        Shape([(0, 2.1, 0), (0, 1.9, 0), (0.35, 2.0, 0)], [(0, 1, 2), (2, 1, 0)], RED).scaled(size)
    ])


def stall(colour):
    return together([
        box(3.4, 1.1, 1.4, colour, 0.06),
        together(box(0.14, 2.9, 0.14, CHALK, 0.02).at(s * 1.6, 0, z) for s in (1, -1) for z in (0.6, -0.6)),
        awning(3.8, colour, 1.5).at(0, 2.5, -0.6),
        together(ball(0.22, RAINBOW[k % 6], 7, 5).at(-1.2 + 0.48 * k, 1.3, 0.2) for k in range(6))
    ])


# It lights zombies and guns only, and casts no shadows: a second pass over a crowd would double its triangles.
SUN = {"color": "#fff0d8", "intensity": 2.4}
PIECES = {
    "Ground1": fair,
    "Ground2": yard,
    "Ground3": street,
    "Ground4": graveyard,
    "Ground5": desert,
    "Sky": dusk,
    "Sky4": golden,
    "MainCamera": lambda: Node("MainCamera", at=tuple(EYE), turn=(PITCH, 0, 0), view=FIELD_OF_VIEW),
    "MainLight": lambda: Node("MainLight", children=[Node("light", turn=(-32, -28, 0), extras={"sun": SUN})]),
}
