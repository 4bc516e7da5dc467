import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { caretAfter, caretAfterEdit } from '../../../ui/inputPanel/caret';
import {
  type Mentioned,
  replaceUserNameWithId,
  type Selection,
  withoutBrokenMention,
} from '../../../ui/inputPanel/mention';
import { cutAtMentions, type Mention } from '../../../ui/texts/mentions';
import type { Attached } from './attached';

/** A user who can be mentioned. */
export interface Friend {
  accountId: Id;
  nickname: string;
  headImage?: string;
  accountType?: number;
}

interface WritingData {
  text: string;
  /** The mentioned users, in the order in which they were chosen. */
  mentions: readonly Mention[];
  /** The text after an unfinished @ at the cursor; undefined if there is none. */
  query: string | undefined;
  /** Where the text field has to put its cursor, after a change that wasn't typed into it. */
  cursor?: Selection;
  /** The picture that is sent with the text. */
  photo?: Attached;
  /** Whether the server is still to confirm it. */
  isSending?: boolean;
}

const MOST_MENTIONS = 5;
/** An @ at the cursor that may be followed by a name. */
const OPEN_MENTION = /@([^\s@]{0,20})$/;

const cursorAt = (place: number): Selection => ({ start: place, end: place });

/** A text with stickers and mentions while it is being written. */
export class Writing extends ke.Emitter<WritingData> {
  static override __className = 'G.Writing';
  /** The maximum length; text fields use it too. */
  longest!: number;
  /** The maximum length for adding a mention. */
  longestWithNames!: number;
  private selection!: Selection;
  /** The user whom a message in a room is addressed to; their name is deleted as a whole. */
  guest?: Mentioned;
  /** New once something was sent: then the same words count anew, but not after a lost answer. */
  private mark!: string;

  override ctor_b(): void {
    super.ctor_b();
    this.longest = Number.POSITIVE_INFINITY;
    this.longestWithNames = Number.POSITIVE_INFINITY;
    this.begin('');
  }

  /** The cursor position as text fields count. */
  get caret(): number {
    return this.selection.start;
  }
  get text(): string {
    return this.data.text ?? '';
  }
  get isEmpty(): boolean {
    return !this.text.trim() && !this.data.photo;
  }
  get mentions(): readonly Mention[] {
    return this.data.mentions ?? [];
  }

  /** The text that is sent to others. */
  get outgoing(): string {
    return replaceUserNameWithId(this.text, this.guest);
  }

  /** The same until something changes: what is sent again after a lost answer counts once, also after a restart. */
  get onceId(): string {
    return ke.MD5.encode(JSON.stringify([this.mark, this.text, this.data.photo]));
  }
  /** Without the photo: what the system's picker answers with is deleted at the next start. */
  get kept(): string {
    return this.text && JSON.stringify([this.text, this.mentions, this.mark]);
  }
  set kept(stored) {
    this.begin(...(ke.fromJson<Parameters<Writing['begin']>>(stored) ?? ['']));
  }

  begin(text: string, mentions: readonly Mention[] = [], mark = this.mark ?? ke.genUk()): void {
    this.mark = mark;
    this.guest = undefined;
    this.selection = cursorAt(text.length);
    this.setData({ text, mentions, query: undefined });
  }

  clear(): void {
    this.begin('');
    this.attach(undefined);
  }

  readonly attach = (photo: Attached | undefined): void => void this.setData({ photo });
  readonly pickPhoto = (): void =>
    G.ImagePickerUtil.openPicker({ imageCount: 1, quality: 50 }, (error, files) => {
      if (!error && files?.[0]) this.attach(files[0]);
    });

  /** Resolves with whether it was sent. Otherwise it stays for another attempt; the user has already been told the reason. */
  async send(request: () => Promise<unknown>): Promise<boolean> {
    this.setData({ isSending: true });
    try {
      await request();
      this.mark = ke.genUk();
      this.clear();
      return true;
    } catch (error) {
      G.log.info('The text was not sent', error);
      return false;
    } finally {
      this.setData({ isSending: false });
    }
  }

  /** Called with the field's text. Users whose names were removed are no longer mentioned. */
  readonly change = (typed: string): void => this.write(typed, caretAfter);
  private write(next: string, caretOf: typeof caretAfter): void {
    const left = withoutBrokenMention(this.text, next, this.selection, this.guest);
    if (left !== undefined) this.guest = undefined;
    const text = left ?? next;
    // Not every change is followed by a selection event.
    this.selection = cursorAt(caretOf(this.text, text, this.selection));
    const named = cutAtMentions(text, this.mentions).map(({ mention }) => mention);
    const mentions = this.mentions.filter((mention) => named.includes(mention));
    this.setData({ text, mentions, cursor: undefined });
    this.findMention();
  }
  moveTo(start: number, end = start): void {
    const hasMoved = start !== this.caret;
    this.selection = { start, end };
    if (!hasMoved) return;
    this.setData({ cursor: undefined });
    this.findMention();
  }
  private moveField(): void {
    this.setData({ cursor: cursorAt(this.caret) });
  }
  private edit(next: string): void {
    // What is typed is cut by the field, once a word is complete.
    if (next.length > this.longest) return;
    this.write(next, caretAfterEdit);
    this.moveField();
  }

  /** Inserts a sticker or an @. */
  insert(piece: string): void {
    this.edit(this.text.slice(0, this.caret) + piece + this.text.slice(this.caret));
  }
  /** Deletes a whole sticker or a single character. */
  erase(): void {
    this.edit(G.StickerEventManager.getInstance().deleteSticker(this.text, this.caret));
  }

  /** Replaces the typed part of a name by a mention. */
  mention({ accountId, nickname }: Friend): void {
    if (this.mentions.length >= MOST_MENTIONS) return void ke.MSG.show(G.LANG.aite_you_maxUserCount);
    if (this.mentions.some((each) => each.nickname === nickname)) return void ke.MSG.show(G.LANG.aite_you_repeat);
    const start = this.caret - (this.data.query ?? '').length;
    const isOpen = this.text[start - 1] === '@';
    const name = `${isOpen ? '' : '@'}${nickname} `;
    const text = this.text.slice(0, start) + name + this.text.slice(this.caret);
    if (text.length > this.longest) {
      return void ke.MSG.show(ke.STR.placeholder(G.LANG.max_input_limt_tips, { num: this.longest }));
    }
    this.selection = cursorAt(start + name.length);
    this.setData({ text, mentions: [...this.mentions, { accountId, nickname }], query: undefined });
    this.moveField();
  }
  closeMention(): void {
    this.setData({ query: undefined });
  }

  private findMention(): void {
    const query = OPEN_MENTION.exec(this.text.slice(0, this.caret))?.[1];
    const from = this.caret - (query ?? '').length;
    // The cursor may have moved back into a finished mention.
    const isNamed = this.mentions.some(
      ({ nickname }) => nickname.startsWith(query ?? '') && this.text.startsWith(nickname, from),
    );
    this.setData({ query: isNamed ? undefined : query });
  }
}
