/** The text of a badge; undefined hides it. */
export function badgeText(text: unknown, most = 99): string | undefined {
  if (typeof text === 'string') return text;
  if (typeof text !== 'number' || !(text > 0)) return undefined;
  return text > most ? `${most}+` : String(text);
}
