import Sound from 'react-native-nitro-sound';
import { ke } from '../../framework';

/** Enough for speech. */
const SPEECH = { AudioQuality: 'low', AudioChannels: 1, AudioSamplingRate: 22_050, AVFormatIDKeyIOS: 'aac' } as const;

/** Each recording takes the place of the last one, which has been copied. */
const RECORDING = 'cache/recording.m4a';

/** See the browser's twin. */
export async function recordSound(path: string, onSeconds: (seconds: number) => void): Promise<() => Promise<void>> {
  Sound.addRecordBackListener(({ currentPosition }) => onSeconds(Math.floor(currentPosition / 1000)));
  try {
    const address = await ke.host().files.url(RECORDING);
    await Sound.startRecorder(decodeURI(address.replace('file://', '')), SPEECH);
  } catch (error) {
    Sound.removeRecordBackListener();
    throw error;
  }
  return async () => {
    const recorded = await Sound.stopRecorder();
    Sound.removeRecordBackListener();
    const file = await fetch(recorded);
    await ke.host().files.write(path, await file.blob());
  };
}
