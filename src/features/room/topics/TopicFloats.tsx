import { type ReactNode, type RefObject, useEffect, useRef, useState } from 'react';
import { TALKING } from '../../../data/config/rooms';
import { G, ke } from '../../../framework';
import { Image, LinearGradient, ScrollView, screen, Text, useData, useListener, View } from '../../../framework/rx';
import type { RoomDetailCtrl } from '../../../model/rooms/RoomDetailCtrl';
import { isOwner } from '../../../model/rooms/roles';
import { ButtonShell, du, ENUM_IMG_SCENE, LABELS, ThumbnailImage } from '../../../ui';
import { VIVID_GRADIENT } from '../../../ui/colours';
import { fill, row, spread } from '../../../ui/layout';
import { useLater } from '../../../ui/pages/Later';
import { text, WHITE } from '../screen/look';
import { anyWay, type Place, sideways, useFloating } from '../useFloating';
import {
  CARD_GAP,
  CARD_HEIGHT,
  closeTopic,
  editPlayWay,
  fitsBetween,
  fold,
  hasTopics,
  isFolded,
  topicOf,
} from './topic';

interface Shown {
  room: RoomDetailCtrl;
  /** The bottom edge of the seats. */
  below: number;
  /** The bottom edge of the chat. */
  foot: number;
}

/** The party's topic as a card over the room, or as a tab at its edge if the user has collapsed it. */
export function TopicFloats({ room, foot }: Pick<Shown, 'room'> & Partial<Pick<Shown, 'foot'>>): ReactNode {
  useData(room, ['playWay', 'gameType', 'type']);
  useData(G.dataInfoCtrl, ['roomExtraDataMap']);
  const [below, setBelow] = useState(0);
  useListener(room, ['resize_play_way'], setBelow);
  // The seats are drawn after the header.
  const hasSeats = useLater();
  const isShown = !!topicOf(room);
  const hadTopic = useRef(false);
  const isPlaying = (room.gameType ?? TALKING) !== TALKING;
  useEffect(() => {
    // A new topic starts at the default position.
    if (!isShown) forgetPlaces();
    // After a game its tab is enough: everybody knows the topic. The server removes it while the room plays.
    if (isPlaying && (isShown || hadTopic.current)) fold(room, true);
    hadTopic.current = isShown;
  }, [room, isShown, isPlaying]);
  useEffect(
    () => () => {
      if (G.isPlayWayCardGone) forgetPlaces();
      G.isPlayWayCardGone = false;
    },
    [],
  );
  if (!below || !foot || !hasSeats || !isShown || !hasTopics(room)) return null;
  const Float = isFolded(room, fitsBetween(below, foot)) ? FloatingTopicTab : FloatingTopicCard;
  return <Float room={room} below={below} foot={foot} />;
}
/** The positions to which the card and its tab were dragged; -1 before that. */
const cardPlace = { X: -1, Y: -1 };
const tabPlace = { X: 0, Y: -1 };
function forgetPlaces(): void {
  Object.assign(cardPlace, { X: -1, Y: -1 });
  Object.assign(tabPlace, { X: 0, Y: -1 });
}

const WIDTH = du(620);
/** Both can be dragged there. */
const ABOVE_SEATS = { zIndex: 1 } as const;

function FloatingTopicCard({ room, below, foot }: Shown): ReactNode {
  // On short screens it lies over the lower seats, as the bar at the foot has to stay free.
  const start = { X: (screen.width - WIDTH) / 2, Y: Math.min(below + CARD_GAP, foot - CARD_HEIGHT) };
  const within = ({ X, Y }: Place): Place => ({
    X: ke.NUM.clamp(X, 0, screen.width - WIDTH),
    Y: ke.NUM.clamp(Y, 0, screen.height - CARD_HEIGHT),
  });
  const heights = useRef({ text: 0, visible: 0 });
  const { style, drag } = useFloating(cardPlace, start, within, (dx, dy) => {
    const { text: whole, visible } = heights.current;
    return (whole > visible ? sideways : anyWay)(dx, dy);
  });
  return (
    <View {...drag} style={[style, ABOVE_SEATS]}>
      <TopicCard room={room} heights={heights} />
    </View>
  );
}

interface TopicCardProps {
  room: RoomDetailCtrl;
  /** Filled in by the card: a longer text than the visible part scrolls. */
  heights: RefObject<{ text: number; visible: number }>;
}
function TopicCard({ room, heights }: TopicCardProps): ReactNode {
  useData(G.roomImageAudCtrl, ['newBg']);
  const { topic_card, party_play_title, in_review } = G.LANG;
  const { newBg } = G.roomImageAudCtrl.data;
  const { bg, desc, name } = topicOf(room) ?? {};
  const isOwn = isOwner(room);
  const picture = (isOwn && newBg) || bg;
  return (
    <View role="group" aria-label={topic_card} style={CARD}>
      <LinearGradient colors={['#CA73F1E6', '#E9639BE6']} angle={135} style={fill} />
      {!!picture && (
        <ThumbnailImage
          source={picture}
          scene={ENUM_IMG_SCENE.PARTY_DETAIL_PLAYWAR_COVER}
          resizeMode="cover"
          style={fill}
        />
      )}
      {!!picture && <View style={[fill, SHADE]} />}
      <View style={spread}>
        <ButtonShell
          aria-label={`${topic_card}: ${LABELS.close}`}
          hitSlop={du(16)}
          onPress={() => fold(room, true)}
          style={TITLE}
        >
          <Image
            source="icon_header_back"
            tintColor={WHITE}
            resizeMode="contain"
            style={{ width: du(23), height: du(23) }}
          />
          <Text style={text(32, WHITE, '600')}>{topic_card}</Text>
        </ButtonShell>
        {isOwn && (
          <ButtonShell aria-label={LABELS.remove} hitSlop={du(16)} onPress={() => closeTopic(room)}>
            <Image source="party_end" style={{ width: du(34), height: du(34) }} />
          </ButtonShell>
        )}
      </View>
      <ScrollView
        showsVerticalScrollIndicator={false}
        onLayout={({ nativeEvent }) => {
          heights.current.visible = nativeEvent.layout.height;
        }}
        onContentSizeChange={(_width, height) => {
          heights.current.text = height;
        }}
        style={{ flex: 1, marginTop: du(16), marginBottom: isOwn ? du(16) : 0 }}
      >
        <Text style={[text(27), { lineHeight: du(40) }]}>{desc?.trim() || name}</Text>
      </ScrollView>
      {isOwn && (
        <View style={spread}>
          <View style={TITLE}>
            {!!newBg && <Image source="party_prompt" style={{ width: du(24), height: du(24) }} />}
            {!!newBg && <Text style={text(22)}>{in_review}..</Text>}
          </View>
          <ButtonShell aria-label={party_play_title} hitSlop={du(16)} onPress={() => editPlayWay(room)} style={EDIT}>
            <Text style={text(22, WHITE, '500')}>{party_play_title}</Text>
          </ButtonShell>
        </View>
      )}
    </View>
  );
}

const TAB_HEIGHT = du(44);

function FloatingTopicTab({ room, below }: Shown): ReactNode {
  const start = { X: 0, Y: below + du(10) };
  const { style, drag } = useFloating(tabPlace, start, ({ Y }) => ({
    X: 0,
    Y: ke.NUM.clamp(Y, du(50), screen.height - du(60)),
  }));
  return (
    <View {...drag} style={[style, ABOVE_SEATS]}>
      <TopicTab room={room} />
    </View>
  );
}

const TopicTab = ({ room }: { room: RoomDetailCtrl }): ReactNode => (
  <ButtonShell aria-label={G.LANG.topic_card} hitSlop={du(16)} onPress={() => fold(room, false)}>
    <LinearGradient colors={VIVID_GRADIENT} angle={270} style={TAB}>
      <Text style={text(22, WHITE, '500')}>{G.LANG.playing}</Text>
      <Image source="ic_white_arraw_right" style={{ width: du(25), height: du(25) }} />
    </LinearGradient>
  </ButtonShell>
);

const CARD = {
  width: WIDTH,
  height: CARD_HEIGHT,
  paddingHorizontal: du(28),
  paddingVertical: du(24),
  borderRadius: du(28),
  borderWidth: du(1.5),
  borderColor: '#FFE0FE',
  overflow: 'hidden',
} as const;
/** Keeps white text readable on any picture. */
const SHADE = { backgroundColor: 'rgba(0,0,0,0.35)' } as const;
const TITLE = { ...row, gap: du(10) } as const;
const EDIT = {
  height: du(48),
  paddingHorizontal: du(22),
  borderRadius: du(24),
  borderWidth: du(2),
  borderColor: WHITE,
  justifyContent: 'center',
} as const;
const TAB = {
  ...TITLE,
  gap: du(2),
  height: TAB_HEIGHT,
  paddingLeft: du(14),
  paddingRight: du(8),
  borderTopRightRadius: TAB_HEIGHT / 2,
  borderBottomRightRadius: TAB_HEIGHT / 2,
} as const;
