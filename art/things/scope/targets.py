"""What is shot at on the ranges: moles, balloons that open doors, and boards."""

from glb import GLOSSY, MATT, Material, Node, disc_collider, sphere_collider
from scope.parts import *
from scope.props import balloon, coin_heap, gold_bars
from scope.rig import ZERO, moving

FUR, FUR_HIT = Material("mole", tint("#8a6fb8"), rough=0.7), Material("moleHit", tint("#ff6f7f"), rough=0.7)
SIGN = Material("sign", unlit=True)
ONE = (1, 1, 1)

# ---- moles


def mole():
    """It rests under the ground. "Sphere" is white, and takes its colour from the material that the game gives it."""
    body = group(
        lathe([(0.5, -0.4), (0.56, 0.2), (0.55, 0.6), (0.47, 0.95), (0.28, 1.18), (0, 1.25)], WHITE, 20),
        both(orb((0.13, 0.13, 0.07), WHITE, 10).at(0.46, 1.04)),
    )
    pink = tint("#ffb3b8")
    eye = group(
        orb((0.12, 0.11, 0.06), WHITE, 12).at(0.18, 0.78, 0.51),
        orb((0.05, 0.06, 0.03), COAL, 8).at(0.15, 0.77, 0.56),
        pole((0.05, 0.84, 0.57), (0.32, 0.93, 0.48), 0.035, COAL, 6),
    )
    paw = group(
        orb((0.17, 0.1, 0.16), pink, 10), (orb((0.03, 0.03, 0.08), CHALK, 6).at(x, 0, 0.16) for x in (-0.08, 0, 0.08))
    ).at(0.38, 0.2, 0.52)
    face = group(
        lathe([(0.56, 0.64), (0.555, 0.78), (0.5, 0.93)], COAL, 20),
        both(eye + paw + box(0.08, 0.13, 0.04, WHITE, 0.015).at(0.045, 0.3, 0.6)),
        orb((0.24, 0.15, 0.16), IVORY).at(0, 0.52, 0.5),
        orb((0.11, 0.08, 0.09), CHERRY, 10).at(0, 0.6, 0.65),
        lathe([(0.36, 1.06), (0.47, 1.07), (0.38, 1.13), (0.32, 1.3), (0.16, 1.41), (0, 1.43)], GOLD, 18),
        orb((0.1, 0.1, 0.06), WHITE, 10).at(0, 1.25, 0.35),
    )
    signs = [
        Node(
            f"gold{value}",
            finished(
                group(
                    decal(star(10, 0.5, 0.42), WHITE, 0),
                    decal(circle(0.37), colour),
                    text(str(value), 0.36, WHITE).at(0, 0, 0.04),
                ),
                shade=0,
            ),
            SIGN,
            at=(0, 1.92, 0),
            turn=(-15, 0, 0),
            extras={"shadow": False},
        )
        for value, colour in ((10, AZURE), (20, VIOLET), (30, CHERRY))
    ]
    sphere = Node(
        "Sphere",
        finished(body, shade=0.3, reach=0.3),
        FUR,
        collider=sphere_collider(0.62, (0, 0.7, 0)),
        children=[Node("face", finished(face, shade=0), GLOSSY), Node("Score_Board", children=signs)],
    )
    down, small = (0, -1.6, 0), (0.5, 0.5, 0.5)
    clip = lambda places, sizes: {sphere: {"at": places, "scale": sizes}}
    return Node("mole", children=[sphere], extras={"loop": False}), {
        "rest": clip([(0, down), (0.1, down)], [(0, small), (0.1, small)]),
        "S9": clip(
            [(0, down), (0.22, (0, 0.2, 0)), (0.34, ZERO)],
            [(0, small), (0.14, (0.9, 1.15, 0.9)), (0.28, (1.08, 0.9, 1.08)), (0.38, ONE)],
        ),
        "S7": clip(
            [(0, ZERO), (0.08, ZERO), (0.22, (0, 0.3, 0)), (0.36, ZERO), (0.5, ZERO)],
            [(0, ONE), (0.08, (1.3, 0.5, 1.3)), (0.22, (0.88, 1.18, 0.88)), (0.38, (1.1, 0.88, 1.1)), (0.5, ONE)],
        ),
        "S11": clip([(0, ZERO), (0.1, (0, 0.12, 0)), (0.35, down)], [(0, ONE), (0.2, ONE), (0.35, small)]),
    }


def mole_node(number, at):
    return Node(f"mole{number}", at=at, extras={"prefab": "mole"})


@prop
def burrow():
    return group(
        ring(0.74, 0.22, BARK, 18, 8, 0.8).fading(WOOD, 0, 0.2),
        patch(1.3, 1.3, COAL, 0.06, wobble=0),
        (orb(0.1 + 0.03 * (k % 3), WOOD, 8).at(math.sin(k * 2.4), 0.05, math.cos(k * 2.4)) for k in range(6)),
    )


# ---- doors and the balloons that open them


def door():
    """ "MiniSize_Door_Action" throws both leaves open and gold shows behind them."""
    half = [(-0.85, 0), (0, 0)] + [
        (math.cos(a) * 0.85 - 0.85, 1.35 + math.sin(a) * 0.85) for a in spaced(0, math.pi / 2, 7)
    ]
    leaf = group(
        plate(half, 0.08, IVORY, 0.02),
        decal(rounded(0.5, 0.6, 0.08), SAND, 0.09).at(-0.42, 0.5),
        decal(star(5, 0.22, 0.11), SAND, 0.09).at(-0.45, 1.45),
        orb(0.06, GOLD, 8).at(-0.75, 1, 0.11),
    )
    left, right = (
        Node(name, finished(shape, shade=0), MATT, at=(x, 0, 0.3))
        for name, shape, x in (("left", leaf.mirrored(), -0.85), ("right", leaf, 0.85))
    )
    frame = tube([(x, y, 0.2) for x, y in [*arch(1.9, 2.3, 12)[1:], (-0.95, 0)]], 0.15, GOLD, 8, up=(0, 0, 1))
    hoard = group(
        decal(arch(1.8, 2.2), NAVY).fading(PLUM, 2.2, 0.4),
        coin_heap().scaled(1.15, 2.2, 0.2).at(0, 0, 0.14),
        gold_bars().scaled(0.8, 0.8, 0.2).at(0.4, 0, 0.22),
        decal(star(5, 0.36, 0.18), GOLD, 0.05).at(0, 1.5),
    )
    swing = lambda side: {
        "turn": [(t, (0, side * angle, 0)) for t, angle in ((0, 0), (0.2, 125), (0.4, 98), (0.6, 110))]
    }
    shut = {"turn": [(0, ZERO), (1, ZERO)]}
    parts = [
        left,
        right,
        Node("frame", finished(frame, shade=0), GLOSSY),
        Node("hoard", finished(hoard, shade=0), SIGN),
    ]
    return Node("door", children=parts, extras={"loop": False, "shadow": False}), {
        "rest": {left: shut, right: shut},
        "MiniSize_Door_Action": {left: swing(-1), right: swing(1)},
    }


def prize(gold, collider, effect, door_name="none", middle=ZERO):
    """Makes its parent pay when it is hit, and disappear with an effect."""
    return Node(
        "level5Check",
        collider=collider,
        at=middle,
        children=[
            Node("doorName", children=[Node(door_name)]),
            Node("num", children=[Node(str(gold))]),
            Node("fxPos", children=[Node(effect), Node("coins")]),
        ],
    )


def door_node(name, at):
    return Node(name, at=at, extras={"prefab": "door"})


def door_target(door_name, gold, size, seconds, colour, at):
    """A balloon with its prize written on it, which drifts to and fro in `seconds`."""
    number = decal(circle(0.38, 24), deep(colour), 0.5) + text(str(gold), 0.35, WHITE).at(0, 0, 0.52)
    shape = group(
        balloon(colour),
        tube([(0.04 * math.sin(t * 9), -0.7 - t * 0.6, 0) for t in spaced(0, 1, 9)], 0.012, CHALK, 4, up=(0, 0, 1)),
    )
    sign = Node("sign", finished(number.scaled(size), shade=0), SIGN, extras={"shadow": False})
    check = prize(gold, sphere_collider(0.53 * size), "pop", door_name)
    return moving(
        f"balloon{door_name[-1]}",
        "slide",
        seconds,
        Node("target", finished(shape.scaled(size), shade=0), GLOSSY, [check, sign], extras={"shadow": False}),
        at,
    )


# ---- boards

ZONES = ((10, 1.1, CHALK), (20, 0.78, AZURE), (30, 0.48, CHERRY), (50, 0.2, GOLD))
BOARD_SHOWN, BOARD_HIDDEN = (0, -7.61, 0), (0, -7.61, 150)  # the local places between which the game moves a board
BOARD_TRAVEL = 12  # metres: deep enough that no aim reaches a hidden board


def board():
    """The player sees the -z side. Every zone lies just behind z -0.1, where the game puts the bullet hole."""
    zones = []
    for k, (points, radius, colour) in enumerate(ZONES):
        number = text(str(points), 0.17, (NAVY, WHITE, WHITE, COAL)[k]).at(0, radius - 0.15 if k < 3 else 0, 0.003)
        face = (decal(circle(radius, 36), colour, 0) + number).at(0, 0, 0.072 + 0.006 * k).turned(y=180)
        zones.append(
            Node(
                f"biaoBa{points}",
                finished(face, shade=0),
                SIGN,
                collider=disc_collider(radius, (0, 0, -0.09)),
                extras={"shadow": False},
            )
        )
    stand = group(
        ring(1.15, 0.1, CHERRY, 36, 8).turned(x=90),
        plate(circle(1.12, 24), 0.1, WOOD).at(0, 0, -0.05),
        box(0.2, 2, 0.12, WOOD, 0.03).at(0, -2.6, 0.1),
    )
    return Node("board", children=[*zones, Node("stand", finished(stand, shade=0), MATT)])


def board_node(number, at):
    """The holder's z points down and is squeezed, so the board rises out of the ground; below it all is undone."""
    squeeze = BOARD_TRAVEL / BOARD_HIDDEN[2]
    face = Node("board", turn=(0, 180, 0), extras={"prefab": "board"})
    target = Node(
        "Shooting_Target",
        at=BOARD_HIDDEN,
        scale=(1, 1, 1 / squeeze),
        children=[Node("upright", turn=(-90, 0, 0), children=[face])],
    )
    x, y, z = at
    return Node(
        f"Target_Position{number}",
        children=[target],
        at=(x, y, z - BOARD_SHOWN[1]),
        turn=(90, 0, 0),
        scale=(1, 1, squeeze),
    )


PIECES = {"mole": mole, "door": door, "board": board}
