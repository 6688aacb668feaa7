import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { ease } from '../../engine/tween/ease';
import { tween } from '../../engine/tween/tween';
import { Res, SNOW_FLY_TIME } from '../../foundation/define/Const';
import { CELL_WIDTH } from '../../foundation/define/GameDefine';
import { ParticleMgr } from '../../ui/effects/ParticleMgr';
import { heartOpacity } from '../../ui/nodes/pulses';
import { type Field, standAt } from './Field';
import { loadSprite, loopSkeleton, playEffect } from './props';

/** What the skills of skins send over the field. Each goes by itself when it has done its part. */

const TRAIL = 'tuowei';
const TRAIL_FADES_SECONDS = 0.7;
const THROW_HEIGHT = 150;
const WOLF = { skeleton: 'boss16', size: 0.8, seconds: 10, popSeconds: 0.3 };

/** A red soul flies into a building, with a trail of mist. */
export function flySoul(field: Field, from: Readonly<Point>, to: Readonly<Point>): void {
  const flight = startAt(field, 'soul', from);
  ParticleMgr.inst.playEffect(TRAIL, flight, true);
  const soul = loopSkeleton(Res.SHUANG_SH, flight);
  soul.scaleX = to.x > from.x ? -1 : 1;
  soul.z = 1;
  tween(flight)
    .to(SNOW_FLY_TIME / 1000, { x: to.x, y: to.y }, ease.sineInOut)
    .call(() => soul.destroy())
    .delay(TRAIL_FADES_SECONDS)
    .thenDestroy()
    .start();
}

/** A snowball flies in an arc, and a ring on the floor shows where it will come down. */
export function throwSnowball(field: Field, from: Readonly<Point>, to: Readonly<Point>, seconds: number): void {
  // Above the darkness, and under the ghost that it is meant for.
  const warning = loadSprite('snowWarning', field.night, to);
  heartOpacity(warning, 255, 120, seconds / 2);
  const flight = startAt(field, 'snowball', from);
  tween(loopSkeleton(Res.SNOW, flight))
    .to(seconds / 2, { y: THROW_HEIGHT, scale: 1.3 }, ease.quadOut)
    .to(seconds / 2, { y: 0, scale: 1 }, ease.quadIn)
    .start();
  tween(flight)
    .to(seconds, { x: to.x, y: to.y })
    .call(() => {
      playEffect(to, 'snowBurst', field.spineEffect);
      warning.destroy();
      flight.destroy();
    })
    .start();
}

/** A wolf howls in a doorway for as long as the ghosts are afraid. */
export function postWolf(field: Field, door: Readonly<Point>): void {
  const wolf = loopSkeleton(WOLF.skeleton, field.spineEffect, door, 'cry');
  wolf.name = Res.WOLF;
  standAt(wolf, door.x, door.y - CELL_WIDTH / 2);
  wolf.scale = 0;
  tween(wolf)
    .to(WOLF.popSeconds, { scale: WOLF.size }, ease.backOut)
    .delay(WOLF.seconds - 2 * WOLF.popSeconds)
    .to(WOLF.popSeconds, { scale: 0 }, ease.backIn)
    .thenDestroy()
    .start();
}

function startAt(field: Field, name: string, { x, y }: Readonly<Point>): Node {
  const node = field.spineEffect.add(new Node(name));
  node.setPosition(x, y);
  return node;
}
