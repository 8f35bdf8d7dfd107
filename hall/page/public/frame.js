// Runs first in every page on the hall's phone: gives it a phone's pixel ratio, user agent and fonts.
(() => {
  Object.defineProperty(window, 'devicePixelRatio', { get: () => 2 });

  const name = navigator.userAgent.replace(/\(.*?\)/, '(Linux; Android 11)').replace(/ Safari/, ' Mobile Safari');
  Object.defineProperty(navigator, 'userAgent', { get: () => name, configurable: true });

  const letters = document.createElement('link');
  letters.rel = 'stylesheet';
  letters.href = '/letters.css';
  document.head.append(letters);
})();
