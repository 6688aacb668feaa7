/** The settings that a publisher makes, in the environment or in a file `.env.production.local`: their table tells what each is. */
type PublisherSettings = { readonly [name in import('../tools/settings/table').SettingName]?: string };

interface ImportMetaEnv extends PublisherSettings {
  /** Where this build is published. */
  readonly CHANNEL: keyof typeof import('./foundation/channels/Channel').Channel;
  /** The object by which a host without a page offers itself, such as "wx". Pages have none. */
  readonly RUNTIME: string;
  /** In development, the host whose stand-in is under the page. */
  readonly STAND_IN?: import('../hosts/standIns').HostName;
  /** Ad units, also those of hosts that the game isn't published on. Without an id there is no such ad. */
  readonly [unit: `VITE_${string}_AD_${string}`]: string | undefined;
}
