import type { ShaderMaterial } from 'three';
import { canvas } from '../../start';

/*
 * The lifetime of GPU objects. Vertex buffers and textures are shared between scenes, so their users are counted, and
 * the last one frees them. Their data stays in memory, and three.js uploads it again on the next use. Shader programs
 * are few and slow to compile: they are never freed.
 */

const users = new WeakMap<object, number>();

export function retain(resource: object): void {
  users.set(resource, (users.get(resource) ?? 0) + 1);
}

/** Gives a resource back. Returns whether that was its last user. */
export function release(resource: object): boolean {
  const left = (users.get(resource) ?? 1) - 1;
  users.set(resource, left);
  return left === 0;
}

/** Disposes a material, unless three.js would delete a program with it; then it only lets go of its uniforms. */
export function disposeMaterial(material: ShaderMaterial): void {
  const { programs } = (canvas?.renderer3D.properties.get(material) ?? {}) as MaterialProperties;
  const isLastUser = [...(programs?.values() ?? [])].some(({ usedTimes }) => usedTimes === 1);
  if (isLastUser) for (const name of Object.keys(material.uniforms)) delete material.uniforms[name];
  else material.dispose();
}

interface MaterialProperties {
  programs?: Map<string, { usedTimes: number }>;
}
