"""Those who walk about under the scope: rogues to catch and people of the town."""
import math
from functools import partial

from mathutils import Vector

from bodies import Build
from clothes import belt, shoes, skirt
from faces import INK, ears, face
from figures import Figure
from hair import Tones, cap, smooth, strand, tail
from hats import beard, brimmed, glasses, turned, visored
from person import NECK, SQUARE, person, under_hair
from soft import Soft, mixed, oval, panel

WHITE, GOLD = "#ffffff", "#ffc736"
FAIR, WARM, TAN, BROWN, DARK = "#ffdcc0", "#ffd2b0", "#f0b384", "#c98558", "#95603f"

MAN = Build(shoulder=0.145, chest=(0.135, 0.090, 0.088), waist=(0.112, 0.080, 0.074), hips=(0.122, 0.084, 0.088),
            neck=0.046, arm=(0.048, 0.042, 0.034), leg=(0.074, 0.056, 0.042), hand=1.12, tall=0.03)
SLIM = Build(shoulder=0.132, chest=(0.116, 0.078, 0.078), waist=(0.092, 0.066, 0.064), hips=(0.114, 0.078, 0.084),
             arm=(0.042, 0.037, 0.030), leg=(0.068, 0.051, 0.039), hand=1.05, tall=0.04)
WOMAN = Build(shoulder=0.128, chest=(0.115, 0.092, 0.076), waist=(0.084, 0.064, 0.060), hips=(0.126, 0.084, 0.096),
              arm=(0.041, 0.035, 0.028), tall=0.02)
BROAD = Build(shoulder=0.180, chest=(0.175, 0.112, 0.108), waist=(0.138, 0.100, 0.088), hips=(0.136, 0.094, 0.094),
              neck=0.058, arm=(0.060, 0.053, 0.042), leg=(0.082, 0.064, 0.048), hand=1.25, tall=0.04)
STOUT = Build(shoulder=0.165, chest=(0.170, 0.128, 0.115), waist=(0.205, 0.190, 0.140), hips=(0.182, 0.158, 0.136),
              neck=0.052, arm=(0.055, 0.048, 0.037), leg=(0.088, 0.062, 0.048), hand=1.15, boxy=1, tall=0.02)

bare = partial(person, size=(0.250, 0.230, 0.240, 0.252), lift=0.20)


def make(made):
    for name, build in PEOPLE.items():
        body, head, soft = build()
        person = Figure("npc", body)
        person.mesh("Stickman1", soft)
        half, front, back = body.build.waist
        person.node("headCheck", head.middle, "head", box=(0.56, 0.52, 0.56))
        person.node("bodyCheck", (0, (back - front) / 2, 0.97), "spine",
                    box=(max(0.34, 2 * half + 0.08), front + back + 0.12, 0.48))
        person.node("bodyCheckLegs", (0, 0, 0.36), "hips", box=(0.34, 0.26, 0.72))
        made.figure("person-" + name, person)


SHORT_HAIR = [(0, 0.60), (45, 0.46), (68, 0.12), (84, -0.12), (115, -0.35), (180, -0.62)]


def tones(colour):
    return Tones(colour, mixed(colour, WHITE, 0.3), mixed(colour, INK, 0.45), colour)


def short_hair(head, colour, **manner):
    return cap(head, SHORT_HAIR, tones(colour), **{"thick": 0.032, "swell": 0.026, "sweep": 24, "lean": 0.08,
                                                   "fringe": 0.08, **manner})


def lapels(body, coat, shirt, tie=None, low=0.97, out=0.014):
    """An open jacket, `out` thick: the shirt between its lapels, a tie."""
    soft = Soft()
    z = 1.165 + body.build.tall
    low += body.build.tall / 2
    soft.patch(body.front, [(-0.052, z), (0, z - 0.005), (0.052, z), (0.030, (z + low) / 2 + 0.01), (0, low),
                            (-0.030, (z + low) / 2 + 0.01)], shirt, out + 0.004, 0, rings=(0.35, 0.7, 1))
    dark = mixed(coat, INK, 0.28)
    for side in (1, -1):
        soft.patch(body.front, [(side * x, y) for x, y in ((0.046, z + 0.003), (0.078, z - 0.035), (0.060, z - 0.062),
                                                           (0.070, z - 0.075), (0.006, low), (0.024, (z + low) / 2))],
                   dark, out + 0.007, 0.002, rings=(0.5, 1))
    if tie:
        soft.patch(body.front, [(-0.014, z - 0.012), (0.014, z - 0.012), (0.009, z - 0.036), (0.020, low + 0.05),
                                (0, low + 0.012), (-0.020, low + 0.05), (-0.009, z - 0.036)], tie, out + 0.009, 0.003,
                   rings=(1,))
    return soft


def tails(body, paint, top, hem, wide, deep, edge):
    """The lower half of a coat, open in front."""
    bones, grid = body.skirt_bones(top, hem, 0.85), []
    for part in (0, 0.5, 1):
        row = []
        for k in range(17):
            angle = math.radians(9 + 342 * k / 16)
            start = body.point(angle, top, 0.020)
            row.append((start.x + (math.sin(angle) * wide - start.x) * part,
                        start.y + (-math.cos(angle) * deep - start.y) * part, top + (hem - top) * part))
        grid.append(row)
    soft = Soft()
    soft.loft([*grid, [(x * 0.96, y * 0.96, z) for x, y, z in grid[-1]]], [paint, paint, edge], closed=False,
              bones=bones)
    soft.loft([[(x * 0.96, y * 0.96, z) for x, y, z in row] for row in grid[1:]], edge, closed=False, bones=bones,
              inside=True)
    return soft


# ---- rogues

def boss():
    """A dark suit, a wide hat, a gold chain over the belly."""
    cloth = "#463a78"
    body, head, soft = bare(STOUT, WARM, [(cloth, 0.014, NECK)], [(cloth, 0.016, 0.465), (WHITE, 0.010, 0.49)],
                            [(cloth, 0.014, 0.10)])
    soft.add(face(head, WARM, "#5b3a2a", "#33201a", mouth="sulk", tilt=-0.010, thick=0.010, cheeks=False),
             ears(head, WARM), lapels(body, cloth, WHITE, "#ff4f5f", 0.99), shoes(body, "#33261f", "#1f1713", 1.14))
    soft.add(brimmed(head, "#f4efe2", "#463a78", (0.232, 0.155), 0.365, 0.120, 0.015, (-6, 5, 0), 0.80),
             short_hair(head, "#33261f", thick=0.024, swell=0.012, rows=3, locks=7))
    soft.tube([(body.front(x, 0.885 - 0.035 * (1 - (x / 0.10) ** 2), 0.024), 0.009)
               for x in (-0.10, -0.05, 0, 0.05, 0.10)], GOLD, 5, ends=(0.5, 0.5))
    for side in (1, -1):
        soft.add(strand(head, [(side * 2, -0.34, 0.012, 0.014), (side * 13, -0.38, 0.018, 0.019),
                               (side * 25, -0.40, 0.014, 0.006)], "#33201a"))
    return body, head, soft


def burglar():
    """Striped jersey, mask and a bag that was not his."""
    stripes = [(("#2f2b45", "#f3f0ff")[k % 2], 0.012, 0.90 + 0.05 * k) for k in range(6)]
    sleeves = [(("#2f2b45", "#f3f0ff")[k % 2], 0.013, 0.20 + 0.055 * k) for k in range(6)]
    body, head, soft = bare(SLIM, FAIR, [("#4d5a86", 0.014, 0.86), *stripes, ("#2f2b45", 0.016, 9)], sleeves,
                            [("#4d5a86", 0.014, 0.11)])
    soft.patch(head.front, [(x, -0.014 + 0.060 * t - 0.02 * (abs(x) < 0.03) * t)
                            for x, t in [(-0.205 + 0.0456 * i, 1) for i in range(10)]
                            + [(0.205 - 0.0456 * i, -1) for i in range(10)]], "#2f2b45", 0.0035, 0, "head",
               rings=(0.25, 0.5, 0.75, 1))
    soft.add(face(head, FAIR, "#4b8f5a", None, mouth="grin", size=0.86, cheeks=False), ears(head, FAIR),
             shoes(body, "#2f2b45", WHITE, 1.02))
    soft.add(turned(head, [(0.262, -0.01), (0.275, 0.0), (0.272, 0.045), (0.262, 0.05), (0.235, 0.13), (0.13, 0.205)],
                    ["#3d3860", "#3d3860", "#2f2b45", "#2f2b45", "#2f2b45"], (0, 0.01, 0.08), (-10, 0, 0), 16,
                    tip=0.225))
    sack = [(body.back(0, z, out), r) for z, out, r in ((0.86, 0.12, 0.075), (0.94, 0.15, 0.125), (1.04, 0.145, 0.125),
                                                        (1.13, 0.10, 0.075), (1.17, 0.09, 0.035), (1.22, 0.10, 0.055))]
    soft.tube(sack, "#d9a45f", 10, 0.9, (0, 1, 0), "chest", ends=(0.5, 0.1))
    soft.tube([(sack[4][0] - Vector((0, 0, 0.012)), 0.046), (sack[4][0] + Vector((0, 0, 0.012)), 0.046)], "#8a4a34", 8,
              bones="chest", up=(0, 1, 0), ends=(0, 0))
    return body, head, soft


def spy():
    """Trench coat, dark glasses, a hat pulled low."""
    coat = "#d9ac6a"
    body, head, soft = bare(WOMAN, FAIR, [(coat, 0.016, NECK)],
                            [(coat, 0.018, 0.455), (mixed(coat, INK, 0.2), 0.022, 0.49)],
                            [("#3a2f5b", 0.005, 0.20), ("#3a2f5b", 0.012, 0)], hide=under_hair)
    red = tones("#d9483b")
    soft.add(face(head, FAIR, "#4b8f5a", "#a03a2c", 1, mouth="calm", lips="#d92f4a", cheeks=False),
             cap(head, [(0, 0.55), (45, 0.40), (62, -0.05), (75, -0.55), (100, -0.78), (180, -0.84)], red, thick=0.045,
                 swell=0.035, sweep=24, lean=0.12))
    soft.add(brimmed(head, coat, "#3a2f5b", (0.262, 0.15), 0.375, 0.135, 0.035, (-4, 4, 0), 0.74),
             lapels(body, coat, "#3a2f5b", low=1.0, out=0.016), belt(body, 0.92, "#9c6f3a", 0.04, 0.026),
             shoes(body, "#3a2f5b", "#1f1838"))
    soft.add(tails(body, coat, 0.905, 0.50, 0.205, 0.20, mixed(coat, INK, 0.3)))
    glasses(soft, head, INK, 0.098, -0.015, 0.060, "#2b2740")
    for side in (1, -1):
        for z in (0.99, 1.05):
            soft.patch(body.front, oval(side * 0.05, z, 0.010, 0.010, 6), "#7a4a2c", 0.020, 0.006, rings=(1,))
    return body, head, soft


def hacker():
    """A hood, round glasses and a computer with a sticker."""
    cloth = "#4fb58a"
    body, head, soft = bare(SLIM, FAIR, [("#3f5fa8", 0.014, 0.83), (mixed(cloth, INK, 0.25), 0.024, 0.87),
                                         (cloth, 0.022, 9)], [(cloth, 0.020, 0.45),
                                                              (mixed(cloth, INK, 0.25), 0.020, 0.49)],
                            [("#3f5fa8", 0.014, 0.12)], hide=under_hair)
    soft.add(face(head, FAIR, "#5b4bb0", "#8a5a2c", mouth="calm", size=0.92),
             cap(head, SHORT_HAIR, tones("#c98a3c"), thick=0.040, swell=0.05, sweep=-20, fringe=0.22))
    glasses(soft, head, "#2f2b45", 0.102, -0.018, 0.066)
    hood = [(body.at["neck"] + Vector(at), r) for *at, r in ((0, 0.03, 0.0, 0.105), (0, 0.10, -0.02, 0.125),
                                                             (0, 0.16, -0.08, 0.075))]
    soft.tube(hood, cloth, 12, 0.65, (0, 0, 1), "chest", ends=(0, 0.4))
    for side in (1, -1):
        soft.tube([(body.front(side * 0.032, 1.14 + body.build.tall, 0.026), 0.007),
                   (body.front(side * 0.036, 1.03, 0.028), 0.007)], WHITE, 4, ends=(0, 0.5))
    soft.patch(body.front, panel(0, 0.915, 0.065, 0.035, 0.75), mixed(cloth, INK, 0.18), 0.026, 0.004, rings=(1,))
    return body, head, soft.add(shoes(body, "#ff6b5e", WHITE, 1.12, toe=WHITE))


def minder():
    """Black suit, bald head, a wire behind the ear."""
    cloth = "#363052"
    body, head, soft = bare(BROAD, TAN, [(cloth, 0.014, NECK)], [(cloth, 0.016, 0.49), (WHITE, 0.010, 0.51)],
                            [(cloth, 0.014, 0.10)], jaw=SQUARE)
    soft.add(face(head, TAN, "#5b3a2a", "#4a2d24", mouth="sulk", tilt=-0.012, thick=0.010, cheeks=False),
             ears(head, TAN), lapels(body, cloth, WHITE, "#1f1838", 0.98), shoes(body, "#1f1838", "#120d24", 1.2))
    glasses(soft, head, "#17122b", 0.100, -0.015, 0.058, "#221c3d")
    curl = head.at(-1.75, -0.16, 0.030)
    soft.tube([(curl + Vector(at), 0.008) for at in ((0, 0, 0), (0.008, 0.012, -0.05), (0.045, 0.012, -0.10),
                                                     (0.085, 0.02, -0.15))], "#f3f0ff", 4, bones="head", ends=(0.5, 0))
    return body, head, soft


def professor():
    """White coat, hair like a storm, goggles and rubber gloves."""
    body, head, soft = bare(SLIM, FAIR, [("#7a4fb0", 0.012, 0.90), (WHITE, 0.016, NECK)],
                            [(WHITE, 0.018, 0.44), ("#ff8a2b", 0.014, 9)], [("#7a4fb0", 0.012, 0.12)])
    soft.add(face(head, FAIR, "#3fa2c0", "#e3def5", mouth="grin", size=1.04, thick=0.010, cheeks=False),
             ears(head, FAIR), lapels(body, WHITE, "#9fe3c9", "#ff4f7b", 0.96, out=0.016),
             shoes(body, "#5b3a2a", "#33201a", 1.06))
    soft.add(tails(body, WHITE, 0.90, 0.53, 0.210, 0.205, "#cfc7ea"))
    for k, (angle, height, long) in enumerate(((62, 0.28, 0.17), (82, 0.02, 0.19), (76, 0.52, 0.16), (112, 0.30, 0.18),
                                               (118, -0.10, 0.17), (145, 0.50, 0.15), (150, 0.05, 0.17),
                                               (180, 0.30, 0.17), (175, -0.22, 0.14))):
        for side in ((1, -1) if angle < 170 else (1,)):
            root = head.at(math.radians(side * angle), height, -0.02)
            out = (head.out(root).normalized() + Vector((0, 0, 0.35))).normalized()
            soft.tube([(root, 0.085), (root + out * long * 0.55, 0.062), (root + out * long, 0.008)],
                      ("#f6f3ff", "#e3def5")[k % 2], 6, bones="head", up=(0.3, 0.2, 1), ends=(0, 0.5))
    for side in (1, -1):
        soft.hoop(head.front(side * 0.066, 0.150, 0.014), 0.050, 0.020, 0.012, "#5b3a2a", 10, 4, "head", tall=3.4)
        soft.patch(head.front, oval(side * 0.066, 0.150, 0.045, 0.038, 10), "#9ff0c9", 0.020, 0.012, "head", rings=(1,))
    return body, head, soft


# ---- people of the town

def builder():
    """Hard hat, orange vest with bright bands, a tool belt."""
    body, head, soft = bare(MAN, TAN, [("#3f5fa8", 0.014, 0.86), ("#ff8a2b", 0.022, 0.945), ("#fff08a", 0.022, 0.985),
                                       ("#ff8a2b", 0.022, NECK)],
                            [("#ff8a2b", 0.018, 0.185), ("#f3f0ff", 0.013, 0.34), ("#dcd6f0", 0.016, 0.36)],
                            [("#3f5fa8", 0.015, 0.16), ("#8a5a2c", 0.020, 0)], jaw=SQUARE)
    soft.add(face(head, TAN, "#5b3a2a", "#5b3a2a", mouth="smile", thick=0.008, cheeks=False), ears(head, TAN),
             beard(head, "#6b4430", 0.02), shoes(body, "#8a5a2c", "#33201a", 1.2),
             belt(body, 0.855, "#7a4a2c", 0.045, 0.032))
    hat = turned(head, [(0.255, -0.005), (0.300, -0.010), (0.300, 0.006), (0.258, 0.012), (0.250, 0.08), (0.195, 0.155),
                        (0.09, 0.195)], "#ffd23f", (0, 0.005, 0.095), (-6, 0, 0), 16, tip=0.205)
    ridge = [(head.middle + Vector((0, y, z)), 0.026) for y, z in ((-0.235, 0.165), (-0.17, 0.255), (0, 0.305),
                                                                   (0.16, 0.265), (0.235, 0.185))]
    soft.tube(ridge, "#ffe27a", 6, bones="head", up=(1, 0, 0))
    soft.patch(lambda x, z, out=0: head.middle + Vector((x, -0.272 - out, z)), oval(0, 0.150, 0.028, 0.028, 8),
               "#ff8a2b", 0.004, 0.004, "head", rings=(1,))
    for side in (1, -1):
        soft.tube([(body.point(side * 1.35, 0.855, 0.045), 0.035), (body.point(side * 1.35, 0.775, 0.055), 0.040)],
                  "#7a4a2c", 6, 0.6, bones="hips", up=(side, 0, 0), ends=(0, 0.2))
    return body, head, soft.add(hat)


def tourist():
    """A shirt full of flowers, shorts, a camera before the belly."""
    shirt = "#2fb7c9"
    body, head, soft = bare(STOUT, WARM, [("#f0d9a8", 0.012, 0.78), (shirt, 0.018, NECK)], [(shirt, 0.022, 0.325)],
                            [("#f0d9a8", 0.018, 0.47), (WARM, 0, 0.24), (WHITE, 0.007, 0)])
    soft.add(face(head, WARM, "#3f7fd0", "#b5783a", mouth="grin"), ears(head, WARM),
             brimmed(head, "#f7e3b0", "#ff6b7d", (0.235, 0.14), 0.37, 0.13, 0.03, (-8, 0, 0), 0.78),
             short_hair(head, "#c98a4b", thick=0.026, swell=0.016, rows=3, locks=7),
             shoes(body, "#c9854b", "#5b3a2a", 1.1))
    inwards = lambda p: body.bones(Vector((p.x * 0.5, p.y, p.z)))  # noqa: E731  (the sides of the belly are no arms)
    for k in range(15):
        angle, z = k * 2.4 + 0.5, 0.82 + 0.0225 * k
        surface = lambda x, q, out=0, a=angle: body.point(a + x / 0.20, q, out)  # noqa: E731
        petals = [(math.cos(t) * r, z + math.sin(t) * r) for t, r in ((2 * math.pi * i / 10, 0.034 if i % 2 else 0.018)
                                                                      for i in range(10))]
        soft.patch(surface, petals, ("#ffd23f", "#ff7fa6", WHITE)[k % 3], 0.028, 0, inwards, rings=(1,))
    at = body.front(0, 0.99, 0.055)
    soft.tube([(at + Vector((-0.062, 0, 0)), 0.046), (at + Vector((0.062, 0, 0)), 0.046)], "#3a3350", 4, 0.75,
              (0, 1, 1), "chest", ends=(0.01, 0.01))
    soft.tube([(at + Vector((0, -0.02, 0)), 0.034), (at + Vector((0, -0.075, 0)), 0.036)], ["#6b6390"], 10,
              bones="chest", ends=(0, 0))
    soft.tube([(at + Vector((0, -0.072, 0)), 0.029), (at + Vector((0, -0.078, 0)), 0.024)], "#7fe3ff", 10,
              bones="chest", ends=(0, 0.2))
    return body, head, soft


def clerk():
    """A lady of the office: costume, bun, glasses."""
    cloth = "#e0506f"
    body, head, soft = bare(WOMAN, BROWN, [(cloth, 0.014, NECK)], [(cloth, 0.015, 0.465), (WHITE, 0.010, 0.485)],
                            [("#7a4a38", 0.004, 0.10), (cloth, 0.004, 0)], hide=under_hair)
    soft.add(face(head, BROWN, "#5b3226", "#33201a", 1, mouth="smile", cheeks=False),
             cap(head, [(0, 0.58), (45, 0.46), (66, 0.12), (85, -0.20), (120, -0.55), (180, -0.80)], tones("#3a2430"),
                 thick=0.026, swell=0.016, sweep=30, lean=0.08))
    bun = head.middle + Vector((0, 0.17, 0.20))
    soft.add(tail([(bun + Vector((0, 0.55, 0.8)).normalized() * far, r)
                   for far, r in ((-0.02, 0.06), (0.025, 0.10), (0.075, 0.105), (0.12, 0.06))], "#3a2430", 5, twist=22))
    glasses(soft, head, "#ffd23f", 0.102, -0.018, 0.064)
    soft.add(lapels(body, cloth, WHITE, low=1.0), skirt(body, 0.90, 0.56, 0.160, cloth, folds=4, depth=0.015,
                                                        edge=mixed(cloth, INK, 0.25), inner=mixed(cloth, INK, 0.4),
                                                        follow=1, deep=0.150), shoes(body, cloth, "#33201a", 0.96))
    return body, head, soft


def jogger():
    """Headband, ponytail, bright running clothes."""
    body, head, soft = bare(WOMAN, DARK, [("#6a4bd0", 0.008, 0.89), (DARK, 0, 0.965), ("#3fe0a8", 0.010, 1.10)],
                            [(DARK, 0, 0.44), (WHITE, 0.010, 0.475)],
                            [("#6a4bd0", 0.008, 0.30), ("#3fe0a8", 0.010, 0.285), (DARK, 0, 0.14), (WHITE, 0.008, 0)],
                            neckline=(1.10, 0.01, 0.02), hide=under_hair)
    soft.add(face(head, DARK, "#4a2a1f", "#24161c", 1, cheeks=False),
             cap(head, [(0, 0.62), (45, 0.50), (66, 0.14), (85, -0.20), (120, -0.50), (180, -0.74)], tones("#2e2030"),
                 thick=0.022, swell=0.014, sweep=0, fringe=0.02))
    soft.hoop(head.middle + Vector((0, 0.005, 0.125)), 0.240, 0.235, 0.020, "#3fe0a8", 18, 4, "head", tall=1.5)
    way = [(head.middle + Vector(at), r) for *at, r in ((0, 0.19, 0.17, 0.045), (0, 0.28, 0.20, 0.070),
                                                        (0, 0.36, 0.10, 0.082), (0, 0.37, -0.06, 0.070),
                                                        (0, 0.34, -0.20, 0.018))]
    soft.add(tail(way, "#2e2030", 7, 8, twist=16), shoes(body, "#ff6b9d", WHITE, 1.05, toe="#3fe0a8"))
    for side in (1, -1):
        soft.tube([(body.front(side * 0.055, 1.09, 0.008), 0.013), (body.point(side * 0.9, 1.165, 0.010), 0.013),
                   (body.point(side * 2.2, 1.165, 0.010), 0.013), (body.back(side * 0.05, 1.08, 0.008), 0.013)],
                  "#3fe0a8", 4, 0.6, ends=(0, 0))
    return body, head, soft


def captain():
    """White uniform with golden stripes, a cap with an anchor's gold, a white beard."""
    body, head, soft = bare(MAN, WARM, [(WHITE, 0.013, 0.85), ("#f6f4ff", 0.018, 9)],
                            [("#f6f4ff", 0.019, 0.41), (GOLD, 0.021, 0.425), ("#f6f4ff", 0.019, 0.44),
                             (GOLD, 0.021, 0.455), ("#f6f4ff", 0.019, 0.48)], [(WHITE, 0.013, 0.10)])
    soft.add(face(head, WARM, "#3f7fd0", "#dfdaf0", thick=0.009), ears(head, WARM), beard(head, "#f3f0ff", 0.07),
             shoes(body, "#2f3f78", "#1f2a55", 1.1), short_hair(head, "#dfdaf0", thick=0.026, swell=0.016, rows=3,
                                                                locks=7))
    soft.add(turned(head, [(0.262, 0.0), (0.262, 0.065), (0.325, 0.115), (0.315, 0.145), (0.16, 0.165)],
                    ["#2f3f78", "#f6f4ff", "#f6f4ff", "#f6f4ff"], (0, 0.01, 0.095), (-8, 0, 0), 18, tip=0.17))
    peak = visored(head, "#2f3f78", "#2f3f78", (-8, 0, 0), height=0.085)
    soft.add(peak)
    soft.patch(lambda x, z, out=0: head.middle + Vector((x, -0.285 - out, z)), oval(0, 0.155, 0.034, 0.026, 8), GOLD,
               0.004, 0.008, "head", rings=(1,))
    for side in (1, -1):
        soft.ball(body.point(side * 1.57, 1.155, 0.03) + Vector((side * 0.018, 0, 0)), 0.052, GOLD,
                  side > 0 and "lCollar" or "rCollar", 8, (1, 0.85, 0.35))
        for z in (0.92, 0.99, 1.06):
            soft.patch(body.front, oval(side * 0.042, z, 0.011, 0.011, 6), GOLD, 0.020, 0.008, rings=(1,))
    return body, head, soft


def rocker():
    """A proud quiff, leather jacket, turned-up jeans."""
    cloth = "#3a3350"
    body, head, soft = bare(SLIM, FAIR, [("#4f7fd0", 0.012, 0.87), (cloth, 0.020, NECK)],
                            [(cloth, 0.018, 0.455), (mixed(cloth, WHITE, 0.25), 0.021, 0.48)],
                            [("#4f7fd0", 0.013, 0.19), ("#a9c8f5", 0.019, 0.145), (WHITE, 0.007, 0)], hide=under_hair)
    black = tones("#2f2440")
    soft.add(face(head, FAIR, "#3f9f8a", "#2f2440", mouth="grin", thick=0.009, cheeks=False), ears(head, FAIR),
             cap(head, [(0, 0.66), (45, 0.52), (66, 0.05), (80, -0.22), (115, -0.40), (180, -0.70)], black, thick=0.036,
                 swell=0.022, fringe=0))
    for x, r in ((-0.075, 0.075), (0.0, 0.088), (0.075, 0.075)):
        way = [((x * 1.0, 0.02, 0.215), r), ((x, -0.10, 0.285), r * 1.05), ((x * 0.95, -0.22, 0.275), r * 0.95),
               ((x * 0.9, -0.275, 0.215), r * 0.6), ((x * 0.9, -0.245, 0.185), r * 0.2)]
        soft.tube(smooth([(tuple(head.middle + Vector(at)), r_) for at, r_ in way], 6), black.main, 7, bones="head",
                  up=(1, 0, 0), ends=(0, 0.3))
    soft.add(lapels(body, cloth, WHITE, low=0.95, out=0.020), belt(body, 0.875, "#8a5a2c", 0.034, 0.022),
             shoes(body, "#8a3f2c", "#33201a", 1.06))
    star = [(math.sin(a) * r, 1.04 + math.cos(a) * r) for a, r in ((math.pi * k / 5, 0.032 if k % 2 else 0.072)
                                                                   for k in range(10))]
    soft.patch(body.back, star, GOLD, 0.023, 0.004, rings=(0.5, 1))
    return body, head, soft


PEOPLE = {
    "boss": boss, "burglar": burglar, "spy": spy, "hacker": hacker, "minder": minder, "professor": professor,
    "builder": builder, "tourist": tourist, "clerk": clerk, "jogger": jogger, "captain": captain, "rocker": rocker,
}
