import type { RecordOf, SyncData } from '../../data/records';
import { CHAT_SHORTCUTS, SHORTCUT_LIST } from '../../data/requests/chats';
import { ke } from '../../framework';
import { mgrOf } from '../mgrClass';
import { recordCtrl } from '../recordClass';

type Shortcut = RecordOf<'IChatShortcutConfig'>;
type Phrase = RecordOf<'IChatShortcutDetailConfig'>;

/** The type of question that two users answer for each other. */
const ANSWER_SWAP = 3;

export class ChatShortcutCtrl extends recordCtrl('IChatShortcutConfig') {
  static __className = 'G.ChatShortcutCtrl';
}

const drawn = <Item>(items: Item[]): Item | undefined => items.splice(Math.floor(Math.random() * items.length), 1)[0];

/** Prepared phrases for a conversation, by type. */
export class ChatShortcutMgr extends mgrOf(ChatShortcutCtrl, 'id', CHAT_SHORTCUTS) {
  static __className = 'G.ChatShortcutMgr';
  private all!: Shortcut[];
  private current?: Shortcut;

  override ctor_b(): void {
    super.ctor_b();
    this.all = [];
  }
  init(onOk?: () => void, onError?: ke.OnError): void {
    const take = ({ chatShortcutTot }: SyncData) => {
      this.all = ke.ARR.sort(chatShortcutTot?.list ?? this.all, ['sort']);
      onOk?.();
    };
    this.ask(SHORTCUT_LIST, {}, take, onError);
  }
  getAllCtrl(): readonly Shortcut[] {
    return this.all;
  }
  getTargetCtrlByType(type: number): Shortcut | undefined {
    const shortcuts = this.getMbs();
    if (!shortcuts.length) return undefined;
    this.current = shortcuts.find((shortcut) => shortcut.type === type)?.data ?? {};
    return this.current;
  }

  /** One phrase of a type, or `count` different ones, if there are enough. */
  getDetailConfigByType(type: number): Phrase | undefined;
  getDetailConfigByType(type: number, count: number): Phrase[] | undefined;
  getDetailConfigByType(type: number, count = 0): Phrase | Phrase[] | undefined {
    const left = [...(this.getTargetCtrlByType(type)?.infos ?? [])];
    if (!left.length) return undefined;
    if (!count) return drawn(left);
    return Array.from({ length: Math.min(count, left.length) }, () => drawn(left) ?? {});
  }
  getExchangeAnswerContent(): string | undefined {
    return this.getTargetCtrlByType(ANSWER_SWAP)?.infos?.[0]?.content;
  }

  // For code outside this repository

  get getCurCtrl(): Shortcut | undefined {
    return this.current;
  }
}
