/*
 * Looks for broken states of the running game after a touch and returns the first one as text, or
 * undefined. `check` reads the game's singletons directly: first amounts, then the field, then
 * states that have lasted too long, and on some touches the texts and places in the node tree. A
 * find ends the check, so the later steps are skipped that time. Durations are measured on the
 * phone's `seconds`, which advance with its frames, and the memory between checks lies in the
 * private fields of `Watch`.
 */
import { getCurrentProp } from '../../src/app/purse';
import { stage } from '../../src/engine/Stage';
import { Label } from '../../src/engine/text/Label';
import type { Node } from '../../src/engine/tree/Node';
import { Def } from '../../src/foundation/define/Const';
import { UI } from '../../src/foundation/define/UIDefine';
import { ItemKey, Value } from '../../src/foundation/save/DataDefine';
import { DataMgr } from '../../src/foundation/save/DataMgr';
import { GameDialog } from '../../src/game_scene/dialogs/GameDialog';
import { LogicMgr } from '../../src/lockstep/LogicMgr';
import { KeyMgr } from '../../src/menus/keys/KeyMgr';
import { NetMgr } from '../../src/net/NetMgr';
import { isRoomShown } from '../../src/net/rooms/roomScreens';
import { MapMgr } from '../../src/offline/map/MapMgr';
import { FreeADMgr } from '../../src/progression/tickets/FreeADMgr';
import { AudioMgr } from '../../src/ui/audio/AudioMgr';
import { ViewMgr } from '../../src/ui/views/ViewMgr';
import { findButton, pathOf } from './buttons';
import type { MoodyHost } from './MoodyHost';
import { isInMatch } from './OnlineMatch';
import type { Phone } from './Phone';

/** A state that may last for a moment, while something fades or loads, but not for longer than `seconds`. */
interface Passing {
  readonly fault: string;
  readonly seconds: number;
  /**
   * Call it once per check: some of these store what they saw, and a second call would compare
   * that reading with itself.
   */
  holds(): boolean;
}

const BEFORE_A_GAME = [
  UI.MAIN_VIEW,
  UI.MAIN_NO_NET_VIEW,
  UI.MATCH_VIEW,
  UI.MATCH_KING_VIEW,
  UI.SELECT_MAP,
  UI.KEY_VIEW,
  UI.SKIN_DEMO_VIEW,
];
const WAITED_FOR = [UI.PAUSE_VIEW, UI.FIX_DOOR, UI.AIRDROP, UI.SINGLE_SKILL, UI.SKIN_EGG];
/** The player's own match waits while he is at the code word, and catches up with the others' afterwards. */
const STOPS_A_MATCH = [UI.CONNECT_ERROR, UI.WRITEL_YRICS_VIEW];
const LONGEST_GAME_SECONDS = 3600;
/**
 * Finds a value that was printed by mistake, or a placeholder such as `{0}` that was not filled
 * in. It matches inside longer words too.
 */
const BROKEN_TEXT = /undefined|NaN|null|\[object|Infinity|\{\d\}/;
const TOUCHES_BETWEEN_READINGS = 10;

/** The open screens, without the tutorial's tip, which covers nothing. */
export function openDialogs(): UI[] {
  return ViewMgr.inst.getShowRecords().filter((key) => key !== UI.GUIDE_GAME_TIPS);
}

/** Everything that is counted, and kept from one start to the next. */
export function belongings(): [what: string, count: number][] {
  // A record that is undefined counts as empty and adds no lines.
  const byId = (what: string, counts: Record<string, number> = {}) =>
    Object.entries(counts).map(([id, count]): [string, number] => [`${what} ${id}`, count]);
  const { coin, diamond } = getCurrentProp();
  return [
    // Some are still due to whoever closes the game at its results.
    ['coin', coin + (DataMgr.inst.getValue(Value.COINS_DUE) ?? 0)],
    ['diamond', diamond],
    ['keys', KeyMgr.inst.getKeyPro()[0]],
    ['tickets', FreeADMgr.inst.getFreeAdCount()],
    ...byId('pieces', DataMgr.inst.getValue(Value.SKIN_PIECE)),
    ...byId('vouchers', DataMgr.inst.getValue(Value.PROP)),
    // Pet coins and vehicles.
    ...byId('item', DataMgr.inst.getValue(Value.ITEM, ItemKey.data)),
  ];
}

/** What must hold after every touch. */
export class Watch {
  private readonly map = MapMgr.inst;
  /**
   * When a state was first seen to hold without a break, by the identity of its entry in
   * `passing`.
   */
  private readonly since = new Map<Passing, number>();
  private touches = 0;
  private lastScreens = '';
  private lastFrame = 0;

  /**
   * The order decides which fault is told when several are overdue. The functions read `host` and
   * `map` when they are called, not while this list is built.
   */
  private readonly passing: readonly Passing[] = [
    {
      fault: 'the game stands still, and waits for no dialog and no video',
      seconds: 10,
      holds: () => this.isInGame && !this.map.isRunning && !openDialogs().length && !this.host.owesVideo,
    },
    {
      fault: 'the game has ended, and no results come',
      seconds: 30,
      holds: () => this.map.hasEnded && !openDialogs().length,
    },
    {
      fault: 'there is nothing to tap',
      seconds: 30,
      holds: () => !this.map.isRunning && !isMatchOn() && !findButton(),
    },
    {
      fault: 'there is neither a screen nor a game',
      seconds: 10,
      holds: () => !this.map.hasStarted && !openDialogs().length,
    },
    {
      fault: 'no tap leads away from these screens',
      seconds: 200,
      // `haveScreensChanged` stands first so that it runs on each call and its memory stays
      // current, in online matches too. Any change of the open screens starts the 200 seconds
      // again.
      holds: () => !this.haveScreensChanged() && openDialogs().length > 0 && !LogicMgr.inst.isNet,
    },
    {
      fault: 'a room screen is open, and the player is in no room',
      seconds: 30,
      holds: () => isRoomShown() && !NetMgr.inst.roomid,
    },
    {
      fault: 'a room screen is open over a match',
      seconds: 5,
      holds: () => isRoomShown() && LogicMgr.inst.isPlay,
    },
    {
      fault: 'the online match stands still',
      seconds: 60,
      // Outside a match the frame is not read, so the first check of a new one compares with the
      // last frame remembered from before.
      holds: () => isInMatch() && !this.hasMatchGoneOn() && !STOPS_A_MATCH.some((key) => openDialogs().includes(key)),
    },
    {
      fault: 'the game runs behind a dialog that it should wait for',
      seconds: 0,
      holds: () => this.map.isRunning && WAITED_FOR.some((key) => ViewMgr.inst.getUI(key)?.active),
    },
    {
      fault: "a game's dialog has outlasted it",
      seconds: 0,
      holds: () =>
        this.map.gameMode === Def.INVALID &&
        !LogicMgr.inst.isNet &&
        openDialogs().some((key) => key === UI.PAUSE_VIEW || ViewMgr.inst.getView(key) instanceof GameDialog),
    },
    {
      fault: 'the sound is still held for a video',
      seconds: 10,
      holds: () => AudioMgr.inst.isShowVideo && !this.host.owesVideo,
    },
    {
      fault: 'a button still waits for a video that is over',
      seconds: 10,
      holds: () => !this.host.owesVideo && isShown('VideoWaiting', stage.root),
    },
    {
      fault: 'the player walks by himself',
      seconds: 0,
      holds: () => Boolean(this.map.isRunning && !this.map.isDancing && this.map.mine?.v),
    },
    {
      fault: 'the match stands still, and waits for no puzzle and no results',
      seconds: 15,
      // With no screen open at all `every` is true as well, so an empty list also counts as
      // standing still.
      holds: () => isInMatch() && !isMatchOn() && openDialogs().every((key) => key === UI.GAME),
    },
    {
      fault: 'the screen of a match has outlasted it',
      seconds: 0,
      // A view that doesn't exist gives undefined, which the comparison turns into false.
      holds: () => !LogicMgr.inst.isNet && ViewMgr.inst.getView(UI.GAME)?.node.active === true,
    },
    {
      fault: 'an offline game and a match are on at once',
      seconds: 0,
      holds: () => isMatchOn() && this.map.hasStarted,
    },
    { fault: 'the game finds no end', seconds: 0, holds: () => this.map.getGameTime() > LONGEST_GAME_SECONDS },
    {
      fault: 'a menu lies over the game',
      seconds: 0,
      holds: () => (this.isInGame || isMatchOn()) && BEFORE_A_GAME.some((key) => ViewMgr.inst.isShow(key)),
    },
  ];

  constructor(
    private readonly phone: Phone,
    private readonly host: MoodyHost,
  ) {}

  /** What is wrong, if anything. */
  check(): string | undefined {
    // True at the 10th, 20th, 30th check and so on, because walking the whole tree costs far more
    // than the other steps.
    const readsTree = ++this.touches % TOUCHES_BETWEEN_READINGS === 0;
    return (
      this.checkPurses() ?? this.checkField() ?? this.checkWayOn() ?? (readsTree ? brokenNode(stage.root) : undefined)
    );
  }

  private get isInGame(): boolean {
    return this.map.hasStarted && !this.map.hasEnded;
  }

  private checkPurses(): string | undefined {
    const { map } = this;
    const amounts: (readonly [string, number])[] = [
      ...belongings(),
      ["the ghost's coins", map.actions.getGhostCoin()],
      ...map.players.flatMap(({ roleIndex, coin, energy }): [string, number][] => [
        [`coins of sleeper ${roleIndex}`, coin],
        [`energy of sleeper ${roleIndex}`, energy],
      ]),
    ];
    // `isFinite` also refuses NaN and undefined, which a plain `amount < 0` would let through. A
    // purse of -5 coins comes out as "coin: -5".
    const wrong = amounts.find(([, amount]) => !(Number.isFinite(amount) && amount >= 0));
    return wrong?.join(': ');
  }

  private checkField(): string | undefined {
    const { map } = this;
    if (!this.isInGame) return undefined;
    // The list of buildings and the lookup by cell must agree: a building has to be the very
    // object found at its own x and y.
    const astray = map.getBuildingAll().find((building) => map.getBuilding(building.x, building.y) !== building);
    if (astray) return `a building without a cell: ${astray.config.name} at ${astray.x},${astray.y}`;
    // The ghost goes first if the player has one. With neither figure there is no position to
    // test.
    const figure = map.mineGhost ?? map.mine;
    if (figure && !map.board.has(map.cellOf(figure))) return `the player is off the map, at ${figure.x},${figure.y}`;
    return undefined;
  }

  private checkWayOn(): string | undefined {
    const { seconds } = this.phone;
    for (const state of this.passing) {
      // One check that finds the state gone forgets its start. For a limit of 15 seconds first
      // seen at 100, a check at 115 is still silent and one at 115.5 tells the fault. A limit of 0
      // therefore needs two checks with game time between them. The start is kept after a report,
      // so the fault returns while the state holds.
      if (!state.holds()) this.since.delete(state);
      else if (!this.since.has(state)) this.since.set(state, seconds);
      else if (seconds - (this.since.get(state) ?? seconds) > state.seconds) return state.fault;
    }
    return undefined;
  }

  private hasMatchGoneOn(): boolean {
    const before = this.lastFrame;
    // Without a `realityCore` the frame counts as 0, so a match that has none yet looks as if it
    // stood still.
    this.lastFrame = LogicMgr.inst.realityCore?.frame ?? 0;
    return this.lastFrame !== before;
  }

  private haveScreensChanged(): boolean {
    const before = this.lastScreens;
    this.lastScreens = openDialogs().join();
    return this.lastScreens !== before;
  }
}

function isMatchOn(): boolean {
  return LogicMgr.inst.isPlay;
}

function isShown(name: string, node: Node): boolean {
  // An inactive node hides its whole branch, so a match below it doesn't count.
  return node.active && (node.name === name || node.children.some((child) => isShown(name, child)));
}

function brokenNode(node: Node): string | undefined {
  // One NaN or infinite part makes the sum not finite, so a single test covers all four numbers.
  if (!Number.isFinite(node.x + node.y + node.scaleX + node.opacity))
    return `${pathOf(node)} has lost its place or size`;
  const text = node.get(Label)?.text;
  if (text && BROKEN_TEXT.test(text)) return `${pathOf(node)} reads "${text}"`;
  for (const child of node.children) {
    // Inactive children are skipped with all below them, so a text that is not yet filled in may
    // wait there.
    const broken = child.active && brokenNode(child);
    if (broken) return broken;
  }
  return undefined;
}
