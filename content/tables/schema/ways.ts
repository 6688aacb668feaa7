import { SkinUnlockType } from '../../../src/foundation/define/GameDefine';
import type { Cells, Fault, Place } from '../Column';

/** Whatever a screen shows as a prize can be had. These faults name the row that no other table leads to. */

export const ITEM_KINDS = { CURRENCY: 1, VEHICLE: 2 };

const BOSS_WAVES = ['clone_setting_single_boss', 'clone_setting_single_online_boss'];

const isVehicle = (item?: Cells): boolean => Number(item?.type) === ITEM_KINDS.VEHICLE;

/** The items on a track of the pass, once for each gift. Nothing while a table can't be read. */
function giftsOf({ table }: Place, track: 'drop_normal' | 'drop_special'): (string | undefined)[] | undefined {
  const drops = table('drop');
  return drops && table('battlepass_gift')?.map((gift) => drops.find(({ id }) => id === gift[track])?.item_id1);
}

/** For the id of an item. A second gift of a vehicle would be worth nothing. */
export const vehicleHasAWay: Fault = (id, place) => {
  const { rows, index } = place;
  const forATap = giftsOf(place, 'drop_normal');
  const forAVideo = giftsOf(place, 'drop_special');
  if (!isVehicle(rows[index]) || !forATap || !forAVideo) return undefined;
  const times = [...forATap, ...forAVideo].filter((item) => item === id).length;
  if (times !== 1) return `vehicle "${id}" is ${times} times a gift of the pass, not once`;
  const vehicles = rows.filter(isVehicle);
  const isAnyFree = vehicles.some((vehicle) => forATap.includes(vehicle.id));
  return isAnyFree || rows[index] !== vehicles[0]
    ? undefined
    : 'every vehicle takes a video: one must be a normal gift';
};

/** For how a skin is had. */
export const piecesHaveAWay: Fault = (way, { rows, index, table }) => {
  const prefix = `${SkinUnlockType.PIECE}_`;
  if (!way.startsWith(prefix)) return undefined;
  const isPaid = BOSS_WAVES.some(
    (waves) => table(waves)?.some(({ skin_num = '' }) => prefix + skin_num.split('_')[0] === way) ?? true,
  );
  return isPaid ? undefined : `no boss pays the pieces of ${rows[index]?.name}`;
};
