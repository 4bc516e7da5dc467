import type { Surface } from '../Surface';
import type { Box } from '../screen/Layout';
import type { User } from '../User';
import type { Field } from './Keyboard';
import { keyed } from './pads';

const KEY_MS = 40;
const pause = (ms: number) => new Promise((done) => setTimeout(done, ms));

/** A word that isn't finished: the end of that text, in that field. */
interface Composition {
  field: object;
  start: number;
  text: string;
}

/** The platform's own field that has the focus. */
export class NativeField implements Field {
  private composition?: Composition;
  constructor(
    private readonly surface: Surface,
    private readonly user: User,
    private readonly isIOS: boolean,
  ) {}

  read = (): string => this.box.typed;
  submit = (): void => this.user.submit();
  async replace(text: string): Promise<void> {
    this.composition = undefined;
    await this.write(text);
  }
  async underline(word: string): Promise<boolean> {
    const start = this.startOfWord();
    const fits = this.cut(word, start);
    // iPhones refuse letters beyond the limit.
    if (this.isIOS && fits !== word) return false;
    const text = this.read().slice(0, start) + fits;
    this.composition = { field: this.box.view.handle, start, text };
    await this.write(text);
    return true;
  }
  async insert(text: string): Promise<void> {
    const start = this.startOfWord();
    const keys = keyed(text, this.box, this.surface.screen.device);
    await this.replace(this.read().slice(0, start) + this.cut(keys, start));
  }
  async paste(text: string): Promise<void> {
    this.composition = undefined;
    const start = this.startOfWord();
    await this.replace(this.read().slice(0, start) + this.cut(text, start));
  }

  private get box(): Box {
    const { focused } = this.surface;
    const box = focused && this.surface.boxOf(focused);
    if (!box) throw new Error('No field has the keyboard');
    return box;
  }
  /** What still fits from there on: Android cuts between any two code units but those of one sign, iPhones between characters. */
  private cut(text: string, start: number): string {
    const room = Math.max(0, Number(this.box.view.props.maxLength ?? Number.POSITIVE_INFINITY) - start);
    if (text.length <= room) return text;
    if (!this.isIOS) return text.slice(0, room).replace(/[\ud800-\udbff]$/, '');
    const whole = [...new Intl.Segmenter().segment(text)].findLast(({ index }) => index <= room);
    return text.slice(0, whole?.index ?? 0);
  }
  /** Where the word begins. An app that has changed its letters has ended it: what follows is a new one. */
  private startOfWord(): number {
    const { view, typed, isSelected } = this.box;
    if (isSelected) return 0;
    const { composition } = this;
    if (composition?.field !== view.handle) return typed.length;
    const { start, text } = composition;
    // iPhones end it with any change.
    const from = this.isIOS ? 0 : start;
    return typed.slice(from) === text.slice(from) ? start : typed.length;
  }
  private async write(text: string): Promise<void> {
    const { box } = this;
    if (text !== box.typed) {
      this.surface.write(box, text);
      const selection = { start: text.length, end: text.length };
      this.surface.send(box.view, 'topSelectionChange', { selection, target: box.view.tag });
    }
    await pause(KEY_MS);
  }
}
