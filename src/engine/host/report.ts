/** An error that must not stop the frame loop ends up here. */
export function report(error: unknown): void {
  console.error(error);
}

/** Does something whose failure must not stop what comes after it. A failure gives undefined. */
export function attempt<T>(work: () => T, failed?: () => void): T | undefined {
  try {
    return work();
  } catch (error) {
    report(error);
    failed?.();
    return undefined;
  }
}
