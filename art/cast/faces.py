"""Faces: eyes, brows, noses, mouths and cheeks, laid on a head. x and z count from the middle of the head."""
import math

from soft import Soft, mixed, oval, step

INK = "#35203a"


def girl_face(head, skin, iris="#c4713a", brows="#6b3527"):
    """Big bright eyes with lashes, a button nose and an open smile."""
    return face(head, skin, iris, brows, lashes=2)


def face(head, skin, iris="#8a4b2f", brows="#5b3527", lashes=0, mouth="smile", size=1.0, tilt=0.0,
         thick=0.0055, cheeks=True, lips=None):
    """A friendly face. `mouth`: "smile", "grin", "calm", "sulk" or "scream"; `tilt`: worried brows, below 0 cross ones."""
    soft, x, z = Soft(), 0.108, -0.022
    for side in (1, -1):
        wide, tall = 0.051 * size, 0.066 * size
        eye(soft, head, side * x, z, wide, tall, iris)
        lash(soft, head, side * x, z, wide * 1.08, tall * 1.05, INK, lashes)
        if brows:
            brow(soft, head, side * x, z + 0.075 * size + 0.029, 0.042, thick, brows, 0.012, tilt)
        if cheeks:
            blush(soft, head, side * 0.178, -0.098, 0.046, 0.030, skin)
    nose(soft, head, -0.068, 0.016, mixed(skin, "#ff9d94", 0.35))
    low = -0.108
    if mouth == "smile":
        smile(soft, head, low, 0.038, 0.046)
    elif mouth == "grin":
        smile(soft, head, low, 0.058, 0.040, tongue="#c2455a")
    elif mouth == "scream":
        soft.patch(head.front, oval(0, low - 0.026, 0.044, 0.058, 14), "#7a1f3a", 0.0045, 0, "head", rings=(1,))
        soft.patch(head.front, oval(0, low - 0.056, 0.028, 0.022, 10), "#ff7d8e", 0.0058, 0, "head", rings=(1,))
    else:
        bow_ = -0.016 if mouth == "sulk" else 0.014
        soft.stroke(head.front, [(u * 0.036, low - 0.012 + bow_ * (u * u - 0.5), 0.0055 * (1.15 - u * u))
                                 for u in (-1, -0.5, 0, 0.5, 1)], lips or "#8c3f45", 0.004, "head")
    return soft


def sorrow(head, skin, brows="#6b3527"):
    """Lies over the face of `girl_face`: worried brows, heavy lids, a small pout and two big tears."""
    soft, x, z = Soft(), 0.108, -0.022
    for side in (1, -1):
        soft.patch(head.front, oval(side * x, z + 0.104, 0.058, 0.020, 12), skin, 0.010, 0, "head", rings=(1,))
        brow(soft, head, side * x, z + 0.100, 0.044, 0.0085, brows, 0.006, 0.020)
        rim = [(side * (x + u * 0.060), z + 0.030 - 0.016 * u - 0.010 * u * u) for u in (-1, -0.5, 0, 0.5, 1)]
        top = [(side * (x + u * 0.060), z + 0.045 + 0.040 * (1 - u * u)) for u in (1, 0.5, 0, -0.5, -1)]
        soft.patch(head.front, rim + top, mixed(skin, "#e59a86", 0.25), 0.0135, 0.002, "head", rings=(1,))
        soft.stroke(head.front, [(a, b, 0.006) for a, b in rim], INK, 0.0165, "head")
        for at, low, size in ((0.120, -0.108, 1), (0.132, -0.165, 0.7)):
            drop = [(side * at + a * 0.019 * size, low + b * size) for a, b in
                    ((0, 0.036), (0.45, 0.014), (0.95, -0.006), (0.8, -0.022), (0, -0.030), (-0.8, -0.022),
                     (-0.95, -0.006), (-0.45, 0.014))]
            soft.patch(head.front, drop, lambda _, __, far: mixed("#e6f8ff", "#4fb4ff", far), 0.012, 0.012, "head",
                       rings=(1,))
    soft.patch(head.front, oval(0, -0.128, 0.056, 0.036, 14), skin, 0.0085, 0, "head", rings=(1,))
    soft.stroke(head.front, [(u * 0.034, -0.122 - 0.020 * u * u, 0.0075 * (1.15 - 0.5 * u * u))
                             for u in (-1, -0.5, 0, 0.5, 1)], "#8c3f45", 0.011, "head")
    return soft


def zombie_face(head, skin, left=1.0, right=0.72, mouth="teeth", stitch=True):
    """Goggle eyes of two sizes under cross brows, and a crooked mouth: "teeth", "gape" or "tongue"."""
    soft = Soft()
    x, dark = 0.104, mixed(skin, "#3a1a5b", 0.72)
    for side, size in ((1, left), (-1, right)):
        wide = 0.078 * size
        soft.patch(head.front, oval(side * x, -0.008, wide * 1.22, wide * 1.26, 14), dark, 0.003, 0, "head",
                   rings=(1,))
        soft.patch(head.front, oval(side * x, 0, wide, wide, 14), "#fff7cf", 0.005, 0.022 * size, "head")
        soft.patch(head.front, oval(side * (x - 0.012), 0.004, 0.024, 0.027, 8), "#3a2f5b", 0.008 + 0.021 * size, 0.001,
                   "head", rings=(1,))
        scowl = [(side * (x + u * wide * 1.1), wide * (0.95 + 0.36 * u - 0.16 * u * u), 0.017 - 0.005 * u)
                 for u in (-1, -0.5, 0, 0.5, 1)]
        soft.stroke(head.front, scowl, mixed(skin, "#2a1a4b", 0.85), 0.022, "head")
    low = -0.138
    if mouth == "tongue":
        smile(soft, head, low + 0.01, 0.060, 0.050, "#5a2144", "#d9628f", False)
        soft.patch(head.front, oval(0.022, low - 0.050, 0.022, 0.034, 10), "#e9789f", 0.009, 0.008, "head", rings=(1,))
    else:
        wide, tall = (0.108, 0.036) if mouth == "teeth" else (0.066, 0.052)
        soft.patch(head.front, oval(0, low, wide, tall, 14, 0, 0.8), "#5a2144", 0.004, 0, "head", rings=(1,))
        for a, up in ((-0.62, 1), (-0.2, -1), (0.28, 1), (0.66, -1)):
            tooth(soft, head, a * wide, low + up * tall * (0.80 - 0.35 * abs(a)), 0.016,
                  -up * 0.030)
    if stitch:
        scar(soft, head, -0.11, 0.16, 0.10, mixed(skin, "#4b2a6b", 0.55))
    return soft


def tooth(soft, head, x, z, wide, long):
    soft.patch(head.front, [(x - wide, z), (x + wide, z), (x + wide * 0.6, z + long), (x - wide * 0.6, z + long)],
               "#fffbe6", 0.007, 0.002, "head", rings=(1,))


def scar(soft, head, x, z, long, paint):
    soft.stroke(head.front, [(x - long / 2, z - 0.01, 0.004), (x, z + 0.004, 0.004), (x + long / 2, z + 0.02, 0.004)],
                paint, 0.004, "head")
    for a in (-0.3, 0, 0.3):
        soft.stroke(head.front, [(x + a * long - 0.004, z - 0.018 + a * 0.03, 0.003),
                                 (x + a * long + 0.004, z + 0.024 + a * 0.03, 0.003)], paint, 0.0045, "head")


def eye(soft, head, x, z, wide, tall, iris):
    """White in the shade of its lid, an iris that is light below, pupil and two glints."""
    def white(_, b, __):
        return mixed("#ffffff", "#b9aede", step(z + tall * 0.2, z + tall * 1.1, b))

    def glow(_, b, __):
        return mixed(mixed(iris, "#ffffff", 0.10), mixed(iris, INK, 0.75),
                     step(low - tall * 0.85, low + tall * 0.25, b))

    at, low = x - math.copysign(wide * 0.06, x), z - tall * 0.02
    for outline, paint, lift, bulge in (
            (oval(x, z, wide, tall, 18), white, 0.003, 0.004),
            (oval(at, low, wide * 0.80, tall * 0.86, 18), glow, 0.005, 0.004),
            (oval(at, low + tall * 0.08, wide * 0.40, tall * 0.44, 12), INK, 0.0068, 0.004),
            (oval(at + wide * 0.26, low + tall * 0.40, wide * 0.27, tall * 0.25, 12), "#ffffff", 0.0105, 0.001),
            (oval(at - wide * 0.30, low - tall * 0.42, wide * 0.14, tall * 0.12, 8), "#ffffff", 0.0105, 0.001)):
        soft.patch(head.front, outline, paint, lift, bulge, "head", rings=(1,))


def lash(soft, head, x, z, wide, tall, paint, flicks=2):
    """The dark upper rim, thick outside, with lashes."""
    side = math.copysign(1, x)
    way = []
    for k in range(9):
        a = math.radians(172 - 164 * k / 8)
        way.append((x + side * math.cos(a) * wide, z + math.sin(a) * tall, 0.0025 + 0.0065 * step(0, 5.6, k)))
    end = x + side * wide * 1.24, z + tall * 0.30
    way[-1] = (*way[-1][:2], 0.008)
    soft.stroke(head.front, [*way, (*end, 0.0005)], paint, 0.008, "head")
    for k in range(flicks):
        a = math.radians(44 + 24 * k)
        start = x + side * math.cos(a) * wide, z + math.sin(a) * tall
        tip = x + side * math.cos(a - 0.12) * wide * 1.36, z + math.sin(a - 0.12) * tall * 1.30
        soft.stroke(head.front, [(*start, 0.006), (*tip, 0.0005)], paint, 0.008, "head")


def brow(soft, head, x, z, wide, thick, paint, arch=0.01, tilt=0):
    """`tilt`: the inner end up (worried) or, below 0, down (cross)."""
    side = math.copysign(1, x)
    way = [(x + side * u * wide, z + arch * (1 - u * u) - tilt * u, thick * (1 - 0.55 * abs(u + 0.1) ** 2))
           for u in (-1, -0.5, 0, 0.5, 1)]
    soft.stroke(head.front, way, paint, 0.005, "head")


def blush(soft, head, x, z, wide, tall, skin):
    soft.patch(head.front, oval(x, z, wide, tall, 12), lambda a, b, far: mixed(mixed(skin, "#ff8f8a", 0.75), skin, far),
               0.003, 0, "head", rings=(1,))


def nose(soft, head, z, size, paint):
    soft.patch(head.front, oval(0, z, size, size * 0.8, 8), paint, -0.002, size * 0.9, "head")


def smile(soft, head, z, wide, tall, inside="#a62f4c", tongue="#ff7d8e", teeth=True):
    """An open, happy mouth."""
    def rim(top, low, part=1):
        points = [2 * math.pi * k / 16 for k in range(16)]
        falls = [(top, 1.6) if a < math.pi else (low, 0.8) for a in points]
        return [(math.cos(a) * wide * part, z - tall * fall * abs(math.sin(a)) ** power)
                for a, (fall, power) in zip(points, falls)]
    soft.patch(head.front, rim(0.22, 1), inside, 0.0045, 0, "head", rings=(1,))
    soft.patch(head.front, rim(0.62, 0.97, 0.72), tongue, 0.0058, 0, "head", rings=(1,))
    if teeth:
        soft.patch(head.front, rim(0.23, 0.42, 0.86), "#ffffff", 0.0062, 0, "head", rings=(1,))


def ears(head, skin):
    """Ears that stand off a little."""
    size = 0.062
    soft = Soft()
    for side in (1, -1):
        soft.ball(head.at(side * 1.60, -0.04, 0.022), size, skin, "head", 8, (0.62, 0.55, 1))
        soft.ball(head.at(side * 1.50, -0.04, 0.048), size * 0.6, mixed(skin, "#4b2a6b", 0.3), "head", 6, (0.5, 0.5, 1))
    return soft
