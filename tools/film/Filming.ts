import type { GameConsole } from '../../src/engine/GameConsole';
import { Visual } from '../../src/engine/picture/Visual';
import { stage } from '../../src/engine/Stage';
import type { Node } from '../../src/engine/tree/Node';
import { Res } from '../../src/foundation/define/Const';
import { UI } from '../../src/foundation/define/UIDefine';
import { RandUtil } from '../../src/foundation/utils/RandUtil';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { MapMgr } from '../../src/offline/map/MapMgr';
import type { ModeName } from '../../src/offline/namedModes';
import { noVideo } from '../../src/offline/orders/player';
import { leadIntoGame } from '../../src/offline_scene/dialogs/matching/leadIntoGame';
import { Map as MapView } from '../../src/offline_scene/Map';
import type { OfflineScene } from '../../src/offline_scene/OfflineScene';
import { quickLoad } from '../../src/offline_scene/quickStart';
import { ViewMgr } from '../../src/ui/views/ViewMgr';
import type { Nest } from '../players/buttons';
import type { PlayerName } from '../players/names';
import { Player } from '../players/Player';
import { scriptOf } from '../players/scripts';
import { castMatch } from './castMatch';
import { type FilmedMatch, isFilmedMatch } from './matches';

export interface Take {
  readonly mode: ModeName | FilmedMatch;
  readonly player: PlayerName;
  readonly seed: string;
  /** Seconds between two pictures, and until the film ends at the latest. */
  readonly every: number;
  readonly until: number;
  /** Nothing before this second is drawn. */
  readonly from?: number;
}

const FRAME = 1 / 60;
/** The first picture shows the run for the beds. */
const FIRST_PICTURE_SECONDS = 1;
/** How long a screen takes to come in. */
const DIALOG_SECONDS = 2;
const ENDING_SECONDS = 2.5;
const FRAMES_TO_SHOW = 3;
const DECODING = { ms: 10, tries: 500 };
/** It is a screen, but no dialog. */
const HUD_OF_MATCH = UI.GAME;
const ENDINGS = [UI.RESULTS_VIEW, UI.RESULT_ANI_VIEW];

/** The button that costs no video, in the dialogs that don't just close. */
const FREE_CHOICE: { readonly [Key in UI]?: string } = {
  [UI.SPECIALSKILL_SELECT_VIEW]: 'btnUpgrade',
  [UI.SINGLE_SKILL]: 'btnNormal',
  [UI.INSIDER_TIPS]: 'btnGo',
};

/** Runs in the game's page: a scripted player plays on the real scene, and nothing is drawn between the pictures. */
export class Filming {
  private readonly map = MapMgr.inst;
  private readonly views = ViewMgr.inst;
  private seconds = 0;
  private hasTipsShown = false;

  constructor(
    private readonly game: GameConsole,
    private readonly take: Take,
  ) {}

  /** Plays on to the next moment that is worth a picture, draws it, and gives its caption. */
  async *moments(): AsyncGenerator<string> {
    const { take } = this;
    const { from = 0 } = take;
    const play = await this.begin();
    let nextPicture = Math.max(from, FIRST_PICTURE_SECONDS);
    while (this.seconds < take.until) {
      const screen = this.newScreen();
      if (screen !== undefined) {
        await this.letOpen(screen);
        // The results open the grade above themselves. They get their own picture when that has been closed.
        const shown = this.newScreen() ?? screen;
        if (this.seconds >= from) yield this.draw(`${this.clock} ${UI[shown]}`);
        if (ENDINGS.includes(shown)) return;
        this.answer(shown);
      } else if (this.seconds >= nextPicture) {
        nextPicture = (Math.floor(this.seconds / take.every) + 1) * take.every;
        yield this.draw(this.clock);
      }
      this.frame();
      play();
    }
    yield this.draw(this.clock);
  }

  /** Gives what the players do in every frame. */
  private async begin(): Promise<() => void> {
    const { map, take } = this;
    this.game.step(0);
    // What the game throttles by the wall's clock happens as often as it would for a player.
    const began = Date.now();
    Date.now = () => began + Math.round(this.seconds * 1000);
    RandUtil.seed = take.seed;
    if (isFilmedMatch(take.mode)) return castMatch(take.mode, take.player === 'beginner' ? 'beginner' : 'steady');
    await quickLoad(take.mode);
    leadIntoGame(map);
    const player = new Player(map, scriptOf(take.player, map, nestOf(shownScene())));
    return () => {
      if (map.hasStarted) player.update(FRAME);
    };
  }

  private get clock(): string {
    const seconds = Math.floor(this.seconds);
    return `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;
  }

  /** A page of pictures that comes later is decoded when it is first drawn, and shows from then on. */
  private async draw(caption: string): Promise<string> {
    const goOn = holdMatch();
    this.game.step(0);
    for (let tries = 0; tries < DECODING.tries && awaitsPictures(stage.root); tries++) {
      await new Promise((resolve) => setTimeout(resolve, DECODING.ms));
    }
    // Their pictures reach the graphics card in pieces, and figures show in the frame after the last one.
    for (let frame = 0; frame < FRAMES_TO_SHOW || isOpening(stage.root); frame++) {
      await new Promise((resolve) => setTimeout(resolve));
      stage.step(0);
      this.game.step(0);
    }
    goOn();
    return caption;
  }

  private frame(): void {
    stage.step(FRAME);
    this.seconds += FRAME;
  }

  /** The guide's tips stay while the player goes on, and count once. */
  private newScreen(): UI | undefined {
    this.hasTipsShown &&= this.views.isShow(UI.GUIDE_GAME_TIPS);
    const screens = this.views.getShowRecords().filter((key) => key !== HUD_OF_MATCH);
    return screens.findLast((key) => key !== UI.GUIDE_GAME_TIPS || !this.hasTipsShown);
  }

  private letOpen(screen: UI): Promise<void> {
    return passSeconds(ENDINGS.includes(screen) ? ENDING_SECONDS : DIALOG_SECONDS, () => this.frame());
  }

  /** As a player who watches no videos. */
  private answer(screen: UI): void {
    const { views } = this;
    if (screen === UI.GUIDE_GAME_TIPS) {
      this.hasTipsShown = true;
      return;
    }
    const choice = FREE_CHOICE[screen];
    if (choice && views.getTopUI() === screen) this.game.tap(choice);
    else if (views.isShow(screen)) views.getView(screen)?.onClose();
    if (views.isShow(screen)) views.close(screen);
  }
}

/** A match steps once in every frame, even in one that takes no time: with each picture it would become another one. */
function holdMatch(): () => void {
  const front = LogicMgr.inst;
  front.update = () => {};
  return () => {
    // The class's own is below.
    Reflect.deleteProperty(front, 'update');
  };
}

/**
 * No time passes while a screen loads, or another one that it opens: a seed gives the same game on a slow machine, and
 * every open screen can be closed afterwards.
 */
export async function passSeconds(seconds: number, frame = (): void => stage.step(FRAME)): Promise<void> {
  const views = ViewMgr.inst;
  const isLoading = (): boolean => !views.getShowRecords().every((key) => views.existsUI(key));
  for (let frames = Math.round(seconds / FRAME); frames > 0; frames--) {
    while (isLoading()) await new Promise((resolve) => setTimeout(resolve));
    frame();
  }
}

function awaitsPictures(node: Node): boolean {
  return node.live && (node.get(Visual)?.awaitedPage() !== undefined || node.children.some(awaitsPictures));
}

/** A window that still waits for its texts and pictures isn't drawn. It loses its patience by itself. */
function isOpening(node: Node): boolean {
  return node.live && (node.wholeUntil !== null || node.children.some(isOpening));
}

export function shownScene(): OfflineScene {
  const scene = stage.scene?.child('game')?.get(MapView)?.scene;
  if (!scene) throw new Error('no game is shown');
  return scene;
}

function nestOf({ map, field, features }: OfflineScene): Nest {
  const isWaiting = (node: Node): boolean => {
    if (node.name !== Res.EGGNODE || !node.hears('touchend')) return false;
    // An egg's node stands on the lower edge of its cell.
    return !map.getBuilding(map.indexX(node.x), map.indexY(node.y + 1));
  };
  return {
    eggTaps: () => field.game.children.filter(isWaiting).map((egg) => () => egg.emit('touchend')),
    tapSuperEgg: () => features.eggs.onSuperEgg(noVideo),
  };
}
