import type { MiniGameHost, SystemInfo } from '../../platform/host';

/** What sets one channel apart from another for players and for the operator. A profile answers each of these questions. */
export interface ChannelTraits {
  readonly host: HostTraits;
  readonly players: PlayerTraits;
  readonly consent: ConsentTraits;
  readonly sharing: SharingTraits;
  readonly ads: AdTraits;
  readonly menus: MenuTraits;
}

export interface HostTraits {
  /** The app around the game, where it tells who plays and when they leave. */
  app(): MiniGameHost | undefined;
  /** Tells how wide the window is, and what the status bar takes. */
  system(): SystemInfo | undefined;
  /** In a debug build the host shows what the game logs. */
  readonly hasDebugMode: boolean;
}

export interface PlayerTraits {
  /** Nobody plays whom the host hasn't logged in. */
  readonly mustLogIn: boolean;
  /** Before they play online they are asked for name and picture: by a button that the host lays over ours, or by its dialog. */
  readonly profile: 'button' | 'dialog' | undefined;
  /** The operator counts those who get to the menu. */
  readonly areRegistered: boolean;
  /** The operator can free some of them from ads. */
  readonly hasWhiteList: boolean;
  /** They are new at every start and have the debug panel. */
  readonly areTesters: boolean;
}

/** Where players meet the privacy policy, beside a login. */
export interface ConsentTraits {
  /** The game begins only when they have agreed. */
  readonly atStart: boolean;
  readonly inSettings: boolean;
  /** In the smaller menu. */
  readonly inMenu: 'btnPrivacy' | 'boxPrivacyVivo' | undefined;
}

export interface SharingTraits {
  /** A message, a clip of any tense moment, or one of a whole game. */
  readonly sends: 'message' | 'clip' | 'game clip' | undefined;
  /** Friends send each other the number of their room as a text. */
  readonly copiesRoomNumber: boolean;
}

export interface AdTraits {
  /** The host draws small ads beside the game's content, above all screens. */
  readonly areCustom: boolean;
  /** What a screen must wait for before it may bring an interstitial: enough others that have closed, or time alone. */
  readonly interstitialAfter: 'screens' | 'time' | undefined;
  /** What can earn the reward of a video that fails. */
  readonly insteadOfVideo: 'interstitial' | 'invitation' | undefined;
  /** One lies at the bottom of the menu, whose buttons make way. */
  readonly isBelowMenu: boolean;
}

export interface MenuTraits {
  /** The button that puts the game on the phone's desktop. */
  readonly shortcut: 'always' | 'unless installed' | undefined;
  readonly offersShortcutAfterGame: boolean;
  /** Our other games, or those that the host shows. */
  readonly gameBox: 'ours' | 'portal' | 'icons';
  /** A start costs no key, and offers nothing to try. */
  readonly startsAreFree: boolean;
  readonly hasStreamersVote: boolean;
  /** The ghost at the window comes only when the operator wants it. */
  readonly isGhostSwitched: boolean;
  /** Some dialogs have another button, or two of the same size. */
  readonly fitsButtons: boolean;
}

/** The answers of a channel that has nothing of its own. */
export const PLAIN: ChannelTraits = {
  host: { app: () => undefined, system: () => undefined, hasDebugMode: false },
  players: { mustLogIn: false, profile: undefined, areRegistered: true, hasWhiteList: false, areTesters: false },
  consent: { atStart: false, inSettings: false, inMenu: undefined },
  sharing: { sends: undefined, copiesRoomNumber: false },
  ads: { areCustom: false, interstitialAfter: undefined, insteadOfVideo: undefined, isBelowMenu: false },
  menus: {
    shortcut: undefined,
    offersShortcutAfterGame: false,
    gameBox: 'ours',
    startsAreFree: false,
    hasStreamersVote: false,
    isGhostSwitched: false,
    fitsButtons: false,
  },
};
