export enum PetState {
  IDLE,
  ACTION,
}

export enum PetSubState {
  IDLE,
  MOVE,
  INTER_ACTION,
}

/** How a pet looks while it does something. */
export const PET_SKIN_ANIM = {
  [PetSubState.IDLE]: { skin: 'skin1', animation: 'idle' },
  [PetSubState.MOVE]: { skin: 'skin1', animation: 'move' },
  [PetSubState.INTER_ACTION]: { skin: 'skin2', animation: 'interaction' },
} as const;

/** The witch of the online game. */
export enum NpcState {
  IDLE,
  ACTION,
}

export enum NpcSubState {
  IDLE,
  MOVE,
}

export const NPC_SKIN_ANIM = {
  [NpcSubState.IDLE]: { animation: 'idle' },
  [NpcSubState.MOVE]: { animation: 'walk' },
} as const;

/** The vehicles of computer players; most walk. */
export const NPC_CAR = [
  { id: 0, weight: 60 },
  { id: 201, weight: 30 },
  { id: 202, weight: 10 },
] as const;
