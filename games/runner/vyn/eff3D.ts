/* Effects of small cards in 3D scenes. */
export * as Particle from './eff3D/particle';
export { loadTextures, tex2D } from './eff3D/tex2D';
