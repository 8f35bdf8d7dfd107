"""Smooth surfaces and small ornaments that the girl, her clothes and her room share."""
import math

from mathutils import Vector

from shapes import Mesh, Shape, ball, curve, daylight, dim, mix, pale, tint, together, with_normals

TAU = 2 * math.pi
LACE, GOLD, PEARL = dim(tint("#fffafc"), 0.92), tint("#ffc94d"), tint("#fff3f0")
ROSE, BLUSH, BERRY = tint("#ff5c93"), tint("#ffb3cf"), tint("#e23a6e")
MINT, LEAF, LILAC, SKY = tint("#7fe0cb"), tint("#58c07c"), tint("#b99af5"), tint("#8fd0ff")
NAVY, LEATHER, LEMON = tint("#46529e"), tint("#a8683f"), tint("#ffe27a")
CREASE = (0.62, 0.42, 0.52)  # what a deep fold multiplies its colour by: warm, so that nothing turns grey


def creased(colour, depth):
    """The colour in a fold, from 0 (none) to 1."""
    return tuple(c * k for c, k in zip(colour, mix((1, 1, 1), CREASE, min(1, depth))))


def parts(count):
    """From 0 to 1 in so many steps."""
    return [k / count for k in range(count + 1)]


def surface(place, columns, rows, colour, closed=True):
    """A grid of place(u, v), both from 0 to 1. Its outside is where u runs to the right and v down.
    `rows`: their number or the values of v; `colour`: one, or colour(u, v)."""
    us = parts(columns)[:-1] if closed else parts(columns)
    vs = parts(rows) if isinstance(rows, int) else rows
    n = len(us)
    faces = [(r * n + c, (r + 1) * n + c, (r + 1) * n + (c + 1) % n, r * n + (c + 1) % n)
             for r in range(len(vs) - 1) for c in range(columns)]
    spots = [(u, v) for v in vs for u in us]
    return Shape([tuple(place(u, v)) for u, v in spots], faces,
                 [colour(u, v) for u, v in spots] if callable(colour) else colour)


def polar(angle, radius, y, depth=1.0):
    """Angle 0 is in front (+z), a quarter turn toward +x."""
    return Vector((math.sin(angle) * radius, y, math.cos(angle) * radius * depth))


def spline(knots):
    """A smooth line through the knots, as a function from 0 to 1."""
    line = curve(knots, 12)

    def at(t):
        k = min(max(t, 0), 1) * (len(line) - 1)
        i = min(int(k), len(line) - 2)
        return line[i].lerp(line[i + 1], k - i)

    return at


def strand(line, width, colour, flat=1.0, out=(0, 0, 1), sides=6, rows=10):
    """A tube along line(t) with the half width width(t), pressed flat toward `out` (a direction, or one a place)."""

    def place(u, t):
        at = line(t)
        ahead = (line(min(1, t + 0.02)) - line(max(0, t - 0.02))).normalized()
        side = Vector(out(at) if callable(out) else out).cross(ahead).normalized()
        return at + (side * math.sin(u * TAU) + ahead.cross(side) * flat * math.cos(u * TAU)) * width(t)

    return surface(place, sides, rows, colour)


def cord(knots, radius, colour, rows=12, **more):
    return strand(spline(knots), lambda t: radius, colour, rows=rows, **more)


def pointed(width, widest=0.5, blunt=0.6):
    """For `strand`: a leaf's outline."""
    power = math.log(0.5) / math.log(widest)
    return lambda t: width * max(0, math.sin(math.pi * t**power))**blunt + 1e-4


def facing(shape, at, out):
    """Puts what was made facing +z at a place, upright and facing `out`."""
    x, y, z = Vector(out).normalized()
    return shape.turned(x=-math.degrees(math.asin(y)), y=math.degrees(math.atan2(x, z))).at(*at)


def both(shape):
    return shape + shape.mirrored()


def bead(radius, colour, fine=False):
    return ball(radius, colour, *((12, 8) if fine else (6, 4)))


def bow(size, colour, tails=1.0, fine=False):
    """A ribbon bow that faces +z; `size` is its half width."""

    def loop(u, t):
        swell = math.sin(math.pi * min(1, t**2.2))**0.45 if t > 0.73 else 0.2 + 0.8 * math.sin(t / 0.73 * math.pi / 2)
        up, ahead = math.sin(u * TAU), math.cos(u * TAU)
        dent = 1 - 0.7 * math.exp(-(up / 0.4)**2) * max(0, 1 - t * 1.25)
        return t, (up * 0.42 * swell + 0.2 * t), ahead * 0.2 * swell * dent

    wing = surface(loop, 16 if fine else 8, [0, 0.2, 0.4, 0.6, 0.75, 0.88, 0.96, 1],
                   lambda u, t: creased(colour, math.cos(u * TAU)**8 * max(0, 1.3 - t * 1.7)))
    if tails:
        way = spline([(0.03, 0, 0), (0.26, -0.45 * tails, 0.1), (0.36, -0.85 * tails, 0.1), (0.58, -1.2 * tails, 0.2)])
        wing += strand(way, lambda t: 0.07 + 0.13 * t if t < 1 else 0.01, colour, 0.25, sides=4, rows=6)
    return (both(wing) + ball((0.17, 0.2, 0.2), pale(colour, 0.12), 8, 6)).scaled(size)


def rose(size, colour):
    """A rose that faces +z: three rings of petals around a bud."""

    def petals(radius, high, count, paint):
        def place(u, v):
            lobe = abs(math.sin(u * math.pi * count + radius * 9))**0.6
            r = radius * (0.45, 0.95, 0.85)[round(v * 2)] * (1 - 0.22 * v * (1 - lobe))
            return math.sin(u * TAU) * r, math.cos(u * TAU) * r, high * (v - 0.35) * (0.8 + 0.2 * lobe)
        return surface(place, count * 3, 2, lambda u, v: mix(mix(colour, BERRY, 0.25), paint, v))

    return together([petals(1, 0.4, 5, pale(colour, 0.3)), petals(0.72, 0.8, 4, pale(colour, 0.18)),
                     petals(0.45, 1.05, 3, pale(colour, 0.1)), bead(0.3, colour).at(z=0.35)]).scaled(size)


def daisy(size, colour=LACE, middle=GOLD, count=5):
    """A flat flower that faces +z."""

    def place(u, v):
        r = v * (0.5 + 0.5 * abs(math.sin(u * math.pi * count))**0.6)
        return -math.sin(u * TAU) * r, math.cos(u * TAU) * r, 0.22 * math.sin(v * 2.2)

    return (surface(place, count * 5, [0.1, 0.65, 1], colour) + bead(0.28, middle).at(z=0.16)).scaled(size)


def cushion(outline, thick, colour):
    """A puffed form inside a counter-clockwise outline about the origin, facing +z."""

    def place(u, v):
        x, y = outline[round(u * len(outline)) % len(outline)]
        return x * math.sin(v * math.pi), y * math.sin(v * math.pi), thick * math.cos(v * math.pi)

    return surface(place, len(outline), 6, colour)


def leaf(long, colour=LEAF):
    """Points up from the origin and faces +z."""
    return strand(spline([(0, 0, 0), (0, long / 2, long * 0.12), (0, long, 0)]), pointed(long * 0.28, 0.42), colour,
                  0.2, sides=4, rows=5)


def smooth(shape, shade=0.6, reach=0.06, crease=179, around=None):
    """The mesh of a shape with round normals, darker in its folds and near what lies `around` it."""
    corners, triangles = with_normals(shape, math.cos(math.radians(crease)))
    if shade:
        others, more = with_normals(around, -1) if around else ([], [])
        more = [tuple(i + len(corners) for i in triangle) for triangle in more]
        light = daylight(corners + others, triangles + more, None, reach)
        corners = [(p, n, creased(paint, (1 - lit) * shade * 1.5),
                    bones, uv) for (p, n, paint, bones, uv), lit in zip(corners, light)]
    return Mesh([(_rounded(p, 2048), n, tuple(c * c for c in _rounded(map(math.sqrt, paint), 100)), bones, uv)
                 for p, n, paint, bones, uv in corners], triangles)


def _rounded(values, steps):
    """Fewer different numbers pack better."""
    return tuple(round(value * steps) / steps for value in values)
