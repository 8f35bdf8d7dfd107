"""Cars, machines, boats and trains, all seen from the side: they head for +x."""

from scope.parts import *
from scope.props import cart_wheel, flag, hazard, railing, skull


def wheels(xs, track, radius=0.42, hub=CHALK):
    r = radius
    tyre = lathe(
        [
            (r * 0.8, -0.16),
            (r, -0.1),
            (r, 0.1),
            (r * 0.85, 0.17),
            (r * 0.58, 0.15),
            (r * 0.58, 0.15),
            (r * 0.3, 0.19),
            (0, 0.2),
        ],
        [COAL] * 5 + [hub] * 3,
        16,
    )
    return group(tyre.turned(x=90 * side).at(x, r, side * track / 2) for x in xs for side in (1, -1))


def glazing(outline, thick):
    """Side windows: a glass body a little thicker than the cabin."""
    low, high = min(y for _, y in outline), max(y for _, y in outline)
    return profile(outline, thick, GLASS, 0.03).fading(pale(AQUA, 0.2), low, high + 0.2)


def lamps(x, y, track):
    return group(glowing(orb((0.1, 0.16, 0.16), LAMP, 10)).at(x, y, side * track / 2) for side in (1, -1))


@prop
def van(colour=COAL):
    hull = profile([(-2, 0.4), (2, 0.4), (2.05, 1.15), (1.45, 1.35), (1, 2.2), (-2, 2.25)], 1.8, colour, 0.2, 3)
    return group(
        shiny(
            group(
                hull,
                glazing([(0.1, 1.35), (1.2, 1.35), (0.88, 1.98), (0.1, 1.98)], 1.85),
                glazing([(1.1, 1.42), (1.45, 1.42), (1.12, 2.04), (0.9, 2.04)], 1.4),
                box(3.7, 0.16, 1.84, CHERRY, 0.02).at(0, 0.98),
                both(box(0.25, 0.22, 1.8, STEEL, 0.08).at(2.02, 0.4)),
            )
        ),
        wheels((-1.2, 1.2), 1.6),
        lamps(2.02, 0.9, 1.1),
        (skull(0.7).at(0, 1.72, 0.91).turned(y=turn).at(-0.95) for turn in (0, 180)),
    )


@prop
def car(colour=CHERRY):
    body = profile(
        [(-1.7, 0.3), (1.7, 0.3), (1.75, 0.85), (0.8, 1.05), (-1.6, 1.05), (-1.75, 0.8)], 1.6, colour, 0.2, 3
    )
    cabin = profile([(-1.25, 0.9), (0.85, 0.9), (0.35, 1.65), (-0.95, 1.65)], 1.4, CHALK, 0.16, 3)
    glass = group(
        glazing([(-0.22, 1.08), (0.56, 1.08), (0.26, 1.5), (-0.22, 1.5)], 1.45),
        glazing([(-1.02, 1.08), (-0.32, 1.08), (-0.32, 1.5), (-0.85, 1.5)], 1.45),
        glazing([(0.4, 1.08), (0.77, 1.08), (0.47, 1.53), (0.3, 1.53)], 1.1),
    )
    return group(
        shiny(group(body, cabin, glass, both(box(0.2, 0.18, 1.6, STEEL, 0.07).at(1.72, 0.3)))),
        wheels((-1, 1.05), 1.42, 0.36),
        lamps(1.7, 0.7, 1),
    )


def digger():
    arm = [(0.6, 1.3, 0), (1.9, 3, 0), (3.1, 1.5, 0)]
    tracks = (
        group(
            profile(rounded(2.6, 0.7, 0.34, 4), 0.5, COAL).at(0, 0.35),
            (orb((0.2, 0.2, 0.06), STEEL, 10).at(x, 0.35, 0.25) for x in spaced(-0.9, 0.9, 4)),
        ).at(0, 0, z)
        for z in (-0.6, 0.6)
    )
    bucket = profile([(2.4, 0.6), (3.1, 0.5), (3.5, 1), (3.3, 1.6), (2.9, 1.5), (2.9, 1)], 0.9, SLATE, 0.06)
    return group(
        tracks,
        shiny(
            group(
                box(2.3, 0.7, 1.6, GOLD, 0.14, 2).at(-0.1, 0.7),
                box(1.2, 1.2, 1.4, GOLD, 0.16, 2).at(0.1, 1.3),
                glazing(rounded(0.85, 0.7, 0.1, 2), 1.45).at(0.15, 1.95),
            )
        ),
        hazard(1.9, 0.22).at(-0.1, 0.9, 0.8),
        (pole(a, b, 0.19, GOLD) for a, b in zip(arm, arm[1:])),
        orb(0.27, COAL, 10).at(*arm[1]),
        bucket,
        pole((-0.9, 1.4, 0), (-0.9, 2.2, 0), 0.08, COAL),
    )


@prop
def helicopter():
    """Its rotor turns at (0, 2.3, 0)."""
    rows = [
        (0, -1.3),
        (0.5, -1.1),
        (0.78, -0.6),
        (0.86, 0),
        (0.83, 0.4),
        (0.83, 0.4),
        (0.72, 0.85),
        (0.48, 1.25),
        (0.22, 1.43),
        (0, 1.48),
    ]
    cabin = lathe(rows, [AMBER] * 5 + [AZURE, AQUA, AQUA, pale(AQUA), pale(AQUA)], 24)
    skids = (
        tube([(-1, 0.06, z), (0.9, 0.06, z), (1.25, 0.25, z)], 0.05, STEEL, 6)
        + both(pole((0.5, 0.06, z), (0.4, 0.6, z * 0.6), 0.04, STEEL, 5))
        for z in (-0.7, 0.7)
    )
    return group(
        shiny(
            group(
                cabin.turned(z=-90).at(0, 1.25),
                ring(0.84, 0.06, CHALK, 24).turned(z=90).at(0.4, 1.25),
                box(1.3, 0.45, 0.7, CHALK, 0.18, 3).at(-0.3, 1.8),
                rod(0.42, 2.6, AMBER, 12, 0.12).turned(z=82).at(-0.9, 1.25),
                profile([(-3.5, 1.4), (-3.1, 1.6), (-3.5, 2.5), (-3.85, 2.5)], 0.12, GOLD, 0.04),
            )
        ),
        skids,
        rod(0.12, 0.4, COAL).at(0, 1.95),
        (skull(0.55).at(0, 1.35, 0.87).turned(y=turn).at(-0.15) for turn in (0, 180)),
    )


def rotor():
    return group(around(2, box(5.4, 0.04, 0.24, STEEL, 0.015)), box(0.24, 0.04, 5.4, STEEL, 0.015), orb(0.18, GOLD, 8))


def hull(long, wide, colours, high=2.0):
    """A boat's body in bands of colour; bow and stern rise. The deck is a little below `high`."""
    bands = len(colours)
    rows = [
        (0.72 + 0.28 * math.sin(k / bands * math.pi / 2), high * k / bands) for k in range(bands + 1) for _ in (0, 1)
    ][1:-1]
    shape = lathe(
        rows + [(0.94, high), (0.94, high - 0.25), (0, high - 0.25)],
        [colours[k // 2] for k in range(bands * 2)] + [colours[-1], OAK, OAK],
        28,
    )
    return shape.bent(lambda x, y, z: (x * long / 2, y * (1 + 0.4 * abs(x) ** 3), z * wide / 2))


def pirate_ship():
    def sail(wide, high):
        us, vs = spaced(-1, 1, 7), spaced(0, 1, 5)
        cloth = Shape(
            [
                (
                    u * wide / 2 * (1 - 0.12 * v),
                    v * high + 0.25 * (1 - u * u) * (1 - v),
                    0.15 + 0.5 * math.sin(v * math.pi) * (1 - u * u * 0.6),
                )
                for v in vs
                for u in us
            ],
            [(7 * j + k, 7 * j + k + 1, 7 * j + k + 8, 7 * j + k + 7) for j in range(4) for k in range(6)],
            COAL,
        )
        return cloth.fading(SLATE, 0, high * 2.5) + pole((-wide / 2, high, 0.15), (wide / 2, high, 0.15), 0.08, WOOD)

    masts = (
        group(
            pole((0, 1, 0), (0, high, 0), 0.14, BARK),
            sail(wide, wide * 0.75).at(0, 3),
            sail(wide * 0.65, 1.3).at(0, 3.3 + wide * 0.75),
            flag(CHERRY, 1).at(0, high),
        ).at(x)
        for x, high, wide in ((-0.8, 7.8, 3.8), (2.7, 6.6, 2.6))
    )
    ports = (
        ring(0.2, 0.06, GOLD, 10, 4).turned(x=90).at(x, 1.3, z) + decal(circle(0.2, 10), COAL, 0).at(x, 1.3, z)
        for x in spaced(-2.4, 2.4, 5)
        for z in [1.72 * math.sqrt(1 - (x / 5) ** 2)]
    )
    cabin = group(
        box(2.2, 1.6, 2.2, CHERRY, 0.1),
        box(2.5, 0.16, 2.5, GOLD).at(0, 1.6),
        railing(2.4, OAK, 0.4).at(0, 1.75, 1.15),
        both(glowing(decal(arch(0.45, 0.6), LAMP, 1.12)).at(0.45, 0.8)),
    )
    return group(
        hull(10, 3.4, [BARK, WOOD, BARK, WOOD, GOLD]),
        masts,
        ports,
        cabin.at(-3.4, 1.8),
        skull(1.4).at(-0.8, 4.65, 0.7),
        pole((4.5, 2.4, 0), (6.6, 3.5, 0), 0.09, WOOD),
        pole((6.5, 3.45, 0), (2.7, 6.5, 0), 0.02, COAL, 4),
    )


def rowing_boat():
    return group(
        hull(3, 1.3, [TEAL, CHALK, TEAL], 0.55),
        both(box(0.3, 0.06, 1.1, WOOD).at(0.5, 0.42)),
        pole((-0.3, 0.55, 0), (0.9, 0.1, 1.4), 0.04, OAK),
    )


def freighter():
    bridge = group(
        box(3.4, 3.2, 3, CHALK, 0.2, 2),
        (
            glowing(decal(rounded(0.5, 0.45, 0.1, 2), LAMP, 1.52)).at(x, y)
            for x in spaced(-1.1, 1.1, 4)
            for y in (1.5, 2.5)
        ),
        lathe([(0.7, 3.2), (0.65, 4.3), (0.65, 4.3), (0.65, 4.9), (0, 4.9)], [CHERRY, CHERRY, COAL, COAL, COAL], 14),
    )
    ribbed = lambda colour: group(
        box(2.3, 1.1, 2.6, colour, 0.06),
        (decal(oblong(0.1, 0.85), deep(colour, 0.6), 1.32).at(x, 0.55) for x in spaced(-0.9, 0.9, 7)),
    )
    ports = (
        glowing(decal(circle(0.16, 10), LAMP, 0)).at(x, 1.55, 2.33 * math.sqrt(1 - (x / 9.5) ** 2))
        for x in spaced(-6, 6, 11)
    )
    cargo = (
        ribbed(CANDY[(k * 2 + row) % 6]).at(-1.5 + 2.4 * k, 2.3 + 1.12 * row)
        for row in range(2)
        for k in range(4 - row)
    )
    return group(hull(19, 4.6, [CHERRY, NAVY, NAVY, NAVY, CHALK], 2.5), bridge.at(-5, 2.3), cargo, ports)


def covered_wagon():
    cover = group(
        profile(arch(1.7, 1.5), 2.8, IVORY, 0.08),
        (profile(arch(1.76, 1.54), 0.1, SAND, 0.02).at(0, 0, z) for z in spaced(-1.3, 1.3, 4)),
    )
    return group(
        box(3, 0.6, 1.6, WOOD).at(0, 0.6),
        siding(2.9, 0.55, WOOD, 0.18).at(0, 0.62, 0.8),
        cover.turned(y=90).at(0, 1.15),
        (cart_wheel().scaled(0.6).at(x, 0.6, z) for x in (-0.95, 0.95) for z in (-0.92, 0.92)),
    )


def tractor():
    return group(
        shiny(box(1.7, 0.8, 0.9, MOSS, 0.2, 2).at(0.5, 0.6) + box(1, 0.7, 1, MOSS, 0.12).at(-0.6, 0.6)),
        wheels((-0.7,), 1.3, 0.75, GOLD),
        wheels((1,), 1.1, 0.42, GOLD),
        pole((0.9, 1.3, 0), (0.9, 2.1, 0), 0.07, COAL),
        box(0.15, 0.6, 0.6, GOLD).at(-0.95, 1.3),
        lamps(1.35, 1.1, 0.5),
    )


def locomotive():
    """4.6 long; its chimney ends at (1.3, 3.3, 0)."""
    boiler = group(
        lathe([(0.75, 0), (0.75, 2.5), (0.6, 2.7), (0, 2.85)], MOSS, 20),
        (ring(0.76, 0.05, GOLD, 20, 5).at(0, y) for y in (0.7, 1.5, 2.4)),
    )
    cab = group(
        box(1.5, 1.9, 1.9, CHERRY, 0.1),
        box(1.9, 0.2, 2.2, COAL, 0.08).at(0, 1.9),
        glowing(decal(arch(0.8, 0.85), LAMP, 0.97)).at(0, 0.85),
    )
    return group(
        shiny(
            group(
                boiler.turned(z=-90).at(-0.8, 1.65),
                cab.at(-1.4, 0.9),
                orb(0.32, GOLD).at(0.1, 2.45),
                lathe([(0.24, 2.2), (0.24, 2.7), (0.5, 3.1), (0.42, 3.3), (0, 3.25)], COAL, 14).at(1.3),
            )
        ),
        box(4.3, 0.3, 1.8, COAL).at(0, 0.7),
        profile([(1.9, 0.2), (2.8, 0.2), (2.1, 0.95), (1.9, 0.95)], 1.7, CHERRY),
        (cart_wheel(CHERRY).scaled(0.52).at(x, 0.66, 0.95) for x in (-1.4, -0.2, 1)),
        pole((-1.4, 0.5, 1.06), (1, 0.5, 1.06), 0.05, STEEL),
        lamps(2.05, 1.9, 0),
    )


def flat_wagon(colour):
    """4 long; its deck is at 1.1."""
    return group(
        box(4, 0.4, 2.3, colour, 0.06).at(0, 0.68),
        tiles(-1.9, 1.9, -1.08, 1.08, 0.38, 2.2, [OAK], 1.085, 0.03, 0),
        (cart_wheel(CHERRY).scaled(0.34).at(x, 0.48, 1.1) for x in (-1.4, -0.65, 0.65, 1.4)),
        box(4.6, 0.14, 0.3, COAL).at(0, 0.7),
        (orb(0.05, GOLD, 6).at(x, 0.92, 1.15) for x in spaced(-1.8, 1.8, 9)),
    )
