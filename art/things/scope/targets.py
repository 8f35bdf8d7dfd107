"""What can be hit on the range, and the library of things that levels copy from."""
import math

from bursts import fling, spark, thrown
from glb import GLOSSY, MATT, Material, Node, sphere_collider, disc_collider
from scope.rifles import RIFLES
from shapes import *
from town import CHALK, WOOD

GOLD = mix(YELLOW, ORANGE, 0.25)
SOFT = Material("mole", mix(dim(ORANGE, 0.7), PURPLE, 0.2), rough=0.7)
HIT = Material("moleHit", mix(RED, WHITE, 0.25), rough=0.7)

# ---- moles


def mole():
    """Clips: "S9" comes up, "S7" is hit, "S11" goes down. "Sphere" wears the look that the game gives it."""
    head = together([
        ball((0.5, 0.62, 0.48), WHITE, 14, 9).at(0, 0.5, 0),
        together(ball((0.16, 0.2, 0.1), WHITE, 8, 5).at(s * 0.36, 0.98, 0) for s in (1, -1))
    ])
    face = together(
        together([
            ball((0.13, 0.16, 0.05), dim(WHITE, 0.98), 9, 6).at(s * 0.17, 0.72, -0.42),
            ball((0.06, 0.09, 0.03), INK, 7, 5).at(s * 0.15, 0.7, -0.47),
            ball((0.09, 0.05, 0.03), RED, 6, 4).at(s * 0.32, 0.52, -0.39)
        ]) for s in (1, -1))
    nose = together([
        ball((0.11, 0.08, 0.08), tint("blush"), 8, 5).at(0, 0.56, -0.5),
        together(box(0.08, 0.1, 0.03, CHALK, 0.01).at(s * 0.045, 0.36, -0.47) for s in (1, -1))
    ])
    helmet = together([
        lathe([(0.42, 0.92), (0.4, 1.08), (0.24, 1.24), (0, 1.3)], YELLOW, 12),
        lathe([(0.52, 0.9), (0.53, 0.93), (0.4, 0.96)], YELLOW, 12)
    ])
    signs = [
        Node(f"gold{value}",
             finished(together([
                 plate(star(8, 0.34, 0.27), 0.06, colour, 0.02),
                 lettering(str(value), 0.24, WHITE, 0.3).at(0, 0, 0.08)
             ]),
                      shade=0),
             MATT,
             at=(0, 1.75, 0),
             turn=(0, 180, 0),
             extras={"shadow": False}) for value, colour in ((10, BLUE), (20, PURPLE), (30, RED))
    ]
    sphere = Node(
        "Sphere",
        finished(head, shade=0.3, reach=0.3),
        SOFT,
        collider=sphere_collider(0.62, (0, 0.62, 0)),
        children=[Node("face", finished(face + nose + helmet, shade=0), GLOSSY),
                  Node("Score_Board", children=signs)])
    down, up = (0, -1.35, 0), (0, 0, 0)
    return Node("mole", children=[sphere], extras={"loop": False}), {
        "S11": {
            sphere: {
                "at": [(0, up), (0.1, (0, 0.1, 0)), (0.35, down)],
                "scale": [(0, (1, 1, 1)), (0.35, (1, 1, 1))]
            }
        },
        "S9": {
            sphere: {
                "at": [(0, down), (0.22, (0, 0.14, 0)), (0.34, up)],
                "scale": [(0, (0.9, 1.15, 0.9)), (0.25, (1.06, 0.92, 1.06)), (0.38, (1, 1, 1))]
            }
        },
        "S7": {
            sphere: {
                "at": [(0, up), (0.3, up), (0.55, down)],
                "scale": [(0, (1, 1, 1)), (0.08, (1.25, 0.55, 1.25)), (0.2, (0.95, 1.05, 0.95)), (0.55, (1, 1, 1))]
            }
        }
    }


def burrow():
    earth = mix(dim(ORANGE, 0.55), PURPLE, 0.2)
    return together([
        ring(0.68, 0.22, earth, 14, 6, 0.7),
        lathe([(0.62, 0.02), (0, 0.02)], dim(earth, 0.25), 14),
        together(
            ball(0.13 + 0.03 * (k % 3), earth, 6, 4).at(math.sin(k * 2.4) * 0.95, 0.05,
                                                        math.cos(k * 2.4) * 0.95) for k in range(7))
    ])


# ---- doors and what opens them


def door():
    """Two leaves in a frame; "MiniSize_Door_Action" throws them open and prizes show behind."""
    leaf = lambda s, c: together([
        box(1.0, 2.5, 0.12, c, 0.03).at(s * -0.5, 0, 0),
        box(0.66, 0.8, 0.16, pale(c, 0.3), 0.02).at(s * -0.5, 0.3, 0),
        box(0.66, 0.8, 0.16, pale(c, 0.3), 0.02).at(s * -0.5, 1.4, 0),
        ball(0.08, GOLD, 8, 5).at(s * -0.86, 1.2, -0.12)
    ])
    left, right = (Node(n, finished(leaf(s, c), shade=0.3, reach=0.2), GLOSSY, at=(s * 1.0, 0.05, 0))
                   for n, s, c in (("left", 1, RED), ("right", -1, RED)))
    frame = together([
        box(0.28, 2.9, 0.4, CHALK, 0.05).at(1.14),
        box(0.28, 2.9, 0.4, CHALK, 0.05).at(-1.14),
        box(2.7, 0.34, 0.5, CHALK, 0.06).at(0, 2.6, 0),
        box(2.0, 2.6, 0.1, mix(INK, PURPLE, 0.3), 0).at(0, 0, 0.5)
    ])
    heap = together([
        together(ball(0.17, GOLD, 7, 5).at(-0.6 + 0.3 * (k % 5), 0.16 + 0.26 * (k // 5), 0.32) for k in range(13)),
        plate(star(5, 0.4, 0.2), 0.12, YELLOW).turned(y=180).at(0, 1.6, 0.4)
    ])
    swing = lambda s: [(0, (0, 0, 0)), (0.25, (0, s * 118, 0)), (0.45, (0, s * 96, 0)), (0.6, (0, s * 104, 0))]
    rest = {left: {"turn": [(0, (0, 0, 0)), (1, (0, 0, 0))]}, right: {"turn": [(0, (0, 0, 0)), (1, (0, 0, 0))]}}
    opened = {left: {"turn": swing(-1)}, right: {"turn": swing(1)}}
    wall = Node("frame", finished(frame + heap, ground=0, reach=0.6), MATT)
    clips = {"rest": rest, "MiniSize_Door_Action": opened}
    return Node("door", children=[left, right, wall], extras={"loop": False}), clips


def door_target(door_name, gold, at, colour):
    """A hanging bull's eye with the gold that it pays."""
    rings = together(
        lathe([(r, 0.03 * k), (0, 0.03 * k + 0.01)], c, 20)
        for k, (r, c) in enumerate(((0.62, colour), (0.44, CHALK), (0.26, colour)))).turned(x=-90)
    rope = tube([(0, 0.6, 0), (0, 2.4, 0)], 0.025, CHALK, 4, up=(1, 0, 0))
    number = lettering(str(gold), 0.3, WHITE, 0.25).turned(y=180).at(0, 0, -0.13)
    face = Node(f"level5Check{gold}",
                finished(rings + rope + number, shade=0),
                GLOSSY,
                collider=disc_collider(0.64),
                children=[
                    Node("doorName", children=[Node(door_name)]),
                    Node("num", children=[Node(str(gold))]),
                    Node("fxPos", children=[Node("E1"), Node("coins")])
                ])
    return Node(f"target {door_name}", at=at, children=[face])


# ---- boards

ZONES = ((10, 1.0, CHALK), (20, 0.72, BLUE), (30, 0.42, RED), (50, 0.17, YELLOW))


def board(scale):
    """Round zones, one in the other; the player sees their -z side. `scale` undoes that of the parent."""
    out = []
    for k, (points, r, colour) in enumerate(ZONES):
        disc = lathe([(r * 1.1, 0.0), (0, 0.0)], colour, 26).turned(x=-90).at(0, 0, -0.02 * k)
        out.append(
            Node(f"biaoBa{points}",
                 finished(disc.scaled(scale), shade=0),
                 MATT,
                 collider=disc_collider(r * 1.1 * scale)))
    stand = together([
        ring(1.16, 0.08, WOOD, 26, 5).turned(x=90),
        box(0.16, 3.2, 0.12, WOOD, 0.02).at(0, -4.2, 0.06),
        plate([(math.cos(a) * 1.12, math.sin(a) * 1.12) for a in [math.pi * k / 12 for k in range(24)]], 0.08,
              WOOD).at(0, 0, 0.02)
    ])
    return [*out, Node("stand", finished(stand.scaled(scale), shade=0), MATT)]


# ---- the library


def bullet():
    case = lathe([(0, -0.16), (0.05, -0.16), (0.055, -0.14), (0.055, 0.02), (0.055, 0.02), (0.05, 0.08), (0.03, 0.15),
                  (0, 0.19)], [GOLD] * 4 + [mix(dim(ORANGE, 0.7), RED, 0.3)] * 4, 16).turned(x=90)
    wake = together(ring(0.09 + 0.05 * k, 0.008, CHALK, 18, 4).turned(x=90).at(0, 0, -0.3 - 0.28 * k) for k in range(4))
    anchor = Node("Camera_Pivot", children=[Node("Camera", at=(0, 0.22, -1.25))])
    return Node("Bullet", finished(case + wake, shade=0), GLOSSY, children=[anchor])


def library():
    """Copied from, never shown itself."""
    looks = ball(0.1, WHITE, 6, 4)
    hole = together([
        lathe([(0.055, 0), (0.03, 0.004), (0.03, 0.004), (0, 0.004)], [STEEL, STEEL, INK, INK], 12).turned(x=-90),
        together(
            tube([(math.sin(a) * 0.04, math.cos(a) * 0.04, -0.003), (math.sin(a) * 0.1, math.cos(a) * 0.1, -0.003)],
                 0.006,
                 INK,
                 3,
                 up=(0, 0, 1)) for a in (0.4, 1.9, 3.3, 5.0))
    ])
    show = Node("show",
                children=[
                    Node("Camera", at=(0, 0.14, 2.6), turn=(-3, 0, 0), view=30),
                    Node("Sniping_Point", turn=(0, 90, 0), children=rifles())
                ])
    return Node("Model",
                children=[
                    Node("fx", children=[Node(name, extras={"prefab": f"fx_{name}"}) for name in FX]),
                    Node("npcHit", finished(looks, shade=0), HIT),
                    Node("dishuNow", finished(looks, shade=0), SOFT),
                    Node("dishu", finished(looks, shade=0), HIT),
                    Node("zds", children=[bullet()]),
                    Node("danHen", finished(hole, shade=0), MATT), show
                ])


STEEL = mix(INK, WHITE, 0.35)


def rifles():
    return [
        Node(name, extras={
            "prefab": name,
            "animator": {
                "states": {
                    "huanDan": {
                        "loops": False
                    }
                }
            }
        }) for name in RIFLES
    ]


# ---- effects


def impact():
    return thrown("E1", [(ball(0.09, dim(mix(CREAM, WHITE, 0.4 *
                                             (k % 2)), 0.92), 7, 5), fling(k * 0.8, 0.4, 0.35 + 0.1 * (k % 3), 0, 1.3))
                         for k in range(8)] + [(spark(4, 0.16, 0.05, 0.04, YELLOW), fling(k * 2.1, 0.5, 0.5, 160))
                                               for k in range(4)], 0.5)


def coins():
    coin = lathe([(0.1, -0.015), (0.1, 0.015), (0, 0.015)], GOLD, 10).turned(x=90)
    return thrown("coins", [(coin, fling(k * 2.4, 0.9, 1.3 + 0.3 * (k % 3), 360, 1.2)) for k in range(12)], 0.9)


def confetti():
    """From both lower corners of the picture; 6 before the camera."""
    strip = Shape([(-0.05, -0.1, 0), (0.05, -0.1, 0), (0.05, 0.1, 0), (-0.05, 0.1, 0)], [(0, 1, 2, 3), (3, 2, 1, 0)],
                  WHITE)
    pieces = []
    for k in range(36):
        s, reach = (1 if k % 2 else -1), 0.5 + (k * 7 % 11) / 11
        at = lambda t: (s * (1.5 - 1.9 * reach * t), -2.9 + (5.6 - 0.2 * (k % 7)) *
                        (1 - (1 - min(1, t * 1.7))**2) - max(0, t - 0.4) * 3.4, 6 + 0.3 * (k % 5))
        pieces.append((strip.painted(RAINBOW[k % 6]), [(t, at(t), (500 * t + k * 30, 200 * t, 700 * t * s),
                                                        1 if 0.02 < t < 0.97 else 0)
                                                       for t in (0, 0.03, 0.12, 0.25, 0.4, 0.6, 0.8, 1)]))
    return thrown("win_confetti", pieces, 2.4)


def fanfare():
    """A ring of stars that opens before the camera."""
    pieces = [(spark(5, 0.3, 0.15, 0.1, (YELLOW, ORANGE, RED)[k % 3]),
               [(t, (math.sin(k * 0.524) * 2.0 * r, math.cos(k * 0.524) * 2.4 * r, 7), (0, 0, 240 * t), z)
                for t, r, z in ((0, 0, 0), (0.15, 0.6, 1.1), (0.4, 1, 1), (0.75, 1.1, 0.9), (1, 1.5, 0))])
              for k in range(12)]
    return thrown("win_stars", pieces, 1.5)


FX = {"E1": impact, "coins": coins, "win_confetti": confetti, "win_stars": fanfare}
PIECES = {"mole": mole, "door": door, "Model": library, **{f"fx_{name}": make for name, make in FX.items()}}
