/* The engine's public face. Games and the SDK import `#engine` and nothing deeper; what isn't listed here is private. */
import './polyfills';

// Starting and loading

export { type Atlases, files, type Versions } from './files/files';
export { decodePng, loadPixels, type Pixels } from './files/pixels';
export type { Bytes } from './files/unpacker';
export { type BootOptions, boot } from './loading/boot';
export { preload } from './loading/preload';
export { releaseUnused } from './loading/release';
export { needed, nextRetry } from './loading/retry';
export { canvas, startEngine } from './start';
export { engineVersion } from './version';
export { warmUp } from './world/warmUp';

// Time: the clock with its timers, tweens, and `step` for tests and bots

export { clock, step, tweens } from './frame';
export { Clock } from './time/clock';
export { type Ease, eases } from './time/eases';
export { FRAME } from './time/pace';
export { Tween } from './time/tweens';

// Nodes and scripts, the same in 2D and 3D

export { type Class, type Constructor, classes } from './tree/classes';
export { type EventMap, Events, type Handler } from './tree/events';
export { type Fields, Node } from './tree/node';
export { pool } from './tree/pool';
export { Script } from './tree/script';

// Sound and storage

export { PendingReward } from './device/pendingReward';
export { sound } from './device/sound';
export { storage } from './device/storage';
export type { Voice } from './device/voice';

// 2D: the stage, boxes, layouts and touches

export { Texture } from 'pixi.js';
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
export { countUp, pop } from './screen/motion';
export { Cached } from './screen/nodes/cached';
export { Confetti } from './screen/nodes/confetti';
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
export { type Stage, stage } from './screen/stage';
export { drawLettersAhead } from './screen/text/ahead';
export { boxAt } from './screen/touch/hitTest';
export { PressEffect } from './screen/touch/pressEffect';
export { swallowTouches } from './screen/touch/swallowTouches';
export { fingers, Touch, type TouchEvents } from './screen/touch/touch';

// 2D: rendering into a texture

export { Photo } from './screen/render/photo';
export { renderToPng, renderToTexture } from './screen/render/renderToTexture';

// 3D: scenes, nodes and animation

export { Animator } from './world/animation/animator';
export { Node3D } from './world/node3d';
export { BlobShadow } from './world/nodes/blobShadow';
export { Camera, type StagePoint } from './world/nodes/camera';
export { Environment } from './world/nodes/environment';
export { Highlight } from './world/nodes/highlight';
export { Model } from './world/nodes/model';
export { type ParticleData, Particles } from './world/nodes/particles';
export { Sun, shadows } from './world/nodes/sun';
export { Trail, type TrailData } from './world/nodes/trail';
export { type Ambient, type Fog, type PhotoOptions, Scene3D, type SkyColors } from './world/scene3d';

// 3D: prefabs, meshes, materials and textures

export { BoxGeometry, type Texture as Texture3D } from 'three';
export { type Color, Material, type MaterialData } from './world/assets/material';
export { Mesh3D } from './world/assets/mesh3d';
export { PaintTexture } from './world/assets/paintTexture';
export { Prefab } from './world/assets/prefab';
export { textureFrom, textureOf } from './world/assets/textures';

// 3D: colliders, rays and sweeps

export type { ColliderShape } from './world/physics/body';
export { Collider } from './world/physics/collider';
export { castRay, type Hit, type RayOptions } from './world/physics/rays';
export { sweepSphere } from './world/physics/sweep';

// 3D maths. The classes are those of three.js; a node's `position`, `angles` and `scale` can be copied to and from them

export { Box3, Euler, MathUtils, Matrix4, Quaternion, Ray, Vector2, Vector3 } from 'three';
export {
  Angles,
  anglesFromQuaternion,
  type Point3D,
  quaternionFromAngles,
  Vector,
  WorldPosition,
} from './world/vectors';

// Custom 2D shaders and batching; few games need these. `Matrix` is the 2D one

export { type Batch, type BatchableElement, GlProgram, Matrix, Shader, UniformGroup } from 'pixi.js';
export { Crop } from './screen/render/crop';
export { MAX_VERTICES, MeshBatcher, type SubmittedBatch } from './screen/render/meshBatcher';
export { DrawingPipe, MeshPipe } from './screen/render/pipes';
export { QuadElement, QuadView } from './screen/render/quadView';
export type { DrawPath, Submit, Target } from './screen/render/submit';
