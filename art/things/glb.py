"""Writes prefabs: trees of named nodes with painted meshes, colliders, cameras and clips.

The games find nodes by name, and the same name may stand at many places (every step of the stair has its "paopao01"),
which Blender's own exporter can't write. A shape that stands in many nodes is stored once.
"""
import json
import math
import os
import struct
from dataclasses import dataclass, field

from shapes import turn_matrix


@dataclass(frozen=True)
class Material:
    name: str = "painted"
    colour: tuple = (1, 1, 1)
    rough: float = 0.55
    metal: float = 0.0
    alpha: float = 1.0
    glow: tuple = (0, 0, 0)
    unlit: bool = False
    both_sides: bool = False
    fog: bool = True
    added: bool = False  # adds its light to what is behind
    picture: str = ""  # a file beside the model's; the game may put another in its place
    scroll: tuple = None  # how far its picture moves in a second, in repeats


MATT, GLOSSY, GOLDEN = Material(), Material("glossy", rough=0.2), Material("golden", rough=0.25, metal=0.2)


@dataclass(eq=False)
class Node:
    """turn: degrees about x, y, z as the games read them. collider: what `box_collider` and its like give, or a list.
    extras: what the engine's prefabs may say of a node (prefab, animator, sun, fog ...)."""
    name: str
    mesh: object = None
    material: Material = Material()
    children: list = field(default_factory=list)
    at: tuple = (0, 0, 0)
    turn: tuple = (0, 0, 0)
    scale: tuple = (1, 1, 1)
    collider: object = None
    active: bool = True
    extras: dict = field(default_factory=dict)
    view: float = 0  # a camera with this upright angle of view
    bones: list = None  # nodes that carry the mesh's points, by the numbers that the shape's parts were put on
    rest: tuple = None  # where a bone that hangs below others is in the resting figure


def box_collider(width, height, depth, at=(0, 0, 0)):
    return {"shape": "box", "size": [width, height, depth], "center": list(at)}


def sphere_collider(radius, at=(0, 0, 0)):
    return {"shape": "sphere", "radius": radius, "center": list(at)}


def disc_collider(radius, at=(0, 0, 0)):
    """Flat and round, facing along z."""
    return {"shape": "disc", "radius": radius, "center": list(at)}


def mesh_collider():
    return {"shape": "mesh"}


def write(path, root, clips=None):
    """clips: name -> {node: {"at" | "turn" | "scale": [(seconds, (x, y, z)), ...]}}; "translation" and "rotation"
    (a quaternion) are written as they are."""
    file = File(os.path.dirname(path))
    file.add_node(root)
    file.add_skins()
    for name, moves in (clips or {}).items():
        file.add_clip(name, moves)
    file.save(path)


class File:

    def __init__(self, folder):
        self.folder = folder
        self.pictures = {}
        self.data = bytearray()
        self.json = {
            "asset": {
                "version": "2.0"
            },
            "scene": 0,
            "scenes": [{
                "nodes": [0]
            }],
            "nodes": [],
            "accessors": [],
            "bufferViews": []
        }
        self.numbers = {}  # node -> its number
        self.meshes = {}
        self.materials = {}

    def add_node(self, node):
        number = self.numbers[node] = len(self.json["nodes"])
        entry = {"name": node.name}
        self.json["nodes"].append(entry)
        if any(node.at):
            entry["translation"] = rounded(node.at)
        if any(node.turn):
            entry["rotation"] = quaternion(node.turn)
        if node.scale != (1, 1, 1):
            entry["scale"] = rounded(node.scale)
        if node.mesh:
            entry["mesh"] = self.mesh_number(node)
        if node.view:
            entry["camera"] = len(self.json.setdefault("cameras", []))
            self.json["cameras"].append({
                "type": "perspective",
                "perspective": {
                    "yfov": round(node.view * 0.01745329, 5),
                    "znear": 0.3,
                    "zfar": 1600
                }
            })
        extras = {
            **node.extras,
            **({
                "collider": node.collider
            } if node.collider else {}),
            **({} if node.active else {
                   "active": False
               })
        }
        if extras:
            entry["extras"] = extras
        if node.children:
            entry["children"] = [self.add_node(child) for child in node.children]
        return number

    def mesh_number(self, node):
        key = id(node.mesh), node.material
        if key not in self.meshes:
            mesh, corners = node.mesh, node.mesh.points
            attributes = {
                "POSITION": self.accessor(on_grid(corners), "f", "VEC3", bounds=True),
                "NORMAL": self.accessor(mesh.normals, "f", "VEC3")
            }
            if any(min(paint) < 0.999 for paint in mesh.paints):
                attributes["COLOR_0"] = self.accessor([(*paint, 1)[:4] for paint in mesh.paints],
                                                      "H",
                                                      "VEC4",
                                                      scale=65535)
            if any(any(uv) for uv in mesh.uvs):
                attributes["TEXCOORD_0"] = self.accessor(mesh.uvs, "f", "VEC2")
            if node.bones:
                joints, weights = zip(*map(influences, mesh.bones))
                attributes["JOINTS_0"] = self.accessor(joints, "B", "VEC4")
                attributes["WEIGHTS_0"] = self.accessor(weights, "B", "VEC4", scale=255)
            indices = self.accessor([(i,) for t in mesh.triangles for i in t],
                                    "H" if len(corners) < 65536 else "I",
                                    "SCALAR",
                                    target=34963)
            self.meshes[key] = len(self.json.setdefault("meshes", []))
            self.json["meshes"].append({
                "name": node.name,
                "primitives": [{
                    "attributes": attributes,
                    "indices": indices,
                    "material": self.material_number(node.material)
                }]
            })
        return self.meshes[key]

    def material_number(self, m):
        if m not in self.materials:
            self.materials[m] = len(self.json.setdefault("materials", []))
            entry = {
                "name": m.name,
                "pbrMetallicRoughness": {
                    "baseColorFactor": rounded((*m.colour, m.alpha)),
                    "roughnessFactor": m.rough,
                    "metallicFactor": m.metal
                }
            }
            if m.alpha < 1 or m.added or m.picture.endswith(".png"):
                entry["alphaMode"] = "BLEND"
            if m.picture:
                entry["pbrMetallicRoughness"]["baseColorTexture"] = {"index": self.picture_number(m.picture)}
            extras = {**({} if m.fog else {"fog": False}), **({"additive": True} if m.added else {})}
            if m.scroll:
                extras["scroll"] = rounded(m.scroll)
            if extras:
                entry["extras"] = extras
            if any(m.glow):
                entry["emissiveFactor"] = rounded(m.glow)
            if m.both_sides:
                entry["doubleSided"] = True
            if m.unlit:
                entry["extensions"] = {"KHR_materials_unlit": {}}
                self.json["extensionsUsed"] = ["KHR_materials_unlit"]
            self.json["materials"].append(entry)
        return self.materials[m]

    def picture_number(self, name):
        if name not in self.pictures:
            self.pictures[name] = len(self.pictures)
            with open(os.path.join(self.folder, name), "rb") as picture:
                content = picture.read()
            view = {"buffer": 0, "byteOffset": len(self.data), "byteLength": len(content)}
            self.data += content + bytes(-len(content) % 4)
            self.json["bufferViews"].append(view)
            kind = "image/png" if name.endswith(".png") else "image/jpeg"
            self.json.setdefault("images", []).append({
                "bufferView": len(self.json["bufferViews"]) - 1,
                "mimeType": kind,
                "name": os.path.basename(name) if os.path.isabs(name) else name
            })
            self.json.setdefault("textures", []).append({"source": self.pictures[name], "sampler": 0})
            self.json["samplers"] = [{"magFilter": 9729, "minFilter": 9987, "wrapS": 10497, "wrapT": 10497}]
        return self.pictures[name]

    def add_skins(self):
        for node, number in self.numbers.items():
            if node.bones:
                self.json["nodes"][number]["skin"] = len(self.json.setdefault("skins", []))
                rest = [(1, 0, 0, 0, 0, 1, 0, 0, 0, 0, 1, 0, *(-a for a in bone.rest or bone.at), 1)
                        for bone in node.bones]
                self.json["skins"].append({
                    "joints": [self.numbers[b] for b in node.bones],
                    "inverseBindMatrices": self.accessor(rest, "f", "MAT4")
                })

    def add_clip(self, name, moves):
        paths = {"at": ("translation", "VEC3"), "turn": ("rotation", "VEC4"), "scale": ("scale", "VEC3")}
        exact = {"translation": ("translation", "VEC3"), "rotation": ("rotation", "VEC4")}
        clip = {"name": name, "samplers": [], "channels": []}
        for node, ways in moves.items():
            for way, keys in ways.items():
                path, kind = (paths | exact)[way]
                values = [v if way in exact else quaternion(v) if way == "turn" else [round(a * 512) / 512 for a in v]
                          for _, v in keys]
                clip["channels"].append({
                    "sampler": len(clip["samplers"]),
                    "target": {
                        "node": self.numbers[node],
                        "path": path
                    }
                })
                clip["samplers"].append({
                    "input": self.accessor([(t,) for t, _ in keys], "f", "SCALAR", bounds=True, target=None),
                    "output": self.accessor(values, "f", kind, target=None)
                })
        self.json.setdefault("animations", []).append(clip)

    def accessor(self, rows, code, kind, bounds=False, scale=None, target=34962):
        values = [round(v * scale) if scale else v for row in rows for v in row]
        start = len(self.data)
        self.data += struct.pack(f"<{len(values)}{code}", *values)
        self.data += bytes(-len(self.data) % 4)
        view = {"buffer": 0, "byteOffset": start, "byteLength": len(self.data) - start}
        if target and kind != "MAT4":
            view["target"] = target
        self.json["bufferViews"].append(view)
        entry = {
            "bufferView": len(self.json["bufferViews"]) - 1,
            "count": len(rows),
            "type": kind,
            "componentType": {
                "f": 5126,
                "H": 5123,
                "I": 5125,
                "B": 5121
            }[code]
        }
        if scale:
            entry["normalized"] = True
        if bounds:
            # as the stored 32-bit numbers, or a strict reader complains
            single = [struct.unpack("<f", struct.pack("<f", v))[0] for v in values]
            width = len(rows[0])
            entry["min"] = [min(single[k::width]) for k in range(width)]
            entry["max"] = [max(single[k::width]) for k in range(width)]
        self.json["accessors"].append(entry)
        return len(self.json["accessors"]) - 1

    def save(self, path):
        self.json["buffers"] = [{"byteLength": len(self.data)}] if self.data else []
        filled = {name: part for name, part in self.json.items() if part != []}  # glTF allows no empty lists
        text = json.dumps(filled, separators=(",", ":"), ensure_ascii=False).encode()
        text += b" " * (-len(text) % 4)
        with open(path, "wb") as out:
            out.write(struct.pack("<III", 0x46546C67, 2, 28 + len(text) + len(self.data)))
            out.write(struct.pack("<II", len(text), 0x4E4F534A) + text)
            out.write(struct.pack("<II", len(self.data), 0x004E4942) + bytes(self.data))


def influences(bones):
    """Four joints and their weights, from the number of one bone or a list of (bone, weight), the strongest first."""
    pairs = [(bones, 1)] if isinstance(bones, int) else bones
    steps = [round(weight * 255 / sum(w for _, w in pairs)) for _, weight in pairs]
    steps[0] += 255 - sum(steps)
    unused = [0] * (4 - len(pairs))
    return [bone for bone, _ in pairs] + unused, [step / 255 for step in steps] + unused


def on_grid(points):
    """To some 8000 steps across the shape each way: nobody sees it, and the file packs to half."""
    sizes = [max(axis) - min(axis) for axis in zip(*points)]
    steps = [2.0**(math.floor(math.log2(max(size, 0.01))) - 12) for size in sizes]
    return [tuple(round(a / step) * step for a, step in zip(point, steps)) for point in points]


def rounded(values):
    return [round(v, 5) for v in values]


def quaternion(turn):
    w, x, y, z = turn_matrix(*turn).to_quaternion()
    return rounded((x, y, z, w))
