/*
 * Lays out the dialog that offers coins for sharing a clip. The cover picture sits inside the
 * framed clip, and the reward and the share button follow below it.
 */
import {
  at,
  band,
  breathing,
  button,
  glow,
  group,
  icon,
  panel,
  picture,
  screen,
  squashing,
  text,
} from '../../../../kit';

/** The game's own picture stays where none comes from the server. */
const cover = group('#cover', [picture('imgIcon', 'home', 'suggest/single')], 480, 290);
/**
 * The cover is a child of the band, so picture, glow and video icon squash as one.
 */
const clip = squashing(band(520, 330, [glow(320), cover, at(196, -104, icon('video', 84))], 'imgBg7'));

export default screen('ShareView', [
  panel('炫耀神级操作', 580, 740, [
    at(0, 88, clip),
    at(-78, -138, icon('coin', 80)),
    at(-26, -138, text('_reward', 'x100', 'gain', { size: 62, align: 'left' })),
    at(0, -270, breathing(button('btnShare', 'blue', '分享', { size: 'large', icon: 'party' }))),
  ]),
]);
