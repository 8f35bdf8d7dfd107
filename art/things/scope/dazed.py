"""What covers the face of whoever has been knocked out or blown up. It fits the whole gang (art/cast/people.py)."""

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


SOOT, ASH = tint("#3d3537"), tint("#8d7a74")
# where smudges are, how big, how they are turned: on brow, cheeks and chin, clear of eyes and mouth
SMUDGES = (
    ((-0.1, 0.118), (0.084, 0.038), 0.35),
    ((0.085, 0.135), (0.044, 0.024), -0.3),
    ((0.165, -0.112), (0.054, 0.042), 0.6),
    ((-0.172, -0.096), (0.046, 0.034), -0.5),
    ((-0.085, -0.208), (0.044, 0.018), -0.4),
)


def smudge(wide, high, seed):
    """A ragged outline."""
    reach = lambda a: 1 + 0.16 * math.sin(3 * a + seed) + 0.13 * math.sin(7 * a + 2 * seed)
    return [(math.cos(a) * wide * reach(a), math.sin(a) * high * reach(a)) for k in range(24) for a in [math.tau * k / 24]]


def sooty_face():
    """Smudges with a paler rim."""
    return group(
        on_face(moved(smudge(wide * size, high * size, seed), *at, turn), colour, UNDER_CLOTH + out)
        for seed, (at, (wide, high), turn) in enumerate(SMUDGES)
        for size, colour, out in ((1, ASH, 0.001), (0.74, SOOT, 0.003))
    )


# dark puffs that rise from a singed head
FUMES = {
    "rate": 9,
    "life": [0.7, 1.1],
    "speed": [0.1, 0.25],
    "gravity": -1.1,
    "size": [0.2, 0.3],
    "colors": ["#3f3a44", "#57505c"],
    "grow": [0.4, 1, 1.5],
    "fade": [0, 1, 0.7, 0],
}
