import type { HostApp } from '../plugins/kavosdk/HostApp';
import type { Answers, LaunchOptions, Modal, ShareMessage, SystemInfo, UserInfo } from '../src/platform/MiniGameHost';
import type {
  ClubButton,
  ClubButtonOptions,
  UserInfoButton,
  UserInfoButtonOptions,
  WeChat,
  WeChatUpdates,
} from '../src/platform/weChat/WeChat';
import { PHONE } from './HostStandIn';
import { silentPlayer } from './silentPlayer';
import { WeChatAdsStandIn } from './WeChatAdsStandIn';

/**
 * WeChat for tests and development: put one on the global `wx`. Its fields hold what the host knows and what the game
 * has asked of it; `show`, `hide`, `answerLogin` and `shareFromMenu` play the host's part.
 */
export class WeChatStandIn extends WeChatAdsStandIn implements WeChat, HostApp {
  override system: SystemInfo = { ...PHONE, SDKVersion: '3.0.0' };
  /** Whoever has the code can log in as the player. */
  account = 'login-code';
  /** Null: the player doesn't allow reading it. */
  clipboard: string | null = '';
  /** Null: the player doesn't allow saving to it. */
  album: string[] | null = [];
  /** Null: the player hasn't allowed the game to know it. */
  profile: UserInfo | null = null;

  shareMenus: readonly string[] = [];
  readonly shares: ShareMessage[] = [];
  /** The games that the player was led to. */
  readonly jumps: (string | undefined)[] = [];
  readonly vibrations: string[] = [];
  readonly modals: Modal[] = [];
  readonly clubButtons: (ClubButtonOptions & { shown: boolean })[] = [];
  /** Those that aren't destroyed. Call `tap` with the player's answer. */
  userInfoButtons: (UserInfoButtonOptions & { shown: boolean; tap?(answer: { userInfo?: UserInfo }): void })[] = [];
  /** Call its listeners to tell the game of a new version. */
  readonly update = {
    checked: (_result: { hasUpdate: boolean }) => {},
    ready: () => {},
    failed: () => {},
    applied: false,
  };

  private readonly waitingLogins: Answers<{ code: string }>[] = [];
  private composeShare?: () => ShareMessage;

  /** No login is answered before this. */
  answerLogin(succeeded = true): void {
    for (const { success, fail } of this.waitingLogins.splice(0)) {
      if (succeeded) success?.({ code: this.account });
      else fail?.({ errno: 1 });
    }
  }

  shareFromMenu(): void {
    if (this.composeShare) this.shares.push(this.composeShare());
  }

  navigateToMiniProgram({ appId, success }: { appId?: string } & Answers): void {
    this.jumps.push(appId);
    success?.();
  }

  override getLaunchOptionsSync(): LaunchOptions {
    return { query: this.query };
  }

  login(answers: Answers<{ code: string }>): void {
    this.waitingLogins.push(answers);
  }

  getSetting({ success }: Answers<{ authSetting: Record<string, boolean> }>): void {
    success?.({ authSetting: { 'scope.userInfo': this.profile !== null } });
  }

  getUserInfo({ success, fail }: Answers<{ userInfo: UserInfo }>): void {
    if (this.profile) success?.({ userInfo: this.profile });
    else fail?.();
  }

  createUserInfoButton(options: UserInfoButtonOptions): UserInfoButton {
    const button = { ...options, shown: true };
    this.userInfoButtons.push(button);
    return {
      show: () => Object.assign(button, { shown: true }),
      hide: () => Object.assign(button, { shown: false }),
      onTap: (tap) => Object.assign(button, { tap }),
      destroy: () => {
        this.userInfoButtons = this.userInfoButtons.filter((other) => other !== button);
      },
    };
  }

  vibrateShort(options?: { type: string }): void {
    this.vibrations.push(options?.type ?? 'short');
  }

  vibrateLong({ success }: Answers): void {
    this.vibrations.push('long');
    success?.();
  }

  setClipboardData({ data, success }: { data: string } & Answers): void {
    this.clipboard = data;
    success?.();
  }

  getClipboardData({ success, fail }: Answers<{ data: string }>): void {
    if (this.clipboard === null) fail?.();
    else success?.({ data: this.clipboard });
  }

  saveImageToPhotosAlbum({ filePath, success, fail }: { filePath: string } & Answers): void {
    this.album?.push(filePath);
    if (this.album) success?.();
    else fail?.();
  }

  showToast({ title }: { title: string }): void {
    this.toasts.push(title);
  }

  showModal(modal: Modal): void {
    this.modals.push(modal);
  }

  showShareMenu({ menus = [] }: { menus?: readonly string[] }): void {
    this.shareMenus = menus;
  }

  onShareAppMessage(compose: () => ShareMessage): void {
    this.composeShare = compose;
  }

  shareAppMessage(message: ShareMessage): void {
    this.shares.push(message);
  }

  createInnerAudioContext = silentPlayer;

  onAudioInterruptionBegin(): void {}
  onAudioInterruptionEnd(): void {}

  getUpdateManager(): WeChatUpdates {
    return {
      onCheckForUpdate: (checked) => Object.assign(this.update, { checked }),
      onUpdateReady: (ready) => Object.assign(this.update, { ready }),
      onUpdateFailed: (failed) => Object.assign(this.update, { failed }),
      applyUpdate: () => Object.assign(this.update, { applied: true }),
    };
  }

  createGameClubButton(options: ClubButtonOptions): ClubButton {
    const button = { ...options, shown: true };
    this.clubButtons.push(button);
    return {
      show: () => Object.assign(button, { shown: true }),
      hide: () => Object.assign(button, { shown: false }),
      onTap: () => {},
    };
  }
}
