"""What covers the face of whoever has been knocked out. It fits the whole gang (art/cast/people.py)."""

from scope.parts import *

HEAD = 0.25, 0.252, 0.23  # half the width, half the height, how far the face is from the middle
EYE_X, EYE_Y = 0.108, -0.014
OVER_GLASSES, UNDER_CLOTH = 0.034, 0.012


def on_face(outline, colour, out):
    """A flat outline, laid `out` above the skin. Enough points to follow its curve."""
    wide, high, deep = HEAD
    surface = lambda x, y, _: (x, y, deep * math.sqrt(1 - (x / wide) ** 2 - (y / high) ** 2) + out)
    middle = [sum(axis) / len(outline) for axis in zip(*outline)]
    rings = [[tuple(m + (a - m) * part for m, a in zip(middle, point)) for point in outline] for part in (1, 0.5)]
    points = [(*point, 0) for ring_ in rings for point in ring_] + [(*middle, 0)]
    n = len(outline)
    faces = [(k, (k + 1) % n, n + (k + 1) % n, n + k) for k in range(n)]
    faces += [(n + k, n + (k + 1) % n, 2 * n) for k in range(n)]
    return Shape(points, faces, colour).bent(surface)


def moved(outline, x, y, turn=0):
    c, s = math.cos(turn), math.sin(turn)
    return [(a * c - b * s + x, a * s + b * c + y) for a, b in outline]


def eye(side, size):
    at = side * EYE_X, EYE_Y
    bar = rounded(size * 1.45, size * 0.36, size * 0.15)
    return group(
        on_face(moved(circle(size + 0.014, 16), *at), COAL, OVER_GLASSES),
        on_face(moved(circle(size, 16), *at), WHITE, OVER_GLASSES + 0.003),
        (on_face(moved(bar, *at, side * turn), COAL, OVER_GLASSES + 0.006) for turn in (0.7, -0.87)),
    )


def dazed_eyes():
    """Crossed eyes of two sizes. About the middle of the head."""
    return group(eye(1, 0.084), eye(-1, 0.074))


def dazed_mouth():
    """Open, with the tongue out."""
    mouth = [(x, y * (1 if y < 0 else 0.55) - 0.142) for x, y in circle(0.118, 18, 0.056)]
    return group(
        on_face(mouth, mix(PLUM, COAL, 0.6), UNDER_CLOTH),
        on_face(moved(circle(0.042, 12, 0.038), 0.04, -0.17), mix(ROSE, CHERRY, 0.4), UNDER_CLOTH + 0.006),
    )
