import { G, ke } from '../../../framework';
import { type Id, isSame } from '../../../model/ids';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { RoomMusic } from '../music/RoomMusic';
import { ENGINE_ACTION, songEngine } from '../music/songEngine';
import { isOwner } from '../roles';
import { type AudioListener, EXIT, QUALITY, ROLE, UNSUPPORTED } from './AudioEngine';
import { commands } from './commands';
import { GameVoice } from './gameVoice';
import { getRtcUserSig } from './signature';

type Done = (error?: unknown, result?: unknown) => void;
type Vector = readonly number[];

export { EXIT };

const LIVE = 1;
/** The room itself says why somebody has to go; should that word get lost, the end of the sound does. */
const LAST_WORD_MS = 1500;
/** The user is in the same room with another device, where the voices are now. */
const ELSEWHERE = 3;
/** The app's texts have no words for these. */
const NOTICES = {
  unsupported: 'This device has no voice service: you can read and write here, but neither hear nor talk',
  elsewhere: 'The voices of this party play on your other device now',
  crowded:
    'The voice server can’t be reached, and too many people are here to talk without it. Voices come back by themselves',
};

/** The sound of rooms: who talks, who listens, and what is played. */
export class Voice extends RoomMusic {
  readonly _useAudioIntervalMs = 500;
  /** The user speaks in the room; others listen. */
  isAnchor = false;
  /** Whether the user's seat lets them speak; whoever is still on the way in does so on arrival. */
  private mayTalk = false;
  private readonly games = new GameVoice(this);
  private hasWarned = false;
  /** Counts the stays: an entry that is overtaken by the next one, or by an exit, comes to nothing. */
  private stay = 0;
  /** The room whose sound the user is in, or on the way into. */
  roomCode?: Id;

  constructor() {
    super();
    this.trtcCloud.onEnded = (reason) => this.endSoon(reason);
    this.trtcCloud.onCrowded = () => ke.MSG.show(NOTICES.crowded);
  }

  getInstance(): this {
    return this;
  }
  private endSoon(reason: number): void {
    if (reason === ELSEWHERE) return void ke.MSG.show(NOTICES.elsewhere);
    const { stay } = this;
    ke.setTimeout(() => stay === this.stay && this.exitRoom(reason), LAST_WORD_MS);
  }
  private warn(error: unknown): void {
    G.log.warn('The sound of the room stays away', error);
    if (ke.OBJ.getValue(error, 'code') !== UNSUPPORTED || this.hasWarned) return;
    this.hasWarned = true;
    ke.MSG.show(NOTICES.unsupported);
  }

  prepare(): Promise<void> {
    return this.trtcCloud.prepare();
  }
  async enterAs(role: number, code: Id | undefined, userId: Id | undefined): Promise<boolean> {
    const stay = ++this.stay;
    const { userSig } = await getRtcUserSig();
    if (stay !== this.stay) return false;
    const { appId } = ke.PROJ.tencentAudioSdkCfg;
    const entry = { sdkAppId: String(appId ?? ''), userId: String(userId), userSig, roomId: Number(code), role };
    await this.trtcCloud.enterRoom(entry, LIVE);
    return true;
  }
  private enter(role: number, code: Id | undefined, userId: Id | undefined, then: () => void): void {
    // What the user played to their own party doesn't follow them into another.
    if (this.roomCode !== undefined && !isSame(code, this.roomCode)) this.stopBackgroundMusic();
    this.roomCode = code;
    this.isAnchor = role === ROLE.anchor;
    this.enterAs(role, code, userId).then(
      (isIn) => {
        if (!isIn) return;
        this.enableAudioVolumeEvaluation();
        then();
        if (this.mayTalk && !this.isAnchor) this.enterSeat();
      },
      (error: unknown) => this.warn(error),
    );
  }
  /** Without a microphone the user stays and listens; whoever shows the room hears of it. */
  record(quality: number = QUALITY.music): void {
    this.trtcCloud.startLocalAudio(quality).catch((failure: { code?: string }) => {
      G.log.warn('Nothing is recorded', failure);
      this.trtcCloud.tell('onMicrophoneFailed', failure);
    });
  }
  enterOnStage(code: Id | undefined, accountId?: Id): void {
    this.enter(ROLE.anchor, code, accountId, () => {
      this.record();
      songEngine.callTxMediaAction(ENGINE_ACTION.INITIAL);
    });
  }
  enterRoom(code: Id | undefined, accountId?: Id): void {
    this.enter(ROLE.audience, code, accountId, () => {
      const room = G.roomDetailMgr.getCurRoomCtrl();
      if (room && isOwner(room)) songEngine.callTxMediaAction(ENGINE_ACTION.INITIAL);
    });
  }
  async switchRoom(code: Id, _accountId?: Id): Promise<void> {
    const signature = await getRtcUserSig();
    await this.trtcCloud.switchRoom({ ...signature, roomId: Number(code) });
  }
  exitRoom(reason: number = EXIT.own): void {
    // Also a game's players may still be on the way in.
    this.stay++;
    if (this.roomCode === undefined && !this.trtcCloud.entry) return;
    this.stopBackgroundMusic();
    this.roomCode = undefined;
    this.isAnchor = false;
    this.mayTalk = false;
    this.trtcCloud.exitRoom(reason);
    songEngine.callTxMediaAction(ENGINE_ACTION.DESTROY);
  }
  /**
   * The server hears first; should it refuse, the user stays. An owner who leaves closes the room for everybody. Nobody
   * goes back in while the answer is out: it would lead them out again, and the server would still have them inside.
   */
  leaveRoom(room: RoomDetailCtrl | undefined, onLeft?: () => void, onError?: ke.OnError): void {
    const left = room ?? G.roomDetailMgr.getCurRoomCtrl();
    if (!left) return onLeft?.();
    const reason = isOwner(left) ? EXIT.closed : EXIT.own;
    const where = { roomId: left.id, accountId: G.accCtrl.id, chatId: left.chatId };
    const done = () => {
      onLeft?.();
      // The user may be on the way into the next one.
      if (isSame(left.code, this.roomCode)) this.exitRoom(reason);
    };
    ke.waitFor<void>((...answered) => G.roomDetailMgr.leave(where, ...answered), done, onError);
  }
  connectOtherRoom(param: unknown): void {
    void this.trtcCloud.connectOtherRoom(param);
  }
  disconnectOtherRoom(): void {
    void this.trtcCloud.disconnectOtherRoom();
  }
  trtcCloudDestroy(): void {
    this.trtcCloud.destroySharedInstance();
  }

  // Seats

  private takeRole(role: number): void {
    this.trtcCloud.switchRole(role).then(
      () => {
        this.isAnchor = role === ROLE.anchor;
      },
      (error: unknown) => G.log.warn('The role in the sound of the room stays as it was', error),
    );
  }
  enterSeat(): void {
    this.mayTalk = true;
    if (!this.trtcCloud.entry) return;
    this.record();
    this.takeRole(ROLE.anchor);
  }
  leaveSeat(): void {
    this.mayTalk = false;
    if (!this.trtcCloud.entry) return;
    this.trtcCloud.stopLocalAudio();
    this.takeRole(ROLE.audience);
  }
  moveSeat(_seat: Id): void {}
  muteSeat(userId: Id, isMuted: boolean): void {
    this.trtcCloud.muteRemoteAudio(String(userId), isMuted);
  }
  closeSeat(userId: Id, isMuted: boolean): void {
    this.muteSeat(userId, isMuted);
  }

  // Sound

  muteLocalAudio(isMuted: boolean): void {
    this.trtcCloud.muteLocalAudio(isMuted);
  }
  stopLocalAudio(): void {
    this.trtcCloud.stopLocalAudio();
  }
  /** On a seat where the microphone is off nothing is recorded. */
  switchMicrophoneOff(isOff: boolean): void {
    if (isOff) this.trtcCloud.stopLocalAudio();
    else this.record();
  }
  muteAllRemoteAudio(isMuted: boolean): void {
    this.trtcCloud.muteAllRemoteAudio(isMuted);
  }
  setAudioCaptureVolume(volume: number): void {
    this.trtcCloud.setAudioCaptureVolume(volume);
  }
  setAudioPlayoutVolume(volume: number): void {
    this.trtcCloud.setAudioPlayoutVolume(volume);
  }
  enableAudioVolumeEvaluation(): void {
    this.setAudioVolumeEvaluation(this._useAudioIntervalMs);
  }
  setAudioVolumeEvaluation(intervalMs: number): void {
    this.trtcCloud.enableAudioVolumeEvaluation(intervalMs);
  }
  setDefaultStreamRecvMode(autoAudio: boolean, autoVideo: boolean): void {
    this.trtcCloud.setDefaultStreamRecvMode(autoAudio, autoVideo);
  }
  getAudioEffectManager = () => this.trtcCloud.getAudioEffectManager();
  getBeautyManager = () => this.trtcCloud.getBeautyManager();
  getDeviceManager = () => this.trtcCloud.getDeviceManager();
  getSDKVersion = () => this.trtcCloud.getSDKVersion();

  registerListener(listener: AudioListener): { remove(): void } {
    return this.trtcCloud.registerListener(listener);
  }
  unRegisterListener(listener: AudioListener): void {
    this.trtcCloud.unRegisterListener(listener);
  }
  unRegisterAllListener(): void {
    this.trtcCloud.unRegisterAllListener();
  }

  // Mini-games

  createRoomForMiniApp(code: Id, userId: Id): void {
    this.enterAs(ROLE.audience, code, userId).then(
      () => this.enableAudioVolumeEvaluation(),
      (error: unknown) => G.log.warn('The sound of the game stays away', error),
    );
  }
  enterRoomForMiniApp(
    groupId: Id,
    userId: Id,
    muteEarphone: boolean | null,
    muteMicrophone: boolean | null,
    listener: AudioListener,
    done?: Done,
  ): void {
    this.games.enter(groupId, userId, [muteEarphone, muteMicrophone], listener, done);
  }
  leaveRoomForMiniApp(listener: AudioListener, done?: Done): void {
    this.games.leave(listener, done);
  }
  stopSpeak(done?: Done): void {
    this.games.muteMicrophone(true, done);
  }
  speak(done?: Done): void {
    this.games.muteMicrophone(false, done);
  }
  configRoomMuteMicrophoneForMiniApp(isMuted: boolean, done?: Done): void {
    this.games.muteMicrophone(isMuted, done);
  }
  muteAllRemoteAudioForMiniApp(isMuted: boolean, done?: Done): void {
    this.games.muteEarphone(isMuted, done);
  }
  enable3DSpatialAudioEffect(isOn: boolean, userId: string, range: number, done?: Done): void {
    void this.games.enable3D(isOn, userId, range, done);
  }
  updateSelf3DSpatialPosition(position: Vector, forward: Vector, right: Vector, up: Vector, done?: Done): void {
    this.games.moveSelf([position, forward, right, up], done);
  }
  updateRemote3DSpatialPosition(userId: string, position: Vector, done?: Done): void {
    this.games.moveOther(userId, position, done);
  }
}

/** The one voice of the app; it also carries commands between phones. */
export const VoiceManager = Object.assign(new Voice(), commands);

/** Owners come on stage, everybody else listens first. */
export function enterSoundOf(room: RoomDetailCtrl): void {
  if (isOwner(room)) VoiceManager.enterOnStage(room.code, G.accCtrl.id);
  else VoiceManager.enterRoom(room.code, G.accCtrl.id);
}
/** Whoever was put out of the room, or saw it end, leaves its sound as well. */
export const leaveSoundOf = (room: RoomDetailCtrl | undefined, reason: number): void => {
  if (isSame(room?.code, VoiceManager.roomCode)) ke.setTimeout(() => VoiceManager.exitRoom(reason), 0);
};
