import type { LaunchOptions } from './MiniGameHost';

/** The room that a friend's link leads to. Nothing but digits is a room's number. */
export function roomIdOf(launch: LaunchOptions | undefined): string | undefined {
  const id = launch?.query?.roomId;
  return (typeof id === 'string' || typeof id === 'number') && /^\d+$/.test(String(id)) ? String(id) : undefined;
}
