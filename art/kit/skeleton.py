"""The one skeleton of the whole cast. Every body is built around these joints, every clip turns these bones.

A clip holds turns only (and the way of the hips), so it fits bodies of other builds: a `build` may move joints, but the
names, the order and the rest pose (upright, arms straight out to the sides, palms down, facing -Y) never change.
"""

JOINTS = {
    "hips": (0, 0, 0.78), "waist": (0, 0, 0.90), "chest": (0, 0, 1.03), "neck": (0, 0, 1.17), "skull": (0, -0.005, 1.27), "crown": (0, 0, 1.80),
    "lCollar": (0.035, 0, 1.11), "lShoulder": (0.13, 0, 1.10), "lElbow": (0.33, 0, 1.09), "lWrist": (0.50, 0, 1.09), "lFingers": (0.60, 0, 1.09),
    "lThigh": (0.075, 0, 0.74), "lKnee": (0.085, 0, 0.42), "lAnkle": (0.085, 0.01, 0.11), "lBall": (0.085, -0.09, 0.04), "lToe": (0.085, -0.15, 0.04),
}

# bone: (head joint, tail joint, parent)
BONES = {
    "hips": ("hips", "waist", None), "spine": ("waist", "chest", "hips"), "chest": ("chest", "neck", "spine"),
    "neck": ("neck", "skull", "chest"), "head": ("skull", "crown", "neck"),
}
for side in "lr":
    BONES |= {
        side + "Collar": (side + "Collar", side + "Shoulder", "chest"),
        side + "UpperArm": (side + "Shoulder", side + "Elbow", side + "Collar"),
        side + "LowerArm": (side + "Elbow", side + "Wrist", side + "UpperArm"),
        side + "Hand": (side + "Wrist", side + "Fingers", side + "LowerArm"),
        side + "UpperLeg": (side + "Thigh", side + "Knee", "hips"),
        side + "LowerLeg": (side + "Knee", side + "Ankle", side + "UpperLeg"),
        side + "Foot": (side + "Ankle", side + "Ball", side + "LowerLeg"),
        side + "Toes": (side + "Ball", side + "Toe", side + "Foot"),
    }


def joints(build=None):
    """All joints, the right side mirrored from the left. `build` moves single joints: {"lKnee": (x, y, z), ...}."""
    places = {**JOINTS, **(build or {})}
    return places | {"r" + name[1:]: (-at[0], *at[1:]) for name, at in places.items() if name[0] == "l"}


def bones(build=None):
    """What `toykit.rig` takes: (name, head, tail, parent)."""
    at = joints(build)
    return [(name, at[head], at[tail], parent) for name, (head, tail, parent) in BONES.items()]
