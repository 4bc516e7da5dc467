import type { ReactNode } from 'react';
import { bracketed, worded } from '../../../data/lang/wording';
import { G, ke } from '../../../framework';
import { ImageBackground, LinearGradient, Text } from '../../../framework/rx';
import { du } from '../../../ui';
import { centred, covering } from '../../../ui/layout';
import { countOf, type GiftSummary, nameOf, type Receiver } from '../summary';

const NAMED = 2;
const DUSK = ['rgba(42,23,102,0)', 'rgba(42,23,102,0.75)', 'rgba(42,23,102,0.75)', 'rgba(42,23,102,0)'];
/** Lets light words be read on any page. It ends at the lines of the strip's picture. */
export const Dusk = (): ReactNode => (
  <LinearGradient colors={DUSK} angle={90} style={{ ...covering, top: du(8), height: du(104) }} />
);

interface HintBarProps {
  gift: GiftSummary;
  receivers: readonly Receiver[];
  top: number;
}

/** The giver, the gift and the receivers. */
export function HintBar({ gift, receivers, top }: HintBarProps): ReactNode {
  const names = receivers.flatMap(({ nickname }) => nickname?.trimEnd() || []);
  const others = names.length > NAMED ? ` ${G.LANG.etc}` : '';
  return (
    <ImageBackground source="gift_hint" resizeMode="stretch" style={[BAR, { top }]}>
      <Dusk />
      <Text numberOfLines={1} style={{ fontSize: du(26), color: '#DDDDDD', maxWidth: '85%' }}>
        <Text style={NAME}>{ke.isolated(gift.sendUser?.nickname)}</Text> {G.LANG.give_name}{' '}
        <Text style={NAME}>
          {G.StringUtil.FilterCharacter(names.slice(0, NAMED).map(ke.isolated).join(worded('、')))}
          {others}
        </Text>
      </Text>
      <Text style={{ fontSize: du(26), fontWeight: 'bold', color: '#DDDDDD', marginTop: du(7) }}>
        {ke.STR.placeholder(G.LANG.counted_gift, { num: countOf(gift), giftname: bracketed(nameOf(gift)) })}
      </Text>
    </ImageBackground>
  );
}

const BAR = {
  position: 'absolute',
  width: '100%',
  height: du(120),
  ...centred,
  pointerEvents: 'none',
} as const;
const NAME = { color: '#49F2EA', fontWeight: 'bold' } as const;
