"""Puts a level together: scenery, light, camera, rifles, people and their action table.

The middle of the action is the origin. The player looks along -z from `eye`, with x to his right."""

from collections import Counter, defaultdict
from dataclasses import dataclass

import shapes
from glb import GLOSSY, MATT, Material, Node, box_collider
from scope.deaths import BACKWARDS, Death
from scope.moods import backdrop
from scope.parts import *
from scope.perches import kit
from scope.props import piggy_bank
from scope.rides import PERSON_SIZE, ride_node
from scope.rifles import rifle_nodes
from scope.rig import camera_root, moving
from scope.targets import prize

MATERIALS = {
    MATT_LAYER: MATT,
    SHINY: GLOSSY,
    GLOW: Material("glow", unlit=True),
    HALO: Material("halo", unlit=True, added=True, both_sides=True, fog=False),
}
STANDING_OUT = {"outline": 1.4, "outlineColor": "#ffffff", "rim": 0.25}
RADAR = {"active": False, "material": {"color": "#ff2d4b", "xray": True, "fog": False}}
INSTANCED_FROM = 2500  # copies of a prop become instances when they would add more points than this
NEAR = 15.5  # what lies within this is a mesh of its own, whose points are stored more exactly
SHADE_REACH = 1.6


@dataclass(frozen=True)
class Part:
    """A person of a scene. He stands at a point and plays a clip or, with a `road`, walks a loop of (x, z)."""

    who: str
    clip: str
    x: float
    z: float
    y: float = 0
    turn: float = 0
    road: tuple = ()
    death: Death = BACKWARDS
    ride: str = ""  # one of `rides.py`
    carries: tuple = ()
    in_building: bool = False


class Stage:
    def __init__(self, mood, perch, high=7.0, back=21.0, pitch=12):
        self.mood, self.perch, self.eye, self.pitch = mood, perch, (0, high, back), pitch
        self.placed, self.floors, self.lamps = [], [], []
        self.nodes, self.environment = [], []
        self.parts, self.worn = [], []
        self.carrier = None  # the mover that the people ride on

    # ---- scenery

    def put(self, shape, x=0, z=0, turn=0, size=1, y=0, solid=False):
        """`solid`: its bounding box stops shots and falling bodies."""
        self.placed.append((shape, (x, y, z), turn, size))
        if solid:
            (left, right), (low, high), (back, front) = shape.scaled(size).turned(y=turn).at(x, y, z).bounds()
            self.block(left, right, back, front, high, low)

    def strew(self, shape, places, size=1, turning=True, y=0):
        """places: (x, z), or what `scatter` gives."""
        for k, (x, z, *rest) in enumerate(places):
            turn, scale = rest or (k * 77, 1 + 0.12 * math.sin(k * 2.4))
            self.put(shape, x, z, turn if turning else 0, size * scale, y)

    def floor(self, *flat):
        """What lies on the ground and casts no shadow."""
        self.floors += flat

    def land(self, colour, second=None, back=-400, y=0.0):
        """Ground to the horizon, mottled, with points close enough for baked shade where the player looks."""
        second = second or deep(colour, 0.25)
        xs = [-400, -60, -28, -17, *spaced(-12, 12, 29), 17, 28, 60, 400]
        zs = [back] + [z for z in (-70, -40, -25, -18, *spaced(-14, 12, 31), 18, 60) if z > back]
        paint = lambda x, z: mix(
            colour, second, 0.5 + 0.5 * math.sin(x * 0.7 + 2 * math.sin(z * 0.5)) * math.sin(z * 0.8 + x * 0.2)
        )
        n = len(xs)
        self.floor(
            Shape(
                [(x, y, z) for z in zs for x in xs],
                [
                    (n * j + k, n * j + n + k, n * j + n + k + 1, n * j + k + 1)
                    for j in range(len(zs) - 1)
                    for k in range(n - 1)
                ],
                [paint(x, z) for z in zs for x in xs],
            )
        )
        self.block(-150, 150, max(back, -150), 60, y, y - 1)

    def block(self, left, right, back, front, top, bottom=0.0, name="ground"):
        """An unseen box that shots hit and bodies land on."""
        size = [round(a, 3) for a in (right - left, top - bottom, front - back)]
        self.nodes.append(
            Node(name, collider=box_collider(*size), at=((left + right) / 2, (top + bottom) / 2, (back + front) / 2))
        )

    def water(self, left, right, back, front, near, far, y=0.04):
        """Shades from `near` to `far`, with glints where the player looks."""
        zs = sorted({back, *(z for z in (front - 40, front - 14, front - 4) if z > back), front})
        self.floor(
            *(
                sheet(left, right, a, b, near, y).fading(far, front, max(back, front - 30), 2)
                for a, b in zip(zs, zs[1:])
            )
        )
        area = max(left + 0.6, -22), min(right - 0.6, 22), max(back + 0.3, front - 36), front - 0.3
        count = min(170, round((area[1] - area[0]) * (area[3] - area[2])))
        self.floor(
            *(
                lying(decal(circle(0.4, 8, 0.06 + (front - z) * 0.004), pale(near, 0.5), y + 0.02))
                .scaled(size, 1, 1)
                .at(x, 0, z)
                for x, z, _, size in scatter(count, *area)
            )
        )
        self.block(left, right, back, front, y + 0.02, y - 0.5, "water")

    def lamp(self, x, y, z, reach, colour=LAMP):
        """Bakes a pool of light into the scenery around a point."""
        self.lamps.append((Vector((x, y, z)), reach, colour))

    def move(self, shape, motion, seconds, x, y, z, *parts):
        mover = self.model("mover", shape)
        mover.children += parts
        self.nodes.append(moving(motion, motion, seconds, mover, (x, y, z)))

    def piggy_bank(self, x, z, turn=0, size=1, y=0):
        """Bursts when it is shot, and pays a little."""
        pig = self.model("piggy_bank", piggy_bank())
        pig.at, pig.turn, pig.scale = (x, y, z), (0, turn, 0), (size,) * 3
        pig.children.append(prize(10, box_collider(1, 0.8, 0.8), "pop", middle=(0, 0.45, 0)))
        self.nodes.append(pig)

    def particles(self, data, x, y, z, pitch=90):
        """They fly upward unless `pitch` says otherwise."""
        self.nodes.append(Node("particles", at=(x, y, z), turn=(pitch, 0, 0), extras={"particles": data}))

    # ---- people

    def person(self, who, clip, x, z, y=0.0, turn=0, death=BACKWARDS, carries=(), ride=""):
        self.parts.append(Part(who, clip, x, z, y, turn, death=death, carries=tuple(carries), ride=ride))

    def walker(self, who, clip, road, y=0.0, death=BACKWARDS, ride=""):
        """Begins at the first point of his road. Give three or more: the game can't turn him straight back."""
        self.parts.append(Part(who, clip, *road[0], y, road=tuple(road), death=death, ride=ride))

    def tenant(self, who, clip, x, z, y, turn=0, death=BACKWARDS, ride=""):
        """Someone who belongs to a building: the game drives his "npc" node itself."""
        self.parts.append(Part(who, clip, x, z, y, turn, death=death, ride=ride, in_building=True))

    def ids(self, look=0):
        """Those of a look begin with its number, since all stand in the same action table."""
        return [f"npc{look or ''}{number + 1}" for number in range(len(self.parts))]

    def actions(self, look=0):
        """The rows of the action table."""
        return {person: part.death.row(part.clip) for person, part in zip(self.ids(look), self.parts)}

    def people(self, look=0):
        """The nodes "npcs" and "jianzhu" with everybody."""
        npcs, houses = Node("npcs"), Node("jianzhu")
        for person, part in zip(self.ids(look), self.parts):
            node = person_node(person, part)
            if part.in_building:
                figure, *rest = node.children
                for child in rest:
                    child.scale = (1 / PERSON_SIZE,) * 3
                figure.children += rest
                node.children = [figure]
            (houses if part.in_building else npcs).children.append(node)
            if part.ride:
                self.worn.append(ride_node(self, person, part.ride))
        return npcs, houses

    # ---- the finished tree

    def node(self, number):
        npcs, houses = self.people()
        if self.carrier:
            self.carrier.children[0].children.append(npcs)
        town = Node("town", children=[houses])
        return Node(
            f"Level{number}",
            extras=self.mood.environment(),
            children=[
                camera_root(self.eye, self.pitch, self._last_view()),
                *self._sniping_point(),
                self.mood.light(),
                self.carrier or npcs,
                Node("Environment", children=[town, *self.environment]),
                *self.nodes,
                self._scenery(),
                Node("wear", children=self.worn),
                self.backdrop(number),
            ],
        )

    def backdrop(self, seed):
        return backdrop(self.mood, self.eye, seed)

    def _last_view(self):
        """The nearest last view that has room for everybody who falls. Those who walk may fall to the left or right."""
        if any(part.death.paths or part.death.pushed for part in self.parts):
            return "S3_2_over_edges"
        if any(part.road and not part.death.flung for part in self.parts):
            return "S3_2_sideways"
        return "S3_2"

    def _in_view(self, right, up, ahead):
        return tuple(Vector(self.eye) + turn_matrix(x=-self.pitch) @ Vector((right, up, -ahead)))

    def _sniping_point(self):
        perch = self.model("perch", self.perch + kit(), 0.12)
        perch.at, perch.turn = self._in_view(0, -0.65, 2), (12 - self.pitch, 0, 0)
        rifles = Node(
            "Sniping_Point",
            at=self._in_view(0.165, -0.475, 1.62),
            turn=(self.pitch - 5, 203, 0),
            scale=(0.58,) * 3,
            children=[Node("firePos", at=(0, 0.03, 1.0)), *rifle_nodes()],
        )
        return perch, rifles

    def model(self, name, shape, reach=0.6, grade=None):
        """A shape on its own in the scene's tone, or in another `grade`: a node with a child for each further layer."""
        tree = occluders([shape])
        first, *others = [
            self._layer(name, layer, part, tree, reach, grade=grade) for layer, part in layers(shape).items()
        ]
        first.children = others
        return first

    def _scenery(self, root="scenery"):
        """Props that repeat become instances; all else is merged, with the shade and lamplight of its place."""
        uses = Counter(id(shape) for shape, *_ in self.placed)
        models, instances, merged, everything = {}, [], defaultdict(list), []
        for shape, at, turn, size in self.placed:
            placed = shape.scaled(size).turned(y=turn).at(*at)
            everything.append(placed)
            if (uses[id(shape)] - 1) * len(shape.points) > INSTANCED_FROM:
                model = models[id(shape)] = models.get(id(shape)) or self.model("prop", shape)
                copy = lambda node, **more: Node(node.name, node.mesh, node.material, extras=node.extras, **more)
                instances.append(
                    copy(
                        model,
                        at=at,
                        turn=(0, turn, 0),
                        scale=(size,) * 3,
                        children=[copy(part) for part in model.children],
                    )
                )
            else:
                merged["near" if is_near(placed) else "far"].append(placed)
        for flat in self.floors:
            merged["floor" if is_near(flat) else "land"].append(flat)
        tree = occluders(everything)
        meshes = [
            self._layer(name, layer, part, tree, SHADE_REACH, self.lamps, name == "near")
            for name, parts in merged.items()
            for layer, part in layers(together(parts)).items()
        ]
        return Node(root, children=meshes + instances)

    def _layer(self, name, layer, shape, tree, reach, lamps=(), shadow=True, grade=None):
        mesh = finished(shape, shade=0)
        lit = layer in (MATT_LAYER, SHINY)
        if lit:
            mesh.paints = [
                self._baked(Vector(point), Vector(normal), paint, tree, reach, lamps, grade)
                for point, normal, paint in zip(mesh.points, mesh.normals, mesh.paints)
            ]
        return Node(name, mesh, MATERIALS[layer], extras={} if lit and shadow else {"shadow": False})

    def _baked(self, point, normal, paint, tree, reach, lamps, grade):
        light = grade or tint(self.mood.grade)
        for place, lamp_reach, colour in lamps:
            light = mix(light, colour, min(1, max(0, 1.6 * (1 - (point - place).length / lamp_reach))) ** 2)
        shaded = mix(paint, deep(paint), (1 - shapes.openness(tree, point, normal, None, reach)) * 0.85)
        return tuple(round(a * b * 127) / 127 for a, b in zip(shaded, light))


def person_node(person, part):
    turn = part.turn
    nodes = [figure_node(part.who, part.y), Node("npcId", children=[Node(person), Node(part.who)])]
    if part.road:
        (x, z), (next_x, next_z) = part.road[:2]
        turn = math.degrees(math.atan2(next_x - x, next_z - z))
        ways = [(a - x, 0, b - z) for a, b in (*part.road[1:], part.road[0])]
        waypoints = [Node(f"road{k}", at=way) for k, way in enumerate(ways)]
        nodes.append(Node("roadData", turn=(0, -turn, 0), children=waypoints))
    nodes += [*part.carries, *part.death.nodes(turn)]
    return Node(f"person-{person}", children=nodes, at=(part.x, part.y, part.z), turn=(0, turn, 0))


def figure_node(who, floor):
    return Node(
        "npc",
        scale=(PERSON_SIZE,) * 3,
        children=[Node("blob", extras={"blob": {"radius": 0.5, "ground": floor}})],
        extras={
            "prefab": f"person-{who}",
            "animator": {"clips": ["clips-scope"]},
            "highlight": STANDING_OUT,
            "overrides": {"Stickmanmiao": RADAR},
        },
    )


def is_near(shape):
    (left, right), _, (back, front) = shape.bounds()
    return max(-left, right, -back - 4, front + 4) < NEAR


def occluders(solids):
    shape = together(solids)
    return BVHTree.FromPolygons(shape.points, [face for face in shape.faces if shape.bones[face[0]] != HALO])
