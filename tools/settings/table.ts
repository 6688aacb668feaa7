/** The settings of a build for players. Its warnings, `.env.example`, the tables in docs/publishing.md and the types come from here. */

/** Where the game is published, in the order of the page that tells how. */
export const CHANNELS = {
  WX: 'WeChat',
  BYTE: 'ByteDance (Douyin)',
  KS_M: 'Kuaishou',
  OPPO: 'OPPO',
  VIVO: 'vivo',
  HW: 'Huawei',
  XM: 'Xiaomi',
  WEB: 'The web',
  OPPO_APK: "OPPO's app store",
  IOS: 'The app for iOS',
  OVX: 'An app for Android (`OVX`)',
  GF: 'An app for Android (`GF`)',
} as const;

export type ChannelName = keyof typeof CHANNELS;

export interface Setting {
  readonly name: string;
  readonly on: readonly ChannelName[];
  /** Nobody should publish without it, or not on these. All else is only useful. */
  readonly isNeeded?: boolean | readonly ChannelName[];
  readonly is: string;
  /** What players, the host or the publisher meet when it is missing. */
  readonly without: string;
  readonly example?: string;
}

export const ALL = Object.keys(CHANNELS) as ChannelName[];
const PHONES = ['OPPO', 'VIVO', 'HW', 'XM'] as const;
const PACKAGES = ['WX', 'BYTE', 'KS_M', ...PHONES] as const;

const UNLESS_SERVED = 'unless the game is a page that `npm run server` sends';
const NO_VIDEO = 'Every reward is paid without a video';
const GUEST = "The package opens in the host's tools as a guest's, and can't be uploaded";

export const SETTINGS = [
  {
    name: 'VITE_MAKER_NAME',
    on: ALL,
    isNeeded: true,
    is: 'Who makes the game, as the legal texts name him',
    without: 'The legal texts name nobody, and hosts refuse them',
    example: '梦乡工作室',
  },
  {
    name: 'VITE_MAKER_ADDRESS',
    on: ALL,
    isNeeded: true,
    is: 'Where players can write to',
    without: 'The legal texts have no address, and hosts refuse them',
    example: 'help@games.example',
  },
  {
    name: 'VITE_TEXTS_RELEASED',
    on: ALL,
    is: 'The day on which the legal texts were first published',
    without: 'They name the day on which they were written',
    example: '2027-01-10',
  },
  {
    name: 'VITE_TEXTS_UPDATED',
    on: ALL,
    is: 'The day of their last change',
    without: 'It is the day above',
    example: '2027-03-01',
  },
  {
    name: 'VITE_TEXTS_IN_FORCE',
    on: ALL,
    is: 'The day from which they hold',
    without: 'It is the day of their last change',
    example: '2027-03-08',
  },
  {
    name: 'VITE_SERVER_HOST',
    on: ALL,
    is: 'The game server',
    without: `There are no online rooms, and progress stays on the phone, ${UNLESS_SERVED}`,
    example: 'https://play.example.org',
  },
  {
    name: 'VITE_OPERATOR_URL',
    on: ALL,
    isNeeded: ['WX', 'BYTE', 'HW', 'XM'],
    is: "The operator's server",
    without:
      `There are no remote switches, and nothing is counted, ${UNLESS_SERVED}. Where it is needed, nobody can log in ` +
      'either: there are no online rooms, and progress stays on the phone',
    example: 'https://play.example.org/operator',
  },
  {
    name: 'VITE_RESOURCE_HOST',
    on: PACKAGES,
    isNeeded: true,
    is: 'Where the content of `out/upload/` lies',
    without: 'What players shout online is silent, and shared links have no picture',
    example: 'https://play.example.org',
  },

  { name: 'VITE_WX_APP_ID', on: ['WX'], isNeeded: true, is: "The game's id at WeChat", without: GUEST },
  { name: 'VITE_BYTE_APP_ID', on: ['BYTE'], isNeeded: true, is: "The game's id at ByteDance", without: GUEST },
  {
    name: 'VITE_KS_APP_ID',
    on: ['KS_M'],
    isNeeded: true,
    is: "The game's id at Kuaishou",
    without: `${GUEST}. Nobody can log in`,
  },
  {
    name: 'VITE_PROJECT_NAME',
    on: ['WX', 'BYTE', 'KS_M'],
    is: "What the project is called in the host's tools. Players never see it",
    without: 'It is called 噬眠宿舍',
    example: 'dormitory-test',
  },
  {
    name: 'VITE_PACKAGE_NAME',
    on: PHONES,
    isNeeded: true,
    is: "The game's id at the phone makers. It stays as it was at the first upload",
    without: 'It is com.example.dormitory, which hosts refuse',
    example: 'org.example.dormitory',
  },
  {
    name: 'VITE_PACKAGE_VERSION',
    on: PHONES,
    isNeeded: true,
    is: 'The version. Every upload needs a higher one',
    without: 'It is 1.0.0, and hosts refuse the second upload',
    example: '1.4.2',
  },
  {
    name: 'VITE_GAME_NAME',
    on: PHONES,
    is: "The name under the game's icon",
    without: 'It is 噬眠宿舍',
    example: '噬眠宿舍',
  },
  {
    name: 'VITE_HW_APP_ID',
    on: ['HW'],
    isNeeded: true,
    is: "The number by which Huawei's login knows the game",
    without: 'Nobody gets past the login into the game',
    example: '012345678',
  },
  {
    name: 'VITE_HW_SERVER_HOST',
    on: ['HW'],
    is: "A game server for Huawei's players alone",
    without: 'VITE_SERVER_HOST serves them too',
    example: 'https://huawei.example.org',
  },

  {
    name: 'VITE_WX_ROOM_INVITE_IMAGE',
    on: ['WX'],
    is: 'The address of the picture on an invitation into a room',
    without: 'It shows what is on the screen at that moment',
    example: 'https://play.example.org/nelv/imageShare1.png',
  },
  {
    name: 'VITE_BYTE_SHARE_TEMPLATE_ID',
    on: ['BYTE'],
    is: 'The share template that ByteDance has given to the game',
    without: 'An invitation into a room has no picture of its own',
  },
  {
    name: 'VITE_BYTE_VIDEO_TEMPLATE_IDS',
    on: ['BYTE'],
    is: 'Those for recordings. Of several, with commas between them, each share takes one',
    without: 'Shared recordings have no template',
  },
  {
    name: 'VITE_CONTACT_GROUP',
    on: ['GF'],
    is: "The number of the players' chat group, for the settings",
    without: 'The settings show the group without a number',
  },

  ...PACKAGES.map((channel) => ({
    name: `VITE_${channel}_AD_VIDEO`,
    on: [channel],
    isNeeded: true,
    is: 'Ad unit: the rewarded video',
    without: NO_VIDEO,
  })),
  ...adUnits('WX', {
    BANNER: 'the banner at the bottom of most screens',
    INSERT: 'the interstitial after closed screens and games',
    CUSTOM_MAIN_LEFT: 'custom, on the left of the main menu',
    CUSTOM_MAIN_RIGHT: 'custom, on the right of the main menu',
    CUSTOM_MATRIX_GAME_BOX: 'custom, a grid on the screen with other games',
    CUSTOM_GAME: 'custom, a row at the bottom of a game',
    CUSTOM_1X5_BANNER: 'custom, a row below dialogs of a game',
    CUSTOM_1X5_VIEW: 'custom, a row beside the banner',
    LIMIT_LEFT: 'custom, on the left of the endless coins',
    LIMIT_RIGHT: 'custom, on their right',
    RESULT_LEFT: 'custom, on the left of the results',
    RESULT_RIGHT: 'custom, on their right',
    PAUSE_LEFT: 'custom, on the left of the pause and of offers',
    PAUSE_RIGHT: 'custom, on their right',
    SINGLE_SKILL_LEFT: 'custom, on the left of the choice of a skill',
    SINGLE_SKILL_RIGHT: 'custom, on its right',
    SETTING_LEFT: 'custom, on the left of the settings and keys',
    SETTING_RIGHT: 'custom, on their right',
    EGG_BANNER: 'the banner below the golden egg',
  }),
  ...adUnits('BYTE', {
    BANNER: 'the banner at the bottom of most screens',
    INSERT: 'the interstitial over the results',
  }),
  ...adUnits('KS_M', { INSERT: 'the interstitial between games' }),
  ...adUnits('OPPO', {
    BANNER: 'the banner, where no native ad comes',
    NATIVE_AD: 'native, small, at the bottom of screens',
    BIG_NATIVE_AD: 'native, large, in dialogs',
    SLICED: 'the drawer with other games',
  }),
  ...adUnits('VIVO', {
    BANNER: 'the banner, where nothing else comes',
    INSERT: 'the interstitial, where no large native ad comes',
    NATIVE_AD: 'native, small, at the bottom of screens',
    BIG_NATIVE_AD: 'native, large, over dialogs',
    CUSTOM_1X5_BANNER: 'made from a template, at the bottom of screens',
  }),
  ...adUnits('HW', { INSERT: 'the interstitial after the results, now and then' }),
  ...adUnits('XM', {
    BANNER: 'the banner at the bottom of screens',
    INSERT: 'the interstitial between screens',
    NATIVE_AD: 'native, in dialogs',
    NATIVE_BANNER: 'native, at the bottom of screens',
    ELECT_SUDOKO: 'other games, as a grid',
    ELECT_BANNER: 'other games, as a row',
    ELECT_ICON: 'other games, as an icon in the main menu',
  }),
] as const satisfies readonly Setting[];

/** Where each stands; there is none without its id. */
function adUnits<Channel extends ChannelName, Unit extends string>(channel: Channel, places: Record<Unit, string>) {
  return Object.entries<string>(places).map(([unit, place]) => ({
    name: `VITE_${channel}_AD_${unit as Unit}` as const,
    on: [channel],
    is: `Ad unit: ${place}`,
    without: 'There is no such ad',
  }));
}

export type SettingName = (typeof SETTINGS)[number]['name'];

export const settingsOf = (channel: string): readonly Setting[] =>
  (SETTINGS as readonly Setting[]).filter(({ on }) => (on as readonly string[]).includes(channel));

export function isNeededOn({ isNeeded = false }: Setting, channel: string): boolean {
  return typeof isNeeded === 'boolean' ? isNeeded : (isNeeded as readonly string[]).includes(channel);
}
