import type { InnerAudio } from '../src/platform/InnerAudio';

/** A player that never loads and makes no sound. */
export function silentPlayer(): InnerAudio {
  const nothing = (): void => {};
  const controls = { play: nothing, pause: nothing, stop: nothing, destroy: nothing };
  return { src: '', loop: false, volume: 1, ...controls, onCanplay: nothing, onPlay: nothing, onEnded: nothing };
}
