import type { Pictures } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { barBack, barFill } from '../../../art/ui/bar';
import { card, cardArt, cardArts } from '../../../art/ui/card';
import { panel, panelHeader } from '../../../art/ui/panel';
import { alarmPill, clockPill, pill } from '../../../art/ui/pill';
import { tab } from '../../../art/ui/tab';
import { badge, chip, nameShade, numberPlate, priceTag, tag } from '../../../art/ui/tag';

export default {
  panel: panel(),
  'panel/header': panelHeader(),
  card: card(),
  'card/locked': card(true),
  ...Object.fromEntries(cardArts.map((kind) => [`card/art/${kind}`, cardArt(kind)])),
  'tab/on': tab(true),
  'tab/off': tab(false),

  pill: pill(),
  'pill/clock': clockPill(),
  'pill/alarm': alarmPill(),

  'bar/back': barBack(),
  'bar/green': barFill('#5fe07a'),
  'bar/amber': barFill('#ffc13a'),
  'bar/red': barFill('#ff5164'),
  'bar/pale': barFill('#e8def8'),

  'tag/red': tag(tones.red.base),
  'tag/orange': tag(tones.orange.base),
  'tag/green': tag(tones.green.base),
  'tag/purple': tag('#a06bff'),
  'tag/price': priceTag(),
  'tag/name': nameShade(),
  'tag/room': numberPlate(),
  'tag/figure': chip(),
  badge: badge(),
} satisfies Pictures;
