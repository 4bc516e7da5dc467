import { type ReactNode, useEffect } from 'react';
import { G, ke } from '../../../framework';
import { Image, useOverlay, View } from '../../../framework/rx';
import { AnimationAdapter, du, ThumbnailImage } from '../../../ui';
import { centred, fill } from '../../../ui/layout';
import { artworkOf, isAnimated, sizeOf } from '../artwork';
import { type GiftSummary, isFrame, type Receiver } from '../summary';

const STILL_MS = 3000;
const UNREADABLE_MS = 2000;
const HEAD_SHARE = 0.53;

interface WornFrameProps {
  gift: GiftSummary;
  receiver?: Receiver & { imageUrl?: string };
  size: number;
  repeatCount?: number;
  onEnd?: () => void;
}
/** An avatar frame around the receiver's avatar. */
export function WornFrame({ gift, receiver, size, repeatCount = -1, onEnd }: WornFrameProps): ReactNode {
  const whole = { width: size, height: size };
  const head = size * HEAD_SHARE;
  const face = G.ImagePathUtil.getRealImagePath(receiver?.headImage ?? receiver?.imageUrl);
  return (
    <View style={{ ...whole, ...centred }}>
      <ThumbnailImage source={face} resizeMode="cover" style={{ width: head, height: head, borderRadius: head / 2 }} />
      <View style={{ ...whole, position: 'absolute' }}>
        {isAnimated(gift) ? (
          <AnimationAdapter
            source={artworkOf(gift, 'pag')}
            repeatCount={repeatCount}
            imageSequences={gift.imageSequences ?? 1}
            style={whole}
            onEnd={onEnd}
            onParseError={() => onEnd && ke.setTimeout(onEnd, UNREADABLE_MS)}
          />
        ) : (
          <Image source={artworkOf(gift, 'png')} style={whole} />
        )}
      </View>
    </View>
  );
}

interface GiftAnimationProps {
  currentGiftItem: GiftSummary;
  currentVisitorItem?: Receiver;
  giftPlayCount?: number | string;
  /** -1 repeats forever. */
  avatarPlayCount?: number | string;
  /** False shows only avatar frames. */
  showPagAnimal?: boolean;
  /** Closes a frame without animation after a while. */
  autoClose?: boolean;
  close?: () => void;
}

/** Plays a gift in full screen, or shows a wearable item; touches reach the content below. */
export function GiftAnimation({
  currentGiftItem: gift,
  currentVisitorItem: receiver,
  giftPlayCount = 1,
  avatarPlayCount = -1,
  showPagAnimal,
  autoClose,
  close = () => {},
}: GiftAnimationProps): ReactNode {
  useOverlay();
  const leavesByItself = !!autoClose && isFrame(gift) && !isAnimated(gift);
  // biome-ignore lint/correctness/useExhaustiveDependencies: rendering again must not restart the timer.
  useEffect(() => {
    if (!leavesByItself) return;
    const timer = ke.setTimeout(close, STILL_MS);
    return () => ke.clearTimeout(timer);
  }, [leavesByItself]);
  return (
    <View style={LAYER}>
      {isFrame(gift) ? (
        <WornFrame
          gift={gift}
          receiver={receiver}
          size={du(370)}
          repeatCount={Number.parseInt(String(avatarPlayCount), 10)}
          onEnd={close}
        />
      ) : (
        showPagAnimal && (
          <AnimationAdapter
            source={artworkOf(gift, 'pag')}
            usePagImageView={false}
            repeatCount={Number.parseInt(String(giftPlayCount), 10)}
            style={{ ...sizeOf(gift), marginTop: du(60) }}
            onEnd={close}
            onParseError={close}
          />
        )
      )}
    </View>
  );
}

const LAYER = {
  ...fill,
  ...centred,
  pointerEvents: 'none',
} as const;
