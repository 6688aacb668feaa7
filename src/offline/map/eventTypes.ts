/*
 * Adds the offline game's own types to the foundation's OfflineEventTypes, each under a short
 * name, by declaration merging. It is types throughout and leaves nothing to run.
 */
import type { BuildingBase } from '../actors/buildings/BuildingBase';
import type { Ghost } from '../actors/ghosts/Ghost';
import type { Pet } from '../actors/Pet';
import type { AIRole } from '../actors/roles/AIRole';
import type { RandomEventConfig } from '../extras/EggModeMgr';
import type { Egg } from '../orders/gifts';
import type { BedInfo } from './Beds';
import type { ArrowGuideRecord, FingerBlockRecord } from './GuideMarks';
import type { MapBuff } from './MapBuffs';
import type { RoomRecord } from './rooms';

/**
 * The imports above make this an addition to the existing module; without any, it would declare a
 * module of its own.
 */
declare module '../../foundation/events/EventTypes' {
  interface OfflineEventTypes {
    arrowGuide: ArrowGuideRecord;
    bedInfo: BedInfo;
    building: BuildingBase;
    fingerBlock: FingerBlockRecord;
    ghost: Ghost;
    laidEgg: Egg;
    pet: Pet;
    randomEggRow: RandomEventConfig;
    role: AIRole;
    room: RoomRecord;
    skillBuff: MapBuff;
  }
}
