"""Where the player looks from, and the three lanes. Arenas, guns and skies are all built for this one view."""
import math

from mathutils import Vector

from shapes import turn_matrix

# High enough to look over the first zombies; far enough behind the gun to keep the crosshair on a 9:20 screen.
EYE, PITCH, FIELD_OF_VIEW = Vector((0, 3, 2.5)), -7, 56
# Degrees to each side that the widest phone sees when the camera has turned all the way.
SEEN_ASIDE = 34

LEFT, MIDDLE, RIGHT = LANES = (-1, 0, 1)
# The lanes begin at three gates in one wall, and meet at the player.
GATE_DEPTH, GATE_SPACING = 22.5, 3.7
# Lane, distance ahead, metres right of the lane's middle.
SPAWNS = [(LEFT, 21, 0), (LEFT, 20.4, -0.5), (LEFT, 21.4, 0.55), (MIDDLE, 21.4, 0), (MIDDLE, 20.6, -0.6),
          (MIDDLE, 21, 0.6), (RIGHT, 21.2, -0.45), (RIGHT, 20.6, 0.45)]


def on_lane(lane, ahead, aside=0.0, y=0.0):
    """A place on a lane. Half lanes are the strips between two."""
    return lane * GATE_SPACING * ahead / GATE_DEPTH + aside, y, -ahead


def ray_through(right, down):
    """The direction through a point of a 9:20 screen at rest, given in parts of its width and height."""
    half = math.tan(math.radians(FIELD_OF_VIEW / 2))
    return (turn_matrix(PITCH) @ Vector(((2 * right - 1) * half * 9 / 20, (1 - 2 * down) * half, -1))).normalized()
