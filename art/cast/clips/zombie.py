"""Twelve zombies, nine manners. A zombie plays "Run.<its manner>" where there is one, else "Run"; so for all states."""
import math
from dataclasses import replace

import falls
from gait import Manner, Step, gait
from motion import Clip, mirrored, pose

SLACK = pose(hips=(4, 0, 0), spine=(10, 0, 0), chest=(14, 0, 0), head=(4, 10, 0), lArm=(28, 12, 0), rArm=(16, 16, 0),
             lElbow=24, rElbow=14, lCollar=(10, 10), hands=(30, 0), move=(0, 0, -0.05), feet=(0.02, 0, 0, 0, 10))
REACHING = pose(chest=(4, 0, 0), head=(-6, 8, 0), lArm=(84, 6, 0), rArm=(72, 6, 0), elbows=8, collars=(8, 14),
                hands=(35, 0), move=(0, 0, -0.03))
ARMOURED = pose(spine=(4, 0, 0), chest=(6, 0, 0), head=(6, 0, 0), lArm=(34, 30, 20), rArm=(50, 22, 20), elbows=55,
                hands=(20, 0), move=(0, 0, -0.05), feet=(0.05, 0, 0, 0, 16))
BROKEN = pose(spine=(-4, 0, 0), chest=(2, 0, 0), head=(0, 26, 0), lArm=(30, 46, 10), lElbow=95, lHand=(70, 0),
              rArm=(-6, 34, 0), rElbow=20, rHand=(40, 0), move=(0, 0, -0.02))
ROUND = pose(hips=(-4, 0, 0), spine=(-4, 0, 0), chest=(-2, 0, 0), head=(6, 0, 0), arms=(16, 52, 0), elbows=26,
             hands=(20, 0), move=(0, 0, -0.04), knees=14, feet=(0.09, 0, 0, 0, 24))
HUNCHED = pose(steady=0.75, hips=(28, 0, 0), spine=(20, 0, 0), chest=(16, 0, 0), head=(-10, 0, 0), arms=(52, 16, 0),
               elbows=14, hands=(20, 0), move=(0, -0.08, -0.15))
PROWLING = pose(hips=(90, 0, 0), spine=(2, 0, 0), chest=(-4, 0, 0), neck=(-32, 0, 0), head=(-44, 0, 0), steady=0.1,
                move=(0, -0.12, -0.42), knees=34, feet=(0.1, -0.24, 0, 30, 24), grips=(1, 0.2, 0.3, 0.05),
                poles=(1, 0.1, 0.4), hands=(-60, 0))


def clips():
    return [
        stand("Stand", SLACK), stand("Stand.march", ARMOURED, girth=1.25), stand("Stand.totter", BROKEN, skirt=True),
        stand("Stand.waddle", ROUND, girth=1.9), lurk(),
        shuffle(), reach(), limp(), sway(), hunch(), march(), totter(), waddle(), prowl(),
        damage("Damage", SLACK), damage("Damage.waddle", ROUND, girth=1.9), cower(), flinch(),
        grab("Attack", SLACK), smash(), slap(), bump(), pounce(),
        shot(falls.plank("Death.reach", REACHING), haste=0.6),
        *(shot(fall) for fall in (
            falls.backwards("Death", SLACK), falls.crumple("Death.limp", SLACK),
            falls.spin("Death.sway", SLACK), falls.dive("Death.hunch", SLACK),
            falls.crumple("Death.march", ARMOURED).flip(),
            falls.spin("Death.totter", BROKEN).flip(), falls.topple("Death.waddle", ROUND))),
        shot(drop(), POUNCED),
    ]


# ---- walks

def shuffle():
    clip = Clip("Run", 1, loop=True, late=2, base=SLACK)
    clip.wave(1, 0.1, head=(0, 12, 0), spine=(0, 8, 0), lArm=(0, 6, 0)).wave(2, head=(6, 0, 0))
    step = Step(stance=0.56, lift=(0.05, 0.03), strike=-6, push=38, toes=10)
    manner = Manner(bob=0.02, sway=0.05, drop=7, hips=10, chest=6, arms=20, elbows=8, nod=4)
    return gait(clip, 1.5, step=step, manner=manner)


def reach():
    clip = Clip("Run.reach", 0.95, loop=True, late=1.6, base=REACHING)
    clip.wave(1, 0.1, head=(0, 12, 0), spine=(0, 8, 0)).wave(2, 0.2, lArm=(8, 0, 0), rArm=(-8, 0, 0))
    step = Step(stance=0.54, lift=(0.1, 0.1), strike=-14, push=30, toes=14, out=0.02)
    manner = Manner(bob=0.02, sway=0.06, drop=9, hips=14, chest=8, arms=5, elbows=0, nod=3)
    return gait(clip, 1.6, step=step, manner=manner)


def limp():
    """Drags the right foot after it."""
    base = SLACK | pose(hips=(6, -4, 0), spine=(8, -10, 0), head=(0, 16, 0), lArm=(70, 14, 0), lElbow=30,
                        rArm=(4, 20, 0), rElbow=8, rCollar=(-10, 0))
    clip = Clip("Run.limp", 1.1, loop=True, late=2, base=base)
    clip.wave(1, 0.15, spine=(10, 8, 0), head=(-6, 0, 0))
    left = dict(stance=0.62, strike=-12, push=40)
    right = dict(start=0.55, stance=0.46, lift=(0.012, 0.006), strike=28, push=50, toes=50, out=0.04)
    manner = Manner(bob=0.03, sway=0.07, drop=10, hips=12, chest=6, arms=12, elbows=4, nod=3)
    return gait(clip, 1.3, left=left, right=right, manner=manner)


def sway():
    """As if the ground were a ship."""
    base = SLACK | pose(spine=(0, 0, 0), chest=(-4, 0, 0), head=(-8, 0, 0), arms=(0, 44, 0), elbows=30)
    clip = Clip("Run.sway", 2, loop=True, late=2, base=base)
    clip.wave(1, spine=(8, 15, 0), head=(0, -18, 10), move=(0.08, 0, 0), lArm=(20, 16, 0), rArm=(-20, -16, 0))
    step = Step(stance=0.56, lift=(0.1, 0.07), strike=-12, push=35, toes=20, out=0.05)
    manner = Manner(bob=0.025, sway=0.05, drop=8, hips=14, chest=10, arms=16, elbows=10, nod=5)
    return gait(clip, 1.5, cycles=2, step=step, manner=manner)


def hunch():
    """Low and fast, hands near the ground."""
    clip = Clip("Run.hunch", 0.72, loop=True, late=1.2, base=HUNCHED)
    clip.wave(1, 0.1, head=(0, 9, 0))
    step = Step(stance=0.46, lead=0.55, lift=(0.14, 0.1), strike=-8, push=45, toes=14, out=0.03)
    manner = Manner(bob=0.03, bob_at=0.45, sway=0.04, drop=6, hips=14, chest=14, arms=34, elbows=10, nod=4)
    return gait(clip, 2.2, step=step, manner=manner)


def march():
    """Heavy gear, heavy steps."""
    clip = Clip("Run.march", 0.95, loop=True, girth=1.25, base=ARMOURED | pose(feet=0))
    clip.wave(1, spine=(0, 6, 0), head=(0, -8, 0))
    step = Step(stance=0.58, lift=(0.13, 0.14), strike=-16, push=25, toes=16, out=0.05)
    manner = Manner(bob=0.04, sway=0.06, drop=4, hips=8, chest=14, arms=18, elbows=6, nod=4)
    return gait(clip, 1.5, step=step, manner=manner)


def totter():
    """On heels that she lost long ago."""
    clip = Clip("Run.totter", 0.84, loop=True, late=1.5, skirt=True, base=BROKEN)
    clip.wave(1, head=(0, 8, 0)).wave(2, 0.1, rArm=(6, 6, 0), lHand=(12, 0))
    step = Step(stance=0.54, lift=(0.09, 0.05), strike=16, push=48, toes=-6, out=-0.05)
    manner = Manner(bob=0.02, sway=0.06, drop=15, hips=16, chest=12, arms=10, elbows=6, nod=2)
    return gait(clip, 1.5, step=step, manner=manner)


def waddle():
    clip = Clip("Run.waddle", 1.1, loop=True, late=1.4, girth=1.9, base=ROUND | pose(feet=0))
    clip.wave(1, spine=(0, 9, 0), head=(0, -9, 0), lArm=(0, -10, 0), rArm=(0, 10, 0))
    step = Step(stance=0.6, lift=(0.07, 0.06), strike=-10, push=24, toes=24, out=0.09)
    manner = Manner(bob=0.02, sway=0.1, drop=9, hips=14, chest=10, arms=16, elbows=6, nod=2)
    return gait(clip, 1.2, step=step, manner=manner)


def prowl():
    """On hands and feet, knees out like a spider."""
    clip = Clip("Run.prowl", 0.6, loop=True, rate=24, grip="ground", base=PROWLING | pose(feet=0, grips=0))
    hand = replace(Step(), stance=0.5, lead=0.5, lift=(0.09, 0.07), strike=0, push=0, out=0)
    way = 1.15 * clip.seconds
    paths = {"lGrip": replace(hand, start=0.5).path(way), "rGrip": hand.path(way)}

    def grips(phase):
        reach = {name: path(phase) for name, path in paths.items()}
        return {name: (1, 0.22, forward + 0.36, up + 0.05) for name, (_, forward, up, *_) in reach.items()}

    clip.add(grips).wave(1, 0.1, head=(0, 8, 10), chest=(0, 0, 8))
    step = Step(stance=0.5, lead=0.15, lift=(0.08, 0.06), strike=20, push=50, toes=30, out=0.1)
    manner = Manner(bob=0.015, sway=0.03, drop=6, hips=0, chest=0, arms=0, elbows=0, nod=3)
    return gait(clip, 1.15, step=step, manner=manner)


# ---- standing about

def stand(name, base, **clothes):
    clip = Clip(name, 3, loop=True, late=2, base=base, **clothes)
    clip.wave(1, spine=(0, 6, 0), move=(0.035, 0, 0), head=(0, -9, 8))
    return clip.wave(2, 0.2, chest=(3, 0, 0), arms=(5, 0, 0))


def lurk():
    clip = Clip("Stand.prowl", 2, loop=True, late=2, grip="ground", base=PROWLING)
    return clip.wave(1, head=(0, 12, 14), move=(0.03, 0, 0)).wave(2, chest=(2, 0, 0), move=(0, 0, 0.012))


# ---- hits: only the first twelfth of a second is seen, then the walk starts again

def damage(name, base, **clothes):
    thrown = base | pose(hips=(-6, 0, 0), spine=(-8, 0, 0), chest=(-14, 0, 14), head=(-20, -8, 10), arms=(48, 40, 0),
                         elbows=40, move=(0, -0.05, -0.07), rFoot=(0.02, -0.12, 0, 14, 10))
    clip = Clip(name, 0.4, late=0, rate=30, **clothes)
    return clip.at(0, thrown | pose(chest=(-8, 0, 8), head=(-12, -4, 6))).at(0.06, thrown).at(0.4, base)


def cower():
    """Stays low, so that the head doesn't jump out of the crosshair."""
    clip = Clip("Damage.hunch", 0.4, late=0, rate=30)
    hit = HUNCHED | pose(chest=(4, 0, 10), head=(-28, -8, 12), arms=(70, 44, 0), elbows=40, move=(0, -0.13, -0.16))
    return clip.at(0, hit | pose(head=(-20, -4, 6))).at(0.06, hit).at(0.4, HUNCHED)


def flinch():
    clip = Clip("Damage.prowl", 0.4, late=0, rate=30, grip="ground")
    low = PROWLING | pose(move=(0, -0.2, -0.44), neck=(-26, 0, 0), head=(-44, 16, 20))
    return clip.at(0, low | pose(head=(-44, 10, 10))).at(0.06, low).at(0.4, PROWLING)


# ---- attacks: one every two seconds, right in front of the player

def grab(name, base):
    """Rears up, throws both hands over the player, shakes him."""
    clip = Clip(name, 1.6, late=1.2, base=base)
    clip.at(0.3, hips=(-6, 0, 0), spine=(-10, 0, 0), chest=(-16, 0, 0), head=(-16, 0, 0), arms=(130, 34, 0), elbows=40,
            hands=(-20, 0), move=(0, -0.05, -0.02))
    clip.at(0.52, hips=(18, 0, 0), spine=(16, 0, 0), chest=(16, 0, 0), head=(-14, 0, 0), arms=(122, 14, 0), elbows=16,
            hands=(50, 0), move=(0, 0.12, -0.12), lFoot=(0.02, 0.22, 0, 0, 10))
    for time, side in ((0.68, 1), (0.82, -1), (0.96, 1), (1.1, -1)):
        clip.at(time, head=(-10, 14 * side, 12 * side), chest=(20, 0, 8 * side), arms=(106, 8, 0), elbows=40)
    return clip.at(1.5, base)


def smash():
    """Both fists from above."""
    clip = Clip("Attack.march", 1.6, base=ARMOURED, girth=1.25)
    clip.at(0.36, spine=(-10, 0, 0), chest=(-16, 0, 0), head=(-10, 0, 0), arms=(150, 26, 0), elbows=60,
            move=(0, -0.05, 0), lFoot=(0.05, 0.1, 0.08, -10, 16))
    clip.at(0.62, hips=(16, 0, 0), spine=(20, 0, 0), chest=(22, 0, 0), head=(-10, 0, 0), arms=(52, 4, 10), elbows=14,
            move=(0, 0.1, -0.16), lFoot=(0.05, 0.22, 0, 0, 16))
    return clip.at(0.8, chest=(18, 0, 0), arms=(60, 6, 10)).at(1.5, ARMOURED)


def slap():
    """One hand left, one hand right."""
    clip = Clip("Attack.totter", 1.5, base=BROKEN, skirt=True)
    back = pose(rArm=(50, 96, 0), rElbow=30, rHand=(-20, 0), lArm=(10, 30, 0), lElbow=60, chest=(-4, 0, -34))
    hit = pose(rArm=(84, -16, 0), rElbow=10, rHand=(30, 0), chest=(12, 0, 34), move=(0, 0.06, -0.04))
    clip.at(0.25, back, head=(0, 20, 16)).at(0.45, hit, head=(-6, 20, -10))
    clip.at(0.75, mirrored(back), head=(0, 20, -16)).at(0.95, mirrored(hit), head=(-6, 20, 10))
    return clip.at(1.4, BROKEN)


def bump():
    """Belly first."""
    clip = Clip("Attack.waddle", 1.6, base=ROUND, girth=1.9)
    clip.at(0.34, hips=(16, 0, 0), spine=(8, 0, 0), chest=(10, 0, 0), arms=(-20, 70, 0), move=(0, -0.16, -0.12))
    clip.at(0.54, hips=(-22, 0, 0), spine=(-14, 0, 0), chest=(-10, 0, 0), head=(16, 0, 0), arms=(10, 96, 0),
            move=(0, 0.2, -0.04), feet=(0.09, 0, 0, 22, 24))
    return clip.at(0.72, hips=(-10, 0, 0), move=(0, 0.1, -0.06)).at(1.5, ROUND)


def pounce():
    """Jumps up from the ground with both hands out, and drops back."""
    clip = Clip("Attack.prowl", 1.6, grip="ground", base=PROWLING)
    clip.at(0.26, move=(0, -0.24, -0.46), head=(-30, 0, 0))
    clip.at(0.5, hips=(34, 0, 0), spine=(-6, 0, 0), chest=(-10, 0, 0), neck=(-10, 0, 0), head=(-10, 0, 0),
            grips=(0, 0.2, 0.3, 0.4), arms=(120, 20, 0), elbows=20, hands=(20, 0), move=(0, 0.1, -0.08))
    clip.at(0.78, arms=(60, 10, 0), hips=(44, 0, 0), move=(0, 0.1, -0.16))
    return clip.at(1.1, PROWLING | pose(move=(0, -0.12, -0.47))).at(1.4, PROWLING)


THROWN = pose(hips=(-8, 14, 0), chest=(-16, 16, 12), head=(-20, 18, 16), arms=(20, 70, 0), elbows=20,
              move=(0.08, -0.1, 0.05))
POUNCED = pose(hips=(-24, 0, 0), head=(-10, 0, 30), move=(0, -0.16, 0.16))


def shot(fall, thrown=THROWN, haste=0.8):
    """The fatal bullet shows at once: thrown back in the first frame, then down faster than people fall."""
    fall.rate = 30
    fall.keys = {name: [(time * haste, value, within) for time, value, within in keys]
                 for name, keys in fall.keys.items()}

    def jolt(phase):
        part = min(phase * fall.seconds / 0.3, 1)
        size = (1 + math.cos(math.pi * part)) / 2
        return {name: tuple(size * value for value in values) for name, values in thrown.items()}

    return fall.add(jolt)


def drop():
    """All fours give way."""
    clip = Clip("Death.prowl", 1, grip="ground", base=falls.UPRIGHT | PROWLING)
    clip.at(0.2, hips=(70, 0, 0), head=(-40, 0, 20), move=(0, -0.14, -0.3), grips=(0, 0.3, 0.3, 0.2), arms=(100, 50, 0),
            elbows=30)
    clip.at(0.4, falls.ON_FACE | pose(move=(0, 0, -0.66), legs=(20, 40), shins=40, arms=(70, 80, 0)))
    clip.at(0.6, legs=(6, 34), shins=24, move=(0, 0, -0.64))
    return clip.at(0.8, falls.ON_FACE | pose(move=(0, 0, -0.66), legs=(0, 34), shins=20, arms=(60, 80, 0)))
