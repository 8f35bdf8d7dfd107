"""Moves that everybody knows, each four or eight beats long. They are keyed into a clip from the beat `start` on."""
from motion import pose


def bounce(clip, beats, deep=0.028):
    """The body sinks on every beat of the clip."""
    return clip.add(lambda phase: {"move": (0, 0, -deep * (1 - abs(phase * beats % 1 * 2 - 1)) ** 1.5)})


def cheer(clip, start):
    """4: hops from side to side with both arms up."""
    up = pose(arms=(-24, 140, 0), elbows=14, chest=(-8, 0, 0), head=(-10, 0, 0))
    down = pose(arms=(34, 42, -24), elbows=122, chest=(8, 0, 0), head=(6, 0, 0), feet=(0.03, 0, 0, 0, 10),
                move=(0, 0, -0.08), hips=(4, 0, 0))
    clip.at(start, up, hips=(0, 9, 0), move=(0.08, 0, 0), lFoot=(0.05, 0, 0, 0, 8), rFoot=(-0.06, -0.04, 0.1, 45, 0))
    clip.at(start + 1, down)
    return clip.mirror(start, start + 2, to=start + 2)


def disco(clip, start):
    """8: points up to the right and down to the left, then the other way; the free heel leaves the ground."""
    up = pose(rArm=(-6, 136, 0), rElbow=4, lArm=(-18, 42, 30), lElbow=95, chest=(-4, 8, -8), hips=(0, -11, 8),
              head=(-8, 6, -22), move=(-0.07, 0, -0.03), rFoot=(0.04, 0, 0, 0, 14), lFoot=(0.05, 0, 0, 32, -8))
    down = pose(rArm=(52, 0, 42), rElbow=10, chest=(10, -4, 14), hips=(2, 10, -6), head=(10, 0, 12),
                move=(0.07, 0, -0.06), rFoot=(0.04, 0, 0, 38, -12), lFoot=(0.05, 0, 0, 0, 12))
    for beat in (0, 2):
        clip.at(start + beat, up, within=0.7).at(start + beat + 1, down, within=0.7)
    return clip.mirror(start, start + 4, to=start + 4)


def spin(clip, start):
    """4: winds up, whirls round in the air, strikes a pose. The clip must end with it."""
    clip.at(0, face=0).at(start, face=0).at(start + 4, face=360)
    clip.at(start, hips=(4, 0, -20), chest=(8, 0, -24), head=(0, 0, 20), lArm=(60, 40, 0), rArm=(-30, 50, 0), elbows=30,
            move=(0, 0, -0.1), feet=(0.02, 0, 0, 0, 10))
    clip.at(start + 0.9, face=180, hips=(0, 0, 0), chest=(0, 0, 0), head=(0, 0, 0), arms=(40, 20, 20), elbows=110,
            move=(0, 0, 0.12), feet=(0, 0, 0.13, 35, 0))
    clip.at(start + 1.6, face=360, move=(0, 0, -0.1), feet=(0.04, 0, 0, 0, 12))
    clip.at(start + 2, hips=(0, -12, 6), chest=(-4, 10, -6), head=(-4, 14, 0), move=(-0.07, 0, -0.03),
            lArm=(-20, 138, 0), lElbow=20, rArm=(-18, 44, 30), rElbow=100, lFoot=(0.06, 0.05, 0, 30, 0),
            rFoot=(0.02, 0, 0, 0, 14))
    return clip.at(start + 3.2, head=(-4, 16, 0), lArm=(-20, 142, 0))


def floss(clip, start):
    """4: straight arms swing to one side, hips to the other, twice a beat."""
    across, behind, out = (22, -26, 0), (-30, -18, 0), (4, 46, 0)
    for step in range(8):
        left = step % 2 == 0
        crossing = across if step % 4 in (0, 3) else behind
        side = 1 if left else -1
        clip.at(start + step / 2, lArm=out if left else crossing, rArm=crossing if left else out, elbows=4,
                hips=(4, -8 * side, 6 * side), move=(-0.085 * side, 0, -0.06), chest=(4, 7 * side, -8 * side),
                head=(0, 0, 0), feet=(0.07, 0, 0, 0, 12))
    return clip


def robot(clip, start):
    """8: stiff joints, one at a time, each with a jolt."""
    base = pose(hips=(0, 0, 0), chest=(0, 0, 0), head=(0, 0, 0), move=(0, 0, -0.02), feet=(0.03, 0, 0, 0, 8))
    steps = [
        pose(lArm=(0, 86, 90), lElbow=90, rArm=(0, 86, -90), rElbow=90, chest=(0, 0, 20)),
        pose(lArm=(0, 86, -90), rArm=(0, 86, 90), head=(0, 0, 30)),
        pose(chest=(0, 0, -20), head=(0, 0, -30), lArm=(90, 10, 0), lElbow=0),
        pose(lArm=(90, 10, 0), lElbow=90, rArm=(0, 20, 0), rElbow=90, hips=(0, 0, 14)),
        pose(chest=(24, 0, 0), head=(10, 0, 0), arms=(30, 20, 0), elbows=60, move=(0, -0.03, -0.03)),
        pose(chest=(24, 0, 30), lArm=(-10, 30, 0), rArm=(60, 20, 0)),
        pose(chest=(24, 0, -30), lArm=(60, 20, 0), rArm=(-10, 30, 0)),
        pose(chest=(-4, 0, 0), head=(0, 14, 0), arms=(0, 24, 0), elbows=90),
    ]
    steps[0] = base | steps[0]
    for beat, each in enumerate(steps):
        clip.at(start + beat, each, within=0.4)
    return clip


def charleston(clip, start):
    """8: kicks ahead, kicks behind, with swinging arms."""
    together = pose(feet=(0, 0, 0, 0, 10), move=(0, 0, -0.05), hips=(2, 0, 0))
    clip.at(start, lFoot=(0, 0.34, 0.2, -30, 4), rFoot=(0, 0, 0, 0, 14), move=(-0.05, -0.04, -0.02), hips=(-8, 0, -8),
            chest=(-2, 0, 16), head=(-4, 6, 0), lArm=(-40, 30, 0), rArm=(64, 30, 0), elbows=24)
    clip.at(start + 1, together, chest=(2, 0, 0), lArm=(10, 40, 0), rArm=(10, 40, 0), elbows=50)
    clip.at(start + 2, rFoot=(0, -0.3, 0.16, 50, 4), lFoot=(0, 0, 0, 0, 14), move=(0.04, 0.03, -0.07), hips=(16, 0, -6),
            chest=(10, 0, 14), head=(0, -6, 0), lArm=(-36, 36, 0), rArm=(70, 20, 0), elbows=24)
    clip.at(start + 3, together, chest=(2, 0, 0), arms=(10, 40, 0), elbows=50)
    return clip.mirror(start, start + 4, to=start + 4)


def twist(clip, start):
    """8: on the balls of the feet, down to the knees and up again."""
    for beat in range(8):
        side = 1 if beat % 2 else -1
        deep = (0.05, 0.09, 0.14, 0.2, 0.22, 0.16, 0.1, 0.06)[beat]
        clip.at(start + beat, hips=(6, 0, 30 * side), chest=(6, 0, -44 * side), head=(-4, 6 * side, 12 * side),
                move=(0, -deep * 0.3, -deep), lFoot=(0.03, 0.02, 0, 16, 34 * side),
                rFoot=(0.03, 0.02, 0, 16, -34 * side), lArm=(20 - 34 * side, 36, 0), rArm=(20 + 34 * side, 36, 0),
                elbows=88)
    return clip


def duck(clip, start):
    """8: beaks, wings, tail, claps."""
    stand = pose(feet=(0.05, 0, 0, 0, 16), hips=(0, 0, 0), chest=(0, 0, 0))
    for half in range(4):
        clip.at(start + half / 2, stand, arms=(74, 40, 0), elbows=112, hands=(60 * (half % 2), 0),
                head=(8 * (half % 2), 0, 0), move=(0, 0, -0.03))
        clip.at(start + 2 + half / 2, arms=(0, 84 if half % 2 else 34, 0), elbows=146, hands=(0, 0), head=(0, 0, 0),
                move=(0, 0, -0.04))
        side = 1 if half % 2 else -1
        clip.at(start + 4 + half / 2, hips=(16, 0, 18 * side), chest=(10, 0, -14 * side), arms=(-20, 46, 0), elbows=30,
                move=(0.03 * side, -0.08, -0.17 + 0.03 * half))
        clip.at(start + 6 + half / 2, stand, arms=(78, -14 if half % 2 else 36, 0), elbows=30, head=(-4, 0, 0),
                move=(0, 0, -0.03))
    return clip
