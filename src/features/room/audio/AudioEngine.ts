import { ke } from '../../../framework';

export type AudioListener = (event: string, params: { reason?: number; userVolumes?: Speaker[] }) => void;
export interface Speaker {
  userId: string;
  volume: number;
}
export interface Entry {
  sdkAppId?: string;
  userId: string;
  userSig: string;
  roomId: number;
  role: number;
}
type Vector = readonly number[];

export const ROLE = { anchor: 20, audience: 21 } as const;
export const QUALITY = { speech: 1, standard: 2, music: 3 } as const;
/** Why a stay in a room's audio has ended. */
export const EXIT = { own: 0, removed: 1, closed: 2 } as const;
const FULL_VOLUME = 100;

/**
 * The service that carries voices between phones. None is within reach of this app yet, so nobody hears anybody: this
 * one keeps who is where, with which rights and how loud, and tells when a stay ends, as a service would.
 */
export class AudioEngine {
  entry?: Entry;
  isRecording = false;
  isMuted = false;
  isDeaf = false;
  captureVolume = FULL_VOLUME;
  playoutVolume = FULL_VOLUME;
  volumeIntervalMs = 0;
  private readonly mutedUsers = new Set<string>();
  private readonly listeners = new Set<AudioListener>();

  registerListener(listener: AudioListener): { remove(): void } {
    this.listeners.add(listener);
    return { remove: () => this.unRegisterListener(listener) };
  }
  unRegisterListener(listener: AudioListener): void {
    this.listeners.delete(listener);
  }
  unRegisterAllListener(): void {
    this.listeners.clear();
  }
  tell: AudioListener = (event, params) => {
    for (const listener of [...this.listeners]) listener(event, params);
  };

  async enterRoom(entry: Entry, _scene: number): Promise<void> {
    this.entry = entry;
  }
  async switchRoom({ roomId, userSig }: { roomId: number; userSig: string; privateMapKey?: string }): Promise<void> {
    if (this.entry) this.entry = { ...this.entry, roomId, userSig };
  }
  exitRoom(reason: number = EXIT.own): void {
    this.entry = undefined;
    this.isRecording = false;
    this.tell('onExitRoom', { reason });
  }
  async switchRole(role: number): Promise<void> {
    if (!this.entry) throw new Error('Nobody takes a role outside of a room');
    this.entry = { ...this.entry, role };
  }
  async startLocalAudio(_quality: number): Promise<void> {
    this.isRecording = true;
  }
  stopLocalAudio(): void {
    this.isRecording = false;
  }
  muteLocalAudio(isMuted: boolean): void {
    this.isMuted = isMuted;
  }
  muteRemoteAudio(userId: string, isMuted: boolean): void {
    if (isMuted) this.mutedUsers.add(userId);
    else this.mutedUsers.delete(userId);
  }
  muteAllRemoteAudio(isMuted: boolean): void {
    this.isDeaf = isMuted;
  }
  setAudioCaptureVolume(volume: number): void {
    this.captureVolume = volume;
  }
  setAudioPlayoutVolume(volume: number): void {
    this.playoutVolume = volume;
  }
  enableAudioVolumeEvaluation(intervalMs: number): void {
    this.volumeIntervalMs = intervalMs;
  }
  setDefaultStreamRecvMode(_autoAudio: boolean, _autoVideo: boolean): void {}
  async connectOtherRoom(_param: unknown): Promise<void> {}
  async disconnectOtherRoom(): Promise<void> {}
  getAudioEffectManager(): AudioEngine {
    return this;
  }
  getBeautyManager(): undefined {}
  getDeviceManager(): undefined {}
  getSDKVersion(): string {
    return ke.PROJ.rnVersion ?? '';
  }
  destroySharedInstance(): void {
    this.unRegisterAllListener();
    this.entry = undefined;
  }

  // Sound from a direction

  async enable3DSpatialAudioEffect(_enabled: boolean): Promise<void> {}
  async set3DSpatialReceivingRange(_userId: string, _range: number): Promise<void> {}
  async updateSelf3DSpatialPosition(..._axes: readonly Vector[]): Promise<void> {}
  async updateRemote3DSpatialPosition(_userId: string, _position: Vector): Promise<void> {}
}
