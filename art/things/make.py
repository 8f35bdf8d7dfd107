"""Makes every 3D thing anew, or only those named: `npm run art things [runner race/HS_jinbi_01 race/textures ...]`.
"<game>/textures" are the pictures that lie on them."""
import importlib
import os
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor

sys.dont_write_bytecode = True
HERE = os.path.dirname(os.path.abspath(__file__))
sys.path[:0] = [HERE, os.path.join(HERE, "../kit")]

import toykit  # noqa: E402
from glb import write  # noqa: E402

MADE = os.path.join(HERE, "../made/things")
NODE = ["node", "--import", "tsx"]
PACK = [*NODE, os.path.join(HERE, "../kit/pack.ts")]
GAMES = ["runner", "race", "dressup", "zombie", "scope"]


def main(wanted):
    if not wanted or "dressup/textures" in wanted:
        subprocess.run([*NODE, os.path.join(HERE, "dressup/textures/index.ts")], check=True)
    if not wanted or "race/textures" in wanted:
        subprocess.run([*NODE, os.path.join(HERE, "race/textures.ts")], check=True)
    toykit.reset()
    paths = [path for game in GAMES for path in make(game, wanted)]
    with ThreadPoolExecutor(6) as workers:
        for result in workers.map(lambda path: subprocess.run([*PACK, path, path], capture_output=True, text=True),
                                  paths):
            print(result.stdout.strip() or result.stderr)
            result.check_returncode()


def make(game, wanted):
    os.makedirs(os.path.join(MADE, game), exist_ok=True)
    for name, build in importlib.import_module(game).PIECES.items():
        if not wanted or game in wanted or f"{game}/{name}" in wanted:
            made = build()
            root, clips = made if isinstance(made, tuple) else (made, None)
            path = os.path.join(MADE, game, name + ".glb")
            write(path, root, clips)
            yield path


main(sys.argv[sys.argv.index("--") + 1:] if "--" in sys.argv else [])
