import { LIMITS } from '../../data/config/limits';
import { G, ke } from '../../framework';
import { caretAfter, caretAfterEdit } from './caret';
import { type Mentioned, mentionText, replaceUserNameWithId, type Selection, withoutBrokenMention } from './mention';
import { joined, type Written } from './partyDrafts';

export interface AttachedSticker {
  name: string;
  resource: string;
  category?: string;
}

interface MessageData {
  text: string;
  /** Where the field has to put its cursor, after a sticker. */
  cursor: Selection | undefined;
  user: Mentioned | undefined;
  photo: AttachedSticker | null;
}

/** A message while it is being written. */
export class Message extends ke.Emitter<MessageData> {
  static override __className = 'G.Message';
  selection!: Selection;

  static from(text = '', user?: Mentioned): Message {
    const message = new Message();
    message.begin(text, user);
    return message;
  }

  begin(text: string, user?: Mentioned | null, photo: AttachedSticker | null = null): void {
    this.write(user ? mentionText(user) : text);
    this.setData({ user: user ?? undefined, photo });
  }

  get text(): string {
    return this.data.text ?? '';
  }
  get kept(): string {
    return this.text;
  }
  set kept(text) {
    this.begin(text);
  }
  /** The text that is sent to others. */
  get outgoing(): string {
    return replaceUserNameWithId(this.text, this.data.user);
  }

  /** Called with the field's text after each key. */
  change(next: string): void {
    const { text, selection } = this;
    const left = withoutBrokenMention(text, next, selection, this.data.user);
    if (left !== undefined) this.setData({ user: undefined });
    const now = left ?? next;
    // Pasted or dictated text arrives without a selection event.
    this.write(now, caretAfter(text, now, selection));
  }

  /** Puts back what couldn't be sent, before what was written since. */
  takeBack({ inputValue, photo }: Written): void {
    this.write(joined(inputValue, this.text));
    if (!this.data.photo) this.setData({ photo });
  }

  /** Attaches a large sticker, or inserts a small one into the text. */
  pick(sticker: AttachedSticker): void {
    if (sticker.category === 'big') this.setData({ photo: sticker });
    else if (this.text.length + sticker.name.length <= LIMITS.texts.partyLine) this.insert(sticker.name);
  }
  /** Inserts a small sticker at the cursor. */
  insert(name: string): void {
    const { text, selection } = this;
    this.edit(G.StickerEventManager?.getInstance().insertSmallPicker(text, name, selection.start) ?? text);
  }
  erase(): void {
    const { text, selection } = this;
    this.edit(G.StickerEventManager?.getInstance().deleteSticker(text, selection.start) ?? text);
  }
  moveTo(selection: Selection): void {
    if (selection.start !== this.selection.start) this.setData({ cursor: undefined });
    this.selection = selection;
  }

  private edit(next: string): void {
    this.write(next, caretAfterEdit(this.text, next, this.selection));
    this.setData({ cursor: this.selection });
  }

  private write(text: string, caret = text.length): void {
    this.selection = { start: caret, end: caret };
    this.setData({ text, cursor: undefined });
  }
}
