import type { SystemInfo } from '../../src/platform/MiniGameHost';

/** The files that the host's tools upload. They leave others out without a word. */
export const UPLOADED = /\.(js|json|png|mp3|bin|ttf)$/;

/** A part of the game that is downloaded as a whole. */
export interface Part {
  readonly name: string;
  /** Its folder, with a slash at the end. */
  readonly root: string;
  readonly bytes: number;
}

/** How the phone is connected. */
export interface Line {
  /** In bytes a second. */
  readonly speed: number;
  /** The subpackages whose downloads break off, with spaces between them, or "all". */
  readonly failing: string;
  /** Milliseconds that each message to or from a server takes longer. */
  readonly delay: number;
}

export interface Finger {
  readonly identifier: number;
  readonly clientX: number;
  readonly clientY: number;
}

export type TouchKind = 'start' | 'move' | 'end' | 'cancel';

export interface Launch {
  /** Where the package's root is served. */
  readonly address: string;
  readonly subpackages: readonly Part[];
  readonly line: Line;
  /** The room of the friend by whose link the game is started; empty without one. */
  readonly room: string;
  readonly system: SystemInfo;
  /** By which the host knows the player. */
  readonly account: string;
  /** A new player has already learned the game. */
  readonly knowsGame: boolean;
  /** Whose host it is. */
  readonly channel: ImportMetaEnv['CHANNEL'];
}

export interface KeyboardOptions {
  readonly defaultValue?: string;
  readonly maxLength?: number;
  readonly confirmHold?: boolean;
  readonly keyboardType?: 'text' | 'number';
}

export type NoteKind = 'error' | 'warn' | 'missing' | 'package';

/** Something that comes between the player and the game. */
export interface Interruption {
  readonly hides: boolean;
  readonly takesSound: boolean;
}

/** The worker, in which the game runs. */
export interface GameSide {
  /** `screen` is the canvas that the player sees. */
  launch(screen: OffscreenCanvas, launch: Launch): Promise<void>;
  setLine(line: Line): void;
  resize(system: SystemInfo): void;
  touch(kind: TouchKind, touches: readonly Finger[], changed: readonly Finger[]): void;
  leave(interruption: Interruption): void;
  comeBack(interruption: Interruption): void;
  typed(value: string): void;
  confirmed(value: string): void;
  keyboardClosed(value: string): void;
  soundClock(clock: SoundClock): void;
  soundEnded(node: number): void;
  /** Runs a script beside the game, as the console does, and gives what comes of it. */
  run(script: string): unknown;
}

export interface SoundClock {
  readonly state: AudioContextState;
  /** In seconds, at the wall clock's time `at`. */
  readonly time: number;
  readonly at: number;
}

export interface ClipSettings {
  readonly clip: number;
  readonly loop: boolean;
  readonly loopStart: number;
  readonly loopEnd: number;
}

/** The page, which is the phone around the game. */
export interface PhoneSide {
  note(kind: NoteKind, text: string): void;
  /** Lays a sheet over the game and gives the number of the button that was tapped. */
  ask(text: string, buttons: readonly string[]): Promise<number>;
  toast(text: string): void;
  restart(): void;
}

export interface KeyboardSide {
  openKeyboard(options: KeyboardOptions): void;
  writeKeyboard(value: string): void;
  closeKeyboard(): void;
}

/** The page's Web Audio. The node 0 is its way out. */
export interface SpeakerSide {
  openSound(): SoundClock;
  makeNode(id: number, kind: 'Gain' | 'BufferSource'): void;
  setGain(id: number, value: number): void;
  join(from: number, to: number): void;
  part(id: number): void;
  start(id: number, clip: ClipSettings, when: number, offset: number): void;
  stop(id: number): void;
  /** The game has let go of a node or a clip. */
  forget(id: number): void;
  /** Gives how long the clip is, in seconds. */
  decode(id: number, bytes: ArrayBuffer): Promise<number>;
  wakeSound(isAwake: boolean): Promise<void>;
}
