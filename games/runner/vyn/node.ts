export { Box as Sprite, Box as _Box, Picture as Image } from '#engine';
export { addProperty, type NodeRecord } from './tools/nodeRecord';
