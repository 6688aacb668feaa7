/*
 * Lays out the collection screen: tabs at the top, a counter for pet coins, and below them the
 * content of three tabs stacked in the same area. A grid of cards, a list of action rows, two
 * versions of the lower pet panel and a hint about vehicles are all built here, with the cards and
 * the pet panel visible at first and the rest hidden. Ready-made pieces of the kit are adapted by
 * copying them with `changed`, which finds a part by its name, so the names of parts matter here
 * as much as their places.
 */
import type { NodeData } from '../../../../src/engine/assets/PrefabData';
import { ACTION_TYPE } from '../../../../src/foundation/define/Const';
import { Lg } from '../../../../src/foundation/define/Language';
import {
  at,
  band,
  button,
  counter,
  dot,
  glow,
  group,
  hidden,
  holding,
  list,
  onCorner,
  panel,
  paragraph,
  picture,
  screen,
  sized,
  tabs,
  tag,
  text,
  tiltedCard,
  well,
} from '../../../kit';

const WIDTH = 620;
/**
 * Measured from the middle of the panel, the page reaches from -486 up to 294. Cards and rows both
 * use it, so they can take each other's place.
 */
const PAGE = { height: 780, y: -96 };
/** Room for the tables' rows. The screen hides what it doesn't need. */
const [CARDS, GROUPS, ACTIONS_OF_GROUP] = [9, 4, 2];

/**
 * Calls `make` once for each index, counting from 0, so that a maker can derive a position from
 * it.
 */
const times = (count: number, make: (i: number) => NodeData): NodeData[] =>
  Array.from({ length: count }, (_, i) => make(i));

/** The piece with another node in place of each that has this name. */
function changed(node: NodeData, name: string, change: (part: NodeData) => NodeData): NodeData {
  // The search stops at a match: parts of the same name inside it are left to `change`. That also
  // keeps a change that retains the name from being applied again to its own result.
  if (node.name === name) return change(node);
  // Copies each node on the way down and leaves the original as it was. A node without children
  // keeps none, and a name that is nowhere in the tree changes nothing, without an error.
  return { ...node, children: node.children?.map((child) => changed(child, name, change)) };
}

/**
 * Searches in two steps, since `_label` may occur elsewhere in the card: first the plate called
 * `mark`, then the label within it. All parts of that label get the same words.
 */
const reworded = (card: NodeData, mark: string, words: string): NodeData =>
  changed(card, mark, (plate) =>
    changed(plate, '_label', (label) => ({ ...label, parts: label.parts?.map((part) => ({ ...part, text: words })) })),
  );

const petCoin = (name: string, size: number): NodeData => sized(name, 'remote', 'itemIcon/102', size);

/**
 * The coin's own fields win over those of the old icon, and whatever `petCoin` doesn't set stays
 * from the old one. Passing `name` on keeps the part under the name it had.
 */
const withPetCoin = (piece: NodeData, name: string, size: number): NodeData =>
  changed(piece, name, (coin) => ({ ...coin, ...petCoin(name, size) }));

const { MENU } = Lg.BUILD_ACTION;
const menu = tabs(WIDTH - 20, [
  { name: 'tabPet', caption: MENU[ACTION_TYPE.PET] },
  { name: 'tabBuild', caption: MENU[ACTION_TYPE.BUILD] },
  { name: 'tabCar', caption: MENU[ACTION_TYPE.CAR] },
]);

const actionCell = (): NodeData => reworded(reworded(tiltedCard('_cell'), '_owned', '已解锁'), '_video', '获取');

/**
 * The cells are centred for exactly two: (0 - 0.5) * 204 = -102 and (1 - 0.5) * 204 = 102. With
 * another `ACTIONS_OF_GROUP` the 0.5 has to become half of the count less one.
 */
const actionRow = (): NodeData =>
  well(
    WIDTH - 30,
    292,
    [
      at(-208, 0, text('_title', '售货机', 'name', { size: 38, width: 136 })),
      at(
        76,
        4,
        group(
          '_cells',
          times(ACTIONS_OF_GROUP, (i) => at((i - 0.5) * 204, 0, actionCell())),
        ),
      ),
    ],
    '_row',
  );

/**
 * The lower panel covers -466 to -26, inside the page and over the lower part of the cards.
 * `petPanel` and `noPet` share this place, so just one of them should show at a time.
 */
const LOWER = { height: 440, y: -246 };
/**
 * The column of texts runs from -6 to 274, clear of the band on the left, which ends at -24.
 */
const TEXTS = { x: 134, width: 280 };

const petPanel = well(
  WIDTH - 20,
  LOWER.height,
  [
    at(
      -156,
      0,
      band(264, LOWER.height - 28, [
        at(0, 0, glow(260)),
        at(0, -84, { ...picture('_cushion', 'remote', 'collection/cushion'), scaleX: 0.92, scaleY: 0.92 }),
        at(0, -72, { ...group('petStand', []), scaleX: 1.9, scaleY: 1.9 }),
        at(0, 164, tag('Lv.10', 'orange', { labelName: 'labPetLevel' })),
      ]),
    ),
    at(TEXTS.x, 166, text('labPetName', '旺财', 'name', { size: 42, width: TEXTS.width })),
    at(TEXTS.x, 100, paragraph('labEffect', '陪你守夜', TEXTS.width, 'message', { size: 26 })),
    at(
      TEXTS.x,
      -16,
      holding(paragraph('labNext', '更加卖力', TEXTS.width, 'body', { size: 24 }), at(0, 42, tag('下一级', 'purple'))),
    ),
    at(
      TEXTS.x,
      -82,
      group('cost', [at(-30, 0, petCoin('_coin', 60)), at(28, 0, text('labCost', '50', 'name', { width: 64 }))]),
    ),
    at(TEXTS.x, -158, onCorner(button('btnLevel', 'orange', '升级', { labelName: 'labLevel' }), dot('_imgDot'))),
  ],
  'petPanel',
);

/** As many pets as there are. Each says here what it would do. */
const PETS_TOLD = 2;

/**
 * The effect hangs from its top edge, so a text of more lines grows downwards and doesn't run into
 * the name above it.
 */
const toldPet = (): NodeData =>
  group('_pet', [
    at(0, 24, text('_name', '旺财', 'name', { size: 32, width: TEXTS.width })),
    { ...at(0, 0, paragraph('_effect', '陪你守夜', TEXTS.width, 'body', { size: 24 })), anchorY: 1 },
  ]);

/**
 * Repeats the measures of `petPanel`, with a question mark where the pet would stand, so that
 * nothing jumps when one replaces the other. The told pets sit 118 apart, at 34 and -84.
 */
const noPet = well(
  WIDTH - 20,
  LOWER.height,
  [
    at(
      -156,
      0,
      band(264, LOWER.height - 28, [
        at(0, 0, glow(260)),
        at(0, -84, { ...picture('_cushion', 'remote', 'collection/cushion'), scaleX: 0.92, scaleY: 0.92 }),
        at(0, 40, text('_who', '?', 'gain', { size: 120 })),
      ]),
    ),
    at(TEXTS.x, 152, paragraph('_hint', '小窝还空着，选一只宠物陪你守夜吧', TEXTS.width, 'message', { size: 28 })),
    at(
      TEXTS.x,
      0,
      group(
        'toldPets',
        times(PETS_TOLD, (i) => at(0, 34 - i * 118, toldPet())),
      ),
    ),
  ],
  'noPet',
);

const carHint = well(
  WIDTH - 20,
  130,
  [text('_hint', '载具藏在通行证里，坐上它威风地找床去！', 'body', { size: 28 })],
  'carHint',
);

/**
 * Each card has its own dot in the corner, because any of them may need one.
 */
const cards = times(CARDS, () => tiltedCard('_card', [at(78, 112, dot('_imgDot'))]));

/** Pets, build actions and vehicles. Pets and vehicles share the cards. */
export default screen('BuildActionView', [
  at(
    0,
    -24,
    panel('我的收藏', WIDTH + 36, 1010, [
      at(
        0,
        358,
        changed(menu, 'tabPet', (tab) => onCorner(tab, dot('_imgDot'))),
      ),
      at(
        0,
        PAGE.y,
        list('cards', WIDTH, PAGE.height, cards, { columns: 3, gap: 4, fade: false, viewName: 'cardPage' }),
      ),
      hidden(at(0, PAGE.y, list('rows', WIDTH, PAGE.height, times(GROUPS, actionRow), { viewName: 'rowPage' }))),
      at(0, LOWER.y, petPanel),
      hidden(at(0, LOWER.y, noPet)),
      hidden(at(0, -400, carHint)),
    ]),
  ),
  at(-222, 530, withPetCoin(counter('labPetCoin', 'coin', '0'), '_icon', 76)),
]);
