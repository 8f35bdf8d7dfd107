"""Strings for the common skeleton: a few controls that say what a person does become turns of all bones.

Degrees and metres. Side controls count alike for both sides: outwards, forwards, upwards.

    place   (left, forward, up)       where the whole figure is
    face    (left,)                   the way it looks
    roll    (left,)                   about the way it looks
    move    (left, forward, up)       hips from their place above the feet
    hips, spine, chest, neck, head    (nod forward, lean left, turn left)
    steady  (weight,)                 how much the head keeps level while the body turns: 0.6 unless said
    Collar  (up, forward)
    Arm     (forward, out, inwards)   from hanging down; forward 90 points ahead, out 90 to the side
    Elbow   (bend, twist inwards)     forearm bends forward from a hanging arm
    Hand    (curl to the palm, forward)
    Grip    (weight, out, forward, up) a point that the wrist holds, from the rest place of the bone `grip` of the clip
    Pole    (out, forward, up)        where the elbow of a gripping arm points
    Foot    (out, forward, up, heel up, toes out)  sole on the ground at 0; heel up below 0 lifts the toes
    Knee    (out,)
    Air     (weight,)                 1: the leg hangs on the hips and follows Leg, Shin, Ankle instead of Foot
    Leg     (forward, out, toes out)
    Shin    (bend back,)
    Ankle   (toes down,)
"""
import math
from mathutils import Matrix, Quaternion, Vector
from skeleton import BONES, joints

ARITY = {"place": 3, "face": 1, "roll": 1, "move": 3, "hips": 3, "spine": 3, "chest": 3, "neck": 3, "head": 3,
         "steady": 1}
SIDES = {"Collar": 2, "Arm": 3, "Elbow": 2, "Hand": 2, "Grip": 4, "Pole": 3,
         "Foot": 5, "Knee": 1, "Air": 1, "Leg": 3, "Shin": 1, "Ankle": 1}
ARITY |= {side + name: count for name, count in SIDES.items() for side in "lr"}
PAIRS = {name.lower() + "s": ("l" + name, "r" + name) for name in SIDES} | {"feet": ("lFoot", "rFoot"),
                                                                            "air": ("lAir", "rAir")}
START = {name: (0,) * count for name, count in ARITY.items()}
START["steady"] = (0.6,)
START |= {side + "Pole": (0.6, -0.5, -0.6) for side in "lr"}

HEAD = Vector((0, -0.01, 1.49)), 0.275  # middle and radius; arms go round it, and round the trunk and a skirt
TRUNK, SKIRT = 0.135, 0.42
HAND = 0.045
FLESH = {"hips": 0.115, "chest": 0.1, "Knee": 0.05, "Ankle": 0.045, "Ball": 0.04, "Toe": 0.04}  # around a joint
STRAIGHT = 0.994  # a leg never stretches further than this part of its length


def about(axis, degrees):
    return Quaternion({"x": (1, 0, 0), "y": (0, 1, 0), "z": (0, 0, 1)}[axis], math.radians(degrees))


def bend(nod, lean, turn):
    return about("z", turn) @ about("x", nod) @ about("y", lean)


HANGING = {"l": about("y", 90), "r": about("y", -90)}  # from the straight-out rest pose


class Puppet:
    """`skirt`, `girth`: hands keep off wide clothes; `grip`: the bone (or "ground") that held points ride on;
    `ground`: whether there is one under the feet."""

    def __init__(self, skirt=False, girth=1, grip="chest", ground=True):
        self.rest = {name: Vector(at) for name, at in joints().items()}
        self.skirt, self.girth, self.grip, self.ground = skirt, girth, grip, ground

    def bones(self, controls):
        """-> (place of the hips, {bone: its turn from rest, within its parent's turn}), all along the figure's axes."""
        c = START | controls
        self.at, self.turned = {}, {}
        self.way = about("z", c["face"][0])
        self._trunk(c)
        for side in "lr":
            self._leg(side, c)
        if self.ground:
            self._lie(max(c["lAir"][0], c["rAir"][0]))
        for side in "lr":
            self._arm(side, c)
        turns = {bone: (self.turned[parent].inverted() @ self.turned[bone] if parent else self.turned[bone])
                 for bone, (_, _, parent) in BONES.items()}
        return self.at["hips"], turns

    # ---- trunk

    def _trunk(self, c):
        place = _forward(c["place"])
        self.turned["hips"] = self.way @ about("y", c["roll"][0]) @ bend(*c["hips"])
        self.at["hips"] = place + self.way @ (self.rest["hips"] + _forward(c["move"]))
        self.soles = {side: self._sole(side, place, *c[side + "Foot"]) for side in "lr"}
        for side in "lr":
            self.at["hips"].z = _soft_min(self.at["hips"].z, self._reach(side, c))
        for bone, parent in (("spine", "hips"), ("chest", "spine")):
            self._hang(bone, parent, self.turned[parent] @ bend(*c[bone]))
        leaning = self.way.inverted() @ self.turned["chest"]
        level = self.way @ Quaternion().slerp(leaning, 1 - c["steady"][0])
        self._hang("neck", "chest", self.turned["chest"].slerp(level, 0.5) @ bend(*c["neck"]))
        self._hang("head", "neck", level @ bend(*c["neck"]) @ bend(*c["head"]))

    def _hang(self, bone, parent, turned):
        self.turned[bone] = turned
        self.at[bone] = self._point(parent, self.rest[BONES[bone][0]])

    def _point(self, bone, rest):
        """Where a point of the resting body is now, when it rides on a bone."""
        return self.at[bone] + self.turned[bone] @ (rest - self.rest[BONES[bone][0]])

    def _lie(self, air):
        """A body off its feet rests on the ground with its lowest part."""
        low = {joint: self.at[bone].z for bone, (joint, _, _) in BONES.items() if bone in self.at}
        low |= {side + "Toe": self._point(side + "Toes", self.rest[side + "Toe"]).z for side in "lr"}
        depth = max(FLESH.get(joint, FLESH.get(joint[1:], 0)) - z for joint, z in low.items())
        depth = max(depth, HEAD[1] - self._point("head", HEAD[0]).z)
        for at in self.at.values():
            at.z += max(0, depth) * min(1, max(0, air * 10))

    # ---- legs

    def _sole(self, side, place, out, forward, up, heel, toes):
        """Ankle and turn of a foot that rolls over its heel and its ball."""
        sign = 1 if side == "l" else -1
        ankle = self.rest[side + "Ankle"]
        ground = Vector((ankle.x, 0, 0))
        pivot = Vector((0, self.rest[side + "Ball"].y if heel > 0 else 0.045, 0))
        turn = self.way @ about("z", sign * toes)
        rolled = pivot + about("x", heel) @ (ankle - ground - pivot)
        at = place + self.way @ (ground + Vector((sign * out, -forward, up))) + turn @ rolled
        return at, turn @ about("x", heel)

    def _reach(self, side, c):
        """How high the hips can be with this foot where it is."""
        air = c[side + "Air"][0]
        thigh = self.turned["hips"] @ (self.rest[side + "Thigh"] - self.rest["hips"])
        away = self.soles[side][0] - self.at["hips"] - thigh
        length = self._leg_length(side) * STRAIGHT
        return self.soles[side][0].z - thigh.z + math.sqrt(max(0, length ** 2 - away.x ** 2 - away.y ** 2)) + air * 9

    def _leg_length(self, side):
        knee = self.rest[side + "Knee"]
        return (self.rest[side + "Thigh"] - knee).length + (self.rest[side + "Ankle"] - knee).length

    def _leg(self, side, c):
        sign = 1 if side == "l" else -1
        air = min(1, max(0, c[side + "Air"][0]))
        foot = c[side + "Foot"]
        standing = self._standing_leg(side, foot[4] * 0.7 + c[side + "Knee"][0])
        forward, out, toes = c[side + "Leg"]
        thigh = self.turned["hips"] @ about("x", -forward) @ about("y", -sign * out) @ about("z", sign * toes)
        shin = thigh @ about("x", c[side + "Shin"][0])
        hanging = thigh, shin, shin @ about("x", c[side + "Ankle"][0])
        toes_up = about("x", -min(max(foot[3], 0), 50) * (1 - min(1, max(0, foot[2]) / 0.06)) * (1 - air))
        parent = "hips"
        for bone, a, b in zip(("UpperLeg", "LowerLeg", "Foot"), standing, hanging):
            self._hang(side + bone, parent, a.slerp(b, air))
            parent = side + bone
        self._hang(side + "Toes", parent, self.turned[parent] @ toes_up)

    def _standing_leg(self, side, knee_out):
        """Two-bone reach from the hip to the ankle of the planted foot."""
        sign = 1 if side == "l" else -1
        hip, knee, ankle = (self.rest[side + name] for name in ("Thigh", "Knee", "Ankle"))
        upper, lower = (knee - hip).length, (ankle - knee).length
        target, sole = self.soles[side]
        start = self._point("hips", hip)
        hip_way = self.way.slerp(self.turned["hips"], 0.5)
        facing = about("z", math.degrees(hip_way.to_euler("YXZ").z) + sign * knee_out)
        goal = target.copy()
        for _ in range(3):  # the rest leg is not quite straight: correct what is left
            away = goal - start
            far = min(away.length, (upper + lower) * STRAIGHT)
            leg = facing @ (ankle - hip).rotation_difference(facing.inverted() @ away)
            at_hip = _corner(upper, far, lower)
            thigh = leg @ about("x", -at_hip)
            shin = thigh @ about("x", 180 - _corner(upper, lower, far))
            goal += target - (start + thigh @ (knee - hip) + shin @ (ankle - knee))
        return thigh, shin, sole

    # ---- arms

    def _arm(self, side, c):
        up, forward = c[side + "Collar"]
        sign = 1 if side == "l" else -1
        self._hang(side + "Collar", "chest", self.turned["chest"] @ about("z", -sign * forward) @ about("y",
                                                                                                        -sign * up))
        collar = self.turned[side + "Collar"]
        forward, out, inwards = c[side + "Arm"]
        elbow, twist = c[side + "Elbow"]
        upper = collar @ about("x", -forward) @ about("y", -sign * out) @ about("z", -sign * inwards)
        lower = upper @ about("x", -elbow) @ about("z", -sign * twist)
        shoulder = self._point(side + "Collar", self.rest[side + "Shoulder"])
        weight, *hold = c[side + "Grip"]
        if weight > 0.001:
            held = self._gripping_arm(side, shoulder, hold, c[side + "Pole"])
            upper, lower = upper.slerp(held[0], weight), lower.slerp(held[1], weight)
        curl, ahead = c[side + "Hand"]
        hand = lower @ about("y", sign * curl) @ about("x", -ahead)
        aside = self._keep_clear(side, shoulder, upper, lower, hand)
        upper, lower, hand = aside @ upper, aside @ lower, aside @ hand
        parent = side + "Collar"
        for bone, turn in (("UpperArm", upper), ("LowerArm", lower), ("Hand", hand)):
            self._hang(side + bone, parent, turn @ HANGING[side])
            parent = side + bone

    def _arm_lengths(self, side):
        joints_ = [self.rest[side + name] for name in ("Shoulder", "Elbow", "Wrist", "Fingers")]
        return [(b - a).length for a, b in zip(joints_, joints_[1:])]

    def _gripping_arm(self, side, shoulder, hold, pole):
        sign = 1 if side == "l" else -1
        upper, lower, _ = self._arm_lengths(side)
        anchor = self.rest[BONES[self.grip][0]] if self.grip != "ground" else Vector()
        offset = Vector((sign * hold[0], -hold[1], hold[2]))
        target = self._point(self.grip, anchor + offset) if self.grip != "ground" else self.way @ offset
        away = target - shoulder
        far = min(away.length, (upper + lower) * 0.995)
        pole = self.turned["chest"] @ Vector((sign * pole[0], -pole[1], pole[2]))
        frame = _frame(away, -pole)
        top = frame @ about("x", _corner(upper, far, lower))
        return top, top @ about("x", _corner(upper, lower, far) - 180)

    def _keep_clear(self, side, shoulder, upper, lower, hand):
        """The turn of the whole arm that brings wrist and fingers out of head, trunk and skirt."""
        lengths = self._arm_lengths(side)
        elbow = upper @ Vector((0, 0, -lengths[0]))
        wrist = elbow + lower @ Vector((0, 0, -lengths[1]))
        points = [(elbow + wrist) / 2, wrist, wrist + hand @ Vector((0, 0, -lengths[2]))]
        aside = Quaternion()
        for _ in range(4):
            for point in points:
                at = aside @ point
                aside = at.rotation_difference(at + self._push(shoulder + at)) @ aside
        return aside

    def _push(self, point):
        middle, radius = HEAD
        push = _out_of(point - self._point("head", middle), radius + HAND)
        if self.ground:
            push.z += max(0, HAND - point.z)
        for bone, low, high in (("hips", "hips", "waist"), ("chest", "chest", "neck")):
            a, b = self._point(bone, self.rest[low]), self._point(bone, self.rest[high])
            along = min(1, max(0, (point - a).dot(b - a) / (b - a).length_squared))
            push += _out_of(point - a.lerp(b, along), TRUNK * self.girth + HAND * 0.6)
        if self.skirt:
            local = self.turned["hips"].inverted() @ (point - self.at["hips"])
            wide = 0.125 + (0.15 - local.z) * SKIRT + HAND
            if -0.3 < local.z < 0.15:
                push += self.turned["hips"] @ _out_of(Vector((local.x, local.y, 0)), wide)
        return push


def _forward(offset):
    return Vector((offset[0], -offset[1], offset[2]))


def _soft_min(a, b, round_=0.03):
    """The lower number, without a kink where they meet."""
    near = max(0, round_ - abs(a - b))
    return min(a, b) - near * near / (4 * round_)


def _out_of(away, radius):
    return away * (radius / away.length - 1) if 1e-6 < away.length < radius else Vector()


def _corner(a, b, opposite):
    """Angle between the sides a and b of a triangle, in degrees."""
    return math.degrees(math.acos(max(-1, min(1, (a * a + b * b - opposite * opposite) / (2 * a * b)))))


def _frame(down, front):
    """The turn that points a hanging arm along `down`, its front towards `front`."""
    z = -down.normalized()
    y = -(front - front.project(z)).normalized()
    return Matrix((y.cross(z), y, z)).transposed().to_quaternion()
