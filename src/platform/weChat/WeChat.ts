import type { AudioInterruptions, InnerAudioHost } from '../InnerAudio';
import type { Answers, MiniGameHost, Modal, UserInfo } from '../MiniGameHost';
import type { WeChatAds } from './WeChatAds';

/** Tells of a new version of the game, which the host downloads by itself. */
export interface WeChatUpdates {
  onCheckForUpdate(listener: (result: { hasUpdate: boolean }) => void): void;
  onUpdateReady(listener: () => void): void;
  onUpdateFailed(listener: () => void): void;
  /** Starts the game again, in the new version. */
  applyUpdate(): void;
}

/** A button that the host draws over the game. It leads to the players' club. */
export interface ClubButton {
  show(): void;
  hide(): void;
  onTap(listener: () => void): void;
}

export interface ClubButtonOptions {
  readonly icon: string;
  /** In the host's own pixels, from the top left. */
  readonly style: { readonly left: number; readonly top: number; readonly width: number; readonly height: number };
}

/** Another one. A tap on it asks the player for name and picture; one who refuses tells none. */
export interface UserInfoButton {
  show(): void;
  hide(): void;
  destroy(): void;
  onTap(listener: (answer: { userInfo?: UserInfo }) => void): void;
}

export interface UserInfoButtonOptions {
  readonly type: 'text';
  readonly text: string;
  readonly style: ClubButtonOptions['style'] & Readonly<Record<string, string | number>>;
}

/** What the game uses of WeChat. */
export interface WeChat extends MiniGameHost, WeChatAds, InnerAudioHost, AudioInterruptions {
  login(answers: Answers<{ code: string }>): void;
  vibrateLong(answers: Answers): void;
  getClipboardData(answers: Answers<{ data: string }>): void;
  saveImageToPhotosAlbum(options: { filePath: string } & Answers): void;
  showToast(options: { title: string }): void;
  showModal(modal: Modal): void;
  getUpdateManager(): WeChatUpdates;
  createGameClubButton(options: ClubButtonOptions): ClubButton;
  createUserInfoButton(options: UserInfoButtonOptions): UserInfoButton;
}
