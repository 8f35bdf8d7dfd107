"""The stage: the workshop with the hanger is seen along -z, the girl's salon along -x. Both are made facing +z."""
import math
import random

from mathutils import Vector

from dressup.effects import ribbons
from dressup.forms import *
from glb import GLOSSY, Material, Node
from shapes import Shape, ball, box, dim, heart, lathe, mix, pale, rod, star, tint, together, tube
from soft import along

IVORY = dim(tint("#fff6f2"), 0.88)
PAINTS = [tint(c) for c in ("#ff6b7d", "#ffa04a", "#ffd84a", "#62d08a", "#4fd6dc", "#5fa8ff", "#b98cff", "#ff9ccb")]
LIGHT = {"ambient": {"sky": "#fffaff", "ground": "#ffeaf0", "intensity": 2.65, "warmth": 0.35},
         "fog": {"color": "#ffe9f0", "start": 2.4, "range": 14}}
PROPS, GLOWING = Material("props", rough=0.5, both_sides=True), Material("glowing", unlit=True)
NO_SHADOW = {"shadow": False}
GIRL = (-1.5, 0, 0.72)
BEHIND_HANGER, BEHIND_GIRL = {"at": (0, 0, -1.3)}, {"at": (-2.8, 0, 0.72), "turn": (0, 90, 0)}


def stage():
    """"Main Camera 1" keeps the photo's view; "yijia" turns about the axis through the origin."""
    return Node(
        "Main", extras=LIGHT, children=[
            Node("Main Camera 1", at=(1.4, 1.08, 0.72), turn=(-3.6, 90, 0), view=46),
            Node("caidai", at=(-2.05, 0.1, 0.72), children=ribbons()),
            Node("MM2", at=GIRL, turn=(0, 90, 0), extras={"prefab": "MM2"}),
            Node("yijia", smooth(hanger(), 0), GLOSSY),
            Node("Directional Light", turn=(-36, 48, 0),
                 extras={"sun": {
                     "color": "#fff4e6",
                     "intensity": 1.6,
                     "shadows": 4
                 }}),
            Node(
                "beijin", children=[
                    painted("dimian", floor(), "floor", lit=True),
                    painted("dimian2",
                            rug(0.62, 0, -0.25) + rug(0.68, GIRL[0], GIRL[2]), "rug", lit=True),
                    Node(
                        "workshop", **BEHIND_HANGER, children=[
                            painted("wall", wall(-2.8, 2.2), "mintWall"),
                            painted("niche", arch(0.57, 0, 1.62), "niche"),
                            props("shelves", workshop()),
                            Node("bulbs", smooth(bulbs(), 0), GLOWING, extras=NO_SHADOW)
                        ]),
                    Node(
                        "salon", **BEHIND_GIRL, children=[
                            painted("wall", wall(-2.5, 2.02), "roseWall"),
                            painted("view", arch(0.72, 0.3, 1.62), "birthday", both_sides=True),  # the game mirrors it
                            props("drapes", salon())
                        ])
                ])
        ])


def painted(name, shape, picture, lit=False, both_sides=False):
    material = Material(picture, rough=0.9, unlit=not lit, both_sides=both_sides, picture=f"maps/{picture}.jpg")
    return Node(name, smooth(shape, 0), material, extras=NO_SHADOW)


def props(name, shape):
    return Node(name, smooth(shape, 0.4, 0.14, crease=62), PROPS, extras=NO_SHADOW)


def hanger():
    """A padded hanger on a rod from above."""
    arms = strand(spline([(-0.108, 1.178, 0), (-0.06, 1.2, 0), (0, 1.214, 0), (0.06, 1.2, 0), (0.108, 1.178, 0)]),
                  pointed(0.013, 0.5, 0.2), BLUSH, sides=10, rows=24)
    hook = cord([(0, 1.21, 0), (0, 1.29, 0), (0.026, 1.325, 0), (0, 1.358, 0), (-0.026, 1.335, 0)], 0.0045, GOLD, 20)
    eye = cord([(0, 1.375 + 0.024 * math.cos(t * TAU), 0.018 * math.sin(t * TAU)) for t in parts(8)], 0.004, GOLD, 16,
               out=(1, 0, 0))
    return together([arms, hook, eye, rod(0.0035, 2.2, GOLD, 6).at(y=1.398), bow(0.034, ROSE, 0.7).at(0, 1.272, 0.006)])


# ---- painted surfaces; their pictures are drawn in textures/decor.ts


def mapped(shape, place):
    return shape.changed(uvs=[place(*p) for p in shape.points])


def floor():
    return mapped(
        Shape([(-2.8, 0, -1.3), (-2.8, 0, 3.2), (2.2, 0, 3.2), (2.2, 0, -1.3)], [(0, 1, 2, 3)], (0.86, 0.86, 0.86)),
        lambda x, y, z: (x / 0.6, (z - 0.12) / 0.6))


def rug(radius, x, z):
    disc = surface(lambda u, v: polar(u * TAU, radius * v * (0.93 + 0.07 * abs(math.sin(u * math.pi * 24))), 0.004),
                   144, 1, (0.82, 0.82, 0.82))
    return mapped(disc, lambda a, _, b: (0.5 + a / radius / 2, 0.5 + b / radius / 2)).at(x, 0, z)


def wall(left, right):
    sheet = Shape([(left, 0, 0), (right, 0, 0), (right, 3.6, 0), (left, 3.6, 0)], [(0, 1, 2, 3)], (1, 1, 1))
    return mapped(sheet, lambda x, y, z: (x / 0.6, 0.998 - y / 3.62))


def arch_line(half, bottom, spring, z=0.0):
    """From the right foot over the top to the left one."""
    return [(half, bottom, z),
            *((math.cos(t * math.pi) * half, spring + math.sin(t * math.pi) * half, z) for t in parts(24)),
            (-half, bottom, z)]


def arch(half, bottom, spring):
    line = arch_line(half, bottom, spring, 0.01)
    return mapped(Shape(line, [tuple(range(len(line)))], (1, 1, 1)),
                  lambda x, y, z: (0.5 + x / half * 0.497, 0.997 - 0.994 * (y - bottom) / (spring + half - bottom)))


def arch_frame(half, bottom, spring):
    return together(tube(arch_line(half + out, bottom, spring, z), radius, colour, 8, up=(0, 0, 1))
                    for out, z, radius, colour in ((0.035, 0.02, 0.042, IVORY), (-0.008, 0.03, 0.011, GOLD)))


# ---- the workshop


def workshop():
    flags = swag(-1.1, 0, 2.72, 0.26) + swag(0, 1.1, 2.72, 0.26)
    pots = [paint_pot(PAINTS[0], 0.085).at(-0.6, 0, 0.52), paint_pot(PAINTS[2], 0.065).at(-0.46, 0, 0.66),
            paint_pot(PAINTS[4], 0.08).at(0.58, 0, 0.56), paint_pot(PAINTS[6], 0.06).at(0.58, 0.135, 0.56)]
    return together([arch_frame(0.57, 0, 1.62), shelves(0).at(x=-0.92), shelves(3).at(x=0.92), flags, *pots,
                     bow(0.17, ROSE, fine=True).at(0, 2.25, 0.08), clothes_rail().at(-2.05, 0, 0.22)])


def bulbs():
    line = [(s * 0.605, 0.22 + 0.2 * k, 0) for s in (1, -1) for k in range(7)] + arch_line(0.605, 0, 1.62)[1:-1:3]
    return together(ball(0.024, tint("#fff3b8"), 10, 6).at(x, y, 0.07) for x, y, _ in line)


def shelves(shift):
    colour = lambda k: PAINTS[(k * 3 + shift) % len(PAINTS)]
    rows = [lambda k: paint_pot(colour(k), 0.052), lambda k: cloth_stack(k * 2 + shift), lambda k: spool(colour(k + 1)),
            lambda k: paint_pot(colour(k + 2), 0.05), lambda k: spool(colour(k + 4))]
    out = [
        box(0.52, 0.42, 0.24, dim(BLUSH, 0.9), 0.02, 2).at(z=0.12),
        both(bead(0.016, GOLD, True).at(0.17, 0.24, 0.25))
    ]
    for level, thing in enumerate(rows):
        y = 0.42 + level * 0.29
        out += [
            box(0.54, 0.026, 0.24, IVORY, 0.01).at(0, y, 0.13),
            *(thing(k).at(-0.19 + k * 0.127, y + 0.026, 0.16) for k in range(4))
        ]
    return together(out)


def paint_pot(colour, radius):
    profile = [(0.92, 0), (1, 0.1), (1, 0.45), (1, 0.45), (1, 1.3), (1, 1.3), (1.06, 1.5), (1, 1.68), (0.88, 1.6),
               (0.88, 1.6), (0, 1.6)]
    return (lathe(profile, [IVORY] * 3 + [colour] * 2 + [IVORY] * 4 + [colour] * 2, 14) +
            cushion(heart(0.3, 10), 0.08, IVORY).at(0, 0.88, 0.98)).scaled(radius)


def spool(colour):
    wood = tint("#f0c48e")
    return lathe([(0.05, 0), (0.05, 0.014), (0.036, 0.018), (0.036, 0.018), (0.042, 0.07), (0.036, 0.125),
                  (0.036, 0.125), (0.05, 0.13), (0.05, 0.144), (0, 0.144)], [wood] * 3 + [colour] * 3 + [wood] * 4, 12)


def cloth_stack(first):
    return together(
        box(0.118, 0.042, 0.15, pale(PAINTS[(first + k) % len(PAINTS)], 0.12), 0.017).at(y=k * 0.042)
        for k in range(3 + first % 2))


def swag(left, right, y, sag):
    """A string of pennants."""
    place = lambda t: Vector((left + (right - left) * t, y - sag * math.sin(t * math.pi), 0.12))
    flag = lambda k: Shape(
        [tuple(place((k + 0.1) / 7)),
         tuple(place((k + 0.5) / 7) - Vector((0, 0.16, 0))),
         tuple(place((k + 0.9) / 7))], [(0, 1, 2)], pale(PAINTS[k], 0.1))
    return together([strand(place, lambda t: 0.005, IVORY, sides=4, rows=14), *map(flag, range(7))])


def clothes_rail():
    """In the corner that the camera passes on its way from the girl to the hanger."""
    radii = [(0, 0.03), (0.08, 0.1), (0.34, 0.07), (0.55, 0.15), (1, 0.22)]
    frock = lambda colour: surface(
        lambda u, v: polar(u * TAU,
                           along(radii, v)[0] *
                           (1 + 0.1 * v * math.cos(u * TAU * 6)), 1.42 - 0.72 * v, 0.4), 24, 8, colour)
    rail = cord([(-0.55, 0, 0), (-0.55, 1.2, 0), (-0.48, 1.46, 0), (0, 1.48, 0), (0.48, 1.46, 0), (0.55, 1.2, 0),
                 (0.55, 0, 0)], 0.014, GOLD, 36)
    return together([
        rail,
        *(frock(pale(PAINTS[k * 2 % 8 + k // 4], 0.15)).turned(y=-35).at(-0.36 + k * 0.18, 0.03, 0) for k in range(5))
    ])


# ---- the salon


def salon():
    sill = box(1.7, 0.05, 0.14, IVORY, 0.018, 2).at(0, 0.26, 0.07)
    return together([arch_frame(0.72, 0.3, 1.62), sill, both(drape()), garland(), presents().at(-0.72, 0, 0.5),
                     balloons().at(0.8, 0, 0.42), both(hanging_stars())])


def drape():
    """Gathered to the side by a golden cord."""
    inner = [(0, 0.3), (0.2, 0.46), (0.42, 0.68), (0.6, 0.86), (0.68, 0.85), (1, 0.76)]
    velvet = tint("#ff8fb8")
    fold = lambda u: math.cos(u * TAU * 5.5)

    def place(u, v):
        edge = along(inner, v)[0]
        return edge + (1.22 - edge) * u, 3.6 - 3.58 * (0.24 + 0.76 * v if v else 0), 0.15 + 0.035 * fold(u)

    cloth = surface(place, 44, 16, lambda u, v: mix(mix(velvet, BERRY, 0.55), pale(velvet, 0.14), 0.5 + 0.5 * fold(u)),
                    closed=False)
    tie = [(0.84, 1.02, 0.12), (0.88, 1.02, 0.2), (1.05, 1.07, 0.21), (1.2, 1.12, 0.17), (1.2, 1.16, 0)]
    return cloth + cord(tie, 0.016, GOLD) + rose(0.06, LEMON).at(0.89, 1.02, 0.23)


def garland():
    """Roses and leaves over the window."""
    dice, out = random.Random(4), []
    for k, t in enumerate(parts(16)):
        a = math.pi * (0.04 + 0.92 * t)
        at = Vector((math.cos(a) * 0.77, 1.62 + math.sin(a) * 0.77, 0.23))
        out += [
            leaf(0.15, mix(LEAF, MINT,
                           dice.random())).turned(z=math.degrees(a) - 90 + turn + dice.uniform(-20, 20)).at(*at)
            for turn in (35, 200)
        ]
        out.append((daisy(0.06, LACE) if k % 2 else rose(0.082,
                                                         (ROSE, LEMON, BLUSH, LEMON)[k // 2 % 4])).at(*at).at(z=0.04))
    return together(out)


def hanging_stars():
    return together(
        rod(0.003, 3.6 - y, GOLD, 4).at(x, y, 0.45) +
        cushion(star(5, size, size * 0.52), size * 0.35, LEMON).at(x, y, 0.45)
        for x, y, size in ((0.2, 2.72, 0.06), (0.62, 2.52, 0.075)))


def presents():
    def present(size, colour, ribbon):
        return together([
            box(size, size * 0.8, size, colour, 0.012),
            box(size * 1.08, size * 0.2, size * 1.08, pale(colour, 0.2), 0.01).at(y=size * 0.66),
            *(box(size * 0.16, size * 0.875, size * 1.1, ribbon, 0).turned(y=turn) for turn in (0, 90))
        ])

    return together([present(0.28, MINT, IVORY).turned(y=24), present(0.19, LILAC, LEMON).turned(y=-12).at(y=0.245),
                     bow(0.09, LEMON, 0).at(y=0.44), present(0.14, LEMON, ROSE).turned(y=50).at(0.14, 0, 0.27)])


def balloons():
    def balloon(x, y, z, colour):
        skin = ball((0.115, 0.135, 0.115), colour, 18, 12).bent(lambda a, b, c: (a * (1 + b), b, c * (1 + b)))
        return skin.at(x, y, z) + cord([(x, y - 0.13, z), (x * 0.4, y * 0.5, z * 0.4),
                                        (0, 0.1, 0)], 0.0025, IVORY, 6, sides=3)

    return together([
        balloon(-0.1, 0.72, 0.06, LILAC),
        balloon(0.1, 0.84, 0, MINT),
        balloon(-0.05, 1.0, -0.06, LEMON),
        lathe([(0.11, 0), (0.11, 0.15), (0.12, 0.15), (0.12, 0.19), (0, 0.19)], [BLUSH] * 2 + [IVORY] * 3, 20),
        bow(0.06, ROSE).at(0, 0.15, 0.125)
    ])


PIECES = {"Main": stage}
