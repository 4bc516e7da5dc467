import type { ReactNode } from 'react';
import { SECOND_MS } from '../../../data/durations';
import { G, ke } from '../../../framework';
import { ImageBackground, Text, useData, useEvents, View } from '../../../framework/rx';
import { Avatar, CacheImage, du, starSignName } from '../../../ui';
import { GREY_550 } from '../../../ui/colours';
import { row } from '../../../ui/layout';
import { CardSexAndAge } from '../../../ui/people/SexAndAge';
import { CardStatus } from '../CardWall';
import { statusLabel } from '../ownStates';
import { OpensWhole } from '../photos';
import { type ExposureProps, REVIEWED } from './Exposure';
import { levelOf } from './levels';
import { CountDown } from './time';

type Colours = readonly [ground: string, ink: string];
const WAITING: Colours = ['#DAEDFF', '#1A91FF'];
const SEEN: Colours = ['#FFF2D9', '#FF5E1A'];
const ALARMING: Colours = ['#FDE1E1', '#FF6161'];
const TAGS: Readonly<Partial<Record<CardStatus, Colours>>> = {
  [CardStatus.live]: SEEN,
  [CardStatus.refused]: ALARMING,
  [CardStatus.exposed]: ALARMING,
};

/** Previews the card's design for the selected price. */
export function Preview({ exposure }: ExposureProps): ReactNode {
  useData(exposure, ['timeType', 'bid', 'page']);
  useEvents(exposure, [REVIEWED]);
  // The card's review may have finished just before this was opened.
  useData(G.expandWallMgr1.getMyExpandCard(), ['status']);
  const { card, light } = exposure;
  const status: CardStatus = card?.status ?? CardStatus.inReview;
  const [backgroundColor, color] = TAGS[status] ?? WAITING;
  const own = G.accCtrl.accountInfoCtrl;
  const left = (Number(light?.endTime ?? 0) - ke.DATE.now()) / SECOND_MS;
  return (
    <>
      <ImageBackground source={levelOf(exposure.worth).picture} resizeMode="cover" style={PREVIEW}>
        <View style={{ ...row, gap: du(16) }}>
          <Avatar data={own} size={64} disableOnPress />
          <View style={{ ...row, flex: 1, gap: du(10) }}>
            <Text numberOfLines={1} style={{ flexShrink: 1, fontSize: du(28), fontWeight: '600', color: '#FFF' }}>
              {own.data.nickname}
            </Text>
            <CardSexAndAge accountInfoCtrl={own} />
            <Text style={{ fontSize: du(22), color: '#FFF' }}>{starSignName(own.data.constellation)}</Text>
          </View>
          <Text style={[STATUS, { backgroundColor, color }]}>{statusLabel(status)}</Text>
        </View>
        <View style={{ flex: 1, flexDirection: 'row', gap: du(20), marginTop: du(16) }}>
          <Text numberOfLines={3} style={WORDS}>
            {card?.content}
          </Text>
          {!!card?.imageUrl && (
            <OpensWhole imageUrl={card.imageUrl}>
              <CacheImage source={{ uri: card.imageUrl }} resizeMode="cover" style={PHOTO} />
            </OpensWhole>
          )}
        </View>
        {left > 0 && status !== CardStatus.inReview && (
          <CountDown countdownSec={left} fontStyle={{ fontSize: du(22), color: '#FFF' }} />
        )}
      </ImageBackground>
      {status === CardStatus.inReview && <Text style={PROMISE}>{G.LANG.expand_buying1}</Text>}
    </>
  );
}

const PREVIEW = { height: du(288), padding: du(28), borderRadius: du(28), overflow: 'hidden' } as const;
/** Not as high as the photo: browsers would show a part of the lines that are cut off. */
const WORDS = { flex: 1, alignSelf: 'flex-start', fontSize: du(26), lineHeight: du(38), color: '#FFF' } as const;
const PHOTO = { width: du(120), height: du(120), borderRadius: du(16), overflow: 'hidden' } as const;
const STATUS = {
  paddingHorizontal: du(18),
  lineHeight: du(40),
  borderRadius: du(20),
  fontSize: du(22),
  overflow: 'hidden',
} as const;
const PROMISE = { fontSize: du(22), lineHeight: du(32), color: GREY_550 } as const;
