/*
 * Plays each offline mode of ENDINGS to its end and measures two things: where on the screen the
 * last of the fallen lies, and when the first dialog is shown. For each mode the chosen function
 * picks the victims from the map, they are killed through the map itself, and the clock is then
 * stepped by hand through the pause before the results.
 */
import { expect, test, vi } from 'vitest';
import type { Point } from '../../src/foundation/grid/Cell';
import type { AIRole } from '../../src/offline/actors/roles/AIRole';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { useMenuTests } from '../menus/menu';
import { onScreen } from '../support/onScreen';

useMenuTests();

const HALF_SCREEN = { width: 360, height: 640 };
/** Each gives those who die, one after the other. */
const ghosts = ({ ghostList }: MapMgr): Point[] => [...ghostList];
const others = ({ players }: MapMgr): Point[] => players.filter((role) => !role.isUser);
const player = ({ mine }: MapMgr): Point[] => (mine ? [mine] : []);

const ENDINGS = [
  ['double', ghosts],
  ['double', player],
  ['hunter', others],
  ['hunter', ghosts],
  ['insider', player],
  ['dance', player],
  ['king', others],
  ['single', player],
] as const;

test('wherever the player looks, he sees who falls at the end of his game, and then the results', async () => {
  const { game, map, play, lieDown, until, ViewMgr } = await onScreen();
  const show = vi.spyOn(ViewMgr.inst, 'show');
  for (const [mode, victims] of ENDINGS) {
    await play(mode);
    if (map.mine) lieDown();
    game.step(31);
    const { Ghost } = await import('../../src/offline/actors/ghosts/Ghost');
    const field = game.node('game/field');
    // Moved far away first, so the field can be near the fallen later only if the game has brought
    // it back.
    field?.setPosition(5000, 5000);
    show.mockClear();
    const dying = victims(map);
    for (const each of dying) {
      if (each instanceof Ghost) map.ghostDead(each);
      else map.playerDead(each as AIRole, map.ghostList[0]);
    }
    // Where several die, as ghosts may, the last of them is the one to be seen.
    const fallen = dying.at(-1) as Point;
    game.step(0.6);
    // He can watch, and no button gets in between.
    expect(() => game.tap('HudButtons/btnClose'), mode).toThrow('covered');
    // The place of the field plus the place within it is the distance from the middle: a field at
    // -500 and a victim at 600 give 100, well below 360.
    const away = { x: Math.abs((field?.x ?? 0) + fallen.x), y: Math.abs((field?.y ?? 0) + fallen.y) };
    expect(away.x, mode).toBeLessThan(HALF_SCREEN.width);
    expect(away.y, mode).toBeLessThan(HALF_SCREEN.height);
    game.step(1.1);
    expect(show, mode).not.toHaveBeenCalled();
    game.step(0.2);
    // Nothing shows after 0.6 + 1.1 = 1.7 seconds, and exactly one dialog after 1.9.
    expect(show, mode).toHaveBeenCalledOnce();
    await until(() => !map.hasStarted);
    game.step(1);
    for (const key of [...ViewMgr.inst.getShowRecords()]) ViewMgr.inst.close(key);
  }
});
