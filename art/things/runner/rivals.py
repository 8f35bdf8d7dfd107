"""The second cast of figures in the way, for landscapes that come back: as large as the first, with the same grumpy face, but
each moves in a way of its own (see `grump.ts`)."""
import math

from glb import MATT, Node
from runner.obstacles import face
from shapes import *


def pudding():
    """A wobbling pudding under caramel, with a cherry."""
    flan = lathe([(3.7, 0), (3.75, 0.8), (3.3, 3.6), (2.9, 5.6), (0, 5.8)], dim(mix(YELLOW, CREAM, 0.45), 0.95), 20).scaled(1, 1, 0.78)
    sauce = lathe([(3.25, 4.1), (3.2, 5.6), (2.7, 6.3), (0, 6.4)], tint("#a4502a"), 20).scaled(1, 1, 0.78)
    sauce = sauce.bent(lambda x, y, z: (x, y - (1.1 if y < 4.3 and round(math.degrees(math.atan2(x, z)) / 18) % 2 else 0), z))
    cherry = ball(0.95, RED, 12, 8).at(0, 7) + tube(curve([(0, 7.7, 0), (0.3, 8.4, 0), (1, 8.8, 0)], 3), 0.12, tint("#2fbf7a"), 5)
    plate_ = lathe([(3.2, 0), (3.8, 0.35), (0, 0.3)], dim(WHITE, 0.9), 20).scaled(1, 1, 0.9)
    return together([flan, sauce, cherry, plate_, face().at(0, 3.2, -2.75)])


def popcorn():
    """A striped box, and the corn jumps out of it."""
    case = together(
        box(1.06, 5.4, 4.2, RED if k % 2 else dim(WHITE, 0.9), 0).at((k - 3) * 1.04) for k in range(7)).bent(
            lambda x, y, z: (x * (0.82 + 0.034 * y), y, z * (0.85 + 0.028 * y)))
    corn = [((x, 5.9 + 0.7 * (k % 3 == 1), z), 1.1 + 0.25 * (k % 2))
            for k, (x, z) in enumerate((x, z) for x in (-2.7, -0.9, 0.9, 2.7) for z in (-1, 1))]
    puffs = together(
        ball((r, r * 0.85, r), mix(dim(CREAM, 0.98), YELLOW, 0.15 + 0.25 * (k % 2)), 9, 6).at(*p) for k, (p, r) in enumerate(corn))
    patch = plate(rounded(5, 3.9, 1.4), 0.25, dim(mix(YELLOW, CREAM, 0.2), 0.95), 0.08).turned(y=180).at(0, 2.9, -2)
    return together([case, puffs, patch, face().scaled(0.85).at(0, 3.2, -2.3)])


def crab():
    """Broad, with both claws up."""
    shell, light = tint("#ff6a3d"), tint("#ffb184")
    body = ball((3, 2.3, 2.1), shell, 16, 9).painted(lambda x, y, z: light if y < -0.7 else shell).at(0, 2.9)
    legs = together(
        tube(curve([(s * 2, 2, z), (s * 3.2, 2.2, z), (s * 3.6, 0.1, z)], 3), 0.36, shell, 6) for s in (1, -1) for z in (-0.9, 0.2, 1.3))
    claw = ball((1.15, 1.3, 0.8), shell, 12, 8) + rod(0.55, 1.7, shell, 7, 0.1, 0).turned(z=-20).at(0.5, 0.7) + rod(
        0.5, 1.6, light, 7, 0.1, 0).turned(z=24).at(-0.5, 0.7)
    arm = tube(curve([(2.3, 3.4, -0.6), (3.3, 4, -0.8), (2.9, 5.2, -0.8)], 3), 0.45, shell, 7)
    arms = together([arm, claw.at(2.7, 5.9, -0.8), arm.mirrored(), claw.mirrored().at(-2.7, 5.9, -0.8)])
    return together([body, legs, arms, face().scaled(0.9).at(0, 3.7, -2)])


def penguin():
    """Round, in a scarf and a bobble hat."""
    coat, belly = tint("#4a5fd0"), dim(WHITE, 0.92)
    body = ball((3.3, 3.6, 2.3), coat, 16, 9).at(0, 3.5)
    front = ball((2.6, 2.9, 0.8), belly, 14, 6).at(0, 3.2, -1.75)
    wings = together(ball((0.55, 1.9, 0.9), deep(coat, 0.3), 7, 5).turned(z=s * 28).at(s * 3.3, 3.1) for s in (1, -1))
    feet = together(ball((1.1, 0.45, 1.3), ORANGE, 8, 4).at(s * 1.4, 0.35, -1.2) for s in (1, -1))
    hat = lathe([(2.45, 0), (2.5, 0.8), (1.7, 1.9), (0, 2.3)], RED, 16).scaled(1, 1, 0.8).at(0, 6) + ball(0.75, belly, 8, 5).at(0, 8.5)
    brim = ring(2.35, 0.42, belly, 16, 5).scaled(1, 1, 0.8).at(0, 6.2)
    beak = rod(0.6, 1.1, ORANGE, 8, 0.05, 0).turned(x=-90).at(0, 3.4, -2.4)
    return together([body, front, wings, feet, hat, brim, beak, face().scaled(0.88).at(0, 4.5, -2.4)])


def snapper():
    """A plant that is all mouth, in a flower pot."""
    green, lip = tint("#3fae4a"), tint("#ff5c8a")
    pot = lathe([(2.1, 0), (2.7, 2.1), (3, 2.1), (3, 2.9), (0, 2.8)], tint("#d9774a"), 14).scaled(1, 1, 0.8)
    leaves = together(ball((2.3, 0.35, 0.95), green, 9, 5).turned(z=s * 28).at(s * 2.1, 3.4, -0.3) for s in (1, -1))
    head = ball((3.2, 2.6, 2.3), lip, 16, 9).fading(pale(lip, 0.45), 0.5, -2.5).at(0, 5.6)
    dots = together(
        ball((size, size, 0.3), dim(WHITE, 0.95), 8, 4).at(x, y, -1.2) for x, y, size in ((2.35, 6.8, 0.5), (-2.3, 6.9, 0.55), (0.2, 7.7, 0.5)))
    jaw = ball((2.35, 0.75, 0.7), INK, 12, 5).at(0, 4.35, -1.85)
    teeth = together(
        rod(0.33, 0.7, WHITE, 5, 0, 0).turned(z=180).at(x, 4.95 - abs(x) * 0.06, -2.4 + abs(x) * 0.12) for x in (-1.5, -0.75, 0, 0.75, 1.5))
    eyes = face().bent(lambda x, y, z: (x, y if y > -1.3 else y + 1, z if y > -1.3 else z + 1.5))
    return together([pot, leaves, head, dots, jaw, teeth, eyes.scaled(0.85).at(0, 6.2, -2.15)])


def cobra():
    """Rises out of its basket."""
    skin, light = tint("#2fa88f"), tint("#ffe08a")
    weave = together(
        ring(2.9 + 0.25 * math.sin(k * 0.9), 0.5, mix(tint("#c98a4a"), tint("#e8b878"), k % 2), 18, 6).scaled(1, 1, 0.8).at(0, 0.45 + k * 0.75)
        for k in range(4))
    inside = rod(2.6, 2.4, INK, 14).scaled(1, 1, 0.8)
    hood = ball((3.3, 2.9, 0.8), skin, 16, 7).at(0, 5, 0.1)
    neck = tube(curve([(0, 2, 0.4), (0, 4.5, 0), (0, 6.4, -0.6)], 4), 1.5, light, 12)
    marks = together(ball((0.6, 0.85, 0.25), light, 9, 5).at(s * 2.3, 5, -0.6) for s in (1, -1))
    head = ball((2.2, 1.65, 1.6), skin, 16, 9).at(0, 6.3, -0.7)
    tongue = box(0.35, 0.12, 1.2, RED, 0).turned(x=-25).at(0, 4.9, -2.5)
    return together([weave, inside, hood, neck, marks, head, tongue, face().scaled(0.78).at(0, 6.6, -2.15)])


def saucer():
    """A green pilot under a dome, and lamps all around."""
    hull = lathe([(0.8, 0.6), (2.4, 1.1), (3.8, 2.3), (3.8, 2.7), (2.6, 3.5), (0, 3.6)], [
        deep(PURPLE, 0.5), PURPLE, dim(WHITE, 0.85), dim(WHITE, 0.9), pale(PURPLE, 0.3), pale(PURPLE, 0.3)], 22).scaled(1, 1, 0.75)
    lamps = around(10, ball(0.42, YELLOW, 7, 5).at(0, 2.5, 3.75)).scaled(1, 1, 0.75)
    legs = together(rod(0.3, 1.4, dim(WHITE, 0.8), 6).at(s * 1.7, 0, z) for s in (1, -1) for z in (-0.9, 0.9))
    head = ball((2.5, 2.2, 1.7), tint("#7be05a"), 16, 8).at(0, 5.1)
    horns = together(
        tube(curve([(s * 1, 6.8, 0), (s * 1.5, 7.8, 0), (s * 2.3, 8.2, 0)], 3), 0.17, tint("#7be05a"), 5) + ball(0.5, RED, 8, 5).at(s * 2.4, 8.2)
        for s in (1, -1))
    collar = ring(2.35, 0.35, YELLOW, 18, 5).scaled(1, 1, 0.72).at(0, 3.7)
    return together([hull, lamps, legs, head, horns, collar, face().scaled(0.92).at(0, 5.5, -1.65)])


FIGURES = {"sweets": pudding, "fair": popcorn, "lagoon": crab, "winter": penguin, "garden": snapper, "desert": cobra, "stars": saucer}


def figures():
    return Node("rivals", children=[Node(land, finished(build(), ground=0, reach=2.5), MATT) for land, build in FIGURES.items()])


PIECES = {"rivals": figures}
