import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { colours } from '../../../art/palette';
import { at, group, hidden, holding, looping, pin, popping, sliced, stretched, swing, text } from '../../../kit';

const [WIDTH, HEIGHT] = [546, 70];
const MARGIN = 24;

/** One line, for it stays while the player builds: what lies below it can be seen. It keeps no touches. */
function sign(name: string, tip: NodeData, result: NodeData): NodeData {
  const { width: tipWidth = 0 } = tip;
  const { width = 0 } = result;
  const plate = holding(
    sliced('#plate', 'pill/alarm', WIDTH, HEIGHT),
    at(MARGIN + (tipWidth - WIDTH) / 2, 3, tip),
    at((WIDTH - width) / 2 - MARGIN, 3, looping(result, swing('scale', 0.95, 1.05, 0.4))),
  );
  return hidden(pin({ top: 290, horizontalCenter: 74 }, popping(group(name, [plate], WIDTH, HEIGHT))));
}

const tip = (name: string, words: string): NodeData => text(name, words, 'label', { size: 24, width: 370 });
const result = (name: string, words: string): NodeData =>
  text(name, words, 'label', { size: 38, colour: colours.coinGain, width: 116 });

/** What the vote has come to. */
export default stretched(
  group('VoteResult', [
    sign('warningHard', tip('labHardTip', '根据玩家选择，本局噬眠者属性为'), result('labHardValue', '100%')),
    sign('warningHell', tip('_all', '全员同意，地狱的门开了'), result('_hell', '地狱难度')),
  ]),
);
