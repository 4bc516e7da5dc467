import { G } from '../../framework';

const BETWEEN = '-';
const ESCAPED: readonly (readonly [string, string])[] = [
  ['%', '%25'],
  [BETWEEN, '%2D'],
];
const written = (word: string): string => ESCAPED.reduce((text, [sign, code]) => text.replaceAll(sign, code), word);
const read = (text: string): string =>
  ESCAPED.toReversed().reduce((word, [sign, code]) => word.replaceAll(code, sign), text);

/** Recent searches, latest first; searches within circles have their own history. */
export class History {
  words: readonly string[] = [];

  constructor(private readonly isInCircle: boolean) {}

  private get key(): string {
    return `${G.accCtrl.data.accountId}_search${this.isInCircle ? 'Circle' : ''}History`;
  }
  async load(): Promise<void> {
    const stored = await G.LocalStorage.getItem(this.key);
    this.words = stored ? stored.split(BETWEEN).map(read) : [];
  }
  add(given: string): void {
    const word = given.trim();
    if (word) this.keep([word, ...this.words.filter((other) => other !== word)]);
  }
  clear(): void {
    this.keep([]);
  }
  private keep(words: readonly string[]): void {
    this.words = words;
    void G.LocalStorage.setItem(this.key, words.map(written).join(BETWEEN));
  }
}
