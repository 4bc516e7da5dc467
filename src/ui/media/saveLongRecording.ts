import { LIMITS } from '../../data/config/limits';
import { G, ke } from '../../framework';
import { type Recording, watchRecording } from './recording';

async function keep({ path, seconds, stop }: Recording): Promise<void> {
  await stop();
  const { key: voiceUrl } = await G.APIClient.uploadFile(
    { fileName: 'audio.m4a', modelType: 'post_video_model' },
    path,
    G.UPLOAD.ENUM_SCENE.PersonalHomePage_Voice,
    false,
    (curUploadTask) => G.bizInfoCtrl.setData({ curUploadTask }),
  );
  G.accCtrl.updateUserInfo({ voiceSign: { voiceUrl, timeLength: seconds, voiceImg: '' } });
}

/** Stops a recording at its maximum length and sets it as the user's introduction; the returned function ends this. */
export function saveLongRecording(): () => void {
  let isKept = false;
  return watchRecording((recording) => {
    if (isKept || recording.seconds < LIMITS.recording.own) return;
    isKept = true;
    keep(recording).catch(ke.quietly);
  });
}
