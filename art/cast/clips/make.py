"""Makes the clips of the whole cast, or only those of the games named: `npm run art clips [runner zombie ...]`."""
import importlib
import os
import sys

sys.dont_write_bytecode = True
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, "../../kit")]
import glb  # noqa: E402
from check import faults  # noqa: E402

GAMES = ("runner", "zombie", "race", "scope")
MADE = os.path.join(HERE, "../../made/cast")
RATE = 20


def make(game):
    clips = importlib.import_module(game).clips()
    rows = []
    for clip in clips:
        rate = clip.rate or RATE
        frames = clip.frames(rate)
        notes = {"loop": clip.loop} | ({"speed": round(clip.speed, 3)} if clip.speed else {})
        for fault in faults(clip.name, frames, clip.ground):
            print("  look at", fault)
        rows.append((clip.name, clip.seconds / (len(frames) - 1), frames, notes))
    os.makedirs(MADE, exist_ok=True)
    path = os.path.join(MADE, f"clips-{game}.glb")
    glb.write(path, rows)
    print(f"{game}: {len(rows)} clips, {os.path.getsize(path) / 1024:.0f} KB")


if __name__ == "__main__":
    names = sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else []
    for game in names or GAMES:
        make(game)
