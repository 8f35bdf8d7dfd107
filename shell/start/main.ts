import { callHost, logError, logSuccess } from '../hostRuntime';
import * as developerTools from './developerTools';
import { launchAddress } from './launch';

/* The start page shows nothing. It asks the host which game to open and goes there. */
void window.hostReady.then(onDeviceReady);

function onDeviceReady(): void {
  console.log(`Host runtime: ${window.hostRuntime?.platformId} ${window.hostRuntime?.version}`);
  getWebUrl();
}

function getWebUrl(): void {
  callHost('getWebUrl', [], (answer) => {
    logSuccess(answer);
    try {
      location.href = launchAddress(answer, location.href);
    } catch (error) {
      logError(error);
    }
  });
}

/** Called by the host. */
function showH5Spot(): void {
  location.href = '../test1.html';
}

/** Called by the host. */
function showAlert(message: string): void {
  alert(message);
}

Object.assign(window, { getWebUrl, showH5Spot, showAlert, ...developerTools });
