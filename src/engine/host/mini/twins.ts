/**
 * Each of these files takes the place of the one of the same name for pages when the game is built for a host without
 * them. The compiler refuses the list when one side lacks what the other has.
 */
type Twin<Page, Mini extends Page & { [Name in Exclude<keyof Mini, keyof Page>]: never }> = [Page, Mini];

export type Twins = [
  Twin<typeof import('../canvas'), typeof import('./canvas')>,
  Twin<typeof import('../clipboard'), typeof import('./clipboard')>,
  Twin<typeof import('../device'), typeof import('./device')>,
  Twin<typeof import('../download'), typeof import('./download')>,
  Twin<typeof import('../files'), typeof import('./files')>,
  Twin<typeof import('../fingers'), typeof import('./fingers')>,
  Twin<typeof import('../fonts'), typeof import('./fonts')>,
  Twin<typeof import('../http'), typeof import('./http')>,
  Twin<typeof import('../packages'), typeof import('./packages')>,
  Twin<typeof import('../page'), typeof import('./page')>,
  Twin<typeof import('../presence'), typeof import('./presence')>,
  Twin<typeof import('../requestFrame'), typeof import('./requestFrame')>,
  Twin<typeof import('../socket'), typeof import('./socket')>,
  Twin<typeof import('../speaker'), typeof import('./speaker')>,
  Twin<typeof import('../splash'), typeof import('./splash')>,
  Twin<typeof import('../store'), typeof import('./store')>,
  Twin<typeof import('../typing'), typeof import('./typing')>,
];
