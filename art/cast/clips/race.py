"""Racers on the water slide. On the water they lie along their way, the middle of the body at the origin."""
import math

from dances import bounce, charleston, disco, duck, floss, robot, twist
from motion import Clip, pose

BEAT = 120
PRONE = pose(move=(0, -0.12, -0.66), hips=(88, 0, 0), spine=(-8, 0, 0), chest=(-12, 0, 0), neck=(-14, 0, 0),
             head=(-22, 0, 0), steady=0.35, air=1, legs=(-4, 8), shins=22, ankles=50)
HANGING = pose(arms=(4, 16, 0), elbows=14, hands=(8, 0), feet=(0.01, 0, 0, 0, 8), move=(0, 0, -0.014))


def clips():
    return [swim(), speed_swim(), steer("swim_left"), steer("swim_right").flip(), roll(), fly(), jump(), stun(),
            swimming(), swim_idle(), lose(), stand(), sayhello(),
            show("random", floss, floss), show("random.disco", disco), show("random.robot", robot, late=0.3),
            show("random.charleston", charleston), show("random.twist", twist), show("random.duck", duck)]


# ---- on the slide

def swim():
    """Breast stroke on the belly, feet kicking in turn."""
    clip = Clip("swim", 1.2, loop=True, base=PRONE)
    clip.at(0, arms=(0, 158, 0), elbows=6, chest=(-10, 0, 0), hands=(0, 0))
    clip.at(0.36, arms=(0, 88, 0), elbows=16, chest=(-18, 0, 0), hands=(20, 0))
    clip.at(0.6, arms=(20, 46, 20), elbows=80, chest=(-20, 0, 0))
    clip.at(0.84, arms=(70, 26, 20), elbows=130, chest=(-12, 0, 0), hands=(0, 0))
    clip.wave(1, hips=(0, 0, 7), chest=(0, 0, -9), head=(0, 5, 6))
    return clip.wave(3, lShin=22, rShin=-22, lLeg=(9, 0), rLeg=(-9, 0))


def speed_swim():
    """Arms go round like a steamer's wheels."""
    clip = Clip("speed_swim", 0.48, loop=True, rate=30, late=0, base=PRONE)
    clip.add(lambda phase: {"lArm": _wheel(phase), "rArm": _wheel(phase + 0.5)})
    clip.wave(1, 0.1, hips=(0, 10, 0), chest=(0, 0, 12), head=(0, 4, -8), roll=8)
    return clip.wave(2, lShin=26, rShin=-26, lLeg=(12, 0), rLeg=(-12, 0))


def _wheel(phase):
    """A straight arm: back along the water in the first half of a turn, ahead through the air in the second."""
    part = phase % 1 * 2
    half = part % 1
    half += (half * half * (3 - 2 * half) - half) * 0.7
    if part < 1:
        return 0, 150 - 122 * half, 0
    return -180 * half, 28 + 16 * math.sin(math.pi * half) ** 2, 180 * half


def steer(name):
    """Leans into the left side of the slide: one hand in the water, one in the air."""
    base = PRONE | pose(hips=(88, 0, 10), spine=(-8, 12, 0), chest=(-12, 14, 0), head=(-22, 8, 12), roll=14,
                        lArm=(16, 66, 0), lElbow=20, rArm=(-44, 112, 0), rElbow=16)
    clip = Clip(name, 1, loop=True, base=base)
    clip.wave(1, lArm=(14, 12, 0), rArm=(6, 10, 0), chest=(0, 4, 0), roll=4)
    return clip.wave(2, lShin=20, rShin=-20, lLeg=(8, 0), rLeg=(-8, 0))


def roll():
    """Over and over about its own length."""
    base = PRONE | pose(steady=0, neck=(-6, 0, 0), head=(-8, 0, 0), spine=(0, 0, 0), chest=(0, 0, 0), arms=(10, 8, 0),
                        elbows=30, legs=(0, 3), shins=4)
    clip = Clip("roll", 0.7, loop=True, late=0.5, base=base)
    return clip.at(0, roll=0).add(lambda phase: {"roll": (360 * phase,)}).wave(1, hips=(4, 0, 0), shins=6)


# ---- in the air and in the pool

def fly():
    """Flaps with all it has."""
    base = PRONE | pose(hips=(76, 0, 0), spine=(-10, 0, 0), chest=(-14, 0, 0), move=(0, -0.12, -0.6),
                        arms=(90, 96, -90), elbows=10, legs=(-10, 26), shins=30)
    clip = Clip("fly", 0.8, loop=True, ground=False, late=1.4, base=base)
    clip.wave(2, arms=(0, 36, 0), hands=(0, 30), move=(0, 0, -0.03)).wave(1, hips=(0, 0, 6), roll=8, head=(0, 8, 8))
    return clip.wave(2, lLeg=(10, 0), rLeg=(-10, 0), lShin=14, rShin=-14)


def jump():
    """Off the end of the slide: springs up, folds, and stretches for the water."""
    clip = Clip("jump", 1.1, ground=False, base=PRONE | pose(arms=(0, 150, 0)))
    clip.at(0.16, hips=(70, 0, 0), spine=(-14, 0, 0), chest=(-20, 0, 0), arms=(-30, 50, 0), elbows=10, legs=(-20, 10),
            shins=50, move=(0, -0.1, -0.6))
    clip.at(0.48, hips=(64, 0, 0), spine=(24, 0, 0), chest=(26, 0, 0), neck=(10, 0, 0), head=(10, 0, 0),
            arms=(90, 20, 0), elbows=50, legs=(110, 10), shins=110, ankles=20, move=(0, -0.05, -0.5))
    return clip.at(0.8, hips=(92, 0, 0), spine=(0, 0, 0), chest=(-4, 0, 0), neck=(0, 0, 0), head=(0, 0, 0),
                   arms=(0, 152, 0), elbows=4, legs=(0, 2), shins=2, ankles=60, move=(0, -0.12, -0.66))


def swimming():
    """Up to the surface with long strokes."""
    clip = Clip("swimming", 1, loop=True, ground=False, base=PRONE | pose(head=(-10, 0, 0)))
    clip.at(0, arms=(0, 154, 0), elbows=8, shins=10, legs=(-2, 6))
    clip.at(0.42, arms=(0, 30, 0), elbows=10, shins=14, legs=(-8, 6))
    clip.at(0.7, arms=(60, 20, 0), elbows=120, shins=80, legs=(36, 34))
    return clip.at(0.86, arms=(0, 130, 0), elbows=50, shins=30, legs=(14, 40))


TREADING = pose(move=(0, -0.245, -0.97), hips=(52, 0, 0), chest=(-4, 0, 0), head=(-6, 0, 0), steady=0, air=1,
                arms=(34, 64, 0), elbows=30, legs=(40, 22), shins=60, ankles=30)


def swim_idle():
    """Treads water. The game pitches the body up by 45 degrees: this stands upright then, with its shoulders out."""
    clip = Clip("swim_idle", 1.6, loop=True, ground=False, base=TREADING)
    clip.wave(1, chest=(0, 3, 8), head=(0, -5, -6), lLeg=(26, 0), rLeg=(-26, 0)).wave(1, 0.25, lShin=24, rShin=-24)
    return clip.wave(2, arms=(18, 8, 0), hands=(24, 0), move=(0, 0.012, 0.012))


def stun():
    """Sits where it was hit; the head goes round after the stars."""
    base = pose(move=(0, -0.1, -0.66), hips=(-8, 0, 0), spine=(12, 0, 0), chest=(12, 0, 0), head=(6, 0, 0), steady=0.3,
                air=1, arms=(-6, 30, 0), elbows=16, legs=(84, 24), shins=8, ankles=0)
    clip = Clip("stun", 1.6, loop=True, base=base)
    clip.wave(1, head=(12, 0, 0), spine=(4, 0, 0)).wave(1, 0.25, head=(0, 16, 10), spine=(0, 7, 0))
    return clip.wave(1, 0.4, lAnkle=12, rAnkle=-12)


def lose():
    """Sits on the slide and weeps into its knees, then asks the sky why."""
    base = pose(move=(0, -0.1, -0.66), hips=(-10, 0, 0), spine=(20, 0, 0), chest=(22, 0, 0), head=(24, 0, 0),
                steady=0.2, air=1, arms=(62, 12, 0), elbows=46, legs=(118, 10), shins=100, ankles=-10)
    clip = Clip("lose", 4, loop=True, base=base)
    sob = pose(chest=(28, 0, 0), head=(28, 0, 0), collars=(14, 10))
    for time in (0.3, 0.8, 1.3):
        clip.at(time, sob).at(time + 0.25, chest=(21, 0, 0), head=(24, 0, 0), collars=(4, 4))
    clip.at(2.2, hips=(-16, 0, 0), spine=(2, 0, 0), chest=(-4, 0, 0), head=(-16, 0, 0), arms=(40, 60, 0), elbows=60,
            collars=(20, 0))
    clip.at(2.6, head=(-14, 0, 14)).at(2.9, head=(-14, 0, -14))
    clip.at(3.1, hips=(-16, 0, 0), spine=(2, 0, 0), chest=(-4, 0, 0), head=(-10, 0, 6), arms=(40, 60, 0), elbows=60)
    return clip.at(3.7, hips=(-10, 0, 0), spine=(20, 0, 0), chest=(22, 0, 0), head=(24, 0, 0), arms=(62, 12, 0),
                   elbows=46, collars=(4, 4))


# ---- on the turntable of the shop

def stand():
    clip = Clip("stand", 3.6, loop=True, base=HANGING)
    clip.wave(2, chest=(2, 0, 0), move=(0, 0, 0.005), arms=(0, 2, 0))
    clip.wave(1, hips=(0, 4, 0), chest=(0, -5, 0), move=(0.03, 0, 0))
    clip.at(0.5, head=(0, 0, 0)).at(1.2, head=(-2, 5, 16), within=0.4).at(2.0, head=(0, 0, 0), within=0.4)
    return clip.at(2.8, head=(2, -6, -14), within=0.4)


def sayhello():
    """A hop and a big wave."""
    clip = Clip("sayhello", 2.4, base=HANGING)
    clip.at(0.18, move=(0, 0, -0.14), chest=(14, 0, 0), arms=(-30, 30, 0), elbows=30)
    clip.at(0.42, move=(0, 0, 0.16), chest=(-6, 0, 0), arms=(-20, 130, 0), elbows=10, feet=(0.05, 0, 0.16, 40, 10),
            head=(-8, 0, 0))
    clip.at(0.64, move=(0, 0, -0.1), chest=(8, 0, 0), feet=(0.05, 0, 0, 0, 12), lArm=(-14, 44, 30), lElbow=100,
            rArm=(-10, 112, 0), rElbow=50)
    clip.at(0.82, move=(-0.04, 0, -0.03), hips=(0, -7, 0), chest=(-2, 6, 0), head=(0, -10, 0))
    for swing, time in enumerate((0.86, 1.08, 1.3, 1.52, 1.74)):
        clip.at(time, rArm=(-10, 128 if swing % 2 else 104, 0), rElbow=14 if swing % 2 else 66)
    clip.at(1.8, head=(0, -10, 0), hips=(0, -7, 0), chest=(-2, 6, 0), move=(-0.04, 0, -0.03), lArm=(-14, 44, 30),
            lElbow=100, feet=(0.05, 0, 0, 0, 12))
    return clip.at(2.3, HANGING, hips=(0, 0, 0), chest=(0, 0, 0), head=(0, 0, 0))


def show(name, *moves, late=1):
    beats = 8
    clip = bounce(Clip(name, beats, bpm=BEAT, loop=True, late=late, base=HANGING), beats)
    for i, move in enumerate(moves):
        move(clip, i * beats // len(moves))
    return clip
