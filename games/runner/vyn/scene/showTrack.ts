/** The screens and overlays that have opened, the latest last, and whether each of them wants a widget or an ad. */
export type ShowTrack = { sceneName: string; show: boolean }[];

/** Removes an overlay that has closed, without a name the latest entry. A newer one may lie above it. */
export function forgetOverlay(track: ShowTrack, name?: string): void {
  const latest = name === undefined ? track.length - 1 : track.map(({ sceneName }) => sceneName).lastIndexOf(name);
  if (latest >= 0) track.splice(latest, 1);
}
