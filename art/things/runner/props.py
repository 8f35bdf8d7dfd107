"""Sweets, towers and things that fly: what the runner's world is put together from."""
import math
import random

from mathutils import Vector
from shapes import *

PINK, MINT, SKY = pale(RED, 0.5), pale(GREEN, 0.45), pale(BLUE, 0.5)

# ---- sweets


def lolly(high, colour):
    """A flat round sweet with a spiral, on a stick; it faces along z."""
    r = high * 0.3
    disc = lathe([(0, 0), (r * 0.92, 0), (r, r * 0.12), (r, r * 0.22), (r * 0.92, r * 0.34), (0, r * 0.34)], colour,
                 16).turned(x=90).at(0, 0, -r * 0.17)
    spiral = [(math.sin(t * 0.55) * r * t / 23, math.cos(t * 0.55) * r * t / 23, 0) for t in range(2, 22)]
    swirl = together(
        tube([(x, y, s * r * 0.17) for x, y, _ in spiral], r * 0.07, dim(WHITE, 0.9), 3, up=(0, 0, 1)) for s in (-1, 1))
    return rod(high * 0.025, high * 0.72, dim(WHITE), 5) + (disc + swirl).at(0, high * 0.7)


def cone_tower(high, colour, roof):
    """A round toy tower with a pointed roof, windows and a flag."""
    r = high * 0.16
    wall = lathe([(r * 1.08, 0), (r, high * 0.08), (r * 0.92, high * 0.62), (r * 1.15, high * 0.66),
                  (r * 1.15, high * 0.7)], colour, 12)
    top = lathe([(r * 1.35, high * 0.69), (r * 1.3, high * 0.72), (r * 0.55, high * 0.9), (0, high * 1.04)], roof, 12)
    windows = around(4, box(r * 0.42, high * 0.11, r * 0.2, INK, r * 0.08).at(0, high * 0.4, r * 0.88), 30)
    flag = Shape([(0, 0, 0), (0, -0.08, 0), (0.16, -0.04, 0)], [(0, 1, 2), (2, 1, 0)],
                 YELLOW).scaled(high).at(0, high * 1.16)
    return together(
        [wall, top, windows,
         tube([(0, high, 0), (0, high * 1.17, 0)], high * 0.008, WHITE, 4, up=(1, 0, 0)), flag])


def ice_peak(high, colour):
    """A hill of soft ice with sprinkles and a cherry."""
    turns = [(high * 0.42 * (1 - k / 4)**0.8, high * 0.22 * k) for k in range(4)]
    scoops = together(
        lathe([(r * 0.9, y), (r * 1.05, y + high * 0.07), (r * 0.95, y + high * 0.17), (
            r * 0.6, y + high * 0.25), (0, y + high * 0.27)], mix(colour, WHITE, k * 0.15), 11)
        for k, (r, y) in enumerate(turns))
    dice = random.Random(round(high * 10))
    bits = together(
        box(0.02, 0.09, 0.02, dice.choice(RAINBOW), 0).scaled(high).turned(x=dice.uniform(20, 70),
                                                                           y=dice.uniform(0, 360)).at(
                                                                               math.sin(a) * r * 1.02, y + high * 0.1,
                                                                               math.cos(a) * r * 1.02)
        for r, y in turns
        for a in [dice.uniform(0, 6.3) for _ in range(4)])
    return scoops + bits + ball(high * 0.09, RED, 7, 5).at(0, high * 1.0)


def doughnut(size, icing):
    dough = ring(size * 0.68, size * 0.32, mix(ORANGE, CREAM, 0.35), 14, 7)
    glaze = ring(size * 0.68, size * 0.335, icing, 14,
                 7).bent(lambda x, y, z: (x, max(y, size * (0.02 + 0.05 * math.sin(4 * math.atan2(x, z)))), z))
    dice = random.Random(3)
    bits = together(
        box(0.05, 0.03, 0.13, dice.choice(RAINBOW[1:]), 0).scaled(size).turned(
            y=dice.uniform(0, 180)).at(math.sin(a) * size * 0.68, size * 0.32,
                                       math.cos(a) * size * 0.68) for a in [k * 0.52 for k in range(12)])
    return dough + glaze + bits


# ---- in the air


def balloon(size, colours):
    """A striped hot-air balloon; origin at the basket."""
    side = curve([(0.1, 0, 0), (0.3, 0.3, 0), (0.46, 0.6, 0), (0.52, 0.86, 0), (0.46, 1.12, 0), (0.28, 1.3, 0), (0, 1.38, 0)], 2)
    skin = striped([(max(r, 0), y) for r, y, _ in side], colours, 24, 8).at(0, 0.35).scaled(size)
    ropes = together(
        tube([(x * 0.08, 0.14, z * 0.08), (x * 0.1, 0.36, z * 0.1)], 0.008, WHITE, 3, up=(1, 0, 0))
        for x, z in ((1, 0), (-1, 0), (0, 1), (0, -1)))
    return skin + (box(0.2, 0.15, 0.2, mix(ORANGE, PURPLE, 0.25), 0.03) + ropes).scaled(size)


def whale(size):
    """A whale that drifts through the sky, with little wings of fins; it looks along +z."""
    back, belly = mix(BLUE, PURPLE, 0.2), dim(pale(SKY, 0.6), 0.85)
    body = ball((0.5, 0.46, 0.85), back, 14, 9).bent(lambda x, y, z: (x * (1 if z > -0.2 else 1 + (
        z + 0.2) * 0.9), y * (1 if z > -0.2 else 1 + (z + 0.2) * 0.8) + max(0, -z - 0.2)**2 * 0.5, z))
    body = body.painted(lambda x, y, z: belly if y < -0.08 + 0.16 * max(0, z) else back)
    tail = together(ball((0.3, 0.05, 0.16), back, 8, 5).turned(y=s * 35).at(s * 0.22, 0.26, -0.95) for s in (-1, 1))
    fins = together(
        ball((0.3, 0.05, 0.14), back, 8, 5).turned(z=s * -25, y=s * 25).at(s * 0.58, -0.14, 0.15) for s in (-1, 1))
    eyes = together(
        together([
            ball((0.05, 0.08, 0.08), INK, 7, 5).at(s * 0.455, 0.06, 0.42),
            ball((0.03, 0.03, 0.03), WHITE, 5, 4).at(s * 0.495, 0.09, 0.44),
            ball((0.05, 0.04, 0.07), RED, 6, 4).at(s * 0.44, -0.04, 0.52)
        ]) for s in (-1, 1))
    spout = together(
        tube(curve([(0, 0.44, 0.2), (s * 0.06, 0.62, 0.2), (s * 0.22, 0.66,
                                                            0.2), (s * 0.3, 0.55,
                                                                   0.2)], 3), 0.035, dim(pale(BLUE, 0.75)), 5)
        for s in (-1, 1))
    return (body + tail + fins + eyes + spout).scaled(size)


def rainbow(radius, width):
    """Half a ring, standing across z."""
    bands = []
    for k, colour in enumerate(RAINBOW):
        r = radius - k * width / 6
        arc = [(math.cos(math.pi * a / 12) * r, math.sin(math.pi * a / 12) * r, 0) for a in range(13)]
        bands.append(
            along(arc, [(-0.5, -width / 12), (-0.5, width / 12), (0.5, width / 12), (0.5, -width / 12)],
                  pale(colour, 0.35),
                  up=(0, 0, 1),
                  caps=False))
    return together(bands)


def jelly(size, colour):
    """A jellyfish balloon with waving arms; its origin is under the bell."""
    bell = lathe([(0.44, -0.02), (0.52, 0.06), (0.5, 0.26), (0.36, 0.46), (0, 0.56)], colour,
                 12).fading(pale(colour, 0.6), 0.1, 0.5)
    arms = around(
        6,
        tube(curve([(0.3, 0.02, 0), (0.36, -0.3, 0), (0.26, -0.55, 0), (0.36, -0.85, 0)], 2),
             0.045,
             pale(colour, 0.4),
             4,
             up=(0, 0, 1),
             size=lambda t: 1.3 - t))
    look = together(
        together([
            ball((0.045, 0.07, 0.03), INK, 6, 4).at(s * 0.16, 0.18, -0.5),
            ball((0.05, 0.03, 0.03), RED, 5, 3).at(s * 0.27, 0.1, -0.46)
        ]) for s in (1, -1))
    return (bell + arms + look).scaled(size)


def windmill(high, colour, sails):
    body = together([
        lathe([(0.17, 0), (0.12, 0.62), (0.14, 0.66)], colour, 10),
        lathe([(0.165, 0.65), (0.1, 0.78), (0, 0.84)], sails, 10)
    ])
    wing = plate([(-0.02, 0), (0.02, 0), (0.1, 0.12), (0.1, 0.44), (-0.02, 0.44)], 0.02, dim(WHITE, 0.9))
    wheel = together(wing.turned(z=90 * k + 20) for k in range(4)) + ball(0.04, YELLOW, 6, 4)
    door = box(0.09, 0.16, 0.03, INK, 0.02).at(0, 0.0, -0.165)
    return (body + door + wheel.turned(y=180).at(0, 0.7, -0.19)).scaled(high)


def wonder_wheel(size):
    """A fair's big wheel that faces along z."""
    rim = ring(1, 0.05, RED, 20, 4).turned(x=90)
    spokes = together(
        tube([(0, 0, 0), (math.sin(a), math.cos(a), 0)], 0.022, dim(WHITE), 4, up=(0, 0, 1))
        for a in [k * math.pi / 4 for k in range(8)])
    cabins = together((together([
        lathe([(0.1, -0.22), (0.13, -0.1), (0.13, -0.08)], RAINBOW[k % 6], 7),
        lathe([(0.16, -0.02), (0, 0.08)], dim(WHITE), 7)
    ])).at(math.sin(k * math.pi / 4) * 1.0,
           math.cos(k * math.pi / 4) * 1.0, 0) for k in range(8))
    legs = together(
        tube([(s * 0.5, -1.35, z), (0, 0, z * 0.6)], 0.05, PURPLE, 5, up=(0, 0, 1))
        for s in (1, -1)
        for z in (0.18, -0.18))
    return (rim + spokes + cabins + legs + ball(0.12, YELLOW, 8, 5)).at(0, 1.35).scaled(size)


def toy_blocks(size, seed=0):
    """Building blocks piled up, round pegs on top."""
    dice = random.Random(seed)
    out, high = [], 0
    for k in range(3):
        w = size * (1 - k * 0.22)
        block = box(w, size * 0.55, w, RAINBOW[(seed * 2 + k * 2) % 6], size * 0.06)
        pegs = together(
            lathe([(w * 0.13, 0), (w * 0.13, size
                                   * 0.09), (0, size * 0.09)], RAINBOW[(seed * 2 + k * 2)
                                                                       % 6], 8).at(x * w / 4, size * 0.55, z * w / 4)
            for x in (1, -1)
            for z in (1, -1))
        out.append((block + pegs).turned(y=dice.uniform(-25, 25)).at(dice.uniform(-0.1, 0.1) * size, high, 0))
        high += size * 0.55
    return together(out)


def crystal(high, colour, seed=0):
    dice = random.Random(seed)
    out = []
    for k in range(5):
        h = high * (1 if k == 0 else dice.uniform(0.35, 0.7))
        r = h * 0.16
        stone = lathe([(r * 0.8, -0.2 * h), (r, h * 0.62), (0, h)], mix(colour, WHITE, dice.uniform(0, 0.4)),
                      5).faceted()
        out.append(stone.turned(x=0 if k == 0 else dice.uniform(14, 32)).turned(y=k * 83).at(0, 0, 0))
    return together(out).fading(pale(colour, 0.6), high * 0.4, high)


def planet(size, colour, ring_colour):
    stripes = ball(1, colour, 12, 8).painted(lambda x, y, z: mix(colour, WHITE, 0.35 * (math.sin(y * 9) > 0.2)))
    band = lathe([(1.35, 0), (1.9, 0.03), (1.9, 0.0), (1.35, -0.03), (1.35, 0)], ring_colour, 20)
    return (stripes + band).scaled(size).turned(z=22, x=12)


def bunting(start, end, flags):
    """A hanging string of little flags."""
    a, b = Vector(start), Vector(end)
    sag = lambda t: a.lerp(b, t) + Vector((0, -2.4 * 4 * t * (1 - t) * 0.5, 0))
    line = tube([sag(k / 10) for k in range(11)], 0.12, dim(WHITE), 4)
    out = [line]
    for k in range(flags):
        p, q = sag((k + 0.15) / flags), sag((k + 0.85) / flags)
        tip = (p + q) / 2 + Vector((0, -1.5, 0))
        out.append(Shape([tuple(p), tuple(q), tuple(tip)], [(0, 1, 2), (2, 1, 0)], RAINBOW[k % 6]))
    return together(out)


def gold_star(size):
    return plate(star(5, 1, 0.53), 0.4, YELLOW, 0.14).turned(z=12).scaled(size)


def lighthouse(high):
    bands = together(
        lathe([(0.17 - 0.015 * (k + end), 0.17 * (k + end)) for end in (0, 1)], dim(WHITE, 0.85) if k % 2 else RED, 12)
        for k in range(4))
    lamp = rod(0.16, 0.04, BLUE, 12).at(0, 0.67) + rod(0.085, 0.15, YELLOW, 10).at(0, 0.7)
    return (bands + lamp + lathe([(0, 0.84), (0.14, 0.84), (0, 1)], RED, 12)).scaled(high)


def parasol(high, colour):
    shade = striped([(0.55, 0.72), (0.35, 0.92), (0, 1)], [colour, dim(WHITE, 0.85)], 12)
    return (rod(0.025, 0.95, dim(WHITE), 5) + shade).turned(z=10).scaled(high)


def circus_tent(radius):
    wall = striped([(0.9, 0), (0.85, 0.7)], [YELLOW, dim(CREAM, 0.85)], 12)
    roof = striped([(1, 0.6), (1.02, 0.74), (0.45, 1.1), (0, 1.7)], [RED, dim(WHITE, 0.85)], 12)
    door = ball((0.26, 0.5, 0.1), INK, 8, 5).at(0, 0, -0.86)
    return (wall + roof + door + ball(0.12, YELLOW, 8, 5).at(0, 1.72)).scaled(radius)


def snowman(high):
    """He looks along -z."""
    snow = dim(WHITE, 0.85)
    body = ball(0.28, snow, 12, 7).at(0, 0.24) + ball(0.2, snow, 12, 7).at(0, 0.62)
    hat = rod(0.19, 0.03, PURPLE, 10).at(0, 0.77) + rod(0.12, 0.2, PURPLE, 10).at(0, 0.78)
    nose = rod(0.04, 0.17, ORANGE, 6, 0, 0).turned(x=-90).at(0, 0.62, -0.18)
    coals = together(
        ball(0.027, INK, 6, 4).at(*place)
        for place in ((0.07, 0.68, -0.175), (-0.07, 0.68, -0.175), (0, 0.35, -0.255), (0, 0.24, -0.28)))
    return (body + hat + nose + coals + ring(0.17, 0.05, RED, 12, 5).at(0, 0.48)).scaled(high)


# ---- in the garden


def toadstool(high, colour):
    """A fat mushroom with a dotted cap."""
    r = high * 0.36
    stem = lathe([(r * 0.5, 0), (r * 0.36, high * 0.2), (r * 0.4, high * 0.6)], dim(CREAM, 0.9), 9)
    under = lathe([(r * 0.4, high * 0.58), (r * 0.98, high * 0.6)], dim(pale(colour, 0.75), 0.85), 12)
    cap = lathe([(r, high * 0.6), (r * 1.02, high * 0.67), (r * 0.82, high * 0.86), (r * 0.42, high * 0.98), (0, high)],
                colour, 12)
    dots = together(
        ball((r * size, r * size * 0.45, r * size), dim(WHITE, 0.95), 7, 3).turned(x=tilt).at(
            0, high * (0.62 + 0.36 * math.cos(math.radians(tilt))), r * 0.98 * math.sin(math.radians(tilt))).turned(y=way)
        for size, tilt, way in ((0.24, 62, 20), (0.2, 66, 100), (0.24, 60, 190), (0.2, 64, 275), (0.2, 25, 150), (0.16, 28, 330)))
    return stem + under + cap + dots


def flower(high, colour, heart_colour=YELLOW):
    """A daisy as tall as a tree; it looks along -z."""
    petals = together(ball((0.09, 0.17, 0.035), colour, 6, 4).at(0, 0.2).turned(z=40 * k) for k in range(9))
    leaf = ball((0.05, 0.17, 0.02), tint("#2fbf7a"), 5, 4)
    leaves = leaf.turned(z=-55).at(0.13, 0.3) + leaf.turned(z=50).at(-0.13, 0.2)
    head = (petals + ball((0.12, 0.12, 0.06), heart_colour, 9, 5).at(0, 0, -0.02)).turned(x=12).at(0, 0.76)
    return (rod(0.022, 0.74, tint("#2fbf7a"), 5) + leaves + head).scaled(high)


def mushroom_house(high):
    house = toadstool(high, tint("#ff7a5c"))
    door = box(high * 0.13, high * 0.2, high * 0.05, mix(ORANGE, PURPLE, 0.4), high * 0.03).at(0, 0, -high * 0.155)
    window = ball((high * 0.05, high * 0.05, high * 0.03), YELLOW, 8, 4).at(0, high * 0.38, -high * 0.14)
    return house + door + window


def bee(size):
    """It flies along +z."""
    body = ball((0.42, 0.4, 0.6), YELLOW, 12, 10).painted(lambda x, y, z: INK if math.sin(z * 11) > 0.35 and z < 0.35 else YELLOW)
    wings = together(ball((0.34, 0.05, 0.2), dim(WHITE), 8, 4).turned(z=s * 32, y=s * 15).at(s * 0.36, 0.5, 0.05) for s in (1, -1))
    eyes = together(ball((0.07, 0.1, 0.06), INK, 6, 4).at(s * 0.18, 0.1, 0.53) for s in (1, -1))
    horns = together(tube([(s * 0.1, 0.3, 0.45), (s * 0.2, 0.62, 0.6)], 0.025, INK, 4) + ball(0.06, INK, 5, 3).at(s * 0.2, 0.64, 0.6)
                     for s in (1, -1))
    return (body + wings + eyes + horns).scaled(size)


def snail(size):
    """It looks along -z."""
    foot = ball((0.24, 0.14, 0.75), pale(ORANGE, 0.45), 9, 5).at(0, 0.12)
    neck = ball((0.15, 0.3, 0.15), pale(ORANGE, 0.45), 8, 5).at(0, 0.4, -0.6)
    eyes = together(rod(0.03, 0.26, pale(ORANGE, 0.45), 4).at(s * 0.09, 0.62, -0.6) + ball(0.07, INK, 6, 4).at(s * 0.09, 0.9, -0.62)
                    for s in (1, -1))
    shell = together(ring(r, 0.17 * r + 0.05, colour, 14, 6).turned(z=90).at(0, 0.58, 0.12)
                     for r, colour in ((0.36, PURPLE), (0.16, pale(PURPLE, 0.5)))) + ball((0.13, 0.36, 0.36), deep(PURPLE, 0.3), 9, 6).at(0, 0.58, 0.12)
    return (foot + neck + eyes + shell).scaled(size)


# ---- in the desert

STONE = dim(mix(YELLOW, CREAM, 0.6), 0.9)


def pyramid(high):
    """Steps of stone with a golden tip."""
    steps = 5
    layers = together(
        box(high * 1.25 * (1 - k / steps), high * 0.86 / steps, high * 1.25 * (1 - k / steps), mix(STONE, ORANGE, 0.1 + 0.08 * (k % 2)), high * 0.01)
        .at(0, high * 0.86 * k / steps) for k in range(steps))
    door = box(high * 0.16, high * 0.2, high * 0.08, INK, 0).at(0, 0, -high * 0.62)
    return layers + lathe([(high * 0.17, high * 0.86), (0, high * 1.05)], YELLOW, 4).turned(y=45) + door


def obelisk(high):
    stone = lathe([(high * 0.14, 0), (high * 0.085, high * 0.85), (0, high)], mix(STONE, ORANGE, 0.12), 4).turned(y=45).faceted()
    signs = together(plate(outline, high * 0.02, colour).scaled(high * 0.045).turned(y=180).at(0, high * y, -high * (0.1 - 0.04 * y))
                     for outline, colour, y in ((star(5), BLUE, 0.3), (heart(), RED, 0.45), (star(4), tint("#22b8a8"), 0.6)))
    return stone + signs + box(high * 0.3, high * 0.06, high * 0.3, STONE, 0.1)


def temple(wide):
    """Two rows of columns under a flat roof."""
    column = lathe([(0.075, 0), (0.055, 0.05), (0.05, 0.42), (0.08, 0.5)], STONE, 8)
    columns = together(column.at(x, 0.06, z) for x in (-0.38, -0.13, 0.13, 0.38) for z in (-0.22, 0.22))
    roof = box(1, 0.1, 0.62, mix(STONE, ORANGE, 0.18), 0.02).at(0, 0.56) + box(1.02, 0.05, 0.64, tint("#22b8a8"), 0.01).at(0, 0.66)
    disc = ball((0.14, 0.14, 0.04), YELLOW, 12, 5).at(0, 0.82)
    return (box(1.06, 0.06, 0.7, STONE, 0.01) + columns + roof + disc).scaled(wide)


def saguaro(high):
    """A cactus with two arms."""
    green = tint("#27b34f")
    arm = lambda s, y, up: tube(curve([(0, y, 0), (s * 0.22, y + 0.02, 0), (s * 0.25, y + 0.12, 0), (s * 0.25, y + up, 0)], 3), 0.07,
                                green, 7)
    body = lathe([(0.1, 0), (0.12, 0.3), (0.115, 0.85), (0, 1)], green, 9) + arm(1, 0.35, 0.34) + arm(-1, 0.48, 0.3)
    bloom = around(5, ball((0.04, 0.025, 0.06), RED, 5, 3).at(0, 0, 0.06)).at(0, 1)
    return (body.fading(pale(green, 0.3), 0.4, 1) + bloom).scaled(high)


def carpet(size):
    """A flying carpet with fringes."""
    wave = lambda x, y, z: (x, y + 0.09 * math.sin(z * 5), z)
    cloth = box(0.8, 0.05, 1.3, RED, 0).bent(wave)
    rows = [(-0.65 + 1.3 * k / 8) for k in range(9)]
    strip = lambda wide, high, colour: together(
        Shape([(-wide, high, a), (-wide, high, b), (wide, high, b), (wide, high, a)], [(0, 1, 2, 3)], colour) for a, b in zip(rows, rows[1:])).bent(wave)
    tassels = together(ball((0.035, 0.035, 0.09), YELLOW, 5, 3).at(x * 0.1, 0.02, s * 0.7) for x in range(-4, 5) for s in (1, -1)).bent(wave)
    return (cloth + strip(0.32, 0.07, YELLOW) + strip(0.24, 0.09, PURPLE) + strip(0.1, 0.11, tint("#22b8a8")) + tassels).scaled(size)
