import { TextureSource } from 'pixi.js';
import type { GameConsole } from '../../src/engine/GameConsole';
import { Node } from '../../src/engine/tree/Node';
import { Motion } from '../../src/engine/tween/Motion';
import { SECONDS_FOR_GREAT_FALL } from '../../src/foundation/define/GameDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import { Handler } from '../../src/foundation/Handler';
import { DataMgr } from '../../src/foundation/save/DataMgr';
import type { GameDataRecord } from '../../src/foundation/save/GameDataRecord';
import { MapMgr } from '../../src/offline/map/MapMgr';
import type { ModeName } from '../../src/offline/namedModes';
import { ViewMgr } from '../../src/ui/views/ViewMgr';
import { Filming, passSeconds } from '../../tools/film/Filming';
import { type FilmedMatch, isFilmedMatch } from '../../tools/film/matches';

/** What is counted. Listeners and timers each have a handler. */
export const KINDS = { nodes: Node, listeners: Handler, tweens: Motion, textures: TextureSource };

const SECONDS_BETWEEN_DRAWINGS = 30;
/** By then every mode has had its fights, its dance or its eggs. */
const LONGEST_GAME_SECONDS = 180;
const SECONDS_OF_RESULTS = 3;
/** Toasts and the menu's entrance have ended by then. */
const SECONDS_IN_MENU = 10;

/** Each game begins with this record: a rising grade would bring new pictures, and other games. */
const record = structuredClone(DataMgr.inst.getGameData()) as GameDataRecord;

/** The steady player plays, sees the results, and goes back to the menu. A game that is still open counts as won. */
export async function play(game: GameConsole, mode: ModeName | FilmedMatch): Promise<void> {
  const views = ViewMgr.inst;
  DataMgr.inst.setGameData(structuredClone(record));
  const take = {
    mode,
    player: 'steady' as const,
    seed: '1',
    every: SECONDS_BETWEEN_DRAWINGS,
    until: LONGEST_GAME_SECONDS,
  };
  for await (const _ of new Filming(game, take).moments());
  if (!views.isShow(UI.RESULTS_VIEW)) {
    if (isFilmedMatch(mode)) views.show(UI.RESULTS_VIEW, true);
    else MapMgr.inst.rules.end('won');
  }
  // The results wait longest for a giant's fall. Then they open the grade, which can't be closed before it has come: it
  // would lie over the next game.
  await passSeconds(SECONDS_FOR_GREAT_FALL + SECONDS_OF_RESULTS);
  if (!views.isShow(UI.RESULTS_VIEW)) throw new Error(`a game of "${mode}" has come to no results`);
  game.draw();
  for (const key of [...views.getShowRecords()]) views.close(key);
  MapMgr.inst.reset();
  views.show(UI.MAIN_VIEW);
  game.step(SECONDS_IN_MENU);
}
