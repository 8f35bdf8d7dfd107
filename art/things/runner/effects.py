"""Bursts, confetti and the sprint."""
import math
import random

from bursts import fling, spark, thrown, widen
from glb import Material
from runner.gates import COLOURS
from shapes import *


def colour_change(number):
    """Stars and beads in the new colour whirl up around the girl."""
    shades = [*(mix(tint(COLOURS[number - 1]), WHITE, p) for p in (0, 0.35, 0.7))] if number < 4 else RAINBOW
    star_, bead = spark(5, 0.85, 0.42, 0.3, WHITE), ball(0.38, WHITE, 6, 4)
    pieces = [(ring(3.2, 0.25, shades[1], 32, 5), widen(0.3, 1.7, 0.5))]
    for k in range(16):
        a = k * 2.4
        keys = [(t, (math.sin(a + t * 4) * (3.6 + 2.5 * t), 0.5 + t * (7 + k % 4 * 1.6), math.cos(a + t * 4) *
                     (3.6 + 2.5 * t)), (0, 25, 260 * t), max(0, math.sin(math.pi * min(1, t * 1.02)**0.6)) *
                 (1.05 + 0.2 * (k % 4))) for t in (0, 0.12, 0.3, 0.5, 0.7, 0.85, 1)]
        pieces.append(((bead if k % 3 == 2 else star_).painted(shades[k % len(shades)]), keys))
    return thrown(f"effect_change0{number}", pieces, 1.1)


def right_bubble():
    """A bubble bursts: a fat ring and drops, to the sides and ahead, where they don't hide her. The game tints it."""
    wave = [(0, (0, 1, 0), (0, 0, 0), 0.7), (0.2, (0, 1.2, 1.5), (0, 0, 0), 1.3), (0.36, (0, 0.6, 2.5), (0, 0, 0), 1.55),
            (0.44, (0, -0.8, 3), (0, 0, 0), 1.6), (0.45, (0, -0.8, 3), (0, 0, 0), 0)]
    pieces = [(ring(2.7, 0.42, WHITE, 32, 7), wave)]
    for k in range(10):
        side, far, lift = 1 if k % 2 else -1, 4.6 + k * 7 % 5 * 0.9, 3 + k // 2 * 1.2
        keys = [(t, (side * (2 + (far - 2) * out), 1.5 + lift * up, (6 + k % 3 * 3) * t), (0, 0, 0), size * (1.2 - k * 0.05))
                for t, out, up, size in ((0, 0, 0, 0.4), (0.2, 0.55, 0.65, 1.1), (0.5, 0.85, 1, 0.95), (0.8, 1, 0.9, 0.55),
                                         (1, 1.05, 0.7, 0))]
        pieces.append((ball(0.9, WHITE, 14, 8), keys))
    root, clips = thrown("effect_right", pieces, 0.36)
    root.children[0].material = Material("drops", rough=0.25, glow=(0.1, 0.08, 0.08))
    return root, clips


def confetti():
    """Rains around the girl while she dances; the middle stays free."""
    dice = random.Random(4)
    pieces = []
    for k in range(36):
        x, z, start = (1 if k % 2 else -1) * dice.uniform(2.5, 9), dice.uniform(-7, 7), dice.uniform(0.02, 0.98)
        pose = lambda u, size: ((x + math.sin(u * 9 + k), 21 * (1 - u), z), (u * 700 + k * 50, u * 400, k * 40), size)
        keys = [(t / 8, *pose((t / 8 + start) % 1, 1)) for t in range(9)]
        keys += [(1 - start - 0.002, *pose(1, 0)), (1 - start, *pose(0, 0))]
        scrap = spark(5, 0.6, 0.3, 0.2, YELLOW) if k % 5 == 0 else box(0.8, 0.45, 0.05, RAINBOW[k % 6], 0)
        pieces.append((scrap, sorted(keys)))
    return thrown("effect_confetti", pieces, 2.6, loop=True)


def party(name, thing, rises=False, spin=1.0, sway=1.0, seconds=3.4):
    """Things that float past her on both sides while she dances; `thing(k)` gives their shapes."""
    dice = random.Random(name)
    pieces = []
    for k in range(22):
        x, z, start = (1 if k % 2 else -1) * dice.uniform(3, 10), dice.uniform(-6, 7), dice.uniform(0.02, 0.98)
        high = lambda u: 22 * u - 1 if rises else 21 * (1 - u)
        pose = lambda u, size: ((x + math.sin(u * 7 + k) * sway, high(u), z), (u * 500 * spin, u * 300 + k * 50, 0), size)
        keys = [(t / 6, *pose((t / 6 + start) % 1, 1)) for t in range(7)]
        keys += [(1 - start - 0.002, *pose(1, 0)), (1 - start, *pose(0, 0))]
        pieces.append((thing(k), sorted(keys)))
    return thrown(f"party_{name}", pieces, seconds, loop=True)


def fireworks():
    """Rockets burst one after the other behind her, in gold and in colours."""
    pieces, rays = [], 9
    for n, (x, y, z) in enumerate(((-8, 15, -7), (9, 18, -9), (-4, 21, -11), (6, 12, -6))):
        start = 0.02 + n * 0.18
        for k in range(rays):
            a = 2 * math.pi * k / rays + n
            way = lambda t: (x + math.sin(a) * 6.5 * t, y + math.cos(a) * 6.5 * t - 2 * t * t, z)
            keys = [(0, (x, 0, z), (0, 0, 0), 0), (start, (x, y, z), (0, 0, 0), 0)]
            keys += [(start + t * 0.24, way(t**0.5), (0, 0, 500 * t), size) for t, size in ((0.05, 0.5), (0.35, 1.3), (0.75, 1), (1, 0))]
            colour = YELLOW if k % 3 == 0 else mix(RAINBOW[(n * 2) % 6], WHITE, 0.25 * (k % 2))
            pieces.append((spark(5, 0.85, 0.42, 0.3, colour), keys + [(1, (x, 0, z), (0, 0, 0), 0)]))
    return thrown("party_jubilee", pieces, 2.6, loop=True)


def toy_balloon(k):
    skin = ball((0.75, 0.9, 0.75), RAINBOW[k % 6], 9, 6)
    return skin + tube([(0, -0.85, 0), (0.1, -2.2, 0)], 0.05, WHITE, 3)


def little_fish(k):
    if k % 2:
        return ball(0.35 + k % 3 * 0.2, mix(BLUE, WHITE, 0.6), 8, 5)
    colour = (ORANGE, RED, YELLOW)[k % 3]
    return ball((0.3, 0.45, 0.8), colour, 8, 5) + plate([(-0.5, -0.5), (0, 0.2), (0.5, -0.5)], 0.12, colour).turned(x=-90).at(0, 0, -0.8)


def flake(k):
    return spark(6, 0.75 + k % 3 * 0.15, 0.2, 0.12, (WHITE, mix(BLUE, WHITE, 0.7), mix(PURPLE, WHITE, 0.75))[k % 3])


def petal(k):
    if k % 4:
        return ball((0.45, 0.1, 0.75), (RED, mix(RED, WHITE, 0.5), mix(PURPLE, WHITE, 0.4))[k % 3], 7, 4)
    wing = lambda s: ball((0.55, 0.06, 0.5), (ORANGE, BLUE, YELLOW)[k % 3], 7, 4).turned(z=s * 30).at(s * 0.5)
    return wing(1) + wing(-1) + ball((0.1, 0.12, 0.5), INK, 5, 4)


def coin(k):
    if k % 3 == 0:
        return lathe([(0, -0.6), (0.55, 0.1), (0.35, 0.4), (0, 0.4)], (RED, BLUE, GREEN)[k % 9 // 3], 6).faceted()
    return rod(0.6, 0.18, YELLOW, 12).turned(x=90)


def falling_star(k):
    return spark(5, 0.8 + k % 3 * 0.2, 0.42, 0.35, (YELLOW, mix(BLUE, WHITE, 0.5), mix(RED, WHITE, 0.5))[k % 3])


def dizzy():
    """Stars circle over her head after a crash."""
    pieces = []
    for k in range(4):
        angle = lambda t: k * math.pi / 2 + t * 11
        keys = [(t, (math.sin(angle(t)) * 2.5, 6.3 + 0.3 * math.sin(angle(t)), math.cos(angle(t)) * 2.5), (20, 0, t * 500),
                 min(1, t * 8, (1 - t) * 8)) for t in (step / 24 for step in range(25))]
        pieces.append((spark(5, 0.9, 0.45, 0.35, YELLOW), keys))
    return thrown("effect_dizzy", pieces, 1.2)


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
    pieces = [((glint if k % 2 else chip), fling((-1)**(k // 2) * (1.1 + k * 0.1), 5 + k % 3, 2 + k % 4, 340, 1.3))
              for k in range(6)]
    return thrown("effect_zuanshi", pieces, 0.35)


def sprint():
    """Streaks of light rush past the girl, well clear of her."""
    dice = random.Random(2)
    pieces = []
    for k in range(12):
        a, r, start = (-1)**k * dice.uniform(0.9, 1.9), dice.uniform(5.5, 9), dice.random()
        long = dice.uniform(4, 8)
        streak = ball((0.16, 0.16, long / 2), mix(RAINBOW[k % 6], WHITE, 0.6), 5, 4)
        at = lambda t: (math.sin(a) * r, 4.5 + math.cos(a) * r * 0.75, 16 - 34 * t)
        keys = []
        for t in (0, 0.25, 0.5, 0.75, 1):
            u = (t + start) % 1
            keys.append((t, at(u), (0, 0, 0), math.sin(math.pi * u)**0.5 if 0 < u < 1 else 0))
        wrap = 1 - start
        keys += [(wrap - 0.001, at(1), (0, 0, 0), 0), (wrap, at(0), (0, 0, 0), 0)]
        pieces.append((streak, sorted(keys)))
    return thrown("effect_chongci", pieces, 0.6, loop=True)


def gust():
    """Long streaks of wind rush past the girl on both sides."""
    pieces = []
    for k in range(8):
        side, high, late = 1 if k % 2 else -1, 1 + k // 2 * 1.9, k * 5 % 8 / 27
        streak = ball((0.13, 0.13, 3.2 - k % 3 * 0.7), WHITE, 5, 4)
        keys = [(0, (side * 3, high, 8), (0, 0, 0), 0)]
        keys += [(late + t * (0.99 - late) + 0.001, (side * (2.7 + k % 3 * 0.5 + t * t), high, 8 - 22 * t), (0, 0, 0), size)
                 for t, size in ((0, 0.3), (0.4, 1.2), (1, 0.2))]
        pieces.append((streak, keys + [(1, keys[-1][1], (0, 0, 0), 0)]))
    return thrown("effect_gust", pieces, 0.45)


PIECES = {
    **{f"effect_change0{n}": lambda n=n: colour_change(n)
       for n in (1, 2, 3, 4)},
    "effect_right": right_bubble,
    "effect_zuanshi": treasure,
    "effect_chongci": sprint,
    "effect_confetti": confetti,
    "party_fair": lambda: party("fair", toy_balloon, rises=True, spin=0, sway=0.7),
    "party_lagoon": lambda: party("lagoon", little_fish, rises=True, spin=0.15),
    "party_winter": lambda: party("winter", flake, spin=0.6, sway=1.8, seconds=4.5),
    "party_garden": lambda: party("garden", petal, spin=0.5, sway=2, seconds=4),
    "party_desert": lambda: party("desert", coin, spin=1.6, sway=0.2, seconds=2),
    "party_stars": lambda: party("stars", falling_star, spin=0.2, sway=0.4, seconds=1.8),
    "party_jubilee": fireworks,
    "effect_dizzy": dizzy,
    "effect_gust": gust,
}
