/*
 * Keeps a main menu's red dots and tags up to date. A dot is set once when the menu opens, then by
 * its event, and is worked out anew when the saved record is replaced. Tags stir on a shared timer
 * instead. `FullMarkers` adds its own dots on top of the parent's `open`, and all listeners and
 * timers are registered under the menu.
 */
import type { Node } from '../../engine/tree/Node';
import { stopTweens, tween } from '../../engine/tween/tween';
import { EventMgr } from '../../foundation/events/EventMgr';
import { Evt } from '../../foundation/events/Evt';
import { RECORD_REPLACED } from '../../foundation/save/DataMgr';
import { TimerMgr } from '../../foundation/time/TimerMgr';
import { BattlePassMgr } from '../../progression/pass/BattlePassMgr';
import { SkinMgr } from '../../progression/skins/SkinMgr';
import { FreeADMgr } from '../../progression/tickets/FreeADMgr';
import { SkinNameMgr } from '../../progression/titles/SkinNameMgr';
import { PetMgr } from '../../tables/PetMgr';
import { heartBreathe, reddotJump, reddotStopJump } from '../../ui/nodes/pulses';
import type { Menu } from './MainMenu';
import type { MainView } from './MainView';

const ATTENTION_SECONDS = 3;
/** No event tells that a pet can be raised, so the menu looks. */
const PET_SECONDS = 1;
const PULSE = { most: 0.8, least: 0.5 };
const SHAKE = { degrees: 5, seconds: 0.1, times: 2 };

type DotEvent = Evt.FREE_AD_REDDOT_VIS | Evt.SKIN_NAME_REDDOT_VIS | Evt.BATTLE_PASS_REDDOT_VIS;

/** A red dot that hops for as long as it shows. */
class RedDot {
  /**
   * The height to which a hop returns. It is read once, so a node moved after this would be put
   * back to its old place.
   */
  private readonly baseY: number;
  private isHopping = false;

  constructor(private readonly node: Node | undefined) {
    this.baseY = node?.y ?? 0;
  }

  setVisible(visible: boolean): void {
    if (!this.node) return;
    this.node.active = visible;
    // The same answer may come again and again, as from the loop over pets, and must not start the
    // hop afresh each time.
    if (visible === this.isHopping) return;
    this.isHopping = visible;
    // Stopping comes first in both cases, so a new hop starts from `baseY` and a hidden dot is
    // left there.
    reddotStopJump(this.node, this.baseY);
    if (visible) reddotJump(this.node);
  }
}

/** What draws the eye in a main menu: red dots where something waits, and tags that stir now and then. */
export class Markers {
  private readonly freeAd: RedDot;

  /** The dots must stand in their places by now. */
  constructor(private readonly menu: Menu) {
    this.freeAd = new RedDot(menu.ui.reddotFreeAd);
  }

  open(): void {
    this.follow(this.freeAd, Evt.FREE_AD_REDDOT_VIS, () => FreeADMgr.inst.haveReddot());
    this.showNewSkin();
    TimerMgr.inst.loop(ATTENTION_SECONDS, () => this.stir(), this.menu);
  }

  /**
   * Besides the timer, the menu calls this right after `openSkin`, so the tag needn't wait up to 3
   * seconds to change.
   */
  showNewSkin(): void {
    const { newSkin } = this.menu.ui;
    newSkin.active = SkinMgr.inst.hasHot();
    if (newSkin.active) shake(newSkin);
  }

  protected follow(dot: RedDot, event: DotEvent, waits: () => boolean): void {
    const look = (): void => dot.setVisible(waits());
    look();
    // This event brings no value for the dot, so `waits` is asked again, while the dot's own event
    // below carries the new state.
    EventMgr.inst.on(RECORD_REPLACED, look, this.menu);
    EventMgr.inst.on(event, (visible) => dot.setVisible(visible), this.menu);
  }

  protected stirNews(): void {
    shake(this.menu.ui.new);
  }

  private stir(): void {
    shake(this.menu.ui.hot);
    // In a `FullMarkers` this reaches the override, so one timer serves both menus.
    this.stirNews();
    this.showNewSkin();
  }
}

/** Also those of the titles, the pass and the collection. */
export class FullMarkers extends Markers {
  private readonly dots: Record<'skinName' | 'battlePass' | 'buildAction', RedDot>;

  constructor(private readonly view: MainView) {
    // `view` and `dots` are set only after this call, so the parent's constructor must not call
    // anything overridden here.
    super(view);
    const { ui } = view;
    // A dot whose node is missing does no harm, as `RedDot` accepts undefined and then ignores
    // `setVisible`.
    this.dots = {
      skinName: new RedDot(ui.imgSkinNameReddotFreeAd),
      battlePass: new RedDot(ui.imgBattlePassDot),
      buildAction: new RedDot(ui.btnBuildAction.child('_imgDot')),
    };
  }

  override open(): void {
    super.open();
    const { view, dots } = this;
    this.follow(dots.skinName, Evt.SKIN_NAME_REDDOT_VIS, () => SkinNameMgr.inst.hasDot());
    this.follow(dots.battlePass, Evt.BATTLE_PASS_REDDOT_VIS, () => BattlePassMgr.inst.hasDot());
    const lookAtPets = (): void => dots.buildAction.setVisible(PetMgr.inst.hasDot());
    lookAtPets();
    TimerMgr.inst.loop(PET_SECONDS, lookAtPets, view);
  }

  protected override stirNews(): void {
    const { ui } = this.view;
    shake(ui.newSkinName);
    // This replaces the parent's shake of `new`. Calling super as well would set two movements on
    // one node.
    heartBreathe(ui.new, PULSE.most, PULSE.least);
  }
}

function shake(node: Node): void {
  const { degrees, seconds, times } = SHAKE;
  // A tag can be shaken again before it has come to rest, and two tweens would fight over its
  // angle.
  stopTweens(node);
  const motion = tween(node);
  // The angles are absolute: 5, 0, -5, 0, at 0.1 seconds each, make a pass of 0.4 seconds that
  // ends upright, even if an earlier shake was cut off at a tilt.
  for (const angle of [degrees, 0, -degrees, 0]) motion.to(seconds, { angle });
  motion.repeat(times).start();
}
