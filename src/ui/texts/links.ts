import { exactPattern } from '../../model/exactPattern';

interface LinkPart {
  text: string;
  onPress?: () => void;
}
/** Splits a text at its linked words. */
export function linkParts(text: string, links: Readonly<Record<string, () => void>>): LinkPart[] {
  const names = Object.keys(links).filter(Boolean);
  if (!names.length) return [{ text }];
  const any = new RegExp(`(${names.map((name) => exactPattern(name).source).join('|')})`);
  return text
    .split(any)
    .filter(Boolean)
    .map((part) => ({ text: part, onPress: links[part] }));
}
