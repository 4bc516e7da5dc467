import { Fragment, type ReactNode } from 'react';
import type { ConfigRow } from '../../../data';
import { G, ke } from '../../../framework';
import { Image, ImageBackground, ScrollView as Row, Text, useData, View } from '../../../framework/rx';
import type { PersonalInfoCtrl } from '../../../model';
import { ButtonShell, CacheImage, du, Icon } from '../../../ui';
import { GREY_550, GREY_700, GREY_800, GREY_900, LILAC_BACKGROUND } from '../../../ui/colours';
import { row } from '../../../ui/layout';

export interface PersonProps {
  personalInfoCtrl: PersonalInfoCtrl;
}

/** The user's level in the community, which rises with activity. */
export function LevelBadge({ personalInfoCtrl: { accountInfoCtrl } }: PersonProps): ReactNode {
  useData(accountInfoCtrl, ['grade']);
  const grade = accountInfoCtrl.data.grade ?? 1;
  const picture = ke.D.get<ConfigRow<'c_lvl'>>('c_lvl', grade)?.expui ?? 1;
  return (
    <ImageBackground source={`dy/lv/${ke.STR.fill(picture, '00000')}.png`} style={LEVEL}>
      <Text style={{ fontSize: du(22), fontWeight: '700', color: '#FFF' }}>{`Lv.${grade}`}</Text>
    </ImageBackground>
  );
}
const LEVEL = {
  width: du(110),
  height: du(50),
  paddingRight: du(16),
  alignItems: 'flex-end',
  justifyContent: 'center',
} as const;

const MARKS: Readonly<Record<number, string>> = { 1: 'v_purple1', 3: 'v_yellow1' };

/** The badge of verified users. */
export function VerifiedBadge({ personalInfoCtrl }: PersonProps): ReactNode {
  useData(personalInfoCtrl, ['accountType', 'accountTypeDesc']);
  const { accountType = 0, accountTypeDesc } = personalInfoCtrl.data;
  const mark = MARKS[accountType];
  if (!mark || !accountTypeDesc) return null;
  return (
    <View style={SECTION}>
      <Text style={TITLE}>{G.LANG.platform_certification}</Text>
      <View style={LINE}>
        <Image source={mark} resizeMode="contain" style={{ width: du(32), height: du(32) }} />
        <Text style={{ flex: 1, fontSize: du(28), color: GREY_700 }}>{accountTypeDesc}</Text>
      </View>
    </View>
  );
}

/** The numbers of followers and followed users; a press opens the list. */
export function FollowCounts({ personalInfoCtrl }: PersonProps): ReactNode {
  const { accountInfoCtrl: account } = personalInfoCtrl;
  useData(account, ['followCount', 'fansCount', 'likeCount']);
  const { followCount, fansCount, likeCount } = account.data;
  const { LANG } = G;
  const open = (name: string) => () => G.moduleMgr.push('Attention', { param: { name, userInfo: account } });
  const counts = [
    { label: LANG.personal_homepage_following, count: followCount, onPress: open(LANG.personal_homepage_following) },
    { label: LANG.fans, count: fansCount, onPress: open(LANG.fans) },
    ...(G.appInfo.isCN ? [] : [{ label: LANG.like_and_comment, count: likeCount, onPress: undefined }]),
  ];
  return (
    <View style={{ flexDirection: 'row' }}>
      {counts.map(({ label, count = 0, onPress }) => (
        <ButtonShell
          key={label}
          aria-label={`${label}: ${count}`}
          disabled={!onPress}
          style={{ flex: 1, alignItems: 'center', paddingVertical: du(12) }}
          onPress={onPress}
        >
          <Text style={{ fontSize: du(36), fontWeight: '700', color: GREY_900 }}>{count}</Text>
          <Text style={{ marginTop: du(4), fontSize: du(24), color: GREY_550 }}>{label}</Text>
        </ButtonShell>
      ))}
    </View>
  );
}

interface Circle {
  circleId: number | string;
  name: string;
  icon?: string;
  userType?: number;
}
const MANAGER = 1;

function Circles({ personalInfoCtrl, label, keeps }: PersonProps & { label: string; keeps: boolean }): ReactNode {
  const all = (personalInfoCtrl.data.circleList ?? []) as readonly Circle[];
  const circles = all.filter(({ userType }) => (userType === MANAGER) !== keeps);
  if (!circles.length) return null;
  return (
    <View style={LINE}>
      <Text style={{ fontSize: du(26), color: GREY_550 }}>{`${label}:`}</Text>
      <Row horizontal showsHorizontalScrollIndicator={false}>
        {circles.map(({ circleId, name, icon }) => (
          <ButtonShell
            key={String(circleId)}
            style={CHIP}
            onPress={() => G.moduleMgr.push('CircleDetail', { param: { circleId } })}
          >
            <CacheImage source={{ uri: icon }} resizeMode="cover" style={ICON} />
            <Text style={{ fontSize: du(26), color: GREY_800 }}>{name}</Text>
            <Icon source="common_next" size={du(22)} color="#C8C8D4" />
          </ButtonShell>
        ))}
      </Row>
    </View>
  );
}
export const KeptCircles = (props: PersonProps): ReactNode => <Circles {...props} keeps label={G.LANG.circle_owner} />;
export const HelpedCircles = (props: PersonProps): ReactNode => (
  <Circles {...props} keeps={false} label={G.LANG.small_circle_owner} />
);
/** The circles that the user owns or helps to manage. */
export const PersonCircles = (props: PersonProps): ReactNode => (
  <Fragment>
    <KeptCircles {...props} />
    <HelpedCircles {...props} />
  </Fragment>
);

/** Opens the editor for the user's own profile. */
export const EditButton = (): ReactNode => (
  <ButtonShell style={EDIT} onPress={() => G.moduleMgr.push('InfoEdit')}>
    <Image source="hp_edit" style={{ width: du(24), height: du(24) }} />
    <Text style={{ fontSize: du(26), color: GREY_700 }}>{G.LANG.edit_info}</Text>
  </ButtonShell>
);

export const SECTION = { gap: du(20), padding: du(28), borderRadius: du(24), backgroundColor: '#FFF' } as const;
export const TITLE = { fontSize: du(30), fontWeight: '700', color: GREY_900 } as const;
const LINE = { ...row, gap: du(16) } as const;
const CHIP = {
  ...row,
  gap: du(10),
  height: du(60),
  marginRight: du(16),
  paddingHorizontal: du(12),
  borderRadius: du(12),
  backgroundColor: LILAC_BACKGROUND,
} as const;
const ICON = { width: du(44), height: du(44), borderRadius: du(8), overflow: 'hidden' } as const;
const EDIT = {
  ...row,
  alignSelf: 'flex-start',
  gap: du(8),
  height: du(56),
  paddingHorizontal: du(20),
  borderRadius: du(28),
  backgroundColor: '#FFF',
} as const;
