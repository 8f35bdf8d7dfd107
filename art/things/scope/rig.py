"""The camera's rig with its clips, and the small motions that scenery shares."""

from glb import Node

REST_VIEW = 50
AIM_SIDEWAYS, AIM_UP, AIM_DOWN = 14, 15, 9  # degrees from the rest direction
ZERO = (0, 0, 0)


def camera_root(eye, pitch, last_view="S3_2"):
    """Turned half round, so that the rig's +z is the world's -z. Clips move only "EulerY" and "EulerX".

    `last_view`: the clip of the state "S3_2", which has to show everybody of the scene who falls.
    """
    camera = Node("Main Camera", turn=(0, 180, 0), view=REST_VIEW)
    lens = Node("EulerX", children=[camera, Node("EffectRoot", children=[Node("win_confetti"), Node("win_stars")])])
    aim = Node("TranslateNode", turn=(pitch, 0, 0), children=[Node("EulerY", children=[lens])])
    limits = [
        Node(f"Angle_limitation_{name}", turn=turn)
        for name, turn in (
            ("left", (0, AIM_SIDEWAYS, 0)),
            ("right", (0, -AIM_SIDEWAYS, 0)),
            ("up", (pitch - AIM_UP, 0, 0)),
            ("down", (pitch + AIM_DOWN, 0, 0)),
        )
    ]
    # the first state is that of the start
    states = {"states": {"rest": {}, "S3_2": {"clip": last_view}}} if last_view != "S3_2" else {}
    animator = Node("AnimatorRoot", children=[aim, *limits], extras={"animator": {"clips": ["clips-rig"], **states}})
    return Node("CameraRoot", at=eye, turn=(0, 180, 0), children=[animator])


def eased(keys, steps=6):
    """More keys between the given ones, so that a linear clip starts and stops softly."""
    out = [keys[0]]
    for (start, a), (end, b) in zip(keys, keys[1:]):
        for t in ((k + 1) / steps for k in range(steps)):
            out.append((start + (end - start) * t, tuple(x + (y - x) * t * t * (3 - 2 * t) for x, y in zip(a, b))))
    return out


def rig_clips():
    """In the bullet's flight "EulerY" orbits the bullet and "EulerX" holds the distance."""
    lens = Node("EulerX")
    arm = Node("EulerY", children=[lens])

    def clip(seconds, orbit=None, offset=None, tilt=None):
        still = [(0, ZERO), (seconds, ZERO)]
        return {arm: {"turn": orbit or still}, lens: {"at": offset or still, "turn": tilt or still}}

    # from well before the hit, the camera looks along the bullet's way, so that it covers what it is going to hit
    lined_up, lined_up_offset = (0.5, 3, -1), (0, 0.02, -1.5)
    arrival, arrival_offset = (2, -3, 0), (0, 0.05, -2.3)

    def retreat(high, down, far):
        return clip(
            2.5,
            orbit=eased([(0, arrival), (0.5, (high * 0.8, -9, 0)), (0.9, (high, -6, 0)), (2.5, (high, -3, 0))]),
            offset=[
                (0, arrival_offset),
                (0.08, (0.05, 0, -0.65 * far)),
                (0.16, (-0.05, 0, -0.78 * far)),
                (0.3, (0, 0, -0.88 * far)),
                (0.6, (0, 0, -0.95 * far)),
                (1, (0, 0, -0.98 * far)),
                (2.5, (0, 0, -far)),
            ],
            tilt=eased([(0, ZERO), (0.55, (down, 0, 0)), (2.5, (down, 0, 0))]),
        )

    return Node("rig", children=[arm], extras={"loop": False}), {
        "rest": clip(1),
        # the recoil, and then time to see how he lands
        "S1": clip(
            0.85,
            offset=[(0, ZERO), (0.04, (0, 0.01, -0.12)), (0.4, ZERO), (0.85, ZERO)],
            tilt=[
                (0, ZERO),
                *eased([(0.04, (-1.7, 0.3, 0.8)), (0.2, (0.2, -0.1, -0.3)), (0.4, ZERO)], 3),
                (0.85, ZERO),
            ],
        ),
        "S3_1": clip(
            1.7,
            orbit=eased([(0, (4, 42, 0)), (1.25, lined_up), (1.7, arrival)]),
            offset=eased([(0, (0, 0, -1.15)), (1.25, lined_up_offset), (1.7, arrival_offset)]),
        ),
        # back and up until he is seen from above, wherever he lies
        "S3_2": retreat(30, 6, 6.2),
        "S3_2_sideways": retreat(25, 4, 8.6),
        "S3_2_over_edges": retreat(60, 5, 7.8),
    }


def motion_clips():
    """Loops for a child named "mover"."""
    mover = Node("mover")
    turns = lambda axis: [(k / 4, tuple(90 * k * a for a in axis)) for k in range(5)]
    to_and_fro = lambda a, b: eased([(0, a), (0.5, b), (1, a)], 8)
    return Node("motions", children=[mover]), {
        "spin": {mover: {"turn": turns((0, 0, -1))}},
        "twirl": {mover: {"turn": turns((0, 1, 0))}},
        "bob": {mover: {"at": to_and_fro((0, -0.06, 0), (0, 0.06, 0)), "turn": to_and_fro((0, 0, -1.5), (0, 0, 1.5))}},
        "swing": {mover: {"turn": to_and_fro((0, 0, -16), (0, 0, 16))}},
        "slide": {mover: {"at": to_and_fro((-0.6, 0, 0), (0.6, 0, 0))}},
        "ride": {mover: {"at": to_and_fro((-1.8, 0, 0), (1.8, 0, 0))}},
    }


def moving(name, motion, seconds, mover, at=ZERO):
    """A node that loops one of the motions with its child."""
    mover.name = "mover"
    return Node(
        name,
        children=[mover],
        at=at,
        extras={
            "animator": {
                "clips": ["clips-motions"],
                "states": {motion: {"loops": True, "speed": round(1 / seconds, 4)}},
            }
        },
    )


PIECES = {"clips-rig": rig_clips, "clips-motions": motion_clips}
