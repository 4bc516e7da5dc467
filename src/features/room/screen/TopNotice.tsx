import { type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated } from 'react-native';
import { bracketed, worded } from '../../../data/lang/wording';
import { ke } from '../../../framework';
import { Image, screen, styleMgr, useHear, useNativeDriver, View } from '../../../framework/rx';
import { exactPattern } from '../../../model/exactPattern';
import { du, ParsedText, TextTicker } from '../../../ui';
import { fill } from '../../../ui/layout';
import type { Content } from '../messages/content';
import { waitingNews } from '../messages/intake';

const SLIDE = { in: 1000, out: 700, rest: 1100 };
const PASS_MS = 7000;
const STAY_MS = 4900;
const AWAY = 2 * screen.width;

const nameOf = (id: unknown): string => ke.D.get<{ name?: string }>('c_item', Number(id))?.name ?? '';

/** The text of the notice, and its highlighted words. */
export function wordsOf({ giftTop = [], itemId, ...people }: Content): { text: string; bright: string[] } {
  const gifts = giftTop
    .filter(({ giftId }) => giftTop.length > 1 || nameOf(giftId))
    .map(({ giftId, giftNumber }) => `${bracketed(nameOf(giftId))} x${giftNumber}`);
  const [nickname1 = '', nickname2 = ''] = [people.giftSendUserInfo?.nickName, people.giftReceiveUserInfo?.nickName];
  const { dec = '' } = ke.D.get<{ dec?: string }>('c_float', 1) ?? {};
  const text = ke.STR.placeholder(worded(dec), {
    nickname1,
    nickname2,
    itemname1: nameOf(itemId),
    itemname2: gifts.join(worded('、')),
  });
  return { text, bright: [nickname1, nickname2, ...gifts].filter(Boolean) };
}

/** Announces big wins across the room, one after the other. */
export function TopNotice(): ReactNode {
  const [shown, setShown] = useState<Content>();
  // Several may arrive before the first is rendered.
  const isTaken = useRef(false);
  const [place] = useState(() => new Animated.Value(AWAY));
  const timer = useRef<ke.Timer>(undefined);
  useEffect(
    () => () => {
      ke.clearTimeout(timer.current);
      // The next party has its own news.
      waitingNews.length = 0;
    },
    [],
  );
  const slide = (toValue: number, duration: number) =>
    Animated.timing(place, { toValue, duration, useNativeDriver }).start();

  const hide = () => {
    slide(-AWAY, SLIDE.out);
    ke.clearTimeout(timer.current);
    timer.current = ke.setTimeout(() => {
      place.setValue(AWAY);
      setShown(undefined);
      isTaken.current = false;
      // The banner is empty for a moment, so that the next text starts from the beginning.
      ke.setTimeout(() => {
        const [info] = waitingNews;
        if (info) show(info);
      }, 0);
    }, SLIDE.rest);
  };
  const show = (info: Content): void => {
    if (isTaken.current) return;
    isTaken.current = true;
    const at = waitingNews.indexOf(info);
    if (at >= 0) waitingNews.splice(at, 1);
    setShown(info);
    slide(0, SLIDE.in);
    ke.clearTimeout(timer.current);
    timer.current = ke.setTimeout(hide, SLIDE.in + PASS_MS + STAY_MS);
  };
  useHear({ CPartyTopNotice_SHOW: show });
  return (
    <View style={[fill, TOUCHLESS, { overflow: 'hidden' }]}>
      <Animated.View style={[styleMgr.use('CPartyTopNotice_Root'), TOUCHLESS, { transform: [{ translateX: place }] }]}>
        {shown && <TopNoticeText info={shown} />}
      </Animated.View>
    </View>
  );
}
const TOUCHLESS = { pointerEvents: 'none' } as const;

export function TopNoticeText({ info }: { info: Content }): ReactNode {
  const { text, bright } = wordsOf(info);
  const parse = bright.map((word) => ({ pattern: exactPattern(word), style: { color: '#FFE814' } }));
  return (
    <View accessible role="img" aria-label={text} style="CPartyTopNotice_Inner_Root">
      <Image source="party_blind_bg" resizeMode="stretch" style="CPartyTopNotice_Inner_Image" />
      <TextTicker label={text} duration={PASS_MS} repeatSpacer={du(50)} style="CPartyTopNotice_Inner_TextTicker">
        <ParsedText parse={parse} style="CPartyTopNotice_Inner_Text">
          {text}
        </ParsedText>
      </TextTicker>
    </View>
  );
}
export const EmptyTopNotice = (): ReactNode => <View style="CPartyTopNotice_Root" />;
