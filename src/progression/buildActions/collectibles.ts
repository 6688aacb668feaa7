/*
 * Turns pets, vehicles and build actions into one common card shape, whose `use` and `own` call
 * back into the manager that the data came from. Mark, corner and dot are worked out while a
 * builder runs, so a card is out of date after `use` or `own` and the list has to be built again.
 * The pet and vehicle lists end with a card that takes the current choice off; the action list has
 * none.
 */
import { ACTION_TYPE, BundleName } from '../../foundation/define/Const';
import { Lg } from '../../foundation/define/Language';
import { Utils } from '../../foundation/utils/Utils';
import { CarMgr } from '../../tables/CarMgr';
import { PetMgr } from '../../tables/PetMgr';
import { ItemMgr, VEHICLE } from '../items/ItemMgr';
import type { CardMark, CardState } from '../TiltedCard';
import { BuildActionMgr } from './BuildActionMgr';

/** What one card of the collection shows right now, and what can be done with it. */
export interface Collectible extends CardState {
  readonly name: string;
  readonly picture: readonly [bundle: string, path: string];
  /** A pet that could be raised, once it is chosen. */
  readonly hasDot?: boolean;
  use(): void;
  /** After a video. */
  own?(): void;
}

const NONE = 0;

export function petCards(): Collectible[] {
  const pets = PetMgr.inst;
  const cards = pets.getShowList().map((id): Collectible => {
    // Without a record the pet counts as not owned: its mark is `video` and its corner shows no
    // level.
    const owned = pets.getPetInfo(id);
    return {
      name: pets.getCfgById(id)?.name ?? '',
      picture: [BundleName.REMOTE, `petIcon/${id}`],
      mark: owned ? markOfOwned(id, pets.getUseSkin()) : 'video',
      corner: owned && Utils.fmt(Lg.BUILD_ACTION.LV, owned.lv),
      hasDot: pets.canRise(id) && id !== pets.getUseSkin(),
      use: () => pets.useSkin(id),
      own: () => pets.addUnlockById(id),
    };
  });
  return [...cards, cancelCard(ACTION_TYPE.PET, 'collection/noPet', pets)];
}

export function vehicleCards(): Collectible[] {
  const items = ItemMgr.inst;
  const cars = CarMgr.inst;
  const cards = items.getIdsByType(VEHICLE).map((id): Collectible => {
    const item = items.getCfgById(id);
    return {
      name: item?.name ?? '',
      picture: [BundleName.REMOTE, items.getIconById(id)],
      mark: items.getItemById(id) >= 1 ? markOfOwned(id, cars.getUseSkin()) : 'hidden',
      use: () => cars.useSkin(id),
    };
  });
  return [...cards, cancelCard(ACTION_TYPE.CAR, 'collection/noVehicle', cars)];
}

export function actionCards(group: number): Collectible[] {
  const actions = BuildActionMgr.inst;
  return actions.getIdsByGroup(group).map((id) => {
    // Matters only while the action isn't unlocked, as the mark below asks `hasUnlockById` first.
    const unowned = actions.canUnlockById(id) ? 'video' : 'hidden';
    return {
      name: actions.getCfgById(id)?.name ?? '',
      picture: [BundleName.REMOTE, `buildActionIcon/${id}`],
      mark: actions.hasUnlockById(id) ? markOfOwned(id, actions.getUseSkin(group)) : unowned,
      use: () => actions.useSkin(group, id),
      own: () => actions.addUnlockById(id),
    };
  });
}

/**
 * A const isn't hoisted with its value, so the builders above can't run before this module has
 * loaded. With 3 in use, id 3 is `worn` and id 4 is `owned`.
 */
const markOfOwned = (id: number, inUse: number): CardMark => (id === inUse ? 'worn' : 'owned');

/**
 * Has neither a mark nor `own`: there is nothing to unlock.
 */
const cancelCard = (tab: ACTION_TYPE, path: string, keeper: PetMgr | CarMgr): Collectible => ({
  name: Lg.BUILD_ACTION.CANCEL[tab],
  picture: [BundleName.REMOTE, path],
  use: () => keeper.useSkin(NONE),
});
