"""A polar sea of drifting floes, with snowy peaks, crystals and penguins."""
from race.worlds.common import *
from runner.props import crystal

SNOW, FROST, FIR, SCARF = (tint(c) for c in ("#e4f0fc", "#6fd6ff", "#13968a", "#ff4d4d"))


def fir(steps=8):
    skirts = together(
        lathe([(r, y), (r * 0.7, y + 1.3), (r * 0.7, y + 1.3), (0, y + 4.2)], [FIR, FIR, SNOW, SNOW], steps)
        for r, y in ((3.6, 1.6), (2.9, 4.2), (2.1, 6.8)))
    return lathe([(0.6, 0), (0.5, 2)], WOOD, 5) + skirts


def peak(high, radius, seed):
    rock = smooth_lathe([(radius, 0), (radius * 0.7, high * 0.3), (radius * 0.42, high * 0.66)], tint("#4a62d6"), 24)
    snow = smooth_lathe([(radius * 0.56, high * 0.56), (radius * 0.4, high * 0.72), (radius * 0.16, high * 0.95),
                         (0, high)], SNOW, 24)
    return lumpy(
        rock.fading(tint("#8fa8f7"), 0, high * 0.6) + dripping(snow, high * 0.6, high * 0.035, 6), 0.07, 3, seed)


def igloo():
    dome = layered([(4, 0), (3.85, 1.3), (3.2, 2.6), (1.8, 3.7), (0, 4.1)], [SNOW, pale(FROST, 0.5)], 12)
    return dome + rod(1.7, 2.4, SNOW, 8, rounding=0.1).turned(x=90).at(0, 0.4, 2.6) + ball(
        (1.1, 1.2, 0.1), INK, 8, 4).at(0, 0.4, 5)


def snowman():
    body = together(ball(r, SNOW, 18, 11).at(0, y) for r, y in ((1.6, 1.3), (1.2, 3.4), (0.95, 5.1)))
    arms = together(
        tube([(s, 3.6, 0), (s * 2.3, 4.7, 0.2)], 0.1, WOOD, 5) + ball(0.28, SCARF, 8, 5).at(s * 2.3, 4.7, 0.2)
        for s in (1, -1))
    hat = layered([(1.1, 5.75), (1.1, 5.9), (0.68, 5.9), (0.68, 6.2), (0.72, 7), (0, 7)],
                  [PURPLE, PURPLE, YELLOW, PURPLE, PURPLE])
    buttons = together(ball(0.15, INK, 6, 4).at(0, y, z) for y, z in ((3.6, 1.16), (3.0, 1.1), (1.9, 1.46)))
    return together([
        body, arms, hat, buttons,
        eyes(0.33, 0.15, 5.3, 0.85),
        ring(0.85, 0.27, SCARF, 16, 6).at(0, 4.35),
        rod(0.17, 0.9, ORANGE, 8, 0).turned(x=90).at(0, 5, 0.85)
    ])


def penguin(steps=12):
    coat, rings = tint("#2c3470"), steps * 2 // 3
    wings = together(ball((0.1, 0.36, 0.18), coat, 6, 4).turned(z=s * 50).at(s * 0.62, 0.75, 0) for s in (1, -1))
    feet = together(ball((0.17, 0.07, 0.25), ORANGE, 6, 3).at(s * 0.22, 0.05, 0.25) for s in (1, -1))
    return together([
        ball((0.52, 0.72, 0.48), coat, steps, rings).at(0, 0.7), wings, feet,
        ball((0.42, 0.58, 0.36), SNOW, steps, rings).at(0, 0.68, 0.17),
        eyes(0.14, 0.07, 1, 0.45),
        rod(0.09, 0.2, ORANGE, 6, 0).turned(x=90).at(0, 0.87, 0.48)
    ])


def ice_arch():
    spikes = together(
        lathe([(0.3, 0), (0.36, 0.5 + k % 2 * 0.4), (0, 1 + k % 2 * 0.7)], (
            FROST, pale(PURPLE, 0.3))[k % 2], 5).faceted().fading(SNOW, 0.3, 1.8).at(0, 3.6).turned(z=k * 20)
        for k in range(18))
    return ring(3.6, 0.36, pale(FROST, 0.35), 32, 8).turned(x=90) + spikes


def scenery():
    tree, house, bird = Prop(fir()), Prop(igloo()), Prop(penguin(9))
    gem = Prop(crystal(12, tint("#9a7bff"), 1))
    castle = together(
        (layered([(r, 0), (r * 0.9, h), (r * 1.2, h + 1.5), (r * 1.2, h + 3)], [pale(FROST, 0.3), SNOW, SNOW], 12) +
         lathe([(r * 1.3, h + 3), (r * 0.5, h + 3 + r * 1.6), (0, h + 3 + r * 3.4)], tint("#7a5cf0"), 12) +
         around(4,
                ball((r * 0.2, r * 0.4, r * 0.1), YELLOW, 6, 4).at(0, h * 0.8, r * 0.92))).at(x, 0, z)
        for x, z, r, h in ((0, 0, 5.5, 30), (9, 3, 3.6, 20), (-9, 2, 3.8, 23), (1, 9.5, 3.2, 13), (0, -9, 3.4, 17)))
    return Scenery(land=(SNOW, SNOW, pale(FROST, 0.3), tint("#4fd0f5")),
                   islands=[[(tree, 8, 1.3)], [(house, 2, 1.4), (tree, 3, 1.2), (bird, 2, 4)],
                            [(gem, 2, 1.2), (tree, 5, 1.1)]],
                   giants=[
                       Prop(peak(50, 20, 1) + peak(31, 14, 3).at(14, 0, 5)),
                       Prop(snowman().scaled(7)),
                       Prop(castle),
                       Prop(crystal(50, tint("#35b8ff"), 2), shade=0.3)
                   ],
                   drifters=[(Prop(peak(9, 6, 2)), 1.6), (bird, 7), (gem, 1.2)],
                   fliers=[Prop(air_balloon(SCARF, CHALK)),
                           cloud("#a8b4f5", "#f0f2ff")],
                   arch=Prop(ice_arch(), shade=0.2),
                   ornament=Prop(penguin().turned(y=180), shade=0.3),
                   tree=Prop(fir(16).scaled(0.85)))


WORLD = World("ice", (SCARF, SNOW), ("#c4dcff", "#d6c9ff", "#6f8cf5", "#2c3fb8"), ("#a3bdf7", "#fbeeff"),
              "#0a2a80",
              scenery,
              ambient=("#eef4ff", "#c4d4ff"),
              polar=True)
