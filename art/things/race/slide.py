"""The channel along a course: the slide itself, its rims, the running water, posts, and what one lands on."""
import math

from glb import GLOSSY, MATT, Material, Node, box_collider

from shapes import *

INNER = 1.78  # racers lie on a circle of 1.7 around the middle line
REACH = 50  # degrees from the bottom to the rim
PICTURE = 6.2  # the length that one slide picture covers

SLIDE = Material("slide", rough=0.3, both_sides=True, picture="plain.jpg")
FLOW = Material("flow", alpha=0.85, unlit=True, picture="water.png")


def channel(course, gaps=()):
    """All that lies along the course. Positions are the world's."""
    pieces = stretches(course, gaps)
    return [
        Node("huadao", finished(together(bowl(course, a, b) for a, b in pieces), shade=0), SLIDE),
        Node("edge", finished(together(rims(course, a, b) for a, b in pieces), shade=0), GLOSSY),
        Node("flow",
             finished(together(water(course, a, b) for a, b in pieces), shade=0),
             FLOW,
             extras={"shadow": False}),
    ]


def stretches(course, gaps):
    ends = [0, *(x for gap in gaps for x in gap), course.length]
    return list(zip(ends[::2], ends[1::2]))


def rows(course, start, end):
    return [
        course.frame(d)
        for d in [start + (end - start) * k / round((end - start) / 3) for k in range(round((end - start) / 3) + 1)]
    ]


def sheet(frames, start, radius, arc, columns, colour, tile):
    """A strip of the channel's round wall; texture places run across and along."""
    points, faces, uvs, along_ = [], [], [], start
    for r, (p, left, up, _) in enumerate(frames):
        along_ += (p - frames[r - 1][0]).length if r else 0
        for c in range(columns + 1):
            a = math.radians(-arc + 2 * arc * c / columns)
            points.append(tuple(p + left * math.sin(a) * radius - up * math.cos(a) * radius))
            uvs.append((1 - c / columns, -along_ / tile))
    wide = columns + 1
    for r in range(len(frames) - 1):
        for c in range(columns):
            k = r * wide + c
            faces.append((k, k + wide, k + wide + 1, k + 1))
    return Shape(points, faces, colour, uvs=uvs)


def bowl(course, start, end):
    return sheet(rows(course, start, end), start, INNER, REACH, 8, WHITE, PICTURE)


def water(course, start, end):
    flow = sheet(rows(course, start, end), start, INNER - 0.1, 22, 4, WHITE, 4)
    return flow.changed(paints=[(*WHITE, (0, 1, 1, 1, 0)[k % 5]) for k in range(len(flow.points))])


def rims(course, start, end):
    """Soft striped tubes on both sides."""
    frames, out = rows(course, start, end), []
    for side in (1, -1):
        a = math.radians(REACH + 3) * side
        rings = [[
            p + left * math.sin(a) * INNER - up * math.cos(a) * INNER + (left * math.sin(b) + up * math.cos(b)) * 0.17
            for b in [2 * math.pi * s / 5
                      for s in range(5)]
        ]
                 for p, left, up, _ in frames]
        for first in range(0, len(rings) - 1, 2):
            band = rings[first:first + 3]
            faces = [(r * 5 + s, (r + 1) * 5 + s, (r + 1) * 5 + (s + 1) % 5, r * 5 + (s + 1) % 5)
                     for r in range(len(band) - 1)
                     for s in range(5)]
            out.append(Shape([tuple(p) for ring_ in band for p in ring_], faces, course.stripes[first // 2 % 2]))
    tubes = together(out)
    return tubes.changed(parts=[0] * len(tubes.points))


def posts(course, ground=0.0):
    """Candy-striped posts carry the slide wherever no other part of it lies below."""
    shaft = finished(lathe([(0.5, 0), (0.42, 0.02), (0.42, 1)], dim(WHITE, 0.92), 8), shade=0)
    cradle = finished(together([
        tube(curve([(math.sin(a) * 2.05, -math.cos(a) * 2.05, 0)
                    for a in [math.radians(t) for t in (-58, -30, 0, 30, 58)]], 2),
             0.22,
             course.stripes[0],
             6,
             up=(0, 0, 1)),
        box(0.9, 0.7, 0.9, course.stripes[0], 0.15).at(0, -2.8, 0)
    ]),
                      shade=0)
    out = []
    for d in range(22, int(course.length) - 8, 30):
        p, _, _, _ = course.frame(d)
        if any(math.hypot(p.x - q.x, p.z - q.z) < 5 and q.y < p.y - 6 for q in course.points):
            continue
        turn = course.turn(d)
        out.append(Node("cradle", cradle, GLOSSY, at=tuple(p), turn=turn))
        out.append(
            Node("post", shaft, MATT, at=(p.x, ground, p.z), scale=(1, p.y - 2.4 - ground, 1),
                 extras={"shadow": False}))
    return out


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
