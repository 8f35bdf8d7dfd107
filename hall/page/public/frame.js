// Runs first in every page on the hall's phone: gives it a phone's pixel ratio, user agent and Chinese letters.
(() => {
  Object.defineProperty(window, 'devicePixelRatio', { get: () => 2 });

  const name = navigator.userAgent.replace(/\(.*?\)/, '(Linux; Android 11)').replace(/ Safari/, ' Mobile Safari');
  Object.defineProperty(navigator, 'userAgent', { get: () => name, configurable: true });

  const letters = Object.assign(document.createElement('link'), { rel: 'stylesheet', href: '/letters.css' });
  letters.onload = () => document.fonts.forEach((face) => void face.load()); // no text has to wait for its font
  const page = document.createElement('style');
  page.textContent = 'nav, input, #reload { font-family: sans-serif, "Noto Sans SC" !important }';
  document.head.append(letters, page);

  const font = Object.getOwnPropertyDescriptor(CanvasRenderingContext2D.prototype, 'font');
  const set = function (value) {
    font.set.call(this, `${value}, "Noto Sans SC"`);
  };
  Object.defineProperty(CanvasRenderingContext2D.prototype, 'font', { ...font, set });
})();
