/** The size for which the layouts are drawn, in stage units. The stage is always this wide. */
export const DESIGN_SIZE = { width: 576, height: 1024 } as const;
