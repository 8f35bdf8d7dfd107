// The stand-in game: hold a finger on the screen and the glass fills. A full glass is a level; a watched video turns the
// water into rainbow water.
window.Main = class {
  level = 1;
  /**
   * The filled share of the glass: each level starts at 0.3 and ends at 1.
   */
  water = 0.3;
  pouring = false;
  drops = [];
  /**
   * How rough the water is, from 0 to 1; `drawWater` turns it into the height of the waves.
   */
  swell = 0;
  rainbow = false;

  constructor(player, canvas, scale) {
    this.canvas = canvas;
    this.scale = scale;
    // A canvas has one 2D context, so this is the one the engine created, with the options given
    // there.
    this.pen = canvas.getContext('2d');
    // Appending leaves the canvas in the player alive; the lookups below need these elements to
    // exist.
    player.insertAdjacentHTML('beforeend', SCREEN);
    this.title = player.querySelector('h1');
    this.note = player.querySelector('p');

    canvas.onpointerdown = () => {
      this.pouring = true;
    };
    // Listens on the window, so that lifting the finger outside the canvas also stops the water.
    window.addEventListener('pointerup', () => {
      this.pouring = false;
    });
    player.querySelector('.video').onclick = () => {
      const lost = () => this.say('没有看完，没有奖励');
      window.Quzo_showRewardedVideoAd(() => this.takeReward(), lost);
    };
    player.querySelector('.home').onclick = () => window.h5back();
    this.say('按住屏幕倒水');
    // Bound once, since `requestAnimationFrame` calls it without `this`.
    this.step = this.step.bind(this);
    requestAnimationFrame(this.step);
  }

  takeReward() {
    this.rainbow = true;
    this.swell = 1;
    this.say('获得彩虹水！');
  }

  /**
   * Also refreshes the level in the title, so `finishLevel` has to raise the level before calling
   * it.
   */
  say(text) {
    this.title.textContent = `第 ${this.level} 关`;
    this.note.textContent = text;
  }

  step(now) {
    // One drop a frame while the finger is down, swinging between 306 and 334 across.
    if (this.pouring)
      this.drops.push({ x: 320 + 14 * Math.sin(now / 60), y: 330, speed: 8, size: 13 + 5 * Math.random() });
    // At 0.3 the surface lies at 860 - 114 = 746; smaller values are higher up.
    const surface = GLASS.bottom - this.water * GLASS.height;
    for (const drop of this.drops) {
      drop.speed += 0.7;
      drop.y += drop.speed;
    }
    // Counted before the next line removes these drops. Each adds 0.006, so a level from 0.3 takes
    // 117 of them.
    const fallen = this.drops.filter((drop) => drop.y > surface).length;
    this.drops = this.drops.filter((drop) => drop.y <= surface);
    this.water += fallen * 0.006;
    // Waves lose 1.5 percent a frame and gain 0.05 with each fallen drop, up to 1.
    this.swell = Math.min(1, this.swell * 0.985 + fallen * 0.05);
    if (this.water >= 1) this.finishLevel();
    this.draw(now);
    this.pen.getImageData(0, 0, 1, 1); // waits until all is drawn: without a GPU, the game would run ahead of the screen
    requestAnimationFrame(this.step);
  }

  finishLevel() {
    this.level += 1;
    this.water = 0.3;
    // The player has to press again for the next glass; drops still in the air fall into it.
    this.pouring = false;
    this.say('满杯！再来一杯');
    window.Quzo_showInterstitialAd();
  }

  /** Draws in a picture 640 wide, the content's size, that fills the height. */
  draw(now) {
    const { pen, canvas } = this;
    const zoom = canvas.height / 1136;
    // Puts 320, the middle of the picture, at the middle of the canvas: at 800 by 1136 pixels the
    // zoom is 1 and the shift 80.
    pen.setTransform(zoom, 0, 0, zoom, canvas.width / 2 - 320 * zoom, 0);
    pen.fillStyle = shade(pen, 0, 1136, ['#8fd8ff', '#e2fbff', '#fff6e9']);
    // Reaches 400 beyond the picture on both sides, to cover screens wider than 640 units.
    pen.fillRect(-400, 0, 1440, 1136);
    pen.fillStyle = '#ffe2b8';
    pen.fillRect(-400, GLASS.bottom + 16, 1440, 400);

    pen.fillStyle = 'rgba(255, 255, 255, 0.45)';
    glass(pen, 0);
    pen.fill();
    const surface = GLASS.bottom - this.water * GLASS.height;
    pen.fillStyle = shade(pen, surface - 20, GLASS.bottom, this.rainbow ? RAINBOW : ['#5fd4f7', '#1f8ff5']);
    // Drops above the start of the gradient take its first color.
    for (const drop of this.drops) disc(pen, drop.x, drop.y, drop.size);
    // A clip can only be lifted by restoring the saved state; without that, the outline below
    // would be cut too.
    pen.save();
    glass(pen, 12);
    pen.clip();
    this.drawWater(surface, now);
    pen.restore();
    pen.strokeStyle = '#fff';
    pen.lineWidth = 14;
    glass(pen, 0);
    pen.stroke();
    pen.fillStyle = 'rgba(255, 255, 255, 0.5)';
    pen.fillRect(186, 520, 16, 260);
  }

  drawWater(surface, now) {
    // Waves reach 4 units in calm water and 20 at full swell.
    const height = 4 + 16 * this.swell;
    this.pen.beginPath();
    this.pen.moveTo(100, 1000);
    // Runs wider than the glass, from 100 to 540; the clip set by `draw` cuts it to shape.
    for (let x = 100; x <= 540; x += 10) {
      this.pen.lineTo(x, surface + height * Math.sin(x / 45 + now / 220) * Math.cos(x / 90 - now / 400));
    }
    this.pen.lineTo(540, 1000);
    this.pen.fill();
  }
};

/**
 * `height` is 20 less than the distance from top to bottom, so a full glass still ends below its
 * brim.
 */
const GLASS = { top: 460, bottom: 860, height: 380 };
const RAINBOW = ['#ff4f7b', '#ff9d1f', '#ffc736', '#36d07f', '#3fa2ff', '#8f7bff'];

const SCREEN = `
  <style>
    #player { position: relative; color: #fff; font: 900 20px 'Noto Sans SC', sans-serif; text-align: center; }
    #player h1, #player p { position: absolute; width: 100%; margin: 0; pointer-events: none;
      text-shadow: 0 2px 0 #1f6fc0, 2px 0 0 #1f6fc0, -2px 0 0 #1f6fc0, 0 -2px 0 #1f6fc0, 0 4px 6px #1f6fc055; }
    #player h1 { top: 9%; font-size: 38px; }
    #player p { top: 18%; font-size: 20px; }
    #player button { position: absolute; bottom: 6%; height: 60px; border: 4px solid #fff; border-radius: 30px; color: #fff;
      font: inherit; box-shadow: 0 5px 0 #3a2f5b33, inset 0 12px 0 #ffffff44; }
    #player button:active { transform: translateY(4px); }
    #player .video { right: 8%; width: 58%; background: linear-gradient(#ffd75e, #ff9d1f); text-shadow: 0 2px 0 #c96a0a; }
    #player .home { left: 8%; width: 22%; background: linear-gradient(#b9a9ff, #8f7bff); text-shadow: 0 2px 0 #5a45c8; }
  </style>
  <h1></h1>
  <p></p>
  <button type="button" class="home">大厅</button>
  <button type="button" class="video">▶ 彩虹水</button>`;

/**
 * The path stays open at the top: a stroke leaves the brim free, while filling and clipping close
 * it with a straight line. `inset` moves the sides and the floor inwards.
 */
function glass(pen, inset) {
  pen.beginPath();
  pen.moveTo(150 + inset, GLASS.top);
  pen.lineTo(180 + inset, GLASS.bottom - 40);
  pen.quadraticCurveTo(184 + inset, GLASS.bottom - inset, 224, GLASS.bottom - inset);
  pen.lineTo(416, GLASS.bottom - inset);
  pen.quadraticCurveTo(456 - inset, GLASS.bottom - inset, 460 - inset, GLASS.bottom - 40);
  pen.lineTo(490 - inset, GLASS.top);
}

function disc(pen, x, y, radius) {
  pen.beginPath();
  pen.arc(x, y, radius, 0, 7);
  pen.fill();
}

function shade(pen, top, bottom, colors) {
  const gradient = pen.createLinearGradient(0, top, 0, bottom);
  colors.forEach((color, i) => {
    // Six rainbow colors land at 0, 0.2, 0.4 and so on up to 1; at least two are needed.
    gradient.addColorStop(i / (colors.length - 1), color);
  });
  return gradient;
}
