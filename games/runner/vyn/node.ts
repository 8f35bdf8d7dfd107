export { Box as Sprite, Box as _Box } from '../../../engine/screen/box';
export { Picture as Image } from '../../../engine/screen/picture';
export { addProperty, type NodeRecord } from './tools/nodeRecord';
