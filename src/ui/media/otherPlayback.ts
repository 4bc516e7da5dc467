import { ke } from '../../framework';
import { audioFocus } from './audioFocus';

interface Playing {
  isAudioSignPlaying: boolean;
  isVideoPlaying: boolean;
}

/** Playback besides parties, also by code outside this repository. A user's voice introduction mutes the party. */
export class MediaCtrl extends ke.Emitter<Playing> {
  static override __className = 'G.MediaCtrl';
  isAudioSignPlaying!: boolean;
  isVideoPlaying!: boolean;

  override ctor_b(): void {
    super.ctor_b();
    this.on('isAudioSignPlaying', () => {
      const { isAudioSignPlaying, isVideoPlaying } = this.data;
      audioFocus.followOther(!!isAudioSignPlaying || !!isVideoPlaying);
    });
  }
}
// The phone's compiler doesn't support static blocks.
MediaCtrl.genGsList(['isAudioSignPlaying', 'isVideoPlaying']);
export const mediaCtrl = new MediaCtrl();
/** The names of change events. */
export const DS_KEY = { MediaCtrl: ke.namesOf('isAudioSignPlaying isVideoPlaying') };
