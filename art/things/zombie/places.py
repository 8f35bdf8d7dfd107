"""Five arenas around a player who stands at the origin and looks along -z; skies, camera, light, splashes."""
import math
import random

from bursts import fling, spark, thrown
from glb import MATT, Material, Node
from nature import GRASS, round_tree
from runner.props import balloon, cone_tower, toy_blocks, wonder_wheel
from shapes import *
from sky import sky
from town import *

DUSK = tint("zombie.ground")
GLOWING = Material("glowing", unlit=True, fog=False)
# what shines by itself in the evening, and in which colour
LAMPS = {
    LIT: tint("#ffc35a"),
    pale(LIT, 0.3): tint("#ffe9a6"),
    pale(YELLOW, 0.5): tint("#fff3c4"),  # street lamps
    pale(YELLOW, 0.4): tint("#ffd45c")  # pumpkins
}

# (degrees to the right, distance): 1-3 left, 4-6 in the middle, 7 and 8 far out
BORN = [(-17, 26), (-22, 22), (-13, 29), (0, 30), (6, 25), (-5, 27), (28, 24), (-29, 26)]


def arena(name, things, born=BORN):
    points = [
        Node(f"ZombieBorn{k + 1}", at=(math.sin(math.radians(a)) * far, 0, -math.cos(math.radians(a)) * far))
        for k, (a, far) in enumerate(born)
    ]
    whole = together(things)
    dark, lit = [], []
    for face in whole.faces:
        (lit if all(whole.paints[i] in LAMPS for i in face) else dark).append(face)
    scene = Node(name, finished(whole.changed(faces=dark), ground=0, reach=2.2), MATT, children=points)
    if lit:
        glow = whole.changed(faces=lit, paints=[LAMPS.get(paint, paint) for paint in whole.paints])
        scene.children.append(Node("lights", finished(glow, shade=0), GLOWING, extras={"shadow": False}))
    return scene


def land(colour, spots=(), far=90):
    ground = lathe([(far, 0), (0, 0)], colour, 24)
    return [ground, *(lathe([(r, 0.02), (0, 0.02)], c, 14).scaled(1.3, 1, 0.8).at(x, 0, z) for x, z, r, c in spots)]


def beside(shape, x, z, turn=None):
    """Fronts look at the street unless told otherwise."""
    return shape.turned(y=turn if turn is not None else (90 if x < 0 else -90)).at(x, 0, z)


def street():
    """The town at closing time."""
    road = together([
        flat_ground(-6.5, -60, 6.5, 6, dim(mix(ROAD, PURPLE, 0.4), 0.7), 0.01),
        zebra(11, 2.6).at(0, 0, -9),
        together(flat_ground(-0.12, -z, 0.12, -z + 1.6, CHALK, 0.03) for z in range(14, 56, 4))
    ])
    walks = pavement(-11.5, -6.5, -56, 8) + pavement(6.5, 11.5, -56, 8)
    houses = [
        beside(house(9, 2, pale(RED, 0.42), seed=1, lit=0.6), -11.5, -9),
        beside(house(10, 3, pale(BLUE, 0.45), seed=2, lit=0.6), -11.5, -19.5),
        beside(house(11, 2, pale(YELLOW, 0.35), seed=3, lit=0.6), -11.5, -31),
        beside(house(10, 3, pale(GREEN, 0.5), seed=4, lit=0.6), 11.5, -9),
        beside(house(9, 2, pale(ORANGE, 0.4), seed=5, lit=0.6, roof="gable", ground="hall"), 11.5, -19.5),
        beside(house(11, 3, pale(PURPLE, 0.45), seed=6, lit=0.6), 11.5, -31),
        house(13, 3, pale(RED, 0.25), seed=7, lit=0.6).at(-7.5, 0, -44),
        house(12, 4, pale(BLUE, 0.3), seed=8, lit=0.6).at(6, 0, -44)
    ]
    things = [lamp().turned(y=s * -90).at(s * 7.2, 0.16, z) for s in (1, -1) for z in (-5, -16, -27)] + [
        car(RED).turned(y=12).at(8.2, 0.05, -13),
        car(YELLOW, taxi=True).turned(y=176).at(-8.4, 0.05, -24),
        crates(1).at(9.6, 0.16, -6),
        hydrant().at(-7.4, 0.16, -7),
        bin_().at(7.5, 0.16, -9),
        bench().turned(y=90).at(-9.8, 0.16, -12),
        barrier().turned(y=15).at(5.6, 0, -35.5),
        barrier().turned(y=-12).at(-5.4, 0, -36),
        cone_().at(3.4, 0, -36),
        cone_().at(-3.2, 0, -36.4),
        tree_in_grate(5, 1).at(9.5, 0.16, -25),
        tree_in_grate(5.5, 2).at(-9.4, 0.16, -34)
    ]
    return arena("Ground3", [*land(mix(DUSK, STONE, 0.5)), road, walks, *houses, *things], [(-10, 27), (-6, 31),
                                                                                            (-14, 23), (0, 33), (4, 29),
                                                                                            (-2, 25), (13, 24),
                                                                                            (9, 30)])


# ---- a park at night


def grave(seed=0):
    high = 0.9 + 0.2 * (seed % 3)
    stone = mix(STONE, PURPLE, 0.2)
    arc = [(math.cos(a) * 0.42, high + math.sin(a) * 0.42) for a in [math.pi * k / 8 for k in range(9)]]
    return together([
        plate(arc + [(-0.42, 0), (0.42, 0)], 0.24, stone, 0.04).turned(z=(seed * 37 % 13) - 6),
        ball((0.6, 0.14, 0.4), GRASS, 8, 4).at(0, 0, 0.4),
        plate(heart(0.14, 10), 0.04, deep(stone, 0.6)).at(0, high + 0.05, 0.24)
    ])


def pumpkin(size):
    ribs = together(
        ball((0.36, 0.42, 0.5), ORANGE if k % 2 else mix(ORANGE, RED, 0.12), 7, 6).at(0, 0.42, 0.24).turned(y=k * 45)
        for k in range(8))
    glow = pale(YELLOW, 0.4)
    face = together([
        together(plate([(-0.12, 0), (0.12, 0), (0, 0.2)], 0.03, glow).at(s * 0.22, 0.48, 0.68) for s in (1, -1)),
        plate([(-0.3, 0.1), (-0.15, 0), (0.15, 0), (0.3, 0.1), (0.1, 0.06), (-0.1, 0.06)], 0.03,
              glow).at(0, 0.24, 0.71)
    ])
    return (ribs + face + rod(0.07, 0.24, GREEN, 6).turned(z=14).at(0, 0.8, 0)).scaled(size)


def bare_tree(high, seed=0):
    dice, wood = random.Random(seed), mix(PURPLE, INK, 0.45)
    top = (dice.uniform(-0.1, 0.1) * high, high * 0.6, 0)
    boughs = [
        tube(curve([(0, 0, 0), (dice.uniform(-0.04, 0.04) * high, high * 0.3, 0), top], 3),
             high * 0.055,
             wood,
             7,
             up=(0, 0, 1),
             size=lambda t: 1.3 - 0.7 * t)
    ]
    for k in range(6):
        a, y = k * 2.4, high * (0.34 + 0.05 * k)
        end = (math.sin(a) * high * 0.3, y + high * 0.28, math.cos(a) * high * 0.3)
        boughs.append(
            tube(curve([(top[0] * y / high / 0.6, y, 0), (end[0] * 0.6, y + high * 0.06, end[2] * 0.6), end], 3),
                 high * 0.026,
                 wood,
                 5,
                 up=(0.1, 0.2, 1),
                 size=lambda t: 1.1 - 0.85 * t))
    return together(boughs)


def chapel():
    wall = mix(pale(PURPLE, 0.45), STONE, 0.3)
    nave = together([box(9, 6, 10, wall, 0.1).at(0, 0, -5), gable(9.8, 10.8, 4.2, mix(PURPLE, INK, 0.25)).at(0, 6, -5)])
    tower = together([
        box(4, 11, 4, wall, 0.1).at(0, 0, 0.5),
        lathe([(3.2, 0), (0, 6)], mix(PURPLE, INK, 0.25), 4).turned(y=45).at(0, 11, 0.5)
    ])
    panes = together([
        together(window(1, 2, CHALK, True).at(x, 3, 0.02) for x in (-3.2, 3.2)),
        plate([(math.cos(a) * 0.8, math.sin(a) * 0.8) for a in [math.pi * k / 8 for k in range(16)]], 0.06,
              LIT).at(0, 8.4, 2.5)
    ])
    return nave + tower + panes + flat(-1, 0, 1, 3, WOOD, 2.56)


def park():
    """Pumpkins and old stones between bare trees."""
    grass, path = mix(GRASS, PURPLE, 0.45), mix(CREAM, PURPLE, 0.35)
    bend = [(0.8 * math.sin(z / 5), -z) for z in range(-6, 40, 2)]
    way = Shape([(x + s * 1.8, 0.03, z) for x, z in bend for s in (-1, 1)],
                [(k, k + 1, k + 3, k + 2) for k in range(0,
                                                         len(bend) * 2 - 2, 2)], path)
    dice, out = random.Random(4), []
    for k in range(40):
        x, z = dice.uniform(-24, 24), -dice.uniform(8, 38)
        if abs(math.degrees(math.atan2(x, -z))) > 33 or abs(x) < 2.4 or any(
                abs(math.degrees(math.atan2(x, -z)) - a) < 3.2 and math.hypot(x, z) < far + 2 for a, far in BORN):
            continue
        out.append(((grave(k), pumpkin(0.9 + 0.25 * (k % 3)),
                     grave(k + 1))[k % 3]).turned(y=dice.uniform(-25, 25)).at(x, 0, z))
    trees = [
        bare_tree(8 + k % 3, k).at(x, 0, z)
        for k, (x, z) in enumerate(((-17, -14), (18, -17), (-21, -27), (22, -30), (-8.8, -35), (12, -37)))
    ]
    gate = together([
        together(
            box(0.9, 3.6, 0.9, STONE, 0.06).at(s * 3.6, 0, -37) + pumpkin(0.8).at(s * 3.6, 3.6, -37) for s in (1, -1)),
        together(
            fence(7, mix(INK, PURPLE, 0.4)).scaled(1, 1.5, 1).at(s * (7.8 + 7.2 * k), 0, -37)
            for s in (1, -1)
            for k in range(3))
    ])
    return arena("Ground4", [
        *land(grass, [(-14, -20, 5, mix(grass, GREEN, 0.25)), (15, -24, 6, mix(grass, GREEN, 0.25)),
                      (-6, -12, 3, mix(grass, GREEN, 0.2))]), way, *out, *trees, gate,
        chapel().at(0, 0, -50),
        lamp().at(3.4, 0, -9),
        lamp().turned(y=180).at(-3.4, 0, -21),
        round_tree(9, mix(GREEN, PURPLE, 0.35), 1).at(-14, 0, -42),
        round_tree(10, mix(GREEN, PURPLE, 0.35), 2).at(15, 0, -43)
    ])


# ---- in the desert


def cactus(high):
    green = mix(GREEN, YELLOW, 0.12)
    arm = lambda s, y, r: together([
        tube(curve([(0, y, 0), (s * r, y + 0.02 * high, 0), (s * r, y + 0.28 * high, 0)], 4),
             high * 0.07,
             green,
             7,
             up=(0, 0, 1)),
        ball(high * 0.07, green, 7, 5).at(s * r, y + 0.28 * high, 0)
    ])
    return together([
        lathe([(0.1 * high, 0), (0.11 * high, 0.8 * high), (0.07 * high, 0.96 * high), (0, high)], green, 9),
        arm(1, 0.38 * high, 0.26 * high),
        arm(-1, 0.5 * high, 0.24 * high),
        ball(0.05 * high, RED, 6, 4).at(0, high, 0)
    ])


def rock(size, seed=0, colour=None):
    dice = random.Random(seed)
    colour = colour or mix(ORANGE, RED, 0.3)
    rows = [(1, 0), (0.95, 0.5), (0.8, 0.55), (0.78, 1.1), (0.6, 1.15), (0.55, 1.6), (0, 1.65)]
    wide = [dice.uniform(0.82, 1.15) for _ in range(9)]
    stone = lathe(rows, [mix(dim(colour, 0.8), CREAM, 0.15 * (k // 2 % 3)) for k in range(7)], 9)
    return stone.bent(lambda x, y, z: (x * wide[int((math.atan2(x, z) + math.pi) / 6.29 * 9)], y, z * wide[int((
        math.atan2(x, z) + math.pi) / 6.29 * 9)])).scaled(size)


def saloon(colour, word=4):
    """Boards, a false front and a porch."""
    wall = box(10, 6, 8, colour, 0.06).at(0, 0, -4)
    boards = together(box(10.06, 0.07, 0.06, deep(colour, 0.45), 0).at(0, 0.6 + 0.7 * k, 0.01) for k in range(8))
    front = plate([(-5.4, 0), (5.4, 0), (5.4, 2), (3, 2), (2.4, 3.2), (-2.4, 3.2), (-3, 2), (-5.4, 2)], 0.4,
                  pale(colour, 0.2), 0.06).at(0, 5.6, -0.1)
    board = together([
        box(5, 1.1, 0.2, CHALK, 0.06).at(0, 6.6, 0.4),
        together(box(0.6, 0.5, 0.08, RED, 0.1).at(-1.4 + 0.9 * k, 6.9, 0.52) for k in range(word))
    ])
    porch = together([
        box(11, 0.3, 2.6, WOOD, 0.04).at(0, 0, 1.4),
        box(11, 0.2, 2.9, deep(colour, 0.3), 0.04).turned(x=8).at(0, 3.3, 1.4),
        together(box(0.22, 3.2, 0.22, CHALK, 0.03).at(x, 0.2, 2.5) for x in (-5, -1.7, 1.7, 5))
    ])
    doors = together([
        flat(-0.9, 0.3, 0.9, 2.7, INK, 0.04),
        together(flat(s * 0.45 - 0.42, 0.8, s * 0.45 + 0.42, 2.0, ORANGE, 0.1) for s in (1, -1)),
        together(window(1.4, 1.3, CHALK, True).at(x, 1.9, 0.02) for x in (-3.2, 3.2)),
        together(window(1.2, 1.2, CHALK, True).at(x, 4.6, 0.02) for x in (-3.2, 0, 3.2))
    ])
    return together([wall, boards, front, board, porch, doors])


def desert():
    """A small town of the west between red rocks."""
    sand = dim(mix(tint("race.ground"), ORANGE, 0.35), 0.78)
    houses = [
        beside(saloon(mix(dim(ORANGE, 0.8), CREAM, 0.2)), -15, -16),
        beside(saloon(pale(BLUE, 0.25), 5), -16, -28.5),
        beside(saloon(pale(RED, 0.3), 3), 15, -15),
        beside(saloon(mix(GREEN, CREAM, 0.35), 4), 16, -28)
    ]
    tower = together([
        together(
            tube([(x * 1.8, 0, z * 1.8), (x, 7, z)], 0.16, WOOD, 5, up=(0.3, 0, 1)) for x in (1, -1) for z in (1, -1)),
        lathe([(2, 6.8), (2.1, 7), (2.1, 10), (2.2, 10.1), (0, 11.6)], [WOOD] * 3 + [RED] * 2, 12)
    ])
    rocks = [
        rock(s, k).at(x, 0, z) for k, (x, z, s) in enumerate(((-12, -46, 8), (4, -52, 10), (20, -47, 9), (-28, -42, 10),
                                                              (34, -38, 9), (-3, -43, 3)))
    ]
    things = [
        cactus(h).turned(y=k * 40).at(x, 0, z)
        for k, (x, z, h) in enumerate(((-8.7, -20, 3.6), (9.4, -22, 4), (-9.5, -9, 3), (6.6, -38, 4.5), (-7, -37, 4)))
    ] + [
        drum(BLUE).at(8.6, 0, -10),
        drum(RED).at(9.4, 0, -10.5),
        crates(2).at(-9, 0, -13),
        fence(5, pale(WOOD, 0.3)).turned(y=70).at(10.3, 0, -18),
        tower.at(10.5, 0, -40),
        pumpkin(0.6).at(9.1, 1.1, -10.2)
    ]
    born = [(-15, 26), (-11, 22), (-18, 24), (0, 32), (5, 27), (-5, 29), (18, 24), (14, 28)]
    return arena("Ground5", [
        *land(sand, [(5, -18, 4, dim(sand, 0.93)), (-4, -26, 5, dim(sand, 0.93)),
                     (0, -9, 3, dim(sand, 0.94))]), *houses, *rocks, *things
    ], born)


# ---- at the fair


def tent(size, colours):
    return together([
        striped([(1, 0), (1.02, 0.75), (1.15, 0.72), (0.55, 1.25), (0.08, 1.75), (0, 1.78)], colours, 24,
                12).scaled(size),
        tube([(0, 1.75 * size, 0), (0, 2.1 * size, 0)], 0.05 * size, CHALK, 4, up=(1, 0, 0)),
        Shape([(0, 2.1, 0), (0, 1.9, 0), (0.35, 2.0, 0)], [(0, 1, 2), (2, 1, 0)], RED).scaled(size)
    ])


def stall(colour):
    return together([
        box(3.4, 1.1, 1.4, colour, 0.06),
        together(box(0.14, 2.9, 0.14, CHALK, 0.02).at(s * 1.6, 0, z) for s in (1, -1) for z in (0.6, -0.6)),
        awning(3.8, colour, 1.5).at(0, 2.5, -0.6),
        together(ball(0.22, RAINBOW[k % 6], 7, 5).at(-1.2 + 0.48 * k, 1.3, 0.2) for k in range(6))
    ])


def fair():
    """Tents, stalls and a big wheel after the last visitor has left."""
    ground = mix(DUSK, CREAM, 0.25)
    paving = together(
        lathe([(r, 0.03 + 0.03 * k), (0, 0.03 + 0.03 * k)], c, 28).at(0, 0, -17)
        for k, (r, c) in enumerate(((13, pale(ground, 0.25)), (9, ground), (5, pale(ground, 0.3)))))
    things = [
        wonder_wheel(9).at(13, 0, -46),
        tent(6, [RED, CHALK]).at(-13, 0, -45),
        tent(4.4, [BLUE, CHALK]).at(1, 0, -47),
        tent(4, [YELLOW, PURPLE]).at(-23, 0, -33),
        tent(4.2, [GREEN, CHALK]).at(24, 0, -32),
        beside(stall(RED), -14.5, -13),
        beside(stall(PURPLE), -16, -18.5),
        beside(stall(BLUE), 14.5, -13),
        beside(stall(ORANGE), 16, -18.5),
        toy_blocks(2, 1).at(9.5, 0, -11),
        toy_blocks(1.7, 2).at(-9.6, 0, -10.5),
        balloon(7, [RED, YELLOW]).at(-6, 11, -40),
        balloon(5, [BLUE, CHALK]).at(9, 13, -38),
        cone_tower(15, pale(PURPLE, 0.5), RED).at(-4.5, 0, -52),
        bench().turned(y=30).at(-7.2, 0, -33),
        bench().turned(y=-30).at(7.4, 0, -33)
    ]
    bulbs = together([
        together(
            ball(0.16, RAINBOW[k % 6], 6, 4).at(-12 + 24 * k / 24, 7.2 - 2.2 * (1 - abs(k % 12 - 6) / 6), -33)
            for k in range(25)),
        together(rod(0.12, 7.4, CHALK, 6).at(x, 0, -33) for x in (-12, 0.0, 12))
    ])
    return arena("Ground1", [*land(ground), paving, *things, bulbs], [(-14, 26), (-19, 23), (-10, 29), (2, 29), (6, 26),
                                                                      (-5, 27), (26, 24), (-25, 25)])


def yard():
    """Plain: it is loaded, but no level leads here."""
    return arena("Ground2", [*land(DUSK), crates(1).at(-9, 0, -20), crates(2).at(9, 0, -24)])


# ---- sky, camera, light


def dusk():
    low, horizon, high = tint("#8a7ad0"), tint("zombie.horizon"), tint("zombie.zenith")
    dome = sky("dome", [(-1, low), (-0.3, low), (-0.06, mix(low, horizon, 0.6)), (-0.02, horizon), (0.05, horizon),
                        (0.2, mix(horizon, tint("#c77fc4"), 0.75)), (0.45, tint("#8a63c9")), (1, high)],
               mix(horizon, WHITE, 0.4), mix(horizon, tint("#c77fc4"), 0.35))
    return Node("Sky", children=[dome, moon(dome.material, 20, (-52, 172, -330))])


def moon(material, radius, at):
    """With a few craters."""
    craters = ((-0.35, 0.3, 0.24), (0.3, -0.1, 0.17), (-0.1, -0.5, 0.13), (0.45, 0.45, 0.1))
    face = together([
        ball((radius, radius, 3), pale(YELLOW, 0.75), 8, 32),
        together(
            ball((r * radius, r * radius, 1), mix(pale(YELLOW, 0.6), PURPLE, 0.18), 8, 16).at(x * radius, y * radius, 3)
            for x, y, r in craters)
    ])
    return Node("moon", finished(face, shade=0), material, at=at, extras={"shadow": False})


def golden():
    """With a great moon, over the dusty town."""
    low, horizon, high = tint("#c9a268"), tint("#ffd98a"), tint("#c9743f")
    dome = sky("dome", [(-1, low), (-0.3, low), (-0.06, mix(low, horizon, 0.6)), (-0.02, horizon), (0.06, horizon),
                        (0.22, tint("#ffb765")), (0.5, tint("#f08f4f")), (1, high)], mix(horizon, WHITE, 0.3),
               mix(horizon, tint("#ffb765"), 0.4))
    return Node("Sky4", children=[dome, moon(dome.material, 34, (60, 120, -340))])


def goo(name, shades, count, size):
    drops = [(ball((size * (0.7 + 0.2 * (k % 3)),) * 3, shades[k % len(shades)], 7,
                   5), fling(k * 2.4, 0.45 + k % 3 * 0.16, 0.5 + k % 4 * 0.18, 0)) for k in range(count)]
    stars = [(spark(5, size * 1.6, size * 0.8, size * 0.5, YELLOW), fling(k * 1.7 + 1, 0.55, 0.8, 240))
             for k in range(3)]
    return thrown(name, drops + stars, 0.6)


EVENING_SUN = {"color": "#ffdca8", "intensity": 2.6, "shadows": 30}
SLIME = tint("zombie.zombie")
PIECES = {
    "Ground1": fair,
    "Ground2": yard,
    "Ground3": street,
    "Ground4": park,
    "Ground5": desert,
    "Sky": dusk,
    "Sky4": golden,
    "MainCamera": lambda: Node("MainCamera", at=(-0.3, 1.6, 1.5), turn=(2, 0, 0), view=67),
    "MainLight": lambda: Node("MainLight", children=[Node("light", turn=(-36, 40, 0), extras={"sun": EVENING_SUN})]),
    "Blood1": lambda: goo("Blood1", [SLIME, pale(SLIME, 0.35)], 12, 0.07),
    "Blood2": lambda: goo("Blood2", [mix(SLIME, GREEN, 0.5), PURPLE], 12, 0.07),
    "Blood3": lambda: goo("Blood3", [SLIME, YELLOW, pale(SLIME, 0.5)], 16, 0.085),
}
