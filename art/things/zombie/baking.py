"""Bakes an arena's light into its vertex colours and drops every triangle that the camera can't see.

The camera never leaves its place, so an arena is drawn unlit, with as many coloured lamps and shadows as it likes. Shapes
carry their own lamps: `glowing` and `light` mark points through the bone channel, which arenas don't need otherwise.
"""
import math
from dataclasses import dataclass

from mathutils import Vector
from mathutils.bvhtree import BVHTree

from shapes import *
from zombie.view import EYE, SEEN_ASIDE

GLOWS, LIGHTS = 1, 2
LONGEST_EDGE = math.radians(2.9)  # as seen from the camera; longer ones are split, so that light can vary along them
DECAL_HEIGHT = 0.07  # what lies lower is paint on the ground and casts no shadow
SAMPLES = [(u / 9, v / 9) for u in range(10) for v in range(10 - u)]  # over a triangle, close enough to find slits
UP = (0, 1, 0)


@dataclass
class Weather:
    """Linear colours of the light from above, from below and from the sun, and of the distant haze."""
    sky: tuple
    bounce: tuple
    sun: tuple
    haze: tuple
    to_sun: tuple = (0.55, 0.6, 0.58)


def glowing(shape):
    """Keeps its own colour, whatever the light."""
    return shape.on(GLOWS)


def light(colour, reach, halo=0.0, power=1.0):
    """A point light at the origin; `halo` is the radius of the glow that is drawn around it."""
    return Shape([(0, 0, 0)], [], [tuple(c * power for c in colour)], bones=[LIGHTS], uvs=[(reach, halo)])


def lights_of(shape):
    """(place, colour, reach, halo) of each."""
    return [(Vector(p), c, *uv)
            for p, c, mark, uv in zip(shape.points, shape.paints, shape.bones, shape.uvs)
            if mark == LIGHTS]


class Baker:

    def __init__(self, whole, weather):
        self.weather, self.lights = weather, lights_of(whole)
        standing = [f for f in whole.faces if max(whole.points[i][1] for i in f) > DECAL_HEIGHT]
        self.solids = BVHTree.FromPolygons(whole.points, standing)
        self.to_sun = Vector(weather.to_sun).normalized()

    def still(self, shape):
        """The mesh of a part of the arena that never moves."""
        corners, triangles = with_normals(shape, math.cos(math.radians(50)))
        facing = [t for t in triangles if faces_camera([Vector(corners[i][0]) for i in t])]
        seen = [t for t in split(corners, facing) if self.is_seen([Vector(corners[i][0]) for i in t])]
        return self.mesh(corners, seen)

    def moving(self, shape, at):
        """The mesh of a part that turns about its origin, lit as if it stood at a place."""
        mesh = self.mesh(*with_normals(shape.at(*at), math.cos(math.radians(50))))
        mesh.points = [tuple(a - b for a, b in zip(point, at)) for point in mesh.points]
        return mesh

    def mesh(self, corners, triangles):
        numbers = {old: new for new, old in enumerate(dict.fromkeys(i for t in triangles for i in t))}
        baked = [(corners[i][0], UP, self.colour(*corners[i][:4]), 0, (0, 0)) for i in numbers]
        return Mesh(baked, [tuple(numbers[i] for i in t) for t in triangles])

    def is_seen(self, points):
        a, b, c = points
        samples = (a + (b - a) * u + (c - a) * v for u, v in SAMPLES)
        return any(in_view(p) and self.is_free(EYE, p, 0.25) for p in samples)

    def is_free(self, start, end, margin):
        way = end - start
        return way.length <= margin or self.solids.ray_cast(start, way.normalized(), way.length - margin)[0] is None

    def colour(self, point, normal, paint, mark):
        point, normal = Vector(point), Vector(normal).normalized()
        distance = (point - EYE).length
        if mark != GLOWS:
            lifted = point + normal * min(0.16, distance * 0.006)  # clear of what is pasted on a wall
            shine = self.daylight(lifted, normal) + self.lamplight(lifted, normal)
            paint = [shoulder(c * s * exposure(point)) for c, s in zip(paint, shine)]
        haze = min(0.8, max(0, distance - 20) / 48) * (0.4 if mark == GLOWS else 1)
        return mix(paint[:3], self.weather.haze, haze)

    def daylight(self, point, normal):
        weather = self.weather
        open_sky = openness(self.solids, point, normal, 0 if point.y > DECAL_HEIGHT else None, 1.3)
        around_ = Vector(mix(weather.bounce, weather.sky, normal.y / 2 + 0.5)) * (0.35 + 0.65 * open_sky)
        sunny = sum(self.solids.ray_cast(point, self.to_sun + blur, 9)[0] is None for blur in SUN_BLUR) / len(SUN_BLUR)
        return around_ + Vector(weather.sun) * max(0, normal.dot(self.to_sun)) * sunny

    def lamplight(self, point, normal):
        total = Vector()
        for place, colour, reach, _ in self.lights:
            way = place - point
            if 0 < way.length < reach:
                facing = max(0, 0.3 + 0.7 * normal.dot(way.normalized()))
                total += Vector(colour) * facing * (1 - way.length / reach)**2
        return total

    def halos(self):
        """One mesh of soft discs that face the camera, to be added to the picture."""
        discs = [halo(place, colour, size) for place, colour, _, size in self.lights if size and in_view(place)]
        return finished(together(discs), shade=0)


SUN_BLUR = [Vector(v) * 0.12 for v in ((1, 0, -1), (-1, 0, 1), (0, 1, 0), (0, -1, 0))]


def exposure(point):
    """Darker at the height of zombies and around the gun, so that both stand out."""
    above_heads = min(1, max(0, (point.y - 2.2) / 2))
    beyond_gun = min(1, max(0, (-point.z - 1.5) / 4))
    return 0.95 * above_heads + (0.42 + 0.16 * beyond_gun) * (1 - above_heads)


def shoulder(value):
    """Bright light nears white without clipping."""
    return value if value < 0.6 else 0.6 + 0.36 * math.tanh((value - 0.6) / 0.36)


def halo(place, colour, size):
    hue = tuple(c / max(colour) for c in colour)
    disc = lathe([(1, 0), (0.55, 0), (0.25, 0), (0, 0)], [(*hue, a) for a in (0, 0.09, 0.27, 0.55)], 10).scaled(size)
    to_eye = (EYE - place).normalized()
    return disc.moved(Vector(UP).rotation_difference(to_eye).to_matrix().to_4x4()).at(*(place + to_eye * size))


def faces_camera(points):
    a, b, c = points
    return (b - a).cross(c - a).dot(EYE - a) > 0


def in_view(point):
    x, y, z = point - EYE
    return abs(math.degrees(math.atan2(x, -z))) < SEEN_ASIDE and -40 < math.degrees(math.atan2(y, math.hypot(x,
                                                                                                             z))) < 27


def split(corners, triangles):
    """Halves long edges until none is left, adding to `corners`. Neighbours split a common edge alike: no cracks."""
    middles, done, waiting = {}, [], list(triangles)
    span = lambda a, b: (Vector(corners[a][0]) - EYE).angle(Vector(corners[b][0]) - EYE)
    while waiting:
        triangle = waiting.pop()
        a, b, c = max((triangle[k:] + triangle[:k] for k in range(3)), key=lambda t: span(t[0], t[1]))
        if span(a, b) < LONGEST_EDGE or corners[a][3] == GLOWS:
            done.append(triangle)
            continue
        edge = min(a, b), max(a, b)
        if edge not in middles:
            middles[edge] = len(corners)
            corners.append((*(mix(corners[a][k], corners[b][k], 0.5) for k in range(3)), *corners[a][3:]))
        waiting += [(a, middles[edge], c), (middles[edge], b, c)]
    return done
