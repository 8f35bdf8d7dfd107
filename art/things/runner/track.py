"""All that stands on the road. The girl is 8 high; her three lanes lie at x 8 (left on the screen), 0 and -8."""
from functools import lru_cache

from glb import GLOSSY, GOLDEN, MATT, Material, Node, sphere_collider, box_collider
from runner.obstacles import SIZE
from shapes import *

EDGE = tint("runner.edge")
GOLD = mix(YELLOW, ORANGE, 0.25)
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


# ---- walls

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
    """Its figures are those of `obstacles`. A narrow wall is two small ones, on top of each other."""
    figures = []
    for x, width, high in WALLS[name]:
        count = round(high / width) if width < SIZE else 1
        size = (width / SIZE, high / count / SIZE, 1 if count == 1 else 0.6)
        figures += [
            Node("obstacles", at=(x, high * k / count, 0), scale=size, extras={"prefab": "obstacles"})
            for k in range(count)
        ]
    return Node(name,
                children=figures,
                collider=[box_collider(width - 0.4, high, 4, (x, high / 2, 0)) for x, width, high in WALLS[name]])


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
    **{name: lambda name=name: wall(name)
       for name in WALLS}, "zhangai_xiepo": ramp,
    "KeyFood": key,
    "rubin": gem_piece,
}
