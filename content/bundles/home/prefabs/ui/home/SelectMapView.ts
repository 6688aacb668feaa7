import {
  at,
  button,
  card,
  group,
  hidden,
  holding,
  list,
  panel,
  paragraph,
  picture,
  priceTag,
  screen,
  tag,
  text,
} from '../../../../../kit';

const SLOT = { width: 620, height: 180 };

const price = priceTag('key', '-1', { name: '_layout', iconName: '_power', labelName: '_labKey' });

const body = card('all', SLOT.width, SLOT.height, [
  at(-188, 3, picture('icon', 'remote', 'mapIcon/1')),
  at(-66, 46, text('labName', '阁楼', 'name', { align: 'left', size: 34, width: 220 })),
  {
    ...at(-66, 16, paragraph('labHint', '一张床，一扇门，看你能撑到第几关', 200, 'body', { align: 'left' })),
    anchorY: 1,
  },
  at(
    220,
    -22,
    holding(
      button('btnSel', 'orange', '选择', { size: 'small', width: 150 }),
      at(0, 62, price),
      hidden(at(0, 62, tag('免费', 'green', { name: '_free' }))),
    ),
  ),
]);

const slots = Array.from({ length: 5 }, () => group('item', [body], SLOT.width, SLOT.height));

export default screen('SelectMapView', [
  at(
    0,
    -10,
    panel(
      '今晚睡哪儿',
      664,
      1070,
      [
        at(
          0,
          -44,
          list('content', 640, 944, slots, {
            fade: false,
            viewName: 'ScrollView',
          }),
        ),
      ],
      { name: 'dlgbg' },
    ),
  ),
]);
