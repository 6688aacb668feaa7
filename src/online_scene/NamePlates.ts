import type { Node } from '../engine/tree/Node';
import { BundleName, SKIN_NAME_TYPE } from '../foundation/define/Const';
import type { Point } from '../foundation/grid/Cell';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { firstCharacters } from '../foundation/utils/texts';
import type { Player } from '../lockstep/actors/Player';
import { GradeMgr } from '../progression/grade/GradeMgr';
import { SkinNameMgr } from '../progression/titles/SkinNameMgr';
import { mixColors, toColor } from '../shell/nodes/colors';
import { setLabel, setOutLineColor } from '../shell/nodes/labels';
import { bind } from '../shell/views/binding';
import type { SeenGhost } from './cast/SeenGhost';
import type { SeenSleeper } from './cast/SeenSleeper';
import { OnlinePart } from './OnlinePart';

type Named = SeenSleeper | SeenGhost;

/** Pixels above the middle of a sleeper, and above a ghost's bar. */
const ABOVE = { sleeper: 98, ghostBar: 44 };
/** Over his bed it would cover his face or his neighbour's. There it lies on the blanket, without a board. */
const ON_BLANKET = { y: -40, scale: 0.8 };
const LONGEST_NAME = 8;
const PLAIN = { own: '6eee32', others: 'c5cec1', outline: '000000' };
/** Grades of this sort count their steps on the badge. */
const COUNTED_GRADE = 2;
/** Between the badge and the name. */
const GAP = 4;

/** The names of the players over their figures, with their titles and grades. */
export class NamePlates extends OnlinePart {
  private readonly plates = new Map<Named, NamePlate>();

  override onLoad(): void {
    const { game } = this;
    for (const sleeper of game.sleepers) this.add(sleeper, sleeper.role, sleeper === game.ownSleeper);
    // In the other rooms all ghosts are the match's own.
    if (this.core.isCommonMode)
      for (const ghost of game.ghosts) this.add(ghost, ghost.monster, ghost === game.ownGhost);
    this.hear('sleeperDied', (sleeper) => this.remove(sleeper as SeenSleeper));
    this.hear('ghostGone', (ghost) => this.remove(ghost as SeenGhost));
  }

  override lateUpdate(dt: number): void {
    for (const [actor, plate] of this.plates) {
      if ('isSleep' in actor && actor.isSleep) plate.lieDown();
      plate.update(dt, actor, heightOf(actor));
    }
  }

  private add(actor: Named, player: Player<number>, isOwn: boolean): void {
    const plate = new NamePlate(this.field.bars.add(this.scene.make('NamePlate')), player, isOwn);
    this.plates.set(actor, plate);
  }

  private remove(actor: Named): void {
    this.plates.get(actor)?.node.destroy();
    this.plates.delete(actor);
  }
}

function heightOf(actor: Named): number {
  if ('infoPosY' in actor) return actor.infoPosY + ABOVE.ghostBar;
  return actor.isSleep ? ON_BLANKET.y : ABOVE.sleeper;
}

/** One name. One with several colours keeps the first for a second, and then fades to the next in every second. */
class NamePlate {
  private readonly colours: readonly number[];
  private readonly labName: Node;
  private readonly imgPlate: Node;
  private seconds = 0;

  constructor(
    readonly node: Node,
    { nickName, nameSkin, passlv, grade }: Player<number>,
    isOwn: boolean,
  ) {
    const { imgPlate, labName, labCount, gradeIcon, labGrade } = bind<'NamePlate'>(node);
    const title = SkinNameMgr.inst.getCfgById(nameSkin);
    this.labName = labName;
    this.imgPlate = imgPlate;
    this.colours = (title?.colour ?? (isOwn ? PLAIN.own : PLAIN.others)).split(';').map(toColor);
    setOutLineColor(labName, title?.outline ?? PLAIN.outline);
    setLabel(labName, firstCharacters(nickName, LONGEST_NAME));
    labName.color = this.colours[0] ?? 0xffffff;
    imgPlate.active = title !== undefined;
    if (title) LoadMgr.inst.setSprite(imgPlate, BundleName.REMOTE, `skinName/${title.type}`);
    // How far he has come in hell.
    labCount.active = title?.page === SKIN_NAME_TYPE.DI_YU && passlv > 0;
    setLabel(labCount, passlv);

    const row = GradeMgr.inst.getCfgById(grade);
    gradeIcon.active = row !== undefined;
    if (!row) return;
    LoadMgr.inst.setSprite(gradeIcon, BundleName.GAME, `gradeIcon/${row.gradegroup}`);
    labGrade.active = row.type === COUNTED_GRADE;
    setLabel(labGrade, row.show);
    gradeIcon.x = -labName.width / 2 - GAP - gradeIcon.width / 2;
  }

  /** Nobody gets up again. */
  lieDown(): void {
    this.imgPlate.active = false;
    this.node.scale = ON_BLANKET.scale;
  }

  update(dt: number, { x, y }: Readonly<Point>, above: number): void {
    this.node.setPosition(x, y + above);
    const { colours, labName } = this;
    if (colours.length < 2) return;
    this.seconds += dt;
    const step = Math.floor(this.seconds);
    if (!step) return;
    const [from, to] = [step - 1, step].map((each) => colours[each % colours.length] as number) as [number, number];
    labName.color = mixColors(from, to, this.seconds - step);
  }
}
