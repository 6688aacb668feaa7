/** Passes on the first call alone: hosts may answer twice, and an answer can be worth coins. */
export function onlyOnce<Args extends unknown[]>(answer: (...args: Args) => void): (...args: Args) => void {
  let isAnswered = false;
  return (...args) => {
    if (isAnswered) return;
    isAnswered = true;
    answer(...args);
  };
}
