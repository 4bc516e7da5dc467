import { type ReactNode, useEffect } from 'react';
import { G, ke } from '../../../framework';
import { Image, ImageBackground, onBackPress, ScrollView, Text, View } from '../../../framework/rx';
import { Button, CSTYLE, du, Icon, Loop, RnRenderHtml } from '../../../ui';
import { fill, liftedText } from '../../../ui/layout';
import { useCountdown } from '../../../ui/useCountdown';
import { BOTTOM, Card, type Notice, PictureCard, ROUND, TITLE } from './Card';

interface WithImageProps extends Notice {
  title?: string;
  /** One rule per line. */
  content?: string;
  icon?: string;
  btnTitle?: string;
}

/** A list of rules below a picture. */
export function ModalWithImage({ title, content, icon, btnTitle, ...notice }: WithImageProps): ReactNode {
  const lines = (content ?? G.LANG.submit_circle_success_apply_tips).split('\n').filter((line) => line.trim());
  return (
    <PictureCard {...notice} title={title ?? G.LANG.submit_success}>
      <View style={[BOTTOM, { alignItems: 'stretch', gap: du(20) }]}>
        {lines.map((line) => (
          <View key={line} style={{ flexDirection: 'row', gap: du(12) }}>
            <Image source={icon ?? 'icon_reward_candy'} style={{ width: 12, height: 12, marginTop: 4 }} />
            <Text style={[CSTYLE.FS_28, CSTYLE.C_222, { flex: 1, lineHeight: du(42) }]}>{line}</Text>
          </View>
        ))}
        <Button
          look="answer"
          title={btnTitle ?? G.LANG.know}
          style={{ height: 38, marginTop: du(24) }}
          onPress={notice.onClose}
        />
      </View>
    </PictureCard>
  );
}

const READING_S = 5;

/** Rules that must be read: the button is enabled after a delay. */
export function CircleInstructionsModal({ visible, onClose, des = '' }: Notice & { des?: string }): ReactNode {
  const left = useCountdown(READING_S);
  return (
    <Card visible={visible} width={642} label={G.LANG.circle_instruction}>
      <ImageBackground source="modal_common" resizeMode="cover" style={{ width: '100%' }} imageStyle={ROUND}>
        <View style={BOTTOM}>
          <Text style={[CSTYLE.FS_36, ...TITLE]}>{G.LANG.circle_instruction}</Text>
          <ScrollView style={{ maxHeight: du(800), marginVertical: du(28) }}>
            <RnRenderHtml.RenderHTML contentWidth={du(540)} source={{ html: des }} />
          </ScrollView>
          <Button
            look="answer"
            title={left ? `${G.LANG.i_know} (${left}s)` : G.LANG.i_know}
            disabled={left > 0}
            onPress={onClose}
          />
        </View>
      </ImageBackground>
    </Card>
  );
}

const GUIDE_MS = 3000;
const SWIPE_MS = 1200;
const WAY = du(220);
const SWIPING = [
  { opacity: 0, translateY: WAY },
  { at: 0.15, opacity: 1, translateY: WAY },
  { at: 0.75, opacity: 1, translateY: 0 },
  { opacity: 0, translateY: 0 },
];

/**
 * Briefly explains how to swipe to the next video. Touches reach the videos below, so that the first swipe counts, and their
 * page then closes this.
 */
export function VideoSwipeModal({ visible, close }: { visible?: boolean; close?: () => void }): ReactNode {
  useEffect(() => {
    if (!visible || !close) return;
    const timer = ke.setTimeout(close, GUIDE_MS);
    const stopBack = onBackPress(() => {
      close();
      return true;
    });
    return () => {
      ke.clearTimeout(timer);
      stopBack();
    };
  }, [visible, close]);
  if (!visible) return null;
  return (
    <View role="status" style={[fill, SWIPE]}>
      <Loop poses={SWIPING} ms={SWIPE_MS}>
        <Icon source="guide_swipe_up" size={du(140)} color="#FFF" />
      </Loop>
      <Text style={[CSTYLE.WHITE, CSTYLE.FS_32, liftedText, { marginTop: WAY }]}>{G.LANG.post_video_slide_up}</Text>
    </View>
  );
}
const SWIPE = {
  pointerEvents: 'none',
  backgroundColor: 'rgba(0,0,0,0.4)',
  alignItems: 'center',
  justifyContent: 'center',
  // Above the words about the video, which a small phone has in its middle.
  paddingBottom: du(240),
} as const;
