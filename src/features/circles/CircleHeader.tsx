import type { ReactNode } from 'react';
import { RANKING } from '../../data/config/rankings';
import type { CircleInfo } from '../../data/requests/circles';
import { G } from '../../framework';
import { Image, Text, View } from '../../framework/rx';
import { ButtonShell, CacheImage, du, Icon, openUser } from '../../ui';
import { withRanking } from '../../ui/community/withRanking';
import { row } from '../../ui/layout';
import { CoverButton } from './CoverPage';
import type { RoleOfferState } from './official/roleOffer';

const FACES = 3;

function openTalents({ circleId }: CircleInfo): void {
  const param = { type: RANKING.talents, circleId, listDateType: 1, listType: 1 };
  withRanking({ type: RANKING.talents, circleId }, () => G.moduleMgr.push('TalentPostList', { param }));
}

interface HeaderProps {
  circle: CircleInfo;
  offer: RoleOfferState;
  onJoin: () => void;
  onInfo: () => void;
}
/** The circle's owner and most active members, with the buttons to join and more. */
export function CircleHeader({ circle, offer, onJoin, onInfo }: HeaderProps): ReactNode {
  const { circleId, name, icon, hotCount = 0, nickname, headImage, adminAccountId, isLogin, isMine } = circle;
  const { rankingHeadImages = [], sdkGameGroupId: groupId } = circle;
  const { LANG } = G;
  const { role } = offer;
  const openRoles = () => G.moduleMgr.push('CircleRole', { param: { circleId, roleId: role?.roleId, groupId } });
  return (
    <View style={{ gap: du(16), marginBottom: du(-10) }}>
      <View style={HEADER}>
        <ButtonShell aria-label={name} onPress={onInfo}>
          <CacheImage source={{ uri: icon }} resizeMode="cover" style={LOGO} />
        </ButtonShell>
        <View style={{ flex: 1, gap: du(8) }}>
          <ButtonShell aria-label={LANG.circle_short_desc} onPress={onInfo} style={{ gap: du(8) }}>
            <Text role="heading" numberOfLines={3} style={[NAME, !!name && name.length > LONG && LONG_NAME]}>
              {name}
            </Text>
            <View style={LINE}>
              <Text style={SMALL}>{`${LANG.hot_degree}${G.convertNum(hotCount)}`}</Text>
              <Icon source="common_next" size={du(22)} color="#FFF" />
            </View>
          </ButtonShell>
        </View>
        <View style={{ gap: du(14), alignItems: 'stretch' }}>
          {!isLogin && <CoverButton title={`+ ${LANG.join}`} onPress={onJoin} />}
          {!!isLogin && !!isMine && <CoverButton title={LANG.manage} onPress={onInfo} />}
          {offer.isOpen && (
            <CoverButton
              title={`+ ${LANG.bind_role}`}
              ground="rgba(0,0,0,0.4)"
              onPress={() => offer.bind('详情页按钮')}
            />
          )}
          {role && (
            <ButtonShell aria-label={role.roleName} style={ROLE} onPress={openRoles}>
              <Image source="circle_role_select" tintColor="#FFF" style={{ width: du(26), height: du(26) }} />
              <Text numberOfLines={1} style={{ color: '#FFF', fontSize: du(24), flexShrink: 1 }}>
                {role.roleName}
              </Text>
            </ButtonShell>
          )}
        </View>
      </View>
      <View style={[LINE, { justifyContent: 'space-between' }]}>
        {adminAccountId ? (
          <ButtonShell aria-label={nickname} onPress={() => openUser({ accountId: adminAccountId })} style={LINE}>
            <Text style={SMALL}>{LANG.circle_owner}</Text>
            <CacheImage source={{ uri: headImage }} resizeMode="cover" style={FACE} />
            <Text numberOfLines={1} style={[SMALL, { maxWidth: du(180) }]}>
              {nickname}
            </Text>
          </ButtonShell>
        ) : (
          <View />
        )}
        <ButtonShell aria-label={LANG.talent_star_list} onPress={() => openTalents(circle)} style={LINE}>
          <Text style={SMALL}>{LANG.talent_star_list}</Text>
          <View style={{ flexDirection: 'row' }}>
            {rankingHeadImages.slice(0, FACES).map((uri, at) => (
              <CacheImage
                key={uri}
                source={{ uri }}
                resizeMode="cover"
                style={[FACE, at > 0 && { marginLeft: du(-12) }]}
              />
            ))}
          </View>
          <Icon source="common_next" size={du(20)} color="#FFF" />
        </ButtonShell>
      </View>
    </View>
  );
}

const HEADER = { ...row, gap: du(24) } as const;
const LOGO = {
  width: du(126),
  height: du(126),
  borderRadius: du(24),
  overflow: 'hidden',
  borderWidth: 2,
  borderColor: '#FFF',
} as const;
const LINE = { ...row, gap: du(8) } as const;
const NAME = { color: '#FFF', fontSize: du(36), lineHeight: du(44), fontWeight: '700', flexShrink: 1 } as const;
/** A longer text is shown in three lines beside the buttons. */
const LONG = 24;
const LONG_NAME = { fontSize: du(30), lineHeight: du(40) };
const SMALL = { color: 'rgba(255,255,255,0.9)', fontSize: du(24), lineHeight: du(34) };
const FACE = {
  width: du(40),
  height: du(40),
  borderRadius: du(20),
  overflow: 'hidden',
  borderWidth: 1,
  borderColor: '#FFF',
} as const;
const ROLE = {
  ...row,
  gap: du(8),
  height: du(54),
  maxWidth: du(280),
  borderRadius: du(27),
  paddingHorizontal: du(20),
  backgroundColor: 'rgba(0,0,0,0.3)',
} as const;
