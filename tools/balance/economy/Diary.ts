import { ItemId, SkinUnlockType } from '../../../src/foundation/define/GameDefine';
import { GradeMgr } from '../../../src/progression/grade/GradeMgr';
import { ItemMgr } from '../../../src/progression/items/ItemMgr';
import { BattlePassMgr } from '../../../src/progression/pass/BattlePassMgr';
import { indexOf, unlockNumber } from '../../../src/progression/skins/SkinConfig';
import { SkinMgr } from '../../../src/progression/skins/SkinMgr';
import { FreeADMgr } from '../../../src/progression/tickets/FreeADMgr';
import { PetMgr } from '../../../src/tables/PetMgr';
import { SpecialSkillMgr } from '../../../src/tables/SpecialSkillMgr';
import { allSkins, SKILLS, ticketSkins } from './errands';

/** The `type` of an item. */
const VEHICLE = 2;

export const CURRENCIES = ['coins', 'tickets', 'pieces', 'pet coins'] as const;
export type Currency = (typeof CURRENCIES)[number];

type Kind = 'skin' | 'ticket skin' | 'piece level' | 'vehicle' | 'star' | 'emblem' | 'pet' | 'skill' | 'pass';

export interface Prize {
  readonly kind: Kind;
  readonly name: string;
}

/** What a player has earned, spent and got. It learns all of it by looking at what he has, and changes nothing. */
export class Diary {
  day = 0;
  readonly earned = { coins: 0, tickets: 0, pieces: 0, 'pet coins': 0 };
  readonly spent = { ...this.earned };
  /** In the order in which they came. */
  readonly prizes: (Prize & { readonly day: number })[] = [];
  /** Of the coins, those that games have paid. They are the grade's experience too. */
  gameCoins = 0;
  vouchers = 0;
  private held = holdings();
  private readonly known = new Set(possessions().map(({ name }) => name));

  /** After every tap, so that what comes in isn't set off against what goes out. */
  countMoney(): void {
    const now = holdings();
    for (const currency of CURRENCIES) {
      const change = now[currency] - this.held[currency];
      (change > 0 ? this.earned : this.spent)[currency] += Math.abs(change);
    }
    this.held = now;
  }

  notePrizes(): void {
    for (const prize of possessions().filter(({ name }) => !this.known.has(name))) {
      this.known.add(prize.name);
      this.prizes.push({ ...prize, day: this.day });
    }
  }

  daysOf(...kinds: Kind[]): number[] {
    return this.prizes.filter(({ kind }) => kinds.includes(kind)).map(({ day }) => day);
  }
}

function holdings(): Record<Currency, number> {
  const pieces = allSkins().map((skin) => SkinMgr.inst.getPieceCount(unlockNumber(skin, SkinUnlockType.PIECE)));
  return {
    coins: ItemMgr.inst.getItemById(ItemId.COIN),
    tickets: FreeADMgr.inst.getFreeAdCount(),
    pieces: pieces.reduce((sum, count) => sum + count, 0),
    'pet coins': ItemMgr.inst.getItemById(ItemId.PET_COIN),
  };
}

function possessions(): Prize[] {
  const all: Prize[] = [];
  const add = (kind: Kind, name: string | undefined): void => void all.push({ kind, name: name ?? kind });

  const forTickets = ticketSkins();
  for (const skin of allSkins()) {
    if (SkinMgr.inst.hasSkinById(skin.id)) add(forTickets.includes(skin) ? 'ticket skin' : 'skin', skin.name);
    const level = skin.skin_consume ? (SkinMgr.inst.getSkinLevelByIndex(indexOf(skin)) ?? 0) : 0;
    for (let each = 1; each <= level; each++) add('piece level', `${skin.name} Lv.${each}`);
  }

  const items = ItemMgr.inst;
  for (const id of items.getIdsByType(VEHICLE)) if (items.hasItem(id, 1)) add('vehicle', items.getCfgById(id)?.name);

  const grades = GradeMgr.inst;
  if (grades.getLevel() > 1) add('star', 'a new star');
  for (let level = 1; level <= grades.getLevel(); level++) {
    const grade = grades.getCfgById(level);
    if (grade?.show === 1) add('emblem', grade.name);
  }

  for (const { id, lv } of PetMgr.inst.getUnlock()) {
    const pet = PetMgr.inst.getCfgById(id);
    if (lv === pet?.lv_max) add('pet', `${pet.name} Lv.${lv}`);
  }
  for (const group of SKILLS) {
    const skill = SpecialSkillMgr.inst.getCfgByGroupId(group);
    if (skill && !skill.next_des) add('skill', `${skill.name} Lv.${skill.level}`);
  }
  if (BattlePassMgr.inst.isMax()) add('pass', 'the last level of the pass');
  return all;
}
