"""Around the slides: ground, sky, start, pool, the home picture, the camera and the shop's turntable."""
import math
import random

from glb import GLOSSY, MATT, Material, Node, box_collider
from nature import cloud
from race.course import Course
from race.slide import channel, posts
from race.themes import THEMES, WATER
from runner.props import bunting
from shapes import *
from sky import sky

POOL = (23, 14.2)  # within it a racer has arrived
DEEP = 11
CLEAR = Material("pool", alpha=0.62, rough=0.1, both_sides=True)
SUN = Node("Sun", turn=(-50, 215, 0), extras={"sun": {"shadows": 30}})


def scattered(course, theme, seed, reach=75):
    """Things on the ground beside the slide, never under a part of it that hangs low; clouds beside its upper parts."""
    dice, out, taken = random.Random(seed), [], []
    end = course.points[-1]
    for name, (shape, count) in theme.things.items():
        mesh = finished(shape, ground=0, reach=4)
        high, wide = shape.bounds()[1][1], max(b - a for a, b in (shape.bounds()[0], shape.bounds()[2])) / 2
        for _ in range(count):
            for _ in range(30):
                p = dice.choice(course.points)
                x, z = p.x + dice.uniform(-reach, reach), p.z + dice.uniform(-reach, reach)
                free = all(math.hypot(x - q.x, z - q.z) > wide + 4 or q.y > high + 9 for q in course.points[::4])
                if free and math.hypot(x - end.x, z - end.z) > 34 and all(
                        math.hypot(x - a, z - b) > (wide + w) * 0.9 for a, b, w in taken):
                    taken.append((x, z, wide))
                    size = dice.uniform(0.8, 1.25)
                    out.append(
                        Node(name,
                             mesh,
                             MATT,
                             at=(x, 0, z),
                             turn=(0, dice.uniform(0, 360), 0),
                             scale=(size,) * 3,
                             extras={"shadow": False}))
                    break
    puffs = [finished(cloud(w, w), shade=0.5, reach=5) for w in (16, 22)]
    for k in range(26):
        p = dice.choice(course.points[:len(course.points) * 2 // 3])
        x, y, z = p.x + dice.uniform(-50, 50), p.y - dice.uniform(4, 16), p.z + dice.uniform(-50, 50)
        if y > 24 and math.hypot(x - course.points[8].x, z - course.points[8].z) > 60 and all(
                math.hypot(x - q.x, z - q.z) > 16 or abs(q.y - y) > 14 for q in course.points[::4]):
            out.append(
                Node("cloud",
                     puffs[k % 2],
                     MATT,
                     at=(x, y, z),
                     turn=(0, dice.uniform(0, 360), 0),
                     extras={"shadow": False}))
    return out


def hoops(course, theme):
    """Rings over the slide: they make speed felt."""
    hoop = finished(ring(3.7, 0.34, list(theme.stripes), 24, 6).turned(x=90), shade=0)
    frames = [(d, *course.frame(d)) for d in range(90, int(course.length) - 40, 96)]
    return [
        Node("hoop", hoop, GLOSSY, at=tuple(p + up * 0.7), turn=course.turn(d), extras={"shadow": False})
        for d, p, _, up, _ in frames
    ]


# ---- ground and pool


def ground(theme, far=720):
    """Flat land with a hole for the pool, round which it is paved; patches lie about."""
    x, z = POOL[0] / 2, POOL[1] / 2
    hole = [(x, 0, z), (x, 0, -z), (-x, 0, -z), (-x, 0, z)]
    rims = [hole, [(a * 1.35, 0, b * 1.5) for a, _, b in hole]]
    points, paints, faces = [p for rim in rims for p in rim], [dim(CREAM, 0.92)] * 8, []
    circle = [(math.sin(math.pi / 4 + k * math.pi / 8), 0, math.cos(math.pi / 4 + k * math.pi / 8)) for k in range(16)]
    for r, colour in ((45, theme.ground), (far, theme.ground)):
        points += [(a * r, 0, b * r) for a, _, b in circle]
        paints += [colour] * 16
    for k in range(4):
        n = (k + 1) % 4
        faces.append((k, k + 4, n + 4, n))
        for s in range(4):
            faces.append((4 + k, 8 + k * 4 + s, 8 + (k * 4 + s + 1) % 16))
        faces.append((4 + k, 8 + (k * 4 + 4) % 16, 4 + n))
    faces += [(8 + k, 24 + k, 24 + (k + 1) % 16, 8 + (k + 1) % 16) for k in range(16)]
    land = Shape(points, faces, paints)
    return land if faces_up(land) else land.inside_out()


def faces_up(shape):
    a, b, c = (Vector(shape.points[i]) for i in shape.faces[0][:3])
    return (b - a).cross(c - a).y > 0


def patches(theme, seed=4):
    dice, out = random.Random(seed), []
    for k in range(22):
        a, far, r = k * 2.4, dice.uniform(70, 420), dice.uniform(12, 34)
        rim = [(math.sin(t) * r * dice.uniform(0.8, 1.15), 0.4, math.cos(t) * r * dice.uniform(0.8, 1.15))
               for t in [2 * math.pi * s / 14 for s in range(14)]]
        out.append(
            Shape([(x + math.sin(a) * far, y, z + math.cos(a) * far) for x, y, z in rim], [tuple(range(14))],
                  theme.spots))
    return together(out)


def basin():
    """Seen from inside only, so that the camera can look in from beyond the wall when it follows a diver."""
    x, z = POOL[0] / 2, POOL[1] / 2
    blue, dark = pale(WATER, 0.35), deep(WATER, 0.35)
    corners = [(x, z), (x, -z), (-x, -z), (-x, z)]
    points = [(a, y, b) for y in (0, -DEEP) for a, b in corners]
    return Shape(points, [(k, (k + 1) % 4, (k + 1) % 4 + 4, k + 4) for k in range(4)] + [(4, 5, 6, 7)],
                 [blue] * 4 + [dark] * 4)


def finish(theme):
    """The pool at the slide's end, its middle at the origin; the slide comes from -z."""
    x, z = POOL[0] / 2, POOL[1] / 2
    wall = basin()
    wall = wall if inward(wall) else wall.inside_out()
    edge = along([(x + 0.5, 0.25, z + 0.5), (-x - 0.5, 0.25, z + 0.5), (-x - 0.5, 0.25, -z - 0.5),
                  (x + 0.5, 0.25, -z - 0.5)],
                 octagon(0.75),
                 theme.stripes[1],
                 closed=True)
    buoys = together(
        ball(0.42, RAINBOW[k % 6], 7, 5).at(-x + 1 + k * (POOL[0] - 2) / 13, 0.12, s * (z - 0.7))
        for k in range(14)
        for s in (1,))
    stands = together(
        box(20 - 2 * k, 1.3 * (k + 1), 2.6, theme.stripes[k % 2], 0.2).at(0, 0, z + 6 + 2.6 * k) for k in range(3))
    flags = together([
        bunting((15, 9, z + 4), (-15, 9, z + 4), 13),
        together(rod(0.25, 9.4, dim(WHITE), 7).at(s * 15, 0, z + 4) for s in (1, -1))
    ])
    letters = plate(star(5, 2.6, 1.3), 0.8, YELLOW, 0.25).turned(y=180).at(0, 8.6, z + 13)
    crowd = together(
        person(k).at(-8 + 1.9 * (k % 9) + (k // 9) * 0.6, 1.3 * (k // 9 + 1), z + 6 + 2.6 * (k // 9))
        for k in range(27))
    surface = Shape([(x, 0.02, z), (x, 0.02, -z), (-x, 0.02, -z), (-x, 0.02, z)], [(0, 1, 2, 3)], pale(WATER, 0.25))
    return Node(f"end_{theme.name}",
                children=[
                    Node("ground", finished(ground(theme) + patches(theme), shade=0), MATT, extras={"shadow": False}),
                    Node("pool", finished(wall, shade=0), MATT, extras={"shadow": False}),
                    Node("rim", finished(together([edge, buoys, stands, flags, letters, crowd]), ground=0, reach=3),
                         MATT),
                    Node("water", finished(surface, shade=0), CLEAR, extras={"shadow": False}),
                    Node("endpoint", collider=box_collider(POOL[0], 2, POOL[1]))
                ])


def inward(shape):
    a, b, c = (Vector(shape.points[i]) for i in shape.faces[-1][:3])
    return (b - a).cross(c - a).y > 0


def octagon(r):
    return [(math.sin(math.pi / 4 * k) * r, math.cos(math.pi / 4 * k) * r) for k in range(8)]


def person(k):
    """Only a dot of the crowd."""
    shirt = RAINBOW[k * 5 % 6]
    return together([
        lathe([(0.42, 0), (0.5, 0.5), (0.28, 1.1), (0, 1.15)], shirt, 7),
        ball(0.36, mix(SKIN, ORANGE, 0.15 * (k % 3)), 7, 5).at(0, 1.45)
    ])


# ---- start and sky


def beginning(theme):
    """A platform behind the slide's upper end and the first arch; the middle line starts at the origin."""
    floor = rod(5.5, 1, theme.stripes[0], 18, rounding=0.3).at(0, -2.9, -4.6)
    rail = tube([(math.sin(a) * 5.1, -0.6, math.cos(a) * 5.1 - 4.6)
                 for a in [math.radians(t) for t in range(32, 330, 21)]], 0.2, dim(WHITE, 0.95), 6)
    bars = together(
        rod(0.13, 1.4, dim(WHITE, 0.95), 5).at(math.sin(a) * 5.1, -1.95,
                                               math.cos(a) * 5.1 - 4.6)
        for a in [math.radians(t) for t in range(32, 330, 42)])
    roof = lathe([(0, 7.2), (5.2, 4.9), (5.4, 4.6)][::-1], theme.stripes[0], 12).at(0, 0.3, -4.6)
    posts_ = together(rod(0.2, 7, dim(WHITE, 0.95), 6).at(s * 4, -2, -4.6 + t) for s in (1, -1) for t in (-2.4, 2.4))
    legs = together(tube([(s * 3.6, -9, 47), (s * 3.2, 2.2, 47)], 0.45, theme.stripes[0], 8) for s in (1, -1))
    banner = together([
        box(7.8, 2.2, 0.7, theme.stripes[0], 0.3).at(0, 2.2, 47),
        together(
            box(0.8, 0.8, 0.1, INK if (k + r) % 2 else WHITE, 0).at(-2.8 + 0.8 * k, 2.5 + 0.8 * r, 46.6)
            for k in range(8)
            for r in range(2))
    ])
    bunch = together(
        ball(0.7, RAINBOW[(k + 1) % 6], 8, 6).at(s * (3.5 + 0.55 * (k % 2)), 4.6 + 0.8 * (k // 2), 47 + (k % 2) * 0.4)
        for k in range(5)
        for s in (1, -1))
    return Node(f"start_{theme.name}",
                finished(together([floor, rail, bars, roof, posts_, legs, banner, bunch]), reach=3), MATT)


def heaven(theme):
    low, horizon, middle, zenith = theme.sky
    dome = sky("dome", [(-1, low), (-0.4, pale(low, 0.2)), (-0.08, mix(low, horizon, 0.6)), (-0.02, horizon),
                        (0.02, horizon), (0.1, mix(horizon, middle, 0.6)), (0.22, middle), (0.7, zenith)],
               pale(horizon, 0.5), mix(horizon, middle, 0.22), 800)
    return Node(f"sky_{theme.name}",
                children=[dome, SUN],
                extras={"fog": {
                    "color": theme.fog,
                    "start": 90,
                    "range": 330
                }})


# ---- the home picture


def lobby(theme):
    """The slide's first bend high over the beach. The racer stands at (0, 0.17, 5) and looks along +z."""
    course = Course("s46@1.5 L150/34@9 s40 R170/30@9 s60 L120/30@8 s50@8")
    course.stripes = theme.stripes
    p = course.frame(16)[0]
    move = Vector((0, 0.17 + 1.7, 5)) - p
    course.points = [q + move for q in course.points]
    end = course.points[-1]
    low = end.y - 4.7
    over = Course.__new__(Course)
    over.__dict__.update(course.__dict__, points=[q - Vector((0, low, 0)) for q in course.points])
    things = Node("land", children=[*scattered(over, theme, 3, 60), *posts(over)], at=(0, low, 0))
    pool = finish(theme)
    pool.name, pool.at, pool.turn = "pool end", (end.x + 7 * math.sin(math.radians(course.turns[-1][1])), low,
                                                 end.z + 7 * math.cos(math.radians(course.turns[-1][1]))), (
                                                     0, course.turns[-1][1], 0)
    top = beginning(theme)
    top.name, top.at = "platform", tuple(course.points[0])
    return Node(f"lobby_{theme.name}",
                children=[*channel(course), things, pool, top, heaven(theme)],
                extras={"fog": {
                    "color": theme.fog,
                    "start": 90,
                    "range": 330
                }})


# ---- camera and shop


def camera():
    """The rig stands where the racer is. Streaks rush over the picture while he is boosted."""
    dice = random.Random(3)
    streaks = []
    for k in range(40):
        a, r, far = k * 2.4, dice.uniform(1.2, 2.5), dice.uniform(1, 9)
        long = dice.uniform(1.5, 4)
        streaks.append(
            Shape([(0.045, r, far), (0, r + 0.03, far + long), (-0.045, r, far), (0, r, far - 0.3)],
                  [(0, 1, 2), (0, 2, 3)], [(*WHITE, 0.9), (*WHITE, 0), (*WHITE, 0.9),
                                           (*WHITE, 0)]).turned(z=math.degrees(a)))
    light = Material("streaks", alpha=0.9, unlit=True, both_sides=True, fog=False)
    lines = Node("lines", finished(together(streaks), shade=0), light, extras={"shadow": False})
    speed = Node("JiaSu_PingMu", children=[lines], at=(0, 1.5, -4), active=False)
    eye = Node("camera", at=(0, 1.75, -6), turn=(-20, 180, 0), view=60)
    clip = {"rush": {lines: {"at": [(0, (0, 0, 6)), (0.16, (0, 0, -6))], "turn": [(0, (0, 0, 0)), (0.16, (0, 0, 40))]}}}
    return Node("followCamera", children=[eye, speed]), clip


def crown():
    band = lathe([(0.17, 0), (0.19, 0.07), (0.18, 0.09), (0.15, 0.09)], YELLOW, 15)
    spikes = around(
        5,
        together([
            Shape([(-0.1, 0, 0.175), (0.1, 0, 0.175), (0, 0.2, 0.215), (0, 0, 0.13)], [(0, 1, 2), (1, 3, 2), (3, 0, 2)],
                  YELLOW).at(0, 0.07),
            ball(0.035, RED, 6, 4).at(0, 0.28, 0.215)
        ]))
    jewels = around(5, ball(0.03, BLUE, 6, 4).at(0, 0.045, 0.185), 36)
    return Node("huangguan_01",
                finished(band + spikes + jewels, shade=0.3),
                Material("golden", rough=0.25),
                extras={"shadow": False})


def turntable():
    """The shop's little scene. Whoever stands on "guadian_01" faces the camera."""
    table = lathe([(1.2, 0), (1.2, 0.12), (1.12, 0.2), (1.0, 0.2), (1.0, 0.2), (0, 0.2)],
                  [tint("race.accent")] * 4 + [dim(CREAM)] * 2, 28)
    shells = around(10, ball((0.08, 0.06, 0.08), YELLOW, 7, 5).at(0, 0.14, 1.15))
    stand = Node("HS_taizi_01",
                 finished(table + shells, ground=0, reach=0.5),
                 GLOSSY,
                 children=[Node("guadian_01", at=(0, 0.2, 0))],
                 at=(0, 1, 0))
    theme = THEMES["beach"]
    sand = lathe([(9, -0.05), (9, 0), (0, 0)], theme.ground, 24)
    sea = lathe([(40, -0.15), (0, -0.15)], pale(WATER, 0.2), 20)
    shape = {name: shape for name, (shape, _) in theme.things.items()}
    toys = together([
        shape["palm"].scaled(0.24).turned(y=200).at(-1.9, 0,
                                                    -3.2), shape["palm2"].scaled(0.27).turned(y=30).at(1.8, 0, -3.6),
        shape["umbrella"].scaled(0.34).turned(y=160).at(1.9, 0, -1.9), shape["ball"].scaled(0.14).at(-1.35, 0, -0.5),
        shape["duck"].scaled(0.12).turned(y=30).at(-1.5, -0.05, -1.9), shape["castle"].scaled(0.13).at(1.35, 0, -0.1)
    ])
    return Node("pifu_01",
                children=[
                    stand,
                    Node("shore", finished(together([sand, sea, toys]), ground=0, reach=1), MATT),
                    Node("camera", at=(0, 1.5, 6.6), turn=(-5, 0, 0), view=38),
                    heaven(theme)
                ])
