// Stands in for the 2D engine: reads the page's settings, shows how far the game has loaded, and starts its main class.
window.startEngine = async ({ canvasScale }) => {
  const player = document.getElementById('player');
  const canvas = document.createElement('canvas');
  const scale = canvasScale(canvas.getContext('2d', { willReadFrequently: false }));
  canvas.width = player.clientWidth * scale;
  canvas.height = player.clientHeight * scale;
  canvas.style = 'position: absolute; inset: 0; width: 100%; height: 100%; touch-action: none';

  const bar = document.createElement('progress');
  bar.style = 'position: absolute; top: 50%; left: 25%; width: 50%; accent-color: #21b6f3';
  player.append(bar);
  for (let part = 0; part < 1; part += 0.1) {
    bar.value = part;
    await new Promise((resolve) => setTimeout(resolve, 40));
  }
  player.replaceChildren(canvas);
  new window[player.dataset.entryClass](player, canvas, scale);
};
