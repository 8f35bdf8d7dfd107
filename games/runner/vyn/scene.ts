export * from './scene/commonDialog';
export * from './scene/manager';
export * from './scene/objectBase';
export * from './scene/runtime';
export * from './scene/sceneBase';
export * from './scene/viewObj';
