import type { LaunchOptions } from '#sdk';

/** Whether a launch came from one of the scenes that stand for a scanned code, or from a custom link. */
export function isLinkLaunch(launchInfo: LaunchOptions | null, linkSceneList: number[]): boolean {
  if (linkSceneList.some((scene) => scene === launchInfo?.scene)) {
    console.log('open by code');
    return true;
  }
  return (launchInfo?.query?.customLink ?? null) !== null;
}
