import type { Move } from './grump';

/** A landscape beside the road. Its obstacles, gates, rails and summit are children or prefabs with its name. */
interface Look {
  /** The name that players read on arrival. */
  title: string;
  /** The movement of the figures of the second cast. */
  rivalMove: Move;
  /** The colours of the steps and bubbles of the finish stair, chosen one by one: a mix of yellow and green is olive. */
  stair: string[];
}

export type Landscape = 'sweets' | 'fair' | 'lagoon' | 'winter' | 'garden' | 'desert' | 'stars';

const wave = (phase: number) => Math.sin(phase * Math.PI * 2);

export const LANDSCAPES: Record<Landscape, Look> = {
  sweets: {
    title: '糖果王国',
    rivalMove: (phase) => ({ stretch: wave(phase * 2) * 0.1 }), // a pudding that wobbles
    stair: ['#ff5c8a', '#ff8a4c', '#ffc22e', '#3fd67f', '#22cfd0', '#3f9bff', '#8a6bff', '#e066f0'],
  },
  fair: {
    title: '欢乐马戏城',
    rivalMove: (phase) => ({ lean: phase < 0.5 ? wave(phase * 6) * 6 : 0, stretch: phase < 0.5 ? 0.05 : 0 }), // popcorn that pops
    stair: ['#ff4f6e', '#fff0d8', '#ffb92e', '#fff0d8', '#28b8b0', '#fff0d8'],
  },
  lagoon: {
    title: '珊瑚海湾',
    rivalMove: (phase) => ({ aside: wave(phase) * 0.8 }), // a crab that walks sideways
    stair: ['#1f9fe0', '#28c4dc', '#4fe0cc', '#9af0d6', '#ffd9a8', '#ff9f88'],
  },
  winter: {
    title: '冰雪高原',
    rivalMove: (phase) => ({ lean: wave(phase) * 9, lift: Math.abs(wave(phase)) * 0.5 }), // a penguin that waddles
    stair: ['#dff4ff', '#a8dcff', '#74b4ff', '#7f8cf5', '#a98cf0', '#d9c4ff'],
  },
  garden: {
    title: '蘑菇花园',
    rivalMove: (phase) => ({ nod: Math.max(wave(phase), 0) * 16 }), // a plant that snaps
    stair: ['#58c45a', '#9adb4e', '#ffe05a', '#ff9ec8', '#ff6f9f', '#c08af0'],
  },
  desert: {
    title: '黄金沙漠',
    rivalMove: (phase) => ({ lean: wave(phase) * 8, stretch: wave(phase * 2) * 0.04 }), // a snake that sways
    stair: ['#f0b04a', '#ffd27a', '#e8875a', '#c95f5a', '#22b8a8', '#7fe0c8'],
  },
  stars: {
    title: '星空之路',
    rivalMove: (phase) => ({ lift: 0.9 + wave(phase) * 0.7 }), // a saucer that hovers
    stair: ['#5b3fd6', '#7f5cf5', '#b06cf5', '#f07ad6', '#ff9fb8', '#ffd36b'],
  },
};
