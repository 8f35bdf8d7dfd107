"""The dome of a sky, with two rows of far clouds."""
import math
import random

from glb import Material, Node
from shapes import *


def sky(name, rows, near, far, size=400, low=0, cloudy=1):
    """A dome with far clouds, drawn without fog. rows: (height in the view from -1 to 1, colour) from below; the fourth
    is the horizon. near, far: the colours of two rows of clouds; low: how far they lie below the eye; cloudy: 2 for
    twice as many."""
    profile = [(math.sqrt(1 - y * y), y) for y, _ in rows]
    dome = lathe(profile, [c for _, c in rows], 16).scaled(400).inside_out()
    level = rows[3][1]
    banks = together([bank(385, far, level, 11 * cloudy, 26, 2),
                      bank(370, near, level, 8 * cloudy, 17, 1)]).at(0, -low, 0)
    return Node(name,
                finished((dome + banks).scaled(size / 400), shade=0),
                Material("sky", unlit=True, fog=False),
                extras={"shadow": False})


def bank(radius, colour, level, peaks, high, seed):
    """Clouds all round the horizon: half-round puffs that fade into its haze."""
    dice = random.Random(seed)
    out = []
    for k in range(peaks):
        a, wide = 360 * (k + dice.uniform(-0.25, 0.25)) / peaks, dice.uniform(0.7, 1.25)
        for x, r in ((0, 1), (1.15, 0.68), (-1.1, 0.75), (2.0, 0.42), (-1.9, 0.4)):
            fan = [(math.cos(math.pi * t / 9) * r * high * wide + x * high * wide,
                    math.sin(math.pi * t / 9) * r * high * 0.8, 0) for t in range(10)]
            foot = [(fan[-1][0], -22, 0), (fan[0][0], -22, 0)]
            out.append(
                Shape(fan + foot, [tuple(range(12))],
                      [colour] * 10 + [level] * 2).inside_out().at(0, -4, radius - r * 3).turned(y=a))
    return together(out)
