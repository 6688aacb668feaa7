import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { setImmediate as promisesSettled } from 'node:timers/promises';
import { inspect } from 'node:util';
import { stage } from '../../src/engine/Stage';
import { Node } from '../../src/engine/tree/Node';
import { Res } from '../../src/foundation/define/Const';
import { FRAME_INTERVAL } from '../../src/foundation/define/LogicDefine';
import { UI } from '../../src/foundation/define/UIDefine';
import type { Events } from '../../src/foundation/events/EventMgr';
import { Evt } from '../../src/foundation/events/Evt';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import { appClient } from '../../src/lockstep/Client';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { NetMgr } from '../../src/net/NetMgr';
import type { OnlineScene } from '../../src/online_scene/OnlineScene';
import { RenderGame } from '../../src/online_scene/RenderGame';
import { registerComponents } from '../../src/start/components';
import { loadScene, loadStartBundle } from '../../src/ui/scenes';
import { ViewMgr } from '../../src/ui/views/ViewMgr';
import { digest } from './digest';
import type { Onlooker, Seat } from './Seat';

const BUILT = join(import.meta.dirname, '../../generated/public');
const PAST_THE_TUTORIAL = '{"guide":{"state":3}}';
const FRAME = 1 / 60;
const FRAMES_BETWEEN_LOOKS = 30;
const MOST_FRAMES_TO_RESULTS = 600;

/** The first thing that went wrong on the screen. The game survives what it throws, and reports it. */
let fault: string | undefined;

/**
 * The whole game in Node, which shows one member's match and does nothing else. It finds fault with a handler that throws
 * or changes the match, and with a scene that doesn't show what is there.
 */
export class MatchScreen implements Onlooker {
  private readonly heard = new Map<keyof Events, number>();
  private seat!: Seat;
  private frames = 0;

  /** With the second way of leaving, the player is gone in the middle of the step that has ended his match. */
  constructor(private readonly leaves: 'by the results' | 'in a step') {}

  /** Starts the game, once in a process, up to its menu. */
  static async turnOn(): Promise<void> {
    const store = new Map([['tekrpulo', PAST_THE_TUTORIAL]]);
    Object.assign(globalThis, {
      fetch: async (url: string) => new Response(await readFile(join(BUILT, url))),
      createImageBitmap: async () => ({}),
      localStorage: {
        getItem: (key: string) => store.get(key) ?? null,
        setItem: (key: string, text: string) => store.set(key, text),
        removeItem: (key: string) => store.delete(key),
      },
    });
    console.error = (...what) => {
      fault ??= what.map((each) => (typeof each === 'string' ? each : inspect(each))).join(' ');
    };
    // Without a screen, nothing waits until it is drawn.
    Object.assign(Node.prototype, { showWhole() {} });
    registerComponents();
    await loadStartBundle();
    loadScene('load');
    while (!sceneBoard() || !ViewMgr.inst.isShow(UI.MAIN_VIEW)) await pass();
    // The member's own front steps the match, and sends what he does.
    Object.assign(LogicMgr.inst, { update() {} });
    Object.assign(NetMgr.inst, { sendAction() {}, isRoomConnectOK: () => true });
  }

  begin(seat: Seat): void {
    this.seat = seat;
    const { core } = seat;
    const { inst: front } = LogicMgr;
    for (const key of [...ViewMgr.inst.getShowRecords()]) ViewMgr.inst.close(key);
    // The player leaves it, and the others' cores are still held against this one.
    Object.assign(core, { reset() {} });
    Object.assign(front, { realityCore: core, isNet: true, MAP_ID: 1 });
    seat.front.renderTimer.frameUpdate(() => front.renderTimer.update(FRAME_INTERVAL));
    appClient.fire(GameEvent.START_GAME);
    appClient.fire(Evt.START_GAME);
    complain();
  }

  /** The match waits for its scene. */
  async arrive(): Promise<void> {
    while (LogicMgr.inst.isNet && !sceneBoard()?.scene?.hasBegun) await pass();
  }

  /** Digests take their time: the first firings of each event are looked at, and then ever fewer. */
  hear<Key extends keyof Events>(event: Key, ...args: Events[Key]): void {
    const times = (this.heard.get(event) ?? 0) + 1;
    this.heard.set(event, times);
    const { core, hasWon } = this.seat;
    const before = Number.isInteger(Math.log2(times)) && digest(core);
    appClient.fire(event, ...args);
    if (before && digest(core) !== before) fault ??= `a handler of ${GameEvent[event]} has changed the match`;
    if (hasWon !== undefined && this.leaves === 'in a step') LogicMgr.inst.reset();
    complain();
  }

  frame(seconds: number): void {
    stage.step(seconds);
    if (++this.frames % FRAMES_BETWEEN_LOOKS === 0) fault ??= this.whatIsMissing();
    complain();
  }

  end(): void {
    if (this.seat.hasWon === undefined) LogicMgr.inst.reset();
    complain();
  }

  /** After the match: until the results have cleared it away. */
  async clear(): Promise<void> {
    for (let frames = 0; sceneBoard()?.scene; frames++) {
      if (frames > MOST_FRAMES_TO_RESULTS) throw new Error('the match has ended, and no results come');
      await pass();
    }
  }

  /** The match gives a freed index to the next who comes, so a scene that went by indexes would soon show too much. */
  private whatIsMissing(): string | undefined {
    const scene: OnlineScene | undefined = sceneBoard()?.scene;
    if (!scene || scene.game.isOver) return undefined;
    const { core } = this.seat;
    const { buildings, ghosts, game, field } = scene;
    const bars = field.bars.children.filter(({ name }) => name === Res.GHOST_INFO).length;
    const isWhole =
      buildings.drawn.size === core.buildings.count &&
      [...core.buildings].every((building) => buildings.nodeOf(building)) &&
      bars === core.monsters.count &&
      [...core.monsters].every((monster) => ghosts.nodeOf(game.cast.ghostOf(monster)));
    if (isWhole) return undefined;
    const shown = `${buildings.drawn.size} buildings and ${bars} ghosts`;
    return `frame ${core.frame}: of ${core.buildings.count} buildings and ${core.monsters.count} ghosts, ${shown} are shown`;
  }
}

async function pass(): Promise<void> {
  stage.step(FRAME);
  complain();
  await promisesSettled();
}

function complain(): void {
  if (!fault) return;
  const what = fault;
  fault = undefined;
  throw new Error(what);
}

const sceneBoard = (): RenderGame | undefined => stage.root.find('Canvas/gamenet')?.get(RenderGame);
