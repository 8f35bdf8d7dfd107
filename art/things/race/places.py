"""The home screen's picture, the camera rig and the shop's turntable."""
import random

from glb import Material, Node
from race.course import Course
from race.landscape import landscape
from race.skies import heaven
from race.slide import channel, fittings
from race.venues import finish, ground
from race.worlds import WORLDS, beach
from race.worlds.common import *

LENS = {"fov": 64, "shift": 0.11, "near": 0.5, "far": 2200}  # the shift gives less water behind the racer, more sky
RACER = Vector((0, 0.17, 5))  # where the game puts the player in the lobby
EYE, GAZE = Vector((-3, 2.75, -0.2)), Vector((0.5, 0, 0.87))  # and its camera


def lobby(world):
    """A short slide that winds down through the picture to its pool. The racer lies at RACER and looks along +z."""
    course = Course("s17@1 L80/13@6 s8@14 R110/17@14 s10@14 L120/22@13 s10@12 R75/26@10 s16@8")
    shift = RACER + Vector((0, 1.7, 0)) - course.frame(12)[0]
    course.points = [p + Vector((shift.x, 0, shift.z)) for p in course.points]
    down = Vector((0, shift.y, 0))
    slide = channel(course, world)
    for node in slide:
        node.at = tuple(down)
    pool, clips = finish(world)
    pool.name, pool.at, pool.turn = "pool", course.pool, (0, course.turns[-1][1], 0)
    arches = [
        world.scenery.arch.node("arch",
                                course.frame(d)[0] + course.frame(d)[2] * 0.9, course.turn(d)) for d in (44, 90)
    ]
    land = Node("land",
                children=[
                    pool,
                    heaven(world), *arches, *fittings(course, world, start=17, arches=False),
                    *landscape(course, world, 3, (EYE - down, GAZE))
                ],
                at=tuple(down))
    return Node(f"lobby_{world.name}", children=[*slide, land], extras=NO_SHADOW), clips


def camera():
    """The rig stands where the racer is. Streaks rush past the camera while he is boosted."""
    dice, streaks = random.Random(3), []
    for k in range(44):
        r, z, half = dice.uniform(0.55, 1.3), dice.uniform(0, 4), dice.uniform(0.006, 0.014)
        points = [(half, r, z), (0, r, z + 1.4), (-half, r, z), (0, r, z - 0.5)]
        streaks.append(Shape(points, [(0, 1, 2), (0, 2, 3)], [(*WHITE, 0.85), (*WHITE, 0)] * 2).turned(z=k * 137.5))
    light = Material("streaks", alpha=0.99, unlit=True, both_sides=True, fog=False)
    lines = Node("lines", finished(together(streaks), shade=0), light, extras=NO_SHADOW)
    speed = Node("JiaSu_PingMu", children=[lines], at=(0, 1.75, -6), active=False)
    rush = {lines: {"at": [(0, (0, 0, 1.8)), (0.15, (0, 0, -1.2))]}}
    eye = Node("camera", at=(0, 1.75, -6), turn=(-20, 180, 0), extras={"camera": LENS})
    return Node("followCamera", children=[eye, speed, sun(205)]), {"rush": rush}


def sun(yaw):
    """From behind the camera, so that racers and scenery are bright whichever way the slide turns."""
    return Node("Sun", turn=(-42, yaw, 0), extras={"sun": {"color": "#fff3e0", "intensity": 2.0}})


def turntable():
    """The shop's little scene. Whoever stands on "guadian_01" faces the camera; the shop lowers the table by 1."""
    world = WORLDS["beach"]
    table = swim_ring(beach.CORAL, 36, 10, 0.2).scaled(0.82).at(0, 0.12) + rod(0.76, 0.2, tint("#35c9f2"), 28)
    stand = Prop(table, shade=0.3).node("HS_taizi_01", (0, 1, 0))
    stand.children = [Node("guadian_01", at=(0, 0.2, 0))]
    sand = lathe([(5.6, -0.2), (5, -0.02), (0, 0)], [tint("#f5c877"), beach.SAND, beach.SAND], 40)
    surf = lathe([(8, -0.12), (6, -0.12), (5.75, -0.12), (5.7, -0.12), (5, -0.12)],
                 [tint("#12abde"), tint("#6ff2e2"), tint("#6ff2e2"), CHALK, CHALK], 40)
    toys = together([
        palm(3.3, 0.2, 7).turned(y=-10).at(-2.1, 0, -3),
        palm(2.7, 0.25, 7).turned(y=190).at(2.2, 0, -3.4),
        parasol(BLUE).scaled(0.3).turned(y=160).at(1.6, 0, -2),
        beach.beach_ball().scaled(0.26).at(-1.25, 0, -0.8),
        beach.duck().scaled(0.2).turned(y=-40).at(1.2, 0.02, -0.5)
    ])
    sea = ground(world, 0)
    sea.at, sea.scale = (0, -0.2, 0), (0.3, 0.1, 0.3)
    far = [
        world.scenery.giants[k].node("giant", place, size=size)
        for k, place, size in ((0, (-24, -0.3, -130), 0.34), (1, (17, -0.3, -110), 0.28))
    ]
    return Node("pifu_01",
                children=[
                    stand, sea, *far,
                    heaven(world),
                    sun(-25),
                    Prop(sand + surf, shade=0).node("shore"),
                    Prop(toys, shade=0.3).node("toys"),
                    Node("camera",
                         at=(0, 1.7, 6.2),
                         turn=(-10, 0, 0),
                         extras={"camera": {
                             "fov": 44,
                             "near": 0.5,
                             "far": 2200
                         }})
                ],
                extras=NO_SHADOW)
