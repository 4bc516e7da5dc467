import Sound from 'react-native-nitro-sound';
import { ke } from '../../framework';

/** Sufficient quality for speech. */
const SPEECH = { AudioQuality: 'low', AudioChannels: 1, AudioSamplingRate: 22_050, AVFormatIDKeyIOS: 'aac' } as const;

/** Each recording is moved to its own place when it ends. */
const RECORDING = 'cache/recording.m4a';

/** iPhones keep the sound as for a phone call after a recording; the voices' module, which owns the sound, sets it right. */
async function releaseMicrophone(): Promise<void> {
  const voices = await ke.host().openVoices();
  voices?.closeMicrophone();
}

async function stop(): Promise<void> {
  Sound.removeRecordBackListener();
  try {
    await Sound.stopRecorder();
  } catch (error) {
    // Android refuses to stop a recorder that has hardly begun. Its clock goes on until the next attempt.
    await Sound.stopRecorder();
    throw error;
  } finally {
    await releaseMicrophone();
  }
}

/** The same as in soundRecorder.ts. */
export async function recordSound(path: string, onSeconds: (seconds: number) => void): Promise<() => Promise<void>> {
  const address = await ke.host().files.url(RECORDING);
  try {
    await Sound.startRecorder(decodeURI(address.replace('file://', '')), SPEECH);
  } catch (error) {
    await releaseMicrophone();
    throw error;
  }
  Sound.addRecordBackListener(({ currentPosition }) => onSeconds(Math.floor(currentPosition / 1000)));
  return async () => {
    await stop();
    await ke.host().files.move(RECORDING, path);
  };
}
