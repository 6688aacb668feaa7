import { SKIN_TYPE } from '../../foundation/define/Const';
import { type SkinId, type SkinIndex, SkinUnlockType } from '../../foundation/define/GameDefine';
import type { RowOf } from '../../foundation/tables/ConfigMgr';

/** A look of a sleeper, a ghost or the map. It is named by its `id`, or by its type and its index. */
export type SkinConfig = RowOf<'skin'> & { readonly id: SkinId };

export const indexOf = (skin: SkinConfig): SkinIndex => skin.order - 1;

/** The picture of a sleeper or a ghost in the bundle "dialog". */
export const portraitOf = ({ type, order }: SkinConfig): string =>
  type === SKIN_TYPE.ROLE ? `role/${order}` : `role/boss_${order}`;

/** The tickets, the trials or the kind of piece that a skin asks for; 0 when it isn't had in that way. */
export function unlockNumber(skin: SkinConfig, way: SkinUnlockType): number {
  const [kind, number = 0] = skin.unlock_special.split('_').map(Number);
  return kind === way ? number : 0;
}

/**
 * The name of a skin's pictures and skeleton. Only skins made of pieces change with their level. That may come from
 * another player and be anything, so the nearest look that exists is taken.
 */
export function resAtLevel(skin: SkinConfig, level: number): string | undefined {
  if (!unlockNumber(skin, SkinUnlockType.PIECE)) return skin.res;
  const looks = skin.stage_res.split(';');
  const nearest = Math.min(Math.max(Math.round(level) || 1, 1), looks.length);
  return looks[nearest - 1];
}
