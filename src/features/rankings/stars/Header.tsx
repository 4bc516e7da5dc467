/*
 * Draws the coloured ground and the top bar of the star rankings. The ground and the tabs read the
 * chosen ranking (tapIndex) and period (typeIndex) from one shared emitter and name in useData the
 * fields whose change must redraw them. A press on a tab isn't written to the emitter here: it
 * goes up through an optional callback, and the new choice comes back once the owner has called
 * setData.
 */
import type { ReactNode } from 'react';
import { G } from '../../../framework';
import { Image, Text, useData, View } from '../../../framework/rx';
import { BackButton, ButtonShell, du, Icon } from '../../../ui';
import { LightStatusBar } from '../../../ui/device/LightStatusBar';
import { GAME, HALL, NOW, type StarProps, shownStars, starOf, YESTERDAY } from './stars';

export function StarGround({ rankingOperCtrl }: StarProps): ReactNode {
  // tapIndex is listed although it isn't named below: starOf reads it from the emitter, and
  // without it the ground would keep the picture and colour of the previous ranking.
  useData(rankingOperCtrl, ['tapIndex', 'typeIndex']);
  const { ground, hallGround, colour } = starOf(rankingOperCtrl);
  // Today and yesterday share one picture, while the hall can have its own. The colour doesn't
  // depend on the period and fills the part of the page below the picture.
  const source = rankingOperCtrl.data.typeIndex === HALL ? hallGround : ground;
  return (
    <View style={{ position: 'absolute', width: '100%', height: '100%', backgroundColor: colour }}>
      <Image source={source} resizeMode="cover" style="RankList-BackgroundImage" />
    </View>
  );
}

interface ChoiceProps extends StarProps {
  onPress_TapBtn?: (star: number) => void;
  onPress_TypeBtn?: (period: number) => void;
}
/**
 * Keeps the press on the description icon for itself and hands the remaining props to StarChoice
 * unchanged.
 */
export const StarHeader = ({
  onPress_NavigationIcon,
  ...choice
}: ChoiceProps & { onPress_NavigationIcon?: () => void }): ReactNode => (
  <View style="RankListHeader-Contain">
    <LightStatusBar />
    <BackButton />
    <StarChoice {...choice} />
    <ButtonShell
      aria-label={G.LANG.gift_star_description_1}
      style="RankListHeader-Btn-Illustrate"
      onPress={onPress_NavigationIcon}
    >
      <Icon source="common_direction" size={du(40)} color="#FFF" />
    </ButtonShell>
  </View>
);

/**
 * The position in shownStars is passed on as tapIndex and later looked up in STARS by starOf. That
 * works because shownStars returns STARS or its beginning; leaving out an entry from the middle
 * would shift the tabs after it.
 */
export function StarChoice(props: ChoiceProps): ReactNode {
  const { rankingOperCtrl, onPress_TapBtn, onPress_TypeBtn } = props;
  // tapIndex matters here for the label of the third period. The chosen period is left out, as
  // each PeriodTab listens for it.
  useData(rankingOperCtrl, ['tapIndex']);
  const { gift_star_now, gift_star_yesterday, hall_of_fame, gift_star_description_7 } = G.LANG;
  const isGame = rankingOperCtrl.data.tapIndex === GAME;
  // Must keep the order of NOW, YESTERDAY and HALL, as the tabs take their label by that number:
  // periods[2] is hall_of_fame for games and gift_star_description_7 for the others.
  const periods = [gift_star_now, gift_star_yesterday, isGame ? hall_of_fame : gift_star_description_7];
  return (
    <View style="CRankListHeaderCenter_View">
      <View role="tablist" style="CRankListHeaderCenter_View_Tap">
        {shownStars().map(({ title }, tapIndex) => (
          <StarTab
            key={title}
            rankingOperCtrl={rankingOperCtrl}
            tapIndex={tapIndex}
            btnTitle={G.LANG[title]}
            onPressFunction={onPress_TapBtn}
          />
        ))}
      </View>
      <View role="tablist" style="CRankListHeaderCenter_View_Type">
        {[NOW, YESTERDAY, HALL].map((typeIndex) => (
          <PeriodTab
            key={typeIndex}
            rankingOperCtrl={rankingOperCtrl}
            typeIndex={typeIndex}
            btnTitle={periods[typeIndex]}
            onPressFunction={onPress_TypeBtn}
          />
        ))}
      </View>
    </View>
  );
}

interface ButtonProps extends StarProps {
  btnTitle?: string;
  onPressFunction?: (index: number) => void;
}
export function StarTab(props: ButtonProps & { tapIndex: number }): ReactNode {
  const { rankingOperCtrl, btnTitle, tapIndex, onPressFunction } = props;
  useData(rankingOperCtrl, ['tapIndex']);
  // Compares positions, not titles, so exactly the tab with the emitter's number gets the larger
  // text and the mark.
  const isChosen = tapIndex === rankingOperCtrl.data.tapIndex;
  return (
    <ButtonShell
      role="tab"
      aria-selected={isChosen}
      style={{ flexShrink: 1 }}
      onPress={() => onPressFunction?.(tapIndex)}
    >
      <Text numberOfLines={2} style={isChosen ? CHOSEN : OTHER}>
        {btnTitle}
      </Text>
      {isChosen && <View style={MARK} />}
    </ButtonShell>
  );
}

export function PeriodTab(props: ButtonProps & { typeIndex: number }): ReactNode {
  const { rankingOperCtrl, btnTitle, typeIndex, onPressFunction } = props;
  // Listens to the ranking too, as ink and paleText come from it: a chosen period has ink on
  // white, the others paleText on the dark strip.
  useData(rankingOperCtrl, ['tapIndex', 'typeIndex']);
  const isChosen = typeIndex === rankingOperCtrl.data.typeIndex;
  const { ink, paleText } = starOf(rankingOperCtrl);
  return (
    <ButtonShell
      role="tab"
      aria-selected={isChosen}
      style={[PERIOD, isChosen && { backgroundColor: '#FFF' }]}
      onPress={() => onPressFunction?.(typeIndex)}
    >
      <Text numberOfLines={1} style={{ color: isChosen ? ink : paleText, fontWeight: isChosen ? '600' : '500' }}>
        {btnTitle}
      </Text>
    </ButtonShell>
  );
}

const CHOSEN = { color: '#FFF', fontSize: du(34), fontWeight: '600', textAlign: 'center' } as const;
const OTHER = { color: 'rgba(255,255,255,0.8)', fontSize: du(28), textAlign: 'center' } as const;
/** Tells the titles apart, which stand close together. */
const MARK = {
  position: 'absolute',
  alignSelf: 'center',
  bottom: -du(12),
  width: du(40),
  height: du(6),
  borderRadius: du(3),
  backgroundColor: '#FFF',
} as const;
/**
 * The radius is half the height (29 of 58), which makes the ends round. The minimum width keeps
 * short labels from giving narrow tabs.
 */
const PERIOD = {
  minWidth: du(174),
  height: du(58),
  paddingHorizontal: du(20),
  borderRadius: du(29),
  alignItems: 'center',
  justifyContent: 'center',
} as const;
