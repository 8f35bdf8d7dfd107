"""The radar's moment: a ring that sweeps over the picture, and the marker over whoever it has found."""

from bursts import thrown
from scope.effects import flat_ring
from scope.parts import *
from scope.rig import ZERO


def sweep():
    """2 before the camera. It leaves a high screen after 0.9 s."""
    ring_ = lambda start, end, wide: [
        (0, (0, 0, 2), ZERO, 0),
        (start, (0, 0, 2), ZERO, 0.03),
        (end, (0, 0, 2), ZERO, wide),
        (min(1, end + 0.01), (0, 0, 2), ZERO, 0),
    ]
    return thrown(
        "radar_sweep",
        [
            (flat_ring(1, 0.035, CHERRY, 48), ring_(0, 0.75, 1.25)),
            (flat_ring(1, 0.012, WHITE, 48), ring_(0, 0.75, 1.2)),
            (flat_ring(1, 0.014, ROSE, 48), ring_(0.2, 0.99, 1.25)),
        ],
        1.2,
    )


def marker():
    """An arrow that bobs, the same from all sides; its tip is at the origin."""
    shape = lathe([(0, 0), (0.19, 0.32), (0.19, 0.32), (0, 0.35)], CHERRY, 8)
    bob = [(t, (0, 0.12 * abs(math.sin(math.pi * t)), 0), ZERO, 1) for t in spaced(0, 1, 9)]
    return thrown("radar_marker", [(shape, bob)], 0.7, loop=True)


BURSTS = {"radar_sweep": sweep, "radar_marker": marker}
PIECES = {f"fx_{name}": make for name, make in BURSTS.items()}
