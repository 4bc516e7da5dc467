/** A field as a keyboard finds it. All is written at its end. */
export interface Field {
  read(): string | Promise<string>;
  /** Writes that instead of the whole text. */
  replace(text: string): Promise<void>;
  /** Shows a word that isn't finished, instead of what was shown of it so far. Returns false if the field refuses it. */
  underline(word: string): Promise<boolean>;
  /** Writes that instead of the unfinished word. */
  insert(text: string): Promise<void>;
  paste(text: string): Promise<void>;
  /** The key that sends. */
  submit(): void;
}

/** Writes into the field that has the focus, as that platform's keyboards do. */
export class Keyboard {
  constructor(
    private readonly find: () => Field,
    private readonly isIOS: boolean,
  ) {}

  /** What the field shows. */
  read = async (): Promise<string> => this.find().read();
  replace = (text: string): Promise<void> => this.find().replace(text);
  paste = (text: string): Promise<void> => this.find().paste(text);
  /** Chinese by its sound: the letters stand in the field until a word is chosen for them. */
  async compose(syllables: readonly string[], word: string): Promise<void> {
    const between = this.isIOS ? '\u2006' : "'";
    let done = '';
    for (const syllable of syllables) {
      for (let end = 1; end <= syllable.length; end++) {
        // No word is offered for half of them.
        if (!(await this.find().underline(done + syllable.slice(0, end)))) return;
      }
      done += syllable + between;
    }
    await this.find().insert(word);
  }
  /** A word in Latin letters. Android underlines it until a blank follows, and replaces the whole of it with each letter. */
  async spell(word: string): Promise<void> {
    for (let end = 1; end <= word.length; end++) {
      if (this.isIOS) await this.find().insert(word.charAt(end - 1));
      else await this.find().underline(word.slice(0, end));
    }
  }
  /** Sends right after a word: Android's is still underlined, and an iPhone corrects it at that moment. */
  async spellAndSend(word: string): Promise<void> {
    if (!this.isIOS) {
      await this.spell(word);
      return this.find().submit();
    }
    await this.spell(word.slice(0, -1));
    const corrected = this.find().insert(word.slice(-1));
    this.find().submit();
    await corrected;
  }
}
