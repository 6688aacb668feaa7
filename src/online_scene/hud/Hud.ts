import { BossReward } from '../../game_scene/hud/BossReward';
import { Clocks } from '../../game_scene/hud/Clocks';
import { Counters } from '../../game_scene/hud/Counters';
import { Danger } from '../../game_scene/hud/Danger';
import { Heads } from '../../game_scene/hud/Heads';
import { HudButtons } from '../../game_scene/hud/HudButtons';
import { SeeThroughHud } from '../../game_scene/hud/SeeThroughHud';
import { Signs } from '../../game_scene/hud/Signs';
import { OnlinePart } from '../OnlinePart';
import { CampCounts } from './CampCounts';
import { CatchingUp } from './CatchingUp';
import { ColourRings } from './ColourRings';
import { Friends } from './Friends';
import { Goal } from './Goal';
import { MatchSigns } from './MatchSigns';
import { Night } from './Night';
import { Vote } from './Vote';
import { WaitingSign } from './WaitingSign';

/** What tells the player how the match stands, and the way out. The screen `GAME` holds it. */
export class Hud extends OnlinePart {
  readonly buttons = new HudButtons(this.scene, this);
  readonly danger = new Danger(this.scene);
  readonly counters = new Counters(this.scene);
  readonly clocks = new Clocks(this.scene);
  readonly night = new Night(this.scene);
  readonly heads = new Heads(this.scene);
  readonly camps = new CampCounts(this.scene);
  readonly friends = new Friends(this.scene);
  readonly colours = new ColourRings(this.scene);
  readonly bossReward = new BossReward(this.scene);
  readonly vote = new Vote(this.scene);
  readonly goal = new Goal(this.scene);
  readonly signs = new Signs(this.scene);
  readonly matchSigns = new MatchSigns(this.scene);
  readonly waiting = new WaitingSign(this.scene);
  readonly catchingUp = new CatchingUp(this.scene);
  readonly seeThrough = new SeeThroughHud(this.scene, this, () => [
    ...(this.friends.row ? [this.friends.row] : []),
    ...this.scene.skills.buttons,
  ]);

  override onStart(): void {
    // In the boss room the rewards have the row's place.
    const { below, besideChat, heads, headGhost } = this.heads.ui;
    if (this.core.isSingleBossMode) below.add(heads);
    if (this.core.isNoramleMode) besideChat.add(headGhost);
  }
}
