import { type ReactNode, useState } from 'react';
import { GAME } from '../../../data/config/parties';
import { G, ke } from '../../../framework';
import { useData } from '../../../framework/rx';
import type { AccountInfoCtrl } from '../../../model/account/AccountInfoCtrl';
import { isOwnId } from '../../../model/account/own';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { runningGame } from '../../../model/rooms/RunningGame';
import { roleInStatistics } from '../../../model/rooms/roles';
import { Composer, type ComposerProps } from '../../../ui';
import { type Draft, draftAt, draftPlace } from '../../../ui/inputPanel/partyDrafts';
import { partyMgr } from '../entry/PartyMgr';
import { processPartyMentionMessage } from '../messages/mentions';
import type { Attachment } from '../messages/RoomIM';

export interface InputState extends Omit<ComposerProps, 'onSend' | 'onClose' | 'onEdge'> {
  show?: boolean;
  /** The upper edge of the field. */
  edge?: number;
}
interface Word {
  realWord?: string;
  wordType?: string;
  wordList?: unknown;
}

const placeIn = ({ id = '' }: RoomDetailCtrl) => draftPlace(id, G.accCtrl.id ?? '');
/** The user's unsent message in that room. */
export const draftIn = (room: RoomDetailCtrl): Draft => draftAt(placeIn(room));

/** The state of the message field in one room. */
export class RoomInput extends ke.Emitter<InputState> {
  static override __className = 'G.RoomInput';
  room!: RoomDetailCtrl;
  /** The solution of the current drawing; writing it counts as a guess. */
  word?: Word;

  open({ accountInfoCtrl }: { accountInfoCtrl?: AccountInfoCtrl } = {}): void {
    this.setData({
      show: true,
      param: { source: 'voice_room', realId: this.room.id },
      storageInfo: placeIn(this.room),
      mentionUser: accountInfoCtrl,
    });
  }
  close = (): void => void this.setData({ show: false });
  send = (text: string, photo: unknown): void => {
    G.biCommunity.event('chatroom_comment', { chat_id: roleInStatistics(this.room) });
    if (!text.trim() && !photo) return;
    partyMgr.Im.speak(this.room, { text, photo: photo as Attachment | null });
    this.guess(text);
  };
  private guess(text: string): void {
    const { realWord, wordType, wordList } = this.word ?? {};
    const isPlayer = this.room.seats?.some(isOwnId);
    if (!realWord || !isPlayer || !G.isPartyGameModule() || !runningGame.isGameOf(GAME.drawing)) return;
    const said = processPartyMentionMessage(text, this.room);
    const isHit = said.includes(realWord);
    const answer = { isHit, keyWord: realWord, text: said, wordType, keyWordList: wordList, numberList: [] };
    runningGame.notify('selfTextHitState', answer);
    if (isHit) this.word = undefined;
  }
}

interface Props {
  inputCtrl: ke.Emitter<InputState>;
  onSend: ComposerProps['onSend'];
  onClose: ComposerProps['onClose'];
}
/** The message field, while it is open. */
export function MessageInput({ inputCtrl, onSend, onClose }: Props): ReactNode {
  useData(inputCtrl);
  const { show, edge: _, ...panel } = inputCtrl.data;
  const [keepEdge] = useState(() => (edge: number) => void inputCtrl.setData({ edge }));
  return show ? <Composer {...panel} onSend={onSend} onClose={onClose} onEdge={keepEdge} /> : null;
}
