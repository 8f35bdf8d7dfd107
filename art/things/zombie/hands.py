"""The player's hands in fingerless gloves, with the sleeves of a jacket. Each closes around its origin."""
import math

from mathutils import Matrix, Vector

from shapes import *

LEATHER, PAD, FLESH, JACKET, LINING = (tint(c) for c in ("#3d3870", "#ff9d1f", "#f0b48c", "#3f6f78", "#8fc0b8"))


def finger(knots, thick=0.0155):
    """A finger, whose first half is in the glove."""
    path = curve(knots, 3)
    half = len(path) // 2
    return together([
        tube(path[:half + 1], thick * 1.14, LEATHER, 8, up=(0.05, 0.1, 1)),
        tube(path[half:], thick, FLESH, 8, up=(0.05, 0.1, 1)),
        ball(thick, FLESH, 8, 5).at(*path[-1])
    ])


def sleeve():
    """A forearm from the wrist along +y: glove cuff, watch, bare wrist, a rolled cuff, and creased cloth with a stripe. It
    is long enough to leave the picture however the gun turns."""
    rows = [(0.05, 0.15), (0.064, 0.175), (0.056, 0.2), (0.069, 0.235), (0.062, 0.265), (0.075, 0.31), (0.078, 0.38),
            (0.07, 0.42), (0.082, 0.46), (0.075, 0.5), (0.086, 0.56), (0.09, 1.1)]
    creases = [dim(JACKET, 0.6) if k in (0, 2, 4, 7, 9) else JACKET for k in range(len(rows))]
    stripe = lathe([(r + 0.002, y) for r, y in rows], PAD, 1, 17)
    cloth = together([lathe(rows, creases, 14), stripe.turned(y=-22),
                      stripe.turned(y=5)]).bent(lambda x, y, z: (x, y + x * 0.3 * math.sin(y * 14), z))
    cuff = lathe([(0.04, 0.108), (0.054, 0.108), (0.061, 0.122), (0.062, 0.148), (0.05, 0.162)], LINING, 14)
    watch = (rod(0.026, 0.014, PAD, 12) + rod(0.019, 0.016, tint("#5ff0ff"), 12)).turned(x=90).at(0, 0.062, 0.036)
    return together([
        rod(0.031, 0.13, FLESH, 12, top=0.044),
        rod(0.04, 0.04, LEATHER, 12).at(0, -0.02),
        rod(0.04, 0.02, LEATHER, 12).at(0, 0.052), watch, cuff, cloth
    ])


def arm(wrist, toward):
    """A forearm, turned so that its watch faces the player."""
    along_arm = Vector(toward).normalized()
    across = along_arm.cross(Vector((-0.4, 0.5, 0.8))).normalized()
    return sleeve().moved(Matrix((across, along_arm, across.cross(along_arm))).transposed().to_4x4()).at(*wrist)


def left_hand():
    """The hand that holds the front of the gun from the left."""
    around_gun = lambda degrees, radius, z: (-math.cos(math.radians(degrees)) * radius, math.sin(math.radians(degrees))
                                             * radius, z)
    rows = [(0.042 - 0.032 * k, end) for k, end in enumerate((125, 135, 128, 108))]
    fingers = [
        finger([around_gun(22, 0.082, z),
                around_gun(62, 0.078, z - 0.006),
                around_gun(end, 0.06, z - 0.012)]) for z, end in rows
    ]
    knuckles = [ball((0.014, 0.014, 0.012), PAD, 8, 5).at(*around_gun(26, 0.094, z)) for z, _ in rows]
    back = ball((0.032, 0.062, 0.068), LEATHER, 12, 8).turned(z=-12).at(-0.082, -0.005, 0.004)
    plate_ = ball((0.012, 0.028, 0.04), PAD, 10, 6).turned(z=-12).at(-0.107, 0.0, 0.004)
    thumb = finger([(-0.088, -0.03, 0.045), (-0.074, -0.012, 0.088), (-0.056, 0.012, 0.108)], 0.018)
    hand = together([*fingers, *knuckles, back, plate_, thumb, arm((-0.098, -0.055, 0.022), (-0.42, -0.7, 0.58))])
    return hand.scaled(0.92).turned(z=16)


def right_hand():
    """The hand around the gun's upright grip."""
    fingers = [finger([(0.04, y, 0.0), (0.015, y, -0.048), (-0.036, y, -0.025)]) for y in (0.03, 0, -0.03, -0.058)]
    back = ball((0.036, 0.064, 0.058), LEATHER, 12, 8).at(0.028, -0.008, 0.026)
    thumb = finger([(0.005, 0.03, 0.062), (-0.045, 0.05, 0.035), (-0.056, 0.058, -0.02)], 0.018)
    return together([*fingers, back, thumb, arm((0.025, -0.02, 0.075), (0.25, -0.45, 0.85))])
