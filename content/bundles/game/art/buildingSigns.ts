/*
 * Maps the paths of signs shown on or over buildings to their drawings. Those that cover a cell
 * share a frame of 132, and the small ones that rise from a building share one of 64.
 */
import { centred } from '../../../art/boxes';
import { place } from '../../../art/draw';
import * as signs from '../../../art/effects/buildingSigns';
import type { Pictures } from '../../../art/Picture';
import { coin } from '../../../art/things/coin';
import { energy } from '../../../art/things/energy';

const onCell = (drawing: string) => centred(132, 132, drawing);
/**
 * The scale shrinks the drawing and not its frame: the coin is halved inside the same 64 by 64.
 */
const small = (drawing: string, scale = 1) => centred(64, 64, place(0, 0, drawing, { scale }));

export default {
  'map/chosen': onCell(signs.chosenCell()),
  'map/circle': onCell(signs.shieldBubble()),
  'map/buff_10': onCell(signs.frost()),
  'map/buff_12': onCell(signs.prickles()),
  'effect/cracks/1': onCell(signs.cracks(1)),
  'effect/cracks/2': onCell(signs.cracks(2)),
  'effect/BossAttack': onCell(signs.claws()),
  'effect/love': onCell(signs.heart()),
  'effect/upgrade': small(signs.upgradeArrow()),
  'effect/gain/coin': small(coin(), 0.5),
  'effect/gain/energy': small(energy(), 0.6),
} satisfies Pictures;
