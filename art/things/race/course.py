"""The middle lines of the slides: from a short plan to points and turns that channel, path file and colliders share.

A plan is a row of stretches: "s80" straight for 80, "L180/30" a left bend of 180 degrees with a radius of 30, "R..." a
right one; "@12" lets the stretch fall by 12 in 100. A racer who leaves a leg flies some 60 far while he falls 12, so
the next leg of a good plan runs 50 to 75 beside the last, 10 to 25 lower, at the end of a much longer way.
"""
import json
import math
import re

from mathutils import Vector
from shapes import turn_matrix

STEP = 2.0
SLOPE = 7.0  # of a stretch that says nothing else
BANK = 230  # degrees of tilt for a bend of radius 1
ABOVE_POOL = 3 + 1.7  # from the water up to the middle line at the slide's end


class Course:

    def __init__(self, plan, name=""):
        self.name = name
        bends, slopes = [], []
        for kind, size, radius, slope in re.findall(r"([sLR])([\d.]+)(?:/([\d.]+))?(?:@([\d.-]+))?", plan):
            length = float(size) if kind == "s" else math.radians(float(size)) * float(radius)
            steps = max(1, round(length / STEP))
            bends += [0 if kind == "s" else (1 if kind == "L" else -1) * math.radians(float(size)) / steps] * steps
            slopes += [float(slope or SLOPE) / 100] * steps
        self.bends, slopes = smooth(bends, 6), smooth(slopes, 8)
        waves = [
            1 + 0.55 * math.sin(k * STEP / 15) * min(1, k / 40, (len(slopes) - k) / 25) for k in range(len(slopes))
        ]
        slopes = [slope * wave for slope, wave in zip(slopes, waves)]
        yaw, at = 0.0, Vector((0, 0, 0))
        self.points, self.turns = [at.copy()], []
        for bend, slope in zip(self.bends, slopes):
            pitch = math.atan(slope)
            yaw += bend / 2
            self.turns.append((math.degrees(pitch), math.degrees(yaw), -max(-14, min(14, bend / STEP * BANK))))
            at = at + Vector(
                (math.sin(yaw) * math.cos(pitch), -math.sin(pitch), math.cos(yaw) * math.cos(pitch))) * STEP
            yaw += bend / 2
            self.points.append(at.copy())
        self.turns.append(self.turns[-1])
        # the water of the pool lies at height 0
        lift = ABOVE_POOL - at.y
        self.points = [p + Vector((0, lift, 0)) for p in self.points]
        self.length = STEP * len(self.bends)

    def frame(self, distance):
        """Place and axes (to the left, up, ahead) of the middle line there."""
        k = min(len(self.points) - 2, max(0, int(distance / STEP)))
        part = distance / STEP - k
        turn = turn_matrix(*(a + (b - a) * part for a, b in zip(self.turns[k], self.turns[k + 1]))).to_3x3()
        return self.points[k].lerp(self.points[k + 1], part), turn.col[0], turn.col[1], turn.col[2]

    def turn(self, distance):
        return self.turns[min(len(self.turns) - 1, max(0, round(distance / STEP)))]

    def path_file(self, gaps):
        """Keys as the race reads them: x against the world's, y lowered by 1.6, turns as they are. "broken" is for the
        table of maps: where the slide has gaps."""
        n = len(self.points)
        turns = [turn_matrix(*t).to_quaternion() for t in self.turns]
        for a, b in zip(turns, turns[1:]):
            if a.dot(b) < 0:
                b.negate()
        column = lambda values, digits=3: [round(v, digits) for v in values]
        return json.dumps(
            {
                "totalDistance": self.length,
            "broken": [end for gap in gaps for end in gap],
                "keys": column((k / (n - 1) for k in range(n)), 6),
                "pos_x": column(-p.x for p in self.points),
                "pos_y": column(p.y - 1.6 for p in self.points),
                "pos_z": column(p.z for p in self.points),
                "rot_x": column((q.x for q in turns), 5),
                "rot_y": column((q.y for q in turns), 5),
                "rot_z": column((q.z for q in turns), 5),
                "rot_w": column((q.w for q in turns), 5)
            },
            separators=(",", ":"))

    def faults(self):
        """What the race could not stand."""
        out = []
        drop = self.points[0].y - self.points[-1].y
        if len(self.points) > 800:
            out.append(f"{len(self.points)} keys are more than the landing search bears")
        if not 55 <= drop <= 115:
            out.append(f"falls {drop:.0f}")
        for i in range(0, len(self.points), 5):
            for j in range(i + 30, len(self.points), 3):
                a, b = self.points[i], self.points[j]
                if math.hypot(a.x - b.x, a.z - b.z) < 7 and a.y - b.y < 16:
                    out.append(f"{i * STEP:.0f} runs only {a.y - b.y:.1f} above {j * STEP:.0f}")
        return out

    def shortcuts(self):
        """Places where a flight lands on a later leg: (from, to, apart, lower)."""
        out = []
        for i in range(30, len(self.points), 10):
            best = None
            for j in range(i + 60, len(self.points), 4):
                a, b = self.points[i], self.points[j]
                apart, lower = math.hypot(a.x - b.x, a.z - b.z), a.y - b.y
                reach = 33 + 2.35 * lower if lower < 10 else 45 + 1.2 * lower
                if 15 < apart < reach and lower > 4:
                    best = (i * STEP, j * STEP, round(apart), round(lower))
            if best:
                out.append(best)
        return out


def smooth(values, reach):
    """The mean over a little way before and behind; the sum stays the same."""
    n = len(values)
    return [
        sum(values[min(n - 1, max(0, k + d))] for d in range(-reach, reach + 1)) / (2 * reach + 1) for k in range(n)
    ]
