"""Trees, bushes, rocks and what else grows. Round enough to be seen through the scope."""

from scope.parts import *


def foliage(puffs, colour, steps=12):
    """Balls of (x, y, z, radius), darker below and sunlit above."""
    shape = group(orb((r, r * 0.88, r), deep(colour, 0.5), steps).at(x, y, z) for x, y, z, r in puffs)
    low, high = shape.bounds()[1]
    return shape.fading(colour, low, (low + high) / 2).fading(mix(colour, LAMP, 0.3), (low + high) / 2, high)


@prop
def tree(colour=LEAF):
    """5 high."""
    return group(
        lathe([(0.42, 0), (0.26, 0.3), (0.2, 1.2), (0.2, 2.8)], BARK, 9),
        both(pole((0, 1.7, 0), (0.9, 2.8, 0.1), 0.1, BARK, 6)),
        foliage(
            [(0, 3.9, 0, 1.25), (1.1, 3.1, 0.2, 0.95), (-1.1, 3.2, 0, 1), (0.1, 3, 0.9, 0.85), (0, 3.1, -0.9, 0.9)],
            colour,
        ),
    )


@prop
def pine(colour=MOSS, tips=None):
    """5 high; `tips` is the colour of snow on it."""
    top = tips or mix(colour, LIME, 0.35)
    skirts = (
        lathe(
            [(0, 0.15), (r * 0.9, 0), (r, 0.14), (r * 0.78, 0.45), (r * 0.74, 0.5), (r * 0.35, 1.15), (0, 1.75)],
            [deep(colour), deep(colour, 0.6), colour, colour, mix(colour, top, 0.8), top, top],
            12,
        ).at(0, y)
        for r, y in ((1.6, 0.7), (1.3, 1.6), (1, 2.5), (0.65, 3.3))
    )
    return group(rod(0.22, 1, BARK, 7), skirts)


@prop
def palm():
    """6 high, leaning to +x."""
    stem = [(1.1 * t * t, 5.4 * t) for t in spaced(0, 1, 10)]
    trunk = (
        lathe([(0.2 - k * 0.008, 0), (0.28 - k * 0.01, 0.62), (0, 0.66)], [BARK, OAK, OAK], 9)
        .turned(z=-2.4 * k)
        .at(x, y)
        for k, (x, y) in enumerate(stem[:-1])
    )
    spine = curve([(0, 0, 0), (0, 0.55, 0.8), (0, 0.5, 1.7), (0, -0.35, 2.5)], 3)
    frond = along(
        spine,
        [(-0.46, -0.16), (0, -0.02), (0.46, -0.16), (0, 0.06)],
        MOSS,
        size=lambda t: 0.08 + math.sin(math.pi * t**0.8),
    ).fading(mix(LEAF, LIME, 0.5), 0, 2.2, 2)
    crown = group(
        around(6, frond),
        around(4, frond.scaled(0.8).turned(x=-32), 20),
        around(3, orb(0.22, BARK, 8).at(0, -0.15, 0.26)),
    )
    return group(trunk, crown.at(*stem[-1]))


@prop
def bush(colour=LEAF, blossom=None):
    """1 high."""
    blooms = (
        orb(0.09, blossom, 6).at(
            math.sin(k * 2.4) * 0.75, 0.75 - abs(math.sin(k * 2.4)) * 0.25 - 0.1 * (k % 3), 0.42 + 0.06 * (k % 3)
        )
        for k in range(8 if blossom else 0)
    )
    return group(foliage([(0, 0.42, 0, 0.62), (0.6, 0.3, 0.1, 0.45), (-0.6, 0.3, 0.05, 0.48)], colour), blooms)


@prop
def tuft(colour=LEAF):
    blade = lathe([(0.05, 0), (0.04, 0.18), (0, 0.36)], [colour, pale(colour, 0.08), mix(colour, LAMP, 0.4)], 4)
    return group(blade.scaled(size).turned(z=lean).at(-lean / 400) for lean, size in ((-32, 0.8), (0, 1), (30, 0.75)))


@prop
def flower(colour=CHALK):
    petals = decal(
        [
            (math.cos(a) * r, math.sin(a) * r)
            for k, a in enumerate(spaced(0, math.tau, 21)[:-1])
            for r in [(0.07, 0.13, 0.15, 0.13)[k % 4]]
        ],
        colour,
        0,
    )
    return group(
        pole((0, 0, 0), (0, 0.3, 0), 0.015, MOSS, 4),
        (petals + decal(circle(0.05, 8), AMBER, 0.012)).turned(x=-45).at(0, 0.32, 0.03),
    )


@prop
def rock(colour=STEEL):
    """About 1 wide."""
    lump = lambda x, y, z: (
        x * (1 + 0.16 * math.sin(7 * z + 9 * y)),
        min(y, 0.3 + y * 0.3),
        z * (1 + 0.2 * math.sin(6 * x)),
    )
    stone = orb(0.55, deep(colour, 0.4), 12).bent(lump).at(0, 0.18).fading(colour, 0, 0.5)
    return stone + stone.scaled(0.45).turned(y=70).at(0.62, 0, 0.25)


@prop
def cactus():
    arm = tube(curve([(0, 0, 0), (0.5, 0.05, 0), (0.68, 0.35, 0), (0.68, 0.9, 0)], 3), 0.18, MOSS, 10, up=(0, 0, 1))
    arm += orb(0.18, MOSS, 10).at(0.68, 0.9)
    trunk = striped([(0.26, 0), (0.3, 1), (0.29, 2.3), (0.2, 2.56), (0, 2.65)], [MOSS, mix(MOSS, LIME, 0.2)], 12)
    return group(trunk, arm.at(0, 0.9), arm.mirrored().at(0, 1.3), orb(0.12, ROSE, 8).at(0.08, 2.66))


@prop
def mesa(colour=BRICK):
    """A table mountain in layers, 10 high."""
    rows = [
        (9, 0),
        (6, 2.6),
        (4.9, 3.6),
        (4.7, 5.4),
        (4.4, 5.6),
        (4.5, 7.2),
        (4.1, 7.5),
        (4.2, 9.4),
        (3.7, 10),
        (0, 10.1),
    ]
    paints = [mix(colour, SAND, part) for part in (0.7, 0.35, 0, 0.1, 0.35, 0.2, 0, 0.1, 0.4, 0.5)]
    return lathe(rows, paints, 18).bent(
        lambda x, y, z: (x * (1 + 0.13 * math.sin(z * 1.3)), y, z * (0.8 + 0.14 * math.sin(x * 1.5)))
    )


@prop
def mountain(colour=SLATE, cap=CHALK):
    """10 high."""

    def ridged(x, y, z):
        k = 1 + 0.16 * math.sin(math.atan2(x, z) * 5 + y * 0.5)
        return x * k, y + (0.7 * math.sin(math.atan2(x, z) * 7) if 5 < y < 7 else 0), z * k

    rows = [(10, 0), (6.2, 3), (3.3, 6), (3.3, 6), (1.5, 8.6), (0.7, 9.7), (0, 10)]
    return lathe(rows, [pale(colour, 0.2), colour, colour, cap, cap, cap, cap], 28).bent(ridged)


@prop
def hill(colour=LEAF):
    """4 high, 20 wide."""
    return lathe([(10, 0), (8, 1.2), (5.5, 2.8), (3, 3.7), (0, 4)], colour, 20).fading(mix(colour, LAMP, 0.22), 0, 4)


@prop
def pumpkin():
    lobes = around(6, orb((0.2, 0.27, 0.22), AMBER, 8).at(0, 0.25, 0.16)).fading(mix(AMBER, CHERRY, 0.4), 0.3, 0)
    return lobes + pole((0, 0.45, 0), (0.05, 0.64, 0), 0.04, MOSS, 6)


@prop
def cabbage():
    return orb(0.22, mix(LIME, MINT, 0.4), 10).at(0, 0.2) + around(
        5, orb((0.2, 0.07, 0.22), LEAF, 7).turned(x=-35).at(0, 0.14, 0.2)
    )


@prop
def sunflower():
    head = decal(star(12, 0.42, 0.26), GOLD, 0) + orb((0.21, 0.21, 0.07), BARK, 10)
    return group(
        pole((0, 0, 0), (0, 1.7, 0), 0.035, MOSS, 5),
        head.turned(x=-14).at(0, 1.75, 0.08),
        both(orb((0.24, 0.1, 0.05), LEAF, 7).turned(z=28).at(0.22, 0.9)),
    )
