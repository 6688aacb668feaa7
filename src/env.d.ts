interface ImportMetaEnv {
  /** Where this build is published. */
  readonly CHANNEL: keyof typeof import('./foundation/channels/Channel').Channel;
}
