/*
 * Stacks a result screen from back to front: the rays come first, the dancing figure over them,
 * then stars, banner, panel and buttons. The groups inside the panel are built beforehand as
 * constants.
 */
import {
  at,
  band,
  banner,
  breathing,
  button,
  cascading,
  glow,
  icon,
  onCorner,
  plainPanel,
  rays,
  row,
  screen,
  seal,
  sized,
  statCard,
  text,
  threeStars,
  videoButton,
} from '../../../kit';
import { figure } from '../../../kit/skeleton/figure';

/**
 * The glow comes before the coin at the same place, so it shines from behind it.
 */
const gain = band(578, 120, [
  at(-190, 0, text('_caption', '获得金币', 'label')),
  at(-50, 4, glow(150)),
  at(-50, 4, icon('coin', 104)),
  at(134, 4, text('labNum', '+1280', 'gain', { size: 72, width: 250 })),
]);

const figures = [
  statCard(icon('clock'), '坚守时间', '08:00', 'labTime'),
  statCard(sized('_ghost', 'game', 'head/boss_1', 62), '击败', '23', 'labBeaten'),
  statCard(icon('shield'), '房门', '完好', 'labDoor'),
];

/**
 * The 2560 in the note is twice the +1280 in gain. Both are fixed texts, so they have to be
 * changed together.
 */
const double = videoButton('btnDouble', '双倍领取', { size: 'large', width: 508, note: '共得 2560 金币' });

/** The result of a night, made from the kit alone. */
export default screen('LookResult', [
  at(0, 150, rays(1000)),
  at(0, 10, { ...figure('_winner', '1', 'dance'), scaleX: 2, scaleY: 2 }),
  at(0, 532, threeStars('stars')),
  at(0, 406, banner('安睡到天亮')),
  at(0, -240, plainPanel(624, 288, [at(0, 62, gain), at(0, -66, cascading(row(figures, { gap: 7 })))])),
  at(0, -464, breathing(onCorner(double, seal('×2')))),
  at(
    0,
    -580,
    row(
      [button('btnShare', 'blue', '分享', { icon: 'party' }), button('btnBack', 'purple', '返回', { icon: 'house' })],
      { gap: 12 },
    ),
  ),
]);
