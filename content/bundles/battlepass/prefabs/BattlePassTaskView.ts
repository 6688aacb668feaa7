/*
 * Lays out the dialog of daily tasks: an offer of more experience on top, what a task pays below
 * it, then a list of equal rows and the time until new tasks.
 */
import { BattlePassType } from '../../../../src/foundation/define/Const';
import {
  at,
  band,
  bar,
  group,
  hidden,
  holding,
  icon,
  list,
  looping,
  mark,
  panel,
  picture,
  rays,
  rewardRow,
  richText,
  row,
  screen,
  sized,
  sliced,
  swing,
  text,
  videoButton,
} from '../../../kit';

/** More than the table has. */
const SLOTS = 8;

/** What the player does for it, by the kind of task. */
const SIGNS = [
  [BattlePassType.LOGIN, icon('house', 84)],
  [BattlePassType.PLAY_COUNT, picture('', 'battlepass', 'task/player')],
  [BattlePassType.ONLINE_TIME, icon('clock', 84)],
  [BattlePassType.MULTI_PLAYER, icon('globe', 84)],
] as const;

/**
 * The signs share one spot and start hidden. The name carries the kind, so that the one that fits
 * can be found and shown.
 */
const signs = SIGNS.map(([kind, sign]) => hidden({ ...sign, name: `_${kind}` }));

const task = rewardRow('#task', {
  prize: [group('signs', signs), at(34, -32, sized('_exp', 'battlepass', 'task/exp', 50))],
  task: '钻进被窝，开3局游戏',
  progress: holding(
    bar('barPro', 270, { colour: 'amber', progress: 0.3 }),
    at(200, 0, sliced('_plate', 'tag/price', 120, 48)),
    at(200, 0, richText('labPro', '1/3', 130, 'label')),
  ),
  action: { ...mark('tick', 'imgDone'), width: 64, scaleX: 1.3, scaleY: 1.3 },
});

/**
 * The button and the hidden line nearly share a place, at -28 and -18, so they would overlap if
 * both were shown.
 */
const vip = band(620, 180, [
  at(-208, 4, rays(176)),
  at(-208, 4, looping(picture('_crown', 'battlepass', 'task/crown'), swing('angle', -5, 5, 1.4))),
  at(84, 46, text('labTips', '增加50%经验获取', 'gain', { size: 36, width: 380 })),
  at(84, -28, videoButton('btnVip', 'VIP', { colour: 'orange' })),
  hidden(at(84, -18, text('vipPays', '每个任务多得50%经验', 'label', { size: 27, width: 380 }))),
]);

const pay = row([text('_pays', '完成任务获得：', 'message'), text('labExp', '100经验', 'gain', { size: 34 })], {
  gap: 4,
});

/**
 * Array.fill puts the same task object into all eight slots, so changing one in place would change
 * them all.
 */
export default screen('BattlePassTaskView', [
  panel('每日任务', 660, 1040, [
    at(0, 322, vip),
    at(0, 196, pay),
    at(0, -144, list('content', 644, 604, Array(SLOTS).fill(task), { dropping: true, viewName: 'ScrollView' })),
    at(0, -470, text('labTime', '任务刷新倒计时：08:00:00', 'body', { size: 26, width: 560 })),
  ]),
]);
