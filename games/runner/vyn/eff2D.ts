/* Effects of small pictures, each with a colour of its own added to it. */
export * as Aperture from './eff2D/aperture';
export * as Circulation from './eff2D/circulation';
export * as Glitter from './eff2D/glitter';
export * as Particle from './eff2D/particle';
export type { Colors } from './eff2D/piece';
export { SkinUrl } from './eff2D/skinUrl';
