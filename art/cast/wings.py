"""Wings on a back. Each is drawn once, for the left: `a` outwards, `b` upwards, in metres from its root.

They spread to the sides and stay below her ears, so that her head is seen from behind."""
import math

from mathutils import Vector

from shapes import curve
from soft import Soft, mixed, step

ROOT = Vector((0.025, 0.105, 1.02))
SWEEP = math.radians(20)  # how far they are swept back


def _place(a, b, c=0.0):
    """Where a spot of the left wing is; `c`: off its face."""
    return ROOT + Vector((a * math.cos(SWEEP) - c * math.sin(SWEEP), a * math.sin(SWEEP) + c * math.cos(SWEEP), b))


def leaf(outline, inside, outside, thick=0.012, shift=0.0):
    """A cushion with two faces, whose colour passes from `inside` at the root of the wing to `outside` at its far end."""
    soft = Soft()
    a, b = (sum(p[i] for p in outline) / len(outline) for i in (0, 1))
    reach = [(_place(x, y) - ROOT).length for x, y in outline]
    paint = lambda place: mixed(inside, outside, step(min(reach), max(reach), (place - ROOT).length))  # noqa: E731
    rings = soft.loft([[_place(a + (x - a) * size, b + (y - b) * size, shift + side * thick) for x, y in outline]
                       for size, side in ((0.7, -0.8), (1, 0), (0.7, 0.8))], paint)
    for ring, side in ((rings[0], -1), (rings[-1], 1)):
        soft.cap(ring, _place(a, b, shift + side * thick), paint)
    return soft


def spot(x, y, radius, paint, thick):
    """A round mark that shows on both faces of a thinner leaf."""
    rim = [(x + math.cos(a) * radius, y + math.sin(a) * radius) for a in (math.pi * k / 5 for k in range(10))]
    return leaf(rim, paint, paint, thick)


def rounded(knots, steps=3):
    """A smooth closed outline through the knots."""
    return [(p.x, p.y) for p in curve([(x, y, 0) for x, y in knots], steps, closed=True)]


def shrunk(outline, part):
    a, b = (sum(p[i] for p in outline) / len(outline) for i in (0, 1))
    return [(a + (x - a) * part, b + (y - b) * part) for x, y in outline]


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


def feathered(size, count, tones, blunt=0.5):
    """A bird's wing: an arched arm, from which two rows of feathers hang. `tones`: arm, short row, tips of the long row."""
    arm, short, tips = tones
    bone = lambda t: (0.44 * t * size, (0.2 * math.sin(t * 1.75) - 0.02) * size)  # noqa: E731
    leaves = []
    for row, (long, inside, outside) in enumerate(((1, short, tips), (0.58, arm, short))):
        for i in range(count):
            t = i / (count - 1)
            feather = drop(*bone(0.14 + 0.72 * t), -78 + 96 * t**1.25, (0.33 + 0.12 * t) * long * size,
                           0.46 / count * size, 12, blunt)
            leaves.append(leaf(feather, inside, outside, 0.012 + 0.012 * row, 0.004 * t))
    top = rounded([(0, -0.05), (0.17, 0.01), (0.33, 0.1), (0.5, 0.2), (0.33, 0.225), (0.14, 0.15), (0, 0.03)], 2)
    return _both(*leaves, leaf([(x * size, y * size) for x, y in top], arm, arm, 0.034))


def panes(outlines, rim, inside, outside):
    """An insect's wings: coloured panes in a rim."""
    return [part for outline in outlines
            for part in (leaf(outline, rim, rim, 0.008), leaf(shrunk(outline, 0.84), inside, outside, 0.02))]


def small():
    """A cherub's tiny wings."""
    return feathered(0.3, 3, ("#ffffff", "#ffffff", "#ffe9c4"))


def butterfly():
    upper = rounded([(0, 0), (0.25, -0.04), (0.5, 0.02), (0.64, 0.2), (0.6, 0.34), (0.36, 0.27), (0.12, 0.11)])
    lower = rounded([(0, -0.02), (0.07, -0.2), (0.22, -0.37), (0.38, -0.35), (0.43, -0.18), (0.26, -0.06)])
    marks = ((0.51, 0.22, 0.05), (0.46, 0.09, 0.034), (0.37, 0.17, 0.026), (0.3, -0.26, 0.042), (0.2, -0.17, 0.024))
    return _both(*panes([upper, lower], "#6a35c9", "#ffd84d", "#ff4fa3"), *(spot(*m, "#ffffff", 0.027) for m in marks))


def angel():
    return feathered(1, 7, ("#ffffff", "#f4f7ff", "#a8ccff"))


def fairy():
    """Long panes like ice, with sparks of gold."""
    outlines = [drop(0, 0, angle, long, wide, 18, 0.9)
                for angle, long, wide in ((22, 0.74, 0.15), (-14, 0.56, 0.1), (-48, 0.44, 0.09))]
    marks = ((0.56, 0.235, 0.036), (0.44, 0.17, 0.022), (0.42, -0.105, 0.028), (0.225, -0.25, 0.024))
    return _both(*panes(outlines, "#ffffff", "#7ff5e0", "#8f6bff"), *(spot(*m, "#ffe98a", 0.027) for m in marks))


def phoenix():
    """Golden wings with tips of fire."""
    return feathered(1.02, 7, ("#ffe66b", "#ffb52e", "#ff2f7d"), 0.3)


ALL = (small, butterfly, angel, fairy, phoenix)
