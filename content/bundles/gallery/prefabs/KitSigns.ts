/*
 * Gathers the kit's small signs in one column, from the icon grid at the top to the banner at the
 * bottom. The dots are copied with active set to true, so they show here whatever state the kit
 * gives them. The bars include the awkward ends of their range, 0.02 and 0, where a filling is
 * hardest to draw.
 */
import {
  badge,
  banner,
  bar,
  column,
  countDot,
  counter,
  dot,
  grid,
  type IconName,
  icon,
  mark,
  namePlate,
  notice,
  priceTag,
  row,
  screen,
  seal,
  star,
  tag,
  text,
} from '../../../kit';
import icons from '../../common/art/icons';

/**
 * Takes the names from the icon art itself, so a new icon turns up in the grid unasked. The path
 * 'icon/coin' becomes 'coin', while a path with another start yields an empty array, which flatMap
 * drops. The slice is a plain string to the compiler, hence the cast where the grid is filled.
 */
const kinds = Object.keys(icons).flatMap((path) => (path.startsWith('icon/') ? [path.slice('icon/'.length)] : []));
/**
 * The const assertion keeps the literal names; without it tag would be handed plain strings.
 */
const colours = ['red', 'orange', 'green', 'blue', 'purple'] as const;

/** Icons, tags, counters, bars and the texts that stand on the night. */
export default screen('KitSigns', [
  column(
    [
      grid(
        9,
        kinds.map((kind) => icon(kind as IconName, 66)),
        { gap: 8 },
      ),
      row([
        mark('video'),
        mark('lock'),
        mark('plus'),
        mark('upgrade'),
        mark('tick'),
        { ...dot(), active: true },
        { ...countDot(9), active: true },
        badge(3),
        badge(12),
        seal('×3'),
      ]),
      row([...colours.map((colour) => tag('限时', colour)), tag('LV.12', 'red'), namePlate('呼噜王')], { gap: 8 }),
      row(
        [
          counter('_', 'coin', '12345678'),
          counter('_', 'ticket', '3', { plus: '_' }),
          priceTag('key', '-1'),
          priceTag('coin', '1500'),
        ],
        { gap: 8 },
      ),
      row([notice('_', 'clock', '逃脱 02:35', 260), notice('_', 'alarm', '噬眠者正在砸你的房门！', 420)], { gap: 8 }),
      row([
        bar('_', 330, { progress: 0.6, colour: 'amber', caption: '60/100' }),
        bar('_', 330, { progress: 0.02, colour: 'blue' }),
      ]),
      row([
        bar('_', 120, { thin: true }),
        bar('_', 120, { thin: true, colour: 'amber', progress: 0.5 }),
        bar('_', 120, { thin: true, colour: 'red', progress: 0.2, trail: true }),
        bar('_', 120, { thin: true, progress: 0 }),
      ]),
      row([
        text('_', '标题', 'title'),
        text('_', '获得金币', 'label'),
        text('_', '+128', 'gain'),
        text('_', '小字说明', 'caption'),
        star('_', 80),
        star('_', 80, false),
      ]),
      banner('梦被吃掉了', 'purple'),
    ],
    { gap: 28 },
  ),
]);
