"""Four heads: one skull with a painted face in four expressions, and hair made of single locks."""
import math

from mathutils import Vector

from dressup.forms import *
from dressup.rig import HEAD, LOOKS, on_bone, on_hair, on_head
from glb import Material, Node
from shapes import heart, mix, star, together
from soft import along, step

WIDE, HIGH, DEEP = 0.186, 0.182, 0.176
JAW = [(-1, 0.6, 0.075), (-0.85, 0.83, 0.045), (-0.6, 0.97, 0.02), (-0.3, 1.0, 0.004), (0, 1, 0), (1, 1, 0)]
FACE = (0.18, 0.12, -0.18)  # half width, top and bottom of a cell in textures/faces.ts
EYES_END = -0.08


def head(rig, number):
    hair, ribbons = STYLES[number - 1]()
    place = lambda shape: shape.at(*HEAD)
    locks = smooth(place(hair).on(on_hair), 0.36, 0.05)
    locks.normals = [_softened(n, p) for n, p in zip(locks.normals, locks.points)]
    return Node(
        f"renwu_tou{number}", active=number == 1, children=[
            rig.skinned("face", smooth(place(face()), 0), Material("face", unlit=True,
                                                                   picture=f"maps/face{number}.jpg")),
            rig.skinned("locks", locks, Material("hair", rough=0.62, picture=f"maps/hair{number}.jpg")),
            rig.skinned("clasps", smooth(place(ribbons).on(on_hair), 0.3, 0.03),
                        Material("satin", rough=0.45, both_sides=True))
        ])


def _softened(normal, point):
    """Hair takes the light more as one mass than lock by lock."""
    return tuple(Vector(normal).lerp(_outward(Vector(point) - HEAD), 0.4).normalized())


# ---- the face


def skull(u, v):
    """Its columns lie closer together in front."""
    turn = (u - 0.5) * TAU
    angle, height = turn - 0.55 * math.sin(turn), math.cos(v * math.pi)
    wide, ahead = along(JAW, height)
    x, y, z = polar(angle, math.sin(v * math.pi) * wide, height * HIGH)
    x, z = x * WIDE, z * DEEP + ahead
    return Vector((x, y, z + 0.009 * (z > 0) * math.exp(-(x / 0.018)**2 - ((y + 0.074) / 0.018)**2)))


def face():
    """The skull in plain skin, and over it each eye and the mouth in every expression: see `rig.HIDDEN`."""
    bare = surface(skull, 36, [0, 0.15] + [0.25 + 0.75 * t for t in parts(21)], (1, 1, 1)).painted(_complexion)
    pieces = [bare.changed(uvs=[(0.01, 0.01)] * len(bare.points)).on(on_head)]
    for cell, look in enumerate(LOOKS):
        painted = bare.changed(uvs=[_in_cell(cell, x, y) for x, y, _ in bare.points]).scaled(1.014)
        for feature in ("lEye", "rEye", "mouth"):
            faces = [
                f for f in bare.faces if _feature(sum((Vector(bare.points[i]) for i in f), Vector()) / 4) == feature
            ]
            pieces.append(painted.changed(faces=faces).on(on_bone(f"{feature}_{look}")))
    return together(pieces)


def _feature(p):
    if p.z < 0.05 or p.y > 0.095 or p.y < -0.158 or abs(p.x) > (0.16 if p.y > EYES_END else 0.07):
        return None
    return "mouth" if p.y < EYES_END else "lEye" if p.x > 0 else "rEye"


def _in_cell(cell, x, y):
    half, top, bottom = FACE
    return (cell % 2 + 0.5 + x / half / 2) / 2, (cell // 2 + (top - y) / (top - bottom)) / 2


def _complexion(x, y, z):
    """The face takes no light, so that no shadow makes it grey: its shading and blush are painted."""
    rim = max(step(0.11, -0.02, z), 0.8 * step(-0.13, -0.185, y), 0.75 * step(0.03, 0.11, y))
    blush = math.exp(-((abs(x) - 0.108) / 0.042)**2 - ((y + 0.088) / 0.028)**2) * (z > 0)
    return mix(mix((1, 1, 1), (0.9, 0.7, 0.66), rim), (1, 0.56, 0.62), blush * 0.85)


# ---- hair; places count from the middle of the head, angles are degrees


def scalp(around, up, lift=0.03):
    a, e = math.radians(around), math.radians(up)
    return polar(a, (WIDE + lift) * math.cos(e), (HIGH + lift + 0.016 * (e > 0)) * math.sin(e), 0.97)


def hanging(around, y, radius):
    return polar(math.radians(around), radius, y, 0.9)


def _outward(p):
    return Vector((p.x, max(p.y, 0), p.z)).normalized()


def combed(shape, columns, shift=0.0):
    """Lays the hair's picture on: its strands across the lock, its shine and tips by the height."""
    return shape.changed(uvs=[(shift + 0.25 * math.sin(i % columns / columns * TAU) + 0.3,
                               min(0.99, max(0.01, (0.245 - y) / 0.7))) for i, (_, y, _) in enumerate(shape.points)])


def lock(knots, width, flat=0.42, rows=12, widest=0.45, out=_outward, blunt=0.55, sides=6):
    steps = [t * (1.35 - 0.35 * t) for t in parts(rows)]  # closer together toward the tip
    shape = strand(spline(knots), pointed(width, widest, blunt), (1, 1, 1), flat, out, sides, steps)
    return combed(shape, sides, (knots[-1][0] * 37 + knots[-1][2] * 23) % 0.4)


def cap():
    line = [(0, 38), (50, 26), (75, -8), (100, -24), (180, -42)]
    low = lambda around: along(line, min(around, 360 - around))[0]
    return combed(
        surface(lambda u, v: scalp(u * 360, 90 + (low(u * 360) - 90) * v, 0.008 + 0.026 * step(0.9, 0.3, v)), 24, 10,
                (0.92, 0.88, 0.9)), 3)


def fringe(tips, parting=0):
    """Locks from the parting to tips of (around, up, half width)."""
    return together(
        lock([scalp(parting, 86, 0.03), scalp(parting + (around - parting) * 0.3, 72, 0.034),
              scalp(parting + (around - parting) * 0.6, 55, 0.036 + 0.004 * (k % 2)),
              scalp(parting + (around - parting) * 0.88, (55 + up) / 2 - 3, 0.032), scalp(around, up - 7, 0.01)],
             width * 1.12, 0.32, 14, 0.6, blunt=0.8) for k, (around, up, width) in enumerate(tips))


def temples(low, width=0.03):
    """The locks that frame the cheeks."""
    return both(lock([scalp(40, 70, 0.015), scalp(60, 38, 0.04), scalp(66, 2, 0.03), hanging(66, low * 0.55, 0.212),
                      hanging(60, low, 0.192)], width, rows=14, blunt=0.8))


def mane(fall, count=13, first=74, width=0.056, rows=18):
    """Locks from the crown all around the back; fall(around, number) gives their knots below the ears."""
    angles = [first + (360 - 2 * first) * t for t in parts(count - 1)]
    return together(lock([scalp(a, 80, 0.026), scalp(a, 50, 0.03), scalp(a, 20, 0.036), *fall(a, k)], width, rows=rows,
                         blunt=0.42) for k, a in enumerate(angles))


def gathered(tie):
    """Hair combed from the crown and a parting behind to a tie on each side."""
    roots = [(180, 66), (180, 38), (180, 10), (180, -12), (178, -30), (52, 44)]
    between = lambda root, t: scalp(*root).lerp(tie, t).normalized() * (WIDE + 0.03)
    return both(together(lock([scalp(*root, 0.008), between(root, 0.3), between(root, 0.65), tie], 0.06, 0.2, 9, 0.4,
                              lambda p: p) for root in roots))


def waves():
    """Long chestnut waves with a side parting."""

    def fall(a, k):
        back = a + (180 - a) * 0.2
        swing = 5 if a < 180 else -5
        return [hanging(a, -0.06, 0.226), hanging(back - swing, -0.16, 0.212), hanging(back + swing, -0.25, 0.262),
                hanging(back - swing, -0.34, 0.225), hanging(back + swing, -0.42 - 0.03 * (k % 2), 0.25)]

    bangs = fringe([(-62, 4, 0.04), (-44, 15, 0.042), (-25, 19, 0.042), (-6, 22, 0.038), (12, 29, 0.03),
                    (46, 19, 0.036), (64, 2, 0.038)], 24)
    pins = together(
        facing(daisy(size), scalp(a, e, 0.056), scalp(a, e)) for a, e, size in ((-54, 24, 0.03), (-63, 11, 0.022)))
    return together([cap(), mane(fall, rows=24), bangs, temples(-0.2)]), pins


def bunches():
    """Golden bunches that end in curls."""
    tie = scalp(100, 4, 0.03)

    def curl(k):
        a = k * TAU / 5
        turns = [(0, 0, 0.005), (0.055, 0.012, 0.026), (0.09, -0.08, 0.042), (0.068, -0.19, 0.04), (0.1, -0.29, 0.036),
                 (0.07, -0.37, 0.026), (0.11, -0.43 + 0.02 * (k % 2), 0.008)]
        return lock([tie + polar(a + i * 0.55, r, y) + Vector((x, 0, -0.006 * i)) for i, (x, y, r) in enumerate(turns)],
                    0.038, 0.8, 22, 0.4, (0.1, 0, 1))

    bangs = fringe([(a, 17 + abs(a) * -0.12 + 4 * (k % 2), 0.036) for k, a in enumerate(range(-54, 55, 18))])
    bows = both(facing(bow(0.062, SKY, 0.8).turned(z=-28), tie + Vector((0.02, 0.025, 0.05)), (0.5, 0.2, 1)))
    return together([cap(), gathered(tie), both(together(map(curl, range(5)))), bangs, temples(-0.15, 0.026)]), bows


def bob():
    """A full pink bob that curls in under the chin."""
    fall = lambda a, k: [hanging(a, -0.04, 0.236), hanging(a, -0.13, 0.243), hanging(a, -0.195, 0.195),
                         hanging(a, -0.2, 0.125)]
    bangs = fringe([(-58, 4, 0.036), (-42, 17, 0.036), (-10, 23, 0.034), (7, 17, 0.04), (26, 18, 0.04), (45, 13, 0.04),
                    (62, 2, 0.036)], -22)
    pins = together(facing(cushion(star(5, size, size * 0.55), size * 0.35, colour), scalp(a, e, 0.058), scalp(a, e))
                    for a, e, size, colour in ((-50, 26, 0.032, LEMON), (-60, 12, 0.022, MINT)))
    return together([cap(), mane(fall, 15, 68, rows=16), bangs, temples(-0.17, 0.032)]), pins


def plaits():
    """Dark plaits before the shoulders."""
    tie = scalp(96, -22, 0.012)
    way = spline([tie, (0.2, -0.17, 0.02), (0.175, -0.27, 0.075), (0.16, -0.37, 0.105)])
    links = together(
        lock([way(t - 0.12) + Vector((s * 0.03, 0, -0.008)), way(t) + Vector((s * 0.017, 0, 0.008)),
              way(t + 0.17) + Vector((-s * 0.012, 0, 0))], 0.033 - 0.009 * t, 0.95, 7, out=(0, 0, 1), sides=8)
        for k, t in enumerate(parts(8)[:-1]) for s in [(-1)**k])
    end = way(1)
    tuft = together(
        lock([end + Vector((0, 0.02, 0)), end + Vector((x, -0.04, 0.004)), end +
              Vector((x * 1.3, -0.1, 0))], 0.018, 0.9, 6, out=(0, 0, 1)) for x in (-0.016, 0, 0.016))
    bangs = fringe([(s * a, e, w) for s in (1, -1)
                    for a, e, w in ((11, 20, 0.032), (32, 19, 0.038), (52, 10, 0.04), (70, -8, 0.04))])
    bows = both(bow(0.045, ROSE, 0.7).at(*(end + Vector((0, 0.005, 0.024)))))
    pin = facing(cushion(heart(0.028, 20), 0.01, ROSE), scalp(-50, 26, 0.058), scalp(-50, 26))
    return together([cap(), gathered(tie), both(links + tuft), bangs, temples(-0.12, 0.024)]), bows + pin


STYLES = (waves, bunches, bob, plaits)
