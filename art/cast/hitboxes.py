"""What shots hit of a person: boxes that follow his body, and the very shape of what sticks out of them."""
from collections import defaultdict

import bpy
from mathutils import Vector

import toykit

# bone: the bones whose skin its box covers. Where two limbs meet, the skin belongs to the first.
LIMBS = {
    side + bone: tuple(side + part for part in (bone, *more)) for side in "lr"
    for bone, *more in (("UpperArm",), ("LowerArm", "Hand"), ("UpperLeg",), ("LowerLeg",), ("Foot", "Toes"))
} | {"hips": ("hips",)}


def add_hitboxes(person, body, head, soft):
    """The game counts nodes with the name "headCheck" as the head, and those that begin with "bodyCheck" as the body."""
    # round below, since the front edge of a box would cover the collar, seen from above
    skull = {"shape": "box", "size": [0.56, 0.38, 0.52], "center": [0, 0.1, 0]}
    jaw = {"shape": "sphere", "radius": 0.25, "center": [0, 0, 0]}
    person.node("headCheck", head.middle, "head")["collider"] = [skull, jaw]
    half, front, back = body.build.waist
    person.node("bodyCheck", (0, (back - front) / 2, 0.99), "spine",
                box=(max(0.34, 2 * half + 0.08), front + back + 0.12, 0.52))
    for bone, (low, high) in limbs(body, soft).items():
        # limbs are round: the corners of their full width would be hit from beside them
        person.node("bodyCheck" + bone, (low + high) / 2, bone, box=(high - low) * 0.93)

    # hats and hair are the head, but not what hangs below the chin
    chin = head.middle.z - 0.09
    add_shape(person, "headCheck", "head", soft, lambda at: at.z > chin and (at - head.middle).length > 0.3)
    add_shape(person, "bodyCheckLoad", "chest", soft, lambda at: at.y > 0.12)
    add_shape(person, "bodyCheckHeld", "rHand", soft, lambda at: (at - body.at["rWrist"]).length > 0.17)


def limbs(body, soft):
    """The lower and the upper corner of each limb, with the clothes that lie close, by its bone."""
    owner = {part: bone for bone, parts in LIMBS.items() for part in parts}
    points = defaultdict(list)
    for corners, _ in soft.faces:
        if not any(soft.bones[i] for i in corners):
            weights = [body.bones(soft.points[i]) for i in corners]
            owners = {owner.get(max(found, key=found.get)) for found in weights}
            points[next((bone for bone in LIMBS if bone in owners), None)] += [soft.points[i] for i in corners]
    return {bone: [Vector(edge(axis) for axis in zip(*points[bone])) for edge in (min, max)] for bone in LIMBS}


def add_shape(person, name, bone, soft, sticks_out):
    """The faces that are fixed to a bone and stick out, as an unseen mesh."""
    faces = [corners for corners, _ in soft.faces
             if all(soft.bones[i] == bone for i in corners) and any(sticks_out(soft.points[i]) for i in corners)]
    if not faces:
        return
    used = sorted({i for corners in faces for i in corners})
    number = {i: k for k, i in enumerate(used)}
    mesh = bpy.data.meshes.new(name)
    mesh.from_pydata([soft.points[i] for i in used], [], [[number[i] for i in corners] for corners in faces])
    mesh.polygons.foreach_set("use_smooth", [True] * len(faces))  # so that faces share their points
    shape = toykit.link(mesh, name)
    shape.parent = person.node("worn", bone=bone)
    shape["collider"], shape["visible"] = {"shape": "mesh"}, False
