import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, LinearGradient, Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import { CacheImage, du, FramedAvatar, getBottomSpace, type ShownUser } from '../../../ui';
import { GREY_850 } from '../../../ui/colours';
import { fill, row as inRow, topCorners } from '../../../ui/layout';
import { shortenText } from '../../../ui/texts/shorten';
import { Disc } from '../widgets/Disc';
import type { Place } from '../widgets/rules';
import { Sex } from '../widgets/Sex';
import { vacant } from '../widgets/useRanking';
import { gapText, ownRank, rankOf } from './rules';

const LONGEST = { onPodium: 5, inRow: 6 };
const DISCS = {
  second: { size: 128, colour: '#CBD6FF', medal: 'talent_second_icon' },
  first: { size: 148, colour: '#FFDC82', medal: 'talent_first_icon' },
  third: { size: 128, colour: '#DDC5C5', medal: 'talent_third_icon' },
} as const;
/** What they stand on, lit from above. */
const BLOCKS = {
  second: { height: 206, colors: ['rgba(203,214,255,0.34)', 'rgba(203,214,255,0.04)'] },
  first: { height: 256, colors: ['rgba(255,200,120,0.52)', 'rgba(255,170,110,0.06)'] },
  third: { height: 206, colors: ['rgba(255,190,170,0.30)', 'rgba(255,190,170,0.04)'] },
} as const;
/** The places on the podium from left to right. */
export const STEPS = ['second', 'first', 'third'] as const;

const userOf = (id: unknown) => (id ? G.rankingMgr.getAccountInfoCtrl(id as Id) : undefined);

interface UserLinesProps {
  user?: ShownUser & { vostaId?: Id };
  colour: string;
  isCentred?: boolean;
}
const UserLines = ({ user, colour, isCentred }: UserLinesProps): ReactNode => (
  <View style={{ alignItems: isCentred ? 'center' : 'flex-start', gap: du(4) }}>
    <View style={LINE}>
      <Text style={{ color: colour, fontSize: du(26), fontWeight: '600' }}>
        {shortenText(user?.nickname ?? '', isCentred ? LONGEST.onPodium : LONGEST.inRow)}
      </Text>
      <Sex sex={user?.sex} size={26} />
    </View>
    {!!user?.vostaId && <Text style={{ color: colour, fontSize: du(22), opacity: 0.72 }}>{`ID:${user.vostaId}`}</Text>}
  </View>
);
const Value = ({ value, icon, colour }: { value: unknown; icon?: string; colour: string }): ReactNode => (
  <View style={LINE}>
    {icon ? (
      <CacheImage source={{ uri: icon }} style={ICON} />
    ) : (
      <Image source="guard_gift" resizeMode="contain" style={ICON} />
    )}
    <Text style={{ color: colour, fontSize: du(26), fontWeight: '600' }}>{G.convertNum(Number(value ?? 0), 2)}</Text>
  </View>
);

interface LookProps {
  icon?: string;
  colour: string;
  /** The colour of values. */
  figures: string;
}
interface StepProps extends LookProps {
  row: Place;
  step?: keyof typeof DISCS;
  /** Whether the list has been answered; until then nobody can say who stands here. */
  isKnown: boolean;
}
/** A place on the podium. */
export function Step({ row, step = 'first', icon, colour, figures, isKnown }: StepProps): ReactNode {
  const user = userOf(row.accountId);
  const { height, colors } = BLOCKS[step];
  return (
    <View style={STEP}>
      <Disc user={user} vacant="common_avatar" {...DISCS[step]} />
      <LinearGradient angle={180} colors={colors} style={[BLOCK, { height: du(height) }]}>
        {user ? (
          <>
            <UserLines user={user} colour={colour} isCentred />
            <Value value={row.value} icon={icon} colour={figures} />
          </>
        ) : (
          <Text style={{ color: colour, fontSize: du(26), opacity: 0.72 }}>{vacant(isKnown)}</Text>
        )}
      </LinearGradient>
    </View>
  );
}
/** A user below the podium. */
export function Row(props: LookProps & { row: RankingItemCtrl; ground?: string }): ReactNode {
  const { row, icon, colour, figures, ground } = props;
  const user = userOf(row.accountId);
  if (!user) return null;
  return (
    <View style={[ROW, { backgroundColor: ground }]}>
      <Text style={[RANK, { color: colour }]}>{rankOf(row.index)}</Text>
      <FramedAvatar data={user} size={92} disShowVoiceRoomState />
      <View style={{ flex: 1 }}>
        <UserLines user={user} colour={colour} />
      </View>
      <Value value={row.value} icon={icon} colour={figures} />
    </View>
  );
}
export const Nobody = ({ picture }: { picture?: string }): ReactNode => (
  <View style={{ alignItems: 'center', paddingVertical: du(60), gap: du(16) }}>
    {picture ? (
      <CacheImage source={{ uri: picture }} resizeMode="contain" style={{ width: du(300), height: du(300) }} />
    ) : (
      <Image source="talent_empty" resizeMode="contain" style={{ width: du(300), height: du(260) }} />
    )}
    <Text style={{ color: 'rgba(255,255,255,0.7)', fontSize: du(28) }}>{G.LANG.leave_a_seat_vacant}</Text>
  </View>
);

/** The user's own position. */
export function OwnBar({ own, ground, icon }: { own?: RankingItemCtrl; ground?: string; icon?: string }): ReactNode {
  const me = userOf(G.accCtrl.id) ?? (G.accCtrl as ShownUser);
  const standing = own?.ext;
  return (
    <View style={OWN}>
      {!!ground && <CacheImage source={{ uri: ground }} resizeMode="cover" style={fill} />}
      <Text style={[RANK, { color: GREY_850, width: du(84) }]}>{ownRank(own?.index, standing)}</Text>
      <FramedAvatar data={me} size={92} disShowVoiceRoomState />
      <View style={{ flex: 1 }}>
        <UserLines user={me} colour={GREY_850} />
      </View>
      <View style={{ alignItems: 'flex-end', gap: du(8), maxWidth: '42%' }}>
        <Text numberOfLines={2} style={{ color: GREY_850, fontSize: du(22), opacity: 0.7, textAlign: 'right' }}>
          {gapText(standing)}
        </Text>
        <Value value={own?.value} icon={icon} colour={GREY_850} />
      </View>
    </View>
  );
}

/** With an order of its own: on phones the block would otherwise lie behind the page's picture too. */
const STEP = { flex: 1, alignItems: 'center', zIndex: 0 } as const;
/** Its upper edge lies behind the avatar. */
const BLOCK = {
  alignSelf: 'stretch',
  alignItems: 'center',
  gap: du(8),
  marginTop: du(-30),
  paddingTop: du(44),
  ...topCorners(du(28)),
  zIndex: -1,
} as const;
const LINE = { ...inRow, gap: du(6) } as const;
const ICON = { width: du(36), height: du(36) };
const ROW = {
  ...inRow,
  gap: du(20),
  height: du(136),
  marginHorizontal: du(14),
  marginVertical: du(4),
  paddingHorizontal: du(24),
  borderRadius: du(24),
} as const;
const RANK = { width: du(52), fontSize: du(34), fontWeight: '700', textAlign: 'center' } as const;
const OWN = {
  ...inRow,
  gap: du(18),
  height: du(160) + getBottomSpace(),
  paddingHorizontal: du(24),
  paddingBottom: getBottomSpace(),
  // The end of the list shows behind its corners.
  marginTop: du(-36),
  ...topCorners(du(36)),
  overflow: 'hidden',
  backgroundColor: '#FFF',
} as const;
