"""The bubble runner: everything of its world, by file name."""
from runner import effects, ends, prizes, stages, track, world

PIECES = {**track.PIECES, **ends.PIECES, **world.PIECES, **stages.PIECES, **effects.PIECES, **prizes.PIECES}
