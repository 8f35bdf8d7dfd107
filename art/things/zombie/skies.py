"""The two skies. Only the part that the camera can turn to is painted with clouds and stars."""
import random

from glb import Material, Node
from shapes import *
from zombie.scenery import disc, sheet

RADIUS = 400
SKY = Material("sky", unlit=True, fog=False)


def dusk():
    rows = [(-90, "#8a62c4"), (0, "#ffa878"), (6, "#f8879c"), (10.5, "#b560c4"), (15, "#6a48b8"), (22, "#342c8a"),
            (90, "#241a60")]
    return sky("Sky", rows, moon(17, tint("#fff3c9"), tint("#9a7ae0")), (-6.5, 13), tint("#d98ad0"), stars=110)


def golden():
    rows = [(-90, "#c9a268"), (0, "#ffe9a0"), (8, "#ffcf70"), (13, "#ffa257"), (19, "#f0705a"), (26, "#b0487a"),
            (90, "#6a3080")]
    return sky("Sky4", rows, moon(36, tint("#fff6c9"), tint("#ffc978")), (-4.5, 12), tint("#ffd9a0"), stars=0)


def sky(name, rows, moon_, moon_at, cloud_colour, stars):
    """rows: (degrees above the horizon, colour)."""
    profile = [(round(math.cos(math.radians(a)), 6), math.sin(math.radians(a))) for a, _ in rows]
    dome = lathe(profile, [tint(c) for _, c in rows], 32).scaled(RADIUS).inside_out()
    dice = random.Random(2)
    twinkles = [
        hung(sheet(star(4, size, size * 0.36), tint("#ffeec9")), dice.uniform(-34, 34), dice.uniform(11, 25), 0.97)
        for _ in range(stars)
        for size in [dice.choice((0.7, 0.9, 1.1, 2))]
    ]
    clouds = [
        hung(cloud(size, cloud_colour), right, up, 0.88 - k * 0.005)
        for k, (right, up, size) in enumerate(((-9.5, 10.6, 7), (8, 14, 8), (20, 12, 10), (-22, 16, 9), (1.5, 9.5, 6),
                                               (29, 18, 7), (-31, 11, 9)))
    ]
    whole = together([dome, *twinkles, hung(moon_, *moon_at, 0.93), *clouds])
    return Node(name, finished(whole, shade=0), SKY, extras={"shadow": False})


def hung(shape, right, up, depth):
    return shape.at(0, 0, -RADIUS * depth).turned(x=up, y=-right)


def moon(radius, colour, rim):
    craters = together(
        sheet(disc(r), mix(colour, rim, 0.3), 0.1).at(x, y)
        for x, y, r in ((-0.35, 0.3, 0.24), (0.3, -0.1, 0.17), (-0.1, -0.5, 0.13), (0.45, 0.45, 0.1)))
    return (sheet(disc(1.14, 40), rim) + sheet(disc(1, 40), colour, 0.05) + craters).scaled(radius)


def cloud(size, colour):
    puffs = together(
        sheet([(math.cos(math.pi * k / 10) * r * 1.3 + x, math.sin(math.pi * k / 10) * r)
               for k in range(11)], colour, n * 0.01)
        for n, (x, r) in enumerate(((0, 1), (1.4, 0.68), (-1.3, 0.7), (2.5, 0.36), (-2.4, 0.4))))
    return puffs.fading(deep(colour, 0.45), 0.8, 0).scaled(size)
