"""The fifteen levels. Building one also writes its action table, with the people of all its looks."""

import json
import os
from functools import partial

from scope.looks import LOOKS
from scope.scenes import SCENES

TABLES = os.path.join(os.path.dirname(os.path.abspath(__file__)), "../../../games/scope/assets/First/JsonDatas")

def level(number):
    stage = SCENES[number - 1]()
    if stage.parts:
        rows = stage.actions()
        for k, look in enumerate(LOOKS[number]):
            rows |= look(stage).actions(k + 1)
        os.makedirs(TABLES, exist_ok=True)
        with open(os.path.join(TABLES, f"level{number}ActionData.json"), "w") as file:
            file.write(json.dumps(rows, indent=2) + "\n")
    return stage.node(number)


PIECES = {f"Level{number}": partial(level, number) for number in range(1, len(SCENES) + 1)}
