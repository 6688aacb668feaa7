import { Pose } from './Pose';
import type { SkeletonData } from './SkeletonData';
import type { Track } from './Track';

/** Makes one pose of all tracks, and glides into it from where the figure was. */
export class Mixer {
  readonly pose: Pose;
  private readonly rest: Pose;
  private readonly before: Pose;
  private seconds = 0;
  private left = 0;
  /** The pose may hold numbers that no track writes any more. */
  private isUsed = false;

  constructor(data: SkeletonData) {
    this.rest = Pose.atRest(data);
    this.pose = this.rest.twin();
    this.before = this.rest.twin();
  }

  /**
   * To be called whenever the tracks are others. The glide starts from the pose that shows, so one that is cut short by the
   * next makes no jump.
   */
  glide(seconds: number): void {
    this.isUsed = true;
    this.before.copy(this.pose);
    this.seconds = seconds;
    this.left = seconds;
  }

  /** Tells whether a glide is under way. */
  step(dt: number): boolean {
    if (this.left <= 0) return false;
    this.left -= dt;
    return true;
  }

  /** Where two tracks move the same thing, the higher one has its way. */
  mix(tracks: readonly (Track | undefined)[]): void {
    const { pose } = this;
    if (this.isUsed) pose.copy(this.rest);
    for (const track of tracks) track?.timeline?.write(pose, track.time);
    this.isUsed = this.left > 0;
    if (this.isUsed) pose.lean(this.before, this.left / this.seconds);
  }
}
