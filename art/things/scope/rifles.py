"""The six rifles. They lie at the sniping point with the barrel toward +z; clip "huanDan" works the bolt."""
from arms import *
from glb import GLOSSY, Node


def hunter(main, second, trim):
    """Wood and steel, as a hunter carries it."""
    stock = together([
        side([(-0.62, -0.14), (-0.56, -0.15), (-0.22, -0.05), (0.32, -0.045), (0.36, -0.01), (0.36, 0.01),
              (-0.2, 0.015), (-0.62, -0.01)], 0.055, main, 0.016),
        slab(-0.645, -0.615, -0.145, -0.005, 0.06, DARK, 0.008)
    ])
    return together([
        stock,
        slab(-0.2, 0.16, 0.005, 0.045, 0.05, second),
        barrel(0.016, 0.14, 0.82, second).at(0, 0.026),
        barrel(0.022, 0.78, 0.84, trim).at(0, 0.026),
        guard((-0.06, -0.045), DARK),
        scope(-0.16, 0.2, 0.1, DARK),
        together(slab(a, a + 0.02, -0.05, 0.014, 0.058, pale(main, 0.3), 0.004) for a in (0.2, 0.26))
    ])


def heavy(main, second, trim):
    """A great rifle with a brake at the muzzle and two legs."""
    body = side([(-0.3, -0.05), (0.28, -0.05), (0.36, 0.0), (0.36, 0.05), (-0.26, 0.065), (-0.34, 0.03)], 0.085, main,
                0.014)
    stock = together([
        side([(-0.68, -0.12), (-0.34, -0.03), (-0.34, 0.03), (-0.5, 0.045), (-0.68, 0.045)], 0.06, second, 0.014),
        slab(-0.71, -0.675, -0.125, 0.05, 0.07, trim, 0.01)
    ])
    long = together([
        barrel(0.025, 0.34, 0.92, STEEL).at(0, 0.022),
        slab(0.9, 1.04, -0.012, 0.056, 0.085, trim, 0.012),
        bands([0.42 + 0.05 * k for k in range(5)], 0.025, DARK).at(0, 0.022)
    ])
    legs = together(
        together([
            tube([(0, -0.01, -0.5), (s * 0.13, -0.2, -0.54)], 0.011, DARK, 6, up=(0, 0, 1)),
            ball(0.018, trim, 7, 5).at(s * 0.13, -0.205, -0.54)
        ]) for s in (1, -1))
    return together([
        body, stock, long, legs,
        grip((-0.14, -0.045), second),
        guard((-0.08, -0.045), DARK),
        slab(0.06, 0.17, -0.15, -0.045, 0.05, trim),
        scope(-0.2, 0.24, 0.125, second, 0.033)
    ])


def slim(main, second, trim):
    """Light, with a stock full of holes."""
    body = slab(-0.22, 0.24, -0.035, 0.045, 0.06, main)
    frame = together([
        tube([(0, 0.03, 0.2), (0, 0.04, 0.62), (0, -0.12, 0.64), (0, -0.07, 0.4), (0, -0.03, 0.22)],
             0.017,
             second,
             7,
             up=(1, 0, 0)),
        slab(-0.68, -0.645, -0.14, 0.05, 0.05, trim, 0.01)
    ])
    fore = together([
        slab(0.22, 0.52, -0.03, 0.03, 0.055, second),
        together(ball((0.03, 0.014, 0.028), DARK, 7, 4).at(0, 0.0, -a) for a in (0.28, 0.35, 0.42, 0.49))
    ])
    return together([
        body, frame, fore,
        barrel(0.014, 0.5, 0.86, STEEL).at(0, 0.012),
        barrel(0.024, 0.78, 0.92, trim).at(0, 0.012),
        grip((-0.14, -0.03), second),
        guard((-0.08, -0.03), DARK),
        side([(0.02, -0.035), (0.1, -0.035), (0.12, -0.12), (0.04, -0.13)], 0.04, trim, 0.008),
        scope(-0.16, 0.2, 0.105, trim, 0.026)
    ])


def blaster(main, second, trim):
    """From a later century: round, with glowing rings."""
    body = side([(-0.36, -0.06), (0.1, -0.06), (0.3, -0.02), (0.34, 0.03), (0.2, 0.075), (-0.3, 0.08), (-0.4, 0.03)],
                0.1, main, 0.024, 2)
    rings_ = together(
        pipe([(0.03, a), (0.055, a), (0.06, a + 0.015), (0.055, a + 0.03), (0.03, a + 0.03)], trim, 16)
        for a in (0.42, 0.52, 0.62, 0.72)).at(0, 0.02)
    return together([
        body,
        barrel(0.03, 0.3, 0.84, second).at(0, 0.02), rings_,
        barrel(0.042, 0.8, 0.9, trim).at(0, 0.02),
        side([(-0.66, -0.12), (-0.38, -0.05), (-0.38, 0.05), (-0.66, 0.03)], 0.07, second, 0.02),
        grip((-0.16, -0.05), second),
        guard((-0.1, -0.05), DARK),
        scope(-0.2, 0.2, 0.14, second, 0.033, trim),
        together(slab(-0.1, 0.06, -0.005, 0.03, 0.012, trim, 0.004).at(s * 0.05) for s in (1, -1))
    ])


# name: form and colours
RIFLES = {
    "HunterRifle_prefab": (hunter, mix(dim(ORANGE, 0.7), RED, 0.12), STEEL, GOLD),
    "Sniper_Rifle_1": (heavy, mix(GREEN, INK, 0.3), mix(INK, GREEN, 0.3), ORANGE),
    "Sniper_Rifle_2": (slim, BLUE, LIGHT, YELLOW),
    "Sniper_Rifle_3": (heavy, RED, LIGHT, GOLD),
    "Sniper_Rifle_4": (blaster, PURPLE, LIGHT, tint("#35e0ff")),
    "Sniper_Rifle_5": (slim, mix(INK, PURPLE, 0.35), RED, YELLOW),
}


def rifle(name):
    form, *colours = RIFLES[name]
    shape = form(*colours).scaled(1.3, 1.15, 1).turned(y=180)
    knob = together([
        tube([(0, 0, 0), (-0.07, -0.012, 0)], 0.009, STEEL, 6, up=(0, 0, 1)),
        ball(0.019, GOLD, 8, 5).at(-0.08, -0.014, 0)
    ])
    bolt = Node("bolt", finished(knob, shade=0), GLOSSY, at=(-0.03, 0.045, -0.05))
    frame = Node("frame", finished(shape, shade=0.5, reach=0.06), GLOSSY, children=[bolt])
    pull = [(0, (-0.03, 0.045, -0.05)), (0.25, (-0.03, 0.06, -0.05)), (0.45, (-0.03, 0.06, -0.16)),
            (0.7, (-0.03, 0.06, -0.05)), (0.85, (-0.03, 0.045, -0.05))]
    tilt = [(0, (0, 0, 0)), (0.2, (-3, 4, 12)), (0.7, (-3, 4, 12)), (0.95, (0, 0, 0))]
    return Node(name, children=[frame], extras={"loop": False}), {
        "huanDan": {
            frame: {
                "turn": tilt
            },
            bolt: {
                "at": pull
            }
        }
    }


PIECES = {name: lambda name=name: rifle(name) for name in RIFLES}
