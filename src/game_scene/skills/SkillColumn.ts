import { requestVideo } from '../../ads/reward/RewardVideoRequest';
import type { Node } from '../../engine/tree/Node';
import { stopTweens } from '../../engine/tween/tween';
import { App } from '../../foundation/channels/App';
import type { AskVideo } from '../../foundation/define/AskVideo';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { isVideoBarred } from '../../progression/tickets/ticketsOnline';
import { setSprGrey } from '../../ui/nodes/greying';
import { setLabel } from '../../ui/nodes/labels';
import { setFilledRange } from '../../ui/nodes/parts';
import { heartBreathe } from '../../ui/nodes/pulses';
import { addClick } from '../../ui/nodes/touches';
import { bind } from '../../ui/views/binding';
import type { Scene } from '../Scene';

/** A skill as its button shows it at one moment. */
export interface Skill {
  /** The name of the button's node. One name is always the same skill. */
  readonly name: string;
  readonly icon: string;
  /** The picture with its name. */
  readonly caption?: string;
  /** In its place, a name that changes. */
  readonly title?: string;
  /** Where the two pictures lie, if not in "game". */
  readonly bundle?: string;
  /** The share of its cooldown that is left. */
  readonly resting?: number;
  readonly costsVideo?: boolean;
  readonly charges?: string;
  /** What the player has gathered for it, and what it takes: "12/30". */
  readonly gathered?: string;
  /** It throbs when it should not be forgotten. */
  readonly isUrgent?: boolean;
  /** Whole seconds that it still works, shown beside the button down to 0. */
  readonly seconds?: number;
  readonly hasDot?: boolean;
  use(video: AskVideo): void;
}

const THROB = { most: 1.08, least: 0.96 };
const BRIGHT = 0xffffff;
const DARK = 0x5f5a80;

/** Round buttons, one above the other. Each is made when its skill is first offered, and hidden while it isn't. */
export class SkillColumn {
  private readonly buttons = new Map<string, Node>();
  private readonly throbbing = new Set<Node>();
  private offered: readonly Skill[] = [];

  /** `used` runs after every tap. */
  constructor(
    private readonly scene: Scene,
    readonly node: Node,
    private readonly used: () => void,
  ) {}

  /** The first skill stands lowest, nearest to the thumb. */
  show(skills: readonly Skill[]): void {
    this.offered = skills;
    for (const [name, button] of this.buttons) button.active = skills.some((skill) => skill.name === name);
    let below: Node | undefined;
    for (const skill of skills) {
      const button = this.buttons.get(skill.name) ?? this.add(skill, below);
      draw(button, skill);
      this.throb(button, skill.isUrgent === true);
      below = button;
    }
  }

  get all(): readonly Node[] {
    return [...this.buttons.values()];
  }

  buttonOf(name: string): Node | undefined {
    return this.buttons.get(name);
  }

  private throb(button: Node, isOn: boolean): void {
    if (isOn === this.throbbing.has(button)) return;
    if (isOn) {
      this.throbbing.add(button);
      return heartBreathe(button, THROB.most, THROB.least);
    }
    this.throbbing.delete(button);
    stopTweens(button);
    button.scale = 1;
  }

  private add(skill: Skill, below: Node | undefined): Node {
    const button = this.node.add(this.scene.make('SkillButton'));
    button.name = skill.name;
    if (below) button.siblingIndex = below.siblingIndex;
    this.buttons.set(skill.name, button);

    const { imgSkillBg, imgSkillBar, imgSkillName } = bind<'SkillButton'>(button);
    const { bundle = BundleName.GAME } = skill;
    LoadMgr.inst.setSprite(imgSkillBg, bundle, skill.icon);
    LoadMgr.inst.setSprite(imgSkillBar, bundle, skill.icon);
    if (skill.caption) LoadMgr.inst.setSprite(imgSkillName, bundle, skill.caption);
    addClick(button, () => {
      if (!this.scene.game.isPlaying) return;
      const offered = this.offered.find(({ name }) => name === skill.name);
      offered?.use((answered) => requestVideo(button, answered));
      this.used();
    });
    return button;
  }
}

function draw(
  button: Node,
  { resting = 0, costsVideo = false, charges = '', gathered = '', title = '', seconds = -1, hasDot = false }: Skill,
): void {
  const ui = bind<'SkillButton'>(button);
  ui.imgSkillBg.color = resting > 0 ? DARK : BRIGHT;
  ui.imgSkillBar.active = resting > 0;
  setFilledRange(ui.imgSkillBar, resting - 1);
  ui.imgVideo.active = costsVideo && !App.NO_AD;
  setSprGrey(button, costsVideo && isVideoBarred());
  ui.imgDot.active = hasDot;
  ui.imgCount.active = charges !== '';
  if (charges) setLabel(ui.labelCount, charges);
  ui.imgGathered.active = gathered !== '';
  if (gathered) setLabel(ui.labelGathered, gathered);
  if (title) setLabel(ui.labelTitle, title);
  ui.specialClock.active = seconds >= 0;
  if (seconds >= 0) setLabel(ui.labSpecialTime, `:${seconds}`);
}
