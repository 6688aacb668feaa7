import { colours } from '../../../art/palette';
import {
  at,
  button,
  closeButton,
  counter,
  group,
  list,
  paragraph,
  picture,
  popping,
  screen,
  TILTED_CARD,
  tabs,
  text,
  tiltedCard,
} from '../../../kit';

/** No tab shows more skins. */
const SLOTS = 20;
const HANGER_ROOM = 42;

const card = tiltedCard('_item', [at(0, 140, picture('_hanger', 'skin', 'wardrobe/hanger'))]);
// Its origin lies lower than its middle, to leave room for the hanger.
const slot = { ...card, height: TILTED_CARD.height + HANGER_ROOM, anchorY: 0.44 };

const worn = [
  at(-204, 0, picture('imgMirror', 'skin', 'wardrobe/mirror')),
  at(-204, 4, popping(group('stand', [picture('imgWorn', 'dialog', 'role/1')], 184, 184))),
  at(-96, 48, text('labName', '小困', 'title', { size: 40, align: 'left', width: 210 })),
  at(
    -96,
    -36,
    paragraph('labStory', '天塌下来也等睡醒再说。', 384, 'body', { size: 25, align: 'left', colour: colours.textDark }),
  ),
  at(212, 50, button('btnStory', 'purple', 'TA的故事', { size: 'small', width: 176 })),
];

/** The skin shop: an open wardrobe, with the worn skin at its mirror and all the others on hangers. */
export default screen('SkinView', [
  at(
    0,
    -24,
    popping(
      group(
        'bottom',
        [
          picture('_wardrobe', 'skin', 'wardrobe'),
          at(0, 517, text('_title', '衣柜', 'title')),
          at(0, 353, group('#worn', worn)),
          at(0, -186, list('content', 614, 666, Array(SLOTS).fill(slot), { columns: 3, gap: 0, fade: false })),
          at(
            0,
            198,
            tabs(620, [
              { name: 'btnRole', caption: '入梦者' },
              { name: 'btnGhost', caption: '噬眠者' },
              { name: 'btnMap', caption: '地图' },
            ]),
          ),
          at(-262, 548, counter('labFreeAd', 'ticket', '0', { width: 160 })),
          at(310, 490, closeButton()),
        ],
        720,
        1200,
      ),
    ),
  ),
]);
