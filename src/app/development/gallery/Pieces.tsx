/*
 * Shows a carousel, wallets, progress rings, pictures, columns, a popover and running text in
 * labelled cards. Most of them draw fixed data from the constants at the top. Two parts have a
 * life of their own: Ring runs an animation for as long as it is mounted, and the popover follows
 * a touch kept in the state of Pieces. A Pressable around the whole page announces presses on free
 * areas, and the popover bubble sits after the scroll view so that it isn't laid out among the
 * cards.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, Easing, Pressable } from 'react-native';
import { ke } from '../../../framework';
import { gradient, Text, View } from '../../../framework/rx';
import {
  Balances,
  CacheImage,
  Carousel,
  CircleProgress,
  Column,
  ENUM_IMG_SCENE,
  PopoverBubble,
  RnRenderHtml,
  RoundPicture,
  Row,
  TextTicker,
  ThumbnailImage,
} from '../../../ui';
import { BLUE, LILAC, SOFT_GRADIENT } from '../../../ui/colours';
import { JoinPill, LIVE, SoundDisc } from '../../../ui/community/live';
import { row } from '../../../ui/layout';
import { Sample, Samples } from './Sample';

/**
 * Places a middle colour between the two ends of the gradient. The array index becomes the id, so
 * the three pages have the ids 0, 1 and 2.
 */
const PAGES = [SOFT_GRADIENT[0], '#C3B2FD', SOFT_GRADIENT[1]].map((colour, id) => ({ id, colour }));
const ROUND_MS = 6000;
const HEAD = 'default-headimg/def_woman_01.png';
/**
 * Shared by the three picture samples, so that the loaded, the loading and the missing one take up
 * equal space.
 */
const BOX = { width: 72, height: 72, borderRadius: 12 };
const LONG = 'A line that is longer than its place passes by, again and again';
const HTML = '<p>Texts of a server with <b>weight</b>, <i>slant</i> and <a href="https://example.org">links</a>.</p>';

/**
 * Fills the ring once from 0 to 1 and then leaves it full, as the animation isn't looped. Opening
 * the page again mounts a new Ring that starts from 0.
 */
function Ring(): ReactNode {
  // Held in state so that renders keep the same value. As the effect depends on it, the animation
  // starts once per mount and isn't restarted by a redraw.
  const [progress] = useState(() => new Animated.Value(0));
  useEffect(() => {
    // Linear easing makes the ring grow evenly: after 3000 of the 6000 ms, progress is 0.5. With
    // the native driver off, the value is updated in JavaScript, which also allows it to drive
    // properties that the native driver doesn't support.
    const timing = { toValue: 1, duration: ROUND_MS, easing: Easing.linear, useNativeDriver: false };
    const filling = Animated.timing(progress, timing);
    filling.start();
    // Ends the animation when the page is left before the six seconds are over.
    return () => filling.stop();
  }, [progress]);
  return <CircleProgress isDot progress={progress} size={72} strokeWidth={6} strokeColor={LILAC} />;
}

/** All remaining widgets besides buttons, inputs and users. */
export function Pieces(): ReactNode {
  // Does two jobs: its presence makes the bubble visible, and its coordinates are passed on as the
  // place of the long press. Closing sets it back to undefined, so there is no separate flag to
  // keep in step.
  const [touch, setTouch] = useState<{ pageX: number; pageY: number }>();
  // The outer Pressable gets presses that no inner control takes, and broadcasts CLOSE_POP_OVER
  // for them. It needs flex: 1 to fill the page, or presses below it would not be heard.
  return (
    <Pressable style={{ flex: 1 }} onPress={() => ke.send('CLOSE_POP_OVER')}>
      <Samples>
        <Sample name="CSwiper">
          <Carousel
            dataList={PAGES}
            showsPagination
            height={96}
            renderItem={({ colour }) => <View style={{ flex: 1, borderRadius: 12, backgroundColor: colour }} />}
          />
        </Sample>
        <Sample name="What happens now: LIVE, SoundDisc, JoinPill">
          <View style={[row, { gap: 8, padding: 5, borderRadius: 20, ...gradient(LIVE) }]}>
            <SoundDisc size={56} />
            <Text>Late Night Radio</Text>
            <JoinPill title="Join" />
          </View>
        </Sample>
        <Sample name="CWallet: plain, that can be filled, as pills">
          <Balances isDark />
          <Balances isDark needOperation />
          <View style={{ backgroundColor: '#8E8BF2', borderRadius: 12, padding: 12 }}>
            <Balances StyleType="002" />
          </View>
        </Sample>
        <Sample name="CircleProgress, CIconCircle">
          <View style={{ flexDirection: 'row', gap: 24 }}>
            <Ring />
            <RoundPicture source="common_girl" size={72} strokeWitdh={3} strokeColor={SOFT_GRADIENT[1]} />
          </View>
        </Sample>
        <Sample name="CCacheImage, CacheImage: loaded, loading, gone">
          <View style={{ flexDirection: 'row', gap: 12 }}>
            <ThumbnailImage source={HEAD} scene={ENUM_IMG_SCENE.DEFAULT} style={BOX} />
            <CacheImage source={{ uri: HEAD }} style={BOX} />
            <CacheImage source={{ uri: 'custom/none.png' }} showLoading style={BOX} />
          </View>
        </Sample>
        <Sample name="CRow, Column: one share beside two">
          <Row height={48}>
            <Column span={1} center style={{ backgroundColor: '#EEEBFF' }}>
              <Text>1</Text>
            </Column>
            <Column span={2} center style={{ backgroundColor: '#E3C4FF' }}>
              <Text>2</Text>
            </Column>
          </Row>
        </Sample>
        <Sample name="CPopover">
          <Pressable role="button" onLongPress={({ nativeEvent }) => setTouch(nativeEvent)}>
            <Text style={['fs_32', { color: BLUE }]}>Press long</Text>
          </Pressable>
        </Sample>
        <Sample name="TextTicker, RenderHTML">
          <TextTicker style={{ width: 200 }}>{LONG}</TextTicker>
          <RnRenderHtml.RenderHTML contentWidth={300} source={{ html: HTML }} />
        </Sample>
      </Samples>
      <PopoverBubble
        visible={!!touch}
        nativeEvent={touch}
        close={() => setTouch(undefined)}
        content={<Text style={['fs_28', 'c_#ffffff', 'com_center']}>Copy</Text>}
      />
    </Pressable>
  );
}
