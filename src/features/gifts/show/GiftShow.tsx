import { type ReactNode, type Ref, useEffect, useImperativeHandle, useState } from 'react';
import { AppState } from 'react-native';
import { useData, View } from '../../../framework/rx';
import { du } from '../../../ui';
import { fill } from '../../../ui/layout';
import { countOf, type GiftSummary } from '../summary';
import { GiftAnimation } from './GiftAnimation';
import { GiftQueue } from './GiftQueue';
import { HintBar } from './HintBar';

interface GiftShowHandle {
  showPagPlay(gift: GiftSummary): void;
  closePaglay(): void;
}

/** Plays the expensive gifts given in a room, above it. */
export function GiftShow({ ref }: { ref?: Ref<GiftShowHandle> }): ReactNode {
  const [queue] = useState(() => new GiftQueue());
  useEffect(() => () => queue.destroy(), [queue]);
  useImperativeHandle(ref, () => ({
    showPagPlay(gift) {
      // In the background no animation ends, so that an hour's gifts would all be played after the return.
      if (AppState.currentState === 'active') queue.add(gift);
    },
    closePaglay: () => queue.clear(),
  }));
  useData(queue);
  const { playing } = queue.data;
  if (!playing) return null;
  const { gift, receiver } = playing;
  const count = countOf(gift);
  // A busy phone may not draw the pause between two plays; the next one needs a new animation, as the last has ended.
  return (
    <View key={queue.turn} style={LAYER}>
      <GiftAnimation
        currentGiftItem={gift}
        currentVisitorItem={receiver}
        giftPlayCount={count}
        avatarPlayCount={count}
        showPagAnimal
        autoClose
        close={() => queue.end()}
      />
      <HintBar gift={gift} receivers={[receiver]} top={du(285)} />
    </View>
  );
}

const LAYER = {
  ...fill,
  zIndex: 10_000,
  pointerEvents: 'none',
} as const;
