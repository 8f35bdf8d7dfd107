"""Good motion by script: key poses in time, mirrored halves, waves, and limbs that follow late and swing past.

    wave = Clip("wave", 2, loop=True)
    wave.at(0, chest=(0, 5, 0), rArm=(20, 120, 0), rElbow=60)
    wave.at(0.5, rArm=(20, 140, 0), rElbow=20, within=0.3)     # stays until 0.3 s before, then moves
    wave.wave(1, move=(0, 0, 0.01))                            # breathes once a loop
    frames = wave.frames(20)

What the controls of a pose mean stands in `puppet.py`, which turns them into bones.
"""
import math

from puppet import ARITY, PAIRS, START, Puppet

# how late a part follows its keys, in seconds, and how little it swings past them (1 = not at all)
FOLLOW = {
    "spine": (0.02, 0.9), "chest": (0.035, 0.8), "neck": (0.05, 0.75), "head": (0.06, 0.7), "Collar": (0.03, 0.8),
    "Arm": (0.035, 0.75), "Elbow": (0.055, 0.65), "Hand": (0.08, 0.5),
}
STEPS = 240  # a second, for what follows late


def pose(**controls):
    """Controls as full tuples; "arms", "elbows" ... set both sides alike (side values count outwards)."""
    full = {}
    for name, value in controls.items():
        value = tuple(value) if isinstance(value, (tuple, list)) else (value,)
        for single in PAIRS.get(name, (name,)):
            full[single] = value + (0,) * (ARITY[single] - len(value))
    return full


def mirrored(controls):
    """Left and right exchanged."""
    return {_other_side(name): _mirrored_value(name, value) for name, value in controls.items()}


def _other_side(name):
    return {"l": "r", "r": "l"}[name[0]] + name[1:] if name[1:2].isupper() else name


def _mirrored_value(name, value):
    if name in ("hips", "spine", "chest", "neck", "head"):
        return (value[0], -value[1], -value[2])
    return (-value[0], *value[1:]) if name in ("move", "place", "face", "roll") else value


class Clip:
    """One motion. Times are in seconds, or in beats when `bpm` is given.

    late: how much limbs follow late; base: the pose of controls that have no keys; speed: metres a second that the feet
    pass over the ground; rate: frames a second when the usual ones are too few; manner: what a `Puppet` takes.
    """

    def __init__(self, name, length, loop=False, bpm=60, late=1.0, base=None, speed=None, rate=None, ground=True,
                 **manner):
        self.name, self.loop, self.speed, self.rate, self.ground = name, loop, speed, rate, ground
        self.beat = 60 / bpm
        self.seconds = length * self.beat
        self.late = late
        self.manner = manner
        self.keys = {name: [(0, value, None)] for name, value in (base or {}).items()}
        self.based = set(self.keys)
        self.layers = []

    def at(self, time, controls=None, within=None, **more):
        """Key pose. `within`: hold what was before, and move only in this time before the key."""
        for name, value in ((controls or {}) | pose(**more)).items():
            if name in self.based:
                self.based.remove(name)
                self.keys[name] = [] if time == 0 or self.loop else self.keys[name]
            if name not in self.keys:  # what has been said nowhere starts at rest
                self.keys[name] = [(0, START[name], None)] if time > 0 and not self.loop else []
            self.keys[name].append((time * self.beat, value, within and within * self.beat))
        return self

    def mirror(self, start, end, to):
        """Repeat what happens from `start` up to `end`, left and right exchanged, at `to`."""
        start, end, to = start * self.beat, end * self.beat, to * self.beat
        copies = [(name, key) for name, keys in self.keys.items() for key in keys if start <= key[0] < end]
        for name, (time, value, within) in copies:
            other = _other_side(name)
            self.keys.setdefault(other, []).append((time - start + to, _mirrored_value(name, value), within))
        return self

    def flip(self):
        """The whole clip with left and right exchanged."""
        self.keys = {_other_side(name): [(time, _mirrored_value(name, value), within) for time, value, within in keys]
                     for name, keys in self.keys.items()}
        self.layers = [lambda phase, layer=layer: mirrored(layer(phase)) for layer in self.layers]
        return self

    def wave(self, times, shift=0, **sizes):
        """Add a sine of `times` swings over the whole clip; `shift` in parts of a swing."""
        sizes = pose(**sizes)
        return self.add(lambda phase: {
            name: tuple(size * math.sin(2 * math.pi * (phase * times - shift)) for size in value)
            for name, value in sizes.items()})

    def add(self, layer):
        """Add controls given as a function of the clip's phase (0 to 1)."""
        self.layers.append(layer)
        return self

    def frames(self, rate, kind=Puppet):
        """Evenly spaced poses of all bones; the last one closes a loop. `kind`: a `Puppet` of other measures."""
        puppet = kind(ground=self.ground, **self.manner)
        count = max(2, round(self.seconds * rate))
        curves = self._curves()
        frames = [puppet.bones({name: _sample(track, i / count) for name, track in curves.items()})
                  for i in range(count + 1)]
        if self.loop:
            frames[-1] = frames[0]
        return frames

    def _curves(self):
        steps = max(8, round(self.seconds * STEPS))
        keyed = {name: _curve(sorted(keys, key=lambda key: key[0]), self.seconds, self.loop)
                 for name, keys in self.keys.items()}
        tracks = {}
        for i in range(steps + 1):
            layers = [layer(i / steps) for layer in self.layers]
            for name in {*keyed, *(name for layer in layers for name in layer)}:
                parts = [layer[name] for layer in layers if name in layer]
                if name in keyed:
                    parts.append(keyed[name](i / steps * self.seconds))
                tracks.setdefault(name, []).append([sum(values) for values in zip(*parts)])
        return {name: self._follow(name, track) for name, track in tracks.items()}

    def _follow(self, name, track):
        lag, damping = FOLLOW.get(name, FOLLOW.get(name[1:], (0, 1)))
        lag *= self.late
        if lag * STEPS < 3:
            return track
        stiffness = 2 * damping / lag
        return list(zip(*(_swing(line, stiffness, damping, self.loop) for line in zip(*track))))


def _swing(line, stiffness, damping, loop):
    """A damped spring pulled along the line. A loop is run until it repeats itself."""
    place, speed, step = line[0], 0, 1 / STEPS
    for _ in range(4 if loop else 1):
        out = []
        for target in line[:-1]:
            out.append(place)
            speed += (stiffness * stiffness * (target - place) - 2 * damping * stiffness * speed) * step
            place += speed * step
    return out + [out[0] if loop else place]


def _sample(track, phase):
    at = phase * (len(track) - 1)
    i = min(int(at), len(track) - 2)
    return tuple(a + (b - a) * (at - i) for a, b in zip(track[i], track[i + 1]))


def smooth(points):
    """A function through single numbers: [(time, value), ...]."""
    line = _line([(time, (value,)) for time, value in points])
    return lambda time: line(time)[0]


def _curve(keys, length, loop):
    """A smooth line through the keys that never overshoots one."""
    points = []
    for i, (time, value, within) in enumerate(keys):
        before = keys[i - 1][1] if i or loop else value
        if within:
            points.append((time - within, before))
        points.append((time, value))
    if loop:
        points = ([(t - length, v) for t, v in points] + points + [(t + length, v) for t, v in points])
    return _line(sorted(points, key=lambda point: point[0]))


def _line(points):
    slopes = [_slope(points, i) for i in range(len(points))]

    def value_at(time):
        if time <= points[0][0]:
            return points[0][1]
        if time >= points[-1][0]:
            return points[-1][1]
        i = next(i for i in range(1, len(points)) if time <= points[i][0]) - 1
        (t0, a), (t1, b) = points[i], points[i + 1]
        span = t1 - t0
        return tuple(_hermite((time - t0) / span, p, q, m * span, n * span)
                     for p, q, m, n in zip(a, b, slopes[i], slopes[i + 1]))

    return value_at


def _slope(points, i):
    if i == 0 or i == len(points) - 1:
        return (0,) * len(points[i][1])
    (t0, a), (t1, b), (t2, c) = points[i - 1:i + 2]
    if t1 - t0 < 1e-6 or t2 - t1 < 1e-6:
        return (0,) * len(b)
    return tuple(_gentle((q - p) / (t1 - t0), (r - q) / (t2 - t1)) for p, q, r in zip(a, b, c))


def _gentle(before, after):
    """Level at turning points, else the harmonic mean of both slopes."""
    return 0 if before * after <= 0 else 2 * before * after / (before + after)


def _hermite(u, a, b, m, n):
    return ((2 * u - 3) * u * u + 1) * a + ((u - 2) * u + 1) * u * m + (3 - 2 * u) * u * u * b + (u - 1) * u * u * n
