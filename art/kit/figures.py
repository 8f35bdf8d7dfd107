"""The finished figure: bones and meshes as one .glb, shaded softly where surfaces meet, with dyes that games change."""
import math
import random

import bpy
from mathutils import Matrix, Vector
from mathutils.bvhtree import BVHTree
from mathutils.interpolate import poly_3d_calc

import skeleton
import toykit
from soft import DYES, linear, mixed

SHADE = (0.80, 0.62, 0.72)  # what deep corners are multiplied by: a warm tone keeps colours clean


class Figure:
    """The bones of one person and the meshes on them, ready to be written as one .glb."""

    def __init__(self, name, body):
        toykit.reset()
        self.body = body
        self.rig = toykit.rig(name, skeleton.bones(body.build.joints()))

    def mesh(self, name, soft, look=None, around=(), wrap=None, parent=None):
        """A mesh that bends with the bones.

        `look`: an image for its dyes; `around`: surfaces that throw shade on it; `wrap`: where the image lies instead,
        a function of a face's places and normals.
        """
        soft = soft.tidy()
        ob = _object(name, soft, look, around, wrap)
        for i, bones in enumerate(soft.bones):
            for bone, weight in _strongest(self._bones(bones, soft.points[i])):
                group = ob.vertex_groups.get(bone) or ob.vertex_groups.new(name=bone)
                group.add([i], weight, "REPLACE")
        ob.modifiers.new("rig", "ARMATURE").object = self.rig
        ob.parent = parent or self.rig
        return ob

    def _bones(self, bones, point):
        if isinstance(bones, str):
            return {bones: 1}
        return bones if isinstance(bones, dict) else (bones or self.body.bones)(point)

    def group(self, name):
        """A bare node for meshes that belong together."""
        ob = toykit.link(None, name)
        ob.parent = self.rig
        return ob

    def node(self, name, at=(0, 0, 0), bone=None, parent=None, box=None):
        """A bare node, upright in the resting figure, `at` from the ground. `box`: width, depth and height to touch."""
        ob = toykit.link(None, name)
        if box:
            ob["collider"] = {"shape": "box", "size": [box[0], box[2], box[1]]}
        if bone:
            ob.parent, ob.parent_type, ob.parent_bone = self.rig, "BONE", bone
        else:
            ob.parent = parent or self.rig
        bpy.context.view_layer.update()
        ob.matrix_world = Matrix.Translation(at)
        bpy.context.view_layer.update()
        return ob

    def mark(self, name, at):
        """A bare node beside the bones, on the root of the file."""
        toykit.link(None, name).location = at

    def part(self, name, soft, parent, look=None, around=(), fade=None):
        """A mesh that hangs rigidly on a node.

        `fade`: its dyes come from one of the look's fades: the number of that, and how far along it a place is.
        """
        soft = soft.tidy()
        ob = _object(name, soft, look, around, fade=fade)
        origin = parent.matrix_world.translation
        ob.data.transform(Matrix.Translation(-origin))
        ob.parent = parent
        return ob

    def save(self, path):
        toykit.keep_corner_colours()
        # "current frame": otherwise what hangs on a bone loses its own children
        bpy.ops.export_scene.gltf(filepath=path, export_format="GLB", export_animations=False,
                                  export_current_frame=True, export_extras=True)


def _strongest(bones):
    kept = sorted(((weight, bone) for bone, weight in bones.items() if weight > 0.02), reverse=True)[:4]
    whole = sum(weight for weight, _ in kept)
    return [(bone, weight / whole) for weight, bone in kept]


def _object(name, soft, look, around, wrap=None, fade=None):
    mesh = bpy.data.meshes.new(name)
    mesh.from_pydata(soft.points, [], [corners for corners, _ in soft.faces])
    mesh.use_auto_smooth, mesh.auto_smooth_angle = True, math.radians(65)
    for polygon in mesh.polygons:
        polygon.use_smooth = True
    shades = _shades(mesh, soft, around)
    _settle(mesh, soft, shades)
    if look:
        places = mesh.uv_layers.new(name="dye").data
        for corner, place in enumerate(_wrapped(mesh, soft, wrap) if wrap else _dyed(soft, look, fade)):
            places[corner].uv = place
    colours = mesh.color_attributes.new("Color", "FLOAT_COLOR", "CORNER").data
    painted = ((i, (1, 1, 1) if paint in DYES else linear(paint))
               for corners, paints in soft.faces for i, paint in zip(corners, paints))
    for corner, (i, colour) in enumerate(painted):
        colours[corner].color = (*(c * (1 - (1 - shade) * shades[i]) for c, shade in zip(colour, SHADE)), 1)
    mesh.materials.append(_painted(look))
    return toykit.link(mesh, name)


def _dyed(soft, look, fade):
    """Where each corner of a face finds its dye: across by the dye, down by its height."""
    top, low = max(p.z for p in soft.points), min(p.z for p in soft.points)
    for corners, paints in soft.faces:
        for i, paint in zip(corners, paints):
            column = DYES.index(paint) + 1 if paint in DYES else 0
            high = (soft.points[i].z - low) / (top - low)
            if column and fade:
                column, high = len(DYES) + 1 + fade[0], 1 - fade[1](soft.points[i])
            # off the upper and lower edge, where the picture repeats
            yield (column + 0.5) * CELL / look.size[0], 0.03 + 0.94 * high


def _wrapped(mesh, soft, wrap):
    for corners, _ in soft.faces:
        yield from wrap([soft.points[i] for i in corners], [mesh.vertices[i].normal for i in corners])


def _settle(mesh, soft, shades):
    """What is painted on a surface gets its normals and shades from there, so that no edge shows."""
    below = [corners for i, (corners, _) in enumerate(soft.faces) if i not in soft.drawn]
    if not soft.flat or not below:
        return
    tree = BVHTree.FromPolygons(soft.points, below)
    mesh.calc_normals_split()
    normals = [loop.normal.copy() for loop in mesh.loops]
    own = {}
    for i in soft.flat:
        place, _, face, _ = tree.find_nearest(soft.points[i])
        parts = poly_3d_calc([soft.points[k] for k in below[face]], place)
        shades[i] = sum(part * shades[k] for part, k in zip(parts, below[face]))
        own[i] = sum((part * mesh.vertices[k].normal for part, k in zip(parts, below[face])), Vector()).normalized()
    mesh.normals_split_custom_set([own.get(loop.vertex_index, normal) for loop, normal in zip(mesh.loops, normals)])


RAYS = 40
REACH = 0.2  # how far away things still throw shade, in metres


def _shades(mesh, soft, around):
    """How deep in a corner each point lies, 0 to 1."""
    points, faces = [], []
    for other in (soft, *around):
        faces += [tuple(i + len(points) for i in corners) for k, (corners, _) in enumerate(other.faces)
                  if k not in other.drawn]
        points += other.points
    tree = BVHTree.FromPolygons(points, faces)
    random.seed(1)
    ways = [Vector((random.gauss(0, 1), random.gauss(0, 1), random.gauss(0, 1))).normalized() for _ in range(RAYS)]
    shades = []
    for vertex in mesh.vertices:
        start = vertex.co + vertex.normal * 0.006
        total = hit = 0
        for way in ways:
            weight = way.dot(vertex.normal)
            total += abs(weight)
            found = tree.ray_cast(start, way if weight > 0 else -way, REACH)
            if found[0]:
                hit += abs(weight) * (1 - found[3] / REACH)
        shades.append(min(1, hit / total * 1.3 + soft.shade.get(vertex.index, 0)))
    return shades


# ---- dyes

CELL = 8  # pixels


def look(name, *rows, fades=()):
    """The picture that a dyed mesh wears: a column for fixed colours (white) and one for each of DYES.

    A row holds the four colours; more rows run from the top of the mesh to its bottom. `fades`: colours with a
    further column each, which runs from that colour to the main dye.
    """
    tall = CELL * len(rows)
    image = bpy.data.images.new(name, CELL * (len(DYES) + 1 + len(fades)), tall)
    pixels = []
    for y in range(tall):  # from the bottom up
        at = (1 - (y + 0.5) / tall) * len(rows) - 0.5
        first = min(max(math.floor(at), 0), len(rows) - 1)
        second = min(first + 1, len(rows) - 1)
        dyes = [mixed(a, b, min(1, max(0, at - first))) for a, b in zip(rows[first], rows[second])]
        for colour in ("#ffffff", *dyes, *(mixed(dyes[0], own, y / (tall - 1)) for own in fades)):
            pixels += [*toykit.hex_rgb(colour), 1] * CELL
    image.pixels = pixels
    image.pack()
    return image


def _painted(look):
    """Vertex colours, times the picture for the dyes."""
    name = look.name if look else "painted"
    if name in bpy.data.materials:
        return bpy.data.materials[name]
    material = toykit.material(name, (1, 1, 1), 0.6)
    nodes, links = material.node_tree.nodes, material.node_tree.links
    reader = nodes.new("ShaderNodeTexImage" if look else "ShaderNodeVertexColor")
    if look:
        reader.image = look
    else:
        reader.layer_name = "Color"
    links.new(reader.outputs["Color"], nodes["Principled BSDF"].inputs["Base Color"])
    return material
