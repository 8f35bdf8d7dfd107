"""Soft painted shapes for everything that is not a person, made inside Blender without leaving objects behind.

Measures are the games' own: x to the side, y up, z ahead. A shape is never changed: every call gives a new one, so a
piece can be built once and placed often.

    tower = lathe([(2, 0), (1.6, 6), (0, 7)], tint("purple")).at(4, 0, 10) + ball(1, tint("yellow")).at(4, 7.6, 10)
    mesh = finished(tower, ground=0)
"""
import json
import math
import os
from functools import lru_cache

import bmesh
import bpy
from mathutils import Matrix, Vector
from mathutils.bvhtree import BVHTree
from mathutils.geometry import tessellate_polygon

import toykit

# ---- colours: linear red, green, blue, taken from the palette by name

with open(os.path.join(os.path.dirname(os.path.abspath(__file__)), "palette.json")) as file:
    PALETTE = json.load(file)


@lru_cache(None)
def tint(name):
    """A colour of the palette ("purple", "race.water") or a written one ("#8f7bff"), as linear light."""
    if name[0] != "#":
        game, _, word = name.rpartition(".")
        name = PALETTE[game or "common"][word]
    return tuple(c / 12.92 if c <= 0.04045 else ((c + 0.055) / 1.055)**2.4 for c in toykit.hex_rgb(name))


WHITE, CREAM, INK, SKIN = (tint(c) for c in ("white", "cream", "ink", "skin"))
RAINBOW = RED, ORANGE, YELLOW, GREEN, BLUE, PURPLE = [
    tint(c) for c in ("red", "orange", "yellow", "green", "blue", "purple")
]


def mix(a, b, part):
    return tuple(x + (y - x) * part for x, y in zip(a, b))


def pale(colour, part=0.5):
    return mix(colour, (1, 1, 1), part)


def dim(colour, part=0.74):
    """For large bright surfaces: the games' sun lifts them back to the palette's colour without burning them out."""
    return tuple(c * part for c in colour)


def deep(colour, part=1.0):
    """The same colour in the shade: fuller, not greyer, and white turns to lilac."""
    shade = tuple(c**1.35 * t for c, t in zip(colour, (0.58, 0.50, 0.80)))
    return mix(colour, shade, part)


# ---- shapes


class Shape:
    """Points with a colour (if wanted, with its opacity) each, and faces. Points of one part share normals."""

    def __init__(self, points=(), faces=(), paints=(), parts=None, bones=None, uvs=None):
        self.points = list(points)
        self.faces = list(faces)
        self.paints = list(paints) if isinstance(paints, list) else [paints] * len(self.points)
        self.parts = parts or [0] * len(self.points)
        self.bones = bones or [0] * len(self.points)
        self.uvs = uvs or [(0, 0)] * len(self.points)

    def __add__(self, other):
        shift, part = len(self.points), max(self.parts, default=-1) + 1
        return Shape(self.points + other.points, self.faces + [tuple(i + shift for i in f) for f in other.faces],
                     self.paints + other.paints, self.parts + [p + part for p in other.parts], self.bones + other.bones,
                     self.uvs + other.uvs)

    def changed(self, **lists):
        return Shape(**{**self.__dict__, **lists})

    def moved(self, matrix):
        faces = [f[::-1] for f in self.faces] if matrix.determinant() < 0 else self.faces
        return self.changed(points=[tuple(matrix @ Vector(p)) for p in self.points], faces=faces)

    def at(self, x=0, y=0, z=0):
        return self.changed(points=[(a + x, b + y, c + z) for a, b, c in self.points])

    def turned(self, x=0, y=0, z=0):
        """Degrees: first about z, then x, then y, as the games turn their nodes."""
        return self.moved(turn_matrix(x, y, z))

    def scaled(self, x, y=None, z=None):
        return self.moved(Matrix.Diagonal((x, x if y is None else y, x if z is None else z, 1)))

    def mirrored(self):
        return self.scaled(-1, 1, 1)

    def inside_out(self):
        return self.changed(faces=[f[::-1] for f in self.faces])

    def bent(self, way):
        """Send every point through way(x, y, z)."""
        return self.changed(points=[tuple(way(*p)) for p in self.points])

    def painted(self, colour):
        """One colour, or colour(x, y, z)."""
        return self.changed(paints=[colour(*p)
                                    for p in self.points] if callable(colour) else [colour] * len(self.points))

    def fading(self, colour, start, end, axis=1):
        """Let the paint pass into another colour between two heights (or places along another axis)."""
        part = [min(1, max(0, (p[axis] - start) / (end - start))) for p in self.points]
        return self.changed(paints=[mix(c, colour, k * k * (3 - 2 * k)) for c, k in zip(self.paints, part)])

    def faceted(self):
        """Every face flat, like a cut gem."""
        whole = [i for f in self.faces for i in f]
        ends = [sum(len(f) for f in self.faces[:k]) for k in range(len(self.faces) + 1)]
        pick = lambda values: [values[i] for i in whole]
        return Shape(pick(self.points), [tuple(range(a, b)) for a, b in zip(ends, ends[1:])], pick(self.paints),
                     [k for k, f in enumerate(self.faces) for _ in f], pick(self.bones), pick(self.uvs))

    def on(self, bone):
        return self.changed(bones=[bone] * len(self.points))

    def bounds(self):
        return [(min(axis), max(axis)) for axis in zip(*self.points)]


def turn_matrix(x=0, y=0, z=0):
    way = [math.radians(a) for a in (x, y, z)]
    return Matrix.Rotation(way[1], 4, "Y") @ Matrix.Rotation(way[0], 4, "X") @ Matrix.Rotation(way[2], 4, "Z")


def together(shapes):
    """Many shapes as one, in one go."""
    out, part = Shape(), 0
    for s in shapes:
        shift = len(out.points)
        out.points += s.points
        out.faces += [tuple(i + shift for i in f) for f in s.faces]
        out.paints += s.paints
        out.parts += [p + part for p in s.parts]
        out.bones += s.bones
        out.uvs += s.uvs
        part += max(s.parts, default=0) + 1
    return out


def around(count, shape, start=0):
    """Copies of a shape in a ring about the upright axis."""
    return together(shape.turned(y=start + 360 * k / count) for k in range(count))


def from_bmesh(bm, colour):
    bm.verts.index_update()
    shape = Shape([tuple(v.co) for v in bm.verts], [tuple(v.index for v in f.verts) for f in bm.faces], colour)
    bm.free()
    return shape


def softened(shape, rounding, steps=1):
    """Bevel every edge that is sharper than 30 degrees. One step is enough for most: the normals make it look round."""
    bm = bmesh.new()
    verts = [bm.verts.new(p) for p in shape.points]
    for f in shape.faces:
        bm.faces.new([verts[i] for i in f])
    bm.normal_update()
    edges = [e for e in bm.edges if len(e.link_faces) == 2 and e.calc_face_angle() > math.radians(30)]
    bmesh.ops.bevel(bm, geom=edges, offset=rounding, segments=steps, profile=0.5, affect="EDGES", clamp_overlap=True)
    return from_bmesh(bm, shape.paints[0])


def box(width, height, depth, colour, rounding=None, steps=1):
    """Stands on the ground: y from 0 to height, x and z about the middle."""
    x, z = width / 2, depth / 2
    corners = [(-x, 0, -z), (x, 0, -z), (x, 0, z), (-x, 0, z), (-x, height, -z), (x, height, -z), (x, height, z),
               (-x, height, z)]
    faces = [(0, 1, 2, 3), (7, 6, 5, 4), (4, 5, 1, 0), (5, 6, 2, 1), (6, 7, 3, 2), (7, 4, 0, 3)]
    plain = Shape(corners, faces, colour)
    rounding = min(width, height, depth) * 0.2 if rounding is None else rounding
    return softened(plain, rounding, steps) if rounding else plain


def lathe(profile, colour, steps=16, part=360):
    """Turn (radius, height) pairs, listed from the bottom up along the outside, about the upright axis. A colour for
    each ring may be given in place of one."""
    closed = part == 360
    columns = steps if closed else steps + 1
    points, paints, rings = [], [], []
    for k, (radius, height) in enumerate(profile):
        paint = colour[k] if isinstance(colour, list) else colour
        if radius == 0:
            rings.append([len(points)] * columns)
            points.append((0, height, 0))
            paints.append(paint)
            continue
        rings.append(range(len(points), len(points) + columns))
        for s in range(columns):
            a = math.radians(part) * s / steps
            points.append((radius * math.sin(a), height, radius * math.cos(a)))
            paints.append(paint)
    faces = []
    for k, (low, high) in enumerate(zip(rings, rings[1:])):
        if profile[k] == profile[k + 1]:
            continue  # a ring named twice ends one colour sharply and begins the next
        for s in range(steps):
            t = (s + 1) % columns
            face = dict.fromkeys((low[s], low[t], high[t], high[s]))
            if len(face) > 2:
                faces.append(tuple(face))
    return Shape(points, faces, paints)


def ball(size, colour, steps=12, rings=7):
    """About the origin; size is a radius or one for each axis."""
    x, y, z = size if isinstance(size, tuple) else (size,) * 3
    arc = [math.pi * k / rings for k in range(rings + 1)]
    profile = [(0 if k in (0, rings) else math.sin(a), -math.cos(a)) for k, a in enumerate(arc)]
    return lathe(profile, colour, steps).scaled(x, y, z)


def rod(radius, height, colour, steps=10, top=None, rounding=None):
    """An upright cylinder, or a cone when `top` gives another radius, with softened ends."""
    top = radius if top is None else top
    r = min(radius, height) * 0.15 if rounding is None else rounding
    end = [(top, height - r), (top - r, height), (0, height)] if top > r else [(0, height)]
    return lathe([(0, 0), (radius - r, 0), (radius, r), *end], colour, steps)


def ring(radius, thick, colour, steps=20, sides=6, flat=1.0):
    """A doughnut that lies about the origin; flat below 1 presses it down. A list of colours gives it stripes."""
    arc = [2 * math.pi * k / sides for k in range(sides + 1)]
    profile = [(radius + thick * math.sin(a), -thick * flat * math.cos(a)) for a in arc]
    return striped(profile, colour, steps) if isinstance(colour, list) else welded(lathe(profile, colour, steps))


def striped(profile, colours, steps, stripes=12):
    """A turned shape whose colours change around it, with clean edges."""
    gores = together(
        lathe(profile, colours[k % len(colours)], max(1, steps // stripes), 360 / stripes).turned(y=360 * k / stripes)
        for k in range(stripes))
    return gores.changed(parts=[0] * len(gores.points))


def welded(shape):
    """Make one point of those at the same place."""
    seen, to = {}, []
    for p, c in zip(shape.points, shape.paints):
        to.append(seen.setdefault(tuple(round(a, 5) for a in p) + c, len(seen)))
    first = {new: old for old, new in reversed(list(enumerate(to)))}
    pick = lambda values: [values[first[k]] for k in range(len(seen))]
    faces = [tuple(dict.fromkeys(to[i] for i in f)) for f in shape.faces]
    return Shape(pick(shape.points), [f for f in faces if len(f) > 2], pick(shape.paints), pick(shape.parts),
                 pick(shape.bones), pick(shape.uvs))


def plate(outline, thick, colour, rounding=0.0, steps=1):
    """A flat form cut out along an outline of (x, y) pairs, counter-clockwise, facing +z, the back at z 0."""
    n = len(outline)
    points = [(x, y, 0) for x, y in outline] + [(x, y, thick) for x, y in outline]
    faces = [tuple(range(n))[::-1], tuple(range(n, 2 * n))] + [(i, (i + 1) % n, (i + 1) % n + n, i + n)
                                                               for i in range(n)]
    plain = Shape(points, faces, colour)
    return softened(plain, rounding, steps) if rounding else plain


def star(points=5, outer=1.0, inner=0.5, turn=90):
    """An outline for `plate`."""
    return [(math.cos(a) * r, math.sin(a) * r)
            for k in range(points * 2)
            for a, r in [(math.radians(turn) + math.pi * k / points, inner if k % 2 else outer)]]


def heart(size=1.0, steps=18):
    """An outline for `plate`."""
    out = []
    for k in range(steps):
        t = 2 * math.pi * k / steps
        x = 16 * math.sin(t)**3
        y = 13 * math.cos(t) - 5 * math.cos(2 * t) - 2 * math.cos(3 * t) - math.cos(4 * t)
        out.append((-x * size / 16, y * size / 16))
    return out


def rounded(width, height, radius, steps=3):
    """An outline for `plate`: a rectangle with round corners."""
    out = []
    for k, (sx, sy) in enumerate(((1, 1), (-1, 1), (-1, -1), (1, -1))):
        for s in range(steps + 1):
            a = math.pi / 2 * (k + s / steps)
            out.append((sx * (width / 2 - radius) + radius * math.cos(a), sy *
                        (height / 2 - radius) + radius * math.sin(a)))
    return out


def curve(knots, steps=6, closed=False):
    """A smooth line through the knots."""
    knots = [Vector(k) for k in knots]
    n, out = len(knots), []
    spans = n if closed else n - 1
    for i in range(spans):
        a, b, c, d = (knots[(i + k) % n] if closed else knots[min(n - 1, max(0, i + k))] for k in (-1, 0, 1, 2))
        for s in range(steps):
            t = s / steps
            out.append(0.5 * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * t * t +
                              (3 * b - 3 * c + d - a) * t**3))
    return out if closed else out + [knots[-1]]


def along(path, section, colour, closed=False, up=(0, 1, 0), size=None, caps=True):
    """Draw a closed section of (side, height) pairs along a path. size(part of the way) scales it."""
    path = [Vector(p) for p in path]
    turning = sum(a * d - b * c for (a, b), (c, d) in zip(section, section[1:] + section[:1]))
    section = section[::-1] if turning < 0 else section
    n, m = len(path), len(section)
    points = []
    for i, p in enumerate(path):
        ahead = path[(i + 1) % n] - path[i - 1] if closed else path[min(n - 1, i + 1)] - path[max(0, i - 1)]
        side = Vector(up).cross(ahead).normalized()
        top = ahead.cross(side).normalized()
        k = size(i / (n - 1)) if size else 1
        points += [tuple(p + side * a * k + top * b * k) for a, b in section]
    rows = n if closed else n - 1
    faces = [(i * m + s, i * m + (s + 1) % m, (i + 1) % n * m + (s + 1) % m, (i + 1) % n * m + s)
             for i in range(rows)
             for s in range(m)]
    if caps and not closed:
        faces += [tuple(range(m))[::-1], tuple(range((n - 1) * m, n * m))]
    return Shape(points, faces, colour)


def tube(path, radius, colour, sides=8, **more):
    """A round pipe, rope or rail along a path."""
    arc = [-2 * math.pi * k / sides for k in range(sides)]
    return along(path, [(radius * math.sin(a), radius * math.cos(a)) for a in arc], colour, **more)


def melted(balls, colour, fineness=0.35, flat=None):
    """Balls of ((x, y, z), radius) that flow into one soft form. `flat` cuts it level below that height."""
    skin = toykit.blob("melted", [((x, -z, y), r) for (x, y, z), r in balls], toykit.material("none", (1, 1, 1)),
                       fineness)
    mesh = skin.data
    shape = Shape([(v.co.x, v.co.z, -v.co.y) for v in mesh.vertices], [tuple(p.vertices) for p in mesh.polygons],
                  colour)
    bpy.data.objects.remove(skin)
    bpy.data.meshes.remove(mesh)
    return shape.bent(lambda x, y, z: (x, max(y, flat), z)) if flat is not None else shape


def lettering(text, high, colour, thick=0.2):
    """Bold letters that face +z, about their middle; `thick` is a part of their height."""
    curve_ = bpy.data.curves.new("text", "FONT")
    curve_.body, curve_.align_x, curve_.align_y, curve_.resolution_u = text, "CENTER", "CENTER", 2
    curve_.extrude, curve_.offset = thick / 2, 0.025
    holder = toykit.link(curve_, "text")
    mesh = bpy.data.meshes.new_from_object(holder.evaluated_get(bpy.context.evaluated_depsgraph_get()))
    shape = Shape([tuple(v.co) for v in mesh.vertices], [tuple(p.vertices) for p in mesh.polygons], colour)
    bpy.data.objects.remove(holder)
    bpy.data.curves.remove(curve_)
    bpy.data.meshes.remove(mesh)
    return shape.scaled(high * 1.4)


# ---- finish: from a shape to what a graphics card draws


class Mesh:
    """Single corners with place, normal, colour (and bone and texture place), and triangles over them."""

    def __init__(self, corners, triangles):
        self.points, self.normals, self.paints, self.bones, self.uvs = (list(c) for c in zip(*corners))
        self.triangles = triangles


def finished(shape, ground=None, shade=0.75, reach=None, crease=60):
    """Clean normals and soft baked shadows: corners, joints and (with `ground` given as a height) the foot grow darker.
    `reach` is how far something throws its shade; `shade` 0 leaves the paint as it is."""
    corners, triangles = with_normals(shape, math.cos(math.radians(crease)))
    if shade:
        size = max(high - low for low, high in shape.bounds())
        light = daylight(corners, triangles, ground, reach or size * 0.25)
        corners = [(p, n, mix(c, deep(c), (1 - lit) * shade), b, uv) for (p, n, c, b, uv), lit in zip(corners, light)]
    return Mesh(corners, triangles)


def with_normals(shape, crease):
    """Large faces pull the normals at their corners, so a flat face stays flat and its bevel looks round."""
    normals, at = [], {}
    for k, face in enumerate(shape.faces):
        rim = [Vector(shape.points[i]) for i in face]
        area = sum((a.cross(b) for a, b in zip(rim, rim[1:] + rim[:1])), Vector())
        normals.append((area, area.normalized()))
        for i in face:
            at.setdefault(place(shape, i), []).append(k)
    seen, corners, triangles = {}, [], []
    for k, face in enumerate(shape.faces):
        facing = normals[k][1]
        mine = []
        for i in face:
            near = (normals[f] for f in at[place(shape, i)])
            normal = sum((area for area, way in near if way.dot(facing) > crease), Vector()).normalized()
            corner = (shape.points[i], tuple(round(a, 3)
                                             for a in normal), shape.paints[i], shape.bones[i], shape.uvs[i])
            if corner not in seen:
                seen[corner] = len(corners)
                corners.append(corner)
            mine.append(seen[corner])
        triangles += cut_up(mine, [corners[c][0] for c in mine])
    return corners, triangles


def place(shape, i):
    x, y, z = shape.points[i]
    return shape.parts[i], round(x, 4), round(y, 4), round(z, 4)


def cut_up(face, points):
    if len(face) == 3:
        return [tuple(face)]
    if len(face) == 4:
        a, b, c, d = (Vector(p) for p in points)
        if (a - c).length > (b - d).length:
            face = face[1:] + face[:1]
        return [(face[0], face[1], face[2]), (face[0], face[2], face[3])]
    facing = sum((Vector(a).cross(Vector(b)) for a, b in zip(points, points[1:] + points[:1])), Vector())
    out = []
    for a, b, c in tessellate_polygon([[Vector(p) for p in points]]):
        way = (Vector(points[b]) - Vector(points[a])).cross(Vector(points[c]) - Vector(points[a]))
        out.append((face[a], face[b], face[c]) if way.dot(facing) > 0 else (face[a], face[c], face[b]))
    return out


SKY = [
    Vector((math.cos(k * 2.39996) * r, y, math.sin(k * 2.39996) * r)) for k in range(48)
    for y in [1 - (2 * k + 1) / 48] for r in [math.sqrt(1 - y * y)]
]


def daylight(corners, triangles, ground, reach):
    """How open the sky is over each corner, 0 to 1."""
    tree = BVHTree.FromPolygons([c[0] for c in corners], triangles)
    known, out = {}, []
    for point, normal, *_ in corners:
        if (point, normal) not in known:
            known[point, normal] = openness(tree, Vector(point), Vector(normal), ground, reach)
        out.append(known[point, normal])
    return out


def openness(tree, point, normal, ground, reach):
    start = point + normal * reach * 0.01
    seen = total = 0.0
    for way in SKY:
        weight = way.dot(normal)
        if weight < 0.08:
            continue
        total += weight
        far = tree.ray_cast(start, way, reach)[3]
        if ground is not None and way.y < -0.02:
            floor = max(0, start.y - ground) / -way.y
            far = floor if far is None or floor < far else far
        seen += weight * min(1, far / reach if far is not None else 1)
    return seen / total if total else 1
