"""Leaves that sail down all over a garden, without end, as one draw call."""

from bursts import thrown
from scope.parts import *


def falling_leaves():
    """Each turns over and swings as it falls, and starts anew above the view."""
    leaves = []
    for k, (x, z, turn, size) in enumerate(scatter(26, -6.5, 6.5, -6, 6, 5)):
        way = []
        start = (k * 0.382) % 1
        for t in sorted({*spaced(0, 1, 11), start, min(1, start + 0.01)}):
            fallen = (t - start) % 1 if t != start else (1 if start else 0)
            swing = math.sin(fallen * 14 + k)
            place = x + 0.5 * swing + fallen, 6.5 * (1 - fallen) + 0.06, z + 0.3 * math.cos(fallen * 11)
            way.append((t, place, (60 + 40 * swing, turn + 260 * fallen, 30 * swing), min(1, 12 * fallen, 20 - 20 * fallen)))
        leaf = decal(star(5, 0.15 * size, 0.085 * size), (AMBER, mix(CHERRY, AMBER, 0.4), GOLD)[k % 3], 0)
        leaves.append((leaf, way))
    return thrown("leaves", leaves, 8, loop=True)


PIECES = {"leaves": falling_leaves}
