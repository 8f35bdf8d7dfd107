/* Small tools without a state of their own, by subject. */
export * as Arr from './tools/arr';
export * as D3 from './tools/d3';
export * as Draw from './tools/draw';
export * as Format from './tools/format';
export * as Node from './tools/node';
export * as NodeData from './tools/nodeData';
export * as Num from './tools/num';
export * as ObjArray from './tools/objArray';
export * as Point from './tools/point';
export * as Skeleton from './tools/skeleton';
