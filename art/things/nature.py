"""Clouds, floating islands and trees."""
import math
import random

from shapes import Shape, around, ball, curve, deep, dim, lathe, melted, mix, pale, rod, tint, together, tube

WHITE, GREEN, YELLOW, ORANGE, RED, PURPLE = (tint(c) for c in ("white", "green", "yellow", "orange", "red", "purple"))
GRASS = mix(GREEN, YELLOW, 0.3)
EARTH = mix(ORANGE, PURPLE, 0.35)
WOOD = mix(dim(ORANGE, 0.55), PURPLE, 0.12)


def cloud(width, seed=0, colour=dim(WHITE, 0.8), fineness=None):
    """Puffs in a row on a flat foot, highest in the middle."""
    dice = random.Random(seed)
    puffs, x = [], -0.5
    while x < 0.5:
        r = width * (0.1 + 0.13 * (1 - abs(x) * 1.6) + dice.uniform(0, 0.04))
        puffs.append(((x * width * 0.8, r * 0.55, dice.uniform(-0.06, 0.06) * width), r))
        x += r / width * 0.95
    return melted(puffs, colour, fineness or width * 0.12, flat=0).fading(mix(colour, deep(WHITE), 0.5), width * 0.12,
                                                                          0)


def blob_ring(radius, seed, steps=14, wobble=0.14):
    dice = random.Random(seed)
    return [radius * (1 + dice.uniform(-wobble, wobble)) for _ in range(steps)]


def island(radius, depth, seed=0, top=GRASS, earth=EARTH):
    """Flat on top at y 0; the ground hangs down to a blunt tip, the grass over its edge."""
    steps = 14
    wide = blob_ring(radius, seed, steps)
    dice = random.Random(seed + 1)
    rows = [(0.0, 0.0, top), (0.9, 0.0, top), (1.0, -0.05, top), (1.01, -0.13, deep(top, 0.4)), (0.92, -0.15, earth),
            (0.74, -0.42, earth), (0.42, -0.75, deep(earth, 0.3)), (0.0, -1.0, deep(earth, 0.6))]
    points, paints, faces, rings = [], [], [], []
    for k, (out, down, colour) in enumerate(rows):
        if out == 0:
            rings.append([len(points)] * steps)
            points.append((0, down * depth, 0))
            paints.append(colour)
            continue
        rings.append(range(len(points), len(points) + steps))
        for s in range(steps):
            a = 2 * math.pi * s / steps
            r = wide[s] * out * (1 + (dice.uniform(-0.12, 0.12) if k > 4 else 0))
            drip = down * depth * (1 + (0.7 * (s % 2) if k == 3 else 0))
            points.append((r * math.sin(a), drip, r * math.cos(a)))
            paints.append(colour)
    for high, low in zip(rings, rings[1:]):
        for s in range(steps):
            t = (s + 1) % steps
            faces.append(tuple(dict.fromkeys((low[s], low[t], high[t], high[s]))))
    return Shape(points, faces, paints)


def round_tree(high, colour=GRASS, seed=0):
    """Three balls of leaves on a stem."""
    dice = random.Random(seed)
    r = high * 0.3
    leaves = together(
        ball(r * size, colour, 8, 5).at(*place)
        for size, place in ((1, (0, high * 0.66, 0)), (0.72, (r * 0.75, high * 0.52, r * dice.uniform(-0.4, 0.4))),
                            (0.66, (-r * 0.75, high * 0.56, r * dice.uniform(-0.4, 0.4)))))
    return rod(high * 0.055, high * 0.55, WOOD, 6) + leaves.fading(pale(colour, 0.35), high * 0.4, high)


def pine(high, colour=GRASS):
    skirts = [(0.3, 0.22), (0.24, 0.46), (0.17, 0.7)]
    return together([
        rod(high * 0.05, high * 0.3, WOOD, 6),
        together(
            lathe([(0, low * high + 0.02 * high), (r * high, low * high), (
                r * high * 0.92, (low + 0.05) * high), (0, (low + 0.32) * high)], mix(colour, WHITE, k * 0.12), 9)
            for k, (r, low) in enumerate(skirts))
    ])


def palm(high, lean=0.25, colour=GRASS):
    stem = curve([(0, 0, 0), (lean * high * 0.3, high * 0.5, 0), (lean * high, high, 0)], 3)
    leaf = []
    for a in range(7):
        blade = Shape([(0, 0, 0), (0.1, 0.07, 0.16), (0, 0.13, 0.17), (-0.1, 0.07, 0.16), (0.11, -0.03, 0.33),
                       (0, 0.05, 0.36), (-0.11, -0.03, 0.33), (0, -0.2, 0.52)], [(0, 2, 1), (0, 3, 2), (1, 2, 5, 4),
                                                                                 (2, 3, 6, 5), (4, 5, 7), (5, 6, 7),
                                                                                 (0, 1, 3), (1, 4, 6, 3), (4, 7, 6)],
                      colour)
        leaf.append(blade.scaled(high).turned(y=a * 51.4 + 10))
    crown = together(leaf).fading(pale(colour, 0.3), 0, high * 0.13)
    nuts = around(3, ball(high * 0.05, WOOD, 6, 4).at(0, -high * 0.03, high * 0.06))
    return together(
        [tube(stem, high * 0.045, WOOD, 6, size=lambda t: 1.2 - 0.5 * t), (crown + nuts).at(lean * high, high, 0)])
