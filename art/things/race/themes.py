"""Beach toys and a toadstool, which the scope game's levels use."""
from shapes import *

SAND = tint("race.ground")
WOOD = mix(dim(ORANGE, 0.6), PURPLE, 0.12)


def umbrella():
    cloth = striped([(2.6, 3.3), (2.1, 4.0), (1.1, 4.5), (0, 4.65)], [RED, dim(WHITE, 0.95)], 8, 8)
    seat = together([
        box(1.1, 0.22, 2.6, BLUE, 0.08).at(2.1, 0.5, 0),
        box(1.1, 0.22, 1.3, BLUE, 0.08).turned(x=40).at(2.1, 0.95, -1.6)
    ])
    return together([(rod(0.1, 4.5, dim(WHITE), 6) + cloth).turned(z=8), seat,
                     together(rod(0.07, 0.55, WOOD, 4).at(x, 0, z) for x in (1.7, 2.5) for z in (-1, 1))])


def sand_castle():
    sand = mix(SAND, ORANGE, 0.25)
    tower = lathe([(1.1, 0), (0.85, 2.4), (1.05, 2.5), (1.05, 3.0), (0.8, 3.0), (0.8, 2.8), (0, 2.8)], sand, 10)
    flag = together([
        Shape([(0, 4.8, 0), (0, 4.1, 0), (1.2, 4.45, 0)], [(0, 1, 2), (2, 1, 0)], RED),
        rod(0.06, 2.1, WHITE, 4).at(0, 2.8)
    ])
    walls = together(box(3.4, 1.5, 0.7, sand, 0.12).at(0, 0, 1.8).turned(y=a) for a in (0, 90, 180, 270))
    return together([
        together(tower.at(x, 0, z) for x in (1.8, -1.8) for z in (1.8, -1.8)), walls,
        (tower.scaled(1.2, 1.5, 1.2) + flag.at(0, 1.4)).at(0, 0, 0)
    ])


def duck(size):
    """A giant bathing duck."""
    body = ball((1, 0.72, 1.25), YELLOW, 14,
                9).bent(lambda x, y, z: (x, y + max(0, -z - 0.5)**2 * 0.9, z)).at(0, 0.62, 0)
    head = ball(0.62, YELLOW, 12, 8).at(0, 1.62, 0.62)
    beak = ball((0.32, 0.12, 0.36), ORANGE, 9, 5).at(0, 1.52, 1.24)
    wings = together(
        ball((0.2, 0.36, 0.6), mix(YELLOW, ORANGE, 0.3), 9, 6).turned(x=-18).at(s * 0.93, 0.78, -0.1) for s in (1, -1))
    eyes = together(ball((0.09, 0.14, 0.07), INK, 7, 5).at(s * 0.3, 1.78, 1.12) for s in (1, -1))
    return (body + head + beak + wings + eyes).scaled(size)


def beach_ball(size):
    shades = [RED, dim(WHITE, 0.95), BLUE, dim(WHITE, 0.95), YELLOW, dim(WHITE, 0.95)]
    arc = [math.pi * k / 7 for k in range(8)]
    return striped([(0 if k in (0, 7) else math.sin(a), 1 - math.cos(a)) for k, a in enumerate(arc)], shades, 12,
                   6).turned(x=20).scaled(size)


def life_ring(size):
    """A swimming ring with stripes."""
    return ring(1, 0.36, [RED, dim(WHITE, 0.95)], 24, 7).scaled(size)


def hut(colour):
    """A striped bathing hut."""
    walls = together(
        box(0.8, 4, 4, colour if k % 2 else dim(WHITE, 0.92), 0).at(-1.6 + 0.8 * k, 0, 0) for k in range(5))
    roof = softened(
        Shape([(-2.6, 0, -2.6), (2.6, 0, -2.6), (2.6, 0, 2.6), (-2.6, 0, 2.6), (0, 2.2, -2.6), (0, 2.2, 2.6)],
              [(0, 1, 2, 3), (0, 4, 1), (2, 5, 3), (0, 3, 5, 4), (1, 4, 5, 2)], deep(colour, 0.3)), 0.15).at(0, 3.9, 0)
    return walls + roof + box(1.3, 2.4, 0.2, deep(colour, 0.5), 0.05).at(0, 0, 2.0)


def mushroom(high, colour):
    cap = lathe([(0.14, 0.56), (0.44, 0.52), (0.5, 0.6), (0.4, 0.82), (0.2, 0.97), (0, 1)], colour, 12)
    spots = together(
        ball((0.09, 0.04, 0.09), dim(WHITE, 0.95), 6, 4).turned(x=tilt, y=a).at(
            math.sin(math.radians(a)) * r, y,
            math.cos(math.radians(a)) * r)
        for a, r, y, tilt in ((0, 0.34, 0.87, 40), (75, 0.4, 0.8, 50), (150, 0.3, 0.9, 35), (215, 0.4, 0.8, 50),
                              (290, 0.35, 0.86, 40)))
    return (lathe([(0.16, 0), (0.11, 0.3), (0.14, 0.58)], dim(CREAM, 0.95), 9) + cap + spots).scaled(high)
