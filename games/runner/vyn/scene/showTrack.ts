/** Whether something above the screens was wanted on each screen and overlay that has opened, the latest last. */
export type ShowTrack = { sceneName: string; show: boolean }[];

/** Forgets an overlay that has closed. It need not be the latest: a newer one may lie above it. */
export function forgetOverlay(track: ShowTrack, name: string): void {
  const latest = track.map(({ sceneName }) => sceneName).lastIndexOf(name);
  if (latest >= 0) track.splice(latest, 1);
}
