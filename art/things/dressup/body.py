"""The girl without her head: shoulders, arms and hands in one skin; legs, socks and shoes."""
import math

import bpy
from mathutils import Vector

import toykit
from dressup.forms import *
from dressup.rig import ARM, LEG_X, SHOULDER, WRIST, on_leg, on_skin
from shapes import Shape, ball, mix, tint, together
from soft import along, step

SKIN, FLUSH = tint("#fbd0b8"), tint("#f7b09e")

# height, half width, depth in front, depth behind
TRUNK = [(0.74, 0.112, 0.070, 0.080), (0.84, 0.110, 0.072, 0.082), (0.965, 0.072, 0.055, 0.052),
         (1.03, 0.080, 0.064, 0.056), (1.09, 0.089, 0.071, 0.058), (1.15, 0.096, 0.056, 0.052),
         (1.18, 0.088, 0.043, 0.043), (1.203, 0.050, 0.033, 0.034), (1.228, 0.029, 0.028, 0.029),
         (1.33, 0.029, 0.028, 0.029)]
ARM_RADII = [(-0.01, 0.030), (0.04, 0.031), (0.18, 0.0225), (0.23, 0.0245), (WRIST, 0.0155), (WRIST + 0.02, 0.016)]
LEG_RADII = [(0.04, 0.026), (0.12, 0.0225), (0.2, 0.027), (0.35, 0.040), (0.47, 0.036), (0.58, 0.045), (0.74, 0.054),
             (0.86, 0.046)]
COVERED = 1.05  # every garment hides the trunk below this height


def trunk(angle, y, out=0):
    """A place on the trunk, or so far off it."""
    half, front, back = along(TRUNK, y)
    slope = (along(TRUNK, y - 0.008)[0] - along(TRUNK, y + 0.008)[0]) / 0.016 * abs(math.sin(angle))
    lift = out / math.hypot(1, slope)
    ahead = math.cos(angle)
    return Vector((math.sin(angle) * (half + lift), y + lift * slope, ahead * ((front if ahead > 0 else back) + lift)))


def arm(angle, away, radius, way=ARM):
    """A place around the left arm; angle 0 is in front, a quarter turn on top."""
    return SHOULDER + way * away + (Vector((0, 0, math.cos(angle))) + Vector(
        (-way.y, way.x, 0)) * math.sin(angle)) * radius


def leg(angle, y, out=0):
    """A place on the left leg."""
    calf = -0.008 * math.exp(-((y - 0.33) / 0.1)**2) - 0.01 * step(0.3, 0.1, y)
    return polar(angle, along(LEG_RADII, y)[0] + out, y) + Vector((LEG_X, 0, calf))


def skin():
    chest = surface(lambda u, v: trunk(u * TAU, 1.33 - 0.33 * v), 32, 40, SKIN)
    limb = surface(lambda u, v: arm(u * TAU, v * 0.36, along(ARM_RADII, v * 0.36)[0]), 16, 24, SKIN)
    whole = _melted(together([_closed(chest, 32), both(together([_closed(limb, 16), hand(),
                                                                 ball(0.031, SKIN, 16, 10).at(*SHOULDER)]))]))
    seen = [f for f in whole.faces if any(whole.points[i][1] > COVERED or abs(whole.points[i][0]) > 0.1 for i in f)]
    upper = whole.changed(faces=seen).painted(
        lambda x, y, z: mix(SKIN, FLUSH, max(0.6 * step(0.34, 0.4, abs(x)), 0.9 * step(1.215, 1.27, y))))
    heights = [0.84, 0.76, 0.68, 0.6, 0.54, 0.5, 0.47, 0.44, 0.4, 0.35, 0.29, 0.22, 0.16]
    legs = surface(lambda u, y: leg(u * TAU, y), 14, heights, lambda u, y: mix(
        SKIN, FLUSH, 0.5 * math.exp(-((y - 0.48) / 0.04)**2) * max(0, math.cos(u * TAU)) + 0.7 * step(0.6, 0.8, y)))
    return upper.on(on_skin) + both(legs).on(on_leg)


def hand():
    """The left one, its palm toward the body."""
    pieces = [ball((0.029, 0.0115, 0.0235), SKIN, 12, 8).at(0.027, 0, 0)]
    fingers = [[(0.04, 0, z), (0.04 + long * 0.55, -0.001, z * 1.3), (0.04 + long, -0.009, z * 1.5)]
               for z, long in ((0.0155, 0.046), (0.0052, 0.051), (-0.0052, 0.047), (-0.0155, 0.038))]
    for knots in fingers + [[(0.012, -0.003, 0.012), (0.028, -0.007, 0.031), (0.046, -0.011, 0.039)]]:
        pieces += [ball(0.0072 - 0.0016 * t, SKIN, 8, 6).at(*spline(knots)(t)) for t in parts(12)]
    return together(pieces).turned(z=math.degrees(math.atan2(ARM.y, ARM.x))).at(*(SHOULDER + ARM * WRIST))


def _closed(tube, columns):
    count = len(tube.points)
    return tube.changed(faces=tube.faces + [tuple(range(columns)), tuple(range(count - 1, count - columns - 1, -1))])


def _melted(shape, triangles=4200):
    """One skin over closed shapes that overlap."""
    data = bpy.data.meshes.new("skin")
    data.from_pydata(shape.points, [], shape.faces)
    holder = toykit.link(data, "skin")
    holder.modifiers.new("melt", "REMESH").voxel_size = 0.0024
    soften = holder.modifiers.new("soften", "SMOOTH")
    soften.factor, soften.iterations = 0.9, 8
    evaluated = lambda: holder.evaluated_get(bpy.context.evaluated_depsgraph_get()).data
    ratio = triangles / (2 * len(evaluated().polygons))
    thin = holder.modifiers.new("thin", "DECIMATE")
    thin.ratio, thin.use_symmetry = ratio, True
    made = evaluated()
    melted = Shape([tuple(v.co) for v in made.vertices], [tuple(p.vertices) for p in made.polygons], SKIN)
    bpy.data.objects.remove(holder)
    return melted


def shoes():
    """Strap shoes with a bow, over frilled socks."""
    sock = surface(lambda u, v: leg(u * TAU, 0.2 - 0.15 * v, 0.003), 14, 5, LACE)
    cuff = surface(lambda u, v: leg(u * TAU, 0.207 - 0.03 * v, 0.001 + v * (0.014 + 0.004 * math.cos(u * TAU * 8))), 32,
                   2, LACE)
    sole = [(-0.048, 0.001, 0.03), (-0.04, 0.022, 0.07), (-0.01, 0.03, 0.09), (0.03, 0.033, 0.068),
            (0.07, 0.035, 0.048), (0.1, 0.025, 0.036), (0.114, 0.001, 0.02)]  # ahead, half width, height

    def foot(u, v, grow=0.0, tall=1.0):
        z = 0.033 - 0.081 * math.cos(v * math.pi)
        wide, high = along(sole, z)
        up = math.cos(u * TAU)
        return LEG_X + math.sin(u * TAU) * (wide + grow), 0.014 + max(up, -0.1) * (high + grow - 0.012) * tall, z * (
            1 + grow * 9)

    shoe = surface(foot, 16, 12, ROSE).inside_out()
    tread = surface(lambda u, v: foot(u, v, 0.003, 0.0), 8, 12, LACE).inside_out()
    tread = tread.changed(points=[(x, 0.008 + 0.012 * math.cos(i % 8 / 8 * TAU), z)
                                  for i, (x, _, z) in enumerate(tread.points)])
    instep = ball((0.023, 0.024, 0.046), LACE, 12, 8).turned(x=32).at(LEG_X, 0.064, 0.02)
    strap = surface(lambda u, v: leg(u * TAU, 0.118 - 0.014 * v, 0.006), 14, 1, ROSE)
    return both(together([sock, cuff, shoe, tread, instep, strap,
                          bow(0.026, BLUSH, 0).turned(x=-50).at(LEG_X, 0.058, 0.072)])).on(on_leg)
