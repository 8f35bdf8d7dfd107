"""Obstacles, coins and speed pads. Colliders sit on direct children; the origin lies at the channel's bottom."""
import math

from bursts import spark
from glb import GLOSSY, Material, Node, sphere_collider, box_collider
from race.particles import UP, emitter
from shapes import *

GOLD = mix(YELLOW, ORANGE, 0.25)
BROWN = tint("#6b3a1f")
HAZARD = {"drawDistance": 78, "highlight": {"outline": 1.5, "outlineColor": "#ffffff"}}
FLOOR = 1.78


def on_floor(angle, lift=0.0):
    """The place on the channel's round floor, seen from its bottom."""
    a = math.radians(angle)
    return math.sin(a) * (FLOOR - lift), FLOOR - math.cos(a) * (FLOOR - lift), 0


def coin():
    """Stands upright and is turned by the game."""
    face = [(0, 0.025), (0.2, 0.025), (0.2, 0.025), (0.23, 0.05), (0.28, 0.02)]
    amber = tint("#e8700f")
    paints = [GOLD, ORANGE, YELLOW, YELLOW, amber]
    disc = lathe([(r, -y) for r, y in face] + face[::-1], paints + paints[::-1], 14)
    stars = spark(5, 0.165, 0.085, 0.075, pale(YELLOW, 0.4))
    body = Node("coin",
                finished(disc.turned(x=90) + stars, shade=0),
                Material("golden", rough=0.22),
                at=(0, 0.36, 0),
                collider=sphere_collider(0.42),
                extras={
                    "shadow": False,
                    "drawDistance": 65
                })
    return Node("HS_jinbi_01", children=[body])


# half the width of a speed pad
PAD_ANGLE = 15


def speed_pad():
    """Glowing arrows that slide down the channel, in a lane as narrow as a racer: who wants the boost has to steer."""
    rows_, columns = 5, 4
    points = [(*on_floor(PAD_ANGLE * (2 * c / columns - 1), 0.05)[:2], -1.1 + 2.2 * r / rows_)
              for r in range(rows_ + 1)
              for c in range(columns + 1)]
    wide = columns + 1
    faces = [(r * wide + c, (r + 1) * wide + c, (r + 1) * wide + c + 1, r * wide + c + 1)
             for r in range(rows_)
             for c in range(columns)]
    pad = Shape(points, faces, tint("#ff5a1f")).fading(ORANGE, -1.1, 1.1, 2)
    arrow = [(-0.34, -0.2), (0, 0.12), (0.34, -0.2), (0.34, 0.08), (0, 0.4), (-0.34, 0.08)]
    marks = together(
        plate(arrow, 0.04, dim(WHITE, 0.98)).turned(x=90).scaled(1, 1, -1).bent(lambda x, y, z: (x, FLOOR - math.sqrt(
            (FLOOR - 0.09)**2 - x * x) + y, z)).at(0, 0, z) for z in (-0.8, -0.05, 0.65))
    rim = together(
        tube([(*on_floor(s * PAD_ANGLE, 0.06)[:2], -1.1), (*on_floor(s * PAD_ANGLE, 0.06)[:2], 1.1)], 0.07, YELLOW, 6)
        for s in (1, -1))
    signs = together(
        plate([(x * 1.1, y * 0.8)
               for x, y in arrow], 0.08, colour).at(0, y, 0.9)
        for y, colour in ((0.5, ORANGE), (0.85, YELLOW)))
    body = Node("pad",
                finished(pad + marks + rim + signs, shade=0),
                Material("glowing", unlit=True),
                collider=box_collider(0.4, 0.6, 2.2, (0, 0.3, 0)),
                extras={"shadow": False})
    sparks = emitter((0, 0.1, 0),
                     UP,
                     "spark",
                     rate=16,
                     life=0.5,
                     radius=0.4,
                     speed=2,
                     spread=10,
                     size=(0.2, 0.4),
                     colors=["#ffe23f"],
                     follow=True,
                     grow=[0.3, 1, 0])
    return Node("jiasu_01", children=[body, sparks])


def crate(size, colour, seed):
    """A soft toy brick with a face of surprise."""
    brick = box(size, size, size, colour, size * 0.13)
    stud = together(
        rod(size * 0.13, size * 0.12, pale(colour, 0.15), 7).at(x * size * 0.24, size * 0.98, z * size * 0.24)
        for x in (1, -1)
        for z in (1, -1))
    eyes = together(
        together([
            ball((size * 0.08, size * 0.12,
                  size * 0.03), dim(WHITE, 0.98), 8, 5).at(s * size * 0.18, size * 0.6, -size * 0.5),
            ball((size * 0.04, size * 0.07, size * 0.02), INK, 6, 4).at(s * size * 0.17, size * 0.58, -size * 0.53)
        ]) for s in (1, -1))
    mouth = ball((size * 0.07, size * 0.09, size * 0.02), INK, 7, 5).at(0, size * 0.33, -size * 0.5)
    face = eyes + mouth
    face = face.changed(faces=[f for f in face.faces if min(face.points[i][2] for i in f) < -size * 0.501])
    return (brick + stud + face).turned(y=(seed % 3 - 1) * 7)


# the lanes that the bricks shut, and their colours; racers slip through at +30, 0 and -30
BRICK, GRAPE = tint("#f5304f"), tint("#7a3fe0")
BLOCKS = {
    "Zhangai_03": ((-26, BRICK), (-3, GRAPE)),
    "Zhangai_02": ((-31, GRAPE), (31, GRAPE)),
    "Zhangai_01": ((26, BRICK), (3, GRAPE))
}


def block(name):
    parts, solids = [], []
    for k, (lane, colour) in enumerate(BLOCKS[name]):
        x, y, _ = on_floor(lane, 0.02)
        size = (0.82, 0.74)[k]
        parts.append(crate(size, colour, k).turned(z=lane).at(x, y, 0))
        up = (-math.sin(math.radians(lane)) * size / 2, math.cos(math.radians(lane)) * size / 2)
        solids.append(
            Node("solid",
                 at=(x + up[0], y + up[1], 0),
                 turn=(0, 0, lane),
                 collider=box_collider(size * 0.92, size, 0.7)))
    return Node(name,
                children=[Node("bricks", finished(together(parts), shade=0.5, reach=0.5), GLOSSY), *solids],
                extras=HAZARD)


def gate():
    """A ring in warning stripes, with two bumpers that leave the middle free."""
    hoop = ring(2.1, 0.28, [INK, YELLOW], 36, 8).turned(x=90).at(0, FLOOR, 0)
    bumpers, solids = [], []
    for s in (1, -1):
        x, y, _ = on_floor(s * 34)
        bumpers.append(
            lathe([(0.2, 0), (0.32, 0.14), (0.36, 0.45), (0.36, 0.45), (0.36, 0.75), (0.36, 0.75), (0.3, 1.1),
                   (0, 1.24)], [INK] * 3 + [YELLOW] * 2 + [INK] * 3, 12).turned(z=s * 14).at(x, y, 0))
        solids.append(Node("solid", at=(x, y + 0.6, 0), collider=box_collider(0.6, 1.2, 0.6)))
    return Node("HS_men_01",
                children=[Node("ring", finished(together([hoop, *bumpers]), shade=0.5, reach=0.5), GLOSSY), *solids],
                extras=HAZARD)


def peel():
    """A banana's skin, spread on the floor."""
    way = curve([(0, 0.52, 0.03), (0, 0.26, 0.1), (0, 0.1, 0.3), (0, 0.11, 0.52), (0, 0.2, 0.64)], 2)
    lens = [(math.sin(a) * 0.14, math.cos(a) * 0.045) for a in (math.pi * k / 3 for k in range(6))]
    flap = along(way, lens, tint("#ffe01f"), size=lambda t: 0.25 + math.sin(math.pi * (0.12 + 0.86 * t))**0.6 * 0.85)
    flaps = around(4, flap.fading(BROWN, 0.5, 0.66, 2), 45)
    tip = rod(0.065, 0.2, BROWN, 7).turned(z=10).at(0, 0.5)
    return Node("HS_xiangjiaopi_01",
                children=[
                    Node("peel",
                         finished(flaps + tip, ground=0, reach=0.3, shade=0.5),
                         GLOSSY,
                         collider=box_collider(0.6, 0.4, 0.6, (0, 0.2, 0)))
                ],
                extras=HAZARD)


def bomb():
    body = together(
        [ball(0.34, deep(INK, 0.6), 16, 10).at(0, 0.36),
         rod(0.12, 0.14, mix(INK, WHITE, 0.35), 9).at(0, 0.66)])
    fuse = tube(curve([(0, 0.78, 0), (0.04, 0.92, 0), (0.16, 0.98, 0)], 3), 0.035, dim(CREAM), 5, up=(0, 0, 1))
    flame = together(
        [ball((0.08, 0.11, 0.08), ORANGE, 7, 5).at(0.18, 1.02),
         ball((0.04, 0.06, 0.04), YELLOW, 6, 4).at(0.2, 1.06)])
    eyes = together(
        together([
            ball((0.075, 0.1, 0.04), WHITE, 8, 5).at(s * 0.12, 0.42, -0.31),
            ball((0.035, 0.05, 0.02), INK, 6, 4).at(s * 0.11, 0.41, -0.345),
            box(0.17, 0.045, 0.05, RED, 0.01).turned(z=s * 22).at(s * 0.12, 0.52, -0.32)
        ]) for s in (1, -1))
    return Node("HS_zhadan_01",
                children=[
                    Node("bomb",
                         finished(body + fuse + flame + eyes, ground=0, reach=0.3, shade=0.4),
                         GLOSSY,
                         collider=sphere_collider(0.34, (0, 0.36, 0))),
                    emitter((0.18, 1.04, 0),
                            UP,
                            "spark",
                            rate=14,
                            life=0.3,
                            speed=1.4,
                            size=(0.25, 0.45),
                            colors=["#ffe23f", "#ff8a1f"],
                            grow=[1, 0.2])
                ],
                extras=HAZARD)


def landing_mark():
    """Where a flyer will touch down: a target ring with an arrow above it, which the game scales with its distance."""
    hoops = ring(1, 0.13, [WHITE, pale(YELLOW, 0.1)], 28, 6) + ring(0.45, 0.1, ORANGE, 18, 6)
    arrow = [(-0.2, 1.75), (-0.2, 1.2), (-0.5, 1.2), (0, 0.55), (0.5, 1.2), (0.2, 1.2), (0.2, 1.75)]
    glowing = Material("glowing", unlit=True)
    return Node("luodian_01",
                children=[
                    Node("target", finished(hoops, shade=0), glowing),
                    Node("arrow", finished(plate(arrow, 0.2, YELLOW), shade=0), glowing)
                ],
                extras={"shadow": False, "highlight": {"outline": 1.5, "outlineColor": "#b3450a"}})


# the outline of the word for "fly", counter-clockwise
FLY = [(3.34, 2.38), (2.96, 2.59), (2.39, 1.97), (2.38, 2.81), (0.19, 2.81), (0.19, 2.37), (1.95, 2.37), (2.05, 0.98),
       (2.35, 0.08), (2.96, -0.25), (3.19, -0.18), (3.34, 0.07), (3.41, 0.53), (3.3, 0.6), (3.1, 0.8), (3.08, 0.47), (3.04, 0.27),
       (2.97, 0.2), (2.71, 0.33), (2.53, 0.73), (2.43, 1.37), (3.16, 0.9), (3.37, 1.24), (2.61, 1.69)]


def leap_sign():
    """Stands on the rim where a leap pays: the word for "fly" on a round board with wings, read from -z."""
    feather = lambda k: ball((0.62 - 0.1 * k, 0.12, 0.07), (WHITE, tint("#ffe9c9"), WHITE)[k], 6, 4).turned(z=34 - 24 * k).at(
        0.95 - 0.04 * k, 0.3 - 0.24 * k)
    wing = together(feather(k) for k in range(3))
    wings = wing + wing.turned(y=180)
    disc_ = lambda radius, thick, colour: plate([(math.cos(a) * radius, math.sin(a) * radius)
                                                 for a in (math.pi * k / 10 for k in range(20))], thick, colour)
    board = disc_(0.78, 0.12, WHITE) + disc_(0.68, 0.15, ORANGE)
    word = plate([((x - 1.8) * 0.29, (y - 1.28) * 0.29) for x, y in FLY], 0.03, WHITE).at(0, 0, 0.16)
    pole = rod(0.07, 0.95, WHITE, 6)
    return Node("feiyue_01",
                children=[
                    Node("sign", finished(pole + (wings + board + word).turned(y=180).scaled(1.35).at(0, 1.6, 0), shade=0),
                         Material("glowing", unlit=True))
                ],
                extras={
                    "shadow": False,
                    "drawDistance": 95,
                    "highlight": {"outline": 1.5, "outlineColor": "#b3450a"}
                })


def swim_float():
    """On it sits a racer who has fallen into the water; he at the origin."""
    float_ = ring(0.78, 0.33, [RED, WHITE], 24, 8).at(0, -0.2)
    return Node("fudao_01", children=[Node("float", finished(float_, shade=0.3), GLOSSY)], extras={"shadow": False})


PIECES = {
    "fudao_01": swim_float,
    "feiyue_01": leap_sign,
    "luodian_01": landing_mark,
    "HS_jinbi_01": coin,
    "jiasu_01": speed_pad,
    "HS_men_01": gate,
    "HS_xiangjiaopi_01": peel,
    "HS_zhadan_01": bomb,
    **{name: lambda name=name: block(name) for name in BLOCKS},
}
