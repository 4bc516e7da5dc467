import type { ReactNode } from 'react';
import type { ScreenProps } from '../../app/navigation/ModuleMgr';
import { G } from '../../framework';
import { ScrollView, Text, View } from '../../framework/rx';
import { obtainCircleInfo } from '../../model/rest/services';
import { CacheImage, CBtnShell, transformSize as du, getBottomSpace, KeComps, NavHeader } from '../../ui';
import { join, openPerson, quit } from './joining';
import type { CircleInfo, Fan } from './records';
import { useRecord } from './useRecord';

const CLOSED = 301;
const FROM_HERE = 4;

const Count = ({ count = 0, label }: { count?: number; label: string }): ReactNode => (
  <View style={{ alignItems: 'center', flex: 1 }}>
    <Text style={NUMBER}>{G.convertNum(count)}</Text>
    <Text style={SMALL}>{label}</Text>
  </View>
);
const Person = ({ accountId, nickname, signature, icon }: Fan): ReactNode => (
  <CBtnShell aria-label={nickname} style={ROW} onPress={() => openPerson(accountId)}>
    <CacheImage source={{ uri: icon }} resizeMode="cover" style={HEAD} />
    <View style={{ flex: 1 }}>
      <Text numberOfLines={1} style={NAME}>
        {nickname}
      </Text>
      {!!signature && (
        <Text numberOfLines={1} style={SMALL}>
          {signature}
        </Text>
      )}
    </View>
  </CBtnShell>
);

/** What a circle is about, who keeps it and who is in it; here one joins or leaves. */
export default function CircleInfoPage({ route, navigation }: ScreenProps): ReactNode {
  const { circleId, refreshCallback } = route.params as { circleId: number | string; refreshCallback?: () => void };
  const { record: circle, change, hasFailed, reload } = useRecord(() => obtainCircleInfo<CircleInfo>(circleId), CLOSED);
  const { LANG } = G;
  const toggle = async (): Promise<void> => {
    if (!circle) return;
    const isIn = !!circle.isLogin;
    if (!(await (isIn ? quit(circle) : join(circle, FROM_HERE)))) return;
    change({ isLogin: isIn ? 0 : 1 });
    refreshCallback?.();
  };
  const leave = () =>
    G.Tools.KeAlert({
      content: LANG.quit_circle,
      ...{ yesText: LANG.confirm, noText: LANG.cancel, comfirm: () => void toggle() },
    });
  return (
    <View style={{ flex: 1, backgroundColor: '#F6F5FD' }}>
      <NavHeader navigation={navigation} center={circle?.name} />
      {hasFailed && (
        <View style={{ padding: du(64), gap: du(32), alignItems: 'center' }}>
          <Text style={SMALL}>{LANG.net_weak_retry}</Text>
          <KeComps.KeButton title={LANG.retry} onPress={reload} />
        </View>
      )}
      {circle && (
        <ScrollView contentContainerStyle={PAGE} showsVerticalScrollIndicator={false}>
          <View style={[BOX, { alignItems: 'center' }]}>
            <CacheImage source={{ uri: circle.icon }} resizeMode="cover" style={LOGO} />
            <Text role="heading" style={TITLE}>
              {circle.name}
            </Text>
            <Text style={WORDS}>{circle.title || LANG.no_short_desc}</Text>
            <View style={COUNTS}>
              <Count count={circle.fansCount} label={LANG.fans} />
              <Count count={circle.postCount} label={LANG.post} />
            </View>
          </View>
          <View style={BOX}>
            <Text style={HEADING}>{LANG.circle_owner}</Text>
            <Person accountId={circle.adminAccountId ?? ''} nickname={circle.nickname} icon={circle.headImage} />
          </View>
          {!!circle.fansList?.length && (
            <View style={BOX}>
              <Text style={HEADING}>{LANG.fans}</Text>
              {circle.fansList.map((fan) => (
                <Person key={String(fan.accountId)} {...fan} />
              ))}
            </View>
          )}
          {!circle.isMine && (
            <KeComps.GradientBtn
              title={circle.isLogin ? LANG.quit_circle : LANG.join_circle}
              colors={circle.isLogin ? ['#D9D9E6', '#C9C9DA'] : undefined}
              style={{ height: du(90) }}
              onPress={circle.isLogin ? leave : () => void toggle()}
            />
          )}
        </ScrollView>
      )}
    </View>
  );
}

const PAGE = { padding: du(32), gap: du(24), paddingBottom: du(64) + getBottomSpace() };
const BOX = { padding: du(32), borderRadius: du(28), backgroundColor: '#fff' } as const;
const LOGO = { width: du(180), height: du(180), borderRadius: du(90), overflow: 'hidden' } as const;
const TITLE = { fontSize: du(38), lineHeight: du(52), fontWeight: '700', color: '#222', marginTop: du(20) } as const;
const WORDS = {
  fontSize: du(28),
  lineHeight: du(42),
  color: '#6F6F85',
  textAlign: 'center',
  marginTop: du(8),
} as const;
const COUNTS = { flexDirection: 'row', alignSelf: 'stretch', marginTop: du(32) } as const;
const NUMBER = { fontSize: du(36), fontWeight: '700', color: '#222' } as const;
const SMALL = { fontSize: du(24), lineHeight: du(34), color: '#8A8A9E' };
const HEADING = { fontSize: du(30), fontWeight: '700', color: '#222' } as const;
const ROW = { flexDirection: 'row', alignItems: 'center', gap: du(20), marginTop: du(24) } as const;
const HEAD = { width: du(88), height: du(88), borderRadius: du(44), overflow: 'hidden' } as const;
const NAME = { fontSize: du(28), lineHeight: du(40), fontWeight: '600', color: '#222' } as const;
