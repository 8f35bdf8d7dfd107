"""The dressing room: its stage, the garments on the hanger, the tools."""
from dressup import garments, room, tools

PIECES = {**garments.PIECES, **room.PIECES, **tools.PIECES}
