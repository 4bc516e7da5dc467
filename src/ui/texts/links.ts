import { literally } from '../../model/literally';

interface LinkPart {
  text: string;
  onPress?: () => void;
}
/** Cuts a text at every place where it names one of the links. */
export function linkParts(text: string, links: Readonly<Record<string, () => void>>): LinkPart[] {
  const names = Object.keys(links).filter(Boolean);
  if (!names.length) return [{ text }];
  const any = new RegExp(`(${names.map((name) => literally(name).source).join('|')})`);
  return text
    .split(any)
    .filter(Boolean)
    .map((part) => ({ text: part, onPress: links[part] }));
}
