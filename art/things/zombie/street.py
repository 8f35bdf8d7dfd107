"""Premiere night in the town: they come up from the underground, out of the cinema and out of the supermarket."""
import random

from nature import round_tree
from zombie.baking import Weather
from zombie.scenery import *
from zombie.town import CHALK, awning, bus, car, cone_, drum, flat, hydrant, house, tank, van, window
from zombie.view import LEFT, MIDDLE, RIGHT

WEATHER = Weather(sky=(0.44, 0.44, 0.7), bounce=(0.36, 0.26, 0.42), sun=(0.52, 0.36, 0.26), haze=tint("#8a62c4"))
ASPHALT, SLABS, CARPET, GOLD, TEAL = (tint(c) for c in ("#4f5a9c", "#a795c9", "#e0315a", "#ffc23c", "#2fb9b0"))


def street():
    sides = [
        house(7, 1, tint("#f2a65a"), seed=3, lit=0.7, roof="gable").turned(y=32).at(-9.2, 0, -20.6),
        house(7, 2, tint("#7f9bf0"), seed=8, lit=0.7).turned(y=-32).at(9.2, 0, -20.6),
        house(8, 2, tint("#ee7f9c"), seed=5, lit=0.6).turned(y=70).at(-13.2, 0, -14.6),
        house(8, 1, tint("#5fc9a0"), seed=6, lit=0.6).turned(y=-70).at(13.2, 0, -14.6)
    ]
    gates = [at_gate(LEFT, underground()), at_gate(MIDDLE, cinema()), at_gate(RIGHT, supermarket())]
    return arena("Ground3", WEATHER, [barricade(), lanterns()], [*road(), *gates, *sides, *wrecks(), skyline()])


def road():
    pavement = lambda x, ahead, *_: SLABS if ahead > 19 or abs(x) > 2.6 + ahead * 0.3 else dim(pale(ASPHALT, 0.04), 1.1)
    crossing = [strip(LEFT, a, a + 0.55, 2.0, tint("#d9d6f2")) for a in steps_along(6.6, 18.6, 1.1)]
    carpet = [strip(MIDDLE, 6.1, 22.4, 2.15, GOLD, 2), strip(MIDDLE, 6.1, 22.4, 1.9, CARPET, 3)]
    stars = [decal(star(5, 0.42 * taper(a), 0.2 * taper(a)), GOLD, 4).at(0, 0, -a) for a in steps_along(8, 20, 2.4)]
    arrow = [(0, -0.5), (0.6, 0.1), (0.6, 0.55), (0, -0.05), (-0.6, 0.55), (-0.6, 0.1)]
    cycle_lane = [strip(RIGHT, 6.2, 22.4, 2.0, dim(TEAL, 0.8), 2)] + [
        decal(arrow, tint("#d9f6f2"), 3).scaled(taper(a), 1, 1).turned(y=-9).at(*on_lane(RIGHT, a))
        for a in steps_along(7.6, 19, 2.2)
    ]
    warning = together(
        decal([(x, 0), (x + 0.3, 0), (x + 0.6, 0.5), (x + 0.3, 0.5)], GOLD if k % 2 else NIGHT, 4)
        for k, x in enumerate(steps_along(-6, 6, 0.3))).at(0, 0, -5.7)
    manhole = together(
        decal(disc(r), c, 2 + k) for k, (r, c) in enumerate(((0.52, IRON), (0.45, SLABS), (0.36, IRON), (0.3, SLABS))))
    litter = strewn(46, 3, lambda k: decal(rounded(0.2, 0.13, 0, 1)[::2], (CHALK, NEON_PINK, GOLD)[k % 3], 5), 4)
    ropes = [rope_posts(side) for side in (-1, 1)]
    return [
        land(dim(ASPHALT, 0.6)),
        paving(0.72, pavement), *crossing, *carpet, *stars, *cycle_lane, warning,
        manhole.at(-0.75, 0, -4.6), litter, *ropes,
        puddle(0.5, 2).at(1.35, 0, -4.7)
    ]


def rope_posts(side):
    tops = [on_lane(side / 2, a, -side * 0.25, 0.7) for a in (14, 16.5, 19, 21.5)]
    post = lathe([(0.16, 0), (0.04, 0.08), (0.04, 0.7)], GOLD, 6) + ball(0.08, GOLD, 6, 4).at(0, 0.75, 0)
    return together([
        *(post.at(x, 0, z) for x, _, z in tops),
        *(tube(sag(a, b, 0.25, 4), 0.035, CARPET, 4) for a, b in zip(tops, tops[1:]))
    ])


def cinema():
    wall, trim = tint("#c2457e"), tint("#ffe0b0")
    front = plate([(-2, 0), (2, 0), (2, 7), (1.4, 7), (1.4, 7.7), (0.7, 7.7), (0.7, 8.4), (-0.7, 8.4), (-0.7, 7.7),
                   (-1.4, 7.7), (-1.4, 7), (-2, 7)], 3, wall, 0.06).at(0, 0, -3)
    pillars = together(box(0.34, 7.2, 0.3, trim, 0.05).at(s * 1.85, 0, 0.1) for s in (1, -1))
    marquee = box(4.1, 1.1, 1.2, GOLD, 0.1).at(0, 3.35, 0.6) + glowing(
        flat(-1.85, 3.58, 1.85, 4.22, tint("#fff0c8"), 1.22))
    title = glowing(words("僵尸之夜", 0.54, tint("#c2184a"))).at(0, 3.9, 1.26)
    bulbs = together(bulb(WARM, 0.06).at(x, y, 1.25) for x in steps_along(-1.8, 1.81, 0.36) for y in (3.45, 4.35))
    reel = glowing(sheet(star(5, 0.62, 0.3), GOLD)) + light(GOLD, 2.5, 1.3)
    rays = together(
        glowing(flat(x - 0.04, 6.35, x + 0.04, 6.8 + 0.5 * (1.3 - abs(x)), NEON_BLUE))
        for x in (-1.2, -0.85, 0.85, 1.2))
    return together([
        front, pillars,
        doorway(2.6, 3.1, GOLD, NEON_PINK), marquee, title, bulbs, rays,
        neon("电影院", 0.86, NEON_PINK).at(0, 5.45, 0.1),
        reel.at(0, 7.3, 0.2),
        light(WARM, 5, power=1.4).at(0, 3, 2)
    ])


def underground():
    wall = tint("#5c8be0")
    body = box(3.6, 6.4, 4, wall, 0.06).at(-0.1, 0, -2.1) + box(3.9, 0.35, 4.3, CHALK, 0.06).at(-0.1, 6.4, -2.1)
    panes = together(window(0.7, 1.0, CHALK, k != 1).at(x, 5.45, -0.08) for k, x in enumerate((-1.15, -0.1, 0.95)))
    return together([
        body, panes,
        doorway(2.5, 3, tint("#dfe6ff"), NEON_BLUE),
        neon("地铁", 0.68, NEON_BLUE).at(0, 4, 0),
        tank().scaled(0.6).at(-0.4, 6.7, -1.5)
    ])


def supermarket():
    wall = tint("#f5b54a")
    body = box(3.6, 5.6, 4, wall, 0.06).at(0.1, 0, -2.1) + box(3.9, 0.35, 4.3, CHALK, 0.06).at(0.1, 5.6, -2.1)
    door = doorway(2.5, 2.8, TEAL, tint("#b06cff"), [(-1.25, 0), (1.25, 0), (1.25, 2.8), (-1.25, 2.8)])
    doughnut = ring(0.62, 0.34, tint("#f0a558"), 14, 6) + ring(0.62, 0.3, NEON_PINK, 14, 6).at(0, 0.12, 0)
    sprinkles = together(
        box(0.16, 0.05, 0.06, RAINBOW[k % 4 + 2], 0).turned(y=k * 70).at(0, 0.41, 0.55 + k % 2 * 0.14).turned(y=k * 33)
        for k in range(11))
    return together([
        body, door,
        awning(3.3, TEAL).at(0, 3.1, 0.1),
        neon("超市", 0.68, tint("#7dff9a")).turned(z=-7).at(0, 4.65, 0),
        (doughnut + sprinkles).turned(x=80, y=-12).at(0.2, 6.9, -0.6),
        light(WARM, 4).at(0, 6.4, 1.4)
    ])


def wrecks():
    flashers = light(RED, 4, 0.7, 2).at(0.3, 1.75, -0.25) + light(BLUE, 4, 0.7, 2).at(-0.3, 1.75, -0.25)
    police = car(tint("#e8ecff"), police=True) + flashers
    barrel = drum(YELLOW) + glowing(decal(disc(0.3, 10), tint("#35d6b0")).at(0, 1.05, 0))
    return [
        police.scaled(0.9).turned(y=32).at(-4.5, 0, -12.2),
        car(YELLOW, taxi=True).scaled(0.9).turned(y=-38, z=9).at(4.75, 0.12, -13),
        van(tint("#ff7fae")).turned(y=60).at(-7.6, 0, -16.5),
        bus(ORANGE).scaled(0.8).turned(y=-25).at(7.6, 0, -14),
        lamp_post(3.6).at(-4.9, 0, -17.6),
        lamp_post(3.6).at(5, 0, -18),
        lamp_post(3.2).at(-4.3, 0, -7.4),
        lamp_post(3.2).at(4.5, 0, -7.8),
        hydrant().at(-2.5, 0, -7.6),
        cone_().at(*on_lane(-0.5, 12, -0.1)),
        cone_().turned(z=78, y=40).at(*on_lane(0.5, 12.5, 0.4, 0.2)),
        barrel.turned(z=90, y=-30).at(2.65, 0.38, -4.7),
        barrel.at(2.75, 0, -7.4),
        round_tree(4.6, tint("#3fb98a"), 1).at(-6.4, 0, -11),
        round_tree(4.2, tint("#3fb98a"), 2).at(6.3, 0, -9.6),
        light(WARM, 7, power=1.3).at(0, 3, -9)
    ]


def skyline():
    dice, towers = random.Random(7), []
    for k, x in enumerate(steps_along(-29, 29, 3.6)):
        wide, high, z = dice.uniform(3, 4.2), dice.uniform(9, 10.5 if -9 < x < -1 else 14.5), -37 - k % 3 * 6
        panes = together(
            glowing(flat(a - 0.2, y, a + 0.2, y + 0.5, WARM, 1.55))
            for a in (-1, 0, 1)
            for y in steps_along(6.5, high - 0.7, 1.1)
            if dice.random() < 0.45)
        roof = box(wide * 0.5, 0.9, 1.5, IRON, 0).at(0, high, 0) + rod(0.06, 2.4 *
                                                                       (k % 2) + 0.1, IRON, 3).at(0, high, 0)
        towers.append((box(wide, high, 3, tint("#4a4596"), 0) + panes + roof).at(x, 0, z))
    return together(towers)


def lanterns():

    def paper(k):
        skin = glowing(ball((0.17, 0.14, 0.17), tint("#f0304a"), 10, 6).fading(tint("#ff9a4a"), 0.12, -0.16))
        ends = rod(0.07, 0.32, GOLD, 6).at(0, -0.16, 0) + rod(0.018, 0.16, GOLD, 4).at(0, -0.32, 0)
        return (skin + ends + light(tint("#ff5a3c"), 1, 0.42)).at(0, -0.17, 0)

    return garland((-6, 7.2, -6), (6, 8, -8), 1.15, 15, paper)


def barricade():
    """The player's last line, just before the place where zombies stop."""
    dice = random.Random(2)
    sack = box(0.52, 0.2, 0.34, tint("#e0b478"), 0.085, 2)
    sacks = together(
        sack.painted(varied(tint("#e0b478"), dice)).turned(y=dice.uniform(-9, 9) - x * 9, z=dice.uniform(-4, 4)).at(
            x, row * 0.17, -2.2 + x * x * 0.07 - row * 0.04)
        for row in range(3)
        for x in steps_along(-3 + row % 2 * 0.25, 3, 0.5)
        if row < 2 or abs(x) > 0.8)
    stripes = together(
        sheet([(x, 0), (x + 0.14, 0), (x + 0.24, 0.2), (x + 0.1, 0.2)], CHALK if k % 2 else CARPET, 0.04)
        for k, x in enumerate(steps_along(-0.6, 0.4, 0.14)))
    flasher = glowing(ball(0.09, tint("#ffb02e"), 10, 6)) + light(FLAME, 2.6, 0.36, 2) + rod(0.06, 0.1, IRON, 8).at(
        0, -0.15)
    trestle = together([
        box(1.25, 0.24, 0.06, CHALK, 0.015).at(0, 0.68, 0),
        stripes.at(0, 0.7, 0),
        flasher.at(0.42, 1.06, 0), *(beam((s * 0.5, 0, 0.15), (s * 0.5, 0.7, -0.05), 0.07, IRON) for s in (1, -1))
    ])
    return together([
        sacks,
        trestle.turned(y=14).at(-1.35, 0, -2.5),
        cone_().scaled(1.3).at(1.25, 0, -2.65),
        ammunition().turned(y=16).at(-0.75, 0, -1.62),
        drum(BLUE).at(2.1, 0, -2.6),
        light(WARM, 4, power=1.0).at(0.3, 1.6, -1)
    ])
