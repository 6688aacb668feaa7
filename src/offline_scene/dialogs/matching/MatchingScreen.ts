/*
 * Seats the players of an offline game one after another while the map loads, and then leads into
 * the game. onReady makes the actors, starts the chain of timers that runs between awaitNext and
 * onRandReady, and fires LOAD_MAP; onMapLoaded notes when the loading is over. onCountDown looks
 * once a second whether both are done, and only then answers the opening with leadIntoGame.
 * Subclasses set the delay before the start and can extend refresh, onReady and onFull.
 */
import { GuideMgr } from '../../../app/guide/GuideMgr';
import type { Node } from '../../../engine/tree/Node';
import { BundleName, Mp3Key, SKIN_TYPE } from '../../../foundation/define/Const';
import { MYINDEX, type SkinIndex } from '../../../foundation/define/GameDefine';
import { Lg } from '../../../foundation/define/Language';
import { UI } from '../../../foundation/define/UIDefine';
import { EventMgr } from '../../../foundation/events/EventMgr';
import { Evt } from '../../../foundation/events/Evt';
import { LoadMgr } from '../../../foundation/loading/LoadMgr';
import { RECORD_REPLACED } from '../../../foundation/save/DataMgr';
import { TimerMgr } from '../../../foundation/time/TimerMgr';
import { mainMenuKey } from '../../../menus/modes/startRoad';
import { MapMgr } from '../../../offline/map/MapMgr';
import { makeActors, skinToPlay } from '../../../offline/orders/start';
import { SkinMgr } from '../../../progression/skins/SkinMgr';
import { AudioMgr } from '../../../ui/audio/AudioMgr';
import { CompUtils } from '../../../ui/nodes/CompUtils';
import { BaseView } from '../../../ui/views/BaseView';
import { ViewMgr } from '../../../ui/views/ViewMgr';
import { leadIntoGame } from './leadIntoGame';
import { Seat } from './Seat';

/** The player needn't wait for himself. */
const SECONDS_WHEN_ALONE = 0.05;
const MOST_SECONDS_FOR_A_ROOMMATE = 2;

/** Before an offline game: the roommates arrive one by one, and meanwhile the map is loaded. */
export abstract class MatchingScreen<Key extends UI> extends BaseView<'ui/game/MatchingKingView', Key> {
  /** How long everybody can be looked at before the screen closes. */
  protected abstract readonly secondsToStart: number;
  protected readonly map = MapMgr.inst;
  /** The sleepers are made and the map is asked for. */
  protected _isReady = false;
  /**
   * Filled in onCreate. A seat has the same index as its player in map.players.
   */
  private seats: Seat[] = [];
  /** The next sleeper to arrive. */
  private loadIndex = 0;
  private _matchTime = 0;
  private _loadingOver = false;

  override onClose(): void {
    this.onBack();
  }

  protected override onCreate(): void {
    // Ends at the first number without a role node, so the slots must be numbered from 1 without a
    // gap.
    for (let slot = 1; this.entries[`role${slot}`]; slot++) {
      const part = (name: string): Node => this.entries[`${name}${slot}`] as Node;
      this.seats.push(new Seat(part('role'), part('icon'), part('imgNo'), part('labName')));
    }
  }

  protected override initButton(): void {
    this.addClick(this.ui.btnReady, this.onReady);
  }

  protected override initEvent(): void {
    EventMgr.inst.on(Evt.LOADMAP_OVER, this.onMapLoaded, this);
    EventMgr.inst.on(RECORD_REPLACED, this.showWayOut, this);
  }

  protected override onInit(): void {
    this.loadIndex = 0;
    this._matchTime = 0;
    this._loadingOver = false;
    this._isReady = false;
    // A menu may have made the sleepers already, but until they are made here the player can still change sides.
    this.map.players = [];
    this.showWayOut();
    this.showTime();
    this.showReady();
    this.refresh();
    TimerMgr.inst.loop(1, this.onCountDown, this);
    // Where the sides can't be switched, the screen doesn't wait for the button. This stays last,
    // because onReady builds on the state reset above.
    if (!this.map.traits.canSwitchSide) this.onReady();
  }

  /** Nobody has come yet but the player. */
  protected refresh(): void {
    const { map } = this;
    for (const [index, seat] of this.seats.entries()) {
      // In the single type only the player's own seat is shown.
      seat.node.active = index === MYINDEX || !map.isSingleType;
      seat.clear();
    }
    this.ui.trangle.active = !map.isHunting;
    // A hunting player is no sleeper, so his seat stays covered here; MatchingView shows him on
    // the roof instead.
    if (!map.isHunting) this.seats[MYINDEX]?.show(Lg.MYSELF, portraitOf(skinToPlay(map)));
  }

  protected onReady(): void {
    // A second run would make the actors again and start another chain of arrivals beside the
    // first.
    if (this._isReady) return;
    this._isReady = true;
    this.showReady();
    makeActors(this.map);
    for (const { skinIndex } of this.map.players) Seat.preload(portraitOf(skinIndex));
    this.awaitNext();
    EventMgr.inst.fire(Evt.LOAD_MAP);
  }

  /** The last sleeper has arrived. */
  protected onFull(): void {}

  private get isFull(): boolean {
    // The index counts those who have arrived: with a playerCount of 4 it goes from 3 to 4 when
    // the last one comes.
    return this.loadIndex >= this.map.playerCount;
  }

  private awaitNext(): void {
    // Math.random() stays below 1, so the wait is above 0 and at most 2 seconds: a draw of 0.25
    // gives 1.5.
    const seconds = this.map.isSingleType ? SECONDS_WHEN_ALONE : MOST_SECONDS_FOR_A_ROOMMATE * (1 - Math.random());
    TimerMgr.inst.once(seconds, this.onRandReady, this);
  }

  private onRandReady(): void {
    const role = this.map.players[this.loadIndex];
    if (role) this.seats[this.loadIndex]?.show(role.name, portraitOf(role.skinIndex));
    // It moves on even when no player or seat was found, or the chain would never reach its end.
    this.loadIndex++;
    AudioMgr.inst.play(false, Mp3Key.ROLE_ENTER);
    if (this.isFull) this.onFull();
    else this.awaitNext();
  }

  private onMapLoaded(): void {
    this._loadingOver = true;
    // He'll be asked when he lies down, and that moment has enough to do.
    ViewMgr.inst.prepare(UI.DREAM_START);
  }

  private onCountDown(): void {
    if (this.isFull && this._loadingOver) {
      // secondsToStart has to stay below the 1 second of this loop, which is not stopped here.
      // With 0.3 or 0.5 the answer is due before the next tick; with a longer wait, that tick
      // would set a second timer.
      TimerMgr.inst.once(this.secondsToStart, () => this.opening.answer(() => leadIntoGame(this.map)), this);
      return;
    }
    this._matchTime++;
    this.showTime();
  }

  private onBack(): void {
    // The close button is hidden in this case too, but onClose can be called without it.
    if (GuideMgr.inst.holdsPlayer) return;
    this.opening.answer(() => {
      ViewMgr.inst.show(mainMenuKey());
      this.map.reset();
    });
  }

  private showWayOut(): void {
    this.ui.btnClose.active = !GuideMgr.inst.holdsPlayer;
  }

  private showTime(): void {
    CompUtils.setLabel(this.ui.labTime, `${this._matchTime}s`);
  }

  private showReady(): void {
    const { btnReady } = this.ui;
    const look = this._isReady ? 'button/purple/large' : 'button/orange/large';
    LoadMgr.inst.setSprite(btnReady, BundleName.COMMON, look);
    CompUtils.setLabel(btnReady.child('_label'), this._isReady ? Lg.MATCHING.IS_READY : Lg.MATCHING.READY);
  }
}

function portraitOf(index: SkinIndex): string {
  // A skin without a resource index gets picture 1.
  return `role/${SkinMgr.inst.getSkinResIndex(SKIN_TYPE.ROLE, index) ?? 1}`;
}
