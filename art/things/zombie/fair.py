"""The fair after its last visitor: a circus tent, a clown's mouth and a ghost castle under the big wheel."""
import random

from zombie.baking import Weather
from zombie.scenery import *
from zombie.town import awning, flat
from zombie.view import LANES, LEFT, MIDDLE, RIGHT

WEATHER = Weather(sky=(0.48, 0.42, 0.7), bounce=(0.42, 0.26, 0.44), sun=(0.5, 0.36, 0.3), haze=tint("#9a5fc0"))
PLUM, CHERRY, GOLD, SKY_BLUE = (tint(c) for c in ("#5f3f9c", "#f0365f", "#ffc23c", "#3f9cf0"))
BULBS = [WARM, NEON_PINK, NEON_BLUE]


def fair():
    gates = [at_gate(LEFT, circus()), at_gate(MIDDLE, clown()), at_gate(RIGHT, castle())]
    hub = (2.6, 9.2, -33)
    legs = [beam((hub[0] + s * 3, 0, hub[2] - 0.4), (hub[0], hub[1], hub[2] - 0.4), 0.3, BONE) for s in (1, -1)]
    return arena("Ground1", WEATHER, [ringside(), festoon()], [*floor(), *gates, *attractions(), *legs],
                 [(big_wheel(4.6), hub, 36)])


def floor():
    checks = lambda x, ahead, column, row: pale(PLUM, 0.07) if (column + row) % 2 else dim(PLUM, 0.8)
    colours = {LEFT: tint("#f07a3c"), MIDDLE: tint("#e84a8f"), RIGHT: SKY_BLUE}
    runners = [
        strip(lane, a, a + 0.9, 1.9, pale(colours[lane], k % 2 * 0.2), 3)
        for lane in LANES
        for k, a in enumerate(steps_along(6.2, 21.6, 0.9))
    ]
    edges = [strip(lane, 6.2, 22.4, 2.15, GOLD) for lane in LANES]
    studs = [
        (glowing(ball(0.06, pale(WARM), 6, 3)) + light(WARM, 1.1, 0.2, 1.4).at(0, 0.12)).at(*on_lane(lane, a, 0, 0.04))
        for lane in (-0.5, 0.5)
        for a in steps_along(9.5, 21, 1.9)
    ]
    wedges = together(
        decal([(0, 0), *disc(1.75, 32)[:3]], (tint("#2f8fb0"), tint("#24589c"))[k % 2], 5).turned(y=22.5 * k)
        for k in range(16))
    arena_ring = decal(disc(1.9, 32), GOLD, 4) + wedges + decal(star(5, 0.7, 0.32), GOLD, 6)
    confetti = strewn(130, 2, lambda k: decal(disc(0.045, 4), RAINBOW[k % 6], 7))
    return [
        land(dim(PLUM, 0.4)),
        paving(0.8, checks, bond=0), *edges, *runners, *studs,
        arena_ring.at(0, 0, -4.9), confetti,
        light(WARM, 6, power=1.4).at(0, 2.6, -5.5)
    ]


def big_top(radius, colours):
    cloth = striped([(1, 0), (1, 1.35), (1.12, 1.3), (1.12, 1.45), (0.5, 2), (0.08, 2.75), (0, 2.78)], colours, 16, 16)
    flag = rod(0.025, 3.2, BONE, 4) + sheet([(0, 2.85), (0.5, 3.02), (0, 3.2)], GOLD)
    bulbs = together(
        bulb(WARM, 0.07).at(math.sin(a) * radius * 1.17, radius * 1.38,
                            math.cos(a) * radius * 1.17) for a in steps_along(-1.5, 1.5, 0.25))
    return (cloth + flag).scaled(radius) + bulbs


def circus():
    return together([
        big_top(2.35, [CHERRY, BONE]).at(-0.5, 0, -2.3),
        doorway(2.2, 2.8, GOLD, FLAME),
        neon("马戏", 0.62, WARM).at(-0.1, 4, 0.4)
    ])


def clown():
    """A clown's face, whose mouth is the gate."""
    skin = tint("#fff0e6")
    eye = lambda s: together([
        sheet(star(4, 0.85, 0.42), SKY_BLUE),
        glowing(sheet(disc(0.42), tint("#fff7cf"), 0.03)),
        glowing(sheet(disc(0.19 + s * 0.05, 10), NIGHT, 0.06)).at(-s * 0.06, -0.1)
    ]).at(s * 0.82, 4.75, 0.1)
    curls = together(
        ball(r, (ORANGE, mix(ORANGE, RED, 0.4))[k % 2], 9, 6).at(s * x, y, -0.6)
        for s in (1, -1)
        for k, (x, y, r) in enumerate(((2, 5.1, 0.62), (1.7, 5.85, 0.66), (1.1, 6.3, 0.52))))
    hat = striped([(0.85, 0), (0, 1.9)], [tint("#8f5bff"), GOLD], 12) + glowing(ball(0.22, NEON_PINK, 8, 5)).at(0, 1.95)
    teeth = together(
        box(0.36, 0.42, 0.12, WHITE, 0.05).at(x, 2.7 - x * x * 0.5, 0.42) for x in (-0.63, -0.21, 0.21, 0.63))
    cheeks = together(sheet(disc(0.34, 12), tint("#ff8fb0"), 0.08).at(s * 1.42, 3.6) for s in (1, -1))
    return together([
        plate(arch(4, 6.5, 12), 1.5, skin, 0.3, 2).at(0, 0, -1.45),
        eye(1),
        eye(-1), curls, cheeks, teeth,
        hat.turned(z=12).at(-0.1, 6.3, -0.7),
        ball(0.46, CHERRY, 12, 8).at(0, 3.9, 0.3),
        doorway(2.6, 3.1, CHERRY, NEON_PINK),
        light(WARM, 6, power=1.6).at(0, 4.8, 2.4)
    ])


def castle():
    wall = tint("#6f8fe8")
    tower = lambda high: together([
        rod(0.55, high, wall, 10),
        lathe([(0.75, high), (0, high + 1.6)], NEON_PINK, 10),
        glowing(sheet(arch(0.3, 0.6, 4), WARM, 0.57)).at(0, high - 1)
    ])
    ghost = glowing(
        sheet([(-0.5, 0), (-0.3, 0.2), (-0.15, 0), (0.05, 0.2), (0.25,
                                                                 0), (0.5, 0.15), *arch(1, 1.3)[2:]], tint("#d9f6ff")) +
        together(
            sheet(disc(r, 8), NIGHT, 0.03).at(x, y)
            for x, y, r in ((-0.18, 0.85, 0.1), (0.18, 0.85, 0.1), (0, 0.55, 0.13))))
    return together([
        box(3.3, 4.7, 2, wall, 0.05).at(0.2, 0, -1.05),
        tower(5.4).at(1.75, 0,
                      -0.2), *(box(0.42, 0.4, 0.4, wall, 0.04).at(x, 4.7, -0.25) for x in (-1.2, -0.45, 0.3, 1.05)),
        doorway(2.2, 2.9, BONE, NEON_BLUE),
        neon("鬼屋", 0.62, NEON_BLUE).at(0, 3.9, 0),
        (ghost + light(NEON_BLUE, 2, 1.2).at(0, 0.7)).turned(z=-12).at(-0.1, 5.2, -0.3)
    ])


def big_wheel(radius):
    spokes = together(glowing(flat(-0.04, 0, 0.04, radius, BULBS[k % 3])).turned(z=30 * k) for k in range(12))
    rims = together(
        glowing(ring(r, 0.06, c, 36, 3)).turned(x=90) for r, c in ((radius, WARM), (radius * 0.62, NEON_PINK)))
    cabins = together((ball((0.5, 0.5, 0.3), RAINBOW[k % 6], 10, 5) +
                       glowing(sheet(disc(0.28, 10), pale(WARM, 0.3), 0.31))).at(0, radius, 0.2).turned(z=30 * k)
                      for k in range(12))
    return spokes + rims + cabins + glowing(sheet(star(8, 0.8, 0.45), GOLD, 0.2))


def booth(colour, text):
    prizes = together(
        ball(0.17, RAINBOW[k % 6], 7, 4).at(x, 1.15, 0.4) for k, x in enumerate(steps_along(-0.9, 0.91, 0.36)))
    return together([
        box(2.4, 1, 1.3, colour, 0.05),
        glowing(flat(-1.1, 1, 1.1, 2.4, dim(FLAME, 0.6), -0.5)), prizes,
        *(box(0.1, 2.4, 0.1, BONE, 0).at(s * 1.15, 0, 0.6) for s in (1, -1)),
        awning(2.7, colour, 1.4).at(0, 2.3, -0.5),
        signboard(text, 0.42, BONE, CHERRY).at(0, 3.15, 0),
        light(WARM, 4.5, power=1.8).at(0, 1.8, 1.2)
    ])


def balloons(high, size=0.22):
    places = [(-1, 0.1, 0), (0.9, 0, 0.3), (0, 1.3, -0.3), (-1.3, 1.9, -0.6), (1.3, 1.7, -0.5)]
    return together(
        ball((size, size * 1.18, size), RAINBOW[(k * 2 + k // 3) % 6], 12, 8).at(*top) +
        tube([(0, 0, 0), top], 0.006, BONE, 3, up=(0, 0, 1))
        for k, (x, y, z) in enumerate(places)
        for top in [(x * size, high + y * size, z * size)])


def lollipop(high, colour):
    return rod(0.05, high, BONE, 6) + striped([(0, -0.08), (0.5, -0.06), (0.5, 0.06),
                                               (0, 0.08)], [colour, BONE], 24).turned(x=90).at(0, high, 0.06)


def pedestal(colour):
    drum = striped([(0.42, 0.06), (0.34, 0.56)], [colour, BONE], 16, 16)
    return drum + rod(0.45, 0.08, GOLD, 16) + rod(0.38, 0.08, GOLD, 16).at(0, 0.55) + decal(
        star(5, 0.26, 0.12), colour).at(0, 0.63)


def attractions():
    track = curve([(-27, 5, -36), (-19, 11, -36), (-13, 6, -36), (-6, 11.5, -38), (0, 5, -40), (12, 6, -40),
                   (19, 11, -38), (28, 5, -36)], 6)
    coaster = glowing(tube(track, 0.12, NEON_BLUE, 4)) + together(
        beam((x, 0, z), (x, y, z), 0.14, IRON) for x, y, z in track)
    tents = [
        big_top(r, c).at(x, 0, z) for x, z, r, c in ((-10, -23, 2.8, [SKY_BLUE, BONE]), (10, -23, 3, [GOLD, CHERRY]),
                                                     (-15, -22, 2.4, [GOLD, PLUM]), (15.6, -22, 2.4, [GREEN, BONE]))
    ]
    hedge = [
        ball((3.2, 3.4 + k % 3, 2), tint("#3f4f9c"), 9, 6).at(x, 1, -44) for k, x in enumerate(steps_along(-28, 28, 4))
    ]
    return [
        coaster, *tents, *hedge,
        booth(CHERRY, "糖果").turned(y=42).at(-5.1, 0, -14),
        booth(SKY_BLUE, "射击").turned(y=-42).at(5.3, 0, -14.6),
        booth(GREEN, "门票").turned(y=-55).at(6, 0, -8.6),
        booth(ORANGE, "气球").turned(y=55).at(-6, 0, -8.4),
        lollipop(2.3, NEON_PINK).at(-5, 0, -18.6),
        lollipop(2.6, GREEN).at(5.1, 0, -19),
        balloons(2.7, 0.26).at(3.1, 0, -9),
        pedestal(SKY_BLUE).at(2.4, 0, -6.8),
        pedestal(CHERRY).at(-2.6, 0, -7.8),
        striped([(0, -1), (0.7, -0.7), (1, 0), (0.7, 0.7), (0, 1)], [GOLD, SKY_BLUE, BONE], 12,
                6).scaled(0.32).turned(z=30).at(-2.6, 0.95, -7.8)
    ]


def festoon():
    return together([
        garland((-6, 6.7, -7), (6, 7.3, -6), 1.35, 30, lambda k: bulb(BULBS[k % 3], 0.06).at(0, -0.06, 0.03), 0.012),
        garland((-5, 6.8, -4.5), (5, 6.2, -5), 0.85, 32, lambda k: pennant(RAINBOW[k % 6], 0.3), 0.01)
    ])


def ringside():
    """The padded rim of a circus ring."""
    block = lambda k: together([
        box(0.5, 0.36, 0.34, (CHERRY, BONE)[k % 2], 0.03),
        box(0.52, 0.1, 0.42, dim(CHERRY, 0.7), 0.045, 2).at(0, 0.35),
        sheet(star(5, 0.12, 0.055), GOLD if k % 2 == 0 else SKY_BLUE, 0.175).at(0, 0.17)
    ])
    rim = together(block(k).at(0, 0, -6).turned(y=k * 4.7).at(0, 0, 3.7) for k in range(-8, 9))
    dice = random.Random(1)
    popcorn = striped([(0.13, 0), (0.19, 0.36)], [CHERRY, BONE], 12) + together(
        ball(0.05, tint("#ffe9a0"), 6, 4).at(dice.uniform(-0.13, 0.13), dice.uniform(0.35, 0.43),
                                             dice.uniform(-0.12, 0.12)) for _ in range(22))
    return together([
        rim,
        popcorn.at(-1.05, 0.44, -2.25),
        balloons(1.5, 0.17).at(-1.75, 0, -2.6),
        pedestal(SKY_BLUE).at(1.5, 0, -2.85),
        ammunition().turned(y=16).at(-0.6, 0, -1.68),
        light(WARM, 3.5, power=1.2).at(0, 1.4, -1)
    ])
