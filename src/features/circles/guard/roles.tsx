import type { ReactNode } from 'react';
import { isChina } from '../../../data/locale/LangAdapter';
import type { GameRole } from '../../../data/requests/circles';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, screen, Text, View } from '../../../framework/rx';
import { Button, ButtonShell, CacheImage, du } from '../../../ui';
import { CardShell } from '../../../ui/buttons/CardShell';
import { GREY_550, GREY_850 } from '../../../ui/colours';
import { covering, disc, row, spread } from '../../../ui/layout';

interface RoleProps {
  role: GameRole;
  rank: number;
  isHere: boolean;
  open: (role: GameRole, isToGuard?: boolean) => void;
}
const Facts = ({ role, isLight }: { role: GameRole; isLight?: boolean }): ReactNode => {
  const colour = isLight ? '#FFF' : GREY_550;
  return (
    <>
      <Text style={{ fontSize: du(24), color: colour }}>
        {`${G.LANG.circle_guard_num} ${G.convertNum(role.guardCount ?? 0)}`}
      </Text>
      {!!role.guard?.length && (
        <View style={row}>
          <Text style={{ fontSize: du(24), color: colour, marginRight: du(20) }}>{G.LANG.circle_guard_rank}</Text>
          {role.guard.map(({ headImage }) => (
            <CacheImage key={headImage} source={{ uri: headImage }} resizeMode="cover" style={FACE} />
          ))}
        </View>
      )}
    </>
  );
};
/** The facts, and on their right the button to guard the character. */
const Foot = ({ role, isHere, open, isLight }: Omit<RoleProps, 'rank'> & { isLight?: boolean }): ReactNode => (
  <View style={[spread, { alignItems: 'flex-end', marginTop: 'auto' }]}>
    <View style={{ flexShrink: 1, gap: du(8) }}>
      <Facts role={role} isLight={isLight} />
    </View>
    {isHere && (
      <Button
        title={G.LANG.circle_guard_go_1}
        style={{ height: du(62), width: du(140) }}
        onPress={() => open(role, true)}
      />
    )}
  </View>
);

/** The character in first place, across the top of the page. */
export const LeadingRole = ({
  role,
  isHere,
  open,
  children,
}: Omit<RoleProps, 'rank'> & { children?: ReactNode }): ReactNode => (
  <CardShell aria-label={role.roleName} activeOpacity={1} style={COVER} onPress={() => open(role)}>
    <CacheImage source={{ uri: role.deputyRoleImage }} resizeMode="cover" style={covering} />
    {children}
    <LinearGradient colors={['rgba(24,18,52,0)', 'rgba(24,18,52,0.86)']} angle={180} style={WORDS}>
      <View style={{ ...row, gap: du(12) }}>
        <Image source="guard_one" style={{ width: du(44), height: du(44) }} />
        <Text numberOfLines={2} style={{ color: '#FFD861', fontSize: du(40), fontWeight: '700', flexShrink: 1 }}>
          {role.roleName}
          {!isHere && (
            <Text style={{ fontSize: du(26) }}>
              {isChina() ? ` 一《${role.circleName}》` : ` – ${role.circleName}`}
            </Text>
          )}
        </Text>
      </View>
      <Text numberOfLines={2} style={{ color: '#FFF', fontSize: du(26), lineHeight: du(38) }}>
        {role.roleDesc}
      </Text>
      <Foot role={role} isHere={isHere} open={open} isLight />
    </LinearGradient>
  </CardShell>
);

const MEDALS = ['guard_two', 'guard_thr'];
const COLOURS = ['#2B6CC9', '#B4500F'];
/** A character in the rest of the ranking. */
export function GuardedRole({ role, rank, isHere, open }: RoleProps): ReactNode {
  return (
    <View style={ROW}>
      <ButtonShell aria-label={role.roleName} activeOpacity={1} onPress={() => open(role)}>
        <CacheImage source={{ uri: role.roleImage }} resizeMode="cover" style={PORTRAIT} />
        <View style={MEDAL}>
          <Image source={MEDALS[rank - 2] ?? 'guard_four'} style={{ width: du(36), height: du(36) }} />
          <Text style={{ color: '#FFF', fontSize: du(26), fontWeight: '700', fontStyle: 'italic' }}>{rank}</Text>
        </View>
      </ButtonShell>
      <View style={{ flex: 1, gap: du(12) }}>
        <Text numberOfLines={1} style={{ fontSize: du(32), fontWeight: '700', color: COLOURS[rank - 2] ?? GREY_850 }}>
          {role.roleName}
        </Text>
        <Text numberOfLines={2} style={{ fontSize: du(25), lineHeight: du(36), color: GREY_550 }}>
          {role.roleDesc}
        </Text>
        {!isHere && (
          <Text numberOfLines={1} style={{ fontSize: du(24), color: GREY_550 }}>
            {ke.STR.placeholder(G.LANG.circle_guard_from, { gamename: role.circleName ?? '' })}
          </Text>
        )}
        <Foot role={role} isHere={isHere} open={open} />
      </View>
    </View>
  );
}

const COVER = { height: screen.width, justifyContent: 'flex-end' } as const;
const WORDS = { padding: du(32), paddingTop: du(80), gap: du(14) };
const FACE = { ...disc(40), borderWidth: 1, borderColor: '#FFF', marginLeft: du(-10) } as const;
const ROW = { flexDirection: 'row', gap: du(24), paddingHorizontal: du(32), paddingVertical: du(28) } as const;
const PORTRAIT = { width: du(202), height: du(270), borderRadius: du(24), overflow: 'hidden' } as const;
const MEDAL = {
  ...row,
  position: 'absolute',
  top: du(12),
  left: du(12),
  gap: du(6),
  height: du(48),
  borderRadius: du(24),
  paddingHorizontal: du(14),
  backgroundColor: 'rgba(30,22,70,0.5)',
} as const;
