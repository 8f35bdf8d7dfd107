// Runs before the plugin runtime, which may be ready before the start page's own script runs.
window.hostReady = new Promise((resolve) => {
  document.addEventListener('deviceready', resolve, { once: true });
});
