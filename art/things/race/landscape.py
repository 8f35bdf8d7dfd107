"""Lays out a world around a slide: landmarks where the camera looks, islands and drifters below, fliers above."""
import math
import random
from functools import lru_cache

from glb import Material, Node
from race.worlds.common import ISLAND, SHORE, Prop
from shapes import *

SEA = 0.25  # the height of the ground's texture
POOL_ISLAND = 46  # the room that the pool and its stands need
FAR_PROPS, FAR_LAND = 240, 440  # draw distances: of trees, toys and balloons; of landmarks and islands
VEIL = Material("veil", alpha=0.99, unlit=True)  # flat patches that fade out by their vertex alpha


def landscape(course, world, seed, view=None):
    """`view` is a camera's place and direction: with it, only what that camera sees is made."""
    plot = Plot(course, world, seed, view)
    return [*plot.giants(), *plot.islands(), *plot.drifters(), *plot.fliers(), shadow(course, world)]


class Plot:

    def __init__(self, course, world, seed, view):
        self.course, self.world, self.scenery, self.view = course, world, world.scenery, view
        self.dice = random.Random(seed)
        self.taken = [(course.pool[0], course.pool[2], POOL_ISLAND)]
        flights = [
            course.points[i].lerp(course.points[j], k / 5) for i, j, _ in course.flights()[::3] for k in range(1, 5)
        ]
        self.airway = course.points[::3] + flights

    def giants(self):
        """Most stand ahead of the racers, about as high as the slide is there or higher, never in the way of a shortcut."""
        for k, d in enumerate(range(0, int(self.course.length), 16 if self.view else 22)):
            prop = self.scenery.giants[k % len(self.scenery.giants)]
            for _ in range(40):
                p = self.ahead(d, 60, 240, 0.32 if self.view or k % 3 else math.pi)
                size = min(112, max(42, self.course.frame(d)[0].y * self.dice.uniform(0.85, 1.35))) / prop.height
                radius = prop.radius * size
                if self.is_clear(p, radius + (12 if self.view else 25), prop.height * size) and self.take(
                        p,
                        max(radius * 0.9, 15) + 4):
                    facing = self.course.turn(d)[1] + 180 + self.dice.uniform(-30, 30)
                    yield prop.node("giant", (p.x, SEA, p.z), (0, facing, 0), size, FAR_LAND)
                    yield self.island(p, max(radius * 0.9, 15) / ISLAND)
                    break

    def islands(self):
        for k in range(26 if self.view else 62):
            for _ in range(30):
                p, size = self.somewhere(k), self.dice.uniform(0.85, 1.2)
                if self.is_clear(p, ISLAND * size, 20) and self.take(p, ISLAND * size * 1.15):
                    island = self.island(p, size)
                    yield island
                    yield from self.dressing(p, size, self.scenery.islands[k % len(self.scenery.islands)])
                    break

    def island(self, p, size):
        land, shallows = island_meshes(self.scenery.land)
        node = land.node("island", (p.x, 0, p.z), (0, self.dice.uniform(0, 360), 0), within=FAR_LAND)
        node.scale = (size, 1, size)
        node.children = [Node("shallows", shallows, VEIL)]
        return node

    def dressing(self, p, size, things):
        props = [(prop, scale) for prop, count, scale in things for _ in range(count)]
        self.dice.shuffle(props)
        start = self.dice.uniform(0, 6.3)
        for k, (prop, scale) in enumerate(props):
            a, far = start + k * 2.4, ISLAND * size * 0.7 * math.sqrt((k + 0.6) / len(props))
            yield prop.node("prop", (p.x + math.sin(a) * far, SHORE, p.z + math.cos(a) * far),
                            (0, self.dice.uniform(0, 360), 0), scale * self.dice.uniform(0.85, 1.15), FAR_PROPS)

    def drifters(self):
        for k in range(20 if self.view else 44):
            prop, size = self.scenery.drifters[k % len(self.scenery.drifters)]
            for _ in range(20):
                p = self.somewhere(k)
                if self.is_clear(p, prop.radius * size + 4, prop.height * size) and self.take(
                        p, prop.radius * size + 5):
                    yield prop.node("drifter", (p.x, SEA, p.z), (0, self.dice.uniform(0, 360), 0), size, FAR_PROPS)
                    break

    def fliers(self):
        placed = []
        for k, d in enumerate(range(0, int(self.course.length), 30)):
            prop, size = self.scenery.fliers[k % len(self.scenery.fliers)], self.dice.uniform(0.8, 1.3)
            for _ in range(20):
                p = self.ahead(d, 60, 220, 0.3)
                p.y += self.dice.uniform(-14, 26)
                apart = all((p - q).length > 30 for q in self.airway + placed)
                if p.y > 30 and apart and self.is_seen(p):
                    placed.append(p)
                    yield prop.node("flier", p, (0, self.course.turn(d)[1], 0), size, FAR_PROPS)
                    break

    def ahead(self, distance, near, far, spread):
        """A point in the picture of a racer at that distance."""
        p, way = self.view or self.course.frame(distance)[::3]
        yaw = math.atan2(way.x, way.z) + self.dice.uniform(-spread, spread)
        return p + Vector((math.sin(yaw), 0, math.cos(yaw))) * self.dice.uniform(near, far * (2 if self.view else 1))

    def somewhere(self, k):
        """By turns beside the slide, where a flyer looks down, and further out."""
        d = self.dice.uniform(0, self.course.length)
        return self.ahead(d, 10, 90, math.pi) if k % 2 and not self.view else self.ahead(d, 25, 210, 0.45)

    def is_seen(self, p):
        return not self.view or (p - self.view[0]).dot(self.view[1]) > 0

    def is_clear(self, p, radius, high):
        return all(q.y > high + 10 or math.hypot(p.x - q.x, p.z - q.z) > radius for q in self.airway)

    def take(self, p, radius):
        """Reserves a disc of ground if it is free."""
        free = all(math.hypot(p.x - x, p.z - z) > radius + r for x, z, r in self.taken)
        if free:
            self.taken.append((p.x, p.z, radius))
        return free


def wavy(shape):
    """Gives a turned shape the outline of an island."""

    def way(x, y, z):
        a = math.atan2(x, z)
        k = 1 + 0.1 * math.sin(2 * a + 1) + 0.07 * math.sin(3 * a) + 0.035 * math.sin(5 * a + 2)
        return x * k, y, z * k

    return shape.bent(way)


@lru_cache(None)
def island_meshes(colours):
    """The land, and the surf and shallows around it."""
    middle, ring_, shore, shallows = colours
    rows = [(1, SEA), (0.95, SHORE), (0.68, SHORE), (0.66, SHORE), (0, SHORE)]
    land = lathe([(r * ISLAND, y) for r, y in rows], [shore, ring_, ring_, deep(middle, 0.15), middle], 26)
    surf = pale(shallows, 0.5)
    halo = lathe([(r * ISLAND, SEA + 0.12) for r in (1.45, 1.07, 0.96)], [(*shallows, 0), (*shallows, 0.8), (*surf, 1)],
                 26)
    return Prop(wavy(land), shade=0), finished(wavy(halo), shade=0)


def shadow(course, world):
    """The slide's shadow on the ground: it tells a flyer how high he is."""
    rows = [course.frame(d)[:2] for d in range(0, int(course.length) - 24, 6)]
    points = [(p.x + left.x * x, SHORE + 0.15, p.z + left.z * x) for p, left in rows for x in (-2.6, 0, 2.6)]
    faces = [(k, k + 3, k + 4, k + 1) for r in range(len(rows) - 1) for k in (3 * r, 3 * r + 1)]
    paints = [(*tint(world.shadow), alpha) for _ in rows for alpha in (0, 0.45, 0)]
    return Node("shadow", finished(Shape(points, faces, paints), shade=0), VEIL)
