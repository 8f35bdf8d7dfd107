"""Spray can, paint roller, and the sparkle when something is picked."""
import math

from bursts import fling, spark, thrown
from glb import GLOSSY, Material, Node
from shapes import *

PAINT = Material("paint", rough=0.35, picture="plain.jpg", both_sides=True)


def can():
    """Its label wears the colour's texture; the mist comes out of "paint" toward -z."""
    label = lathe([(0.045, 0), (0.045, 0.115)], WHITE, 20).at(0, -0.07, 0)
    label = label.changed(uvs=[(math.atan2(x, z) / 6.28 % 1, 0.5 - y * 3) for x, y, z in label.points])
    steel = together([
        lathe([(0, -0.08), (0.038, -0.08), (0.046, -0.078), (0.046, -0.07)], dim(WHITE, 0.75), 20),
        lathe([(0.046, 0.045), (0.046, 0.05), (0.026, 0.075), (0.018, 0.078)], dim(WHITE, 0.75), 20)
    ])
    knob = lathe([(0.018, 0.076), (0.018, 0.1), (0.014, 0.105), (0, 0.105)], tint("dressup.accent"), 14)
    jet = rod(0.005, 0.014, INK, 8).turned(x=-90).at(0, 0.092, -0.014)
    heart_ = plate(heart(0.018, 14), 0.006, dim(WHITE, 0.95)).turned(y=0).at(0, -0.01, 0.042)
    mist = Node("pengqi", extras={"prefab": "mist"})
    nozzle = Node("paint", children=[mist], at=(0, 0.092, -0.03))
    body = Node("can",
                children=[
                    Node("pengqi 1", finished(label, shade=0), PAINT),
                    Node("cap", finished(steel + knob + jet + heart_, shade=0.3, reach=0.03), GLOSSY), nozzle
                ])
    shaking = [(t, (0, math.sin(t * 9) * 0.012, 0)) for t in [k / 8 * 1.4 for k in range(9)]]
    tremble = [(k * 0.04, (0.002 * (-1)**k, 0.0015 * (-1)**(k // 2), 0)) for k in range(5)]
    return Node("pengqi", children=[body], extras={"loop": True}), {
        "shake": {
            body: {
                "at": shaking,
                "turn": [(t, (0, 0, math.sin(t * 4.49) * 5)) for t, _ in shaking]
            }
        },
        "stand": {
            body: {
                "at": tremble + [(0.2, tremble[0][1])]
            }
        }
    }


def mist():
    """A cone of white puffs toward -z, to be coloured by the game."""
    out = []
    for k in range(16):
        a, r, start = k * 2.4, 0.02 + 0.035 * (k * 7 % 5) / 5, k * 0.381 % 1
        place = lambda t: (math.sin(a) * r * t * 1.6, math.cos(a) * r * t * 1.6, -0.42 * t)
        keys = [(t, place((t + start) % 1), (0, 0, 0), 0.35 + (t + start) % 1) for t in (0, 0.2, 0.4, 0.6, 0.8, 1)]
        seam = 1 - start
        keys += [(seam - 0.002, place(1), (0, 0, 0), 0.2), (seam - 0.001, place(0), (0, 0, 0), 0.1)]
        out.append((ball(0.017, WHITE, 7, 5), sorted(key for key in keys if 0 <= key[0] <= 1)))
    root, clips = thrown("mist", out, 0.35, loop=True)
    root.children[0].material = Material("mist", alpha=0.55, unlit=True)
    return root, clips


def roller():
    """The drum "shuazi 1" turns about x and shows the finished look; it lies nearer to the cloth than the handle."""
    drum = lathe([(0.033, -0.075), (0.036, -0.07), (0.036, 0.07), (0.033, 0.075)], WHITE, 22)
    drum = drum.changed(uvs=[(math.atan2(x, z) / 6.28 % 1, 0.5 + y * 2.6) for x, y, z in drum.points]).turned(z=90)
    ends = together(
        lathe([(0.033, 0), (0, 0.003)], dim(WHITE, 0.8), 16).turned(z=-90 * s).at(s * 0.075, 0, 0) for s in (1, -1))
    wire = tube(curve([(0.075, 0, -0.0), (0.105, 0, 0), (0.105, -0.07, 0.05), (0.0, -0.1, 0.1), (0, -0.14, 0.15)], 4),
                0.006,
                dim(WHITE, 0.8),
                7,
                up=(0.3, 0.2, 1))
    grip = lathe([(0, 0), (0.017, 0.004), (0.019, 0.05), (0.014, 0.1), (0.011, 0.115), (0, 0.115)],
                 tint("dressup.accent"), 12).turned(x=-40).at(0, -0.235, 0.215)
    turning = Node("shuazi 1", finished(drum, shade=0), PAINT, at=(0, 0, -0.22))
    handle = Node("handle", finished(ends + wire + grip, shade=0.3, reach=0.03), GLOSSY, at=(0, 0, -0.22))
    body = Node("roller", children=[turning, handle])
    swing = [(t, (0, math.sin(t * 4.49) * 0.008, 0)) for t in [k / 8 * 1.4 for k in range(9)]]
    press = [(0, (0, 0, 0)), (0.15, (0, 0, -0.004)), (0.3, (0, 0, 0))]
    return Node("shuazi", children=[body], extras={"loop": True}), {
        "shake": {
            body: {
                "at": swing
            }
        },
        "stand": {
            body: {
                "at": press
            }
        }
    }


def sparkle():
    """Seven little bursts before the garment, then "Dummy001" with two more that circle."""
    bursts = [
        Node(f"burst{k + 1}",
             extras={"prefab": "glitter"},
             at=(math.sin(k * 2.4) * 0.2, 0.88 + math.cos(k * 2.4) * 0.26, 0.2)) for k in range(7)
    ]
    return Node("finishParticle", children=[*bursts, Node("Dummy001", extras={"prefab": "circling"}, at=(0, 0.88, 0))])


def circling():
    """Turns by its clip "Take 001"."""
    wheel = Node(
        "wheel",
        children=[Node(f"star{k}", extras={"prefab": "glitter"}, at=(x, 0, 0)) for k, x in enumerate((0.28, -0.28))])
    return Node("circling", children=[wheel], extras={"loop": False}), {
        "Take 001": {
            wheel: {
                "turn": [(k * 0.25, (0, 90 * k, 0)) for k in range(5)]
            }
        }
    }


def glitter():
    shades = [YELLOW, pale(RED, 0.35), dim(WHITE, 0.98), pale(BLUE, 0.4)]
    pieces = [(spark(4, 0.03, 0.009, 0.008, shades[k % 4]), fling(k * 2.4, 0.13 + k % 3 * 0.03, 0.12 + k % 4 * 0.03,
                                                                  180)) for k in range(9)]
    return thrown("glitter", pieces, 0.8)


PIECES = {
    "pengqi": can,
    "mist": mist,
    "shuazi": roller,
    "glitter": glitter,
    "circling": circling,
    "finishParticle": sparkle
}
