import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import type { Motion } from '../../engine/tween/Motion';
import { tween } from '../../engine/tween/tween';
import { PropType } from '../../foundation/define/Const';
import { UI } from '../../foundation/define/UIDefine';
import { Evt } from '../../foundation/events/Evt';
import type { Cell } from '../../foundation/grid/Cell';
import { getOffScreenDirPos, getOffScreenPos } from '../../foundation/utils/flight';
import { getDistance } from '../../foundation/utils/geometry';
import { randInt } from '../../foundation/utils/picks';
import { boxOf } from '../../game_scene/hud/screenOf';
import { openCrate } from '../../offline/orders/gifts';
import { ifAccepted } from '../../offline/orders/player';
import { propFlyAnimation } from '../../ui/nodes/flights';
import { addClick } from '../../ui/nodes/touches';
import { ViewMgr } from '../../ui/views/ViewMgr';
import { OfflinePart } from '../OfflinePart';

const PIXELS_A_SECOND = 200;
const SECONDS_OF_BOUNCING = 20;
/** It sets out this far beyond the screen, and its last leg is this long. */
const START_MARGIN = 200;
const WAY_OUT = 2000;
/** How it looks over a room and its walls or over a ghost, and how long it takes to look so. */
const OVER_OTHERS = { scale: 0.6, opacity: 150, seconds: 0.4 };

/** The crate that drifts over the screen on its parachute, from edge to edge, until it is tapped or has had enough. */
export class Crate extends OfflinePart {
  private airdrop!: Node;
  private flight: Motion | undefined;
  /** 0 over a room or a ghost, 1 over the free corridor. */
  private presence = 1;

  override onLoad(): void {
    this.airdrop = this.scene.ui.add(this.scene.make('airdrop'));
    addClick(this.airdrop, this.clickAirdrop, this);
    this.on(Evt.AIRDROP, this.startAirdrop);
    this.on(Evt.AIRDROP_ACTION, this.waitWithGame);
  }

  /** Over beds, doors, machines and ghosts it is small and lets them be seen. */
  override lateUpdate(dt: number): void {
    const { airdrop, presence } = this;
    if (!airdrop.active) return;
    const step = dt / OVER_OTHERS.seconds;
    const isOverOthers = this.isOverRoom || this.scene.ghosts.areBehind(boxOf(airdrop));
    this.presence = Math.max(0, Math.min(1, presence + (isOverOthers ? -step : step)));
    airdrop.scale = OVER_OTHERS.scale + (1 - OVER_OTHERS.scale) * this.presence;
    airdrop.opacity = OVER_OTHERS.opacity + (255 - OVER_OTHERS.opacity) * this.presence;
  }

  private get isOverRoom(): boolean {
    const { airdrop, map } = this;
    const { camera, house } = this.scene;
    const below = map.cellOf({ x: camera.x + airdrop.x, y: camera.y + airdrop.y });
    const isNear = ({ x, y }: Cell): boolean => Math.abs(x - below.x) <= 1 && Math.abs(y - below.y) <= 1;
    return house.rooms.some(({ cells }) => cells.some(isNear));
  }

  private startAirdrop(): void {
    const { airdrop } = this;
    const { width, height } = this.scene.ui;
    let from = getOffScreenPos(width + 2 * START_MARGIN, height + 2 * START_MARGIN);
    this.flight?.stop();
    airdrop.setPosition(from.x, from.y);
    airdrop.active = true;
    const flight = tween(airdrop);
    for (const { x, y } of turningPoints(from, width, height)) {
      flight.to(getDistance(from, { x, y }) / PIXELS_A_SECOND, { x, y });
      from = { x, y };
    }
    this.flight = flight.call(() => this.park()).start();
  }

  /** One pause may end while another lasts. */
  private waitWithGame(): void {
    if (this.flight) this.flight.paused = !this.map.isRunning;
  }

  /** Refused, it flies on. */
  private clickAirdrop(): void {
    if (!this.map.isPlay) return;
    ViewMgr.inst.show(
      UI.AIRDROP,
      ifAccepted(this.map, () => this.open()),
    );
  }

  private open(): void {
    const gift = openCrate(this.map);
    if (gift && 'coins' in gift) propFlyAnimation(this.airdrop, this.scene.hud.labCoin, PropType.COIN);
    this.park();
  }

  private park(): void {
    this.flight?.stop();
    this.flight = undefined;
    this.airdrop.active = false;
  }
}

/** Across the screen, off its edges like a ball, and at last straight on and away. */
function turningPoints(start: Point, width: number, height: number): Point[] {
  let from = start;
  let to = { x: randInt(0, width / 2) - width / 4, y: start.y > 0 ? -height / 2 : height / 2 };
  const points = [to];
  let flown = getDistance(from, to);
  while (flown < SECONDS_OF_BOUNCING * PIXELS_A_SECOND) {
    const next = getOffScreenDirPos(from, to, width, height);
    if (!getDistance(to, next)) break;
    flown += getDistance(to, next);
    [from, to] = [to, next];
    points.push(to);
  }
  const onward = WAY_OUT / getDistance(from, to);
  return [...points, { x: to.x + (to.x - from.x) * onward, y: to.y + (to.y - from.y) * onward }];
}
