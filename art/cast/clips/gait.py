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
    feet = {"lFoot": replace(step, **(left or {})).path(way), "rFoot": replace(step, **({"start": 0.5} | (right or {}))).path(way)}
    clip.speed = speed
    return clip.add(lambda phase: {name: path(phase * cycles % 1) for name, path in feet.items()}
                    | _body(manner, phase * cycles % 1))


def travel(clip, way, seconds, steps, lift=0.06):
    """Steps over a distance, from standing or to it: `way` gives (left, face) for a part of the time; feet stay where they tread."""
    count = clip.seconds / seconds * steps

    def foot(side, part):
        step = part * count
        first = 0 if side == "l" else 1
        k = max(0, math.floor((step - first) / 2))  # number of the tread, one every second step
        tread, following = (min(max(way(min((2 * n + first + 0.5) / steps, 1))[0], -9), 9) for n in (k, k + 1))
        swing = min(1, max(0, (step - first - 2 * k - 1.15) / 0.85))
        eased = swing * swing * (3 - 2 * swing)
        at = tread + (following - tread) * eased
        ahead = at - way(min(part * clip.seconds / seconds, 1))[0]
        up = math.sin(math.pi * swing) * min(1, abs(following - tread) * 8)
        return (ahead, lift * up, 34 * up * (1 - swing))

    def pose_at(phase):
        left, face = way(min(phase * clip.seconds / seconds, 1))
        turn = math.sin(math.radians(face))  # the way runs to the left: ahead for one who looks there
        controls = {"place": (left, 0, 0), "face": (face,)}
        for side, sign in (("l", 1), ("r", -1)):
            ahead, up, heel = foot(side, phase)
            controls[side + "Foot"] = (sign * ahead * math.cos(math.radians(face)), ahead * turn, up, heel, 0)
        return controls

    return clip.add(pose_at)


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
