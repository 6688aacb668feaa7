/*
 * Plays the hidden extras of the main menu: a gift behind the window, a mirror that a video
 * unlocks, and a puzzle with a code word. Each test opens a fresh menu, knocks on a place by quick
 * taps, and then reads which screens were opened, what was saved and which nodes are active.
 * Timing matters throughout, because the pauses between taps decide whether a knock counts.
 */
import { expect, test, vi } from 'vitest';
import { Channel } from '../../src/foundation/channels/Channel';
import { Lg } from '../../src/foundation/define/Language';
import { UI } from '../../src/foundation/define/UIDefine';
import { EggKey, Value } from '../../src/foundation/save/DataDefine';
import { onChannel } from '../support/onChannel';
import { type Menu, openMenu, useMenuTests } from './menu';

useMenuTests();

/** Taps once for each pause that follows. */
async function knock({ tap }: Menu, name: string, pauses = [0.1, 0.1, 1]): Promise<void> {
  for (const seconds of pauses) await tap(name, seconds);
}

/**
 * The names come back in the order of this list, not in that of the screen. A view that is not
 * open gives an empty list.
 */
const shown = ({ ViewMgr }: Menu): string[] =>
  ['node180', 'labelDesc', 'labClickMirror', 'node18', 'btnVideo', 'btnShare'].filter(
    (name) => ViewMgr.inst.getView(UI.EGG_18_AGES_VIEW)?.entries[name]?.active,
  );

test('the window gives its gift for three taps within a second, and not for slower ones', async () => {
  const menu = await openMenu();
  const gift = () => menu.DataMgr.inst.getValue(Value.Egg, EggKey.crazy);
  // The third tap comes 0.5 + 0.6 = 1.1 seconds after the first, which is too late. The last pause
  // of 2 seconds keeps these taps from counting towards the next knock, whose three taps span
  // exactly 1 second.
  await knock(menu, 'windowTwinkle', [0.5, 0.6, 2]);
  expect([menu.heard, gift()]).toEqual([[], 0]);
  await knock(menu, 'windowTwinkle', [0.5, 0.5, 1]);
  expect([menu.heard, gift()]).toEqual([['EGG_CRAZY_VIEW'], 1]);
  await menu.answer('close');
  expect([menu.screens(), gift()]).toEqual([['MAIN_VIEW'], 1]);
});

test("slow taps stay slow after the phone's clock was set back", async () => {
  const menu = await openMenu();
  await knock(menu, 'windowTwinkle', [2]);
  // With the clock an hour back, the time since the first tap becomes negative and would pass for
  // less than a second if it were merely compared with that limit.
  vi.setSystemTime(Date.now() - 3_600_000);
  await knock(menu, 'windowTwinkle', [2, 2, 2]);
  expect(menu.heard).toEqual([]);
});

test('the mirror takes a video and a touch, and then stays unlocked', async () => {
  const menu = await openMenu();
  vi.spyOn(menu.App, 'SHARE_OPEN', 'get').mockReturnValue(true);
  await knock(menu, 'roleNodeTouch');
  await menu.tap('nodeTouch');
  // A video that was broken off unlocks nothing: the text and the video button stay.
  await menu.answer('abort');
  expect(shown(menu)).toEqual(['node180', 'labelDesc', 'btnVideo']);

  await menu.answer('watch');
  await menu.until(() => menu.game.node('labClickMirror'));
  expect(shown(menu)).toEqual(['labClickMirror', 'btnShare']);
  await menu.tap('nodeTouch');
  expect(shown(menu)).toEqual(['node18', 'btnShare']);

  // Opening the mirror a second time goes straight to the unlocked picture, without a video or a
  // touch.
  await menu.answer('close');
  await knock(menu, 'roleNodeTouch');
  expect(shown(menu)).toEqual(['node18', 'btnShare']);
});

test('on ByteDance the share button waits for the clip', async () => {
  // The saved record has the mirror unlocked already, so that no video comes before the share
  // button.
  const menu = await openMenu({ egg: { crazy: 0, eighteen: 1 } });
  vi.spyOn(menu.App, 'SHARE_OPEN', 'get').mockReturnValue(true);
  // The channel is changed in the running menu, but before the mirror opens.
  Object.assign(menu.App, onChannel(Channel.BYTE));
  await knock(menu, 'roleNodeTouch');
  expect(shown(menu)).toEqual(['node18']);
  await menu.wait(3);
  expect(shown(menu)).toEqual(['node18', 'btnShare']);
});

test('the puzzle answers only the whole code word, or its close button', async () => {
  const { ViewMgr, FlashTextMgr, wait, tap, text, answer, screens } = await openMenu();
  const toast = vi.spyOn(FlashTextMgr, 'show').mockImplementation(() => {});
  const answered = vi.fn();
  const places = [1, 2, 3, 4, 5];
  const slots = () => places.map((place) => text(`LabText${place}`)).join('');
  const open = () => {
    ViewMgr.inst.show(UI.WRITEL_YRICS_VIEW, answered);
    return wait(1);
  };
  // Finds the button by the character on its label, so the test does not depend on how the
  // characters are spread over the buttons.
  const enter = async (characters: readonly string[]) => {
    for (const each of characters) await tap(`btnText${places.find((n) => text(`btnText${n}/Label`) === each)}`, 0.1);
  };

  await open();
  // There are five slots. The sixth character finds none free and changes nothing, and clearing
  // takes back the last one, whose slot then shows 一.
  await enter([...'门门门门门睡']);
  expect(slots()).toBe('门门门门门');
  await tap('btnClear');
  expect(slots()).toBe('门门门门一');
  await answer('close');
  expect(answered.mock.calls).toEqual([[false]]);

  await open();
  // Four characters bring the error toast and keep both the window and what was entered, so the
  // rest of the word can follow.
  await enter(Lg.WORD_OK.slice(0, 4));
  await tap('btnOk', 0.9);
  expect(toast.mock.calls).toEqual([[Lg.WORD_ID_ERROR]]);
  await enter(Lg.WORD_OK.slice(4));
  await tap('btnOk');
  // The one call so far is the false from the close button. The word is answered with true at the
  // next press.
  expect(answered).toHaveBeenCalledTimes(1);
  await tap('btnOk');
  expect([answered.mock.calls, screens()]).toEqual([[[false], [true]], ['MAIN_VIEW']]);
});
