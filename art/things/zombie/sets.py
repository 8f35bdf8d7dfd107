"""What an occasion adds to any arena. It stands between and beside the lanes, hangs above them, or flies behind the town."""
import random

from nature import palm, pine, round_tree
from zombie.baking import Baker, Weather, lights_of
from zombie.fair import balloons
from zombie.graveyard import pumpkin
from zombie.scenery import *
from zombie.view import EYE

EVENING = Weather(sky=(0.62, 0.62, 0.84), bounce=(0.42, 0.36, 0.5), sun=(0.62, 0.5, 0.4), haze=tint("#8a62c4"))
DAY = Weather(sky=(0.8, 0.86, 1.0), bounce=(0.55, 0.5, 0.5), sun=(0.9, 0.8, 0.6), haze=tint("#9ad0f0"))

# Where things stand beside the lanes: -1 is left and 1 is right, then the distance ahead.
FRONT = [(-1, 9.4), (1, 9.8)]
BACK = [(-1, 17), (1, 17.4)]
# What stands further out than this part of its distance hides neither zombies nor gates.
CLEAR = 0.185
BETWEEN = [(-0.5, 8.4), (0.5, 9.4), (-0.5, 14.6), (0.5, 15.8)]
ROPES = [((-5, 7.3, -10), (5, 7.1, -9.4)), ((-6.5, 8.6, -15), (6.5, 8.9, -15.6))]


def dressing(name, parts, weather=EVENING):
    whole = together(parts)
    baker = Baker(whole, weather)
    nodes = [Node("set", baker.still(whole), BAKED, extras=NO_SHADOW)]
    if any(halo for *_, halo in lights_of(whole)):
        nodes.append(Node("halos", baker.halos(), HALO, extras=NO_SHADOW))
    return Node(name, children=nodes)


def at_sides(make, radius, spots=FRONT + BACK):
    """make(k) at each spot, turned to the player, as near to the lanes as its radius allows, which may depend on k, too."""
    room = radius if callable(radius) else lambda k: radius
    return [
        make(k).turned(y=-side * 18).at(side * (CLEAR * (ahead + EYE.z) + room(k)), 0, -ahead)
        for k, (side, ahead) in enumerate(spots)
    ]


def between(make):
    """make(k) in the strips between the lanes, low enough to hide nobody."""
    return [make(k).at(*on_lane(*spot)) for k, spot in enumerate(BETWEEN)]


def above(ornament, count=9, drop=0.7):
    return [garland(*rope, drop, count + 3 * k, ornament) for k, rope in enumerate(ROPES)]


def landmark(shape, high=6.6):
    """Hides the front above the gate in the middle, which is what one knows an arena by."""
    return shape.at(0, high, 0.9 - GATE_DEPTH)


# ---- winter


def winter():
    fir = lambda k: pine(2.9 + k % 2 * 0.5, tint("#3fa58c")) + together(
        bulb(RAINBOW[(k + j) % 6], 0.09).at(0.55 * (1 - j / 9) * math.sin(j * 2), 0.7 + j * 0.24, 0.85 - j * 0.1)
        for j in range(8)) + glowing(sheet(star(5, 0.34, 0.15), GOLD_).at(0, 3.0 + k % 2 * 0.5, 0.1))
    heap = lambda k: ball((0.52, 0.26, 0.4), tint("#eef6ff"), 9, 5)
    men = at_sides(lambda k: snowman().scaled(1.1), 0.42, [(-1, 6.2), (1, 13)])
    return dressing("SetWinter", [*at_sides(fir, 1.25), *between(heap), *men, *above(snowflake, 7),
                                   landmark(snowman().scaled(3.1), 4.1)])


GOLD_ = tint("#ffc736")


def snowman():
    snow, coal = tint("#f4f9ff"), tint("#3a2f5b")
    buttons = together(ball(0.045, coal, 6, 4).at(x, y, z)
                       for x, y, z in ((-0.1, 1.34, 0.24), (0.1, 1.34, 0.24), (0, 0.9, 0.36), (0, 0.72, 0.38)))
    hat = rod(0.3, 0.05, coal, 12).at(0, 1.48, 0) + rod(0.2, 0.32, coal, 12).at(0, 1.5, 0) + rod(0.21, 0.08, RED, 12).at(
        0, 1.54, 0)
    nose = lathe([(0.055, 0), (0, 0.3)], ORANGE, 6).turned(x=90).at(0, 1.24, 0.24)
    scarf = ring(0.24, 0.07, RED, 12, 6).at(0, 1.04, 0) + box(0.14, 0.4, 0.06, RED, 0.02).at(0.14, 0.66, 0.3)
    return ball(0.44, snow, 12, 8).at(0, 0.4, 0) + ball(0.34, snow, 12, 8).at(0, 0.86, 0) + ball(0.27, snow, 12, 8).at(
        0, 1.27, 0) + buttons + hat + nose + scarf


def snowflake(k):
    flake = together(flat_bar(0.08, 0.86).turned(z=60 * arm) for arm in range(3))
    return glowing(flake.painted((pale(NEON_BLUE, 0.5), tint("#ffffff"))[k % 2])).scaled(0.62 + k % 3 * 0.2).at(0, -0.45, 0)


def flat_bar(wide, long):
    return sheet([(-wide / 2, -long / 2), (wide / 2, -long / 2), (wide / 2, long / 2), (-wide / 2, long / 2)], WARM)


# ---- a street under umbrellas


def umbrellas():
    puddles = lambda k: decal(blot(0.55, k + 3), tint("#8fc4ff"), 5)
    stands = lambda k: umbrella(RAINBOW[(k * 2 + 1) % 6]).scaled(1.5).turned(x=8, z=14 - 28 * (k % 2)).at(0, 2.5, 0) + rod(
        0.04, 2.6, BONE, 5)
    hanging = [umbrella(RAINBOW[(k + row) % 6]).scaled(1.15).turned(x=-8, z=(k * 37) % 30 - 15).at(x, 6.1 + row * 0.75, z)
               for row, z in enumerate((-9.2, -12.4, -15.8)) for k, x in enumerate(steps_along(-4.6 - row * 0.8, 5.5, 1.9))]
    return dressing("SetUmbrellas", [*at_sides(stands, 1.2, FRONT), *between(puddles), *hanging,
                                      landmark(umbrella(BLUE).scaled(3.6).turned(x=14), 5.2)], DAY)


def umbrella(colour):
    """An open umbrella with its tip up; the origin is in the middle of its rim."""
    panels = striped([(1, 0), (0.82, 0.3), (0.45, 0.52), (0, 0.6)], [colour, pale(colour, 0.45)], 16, 8)
    return panels + panels.inside_out().scaled(0.98) + rod(0.03, 0.9, BONE, 4).at(0, -0.2, 0)


# ---- a wood of toadstools


def toadstool_wood():
    high = (1.7, 2.1, 3, 3.4)
    giant = lambda k: toadstool(high[k], (NEON_PINK, tint("#7dff9a"), NEON_BLUE, tint("#b06cff"))[k])
    small = lambda k: toadstool(0.42, (NEON_BLUE, NEON_PINK)[k % 2])
    family = together(toadstool(size, tint(c)).at(x, 0, z) for size, c, x, z in (
        (4.3, "#ff5f7a", 0.1, 0), (2.7, "#ffb13d", -1.7, 0.5), (2.3, "#b06cff", 1.75, 0.5))) + ball((2.5, 0.34, 0.75), tint("#2f8f6a"), 10, 5).at(0, 0, 0.2)
    hedge = ball((2.3, 1.35, 0.5), tint("#2a7d60"), 14, 8).at(0, 1.35, -0.1)  # or the arena's own sign would look out
    leaf = tint("#3fc98a")
    vine = lambda k: ball((0.26, 0.1, 0.2), leaf, 6, 4).turned(z=30 - 60 * (k % 2)) + (
        glowing(ball((0.11, 0.19, 0.11), WARM, 7, 5)) + light(WARM, 0, 0.5)).at(0, -0.5 - k % 3 * 0.22, 0)
    return dressing("SetToadstools", [*at_sides(giant, lambda k: 0.43 * high[k]), *between(small), *above(vine, 13, 1.0),
                                       landmark(family + hedge, 3.9)])


def toadstool(high, colour):
    r = high * 0.42
    cap = lathe([(r * 0.9, high * 0.7), (r, high * 0.76), (r * 0.82, high * 0.93), (r * 0.42, high * 1.05),
                 (0, high * 1.08)], [dim(colour, 0.6), colour, colour, pale(colour, 0.3), pale(colour, 0.3)], 14)
    gills = lathe([(0, high * 0.68), (r * 0.9, high * 0.7)], pale(colour, 0.6), 14).inside_out()
    dots = together(ball(r * 0.13, BONE, 6, 4).at(r * 0.75 * math.sin(a), high * 0.92, r * 0.75 * math.cos(a))
                    for a in (-0.9, -0.2, 0.5, 1.1))
    stem = lathe([(r * 0.42, 0), (r * 0.26, high * 0.3), (r * 0.24, high * 0.72)], BONE, 9)
    return stem + glowing(cap + gills + dots) + light(colour, high * 1.8, high * 0.7, 1.5).at(0, high * 0.6, 0)


# ---- the night of the pumpkins


def pumpkins():
    pile = lambda k: pumpkin(1.1, 8) + pumpkin(0.8, 8).turned(y=20 - 40 * (k % 2)).at(0, 0.86, 0) + pumpkin(0.5).at(0, 1.5, 0)
    return dressing("SetPumpkins", [*at_sides(pile, 0.55), *between(lambda k: pumpkin(0.42)), *above(bat, 8, 0.8),
                                     landmark(pumpkin(4.4, 8), 4.2)])


def bat(k):
    wing = [(0, 0.1), (0.3, 0.34), (0.8, 0.3), (1.05, 0.02), (0.78, 0.08), (0.6, -0.1), (0.42, 0.0), (0.2, -0.2), (0, -0.12)]
    body = sheet(wing[::-1], NIGHT) + sheet([(-x, y) for x, y in wing], NIGHT)
    eyes = together(sheet(disc(0.07, 6), tint("#fff07a"), 0.02).at(s * 0.07, 0.06) for s in (1, -1))
    return (body + glowing(eyes)).scaled(0.5 + k % 3 * 0.14).turned(z=(k * 23) % 24 - 12).at(0, -0.5, 0)


# ---- cherry trees in flower


def blossoms():
    tree = lambda k: round_tree(3.4 + k % 2 * 0.6, tint(("#ff6fb0", "#ff8fc4")[k % 2]), k)
    petals = lambda k: decal(blot(0.6, k + 7), tint("#ff8fc4"), 5)
    return dressing("SetBlossoms", [*at_sides(tree, 2.0), *between(petals), *above(wisteria, 13, 0.7),
                                     landmark(torii(), 0)], DAY)


def torii():
    """A red temple gate around the arena's own."""
    red, roof = tint("#ff4a4f"), tint("#3d2f66")
    posts = together(rod(0.34, 7.2, red, 10).at(x, 0, 0) for x in (-2.35, 2.35))
    ridge = together(beam((0, 7.5, 0), (s * 4.2, 8.2, 0), 0.62, roof) + beam((0, 7.0, 0), (s * 3.9, 7.6, 0), 0.5, red) for s in (1, -1))
    wall = box(4.5, 2, 0.2, dim(red, 0.55)).at(0, 5.2, 0.4)  # or the arena's own sign would look out
    board = plate(rounded(2.4, 1.3, 0.15), 0.2, roof) + glowing(words("樱花祭", 0.62, tint("#ffe08a")).at(0, 0, 0.24))
    return posts + ridge + wall + box(5.8, 0.45, 0.4, red).at(0, 5.0, 0) + board.at(0, 6.2, 0.6)


def wisteria(k):
    """A hanging cluster of flowers; every fourth place has a lantern."""
    if k % 4 == 2:
        return paper_lantern(tint("#ff9a5c"))
    colours = (tint("#f06ab4"), tint("#a86af0"), tint("#ff9ac8"))
    flowers = together(
        ball(0.24 - 0.035 * j, mix(colours[k % 3], BONE, j * 0.09), 7, 4).at(0.07 * (-1)**j, -0.2 - 0.25 * j, 0)
        for j in range(4 + k % 2))
    return glowing(flowers) + ball((0.3, 0.1, 0.2), tint("#3fa86a"), 7, 4)


def paper_lantern(colour):
    skin = glowing(ball((0.3, 0.36, 0.3), colour, 10, 7).fading(pale(colour, 0.4), 0.3, -0.4))
    ends = rod(0.12, 0.08, IRON, 7).at(0, 0.3, 0) + rod(0.12, 0.08, IRON, 7).at(0, -0.4, 0)
    return (skin + ends + light(colour, 2, 0.6)).at(0, -0.5, 0)


# ---- a day for balloons


def balloon_day():
    flying = [hot_air(RAINBOW[a], RAINBOW[b]).scaled(size).at(x, y, z) for x, y, z, size, a, b in (
        (3.9, 9.9, -23, 1.35, 0, 2), (-4.2, 9.4, -21.5, 1.0, 4, 1), (-2.2, 11.2, -30, 0.8, 3, 2), (9.5, 10.5, -30, 1.6, 5, 2))]
    parcel = lambda k: gift(RAINBOW[(k * 2) % 6], RAINBOW[(k * 2 + 3) % 6])
    bunches = lambda k: balloons(2.7, 0.4) + parcel(k).scaled(1.7)
    flags = lambda k: pennant(RAINBOW[k % 6], 0.62).at(0, 0.02)
    return dressing("SetBalloons", [*flying, *at_sides(bunches, 0.5), *between(lambda k: parcel(k).scaled(0.8)),
                                    landmark(hot_air(RED, YELLOW).scaled(1.5), 9.6),
                                    *above(flags, 14, 0.7)], DAY)


def hot_air(colour, second):
    """A hot-air balloon, about the middle of its envelope."""
    envelope = striped([(0.22, -1.15), (0.62, -0.7), (0.98, 0), (0.85, 0.6), (0.45, 0.95), (0, 1.05)], [colour, second], 16, 8)
    ropes = together(tube([(x, -1.15, z), (x * 0.9, -1.6, z * 0.9)], 0.015, IRON, 3)
                     for x in (-0.18, 0.18) for z in (-0.18, 0.18))
    return envelope + ropes + box(0.4, 0.3, 0.4, TIMBER, 0.04).at(0, -1.9, 0)


def gift(colour, ribbon):
    bow = together(ball((0.13, 0.08, 0.06), ribbon, 7, 4).turned(z=s * 30).at(s * 0.11, 0.47, 0) for s in (1, -1))
    return box(0.5, 0.4, 0.5, colour, 0.03) + box(0.52, 0.41, 0.1, ribbon, 0.01) + box(0.1, 0.41, 0.52, ribbon, 0.01) + bow


# ---- holidays at the sea


def beach():
    side = lambda k: palm(3.3, 0.22 * (-1)**(k + 1)) if k < 2 else umbrella(
        (RED, BLUE)[k % 2]).scaled(1.3).at(0, 2.1, 0) + rod(0.05, 2.4, BONE, 5)
    toy = lambda k: striped([(0, 0), (0.2, 0.06), (0.29, 0.28), (0.2, 0.5), (0, 0.56)], [RAINBOW[k], BONE], 12, 6)
    boards = at_sides(lambda k: surfboard((ORANGE, tint("#ff5fb4"))[k]).turned(z=8 - 16 * k), 0.35, [(-1, 12.6), (1, 13)])
    fish = lambda k: lifebelt().at(0, -0.5, 0) if k % 2 else pennant(RAINBOW[k % 6], 0.7)
    return dressing("SetBeach", [*at_sides(side, 1.0), *between(toy), *boards, *above(fish, 10, 0.6),
                                  landmark(beach_ball().turned(x=24, z=-22).scaled(1.75), 8.4)], DAY)


def beach_ball():
    """A beach ball, with its middle at the origin."""
    arc = [(math.sin(math.pi * k / 10), -math.cos(math.pi * k / 10)) for k in range(11)]
    return striped(arc, [RED, BONE, YELLOW, BONE, BLUE, BONE], 24, 6)


def surfboard(colour):
    outline = [(0.34 * math.sin(math.pi * t)**0.7 * s, 2.3 * t) for s, ts in ((1, (0.01, 0.15, 0.4, 0.65, 0.85, 0.97)),
                                                                             (-1, (0.97, 0.85, 0.65, 0.4, 0.15, 0.01)))
               for t in ts]
    return plate(outline, 0.1, colour, 0.02) + sheet([(-0.05, 0.15), (0.05, 0.15), (0.05, 2.1), (-0.05, 2.1)], BONE, 0.12)


def lifebelt():
    return together(ring(0.36, 0.11, (RED, BONE)[k % 2], 16, 6) for k in (0, )).turned(x=90) + together(
        box(0.2, 0.26, 0.26, BONE, 0.04).at(0, 0.23, 0).turned(z=90 * k) for k in range(4))


# ---- visitors from space


def saucer():
    ship = lathe([(0, -0.5), (1.1, -0.42), (2.6, 0), (2.7, 0.12), (1.2, 0.55), (1.1, 0.6)], [
        tint("#7a86c8"), tint("#8f9be0"), tint("#c8d2ff"), tint("#c8d2ff"), tint("#9aa6ea"), IRON], 24)
    dome = glowing(lathe([(1.1, 0.58), (0.95, 1.1), (0.5, 1.45), (0, 1.55)], [tint("#7dff9a"), tint("#b8ffc8")] * 2, 14))
    lamps = together((glowing(ball(0.19, (WARM, NEON_PINK)[k % 2], 7, 5)) + light((WARM, NEON_PINK)[k % 2], 0, 0.7)).at(
        2.45 * math.sin(k * math.pi / 6), 0.0, 2.45 * math.cos(k * math.pi / 6)) for k in range(12))
    green = tint("#7dff9a")
    flying = [(ship + dome + lamps + light(green, 14, 3.4, 2).at(0, -1.6, 0)).turned(x=8, z=z).scaled(size).at(*at)
              for at, size, z in (((3.1, 8.7, -19.5), 0.8, -10), ((-4.3, 9.9, -24), 0.45, 12), ((8.5, 11, -30), 0.7, 12))]
    spots = together(ball((0.13, 0.15, 0.05), pale(green, 0.5), 7, 4).at(*at) for at in (
        (-0.2, 0.7, 0.42), (0.18, 0.42, 0.46), (0.12, 0.95, 0.34), (-0.14, 0.25, 0.43)))
    egg = ball((0.5, 0.75, 0.5), tint("#8a4fe0"), 10, 8).at(0, 0.55, 0).fading(tint("#2a2a7a"), 0.9, 0.1)
    pod = lambda k: glowing(egg + spots) + light(green, 3, 0.5, 1.4).at(0, 0.8, 0.5)
    dish = lambda k: pod(k).scaled(1.5) + pod(k).scaled(0.9).at(0.2, 0, 0.9)
    circle = [decal(disc(r, 22), colour, layer).at(0, 0, -11.5) for r, colour, layer in (
        (1.9, dim(green, 0.55), 5), (1.65, tint("#1c4a66"), 5.4), (1.2, dim(green, 0.55), 5.8), (0.95, tint("#1c4a66"), 6.2))]
    return dressing("SetSaucer", [*flying, *at_sides(dish, 1.0), *between(lambda k: pod(k).scaled(0.4)), *circle,
                                   landmark((ship + dome + lamps).turned(x=10).scaled(1.15), 5.2)])


# ---- a birthday


def birthday():
    side = lambda k: candy_cane((RED, tint("#35d6b0"))[k % 2]).scaled(1.25)
    cakes = lambda k: cupcake((tint("#ff8fc4"), tint("#8fe0ff"))[k % 2]).scaled(0.8)
    rings = lambda k: doughnut((tint("#ff6fb0"), tint("#7a4a3a"), tint("#ffd23c"))[k % 3])
    return dressing("SetBirthday", [*at_sides(side, 0.5), *between(cakes), *above(rings, 9, 0.7),
                                     landmark(birthday_cake(), 4.1)], DAY)


def birthday_cake():
    """A cake of three tiers, with candles that burn."""
    tiers = [(2.4, 1.5, tint("#ff8fc4")), (1.75, 1.3, tint("#fff0d8")), (1.1, 1.1, tint("#8fd0ff"))]
    parts, y = [], 0
    for k, (radius, high, colour) in enumerate(tiers):
        drips = together(
            ball((0.26, 0.42 + 0.14 * (j % 2), 0.16), BONE, 7, 5).at(radius * math.sin(a), y + high - 0.2, radius * math.cos(a))
            for j in range(9 - 2 * k) for a in [(j + 0.5) * math.pi / (9 - 2 * k) - math.pi / 2])
        parts += [rod(radius, high, colour, 20), ring(radius - 0.08, 0.2, BONE, 20, 6).at(0, high)]
        parts[-2:] = [part.at(0, y) for part in parts[-2:]] + [drips]
        y += high
    wick = lambda k: rod(0.09, 0.7, RAINBOW[k], 7) + glowing(ball((0.13, 0.24, 0.13), WARM, 7, 5)).at(0, 0.92) + light(
        WARM, 2, 0.9).at(0, 0.95, 0.2)
    return together([*parts, *(wick(k).at(x, y, 0.5 - abs(x) * 0.4) for k, x in enumerate((-0.7, 0, 0.7)))])


def candy_cane(colour):
    bend = [(0, 0, 0), (0, 0.6, 0), (0, 1.2, 0), (0, 1.8, 0), (0, 2.2, 0), (0.1, 2.5, 0), (0.36, 2.68, 0), (0.64, 2.56, 0),
            (0.76, 2.26, 0)]
    path = curve(bend, 2)
    return together(tube(path[k:k + 2], 0.14, (colour, BONE)[k % 2], 7) for k in range(len(path) - 1))


def cupcake(icing):
    cup = striped([(0.24, 0), (0.36, 0.34)], [ORANGE, YELLOW], 12, 12)
    return cup + lathe([(0.42, 0.32), (0.4, 0.46), (0.26, 0.6), (0.12, 0.74), (0, 0.78)], icing, 12) + ball(0.1, RED, 7, 5).at(0, 0.82)


def doughnut(icing):
    return (ring(0.3, 0.15, tint("#d9924a"), 14, 6) + ring(0.3, 0.13, icing, 14, 6).at(0, 0.06)).turned(x=90).at(0, -0.5, 0)


# ---- the bottom of the sea


def sea():
    corals = lambda k: coral((tint("#ff6f8f"), ORANGE, tint("#ff8fd0"), tint("#ffc23c"))[k])
    stars = lambda k: decal(star(5, 0.5, 0.24), (ORANGE, tint("#ff5fb4"))[k % 2], 5)
    return dressing("SetSea", [*at_sides(corals, 1.25), *between(stars), *above(fish, 9, 0.8), landmark(octopus(), 0)], DAY)


def octopus():
    """An octopus that holds the gate in the middle in its arms."""
    skin = tint("#ff7a4a")
    arms = [[(0.7, 5.2, 0.4), (2.1, 4.9, 0.8), (2.5, 3.4, 0.8), (2.1, 2.0, 0.8), (2.5, 0.9, 0.8), (3.0, 0.9, 0.8)],
            [(0.9, 5.5, 0.2), (2.6, 5.0, 0.6), (3.8, 5.4, 0.6), (4.1, 6.5, 0.6), (3.5, 7.0, 0.6)],
            [(1.2, 6.0, 0.0), (2.6, 6.5, 0.3), (3.2, 7.8, 0.3), (2.6, 8.6, 0.3)]]
    limbs = together(
        along(curve([(s * x, y, z) for x, y, z in arm], 4), disc(0.36, 7), skin, size=lambda part: 1 - 0.65 * part)
        for arm in arms for s in (1, -1))
    eye = lambda s: glowing(ball(0.5, BONE, 10, 7) + ball((0.24, 0.3, 0.12), NIGHT, 8, 5).at(-s * 0.08, -0.04, 0.44)).at(
        s * 0.72, 6.4, 1.15)
    brows = together(ball((0.5, 0.14, 0.2), dim(skin, 0.6), 7, 4).turned(z=s * 22).at(s * 0.74, 6.98, 1.4) for s in (1, -1))
    mouth = ring(0.24, 0.1, dim(skin, 0.6), 12, 5).turned(x=90).at(0, 5.6, 1.25)
    spots = together(ball((r, r, 0.14), pale(skin, 0.45), 8, 4).at(x, y, z)
                     for x, y, z, r in ((-0.9, 8.0, 1.0, 0.26), (0.2, 8.4, 0.95, 0.34), (1.0, 7.8, 1.0, 0.2)))
    head = ball((1.75, 2.0, 1.3), skin, 18, 11).at(0, 7.2, 0) + ball((1.3, 0.9, 1.1), skin, 14, 7).at(0, 5.6, 0.1)
    return head + limbs + eye(1) + eye(-1) + brows + mouth + spots


def coral(colour):
    """A coral that branches like a hand."""
    fingers = [[(0, 0, 0), (0.1 * a, 0.8, 0), (0.55 * a, 1.5, 0.1), (0.6 * a, 2.1 - 0.2 * abs(a), 0.1)] for a in (-1.5, -0.7, 0.15, 0.8, 1.5)]
    tips = together(ball(0.15, pale(colour, 0.5), 7, 5).at(*finger[-1]) for finger in fingers)
    return together(tube(curve(finger, 2), 0.13, colour, 6) for finger in fingers) + glowing(tips)


def fish(k):
    colour = RAINBOW[(k * 2) % 6]
    tail = sheet([(-0.4, 0), (-0.78, 0.26), (-0.7, 0), (-0.78, -0.26)], pale(colour, 0.4))
    stripe = ball((0.1, 0.3, 0.17), BONE, 7, 5).at(0.08)
    eye = sheet(disc(0.07, 8), NIGHT, 0.16).at(0.26, 0.06)
    return (ball((0.45, 0.28, 0.15), colour, 10, 6) + tail + stripe + eye).scaled(1.2).turned(
        z=(k * 31) % 30 - 15, y=180 * (k % 2)).at(0, -0.4, 0)


PIECES = {
    "SetWinter": winter,
    "SetUmbrellas": umbrellas,
    "SetToadstools": toadstool_wood,
    "SetPumpkins": pumpkins,
    "SetBlossoms": blossoms,
    "SetBalloons": balloon_day,
    "SetBeach": beach,
    "SetSaucer": saucer,
    "SetBirthday": birthday,
    "SetSea": sea,
}
