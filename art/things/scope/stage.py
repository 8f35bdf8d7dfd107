"""What every level has: the camera's rig, the sniping point, light and sky, ground to hit, and places for people."""
from glb import MATT, Material, Node, box_collider
from scope.targets import rifles
from shapes import *
from sky import sky
from town import WOOD

HORIZON, ZENITH = tint("scope.horizon"), tint("scope.zenith")
WATER = Material("water", mix(tint("race.water"), BLUE, 0.15), rough=0.12)


class Stage:
    """The player looks along +z from `high` above the ground at z `stand`; people are some 15 to 30 before him."""

    def __init__(self, number, high, pitch=13, stand=8):
        self.number, self.high, self.pitch, self.stand = number, high, pitch, stand
        self.shapes, self.people, self.others, self.environment, self.buildings = [], [], [], [], []
        self.passengers = None  # the node that carries the people, if they ride on something

    def add(self, *shapes):
        self.shapes += shapes

    def facing(self, shape, x, z, turn=0, y=0.0):
        """Put something down with its front toward the player."""
        self.shapes.append(shape.turned(y=180 + turn).at(x, y, z))

    def person(self, who, x, z, y=0.0, turn=0, road=(), falls=(), more=()):
        """road: places (x, z) to walk between; falls: ways (points) of which one is taken when he is hit."""
        number = len(self.people) + len(self.buildings) + 1
        parts = [figure(who), Node("npcId", children=[Node(f"npc{number}")]), *more]
        if road:
            parts.append(
                Node("roadData", children=[Node(f"road{k}", at=(a - x, 0, b - z)) for k, (a, b) in enumerate(road)]))
        if falls:
            parts.append(
                Node("dieBezier",
                     children=[
                         Node(f"way{k}",
                              children=[Node(f"point{n}", at=(a - x, b - y, c - z))
                                        for n, (a, b, c) in enumerate(way)])
                         for k, way in enumerate(falls)
                     ]))
        # the place turns only the figure: ways are told in the world's own directions
        parts[0].turn = (0, 180 + turn, 0)
        self.people.append(Node(f"person{number}", children=parts, at=(x, y, z)))

    def tenant(self, who, x, z, y):
        """Someone at a window or on a balcony of a house."""
        number = len(self.people) + len(self.buildings) + 1
        person = figure(who)
        person.turn = (0, 180, 0)
        person.children = [Node("npcId", children=[Node(f"npc{number}")])]
        self.buildings.append(Node(f"house{number}", children=[person], at=(x, y, z)))

    def ground(self, name, wide, deep_, x=0.0, z=30.0, y=0.0):
        """Something solid: its name must hold "ground", or be "water"."""
        self.others.append(Node(name, collider=box_collider(wide, 0.4, deep_, (0, -0.2, 0)), at=(x, y, z)))

    def node(self):
        scenery = Node("scenery", finished(together(self.shapes), ground=0, reach=2.2), MATT)
        town = Node("town", children=[Node("jianzhu", children=self.buildings)])
        self.ground("ground", 160, 160, 0, 50)
        npcs = Node("npcs", children=self.people)
        if self.passengers:
            self.passengers.children, npcs = [npcs], self.passengers
        return Node(f"Level{self.number}",
                    children=[
                        self.rig(),
                        self.perch(),
                        Node("Directional Light", turn=(-50, 215, 0), extras={"sun": {
                            "shadows": 60
                        }}), npcs,
                        Node("Environment", children=[town, *self.environment]), scenery, *self.others,
                        Node("sky", extras={"prefab": "sky"})
                    ],
                    extras={"fog": {
                        "color": "#fff3df",
                        "start": 60,
                        "range": 160
                    }})

    def rig(self):
        states = {"rest": {"loops": True}, "S1": {"loops": False}, "S3_1": {"loops": False}, "S3_2": {"loops": False}}
        return Node(
            "CameraRoot",
            at=(0, self.high, self.stand),
            children=[Node("AnimatorRoot", extras={
                "prefab": f"rig{self.pitch}",
                "animator": {
                    "states": states
                }
            })])

    def perch(self):
        """The sill on which the rifle lies."""
        low = self.high - 0.84
        boards = together(
            box(0.64, 0.1, 0.66, mix(dim(WOOD, 0.95), CREAM, 0.3
                                     + 0.08 * (k % 2)), 0.015).at(-2.2 + 0.63 * k, -0.1, 1.45) for k in range(8))
        cushion = box(0.3, 0.1, 0.2, tint("scope.accent"), 0.045, 2).at(-0.12, 0, 1.5)
        pots = together(
            together([
                lathe([(0.055, 0), (0.08, 0.13), (0.068, 0.13)], BLUE, 9).at(x, 0, 1.6),
                together(
                    ball(0.05, (RED, YELLOW, WHITE)[k], 6, 4).at(x + 0.055 * (k - 1), 0.2 + 0.03 * (k % 2), 1.58)
                    for k in range(3)),
                ball((0.1, 0.05, 0.1), GREEN, 7, 4).at(x, 0.15, 1.6)
            ])
            for x in (0.36, 0.6, -0.52))
        sill = finished(boards + cushion + pots, shade=0.4, reach=0.15)
        self.others.append(Node("sill", sill, MATT, at=(0, low, self.stand)))
        return Node("Sniping_Point",
                    at=(-0.17, low + 0.19, self.stand + 1.2),
                    turn=(2, 11, 0),
                    children=[Node("firePos", at=(0, 0.03, 0.95)), *rifles()])


def figure(who):
    return Node("npc", extras={"prefab": f"person-{who}", "animator": {"clips": ["clips-scope"]}})


def rig(pitch):
    """"TranslateNode" holds the view's rest direction; the clips move only the two nodes below it."""
    camera = Node("Main Camera", turn=(0, 180, 0), view=50)
    lens = Node("EulerX", children=[camera, Node("EffectRoot", children=[Node("win_confetti"), Node("win_stars")])])
    arm = Node("EulerY", children=[lens])
    limits = [
        Node(f"Angle_limitation_{name}", turn=turn)
        for name, turn in (("left", (pitch, 24, 0)), ("right", (pitch, -24, 0)), ("up", (pitch - 17, 0, 0)),
                           ("down", (pitch + 13, 0, 0)))
    ]
    still = {
        arm: {
            "at": [(0, (0, 0, 0)), (1, (0, 0, 0))],
            "turn": [(0, (0, 0, 0)), (1, (0, 0, 0))]
        },
        lens: {
            "turn": [(0, (0, 0, 0)), (1, (0, 0, 0))]
        }
    }
    recoil = {
        arm: {
            "at": [(0, (0, 0, 0)), (0.05, (0, 0.02, -0.16)), (0.45, (0, 0, 0))]
        },
        lens: {
            "turn": [(0, (0, 0, 0)), (0.05, (-3.6, 0.6, 0)), (0.2, (-1.2, -0.3, 0)), (0.45, (0, 0, 0))]
        }
    }
    flight = {
        arm: {
            "at": [(0, (1.3, -0.1, 1.25)), (0.5, (1.1, 0, 0.9)), (1.1, (0.35, 0.05, 0.1)), (1.7, (0, 0, 0))],
            "turn": [(0, (0, -78, 0)), (0.5, (0, -58, 0)), (1.1, (0, -14, 0)), (1.7, (0, 0, 0))]
        }
    }
    after = {
        arm: {
            "at": [(0, (0, 0, 0)), (0.4, (0, 0.5, -1.2)), (2.5, (0.6, 1.1, -2.6))],
            "turn": [(0, (0, 0, 0)), (0.4, (0, 0, 0)), (2.5, (0, -9, 0))]
        },
        lens: {
            "turn": [(0, (0, 0, 0)), (0.4, (8, 0, 0)), (2.5, (13, 0, 0))]
        }
    }
    return Node("AnimatorRoot", children=[Node("TranslateNode", turn=(pitch, 0, 0), children=[arm]), *limits]), {
        "rest": still,
        "S1": recoil,
        "S3_1": flight,
        "S3_2": after
    }


def heaven():
    blue = mix(ZENITH, WHITE, 0.42)
    return sky("sky", [(-1, pale(blue, 0.4)), (-0.4, pale(blue, 0.6)), (-0.1, HORIZON), (-0.03, HORIZON),
                       (0.03, HORIZON), (0.11, pale(blue, 0.5)), (0.28, blue), (0.6, mix(ZENITH, WHITE, 0.15)),
                       (1, ZENITH)], pale(HORIZON, 0.5), mix(HORIZON, pale(blue, 0.5), 0.5))
