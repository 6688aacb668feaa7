import { alarmClock, nightstand, tableLamp } from '../../../art/bedroom/furniture';
import { closeHead, footboard, headboard, huggingBody } from '../../../art/bedroom/sittingUp';
import { centred } from '../../../art/boxes';
import { chainWithSign, halo } from '../../../art/menu/chain';
import * as modes from '../../../art/menu/modes';
import type { Pictures } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { looks } from '../../../art/sleepers/looks';
import { button } from '../../../art/ui/button';

const scene = (drawing: string) => centred(164, 152, drawing);

/** The tiles of the modes need more colours than other buttons, so that no two neighbours are alike. */
const TILES = {
  pink: { ...tones.pink, base: '#ff7aa8' },
  teal: { base: '#2fc4bd', shade: '#1a8f94', light: '#93f0e6' },
  indigo: { base: '#5a6cf0', shade: '#3a45b8', light: '#a5b2ff' },
  night: { base: '#3a2f74', shade: '#241c50', light: '#5f51a6' },
  plum: { base: '#c264e6', shade: '#8e3cb4', light: '#ebb0ff' },
  red: tones.red,
  green: tones.green,
  blue: tones.blue,
  purple: tones.purple,
};

export type TileColour = keyof typeof TILES;

// Wall, floor, window and title are those of the loading page.
export default {
  'room/headboard': centred(484, 570, headboard()),
  'room/footboard': centred(412, 336, footboard(looks.me)),
  'room/body': centred(220, 230, huggingBody(looks.me)),
  'room/head': centred(290, 440, closeHead(looks.me, 'awake')),
  'room/head/blinking': centred(290, 440, closeHead(looks.me, 'blinking')),
  'room/nightstand': centred(160, 290, nightstand()),
  'room/lamp': centred(120, 284, tableLamp()),
  'room/clock': centred(84, 164, alarmClock()),

  chain: centred(580, 68, chainWithSign()),
  halo: centred(128, 128, halo()),

  'mode/double': scene(modes.double()),
  'mode/online': scene(modes.online()),
  'mode/hunter': scene(modes.hunter()),
  'mode/join': scene(modes.join()),
  'mode/insider': scene(modes.insider()),
  'mode/dance': scene(modes.dance()),
  'mode/egg': scene(modes.egg()),
  'mode/king': scene(modes.ghostKing()),
  'mode/dream': scene(modes.dream()),
  'mode/coins': scene(modes.endlessCoins()),

  ...Object.fromEntries(Object.entries(TILES).map(([name, tone]) => [`tile/${name}`, button(tone, { large: true })])),
} satisfies Pictures;
