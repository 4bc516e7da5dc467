const DIGIT = /\p{Nd}/u;

/** The digits of a script follow each other: how many stand before this one is its value. */
function valueOfDigit(digit: string): number {
  const code = digit.codePointAt(0) ?? 0;
  let before = 0;
  while (DIGIT.test(String.fromCodePoint(code - before - 1))) before++;
  return before % 10;
}

/** Keyboards write the digits of the phone's language, such as Arabic ones, where servers expect 0 to 9. */
export const withUsualDigits = (text: string): string =>
  text.replace(/\p{Nd}/gu, (digit) => (digit <= '9' ? digit : String(valueOfDigit(digit))));

/** What remains of a text in a field for digits. */
export const digitsIn = (text: string): string => withUsualDigits(text).replace(/\D/g, '');
