/*
 * Sprites that draw their picture by a program of their own. Their quads lie in the engine's meshes among all others;
 * those that follow each other with the same image and the same crop are one batch, with one value and one draw call.
 */

export * from './shader2D/flowLight';
export * from './shader2D/programs';
export * from './shader2D/sprite';
export * from './shader2D/submit';
export * from './shader2D/value';
