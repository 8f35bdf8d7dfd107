"""The villains of the scope sniper game. Everyone in a scene is a target, so every face scowls."""
import math
from functools import partial

from mathutils import Vector

from bodies import Build
from clothes import belt, shoes
from faces import INK, ears, lash, nose, scar
from figures import Figure
from hair import Tones, cap, strand
from hats import beard, brimmed, glasses, turned
from hitboxes import add_hitboxes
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
        radar_copy(person.mesh("Stickman1", soft))
        add_hitboxes(person, body, head, soft)
        made.figure("person-" + name, person)


def radar_copy(skin):
    """The same skin once more for the radar. The levels give it its material and switch it off."""
    copy = skin.copy()
    copy.name = "Stickmanmiao"
    skin.users_collection[0].objects.link(copy)


# ---- faces and what hands hold

EYE_X, EYE_Z, LID_SLOPE = 0.104, -0.018, 0.42


def scowl(head, skin, brows, mouth="grin", iris=INK, lashes=0, eyes=(1, -1), lips="#5a1f33"):
    """Narrowed eyes under heavy brows. `mouth`: "grin", "snarl", "smirk" or None; `eyes`: the sides that have one."""
    soft = Soft()
    for side in eyes:
        x = side * EYE_X
        lid = lambda a: EYE_Z + 0.026 + LID_SLOPE * side * (a - x)  # noqa: E731
        under_lid = lambda outline: [(a, min(b, lid(a))) for a, b in outline]  # noqa: E731
        for outline, paint, lift in ((oval(x, EYE_Z, 0.069, 0.060, 18), INK, 0.0065),
                                     (oval(x, EYE_Z, 0.062, 0.053, 18), WHITE, 0.0085),
                                     (oval(x - side * 0.012, EYE_Z - 0.002, 0.029, 0.034, 14), iris, 0.0105),
                                     (oval(x - side * 0.012, EYE_Z - 0.002, 0.017, 0.021, 10), INK, 0.0115),
                                     (oval(x - side * 0.012 + 0.011, EYE_Z + 0.004, 0.007, 0.007, 6), WHITE, 0.013)):
            soft.patch(head.front, under_lid(outline), paint, lift, 0, "head", rings=(1,))
        if lashes:
            lash(soft, head, x, EYE_Z - 0.01, 0.066, 0.056, INK, lashes)
        thick = 0.011 if lashes else 0.021
        way = [(x + side * u * 0.076, thick * part) for u, part in ((-1, 0.8), (-0.4, 1), (0.3, 0.95), (1, 0.5))]
        soft.stroke(head.front, [(a, lid(a) + thick * 0.7, wide) for a, wide in way], brows, 0.015, "head")
    if mouth:
        nose(soft, head, -0.068, 0.018 if lashes else 0.030, mixed(skin, "#ff7d74", 0.35))
        MOUTHS[mouth](soft, head, lips)
    return soft


def teeth(soft, head, lips, wide, top, bottom):
    """Clenched teeth between two curves, which give the height for each part of the width from -1 to 1."""
    parts = [k / 4 - 1 for k in range(9)]
    for grow, paint, lift in ((0.008, lips, 0.005), (0, WHITE, 0.007)):
        soft.stroke(head.front, [(u * (wide + grow), (top(u) + bottom(u)) / 2, (top(u) - bottom(u)) / 2 + grow)
                                 for u in parts], paint, lift, "head")
    for u in (-0.6, -0.2, 0.2, 0.6):
        soft.stroke(head.front, [(u * wide, top(u), 0.002), (u * wide, bottom(u), 0.002)], "#9c8fae", 0.009, "head")


MOUTHS = {
    "grin": lambda soft, head, lips: teeth(soft, head, lips, 0.105, lambda u: -0.122 + 0.024 * u * u + 0.008 * u,
                                           lambda u: -0.168 + 0.066 * u * u + 0.008 * u),
    "snarl": lambda soft, head, lips: teeth(soft, head, lips, 0.075, lambda u: -0.118 - 0.018 * u * u,
                                            lambda u: -0.156 - 0.004 * u * u),
    "smirk": lambda soft, head, lips: soft.stroke(
        head.front, [(u * 0.055, -0.135 + 0.012 * u * u + 0.014 * u, 0.012 * (1.2 - u * u))
                     for u in (-1, -0.5, 0, 0.5, 1)], lips, 0.005, "head"),
}


def eye_mask(soft, head, paint, tall=0.078):
    """A band across the eyes, pinched over the nose."""
    xs = [-0.225 + 0.025 * k for k in range(19)]
    for part in (-0.75, -0.25, 0.25, 0.75):
        halves = [tall * (1 - 0.4 * math.exp(-(x / 0.035) ** 2) - 0.45 * (abs(x) / 0.225) ** 4) for x in xs]
        soft.stroke(head.front, [(x, EYE_Z + 0.012 + half * part, half * 0.3) for x, half in zip(xs, halves)], paint,
                    0.004, "head")


def moustache(soft, head, paint, curl=0.0):
    for side in (1, -1):
        soft.add(strand(head, [(side * 2, -0.36, 0.022, 0.016), (side * 14, -0.42, 0.026, 0.024),
                               (side * 28, -0.42 + curl / 2, 0.024, 0.014),
                               (side * 36, -0.46 + curl * 2, 0.024, 0.004)],
                        paint))


def held(soft, body, way, paints, sides=8, flat=1, ends=(0.3, 0.3)):
    """A round thing in the right fist, along (how far it points out of the fist, how far beyond the hand, radius)."""
    fist = body.at["rWrist"] + Vector((-0.06, 0, -0.025))
    soft.tube([(fist + Vector((-beyond, -ahead, 0)), radius) for ahead, beyond, radius in way], paints, sides, flat,
              (0, 0, 1), "rHand", ends=ends)


def dynamite(soft, body):
    for beyond in (-0.028, 0.028):
        held(soft, body, [(at, beyond, 0.034) for at in (-0.08, 0.07, 0.11, 0.24)], ["#ff3b3b", INK, "#ff3b3b"])
    held(soft, body, [(0.24, 0, 0.008), (0.31, -0.02, 0.008), (0.33, -0.03, 0.034), (0.37, -0.04, 0.02)],
         [WHITE, GOLD, GOLD], 6)


def blade(soft, body, bend):
    held(soft, body, [(-0.07, 0, 0.02), (0.06, 0, 0.02), (0.062, 0, 0.06), (0.08, 0, 0.06)], [INK, GOLD, GOLD])
    held(soft, body, [(0.08, 0, 0.03), (0.3, -bend * 0.2, 0.038), (0.5, -bend * 0.6, 0.046),
                      (0.64, -bend * 1.4, 0.006)],
         "#e3ecff", 6, 0.25)


def pistol(soft, body):
    held(soft, body, [(-0.05, -0.01, 0.024), (0.06, 0.01, 0.024)], "#7a4a2c")
    fist = body.at["rWrist"] + Vector((-0.05, -0.07, -0.025))
    soft.tube([(fist - Vector((out, 0, 0)), radius) for out, radius in ((0, 0.036), (0.09, 0.038), (0.1, 0.02),
                                                                        (0.26, 0.022))], "#8d93b5", 8, bones="rHand")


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


# ---- the gang

def boss():
    """A dark suit, a wide hat, a gold chain over the belly."""
    cloth = "#7a2fc0"
    body, head, soft = bare(STOUT, WARM, [(cloth, 0.014, NECK)], [(cloth, 0.016, 0.465), (WHITE, 0.010, 0.49)],
                            [(cloth, 0.014, 0.10)])
    soft.add(scowl(head, WARM, "#33201a", "snarl"),
             ears(head, WARM), lapels(body, cloth, WHITE, "#ff4f5f", 0.99), shoes(body, "#33261f", "#1f1713", 1.14))
    soft.add(brimmed(head, "#2f2b45", "#ff3b5c", (0.232, 0.19), 0.365, 0.135, 0.005, (-14, 7, 0), 0.80),
             short_hair(head, "#33261f", thick=0.024, swell=0.012, rows=3, locks=7))
    soft.tube([(body.front(x, 0.885 - 0.035 * (1 - (x / 0.10) ** 2), 0.024), 0.009)
               for x in (-0.10, -0.05, 0, 0.05, 0.10)], GOLD, 5, ends=(0.5, 0.5))
    moustache(soft, head, "#33201a", 0.08)
    soft.tube([(head.front(0.05, -0.14, out) + Vector((out * 0.6, 0, 0)), 0.018) for out in (0, 0.12, 0.15)],
              ["#7a4a2c", "#ff7a2b"], 7, bones="head")
    return body, head, soft


def burglar():
    """Striped jersey, mask and a bag that was not his."""
    stripes = [(("#2f2b45", "#f3f0ff")[k % 2], 0.012, 0.90 + 0.05 * k) for k in range(6)]
    sleeves = [(("#2f2b45", "#f3f0ff")[k % 2], 0.013, 0.20 + 0.055 * k) for k in range(6)]
    body, head, soft = bare(SLIM, FAIR, [("#4d5a86", 0.014, 0.86), *stripes, ("#2f2b45", 0.016, 9)], sleeves,
                            [("#4d5a86", 0.014, 0.11)])
    eye_mask(soft, head, "#2f2b45")
    soft.add(scowl(head, FAIR, "#17122b", iris="#3f9f5a"), ears(head, FAIR),
             shoes(body, "#2f2b45", WHITE, 1.02))
    soft.add(turned(head, [(0.262, -0.01), (0.275, 0.0), (0.272, 0.045), (0.262, 0.05), (0.235, 0.13), (0.13, 0.205)],
                    ["#ff3b4f", "#ff3b4f", "#d92a44", "#d92a44", "#d92a44"], (0, 0.01, 0.095), (-10, 0, 0), 16,
                    tip=0.225))
    sack = [(body.back(0, z, out), r) for z, out, r in ((0.86, 0.12, 0.075), (0.94, 0.15, 0.125), (1.04, 0.145, 0.125),
                                                        (1.13, 0.10, 0.075), (1.17, 0.09, 0.035), (1.22, 0.10, 0.055))]
    soft.tube(sack, "#d9a45f", 10, 0.9, (0, 1, 0), "chest", ends=(0.5, 0.1))
    soft.tube([(sack[4][0] - Vector((0, 0, 0.012)), 0.046), (sack[4][0] + Vector((0, 0, 0.012)), 0.046)], "#8a4a34", 8,
              bones="chest", up=(0, 1, 0), ends=(0, 0))
    held(soft, body, [(-0.16, 0, 0.017), (0.34, 0, 0.017), (0.42, 0.03, 0.017), (0.42, 0.09, 0.016),
                      (0.37, 0.12, 0.008)],
         "#e8384f", 6)
    return body, head, soft


def spy():
    """A red trench coat, a wide hat and a pistol."""
    coat = "#e8284a"
    body, head, soft = bare(WOMAN, FAIR, [(coat, 0.016, NECK)],
                            [(coat, 0.018, 0.455), (mixed(coat, INK, 0.2), 0.022, 0.49)],
                            [("#3a2f5b", 0.005, 0.20), ("#3a2f5b", 0.012, 0)], hide=under_hair)
    black = tones("#2a2038")
    soft.add(scowl(head, FAIR, "#2a2038", "smirk", "#3fae6a", 2, lips="#d91f3f"),
             cap(head, [(0, 0.55), (45, 0.40), (62, -0.05), (75, -0.55), (100, -0.78), (180, -0.84)], black,
                 thick=0.045,
                 swell=0.035, sweep=24, lean=0.12))
    soft.add(brimmed(head, coat, "#3a2f5b", (0.262, 0.15), 0.41, 0.145, 0.02, (-14, 8, 0), 0.74),
             lapels(body, coat, "#3a2f5b", low=1.0, out=0.016), belt(body, 0.92, "#9c6f3a", 0.04, 0.026),
             shoes(body, "#3a2f5b", "#1f1838"))
    soft.add(tails(body, coat, 0.905, 0.50, 0.205, 0.20, mixed(coat, INK, 0.3)))
    pistol(soft, body)
    for side in (1, -1):
        for z in (0.99, 1.05):
            soft.patch(body.front, oval(side * 0.05, z, 0.010, 0.010, 6), "#7a4a2c", 0.020, 0.006, rings=(1,))
    return body, head, soft


def hacker():
    """A black hoodie, green hair and glasses to match."""
    cloth = "#34304f"
    body, head, soft = bare(SLIM, FAIR, [("#3f5fa8", 0.014, 0.83), (mixed(cloth, INK, 0.25), 0.024, 0.87),
                                         (cloth, 0.022, 9)], [(cloth, 0.020, 0.45),
                                                              (mixed(cloth, INK, 0.25), 0.020, 0.49)],
                            [("#3f5fa8", 0.014, 0.12)], hide=under_hair)
    soft.add(scowl(head, FAIR, "#1f5a2c", iris="#5b4bb0"),
             cap(head, SHORT_HAIR, tones("#5fe03a"), thick=0.040, swell=0.05, sweep=-20, fringe=0.22))
    glasses(soft, head, "#2fc94a", 0.104, -0.018, 0.076)
    skull(soft, body.front, 1.04, 0.05, "#7dff5a", 0.028)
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
    soft.add(scowl(head, TAN, "#33201a", "snarl"),
             ears(head, TAN), lapels(body, cloth, WHITE, "#ff3b4f", 0.98), shoes(body, "#1f1838", "#120d24", 1.2))
    glasses(soft, head, "#17122b", 0.100, -0.030, 0.062, "#221c3d")
    scar(soft, head, 0.09, 0.14, 0.12, "#a8443c")
    held(soft, body, [(-0.1, 0, 0.026), (-0.08, 0, 0.018), (0.14, 0, 0.022), (0.36, 0, 0.046), (0.56, 0, 0.052)],
         "#e0a560", 10, ends=(0.3, 0.6))
    curl = head.at(-1.75, -0.16, 0.030)
    soft.tube([(curl + Vector(at), 0.008) for at in ((0, 0, 0), (0.008, 0.012, -0.05), (0.045, 0.012, -0.10),
                                                     (0.085, 0.02, -0.15))], "#f3f0ff", 4, bones="head", ends=(0.5, 0))
    return body, head, soft


def professor():
    """A poison-green coat, hair like a storm, goggles and rubber gloves."""
    coat = "#b6f03c"
    body, head, soft = bare(SLIM, FAIR, [("#7a4fb0", 0.012, 0.90), (coat, 0.016, NECK)],
                            [(coat, 0.018, 0.44), ("#7a2fc0", 0.014, 9)], [("#7a4fb0", 0.012, 0.12)])
    soft.add(scowl(head, FAIR, "#8d86ad", iris="#e0284a"),
             ears(head, FAIR), lapels(body, coat, "#2f2b45", "#ff4f7b", 0.96, out=0.016),
             shoes(body, "#5b3a2a", "#33201a", 1.06))
    soft.add(tails(body, coat, 0.90, 0.53, 0.210, 0.205, "#6fa82a"))
    for k, (angle, height, long) in enumerate(((62, 0.28, 0.17), (82, 0.02, 0.19), (76, 0.52, 0.16), (112, 0.30, 0.18),
                                               (118, -0.10, 0.17), (145, 0.50, 0.15), (150, 0.05, 0.17),
                                               (180, 0.30, 0.17), (175, -0.22, 0.14))):
        for side in ((1, -1) if angle < 170 else (1,)):
            root = head.at(math.radians(side * angle), height, -0.02)
            out = (head.out(root).normalized() + Vector((0, 0, 0.35))).normalized()
            soft.tube([(root, 0.085), (root + out * long * 0.55, 0.062), (root + out * long, 0.008)],
                      ("#d9b8ff", "#b48af0")[k % 2], 6, bones="head", up=(0.3, 0.2, 1), ends=(0, 0.5))
    for side in (1, -1):
        soft.hoop(head.front(side * 0.066, 0.150, 0.014), 0.050, 0.020, 0.012, "#5b3a2a", 10, 4, "head", tall=3.4)
        soft.patch(head.front, oval(side * 0.066, 0.150, 0.045, 0.038, 10), "#9ff0c9", 0.020, 0.012, "head", rings=(1,))
    return body, head, soft


def wrecker():
    """Hard hat, orange vest, a black beard and a fistful of dynamite."""
    body, head, soft = bare(MAN, TAN, [("#3f5fa8", 0.014, 0.86), ("#ff8a2b", 0.022, 0.945), ("#fff08a", 0.022, 0.985),
                                       ("#ff8a2b", 0.022, NECK)],
                            [("#ff8a2b", 0.018, 0.185), ("#f3f0ff", 0.013, 0.34), ("#dcd6f0", 0.016, 0.36)],
                            [("#3f5fa8", 0.015, 0.16), ("#8a5a2c", 0.020, 0)], jaw=SQUARE)
    soft.add(scowl(head, TAN, "#2a2038", "snarl"), ears(head, TAN),
             beard(head, "#2a2038", 0.05), shoes(body, "#8a5a2c", "#33201a", 1.2),
             belt(body, 0.855, "#7a4a2c", 0.045, 0.032))
    hat = turned(head, [(0.255, -0.005), (0.300, -0.010), (0.300, 0.006), (0.258, 0.012), (0.250, 0.08), (0.195, 0.155),
                        (0.09, 0.195)], GOLD, (0, 0.005, 0.095), (-6, 0, 0), 16, tip=0.205)
    ridge = [(head.middle + Vector((0, y, z)), 0.026) for y, z in ((-0.235, 0.165), (-0.17, 0.255), (0, 0.305),
                                                                   (0.16, 0.265), (0.235, 0.185))]
    soft.tube(ridge, "#ffe07a", 6, bones="head", up=(1, 0, 0))
    soft.patch(lambda x, z, out=0: head.middle + Vector((x, -0.272 - out, z)), oval(0, 0.150, 0.028, 0.028, 8),
               "#ff8a2b", 0.004, 0.004, "head", rings=(1,))
    for side in (1, -1):
        soft.tube([(body.point(side * 1.35, 0.855, 0.045), 0.035), (body.point(side * 1.35, 0.775, 0.055), 0.040)],
                  "#7a4a2c", 6, 0.6, bones="hips", up=(side, 0, 0), ends=(0, 0.2))
    dynamite(soft, body)
    return body, head, soft.add(hat)


def bandit():
    """A tall hat, a red cloth over the mouth, a waistcoat and a revolver."""
    vest, cloth = "#3a2a3f", "#ee2f45"
    body, head, soft = bare(MAN, TAN, [("#2f5fc0", 0.014, 0.86), (vest, 0.018, NECK)], [("#f3e9dc", 0.014, 0.47)],
                            [("#2f5fc0", 0.015, 0.26), ("#5b3326", 0.022, 0)], jaw=SQUARE)
    soft.add(scowl(head, TAN, "#33201a", None, "#3f8fd0"), ears(head, TAN), shoes(body, "#5b3326", "#33201a", 1.2),
             belt(body, 0.865, GOLD, 0.04, 0.026), lapels(body, vest, "#f3e9dc", low=0.94, out=0.018),
             short_hair(head, "#33261f", thick=0.024, swell=0.012, rows=3, locks=7),
             brimmed(head, "#33283a", GOLD, (0.225, 0.25), 0.45, 0.135, -0.06, (-14, 0, 0), 0.72))
    angles = [math.radians(-110 + 220 * k / 14) for k in range(15)]
    rows = [[head.at(a, height, out) - Vector((0, 0, hang * max(0, 1 - abs(a) / 1.2))) for a in angles]
            for height, out, hang in ((-0.3, 0.004, 0), (-0.34, 0.024, 0), (-0.62, 0.036, 0.01), (-0.84, 0.05, 0.15))]
    soft.loft(rows, [mixed(cloth, WHITE, 0.25), cloth, cloth], closed=False, bones="head")
    pistol(soft, body)
    return body, head, soft


def pirate():
    """A red coat, an eye patch, a hat with a skull and a cutlass."""
    coat = "#d61f3f"
    body, head, soft = bare(STOUT, WARM, [("#2f2b45", 0.013, 0.85), (coat, 0.018, NECK)],
                            [(coat, 0.019, 0.42), (GOLD, 0.028, 0.48)],
                            [("#f3e9dc", 0.013, 0.3), ("#2f2b45", 0.022, 0)])
    soft.add(scowl(head, WARM, "#2a2038", "snarl", eyes=(-1,)), ears(head, WARM), beard(head, "#2a2038", 0.14),
             shoes(body, "#2f2b45", "#17122b", 1.15), lapels(body, coat, WHITE, low=0.95, out=0.018),
             belt(body, 0.88, "#2f2b45", 0.05, 0.03),
             short_hair(head, "#2a2038", thick=0.026, swell=0.016, rows=3, locks=7))
    soft.patch(head.front, oval(EYE_X, EYE_Z, 0.066, 0.06, 14), "#17122b", 0.008, 0.01, "head")
    soft.stroke(head.front, [(x, EYE_Z + 0.03 - 0.45 * (x - EYE_X), 0.008)
                             for x in (-0.08, -0.02, 0.04, 0.1, 0.16, 0.22)],
                "#17122b", 0.006, "head")
    across = [k / 4 - 1 for k in range(9)]
    soft.tube([(head.middle + Vector((u * 0.4, -0.02, 0.27 - 0.1 * abs(u))), 0.2 - 0.15 * u * u) for u in across],
              "#2f2b45", 12, 0.95, (0, 1, 0), "head")
    soft.hoop(head.middle + Vector((0, 0, 0.135)), 0.245, 0.235, 0.022, GOLD, 18, 5, "head")
    skull(soft, lambda x, z, out=0: head.middle + Vector((x, -0.212 - out, z)), 0.28, 0.06, WHITE, 0.004, "head")
    blade(soft, body, 0.1)
    return body, head, soft


def ninja():
    """All in night blue but the eyes, with a red band and a sword."""
    cloth, band = "#2b2a55", "#ff2f4a"
    body, head, soft = bare(SLIM, cloth, [(cloth, 0.014, 0.85), (band, 0.022, 0.92), (cloth, 0.016, 9)],
                            [(cloth, 0.016, 0.38), ("#8d93b5", 0.014, 0.47)],
                            [(cloth, 0.02, 0.3), ("#8d93b5", 0.01, 0.12)])
    eye_mask(soft, head, WARM, 0.082)
    soft.add(scowl(head, WARM, "#17122b", None), shoes(body, cloth, "#17122b"),
             lapels(body, band, cloth, low=0.95, out=0.016))
    soft.hoop(head.middle + Vector((0, 0.005, 0.125)), 0.228, 0.222, 0.018, band, 20, 5, "head", tall=1.8)
    for drop in (0.02, 0.13):
        soft.tube([(head.middle + Vector(at), r) for *at, r in ((0.16, 0.16, 0.13, 0.02), (0.3, 0.2, 0.17 - drop, 0.04),
                                                                (0.44, 0.22, 0.13 - drop * 1.6, 0.012))],
                  band, 6, 0.3, (0, 1, 0), "head")
    blade(soft, body, 0.03)
    return body, head, soft


def convict():
    """An orange suit with stripes and a small cap to match."""
    stripe = lambda k: ("#ff7a14", "#fff1dc")[k % 2]  # noqa: E731
    body, head, soft = bare(BROAD, BROWN, [*[(stripe(k), 0.014, 0.84 + 0.055 * k) for k in range(6)],
                                           (stripe(0), 0.014, NECK)],
                            [(stripe(k), 0.015, 0.25 + 0.05 * k) for k in range(3)],
                            [(stripe(k), 0.015, 0.66 - 0.09 * k) for k in range(7)], jaw=SQUARE)
    soft.add(scowl(head, BROWN, "#24161c"), ears(head, BROWN), shoes(body, "#2f2b45", "#17122b", 1.2),
             turned(head, [(0.19, 0), (0.195, 0.04), (0.195, 0.08), (0.19, 0.12)], [stripe(k) for k in range(3)],
                    (0.03, 0.01, 0.17), (-6, 12, 0), 16, tip=0.125))
    scar(soft, head, -0.12, 0.12, 0.1, "#6b2f2c")
    held(soft, body, [(-0.14, 0, 0.016), (0.4, 0, 0.016)], "#c98a4b", 6)
    held(soft, body, [(0.38, 0, 0.08), (0.52, 0, 0.085), (0.62, 0, 0.03)], "#c5cbe6", 8, 0.2)
    return body, head, soft


def punk():
    """A pink mohawk, a leather jacket with spikes and a bomb."""
    cloth = "#3a3350"
    body, head, soft = bare(SLIM, FAIR, [("#e0287a", 0.012, 0.87), (cloth, 0.020, NECK)], [(cloth, 0.018, 0.3)],
                            [("#e0287a", 0.013, 0.26), (cloth, 0.02, 0)])
    soft.add(scowl(head, FAIR, "#2f2440", iris="#3f9f8a"), ears(head, FAIR), shoes(body, cloth, "#17122b", 1.2),
             lapels(body, cloth, "#ffe23f", low=0.95, out=0.020), belt(body, 0.875, "#c5cbe6", 0.034, 0.022))
    for k in range(6):
        out = Vector((0, -math.cos(0.85 + 0.42 * k), math.sin(0.85 + 0.42 * k)))
        soft.tube([(head.middle + out * far, r) for far, r in ((0.2, 0.085), (0.34, 0.07), (0.5, 0.008))],
                  ["#ff2f8f", "#ff7ab8"], 8, bones="head", up=(1, 0, 0), ends=(0, 0.5))
    for side in (1, -1):
        for x in (0.11, 0.17):
            root = Vector((side * x, 0, 1.18))
            soft.tube([(root, 0.026), (root + Vector((side * 0.03, 0, 0.09)), 0.003)], "#e3ecff", 6,
                      bones="lCollar" if side > 0 else "rCollar", up=(0, 1, 0))
    held(soft, body, [(0.1 - 0.11 * math.cos(a), 0.03, 0.11 * math.sin(a)) for a in (0.4, 0.9, 1.4, 1.9, 2.4, 2.8)],
         "#23203a", 12)
    held(soft, body, [(0.2, 0.03, 0.03), (0.235, 0.03, 0.03), (0.24, 0.03, 0.008), (0.3, 0, 0.008), (0.32, 0, 0.03)],
         ["#8d93b5", "#8d93b5", WHITE, GOLD], 6)
    return body, head, soft


def skull(soft, surface, z, size, paint, lift, bones=None):
    """The gang's badge."""
    for outline, colour, above in ((oval(0, z, size, size * 0.85, 12), paint, 0),
                                   (panel(0, z - size * 0.9, size * 0.5, size * 0.35), paint, 0),
                                   *((oval(side * size * 0.42, z - size * 0.1, size * 0.26, size * 0.3, 8), INK, 0.004)
                                     for side in (1, -1))):
        soft.patch(surface, outline, colour, lift + above, 0, bones, rings=(1,))


PEOPLE = {
    "boss": boss, "burglar": burglar, "spy": spy, "hacker": hacker, "minder": minder, "professor": professor,
    "wrecker": wrecker, "bandit": bandit, "pirate": pirate, "ninja": ninja, "convict": convict, "punk": punk,
}
