"""The water-slide race: ten slides through five worlds, what lies on them, and the places around."""
import math
import os

from glb import Node
from race import effects, items, places
from race.course import Course
from race.slide import channel, landing, posts
from race.themes import THEMES

# name: world, plan, gaps that one rolls across (start, stop)
SLIDES = {
    "huadao_01": ("beach", "s90 L180/28 s100 R180/28 s110 L180/28 s120 R180/28 s110 L180/28 s90 R180/28 s110", []),
    "huadao_02": ("candy", "s80 R90/28 s40 L180/28 s130 R180/28 s130 L180/28 s130 R180/28 s90 L120/40 s60 R60/50 s100",
                  [(420, 431)]),
    "huadao_03": ("jungle", "s80 L360/46@7.5 s40 R180/28 s130 L180/28 s130 R180/28 s120 L90/40 s40 R90/40 s80",
                  [(640, 651)]),
    "huadao_04": (
        "ice", "s80 R60/50 L60/50 s30 R180/28 s110 L180/28 s60 R40/60 L40/60 s40 R180/28 s130 L180/28 s110 R70/50 s90",
        [(330, 341), (990, 1002)]),
    "huadao_05": (
        "fair",
        "s90 L180/28 s50 R30/50 L30/50 s50 R180/28 s130 L180/28 s60 L30/50 R30/50 s50 R180/28 s130 L180/28 s100", [
            (500, 512)
        ]),
    "huadao_06": ("beach", "s80 R360/46@7.6 s30 L180/28 s110 R180/28 s110 L180/28 s120 R180/28 s110 L90/36 s80",
                  [(520, 531), (940, 952)]),
    "huadao_07": ("candy",
                  "s70 L45/60 R90/45 L135/36 s60 R180/28 s120 L180/28 s120 R180/28 s130 L180/28 s90 R45/60 s70", [
                      (430, 442)
                  ]),
    "huadao_08": ("jungle", "s90 R180/28 s90 L180/28 s100 R180/28 s110 L180/28 s120 R180/28 s110 L180/28 s110",
                  [(230, 241), (780, 792)]),
    "huadao_09": ("ice", "s90 L120/36 s40 R300/38@8 s60 L180/30 s110 R180/28 s110 L180/28 s110 R60/50 s90", [(690, 702)
                                                                                                             ]),
    "huadao_10": ("fair",
                  "s80 L360/46@7.6 R180/30 s130 L180/28 s130 R180/28 s60 L30/50 R30/50 s60 L180/28 s130 R90/40 s80", [
                      (560, 572), (790, 802)
                  ]),
}


def course_of(name):
    world, plan, gaps = SLIDES[name]
    course = Course(plan, name)
    for fault in course.faults():
        print(f"  {name}: {fault}")
    course.stripes = THEMES[world].stripes
    return course, THEMES[world], gaps


def track(name):
    """The slide with its mounts for start, pool and sky; the pool lies at height 0. Writes the path file as well."""
    course, theme, gaps = course_of(name)
    with open(os.path.join(os.path.dirname(__file__), "../../made/things/race", name + ".json"), "w") as file:
        file.write(course.path_file(gaps))
    last, yaw = course.points[-1], course.turns[-1][1]
    pool = (last.x + 7 * math.sin(math.radians(yaw)), 0, last.z + 7 * math.cos(math.radians(yaw)))
    middle = [
        sum(axis) / 2
        for axis in zip(*[(f(p.x for p in course.points), f(p.z for p in course.points)) for f in (min, max)])
    ]
    return Node(name,
                children=[
                    *channel(course, gaps),
                    Node("Star", at=tuple(course.points[0]), turn=(0, course.turns[0][1], 0)),
                    Node("End", at=pool, turn=(0, yaw, 0)),
                    Node("Sky", at=(middle[0], 0, middle[1])),
                    Node("land",
                         children=[
                             *posts(course), *places.hoops(course, theme),
                             *places.scattered(course, theme, int(name[-2:]))
                         ])
                ])


def floors(name):
    course, _, gaps = course_of(name)
    return Node(name + "_collider", children=landing(course, gaps))


PIECES = {
    **{name: lambda name=name: track(name)
       for name in SLIDES},
    **{name + "_collider": lambda name=name: floors(name)
       for name in SLIDES},
    **{f"start_{name}": lambda theme=theme: places.beginning(theme)
       for name, theme in THEMES.items()},
    **{f"end_{name}": lambda theme=theme: places.finish(theme)
       for name, theme in THEMES.items()},
    **{f"sky_{name}": lambda theme=theme: places.heaven(theme)
       for name, theme in THEMES.items()},
    **{f"lobby_{name}": lambda theme=theme: places.lobby(theme)
       for name, theme in THEMES.items()}, "followCamera": places.camera,
    "huangguan_01": places.crown,
    "pifu_01": places.turntable,
    **items.PIECES,
    **effects.PIECES,
}
