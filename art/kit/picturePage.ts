import { chromium } from 'playwright-core';
import { createServer } from 'vite';
import { findBrowser } from '../../tools/browser';
import { path } from '../../tools/project';

/** Answers a JPEG of the page with that query ("show=runner"), at two pixels for each CSS pixel of the size. */
export type Screenshot = (query: string, size?: { width: number; height: number }) => Promise<Buffer>;

const PHONE = { width: 360, height: 780 };
const TIMEOUT_MS = 120_000;

/** Serves `art/pictures`, where the real engine draws moments put together from the kit, while `work` runs. */
export async function withPicturePage<Result>(work: (screenshot: Screenshot) => Promise<Result>): Promise<Result> {
  const server = await createServer({
    configFile: false,
    root: path('art/pictures'),
    publicDir: path('art/made'),
    cacheDir: path('.cache/vite/pictures'),
    appType: 'mpa',
    server: { fs: { allow: [path('')] } },
  });
  await server.listen(0);
  const browser = await chromium.launch(await findBrowser());
  try {
    const page = await browser.newPage({ viewport: PHONE, deviceScaleFactor: 2 });
    const fault = new Promise((_, reject) => page.on('pageerror', reject));
    return await work(async (query, size = PHONE) => {
      await page.setViewportSize(size);
      await page.goto(`${server.resolvedUrls?.local[0]}?${query}`);
      await Promise.race([fault, page.waitForSelector('[data-ready]', { state: 'attached', timeout: TIMEOUT_MS })]);
      return page.screenshot({ type: 'jpeg', quality: 85, timeout: TIMEOUT_MS });
    });
  } finally {
    await browser.close();
    await server.close();
  }
}
