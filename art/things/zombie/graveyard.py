"""The graveyard on the night of the pumpkins: a crypt, a chapel and a hollow tree."""
import random

from nature import pine
from zombie.baking import Weather
from zombie.scenery import *
from zombie.town import flat, gable
from zombie.view import LANES, LEFT, MIDDLE, RIGHT

WEATHER = Weather(sky=(0.4, 0.5, 0.74),
                  bounce=(0.26, 0.28, 0.44),
                  sun=(0.34, 0.4, 0.5),
                  haze=tint("#6a62c0"),
                  to_sun=(-0.55, 0.6, 0.58))
GRASS, EARTH, STONE, ROOF, BARK, VIOLET = (
    tint(c) for c in ("#1f8a86", "#6a4f8f", "#b4aede", "#6a3fb0", "#6b4a78", "#b06cff"))


def graveyard():
    gates = [at_gate(LEFT, crypt()), at_gate(MIDDLE, chapel()), at_gate(RIGHT, hollow_tree())]
    return arena("Ground4", WEATHER, [picket_fence(), bough()], [*lawn(), *gates, *graves(), *woods()])


def lawn():
    dice = random.Random(5)
    patches = strewn(40, 1, lambda k: decal(blot(0.5 + k % 4 * 0.2, k), dim(GRASS, (0.72, 1.25)[k % 2]), 1 + k % 2 / 2))
    paths = [strip(lane, 5, 22.4, 2.2, EARTH, 2) for lane in LANES
            ] + [decal(blot(2.1, 3, 20, 0.1), EARTH, 2.5).at(0, 0, -4.6)]
    cobble = lambda size: decal(blot(size, dice.random(), 7, 0.14), varied(mix(STONE, BONE, 0.25), dice, 0.18), 4)
    stones = [
        cobble(0.33 * taper(a)).scaled(
            1, 1, 0.8 / taper(a)).at(*on_lane(lane, a + dice.uniform(-0.1, 0.1), (x + k % 2 * 0.3) * taper(a)))
        for lane in LANES for k, a in enumerate(steps_along(7, 22, 0.66))
        for x in ((-0.68, 0, 0.68), (-0.64, 0.04))[k % 2]
    ]
    circle = [
        cobble(0.21).at(0, 0, r).turned(y=360 * k / count).at(0, 0, -4.6)
        for r, count in ((0, 1), (0.5, 6), (1.0, 12), (1.5, 18))
        for k in range(count)
    ]
    verge = [
        tuft(dice.uniform(0.2, 0.36), pale(GRASS, 0.08)).at(*on_lane(lane, a,
                                                                     dice.uniform(-0.14, 0.14) * taper(a)))
        for lane in (-1.55, -0.5, 0.5, 1.55, -2, 2, -2.7, 2.7)
        for a in steps_along(8, 21, 0.9)
    ]
    leaves = strewn(70, 2, lambda k: decal([(0, -0.09), (0.06, 0), (0, 0.11), (-0.06, 0)],
                                           (ORANGE, RED, YELLOW)[k % 3], 6))
    return [land(GRASS), patches, *paths, *stones, *circle, *verge, leaves]


def grave(seed):
    stone = varied(STONE, random.Random(seed))
    if seed % 3 == 2:
        mark = box(0.2, 1.15, 0.16, stone, 0.03) + box(0.7, 0.2, 0.17, stone, 0.03).at(0, 0.68, 0)
    else:
        mark = plate(arch(0.68, 0.95 + seed % 2 * 0.2, 6), 0.18, stone, 0.03) + together(
            flat(-w, y, w, y + 0.05, IRON, 0.19) for w, y in ((0.14, 0.68), (0.2, 0.54), (0.17, 0.42)))
    return mark.turned(z=seed * 37 % 19 - 9) + box(0.8, 0.14, 0.4, dim(stone, 0.7), 0.03).at(0, 0, 0.06)


def pumpkin(size, steps=6):
    ribs = together(
        ball((0.3, 0.42, 0.38), ORANGE if k %
             2 else mix(ORANGE, RED, 0.2), steps, steps).at(0, 0.4, 0.24).turned(y=k * 45) for k in range(8))
    eyes = together(sheet([(-0.11, 0), (0.11, 0), (-s * 0.05, 0.18)], WARM).at(s * 0.2, 0.45, 0.635) for s in (1, -1))
    grin = sheet([(-0.33, 0.16), (-0.2, 0), (-0.08, 0.04), (0, -0.04), (0.08, 0.04), (0.2, 0), (0.33, 0.16),
                  (0.14, 0.1), (0.07, 0.15), (0, 0.09), (-0.07, 0.15), (-0.14, 0.1)], WARM).at(0, 0.22, 0.635)
    face = glowing((eyes + grin).painted(tint("#fff07a")))
    body = (ribs + face + rod(0.07, 0.24, GREEN, 6).turned(z=14).at(0, 0.74, 0)).scaled(size)
    return body + light(FLAME, size * 4.2, size * 0.9, 2.4).at(0, size * 0.7, size * 0.95)


def candle(high):
    flame = glowing(ball((0.022, 0.05, 0.022), WARM, 6, 4)) + light(FLAME, 1.2, 0.2, 1.4)
    return rod(0.045, high, BONE, 8) + flame.at(0, high + 0.05, 0)


def toadstools(size):
    one = rod(0.1, 0.5, BONE, 5) + glowing(
        lathe([(0.36, 0.45), (0.26, 0.66), (0, 0.76)], [BLUE, NEON_BLUE, pale(NEON_BLUE)], 8))
    return (one + one.scaled(0.6).turned(z=-18).at(0.35, 0, 0.15)).scaled(size) + light(NEON_BLUE, size * 4, size,
                                                                                        1.5).at(0, size * 0.7)


def graves():
    rows = [(grave(k) if k % 4 != 1 else pumpkin(0.75)).turned(y=-side * 14).at(*on_lane(side * lane, a, side * 0.95))
            for side in (-1, 1) for row, lane in enumerate((1.15, 1.9, 2.8))
            for k, a in enumerate(steps_along(7 + row * 0.9 + side * 0.5, 20, 2.7), row + side + 1)]
    between = [
        pumpkin(0.5).at(*on_lane(-0.5, 13)),
        grave(3).scaled(0.65).at(*on_lane(0.5, 15)),
        grave(2).scaled(0.8).at(*on_lane(-0.5, 19)),
        pumpkin(0.65).at(*on_lane(0.5, 20.5)),
        toadstools(0.36).at(*on_lane(0.5, 10.5)),
        toadstools(0.5).at(*on_lane(-0.5, 16.5)),
        toadstools(0.4).at(-1.75, 0, -5.4),
        pumpkin(0.5, 8).turned(y=-20).at(1.75, 0, -5.2)
    ]
    return [
        *rows, *between,
        lamp_post(3, VIOLET).at(-4.9, 0, -17),
        lamp_post(3).at(4.7, 0, -15.6),
        light(VIOLET, 6, power=1.1).at(0, 2.4, -7)
    ]


def chapel():
    wall = tint("#9c92d6")
    front = plate([(-2, 0), (2, 0), (2, 4.4), (0, 6.6), (-2, 4.4)], 5, wall).at(0, 0, -5)
    eaves = together(beam((s * 2.35, 4.1, 0), (0, 6.72, 0), 0.4, ROOF) for s in (1, -1))
    belfry = together([
        box(1.5, 3, 1.5, wall, 0.05),
        glowing(sheet(arch(0.8, 1.25), FLAME, 0.77)).at(0, 1.5, 0),
        lathe([(0.3, 1.75), (0.2, 1.9), (0.15, 2.25), (0, 2.35)], IRON, 8).at(0, 0, 0.8),
        lathe([(0, 2.9), (1.4, 2.9), (0.55, 3.7), (0, 5.4)], ROOF, 4).turned(y=45).faceted(),
        light(FLAME, 2.5, 1.1).at(0, 2.1, 1.2)
    ]).turned(z=-4).at(0, 5.3, -1.2)
    petals = together(
        sheet([(0, 0.14), (0.22, 0.52), (0, 0.7), (-0.22, 0.52)], (NEON_PINK, WARM, NEON_BLUE,
                                                                   WARM)[k % 4], 0.16).turned(z=k * 45)
        for k in range(8))
    rose = plate(disc(0.9), 0.1, BONE) + glowing(sheet(disc(0.76), NIGHT, 0.13) + petals) + light(NEON_PINK, 3, 1.4).at(
        0, 0, 0.5)
    dice = random.Random(3)
    bricks = together(
        flat(x - 0.22, y, x + 0.22, y + 0.2, varied(dim(wall, 0.75), dice), 0.03)
        for y in steps_along(0.4, 4.2, 0.45)
        for x in (dice.uniform(1.2, 1.7), dice.uniform(-1.7, -1.2)))
    torches = together(lantern(0.45).at(s * 1.75, 2.5, 0.45) for s in (1, -1))
    return together([front, eaves, belfry, rose.at(0, 4.5, 0), bricks, torches, doorway(2.4, 3.2, BONE, NEON_PINK)])


def crypt():
    columns = together(rod(0.2, 3.2, BONE, 8).at(s * 1.45, 0, 0.4) for s in (1, -1))
    skull = together([
        ball((0.36, 0.32, 0.2), BONE, 10, 6),
        box(0.36, 0.24, 0.2, BONE, 0.05).at(0, -0.42, 0.03),
        *(glowing(sheet(disc(0.1, 8), NEON_BLUE, 0.2)).at(s * 0.14, -0.03) for s in (1, -1))
    ])
    return together([
        box(3.2, 3.3, 3, STONE, 0.05).at(0, 0, -1.55), columns,
        box(3.6, 0.35, 3.8, STONE, 0.05).at(0, 3.2, -1.2),
        gable(3.9, 3.9, 1.4, tint("#4f8fc0")).at(0, 3.55, -1.2),
        skull.at(0, 4.1, 0.8),
        doorway(2.1, 2.8, dim(STONE, 0.7), NEON_BLUE),
        light(NEON_BLUE, 3).at(0, 4, 2)
    ]).at(-0.1)


def hollow_tree():
    trunk = lathe([(2.1, 0), (1.6, 0.8), (1.45, 3), (1.25, 4.6), (0.7, 5.6), (0, 6)], BARK, 9).scaled(1, 1,
                                                                                                      0.6).at(0, 0, -1)
    eyes = together(
        glowing(sheet([(-s * 0.3, 0), (s * 0.3, 0.1), (s * 0.36, 0.5)][::s], tint("#ffe14a"))).at(s * 0.55, 3.5, 0) +
        light(WARM, 1.5, 0.7).at(s * 0.65, 3.7, 0.2) for s in (1, -1))
    return together([trunk, bare_tree(9.5, 4).at(0, 0.3, -1.2), eyes, doorway(2.1, 2.8, dim(BARK, 0.7), FLAME)]).at(0.1)


def bare_tree(high, seed):
    dice = random.Random(seed)
    limb = lambda knots, thick: tube(curve(knots, 3), thick * high, BARK, 5, up=(0.1, 0.1, 1), size=lambda t: 1.15 - t)
    limbs = [limb([(0, 0, 0), (0.03 * high, 0.4 * high, 0), (-0.04 * high, 0.95 * high, 0)], 0.075)]
    for k in range(6):
        side, y, far = (-1)**k, high * (0.42 + 0.06 * k), high * dice.uniform(0.2, 0.3) * (1 - k * 0.08)
        limbs.append(
            limb([(0, y, 0), (side * far * 0.6, y + far * 0.2, 0), (side * far, y + far * 0.7, 0),
                  (side * far * 0.8, y + far, 0)], 0.028))
    return together(limbs)


def woods():
    dice = random.Random(9)
    spike = beam((0, 0, 0), (0, 2, 0), 0.07, IRON) + sheet([(-0.1, 2), (0.1, 2), (0, 2.3)], IRON)
    railing = together([
        *(spike.at(x) for x in steps_along(5.6, 18, 0.4)),
        beam((5.4, 1.6, 0), (18, 1.6, 0), 0.08, IRON),
        *(box(0.6, 2.3, 0.6, STONE, 0.05).at(x) + pumpkin(0.6).at(x, 2.3) for x in (6.6, 10.6, 14.6))
    ])
    pines = [
        pine(dice.uniform(6.5, 10), tint("#1f6a86")).at(x, 0, -dice.uniform(29, 38)) for x in steps_along(-24, 24, 2.6)
    ]
    hills = [ball((14, high, 4), tint("#34478f"), 14, 8).at(x, 0, -50) for x, high in ((-17, 11), (0, 8), (16, 12))]
    trees = [
        bare_tree(high, k).at(x, 0, z) for k, (x, z, high) in enumerate(((-7, -24, 9), (-8.5, -15, 8), (9, -18, 8)))
    ]
    return [railing.at(0, 0, -22), railing.mirrored().at(0, 0, -22), *pines, *hills, *trees]


def bough():
    """A branch with lanterns over the player's head."""
    limb = lambda knots, thick: tube(curve(knots, 5), thick, BARK, 7, up=(0, 0.1, 1), size=lambda t: 1.1 - 0.95 * t)
    hung = lambda x, y, long, colour: (rod(0.008, long, IRON, 3).at(0, -long) + lantern(0.3, colour).at(
        0, -long - 0.33)).at(x, y, -4)
    return together([
        limb([(3.6, 0, -4), (3.4, 2.4, -4), (3.0, 4.4, -4), (1.6, 5.2, -4), (0.4, 5.1, -4), (-0.5, 5.35, -4)], 0.36),
        limb([(1.9, 5.1, -4), (1.3, 4.75, -4), (0.75, 4.7, -4), (0.6, 4.85, -4)], 0.07),
        limb([(-3.6, 0, -4.5), (-3.5, 3, -4.5), (-2.7, 4.9, -4.5), (-1.4, 5.4, -4.5), (-0.9, 5.8, -4.5)], 0.32),
        hung(1.15, 4.72, 0.2, WARM),
        hung(2.2, 4.9, 0.5, VIOLET)
    ])


def picket_fence():
    dice = random.Random(6)
    picket = lambda high: plate([(-0.09, 0), (0.09, 0), (0.09, high), (0, high + 0.12),
                                 (-0.09, high)], 0.04, varied(tint("#c9a27e"), dice), 0.012)
    pickets = together(
        picket(0.34 + min(0.45, x * x * 0.28) + dice.uniform(0, 0.08)).turned(z=dice.uniform(-7, 7)).at(x, 0, -2.4)
        for x in steps_along(-3.4, 3.4, 0.25))
    return together([
        pickets,
        beam((-3.5, 0.24, -2.33), (3.5, 0.2, -2.33), 0.08, TIMBER),
        pumpkin(0.55, 10).turned(x=-14, y=18).at(-0.85, 0.02, -1.95),
        pumpkin(0.4, 9).turned(x=-14).at(1.5, 0, -1.9),
        *(candle(high).at(x, 0, z) for x, z, high in ((-0.35, -2, 0.22), (-0.24, -1.9, 0.13), (1.05, -2.05, 0.3))),
        ammunition().turned(y=20).at(-1.7, 0, -1.7),
        grave(0).at(2.3, 0, -2.9),
        grave(2).at(-2.3, 0, -3)
    ])
