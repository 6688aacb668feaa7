/*
 * Gathers the player's present choices from the managers that keep them into one flat object,
 * which `NetMgr` spreads into its requests to create, enter or ask again for a room.
 */
import { SKIN_TYPE } from '../foundation/define/Const';
import { BuildActionMgr } from '../progression/buildActions/BuildActionMgr';
import { GradeMgr } from '../progression/grade/GradeMgr';
import { SkinMgr } from '../progression/skins/SkinMgr';
import { SkinNameMgr } from '../progression/titles/SkinNameMgr';
import { CarMgr } from '../tables/CarMgr';
import { PetMgr } from '../tables/PetMgr';
import type { UserLooks } from './protocol/messages';

/** What the player brings into a room, as it is now. */
export function ownLooks(): UserLooks {
  // Read once, so that `skinlv` is the level of the very skin that is sent.
  const skin = SkinMgr.inst.getUseSkinGame(SKIN_TYPE.ROLE);
  return {
    skin,
    skinlv: SkinMgr.inst.getSkinLevelByIndex(skin),
    monsterskin: SkinMgr.inst.getUseSkinGame(SKIN_TYPE.GHOST),
    nameSkin: SkinNameMgr.inst.getUseSkin(),
    passlv: SkinNameMgr.inst.getPasslv(),
    ...BuildActionMgr.inst.getNetBuildActions(),
    ...PetMgr.inst.getNetPet(),
    grade: GradeMgr.inst.getLevel(),
    car: CarMgr.inst.getUseSkin(),
  };
}
