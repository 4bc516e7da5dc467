import { ke } from '../../framework';
import { audioFocus } from '../../ui/media/audioFocus';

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

/** The floating button of a minimised voice room. */
export const floatingRoom = new ke.Emitter<{ show: boolean; playAnimated: boolean }>();
floatingRoom.setData({ show: false, playAnimated: false });
export const floatingRoomSwitch = {
  show: () => floatingRoom.setData({ show: true }),
  close: () => floatingRoom.setData({ show: false }),
  animated: (playAnimated: boolean) => floatingRoom.setData({ playAnimated }),
};
