/** Shows a rewarded video and tells, sooner or later, whether it was watched to its end. */
export type AskVideo = (answered: (watched: boolean) => void) => void;
