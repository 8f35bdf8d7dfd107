"""Where the spectators stand: the decks and the gate at the start, and the pool with its island and the ground."""
import math
import random
from functools import lru_cache

from glb import MATT, Material, Node, box_collider
from race.course import SLOPE
from race.landscape import SEA, VEIL
from race.particles import confetti, fountain
from race.slide import EMBEDDED
from race.worlds.common import *

POOL = (23, 14.2)  # within it a racer has arrived
DEEP = 11
GATE = 47  # how far down the slide the start gate stands
FINISH = -6.1  # the start of the leap into the pool, where a racer has finished; from the middle of the pool
GROUND_TILE = 130
WATER = Material("pool", unlit=True, both_sides=True, picture=EMBEDDED + "pool.png", scroll=(0.02, 0.035))

# ---- spectators


@lru_cache(None)
def fan(kind):
    """A cheering spectator, 1.5 high, who looks along +z."""
    skin = tint(("#ffd2b0", "#d99a6a", "#f7c496", "#ffd9bc", "#b0744f")[kind])
    hair, shirt = tint(
        ("#6b3527", "#2b2030", "#f2c14e", "#ff7a3c", "#2b2030")[kind]), (RED, YELLOW, BLUE, GREEN, PURPLE)[kind]
    cap = lathe([(0.39, 0), (0.34, 0.22), (0.18, 0.37), (0, 0.4)], hair, 10).turned(x=-32).at(0, 1.13, -0.01)
    arms = together(
        tube([(s * 0.18, 0.68, 0), (s * 0.56, 1.15 - 0.3 * (kind % 2 and s > 0), 0.1)], 0.075, skin, 4)
        for s in (1, -1))
    dot = lambda x, y, w, h, colour, front=0.36: Shape([(x + math.cos(a) * w, y + math.sin(a) * h, front)
                                                        for a in (math.pi * k / 4 for k in range(8))], [tuple(range(8))],
                                                       colour)
    eye = lambda x: dot(x, 1.12, 0.055, 0.075, INK) + dot(x + 0.02, 1.15, 0.02, 0.025, WHITE, 0.365)
    smile = Shape([(-0.09, 1, 0.35), (-0.05, 0.93, 0.34), (0, 0.91, 0.34), (0.05, 0.93, 0.34), (0.09, 1, 0.35)],
                  [(0, 1, 2, 3, 4)], deep(RED))
    face = eye(0.13) + eye(-0.13) + smile
    body = lathe([(0.16, 0), (0.25, 0.3), (0.25, 0.3), (0.24, 0.62), (0.1, 0.82)], [skin, skin, shirt, shirt, shirt], 7)
    return Prop(together([body, arms, ball(0.36, skin, 10, 6).at(0, 1.1), cap, face]), shade=0)


def crowd(places, size=1):
    """Spectators at (place, yaw) in three groups that jump in turn. Returns the groups and their clip."""
    dice, groups = random.Random(1), [Node(f"fans{k}") for k in range(3)]
    for k, (place, yaw) in enumerate(places):
        dice.choice(groups).children.append(
            fan(k * 3 % 5).node("fan", place, (0, yaw + dice.uniform(-20, 20), 0), size * dice.uniform(0.9, 1.1),
                                90 * size))
    hop = lambda k: [(t / 20, (0, 0.3 * size * abs(math.sin(math.pi * (t / 12 + k / 3))), 0)) for t in range(13)]
    return groups, {"cheer": {group: {"at": hop(k)} for k, group in enumerate(groups)}}


def pennants(start, end, count, size):
    """A sagging string of little flags."""
    a, b = Vector(start), Vector(end)
    sag = lambda t: a.lerp(b, t) - Vector((0, size * 4 * t * (1 - t), 0))
    flags = [
        Shape([
            tuple(sag((k + 0.1) / count)),
            tuple(sag((k + 0.9) / count)),
            tuple(sag((k + 0.5) / count) - Vector((0, size, 0)))
        ], [(0, 1, 2)], RAINBOW[k % 6]) for k in range(count)
    ]
    return together([tube([sag(k / 6) for k in range(7)], size * 0.05, CHALK, 3, caps=False), *flags])


@lru_cache(None)
def balloons():
    """A bunch on strings, 3 high."""
    tops = [(0, 2.7, 0), (0.5, 2.2, 0.1), (-0.48, 2.25, -0.1)]
    return Prop(together(
        ball((0.36, 0.43, 0.36), colour, 10, 7).at(*top) +
        tube([(0, 0, 0), top], 0.012, CHALK, 3, up=(0, 0, 1), caps=False)
        for top, colour in zip(tops, (RED, YELLOW, BLUE))),
                shade=0)


def gateway(world, word, wide, high):
    """An inflated arch with a chequered sign that is read from -z."""
    r = wide / 2
    way = [(r, -4, 0), (r, high - r - 1, 0)
          ] + [(math.cos(a) * r, high - r + math.sin(a) * r, 0) for a in (math.pi * k / 12 for k in range(13))]
    way += [(-r, high - r - 1, 0), (-r, -4, 0)]
    hoop = tube(way, wide * 0.065, CHALK, 10, up=(0, 0, 1))
    bands = together(
        hoop.changed(faces=[face
                            for face in hoop.faces
                            if min(face) // 20 % 2 == k]).painted(world.stripes[k])
        for k in (0, 1))
    unit = wide / 8
    board = plate(rounded(7.4 * unit, 2.9 * unit, 0.5 * unit), 1.3 * unit, tint("#2a56d6"),
                  0.12 * unit).at(0, 0, -0.65 * unit)
    square = Shape([(0, 0, 0), (0, 1, 0), (1, 1, 0), (1, 0, 0)], [(0, 1, 2, 3)], CHALK).scaled(0.4 * unit)
    checks = together(
        square.painted((CHALK, INK)[(k + row) % 2]).at((k - 8) * 0.4 * unit, (y - 0.2) * unit, -0.68 * unit)
        for k in range(16)
        for row, y in enumerate((1.1, -1.1)))
    letters = lettering(word, 1.3 * unit, tint("#ffe23f"), 0.1).turned(y=180).at(0, 0, -0.72 * unit)
    return Prop(bands.changed(parts=[0] * len(bands.points)) + (board + checks).at(0, high), letters.at(0, high), 0.2)


# ---- the start


def start(world):
    """Decks on both sides of the starting straight, and the gate. The slide's middle line begins at the origin."""
    fall = lambda z: -z * SLOPE / 100
    steps = range(2, GATE, 6)
    deck = Prop(start_deck(world), shade=0.3)
    fans, clips = crowd([((s * (2.65 + 0.75 * (k % 2)), fall(z + 3) - 1.15, z + 1.5 + 2.6 * k), 180 + s * 55)
                         for z in steps[2:] for s in (1, -1) for k in range(2)], 0.8)
    return Node(f"start_{world.name}",
                children=[
                    *(deck.node("deck", (0, fall(z + 3), z + 3)) for z in steps), *fans,
                    *(balloons().node("balloons", (s * 4.2, fall(z) - 0.4, z), (0, z * 40, 0))
                      for z in steps[1::2]
                      for s in (1, -1)), *(world.scenery.tree.node("tree", (s * 5.5, fall(z + 3) - 1.15, z + 3),
                                                                   (0, s * 20, 0), 0.75)
                                           for z in steps[5::2]
                                           for s in (1, -1)),
                    Prop(together(flag_line(fall(z), z) for z in steps[2:5]), shade=0).node("flags"),
                    gateway(world, "START", 7, 4.2).node("gate", (0, fall(GATE), GATE)),
                    Prop(together(
                        layered([(1, -100 + 12.25 * k)
                                 for k in range(9)], list(world.stripes), 10).at(s * 4, fall(z), z)
                        for s in (1, -1)
                        for z in (5, 41)),
                         shade=0).node("tower")
                ],
                extras=NO_SHADOW), clips


def start_deck(world):
    """One terrace on each side, 6 long."""
    planks = together(
        box(4.2, 0.7, 1, mix(tint("#f5b86b"), WOOD, 0.3 * (k % 2)), 0).at(4.05, -1.85, k - 2.5) for k in range(6))
    rail = tube([(6, -0.2, -3), (6, -0.2, 3)], 0.1, world.stripes[0], 6) + together(
        lathe([(0.07, -1.2), (0.07, -0.2)], CHALK, 5).at(6, 0, z) for z in (-2, 0, 2))
    side = planks + rail + box(0.3, 0.9, 6, world.stripes[0], 0.08).at(1.95, -1.95)
    return side + side.mirrored()


def flag_line(y, z):
    poles = together(lathe([(0.07, -1.4), (0.06, 3.4), (0, 3.5)], CHALK, 6).at(s * 3.9, y, z) for s in (1, -1))
    return poles + pennants((-3.9, y + 3.3, z), (3.9, y + 3.3, z), 13, 0.5)


# ---- the pool


def finish(world):
    """The pool at the slide's end, the middle of its surface at the origin; the slide comes from -z."""
    x, z = POOL[0] / 2, POOL[1] / 2
    surface = Shape([(x, 0, z), (x, 0, -z), (-x, 0, -z), (-x, 0, z)], [(0, 1, 2, 3)], WHITE)
    seats = [((-10.5 + 1.75 * k + row % 2 * 0.8, SHORE + 1.1 * (row + 1), z + 5 + 2 * row), 180)
             for row in range(3)
             for k in range(12)]
    seats += [((s * (x + 2.6 + k % 2), SHORE, -5 + 1.9 * k), -s * 90) for s in (1, -1) for k in range(7)]
    fans, clips = crowd(seats, 1.25)
    shade_ = Prop(parasol(world.stripes[0]))
    toy = Prop(swim_ring(YELLOW).scaled(0.8), shade=0)
    return Node(f"end_{world.name}",
                children=[
                    ground(world),
                    Node("water", finished(tiled(surface, 7), shade=0), WATER),
                    Node("island", finished(island(world) + basin(), shade=0), MATT),
                    Node("shallows", finished(shallows(world), shade=0), VEIL),
                    Prop(stands(world), shade=0.4).node("stands"), *fans,
                    gateway(world, "FINISH", 7.5, 4.3).node("gate", (0, 3, FINISH)),
                    *(world.scenery.tree.node("tree", (math.sin(a) * 27, SHORE, math.cos(a) * 24 + 2),
                                              (0, k % 3 * 25 - 25, 0), 1.3 + k % 3 * 0.2, 220)
                      for k in range(12)
                      for a in [math.radians(k * 27 - 148)]),
                    *(shade_.node("parasol", (s * (x + 7), SHORE, t), size=1.1) for s in (1, -1) for t in (-6, 2, 10)),
                    *(balloons().node("balloons", (s * (x + 1), SHORE, t * (z + 1)), size=1.7, within=110)
                      for s in (1, -1)
                      for t in (1, -1)),
                    *(toy.node("toy", (s * (x - 1.6), 0.08, t), within=110) for s, t in ((1, 5), (-1, 3), (1, -4))),
                    *(fountain((s * 6, SHORE, z + 1.6)) for s in (1, -1)),
                    confetti((0, 11, 4)),
                    Node("endpoint", collider=box_collider(POOL[0], 2, POOL[1]))
                ],
                extras=NO_SHADOW), clips


def tiled(shape, tile):
    return shape.changed(uvs=[(x / tile, z / tile) for x, _, z in shape.points])


def around_pool(rings, count=40):
    """Flat rings around the pool, from the inside out. Each is (radius, height, colour); a radius below 5 is a distance
    from the pool's edge, and keeps its corners."""
    x, z = POOL[0] / 2, POOL[1] / 2
    corners, each = [(x, z), (x, -z), (-x, -z), (-x, z)], count // 4
    edge = [(a + (c - a) * k / each, b + (d - b) * k / each)
            for (a, b), (c, d) in zip(corners, corners[1:] + corners[:1])
            for k in range(each)]
    start_ = math.atan2(x, z)
    points, paints = [], []
    for radius, y, colour in rings:
        if radius < 5:
            points += [(a * (1 + radius / x), y, b * (1 + radius / z)) for a, b in edge]
        else:
            points += [(math.sin(a) * radius, y, math.cos(a) * radius)
                       for a in (start_ + 2 * math.pi * k / count for k in range(count))]
        paints += [colour] * count
    faces = [(r * count + k, (r + 1) * count + k, (r + 1) * count + (k + 1) % count, r * count + (k + 1) % count)
             for r in range(len(rings) - 1)
             for k in range(count)]
    return Shape(points, faces, paints)


def ground(world, hole=24):
    sheet = around_pool([(radius, SEA, WHITE) for radius in (hole, 120, 500, 1700)], 12)
    paint = Material("ground", unlit=True, picture=f"{EMBEDDED}ground_{world.name}.jpg", scroll=world.current)
    return Node("ground", finished(tiled(sheet, GROUND_TILE), shade=0), paint)


def island(world):
    """Coping, paving and land."""
    _, land, shore, _ = world.scenery.land
    paving, trim = tint("#ffe9c9"), world.stripes[0]
    return around_pool([(0, 0, CHALK), (0, SHORE, CHALK), (0.25, SHORE + 0.15, CHALK), (0.9, SHORE + 0.15, CHALK),
                        (0.9, SHORE, trim), (1.7, SHORE, trim), (1.7, SHORE, paving), (4.9, SHORE, paving),
                        (4.9, SHORE, land), (36, SHORE, land), (38, SEA, shore)])


def shallows(world):
    colour = world.scenery.land[3]
    return around_pool([(37, SEA + 0.12, (*pale(colour), 1)), (39.5, SEA + 0.12, (*colour, 0.8)),
                        (50, SEA + 0.12, (*colour, 0))])


def basin():
    """Seen from inside only, so that the camera can look in from beyond the wall when it follows a diver."""
    return around_pool([(-7, -DEEP, tint("#0a6fd0")), (0, -DEEP, tint("#0a6fd0")), (0, 0, tint("#5fe0ff"))], 4)


def stands(world):
    z, main, other = POOL[1] / 2, *world.stripes
    rows = together(box(23, 1.1 * (k + 1), 2, (main, other)[k % 2], 0.2).at(0, SHORE, z + 5 + 2 * k) for k in range(3))
    wall = box(23, 7, 0.6, tint("#2a56d6"), 0.2).at(0, SHORE, z + 10.4)
    awning = together(
        along([(x, 8.6, z + 10.6), (x, 8.3, z + 8.4), (x, 7.5, z + 6.8), (x, 6.9, z +
                                                                          6.6)], rounded(2, 0.2, 0.05, 1), (main,
                                                                                                            other)[k %
                                                                                                                   2])
        for k in range(12)
        for x in [-11 + 2 * k])
    cup = smooth_lathe([(1.5, 0), (1.3, 0.4), (0.35, 0.9), (0.4, 1.8), (1.6, 2.8), (2, 5),
                        (0, 4.6)], YELLOW, 16) + together(
                            ring(0.9, 0.2, YELLOW, 12, 6).turned(x=90).at(s * 2.2, 3.7) for s in (1, -1))
    x = POOL[0] / 2 + 1.2
    poles = together(
        lathe([(0.14, 0), (0.11, 7.4), (0, 7.6)], CHALK, 6).at(s * x, SHORE, t) for s in (1, -1) for t in (z + 3, -z))
    flags = together([
        pennants((-x, 8, z + 3), (x, 8, z + 3), 18, 1),
        *(pennants((s * x, 8, z + 3), (s * x, 8, -z), 12, 1) for s in (1, -1))
    ])
    return together([rows, wall, awning, cup.at(0, 8.5, z + 10), poles, flags])
