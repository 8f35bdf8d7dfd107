"""The six rifles, each with a silhouette of its own. They are drawn with `arms` (barrel toward -z) and turned to +z."""

from functools import partial

from arms import barrel, guard, pipe
from glb import GLOSSY, Material, Node
from scope.parts import *

GUNMETAL, BRASS, WALNUT = tint("#4a4f73"), tint("#ffbe33"), tint("#b8632f")


def part(outline, thick, colour, rounding=0.018):
    """A rounded plate seen from the side, as (ahead, up) counter-clockwise."""
    return profile(outline, thick, colour, rounding, 3).turned(y=90)


def block(back, front, low, high, thick, colour, rounding=0.014):
    return part([(back, low), (front, low), (front, high), (back, high)], thick, colour, rounding)


def on_sides(flat, thick, ahead, up):
    """A flat ornament, drawn with the muzzle to its right, on both sides of a part."""
    return both(flat.at(ahead, up, thick / 2).turned(y=90))


def limb(points, radius, colour):
    return tube(curve([(0, up, -ahead) for ahead, up in points], 4), radius, colour, 10, up=(1, 0, 0))


def collars(places, radius, colour, wide=0.014):
    return group(
        pipe(
            [(radius * 0.7, a - wide), (radius, a - wide * 0.7), (radius, a + wide * 0.7), (radius * 0.7, a + wide)],
            colour,
            18,
        )
        for a in places
    )


def telescope(back, front, colour, trim, lens=AQUA, radius=0.036, up=0.14):
    r, middle = radius, (back + front) / 2
    body = pipe(
        [
            (r * 1.3, back),
            (r * 1.35, back + 0.06),
            (r, back + 0.1),
            (r, front - 0.14),
            (r * 1.65, front - 0.07),
            (r * 1.7, front),
        ],
        colour,
        20,
    )
    glass = group(
        pipe([(0, back - 0.012), (r * 0.7, back - 0.008), (r * 1.2, back)], [pale(lens, 0.6), lens, deep(lens)], 20),
        pipe([(r * 1.6, front), (r, front + 0.012), (0, front + 0.016)], [deep(lens), lens, pale(lens, 0.6)], 20),
    )
    turret = rod(r * 0.7, r * 1.9, trim, 12)
    mounts = (back + 0.125, front - 0.165)
    return group(
        group(
            body,
            glowing(glass),
            collars([back + 0.008], r * 1.5, trim),
            collars([front - 0.008], r * 1.85, trim),
            collars(mounts, r * 1.2, COAL),
            (turret.turned(z=turn).at(0, 0, 0.02 - middle) for turn in (0, 90)),
        ).at(0, up),
        (block(a - 0.016, a + 0.016, 0.03, up - r * 0.7, 0.04, COAL, 0.006) for a in mounts),
    )


def handle(ahead, colour):
    return part(
        [(ahead - 0.1, -0.21), (ahead - 0.02, -0.22), (ahead + 0.04, -0.03), (ahead - 0.045, -0.03)], 0.06, colour
    ) + guard((ahead + 0.025, -0.045), COAL)


def bipod(ahead, colour, feet):
    return both(
        pole((0.02, -0.02, -ahead), (0.1, -0.17, -ahead - 0.05), 0.013, colour)
        + orb(0.024, feet, 8).at(0.1, -0.175, -ahead - 0.05)
    )


def hunter():
    """Walnut and brass."""
    stock = part(
        [
            (-0.66, -0.19),
            (-0.36, -0.08),
            (-0.28, -0.13),
            (-0.22, -0.11),
            (-0.17, -0.055),
            (0.38, -0.035),
            (0.44, 0.02),
            (-0.2, 0.025),
            (-0.3, -0.005),
            (-0.4, 0.03),
            (-0.66, 0.02),
        ],
        0.085,
        WALNUT,
        0.024,
    ).fading(OAK, -0.02, 0.12)
    shells = (rod(0.012, 0.09, BRASS, 8).at(0, -0.045, 0.008).at(0.03 * k) for k in range(3))
    return group(
        stock,
        block(-0.69, -0.65, -0.195, 0.025, 0.092, COAL),
        barrel(0.034, -0.2, 0.14, GUNMETAL, 18).at(0, 0.03),
        barrel(0.021, 0.1, 0.8, GUNMETAL, 16).at(0, 0.032),
        collars([0.77], 0.03, BRASS, 0.025).at(0, 0.032),
        (block(a, a + 0.03, -0.045, 0.058, 0.092, BRASS) for a in (0.24, 0.34)),
        on_sides(group(plate(rounded(0.12, 0.07, 0.01), 0.012, BARK).at(0.03), shells), 0.085, -0.56, -0.055),
        on_sides(plate(star(5, 0.028, 0.014), 0.004, BRASS), 0.085, 0.05, -0.012),
        guard((-0.14, -0.05), BRASS),
        telescope(-0.24, 0.2, COAL, BRASS),
    )


def frost():
    """White and ice blue, with a hollow stock and a silencer."""
    return group(
        part([(-0.26, -0.05), (0.44, -0.04), (0.5, 0.04), (0.2, 0.062), (-0.26, 0.062)], 0.085, CHALK),
        block(0.16, 0.46, -0.055, 0.012, 0.097, AZURE),
        limb([(-0.24, 0.025), (-0.45, 0.025), (-0.66, 0.02)], 0.03, CHALK),
        limb([(-0.25, -0.19), (-0.45, -0.13), (-0.66, -0.15)], 0.024, CHALK),
        block(-0.7, -0.64, -0.19, 0.06, 0.08, AZURE),
        block(-0.58, -0.38, 0.03, 0.085, 0.075, AZURE),
        handle(-0.17, AZURE),
        block(0, 0.12, -0.15, -0.03, 0.06, NAVY),
        barrel(0.018, 0.45, 0.66, NAVY).at(0, 0.02),
        barrel(0.04, 0.62, 0.86, CHALK, 18).at(0, 0.02),
        collars((0.66, 0.82), 0.044, AZURE).at(0, 0.02),
        on_sides(
            glowing(group(decal(star(4, 0.024, 0.009), WHITE, 0.002).at(0.07 * k) for k in range(4))),
            0.097,
            0.205,
            -0.022,
        ),
        on_sides(decal([(-0.2, -0.02), (0.06, -0.02), (0.1, 0.03), (-0.16, 0.03)], AQUA, 0.002), 0.085, 0, 0),
        telescope(-0.24, 0.22, NAVY, AQUA),
    )


def shark():
    """The barrel comes out of its teeth."""
    blue = tint("#2f8fe0")
    body = pipe(
        [(0.025, -0.6), (0.05, -0.4), (0.082, -0.1), (0.098, 0.2), (0.09, 0.38), (0.065, 0.5), (0.03, 0.56), (0, 0.57)],
        blue,
        20,
    ).scaled(0.78, 1, 1)
    jaw = group(
        decal([(0, 0.012), (0.1, -0.03), (0.2, -0.032), (0.2, 0.022)], CHERRY, 0),
        (decal([(x, 0.016), (x + 0.016, -0.014), (x + 0.032, 0.018)], WHITE, 0.003) for x in spaced(0.04, 0.168, 5)),
    )
    return group(
        body.fading(CHALK, 0, -0.04),
        part([(-0.76, -0.2), (-0.54, -0.03), (-0.54, 0.03), (-0.78, 0.17), (-0.69, 0)], 0.05, blue),
        part([(0.22, 0.07), (0.4, 0.07), (0.25, 0.17)], 0.03, blue, 0.01),
        both(part([(0, -0.17), (0.17, 0), (0.04, 0)], 0.025, blue, 0.01).turned(z=35).at(0.05, -0.04)),
        both(
            jaw.turned(y=7).at(0.27, -0.02, 0.083).turned(y=90)
            + orb(0.024, WHITE, 10).at(0.058, 0.042, -0.38)
            + orb(0.013, COAL, 8).at(0.074, 0.042, -0.385)
        ),
        on_sides(
            group(decal(rounded(0.01, 0.06, 0.004, 1), NAVY, 0).at(0.028 * k) for k in range(3)), 0.154, 0.15, 0.005
        ),
        barrel(0.022, 0.5, 0.8, GUNMETAL),
        barrel(0.036, 0.74, 0.84, AMBER, 18),
        handle(-0.17, AMBER).at(0, -0.02),
        telescope(-0.28, 0.16, AMBER, CHALK, up=0.16),
    )


def anvil():
    """The heavy one: olive and orange, with a muzzle brake and two legs."""
    olive = tint("#6f9a45")
    return group(
        part([(-0.34, -0.06), (0.46, -0.045), (0.5, 0), (0.5, 0.075), (-0.34, 0.075)], 0.11, olive),
        part(
            [(-0.66, -0.17), (-0.54, -0.17), (-0.44, -0.06), (-0.33, -0.05), (-0.33, 0.06), (-0.66, 0.06)],
            0.085,
            deep(olive, 0.6),
        ),
        block(-0.71, -0.65, -0.18, 0.07, 0.1, AMBER),
        block(0.02, 0.2, -0.2, -0.04, 0.08, GUNMETAL),
        block(0.01, 0.21, -0.22, -0.18, 0.09, AMBER),
        handle(-0.17, COAL),
        on_sides(
            group(decal(rounded(0.045, 0.028, 0.012, 2), COAL, 0.002).at(0.065 * k) for k in range(4)),
            0.11,
            0.24,
            0.028,
        ),
        on_sides(
            group(
                decal([(0, -0.035), (0.025, -0.035), (0.06, 0.035), (0.035, 0.035)], GOLD, 0.002).at(0.05 * k)
                for k in range(4)
            ),
            0.11,
            -0.14,
            0.01,
        ),
        barrel(0.028, 0.48, 0.78, GUNMETAL, 16).at(0, 0.03),
        block(0.74, 0.9, -0.012, 0.072, 0.13, AMBER, 0.02),
        on_sides(
            group(decal(rounded(0.022, 0.044, 0.008, 2), COAL, 0.002).at(0.04 * k) for k in range(3)), 0.13, 0.78, 0.03
        ),
        bipod(0.42, GUNMETAL, AMBER),
        telescope(-0.27, 0.25, COAL, AMBER, LIME, 0.042, 0.165),
    )


def dragon():
    """Gold and red lacquer; the muzzle is a dragon's head."""
    red = tint("#e01f3a")
    head = group(
        part([(0.6, 0.0), (0.86, 0.045), (0.87, 0.09), (0.76, 0.085), (0.7, 0.125), (0.6, 0.1)], 0.1, BRASS, 0.02),
        part([(0.6, -0.045), (0.8, -0.06), (0.82, -0.025), (0.6, 0.02)], 0.08, BRASS, 0.014),
        both(
            group(
                glowing(orb(0.02, CHERRY, 8)).at(0.045, 0.088, -0.71),
                rod(0.018, 0.17, IVORY, 8, 0).turned(x=55, y=14).at(0.03, 0.1, -0.65),
                (rod(0.009, 0.035, WHITE, 6, 0).turned(x=180).at(0.035, 0.04, -a) for a in (0.78, 0.83)),
            )
        ),
    )
    stock = part(
        [
            (-0.72, -0.2),
            (-0.56, -0.12),
            (-0.5, -0.15),
            (-0.42, -0.07),
            (-0.26, -0.045),
            (-0.26, 0.05),
            (-0.5, 0.04),
            (-0.74, 0.1),
            (-0.66, 0),
            (-0.74, -0.06),
            (-0.66, -0.1),
        ],
        0.075,
        red,
        0.012,
    ).fading(BRASS, 0.5, 0.74, 2)
    return group(
        block(-0.28, 0.22, -0.055, 0.065, 0.1, BRASS, 0.024),
        stock,
        head,
        barrel(0.018, 0.6, 0.88, COAL).at(0, 0.012),
        handle(-0.17, red),
        (
            pipe([(0.056, a), (0.054, a + 0.02), (0.04, a + 0.07)], [BRASS, red, red], 16).at(0, 0.02)
            for a in spaced(0.21, 0.55, 7)
        ),
        (part([(a, 0.06), (a + 0.06, 0.06), (a - 0.01, 0.125)], 0.016, BRASS, 0.005) for a in (0.3, 0.38, 0.46)),
        on_sides(
            plate(rounded(0.34, 0.06, 0.028), 0.004, red)
            + group(glowing(orb(0.02, MINT, 8)).at(x) for x in (-0.1, 0, 0.1)),
            0.1,
            -0.02,
            0.005,
        ),
        part([(0.03, -0.17), (0.15, -0.14), (0.13, -0.04), (0.02, -0.04)], 0.06, red),
        telescope(-0.25, 0.2, red, BRASS, MINT),
    )


def pulsar():
    """From a later century: two rails around glowing coils."""
    purple, neon = tint("#6a3fe0"), tint("#4ff5ff")
    rail = part([(0.2, 0.045), (0.88, 0.04), (0.8, 0.08), (0.2, 0.1)], 0.06, CHALK, 0.012)
    return group(
        part(
            [(-0.34, -0.06), (0.12, -0.09), (0.3, -0.04), (0.3, 0.06), (0.16, 0.09), (-0.28, 0.08), (-0.38, 0.02)],
            0.12,
            purple,
            0.028,
        ),
        rail,
        rail.scaled(1, -1, 1),
        part(
            [(-0.72, -0.18), (-0.62, -0.17), (-0.54, -0.04), (-0.34, -0.04), (-0.34, 0.05), (-0.68, 0.07)],
            0.08,
            CHALK,
            0.022,
        ),
        glowing(
            group(
                barrel(0.014, 0.28, 0.8, ROSE),
                collars(spaced(0.37, 0.72, 5), 0.046, neon, 0.016),
                orb(0.032, WHITE, 10).at(0, 0, -0.82),
                on_sides(flat_dial(neon), 0.12, 0.1, 0),
                on_sides(decal(rounded(0.26, 0.016, 0.007, 2), neon, 0.002), 0.12, -0.13, 0.02),
                on_sides(decal(rounded(0.2, 0.018, 0.008, 2), ROSE, 0.002), 0.08, -0.52, 0.012),
            )
        ),
        handle(-0.18, COAL).at(0, -0.02),
        telescope(-0.25, 0.19, CHALK, purple, ROSE, up=0.17),
    )


def flat_dial(colour):
    return group(
        decal(circle(0.052), colour, 0.002), decal(circle(0.038), COAL, 0.004), decal(circle(0.022), ROSE, 0.006)
    )


RIFLES = {
    "HunterRifle_prefab": hunter,
    "Sniper_Rifle_1": dragon,
    "Sniper_Rifle_2": frost,
    "Sniper_Rifle_3": anvil,
    "Sniper_Rifle_4": pulsar,
    "Sniper_Rifle_5": shark,
}


def rifle(name):
    """It starts in the state "rest"; "huanDan" tips it and works the bolt."""
    parts = layers(RIFLES[name]().scaled(1.15, 1.15, 1).turned(y=180).at(0, 0, -0.06))
    knob = pole((0, 0, 0), (0.1, -0.01, 0), 0.011, STEEL) + orb(0.026, BRASS, 10).at(0.11, -0.012)
    bolt = Node("bolt", finished(knob.at(0.02, 0.05, -0.2), shade=0), GLOSSY)
    lights = Node("lights", finished(parts[GLOW], shade=0), Material("glow", unlit=True))
    frame = Node("frame", finished(parts[MATT_LAYER], shade=0.5, reach=0.06), GLOSSY, [bolt, lights])
    still = [(0, (0, 0, 0)), (1, (0, 0, 0))]
    pull = [(0, (0, 0, 0)), (0.12, (0, 0.02, 0)), (0.28, (0, 0.02, -0.12)), (0.46, (0, 0.02, 0)), (0.56, (0, 0, 0))]
    tilt = [(0, (0, 0, 0)), (0.12, (-5, 4, 14)), (0.46, (-4, 4, 12)), (0.62, (0, 0, 0))]
    return Node(name, children=[frame], extras={"loop": False}), {
        "rest": {frame: {"turn": still}, bolt: {"at": still}},
        "huanDan": {frame: {"turn": tilt}, bolt: {"at": pull}},
    }


def rifle_nodes():
    return [Node(name, extras={"prefab": name}) for name in RIFLES]


PIECES = {name: partial(rifle, name) for name in RIFLES}
