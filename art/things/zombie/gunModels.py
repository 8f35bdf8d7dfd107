"""The shapes of the five guns and their upgraded looks, in metres. The bore lies on the z axis and points along -z;
`side`, `slab` and `pipe` count metres ahead. The player sees the top and the left side."""
from dataclasses import dataclass

from arms import *

NAVY, CHROME, IVORY, WALNUT, BRASS = (tint(c) for c in ("#353a6e", "#9fa8d0", "#e6e0f0", "#c4682e", "#ffb520"))
ICE, VENOM, EMBER, PLASMA = (tint(c) for c in ("#5ff0ff", "#b6ff4a", "#ffb03c", "#ff6fe0"))


@dataclass
class Gun:
    body: Shape
    glow: Shape  # drawn unlit
    loose: Shape  # the magazine, or the barrels that spin
    muzzle: float  # metres ahead
    fore: tuple  # (ahead, up) of the left hand
    grip: tuple  # (ahead, up) of the right hand
    spins: bool = False


def both(shape):
    return shape + shape.mirrored()


def hull(outline, thick, colour):
    return side(outline, thick, colour, min(0.02, thick * 0.3), 2)


def inlay(outline, x, colour):
    """A thin plate on each side."""
    return both(side(outline, 0.012, colour, 0.003).at(x))


def slots(places, low, high, x, colour, wide=0.016):
    return together(
        both(side([(a, low), (a + wide, low), (a + wide * 1.8, high), (a + wide * 0.8, high)], 0.008, colour, 0).at(x))
        for a in places)


def rail(back, front, up, colour):
    teeth = (slab(back + k * 0.03, back + k * 0.03 + 0.017, up, up + 0.018, 0.042, colour, 0.003)
             for k in range(int((front - back) / 0.03)))
    return together(teeth) + slab(back, front, up - 0.01, up + 0.008, 0.03, NAVY, 0.003)


def hoops(places, radius, thick, colour):
    return together(ring(radius, thick, colour, 14, 5).turned(x=90).at(0, 0, -a) for a in places)


def brake(back, front, radius, colour):
    """The thick end of a barrel."""
    return barrel(radius, back, front, colour) + bands([back + (front - back) * k for k in (0.3, 0.65)], radius * 0.97,
                                                       NAVY)


def handle(ahead, colour):
    return grip((ahead, -0.06), colour, 0.15, thick=0.052) + guard((ahead + 0.03, -0.055), NAVY)


def butt(back, front, colour, pad):
    stock = hull([(back, -0.15), (back + 0.07, -0.14), (front, -0.055), (front, 0.03), (back, 0.02)], 0.07, colour)
    return stock + slab(back - 0.03, back + 0.005, -0.16, 0.028, 0.078, pad, 0.012)


def ring_sight(ahead, up, colour, dot):
    """Returns the frame of a sight, and its glowing dot."""
    frame = ring(0.036, 0.009, colour, 16, 6).turned(x=90).at(0, 0.052) + slab(-0.03, 0.03, -0.005, 0.018, 0.04, NAVY,
                                                                               0.005)
    mark = ring(0.02, 0.0025, dot, 12, 3).turned(x=90) + ball(0.006, dot, 6, 4)
    return frame.at(0, up, -ahead), mark.at(0, up + 0.052, -ahead)


def bead(ahead, low, colour):
    return side([(ahead - 0.03, low), (ahead + 0.015, low), (ahead + 0.01, low + 0.05), (ahead - 0.004, low + 0.05)],
                0.014, colour, 0.003)


def wings(ahead, up, size, colour, x=0.045):
    """Three feathers on each side, swept back."""
    feather = side([(0, 0), (-0.5, 0.3), (-1, 0.34), (-0.7, 0.04), (-0.3, -0.08)], 0.08, colour, 0.02)
    fan = together(feather.scaled(size * (1 - k * 0.2)).turned(x=(k - 1) * 20) for k in range(3))
    return both(fan.turned(y=24, z=-28).at(x, up, -ahead))


def spikes(places, up, size, colour):
    return together(
        hull([(a - size * 0.6, up), (a + size * 0.5, up), (a - size * 0.8, up + size)], size * 0.35, colour)
        for a in places)


def gem(size, colour):
    cut = lathe([(0, -1), (0.7, 0), (0, 1)], colour, 6).faceted()
    return cut.changed(paints=[pale(colour, 0.55 * (part % 3) / 2) for part in cut.parts]).scaled(size)


def badge(ahead, up, x, size, colour):
    return both(plate(star(5, size, size * 0.48), 0.008, colour).turned(y=90).at(x, up, -ahead))


def carbine():
    """Gun 1: blue and white, with a telescope and a pump."""
    blue = tint("#2f86f0")
    body = together([
        hull([(-0.22, -0.07), (0.14, -0.07), (0.2, -0.03), (0.2, 0.04), (-0.16, 0.05), (-0.22, 0.02)], 0.1, blue),
        inlay([(-0.17, -0.045), (0.1, -0.045), (0.14, 0.018), (-0.13, 0.022)], 0.048, IVORY),
        badge(-0.02, -0.012, 0.053, 0.028, ORANGE),
        barrel(0.026, 0.18, 0.56, CHROME),
        barrel(0.018, 0.18, 0.5, NAVY).at(0, -0.045),
        barrel(0.046, 0.22, 0.42, YELLOW).at(0, -0.015),
        bands([0.26, 0.3, 0.34, 0.38], 0.045, ORANGE).at(0, -0.015),
        brake(0.52, 0.62, 0.04, ORANGE),
        bead(0.58, 0.035, blue),
        scope(-0.12, 0.14, 0.1, NAVY),
        handle(-0.15, NAVY),
        butt(-0.44, -0.2, blue, YELLOW)
    ])
    return Gun(body, sheet_of_glass(-0.121, 0.1), slab(0.01, 0.09, -0.18, -0.05, 0.056, YELLOW), 0.62, (0.32, -0.015),
               (-0.165, -0.13))


def sheet_of_glass(ahead, up):
    return pipe([(0, ahead - 0.003), (0.028, ahead)], [pale(ICE, 0.5), BLUE], 12).at(0, up)


def rifle(main=tint("#22b86a"), second=NAVY, trim=ORANGE, shine=VENOM):
    """Gun 2: long and ribbed, with a thick barrel and a short magazine."""
    sight, dot = ring_sight(-0.07, 0.062, trim, shine)
    body = together([
        hull([(-0.24, -0.075), (0.15, -0.075), (0.19, -0.03), (0.19, 0.045), (-0.19, 0.05), (-0.25, 0.01)], 0.1, main),
        inlay([(-0.2, -0.055), (-0.02, -0.055), (0.03, 0.0), (-0.17, 0.0)], 0.048, second),
        rail(-0.16, 0.17, 0.05, CHROME),
        slots((0.05, 0.085, 0.12), -0.04, 0.018, 0.049, trim),
        stud([(a, -0.03, s * 0.055) for a in (-0.15, -0.06) for s in (1, -1)], trim, 0.011),
        hull([(0.18, -0.055), (0.44, -0.04), (0.47, 0.0), (0.45, 0.04), (0.18, 0.04)], 0.084, second),
        slab(0.18, 0.21, -0.062, 0.05, 0.096, trim, 0.008),
        slab(0.43, 0.46, -0.05, 0.048, 0.092, main, 0.008),
        barrel(0.034, 0.44, 0.62, CHROME),
        bead(0.54, 0.03, main),
        brake(0.57, 0.7, 0.054, trim), sight,
        handle(-0.16, second),
        butt(-0.48, -0.23, second, trim)
    ])
    magazine = hull([(0.01, -0.06), (0.02, -0.15), (0.13, -0.13), (0.12, -0.06)], 0.06, trim)
    magazine += slots((0.04, 0.07), -0.12, -0.08, 0.03, second, 0.01)
    return Gun(body, dot + slots((0.24, 0.28, 0.32, 0.36), -0.018, 0.018, 0.041, shine), magazine, 0.7, (0.33, -0.005),
               (-0.175, -0.13))


def dragon():
    """Gun 2, upgraded: the rifle with a golden dragon's head for a muzzle."""
    gun = rifle(tint("#7a3cf0"), tint("#2c2460"), BRASS, ICE)
    horn = tube(curve([(0.035, 0.05, -0.56), (0.07, 0.09, -0.49), (0.075, 0.15, -0.45)], 3),
                0.018,
                IVORY,
                6,
                size=lambda t: 1.05 - t)
    head = together([
        hull([(0.5, 0.0), (0.73, 0.022), (0.74, 0.06), (0.65, 0.06), (0.59, 0.09), (0.5, 0.06)], 0.118, BRASS),
        hull([(0.5, -0.055), (0.7, -0.075), (0.71, -0.045), (0.5, 0.0)], 0.112, BRASS),
        both(horn),
        *(both(rod(0.01, 0.035, WHITE, 5, top=0).turned(x=180).at(0.042, 0.022, -a)) for a in (0.64, 0.675, 0.71))
    ])
    gun.body += head + wings(0.17, 0.02, 0.2, BRASS) + spikes((0.03, 0.09, 0.15), 0.06, 0.05, BRASS)
    gun.glow += both(gem(0.022, ICE).turned(x=70).at(0.052, 0.055, -0.59)) + hoops(
        (0.475, 0.495), 0.042, 0.007, ICE) + inlay([(-0.19, 0.014), (0.02, 0.014), (0.03, 0.026),
                                                    (-0.18, 0.026)], 0.047, ICE)
    return gun


def blaster(main=tint("#f0365f"), second=IVORY, trim=YELLOW, shine=ICE, bore=0.07):
    """Gun 3: short and angular, with the muzzle of a cannon."""
    frame = together(
        slab(-0.08, -0.04, *span, NAVY, 0.005).at(x)
        for *span, x in ((0.07, 0.14, 0.012, 0.036), (0.07, 0.14, 0.012, -0.036), (0.13, 0.145, 0.08, 0), (0.055, 0.08,
                                                                                                           0.08, 0)))
    body = together([
        hull([(-0.24, -0.06), (-0.02, -0.06), (0.04, -0.16), (0.16, -0.16), (0.2, -0.06), (0.33, -0.045), (0.35, 0.02),
              (0.3, 0.05), (-0.18, 0.055), (-0.25, 0.02)], 0.108, main),
        inlay([(-0.2, -0.035), (0.0, -0.035), (0.06, -0.13), (0.13, -0.13), (0.16, -0.03), (0.11, 0.025),
               (-0.16, 0.025)], 0.052, second),
        both(
            side([(0.03, -0.04), (0.075, -0.1), (0.065, -0.055), (0.11, -0.045), (0.06, 0.015), (0.07, -0.03)], 0.008,
                 trim, 0).at(0.059)),
        slab(-0.02, 0.19, 0.04, 0.066, 0.05, second, 0.008),
        barrel(0.024, 0.33, 0.42, CHROME),
        barrel(bore, 0.37, 0.58, NAVY),
        bands([0.4, 0.56], bore, trim), frame,
        handle(-0.14, NAVY),
        tube([(0, 0.02, 0.24), (0, 0.01, 0.42), (0, -0.11, 0.42), (0, -0.045, 0.24)], 0.014, CHROME, 6, up=(1, 0, 0)),
        slab(-0.45, -0.415, -0.13, 0.03, 0.06, trim)
    ])
    glow = together([
        hoops((0.45, 0.51), bore, 0.006, shine),
        ring(0.012, 0.003, shine, 10, 3).turned(x=90).at(0, 0.105, 0.06),
        slots((-0.15, -0.115, -0.08), -0.018, 0.01, 0.057, shine),
        slab(0.0, 0.17, 0.06, 0.069, 0.012, shine, 0)
    ])
    return Gun(body, glow, slab(0.065, 0.135, -0.23, -0.14, 0.06, trim), 0.58, (0.27, 0), (-0.155, -0.13))


def lightning():
    """Gun 3, upgraded: the blaster with coils and two prongs."""
    gun = blaster(tint("#2a2a66"), BRASS, tint("#ff4fb0"), PLASMA, 0.048)
    prong = side([(0.36, 0), (0.62, 0.012), (0.68, -0.02), (0.6, 0.05), (0.42, 0.055)], 0.022, BRASS,
                 0.006).at(0, 0.045)
    cell = barrel(0.024, -0.02, 0.16, PLASMA, 10)
    gun.body += together(prong.turned(z=a) for a in (60, -60, 180)) + wings(-0.06, 0.03, 0.17, IVORY, 0.05) + both(
        hoops((-0.02, 0.07, 0.16), 0.024, 0.009, BRASS).at(0.058, 0.052))
    gun.glow += both(cell.at(0.058, 0.052)) + hoops(
        (0.44, 0.49, 0.54), 0.06, 0.007, PLASMA) + gem(0.04, PLASMA).turned(x=90).at(0, 0, -0.61)
    return gun


def drum_gun(main=tint("#4a5aa8"), wood=WALNUT, trim=BRASS, shine=EMBER, bell=0.085):
    """Gun 4: wooden, with cooling ribs, a big round magazine and the bell of a blunderbuss."""
    body = together([
        hull([(-0.25, -0.065), (0.2, -0.065), (0.2, 0.045), (-0.2, 0.05), (-0.25, 0.02)], 0.096, main),
        inlay([(-0.2, -0.04), (-0.02, -0.04), (-0.02, 0.018), (-0.18, 0.018)], 0.046, trim),
        badge(-0.1, -0.01, 0.052, 0.024, main),
        slab(-0.12, 0.14, 0.04, 0.058, 0.04, trim, 0.006),
        ball(0.022, CHROME, 10, 6).at(0, 0.072, -0.06),
        ring(0.02, 0.007, trim, 12, 5).turned(x=90).at(0, 0.075, 0.17),
        barrel(0.034, 0.18, 0.62, CHROME),
        hoops([0.22 + 0.04 * k for k in range(8)], 0.038, 0.011, main),
        slab(0.25, 0.47, -0.075, -0.015, 0.08, wood, 0.02),
        pipe([(0, 0.54), (0.04, 0.54), (0.045, 0.62), (bell, 0.71), (bell - 0.014, 0.71), (0, 0.64)],
             [CHROME] * 3 + [NAVY] * 3, 18),
        hoops((0.7,), bell - 0.004, 0.01, trim),
        handle(-0.16, wood),
        butt(-0.52, -0.24, wood, trim)
    ])
    drum = pipe([(0, 0.03), (0.04, 0.03), (0.05, 0.045), (0.05, 0.045), (0.12, 0.045), (0.12, 0.045), (0.135, 0.04),
                 (0.145, 0.06), (0.145, 0.12), (0.13, 0.135), (0, 0.135)], [trim] * 3 + [main] * 2 + [trim] * 6, 24)
    rounds = together(ball((0.015, 0.015, 0.01), trim, 7, 4).at(0, 0.088, -0.044).turned(z=30 * k) for k in range(12))
    return Gun(body, hoops((0.56, 0.59), 0.044, 0.006, shine), (drum + rounds).at(0, -0.12), 0.71, (0.38, -0.035),
               (-0.175, -0.13))


def phoenix():
    """Gun 4, upgraded: the drum gun in red and gold, with three barrels and wings of fire."""
    gun = drum_gun(tint("#e02848"), IVORY, BRASS, EMBER, 0.052)
    extra = barrel(0.018, 0.46, 0.62, CHROME) + brake(0.58, 0.66, 0.028, BRASS)
    gun.body += both(extra.at(0.056, -0.01)) + slab(0.48, 0.52, -0.045, 0.038, 0.17, tint("#e02848"), 0.014) + wings(
        0.2, 0.03, 0.22, BRASS)
    flames = wings(0.17, 0.03, 0.28, EMBER, 0.035).fading(tint("#ff4a2a"), -0.1, 0.08, axis=2)
    gun.glow += flames + gem(0.04, EMBER).at(0, 0.07, -0.5) + together(
        gem(0.018, EMBER).at(0, 0.062, -a) for a in (-0.08, -0.02))
    return gun


def rotary(main=tint("#ff8a1f"), second=NAVY, trim=YELLOW, shine=ICE, tubes=CHROME):
    """Gun 5: four thick barrels around an axle. Each shot turns the next one up."""
    motor = pipe([(0, -0.3), (0.07, -0.3), (0.095, -0.27), (0.095, -0.1), (0.095, -0.1), (0.088, -0.1), (0.088, -0.05),
                  (0.088, -0.05), (0.11, -0.04), (0.11, 0.1), (0.095, 0.13), (0, 0.13)],
                 [main] * 4 + [second] * 3 + [main] * 5, 20)
    warning = striped([(0.113, 0.03), (0.113, 0.085)], [trim, second], 20, 20).turned(x=-90)
    vents = together(slab(-0.25, -0.14, 0.088, 0.102, 0.02, second, 0.005).turned(z=a) for a in range(-75, 76, 25))
    cartridge = pipe([(0, -0.04), (0.013, -0.04), (0.013, 0.02), (0.013, 0.02), (0, 0.05)], [BRASS] * 3 + [RED] * 2, 7)
    belt = together(
        cartridge.at(*at)
        for at in curve([(-0.1, 0, 0.08), (-0.16, -0.03, 0.08), (-0.165, -0.11, 0.08), (-0.1, -0.17, 0.08)], 3))
    bar = tube(curve([(0, 0.09, 0.1), (0, 0.155, 0.07), (0, 0.155, -0.07), (0, 0.1, -0.1)], 4),
               0.017,
               second,
               8,
               up=(1, 0, 0))
    body = together([
        motor, warning, vents, belt, bar,
        slab(-0.2, 0.04, -0.22, -0.08, 0.17, second, 0.02),
        badge(-0.08, -0.16, 0.085, 0.035, trim),
        grip((-0.29, -0.06), second, 0.15, thick=0.052)
    ])
    four = together(barrel(0.04, 0.1, 0.66, tubes, 12).at(0, 0.058).turned(z=90 * k) for k in range(4))
    clamps = together(
        pipe([(0, a), (0.095, a), (0.102, a + 0.01), (0.102, a + 0.03), (0.095, a + 0.04), (0, a + 0.04)], c, 18)
        for a, c in ((0.22, second), (0.4, main), (0.58, trim)))
    return Gun(body, hoops((-0.075,), 0.089, 0.008, shine), four + clamps, 0.66, (0, 0.135), (-0.305, -0.13), spins=True)


def blizzard():
    """Gun 5, upgraded: the rotary gun in gold and ice."""
    gun = rotary(tint("#2f8ff0"), IVORY, BRASS, ICE, BRASS)
    gun.body += wings(0.12, 0.03, 0.24, BRASS, 0.1) + hoops((-0.27, 0.11), 0.098, 0.013, BRASS)
    gun.loose += together(spikes((0.44, 0.62), 0.096, 0.05, IVORY).turned(z=90 * k + 45) for k in range(4))
    gun.glow += hoops((0.17, 0.31, 0.35, 0.49, 0.53), 0.1, 0.007, ICE) + together(
        gem(0.045, ICE).turned(x=35).at(0, 0.115, 0.2).turned(z=a) for a in (-50, 0, 50))
    return gun
