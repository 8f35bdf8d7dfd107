"""The ten slides: each gives a model, a file of landing colliders and a path file from the same plan."""
import os
from functools import lru_cache

from glb import Node
from race.course import Course
from race.landscape import landscape
from race.slide import channel, fittings, landing
from race.worlds import WORLDS

PATHS = os.path.join(os.path.dirname(__file__), "../../made/things/raceRes/animData")

# name: world, plan, gaps that one rolls across (start, stop)
SLIDES = {
    # a leap to the outside of one of its two loops ends on the straight behind it without any steering
    "huadao_01": ("beach", "s140 L350/30@10 s130 R180/23 s110 L180/23 s110 R350/30@9 s130 R90/40 s60", []),
    "huadao_02": ("candy", "s80 R90/28 s60 L180/23 s140 R180/23 s140 L180/23 s135 R180/23 s100 L120/40 s40 R60/50 s90",
                  [(420, 431)]),
    "huadao_03":
        ("jungle", "s80 L360/42@7.5 s60 R180/23 s135 L180/23 s135 R180/23 s130 L90/40 s40 R90/40 s80", [(640, 651)]),
    "huadao_04":
        ("ice", "s70 R40/50 L40/50 s20 R180/22 s140 L180/22 s140 R180/22 s140 L180/22 s130 R180/22 s70 L50/50 s70",
         [(330, 341), (960, 972)]),
    "huadao_05":
        ("fair",
         "s100 L180/24 s60 R30/50 L30/50 s50 R180/24 s140 L180/24 s60 L30/50 R30/50 s50 R180/24 s130 L180/24 s100", [
             (500, 512)
         ]),
    "huadao_06":
        ("beach", "s80 R360/42@7.6 s40 L180/23 s125 R180/23 s125 L180/23 s130 R180/23 s115 L90/36 s80", [(520, 531),
                                                                                                         (920, 932)]),
    "huadao_07":
        ("candy", "s70 L45/60 R90/45 L135/30 s80 R180/23 s135 L180/23 s135 R180/23 s135 L180/23 s100 R45/60 s70",
         [(460, 472)]),
    "huadao_08":
        ("jungle", "s110 R180/23 s110 L180/23 s120 R180/23 s125 L180/23 s130 R180/23 s120 L180/23 s120", [(230, 241),
                                                                                                          (820, 832)]),
    "huadao_09":
        ("ice", "s90 L120/36 s40 R300/38@8 s70 R90/36 s40 L180/24 s125 R180/23 s125 L180/23 s110", [(690, 702)]),
    "huadao_10":
        ("fair", "s80 L360/40@7.8 s30 R180/22 s135 L180/22 s140 R180/22 s135 L180/22 s130 R90/40 s110", [(570, 582),
                                                                                                         (790, 802)]),
}

# where signs invite to a leap: distance, and side (1 is the left). `npm run levels -- race signs` finds the stretches from
# which all leaps succeed. Of those, the marked ones lead to the stretch that players remember, not past it
LEAPS = {
    "huadao_01": [(104, -1), (782, 1)],
    "huadao_02": [(94, 1), (662, -1)],
    "huadao_03": [(90, -1), (654, -1)],
    "huadao_04": [(198, 1), (854, -1)],
    "huadao_05": [(370, 1), (602, -1), (854, 1)],
    "huadao_06": [(98, 1), (622, -1), (822, -1)],
    "huadao_07": [(222, -1), (806, 1)],
    "huadao_08": [(154, 1), (726, -1)],
    "huadao_09": [(126, 1), (618, -1), (814, 1)],
    "huadao_10": [(90, -1), (606, 1), (854, 1)],
}


@lru_cache(None)
def course_of(name):
    course = Course(SLIDES[name][1], name)
    share, gain = course.shortcuts()
    print(f"{name}: {course.length:.0f} long, shortcuts from {share:.0%} of it, median gain {gain:.1f} s")
    if faults := course.faults():
        raise ValueError(f"{name}: {'; '.join(faults)}")
    return course


def track(name):
    """The slide with its scenery and its mounts for start, pool and sky. Writes the path file as well."""
    course, world, gaps = course_of(name), WORLDS[SLIDES[name][0]], SLIDES[name][2]
    os.makedirs(PATHS, exist_ok=True)
    with open(os.path.join(PATHS, name + ".json"), "w") as file:
        file.write(course.path_file(gaps, LEAPS[name]))
    return Node(name,
                children=[
                    *channel(course, world, gaps),
                    Node("Star", at=tuple(course.points[0]), turn=(0, course.turns[0][1], 0)),
                    Node("End", at=course.pool, turn=(0, course.turns[-1][1], 0)),
                    Node("Sky", at=course.middle),
                    Node("land", children=[*fittings(course, world, gaps), *landscape(course, world, int(name[-2:]))])
                ],
                extras={"shadow": False})


def colliders(name):
    return Node(name + "_collider", children=landing(course_of(name), SLIDES[name][2]))
