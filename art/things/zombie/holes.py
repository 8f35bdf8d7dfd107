"""What zombies climb out of, close to the player. All of it is low, or it would hide those who come from the gates."""
from zombie.scenery import *
from zombie.sets import dressing

EARTH, PLANK = tint("#7a5340"), tint("#c98a4e")


def holes(name, make, places, dark=None):
    """Holes at `places`, where the last two spawn points of the arena's prefab are."""
    one = decal(dark or disc(0.62), dim(NIGHT, 0.4), 7) + make()
    return lambda: dressing(name, [one.at(x, 0, z) for x, z in places])


def manhole():
    lid = rod(0.6, 0.09, tint("#7d86a8"), 14) + together(
        box(0.9, 0.03, 0.07, tint("#a9b3d6")).at(0, 0.09, z) for z in (-0.24, 0, 0.24))
    return ring(0.66, 0.07, tint("#ffc736"), 18, 4).at(0, 0.02, 0) + lid.turned(x=22, z=6).at(0.1, 0.2, -1.2)


def heap():
    clods = [(boulder(0.2 + 0.09 * (k % 3), varied(EARTH, random.Random(k), 0.2), k), 2 * math.pi * k / 11) for k in range(11)]
    return together(clod.at(0.78 * math.sin(a), 0, 0.62 * math.cos(a)) for clod, a in clods)


def trapdoor():
    frame = together(
        box(1.5, 0.09, 0.12, tint("#ffc736")).turned(y=turn).at(x, 0, z)
        for turn, x, z in ((0, 0, 0.7), (0, 0, -0.7), (90, 0.7, 0), (90, -0.7, 0)))
    lid = box(1.34, 0.07, 1.3, tint("#ff4f8b")) + decal(star(5, 0.5, 0.22), tint("#fff07a"), 10).at(0, 0.07, 0)
    return frame + lid.turned(x=14).at(0, 0.14, -1.5)


def pit():
    planks = together(
        box(0.26, 0.07, 1.2, varied(PLANK, random.Random(k), 0.15)).turned(y=turn, z=tilt).at(x, 0.1, z)
        for k, (turn, tilt, x, z) in enumerate(((70, 0, 0.1, -0.75), (20, 14, 0.85, 0.1), (-30, -12, -0.85, 0.15))))
    return heap() + planks


SQUARE = [(-0.66, -0.66), (0.66, -0.66), (0.66, 0.66), (-0.66, 0.66)]
PIECES = {
    "Ground1Holes": holes("Ground1Holes", trapdoor, [(-1.7, -9.4), (1.6, -9.9)], SQUARE),
    "Ground3Holes": holes("Ground3Holes", manhole, [(-1.6, -9.9), (1.7, -9.4)]),
    "Ground4Holes": holes("Ground4Holes", heap, [(-1.1, -9.5), (1.2, -9.9)]),
    "Ground5Holes": holes("Ground5Holes", pit, [(-1.8, -9.8), (1.8, -9.5)])
}
