import { EXIT } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import type { Remover } from '../../../host/contract';
import { type Id, isSame } from '../../../model/ids';
import { isOwner } from '../../../model/rooms/roles';
import type { Visit } from '../../../model/rooms/Visit';
import { RoomMusic } from '../music/RoomMusic';
import { ENGINE_ACTION, songEngine } from '../music/songEngine';
import { type AudioListener, QUALITY, ROLE, UNSUPPORTED } from './AudioEngine';
import { commands } from './commands';
import { GameVoice } from './gameVoice';
import { partyHere } from './partyHere';
import { getRtcUserSig } from './signature';

type Done = (error?: unknown, result?: unknown) => void;
type Vector = readonly number[];

const LIVE = 1;
/**
 * The room's message usually explains why the user has to leave; if it gets lost, the end of the voice session does.
 */
const LAST_WORD_MS = 1500;

/** The voice chat and the music of rooms. */
export class Voice extends RoomMusic {
  readonly _useAudioIntervalMs = 500;
  /** Whether the user speaks in the room; others only listen. */
  isAnchor = false;
  private readonly games = new GameVoice(this);
  private hasWarned = false;
  /** Incremented by each entry and exit, so that an overtaken entry has no effect. */
  private stay = 0;
  /** The room whose voice chat the user is in, or is entering. */
  roomCode?: Id;

  constructor() {
    super();
    this.trtcCloud.onEnded = (reason, by) => this.endSoon(reason, by);
    this.trtcCloud.onCrowded = () => ke.MSG.show(G.LANG.voices_crowded);
  }

  private endSoon(reason: number, by?: Remover): void {
    // The session of the last room has ended while the user is already entering the next.
    const isLast = this.roomCode !== undefined && this.trtcCloud.entry?.roomId !== Number(this.roomCode);
    if (isLast) return;
    const { visit } = G.roomDetailMgr;
    // The party may have let the user in again already, by a request whose answer was lost.
    if (reason === EXIT.missed) return void visit?.setData({ absence: 'failed' });
    // The voices of a game: its page shows who speaks, and joins again by a press.
    if (reason === EXIT.elsewhere && this.roomCode === undefined) this.exitRoom(reason);
    if (reason === EXIT.elsewhere) return this.leaveToOther(visit);
    const { stay } = this;
    ke.setTimeout(() => {
      const room = G.roomDetailMgr.getCurRoomCtrl();
      const isLeaving = room && !G.roomDetailMgr.isStayingIn(room);
      // A match has already led the user to the next party, whose voice chat follows.
      const hasMoved = room && this.roomCode !== undefined && !isSame(room.code, this.roomCode);
      if (stay !== this.stay || isLeaving || hasMoved) return;
      this.exitRoom(reason, by);
    }, LAST_WORD_MS);
  }
  /** Another device of the user has the voices. If only a failure says so, it may be gone by now. */
  private leaveToOther(visit?: Visit, mayBeGone = false): void {
    ke.MSG.show(G.LANG.voices_elsewhere);
    visit?.setData({ absence: 'elsewhere', said: undefined });
    if (visit) visit.missesVoices = mayBeGone;
    partyHere.forget();
    this.trtcCloud.stopLocalAudio();
    // Otherwise the next change of any setting could start it here as well.
    this.trtcCloud.stopPlayMusic();
    // Nobody reports here any more that they have fallen silent.
    visit?.room.eachSeat((seat) => void seat.setData({ speaking: 0 }));
  }
  private warn(error: unknown, wasElsewhere: boolean): void {
    G.log.warn("The room's voice chat was not entered", error);
    if (ke.OBJ.getValue(error, 'code') !== UNSUPPORTED) {
      const { visit } = G.roomDetailMgr;
      // Once the line is back, this phone would silence the one with which its user has gone on.
      if (wasElsewhere) this.leaveToOther(visit, true);
      else visit?.setData({ absence: 'failed' });
      return;
    }
    if (this.hasWarned) return;
    this.hasWarned = true;
    ke.MSG.show(G.LANG.voices_unsupported);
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
    // The music of the user's own party must not continue in another one.
    if (this.roomCode !== undefined && !isSame(code, this.roomCode)) this.stopBackgroundMusic();
    this.roomCode = code;
    const { visit } = G.roomDetailMgr;
    const wasElsewhere = visit?.absence === 'elsewhere';
    visit?.setData({ absence: undefined });
    partyHere.note(code, userId);
    this.isAnchor = role === ROLE.anchor;
    const entering = this.enterAs(role, code, userId);
    const { stay } = this;
    entering.then(
      (isIn) => {
        if (!isIn) return;
        this.enableAudioVolumeEvaluation();
        then();
        // Also if the seat was taken meanwhile, as a listener has entered.
        if (role !== ROLE.anchor && G.roomDetailMgr.visit?.microphone === 'open') this.enterSeat();
      },
      (error: unknown) => {
        if (stay === this.stay) this.warn(error, wasElsewhere);
      },
    );
  }
  /** Without a microphone the user can still listen; the room's screen shows the failure. */
  record(quality: number = QUALITY.music): void {
    this.trtcCloud.startLocalAudio(quality).catch((failure: { code?: string }) => {
      G.log.warn('The microphone was not started', failure);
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
  exitRoom(reason: number = EXIT.own, by?: Remover): void {
    // Players of a game may still be entering as well.
    this.stay++;
    if (this.roomCode === undefined && !this.trtcCloud.entry) return;
    this.stopBackgroundMusic();
    partyHere.forget();
    this.roomCode = undefined;
    this.isAnchor = false;
    this.trtcCloud.exitRoom(reason, by);
    songEngine.callTxMediaAction(ENGINE_ACTION.DESTROY);
  }

  // Seats

  private takeRole(role: number): void {
    this.trtcCloud.switchRole(role).then(
      () => {
        this.isAnchor = role === ROLE.anchor;
      },
      (error: unknown) => G.log.warn('The role in the voice chat was not changed', error),
    );
  }
  enterSeat(): void {
    // The seat may have been taken on the user's other device, which has the voices.
    if (!this.trtcCloud.entry || this.isElsewhere) return;
    this.record();
    this.takeRole(ROLE.anchor);
  }
  leaveSeat(): void {
    if (!this.trtcCloud.entry) return;
    this.trtcCloud.stopLocalAudio();
    this.takeRole(ROLE.audience);
  }

  // Sound

  muteLocalAudio(isMuted: boolean): void {
    this.trtcCloud.muteLocalAudio(isMuted);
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

  registerListener(listener: AudioListener): { remove(): void } {
    return this.trtcCloud.registerListener(listener);
  }
  unRegisterListener(listener: AudioListener): void {
    this.trtcCloud.unRegisterListener(listener);
  }

  // Mini-games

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

  // For code outside this repository

  getInstance(): this {
    return this;
  }
  async switchRoom(code: Id, _accountId?: Id): Promise<void> {
    const signature = await getRtcUserSig();
    await this.trtcCloud.switchRoom({ ...signature, roomId: Number(code) });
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
  moveSeat(_seat: Id): void {}
  muteSeat(userId: Id, isMuted: boolean): void {
    this.trtcCloud.muteRemoteAudio(String(userId), isMuted);
  }
  closeSeat(userId: Id, isMuted: boolean): void {
    this.muteSeat(userId, isMuted);
  }
  /** In this repository the user's seat decides (`seats/useOwnSeat.ts`). */
  switchMicrophoneOff(isOff: boolean): void {
    if (isOff) this.trtcCloud.stopLocalAudio();
    else this.record();
  }
  setDefaultStreamRecvMode(autoAudio: boolean, autoVideo: boolean): void {
    this.trtcCloud.setDefaultStreamRecvMode(autoAudio, autoVideo);
  }
  getAudioEffectManager = () => this.trtcCloud.getAudioEffectManager();
  getBeautyManager = () => this.trtcCloud.getBeautyManager();
  getDeviceManager = () => this.trtcCloud.getDeviceManager();
  getSDKVersion = () => this.trtcCloud.getSDKVersion();
  unRegisterAllListener(): void {
    this.trtcCloud.unRegisterAllListener();
  }
  createRoomForMiniApp(code: Id, userId: Id): void {
    this.enterAs(ROLE.audience, code, userId).then(
      () => this.enableAudioVolumeEvaluation(),
      (error: unknown) => G.log.warn("The game's voice chat was not entered", error),
    );
  }
  stopLocalAudio(): void {
    this.trtcCloud.stopLocalAudio();
  }
  muteAllRemoteAudio(isMuted: boolean): void {
    this.trtcCloud.muteAllRemoteAudio(isMuted);
  }
  setAudioCaptureVolume(volume: number): void {
    this.trtcCloud.setAudioCaptureVolume(volume);
  }
  stopSpeak(done?: Done): void {
    this.games.muteMicrophone(true, done);
  }
  speak(done?: Done): void {
    this.games.muteMicrophone(false, done);
  }
}

/** The app's only voice chat; it also sends commands between phones. */
export const VoiceManager = Object.assign(new Voice(), commands);

/**
 * While another device of the user has the voices, nobody hears this one: brings them back to the device in the user's
 * hand.
 */
export function takeSoundBack(visit: Visit): void {
  if (visit.absence !== 'elsewhere') return;
  // The other device may have played the next song or stopped the music.
  if (VoiceManager.getCurMusicStatus()) VoiceManager.stopBackgroundMusic();
  enterSoundOf(visit);
  if (isOwner(visit.room)) VoiceManager.playOn();
}
/** The same without a press that says that the user speaks here now: they first listen. */
export function listenHere(visit: Visit): void {
  if (visit.absence !== 'elsewhere') return;
  takeSoundBack(visit);
  visit.onlyListen();
}
/** The same, unless another device of the user is in the party: they may have gone on with it. */
export function listenAlone(visit: Visit): void {
  G.roomDetailMgr.findParty((party) => {
    visit.missesVoices = false;
    // Other servers name the party in any case.
    const isAlone = party && G.dataInfoCtrl.data.commonSwitch?.takes_once;
    if (isAlone && G.roomDetailMgr.visit === visit) listenHere(visit);
  }, ke.quietly);
}
/**
 * Owners join as speakers, everybody else as a listener. After a restart of the app nobody speaks from their last seat before
 * they press the microphone, whichever way they come back.
 */
export function enterSoundOf(visit: Visit): void {
  const { room } = visit;
  if (isSame(room.code, partyHere.lastRun)) visit.onlyListen();
  if (isOwner(room)) VoiceManager.enterOnStage(room.code, G.accCtrl.id);
  else VoiceManager.enterRoom(room.code, G.accCtrl.id);
}
