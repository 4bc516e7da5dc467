import type { Device } from '../device';
import type { Box } from '../screen/Layout';

const PADS = /^(numeric|number-pad|decimal-pad|phone-pad)$/;

/** What comes from the keys of that field's keyboard: pads for figures have the digits of the user's language. */
export function keyed(text: string, { view }: Box, { language }: Device): string {
  if (!PADS.test(String(view.props.keyboardType))) return text;
  const own = new Intl.NumberFormat(language);
  return text.replace(/\d/g, (digit) => own.format(Number(digit)));
}
