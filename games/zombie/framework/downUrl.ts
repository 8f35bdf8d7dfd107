declare global {
  /** A page global: the folder that holds "3D" with the prefabs. */
  var DownUrl: { resUrl: string };
}

export {};
