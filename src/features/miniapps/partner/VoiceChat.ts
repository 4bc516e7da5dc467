import { G, ke } from '../../../framework';
import { leadToMicrophone, mayRecord } from '../../../ui/device/permissions';
import { failure } from '../bridge/errors';
import { askForMicrophone } from '../bridge/microphone';

type Done = (error?: unknown, result?: unknown) => void;
interface Join {
  groupId?: string;
  muteEarphone?: boolean;
  muteMicrophone?: boolean;
}
interface Speaker {
  userId: string;
  volume: number;
}

const COMMON_GROUP = '20000';
const GROUP_CHAT = 2;
const RECONNECT_MS = 600;

/** The players of one game hear each other: who speaks and who is there is told to the game. */
export class VoiceChat {
  private phase: 'out' | 'entering' | 'in' | 'over' = 'out';
  /** A join that waits for the user to allow the microphone in the phone's settings. */
  private waiting?: { join: Join; reply: Done };
  private wasSpeaking = false;
  private stopNews?: () => void;
  private hadCompany = false;
  private room?: ke.IM.RoomCtrl;

  get isJoined(): boolean {
    return this.phase === 'in';
  }
  /** Passes a notice on to the game. */
  tell: (event: string, data: object) => void = () => {};

  async join(join: Join, reply: Done): Promise<void> {
    this.waiting = { join, reply };
    const permission = await askForMicrophone();
    if (permission === 'granted') this.enter();
    else if (permission === 'refused') this.refuse();
    else leadToMicrophone(() => this.refuse());
  }
  /** The user comes back, maybe from the settings. */
  async resume(): Promise<void> {
    if (!this.waiting) return;
    if (await mayRecord()) this.enter();
    else this.refuse();
  }
  private refuse(): void {
    this.answer(failure('NOT_MIKE', '麦克风权限未开启'));
  }
  private answer(error?: unknown, result?: unknown): void {
    const { waiting } = this;
    this.waiting = undefined;
    waiting?.reply(error, result);
  }

  /** The phone's question sends the app away for a moment: its answer and the return both lead here. */
  private enter(): void {
    if (!this.waiting || this.phase === 'entering') return;
    this.phase = 'entering';
    const { groupId = COMMON_GROUP, muteEarphone = false, muteMicrophone = false } = this.waiting.join;
    const own = String(G.accCtrl.data.vostaId);
    G.VoiceManager.enterRoomForMiniApp(groupId, own, muteEarphone, muteMicrophone, this.hear, (error, result) => {
      const isIn = !ke.isError(error);
      if (this.phase === 'entering') {
        this.phase = isIn ? 'in' : 'out';
        if (isIn) this.enterChat();
        // Whoever has gone meanwhile must not be heard any longer.
      } else if (isIn) this.leaveSound();
      if (this.phase !== 'over') this.answer(error, result);
    });
  }
  /** News of who comes and goes travel in the group's conversation. */
  private enterChat(): void {
    if (!this.isJoined) return;
    const { chatRoomId } = G.dataInfoCtrl.data;
    if (!chatRoomId) return;
    const room = G.CIM_getRoomCtrl(chatRoomId, GROUP_CHAT);
    if (!room) return void ke.setTimeout(() => this.enterChat(), RECONNECT_MS);
    this.room = room;
    this.stopNews?.();
    this.stopNews = ke.hear({ PARTYMESSAGE_NOTI: this.takeNews });
    room.enter(() => {});
  }
  private readonly takeNews = (pack: Parameters<typeof G.handlePartyMessage>[0]): void => {
    const { roomId = '', rid = '' } = this.room ?? {};
    if (ke.IM.getRoomId(pack.id) !== roomId) return;
    G.handlePartyMessage(pack, rid, rid);
    const members = G.gameRoomDetailMgr.getCurRoomCtrl()?.data.memberVostaIdList ?? [];
    const hasCompany = members.some((id) => !G.isSame(id, G.accCtrl.data.vostaId));
    // That the last of the others has left is news as well.
    if (hasCompany || this.hadCompany) this.tell('volChat_onMembersChanged', { members });
    this.hadCompany = hasCompany;
  };

  private readonly hear = (event: string, params: object): void => {
    if (event === 'onUserVoiceVolume') this.hearVolumes((params as { userVolumes?: Speaker[] }).userVolumes ?? []);
    if (event === 'onExitRoom') {
      this.leave();
      this.tell('volChat_onInterrupted', {});
    }
  };
  /** Silence is told once, not again and again. */
  private hearVolumes(volumes: readonly Speaker[]): void {
    const own = String(G.accCtrl.data.vostaId);
    const members = volumes
      .filter(({ volume }) => volume)
      .map(({ userId, volume }) => ({ userId: userId || own, volume }));
    if (members.length || this.wasSpeaking) this.tell('volChat_onSpeakersChanged', { members });
    this.wasSpeaking = members.length > 0;
  }

  /** Silent at once, whatever the group's server says to it. */
  leave(done?: Done): void {
    this.leaveChat();
    this.phase = 'out';
    this.leaveSound(done);
  }
  private leaveSound(done?: Done): void {
    G.VoiceManager.unRegisterListener(this.hear);
    G.VoiceManager.exitRoom();
    G.VoiceManager.leaveRoomForMiniApp(this.hear, done);
  }
  private leaveChat(): void {
    this.stopNews?.();
    this.room?.exit();
    this.room = undefined;
  }
  /** The game is over. */
  end(): void {
    this.phase = 'over';
    this.leaveChat();
  }
}
