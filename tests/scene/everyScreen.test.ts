import { expect, test, vi } from 'vitest';
import type { Node } from '../../src/engine/tree/Node';
import { UI } from '../../src/foundation/define/UIDefine';
import { useMenuTests } from '../menus/menu';
import { onScreen } from '../support/onScreen';
import { CLOSED_OTHERWISE, type Opened, SCREENS } from '../support/screens';

useMenuTests();

test('every screen opens, and each of its ways out closes it', { timeout: 180_000 }, async () => {
  const run = await onScreen({ app: { DELAY_SHOW_CLOSE: false } });
  const { game, map, stage, until, ViewMgr } = run;
  const { REGISTRY } = await import('../../src/shell/start/registry');
  const views = ViewMgr.inst;
  const keys = Object.keys(REGISTRY).map(Number);
  expect(keys.filter((key) => !(key in SCREENS) && !CLOSED_OTHERWISE.includes(key)).map((key) => UI[key])).toEqual([]);

  const wait = async (seconds: number): Promise<void> => {
    await until(() => views.getShowRecords().every((key) => views.existsUI(key)));
    vi.advanceTimersByTime(seconds * 1000);
    game.step(seconds);
  };
  /** The backdrop shows only around its dialog. */
  const touch = (node: Node): void => {
    const { x, y } = node.name === 'imgMask' ? { x: 5, y: 5 } : node.toWorld({ x: 0, y: 0 });
    stage.touches.start(0, x, y);
    stage.touches.end(0, x, y);
  };

  let playing: string | undefined;
  const faults: string[] = [];
  for (const [name, { by, params, mode = 'boss' }] of Object.entries(SCREENS) as [string, Opened<UI>][]) {
    const key: UI = Number(name);
    for (const button of by) {
      // From then on the game opens dialogs of its own.
      const haveGhostsCome = map.getGameTime() > map.ghostStartTime;
      if (!map.hasStarted || playing !== mode || haveGhostsCome) {
        await run.play(mode);
        if (map.mine && !map.isGhostKingMode) run.lieDown();
        playing = mode;
      }
      for (const open of [...views.getShowRecords()]) views.close(open);
      views.show(key, ...((params?.(run) ?? []) as []));
      await wait(1);
      const node = views.getView(key)?.entries[button];
      if (!views.isShow(key) || !node?.live) faults.push(`${UI[key]} shows no ${button}`);
      else touch(node);
      await wait(1);
      if (views.isShow(key)) faults.push(`${UI[key]} stays open after a tap on ${button}`);
    }
  }
  expect(faults).toEqual([]);
});
