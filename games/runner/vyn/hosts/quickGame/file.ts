/*
 * Takes screenshots of the canvas and saves pictures in the host's user directory. For each name,
 * storage holds a count and a file name, from which the path is built. `picSave` removes the file
 * of the stored count, saves the new one under the next count and stores that count only after the
 * save has succeeded. Results come through callbacks, and failures are only logged.
 */
import { stage } from '#engine';
import { answers, type SavedFile, type Shot, type TempFile } from '#sdk';
import * as VynStorage from '../../storage';
import { host } from './runtime';

type OnShot = (file: TempFile) => void;

/** Screenshots, and pictures kept under a name. Each new picture of a name has a new number, and with it a new path. */
export const File = {
  /** Takes a screenshot. The ratios are fractions of the canvas's size. */
  screenShootByRatio(
    func: OnShot,
    startXRatio?: number,
    startYRatio?: number,
    endXRatio?: number,
    endYRatio?: number,
    fileType?: string,
    quality?: number,
  ): void {
    const canvas = host.__canvas;
    const x = (startXRatio ?? 0) * canvas.width;
    const y = (startYRatio ?? 0) * canvas.height;
    // The end ratio is a position: from 0.25 to 0.75 on a canvas 720 wide, the width is 540 - 180
    // = 360.
    const width = endXRatio ? endXRatio * canvas.width - x : canvas.width;
    const height = endYRatio ? endYRatio * canvas.height - y : canvas.height;
    shoot(func, { x, y, width, height, fileType, quality });
  },

  /** Takes a screenshot of an area that is given in stage units. */
  screenShoot(
    func: OnShot,
    x: number,
    y: number,
    width: number,
    height: number,
    fileType?: string,
    quality?: number,
  ): void {
    // At a scale of 1.25, an area at x 8 with width 80 becomes x 10 with width 100 on the canvas.
    const scale = stage.clientScale;
    shoot(func, { x: x * scale, y: y * scale, width: width * scale, height: height * scale, fileType, quality });
  },

  picSave(tempFilePath: string, name: string, func?: (file: SavedFile) => void): void {
    const first: Counter = [1, `${name}.png`];
    const stored = VynStorage.array(name, null, first);
    // An empty array means that nothing has been saved under this name. Counting then starts at 1,
    // so the first picture gets count 2.
    const [count, fileName] = stored.value.length ? (stored.value as Counter) : first;
    const next: Counter = [count + 1, fileName];
    const disk = host.qg.getFileSystemManager();
    const saved = answers<SavedFile>({
      success: (file) => {
        console.log('-------------------------图片保存成功', file.savedFilePath);
        // Stored only now, so a failed save keeps the old count and the next attempt uses the same
        // new path.
        stored.value = next;
        func?.(file);
      },
      fail: () => console.log('xxxxxxxxxxxxxxxxxxxxxxxxx保存图片失败'),
    });
    removeIfThere(pathOf([count, fileName]), () => disk.saveFile({ tempFilePath, filePath: pathOf(next), ...saved }));
  },

  getStoragePic(name: string): string | undefined {
    const { value } = VynStorage.array(name);
    return value.length ? pathOf(value as Counter) : undefined;
  },
};

type Counter = [count: number, fileName: string];

function pathOf([count, fileName]: Counter): string {
  // The directory is joined without a separator: `user/`, 2 and `photo.png` give
  // `user/2photo.png`.
  return `${host.qg.env.USER_DATA_PATH}${count}${fileName}`;
}

/** Removes a file if there is one, then calls `then`. That isn't called for a file that can't be removed. */
function removeIfThere(path: string, then: () => void): void {
  const disk = host.qg.getFileSystemManager();
  const goOn = (note: string) => () => {
    console.log(note);
    then();
  };
  const removed = answers({ success: goOn('---------------------------删除保存的图片成功！') });
  const success = () => disk.removeSavedFile({ filePath: path, ...removed });
  // A failed access is taken to mean that there is no file, which is the normal case for the first
  // picture of a name.
  disk.access({ path, ...answers({ success, fail: goOn('xxxxxxxxxxxxxxxxxxxxxxxxxxxx没有保存这个文件！') }) });
}

function shoot(func: OnShot, shot: Omit<Shot, 'fileType' | 'quality'> & Partial<Shot>): void {
  const success = (file: TempFile) => {
    func(file);
    console.log('.............................截图成功', file.tempFilePath);
  };
  const fail = (error: unknown) => {
    const { number, errMsg } = error as { number?: number; errMsg?: string };
    console.log('？？？？？？？？？？？？？？？？', number);
    console.log('xxxxxxxxxxxxxxxxxxxxxxxxxxxxx', errMsg);
  };
  // An empty type and a quality of 0 are replaced too, not only missing values.
  const format = { fileType: shot.fileType || 'png', quality: shot.quality || 1 };
  // `format` is spread after `shot`, so undefined options in `shot` don't override the defaults.
  host.__canvas.toTempFilePath({ ...shot, ...format, ...answers({ success, fail }) });
}
