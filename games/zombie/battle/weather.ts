import { type Color, Model, type Node3D } from '#engine';
import { GameData } from '../framework/gameData';
import type { Weather } from '../framework/occasions';
import { createPrefab } from '../framework/prefabs';

/**
 * Gives an arena and a sky the light of a weather, and starts its effect, such as falling snow. The effect goes on without a
 * break when the next arena has the same weather.
 */
export function setWeather(weather: Weather, arena: Node3D, sky?: Node3D): void {
  const light = LIGHTS[weather];
  if (light) tint(arena, light.arena);
  if (light && sky) tint(sky, light.sky);
  if (weather === current.weather && current.effect) return; // without an effect, it was still loading
  current.effect?.destroy();
  const effect = createPrefab(weather);
  current = { weather, effect: effect && GameData.scene?.add(effect) };
}

let current: { weather: Weather; effect?: Node3D } = { weather: 'Clear' };

function tint(node: Node3D, { factor: [red, green, blue], glow }: Tint): void {
  for (const { ownMaterial: material } of node.all(Model)) {
    const { r, g, b } = material.linearColor;
    material.linearColor.setRGB(r * red, g * green, b * blue);
    if (glow !== undefined && !material.renderState.additive) material.emissive = glow;
  }
}

/** A change of colours: factors for red, green and blue, and light that is added. */
interface Tint {
  factor: [red: number, green: number, blue: number];
  glow?: Color;
}

/** The light of each weather, for the arena and for the sky. */
const LIGHTS: Partial<Record<Weather, { arena: Tint; sky: Tint }>> = {
  Snow: {
    arena: { factor: [0.85, 1.25, 1.35], glow: '#2c3f70' },
    sky: { factor: [0.45, 0.95, 1], glow: '#4a74b0' },
  },
  Rain: {
    arena: { factor: [0.5, 0.72, 0.95], glow: '#0c1830' },
    sky: { factor: [0.18, 0.3, 0.32], glow: '#25406a' },
  },
  Fireflies: {
    arena: { factor: [0.65, 1.2, 0.9], glow: '#0a2a22' },
    sky: { factor: [0.35, 1, 0.6], glow: '#0f5650' },
  },
  Embers: {
    arena: { factor: [1.25, 0.7, 0.7] },
    sky: { factor: [1.5, 0.35, 0.3], glow: '#3c0a1c' },
  },
  Petals: {
    arena: { factor: [1.35, 1.2, 1.1], glow: '#38202c' },
    sky: { factor: [1, 0.9, 0.75], glow: '#e08a9c' },
  },
  Sunshine: {
    arena: { factor: [1.7, 1.6, 1.25] },
    sky: { factor: [0.3, 1.2, 1.6], glow: '#3a8fd0' },
  },
  Sunset: {
    arena: { factor: [1.8, 1.15, 0.8] },
    sky: { factor: [1.5, 0.9, 0.35], glow: '#a04a2a' },
  },
  Aurora: {
    arena: { factor: [0.6, 0.85, 1.15], glow: '#0a1c3a' },
    sky: { factor: [0.14, 0.55, 0.45], glow: '#0c3a4a' },
  },
  Sandstorm: {
    arena: { factor: [1.9, 1.25, 2.4] },
    sky: { factor: [0.9, 0.5, 0.2], glow: '#c08a4a' },
  },
};
