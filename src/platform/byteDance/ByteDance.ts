import type { Answers, MiniGameHost, Modal } from '../MiniGameHost';
import type { ByteDanceAds } from './ByteDanceAds';

export interface ByteDanceLogin {
  readonly code: string;
  readonly anonymousCode: string;
}

/** Records the screen. There is one for the whole run, and each listener takes the place of the one before. */
export interface GameRecorder {
  /** Ends by itself after so many seconds. */
  start(options: { duration: number }): void;
  stop(): void;
  /** Cuts a file to what lies between so many seconds before its end and so many before that. */
  clipVideo(options: { path: string; timeRange: readonly [number, number] } & Answers<{ videoPath: string }>): void;
  onStart(listener: () => void): void;
  onStop(listener: (recorded: { videoPath: string }) => void): void;
  onError(listener: (error: { errMsg: string }) => void): void;
  onPause(listener: () => void): void;
  onResume(listener: () => void): void;
  onInterruptionBegin(listener: () => void): void;
  onInterruptionEnd(listener: () => void): void;
}

/** What the game uses of ByteDance's apps. */
export interface ByteDance extends MiniGameHost, ByteDanceAds {
  /** With `force`, a player without an account is asked to make one. */
  login(options: { force: boolean } & Answers<ByteDanceLogin>): void;
  /** Asks the player. One who refuses is error 21102. */
  authorize(options: { scope: string } & Answers): void;
  /** Shows what the player has allowed, and answers when he comes back. */
  openSetting(answers: Answers): void;
  getClipboardData(answers: Answers<{ data: string }>): void;
  saveImageToPhotosAlbum(options: { filePath: string } & Answers): void;
  showToast(options: { title: string }): void;
  showModal(modal: Modal): void;
  /** The page of the game's own account, which the player can follow. */
  openAwemeUserProfile(answers: Answers): void;
  checkFollowAwemeState(answers: Answers<{ hasFollowed: boolean }>): void;
  /** Puts the game on the phone's desktop. */
  addShortcut(answers: Answers): void;
  checkShortcut(answers: Answers<{ status?: { exist: boolean } }>): void;
  getGameRecorderManager(): GameRecorder;
}
