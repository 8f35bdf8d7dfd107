"""The water-slide race: ten slides through five worlds, what lies on them, and the places around. See README.md."""
from race import effects, highlights, items, occasions, places, racers, skies, tracks, venues
from race.worlds import WORLDS

PER_TRACK = {"{}": tracks.track, "{}_collider": tracks.colliders}
PER_WORLD = {"start_{}": venues.start, "end_{}": venues.finish, "sky_{}": skies.heaven, "lobby_{}": places.lobby}

PIECES = {
    **{
        file.format(name): lambda build=build, name=name: build(name) for file, build in PER_TRACK.items() for name in tracks.SLIDES
    },
    **{
        file.format(name): lambda build=build, world=world: build(world) for file, build in PER_WORLD.items() for name, world in WORLDS.items(
        )
    },
    **{
        name.replace("huadao", "highlight"): lambda name=name: highlights.highlight(name) for name in highlights.HIGHLIGHTS
    },
    "followCamera": places.camera,
    "pifu_01": places.turntable,
    **racers.PIECES,
    **items.PIECES,
    **effects.PIECES,
    **occasions.PIECES,
}
