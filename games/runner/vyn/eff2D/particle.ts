/**
 * Particles. Each call makes one and answers it; it moves, fades and removes itself. An effect calls as often as it wants
 * particles.
 */
export { annularInhalation, downwardSpray, moveToTargetToMove, outsideBox, spray, sprayRound } from './bursts';
export { fallingRotate, fallingVertical, fallingVertical_Reverse, slowlyUp, snow } from './falling';
export { ImgBase } from './imgBase';
