"""The bubble runner: everything of its world, by file name."""
from runner import effects, ends, prizes, road, skies, stages, track, world

PIECES = {
    name: build for part in (road, track, ends, world, skies, stages, effects, prizes)
    for name, build in part.PIECES.items()
}
