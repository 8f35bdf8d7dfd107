"""All that stands on the road. The girl is 8 high; her three lanes lie at x 8 (left on the screen), 0 and -8."""
from functools import lru_cache

from glb import GLOSSY, GOLDEN, MATT, Material, Node, sphere_collider, box_collider
from shapes import *

EDGE = tint("runner.edge")
GOLD = mix(YELLOW, ORANGE, 0.25)
GATE_COLOURS = [RED, YELLOW, BLUE]
# The game paints bubbles itself, on the road and on the stair.
PEARL = Material("pearl", tint("#e6dcff"), rough=0.16)

# ---- bubbles


@lru_cache(None)
def bubble_parts():
    dome = lathe([(3.1, 0.1), (3.2, 0.8), (2.95, 1.55), (2.4, 2.2), (1.65, 2.62), (0.8, 2.84), (0, 2.9)], WHITE, 26)
    collar = lathe([(3.3, 0.36), (3.05, 0.42), (2.85, 0.05)], deep(WHITE, 0.2), 26)
    rim = lathe([(3.7, 0), (3.58, 0.34), (3.2, 0.36)], dim(WHITE, 0.8), 26)
    return [finished(s, shade=0) for s in (dome.fading(deep(WHITE, 0.6), 1.7, 0.3), collar, rim)]


def bubble(lane):
    """Clip "idle02" bursts the dome and leaves an empty ring; "idle03" dents it, and it wobbles back."""
    dome, collar, rim = bubble_parts()
    parts = [Node("pao01", dome, PEARL), Node("pao02", collar, PEARL), Node("rim", rim, GLOSSY)]
    root = Node(f"paopao0{lane}", children=parts, collider=box_collider(5.6, 5.6, 5.6, (0, 2.6, 0)))
    springs = {
        "idle01": [(0, 1, 1), (1, 1, 1)],
        "idle02": [(0, 1, 1), (0.04, 1.2, 0.45), (0.08, 1.1, 0.1), (0.1, 0.01, 0.01), (0.4, 0.01, 0.01)],
        "idle03": [(0, 1, 1), (0.08, 1.14, 0.58), (0.16, 1.12, 0.62), (0.25, 0.9, 1.3), (0.35, 1.06, 0.84), (0.45, 0.97, 1.1),
                   (0.56, 1, 1)],
    }
    return root, {
        name: {parts[0]: {"scale": [(t, (w, h, w)) for t, w, h in keys]}} for name, keys in springs.items()
    }


# ---- colour gates


def gate(number):
    """An arch of balloons in the gate's colour over a strip of light, so high that the camera flies through as well."""
    own = GATE_COLOURS[number - 1]
    shades = [own, pale(own, 0.45), own, dim(WHITE), own, deep(own, 0.3)]
    arch = curve([(14.6, 1, 0), (15.4, 9, 0), (15, 17, 0), (11.4, 25, 0), (0, 30, 0), (-11.4, 25, 0), (-15, 17, 0),
                  (-15.4, 9, 0), (-14.6, 1, 0)], 4)
    balloons = []
    for k, p in enumerate(arch):
        size = (1.9, 1.5, 2.2, 1.65)[k % 4]
        balloons.append(ball((size, size * 1.1, size), shades[k % 6], 11, 7).at(p.x, p.y, p.z + (-0.9, 0.8, 0.1)[k % 3]))
        if k % 2:
            balloons.append(ball(0.9, shades[(k + 2) % 6], 8, 5).at(p.x * 0.95, p.y * 0.97, -1.9))
    carpet = box(24.6, 0.4, 4.6, own, 0.15).at(0, -0.25)
    glow = [(*WHITE, 0.75), (*WHITE, 0)]
    light = together(
        Shape([(12.4, 0.1, z), (-12.4, 0.1, z), (-12.4, 4.5, z), (12.4, 4.5, z)], [(0, 1, 2, 3)], [glow[0]] * 2
              + [glow[1]] * 2) for z in (-2.3, 2.3))
    veil = Material("veil", pale(own, 0.25), alpha=0.95, unlit=True, both_sides=True)
    return Node(f"ZhangaiBian_0{number}",
                collider=box_collider(27, 28, 1.5, (0, 14, 0)),
                children=[
                    Node("arch", finished(together(balloons) + carpet, shade=0.6, reach=2.5), GLOSSY),
                    Node("veil", finished(light, shade=0), veil, extras={"shadow": False})
                ])


# ---- things in the way: grumpy cactuses


def cactus(width, high, mood=0):
    """Ribs, thorns, a flower, and a face toward who comes running."""
    depth, green = 4.6, tint("#27b34f")
    ribs = max(3, round(width / 1.7))
    body = box(width, high, depth, green, 1.4, 3).fading(mix(green, YELLOW, 0.22), high * 0.4, high)
    rib = together(
        box(0.5, high * 0.72, 0.5, deep(green, 0.4), 0.2).at(width * (k / ribs - 0.5), high * 0.1, -depth / 2 + 0.02)
        for k in range(1, ribs)
        if abs(k / ribs - 0.5) * width > 2.1)
    thorns = together(
        rod(0.26, 0.95, WHITE, 5, 0, 0).turned(x=way, z=tilt).at(x, y, z)
        for x, y, z, way, tilt in [(s * width * f, high - 0.25, g, 0, -s * 20) for s in (-1, 1) for f in (0.18, 0.38)
                                   for g in (-1, 1)] + [(s * (width / 2 - 0.1), high * h, 0, 0, -s * 90)
                                                        for s in (-1, 1)
                                                        for h in (0.35, 0.65)])
    flower = (together(
        [around(5,
                ball((0.55, 0.3, 0.85), tint("red"), 6, 4).at(0, 0, 0.75)),
         ball(0.5, YELLOW, 6, 4).at(0, 0.2)])).at(width * 0.2, high + 0.15, 0)
    return body + rib + thorns + flower + face(mood).at(0, high * 0.56, -depth / 2)


def face(mood):
    """About 4 wide, looking along -z."""
    parts = []
    for s in (-1, 1):
        parts += [
            ball((0.85, 1.0, 0.35), WHITE, 10, 6).at(s * 1.05, 0, 0),
            ball((0.4, 0.5, 0.2), INK, 8, 5).at(s * (0.85 + mood * 0.1), -0.1, -0.3),
            box(1.9, 0.5, 0.5, INK, 0.15).turned(z=s * (24 - mood * 6)).at(s * 1.1, 0.75, -0.2)
        ]
    mouth = tube(curve([(-0.8, -1.9 - mood * 0.1, -0.1), (0, -1.5, -0.2), (0.8, -1.9 + mood * 0.2, -0.1)], 3), 0.17,
                 INK, 5)
    return together(parts) + mouth


# which part of the road each wall shuts: (x, width, height), seen from the runner's side left is +x
WALLS = {
    "zhangai00": [(8, 7.6, 7.5)],
    "zhangai01": [(0, 7.6, 8)],
    "zhangai02": [(-8, 7.6, 7.5)],
    "zhangai03": [(8, 7.6, 8.5), (0, 7.6, 6.8)],
    "zhangai04": [(-8, 7.6, 8.5), (0, 7.6, 6.8)],
    "zhangai05": [(8, 7.6, 7), (-8, 7.6, 8)],
    "zhangai06": [(5.8, 3.6, 9), (-5.8, 3.6, 9)],
    "zhangai07": [(8, 7.6, 6.6), (0, 7.6, 7.6), (-8, 7.6, 6.2)],
}


def wall(name):
    parts = WALLS[name]
    shape = together(cactus(width, high, k % 3).at(x, 0, 0) for k, (x, width, high) in enumerate(parts))
    return Node(name,
                finished(shape, ground=0, reach=2.5),
                MATT,
                collider=[box_collider(width - 0.4, high, 4, (x, high / 2, 0)) for x, width, high in parts])


def ramp():
    """A spring board over the whole width; the jump begins at its front edge."""
    wedge = Shape([(-12.2, 0, 0), (12.2, 0, 0), (12.2, 0, 11), (-12.2, 0, 11), (12.2, 4.2, 11), (-12.2, 4.2, 11)],
                  [(0, 1, 2, 3), (0, 5, 4, 1), (3, 2, 4, 5), (1, 4, 2), (0, 3, 5)], ORANGE)
    arrow = plate([(-3, -1), (0, 1), (3, -1), (3, 0.6), (0, 2.6), (-3, 0.6)], 0.3, WHITE, 0.1).scaled(1, 1,
                                                                                                      1).turned(x=90)
    marks = together(
        arrow.turned(x=-20.9).at(x, 0.3 + z * 0.382, z) for x in (-8, 0, 8) for z in (2.6, 6.6))
    lip = tube([(-12.4, 4.2, 11), (12.4, 4.2, 11)], 0.7, RED, 8)
    sides = together(tube([(x, 0.2, 0), (x, 4.3, 11)], 0.6, RED, 8) for x in (-12.4, 12.4))
    return Node("zhangai_xiepo",
                finished(wedge.painted(lambda x, y, z: mix(YELLOW, ORANGE, z / 11)) + marks + lip + sides,
                         ground=0,
                         reach=2),
                GLOSSY,
                collider=box_collider(25, 4, 1.5, (0, 2, 1)))


# ---- what one picks up


def key():
    bow = ring(0.88, 0.34, GOLD, 16, 7).turned(x=90).at(0, 2.35, 0)
    shaft = rod(0.28, 2.6, GOLD, 8).at(0, -0.9, 0)
    bits = together([box(0.95, 0.42, 0.42, GOLD, 0.1).at(0.55, -0.75), box(0.7, 0.42, 0.42, GOLD, 0.1).at(0.45, 0.0)])
    mesh = finished((bow + shaft + bits + ring(0.32, 0.14, GOLD, 10, 5).at(0, 1.3)).scaled(1.15), shade=0.6)
    turning = Node("key", mesh, GOLDEN)
    body = Node("KeyFood", children=[turning], collider=sphere_collider(2.6, (0, 1, 0)))
    turn = [(k / 2, (0, 90 * k, 0)) for k in range(5)]
    return Node("KeyFood", children=[body]), {"turn": {turning: {"turn": turn}}}


def gem():
    """A cut diamond, the same as the counter's icon."""
    cut = lathe([(0, -1.5), (1.45, 0.2), (0.85, 0.95), (0, 0.95)], tint("#0aa8ff"), 8).turned(y=22.5).faceted()
    lights = [0.02, 0.25, 0.0, 0.14, 0.05, 0.35, 0.0, 0.18]
    return finished(cut.changed(paints=[
        pale(c, lights[part % 8] + 0.15 * (y > 0.3)) for c, part, (_, y, _) in zip(cut.paints, cut.parts, cut.points)
    ]),
                    shade=0)


def gem_piece():
    stone = Node("stone", gem(), Material("gem", rough=0.1, glow=(0.03, 0.22, 0.3)))
    return Node("rubin", children=[stone]), {"turn": {stone: {"turn": [(k / 2, (0, 90 * k, 0)) for k in range(5)]}}}


PIECES = {
    **{f"paopao0{n}": lambda n=n: bubble(n)
       for n in (1, 2, 3)},
    **{f"ZhangaiBian_0{n}": lambda n=n: gate(n)
       for n in (1, 2, 3)},
    **{name: lambda name=name: wall(name)
       for name in WALLS}, "zhangai_xiepo": ramp,
    "KeyFood": key,
    "rubin": gem_piece,
}
