/** What the rest of the script asks of whoever runs its ads. */
export interface AdController {
  readonly config: { shareExchangeCount: number; shareRewardCount: number; cutButtonCount: number };
  onShow(): void;
  onHide(): void;
}

/** The script's own ads. Still to come: there is no controller yet. */
export class Ad {
  readonly ctrl: AdController | undefined;

  /** After every login, with the ad units that it has brought. */
  init(): void {}
}
