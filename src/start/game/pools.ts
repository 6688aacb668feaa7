import { Res } from '../../foundation/define/Const';
import { GHOST_SKIN_COUNT, PLAYER_SKIN_COUNT, TILE_COUNT, TILE_SET_COUNT } from '../../foundation/define/GameDefine';
import { PoolMgr } from '../../foundation/pools/PoolMgr';
import { Utils } from '../../foundation/utils/Utils';

const upTo = (last: number): number[] => Array.from({ length: last }, (_, i) => i + 1);

/** Makes the empty pools that both game scenes put their nodes back into. */
export function createPools(): void {
  const names = [
    ...'0123456789+',
    ...[Res.ADD_COIN, Res.ADD_ENERGY, Res.BULLET, Res.TRAP, Res.BOSS_ATTACK, Res.BOSS_HURT_EFFECT, Res.SHILD_CIRCLE],
    ...[Res.UPGRADE, Res.GHOST_INFO, Res.CURE_BG, Res.CURE_BOX, Res.ARROW, Res.ROOM_SELECT, Res.FLASH],
    ...upTo(TILE_COUNT).flatMap((tile) => upTo(TILE_SET_COUNT).map((skin) => Utils.fmt(Res.MAP, skin, tile))),
    ...upTo(PLAYER_SKIN_COUNT).map((skin) => Res.PLAYER_SKIN + skin),
    ...upTo(GHOST_SKIN_COUNT).map((skin) => Res.GHOST_SKIN + skin),
    ...[Res.DIZZY, Res.SERVICING, Res.RAGE, Res.UPGRADE_EFFECT, Res.DESTROY_EFFECT],
  ];
  for (const name of names) PoolMgr.inst.createPool(name);
}
