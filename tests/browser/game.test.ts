import { expect, test } from 'vitest';
import { useBrowser } from './open';

const browser = useBrowser();

test('the game starts, runs and takes a finger', async () => {
  const { page, errors } = await browser.open('');
  await page.waitForFunction('window.game?.node("Night")');
  const coins = (): Promise<number> => page.evaluate('Number(game.node("coins").components[0].text)');
  await page.evaluate('game.step(10)');
  const earned = await coins();
  const cells = 'game.node("room").children.filter((node) => node.name === "free" && node.active).length';
  const free = await page.evaluate<number>(cells);
  await page.evaluate('game.tap("free")');
  expect([(await coins()) < earned, await page.evaluate(cells)]).toEqual([true, free - 1]);
  expect(errors).toEqual([]);
});
