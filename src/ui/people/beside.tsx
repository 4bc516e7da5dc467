import type { ReactNode } from 'react';
import { G, ke } from '../../framework';
import { Image, LinearGradient, type StyleInput, screen, Text, View } from '../../framework/rx';
import { isFollowing } from '../../model/account/follows';
import { ButtonShell } from '../buttons/press';
import { GREY_550, VIOLET_TEXT } from '../colours';
import { du } from '../design';
import { row } from '../layout';
import { TimeAgo } from '../texts/TimeAgo';
import { UserBadges } from './medals';
import { formatHeadDistance } from './rules';
import { nameOf, type ShownUser, useUser } from './user';

interface MarksProps {
  data: ShownUser;
  isShowFollow?: boolean;
  isCircleAdmin?: boolean;
  isSmallCircleAdmin?: boolean;
}

/** Marks behind a user's name: followed, badges, and their role in the circle. */
const Marks = ({ data, isShowFollow, isCircleAdmin, isSmallCircleAdmin }: MarksProps): ReactNode => (
  <>
    {isFollowing(data.followStatus) && isShowFollow ? (
      <View style="CAccountHead_Your_Following_Container">
        <Text style={{ fontSize: du(20), color: VIOLET_TEXT }}>{G.LANG.your_following}</Text>
      </View>
    ) : (
      <UserBadges data={data} />
    )}
    {isCircleAdmin && <RoleLabel name="circle_owner" style={{ marginLeft: du(8) }} />}
    {isSmallCircleAdmin && <RoleLabel name="small_circle_owner" style={{ marginLeft: du(8) }} />}
  </>
);

/** Dark enough for small white words. */
const ROLES = {
  author: ['#D92B74', '#E2415C'],
  circle_owner: ['#1F8AA0', '#B455C4'],
  small_circle_owner: ['#7E62E0', '#A860DA'],
} as const;
/** Names the role of an author in a post or its circle. */
export const RoleLabel = ({ name, style }: { name: keyof typeof ROLES; style?: StyleInput }): ReactNode => (
  <LinearGradient angle={90} colors={ROLES[name]} style={[LABEL, style]}>
    <Text style={{ fontSize: du(18), color: '#FFF' }}>{G.LANG[name]}</Text>
  </LinearGradient>
);
const LABEL = { paddingHorizontal: du(10), paddingVertical: du(3), borderRadius: du(10) };

export const Sex = ({
  sex,
  icons,
  size,
}: {
  sex: ShownUser['sex'];
  icons: readonly string[];
  size: number;
}): ReactNode => {
  const icon = icons[Number(sex) - 1];
  return icon ? <Image source={icon} style={{ width: size, height: size, marginLeft: du(8) }} /> : null;
};

export interface NameInfoProps extends MarksProps {
  ms?: number;
}
export function NameInfo({ ms, ...marks }: NameInfoProps): ReactNode {
  const { data } = marks;
  useUser(data, ['nickname', 'remarkName', 'sex']);
  return (
    <View style={{ marginLeft: 10, justifyContent: 'center' }}>
      <View style={row}>
        <Text numberOfLines={1} style={{ fontSize: du(28), maxWidth: screen.width / 2 }}>
          {nameOf(data)}
        </Text>
        <Sex sex={data.sex} icons={['ic_sex_1', 'ic_sex_2']} size={du(30)} />
        <Marks {...marks} />
      </View>
      {ms !== undefined && <TimeAgo time={ms} style={TIME} />}
    </View>
  );
}

export interface AuthorInfoProps extends MarksProps {
  customMaxWidth?: number;
  /** In metres. */
  distance?: number;
  isShowDistance?: boolean;
  isDetailPage?: boolean;
  pageName?: string;
  subName?: string;
  postId?: number | string;
  createTime?: number | string;
  ms?: number;
}
export function AuthorInfo({ openAuthor, ...props }: AuthorInfoProps & { openAuthor: () => void }): ReactNode {
  const { data, customMaxWidth, distance } = props;
  useUser(data, ['nickname', 'remarkName', 'sex']);
  const width = customMaxWidth && customMaxWidth > 0 ? { maxWidth: customMaxWidth } : undefined;
  const isFar = !!distance && props.isShowDistance;
  return (
    <View style={{ marginLeft: 10, justifyContent: 'center', flexShrink: 1 }}>
      <View style={row}>
        <ButtonShell style={['CAccountHead_Nickname_Container', { flexShrink: 1 }]} onPress={openAuthor}>
          <Text numberOfLines={1} style={['CAccountHead_Nickname_Text', width]}>
            {nameOf(data)}
          </Text>
        </ButtonShell>
        <Sex sex={data.sex} icons={['qgzx_lwzx_male_wk', 'qgzx_lwzx_female_wk']} size={du(24)} />
        <Marks {...props} />
      </View>
      <View style={[row, isFar && BELOW_BUTTONS]}>
        <PostTime {...props} />
        {isFar && (
          <Text style={TIME}>
            {` · ${ke.STR.placeholder(G.LANG.how_far_from_you, { distance: formatHeadDistance(distance) })}`}
          </Text>
        )}
      </View>
    </View>
  );
}

/** Some feeds show when somebody last commented on a post, which readers would take for its age. */
const sinceReply = (instant: number): string =>
  ke.STR.placeholder(G.LANG.last_reply_time, { time: G.timeFormat(instant) });

/** How long ago the post was written. */
function PostTime({ isDetailPage, pageName, subName, createTime, ms }: AuthorInfoProps): ReactNode {
  const { isCN } = G.appInfo;
  const time = isDetailPage || isCN ? (ms ?? 0) : Number(createTime);
  const isRecommended = !isDetailPage && isCN && pageName === 'Square' && subName === 'Recommend';
  const format = isRecommended ? G.timeOfRecommended : time > Number(createTime) ? sinceReply : undefined;
  return <TimeAgo time={time} format={format} style={TIME} />;
}

const TIME = { flexShrink: 0, fontSize: 12, color: GREY_550 };
/** Time and distance stay on one line, which reaches below the buttons beside the name. */
const BELOW_BUTTONS = { marginRight: du(-220) };
