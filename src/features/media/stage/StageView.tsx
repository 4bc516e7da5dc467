/*
 * Lays pages side by side under one gesture detector and renders only the current page and its
 * direct neighbours. The shared values in stage place them: an animated style derives each page's
 * offset from its index, so a drag moves the row without a React render. Only the centred page
 * also takes on the picture's scale, place and pull.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { GestureDetector } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { centred } from '../../../ui/layout';
import { followed, initialPlace, SHRINKS_BY, type Size } from './geometry';
import { SCREEN } from './screen';
import { PAGE_STEP, type StagePage } from './useMotion';
import type { Stage } from './useStage';

/** How many pages beside the visible one are rendered. */
const AHEAD = 1;

interface StageViewProps {
  stage: Stage;
  pages: readonly StagePage[];
  /** The visible page, or the next one during a change. */
  current: number;
  renderPage: (index: number) => ReactNode;
}

/** A row of pages as wide as the screen. */
export const StageView = ({ stage, pages, current, renderPage }: StageViewProps): ReactNode => (
  <GestureDetector gesture={stage.gesture}>
    <View style={StyleSheet.absoluteFill} collapsable={false}>
      {pages.map(
        ({ picture }, index) =>
          Math.abs(index - current) <= AHEAD && (
            // biome-ignore lint/suspicious/noArrayIndexKey: pages are identified by position.
            <Page key={index} index={index} count={pages.length} picture={picture} stage={stage}>
              {renderPage(index)}
            </Page>
          ),
      )}
    </View>
  </GestureDetector>
);

interface PageProps {
  index: number;
  count: number;
  picture?: Size;
  stage: Stage;
  children: ReactNode;
}
function Page({ index, count, picture, stage, children }: PageProps): ReactNode {
  const { page, away, scale, x, y, pullX, pullY } = stage;
  // Without a picture the size is zero, so reach gives 0 and the page rests in the centre.
  const rest = initialPlace(picture ?? { width: 0, height: 0 }, SCREEN);
  const style = useAnimatedStyle(() => {
    // With page 1 centred and away at -100, page 2 stands at PAGE_STEP - 100. On the last page the
    // same drag counts only a third.
    const side = (index - page.value) * PAGE_STEP + followed(page.value, count, away.value);
    // A neighbour waits at its initial place. When a turn ends, the same place is put into the
    // shared values, so the picture doesn't jump as its page becomes the centred one.
    if (index !== page.value) return { transform: [{ translateX: side }, { translateY: rest.y }, { scale: 1 }] };
    return {
      transform: [
        { translateX: side + x.value + pullX.value },
        { translateY: y.value + pullY.value },
        { scale: scale.value * (1 - pullY.value * SHRINKS_BY) },
      ],
    };
  });
  return <Animated.View style={[StyleSheet.absoluteFill, centred, style]}>{children}</Animated.View>;
}
