import { EXIT } from '../../../data/config/rooms';
import type { VoiceSignature } from '../../../data/requests/parties';
import { ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import type { AudioEngine, AudioListener } from './AudioEngine';
import { QUALITY, ROLE } from './AudioEngine';
import { commands } from './commands';

interface Parts {
  engine?: AudioEngine;
  audioEffectManager?: unknown;
  userSig?: VoiceSignature;
}

const LIVE = 1;
const VOLUME_MS = 3000;
const EXPECTED_EXITS: readonly number[] = [EXIT.own, EXIT.removed, EXIT.closed];
const EXIT_NOTICE = 1001;

/** The older interface to voice chat. Nothing gives it an engine any more; use `VoiceManager`. */
export class VoiceChatRoomCtrl extends ke.BaseCtrl<Record<string, never>> {
  static override __className = 'G.VoiceChatRoomCtrl';
  private parts!: Parts;

  override ctor_b(): void {
    super.ctor_b();
    this.parts = {};
    Object.assign(this, commands);
  }
  init(parts: Parts): void {
    this.parts = { ...parts, engine: this.parts.engine ?? parts.engine };
  }

  private readonly hear: AudioListener = (event, { reason = -1 }) => {
    if (event === 'onExitRoom' && EXPECTED_EXITS.includes(reason))
      ke.MSG.show(EXIT_NOTICE, { code: 'exitRoom', data: reason });
  };
  onRtcListener(): void {
    this.parts.engine?.registerListener(this.hear);
  }
  unRtcListener(): void {
    this.parts.engine?.unRegisterListener(this.hear);
  }

  private enter(role: number, code: Id, userId: Id): void {
    const { userSig = '' } = this.parts.userSig ?? {};
    const sdkAppId = String(ke.PROJ.tencentAudioSdkCfg.appId ?? '');
    void this.parts.engine?.enterRoom({ sdkAppId, userId: String(userId), userSig, roomId: Number(code), role }, LIVE);
  }
  private speak(): void {
    this.parts.engine?.enableAudioVolumeEvaluation(VOLUME_MS);
    void this.parts.engine?.startLocalAudio(QUALITY.music);
  }
  createRoom(code: Id, userId: Id): void {
    this.enter(ROLE.anchor, code, userId);
    this.speak();
  }
  enterRoom(code: Id, userId: Id): void {
    this.enter(ROLE.audience, code, userId);
  }
  exitRoom(): void {
    this.parts.engine?.exitRoom();
    this.unRtcListener();
  }
  enterSeat(): void {
    this.speak();
    void this.parts.engine?.switchRole(ROLE.anchor);
  }
  leaveSeat(): void {
    this.parts.engine?.stopLocalAudio();
    void this.parts.engine?.switchRole(ROLE.audience);
  }
  moveSeat(): void {}
  muteSeat(userId: Id, isMuted: boolean): void {
    this.parts.engine?.muteRemoteAudio(String(userId), isMuted);
  }
  closeSeat(userId: Id, isMuted: boolean): void {
    this.muteSeat(userId, isMuted);
  }
  getAudioEffectManager = (): unknown => this.parts.audioEffectManager;
  getBeautyManager = (): unknown => this.parts.engine?.getBeautyManager();
  getDeviceManager = (): unknown => this.parts.engine?.getDeviceManager();
  getSDKVersion = (): string | undefined => this.parts.engine?.getSDKVersion();
  setDefaultStreamRecvMode(autoAudio: boolean, autoVideo: boolean): void {
    this.parts.engine?.setDefaultStreamRecvMode(autoAudio, autoVideo);
  }
}
