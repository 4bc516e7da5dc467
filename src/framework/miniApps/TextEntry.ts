import { Emitter } from '../core';

interface Entry {
  /** The page's own input field that receives the text. */
  inputId?: string | number;
  text: string;
}

/** The app's text field above a page that can't open a keyboard. Its events are sent to the page. */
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
  /** Sent or dismissed: the page gets the text only once. */
  close(): void {
    this.say('input_close', { value: this.data.text });
    this.setData({ inputId: undefined });
  }
  private say(event: string, data?: object): void {
    const { inputId } = this.data;
    if (inputId !== undefined) this.tell(event, { inputId, ...data });
  }
}
