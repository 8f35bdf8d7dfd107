"""Five arenas around a player who stands at the origin and looks along -z; skies, camera and light."""
from glb import Node
from shapes import *
from zombie.desert import desert
from zombie.fair import fair
from zombie.graveyard import graveyard
from zombie.scenery import BAKED, land, spawn_points
from zombie.skies import dusk, golden
from zombie.street import street
from zombie.view import EYE, FIELD_OF_VIEW, PITCH


def yard():
    """A plain arena. The game loads it, but no level leads there."""
    return Node("Ground2", finished(land(tint("zombie.edge")), shade=0), BAKED, children=spawn_points())


# The sun lights zombies and guns only, and casts no shadows: a second pass over a crowd would double its triangles.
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
