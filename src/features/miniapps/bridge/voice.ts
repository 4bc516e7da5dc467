import { failure } from '../../../data/config/miniAppErrors';
import { G, ke } from '../../../framework';
import { offerUpdate } from '../../../ui/community/offerUpdate';
import { mayRecord, offerMicrophoneSettings } from '../../../ui/device/permissions';
import { askForMicrophone } from './microphone';
import type { Handler } from './requests';

type Done = (error?: unknown, result?: unknown) => void;
type Vector = readonly number[];

const TRANSLATED = 'voiceTranslating';

const hasAbility = (plugin: string, adapter: string, api: string): boolean =>
  ke.AB.mgr.getPlugin(plugin).isAdapterHas(adapter, api);
const lacksAbility = (reply: Done, isNeeded = true): void => {
  reply(failure('NO_ABILITY', '无原生能力'));
  if (isNeeded) offerUpdate();
};
const noMicrophone = () => failure('NOT_MIKE', '麦克风权限未开启');

const stopRecording = (): void => ke.deduzaz.run('stopVoiceTranslating');
/** Without the page the phone would go on recording for up to a minute, and refuse the next game's start. */
function stopWithPage(miniApp: ke.MA.MiniApp): void {
  miniApp.off('closed', stopRecording);
  if (miniApp.destroyed) stopRecording();
  else miniApp.once('closed', stopRecording);
}

/** A result with a code is an error of the platform. */
function run(name: string, options: object, reply: Done, then: (result: { id?: unknown }) => void): void {
  ke.deduzaz.run(name, { ...options }, (error, result) => {
    const { code } = (result ?? {}) as { code?: number };
    if (ke.isError(error)) reply(error);
    else if (code) reply(result);
    else then((result ?? {}) as { id?: unknown });
  });
}

const video =
  (name: string): Handler =>
  (_miniApp, { tag }, reply) => {
    if (name === 'loadVideo' && !hasAbility('reward_video', 'topon', 'load')) return lacksAbility(reply);
    ke.deduzaz.run(name, { tag: tag ?? (name === 'playVideo' ? 'test01' : undefined) }, (error) =>
      ke.isError(error) ? reply(error) : reply(undefined, {}),
    );
  };

/** Speech recognition and videos, for pages. */
export const media: Readonly<Record<string, Handler>> = {
  volChat_enable3DSpatialAudioEffect: (_miniApp, { enabled, range }, reply) =>
    G.VoiceManager.enable3DSpatialAudioEffect(!!enabled, String(G.accCtrl.data.vostaId), Number(range), reply),
  volChat_updateSelf3DSpatialPosition(_miniApp, { position, axisForward, axisRight, axisUp }, reply) {
    const [at, forward, right, up] = [position, axisForward, axisRight, axisUp] as Vector[];
    G.VoiceManager.updateSelf3DSpatialPosition(at ?? [], forward ?? [], right ?? [], up ?? [], reply);
  },
  volChat_updateRemote3DSpatialPosition: (_miniApp, { userId, position }, reply) =>
    G.VoiceManager.updateRemote3DSpatialPosition(String(userId), position as Vector, reply),

  async startVoiceTranslating(miniApp, _data, reply) {
    if (!hasAbility('voice_translation', 'tencent', 'start')) return lacksAbility(reply);
    const permission = await askForMicrophone();
    if (permission === 'granted') {
      return run('startVoiceTranslating', {}, reply, ({ id }) => {
        stopWithPage(miniApp);
        reply(undefined, { id });
      });
    }
    reply(noMicrophone());
    if (permission === 'blocked') offerMicrophoneSettings();
  },
  async stopVoiceTranslating(miniApp, _data, reply) {
    if (!hasAbility('voice_translation', 'tencent', 'stop')) return lacksAbility(reply, false);
    const tell = (text: unknown): void => miniApp.notify(TRANSLATED, text);
    if (!(await mayRecord())) return reply(noMicrophone());
    ke.deduzaz.emitter.once(TRANSLATED, tell);
    const fail: Done = (error) => {
      ke.deduzaz.emitter.off(TRANSLATED, tell);
      reply(error);
    };
    run('stopVoiceTranslating', {}, fail, () => reply(undefined, {}));
  },

  loadVideo: video('loadVideo'),
  playVideo: video('playVideo'),
};
