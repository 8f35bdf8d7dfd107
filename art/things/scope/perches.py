"""What the sniper lies behind. The far edge of each ledge is at the origin; the player sees about 0.8 of its width."""

from scope.parts import *


def parapet(colour):
    dice = random.Random(4)
    return group(
        (
            box(0.31, 0.1, 0.3, varied(colour, dice), 0.018, 2).at(
                0.32 * k + 0.16 * row + 0.06, -0.1, 0.15 + 0.31 * row
            )
            for row in range(3)
            for k in range(-5, 5)
        ),
        box(3.2, 3, 0.9, deep(colour), 0).at(0, -3.03, 0.47),
    )


def boards(colour):
    dice = random.Random(5)
    plank = lambda: group(
        box(0.17, 0.05, 1, varied(colour, dice, 0.18), 0.01).at(0, -0.05, 0.5 + dice.uniform(-0.02, 0.02)),
        both(orb((0.007, 0.003, 0.007), SLATE, 6).at(0.045, 0, 0.07)),
    )
    return group((plank().at(0.178 * k) for k in range(-9, 10)), box(3.4, 0.1, 0.9, deep(BARK), 0).at(0, -0.14, 0.5))


def boulders(colour):
    return group(
        orb((0.34, 0.1, 0.3), varied(colour, random.Random(k)), 16)
        .turned(y=k * 50)
        .at(0.42 * k + 0.2 * row - 0.1, -0.085 - 0.01 * (k % 2), 0.22 + 0.36 * row)
        for row in range(3)
        for k in range(-3, 4)
    )


def leaves(colour):
    """A shrub at the left edge of the view."""
    leaf = orb((0.03, 0.065, 0.008), deep(colour, 0.3), 8).at(0, 0.065).fading(mix(colour, LAMP, 0.35), 0.02, 0.15)
    fans = (
        leaf.scaled(1.7 - 0.35 * row).turned(x=22 * row, z=lean + 12 * row).at(x, -0.01, 0.02 + 0.03 * row)
        for x in (-0.47, -0.68)
        for row in range(3)
        for lean in spaced(-62, 50, 5)
    )
    return group(fans)


def kit():
    """A sandbag under the rifle, cartridges and a hot drink."""
    olive = tint("#8a9a55")
    cartridge = shiny(
        lathe(
            [(0.012, 0), (0.011, 0.05), (0.008, 0.058), (0.008, 0.058), (0.007, 0.072), (0, 0.09)],
            [GOLD] * 3 + [BRICK] * 3,
            10,
        )
    )
    cup = lathe(
        [
            (0.026, 0),
            (0.029, 0.025),
            (0.029, 0.025),
            (0.033, 0.06),
            (0.033, 0.06),
            (0.035, 0.08),
            (0.039, 0.082),
            (0.037, 0.094),
            (0, 0.096),
        ],
        [CHALK, CHALK, CHERRY, CHERRY, CHALK, CHALK, BARK, BARK, BARK],
        16,
    )
    bag = box(0.3, 0.075, 0.17, olive, 0.035, 3) + both(box(0.016, 0.079, 0.174, deep(olive, 0.6), 0.008).at(0.09))
    return group(
        bag.turned(y=20).at(0.08, 0, 0.14),
        cup.at(-0.29, 0, 0.16),
        (cartridge.at(-0.2 + 0.03 * k, 0, 0.24 + 0.012 * k) for k in range(3)),
        cartridge.turned(z=-90, y=30).at(-0.2, 0.012, 0.38),
    )
