"""The girl of the dressing room. She leaves the picture to her left and comes back in from her right."""
import math

from gait import travel
from motion import Clip, pose

AWAY = 1.55  # metres to the side at which nothing of her is seen
STEPS = 1.65  # seconds of each way
HANGING = pose(arms=(4, 28, 0), elbows=14, hands=(8, 0), feet=(0, 0, 0, 0, 8), move=(0, 0, -0.012), steady=0.6, hips=0,
               spine=0, chest=0, neck=0, head=0)
ON_HIP = pose(rArm=(-16, 44, 30), rElbow=98, lArm=(4, 30, 0), lElbow=18, hips=(0, -9, 8), chest=(-3, 9, -4),
              head=(-3, -7, -4), move=(-0.055, 0, -0.03), lFoot=(0.05, 0.06, 0, 26, 4), rFoot=(0, 0, 0, 0, 12))
SHY = pose(arms=(-30, 10, 50), elbows=34, chest=(-4, 0, 0), head=(4, 8, 0), hips=(0, 0, 0), move=(0, 0, -0.012),
           lFoot=(-0.01, 0.01, 0, 0, -6), rFoot=(-0.01, 0.01, 0, 0, -6))


def clips():
    return [think(), sway(), leave(), arrive(), arrive_proud(), arrive_shy(), disappointed(), stamp(), delighted(),
            yes()]


# ---- in and out

def leave():
    clip = Clip("tui", STEPS, skirt=True, base=HANGING)
    clip.at(0.12, chest=(0, 0, -8), head=(0, 0, 24), move=(0, 0, -0.04))
    _swing(clip, 0.3, STEPS)
    return travel(clip, lambda part: (AWAY * _start(part), 90 * _soft(part / 0.24)), steps=6)


def arrive():
    clip = Clip("jin", STEPS, skirt=True, base=HANGING)
    _swing(clip, 0, 1.2)
    clip.at(1.3, chest=(4, 0, -6), head=(0, 0, -10), move=(0, 0, -0.05)).at(STEPS, HANGING)
    return travel(clip, lambda part: (-AWAY * _start(1 - part), 90 * _soft((1 - part) / 0.3)), steps=6)


def _swing(clip, start, end):
    """Arms, hips and a little bounce of a walk with a step every 0.275 s."""
    beats = math.ceil((end - start) / 0.275)
    for step in range(beats):
        side = 1 if step % 2 else -1
        clip.at(start + step * 0.275, lArm=(-30 * side, 32, 0), rArm=(30 * side, 32, 0), elbows=26,
                hips=(2, 6 * side, 9 * side), chest=(2, -6 * side, -14 * side), head=(-2, 0, 0), move=(0, 0, -0.035))


def _start(part):
    """From standing to an even walk."""
    return part * part * (2.2 - 1.2 * part)


def _soft(part):
    part = min(1, max(0, part))
    return part * part * (3 - 2 * part)


def arrive_proud():
    clip = Clip("skdj", 0.6, skirt=True, base=HANGING)
    return clip.at(0.14, move=(0.03, 0, -0.07), hips=(4, 6, 0), arms=(20, 50, 0), elbows=50).at(0.42, ON_HIP)


def arrive_shy():
    clip = Clip("lddj", 0.6, skirt=True, base=HANGING)
    return clip.at(0.16, move=(0, 0, -0.07), chest=(10, 0, 0), arms=(10, 46, 0), head=(8, 0, 0)).at(0.42, SHY)


# ---- between, for minutes

def think():
    """Hand on the hip; a finger at the chin: what would suit me?"""
    clip = Clip("standby", 10, loop=True, skirt=True, grip="head", base=ON_HIP | pose(lPole=(0.7, 0.1, -1)))
    clip.at(0, ON_HIP, lGrip=(0, 0.05, 0.25, -0.14)).at(1.4, head=(-3, -4, 16), within=0.5)
    clip.at(2.4, head=(-3, -8, -6), within=0.5)
    chin = pose(lGrip=(1, 0.05, 0.25, -0.14), head=(-8, 8, 14), lArm=(40, 20, 0), lElbow=110)
    clip.at(3.2, lGrip=(0, 0.05, 0.25, -0.14)).at(3.8, chin, chest=(-2, 4, -2))
    for tap in range(4):
        clip.at(4.2 + tap * 0.5, lHand=(0, 0)).at(4.4 + tap * 0.5, lHand=(16, 0))
    clip.at(5.2, chin | pose(head=(-10, 10, 16))).at(5.9, chin | pose(head=(-6, -8, -16)), within=0.5)
    clip.at(7, chin | pose(head=(-6, -8, -16)))
    clip.at(7.6, lGrip=(0, 0.05, 0.25, -0.14), lArm=(4, 30, 0), lElbow=18, head=(0, -4, 0), chest=(-3, 9, -4),
            lHand=(8, 0))
    clip.at(8.6, head=(8, -2, 8), within=0.5).at(9.4, head=(-3, -7, -4), within=0.5)
    return clip.wave(4, chest=(1.6, 0, 0), move=(0, 0, 0.004))


def sway():
    """Hands behind the back, swings the dress, up on the toes."""
    clip = Clip("ldxh", 8, loop=True, skirt=True, base=SHY)
    clip.at(0, SHY).at(0.8, hips=(0, 0, 0), chest=(-4, 0, 0))
    for i in range(6):
        side = (1 if i % 2 else -1) * (0.7 if i in (0, 5) else 1)
        clip.at(1.2 + i * 0.55, hips=(0, 5 * side, 20 * side), chest=(-4, -3 * side, 10 * side),
                head=(6, 12 * side, -18 * side), move=(0.035 * side, 0, -0.016))
    clip.at(4.7, SHY).at(5.2, chest=(2, 0, 0), move=(0, 0, -0.03))
    clip.at(5.6, move=(0, 0.03, 0.05), feet=(-0.01, 0.01, 0, 34, -6), chest=(-8, 0, 0), head=(-10, 0, 0))
    clip.at(6.2, feet=(-0.01, 0.01, 0, 34, -6), move=(0, 0.03, 0.05))
    clip.at(6.6, SHY | pose(move=(0, 0, -0.03))).at(7.1, SHY | pose(head=(2, -8, 10)))
    return clip.wave(4, chest=(1.6, 0, 0))


# ---- a lost level

def disappointed():
    """Looks down at herself, lifts the arms: what is this? Lets them drop, shakes the head."""
    clip = Clip("cuo", 2.4, skirt=True, base=HANGING)
    clip.at(0.3, chest=(8, 0, 0), neck=(8, 0, 0), head=(20, 0, 12), arms=(14, 40, 0), elbows=40)
    clip.at(0.6, head=(20, 0, -12), chest=(8, 0, -8))
    clip.at(0.9, chest=(-4, 0, 0), neck=(0, 0, 0), head=(-4, 12, 0), arms=(26, 52, -40), elbows=76, hands=(-40, 0),
            collars=(22, 0), move=(0, 0, -0.01))
    clip.at(1.3, head=(-4, 12, 0), arms=(26, 52, -40), elbows=76, hands=(-40, 0), collars=(22, 0), chest=(-4, 0, 0))
    clip.at(1.6, spine=(12, 0, 0), chest=(16, 0, 0), head=(18, 0, 0), arms=(12, 26, 0), elbows=8, hands=(10, 0),
            collars=(-12, 8), move=(0, -0.02, -0.05), knees=-6)
    clip.at(1.82, head=(18, 0, 16)).at(2.04, head=(18, 0, -16)).at(2.24, head=(18, 0, 8))
    return clip.at(2.4, head=(20, 4, 0))


def stamp():
    """Fists down, three stamps, arms crossed, looks away."""
    base = HANGING | pose(collars=0, grips=(0, -0.06, 0.17, 0.03), poles=(1, 0.1, -0.5))
    clip = Clip("duojiao", 2, skirt=True, base=base)
    fists = pose(arms=(-14, 34, 0), elbows=6, collars=(20, 0), hands=(0, 0), chest=(10, 0, 0), head=(-4, 0, 0),
                 hips=(4, 0, 0))
    for time, side in ((0.2, "r"), (0.56, "l"), (0.92, "r")):
        other, lean = ("l", 1) if side == "r" else ("r", -1)
        clip.at(time, fists, move=(0.04 * lean, 0, -0.01))
        clip.at(time, pose(**{side + "Foot": (0.01, 0.1, 0.17, 10, 8), other + "Foot": (0, 0, 0, 0, 8)}))
        clip.at(time + 0.14, chest=(16, 0, -6 * lean), head=(8, 0, 0), move=(0, 0, -0.07))
        clip.at(time + 0.14, pose(**{side + "Foot": (0.01, 0.03, 0, 0, 8)}))
    clip.at(1.2, grips=(0, -0.06, 0.17, 0.03))
    return clip.at(1.56, chest=(-6, 0, 16), hips=(0, 8, 14), head=(-14, 0, 34), collars=(10, 0),
                   lGrip=(1, -0.06, 0.17, 0.03), rGrip=(1, -0.05, 0.2, -0.02), move=(0.05, 0, -0.02),
                   rFoot=(0.04, 0.04, 0, 20, 10), lFoot=(0, 0, 0, 0, 10))


# ---- a won level; both end in a pose for the photograph

CHEEK = (0.36, 0.16, 0.06)  # where the wrist is when the fingers make a V beside the face
LOOSE_HAND = pose(rGrip=(0, *CHEEK), rPole=(1, 0.1, -1))
VICTORY = pose(rGrip=(1, *CHEEK), rArm=(20, 76, 0), rElbow=118, lArm=(-16, 44, 30), lElbow=98, hips=(0, 9, -8),
               chest=(-3, -9, 6), head=(-4, 12, 0), move=(0.055, 0, -0.03), rFoot=(0.05, 0.06, 0, 26, 4),
               lFoot=(0, 0, 0, 0, 12), hands=(0, 0), neck=0)


def delighted():
    """Sees the dress, claps, whirls round in it twice, hops, and poses."""
    clip = Clip("dui", 5.2, skirt=True, grip="head", base=HANGING | LOOSE_HAND)
    clip.at(0.35, chest=(8, 0, 0), neck=(8, 0, 0), head=(18, 0, 14), arms=(10, 44, 0), elbows=30)
    clip.at(0.7, chest=(8, 0, 0), head=(18, 0, -14), hips=(0, 0, -8))
    clip.at(1.0, neck=(0, 0, 0), chest=(-8, 0, 0), head=(-12, 0, 0), hips=(0, 0, 0), arms=(74, 24, 0), elbows=70,
            move=(0, 0, 0.03), feet=(0, 0, 0, 30, 8))
    for clap in range(3):
        clip.at(1.1 + clap * 0.2, arms=(76, -14, 0), elbows=50).at(1.2 + clap * 0.2, arms=(76, 8, 0), elbows=60)
    clip.at(1.7, face=0)
    clip.at(1.75, hips=(4, 0, -18), chest=(6, 0, -20), head=(0, 0, 16), lArm=(40, 40, 0), rArm=(-20, 50, 0), elbows=24,
            move=(0, 0, -0.08), feet=(0, 0, 0, 0, 8))
    clip.at(2.1, hips=(0, 0, 0), chest=(-4, 0, 10), head=(-8, 8, 0), arms=(10, 72, 0), elbows=10, move=(0, 0, 0.02),
            feet=(-0.03, 0, 0.004, 36, 0))
    clip.at(3.0, arms=(10, 76, 0), move=(0, 0, 0.02), feet=(-0.03, 0, 0.004, 36, 0), chest=(-4, 0, 10), head=(-8, 8, 0))
    clip.at(3.2, face=720)
    clip.at(3.35, chest=(10, 0, 0), head=(4, 0, 0), arms=(-20, 40, 0), elbows=40, move=(0, 0, -0.13),
            feet=(0.03, 0, 0, 0, 12))
    clip.at(3.62, chest=(-8, 0, 0), head=(-12, 0, 0), arms=(-24, 138, 0), elbows=10, move=(0, 0, 0.2),
            feet=(0.05, -0.04, 0.2, 50, 8))
    clip.at(3.88, chest=(8, 0, 0), head=(2, 0, 0), move=(0, 0, -0.1), feet=(0.03, 0, 0, 0, 12), arms=(10, 60, 0),
            elbows=80)
    clip.at(3.88, LOOSE_HAND)
    return clip.at(4.3, VICTORY).at(4.8, VICTORY | pose(head=(-4, 15, 4)))


def yes():
    """A jump with the fist, and the pose."""
    clip = Clip("ye", 1.8, skirt=True, grip="head", base=HANGING | LOOSE_HAND)
    clip.at(0.22, hips=(10, 0, 0), chest=(14, 0, -10), head=(-4, 0, 0), rArm=(-30, 30, 0), rElbow=100,
            lArm=(-20, 40, 0), move=(0, 0, -0.15))
    clip.at(0.5, hips=(0, 0, 0), chest=(-8, 0, 14), head=(-12, 0, 0), rArm=(-16, 146, 0), rElbow=6, lArm=(10, 50, 0),
            lElbow=80, move=(0, 0, 0.2), lFoot=(0.02, -0.08, 0.26, 60, 6), rFoot=(0, 0, 0.17, 40, 6))
    clip.at(0.78, chest=(8, 0, 0), hips=(6, 0, 0), move=(0, 0, -0.1), feet=(0.03, 0, 0, 0, 12), rArm=(40, 50, 0),
            rElbow=120)
    clip.at(0.78, LOOSE_HAND)
    return clip.at(1.2, VICTORY).at(1.7, VICTORY | pose(head=(-4, 14, 4)))
