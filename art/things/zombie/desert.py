"""A gold-diggers' town between red rocks: a mine, a saloon and a jail."""
import random

from zombie.baking import Weather
from zombie.scenery import *
from zombie.town import flat, house, window
from zombie.view import LEFT, MIDDLE, RIGHT

WEATHER = Weather(sky=(0.46, 0.38, 0.58),
                  bounce=(0.46, 0.28, 0.3),
                  sun=(0.85, 0.52, 0.28),
                  haze=tint("#c9709a"),
                  to_sun=(0.72, 0.45, 0.52))
SAND, CLAY, CACTUS, STRAW, STEEL = (tint(c) for c in ("#d6864f", "#d4583f", "#2fa878", "#f5c65a", "#aab4dc"))


def desert():
    gates = [at_gate(LEFT, mine()), at_gate(MIDDLE, saloon()), at_gate(RIGHT, jail())]
    mill = (3.4, 8.3, -27)
    return arena("Ground5", WEATHER, [stockade(), gateway()],
                 [*trails(), *gates, *outskirts(), mill_tower(*mill)], [(mill_wheel(), mill, 7)])


def trails():
    dice = random.Random(1)
    patches = strewn(50, 4, lambda k: decal(blot(0.4 + k % 4 * 0.2, k), dim(SAND, (0.84, 1.14)[k % 2]), 1 + k % 2 / 2))
    sleepers = [strip(LEFT, a, a + 0.3, 1.9, varied(tint("#7a4438"), dice), 3) for a in steps_along(6.2, 22, 0.75)]
    rails = [
        beam(on_lane(LEFT, 5.9, s * 0.6 * taper(5.9), 0.04), on_lane(LEFT, 22.4, s * 0.6, 0.04), 0.06, STEEL)
        for s in (1, -1)
    ]
    boards = [
        strip(MIDDLE, a, a + 0.42, 2 + dice.uniform(-0.15, 0.15), varied(tint("#e8b074"), dice), 3)
        for a in steps_along(6.4, 22, 0.5)
    ]
    ruts = [strip(RIGHT, 5, 22.4, 0.2, dim(CLAY, 0.4), 3, s * 0.55) for s in (1, -1)]
    pebbles = strewn(60, 5, lambda k: boulder(0.04 + k % 3 * 0.02, (CLAY, STRAW, BONE)[k % 3], k))
    grass = strewn(40, 8, lambda k: tuft(0.2, STRAW))
    cracks = strewn(
        14, 6, lambda k: decal([(0, 0), (0.25, 0.06), (0.5, -0.03), (0.8, 0.1), (0.5, 0.02),
                                (0.24, 0.11)], dim(CLAY, 0.4), 2), 3, 7)
    return [
        land(SAND), patches,
        strip(LEFT, 5.8, 22.4, 2.2, tint("#a8708a")), *sleepers, *rails,
        strip(MIDDLE, 6.4, 22.4, 1.8, tint("#5a3038")), *boards,
        strip(RIGHT, 5.4, 22.4, 2.1, dim(CLAY, 0.8)), *ruts, pebbles, grass, cracks
    ]


def mesa(wide, high, seed):
    """A block of red rock in layers."""
    dice = random.Random(seed)
    rows = [(1.25, 0), (0.95, 0.25), (0.9, 0.5), (0.8, 0.53), (0.78, 0.74), (0.7, 0.77), (0.68, 0.97), (0.55, 1),
            (0, 1)]
    swell = [dice.uniform(0.82, 1.15) for _ in range(10)]
    stone = lathe(rows, [mix(CLAY, STRAW, 0.28 * (k // 2 % 2)) for k in range(len(rows))], 9)
    bulge = lambda x, z: swell[round(math.atan2(x, z) / math.tau * 9) % 9]
    return stone.bent(lambda x, y, z: (x * bulge(x, z) * wide, y * high, z * bulge(x, z) * wide * 0.6)).faceted()


def crystals(size, colour=NEON_BLUE):
    shard = lathe([(0.14, 0), (0.2, 0.7), (0, 1)], [dim(BLUE, 0.6), colour, pale(colour, 0.6)], 5)
    cluster = together(shard.scaled(k).turned(z=lean).at(-lean / 200) for k, lean in ((1, 4), (0.7, 34), (0.6, -36)))
    return glowing(cluster.scaled(size)) + light(colour, size * 3.5, size * 1.1, 1.5).at(0, size * 0.6, 0.1)


def mine():
    frame = together([
        *(beam((s * 1.35, 0, 0.4), (s * 1.2, 3, 0.4), 0.32, TIMBER) for s in (1, -1)),
        beam((-1.65, 3, 0.45), (1.65, 3.08, 0.45), 0.38, TIMBER)
    ])
    return together([
        mesa(2.9, 6.6, 3).at(-1, 0, -2.4),
        doorway(2.3, 3, dim(CLAY, 0.5), NEON_BLUE), frame,
        signboard("金矿", 0.62, STRAW, NIGHT).turned(z=6).at(0, 3.85, 0.5),
        lantern(0.42).at(1.3, 2.2, 0.75),
        crystals(0.9).at(-1.6, 0, 1),
        crystals(0.8).at(-0.9, 4.85, -0.7)
    ])


def saloon():
    paint, dice = tint("#2fa8b0"), random.Random(2)
    front = plate([(-2.05, 0), (2.05, 0), (2.05, 6.3), (1.3, 6.3), (0.9, 7.2), (-0.9, 7.2), (-1.3, 6.3), (-2.05, 6.3)],
                  3, dim(paint, 0.5)).at(0, 0, -3)
    boards = together(flat(-2.05, y, 2.05, y + 0.35, varied(paint, dice), 0.03) for y in steps_along(0, 5.9, 0.4))
    porch = together([
        box(4.4, 0.22, 1.3, TIMBER, 0.04).at(0, 3.1, 0.6),
        box(4.3, 0.09, 0.09, BONE,
            0).at(0, 3.9, 1.2), *(box(0.07, 0.6, 0.07, BONE, 0).at(x, 3.3, 1.2) for x in steps_along(-2.1, 2.11, 0.3)),
        *(box(0.16, 3.1, 0.16, BONE, 0.03).at(s * 1.9, 0, 1.1) for s in (1, -1)),
        *(bulb(WARM, 0.06).at(x, 3.02, 1.28) for x in steps_along(-2, 2.01, 0.4))
    ])
    door = doorway(2.3, 2.7, BONE, NEON_PINK, [(-1.15, 0), (1.15, 0), (1.15, 2.7), (-1.15, 2.7)])
    return together([
        front, boards, porch, door, *(window(0.7, 0.9, BONE, True).at(x, 4.2, 0.04) for x in (-1.2, 0, 1.2)),
        neon("酒馆", 0.8, FLAME).at(0, 5.6, 0.1),
        longhorn().scaled(1.15).at(0, 6.85, 0.2)
    ])


def longhorn():
    horn = tube(curve([(0.15, 0.15, 0), (0.55, 0.16, 0), (0.8, 0.5, 0)], 3),
                0.08,
                BONE,
                5,
                up=(0, 0, 1),
                size=lambda t: 1.05 - t)
    return together([
        ball((0.26, 0.24, 0.18), BONE, 8, 5),
        ball((0.15, 0.3, 0.14), BONE, 8, 5).at(0, -0.2, 0.03), horn,
        horn.mirrored(), *(sheet(disc(0.065, 7), NIGHT, 0.18).at(s * 0.11) for s in (1, -1))
    ])


def jail():
    wall = tint("#f5d0a0")
    front = plate([(-1.6, 0), (1.9, 0), (1.9, 4.6), (1, 4.6), (0.7, 5.3), (-0.5, 5.3), (-0.8, 4.6), (-1.6, 4.6)], 3,
                  wall, 0.08)
    bars = together(
        tube(curve([(s * x, 0, 0.4), (s * (x + 0.25), 1.2, 0.5), (s * x * 0.8, 2.6, 0.4)], 3),
             0.04,
             STEEL,
             4,
             up=(0, 0, 1)) for s in (1, -1) for x in (0.8, 1))
    badge = glowing(sheet(star(6, 0.42, 0.24), tint("#ffd23c"))) + light(WARM, 2.4, 0.9).at(0, 0, 0.3)
    return together([
        front.at(0, 0, -3),
        doorway(2.3, 2.9, CLAY, tint("#b06cff")), bars,
        badge.at(0.1, 4.7, 0.05),
        signboard("警局", 0.55, tint("#7a4438"), BONE).at(0.1, 3.7, 0.05)
    ])


def mill_tower(x, high, z):
    legs = [beam((s * 1.1, 0, 0), (s * 0.12, high, 0), 0.14, TIMBER) for s in (1, -1)]
    braces = [beam((s * 0.5, high - 3, 0), (-s * 0.3, high - 1.6, 0), 0.09, TIMBER) for s in (1, -1)]
    return together(legs + braces).at(x, 0, z - 0.4)


def mill_wheel():
    blades = (sheet([(-0.06, 0.3), (0.06, 0.3), (0.26, 1.4), (-0.26, 1.4)], BONE if k % 2 else RED).turned(z=30 * k)
              for k in range(12))
    return together(blades) + sheet(disc(0.34, 10), IRON, 0.05)


def cactus(high):
    arm = lambda s, y: tube(
        curve([(0, y, 0), (s * 0.24, y + 0.04, 0), (s * 0.27, y + 0.3, 0)], 4), 0.07, CACTUS, 7, up=(0, 0, 1)) + ball(
            0.07, CACTUS, 7, 4).at(s * 0.27, y + 0.3, 0)
    stem = striped([(0.1, 0), (0.115, 0.8), (0.08, 0.95), (0, 1)], [CACTUS, dim(CACTUS, 0.7)], 12)
    return together([stem, arm(1, 0.36),
                     arm(-1, 0.5),
                     ball((0.06, 0.04, 0.06), NEON_PINK, 6, 4).at(0, 1, 0)]).scaled(high)


def keg(colour=TIMBER):
    staves = striped([(0.27, 0), (0.35, 0.25), (0.35, 0.55), (0.27, 0.8), (0.24, 0.8), (0.24, 0.76), (0, 0.76)],
                     [colour, dim(colour, 0.78)], 14, 14)
    return staves + together(ring(0.335, 0.028, IRON, 14, 4).at(0, y) for y in (0.18, 0.62))


def cartwheel(radius):
    spokes = together(beam((0, -radius, 0), (0, radius, 0), radius * 0.1, STRAW).turned(z=36 * k) for k in range(5))
    return spokes + (ring(radius, radius * 0.1, TIMBER, 18, 4) + rod(radius * 0.2, radius * 0.2, IRON, 8)).turned(x=90)


def wagon():
    cover = together(
        plate(arch(1.7, 1.6), 0.66, dim(BONE, 1 - k % 2 * 0.15)).at(0, 1.1, -1.3 + k * 0.66) for k in range(4))
    wheels = together(cartwheel(0.55).turned(y=90).at(s * 0.9, 0.55, z) for s in (1, -1) for z in (-0.9, 0.9))
    return together([
        box(1.6, 0.6, 2.8, TIMBER, 0.04).at(0, 0.55), cover, wheels,
        glowing(sheet(arch(1, 1.2), FLAME, 1.36)).at(0, 1.15),
        light(FLAME, 3.5, 0.9).at(0, 1.6, 1.6)
    ])


def ore_cart():
    tub = lathe([(0, 0.25), (0.6, 0.25), (0.8, 0.95), (0, 0.9)], tint("#5f6fb0"), 4).turned(y=45).faceted()
    gold = together(
        boulder(0.2, YELLOW, k).at(k % 3 * 0.3 - 0.3, 0.92 + k % 2 * 0.1, k // 3 * 0.3 - 0.15) for k in range(6))
    wheels = together(plate(disc(0.2, 10), 0.08, IRON).at(s * 0.3, 0.2, 0.46) for s in (1, -1))
    return tub + gold + wheels + light(YELLOW, 2.2, 0.7, 1.6).at(0, 1.35, 0.2)


def outskirts():
    mesas = [
        mesa(wide, high, k).at(x, 0, z)
        for k, (x, z, wide, high) in enumerate(((-9, -27, 4, 7.5), (-6.5, -46, 3.2, 13.5), (2, -52, 5, 10),
                                                (10.5, -44, 3.6, 12), (19, -38, 6, 10), (-18, -36, 6, 11),
                                                (-14, -20, 3.4, 6), (26, -46, 4, 12), (-26, -44, 4, 9)))
    ]
    cacti = [
        cactus(high).turned(y=k * 25 - 30).at(x, 0, z)
        for k, (x, z, high) in enumerate(((-3.3, -10.4, 2.7), (5.2, -18.6, 3.4), (-7, -16, 3.8), (4.4, -6.6, 2.6),
                                          (-4.6, -6.4, 1.8), (1.6, -19.5, 1.0), (-1.25, -14.5, 0.7)))
    ]
    store = house(6, 0, tint("#e87a6a"), seed=4, roof="gable",
                  roof_colour=tint("#7a4438")).turned(y=-25).at(8.8, 0, -21)
    return [
        *mesas, *cacti, store,
        wagon().turned(y=-28).at(4.5, 0, -12.6),
        ore_cart().turned(y=14).at(-4.4, 0, -15),
        keg().at(2.35, 0, -7),
        keg(RED).at(-1.9, 0, -20.6),
        longhorn().scaled(0.5).turned(x=-55, y=20).at(-1.35, 0.1, -5),
        crystals(0.45).at(-2.1, 0, -7),
        crystals(0.3).at(*on_lane(0.5, 12)),
        boulder(0.9, CLAY, 2).at(-6, 0, -11),
        boulder(1.2, CLAY, 4).at(8, 0, -12),
        light(WARM, 6, power=0.8).at(0, 2.6, -8)
    ]


def gateway():
    """The gateway of the ranch where the player stands."""
    posts = together(beam((s * 3.1, 0, -4.5), (s * 3, 5.9, -4.5), 0.26, TIMBER) for s in (1, -1))
    flags = lambda k: pennant((RED, BONE, tint("#2fa8b0"), STRAW)[k % 4], 0.3) if k != 8 else lantern(0.3).at(0, -0.34)
    return posts + garland((-3, 5.7, -4.4), (3, 5.9, -4.4), 0.6, 22, flags, 0.01)


def stockade():
    dice = random.Random(3)

    def bale():
        straws = together(
            beam((x, 0.36, dice.uniform(-0.16, 0.16)), (x + 0.22, 0.375,
                                                        dice.uniform(-0.18, 0.18)), 0.014, pale(STRAW, 0.3))
            for x in steps_along(-0.38, 0.16, 0.06))
        return box(0.78, 0.36, 0.44, varied(STRAW, dice), 0.06, 2) + straws + together(
            box(0.035, 0.37, 0.455, CLAY, 0.012).at(s * 0.2) for s in (1, -1))

    bales = together(bale().turned(y=dice.uniform(-8, 8) - x * 8).at(x, 0, -2.25 + x * x * 0.06)
                     for x in steps_along(-2.8, 2.9, 0.8))
    sticks = together(
        rod(0.04, 0.3, RED, 7).at(x, 0.2, z) + rod(0.007, 0.38, BONE, 3).at(x, 0.2, z)
        for x in (-0.13, -0.03, 0.07, 0.16)
        for z in (-0.05, 0.05))
    powder = box(0.52, 0.3, 0.3, TIMBER, 0.02) + sticks + words("炸药", 0.17, BONE).at(0, 0.15, 0.16)
    return together([
        bales,
        keg().at(-1.25, 0, -2.65),
        lantern(0.3).at(-1.15, 0.78, -2.6),
        powder.turned(y=14).at(-0.65, 0, -1.72),
        cartwheel(0.46).turned(x=-18, y=-20).at(1.3, 0.46, -2.6),
        keg(RED).at(2.2, 0, -2.7)
    ])
