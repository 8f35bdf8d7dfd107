"""Twelve racers of the water slide. Players see them from behind and above, so each has its own back, head and colours.

What a team race dyes is painted with dyes: suits, caps, capes. All skins share the two team pictures.
"""
import math

import bpy
from mathutils import Vector

from bodies import Build
from clothes import shoes, skirt
import faces
from faces import ears
from figures import Figure, look
from hair import Tones, bow, cap, smooth, spot, strand, tail
from hats import beard, turned, visored
from person import person, under_hair, under_hood
from soft import LOCK, Soft, oval

WHITE, GOLD, INK = "#ffffff", "#ffc736", "#35203a"
FAIR, WARM, TAN, BROWN, DARK = "#ffd9bc", "#ffd2b0", "#f2b583", "#c98558", "#9a5f41"

KID = Build(shoulder=0.112, chest=(0.102, 0.074, 0.072), waist=(0.094, 0.076, 0.066), hips=(0.112, 0.080, 0.084),
            hand=1.05)
GIRL = Build()
LAD = Build(shoulder=0.132, chest=(0.118, 0.080, 0.080), waist=(0.092, 0.068, 0.064), arm=(0.045, 0.039, 0.031),
            hand=1.1)
HERO = Build(shoulder=0.172, chest=(0.165, 0.108, 0.105), waist=(0.112, 0.080, 0.076), hips=(0.122, 0.084, 0.088),
             neck=0.052, arm=(0.060, 0.052, 0.040), leg=(0.080, 0.060, 0.044), hand=1.2)
STOUT = Build(shoulder=0.160, chest=(0.165, 0.125, 0.115), waist=(0.205, 0.190, 0.145), hips=(0.185, 0.160, 0.140),
              neck=0.050, arm=(0.054, 0.046, 0.036), leg=(0.090, 0.062, 0.046), hand=1.15, boxy=1)

# colours of the four dyes: main, light, deep, trim
TEAMS = {"blue": ("#2f8dff", "#8fd0ff", "#1a55c9", WHITE), "red": ("#ff4256", "#ff9c9c", "#c01f3c", WHITE)}


def make(made):
    for number, (build, colours) in enumerate(SWIMMERS, 1):
        name = f"player{number:02}"
        body, head, soft = build()
        swimmer, picture = Figure("rig", body), look(name, colours)
        faced(swimmer, head, soft, picture, "face")
        mood.update(FEAR)
        scared = faced(swimmer, head, build()[2], picture, "scared")
        mood.clear()
        bpy.data.objects.remove(scared)
        swimmer.node("Point_King", head.middle + Vector((0, 0, head.size[3] + 0.09)), "head")
        made.figure("swimmer-" + name, swimmer)
    for team, colours in TEAMS.items():
        made.picture("swimmer-" + team, look(team, colours))


mood = {}  # what all faces have in common while it is set
FEAR = {"mouth": "scream", "tilt": 0.024, "size": 1.08}


def face(*what, **more):
    return faces.face(*what, **{**more, **mood})


def faced(swimmer, head, soft, picture, name):
    """The mesh "shenti", and the face of it as a mesh of its own: the race shows it only where it is seen, and changes it."""
    soft = soft.tidy()
    whole = swimmer.mesh("shenti", soft, picture)
    middle = head.middle
    at = lambda i: sum((Vector(soft.points[k]) for k in soft.faces[i][0]), Vector()) / len(soft.faces[i][0])
    drawn = {i for i in soft.drawn if at(i).y < middle.y and at(i).z > middle.z - 0.21 and at(i).z < middle.z + 0.13}
    before = set(bpy.data.objects)
    bpy.ops.object.select_all(action="DESELECT")
    whole.select_set(True)
    bpy.context.view_layer.objects.active = whole
    bpy.ops.object.mode_set(mode="EDIT")
    bpy.ops.mesh.select_mode(type="FACE")
    bpy.ops.mesh.select_all(action="DESELECT")
    bpy.ops.object.mode_set(mode="OBJECT")
    for polygon in whole.data.polygons:
        polygon.select = polygon.index in drawn
    bpy.ops.object.mode_set(mode="EDIT")
    bpy.ops.mesh.separate(type="SELECTED")
    bpy.ops.object.mode_set(mode="OBJECT")
    own, = set(bpy.data.objects) - before
    own.name = own.data.name = name
    if name != "face":
        own["visible"] = False
    return whole


def bare(build, skin, *clothes, feet=True, **more):
    body, head, soft = person(build, skin, *clothes, **more)
    return body, head, soft.add(shoes(body, skin, skin, bare=True)) if feet else soft


TRUNKS = [("main", 0.010, 0.83), ("trim", 0.014, 0.855)]
SHORT = [("main", 0.014, 0.565), ("trim", 0.016, 0.545)]


def sporty():
    """The first racer: bathing cap with a stripe, goggles on the brow, a striped swimming vest."""
    vest = [*TRUNKS, ("light", 0.022, 0.94), ("trim", 0.024, 0.98), ("light", 0.022, 1.13)]
    body, head, soft = bare(LAD, WARM, vest, legs=SHORT, neckline=(1.13, 0.03, 0.01))
    soft.add(nape(head, Tones("#6b3527", "#9a5a3c", "#4a2420")))
    cover = turned(head, [(0.282, 0.0), (0.283, 0.06), (0.245, 0.15), (0.15, 0.225)], ["deep", "main", "main"],
                   (0, 0.02, 0.055), (-10, 0, 0), 16, tip=0.248)
    stripe = [spot(head, a, h, 0.052) for a, h in ((0, 0.86), (0, 0.95), (180, 0.95), (180, 0.82), (180, 0.60),
                                                   (180, 0.25))]
    soft.tube([(at, 0.030) for at in stripe], "trim", 4, 0.5, head.out, "head", ends=(0, 0))
    return body, head, soft.add(face(head, WARM, "#3f7fd0", "#6b3527"), cover, ears(head, WARM), goggles(head))


def nape(head, tones):
    """Hair that shows below a bathing cap."""
    return cap(head, [(0, 0.62), (55, 0.42), (78, 0.05), (110, -0.38), (180, -0.66)], tones, thick=0.028, swell=0.012,
               rows=4, fringe=0.03)


def swim_ring(radius, paint):
    """Around the waist."""
    soft = Soft()
    soft.hoop(Vector((0, 0, 0.87)), radius, radius * 0.92, 0.062, paint, 14, 6, "hips")
    return soft


def goggles(head, lens="#7fe3ff", band="trim"):
    soft = Soft()
    for side in (1, -1):
        soft.patch(head.front, oval(side * 0.072, 0.135, 0.058, 0.040, 10), lens, 0.050, 0.012, "head", rings=(1,))
        soft.stroke(head.front, [(side * 0.072 + math.cos(t) * 0.060, 0.135 + math.sin(t) * 0.042, 0.007)
                                 for t in (2 * math.pi * k / 10 for k in range(11))], band, 0.054, "head")
    return soft


def frill():
    """A girl with two buns, a frilled suit and a swimming ring."""
    body, head, soft = bare(GIRL, FAIR, [("main", 0.008, 1.09)], neckline=(1.09, -0.01, 0.06), hide=under_hair)
    tones = Tones("#7a3b2e", "#b06a4c", "#5c2a26")
    soft.add(face(head, FAIR, "#6a4bb0", "#6b3527", 2), cap(head, HAIRLINE, tones, sweep=26, lean=0.16))
    for side in (1, -1):
        at, out = head.middle + Vector((side * 0.17, 0.06, 0.24)), Vector((side * 0.55, 0.15, 0.8)).normalized()
        soft.add(tail([(at + out * far, r) for far, r in ((-0.02, 0.06), (0.02, 0.105), (0.07, 0.115), (0.12, 0.09),
                                                          (0.15, 0.04))], tones.main, 5, twist=22))
        soft.hoop(at + out * 0.005, 0.085, 0.085, 0.020, "main", 8, 4, "head")
        soft.tube([(body.front(side * 0.055, 1.08, 0.006), 0.010), (body.point(side * 0.9, 1.145, 0.008), 0.010),
                   (body.point(side * 2.2, 1.145, 0.008), 0.010), (body.back(side * 0.055, 1.03, 0.006), 0.010)],
                  "trim", 4, 0.6, ends=(0, 0))
    soft.add(skirt(body, 0.86, 0.745, 0.185, ["light", "light"], folds=7, depth=0.12, edge="trim", inner="deep",
                   follow=0.4))
    return body, head, soft.add(swim_ring(0.165, GOLD))


HAIRLINE = [(0, 0.56), (40, 0.44), (62, 0.14), (85, -0.15), (120, -0.55), (180, -0.84)]


def guard():
    """A lifeguard with broad shoulders, a peaked cap and a buoy on the back."""
    body, head, soft = bare(HERO, TAN, TRUNKS, legs=SHORT)
    soft.add(face(head, TAN, "#3f8f6a", "#6b4423", mouth="grin", thick=0.008, cheeks=False), ears(head, TAN),
             visored(head, "main", "deep", (-10, 0, 0), height=0.10))
    soft.add(cap(head, [(0, 0.50), (50, 0.35), (75, 0.05), (110, -0.30), (180, -0.55)],
                 Tones("#f2c14e", "#ffe08a", "#cf9528"), thick=0.030, swell=0.016, rows=3, fringe=0.04))
    buoy = [(body.back(0, z, 0.055 + 0.02 * math.sin((z - 0.8) * 9)), r)
            for z, r in ((0.80, 0.045), (0.86, 0.066), (0.96, 0.070), (1.06, 0.066), (1.12, 0.045))]
    soft.tube(buoy, ["trim", "main", "main", "trim"], 10, 0.8, (0, 1, 0), "chest", ends=(0.3, 0.3))
    return body, head, soft


def flyer():
    """A hero in mask and cape."""
    body, head, soft = bare(LAD, WARM, [("main", 0.008, 0.83), ("trim", 0.018, 0.865), ("light", 0.008, 1.17)],
                            [("light", 0.008, 0.465), ("main", 0.014, 0.50)],
                            [("main", 0.010, 0.63), ("light", 0.007, 0.26), ("main", 0.013, 0)],
                            neckline=(1.17, 0.03, 0), hide=under_hair, feet=False)
    dark = Tones("#3d3560", "#7a6fb5", "#2a2447")
    soft.add(shoes(body, "main", "deep", 1.06), cap(head, [(0, 0.60), (45, 0.46), (66, 0.16), (80, -0.30), (115, -0.55),
                                                           (180, -0.74)], dark, sweep=30, lean=0.12, locks=7))
    for side in (1, -1):
        soft.patch(head.front, oval(side * 0.105, -0.020, 0.088, 0.080, 14, side * 10, 0.85), "main", 0.0025, 0.0,
                   "head")
    soft.add(face(head, WARM, "#3f9fd0", None, mouth="grin", cheeks=False))
    soft.patch(body.front, [(math.sin(a) * r, 1.03 + math.cos(a) * r)
                            for a, r in ((math.pi * k / 5, 0.024 if k % 2 else 0.055) for k in range(10))], "main",
               0.012, 0.002, rings=(1,))
    return body, head, soft.add(cape(body, "main", "deep", "trim"))


def cape(body, paint, inner, edge):
    """Hangs from the shoulders and lies along the back."""
    bones = lambda p: body.bones(Vector((p.x * 0.35, 0.06, max(p.z, 0.74))))  # noqa: E731
    columns, grid = 12, []
    for part in (0, 0.08, 0.45, 0.92, 1):
        height = 1.165 + (0.50 - 1.165) * part
        row = []
        for k in range(columns + 1):
            side = 2 * k / columns - 1
            wave = (LOCK[k % 4] - 0.5) * 0.035 * part
            row.append((side * (0.115 + 0.165 * part ** 0.8),
                        body.build.chest[2] + 0.028 + 0.09 * part + wave - 0.07 * side * side,
                        height - 0.02 * side * side * part))
        grid.append(row)
    soft = Soft()
    rings = soft.loft(grid, [edge, paint, paint, edge], closed=False, bones=bones)
    soft.loft([[(x, y - 0.012, z) for x, y, z in grid[i]] for i in (1, 2, 4)], inner, closed=False, bones=bones,
              inside=True)
    soft.shade = {i: 0.6 for ring in rings for i in ring[::4]}
    return soft


def granny():
    """A bathing cap full of flowers and a dotted suit."""
    body, head, soft = bare(STOUT, FAIR, [("main", 0.010, 1.11)], legs=[("main", 0.014, 0.56), ("trim", 0.020, 0.54)],
                            neckline=(1.11, 0.0, 0.03))
    soft.add(face(head, FAIR, "#5b8fb0", "#c9c3d8", 1, lips="#e0506a", size=0.9), ears(head, FAIR),
             nape(head, Tones("#cfc6ec", "#f3eeff", "#9f93c9")))
    soft.add(turned(head, [(0.288, 0.0), (0.300, 0.015), (0.292, 0.06), (0.250, 0.155), (0.15, 0.23)],
                    ["trim", "main", "main", "main"], (0, 0.02, 0.055), (-10, 0, 0), 16, tip=0.255))
    for k, (angle, height) in enumerate([(a, 0.62) for a in range(0, 360, 60)]
                                        + [(a, 0.22) for a in range(90, 300, 45)] + [(0, 0.97)]):
        soft.ball(spot(head, angle, height, 0.052), 0.052, ("light", "trim")[k % 2], "head", 6, (1, 1, 0.8))
    for k in range(14):
        angle, z = k * 2.4, 0.80 + 0.02 * k
        surface = lambda x, q, out=0, a=angle: body.point(a + x / 0.19, q, out)  # noqa: E731
        soft.patch(surface, oval(0, z, 0.024, 0.024, 7), "trim", 0.0125, 0, rings=(1,))
    for side in (1, -1):
        soft.tube([(body.front(side * 0.085, 1.10, 0.008), 0.014), (body.point(side * 0.9, 1.15, 0.012), 0.014),
                   (body.point(side * 2.2, 1.15, 0.012), 0.014), (body.back(side * 0.085, 1.07, 0.008), 0.014)], "main",
                  4, 0.6, ends=(0, 0))
    return body, head, soft


def diver():
    """Snorkel, two bottles on the back and long fins."""
    body, head, soft = bare(LAD, BROWN, [("main", 0.010, 1.19)],
                            [("main", 0.010, 0.24), ("light", 0.012, 0.45), ("trim", 0.014, 0.47)],
                            [("main", 0.010, 0.45), ("light", 0.011, 0.10)], hide=under_hair, feet=False)
    soft.add(face(head, BROWN, "#7a4b2f", "#3a2320", mouth="calm"), ears(head, BROWN),
             cap(head, [(0, 0.60), (50, 0.48), (72, 0.10), (110, -0.35), (180, -0.62)],
                 Tones("#33262e", "#6b5660", "#221a20"), thick=0.025, swell=0.03, fringe=0.06, rows=4, locks=9))
    soft.add(goggles(head, "#9ff0ff", "main"))
    tube = [head.middle + Vector(at) for at in ((0.23, -0.10, 0.12), (0.28, 0.0, 0.17), (0.295, 0.06, 0.30),
                                                (0.295, 0.10, 0.42))]
    soft.tube([(at, 0.022) for at in tube], ["trim", "trim", "main"], 6, bones="head", up=(1, 0, 0), ends=(0, 0.1))
    for side in (1, -1):
        place = body.at["chest"] + Vector((side * 0.055, 0.135, 0))
        soft.tube([(place + Vector((0, 0, z)), r) for z, r in ((-0.15, 0.035), (-0.12, 0.054), (0.06, 0.054),
                                                               (0.09, 0.030), (0.115, 0.016))],
                  ["trim", "trim", "deep", INK], 8, bones="chest", up=(0, 1, 0), ends=(0.3, 0.3))
        ankle = body.at["lAnkle"]
        fin = [[(side * (ankle.x + x * wide), y, z + 0.012 * abs(x) * 1.6 + up)
                for x, up in ((-1, 0), (0, 0), (1, 0), (1, 0.012), (0, 0.014), (-1, 0.012))]
               for y, wide, z in ((0.05, 0.035, 0.03), (-0.10, 0.060, 0.02), (-0.28, 0.095, 0.006),
                                  (-0.40, 0.105, 0.0))]
        rows = soft.loft(fin, ["main", "trim", "trim"], bones=("l" if side > 0 else "r") + "Foot")
        soft.cap(rows[-1], (side * ankle.x, -0.43, 0.008), "trim", ("l" if side > 0 else "r") + "Foot")
    return body, head, soft.add(shoes(body, "main", "deep", 1.0))


def gentleman():
    """An old-fashioned striped suit, a moustache and a straw boater."""
    stripes = [(("main", "trim")[k % 2], 0.010, 0.80 + 0.055 * k) for k in range(6)]
    body, head, soft = bare(STOUT, WARM, [*stripes, ("main", 0.010, 1.17)],
                            [("main", 0.012, 0.245), ("trim", 0.014, 0.265)],
                            [("main", 0.012, 0.58), ("trim", 0.012, 0.53), ("main", 0.012, 0.47),
                             ("trim", 0.014, 0.45)], neckline=(1.17, 0.05, 0.01))
    soft.add(face(head, WARM, "#5b4a3a", "#4a2d24", mouth="calm", thick=0.008), ears(head, WARM),
             cap(head, [(0, 0.70), (60, 0.45), (80, 0.05), (110, -0.30), (180, -0.60)],
                 Tones("#4a2d24", "#7a5240", "#33201a"), thick=0.028, swell=0.014, fringe=0, rows=3))
    for side in (1, -1):
        soft.add(strand(head, [(side * 2, -0.36, 0.012, 0.014), (side * 14, -0.42, 0.020, 0.022),
                               (side * 28, -0.38, 0.018, 0.015), (side * 36, -0.24, 0.022, 0.005)], "#4a2d24"))
    hat = turned(head, [(0.200, 0.0), (0.345, 0.0), (0.345, 0.018), (0.212, 0.020), (0.212, 0.062), (0.206, 0.125)],
                 ["#e9b85a", "#f6d27a", "#f6d27a", "main", "#f6d27a"], (0, 0.02, 0.165), (-8, 4, 0), 18, tip=0.127)
    return body, head, soft.add(hat)


def shark():
    """A hood like a shark's head, a fin on the back and a tail."""
    grey, pale = "main", "trim"
    body, head, soft = bare(KID, FAIR, [(grey, 0.012, 9)], [(grey, 0.012, 0.34), (pale, 0.016, 0.36)],
                            [(grey, 0.012, 0.45), (pale, 0.016, 0.43)],
                            hide=under_hood)
    soft.add(face(head, FAIR, "#4b6fd0", "#6b4423"), cap(head,
                                                         [(0, 0.46), (35, 0.38), (56, 0.02), (62, -0.45), (72, -0.78),
                                                          (180, -0.9)], Tones(grey, "light", "deep", pale), thick=0.045,
                                                         swell=0, fringe=0, locks=7, rows=5))
    soft.patch(body.front, oval(0, 0.96, 0.070, 0.17, 12), pale, 0.016, 0.003)
    for k in range(9):
        angle = -56 + 14 * k
        rim = spot(head, angle, 0.47 - 0.32 * (abs(angle) / 56) ** 2, 0.040)
        soft.tube([(rim + Vector((0, 0, 0.012)), 0.026), (rim + Vector((0, 0, -0.040)), 0.004)], WHITE, 4, 0.5,
                  head.out, "head", ends=(0, 0.2))
    for side in (1, -1):
        soft.ball(spot(head, side * 58, 0.58, 0.045), 0.034, INK, "head", 6)
    for way, bone in (([((0, 0.10, 1.02), 0.11), ((0, 0.20, 0.97), 0.075), ((0, 0.29, 0.92), 0.012)], "chest"),
                      ([(head.middle + Vector((0, 0.07, 0.27)), 0.10), (head.middle + Vector((0, 0.16, 0.36)), 0.065),
                        (head.middle + Vector((0, 0.24, 0.42)), 0.010)], "head"),
                      ([((0, 0.04, 0.80), 0.10), ((0, 0.19, 0.70), 0.06), ((0, 0.30, 0.66), 0.10), ((0, 0.40, 0.70), 0.012)],
                       "hips")):
        soft.tube(way, "deep", 6, 0.28, (1, 0, 0), bone, ends=(0, 0.5))
    return body, head, soft


def pirate():
    """A spotted kerchief with long ends, a patch over one eye, a beard."""
    body, head, soft = bare(HERO, TAN, [("main", 0.012, 0.83), ("#7a4a2c", 0.022, 0.87), (TAN, 0, 0.94)],
                            legs=[("main", 0.016, 0.60), ("trim", 0.016, 0.55), ("main", 0.016, 0.50),
                                  ("trim", 0.018, 0.45)])
    soft.add(face(head, TAN, "#5b3a2a", "#33201a", mouth="grin", thick=0.010, cheeks=False), ears(head, TAN),
             beard(head, "#4a2d24", 0.06))
    soft.patch(head.front, oval(-0.108, -0.018, 0.068, 0.072, 12), INK, 0.020, 0.004, "head", rings=(1,))
    soft.add(turned(head, [(0.286, -0.01), (0.290, 0.05), (0.250, 0.15), (0.15, 0.225)], "main", (0, 0.015, 0.065),
                    (-14, 0, 0), 16, tip=0.248))
    for k, (angle, height) in enumerate(((0, 0.62), (40, 0.55), (-40, 0.55), (90, 0.50), (-90, 0.50), (140, 0.40),
                                         (-140, 0.40), (180, 0.80), (20, 0.90), (-60, 0.88))):
        soft.ball(spot(head, angle, height, 0.052), 0.028, "trim", "head", 6, (1, 1, 0.7))
    knot = spot(head, 180, 0.02, 0.06)
    soft.ball(knot, 0.045, "main", "head", 6)
    for side in (1, -1):
        soft.tube([(knot, 0.022), (knot + Vector((side * 0.07, 0.06, -0.09)), 0.045),
                   (knot + Vector((side * 0.11, 0.08, -0.21)), 0.052)], "main", 6, 0.3, (0, 1, 0), "head",
                  ends=(0, 0.1))
    soft.ball(head.at(-1.6, -0.22, 0.04), 0.026, GOLD, "head", 6)
    return body, head, soft


def nipper():
    """The little boy with water wings and a propeller on his cap."""
    body, head, soft = bare(KID, WARM, TRUNKS, legs=SHORT)
    soft.add(face(head, WARM, "#4f9f5a", "#b5622a", mouth="grin", size=1.06), ears(head, WARM),
             cap(head, [(0, 0.52), (50, 0.38), (72, 0.05), (110, -0.35), (180, -0.62)],
                 Tones("#f08a3c", "#ffc07a", "#c2621f"), thick=0.030, swell=0.018, rows=3))
    hat = [[head.middle + Vector((0, 0.02, 0.07)) + Vector((math.sin(a) * r, -math.cos(a) * r, z))
            for a in (2 * math.pi * k / 16 for k in range(16))]
           for r, z in ((0.290, 0.0), (0.288, 0.06), (0.245, 0.145), (0.14, 0.205))]
    rings = soft.loft(hat, "main", bones="head", cells=lambda gap, k, paint: ("main", "trim", "light",
                                                                              "trim")[k // 2 % 4])
    soft.cap(rings[-1], head.middle + Vector((0, 0.02, 0.295)), "trim", "head")
    top = head.middle + Vector((0, 0.02, 0.34))
    soft.tube([(top - Vector((0, 0, 0.07)), 0.012), (top, 0.012)], INK, 5, bones="head", up=(0, 1, 0))
    for side in (1, -1):
        soft.tube([(top, 0.014), (top + Vector((side * 0.09, 0, 0.008)), 0.040),
                   (top + Vector((side * 0.17, 0, 0.0)), 0.030)], GOLD, 6, 0.25, (0, 0.5, 1), "head", ends=(0, 0.3))
        arm, x = Soft(), body.at["lShoulder"].x + 0.085
        rows = [[(side * (x + d), body.at["lShoulder"].y - math.cos(a) * r, body.at["lShoulder"].z + math.sin(a) * r)
                 for a in (2 * math.pi * k / 10 for k in range(10))]
                for d, r in ((-0.045, 0.044), (-0.040, 0.072), (0.0, 0.086), (0.040, 0.072), (0.045, 0.042))]
        arm.loft(rows, ["trim", "main", "main", "trim"])
        soft.add(arm)
    return body, head, soft


def octopus():
    """Wears an octopus as a hat; its arms hang down her back."""
    body, head, soft = bare(GIRL, DARK, [("main", 0.008, 1.12)], legs=[("main", 0.010, 0.60)],
                            neckline=(1.12, 0.02, 0.05), hide=under_hair)
    soft.add(face(head, DARK, "#5b3226", "#33201a", 2), cap(head, HAIRLINE, Tones("#3a2430", "#6e4a5c", "#281822"),
                                                            thick=0.02, swell=0.02))
    hood = turned(head, [(0.285, -0.02), (0.300, 0.08), (0.285, 0.20), (0.22, 0.31), (0.11, 0.375)], "light",
                  (0, 0.035, 0.09), (-12, 0, 0), 16, tip=0.395)
    soft.add(hood)
    for side in (1, -1):
        at = head.middle + Vector((side * 0.095, -0.245, 0.215))
        soft.ball(at, 0.046, WHITE, "head", 8)
        soft.ball(at + Vector((0, -0.032, 0.004)), 0.026, INK, "head", 6)
    for k, angle in enumerate((62, 92, 122, 152, 180, -152, -122, -92, -62)):
        a = math.radians(angle)
        out = Vector((math.sin(a), -math.cos(a), 0))
        way = [(head.middle + out * r + Vector((0, 0.03, z)), t)
               for r, z, t in ((0.27, 0.10, 0.060), (0.335, -0.01, 0.058), (0.325, -0.15, 0.046),
                               (0.33, -0.28 - 0.05 * (k % 2), 0.034), (0.38, -0.34 - 0.05 * (k % 2), 0.014))]
        soft.tube(smooth(way, 6), ["light"] * 5 + ["deep"], 6, bones="head", up=tuple(out), ends=(0, 0.5))
    return body, head, soft


def kitty():
    """A cat girl: ears, tail and striped stockings."""
    stockings = [(("main", "trim")[k % 2], 0.008, 0.48 - 0.075 * k) for k in range(6)]
    body, head, soft = bare(GIRL, FAIR, [("main", 0.008, 1.075)],
                            [(FAIR, 0, 0.40), ("trim", 0.010, 0.485), ("main", 0.012, 9)],
                            [("main", 0.010, 0.66), (FAIR, 0, 0.50), *stockings, ("main", 0.008, 0)],
                            neckline=(1.075, -0.01, 0.03), hide=under_hair, feet=False)
    tones = Tones("#ffd9e6", "#ffffff", "#e8a8c2")
    soft.add(face(head, FAIR, "#3fb58a", "#c98aa5", 2), cap(head,
                                                            [(0, 0.50), (40, 0.40), (60, 0.05), (75, -0.55),
                                                             (100, -0.78), (180, -0.84)], tones, thick=0.050,
                                                            swell=0.045, sweep=26, lean=0.16))
    soft.add(shoes(body, "main", "trim", 0.98))
    for side in (1, -1):
        at = head.middle + Vector((side * 0.18, 0.0, 0.25))
        tip = at + Vector((side * 0.06, 0.0, 0.17))
        soft.tube([(at, 0.095), (at.lerp(tip, 0.45), 0.072), (tip, 0.012)], "main", 6, 0.45, (0, 1, 0), "head",
                  ends=(0, 0.5))
        soft.tube([(at + Vector((side * 0.005, -0.030, 0.01)), 0.055),
                   (at.lerp(tip, 0.5) + Vector((0, -0.024, -0.01)), 0.042),
                   (tip + Vector((-side * 0.01, -0.006, -0.035)), 0.006)], "trim", 6, 0.35, (0, 1, 0), "head",
                  ends=(0, 0.5))
    way = [((0, 0.08, 0.80), 0.030), ((0, 0.19, 0.80), 0.036), ((0.05, 0.27, 0.90), 0.040), ((0.10, 0.28, 1.04), 0.042),
           ((0.06, 0.31, 1.15), 0.034)]
    soft.tube(way, ["main", "main", "main", "trim"], 7, bones="hips", ends=(0, 0.8))
    soft.ball(body.front(0, 1.045, 0.030), 0.028, GOLD, "chest", 8)
    return body, head, soft.add(bow(body.back(0, 0.90, 0.014), (0, 1, 0.1), 0.09, "trim", "main", "spine"))


SWIMMERS = [
    (sporty, ("#ff6b3d", "#ffd23f", "#d1451c", WHITE)),
    (frill, ("#ff6fa3", "#ffc2d8", "#d9447c", WHITE)),
    (guard, ("#ff4f4f", "#ffa0a0", "#c92c2c", GOLD)),
    (flyer, ("#7a5cff", "#ffd23f", "#5038c9", GOLD)),
    (granny, ("#d95fd0", "#7fe8cf", "#a33fa3", "#fff3b0")),
    (diver, ("#35406e", "#4fd0f0", "#232b50", GOLD)),
    (gentleman, ("#3a5fc0", "#9db8ff", "#28448f", WHITE)),
    (shark, ("#5560e0", "#9aa4ff", "#3a3fb0", WHITE)),
    (pirate, ("#d63a4a", "#ff8a8a", "#a02335", WHITE)),
    (nipper, ("#36c46f", "#ffd23f", "#1f9450", WHITE)),
    (octopus, ("#ffb01f", "#b46cf0", "#8a45c9", WHITE)),
    (kitty, ("#3a3350", "#7a6f9c", "#262038", "#ff8fb8")),
]
