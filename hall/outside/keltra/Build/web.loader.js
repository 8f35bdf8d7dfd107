// Stands in for the loader of the exported game: fetches the build, tells how far it is, and starts the game.
window.createGameInstance = async (canvas, build, progress) => {
  await runFramework(build.frameworkScript);
  progress(0.2);
  const data = await fetchWithProgress(build.dataFile, (part) => progress(0.2 + 0.8 * part));
  return window.startGame(canvas, JSON.parse(data));
};

function runFramework(address) {
  return new Promise((resolve, reject) => {
    const script = document.createElement('script');
    script.src = address;
    script.onload = resolve;
    script.onerror = () => reject(new Error(`${address} is missing`));
    document.body.append(script);
  });
}

async function fetchWithProgress(address, progress) {
  const reply = await fetch(address);
  if (!reply.ok) throw new Error(`${address} is missing`);
  const text = await reply.text();
  for (let part = 0; part < 1; part += 0.1) {
    progress(part);
    await new Promise((resolve) => setTimeout(resolve, 40)); // a build of this size would load too fast to be seen
  }
  progress(1);
  return text;
}
