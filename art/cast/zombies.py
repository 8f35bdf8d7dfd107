"""Twelve zombies, each with an outline of its own. The game finds their colliders by name."""
import math
from functools import partial

from mathutils import Vector

from bodies import Body, Build, Head
from clothes import apron, belt, collar, rags, shoes, skirt
from faces import ears, zombie_face
from figures import Figure
from hair import Tones, cap, strand
from hats import beard, brimmed, chef, heart, helmet, nightcap, nurse_cap, turned, visored
from person import EGG, JOWLS, person, under_hair, under_hood
from soft import Soft, mixed, oval, panel

# Every skin is a sour green or blue, which the arenas keep clear of.
MOSS, MINT, JADE, FROST, LIME = "#94dc4c", "#7ce6a0", "#5fdcb4", "#86d8e6", "#c2e04a"
INK, WHITE, GOLD = "#3a2f5b", "#ffffff", "#ffc736"

MAN = Build(shoulder=0.135, chest=(0.125, 0.085, 0.085), waist=(0.108, 0.078, 0.072), hips=(0.122, 0.084, 0.088),
            neck=0.046, arm=(0.046, 0.040, 0.034), leg=(0.072, 0.054, 0.042), hand=1.2)
THIN = Build(shoulder=0.120, chest=(0.104, 0.070, 0.070), waist=(0.078, 0.056, 0.056), hips=(0.108, 0.070, 0.076),
             neck=0.036, arm=(0.037, 0.032, 0.026), leg=(0.060, 0.044, 0.034), tall=0.05, hand=1.2)
WOMAN = Build(shoulder=0.122, arm=(0.040, 0.034, 0.028), hand=1.1)
STRONG = Build(shoulder=0.165, chest=(0.158, 0.105, 0.105), waist=(0.132, 0.095, 0.085), hips=(0.135, 0.092, 0.092),
               neck=0.055, arm=(0.058, 0.052, 0.044), leg=(0.080, 0.062, 0.050), hand=1.3)
ROUND = Build(shoulder=0.170, chest=(0.185, 0.135, 0.120), waist=(0.250, 0.225, 0.165), hips=(0.215, 0.190, 0.150),
              neck=0.055, arm=(0.058, 0.050, 0.042), leg=(0.095, 0.066, 0.050), hand=1.25, boxy=1)

HEAD_RADIUS = 0.36  # more than the skull: a thumb aims roughly

bare = partial(person, jaw=EGG, size=(0.255, 0.235, 0.245, 0.262), lift=0.21)


def make(made):
    for name, build in ZOMBIES.items():
        body, head, soft = build()
        figure = Figure("rig", body)
        figure.mesh(name + "Mesh", soft)
        add_colliders(figure, body, head, top_of(soft, head), crawls=build is dragon)
        made.figure("zombie-" + name, figure)


def top_of(soft, head):
    """How far the hat or the hair reaches above the middle of the head."""
    above = [p - head.middle for p, bones in zip(soft.points, soft.bones) if bones == "head"]
    return max(p.z for p in above if abs(p.x) < HEAD_RADIUS / 2)


def add_colliders(figure, body, head, top, crawls):
    """Adds the colliders of head and body. They hang on bones, so they duck, sway and fall with the zombie. A tall hat is a
    part of the head. The box ends below the chin."""
    radius = HEAD_RADIUS + max(0, top - HEAD_RADIUS) / 3
    ball = {"shape": "sphere", "radius": radius, "center": [0, max(0, top - radius), 0]}
    figure.node("HeadCollider", head.middle, "head")["collider"] = ball
    build = body.build
    low, high = 0.55 if crawls else 0.06, body.at["neck"].z - 0.03  # a crawler's knees are beside it
    wide = 2 * max(build.shoulder + 2 * build.arm[0], build.waist[0]) + (0.4 if crawls else 0.22)
    deep = build.waist[1] + build.waist[2] + 0.12
    figure.node("ZombieCollider", (0, 0, (low + high) / 2), "hips", box=(wide, deep, high - low))


# ---- the six of the street

def clerk():
    """Torn shirt, loose tie, one shoe and three hairs."""
    body, head, soft = bare(MAN, MOSS, [("#b9784a", 0.012, 0.90), ("#f3f0ff", 0.014, 1.16)], [("#f3f0ff", 0.014, 0.40)],
                            [("#b9784a", 0.012, 0.20)], neckline=(1.16, 0.03, 0))
    soft.add(zombie_face(head, MOSS), collar(body, 1.168, 0.035, WHITE, gap=14),
             belt(body, 0.905, "#7a4a3a", 0.028, 0.020))
    rags(soft, lambda a: body.arm(1, a, 0.40, 0.014), (0.05, 0, 0), "#f3f0ff")
    rags(soft, lambda a: body.arm(-1, a, 0.40, 0.014), (-0.05, 0, 0), "#f3f0ff")
    for side in (1, -1):
        rags(soft, lambda a, side=side: body.leg(side, a, 0.20, 0.012), (0, 0, -0.05), "#b9784a")
    soft.patch(body.front, [(-0.018, 1.135), (0.018, 1.135), (0.014, 1.105), (0.044, 0.95), (0.018, 0.915),
                            (-0.006, 0.955), (-0.014, 1.105)], "#ff6b5e", 0.020, 0.004, rings=(1,))
    for x, lean in ((-0.05, -0.09), (0.0, 0.03), (0.05, 0.12)):
        top = head.middle + Vector((x, 0, 0.245))
        soft.tube([(top, 0.016), (top + Vector((lean * 0.4, 0, 0.08)), 0.013),
                   (top + Vector((lean, 0.02, 0.13)), 0.005)], "#5b4a3a", 5, bones="head", ends=(0, 0.5))
    return body, head, soft.add(feet(body, MOSS, right="#7a4a3a"))


def feet(body, skin, right=None, size=1.1):
    """Bare feet, or a shoe on one of them."""
    pair = Soft()
    for side, paint in ((1, None), (-1, right)):
        pair.add(shoes(body, paint or skin, "#4d2f2a" if paint else skin, size, sides=(side,), bare=not paint))
    return pair


def punk():
    """A tall comb of hair, a torn waistcoat with studs."""
    body, head, soft = bare(THIN, JADE, [("#ff5fa0", 0.012, 0.90), ("#e8506a", 0.012, 0.985), ("#5a48b0", 0.020, 1.19)],
                            [("#5a48b0", 0.020, 0.165)],
                            [("#ff5fa0", 0.012, 0.43), (JADE, 0, 0.37), ("#ff5fa0", 0.012, 0.15),
                             ("#2e2748", 0.014, 0)], neckline=(1.19, 0.07, 0))
    soft.add(zombie_face(head, JADE, 0.8, 0.95, "gape"), shoes(body, "#2e2748", "#5b4a80", 1.18),
             belt(body, 0.905, "#2e2748", 0.04, 0.022), ears(head, JADE))
    for k in range(7):
        a = math.radians(-42 + 24 * k)
        out = Vector((0, math.sin(a), math.cos(a)))
        root = head.middle + Vector((0, out.y * 0.225, out.z * 0.235))
        long = 0.24 + 0.07 * math.sin(k * 0.6)
        soft.tube([(root, 0.070), (root + out * long * 0.5, 0.052), (root + out * long, 0.006)], ["#ff5fa0", "#ffc736"],
                  6, 0.55, (1, 0, 0), "head", ends=(0, 0.4))
    for x in (-0.055, 0.055):
        for z in (1.03, 1.07, 1.11):
            soft.patch(body.front, oval(x, z, 0.010, 0.010, 6), GOLD, 0.022, 0.010, rings=(1,))
    return body, head, soft


def cook():
    """A tall hat, a moustache and a stained apron."""
    body, head, soft = bare(MAN, FROST, [("#e8564f", 0.012, 0.88), (WHITE, 0.016, 1.17)],
                            [(WHITE, 0.016, 0.43), ("#ff6b5e", 0.018, 0.465)], [("#e8564f", 0.012, 0.10)],
                            neckline=(1.17, 0.01, 0))
    soft.add(zombie_face(head, FROST, 0.78, 1.0, "tongue", stitch=False), chef(head), shoes(body, "#3a2f5b", "#2e2748"),
             ears(head, FROST))
    soft.ball(head.middle + Vector((0, 0.03, 0.47)), 0.2, WHITE, "head", 8, (1, 1, 0.5))  # closes the hat from above
    soft.add(apron(body, 0.92, 0.60, 0.16, "#fff6e9", "#ff6b5e"))
    for side in (1, -1):
        soft.add(strand(head, [(side * 2, -0.30, 0.012, 0.018), (side * 16, -0.36, 0.022, 0.026),
                               (side * 33, -0.32, 0.018, 0.018), (side * 42, -0.16, 0.020, 0.005)], "#4a3550"))
        for z in (0.98, 1.04, 1.10):
            soft.patch(body.front, oval(side * 0.035, z, 0.011, 0.011, 6), "#ff6b5e", 0.018, 0.006, rings=(1,))
    soft.patch(lambda x, z, out=0: Vector((x, -0.170 - 0.05 * (0.75 - z) - out, z)), oval(0.04, 0.72, 0.035, 0.024, 9),
               "#b7d35a", 0.004, 0, "hips", rings=(1,))
    return body, head, soft


def sleeper():
    """Walks in its sleep: nightshirt, long cap, a toy bear in the hand."""
    body, head, soft = bare(MAN, MINT, [("#7fb4ff", 0.012, 1.17)],
                            [("#7fb4ff", 0.014, 0.30), (WHITE, 0.014, 0.34), ("#7fb4ff", 0.016, 0.42)],
                            [(MINT, 0, 0.12)], neckline=(1.17, 0.02, 0))
    soft.add(zombie_face(head, MINT, 1.0, 0.66, "tongue"), nightcap(head, "#7fb4ff", "#ff8fb0"),
             shoes(body, "#ff8fb0", WHITE, 1.12, toe=WHITE), ears(head, MINT))
    soft.add(skirt(body, 0.98, 0.45, 0.225, ["#7fb4ff", WHITE, "#7fb4ff", WHITE, "#7fb4ff"], folds=5, edge=WHITE,
                   inner="#5a86c9", follow=0.85, deep=0.22))
    bear = body.at["lWrist"] + Vector((0.07, -0.01, -0.10))
    brown, pale = "#c98a4b", "#f3cf9a"
    soft.ball(bear, 0.062, brown, "lHand", 8, (0.85, 0.8, 1))
    soft.ball(bear + Vector((0, 0, -0.095)), 0.055, brown, "lHand", 8)
    for side in (1, -1):
        soft.ball(bear + Vector((side * 0.042, 0, -0.135)), 0.020, pale, "lHand", 6)
        soft.ball(bear + Vector((side * 0.060, -0.01, 0.03)), 0.024, brown, "lHand", 6)
        soft.ball(bear + Vector((side * 0.055, -0.01, -0.03)), 0.022, brown, "lHand", 6)
    return body, head, soft


def farmer():
    """A wide straw hat, dungarees, a beard."""
    body, head, soft = bare(MAN, LIME, [("#4f94f0", 0.014, 0.93), ("#ff8a5c", 0.012, 1.17)],
                            [("#ff8a5c", 0.013, 0.26), ("#ffd9c2", 0.017, 0.285)], [("#4f94f0", 0.014, 0.16)],
                            neckline=(1.17, 0.03, 0))
    soft.add(zombie_face(head, LIME, 0.72, 0.98, "teeth", stitch=False),
             brimmed(head, "#f6cf6b", "#ff6b5e", (0.225, 0.17), 0.44, 0.125), shoes(body, "#8a5a3c", "#5b3a2a", 1.15),
             ears(head, LIME))
    soft.patch(body.front, panel(0, 0.995, 0.075, 0.075, 0.82), "#4f94f0", 0.020, 0.004, rings=(1,))
    soft.patch(body.front, panel(0, 1.01, 0.032, 0.025, 0.8, 2), "#3a5da3", 0.026, 0.002, rings=(1,))
    for side in (1, -1):
        way = [body.front(side * 0.052, 1.06, 0.022), body.point(side * 0.75, 1.16, 0.020),
               body.point(side * 2.3, 1.165, 0.020), body.back(side * 0.055, 1.08, 0.024),
               body.back(side * 0.035, 0.99, 0.024), body.back(side * 0.02, 0.92, 0.020)]
        soft.tube([(at, 0.015) for at in way], "#4f94f0", 4, 0.5, lambda at: Vector((0, at.y, 0.1)), ends=(0, 0))
        soft.patch(body.front, oval(side * 0.05, 1.055, 0.012, 0.012, 6), GOLD, 0.030, 0.005, rings=(1,))
        rags(soft, lambda a, side=side: body.leg(side, a, 0.16, 0.014), (0, 0, -0.05), "#4f94f0")
    return body, head, soft.add(beard(head, "#efe7cf"))


def dragon():
    """A child in a dragon's suit that creeps on all fours."""
    suit, belly = "#ff7a3c", "#ffe08a"
    small = Build(shoulder=0.118, chest=(0.118, 0.090, 0.090), waist=(0.118, 0.094, 0.088), hips=(0.128, 0.094, 0.096),
                  arm=(0.050, 0.046, 0.042), leg=(0.076, 0.062, 0.052), hand=1.1)
    body = Body(small, [(suit, 0.012, 9)], [(suit, 0.012, 0.47), ("#e0502e", 0.016, 0.50), (MOSS, 0, 9)],
                [(suit, 0.012, 0)])
    head = Head(body, (0.262, 0.235, 0.245, 0.255), EGG, 0.20)
    soft = Soft().add(body.soft, head.soft(MOSS, bald=under_hood),
                      zombie_face(head, MOSS, 0.85, 0.95, "teeth", stitch=False))
    hood = Tones(suit, suit, "#e0502e", suit)
    soft.add(cap(head, [(0, 0.50), (35, 0.42), (58, 0.05), (62, -0.45), (70, -0.78), (180, -0.9)], hood, thick=0.045,
                 swell=0, fringe=0, locks=6, rows=5), shoes(body, "#e0502e", belly, 1.12))
    for side in (1, -1):
        at = head.at(math.radians(side * 32), 0.76, 0.05)
        soft.ball(at, 0.062, WHITE, "head")
        soft.ball(at + Vector((side * 0.006, -0.042, 0.012)), 0.030, INK, "head", 6)
    soft.patch(body.front, oval(0, 0.95, 0.075, 0.19, 14), belly, 0.016, 0.004, rings=(0.6, 1))
    spikes = [(head.at(back, height, 0.03), head.at(back, height, 0.15), "head")
              for back, height in ((0, 0.97), (math.pi, 0.95), (math.pi, 0.64), (math.pi, 0.10))]
    spikes += [(body.back(0, z, 0.005), body.back(0, z, 0.10), "chest") for z in (1.10, 0.98)]
    for root, tip, bone in spikes:
        soft.tube([(root, 0.052), (tip, 0.006)], GOLD, 5, 0.45, (1, 0, 0), bone, ends=(0, 0.5))
    tail_way = [((0, 0.07, 0.80), 0.085), ((0, 0.18, 0.74), 0.070), ((0, 0.29, 0.72), 0.052), ((0, 0.40, 0.77), 0.032),
                ((0, 0.47, 0.85), 0.010)]
    soft.tube(tail_way, suit, 8, bones="hips", ends=(0, 0.5))
    for at, r in tail_way[1:4]:
        soft.tube([(Vector(at) + Vector((0, 0, r * 0.8)), 0.034), (Vector(at) + Vector((0, 0.03, r + 0.055)), 0.005)],
                  GOLD, 5, 0.45, (1, 0, 0), "hips", ends=(0, 0.5))
    return body, head, soft


# ---- the guards

def guard(skin, cloth, plates, badge):
    body, head, soft = bare(STRONG, skin, [(cloth, 0.012, 0.89), (plates, 0.036, 1.12), (cloth, 0.016, 1.185)],
                            [(cloth, 0.014, 0.29), (plates, 0.030, 0.37), (cloth, 0.014, 0.50)],
                            [(cloth, 0.012, 0.47), (plates, 0.028, 0.36), (cloth, 0.014, 0.20),
                             ("#2b2644", 0.022, 0)], size=(0.25, 0.235, 0.24, 0.25), jaw=JOWLS)
    soft.add(shoes(body, "#2b2644", "#4a4270", 1.28), belt(body, 0.885, "#2b2644", 0.045, 0.044))
    for x in (-0.095, 0, 0.095):
        soft.patch(body.front, panel(x, 0.955, 0.034, 0.030, steps=2), mixed(plates, INK, 0.35), 0.040, 0.012,
                   rings=(0.8, 1))
    soft.patch(body.back, panel(0, 1.028, 0.10, 0.027), badge, 0.040, 0.002, rings=(1,))
    soft.patch(body.front, panel(0.065, 1.038, 0.035, 0.018, steps=2), badge, 0.040, 0.002, rings=(1,))
    return body, head, soft


def rioter():
    """Helmet, visor and knee pads."""
    body, head, soft = guard(MOSS, "#3f6fe0", "#8fb8ff", WHITE)
    return body, head, soft.add(zombie_face(head, MOSS, 0.9, 0.72, stitch=False),
                                helmet(head, "#3f6fe0", "#bfe4ff", GOLD, (-16, 0, 0)))


def diver():
    """A round suit against explosions, with a lamp on top."""
    body, head, soft = guard(JADE, "#f09a1f", "#ffd23f", INK)
    soft.add(zombie_face(head, JADE, 0.75, 0.92, "gape", stitch=False))
    collar_ = turned(head, [(0.20, -0.345), (0.325, -0.27), (0.345, -0.17), (0.325, -0.17), (0.24, -0.28)],
                     ["#ffd23f", "#ffd23f", INK, "#f09a1f"], (0, 0.0, 0), bones="chest", columns=18)
    cowl = turned(head, [(0.285, 0.02), (0.315, 0.10), (0.27, 0.20), (0.14, 0.275)], "#ffd23f", (0, 0.05, 0.02),
                  (-20, 0, 0), 16, tip=0.295)
    soft.add(collar_, cowl)
    soft.tube([(head.middle + Vector((0, -0.16, 0.27)), 0.055), (head.middle + Vector((0, -0.25, 0.29)), 0.062)],
              ["#3a2f5b"], 10, bones="head", ends=(0.2, 0))
    soft.tube([(head.middle + Vector((0, -0.245, 0.289)), 0.050), (head.middle + Vector((0, -0.262, 0.292)), 0.040)],
              "#fff3b0", 10, bones="head", ends=(0, 0.3))
    return body, head, soft


# ---- the hospital

def nurse():
    """A cap with a heart, a short dress, a plaster on the cheek."""
    body, head, soft = bare(WOMAN, MINT, [(WHITE, 0.010, 1.15)], [(WHITE, 0.013, 0.215), ("#ff8fb0", 0.017, 0.235)],
                            [(WHITE, 0.006, 0.30), ("#ff8fb0", 0.008, 0.27), (WHITE, 0.007, 0)],
                            neckline=(1.15, 0.04, 0.01), hide=under_hair)
    tones = Tones("#ff6b7d", "#ff9aa6", "#c9405a", "#ff6b7d")
    soft.add(zombie_face(head, MINT, 0.95, 0.70, "gape"), cap(head,
                                                              [(0, 0.58), (40, 0.45), (62, 0.0), (80, -0.5),
                                                               (110, -0.72), (180, -0.85)], tones, sweep=22, lean=0.15,
                                                              thick=0.05), nurse_cap(head), shoes(body, "#ff8fb0"))
    soft.add(skirt(body, 0.94, 0.57, 0.235, WHITE, folds=5, edge="#ff8fb0", inner="#c9b8e8"),
             collar(body, 1.165, 0.04, "#ff8fb0"), belt(body, 0.935, "#ff8fb0"))
    soft.patch(body.front, heart(0.05, 1.035, 0.022), "#ff4f7b", 0.014, 0.003, rings=(1,))
    return body, head, soft


def surgeon():
    """A lilac gown, curls like a cloud, a mirror on the brow."""
    gown = "#c08cff"
    body, head, soft = bare(WOMAN, JADE, [(gown, 0.012, 1.165)], [(gown, 0.015, 0.25), ("#8f5be0", 0.018, 0.27)],
                            [(gown, 0.012, 0.14)], neckline=(1.165, 0.07, 0), hide=under_hair)
    soft.add(zombie_face(head, JADE, 0.74, 0.98, "teeth", stitch=False), shoes(body, WHITE, "#8f5be0", 1.05),
             skirt(body, 0.96, 0.46, 0.185, gown, folds=4, depth=0.05, edge="#8f5be0", inner="#8f5be0", follow=0.7,
                   deep=0.165))
    for row, (height, count, out, size) in enumerate(((0.92, 1, 0.05, 0.15), (0.60, 7, 0.055, 0.125),
                                                      (0.08, 8, 0.055, 0.125), (-0.42, 6, 0.05, 0.11))):
        for k in range(count):
            start = (0, 0, 66, 92)[row]
            angle = start + (360 - 2 * start) * (k / (count - 1) if start else k / count) if count > 1 else 0
            soft.ball(head.at(math.radians(angle), height, out), size, "#ffb14a" if (k + row) % 2 else "#f79a2e",
                      "head", 6)
    soft.patch(head.front, oval(-0.045, 0.185, 0.052, 0.052, 12), "#dff4ff", 0.125, 0.010, "head", rings=(1,))
    for side in (1, -1):
        soft.tube([(body.front(side * 0.03, 1.02, 0.018), 0.008), (body.front(side * 0.055, 1.10, 0.018), 0.008),
                   (body.point(side * 1.5, 1.175, 0.022), 0.008), (body.back(0, 1.165, 0.02), 0.008)], INK, 4,
                  ends=(0.3, 0))
    soft.patch(body.front, oval(0, 0.995, 0.026, 0.026, 8), "#cfd8ef", 0.018, 0.010, rings=(1,))
    return body, head, soft


# ---- the heavy ones

def eater():
    """A shirt far too short, a paper crown of a burger shop, a burger in the hand."""
    body, head, soft = bare(ROUND, MOSS, [("#5f8ff0", 0.012, 0.80), (MOSS, 0, 0.955), ("#ff6b5e", 0.012, 1.04),
                                          (WHITE, 0.012, 1.075), ("#ff6b5e", 0.012, 1.20)],
                            [("#ff6b5e", 0.014, 0.30), (WHITE, 0.018, 0.325)], [("#5f8ff0", 0.014, 0.36)],
                            size=(0.275, 0.245, 0.25, 0.25), jaw=JOWLS, neckline=(1.20, 0.02, 0))
    soft.add(zombie_face(head, MOSS, 0.8, 0.66, "tongue", stitch=False), ears(head, MOSS),
             shoes(body, "#ffc736", WHITE, 1.2), visored(head, "#ffc736", "#ff6b5e", (-14, 0, 0), height=0.13))
    soft.patch(body.front, oval(0, 0.875, 0.018, 0.018, 8), mixed(MOSS, "#4b2a6b", 0.5), 0.004, -0.004, rings=(1,))
    for side in (1, -1):
        rags(soft, lambda a, side=side: body.leg(side, a, 0.36, 0.014), (0, 0, -0.045), "#5f8ff0")
    at = body.at["lWrist"] + Vector((0.075, -0.02, -0.085))
    for z, r, paint in ((0.030, 0.078, "#e9a04b"), (0.006, 0.086, "#7fd05a"), (-0.012, 0.078, "#8a4a34"),
                        (-0.036, 0.076, "#e9a04b")):
        soft.ball(at + Vector((0, 0, z)), r, paint, "lHand", 10, (1, 1, 0.42 if abs(z) > 0.02 else 0.22))
    return body, head, soft


def bather():
    """Ready for the pool: a rubber duck around the belly, goggles on the brow."""
    body, head, soft = bare(ROUND, FROST, [("#ff6fa3", 0.012, 0.84)], [], [("#ff6fa3", 0.016, 0.52)],
                            size=(0.275, 0.245, 0.25, 0.25), jaw=JOWLS)
    soft.add(zombie_face(head, FROST, 0.95, 0.72, "teeth", stitch=False), ears(head, FROST),
             feet(body, FROST, size=1.2))
    soft.hoop((0, -0.02, 0.90), 0.315, 0.285, 0.088, ["#ffd23f"] * 3 + [WHITE], 20, 8, "hips")
    neck = Vector((0, -0.36, 0.93))
    soft.tube([(neck, 0.065), (neck + Vector((0, -0.04, 0.10)), 0.050), (neck + Vector((0, -0.03, 0.17)), 0.050)],
              "#ffd23f", 8, bones="hips", up=(1, 0, 0), ends=(0, 0))
    soft.ball(neck + Vector((0, -0.045, 0.21)), 0.082, "#ffd23f", "hips", 10)
    soft.tube([(neck + Vector((0, -0.115, 0.20)), 0.034), (neck + Vector((0, -0.17, 0.195)), 0.030)], "#ff8a2b", 6,
              0.45, (0, 0, 1), "hips", ends=(0, 0.5))
    for side in (1, -1):
        soft.ball(neck + Vector((side * 0.058, -0.09, 0.235)), 0.014, INK, "hips", 6)
        soft.patch(head.front, oval(side * 0.075, 0.175, 0.062, 0.042, 12), "#4fd0f0", 0.022, 0.010, "head", rings=(1,))
    soft.add(turned(head, [(0.200, 0.14), (0.207, 0.16), (0.196, 0.19)], "#ff6fa3", (0, -0.003, 0.0), (0, 0, 0), 18))
    return body, head, soft


ZOMBIES = {
    "Zombie1": clerk, "Zombie2": punk, "Zombie3": cook, "Zombie4": sleeper, "Zombie5": farmer, "Zombie6": dragon,
    "ZombieSwat1": rioter, "ZombieSwat2": diver, "ZombieNurse1": nurse, "ZombieNurse2": surgeon,
    "ZombieFat1": eater, "ZombieFat2": bather,
}
