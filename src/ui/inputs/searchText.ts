import { ke } from '../../framework';

const PAUSE_MS = 1000;

/** The debounced text of a search field. */
export class SearchText extends ke.Emitter<{ text: string }> {
  static override __className = 'G.SearchText';
  onText?: (text: string) => void;
  private telling?: ke.Timer;

  type(text: string): void {
    this.show(text);
    this.telling = ke.setTimeout(() => this.onText?.(text), PAUSE_MS);
  }
  /** Pressing the search key skips the delay. */
  submit(): void {
    this.stop();
    if (this.data.text) this.onText?.(this.data.text);
  }
  clear(): void {
    this.show('');
    this.onText?.('');
  }
  /** Shows a text that the page has already searched for. */
  show(text: string): void {
    this.stop();
    this.setData({ text });
  }
  stop(): void {
    ke.clearTimeout(this.telling);
  }
}
