"""The bubble runner's girl."""
from dances import bounce, cheer, disco, spin
from gait import Manner, Step, gait
from motion import Clip, pose

BEAT = 125  # a minute: the home music's
HANGING = pose(arms=(4, 26, 0), elbows=14, hands=(8, 0), feet=(0, 0, 0, 0, 8), move=(0, 0, -0.012))


def clips():
    return [idle(), run(), slide(), fall(), dance()]


def run():
    base = pose(steady=0.8, hips=(8, 0, 0), chest=(8, 0, 0), arms=(-10, 44, 0), elbows=50, hands=(-14, 0),
                move=(0, 0, -0.03))
    clip = Clip("run", 0.5, loop=True, rate=30, late=0.4, skirt=True, base=base)
    step = Step(stance=0.36, lead=0.45, lift=(0.32, 0.2), strike=-8, push=55, toes=2)
    clip.wave(1, 0.05, head=(0, 5, 0), chest=(0, -4, 0))
    manner = Manner(bob=0.045, bob_at=0.55, sway=0.02, drop=8, hips=14, chest=18, arms=50, elbows=12, nod=2)
    return gait(clip, 4.2, step=step, manner=manner)


def slide():
    """Surfs over a row of bubbles: starts again at each one, every 0.15 s, and rises into the run after the last."""
    low = pose(move=(0, 0, -0.22), hips=(8, 0, -62), spine=(8, 0, 16), chest=(8, 0, 22), head=(0, 0, 14),
               lFoot=(-0.05, 0.28, 0, 0, -20), rFoot=(-0.02, -0.24, 0, 0, 80), lArm=(20, 66, 0), rArm=(-10, 74, 0),
               elbows=24)
    high = low | pose(move=(0, 0, -0.15), lArm=(20, 84, 0), rArm=(-10, 92, 0), elbows=10)
    rising = pose(move=(0, 0, -0.05), hips=(8, 0, -10), spine=(2, 0, 0), chest=(8, 0, 12), head=(0, 0, 0),
                  lFoot=(-0.03, 0.22, 0, -8, 2), rFoot=(-0.03, -0.16, 0.2, 60, 2), lArm=(-30, 20, 10),
                  rArm=(35, 20, 10), elbows=75)
    clip = Clip("slide", 0.4, rate=30, late=0, skirt=True, base=pose(steady=0.7))
    return clip.at(0, high).at(0.075, low).at(0.15, high).at(0.24, high | pose(move=(0, 0, -0.12))).at(0.4, rising)


SITTING = pose(face=165, hips=(-14, 0, 0), spine=(4, 0, 0), chest=(4, 0, 0), head=(-14, 8, 0), arms=(-24, 40, 0),
               elbows=10, legs=(76, 24), shins=6, ankles=-4, air=1, move=(0, 0, -0.645), steady=0.1)


def fall():
    """Bounces off a wall, is spun round, and sits down hard, dazed, with her face to the camera."""
    clip = Clip("fall", 2.4, late=0.8, base=pose(steady=0.1))
    clip.at(0, face=0, hips=(10, 0, 0), chest=(10, 0, 0), head=(-5, 0, 0), arms=(60, 30, 0), elbows=60, air=1,
            lLeg=(30, 4), rLeg=(-20, 4), shins=40, move=(0, 0, 0))
    clip.at(0.16, face=70, hips=(-14, 0, 0), spine=(10, 0, 0), chest=(10, 0, 0), head=(-10, 0, 0), arms=(30, 100, 0),
            elbows=20, legs=(45, 20), shins=20, ankles=-10, move=(0, 0, 0.25))
    clip.at(0.38, SITTING | pose(legs=(100, 26), arms=(10, 80, 0)))
    clip.at(0.5, move=(0, 0, -0.54)).at(0.64, SITTING)
    for time, side in ((0.95, -1), (1.3, 1), (1.65, -1), (2.0, 1), (2.4, -0.5)):
        clip.at(time, head=(-14, 13 * side, -8 * side), spine=(4, 6 * side, 0))
    return clip


def dance():
    clip = Clip("dance", 16, bpm=BEAT, loop=True, skirt=True, base=HANGING)
    bounce(clip, 16)
    cheer(clip, 0)
    disco(clip, 4)
    return spin(clip, 12)


def idle():
    """Shows what she wears: swings the skirt, then stands with a hand on the hip."""
    clip = Clip("idle", 8, loop=True, base=HANGING, skirt=True)
    clip.wave(4, chest=(1.6, 0, 0), move=(0, 0, 0.004), arms=(0, 1.2, 0))
    left = pose(hips=(0, 3, 0), chest=(0, -3, 0), head=(0, 4, 0), move=(0.03, 0, -0.016), rFoot=(0.01, 0.02, 0, 0, 14))
    clip.at(0, left).at(0.9, left | pose(head=(2, 4, 16)), within=0.5)
    for time, size in ((1.5, 1), (2.0, -1), (2.5, 0.9), (3.0, -0.5)):
        clip.at(time, hips=(0, 0, 16 * size), chest=(2, 0, 12 * size), head=(10, 4 * size, -8 * size),
                move=(0, 0, -0.02), arms=(8, 40, 0), elbows=22, lFoot=(0, 0, 0, 12 * max(0, -size), 8),
                rFoot=(0, 0, 0, 12 * max(0, size), 8))
    clip.at(3.6, arms=(4, 26, 0), elbows=14)
    posed = pose(hips=(0, -9, 8), chest=(-3, 9, -4), head=(-3, -9, -6), move=(-0.055, 0, -0.03), rArm=(-16, 44, 30),
                 rElbow=98, lArm=(4, 30, 0), lElbow=18, lFoot=(0.05, 0.06, 0, 26, 4), rFoot=(0, 0, 0, 0, 12))
    clip.at(4.3, posed).at(5.6, posed | pose(head=(-4, -6, 12)), within=0.5)
    clip.at(6.8, posed | pose(head=(-3, -9, -4)), within=0.5)
    return clip
