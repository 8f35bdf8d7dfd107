"""Scene files: cameras, the shop's stage and the small preview."""
import math

from glb import GLOSSY, MATT, Material, Node
from runner.props import *
from runner.track import EDGE, GOLD
from shapes import *


def track_scene(name):
    """The camera rides on its point, 24 above and 36 behind the girl."""
    camera = Node("Main Camera", at=(0, 24, -36), turn=(-20, 180, 0), view=55)
    return Node(name, children=[Node("CameraPoint", children=[camera])])


def shop():
    """A boutique in the clouds. She stands on the turntable, in the upper half of the picture; turned by 45 degrees she
    faces the camera."""
    table = lathe([(5.6, -0.9), (5.7, -0.5), (5.3, -0.25), (4.7, -0.25), (4.7, -0.25), (4.5, 0), (0, 0)],
                  [EDGE] * 4 + [PINK] * 3, 48)
    dots = around(12, ball((0.3, 0.3, 0.3), YELLOW, 6, 4).at(0, -0.35, 5.2))
    stars = around(6, plate(star(5, 0.75, 0.4), 0.1, dim(WHITE, 0.95)).turned(x=-90).at(0, 0.02, 3))
    turntable = Node("SkinPoint",
                     children=[Node("table", finished(table + dots + stars, ground=-1, reach=2), GLOSSY)],
                     turn=(0, 45, 0))
    room = finished(boutique(), ground=-1, reach=6)
    away = 30
    camera = Node("Main Camera",
                  at=(away * math.sin(math.radians(45)), 5.5, away * math.cos(math.radians(45))),
                  turn=(-12, 45, 0),
                  view=40)
    return Node("Skin",
                children=[
                    turntable,
                    Node("room", room, MATT, turn=(0, 45, 0)),
                    Node("view", view_outside(), Material("view", unlit=True, fog=False), turn=(0, 45, 0)), camera
                ])


def boutique():
    """Built looking along -z from the camera; turned with its node."""
    wall = pale(PURPLE, 0.55)
    floor = rod(30, 1.2, dim(pale(RED, 0.72), 0.85), 32, rounding=0.2).at(0, -2.2, -4)
    round_wall = lathe([(21, -1), (21, 34)], wall, 28,
                       200).turned(y=80).at(0, 0, -2).inside_out().fading(pale(wall, 0.5), 0, 30)
    stripes = together(
        box(2.2, 34, 0.2, pale(wall, 0.35), 0).at(0, -1, -20.8).turned(y=k * 12).at(0, 0, -2) for k in range(-6, 7))
    frame = tube([(6.5, 0.6, 0)] + [(math.cos(a) * 6.5, 10 + math.sin(a) * 6.5, 0)
                                    for a in [math.pi * t / 14 for t in range(15)]] + [(-6.5, 0.6, 0)],
                 0.5,
                 dim(WHITE, 0.95),
                 6,
                 up=(0, 0, 1)).at(0, 0, -21)
    bulbs = together(
        ball(0.42, pale(YELLOW, 0.4), 7, 5).at(math.cos(a) * 7.6, 10 + math.sin(a) * 7.6, -20.8)
        for a in [math.pi * t / 10 for t in range(11)])
    curtains = together(curtain(5.5, 27).at(s * 10.8, -1, -18.5 + 1.2) for s in (1, -1))
    rails_ = together(clothes_rail(s).turned(y=s * -38).at(s * 11.5, -1, -9) for s in (1, -1))
    return together([
        floor, round_wall, stripes, frame, bulbs, curtains, rails_,
        gifts().at(-7.5, -1, -7),
        gifts().turned(y=150).at(8, -1, -12)
    ])


def view_outside():
    """Sky and clouds behind the window's frame, in flat colours that no shadow falls on."""
    arch = [(math.cos(a) * 6.5, 10 + math.sin(a) * 6.5, 0)
            for a in [math.pi * t / 14 for t in range(15)]] + [(-6.5, 1, 0), (6.5, 1, 0)]
    air = Shape(arch, [tuple(range(17))], pale(BLUE, 0.35)).fading(pale(BLUE, 0.85), 14, 2)
    puffs = []
    for x, y, size in ((-2.8, 3.2, 1.5), (3, 8.4, 1.05), (-3.2, 12.2, 0.7)):
        for dx, r in ((0, 1.15), (1.2, 0.8), (-1.2, 0.85), (2.1, 0.5), (-2.1, 0.5)):
            fan = [(x + (dx + math.cos(a) * r) * size, y + math.sin(a) * r * size, 0.1)
                   for a in [math.pi * t / 8 for t in range(9)]]
            puffs.append(Shape(fan, [tuple(range(9))], WHITE).fading(pale(BLUE, 0.82), y + size, y))
    return finished(together([air, *puffs]).at(0, 0, -21.2), shade=0)


def curtain(wide, high):
    folds = 14
    line = [((k / folds - 0.5) * wide, (0.45 if k % 2 else -0.45)) for k in range(folds + 1)]
    points = [(x, y * high, z)
              for y in (0, 0.45, 1)
              for x, z in [(x * (0.62 if y == 0.45 else 1) + (0.5 if y == 0.45 else 0), z) for x, z in line]]
    n = folds + 1
    faces = [(r * n + k, r * n + k + 1, (r + 1) * n + k + 1, (r + 1) * n + k) for r in range(2) for k in range(folds)]
    band = ring(wide * 0.33, 0.3, YELLOW, 10, 4).scaled(1, 1, 0.4).at(0.5, high * 0.45, 0)
    return Shape(points, faces, pale(RED, 0.15)).fading(RED, high, 0) + band


def clothes_rail(side):
    """A few bright frocks on a rail."""
    frame = tube([(-3.4, 0, 0), (-3.4, 8.4, 0), (3.4, 8.4, 0), (3.4, 0, 0)], 0.17, GOLD, 5, up=(0, 0, 1))
    frock = lathe([(1.35, 0), (1.25, 0.3), (0.62, 2.6), (0.7, 3.8), (0.22, 4.3)], WHITE, 9).scaled(1, 1, 0.45)
    return together([
        frame,
        together(
            frock.painted(RAINBOW[(k * 2 + (side > 0))
                                  % 6]).fading(WHITE, 1.6, -0.5).turned(y=70).at(-2.6 + k * 1.3, 3.5, 0)
            for k in range(5))
    ])


def gifts():

    def gift(size, colour, band):
        bow = together(ball((0.26, 0.14, 0.12), band, 7, 4).turned(z=s * 28).at(s * 0.2, 0.88, 0) for s in (1, -1))
        return (together(
            [box(1, 0.8, 1, colour, 0.08),
             box(1.04, 0.82, 0.2, band, 0.03),
             box(0.2, 0.82, 1.04, band, 0.03), bow])).scaled(size)

    return together([
        gift(3, BLUE, YELLOW),
        gift(2, RED, WHITE).turned(y=30).at(2.2, 0, 1.6),
        gift(1.6, GREEN, PURPLE).turned(y=12).at(-0.2, 2.5, 0.1)
    ])


def preview():
    """Only the girl, for the middle of a pop-up: nothing behind her is drawn."""
    return Node("SkinShow",
                children=[
                    Node("SkinShowPoint", turn=(0, 20, 0)),
                    Node("Main Camera", at=(0, 5.2, 25), turn=(-2, 0, 0), view=40)
                ])


PIECES = {
    "MainScenes": lambda: track_scene("MainScenes"),
    "EndlessScenes": lambda: track_scene("EndlessScenes"),
    "Skin": shop,
    "SkinShow": preview,
}
