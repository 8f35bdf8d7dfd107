"""The sky of each theme, with its fog, its light and a skyline of far islands.

The camera of a run looks down and sees little above the horizon, so the haze lies low, where the road ends."""
import random

from glb import Material, Node
from runner import world
from runner.dome import sky
from shapes import *

DAYLIGHT = {"sky": "#f8f6ff", "ground": "#e2d2ff", "intensity": 2.3}
SUNSET = {"sky": "#fff0e6", "ground": "#ffc9d6", "intensity": 2.35}
MOONLIGHT = {"sky": "#e6ebff", "ground": "#b9b4ff", "intensity": 2.2}


def theme_sky(name, colours, light, landmarks, stars=0):
    """colours: below, haze, horizon, zenith, clouds."""
    below, haze, horizon, zenith, clouds = (tint(c) for c in colours)
    rows = [(-1, below), (-0.4, below), (-0.26, mix(below, haze, 0.45)), (-0.15, haze), (-0.1, haze), (-0.02, horizon),
            (0.1, mix(horizon, zenith, 0.75)), (0.4, zenith), (1, zenith)]
    dome = sky("dome", rows, clouds, mix(clouds, horizon, 0.5), size=600, low=36, cloudy=2)
    parts = [dome, skyline(landmarks(), haze)] + ([starlight(stars)] if stars else [])
    fog = {"color": colours[1], "start": 120, "range": 125}
    return Node(name, children=parts, extras={"fog": fog, "ambient": light, "shadow": False})


def skyline(landmarks, haze):
    """Two large islands ahead. They are lit, and only tinged by the haze, so they keep their form."""
    far = together([landmarks[2].scaled(2.1).at(72, -36, 400), landmarks[0].scaled(2).at(-74, -30, 410)])
    far = far.changed(paints=[mix(paint, haze, 0.28) for paint in far.paints])
    return Node("skyline", finished(far, shade=0), world.CLEAR)


def starlight(count):
    dice = random.Random(1)
    glint = Shape([(x, y, 0) for x, y in star(4, 1, 0.3)], [tuple(range(8))[::-1]], pale(YELLOW, 0.6))
    stars = together(
        glint.scaled(dice.uniform(1.5, 4)).at(0, dice.uniform(-12, 130), 500).turned(y=360 * k / count)
        for k in range(count))
    return Node("stars", finished(stars, shade=0), Material("sky", unlit=True, fog=False))


SKIES = {
    "sky_sweets": (("#58b4ff", "#ffe3ee", "#a9d8ff", "#338cf9", "#fff0f4"), DAYLIGHT, world.sweets),
    "sky_fair": (("#c66fd0", "#ffd9a0", "#ffa98a", "#b566e0", "#ffe3bd"), SUNSET, world.fair),
    "sky_lagoon": (("#0fa6dc", "#c4f4ff", "#6fd0ff", "#1f8ff5", "#e6f8ff"), DAYLIGHT, world.lagoon),
    "sky_winter": (("#232a7a", "#6f8fe0", "#3446a8", "#171a5c", "#7f9ce8"), MOONLIGHT, world.winter, 260),
    "sky_garden": (("#3fb9a6", "#f6ffd9", "#b4f0e0", "#35b6e8", "#ffffff"), DAYLIGHT, world.garden),
    "sky_desert": (("#f0a35c", "#ffedbf", "#9fe6e4", "#21a6d6", "#fff6e0"), SUNSET, world.desert),
    "sky_dawn": (("#8d6be0", "#ffd3c4", "#ffb3cf", "#7f7cf2", "#ffeee8"), DAYLIGHT, world.sweets),
    "sky_aurora": (("#123a5c", "#59c9b4", "#2c6aa8", "#13205c", "#6fe0c6"), MOONLIGHT, world.winter, 200),
    "sky_endless": (("#ff86bd", "#ffbfe0", "#b98cee", "#4b3fc0", "#ffd6ea"), DAYLIGHT, world.star_land, 160),
}

PIECES = {name: lambda name=name, look=look: theme_sky(name, *look) for name, look in SKIES.items()}
