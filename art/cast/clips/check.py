"""What must never be seen: feet in the ground, hands in the head."""
from mathutils import Quaternion, Vector
from puppet import FLESH, HEAD
from skeleton import BONES, joints

REST = {name: Vector(at) for name, at in joints().items()}
DEPTH = 0.03


def faults(name, frames, ground=True):
    """-> list of texts, the worst of each kind."""
    low, deep = (0, ""), (0, "")
    for i, frame in enumerate(frames):
        at, head = _joints(*frame)
        for side in "lr":
            near = (at[side + "Fingers"] - head).length
            deep = max(deep, (HEAD[1] - near, f"{name}: {side}Fingers in the head at frame {i}"))
        if ground:
            spots = {joint: place.z - FLESH.get(joint[1:], 0) for joint, place in at.items() if joint != "crown"}
            spots["head"] = head.z - HEAD[1]
            spot = min(spots, key=spots.get)
            low = max(low, (-spots[spot], f"{name}: {spot} {-spots[spot]:.2f} under the ground at frame {i}"))
    return [text for size, text in (low, deep) if size > DEPTH]


def _joints(hips, turns):
    """Places of all joints and of the middle of the head."""
    at, turned = {"hips": hips}, {None: Quaternion()}
    for bone, (head, tail, parent) in BONES.items():
        turned[bone] = turned[parent] @ turns[bone]
        if parent:
            start = BONES[parent][0]
            at[head] = at[start] + turned[parent] @ (REST[head] - REST[start])
        at[tail] = at[head] + turned[bone] @ (REST[tail] - REST[head])
    return at, at["skull"] + turned["head"] @ (HEAD[0] - REST["skull"])
