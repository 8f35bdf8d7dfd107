"""Particles: the mist of the can, the sparkle of a pick and the ribbons of a won level."""
import math

from glb import Node

PARTY = ["#ff5c93", "#ffd23f", "#4fd6dc", "#b583ff", "#ffffff", "#ff9d4a"]
GLITTER = ["#ffffff", "#ffe27a", "#ffb3d6"]


def particles(name, data, picture=None, **place):
    return Node(name, extras={"particles": data | ({
        "picture": f"particles/{picture}.png"
    } if picture else {})}, **place)


def mist():
    """White, for the game to colour. Fine and thin, so that the paint under it stays in sight."""
    return particles(
        "pengqi", {
            "rate": 110,
            "life": [0.3, 0.5],
            "speed": [0.7, 1.3],
            "drag": 2,
            "spread": 17,
            "size": [0.13, 0.22],
            "grow": [0.1, 0.7, 1],
            "fade": [0.9, 0.55, 0],
            "turn": [0, 360]
        }, "mist")


def ribbons():
    """Two poppers behind the girl, so that nothing covers her face in the photo. A `play` is one shower."""
    shower = {"rate": 44, "seconds": 1.2, "life": [1.8, 2.6], "speed": [3.6, 7], "spread": 15, "drag": 2.1,
              "gravity": 1.7, "turn": [0, 360], "spin": [-260, 260], "colors": PARTY, "fade": [1, 1, 1, 1, 1, 0]}
    return [particles("streamers", shower | {"size": [0.09, 0.14]}, "streamer", at=(0, 0, 0.78), turn=(80, 0, 0)),
            particles("hearts", shower | {"size": [0.06, 0.1]}, "heart", at=(0, 0, -0.78), turn=(80, 180, 0))]


def sparkle():
    """Seven bursts before the garment, and "Dummy001", which winds two trails of stars up around it. Over in 1.5 s."""
    burst = {"burst": 5, "life": [0.45, 0.85], "radius": 0.05, "speed": [0.1, 0.45], "drag": 2.5, "size": [0.05, 0.11],
             "grow": [0.2, 1, 0.7, 0], "spin": [-90, 90], "colors": GLITTER}
    bursts = [
        particles(f"burst{k + 1}", burst, "spark", at=(math.sin(k * 2.4) * 0.2, 0.62 + k * 0.09, 0.24))
        for k in range(7)
    ]
    return Node("finishParticle", children=[*bursts, Node("Dummy001", extras={"prefab": "winding"})])


def winding():
    """A file of its own, so that its animator sits on "Dummy001"."""
    trail = {"rate": 55, "seconds": 0.8, "life": [0.35, 0.6], "radius": 0.02, "speed": [0, 0.08], "size": [0.03, 0.075],
             "grow": [1, 0.8, 0], "colors": GLITTER}
    root = Node("Dummy001", extras={"loop": False},
                children=[particles(f"trail{k + 1}", trail, "spark", at=(x, 0, 0)) for k, x in enumerate((0.3, -0.3))])
    return root, {"Take 001": {root: {"turn": [(k * 0.16, (0, 90 * k, 0)) for k in range(6)],
                                      "at": [(0, (0, 0.55, 0)), (0.8, (0, 1.25, 0))]}}}


PIECES = {"finishParticle": sparkle, "winding": winding}
