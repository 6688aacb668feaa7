import type { Frame } from '../../engine/assets/Frame';
import { Sprite } from '../../engine/picture/Sprite';
import { stage } from '../../engine/Stage';
import type { Point } from '../../engine/tree/geometry';
import { Node } from '../../engine/tree/Node';
import { tween } from '../../engine/tween/tween';
import { BundleName } from '../../foundation/define/Const';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { type AssetPath, PathMgr } from '../../foundation/loading/PathMgr';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { Utils } from '../../foundation/utils/Utils';
import { ABOVE_SCREENS } from '../views/LayerMgr';

/** Icons that fly from one node to another when the player gets something. */

/** How many there are where nobody says it. */
const FEWEST = 5;
const MOST = 10;
/** Seconds between two icons, and of one flight. */
const GAP = 0.1;
const FLIGHT = 0.75;
/** How far the way bows out to one side. */
const BOW = 100;
/** The pictures themselves are large enough for a popup. */
const ICON_SIZE = 72;

const ORIGIN: Point = { x: 0, y: 0 };

type End = Node | null | undefined;

/** The layer that the icons cross, and the ends of their way in its space. */
interface Way {
  readonly layer: Node;
  /** Among what else lies on that layer. */
  readonly z: number;
  readonly start: Point;
  readonly end: Point;
}

/** Coins, light and other props, above everything else. */
export function propFlyAnimation(from: End, to: End, propType: string, count?: number | null): void {
  flyOverAll(from, to, propType, PathMgr.inst.getPropPath(propType), count);
}

/** Pieces of a skin, above everything else. */
export function pieceFlyAnimation(from: End, to: End, pieceId: string | number, count?: number | null): void {
  // The plain numbers are the pools of the digits.
  flyOverAll(from, to, `piece_${pieceId}`, { bundleName: BundleName.SKIN_PIECE, url: String(pieceId) }, count);
}

/** Items, inside a node of one's own. `done` runs when the last one has landed. */
export function itemFlyAnimation(parent: Node, from: End, to: End, itemId: string | number, done?: () => void): void {
  if (!from || !to) return;
  const pool = `item_${itemId}`;
  const way = wayBetween(from, to, parent, 0);
  const count = Utils.randInt(FEWEST, MOST);
  for (let k = 0; k < count; k++) {
    let icon = PoolMgr.inst.get(pool);
    if (!icon) {
      icon = makeIcon(pool);
      LoadMgr.inst.setSprite(icon, BundleName.REMOTE, `itemIcon/${itemId}`);
    }
    fly(icon, pool, way, k, k === count - 1 ? done : undefined);
  }
}

function flyOverAll(from: End, to: End, pool: string, picture: AssetPath, count?: number | null): void {
  if (!from || !to) return;
  const way = wayBetween(from, to, stage.root, ABOVE_SCREENS);
  const flyers = count || Utils.randInt(FEWEST, MOST);
  for (let k = 0; k < flyers; k++) {
    const icon = PoolMgr.inst.get(pool);
    if (icon) {
      fly(icon, pool, way, k);
      continue;
    }
    const start = (_error: Error | null, frame?: Frame): void => fly(makeIcon(pool, frame), pool, way, k);
    LoadMgr.inst.loadAssetFromBundle(picture.bundleName, picture.url, start, 'frame');
  }
}

function wayBetween(from: Node, to: Node, layer: Node, z: number): Way {
  const place = (node: Node): Point => layer.toLocal(node.toWorld(ORIGIN));
  return { layer, z, start: place(from), end: place(to) };
}

function makeIcon(pool: string, frame: Frame | null = null): Node {
  PoolMgr.inst.createPool(pool);
  const icon = new Node(pool);
  const sprite = icon.addComponent(Sprite);
  sprite.sizeMode = 'own';
  icon.setSize(ICON_SIZE, ICON_SIZE);
  sprite.frame = frame;
  return icon;
}

/** `rank` tells how many icons are on their way before this one. */
function fly(icon: Node, pool: string, { layer, z, start, end }: Way, rank: number, landed?: () => void): void {
  const bow = Utils.randInt(0, 1) ? BOW : -BOW;
  layer.add(icon);
  icon.z = z;
  icon.setPosition(start.x, start.y);
  tween(icon)
    .delay(GAP * rank)
    .curve(FLIGHT, { x: start.x + bow, y: start.y }, { x: end.x + bow, y: end.y }, end)
    .call(() => {
      // Without its picture it would fly unseen for ever.
      if (icon.get(Sprite)?.frame) PoolMgr.inst.put(pool, icon);
      else icon.destroy();
      landed?.();
    })
    .start();
}
