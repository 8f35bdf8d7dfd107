// The stand-in game: a cube that is worth coins. A watched video pays a hundred of them.
window.startGame = async (canvas, { cube, coin }) => {
  // Both pictures are decoded before the first frame, so `draw` can use them without waiting.
  const pictures = { cube: await picture(cube), coin: await picture(coin) };
  const pen = canvas.getContext('2d', { willReadFrequently: false });
  // `noteAt` is the clock for both the note, which lasts 1.8 seconds, and the burst of coins,
  // which lasts one.
  const game = { coins: 0, note: '', noteAt: -1e9, burst: [] };
  // `y` is the button's centre as a share of the canvas height, for drawing and for touch alike;
  // `rim` outlines the letters.
  const buttons = [
    { text: '▶ 看视频  +100', y: 0.8, color: ['#ffd75e', '#ff9d1f'], rim: '#d9730b', press: () => window.showReward() },
    { text: '返回大厅', y: 0.9, color: ['#b9a9ff', '#8f7bff'], rim: '#5a45c8', press: () => window.h5back() },
  ];

  canvas.addEventListener('pointerdown', ({ offsetX, offsetY }) => {
    const x = offsetX / canvas.clientWidth;
    const y = offsetY / canvas.clientHeight;
    // On a canvas of 400 by 800, the button at 0.8 takes touches from 608 to 672 down and from 60
    // to 340 across.
    const touched = buttons.find((button) => Math.abs(button.y - y) < 0.04 && Math.abs(x - 0.5) < 0.35);
    if (!touched) return;
    // `drawButton` compares this with the frame time, which runs on the same clock, to show the
    // button pressed for 120 ms.
    touched.pressedAt = performance.now();
    touched.press();
  });

  // The keys are the message names that `sendMessage` looks up, so renaming one cuts off its
  // sender.
  const messages = {
    RewardOutcomeSuccess() {
      // The coins are added before `say`, which puts the new total into the label.
      game.coins += 100;
      say('+100 金币');
      // Spreads 14 coins evenly around the circle, with speeds of 0.6, 0.8 and 1 in turn.
      game.burst = Array.from({ length: 14 }, (_, i) => ({
        angle: (i / 14) * 2 * Math.PI,
        speed: 0.6 + (i % 3) * 0.2,
      }));
    },
    RewardOutcomeFail() {
      say('没有看完，没有奖励');
    },
  };
  // Gives the canvas its label, with zero coins, before the first frame.
  say('');
  requestAnimationFrame(draw);

  return {
    setFullscreen: (on) => (on ? canvas.requestFullscreen() : document.exitFullscreen()),
    // Messages to other objects and names that `messages` lacks are passed over without an error.
    sendMessage: (object, message) => object === 'H5Manager' && messages[message]?.(),
  };

  function say(note) {
    game.note = note;
    game.noteAt = performance.now();
    canvas.setAttribute('aria-label', `金币 ${game.coins} ${note}`);
  }

  function draw(now) {
    const width = canvas.clientWidth;
    const height = canvas.clientHeight;
    // Setting the size clears the canvas and resets its transformation. That is why the scale
    // below does not pile up from frame to frame, and why the picture follows a resized canvas.
    canvas.width = width * devicePixelRatio;
    canvas.height = height * devicePixelRatio;
    pen.scale(devicePixelRatio, devicePixelRatio);
    drawRoom(width, height);
    drawCube(width, height, now);
    drawPurse(width);
    for (const button of buttons) drawButton(button, width, height, now);
    drawNote(width, height, now);
    pen.getImageData(0, 0, 1, 1); // waits until all is drawn: without a GPU, the game would run ahead of the screen
    requestAnimationFrame(draw);
  }

  function drawRoom(width, height) {
    pen.fillStyle = shade(0, height * 0.62, ['#6f5bd8', '#cdb9ff']);
    pen.fillRect(0, 0, width, height);
    pen.fillStyle = shade(height * 0.6, height, ['#f1eaff', '#d6c8ff']);
    pen.beginPath();
    // The end angle 7 is more than a full turn of about 6.28, so the ellipse is complete.
    pen.ellipse(width / 2, height * 1.05, width * 1.2, height * 0.45, 0, 0, 7);
    pen.fill();
  }

  function drawCube(width, height, now) {
    const size = Math.min(width, height) * 0.56;
    const lift = 10 * Math.sin(now / 500);
    pen.fillStyle = 'rgba(58, 47, 91, 0.2)';
    pen.beginPath();
    // The shadow shrinks as the cube rises: its half width is 0.335 of `size` at the top of the
    // swing and 0.385 at the bottom.
    pen.ellipse(width / 2, height * 0.45 + size * 0.56, size * (0.36 - lift / 400), size * 0.07, 0, 0, 7);
    pen.fill();
    pen.drawImage(pictures.cube, (width - size) / 2, height * 0.45 - size / 2 - lift, size, size);

    const age = (now - game.noteAt) / 1000;
    for (const { angle, speed } of age < 1 ? game.burst : []) {
      const x = width / 2 + Math.cos(angle) * speed * age * width * 0.8;
      // The term with `age * age` acts as gravity: a coin thrown sideways rises slightly at first
      // and ends 0.32 of the height below its start.
      const y = height * 0.45 + (Math.sin(angle) * speed * age - 0.3 * age + 1.1 * age * age) * height * 0.4;
      // Stays near full for long and then drops: 0.875 at half a second, 0 at one second.
      pen.globalAlpha = 1 - age ** 3;
      pen.drawImage(pictures.coin, x - 18, y - 18, 36, 36);
      pen.globalAlpha = 1;
    }
  }

  function drawPurse(width) {
    pen.fillStyle = 'rgba(58, 47, 91, 0.55)';
    rounded(width / 2 - 75, 28, 150, 44);
    pen.fill();
    pen.drawImage(pictures.coin, width / 2 - 78, 25, 50, 50);
    letter(`${game.coins}`, width / 2 + 18, 50, 24, '#fff', '#3a2f5b');
  }

  function drawButton({ text, y, color, rim, pressedAt = 0 }, width, height, now) {
    const down = now - pressedAt < 120 ? 4 : 0;
    const middle = height * y + down;
    const left = width / 2 - 120;
    pen.fillStyle = 'rgba(58, 47, 91, 0.25)';
    // `middle` already contains `down`; taking it off again keeps the shadow in place while the
    // button sinks towards it.
    rounded(left - 4, middle - 26 + 6 - down, 248, 60);
    pen.fill();
    pen.fillStyle = '#fff';
    rounded(left - 4, middle - 30, 248, 60);
    pen.fill();
    pen.fillStyle = shade(middle - 26, middle + 26, color);
    rounded(left, middle - 26, 240, 52);
    pen.fill();
    pen.fillStyle = 'rgba(255, 255, 255, 0.35)';
    rounded(left + 10, middle - 21, 220, 16);
    pen.fill();
    letter(text, width / 2, middle + 1, 22, '#fff', rim);
  }

  function drawNote(width, height, now) {
    const age = (now - game.noteAt) / 1800;
    if (age > 1) return;
    // Full strength until `age` is 0.75, or 1.35 seconds, then a fade to nothing at 1.8 seconds.
    pen.globalAlpha = Math.min(1, 4 - 4 * age);
    letter(game.note, width / 2, height * (0.24 - 0.04 * age), 30, '#fff', '#5a45c8');
    pen.globalAlpha = 1;
  }

  function letter(text, x, y, size, color, rim) {
    pen.font = `900 ${size}px 'Noto Sans SC', sans-serif`;
    pen.textAlign = 'center';
    pen.textBaseline = 'middle';
    pen.lineJoin = 'round';
    pen.lineWidth = size / 4;
    pen.strokeStyle = rim;
    // The outline goes first, so the fill covers the half of it that reaches into the letters.
    pen.strokeText(text, x, y);
    pen.fillStyle = color;
    pen.fillText(text, x, y);
  }

  // Only lays the path, a pill with half circles as its ends; the caller fills it.
  function rounded(x, y, width, height) {
    const radius = height / 2;
    pen.beginPath();
    pen.arc(x + radius, y + radius, radius, Math.PI / 2, -Math.PI / 2);
    pen.arc(x + width - radius, y + radius, radius, -Math.PI / 2, Math.PI / 2);
    pen.closePath();
  }

  function shade(top, bottom, colors) {
    const gradient = pen.createLinearGradient(0, top, 0, bottom);
    colors.forEach((color, i) => {
      // Spaces the colors evenly, which takes at least two of them: with one, the division would
      // be 0 by 0.
      gradient.addColorStop(i / (colors.length - 1), color);
    });
    return gradient;
  }
};

async function picture(svg) {
  const image = new Image();
  // Encoding is needed because a bare `#`, as in a color, would end the data address early.
  image.src = `data:image/svg+xml,${encodeURIComponent(svg)}`;
  await image.decode();
  return image;
}
