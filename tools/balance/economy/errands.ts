import { SKIN_TYPE } from '../../../src/foundation/define/Const';
import { BuildingType } from '../../../src/foundation/define/const/kinds';
import { GameModeType, SkinUnlockType, SpecialSkill } from '../../../src/foundation/define/GameDefine';
import { MapMgr } from '../../../src/offline/map/MapMgr';
import { ItemMgr } from '../../../src/progression/items/ItemMgr';
import { BattlePassMgr } from '../../../src/progression/pass/BattlePassMgr';
import { type SkinConfig, unlockNumber } from '../../../src/progression/skins/SkinConfig';
import { SkinMgr } from '../../../src/progression/skins/SkinMgr';
import { FreeADMgr } from '../../../src/progression/tickets/FreeADMgr';
import { BuildingMgr } from '../../../src/tables/BuildingMgr';
import { PetMgr } from '../../../src/tables/PetMgr';
import { SpecialSkillMgr } from '../../../src/tables/SpecialSkillMgr';

/** What a player does in the menus. Each errand is one tap, and tells whether there was anything to do. */
export type Errand = () => boolean;

const { ROLE, GHOST, MAP } = SKIN_TYPE;
const { FIX, ATTACK_ADDITION, MAKE_MONEY, ATTACK_RANGE, SLOW } = SpecialSkill;

export const SKILLS = [FIX, ATTACK_ADDITION, MAKE_MONEY, ATTACK_RANGE, SLOW];

export function allSkins(): SkinConfig[] {
  const skins = SkinMgr.inst;
  return [ROLE, GHOST, MAP].flatMap((type) => skins.getSkinIdAll(type)).flatMap((id) => skins.getCfgById(id) ?? []);
}

/** The cheapest first. */
export function ticketSkins(): SkinConfig[] {
  const price = (skin: SkinConfig): number => unlockNumber(skin, SkinUnlockType.FREE_AD);
  return allSkins()
    .filter(price)
    .sort((a, b) => price(a) - price(b));
}

/** The ids of the buildings whose vouchers coins buy. Like the shop, this loads the normal mode's table. */
export function vouchersForCoins(): number[] {
  const buildings = BuildingMgr.inst;
  MapMgr.inst.setGameMode(GameModeType.NORMAL);
  buildings.init();
  return [BuildingType.HighTech, BuildingType.BlackTech, BuildingType.Mystery]
    .flatMap((tab) => buildings.getShopTypeData(tab).map(({ id }) => id))
    .filter((id) => buildings.getVoucherPrice(id));
}

export function claimTicket(): boolean {
  const tickets = FreeADMgr.inst;
  const tasks = tickets.getShowId().flatMap((id) => tickets.getCfgById(id) ?? []);
  const task = tasks.find((each) => tickets.isClaimable(each));
  if (task) tickets.getTaskReward(task.id);
  return task !== undefined;
}

export function takeNormalGift(): boolean {
  const pass = BattlePassMgr.inst;
  const id = pass.getOffNormalGetId() ?? 0;
  if (!pass.isReached(id)) return false;
  pass.getGiftRewardNormal(id);
  return receive(pass.getGiftCfgById(id)?.drop_normal);
}

export const buyTicketSkin: Errand = () => ticketSkins().some((skin) => SkinMgr.inst.buyForTickets(skin));
export const raisePieceSkin: Errand = () => allSkins().some((skin) => SkinMgr.inst.raiseForPieces(skin));
export const raisePet: Errand = () => PetMgr.inst.getShowList().some((id) => PetMgr.inst.buyLevel(id));

/** What the keen player watches videos for, the most wanted first. There is always a ticket to be had. */
export const VIDEO_ERRANDS: readonly Errand[] = [
  becomeVip,
  takeExtraLevel,
  adoptPet,
  takeSpecialGift,
  getVideoSkin,
  () => SKILLS.some((skill) => SpecialSkillMgr.inst.levelUp(skill)),
  takeVideoTicket,
];

/** The offer before a game, as long as it is a VIP skin: the others can be had in the shop. */
export function tryVipSkin(type: SKIN_TYPE): boolean {
  const skin = SkinMgr.inst.getCurSkinDemoPush(type);
  if (!skin?.vip) return false;
  SkinMgr.inst.addVipSkinVideoNum(type, skin);
  return true;
}

function becomeVip(): boolean {
  if (BattlePassMgr.inst.getVIP()) return false;
  BattlePassMgr.inst.setVIP(true);
  return true;
}

function takeExtraLevel(): boolean {
  const pass = BattlePassMgr.inst;
  if (!pass.getBtnAddExp() || pass.isMax()) return false;
  pass.takeExtraLevel();
  return true;
}

function adoptPet(): boolean {
  const id = PetMgr.inst.getShowList().find((each) => !PetMgr.inst.hasUnlockById(each));
  if (id) PetMgr.inst.addUnlockById(id);
  return id !== undefined;
}

function takeSpecialGift(): boolean {
  const pass = BattlePassMgr.inst;
  const id = pass.getOffSpecialGetId() ?? 0;
  if (!pass.isReached(id)) return false;
  pass.getGiftRewardSpecial(id);
  return receive(pass.getGiftCfgById(id)?.drop_special);
}

function getVideoSkin(): boolean {
  const skins = SkinMgr.inst;
  const skin = allSkins().find(
    ({ id, unlock_special }) => !unlock_special && !skins.hasSkinById(id) && !skins.getUnlockFindById(id),
  );
  if (skin) skins.addSkinIdById(skin.id);
  return skin !== undefined;
}

function takeVideoTicket(): boolean {
  if (FreeADMgr.inst.isDailyMax()) return false;
  FreeADMgr.inst.addVideoTicket();
  return true;
}

function receive(drop = 0): true {
  ItemMgr.inst.getDropRewardList(ItemMgr.inst.getDropInfoByIds([drop]));
  return true;
}
