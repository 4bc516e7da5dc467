import { type ReactNode, useEffect, useState } from 'react';
import { SECOND_MS } from '../../data/durations';
import { G, ke } from '../../framework';
import { Image, LinearGradient, Text, View } from '../../framework/rx';
import { ButtonShell, du } from '../../ui';
import { row } from '../../ui/layout';
import type { MeetCard } from './MeetCard';

const SECONDS = 10;

/** A stranger's star, which disappears unless it is caught. */
export function FlyingStar({ card }: { card: MeetCard }): ReactNode {
  const [left, setLeft] = useState(SECONDS);
  useEffect(() => {
    const timer = ke.setTimeout(() => (left ? setLeft(left - 1) : card.close()), SECOND_MS);
    return () => ke.clearTimeout(timer);
  }, [left, card]);
  const { LANG } = G;
  const view = (): void => {
    card.close();
    G.moduleMgr.push('CStar', { param: { isPicked: true } });
    G.biCommunity.event('page_visit', { page_name: '星空秘密首页', page_from: '引导弹窗' });
    G.biCommunity.event('guide_star', { click_type: '查看' });
  };
  const ignore = (): void => {
    card.close();
    G.biCommunity.event('guide_star', { click_type: '忽略' });
  };
  return (
    <LinearGradient colors={['#3B3A7A', '#7C6CF2']} angle={120} style={CARD}>
      <Image source="home_star" resizeMode="contain" style={{ width: du(140), height: du(140) }} />
      <View style={{ flex: 1, marginLeft: du(24) }}>
        <Text style={TITLE}>{LANG.star_want_say}</Text>
        <Text style={LINE}>{LANG.star_flying_toward_you}</Text>
        <ButtonShell aria-label={LANG.check} onPress={view} style={VIEW}>
          <Text style={VIEW_TEXT}>{LANG.check}</Text>
        </ButtonShell>
      </View>
      <ButtonShell aria-label={LANG.neglect} hitSlop={du(16)} onPress={ignore} style={IGNORE}>
        <Text style={LINE}>{`${LANG.neglect} ${left}s`}</Text>
      </ButtonShell>
    </LinearGradient>
  );
}

const CARD = {
  ...row,
  minHeight: du(316),
  borderRadius: du(32),
  padding: du(32),
  paddingTop: du(56),
} as const;
const TITLE = { color: '#FFF', fontSize: du(32), lineHeight: du(44), fontWeight: '700' } as const;
const LINE = { color: 'rgba(255,255,255,0.85)', fontSize: du(24), lineHeight: du(34) };
const VIEW = {
  alignSelf: 'flex-start',
  height: du(60),
  borderRadius: du(30),
  paddingHorizontal: du(40),
  marginTop: du(20),
  justifyContent: 'center',
  backgroundColor: '#FFF',
} as const;
const VIEW_TEXT = { color: '#6B5CE7', fontSize: du(26), fontWeight: '600' } as const;
const IGNORE = { position: 'absolute', top: du(20), right: du(28) } as const;
