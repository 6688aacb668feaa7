import { SKIN_TYPE } from '../../src/foundation/define/Const';
import { BUILD, DREAM_TWO_ENDING_LEVEL } from '../../src/foundation/define/GameDefine';
import type { MapMgr } from '../../src/offline/map/MapMgr';
import { BuildActionMgr } from '../../src/progression/buildActions/BuildActionMgr';
import { SkinMgr } from '../../src/progression/skins/SkinMgr';
import { PetMgr } from '../../src/tables/PetMgr';
import { byWeight, chance, oneOf } from './dice';

const LUCK = { none: 4, rich: 3, blessed: 3 };
const FULL_PURSE = 50_000;
/** Waves in a hurry, as the debug panel sets them. */
const SECONDS_OF_A_WAVE = 4;

/**
 * A finger alone would see neither the dear buildings nor a victory. So in some games its purse is kept full and it
 * is given skins and pets, and in some its enemies fall by themselves as well.
 * Nothing else of the monkey goes past the screen, but the start of a mode that it would hardly come to.
 */
export class Luck {
  private readonly kind = byWeight(LUCK);

  constructor(private readonly map: MapMgr) {
    map.gmTime = this.kind === 'blessed' ? SECONDS_OF_A_WAVE : 0;
    if (this.kind !== 'none') dressUp();
  }

  /** Before every touch. */
  help(): void {
    const { map, kind } = this;
    if (kind === 'none' || !map.isRunning) return;
    const { actions } = map;
    if (actions.getCoin() < FULL_PURSE / 2) actions.addCoin(FULL_PURSE);
    if (actions.getEnergy() < FULL_PURSE / 2) actions.addEnergy(FULL_PURSE);
    if (actions.getGhostCoin() < FULL_PURSE / 2) actions.addGhostCoin(FULL_PURSE);
    if (kind === 'blessed' && map.getGameTime() > map.ghostStartTime) this.strike();
  }

  private strike(): void {
    const { map } = this;
    // This dream has no victory, but an ending for who falls at its last level.
    if (map.traits.hasPhotos) {
      map.waves.singleLevel = DREAM_TWO_ENDING_LEVEL;
      if (map.mine && chance(0.05)) map.playerDead(map.mine);
      return;
    }
    if (map.mineGhost || map.traits.isInsider || map.traits.hasKings) {
      const bed = oneOf(
        map.getBuildingAll().filter(({ role, group_id }) => group_id === BUILD.BED && role?.isSleep && !role.isUser),
      );
      if (bed?.role && chance(0.1)) map.destroyBuilding(bed.role.roleIndex, bed);
      if (!map.isInsiderSingle) return;
    }
    for (const ghost of map.ghostList) if (chance(map.isSingleType ? 0.3 : 0.03)) map.ghostDead(ghost);
  }
}

/** Skins, pets and build actions bring skills and pictures of their own. */
function dressUp(): void {
  const [skins, pets, actions] = [SkinMgr.inst, PetMgr.inst, BuildActionMgr.inst];
  // While the player reads the terms, the tables are still on their way.
  if (pets.getShowList().length === 0) return;
  for (const type of [SKIN_TYPE.ROLE, SKIN_TYPE.GHOST, SKIN_TYPE.MAP]) {
    const id = oneOf(skins.getSkinIdAll(type)) ?? 0;
    skins.addSkinIdById(id);
    skins.useSkinId(id);
  }
  const pet = oneOf(pets.getShowList()) ?? 0;
  pets.addUnlockById(pet);
  pets.useSkin(pet);
  for (const group of actions.getGroups()) actions.useSkin(group, oneOf(actions.getIdsByGroup(group)) ?? 0);
}
