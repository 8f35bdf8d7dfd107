"""What changes when races return to a slide they know: the hour and the sky, who has come to watch, and the show."""
import random

from glb import Node
from race import skies
from race.skies import RADIUS, heaven
from race.venues import fan
from race.worlds.beach import duck
from race.worlds.common import *

GLOW = tint("#ffe680")
SEEN_FROM = 260  # how far the giants of a show are drawn
NEON = [tint(c) for c in ("#ff4fd0", "#3fe8ff", "#ffe23f", "#7dff6b")]

# sky: horizon, low, middle, zenith; skyline: far hills and clouds
MORNING = World("rainbow", (), ("#dff6ff", "#b5eaff", "#63c3f7", "#2f8df0"), ("#8fd3b8", "#ffffff"), "", None,
                ("#ffffff", "#dff0ff"))
SUNSET = World("sunset", (), ("#ffd3a1", "#ffa878", "#ec6f9c", "#6b4fc9"), ("#a8568f", "#ffc2a3"), "", None,
               ("#ffe3cf", "#d6a3cc"))
GALA = World("gala", (), ("#5a55c9", "#3f3fae", "#2a2b86", "#181a5c"), ("#332f86", "#5a5ac2"), "", None,
             ("#dcd6ff", "#8f86e0"), True)


def on_sky(shape, up, turn, far=0.93):
    """Hangs a flat shape `up` degrees above the horizon."""
    return shape.at(0, 0, RADIUS * far).turned(x=-up, y=turn)


def disc(radius, colour, steps=36):
    return Shape([(math.cos(a) * radius, math.sin(a) * radius, 0) for a in (2 * math.pi * k / steps for k in range(steps))],
                 [tuple(range(steps))], colour)


def rainbow_morning():
    """Two arcs, one for each way the slides run."""
    bands, steps, points, faces, paints = ["#ff5a5a", "#ff9f3f", "#ffe14f", "#6fdc6a", "#4fb4ff", "#a37bff"], 40, [], [], []
    for b, colour in enumerate(bands):
        for k in range(steps + 1):
            a = math.pi * k / steps
            for r in (520 - 17 * b, 520 - 17 * (b + 1)):
                points.append((math.cos(a) * r, math.sin(a) * r - 30, 0))
                paints.append((*tint(colour), 0.62 * min(1, math.sin(a) * 2.5)))
        base = b * 2 * (steps + 1)
        faces += [(base + 2 * k, base + 2 * k + 1, base + 2 * k + 3, base + 2 * k + 2) for k in range(steps)]
    arc = Shape(points, faces, paints)
    sky = heaven(MORNING)
    veil = Material("rainbow", alpha=0.99, unlit=True, fog=False, both_sides=True)
    sky.children.append(
        Node("arcs", finished(on_sky(arc, 0, 14, 0.86) + on_sky(arc, 0, 194, 0.86), shade=0, crease=180), veil))
    return sky


def sunset():
    """A huge sun over the sea, and birds before it."""
    sun_ = together(
        disc(r, tint(c)).at(0, 0, -k) for k, (r, c) in enumerate(((210, "#ffb184"), (165, "#ffc490"), (118, "#ffe2a0"),
                                                                  (92, "#fff6cf"))))
    bird = Shape([(-9, 4, 0), (-4, 6, 0), (0, 0, 0), (4, 6, 0), (9, 4, 0), (0, -3, 0)], [(0, 1, 2, 5), (2, 3, 4, 5)],
                 tint("#7a3f7f"))
    dice = random.Random(3)
    birds = together(
        on_sky(bird.scaled(dice.uniform(0.8, 1.7)), dice.uniform(7, 20), turn + dice.uniform(-22, 22), 0.88)
        for turn in (12, 192) for _ in range(9))
    sky = heaven(SUNSET)
    sky.children.append(
        Node("sun", finished(on_sky(sun_, 5, 12) + on_sky(sun_, 5, 192) + birds, shade=0, crease=180), skies.SKY))
    return sky


def gala():
    """A clear night, and fireworks all around."""
    sky, clips, dice = heaven(GALA), {}, random.Random(8)
    for k in range(14):
        colour = NEON[k % 4]
        rays = together(
            Shape([(-2.5, 30, 0), (0, 112, 0), (2.5, 30, 0), (0, 22, 0)], [(0, 1, 2, 3)], [CHALK, colour, CHALK, CHALK
                                                                                          ]).turned(z=a)
            for a in range(0, 360, 20)) + together(
                disc(4.5, GLOW, 6).at(0, 126).turned(z=a) for a in range(10, 370, 20))
        up, turn = math.radians(dice.uniform(11, 34)), math.radians(k * 360 / 14)
        place = tuple(RADIUS * 0.82 * c for c in (math.cos(up) * math.sin(turn), math.sin(up), math.cos(up) * math.cos(turn)))
        burst = Node("burst", finished(rays, shade=0, crease=180), skies.SKY, at=place, turn=(0, math.degrees(turn), 0))
        start, length = (k * 0.73) % 4.2, 4.2
        size = lambda t: (0.001, ) * 3 if (t - start) % length > 1.7 else (0.15 + 0.95 * min(1, ((t - start) % length) / 0.5), ) * 3
        clips[burst] = {"scale": [(length * i / 42, size(length * i / 42)) for i in range(43)]}
        sky.children.append(burst)
    return sky, {"fireworks": clips}


def party(posts, across, lamps=None):
    """A line across the slide, and spectators on a balcony on each side of it. Its origin is the middle line."""
    deck = lambda s: box(2.1, 0.35, 2.6, posts, 0.1).at(s * 3.5, -1.75, 0) + tube(
        [(s * 2.3, -2, 0), (s * 4.3, -1.7, 0)], 0.2, CHALK, 5) + tube([(s * 4.4, -0.7, -1.3), (s * 4.4, -0.7, 1.3)], 0.07, CHALK, 4)
    poles = together(lathe([(0.12, -1.5), (0.1, 4.6), (0.2, 4.7), (0, 4.95)], posts, 6).at(s * 4.3, 0, 0) for s in (1, -1))
    node = Prop(together([deck(1), deck(-1), poles, across]), lamps, 0).node("party", within=110)
    node.children += [
        fan((k + int(s > 0) * 2) % 5).node("fan", (s * 3.5, -1.4, (-0.6, 0.6)[k]), (0, 180 + s * 50, 0), 0.9, 60)
        for s in (1, -1) for k in (0, 1)
    ]
    return node


def line(y=4.5, sag=1.1, count=9):
    """Places along a rope between the poles."""
    return [(-4.3 + 8.6 * k / (count - 1), y - sag * 4 * (k / (count - 1)) * (1 - k / (count - 1)), 0) for k in range(count)]


def rope(**more):
    return tube(line(**more), 0.05, CHALK, 4, caps=False)


def rainbow_party():
    flags = together(
        Shape([(x - 0.42, y, 0), (x + 0.42, y, 0), (x, y - 1, 0)], [(0, 1, 2)], RAINBOW[k % 6])
        for k, (x, y, _) in enumerate(line(count=11)))
    globes = together(
        ball((0.55, 0.66, 0.55), RAINBOW[(k + (s > 0)) % 6], 8, 6).at(s * 4.3 + (k - 1) * 0.6, 5.6 + (k == 1) * 0.6, 0)
        for s in (1, -1) for k in range(3))
    return party(tint("#ffc736"), rope() + flags + globes)


def sunset_party():
    caps = together(rod(0.3, 0.14, tint("#c23a5a"), 8).at(x, y - 0.2 - 1.35 * low) for x, y, _ in line(count=7)[1:-1]
                    for low in (0, 1))
    lanterns = together(
        ball((0.62, 0.66, 0.62), (tint("#ff6a4f"), GLOW)[k % 2], 9, 6).at(x, y - 0.85) for k, (x, y, _) in enumerate(line(count=7)[1:-1]))
    return party(tint("#c23a5a"), rope() + caps, lanterns)


def gala_party():
    stars_ = together(
        Shape([(px + x, py + y - 0.5, 0) for px, py in star(5, 0.6, 0.3)], [tuple(range(10))], NEON[k % 4])
        for k, (x, y, _) in enumerate(line(count=9)))
    arc = [(math.sin(a) * 4.5, 1 + math.cos(a) * 4.6, 0) for a in (math.radians(d) for d in range(-96, 97, 12))]
    neon = together(tube(arc[k:k + 5], 0.14, NEON[k // 4], 5, up=(0, 0, 1)) for k in range(0, 16, 4))
    return party(tint("#6a45e0"), rope(), stars_ + neon)


def show(figures, rise, swing):
    """Giants that float where a straight of the slide ends, so that racers look at them all the way, and rock.
    They look at who comes. figures: (node, when it rocks)"""
    clips = {}
    for node, start in figures:
        (x, y, z), (tx, ty, tz) = node.at, node.turn
        steps = [(4 * k / 16, 2 * math.pi * k / 16 + start) for k in range(17)]
        clips[node] = {
            "at": [(t, (x, y + rise * math.sin(a), z)) for t, a in steps],
            "turn": [(t, (tx, ty, tz + swing * math.cos(a))) for t, a in steps]
        }
    return Node("show", children=[node for node, _ in figures]), {"rock": clips}


def cat_balloons():
    """Hot-air balloons with the faces of cats."""
    figures = []
    for colours, place in ((("#ff8a3c", "#ffd25e"), (-19, -8, -8)), (("#ff7fb6", "#fff0f6"), (1, -2, 12)),
                           (("#4fb4ff", "#e8f6ff"), (19, -6, -12))):
        fur = tint(colours[0])
        ears = together(rod(1.7, 3, fur, 4, 0.1).turned(z=-s * 24).at(s * 3.1, 14.6, 0) for s in (1, -1))
        snout = ball((1.7, 1.2, 0.8), CHALK, 12, 7).at(0, 9.6, -4.9) + ball((0.5, 0.36, 0.4), INK, 8, 5).at(0, 10.2, -5.6)
        looks = together(
            ball((0.95, 1.3, 0.5), INK, 10, 7).at(s * 2.1, 11.9, -4.6) + ball(0.4, WHITE, 6, 4).at(s * 2.1 + 0.3, 12.5, -5.05)
            for s in (1, -1))
        whiskers = together(
            tube([(s * 1.6, 9.7, -5.2), (s * 4.6, 9.7 + up, -4.6)], 0.14, INK, 4) for s in (1, -1) for up in (0.7, -0.3))
        cat = Prop(air_balloon(*map(tint, colours)) + ears + snout + looks + whiskers, shade=0)
        figures.append((cat.node("cat", place, size=1.25, within=SEEN_FROM), place[2]))
    return show(figures, 1.4, 4)


def duck_parade():
    """Rubber ducks as high as houses, with sunglasses and swim rings."""
    glasses = together(
        ball((0.3, 0.22, 0.09), INK, 10, 6).at(s * 0.29, 1.66, 1.2) + ball((0.08, 0.05, 0.04), WHITE, 6, 4).at(s * 0.29 - 0.1, 1.73, 1.28)
        for s in (1, -1)) + tube([(-0.62, 1.72, 0.8), (-0.32, 1.72, 1.2), (0.32, 1.72, 1.2), (0.62, 1.72, 0.8)], 0.05, INK, 5)
    float_ = swim_ring(tint("#ff4f8b"), 18, 6, 0.26).scaled(1.35).at(0, 0.3, 0)
    big = Prop((duck() + glasses + float_).turned(y=180), shade=0)
    return show([(big.node("duck", place, (0, turn, 0), size, SEEN_FROM), turn)
                 for place, turn, size in (((-18, -4, -10), 24, 7), ((1, 0, 10), -8, 9.5), ((19, -3, -4), -30, 7))], 1.2, 9)


def octopus_night():
    """An octopus that lights up, and waves."""
    purple, pink = tint("#8f5bff"), tint("#ff7ad9")
    head = smooth_lathe([(0, -1), (5.4, -0.6), (7.6, 2.4), (8.6, 6), (7.4, 10.5), (4, 13.6), (0, 14.6)], purple, 20).fading(pink, 3, 15)
    looks = together(
        ball((1.9, 2.3, 0.9), CHALK, 14, 9).at(s * 3.1, 6, -7.3) + ball((1.1, 1.45, 0.5), INK, 12, 7).at(s * 2.9, 5.8, -8.05) +
        ball(0.46, WHITE, 6, 4).at(s * 2.9 + 0.4, 6.5, -8.5) for s in (1, -1))
    smile = tube([(-1.7, 2.8, -7.9), (-0.9, 1.8, -8), (0, 1.5, -8.05), (0.9, 1.8, -8), (1.7, 2.8, -7.9)], 0.28, INK, 5)

    def arm(knots, k):
        way = curve(knots, 3)
        suckers = together(ball(0.66, NEON[(k + n) % 4], 5, 4).at(way[n].x, way[n].y, way[n].z - 1.1) for n in range(3, len(way) - 1, 3))
        return tube(way, 1.5, mix(purple, pink, k % 2 * 0.4), 6, up=(0, 0, 1), size=lambda t: 1.15 - 0.8 * t), suckers

    hanging = [arm([(s * x, 0.5, z), (s * x * 1.5, -4, z * 1.3), (s * x * 1.3, -8, z * 1.3), (s * x * 2, -11, z * 1.4)], k)
               for s in (1, -1) for k, (x, z) in enumerate(((1.8, -4), (4, -2), (3, 3)))]
    spots = together(
        ball((0.9, 0.9, 0.5), NEON[k % 4], 6, 4).at(math.sin(a) * 7.2, 10.9, -math.cos(a) * 7.2)
        for k, a in enumerate(math.radians(d) for d in (-64, -32, 0, 32, 64)))
    body = Prop(together([head, looks, smile, *(skin for skin, _ in hanging)]), together(lights for _, lights in hanging) + spots, 0)
    octopus = body.node("octopus", (0, 4, 6), size=1.5, within=SEEN_FROM)
    node, clips = show([(octopus, 0)], 1.2, 3)
    for s in (1, -1):
        skin, lights = arm([(0, 0, 0), (s * 5, -1, 0), (s * 8.5, 3, -0.5), (s * 8, 8, -1), (s * 10.5, 10.5, -1)], 1)
        waving = Prop(skin, lights, 0).node("arm", (s * 6, 2.5, -2), within=SEEN_FROM)
        octopus.children.append(waving)
        clips["rock"][waving] = {"turn": [(0.5 * k, (0, 0, s * (-14, 12)[k % 2])) for k in range(9)]}
    return node, clips


PIECES = {
    "sky_rainbow": rainbow_morning,
    "sky_sunset": sunset,
    "sky_gala": gala,
    "party_rainbow": rainbow_party,
    "party_sunset": sunset_party,
    "party_gala": gala_party,
    "show_rainbow": cat_balloons,
    "show_sunset": duck_parade,
    "show_gala": octopus_night,
}
