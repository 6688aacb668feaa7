/** Makes the components of the ads known to prefabs. */
export function registerAds(): void {}
