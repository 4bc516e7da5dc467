import type { Locator } from 'playwright-core';

/** Types into a field like a user. Playwright's `fill` also writes into fields that lose the focus again. */
export async function typeInto(field: Locator, text: string): Promise<void> {
  await field.click();
  await field.press('ControlOrMeta+a');
  if (text) await field.page().keyboard.type(text);
  else await field.press('Backspace');
}
