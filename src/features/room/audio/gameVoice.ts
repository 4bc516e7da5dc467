import { CMINIAPP_ERROR } from '../../../data/config/miniAppErrors';
import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { type AudioEngine, type AudioListener, QUALITY, ROLE } from './AudioEngine';
import type { Voice } from './VoiceManager';

type Done = (error?: unknown, result?: unknown) => void;
type Vector = readonly number[];

const NO_ROOM = { code: 1000, msg: '房间不存在' };
const SERVER_FAILED = { code: 1001, msg: '服务端报错' };
const LOUD = 100;

/** For each switch, the request to the server and the action on this phone after it has succeeded. */
const SWITCHES = {
  stopSpeak: { type: 0, run: (engine: AudioEngine) => speak(engine, false) },
  speak: { type: 1, run: (engine: AudioEngine) => speak(engine, true) },
  deafen: { type: 2, run: (engine: AudioEngine) => engine.muteAllRemoteAudio(true) },
  hear: { type: 3, run: (engine: AudioEngine) => engine.muteAllRemoteAudio(false) },
} as const;
function speak(engine: AudioEngine, isHeard: boolean): void {
  engine.setAudioCaptureVolume(isHeard ? LOUD : 0);
  engine.muteLocalAudio(!isHeard);
}

/** Voice chat between the players of a mini-game, with spatial sound. */
export class GameVoice {
  constructor(private readonly voice: Voice) {}
  private get engine(): AudioEngine {
    return this.voice.trtcCloud;
  }

  enter(
    groupId: Id,
    userId: Id,
    [muteEarphone, muteMicrophone]: readonly [boolean | null | undefined, boolean | null | undefined],
    listener: AudioListener,
    done?: Done,
  ): void {
    const fail = ke.regardless(() => done?.(SERVER_FAILED, null));
    const { gameRoomDetailMgr } = G;
    const join = async (): Promise<void> => {
      if (!(await this.voice.enterAs(ROLE.anchor, G.dataInfoCtrl.data.code, userId))) return;
      this.engine.setAudioPlayoutVolume(LOUD);
      this.voice.enableAudioVolumeEvaluation();
      this.voice.registerListener(listener);
      // Whoever joins muted isn't heard until the server knows it, or if it never does.
      if (muteMicrophone) speak(this.engine, false);
      this.voice.record(QUALITY.standard);
      if (muteMicrophone !== null && muteMicrophone !== undefined) this.muteMicrophone(muteMicrophone);
      if (muteEarphone !== null && muteEarphone !== undefined) this.muteEarphone(muteEarphone);
    };
    const entered = () => {
      void join().catch((error: unknown) => G.log.warn("The game's voice chat was not entered", error));
      done?.(null, { members: gameRoomDetailMgr.getCurRoomCtrl()?.memberVostaIdList ?? [] });
    };
    gameRoomDetailMgr.enterRoomCheck({ groupId }, () => gameRoomDetailMgr.enterRoom({ groupId }, entered, fail), fail);
  }
  leave(listener: AudioListener, done?: Done): void {
    const { entry } = this.engine;
    const left = () => {
      this.voice.unRegisterListener(listener);
      // The user may have moved to another room.
      if (entry && entry === this.engine.entry) this.voice.exitRoom();
      done?.(null, null);
    };
    G.gameRoomDetailMgr.leaveRoom(
      left,
      ke.regardless(() => done?.(SERVER_FAILED, null)),
    );
  }

  switch(name: keyof typeof SWITCHES, done?: Done): void {
    const room = G.gameRoomDetailMgr.getCurRoomCtrl();
    if (!room) return done?.(NO_ROOM, null);
    const { type, run } = SWITCHES[name];
    const allowed = () => {
      run(this.engine);
      done?.(null, null);
    };
    room.microphoneControl(
      { type },
      allowed,
      ke.regardless(() => done?.(SERVER_FAILED, null)),
    );
  }
  muteMicrophone(isMuted: boolean, done?: Done): void {
    this.switch(isMuted ? 'stopSpeak' : 'speak', done);
  }
  muteEarphone(isMuted: boolean, done?: Done): void {
    this.switch(isMuted ? 'deafen' : 'hear', done);
  }

  async enable3D(isOn: boolean, userId: string, range: number, done?: Done): Promise<void> {
    const code = CMINIAPP_ERROR;
    const steps = [
      [() => this.engine.enable3DSpatialAudioEffect(isOn), code.ENABLE3DSPATIALAUDIOEFFECT_FAIL, '开启3d音效失败'],
      [
        () => this.engine.set3DSpatialReceivingRange(userId, range),
        code.SET3DSPATIALRECEIVINGRANGE_FAIL,
        '设置3d音效可接收范围失败',
      ],
      [() => this.engine.startLocalAudio(QUALITY.standard), code.STARTLOCALAUDIO_FAIL, '开启本地录音失败'],
    ] as const;
    for (const [run, failure, msg] of steps) {
      try {
        await run();
      } catch {
        return done?.({ code: failure, msg });
      }
    }
    done?.(null, {});
  }
  moveSelf(axes: [position: Vector, forward: Vector, right: Vector, up: Vector], done?: Done): void {
    const failure = { code: CMINIAPP_ERROR.UPDATESELF3DSPATIALPOSITION_FAIL, msg: '设置自身坐标朝向失败' };
    this.engine.updateSelf3DSpatialPosition(...axes).then(
      () => done?.(null, {}),
      () => done?.(failure),
    );
  }
  moveOther(userId: string, position: Vector, done?: Done): void {
    const failure = { code: CMINIAPP_ERROR.UPDATEREMOTE3DSPATIALPOSITION_FAIL, msg: '设置远端用户坐标失败' };
    this.engine.updateRemote3DSpatialPosition(userId, position).then(
      () => done?.(null, {}),
      () => done?.(failure),
    );
  }
}
