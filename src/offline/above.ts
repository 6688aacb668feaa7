import type { GuideMgr } from '../app/guide/GuideMgr';
import type { LogicMgr } from '../lockstep/LogicMgr';
import type { BuildActionMgr } from '../progression/buildActions/BuildActionMgr';
import type { SkinMgr } from '../progression/skins/SkinMgr';
import type { AudioMgr } from '../ui/audio/AudioMgr';
import type { GameUtils } from '../ui/nodes/GameUtils';
import type { FlashTextMgr } from '../ui/toasts/FlashTextMgr';
import type { ViewMgr } from '../ui/views/ViewMgr';
import type { MapMgr } from './map/MapMgr';

/** All that the offline game calls outside itself. It may not import these managers, because they import it. */
export interface AboveOffline {
  /** For who isn't handed it: the room lists, and the `inst` of its modules. */
  readonly MapMgr: MapMgr;
  readonly LogicMgr: Pick<LogicMgr, 'isNet' | 'hasMatch'>;
  readonly ViewMgr: Pick<ViewMgr, 'show' | 'close'>;
  readonly FlashTextMgr: Pick<typeof FlashTextMgr, 'toast'>;
  readonly AudioMgr: Pick<AudioMgr, 'play' | 'stopAllEffects'>;
  readonly GameUtils: Pick<typeof GameUtils, 'vibrateShort'>;
  readonly GuideMgr: Pick<GuideMgr, 'startId' | 'startGameGuide' | 'gotoSkip'>;
  readonly SkinMgr: SkinMgr;
  readonly BuildActionMgr: Pick<BuildActionMgr, 'canUnlockById' | 'addCanUnlockById'>;
}

/** Filled before anything runs, but after the modules are loaded: read it inside functions only. */
export let above: AboveOffline;

export function connectOffline(managers: AboveOffline): void {
  above = managers;
}
