"""The order of the fifteen scenes. Building one also writes its action table."""

import json
import os
from functools import partial

from scope.scenes import abroad, city, ranges

TABLES = os.path.join(os.path.dirname(os.path.abspath(__file__)), "../../../games/scope/assets/First/JsonDatas")

SCENES = [
    city.bank,
    city.gallery,
    abroad.saloon,
    city.rooftops,
    ranges.prize_house,
    city.building_site,
    abroad.pool,
    city.harbour,
    abroad.pirate_cove,
    ranges.alpine_range,
    abroad.ninja_temple,
    city.prison,
    abroad.polar_base,
    abroad.train_robbery,
    ranges.mole_farm,
]


def level(number):
    stage = SCENES[number - 1]()
    if stage.actions:
        os.makedirs(TABLES, exist_ok=True)
        with open(os.path.join(TABLES, f"level{number}ActionData.json"), "w") as file:
            file.write(json.dumps(stage.actions, indent=2) + "\n")
    return stage.node(number)


PIECES = {f"Level{number}": partial(level, number) for number in range(1, len(SCENES) + 1)}
