/*
 * Builds the window for free-ad tickets: the wallet with the player's count on top, a scrolling
 * list of tasks that earn tickets, and a button that gives one for a video. The rows are samples,
 * and the code fills them.
 */
import { tones } from '../../../art/palette';
import {
  at,
  band,
  button,
  group,
  hidden,
  list,
  looping,
  panel,
  picture,
  rewardRow,
  screen,
  swing,
  text,
  videoButton,
} from '../../../kit';

/** More than either table has. */
const SLOTS = 8;
/**
 * Two colours for one goal: red while it is open, green once it is complete.
 */
const [DARK_GREEN, DARK_RED] = ['#1f7d3a', tones.red.shade];

const goal = (name: string, colour: string) =>
  text(name, '目标：1/2', 'body', { size: 25, align: 'left', width: 280, colour });

/**
 * Both goal labels lie in the same place, and the green one starts hidden.
 */
const task = rewardRow('#task', {
  prize: [
    at(0, 10, picture('_ticket', 'game', 'tickets/one')),
    at(18, -30, text('labGift', 'x1', 'gain', { size: 29, width: 64 })),
  ],
  task: '先玩2局暖暖被窝',
  progress: group('#goal', [goal('labOpen', DARK_RED), hidden(goal('labComplete', DARK_GREEN))]),
  action: button('btnGet', 'orange', '领取', { size: 'small', labelName: 'labGet' }),
});

const wallet = band(620, 200, [
  at(-140, 0, looping(group('#floating', [picture('_fan', 'game', 'tickets/fan')]), swing('y', -3, 5, 1.2))),
  at(150, 52, text('_held', '我的免广告券', 'label', { size: 29 })),
  at(150, -20, text('labCount', '2', 'gain', { size: 84, width: 250 })),
]);

/**
 * `fill` puts the same `task` object into all 8 slots, so a change to one row's data here would
 * change every row.
 */
export default screen('FreeADView', [
  panel(
    '免广告券',
    660,
    1100,
    [
      at(0, 344, wallet),
      at(0, -66, list('content', 644, 604, Array(SLOTS).fill(task), { dropping: true, viewName: 'ScrollView' })),
      at(0, -390, text('_slogan', '游玩零打断 直接获得广告券！', 'message', { size: 27 })),
      at(0, -468, videoButton('btnVideo', '直接领取', { width: 340, labelName: 'labVideo' })),
    ],
    { name: 'dlgbg' },
  ),
]);
