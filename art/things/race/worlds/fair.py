"""A fairground on the water at night: big wheels, tents, rockets and fireworks."""
from race.worlds.common import *

PINK, CYAN, GLOW, VIOLET = (tint(c) for c in ("#ff4fd0", "#3fe8ff", "#ffe680", "#6a45e0"))
NEON = [GLOW, PINK, CYAN]


def big_wheel():
    legs = together(
        tube([(s * 11, 0, z), (0, 27, z * 0.4)], 0.9, VIOLET, 6, up=(0, 0, 1)) for s in (1, -1) for z in (4, -4))
    cabins = together(
        layered([(0, -4.6), (1.9, -4.2), (2.3, -2.6), (2, -2.6), (2, -1.2), (2.7, -1.2), (0,
                                                                                          0.2)], [RAINBOW[k % 6]] * 3 +
                [GLOW] + [RAINBOW[k % 6]] * 2, 8).at(x, y + 27, 0) for k, (x, y, _) in enumerate(circle(21, 10)))
    spokes = together(
        tube([(0, 0, 0), end], 0.28, NEON[k % 2 * 2], 4, up=(0, 0, 1), caps=False)
        for k, end in enumerate(circle(21, 20)))
    rims = (ring(21, 0.6, PINK, 36, 4) + ring(13, 0.45, GLOW, 28, 4)).turned(x=90)
    return Prop(legs + cabins, (spokes + rims + plate(star(5, 5, 2.6), 2, GLOW).at(0, 0, -1)).at(0, 27), 0.2)


def tent(colour, steps=12):
    roof = striped([(6.6, 3.6), (3, 6), (0, 10)], [colour, CHALK], steps, 12)
    garland = [(x, 3.6, z) for x, z, _ in circle(6.6, 6)]
    return Prop(
        striped([(5.6, 0), (5.6, 3.8)], [CHALK, colour], steps, 12) + roof,
        bulbs(garland + [(0, 10.3, 0)], 0.6, [GLOW]) + box(2.4, 3, 0.3, GLOW, 0).at(0, 0, 5.5), 0.2)


def palace():
    towers = ((0, 0, 6, 31), (10, 3, 4, 20), (-10, 2, 4, 23), (1, 10, 3.4, 13), (0, -10, 3.6, 16))
    onion = lambda r: [(r, 0), (r * 1.35, r * 0.7), (r * 1.15, r * 1.5), (r * 0.4, r * 2.3), (0, r * 3.1)]
    walls = together((lathe([(r * 1.05, 0), (r * 0.9, h)], [tint("#ffb8d9"), tint("#a98cf5")], 12) +
                      smooth_lathe(onion(r), (PINK, CYAN, YELLOW)[k % 3], 12).at(0, h)).at(x, 0, z)
                     for k, (x, z, r, h) in enumerate(towers))
    lamps = together(
        (ring(r, 0.5, GLOW, 12, 3).at(0, h) +
         together(around(4,
                         box(r * 0.36, r * 0.7, 0.3, GLOW, 0).at(0, h * part, r * 0.98))
                  for part in (0.3, 0.65))).at(x, 0, z)
        for x, z, r, h in towers)
    return Prop(walls, lamps, 0.3)


def rocket():
    hull = layered([(3, 6), (5.6, 12), (6.6, 19), (6.7, 23), (6.4, 29), (5.2, 37), (3, 44), (0, 50)],
                   [CHALK, CHALK, CYAN, CHALK, CHALK, RED, RED], 18)
    fins = around(4, plate([(4, 8), (11, 0), (12, 9), (6, 20)], 1.2, RED, 0.3).at(0, 0, -0.6), 45)
    portholes = around(4, ball((2.2, 2.2, 0.7), GLOW, 10, 4).at(0, 30, 6.1))
    return Prop(hull + fins, portholes + lathe([(0, 0), (2.8, 4), (2.6, 6.2)], [PINK, ORANGE, GLOW], 10), 0.3)


def helter_skelter():
    tower = striped([(8, 0), (5, 38)], [VIOLET, CHALK], 12, 12) + striped([(8, 38), (3, 43),
                                                                           (0, 50)], [PINK, CHALK], 12, 12)
    spiral = [
        (math.sin(k * 0.45) * (10 - k * 0.06), 1 + k * 0.66, math.cos(k * 0.45) * (10 - k * 0.06)) for k in range(54)
    ]
    return Prop(tower,
                tube(spiral, 0.9, CYAN, 4) + ring(8, 0.5, GLOW, 12, 4).at(0, 38) + ball(1.6, GLOW, 12, 8).at(0, 51),
                0.2)


def firework(outer, inner):
    rays = []
    for k in range(44):
        y = 1 - (2 * k + 1) / 44
        far = (11, 7.5)[k % 2]
        ray = lathe([(0, far * 0.35), (0.3, far * 0.93), (0, far)], [inner, outer, GLOW], 3)
        rays.append(ray.turned(x=math.degrees(math.acos(y)), y=k * 137.5))
    return Prop(ball(0.3, inner, 4, 3), together(rays), 0)


def lantern_tree(steps=8):
    crown = puffs([(0, 7.4, 0, 3.2), (2.4, 5.8, 0.6, 2.3), (-2.3, 6, -0.6, 2.3)], tint("#b03fc4"), tint("#ff9ad9"),
                  steps)
    places = [(math.sin(k * 2.4) * (3.6 - k * 0.12), 5.2 + k * 0.55, math.cos(k * 2.4) * 2.9) for k in range(7)]
    return Prop(lathe([(0.7, 0), (0.4, 5)], VIOLET, 6) + crown, bulbs(places, 0.38, [GLOW, CYAN]), 0.3)


def scenery():
    red, blue, tree = tent(RED), tent(BLUE), lantern_tree()
    lotus = Prop(around(7,
                        ball((0.3, 0.12, 0.6), PINK, 6, 3).turned(x=-25).at(0, 0.3, 0.7)),
                 ball(0.45, GLOW, 8, 5).at(0, 0.5), 0)
    hoop = ring(3.7, 0.26, VIOLET, 32, 6).turned(x=90)
    lights = ring(3.35, 0.11, CYAN, 32, 4).turned(x=90) + bulbs(circle(3.75, 16, -0.25), 0.2, [GLOW, PINK])
    return Scenery(land=(tint("#ffbf6b"), tint("#8a55e0"), tint("#ff7ad9"), tint("#b04fe8")),
                   islands=[[(red, 2, 1.3), (tree, 2, 1.2)], [(blue, 1, 1.7), (tree, 3, 1.2)],
                            [(red, 1, 1.1), (blue, 2, 1.1)]],
                   giants=[big_wheel(), palace(), rocket(), helter_skelter()],
                   drifters=[(lotus, 5), (lotus, 3.5)],
                   fliers=[firework(PINK, VIOLET),
                           firework(CYAN, BLUE),
                           Prop(air_balloon(PINK, GLOW))],
                   arch=Prop(hoop, lights, 0),
                   ornament=Prop(lathe([(0.16, 0), (0.06, 0.15), (0.05, 0.9)], VIOLET, 6),
                                 plate(star(5, 0.5, 0.26), 0.14, GLOW).at(0, 1.2, -0.07), 0),
                   tree=lantern_tree(16))


WORLD = World("fair", (PINK, GLOW), ("#8a4fc9", "#d96bc4", "#4a2fa8", "#140f4d"), ("#5f38ad", "#b062cf"),
              "#0a0533",
              scenery,
              ambient=("#e2dcff", "#e0b0ff"),
              night=True)
