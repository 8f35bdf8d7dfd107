"""How a scene looks when the player comes back: another hour and season, other props, people and costumes."""

import re
from dataclasses import replace

from glb import Node
from scope.parts import *
from scope.rides import with_hit_shape
from scope.stage import Stage


class Look(Stage):
    """What it holds is added to the scene, which itself only changes its colours; see `games/scope/level/looks/sceneLook.ts`.

    `post`: degrees by which the player lies further to the right. `snow`: 0 to 1. `lit`: windows are. `halos`: whether
    the lights of the scene's own night still shine. `without`: names of
    nodes that the scene has otherwise."""

    def __init__(self, base, mood, post=0, snow=0.0, lit=False, halos=True, without=()):
        super().__init__(mood, base.perch, base.eye[1], base.eye[2], base.pitch)
        self.base = base
        self.data = {
            "class": "SceneLook",
            "post": post,
            "snow": snow,
            "areWindowsLit": lit,
            "hasHalos": halos,
            "without": list(without),
            "dyes": [],
        }
        self.parts = [replace(part, in_building=False) for part in base.parts]
        self.hues = {}

    def dye(self, start, end, colour, least=0.25, most=1):
        """All paint of a hue between two angles, and as full as that, gets another colour. The first dye that fits holds."""
        self.data["dyes"].append({"hues": [start, end], "saturation": [least, most], "paint": trimmed(tint(colour))})

    def recast(self, *people):
        """(number of the person, who plays him, by how many degrees the hue of his clothes is turned)."""
        for number, who, *hue in people:
            self.act(number, who=who)
            if hue:
                self.hues[number] = hue[0]

    def act(self, number, **changes):
        """What a person does here in place of what he does in the scene; fields of `Part`. With a road, he begins on it."""
        if changes.get("road"):
            changes["x"], changes["z"] = changes["road"][0]
        elif "x" in changes:
            changes["road"] = ()
        self.parts[number - 1] = replace(self.parts[number - 1], **changes)

    def wear(self, part, *shapes):
        """Hangs shapes on a node: "npc2/headCheck" is somebody's head, "all/headCheck" everybody's."""
        costumes = [self.model("costume", shape, 0.1) for shape in shapes]
        if part.endswith("/headCheck"):
            for costume, shape in zip(costumes, shapes):
                _, (_, top), _ = shape.bounds()
                with_hit_shape(costume, "headCheck" if top > 0 else "bodyCheckScarf")
        self.worn.append(Node(part, children=costumes))

    def node(self, scene, look):
        ids = self.ids(look)
        for costume in self.worn:
            costume.name = re.sub(r"^npc(\d)", lambda match: ids[int(match[1]) - 1], costume.name)
        clothes = {ids[number - 1]: hue for number, hue in self.hues.items()}
        data = self.data | {"before": baked(self.base), "after": baked(self), "clothes": clothes}
        npcs, _ = self.people(look)
        name = f"Look{scene}_{look}"
        return Node(
            name,
            extras=self.mood.environment() | {"script": data},
            children=[
                self.mood.light(),
                *self.nodes,
                *([npcs] if self.parts else []),
                self._scenery("props"),
                Node("wear", children=self.worn),
                self.backdrop(sum(map(ord, name))),
            ],
        )


def baked(stage):
    lamps = [{"at": trimmed(place), "reach": reach, "paint": trimmed(colour)} for place, reach, colour in stage.lamps]
    return {"tone": trimmed(tint(stage.mood.grade)), "lamps": lamps}


def trimmed(values):
    return [round(value, 3) for value in values]
