import { ke } from '../../framework';

const TICK_MS = 200;
/** iPhones play only MPEG-4, and older ones only the first of these. Browsers that have neither choose by themselves. */
const FORMATS = ['audio/mp4;codecs=mp4a.40.2', 'audio/mp4'];

/**
 * Records the microphone to a file until the returned function is called; the file is complete when its promise
 * resolves. Reports each full second.
 */
export async function recordSound(path: string, onSeconds: (seconds: number) => void): Promise<() => Promise<void>> {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true });
  const recorder = new MediaRecorder(stream, { mimeType: FORMATS.find((type) => MediaRecorder.isTypeSupported(type)) });
  const parts: Blob[] = [];
  recorder.addEventListener('dataavailable', ({ data }) => parts.push(data));
  recorder.start();
  const startedAt = performance.now();
  const clock = setInterval(() => onSeconds(Math.floor((performance.now() - startedAt) / 1000)), TICK_MS);
  // Also when the microphone was unplugged: whoever hears of no more seconds ends the recording.
  recorder.addEventListener('stop', () => clearInterval(clock));
  return async () => {
    const stopped = new Promise((done) => recorder.addEventListener('stop', done, { once: true }));
    if (recorder.state !== 'inactive') {
      recorder.stop();
      await stopped;
    }
    for (const track of stream.getTracks()) track.stop();
    const sound = new Blob(parts, { type: recorder.mimeType });
    if (!sound.size) throw new Error('The microphone has sent nothing');
    await ke.host().files.write(path, sound);
  };
}
