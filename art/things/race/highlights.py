"""One stretch of each slide that nobody forgets: what the racers slide through there, or around."""
import random

from glb import Node
from race.tracks import SLIDES, course_of
from race.worlds import WORLDS, ice
from race.worlds.common import *

GLOW, NEON = tint("#ffe680"), [tint(c) for c in ("#ff4fd0", "#3fe8ff", "#ffe23f", "#7dff6b")]
BONE, MILK, BERRY = tint("#fff0cf"), tint("#fff2f6"), tint("#ff4f8b")


def highlight(name):
    """Its nodes stand in the world, as the slide does."""
    build, at = HIGHLIGHTS[name]
    return build(course_of(name), at, WORLDS[SLIDES[name][0]])


def along_slide(course, start, shape):
    """Bends a shape that runs along +z around the slide's middle line, from a distance on. Returns the shape and its place."""
    middle = course.frame(start + shape.bounds()[2][1] / 2)[0]

    def way(x, y, z):
        p, left, up, _ = course.frame(start + z)
        return p + left * x + up * y - middle

    return shape.bent(way), tuple(middle)


def placed(name, course, start, shape, lamps=None, shade=0.25):
    """A prop along the slide. Its parts share one place, so that they fade as one."""
    whole = shape + lamps if lamps else shape
    middle = along_slide(course, start, whole)[1]
    bend = lambda part: part.bent(lambda x, y, z: bent_point(course, start, middle, x, y, z))
    return Prop(bend(shape), lamps and bend(lamps), shade).node(name, middle, within=SEEN_FROM)


def bent_point(course, start, middle, x, y, z):
    p, left, up, _ = course.frame(start + z)
    return p + left * x + up * y - Vector(middle)


def hull(rows, colours, sides=20):
    """A skin around the z axis through rows of (z, radius across, radius up, height of its middle). colours(row, angle):
    0 is up."""
    points, paints = [], []
    for r, (z, wide, tall, y) in enumerate(rows):
        for s in range(sides):
            a = 2 * math.pi * s / sides
            points.append((math.sin(a) * wide, y + math.cos(a) * tall, z))
            paints.append(colours(r, a))
    faces = [(r * sides + s, r * sides + (s + 1) % sides, (r + 1) * sides + (s + 1) % sides, (r + 1) * sides + s)
             for r in range(len(rows) - 1) for s in range(sides)]
    return Shape(points, faces, paints)


def goggle_eye(size):
    """Looks back at who comes down the slide."""
    return together([
        ball((size, size * 1.15, size * 0.8), CHALK, 14, 9),
        ball((size * 0.55, size * 0.7, size * 0.3), INK, 12, 7).at(0, 0, -size * 0.62),
        ball(size * 0.2, CHALK, 8, 5).at(size * 0.2, size * 0.3, -size * 0.86)
    ])


def whale(course, at, _):
    """In at the mouth, through the belly, out below the tail."""
    blue, white, pink = tint("#2f7df0"), tint("#e8f6ff"), tint("#ff8fa8")
    rows = [(0, 7.2, 6.2, 0.6), (2, 8.2, 7.2, 0.7), (7, 9, 7.8, 0.8), (14, 8.8, 7.4, 0.8), (21, 7.8, 6.6, 0.7),
            (28, 6.4, 5.6, 0.5), (34, 5.4, 4.8, 0.3), (37, 5, 4.5, 0.2)]
    skin = hull(rows, lambda _, a: white if math.cos(a) < -0.45 else mix(blue, tint("#5fb4ff"), max(0, math.cos(a))), 24)
    inner = [(z, wide * 0.88, tall * 0.88, y) for z, wide, tall, y in rows]
    fine = [tuple(a + (b - a) * t for a, b in zip(p, q)) for p, q in zip(inner, inner[1:]) for t in (0, 0.25, 0.5, 0.75)]
    belly = hull([*fine, inner[-1]], lambda r, _: pink if r % 4 < 2 else deep(pink, 0.5), 16).inside_out()
    lip = lambda z, wide, tall, y, colour, thick: tube(
        [(math.sin(a) * wide, y + math.cos(a) * tall, z) for a in (math.pi * k / 14 for k in range(28))], thick, colour,
        8, closed=True, up=(0, 0, 1))
    teeth = together(
        rod(0.42, 1.7, CHALK, 6, 0.05).turned(x=180).at(math.sin(a) * 6.5, 0.6 + math.cos(a) * 5.5, 0.5)
        for a in (math.radians(d) for d in range(-60, 61, 15)))
    eyes_ = together(goggle_eye(1.7).at(s * 4.4, 8.7, 4.5) for s in (1, -1))
    fins = together(
        ball((4.6, 0.5, 2.2), blue, 12, 6).turned(z=s * -18, y=s * 25).at(s * 12.6, -2.6, 13) for s in (1, -1))
    tail = together(ball((5, 0.6, 2.6), blue, 12, 6).turned(y=s * 28).at(s * 4, 7.6, 42) for s in (1, -1)) + tube(
        [(0, 7.6, 28), (0, 7.3, 36), (0, 7.8, 42)], 1.3, blue, 8, size=lambda t: 1.3 - 0.5 * t, up=(1, 0, 0))
    spout = puffs([(0, 12.5, 11, 1.6), (2.3, 13.6, 11, 1.5), (-2.3, 13.6, 11, 1.5), (0, 14.8, 11, 1.7)], tint("#8fe4ff"),
                  CHALK, 9) + rod(0.8, 4.5, tint("#8fe4ff"), 8).at(0, 8, 11)
    parts = [skin, belly, lip(0, 7, 6, 0.6, tint("#1f5fd0"), 0.55), lip(37, 4.8, 4.35, 0.2, tint("#1f5fd0"), 0.34),
             teeth, eyes_, fins, tail, spout]
    return Node("highlight", children=[placed("whale", course, at, together(parts), shade=0)])


def twister(course, at, _):
    """Ribbons of sugar wind around the slide, and turn."""
    length, count = 30, 6
    node = Node("highlight")
    clips = {}
    for part, (start, way) in enumerate(((at, 1), (at + length + 2, -1))):
        ribbons = together(
            tube([(math.sin(a) * 4.9, math.cos(a) * 4.9, z)
                  for z, a in ((length * t / 15 - length / 2, way * (t * 0.25) + 2 * math.pi * k / count)
                               for t in range(16))], 0.75, (BERRY, MILK, tint("#4fe8c4"))[k % 3], 5, up=(0.1, 0, 1))
            for k in range(count))
        hoops = together(
            ring(4.9, 0.9, [(BERRY, MILK)[k % 2] for k in range(12)], 24, 6).turned(x=90).at(0, 0, z)
            for z in (-length / 2, length / 2))
        p = course.frame(start + length / 2)[0]
        body = Prop(ribbons + hoops, shade=0).node("ribbons", within=SEEN_FROM)
        node.children.append(Node("twister", children=[body], at=tuple(p), turn=course.turn(start + length / 2)))
        clips[body] = {"turn": [(t, (0, 0, way * 90 * t / 1.5)) for t in (0, 1.5, 3, 4.5, 6)]}
    sweets = together(
        ball(1.1, RAINBOW[k % 6], 8, 5).at(math.sin(a) * 7.6, math.cos(a) * 7.6, 4 + k * 2.4)
        for k, a in ((k, k * 1.9) for k in range(24)))
    node.children.append(placed("sweets", course, at, sweets, shade=0))
    return node, {"twist": clips}


def serpent(course, at, _):
    """A huge snake has wound itself around the slide."""
    green, gold = tint("#2fb85c"), tint("#ffd84f")
    turns, length = 5.5, 52
    way = [(math.sin(a) * (5.2 - 0.6 * t), math.cos(a) * (5.2 - 0.6 * t), 4 + length * t)
           for t, a in ((k / 99, 2 * math.pi * turns * k / 99) for k in range(100))]
    body = tube(way, 1.35, green, 7, up=(0, 0, 1), size=lambda t: 1.08 - 0.75 * t**3)
    bands = [mix(green, gold, 0.9) if k // 7 % 5 < 2 else green if k // 7 % 5 != 3 else deep(green, 0.9)
             for k in range(len(body.points))]
    body = body.changed(paints=bands)
    head = together([
        ball((2.9, 1.7, 3.6), green, 16, 10).fading(mix(green, gold, 0.6), -0.6, -1.6),
        *(goggle_eye(0.85).at(s * 1.6, 1.35, -1.2) for s in (1, -1)),
        *(rod(0.24, 1.3, CHALK, 6, 0.03).turned(x=180).at(s * 1.2, -0.9, -2.7) for s in (1, -1)),
        *(ball((0.22, 0.16, 0.2), INK, 6, 4).at(s * 0.6, 0.5, -3.4) for s in (1, -1)),
        tube([(0, -0.7, -3), (0, -1.1, -4.6), (0, -0.8, -5.4)], 0.2, tint("#ff3f5f"), 5, up=(1, 0, 0)),
        *(tube([(0, -0.8, -5.4), (s * 0.6, -0.5, -6.3)], 0.15, tint("#ff3f5f"), 4) for s in (1, -1))
    ]).scaled(1.15).at(0, 6.6, 1.4)
    return Node("highlight", children=[placed("serpent", course, at, body + head, shade=0)])


def crystal_cave(course, at, _):
    """Crystals as long as a man stand around the slide, closer and closer."""
    dice, gems, lamps = random.Random(4), [], []
    paints = [tint(c) for c in ("#3fd8ff", "#7a8bff", "#b06bff", "#ff7ae0")]
    for k in range(120):
        z = 64 * k / 120
        a = k * 2.4
        if abs(math.degrees(math.atan2(math.sin(a), -math.cos(a)))) < 34 and math.cos(a) < 0:
            continue  # below the slide
        long, wide = dice.uniform(3.2, 6.2), dice.uniform(0.6, 1.15)
        colour = paints[int(z / 64 * 3.99)]
        gem = lathe([(wide * 0.7, 0), (wide, long * 0.55), (0, long)], colour, 5).fading(pale(colour, 0.55), 0, long)
        gem = gem.faceted().turned(x=dice.uniform(-24, 24)).turned(z=180).at(0, 4.1 + long, 0)
        (lamps if k % 4 == 0 else gems).append(gem.turned(z=-math.degrees(a)).at(0, 0, z))
    crust = hull([(z, 8.4, 8, 0.4) for z in range(4, 62, 8)],
                 lambda r, a: mix(tint("#4a62d6"), tint("#c4e4ff"), 0.5 + 0.5 * math.cos(a)), 14)
    crust = crust.bent(lambda x, y, z: (x * (1 + 0.08 * math.sin(z + 3 * y)), y * (1 + 0.08 * math.cos(z * 0.7 + x)), z))
    return Node("highlight", children=[placed("cave", course, at, together(gems) + crust, together(lamps), 0)])


def big_wheels(course, at, _):
    """Two wheels of lamps and cabins turn around the slide, one against the other."""
    node, clips = Node("highlight"), {}
    for k, (z, way) in enumerate(((0, 1), (13, -1), (26, 1))):
        radius = 13 - k * 1.5
        cabins = together(
            (ball((1.9, 1.9, 1.5), RAINBOW[j % 6], 10, 7) + ring(1.9, 0.28, CHALK, 12, 4).turned(x=90)).at(x, y, 0)
            for j, (x, y, _) in enumerate(circle(radius, 10)))
        lamps = together([ring(radius, 0.32, NEON[k], 40, 4).turned(x=90),
                          ring(radius - 2.6, 0.24, GLOW, 36, 4).turned(x=90),
                          *(tube([(math.sin(a) * (radius - 2.6), math.cos(a) * (radius - 2.6), 0),
                                  (math.sin(a) * radius, math.cos(a) * radius, 0)], 0.18, GLOW, 4, up=(0, 0, 1), caps=False)
                            for a in (math.pi * j / 10 for j in range(20)))])
        wheel = Prop(cabins, lamps, 0).node("wheel", within=SEEN_FROM)
        p, _, up, _ = course.frame(at + z)
        node.children.append(Node("axle", children=[wheel], at=tuple(p + up * (radius - 9)), turn=course.turn(at + z)))
        clips[wheel] = {"turn": [(t, (0, 0, way * 90 * t / 3)) for t in (0, 3, 6, 9, 12)]}
    return node, {"turn": clips}


def pierced(radius, low, high, bands, hole, steps=44):
    """An upright wall in bands of colour, from the lowest up, with an opening where the slide goes through along z.
    `radius` may run from one at the foot to another on top."""
    foot, top_ = radius if isinstance(radius, tuple) else (radius, radius)
    points, faces, colours = [], [], []
    at = lambda t, h: ((foot + (top_ - foot) * (h - low) / (high - low)) * math.sin(t), h,
                       (foot + (top_ - foot) * (h - low) / (high - low)) * math.cos(t))
    for r, paint in enumerate(bands):
        y, top = low + (high - low) * r / len(bands), low + (high - low) * (r + 1) / len(bands)
        for s in range(steps):
            a, b = 2 * math.pi * s / steps, 2 * math.pi * (s + 1) / steps
            if math.hypot(at((a + b) / 2, 0)[0], (y + top) / 2) < hole:
                continue
            points += [at(a, y), at(b, y), at(b, top), at(a, top)]
            colours += [paint] * 4
            faces.append(tuple(range(len(points) - 4, len(points))))
    return Shape(points, faces, colours)


def doorways(hole, far, colours):
    """Round frames that hide the edges of such an opening, on both sides."""
    return together(ring(hole + 0.3, 1.25, colours, 24, 7).turned(x=90).at(0, 0, s * far) for s in (1, -1))


def lighthouse(course, at, _):
    """The slide goes straight through its tower."""
    p, yaw = course.frame(at + 9)[0], course.turn(at + 9)[1]
    red, top, hole = tint("#ff4560"), 24, 4.6
    count = math.ceil((p.y + top) / 2)
    low = top - count * 2
    tower = pierced((13, 7.5), low, top, [(CHALK, red)[k // 3 % 2] for k in range(count)], hole, 30)
    head = layered([(7.5, top), (10.5, top + 1.5), (10.5, top + 3), (5.6, top + 3), (5.6, top + 9), (8.6, top + 9),
                    (4.6, top + 13), (0, top + 16)], [BLUE, BLUE, CHALK, GLOW, red, red, YELLOW], 24)
    windows = together(ball((1, 1.6, 0.5), INK, 10, 5).at(s * 3.4, 12 + 0.5 * s, -8.3) for s in (1, -1))
    rock = mountain(11, 22, tint("#e89a62"), LIME, 2, 0.7).at(0, -p.y)
    flag = doorways(hole, 10, [YELLOW, CHALK])
    body = Prop(together([tower, head, windows, rock, flag]), shade=0).node("lighthouse", p, (0, yaw, 0), within=500)
    beam = together(
        lathe([(0.8, 5), (4.5, 42)], [(*GLOW, 0.5), (*GLOW, 0)], 12).turned(x=72).turned(y=180 * k)  # over the racers' heads
        for k in (0, 1))
    light = Material("beam", alpha=0.99, unlit=True, both_sides=True, fog=False)
    rays = Node("rays", finished(beam, shade=0), light, extras={"drawDistance": SEEN_FROM})
    lamp = Node("lamp", children=[rays], at=(p.x, p.y + top + 6, p.z))
    return Node("highlight", children=[body, lamp]), {
        "shine": {
            rays: {
                "turn": [(2 * t, (0, 90 * t, 0)) for t in range(5)]
            }
        }
    }


def snow_globe(course, at, _):
    """A glass ball in which it snows."""
    radius = 16
    p, yaw = course.frame(at + radius)[0], course.turn(at + radius)[1]
    dice = random.Random(6)
    floor = lathe([(radius * 0.96, -5), (radius * 0.6, -4.4), (0, -4.2)], ice.SNOW, 32)
    base = layered([(9, -17), (13, -15.4), (13, -13.2), (11.4, -13.2), (11.4, -12), (14.6, -12), (radius * 0.96, -6)],
                   [YELLOW, tint("#ff4d4d"), YELLOW, tint("#7a5cf0"), YELLOW, YELLOW], 32)
    trees = together(
        ice.fir(8).scaled(0.85 + 0.2 * (k % 3)).at(s * (6.6 + 1.8 * (k % 2)), -4.6, -8 + 5 * k) for k in range(4) for s in (1, -1))
    birds = together(
        ice.penguin(10).scaled(2.2).turned(y=180 - s * 40).at(s * 4.9, -4.5, z) for s, z in ((1, -6), (-1, 1), (1, 7)))
    globe = Prop(together([floor, base, trees, birds, doorways(4.6, 15.3, [tint("#ff4d4d"), CHALK])]),
                 shade=0).node("globe", p, (0, yaw, 0), within=SEEN_FROM)
    glass = Material("glass", alpha=0.28, unlit=True, both_sides=True)
    shell = lathe([(math.cos(a) * radius, math.sin(a) * radius) for a in (math.radians(d) for d in range(-18, 91, 9))],
                  tint("#c9efff"), 32)
    globe.children.append(Node("shell", finished(shell, shade=0), glass, extras={"drawDistance": SEEN_FROM}))
    snow = together(
        ball(dice.uniform(0.12, 0.26), CHALK, 5, 3).at(math.sin(a) * r, y, math.cos(a) * r)
        for a, r, y in ((dice.uniform(0, 6.3), dice.uniform(3, 13), dice.uniform(-3, 11)) for _ in range(110)))
    drift = Node("flakes", finished(snow, shade=0), LAMPS, extras={"drawDistance": 160})
    fall = Node("snow", children=[drift], at=tuple(p))
    return Node("highlight", children=[globe, fall]), {
        "snow": {
            drift: {
                "turn": [(3 * t, (0, 90 * t, 0)) for t in range(5)]
            }
        }
    }


def birthday_cake(course, at, _):
    """A tunnel through two tiers of cream and strawberries."""
    sponge, cream, jam = tint("#f7c46b"), tint("#fff6ea"), tint("#ff4f7a")
    bands = [cream, sponge, sponge, jam, sponge, sponge, cream, sponge, sponge, jam, sponge, cream]
    middle, hole = 15, 4.6

    walls = pierced(14, -7, 8, bands, hole)
    frosting = dripping(lathe([(14.5, 7), (14.7, 8), (13.6, 9), (0, 9)], tint("#ff9cc4"), 48), 7.4, 1, 12)
    second = layered([(8, 9), (8, 10.6), (8, 12.2), (8, 13.8)], [cream, jam], 28) + dripping(
        lathe([(8.4, 13.2), (8.5, 14), (7.6, 14.8), (0, 14.8)], MILK, 32), 13.6, 0.8, 9)
    frames = doorways(hole, 13.2, [CHALK, tint("#ff9cc4")])
    berries = around(12, ball((1.1, 1.35, 1.1), tint("#f5203f"), 9, 6).at(0, 10, 12))
    candles = around(6, rod(0.5, 4.6, tint("#4fd8ff"), 8).at(0, 14.6, 5.6)) + rod(0.6, 6, YELLOW, 8).at(0, 14.6)
    flames = around(6, ball((0.55, 1.1, 0.55), GLOW, 8, 6).at(0, 20.4, 5.6)) + ball((0.7, 1.4, 0.7), GLOW, 8, 6).at(0, 22)
    plate_ = lathe([(6, -9), (17, -7.6), (17.4, -7), (0, -7)], tint("#c9b4ff"), 40)
    whole = together([walls, frosting, second, frames, berries, candles, plate_])
    p, yaw = course.frame(at + middle)[0], course.turn(at + middle)[1]
    return Node("highlight", children=[Prop(whole, flames, 0).node("cake", p, (0, yaw, 0), within=SEEN_FROM)])


def dinosaur(course, at, _):
    """In between the teeth, along below the ribs."""
    arc = lambda r, low, high, z, lean=0: [(math.sin(math.radians(a)) * r, math.cos(math.radians(a)) * r, z + lean * abs(a) / 90)
                                       for a in range(low, high + 1, 15)]
    ribs = together(
        tube(arc(5.6 - 0.05 * k, s * 15 if s > 0 else -135, 135 if s > 0 else -15, 14 + 4.2 * k, 1.4), 0.5, BONE, 6,
             up=(0, 0, 1), size=lambda t, s=s: 1 - 0.55 * (t if s > 0 else 1 - t)) for k in range(10) for s in (1, -1))
    spine = together(
        ball((1, 0.95, 1.2), BONE, 8, 6).at(0, 5.8 - 0.05 * k, 12 + 2.1 * k) +
        rod(0.45, 2.2, BONE, 6, 0.1).turned(x=20).at(0, 6.2 - 0.05 * k, 12 + 2.1 * k) for k in range(25))
    dome = ball((6.8, 4, 6.4), BONE, 18, 10).at(0, 8.2, 5)
    snout = tube(arc(5.8, -105, 105, -1.2), 1.35, BONE, 9, up=(0, 0, 1))
    jaw = tube(arc(5.4, 120, 240, -0.6), 1.1, BONE, 8, up=(0, 0, 1))
    tooth = lambda a, r, long: rod(0.55, long, CHALK, 6, 0.04).turned(x=180).at(0, r).turned(z=-a).at(0, 0, -1.5)
    teeth = together(tooth(a, 5.2, 2.1 if abs(a) > 30 else 1.5) for a in range(-90, 91, 18)) + together(
        tooth(a, 5, 1.3) for a in (128, 146, 214, 232))
    sockets = together(ball((1.9, 1.7, 0.9), INK, 12, 7).turned(x=28, y=s * 22).at(s * 3.1, 9.3, -0.1) for s in (1, -1))
    horns = together(rod(0.9, 4.4, deep(BONE, 0.5), 8, 0.1).turned(z=-s * 35).at(s * 4.6, 11, 4) for s in (1, -1))
    eyes_ = together(ball(0.75, tint("#ff7426"), 10, 7).at(s * 3, 9.3, -0.95) for s in (1, -1))
    whole = together([ribs, spine, dome, snout, jaw, teeth, sockets, horns])
    return Node("highlight", children=[placed("dinosaur", course, at, whole, eyes_, 0)])


def star_tunnel(course, at, _):
    """Stars of light, each turning against the next."""
    node, clips = Node("highlight"), {}
    for k in range(12):
        outer, inner = star(5, 8.2, 5.0), star(5, 7.3, 4.5)
        n = len(outer)
        band = Shape([(x, y, 0) for x, y in outer + inner], [(i, (i + 1) % n, (i + 1) % n + n, i + n) for i in range(n)],
                     NEON[k % 4])
        bulbs_ = bulbs([(x * 1.06, y * 1.06, 0) for x, y in star(5, 8.2, 5.0)[::2]], 0.7, [CHALK, GLOW])
        hoop = Prop(bulbs_, band, 0).node("star", within=SEEN_FROM)
        d = at + 7 * k
        node.children.append(Node("hoop", children=[hoop], at=tuple(course.frame(d)[0]), turn=course.turn(d)))
        way = 1 if k % 2 else -1
        clips[hoop] = {"turn": [(t, (0, 0, way * (72 * t / 2) + k * 9)) for t in (0, 2)]}
    return node, {"turn": clips}


SEEN_FROM = 150  # metres

# for each slide, what happens there, and where it begins
HIGHLIGHTS = {
    "huadao_01": (whale, 558),
    "huadao_02": (twister, 476),
    "huadao_03": (serpent, 488),
    "huadao_04": (crystal_cave, 724),
    "huadao_05": (big_wheels, 290),
    "huadao_06": (lighthouse, 478),
    "huadao_07": (birthday_cake, 640),
    "huadao_08": (dinosaur, 584),
    "huadao_09": (snow_globe, 431),
    "huadao_10": (star_tunnel, 440),
}
