import Sound from 'react-native-nitro-sound';
import { ke } from '../../framework';

/** Sufficient quality for speech. */
const SPEECH = { AudioQuality: 'low', AudioChannels: 1, AudioSamplingRate: 22_050, AVFormatIDKeyIOS: 'aac' } as const;

/** Each recording is moved to its own place when it ends. */
const RECORDING = 'cache/recording.m4a';

/** The same as in soundRecorder.ts. */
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
    await Sound.stopRecorder();
    Sound.removeRecordBackListener();
    await ke.host().files.move(RECORDING, path);
  };
}
