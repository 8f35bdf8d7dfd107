declare global {
  /** A page global: where the folder "3D" with the prefabs lies. */
  var DownUrl: { resUrl: string };
}

export {};
