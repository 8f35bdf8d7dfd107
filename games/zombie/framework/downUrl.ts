declare global {
  /** A page global: where the folder of the 3D prefabs lies. */
  var DownUrl: { resUrl: string };
}

export {};
