import type { GameConsole } from '../../src/engine/GameConsole';
import { stage } from '../../src/engine/Stage';
import type { Node } from '../../src/engine/tree/Node';
import { UI } from '../../src/foundation/define/UIDefine';
import type { Role } from '../../src/lockstep/actors/role/Role';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import type { OnlineScene } from '../../src/online_scene/OnlineScene';
import { RenderGame } from '../../src/online_scene/RenderGame';
import { ViewMgr } from '../../src/ui/views/ViewMgr';
import { chooseBed } from '../../tools/players/online/beds';
import { Thumb } from '../../tools/players/online/Thumb';

const FRAME = 1 / 60;
const FINGER = 0;
const STICK_PIXELS = 80;
const FRAMES_BETWEEN_LOOKS = 3;
const LOADING_MS = 5;

declare const game: GameConsole;

let frames = 0;
/** What the player does in every frame. */
let habit = (): void => {};

/** From now on time passes in this page by `live` alone, also for what goes by the wall's clock. */
export function stopTime(): void {
  game.step(0);
  const began = Date.now();
  Date.now = () => began + Math.round(frames * FRAME * 1000);
}

const scene = (): OnlineScene | undefined => game.node('Canvas/gamenet')?.get(RenderGame)?.scene;

/** None passes while a screen loads or a match's scene is built: nobody misses a vote because his machine is slow. */
export async function live(seconds: number): Promise<void> {
  const views = ViewMgr.inst;
  const isLoading = (): boolean =>
    scene()?.hasBegun === false || !views.getShowRecords().every((key) => views.existsUI(key));
  for (const end = frames + Math.round(seconds / FRAME); frames < end; frames++) {
    while (isLoading()) await new Promise((resolve) => setTimeout(resolve, LOADING_MS));
    stage.step(FRAME);
    habit();
  }
}

/** Leads the player to a bed by a finger on the screen, and taps the buttons that he meets there. */
export function goToBed(): void {
  const front = LogicMgr.inst;
  const mine = front.realityCore?.mine as Role;
  const from = { x: stage.width / 2, y: stage.height / 3 };
  let isDown = false;
  const push = (x: number, y: number): void => {
    const length = Math.hypot(x, y);
    if (isDown && !length) stage.touches.end(FINGER, from.x, from.y);
    if (!isDown && length) stage.touches.start(FINGER, from.x, from.y);
    isDown = length > 0;
    if (isDown) stage.touches.move(FINGER, from.x + (x * STICK_PIXELS) / length, from.y + (y * STICK_PIXELS) / length);
  };
  const hand = { DELAY_FRAME: front.DELAY_FRAME, setRoleVelocity: push } as unknown as LogicMgr;
  const thumb = new Thumb(hand, mine);
  habit = () => {
    // Until the vote is over, it lies over the field.
    if (frames % FRAMES_BETWEEN_LOOKS || ViewMgr.inst.isShow(UI.HARD_SELECT)) return;
    const door = mine.core.doors.contactDoor(mine);
    const button = mine.core.beds.contactBed(mine) ? 'btnGoBed' : door?.closed ? 'btnDoor' : undefined;
    if (mine.isSleep || (button && game.node(button))) push(0, 0);
    if (mine.isSleep) habit = () => {};
    else if (button && game.node(button)) game.tap(button);
    else thumb.lead(chooseBed(mine, (bed) => thumb.stepsTo(bed.cell))?.cell);
  };
}

/** On the floor of the player's room, where he can build and no button lies over it. */
export function tapFreeCell(): boolean {
  const { game: match, field, house } = scene() ?? {};
  if (!match || !field || !house) return false;
  for (const cell of match.ownCells) {
    if (match.useOf(cell) !== 'build') continue;
    const { x, y } = field.touch.toWorld(house.placeOf(cell));
    if (x < 0 || x > stage.width || y < 0 || y > stage.height || !isWithin(stage.touches.at({ x, y }), field.touch))
      continue;
    stage.touches.start(FINGER, x, y);
    stage.touches.end(FINGER, x, y);
    return true;
  }
  return false;
}

function isWithin(node: Node | null | undefined, above: Node): boolean {
  return node ? node === above || isWithin(node.parent, above) : false;
}
