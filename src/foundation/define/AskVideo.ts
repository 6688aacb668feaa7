/** Hears whether a video was watched to its end. It gives false if what that was for can't be given any more. */
export type VideoHeard = (watched: boolean) => unknown;

/** Shows a rewarded video and tells, sooner or later, how it went. */
export type AskVideo = (answered: VideoHeard) => void;
