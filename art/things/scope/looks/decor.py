"""What people wear and what stands about when a scene has changed. Costumes are measured from the middle of a head."""

from scope.parts import *
from scope.buildings import awning
from scope.plants import pine, pumpkin, rock
from scope.props import fairy_lights, paper_lantern, penguin, skull, sledge

SNOW = tint("#eef2ff")
FUR = tint("#fff6f0")
PINE = tint("#2f8a62")

# ---- on heads


def santa_hat(colour=CHERRY):
    """Wide enough for any cap."""
    return group(
        ring(0.3, 0.075, FUR, 18, 8).at(0, 0.13),
        lathe([(0.3, 0.12), (0.29, 0.24), (0.2, 0.42), (0.09, 0.56), (0.03, 0.6)], colour, 14).bent(
            lambda x, y, z: (x + max(0, y - 0.25) ** 2 * 1.6, y, z)
        ),
        orb(0.085, FUR, 10).at(0.22, 0.58),
    )


def witch_hat(colour=PLUM, band=AMBER):
    return group(
        lathe(
            [(0.27, 0.14), (0.46, 0.17), (0.45, 0.21), (0.3, 0.19), (0.3, 0.19), (0.3, 0.27)],
            [colour, colour, colour, colour, band, band],
            20,
        ),
        lathe([(0.3, 0.27), (0.2, 0.5), (0.1, 0.76), (0, 0.92)], colour, 14).bent(
            lambda x, y, z: (x - max(0, y - 0.4) ** 2 * 0.7, y, z)
        ),
    )


def party_hat(colour=AZURE, dots=GOLD):
    cone = striped([(0.21, 0.2), (0.14, 0.42), (0.06, 0.66), (0, 0.7)], [colour, dots], 12, 6)
    return group(cone, orb(0.08, pale(dots, 0.4), 8).at(0, 0.72)).turned(z=-12)


def crown():
    spike = lathe([(0.1, 0), (0.07, 0.14), (0, 0.26)], GOLD, 6).at(0, 0.18, 0.27) + orb(0.05, CHERRY, 6).at(
        0, 0.46, 0.27
    )
    return shiny(group(lathe([(0.3, 0.1), (0.31, 0.24), (0.27, 0.24)], GOLD, 18), around(6, spike)))


def bunny_ears(colour=CHALK):
    ear = orb((0.09, 0.3, 0.05), colour, 10) + orb((0.05, 0.22, 0.04), ROSE, 8).at(0, -0.01, 0.03)
    return both(ear.turned(z=-14).at(0.14, 0.5))


def antlers():
    way = [(0.12, 0.2, 0), (0.22, 0.42, 0), (0.3, 0.66, 0)]
    branch = tube(way, 0.035, OAK, 6, up=(0, 0, 1)) + pole((0.21, 0.4, 0), (0.38, 0.5, 0), 0.03, OAK, 6)
    return both(branch) + orb(0.075, CHERRY, 8).at(0, -0.07, 0.29)


def sombrero(colour=GOLD, band=CHERRY):
    return group(
        lathe(
            [
                (0.27, 0.12),
                (0.55, 0.145),
                (0.66, 0.24),
                (0.7, 0.27),
                (0.55, 0.17),
                (0.3, 0.14),
                (0.3, 0.14),
                (0.29, 0.24),
                (0.29, 0.24),
                (0.2, 0.48),
                (0, 0.54),
            ],
            [*[deep(colour)] * 2, band, band, colour, colour, band, band, colour, colour, colour],
            22,
        )
    )


def feathers(colours=(CHERRY, GOLD, AZURE)):
    """A fan of plumes."""
    return group(
        orb((0.055, 0.24, 0.025), colours[k % len(colours)], 8).at(0, 0.26).turned(z=angle).at(0, 0.2, -0.08)
        for k, angle in enumerate(spaced(-66, 66, 7))
    ) + ring(0.28, 0.045, colours[0], 16, 6).at(0, 0.14)


def earmuffs(colour=ROSE):
    return both(orb((0.09, 0.13, 0.13), colour, 10).at(0.29, -0.02)) + ring(0.29, 0.03, COAL, 18, 5).turned(x=90)


def diving_mask(colour=AQUA):
    frame = plate(rounded(0.46, 0.24, 0.1), 0.08, CHERRY, 0.02).at(0, 0, 0.24)
    pipe = tube([(0.3, -0.12, 0.2), (0.36, 0.1, 0.1), (0.36, 0.5, 0.06)], 0.035, CHERRY, 6, up=(0, 0, 1))
    return group(frame, decal(rounded(0.38, 0.16, 0.07), pale(colour, 0.4), 0.33), pipe)


def helmet(colour=CHALK):
    """Of an astronaut: a ring and a lamp, so that the face stays free."""
    return group(
        ring(0.36, 0.07, colour, 20, 8).turned(x=90).at(0, 0.02, 0.06),
        shiny(orb((0.37, 0.36, 0.3), colour, 14).at(0, 0.04, -0.16)),
        glowing(orb(0.07, LAMP, 8)).at(0.3, 0.3, 0.1),
    )


def hard_hat(colour=GOLD):
    brim = lathe([(0.4, 0.07), (0.4, 0.11), (0.3, 0.13)], colour, 18).scaled(1, 1, 1.12)
    return shiny(
        group(
            brim,
            lathe([(0.32, 0.1), (0.32, 0.2), (0.26, 0.36), (0.14, 0.45), (0, 0.47)], colour, 18),
            box(0.07, 0.05, 0.5, CHALK, 0.02).at(0, 0.43),
        )
    )


def scarf(colour=CHERRY):
    return ring(0.19, 0.08, [colour, CHALK], 16, 6).at(0, -0.33) + box(0.12, 0.36, 0.05, colour, 0.02).at(
        0.1, -0.68, 0.17
    )


def flower_wreath():
    return around(8, orb((0.08, 0.07, 0.07), ROSE, 8).at(0, 0.16, 0.27)) + around(
        8, orb(0.06, GOLD, 6).at(0, 0.17, 0.28), 22
    )


# ---- winter


@prop
def fir():
    """A Christmas tree, 5 high."""
    balls = (
        shiny(orb(0.13, CANDY[k % 6], 8)).at(math.sin(k * 2.4) * r, y, math.cos(k * 2.4) * r)
        for k, (r, y) in enumerate(
            ((1.5, 1), (1.5, 1.05), (1.45, 1), (1.2, 1.9), (1.2, 1.85), (0.95, 2.8), (0.9, 2.75), (0.6, 3.6)) * 2
        )
    )
    return group(
        pine(PINE, SNOW),
        balls,
        glowing(plate(star(5, 0.42, 0.2), 0.12, GOLD)).at(0, 5.2),
        halo(1, GOLD, 0.4).at(0, 5.2, 0.2),
    )


@prop
def present(colour=CHERRY, ribbon=GOLD):
    """1 each way."""
    return group(
        box(0.96, 0.76, 0.96, colour, 0.05),
        box(1.04, 0.2, 1.04, pale(colour, 0.15), 0.05).at(0, 0.7),
        box(0.2, 0.92, 1.06, ribbon, 0.02),
        box(1.06, 0.92, 0.2, ribbon, 0.02),
        both(orb((0.2, 0.13, 0.08), ribbon, 10).turned(z=30).at(0.17, 1)),
    )


def presents(s, places, size=0.7):
    for k, (x, z, *y) in enumerate(places):
        s.put(present(CANDY[k % 6], CANDY[(k + 2) % 6]), x, z, k * 37, size * (1, 0.75, 0.9)[k % 3], *y)


@prop
def igloo():
    dome = lathe([(1.6, 0), (1.55, 0.5), (1.2, 1.1), (0.6, 1.5), (0, 1.6)], SNOW, 18)
    return group(dome, profile(arch(1.1, 1.1), 0.8, SNOW, 0.06).at(0, 0, 1.5), decal(arch(0.75, 0.85), NAVY, 1.93))


# ---- nights and feasts


def lantern_string(s, start, end, sag=0.6, count=7, colour=CHERRY, lamps=True):
    for x, y, z in sagging(start, end, sag, count + 1)[1:-1]:
        s.put(paper_lantern(colour), x, z, y=y - 0.35, size=0.9)
    s.put(tube(sagging(start, end, sag, count + 1), 0.015, COAL, 4))
    if lamps:
        middle = sagging(start, end, sag, 2)[1]
        s.lamp(middle[0], middle[1] - 1, middle[2], 5, mix(LAMP, colour, 0.25))


def lights(s, start, end, sag=0.5, count=16, colours=(LAMP, ROSE, AQUA)):
    s.put(fairy_lights(start, end, sag, count, colours))


def firework(radius, colour, core=LAMP):
    """Unlit, seen from the front."""
    rays = Shape()
    for k in range(18):
        a = math.tau * k / 18
        far = radius * (1, 0.78)[k % 2]
        rays += beam(
            (math.cos(a) * radius * 0.2, math.sin(a) * radius * 0.2, 0),
            (math.cos(a) * far, math.sin(a) * far, 0),
            0.02 * radius,
            colour,
            0.9,
        )
        rays += glowing(orb(0.045 * radius, (colour, core)[k % 2], 6)).at(math.cos(a) * far, math.sin(a) * far)
    return rays + halo(radius * 0.8, colour, 0.4)


def fireworks(s, *bursts):
    """(x, y, radius, colour) behind everything."""
    for x, y, radius, colour in bursts:
        s.put(firework(radius, colour), x, -45, y=y)


@prop
def jack():
    """A lit pumpkin with a face."""
    eye = decal([(-0.1, -0.06), (0.1, -0.06), (0, 0.12)], GOLD, 0)
    mouth = decal(
        [
            (-0.24, 0.05),
            (-0.12, -0.06),
            (-0.05, 0),
            (0.05, -0.08),
            (0.12, -0.01),
            (0.24, 0.05),
            (0.1, -0.16),
            (-0.1, -0.16),
        ],
        GOLD,
        0,
    )
    face = glowing(group(both(eye.at(0.15, 0.12)), mouth.at(0, -0.02)))
    return group(pumpkin(), face.scaled(0.8).at(0, 0.25, 0.4), halo(0.8, AMBER, 0.45).at(0, 0.3, 0.5))


@prop
def ghost():
    """1.6 high, floating."""
    body = lathe([(0.52, 0), (0.42, 0.2), (0.44, 0.7), (0.42, 1.1), (0.28, 1.42), (0, 1.55)], CHALK, 16).bent(
        lambda x, y, z: (x, y + (0.1 * math.sin(math.atan2(x, z) * 5) if y < 0.1 else 0), z)
    )
    return group(
        body,
        both(orb((0.07, 0.11, 0.05), COAL, 8).at(0.14, 1.08, 0.36)),
        orb((0.09, 0.13, 0.05), COAL, 8).at(0, 0.82, 0.41),
    )


@prop
def gravestone():
    return group(
        profile(arch(0.8, 1.1), 0.22, STEEL, 0.05), skull(0.45, SLATE).at(0, 0.66, 0.12), patch(1.2, 0.8, MOSS)
    )


def campfire(s, x, z, size=1.0, reach=5.0, y=0.0):
    flame = lambda r, high, colour: lathe(
        [(r, 0), (r * 1.15, high * 0.25), (r * 0.5, high * 0.65), (0, high)], colour, 8
    )
    fire = group(
        glowing(
            flame(0.42, 1.25, AMBER)
            + flame(0.3, 0.95, GOLD).at(0, 0, 0.2)
            + flame(0.18, 0.6, pale(LAMP)).at(0, 0, 0.36)
        ),
        halo(1.6, AMBER, 0.6).at(0, 0.5, 0.3),
    )
    logs = around(5, pole((0, 0.08, 0.15), (0, 0.12, 0.7), 0.08, BARK, 6))
    s.put(group(fire, logs, around(8, rock().scaled(0.24).at(0, 0, 0.85))), x, z, size=size, y=y)
    s.lamp(x, y + 1, z, reach, mix(LAMP, AMBER, 0.35))


@prop
def torch():
    flame = lathe([(0.1, 0), (0.13, 0.14), (0, 0.5)], AMBER, 7) + lathe(
        [(0.05, 0), (0.07, 0.1), (0, 0.32)], LAMP, 6
    ).at(0, 0, 0.08)
    return group(
        pole((0, 0, 0), (0, 1.9, 0), 0.05, OAK, 6),
        lathe([(0.06, 1.75), (0.13, 2), (0, 2)], BARK, 8),
        glowing(flame).at(0, 1.98),
        halo(0.9, AMBER, 0.55).at(0, 2.2, 0.2),
    )


def torches(s, *places, y=0.0):
    for x, z in places:
        s.put(torch(), x, z, y=y)
        s.lamp(x, y + 1.6, z, 3.4, mix(LAMP, AMBER, 0.3))


@prop
def spotlight_tower():
    return group(
        both(pole((0.5, 0, 0.3), (0.1, 4.6, 0), 0.06, GOLD, 5)),
        box(1.5, 0.7, 0.4, SLATE, 0.06).at(0, 4.5),
        glowing(both(decal(circle(0.24, 12), LAMP, 0.22).at(0.36, 4.85))),
        halo(1.6, LAMP, 0.7).at(0, 4.85, 0.4),
    )


# ---- fairs and holidays


def stall(awning_colour=CHERRY, goods=AMBER, words=""):
    """2.4 wide."""
    return group(
        box(2.2, 0.95, 0.8, OAK, 0.04),
        both(pole((1.05, 0, 0.35), (1.05, 2.2, 0.35), 0.05, CHALK)),
        awning(2.5, awning_colour, 1.1).at(0, 2.2, -0.3),
        (orb(0.14, (goods, pale(goods, 0.25))[k % 2], 8).at(-0.9 + 0.26 * k, 1.05, 0.1 * (k % 3)) for k in range(8)),
        sign(words, 1.8, 0.42, awning_colour, CHALK).at(0, 0.5, 0.41) if words else Shape(),
    )


@prop
def tent(colour=AMBER):
    side = Shape([(-1, 0, 1), (0, 1.5, 1), (0, 1.5, -1), (-1, 0, -1)], [(0, 1, 2, 3), (3, 2, 1, 0)], colour)
    return group(
        both(side),
        decal([(-0.96, 0), (0.96, 0), (0, 1.44)], deep(colour, 0.4), 0.98),
        decal([(-0.35, 0), (0.35, 0), (0, 1.1)], COAL, 1.0),
    )


@prop
def picnic(colour=CHERRY):
    cloth = group(
        sheet(-1 + 0.4 * i, -0.6 + 0.4 * i, -1 + 0.4 * j, -0.6 + 0.4 * j, (colour, CHALK)[(i + j) % 2], 0.05)
        for i in range(5)
        for j in range(5)
    )
    basket = group(
        box(0.6, 0.34, 0.4, OAK, 0.05),
        tube(curve([(-0.26, 0.34, 0), (0, 0.66, 0), (0.26, 0.34, 0)], 5), 0.03, WOOD, 5, up=(0, 0, 1)),
    )
    return group(
        cloth,
        basket.at(0.3, 0.05, -0.3),
        orb(0.13, LEAF, 8).at(-0.4, 0.16, 0.2),
        orb(0.1, CHERRY, 8).at(-0.1, 0.14, 0.4),
    )


@prop
def umbrella(colour=AZURE):
    """Closed to nobody: stands open on the ground."""
    return group(
        striped([(0.95, 0.1), (0.8, 0.42), (0.4, 0.66), (0, 0.74)], [colour, CHALK], 16, 8).turned(z=24).at(0, 0.2),
        pole((0.1, 0.5, 0), (0.55, -0.1, 0), 0.03, COAL, 5),
    )


def kite(colour=CHERRY, tail=GOLD):
    body = group(
        decal([(0, 1), (0.7, 0.2), (0, 0.2)], colour, 0),
        decal([(0, 1), (0, 0.2), (-0.7, 0.2)], tail, 0),
        decal([(0, 0.2), (0.7, 0.2), (0, -1)], tail, 0),
        decal([(0, 0.2), (0, -1), (-0.7, 0.2)], colour, 0),
    )
    return group(
        body,
        tube([(math.sin(t * 6) * 0.25, -1 - t * 2, 0) for t in spaced(0, 1, 9)], 0.03, tail, 4, up=(0, 0, 1)),
        (decal(oblong(0.3, 0.14), CANDY[k], 0.01).at(math.sin(k * 1.5 + 1) * 0.25, -1.3 - 0.4 * k) for k in range(4)),
    ).turned(z=-18)


def laundry(s, start, end, sag=0.3):
    way = sagging(start, end, sag, 9)
    s.put(tube(way, 0.02, CHALK, 4))
    for k, (x, y, z) in enumerate(way[1:-1]):
        shirt = [
            (-0.3, 0),
            (-0.46, -0.22),
            (-0.34, -0.32),
            (-0.26, -0.24),
            (-0.26, -0.8),
            (0.26, -0.8),
            (0.26, -0.24),
            (0.34, -0.32),
            (0.46, -0.22),
            (0.3, 0),
        ]
        cloth = (
            shirt
            if k % 2
            else [(-0.32, 0), (-0.32, -0.9), (-0.05, -0.9), (0, -0.3), (0.05, -0.9), (0.32, -0.9), (0.32, 0)]
        )
        s.put(
            decal(cloth, CANDY[k % 6], 0) + decal(cloth, CANDY[k % 6], 0).turned(y=180), x, z, 8 * (k % 3) - 8, 0.85, y
        )


def ufo(colour=STEEL):
    return group(
        shiny(lathe([(0, -0.5), (1.2, -0.35), (2.6, 0), (1.3, 0.4), (1, 0.45)], colour, 24)),
        glowing(orb((1, 0.85, 1), LIME, 16)).at(0, 0.4),
        around(8, glowing(orb(0.16, GOLD, 8)).at(0, -0.12, 2.2)),
        halo(2.4, LIME, 0.35).at(0, 0.3, 1),
    )


def duck():
    """A bath duck, 2.4 high."""
    return shiny(
        group(
            orb((1.1, 0.8, 0.85), GOLD, 20).at(0, 0.6),
            orb(0.62, GOLD, 18).at(0.65, 1.7),
            orb((0.32, 0.12, 0.26), AMBER, 10).at(1.28, 1.62),
            orb(0.09, COAL, 8).at(1.0, 1.88, 0.42),
            orb((0.35, 0.3, 0.2), pale(GOLD, 0.2), 10).turned(z=-30).at(-0.3, 0.8, 0.72),
            orb((0.3, 0.2, 0.2), GOLD, 10).at(-1.1, 1),
        )
    )


def bones(long=7.0):
    """The skeleton of a long neck, laid free on the ground."""
    spine = curve(
        [
            (-long / 2, 0.2, 0),
            (-long * 0.2, 0.9, 0),
            (long * 0.15, 1.3, 0),
            (long * 0.34, 2.2, 0),
            (long * 0.42, 3.3, 0),
        ],
        6,
    )
    ribs = (
        ring(r, 0.07, IVORY, 14, 5).scaled(1, 1, 1.15).turned(z=90).at(x, 0.75)
        for x, r in ((-1.1, 0.5), (-0.65, 0.68), (-0.2, 0.78), (0.25, 0.78), (0.7, 0.68), (1.1, 0.5))
    )
    skull_ = group(
        orb((0.55, 0.32, 0.3), IVORY, 12).at(0.25),
        both(orb((0.1, 0.12, 0.05), COAL, 8).turned(y=0).at(0)).at(0.1, 0.1, 0.28),
        box(0.7, 0.1, 0.34, IVORY, 0.04).at(0.3, -0.34),
    )
    legs = (pole((x, 0.8, z), (x + 0.15, 0, z * 1.4), 0.1, IVORY, 7) for x in (-0.9, 1) for z in (-0.5, 0.5))
    return group(tube(spine, 0.15, IVORY, 8, up=(0, 0, 1)), ribs, legs, skull_.at(long * 0.44, 3.35))


@prop
def goal():
    """For football, 3 wide."""
    return group(
        both(pole((1.5, 0, 0), (1.5, 1.6, 0), 0.06, CHALK)),
        pole((-1.5, 1.6, 0), (1.5, 1.6, 0), 0.06, CHALK),
        (pole((x, 0, -0.6), (x, 1.55, 0), 0.012, CHALK, 3) for x in spaced(-1.5, 1.5, 13)),
        (pole((-1.5, y, y * 0.37 - 0.6), (1.5, y, y * 0.37 - 0.6), 0.012, CHALK, 3) for y in spaced(0.1, 1.5, 7)),
    )


@prop
def ball_():
    return shiny(orb(0.26, CHALK, 12)).at(0, 0.26) + around(5, orb((0.07, 0.07, 0.03), COAL, 6).at(0, 0.32, 0.24))
