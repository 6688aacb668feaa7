import { GameModeType } from '../../foundation/define/GameDefine';
import { Singleton } from '../../foundation/Singleton';
import type { Role } from '../actors/Role';

/** The offline game. Still to come: it does nothing yet. */
export class MapMgr extends Singleton {
  gameMode = GameModeType.NORMAL;
  /** Holds the game while a video plays. */
  isGamePause = false;
  /** The player's own sleeper, once a game is set up. */
  mine: Role | undefined;

  static get inst(): MapMgr {
    return MapMgr.getInstance();
  }

  get isGuideMode(): boolean {
    return this.gameMode === GameModeType.GUIDE;
  }

  setGameMode(mode: GameModeType): void {
    this.gameMode = mode;
  }

  update(_dt: number): void {}
}
