"""Spray can and paint roller."""
import math

from dressup.effects import mist
from dressup.forms import GOLD, LACE, ROSE, bow, cushion, smooth, surface
from glb import GLOSSY, Material, Node
from shapes import *

SMALL = 0.68
NOZZLE = (0, 0.092, -0.03)
PAINT = Material("paint", rough=0.35, picture="maps/plain.jpg", both_sides=True)


def outlined(colour, width):
    """A tool has the colours of the cloth behind it, and would get lost without."""
    return {"highlight": {"outline": width, "outlineColor": colour}}


def wrapped(profile, around, along):
    """A turned form with so many widths of the texture around it, and so many heights along a metre."""
    shape = surface(
        lambda u, k: (math.sin(u * math.tau) * profile[k][0], profile[k][1], math.cos(u * math.tau) * profile[k][0]),
        28,
        list(range(len(profile)))[::-1], WHITE, closed=False)
    return shape.changed(uvs=[(i % 29 / 28 * around, 0.5 - y * along) for i, (_, y, _) in enumerate(shape.points)])


def can():
    """Its label wears the colour's texture; the mist comes out of "paint" toward -z."""
    label = wrapped([(0.04, -0.07), (0.04, 0.045)], 1, 3)
    steel = together([
        lathe([(0, -0.082), (0.034, -0.082), (0.041, -0.079), (0.043, -0.074), (0.04, -0.068)], GOLD, 28),
        lathe([(0.04, 0.042), (0.043, 0.047), (0.04, 0.052)], GOLD, 28),
        lathe([(0.04, 0.05), (0.036, 0.062), (0.027, 0.072), (0.016, 0.077)], LACE, 28)
    ])
    knob = lathe([(0.015, 0.076), (0.015, 0.097), (0.012, 0.103), (0, 0.105)], ROSE, 20)
    jet = rod(0.005, 0.014, INK, 8).turned(x=-90).at(0, 0.092, -0.012)
    badge = cushion(heart(0.024, 24), 0.006, LACE).bent(lambda x, y, z: (x, y - 0.01, z + math.sqrt(0.0405**2 - x * x)))
    x, y, z = NOZZLE
    small = lambda shape: shape.at(-x, -y, -z).scaled(0.78).at(x, y, z)  # it lies before what it paints
    nozzle = Node("paint", children=[mist()], at=NOZZLE)
    body = Node("can", extras=outlined("#5b3a7a", 1.6),
                children=[
                    Node("pengqi 1", smooth(small(label), 0), PAINT),
                    Node("cap", smooth(small(steel + knob + jet + badge), 0), GLOSSY), nozzle
                ])
    shaking = [(t, (0, math.sin(t * 4.49) * 0.012, 0)) for t in [k / 8 * 1.4 for k in range(9)]]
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


def roller():
    """The drum "shuazi 1" turns about x and shows the finished look; it lies nearer to the cloth than the handle. It is
    small, since it lies before what it paints."""
    drum = wrapped([(0.033, -0.075), (0.037, -0.069), (0.037, 0.069), (0.033, 0.075)], 0.5, 2.1).turned(z=90)
    ends = together(
        lathe([(0.033, -0.003), (0.04, -0.001), (0.04, 0.005), (0.03, 0.009), (0, 0.01)], LACE, 20).turned(
            z=-90 * s).at(s * 0.075, 0, 0) for s in (1, -1))
    wire = tube(curve([(0.075, 0, -0.0), (0.105, 0, 0), (0.105, -0.07, 0.05), (0.0, -0.1, 0.1), (0, -0.14, 0.15)], 4),
                0.005,
                GOLD,
                7,
                up=(0.3, 0.2, 1))
    grip = lathe([(0, 0), (0.017, 0.004), (0.019, 0.05), (0.014, 0.1), (0.011, 0.115), (0, 0.115)],
                 ROSE, 16).turned(x=-45).at(0, -0.215, 0.225) + bow(0.034, LACE).at(0, -0.128, 0.16)
    turning = Node("shuazi 1", finished(drum.scaled(SMALL), shade=0), PAINT, at=(0, 0, -0.15))
    handle = Node("handle", smooth((ends + wire + grip).scaled(SMALL), 0), GLOSSY, at=(0, 0, -0.15))
    body = Node("roller", extras=outlined("#ffffff", 3), children=[turning, handle])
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


PIECES = {"pengqi": can, "shuazi": roller}
