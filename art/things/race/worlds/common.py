"""What describes a world, and the shapes that several worlds use."""
import math
from dataclasses import dataclass
from functools import cached_property

from glb import Material, Node
from shapes import *

SCENERY = Material("scenery", rough=0.6, both_sides=True)
LAMPS = Material("lamps", unlit=True, both_sides=True)
NO_SHADOW = {"shadow": False}
CHALK, WOOD, LEAF, LIME = (tint(c) for c in ("#f7f0ea", "#b9733c", "#22a84f", "#8fdc3c"))
ISLAND = 24  # radius
SHORE = 0.7  # height of all land: a racer who drops out sits there


@dataclass(eq=False)
class Prop:
    """A piece of scenery that is stored once and placed often. `lamps` is the part that shines by itself."""
    shape: Shape
    lamps: Shape = None
    shade: float = 0.55

    @cached_property
    def meshes(self):
        body = finished(self.shape, shade=self.shade, reach=min(self.height, self.radius * 2) * 0.2, crease=70)
        return body, self.lamps and finished(self.lamps, shade=0, crease=180)

    @cached_property
    def height(self):
        return self.shape.bounds()[1][1]

    @cached_property
    def radius(self):
        return max(math.hypot(x, z) for x, _, z in self.shape.points)

    def node(self, name, at=(0, 0, 0), turn=(0, 0, 0), size=1, within=None):
        """`within`: it is only drawn this near the camera."""
        body, lamps = self.meshes
        return Node(name,
                    body,
                    SCENERY, [Node("lamps", lamps, LAMPS)] if lamps else [],
                    tuple(at),
                    turn, (size,) * 3,
                    extras={"drawDistance": within} if within else {})


@dataclass
class Scenery:
    land: tuple  # colours of an island: middle, ring, shore, and the shallows around it
    islands: list  # for each kind of island, what stands on it: (prop, how many, size)
    giants: list  # landmarks as high as the slide
    drifters: list  # lie on the ground between the islands
    fliers: list  # hang in the air
    arch: Prop  # stands around the slide, facing along z, its middle at the origin
    ornament: Prop  # sits on a bracket beside the rim, about 1.5 high
    tree: Prop  # stands at the start and the pool, about 10 high


@dataclass
class World:
    name: str
    stripes: tuple  # the two colours of buildings
    sky: tuple  # horizon (and fog), low, middle, zenith
    skyline: tuple  # the colours of far hills and of clouds
    shadow: str  # on the ground
    build: object  # gives the scenery
    ambient: tuple = ("#f8faff", "#d6dcff")
    night: bool = False  # stars, and rims that shine
    polar: bool = False  # jagged hills and an aurora
    current: tuple = (0.004, 0.006)  # how the ground's texture drifts, in repeats a second

    @cached_property
    def scenery(self):
        return self.build()


def smooth_lathe(profile, colour, steps=16, fine=2):
    """A turned shape whose profile is a curve through the given (radius, height) pairs."""
    line = curve([(r, y, 0) for r, y in profile], fine)
    return lathe([(p.x if p.x > 1e-4 else 0, p.y) for p in line], colour, steps)


def lumpy(shape, amount, waves=3, seed=0):
    """Swells and shrinks a turned shape around its axis, so that it looks grown."""
    high = shape.bounds()[1][1]

    def way(x, y, z):
        a = math.atan2(x, z)
        k = 1 + amount * (math.sin(waves * a + seed + 3 * y / high) + 0.6 * math.sin((waves + 2) * a - seed * 2))
        return x * k, y, z * k

    return shape.bent(way)


def dripping(shape, below, amount, drips):
    """Lets the lower edge of a turned shape hang down in tongues."""
    return shape.bent(lambda x, y, z: (x, y - amount * (1 + math.cos(drips * math.atan2(x, z))) * (y < below), z))


def layered(rings, colours, steps=16):
    """A turned shape in bands of clean colour, one band between each two rings."""
    profile = [ring_ for pair in zip(rings, rings[1:]) for ring_ in pair]
    return lathe(profile, [colours[k // 2 % len(colours)] for k in range(len(profile))], steps)


def frond(length, wide, colour, droop=0.55, steps=4):
    """An arching leaf that grows from the origin along +z."""
    points, paints = [], []
    for k in range(steps + 1):
        t = k / steps
        half = wide * math.sin(math.pi * (0.08 + 0.9 * t))**0.7
        y, z = length * (0.55 * t - (0.3 + droop) * t * t), length * t * (1 - 0.15 * t)
        points += [(-half, y - half * 0.45, z), (0, y, z), (half, y - half * 0.45, z)]
        paints += [colour, mix(colour, LIME, 0.3 + 0.6 * t), colour]
    faces = [(k * 3 + s, k * 3 + s + 3, k * 3 + s + 4, k * 3 + s + 1) for k in range(steps) for s in (0, 1)]
    return Shape(points, faces, paints)


def palm(high, lean=0.22, steps=3):
    """`steps` is how finely its leaves bend: 3 for far ones."""
    stem = curve([(0, 0, 0), (lean * high * 0.3, high * 0.5, 0), (lean * high, high, 0)], steps - 1)
    trunk = tube(stem, high * 0.045, WOOD, steps + 2, size=lambda t: 1.3 - 0.6 * t, up=(0, 0, 1), caps=False)
    crown = around(6, frond(high * 0.6, high * 0.11, LEAF, steps=steps))
    if steps > 3:
        crown += around(5, frond(high * 0.46, high * 0.09, mix(LEAF, LIME, 0.4), 0.1, steps).turned(x=-14), 30)
        crown += around(3, ball(high * 0.05, deep(WOOD), 8, 5).at(0, -high * 0.05, high * 0.06))
    return trunk.fading(tint("#e0a25e"), 0, high) + crown.at(lean * high, high, 0)


def puffs(balls, low, high, steps=9):
    """Balls of (x, y, z, radius) whose colour runs from `low` below to `high` on top: a crown or a cloud."""
    shape = together(ball((r, r * 0.85, r), low, steps, steps * 2 // 3).at(x, y, z) for x, y, z, r in balls)
    return shape.fading(high, *shape.bounds()[1])


def cloud(low, high):
    balls = [(0, 1.5, 0, 5), (5.2, 0.4, 0.6, 3.8), (-5, 0.5, -0.5, 4), (8.8, -0.4, 0, 2.4), (-8.8, -0.4, 0.4, 2.5)]
    shape = puffs(balls, tint(low), tint(high), 14)
    return Prop(shape.bent(lambda x, y, z: (x, y if y > -1 else -1 + (y + 1) * 0.35, z)), shade=0)


def air_balloon(*colours):
    knots = [(1.1, 3.4), (3, 6), (5, 9.5), (5.3, 12.4), (3.8, 15.6), (0, 17)]
    profile = [(p.x if p.x > 1e-4 else 0, p.y) for p in curve([(r, y, 0) for r, y in knots], 2)]
    ropes = around(4, tube([(0.8, 1.3, 0), (1.1, 3.5, 0)], 0.07, CHALK, 3, up=(0, 0, 1), caps=False))
    return striped(profile, list(colours), 24, 12) + ropes + rod(1, 1.4, WOOD, 8)


def parasol(colour):
    cloth = striped([(2.6, 3.3), (2.1, 4.0), (1.1, 4.5), (0, 4.65)], [colour, CHALK], 10, 10)
    return (lathe([(0.09, 0), (0.09, 4.5)], CHALK, 5) + cloth).turned(z=7)


def swim_ring(colour, steps=24, sides=8, thick=0.36):
    return ring(1, thick, [colour, CHALK], steps, sides)


def eyes(apart, size, y, z):
    """Two dark eyes with a glint, looking along +z."""
    eye = ball(
        (size * 0.75, size, size * 0.5), INK, 8, 5) + ball(size * 0.3, WHITE, 5, 3).at(0, size * 0.4, size * 0.35)
    return eye.at(apart, y, z) + eye.at(-apart, y, z)


def mountain(high, radius, rock, top, seed, cap=0.8):
    """A tall soft rock in ledges, with a cap (grass, snow) that hangs over its edge."""
    rows = [(1.12, 0), (0.98, 0.1), (0.9, 0.26), (0.94, 0.32), (0.78, 0.44), (0.72, 0.58), (0.76, 0.64), (0.64, 0.76),
            (0.6, 0.93)]
    paints = [mix(deep(rock, 0.5), pale(rock, 0.15), y + 0.25 * (k % 3 - 1)) for k, (_, y) in enumerate(rows)]
    body = lathe([(r * radius, y * high) for r, y in rows], [tuple(min(1, max(0, a)) for a in c) for c in paints], 18)
    hat = lathe([
        (r * radius, y * high) for r, y in ((0.6, cap + 0.06), (0.7, cap + 0.08), (0.72, 0.94), (0.58, 0.985), (0, 1))
    ], top, 18)
    hat = dripping(hat, high * (cap + 0.1), high * 0.022, 6).fading(pale(top, 0.12), high * 0.9, high)
    return lumpy(body + hat, 0.07, 3, seed)


def bulbs(places, radius, colours):
    return together(ball(radius, colours[k % len(colours)], 6, 4).at(*place) for k, place in enumerate(places))


def circle(radius, count, z=0):
    """Points of a circle that stands across z."""
    return [(math.sin(a) * radius, math.cos(a) * radius, z) for a in (2 * math.pi * k / count for k in range(count))]
