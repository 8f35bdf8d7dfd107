/* For the browser console: functions of the start page that nothing calls. */
import settings from '#settings';
import { callHost, FILE_NOT_FOUND, type FileError, logError, QUOTA_EXCEEDED } from '../hostRuntime';

export function goBack(): void {
  callHost('goBack', [], () => {});
}

export function callNativeFunction(): void {
  alert('点到了');
  callHost('getDeviceInfo');
}

export function getCacheDirectory(): string | undefined {
  const folder = window.hostRuntime?.files?.cacheDirectory;
  alert(`Cache Directory:${folder}`);
  return folder;
}

export function witerFile(): void {
  alert('写入文件');
  const frame = document.createElement('iframe');
  frame.src = `${window.hostRuntime?.files?.cacheDirectory}/${CACHED_FILE}`;
  document.body.append(frame);
}

/** Keeps `data` in the cache folder and opens the copy of the web root that lies there. */
export function writeDataToCache(data: string): void {
  const folder = getCacheDirectory();
  const done = () => {
    alert(`Write completed.${folder}/${CACHED_FILE}`);
    location.href = `${folder}/www/index.html`;
  };
  const failed = (error: FileError) => {
    alert(`Write failed: ${error.message ?? error.code}`);
    logError(error);
  };
  window.hostRuntime?.files?.open(`${folder}/${CACHED_FILE}`, (file) => file.write(data, done, failed), errorHandler);
}

export function errorHandler(error: FileError): void {
  alert(`${FILE_ERRORS[error.code] ?? 'An error occurred'} ${error.message ?? ''}`);
}

export function openRemotePage(): void {
  location.href = settings.testGames[0];
}

const CACHED_FILE = 'cachedData.html';

const FILE_ERRORS: Record<number, string> = {
  [QUOTA_EXCEEDED]: 'Storage quota exceeded',
  [FILE_NOT_FOUND]: 'File not found',
};
