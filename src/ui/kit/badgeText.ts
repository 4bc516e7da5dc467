/** What a badge says; nothing where there is nothing to say. */
export function badgeText(text: unknown, most = 99): string | undefined {
  if (typeof text === 'string') return text;
  if (typeof text !== 'number' || !(text > 0)) return undefined;
  return text > most ? `${most}+` : String(text);
}
