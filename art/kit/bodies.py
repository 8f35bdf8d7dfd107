"""Soft people on the common skeleton: bodies, which wear what lies close to them, and heads.

Every point finds its bones by its place, so a sleeve bends exactly as the arm within.

Clothes are bands along the limbs, each (paint, thickness, end): trunks from below to the neck, arms and legs outwards.
A band without a paint leaves a gap, for bodies that the game dresses.
"""
import math
from dataclasses import dataclass

from mathutils import Vector

import skeleton
from soft import Soft, along, boxy, step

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
            moved[name] = (min(at[name][0], at["lShoulder"][0]) + away + (x if name != "lCollar" else 0), at[name][1],
                           at[name][2] + self.tall)
        return moved

    def trunk(self):
        """Rows of (height, half width, front, back)."""
        j = {name: at[2] for name, at in skeleton.joints(self.joints()).items()}
        under = [side * 0.9 for side in self.hips]
        slope = (self.shoulder - 0.015, self.chest[1] * 0.74, self.chest[2] * 0.8)
        return [(j["lThigh"] - 0.08, *under), (j["hips"] - 0.01, *self.hips), (j["waist"], *self.waist),
                (j["chest"] + 0.005, *self.chest), (j["lShoulder"] + 0.04, *slope),
                (j["neck"] - 0.003, self.neck * 1.55, self.neck * 1.1, self.neck * 1.2),
                (j["neck"] + 0.025, self.neck, self.neck, self.neck), (j["skull"] + 0.05, self.neck, self.neck,
                                                                       self.neck)]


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
        return Vector((boxy(math.sin(angle), self.build.boxy) * (half + out), -boxy(ahead, self.build.boxy) * depth,
                       height + up))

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
                  (j["waist"].z
                   + hole[0]) / 2 + 0.01, *hole, j["neck"].z - 0.008, j["neck"].z + 0.012, j["skull"].z + 0.03]
        if self.coarse:
            del levels[1:4]
        rings, paints = cut(levels, bands, keep=[crotch, *hole])
        rows = [self.soft.row([self.bent(2 * math.pi * k / AROUND, height, out) for k in range(AROUND)])
                for height, out in rings]
        heights = [height for height, _ in rings]
        low, middle, high = (heights.index(h) for h in hole)
        gone = {(gap, column) for gap in range(low, high) for k in (3, 4) for column in (k, AROUND - 1 - k)}
        self.soft.skin(rows, paints, cells=lambda gap, k, paint: None if (gap, k) in gone else paint)
        under = self.soft.row([(0, 0, crotch - 0.025 - rings[0][1])])[0]
        holes, halves = {}, {}
        for side in (1, -1):
            a, b, c = (ARMHOLE if side > 0 else [AROUND - k for k in ARMHOLE])
            holes[side] = [rows[low][a], rows[low][b], rows[low][c], rows[middle][c], rows[high][c], rows[high][b],
                           rows[high][a], rows[middle][a]]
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
        levels = [x["Shoulder"] + 0.008, x["Shoulder"] + 0.055, x["Elbow"] - 0.035, x["Elbow"], x["Elbow"] + 0.035,
                  end - 0.005]
        if hands:
            levels += [end + 0.03 * hand, end + 0.06 * hand, end + 0.09 * hand, end + 0.108 * hand]
        rings, paints = cut(levels, bands, keep=levels[:1])
        for k, i in enumerate(hole):  # the hole takes the arm's round shape
            a, radius = -math.pi / 4 * (k + 1), top + rings[0][1]
            self.soft.points[i].yz = -math.cos(a) * radius, j["lShoulder"].z + math.sin(a) * radius
        rows = [self.soft.row([self.arm(side, -math.pi / 4 * (k + 1), away, out) for k in range(8)])
                for away, out in rings]
        self.soft.skin([hole, *rows], [paints[0], *paints])
        if hands and paints[-1]:
            tip = (side * (end + 0.116 * hand), 0, j["lWrist"].z - 0.011 * hand)
            self.soft.cap(rows[-1], tip, paints[-1])
            thumb = [((side * (end + a * hand), -b * hand, j["lWrist"].z - c * hand), r * hand) for a, b, c, r in
                     ((0.012, 0.016, 0, 0.015), (0.036, 0.040, 0.002, 0.017), (0.056, 0.058, 0.005, 0.014))]
            self.soft.tube(thumb, paints[-1], sides=6, bones=("l" if side > 0 else "r") + "Hand", ends=(0, 0.7))

    def arm(self, side, angle, away, out=0):
        """A place on an arm (side 1: left), `away` from the body's middle; angle 0 in front, a quarter turn on top."""
        j, (top, elbow, wrist), hand = self.at, self.build.arm, self.build.hand
        start, bend, end = j["lShoulder"].x, j["lElbow"].x, j["lWrist"].x
        shape = [(start - 0.02, top, top), (start + 0.05, top * 0.97, top), (bend, elbow, elbow),
                 ((bend + end) / 2, elbow, elbow * 0.97),
                 (end - 0.005, wrist, wrist * 0.92), *((end + x * hand, y * hand, z * hand) for x, y, z in
                                                       ((0.03, 0.036, 0.026), (0.06, 0.040, 0.026),
                                                        (0.09, 0.035, 0.022), (0.108, 0.021, 0.014)))]
        wide, thick = along(shape, away)
        middle = _between(away, [(start, j["lShoulder"]), (bend, j["lElbow"]), (end, j["lWrist"])])
        bow = 0.010 * hand * step(end + 0.04 * hand, end + 0.11 * hand, away)
        return Vector((side * away, middle.y - math.cos(angle) * (wide + out),
                       middle.z - bow + math.sin(angle) * (thick + out)))

    def _leg(self, side, half, bands):
        hip, bend, end = (self.at[name].z for name in ("lThigh", "lKnee", "lAnkle"))
        levels = [hip - 0.09, hip - 0.17, bend + 0.04, bend, bend - 0.04, bend - 0.12, end - 0.03]
        rings, paints = cut(levels, bands, keep=levels[:1], downwards=True)
        rows = [self.soft.row([self.leg(side, math.pi * (1.5 + 0.2 * (k + 1)), height, out) for k in range(10)])
                for height, out in rings]
        self.soft.skin([half, *rows], [paints[0], *paints])
        self.soft.relax(half + rows[0], times=1, part=0.3)

    def leg(self, side, angle, height, out=0):
        """A place on a leg (side 1: left); angle 0 is in front, a quarter turn on its outer side."""
        j, (top, knee, ankle) = self.at, self.build.leg
        hip, bend, end = j["lThigh"].z, j["lKnee"].z, j["lAnkle"].z
        shape = [(0.05, ankle * 0.8), (end, ankle * 0.93), (end + 0.04, ankle), (bend - 0.12, knee * 0.98),
                 (bend, knee), (bend + 0.12, knee * 0.6 + top * 0.4), (hip - 0.08, top)]
        radius = along(shape, height)[0] + out
        wide = radius * (1 - 0.2 * step(bend + 0.1, hip - 0.08, height))
        middle = _between(height, [(end, j["lAnkle"]), (bend, j["lKnee"]), (hip, j["lThigh"])])
        gap = middle.x - 0.002  # the legs never run into each other
        return Vector((side * (middle.x + max(math.sin(angle) * wide, -gap)), middle.y - math.cos(angle) * radius,
                       height))

    # -- bones

    def bones(self, p):
        """The bones that a place follows, by weight."""
        j, side, x, z = self.at, "l" if p.x > 0 else "r", abs(p.x), p.z
        shoulder, elbow, wrist = j["lShoulder"], j["lElbow"].x, j["lWrist"].x
        level = max(step(shoulder.z - 0.10, shoulder.z - 0.045, z),
                    step(shoulder.x + 0.03, shoulder.x + 0.08, x) * step(shoulder.z - 0.2, shoulder.z - 0.16, z))
        arm = step(shoulder.x - 0.045, shoulder.x + 0.05, x) * level
        lower, hand = step(elbow - 0.04, elbow + 0.04, x), step(wrist - 0.02, wrist + 0.02, x)
        collar = (1 - arm) * 0.6 * step(0.04, shoulder.x, x) * step(shoulder.z - 0.08, shoulder.z,
                                                                    z) * step(j["neck"].z + 0.02, j["neck"].z - 0.02, z)
        found = {side + "UpperArm": arm * (1 - lower), side + "LowerArm": arm * lower * (1 - hand),
                 side + "Hand": arm * lower * hand, side + "Collar": collar}
        rest = 1 - arm - collar
        leg = step(j["lThigh"].z + 0.045, j["lThigh"].z - 0.075, z)
        for name, share in (("l", step(-0.03, 0.03, p.x)), ("r", step(0.03, -0.03, p.x))):
            for bone, part in self._leg_bones(p):
                found[name + bone] = found.get(name + bone, 0) + rest * leg * share * part
        rest *= 1 - leg
        last = 1
        for bone, joint, soft in (("hips", "waist", 0.05), ("spine", "chest", 0.05), ("chest", "neck", 0.02),
                                  ("neck", "skull", 0.025), ("head", None, 0)):
            above = step(j[joint].z - soft, j[joint].z + soft, z) if joint else 0
            found[bone] = rest * last * (1 - above)
            last *= above
        return found

    def _leg_bones(self, p):
        j = self.at
        lower = step(j["lKnee"].z + 0.045, j["lKnee"].z - 0.045, p.z)
        foot = step(j["lAnkle"].z + 0.025, j["lAnkle"].z - 0.015, p.z)
        toes = foot * step(j["lBall"].y + 0.015, j["lBall"].y - 0.02, p.y)
        return (("UpperLeg", 1 - lower), ("LowerLeg", lower * (1 - foot)), ("Foot", lower * foot * (1 - toes)),
                ("Toes", lower * foot * toes))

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
    last = next((i for i, band in enumerate(bands) if band[2] * sign >= max(at * sign for at in levels)),
                len(bands) - 1)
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
    """An egg with cheeks. `size`: half width, front, back, half height; `jaw`: rows of height -1..1, width, depth."""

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
        covered = lambda gap, k, paint: None if bald and bald(2 * math.pi * (k + 0.5) / around,
                                                              heights[gap]) else paint  # noqa: E731
        rings = soft.loft([[self.at(angle, h) for angle in row] for row, h in zip(grid, heights)], paint, bones="head",
                          cells=covered)
        if not bald:
            soft.cap(rings[0], self.at(0, 1), paint, "head")
        soft.cap(rings[-1], self.at(0, -1), paint, "head")
        return soft
