import { failure } from '../../../data/config/miniAppErrors';
import { EXIT } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { isSame } from '../../../model/ids';
import { mayRecord, offerMicrophoneSettings } from '../../../ui/device/permissions';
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
interface Heard {
  userVolumes?: readonly Speaker[];
  reason?: number;
}

const COMMON_GROUP = '20000';
const GROUP_CHAT = 2;
const RECONNECT_MS = 600;

/** Voice chat between the players of one game; the game is told who is present and who is speaking. */
export class VoiceChat {
  private phase: 'out' | 'entering' | 'in' | 'over' = 'out';
  /** A request to join that waits until the user has changed the permission in the settings. */
  private waiting?: { join: Join; reply: Done };
  /** Counts the entries, so that the answer of one that the user has left doesn't end the next. */
  private entries = 0;
  private wasSpeaking = false;
  private stopNews?: () => void;
  private hadCompany = false;
  private room?: ke.IM.RoomCtrl;

  get isJoined(): boolean {
    return this.phase === 'in';
  }
  /** Sends an event to the game. */
  tell: (event: string, data: object) => void = () => {};

  async join(join: Join, reply: Done): Promise<void> {
    const permission = await askForMicrophone();
    if (this.phase === 'over') return;
    this.waiting = { join, reply };
    if (permission === 'granted') this.enter();
    else if (permission === 'refused') this.refuse();
    else offerMicrophoneSettings(() => this.refuse());
  }
  /** The app has returned to the foreground, perhaps from the settings. */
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

  /** The game may ask once more, or the app return to the foreground, while this is under way. */
  private enter(): void {
    if (!this.waiting || this.phase === 'entering') return;
    this.phase = 'entering';
    const entry = ++this.entries;
    const { groupId = COMMON_GROUP, muteEarphone = false, muteMicrophone = false } = this.waiting.join;
    const own = String(G.accCtrl.data.vostaId);
    G.VoiceManager.enterRoomForMiniApp(groupId, own, muteEarphone, muteMicrophone, this.hear, (error, result) => {
      if (entry !== this.entries) return;
      const isIn = !ke.isError(error);
      if (this.phase === 'entering') {
        this.phase = isIn ? 'in' : 'out';
        if (isIn) this.enterChat();
        // If the user has left meanwhile, the sound must stop.
      } else if (isIn) this.leaveSound();
      this.answer(error, result);
    });
  }
  /** Notices about members arrive through the group's chat. */
  private enterChat(): void {
    if (!this.isJoined) return;
    const { chatRoomId } = G.dataInfoCtrl.data;
    if (!chatRoomId) return;
    const room = G.conversationWith(chatRoomId, GROUP_CHAT);
    if (!room) return void ke.setTimeout(() => this.enterChat(), RECONNECT_MS);
    this.room = room;
    this.stopNews?.();
    this.stopNews = ke.hear({ PARTYMESSAGE_NOTI: this.takeNews });
    room.enter(() => {});
  }
  private readonly takeNews = (pack: Parameters<typeof G.applyPartyMessage>[0]): void => {
    const { roomId = '', rid = '' } = this.room ?? {};
    if (ke.IM.getRoomId(pack.id) !== roomId) return;
    G.applyPartyMessage(pack, rid, rid);
    const members = G.gameRoomDetailMgr.getCurRoomCtrl()?.data.memberVostaIdList ?? [];
    const hasCompany = members.some((id) => !isSame(id, G.accCtrl.data.vostaId));
    // Also sent when the last other player has left.
    if (hasCompany || this.hadCompany) this.tell('volChat_onMembersChanged', { members });
    this.hadCompany = hasCompany;
  };

  private readonly hear = (event: string, { userVolumes = [], reason }: Heard): void => {
    if (event === 'onUserVoiceVolume') this.updateSpeakers(userVolumes);
    if (event !== 'onExitRoom') return;
    // The server would take the user's other device, which has the voices now, out of the game's chat as well.
    if (reason === EXIT.elsewhere) this.leaveHere();
    else this.leave();
    this.tell('volChat_onInterrupted', {});
  };
  /** Silence is reported only once. */
  private updateSpeakers(volumes: readonly Speaker[]): void {
    const own = String(G.accCtrl.data.vostaId);
    const members = volumes
      .filter(({ volume }) => volume)
      .map(({ userId, volume }) => ({ userId: userId || own, volume }));
    if (members.length || this.wasSpeaking) this.tell('volChat_onSpeakersChanged', { members });
    this.wasSpeaking = members.length > 0;
  }

  /** Stops the sound at once, without waiting for the server. */
  leave(done?: Done): void {
    this.leaveHere();
    this.leaveSound(done);
  }
  private leaveHere(): void {
    this.leaveChat();
    this.phase = 'out';
    G.VoiceManager.unRegisterListener(this.hear);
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
  /** The game has ended, perhaps while the user was being asked for the microphone. */
  end(): void {
    this.phase = 'over';
    this.waiting = undefined;
    this.leaveChat();
  }
}
