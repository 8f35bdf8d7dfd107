"""The guns as the battle holds them: placed in the view, with hands, clips, muzzle flash and aiming points."""
import math
from dataclasses import dataclass
from typing import Callable

from mathutils import Matrix, Vector

from glb import Material, Node
from shapes import *
from zombie import gunModels as models
from zombie.hands import left_hand, right_hand
from zombie.view import EYE, ray_through

GLOW = Material("glow", unlit=True, fog=False)
PAINT = Material("paint", rough=0.3, fog=False)
CLOTH = Material("cloth", rough=0.7, fog=False)

# The battle puts the root of each gun at its pivot, and the crosshair this far ahead of the muzzle.
PIVOTS = {1: (-0.05, 1.03, 0), 2: (-0.09, 1, 0), 3: (0, 1.05, 0), 4: (0, 1, 0), 5: (0, 0.72, 0)}
CROSSHAIR_AHEAD = 2
# The gun may pitch 25 degrees each way from 0. Resting above that leaves more of it for what has come near.
REST_PITCH = 15
# Where crosshair and muzzle rest on the screen, and how far the muzzle is from the camera.
CROSSHAIR_AT, MUZZLE_AT, MUZZLE_DISTANCE = (0.5, 0.44), (0.66, 0.645), 3.7
SIZE, CANT = 1.6, -22  # it leans to the right, so that its side is seen
RELOAD_SECONDS = 25 / 60


@dataclass
class Look:
    model: Callable
    flash: str  # its colour
    flash_size: float
    kick: float


GUNS = {
    "Gun1": Look(models.carbine, "#ffc23c", 0.34, 1.2),
    "Gun2": Look(models.rifle, "#ffa02e", 0.38, 1.1),
    "Gun3": Look(models.blaster, "#6fe6ff", 0.4, 1.1),
    "Gun4": Look(models.drum_gun, "#ff8a2e", 0.5, 1.4),
    "Gun5": Look(models.rotary, "#ffd23c", 0.44, 1),
    "Gun2_1": Look(models.dragon, "#5fd8ff", 0.44, 1.1),
    "Gun3_1": Look(models.lightning, "#ff5fe0", 0.46, 1.1),
    "Gun4_1": Look(models.phoenix, "#ff5a2e", 0.54, 1.4),
    "Gun5_1": Look(models.blizzard, "#7ff0ff", 0.5, 1),
}


def gun(name):
    """What the game moves and looks for; the gun itself is a model of its own, so that it has its own clips."""
    to_root = turn_matrix(-REST_PITCH) @ Matrix.Translation(-Vector(PIVOTS[int(name[3])]))
    muzzle, crosshair = (to_root @ point for point in line_of_fire())
    ahead = (crosshair - muzzle).normalized()
    turn = (math.degrees(math.asin(ahead.y)), math.degrees(math.atan2(-ahead.x, -ahead.z)), CANT)
    held = {"at": tuple(muzzle - ahead * GUNS[name].model().muzzle * SIZE), "turn": turn, "scale": (SIZE,) * 3}
    states = {"Stand": {"loops": True}, "Attack": {"next": "Stand"}, "Reload": {"next": "Stand"}}
    return Node(name,
                turn=(REST_PITCH, 0, 0),
                children=[
                    Node("Gun", extras={
                        "prefab": f"{name}_body",
                        "animator": {
                            "states": states
                        }
                    }, **held),
                    Node("FirePoint", at=tuple(muzzle)),
                    Node("Point", at=tuple(muzzle - ahead)),
                    Node("Bullet",
                         extras={
                             "prefab": "shell",
                             "animator": {
                                 "states": {
                                     "Stand": {},
                                     "Attack": {
                                         "loops": False
                                     }
                                 }
                             }
                         },
                         **held)
                ])


def line_of_fire():
    """The muzzle and the crosshair's point at rest, in the world."""
    muzzle, sight = EYE + ray_through(*MUZZLE_AT) * MUZZLE_DISTANCE, ray_through(*CROSSHAIR_AT)
    nearest = EYE + sight * (muzzle - EYE).dot(sight)
    return muzzle, nearest + sight * math.sqrt(CROSSHAIR_AHEAD**2 - (muzzle - nearest).length_squared)


def body(name):
    look = GUNS[name]
    model = look.model()
    hand = lambda label, ahead, up: Node(label, children=[Node("glove", extras={"prefab": label})], at=(0, up, -ahead))
    left, right = hand("leftHand", *model.fore), hand("rightHand", *model.grip)
    loose = Node("loose", finished(model.loose, shade=0.5, reach=0.05), PAINT)
    parts = [Node("glow", finished(model.glow, shade=0), GLOW), fire(look, model.muzzle), loose, left, right]
    if name.endswith("_1"):
        parts.append(sparkles(look.flash))
    frame = Node("Bone001", finished(model.body, shade=0.8, reach=0.07), PAINT, children=parts)
    clips = {"Stand": stand(frame), "Attack": attack(frame, look.kick), "Reload": reload(frame)}
    for state, moves in clips.items():
        seconds = moves[frame]["at"][-1][0]
        moves[left] = {"at": [(0, left.at), (seconds, left.at)]}
        moves[loose] = spin(seconds, {"Stand": 0, "Attack": 90, "Reload": 180}[state]) if model.spins else {
            "at": [(0, REST), (seconds, REST)]
        }
    if not model.spins:
        clips["Reload"].update(change_magazine(loose, left))
    return Node(name + "_body", children=[frame]), clips


REST = (0, 0, 0)


def stand(frame):
    phases = [(k / 4, k * math.pi / 6) for k in range(13)]
    return {
        frame: {
            "at": [(t, (0, 0.004 * math.sin(a), 0)) for t, a in phases],
            "turn": [(t, (0.4 * math.cos(a) - 0.4, 0, 0.8 * math.sin(a))) for t, a in phases]
        }
    }


def attack(frame, kick):
    """The battle fades into it over its first half, so it starts at the full kick."""
    back, up = (0, 0.004 * kick, 0.075 * kick), (3 * kick, 0, -2 * kick)
    return {frame: {"at": [(0, back), (0.05, back), (0.12, REST)], "turn": [(0, up), (0.05, up), (0.12, REST)]}}


def reload(frame):
    """Turns its underside to the player, and jolts when the magazine is in."""
    lifted, tilted = (0.02, 0.05, -0.04), (4, 16, -32)
    return {
        frame: {
            "at": [(0, lifted), (0.27, lifted), (0.31, (0.02, 0.08, -0.04)), (RELOAD_SECONDS, REST)],
            "turn": [(0, tilted), (0.27, tilted), (0.31, (9, 16, -26)), (RELOAD_SECONDS, REST)]
        }
    }


def change_magazine(magazine, hand):
    holding, out = (0.01, -0.17, -0.08), (-0.02, -0.24, 0.04)
    away = tuple(a + b for a, b in zip(holding, out))
    return {
        magazine: {
            "at": [(0, REST), (0.08, REST), (0.17, out), (0.21, out), (0.29, REST), (RELOAD_SECONDS, REST)]
        },
        hand: {
            "at": [(0, holding), (0.08, holding), (0.17, away), (0.21, away), (0.29, holding),
                   (RELOAD_SECONDS, hand.at)]
        }
    }


def spin(seconds, degrees):
    """The clip of gun 5's barrels: a shot brings the next of four up."""
    return {"turn": [(seconds * k / 3, (0, 0, degrees * k / 3)) for k in range(4)]}


def particles(picture, **data):
    return Node(picture or "shine",
                extras={"particles": {
                    **({
                        "picture": f"../particles/{picture}.png"
                    } if picture else {}),
                    **data
                }})


def fire(look, muzzle):
    """Bursts each time it becomes active. The flash is over in a tenth of a second; smoke shows that the gun cools down."""
    size, colours = look.flash_size, [look.flash]
    once = {"burst": 1, "follow": True, "turn": [0, 360]}
    return Node("Fire",
                at=(0, 0, -muzzle - 0.12),
                active=False,
                children=[
                    particles("", **once, life=0.11, size=size * 1.5, colors=colours, fade=[0.6, 0], additive=True),
                    particles("flash",
                              **once,
                              life=0.09,
                              size=[size, size * 1.25],
                              colors=colours,
                              grow=[0.9, 1.1, 0.5]),
                    particles("flash", **once, life=0.08, size=size * 0.62, colors=["#fffbe0"], grow=[1, 1, 0.4]),
                    particles("",
                              burst=10,
                              life=[0.1, 0.22],
                              speed=[2, 5],
                              spread=55,
                              size=0.018,
                              stretch=0.035,
                              colors=["#fff3c0", look.flash]),
                    particles("puff",
                              burst=7,
                              life=[0.3, 0.75],
                              speed=[0.3, 1.6],
                              spread=50,
                              drag=5,
                              gravity=-0.7,
                              size=[0.1, 0.2],
                              turn=[0, 360],
                              colors=["#f2ecff", "#cfc4ee"],
                              grow=[0.5, 1, 1.1, 0])
                ])


def sparkles(colour):
    node = particles("spark",
                     rate=5,
                     life=0.6,
                     radius=0.2,
                     size=[0.04, 0.08],
                     colors=["#ffffff", colour],
                     grow=[0, 1, 0],
                     follow=True)
    node.at = (0, 0.06, -0.3)
    return node


def shell():
    """The empty case that jumps out at each shot."""
    brass = models.pipe([(0, -0.022), (0.012, -0.022), (0.01, -0.016), (0.01, 0.022), (0, 0.022)], models.BRASS, 8)
    gone, whole = (0, 0, 0), (1, 1, 1)
    case = Node("case", finished(brass, shade=0), PAINT)
    path = [(0, (0.02, 0.05, -0.1)), (0.06, (0.05, 0.14, -0.1)), (0.14, (0.11, 0.21, -0.08)),
            (0.24, (0.22, 0.22, -0.04)), (0.34, (0.36, 0.14, 0))]
    flight = {
        "at": path,
        "scale": [(0, whole), (0.32, whole), (0.34, gone)],
        "turn": [(t, (900 * t, 500 * t, 0)) for t, _ in path]
    }
    return Node("shell", children=[case]), {
        "Stand": {
            case: {
                "scale": [(0, gone), (1, gone)]
            }
        },
        "Attack": {
            case: flight
        }
    }


PIECES = {
    **{name: lambda name=name: gun(name) for name in GUNS},
    **{name + "_body": lambda name=name: body(name) for name in GUNS},
    "leftHand": lambda: Node("leftHand", finished(left_hand(), shade=0.7, reach=0.04), CLOTH),
    "rightHand": lambda: Node("rightHand", finished(right_hand(), shade=0.7, reach=0.04), CLOTH),
    "shell": shell,
}
