"""The bubble runner: everything of its world, by file name."""
from runner import decks, effects, ends, gates, obstacles, rails, rivals, road, rocket, skies, stages, summits, track, world

PIECES = {
    name: build for part in (road, decks, rails, track, gates, obstacles, rivals, ends, world, skies, stages, summits, effects, rocket)
    for name, build in part.PIECES.items()
}
