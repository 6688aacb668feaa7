/*
 * Lays out a dialog that suggests another mode, with one button to go there. Three invitations lie
 * in the same place, and the first is visible at the start.
 */
import { tones } from '../../../../../art/palette';
import { at, hidden, holding, mainButton, panel, richText, screen } from '../../../../../kit';
import { illustration, showcase } from '../../../menu/offers';

/** The code shows one of these. Each brings its own picture. */
function invitation(name: string, mode: string, scene: string) {
  const words = `想试试其他挑战吗，\n来玩玩经典的<b><color=${tones.red.shade}>${mode}</color></b>吧！`;
  const picture = at(0, 228, showcase(520, 310, illustration(`suggest/${scene}`)));
  // The picture is a child of the text, so both show and hide together. Its 228 counts from the
  // text: -134 + 228 puts it at 94 on the panel.
  return at(0, -134, holding(richText(name, words, 500), picture));
}

export default screen('HWGuideView', [
  panel('换个玩法', 580, 730, [
    invitation('labContent_twoplayer', '双人模式', 'double'),
    hidden(invitation('labContent_oneplayer', '单人模式', 'single')),
    hidden(invitation('labContent_egg', '欧气模式', 'egg')),
    at(0, -268, mainButton('btnVideo', '前往')),
  ]),
]);
