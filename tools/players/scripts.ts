import { GuideMgr } from '../../src/app/guide/GuideMgr';
import { BUILD } from '../../src/foundation/define/GameDefine';
import { randArray } from '../../src/foundation/utils/picks';
import type { Role } from '../../src/offline/actors/roles/Role';
import { GuideStep } from '../../src/offline/map/GuideMarks';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { modeTaps, type Nest } from './buttons';
import { CARELESS, Haunting } from './Haunting';
import type { PlayerName } from './names';
import { worthOf } from './Plan';
import type { Script } from './Player';
import { ghostPurchases, isAffordable, type Purchase, purchases } from './purchases';
import { Steady } from './Steady';

const BEGINNERS_SECONDS = 15;

/** What the tutorial's finger points at in each step. */
const POINTED_AT: Partial<Record<number, BUILD>> = {
  [GuideStep.BED]: BUILD.BED,
  [GuideStep.DOOR]: BUILD.DOOR,
  [GuideStep.CANNONS]: BUILD.CANNON,
};

export function scriptOf(name: PlayerName, map: MapMgr, scene: Nest): Script {
  switch (name) {
    case 'steady':
      return map.traits.isTutorial ? buyer(isPointedAt) : new Steady(scene);
    case 'beginner':
      return beginner(scene);
    case 'income-first':
      return new Steady(scene, 'income');
    case 'door-first':
      return new Steady(scene, 'door');
    case 'cannons-first':
      return new Steady(scene, 'weapons');
    case 'only-bed':
      return buyer(({ row }) => row.group_id === BUILD.BED);
    case 'only-door':
      return buyer(({ row }) => row.group_id === BUILD.DOOR);
    case 'only-cannons':
      return buyer(({ row }) => row.group_id === BUILD.CANNON);
    case 'idler':
      return buyer(() => false);
  }
}

/** Now and then he taps on anything that he can have. He knows neither the wrench nor any skill. */
function beginner(scene: Nest): Script {
  return {
    secondsBetweenTaps: BEGINNERS_SECONDS,
    haunting: new Haunting(CARELESS),
    tapInBed: (mine) => randArray([...affordable(mine).map(({ buy }) => buy), ...modeTaps(mine, scene)])?.(),
    tapAsGhost: (ghost) => randArray(ghostPurchases(ghost).filter(({ price }) => price <= ghost.exp))?.buy(),
  };
}

/** Buys the cheapest of what he wants as soon as he can, and does nothing else. */
function buyer(wants: (purchase: Purchase) => boolean): Script {
  return {
    secondsBetweenTaps: 1,
    haunting: new Haunting(CARELESS),
    tapInBed: (mine) =>
      affordable(mine)
        .filter(wants)
        .sort((a, b) => worthOf(a.costs) - worthOf(b.costs))[0]
        ?.buy(),
    tapAsGhost: () => {},
  };
}

/** Cannons are to be built, not raised. */
function isPointedAt({ row, building }: Purchase): boolean {
  return row.group_id === POINTED_AT[GuideMgr.inst.startId] && (building?.isFixture ?? true);
}

function affordable(mine: Role): Purchase[] {
  return purchases(mine).filter((purchase) => isAffordable(mine, purchase));
}
