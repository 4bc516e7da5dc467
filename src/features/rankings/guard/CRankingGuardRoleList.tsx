/*
 * Draws the page of one role as a scrolling list: portrait with texts, gift wall and voice, then a
 * podium of three, then the remaining guardians. A back button and a bar for the user's own row
 * stay outside the list. Rows are read from rankingMgr at each render and aren't kept in state;
 * the counter `gifts` is what makes the page read them again. The bar's button opens the gift
 * panel through guard, whose success callback syncs the guardians and then raises the counter,
 * which also fetches the gift wall counts anew.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { G, ke } from '../../../framework';
import { FlatList, Image, LinearGradient, Text, useData, useListener, View } from '../../../framework/rx';
import type { Id } from '../../../model/ids';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import {
  CAccountHead_002,
  CacheImage,
  CBtn_back,
  CBtnShell,
  createEmitter,
  transformSize as du,
  getBottomSpace,
  getStatusBarHeight,
  LABELS,
  openUser,
  RoleVideo,
  type RoleVideoHandle,
  VideoBtn,
} from '../../../ui';
import { CRankingBottom } from '../widgets/CRankingBottom';
import { Disc } from '../widgets/Disc';
import { resolveTopThreeData } from '../widgets/rules';
import { Sex } from '../widgets/Sex';

/** A role of a game, as people guard it. */
export interface Role {
  roleId: Id;
  roleName?: string;
  roleDesc?: string;
  roleImage?: string;
  roleHeadImg?: string;
  roleVoice?: string;
  /** What it was given in all, and where that puts it among all roles. */
  guardCount?: number;
  sort?: number;
  circleId?: Id;
  circleName?: string;
}
export interface GuardRoleProps {
  /** Opened to give something at once: the role keeps quiet. */
  roleInfo: Role & { isShowBool?: boolean };
  wallMgr: typeof G.guardGiftWallMgr;
  rankingMgr: typeof G.rankingMgr;
  onPress_Back?: () => void;
}

const GUARDIANS = 400;
const GIFTS_OF_ROLES = '4';
const PODIUM = 3;
const NO_CAP = Number.POSITIVE_INFINITY;
const SPEAK_AFTER_MS = 1000;
/**
 * Looks in drawing order: second, first, third. They are matched by position with what
 * resolveTopThreeData returns, so both orders have to change together.
 */
const STEPS = [
  { place: 'second', size: 110, colour: '#BFD2F2', frame: 'guard_detail_two' },
  { place: 'first', size: 142, colour: '#FFDA6A', frame: 'guard_detail_one' },
  { place: 'third', size: 110, colour: '#FFC09B', frame: 'guard_detail_thr' },
] as const;

/**
 * Voice asks this twice, to hold back the automatic start and to refuse a press. Any value but the
 * number 1, a missing one included, counts as not being in a room.
 */
const isInRoom = (): boolean => G.bizInfoCtrl.data.isFloatVoiceRoom === 1;
/**
 * A missing value counts as 0, so the text still has a number before the unit.
 */
const points = (value: unknown): string => `${G.convertNum(Number(value ?? 0))} ${G.LANG.circle_guard_num}`;

/** Opens the panel with gifts for a role. */
export const guard = (role: Role, sendGiftSuccessAction: () => void): void => {
  // The role's id names the receiver, and the whole role goes along as postData. Nothing is
  // refreshed here; reloading is left to the caller's success callback.
  const place = { ownerSys: G.GIFT_OWNER_SYS.role_guardian, receiptID: role.roleId, biType: GIFTS_OF_ROLES };
  G.CGiftPanel.show({ ...place, postData: role as object, sendGiftSuccessAction });
};

function Voice({ role, isQuiet }: { role: Role; isQuiet: boolean }): ReactNode {
  const player = useRef<RoleVideoHandle>(null);
  const mark = useRef<{ setPause(paused: boolean): void }>(null);
  // The outer arrow is the state's initializer and the inner one is what is kept, so RoleVideo
  // gets the same callback at each render. The mark is looked up at the time of the call; without
  // one, the call does nothing.
  const [onState] = useState(() => (paused: boolean) => mark.current?.setPause(paused));
  // Starts the voice 1000 ms after mounting, unless the page is quiet or the user is in a room.
  // Clearing the timer keeps a page closed after, say, 400 ms from speaking afterwards.
  useEffect(() => {
    if (isQuiet || isInRoom()) return;
    const timer = ke.setTimeout(() => player.current?.play(), SPEAK_AFTER_MS);
    return () => ke.clearTimeout(timer);
  }, [isQuiet]);
  const speak = () => {
    if (isInRoom()) ke.MSG.show(G.CFG_ID.c_msgCode.UNABLE_PLAY_DURATION_PARTY);
    else player.current?.onPress();
  };
  return (
    <CBtnShell aria-label={LABELS.play} onPress={speak} style={VOICE}>
      <LinearGradient colors={['#A0ADFC', '#E9BCFD']} angle={105} style={VOICE_PILL}>
        <VideoBtn ref={mark} />
      </LinearGradient>
      <RoleVideo ref={player} roleData={role} onPlayState={onState} />
    </CBtnShell>
  );
}

type Wall = ke.Emitter<{ litGiftCount: number; giftTotal: number }>;
function GiftWall({ wall, role }: { wall: Wall; role: Role }): ReactNode {
  // Subscribing here lets new counts redraw this button without the page, which holds the emitter
  // but doesn't listen to it.
  useData(wall);
  const { litGiftCount = 0, giftTotal = 0 } = wall.data;
  const open = (): void => {
    G.biCommunity.event('visit_giftwall', { giftwall_position: '角色守护' });
    G.biCommunity.event('giftwall_click', { click_type: '礼物' });
    // An empty head image falls back to the portrait too, because || skips empty strings where ??
    // would keep them.
    const { roleId, roleHeadImg, roleImage } = role;
    G.moduleMgr.push('PresentsWall', { param: { roleId, roleImage: roleHeadImg || roleImage } });
  };
  return (
    <CBtnShell aria-label={G.LANG.mine_giftwall} style={WALL} onPress={open}>
      <View>
        <Text style={{ color: '#fff', fontSize: du(22) }}>{G.LANG.mine_giftwall}</Text>
        <Text style={{ color: '#fff', fontSize: du(24) }}>
          <Text style={{ color: '#FFD72F' }}>{litGiftCount}</Text>
          {`/${giftTotal}`}
        </Text>
      </View>
      <Image source="guard_gift" style={{ width: du(44), height: du(44) }} />
    </CBtnShell>
  );
}

function openOverall({ roleName, circleId }: Role): void {
  G.biCommunity.event('click_role_ranking', { role_name: roleName });
  G.moduleMgr.push('Guard', { param: { type: 1, circleId } });
}

/** One role of a game: who it is, what it has been given, and who guards it. */
export function CRankingGuardRoleList({ roleInfo, wallMgr, rankingMgr, onPress_Back }: GuardRoleProps): ReactNode {
  const { roleId } = roleInfo;
  // The value is shown nowhere. Raising it renders the page, which rereads the rows, and reruns
  // the effect that fetches the wall.
  const [gifts, setGifts] = useState(0);
  const [wall] = useState<Wall>(() => createEmitter({ litGiftCount: 0, giftTotal: 0 }));
  // biome-ignore lint/correctness/useExhaustiveDependencies: each gift changes the wall.
  useEffect(() => {
    // Runs on mount, for another role and after each raise of the counter. The result isn't handed
    // to the callback but read from the shared G.dataInfoCtrl, with 0 for a missing count.
    wallMgr.receiveList({ roleId }, () => {
      const { litGiftCount = 0, giftTotal = 0 } = G.dataInfoCtrl.data;
      wall.setData({ litGiftCount, giftTotal });
    });
  }, [gifts, roleId]);

  // Whoever gives from elsewhere asks for the role again: points and guardians come with it.
  useListener(G.guardDetailCtrl, [ke.Emitter.ON_DATA], () => setGifts((count) => count + 1));

  // Without a list there are no rows and no own row, and the header still shows what roleInfo
  // holds.
  const list = rankingMgr.getMbByType(GUARDIANS);
  const rows = list?.getItemCtrlList() ?? [];
  const own = list?.getSelfItemCtrl();
  // Stays empty if the user has no row or no account is found for it; the bottom bar is then left
  // out.
  const me = own && rankingMgr.getAccountInfoCtrl(own.accountId);
  // The later spread wins, so data on the own row replaces what the page was opened with:
  // guardCount 100 in roleInfo and 150 on the row give 150. Fields absent from the row keep their
  // value, and without a row nothing changes.
  const role = { ...roleInfo, ...(own?.ext as { roleInfo?: Role } | undefined)?.roleInfo };
  // The counter is raised in the callback of sync, because raising it at once would reread the old
  // rows.
  const renew = () => rankingMgr.sync({ type: GUARDIANS, roleId }, () => setGifts((count) => count + 1));
  const userOf = ({ accountId }: Partial<Pick<RankingItemCtrl, 'accountId'>>) =>
    accountId ? rankingMgr.getAccountInfoCtrl(accountId) : undefined;

  // isShowBool is read from roleInfo and not from the merged role, so it depends on how the page
  // was opened and not on the own row.
  const header = (
    <>
      <View style={{ height: PORTRAIT, justifyContent: 'flex-end' }}>
        <CacheImage source={{ uri: role.roleImage }} resizeMode="cover" style={FILL} />
        <GiftWall wall={wall} role={role} />
        <LinearGradient colors={['rgba(24,18,52,0)', 'rgba(24,18,52,0.86)']} angle={180} style={WORDS}>
          <View style={LINE}>
            <Text role="heading" numberOfLines={1} style={NAME}>
              {role.roleName}
            </Text>
            {!!role.roleVoice && <Voice role={role} isQuiet={!!roleInfo.isShowBool} />}
          </View>
          <Text numberOfLines={2} style={{ color: '#fff', fontSize: du(27), lineHeight: du(40) }}>
            {role.roleDesc}
          </Text>
          <View style={[LINE, { justifyContent: 'space-between' }]}>
            <Text style={FACT}>{`${G.LANG.circle_guard_num} ${role.guardCount ?? 0}`}</Text>
            <CBtnShell style={LINE} onPress={() => openOverall(role)}>
              <Text style={FACT}>{ke.STR.placeholder(G.LANG.circle_guard_all_rank, { num: role.sort ?? 0 })}</Text>
              <Image source="ic_white_arraw_right" style={{ width: du(25), height: du(25) }} />
            </CBtnShell>
          </View>
        </LinearGradient>
      </View>
      <View style={SHEET}>
        <View style={LINE}>
          <View style={{ width: du(8), height: du(32), borderRadius: du(4), backgroundColor: '#8D9DFF' }} />
          <Text style={{ color: '#333', fontSize: du(32), fontWeight: '700' }}>{G.LANG.circle_guard_rank}</Text>
        </View>
        <View style={{ flexDirection: 'row', marginTop: du(36) }}>
          {resolveTopThreeData(rows).map((row, at) => {
            // Separates the name, used for the key and for a vacant name such as talent_second,
            // from the size, colour and frame that go to Disc. An index outside the three gets the
            // middle look.
            const { place, ...look } = STEPS[at] ?? STEPS[1];
            const user = userOf(row as RankingItemCtrl);
            return (
              <View key={place} style={{ flex: 1, alignItems: 'center', marginTop: at === 1 ? 0 : du(34) }}>
                <Disc user={user} vacant={`talent_${place}`} {...look} />
                <View style={[LINE, { gap: du(6), marginTop: du(28), paddingHorizontal: du(8) }]}>
                  <Text numberOfLines={1} style={user ? PERSON : { color: '#A5A5B4', fontSize: du(26) }}>
                    {user?.nickname ?? G.LANG.leave_a_seat_vacant}
                  </Text>
                  <Sex sex={user?.sex} />
                </View>
                {user && <Text style={POINTS}>{points(row.value)}</Text>}
              </View>
            );
          })}
        </View>
      </View>
    </>
  );
  return (
    <View style={{ flex: 1, backgroundColor: '#fff' }}>
      <FlatList
        data={rows.slice(PODIUM)}
        keyExtractor={({ accountId }) => String(accountId)}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={{ paddingBottom: du(200) + getBottomSpace() }}
        ListHeaderComponent={header}
        renderItem={({ item, index }) => {
          // A row without an account is skipped, but the ranks don't close up, as they come from
          // the index: index 0 shows 0 + 3 + 1 = 4, and if index 1 is skipped, index 2 still shows
          // 6.
          const user = userOf(item);
          if (!user) return null;
          return (
            <CBtnShell aria-label={user.nickname} style={ROW} onPress={() => openUser(user)}>
              <Text style={RANK}>{index + PODIUM + 1}</Text>
              <CAccountHead_002 data={user} size={84} disableOnPress disShowVoiceRoomState />
              <View style={{ flex: 1, gap: du(6) }}>
                <View style={[LINE, { gap: du(6) }]}>
                  <Text numberOfLines={1} style={PERSON}>
                    {user.nickname}
                  </Text>
                  <Sex sex={user.sex} />
                </View>
                {!!user.signature && (
                  <Text numberOfLines={1} style={{ color: '#A5A5B4', fontSize: du(23) }}>
                    {user.signature}
                  </Text>
                )}
              </View>
              <Text style={POINTS}>{points(item.value)}</Text>
            </CBtnShell>
          );
        }}
      />
      <CBtn_back icoStyle={{ width: du(30), height: du(30) }} style={BACK} onPress={onPress_Back} />
      {me && (
        <CRankingBottom
          rank={own.index}
          maxRank={NO_CAP}
          accountInfoCtrl={me}
          avatarSize={84}
          bottomDesc={`${G.LANG.send_out}${points(own.value)}`}
          btnTitle={G.LANG.circle_guard_go_2}
          btnolors={['#8D9DFF', '#B39DFF']}
          onPress_Right={() => guard(role, renew)}
        />
      )}
    </View>
  );
}

/**
 * The styles may stand below the components because these read them at render time, after the
 * module has run. Using one at the top level above its declaration would throw.
 */
const PORTRAIT = du(960);
const FILL = { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' } as const;
const LINE = { flexDirection: 'row', alignItems: 'center', gap: du(16) } as const;
/**
 * The sheet that follows is pulled up by du(32) over this block, so of the du(64) under the texts
 * du(32) stays uncovered.
 */
const WORDS = { paddingHorizontal: du(32), paddingTop: du(80), paddingBottom: du(64), gap: du(16) };
const NAME = { color: '#fff', fontSize: du(48), fontWeight: '700', flexShrink: 1 } as const;
const FACT = { color: '#fff', fontSize: du(27), fontWeight: '700' } as const;
const VOICE = { height: du(48) };
const VOICE_PILL = {
  height: du(48),
  borderRadius: du(24),
  paddingHorizontal: du(8),
  justifyContent: 'center',
} as const;
/**
 * Touches the right edge, so the left corners alone are rounded. The status bar's height is added
 * to keep the button below it.
 */
const WALL = {
  position: 'absolute',
  right: 0,
  top: getStatusBarHeight() + du(130),
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(14),
  height: du(84),
  paddingHorizontal: du(20),
  borderTopLeftRadius: du(24),
  borderBottomLeftRadius: du(24),
  backgroundColor: 'rgba(0,0,0,0.4)',
} as const;
const SHEET = {
  marginTop: du(-32),
  padding: du(32),
  borderTopLeftRadius: du(36),
  borderTopRightRadius: du(36),
  backgroundColor: '#fff',
} as const;
const PERSON = { color: '#333', fontSize: du(28), fontWeight: '700', flexShrink: 1 } as const;
const POINTS = { color: '#8A8A9E', fontSize: du(22), marginTop: du(6) };
const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: du(20),
  height: du(124),
  paddingHorizontal: du(32),
} as const;
/**
 * The fixed width keeps the heads in one column for ranks of one digit or two.
 */
const RANK = { width: du(52), color: '#B0B0B0', fontSize: du(32), fontWeight: '700', fontStyle: 'italic' } as const;
const BACK = {
  position: 'absolute',
  left: du(24),
  top: getStatusBarHeight() + du(20),
  width: du(64),
  height: du(64),
  borderRadius: du(32),
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(0,0,0,0.28)',
} as const;
