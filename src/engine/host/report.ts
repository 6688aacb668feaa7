/** An error that must not stop the frame loop ends up here. */
export function report(error: unknown): void {
  console.error(error);
}
