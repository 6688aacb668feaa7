import { afterEach, expect, test, vi } from 'vitest';
import { Mp3Key } from '../../src/foundation/define/Const';
import { LogicGhostSubState } from '../../src/foundation/define/LogicDefine';
import { Evt } from '../../src/foundation/events/Evt';
import { GameEvent } from '../../src/foundation/events/GameEvent';
import type { Monster } from '../../src/lockstep/actors/monster/Monster';
import type { Ghost } from '../../src/offline/actors/ghosts/Ghost';
import type { AudioMgr } from '../../src/ui/audio/AudioMgr';
import { start } from '../support/inBed';
import { inMatch } from '../support/inMatch';
import { onScreen } from '../support/onScreen';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const FRAME = 1 / 60;

/** Every effect that plays from now on, and from where. */
function listen(audio: AudioMgr): string[] {
  const heard: string[] = [];
  vi.spyOn(audio, 'playEffect').mockImplementation((key, { share = 1 } = {}) => {
    heard.push(`${key} ${share === 1 ? 'near' : 'far'}`);
  });
  return heard;
}

/** The player lies in bed, and no ghost moves by itself. */
async function inBed() {
  const program = await onScreen();
  await program.play('double');
  const { map, game } = program;
  map.ghostStartTime = 9999;
  program.lieDown();
  game.step(2);
  const ghost = map.ghostList[0];
  if (!ghost) throw new Error('no ghost');
  return { ...program, ghost };
}

const BLOWS = [`${Mp3Key.ATTACK} far`, `${Mp3Key.ATTACK} near`];

test('the door is heard to close behind the player', async () => {
  const { play, lieDown, AudioMgr } = await onScreen();
  await play('double');
  const heard = listen(AudioMgr.inst);
  lieDown();
  const ofDoors = [Mp3Key.DOOR_SHUT, Mp3Key.OPEN_DOOR].map((key) => `${key} near`);
  expect(heard.filter((sound) => ofDoors.includes(sound))).toEqual(ofDoors.slice(0, 1));
});

test('a blow elsewhere is soft, and holds back none on the own door', async () => {
  const { game, map, ghost, EventMgr, AudioMgr } = await inBed();
  const heard = listen(AudioMgr.inst);
  const own = map.mine?.room;
  for (const room of [map.getRooms().find((each) => each !== own), own, own]) {
    ghost.room = room;
    EventMgr.inst.fire(Evt.BOSS_ATTACK, ghost.ghostIndex);
    game.step(FRAME);
  }
  expect(heard).toEqual(BLOWS);
});

test('so it is in an online match', async () => {
  const { core, game, lieDown, EventMgr, AudioMgr } = await inMatch('coop');
  const own = lieDown().room;
  while (!core.monsters.length) game.step(1);
  const monster = [...core.monsters][0] as Monster;
  game.step(2);
  const heard = listen(AudioMgr.inst);
  for (const room of [core.board.rooms.find((each) => each !== own), own]) {
    monster.blows.room = room;
    EventMgr.inst.fire(GameEvent.BOSS_SUB_STATE, monster.index, LogicGhostSubState.ATTACK);
    game.step(FRAME);
  }
  expect(heard.filter((sound) => sound.startsWith(Mp3Key.ATTACK))).toEqual(BLOWS);
});

test('what the player builds, is refused and shoots down can be told by ear', async () => {
  const { game, map, mine, openMenu, onCard, tap, EventMgr, AudioMgr } = await start();
  const heard = listen(AudioMgr.inst);
  mine.coin = 0;
  openMenu();
  tap(onCard(0, 'btnBuilding'));
  mine.coin = 500;
  game.step(FRAME);
  tap(onCard(0, 'btnBuilding'));
  EventMgr.inst.fire(Evt.NEXT_WAVE_WARNING, '');
  map.ghosts.newGhost({});
  map.ghosts.newGhost({});
  const [escaped, shot] = map.ghostList.slice(-2) as [Ghost, Ghost];
  map.rules.ghostDead(escaped, true);
  shot.subHP(shot.hp);
  const { COMMON_CLICK, REFUSE, BUILD, WAVE_WARNING, GHOST_DEAD } = Mp3Key;
  const [click, ...others] = [COMMON_CLICK, REFUSE, BUILD, WAVE_WARNING, GHOST_DEAD].map((key) => `${key} near`);
  expect(heard.filter((sound) => sound !== click)).toEqual(others);
});

test.each([
  ['won', Mp3Key.GAME_RESULT],
  ['lost', Mp3Key.GAME_LOST],
] as const)('a game that is %s ends with its own tune, after the music', async (ending, tune) => {
  const { game, map, until, AudioMgr } = await inBed();
  map.rules.end(ending);
  const heard = listen(AudioMgr.inst);
  await until(() => heard.length);
  expect([heard, AudioMgr.inst.musicId, game.node('ResultsView') !== undefined]).toEqual([[`${tune} near`], -1, true]);
});
