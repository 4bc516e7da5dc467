import { G, ke } from '../../framework';
import { caretAfter } from './caret';
import { type Mentioned, mentionText, replaceUserNameWithId, type Selection, withoutBrokenMention } from './mention';

/** In characters. */
export const LONGEST = 300;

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

  begin(text: string, user?: Mentioned | null, photo: AttachedSticker | null = null): void {
    this.write(user ? mentionText(user) : text);
    this.setData({ user: user ?? undefined, photo });
  }

  get text(): string {
    return this.data.text ?? '';
  }
  /** The text that is sent to others. */
  get outgoing(): string {
    return replaceUserNameWithId(this.text, this.data.user);
  }

  /** Called with the field's text after each key. */
  change(next: string): void {
    const { text } = this;
    const left = withoutBrokenMention(text, next, this.selection, this.data.user);
    if (left !== undefined) this.setData({ user: undefined });
    const now = left ?? (text ? next : next.trimStart());
    // Pasted or dictated text arrives without a selection event.
    this.write(now, caretAfter(text, now, this.selection));
  }

  /** Attaches a large sticker, or inserts a small one into the text. */
  pick(sticker: AttachedSticker): void {
    if (sticker.category === 'big') return void this.setData({ photo: sticker });
    const { text, selection } = this;
    const next = G.StickerEventManager?.getInstance().insertSmallPicker(text, sticker.name, selection.start) ?? text;
    if (next.length <= LONGEST) this.edit(next);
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
    this.write(next, this.selection.start + next.length - this.text.length);
    this.setData({ cursor: this.selection });
  }

  private write(text: string, caret = text.length): void {
    this.selection = { start: caret, end: caret };
    this.setData({ text, cursor: undefined });
  }
}
