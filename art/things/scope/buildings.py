"""Houses and large structures. Each stands on y 0 with its front wall at z 0."""

from scope.parts import *
from scope.props import bulb, flag, hazard, railing, skull


def window(wide=1.0, high=1.4, frame=CHALK, lit=False, round_top=False, shutters=None):
    """On a wall at z 0, its sill at y 0."""
    form = (lambda w, h: arch(w, h, 6)) if round_top else (lambda w, h: [(x, y + h / 2) for x, y in oblong(w, h)])
    pane = decal(form(wide, high), AMBER if lit else GLASS, 0.08).fading(
        LAMP if lit else pale(AQUA, 0.2), -0.4, high * 1.3
    )
    glint = (
        decal([(-0.4, 0.12), (-0.4, 0), (0.4, 0.5), (0.4, 0.62)], pale(AQUA, 0.55), 0.09)
        .scaled(wide, high, 1)
        .at(0, high * 0.14)
    )
    bars = decal(oblong(0.06, high), frame, 0.1).at(0, high / 2) + decal(oblong(wide, 0.06), frame, 0.1).at(
        0, high * 0.6
    )
    wings = both(siding(wide * 0.4, high, shutters, 0.2).at(wide * 0.7 + 0.12, 0, 0.03)) if shutters else Shape()
    return group(
        plate(form(wide + 0.22, high + 0.11), 0.06, frame),
        glowing(pane) if lit else pane + glint,
        bars,
        wings,
        box(wide + 0.4, 0.12, 0.3, frame, 0).at(0, -0.12, 0.06),
    )


def doorway(wide=1.2, high=2.2, colour=WOOD, frame=CHALK):
    panels = (
        decal(rounded(wide * 0.32, high * 0.28, 0.05, 1), deep(colour, 0.4), 0.11).at(x * wide, y * high)
        for x in (-0.21, 0.21)
        for y in (0.22, 0.58)
    )
    return group(
        plate(arch(wide + 0.3, high + 0.15), 0.07, frame),
        decal(arch(wide, high), colour, 0.09),
        panels,
        orb(0.06, GOLD, 6).at(wide * 0.36, high * 0.42, 0.12),
    )


def awning(wide, colour, out=1.1):
    """Hangs from y 0 at the wall."""
    count = round(wide / 0.5)
    step = wide / count
    cloth = along(
        [(-step / 2, 0, 0), (step / 2, 0, 0)], [(0, 0), (-out * 0.6, -0.22), (-out, -0.6), (-out * 0.6, -0.26)], WHITE
    )
    scallop = decal(
        [(math.cos(a) * step / 2, math.sin(a) * 0.26) for a in spaced(math.pi, math.tau, 7)], WHITE, out
    ).at(0, -0.6)
    return group(
        (cloth + scallop).painted((colour, CHALK)[k % 2]).at((k + 0.5) * step - wide / 2) for k in range(count)
    )


def pitched_roof(wide, deep_, high, colour, rows=5):
    """Its ridge runs along x; the eaves are at y 0, z 0 and z -deep_."""
    slope, long = math.degrees(math.atan2(high, deep_ / 2)), math.hypot(high, deep_ / 2) + 0.3
    side = (
        group(
            box(wide, 0.14, long / rows + 0.1, mix(colour, deep(colour), k % 2 * 0.22), 0.05)
            .turned(x=-5)
            .at(0, 0, (k + 0.5) * long / rows)
            for k in range(rows)
        )
        .turned(x=slope)
        .at(0, high)
    )
    core = profile([(-deep_ / 2, 0), (deep_ / 2, 0), (0, high)], wide - 0.5, IVORY, 0).turned(y=90)
    return group(
        side,
        side.turned(y=180),
        core,
        pole((-wide / 2, high + 0.1, 0), (wide / 2, high + 0.1, 0), 0.15, deep(colour, 0.4)),
    ).at(0, 0, -deep_ / 2)


@prop
def town_house(colour, floors=2, shop=None, words="", roof=BRICK, lit=False):
    """5 wide."""
    high = 3 + 2.3 * (floors - 1)
    upper = (
        window(0.85, 1.3, lit=lit and (k + floor) % 3 > 0, shutters=shop if k != 1 and floor == 0 else None).at(
            x, 3.6 + 2.3 * floor
        )
        for floor in range(floors - 1)
        for k, x in enumerate((-1.55, 0, 1.55))
    )
    front = group(window(2.3, 1.4, lit=lit).at(-0.8, 0.7), doorway(1, 2.1, shop or WOOD).at(1.5))
    extras = (
        group(awning(4.6, shop).at(0, 2.85), sign(words, 2.2, 0.5, shop, CHALK).at(0, 3.12, 0.2) if words else Shape())
        if shop
        else Shape()
    )
    return group(
        box(5, high, 5, colour, 0.08).at(0, 0, -2.5),
        masonry(4.9, high, colour, share=0.22),
        upper,
        front,
        extras,
        box(5.2, 0.25, 5.2, CHALK, 0.06).at(0, high - 0.1, -2.5),
        pitched_roof(5.3, 5, 1.7, roof).at(0, high + 0.1),
        box(0.6, 1.5, 0.6, colour, 0.05).at(1.5, high + 0.8, -2),
        box(0.76, 0.16, 0.76, CHALK).at(1.5, high + 2.3, -2),
    )


@prop
def tower_block(colour, high=16, lit=False):
    """6 wide; for the middle distance."""
    dice = random.Random(high)
    pane = lambda: (
        glowing(decal(oblong(0.75, 1), dice.choice((LAMP, GOLD, AQUA)), 0.04))
        if lit and dice.random() < 0.5
        else decal(oblong(0.75, 1), mix(deep(colour, 0.7), AZURE, 0.3), 0.04)
    )
    wall = group(pane().at(x, y, 3) for x in spaced(-2, 2, 4) for y in spaced(2, high - 1.4, round(high / 1.9)))
    return group(
        box(6, high, 6, colour, 0.12),
        (wall.turned(y=turn) for turn in (-90, 0, 90)),
        box(6.4, 0.4, 6.4, pale(colour, 0.3)).at(0, high),
        box(3, 1.4, 3, colour, 0.1).at(0.6, high + 0.4),
        pole((0.6, high, 0), (0.6, high + 4, 0), 0.07, STEEL, 4),
    )


def column(high, colour=CHALK):
    shaft = striped([(0.33, 0.3), (0.27, high - 0.3)], [colour, deep(colour, 0.2)], 16, 16)
    return group(
        shaft,
        (box(0.8, 0.16, 0.8, colour, 0.04).at(0, y) for y in (0, high - 0.16)),
        (ring(0.3, 0.09, colour, 14, 5).at(0, y) for y in (0.24, high - 0.26)),
    )


def portico(words, wall, accent, wide=8.4):
    """A bank or a museum: steps, columns and a gable. Its floor is at 0.6 and reaches to z 1.8."""
    x = wide / 2
    steps = (
        box(wide + 0.8 - k * 0.3, 0.2, 3 - k * 0.55, CHALK, 0.04).at(0, 0.2 * k, 1.5 - k * 0.275) for k in range(3)
    )
    gable = group(
        profile([(-x - 0.2, 0), (x + 0.2, 0), (0, 1.6)], 6.6, wall, 0.04),
        both(
            box(x + 0.8, 0.24, 7, accent, 0.06)
            .at(x / 2 + 0.35)
            .turned(z=-math.degrees(math.atan2(1.6, x + 0.2)))
            .at(0, 1.6)
        ),
    )
    return group(
        box(wide, 5.2, 5, wall, 0.08).at(0, 0, -2.5),
        masonry(wide, 5, wall, (1, 0.45), 0.5),
        steps,
        both(column(3.9).at(x - 0.5, 0.6, 1.2) + column(3.9).at(x * 0.42, 0.6, 1.2)),
        both(window(0.8, 1.9, round_top=True).at(x * 0.65, 1.7)),
        box(wide + 0.2, 0.9, 2.2, CHALK, 0.06).at(0, 4.5, 0.6),
        sign(words, 0.66 * len(words) + 0.7, 0.8, accent, GOLD, GOLD).at(0, 4.95, 1.7),
        gable.at(0, 5.4, -1.7),
    )


def clock_face(radius):
    return group(
        ring(radius, radius * 0.12, GOLD, 20).turned(x=90),
        decal(circle(radius), CHALK),
        (
            decal(oblong(radius * 0.1, long), COAL, 0.04).at(0, long / 2).turned(z=turn)
            for long, turn in ((radius * 0.8, -50), (radius * 0.55, 60))
        ),
    )


def false_front(colour, words, wide=5.0, high=6.0, trim=IVORY):
    """A frontier house with a porch; the deck over the porch is at 2.9 and reaches to z 1.9."""
    x = wide / 2
    crest = profile(
        [
            (-x, 0),
            (x, 0),
            (x, 0.4),
            (x * 0.62, 0.4),
            *[(math.cos(a) * x * 0.62, 0.7 + math.sin(a) * 0.7) for a in spaced(0, math.pi, 9)],
            (-x * 0.62, 0.4),
            (-x, 0.4),
        ],
        0.3,
        colour,
        0.03,
    )
    return group(
        box(wide, high, 6, colour, 0).at(0, 0, -3),
        siding(wide, high, colour),
        crest.at(0, high, -0.13),
        box(wide + 0.3, 0.16, 0.5, trim).at(0, high - 0.1),
        both(box(0.2, high, 0.16, trim).at(x - 0.08)),
        sign(words, min(wide * 0.6, 3.4), 0.72, BARK, GOLD, trim).at(0, high + 0.55, 0.04),
        box(wide, 0.25, 2, WOOD, 0.03).at(0, 0, 1),
        box(wide + 0.1, 0.2, 2, WOOD, 0.04).at(0, 2.7, 0.95),
        railing(wide, trim, 0.55, 0.5).at(0, 2.9, 1.85),
        both(
            group(
                box(0.16, 2.5, 0.16, trim).at(x - 0.15, 0.2, 1.8),
                pole((x - 0.15, 2.1, 1.8), (x - 0.75, 2.7, 1.8), 0.05, trim, 5),
                window(0.9, 1.2, trim, True).at(x * 0.6, 1),
                window(0.8, 1.3, trim).at(x * 0.55, 3.8),
            )
        ),
        decal(arch(1.3, 2.2), COAL, 0.04).at(0, 0.25),
        both(siding(0.6, 0.95, OAK, 0.16).at(0.33, 0.85, 0.08)),
    )


@prop
def water_tank():
    legs = around(
        4, pole((0, 0, 1.1), (0, 2, 0.85), 0.07, SLATE, 6) + pole((0, 0.2, 1.08), (0.87, 1.8, 0), 0.035, SLATE, 4), 45
    )
    return group(
        legs,
        striped([(0, 2), (1.05, 2), (1.05, 3.7)], [WOOD, deep(WOOD, 0.25)], 20, 20),
        (ring(1.06, 0.04, COAL, 20, 4).at(0, y) for y in (2.3, 3.3)),
        lathe([(0, 3.68), (1.25, 3.68), (0.15, 4.4), (0, 4.6)], BRICK, 20),
    )


@prop
def air_unit():
    fan = group(
        decal(circle(0.36, 16), COAL),
        (decal(circle(0.09, 8, 0.16), STEEL, 0.04).at(0, 0.17).turned(z=72 * k) for k in range(5)),
        ring(0.37, 0.035, CHALK, 16, 4).turned(x=90),
    )
    return group(
        box(1.5, 1, 0.9, STEEL, 0.07), fan.at(-0.25, 0.5, 0.45), siding(0.36, 0.7, SLATE, 0.12).at(0.46, 0.15, 0.45)
    )


def flat_roofed(wide, high, deep_, colour, foot=0.0):
    """A block at night, seen from above: its roof is at `high`, with a kerb on three sides. `foot`: what lies below is hidden.
    A hidden wall that is seen from its edge would shine through as a thin line."""
    dice = random.Random(round(wide + high))
    windows = (
        window(0.8, 1.2, lit=dice.random() < 0.65).at(x, y)
        for x in spaced(1 - wide / 2, wide / 2 - 1, round(wide / 1.7))
        for y in (high - 2, high - 4.2, high - 6.4)
        if y > foot + 0.5
    )
    kerbs = group(
        box(wide + 0.3, 0.35, 0.3, STEEL, 0.05).at(0, high, -deep_),
        both(box(0.3, 0.35, deep_, STEEL, 0.05).at(wide / 2, high, -deep_ / 2)),
        box(wide + 0.4, 0.36, 0.4, STEEL, 0.06).at(0, high - 0.28),
    )
    return group(
        box(wide, high - foot, deep_, colour, 0).at(0, foot, -deep_ / 2),
        masonry(wide, high - foot - 0.3, colour).at(0, foot),
        windows,
        kerbs,
        tiles(-wide / 2, wide / 2, -deep_, -0.2, 1.1, 0.9, [STEEL], high + 0.01),
    )


def lattice(long, wide, colour):
    """A crane's mast, upright."""
    r, bays = wide / 2, round(long / wide)
    step = long / bays
    side = group(
        pole((r, 0, r), (r, long, r), 0.07, colour, 6),
        (pole((r * (-1) ** k, k * step, r), (-r * (-1) ** k, (k + 1) * step, r), 0.04, colour, 4) for k in range(bays)),
    )
    return around(4, side)


def tower_crane(high, reach):
    """The jib points to -x."""
    cab = box(1.3, 1.3, 1.3, CHERRY, 0.15, 2) + decal(rounded(1, 0.6, 0.1), pale(AQUA, 0.2), 0.67).at(0, 0.78)
    return group(
        box(1.8, 0.5, 1.8, STEEL, 0.08),
        lattice(high + 1.8, 0.9, GOLD),
        cab.at(-0.3, high - 1.5, 0.9),
        lattice(reach + 3, 0.6, GOLD).turned(z=90).at(3, high),
        box(1.4, 1.2, 1, STEEL, 0.08).at(2.4, high - 1.3),
        (pole((0, high + 1.8, 0), (x, high + 0.3, 0), 0.025, COAL, 4) for x in (2.8, -reach * 0.7)),
    )


def shell_building(wide, floors):
    """Girders, slabs and half-built walls. The floors are 3 apart and 4 deep."""
    xs, girder = spaced(0.2 - wide / 2, wide / 2 - 0.2, 3), mix(CHERRY, AMBER, 0.25)
    bricks = lambda rows, dice=random.Random(3): group(
        box(0.56, 0.26, 0.3, varied(BRICK, dice, 0.2), 0).at(0.6 * k + 0.3 * row, 0.29 * row)
        for row in range(rows)
        for k in range(rows - row)
    )
    return group(
        (box(0.26, floors * 3 + 1.3, 0.26, girder, 0.04).at(x, 0, z) for x in xs for z in (-0.3, -3.7)),
        (
            box(wide, 0.3, 4, STEEL, 0.05).at(0, 3 * k - 0.3, -2) + hazard(wide - 0.2, 0.2).at(0, 3 * k - 0.25)
            for k in range(1, floors + 1)
        ),
        (bricks(6 - k).at(0.7 - wide / 2, 3 * k, -3.2) for k in range(floors + 1)),
        (
            pole((xs[1], 3 * k + a, -3.7), (xs[2], 3 * k + 2.7 - a, -3.7), 0.06, girder, 5)
            for k in range(floors)
            for a in (0, 2.7)
        ),
    )


def ladder(high, colour=OAK):
    return group(
        both(pole((0.28, 0, 0), (0.28, high, 0), 0.04, colour, 6)),
        (pole((-0.28, y, 0), (0.28, y, 0), 0.03, colour, 5) for y in spaced(0.3, high - 0.2, round(high / 0.36))),
    )


def villa():
    """12 wide; the terrace is at 3.1, before the upper storey."""
    wall = tint("#ffb9a8")
    return group(
        box(12, 3, 6, wall, 0.1).at(0, 0, -3),
        box(12.4, 0.25, 6.4, CHALK, 0.06).at(0, 2.85, -3),
        (window(1.4, 2.2, round_top=True).at(x, 0.25) for x in (-4.6, -2.3, 2.3, 4.6)),
        doorway(1.6, 2.4, TEAL),
        railing(12, CHALK, 0.6, 0.42, 0.055).at(0, 3.1),
        box(7.5, 2.7, 4, wall, 0.1).at(0, 3.1, -4.2),
        (window(1, 1.5, shutters=TEAL).at(x, 3.8, -2.2) for x in (-2.4, 0, 2.4)),
        pitched_roof(8.4, 4.6, 1.4, BRICK).at(0, 5.8, -1.9),
    )


def lighthouse():
    rows = [(1.7 - 0.12 * k, 1.7 * k) for k in range(6) for _ in (0, 1)][1:-1]
    return group(
        lathe(rows, [(CHERRY, CHALK)[k // 2 % 2] for k in range(10)], 18),
        rod(1.6, 0.3, COAL, 18).at(0, 8.5),
        glowing(rod(0.8, 1.2, LAMP, 12).at(0, 8.8)),
        lathe([(0, 10), (1.3, 10), (0, 11.2)], CHERRY, 18),
        halo(4, GOLD).at(0, 9.4, 1.7),
    )


def curved_roof(wide, deep_, high, colour):
    """A temple roof with raised corners and ribs, about the origin."""

    def point(u, t):
        size = 1 - 0.7 * t
        return u * size, high * t**1.6 + 0.42 * abs(u) ** 4 * (1 - t) ** 2, size

    us, ts = spaced(-1, 1, 17), spaced(0, 1, 5)
    strips = group(
        Shape(
            [point(u, t) for t in ts for u in (a, b)],
            [(2 * k, 2 * k + 1, 2 * k + 3, 2 * k + 2) for k in range(4)],
            mix(colour, deep(colour), n % 2 * 0.4),
        )
        for n, (a, b) in enumerate(zip(us, us[1:]))
    )
    stretch = lambda shape: shape.scaled(wide / 2, 1, deep_ / 2)
    edge = lambda points, turn: tube(stretch(Shape(points, [], WHITE).turned(y=turn)).points, 0.09, GOLD, 6)
    return group(
        stretch(around(4, strips)),
        box(wide * 0.33, 0.25, deep_ * 0.33, GOLD).at(0, high - 0.05),
        (edge([point(u, 0) for u in us], turn) + edge([point(1, t) for t in ts], turn) for turn in (0, 90, 180, 270)),
    )


def temple_storey(wide, high):
    xs = spaced(0.2 - wide / 2, wide / 2 - 0.2, 4)
    bay = xs[1] - xs[0] - 0.5
    screen = group(
        glowing(decal(oblong(bay, high * 0.6), LAMP).fading(AMBER, high * 0.3, -high)),
        (decal(oblong(0.05, high * 0.6), BARK, 0.04).at(x) for x in spaced(-bay / 2, bay / 2, 5)),
        (decal(oblong(bay, 0.05), BARK, 0.04).at(0, y) for y in spaced(-high * 0.3, high * 0.3, 5)),
    )
    return group(
        box(wide - 0.3, high + 0.3, wide * 0.6, IVORY, 0).at(0, 0, -wide * 0.3),
        (rod(0.2, high, CHERRY, 12).at(x, 0, 0.1) for x in xs),
        (screen.at((a + b) / 2, high * 0.42) for a, b in zip(xs, xs[1:])),
        box(wide + 0.2, 0.3, 0.4, CHERRY).at(0, high - 0.4, 0.1),
    )


@prop
def temple():
    return group(
        temple_storey(7, 3),
        curved_roof(9.4, 6.6, 1.5, TEAL).at(0, 3, -2.1),
        temple_storey(4.2, 2).at(0, 3.8, -0.9),
        curved_roof(6.2, 4.6, 1.4, TEAL).at(0, 5.8, -2.1),
        lathe([(0.3, 7.3), (0.1, 7.6), (0.25, 7.85), (0, 8.5)], GOLD, 10).at(0, 0, -2.1),
    )


def prison_wall(wide, high=3.6):
    coil = [
        (x, high + 0.6 + 0.28 * math.sin(x * 11), 0.28 * math.cos(x * 11) - 0.4)
        for x in spaced(-wide / 2, wide / 2, round(wide * 13))
    ]
    return group(
        box(wide, high, 0.8, STEEL, 0).at(0, 0, -0.4),
        masonry(wide, high, STEEL, (1, 0.45), 0.75),
        box(wide, 0.3, 1.1, SLATE, 0.06).at(0, high, -0.4),
        tube(coil, 0.02, CHALK, 3, up=(1, 0, 0)),
    )


@prop
def watchtower():
    return group(
        lathe([(1.15, 0), (0.95, 5), (1.5, 5.5), (1.5, 6.2), (1.4, 6.2)], [STEEL, STEEL, SLATE, SLATE, SLATE], 16),
        glowing(rod(1.15, 1.1, LAMP, 16).at(0, 6.1)),
        around(8, pole((0, 6.2, 1.25), (0, 7.2, 1.25), 0.07, COAL, 5), 22),
        lathe([(0, 7.15), (1.9, 7.15), (0.2, 8.2), (0, 8.6)], CHERRY, 16),
        decal(arch(0.4, 0.9), COAL, 1.06).at(0, 3.2),
    )


def rocket():
    rows = [
        (0.7, 0.9),
        (1.1, 1.8),
        (1.25, 3),
        (1.25, 3),
        (1.27, 3.5),
        (1.27, 3.5),
        (1.2, 5),
        (1, 6.1),
        (1, 6.1),
        (0.6, 7.2),
        (0.2, 7.9),
        (0, 8.05),
    ]
    fin = profile([(0.9, 1.1), (1.7, 0.7), (1.9, 0), (2.2, 0), (2.2, 1.5), (1.2, 2.9)], 0.22, CHERRY, 0.07)
    port = ring(0.36, 0.09, GOLD, 16).turned(x=90) + glowing(orb((0.34, 0.34, 0.12), AQUA, 12))
    return group(
        shiny(lathe(rows, [CHALK] * 3 + [COAL] * 2 + [CHALK] * 3 + [CHERRY] * 4, 24)),
        shiny(around(4, fin, 35)),
        lathe([(0.8, 0.3), (0.5, 0.95)], COAL, 16),
        port.at(0, 5.3, 1.14),
        skull(0.75, CHERRY).at(0, 4.3, 1.26),
    )


def dome_lab():
    rows = [(2.6 * math.cos(a), 1.6 + 2.4 * math.sin(a)) for a in spaced(0, 1.45, 6)] + [(0, 4)]
    return group(
        lathe([(2.7, 0), (2.7, 1.6), (2.8, 1.6), (2.8, 1.8), (2.5, 1.8)], VIOLET, 24),
        striped(rows, [STEEL, pale(STEEL, 0.25)], 24),
        around(10, glowing(decal(rounded(0.8, 0.5, 0.2), LIME, 2.72)).at(0, 0.95)),
        orb((1.5, 0.45, 1.5), CHALK).at(0, 3.7),
        pole((0, 4, 0), (0, 5.6, 0), 0.05, COAL, 5),
        bulb(CHERRY).scaled(2).at(0, 5.6),
    )


@prop
def barn():
    outline = [(-3, 0), (3, 0), (3, 3), (2.1, 4.8), (0, 5.8), (-2.1, 4.8), (-3, 3)]
    roof = along(
        [(0, 0, 0.35), (0, 0, -6.3)],
        [
            (3.35, 2.7),
            (2.3, 5),
            (0, 6.1),
            (-2.3, 5),
            (-3.35, 2.7),
            (-3.1, 2.7),
            (-2.1, 4.8),
            (0, 5.8),
            (2.1, 4.8),
            (3.1, 2.7),
        ],
        CHALK,
    )
    leaf = group(
        decal(oblong(1.4, 2.5), CHALK, 0.04),
        decal(oblong(1.16, 2.26), deep(CHERRY, 0.4), 0.06),
        (decal(oblong(0.13, 2.5), CHALK, 0.08).turned(z=turn) for turn in (-26, 26)),
    )
    return group(
        plate(outline, 6, CHERRY).at(0, 0, -6),
        siding(6, 3, CHERRY),
        roof,
        both(leaf.at(0.7, 1.25)),
        window(1, 1.2, lit=True, round_top=True).at(0, 3.5),
    )


def silo():
    return group(
        lathe([(1.3, 0), (1.3, 6)], STEEL, 18),
        (ring(1.3, 0.05, SLATE, 18, 4).at(0, y) for y in (1.5, 3, 4.5)),
        orb(1.4, TEAL, 18).at(0, 6),
    )


def mill_tower():
    """The hub of its sails is at (0, 5.6, 1.5)."""
    return group(
        lathe([(1.9, 0), (1.2, 5.2)], IVORY, 16),
        lathe([(0, 5.1), (1.5, 5.1), (1.1, 6.2), (0, 7)], BRICK, 16),
        doorway(0.9, 1.6).turned(x=-7).at(0, 0, 1.88),
    )


@prop
def chalet():
    roof = both(box(4, 0.3, 5.8, BRICK, 0.08).at(1.9).turned(z=-32).at(0, 5.1, -2.3))
    return group(
        box(5.4, 1.6, 5, IVORY, 0).at(0, 0, -2.5),
        masonry(5.4, 1.5, IVORY, share=0.6),
        doorway(0.9, 1.3),
        plate([(-2.7, 1.5), (2.7, 1.5), (2.7, 3.4), (0, 5.1), (-2.7, 3.4)], 5, WOOD).at(0, 0, -5),
        siding(5.4, 1.9, WOOD).at(0, 1.5),
        roof,
        both(window(0.8, 0.9, shutters=MOSS).at(1.3, 2.1)),
        window(0.6, 0.7, round_top=True).at(0, 3.7),
    )


@prop
def big_top(colour=CHERRY):
    return group(
        striped([(3, 0), (3, 2.4)], [colour, IVORY], 32, 16),
        striped([(3.3, 2), (3.3, 2.4), (1.6, 3.5), (0.5, 4.7), (0, 5.6)], [IVORY, colour], 32, 16),
        decal(arch(1.4, 1.9), COAL, 3.03),
        flag(GOLD, 1.3).at(0, 5.4),
    )


def ferris_wheel(radius):
    """The turning part, about the origin."""
    spoke = lambda k: group(
        pole((0, 0, 0), (0, radius, 0), 0.06, CHALK, 4),
        orb(0.6, CANDY[k % 6], 10).at(0, radius),
        (orb(0.16, LAMP, 6).at(0, radius * part, 0.1) for part in (0.33, 0.66)),
    ).turned(z=30 * k)
    return glowing(
        group(
            (ring(radius * part, 0.08, ROSE, 36, 4).turned(x=90) for part in (0.66, 1)),
            (spoke(k) for k in range(12)),
            plate(star(5, 1.1, 0.55), 0.3, GOLD),
        )
    )
