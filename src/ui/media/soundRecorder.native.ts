import Sound from 'react-native-nitro-sound';
import { ke } from '../../framework';

/** Enough for speech. */
const SPEECH = { AudioQuality: 'low', AudioChannels: 1, AudioSamplingRate: 22_050, AVFormatIDKeyIOS: 'aac' } as const;

/** See the browser's twin. */
export async function recordSound(path: string, onSeconds: (seconds: number) => void): Promise<() => Promise<void>> {
  Sound.addRecordBackListener(({ currentPosition }) => onSeconds(Math.floor(currentPosition / 1000)));
  try {
    await Sound.startRecorder(undefined, SPEECH);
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
