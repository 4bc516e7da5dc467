/*
 * Draws the upper part of the page: the portrait with the gift wall button, texts and voice on it,
 * and the top guardians beneath. The parts hand the same two controllers down and call roleOf
 * where they need the character, so data on the user's own row takes precedence over what the page
 * was opened with. The gift counts take another way: GiftWallCount reads them straight from the
 * emitter and subscribes to them.
 */
import { type ReactNode, useEffect, useRef, useState } from 'react';
import { CFG_ID } from '../../../data/messages';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, Text, useData, View } from '../../../framework/rx';
import type { RankingItemCtrl } from '../../../model/rankings/RankingMgr';
import {
  ButtonShell,
  CacheImage,
  du,
  getStatusBarHeight,
  LABELS,
  RoleVoice,
  type RoleVoiceHandle,
  VoiceMark,
} from '../../../ui';
import { SOFT_GRADIENT } from '../../../ui/colours';
import { covering } from '../../../ui/layout';
import { TopGuardians } from './Podium';
import { type Role, type RoleProps, roleOf } from './role';

const SPEAK_AFTER_MS = 1000;
/**
 * Voice asks this both before the automatic start and at a press, since a room may be entered or
 * left in between.
 */
const isInParty = (): boolean => !!G.roomDetailMgr.getCurRoomCtrl();

/** The character above its top guardians. */
export const RoleHeader = ({ data, ...shared }: RoleProps & { data: readonly RankingItemCtrl[] }): ReactNode => (
  <>
    <View style={{ height: PORTRAIT, justifyContent: 'flex-end' }}>
      <CacheImage source={{ uri: roleOf(shared).roleImage }} resizeMode="cover" style={covering} />
      <GiftWallDoor {...shared} />
      <RoleInfo {...shared} />
    </View>
    <TopGuardians data={data} />
  </>
);

export function GiftWallDoor(props: RoleProps): ReactNode {
  const open = (): void => {
    G.biCommunity.event('visit_giftwall', { giftwall_position: '角色守护' });
    G.biCommunity.event('giftwall_click', { click_type: '礼物' });
    // || also skips an empty head image, so the portrait is sent in its place.
    const { roleId, roleHeadImg, roleImage } = roleOf(props);
    G.moduleMgr.push('PresentsWall', { param: { roleId, roleImage: roleHeadImg || roleImage } });
  };
  return (
    <ButtonShell aria-label={G.LANG.mine_giftwall} style={WALL} onPress={open}>
      <GiftWallCount {...props} />
      <Image source="guard_gift" style={{ width: du(44), height: du(44) }} />
    </ButtonShell>
  );
}
export function GiftWallCount({ rankingRewardCtrl }: Pick<RoleProps, 'rankingRewardCtrl'>): ReactNode {
  // Subscribes to the two fields it shows. As a component of its own, it can redraw for new counts
  // without the button around it.
  useData(rankingRewardCtrl, ['litGiftCount', 'giftTotal']);
  const { litGiftCount = 0, giftTotal = 0 } = rankingRewardCtrl.data;
  return (
    <View>
      <Text style={{ color: '#FFF', fontSize: du(22) }}>{G.LANG.mine_giftwall}</Text>
      <Text style={{ color: '#FFF', fontSize: du(24) }}>
        <Text style={{ color: '#FFD72F' }}>{litGiftCount}</Text>
        {`/${giftTotal}`}
      </Text>
    </View>
  );
}

export function RoleInfo(props: RoleProps): ReactNode {
  // A missing or empty roleVoice leaves out Voice altogether, and with it the timer that would
  // start the sound.
  const role = roleOf(props);
  return (
    <LinearGradient colors={['rgba(24,18,52,0)', 'rgba(24,18,52,0.86)']} angle={180} style={WORDS}>
      <View style={LINE}>
        <Text role="heading" numberOfLines={1} style={NAME}>
          {role.roleName}
        </Text>
        {!!role.roleVoice && <Voice role={role} isQuiet={!!role.isShowBool} />}
      </View>
      <Text numberOfLines={2} style={{ color: '#FFF', fontSize: du(27), lineHeight: du(40) }}>
        {role.roleDesc}
      </Text>
      <RoleRank {...props} />
    </LinearGradient>
  );
}

function openOverall({ roleName, circleId }: Role): void {
  G.biCommunity.event('click_role_ranking', { role_name: roleName });
  G.moduleMgr.push('Guard', { param: { type: 1, circleId } });
}
export function RoleRank(props: RoleProps): ReactNode {
  // Missing numbers appear as 0, for the points as well as for the position.
  const role = roleOf(props);
  return (
    <View style={[LINE, { justifyContent: 'space-between' }]}>
      <Text style={FACT}>{`${G.LANG.circle_guard_num} ${role.guardCount ?? 0}`}</Text>
      <ButtonShell style={LINE} onPress={() => openOverall(role)}>
        <Text style={FACT}>{ke.STR.placeholder(G.LANG.circle_guard_all_rank, { num: role.sort ?? 0 })}</Text>
        <Image source="ic_white_arraw_right" style={{ width: du(25), height: du(25) }} />
      </ButtonShell>
    </View>
  );
}

function Voice({ role, isQuiet }: { role: Role; isQuiet: boolean }): ReactNode {
  const player = useRef<RoleVoiceHandle>(null);
  const mark = useRef<{ setPause(paused: boolean): void }>(null);
  // useState keeps the inner function, so RoleVoice gets the same callback at each render. The
  // mark is looked up when it is called, and a call without one does nothing.
  const [onState] = useState(() => (paused: boolean) => mark.current?.setPause(paused));
  useEffect(() => {
    if (isQuiet || isInParty()) return;
    // Whether music is playing is asked when the second has passed, not when the timer is set, so
    // music begun in between also keeps the voice silent. A press on the button doesn't ask this.
    const timer = ke.setTimeout(() => G.appMediaStateInfo.isMusicPlaying || player.current?.play(), SPEAK_AFTER_MS);
    return () => ke.clearTimeout(timer);
  }, [isQuiet]);
  // The character's voice stops when another page opens.
  G.usePageBlur(() => player.current?.stop());
  const speak = () => {
    if (isInParty()) ke.MSG.show(CFG_ID.c_msgCode.UNABLE_PLAY_DURATION_PARTY);
    else player.current?.onPress();
  };
  return (
    <ButtonShell aria-label={LABELS.play} onPress={speak} style={VOICE}>
      <LinearGradient colors={SOFT_GRADIENT} angle={105} style={VOICE_PILL}>
        <VoiceMark ref={mark} />
      </LinearGradient>
      <RoleVoice ref={player} roleData={role} onPlayState={onState} />
    </ButtonShell>
  );
}

/**
 * GuardedRole compares its scroll offset with this same height to switch the status bar, so a
 * change here moves both.
 */
export const PORTRAIT = du(960);
const LINE = { flexDirection: 'row', alignItems: 'center', gap: du(16) } as const;
/**
 * The sheet of TopGuardians is pulled up by du(32) over this block; of the du(64) under the texts,
 * du(32) therefore stays uncovered.
 */
const WORDS = { paddingHorizontal: du(32), paddingTop: du(80), paddingBottom: du(64), gap: du(16) };
const NAME = { color: '#FFF', fontSize: du(48), fontWeight: '700', flexShrink: 1 } as const;
const FACT = { color: '#FFF', fontSize: du(27), fontWeight: '700' } as const;
const VOICE = { height: du(48) };
const VOICE_PILL = {
  height: du(48),
  borderRadius: du(24),
  paddingHorizontal: du(8),
  justifyContent: 'center',
} as const;
/**
 * Placed from the top of the portrait, with the status bar's height added so that the button
 * starts below it.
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
