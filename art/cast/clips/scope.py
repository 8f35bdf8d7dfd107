"""People under the scope, seen from afar: clear outlines. They walk 0.8 metres a second."""
import math

import falls
from dances import bounce, cheer, disco
from gait import Manner, Step, gait
from motion import Clip, pose

HANGING = pose(arms=(4, 14, 0), elbows=14, hands=(8, 0), feet=(0.01, 0, 0, 0, 8), move=(0, 0, -0.014))
PACE = 0.8
FLOATING = 1.15  # how high balloons carry somebody


def clips():
    return [
        idle(), phone(), text(), guard(), aim(), wave(), balance(), scared(), party(), gloat(), brandish(),
        ride(), peek(), hop("hop", 0.55), hop("bounce", 1.1, 0.38), float_(),
        walk(), stroll(), strut(), sneak(),
        falls.backwards("die_back", HANGING), falls.crumple("die_front", HANGING), falls.spin("die_spin", HANGING),
        falls.sideways("die_left", HANGING), falls.sideways("die_right", HANGING).flip(),
        falls.flung("die_flung", HANGING), falls.tumble("die_fall", HANGING),
        falls.plank("die_plank", HANGING), falls.topple("die_topple", HANGING),
        falls.drop("die_drop", HANGING, FLOATING),
    ]


# ---- where they stand

def idle():
    clip = Clip("idle", 5, loop=True, base=HANGING)
    clip.wave(2, chest=(2, 0, 0), move=(0, 0, 0.005), arms=(0, 2, 0))
    clip.at(0, hips=(0, 5, 0), chest=(0, -5, 0), move=(0.04, 0, -0.016))
    clip.at(2.5, hips=(0, -5, 0), chest=(0, 5, 0), move=(-0.04, 0, -0.016), within=0.7)
    clip.at(4.9, hips=(0, 5, 0), chest=(0, -5, 0), move=(0.04, 0, -0.016), within=0.7)
    clip.at(1, head=(0, 4, 30), within=0.4).at(1.9, head=(0, 0, 0), within=0.4)
    return clip.at(3.4, head=(4, -4, -30), within=0.4).at(4.4, head=(0, 0, 0), within=0.4)


def phone():
    """Talks with the free hand."""
    base = HANGING | pose(rGrip=(1, 0.27, 0.05, 0.04), rPole=(1, 0.3, -0.6), rHand=(0, 0), head=(4, -10, 0),
                          lArm=(10, 20, 0), lElbow=70)
    clip = Clip("phone", 4, loop=True, grip="head", base=base)
    clip.at(0, lArm=(24, 26, 0), lElbow=90, move=(0.03, 0, -0.02), hips=(0, 4, 0))
    clip.at(0.5, lArm=(34, 50, 0), lElbow=50, head=(6, -10, 6))
    clip.at(0.9, lArm=(24, 26, 0), lElbow=95).at(1.3, lArm=(36, 54, 0), lElbow=46, head=(-4, -8, -6))
    clip.at(1.9, lArm=(6, 18, 0), lElbow=24)
    clip.at(2.4, move=(-0.03, 0, -0.02), hips=(0, -4, 0), chest=(0, 0, 12), head=(10, -8, 10))
    clip.at(3.2, head=(-6, -12, 0), chest=(-4, 0, 0))
    return clip.wave(2, chest=(2, 0, 0))


def text():
    """Bent over a small screen."""
    base = HANGING | pose(chest=(10, 0, 0), neck=(10, 0, 0), head=(14, 0, 0), rArm=(34, 4, 20), rElbow=104,
                          lArm=(26, 8, 24), lElbow=100)
    clip = Clip("text", 3.2, loop=True, base=base)
    clip.wave(1, hips=(0, 4, 0), move=(0.03, 0, 0), chest=(0, -4, 0)).wave(8, lHand=(14, 0), lElbow=4)
    clip.at(1.6, head=(14, 0, 0)).at(1.9, head=(-10, 6, 14), within=0.3).at(2.6, head=(-10, 6, 14))
    return clip.at(2.9, head=(14, 0, 0))


def guard():
    """Arms crossed, rocks on the heels."""
    base = pose(chest=(-2, 0, 0), lGrip=(1, -0.06, 0.17, 0.03), rGrip=(1, -0.05, 0.2, -0.02), poles=(1, 0.1, -0.5),
                feet=(0.07, 0, 0, 0, 16), move=(0, 0, -0.02), head=(4, 0, 0))
    clip = Clip("guard", 4, loop=True, base=base)
    clip.at(0, head=(4, 0, 0)).at(0.8, head=(2, 0, 32), within=0.4).at(1.6, head=(2, 0, 32))
    clip.at(2.4, head=(2, 0, -32), within=0.6).at(3.2, head=(2, 0, -32)).at(3.7, head=(4, 0, 0))
    clip.add(lambda phase: {"lFoot": _heel(phase), "rFoot": _heel(phase)})
    return clip.wave(1, hips=(0, 3, 0), chest=(0, -3, 0))


def _heel(phase):
    """A foot whose heel leaves the ground twice a clip."""
    return (0, 0, 0, 14 * max(0, 1 - abs(phase * 4 % 2 - 1) * 2), 0)


def aim():
    """A long gun at the shoulder, from target to target."""
    base = pose(hips=(4, 0, -28), chest=(6, 0, -6), head=(6, -8, 32), rGrip=(1, 0.02, 0.2, 0.13),
                lGrip=(1, -0.12, 0.32, 0.13), rPole=(1, -0.2, 0), lPole=(0.3, 0, -1), lFoot=(0.04, 0.16, 0, 0, 4),
                rFoot=(0.04, -0.12, 0, 0, 40), move=(0, 0.02, -0.06))
    clip = Clip("aim", 3.6, loop=True, base=base)
    clip.at(0, hips=(4, 0, -36)).at(1.2, hips=(4, 0, -36)).at(1.8, hips=(4, 0, -14)).at(3, hips=(4, 0, -14))
    return clip.wave(2, chest=(1.5, 0, 0), move=(0, 0, 0.004))


def wave():
    """Someone over there!"""
    base = HANGING | pose(lArm=(-14, 44, 30), lElbow=100, hips=(0, -6, 0), chest=(-4, 6, 0), head=(-6, -8, 0),
                          move=(-0.04, 0, -0.02))
    clip = Clip("wave", 2.4, loop=True, base=base)
    for swing in range(6):
        clip.at(swing * 0.4, rArm=(-10, 150 if swing % 2 else 118, 0), rElbow=8 if swing % 2 else 44)
    clip.wave(2, move=(0, 0, 0.02), chest=(0, 4, 0))
    return clip.add(lambda phase: {"lFoot": _heel(phase)})


def balance():
    """On something that moves."""
    base = pose(arms=(10, 66, 0), elbows=14, feet=(0.09, 0, 0, 0, 20), move=(0, 0, -0.08), chest=(4, 0, 0))
    clip = Clip("balance", 3, loop=True, late=1.6, base=base)
    clip.wave(1, hips=(0, -7, 0), chest=(0, 12, 0), move=(0.06, 0, 0), lArm=(0, -26, 0), rArm=(0, 26, 0))
    return clip.wave(2, 0.2, chest=(7, 0, 0), move=(0, 0.02, 0.02), arms=(14, 0, 0), head=(-5, 0, 0))


def scared():
    """Knees knock, hands at the cheeks, looks for a way out."""
    base = pose(grips=(1, 0.27, 0.14, 0.0), poles=(0.8, 0.2, -1), spine=(8, 0, 0), chest=(10, 0, 0),
                feet=(-0.01, 0, 0, 0, -8), knees=-12, move=(0, 0, -0.09))
    clip = Clip("scared", 2.4, loop=True, grip="head", late=0.6, base=base)
    clip.at(0, head=(0, 0, 26)).at(0.9, head=(0, 0, 26)).at(1.15, head=(0, 0, -26)).at(2.1, head=(0, 0, -26))
    return clip.wave(12, move=(0.007, 0, 0), knees=5, chest=(0, 1, 0))


def party():
    clip = bounce(Clip("party", 12, bpm=120, loop=True, base=HANGING), 12)
    return disco(cheer(clip, 0), 4)


def gloat():
    """Rubs his hands, then throws his head back and laughs."""
    rubbing = pose(chest=(12, 0, 0), head=(-6, 0, 0), arms=(30, 6, 34), elbows=92, move=(0, 0, -0.05))
    laughing = pose(chest=(-14, 0, 0), head=(-16, 0, 0), arms=(-14, 44, 30), elbows=100, move=(0, 0.03, -0.02))
    clip = Clip("gloat", 3.2, loop=True, base=HANGING | pose(feet=(0.06, 0, 0, 0, 16)))
    clip.at(0, rubbing).at(1.3, rubbing).at(1.7, laughing).at(2.8, laughing)
    return clip.wave(10, chest=(2.5, 0, 0), lElbow=7, rElbow=-7, move=(0, 0, 0.008))


def brandish():
    """Shakes whatever he holds above his shoulder, the other fist on the hip."""
    base = HANGING | pose(lArm=(-14, 44, 30), lElbow=100, rArm=(30, 48, -50), rElbow=44, chest=(-4, 4, 0),
                          feet=(0.08, 0, 0, 0, 18), move=(0, 0, -0.04))
    clip = Clip("brandish", 2.4, loop=True, base=base)
    clip.wave(1, chest=(0, 0, 14), head=(0, 4, 12), move=(0.03, 0, 0))
    return clip.wave(4, rArm=(16, 6, 0), rElbow=18, move=(0, 0, 0.015))


def ride():
    """On a sledge or a skateboard, whose road he takes."""
    clip = balance()
    clip.name, clip.ground = "ride", False
    return clip.add(lambda phase: {"place": (0, 0, 0.24)})


def peek():
    """Comes out of a barrel, looks around, and is gone again. Hidden, he is all below its floor."""
    base = HANGING | pose(arms=(30, 10, 30), elbows=80, feet=(-0.03, 0, 0, 0, 0))
    clip = Clip("peek", 4.2, loop=True, late=0.8, base=base, ground=False)
    clip.at(0, place=(0, 0, 0)).at(2.5, place=(0, 0, 0)).at(2.62, place=(0, 0, 0.08), head=(0, 0, 0))
    clip.at(2.8, place=(0, 0, -1.95)).at(3.9, place=(0, 0, -1.95)).at(4.1, place=(0, 0, 0.12))
    clip.at(0.3, head=(0, 0, 30), chest=(4, 0, 10)).at(1.1, head=(0, 0, 30), chest=(4, 0, 10))
    return clip.at(1.5, head=(0, 0, -30), chest=(4, 0, -10)).at(2.3, head=(0, 0, -30), chest=(4, 0, -10))


def hop(name, high, floor=0.0):
    """Jumps up and down, and cheers at the top."""
    clip = Clip(name, 0.9 + high * 0.5, loop=True, base=HANGING, ground=False)
    crouched = pose(move=(0, 0, -0.16), chest=(12, 0, 0), arms=(-30, 14, 0), elbows=30)
    stretched = pose(move=(0, 0, 0), chest=(-6, 0, 0), arms=(0, 140, 0), elbows=10)
    length = clip.seconds
    clip.at(0, crouched).at(length * 0.3, stretched).at(length * 0.72, stretched)
    flight = lambda phase: max(0, 1 - ((phase - 0.52) / 0.42) ** 2)
    return clip.add(lambda phase: {"place": (0, 0, floor + high * flight(phase))})


def float_():
    """Hangs on balloons by the right hand, kicks, and waves to those below."""
    base = pose(rArm=(4, 164, 0), rElbow=10, rHand=(0, 0), hips=(0, 5, 0), chest=(0, 5, 0), head=(4, -8, 0), legs=(10, 5),
                shins=24, air=1)
    clip = Clip("float", 2.4, loop=True, base=base, ground=False)
    for swing in range(6):
        clip.at(swing * 0.4, lArm=(-10, 96 if swing % 2 else 70, 0), lElbow=12 if swing % 2 else 58)
    clip.add(lambda phase: {"place": (0, 0, FLOATING + 0.12 * math.sin(phase * math.tau))})
    return clip.wave(2, lLeg=(26, 0), rLeg=(-26, 0), lShin=16, rShin=-16).wave(1, hips=(0, 4, 0))


# ---- ways to walk

def walk():
    clip = Clip("walk", 1.04, loop=True, base=HANGING | pose(feet=0, chest=(2, 0, 0)))
    return gait(clip, PACE, step=Step(), manner=Manner(bob=0.014, arms=30))


def stroll():
    """Hands behind the back, eyes on the clouds."""
    base = pose(chest=(-6, 0, 0), head=(-8, 0, 0), arms=(-34, 6, 60), elbows=40, move=(0, 0, -0.012))
    clip = Clip("stroll", 2.4, loop=True, base=base)
    clip.wave(1, head=(0, 6, 20))
    manner = Manner(bob=0.016, sway=0.04, drop=5, hips=9, chest=6, arms=0, elbows=0)
    return gait(clip, PACE, cycles=2, step=Step(lift=(0.05, 0.06), toes=14), manner=manner)


def strut():
    """The street belongs to him."""
    base = pose(hips=(-4, 0, 0), chest=(-8, 0, 0), head=(4, 0, 0), arms=(0, 34, 0), elbows=26, move=(0, 0, -0.03))
    clip = Clip("strut", 1.1, loop=True, late=1.3, base=base)
    clip.wave(1, 0.05, spine=(0, 7, 0), head=(0, -6, 0))
    manner = Manner(bob=0.03, sway=0.055, drop=8, hips=12, chest=18, arms=34, elbows=14, nod=4)
    return gait(clip, PACE, step=Step(lift=(0.07, 0.09), toes=22, out=0.03), manner=manner)


def sneak():
    """On tiptoe with high knees, hands like paws."""
    base = pose(hips=(14, 0, 0), spine=(12, 0, 0), chest=(10, 0, 0), head=(-6, 0, 0), arms=(46, 14, 0), elbows=96,
                hands=(60, 0), move=(0, -0.03, -0.11))
    clip = Clip("sneak", 1.3, loop=True, base=base)
    clip.wave(1, head=(0, 0, 26))
    manner = Manner(bob=0.03, sway=0.04, drop=5, hips=8, chest=10, arms=14, elbows=6, nod=4)
    return gait(clip, PACE, step=Step(stance=0.56, lift=(0.16, 0.2), strike=26, push=46, toes=4), manner=manner)
