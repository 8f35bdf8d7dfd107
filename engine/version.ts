import { VERSION } from 'pixi.js';
import { REVISION } from 'three';

/** The renderers in this build, for logs. */
export const engineVersion = `three.js ${REVISION}, PixiJS ${VERSION}`;
