import { attempt } from '../engine/host/report';
import type { Point } from '../engine/tree/geometry';
import type { Node } from '../engine/tree/Node';
import { BundleName } from '../foundation/define/Const';
import { LoadMgr } from '../foundation/loading/LoadMgr';
import { inTurns } from '../foundation/tasks/inTurns';
import { type Binding, bind, type PrefabName } from '../ui/views/binding';
import { BuildingTaps } from './buildings/BuildingTaps';
import { CellScenes } from './buildings/CellScenes';
import { DoorSlides } from './buildings/DoorSlides';
import { Earnings } from './buildings/Earnings';
import { ShownBuildings } from './buildings/ShownBuildings';
import { CellMarks } from './CellMarks';
import { Controls } from './Controls';
import { Camera } from './field/Camera';
import { Field } from './field/Field';
import type { Glow } from './field/NightLight';
import { GameSounds } from './GameSounds';
import { Ground } from './Ground';
import { GhostDeeds } from './ghosts/GhostDeeds';
import { ShownGhosts } from './ghosts/ShownGhosts';
import { LastBlow } from './LastBlow';
import { Obstacles } from './Obstacles';
import { Overlays } from './Overlays';
import type { PlayedGame } from './PlayedGame';
import type { RoomView } from './roomView';
import type { ScenePart } from './ScenePart';
import { Decoy } from './skills/Decoy';
import { Spirits } from './skills/Spirits';
import { Pets } from './sleepers/Pets';
import { Sleepers } from './sleepers/Sleepers';

/** What a scene is given. Its parts ask for it when they are made, which is before its own constructor goes on. */
class BareScene<Game extends PlayedGame> {
  constructor(
    readonly game: Game,
    /** What stays in its place on the screen. It shows from the start of the game. */
    readonly ui: Node,
    readonly tileSkin: number,
  ) {}
}

/**
 * All that is on the screen in one game. Its parts are made when the map is loaded and end with the game, and with them
 * their nodes, listeners and timers: nothing has to be put back for the next one. Each game derives its own scene, which
 * adds the parts that only it has; then it has to begin.
 */
export abstract class Scene<Game extends PlayedGame = PlayedGame> extends BareScene<Game> {
  readonly house = this.game.house;
  readonly field = new Field();
  readonly camera = new Camera(this.field.node, this.house);
  /** Each part enters itself here. They take their turns in the order in which they were made. */
  readonly parts: ScenePart[] = [];
  /** Coloured lights that stay all night. */
  readonly glows: Glow[] = [];
  /** Where the player's coins and energy are counted. */
  readonly purse: { coin?: Node; energy?: Node } = {};
  /** What the HUD has over the field, besides its buttons: along the top edge, and lower. Its parts enter it. */
  readonly plates: { readonly top: Node[]; readonly lower: Node[] } = { top: [], lower: [] };
  /** The bubble with a ghost's last words. Toasts keep off it while it shows. */
  speech: Node | undefined;
  private state: 'made' | 'begun' | 'over' = 'made';

  readonly controls = new Controls(this);
  readonly ground = new Ground(this);
  readonly lastBlow = new LastBlow(this);
  readonly buildings = new ShownBuildings(this);
  readonly taps = new BuildingTaps(this);
  readonly earnings = new Earnings(this);
  readonly doorSlides = new DoorSlides(this);
  readonly cellMarks = new CellMarks(this);
  readonly obstacles = new Obstacles(this);
  readonly sleepers = new Sleepers(this);
  readonly ghosts = new ShownGhosts(this);
  readonly ghostDeeds = new GhostDeeds(this);
  readonly sounds = new GameSounds(this);
  readonly pets = new Pets(this);
  readonly spirits = new Spirits(this);
  readonly overlays = new Overlays(this);
  readonly cellScenes = new CellScenes(this);
  readonly decoy = new Decoy(this);

  constructor(game: Game, root: Node, ui: Node, tileSkin: number) {
    super(game, ui, tileSkin);
    root.add(this.field.node).siblingIndex = 0;
  }

  /** Whom the camera keeps in its middle. */
  get followed(): Readonly<Point> | undefined {
    return this.game.steered;
  }

  /** Puts a prefab of the bundle "game" among what stays on the screen, and gives its nodes. Later ones lie above. */
  mount<Name extends PrefabName>(name: Name): Binding<Name> {
    return bind<Name>(this.ui.add(this.make(name)));
  }

  /** A new node from a prefab of the bundle "game", which is at hand since the loading page. */
  make(name: PrefabName): Node {
    let made: Node | undefined;
    LoadMgr.inst.loadPrefab(BundleName.GAME, name, (node) => (made = node));
    if (!made) throw new Error(`the prefab "${name}" is not at hand`);
    return made;
  }

  /** The camera stays with this view of the player's room: what lies over it can move aside. */
  makeWay(_view: Readonly<Point>, _room?: RoomView): void {}

  start(): void {
    this.ui.active = true;
    this.ui.showWhole();
    this.tellParts((part) => part.onStart());
  }

  lateUpdate(dt: number): void {
    if (this.state !== 'begun') return;
    for (const part of this.parts) part.lateUpdate(dt);
  }

  end(): void {
    this.state = 'over';
    this.tellParts((part) => part.end());
    this.field.node.destroy();
    this.ui.active = false;
    for (const piece of [...this.ui.children]) piece.destroy();
  }

  /** Behind a cover: one part after the other, so that the cover goes on moving. */
  async beginInTurns(): Promise<void> {
    const isOver = (): boolean => this.state === 'over';
    await inTurns(this.beginning(), isOver);
    if (!isOver()) this.state = 'begun';
  }

  /** All of it is there. */
  get hasBegun(): boolean {
    return this.state === 'begun';
  }

  private *beginning(): Generator<() => void> {
    for (const part of this.parts) yield () => void attempt(() => part.onLoad());
    for (const part of this.parts) yield () => void attempt(() => part.lateUpdate(0));
  }

  /** One part that fails doesn't keep the others from their turn. */
  private tellParts(tell: (part: ScenePart) => void): void {
    for (const part of this.parts) attempt(() => tell(part));
  }
}
