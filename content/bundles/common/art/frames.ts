/*
 * Builds the table of pictures for panels, lists, cards, tabs, pills, bars and tags, keyed by
 * path. Most entries are one call to a drawing function. The card art and the bars are spread in
 * from lists, so their paths follow `cardArts` and `BARS`, and a new entry there adds its pictures
 * here.
 */
import type { Pictures } from '../../../art/Picture';
import { tones } from '../../../art/palette';
import { barBack, barFill } from '../../../art/ui/bar';
import { card, cardArt, cardArts } from '../../../art/ui/card';
import { field } from '../../../art/ui/inputs';
import { listBar, listFade } from '../../../art/ui/list';
import { band, panel, panelHeader, veil } from '../../../art/ui/panel';
import { alarmPill, clockPill, pill } from '../../../art/ui/pill';
import { tab } from '../../../art/ui/tab';
import { badge, chip, nameShade, priceTag, tag } from '../../../art/ui/tag';

/**
 * Each name yields two pictures: `green` gives `bar/green` and `bar/green/thick`, both of one
 * colour. Renaming an entry moves both paths.
 */
const BARS = { green: '#5fe07a', amber: '#ffc13a', red: '#ff5164', blue: tones.blue.base, pale: '#e8def8' };
/**
 * Goes to the back and to the fills alike, so that a thick fill suits its thick back.
 */
const THICK = 30;

export default {
  panel: panel(),
  'panel/header': panelHeader(),
  'panel/band': band(),
  'panel/veil': veil(),
  'list/fade': listFade(),
  'list/bar': listBar(),
  field: field(),
  card: card(),
  'card/locked': card(true),
  ...Object.fromEntries(cardArts.map((kind) => [`card/art/${kind}`, cardArt(kind)])),
  'tab/on': tab(true),
  'tab/off': tab(false),

  pill: pill(),
  'pill/clock': clockPill(),
  'pill/alarm': alarmPill(),

  'bar/back': barBack(),
  'bar/back/thick': barBack(THICK),
  ...Object.fromEntries(
    Object.entries(BARS).flatMap(([name, colour]) => [
      [`bar/${name}`, barFill(colour)],
      [`bar/${name}/thick`, barFill(colour, THICK)],
    ]),
  ),

  'tag/red': tag(tones.red.base),
  'tag/orange': tag(tones.orange.base),
  'tag/green': tag(tones.green.base),
  'tag/blue': tag(tones.blue.base),
  'tag/purple': tag('#a06bff'),
  'tag/price': priceTag(),
  'tag/name': nameShade(),
  'tag/figure': chip(),
  badge: badge(),
} satisfies Pictures;
