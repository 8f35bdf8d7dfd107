import './inTheMaking.css';

/** Fills the page of a game that can't be played yet. `rim` is the colour around the title. */
export function showInTheMaking(icon: string, rim: string): void {
  const main = document.createElement('main');
  main.style.setProperty('--rim', rim);
  main.innerHTML = `<img src="${icon}" alt="" /><h1>${document.title}</h1><p>正在制作中，敬请期待</p>`;
  document.body.append(main);
}
