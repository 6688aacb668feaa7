import { ease } from '../../engine/tween/ease';
import { tween } from '../../engine/tween/tween';
import { ScaleEffect } from './ScaleEffect';

const FULL = 1.04;
const SECONDS = 0.9;

/** The main button of a screen breathes, slowly, like a sleeper. */
export class Breathe extends ScaleEffect {
  override onEnable(): void {
    tween<Breathe>(this)
      .to(SECONDS, { factor: FULL }, ease.sineInOut)
      .to(SECONDS, { factor: 1 }, ease.sineInOut)
      .forever()
      .start();
  }
}
