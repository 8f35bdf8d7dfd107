"""The model library: copied from, never shown itself."""

from glb import Material, Node
from scope import contact, effects, radar
from scope.dazed import dazed_eyes, dazed_mouth
from scope.parts import *
from scope.rifles import rifle_nodes
from scope.targets import FUR, FUR_HIT, SIGN

SHADE = Material("shade", unlit=True, both_sides=True, alpha=0.99)
PERSON_HIT = Material("hit", rough=0.7)


def library():
    swatch = finished(orb(0.1, WHITE, 6), shade=0)
    hole = group(decal(star(8, 0.17, 0.08), SLATE, 0), decal(circle(0.075, 12), COAL, 0.003)).turned(y=180)
    shade = lathe([(1, 0), (0.6, 0), (0, 0)], [(*COAL, part) for part in (0, 0.45, 0.6)], 24)
    still = {"shadow": False}
    show = Node(
        "show",
        children=[
            Node("Camera", at=(0, 0.42, 2.5), turn=(-9.5, 0, 0), view=30),
            Node("Sniping_Point", turn=(0, 90, 0), children=rifle_nodes()),
        ],
    )
    return Node(
        "Model",
        children=[
            Node(
                "fx",
                children=[
                    *(Node(name, extras={"prefab": f"fx_{name}"}) for name in (*effects.BURSTS, *contact.BURSTS, *radar.BURSTS)),
                    Node("shade", finished(shade, shade=0), SHADE, extras=still),
                ],
            ),
            Node("npcHit", swatch, PERSON_HIT),
            Node(
                "dazed",
                finished(dazed_eyes(), shade=0),
                PERSON_HIT,
                children=[Node("mouth", finished(dazed_mouth(), shade=0), PERSON_HIT, extras=still)],
                extras=still,
            ),
            Node("dishuNow", swatch, FUR),
            Node("dishu", swatch, FUR_HIT),
            Node("zds", children=[Node("Bullet", extras={"prefab": "bullet"})]),
            Node("danHen", finished(hole, shade=0), SIGN, extras={"shadow": False}),
            show,
        ],
    )


PIECES = {"Model": library}
