"""The dressing room: its stage, the girl, the garments on the hanger, the tools and effects. See README.md."""
import os
import sys

sys.path.append(os.path.join(os.path.dirname(__file__), "../../cast/clips"))  # the cast's gait

from dressup import effects, girl, hanging, occasions, room, tools  # noqa: E402

PIECES = {**hanging.PIECES, **girl.PIECES, **room.PIECES, **tools.PIECES, **effects.PIECES, **occasions.PIECES}
