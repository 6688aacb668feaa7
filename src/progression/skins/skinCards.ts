/*
 * Works out from SkinMgr, anew at each call, whether a skin is owned and what its card shows.
 * Nothing is kept, so a state holds only until something is bought, raised or worn, and the card
 * must then be drawn again.
 */
import { SkinUnlockType } from '../../foundation/define/GameDefine';
import type { CardState } from '../TiltedCard';
import { indexOf, type SkinConfig, unlockNumber } from './SkinConfig';
import { SkinMgr } from './SkinMgr';

/** What the shop's cards say about the skins. Nothing here changes what the player has. */

export const isMadeOfPieces = (skin: SkinConfig): boolean => unlockNumber(skin, SkinUnlockType.PIECE) > 0;

/** A skin made of pieces is the player's from its first level on. */
export function isOwned(skin: SkinConfig): boolean {
  const skins = SkinMgr.inst;
  return isMadeOfPieces(skin) ? Boolean(skins.getSkinLevelByIndex(indexOf(skin))) : skins.hasSkinById(skin.id);
}

export function cardStateOf(skin: SkinConfig): CardState {
  const skins = SkinMgr.inst;
  // The first case that fits wins. Worn stands before pieces, so a worn skin made of pieces shows
  // no progress.
  if (isOwned(skin) && skins.getUseSkinId(skin.type) === skin.id) return { mark: 'worn' };
  if (isMadeOfPieces(skin)) return pieceState(skin);
  if (isOwned(skin)) return { mark: 'owned' };
  if (skin.vip) return { mark: 'trials', isVip: true, corner: 'VIP', progress: skins.getVipSkinVideoNumStatus(skin) };
  if (skins.getUnlockFindById(skin.id)) return { mark: 'hidden' };
  const tickets = unlockNumber(skin, SkinUnlockType.FREE_AD);
  return tickets ? { mark: 'tickets', price: `x${tickets}` } : { mark: 'video' };
}

function pieceState(skin: SkinConfig): CardState {
  const pieceId = unlockNumber(skin, SkinUnlockType.PIECE);
  const held = SkinMgr.inst.getPieceCount(pieceId);
  const needed = SkinMgr.inst.getPiecePrice(skin);
  if (!isOwned(skin)) return { mark: 'pieces', pieceId, price: `${held}/${needed}` };
  // With 3 pieces held and 10 needed, an owned skin gets the progress [3, 10], an unowned one the
  // price `3/10`. A price of 0 leaves the plain mark.
  return needed ? { mark: 'owned', pieceId, progress: [held, needed] } : { mark: 'owned' };
}
