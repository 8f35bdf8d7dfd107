import type { Node3D } from '#engine';
import { childrenOf } from '../core/mathTools';
import type { NpcCounterIcon } from '../panels/panelGameRun';
import { NpcComponent } from './npcComponent';
import { RadarContour, showSweep } from './radar';

/** A person whose model names his id. */
export interface NpcEntry {
  npcId: string;
  npc: Node3D;
  npcComponent: NpcComponent;
}

/** Sets up the people of a scene: those below "npcs", then the tenant of each building. Returns their nodes. */
export function initPeople(npcs: Node3D | null, buildings: Node3D | null | undefined): Node3D[] {
  const people = [...childrenOf(npcs)];
  for (const person of people) initPerson(person);
  for (const building of childrenOf(buildings)) {
    const tenant = building.search('npc');
    if (!tenant) continue;
    initPerson(tenant, building);
    people.push(tenant);
  }
  return people;
}

function initPerson(person: Node3D, jianzhu?: Node3D): void {
  person.addScript(NpcComponent).initData({ roleType: 1, jianzhu });
}

/** The person to whom a node belongs: his own, its child or its grandchild. */
export function personAt(node: Node3D | null): NpcComponent | undefined {
  const family = [node, node?.parent3D, node?.parent3D?.parent3D];
  return family.map((member) => member?.getScript(NpcComponent)).find(Boolean) ?? undefined;
}

/** Shows a radar sweep, and the contours of the living through all scenery. */
export function showContours(people: NpcEntry[]): void {
  for (const { npc, npcComponent } of people) {
    const { siwang, Stickmanmiao: contour } = npcComponent;
    if (siwang || npc.destroyed || !contour) continue;
    if (!contour.getScript(RadarContour)) contour.addScript(RadarContour);
    contour.active = true;
  }
  showSweep();
}

/** Crosses out the last icon of the living, no matter which person was hit. */
export function crossOutIcon(icons: NpcCounterIcon[]): void {
  const icon = [...icons].reverse().find(({ isShow }) => isShow);
  if (!icon) return;
  icon.isShow = false;
  icon.a.visible = false;
  icon.b.visible = true;
}
