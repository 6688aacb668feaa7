/** Which of our other games are advertised next. Still to come: it does nothing yet. */
export const KavoAdData = {
  init(): void {},
};
