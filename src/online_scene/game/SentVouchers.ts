import { SECOUND } from '../../foundation/define/LogicDefine';
import { EventMgr } from '../../foundation/events/EventMgr';
import { GameEvent } from '../../foundation/events/GameEvent';
import { type Cell, isSameCell } from '../../foundation/grid/Cell';
import { BuildingMgr } from '../../tables/BuildingMgr';
import type { OnlineGame } from './OnlineGame';

/**
 * Of the match, which stands still while the line is down. A line that is silent for longer is given up, with the orders on
 * it: one that hasn't counted by then never will.
 */
const SECONDS_TO_COUNT = 10;

interface Sent {
  readonly id: number;
  readonly cell: Cell;
}

/** A voucher leaves with the order to build. When the match builds nothing for it, the player gets it back. */
export class SentVouchers {
  private readonly sent = new Set<Sent>();

  constructor(private readonly game: OnlineGame) {
    EventMgr.inst.on(
      GameEvent.ADD_BUILDING,
      ({ role, config, cell }) => {
        if (!role?.isMine) return;
        for (const voucher of this.sent) {
          if (voucher.id === config.id && isSameCell(voucher.cell, cell)) this.sent.delete(voucher);
        }
      },
      this,
    );
  }

  send(id: number, cell: Cell): void {
    if (BuildingMgr.inst.getPropNum(id) <= 0) return;
    const voucher = { id, cell };
    BuildingMgr.inst.setPropNum(id, false);
    this.sent.add(voucher);
    this.game.afterMatchTime(SECONDS_TO_COUNT * SECOUND, () => this.giveBack(voucher));
  }

  end(): void {
    EventMgr.inst.removeByHost(this);
    for (const voucher of this.sent) this.giveBack(voucher);
  }

  private giveBack(voucher: Sent): void {
    if (this.sent.delete(voucher)) BuildingMgr.inst.setPropNum(voucher.id);
  }
}
