"""What garments are sewn from: panels of cloth that fit the girl, and the trimmings that follow their edges."""
import math
from dataclasses import dataclass

from mathutils import Vector

from dressup.body import SHOULDER, arm, leg, trunk
from dressup.forms import *
from dressup.rig import ARM, WAIST, on_leg, on_skirt, on_sleeve, on_trunk
from shapes import ball, together
from soft import along, step


@dataclass
class Panel:
    """A tube of cloth: at(angle, t) with t from 0 at its upper edge to 1 at its hem."""
    at: object
    columns: int
    rows: object
    rule: object
    tone: object = None  # tone(angle, t): 0 on a ridge, 1 deep in a fold
    mirrored: bool = False
    axis: float = 0  # how far to the side the upright axis lies about which its texture is wrapped
    squash: float = 1  # below 1: fewer texture columns in front, for a flat and narrow panel

    def shape(self, colour=(1, 1, 1)):
        paint = lambda u, t: creased(colour, self.tone(u * TAU, t))
        return self.worn(
            surface(lambda u, t: self.at(u * TAU, t), self.columns, self.rows, paint if self.tone else colour))

    def worn(self, shape):
        return (both(shape) if self.mirrored else shape).on(self.rule)

    def down(self, angle, t):
        return (self.at(angle, t) - self.at(angle, t - 0.03) if t > 0.5 else self.at(angle, t + 0.03) -
                self.at(angle, t)).normalized()

    def out(self, angle, t):
        return self.down(angle, t).cross(self.at(angle + 0.2, t) - self.at(angle - 0.2, t)).normalized()

    def piping(self, t, radius, colour, columns=None):
        """A cord along a row."""

        def place(u, v):
            a = u * TAU
            return self.at(a, t) + (self.out(a, t) * math.sin(v * TAU) - self.down(a, t) * math.cos(v * TAU)) * radius

        return self.worn(surface(place, columns or self.columns, 3, colour))

    def frill(self, t, long, colour, waves=18, flare=0.45, lift=0.002):
        """A gathered ruffle that hangs from a row; one with a length below 0 stands up."""

        def place(u, v):
            a, wave = u * TAU, math.cos(u * TAU * waves)
            out = lift + abs(long) * (flare * math.sin(v * 1.8) + 0.2 * v * wave)
            return self.at(a, t) + self.down(a, t) * long * v * (0.92 + 0.08 * wave) + self.out(a, t) * out

        paint = lambda u, v: creased(colour, 0.2 - 0.2 * math.cos(u * TAU * waves))
        ruffle = surface(place, waves * 4, 2 if abs(long) > 0.03 else 1, paint)
        return self.worn(ruffle if long > 0 else ruffle.inside_out())

    def band(self, start, end, colour, lift=0.003):
        """A ribbon sewn on between two rows."""
        place = lambda u, v: self.at(u * TAU, start + (end - start) * v) + self.out(u * TAU, start +
                                                                                    (end - start) * v) * lift
        return self.worn(surface(place, self.columns, 1, colour))

    def pin(self, ornament, degrees, t, lift=0.004):
        a = math.radians(degrees)
        return self.worn(facing(ornament, self.at(a, t) + self.out(a, t) * lift, self.out(a, t)))

    def buttons(self, rows, colour, radius=0.007):
        return together(self.pin(ball((radius, radius, radius * 0.6), colour, 8, 4), 0, t, 0.003) for t in rows)


def from_front(angle):
    """0 in front, 1 behind, the same on both sides."""
    return abs((angle + math.pi) % TAU - math.pi) / math.pi


def neckline(*rows):
    """The height of an upper edge from rows of (`from_front`, height)."""
    return lambda angle: along(rows, from_front(angle))[0]


ROUND = neckline((0, 1.182), (0.2, 1.192), (0.5, 1.207), (1, 1.2))
SCOOP = neckline((0, 1.148), (0.16, 1.16), (0.36, 1.197), (0.5, 1.2), (1, 1.185))
SWEETHEART = neckline((0, 1.112), (0.08, 1.131), (0.2, 1.137), (0.5, 1.098), (1, 1.095))
STRAIGHT = neckline((0, 1.135), (0.22, 1.133), (0.5, 1.1), (1, 1.1))
EASE = 0.007


def bodice(top, bottom=WAIST - 0.01, loose=0.0, flare=0.0):
    """`loose`: how far it stands off the waist. `flare`: how much further its hem does, over what is worn below."""

    def at(angle, t):
        y = top(angle) + (bottom - top(angle)) * t
        return trunk(angle, y, EASE + loose * step(1.13, WAIST, y) * step(0.8, WAIST, y) + flare * step(WAIST, bottom, y))

    rows = [0, 0.04, 0.09, 0.15, 0.23, 0.34, 0.48, 0.64, 0.82, 1] if top(math.pi / 2) > 1.15 else 6
    return Panel(at, 32, rows, on_trunk, squash=0.58)


BELL, CONE, DOME = 0.62, 0.9, 0.45  # how early a skirt reaches its width


def skirt(hem, radius, form=BELL, folds=12, depth=0.07, top=WAIST, start=0, edge=None, follow=0.55, pleated=False):
    """From the waist, or from a radius `start` further down, to a hem. edge(angle): how far the hem is raised there."""

    def fold(angle):
        if pleated:
            return (1, 0.35, -0.3, -1)[round(angle / TAU * folds * 4) % 4]
        return math.cos(angle * folds + 0.7 * math.sin(angle * 3)) * (0.85 + 0.15 * math.cos(angle * 5))

    def at(angle, t):
        low = hem + (edge(angle) if edge else 0)
        y = top + (low - top) * t
        part = min(1, max(0, (top - y) / (top - hem)))
        first = polar(angle, start, top, 0.9) if start else trunk(angle, top, EASE)
        swell = math.sin(part * math.pi / 2)**(form + 0.25) * (1.2 - form) + part * (form - 0.2)
        p = first.lerp(polar(angle, radius, top, 0.9), swell) * (1 + depth * fold(angle) * part**0.7)
        close = trunk(angle, y, EASE + 0.004)
        if math.hypot(p.x, p.z) < math.hypot(close.x, close.z) and not start:
            p = close
        return Vector((p.x, y + depth * 0.1 * fold(angle) * part * (not pleated), p.z))

    rows = [0, 0.06, 0.15, 0.28, 0.44, 0.62, 0.81, 1] if top - hem > 0.3 else [0, 0.15, 0.4, 0.7, 1]
    return Panel(at, folds * (4 if pleated else 6), rows, on_skirt(follow),
                 lambda angle, t: (0.5 - 0.5 * fold(angle))**1.5 * min(1, t * 3 + 0.3) * min(0.5, depth * 6))


def points(count, deep, shift=0.0, power=1.0):
    """A hem of petals or teeth, the first in front."""
    return lambda angle: deep * abs((angle / TAU * count + shift + 0.5) % 1 * 2 - 1)**power


def sleeve(long, radii, gathers=0.0, way=ARM, drop=0.0, columns=16):
    """Both sleeves. `radii`: rows of (t, radius); it is closed over the shoulder. `drop`: how far the cuff hangs down, flat,
    in radii."""

    def at(angle, t):
        radius = along([(0, 0.004), *radii], t)[0]
        p = arm(angle, -0.038 + (long + 0.038) * max(0, t)**1.35, radius * (1 + gathers * math.cos(angle * 6)), way)
        sag = drop * step(0.1, 0.7, t)
        middle = SHOULDER.z
        return Vector((p.x, p.y + radius * sag * min(0, math.sin(angle)), middle + (p.z - middle) / (1 + 0.5 * sag)))

    tone = lambda angle, t: gathers * 3 * (1 - math.cos(angle * 6)) * abs(2 * t - 1)
    return Panel(at, 24 if gathers else columns, 9, on_sleeve, tone, mirrored=True, axis=0.085)


def puff(long=0.085, radius=0.055):
    return sleeve(long, [(0.15, radius * 0.62), (0.4, radius * 0.95), (0.7, radius), (0.9, radius * 0.8), (1, 0.034)],
                  0.05)


def belt(colour, high=0.028, y=WAIST + 0.004):
    place = lambda u, v: trunk(u * TAU, y + high * (0.5 - v), EASE + 0.004 + 0.006 * math.sin(v * math.pi)**0.5)
    return surface(place, 24, 3, colour).on(on_trunk)


def on_front(ornament, y, degrees=0, lift=0.018):
    a = math.radians(degrees)
    return facing(ornament, trunk(a, y, lift), polar(a, 1, 0.15)).on(on_trunk)


def straps(colour, radius=0.007):
    knots = [trunk(0.66, 1.125, EASE), trunk(0.74, 1.165, 0.005), trunk(math.pi / 2, 1.195, 0.005),
             trunk(math.pi - 0.74, 1.165, 0.005), trunk(math.pi - 0.66, 1.09, EASE)]
    return both(cord(knots, radius, colour, 14, flat=0.5, out=lambda p: p - Vector((p.x, 1.1, 0)),
                     sides=4)).on(on_trunk)


def collar(low, colour, top=ROUND, lift=0.0):
    """Lies on the shoulders, from a neckline down to the height low(`from_front`)."""
    at = lambda a, t: trunk(a, top(a) + (min(top(a) - 0.002, low(from_front(a))) - top(a)) * t, EASE + 0.006 + lift)
    panel = Panel(at, 40, 4, on_trunk)
    return panel, panel.shape(colour)


def shorts(colour, cuff=LACE, hem=0.66):
    tube = Panel(lambda a, t: leg(a, 0.86 + (hem - 0.86) * t, 0.004 + 0.008 * t), 14, 4, on_leg, mirrored=True)
    return tube.shape(colour) + tube.band(0.86, 1, cuff)


def pleated(hem, radius, colour, stripe):
    """What she wears with a top."""
    panel = skirt(hem, radius, CONE, 18, 0.05, top=0.888, pleated=True, follow=0.7)
    return panel.shape(colour) + panel.band(0.86, 0.91, stripe, 0.002)
