"""The bubble runner: everything of its world, by file name."""
from runner import effects, ends, gates, obstacles, prizes, road, rocket, skies, stages, track, world

PIECES = {
    name: build for part in (road, track, gates, obstacles, ends, world, skies, stages, effects, rocket, prizes)
    for name, build in part.PIECES.items()
}
