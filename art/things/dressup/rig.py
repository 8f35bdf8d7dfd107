"""The girl's bones: the cast's skeleton in a doll's proportions, and more for her skirt, hair and face.

She is modelled with her arms half down. A shape says by `on(rule)` what it follows: a rule gives {bone: weight} for a
place.
"""
import math

from mathutils import Quaternion, Vector

import puppet
from glb import Node
from skeleton import BONES, joints
from soft import step

HEAD = Vector((0, 1.445, 0.005))  # its middle
SHOULDER, WAIST = Vector((0.104, 1.152, 0)), 0.965
ARM_DROP = 48  # degrees below the level
ARM = Vector((math.cos(math.radians(ARM_DROP)), -math.sin(math.radians(ARM_DROP)), 0))
ELBOW, WRIST, FINGERS = 0.185, 0.345, 0.43  # along the arm
LEG_X, THIGH, KNEE, ANKLE = 0.056, 0.81, 0.47, 0.10

# As `skeleton` counts: z up, facing -y, arms straight out.
BUILD = {
    "hips": (0, 0, 0.85), "waist": (0, 0, WAIST), "chest": (0, 0, 1.06), "neck": (0, 0, 1.215), "skull": (0, 0, 1.29),
    "lCollar": (0.03, 0, 1.165), "lThigh": (LEG_X, 0, THIGH), "lKnee": (LEG_X, 0, KNEE), "lAnkle": (LEG_X, 0.01, ANKLE),
    "lBall": (LEG_X, -0.07, 0.03), "lToe": (LEG_X, -0.12, 0.03),
    **{"l" + name: (SHOULDER.x + away, 0, SHOULDER.y)
       for name, away in (("Shoulder", 0), ("Elbow", ELBOW), ("Wrist", WRIST), ("Fingers", FINGERS))},
}
LOOKS = ("calm", "glad", "cross", "sad")
FEATURES = ("lEye", "rEye", "mouth")
HIDDEN = 0.96  # a feature at this scale lies under the skin


def _places():
    """Bone: (where it is in the modelled figure, its parent)."""
    at = {name: Vector((x, z, -y)) for name, (x, y, z) in joints(BUILD).items()}
    for side, sign in (("l", 1), ("r", -1)):
        for name, away in (("Elbow", ELBOW), ("Wrist", WRIST)):
            x, y, z = SHOULDER + ARM * away
            at[side + name] = Vector((sign * x, y, z))
    return {**{bone: (at[joint], parent) for bone, (joint, _, parent) in BONES.items()},
            "skirt": (Vector((0, WAIST, 0)), "hips"), "hair": (HEAD, "head"),
            **{f"{feature}_{look}": (HEAD, "head") for feature in FEATURES for look in LOOKS}}


PLACES = _places()


class Rig:
    """The bones as nodes, and meshes that bend with them."""

    def __init__(self):
        self.bones = {}
        # Stays level under her hips.
        self.ground = Node("ground", children=[Node("blob", extras={"blob": {"radius": 0.3, "ground": -0.04}})])
        for name, (at, parent) in PLACES.items():
            bone = self.bones[name] = Node(name, at=tuple(at - PLACES[parent][0] if parent else at), rest=tuple(at))
            if name.partition("_")[2] in LOOKS[1:]:
                bone.scale = (HIDDEN,) * 3
            if parent:
                self.bones[parent].children.append(bone)

    def skinned(self, name, mesh, material, **more):
        mesh.bones = [self._strongest((rule or on_trunk)(Vector(p))) for rule, p in zip(mesh.bones, mesh.points)]
        return Node(name, mesh, material, bones=list(self.bones.values()), **more)

    def _strongest(self, weights):
        names = list(self.bones)
        kept = sorted(((weight, names.index(bone)) for bone, weight in weights.items() if weight > 0.02), reverse=True)
        return [(bone, max(1, round(weight * 32))) for weight, bone in kept[:4]]


# ---- what follows which bones


def on_bone(name):
    return lambda p: {name: 1}


on_head = on_bone("head")


def on_hair(p):
    loose = step(HEAD.y - 0.03, HEAD.y - 0.3, p.y)
    return {"head": 1 - loose, "hair": loose}


def on_trunk(p):
    weights, rest = {}, 1
    for bone, joint, soft in (("hips", WAIST, 0.05), ("spine", 1.06, 0.05), ("chest", 1.225, 0.02), ("neck", 1.29,
                                                                                                     0.02)):
        above = step(joint - soft, joint + soft, p.y)
        weights[bone], rest = rest * (1 - above), rest * above
    return weights | {"head": rest}


def _along_arm(p):
    """The side, how far along the arm a place is, and how far off its axis."""
    away = Vector((abs(p.x), p.y, p.z)) - SHOULDER
    return "l" if p.x > 0 else "r", away.dot(ARM), (away - ARM * away.dot(ARM)).length


def on_sleeve(p, share=1):
    side, away, _ = _along_arm(p)
    arm = step(-0.04, 0.035, away) * share
    lower, hand = step(ELBOW - 0.035, ELBOW + 0.035, away), step(WRIST - 0.015, WRIST + 0.02, away)
    trunk = {bone: weight * (1 - arm) for bone, weight in on_trunk(p).items()}
    return trunk | {side + "UpperArm": arm * (1 - lower), side + "LowerArm": arm * lower * (1 - hand),
                    side + "Hand": arm * lower * hand}


def on_skin(p):
    """The bare trunk with its arms."""
    _, away, off = _along_arm(p)
    return on_sleeve(p, max(step(0.055, 0.034, off), step(0.12, 0.16, away)))


def on_leg(p):
    side = "l" if p.x > 0 else "r"
    leg, lower = step(THIGH + 0.05, THIGH - 0.06, p.y), step(KNEE + 0.045, KNEE - 0.045, p.y)
    foot = step(ANKLE + 0.03, ANKLE - 0.01, p.y)
    return {"hips": 1 - leg, side + "UpperLeg": leg * (1 - lower), side + "LowerLeg": lower * (1 - foot),
            side + "Foot": foot}


def on_skirt(follow):
    """`follow`: how much the legs carry the cloth along (from 0.9 on, the shins too); the rest swings."""

    def rule(p):
        if p.y > WAIST - 0.02:
            return on_trunk(p)
        legs, left = follow * step(THIGH + 0.1, THIGH - 0.16, p.y), step(-0.11, 0.11, p.x)
        loose = (1 - legs) * step(WAIST - 0.02, WAIST - 0.22, p.y)
        shin = step(0.8, 0.9, follow) * step(KNEE + 0.08, KNEE - 0.12, p.y)
        return {"hips": 1 - legs - loose, "skirt": loose,
                **{side + bone: legs * share * part for side, share in (("l", left), ("r", 1 - left))
                   for bone, part in (("UpperLeg", 1 - shin), ("LowerLeg", shin))}}

    return rule


# ---- from clips to tracks

RATE = 20  # poses a second


class Doll(puppet.Puppet):
    """A puppet of her measures, whose hands keep off her head and the widest skirt."""

    def __init__(self, **manner):
        super().__init__(**manner)
        self.rest = {name: Vector(at) for name, at in joints(BUILD).items()}

    def _push(self, point):
        push = puppet._out_of(point - self._point("head", Vector((0, 0, HEAD.y))), 0.215)
        local = self.turned["hips"].inverted() @ (point - self.at["hips"])
        below = WAIST - BUILD["hips"][2] - local.z
        if below > 0:
            wide = 0.1 + 0.34 * min(1, below / 0.4)**0.75
            push += self.turned["hips"] @ puppet._out_of(Vector((local.x, local.y, 0)), wide)
        return push


def tracks(rig, clip, looks):
    """What `glb.write` takes for a clip. `looks`: (seconds, left eye, right eye, mouth), each one of LOOKS."""
    frames = clip.frames(RATE, Doll)
    times = [clip.seconds * i / (len(frames) - 1) for i in range(len(frames))]
    poses = [_in_the_figure(turns) for _, turns in frames]
    hips = [Vector((at.x, at.z, -at.y)) for at, _ in frames]
    flares = _swing(poses, hips, clip.loop)
    moves = {}
    for bone in poses[0]:
        parent = PLACES[bone][1]
        turns = [pose[parent].inverted() @ pose[bone] if parent else pose[bone] for pose in poses]
        for before, turn in zip(turns, turns[1:]):
            turn.make_compatible(before)
        moves[rig.bones[bone]] = {"rotation": [(t, (q.x, q.y, q.z, q.w)) for t, q in zip(times, turns)]}
    moves[rig.bones["hips"]]["translation"] = list(zip(times, map(tuple, hips)))
    moves[rig.ground] = {"translation": [(t, (at.x, 0, at.z)) for t, at in zip(times, hips)]}
    moves[rig.bones["skirt"]]["scale"] = [(t, (1 + f, 1 - f * 0.6, 1 + f)) for t, f in zip(times, flares)]
    for k, feature in enumerate(FEATURES):
        for look in LOOKS:
            moves[rig.bones[f"{feature}_{look}"]] = {
                "scale": _switched([(row[0], row[k + 1] == look) for row in looks])
            }
    return moves


def _in_the_figure(turns):
    """How each bone is turned from the modelled pose, along the figure's axes."""
    turned = {}
    for bone, (_, _, parent) in BONES.items():
        w, x, y, z = turns[bone]
        turned[bone] = (turned[parent] if parent else Quaternion()) @ Quaternion((w, x, z, -y))
    for side, sign in (("l", 1), ("r", -1)):
        for bone in ("UpperArm", "LowerArm", "Hand"):
            turned[side + bone] = turned[side + bone] @ Quaternion((0, 0, 1), math.radians(sign * ARM_DROP))
    return turned


def _swing(poses, hips, loop):
    """Adds skirt and hair to the poses, lagging behind the body; answers how far the skirt flares in each."""
    skirt, hair, flare = poses[0]["hips"], poses[0]["chest"], 0
    for _ in range(2 if loop else 1):
        flares = []
        for i, pose in enumerate(poses):
            last = max(0, i - 1)
            spin = abs(poses[last]["hips"].rotation_difference(pose["hips"]).angle)
            fall = max(0, hips[last].y - hips[i].y)
            flare += (min(0.34, min(spin, 2 * math.pi - spin) * 0.45 + fall * 3) - flare) * 0.4
            skirt = skirt.slerp(pose["hips"], 0.35 + flare * 1.6)
            hair = hair.slerp(pose["chest"].slerp(pose["head"], 0.3), 0.4 + flare * 1.5)
            pose["skirt"], pose["hair"] = skirt, hair
            flares.append(flare)
    return flares


def _switched(states):
    """Scale keys that jump between shown and hidden."""
    size = lambda shown: (1 if shown else HIDDEN,) * 3
    keys = [(0, size(states[0][1]))]
    for (_, was), (time, shown) in zip(states, states[1:]):
        if shown != was:
            keys += [(time - 0.002, size(was)), (time, size(shown))]
    return keys
