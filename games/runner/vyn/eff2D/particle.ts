/* Particles. Each call makes one and returns it; it moves, fades and removes itself. */
export { annularInhalation, moveToTargetToMove, outsideBox } from './bursts';
export { fallingRotate, fallingVertical, fallingVertical_Reverse, slowlyUp, snow } from './falling';
export { ImgBase } from './imgBase';
export { downwardSpray, spray, sprayRound } from './sprays';
