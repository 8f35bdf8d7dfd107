"""Wings on a back. Each is drawn once, for the left: `a` outwards, `b` upwards, in metres from its root."""
import math

from mathutils import Vector

from soft import Soft, mixed

ROOT = Vector((0.025, 0.098, 1.075))
SWEEP = math.radians(38)  # how far they are swept back


def _place(a, b, c=0.0):
    """Where a spot of the left wing is; `c`: off its face."""
    return ROOT + Vector((a * math.cos(SWEEP) - c * math.sin(SWEEP), a * math.sin(SWEEP) + c * math.cos(SWEEP), b))


def leaf(outline, paint, thick=0.01, shift=0.0):
    """A flat, cushioned shape with two faces; a paint that is a function gets 0 for its middle and 1 for its rim."""
    soft = Soft()
    a, b = (sum(p[i] for p in outline) / len(outline) for i in (0, 1))
    inside, outside = (paint(0), paint(1)) if callable(paint) else (paint, paint)
    rim = soft.row([_place(x, y, shift) for x, y in outline])
    for side in (1, -1):
        tip = soft.row([_place(a, b, shift + side * thick)])[0]
        away = soft.points[tip] - _place(a, b, shift)
        for k, first in enumerate(rim):
            corners = (first, rim[(k + 1) % len(rim)], tip)
            p, q, r = (soft.points[i] for i in corners)
            paints = [outside, outside, inside]
            turned = (q - p).cross(r - p).dot(away) < 0
            soft.faces.append((corners[::-1], paints[::-1]) if turned else (corners, paints))
    return soft


def drop(x, y, angle, long, wide, points=10, blunt=0.55):
    """The outline of a petal or feather that starts at (x, y)."""
    c, s = math.cos(math.radians(angle)), math.sin(math.radians(angle))
    rim = []
    for k in range(points):
        a = 2 * math.pi * k / points
        u = 0.5 - 0.5 * math.cos(a)
        v = math.sin(a) * (0.35 + 0.65 * u ** blunt)
        rim.append((x + u * long * c - v * wide * s, y + u * long * s + v * wide * c))
    return rim


def _both(*leaves):
    left = Soft().add(*leaves)
    return Soft().add(left, left.mirrored())


def small():
    """A cherub's tiny wings."""
    return _both(*(leaf(drop(-0.01, 0.01, angle, long, wide, 8, 0.3),
                        lambda far, tone=tone: "#ffffff" if far < 1 else tone, 0.014, -0.010 * i)
                   for i, (angle, long, wide, tone) in enumerate(((40, 0.150, 0.034, "#ffe9c4"),
                                                                  (12, 0.125, 0.030, "#fff3dc"),
                                                                  (-18, 0.095, 0.026, "#ffffff")))))


def butterfly():
    leaves = []
    for angle, long, wide in ((38, 0.42, 0.135), (-32, 0.30, 0.105)):
        leaves.append(leaf(drop(0, 0, angle, long, wide, 14),
                           lambda far: mixed("#ffb347", "#ff5d9e", max(0, far * 1.4 - 0.4)), 0.008))
        c, s = math.cos(math.radians(angle)), math.sin(math.radians(angle))
        for part, size in ((0.78, 0.036), (0.52, 0.026)):
            x, y = long * part * c, long * part * s
            leaves.append(leaf([(x + math.cos(t) * size, y + math.sin(t) * size)
                                for t in (math.pi * k / 4 for k in range(8))], "#fff6e9", 0.015))
    return _both(*leaves)


def angel():
    """Two rows of white feathers."""
    leaves = []
    for row, (count, long, tone) in enumerate(((5, 0.40, "#dfe6ff"), (4, 0.27, "#f4f7ff"))):
        for i in range(count):
            part = i / (count - 1)
            leaves.append(leaf(drop(0.02 + 0.05 * part, 0.02 + 0.05 * part, -55 + 100 * part,
                                    long * (0.72 + 0.42 * part), 0.046 + 0.004 * row, 7, 0.3),
                               lambda far, tone=tone: mixed("#ffffff", tone, far),
                               0.012, -0.014 * row + 0.004 * (i % 2)))
    return _both(*leaves)


def fairy():
    """Four long panes in the colours of the rainbow."""
    tones = (("#9be8ff", "#8f7bff"), ("#b9fff0", "#3fa2ff"), ("#fff2a8", "#36d07f"), ("#ffe0f0", "#ff6fa3"))
    panes = ((62, 0.40, 0.060), (34, 0.46, 0.068), (2, 0.36, 0.060), (-34, 0.28, 0.050))
    return _both(*(leaf(drop(0, 0, angle, long, wide, 12, 0.8), lambda far, t=t: mixed(*t, far), 0.007, 0.006 * i)
                   for i, ((angle, long, wide), t) in enumerate(zip(panes, tones))))


def phoenix():
    """Golden wings with tips of fire."""
    leaves = []
    for i in range(5):
        part = i / 4
        long = 0.30 + 0.18 * math.sin(part * 2.2)
        leaves.append(leaf(drop(0.03 * part, 0.03 * part, -48 + 105 * part, long, 0.062, 7, 0.2),
                           lambda far: mixed("#ffe14d", "#ff5a1f", max(0, far * 1.8 - 0.8)), 0.012, 0.006 * (i % 2)))
    for i in range(3):
        part = i / 2
        leaves.append(leaf(drop(0, 0.01, -38 + 90 * part, 0.20, 0.050, 7, 0.3),
                           lambda far: mixed("#fff3b0", "#ffb01f", far), 0.012, -0.014))
    return _both(*leaves)


ALL = (small, butterfly, angel, fairy, phoenix)
