import { tween } from '../../engine/tween/tween';
import { Res } from '../../foundation/define/Const';
import { PRODCUT } from '../../foundation/define/GameDefine';
import type { Cell } from '../../foundation/grid/Cell';
import { BESIDE, showGain } from '../../game_scene/field/gains';
import { loadSprite, playEffect } from '../../game_scene/field/props';
import type { Cost } from '../../tables/costs';
import { OnlinePart } from '../OnlinePart';

const BLINK = { seconds: 0.12, times: 3, faint: 40 };
/** The second price, if there are two, rises below the first. */
const LINE = -34;

/** A tap answers at once: its cell blinks and the price lifts off. What was ordered comes when the match has heard of it. */
export class OrderedCells extends OnlinePart {
  override onLoad(): void {
    this.hear('ordered', this.acknowledge);
  }

  private acknowledge(cell: Cell, price: readonly Cost[]): void {
    const { field, scene } = this;
    const at = scene.house.placeOf(cell);
    playEffect(at, Res.UPGRADE_EFFECT, field.spineEffect);
    const frame = loadSprite(Res.ROOM_SELECT, field.bars, at);
    tween(frame)
      .to(BLINK.seconds, { opacity: BLINK.faint })
      .to(BLINK.seconds, { opacity: 255 })
      .repeat(BLINK.times)
      .thenDestroy()
      .start();
    for (const [line, { type, num }] of price.entries()) {
      const currency = type === PRODCUT.GOLD ? Res.ADD_COIN : Res.ADD_ENERGY;
      showGain(currency, -num, field.effect, at, { ...BESIDE.cell, y: BESIDE.cell.y + line * LINE });
    }
  }
}
