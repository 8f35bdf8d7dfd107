"""Surfaces in the making, of which people and what they wear consist: points, the bones they follow, painted faces."""
import bisect
import math

from mathutils import Vector

import toykit

# ---- paints: a colour "#rrggbb", a dye that the game changes, or a function that gives a colour for a place

DYES = ("main", "light", "deep", "trim")


def mixed(a, b, part):
    """The colour between two others."""
    return "#" + "".join(f"{round((x + (y - x) * part) * 255):02x}"
                         for x, y in zip(toykit.hex_rgb(a), toykit.hex_rgb(b)))


def linear(colour):
    return [c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055) ** 2.4 for c in toykit.hex_rgb(colour)]


# ---- numbers

def along(rows, t):
    """A smooth way through rows of (t, value, value ...); level before the first and after the last."""
    i = min(max(bisect.bisect_right([row[0] for row in rows], t) - 1, 0), len(rows) - 2)
    a, b = rows[i], rows[i + 1]
    before, after = rows[max(i - 1, 0)], rows[min(i + 2, len(rows) - 1)]
    span = b[0] - a[0]
    u = min(1, max(0, (t - a[0]) / span))
    values = []
    for k in range(1, len(a)):
        start = (b[k] - before[k]) / (b[0] - before[0]) * span
        end = (after[k] - a[k]) / (after[0] - a[0]) * span
        values.append(a[k] * (2 * u ** 3 - 3 * u ** 2 + 1) + start * (u ** 3 - 2 * u ** 2 + u)
                      + b[k] * (3 * u ** 2 - 2 * u ** 3) + end * (u ** 3 - u ** 2))
    return values


def step(low, high, t):
    """0 at `low`, 1 at `high`, soft between; `low` may be the greater one."""
    u = min(1, max(0, (t - low) / (high - low)))
    return u * u * (3 - 2 * u)


def oval(x, z, wide, tall, points=16, turn=0, power=1):
    """An outline for `Soft.patch`: half width and height, turned by degrees."""
    c, s = math.cos(math.radians(turn)), math.sin(math.radians(turn))
    rim = [(boxy(math.cos(a), power) * wide, boxy(math.sin(a), power) * tall)
           for a in (2 * math.pi * k / points for k in range(points))]
    return [(x + a * c - b * s, z + a * s + b * c) for a, b in rim]


def panel(x, z, wide, tall, taper=1.0, steps=4):
    """A rectangle's outline for `Soft.patch`, with points enough to lie round; `taper`: its upper width."""
    parts = [2 * k / steps - 1 for k in range(steps + 1)]
    return [(x + a * wide, z - tall) for a in parts] + [(x - a * wide * taper, z + tall) for a in parts]


def boxy(value, power):
    """Makes a circle's sine or cosine boxier the lower the power."""
    return math.copysign(abs(value) ** power, value)


# ---- surfaces

LOCK = (0, 0.75, 1, 0.75)  # how far a strand, a fold or a plait stands out from groove to groove, in four columns


class Soft:
    """A surface in the making: points, the bones they follow, and faces with one paint a corner.

    `bones`: a name, {name: weight}, a function of the place, or None to find them by the body's own rule.
    """

    def __init__(self):
        self.points, self.bones, self.faces = [], [], []
        self.drawn = set()  # numbers of faces that are mere paint on others and throw no shade
        self.shade = {}  # point: how much darker it is than its place alone would make it, 0 to 1
        self.flat = set()  # points that take light and shade from the surface they lie on

    def row(self, points, bones=None):
        start = len(self.points)
        self.points += [Vector(p) for p in points]
        self.bones += [bones] * (len(self.points) - start)
        return list(range(start, len(self.points)))

    def face(self, corners, paint):
        if paint is not None and len(set(corners)) > 2:
            self.faces.append((tuple(corners), [paint(self.points[i]) if callable(paint) else paint for i in corners]))

    def skin(self, rows, paints, closed=True, inside=False, cells=None):
        """Faces between rows of points. `paints`: one for all, or one a gap; `cells(gap, column, paint)` changes it."""
        quads = []
        for gap, (low, high) in enumerate(zip(rows, rows[1:])):
            paint = paints[gap] if isinstance(paints, list) else paints
            for k in range(len(low) if closed else len(low) - 1):
                j = (k + 1) % len(low)
                quads.append(((low[k], low[j], high[j], high[k]), cells(gap, k, paint) if cells else paint))
        turned = (self._facing(rows, quads) < 0) != inside
        for corners, paint in quads:
            self.face(corners[::-1] if turned else corners, paint)

    def _facing(self, rows, quads):
        """Above 0 when the faces look away from the middle of their rows."""
        middle = {i: sum((self.points[j] for j in row), Vector()) / len(row) for row in rows for i in row}
        total = 0
        for corners, _ in quads:
            a, b, c, d = (self.points[i] for i in corners)
            total += (c - a).cross(d - b).dot((a + b + c + d) / 4 - (middle[corners[0]] + middle[corners[2]]) / 2)
        return total

    def loft(self, rows, paints, closed=True, bones=None, inside=False, cells=None):
        """A skin over rows of new points."""
        rows = [self.row(row, bones) for row in rows]
        self.skin(rows, paints, closed, inside, cells)
        return rows

    def cap(self, ring, tip, paint, bones=None):
        """Closes a ring with a point outside it."""
        end = self.row([tip], bones)[0]
        middle = sum((self.points[i] for i in ring), Vector()) / len(ring)
        a, b = self.points[ring[0]] - middle, self.points[ring[1]] - middle
        turned = a.cross(b).dot(self.points[end] - middle) < 0
        for k, first in enumerate(ring):
            corners = (first, ring[(k + 1) % len(ring)], end)
            self.face(corners[::-1] if turned else corners, paint)

    def tube(self, way, paints, sides=8, flat=1, up=(0, 0, 1), bones=None, ridge=0, twist=0, ends=(0.6, 0.6)):
        """A round thing along a way of (place, radius).

        `flat`: its thickness towards `up` (a way, or one for each place); `ridge`: depth of grooves; `twist`: how far
        they wind, in degrees a row.
        """
        places = [Vector(at) for at, _ in way]
        rows = []
        for i, (at, radius) in enumerate(way):
            ahead = (places[min(i + 1, len(way) - 1)] - places[max(i - 1, 0)]).normalized()
            side = ahead.cross(Vector(up(places[i]) if callable(up) else up)).normalized()
            top = side.cross(ahead) * flat
            turns = [2 * math.pi * k / sides + math.radians(twist) * i for k in range(sides)]
            rows.append([places[i] + (side * math.cos(a) + top * math.sin(a)) * radius * (1 - ridge * (1 - LOCK[k % 4]))
                         for k, a in enumerate(turns)])
        rows = self.loft(rows, paints, bones=bones)
        if ridge:
            self.shade |= {i: 0.6 for row in rows for i in row[::4]}
        first, last = (paints[0], paints[-1]) if isinstance(paints, list) else (paints, paints)
        if ends[0]:
            self.cap(rows[0], places[0] + (places[0] - places[1]).normalized() * way[0][1] * ends[0], first, bones)
        if ends[1]:
            self.cap(rows[-1], places[-1] + (places[-1] - places[-2]).normalized() * way[-1][1] * ends[1], last, bones)
        return rows

    def ball(self, at, radius, paint, bones=None, sides=8, squash=(1, 1, 1)):
        rows = []
        for a in (math.radians(turn) for turn in (30, 65, 100, 140)):
            around = [2 * math.pi * k / sides for k in range(sides)]
            rows.append([Vector(at) + Vector((math.sin(a) * math.sin(b) * squash[0],
                                              -math.sin(a) * math.cos(b) * squash[1], math.cos(a) * squash[2])) * radius
                         for b in around])
        rings = self.loft(rows, paint, bones=bones)
        for ring, up in ((rings[0], radius), (rings[-1], -radius)):
            self.cap(ring, Vector(at) + Vector((0, 0, up * squash[2])), paint, bones)

    def hoop(self, middle, wide, deep, thick, paints, columns=20, sides=8, bones=None, tall=1.0):
        """A lying ring. `paints`: one, or a list to take turns."""
        rows = []
        for a in (2 * math.pi * k / columns for k in range(columns)):
            way = Vector((math.sin(a), -math.cos(a), 0))
            rows.append(self.row([Vector(middle) + Vector((way.x * wide, way.y * deep, 0))
                                  + (way * math.cos(b) + Vector((0, 0, math.sin(b) * tall))) * thick
                                  for b in (2 * math.pi * i / sides for i in range(sides))], bones))
        self.skin([*rows, rows[0]], [paints[k % len(paints)] for k in range(columns)] if isinstance(paints, list)
                  else paints)

    def patch(self, surface, outline, paint, lift=0.003, bulge=0, bones=None, rings=(0.55, 1)):
        """A flat thing laid on a surface: `surface(x, z, out)` gives places, `outline` the rim as (x, z).

        A paint that is a function gets x, z and how far out (0 middle, 1 rim) it is.
        """
        x, z = (sum(p[i] for p in outline) / len(outline) for i in (0, 1))
        spots = [[(x, z, 0)]] + [[(x + (a - x) * far, z + (b - z) * far, far) for a, b in outline] for far in rings]
        rows = [self.row([surface(a, b, lift + bulge * (1 - far * far)) for a, b, far in row], bones) for row in spots]
        if not bulge:
            self.flat.update(i for row in rows for i in row)
        tints = {i: paint(*spot) if callable(paint) else paint for row, ids in zip(spots, rows)
                 for i, spot in zip(ids, row)}
        away = surface(x, z, lift + 0.01) - surface(x, z, lift)
        for low, high in zip(rows, rows[1:]):
            for k in range(len(high)):
                j = (k + 1) % len(high)
                corners = (low[0], high[k], high[j]) if len(low) == 1 else (low[k], high[k], high[j], low[j])
                a, b, c = (self.points[i] for i in corners[:3])
                corners = corners if (b - a).cross(c - a).dot(away) > 0 else corners[::-1]
                self._draw(corners, [tints[i] for i in corners])

    def stroke(self, surface, way, paint, lift=0.003, bones=None):
        """A line drawn on a surface, along (x, z, half width)."""
        sides = []
        for i, (x, z, wide) in enumerate(way):
            (a, b), (c, d) = way[max(i - 1, 0)][:2], way[min(i + 1, len(way) - 1)][:2]
            length = math.hypot(c - a, d - b)
            across = (b - d) / length * wide, (c - a) / length * wide
            sides.append([surface(x + across[0], z + across[1], lift), surface(x - across[0], z - across[1], lift)])
        rows = [self.row(side, bones) for side in sides]
        self.flat.update(i for row in rows for i in row)
        x, z, _ = way[len(way) // 2]
        away = surface(x, z, lift + 0.01) - surface(x, z, lift)
        for low, high in zip(rows, rows[1:]):
            corners = (low[0], high[0], high[1], low[1])
            a, b, c, d = (self.points[i] for i in corners)
            self._draw(corners if (c - a).cross(d - b).dot(away) > 0 else corners[::-1], [paint] * 4)

    def _draw(self, corners, paints):
        self.drawn.add(len(self.faces))
        self.faces.append((corners, paints))

    def relax(self, ids, times=2, part=0.5):
        """Evens out a seam: each point moves towards the middle of its neighbours."""
        near = {i: set() for i in ids}
        for corners, _ in self.faces:
            for a, b in zip(corners, corners[1:] + corners[:1]):
                near.get(a, set()).add(b)
                near.get(b, set()).add(a)
        for _ in range(times):
            middles = {i: sum((self.points[j] for j in others), Vector()) / len(others)
                       for i, others in near.items() if others}
            for i, middle in middles.items():
                self.points[i] = self.points[i].lerp(middle, part)

    def mirrored(self):
        """The same thing on the other side."""
        other = Soft()
        other.points = [Vector((-p.x, p.y, p.z)) for p in self.points]
        other.bones = [_mirrored_bones(bones) for bones in self.bones]
        other.faces = [(corners[::-1], paints[::-1]) for corners, paints in self.faces]
        other.drawn, other.shade, other.flat = self.drawn, self.shade, self.flat
        return other

    def moved(self, change, bones=None):
        """A copy with every point changed by a function; `bones` gives it others."""
        other = Soft()
        other.points = [Vector(change(p)) for p in self.points]
        other.bones = [bones] * len(self.points) if bones else list(self.bones)
        other.faces, other.drawn, other.shade, other.flat = self.faces, self.drawn, self.shade, self.flat
        return other

    def tidy(self):
        """A copy without the points that no face uses."""
        used = sorted({i for corners, _ in self.faces for i in corners})
        number = {i: k for k, i in enumerate(used)}
        other = Soft()
        other.points, other.bones = [self.points[i] for i in used], [self.bones[i] for i in used]
        other.faces = [(tuple(number[i] for i in corners), paints) for corners, paints in self.faces]
        other.drawn, other.shade = self.drawn, {number[i]: shade for i, shade in self.shade.items() if i in number}
        other.flat = {number[i] for i in self.flat if i in number}
        return other

    def add(self, *others):
        for other in others:
            start = len(self.points)
            self.drawn |= {len(self.faces) + i for i in other.drawn}
            self.shade |= {start + i: shade for i, shade in other.shade.items()}
            self.flat |= {start + i for i in other.flat}
            self.points += other.points
            self.bones += other.bones
            self.faces += [(tuple(i + start for i in corners), paints) for corners, paints in other.faces]
        return self


def _mirrored_bones(bones):
    if isinstance(bones, dict):
        return {_other_side(name): weight for name, weight in bones.items()}
    return _other_side(bones) if isinstance(bones, str) else bones


def _other_side(bone):
    return {"l": "r", "r": "l"}[bone[0]] + bone[1:] if bone[0] in "lr" and bone[1].isupper() else bone
