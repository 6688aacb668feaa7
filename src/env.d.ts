interface ImportMetaEnv {
  /** Where this build is published. */
  readonly CHANNEL: import('../vite.config').Channel;
}
