/** The folder in which the 3D prefabs' folder lies. */
export const DownUrl = { resUrl: 'res/' };
