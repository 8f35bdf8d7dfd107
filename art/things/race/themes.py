"""Five holiday worlds for the ten slides: their colours, and what stands about on the ground."""
from dataclasses import dataclass

from nature import GRASS, bush, flower, palm, pine, round_tree
from runner.props import balloon, cone_tower, crystal, doughnut, ice_peak, lolly, toy_blocks, windmill, wonder_wheel
from shapes import *

SAND, WATER, SKY = tint("race.ground"), tint("race.water"), tint("race.zenith")
WOOD = mix(dim(ORANGE, 0.6), PURPLE, 0.12)


@dataclass
class Theme:
    name: str
    ground: tuple
    spots: tuple  # the colour of flat patches on the ground
    stripes: tuple
    sky: list  # colours: below the horizon, horizon, middle, zenith
    fog: str
    things: dict  # name -> (shape, how many)


# ---- on the beach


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


# ---- in the other worlds


def mushroom(high, colour):
    cap = lathe([(0.14, 0.56), (0.44, 0.52), (0.5, 0.6), (0.4, 0.82), (0.2, 0.97), (0, 1)], colour, 12)
    spots = together(
        ball((0.09, 0.04, 0.09), dim(WHITE, 0.95), 6, 4).turned(x=tilt, y=a).at(
            math.sin(math.radians(a)) * r, y,
            math.cos(math.radians(a)) * r)
        for a, r, y, tilt in ((0, 0.34, 0.87, 40), (75, 0.4, 0.8, 50), (150, 0.3, 0.9, 35), (215, 0.4, 0.8, 50),
                              (290, 0.35, 0.86, 40)))
    return (lathe([(0.16, 0), (0.11, 0.3), (0.14, 0.58)], dim(CREAM, 0.95), 9) + cap + spots).scaled(high)


def igloo():
    snow = dim(WHITE, 0.86)
    dome = lathe([(4, 0), (3.9, 1.2), (3.1, 2.7), (1.6, 3.7), (0, 4)], snow, 14)
    door = plate([(math.cos(a) * 1.5, math.sin(a) * 1.7 + 0.6)
                  for a in [math.pi * t / 8 for t in range(9)]] + [(-1.5, 0), (1.5, 0)], 2.2, snow, 0.1).at(0, 0, 3)
    hole = plate([(math.cos(a) * 1.0, math.sin(a) * 1.2 + 0.5)
                  for a in [math.pi * t / 8 for t in range(9)]] + [(-1.0, 0), (1.0, 0)], 0.1, INK).at(0, 0, 5.2)
    return dome + door + hole


def snowman():
    snow = dim(WHITE, 0.88)
    body = together(
        [ball(1.6, snow, 12, 8).at(0, 1.4),
         ball(1.15, snow, 12, 8).at(0, 3.6),
         ball(0.85, snow, 12, 8).at(0, 5.2)])
    face = together([
        together(ball(0.12, INK, 6, 4).at(s * 0.3, 5.4, 0.77) for s in (1, -1)),
        rod(0.14, 0.9, ORANGE, 6, 0).turned(x=90).at(0, 5.2, 0.75)
    ])
    return together([
        body, face,
        ring(0.85, 0.24, RED, 12, 5).at(0, 4.5),
        rod(0.62, 1.0, PURPLE, 10).at(0, 5.85),
        rod(0.95, 0.14, PURPLE, 10).at(0, 5.8)
    ])


def snowy(shape):
    return shape.painted(lambda x, y, z: dim(WHITE, 0.9)) if not shape.points else shape.fading(
        dim(WHITE, 0.9), 0.35 * shape.bounds()[1][1], 0.75 * shape.bounds()[1][1])


def lamp(high):
    return rod(0.16, high, PURPLE, 6) + ball(high * 0.11, pale(YELLOW, 0.35), 9, 6).at(0, high * 1.05)


EVENING = tint("#7b5cf0")
THEMES = {
    theme.name: theme
    for theme in (Theme(
        "beach", mix(dim(SAND, 0.8), CREAM, 0.35), WATER, (RED, dim(WHITE, 0.95)),
        [pale(WATER, 0.3), tint("race.horizon"), mix(SKY, WHITE, 0.3), SKY], "#e2fbff", {
            "palm": (palm(17), 26),
            "palm2": (palm(12, 0.4), 16),
            "umbrella": (umbrella().scaled(1.6), 20),
            "castle": (sand_castle().scaled(1.8), 7),
            "duck": (duck(6), 4),
            "ball": (beach_ball(2.4), 9),
            "ring": (life_ring(3), 7),
            "hut": (hut(BLUE).scaled(1.5), 6),
            "hut2": (hut(RED).scaled(1.5), 6)
        }),
                  Theme(
                      "candy", dim(pale(RED, 0.62), 0.85), pale(PURPLE, 0.45), (PURPLE, dim(WHITE, 0.95)),
                      [pale(RED, 0.7), tint("#fff0f6"),
                       tint("#ffc3dd"), tint("#8fb4ff")], "#fff0f6", {
                           "lolly": (lolly(16, RED), 18),
                           "lolly2": (lolly(12, BLUE), 16),
                           "peak": (ice_peak(17, pale(GREEN, 0.5)), 12),
                           "peak2": (ice_peak(12, pale(ORANGE, 0.45)), 12),
                           "dough": (doughnut(6, pale(RED, 0.4)).at(0, 1.4), 10),
                           "tower": (cone_tower(24, dim(CREAM, 0.9), PURPLE), 7),
                           "bush": (bush(4, pale(PURPLE, 0.4)), 20)
                       }),
                  Theme(
                      "jungle", dim(mix(GRASS, GREEN, 0.3), 0.85), WATER, (ORANGE, dim(CREAM, 0.95)),
                      [pale(GREEN, 0.5), tint("#f2ffe3"),
                       tint("#8fdcff"), tint("#2e9df0")], "#f2ffe3", {
                           "tree": (round_tree(19, mix(GREEN, YELLOW, 0.15)), 26),
                           "tree2": (round_tree(13, GRASS, 2), 20),
                           "palm": (palm(16), 16),
                           "shroom": (mushroom(10, RED), 12),
                           "shroom2": (mushroom(7, PURPLE), 12),
                           "bush": (bush(4), 24),
                           "flower": (flower(9, ORANGE), 12),
                           "flower2": (flower(7, RED), 12)
                       }),
                  Theme(
                      "ice", dim(pale(BLUE, 0.85), 0.86), pale(BLUE, 0.3), (BLUE, dim(WHITE, 0.95)),
                      [pale(BLUE, 0.5), tint("#f3fbff"),
                       tint("#a9d4ff"), tint("#5b8df5")], "#f3fbff", {
                           "pine": (snowy(pine(19, mix(GREEN, BLUE, 0.4))), 30),
                           "pine2": (snowy(pine(12, mix(GREEN, BLUE, 0.3))), 22),
                           "igloo": (igloo().scaled(1.6), 8),
                           "man": (snowman().scaled(1.4), 10),
                           "ice": (crystal(13, BLUE, 1), 12),
                           "ice2": (crystal(9, PURPLE, 2), 10)
                       }),
                  Theme(
                      "fair", dim(pale(PURPLE, 0.35), 0.8), pale(RED, 0.4), (YELLOW, PURPLE),
                      [pale(EVENING, 0.2), tint("#ffd9c9"),
                       tint("#c08cf5"), tint("#5a45d6")], "#ffd9c9", {
                           "wheel": (wonder_wheel(12), 6),
                           "tower": (cone_tower(24, pale(PURPLE, 0.6), RED), 7),
                           "mill": (windmill(20, dim(CREAM, 0.9), BLUE), 6),
                           "blocks": (toy_blocks(6, 1), 10),
                           "balloon": (balloon(15, [RED, YELLOW]).at(0, 6), 8),
                           "lamp": (lamp(9), 26),
                           "tree": (round_tree(14, pale(RED, 0.35)), 22)
                       }),
                  )
}
