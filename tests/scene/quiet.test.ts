import { expect, test } from 'vitest';
import { UI } from '../../src/foundation/define/UIDefine';
import { inMatch } from '../support/inMatch';
import { onScreen } from '../support/onScreen';

const FRAME = 1 / 60;

test('menu and pause are quiet, and a game is not', async () => {
  const { game, stage, play, until, ViewMgr } = await onScreen();
  expect(stage.isQuiet).toBe(true);
  await play('double');
  await until(() => !stage.isQuiet);
  ViewMgr.inst.show(UI.PAUSE_VIEW);
  await until(() => stage.isQuiet && game.node('PauseView'));
  game.step(1);
  game.tap('btnContinue');
  game.step(1);
  expect(stage.isQuiet).toBe(false);
});

test('a match goes on behind its pause', async () => {
  const { game, stage, until, ViewMgr } = await inMatch('coop');
  ViewMgr.inst.show(UI.PAUSE_VIEW);
  await until(() => game.node('PauseView'));
  game.step(FRAME);
  expect(stage.isQuiet).toBe(false);
});
