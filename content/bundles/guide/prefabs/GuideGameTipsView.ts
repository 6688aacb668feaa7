import { aboveAd, at, group, holding, picture, pin, popping, sliced, text } from '../../../kit';
import { looping, swing } from '../../../kit/clips';

const [WIDTH, HEIGHT] = [484, 124];

const title = holding(sliced('_plate', 'pill/clock', 190, 70), at(0, 3, text('labTitle', '教学目标', 'label')));

const content = text('labContent', '点一下床，把它升级。床越好，金币来得越快', 'name', {
  size: 24,
  align: 'left',
  width: 300,
});

/** Not the kit's panel, which keeps touches: the player goes on playing under this one. */
const parts = [
  at(0, -7, sliced('_body', 'panel', WIDTH + 12, HEIGHT + 22)),
  looping(at(-170, 0, picture('_tutor', 'guide', 'tutor')), swing('y', 20, 26, 0.7)),
  at(14, HEIGHT / 2 + 8, title),
  at(-74, -4, { ...content, height: 72 }),
];
const card = group('card', parts, WIDTH, HEIGHT);

/** Between the button for getting up and the one that mends the door: higher, it would hide the bed that it speaks of. */
export default aboveAd(group('GuideGameTipsView', [pin({ bottom: 26, horizontalCenter: 6 }, popping(card))]));
