import type { ReactNode } from 'react';
import { Text, View } from '../../../framework/rx';
import { ButtonShell, du, FramedAvatar, openUser, type ShownUser } from '../../../ui';
import { GREY_550, GREY_800 } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { Sex } from './Sex';

interface RankedRowProps {
  /** Undefined if a crown shows the position. */
  rank?: number;
  user: ShownUser & { signature?: string };
  /** The displayed name and its style. */
  name?: string;
  nameColour?: string;
  /** Replaces the default avatar. */
  face?: ReactNode;
  /** Shown beside the name. */
  badge?: ReactNode;
  /** Whether pressing anywhere in the row opens the profile, not only the avatar. */
  isDoor?: boolean;
  /** The score. */
  children: ReactNode;
}

/** A row of a ranking with position, avatar and description. */
export function RankedRow({ rank, user, name = user.nickname, isDoor = false, ...props }: RankedRowProps): ReactNode {
  const { signature } = user;
  const content = (
    <>
      <Text style={RANK}>{rank}</Text>
      {props.face ?? <FramedAvatar data={user} size={84} disableOnPress={isDoor} disShowVoiceRoomState />}
      <View style={{ flex: 1, gap: du(6) }}>
        <View style={[row, { gap: du(8) }]}>
          <Text numberOfLines={1} style={[PERSON, { color: props.nameColour ?? GREY_800 }]}>
            {name}
          </Text>
          <Sex sex={user.sex} />
          {props.badge}
        </View>
        {!!signature && (
          <Text numberOfLines={1} style={{ color: GREY_550, fontSize: du(23) }}>
            {signature}
          </Text>
        )}
      </View>
      {props.children}
    </>
  );
  if (!isDoor) return <View style={ROW}>{content}</View>;
  return (
    <ButtonShell aria-label={name} style={ROW} onPress={() => openUser(user)}>
      {content}
    </ButtonShell>
  );
}

export const PERSON = { color: GREY_800, fontSize: du(28), fontWeight: '600', flexShrink: 1 } as const;
const ROW = { ...row, gap: du(20), height: du(124), paddingHorizontal: du(32) } as const;
const RANK = { width: du(52), color: GREY_550, fontSize: du(30), fontWeight: '700', textAlign: 'center' } as const;
