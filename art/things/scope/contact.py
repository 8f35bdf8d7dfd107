"""What shows that bodies and loads meet the ground or the water."""

from scope.effects import burst
from scope.parts import *
from scope.rig import ZERO


def along_ground(count, size, far, end):
    """Puffs that roll away on all sides and settle."""
    return [
        (
            orb((size, size * 0.75, size), (WHITE, pale(SAND, 0.6))[k % 2], 8),
            [
                (t * end, (math.cos(a) * far * out, size * (0.4 + 0.7 * out), math.sin(a) * far * out), ZERO, grown)
                for a in [k * math.tau / count + 0.2 * (k % 3)]
                for t, out, grown in ((0, 0.25, 0.4), (0.15, 0.65, 1), (0.45, 0.92, 0.8), (1, 1.05, 0))
            ],
        )
        for k in range(count)
    ]


def widening(radius, start, end, y=0.04):
    """Keys of a ring that opens on a level surface."""
    return [
        (0, (0, y, 0), ZERO, 0),
        (start, (0, y, 0), ZERO, 0.15),
        ((2 * start + end) / 3, (0, y, 0), ZERO, radius * 0.62),
        (end, (0, y - 0.02, 0), ZERO, radius),
        (min(1, end + 0.03), (0, y - 0.2, 0), ZERO, 0),
    ]


def thud():
    """A ring of dust."""
    return burst("thud", [*along_ground(10, 0.17, 0.95, 0.95)], 0.75)


def splash():
    """A crown of drops and two rings, about the water's surface."""
    blue = pale(AQUA, 0.35)
    drop = lambda k: [
        (
            t,
            (math.cos(k * 2.4) * far * t, (2.1 + 0.5 * (k % 4)) * t * (1 - t / end) * 1.9, math.sin(k * 2.4) * far * t),
            ZERO,
            min(1, 10 * t + 0.2) if t < end else 0,
        )
        for far, end in [(0.9 + 0.25 * (k % 3), 0.6 + 0.06 * (k % 4))]
        for t in (0, 0.08, 0.2, 0.35, 0.5, end)
    ]
    tongue = lathe([(0.13, 0), (0.11, 0.3), (0, 0.75)], [blue, pale(blue, 0.5), WHITE], 6)
    crown = group(tongue.scaled(1, 0.8 + 0.25 * (k % 3), 1).turned(z=-22).at(0.3).turned(y=40 * k) for k in range(9))
    wave = lathe([(0.88, 0), (1, 0)], WHITE, 24)
    return burst(
        "splash",
        [
            (
                crown,
                [
                    (t, (0, y, 0), ZERO, size)
                    for t, y, size in ((0, -0.3, 0.3), (0.1, 0, 1.1), (0.22, -0.1, 1.35), (0.4, -1.1, 1.2), (0.41, -1.2, 0))
                ],
            ),
            (wave, widening(1.35, 0.02, 0.6)),
            (wave, widening(1.1, 0.3, 0.95)),
            *((orb(0.075 + 0.02 * (k % 3), (WHITE, blue)[k % 2], 6), drop(k)) for k in range(12)),
        ],
        1.1,
    )


BURSTS = {"thud": thud, "splash": splash}
PIECES = {f"fx_{name}": make for name, make in BURSTS.items()}
