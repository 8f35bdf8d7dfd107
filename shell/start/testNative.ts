import { callHost } from '../hostRuntime';

/** Developer page: calls the native side. */
function handleClick(): void {
  alert('调用android原生方法');
  callHost('getDeviceInfo');
}

document.getElementById('call')?.addEventListener('click', handleClick);
Object.assign(window, { handleClick });
