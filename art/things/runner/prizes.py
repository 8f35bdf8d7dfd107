"""Prizes and the props of chests, wheel and check-in, about 2 high, for pictures as well as for the scene."""
import math

from glb import GLOSSY, GOLDEN, Node
from runner.track import GOLD, gem
from shapes import *


def chest():
    """Clip "open" lifts the lid and lets the light out."""
    band = lambda x, high: box(0.26, high, 1.52, GOLD, 0.04).at(x, 0, 0)
    body = together([
        box(2.2, 1.05, 1.45, PURPLE, 0.1),
        together(band(x, 1.08) for x in (-0.75, 0.75)),
        box(2.26, 0.2, 1.5, GOLD, 0.05).at(0, 0.9, 0)
    ])
    arch = [(math.cos(a) * 0.74, math.sin(a) * 0.66) for a in [math.pi * k / 10 for k in range(11)]]
    dome = softened(plate(arch, 2.2, PURPLE).turned(y=90).at(-1.1, 0, 0.0), 0.07)
    hoops = together(
        plate([(x * 1.04, y * 1.05)
               for x, y in arch], 0.26, GOLD).turned(y=90).at(x - 0.13, 0, 0)
        for x in (-0.75, 0.75))
    lock = together(
        [box(0.5, 0.55, 0.2, GOLD, 0.07).at(0, -0.36, 0.78),
         plate(heart(0.13, 12), 0.06, INK).at(0, -0.1, 0.87)])
    lid = Node("lid", finished((dome + hoops + lock).at(0, 0, 0.72), shade=0.5), GLOSSY, at=(0, 1.08, -0.72))
    inside = box(1.95, 0.1, 1.2, pale(YELLOW, 0.3), 0).at(0, 1.01, 0)
    gold = together(
        ball(0.2, YELLOW, 7, 5).at(x * 0.3, 1.08 + (k % 2) * 0.06, z * 0.26)
        for k, (x, z) in enumerate((x, z) for x in (-2.5, -1.5, -0.5, 0.5, 1.5, 2.5) for z in (-1, 0, 1)))
    root = Node("chest",
                children=[
                    Node("body", finished(body, ground=0, shade=0.6), GLOSSY),
                    Node("gold", finished(inside + gold, shade=0.4), GOLDEN), lid
                ],
                extras={"loop": False})
    return root, {
        "open": {
            lid: {
                "turn": [(0, (0, 0, 0)), (0.12, (6, 0, 0)), (0.35, (-118, 0, 0)), (0.5, (-98, 0, 0)),
                         (0.65, (-105, 0, 0))]
            }
        }
    }


def wheel():
    """Eight sectors with borders at 0, 45 ... degrees from straight up; it faces +z and turns about z."""
    shades = [RED, dim(WHITE, 0.95), YELLOW, dim(WHITE, 0.95), BLUE, dim(WHITE, 0.95), PURPLE, dim(WHITE, 0.95)]
    slices = together(
        Shape([(0, 0, 0.1)] + [(math.sin(a) * 1.8, math.cos(a) * 1.8, 0.1)
                               for a in [math.pi / 4 * (k + t / 4)
                                         for t in range(5)]], [(0, 5, 4, 3, 2, 1)], shades[k])
        for k in range(8))
    rim = ring(1.9, 0.2, GOLD, 32, 6).turned(x=90)
    bulbs = together(
        ball(0.09,
             pale(YELLOW, 0.7) if k
             % 2 else RED, 6, 4).at(math.sin(k * math.pi / 8) * 1.9,
                                    math.cos(k * math.pi / 8) * 1.9, 0.2) for k in range(16))
    hub = together([
        lathe([(0.42, 0), (0.36, 0.2), (0, 0.24)], GOLD, 16).turned(x=90).at(0, 0, 0.1),
        plate(star(5, 0.24, 0.12), 0.08, WHITE).at(0, 0, 0.32)
    ])
    disc = Node("disc", finished(slices + rim + bulbs + hub, shade=0.4), GLOSSY)
    needle = together([
        plate([(0, -0.55), (0.28, 0.1), (0.2, 0.36), (-0.2, 0.36), (-0.28, 0.1)], 0.2, RED, 0.07).at(0, 1.95, 0.25),
        ball(0.12, WHITE, 8, 5).at(0, 2.1, 0.46)
    ])
    return Node("wheel", children=[disc, Node("pointer", finished(needle, shade=0.3), GLOSSY)], at=(0, 2.2, 0))


def gift():
    bow = together([
        together(ball((0.42, 0.22, 0.2), YELLOW, 9, 6).turned(z=s * 30).at(s * 0.34, 1.72, 0) for s in (1, -1)),
        ball(0.15, YELLOW, 8, 5).at(0, 1.62, 0)
    ])
    lid = box(1.72, 0.36, 1.72, pale(RED, 0.12), 0.07).at(0, 1.14)
    bands = box(0.34, 1.52, 1.76, YELLOW, 0.04) + box(1.76, 1.52, 0.34, YELLOW, 0.04)
    return Node("gift", finished(box(1.56, 1.2, 1.56, RED, 0.08) + lid + bands + bow, ground=0, shade=0.6), GLOSSY)


def stamina():
    """The bolt that a run costs."""
    bolt = plate([(0.25, 2), (-0.62, 0.85), (-0.05, 0.85), (-0.3, 0), (0.64, 1.2), (0.08, 1.2), (0.66, 2)][::-1], 0.42,
                 YELLOW, 0.1).at(0, 0, -0.2)
    return Node("stamina", finished(bolt.fading(ORANGE, 1.6, 0), shade=0.3), GLOSSY)


def gem_pile():
    """A heap of stones for the large diamond prizes."""
    stone = gem()
    places = [(0, 0.95, 0, 0, 1), (-0.85, 0.6, 0.1, 28, 0.72), (0.85, 0.6, 0.1, -26, 0.72), (-0.4, 0.42, 0.62, 14, 0.5),
              (0.46, 0.42, 0.62, -16, 0.48)]
    return Node("gems",
                children=[
                    Node("stone", stone, GLOSSY, at=(x, y, z), turn=(0, 18, turn), scale=(s * 0.65,) * 3)
                    for x, y, z, turn, s in places
                ])


PIECES = {"chest": chest, "wheel": wheel, "gift": gift, "stamina": stamina, "gems": gem_pile}
