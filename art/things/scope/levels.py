"""The fifteen scenes. Every one shows something of its own: walkers, windows, a fall off a roof, water, a ride."""
import math

from glb import GLOSSY, MATT, Node, box_collider
from nature import GRASS, bush, flower, palm, pine, round_tree
from race.themes import beach_ball, duck, hut, life_ring, mushroom, sand_castle, umbrella
from runner.props import balloon, bunting, cone_tower, toy_blocks, windmill, wonder_wheel
from scope.stage import WATER, Stage, heaven, rig
from scope.targets import board, burrow, door_target
from shapes import *
from town import *
from zombie.places import rock, stall, tent

LAWN, SAND = dim(mix(GRASS, GREEN, 0.2), 0.82), dim(mix(tint("race.ground"), CREAM, 0.35), 0.85)
PAVED = dim(mix(tint("scope.ground"), CREAM, 0.2), 0.86)


def land(colour, far=120):
    return lathe([(far, 0), (0, 0)], colour, 24).at(0, 0, 40)


def spot(x, z, r, colour, stretch=1.3, y=0.03):
    return lathe([(r, y), (0, y)], colour, 18).scaled(stretch, 1, 1).at(x, 0, z)


def cafe():
    """1: two guests before a café, standing still and near."""
    s = Stage(1, 5)
    s.add(land(PAVED), flat_ground(-40, 16, 40, 21, ROAD, 0.03),
          zebra(5, 2.2, 6).turned(y=90).at(2, 0, 18.5), pavement(-30, 30, 21, 30))
    s.facing(house(10, 2, pale(RED, 0.4), seed=3, shop_colour=RED), 4.5, 30)
    s.facing(house(9, 3, pale(YELLOW, 0.35), seed=5), -5.6, 30)
    s.facing(house(9, 2, pale(BLUE, 0.45), seed=6, roof="gable", ground="hall"), 14.8, 30)
    s.facing(house(10, 3, pale(GREEN, 0.45), seed=8), -15.8, 30)
    s.add(table().at(3.5, 0.16, 26.5),
          table().at(-3.2, 0.16, 26.8),
          umbrella().scaled(0.6).at(6.2, 0.16, 26.5),
          tree_in_grate(5, 1).at(-7, 0.16, 23),
          lamp().turned(y=180).at(7.6, 0.16, 22),
          car(BLUE).turned(y=90).at(-8.5, 0, 17.5))
    s.person("tourist", 1.2, 24.5, 0.16, 12)
    s.person("boss", -1.6, 25.2, 0.16, -14)
    return s


def table():
    return together([
        rod(0.55, 0.07, CHALK, 14).at(0, 0.75),
        rod(0.05, 0.75, INK, 5),
        rod(0.28, 0.05, INK, 9),
        lathe([(0.05, 0), (0.08, 0.12), (0.07, 0.12)], RED, 8).at(0.15, 0.82, 0),
        together(
            rod(0.24, 0.06, ORANGE, 9).at(x, 0.45, 0) + rod(0.03, 0.45, INK, 4).at(x, 0, 0) for x in (0.95, -0.95))
    ])


def park():
    """2: joggers and strollers on the paths of a park."""
    s = Stage(2, 5.7)
    path = dim(mix(CREAM, ORANGE, 0.12), 0.88)
    s.add(land(LAWN), flat_ground(-30, 24.5, 30, 27, path, 0.03), flat_ground(-1.4, 12, 1.4, 44, path, 0.04),
          spot(8, 33, 4.4, tint("race.water")), spot(8, 33, 4.9, dim(WHITE, 0.8), y=0.02))
    for k, (x, z, high) in enumerate(((-8, 31, 7), (-5, 36, 8), (4, 39, 7), (14, 38, 8), (-13, 35, 7), (-9, 19, 5),
                                      (10, 20, 5), (0, 46, 9), (-9, 45, 9), (9, 46, 9))):
        s.add(round_tree(high, (GRASS, pale(RED, 0.4), mix(GREEN, YELLOW, 0.2))[k % 3], k).at(x, 0, z))
    s.add(
        *(bush(1.2, (GRASS, pale(PURPLE, 0.3))[k % 2]).at(x, 0, z)
          for k, (x, z) in enumerate(((-3, 29), (3.2, 22), (5, 28.6), (-6, 23), (12, 28)))),
        duck(0.7).turned(y=-120).at(7, 0, 33),
        duck(0.45).turned(y=-140).at(9, 0, 32))
    s.facing(bench(), 3.2, 28.2)
    s.facing(bench(), -4, 28)
    s.facing(stall(RED), -7, 29.5)
    s.add(*(flower(0.8, (RED, YELLOW, PURPLE)[k % 3]).at(-3 + 0.5 * k, 0, 23.6 - 0.1 * (k % 3)) for k in range(5)))
    s.person("jogger", -5, 25.7, road=[(-5, 25.7), (6, 25.7)])
    s.person("professor", 0.3, 32, road=[(0.3, 32), (0.3, 21)])
    s.person("rocker", 4.5, 25.2, road=[(4.5, 25.2), (-4, 25.2)])
    return s


def windows():
    """3: people on the balconies of three houses."""
    s = Stage(3, 9.4, 8)
    s.add(land(PAVED), flat_ground(-40, 18, 40, 25, ROAD, 0.03), pavement(-30, 30, 25, 31))
    for k, (x, wide, floors, colour) in enumerate(
        ((0, 9, 3, pale(ORANGE, 0.45)), (-10, 10, 2, pale(PURPLE, 0.45)), (10.3, 10, 4, pale(BLUE, 0.4)),
         (20.6, 9, 2, pale(RED, 0.4)), (-20.3, 10, 3, pale(GREEN, 0.5)))):
        s.facing(house(wide, floors, colour, seed=20 + k), x, 31)
    for x, y, colour in ((1.2, 7.1, RED), (-7.8, 7.1, BLUE), (7.4, 10.1, GREEN)):
        s.facing(balcony(2.4, colour), x, 31, y=y - 0.14)
    s.add(*(lamp().turned(y=180).at(x, 0.16, 26) for x in (-6, 6)),
          car(YELLOW, taxi=True).turned(y=-90).at(4, 0, 21),
          van(CHALK).turned(y=90).at(-7, 0, 23),
          tree_in_grate(5).at(0, 0.16, 27))
    s.tenant("burglar", 1.2, 30.4, 7.1)
    s.tenant("hacker", -7.8, 30.4, 7.1)
    s.tenant("spy", 7.4, 30.4, 10.1)
    return s


def rooftops():
    """4: on the flat roofs over the town; whoever is hit tumbles over the edge."""
    s = Stage(4, 13.5, 10)
    s.add(land(PAVED))
    for x, z, high, wide, colour in ((0, 30, 10, 13, pale(RED, 0.35)), (-14, 36, 12, 12, pale(BLUE, 0.4)),
                                     (14, 38, 9, 12, pale(YELLOW, 0.35))):
        floors = round((high - 3.6) / 3)
        s.facing(house(wide, floors, colour, seed=round(z)), x, z - 4)
        s.add(box(wide + 0.5, 0.5, 0.4, CHALK, 0.08).at(x, 3.6 + floors * 3 + 0.5, z - 4.1))
    top = 3.6 + 6 + 0.5
    s.ground("ground_roof", 13, 8, 0, 30, top)
    s.add(tank().at(-4.6, top, 32.4),
          crates(3).at(3.6, top, 31.8),
          box(1.6, 1.2, 1.2, STONE, 0.08).at(0.6, top, 32.6), *(pine(14).at(x, 0, z) for x, z in ((-8, 24), (8.6, 26))),
          balloon(6, [RED, YELLOW]).at(-11, 19, 52),
          balloon(4, [BLUE, CHALK]).at(9, 20, 58))
    over = lambda x: [[(x, top + 1.4, 26.5), (x * 1.1, top - 2, 24.2), (x * 1.2, 0.2, 22.6)]]
    s.person("burglar", -2.4, 29.4, top, 20, falls=over(-2.4))
    s.person("spy", 2.2, 28.6, top, -15, falls=over(2.2))
    return s


def doors():
    """5, range: hanging bull's eyes open three doors."""
    s = Stage(5, 6, 7, 0)
    s.add(land(LAWN), flat_ground(-9, 12, 9, 34, PAVED, 0.03),
          box(19, 5.4, 1, pale(PURPLE, 0.45), 0.1).at(0, 0, 31.6),
          awning(18, RED, 1.6).turned(y=180).at(0, 5.2, 31))
    s.add(*(cone_tower(11, dim(CREAM, 0.9), c).at(x, 0, 32) for x, c in ((-10.6, BLUE), (10.6, PURPLE))),
          *(toy_blocks(1.6, k).at(x, 0, z) for k, (x, z) in enumerate(((-7, 24), (7, 25)))),
          bunting((9, 9.4, 30.6), (-9, 9.4, 30.6), 14))
    for name, x, gold, colour in (("Door_left", 5, 20, BLUE), ("Door_middle", 0, 50, RED), ("Door_right", -5, 30,
                                                                                            GREEN)):
        s.environment.append(
            Node(name,
                 extras={
                     "prefab": "door",
                     "animator": {
                         "states": {
                             "rest": {
                                 "loops": True
                             },
                             "MiniSize_Door_Action": {
                                 "loops": False
                             }
                         }
                     }
                 },
                 at=(x, 0, 30.6)))
        s.others.append(door_target(name, gold, (x + (1.9 if x else 2.2), 3.4, 28.6), colour))
    s.add(
        box(17, 0.12, 0.12, WOOD, 0.02).at(0, 5.78, 28.6),
        *(rod(0.12, 5.8, WOOD, 6).at(x, 0, 28.6) for x in (-8.4, 8.4)))
    return s


def building_site():
    """6: a crane holds a stack of panels over the man who stands below."""
    s = Stage(6, 5.6)
    s.add(land(SAND), flat_ground(-14, 20, 14, 38, dim(SAND, 0.9), 0.02),
          *(fence(5, ORANGE).at(x, 0, 39) for x in (-12.5, -7.5, -2.5, 2.5, 7.5, 12.5)))
    frame = together([
        together(box(0.35, 9, 0.35, STONE, 0.03).at(x, 0, z) for x in (-9.5, -6, -2.5) for z in (32, 36)),
        together(box(7.8, 0.3, 4.6, CHALK, 0.04).at(-6, y, 34) for y in (3, 6, 9))
    ])
    s.add(frame, crane(),
          crates(4).at(5, 0, 33),
          van(ORANGE).turned(y=-60).at(8, 0, 24), *(cone_().at(x, 0, 21) for x in (-4, -1, 2, 5)),
          barrier().at(-8, 0, 23), *(drum(c).at(x, 0, 30) for x, c in ((-7.6, BLUE), (-8.5, RED))),
          toy_blocks(1.3, 4).at(-11, 0, 28))
    for k, (x, z) in enumerate(((-14, 43), (0, 48), (14, 44))):
        s.facing(house(11, 2 + k, pale((BLUE, RED, GREEN)[k], 0.45), seed=30 + k), x, z)
    panels = Node(
        "scp_cy_panels_stack_01_crane",
        finished(together([
            together(box(2.6, 0.12, 1.8, (WOOD, pale(WOOD, 0.25))[k % 2], 0.02).at(0, 0.14 * k, 0) for k in range(7)),
            tube([(-1.3, 1, 0), (0, 2.6, 0), (1.3, 1, 0)], 0.03, INK, 4, up=(0, 0, 1))
        ]),
                 shade=0.3),
        MATT,
        at=(0, 6.2, 0))
    s.person("builder", 2, 28, more=[panels])
    s.person("captain", -4.5, 27, road=[(-4.5, 27), (-1, 25), (-5, 24)])
    return s


def crane():
    mast = together([
        together(
            tube([(x, 0, z), (x, 17, z)], 0.09, YELLOW, 4, up=(1, 0, 0)) for x in (9.4, 10.6) for z in (31.4, 32.6)),
        together(
            tube([(9.4, k, 31.4), (10.6, k + 1.4, 31.4)] if k % 2 else [(10.6, k, 31.4), (9.4, k + 1.4, 31.4)],
                 0.05,
                 YELLOW,
                 4,
                 up=(0, 0, 1)) for k in range(0, 16, 2))
    ])
    jib = together([
        box(21, 0.5, 0.5, YELLOW, 0.05).at(3, 15.6, 32),
        box(1.8, 1.5, 1.6, ORANGE, 0.1).at(10, 14.6, 31),
        box(1.6, 1.4, 1.2, STONE, 0.08).at(13, 14.4, 32)
    ])
    return mast + jib + tube([(2, 15.6, 31.6), (2, 8.8, 28)], 0.04, INK, 4, up=(1, 0, 0))


def pool():
    """7: a hotel's pool; shots beside the mark splash."""
    s = Stage(7, 6.4, 15)
    s.add(land(SAND), flat_ground(-13, 18, 13, 38, dim(CREAM, 0.88), 0.03))
    s.others.append(
        Node("water",
             finished(box(13, 0.1, 9, WHITE, 0).at(0, 0, 0), shade=0),
             WATER,
             at=(0, 0.04, 28),
             collider=box_collider(13, 0.2, 9, (0, 0, 0))))
    s.add(*(box(*size, CHALK, 0.06).at(x, 0, z)
            for size, x, z in (((14, 0.3, 0.5), 0, 23.3), ((14, 0.3, 0.5), 0, 32.7), ((0.5, 0.3, 9.4), 6.8, 28),
                               ((0.5, 0.3, 9.4), -6.8, 28))))
    s.add(
        duck(1.1).turned(y=200).at(3.5, 0, 29),
        life_ring(0.8).at(-3.6, 0.3, 30),
        beach_ball(0.4).at(1.5, 0.1, 25.5),
        *(umbrella().scaled(0.7).turned(y=t).at(x, 0, z)
          for x, z, t in ((9.5, 25, 0), (9.5, 31, 20), (-10, 24, 180), (-10, 30.5, 170))),
        *(palm(7 + k % 3, 0.25).turned(y=k * 70).at(x, 0, z)
          for k, (x, z) in enumerate(((-11.5, 36), (11.8, 36), (-5, 38), (5.5, 38.5)))))
    s.facing(house(22, 2, pale(RED, 0.55), seed=41, shop_colour=BLUE), 0, 42)
    s.add(box(1.2, 0.14, 3.4, BLUE, 0.04).at(-2, 1.3, 33.6), box(1, 1.3, 0.8, CHALK, 0.05).at(-2, 0, 34.8))
    s.person("boss", -2, 32.9, 1.44, falls=[[(-2, 3, 31), (-2, 1, 29), (-2, -1.5, 28)]])
    s.person("tourist", 8.2, 27, road=[(8.2, 24), (8.2, 32)])
    return s


def harbour():
    """8: stacked containers; whoever is hit is pushed off by the blow."""
    s = Stage(8, 7.2)
    container = lambda c: together([
        box(6, 2.5, 2.4, c, 0.06),
        together(box(0.1, 2.1, 2.46, deep(c, 0.3), 0).at(-2.7 + 0.6 * k, 0.2, 0) for k in range(10))
    ])
    s.add(
        land(PAVED),
        *(container(c).turned(y=t).at(x, y, z)
          for c, x, y, z, t in ((RED, -4, 0, 28, 4), (BLUE, 3.4, 0, 29, -3), (YELLOW, -0.6, 2.5, 29, 2),
                                (GREEN, -10.5, 0, 31, 0), (PURPLE, 10.4, 0, 32, 6), (ORANGE, 10, 2.5, 32, -4),
                                (BLUE, -11, 2.5, 31.4, 5), (RED, 4, 0, 35, 0), (CHALK, -4, 0, 36, 0), (GREEN, 1, 2.5,
                                                                                                       36, 3))))
    s.add(flat_ground(-80, 42, 80, 100, tint("race.water"), 0.04),
          ship().at(4, 0, 50), *(drum(c).at(x, 0, 25.4) for c, x in ((RED, -7.6), (BLUE, -8.5), (YELLOW, 7.6))),
          crates(5).at(5.8, 0, 25),
          cone_().at(-1, 0, 24),
          van(RED).turned(y=70).at(-9, 0, 22))
    s.ground("ground_top", 6, 2.4, -0.6, 29, 5)
    s.person("captain", -0.4, 28.8, 5.0)
    s.person("minder", -4.4, 27.8, 2.5, 15)
    s.person("clerk", 1.4, 25, road=[(1.4, 25), (-3, 24.6)])
    return s


def ship():
    hull = side_cut([(-13, 3.4), (-11, -0.5), (11, -0.5), (14, 4), (-13, 3.6)], 5, RED, 0.2).turned(y=90)
    return together([
        hull,
        box(6, 4, 4, CHALK, 0.15).at(-8, 3.4, 0),
        together(window(0.8, 0.8, BLUE, sill=False).turned(y=180).at(-10 + 1.4 * k, 5.8, -2.02) for k in range(4)),
        lathe([(0.8, 7), (0.8, 10), (0.8, 10), (0.8, 11)], [YELLOW, YELLOW, RED, RED], 12).at(-8, 0, 0),
        together(box(2.6, 1.6, 3.4, RAINBOW[k], 0.06).at(-2.5 + 3 * k, 3.6, 0) for k in range(4))
    ])


def beach():
    """9: among sand castles; a hit sends people flying backward."""
    s = Stage(9, 4.9)
    s.add(land(SAND), flat_ground(-90, 37, 90, 140, tint("race.water"), 0.05),
          flat_ground(-90, 36.2, 90, 37.2, dim(WHITE, 0.9), 0.06))
    s.add(*(hut(c).turned(y=180).at(x, 0, 33.5) for x, c in ((-12, RED), (-7.2, BLUE), (8.4, YELLOW), (13, GREEN))),
          sand_castle().scaled(0.75).at(-3.4, 0, 27),
          umbrella().scaled(0.75).at(4.5, 0, 26.5),
          umbrella().scaled(0.75).turned(y=160).at(-6.2, 0, 24),
          beach_ball(0.45).at(1.6, 0, 22.5),
          life_ring(0.7).turned(x=70).at(-1.2, 0.7, 32),
          duck(2.6).turned(y=150).at(4, 0, 44),
          *(palm(8, 0.3).turned(y=k * 90).at(x, 0, z) for k, (x, z) in enumerate(((-10, 27), (10.5, 28.5), (-15, 22)))),
          windmill(12, dim(CREAM, 0.9), RED).turned(y=0).at(-21, 0, 42))
    s.person("rocker", 0.4, 28)
    s.person("tourist", -4.6, 29.5, 0, 10, road=[(-4.6, 30), (3, 31)])
    s.person("jogger", 3, 33.5, road=[(6, 34.5), (-8, 34.5)])
    return s


def boards():
    """10, range: boards glide in from the left, stay for a while and glide out again."""
    s = Stage(10, 4.5, 4, 0)
    s.add(land(LAWN), *(flat_ground(-1.4 + x, 8, 1.4 + x, 44, mix(LAWN, WHITE, 0.16), 0.03) for x in (-5.6, 0, 5.6)))
    s.add(*(box(30, 1.1, 0.5, (RED, BLUE, YELLOW)[k], 0.08).at(0, 0, z) for k, z in enumerate((20, 27, 34))),
          box(36, 7, 1.4, pale(ORANGE, 0.5), 0.2).at(0, 0, 44),
          awning(34, BLUE, 2).turned(y=180).at(0, 6.6, 43.2))
    s.add(*(tent(3.2, [c, CHALK]).at(x, 0, 33) for x, c in ((-15, RED), (15, BLUE))),
          *(round_tree(8, GRASS, k).at(x, 0, 47) for k, x in enumerate((-18, -9, 10, 19))),
          *(box(4.6, 6, 1.2, pale(PURPLE, 0.45), 0.15).at(s_ * 9.6, 0, z) for z in (21, 28, 35) for s_ in (1, -1)))
    small = 0.2  # of the boards' own measures, by which they move 150 along
    for k, (x, z) in enumerate(((2.0, 21.4), (-2.2, 28.4), (0.6, 35.4), (-1.8, 21.4), (2.6, 28.4))):
        target = Node("Shooting_Target", children=board(1 / small), at=(0, -7.61, 150), turn=(0, -90, 0))
        s.environment.append(
            Node(f"Target_Position{k + 1}",
                 children=[target],
                 at=(x, 2.6 + 7.61 * small, z),
                 turn=(0, 90, 0),
                 scale=(small,) * 3))
    return s


def bank():
    """11: before a bank; people fall to the side from which they were hit."""
    s = Stage(11, 5.7)
    s.add(land(PAVED), flat_ground(-40, 16, 40, 22, ROAD, 0.03), pavement(-30, 30, 22, 30))
    front = together([
        box(15, 8, 8, dim(CREAM, 0.86), 0.1).at(0, 0, -4),
        gable(16, 9, 3.4, pale(GREEN, 0.2)).at(0, 8, -3.6),
        together(
            lathe([(0.6, 0), (0.45, 0.3), (0.4, 6.4), (0.6, 6.8)], CHALK, 10).at(x, 0.9, 1.6)
            for x in (-6, -3.6, -1.2, 1.2, 3.6, 6)),
        together(box(14 - k * 0.8, 0.3, 3.4 - k, CHALK, 0.04).at(0, 0.3 * k, 1.6 - k * 0.3) for k in range(3)),
        box(14, 0.9, 1.6, CHALK, 0.08).at(0, 7.6, 1.4),
        flat(-1, 0.9, 1, 4.4, WOOD, 0.06),
        together(window(1.2, 2, YELLOW, sill=False).at(x, 3.6, 0.02) for x in (-4.8, -2.4, 2.4, 4.8))
    ])
    coin = together([
        lathe([(1.1, -0.15), (1.2, 0), (1.1, 0.15), (0, 0.15)], YELLOW, 20).turned(x=90),
        plate(star(5, 0.6, 0.3), 0.1, WHITE).at(0, 0, 0.16)
    ])
    s.facing(front, 0, 33)
    s.facing(coin, 0, 32.4, y=9.4)
    s.facing(house(10, 3, pale(PURPLE, 0.4), seed=51), 13.5, 31)
    s.facing(house(10, 2, pale(ORANGE, 0.4), seed=52), -13.5, 31)
    s.add(
        car(CHALK, police=True).turned(y=-80).at(-5, 0, 20),
        van(mix(INK, BLUE, 0.4)).turned(y=95).at(5, 0, 18.4), *(barrier().at(x, 0.16, 23) for x in (-8, 8)),
        *(lamp().turned(y=180).at(x, 0.16, 23) for x in (-5.4, 5.4)))
    s.person("burglar", -2.2, 27.4, 0.16, 20)
    s.person("minder", 2.4, 27, 0.16, -10)
    s.person("boss", 0, 25.2, 0.16, road=[(3, 25.2), (-4, 25.2)])
    return s


def market():
    """12: a busy square full of walkers."""
    s = Stage(12, 7, 15)
    s.add(
        land(PAVED),
        *(spot(0, 28, r, c, 1, y)
          for r, c, y in ((13, pale(PAVED, 0.3), 0.02), (8, PAVED, 0.05), (3.4, pale(PAVED, 0.4), 0.08))))
    basin = together([
        lathe([(2.3, 0), (2.4, 0.7), (2.1, 0.7), (2.1, 0.5), (2.1, 0.5), (0, 0.5)],
              [CHALK] * 4 + [tint("race.water")] * 2, 18),
        lathe([(0.3, 0.5), (0.22, 1.8), (0.9, 2.1), (0.9, 2.2), (0, 2.2)], [CHALK] * 4 + [tint("race.water")], 14)
    ])
    s.add(
        basin.at(0, 0, 28),
        *(stall(c).turned(y=t).at(x, 0, z)
          for c, x, z, t in ((RED, -6.6, 33, 160), (BLUE, 6.8, 33, 200), (YELLOW, 0, 37, 180), (GREEN, -9.4, 27, 110),
                             (PURPLE, 9.6, 27, 250))),
        *(tree_in_grate(4.5, k).at(x, 0, z) for k, (x, z) in enumerate(((-5.4, 22.6), (5.6, 22.4)))))
    for k, x in enumerate((-16, -5.3, 5.3, 16)):
        s.facing(house(10.4, 2 + k % 2, pale((BLUE, YELLOW, RED, GREEN)[k], 0.42), seed=60 + k), x, 42)
    ring_ = lambda r, start: [(math.sin(start + a) * r, 28 + math.cos(start + a) * r * 0.8)
                              for a in (0, 1.05, 2.1, 3.14, 4.2, 5.2)]
    for who, r, start in (("clerk", 4.4, 0.3), ("professor", 5.4, 1.7), ("hacker", 4.8, 3.0), ("tourist", 6.0, 4.4),
                          ("spy", 5.0, 5.4)):
        way = ring_(r, start)
        s.person(who, *way[0], road=way)
    return s


def circus():
    """13: at the fair, in front of the tents, on a stage and beside it."""
    s = Stage(13, 5.8)
    s.add(land(LAWN), spot(0, 27, 9, SAND),
          wonder_wheel(7).turned(y=180).at(10, 0, 46),
          tent(6, [RED, CHALK]).at(-7, 0, 39),
          tent(4.4, [BLUE, YELLOW]).at(5, 0, 39),
          balloon(6, [PURPLE, YELLOW]).at(-13, 10, 47), bunting((8, 5.4, 31.6), (-8, 5.4, 31.6), 13),
          *(rod(0.14, 5.6, CHALK, 6).at(x, 0, 31.6) for x in (-8, 8)))
    s.add(
        lathe([(2.6, 0), (2.6, 0.9), (2.4, 1), (0, 1)], [RED, RED, YELLOW, YELLOW], 22).at(0, 0, 29),
        toy_blocks(1.1, 3).at(-5.4, 0, 25),
        stall(GREEN).turned(y=210).at(7.4, 0, 27),
        stall(ORANGE).turned(y=150).at(-8, 0, 28.5))
    s.ground("ground_stage", 5, 5, 0, 29, 1)
    s.person("rocker", 0, 29, 1.0, falls=[[(1.5, 2.4, 27.4), (2.6, 0.2, 26)], [(-1.5, 2.4, 27.4), (-2.6, 0.2, 26)]])
    s.person("captain", -3.8, 26.4, 0, 20)
    s.person("hacker", 4.2, 25, road=[(4.2, 25), (-2, 24)])
    return s


def ride():
    """14: on an open railway carriage that travels to and fro. "MainScene" carries its passengers."""
    s = Stage(14, 5.9)
    s.add(land(LAWN), flat_ground(-60, 24.4, 60, 30, dim(SAND, 0.85), 0.02),
          *(box(0.4, 0.14, 3.4, WOOD, 0.02).at(-20 + k * 1.1, 0, 27) for k in range(37)),
          *(box(60, 0.16, 0.16, INK, 0).at(0, 0.12, 27 + z) for z in (-0.8, 0.8)))
    for k, (x, z, high) in enumerate(
        ((-12, 34, 8), (-4, 38, 9), (6, 36, 8), (13, 34, 7), (0, 46, 10), (-14, 22, 5), (14, 22, 5))):
        s.add(pine(high).at(x, 0, z) if k % 2 else round_tree(high, GRASS, k).at(x, 0, z))
    s.add(*(rock(5 + k, k, mix(PURPLE, BLUE, 0.4)).at(x, 0, 58) for k, x in enumerate((-20, -4, 14))),
          windmill(11, dim(CREAM, 0.9), BLUE).turned(y=0).at(-8, 0, 43),
          mushroom(2.4, RED).at(5, 0, 31.6),
          mushroom(1.6, ORANGE).at(6.2, 0, 31.2))
    s.passengers = Node("MainScene", extras={"prefab": "train", "animator": {"states": {"ride": {"loops": True}}}})
    s.person("spy", -0.8, 0, 1.3, 10)
    s.person("boss", 4.2, -0.2, 1.3, -12)
    return s


def train():
    wheels_ = together(
        lathe([(0.5, -0.08), (0.55, 0), (0.5, 0.08), (0, 0.1)], RED, 12).turned(x=-90).at(x, 0.6, -0.95)
        for x in (-5.2, -3.8, -1.4, 1.4, 3.2, 5.6))
    flat_car = together(box(4.6, 0.4, 2.4, c, 0.06).at(x, 0.9, 0) for x, c in ((0, BLUE), (4.9, GREEN)))
    engine = together([
        box(4, 0.5, 2.2, INK, 0.06).at(-5, 0.85, 0),
        lathe([(0, 0), (0.85, 0), (0.9, 0.1), (0.9, 2.4), (0, 2.5)], RED, 16).turned(z=90).at(-4.2, 2.1, 0),
        box(1.6, 2.6, 2.1, BLUE, 0.1).at(-3.7, 1.3, 0),
        box(2, 0.24, 2.5, YELLOW, 0.08).at(-3.7, 3.9, 0),
        lathe([(0.22, 0), (0.2, 0.8), (0.36, 1.1), (0.3, 1.1)], YELLOW, 10).at(-6, 2.9, 0),
        ball(0.2, pale(YELLOW, 0.5), 8, 5).at(-6.8, 2.4, 0),
        window(0.8, 0.8, YELLOW, sill=False).turned(y=180).at(-3.7, 2.9, -1.07)
    ])
    return wheels_ + flat_car + engine + crates(6).scaled(0.7).at(5.6, 1.3, 0.3)


def moles():
    """15, range: moles come up out of nine burrows."""
    s = Stage(15, 6, 13, 0)
    s.add(
        land(LAWN), spot(0, 20, 6.4, mix(LAWN, YELLOW, 0.2), 1.1),
        *(fence(4.6).at(x, 0, 28) for x in (-9.2, -4.6, 0, 4.6, 9.2)),
        *(round_tree(6 + k % 2, (GRASS, pale(RED, 0.4))[k % 2], k).at(x, 0, 33 + k % 3)
          for k, x in enumerate((-12, -6, 1, 7, 13))),
        mushroom(3, RED).at(-6.8, 0, 24),
        mushroom(2.2, PURPLE).at(7, 0, 23.4),
        *(flower(1.1, RAINBOW[k % 6]).at(-5.6 + 1.25 * k, 0, 26.8) for k in range(10)),
        windmill(9, dim(CREAM, 0.9), RED).turned(y=0).at(6, 0, 39),
        hut(BLUE).turned(y=180).at(-7, 0, 36))
    holes = [(x, 15.4 + 3.6 * row) for row in range(3) for x in (-2.8 - 0.25 * row, 0, 2.8 + 0.25 * row)]
    s.add(*(burrow().at(x, 0, z) for x, z in holes))
    states = {"S11": {"loops": False}, "S9": {"loops": False}, "S7": {"loops": False}}
    s.others.append(
        Node("Mole_Object",
             children=[
                 Node(f"mole{k + 1}", extras={
                     "prefab": "mole",
                     "animator": {
                         "states": states
                     }
                 }, at=(x, 0, z)) for k, (x, z) in enumerate(holes)
             ]))
    return s


def carriage():
    """The clip moves the root, and with it whoever stands on it."""
    root = Node("MainScene", finished(train(), ground=0, reach=1), GLOSSY, at=(0, 0, 27))
    return root, {"ride": {root: {"at": [(0, (-2.5, 0, 27)), (4, (2.5, 0, 27)), (8, (-2.5, 0, 27))]}}}


LEVELS = [
    cafe, park, windows, rooftops, doors, building_site, pool, harbour, beach, boards, bank, market, circus, ride, moles
]

PIECES = {
    **{f"Level{k + 1}": lambda make=make: make().node()
       for k, make in enumerate(LEVELS)}, "train": carriage,
    "sky": heaven,
    **{f"rig{pitch}": lambda pitch=pitch: rig(pitch)
       for pitch in (4, 7, 8, 10, 13, 15)},
}
