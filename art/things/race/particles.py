"""Particle emitters as nodes. Their pictures are drawn by art/interface/race.ts, into the game's folder "fx"."""
from glb import Node

UP, BACK = (90, 0, 0), (0, 0, 0)  # an emitter throws along its -z; racers travel along +z
FOAM = ["#ffffff", "#e2f9ff", "#bdf0ff"]
PARTY = ["#ff4f7b", "#ffd836", "#3fa2ff", "#36d07f", "#b98cff", "#ff9d1f"]


def emitter(at, angles, picture, **data):
    """`data` is the engine's `ParticleData`. The race places an effect after adding it to the scene, so a burst that
    doesn't follow its node is thrown in the first step instead of at once."""
    if "burst" in data and not data.get("follow"):
        data.update(rate=data.pop("burst") * 64, seconds=0.001)
    return Node(picture, at=at, turn=angles, extras={"particles": {"picture": f"/fx/{picture}.png", **data}})


def fountain(at):
    return emitter(at,
                   UP,
                   "foam",
                   rate=26,
                   life=1.3,
                   speed=(8, 10),
                   spread=7,
                   gravity=13,
                   size=(0.4, 0.8),
                   colors=FOAM,
                   turn=(0, 360),
                   grow=[0.6, 1, 1.3],
                   fade=[1, 1, 0.8, 0])


def confetti(at):
    return emitter(at,
                   UP,
                   "paper",
                   rate=34,
                   life=4,
                   radius=8,
                   speed=(0.5, 2),
                   gravity=2.6,
                   drag=1,
                   size=(0.25, 0.42),
                   colors=PARTY,
                   turn=(0, 360),
                   spin=(-300, 300),
                   fade=[0, 1, 1, 1, 1, 1, 0])
