import { ke } from '../../framework';
import type { Id } from '../../model/ids';

export interface Mention {
  accountId: Id;
  nickname: string;
}
export interface Piece {
  /** Where it starts in the whole text. */
  at: number;
  /** A name that is written from the right is isolated, so that it doesn't turn the text around it. */
  text: string;
  /** The user who is mentioned there. */
  mention?: Mention;
}

/** Splits a text at its mentions; each entry of the list stands for one occurrence. */
export function cutAtMentions(text: string, mentions: readonly Mention[] = []): Piece[] {
  const places: { at: number; end: number; mention: Mention }[] = [];
  // Longer names first, as one name may be the beginning of another.
  for (const mention of [...mentions].sort((one, other) => other.nickname.length - one.nickname.length)) {
    const name = `@${mention.nickname}`;
    let at = text.indexOf(name);
    while (places.some((place) => at >= 0 && at < place.end && at + name.length > place.at)) {
      at = text.indexOf(name, at + 1);
    }
    if (at >= 0) places.push({ at, end: at + name.length, mention });
  }
  places.sort((one, other) => one.at - other.at);
  const pieces: Piece[] = [];
  let from = 0;
  for (const { at, end, mention } of places) {
    pieces.push({ at: from, text: text.slice(from, at) }, { at, text: ke.isolated(text.slice(at, end)), mention });
    from = end;
  }
  pieces.push({ at: from, text: text.slice(from) });
  return pieces.filter((piece) => piece.text);
}
