"""Soft people on the common skeleton.

A person is put together from surfaces: a `Body` (trunk, arms, legs, hands), a `Head`, and whatever is lofted around
them. Every point finds its bones by its place, so a sleeve bends exactly as the arm within. `Figure` joins it all,
shades it softly where surfaces meet, and writes the .glb.

Clothes are bands along the limbs, each (paint, thickness, end): trunks from below to the neck, arms and legs outwards.
A band without a paint leaves a gap, for bodies that the game dresses.
"""
import bisect
import math
import random
from dataclasses import dataclass

import bpy
from mathutils import Matrix, Vector
from mathutils.bvhtree import BVHTree

import skeleton
import toykit

# ---- paints: a colour "#rrggbb", a dye that the game changes, or a function that gives a colour for a place

DYES = ("main", "light", "deep", "trim")


def mixed(a, b, part):
    """The colour between two others."""
    return "#" + "".join(f"{round((x + (y - x) * part) * 255):02x}" for x, y in zip(toykit.hex_rgb(a), toykit.hex_rgb(b)))


def fade(a, b, low, high, axis=2):
    """From one colour at `low` to another at `high`, along x, y or z."""
    return lambda at: mixed(a, b, min(1, max(0, (at[axis] - low) / (high - low))))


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
    rim = [(boxy(math.cos(a), power) * wide, boxy(math.sin(a), power) * tall) for a in (2 * math.pi * k / points for k in range(points))]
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

    def row(self, points, bones=None):
        start = len(self.points)
        self.points += [Vector(p) for p in points]
        self.bones += [bones] * (len(self.points) - start)
        return list(range(start, len(self.points)))

    def face(self, corners, paint):
        if paint is not None and len(set(corners)) > 2:
            self.faces.append((tuple(corners), [paint(self.points[i]) if callable(paint) else paint for i in corners]))

    def skin(self, rows, paints, closed=True, inside=False, cells=None):
        """Faces between rows of points. `paints`: one for all or a list, one a gap; `cells(gap, column, paint)` changes it."""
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

        `flat`: its thickness towards `up` (a way, or one for each place); `ridge`: depth of grooves; `twist`: how far they wind, in degrees a row.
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

    def hoop(self, middle, wide, deep, thick, paints, columns=20, sides=8, bones=None, tall=1.0):
        """A lying ring. `paints`: one, or a list to take turns."""
        rows = []
        for a in (2 * math.pi * k / columns for k in range(columns)):
            way = Vector((math.sin(a), -math.cos(a), 0))
            rows.append(self.row([Vector(middle) + Vector((way.x * wide, way.y * deep, 0)) + (way * math.cos(b) + Vector((0, 0, math.sin(b) * tall))) * thick
                                  for b in (2 * math.pi * i / sides for i in range(sides))], bones))
        self.skin([*rows, rows[0]], [paints[k % len(paints)] for k in range(columns)] if isinstance(paints, list) else paints)

    def patch(self, surface, outline, paint, lift=0.003, bulge=0, bones=None, rings=(0.55, 1)):
        """A flat thing laid on a surface: `surface(x, z, out)` gives places, `outline` the rim as (x, z).

        A paint that is a function gets x, z and how far out (0 middle, 1 rim) it is.
        """
        x, z = (sum(p[i] for p in outline) / len(outline) for i in (0, 1))
        spots = [[(x, z, 0)]] + [[(x + (a - x) * far, z + (b - z) * far, far) for a, b in outline] for far in rings]
        rows = [self.row([surface(a, b, lift + bulge * (1 - far * far)) for a, b, far in row], bones) for row in spots]
        tints = {i: paint(*spot) if callable(paint) else paint for row, ids in zip(spots, rows) for i, spot in zip(ids, row)}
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
            middles = {i: sum((self.points[j] for j in others), Vector()) / len(others) for i, others in near.items() if others}
            for i, middle in middles.items():
                self.points[i] = self.points[i].lerp(middle, part)

    def mirrored(self):
        """The same thing on the other side."""
        other = Soft()
        other.points = [Vector((-p.x, p.y, p.z)) for p in self.points]
        other.bones = [_mirrored_bones(bones) for bones in self.bones]
        other.faces = [(corners[::-1], paints[::-1]) for corners, paints in self.faces]
        other.drawn, other.shade = self.drawn, self.shade
        return other

    def moved(self, change, bones=None):
        """A copy with every point changed by a function; `bones` gives it others."""
        other = Soft()
        other.points = [Vector(change(p)) for p in self.points]
        other.bones = [bones] * len(self.points) if bones else list(self.bones)
        other.faces, other.drawn, other.shade = self.faces, self.drawn, self.shade
        return other

    def tidy(self):
        """A copy without the points that no face uses."""
        used = sorted({i for corners, _ in self.faces for i in corners})
        number = {i: k for k, i in enumerate(used)}
        other = Soft()
        other.points, other.bones = [self.points[i] for i in used], [self.bones[i] for i in used]
        other.faces = [(tuple(number[i] for i in corners), paints) for corners, paints in self.faces]
        other.drawn, other.shade = self.drawn, {number[i]: shade for i, shade in self.shade.items() if i in number}
        return other

    def add(self, *others):
        for other in others:
            start = len(self.points)
            self.drawn |= {len(self.faces) + i for i in other.drawn}
            self.shade |= {start + i: shade for i, shade in other.shade.items()}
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


# ---- the body

@dataclass(frozen=True)
class Build:
    """Measures in metres. Trunk: half width, depth to the front, to the back. Limbs: radius at their joints."""
    shoulder: float = 0.125
    chest: tuple = (0.112, 0.078, 0.078)
    waist: tuple = (0.090, 0.066, 0.062)
    hips: tuple = (0.124, 0.082, 0.092)
    neck: float = 0.040
    arm: tuple = (0.043, 0.036, 0.028)
    leg: tuple = (0.072, 0.050, 0.036)
    tall: float = 0  # added to the trunk; legs are alike in all builds, so that every clip keeps its feet on the ground
    reach: float = 1  # length of the arms
    hand: float = 1
    boxy: float = 0.92

    def joints(self):
        at = skeleton.JOINTS
        x = self.shoulder - at["lShoulder"][0]
        moved = {name: (0, at[name][1], at[name][2] + self.tall * part) for name, part in
                 (("waist", 0.2), ("chest", 0.6), ("neck", 1), ("skull", 1), ("crown", 1))}
        for name in ("lCollar", "lShoulder", "lElbow", "lWrist", "lFingers"):
            away = max(0, at[name][0] - at["lShoulder"][0]) * self.reach
            moved[name] = (min(at[name][0], at["lShoulder"][0]) + away + (x if name != "lCollar" else 0), at[name][1], at[name][2] + self.tall)
        return moved

    def trunk(self):
        """Rows of (height, half width, front, back)."""
        j = {name: at[2] for name, at in skeleton.joints(self.joints()).items()}
        under = [side * 0.9 for side in self.hips]
        slope = (self.shoulder - 0.015, self.chest[1] * 0.74, self.chest[2] * 0.8)
        return [(j["lThigh"] - 0.08, *under), (j["hips"] - 0.01, *self.hips), (j["waist"], *self.waist),
                (j["chest"] + 0.005, *self.chest), (j["lShoulder"] + 0.04, *slope),
                (j["neck"] - 0.003, self.neck * 1.55, self.neck * 1.1, self.neck * 1.2),
                (j["neck"] + 0.025, self.neck, self.neck, self.neck), (j["skull"] + 0.05, self.neck, self.neck, self.neck)]


AROUND = 16  # points around the trunk; the first is in front, the fifth on the left
ARMHOLE = (3, 4, 5)


class Body:
    """Trunk, arms with hands, and legs in one skin. Bands: see the top of this file.

    `neckline`: (height, dip in front, dip behind) bends the trunk's bands there; `coarse`: fewer rings, for what other
    clothes cover.
    """

    def __init__(self, build, trunk, arms, legs, neckline=None, hands=True, coarse=False):
        self.build, self.neckline, self.coarse = build, neckline, coarse
        self.at = {name: Vector(place) for name, place in skeleton.joints(build.joints()).items()}
        self.shape = build.trunk()
        self.soft = Soft()
        holes, halves = self._trunk(trunk)
        for side, columns in ((1, ARMHOLE), (-1, tuple(AROUND - k for k in ARMHOLE))):
            self._arm(side, holes[side], arms, hands)
            self._leg(side, halves[side], legs)

    # -- the trunk

    def point(self, angle, height, out=0):
        """A place on the trunk; angle 0 is in front, a quarter turn on the left."""
        half, front, back = along(self.shape, height)
        slope = (along(self.shape, height - 0.01)[0] - along(self.shape, height + 0.01)[0]) / 0.02
        up = out * slope / math.hypot(1, slope)  # cloth lies on the shoulders, not around them
        out /= math.hypot(1, slope)
        ahead = math.cos(angle)
        depth = (front if ahead > 0 else back) + out
        return Vector((boxy(math.sin(angle), self.build.boxy) * (half + out), -boxy(ahead, self.build.boxy) * depth, height + up))

    def front(self, x, height, out=0):
        """A place on the front of the trunk; `back` on its back."""
        half = along(self.shape, height)[0] + out
        side = math.copysign(min(0.999, abs(x) / half) ** (1 / self.build.boxy), x)
        return self.point(math.asin(side), height, out)

    def back(self, x, height, out=0):
        half = along(self.shape, height)[0] + out
        side = math.copysign(min(0.999, abs(x) / half) ** (1 / self.build.boxy), x)
        return self.point(math.pi - math.asin(side), height, out)

    def _trunk(self, bands):
        j, wide = self.at, self.build.arm[0]
        shoulder = j["lShoulder"].z
        hole = [shoulder - wide, shoulder, shoulder + wide]
        crotch = j["lThigh"].z - 0.04
        levels = [crotch, crotch + 0.035, j["hips"].z - 0.005, (j["hips"].z + j["waist"].z) / 2, j["waist"].z,
                  (j["waist"].z + hole[0]) / 2 + 0.01, *hole, j["neck"].z - 0.008, j["neck"].z + 0.012, j["skull"].z + 0.03]
        if self.coarse:
            del levels[1:4]
        rings, paints = cut(levels, bands, keep=[crotch, *hole])
        rows = [self.soft.row([self.bent(2 * math.pi * k / AROUND, height, out) for k in range(AROUND)]) for height, out in rings]
        heights = [height for height, _ in rings]
        low, middle, high = (heights.index(h) for h in hole)
        gone = {(gap, column) for gap in range(low, high) for k in (3, 4) for column in (k, AROUND - 1 - k)}
        self.soft.skin(rows, paints, cells=lambda gap, k, paint: None if (gap, k) in gone else paint)
        under = self.soft.row([(0, 0, crotch - 0.025 - rings[0][1])])[0]
        holes, halves = {}, {}
        for side in (1, -1):
            a, b, c = (ARMHOLE if side > 0 else [AROUND - k for k in ARMHOLE])
            holes[side] = [rows[low][a], rows[low][b], rows[low][c], rows[middle][c], rows[high][c], rows[high][b], rows[high][a], rows[middle][a]]
            halves[side] = [rows[0][side * k % AROUND] for k in range(AROUND // 2 + 1)] + [under]
        return holes, halves

    def bent(self, angle, height, out=0):
        """Like `point`, with the neckline's dips."""
        if self.neckline:
            level, front, back = self.neckline
            ahead = math.cos(angle)
            dip = (front if ahead > 0 else back) * abs(ahead) ** 1.6
            height -= dip * max(0, 1 - abs(height - level) / (0.05 + 1.4 * max(front, back)))
        return self.point(angle, height, out)

    # -- limbs

    def _arm(self, side, hole, bands, hands):
        j, top, hand = self.at, self.build.arm[0], self.build.hand
        x = {name: j["l" + name].x for name in ("Shoulder", "Elbow", "Wrist")}
        end = x["Wrist"]
        levels = [x["Shoulder"] + 0.008, x["Shoulder"] + 0.055, x["Elbow"] - 0.035, x["Elbow"], x["Elbow"] + 0.035, end - 0.005]
        if hands:
            levels += [end + 0.03 * hand, end + 0.06 * hand, end + 0.09 * hand, end + 0.108 * hand]
        rings, paints = cut(levels, bands, keep=levels[:1])
        for k, i in enumerate(hole):  # the hole takes the arm's round shape
            a, radius = -math.pi / 4 * (k + 1), top + rings[0][1]
            self.soft.points[i].yz = -math.cos(a) * radius, j["lShoulder"].z + math.sin(a) * radius
        rows = [self.soft.row([self.arm(side, -math.pi / 4 * (k + 1), away, out) for k in range(8)]) for away, out in rings]
        self.soft.skin([hole, *rows], [paints[0], *paints])
        if hands and paints[-1]:
            tip = (side * (end + 0.116 * hand), 0, j["lWrist"].z - 0.011 * hand)
            self.soft.cap(rows[-1], tip, paints[-1])
            thumb = [((side * (end + a * hand), -b * hand, j["lWrist"].z - c * hand), r * hand) for a, b, c, r in
                     ((0.012, 0.016, 0, 0.015), (0.036, 0.040, 0.002, 0.017), (0.056, 0.058, 0.005, 0.014))]
            self.soft.tube(thumb, paints[-1], sides=6, bones=("l" if side > 0 else "r") + "Hand", ends=(0, 0.7))

    def arm(self, side, angle, away, out=0):
        """A place on an arm (side 1: left), `away` from the middle of the body; angle 0 is in front, a quarter turn on top."""
        j, (top, elbow, wrist), hand = self.at, self.build.arm, self.build.hand
        start, bend, end = j["lShoulder"].x, j["lElbow"].x, j["lWrist"].x
        shape = [(start - 0.02, top, top), (start + 0.05, top * 0.97, top), (bend, elbow, elbow), ((bend + end) / 2, elbow, elbow * 0.97),
                 (end - 0.005, wrist, wrist * 0.92), *((end + x * hand, y * hand, z * hand) for x, y, z in
                                                       ((0.03, 0.036, 0.026), (0.06, 0.040, 0.026), (0.09, 0.035, 0.022), (0.108, 0.021, 0.014)))]
        wide, thick = along(shape, away)
        middle = _between(away, [(start, j["lShoulder"]), (bend, j["lElbow"]), (end, j["lWrist"])])
        bow = 0.010 * hand * step(end + 0.04 * hand, end + 0.11 * hand, away)
        return Vector((side * away, middle.y - math.cos(angle) * (wide + out), middle.z - bow + math.sin(angle) * (thick + out)))

    def _leg(self, side, half, bands):
        hip, bend, end = (self.at[name].z for name in ("lThigh", "lKnee", "lAnkle"))
        levels = [hip - 0.09, hip - 0.17, bend + 0.04, bend, bend - 0.04, bend - 0.12, end - 0.03]
        rings, paints = cut(levels, bands, keep=levels[:1], downwards=True)
        rows = [self.soft.row([self.leg(side, math.pi * (1.5 + 0.2 * (k + 1)), height, out) for k in range(10)]) for height, out in rings]
        self.soft.skin([half, *rows], [paints[0], *paints])
        self.soft.relax(half + rows[0], times=1, part=0.3)

    def leg(self, side, angle, height, out=0):
        """A place on a leg (side 1: left); angle 0 is in front, a quarter turn on its outer side."""
        j, (top, knee, ankle) = self.at, self.build.leg
        hip, bend, end = j["lThigh"].z, j["lKnee"].z, j["lAnkle"].z
        shape = [(0.05, ankle * 0.8), (end, ankle * 0.93), (end + 0.04, ankle), (bend - 0.12, knee * 0.98), (bend, knee), (bend + 0.12, knee * 0.6 + top * 0.4), (hip - 0.08, top)]
        radius = along(shape, height)[0] + out
        wide = radius * (1 - 0.2 * step(bend + 0.1, hip - 0.08, height))
        middle = _between(height, [(end, j["lAnkle"]), (bend, j["lKnee"]), (hip, j["lThigh"])])
        gap = middle.x - 0.002  # the legs never run into each other
        return Vector((side * (middle.x + max(math.sin(angle) * wide, -gap)), middle.y - math.cos(angle) * radius, height))

    # -- bones

    def bones(self, p):
        """The bones that a place follows, by weight."""
        j, side, x, z = self.at, "l" if p.x > 0 else "r", abs(p.x), p.z
        shoulder, elbow, wrist = j["lShoulder"], j["lElbow"].x, j["lWrist"].x
        level = max(step(shoulder.z - 0.10, shoulder.z - 0.045, z), step(shoulder.x + 0.03, shoulder.x + 0.08, x) * step(shoulder.z - 0.2, shoulder.z - 0.16, z))
        arm = step(shoulder.x - 0.045, shoulder.x + 0.05, x) * level
        lower, hand = step(elbow - 0.04, elbow + 0.04, x), step(wrist - 0.02, wrist + 0.02, x)
        collar = (1 - arm) * 0.6 * step(0.04, shoulder.x, x) * step(shoulder.z - 0.08, shoulder.z, z) * step(j["neck"].z + 0.02, j["neck"].z - 0.02, z)
        found = {side + "UpperArm": arm * (1 - lower), side + "LowerArm": arm * lower * (1 - hand), side + "Hand": arm * lower * hand, side + "Collar": collar}
        rest = 1 - arm - collar
        leg = step(j["lThigh"].z + 0.045, j["lThigh"].z - 0.075, z)
        for name, share in (("l", step(-0.03, 0.03, p.x)), ("r", step(0.03, -0.03, p.x))):
            for bone, part in self._leg_bones(p):
                found[name + bone] = found.get(name + bone, 0) + rest * leg * share * part
        rest *= 1 - leg
        last = 1
        for bone, joint, soft in (("hips", "waist", 0.05), ("spine", "chest", 0.05), ("chest", "neck", 0.02), ("neck", "skull", 0.025), ("head", None, 0)):
            above = step(j[joint].z - soft, j[joint].z + soft, z) if joint else 0
            found[bone] = rest * last * (1 - above)
            last *= above
        return found

    def _leg_bones(self, p):
        j = self.at
        lower = step(j["lKnee"].z + 0.045, j["lKnee"].z - 0.045, p.z)
        foot = step(j["lAnkle"].z + 0.025, j["lAnkle"].z - 0.015, p.z)
        toes = foot * step(j["lBall"].y + 0.015, j["lBall"].y - 0.02, p.y)
        return (("UpperLeg", 1 - lower), ("LowerLeg", lower * (1 - foot)), ("Foot", lower * foot * (1 - toes)), ("Toes", lower * foot * toes))

    def skirt_bones(self, top, hem, follow=0.5):
        """For a skirt that hangs from `top` to `hem`: hips above, more and more of both legs below."""
        def bones(p):
            legs = follow * step(top, hem, p.z)
            left = step(-0.13, 0.13, p.x)
            return {"hips": 1 - legs, "lUpperLeg": legs * left, "rUpperLeg": legs * (1 - left)}
        return bones


def cut(levels, bands, keep=(), downwards=False):
    """Rings of (level, thickness) and the paints between them: a step in thickness wherever a band ends."""
    sign = -1 if downwards else 1
    last = next((i for i, band in enumerate(bands) if band[2] * sign >= max(at * sign for at in levels)), len(bands) - 1)
    bands = bands[:last + 1]
    ends = [end for _, _, end in bands[:-1]]
    levels = [at for at in levels if at in keep or all(abs(at - end) > 0.012 for end in ends)]
    rings, paints = [], []
    number = 0
    for at in sorted({*levels, *ends}, key=lambda at: at * sign):
        while number < len(bands) - 1 and at * sign > bands[number][2] * sign:
            number += 1
        paint, thick, end = bands[number]
        rings.append((at, thick))
        paints.append(paint)
        if number < len(bands) - 1 and at == end:
            after, other, _ = bands[number + 1]
            if other != thick:
                paints[-1] = paint if after is None or (thick > other and paint) else after
                rings.append((at, other))
                paints.append(after)
            else:
                paints[-1] = after
    return rings, paints[:-1]


def _between(t, places):
    """The place at t on a way of (t, place) in rising order."""
    for (a, start), (b, end) in zip(places, places[1:]):
        if t <= b:
            break
    return start.lerp(end, min(1, max(0, (t - a) / (b - a))))


# ---- the head

class Head:
    """An egg with cheeks. `size`: half width, front, back, half height; `jaw`: rows of (height -1..1, width, depth) factors."""

    def __init__(self, body, size=(0.275, 0.245, 0.255, 0.262), jaw=((-1, 1, 1), (1, 1, 1)), lift=0.22, boxy=1):
        self.size, self.jaw, self.boxy = size, jaw, boxy
        self.middle = Vector((0, -0.01, body.at["skull"].z + lift))

    def at(self, angle, height, out=0):
        """Angle 0 is in front, a quarter turn on the left; height from the middle, -1 to 1."""
        half, front, back, tall = self.size
        wide, deep = along(self.jaw, height)
        round_ = math.sqrt(max(0, 1 - height * height))
        ahead = math.cos(angle)
        x = boxy(math.sin(angle), self.boxy) * (half * wide + out) * round_
        y = -boxy(ahead, self.boxy) * ((front if ahead > 0 else back) * deep + out) * round_
        return self.middle + Vector((x, y, height * (tall + out)))

    def front(self, x, z, out=0):
        """The place on the face that is x to the side and z above the middle."""
        half, _, _, tall = self.size
        height = min(0.99, max(-0.99, z / tall))
        wide = (half * along(self.jaw, height)[0]) * math.sqrt(1 - height * height)
        side = math.copysign(min(0.999, abs(x) / wide) ** (1 / self.boxy), x)
        return self.at(math.asin(side), height, out)

    def out(self, place):
        """The way out of the head at a place."""
        return Vector(place) - self.middle

    def soft(self, paint, around=20, bald=None):
        """`bald`: a function (angle, height) that tells what hair always covers, and leaves it out."""
        heights = [math.cos(math.radians(a)) for a in (20, 40, 58, 73, 86, 98, 109, 120, 130, 140, 150, 162)]
        soft = Soft()
        grid = [[2 * math.pi * k / around for k in range(around)] for _ in heights]
        covered = lambda gap, k, paint: None if bald and bald(2 * math.pi * (k + 0.5) / around, heights[gap]) else paint  # noqa: E731
        rings = soft.loft([[self.at(angle, h) for angle in row] for row, h in zip(grid, heights)], paint, bones="head", cells=covered)
        if not bald:
            soft.cap(rings[0], self.at(0, 1), paint, "head")
        soft.cap(rings[-1], self.at(0, -1), paint, "head")
        return soft


# ---- the finished figure

SHADE = (0.80, 0.62, 0.72)  # what deep corners are multiplied by: a warm tone keeps colours clean


class Figure:
    """The bones of one person and the meshes on them, ready to be written as one .glb."""

    def __init__(self, name, body):
        toykit.reset()
        self.body = body
        self.rig = toykit.rig(name, skeleton.bones(body.build.joints()))

    def mesh(self, name, soft, look=None, around=(), wrap=None, parent=None):
        """A mesh that bends with the bones.

        `look`: an image for its dyes; `around`: surfaces that throw shade on it; `wrap`: where the image lies instead, a
        function of a face's places and normals.
        """
        soft = soft.tidy()
        ob = _object(name, soft, look, around, wrap)
        for i, bones in enumerate(soft.bones):
            for bone, weight in _strongest(self._bones(bones, soft.points[i])):
                group = ob.vertex_groups.get(bone) or ob.vertex_groups.new(name=bone)
                group.add([i], weight, "REPLACE")
        ob.modifiers.new("rig", "ARMATURE").object = self.rig
        ob.parent = parent or self.rig
        return ob

    def _bones(self, bones, point):
        if isinstance(bones, str):
            return {bones: 1}
        return bones if isinstance(bones, dict) else (bones or self.body.bones)(point)

    def group(self, name):
        """A bare node for meshes that belong together."""
        ob = toykit.link(None, name)
        ob.parent = self.rig
        return ob

    def node(self, name, at=(0, 0, 0), bone=None, parent=None, box=None):
        """A bare node, upright in the resting figure; `at` counts from the ground. `box`: width, depth and height to touch."""
        ob = toykit.link(None, name)
        if box:
            ob["collider"] = {"shape": "box", "size": [box[0], box[2], box[1]]}
        if bone:
            ob.parent, ob.parent_type, ob.parent_bone = self.rig, "BONE", bone
        else:
            ob.parent = parent or self.rig
        bpy.context.view_layer.update()
        ob.matrix_world = Matrix.Translation(at)
        bpy.context.view_layer.update()
        return ob

    def mark(self, name, at):
        """A bare node beside the bones, on the root of the file."""
        toykit.link(None, name).location = at

    def part(self, name, soft, parent, look=None, around=()):
        """A mesh that hangs rigidly on a node."""
        soft = soft.tidy()
        ob = _object(name, soft, look, around)
        origin = parent.matrix_world.translation
        ob.data.transform(Matrix.Translation(-origin))
        ob.parent = parent
        return ob

    def still(self, name, soft, look, wrap):
        """A mesh without bones, which can be touched as it is."""
        ob = _object(name, soft.tidy(), look, (), wrap)
        ob["collider"] = {"shape": "mesh"}

    def save(self, path):
        toykit.keep_corner_colours()
        # "current frame": otherwise what hangs on a bone loses its own children
        bpy.ops.export_scene.gltf(filepath=path, export_format="GLB", export_animations=False, export_current_frame=True, export_extras=True)


def _strongest(bones):
    kept = sorted(((weight, bone) for bone, weight in bones.items() if weight > 0.02), reverse=True)[:4]
    whole = sum(weight for weight, _ in kept)
    return [(bone, weight / whole) for weight, bone in kept]


def _object(name, soft, look, around, wrap=None, crease=65):
    mesh = bpy.data.meshes.new(name)
    mesh.from_pydata(soft.points, [], [corners for corners, _ in soft.faces])
    mesh.use_auto_smooth, mesh.auto_smooth_angle = True, math.radians(crease)
    for polygon in mesh.polygons:
        polygon.use_smooth = True
    shades = _shades(mesh, soft, around)
    if look:
        mesh.uv_layers.new(name="dye")
    mesh.color_attributes.new("Color", "FLOAT_COLOR", "CORNER")
    colours = mesh.color_attributes["Color"]
    top, low = max(p.z for p in soft.points), min(p.z for p in soft.points)
    corner = 0
    for corners, paints in soft.faces:
        if wrap:
            spots = wrap([soft.points[i] for i in corners], [mesh.vertices[i].normal for i in corners])
        for i, paint in zip(corners, paints):
            dye = DYES.index(paint) + 1 if paint in DYES else 0
            plain = (1, 1, 1) if dye else linear(paint)
            colours.data[corner].color = (*(c * (1 - (1 - s) * shades[i]) for c, s in zip(plain, SHADE)), 1)
            if wrap:
                mesh.uv_layers["dye"].data[corner].uv = spots[corners.index(i)]
            elif look:
                mesh.uv_layers["dye"].data[corner].uv = (dye + 0.5) / (len(DYES) + 1), (soft.points[i].z - low) / (top - low)
            corner += 1
    mesh.materials.append(_painted(look))
    return toykit.link(mesh, name)


RAYS = 40
REACH = 0.2  # how far away things still throw shade, in metres


def _shades(mesh, soft, around):
    """How deep in a corner each point lies, 0 to 1."""
    points, faces = [], []
    for other in (soft, *around):
        faces += [tuple(i + len(points) for i in corners) for k, (corners, _) in enumerate(other.faces) if k not in other.drawn]
        points += other.points
    tree = BVHTree.FromPolygons(points, faces)
    random.seed(1)
    ways = [Vector((random.gauss(0, 1), random.gauss(0, 1), random.gauss(0, 1))).normalized() for _ in range(RAYS)]
    shades = []
    for vertex in mesh.vertices:
        start = vertex.co + vertex.normal * 0.006
        total = hit = 0
        for way in ways:
            weight = way.dot(vertex.normal)
            total += abs(weight)
            found = tree.ray_cast(start, way if weight > 0 else -way, REACH)
            if found[0]:
                hit += abs(weight) * (1 - found[3] / REACH)
        shades.append(min(1, hit / total * 1.3 + soft.shade.get(vertex.index, 0)))
    return shades


# ---- dyes

def look(name, *rows):
    """The picture that a dyed mesh wears: a column for fixed colours (white) and one for each of DYES.

    A row holds the four colours; more rows run from the top of the mesh to its bottom.
    """
    wide, tall = 8, 8 * len(rows) if len(rows) > 1 else 8
    image = bpy.data.images.new(name, wide * (len(DYES) + 1), tall)
    pixels = []
    for y in range(tall):  # from the bottom up
        at = (1 - (y + 0.5) / tall) * len(rows) - 0.5
        first = min(max(math.floor(at), 0), len(rows) - 1)
        second = min(first + 1, len(rows) - 1)
        for colour in ("#ffffff", *(mixed(a, b, min(1, max(0, at - first))) for a, b in zip(rows[first], rows[second]))):
            pixels += [*toykit.hex_rgb(colour), 1] * wide
    image.pixels = pixels
    image.pack()
    return image


def _painted(look):
    """Vertex colours, times the picture for the dyes."""
    name = look.name if look else "painted"
    if name in bpy.data.materials:
        return bpy.data.materials[name]
    material = toykit.material(name, (1, 1, 1), 0.6)
    nodes, links = material.node_tree.nodes, material.node_tree.links
    reader = nodes.new("ShaderNodeTexImage" if look else "ShaderNodeVertexColor")
    if look:
        reader.image = look
    else:
        reader.layer_name = "Color"
    links.new(reader.outputs["Color"], nodes["Principled BSDF"].inputs["Base Color"])
    return material
