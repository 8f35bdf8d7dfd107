/** Whether something above the screens was wanted on each screen and overlay that has opened, the latest last. */
export type ShowTrack = { sceneName: string; show: boolean }[];

/** Forgets an overlay that has closed, without a name the latest entry. A newer one may lie above it. */
export function forgetOverlay(track: ShowTrack, name?: string): void {
  const latest = name === undefined ? track.length - 1 : track.map(({ sceneName }) => sceneName).lastIndexOf(name);
  if (latest >= 0) track.splice(latest, 1);
}
