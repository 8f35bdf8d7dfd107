"""Where a run begins and ends: the start platform, the stair of the finish and the stage on top."""
from glb import GLOSSY, MATT, Node, box_collider
from runner.props import *
from runner.road import both_sides, deck
from runner.track import EDGE, GOLD
from shapes import *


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


def stair():
    """Flat to 48, then 24 steps, 3 up every 8, with 25 rows of places for three bubbles and their gems; "destination" is
    touched when the girl is 6 before the start. The game gives each step its colour."""
    step = finished(box(27.6, RISE + 4, STEP + 0.6, WHITE, 0.6, 2).fading(deep(WHITE, 0.55), RISE + 3.4, 3).at(0, -RISE - 4), shade=0)
    steps, trim = [], [finish_line()]
    for k in range(STEPS):
        z, high = FLAT + (k + 0.5) * STEP, (k + 1) * RISE
        steps.append(Node("tread", step, GLOSSY, at=(0, high, z), extras={"shadow": False}))
        trim.append(both_sides(ball(1.05, dim(WHITE, 0.88), 10, 6).at(0, high + 0.7, z - 2.4), 12.7))
    groups = [
        Node(f"step{k + 1:02}", children=step_prizes(k), at=(0, max(0, k - 1) * RISE, 36 + k * STEP)) for k in range(25)
    ]
    return Node("Road_999",
                children=[
                    deck(0, FLAT),
                    Node("stair", finished(together(trim), shade=0), GLOSSY, extras={"shadow": False}), *steps,
                    Node("destination", collider=box_collider(26, 40, 2, (0, 18, -4))), *groups
                ])


def finish_line():
    return together(
        Shape([(x, 0.06, z), (x, 0.06, z + 2), (x + 2, 0.06, z + 2), (x + 2, 0.06, z)], [(0, 1, 2, 3)],
              INK if (x + z) % 4 else dim(WHITE, 0.8)) for x in range(-12, 12, 2) for z in (0, 2, 4))


def score_sign(diamonds):
    """A star on each side of a step, with the number of diamonds that a climb up to it pays."""
    board = plate(star(5, 4.3, 2.7), 0.8, GOLD, 0.25) + lettering(str(diamonds), 2.9, tint("#8a2a10"), 0.05).at(0, 0, 0.95)
    sign = board.turned(y=180).at(0, 8.5) + rod(0.35, 7, dim(WHITE, 0.85), 6).at(0, 0, 0.3)
    return Node("sign", finished(together(sign.at(x) for x in (13.2, -13.2)), shade=0), GLOSSY, extras={"shadow": False})


BESIDE, SWOLLEN = 7.4, 1.06  # so near that who runs between two bubbles bursts both


def step_prizes(row):
    out = [score_sign(row + 1)] if row % 5 == 4 else []
    for x, bubble_name, gem_name in ((BESIDE, "paopao01", "rubin (1)"), (0, "paopao01 (1)", "rubin"), (-BESIDE, "paopao01 (2)",
                                                                                                       "rubin (2)")):
        out += [
            Node(bubble_name, at=(x, 0, 0), scale=(SWOLLEN,) * 3, extras={"prefab": "paopao02", "shadow": False}),
            Node(gem_name, at=(x, 4.3, 0), scale=(0.95,) * 3, extras={"prefab": "rubin", "shadow": False})
        ]
    return out


def end():
    """Up here she dances after a full climb, 65 beyond the last step: a round stage. The game puts a summit behind it."""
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
                    Node("stage", finished(stage.at(0, 0, 65), ground=0, reach=6), MATT)
                ])


PIECES = {"Road_888": start, "Road_999": stair, "Road_997": end}
