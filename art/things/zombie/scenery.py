"""What all arenas are built with: ground, lanes, gates, signs, lamps, and the arena's own node."""
import math
import os
import random

import bpy

import toykit
from glb import Material, Node
from shapes import *
from zombie.baking import Baker, glowing, light
from zombie.town import LIT
from zombie.view import GATE_DEPTH, GATE_SPACING, SPAWNS, on_lane

BAKED = Material("baked", unlit=True)
HALO = Material("halo", unlit=True, added=True, fog=False)
WARM, FLAME, NEON_PINK, NEON_BLUE, NIGHT = (
    tint(c) for c in ("#ffd27a", "#ff9a3c", "#ff5fb4", "#4fe3ff", "#241a4a"))
IRON, TIMBER, BONE = tint("#3b3766"), tint("#b9743f"), tint("#fff1d6")
NO_SHADOW = {"shadow": False}
FONT = os.path.join(
    os.path.dirname(__file__),
    "../../../node_modules/@fontsource/zcool-kuaile/files/zcool-kuaile-chinese-simplified-400-normal.woff")


def arena(name, weather, near, far, turning=()):
    """`near` gets a mesh of its own, which is stored more finely. `turning`: (shape, place, seconds a round) of wheels."""
    near, far = lit_windows(together(near)), lit_windows(together(far))
    baker = Baker(near + far, weather)
    wheels = {
        Node(f"wheel{k}", baker.moving(shape, at), BAKED, at=at, extras=NO_SHADOW): seconds
        for k, (shape, at, seconds) in enumerate(turning)
    }
    parts = [
        Node("near", baker.still(near), BAKED, extras=NO_SHADOW),
        Node("far", baker.still(far), BAKED, extras=NO_SHADOW),
        Node("halos", baker.halos(), HALO, extras=NO_SHADOW), *wheels
    ]
    rounds = {
        wheel: {
            "turn": [(seconds * k / 12, (0, 0, -30 * k)) for k in range(13)]
        } for wheel, seconds in wheels.items()
    }
    return Node(name, children=spawn_points() + parts), {"turn": rounds} if rounds else None


def spawn_points():
    return [Node(f"ZombieBorn{k + 1}", at=on_lane(*spawn)) for k, spawn in enumerate(SPAWNS)]


def lit_windows(shape):
    """The lit panes and lamps of the town's shapes glow in the evening."""
    colours = {LIT: tint("#ffb648"), pale(LIT, 0.3): tint("#ffe49a"), pale(YELLOW, 0.6): tint("#fff3c4")}
    marks = glowing(shape).bones
    return shape.changed(
        paints=[colours.get(paint, paint) for paint in shape.paints],
        bones=[new if paint in colours else old for paint, old, new in zip(shape.paints, shape.bones, marks)])


def at_gate(lane, shape):
    return shape.at(lane * GATE_SPACING, 0, -GATE_DEPTH)


# ---- flat forms


def disc(radius, steps=16):
    """The outline of a disc."""
    return [
        (math.cos(2 * math.pi * k / steps) * radius, math.sin(2 * math.pi * k / steps) * radius) for k in range(steps)
    ]


def arch(wide, high, steps=8):
    """The outline of an arch that stands on the ground."""
    r = wide / 2
    return [(-r, 0), (r, 0)] + [
        (math.cos(math.pi * k / steps) * r, high - r + math.sin(math.pi * k / steps) * r) for k in range(steps + 1)
    ]


def blot(radius, seed, steps=14, wobble=0.22):
    """The uneven outline of a blot."""
    dice = random.Random(seed)
    phase = dice.uniform(0, 6), dice.uniform(0, 6)
    swell = lambda a: 1 + wobble * (math.sin(3 * a + phase[0]) * 0.6 + math.sin(2 * a + phase[1]) * 0.7)
    return [(x * swell(math.atan2(y, x)), y * swell(math.atan2(y, x))) for x, y in disc(radius, steps)]


def sheet(outline, colour, z=0.0):
    """A flat form that faces +z."""
    return Shape([(x, y, z) for x, y in outline], [tuple(range(len(outline)))], colour)


def decal(outline, colour, layer=1):
    """A flat form painted on the ground. A higher layer covers a lower."""
    return sheet(outline, colour, layer * 0.008).turned(x=-90)


def words(text, high, colour):
    """Flat letters that face +z, about their middle."""
    letters = bpy.data.curves.new("text", "FONT")
    letters.font = bpy.data.fonts.load(FONT, check_existing=True)
    letters.body, letters.resolution_u = text, 1
    holder = toykit.link(letters, "text")
    mesh = bpy.data.meshes.new_from_object(holder.evaluated_get(bpy.context.evaluated_depsgraph_get()))
    shape = Shape([tuple(v.co) for v in mesh.vertices], [tuple(p.vertices) for p in mesh.polygons], colour)
    bpy.data.objects.remove(holder)
    (left, right), (low, top), _ = shape.bounds()
    return shape.at(-(left + right) / 2, -(low + top) / 2).scaled(high / (top - low))


# ---- the ground


def land(colour):
    return decal([(-31, -2), (31, -2), (31, 58), (-31, 58)], colour, 0)


def varied(colour, dice, amount=0.14):
    return dim(colour, 1 - dice.uniform(0, amount * 2))


def paving(size, colour_at, near=1.0, far=GATE_DEPTH + 1, layer=1, bond=0.5):
    """Slabs in rows. colour_at(x, ahead, column, row) gives a colour, or None for no slab."""
    dice, slabs = random.Random(1), []
    slab = rounded(size * 0.93, size * 0.9, size * 0.1, 1)
    for row in range(round((far - near) / size)):
        ahead = near + (row + 0.5) * size
        reach = round((ahead + 3) * 0.7 / size)
        for column in range(-reach, reach + 1):
            x = (column + bond * (row % 2)) * size
            colour = colour_at(x, ahead, column, row)
            if colour:
                outline = slab if ahead < 9 else rounded(size * 0.93, size * 0.88, 0, 1)[::2]
                slabs.append(decal(outline, varied(colour, dice, 0.08), layer).at(x, 0, -ahead))
    return together(slabs)


def strip(lane, near, far, wide, colour, layer=2, aside=0.0):
    """A band along a lane. It narrows toward the player, where the lanes come together; `wide` holds at the gate."""
    edge = lambda ahead, side: (on_lane(lane, ahead)[0] + (aside + side * wide / 2) * taper(ahead), ahead)
    return decal([edge(near, -1), edge(near, 1), edge(far, 1), edge(far, -1)], colour, layer)


def taper(ahead):
    return 0.25 + 0.75 * ahead / GATE_DEPTH


def steps_along(near, far, gap):
    return [near + gap * k for k in range(int((far - near) / gap) + 1)]


def strewn(count, seed, make, near=3.0, far=21.0):
    """make(k) at random places of the ground, as many near as far on the screen."""
    dice = random.Random(seed)
    places = [near * (far / near)**dice.random() for _ in range(count)]
    return together(
        make(k).turned(y=dice.uniform(0, 360)).at(dice.uniform(-0.5, 0.5) * (ahead + 2.5), 0, -ahead)
        for k, ahead in enumerate(places))


def puddle(radius, seed, colour=tint("#35d6b0")):
    """A puddle of something that glows."""
    pool = decal(blot(radius, seed), dim(colour, 0.45), 5) + decal(blot(radius * 0.8, seed), colour, 6)
    bubbles = together(
        ball(radius * size, pale(colour, 0.4), 7, 4).at(x * radius, 0.04, z * radius)
        for x, z, size in ((0.2, 0.1, 0.11), (-0.3, -0.2, 0.07)))
    return glowing(pool + bubbles) + light(colour, radius * 3.2).at(0, 0.4, 0)


def boulder(size, colour, seed=0):
    dice = random.Random(seed)
    return ball((size, size * 0.7, size * 0.85), colour, 6,
                4).bent(lambda *p: [a * dice.uniform(0.85, 1.15) for a in p]).faceted().at(0, size * 0.3, 0)


def tuft(size, colour):
    blades = (sheet([(-0.12, 0), (0.12, 0), (lean, high)], [dim(colour, 0.7)] * 2 + [pale(colour, 0.12)]).at(lean * 0.4)
              for lean, high in ((-0.5, 0.7), (0.05, 1), (0.55, 0.65)))
    front = together(blades).scaled(size)
    return front + front.inside_out()


# ---- gates, signs, lamps


def doorway(wide, high, frame, shine, outline=None):
    """A dark opening with a coloured glow on its floor: zombies stand out against it."""
    outline = outline or arch(wide, high)
    inside = sheet(outline, NIGHT, 0.32).fading(dim(shine, 0.42), high * 0.8, -0.3)
    rim = plate([(x * (1 + 0.5 / wide), y * (1 + 0.25 / high)) for x, y in outline], 0.3, frame)
    return rim + glowing(inside) + light(shine, 5.5, power=1.5).at(0, 1.1, 1.4)


def neon(text, high, colour, board=NIGHT):
    """A board with glowing letters in a glowing frame, about its middle."""
    wide, tall = high * (len(text) * 1.08 + 0.7), high * 1.6
    frame = glowing(sheet(rounded(wide, tall, high * 0.35), colour, 0.21))
    face = glowing(sheet(rounded(wide - high * 0.2, tall - high * 0.2, high * 0.27), mix(board, colour, 0.04), 0.23))
    letters = glowing(words(text, high, pale(colour, 0.45)).at(0, 0, 0.26))
    back = plate(rounded(wide + 0.14, tall + 0.14, high * 0.4), 0.2, IRON)
    return back + frame + face + letters + light(colour, wide * 1.3, power=1.4).at(0, 0, 1) + light(
        colour, 0, wide * 0.62).at(0, 0, -wide * 0.5)


def signboard(text, high, colour, ink):
    """A sign of painted wood."""
    board = plate(rounded(high * (len(text) * 1.08 + 0.6), high * 1.5, high * 0.15, 1), high * 0.15, colour)
    return board + words(text, high, ink).at(0, 0, high * 0.15 + 0.02)


def bulb(colour, size=0.09):
    return glowing(sheet(disc(size, 7), pale(colour, 0.45))) + light(colour, 0, size * 3.4)


def sag(start, end, drop, count):
    """Places along a hanging rope."""
    return [(x, y - drop * 4 * k / count * (1 - k / count), z)
            for k in range(count + 1)
            for x, y, z in [mix(start, end, k / count)]]


def garland(start, end, drop, count, ornament, thick=0.015):
    """A rope with ornament(k) hanging from it."""
    places = sag(start, end, drop, count)
    return tube(places, thick, IRON, 4) + together(ornament(k).at(*at) for k, at in enumerate(places[1:-1]))


def pennant(colour, size):
    return sheet([(-size * 0.42, 0), (0, -size), (size * 0.42, 0)], colour)


def lantern(size, colour=WARM, reach=3.0):
    """A lantern of iron and glass that stands on the origin."""
    glass = glowing(lathe([(0.24, 0.14), (0.34, 0.72)], [pale(colour, 0.5), colour], 6))
    bars = around(6, tube([(0, 0.12, 0.25), (0, 0.74, 0.35)], 0.03, IRON, 3, up=(1, 0, 0)))
    cap = lathe([(0, 0.7), (0.44, 0.7), (0.14, 0.96),
                 (0, 1)], IRON, 6) + ring(0.11, 0.025, IRON, 8, 3).turned(x=90).at(0, 1.08)
    body = (glass + bars + cap + rod(0.3, 0.15, IRON, 6)).scaled(size)
    return body + light(colour, reach, size * 1.5, 1.8).at(0, size * 0.45, 0)


def lamp_post(high, colour=WARM):
    post = lathe([(0.2, 0), (0.16, 0.5), (0.08, 0.7), (0.055, high)], IRON, 7)
    return post + lantern(0.6, colour, high * 2.1).at(0, high, 0)


def beam(start, end, thick, colour):
    """A square timber between two places."""
    r = thick / 2
    return along([start, end], [(-r, -r), (r, -r), (r, r), (-r, r)], colour, up=(0.01, 0.02, 1))


def ammunition():
    """An open box of cartridges."""
    green, brass = tint("#4f9a5a"), tint("#ffc23c")
    cartridge = lathe([(0.035, 0), (0.035, 0.12), (0.035, 0.12), (0.026, 0.17), (0, 0.21)], [brass] * 2 + [RED] * 3, 7)
    return together([
        box(0.56, 0.28, 0.32, green, 0.025),
        box(0.59, 0.05, 0.35, dim(green, 0.6), 0.012).at(0, 0.24, 0),
        sheet(star(5, 0.09, 0.04), BONE, 0.165).at(0, 0.12, 0),
        *(cartridge.at(x, 0.2, z) for x in steps_along(-0.2, 0.21, 0.1) for z in (-0.07, 0.06))
    ])
