/** The engine's public face. Games and the SDK import `#engine` and nothing deeper; what isn't listed here is private. */
import './polyfills';

export { PendingReward } from './device/pendingReward';
export { sound, type Voice } from './device/sound';
export { storage } from './device/storage';
export { type Atlases, files, type Versions } from './files/files';
export type { Bytes } from './files/unpacker';
export { clock, step, tweens } from './frame';
export { type BootOptions, boot } from './loading/boot';
export { preload } from './loading/preload';
export { releaseUnused } from './loading/release';
export { needed } from './loading/retry';
export { Box, type Point, type View } from './screen/box';
export {
  createLayout,
  type LayoutData,
  type LayoutPath,
  loadBareLayout,
  loadLayout,
  memberOf,
} from './screen/layout/layout';
export { type Key, Timeline } from './screen/layout/timeline';
export { Cached } from './screen/nodes/cached';
export { Digits } from './screen/nodes/digits';
export { Drawable } from './screen/nodes/drawable';
export { Input } from './screen/nodes/input';
export { Label } from './screen/nodes/label';
export { List } from './screen/nodes/list';
export { Panel } from './screen/nodes/panel';
export { Picture } from './screen/nodes/picture';
export { type ClipData, Puppet } from './screen/nodes/puppet';
export { Shape } from './screen/nodes/shape';
export { onStageResize } from './screen/onStageResize';
export { Crop } from './screen/render/crop';
export { MAX_VERTICES, MeshBatcher, type SubmittedBatch } from './screen/render/meshBatcher';
export { DrawingPipe, MeshPipe } from './screen/render/pipes';
export { QuadElement, QuadView } from './screen/render/quadView';
export { renderToPng, renderToTexture } from './screen/render/renderToTexture';
export type { DrawPath, Submit, Target } from './screen/render/submit';
export { stage } from './screen/stage';
export { boxAt } from './screen/touch/hitTest';
export { PressEffect } from './screen/touch/pressEffect';
export { fingers, Touch } from './screen/touch/touch';
export { canvas, frames, startEngine } from './start';
export { type Ease, eases } from './time/eases';
export { FRAME } from './time/pace';
export { Tween } from './time/tweens';
export { type Class, type Constructor, classes } from './tree/classes';
export { Events, type Handler } from './tree/events';
export { type Fields, Node } from './tree/node';
export { pool } from './tree/pool';
export { Script } from './tree/script';
export { Animator } from './world/animation/animator';
export { Material } from './world/assets/material';
export { Mesh3D } from './world/assets/mesh3d';
export { PaintTexture } from './world/assets/paintTexture';
export { Prefab } from './world/assets/prefab';
export { textureFrom, textureOf } from './world/assets/textures';
export { Node3D } from './world/node3d';
export { BlobShadow } from './world/nodes/blobShadow';
export { Camera, type StagePoint } from './world/nodes/camera';
export { Environment } from './world/nodes/environment';
export { Highlight } from './world/nodes/highlight';
export { Model } from './world/nodes/model';
export { type ParticleData, Particles } from './world/nodes/particles';
export { Sun } from './world/nodes/sun';
export { Trail } from './world/nodes/trail';
export type { ColliderShape } from './world/physics/body';
export { Collider } from './world/physics/collider';
export { castRay, type Hit } from './world/physics/rays';
export { Scene3D } from './world/scene3d';
export { Angles, type Point3D, Vector, WorldPosition } from './world/vectors';
export { warmUp } from './world/warmUp';
