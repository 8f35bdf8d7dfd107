"""The figures that stand in the way, one for each landscape, all with the same grumpy face.

Each fills a lane: 7.6 wide and high, about the origin, looking along -z toward who comes running."""
import math

from glb import MATT, Node
from runner.props import MINT
from shapes import *

SIZE = 7.6


def cactus():
    """Ribs, thorns and a flower."""
    depth, green = 4.6, tint("#27b34f")
    body = box(SIZE, SIZE, depth, green, 1.4, 3).fading(mix(green, YELLOW, 0.22), SIZE * 0.4, SIZE)
    rib = together(box(0.5, 5.5, 0.5, deep(green, 0.4), 0.2).at(x, 0.8, -depth / 2 + 0.02) for x in (-2.7, 2.7))
    thorns = together(
        rod(0.26, 0.95, WHITE, 5, 0, 0).turned(z=tilt).at(x, y, z)
        for x, y, z, tilt in [(s * SIZE * f, SIZE - 0.25, g, -s * 20) for s in (-1, 1) for f in (0.18, 0.38)
                              for g in (-1, 1)] + [(s * 3.7, SIZE * h, 0, -s * 90) for s in (-1, 1)
                                                   for h in (0.35, 0.65)])
    flower = around(5, ball((0.55, 0.3, 0.85), RED, 6, 4).at(0, 0, 0.75)) + ball(0.5, YELLOW, 6, 4).at(0, 0.2)
    return body + rib + thorns + flower.at(1.5, SIZE + 0.15) + face().at(0, 4.25, -depth / 2)


def jack_in_the_box():
    """A jester on a spring, over the edge of his box."""
    case = box(7, 3.1, 4.4, PURPLE, 0.35) + box(7.4, 0.6, 4.8, dim(WHITE, 0.85), 0.2).at(0, 2.7)
    case += plate(star(5, 1.25, 0.65), 0.2, YELLOW, 0.06).turned(y=180).at(0, 1.35, -2.15)
    lid = box(7, 0.5, 4.2, deep(PURPLE, 0.4), 0.15).at(0, 0, 2.1).turned(x=-70).at(0, 3, 2.2)
    spring = together(ring(1.5, 0.26, dim(WHITE, 0.8), 12, 4).at(0, 3.2 + 0.5 * k) for k in range(2))
    head = ball((2.65, 2.15, 2), dim(SKIN, 0.9), 16, 9).at(0, 5.5)
    cap = together(
        tube(curve([(0, 6.5, 0.3), (s * 1.6, 7.7, 0.3), (s * 3.1, 7.2, 0.3), (s * 3.5, 5.9, 0.3)], 3), 1.3, colour, 8,
             size=lambda t: 1.1 - 0.9 * t) + ball(0.5, YELLOW, 8, 5).at(s * 3.5, 5.6, 0.3)
        for s, colour in ((-1, tint("#22b8a8")), (1, PURPLE)))
    band = ring(2.1, 0.35, dim(WHITE, 0.85), 16, 5).scaled(1, 1, 0.78).at(0, 6.75)
    return together([case, lid, spring, head, cap, band, face().scaled(0.86).at(0, 5.75, -1.85)])


def puffer():
    """A puffed-up fish with spikes all over."""
    skin, belly = mix(PURPLE, RED, 0.25), dim(CREAM, 0.95)
    body = ball((3.5, 3.45, 2.6), WHITE, 18, 12).painted(lambda x, y, z: belly if y < -0.9 - 0.12 * x * x else skin)
    spikes = []
    for k, (row, count) in enumerate(((75, 4), (42, 9), (8, 10))):
        for n in range(count):
            a, up = 2 * math.pi * (n + k * 0.5) / count, math.radians(row)
            x, y, z = math.cos(a) * math.cos(up), math.sin(up), math.sin(a) * math.cos(up)
            if z > -0.55:
                spikes.append(
                    rod(0.36, 1.1, YELLOW, 5, 0, 0).turned(x=90 - row).turned(y=90 - math.degrees(a)).at(
                        x * 3.35, y * 3.3, z * 2.5))
    fins = together(ball((1, 0.75, 0.25), YELLOW, 8, 5).turned(y=s * 25, z=s * 25).at(s * 3.5, -0.6, -0.7) for s in (-1, 1))
    return together([body, *spikes, fins, face().at(0, 0.7, -2.45)]).at(0, 3.5)


def yeti():
    """White fur, horns and two teeth."""
    fur, skin = dim(WHITE, 0.9), pale(BLUE, 0.35)
    body = box(7.2, 7, 4.4, fur, 1.7, 3).fading(mix(fur, BLUE, 0.3), 3, 0)
    tufts = together(
        rod(0.75, 1.7, fur, 5, 0, 0).turned(z=tilt).at(x, y)
        for x, y, tilt in [(s * 3.3, h, -s * 125) for s in (-1, 1) for h in (1.7, 3.1, 4.5)] + [(-0.7, 6.8, 18),
                                                                                          (0.7, 6.8, -18), (0, 6.8, 0)])
    horns = together(
        tube(curve([(s * 2, 6.4, 0), (s * 3, 7.3, 0), (s * 2.9, 8.4, 0)], 3), 0.65, ORANGE, 7, size=lambda t: 1.1 - t)
        for s in (-1, 1))
    look = ball((2.75, 2.2, 0.5), skin, 18, 8).at(0, 4, -2.1)
    teeth = together(rod(0.24, 0.7, WHITE, 5, 0, 0).at(s * 0.5, 2.35, -2.6) for s in (-1, 1))
    feet = together(ball((1.2, 0.7, 1.3), skin, 9, 5).at(s * 1.9, 0.4, -1.7) for s in (-1, 1))
    return together([body, tufts, horns, look, teeth, feet, face().at(0, 4.2, -2.5)])


def grumpy_star():
    """Fallen from the sky, and not amused."""
    body = plate(star(5, 4.5, 2.75), 2.6, MINT, 0.6, 2).at(0, 0, -1.3).fading(tint("#19b58d"), 1.5, -3.5)
    cheeks = together(ball((0.65, 0.4, 0.2), RED, 8, 4).at(s * 2, -0.7, -1.25) for s in (-1, 1))
    return (body + cheeks + face().scaled(0.9).at(0, 0.5, -1.3)).scaled(0.95).at(0, 3.5)


def grumpy_mushroom():
    """A toadstool whose cap sits low on its brows."""
    cap_colour = tint("#8a5be0")
    stem = lathe([(2.6, 0), (2.9, 1.2), (2.6, 4.4)], dim(CREAM, 0.95), 16).scaled(1, 1, 0.8)
    cap = lathe([(2.4, 4.6), (3.75, 4.7), (3.8, 5.4), (2.9, 6.9), (1.4, 7.7), (0, 7.8)], cap_colour, 18).scaled(1, 1, 0.75)
    dots = together(
        ball((size, size, 0.3), dim(WHITE, 0.95), 9, 4).at(x, y, z)
        for x, y, z, size in ((0, 6.1, -2.5, 0.8), (2.1, 5.7, -2.2, 0.65), (-2.1, 5.8, -2.2, 0.7), (0.9, 7.1, -1.55, 0.5),
                              (-1.1, 7.2, -1.4, 0.45)))
    feet = together(ball((1.1, 0.7, 1.2), deep(CREAM, 0.3), 9, 5).at(s * 1.5, 0.35, -1.5) for s in (-1, 1))
    return together([stem, cap, dots, feet, face().scaled(0.92).at(0, 3.1, -2.15)])


def mummy():
    """Wrapped in bandages, one of which hangs down. What they leave bare is dark green, or sand would swallow it."""
    cloth, bare = dim(mix(CREAM, YELLOW, 0.12), 0.92), tint("#1c8f80")
    body = box(6.6, 7.5, 4.2, bare, 1.8, 3)
    bands = together(
        box(6.9 - 0.35 * abs(k - 2.5), 0.55, 4.45, cloth, 0.15).turned(z=(5, -6, 4, -3, 6, -5)[k]).at(0, 0.7 + k * 1.15)
        for k in range(6) if k != 3)
    look = ball((2.5, 1.35, 0.5), INK, 16, 7).at(0, 4.3, -2)
    arms = together(box(1.5, 1.3, 3, bare, 0.5, 2).at(s * 3, 2.3, -1.8) for s in (-1, 1))
    gem = lathe([(0.5, 0), (0.7, 0.35), (0, 1)], tint("#22c8b8"), 6).at(0, 7.3, -0.5)
    tail = tube(curve([(2.6, 6.6, -1.6), (3.7, 6.2, -1.8), (3.6, 5.2, -1.7), (4, 4.4, -1.9)], 3), 0.35, cloth, 5)
    return together([body, bands, look, arms, gem, tail, face().at(0, 4.4, -2.45)])


def face():
    """About 4 wide."""
    parts = []
    for s in (-1, 1):
        parts += [
            ball((0.85, 1.0, 0.35), WHITE, 14, 6).at(s * 1.05, 0, 0),
            ball((0.4, 0.5, 0.2), INK, 9, 5).at(s * 0.85, -0.1, -0.3),
            box(1.9, 0.5, 0.5, INK, 0.15).turned(z=s * 24).at(s * 1.1, 0.75, -0.2)
        ]
    mouth = tube(curve([(-0.8, -1.9, -0.1), (0, -1.5, -0.2), (0.8, -1.9, -0.1)], 3), 0.17, INK, 5)
    return together(parts) + mouth


FIGURES = {
    "sweets": cactus, "fair": jack_in_the_box, "lagoon": puffer, "winter": yeti, "garden": grumpy_mushroom, "desert": mummy,
    "stars": grumpy_star
}


def figures():
    """All of them at one place; the game shows the one of its landscape."""
    return Node("obstacles",
                children=[
                    Node(land, finished(build(), ground=0, reach=2.5), MATT, active=land == "sweets")
                    for land, build in FIGURES.items()
                ])


PIECES = {"obstacles": figures}
