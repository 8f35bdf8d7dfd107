"""Times of day: sky, sun, fog and the tone of the scenery."""

from dataclasses import dataclass

from glb import Material, Node
from scope.parts import *

BACKDROP = Material("backdrop", unlit=True, fog=False)


@dataclass(frozen=True)
class Mood:
    """`grade` multiplies the scenery's colours but not the people's, so that they stand out even at night."""

    horizon: str
    sky: str
    cloud: str = "#f4f8ff"
    sun: str = "#fff0d6"
    sun_angles: tuple = (-48, -38, 0)
    shade: str = "#dbe4ff"
    bounce: str = "#e3c9d9"
    grade: str = "#f7f7f7"
    disc: tuple = None  # the sun or moon in view: degrees to the right, degrees up, colour
    stars: bool = False

    def environment(self):
        return {
            "sky": [self.horizon, self.sky, self.sky],
            "fog": {"color": self.horizon, "start": 34, "range": 150},
            "ambient": {"sky": self.shade, "ground": self.bounce, "intensity": 2.45},
        }

    def light(self):
        return Node(
            "Directional Light",
            turn=self.sun_angles,
            extras={"sun": {"color": self.sun, "intensity": 2.1, "shadows": 30}},
        )


MORNING = Mood("#d9f0ff", "#3d9bf5")
NOON = Mood("#bff3ff", "#1f8ff0", sun_angles=(-58, 30, 0))
AUTUMN = Mood("#fff0c9", "#3f9cf0", "#fff4e3", "#ffe2b0", (-38, 42, 0))
DESERT = Mood("#ffe0a8", "#3fb8d9", "#fff3dc", "#ffe8c0", (-44, -42, 0), disc=(7, 9, "#fff0b8"))
SUNSET = Mood(
    "#ffc27a", "#c9609f", "#ffd0b8", "#ffdcae", (-38, 34, 0), "#e6e0ff", grade="#fff7f7", disc=(-5, 4, "#ffe9a8")
)
CANYON = Mood("#ffd9a8", "#f0806f", "#ffe9d0", "#ffe0b8", (-36, -40, 0), disc=(3, 5, "#fff0b8"))
DAWN = Mood("#ffdfd0", "#a58ce8", "#ffeaf0", "#ffe3d0", (-36, -44, 0), "#e6dcff", disc=(6.5, 7.5, "#ff8f80"))
DUSK = Mood("#ff9fa0", "#43359c", "#b877c4", "#ffe0c4", (-36, 24, 0), grade="#bfaee0", stars=True)
NIGHT = Mood(
    "#5a4fb0", "#141a52", "#4f4fa3", "#e6ecff", (-46, 30, 0), grade="#9598d9", disc=(6, 8.5, "#e8dca8"), stars=True
)
MOONLIT = Mood(
    "#2f7096", "#0d1c42", "#35608f", "#e6f4ff", (-46, -30, 0), grade="#7c9cc7", disc=(-1.5, 9, "#bfd9e8"), stars=True
)
POLAR = Mood("#9fe8e0", "#2a3f9c", "#9fc4ee", "#fff0e6", (-36, 36, 0), "#cfdcff", "#c9d4ff", "#d4ddf5", stars=True)

# The hours of those who come back
SNOWY = Mood("#f2f6ff", "#8fb8ec", "#ffffff", "#fff6ea", (-40, 34, 0), "#dfe8ff", "#dfe3f7")
SNOW_NIGHT = Mood(
    "#6a78c8", "#1b2468", "#6f7cc8", "#fff0dc", (-42, 30, 0), grade="#a9b4e6", disc=(-4.6, 5.6, "#f3efff"), stars=True
)
EVENING = Mood(
    "#ffb27a", "#5b4bb0", "#ff9f9a", "#ffdcb4", (-34, 38, 0), "#ece0ff", grade="#e6c9d6", disc=(6, 3.5, "#ffe08a")
)
GOLDEN = Mood("#ffe2a0", "#6fb0e6", "#fff4dc", "#ffdf9f", (-30, -42, 0), "#f3e4ff", disc=(-7, 5, "#fffbe0"))
SPRING = Mood("#ffe6ee", "#8cc8f7", "#ffffff", "#fff2e6", (-46, 36, 0), "#f0e6ff")
SPOOKY = Mood(
    "#ff8a3c", "#35205f", "#8a4a86", "#ffd9b0", (-38, -30, 0), grade="#a186c4", disc=(-4.4, 6, "#ffd27a"), stars=True
)
FESTIVE = Mood("#8a3f7f", "#1d1650", "#7a4a9c", "#ffe0c0", (-42, 30, 0), grade="#a78cc0", stars=True)
STARRY = Mood(
    "#3a5a9c", "#0f1640", "#4a66a8", "#e6eeff", (-44, -32, 0), grade="#8497cc", disc=(4.6, 5.4, "#f6f0d0"), stars=True
)
MISTY = Mood(
    "#e9efe6", "#a9c9cf", "#ffffff", "#fff4dc", (-40, 30, 0), "#e3ecf0", grade="#e3e9e6", disc=(5, 6, "#ffffff")
)
STORMY = Mood("#b9c2b0", "#5f7387", "#8795a3", "#fff0d6", (-50, 34, 0), grade="#c3ccd0")
SANDY = Mood("#f2b878", "#d98a56", "#ffd9a8", "#ffe2b0", (-36, 40, 0), grade="#f0d3b4", disc=(-6, 8, "#fff0c8"))
SUMMER = Mood("#d4f7ff", "#2f9df7", "#ffffff", "#fff4dc", (-56, -34, 0))

FAR = 420


def on_sky(shape, right, up, far=FAR):
    """Stands a flat shape, measured in degrees, around the eye."""
    return shape.scaled(far * math.pi / 180).at(0, 0, -far).turned(x=up, y=-right)


def backdrop(mood, eye, seed):
    """Clouds, stars and the sun or moon."""
    dice = random.Random(seed)
    colour = tint(mood.cloud)
    dome = lambda r: decal([(math.cos(a) * r, math.sin(a) * r) for a in spaced(0, math.pi, 13)], colour, 0)
    cloud = group(dome(r).at(x) for x, r in ((0, 1.25), (1.35, 0.85), (-1.3, 0.8), (2.3, 0.42), (-2.2, 0.45)))
    cloud = cloud.fading(mix(colour, tint(mood.horizon), 0.45), 0.9, 0)
    shapes = [
        on_sky(
            cloud.scaled(dice.uniform(0.7, 1.35)),
            right + dice.uniform(-2, 2),
            (4, 9.5, 6.5)[k % 3] + dice.uniform(-1, 1),
            FAR - 30 - k,
        )
        for k, right in enumerate(spaced(-66, 66, 17))
    ]
    if mood.stars:
        shapes += [
            on_sky(decal(star(4, 0.16, 0.05), LAMP, 0).scaled(size**2), right, up)
            for right, up, _, size in scatter(170, -50, 50, 4, 24, seed)
        ]
    glare = []
    if mood.disc:
        right, up, paint = mood.disc
        shapes.append(on_sky(decal(circle(1.9, 32), tint(paint), 0), right, up, FAR - 10))
        glare = [
            Node(
                "glare",
                finished(on_sky(halo(7, tint(paint), 0.3), right, up, FAR - 20), shade=0),
                Material("glare", unlit=True, fog=False, added=True),
                extras={"shadow": False},
            )
        ]
    return Node("backdrop", finished(together(shapes), shade=0), BACKDROP, glare, at=eye, extras={"shadow": False})
