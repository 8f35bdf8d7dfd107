/** The host app's plugin runtime, and everything that pages know of it by name. */
export interface HostRuntime {
  platformId: string;
  version: string;
  exec(success: Answer, error: Answer, service: string, action: string, args: unknown[]): void;
  files?: HostFiles;
}

export interface HostFiles {
  /** Address of a folder that the app may clear at any time. */
  cacheDirectory: string;
  /** Opens a file for writing, and creates it if it doesn't exist. */
  open(address: string, opened: (file: HostFile) => void, failed: (error: FileError) => void): void;
}

export interface HostFile {
  write(text: string, done: () => void, failed: (error: FileError) => void): void;
}

export interface FileError {
  code: number;
  message?: string;
}

export const FILE_NOT_FOUND = 1;
export const QUOTA_EXCEEDED = 10;

/** The code with which the host calls `cpp_Calljs` when a rewarded video has begun. Any other code says how it ended. */
export const VIDEO_STARTED = 2300;

type Answer = (value: unknown) => void;

declare global {
  interface Window {
    hostRuntime?: HostRuntime;
    /** Resolves when the runtime has fired "deviceready" on the document, after which it takes calls. */
    hostReady: Promise<unknown>;
  }
}

/** Asks the host for an action. How it went is logged; `success` takes the answer instead. */
export function callHost(action: string, args: unknown[] = [], success: Answer = logSuccess): void {
  try {
    if (window.hostRuntime) window.hostRuntime.exec(success, logError, 'Device', action, args);
    else logError(`${action}: the host is not there`);
  } catch (error) {
    logError(error);
  }
}

export function logSuccess(answer: unknown): void {
  console.log(`Success: ${asText(answer)}`);
}

export function logError(error: unknown): void {
  console.error(`Error: ${error instanceof Error ? error.message : asText(error)}`);
}

/** Turns a value into text, which is all that the phone's log shows. */
function asText(value: unknown): string {
  return typeof value === 'string' ? value : JSON.stringify(value);
}
