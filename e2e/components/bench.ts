import { openComponents } from './open';

const STEPS = 100;

/** Scrolls through a list of 10,000 rows, and prints the longest time for which that blocked the main thread. */
export async function measureList() {
  const components = await openComponents();
  const page = await components.open('Lists', {}, { isMobile: false, hasTouch: false });
  await page.getByText('Food 1', { exact: true }).waitFor();
  await page.evaluate(() => {
    const observer = new PerformanceObserver((list) => {
      for (const { duration } of list.getEntries()) document.title = String(Math.max(duration, Number(document.title)));
    });
    document.title = '0';
    observer.observe({ type: 'longtask' });
  });
  await page.mouse.move(200, 500);
  for (let step = 0; step < STEPS; step++) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(16);
  }
  const longest = Math.round(Number(await page.title()));
  console.log(`Longest blocking while scrolling a list     ${longest ? `${longest} ms` : 'below 50 ms'}`);
  await components.close();
}
