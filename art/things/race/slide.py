"""The channel along a course: the slide itself, its rims, the running water, what stands on it, and what one lands on."""
import math

from glb import Material, Node, box_collider
from race.course import LEAP, START
from race.worlds.common import CHALK, Prop
from shapes import *

EMBEDDED = "../raceEmbedded/"
INNER = 1.78  # racers lie on a circle of 1.7 around the middle line
REACH = 51  # degrees from the bottom to the rim
STREAM = 29  # and to the water's edge
RIM = 0.2
OPENING = 18  # at its end the slide gets flat, so that the camera sees who leaps into the pool
SECTION = 190  # rims and hull are cut into pieces of this length, so that those out of sight aren't drawn
# the lengths that one repeat of each texture covers
SLIDE_TILE, STREAM_TILE, EDGE_TILE = 7, 7, 5
FLOW_SPEED = 9

SLIDE = Material("slide", rough=0.35, both_sides=True, picture=EMBEDDED + "plain.jpg")
FLOW = Material("flow", unlit=True, picture=EMBEDDED + "stream.png", scroll=(0, FLOW_SPEED / STREAM_TILE))


def channel(course, world, gaps=()):
    """The meshes that run along the course. Positions are the world's."""
    ends = [0, *(x for gap in gaps for x in gap), course.length - LEAP]
    stretches = [stations(course, a, b) for a, b in zip(ends[::2], ends[1::2])]
    whole = lambda section, tile: finished(together(swept(course, s, section, tile) for s in stretches), shade=0)
    paint = Material("edge", rough=0.3, unlit=world.night, picture=f"{EMBEDDED}edge_{world.name}.jpg")
    edges = [
        Node("edge", finished(edge(course, piece), shade=0, crease=80), paint) for s in stretches for piece in cut(s)
    ]
    return [
        Node("huadao", whole(arc(INNER, REACH, 10), SLIDE_TILE), SLIDE),
        Node("flow", whole(arc(INNER - 0.05, STREAM, 4), STREAM_TILE), FLOW),
        Node("edges", children=edges, extras={"highlight": {
            "outline": 1.6,
            "outlineColor": world.shadow
        }}),
    ]


def stations(course, start, end):
    """Distances at which the meshes have a row of points: at every key in a bend, at every second on a straight."""
    keys = [d for d in range(0, int(course.length), 2) if start + 1 < d < end - 1]
    return [start, *(d for d in keys if d % 4 == 0 or abs(course.bends[d // 2]) > 0.02), end]


def cut(distances):
    count = math.ceil((distances[-1] - distances[0]) / SECTION)
    marks = [round(k * (len(distances) - 1) / count) for k in range(count + 1)]
    return [distances[a:b + 1] for a, b in zip(marks, marks[1:])]


def on_wall(radius, degrees):
    return math.sin(math.radians(degrees)) * radius, -math.cos(math.radians(degrees)) * radius


def arc(radius, reach, columns):
    """A cross-section for `swept` that faces the middle line."""
    return [(*on_wall(radius, reach * (2 * c / columns - 1)), 1 - c / columns) for c in range(columns + 1)]


def swept(course, distances, section, tile):
    """A cross-section of (left, up, texture u) drawn along the course; texture v runs against the travel."""
    points, uvs, wide = [], [], len(section)
    for d in distances:
        p, left, up, _ = course.frame(d)
        height = min(1, 0.25 + (course.length - LEAP - d) / OPENING)  # of the walls
        points += [tuple(p + left * x + up * ((y + INNER) * height - INNER)) for x, y, _ in section]
        uvs += [(u, -d / tile) for _, _, u in section]
    corners = [r * wide + c for r in range(len(distances) - 1) for c in range(wide - 1)]
    return Shape(points, [(k, k + wide, k + wide + 1, k + 1) for k in corners], WHITE, uvs=uvs)


def edge(course, distances):
    """The hull and a round rim on each side."""
    sections = [[(x, y, 0.75) for x, y, _ in arc(INNER + RIM, REACH + 3, 4)[::-1]]]
    for side in (1, -1):
        x, y = on_wall(INNER + 0.06, side * (REACH + 3))
        turn = [2 * math.pi * s / 7 for s in range(8)]
        sections.append([(x - math.sin(a) * RIM, y - math.cos(a) * RIM, 0.04 + 0.42 * a / turn[-1]) for a in turn])
    return together(swept(course, distances, section, EDGE_TILE) for section in sections)


def fittings(course, world, gaps=(), start=START, arches=True):
    """Posts, arches and ornaments along the slide, and a collar wherever it begins or breaks off."""
    whole = lambda d: not any(a - 5 < d < b + 5 for a, b in gaps)
    collar = Prop(collar_shape(YELLOW), shade=0)
    ends = [0, *(x for gap in gaps for x in gap)]
    hoops = [d + 9 * k for d in range(start + 55, int(course.length) - 60, 150) for k in range(3)]
    return [
        *posts(course, world, [d for d in range(start + 14,
                                                int(course.length) - 12, 34) if whole(d)]),
        *(collar.node("collar", course.frame(d)[0], course.turn(d), within=160) for d in ends),
        *(world.scenery.arch.node("arch", course.frame(d)[0] + course.frame(d)[2] * 0.9, course.turn(d), within=170)
          for d in hoops
          if arches and whole(d)),
    ]


def collar_shape(colour):
    band = tube([(*on_wall(INNER + 0.2, a), 0) for a in range(-60, 61, 15)], 0.24, colour, 8, up=(0, 0, 1))
    return band + together(ball(0.33, colour, 10, 7).at(*on_wall(INNER + 0.08, a)) for a in (-REACH - 4, REACH + 4))


def posts(course, world, distances):
    """Cradles with an ornament on each arm, and a post below wherever no other part of the slide lies there."""
    arms = [(*on_wall(INNER + 0.42, a), 0) for a in range(-50, 51, 25)]
    arms = [(-2.5, -1.05, 0), *arms, (2.5, -1.05, 0)]
    cups = together(rod(0.42, 0.18, CHALK, 8, rounding=0.01).at(s * 2.5, -1.05) for s in (1, -1))
    cradle = Prop(tube(arms, 0.17, world.stripes[0], 5, up=(0, 0, 1), caps=False) + cups, shade=0)
    shaft = Prop(lathe([(0.42, 0), (0.42, 1)], [tint(world.sky[0]), CHALK], 10), shade=0)
    for k, d in enumerate(distances):
        p = course.frame(d)[0]
        node = cradle.node("cradle", p, course.turn(d), within=110)
        node.children = [world.scenery.ornament.node("ornament", (s * 2.5, -0.88, 0)) for s in (1, -1)]
        yield node
        if not any(math.hypot(p.x - q.x, p.z - q.z) < 5 and q.y < p.y - 6 for q in course.points):
            post = shaft.node("post", (p.x, 0, p.z))
            post.scale = (1, p.y - 2.1, 1)
            yield post


def landing(course, gaps=()):
    """Groups named by their place on the way (0 to 1), each with flat boxes in the channel."""
    count = round(course.length / 14)
    groups = []
    for g in range(count):
        boxes = []
        for half in (0.25, 0.75):
            d = course.length * (g + half) / count
            if not any(a - 2 < d < b + 2 for a, b in gaps):
                p, _, up, _ = course.frame(d)
                boxes.append(
                    Node("floor",
                         at=tuple(p - up * 1.75),
                         turn=course.turn(d),
                         collider=box_collider(4.4, 0.6, course.length / count / 2 + 0.4)))
        if boxes:
            groups.append(Node(f"{(g + 0.5) / count:.3f}", children=boxes))
    return groups
