"""Toy guns: strong shapes, clean colours, a bright muzzle. Measures in metres; the barrel points along -z."""
import math

from shapes import *

STEEL, DARK, GOLD = mix(INK, WHITE, 0.35), mix(INK, PURPLE, 0.12), mix(YELLOW, ORANGE, 0.25)


def side(outline, thick, colour, rounding=0.008, steps=1):
    """A plate seen from the side, drawn as (ahead, up) pairs counter-clockwise for who looks from the right."""
    flat = plate([(a, b) for a, b in outline], thick, colour, rounding, steps)
    return flat.turned(y=90).at(-thick / 2, 0, 0)


def slab(back, front, low, high, thick, colour, rounding=0.01):
    return side([(back, low), (front, low), (front, high), (back, high)], thick, colour, rounding)


def pipe(profile, colour, steps=14):
    """Turned about the barrel's axis: (radius, ahead) pairs from behind."""
    return lathe(profile, colour, steps).turned(x=-90)


def barrel(radius, back, front, colour, steps=14):
    """With a dark bore in front."""
    tube_ = pipe([(0, back), (radius * 0.85, back), (radius, back + radius * 0.2), (radius, front - radius * 0.2),
                  (radius * 0.82, front), (0, front)], colour, steps)
    return tube_ + pipe([(radius * 0.6, front + 0.0005), (0, front + 0.001)], DARK, steps)


def grip(at, colour, high=0.13, lean=0.035, thick=0.042):
    """A handle below a place on the body."""
    ahead, up = at
    return side([(ahead - 0.022 - lean, up - high), (ahead + 0.026 - lean, up - high + 0.008), (ahead + 0.03, up),
                 (ahead - 0.03, up)], thick, colour, 0.012)


def guard(at, colour):
    """The ring around the trigger, and the trigger."""
    ahead, up = at
    arc = [(0, up - 0.028 + math.sin(a) * 0.032, -(ahead + 0.04 + math.cos(a) * 0.036))
           for a in [math.pi + math.pi * k / 6 for k in range(7)]]
    return together([
        tube(arc, 0.006, colour, 5, up=(1, 0, 0)),
        side([(ahead + 0.034, up - 0.035), (ahead + 0.042, up - 0.035), (ahead + 0.05, up), (ahead + 0.034, up)], 0.012,
             GOLD, 0.002)
    ])


def scope(back, front, up, colour, radius=0.026, glass=pale(BLUE, 0.35)):
    """A telescope with shining lenses on two feet."""
    wide = radius * 1.35
    body = pipe([(0, back), (wide * 0.88, back), (wide * 0.88, back), (wide, back + 0.008), (wide, back + 0.05),
                 (radius, back + 0.075), (radius, front - 0.085), (wide * 1.15, front - 0.055),
                 (wide * 1.15, front - 0.008), (wide, front), (wide, front), (0, front - 0.006)],
                [glass, glass] + [colour] * 8 + [glass] * 2, 16).at(0, up, 0)
    middle = (back + front) / 2
    knobs = together([
        rod(radius * 0.6, radius * 0.9, GOLD, 10).at(0, up + radius * 0.9, -middle),
        rod(radius * 0.55, radius * 0.8, GOLD, 10).turned(z=-90).at(radius * 0.9, up, -middle)
    ])
    feet = together(
        slab(z - 0.012, z + 0.012, up - radius - 0.03, up - radius * 0.5, 0.03, DARK, 0.004)
        for z in (back + 0.095, front - 0.115))
    return body + knobs + feet


def bands(places, radius, colour):
    return together(
        pipe([(radius, a - 0.008), (radius * 1.14, a - 0.005), (radius * 1.14, a + 0.005), (radius, a + 0.008)], colour)
        for a in places)


def stud(places, colour=GOLD, size=0.008):
    return together(ball((size * 0.6, size, size), colour, 7, 4).at(x, y, -a) for a, y, x in places)
