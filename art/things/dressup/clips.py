"""The girl of the dressing room. She leaves the picture to her left and comes back in from her right."""
import math

from gait import travel
from motion import Clip, pose

AWAY = 0.9  # metres to the side at which nothing of her is seen, not even the ball gown; the stage isn't empty for long
STEPS = 1.65  # seconds of each way
WAIST_GRIP, CHIN_GRIP, CHEEK_GRIP = (0.135, 0.015, -0.06), (0.05, 0.155, 0.125), (0.2, 0.13, 0.17)  # from the chest
HANGING = pose(arms=(4, 32, 0), elbows=12, hands=(-28, 0), feet=(-0.008, 0, 0, 0, 6), move=(0, 0, -0.004), steady=0.6,
               hips=0, spine=0, chest=0, neck=0, head=0, grips=(0, *WAIST_GRIP), poles=(1, -0.35, -0.2))
ON_HIP = HANGING | pose(rGrip=(1, *WAIST_GRIP), rHand=(-40, 20), hips=(0, -6, 8), chest=(-3, 9, -4), head=(0, -9, -4),
                        move=(-0.035, 0, -0.006), lFoot=(-0.012, 0.07, 0, 28, 10), rFoot=(-0.01, 0, 0, 0, 10))
SHY = HANGING | pose(grips=(1, 0.035, 0.135, -0.035), poles=(0.8, -0.2, -1), hands=(10, 30), chest=(-3, 0, 0),
                     head=(2, 9, 0), feet=(-0.01, 0.01, 0, 0, -5))


def clips():
    """Each with her expressions: (seconds, left eye, right eye, mouth). The first is what she does by herself."""
    calm = [look(0, "calm")]
    return [(think(), calm + blinks(1.2, 3.5, 5.6, 5.95, 8.3)),
            (sway(), calm + blinks(0.9) + [look(2.2, "glad"), look(3.6, "calm")] + blinks(5, 7.2)), (leave(), calm),
            (arrive(), calm + blinks(1.35)), (arrive_proud(), calm + [wink(0.2), look(0.58, "calm")]),
            (arrive_shy(), calm + [look(0.14, "glad"), look(0.58, "calm")]),
            (disappointed(), calm + [look(0.45, "sad")]), (stamp(), [look(0, "cross")]),
            (delighted(), calm + [(0.5, "calm", "calm", "glad"),
                                  look(1.0, "glad"), (3.5, "calm", "calm", "glad"),
                                  wink(4.3)]), (yes(), [look(0, "glad"), (1.1, "calm", "calm", "glad")]), *photo_poses()]


def look(time, name):
    return time, name, name, name


def wink(time):
    return time, "glad", "calm", "glad"


def blinks(*times):
    return [row for time in times for row in ((time, "glad", "glad", "calm"), look(time + 0.11, "calm"))]


# ---- in and out

def leave():
    clip = Clip("tui", STEPS, base=HANGING)
    clip.at(0.12, chest=(0, 0, -8), head=(0, 0, 10), move=(0, 0, -0.015))
    _swing(clip, 0.3, STEPS)
    return travel(clip, lambda part: (AWAY * _start(part), 90 * _soft(part / 0.24)), steps=6)


def arrive():
    """Goes on in the direction in which `leave` went: comes in from the other side."""
    clip = Clip("jin", STEPS, base=HANGING)
    _swing(clip, 0, 1.2)
    clip.at(1.3, chest=(4, 0, -6), head=(0, 0, -10), move=(0, 0, -0.02)).at(STEPS, HANGING)
    return travel(clip, lambda part: (-AWAY * (1 - part)**2, 90 * _soft((1 - part) / 0.3)), steps=6)


def _swing(clip, start, end):
    """Arms, hips and a little bounce of a walk with a step every 0.275 s."""
    beats = math.ceil((end - start) / 0.275)
    for step in range(beats):
        side = 1 if step % 2 else -1
        clip.at(start + step * 0.275, lArm=(-24 * side, 34, 0), rArm=(24 * side, 34, 0), elbows=20,
                hips=(2, 6 * side, 9 * side), chest=(2, -6 * side, -14 * side), head=(-2, 0, -30), move=(0, 0, -0.012))


def _start(part):
    """From standing to an even walk."""
    return part * part * (2.2 - 1.2 * part)


def _soft(part):
    part = min(1, max(0, part))
    return part * part * (3 - 2 * part)


def arrive_proud():
    clip = Clip("skdj", 0.6, base=HANGING)
    return clip.at(0.14, move=(0.02, 0, -0.03), hips=(3, 4, 0)).at(0.42, ON_HIP)


def arrive_shy():
    """A little curtsy."""
    clip = Clip("lddj", 0.6, base=HANGING)
    return clip.at(0.18, move=(0, 0, -0.05), chest=(8, 0, 0), arms=(6, 48, 0), head=(6, 6, 0)).at(0.46, SHY)


# ---- between, for minutes

def think():
    """Hand on the hip; a finger at the chin: what would suit me?"""
    clip = Clip("standby", 10, loop=True, base=ON_HIP)
    clip.at(0, ON_HIP).at(1.4, head=(-2, -4, 12), within=0.5).at(2.4, head=(0, -9, -6), within=0.5)
    down = pose(lGrip=(0, *CHIN_GRIP), lPole=(0.5, 0.1, -1), lHand=(-28, 0))
    chin = pose(lGrip=(1, *CHIN_GRIP), lPole=(0.5, 0.1, -1), head=(-5, 8, 10), lHand=(10, 0))
    clip.at(3.2, down).at(3.8, chin, chest=(-2, 4, -2))
    for tap in range(3):
        clip.at(4.0 + tap * 0.4, lHand=(26, 0)).at(4.2 + tap * 0.4, lHand=(10, 0))
    clip.at(5.2, chin | pose(head=(-7, 10, 12))).at(5.9, chin | pose(head=(-4, -8, -12)), within=0.5)
    clip.at(7, chin | pose(head=(-4, -8, -12))).at(7.6, down, head=(0, -4, 0), chest=(-3, 9, -4))
    clip.at(8.6, head=(5, -2, 6), within=0.5).at(9.4, head=(0, -9, -4), within=0.5)
    return clip.wave(4, chest=(1.6, 0, 0), move=(0, 0, 0.002))


def sway():
    """Hands folded; opens her arms and swings the dress; up on the toes."""
    clip = Clip("ldxh", 8, loop=True, base=SHY)
    opened = pose(grips=(0, 0.035, 0.135, -0.035), hands=(-34, 0))
    clip.at(0, SHY).at(0.8, SHY).at(1.5, opened).at(3.9, opened)
    for i in range(6):
        side = (1 if i % 2 else -1) * (0.7 if i in (0, 5) else 1)
        clip.at(1.2 + i * 0.55, hips=(0, 4 * side, 20 * side), chest=(-4, -3 * side, 8 * side),
                head=(2, 10 * side, -14 * side), move=(0.025 * side, 0, -0.006))
    clip.at(4.7, SHY).at(5.2, chest=(2, 0, 0), move=(0, 0, -0.015), feet=(-0.01, 0.01, 0, 0, -5))
    clip.at(5.6, move=(0, 0.03, 0.05), feet=(-0.01, 0.01, 0, 34, -5), chest=(-7, 0, 0), head=(-5, 0, 0))
    clip.at(6.2, feet=(-0.01, 0.01, 0, 34, -5), move=(0, 0.03, 0.05))
    clip.at(6.6, SHY | pose(move=(0, 0, -0.015))).at(7.1, SHY | pose(head=(2, -8, 8)))
    return clip.wave(4, chest=(1.6, 0, 0))


# ---- a lost level

def disappointed():
    """Looks down at herself, lifts the arms: what is this? Lets them drop, shakes the head."""
    clip = Clip("cuo", 2.4, base=HANGING)
    shrug = pose(head=(-4, 12, 0), arms=(14, 30, -50), elbows=86, hands=(-40, 0), collars=(14, 0), chest=(-4, 0, 0))
    clip.at(0.3, chest=(8, 0, 0), neck=(6, 0, 0), head=(16, 0, 12), arms=(14, 40, 0), elbows=30)
    clip.at(0.6, head=(16, 0, -12), chest=(8, 0, -8)).at(0.9, shrug, neck=0).at(1.3, shrug)
    clip.at(1.6, spine=(4, 0, 0), chest=(8, 0, 0), head=(6, 0, 0), arms=(10, 26, 0), elbows=8, hands=(6, 0),
            collars=(-8, 6), move=(0, -0.01, -0.015), feet=(-0.008, 0, 0, 0, -8))
    clip.at(1.82, head=(6, 0, 16)).at(2.04, head=(6, 0, -16)).at(2.24, head=(6, 0, 8))
    return clip.at(2.4, head=(5, 7, 0))


def stamp():
    """Fists down, three stamps, hands on the hips, looks away."""
    clip = Clip("duojiao", 2, base=HANGING)
    fists = pose(arms=(-14, 36, 0), elbows=6, collars=(14, 0), hands=(-50, 0), chest=(10, 0, 0), head=(-4, 0, 0),
                 hips=(3, 0, 0))
    for time, side in ((0.2, "r"), (0.56, "l"), (0.92, "r")):
        other, lean = ("l", 1) if side == "r" else ("r", -1)
        clip.at(time, fists, move=(0.03 * lean, 0, -0.004))
        clip.at(time, pose(**{side + "Foot": (0, -0.06, 0.1, 30, 8), other + "Foot": (0, 0, 0, 0, 8)}))
        clip.at(time + 0.14, chest=(14, 0, -6 * lean), head=(6, 0, 0), move=(0, 0, -0.03))
        clip.at(time + 0.14, pose(**{side + "Foot": (0, 0.02, 0, 0, 8)}))
    clip.at(1.2, grips=(0, *WAIST_GRIP))
    return clip.at(1.56, chest=(-5, -4, 8), hips=(0, 6, 8), head=(-7, -5, 14), collars=(6, 0), grips=(1, *WAIST_GRIP),
                   hands=(-40, 20), move=(0.03, 0, -0.006), rFoot=(0.03, 0.04, 0, 20, 10), lFoot=(0, 0, 0, 0, 10))


# ---- a won level; both end in a pose for the photograph

LOOSE_HAND = pose(rGrip=(0, *CHEEK_GRIP), rPole=(0.6, 0.1, -1), lGrip=(0, *WAIST_GRIP))
WAVING = pose(rGrip=(1, *CHEEK_GRIP), rHand=(-25, 0), lArm=(4, 40, 0), lElbow=10, lHand=(-38, 0), hips=(0, 6, -10),
              chest=(-3, -9, 8), head=(-2, -7, 2), move=(0.035, 0, -0.006), rFoot=(-0.012, 0.07, 0, 28, 10),
              lFoot=(-0.01, 0, 0, 0, 10), neck=0)
KICKING = pose(arms=(6, 62, 0), elbows=18, hands=(-42, 0), hips=(3, -4, 14), chest=(-4, 8, -8), head=(-2, 8, -6),
               move=(-0.04, 0, -0.004), rFoot=(-0.012, 0, 0, 0, 6), lFoot=(0.1, -0.19, 0.13, 70, -20))


def delighted():
    """Sees the dress, claps, whirls round in it twice, hops, and poses."""
    clip = Clip("dui", 5.2, base=HANGING | LOOSE_HAND)
    clip.at(0.35, chest=(8, 0, 0), neck=(8, 0, 0), head=(18, 0, 14), arms=(10, 44, 0), elbows=30)
    clip.at(0.7, chest=(8, 0, 0), head=(18, 0, -14), hips=(0, 0, -8))
    clip.at(1.0, neck=(0, 0, 0), chest=(-8, 0, 0), head=(-12, 0, 0), hips=(0, 0, 0), arms=(74, 24, 0), elbows=70,
            move=(0, 0, 0.03), feet=(0, 0, 0, 30, 8))
    for clap in range(3):
        clip.at(1.1 + clap * 0.2, arms=(76, -14, 0), elbows=50).at(1.2 + clap * 0.2, arms=(76, 8, 0), elbows=60)
    clip.at(1.7, face=0)
    clip.at(1.75, hips=(4, 0, -18), chest=(6, 0, -20), head=(0, 0, 16), lArm=(40, 40, 0), rArm=(-20, 50, 0), elbows=24,
            move=(0, 0, -0.04), feet=(0, 0, 0, 0, 8))
    clip.at(2.1, hips=(0, 0, 0), chest=(-4, 0, 10), head=(-8, 8, 0), arms=(10, 72, 0), elbows=10, move=(0, 0, 0.02),
            feet=(-0.012, 0, 0.004, 36, 0))
    clip.at(3.0, arms=(10, 76, 0), move=(0, 0, 0.02), feet=(-0.012, 0, 0.004, 36, 0), chest=(-4, 0, 10),
            head=(-8, 8, 0))
    clip.at(3.2, face=720)
    clip.at(3.35, chest=(10, 0, 0), head=(4, 0, 0), arms=(-20, 40, 0), elbows=40, move=(0, 0, -0.06),
            feet=(0, 0, 0, 0, 10))
    clip.at(3.62, chest=(-8, 0, 0), head=(-12, 0, 0), arms=(-24, 124, 0), elbows=10, move=(0, 0, 0.14),
            feet=(0.05, -0.04, 0.15, 50, 8))
    clip.at(3.88, chest=(8, 0, 0), head=(2, 0, 0), move=(0, 0, -0.05), feet=(0, 0, 0, 0, 10), arms=(10, 60, 0),
            elbows=80)
    clip.at(3.88, LOOSE_HAND)
    return clip.at(4.3, WAVING).at(4.8, WAVING | pose(head=(-2, -10, 4)))


def yes():
    """A jump with the fist, and the pose."""
    clip = Clip("ye", 1.8, base=HANGING | LOOSE_HAND)
    clip.at(0.22, hips=(10, 0, 0), chest=(14, 0, -10), head=(-4, 0, 0), rArm=(-30, 30, 0), rElbow=100,
            lArm=(-20, 40, 0), move=(0, 0, -0.06))
    clip.at(0.5, hips=(0, 0, 0), chest=(-8, 0, 14), head=(-12, 0, 0), rArm=(-16, 128, 0), rElbow=6, lArm=(10, 50, 0),
            lElbow=80, move=(0, 0, 0.14), lFoot=(0.02, -0.08, 0.2, 60, 6), rFoot=(0, 0, 0.13, 40, 6))
    clip.at(0.78, chest=(8, 0, 0), hips=(6, 0, 0), move=(0, 0, -0.05), feet=(0, 0, 0, 0, 10), rArm=(40, 50, 0),
            rElbow=120)
    return clip.at(1.2, KICKING).at(1.7, KICKING | pose(head=(-2, 11, -6)))


# ---- for the photo of each occasion

ON_TOES = pose(feet=(-0.012, 0, 0.004, 34, 0), move=(0, 0, 0.02))
LEG_UP = pose(rFoot=(-0.012, 0, 0, 0, 6), lFoot=(0.1, -0.19, 0.13, 70, -20), move=(-0.04, 0, -0.004))
HOP = pose(move=(0, 0, 0.15), feet=(0.05, -0.04, 0.16, 50, 8))
HAND_ON_HIP = pose(lGrip=(1, *WAIST_GRIP), lHand=(-40, 20))
PHOTOS = {
    "birthday": pose(grips=(1, 0.035, 0.15, 0.075), poles=(0.8, -0.2, -1), hands=(20, 20), head=(-4, 12, 4)) | ON_TOES,
    "beach": pose(arms=(-8, 122, 0), elbows=14, lHand=(30, 0), head=(-8, 8, 4), chest=(-6, 6, -6), hips=(3, -4, 10)) | LEG_UP,
    "snow": pose(grips=(1, *CHEEK_GRIP), poles=(0.6, 0.1, -1), hands=(-25, 0), head=(-4, 9, 0)),
    "concert": pose(rGrip=(1, *CHIN_GRIP), rPole=(0.5, 0.1, -1), rHand=(-10, 0), lArm=(-8, 134, 0), lElbow=8, lHand=(30, 0),
                    hips=(0, -6, 10), chest=(-5, 8, -6), head=(-8, -8, 4)),
    "tea": pose(arms=(6, 58, 0), elbows=14, hands=(-40, 0), move=(0, 0, -0.05), chest=(7, 0, 0), head=(2, 10, 0),
                lFoot=(-0.03, -0.1, 0, 30, 0)),
    "jungle": pose(grips=(1, *WAIST_GRIP), hands=(-40, 20), chest=(-6, 0, 0), head=(-8, -8, 16),
                   feet=(0.04, 0, 0, 0, 14)),
    "ball": pose(rArm=(14, 128, 0), rElbow=46, lArm=(8, 66, 0), lElbow=16, hands=(-30, 0), hips=(0, 4, -14),
                 chest=(-5, -6, 8), head=(-4, -10, 8)) | ON_TOES,
    "blossoms": SHY | pose(head=(-2, 15, 8), hips=(0, 4, -10), move=(0.02, 0, -0.004)),
    "fair": pose(arms=(-18, 126, 0), elbows=10, lHand=(30, 0), chest=(-8, 0, 0), head=(-10, 6, 0)) | HOP,
    "undersea": pose(lArm=(20, 96, 0), rArm=(-10, 70, 0), elbows=16, hands=(-30, 0), hips=(4, -10, 12),
                     chest=(-4, -6, -4), head=(-6, 12, 0)) | LEG_UP | pose(move=(-0.04, 0, 0.08)),
    "picnic": WAVING,
    "harbour": pose(rArm=(-6, 112, 0), rElbow=30, rHand=(-20, 0), chest=(-4, -5, 6), head=(-4, -9, 6)) | HAND_ON_HIP,
    "camp": pose(rArm=(6, 138, 0), rElbow=4, chest=(-7, -5, 6), head=(-14, -8, 10)) | HAND_ON_HIP,
    "lanterns": pose(arms=(66, 22, 0), elbows=58, hands=(-20, 0), chest=(-4, 0, 0), head=(-8, 9, 0)) | ON_TOES,
    "fairyland": pose(arms=(10, 78, 0), elbows=12, hands=(-30, 0), hips=(0, -4, 22), chest=(-4, 4, 8),
                      head=(-6, 10, -12)) | ON_TOES,
}


def photo_poses():
    """Each is a single pose; she winks in every third."""
    faces = (look(0, "glad"), (0, "calm", "calm", "glad"), wink(0))
    return [(Clip(name, 0.1, base=HANGING | held), [faces[k % 3]]) for k, (name, held) in enumerate(PHOTOS.items())]
