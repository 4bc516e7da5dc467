import { type ReactNode, useEffect, useRef, useState } from 'react';
import type { ScreenProps } from '../../../app/navigation/ModuleMgr';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, ScrollView, screen, Text, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import {
  CacheImage,
  CBtn_back,
  CBtn_helper_Svg,
  CBtnShell,
  transformSize as du,
  type FetchPage,
  getStatusBarHeight,
  KeComps,
  PagedList,
  type PagedListHandle,
} from '../../../ui';
import { DUSK, FAINT, INK, MUTED, VIOLET } from '../../../ui/colours';

interface Role {
  roleId: Id;
  roleName: string;
  roleDesc?: string;
  roleImage?: string;
  deputyRoleImage?: string;
  guardCount?: number;
  circleName?: string;
  guard?: readonly { headImage?: string }[];
}
interface Category {
  categoryId: Id;
  categoryName: string;
}
const HERE = 0;
const EVERYWHERE = 1;
const PAGE_SIZE = 20;
const GUARDIANS = 400;
const ANY_CIRCLE = '1';

interface RoleProps {
  role: Role;
  rank: number;
  isHere: boolean;
  open: (role: Role, isToGuard?: boolean) => void;
}
const Facts = ({ role, isLight }: { role: Role; isLight?: boolean }): ReactNode => {
  const colour = isLight ? '#FFF' : MUTED;
  return (
    <>
      <Text style={{ fontSize: du(24), color: colour }}>
        {`${G.LANG.circle_guard_num} ${G.convertNum(role.guardCount ?? 0)}`}
      </Text>
      {!!role.guard?.length && (
        <View style={{ flexDirection: 'row', alignItems: 'center' }}>
          <Text style={{ fontSize: du(24), color: colour, marginRight: du(20) }}>{G.LANG.circle_guard_rank}</Text>
          {role.guard.map(({ headImage }) => (
            <CacheImage key={headImage} source={{ uri: headImage }} resizeMode="cover" style={FACE} />
          ))}
        </View>
      )}
    </>
  );
};
const GuardButton = ({ onPress }: { onPress: () => void }): ReactNode => (
  <KeComps.GradientBtn
    title={G.LANG.circle_guard_go_1}
    titleStyle={{ color: '#FFF', fontSize: du(26), fontWeight: '600' }}
    style={{ height: du(62), width: du(140) }}
    onPress={onPress}
  />
);

/** The best guarded role stands over all of the page. */
const Cover = ({ role, isHere, open, children }: Omit<RoleProps, 'rank'> & { children?: ReactNode }): ReactNode => (
  <CBtnShell aria-label={role.roleName} activeOpacity={1} style={COVER} onPress={() => open(role)}>
    <CacheImage source={{ uri: role.deputyRoleImage }} resizeMode="cover" style={FILL} />
    {children}
    <LinearGradient colors={['rgba(24,18,52,0)', 'rgba(24,18,52,0.86)']} angle={180} style={WORDS}>
      <View style={{ flexDirection: 'row', alignItems: 'center', gap: du(12) }}>
        <Image source="guard_one" style={{ width: du(44), height: du(44) }} />
        <Text numberOfLines={1} style={{ color: '#FFD861', fontSize: du(40), fontWeight: '700', flexShrink: 1 }}>
          {role.roleName}
          {!isHere && <Text style={{ fontSize: du(26) }}>{` 一《${role.circleName}》`}</Text>}
        </Text>
      </View>
      <Text numberOfLines={2} style={{ color: '#FFF', fontSize: du(26), lineHeight: du(38) }}>
        {role.roleDesc}
      </Text>
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', alignItems: 'flex-end' }}>
        <View style={{ gap: du(8) }}>
          <Facts role={role} isLight />
        </View>
        {isHere && <GuardButton onPress={() => open(role, true)} />}
      </View>
    </LinearGradient>
  </CBtnShell>
);

const MEDALS = ['guard_two', 'guard_thr'];
const COLOURS = ['#5E9BEF', '#F0854F'];
function Row({ role, rank, isHere, open }: RoleProps): ReactNode {
  return (
    <View style={ROW}>
      <CBtnShell aria-label={role.roleName} activeOpacity={1} onPress={() => open(role)}>
        <CacheImage source={{ uri: role.roleImage }} resizeMode="cover" style={PORTRAIT} />
        <View style={MEDAL}>
          <Image source={MEDALS[rank - 2] ?? 'guard_four'} style={{ width: du(36), height: du(36) }} />
          <Text style={{ color: '#FFF', fontSize: du(26), fontWeight: '700', fontStyle: 'italic' }}>{rank}</Text>
        </View>
      </CBtnShell>
      <View style={{ flex: 1, gap: du(12) }}>
        <Text numberOfLines={1} style={{ fontSize: du(32), fontWeight: '700', color: COLOURS[rank - 2] ?? DUSK }}>
          {role.roleName}
        </Text>
        <Text numberOfLines={2} style={{ fontSize: du(25), lineHeight: du(36), color: FAINT }}>
          {role.roleDesc}
        </Text>
        {!isHere && (
          <Text numberOfLines={1} style={{ fontSize: du(24), color: FAINT }}>
            {`${ke.STR.placeholder(G.LANG.circle_guard_from, { gamename: role.circleName ?? '' })}"`}
          </Text>
        )}
        <Facts role={role} />
        {isHere && (
          <View style={{ alignItems: 'flex-end' }}>
            <GuardButton onPress={() => open(role, true)} />
          </View>
        )}
      </View>
    </View>
  );
}

/** What guarding is about. */
export function GuardHintDialog({ visible, onClose }: { visible: boolean; onClose: () => void }): ReactNode {
  const { circle_guard_hint_1, circle_guard_hint_2, circle_guard_hint_3, i_know } = G.LANG;
  return (
    <KeComps.KeModal
      visible={visible}
      onClose={onClose}
      title={circle_guard_hint_1}
      titleStyle={{ color: INK, fontSize: du(34), fontWeight: '700' }}
      content={
        <ScrollView style={{ maxHeight: du(350) }}>
          <Text style={{ fontSize: du(28), lineHeight: du(44), color: MUTED }}>
            {`${circle_guard_hint_2}\n\n${circle_guard_hint_3}`}
          </Text>
        </ScrollView>
      }
      bottom={
        <KeComps.GradientBtn
          title={i_know}
          titleStyle={{ color: '#FFF', fontSize: du(30) }}
          style={{ width: '80%', height: du(84) }}
          onPress={onClose}
        />
      }
    />
  );
}

interface Params {
  circleId?: Id;
  type?: number;
  ps?: string;
}
/** The roles of a game, by what people give to guard them. */
export default function Guard({ route }: ScreenProps): ReactNode {
  const { circleId, type, ps } = (route.params ?? {}) as Params;
  const isTask = ps === 'doTask';
  const [place, setPlace] = useState(type === EVERYWHERE || isTask ? EVERYWHERE : HERE);
  const [categories, setCategories] = useState<readonly Category[]>([]);
  const [category, setCategory] = useState<Id>();
  const [isExplained, explain] = useState(false);
  const list = useRef<PagedListHandle<Role>>(null);
  const report = (tab: number) =>
    circleId && G.biCommunity.event('click_guard', { circle_id: circleId, guard_tab_name: tab + 1 });
  // biome-ignore lint/correctness/useExhaustiveDependencies: once, as the page opens.
  useEffect(() => {
    if (!circleId) return;
    report(place);
    G.APIClient.getCategoryList<Category[] | undefined>(circleId).then(
      (found = []) => {
        setCategories(found);
        setCategory(found[0]?.categoryId);
      },
      () => {},
    );
  }, []);
  const isHere = place === HERE;
  const fetch: FetchPage<Role> = (currentPage, ok, fail) => {
    const request = { type: place, circleId: circleId ?? ANY_CIRCLE, roleCategoryId: category ?? '' };
    G.APIClient.getGuardList<Role[] | undefined>({ ...request, currentPage, pageSize: PAGE_SIZE }).then(
      (roles) => ok(roles ?? [], PAGE_SIZE),
      (error?: { code?: number }) => fail(error?.code),
    );
  };
  const open = (role: Role, isShowBool = false): void => {
    const { roleId } = role;
    G.biCommunity.event('click_role', { circle_id: circleId, role_name: roleId, role_position: place + 1 });
    G.rankingMgr.sync({ type: GUARDIANS, roleId }, () =>
      G.moduleMgr.push('GuardRole', { param: { ...role, isShowBool } }),
    );
  };
  const tabs = [
    ...(isTask ? [] : [{ at: HERE, title: G.LANG.circle_guard_this }]),
    { at: EVERYWHERE, title: G.LANG.circle_guard_all },
  ];
  const bar = isHere && categories.length > 1 && (
    <View role="tablist" style={CATEGORIES}>
      {categories.map(({ categoryId, categoryName }) => {
        const isOn = categoryId === category;
        return (
          <CBtnShell
            key={categoryId}
            role="tab"
            aria-selected={isOn}
            style={[CATEGORY, isOn && { backgroundColor: VIOLET, width: du(156) }]}
            onPress={() => setCategory(categoryId)}
          >
            <Text numberOfLines={1} style={{ color: '#FFF', fontSize: du(isOn ? 26 : 23) }}>
              {categoryName}
            </Text>
          </CBtnShell>
        );
      })}
    </View>
  );
  return (
    <View style={{ flex: 1, backgroundColor: '#FFF' }}>
      {(!isHere || category !== undefined) && (
        <PagedList<Role>
          key={`${place} ${isHere ? category : ''}`}
          ref={list}
          onFetch={fetch}
          allowRefresh={false}
          renderItem={({ item, index }) =>
            index ? (
              <Row role={item} rank={index + 1} isHere={isHere} open={open} />
            ) : (
              <Cover role={item} isHere={isHere} open={open}>
                {bar}
              </Cover>
            )
          }
        />
      )}
      <LinearGradient colors={['rgba(30,22,70,0.55)', 'rgba(30,22,70,0)']} angle={180} style={HEADER}>
        <CBtn_back icoStyle={{ width: du(34), height: du(34) }} style={{ padding: du(24) }} />
        <View role="tablist" style={{ flexDirection: 'row', gap: du(44) }}>
          {tabs.map(({ at, title }) => (
            <CBtnShell
              key={title}
              role="tab"
              aria-selected={at === place}
              onPress={() => {
                report(at);
                setPlace(at);
              }}
            >
              <Text style={{ color: '#FFF', fontSize: du(at === place ? 36 : 32), opacity: at === place ? 1 : 0.7 }}>
                {title}
              </Text>
            </CBtnShell>
          ))}
        </View>
        <CBtn_helper_Svg size={du(38)} style={{ padding: du(24) }} onPress={() => explain(true)} />
      </LinearGradient>
      <GuardHintDialog visible={isExplained} onClose={() => explain(false)} />
    </View>
  );
}

const FILL = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;
const COVER = { height: screen.width, justifyContent: 'flex-end' } as const;
const WORDS = { padding: du(32), paddingTop: du(80), gap: du(14) };
const FACE = {
  width: du(40),
  height: du(40),
  borderRadius: du(20),
  overflow: 'hidden',
  borderWidth: 1,
  borderColor: '#FFF',
  marginLeft: du(-10),
} as const;
const ROW = { flexDirection: 'row', gap: du(24), padding: du(28) } as const;
const PORTRAIT = { width: du(202), height: du(270), borderRadius: du(24), overflow: 'hidden' } as const;
const MEDAL = {
  position: 'absolute',
  top: du(12),
  left: du(12),
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(6),
  height: du(48),
  borderRadius: du(24),
  paddingHorizontal: du(14),
  backgroundColor: 'rgba(30,22,70,0.5)',
} as const;
const HEADER = {
  position: 'absolute',
  top: 0,
  left: 0,
  right: 0,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
  paddingTop: getStatusBarHeight(),
} as const;
const CATEGORIES = { position: 'absolute', left: 0, top: getStatusBarHeight() + du(130), gap: du(16) } as const;
const CATEGORY = {
  width: du(130),
  height: du(56),
  alignItems: 'center',
  justifyContent: 'center',
  borderTopRightRadius: du(28),
  borderBottomRightRadius: du(28),
  backgroundColor: 'rgba(30,22,70,0.5)',
} as const;
