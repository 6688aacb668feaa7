/** A player of the host's own, for one clip. */
export interface InnerAudio {
  src: string;
  loop: boolean;
  volume: number;
  /** Goes on where it was paused. */
  play(): void;
  pause(): void;
  stop(): void;
  destroy(): void;
  onCanplay(listener: () => void): void;
  onPlay(listener: () => void): void;
  onEnded(listener: () => void): void;
}

export interface InnerAudioHost {
  createInnerAudioContext(): InnerAudio;
}

/** An alarm or a phone call takes the sound away for a while. */
export interface AudioInterruptions {
  onAudioInterruptionBegin(listener: () => void): void;
  onAudioInterruptionEnd(listener: () => void): void;
}
