import type { NodeData } from '../../../../../src/engine/assets/PrefabData';
import { tones } from '../../../../art/palette';
import {
  at,
  backdrop,
  band,
  banner,
  button,
  column,
  glow,
  group,
  hidden,
  icon,
  looping,
  mainButton,
  onCorner,
  paragraph,
  picture,
  plainPanel,
  popping,
  rays,
  rgb,
  row,
  screen,
  seal,
  sized,
  swing,
  type TagColour,
  tag,
  text,
  threeStars,
  track,
} from '../../../../kit';
import { adMarkers } from '../../menu/offers';

const HORIZON = -130;
/** Sky and ground reach the edges of a long phone and of a wide window. */
const [SPAN, SKY, GROUND] = [3600, 1060, 800];
const RIBBON = 396;

const art = (path: string): NodeData => picture('_picture', 'dialog', `results/${path}`);
const onFeet = (node: NodeData): NodeData => ({ ...node, anchorY: 0 });
const faded = (opacity: number, node: NodeData): NodeData => ({ ...node, opacity });

const hopping = (node: NodeData, height: number, seconds: number): NodeData =>
  looping(node, track('y', [0, 0], [seconds / 2, height, 'quadOut'], [seconds, 0, 'quadIn']));

type Hour = 'dawn' | 'night';

const sky = (hour: Hour, lights: readonly NodeData[]): NodeData =>
  group(`${hour}Sky`, [
    at(0, HORIZON + SKY / 2 - 8, sized('_sky', 'dialog', `backdrop/${hour}/sky`, SPAN, SKY)),
    ...lights,
  ]);

/** With two of the winner's kind who cheer in front of it. */
function town(hour: Hour, kind: 'friend' | 'ghost'): NodeData {
  const ground = at(0, HORIZON - GROUND / 2, sized('_ground', 'dialog', `backdrop/${hour}/ground`, SPAN, GROUND));
  // The pieces overlap a little, or a seam would show between them.
  const houses = [-2, -1, 0, 1, 2].map((i) =>
    at(i * 718, HORIZON + 144, picture('_houses', 'dialog', `backdrop/${hour}/town`)),
  );
  const bystanders = [-250, 250].map((x, i) =>
    at(x, HORIZON - 56, group('_place', [hopping(onFeet(art(kind + i)), 8, 0.5 + i * 0.12)])),
  );
  return group(`${hour}Town`, [ground, ...houses, ...bystanders]);
}

const clouds = (opacity: number): NodeData[] =>
  [
    [-290, 250],
    [280, 190],
    [-250, 520],
    [300, 560],
  ].map(([x = 0, y = 0], i) => at(x, y, looping(faded(opacity, art('cloud')), swing('x', x - 14, x + 14, 4 + i))));

const PAPER = [tones.red, tones.gold, tones.green, tones.blue, tones.pink].map(({ base }) => rgb(base));

/** Scraps that drift down for ever, each at a pace of its own. */
const confetti = Array.from({ length: 44 }, (_, i) => {
  const [x, top, seconds] = [((i * 277) % 760) - 380, 760 - ((i * 131) % 620), 3 + (i % 7) * 0.4];
  return looping(
    { ...at(x, top, art(`confetti${i % 4}`)), color: PAPER[i % PAPER.length] },
    track('y', [0, top], [seconds, top - 300]),
    track('angle', [0, i * 40], [seconds, i * 40 + (i % 2 ? 300 : -300)]),
    track('opacity', [0, 0], [0.3, 255], [seconds - 0.5, 255], [seconds, 0]),
  );
});

/** Where a game's figures take the ribbon, the outcome hangs on its lower edge. */
const outcome = (name: string, caption: string, colour: TagColour): NodeData =>
  hidden(at(0, RIBBON - 80, { ...tag(caption, colour, { name }), scaleX: 1.3, scaleY: 1.3 }));

const heading = (colour: 'red' | 'purple', stars: number): NodeData[] => [
  at(0, RIBBON + 126, threeStars('_stars', stars)),
  at(0, RIBBON, banner('', colour, { name: '_ribbon' })),
];

const words = [
  picture('imgTitle', 'dialog', 'win'),
  hidden(at(0, -2, paragraph('labSingle', '通过关数：12\n击败噬眠者数量：86', 450, 'label', { size: 34 }))),
];

const winner = [
  onFeet(picture('imgHand', 'dialog', 'role/1/cheering')),
  hidden(onFeet(picture('eggNode', 'dialog', 'results/reunion'))),
];

const reward = band(578, 130, [
  at(-180, 2, text('labContent', '获胜奖励', 'label', { size: 36, width: 180 })),
  at(-14, 4, glow(170)),
  at(-14, 4, popping(icon('coin', 108), 0.3, 0)),
  at(158, 4, popping(text('labNum', '48', 'gain', { size: 88, width: 220 }), 0.4, 0)),
]);

/** After a match on a host with real sharing there are both. */
const choices = row(
  [
    hidden(button('btnAgain', 'blue', '再来一局', { size: 'large', width: 276 })),
    hidden(onCorner(button('btnShareGet', 'blue', '三倍领取', { size: 'large', width: 348 }), seal('×3'))),
  ],
  { name: 'choices', gap: 12 },
);

const buttons = [choices, mainButton('btnGet', '领取', { width: 500 })];

export default screen('ResultsView', [
  backdrop(),
  sky('dawn', [at(0, 70, glow(1000)), at(0, 70, sized('_sun', 'dialog', 'results/sun', 760)), ...clouds(90)]),
  hidden(sky('night', [at(0, 120, art('moon')), ...clouds(30)])),
  at(0, 90, faded(170, rays(1300, 'imgLight'))),
  town('dawn', 'friend'),
  hidden(town('night', 'ghost')),
  group('won', [group('_confetti', confetti), ...heading('red', 3), outcome('wonTag', '安睡到天亮', 'orange')]),
  hidden(group('lost', [...heading('purple', 0), outcome('lostTag', '好梦被吃掉', 'red')])),
  at(0, RIBBON, popping(group('#words', words))),
  at(0, HORIZON + 4, art('podium')),
  at(0, HORIZON + 10, popping(group('#winner', [hopping(group('#hop', winner), 22, 0.7)]), 0.1, 0)),
  at(0, HORIZON - 136, plainPanel(624, 176, [reward])),
  at(0, -494, column(buttons, { name: 'layout', gap: 0 })),
  hidden(at(270, -590, button('btnAd', 'blue', '查看广告', { size: 'small', labelName: 'labAd' }))),
  ...adMarkers(280),
]);
