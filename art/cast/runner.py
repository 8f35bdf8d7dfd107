"""The girl of the bubble runner: one body, and the dresses, hair styles and wings that the game puts on her."""
import math

import bpy
from mathutils import Vector

import wings
from bodies import Body, Build, Head
from clothes import belt, collar, puff, shoes, skirt
from faces import girl_face, sorrow
from figures import Figure, look
from hair import Tones, bow, cap, curtain, smooth, spot, tail
from person import CHEEKS, under_hair
from soft import Soft, step

SKIN = "#ffd2b0"
GIRL = Build()
WHITE, GOLD = "#ffffff", "#ffc736"
VIOLET, MINT, NIGHT, PINK, GREEN = "#9a6bff", "#5fe3b5", "#37335c", "#ff5f93", "#36d07f"
DYED = Tones()


def make(made):
    body = Body(GIRL, trunk=[(None, 0, 1.048), (SKIN, 0, 2)], arms=[(SKIN, 0, 2)], legs=[(None, 0, 0.64), (SKIN, 0, 0)])
    head = Head(body, jaw=CHEEKS, lift=0.205)
    skin = Soft().add(body.soft, head.soft(SKIN, bald=under_hair), girl_face(head, SKIN))
    girl = Figure("role01", body)
    girl.mesh("body", skin, around=[cap(head, LINE, DYED)])
    own = [colour for _, colour in HAIR]
    for name, colours in SILK.items():
        picture = look(name, *colours, fades=own)
        made.picture("runner-" + name, picture)
    silk = bpy.data.images["hair01b"]
    for name, dress in DRESSES.items():
        girl.mesh(name, dress(), silk, around=[skin])
    top = girl.node("HeadTop_End", head.middle, "head")
    for number, (hair, colour) in enumerate(HAIR):
        name = f"hair00{number + 1}"
        node = girl.node(name, head.middle, parent=top)
        undyed = look(name + "Own", [colour] * 4, fades=[colour] * len(HAIR))
        girl.part(name + "Mesh", hair(head), node, undyed, around=[skin],
                  fade=(number, lambda place: dipped(place - head.middle)))
    girl.part("sorrowMesh", sorrow(head, SKIN), girl.node("sorrow", head.middle, parent=top))
    back = girl.node("WingPoint", wings.ROOT, "chest")
    for number, wing in enumerate(wings.ALL):
        name = f"wing0{number}"
        girl.part(name + "Mesh", wing(), girl.node(name, wings.ROOT, parent=back))
    for side, name in ((1, "TravelPointL"), (-1, "TravelPointR")):
        girl.node(name, (side * 0.17, 0.1, 0.5))  # on no bone: ribbons that sway with her body are jagged
    girl.node("box", (0, 0, 0.85), box=(0.5, 0.4, 1.7))
    made.figure("runner-girl", girl)


# ---- colours that the game lays over dresses (a) and hair (b)

SILK = {
    "hair01a": [("#ff5c86", "#ffb3c7", "#d92f5e", WHITE), ("#ff3f70", "#ff9fb9", "#c9255a", WHITE)],
    "hair02a": [("#ffd24a", "#fff0b3", "#f09a1a", WHITE), ("#ffbd1f", "#ffe48a", "#e58a12", WHITE)],
    "hair03a": [("#52b0ff", "#b8e0ff", "#2a78e0", WHITE), ("#3695ff", "#9ed3ff", "#2268d6", WHITE)],
    "hair01b": [("#f8456f", "#ff8fa8", "#c42456", WHITE), ("#e92f60", "#ff7f9c", "#b01d4c", WHITE)],
    "hair02b": [("#ffd23a", "#ffe07a", "#e07f10", WHITE), ("#ffc61f", "#ffd257", "#d0700c", WHITE)],
    "hair03b": [("#3f8ffb", "#8fc6ff", "#1f5fd0", WHITE), ("#2f7df0", "#7db8ff", "#1a50bd", WHITE)],
    "T_Cloth_01": [("#ff5c86", "#ffd0dc", "#d93a6c", WHITE), ("#ff9a3d", "#ffe0b8", "#ea7a1c", WHITE),
                   ("#ffd23f", "#fff3c0", "#f0a81a", WHITE), ("#4fd68a", "#c9f7da", "#28b068", WHITE),
                   ("#45a8ff", "#c4e4ff", "#2a78e0", WHITE), ("#9a7bff", "#dcd2ff", "#7454e0", WHITE)],
}


# ---- dresses: all have shorts beneath and shoes of their own, and keep a colour by which they are known

def close(trunk, arms=((None, 0, 9),), legs=((None, 0, 0),), neckline=(1.15, 0.03, 0.02)):
    """What lies on the body: shorts, the bodice up to its neckline, sleeves, socks."""
    bands = [("deep", 0.009, 0.80), *trunk, (None, 0, 2)]
    return Body(GIRL, bands, list(arms), [("deep", 0.010, 0.65), *legs], neckline, hands=False, coarse=True)


def summer():
    """The first dress: puffed sleeves, a round white collar and a bow behind."""
    body = close([("main", 0.009, 1.15)], legs=[(None, 0, 0.25), (WHITE, 0.007, 0)])
    return Soft().add(body.soft, skirt(body, 0.94, 0.55, 0.27, "main"), puff(body, 0.07, 0.033, "main", "trim"),
                      collar(body, 1.165, 0.045, "trim"),
                      belt(body, 0.935, "trim"), bow(body.back(0, 0.935, 0.028), (0, 1, 0.1), 0.115, "trim", "light",
                                                     "spine"), shoes(body, "main"))


def party():
    """Three tiers of frills and a big bow."""
    body = close([(VIOLET, 0.010, 1.045)], legs=[(None, 0, 0.12), ("trim", 0.008, 0.10), (None, 0, 0)])
    soft = Soft().add(body.soft, bow(body.back(0, 0.955, 0.03), (0, 1, 0.1), 0.17, VIOLET, "trim", "spine"),
                      shoes(body, VIOLET))
    soft.add(skirt(body, 0.95, 0.80, 0.205, ["main", "main"], depth=0.09, inner=None, hang=(0.95, 0.53)),
             skirt(body, 0.83, 0.665, 0.26, [VIOLET, VIOLET], start=0.15, depth=0.09, edge=None, inner=None,
                   hang=(0.95, 0.53)),
             skirt(body, 0.70, 0.53, 0.31, ["main", "main"], start=0.19, depth=0.09, hang=(0.95, 0.53)))
    return soft.add(belt(body, 1.043, "trim", 0.024, 0.016))


def sailor():
    """White blouse, wide collar, pleated skirt and long socks."""
    body = close([(WHITE, 0.010, 1.15)], arms=[(WHITE, 0.014, 0.235), (NIGHT, 0.014, 0.26), (None, 0, 9)],
                 legs=[(None, 0, 0.375), (NIGHT, 0.008, 0.355), (WHITE, 0.008, 0)], neckline=(1.15, 0.06, 0.01))
    soft = Soft().add(body.soft, skirt(body, 0.93, 0.60, 0.255, ["main"] * 3, depth=0.11, edge=NIGHT),
                      shoes(body, NIGHT))
    soft.add(collar(body, 1.165, 0.055, NIGHT, back=0.13, gap=16, stripe=WHITE))
    return soft.add(bow(body.front(0, 1.065, 0.022), (0, -1, 0.1), 0.09, "main", "light", "chest"))


def ballet():
    """A stiff tutu in two layers, slippers tied with ribbons."""
    body = close([(MINT, 0.009, 1.085)], legs=[(None, 0, 0.235), ("main", 0.006, 0.220), (None, 0, 0.175),
                                                 ("main", 0.006, 0.160), (None, 0, 0.115), ("main", 0.006, 0)],
                 neckline=(1.085, -0.015, 0.03))
    soft = Soft().add(body.soft, shoes(body, MINT, "light"), belt(body, 0.90, "trim", 0.022, 0.018))
    for side in (1, -1):
        soft.tube([(body.front(side * 0.06, 1.07, 0.006), 0.009), (body.point(side * 0.9, 1.145, 0.008), 0.009),
                   (body.point(side * 2.2, 1.145, 0.008), 0.009), (body.back(side * 0.06, 1.06, 0.006), 0.009)],
                  "trim", 4, 0.6, ends=(0, 0))
    soft.add(skirt(body, 0.89, 0.80, 0.35, ["main", "light"], folds=7, depth=0.05, edge=None, follow=0.25),
             skirt(body, 0.88, 0.745, 0.33, [MINT, MINT], folds=6, depth=0.06, edge=None, follow=0.3))
    return soft.add(bow(body.back(0, 0.92, 0.02), (0, 1, 0.2), 0.10, "trim", "main", "spine"))


def star():
    """A short jacket with a hood and a star, a bubble skirt and boots."""
    body = close([("main", 0.009, 0.93), (NIGHT, 0.020, 1.155)],
                 arms=[(NIGHT, 0.018, 0.455), ("main", 0.022, 0.485), (None, 0, 9)],
                 legs=[(None, 0, 0.33), ("trim", 0.017, 0.295), (NIGHT, 0.017, 0)])
    soft = Soft().add(body.soft, shoes(body, NIGHT, WHITE, 1.14, toe="trim"),
                      skirt(body, 0.93, 0.62, 0.30, "main", bell=1, tuck=0.28, depth=0.05, edge="light"))
    hood = [(body.at["neck"] + Vector(at), r) for *at, r in ((0, 0.02, 0.0, 0.085), (0, 0.075, -0.015, 0.10),
                                                             (0, 0.125, -0.06, 0.07))]
    soft.tube(hood, "main", 8, 0.6, (0, 0, 1), "chest", ends=(0, 0.5))
    rim = [(math.sin(a) * r, 1.01 + math.cos(a) * r) for a, r in ((math.pi * k / 5, 0.024 if k % 2 else 0.056)
                                                                  for k in range(10))]
    for side in (body.front, body.back):
        soft.patch(side, rim, GOLD, 0.024, 0, "chest", rings=(1,))
    return soft


def gown():
    """A princess's gown: a wide skirt with a shorter one over it, a golden belt, a bow with long ends."""
    body = close([("main", 0.010, 1.12)], neckline=(1.12, 0.025, 0.05))
    soft = Soft().add(body.soft, skirt(body, 0.94, 0.50, 0.35, ["main"] * 3, bell=0.4, follow=0.5),
                      puff(body, 0.085, 0.045, WHITE, GOLD), shoes(body, "trim", GOLD))
    soft.add(skirt(body, 0.945, 0.74, 0.262, [WHITE, WHITE], folds=6, bell=0.7, depth=0.08, edge=GOLD, inner=None,
                   hang=(0.94, 0.50)), belt(body, 0.945, GOLD, 0.03))
    return soft.add(bow(body.back(0, 0.95, 0.03), (0, 1, 0.15), 0.18, "trim", GOLD, "spine"))


DRESSES = {"Dress001": ballet, "Dress002": party, "Dress003": gown, "Dress004": sailor, "Dress005": star,
           "Dress006": summer}


# ---- hair

LINE = [(0, 0.56), (40, 0.44), (62, 0.14), (85, -0.15), (120, -0.55), (180, -0.84)]
SWEPT = {"sweep": 26, "lean": 0.16, "locks": 12, "rows": 9, "fringe": 0.1}


def dipped(place):
    """How much of the game's colour hair takes at a place from the middle of the head.

    Around her face it stays what the player has chosen; the back and the ends, which he sees in a run, are dyed.
    """
    return step(-0.06, 0.2, place.y - 0.6 * place.z)


def strand(head, way, paint):
    """A round lock that hangs beside the head, along (angle, height, distance, radius)."""
    places = [(spot(head, a, max(h, -0.6), out) + Vector((0, 0, min(0, h + 0.6) * head.size[3])), r)
              for a, h, out, r in way]
    soft = Soft()
    soft.tube(smooth(places, 7), paint, 8, 0.5, head.out, "head", ends=(0.2, 0.4))
    return soft


def framed(head, **manner):
    """The skull's hair with a fringe combed aside and a lock before each ear."""
    soft = cap(head, LINE, DYED, **{**SWEPT, **manner})
    for side in (1, -1):
        soft.add(strand(head, [(side * 66, 0.25, 0.03, 0.03), (side * 70, -0.10, 0.035, 0.042),
                               (side * 69, -0.50, 0.030, 0.034), (side * 62, -0.78, 0.015, 0.010)], "main"))
    return soft


def pigtails(head):
    soft = framed(head)
    for side in (1, -1):
        way = [(head.middle + Vector((side * x, y, z)), r) for x, y, z, r in
               ((0.27, 0.10, 0.13, 0.045), (0.35, 0.11, 0.15, 0.08), (0.43, 0.11, 0.06, 0.105),
                (0.455, 0.10, -0.08, 0.105), (0.44, 0.09, -0.22, 0.085), (0.45, 0.06, -0.34, 0.05),
                (0.50, 0.03, -0.40, 0.015))]
        soft.add(tail(way, "main", steps=14, sides=16, ridge=0.16, twist=side * 7), bow(head.middle + Vector((side * 0.29, 0.07, 0.19)),
                                                         (side * 0.5, -0.6, 0.6), 0.09, PINK, WHITE, tails=False))
    return soft


def ponytail(head):
    soft = framed(head)
    way = [(head.middle + Vector(at), r) for *at, r in
           ((0, 0.20, 0.20, 0.05), (0, 0.31, 0.27, 0.085), (0, 0.43, 0.18, 0.115), (0, 0.46, 0.00, 0.12),
            (0, 0.42, -0.20, 0.105), (0, 0.40, -0.36, 0.07), (0, 0.45, -0.46, 0.02))]
    return soft.add(tail(way, "main", steps=16, sides=16, ridge=0.16, twist=6),
                    bow(head.middle + Vector((0, 0.27, 0.22)), (0, 0.75, 0.65), 0.15, GOLD, WHITE))


def buns(head):
    soft = framed(head)
    for side in (1, -1):
        at = head.middle + Vector((side * 0.19, 0.05, 0.24))
        out = Vector((side * 0.55, 0.1, 0.8)).normalized()
        way = [(at + out * far, r) for far, r in ((-0.02, 0.07), (0.02, 0.115), (0.07, 0.125), (0.12, 0.10),
                                                  (0.15, 0.05))]
        soft.add(tail(way, "main", steps=9, sides=16, ridge=0.14, twist=9),
                 bow(at + Vector((side * 0.05, -0.08, 0.0)), (side * 0.4, -1, 0.4), 0.09, GREEN, WHITE, tails=False))
    return soft


def waves(head):
    soft = framed(head)
    rows = [(0.02, 0.31, 0.29, 78), (-0.16, 0.325, 0.30, 82), (-0.32, 0.29, 0.27, 92), (-0.47, 0.32, 0.29, 100),
            (-0.60, 0.26, 0.26, 108)]
    soft.add(curtain(head, rows, "main", "deep"))
    band = [[spot(head, a, h, out) for a, h in ((90, 0.05), (86, 0.35), (78, 0.66), (55, 0.90), (0, 0.97), (-55, 0.90),
                                                (-78, 0.66), (-86, 0.35), (-90, 0.05))] for out in (0.052,)]
    soft.tube([(at, 0.020) for at in band[0]], PINK, 4, 0.6, head.out, "head", ends=(0, 0))
    return soft.add(bow(spot(head, 84, 0.74, 0.075), (1, -0.4, 0.9), 0.13, PINK, WHITE, tails=False))


def princess(head):
    """One thick plait and a golden crown."""
    soft = framed(head)
    pulse = lambda i: 0.095 if i % 2 else 0.068  # noqa: E731
    way = [(head.middle + Vector((0, 0.25 + 0.05 * math.sin(i * 0.5), -0.02 - 0.068 * i)), pulse(i) * (1 - 0.035 * i))
           for i in range(9)]
    soft.tube(smooth(way, 24), "main", 12, 0.8, (0, 1, 0), "head", 0.12, ends=(0.3, 0.5))
    end = way[-1][0]
    soft.add(bow(end + Vector((0, 0.05, 0)), (0, 1, 0), 0.09, VIOLET, WHITE, tails=False))
    soft.add(tail([(end, 0.04), (end + Vector((0, 0.01, -0.07)), 0.055), (end + Vector((0, 0.02, -0.15)), 0.015)],
                  "main", steps=2, sides=6, ridge=0))
    return soft.add(crown(head))


def crown(head):
    points, radius = 7, 0.125
    at, soft = head.middle + Vector((0, 0.02, 0.268)), Soft()
    rows = []
    for z, r, peak in ((0, 1, 0), (0.045, 1.06, 0), (0.06, 1.10, 0.062), (0.045, 0.98, 0), (0, 0.92, 0)):
        rows.append([at + Vector((math.sin(a) * r * radius, -math.cos(a) * r * radius,
                                  z + (peak if k % 2 else -0.2 * peak)))
                     for k, a in ((k, math.pi * k / points) for k in range(2 * points))])
    soft.loft(rows, [GOLD, GOLD, "#ffe58a", "#f0a01f"], bones="head")
    return soft


def kitten(head):
    """A round bob and a band with cat's ears."""
    line = [(0, 0.50), (40, 0.40), (60, 0.05), (75, -0.55), (100, -0.78), (180, -0.84)]
    soft = cap(head, line, DYED, thick=0.055, swell=0.05, **SWEPT)
    for side in (1, -1):
        at = head.middle + Vector((side * 0.185, -0.01, 0.27))
        tip = at + Vector((side * 0.055, 0.0, 0.155))
        soft.tube(smooth([(at, 0.09), (at.lerp(tip, 0.45), 0.074), (tip, 0.016)], 5), "main", 12, 0.45, (0, 1, 0), "head",
                  ends=(0, 0.5))
        soft.tube([(at + Vector((side * 0.005, -0.028, 0.01)), 0.05),
                   (at.lerp(tip, 0.5) + Vector((0, -0.022, -0.01)), 0.038),
                   (tip + Vector((-side * 0.01, -0.006, -0.035)), 0.006)],
                  "#ff9d94", 6, 0.35, (0, 1, 0), "head", ends=(0, 0.5))
    return soft


HAIR = [(buns, "#e9783a"), (pigtails, "#8f4630"), (waves, "#f2b544"), (ponytail, "#4a6fd6"), (princess, "#ff8fb8"),
        (kitten, "#8f7fe8")]
