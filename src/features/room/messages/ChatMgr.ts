import { G, ke } from '../../../framework';
import { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isOwnId } from '../../../model/account/own';
import { isSame } from '../../../model/ids';
import { mgrOf } from '../../../model/mgrClass';
import { recordCtrl } from '../../../model/recordClass';
import { type Content, parseContent } from './content';

/** A line of a room's chat. */
export interface Line {
  msgId: string;
  msgContent?: Content;
  /** The message's kind; undefined for lines created on this phone. */
  type?: string;
  sender?: string;
  /** The receiver or, for lines created on this phone, the author. */
  recipient?: number | string;
  uid?: string | number;
  chatId?: string;
  ms?: number;
  /** Whether the user is wearing the avatar frame of this gift. */
  isWear?: boolean;
  /** Whether the user has unfolded a long notice. The list may remove its row and draw it anew at any time. */
  isUnfolded?: boolean;
}
/** A line as it arrives, with its content as text. */
interface RawLine extends Omit<Line, 'msgContent' | 'msgId'> {
  msgId?: string;
  msgContent?: unknown;
}

const MOST_LINES = 50;
const JOINED = 'VOICECHAT_GROUP_MESSAGE_JOIN';

/** The latest chat lines of one room. */
export class ChatCtrl extends recordCtrl('IChatInfo') {
  static __className = 'G.ChatCtrl';
  private lines!: Map<string, ke.Emitter<Line>>;

  override ctor_b(): void {
    super.ctor_b();
    this.lines = new Map();
  }
  /** Newest first. */
  getMsgIdList(): string[] {
    return [...this.lines.keys()].reverse();
  }
  getItemCtrl(msgId: string): ke.Emitter<Line> | undefined {
    return this.lines.get(msgId);
  }

  appendItem(line?: RawLine | null): void {
    if (!line) return;
    const content = parseContent(line.msgContent);
    const msgId = String(content?.msgId ?? line.msgId ?? ke.genUk(String(G.accCtrl.id)));
    const isMine = content?.receiveAccountIds?.some(isOwnId);
    const isWear = isMine && isSame(content?.itemId, G.accCtrl.headFrame);
    const record: Line = { ...line, msgContent: content, msgId, isWear: !!isWear };
    const known = this.lines.get(msgId);
    if (known) return void known.setData(record);

    const added = new ke.Emitter<Line>();
    added.dontDelDataWhenDtor = true;
    added.setData(record);
    this.lines.set(msgId, added);
    for (const id of [...this.lines.keys()].slice(0, -MOST_LINES)) {
      this.lines.get(id)?.destroy();
      this.lines.delete(id);
    }
    this.moveBehind(line.ms);
    if (line.type && line.type !== JOINED) this.introduce(content);
    this.emit('ON_LAST_MSG_CTRL', msgId);
    if (content?.userInfo?.uid) this.emit(`ON_ACC_MSG_${content.userInfo.uid}`, added);
  }
  /** Moves newer lines behind the latest one: after a reconnection they may arrive before those that were missed. */
  private moveBehind(sentAt?: number): void {
    const lines = [...this.lines];
    const at = lines.findIndex(([, { data }]) => Number(data.ms) > Number(sentAt));
    if (at < 0) return;
    for (const [id, line] of lines.slice(at, -1)) {
      this.lines.delete(id);
      this.lines.set(id, line);
    }
  }
  /** The user has put on or taken off an avatar frame: only one of the gifts can be worn. */
  wearItem({ itemId, type }: { chatId?: string; itemId?: number | string; type: number }): void {
    for (const line of this.lines.values()) {
      const given = line.data.msgContent?.itemId;
      if (given !== undefined) line.setData({ isWear: type === 1 && isSame(given, itemId) });
    }
  }
  /** Adds the author and those named in the line to the room's users, also if they have left. */
  private introduce({ userInfo, people }: Content = {}): void {
    const room = G.roomDetailMgr.getMb(this.roomId ?? '');
    for (const person of [userInfo, people].flat()) {
      if (!room || !person || room.getAccountInfoCtrl(person.accountId)) continue;
      const user = new AccountInfoCtrl();
      user.setData({ ...person, accountId: Number(person.accountId) });
      room.setAccountInfoMap(user);
    }
  }
}

/** The chats of the rooms, by chat id. */
export class ChatMgr extends mgrOf(ChatCtrl, 'id', {}) {
  static __className = 'G.ChatMgr';

  /** Creates a room's chat when the user enters. */
  open(chatId: string, roomId: number | string | undefined): ChatCtrl | undefined {
    if (!this.hasMb(chatId)) this.updateTot({ map: { [chatId]: { id: chatId, roomId } } });
    return this.getMb(chatId);
  }
  removeChat(chatId: string): void {
    if (this.hasMb(chatId)) this._rmMb(chatId);
  }

  // For code outside this repository

  /** Newest first. */
  getCtrls(): ChatCtrl[] {
    return this.getMbs().sort((a, b) => Number(b.ms ?? 0) - Number(a.ms ?? 0));
  }
  totRedNum(): number {
    return this.getMbs().reduce((sum, { redNum = 0 }) => sum + redNum, 0);
  }
  clear(): void {
    for (const { id } of this.getMbs()) if (id) this.removeChat(String(id));
  }
}
