import type { ReactNode } from 'react';
import { INTIMACY_LEVELS } from '../../../data/config/intimacy';
import { Image, useData } from '../../../framework/rx';
import { fill } from '../../../ui/layout';
import type { Conversation } from './Conversation';

const LEVELS = Object.values(INTIMACY_LEVELS.rows);

/** The scene behind a conversation: the closer the two users are, the more there is in it. */
export function Place({ account, isAnonymous }: Pick<Conversation, 'account' | 'isAnonymous'>): ReactNode {
  useData(account, ['intimacy']);
  const points = isAnonymous ? 0 : (account.data.intimacy ?? 0);
  const scene = LEVELS.findLast(({ intmate_Exp }) => intmate_Exp <= points)?.scenes_Exp ?? 1;
  return <Image aria-hidden source={`talk_place_${scene}`} resizeMode="cover" style={FILL} />;
}
const FILL = { ...fill, width: '100%', height: '100%' } as const;
