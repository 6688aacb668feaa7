/**
 * Prefabs and pictures that code asks for, most of them in the bundle "game". A prefab's path is also the key of its
 * node pool.
 */
export const Res = {
  // The map: a tile takes the map's skin and its own number
  MAP: 'map/{0}/{0}_{1}',
  ROOM_SELECT: 'map/cellSelect',
  ARROW: 'map/arrow',
  // A hedge takes the number of its kind
  SHILD_CIRCLE: 'map/circle',
  UNLOCK: 'mode/unlock',
  CURE_BG: 'mode/curebg',
  CURE_BOX: 'mode/curebox',
  GRAVE: 'map/expand/grave',
  SHOVEL: 'map/expand/shovel',
  FOG: 'fog',
  CRACK: 'crack',

  // Buildings: an icon's path ends with the building's id
  BUILDING: 'building',
  BUILDING_ICON: 'buildingIcon/',
  BED: 'bed',
  TRAP: 'buildingIcon/702',
  BULLET: 'bullet',

  // Sleepers, ghosts and others: a skin's path ends with its number, a vehicle takes its name
  PLAYER_SKIN: 'player',
  GHOST_SKIN: 'ghost',
  NPC_SKIN: 'npc_',
  GHOST_ICON: 'ghostIcon',
  GHOST_INFO: 'ghostInfo',
  CAR: 'car/{0}',
  SPINE: 'spine',
  CHAT_BUBBLE: 'ChatBubble',

  // What they earn and what happens to them: a buff takes its number
  ADD_COIN: 'addCoin',
  ADD_ENERGY: 'addEnergy',
  BUFF: 'buff_{0}',
  BUFF_ATTACK: 'effect/buffAttack',
  UPGRADE: 'upgrade',
  UPGRADE_EFFECT: 'grade',
  DESTROY_EFFECT: 'pomie',
  SERVICING: 'Wrench',
  DIZZY: 'Dizziness',
  RAGE: 'Rage',
  FLASH: 'flash',
  ICE: 'effect/ice',
  BOSS_ATTACK: 'effect/BossAttack',
  BOSS_HURT_EFFECT: 'effect/yanwu',
  LOVE: 'effect/love',
  HOWL: 'houjiao',

  // Skills and finds
  SPINE_EFFECT: 'spineEffect',
  LIU_GUANG: 'liuguang',
  XI_SHUN: 'xishun',
  OU_QI: 'ouqitainjiang',
  SNOW: 'hun',
  SHUANG_SH: 'hun_2',
  WOLF: 'wolf',
  BEAR_SPIRIT_BUILDING_EFFECT: 'effect1',
  BEAR_SPIRIT_MONS_EFFECT: 'effect2',
  VINE: 'effect/vine',
  EGGNODE: 'eggNode',
  PHOTO_PIECES: 'PhotoPieces',

  // Guide and ranks
  ARROW_GUIDE: 'arrowGuide',
  FINGER: 'finger',
  FINGER_BLOCK: 'fingerBlock',
  GRADE_1: 'grade/topking_1',
  GRADE_2: 'grade/topking_2',
} as const;
