"""Bursts, trails and the sprint."""
import math
import random

from bursts import LIGHT, fling, hoop, spark, thrown, widen
from glb import Node
from runner.track import GATE_COLOURS
from shapes import *


def colour_change(number):
    """Stars and beads in the new colour whirl up around the girl."""
    shades = [*(mix(GATE_COLOURS[number - 1], WHITE, p) for p in (0, 0.35, 0.7))] if number < 4 else RAINBOW
    star_, bead = spark(5, 0.85, 0.42, 0.3, WHITE), ball(0.38, WHITE, 6, 4)
    pieces = [(hoop(3.2, shades[0]), widen(0.3, 1.6, 0.3)), (hoop(2.6, shades[1]), widen(0.2, 1.5, 4))]
    for k in range(16):
        a = k * 2.4
        keys = [(t, (math.sin(a + t * 4) * (1.5 + 3 * t), 0.5 + t * (7 + k % 4 * 1.6), math.cos(a + t * 4) *
                     (1.5 + 3 * t)), (0, 25, 260 * t), max(0, math.sin(math.pi * min(1, t * 1.02)**0.6)) *
                 (1.05 + 0.2 * (k % 4))) for t in (0, 0.12, 0.3, 0.5, 0.7, 0.85, 1)]
        pieces.append(((bead if k % 3 == 2 else star_).painted(shades[k % len(shades)]), keys))
    return thrown(f"effect_change0{number}", pieces, 1.1)


def right_bubble():
    """Small stars splash from a bubble."""
    chip, glint = spark(5, 0.42, 0.22, 0.16, WHITE), spark(4, 0.8, 0.26, 0.2, pale(YELLOW, 0.3))
    pieces = [(hoop(3.2, dim(WHITE, 0.95)), widen(0.9, 1.45, 0.5))]
    pieces += [((glint if k % 3 == 0 else chip), fling(k * math.pi / 5, 4.6 + k % 3 * 0.6, 4.5 + k % 2 * 1.6, 260, 1.3))
               for k in range(10)]
    return thrown("effect_right", pieces, 0.6)


def treasure():
    """Chips of the star stone and golden sparks, for diamonds and keys."""
    glint = spark(4, 1.0, 0.3, 0.25, YELLOW)
    cyan = mix(BLUE, tint("race.water"), 0.7)
    chip = Shape([(0, 0.5, 0), (0.34, 0, 0), (0, 0, 0.3), (-0.34, 0, 0), (0, 0, -0.3), (0, -0.5, 0)], [(0, 2, 1),
                                                                                                       (0, 3, 2),
                                                                                                       (0, 4, 3),
                                                                                                       (0, 1, 4),
                                                                                                       (5, 1, 2),
                                                                                                       (5, 2, 3),
                                                                                                       (5, 3, 4),
                                                                                                       (5, 4, 1)],
                 pale(cyan, 0.25)).faceted()
    pieces = [((glint if k % 2 else chip), fling(k * 2.4, 3.2 + k % 3, 4 + k % 4 * 1.3, 340, 1.3)) for k in range(14)]
    pieces.append((hoop(1.6, pale(YELLOW, 0.5)), widen(0.3, 2.2)))
    return thrown("effect_zuanshi", pieces, 0.8)


def sprint():
    """Streaks of all colours rush past the girl, hoops of light roll over her."""
    dice = random.Random(2)
    pieces = []
    for k in range(18):
        a, r, start = k * 2.4, dice.uniform(3.4, 7.5), dice.random()
        long = dice.uniform(4, 8)
        streak = ball((0.12, 0.12, long / 2), mix(RAINBOW[k % 6], WHITE, 0.25), 5, 4)
        at = lambda t: (math.sin(a) * r, 4.5 + math.cos(a) * r * 0.75, 16 - 34 * t)
        keys = []
        for t in (0, 0.25, 0.5, 0.75, 1):
            u = (t + start) % 1
            keys.append((t, at(u), (0, 0, 0), math.sin(math.pi * u)**0.5 if 0 < u < 1 else 0))
        wrap = 1 - start
        keys += [(wrap - 0.001, at(1), (0, 0, 0), 0), (wrap, at(0), (0, 0, 0), 0)]
        pieces.append((streak, sorted(keys)))
    for k in range(3):
        keys = [(t, (0, 4.2, 9 - 18 * ((t + k / 3) % 1)), (0, 0, 0), 1.15 - abs((t + k / 3) % 1 - 0.5))
                for t in (0, 0.16, 0.33, 0.5, 0.66, 0.83, 1)]
        wrap = 1 - k / 3
        keys += [(wrap - 0.002, (0, 4.2, -9), (0, 0, 0), 0), (wrap - 0.001, (0, 4.2, 9), (0, 0, 0), 0)]
        pieces.append((ring(5, 0.13, pale(RAINBOW[k * 2], 0.3), 22, 4).turned(x=90), sorted(keys)))
    return thrown("effect_chongci", pieces, 0.6, loop=True)


def trail(number):
    """A ribbon that waves behind her; its start is the origin, it flies toward -z."""
    rows, long, seconds = 9, 8.5, 0.7
    points, paints, bones = [], [], []
    for k in range(rows):
        t = k / (rows - 1)
        wide = 0.62 * (1 - t)**0.7 + 0.03
        colour = mix(GATE_COLOURS[number - 1], WHITE, 0.35 * t) if number < 4 else spectrum(t * 0.9)
        points += [(0, wide, 0), (0, -wide, 0)]
        paints += [colour, mix(colour, WHITE, 0.3)]
        bones += [k, k]
    faces = [(k * 2, k * 2 + 1, k * 2 + 3, k * 2 + 2) for k in range(rows - 1)]
    joints = [Node(f"bone{k}") for k in range(rows)]
    moves = {}
    for k, joint in enumerate(joints):
        t = k / (rows - 1)
        keys = []
        for step in range(9):
            a = 2 * math.pi * (step / 8 - t * 1.1)
            keys.append((step / 8 * seconds, (math.sin(a) * 0.4 * t, math.cos(a) * 0.4 * t - t * 0.4, -long * t)))
        moves[joint] = {"at": keys}
    # the mesh itself rests as one line at the origin: normals don't matter, it is unlit
    mesh = Mesh([(p, (1, 0, 0), c, b, (0, 0)) for p, c, b in zip(points, paints, bones)],
                [t for a, b, c, d in faces for t in ((a, b, c), (a, c, d))])
    ribbon = Node("ribbon", mesh, LIGHT, bones=joints, extras={"shadow": False})
    return Node(f"travel0{number}", children=[ribbon, *joints], extras={"loop": True}), {"play": moves}


PIECES = {
    **{f"effect_change0{n}": lambda n=n: colour_change(n)
       for n in (1, 2, 3, 4)},
    **{f"travel0{n}": lambda n=n: trail(n)
       for n in (1, 2, 3, 4)}, "effect_right": right_bubble,
    "effect_zuanshi": treasure,
    "effect_chongci": sprint,
}
