import { expect } from 'vitest';
import type { Newcomer } from './Newcomer';

/** The tutorial from its first word until the player has a bed, a better door and two cannons. */
export async function furnishFirstRoom(player: Newcomer): Promise<void> {
  const tip = async (): Promise<string> => {
    await player.waitFor('GuideGameTipsView');
    return player.reads('labContent');
  };

  expect(await tip()).toContain('躺下');
  await player.followArrowsTo('btnGoBed/finger');
  await player.tap('btnGoBed');

  for (const [goal, finger] of [
    ['点一下床', 'building/finger'],
    ['点一下房门', 'doorMark/finger'],
  ] as const) {
    expect(await tip()).toContain(goal);
    await player.tap(finger);
    await player.waitFor('btnUpgrade/finger');
    await player.buy('btnUpgrade');
  }
  for (let cannons = 0; cannons < 2; cannons++) {
    expect(await tip()).toContain('两座炮台');
    await player.tap('bars/fingerBlock');
    await player.waitFor('btnBuilding/finger');
    await player.buy('btnBuilding');
  }
  expect(await tip()).toContain('打倒最后一只');
}
