"""The middle lines of the slides: from a short plan to points and turns that channel, path file and colliders share.

A plan is a row of stretches: "s80" straight for 80, "L180/30" a left bend of 180 degrees with a radius of 30, "R..." a
right one; "@12" lets the stretch fall by 12 in 100. A racer who leaves a leg flies some 50 to the side while he falls 16, so
the next leg of a good plan runs about 46 beside the last, 16 to 25 lower, at the end of a much longer way.
"""
import json
import math
import re
import statistics

from mathutils import Vector
from shapes import turn_matrix

STEP = 2.0
SLOPE = 7.0  # of a stretch that says nothing else
BANK = 170  # degrees of tilt for a bend of radius 1
ABOVE_POOL = 0.9 + 1.7  # from the water up to the middle line at its end: the camera must see over the slide into the pool
TO_POOL = 3.6  # from there to the pool's middle
LEAP = 2.5  # the slide ends this far before its middle line does; there racers leap off
START = 50  # the starting straight has an even slope, and nobody takes off from it
SLIDING, FLYING = 20, 15  # speeds
TAKE_OFF = 15  # a flight begins with this much, level and straight ahead
STEERING = 0.95  # the part of a flight's reach that is left after turning toward the target
WORTH_IT, TOO_GOOD = 8, 25  # seconds gained by a flight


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
            1 + 0.55 * math.sin(k * STEP / 15) * min(1, max(0, k - START / STEP) / 20, (len(slopes) - k) / 25)
            for k in range(len(slopes))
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

    @property
    def pool(self):
        """The middle of the pool's surface."""
        last, yaw = self.points[-1], math.radians(self.turns[-1][1])
        return last.x + TO_POOL * math.sin(yaw), 0, last.z + TO_POOL * math.cos(yaw)

    @property
    def middle(self):
        """On the ground, in the middle of all the slide covers."""
        x, _, z = ((min(axis) + max(axis)) / 2 for axis in zip(*self.points))
        return x, 0, z

    def frame(self, distance):
        """Place and axes (to the left, up, ahead) of the middle line there."""
        k = min(len(self.points) - 2, max(0, int(distance / STEP)))
        part = distance / STEP - k
        turn = turn_matrix(*(a + (b - a) * part for a, b in zip(self.turns[k], self.turns[k + 1]))).to_3x3()
        return self.points[k].lerp(self.points[k + 1], part), turn.col[0], turn.col[1], turn.col[2]

    def turn(self, distance):
        return self.turns[min(len(self.turns) - 1, max(0, round(distance / STEP)))]

    def path_file(self, gaps, leaps):
        """Keys as the race reads them: x against the world's, y lowered by 1.6, turns as they are. "broken" is for the
        table of maps: where the slide has gaps. "leaps" are where signs invite to one."""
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
                "leaps": [value for leap in leaps for value in leap],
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
        if self.shortcuts()[0] < 0.14:
            out.append("has too few shortcuts")
        if max(gain for _, _, gain in self.flights()) > TOO_GOOD:
            out.append("has a shortcut that decides the race")
        for i in range(0, len(self.points), 5):
            for j in range(i + 30, len(self.points), 3):
                a, b = self.points[i], self.points[j]
                if math.hypot(a.x - b.x, a.z - b.z) < 7 and a.y - b.y < 16:
                    out.append(f"{i * STEP:.0f} runs only {a.y - b.y:.1f} above {j * STEP:.0f}")
        return out

    def flights(self):
        """The best flight from every key that has one, as (key left, key reached, seconds gained over sliding)."""
        out = []
        for i in range(round(START / STEP), len(self.points)):
            p, yaw = self.points[i], math.radians(self.turns[i][1])
            x, z = p.x + TAKE_OFF * math.sin(yaw), p.z + TAKE_OFF * math.cos(yaw)
            best = None
            for j in range(i + 30, len(self.points)):
                q = self.points[j]
                seconds = falling_time(p.y - q.y)
                gain = (j - i) * STEP / SLIDING - 0.5 - seconds
                if math.hypot(q.x - x, q.z - z) <= FLYING * seconds * STEERING and (not best or gain > best[2]):
                    best = (i, j, gain)
            if best and best[2] > 0:
                out.append(best)
        return out

    def shortcuts(self):
        """The part of the length from which a flight gains at least WORTH_IT seconds, and the median gain there."""
        gains = [gain for _, _, gain in self.flights() if gain >= WORTH_IT]
        return len(gains) / len(self.points), statistics.median(gains or [0])


def falling_time(drop):
    """Seconds until a flyer is so much lower: he starts upward at 2 and gains 4 a second downward, up to 15."""
    return 0.5 + math.sqrt(0.25 + drop / 2) if drop < 27.625 else 4.25 + (drop - 27.625) / 15


def smooth(values, reach):
    """The mean over a little way before and behind; the sum stays the same."""
    n = len(values)
    return [
        sum(values[min(n - 1, max(0, k + d))] for d in range(-reach, reach + 1)) / (2 * reach + 1) for k in range(n)
    ]
