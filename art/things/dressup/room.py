"""The stage: the hanger's corner is seen along -z, the girl's along -x; she is 1.6 high."""
import math
import random

from bursts import thrown
from glb import GLOSSY, MATT, Material, Node
from nature import flower
from runner.props import bunting
from shapes import *

ACCENT, EDGE = tint("dressup.accent"), tint("dressup.edge")
WALL, WOOD, GOLD = dim(tint("dressup.zenith"), 0.86), mix(tint("dressup.ground"), WHITE, 0.2), mix(YELLOW, ORANGE, 0.25)
PINK, LILAC, MINT = pale(ACCENT, 0.45), pale(EDGE, 0.5), pale(GREEN, 0.55)
CHALK = dim(WHITE, 0.9)


def stage():
    """"Main Camera 1" keeps the photo's view; "yijia" turns about the axis through the origin."""
    return Node("Main",
                children=[
                    Node("Main Camera 1", at=(1.5, 0.9, 0.72), turn=(-2, 90, 0), view=44),
                    Node("caidai",
                         at=(-1.1, 2.3, 0.72),
                         children=[
                             Node(f"ribbons{k}", extras={"prefab": "ribbons"}, at=(0.15 * k, 0, 0), turn=(0, 60 * k, 0))
                             for k in range(2)
                         ],
                         active=False),
                    Node("MM2", at=(-1.5, 0, 0.72), turn=(0, 90, 0)),
                    Node("yijia", finished(hanger(), shade=0.3, reach=0.1), GLOSSY),
                    Node("Directional Light", turn=(-62, 32, 0), extras={"sun": {
                        "shadows": 4
                    }}),
                    Node("beijin",
                         children=[
                             Node("dimian",
                                  finished(floor(-2.9, 2.2, -1.4, 3.2), shade=0),
                                  MATT,
                                  extras={"shadow": False}),
                             Node("dimian2", finished(rugs(), shade=0), MATT, extras={"shadow": False}),
                             Node("walls", finished(walls() + festoon(), shade=0), MATT, extras={"shadow": False}),
                             Node("view",
                                  finished(view(0.95, 1.05).at(0, 1.12, -1.28), shade=0),
                                  Material("view", unlit=True),
                                  extras={"shadow": False}),
                             Node("wardrobe corner", finished(hanger_side(), ground=0, reach=0.35), MATT),
                             Node("mirror corner", finished(girl_side(), ground=0, reach=0.35), MATT)
                         ])
                ])


def hanger():
    """A padded hanger on a hook from above."""
    arms = tube(curve([(-0.19, 1.165, 0), (-0.1, 1.225, 0), (0, 1.25, 0), (0.1, 1.225, 0), (0.19, 1.165, 0)], 4),
                0.014,
                PINK,
                8,
                up=(0, 0, 1))
    hook = tube(curve([(0, 1.25, 0), (0, 1.31, 0), (0.03, 1.35, 0), (0, 1.385, 0), (-0.028, 1.365, 0)], 4),
                0.005,
                GOLD,
                6,
                up=(0, 0, 1))
    rope = tube([(0, 1.385, 0), (0, 3.5, 0)], 0.004, GOLD, 5, up=(1, 0, 0))
    tie = together(
        ball((0.03, 0.018, 0.012), ACCENT, 8, 5).turned(z=s * 20).at(s * 0.027, 1.262, 0.012) for s in (1, -1))
    return arms + hook + rope + tie


# ---- room


def floor(left, right, near, far):
    """Boards along the room."""
    out, wide = [], 0.22
    for k in range(round((far - near) / wide)):
        colour = dim(mix(WOOD, CREAM, 0.25 + 0.18 * (k * 5 % 3)), 0.86)
        z = near + k * wide
        out.append(
            Shape([(left, 0, z), (left, 0, z + wide), (right, 0, z + wide), (right, 0, z)], [(0, 1, 2, 3)], colour))
    return together(out)


def rugs():

    def rug(r, colours):
        rings = [(r, 0.004), (r * 0.82, 0.006), (r * 0.6, 0.007), (0, 0.008)]
        profile = [rings[0], rings[1], rings[1], rings[2], rings[2], rings[3]]
        return lathe(profile, [colours[0]] * 2 + [colours[1]] * 2 + [colours[2]] * 2, 32)

    return rug(0.62, (PINK, CHALK, PINK)).at(0, 0, 0) + rug(0.66, (LILAC, CHALK, LILAC)).at(-1.5, 0, 0.72)


def walls():
    """Papered in broad stripes, with a white skirting board; one wall behind the hanger, one behind the girl."""

    def papered(wide, colours):
        strips = together(
            Shape([(x, 0.12, 0), (x + 0.18, 0.12, 0), (x + 0.18, 3.6, 0), (x, 3.6, 0)], [(0, 1, 2, 3)], colours[k % 2])
            for k, x in enumerate([0.18 * k for k in range(round(wide / 0.18))]))
        return together([
            strips,
            box(wide, 0.12, 0.03, CHALK, 0.008).at(wide / 2, 0, 0.01),
            box(wide, 0.035, 0.03, CHALK, 0.008).at(wide / 2, 0.92, 0.01)
        ])

    behind = papered(5.04, (WALL, pale(WALL, 0.35))).at(-2.8, 0, -1.3)
    beside = papered(4.5, (dim(pale(EDGE, 0.62), 0.88), dim(pale(EDGE, 0.78), 0.88))).turned(y=90).at(-2.8, 0, 3.2)
    return behind + beside


def hanger_side():
    """Left and right of the garment: an open wardrobe, hats and shoes; a window in the middle."""
    out = [window(0.95, 1.05).at(0, 1.12, -1.27)]
    for s, colours in ((-1, (RED, YELLOW, BLUE)), (1, (GREEN, PURPLE, ORANGE))):
        shelf = together([
            box(0.62, 1.9, 0.36, CHALK, 0.03),
            box(0.54, 0.66, 0.1, pale(EDGE, 0.6), 0).at(0, 1.16, 0.135),
            together(box(0.54, 0.24, 0.1, pale(EDGE, 0.7), 0).at(0, y, 0.135) for y in (0.82, 0.5))
        ])
        drawers = together(
            together([
                box(0.54, 0.16, 0.03, (PINK, LILAC)[k], 0.012).at(0, 0.08 + k * 0.19, 0.18),
                ball(0.02, GOLD, 7, 5).at(0, 0.16 + k * 0.19, 0.205)
            ]) for k in range(2))
        frocks = together(
            frock(0.42).painted(pale(c, 0.15)).turned(y=72).at(-0.16 + 0.16 * k, 1.24, 0.2)
            for k, c in enumerate(colours))
        rail = tube([(-0.27, 1.72, 0.2), (0.27, 1.72, 0.2)], 0.01, GOLD, 6)
        shoes = together(shoe(colours[k]).at(-0.13 + 0.26 * k, 0.82, 0.2) for k in range(2))
        bags = together(bag(colours[2 - k]).at(-0.13 + 0.26 * k, 0.5, 0.2) for k in range(2))
        hat = together([
            ring(0.1, 0.03, pale(colours[1], 0.2), 16, 5, 0.4).at(0, 1.93, 0),
            ball((0.085, 0.09, 0.085), pale(colours[1], 0.2), 10, 6).at(0, 1.95, 0)
        ])
        out.append((shelf + drawers + frocks + rail + shoes + bags + hat).at(s * 0.9, 0, -1.08))
    return together(out)


def festoon():
    """Flags and paper lanterns under the ceiling."""
    flags = together(bunting((s * 13, 27, -12), (0, 24.8, -12), 8) for s in (1, -1)).scaled(0.1)
    lanterns = together(
        together([
            ball((r, r * 0.85, r), colour, 16, 10).fading(pale(colour, 0.5), -r, r),
            together(rod(r * 0.35, r * 0.16, GOLD, 10).at(0, h * r, 0) for h in (0.78, -0.94)),
            tube([(0, r, 0), (0, 3.6 - y, 0)], 0.004, GOLD, 4, up=(1, 0, 0))
        ]).at(x, y, -1.0) for x, y, r, colour in ((-0.32, 2.5, 0.1, pale(BLUE, 0.25)), (0.3, 2.58, 0.085, YELLOW),
                                                  (0.5, 2.3, 0.07, pale(ACCENT, 0.1))))
    return flags + lanterns


def view(wide, high):
    """The sky behind a window: no shade of the room on it."""
    arc = [(math.cos(a) * wide / 2, high * 0.45 + math.sin(a) * wide / 2, 0)
           for a in [math.pi * t / 12 for t in range(13)]]
    glass = Shape(arc + [(-wide / 2, -high * 0.35, 0), (wide / 2, -high * 0.35, 0)], [tuple(range(15))],
                  pale(BLUE, 0.5)).fading(pale(BLUE, 0.95), high * 0.9, -high * 0.3)
    puffs = together(
        ball((r, r * 0.7, 0.004), WHITE, 12, 6).at(x, y, 0.003)
        for x, y, r in ((-0.22, 0.42, 0.1), (-0.13, 0.4, 0.07), (-0.3, 0.39, 0.07), (0.24, 0.66, 0.07), (0.3, 0.64,
                                                                                                         0.05)))
    return glass + puffs


def window(wide, high):
    """Frame, sill and flowers."""
    arc = [(math.cos(a) * wide / 2, high * 0.45 + math.sin(a) * wide / 2, 0)
           for a in [math.pi * t / 12 for t in range(13)]]
    frame = tube([(wide / 2, -high * 0.35, 0), *arc, (-wide / 2, -high * 0.35, 0)], 0.028, CHALK, 6, up=(0, 0, 1))
    bars = together([
        tube([(0, -high * 0.35, 0), (0, high * 0.45 + wide / 2, 0)], 0.014, CHALK, 5, up=(0, 0, 1)),
        tube([(-wide / 2, high * 0.3, 0), (wide / 2, high * 0.3, 0)], 0.014, CHALK, 5)
    ])
    sill = box(wide * 1.2, 0.045, 0.13, CHALK, 0.012).at(0, -high * 0.4, 0.05)
    pots = together(
        together([
            lathe([(0.035, 0), (0.05, 0.075), (0.04, 0.075)], ACCENT, 9).at(x, -high * 0.36, 0.06),
            flower(0.17, c).at(x, -high * 0.3, 0.06)
        ]) for x, c in ((-0.3, RED), (0.32, YELLOW), (0.2, PURPLE)))
    return frame + bars + sill + pots


def frock(high):
    return lathe([(0.3, 0), (0.28, 0.06), (0.13, 0.6), (0.16, 0.9), (0.05, 1)], WHITE,
                 9).scaled(high, high, high * 0.45)


def shoe(colour):
    return together(
        together([
            ball((0.032, 0.03, 0.07), colour, 8, 5).at(x, 0.03, 0.01),
            rod(0.012, 0.035, deep(colour, 0.4), 6).at(x, 0, -0.045)
        ]) for x in (-0.037, 0.037))


def bag(colour):
    return together([
        box(0.15, 0.1, 0.06, colour, 0.02),
        ring(0.045, 0.008, deep(colour, 0.3), 12, 4).turned(x=90).at(0, 0.11, 0),
        ball(0.012, GOLD, 6, 4).at(0, 0.065, 0.033)
    ])


def girl_side():
    """Behind the girl: a dressing table with a lit mirror, a screen, plants. Made facing +z, then turned toward +x."""
    mirror = plate([(math.cos(a) * 0.34, math.sin(a) * 0.44) for a in [2 * math.pi * k / 28 for k in range(28)]], 0.02,
                   dim(pale(BLUE, 0.8), 0.85)).fading(dim(pale(PURPLE, 0.6), 0.85), 0.4, -0.4).at(0, 1.38, 0.03)
    frame = tube([(math.cos(a) * 0.36, 1.38 + math.sin(a) * 0.46, 0.04)
                  for a in [2 * math.pi * k / 28 for k in range(28)]],
                 0.032,
                 PINK,
                 7,
                 up=(0, 0, 1),
                 closed=True)
    bulbs = together(
        ball(0.027, pale(YELLOW, 0.6), 8, 5).at(math.cos(a) * 0.36, 1.38 + math.sin(a) * 0.46, 0.08)
        for a in [2 * math.pi * k / 14 for k in range(14)])
    table = together([
        box(1.15, 0.06, 0.4, CHALK, 0.02).at(0, 0.72, 0.2),
        together(
            together([
                box(0.34, 0.3, 0.34, PINK, 0.02).at(s * 0.38, 0.42, 0.2),
                ball(0.02, GOLD, 7, 5).at(s * 0.38, 0.57, 0.385)
            ]) for s in (1, -1)),
        together(
            lathe([(0.018, 0), (0.028, 0.2), (0.03, 0.42)], CHALK, 7).at(s * x, 0, z)
            for s in (1, -1)
            for x, z in ((0.5, 0.34), (0.26, 0.34)))
    ])
    bottles = together(
        lathe([(r, 0), (r, h * 0.6), (r * 0.4, h * 0.75), (r * 0.4, h), (0, h)], c, 9).at(x, 0.78, z)
        for x, z, r, h, c in ((-0.42, 0.2, 0.035, 0.13, RED), (-0.33, 0.26, 0.028, 0.1, PURPLE),
                              (0.3, 0.22, 0.04, 0.09, YELLOW), (0.41, 0.18, 0.03, 0.15, GREEN), (0.45, 0.28, 0.025,
                                                                                                 0.08, ORANGE)))
    stool = together([
        lathe([(0.17, 0.42), (0.19, 0.46), (0.17, 0.52), (0, 0.54)], ACCENT, 14).at(0.72, 0, 0.45),
        together(
            rod(0.014, 0.42, GOLD, 5).at(0.72 + x, 0, 0.45 + z)
            for x, z in ((0.11, 0.11), (-0.11, 0.11), (0.11, -0.11), (-0.11, -0.11)))
    ])
    plant = together([
        lathe([(0.1, 0), (0.14, 0.24), (0.12, 0.24)], ACCENT, 10).at(-0.92, 0, 0.3),
        together(
            ball((0.05, 0.02, 0.2), GREEN if k
                 % 2 else mix(GREEN, YELLOW, 0.3), 6, 4).at(0, 0, 0.16).turned(x=-30 - 14 * (k % 4), y=k
                                                                               * 51).at(-0.92, 0.3, 0.3)
            for k in range(11))
    ])
    posters = together(
        together([
            plate(rounded(0.3, 0.38, 0.03), 0.012, c).at(s * 0.78, y, 0.02),
            plate(form, 0.01, f).at(s * 0.78, y, 0.033)
        ])
        for s, y, c, form, f in ((1, 1.62, pale(BLUE, 0.55), star(5, 0.1, 0.05), YELLOW), (-1, 1.5, pale(YELLOW, 0.5),
                                                                                           heart(0.09), RED)))
    return together([mirror, frame, bulbs, table, bottles, stool, plant, posters]).turned(y=90).at(-2.78, 0, 0.72)


def ribbons():
    """Paper strips that tumble down for as long as they are shown."""
    dice, out = random.Random(6), []
    strip = together(
        Shape([(-0.012, 0.02 * k, 0.008 * math.sin(k * 1.6)), (0.012, 0.02 * k, 0.008 * math.sin(k * 1.6)),
               (0.012, 0.02 * (k + 1),
                0.008 * math.sin(k * 1.6 + 1.6)), (-0.012, 0.02 * (k + 1), 0.008
                                                   * math.sin(k * 1.6 + 1.6))], [(0, 1, 2, 3), (3, 2, 1, 0)], WHITE)
        for k in range(3))
    for k in range(30):
        x, z, start, spin = dice.uniform(-0.3, 0.3), dice.uniform(-0.6, 0.6), dice.random(), dice.choice((-1, 1)) * 360
        place = lambda t: (x + 0.06 * math.sin(t * 12 + k), 0.3 - 2.6 * t, z + 0.05 * math.cos(t * 10 + k))
        keys = [(t, place((t + start) % 1), (spin * t, 200 * t, 0), 1) for t in [s / 8 for s in range(9)]]
        seam = 1 - start
        keys += [(seam - 0.002, place(1), (spin * seam, 200 * seam, 0), 0),
                 (seam - 0.001, place(0), (spin * seam, 200 * seam, 0), 1)]
        out.append((strip.painted(RAINBOW[k % 6]), sorted(key for key in keys if 0 <= key[0] <= 1)))
    return thrown("ribbons", out, 2.6, loop=True)


PIECES = {"Main": stage, "ribbons": ribbons}
