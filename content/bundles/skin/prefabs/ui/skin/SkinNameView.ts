/*
 * Lays out the player's titles as rows of shelves in a cabinet, with two tabs above. One `shelf`
 * is composed from the plate on the left and three alternatives on the right, then repeated once
 * for each entry of `PLATES`. The list lies over the picture of the cabinet and shares its centre,
 * so the two have to be moved together.
 */
import { SKIN_NAME_TYPE } from '../../../../../../src/foundation/define/Const';
import { Lg } from '../../../../../../src/foundation/define/Language';
import { PLATES } from '../../../../../art/titles/plates';
import {
  at,
  button,
  card,
  dot,
  droppingRow,
  glow,
  group,
  hidden,
  holding,
  list,
  looping,
  mark,
  onCorner,
  panel,
  picture,
  richText,
  screen,
  swing,
  tabs,
  tag,
  text,
  videoButton,
} from '../../../../../kit';

const [WIDTH, HEIGHT] = [590, 158];
/**
 * Centres of a shelf's two halves: the plate with its lock and badge on the left, and on the right
 * whatever can be done about the title.
 */
const [PLATE_X, SIDE_X] = [-146, 140];

/**
 * The name is held by the picture of the plate, so it follows when the plate is moved or scaled.
 */
const plate = group('plate', [
  holding(
    picture('imgPlate', 'remote', 'skinName/1'),
    at(0, -33, text('labName', '夜猫子', 'label', { size: 29, width: 156 })),
  ),
]);

/**
 * Fades between dim and full, never quite out. The two sparkles of the button get different times,
 * so they drift apart and don't blink together.
 */
const sparkle = (x: number, y: number, seconds: number) =>
  at(x, y, looping(picture('_sparkle', 'skin', 'titles/sparkle'), swing('opacity', 90, 255, seconds)));

const action = holding(
  button('btnAction', 'orange', '可领取', { size: 'small', width: 190, labelName: 'labAction' }),
  group('sparkles', [sparkle(-94, 30, 0.6), sparkle(96, -22, 0.8)]),
  at(84, 32, group('#corner', [dot()])),
);

const secret = group('secret', [
  at(0, 44, text('_secret', '彩蛋获得', 'caption', { size: 24 })),
  at(0, -16, videoButton('btnHint', '查看提示', { size: 'small', width: 216, colour: 'purple' })),
]);

const hint = card('hint', 284, 96, [at(0, 3, richText('labHint', '联机噩梦难度撑到第10波\n天还早着呢', 260, 'body'))]);

/**
 * Action, secret and hint lie on nearly the same spot, and only the secret is visible at first.
 * Showing another means hiding it. The glow comes first in the list, to lie behind board and
 * plate.
 */
const shelf = group(
  'face',
  [
    hidden(at(PLATE_X, 0, glow(300, 'spotlight'))),
    at(0, -76, picture('_board', 'skin', 'titles/shelf')),
    at(PLATE_X, 8, plate),
    at(PLATE_X + 96, -42, { ...mark('lock', 'imgLock'), scaleX: 0.75, scaleY: 0.75 }),
    hidden(at(PLATE_X - 86, 44, tag('佩戴中', 'green', { name: 'worn' }))),
    hidden(at(SIDE_X, -10, action)),
    at(SIDE_X, -6, secret),
    hidden(at(SIDE_X, -10, hint)),
  ],
  WIDTH,
  HEIGHT,
);

/** No page can have more titles than there are plates. */
const shelves = PLATES.map(() => droppingRow('shelf', shelf));

const { MENU } = Lg.SKIN_NAME;
const pages = tabs(600, [
  { name: 'btnNightmare', caption: MENU[SKIN_NAME_TYPE.E_MENG] },
  { name: 'btnHell', caption: MENU[SKIN_NAME_TYPE.DI_YU] },
]);

/**
 * Each tab gets a dot on its corner here, by copying the row of tabs with its children replaced.
 */
export default screen('SkinNameView', [
  at(
    0,
    -30,
    panel('我的称号', 650, 1100, [
      at(0, 400, { ...pages, children: pages.children?.map((tab) => onCorner(tab, dot('_imgDot'))) }),
      at(0, -88, picture('_cabinet', 'skin', 'titles/cabinet')),
      at(0, -88, list('content', WIDTH, 850, shelves, { fade: false, viewName: 'window', dropping: true })),
    ]),
  ),
]);
