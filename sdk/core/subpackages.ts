import { type MiniGameRuntime, page, type SubpackageOptions } from './page';

/**
 * Loads a part of the game from a runtime that delivers games in parts; elsewhere everything is loaded already. A part that
 * can't be loaded rejects.
 */
export function loadSubpackage(
  runtime: MiniGameRuntime | undefined,
  name: string,
  progress?: (fraction: number) => void,
): Promise<void> {
  if (!runtime?.loadSubpackage) return Promise.resolve();
  return new Promise((resolve, reject) => {
    const options: SubpackageOptions = {
      [page.hbs ? 'subpackage' : 'name']: name,
      success: (result) => {
        console.log('分包', name, '加载成功', result);
        resolve();
      },
      fail: (result) => {
        console.log('分包', name, '加载失败', JSON.stringify(result));
        reject(result);
      },
    };
    const task = runtime.loadSubpackage?.(options);
    if (progress) task?.onProgressUpdate((at) => progress(at.totalBytesWritten / at.totalBytesExpectedToWrite));
  });
}
