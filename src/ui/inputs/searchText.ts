import { ke } from '../../framework';

const PAUSE_MS = 1000;

/** The text of a search field, told once the user pauses. */
export class SearchText extends ke.Emitter<{ text: string }> {
  static override __className = 'G.SearchText';
  onText?: (text: string) => void;
  private telling?: ke.Timer;

  type(text: string): void {
    this.show(text);
    this.telling = ke.setTimeout(() => this.onText?.(text), PAUSE_MS);
  }
  /** Whoever presses the key doesn't want to wait. */
  submit(): void {
    this.stop();
    if (this.data.text) this.onText?.(this.data.text);
  }
  clear(): void {
    this.show('');
    this.onText?.('');
  }
  /** Shows a text for which the page has searched already. */
  show(text: string): void {
    this.stop();
    this.setData({ text });
  }
  stop(): void {
    ke.clearTimeout(this.telling);
  }
}
