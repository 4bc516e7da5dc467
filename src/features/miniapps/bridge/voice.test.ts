import { afterAll, expect, it, vi } from 'vitest';
import { ke } from '../../../framework';
import { logIn, Script } from '../../../framework/publishingSdk/testing';
import { fillG } from '../../../framework/testing';
import { media } from './voice';

const [START, STOP] = ['voice_translation.tencent.start', 'voice_translation.tencent.stop'];

afterAll(() => vi.unstubAllGlobals());

it('stops recording when the game is closed, also before the phone has begun', async () => {
  const script = new Script();
  logIn({ nativeAbSwitch: 1, voiceTranslation: 1 });
  fillG({ LocalStorage: { getItem: async () => '1', setItem: async () => {} } } as never);
  for (const isEarly of [false, true]) {
    script.reset({
      host: { requestAudioReject: { audioState: 1 } },
      plugins: { [START]: { state: 1 }, [STOP]: { state: 1 } },
    });
    const miniApp = new ke.MA.MiniApp();
    const answer = vi.fn();
    media.startVoiceTranslating?.(miniApp, {}, answer);
    if (!isEarly) await vi.waitFor(() => expect(answer).toHaveBeenCalled());
    miniApp.close();
    await vi.waitFor(() => expect(script.namesAsked()).toContain(STOP));
  }
});
