/** The settings of a build. Those that begin with VITE_ stand in the environment or in a file `.env.local`. */
interface ImportMetaEnv {
  /** Where this build is published. */
  readonly CHANNEL: keyof typeof import('./foundation/channels/Channel').Channel;
  /** The object by which a host without a page offers itself, such as "wx". Pages have none. */
  readonly RUNTIME: string;
  /** The game's id at WeChat. Without one the package opens there as a guest's project. */
  readonly VITE_WX_APP_ID?: string;
  /** The game's id at ByteDance. */
  readonly VITE_BYTE_APP_ID?: string;
  /** The game's id at OPPO, vivo, Huawei and Xiaomi, such as "com.example.dormitory". */
  readonly VITE_PACKAGE_NAME?: string;
  /** The version in their packages, such as "1.4.2". An update must have a higher one. */
  readonly VITE_PACKAGE_VERSION?: string;
  /** What the project is called in a host's tools. */
  readonly VITE_PROJECT_NAME?: string;
  /** In development, the host whose stand-in is under the page. */
  readonly STAND_IN?: import('../hosts/standIns').HostName;
  /**
   * The game servers, such as "https://games.example". Without one the game runs on its own, unless `npm start` or
   * `npm run server` serves it: their pages name the server at the same address.
   */
  readonly VITE_SERVER_HOST?: string;
  /** The game server of the Huawei build. */
  readonly VITE_HW_SERVER_HOST?: string;
  /** The game's id at Huawei. */
  readonly VITE_HW_APP_ID?: string;
  /** The operator's server, such as "https://operator.example/api/". Without one its script tells and gets nothing. */
  readonly VITE_OPERATOR_URL?: string;
  /** The game's id at Kuaishou. */
  readonly VITE_KS_APP_ID?: string;
  /** Where pictures for sharing and remote sounds are served. Without one: where the game itself is. */
  readonly VITE_RESOURCE_HOST?: string;
  /** The address of the picture that an invitation to a room shows on WeChat. */
  readonly VITE_WX_ROOM_INVITE_IMAGE?: string;
  /** Who makes the game, as the legal texts name him, and where players can write to. */
  readonly VITE_MAKER_NAME?: string;
  readonly VITE_MAKER_ADDRESS?: string;
  /** The number of the players' chat group, which the settings show on the channels that have one. */
  readonly VITE_CONTACT_GROUP?: string;
  /** The share template that ByteDance has given to the game. */
  readonly VITE_BYTE_SHARE_TEMPLATE_ID?: string;
  /** The same for recordings. Of several, with commas between them, each share takes one at random. */
  readonly VITE_BYTE_VIDEO_TEMPLATE_IDS?: string;
  /**
   * The id of an ad unit at a channel, such as VITE_WX_AD_VIDEO. `ads/adUnits.ts` lists each channel's units, and the ad
   * managers in `ads/reward` name theirs. Without an id there is no such ad.
   */
  readonly [unit: `VITE_${string}_AD_${string}`]: string | undefined;
}
