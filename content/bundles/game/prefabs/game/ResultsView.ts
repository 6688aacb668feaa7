import type { NodeData } from '../../../../../src/engine/assets/PrefabData';
import { tones } from '../../../../art/palette';
import {
  at,
  backdrop,
  band,
  banner,
  button,
  card,
  column,
  frame,
  glow,
  group,
  hidden,
  icon,
  looping,
  mainButton,
  onCorner,
  picture,
  popping,
  rays,
  rgb,
  row,
  SPACE,
  screen,
  seal,
  sized,
  sliced,
  swing,
  text,
  threeStars,
  track,
  withParts,
} from '../../../../kit';
import { adMarkers } from '../../menu/offers';

const HORIZON = -86;
/** Sky and ground reach the edges of a long phone and of a wide window. */
const [SPAN, SKY, GROUND] = [3600, 1060, 800];
const RIBBON = 396;

const art = (path: string): NodeData => picture('_picture', 'dialog', `results/${path}`);
const onFeet = (node: NodeData): NodeData => ({ ...node, anchorY: 0 });
const faded = (opacity: number, node: NodeData): NodeData => ({ ...node, opacity });

const hopping = (node: NodeData, height: number, seconds: number): NodeData =>
  looping(node, track('y', [0, 0], [seconds / 2, height, 'quadOut'], [seconds, 0, 'quadIn']));

/** Of a player in a match, as it was on his bed. */
const nameTag = (name: string): NodeData =>
  hidden(
    group(name, [
      withParts(group('_plate', [], 168, 44), {
        type: 'Sprite',
        mode: 'sliced',
        sizeMode: 'own',
        frame: frame('game', 'hud/bedTag'),
      }),
      at(0, 1, text('_name', '', 'caption', { size: 26, width: 138 })),
    ]),
  );

type Hour = 'dawn' | 'night';

const sky = (hour: Hour, lights: readonly NodeData[]): NodeData =>
  group(`${hour}Sky`, [
    at(0, HORIZON + SKY / 2 - 8, sized('_sky', 'dialog', `backdrop/${hour}/sky`, SPAN, SKY)),
    ...lights,
  ]);

/** Drawn for the podium, they are larger there. */
const friend = (skin: number): NodeData => ({
  ...picture('_picture', 'dialog', `role/${skin}/cheering`),
  scaleX: 0.62,
  scaleY: 0.62,
});

/** With two of the winner's kind who cheer in front of it. */
function town(hour: Hour, kind: string, drawings: readonly NodeData[]): NodeData {
  const ground = at(0, HORIZON - GROUND / 2, sized('_ground', 'dialog', `backdrop/${hour}/ground`, SPAN, GROUND));
  // The pieces overlap a little, or a seam would show between them.
  const houses = [-2, -1, 0, 1, 2].map((i) =>
    at(i * 718, HORIZON + 144, picture('_houses', 'dialog', `backdrop/${hour}/town`)),
  );
  const bystanders = drawings.map((drawing, i) =>
    at(
      i ? 250 : -250,
      HORIZON - 56,
      group(`${kind}${i}`, [hopping(onFeet(drawing), 8, 0.5 + i * 0.12), at(0, 240, nameTag('_tag'))]),
    ),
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

const heading = (colour: 'red' | 'purple', stars: number): NodeData[] => [
  at(0, RIBBON + 126, threeStars('_stars', stars)),
  at(0, RIBBON, banner('', colour, { name: '_ribbon' })),
];

const winner = [
  onFeet(picture('imgHand', 'dialog', 'role/1/cheering')),
  hidden(onFeet(picture('eggNode', 'dialog', 'results/reunion'))),
  { ...at(0, 24, group('dancer', [])), scale: 1.9 },
];

const reward = band(578, 122, [
  at(-180, 2, text('labContent', '获胜奖励', 'label', { size: 36, width: 180 })),
  at(-14, 4, glow(170)),
  at(-14, 4, popping(icon('coin', 108), 0.3, 0)),
  at(158, 4, popping(text('labNum', '48', 'gain', { size: 88, width: 220 }), 0.4, 0)),
]);

/** What is counted, and how much of it. */
const figure = (name: string, width: number, caption: string, value: string): NodeData =>
  card(name, width, 88, [
    at(0, 20, text('_caption', caption, 'body', { size: 21, width: width - 24 })),
    at(0, -13, text('_figure', value, 'name', { size: 34, width: width - 24 })),
  ]);

const face = card('face', 210, 88, [
  at(-62, 1, sized('imgFace', 'game', 'head/boss_1', 72)),
  at(36, 20, text('labFaceCaption', '元凶', 'body', { size: 21, width: 118 })),
  at(36, -12, text('labFace', '啃啃爵士', 'name', { size: 28, width: 118 })),
]);

/** As over the house during the night. */
const sleeper = (_: unknown, i: number): NodeData =>
  group(
    `_sleeper${i}`,
    [
      { name: 'icon', width: 84, height: 84, parts: [{ type: 'Sprite', sizeMode: 'own' }] },
      hidden(sized('dead', 'game', 'hud/dead', 84)),
    ],
    84,
    88,
  );
const sleepers = hidden(row(Array.from({ length: 6 }, sleeper), { name: 'sleepers', gap: 8 }));

/** How far a game of waves has come, and whose fault it is that it went no further, or who the rival was. */
const figures = hidden(
  row([figure('figure0', 154, '通过关数', '12'), figure('figure1', 198, '击败噬眠者数量', '86'), face, sleepers], {
    name: 'figures',
    gap: SPACE.tight,
  }),
);

/** As high as what it holds. */
const panel = popping(
  withParts(
    { ...sliced('#panel', 'panel', 636, 190, { children: [reward, figures] }), anchorY: 1 },
    { type: 'Layout', direction: 'column', spacingY: 6, paddingTop: 22, paddingBottom: 38, fit: true },
  ),
);

/** After a match on a host with real sharing there are both. */
const choices = row(
  [
    hidden(button('btnTake', 'blue', '领取', { width: 276 })),
    hidden(onCorner(button('btnShareGet', 'blue', '三倍领取', { width: 308 }), seal('×3'))),
  ],
  { name: 'choices', gap: 12 },
);

/** The large button leads home, or back to the friends of the match. */
const buttons = [
  choices,
  mainButton('btnGet', '领取', { width: 500 }),
  hidden(mainButton('btnAgain', '再来一局', { width: 500 })),
];

export default screen('ResultsView', [
  backdrop(),
  sky('dawn', [at(0, 70, glow(1000)), at(0, 70, sized('_sun', 'dialog', 'results/sun', 760)), ...clouds(90)]),
  hidden(sky('night', [at(0, 120, art('moon')), ...clouds(30)])),
  at(0, 90, faded(170, rays(1300, 'imgLight'))),
  town('dawn', 'friend', [friend(2), friend(3)]),
  hidden(town('night', 'ghost', [art('ghost0'), art('ghost1')])),
  group('won', [group('_confetti', confetti), ...heading('red', 3)]),
  hidden(group('lost', heading('purple', 0))),
  at(0, HORIZON + 4, art('podium')),
  at(0, HORIZON + 10, popping(group('#winner', [hopping(group('#hop', winner), 22, 0.7)]), 0.1, 0)),
  at(0, HORIZON + 22, nameTag('ownTag')),
  // Some ghosts reach up to it with their hats.
  at(0, RIBBON, popping(picture('imgTitle', 'dialog', 'win'))),
  at(0, HORIZON - 46, panel),
  at(0, -512, column(buttons, { name: 'layout', gap: 0 })),
  hidden(at(270, -590, button('btnAd', 'blue', '查看广告', { size: 'small', labelName: 'labAd' }))),
  ...adMarkers(240),
]);
