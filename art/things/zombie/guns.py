"""The five guns of the arena and their golden versions, held at the lower edge of the picture."""
from arms import *
from glb import GLOSSY, Material, Node

FIRE = Material("fire", unlit=True)


def starter(main, second, trim):
    """A stout carbine with a short telescope."""
    body = slab(-0.2, 0.2, -0.035, 0.05, 0.07, main) + slab(-0.1, 0.34, 0.0, 0.035, 0.055, second)
    stock = together([
        side([(-0.42, -0.1), (-0.2, -0.04), (-0.2, 0.04), (-0.42, 0.03)], 0.055, second, 0.014),
        slab(-0.44, -0.415, -0.1, 0.035, 0.058, trim, 0.008)
    ])
    pipe_ = barrel(0.022, 0.18, 0.62, STEEL).at(0, 0.018) + barrel(0.034, 0.56, 0.68, ORANGE).at(0, 0.018)
    handle = [grip((-0.08, -0.03), second), guard((-0.03, -0.03), DARK)]
    studs = stud([(a, 0.01, s * 0.037) for s in (1, -1) for a in (-0.15, 0.15)], trim)
    magazine = slab(0.03, 0.1, -0.14, -0.03, 0.045, trim)
    return together([body, stock, pipe_, *handle, scope(-0.1, 0.14, 0.1, DARK), studs]), magazine, 0.68, 0.018


def assault(main, second, trim):
    """Long and ribbed, with a bent magazine."""
    body = side([(-0.22, -0.04), (0.18, -0.04), (0.22, 0.0), (0.22, 0.055), (-0.2, 0.06), (-0.24, 0.03)], 0.072, main,
                0.012)
    fore = together([
        slab(0.2, 0.46, -0.02, 0.05, 0.064, second),
        together(slab(a, a + 0.018, -0.026, 0.056, 0.07, main, 0.004) for a in (0.24, 0.29, 0.34, 0.39))
    ])
    stock = together([
        side([(-0.5, -0.09), (-0.23, -0.02), (-0.23, 0.045), (-0.5, 0.05)], 0.05, second, 0.014),
        slab(-0.52, -0.49, -0.095, 0.055, 0.055, trim, 0.008)
    ])
    muzzle = together([
        barrel(0.017, 0.44, 0.64, STEEL).at(0, 0.02),
        barrel(0.028, 0.6, 0.72, trim).at(0, 0.02),
        bands([0.63, 0.66, 0.69], 0.028, DARK).at(0, 0.02)
    ])
    sights = together([
        slab(-0.14, 0.12, 0.058, 0.074, 0.03, DARK, 0.004),
        ring(0.03, 0.008, RED, 16, 5).turned(x=90).at(0, 0.115, 0.02),
        slab(-0.03, -0.01, 0.07, 0.09, 0.016, DARK, 0.003),
        side([(0.5, 0.03), (0.52, 0.03), (0.515, 0.09), (0.505, 0.09)], 0.012, DARK, 0.002)
    ])
    handle = [grip((-0.12, -0.035), second), guard((-0.06, -0.035), DARK)]
    bent = [(0.03, -0.04), (0.1, -0.04), (0.135, -0.12), (0.155, -0.2), (0.085, -0.21), (0.06, -0.13)]
    return together([body, fore, stock, muzzle, sights, *handle]), side(bent, 0.04, trim, 0.01), 0.72, 0.02


def compact(main, second, trim):
    """Short and angular, with a long magazine before the grip."""
    body = side([(-0.24, -0.05), (0.22, -0.05), (0.3, 0.0), (0.28, 0.06), (-0.16, 0.075), (-0.26, 0.03)], 0.085, main,
                0.016)
    plates = together(
        side([(-0.12, -0.02), (0.1, -0.02), (0.16, 0.03), (-0.08, 0.045)], 0.014, second, 0.004).at(s * 0.042)
        for s in (1, -1))
    muzzle = together([
        barrel(0.03, 0.26, 0.42, STEEL).at(0, 0.015),
        barrel(0.04, 0.36, 0.47, trim).at(0, 0.015),
        together(slab(a, a + 0.012, 0.045, 0.062, 0.03, DARK, 0.002) for a in (0.38, 0.41, 0.44))
    ])
    frame = together([
        tube([(0.0, 0.03, 0.24), (0.0, 0.02, 0.45), (0, -0.08, 0.46)], 0.011, STEEL, 6, up=(1, 0, 0)),
        slab(-0.475, -0.445, -0.1, 0.03, 0.045, trim, 0.008)
    ])
    dot = together([
        slab(-0.08, 0.06, 0.072, 0.086, 0.034, DARK, 0.004),
        side([(-0.04, 0.085), (0.03, 0.085), (0.04, 0.15), (-0.03, 0.15)], 0.045, DARK, 0.01),
        slab(-0.046, -0.04, 0.095, 0.14, 0.034, pale(RED, 0.3), 0.004)
    ])
    handle = [grip((-0.06, -0.045), second, 0.12), guard((0.0, -0.045), DARK)]
    magazine = slab(0.1, 0.155, -0.23, -0.04, 0.036, trim, 0.008)
    return together([body, plates, muzzle, frame, dot, *handle]), magazine, 0.47, 0.015


def drum(main, second, trim):
    """Wooden, with a big round magazine."""
    body = slab(-0.24, 0.18, -0.035, 0.055, 0.066, main, 0.014)
    fore = together([
        side([(0.2, -0.05), (0.44, -0.03), (0.44, 0.01), (0.2, 0.01)], 0.06, second, 0.016),
        together(slab(a, a + 0.012, -0.055, 0.012, 0.062, deep(second, 0.5), 0.004) for a in (0.25, 0.3, 0.35))
    ])
    stock = together([
        side([(-0.54, -0.14), (-0.24, -0.035), (-0.24, 0.045), (-0.54, -0.0)], 0.055, second, 0.018),
        slab(-0.56, -0.53, -0.145, 0.005, 0.058, trim, 0.008)
    ])
    muzzle = together([
        barrel(0.021, 0.16, 0.68, STEEL).at(0, 0.03),
        bands([0.24 + 0.035 * k for k in range(8)], 0.021, DARK).at(0, 0.03),
        barrel(0.03, 0.64, 0.72, trim).at(0, 0.03)
    ])
    sight = together([
        side([(0.6, 0.05), (0.63, 0.05), (0.62, 0.095), (0.61, 0.095)], 0.01, trim, 0.002),
        slab(-0.16, -0.13, 0.055, 0.09, 0.03, DARK, 0.004)
    ])
    wheel = lathe([(0, -0.036), (0.085, -0.036), (0.095, -0.026), (0.095, 0.026), (0.085, 0.036), (0.05, 0.036),
                   (0.05, 0.036), (0.04, 0.046), (0, 0.046)], [trim] * 6 + [main] * 3, 20).turned(x=90)
    handle = [grip((-0.13, -0.03), second), guard((-0.07, -0.03), DARK)]
    magazine = wheel.at(0, -0.1, -0.1) + slab(0.08, 0.12, -0.05, -0.02, 0.04, DARK, 0.004)
    return together([body, fore, stock, muzzle, sight, *handle]), magazine, 0.72, 0.03


def rotary(main, second, trim):
    """Six barrels around an axle, carried low with both hands."""
    body = pipe([(0, -0.34), (0.08, -0.34), (0.1, -0.31), (0.1, -0.12), (0.115, -0.09), (0.115, 0.06), (0.115, 0.06),
                 (0.1, 0.08), (0, 0.08)], [main] * 6 + [trim] * 3, 20)
    box_ = together([
        slab(-0.22, 0.02, -0.2, -0.07, 0.15, second, 0.02),
        stud([(a, -0.14, s * 0.078) for a in (-0.18, -0.02) for s in (1, -1)], trim, 0.012)
    ])
    handle = together([
        tube(curve([(0, 0.1, 0.22), (0, 0.17, 0.16), (0, 0.18, 0), (0, 0.11, -0.06)], 4), 0.018, DARK, 8, up=(1, 0, 0)),
        tube([(0, 0.179, 0.13), (0, 0.183, 0.03)], 0.025, trim, 8, up=(1, 0, 0))
    ])
    belt = together(
        slab(-0.06 + 0.0 * k, -0.02, -0.012, 0.012, 0.06, GOLD, 0.005).turned(
            z=-12 * k).at(0.1 + 0.018 * k, -0.1 - 0.028 * k, 0) for k in range(6))
    return body + box_ + handle + belt, None, 0.68, 0.0


def barrels(trim):
    """What turns on the rotary gun."""
    six = together(
        barrel(0.021, 0.06, 0.66, STEEL, 10).at(math.sin(k * math.pi / 3) * 0.055,
                                                math.cos(k * math.pi / 3) * 0.055) for k in range(6))
    rings_ = together(
        pipe([(0.05, a), (0.088, a), (0.092, a + 0.012), (0.088, a + 0.03), (0.05, a + 0.03)], c, 18)
        for a, c in ((0.2, DARK), (0.42, DARK), (0.6, trim)))
    return six + rings_ + barrel(0.02, 0.05, 0.6, DARK, 8)


# A form gives the gun, its loose magazine, and how far ahead and how high its muzzle is.
# name: form, body, second colour, trim
GUNS = {
    "Gun1": (starter, BLUE, LIGHT, YELLOW),
    "Gun2": (assault, GREEN, mix(INK, GREEN, 0.25), ORANGE),
    "Gun3": (compact, RED, LIGHT, YELLOW),
    "Gun4": (drum, mix(INK, BLUE, 0.3), mix(dim(ORANGE, 0.75), RED, 0.15), GOLD),
    "Gun5": (rotary, ORANGE, mix(INK, PURPLE, 0.25), YELLOW),
    "Gun2_1": (assault, PURPLE, GOLD, tint("#35c8ff")),
    "Gun3_1": (compact, mix(INK, PURPLE, 0.3), GOLD, RED),
    "Gun4_1": (drum, RED, LIGHT, GOLD),
    "Gun5_1": (rotary, tint("#35c8ff"), GOLD, RED),
}


def gun(name):
    """What the game moves and looks for; the gun itself is a model of its own, so that it has its own clips."""
    _, _, front, up = parts(name)
    states = {"Stand": {"loops": True}, "Attack": {"next": "Stand"}, "Reload": {"next": "Stand"}}
    return Node(name,
                children=[
                    Node("Gun", extras={
                        "prefab": f"{name}_body",
                        "animator": {
                            "states": states
                        }
                    }),
                    Node("FirePoint", at=(0, up, -front)),
                    Node("Point", at=(0, up, -front + 0.5)),
                    Node("Bullet",
                         extras={
                             "prefab": "shell",
                             "animator": {
                                 "states": {
                                     "Attack": {
                                         "loops": False
                                     }
                                 }
                             }
                         },
                         at=(0.05, up + 0.02, 0))
                ])


def parts(name):
    form, main, second, trim = GUNS[name]
    body, magazine, front, up = form(main, second, trim)
    if name.endswith("_1"):  # crystals and wings for the best
        gems = together(
            lathe([(0, -0.02), (0.013, 0), (0,
                                            0.022)], tint("#7fe9ff"), 6).faceted().turned(x=-90 + 20, z=s
                                                                                          * 35).at(s * 0.045, 0.03, -a)
            for s in (1, -1)
            for a in (-0.16, -0.05, 0.06))
        body = body + gems
    stout = lambda shape: shape.scaled(1.3, 1.15, 1) if shape else None
    return stout(body), stout(magazine), front, up * 1.15


def body(name):
    shape, magazine, front, up = parts(name)
    spin = Node("barrels", finished(barrels(GUNS[name][3]), shade=0.4, reach=0.05),
                GLOSSY) if magazine is None else None
    fire = Node("Fire",
                finished(flash(0.1 if magazine else 0.14), shade=0),
                FIRE,
                at=(0, up, -front - 0.04),
                extras={"shadow": False})
    loose = spin or Node("magazine", finished(magazine, shade=0.4, reach=0.05), GLOSSY)
    frame = Node("Bone001", finished(shape, shade=0.55, reach=0.06), GLOSSY, children=[fire, loose])
    sway = [(k * 0.5, (0, 0.004 * math.sin(k * math.pi / 2), 0)) for k in range(5)]
    stand = {frame: {"at": sway, "turn": [(0, (0, 0, 0)), (2, (0, 0, 0))]}}
    attack = {
        frame: {
            "at": [(0, (0, 0, 0)), (0.03, (0, 0.006, 0.055)), (0.13, (0, 0, 0))],
            "turn": [(0, (0, 0, 0)), (0.03, (3.5, 0, 0)), (0.13, (0, 0, 0))]
        }
    }
    reload = {
        frame: {
            "at": [(0, (0, 0, 0)), (0.1, (0.02, -0.05, 0.03)), (0.3, (0.02, -0.05, 0.03)), (25 / 60, (0, 0, 0))],
            "turn": [(0, (0, 0, 0)), (0.1, (14, 8, -24)), (0.3, (14, 8, -24)), (25 / 60, (0, 0, 0))]
        }
    }
    if spin:
        turn = lambda end, rounds: [(end * k / (rounds * 4), (0, 0, 90 * k)) for k in range(rounds * 4 + 1)]
        stand[spin], attack[spin], reload[spin] = {
            "turn": [(0, (0, 0, 0)), (2, (0, 0, 0))]
        }, {
            "turn": turn(0.13, 1)
        }, {
            "turn": turn(25 / 60, 1)
        }
    else:
        rest = [(0, (0, 0, 0)), (2, (0, 0, 0))]
        stand[loose], attack[loose] = {"at": rest}, {"at": [(0, (0, 0, 0)), (0.13, (0, 0, 0))]}
        reload[loose] = {
            "at": [(0, (0, 0, 0)), (0.1, (0, 0, 0)), (0.18, (0, -0.2, 0)), (0.24, (0, -0.2, 0)), (0.33, (0, 0, 0)),
                   (25 / 60, (0, 0, 0))]
        }
    return Node(name + "_body", children=[frame]), {"Stand": stand, "Attack": attack, "Reload": reload}


def shell():
    """The empty case that jumps out at each shot."""
    case = Node("case",
                finished(pipe([(0, -0.014), (0.006, -0.014), (0.006, 0.014), (0, 0.014)], GOLD, 8), shade=0),
                GLOSSY,
                scale=(0.01, 0.01, 0.01))
    path = [(0, (0, 0, 0)), (0.06, (0.06, 0.05, 0.02)), (0.14, (0.15, 0.05, 0.05)), (0.24, (0.26, -0.06, 0.08)),
            (0.3, (0.32, -0.2, 0.1))]
    size = [(0, (1, 1, 1)), (0.28, (1, 1, 1)), (0.3, (0.01, 0.01, 0.01))]
    return Node("shell", children=[case], extras={"loop": False}), {
        "Attack": {
            case: {
                "at": path,
                "scale": size,
                "turn": [(t, (900 * t, 0, 300 * t)) for t in (0, 0.1, 0.2, 0.3)]
            }
        }
    }


PIECES = {
    **{name: lambda name=name: gun(name)
       for name in GUNS},
    **{name + "_body": lambda name=name: body(name)
       for name in GUNS}, "shell": shell
}
