"""The girl of the dressing room: body, four heads, ten accessories, and the twelve garments as she wears them."""
import math
from dataclasses import dataclass

from mathutils import Vector

import wings
from bodies import Body, Build, Head
from clothes import belt, shoes
from faces import INK, face
from figures import Figure, look
from garments import GARMENTS
from hair import Tones, bow, cap, curtain, spot, strand, tail
from hats import brimmed, turned
from person import CHEEKS, under_hair
from soft import Soft, along, step

SKIN = "#ffd9bc"
WHITE, GOLD = "#ffffff", "#ffc736"
GIRL = Build()
SIZE = (0.268, 0.240, 0.250, 0.260)


def make(made):
    body = Body(GIRL, [("#fff1f6", 0.004, 0.85), (SKIN, 0, 0.965), ("#fff1f6", 0.003, 1.035), (SKIN, 0, 9)],
                [(SKIN, 0, 9)], [("#fff1f6", 0.005, 0.63), (SKIN, 0, 0)])
    girl = Figure("MM2", body)
    inner = girl.group("renwu")
    girl.mesh("renwu 1", body.soft, parent=inner)
    girl.mesh("xiezi", Soft().add(shoes(body, "#ff8fb3", WHITE), socks()), parent=inner)
    cloth = look("cloth", (WHITE,) * 4)
    for number, g in GARMENTS.items():
        shape, soft = garment(g)
        worn = girl.group(f"renwu{number}")
        girl.mesh("yifu", soft, cloth, wrap=painted(g), parent=worn)
        girl.mesh("trim", trimmings(g, shape), parent=worn)
    head = Head(body, SIZE, CHEEKS, 0.205)
    for number, hair in enumerate((bob, plaits, curls, ponytail), 1):
        girl.mesh(f"renwu_tou{number}", hair(head))
    for number, thing in enumerate(ACCESSORIES, 1):
        girl.mesh(f"sp{number}", thing(body, head))
    made.figure("dressup-MM2", girl)


def socks():
    return Body(GIRL, [(None, 0, 9)], [(None, 0, 9)], [(None, 0, 0.17), (WHITE, 0.006, 0)], hands=False).soft


# ---- garments, worn

@dataclass(frozen=True)
class Worn:
    """What the hanger doesn't tell: the neckline (height, dips in front and behind) and the colours of trimmings."""
    neck: tuple = (1.165, 0.03, 0.01)
    straps: str = None
    belt: str = None
    bow: bool = False  # behind, on the belt
    rim: str = WHITE


WORN = {1: Worn((1.10, -0.01, 0.02), straps=WHITE), 2: Worn(), 3: Worn(belt="#ff4f7b", bow=True),
        4: Worn((1.10, 0, 0.04), straps=GOLD, rim=GOLD), 5: Worn(), 6: Worn(), 7: Worn(belt="#8f7bff", bow=True),
        8: Worn(), 9: Worn((1.10, 0, 0.03), straps="#ff95b0", belt=GOLD),
        10: Worn((1.045, 0, 0), belt="#ff4f7b", bow=True), 11: Worn((1.09, 0, 0.03), straps="#ff9d1f", belt="#ff9d1f",
                                                                    rim="#ff9d1f"), 12: Worn((1.10, 0.01, 0.02),
                                                                                             straps="#9a6433",
                                                                                             rim="#9a6433"), }
WAIST = 0.935


def garment(g):
    """The cloth that hangs on the hanger, fitted to the girl: close above the waist, as it hangs below."""
    worn = WORN[g.number]
    reach, _, thick = g.sleeves or (0, 0, 0)
    arms = [("main", max(0.010, thick - GIRL.arm[0] * 0.8), reach), (None, 0, 9)] if reach else [(None, 0, 9)]
    body = Body(GIRL, [(None, 0, WAIST - 0.03), ("main", 0.014, worn.neck[0]), (None, 0, 9)], arms, [(None, 0, 0)],
                worn.neck, hands=False)
    hem, teeth = g.top - g.height, g.hem[0]
    follow = 0.5 if g.body[-1][1] > 0.18 else 0.85
    bones, grid, columns = body.skirt_bones(WAIST, min(hem, 0.62), follow), [], 32
    for part in (0, 0.2, 0.45, 0.7, 0.9, 1):
        height = WAIST + (hem - WAIST) * part
        wide, deep = along(g.body, (g.top - height) / g.height)
        row = []
        for k in range(columns):
            angle = 2 * math.pi * k / columns
            close, hung = body.point(angle, height, 0.016), Vector((math.sin(angle) * wide, -math.cos(angle) * deep,
                                                                    height))
            at = close.lerp(hung, step(0, 0.3, part)) if hung.xy.length > close.xy.length else close
            row.append(at + Vector((0, 0, part ** 6 * g.hem[1] * g.height * (0.5 - 0.5 * math.cos(angle * teeth)))))
        grid.append(row)
    soft = Soft().add(body.soft)
    soft.loft(grid, "main", bones=bones)
    soft.loft([[(x * 0.96, y * 0.96, z) for x, y, z in row] for row in grid[-3:]], "main", bones=bones, inside=True)
    return body, soft


def trimmings(g, body):
    worn, soft = WORN[g.number], Soft()
    rim = [[body.bent(2 * math.pi * k / 20, worn.neck[0] + up, out) for k in range(20)]
           for up, out in ((0.005, 0.004), (0.006, 0.019), (-0.010, 0.019), (-0.012, 0.010))]
    soft.loft(rim, worn.rim)
    for side in (1, -1) if worn.straps and g.number != 12 else (1,) if worn.straps else ():
        way = [body.front(side * 0.062, worn.neck[0], 0.014), body.point(side * 0.9, 1.148, 0.010),
               body.point(side * 2.2, 1.148, 0.010), body.back(side * 0.062, worn.neck[0] - 0.02, 0.014)]
        soft.tube([(at, 0.011) for at in way], worn.straps, 4, 0.6, ends=(0, 0))
    if worn.belt:
        soft.add(belt(body, WAIST + 0.005, worn.belt, 0.028, 0.026))
    if worn.bow:
        soft.add(bow(body.back(0, WAIST + 0.005, 0.03), (0, 1, 0.1), 0.12, worn.belt, WHITE, "spine"))
    return soft


def painted(g):
    """Where the paint of the hanger lies on each corner of a face."""
    def wrap(places, normals):
        middle = sum(normals, Vector())
        side = (math.degrees(math.atan2(middle.x, -middle.y)) + 90) % 360
        spots = [g.place((p.x, p.z, -p.y), (n.x, n.z, -n.y), side) for p, n in zip(places, normals)]
        return [(min(0.998, max(0.002, u)), 1 - v) for u, v in spots]  # not round the corner of the picture
    return wrap


# ---- heads

HAIRLINE = [(0, 0.56), (40, 0.44), (62, 0.14), (85, -0.15), (120, -0.55), (180, -0.84)]


def dressed(head, tones, iris, line=HAIRLINE, locks=True, **manner):
    soft = Soft().add(head.soft(SKIN, bald=under_hair), face(head, SKIN, iris, tones.deep, 2),
                      cap(head, line, tones, **{"sweep": 26, "lean": 0.16, "thick": 0.036, **manner}))
    for side in (1, -1) if locks else ():
        soft.add(strand(head, [(side * 66, 0.25, 0.03, 0.03), (side * 70, -0.10, 0.035, 0.042),
                               (side * 69, -0.50, 0.030, 0.034), (side * 62, -0.78, 0.015, 0.010)], tones.main))
    return soft


def bob(head):
    tones = Tones("#8a4a34", "#bd7a55", "#66332a")
    return dressed(head, tones, "#7a4b2f", [(0, 0.50), (40, 0.40), (60, 0.05), (75, -0.55), (100, -0.78), (180, -0.84)],
                   False, swell=0.045)


def plaits(head):
    tones = Tones("#f2b544", "#ffdf8e", "#c9862a", "#ff6fa3")
    soft = dressed(head, tones, "#3f7fd0", sweep=-24)
    for side in (1, -1):
        way = [(head.middle + Vector((side * (0.235 + 0.012 * i), 0.09 + 0.006 * i, -0.12 - 0.062 * i)),
                (0.062 if i % 2 else 0.046) * (1 - 0.04 * i)) for i in range(7)]
        soft.tube(way, tones.main, 7, 1, (0, 1, 0), "head", ends=(0.3, 0.5))
        soft.add(bow(way[-1][0] + Vector((0, -0.03, -0.01)), (side * 0.3, -1, 0), 0.055, tones.trim, WHITE,
                     tails=False))
        soft.ball(way[-1][0] - Vector((0, 0, 0.055)), 0.046, tones.main, "head", 6, (0.9, 0.9, 1.2))
    return soft


def curls(head):
    tones = Tones("#5b3a86", "#9a78cf", "#402765")
    soft = dressed(head, tones, "#8a5fd0", locks=False)
    rows = [(0.02, 0.30, 0.285, 74), (-0.15, 0.325, 0.30, 76), (-0.29, 0.30, 0.275, 86), (-0.40, 0.335, 0.295, 96),
            (-0.50, 0.27, 0.25, 104)]
    return soft.add(curtain(head, rows, tones.main, tones.deep))


def ponytail(head):
    tones = Tones("#e8643c", "#ffa06e", "#b5431f", "#36c48a")
    soft = dressed(head, tones, "#3f9f6a")
    way = [(head.middle + Vector(at), r) for *at, r in ((0, 0.20, 0.16, 0.05), (0, 0.31, 0.20, 0.085),
                                                        (0, 0.41, 0.10, 0.11), (0, 0.43, -0.06, 0.11),
                                                        (0, 0.40, -0.22, 0.085), (0, 0.43, -0.34, 0.02))]
    return soft.add(tail(way, tones.main, 8, 12, twist=16), bow(head.middle + Vector((0, 0.265, 0.16)), (0, 0.9, 0.4),
                                                                0.12, tones.trim, WHITE))


# ---- accessories; number 4 is the one that she can't stand

def ribbon(body, head):
    return bow(spot(head, 30, 0.74, 0.052), (0.5, -0.8, 0.8), 0.135, "#ff5f8f", WHITE, tails=False)


def star_glasses(body, head):
    soft = Soft()
    for side in (1, -1):
        rim = [(side * 0.104 + math.sin(a) * r, -0.012 + math.cos(a) * r)
               for a, r in ((math.pi * k / 5, 0.054 if k % 2 else 0.092) for k in range(10))]
        soft.patch(head.front, rim, "#ff9d1f", 0.022, 0.004, "head", rings=(1,))
        inner = [(side * 0.104 + (x - side * 0.104) * 0.66, -0.012 + (z + 0.012) * 0.66) for x, z in rim]
        soft.patch(head.front, inner, "#5b3f8f", 0.029, 0.003, "head", rings=(1,))
        soft.stroke(head.front, [(side * 0.185, 0.004, 0.008), (side * 0.262, 0.012, 0.007)], "#ff9d1f", 0.030, "head")
    soft.stroke(head.front, [(-0.04, 0.0, 0.008), (0.04, 0.0, 0.008)], "#ff9d1f", 0.027, "head")
    return soft


def shell_necklace(body, head):
    soft = Soft()
    for k in range(15):
        angle = 2 * math.pi * k / 15
        at = body.point(angle, 1.175 - 0.045 * step(0.2, 1, math.cos(angle)), 0.022)
        soft.ball(at, 0.014, ("#fff6e9", "#ff9d6b")[k % 2], "chest", 6)
    soft.ball(body.front(0, 1.095, 0.030), 0.030, "#4fd0d8", "chest", 8, (1, 0.6, 1.1))
    return soft


def clown(body, head):
    """A red nose, a crooked moustache and a bucket on the head."""
    soft = Soft()
    soft.ball(head.front(0, -0.068, 0.035), 0.050, "#ff3f4f", "head", 10)
    for side in (1, -1):
        soft.add(strand(head, [(side * 2, -0.42, 0.016, 0.016), (side * 14, -0.46, 0.024, 0.024),
                               (side * 30, -0.36, 0.020, 0.016), (side * 38, -0.18, 0.024, 0.005)], INK))
    pot = turned(head, [(0.275, 0.0), (0.300, 0.0), (0.300, 0.022), (0.262, 0.022), (0.205, 0.235)],
                 ["#8aa0b8", "#c3d3e4", "#c3d3e4", "#a9bdd2"], (0, 0.02, 0.165), (-8, 12, 0), 16, tip=0.236)
    return soft.add(pot)


def explorer(body, head):
    return brimmed(head, "#d9b878", "#7a5a34", (0.262, 0.165), 0.375, 0.135, 0.035, (-8, 0, 0), 0.72)


def lolly(body, head):
    """A big striped lolly in the left hand."""
    hand, soft = body.at["lWrist"] + Vector((0.055, -0.01, -0.024)), Soft()
    end = hand + Vector((0.02, -0.20, 0.02))
    soft.tube([(hand + Vector((0, 0.07, 0)), 0.008), (end, 0.008)], WHITE, 5, bones="lHand")
    middle = end + Vector((0.01, -0.085, 0.01))
    for side in (1, -1):
        rings = [[middle + Vector((side * thick, math.cos(a) * r, math.sin(a) * r))
                  for a in (2 * math.pi * k / 16 + twist for k in range(16))]
                 for r, thick, twist in ((0.095, 0, 0), (0.092, 0.014, 0.1), (0.052, 0.020, 0.5), (0.015, 0.020, 0.9))]
        rows = soft.loft(rings, "#ff5f8f", bones="lHand", cells=lambda gap, k, paint: ("#ff5f8f", WHITE, "#ffd23f",
                                                                                       WHITE)[k // 2 % 4])
        soft.cap(rows[-1], middle + Vector((side * 0.022, 0, 0)), "#ff5f8f", "lHand")
    return soft


def fairy(body, head):
    return wings.fairy().moved(lambda p: p, "chest")


def satchel(body, head):
    """A school bag on the back."""
    soft = Soft()
    for low, high, out, deep, paint in ((0.88, 1.10, 0.030, 0.085, "#ff8a3d"), (0.90, 0.985, 0.112, 0.025, "#ffc736")):
        rows = []
        for y, part in ((out, 1), (out + deep * 0.8, 1), (out + deep, 0.86)):
            wide, half, mid = 0.105 * part, (high - low) / 2 * part, (high + low) / 2
            rows.append([(math.copysign(abs(math.cos(a)) ** 0.45, math.cos(a)) * wide, body.build.chest[2] + y,
                          mid + math.copysign(abs(math.sin(a)) ** 0.45, math.sin(a)) * half)
                         for a in (2 * math.pi * (k + 0.5) / 12 for k in range(12))])
        rings = soft.loft(rows, paint, bones="chest")
        soft.cap(rings[-1], (0, body.build.chest[2] + out + deep + 0.003, (high + low) / 2), paint, "chest")
    for side in (1, -1):
        way = [body.back(side * 0.06, 1.10, 0.03), body.point(side * 2.1, 1.165, 0.030),
               body.point(side * 1.0, 1.16, 0.032), body.front(side * 0.068, 1.08, 0.030),
               body.point(side * 1.05, 0.99, 0.030), body.point(side * 1.9, 0.93, 0.030),
               body.back(side * 0.07, 0.92, 0.03)]
        soft.tube([(at, 0.013) for at in way], "#d9622a", 4, 0.5, lambda at: Vector((at.x, at.y, 0.05)), ends=(0, 0))
    return soft


def sun_hat(body, head):
    soft = brimmed(head, "#ffe9b8", "#ff8fb0", (0.255, 0.15), 0.46, 0.140, 0.05, (-6, 4, 0), 0.76)
    at = head.middle + Vector((0.17, -0.20, 0.20))
    for k in range(6):
        a = 2 * math.pi * k / 6
        soft.ball(at + Vector((math.cos(a) * 0.038, -0.018 + math.cos(a) * 0.02, math.sin(a) * 0.038)), 0.028,
                  "#ff6fa3", "head", 6)
    soft.ball(at + Vector((0.012, -0.035, 0)), 0.024, GOLD, "head", 6)
    return soft


def tiara(body, head):
    at, soft, rows = head.middle + Vector((0, 0.01, 0.245)), Soft(), []
    for z, r, peak in ((0, 1, 0), (0.035, 1.03, 0), (0.05, 1.05, 0.075), (0.035, 0.97, 0), (0, 0.94, 0)):
        rows.append([at + Vector((math.sin(a) * r * 0.175, -math.cos(a) * r * 0.175,
                                  z + (peak if k % 2 else -0.2 * peak)))
                     for k, a in ((k, math.pi * k / 8) for k in range(16))])
    soft.loft(rows, [GOLD, GOLD, "#ffe58a", "#f0a01f"], bones="head")
    for k in (-1, 0, 1):
        a = k * math.pi / 4
        soft.ball(at + Vector((math.sin(a) * 0.187, -math.cos(a) * 0.187, 0.030)), 0.017, ("#4fb8ff", "#ff4f7b")[k % 2],
                  "head", 6)
    return soft


ACCESSORIES = (ribbon, star_glasses, shell_necklace, clown, explorer, lolly, fairy, satchel, sun_hat, tiara)
