import { G, ke } from '../../../framework';
import type { Id } from '../../../model/ids';
import { type Mentioned, replaceUserNameWithId, withoutBrokenMention } from '../../../ui/inputPanel/mention';
import type { Mention } from '../../../ui/texts/mentions';

/** Somebody who can be named in a text. */
export interface Friend {
  accountId: Id;
  nickname: string;
  headImage?: string;
  accountType?: number;
}

interface WritingData {
  text: string;
  /** Who is named in it, in the order in which they were chosen. */
  mentions: readonly Mention[];
  /** What stands behind an @ that has no name yet; nothing when there is none at the caret. */
  query: string | undefined;
}

const MOST_MENTIONS = 5;
/** Behind these the name of somebody may follow. */
const OPEN_MENTION = /@([^\s@]{0,20})$/;

/** A text while it is written, with stickers and the names of friends in it. */
export class Writing extends ke.Emitter<WritingData> {
  static override __className = 'G.Writing';
  /** Longer texts are refused; fields know it too. */
  longest!: number;
  /** In longer texts nobody new is named. */
  longestWithNames!: number;
  /** Where the caret stands, as fields count, and the end of what is selected there. */
  caret!: number;
  private end!: number;
  /** Whom it is said to in a room; the name goes as a whole. */
  guest?: Mentioned;

  override ctor_b(): void {
    super.ctor_b();
    this.longest = Number.POSITIVE_INFINITY;
    this.longestWithNames = Number.POSITIVE_INFINITY;
    this.caret = 0;
    this.end = 0;
    this.setData({ text: '', mentions: [], query: undefined });
  }

  get text(): string {
    return this.data.text ?? '';
  }
  get mentions(): readonly Mention[] {
    return this.data.mentions ?? [];
  }

  /** What others get. */
  get outgoing(): string {
    return replaceUserNameWithId(this.text, this.guest);
  }

  begin(text: string, mentions: readonly Mention[] = []): void {
    this.guest = undefined;
    this.caret = text.length;
    this.end = text.length;
    this.setData({ text, mentions, query: undefined });
  }

  /** Takes what the field says. Whoever is no longer named in it is forgotten. */
  readonly change = (typed: string): void => {
    if (typed.length > this.longest) return;
    const left = withoutBrokenMention(this.text, typed, { start: this.caret, end: this.end }, this.guest);
    if (left !== undefined) this.guest = undefined;
    const text = left ?? typed;
    // Not every change is followed by word of the caret.
    this.caret = Math.max(0, this.caret + text.length - this.text.length);
    this.end = this.caret;
    const mentions = this.mentions.filter(({ nickname }) => text.includes(`@${nickname}`));
    this.setData({ text, mentions });
    this.lookForMention();
  };
  moveTo(caret: number, end = caret): void {
    this.end = end;
    if (caret === this.caret) return;
    this.caret = caret;
    this.lookForMention();
  }

  /** A sticker, or the @ of somebody who is still to be chosen. */
  insert(piece: string): void {
    this.change(this.text.slice(0, this.caret) + piece + this.text.slice(this.caret));
  }
  /** A whole sticker, or else one sign. */
  erase(): void {
    this.change(G.StickerEventManager.getInstance().deleteSticker(this.text, this.caret));
  }

  /** Puts a friend's name in the place of what was typed of it. */
  mention({ accountId, nickname }: Friend): void {
    if (this.mentions.length >= MOST_MENTIONS) return void ke.MSG.show(G.LANG.aite_you_maxUserCount);
    if (this.mentions.some((each) => each.nickname === nickname)) return void ke.MSG.show(G.LANG.aite_you_repeat);
    const start = this.caret - (this.data.query ?? '').length;
    const isOpen = this.text[start - 1] === '@';
    const name = `${isOpen ? '' : '@'}${nickname} `;
    const text = this.text.slice(0, start) + name + this.text.slice(this.caret);
    if (text.length > this.longest) return;
    this.caret = start + name.length;
    this.end = this.caret;
    this.setData({ text, mentions: [...this.mentions, { accountId, nickname }], query: undefined });
  }
  closeMention(): void {
    this.setData({ query: undefined });
  }

  private lookForMention(): void {
    const query = OPEN_MENTION.exec(this.text.slice(0, this.caret))?.[1];
    const isNamed = this.mentions.some(({ nickname }) => query !== undefined && nickname.startsWith(query) && query);
    this.setData({ query: isNamed ? undefined : query });
  }
}
