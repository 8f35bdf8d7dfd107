"""Steps: every walk, shuffle and run is this one way of moving the feet over the ground, with other numbers."""
import math
from dataclasses import dataclass, replace

from motion import smooth


@dataclass
class Step:
    """What one foot does in a cycle of two steps."""
    start: float = 0      # part of the cycle at which it touches down
    stance: float = 0.6   # part of the cycle that it stays on the ground
    lead: float = 0.5     # part of the way on the ground that lies ahead of the hips
    lift: tuple = (0.06, 0.05)  # height after the push and before the touch
    strike: float = -18   # heel up at the touch (below 0: toes up)
    push: float = 42      # heel up when it leaves
    out: float = -0.03
    toes: float = 6

    def path(self, way):
        """-> function of the cycle's phase; `way`: metres that the ground passes in a cycle."""
        travel = way * self.stance
        ahead = travel * self.lead
        roll = smooth([(0, self.strike), (0.14, 0), (0.5, 0), (1, self.push)])
        carry = smooth([(0, self.push), (0.25, self.push * 1.15), (0.75, self.strike * 0.5), (1, self.strike)])
        height = smooth([(0, 0), (0.32, self.lift[0]), (0.68, self.lift[1]), (1, 0)])

        def foot(phase):
            phase = (phase - self.start) % 1
            if phase < self.stance:
                part = phase / self.stance
                return self.out, ahead - travel * part, 0, roll(part), self.toes
            part = (phase - self.stance) / (1 - self.stance)
            pull = -0.5 * way * (1 - self.stance)
            forward = ahead - travel + travel * (3 - 2 * part) * part * part + pull * part * (1 - part) * (1 - 2 * part)
            return self.out, forward, height(part), carry(part), self.toes

        return foot


@dataclass
class Manner:
    """What the body does above the feet. Sizes are the furthest turns and ways of a cycle."""
    bob: float = 0.015    # hips up and down, twice a cycle
    bob_at: float = 0.3   # highest this long after a touch (0.3 walking, 0.6 running)
    sway: float = 0.025
    drop: float = 4       # the hip of the free leg sinks
    hips: float = 7       # hips turn with the legs
    chest: float = 10     # chest against them
    arms: float = 24
    elbows: float = 12
    nod: float = 2


def gait(clip, speed, cycles=1, step=None, left=None, right=None, manner=None):
    """Add steps to a clip that lasts `cycles` cycles. `left`, `right`: how a foot differs from `step`."""
    way = speed * clip.seconds / cycles
    step, manner = step or Step(), manner or Manner()
    paths = {"lFoot": replace(step, **(left or {})).path(way),
             "rFoot": replace(step, **{"start": 0.5, **(right or {})}).path(way)}
    clip.speed = speed

    def walking(phase):
        phase = phase * cycles % 1
        return {name: path(phase) for name, path in paths.items()} | _body(manner, phase)

    return clip.add(walking)


def travel(clip, way, steps, lift=0.06):
    """Walks out of its place; feet stay where they tread.

    way: part of the clip -> (metres to the left, degrees that the figure looks left)
    """
    def tread(number):  # where the body is in the middle of the foot's stay
        return way(min(max((number + 0.5) / steps, 0), 1))[0]

    def foot(part, first):
        cycle = (part * steps - first) / 2
        number = 2 * math.floor(cycle) + first
        swing = max(0, (cycle % 1 - 0.575) / 0.425)
        start, end = tread(number), tread(number + 2)
        up = math.sin(math.pi * swing) * min(1, abs(end - start) * 8)
        return start + (end - start) * swing * swing * (3 - 2 * swing), lift * up, 34 * up * (1 - swing)

    def walking(part):
        left, face = way(part)
        controls = {"place": (left, 0, 0), "face": (face,)}
        for name, first, sign in (("lFoot", 0, 1), ("rFoot", 1, -1)):
            at, up, heel = foot(part, first)
            turn = math.radians(face)
            controls[name] = (sign * (at - left) * math.cos(turn), (at - left) * math.sin(turn), up, heel, 0)
        return controls

    return clip.add(walking)


def _body(m, phase):
    swing, over = math.cos(2 * math.pi * phase), math.sin(2 * math.pi * phase)
    twice = math.cos(4 * math.pi * (phase - m.bob_at))
    return {
        "move": (m.sway * over, 0, m.bob * (twice - 1)),
        "hips": (0, -m.drop * over, -m.hips * swing),
        "chest": (m.nod * twice, m.drop * over, (m.chest + m.hips) * swing),
        "lArm": (-m.arms * swing, 0, 0), "rArm": (m.arms * swing, 0, 0),
        "lElbow": (m.elbows * (1 - swing), 0), "rElbow": (m.elbows * (1 + swing), 0),
    }
