"""Loot, furniture and tools: the things that tell each scene's story."""

from scope.parts import *

CASH = tint("#58c46a")

# ---- loot


@prop
def piggy_bank():
    """It looks along +x, with a coin in its slot."""
    dark = deep(ROSE, 0.3)
    face = group(
        orb((0.29, 0.28, 0.28), ROSE, 12).at(0.3, 0.52),
        rod(0.13, 0.12, dark, 10).turned(z=-90).at(0.53, 0.48),
        (orb((0.02, 0.035, 0.025), COAL, 6).at(0.65, 0.48, z) for z in (-0.05, 0.05)),
        (orb((0.04, 0.055, 0.03), COAL, 8).at(0.48, 0.62, z) for z in (-0.17, 0.17)),
        (rod(0.1, 0.2, dark, 6, 0.02).turned(x=z * 90, z=-15).at(0.28, 0.73, z) for z in (-0.17, 0.17)),
    )
    curl = [(-0.44 - 0.012 * k, 0.55 + 0.06 * math.sin(k), 0.06 * math.cos(k)) for k in range(10)]
    coin = lathe([(0, -0.03), (0.2, -0.03), (0.2, 0.03), (0, 0.03)], GOLD, 16).turned(x=90)
    return group(
        shiny(orb((0.46, 0.36, 0.36), ROSE, 16)).at(0, 0.48),
        face,
        (rod(0.09, 0.22, dark, 7).at(x, 0, z) for x in (-0.22, 0.2) for z in (-0.17, 0.17)),
        tube(curl, 0.025, dark, 4),
        shiny(coin).at(-0.08, 0.88),
    )


@prop
def money_bag():
    sack = lathe(
        [(0, 0), (0.3, 0.02), (0.4, 0.22), (0.36, 0.48), (0.2, 0.68), (0.1, 0.76), (0.2, 0.92), (0, 0.86)], SAND, 14
    )
    dollar = text("$", 0.32, MOSS).bent(lambda x, y, z: (x, y + 0.33, 0.41 - x * x * 1.3 - max(0, y) * 0.3))
    return group(sack, ring(0.115, 0.03, CHERRY, 10, 5).at(0, 0.75), dollar)


@prop
def banknote():
    return lying(decal(oblong(0.42, 0.22), CASH, 0.05) + decal(circle(0.07, 8), MINT, 0.06))


@prop
def gold_bars():
    bar = box(0.26, 0.15, 0.55, GOLD, 0.03).bent(lambda x, y, z: (x * (1 - y * 1.5), y, z)).fading(AMBER, 0.1, -0.05)
    return shiny(group(bar.at((k - (2 - row) / 2) * 0.28, row * 0.15) for row in range(3) for k in range(3 - row)))


@prop
def coin_heap():
    coin = lathe([(0.1, 0), (0.1, 0.03), (0, 0.03)], [AMBER, GOLD, pale(GOLD, 0.25)], 10)
    coins = (
        coin.turned(x=34 + 9 * (k % 3) if r < 0.66 else 0).at(0, max(0.03, 0.45 - r * 0.62), r).turned(y=k * 137.5)
        for k in range(40)
        for r in [0.125 * math.sqrt(k)]
    )
    return shiny(group(lathe([(0.66, 0), (0.4, 0.18), (0.16, 0.36), (0, 0.4)], mix(GOLD, AMBER, 0.75), 12), coins))


@prop
def treasure_chest():
    lid = group(
        profile(arch(0.8, 0.42), 1.2, WOOD, 0.03),
        (profile(arch(0.86, 0.46), 0.13, GOLD, 0.02).at(0, -0.01, z) for z in (-0.42, 0.42)),
    )
    return group(
        box(1.2, 0.6, 0.8, WOOD, 0.04),
        both(box(0.13, 0.62, 0.85, GOLD, 0.02).at(0.42)),
        plate(rounded(0.2, 0.24, 0.06), 0.04, GOLD).at(0, 0.42, 0.4),
        coin_heap().scaled(0.72, 0.8, 0.48).at(0, 0.58),
        lid.turned(y=90).at(0, 0, 0.4).turned(x=-75).at(0, 0.6, -0.4),
        halo(0.9, GOLD, 0.4).at(0, 0.9, 0.5),
    )


@prop
def safe():
    wheel = group(
        ring(0.24, 0.035, GOLD, 16), around(3, pole((0, 0, -0.32), (0, 0, 0.32), 0.025, GOLD, 6)), orb(0.08, GOLD, 8)
    )
    return shiny(
        group(
            box(1.2, 1.3, 1, TEAL, 0.1, 2).at(0, 0.1),
            plate(rounded(0.92, 1.02, 0.12), 0.06, deep(TEAL, 0.5), 0.02).at(0, 0.75, 0.5),
            wheel.turned(x=90).at(0, 0.75, 0.62),
            both(box(0.2, 0.12, 0.9, COAL).at(0.42)),
        )
    )


@prop
def gem(colour=AQUA):
    cut = lathe([(0, 0), (0.5, 0.55), (0.32, 0.8), (0, 0.8)], colour, 8).faceted()
    facets = [mix(colour, WHITE, part * 5 % 8 / 16) for part in cut.parts]
    return glowing(cut.changed(paints=facets)) + halo(1.1, colour, 0.2).at(0, 0.45, 0.55)


@prop
def painting(sky=AZURE):
    return (
        group(
            plate(oblong(1.1, 1.3), 0.1, GOLD, 0.03),
            decal(oblong(0.86, 1.06), sky, 0.11),
            decal(circle(0.16, 12), LAMP, 0.125).at(0.15, 0.25),
            decal(
                [
                    (-0.43, -0.53),
                    (0.43, -0.53),
                    (0.43, -0.25),
                    (0.2, -0.05),
                    (0.05, -0.2),
                    (-0.18, 0.12),
                    (-0.43, -0.2),
                ],
                MOSS,
                0.13,
            ),
        )
        .at(0, 0.65)
        .turned(x=-12)
    )


# ---- freight


@prop
def crate(colour=OAK):
    """1 each way."""
    dark = deep(colour, 0.4)
    side = group(
        siding(0.9, 0.9, colour, 0.22).at(0, 0.05, -0.03),
        box(0.13, 1.15, 0.04, dark, 0).at(0, -0.575).turned(z=45).at(0, 0.5),
        box(0.14, 1, 0.14, dark, 0.02).at(0.44, 0, -0.04),
        (box(0.8, 0.14, 0.1, dark, 0).at(0, y, -0.025) for y in (0, 0.855)),
    )
    return around(4, side.at(0, 0, 0.48)) + sheet(-0.46, 0.46, -0.46, 0.46, colour, 0.98)


@prop
def barrel():
    hoops = (lathe([(r, y - 0.04), (r + 0.02, y), (r, y + 0.04)], SLATE, 14) for r, y in ((0.39, 0.2), (0.39, 0.8)))
    staves = striped(
        [(0.32, 0), (0.4, 0.25), (0.43, 0.5), (0.4, 0.75), (0.32, 1), (0.28, 1), (0.28, 0.95), (0, 0.95)],
        [WOOD, deep(WOOD, 0.25)],
        14,
        14,
    )
    return group(staves, hoops)


@prop
def drum(colour=AZURE):
    rows = [
        (0.36, 0),
        (0.36, 0.3),
        (0.39, 0.34),
        (0.36, 0.38),
        (0.36, 0.38),
        (0.36, 0.68),
        (0.36, 0.68),
        (0.39, 0.72),
        (0.36, 0.76),
        (0.37, 1.05),
        (0.33, 1.05),
        (0.33, 1),
        (0, 1),
    ]
    return lathe(rows, [colour] * 4 + [IVORY] * 2 + [colour] * 7, 14)


def container(colour, words=""):
    """5 long, 2.2 high and deep."""
    ribs = (box(0.2, 1.8, 2.2, colour, 0.05).at(x, 0.2) for x in spaced(-2.1, 2.1, 11))
    frame = group(
        both(box(0.22, 2.2, 2.24, colour, 0.04).at(2.39)),
        (box(4.7, 0.2, 2.22, colour, 0.04).at(0, y) for y in (0, 1.99)),
    )
    label = sign(words, 1.9, 0.6, deep(colour, 0.7), CHALK).at(-0.8, 1.2, 1.02) if words else Shape()
    return group(box(4.8, 2.1, 2.06, deep(colour, 0.45), 0), ribs, frame, label)


@prop
def cannon():
    tube_ = lathe(
        [(0, -0.6), (0.24, -0.5), (0.3, -0.25), (0.22, 0.8), (0.28, 0.85), (0.28, 0.97), (0.17, 0.97), (0, 0.6)],
        COAL,
        14,
    )
    return group(
        shiny(tube_.turned(x=74).at(0, 0.66)),
        box(0.6, 0.4, 1, WOOD, 0.05).at(0, 0.16, -0.1),
        both(cart_wheel().scaled(0.38).turned(y=90).at(0.4, 0.4, 0.1)),
    )


@prop
def cart_wheel(colour=BARK):
    """Radius 1, about the origin, facing +z."""
    return group(
        ring(0.92, 0.1, colour, 18, 4), around(8, pole((0, 0, 0), (0, 0, 0.9), 0.055, OAK, 4)), orb(0.2, colour, 8)
    ).turned(x=90)


# ---- streets and yards


@prop
def street_lamp(lit=False):
    post = lathe([(0.22, 0), (0.2, 0.3), (0.1, 0.5), (0.06, 0.8), (0.05, 3), (0.14, 3.1), (0, 3.12)], NAVY, 10)
    glass = lathe([(0.13, 3.1), (0.25, 3.6)], LAMP, 8)
    return group(
        post,
        glowing(glass),
        lathe([(0, 3.58), (0.34, 3.58), (0.1, 3.84), (0, 4)], NAVY, 8),
        halo(1.2, AMBER).at(0, 3.35, 0.4) if lit else Shape(),
    )


@prop
def traffic_cone():
    return box(0.5, 0.06, 0.5, AMBER, 0.02) + lathe(
        [(0.19, 0.05), (0.14, 0.28), (0.14, 0.28), (0.1, 0.46), (0.1, 0.46), (0.05, 0.7), (0, 0.72)],
        [AMBER, AMBER, CHALK, CHALK, AMBER, AMBER, AMBER],
        12,
    )


def hazard(wide, high, colours=(GOLD, COAL)):
    """Slanted stripes that face +z, from y 0 up."""
    count, clamp = round(wide / high), lambda x: max(-wide / 2, min(wide / 2, x))
    step = wide / count
    return group(
        decal(
            [(clamp(x), 0), (clamp(x + step), 0), (clamp(x + step * 2), high), (clamp(x + step), high)], colours[k % 2]
        )
        for k in range(count + 1)
        for x in [(k - 1) * step - wide / 2]
    )


@prop
def barrier():
    return group(
        box(2.1, 0.36, 0.08, CHALK, 0.02).at(0, 0.6),
        hazard(2, 0.3, (CHERRY, CHALK)).at(0, 0.63, 0.035),
        both(
            group(
                box(0.1, 1, 0.08, STEEL).at(0.8, 0, -0.08),
                box(0.16, 0.1, 0.6, COAL).at(0.8),
                glowing(orb(0.1, AMBER, 8)).at(0.8, 1.08, -0.08),
            )
        ),
    )


@prop
def hydrant():
    return shiny(
        group(
            lathe(
                [(0.22, 0), (0.22, 0.08), (0.15, 0.1), (0.15, 0.52), (0.2, 0.56), (0.15, 0.7), (0.05, 0.78), (0, 0.86)],
                CHERRY,
                12,
            ),
            pole((-0.26, 0.4, 0), (0.26, 0.4, 0), 0.08, CHALK),
        )
    )


@prop
def bench():
    return group(
        (box(1.8, 0.06, 0.15, WOOD, 0.02).at(0, 0.44, z) for z in (-0.17, 0, 0.17)),
        (box(1.8, 0.15, 0.06, WOOD, 0.02).at(0, y, -0.28) for y in (0.6, 0.8)),
        both(box(0.08, 0.95, 0.08, COAL).at(0.75, 0, -0.33) + box(0.08, 0.44, 0.5, COAL).at(0.75, 0, -0.03)),
    )


def railing(wide, colour, high=0.8, step=0.45, thick=0.035):
    return group(
        box(wide, thick * 2.4, thick * 3, colour, 0.015).at(0, high),
        (
            pole((x, 0, 0), (x, high, 0), thick, colour, 6)
            for x in spaced(thick - wide / 2, wide / 2 - thick, round(wide / step) + 1)
        ),
    )


@prop
def picket_fence(colour=CHALK):
    """3 wide."""
    picket = plate([(-0.11, 0), (0.11, 0), (0.11, 0.85), (0, 1.02), (-0.11, 0.85)], 0.05, colour)
    return group(
        (picket.at(x) for x in spaced(-1.31, 1.31, 8)),
        (box(3, 0.1, 0.05, deep(colour, 0.3), 0).at(0, y, -0.03) for y in (0.22, 0.62)),
    )


def bunting(start, end, sag=0.7, colours=CANDY, count=14):
    way = sagging(start, end, sag, count)
    return group(
        tube(way, 0.015, COAL, 4),
        (
            Shape(
                [a, ((a[0] + b[0]) / 2, (a[1] + b[1]) / 2 - 0.55, a[2] + 0.1), b],
                [(0, 1, 2)],
                colours[k % len(colours)],
            )
            for k, (a, b) in enumerate(zip(way, way[1:]))
        ),
    )


def fairy_lights(start, end, sag=0.6, count=12, colours=(LAMP,)):
    way = sagging(start, end, sag, count)
    return group(
        tube(way, 0.015, COAL, 4),
        (bulb(colours[k % len(colours)]).at(x, y - 0.1, z) for k, (x, y, z) in enumerate(way)),
    )


@prop
def bulb(colour=LAMP):
    return glowing(orb(0.085, pale(colour, 0.35), 7)) + halo(0.36, mix(colour, AMBER, 0.3), 0.55).at(0, 0, 0.12)


def flag(colour, high=3, badge=None):
    cloth = group(decal(oblong(0.2, 0.8), colour, 0).at(0.1 + 0.2 * k) for k in range(6))
    cloth = welded(cloth.changed(parts=[0] * len(cloth.points))).bent(
        lambda x, y, z: (x, y + 0.06 * math.sin(x * 5), 0.07 * math.sin(x * 6))
    )
    return group(
        pole((0, 0, 0), (0, high, 0), 0.045, CHALK),
        orb(0.09, GOLD, 8).at(0, high),
        (cloth + (badge.at(0.6, 0.04, 0.08) if badge else Shape())).at(0, high - 0.5),
    )


@prop
def skull(size=1.0, colour=CHALK):
    """The gang's flat badge."""
    return group(
        decal(circle(0.5, 16, 0.44), colour),
        decal(rounded(0.54, 0.4, 0.08, 2), colour).at(0, -0.42),
        both(
            decal(circle(0.14, 10), COAL, 0.06).at(0.2, -0.06) + decal(oblong(0.04, 0.16), COAL, 0.06).at(0.09, -0.54)
        ),
        decal([(-0.06, -0.32), (0.06, -0.32), (0, -0.2)], COAL, 0.06),
    ).scaled(size, size, 0.5)


def fountain():
    water = mix(AQUA, AZURE, 0.3)
    jets = around(
        6,
        tube(
            curve([(0, 1.95, 0.1), (0, 2.3, 0.5), (0, 1.7, 1), (0, 0.45, 1.2)], 4),
            0.04,
            pale(AQUA, 0.55),
            5,
            up=(1, 0, 0),
        ),
        15,
    )
    return group(
        lathe([(1.75, 0), (1.7, 0.4), (1.8, 0.45), (1.8, 0.58), (1.5, 0.58), (1.5, 0.4)], IVORY, 28),
        shiny(lathe([(1.5, 0.42), (1.2, 0.42), (0.9, 0.42), (0, 0.42)], [water, pale(water, 0.5), water, water], 28)),
        lathe(
            [
                (0.45, 0.4),
                (0.2, 0.7),
                (0.16, 1.1),
                (0.7, 1.4),
                (0.72, 1.5),
                (0.14, 1.5),
                (0.1, 1.8),
                (0.2, 1.95),
                (0, 2.15),
            ],
            IVORY,
            16,
        ),
        glowing(jets),
    )


# ---- holidays and fairs


@prop
def parasol(colour=CHERRY):
    return group(
        pole((0, 0, 0), (0, 2.5, 0), 0.04, CHALK),
        orb(0.08, GOLD, 8).at(0, 2.62),
        striped([(1.3, 1.85), (1.32, 2.02), (0.95, 2.32), (0.45, 2.52), (0, 2.58)], [colour, CHALK], 24),
    )


@prop
def lounger(colour=AMBER):
    pad = lambda long: group(
        box(0.14, 0.1, long, (colour, CHALK)[k % 2], 0.03).at(0.14 * k - 0.28, 0, -long / 2) for k in range(5)
    )
    return group(
        pad(1.2).at(0, 0.3, 0.9),
        pad(0.8).turned(x=42).at(0, 0.3, -0.3),
        (box(0.74, 0.3, 0.08, WOOD).at(0, 0, z) for z in (-0.3, 0.7)),
    )


@prop
def swim_ring(colour=CHERRY):
    return shiny(ring(0.42, 0.17, [colour, CHALK], 24, 8))


@prop
def flamingo():
    neck = tube(curve([(0.6, 0.1, 0), (0.8, 0.6, 0), (0.62, 1.1, 0), (0.8, 1.4, 0)], 4), 0.14, ROSE, 10, up=(0, 0, 1))
    return shiny(
        group(
            ring(0.55, 0.24, ROSE, 20, 10).at(0, 0.1),
            neck,
            orb(0.22, ROSE, 12).at(0.86, 1.4),
            orb(0.04, COAL, 6).at(0.92, 1.47, 0.19),
            lathe([(0.12, 0), (0.1, 0.18), (0, 0.36)], [CHALK, CHALK, COAL], 8).turned(z=-120).at(1, 1.38),
            orb((0.3, 0.14, 0.2), pale(ROSE, 0.2), 10).turned(z=-35).at(-0.8, 0.35),
        )
    )


@prop
def balloon(colour=CHERRY):
    """Radius 0.5 about the origin."""
    rows = [
        (0, -0.72),
        (0.07, -0.72),
        (0.03, -0.62),
        (0.22, -0.48),
        (0.42, -0.22),
        (0.5, 0.04),
        (0.45, 0.28),
        (0.3, 0.47),
        (0.14, 0.55),
        (0, 0.57),
    ]
    return shiny(lathe(rows, colour, 18))


def balloon_bunch():
    tops = [(math.sin(k * 2.4) * 0.45, 2.2 + 0.22 * k, math.cos(k * 2.4) * 0.3) for k in range(4)]
    return group(
        balloon(CANDY[k]).scaled(0.6).at(*top) + pole((0, 0, 0), top, 0.01, CHALK, 3) for k, top in enumerate(tops)
    )


@prop
def hot_air_balloon(colour=CHERRY):
    rows = [(0.4, 1.2), (1.1, 2.1), (1.8, 3.2), (2, 4.1), (1.75, 5), (1, 5.7), (0, 5.95)]
    return group(
        striped(rows, [colour, IVORY], 24),
        rod(0.4, 0.5, WOOD),
        around(4, pole((0, 0.5, 0.36), (0, 1.25, 0.42), 0.025, COAL, 4)),
    )


@prop
def hay_bale():
    straw = mix(GOLD, SAND, 0.4)
    return box(1.3, 0.7, 0.8, straw, 0.14, 2).fading(OCHRE, 0.5, -0.2) + both(
        box(0.06, 0.72, 0.82, BRICK, 0.025).at(0.32)
    )


@prop
def paper_lantern(colour=CHERRY):
    body = striped(
        [(0.12, -0.3), (0.3, -0.18), (0.35, 0), (0.3, 0.18), (0.12, 0.3)],
        [mix(colour, AMBER, 0.15), mix(colour, AMBER, 0.4)],
        12,
    )
    return group(
        glowing(body),
        (rod(0.14, 0.07, GOLD, 8).at(0, y) for y in (-0.35, 0.28)),
        pole((0, -0.65, 0), (0, -0.3, 0), 0.03, GOLD, 5),
        halo(0.8, AMBER, 0.3).at(0, 0, 0.4),
    )


@prop
def stone_lantern():
    return group(
        lathe([(0.36, 0), (0.3, 0.16), (0.14, 0.24), (0.13, 0.7), (0.32, 0.84), (0, 0.86)], STEEL, 10),
        glowing(rod(0.18, 0.32, LAMP, 8).at(0, 0.84)),
        lathe([(0, 1.14), (0.5, 1.14), (0.2, 1.34), (0.06, 1.44), (0.1, 1.54), (0, 1.64)], SLATE, 10),
    )


def snowman():
    return group(
        (orb(r, CHALK).at(0, y) for r, y in ((0.5, 0.4), (0.38, 1.02), (0.28, 1.52))),
        ring(0.26, 0.07, CHERRY, 12).at(0, 1.3),
        rod(0.05, 0.3, AMBER, 6, 0).turned(x=90).at(0, 1.5, 0.25),
        both(orb(0.035, COAL, 6).at(0.1, 1.6, 0.24)),
        rod(0.22, 0.3, SLATE, 12, 0.17).turned(z=10).at(0, 1.72),
        both(pole((0.3, 1.1, 0), (0.85, 1.4, 0), 0.025, BARK, 5)),
    )


@prop
def penguin():
    return group(
        orb((0.3, 0.42, 0.26), COAL).at(0, 0.45),
        orb((0.23, 0.34, 0.2), CHALK).at(0, 0.4, 0.1),
        orb(0.23, COAL, 12).at(0, 0.95),
        both(orb((0.09, 0.1, 0.05), CHALK, 8).at(0.09, 0.97, 0.18) + orb(0.03, COAL, 6).at(0.09, 0.98, 0.23)),
        rod(0.06, 0.18, AMBER, 6, 0).turned(x=90).at(0, 0.9, 0.2),
        both(orb((0.07, 0.26, 0.14), COAL, 8).turned(z=24).at(0.32, 0.5)),
        both(orb((0.12, 0.05, 0.17), AMBER, 8).at(0.13, 0.04, 0.12)),
    )


def blades(count, long, wide, colour):
    """A rotor about the origin that faces +z."""
    blade = plate(rounded(wide, long * 0.85, wide * 0.3, 2), 0.04, colour).at(0, long * 0.56) + pole(
        (0, 0, 0.06), (0, long, 0.06), wide * 0.08, BARK, 5
    )
    return group((blade.turned(z=360 * k / count) for k in range(count)), orb(wide * 0.4, CHERRY, 10).at(0, 0, 0.08))


def sledge():
    runner = tube(curve([(0.32, 0.3, 0.95), (0.32, 0.04, 0.75), (0.32, 0.04, -0.8)], 4), 0.04, GOLD, 6)
    return group(both(runner), (box(0.8, 0.06, 0.24, CHERRY, 0.02).at(0, 0.28, z) for z in spaced(-0.65, 0.5, 5)))
