"""Where a run begins and ends: the start platform, the stair of the finish and the party on top."""
import math

from glb import GLOSSY, MATT, Node, box_collider
from nature import cloud
from runner.props import *
from runner.road import both_sides, deck
from runner.track import EDGE, GOLD
from shapes import *
from soft import mixed


def start():
    """The platform of the home screen: she dances at its front edge, before the towers of the start gate."""
    tower = cone_tower(17, dim(tint("cream"), 0.85), RED)
    gate = together([
        together([tower.at(11.5, 0, -37), tower.mirrored().at(-11.5, 0, -37)]),
        bunting((9.4, 10.5, -37), (-9.4, 10.5, -37), 9)
    ])
    return Node("Road_888",
                children=[deck(-44, 0),
                          Node("gate", finished(gate, shade=0.6, reach=3), MATT)])


STEPS, STEP, RISE, FLAT = 24, 8, 3, 48
# Chosen one by one: a mix of yellow and green is olive.
STEP_COLOURS = ["#ff5c8a", "#ff8a4c", "#ffc22e", "#3fd67f", "#22cfd0", "#3f9bff", "#8a6bff", "#e066f0"]


def stair():
    """Flat to 48, then 24 steps, 3 up every 8, in the colours of the rainbow, with 25 rows of places for three bubbles
    and their gems; "destination" is touched when the girl is 6 before the start."""
    steps, trim = [], [finish_line()]
    for k in range(STEPS):
        colour = tint(step_colour(k + 2))
        z, high = FLAT + (k + 0.5) * STEP, (k + 1) * RISE
        steps.append(
            box(27.6, RISE + 4, STEP + 0.6, colour, 0.6, 2).fading(deep(colour, 0.55), RISE + 3.4, 3).at(0, high - RISE - 4, z))
        trim.append(both_sides(ball(1.05, dim(WHITE, 0.88), 10, 6).at(0, high + 0.7, z - 2.4), 12.7))
    groups = [
        Node(f"step{k + 1:02}", children=step_prizes(k), at=(0, max(0, k - 1) * RISE, 36 + k * STEP)) for k in range(25)
    ]
    return Node("Road_999",
                children=[
                    deck(0, FLAT),
                    Node("stair", finished(together(steps + trim), shade=0), GLOSSY, extras={"shadow": False}),
                    Node("destination", collider=box_collider(26, 40, 2, (0, 18, -4))), *groups
                ])


def step_colour(row):
    return STEP_COLOURS[max(0, row - 2) % len(STEP_COLOURS)]


def finish_line():
    return together(
        Shape([(x, 0.06, z), (x, 0.06, z + 2), (x + 2, 0.06, z + 2), (x + 2, 0.06, z)], [(0, 1, 2, 3)],
              INK if (x + z) % 4 else dim(WHITE, 0.8)) for x in range(-12, 12, 2) for z in (0, 2, 4))


def score_sign(diamonds):
    """A star on each side of a step, with the number of diamonds that a climb up to it pays."""
    board = plate(star(5, 4.3, 2.7), 0.8, GOLD, 0.25) + lettering(str(diamonds), 2.9, tint("#8a2a10"), 0.05).at(0, 0, 0.95)
    sign = board.turned(y=180).at(0, 8.5) + rod(0.35, 7, dim(WHITE, 0.85), 6).at(0, 0, 0.3)
    return Node("sign", finished(together(sign.at(x) for x in (13.2, -13.2)), shade=0), GLOSSY, extras={"shadow": False})


def step_prizes(row):
    out = [score_sign(row + 1)] if row % 5 == 4 else []
    dome = {"pao01": {"material": {"color": mixed(step_colour(row), "#ffffff", 0.55), "gloss": 0.84}}}
    for x, bubble_name, gem_name in ((8, "paopao01", "rubin (1)"), (0, "paopao01 (1)", "rubin"), (-8, "paopao01 (2)",
                                                                                                  "rubin (2)")):
        out += [
            Node(bubble_name, at=(x, 0, 0), extras={"prefab": "paopao02", "shadow": False, "overrides": dome}),
            Node(gem_name, at=(x, 4.3, 0), scale=(0.95,) * 3, extras={"prefab": "rubin", "shadow": False})
        ]
    return out


def end():
    """Up here she dances after a full climb, 65 beyond the last step: a round stage before a castle and a rainbow."""
    length = 124
    stage = lathe([(12.4, -0.1), (12.4, 0.3), (11.9, 0.4), (11.4, 0.1), (11.4, 0.1), (8.6, 0.1), (8.6, 0.1), (0, 0.1)],
                  [EDGE] * 4 + [YELLOW] * 2 + [PINK] * 2, 56)
    rays = striped([(8.3, 0.13), (0, 0.13)], [pale(RED, 0.3), dim(pale(RED, 0.7), 0.9)], 48, 16)
    bulbs = around(20, ball(0.45, dim(WHITE, 0.9), 8, 5).at(0, 0.3, 10))
    podium = plate(star(5, 3.6, 1.9), 0.1, GOLD).turned(x=-90).at(0, 0.14)
    stage = together([stage, rays, bulbs, podium])
    return Node("Road_997",
                children=[
                    deck(0, length),
                    Node("party", finished(stage.at(0, 0, 65) + party().at(0, 0, 96), ground=0, reach=6), MATT)
                ])


def party():
    """A castle of cake and balloons in a bunch, under a rainbow that ends in clouds."""
    cake = []
    for k, (r, y, colour) in enumerate(((9.5, 0, pale(RED, 0.45)), (7, 6, dim(CREAM,
                                                                              0.9)), (4.6, 11.5, pale(PURPLE, 0.4)))):
        high = 6.2 - k * 0.4
        cake.append(lathe([(r, y), (r, y + high - 0.7), (r - 0.7, y + high), (0, y + high)], colour, 24))
        drops = lathe([(r * 1.03, y + high - 1.6), (r * 1.03, y + high - 0.6), (r * 0.93, y + high + 0.15),
                       (0, y + high + 0.15)], dim(WHITE, 0.88), 24)
        cake.append(
            drops.bent(lambda px, py, pz, low=y + high - 1.6: (px, py - (0.9 if py <= low + 0.01 and round(
                math.degrees(math.atan2(px, pz)) / 15) % 2 else 0), pz)))
        cake.append(around(10 - k * 2, ball(0.75, RAINBOW[(k * 2) % 6], 7, 5).at(0, y + high + 0.5, r - 0.9)))
    top = plate(star(5, 2.6, 1.35), 0.9, GOLD, 0.3).turned(y=180).at(0, 19.4, 0.45)
    towers = [
        cone_tower(22, dim(CREAM, 0.85), colour).at(x, 0, z) for x, z, colour in ((15, 6, BLUE), (-15, 6, PURPLE))
    ]
    bunch = [
        together([
            ball((1.9, 2.2, 1.9), RAINBOW[k], 14, 9).at(s * (10.5 + (k % 3) * 2.2 - 2), 12 + (k // 3) * 3.4 + (k % 2),
                                                        -8 - (k % 2)),
            tube([(s * (10.5 + (k % 3) * 2.2 - 2), 10 + (k // 3) * 3.4 + (k % 2), -8 - (k % 2)), (s * 10.6, 0, -8)],
                 0.07, WHITE, 3)
        ]) for s in (1, -1) for k in range(6)
    ]
    arc = together(
        [rainbow(27, 6).at(0, -1, 16),
         together(cloud(17, k).at(s * 24, -2, 15) for k, s in enumerate((1, -1)))])
    return together(cake + towers + bunch) + top + arc


PIECES = {"Road_888": start, "Road_999": stair, "Road_997": end}
