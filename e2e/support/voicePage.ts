import { createVoices } from '../../src/host/browser/voice';

/** Only the voice service, so that many pages fit on one machine. */
Object.assign(globalThis, { openVoices: () => createVoices(`ws://${location.host}/voices`) });
declare global {
  var openVoices: () => ReturnType<typeof createVoices>;
  var voices: ReturnType<typeof createVoices>;
}
