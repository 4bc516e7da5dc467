import { type ReactNode, useState } from 'react';
import { ActivityIndicator } from 'react-native';
import { formatDay } from '../../data/locale/times';
import { CFG_ID } from '../../data/messages';
import type { CircleInfo } from '../../data/requests/circles';
import { G } from '../../framework';
import { Image, ScrollView, Text, useHear, View } from '../../framework/rx';
import { type Id, isSame } from '../../model/ids';
import { obtainCircleInfo } from '../../model/rest/services';
import {
  ActionSheet,
  Button,
  ButtonShell,
  CacheImage,
  du,
  getBottomSpace,
  Icon,
  NavHeader,
  SkeletonRows,
  useAnswer,
  useSending,
  useThisPage,
} from '../../ui';
import { MoreLink } from '../../ui/buttons/MoreLink';
import { GREY_400, GREY_550, GREY_900, LILAC_BACKGROUND } from '../../ui/colours';
import { disc, row, spread } from '../../ui/layout';
import { opens } from '../../ui/pages/opens';
import type { ScreenProps } from '../../ui/screen';
import { getTranslateAsync, translateOrTell } from '../../ui/texts/translation';
import { askToRemove, Person } from './fans';
import { join, quit, upToDate } from './joining';
import { BOX, HEADING, Owner, SMALL } from './Owner';
import { useCircleUpdates } from './useCircleUpdates';

const { CIRCLE_NOT_EXIST } = CFG_ID.c_msgCode;
const FROM_HERE = 4;
const MANY_FANS = 5;

const Count = ({ count = 0, label, icon }: { count?: number; label: string; icon: string }): ReactNode => (
  <View style={{ ...row, gap: du(12) }}>
    <Image source={icon} style={{ width: du(36), height: du(36) }} />
    <Text style={SMALL}>{label}</Text>
    <Text style={{ fontSize: du(32), fontWeight: '700', color: GREY_900 }}>{G.convertNum(count)}</Text>
  </View>
);

/** Translates the circle's name and description on request. */
function useTranslation({ name = '', title }: Partial<CircleInfo>) {
  const [known, setKnown] = useState<{ name: string; title?: string }>();
  const [isOn, show] = useState(false);
  const toggle = async (): Promise<void> => {
    if (known) return show(!isOn);
    const newName = await translateOrTell(name, '圈子详情简介');
    if (newName === undefined) return;
    const newTitle = title && (await getTranslateAsync(title, '圈子详情标题'));
    setKnown({ name: newName, title: newTitle });
    show(true);
  };
  return { words: isOn && known ? known : { name, title }, isOn, toggle };
}

/** The circle's description, and its settings for the owner. */
function About({ circle }: { circle: CircleInfo }): ReactNode {
  const { words, isOn, toggle: translate } = useTranslation(circle);
  const { LANG } = G;
  const { circleId } = circle;
  const isForeign = !G.appInfo.isCN && circle.lang !== G.sdkCfg.appConfigData.rnLang;
  return (
    <View style={[BOX, { gap: du(16) }]}>
      <View style={{ ...row, gap: du(24) }}>
        <View style={{ flex: 1, gap: du(8) }}>
          <Text role="heading" style={TITLE}>
            {words.name}
          </Text>
          {!!circle.date && <Text style={SMALL}>{`${LANG.create_at}${formatDay(circle.date)}`}</Text>}
        </View>
        <CacheImage source={{ uri: circle.icon }} resizeMode="cover" style={disc(160)} />
      </View>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', columnGap: du(56), paddingVertical: du(12) }}>
        <Count icon="circle_info_fans" count={circle.fansCount} label={LANG.circle_fans} />
        <Count icon="circle_info_post" count={circle.postCount} label={LANG.circle_posts} />
      </View>
      <Text style={HEADING}>{LANG.circle_short_desc}</Text>
      <Text style={{ fontSize: du(28), lineHeight: du(42), color: GREY_550 }}>{words.title || LANG.no_short_desc}</Text>
      {(!!circle.isMine || isForeign) && (
        <View style={{ flexDirection: 'row', gap: du(20), marginTop: du(12) }}>
          {circle.isMine ? (
            <>
              <Action title={LANG.apply_record} onPress={opens('CircleAuditRecords')} />
              <Action title={LANG.edit_circle} onPress={opens('EditCircle', { param: { circleId } })} />
            </>
          ) : (
            <Action title={isOn ? LANG.look_origin : LANG.look_translate} onPress={translate} />
          )}
        </View>
      )}
    </View>
  );
}

/** The first members, for the circle's managers. */
function Fans({ circle, onChange }: { circle: CircleInfo; onChange: () => void }): ReactNode {
  const { LANG } = G;
  const { circleId } = circle;
  const fans = circle.fansList ?? [];
  if (!fans.length) return null;
  return (
    <View style={BOX}>
      <View style={spread}>
        <Text style={HEADING}>{LANG.circle_fans}</Text>
        {(circle.fansCount ?? 0) > MANY_FANS && (
          <MoreLink
            title={LANG.more}
            onPress={opens('CircleFansPage', { param: { circleId, name: circle.name, callback: onChange } })}
          />
        )}
      </View>
      {fans.map((fan) => {
        const removal = { circleId, name: circle.name, fan, fans, onGone: onChange, onLate: onChange };
        const isOwner = isSame(fan.accountId, circle.adminAccountId);
        return (
          <Person key={String(fan.accountId)} {...fan} onRemove={isOwner ? undefined : () => askToRemove(removal)} />
        );
      })}
    </View>
  );
}

/** A circle's description, managers and members; users can join, leave or manage it here. */
export default function CircleInfoPage({
  route,
  navigation,
}: ScreenProps<{ circleId: Id; refreshCallback?: () => void }>): ReactNode {
  const { circleId, refreshCallback } = route.params;
  const {
    data: circle,
    change,
    update,
    reload,
    pending,
  } = useAnswer(() => upToDate(() => obtainCircleInfo(circleId)), {
    gone: CIRCLE_NOT_EXIST,
    skeleton: <SkeletonRows isCard />,
  });
  useCircleUpdates(circleId, update);
  useHear({
    FOLLOW_CHANGED: ({ accountId, isFollowed }) => {
      if (isFollowed !== undefined && isSame(accountId, circle?.adminAccountId)) {
        change({ followStatus: Number(isFollowed) });
      }
    },
  });
  const here = useThisPage();
  const { isSending, send } = useSending();
  const { LANG } = G;
  const enter = async (of: CircleInfo): Promise<void> => {
    if (!(await join(of, FROM_HERE))) return;
    change({ isLogin: 1, fansCount: (of.fansCount ?? 0) + 1 });
    refreshCallback?.();
  };
  const leave = async (of: CircleInfo): Promise<void> => {
    const wasIn = await quit(of);
    if (wasIn === undefined) return;
    change({ isLogin: 0, fansCount: Math.max(0, (of.fansCount ?? 0) - 1) });
    refreshCallback?.();
    // The page's data is outdated now.
    if (!wasIn) here.leave();
  };
  const askToLeave = (of: CircleInfo) =>
    ActionSheet.show({
      title: LANG.confirm_quit_content,
      actions: [{ title: LANG.confirm_quit_title, isDestructive: true, onPress: () => send(leave(of)) }],
    });
  const renew = () => {
    reload();
    refreshCallback?.();
  };
  return (
    <View style={{ flex: 1, backgroundColor: LILAC_BACKGROUND }}>
      <NavHeader navigation={navigation} center={LANG.circle_info} />
      {pending}
      {circle && (
        <ScrollView contentContainerStyle={PAGE} showsVerticalScrollIndicator={false}>
          <About circle={circle} />
          {Number(circle.mainOpenAcc) === 1 && (
            <ButtonShell style={[BOX, COMPANY]} onPress={opens('CircleOwnerDetail', { param: { circleInfo: circle } })}>
              <Text style={HEADING}>{LANG.mainAccount}</Text>
              <Image source="circle_safe" style={{ width: du(32), height: du(32) }} />
              <Text numberOfLines={1} style={[SMALL, { flex: 1, textAlign: 'right' }]}>
                {circle.mainCompName}
              </Text>
              <Icon source="common_next" size={du(26)} color={GREY_400} />
            </ButtonShell>
          )}
          {!!circle.adminAccountId && <Owner circle={circle} />}
          {!!circle.isMine && <Fans circle={circle} onChange={renew} />}
          {!circle.isMine && (
            <Button
              title={circle.isLogin ? LANG.quit_circle : LANG.join_circle}
              look={circle.isLogin ? 'grey' : 'main'}
              style={{ height: du(90) }}
              disabled={isSending}
              onPress={() => (circle.isLogin ? askToLeave(circle) : send(enter(circle)))}
            >
              {isSending && <ActivityIndicator size="small" color={GREY_550} />}
            </Button>
          )}
        </ScrollView>
      )}
    </View>
  );
}
const Action = ({ title, onPress }: { title: string; onPress: () => void }): ReactNode => (
  <Button title={title} titleStyle={{ fontSize: du(27) }} style={{ flex: 1, height: du(76) }} onPress={onPress} />
);

const PAGE = { padding: du(32), gap: du(24), paddingBottom: du(64) + getBottomSpace() };
const COMPANY = { ...row, gap: du(12) } as const;
const TITLE = { fontSize: du(38), lineHeight: du(52), fontWeight: '700', color: GREY_900 } as const;
