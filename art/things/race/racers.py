"""The twelve racers as the game places them, their wake, and the leader's crown."""
import math

from glb import Material, Node, sphere_collider
from race.particles import FOAM, emitter
from race.slide import EMBEDDED
from shapes import *

SIZE = 0.85  # of the cast's figures
WAKE = Material("wake", unlit=True, fog=False,
                picture=EMBEDDED + "wake.png")  # without fog it is drawn after the stream
GOLD = tint("#ffbe1f")


def racer(name):
    model = Node("model",
                 scale=(SIZE,) * 3,
                 extras={
                     "prefab": f"swimmer-{name}",
                     "animator": {
                         "clips": ["clips-race"]
                     },
                     "drawDistance": 90,
                     "highlight": {
                         "rim": 0.2
                     }
                 })
    return Node(name,
                children=[model, Node("wake", active=False, extras={"prefab": "wake"})],
                collider=sphere_collider(0.2, (0, 0.2, 0)))


def wake():
    """Shadow and foam on the channel's round floor, and spray at both shoulders."""
    columns, half, nose, tail = 4, 0.8, 1.05, -2.5
    across = [half * (2 * c / columns - 1) for c in range(columns + 1)]
    points = [(x, 1.72 - math.sqrt(1.68**2 - x * x), z) for z in (nose, tail) for x in across]
    uvs = [(c / columns, v) for v in (0.01, 0.99) for c in range(columns + 1)]
    faces = [(c, c + 1, c + columns + 2, c + columns + 1) for c in range(columns)]
    spray = [
        emitter((s * 0.3, 0.08, 0.4), (38, -s * 32, 0),
                "foam",
                rate=30,
                life=(0.22, 0.36),
                radius=0.08,
                speed=(2.6, 4.6),
                spread=16,
                gravity=12,
                size=(0.1, 0.24),
                colors=FOAM,
                turn=(0, 360),
                follow=True,
                grow=[0.7, 1.1, 0.5],
                fade=[1, 1, 0.7]) for s in (1, -1)
    ]
    foam = Node("foam", finished(Shape(points, faces, WHITE, uvs=uvs), shade=0), WAKE, extras={"shadow": False})
    return Node("wake", children=[foam, *spray])


def crown():
    """Five soft points with pearls, around a red cushion."""
    wall = lathe([(0.21, 0), (0.235, 0.02), (0.235, 0.06), (0.22, 0.07), (0.275, 0.17), (0.24, 0.17), (0.19, 0.05)],
                 GOLD, 20)
    peak = lambda x, z: 1 - abs(math.atan2(x, z) * 5 / math.pi % 2 - 1)
    wall = wall.bent(lambda x, y, z: (x, y + 0.15 * peak(x, z) * (y > 0.1), z)).fading(pale(GOLD, 0.25), 0.1, 0.3)
    pearls = around(5, ball(0.042, WHITE, 8, 5).at(0, 0.34, 0.26), 36)
    jewels = around(5, ball((0.04, 0.05, 0.025), BLUE, 8, 4).at(0, 0.14, 0.255), 36)
    cushion = ball((0.2, 0.15, 0.2), RED, 12, 6).at(0, 0.08)
    return Node("huangguan_01",
                finished(wall + pearls + jewels + cushion, shade=0.3),
                Material("golden", rough=0.25),
                extras={"shadow": False})


PIECES = {
    **{name: lambda name=name: racer(name) for name in (f"player{number:02}" for number in range(1, 13))},
    "wake": wake,
    "huangguan_01": crown,
}
