import { createVoices } from '../../src/host/browser/voice';

/** The voice service alone, for pages of which many fit on one machine. */
Object.assign(globalThis, { openVoices: () => createVoices(`ws://${location.host}/voices`) });
declare global {
  var openVoices: () => ReturnType<typeof createVoices>;
  var voices: ReturnType<typeof createVoices>;
}
