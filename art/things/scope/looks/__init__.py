"""The looks of the fifteen scenes for players who come back: three each, besides the one they know."""

from functools import partial

from scope.looks import abroad, city, hours, ranges
from scope.scenes import SCENES


def look(scene, number):
    return LOOKS[scene][number - 1](SCENES[scene - 1]()).node(scene, number)


LOOKS = {**city.LOOKS, **abroad.LOOKS, **ranges.LOOKS}
PIECES = hours.PIECES | {
    f"Look{scene}_{k + 1}": partial(look, scene, k + 1) for scene, looks in LOOKS.items() for k in range(len(looks))
}
