import { Layout } from '../../engine/layout/Layout';
import type { Point } from '../../engine/tree/geometry';
import type { Node } from '../../engine/tree/Node';
import { BuildingType, BundleName } from '../../foundation/define/Const';
import { PRODCUT } from '../../foundation/define/GameDefine';
import { LoadMgr } from '../../foundation/loading/LoadMgr';
import { isVideoBarred } from '../../progression/tickets/ticketsOnline';
import { BuildingMgr } from '../../tables/BuildingMgr';
import type { BuildingConfig } from '../../tables/BuildingTable';
import { type Cost, type Purse, shortfall } from '../../tables/costs';
import { setLabColor, setLabel } from '../../ui/nodes/labels';
import { drawBuilding } from '../field/buildingPictures';

/** Fills the pieces from which the cards of the build dialog, the upgrade dialog and the ghosts' shop are made. */

interface TabLook {
  readonly icon: string;
  /** Of the square behind its buildings. */
  readonly tint: string;
}

const TAB_LOOKS: Readonly<Partial<Record<number, TabLook>>> = {
  [BuildingType.Basic]: { icon: 'shield', tint: 'basic' },
  [BuildingType.Produces]: { icon: 'gem', tint: 'earning' },
  [BuildingType.HighTech]: { icon: 'gear', tint: 'tech' },
  [BuildingType.BlackTech]: { icon: 'crystal-ball', tint: 'dark' },
  [BuildingType.Mystery]: { icon: 'tools', tint: 'workshop' },
};
const GHOSTS_TAB: TabLook = { icon: 'swords', tint: 'dark' };

const CURRENCIES = [
  [PRODCUT.GOLD, '_coin'],
  [PRODCUT.ENERGY, '_energy'],
] as const;
const [PAYABLE, LACKING] = ['#ffffff', '#ff909b'];
/** Free at both ends of a button together. */
const BUTTON_ENDS = 32;

export function lookOfTab(tab: number): TabLook {
  return TAB_LOOKS[tab] ?? GHOSTS_TAB;
}

/** A building's picture, name and description. */
export function showBuilding(row: BuildingConfig, art: Node, name: Node, content: Node, des = row.des): void {
  const tab = BuildingMgr.inst.getStartBuildConfig(row.group_id)?.built_type ?? BuildingType.Basic;
  LoadMgr.inst.setSprite(art, BundleName.COMMON, `card/art/${lookOfTab(tab).tint}`);
  drawBuilding(art.child('_stand') ?? art, row);
  setLabel(name, row.name);
  setLabel(content, des.replaceAll('\\n', '\n'));
}

const FIGURE = /(\d+(?:\.\d+)?)(%?)/g;

/** The description of a building's next level, with what each figure gains: "伤害12(+6)，射程4格". */
export function withGains(now: string, next: string): string {
  const before = [...now.matchAll(FIGURE)].map(([, figure]) => Number(figure));
  let place = 0;
  return next.replace(FIGURE, (whole, figure: string) => {
    const gain = Number((Number(figure) - (before[place++] ?? Number(figure))).toFixed(2));
    return gain ? `${whole}(${gain > 0 ? '+' : ''}${gain})` : whole;
  });
}

/** One that is too long for the piece that holds it gets smaller. */
export function showPrice(price: Node, costs: readonly Cost[], written: (amount: number) => string = String): void {
  for (const [type, name] of CURRENCIES) {
    const cost = costs.find((each) => each.type === type);
    const part = price.child(name);
    if (part) part.active = cost !== undefined;
    if (cost) setLabel(part?.child('_amount'), written(cost.num));
  }
  price.get(Layout)?.arrange();
  price.scale = Math.min(1, ((price.parent?.width ?? 0) - BUTTON_ENDS) / price.width);
}

/** Of a price on a grey button, what the purse has too little of is red. */
export function markLacking(price: Node, costs: readonly Cost[], purse: Purse): void {
  for (const [type, name] of CURRENCIES) {
    const isLacking =
      shortfall(
        purse,
        costs.filter((cost) => cost.type === type),
      ) !== undefined;
    setLabColor(price.child(name)?.child('_amount'), isLacking ? LACKING : PAYABLE);
  }
}

/** Orange for a price, green for a video, grey for what can't be had now. */
export function paintButton(button: Node, colour: 'orange' | 'green' | 'grey'): void {
  const isBarred = colour === 'green' && isVideoBarred();
  LoadMgr.inst.setSprite(button, BundleName.COMMON, `button/${isBarred ? 'grey' : colour}`);
}

/** Where the tutorial's finger touches a button without covering its price. */
export function besidePrice({ width, height }: Node): Point {
  return { x: width / 4, y: -height / 6 };
}
