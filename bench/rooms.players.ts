/*
 * Logs players in four to a match and starts the matches one after another, so the logins of the
 * next wait until the one before has begun. Only then does each player begin to send moves, on a
 * timer that runs until the process ends. The clients keep the counts themselves, and an answer
 * merely adds them up.
 */
import { ACTION, MSG, ROOM_TYPE } from '../src/net/protocol/MsgDefine';
import { RoomClient } from '../tests/support/RoomClient';

/**
 * The players of so many matches at this address. They tell when all matches have begun, and at every question how many
 * messages and actions have come to them so far.
 */
const [address = '', matches] = process.argv.slice(2);

const PLAYERS = 4;
const TURN_MS = 200;
const SPEED = 300;
const DELAY_FRAMES = 6;

const players: RoomClient[] = [];
for (let match = 0; match < Number(matches); match++) players.push(...(await startMatch(match)));
// A random delay of up to 200 ms spreads the players, who would otherwise all send in the same
// moment.
for (const player of players) setTimeout(keepTurning, Math.random() * TURN_MS, player);
process.on('message', () => {
  const sum = (count: (player: RoomClient) => number): number => players.reduce((all, one) => all + count(one), 0);
  process.send?.({ messages: sum((player) => player.messages), actions: sum((player) => player.actions.length) });
});
// Comes after the listener is in place, so a question sent in reply finds it.
process.send?.('ready');

async function startMatch(match: number): Promise<RoomClient[]> {
  const names = Array.from({ length: PLAYERS }, (_, n) => `${process.pid} ${match} ${n}`);
  const friends = await Promise.all(names.map((name) => RoomClient.logIn(address, name)));
  const [owner, ...guests] = friends as [RoomClient, ...RoomClient[]];
  const roomid = await owner.createRoom(ROOM_TYPE.NORAMLE);
  await Promise.all(guests.map((guest) => guest.enterRoom(roomid)));
  owner.say(MSG.START_GAME);
  await Promise.all(friends.map((friend) => friend.hear(MSG.START_GAME)));
  return friends;
}

function keepTurning(player: RoomClient): void {
  setInterval(() => {
    const vx = Math.random() < 0.5 ? SPEED : -SPEED;
    player.act({ action: ACTION.MOVE, frame: player.frame + DELAY_FRAMES, vx });
  }, TURN_MS);
}
