"""A turquoise lagoon with palm islands, sea stacks and giant bath toys."""
from race.worlds.common import *

SAND, CORAL = tint("#ffdf8e"), tint("#ff4560")


def duck():
    body = ball((1, 0.72, 1.25), YELLOW, 18, 10).bent(lambda x, y, z: (x, y + max(0, -z - 0.5)**2 * 0.9, z))
    wings = together(
        ball((0.2, 0.36, 0.6), mix(YELLOW, ORANGE, 0.4), 9, 6).turned(x=18).at(s * 0.9, 0.62, -0.1) for s in (1, -1))
    return together([
        body.at(0, 0.45), wings,
        ball(0.64, YELLOW, 16, 10).at(0, 1.48, 0.6),
        ball((0.34, 0.13, 0.36), tint("#ff6a2b"), 10, 5).at(0, 1.36, 1.2),
        eyes(0.3, 0.13, 1.64, 1.12)
    ])


def beach_ball():
    arc = [math.pi * k / 10 for k in range(11)]
    profile = [(0 if k in (0, 10) else math.sin(a), -math.cos(a)) for k, a in enumerate(arc)]
    return striped(profile, [CORAL, CHALK, BLUE, CHALK, YELLOW, CHALK], 18, 6).turned(x=25).at(0, 0.85)


def hut():
    walls = layered([(3, 0), (3, 1.2), (3, 2.4), (3, 3.6)], [BLUE, CHALK], 10)
    roof = lathe([(4.4, 3.3), (2.2, 5.2), (0, 7.4)], [tint("#e09a3c"), tint("#ffc95e"), tint("#ffe08a")], 10)
    return walls + roof + box(1.4, 2.5, 0.4, INK, 0).at(0, 0, 2.8)


def lighthouse():
    tower = layered([(7.5 - 0.5 * k, 8 + 6.4 * k) for k in range(7)], [CHALK, CORAL], 20)
    head = layered([(4.5, 46), (6.6, 48), (6.6, 49.5), (3.6, 49.5), (3.6, 55), (5.4, 55), (3, 59), (0, 61)],
                   [BLUE, BLUE, CHALK, tint("#fff07a"), CORAL, CORAL, CORAL], 20)
    windows = together(ball((1, 1.5, 0.5), INK, 8, 4).at(0, 17.5 + 12.8 * k, 6.6 - k) for k in range(3))
    return mountain(10, 15, tint("#e89a62"), LIME, 2, 0.7) + tower + head + around(2, windows)


def sea_stack(seed):
    rock = mountain(46, 13, tint("#f2a468"), tint("#62cf3e"), seed)
    foot = mountain(20, 8, tint("#f2a468"), tint("#62cf3e"), seed + 1).at(12, 0, 4)
    return together([
        rock, foot,
        palm(13, steps=4).at(1, 45, 1),
        palm(9, 0.4).turned(y=170).at(-3, 45, -1),
        palm(8).at(12, 19.5, 4)
    ])


def sailing_boat():
    hull = ball((2.2, 2, 6), CORAL, 10, 6).bent(lambda x, y, z: (x, min(y, 0.5), z)).fading(CHALK, 0.2, 0.5).at(0, 1)
    sails = Shape([(0, 2.6, 0.6), (0.9, 2.6, -5), (0, 13, 0.6), (0, 2.4, 1.2), (0.6, 2.4, 5.6), (0, 11, 1.2)],
                  [(0, 1, 2), (3, 4, 5)], [CHALK] * 3 + [YELLOW] * 3)
    return hull + sails + lathe([(0.16, 1), (0.12, 13.5)], WOOD, 4).at(0, 0, 0.9)


def scenery():
    tree, shade_, house = Prop(palm(11)), Prop(parasol(BLUE)), Prop(hut())
    toy, float_ = Prop(duck()), Prop(swim_ring(tint("#8f7bff")).at(0, 0.2))
    return Scenery(land=(tint("#6fd445"), SAND, tint("#f5c877"), tint("#6ff2e2")),
                   islands=[[(tree, 6, 1.2), (house, 1, 1.1), (shade_, 2, 1.3)], [(tree, 4, 1.4), (shade_, 5, 1.4)],
                            [(house, 3, 1), (tree, 4, 1.1)]],
                   giants=[
                       Prop(sea_stack(1)),
                       Prop(lighthouse()),
                       Prop(sea_stack(4)),
                       Prop(palm(40, 0.2, 7) + palm(27, 0.36, 6).turned(y=160))
                   ],
                   drifters=[(toy, 8), (float_, 6), (Prop(sailing_boat()), 1.3), (Prop(beach_ball()), 4.5)],
                   fliers=[Prop(air_balloon(CORAL, YELLOW)),
                           cloud("#b9d8ff", "#f2f5fa")],
                   arch=Prop(swim_ring(CORAL, 36, 10, 0.13).scaled(3.6).turned(x=90), shade=0),
                   ornament=Prop(beach_ball().scaled(0.5), shade=0),
                   tree=Prop(palm(9, steps=6)))


WORLD = World("beach", (CORAL, CHALK), ("#a8ecfa", "#7fd8ff", "#3aa9fa", "#1670e8"), ("#6fcfe0", "#f0faff"), "#04509e",
              scenery)
