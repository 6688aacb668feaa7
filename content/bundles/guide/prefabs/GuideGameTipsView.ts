import { at, group, holding, picture, popping, sliced, stretched, text } from '../../../kit';
import { looping, swing } from '../../../kit/clips';
import { level } from '../../../kit/layout';

const [WIDTH, HEIGHT] = [660, 124];

const title = holding(sliced('_plate', 'pill/clock', 190, 70), at(0, 3, text('labTitle', '教学目标', 'label')));

const content = text('labContent', '点一下你的床，给它升级：床越好，金币来得越快', 'name', {
  size: 28,
  align: 'left',
  width: 430,
});

/** Not the kit's panel, which keeps touches: the player goes on playing under this one. */
const card = group('#card', [
  at(0, -7, sliced('_body', 'panel', WIDTH + 12, HEIGHT + 22)),
  looping(at(-244, 0, picture('_tutor', 'guide', 'tutor')), swing('y', 20, 26, 0.7)),
  at(-66, HEIGHT / 2 + 8, title),
  at(-152, -4, { ...content, height: 72 }),
]);

/** Below the counters and portraits, also where a notch pushes them down, and well above the player's room. */
export default stretched(group('GuideGameTipsView', [level('#top', 0.78, [at(0, 12, popping(card))])]));
