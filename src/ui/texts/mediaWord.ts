import { PostType } from '../../data/config/posts';
import { G } from '../../framework';

/** Names a post without words by what it consists of. */
export function mediaWord(type = 0): string {
  const { image, video, audio } = G.LANG;
  const words: Readonly<Record<number, string>> = {
    [PostType.short]: image,
    [PostType.video]: video,
    [PostType.voice]: audio,
  };
  return words[type] ?? '';
}
