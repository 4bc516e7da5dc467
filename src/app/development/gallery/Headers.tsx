/*
 * Draws the page headers with fixed titles and with handlers that do nothing, so that trying them
 * never leaves the gallery. Two of the headers change with the scroll position of the page below
 * them. OverPage stands in for that page: it feeds them a fixed position, once for the top and
 * once for a scrolled page.
 */
import { type ReactNode, useState } from 'react';
import { Animated } from 'react-native';
import { ke } from '../../../framework';
import { Text, View } from '../../../framework/rx';
import {
  NavHeader,
  PageHeader,
  PersonHeader,
  SearchHeader,
  SlotHeader,
  TeenHeader,
  TitleHeader,
  WhitePageHeader,
} from '../../../ui';
import { LILAC_BACKGROUND } from '../../../ui/colours';
import { Sample, Samples } from './Sample';

/**
 * Keeps the gallery in place when a header's back, close or more button is pressed.
 */
const stay = () => {};
/** These fill the width of the screen. */
const OVER_PICTURE = { height: 96, marginHorizontal: -32, backgroundColor: '#8E8BF2', overflow: 'hidden' } as const;
/** Scroll positions to show: the top, and one at which the header is fully visible. */
const PLACES = [
  { opacity: 0, scrolled: 0 },
  { opacity: 1, scrolled: 200 },
];

/**
 * The two headers take their position in different forms: TitleHeader from an emitter's aniValue,
 * PersonHeader from an animated scroll offset. Both get values of the same place. The margin of
 * -32 in OVER_PICTURE cancels the 16 of padding from Samples plus the 16 from Sample, so those two
 * paddings and this margin must change together.
 */
function OverPage({ opacity, scrolled }: (typeof PLACES)[number]): ReactNode {
  // The initialiser runs once per mount, so the header keeps one emitter across renders. The value
  // is set before the header first gets the emitter.
  const [ctrl] = useState(() => {
    const made = new ke.Emitter<{ aniValue: number }>();
    made.setData({ aniValue: opacity });
    return made;
  });
  // Starts at the given offset and is never animated here, so the header stays in that state.
  const [offset] = useState(() => new Animated.Value(scrolled));
  return (
    <>
      <View style={OVER_PICTURE}>
        <TitleHeader operCtrl={ctrl} title="CTitleHeader" onPress_more={stay} />
      </View>
      <View style={OVER_PICTURE}>
        <PersonHeader scrollTrans={offset} title="CTitleHeader_New" isMine onPress_more={stay} />
      </View>
    </>
  );
}

export const Headers = (): ReactNode => (
  <Samples>
    <Sample name="NavHeader">
      <NavHeader navigation={{ goBack: stay }} center="Title" right={<Text>Save</Text>} />
      <NavHeader navigation={{ goBack: stay }} left={false} center="No way back" />
    </Sample>
    <Sample name="CPageHaeder_001, _002">
      <PageHeader navTitle="Title" />
      <WhitePageHeader navTitle="On white" />
    </Sample>
    <Sample name="CPageHaeder_003: light, dark, of a drawer">
      <SlotHeader center="Title" right="Done" onpress_LeftGoBack={stay} />
      <SlotHeader center="Title" darkTheme bgColor="#3C3A78" titleStyle="c_#ffffff" onpress_LeftGoBack={stay} />
      <SlotHeader center="Title" isDrawer bgColor={LILAC_BACKGROUND} close={stay} />
    </Sample>
    <Sample name="CPageHaeder_CTegsSelect">
      <TeenHeader />
    </Sample>
    <Sample name="SearchHeader">
      <SearchHeader placeholder="Search" />
    </Sample>
    <Sample name="Over a page that hasn't scrolled, and that has">
      {PLACES.map((place) => (
        <OverPage key={place.opacity} {...place} />
      ))}
    </Sample>
  </Samples>
);
