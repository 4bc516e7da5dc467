import { Emitter } from '../core';

interface Entry {
  /** The page's own field that the text is for. */
  inputId?: string | number;
  text: string;
}

/** The app's own text field above a page that can't show a keyboard. What happens there is told to the page. */
export class TextEntry extends Emitter<Entry> {
  static override __className = 'ke.MA.TextEntry';
  tell!: (event: string, data: object) => void;

  open(inputId: string | number, text: string): void {
    this.setData({ inputId, text });
  }
  type(text: string): void {
    this.setData({ text });
    this.say('input_text', { value: text });
  }
  focus(): void {
    this.say('input_focus');
  }
  blur(): void {
    this.say('input_blur');
  }
  /** Sent or put away: the page gets the text once. */
  close(): void {
    this.say('input_close', { value: this.data.text });
    this.setData({ inputId: undefined });
  }
  private say(event: string, data?: object): void {
    const { inputId } = this.data;
    if (inputId !== undefined) this.tell(event, { inputId, ...data });
  }
}
