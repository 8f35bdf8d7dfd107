"""Writes a .glb that holds the bare skeleton and its clips: no mesh, few keys, turns in 16 bits."""
import json
import math
import os
import struct
import tempfile

import toykit
from mathutils import Quaternion, Vector
from skeleton import BONES, bones

FLOAT, SHORT = 5126, 5122
SLACK = 0.4  # degrees that a bone may stray from its sampled way, more for the ends of the limbs
LOOSE = {"UpperArm": 0.7, "LowerArm": 0.8, "Hand": 1.5, "Foot": 0.8, "Toes": 3, "Collar": 0.7}
SLIP = 0.0015  # metres that the hips may


def write(path, clips):
    """clips: list of (name, seconds between frames, frames of Clip.frames, notes for the game)."""
    nodes, scene = _skeleton()
    file = _File(nodes, scene)
    moved = [bone for bone in BONES if any(_moves(bone, frames) for _, _, frames, _ in clips)]
    for clip in clips:
        file.add(*clip, moved)
    file.save(path)


def _skeleton():
    """The bare bones as Blender writes them, so that they agree with those of every character."""
    toykit.reset()
    toykit.rig("rig", bones())
    with tempfile.TemporaryDirectory() as folder:
        path = os.path.join(folder, "rig.glb")
        toykit.export(path)
        data = open(path, "rb").read()
    gltf = json.loads(data[20:20 + struct.unpack_from("<I", data, 12)[0]])
    return gltf["nodes"], gltf["scenes"]


class _File:
    def __init__(self, nodes, scenes):
        self.json = {"asset": {"version": "2.0"}, "scene": 0, "scenes": scenes, "nodes": nodes,
                     "animations": [], "accessors": [], "bufferViews": []}
        self.parts = {FLOAT: bytearray(), SHORT: bytearray()}
        self.known = {}
        self.number = {node["name"]: i for i, node in enumerate(nodes)}
        self.rest = {}
        for i in scenes[0]["nodes"]:
            self._rest_turns(i, Quaternion())
        for node in nodes:
            node.pop("scale", None)

    def _rest_turns(self, i, parent):
        node = self.json["nodes"][i]
        x, y, z, w = node.get("rotation", (0, 0, 0, 1))
        self.rest[node["name"]] = parent @ Quaternion((w, x, y, z))
        for child in node.get("children", ()):
            self._rest_turns(child, self.rest[node["name"]])

    def add(self, name, step, frames, notes, moved):
        """`moved`: bones that some clip of the file moves; a clip without a track for one would leave it as it was."""
        animation = {"name": name, "extras": notes, "samplers": [], "channels": []}
        for bone in moved:
            before = self.rest[BONES[bone][2] or "rig"].inverted()
            turns = _one_way([(before @ _upright(turned[bone]) @ self.rest[bone]).normalized() for _, turned in frames])
            kept = _needed(turns, Quaternion.slerp, _angle, LOOSE.get(bone[1:], SLACK))
            rows = [[round(part * 32767) for part in (q.x, q.y, q.z, q.w)] for q in (turns[i] for i in kept)]
            self._track(animation, bone, "rotation", step, kept, self._accessor(SHORT, "VEC4", rows))
        places = [Vector((at.x, at.z, -at.y)) for at, _ in frames]
        kept = _needed(places, Vector.lerp, lambda a, b: (a - b).length, SLIP)
        rows = [tuple(places[i]) for i in kept]
        self._track(animation, "hips", "translation", step, kept, self._accessor(FLOAT, "VEC3", rows))
        self.json["animations"].append(animation)

    def _track(self, animation, bone, path, step, kept, output):
        times = self._accessor(FLOAT, "SCALAR", [(i * step,) for i in kept])
        target = {"node": self.number[bone], "path": path}
        animation["channels"].append({"sampler": len(animation["samplers"]), "target": target})
        animation["samplers"].append({"input": times, "output": output})

    def _accessor(self, kind, shape, rows):
        data = b"".join(struct.pack(f"<{len(row)}{'f' if kind == FLOAT else 'h'}", *row) for row in rows)
        if (kind, shape, data) not in self.known:
            part = self.parts[kind]
            entry = {"bufferView": 0 if kind == FLOAT else 1, "byteOffset": len(part), "componentType": kind,
                     "count": len(rows), "type": shape}
            if kind == SHORT:
                entry["normalized"] = True
            if shape == "SCALAR":
                entry["min"], entry["max"] = ([float(f"{row[0]:.7g}")] for row in (rows[0], rows[-1]))
            part += data
            self.known[kind, shape, data] = len(self.json["accessors"])
            self.json["accessors"].append(entry)
        return self.known[kind, shape, data]

    def save(self, path):
        floats, shorts = self.parts.values()
        self.json["bufferViews"] = [{"buffer": 0, "byteOffset": 0, "byteLength": len(floats)},
                                    {"buffer": 0, "byteOffset": len(floats), "byteLength": len(shorts)}]
        self.json["buffers"] = [{"byteLength": len(floats) + len(shorts)}]
        text = json.dumps(self.json, separators=(",", ":")).encode()
        text += b" " * (-len(text) % 4)
        body = bytes(floats + shorts)
        body += b"\0" * (-len(body) % 4)
        with open(path, "wb") as file:
            file.write(struct.pack("<4sII", b"glTF", 2, 28 + len(text) + len(body)))
            file.write(struct.pack("<I4s", len(text), b"JSON") + text + struct.pack("<I4s", len(body), b"BIN\0") + body)


def _moves(bone, frames):
    return any(_angle(Quaternion(), turned[bone]) > LOOSE.get(bone[1:], SLACK) for _, turned in frames)


def _upright(turn):
    """From z up to y up."""
    return Quaternion((turn.w, turn.x, turn.z, -turn.y))


def _one_way(turns):
    """Neighbours on the same side, so that plain blending takes the short way."""
    for before, turn in zip(turns, turns[1:]):
        if before.dot(turn) < 0:
            turn.negate()
    return turns


def _angle(a, b):
    return math.degrees(2 * math.acos(min(1, abs(a.normalized().dot(b.normalized())))))


def _needed(values, between, distance, slack):
    """Numbers of the keys that stay: all others lie on the lines between their neighbours."""
    kept, start = [0], 0
    while start < len(values) - 1:
        end = start + 1
        while end + 1 < len(values) and all(
                distance(between(values[start], values[end + 1], (i - start) / (end + 1 - start)), values[i]) <= slack
                for i in range(start + 1, end + 1)):
            end += 1
        kept.append(end)
        start = end
    return kept[:1] if len(kept) == 2 and distance(values[0], values[-1]) <= slack else kept
