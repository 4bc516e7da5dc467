/*
 * Types into whichever element of the page has the focus, partly through the browser's debugging
 * session and partly through scripts in the page. A word in progress is kept here as well as in
 * the page: underlining sets it, inserting clears it, and replacing or pasting first commits it.
 */
import type { CDPSession, Page } from 'playwright-core';
import type { Field } from '../keyboard/Keyboard';

const KEY_MS = 40;

/** The element of a page that takes text. */
export class PageField implements Field {
  /** The word that isn't finished. */
  private word = '';
  constructor(private readonly tools: Promise<{ page: Page; session: CDPSession }>) {}

  async read(): Promise<string> {
    const { page } = await this.tools;
    return page.evaluate(() => {
      // Inputs have a value, even if it is empty; an editable element has none, so its text
      // counts.
      const field = document.activeElement as HTMLInputElement;
      return field.value ?? field.textContent;
    });
  }
  async replace(text: string): Promise<void> {
    // Without this, replacing by an empty text would leave the old word stored, and the next paste
    // would insert it again.
    await this.finish();
    const { page } = await this.tools;
    await page.evaluate(() => document.execCommand('selectAll'));
    if (text) await this.insert(text);
    else await page.evaluate(() => document.execCommand('delete'));
  }
  /**
   * Takes the whole word so far, not just the new letter: "ca" and then "cat" leave "cat", with
   * the cursor at 3.
   */
  async underline(word: string): Promise<boolean> {
    const { page, session } = await this.tools;
    this.word = word;
    const { length } = word;
    await session.send('Input.imeSetComposition', { text: word, selectionStart: length, selectionEnd: length });
    await page.waitForTimeout(KEY_MS);
    return true;
  }
  async insert(text: string): Promise<void> {
    const { page, session } = await this.tools;
    this.word = '';
    await session.send('Input.insertText', { text });
    await page.waitForTimeout(KEY_MS);
  }
  async paste(text: string): Promise<void> {
    await this.finish();
    const { page } = await this.tools;
    await page.evaluate((words) => {
      const clipboardData = new DataTransfer();
      clipboardData.setData('text/plain', words);
      // Only a cancelable event lets the page's own handler prevent the insertion: dispatchEvent
      // then returns false.
      const event = new ClipboardEvent('paste', { clipboardData, bubbles: true, cancelable: true });
      // Otherwise the browser inserts it.
      if (document.activeElement?.dispatchEvent(event)) document.execCommand('insertText', false, words);
    }, text);
  }
  submit(): void {
    // The key doesn't finish the word.
    void this.tools.then(({ page }) => page.keyboard.press('Enter'));
  }
  private async finish(): Promise<void> {
    if (this.word) await this.insert(this.word);
  }
}
