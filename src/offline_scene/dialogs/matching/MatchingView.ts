/*
 * Adds a seat on the roof for the ghost, and a button for changing sides, to the common matching
 * screen. refresh puts the player on the roof when he hunts and covers the seat otherwise. The
 * base class calls onFull after the last arrival, and there a ghost takes the seat unless the
 * player plays it himself. onReady hides the button, and from then on the side is fixed.
 */
import { BundleName } from '../../../foundation/define/Const';
import { ghostNumberOf, RULES } from '../../../foundation/define/GameDefine';
import { Lg } from '../../../foundation/define/Language';
import type { UI } from '../../../foundation/define/UIDefine';
import { LoadMgr } from '../../../foundation/loading/LoadMgr';
import { randArray } from '../../../foundation/utils/picks';
import { canSwitchSide, skinToPlay, switchSide } from '../../../offline/orders/start';
import { MatchingMgr } from '../../../tables/MatchingMgr';
import { CompUtils } from '../../../ui/nodes/CompUtils';
import type { Binding } from '../../../ui/views/binding';
import { MatchingScreen } from './MatchingScreen';
import { Seat } from './Seat';

const PLAIN_SKIN = 1;

/** The matching screen with the ghost on the roof. In the double mode the player may take its place. */
export class MatchingView extends MatchingScreen<UI.MATCH_VIEW> {
  static readonly viewName = 'game/MatchingView';

  declare ui: Binding<'game/MatchingView'>;
  protected readonly secondsToStart = 0.5;
  private roof!: Seat;

  protected override onCreate(): void {
    super.onCreate();
    const { itemBoss, itemBossIcon, imgitemBossNo, labWhat, btnSwitch } = this.ui;
    this.roof = new Seat(itemBoss, itemBossIcon, imgitemBossNo, labWhat);
    this.updateVideoIcon(btnSwitch);
  }

  protected override initButton(): void {
    super.initButton();
    this.addClick(this.ui.btnSwitch, this.onSwitch);
  }

  protected override refresh(): void {
    super.refresh();
    const { map, ui } = this;
    this.roof.clear();
    if (map.isHunting) this.roof.show(Lg.MYSELF, portraitOf(ghostNumberOf(skinToPlay(map))));
    ui.btnSwitch.active = canSwitchSide(map);
    LoadMgr.inst.setSprite(ui.btnSwitch, BundleName.COMMON, map.isGhostState ? 'button/green' : 'button/red');
    CompUtils.setLabel(ui.labBtnSwitch, map.isGhostState ? Lg.MATCHING.BE_SLEEPER : Lg.MATCHING.BE_GHOST);
  }

  protected override onReady(): void {
    this.ui.btnSwitch.active = false;
    super.onReady();
    // This has to follow super.onReady, which calls makeActors, so that the portraits match the
    // ghosts of this game.
    for (const { skin } of this.map.ghostList) Seat.preload(portraitOf(skin));
  }

  protected override onFull(): void {
    const { map } = this;
    if (map.traits.playsGhost) return;
    // Where they come in waves, one stands for all, whether or not the first wave has been made yet.
    const ghost = map.isSingleType ? undefined : randArray(map.ghostList);
    // In the single type there is no ghost to copy, so the name is drawn from the table and the
    // skin is the dream's or the plain one, which gives role/boss_1.
    const { name, skin } = ghost ?? {
      name: MatchingMgr.inst.getRandName(),
      skin: map.traits.isDream ? RULES.dreamSkin : PLAIN_SKIN,
    };
    this.roof.show(name, portraitOf(skin));
  }

  private onSwitch(): void {
    this.opening.video(this.ui.btnSwitch, () => {
      // He may have tapped on "ready" while the video was loading.
      if (this._isReady) return false;
      switchSide(this.map);
      // The change of side shows in several places: the player's portrait moves between his seat
      // and the roof, and the button gets another colour and text.
      this.refresh();
    });
  }
}

/**
 * Not the function of the same name beside MatchingScreen: that one looks up a role's skin, while
 * this one puts the number straight into the path.
 */
function portraitOf(skin: number): string {
  return `role/boss_${skin}`;
}
