import type { ReactNode } from 'react';
import { isChina } from '../../data/locale/LangAdapter';
import { G } from '../../framework';
import { ImageBackground, Text } from '../../framework/rx';
import type { Id } from '../../model/ids';
import { du } from '../design';
import { centred } from '../layout';

/** The kinds of topics, by the server's Chinese names. */
const KINDS: Readonly<
  Record<string, { text: 'activity_title' | 'hot_discussion' | 'recommend'; color: string; ground: string }>
> = {
  活动: { text: 'activity_title', color: '#C26A00', ground: 'ic_activity_text' },
  热议: { text: 'hot_discussion', color: '#D92B4B', ground: 'ic_hot_text' },
  推荐: { text: 'recommend', color: '#3C78D8', ground: 'ic_recommend_text' },
};

const SIGNS = 8;
/** The picture of a topic: topics have none of their own, but each keeps the same one everywhere. */
export const topicSign = (gambitId?: Id | null): string => {
  const number = Number(gambitId);
  return number > 0 ? `topic_sign_${((number - 1) % SIGNS) + 1}` : 'topic_logo';
};

/** Marks a topic as new, popular and so on. */
export function TopicTag({ gambitTypeName = '' }: { gambitTypeName?: string }): ReactNode {
  const kind = KINDS[gambitTypeName];
  if (!kind) return null;
  const { text, color, ground } = kind;
  // The server's Chinese words have two characters, which fit on a small label.
  if (isChina()) {
    return (
      <ImageBackground source={ground} style={PLATE}>
        <Text style={{ fontSize: du(17), lineHeight: du(24), fontWeight: '700', color }}>{gambitTypeName}</Text>
      </ImageBackground>
    );
  }
  return (
    <Text numberOfLines={1} style={[WORDS, { color }]}>
      {G.LANG[text]}
    </Text>
  );
}
const PLATE = { ...centred, flexShrink: 0, width: du(56), height: du(26) } as const;
/** On one line with the larger name before it. */
const WORDS = { flexShrink: 0, marginTop: du(4), fontSize: du(22), fontWeight: '600' } as const;
