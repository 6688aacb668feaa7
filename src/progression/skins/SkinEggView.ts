import { BundleName, EGG_SKIN } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import type { UI } from '../../foundation/define/UIDefine';
import { Utils } from '../../foundation/utils/Utils';
import { setLabel } from '../../ui/nodes/labels';
import { clearSprite, showFitted } from '../../ui/nodes/pictures';
import { AskingView } from '../../ui/views/AskingView';
import { BuildActionMgr } from '../buildActions/BuildActionMgr';
import { portraitOf } from './SkinConfig';
import { SkinMgr } from './SkinMgr';

/** What was found, as the dialog shows it and hands it over. */
interface Find {
  readonly name: string;
  readonly story: string;
  readonly picture: readonly [bundle: string, path: string];
  readonly tip: string;
  /** On the second button. */
  readonly declineCaption: string;
  take(): void;
  decline?(): void;
}

const { BTN, TIP } = Lg.SKIN_EGG;

/** A hidden skin or build action was just found: a video makes it the player's. The opener pauses and resumes the game. */
export class SkinEggView extends AskingView<'SkinEggView', UI.SKIN_EGG> {
  static override readonly bundleName = BundleName.SKIN;
  static readonly viewName = 'SkinEggView';
  /** One building can complete two finds, and the game waits for both. */
  static readonly takesTurns = true;

  private find?: Find;

  override onClose(): void {
    this.opening.answer(() => {
      this.find?.decline?.();
      this.answered?.(false);
    });
  }

  protected override onCreate(): void {
    this.updateVideoIcon(this.ui.btnVideo);
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnVideo, this.onVideo);
    this.addClick(this.ui.btnOnce, this.onClose);
  }

  protected override onInit(kind: EGG_SKIN, id: number, answered?: (taken: boolean) => void): void {
    const find = kind === EGG_SKIN.SKIN ? skinFind(id) : actionFind(id);
    this.find = find;
    this.answered = answered;
    setLabel(this.ui.labTip, find?.tip ?? TIP.SKIN);
    setLabel(this.ui.labOnce, find?.declineCaption ?? BTN.ONCE);
    setLabel(this.ui.labName, find?.name);
    setLabel(this.ui.labStory, find?.story);
    if (find) showFitted(this.ui.imgFind, ...find.picture);
    else clearSprite(this.ui.imgFind);
  }

  private onVideo(): void {
    const { find } = this;
    // Nobody should watch a video for nothing.
    if (!find) return;
    const close = this.opening.guard(() => this.answer(true));
    this.opening.purchase(this.ui.btnVideo, () => find.take(), close);
  }
}

function skinFind(id: number): Find | undefined {
  const skins = SkinMgr.inst;
  const skin = skins.getCfgById(id);
  if (!skin) return undefined;
  return {
    name: skin.name,
    story: skin.story,
    picture: [BundleName.DIALOG, portraitOf(skin)],
    tip: TIP.SKIN,
    declineCaption: BTN.ONCE,
    take() {
      skins.addSkinIdById(id);
      skins.useSkinId(id);
    },
    decline: () => skins.addNextDomeSkin(id),
  };
}

function actionFind(id: number): Find | undefined {
  const actions = BuildActionMgr.inst;
  const action = actions.getCfgById(id);
  if (!action) return undefined;
  return {
    name: action.name,
    story: Utils.fmt(Lg.SKIN_EGG.NEW_ACTION, actions.getGroupName(action.group_id)),
    picture: [BundleName.REMOTE, `buildActionIcon/${id}`],
    tip: TIP.BUILD_ACTION,
    declineCaption: BTN.CANCEL,
    take() {
      actions.addCanUnlockById(id);
      actions.addUnlockById(id);
      actions.useSkin(action.group_id, id);
    },
  };
}
