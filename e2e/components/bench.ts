import { openComponents } from './open';

const TURNS = 100;

/** Scrolls through a list of ten thousand rows, and prints for how long the page was busy at most. */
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
  for (let turn = 0; turn < TURNS; turn++) {
    await page.mouse.wheel(0, 600);
    await page.waitForTimeout(16);
  }
  const longest = Math.round(Number(await page.title()));
  console.log(
    `a long list     ${longest ? `busy for up to ${longest} ms` : 'never busy for 50 ms'} while it was scrolled`,
  );
  await components.close();
}
