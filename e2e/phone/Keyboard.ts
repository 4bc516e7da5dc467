import type { Surface } from './Surface';
import type { Box } from './screen/Layout';

const KEY_MS = 40;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** A word that isn't finished: the end of that text, in that field. */
interface Composition {
  field: object;
  start: number;
  text: string;
}

/** Writes at the end of the field that has the focus, as that platform's fields let a keyboard do. */
export class Keyboard {
  private composition?: Composition;
  constructor(
    private readonly surface: Surface,
    private readonly isIOS: boolean,
  ) {}

  /** What the field shows. */
  get text(): string {
    return this.field.typed;
  }
  /** Writes that instead of the whole text. */
  async replace(text: string): Promise<void> {
    this.composition = undefined;
    await this.write(text);
  }
  /** Chinese by its sound: the letters stand in the field until a word is chosen for them. */
  async compose(letters: string, word: string): Promise<void> {
    for (let end = 1; end <= letters.length; end++) {
      // iPhones refuse letters beyond the limit, and offer no word for half of them.
      if (this.isIOS && this.room() < 1) return;
      await this.underline(letters.slice(0, end));
    }
    await this.underline(word);
    this.composition = undefined;
  }
  /** A word in Latin letters. Android underlines it until a blank follows, and replaces the whole of it with each letter. */
  async spell(word: string): Promise<void> {
    for (let end = 1; end <= word.length; end++) {
      if (this.isIOS) await this.paste(word.charAt(end - 1));
      else await this.underline(word.slice(0, end));
    }
  }
  async paste(text: string): Promise<void> {
    await this.replace(this.text + this.cut(text, this.room()));
  }

  private get field(): Box {
    const { focused } = this.surface;
    const box = focused && this.surface.boxOf(focused);
    if (!box) throw new Error('No field has the keyboard');
    return box;
  }
  private room(): number {
    const { typed, view } = this.field;
    return Number(view.props.maxLength ?? Number.POSITIVE_INFINITY) - typed.length;
  }
  /** Android cuts between any two code units but those of one sign, iPhones only between whole characters. */
  private cut(text: string, room: number): string {
    if (text.length <= room) return text;
    if (!this.isIOS) return text.slice(0, Math.max(0, room)).replace(/[\ud800-\udbff]$/, '');
    const whole = [...new Intl.Segmenter().segment(text)].findLast(({ index }) => index <= room);
    return text.slice(0, whole?.index ?? 0);
  }
  /** Where the word begins. An app that has changed its letters has ended it: what follows is a new one. */
  private startOfWord(): number {
    const { view, typed } = this.field;
    const { composition } = this;
    if (composition?.field !== view.handle) return typed.length;
    const { start, text } = composition;
    // iPhones end it with any change.
    const from = this.isIOS ? 0 : start;
    return typed.slice(from) === text.slice(from) ? start : typed.length;
  }
  private async underline(word: string): Promise<void> {
    const { view, typed } = this.field;
    const start = this.startOfWord();
    const fits = this.isIOS ? word : this.cut(word, this.room() + typed.length - start);
    const text = typed.slice(0, start) + fits;
    this.composition = { field: view.handle, start, text };
    await this.write(text);
  }
  private async write(text: string): Promise<void> {
    const box = this.field;
    if (text !== box.typed) {
      this.surface.write(box, text);
      const selection = { start: text.length, end: text.length };
      this.surface.send(box.view, 'topSelectionChange', { selection, target: box.view.tag });
    }
    await pause(KEY_MS);
  }
}
