import { EXIT } from '../../../data/config/rooms';
import { ke } from '../../../framework';
import type {
  Remover,
  Vector,
  VoiceNews,
  VoiceQuality,
  VoiceService,
  VoiceSettings,
  VoiceSpace,
} from '../../../host/contract';

interface News extends Remover {
  reason?: number;
  userVolumes?: readonly Speaker[];
  code?: string;
}
export type AudioListener = (event: string, params: News) => void;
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

export const ROLE = { anchor: 20, audience: 21 } as const;
export const QUALITY = { speech: 1, standard: 2, music: 3 } as const;
const QUALITIES: Readonly<Record<number, VoiceQuality>> = { 1: 'speech', 2: 'standard', 3: 'music' };
const FULL_VOLUME = 100;
const FAR = 10_000;
const MIDDLE: VoiceSpace = {
  range: FAR,
  ranges: {},
  others: {},
  position: [0, 0, 0],
  forward: [1, 0, 0],
  right: [0, 1, 0],
  up: [0, 0, 1],
};
/** The settings with which every room starts. */
const FRESH = {
  isSpeaker: false,
  isMuted: false,
  isDeaf: false,
  mutedUsers: [],
  captureVolume: FULL_VOLUME,
  music: undefined,
  space: undefined,
};
/** The error code on a device without voice chat. */
export const UNSUPPORTED = 'unsupported';

/** The voice chat of a room, on top of the device's service, which is loaded for the first room. */
export class AudioEngine {
  entry?: Entry;
  /** The server has ended the voice session. */
  onEnded: (reason: number, by?: Remover) => void = () => {};
  /** The media server for large rooms is down, so nobody can be heard. */
  onCrowded: () => void = () => {};
  private service?: VoiceService;
  private settings: VoiceSettings = { ...FRESH, playoutVolume: FULL_VOLUME, volumeIntervalMs: 0 };
  private readonly listeners = new Set<AudioListener>();
  private pieces = 0;

  private set(change: Partial<VoiceSettings>): void {
    this.settings = { ...this.settings, ...change };
    this.service?.set(this.settings);
  }
  private async open(): Promise<VoiceService> {
    if (this.service) return this.service;
    const service = await ke.host().openVoices();
    if (!service) throw { code: UNSUPPORTED };
    if (!this.service) {
      this.service = service;
      service.on((news) => this.take(news));
      service.set(this.settings);
    }
    return service;
  }
  /** Preloads the device's service while the phone is idle. */
  async prepare(): Promise<void> {
    await this.open().catch(() => {});
  }
  private take(news: VoiceNews): void {
    if (news.type === 'volumes') this.tell('onUserVoiceVolume', { userVolumes: news.volumes });
    if (news.type === 'musicEnded') this.tell('onMusicObserverComplete', {});
    if (news.type === 'musicFailed') this.tell('onMusicFailed', {});
    if (news.type === 'microphoneLost') this.tell('onMicrophoneFailed', { code: 'missing' });
    if (news.type === 'crowded') this.onCrowded();
    if (news.type === 'ended') this.onEnded(news.reason, news.by);
  }

  registerListener(listener: AudioListener): { remove(): void } {
    this.listeners.add(listener);
    return { remove: () => this.unRegisterListener(listener) };
  }
  unRegisterListener(listener: AudioListener): void {
    this.listeners.delete(listener);
  }
  tell: AudioListener = (event, params) => {
    for (const listener of [...this.listeners]) listener(event, params);
  };

  async enterRoom(entry: Entry, _scene: number): Promise<void> {
    this.entry = entry;
    const service = await this.open();
    // The user has left or moved to another room while the service was loading.
    if (this.entry !== entry) return;
    const { userId, userSig, roomId, role } = entry;
    this.set({ isSpeaker: role === ROLE.anchor });
    service.enter({ userId, userSig, roomId });
  }
  exitRoom(reason: number = EXIT.own, by?: Remover): void {
    this.entry = undefined;
    this.service?.exit();
    this.set(FRESH);
    this.tell('onExitRoom', { ...by, reason });
  }
  async switchRole(role: number): Promise<void> {
    if (!this.entry) throw new Error('A role requires a room');
    this.entry.role = role;
    this.set({ isSpeaker: role === ROLE.anchor });
  }

  async startLocalAudio(quality: number): Promise<void> {
    const service = await this.open();
    await service.openMicrophone(QUALITIES[quality] ?? 'standard');
  }
  stopLocalAudio(): void {
    this.service?.closeMicrophone();
  }
  muteLocalAudio(isMuted: boolean): void {
    this.set({ isMuted });
  }
  muteRemoteAudio(userId: string, isMuted: boolean): void {
    const others = this.settings.mutedUsers.filter((id) => id !== userId);
    this.set({ mutedUsers: isMuted ? [...others, userId] : others });
  }
  muteAllRemoteAudio(isDeaf: boolean): void {
    this.set({ isDeaf });
  }
  setAudioCaptureVolume(captureVolume: number): void {
    this.set({ captureVolume });
  }
  setAudioPlayoutVolume(playoutVolume: number): void {
    this.set({ playoutVolume });
  }
  enableAudioVolumeEvaluation(volumeIntervalMs: number): void {
    this.set({ volumeIntervalMs });
  }

  // Music for everybody in the room

  get isPaused(): boolean {
    return !!this.settings.music?.isPaused;
  }
  startPlayMusic(source: string, isLooped: boolean, volume: number, isPaused = false): void {
    this.set({ music: { source, isLooped, volume, run: ++this.pieces, isPaused } });
  }
  private changeMusic(change: Partial<VoiceSettings['music']>): void {
    const { music } = this.settings;
    if (music) this.set({ music: { ...music, ...change } });
  }
  pausePlayMusic(): void {
    this.changeMusic({ isPaused: true });
  }
  resumePlayMusic(): void {
    this.changeMusic({ isPaused: false });
  }
  stopPlayMusic(): void {
    this.set({ music: undefined });
  }
  setAllMusicVolume(volume: number): void {
    this.changeMusic({ volume });
  }

  // Spatial sound

  private changeSpace(change: Partial<VoiceSpace>): void {
    const { space } = this.settings;
    if (space) this.set({ space: { ...space, ...change } });
  }
  async enable3DSpatialAudioEffect(isOn: boolean): Promise<void> {
    this.set({ space: isOn ? (this.settings.space ?? MIDDLE) : undefined });
  }
  async set3DSpatialReceivingRange(userId: string, range: number): Promise<void> {
    if (userId === this.entry?.userId) this.changeSpace({ range });
    else this.changeSpace({ ranges: { ...this.settings.space?.ranges, [userId]: range } });
  }
  async updateSelf3DSpatialPosition(position: Vector, forward: Vector, right: Vector, up: Vector): Promise<void> {
    this.changeSpace({ position, forward, right, up });
  }
  async updateRemote3DSpatialPosition(userId: string, position: Vector): Promise<void> {
    this.changeSpace({ others: { ...this.settings.space?.others, [userId]: position } });
  }

  // For code outside this repository

  async switchRoom({ roomId, userSig }: { roomId: number; userSig: string; privateMapKey?: string }): Promise<void> {
    if (this.entry) await this.enterRoom({ ...this.entry, roomId, userSig }, 0);
  }
  setDefaultStreamRecvMode(_autoAudio: boolean, _autoVideo: boolean): void {}
  async connectOtherRoom(_param: unknown): Promise<void> {}
  async disconnectOtherRoom(): Promise<void> {}
  getBeautyManager(): undefined {}
  getDeviceManager(): undefined {}
  getSDKVersion(): string {
    return ke.PROJ.rnVersion ?? '';
  }
  destroySharedInstance(): void {
    this.unRegisterAllListener();
    this.entry = undefined;
    this.service?.exit();
  }
  unRegisterAllListener(): void {
    this.listeners.clear();
  }
  getAudioEffectManager(): AudioEngine {
    return this;
  }
  seekMusicToPos(second: number): void {
    this.service?.seek(second);
  }
}
