import type { Node } from '../../engine/tree/Node';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { firstCharacters } from '../../foundation/utils/texts';
import { GradeMgr } from '../../progression/grade/GradeMgr';
import { NO_TITLE, SkinNameMgr } from '../../progression/titles/SkinNameMgr';
import { mixColors, toColor } from '../../ui/nodes/colors';
import { setLabel, setOutLineColor } from '../../ui/nodes/labels';
import { bind, type PrefabName } from '../../ui/views/binding';

/** Whoever has a name in the match, and what he shows with it. */
export interface Named {
  readonly nickName: string;
  readonly nameSkin: number;
  readonly passlv: number;
  readonly grade: number;
}

const LONGEST = 8;
/** A board's. Without one, the emblem stands beside the name itself. */
const SHORTEST = 100;
const BESIDE = 36;
/** Of who lies in it nothing may reach over to the bed beside it. */
const BED = { scale: 0.8, width: 100 };
const TAG = { beside: 14, y: -1 };
const COLOURS = { own: '6eee32', others: 'c5cec1', outline: '000000' };
/** Grades of this type count their stars past what the emblem can show. */
const COUNTED_GRADE = 2;

/** A player's name in the look of his title, with the emblem of his rank. */
export class NamePlate {
  readonly node: Node;
  /** With the emblem and the crest beside the name. */
  readonly width: number;
  private readonly nickName: string;
  private readonly name: Node;
  private readonly board: readonly Node[];
  private readonly colours: readonly number[];

  /** `make` gives a new node from a prefab, which has its place in the tree. */
  constructor(
    named: Named,
    isOwn: boolean,
    private readonly make: (prefab: PrefabName) => Node,
  ) {
    const title = SkinNameMgr.inst.getCfgById(named.nameSkin);
    this.node = make(`skinName/skinName${title?.type ?? NO_TITLE}` as PrefabName);
    const ui = bind<'skinName/skinName0'>(this.node);
    this.name = ui.labName;
    this.board = [ui.L, ui.M, ui.R, ui.FL, ui.FR];
    this.colours = (title?.colour ?? (isOwn ? COLOURS.own : COLOURS.others)).split(';').map(toColor);
    setOutLineColor(this.name, title?.outline ?? COLOURS.outline);
    this.nickName = named.nickName.replace(/\s+/g, ' ');
    setLabel(this.name, shortened(this.nickName, LONGEST));
    setLabel(ui.labCount, named.passlv);

    const width = Math.max(title ? SHORTEST : 0, this.name.width);
    ui.M.width = width;
    this.width = width + 2 * BESIDE;
    for (const end of [ui.L, ui.FL]) end.x = -width / 2;
    for (const end of [ui.R, ui.FR]) end.x = width / 2;

    const grade = GradeMgr.inst.getCfgById(named.grade);
    ui.gradeIcon.active = grade !== undefined;
    if (grade) LoadMgr.inst.setSprite(ui.gradeIcon, BundleName.GAME, `gradeIcon/${grade.gradegroup}`);
    ui.labGrade.active = grade?.type === COUNTED_GRADE;
    setLabel(ui.labGrade, grade?.show);
    this.shine(0);
  }

  /** Nobody gets up again. Among all that fills a room, a board would be one thing too many: the bed has its player's colour. */
  lieDown(colour: number): void {
    if (this.node.scale === BED.scale) return;
    for (const part of this.board) part.active = false;
    this.node.scale = BED.scale;
    for (let length = LONGEST; length > 1 && this.name.width * BED.scale > BED.width; length--) {
      setLabel(this.name, shortened(this.nickName, length - 1));
    }
    const tag = this.node.add(this.make('BedTag'));
    tag.siblingIndex = 0;
    tag.setPosition(this.name.x, this.name.y + TAG.y);
    tag.width = this.name.width + 2 * TAG.beside;
    tag.color = colour;
  }

  /** Of several colours each fades into the next one within a second. The first one waits for as long. */
  shine(seconds: number): void {
    const { colours, name } = this;
    const step = Math.floor(seconds);
    const colourAt = (index: number): number => colours[Math.max(0, index) % colours.length] as number;
    name.color = mixColors(colourAt(step - 1), colourAt(step), seconds - step);
  }
}

/** A name of which something is missing says so. */
function shortened(name: string, length: number): string {
  const start = firstCharacters(name, length);
  return start === name ? name : `${start}…`;
}
