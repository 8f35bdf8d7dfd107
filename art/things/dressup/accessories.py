"""The ten accessories. Those for the head count from its middle and fit all four hairstyles."""
import math

from mathutils import Vector

from dressup.body import trunk
from dressup.forms import *
from dressup.heads import scalp
from dressup.rig import ARM, HEAD, SHOULDER, WRIST, on_bone, on_head, on_trunk
from shapes import ball, heart, lathe, mix, pale, ring, star, tint, together
from soft import step

INK = tint("#4a2f45")


def worn_on_head(shape):
    return shape.at(*HEAD).on(on_head)


def big_bow():
    ribbon = bow(0.16, ROSE, 0, fine=True) + cushion(heart(0.032, 20), 0.016, GOLD).at(z=0.032)
    return worn_on_head(facing(ribbon.turned(z=-18), scalp(34, 58, 0.075), (0.2, 0.3, 1)))


def _spectacles(outline, colour, radius):
    """A rim about each eye, with a bridge and arms."""
    bend = lambda x, y, z: (x, y, z + 0.212 - 1.5 * x * x)
    rim = cord([(x, y, 0) for x, y in outline + outline[:1]], radius, colour, len(outline) * 2).at(0.08, -0.022, 0)
    bridge = cord([(0, -0.002, 0), (0.012, -0.004, 0), (0.024, -0.01, 0)], radius * 0.8, colour, 3)
    side = cord([(0.143, 0, 0.18), (0.19, 0.004, 0.11), (0.205, 0.004, 0.02)], radius * 0.7, colour, 5, out=(0, 1, 0))
    return both((rim + bridge).bent(bend) + side)


def heart_glasses():
    gems = both(cushion(star(5, 0.018, 0.009), 0.007, LEMON).at(0.138, 0.026, 0.195))
    return worn_on_head(_spectacles([(x, y * 1.08 + 0.008) for x, y in heart(0.068, 20)], ROSE, 0.0075) + gems)


def shell_necklace():
    """Big beads, with a shell."""
    beads = together(
        bead(0.0135, (PEARL, tint("#ff8f6b"),
                      MINT)[k % 3], True).at(*trunk(a, 1.207 - 0.071 * step(-0.1, 1, math.cos(a))**1.3,
                                                     0.014 + 0.012 * step(0, 1, math.cos(a))))
        for k in range(21) for a in [TAU * k / 21])
    fan = [(math.sin(a) * r, -math.cos(a) * r + 0.02) for k in range(25) for a in [(k / 12 - 1) * 1.15]
           for r in [0.056 - 0.005 * (k % 3 == 0)]]
    shell = cushion(fan + [(0.012, 0.026), (-0.012, 0.026)], 0.012, BLUSH).fading(PEARL, -0.03, 0.03)
    return (beads + shell.at(0, 1.105, 0.104)).on(on_trunk)


def disguise():
    """The one that she can't stand: thick glasses, bushy brows, a red nose and a moustache."""
    circle = [(math.cos(a * TAU) * 0.06, math.sin(a * TAU) * 0.06) for a in parts(14)[:-1]]
    bushy = lambda knots, width: strand(spline(knots), pointed(width, 0.35), INK, 0.7, sides=8, rows=12)
    moustache = bushy([(0, -0.098, 0.2), (0.04, -0.114, 0.195), (0.085, -0.108, 0.175), (0.105, -0.078, 0.17)], 0.021)
    brow = bushy([(0.025, 0.042, 0.222), (0.08, 0.066, 0.214), (0.15, 0.05, 0.186)], 0.018)
    return worn_on_head(_spectacles(circle, INK, 0.008) + both(moustache + brow) +
                        ball(0.036, tint("#ff3b47"), 16, 10).at(0, -0.066, 0.215))


def _hat(profile, colour, wave=0.0):
    """`profile`: (radius, height) from the top to the brim's edge."""
    line = spline([(r, y, 0) for r, y in profile])

    def place(u, v):
        r, y, _ = line(v)
        return polar(u * TAU, r, y + wave * step(0.25, 0.4, r) * math.cos(u * TAU * 5))

    weave = lambda u, v: mix(colour, pale(colour, 0.25), round(v * 18) % 2)
    edge = surface(lambda u, v: place(u, 1) + polar(u * TAU, math.sin(v * TAU), math.cos(v * TAU)) * 0.007, 40, 4,
                   pale(colour, 0.3))
    return surface(place, 40, 18, weave) + edge


def _hatband(colour, radius, y, high=0.04):
    return surface(lambda u, v: polar(u * TAU, radius + 0.008 * v + 0.004 * math.sin(v * math.pi), y + high * (1 - v)),
                   32, 2, colour)


def _tilted(hat, back=14, aside=0):
    return worn_on_head(hat.at(y=0.008).turned(x=-back, z=aside))


def explorer_hat():
    khaki = tint("#e6c68c")
    hat = _hat([(0, 0.29), (0.11, 0.273), (0.19, 0.215), (0.222, 0.13), (0.24, 0.1), (0.31, 0.072)], khaki)
    plume = together(
        leaf(0.15 - 0.02 * abs(k), mix(LEAF, LEMON, 0.15 * (k + 1))).turned(z=k * 26 - 18) for k in (-1, 0, 1))
    return _tilted(
        together([
            hat,
            _hatband(LEATHER, 0.219, 0.118),
            bead(0.022, khaki, True).at(y=0.292),
            facing(plume + daisy(0.034, tint("#ff8a3d"), LEMON).at(z=0.02), polar(0.7, 0.236, 0.14), (0.5, 0, 1))
        ]))


def wand():
    """In the left hand, along her fingers."""
    stick = lathe([(0, -0.07), (0.007, -0.065), (0.006, 0.24)], PEARL, 8)
    top = together([cushion(star(5, 0.085, 0.046), 0.028, GOLD), cushion(heart(0.028, 20), 0.012, ROSE).at(z=0.024),
                    bow(0.05, ROSE, 1.6).at(0, -0.085, 0.008)]).at(y=0.29)
    hand = SHOULDER + ARM * (WRIST + 0.048) + Vector((-0.012, -0.01, 0))
    return (stick + top).turned(x=24, z=-34).at(*hand).on(on_bone("lHand"))


def wings():
    def wing(degrees, long, wide, inner, outer):
        outline = lambda u: Vector((0.5 - 0.5 * math.cos(u * TAU), math.sin(u * TAU) *
                                    (0.5 - 0.5 * math.cos(u * TAU))**0.55, 0))
        edge = lambda u: Vector((outline(u).x * long, outline(u).y * wide, 0))
        pane = surface(lambda u, v: Vector((long * 0.3, 0, 0.008)).lerp(edge(u), v), 28, 3,
                       lambda u, v: mix(inner, outer, v * outline(u).x))
        spots = together(ball((r, r, 0.012), LACE, 10, 4).at(long * x, wide * y, 0)
                         for x, y, r in ((0.84, 0, 0.026), (0.7, 0.42, 0.016), (0.7, -0.42, 0.016)))
        return together([pane, spots, strand(edge, lambda t: 0.006, LACE, sides=4, rows=28)]).turned(z=degrees)

    left = wing(20, 0.5, 0.17, tint("#c9f6ff"), tint("#b583ff")) + wing(-30, 0.38, 0.13, tint("#fff3c4"),
                                                                        tint("#ff7fb8")).at(z=0.01)
    return both(left.turned(y=20).at(0.01, 1.07, -0.085)).on(on_bone("chest"))


def beret():
    felt = tint("#f0506e")
    line = spline([(0, 0.285, 0), (0.12, 0.275, 0), (0.22, 0.235, 0), (0.255, 0.185, 0), (0.225, 0.145, 0),
                   (0.19, 0.13, 0)])
    hat = surface(lambda u, v: polar(u * TAU, line(v).x, line(v).y - 0.008), 32, 14, felt)
    return _tilted(together([hat, ring(0.206, 0.013, LACE, 32, 6).at(y=0.126), bead(0.034, LACE, True).at(y=0.305),
                             facing(bow(0.06, LACE), polar(0.55, 0.25, 0.17), (0.5, 0, 1))]), 12, -9)


def sun_hat():
    hat = _hat([(0, 0.275), (0.12, 0.262), (0.195, 0.205), (0.218, 0.125), (0.28, 0.1), (0.4, 0.07)], tint("#ffdf9e"),
               0.014)
    flowers = together(facing(daisy(size, colour, count=6), polar(a, 0.245, 0.16), polar(a, 1, 0.3))
                       for a, size, colour in ((0.35, 0.04, LACE), (0.68, 0.056, ROSE), (1.02, 0.04, LACE)))
    return _tilted(together([hat, _hatband(tint("#4fd0dc"), 0.211, 0.122, 0.048), flowers]), 9, 6)


def crown():
    peak = lambda u: 1 - abs((u * 7 + 0.5) % 1 * 2 - 1)
    wall = lambda u, v: polar(u * TAU, 0.105 + 0.035 * (1 - v)**2 * (1 - 0.6 * peak(u)), (1 - v) *
                              (0.125 - 0.07 * peak(u)**0.7))
    tips = together(bead(0.013, PEARL, True).at(*(wall(k / 7, 0) + Vector((0, 0.006, 0)))) for k in range(7))
    gems = together(
        facing(cushion(heart(0.024 if k == 0 else 0.016), 0.01, (ROSE,
                                                                 SKY)[k % 2]), wall(k /
                                                                                    7, 0.58), polar(k / 7 * TAU, 1, 0))
        for k in range(-3, 4))
    whole = together(
        [surface(wall, 56, 4, lambda u, v: mix(LEMON, GOLD, v)), tips, gems,
         ring(0.108, 0.013, LACE, 28, 6)])
    return worn_on_head(whole.at(y=0.208).turned(x=6, z=-8))


ACCESSORIES = (big_bow, heart_glasses, shell_necklace, disguise, explorer_hat, wand, wings, beret, sun_hat, crown)
