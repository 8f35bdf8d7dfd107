"""What people ride, hide in and wear. It is a part of the person, and flies off when he is hit."""

from glb import Node, mesh_collider
from scope.parts import *
from scope.plants import bush
from scope.props import sledge

PERSON_SIZE = 1.2
HIPS = 0.94  # above the ground


def skateboard():
    deck = plate(rounded(1.15, 0.36, 0.17), 0.05, AZURE, 0.02).turned(x=-90).at(0, 0.22)
    wheel = rod(0.11, 0.07, GOLD, 10).turned(x=90).at(0.36, 0.11, 0.12)
    return group(deck, both(wheel), both(wheel.at(0, 0, -0.27))).turned(y=90)


def trampoline():
    legs = around(6, pole((0.78, 0, 0), (0.72, 0.45, 0), 0.035, STEEL, 6))
    return group(ring(0.8, 0.09, AZURE, 22, 8, 0.6).at(0, 0.45), lying(decal(circle(0.74, 22), COAL, 0.44)), legs)


def tub():
    """An open barrel."""
    wall = [(0.37, 0), (0.46, 0.31), (0.5, 0.62), (0.46, 0.94), (0.37, 1.25), (0.33, 1.25), (0.4, 0.62)]
    hoops = (lathe([(r, y - 0.05), (r + 0.025, y), (r, y + 0.05)], SLATE, 16) for r, y in ((0.445, 0.25), (0.445, 1)))
    return group(striped(wall, [OAK, WOOD], 16, 16), hoops)


def carton():
    """A cardboard box without a lid or a bottom, to be worn from the knees up to the chin."""
    walls = group(box(0.92, 1.3, 0.05, OAK, 0.02).at(0, 0, 0.435).turned(y=90 * k) for k in range(4))
    tape = box(0.16, 1.31, 0.01, SAND, 0).at(0, 0, 0.465) + box(0.16, 1.31, 0.01, SAND, 0).at(0, 0, -0.465)
    arrow = decal([(-0.06, 0), (0.06, 0), (0.06, 0.2), (0.15, 0.2), (0, 0.38), (-0.15, 0.2), (-0.06, 0.2)], BARK, 0.47)
    flaps = both(box(0.42, 0.03, 0.86, OAK, 0.01).turned(z=-38).at(0.66, 1.3))
    return group(walls, tape, arrow.at(0.27, 0.5), arrow.at(-0.27, 0.5), flaps).at(0, 0.34 - HIPS)


def walking_bush():
    leaves = bush(LEAF, ROSE).scaled(0.95, 1.5, 0.95), bush(MOSS).scaled(0.7, 1.6, 0.7).at(0, 0.25, -0.15)
    return group(leaves).at(0, -HIPS)


HAND = Vector((-0.3, 0.84, 0))  # of somebody who hangs on balloons
BUNCH = (0, 1.9, 0, CHERRY), (0.42, 1.65, 0.1, GOLD), (-0.42, 1.7, 0.05, AZURE), (0.2, 2.1, -0.3, VIOLET)


def balloons():
    """A bunch on strings that meet in the right hand."""
    knot = lathe([(0.06, -0.45), (0, -0.36)], AMBER, 6)
    return group(
        group(
            pole((0, 0, 0), (x, y - 0.4, z), 0.012, CHALK, 3),
            shiny(orb((0.32, 0.39, 0.32), colour, 14) + knot).at(x, y, z),
        ).at(*HAND)
        for x, y, z, colour in BUNCH
    )


# name -> (the node that holds it, its shape)
RIDES = {
    "skateboard": ("npc", skateboard),
    "sledge": ("npc", sledge),
    "trampoline": ("npc", trampoline),
    "tub": ("npc", tub),
    "carton": ("hips", carton),
    "walking_bush": ("hips", walking_bush),
    "balloons": ("hips", balloons),
}


def ride_node(stage, person, name):
    """Where a scene keeps it until the game hangs it on its person."""
    holder, shape = RIDES[name]
    model = stage.model("ride", shape().scaled(1 / PERSON_SIZE), 0.3, grade=WHITE)
    return Node(f"{person}/{holder}", children=[with_hit_shape(model, "bodyCheckRide")])


def with_hit_shape(model, name):
    """Lets shots hit a model just as it is drawn. Unseen twins take them, since a hit switches off what it has hit."""
    for part in (model, *model.children):
        if not part.material.added:
            twin = Node(name, part.mesh, part.material, collider=mesh_collider(), extras={"visible": False})
            part.children.append(twin)
    return model
