"""Colour gates: an arch over a strip of light, so high that the camera flies through as well. Each landscape has its own
arch, of which one part takes the gate's colour."""
from functools import lru_cache

from glb import GLOSSY, Material, Node, box_collider
from shapes import *
from soft import mixed

COLOURS = ["red", "yellow", "blue"]
SHADE, LIGHT = deep(WHITE, 0.35), dim(WHITE)


@lru_cache(None)
def line():
    """The places along the arch, from the left foot to the right one."""
    return curve([(14.6, 1, 0), (15.4, 9, 0), (15, 17, 0), (11.4, 25, 0), (0, 30, 0), (-11.4, 25, 0), (-15, 17, 0),
                  (-15.4, 9, 0), (-14.6, 1, 0)], 4)


def outward(p):
    """The angle about z from upright to where the arch faces at this place."""
    return -math.degrees(math.atan2(p.x, max(0, p.y - 12)))


# Each gives two shapes: what takes the gate's colour, and what keeps its own.


def balloons():
    own, white = [], []
    for k, p in enumerate(line()):
        size = (1.9, 1.5, 2.2, 1.65)[k % 4]
        balloon = ball((size, size * 1.1, size), (WHITE, LIGHT, WHITE, SHADE)[k % 4], 18, 9)
        (white if k % 4 == 1 else own).append(balloon.at(p.x, p.y, p.z + (-0.9, 0.8, 0.1)[k % 3]))
        if k % 2:
            small = ball(0.9, LIGHT if k % 4 == 3 else WHITE, 10, 6).at(p.x * 0.95, p.y * 0.97, -1.9)
            (white if k % 4 == 3 else own).append(small)
    return own, white


def circus():
    """A striped pipe with pennants and bulbs."""
    own, white = [], []
    points = line()
    for k, (p, q) in enumerate(zip(points, points[1:])):
        (white if k % 2 else own).append(tube([p, q], 1.15, LIGHT if k % 2 else WHITE, 8, up=(0, 0, 1), caps=False))
        middle = (p + q) / 2
        white.append(ball(0.5, YELLOW, 6, 4).at(middle.x, middle.y, -1.3))
        if middle.y > 14:
            flag = plate([(-1.1, 0), (0, -2.9), (1.1, 0)], 0.25, SHADE if k % 2 else WHITE, 0).at(0, -0.9, -0.1)
            own.append(flag.turned(z=outward(middle) * 0.6).at(middle.x, middle.y, 0))
    own += [ball(1.9, WHITE, 12, 8).at(p.x, p.y, 0) for p in (points[0], points[-1])]
    return own, white


def blossoms():
    """Flowers with leaves behind them."""
    own, rest = [], []
    petal = lathe([(0.2, 0), (0.85, 0.25), (0, 0.5)], WHITE, 6).scaled(1, 1, 1.35).at(0, 0, 1.3)
    for k, p in enumerate(line()[::2]):
        size = 1.75 if k % 2 else 1.35
        flower = around(5, petal.painted(WHITE if k % 2 else SHADE), k * 25).turned(x=-78)
        own.append(flower.scaled(size).at(p.x, p.y, -0.6))
        rest.append(ball((0.75, 0.75, 0.45), pale(YELLOW, 0.3), 7, 4).scaled(size).at(p.x, p.y, -1))
        rest += [
            ball((0.9, 2.6, 0.25), tint("#2fbf7a"), 4, 4).turned(z=outward(p) + s * 62).at(p.x, p.y, 0.4) for s in (1, -1)
        ]
    return own, rest


def crystals():
    """Spikes of ice on a rope of snow."""
    own, snow = [], []
    for k, p in enumerate(line()):
        high = (4.2, 2.8, 3.4, 2.4)[k % 4]
        stone = lathe([(0.75, -1.2), (1, high * 0.55), (0, high)], WHITE, 5).fading(SHADE, high * 0.5, -1).faceted()
        own.append(stone.turned(z=outward(p) + (14, -18)[k % 2]).at(p.x, p.y, (-0.5, 0.4)[k % 2]))
        snow.append(ball((1.5, 1.3, 1.4), dim(WHITE, 0.9), 7, 4).at(p.x * 0.97, p.y * 0.97, 0))
    return own, snow


def stars():
    """Stars in two sizes, and pearls between them."""
    own, white = [], []
    points = line()
    for k, p in enumerate(points):
        size = 2.5 if k % 2 else 1.7
        board = plate(star(5, size, size * 0.52), 0.9, SHADE if k % 4 == 2 else WHITE, 0).at(0, 0, -0.45)
        own.append(board.turned(y=180, z=outward(p)).at(p.x, p.y, -0.4 * (k % 2)))
    white += [ball(0.65, LIGHT, 6, 4).at(*((p + q) / 2 + Vector((0, 0, -0.7)))) for p, q in zip(points, points[1:])]
    return own, white


def shells():
    """Scallops and pearls on a wave."""
    own, white = [], []
    fan = plate([(-0.35, -0.9), (0.35, -0.9)] + [(1.35 * math.sin(a), 0.2 + 1.15 * math.cos(a)) for a in [1.5 - 0.5 * k for k in range(7)]],
                0.5, WHITE, 0.12)
    grooves = together(box(0.09, 1.5, 0.1, SHADE, 0).at(0, -0.5, 0.52).turned(z=tilt) for tilt in (-32, 0, 32))
    for k, p in enumerate(line()):
        if k % 2:
            own.append((fan + grooves).scaled(1.7).turned(y=180, z=outward(p)).at(p.x, p.y, -0.2))
        else:
            white.append(ball(1.25, LIGHT, 10, 6).at(p.x, p.y, -0.3))
    return own, white


def blocks():
    """An arch of stones, every second one a jewel."""
    own, stone = [], []
    for k, p in enumerate(line()):
        if k % 2:
            jewel = lathe([(0, -1.2), (1.5, -0.3), (1.5, 0.3), (0, 1.2)], WHITE, 6).turned(x=90).faceted()
            own.append(jewel.at(p.x, p.y, -0.6))
        else:
            stone.append(box(2.7, 2.6, 2, dim(mix(YELLOW, CREAM, 0.6), 0.88), 0.25).at(0, -1.3).turned(z=outward(p)).at(p.x, p.y))
    own += [lathe([(1.9, 0), (1.5, 0.6), (1.1, 2.2)], WHITE, 8).at(s * 14.6, 0) for s in (1, -1)]
    return own, stone


ARCHES = {
    "sweets": balloons, "fair": circus, "lagoon": shells, "winter": crystals, "garden": blossoms, "desert": blocks, "stars": stars
}


def arches():
    """All of them at one place; the game shows the one of its landscape."""
    lands = []
    for land, build in ARCHES.items():
        own, rest = (finished(together(shapes), shade=0.6, reach=2.5) for shapes in build())
        lands.append(
            Node(land, children=[Node(build.__name__, own, GLOSSY), Node("trim", rest, GLOSSY)], active=land == "sweets"))
    return Node("arches", children=lands, extras={"shadow": False})


def gate(number):
    name = COLOURS[number - 1]
    own = tint(name)
    carpet = box(24.6, 0.4, 4.6, own, 0.15).at(0, -0.25)
    glow = [(*WHITE, 0.75), (*WHITE, 0)]
    light = together(
        Shape([(12.4, 0.1, z), (-12.4, 0.1, z), (-12.4, 4.5, z), (12.4, 4.5, z)], [(0, 1, 2, 3)], [glow[0]] * 2
              + [glow[1]] * 2) for z in (-2.3, 2.3))
    veil = Material("veil", pale(own, 0.25), alpha=0.95, unlit=True, both_sides=True)
    paint = {"material": {"color": mixed(PALETTE["common"][name], "#ffffff", 0), "gloss": 0.8}}
    coloured = {"prefab": "arches", "shadow": False, "overrides": {build.__name__: paint for build in ARCHES.values()}}
    return Node(f"ZhangaiBian_0{number}",
                collider=box_collider(27, 28, 1.5, (0, 14, 0)),
                children=[
                    Node("arches", extras=coloured),
                    Node("carpet", finished(carpet, shade=0), GLOSSY, extras={"shadow": False}),
                    Node("veil", finished(light, shade=0), veil, extras={"shadow": False})
                ])


PIECES = {"arches": arches, **{f"ZhangaiBian_0{n}": lambda n=n: gate(n) for n in (1, 2, 3)}}
