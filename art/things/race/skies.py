"""The sky of a world with its ambient light and its fog. The sun belongs to the camera rig."""
import math
import random
from dataclasses import replace

from glb import Material, Node
from shapes import *

RADIUS = 1300
FOG = {"start": 150, "range": 800}
SKY = Material("sky", unlit=True, fog=False, both_sides=True)


def heaven(world):
    horizon, low, middle, zenith = (tint(c) for c in world.sky)
    rows = [(-1, horizon), (0.03, horizon), (0.09, low), (0.2, middle), (0.48, zenith), (1, zenith)]
    dome = lathe([(math.sqrt(1 - y * y) * RADIUS, y * RADIUS) for y, _ in rows], [c for _, c in rows], 24)
    hills, clouds = (tint(c) for c in world.skyline)
    parts = [dome, banks(clouds, horizon), skyline(hills, horizon, world.polar)]
    if world.night:
        parts.append(stars())
    sky, ground = world.ambient
    return Node(f"sky_{world.name}",
                children=[
                    Node("dome", finished(together(parts), shade=0, crease=180), SKY),
                    *([aurora()] if world.polar else [])
                ],
                extras={
                    "shadow": False,
                    "fog": {
                        "color": world.sky[0],
                        **FOG
                    },
                    "ambient": {
                        "sky": sky,
                        "ground": ground,
                        "intensity": 2.3
                    }
                })


def banks(colour, haze):
    """Heaps of cloud on the horizon."""
    dice, out = random.Random(2), []
    for k in range(15):
        size = dice.uniform(38, 74)
        for x, r in ((0, 1), (1.1, 0.7), (-1.05, 0.78), (1.9, 0.42), (-1.85, 0.45)):
            arc = [((math.cos(a) * r + x) * size, 30 + r * size * (0.7 + math.sin(a)), 0)
                   for a in (math.pi * t / 10 for t in range(11))]
            puff = Shape(arc + [(arc[-1][0], 0, 0), (arc[0][0], 0, 0)], [tuple(range(13))], haze)
            out.append(
                puff.fading(colour, 20, 30 + size * 1.3).at(0, 0, RADIUS * 0.93 - r * 30).turned(y=k * 24 + size / 6))
    return together(out)


def skyline(colour, haze, jagged):
    """A ring of far hills."""
    wave = (lambda a: 1 - abs(math.sin(a))) if jagged else (lambda a: math.sin(a)**2)
    count, points = 240, []
    for k in range(count):
        a = 2 * math.pi * k / count
        high = 8 + (48 * wave(10 * a) + 26 * wave(24 * a + 1)) * (0.6 + 0.4 * math.sin(3 * a))
        points += [(math.sin(a) * RADIUS * 0.85, y, math.cos(a) * RADIUS * 0.85) for y in (0, high)]
    faces = [(2 * k, 2 * k + 1, (2 * k + 3) % (2 * count), (2 * k + 2) % (2 * count)) for k in range(count)]
    return Shape(points, faces, [haze, colour] * count)


def stars():
    dice = random.Random(5)
    spark = Shape([(x, y, 0) for x, y in star(4, 1, 0.35)], [tuple(range(8))], tint("#fff3c4"))
    moon = Shape([(math.cos(a), math.sin(a), 0) for a in (2 * math.pi * k / 28 for k in range(28))], [tuple(range(28))],
                 tint("#ffeeb0"))
    placed = lambda shape, up, turn: shape.at(0, 0, RADIUS * 0.94).turned(x=-up, y=turn)
    return together([placed(spark.scaled(dice.uniform(3, 8)), dice.uniform(8, 30), k * 137.5) for k in range(170)] +
                    [placed(moon.scaled(42), 13, 8)])


def aurora():
    """Green curtains that fade upward."""
    count, points, paints = 144, [], []
    for k in range(count):
        a = 2 * math.pi * k / count
        foot = 0.17 + 0.035 * math.sin(7 * a) + 0.015 * math.sin(16 * a)
        points += [(math.sin(a) * RADIUS * 0.88, y * RADIUS * 0.93, math.cos(a) * RADIUS * 0.88)
                   for y in (foot, foot + 0.025, 0.38)]
        paints += [(*tint("#6bffc9"), alpha) for alpha in (0, 0.55 + 0.25 * math.sin(k * 1.9))] + [(*tint("#7a6bff"), 0)
                                                                                                  ]
    faces = [(3 * k + r, 3 * k + r + 1, (3 * k + r + 4) % (3 * count), (3 * k + r + 3) % (3 * count))
             for k in range(count)
             for r in (0, 1)]
    return Node("aurora", finished(Shape(points, faces, paints), shade=0, crease=180),
                replace(SKY, name="aurora", alpha=0.99))
