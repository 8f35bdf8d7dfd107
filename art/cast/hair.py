"""Hair and what is worn in it. Places on a head: degrees from the front to the left, height -1 to 1, distance."""
import math
from dataclasses import dataclass

from mathutils import Vector

from soft import LOCK, Soft, along, step


@dataclass(frozen=True)
class Tones:
    main: str = "main"
    light: str = "light"
    deep: str = "deep"
    trim: str = "trim"



def spot(head, angle, height, out=0):
    return head.at(math.radians(angle), height, out)


def cap(head, line, tones, locks=8, thick=0.042, swell=0.034, fringe=0.14, rows=5, crown=0.96, sweep=0, lean=0):
    """Hair that covers the skull down to a line of (angle, height), in thick strands that run down from the crown.

    `fringe`: how far the strands' tips hang below the grooves in front; `sweep`: how far the front is combed aside, in
    degrees; `lean`: how much lower the fringe hangs on that side.
    """
    line = [(-a, h) for a, h in line[::-1] if a > 0] + line + [(360 - a, h) for a, h in line[-2::-1]]
    soft, grid = Soft(), []
    columns = locks * len(LOCK)
    for i in range(rows + 2):
        part = min(1, i / rows)
        ring = []
        for k in range(columns):
            angle = 360 * k / columns
            round_ = LOCK[k % len(LOCK)]
            ahead = step(100, 50, min(angle, 360 - angle))
            low = along(line, angle)[0] - ahead * (fringe * (round_ - 0.6) + lean * math.sin(math.radians(angle)))
            start, end = math.acos(crown), math.acos(max(-0.95, low))
            out = thick * (1 - 0.25 * part ** 6) + swell * (round_ - 0.5) * min(1, 1.6 * part)
            ring.append(spot(head, angle + sweep * ahead * part * part, math.cos(start + (end - start) * part),
                             out if i <= rows else -0.004))
        grid.append(ring)
    def seen(gap, k, paint):  # nobody looks up under the hair behind
        return paint if gap < rows or abs(k - columns / 2) > columns * 0.2 else None

    rings = soft.loft(grid, tones.main, bones="head", cells=seen)
    soft.cap(rings[0], spot(head, 0, 1, thick), tones.main, "head")
    soft.shade = {i: 0.8 * min(1, 0.3 + gap / 3) for gap, ring in enumerate(rings[:-1]) for i in ring[::4]}
    return soft


def strand(head, way, paint):
    """A lock that lies on the head, or hangs beside it, along (angle, height, distance, radius)."""
    ends = (0.2, 0.4)
    places = [(spot(head, a, max(h, -0.6), out) + Vector((0, 0, min(0, h + 0.6) * head.size[3])), r)
              for a, h, out, r in way]
    soft = Soft()
    soft.tube(smooth(places, 3), paint, 5, 0.5, head.out, "head", ends=ends)
    return soft


def smooth(way, steps):
    """More points on a way of (place, radius)."""
    rows = [(i, *at, radius) for i, (at, radius) in enumerate(way)]
    found = [along(rows, (len(way) - 1) * k / steps) for k in range(steps + 1)]
    return [(tuple(row[:3]), row[3]) for row in found]


def tail(way, paint, steps=7, sides=8, ridge=0.3, twist=0):
    """A tail or plait of hair along (place, radius)."""
    soft = Soft()
    soft.tube(smooth(way, steps), paint, sides, 1, (0, 1, 0), "head", ridge, twist, ends=(0.3, 0.9))
    return soft


def curtain(head, rows, paint, inner):
    """Long loose hair. Rows of (height from the middle of the head, half width, depth behind, first angle)."""
    columns, grid = 16, []
    for z, wide, deep, first in rows:
        ring = []
        for k in range(columns + 1):
            angle = math.radians(first + (360 - 2 * first) * k / columns)
            swell = 1 + 0.10 * (LOCK[k % 4] - 0.5)
            ends = 0.05 * (LOCK[k % 4] - 1) * (z == rows[-1][0])
            ring.append(head.middle + Vector((math.sin(angle) * wide * swell, -math.cos(angle) * deep * swell,
                                              z - ends)))
        grid.append(ring)
    soft = Soft()
    rings = soft.loft(grid, paint, closed=False, bones="head")
    back = [[head.middle + (p - head.middle) * 0.93 + Vector((0, 0, (p - head.middle).z * 0.07)) for p in ring]
            for ring in grid[:-1]] + [grid[-1]]
    soft.loft(back, inner, closed=False, bones="head", inside=True)
    soft.shade = {i: 0.8 for ring in rings for i in ring[::4]}
    return soft


def bow(at, facing, size, paint, knot, bones="head", tails=True):
    """A ribbon bow that faces away from what it sits on."""
    out = Vector(facing).normalized()
    side = Vector((0, 0, 1)).cross(out).normalized()
    top = out.cross(side)
    place = lambda a, b, c: Vector(at) + (side * a + top * b + out * c) * size  # noqa: E731
    soft = Soft()
    for s in (1, -1):
        soft.tube([(place(s * 0.12, 0, 0.05), size * 0.14), (place(s * 0.62, 0.12, 0.10), size * 0.40),
                   (place(s * 1.05, 0.20, 0.02), size * 0.34)],
                  paint, 6, 0.42, out, bones, ends=(0, 0.35))
        if tails:
            soft.tube([(place(s * 0.08, -0.1, 0.02), size * 0.10), (place(s * 0.38, -0.55, 0.10), size * 0.20),
                       (place(s * 0.58, -1.0, 0.02), size * 0.24)],
                      paint, 4, 0.3, out, bones, ends=(0, 0.05))
    soft.tube([(place(0, 0.14, 0.12), size * 0.18), (place(0, -0.14, 0.12), size * 0.18)], knot, 5, 1, out, bones)
    return soft
