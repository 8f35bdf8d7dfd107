"""Where a run begins and ends: the start platform, the stair of the finish and the party on top."""
import math

from glb import MATT, Node, box_collider
from nature import cloud
from runner.props import *
from runner.track import EDGE, GOLD, deck, rails, tile
from shapes import *


def start():
    """The platform of the home screen: she dances at its front edge, before the towers of the start gate."""
    floor = deck(-44, 0)
    tower = cone_tower(17, dim(tint("cream"), 0.85), RED)
    gate = together([
        together([tower.at(11.5, 0, -37), tower.mirrored().at(-11.5, 0, -37)]),
        bunting((9.4, 10.5, -37), (-9.4, 10.5, -37), 9)
    ])
    return Node("Road_888",
                children=[
                    Node("road_base_01", finished(floor, shade=0), MATT),
                    Node("gate", finished(gate + rails([(0, -44), (0, 0)]), shade=0.6, reach=3), MATT)
                ])


STEPS, STEP, RISE, FLAT = 24, 8, 3, 48


def stair():
    """Flat to 48, then 24 steps, 3 up every 8, in the colours of the rainbow, with 25 rows of places for three bubbles
    and their gems; "destination" is touched when the girl is 6 before the start."""
    parts, tops = [deck(0, FLAT)], []
    for k in range(STEPS):
        colour = spectrum(k / STEPS * 2)
        z, high = FLAT + k * STEP, (k + 1) * RISE
        parts.append(box(25.4, RISE + 2.6, STEP + 0.3, colour, 0.35).at(0, high - RISE - 2.6, z + STEP / 2 - 0.15))
        tops.append(
            together(tile(x, z + 0.4, z + STEP - 0.4, True, True, high + 0.06, pale(colour, 0.45)) for x in (-8, 0, 8)))
    rail = rails([(0, 0), (0, FLAT), (STEPS * RISE, FLAT + STEPS * STEP)], EDGE)
    groups = [
        Node(f"step{k + 1:02}", children=step_prizes(), at=(0, max(0, k - 1) * RISE, 36 + k * STEP)) for k in range(25)
    ]
    return Node("Road_999",
                children=[
                    Node("stair", finished(together(parts + tops), shade=0.5, reach=4), MATT),
                    Node("edge", finished(rail, shade=0), MATT),
                    Node("destination", collider=box_collider(26, 40, 2, (0, 18, -4))), *groups
                ])


def step_prizes():
    out = []
    for x, bubble_name, gem_name in ((8, "paopao01", "rubin (1)"), (0, "paopao01 (1)", "rubin"), (-8, "paopao01 (2)",
                                                                                                  "rubin (2)")):
        out += [
            Node(bubble_name, at=(x, 0, 0), extras={"prefab": "paopao02"}),
            Node(gem_name, at=(x, 5.6, 0), extras={"prefab": "rubin"})
        ]
    return out


def end():
    """Up here she dances after a full climb, 65 beyond the last step: a round stage before a castle and a rainbow."""
    length = 124
    stage = lathe([(12.4, -0.1), (12.4, 0.3), (11.9, 0.4), (11.4, 0.1), (11.4, 0.1), (8.6, 0.1), (8.6, 0.1), (0, 0.1)],
                  [EDGE] * 4 + [YELLOW] * 2 + [PINK] * 2, 32)
    return Node("Road_997",
                children=[
                    Node("deck", finished(deck(0, length), shade=0), MATT),
                    Node("edge", finished(rails([(0, 0), (0, length)]), shade=0), MATT),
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
            ball((1.9, 2.2, 1.9), RAINBOW[k], 10, 7).at(s * (10.5 + (k % 3) * 2.2 - 2), 12 + (k // 3) * 3.4 + (k % 2),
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
