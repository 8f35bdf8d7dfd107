"""The ways to go down: each gives a person's row of the action table, and the nodes that the game needs for it."""

from dataclasses import dataclass

from glb import Node
from mathutils import Vector

UNITS_A_SECOND, FRAMES_A_SECOND = 80, 60
FALL_SECONDS = 1.06  # when the clip "die_fall" lands
START_SPEED = 0.6  # of a fall's average speed


@dataclass(frozen=True)
class Death:
    """`paths`: lists of points, measured from the person along the world's axes."""

    clip: str
    pushed: bool = False
    flung: bool = False
    paths: tuple = ()

    def row(self, start_clip):
        speed, loss = self._speeds()
        return {
            "wuli": self.pushed,
            "transform": self.flung,
            "dieBezier": bool(self.paths),
            "dieBezierSpeed": speed,
            "dieBezierSpeedMin": loss,
            "dieTimeMax": 240,
            "Ani1": start_clip,
            "Ani2": self.clip,
        }

    def nodes(self, turn):
        ways = [
            Node(f"way{k}", children=[Node(f"point{n}", at=point) for n, point in enumerate(path)])
            for k, path in enumerate(self.paths)
        ]
        return [Node("dieBezier", turn=(0, -turn, 0), children=ways)] if ways else []

    def _speeds(self):
        """The loss per frame is negative: a fall gains speed, and lands together with its clip."""
        if not self.paths:
            return 0, 0
        points = [Vector(point) for point in ((0, 0, 0), *self.paths[0])]
        average = sum((b - a).length for a, b in zip(points, points[1:])) / (FALL_SECONDS * UNITS_A_SECOND)
        return round(average * START_SPEED, 4), round(
            -2 * average * (1 - START_SPEED) / (FALL_SECONDS * FRAMES_A_SECOND), 5
        )


def fall(ahead, drop, *sideways, hop=0.7):
    """An arc toward the player, one for each sideways distance. Its end is level: no step goes below the ground."""
    arc = ((0.25, hop), (0.55, hop * 0.8), (0.8, -drop * 0.3), (0.95, 0.08 - drop), (1.1, 0.04 - drop))
    return Death("die_fall", paths=tuple(tuple((side * t, y, ahead * t) for t, y in arc) for side in sideways or (0,)))


BACKWARDS, FORWARDS, SPIN, PLANK, TOPPLE = (Death(f"die_{way}") for way in ("back", "front", "spin", "plank", "topple"))
SIDEWAYS = Death("auto/die_left/die_right")
FLUNG = Death("die_flung", flung=True)
PUSHED = Death("die_fall", pushed=True)
DROP = Death("die_drop")  # of somebody who hangs on balloons
