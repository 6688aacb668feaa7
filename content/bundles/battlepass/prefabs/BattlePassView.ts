/*
 * Lays out the battle pass as a road through the night, a long list with a row for each level and
 * a gift on either side. The rows come from one function, and the two strips beneath them form the
 * progress bar, so both depend on the same row height. Heading and footer bring the clouds that
 * cover the ends of the road.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { DESIGN } from '../../../../src/engine/fit';
import { ROAD_WIDTH } from '../../../art/pass/road';
import {
  at,
  button,
  closeButton,
  counter,
  frame,
  group,
  hidden,
  holding,
  longList,
  looping,
  mark,
  picture,
  pin,
  rays,
  rewarding,
  row,
  screen,
  sized,
  squashing,
  stretched,
  swing,
  tag,
  text,
  track,
  videoButton,
  withParts,
} from '../../../kit';

/**
 * Also measures the road strips: ten rows of 230 make 2300, so one row is a tenth of the bar.
 */
const ROW_HEIGHT = 230;
/** Enough for the longest phone; an even number, so that lanterns and stars keep changing sides. */
const ROWS_AT_ONCE = 10;
/** From the middle of the road to a gift. */
const ASIDE = 196;
/** Where the road comes out of the clouds, from the upper and from the lower edge. */
const [TOP, BOTTOM] = [272, 150];

const art = (name: string, path: string): NodeData => picture(name, 'battlepass', `road/${path}`);

/**
 * Returns a copy and replaces any scale the node had; the given node stays as it is.
 */
const scaled = (scale: number, node: NodeData): NodeData => ({ ...node, scaleX: scale, scaleY: scale });

/** "imgBox" turns grey with what it holds; the marks keep their colours. */
function gift(name: string, box: string, marks: readonly NodeData[] = []): NodeData {
  const light = group('imgGlow', [art('_light', 'light'), looping(rays(300), track('angle', [0, 0], [12, -360]))]);
  const thing = at(0, -7, sized('imgIcon', 'remote', 'itemIcon/101', 108));
  // What can't be taken lies in the night's shade, so that the eye goes to what can.
  const shaded = (called: string, sign: NodeData): NodeData =>
    hidden(group(called, [{ ...art('_shade', 'box/shade'), opacity: 90 }, sign]));
  // Later ones lie over earlier ones: the shades cover cloud and box, while the count and the
  // marks stay bright above them.
  const face = [
    light,
    at(0, -56, art('_cloud', 'cloud')),
    holding(art('imgBox', box), thing),
    shaded('imgLock', at(66, -34, mark('lock'))),
    shaded('imgTick', at(50, -20, scaled(1.5, mark('tick')))),
    at(0, -70, text('labCount', '100', 'gain', { size: 34, width: 110 })),
    ...marks,
  ];
  return squashing(group(name, face, 190, 170));
}

function level(i: number): NodeData {
  // Row 0 has its lantern on the left and its stars on the right, row 1 the other way round.
  const side = i % 2 ? 1 : -1;
  const video = at(-66, -42, scaled(1.25, mark('video', 'imgVideo')));
  // The cobbles lie at 2 - 115 = -113, about halfway to the next milestone. The swings vary with i
  // % 3, so that neighbouring rows don't move in step.
  const parts = [
    at(0, 2 - ROW_HEIGHT / 2, art('_cobbles', 'cobbles')),
    at(side * 316, 40, looping(art('_lantern', 'lantern'), swing('angle', -3, 3, 1.6 + 0.2 * (i % 3)))),
    at(-side * 326, 30, looping(art('_stars', 'stars'), swing('opacity', 255, 110, 1 + 0.3 * (i % 3)))),
    at(-ASIDE, 2, gift('btnNormal', 'box')),
    at(ASIDE, 2, rewarding(gift('btnSpecial', 'box/special', [video]))),
    art('_milestone', 'milestone'),
    art('imgReached', 'milestone/lit'),
    at(0, -2, text('labLevel', String(100 * (i + 1)), 'label', { size: 29, width: 78 })),
  ];
  return group('#level', parts, DESIGN.width, ROW_HEIGHT);
}

/** The road itself is the bar: it is lit as far as the player has come. */
function experience(): NodeData {
  // Anchored at its upper edge, so a change of height moves only the lower end.
  const strip = (name: string, path: string): NodeData =>
    withParts(
      { name, width: ROAD_WIDTH, height: ROWS_AT_ONCE * ROW_HEIGHT, anchorY: 1 },
      { type: 'Sprite', mode: 'sliced', sizeMode: 'own', frame: frame('battlepass', `road/${path}`) },
    );
  // The path must match the name of the lit strip. At 0.2 the bar lights 460 of 2300, which is two
  // rows.
  const bar = { type: 'ProgressBar', mode: 'height', progress: 0.2, bar: { node: './_lit' } };
  return withParts(holding(strip('barExp', 'dark'), strip('_lit', 'lit')), bar);
}

/** Wider than any tablet. */
const clouds = (): NodeData[] => [-1, 0, 1].map((i) => at(i * (DESIGN.width - 1), 0, art('_bank', 'bank')));

const road = longList('list', ROWS_AT_ONCE, level);

const heading = group('#heading', [
  at(-236, 92, looping(art('_moon', 'moon'), swing('angle', -4, 4, 2))),
  at(188, 92, art('_walker', 'walker')),
  at(-14, 100, text('_title', '通行证', 'banner', { size: 72 })),
  ...clouds(),
  at(-ASIDE, 4, scaled(1.3, tag('晚安礼物', 'blue'))),
  at(0, 4, text('_exp', '经验', 'gain', { size: 27 })),
  at(ASIDE, 4, scaled(1.3, tag('惊喜礼物', 'orange'))),
]);

const buttons = row([
  button('btnTask', 'orange', '获取经验', { width: 290 }),
  videoButton('btnAddExp', '直升1级', { width: 290 }),
]);

/**
 * The ground hangs from its upper edge and carries the clouds' colour 400 further down, behind the
 * buttons.
 */
const footer = group('#footer', [
  ...clouds(),
  { ...sized('_ground', 'battlepass', 'road/ground', 3 * DESIGN.width, 400), anchorY: 1 },
  at(0, -46, buttons),
]);

const coins = counter('labCoin', 'coin', '1286', { name: 'coins', iconName: 'imgCoin' });
const petCoins = counter('labPetCoin', 'coin', '40', { name: 'petCoins', iconName: 'imgPetCoin' });
/**
 * The counter is built with the coin's picture; this swaps it on the child with that name and
 * looks only at direct children.
 */
const withPaw = (node: NodeData): NodeData =>
  node.name === 'imgPetCoin' ? { ...node, ...sized(node.name, 'remote', 'itemIcon/102', 76) } : node;

/**
 * The strips go before the road's own children, so that they lie beneath the rows. Heading and
 * footer come after the road to cover its ends.
 */
export default screen('BattlePassView', [
  stretched(sized('_sky', 'battlepass', 'road/sky', DESIGN.width, DESIGN.height)),
  pin({ top: TOP, bottom: BOTTOM }, { ...road, children: [experience(), ...(road.children ?? [])] }),
  pin({ top: TOP - 26 }, heading),
  pin({ bottom: BOTTOM - 24 }, footer),
  pin({ top: 17, left: 12 }, coins),
  pin({ top: 17, left: 224 }, { ...petCoins, children: petCoins.children?.map(withPaw) }),
  pin({ top: 98, right: 14 }, closeButton()),
  group('flyLayer', []),
]);
