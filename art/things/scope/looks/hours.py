"""Two further hours for all looks: whoever has seen them all meets them again by night, and those of the night at dusk."""

from dataclasses import replace

from glb import Node
from scope import moods
from scope.looks.look import trimmed
from scope.parts import *

EYE = (0, 7, 21)  # the game puts the sky where the scene has its own


def hour(name, mood, lamps=()):
    light = {
        "tone": trimmed(tint(mood.grade)),
        "lamps": [{"at": at, "reach": reach, "paint": trimmed(LAMP)} for at, reach in lamps],
    }
    return Node(
        name,
        extras=mood.environment() | {"script": {"class": "SceneLook", "after": light, "areWindowsLit": bool(lamps)}},
        children=[mood.light(), moods.backdrop(mood, EYE, len(name))],
    )


PIECES = {
    "HourNight": lambda: hour("HourNight", replace(moods.STARRY, disc=(-5.2, 4, "#f6f0d0")), [([0, 1.5, 1], 8)]),
    "HourDusk": lambda: hour("HourDusk", moods.DAWN),
}
