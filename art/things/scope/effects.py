"""The bullet and the bursts. Each starts when it is added to a scene; flat pieces face +z, toward the player."""

from bursts import spark, thrown
from glb import GLOSSY, Material, Node
from scope.parts import *
from scope.rig import ZERO

AIR = Material("air", unlit=True, added=True, both_sides=True, fog=False)
FRONT = 0.45  # bursts are drawn this far before what was hit


def flat_ring(radius, wide, colour, steps=24):
    return lathe([(radius, 0), (radius - wide, 0)], colour, steps).turned(x=90)


def outward(angle, far, size=1.0, drop=0.0, spin=0, end=1.0, z=FRONT):
    """Keys of a piece that shoots away from the middle, across the view, and shrinks."""
    x, y = math.cos(angle) * far, math.sin(angle) * far
    return [
        (t * end, (x * out, y * out - drop * t * t, z), (0, 0, math.degrees(angle) + spin * t), size * grown)
        for t, out, grown in ((0, 0.1, 0.3), (0.12, 0.5, 1.1), (0.35, 0.82, 1), (0.7, 0.97, 0.7), (1, 1, 0))
    ]


def flash(size, end, z=FRONT):
    """Keys of a piece that pops open and is gone."""
    return [
        (t * end, (0, 0, z), (0, 0, 20 * t), size * grown) for t, grown in ((0, 0.4), (0.3, 1.1), (0.65, 0.95), (1, 0))
    ]


def shock(size, end):
    return [
        (t * end, (0, 0, FRONT - 0.05), ZERO, size * grown) for t, grown in ((0, 0.2), (0.4, 0.75), (0.98, 1), (1, 0))
    ]


def sparks(count, colours, speed=7):
    return Node(
        "sparks",
        extras={
            "particles": {
                "burst": count,
                "life": [0.25, 0.55],
                "speed": [speed / 2, speed],
                "drag": 4,
                "gravity": 4,
                "size": [0.07, 0.13],
                "stretch": 0.05,
                "colors": colours,
                "fade": [1, 1, 0],
            }
        },
    )


def burst(name, pieces, seconds, *more):
    root, clips = thrown(name, pieces, seconds)
    root.children += more
    return root, clips


def impact():
    """A comic bang, gone before it hides the fall. The game adds the dust of the ground."""
    bang = group(
        decal(star(9, 0.62, 0.34), CHERRY, 0),
        decal(star(9, 0.5, 0.27), GOLD, 0.01),
        decal(star(7, 0.28, 0.15), WHITE, 0.02),
    )
    return burst(
        "E1",
        [
            (bang, flash(1, 0.34)),
            (flat_ring(1, 0.05, WHITE), shock(0.95, 0.36)),
            *((spark(5, 0.15, 0.075, 0.04, GOLD), outward(0.2 + k * 0.68, 1.05, drop=0.5, spin=260)) for k in range(5)),
        ],
        0.7,
        sparks(16, ["#ffe27a", "#ffffff"]),
    )


def cloud(count, size, far, colours, end, rise=0.0, z=0.2):
    """Puffs that swell and drift apart."""
    return [
        (
            orb(size * (0.8 + 0.15 * (k % 4)), colours[k % len(colours)], 8),
            [
                (t * end, (math.cos(k * 2.4) * far * out, math.sin(k * 2.4) * far * out * 0.7 + rise * t, z), ZERO, grown)
                for t, out, grown in ((0, 0.2, 0.3), (0.15, 0.6, 1), (0.45, 0.9, 0.85), (1, 1.1, 0))
            ],
        )
        for k in range(count)
    ]


def vanish():
    """Somebody is gone."""
    return burst("vanish", [*cloud(9, 0.24, 0.6, [WHITE, CHALK, pale(STEEL)], 1, 0.3, 0.35)], 0.6)


def dizzy():
    """Stars that go round a head, without end."""
    way = lambda k: [
        (t, (math.cos(a) * 0.4, 0.05 * math.sin(2 * a), math.sin(a) * 0.4), (0, 0, 360 * t), 1)
        for t in spaced(0, 1, 13)
        for a in [math.tau * (t + k / 4)]
    ]
    return thrown("dizzy", [(spark(5, 0.11, 0.05, 0.03, (GOLD, LAMP)[k % 2]), way(k)) for k in range(4)], 1.3, loop=True)


def pop():
    shred = decal([(-0.1, -0.06), (0.12, -0.03), (0.06, 0.08), (-0.08, 0.05)], WHITE, 0)
    return burst(
        "pop",
        [
            (decal(star(10, 0.7, 0.4), WHITE, 0), flash(1, 0.22)),
            (flat_ring(1, 0.06, LAMP), shock(1.3, 0.35)),
            *(
                (shred.painted(CANDY[k % 6]), outward(k * 2.4, 0.9 + 0.25 * (k % 4), drop=0.9, spin=500))
                for k in range(18)
            ),
        ],
        0.8,
    )


def boom():
    """Something full of gas."""
    bang = group(
        decal(star(11, 1.5, 0.9), CHERRY, 0), decal(star(11, 1.2, 0.7), AMBER, 0.01), decal(star(9, 0.8, 0.45), LAMP, 0.02)
    )
    return burst(
        "boom",
        [
            (bang, flash(1.1, 0.42)),
            (flat_ring(1, 0.06, WHITE), shock(2.1, 0.45)),
            *cloud(11, 0.42, 1.3, [SLATE, CHALK, AMBER], 1, 0.6, 0.3),
            *((rod(0.06, 0.32, CHERRY, 7), outward(0.3 + k * 1.05, 1.9, drop=1.1, spin=420)) for k in range(6)),
        ],
        0.9,
        sparks(24, ["#ffe27a", "#ff8a3c", "#ffffff"], 10),
    )


def coins():
    coin = group(
        lathe([(0, -0.03), (0.2, -0.03), (0.2, 0.03), (0, 0.03)], AMBER, 14).turned(x=90),
        decal(circle(0.16, 14), GOLD, 0.035),
        decal(star(5, 0.11, 0.055), LAMP, 0.04),
    )
    way = lambda k: [
        (
            t,
            (math.sin(k * 2.4) * 1.5 * t, (3.4 + k * 5 % 12 / 4.5) * t - 6 * t * t, FRONT + t),
            (0, 70 * math.sin(t * 9 + k), 90 * t),
            min(1, 12 * t, 6 - 6 * t),
        )
        for t in spaced(0, 1, 11)
    ]
    return burst("coins", [(coin, way(k)) for k in range(12)], 1.1, sparks(12, ["#ffe27a"], 5))


def confetti():
    """From both lower corners of the picture, 2 before the camera."""
    strip = decal(oblong(0.028, 0.055), WHITE, 0)
    pieces = []
    for k, (reach, high, turn, size) in enumerate(scatter(48, 0.15, 0.95, 1.1, 1.9)):
        side = (-1) ** k
        thrown_ = lambda t: 1 - (1 - min(1, t * 3)) ** 2
        pieces.append(
            (
                strip.painted(CANDY[k % 6]),
                [
                    (
                        t,
                        (
                            side * (0.5 - reach * thrown_(t)) + 0.04 * math.sin(t * 12 + k),
                            high * thrown_(t) - 1 - 1.5 * t * t,
                            2,
                        ),
                        (turn + 900 * t, 300 * t, turn + 500 * t * side),
                        size if 0 < t < 1 else 0,
                    )
                    for t in (0, 0.02, 0.08, 0.16, 0.26, 0.38, 0.5, 0.62, 0.74, 0.86, 0.97, 1)
                ],
            )
        )
    return thrown("win_confetti", pieces, 2.6)


def fanfare():
    """A ring of stars that opens around the middle of the picture and leaves it free."""
    return thrown(
        "win_stars",
        [
            (
                spark(5, 0.06, 0.03, 0.02, (GOLD, AMBER)[k % 2]),
                [
                    (t, (math.sin(k * 0.628) * 0.4 * r, math.cos(k * 0.628) * 0.62 * r, 2), (0, 0, 240 * t), size)
                    for t, r, size in ((0, 0.5, 0), (0.15, 0.85, 1.1), (0.4, 1, 1), (0.75, 1.1, 0.8), (1, 1.3, 0))
                ],
            )
            for k in range(10)
        ],
        1.1,
    )


def bullet():
    """Heads for +z. It spins, and sheds shock rings and speed lines; the camera's rig stands on "Camera"."""
    rows = [
        (0, -0.13),
        (0.036, -0.13),
        (0.048, -0.1),
        (0.048, -0.06),
        (0.048, -0.06),
        (0.044, -0.055),
        (0.048, -0.04),
        (0.048, -0.04),
        (0.048, 0.01),
        (0.043, 0.06),
        (0.031, 0.11),
        (0.031, 0.11),
        (0.016, 0.15),
        (0, 0.175),
    ]
    grooves = around(
        5,
        tube(
            [(0.047 * math.sin(t * 0.5), -0.035 + 0.06 * t, 0.047 * math.cos(t * 0.5)) for t in (0, 0.5, 1)],
            0.0035,
            BRICK,
            4,
            up=(1, 0, 0),
        ),
    )
    slug = Node(
        "slug",
        finished(
            (lathe(rows, [BRICK] + [AMBER] * 3 + [BARK] * 3 + [GOLD] * 4 + [CHERRY] * 3, 24) + grooves).turned(x=90),
            shade=0,
        ),
        GLOSSY,
    )
    cone = lambda rows, colour: lathe(
        [(r, z) for r, z, _ in rows], [(*colour, alpha) for *_, alpha in rows], 20
    ).turned(x=90)
    wake = group(
        cone([(0.004, -1.1, 0), (0.026, -0.4, 0.25), (0.03, -0.14, 0.35)], AMBER),
        cone([(0.13, -0.08, 0), (0.07, 0.11, 0.07), (0, 0.2, 0.3)], WHITE),
    )
    rings = [
        (
            flat_ring(1, 0.1, WHITE, 28),
            [(0, 0.1 - 0.24 * k, 0.06 + 0.035 * k), (1, -0.14 - 0.24 * k, 0.095 + 0.035 * k)],
        )
        for k in range(4)
    ]
    pieces = [(shape, [(t, (0, 0, z), ZERO, size) for t, z, size in keys]) for shape, keys in rings]
    root, clips = thrown("Bullet", pieces, 0.2, loop=True)
    root.children[0].material = Material("shock", unlit=True, both_sides=True, alpha=0.4, fog=False)
    clips["play"][slug] = {"turn": [(0.1 * k, (0, 0, 72 * k)) for k in range(3)]}
    lines = Node(
        "lines",
        at=(0, 0, 2.5),
        extras={
            "particles": {
                "rate": 70,
                "life": 0.35,
                "radius": 1.2,
                "speed": 6,
                "spread": 0,
                "size": 0.022,
                "stretch": 0.12,
                "fade": [0, 0.8, 0.8, 0],
            }
        },
    )
    embers = Node(
        "embers",
        at=(0, 0, -0.13),
        extras={
            "particles": {
                "rate": 60,
                "life": 0.3,
                "speed": [1.5, 3],
                "spread": 14,
                "follow": True,
                "size": [0.012, 0.026],
                "colors": ["#ffe27a", "#ff9526"],
                "fade": [1, 0],
            }
        },
    )
    root.children += [
        slug,
        Node("wake", finished(wake, shade=0), AIR),
        lines,
        embers,
        Node("Camera_Pivot", children=[Node("Camera")]),
    ]
    root.extras["shadow"] = False
    return root, clips


BURSTS = {
    "E1": impact,
    "vanish": vanish,
    "dizzy": dizzy,
    "pop": pop,
    "boom": boom,
    "coins": coins,
    "win_confetti": confetti,
    "win_stars": fanfare,
}
PIECES = {"bullet": bullet, **{f"fx_{name}": make for name, make in BURSTS.items()}}
