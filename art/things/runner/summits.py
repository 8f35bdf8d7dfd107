"""What waits at the top of the stair, behind the stage on which she dances: a wonder for each landscape, some 40 wide and
25 high, about its own middle. It looks along -z, toward the stair."""
import math

from glb import MATT, Material, Node
from nature import GRASS, cloud, palm
from runner.props import *
from runner.track import GOLD
from shapes import *

TEAL = tint("#22c8b8")


def cake():
    """A castle of cake and balloons in a bunch, under a rainbow that ends in clouds."""
    tiers = []
    for k, (r, y, colour) in enumerate(((9.5, 0, pale(RED, 0.45)), (7, 6, dim(CREAM,
                                                                              0.9)), (4.6, 11.5, pale(PURPLE, 0.4)))):
        high = 6.2 - k * 0.4
        tiers.append(lathe([(r, y), (r, y + high - 0.7), (r - 0.7, y + high), (0, y + high)], colour, 24))
        drops = lathe([(r * 1.03, y + high - 1.6), (r * 1.03, y + high - 0.6), (r * 0.93, y + high + 0.15),
                       (0, y + high + 0.15)], dim(WHITE, 0.88), 24)
        tiers.append(
            drops.bent(lambda px, py, pz, low=y + high - 1.6: (px, py - (0.9 if py <= low + 0.01 and round(
                math.degrees(math.atan2(px, pz)) / 15) % 2 else 0), pz)))
        tiers.append(around(10 - k * 2, ball(0.75, RAINBOW[(k * 2) % 6], 7, 5).at(0, y + high + 0.5, r - 0.9)))
    top = plate(star(5, 2.6, 1.35), 0.9, GOLD, 0.3).turned(y=180).at(0, 19.4, 0.45)
    towers = [
        cone_tower(22, dim(CREAM, 0.85), colour).at(x, 0, z) for x, z, colour in ((15, 6, BLUE), (-15, 6, PURPLE))
    ]
    bunch = [
        together([
            ball((1.9, 2.2, 1.9), RAINBOW[k], 14, 9).at(s * (10.5 + (k % 3) * 2.2 - 2), 12 + (k // 3) * 3.4 + (k % 2),
                                                        -8 - (k % 2)),
            tube([(s * (10.5 + (k % 3) * 2.2 - 2), 10 + (k // 3) * 3.4 + (k % 2), -8 - (k % 2)), (s * 10.6, 0, -8)],
                 0.07, WHITE, 3)
        ]) for s in (1, -1) for k in range(6)
    ]
    arc = together(
        [rainbow(27, 6).at(0, -1, 16),
         together(cloud(17, k).at(s * 24, -2, 15) for k, s in enumerate((1, -1)))])
    return together(tiers + towers + bunch) + top + arc


def pony(colour):
    """On its pole; it looks along +z."""
    legs = together(rod(0.25, 2, colour, 5).at(x, -2.4, z) for x in (-0.5, 0.5) for z in (-1.1, 1.1))
    head = ball((0.6, 0.75, 1.1), colour, 8, 5).turned(x=-35).at(0, 1.7, 1.8) + tube([(0, 0.4, 1.2), (0, 1.5, 1.7)], 0.6, colour, 7)
    mane, saddle = ball((0.25, 0.95, 0.5), YELLOW, 6, 4).at(0, 1.6, 1.1), ball((1, 0.4, 0.8), RED, 8, 4).at(0, 0.75)
    return together([ball((0.9, 1.05, 1.9), colour, 9, 6), head, mane, saddle, legs, rod(0.16, 11.5, GOLD, 5).at(0, -4.5)])


def carousel():
    """Horses go round under a striped roof, between two big wheels."""
    floor = lathe([(10.5, 0), (10.5, 1), (9.9, 1.4), (0, 1.4)], [RED, GOLD, dim(CREAM, 0.9), dim(CREAM, 0.9)], 24)
    roof = striped([(12, 12.4), (12.2, 13.6), (5, 17.6), (0, 21)], [RED, dim(WHITE, 0.88)], 24, 12)
    edge = around(12, ball(0.75, YELLOW, 7, 5).at(0, 12.6, 12))
    pole = rod(1.5, 12, GOLD, 10).at(0, 1.2)
    ponies = together(
        pony(mix(RAINBOW[k % 6], WHITE, 0.5)).turned(y=90).at(0, 5.6 + k % 2 * 1.2, 7.6).turned(y=45 * k) for k in range(8))
    wheels = together(wonder_wheel(8).at(s * 18, 0, 8) for s in (1, -1))
    flags = together(bunting((s * 10.5, 14, -3), (s * 20, 19, 6), 7) for s in (1, -1))
    return together([floor, roof, edge, pole, ponies, wheels, flags]) + plate(star(5, 2.4, 1.25), 0.8, GOLD, 0.25).turned(
        y=180).at(0, 22.6, 0.4)


def pearl():
    """A giant shell holds a pearl, and two whales spout over it."""

    def scallop(colour):
        ribs = [
            along([(0, 0, 0), (math.sin(a) * 6.5, math.cos(a) * 6.5, -1.6), (math.sin(a) * 12.5, math.cos(a) * 12.5, 0.4)],
                  [(math.sin(t) * 1.5, math.cos(t) * 0.8) for t in [math.pi * k / 3 for k in range(6)]],
                  mix(colour, WHITE, 0.35 * (k % 2)), up=(0, 0, 1), size=lambda t: 0.3 + 0.9 * t)
            for k, a in enumerate([math.radians(17 * (n - 4)) for n in range(9)])
        ]
        return together(ribs)

    upper = scallop(tint("#ff9ec4")).turned(x=14).at(0, 3, 3)
    lower = scallop(tint("#ffb9d3")).turned(x=-96).at(0, 2.4, 2)
    gem = ball(4.3, dim(pale(BLUE, 0.9), 0.98), 22, 14).fading(pale(PURPLE, 0.7), 3, -4).at(0, 7.2, -2.6)
    shine = ball((1.1, 0.8, 0.4), WHITE, 9, 5).turned(z=30).at(-1.6, 9.4, -5.8)
    whales = together(whale(7.5).turned(y=180 - s * 28).at(s * 17, 7, 5) for s in (1, -1))
    reef = together(
        ball((r, r * 0.7, r), colour, 9, 5).at(s * x, 0.4, z) for s in (1, -1)
        for r, x, z, colour in ((3, 11, -1, TEAL), (2.2, 14, -3, ORANGE), (2.6, 8.5, 3, PURPLE)))
    return together([upper, lower, gem, shine, whales, reef, palm(15).at(-21, 0, 9), palm(15).turned(y=180).at(21, 0, 9)])


def ice_palace():
    """Spires of ice with a star."""
    snow_ = dim(WHITE, 0.9)
    spire = lambda high, r, colour: lathe([(r, 0), (r * 1.04, high * 0.1), (r * 0.8, high * 0.62), (r * 1.02, high * 0.66), (0, high)],
                                          [pale(colour, 0.75), pale(colour, 0.7), pale(colour, 0.35), snow_, colour], 6).faceted()
    spires = together(
        spire(high, r, colour).turned(y=20 * k).at(x, 0, z)
        for k, (x, z, high, r, colour) in enumerate((
            (0, 3, 25, 3.4, BLUE), (5.6, 2, 18, 2.5, PURPLE), (-5.6, 2, 18, 2.5, PURPLE), (10.4, 4, 13, 2.1, TEAL),
            (-10.4, 4, 13, 2.1, TEAL), (3, -2.5, 10, 1.8, BLUE), (-3, -2.5, 10, 1.8, BLUE))))
    gate = box(4, 5.5, 1, INK, 0.8).at(0, 0, -3.4) + ball((0.9, 0.9, 0.4), YELLOW, 8, 4).at(0, 6.6, -3.6)
    top = plate(star(6, 2.6, 1.1), 0.8, GOLD, 0.2).turned(y=180).at(0, 26, 3.4)
    guards = together(snowman(9).at(s * 15.5, 0, -1) for s in (1, -1))
    mound = together(ball((5, 1.6, 4), snow_, 10, 5).at(x, 0, 2) for x in (-14, -7, 0, 7, 14))
    return together([spires, gate, top, guards, mound])


def northern_lights():
    """Veils of light that fade upwards and at both ends."""
    veils = []
    for k, colour in enumerate((GREEN, TEAL, PURPLE)):
        line = [(-34 + 2.27 * t, 17 + 2.5 * k + 2.6 * math.sin(t * 0.42 + k * 1.7), 15 + k * 2.5) for t in range(31)]
        points = [p for x, y, z in line for p in ((x, y - 3, z), (x, y, z), (x + 1.5, y + 13, z))]
        faces = [(3 * t + r, 3 * t + r + 1, 3 * t + r + 4, 3 * t + r + 3) for t in range(30) for r in (0, 1)]
        glow = [0.7 * min(1, 2.2 * math.sin(math.pi * t / 30)) for t in range(31)]
        veils.append(Shape(points, faces, [c for g in glow for c in ((*colour, 0), (*pale(colour, 0.35), g), (*colour, 0))]))
    light = Material("veil", alpha=0.95, unlit=True, both_sides=True)
    return Node("lights", finished(together(veils), shade=0), light, extras={"shadow": False})


def giant_rose():
    """A flower as large as a house, with bees about it and toadstools at its foot."""
    petals = []
    for ring_, (count, r, tilt, colour) in enumerate(((5, 3, 18, RED), (7, 5.2, 42, mix(RED, PINK, 0.45)), (9, 7.6, 66, PINK))):
        petal = ball((3.3 + ring_ * 0.5, 5 + ring_ * 0.5, 0.8), colour, 9, 6).fading(pale(colour, 0.5), 1, 6).at(0, 4.4).turned(x=tilt)
        petals.append(around(count, petal.at(0, 0, r * 0.25), 18 * ring_))
    bloom = (together(petals) + ball(2, YELLOW, 12, 8).at(0, 3)).turned(x=-34).at(0, 13, 1)
    stalk = tube(curve([(0, 0, 4), (1, 6, 5), (0, 13, 2)], 4), 1.1, tint("#2fbf7a"), 8)
    leaves = together(ball((5, 0.5, 2.1), tint("#2fbf7a"), 10, 5).turned(z=s * 24).at(s * 5.5, 5, 4) for s in (1, -1))
    stools = together(
        toadstool(high, colour).at(s * x, 0, z) for s in (1, -1)
        for high, x, z, colour in ((14, 15, 4, PURPLE), (8, 9.5, -1, ORANGE), (6, 20, 0, TEAL)))
    bees = together(bee(3.4).turned(y=180 - s * 40).at(s * 12, 19, -2) for s in (1, -1))
    lawn = together(ball((6, 1.2, 5), GRASS, 8, 3).at(x, 0, 3) for x in (-16, -8, 0, 8, 16))
    return together([bloom, stalk, leaves, stools, bees, lawn])


def sun_temple():
    """A golden sun rises behind the great pyramid."""
    rays = together(plate([(-1.4, 0), (1.4, 0), (0, 4.6)], 0.7, ORANGE, 0).at(0, 9).turned(z=30 * k) for k in range(12))
    disc = lathe([(0, 0), (8.4, 0), (8.8, 0.6), (8.4, 1.2), (0, 1.2)], YELLOW, 28).turned(x=90)
    sun = (rays + disc).at(0, 19, 9)
    columns = together(obelisk(17).at(s * 15, 0, 0) for s in (1, -1))
    cats = []
    for s in (1, -1):
        colour = mix(STONE, ORANGE, 0.2)
        cats.append(together([
            box(3.6, 2.6, 7.5, colour, 0.9, 2), ball((1.7, 1.7, 1.5), colour, 12, 8).at(0, 4.6, -2.6),
            together(rod(0.6, 1.4, colour, 4, 0, 0).at(t * 0.95, 5.7, -2.6) for t in (1, -1)),
            together(ball((0.28, 0.36, 0.2), INK, 6, 4).at(t * 0.6, 4.8, -4) for t in (1, -1)),
            ring(1.75, 0.3, TEAL, 12, 5).at(0, 3.3, -2.6)]).at(s * 9, 0, -5))
    return together([pyramid(17).at(0, 0, 2), sun, columns, *cats, palm(13).at(-21, 0, 6), palm(13).turned(y=180).at(21, 0, 6)])


def planet_port():
    """A ringed planet above the tower of a rocket."""
    body = planet(6.6, ORANGE, YELLOW).at(0, 19, 7)
    hull = lathe([(1.6, 1), (2.2, 3), (2.3, 8), (1.5, 11.5), (0, 13.5)], [dim(WHITE, 0.9)] * 3 + [RED] * 2, 14)
    fins = around(3, plate([(0, 0), (2.6, -1.5), (2.6, 1.5), (0, 5)], 0.5, RED, 0.1).at(1.8, 1.4, -0.25), 30)
    window = ball((0.95, 0.95, 0.3), BLUE, 12, 5).at(0, 7.4, -2.25) + ring(1, 0.22, GOLD, 14, 5).turned(x=90).at(0, 7.4, -2.3)
    stones = together(crystal(high, colour, k).at(s * x, 0, z) for s in (1, -1)
                      for k, (high, x, z, colour) in enumerate(((15, 14, 4, BLUE), (10, 19, 1, RED), (8, 9, 1, PURPLE))))
    sparks = together(gold_star(size).at(s * x, y, 3) for s in (1, -1) for size, x, y in ((2.2, 11, 21), (1.4, 17, 17), (1.7, 15, 25)))
    return together([body, hull, fins, window, stones, sparks]) + lathe([(5, 0), (4.6, 1.1), (0, 1.1)], PURPLE, 20)


def golden_cup():
    """For every tenth level: a cup as high as a house, heaped with gems, before fireworks."""
    tiers = together(
        lathe([(r, y), (r, y + 2.1), (r - 0.4, y + 2.5), (0, y + 2.5)], colour, 32) + around(count, ball(0.5, YELLOW, 7, 5).at(0, y + 1.2, r))
        for r, y, colour, count in ((12, 0, tint("#d8345f"), 20), (9, 2.5, dim(WHITE, 0.88), 16), (6, 5, tint("#d8345f"), 12)))
    bowl = lathe([(4, 7.5), (3.6, 8.6), (1.3, 9.8), (1.1, 11.6), (2.2, 12.3), (5.2, 14.6), (6.8, 18), (7.3, 21.6), (7.8, 22), (7.3, 22.5),
                  (6.6, 22), (0, 21)], GOLD, 32).fading(pale(YELLOW, 0.35), 15, 22)
    handles = together(
        tube(curve([(s * 6.6, 20.3, 0), (s * 10.4, 21, 0), (s * 11, 17, 0), (s * 7.6, 14.6, 0), (s * 5, 14.4, 0)], 5), 0.75, GOLD, 9) for s in (1, -1))
    badge = plate(star(5, 3.1, 1.6), 0.9, tint("#ff4f7e"), 0.3).turned(y=180).at(0, 17.8, -6.6)
    heap = together(
        lathe([(0, -1.9), (1.9, 0.2), (1.1, 1.2), (0, 1.2)], RAINBOW[k % 6], 8).faceted().turned(x=20 - k * 9, z=k * 31).at(
            math.sin(k * 2.4) * (1 + k * 0.42), 23.8 - k * 0.12 + k % 2, math.cos(k * 2.4) * (1 + k * 0.3)) for k in range(11))
    columns = together(
        ball((1.75, 1.75, 1.75), (GOLD, tint("#ff4f7e"), dim(WHITE, 0.9))[(n + k) % 3], 11, 7).at(
            s * 16.5 + math.sin(n * 2.1) * 1.3, 1.5 + k * 3.2, math.cos(n * 2.1) * 1.3) for s in (1, -1) for k in range(5) for n in range(3)) + together(
                gold_star(4.2).turned(y=180).at(s * 16.5, 20.5) for s in (1, -1))
    rockets = together(
        together(
            tube([(0, r * 0.3, 0), (0, r, 0)], 0.3, pale(colour, 0.25), 5).turned(z=30 * n) + ball(0.55, YELLOW, 6, 4).at(0, r + 0.5).turned(z=30 * n)
            for n in range(12)).at(x, y, 9) for x, y, r, colour in ((-12, 29, 6, BLUE), (12, 31, 6.5, PURPLE), (0, 35, 7, RED), (23, 24, 4.5, GREEN),
                                                                    (-23, 23, 4.5, ORANGE)))
    return together([tiers, bowl, handles, badge, heap, columns, rockets])


SUMMITS = {"sweets": cake, "fair": carousel, "lagoon": pearl, "winter": ice_palace, "garden": giant_rose, "desert": sun_temple,
           "stars": planet_port, "jubilee": golden_cup}


def summit(land, build):
    above = [northern_lights()] if land == "winter" else []
    return Node(f"summit_{land}", finished(build(), ground=0, reach=6), MATT, children=above)


PIECES = {f"summit_{land}": lambda land=land, build=build: summit(land, build) for land, build in SUMMITS.items()}
