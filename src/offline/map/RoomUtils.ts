import type { BUILD } from '../../foundation/define/GameDefine';
import type { Role } from '../actors/Role';

/** Questions about the rooms of the offline game. Still to come: there are no rooms yet. */
export const RoomUtils = {
  getRoleBuildings(_role: Role, _group: BUILD): { readonly level: number }[] {
    return [];
  },
};
