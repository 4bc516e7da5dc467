import { type ReactNode, useState } from 'react';
import { Animated } from 'react-native';
import { G, ke } from '../../framework';
import { ImageBackground, Text, View } from '../../framework/rx';
import { CAccountHead_002, CBtnShell, CSvg, transformSize as du, openUser, Translated } from '../../ui';
import { GREY, INK, PALE, VIOLET } from '../../ui/colours';
import { row } from '../../ui/layout';
import type { Entry, LitEntry } from './CardWall';
import { type CardPress, tellPress } from './events';
import { levelOf } from './exposure/levels';
import { CCountDown } from './exposure/time';
import { expandedCardSayHi } from './greet';
import { expanddedReport, expandedGetLocation, signOf } from './people';
import { ExpandedCardContentImg } from './photos';

const SECOND_MS = 1000;

const report = ({ owner: { data } }: Entry, isLit: boolean, click_type: CardPress['click_type']): void =>
  tellPress(isLit, { click_type, account_id: data.accountId, card_dimensions: data.cardType });

/** A card can be answered once. */
function SayHi({ entry, isLit }: { entry: Entry; isLit: boolean }): ReactNode {
  const [hasGreeted, setGreeted] = useState(false);
  const greet = (): void => {
    report(entry, isLit, '我可按钮');
    setGreeted(true);
    void expandedCardSayHi(entry.owner.data).then(setGreeted);
  };
  return (
    <CBtnShell
      aria-label={G.LANG.expand_greet}
      disabled={hasGreeted}
      onPress={greet}
      style={[HI, hasGreeted && { opacity: 0.5 }]}
    >
      <Text style={HI_TEXT}>{G.LANG.expand_greet}</Text>
    </CBtnShell>
  );
}

interface CardProps {
  entry: Entry;
  /** The place on top that its owner has bought. */
  light?: LitEntry['card'];
  /** How well one sees what the card says; a small one only shows whose it is. */
  words?: Animated.AnimatedInterpolation<number>;
}
/** Somebody's card: who they are, and whom they would like to meet. */
export function WallCard({ entry, light, words }: CardProps): ReactNode {
  const { owner, card } = entry;
  const isLit = !!light;
  const { accountId, nickname = '', cardType } = owner.data;
  const isMine = String(accountId) === String(G.accCtrl.data.id);
  const visit = (): void => {
    report(entry, isLit, '用户信息');
    openUser({ accountId });
  };
  const ink = isLit ? '#FFF' : INK;
  const content = (
    <>
      <View style={ROW}>
        <CAccountHead_002 data={owner} size={84} onPress={visit} />
        <View style={{ flex: 1 }}>
          <View style={ROW_TIGHT}>
            <Text numberOfLines={1} style={[NAME, { color: ink }]}>
              {nickname}
            </Text>
            <G.UsrHeader_SexAndAge_SVG accountInfoCtrl={owner} />
          </View>
          <Text numberOfLines={1} style={[SMALL, isLit && { color: 'rgba(255,255,255,0.85)' }]}>
            {[signOf(owner.data), expandedGetLocation(owner.data, true)].filter(Boolean).join(' · ')}
          </Text>
        </View>
        {!isMine && <SayHi entry={entry} isLit={isLit} />}
        <CBtnShell
          aria-label={G.LANG.more}
          hitSlop={du(20)}
          onPress={() => expanddedReport.show({ userInfo: owner.data })}
        >
          <CSvg source="common_more" size={du(36)} color={isLit ? '#FFF' : PALE} />
        </CBtnShell>
      </View>
      <Animated.View style={[ROW, BELOW, { opacity: words ?? 1 }]}>
        <View style={{ flex: 1, alignItems: 'flex-start' }}>
          <Translated
            text={card.content ?? ''}
            place="扩列卡内容"
            isOff={!G.isZirvol || !card.lang || card.lang === G.sdkCfg.appConfigData.rnLang}
            numberOfLines={isLit ? 3 : undefined}
            style={[WORDS, { color: ink }]}
            linkStyle={{ color: isLit ? '#FFF' : GREY }}
          />
        </View>
        {!!card.imageUrl && (
          <ExpandedCardContentImg source={card.imageUrl} isSuper={isLit} {...{ accountId, cardType }} />
        )}
      </Animated.View>
    </>
  );
  if (!isLit) return <View style={CARD}>{content}</View>;
  return (
    <ImageBackground source={levelOf(light.totalPrice).picture} resizeMode="cover" style={[CARD, LIT]}>
      {content}
      {isMine && <CCountDown countdownSec={(Number(light.endTime) - ke.DATE.now()) / SECOND_MS} fontStyle={LEFT} />}
    </ImageBackground>
  );
}

const CARD = { padding: du(28), borderRadius: du(24), backgroundColor: '#FFF' } as const;
/** The same for all, so that they can be leafed through. */
export const LIT_HEIGHT = { whole: du(330), small: du(140) };
const LIT = { height: LIT_HEIGHT.whole, overflow: 'hidden' } as const;
const LEFT = { position: 'absolute', left: du(28), bottom: du(20), fontSize: du(22), color: '#FFF' } as const;
const ROW = { ...row, gap: du(20) } as const;
const BELOW = { marginTop: du(20), alignItems: 'flex-start' } as const;
const ROW_TIGHT = { ...row, gap: du(8) } as const;
const NAME = { fontSize: du(30), lineHeight: du(42), fontWeight: '600', flexShrink: 1 } as const;
const SMALL = { fontSize: du(22), lineHeight: du(30), color: '#697BBE' };
const WORDS = { fontSize: du(28), lineHeight: du(40) } as const;
const HI = {
  height: du(56),
  borderRadius: du(28),
  paddingHorizontal: du(24),
  justifyContent: 'center',
  backgroundColor: '#F1EFFF',
} as const;
const HI_TEXT = { color: VIOLET, fontSize: du(24), fontWeight: '600' } as const;
