"""Ways to go down and stay down, each in about a second."""
import math

from motion import Clip, pose

ON_BACK = pose(move=(0, -0.5, -0.65), hips=(-88, 0, 0), spine=(4, 0, 0), chest=(6, 0, 0), neck=(14, 0, 0),
               head=(20, 0, 0), steady=0, arms=(-4, 78, 0), elbows=14, legs=(-1, 14), shins=2, ankles=20, air=1)
ON_FACE = pose(move=(0, 0.3, -0.66), hips=(88, 0, 0), spine=(-6, 0, 0), chest=(-8, 0, 0), neck=(-16, 0, 0),
               head=(-18, 0, 22), steady=0, lArm=(140, 30, 0), rArm=(0, 40, 0), elbows=30, legs=(-2, 12), shins=4,
               ankles=50, air=1)
UPRIGHT = pose(air=0, steady=0.6, neck=0)
KNEELING = pose(move=(0, 0.05, -0.385), legs=(6, 10), shins=96, ankles=50, air=1)


def backwards(name, standing, seconds=1.1):
    """Struck in the chest: a step back, sits through, hits the ground with arms flung out."""
    clip = Clip(name, seconds, base=UPRIGHT | standing)
    clip.at(0.1, hips=(-10, 0, 0), chest=(-16, 0, 0), head=(-22, 0, 0), arms=(55, 30, 0), elbows=30,
            rFoot=(0, -0.16, 0, 20, 0), move=(0, -0.06, -0.05))
    clip.at(0.4, hips=(-44, 0, 0), chest=(10, 0, 0), head=(12, 0, 0), arms=(80, 45, 0), elbows=20, legs=(62, 10),
            shins=60, move=(0, -0.28, -0.42), air=1)
    clip.at(0.62, ON_BACK | pose(legs=(46, 16), shins=30, arms=(10, 95, 0), head=(8, 0, 0)))
    clip.at(0.78, legs=(20, 16), shins=26, head=(24, 0, 0), hips=(-84, 0, 0))
    return clip.at(0.98, ON_BACK)


def crumple(name, standing, seconds=1.2):
    """Drops to the knees, sways, falls on the face."""
    clip = Clip(name, seconds, base=UPRIGHT | standing)
    clip.at(0.08, hips=(6, 0, 0), chest=(18, 0, 0), head=(22, 0, 0), arms=(20, 14, 0), elbows=50, move=(0, 0, -0.1))
    clip.at(0.34, KNEELING | pose(hips=(-6, 0, 0), spine=(0, 0, 0), chest=(-10, 0, 0), head=(-18, 0, 10),
                                  arms=(-10, 30, 0), elbows=10))
    clip.at(0.54, hips=(10, 6, 0), chest=(2, 0, 0), head=(10, 0, 10), move=(0, 0.1, -0.39))
    clip.at(0.84, ON_FACE | pose(shins=46, head=(-10, 0, 10), legs=(0, 12)))
    return clip.at(1.04, ON_FACE)


def spin(name, standing, seconds=1.15):
    """Thrown round by a hit on the left shoulder, ends face down."""
    clip = Clip(name, seconds, base=UPRIGHT | standing)
    clip.at(0, face=0)
    clip.at(0.12, face=30, hips=(0, 0, 10), chest=(-6, -10, 30), head=(0, 0, -30), lArm=(-50, 60, 0), rArm=(60, 40, 0),
            elbows=20, move=(0, -0.03, -0.05))
    clip.at(0.42, face=130, hips=(20, 14, 0), chest=(10, 0, 12), head=(6, 0, 0), arms=(20, 80, 0), legs=(24, 8),
            shins=50, move=(0, 0.12, -0.3), air=1)
    clip.at(0.74, ON_FACE | pose(face=172, hips=(84, 10, 0), shins=40, arms=(60, 80, 0)))
    return clip.at(0.98, ON_FACE | pose(face=176, hips=(88, 4, 0)))


def plank(name, standing, seconds=1.15):
    """Stiff as a board, backwards over the heels; the arms come down last."""
    clip = Clip(name, seconds, base=UPRIGHT | standing)
    for time, angle in ((0, 0), (0.14, 4), (0.34, 20), (0.5, 48), (0.64, 86), (0.74, 78), (0.84, 87)):
        turn = math.radians(angle)
        clip.at(time, hips=(-angle, 0, 0),
                move=(0, -0.76 * math.sin(turn), 0.78 * math.cos(turn) - 0.78 + 0.12 * math.sin(turn)))
    clip.at(0.1, pose(legs=(0, 5), shins=2, ankles=0, air=1, spine=(0, 0, 0), chest=(-4, 0, 0), head=(-8, 0, 0)))
    clip.at(0.6, neck=(0, 0, 0), head=(-4, 0, 0))
    clip.at(0.68, neck=(16, 0, 0), head=(20, 0, 0), steady=0, spine=(4, 0, 0), chest=(6, 0, 0))
    return clip.at(0.8, arms=(84, 10, 0), elbows=6).at(1.05, arms=(0, 70, 0), elbows=16, hands=(0, 0))


def topple(name, standing, seconds=1.15, girth=1.9):
    """Too round to fall: sits down, bounces, rolls on the back with the feet up."""
    clip = Clip(name, seconds, base=UPRIGHT | standing, girth=girth)
    clip.at(0.1, hips=(-8, 0, 0), chest=(-10, 0, 0), head=(-20, 0, 0), arms=(60, 50, 0), elbows=20,
            move=(0, -0.05, -0.06))
    clip.at(0.34, hips=(-16, 0, 0), chest=(10, 0, 0), head=(14, 0, 0), arms=(30, 80, 0), legs=(88, 22), shins=20,
            ankles=-10, air=1, move=(0, -0.25, -0.6))
    clip.at(0.48, move=(0, -0.29, -0.52), hips=(-30, 0, 0), arms=(50, 100, 0), head=(4, 0, 0))
    clip.at(0.64, move=(0, -0.34, -0.58), hips=(-70, 0, 0), legs=(100, 26), shins=40, head=(22, 0, 0), steady=0)
    clip.at(0.86, hips=(-84, 0, 0), legs=(84, 30), shins=60, arms=(10, 90, 0), neck=(12, 0, 0))
    return clip.at(1.1, hips=(-78, 0, 0), legs=(70, 32), shins=70)


def dive(name, standing, seconds=1.1):
    """Runs on into the ground: head first, heels over the back, flat."""
    clip = Clip(name, seconds, base=UPRIGHT | standing)
    clip.at(0.12, hips=(40, 0, 0), chest=(20, 0, 0), head=(0, 0, 0), arms=(-20, 40, 0), elbows=10,
            move=(0, 0.08, -0.16), air=0.4)
    clip.at(0.34, hips=(92, 0, 0), spine=(-8, 0, 0), chest=(-14, 0, 0), neck=(-16, 0, 0), head=(-20, 0, 0), steady=0,
            move=(0, 0.3, -0.5), arms=(-30, 60, 0), legs=(-20, 10), shins=40, ankles=40, air=1)
    clip.at(0.52, hips=(104, 0, 0), legs=(-44, 14), shins=80, move=(0, 0.36, -0.56), arms=(20, 90, 0))
    clip.at(0.8, ON_FACE | pose(move=(0, 0.4, -0.66), arms=(30, 90, 0), head=(-18, 0, 0)))
    return clip.at(0.9, legs=(-8, 14), shins=16).at(1.05, legs=(-2, 14), shins=4)


def sideways(name, standing, seconds=1.1):
    """Pushed over to the left, the right leg swings up."""
    clip = Clip(name, seconds, base=UPRIGHT | standing)
    clip.at(0.1, hips=(0, 10, 0), chest=(4, 16, 0), head=(0, -20, 0), lArm=(10, 60, 0), rArm=(20, 80, 0), elbows=20,
            move=(0.05, 0, -0.04))
    clip.at(0.4, hips=(0, 50, 0), spine=(0, -8, 0), chest=(0, -8, 0), head=(0, -16, 0), lArm=(20, 110, 0),
            rArm=(20, 70, 0), lLeg=(10, 0), rLeg=(4, 34), shins=24, move=(0.34, 0, -0.4), air=1)
    clip.at(0.64, hips=(4, 88, 0), spine=(0, -4, 0), chest=(0, 0, 0), neck=(0, -14, 0), head=(0, -20, 0), steady=0,
            lLeg=(16, 0), rLeg=(4, 20), move=(0.46, 0, -0.65), lArm=(84, 90, 0), rArm=(40, 30, 0))
    return clip.at(0.84, hips=(-20, 86, 0), rLeg=(24, 2), shins=30, rArm=(60, 10, 0), elbows=40, ankles=30)


def flung(name, standing, seconds=1.5):
    """Carried away backwards with arms and legs trailing ahead, then slides on the back."""
    clip = Clip(name, seconds, base=UPRIGHT | standing)
    clip.at(0.1, hips=(14, 0, 0), spine=(14, 0, 0), chest=(18, 0, 0), head=(16, 0, 0), arms=(84, 16, 0), elbows=6,
            legs=(50, 8), shins=6, move=(0, -0.04, 0.06), air=1)
    clip.at(0.5, hips=(-14, 0, 0), head=(24, 0, 0), arms=(96, 24, 0), legs=(76, 12), shins=10, ankles=30,
            move=(0, -0.1, 0.02))
    clip.at(0.86, ON_BACK | pose(move=(0, -0.2, -0.65), legs=(60, 18), shins=30, arms=(60, 80, 0)))
    return clip.at(1.06, legs=(20, 18), shins=30).at(1.3, ON_BACK | pose(move=(0, -0.2, -0.65)))


def tumble(name, standing, seconds=1.5):
    """Off a roof: over the edge, once round in the air with rowing arms, flat on the back."""
    clip = Clip(name, seconds, base=UPRIGHT | standing, late=0.8)
    clip.at(0.16, hips=(20, 0, 0), chest=(14, 0, 0), head=(-10, 0, 0), arms=(-60, 40, 0), elbows=10,
            move=(0, 0.1, -0.04), air=0.3, steady=0)
    clip.at(0.5, hips=(120, 0, 0), spine=(10, 0, 0), chest=(16, 0, 0), head=(0, 0, 0), lArm=(150, 30, 0),
            rArm=(20, 60, 0), lLeg=(50, 14), rLeg=(-20, 14), shins=50, move=(0, 0.1, 0), air=1)
    clip.at(0.8, hips=(220, 0, 0), lArm=(10, 70, 0), rArm=(140, 40, 0), lLeg=(-10, 14), rLeg=(70, 14), shins=40,
            move=(0, 0, 0))
    clip.at(1.06, ON_BACK | pose(hips=(268, 0, 0), move=(0, -0.1, -0.65), legs=(40, 20), shins=30, arms=(20, 96, 0)))
    clip.at(1.2, hips=(276, 0, 0), legs=(24, 18), shins=36)
    return clip.at(1.4, ON_BACK | pose(hips=(272, 0, 0), move=(0, -0.1, -0.65)))


def drop(name, standing, high, seconds=1.3):
    """Has lost what he hung on: stands in the air for a moment, falls, and sits down hard."""
    clip = Clip(name, seconds, base=UPRIGHT | standing, ground=False, late=0.8)
    rowing = pose(arms=(0, 130, 0), elbows=20, legs=(30, 14), shins=40, air=1, head=(-8, 0, 0))
    clip.at(0, rowing, place=(0, 0, high)).at(0.16, rowing, place=(0, 0, high + 0.03), move=(0, 0, 0))
    clip.at(0.4, place=(0, 0, high * 0.5), arms=(0, 165, 0), legs=(50, 14))
    clip.at(0.54, place=(0, 0, 0), hips=(-16, 0, 0), legs=(88, 22), shins=20, arms=(30, 80, 0), move=(0, -0.2, -0.6))
    clip.at(0.66, move=(0, -0.24, -0.5), place=(0, 0, 0))
    clip.at(0.9, ON_BACK | pose(legs=(40, 20), shins=30))
    return clip.at(1.15, ON_BACK)
