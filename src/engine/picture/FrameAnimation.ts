import { report } from '../host/report';
import { Component } from '../tree/Component';
import { type AnimationClip, prepare, type Show } from './animationClip';

/** Plays clips on its node: rows of pictures, or small movements. Fires "finished" with the clip's name at its end. */
export class FrameAnimation extends Component {
  clips: Readonly<Record<string, AnimationClip>> = {};
  /** What plays when no clip is named; the first one, unless it is set. */
  defaultClip = '';
  playOnLoad = false;
  speed = 1;
  private name = '';
  private show: Show | null = null;
  private time = 0;
  private paused = false;

  override onLoad(): void {
    if (this.playOnLoad) this.play();
  }

  override update(dt: number): void {
    const { show, name } = this;
    if (!show || this.paused) return;
    this.time += dt * this.speed;
    const over = !show.loop && this.time >= show.seconds;
    show.at(momentOf(show, this.time));
    if (!over) return;
    // The event comes last: who hears it may play the next clip.
    this.show = null;
    this.node.emit('finished', name);
  }

  /** Begins a clip, at its start or so many seconds into it, and ends the one that runs. */
  play(name = this.defaultClip || Object.keys(this.clips)[0], from = 0): void {
    const clip = name && this.clips[name];
    if (!clip) return report(new Error(`${this.node.name}: no animation "${name}"`));
    this.name = name;
    this.show = prepare(this.node, clip);
    this.time = Math.max(0, from);
    this.paused = false;
    this.show.at(momentOf(this.show, this.time));
  }

  /** Ends the clip where it is, without the event. */
  stop(): void {
    this.show = null;
  }

  pause(): void {
    this.paused = true;
  }

  resume(): void {
    this.paused = false;
  }
}

/** Where a clip is after so much time: a loop begins again, any other stands at its end. */
const momentOf = ({ loop, seconds }: Show, time: number): number =>
  loop && seconds ? time % seconds : Math.min(time, seconds);
