export interface SystemInfo {
  /** Which of the host's apps runs the game. */
  readonly appName?: string;
  /** The version of what the host offers to games, such as "2.51.0". */
  readonly SDKVersion?: string;
  /** What the phone makers' hosts offer to games has a number instead, such as 1078. */
  readonly platformVersionCode?: number;
  /** The phone's, such as "Android 12". */
  readonly system?: string;
  /** Sizes are in the host's own pixels. */
  readonly windowWidth?: number;
  readonly windowHeight?: number;
  readonly screenWidth?: number;
  readonly statusBarHeight?: number;
}

/** What other players see of the player. Both are empty until the player allows the host to tell them. */
export interface UserInfo {
  nickName: string;
  avatarUrl: string;
}

/** How the player came into the game. The query is a link's, so anybody may have written it. */
export interface LaunchOptions {
  readonly query?: Readonly<Record<string, unknown>>;
}

/** A canvas of the host, which can write what is drawn on it to a file. */
export interface RenderTarget {
  readonly width: number;
  readonly height: number;
  toTempFilePathSync(options: {
    x: number;
    y: number;
    width: number;
    height: number;
    destWidth: number;
    destHeight: number;
    fileType: 'png';
    quality: number;
  }): string;
}

/** How a host tells the outcome of something that takes time. */
export interface Answers<Result = void> {
  success?(result: Result): void;
  fail?(error?: HostError): void;
}

export interface HostError {
  readonly errno?: number;
  readonly errMsg?: string;
}

/** A question that the host lays over the game. */
export interface Modal extends Answers<{ confirm: boolean }> {
  readonly title: string;
  readonly content: string;
}

/** What a friend sees in the chat. Where something is left out, the host takes its own. */
export interface ShareMessage extends Answers {
  readonly title?: string;
  readonly imageUrl?: string;
  /** Becomes the launch query of the friend who opens it. */
  readonly query?: string;
  /** ByteDance: "invite" asks for friends to invite, "video" publishes a recording. */
  readonly channel?: string;
  /** ByteDance: a title and picture that it has approved. */
  readonly templateId?: string;
  readonly desc?: string;
  /** ByteDance: what belongs to a recording. */
  readonly extra?: {
    readonly videoPath: string;
    readonly videoTopics: readonly string[];
    readonly hashtag_list: readonly string[];
    readonly withVideoId: boolean;
  };
}

/** What the game uses of WeChat and of ByteDance's apps alike. */
export interface MiniGameHost {
  getSystemInfoSync(): SystemInfo;
  getLaunchOptionsSync(): LaunchOptions;
  vibrateShort(options?: { type: 'heavy' | 'medium' | 'light' }): void;
  setClipboardData(options: { data: string } & Answers): void;
  /** What the player has allowed, by scope. */
  getSetting(answers: Answers<{ authSetting: Readonly<Record<string, boolean>> }>): void;
  getUserInfo(answers: Answers<{ userInfo: UserInfo }>): void;
  /** Lets the host's own menu share the game. */
  showShareMenu(options: { withShareTicket: boolean; menus?: readonly string[] }): void;
  /** `compose` is asked each time the player shares from that menu. */
  onShareAppMessage(compose: () => ShareMessage): void;
  /** WeChat never tells how it went. */
  shareAppMessage(message: ShareMessage): void;
  onShow(listener: (launch?: LaunchOptions) => void): void;
  onHide(listener: () => void): void;
  /** Without a listener, all of them go. */
  offShow(listener?: (launch?: LaunchOptions) => void): void;
  offHide(listener?: () => void): void;
}
