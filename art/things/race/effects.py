"""Splashes, puffs, bursts and tails of the race. A racer is about 1 long; effects stand where he is."""
import math
import random

from bursts import fling, hoop, spark, thrown, widen
from race.items import BLOCKS
from shapes import *

WATER = pale(tint("race.water"), 0.35)
FOAM, DUST = dim(WHITE, 0.95), dim(mix(CREAM, YELLOW, 0.15), 0.9)


def small(pieces, size):
    """Pieces and their ways made for something 8 high, for something smaller."""
    return [(shape.scaled(size), [(t, tuple(a * size
                                            for a in at), turn, k)
                                  for t, at, turn, k in keys])
            for shape, keys in pieces]


def splash():
    drop = ball((0.3, 0.5, 0.3), WATER, 6, 4)
    crown = [(drop if k % 3 else drop.painted(FOAM), fling(k * 0.45, 5 + k % 3, 11 + k % 4 * 2, 0, 1.6))
             for k in range(16)]
    return thrown("LuoShui_ShuiHua",
                  small(crown + [(hoop(3, FOAM), widen(0.4, 2.2)), (hoop(2, WATER), widen(0.3, 2))], 0.2), 0.9)


def bubbles(name, wide):
    """Rise for as long as they are shown."""
    dice, out = random.Random(len(name)), []
    for k in range(14):
        a, r, start, size = k * 2.4, dice.uniform(0.1, wide), dice.random(), dice.uniform(0.5, 1.1)
        way = lambda t: (math.sin(a + t * 5) * r, -0.5 + 1.6 * t, math.cos(a + t * 5) * r)
        out.append((ball(0.12, pale(WATER, 0.6), 7, 5), rising(way, start, size)))
    return thrown(name, out, 1.1, loop=True)


def rising(way, start, size):
    """Round and round along way(0 to 1), begun at another place for each piece."""
    keys = [(t, way((t + start) % 1), (0, 0, 0), size * math.sin(math.pi * ((t + start) % 1))**0.5)
            for t in (0, 0.2, 0.4, 0.6, 0.8, 1)]
    seam = 1 - start
    return sorted(keys + [(seam - 0.002, way(1), (0, 0, 0), 0), (seam - 0.001, way(0), (0, 0, 0), 0)])


def ripples():
    out = []
    for k in range(3):
        start = k / 3
        keys = [(t, (0, 0.03, 0), (0, 0, 0), 0.4 + 1.6 * ((t + start) % 1)) for t in (0, 0.25, 0.5, 0.75, 1)]
        seam = 1 - start
        keys += [(seam - 0.002, (0, 0.03, 0), (0, 0, 0), 2.0), (seam - 0.001, (0, 0.03, 0), (0, 0, 0), 0.4)]
        out.append((ring(0.5, 0.02, FOAM, 20, 3), sorted(keys)))
    return thrown("ShuiBo", out, 2.4, loop=True)


def burst_block(name):
    """The bricks of this block fly apart."""
    shades, out = (RED, BLUE, YELLOW, PURPLE), []
    for k, lane in enumerate(BLOCKS[name]):
        x, y = math.sin(math.radians(lane)) * 1.7, 1.78 - math.cos(math.radians(lane)) * 1.7
        for n in range(8):
            keys = fling(n * 0.8 + k, 1.7 + n % 3 * 0.4, 1.9 + n % 4 * 0.35, 300, 1)
            out.append((box(0.26, 0.26, 0.26, shades[(k + n // 4 + BLOCKS[name][0]) % 4],
                            0.04), [(t, (a + x, b + y + 0.3, c), turn, size) for t, (a, b, c), turn, size in keys]))
    return thrown(name + "_Effect", out, 0.9)


def dizzy():
    """Stars circle over his head."""
    out = []
    for k in range(5):
        a = 2 * math.pi * k / 5
        keys = [(t, (math.sin(a + 2 * math.pi * t) * 0.36, 0.05 + 0.05 * math.sin(a * 2 + 6.28 * t),
                     math.cos(a + 2 * math.pi * t) * 0.36), (0, 360 * t, 0), 1) for t in [s / 8 for s in range(9)]]
        out.append((spark(5, 0.13, 0.06, 0.04, YELLOW if k % 2 else ORANGE), keys))
    return thrown("Sw_XuanYun", out, 1.1, loop=True)


def puff(name, colour, seconds, far=1.0):
    out = [(ball(0.22, mix(colour, WHITE, 0.25 * (k % 3)), 8,
                 5), fling(k * 0.7, far * (0.75 + k % 3 * 0.15), 0.55 + k % 2 * 0.35, 0, 1.3)) for k in range(9)]
    return thrown(name, out, seconds)


def tail(name, shape, shades, wide=0.4, long=2.6, count=14, seconds=0.45):
    """Pieces that stay behind a racer who looks along +z, growing smaller."""
    dice, out = random.Random(len(name)), []
    for k in range(count):
        a, r, start = k * 2.4, dice.uniform(0.1, wide), dice.random()
        way = lambda t: (math.sin(a) * r * (1 + t), 0.15 + math.cos(a) * r * 0.6, -0.4 - long * t)
        out.append((shape.painted(shades[k % len(shades)]), rising(way, start, dice.uniform(0.7, 1.2))))
    return thrown(name, out, seconds, loop=True)


def sparkle(name, pieces, seconds=0.7, far=1.1, high=1.2, extra=()):
    """Small figures that jump out of the racer."""
    return thrown(name, [(piece, fling(k * 2.4, far * (0.7 + k % 3 * 0.2), high * (0.7 + k % 4 * 0.2), 200, 1))
                         for k, piece in enumerate(pieces)] + list(extra), seconds)


def explosion():
    fire = [(ball(0.34, (YELLOW, ORANGE, RED)[k % 3], 8, 5), fling(k * 0.9, 1.5 + k % 3 * 0.3, 1.3 + k % 4 * 0.4, 0,
                                                                   1.5)) for k in range(12)]
    smoke = [(ball(0.3, mix(PURPLE, INK, 0.3), 7, 5), fling(k * 1.3, 1.0, 2.2 + k % 2 * 0.4, 0, 1.2, 0.12))
             for k in range(5)]
    return thrown("boom_effect", fire + smoke + [(ring(0.6, 0.06, YELLOW, 20, 4), widen(0.3, 4))], 0.9)


def shield():
    """A ball of light hoops closes round him."""
    hoops = []
    for k in range(3):
        keys = [(t, (0, 0.35, 0), (0, 360 * t + 60 * k, 0), size)
                for t, size in ((0, 0.1), (0.12, 1.2), (0.3, 1), (0.8, 1), (1, 0))]
        hoops.append((ring(0.85, 0.035, (BLUE, pale(BLUE, 0.5), GREEN)[k], 22, 4).turned(x=90), keys))
    return thrown("mianyi_effect", hoops, 1.2)


def arrow(colour):
    return plate([(-0.2, -0.08), (0, 0.08), (0.2, -0.08), (0.2, 0.05), (0, 0.22), (-0.2, 0.05)], 0.06, colour)


STAR, DROP, HEART = spark(5, 0.15, 0.07, 0.05, YELLOW), ball((0.1, 0.1, 0.3), WATER, 6,
                                                             4), plate(heart(0.13, 10), 0.06, RED)

PIECES = {
    "LuoShui_ShuiHua": splash,
    "ShuiPao": lambda: bubbles("ShuiPao", 0.5),
    "ShuiPao2": lambda: bubbles("ShuiPao2", 0.7),
    "ShuiBo": ripples,
    **{name + "_Effect": lambda name=name: burst_block(name)
       for name in BLOCKS}, "Sw_XuanYun": dizzy,
    "Sw_Yan": lambda: puff("Sw_Yan", DUST, 0.5),
    "PengQi_TuoWei": lambda: tail("PengQi_TuoWei", DROP, [WATER, FOAM, pale(WATER, 0.5)]),
    "PengZhuangYan": lambda: sparkle("PengZhuangYan",
                                     [spark(4, 0.3, 0.1, 0.06, (YELLOW, FOAM)[k % 2]) for k in range(7)],
                                     0.5,
                                     extra=[(ring(0.35, 0.05, FOAM, 18, 4).turned(x=90), widen(0.4, 2.4, 0.3))]),
    "fly_tail": lambda: tail("fly_tail", ball((0.05, 0.05, 0.3), WHITE, 6, 4), RAINBOW, 0.5, 3),
    "fly_tail_xiaonanhai": lambda: tail("fly_tail_xiaonanhai", STAR, [YELLOW, ORANGE, pale(YELLOW, 0.5)], 0.5, 3),
    "miaoniang_effect": lambda: tail("miaoniang_effect", HEART, [RED, pale(RED, 0.45), PURPLE], 0.5, 3),
    "men_effect": lambda: sparkle("men_effect", [ball(0.24, (RED, FOAM)[k % 2], 8, 5) for k in range(12)], 0.8, 2, 2),
    "boom_effect": explosion,
    "coin_effect": lambda: sparkle("coin_effect",
                                   [spark(4, 0.17, 0.05, 0.04, (YELLOW, pale(YELLOW, 0.5))[k % 2])
                                    for k in range(8)], 0.5, 0.7, 0.9),
    "sou_effect": lambda: sparkle("sou_effect", [arrow((YELLOW, ORANGE, RED)[k % 3]) for k in range(8)], 0.8, 0.9, 1.5),
    "xiu_effect": lambda: sparkle("xiu_effect", [spark(3, 0.2, 0.06, 0.05, (YELLOW, GREEN)[k % 2])
                                                 for k in range(8)], 0.7),
    "linqiao_effect": lambda: sparkle("linqiao_effect", [arrow((GREEN, BLUE)[k % 2]) for k in range(8)], 0.8, 0.9, 1.4),
    "mianyi_effect": shield,
}
