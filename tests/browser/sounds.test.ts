import { expect, test } from 'vitest';
import { fileOf, scores } from '../../content/sounds/scores';
import { useBrowser } from './open';
import type { Measured } from './sounds.fixture';

const browser = useBrowser();

test('every clip decodes, is as loud as its score says, is not clipped, can be heard on a phone, and joins where it loops', async () => {
  const { page, errors } = await browser.open('tests/browser/empty.html');
  for (const [path, score] of Object.entries(scores)) {
    const clip = await page.evaluate<Measured>(
      `import('/tests/browser/sounds.fixture.ts').then((made) => made.measure('${fileOf(path)}'))`,
    );
    expect(Math.abs(clip.loudness - score.loudness), `loudness of ${path}`).toBeLessThan(1);
    expect(clip.peak, `peak of ${path}`).toBeLessThan(-2);
    expect(clip.lostOnPhone, `what a phone loses of ${path}`).toBeLessThan(9);
    if (!score.loop) continue;
    expect(clip.round, `round of ${path}`).toBe(score.loop);
    expect(clip.mismatch, `seam of ${path}`).toBeLessThan(-50);
  }
  expect(errors).toEqual([]);
});
