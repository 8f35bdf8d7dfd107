"""Streets: houses with windows, balconies and shops, vehicles, and what stands on pavements. In metres; a house stands
on the ground, its front toward +z, its middle at the origin."""
import random

from shapes import *

GLASS, LIT, STONE = mix(dim(BLUE, 0.5), INK, 0.3), pale(YELLOW, 0.45), dim(mix(WHITE, PURPLE, 0.12), 0.72)
CHALK, WOOD = dim(WHITE, 0.88), mix(dim(ORANGE, 0.6), PURPLE, 0.12)


def window(wide, high, frame, lit=False, sill=True):
    """A window on a wall at z 0, with its middle at the origin."""
    glass = LIT if lit else GLASS
    pane = Shape([(-wide / 2, -high / 2, 0.03), (wide / 2, -high / 2, 0.03), (wide / 2, high / 2, 0.03),
                  (-wide / 2, high / 2, 0.03)], [(0, 1, 2, 3)],
                 [glass, glass, pale(glass, 0.3), pale(glass, 0.3)])
    t = 0.09
    edge = together(
        flat(*at, frame) for at in ((-wide / 2 - t, -high / 2 - t, wide / 2 + t,
                                     -high / 2), (-wide / 2 - t, high / 2, wide / 2 + t,
                                                  high / 2 + t), (-wide / 2 - t, -high / 2, -wide / 2, high / 2),
                                    (wide / 2, -high / 2, wide / 2 + t, high / 2), (-0.03, -high / 2, 0.03, high / 2)))
    return pane + edge + (ledge(wide + 0.4, frame).at(0, -high / 2 - 0.06, 0) if sill else Shape())


def ledge(wide, colour):
    x = wide / 2
    return Shape([(-x, 0, 0), (-x, 0, 0.2), (x, 0, 0.2), (x, 0, 0), (-x, -0.1, 0.2), (x, -0.1, 0.2)], [(0, 1, 2, 3),
                                                                                                       (1, 4, 5, 2)],
                 colour)


def flat(left, low, right, high, colour, z=0.07):
    return Shape([(left, low, z), (right, low, z), (right, high, z), (left, high, z)], [(0, 1, 2, 3)], colour)


def balcony(wide, colour):
    bars = together(
        flat(-wide / 2 + wide * k / 6 - 0.03, 0.1, -wide / 2 + wide * k / 6 + 0.03, 0.85, colour, 0.77)
        for k in range(7))
    return together([
        box(wide + 0.2, 0.14, 0.9, CHALK, 0).at(0, 0, 0.4), bars,
        box(wide + 0.1, 0.08, 0.1, colour, 0).at(0, 0.82, 0.75)
    ])


def awning(wide, colour, deep_=1.1):
    """Striped cloth over a shop."""
    n = max(4, round(wide / 0.55))
    out = []
    for k in range(n):
        a, b = -wide / 2 + wide * k / n, -wide / 2 + wide * (k + 1) / n
        c = colour if k % 2 else CHALK
        out.append(
            Shape([(a, 0, deep_), (b, 0, deep_), (b, 0.6, 0), (a, 0.6, 0), (a, -0.25, deep_),
                   ((a + b) / 2, -0.36, deep_), (b, -0.25, deep_)], [(0, 1, 2, 3), (4, 5, 6, 1, 0), (3, 2, 1, 0),
                                                                     (0, 1, 6, 5, 4)], c))
    return together(out)


def shop(wide, colour, goods=0):
    """A ground floor of 3.2 with door, display and sign."""
    glass = flat(-wide / 2 + 0.4, 0.6, wide / 2 - 1.9, 2.35, pale(BLUE, 0.45), 0.04).fading(pale(YELLOW, 0.8), 2.3, 0.7)
    frame = together(
        flat(*at, colour, 0.08)
        for at in ((-wide / 2 + 0.25, 0.4, wide / 2 - 1.75, 0.62), (-wide / 2 + 0.25, 0.4, -wide / 2 + 0.42, 2.4),
                   (wide / 2 - 1.92, 0.4, wide / 2 - 1.75, 2.4)))
    row = [-wide / 2 + 0.8 + k * 0.62 for k in range(max(1, int((wide - 2.8) / 0.62)))]
    things = together(
        ball(0.22 + 0.05 * (k % 3), RAINBOW[(k + goods) % 6], 9, 5).at(x, 0.86, 0.06) for k, x in enumerate(row))
    shelf = together([
        flat(-wide / 2 + 0.42, 1.42, wide / 2 - 1.92, 1.5, CHALK, 0.09),
        together(
            flat(x - 0.15, 1.5, x + 0.15, 1.76 + 0.1 * (k % 3), pale(RAINBOW[(k * 2 + goods + 1) % 6], 0.25), 0.1)
            for k, x in enumerate(row))
    ])
    door = together([
        flat(wide / 2 - 1.45, 0, wide / 2 - 0.4, 2.35, deep(colour, 0.35), 0.05),
        flat(wide / 2 - 1.25, 1.0, wide / 2 - 0.6, 2.1, GLASS, 0.08),
        ball(0.06, YELLOW, 6, 4).at(wide / 2 - 1.32, 1.0, 0.12)
    ])
    board = together([
        box(wide - 0.3, 0.55, 0.2, colour, 0.06).at(0, 3.05, 0.12),
        together(flat(-1.37 + 0.48 * k, 3.21, -1.03 + 0.48 * k, 3.43, CHALK, 0.235) for k in range(6))
    ])
    return glass + frame + things + shelf + door + board + awning(wide - 0.2, colour).at(0, 2.5, 0.1)


def house(wide,
          floors,
          colour,
          trim=CHALK,
          deep_=7,
          seed=0,
          ground="shop",
          roof="flat",
          roof_colour=None,
          lit=0.25,
          shop_colour=None):
    """Rows of windows over a shop or a hall; back and sides are plain."""
    dice = random.Random(seed)
    high = 3.6 + floors * 3
    out = [box(wide, high, deep_, colour, 0.12).at(0, 0, -deep_ / 2).fading(pale(colour, 0.25), high * 0.3, high)]
    columns = max(2, round(wide / 2.3))
    for f in range(floors):
        for c in range(columns):
            x, y = (c + 0.5) * wide / columns - wide / 2, 5.3 + f * 3
            if dice.random() < 0.22 and f:
                out.append(
                    together([
                        balcony(1.7, dice.choice(RAINBOW)).at(x, y - 1.2, 0),
                        window(1.1, 1.9, trim,
                               dice.random() < lit, False).at(x, y - 0.1, 0)
                    ]))
            else:
                out.append(window(1.15, 1.5, trim, dice.random() < lit).at(x, y, 0))
                if dice.random() < 0.3:
                    out.append(
                        together(
                            ball(0.13, dice.choice((RED, YELLOW, PURPLE)), 4, 3).at(x - 0.4 + 0.27 * k, y - 0.75, 0.18)
                            for k in range(4)))
    if ground == "shop":
        out.append(shop(wide - 0.3, shop_colour or dice.choice(RAINBOW), seed))
    else:
        out.append(
            together([
                window(1.4, 1.6, trim, True).at(-wide / 4, 1.9, 0),
                flat(wide / 4 - 0.7, 0, wide / 4 + 0.7, 2.5, WOOD, 0.06),
                awning(2, dice.choice(RAINBOW), 0.8).at(wide / 4, 2.6, 0)
            ]))
    out.append(box(wide + 0.3, 0.3, 0.4, trim, 0.05).at(0, 3.75, 0.05))
    if roof == "flat":
        out += [box(wide + 0.4, 0.5, deep_ + 0.4, trim, 0.1).at(0, high, -deep_ / 2)]
        if dice.random() < 0.6:
            out.append(tank().at(dice.uniform(-0.25, 0.25) * wide, high + 0.5, -deep_ * 0.45))
    else:
        out.append(gable(wide + 0.7, deep_ + 0.7, wide * 0.32, roof_colour or RED).at(0, high, -deep_ / 2))
        out.append(box(0.8, 1.8, 0.8, STONE, 0.05).at(wide * 0.28, high + wide * 0.06, -deep_ * 0.4))
    return together(out)


def gable(wide, deep_, high, colour):
    x, z = wide / 2, deep_ / 2
    return softened(
        Shape([(-x, 0, -z), (x, 0, -z), (x, 0, z), (-x, 0, z), (0, high, -z), (0, high, z)], [(0, 1, 2, 3), (0, 4, 1),
                                                                                              (2, 5, 3), (0, 3, 5, 4),
                                                                                              (1, 4, 5, 2)], colour),
        0.12)


def tank():
    return together([
        together(rod(0.07, 1.4, INK, 4).at(x, 0, z) for x in (0.6, -0.6) for z in (0.6, -0.6)),
        lathe([(0.95, 1.3), (1.0, 1.4), (1.0, 2.9), (1.05, 2.95), (0, 3.7)], [WOOD] * 3 + [deep(WOOD, 0.3)] * 2, 12)
    ])


# ---- vehicles, along z, front toward +z


def wheels(places, radius=0.36):
    tyre = lathe([(radius * 0.55, -0.13), (radius * 0.9, -0.14), (radius, -0.08), (radius, 0.08), (radius * 0.9, 0.14),
                  (radius * 0.55, 0.14), (radius * 0.55, 0.14), (0, 0.1)], [INK] * 6 + [CHALK] * 2, 12)
    return together((tyre.turned(z=-90) if x > 0 else tyre.turned(z=90)).at(x, radius, z) for x, z in places)


def car(colour, taxi=False, police=False):
    """A car, as short and round as a toy."""
    low = side_cut([(-1.75, 0.32), (1.75, 0.32), (1.85, 0.6), (1.7, 0.92), (0.9, 1.02), (-1.2, 1.04), (-1.8, 0.9),
                    (-1.85, 0.5)], 1.75, colour, 0.14)
    cabin = side_cut([(-1.3, 1.0), (0.85, 1.0), (0.4, 1.58), (-0.95, 1.6)], 1.5, colour, 0.1)
    glass = together([
        side_cut([(-1.08, 1.06), (0.66, 1.06), (0.34, 1.48), (-0.84, 1.49)], 1.54, GLASS, 0),
        Shape([(-0.62, 1.08, 0.87), (0.62, 1.08, 0.87), (0.56, 1.5, 0.53), (-0.56, 1.5, 0.53)], [(0, 1, 2, 3)],
              pale(GLASS, 0.25)),
        Shape([(0.62, 1.08, -1.28), (-0.62, 1.08, -1.28), (-0.56, 1.5, -1.05), (0.56, 1.5, -1.05)], [(0, 1, 2, 3)],
              GLASS)
    ])
    lamps = together(
        together([
            ball((0.16, 0.13, 0.06), pale(YELLOW, 0.6), 8, 5).at(s * 0.6, 0.72, 1.78),
            box(0.26, 0.14, 0.06, RED, 0.02).at(s * 0.62, 0.68, -1.83)
        ]) for s in (1, -1))
    trim = together(
        [box(1.7, 0.16, 0.12, CHALK, 0.04).at(0, 0.4, 1.82),
         box(1.7, 0.16, 0.12, CHALK, 0.04).at(0, 0.4, -1.86)])
    top = Shape()
    if taxi:
        top = together([
            box(0.7, 0.22, 0.3, CHALK, 0.05).at(0, 1.6, -0.25),
            together(
                box(0.14, 0.14, 0.02, INK if k % 2 else CHALK, 0).turned(y=90).at(s * 0.885, 0.78, -1.1 + 0.15 * k)
                for k in range(14)
                for s in (1, -1))
        ])
    if police:
        top = together([
            box(0.5, 0.16, 0.26, RED, 0.05).at(0.28, 1.6, -0.25),
            box(0.5, 0.16, 0.26, BLUE, 0.05).at(-0.28, 1.6, -0.25)
        ])
    return together(
        [low, cabin, glass, lamps, trim, top,
         wheels([(s * 0.8, z) for s in (1, -1) for z in (1.1, -1.15)])])


def side_cut(outline, wide, colour, rounding):
    """A form drawn as (ahead, up) from the side, `wide` from left to right."""
    return plate(outline, wide, colour, rounding).turned(y=-90).at(wide / 2, 0, 0)


def van(colour, picture=YELLOW):
    hull = side_cut([(-2.4, 0.4), (2.2, 0.4), (2.35, 0.8), (2.2, 1.3), (1.6, 2.3), (-2.3, 2.4), (-2.4, 2.2)], 2.0,
                    colour, 0.15)
    glass = together([
        Shape([(-0.85, 1.4, 2.17), (0.85, 1.4, 2.17), (0.78, 2.15, 1.72), (-0.78, 2.15, 1.72)], [(0, 1, 2, 3)],
              pale(GLASS, 0.25)),
        side_cut([(0.7, 1.35), (1.85, 1.35), (1.45, 2.05), (0.7, 2.05)], 2.03, GLASS, 0)
    ])
    sign = together(plate(star(5, 0.5, 0.25), 0.04, picture).turned(y=s * 90).at(s * 1.0, 1.45, -0.8) for s in (1, -1))
    lamps = together(ball((0.16, 0.16, 0.06), pale(YELLOW, 0.6), 8, 5).at(s * 0.72, 0.85, 2.32) for s in (1, -1))
    return together([
        hull, glass, sign, lamps,
        box(1.95, 0.2, 0.14, CHALK, 0.04).at(0, 0.45, 2.32),
        wheels([(s * 0.92, z) for s in (1, -1) for z in (1.4, -1.5)], 0.42)
    ])


def bus(colour):
    hull = side_cut([(-4, 0.45), (4, 0.45), (4.1, 2.6), (3.9, 2.9), (-4, 2.9)], 2.4, colour, 0.18)
    panes = together(
        side_cut([(a, 1.5), (a + 1.1, 1.5), (a + 1.1, 2.4), (a, 2.4)], 2.43, GLASS, 0)
        for a in (-3.6, -2.3, -1.0, 0.3, 1.6))
    front = Shape([(-1.0, 1.4, 4.1), (1.0, 1.4, 4.1), (1.0, 2.4, 4.11), (-1.0, 2.4, 4.11)], [(0, 1, 2, 3)],
                  pale(GLASS, 0.25))
    stripe = side_cut([(-3.95, 1.0), (4.0, 1.0), (4.0, 1.2), (-3.95, 1.2)], 2.42, CHALK, 0)
    return together([hull, panes, front, stripe, wheels([(s * 1.1, z) for s in (1, -1) for z in (2.5, -2.4)], 0.5)])


# ---- on the pavement


def cone_():
    return together([
        box(0.5, 0.06, 0.5, ORANGE, 0.02),
        lathe([(0.2, 0.05), (0.15, 0.28), (0.15, 0.28), (0.1, 0.48), (0.1, 0.48), (0.05, 0.72), (0, 0.73)],
              [ORANGE, ORANGE, CHALK, CHALK, ORANGE, ORANGE, ORANGE], 9)
    ])


def drum(colour):
    return lathe([(0.36, 0), (0.38, 0.03), (0.36, 0.3), (0.39, 0.34), (0.36, 0.38), (0.36, 0.7), (0.39, 0.74),
                  (0.36, 0.78), (0.37, 1.05), (0.33, 1.05), (0, 1.02)], colour, 12)


def hydrant():
    return together([
        lathe([(0.2, 0), (0.2, 0.08), (0.14, 0.1), (0.14, 0.5), (0.18, 0.55), (0.12, 0.7), (0, 0.76)], RED, 9),
        rod(0.07, 0.5, RED, 7).turned(z=90).at(0.25, 0.42, 0)
    ])
