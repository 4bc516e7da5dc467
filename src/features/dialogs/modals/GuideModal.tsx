import { type ReactNode, useEffect } from 'react';
import { Pressable, StyleSheet } from 'react-native';
import { G } from '../../../framework';
import { Image, LinearGradient, onBackPress, Text, View } from '../../../framework/rx';
import { CSTYLE, du, getStatusBarHeight } from '../../../ui';
import { LILAC, VIOLET } from '../../../ui/colours';
import { DialogShell } from '../../../ui/dialogs/shells';
import { Cross } from '../Cross';
import type { Notice } from './Card';

interface GuideProps extends Notice {
  /** 0 a picture, 1 the hint about circles, 2 the hint about voice recordings. */
  type?: number;
  imgUrl?: string;
  /** What the picture says, for screen readers. */
  name?: string;
  onClick?: () => void;
}

const Picture = ({ imgUrl, name, onClick, onClose }: GuideProps): ReactNode => (
  <DialogShell bgColor="transparent" label={G.LANG.tips} subStyle={{ width: du(650) }}>
    <Pressable accessibilityRole="button" accessibilityLabel={name} onPress={onClick}>
      <Image source={imgUrl} resizeMode="contain" style={{ width: du(650), height: du(800), borderRadius: du(28) }} />
    </Pressable>
    <View style={{ position: 'absolute', top: du(-70), right: 0 }}>
      <Cross color="white" size={24} onPress={onClose} />
    </View>
  </DialogShell>
);

const CircleTip = ({ onClick }: GuideProps): ReactNode => (
  <Pressable accessibilityRole="button" style={[StyleSheet.absoluteFill, DARK]} onPress={onClick}>
    <Image source="circle_tip" style={{ ...CORNER, top: getStatusBarHeight(), width: 75, height: 120 }} />
    <Text style={[CSTYLE.WHITE, { ...CORNER, top: getStatusBarHeight() + 125, fontSize: 16, fontWeight: 'bold' }]}>
      {G.LANG.circle_guide_tip}
    </Text>
  </Pressable>
);

const VoiceTip = ({ onClick }: GuideProps): ReactNode => (
  <Pressable accessibilityRole="button" style={StyleSheet.absoluteFill} onPress={onClick}>
    <View style={{ position: 'absolute', bottom: du(90), left: du(150) }}>
      <LinearGradient colors={[LILAC, VIOLET]} angle={180} style={BUBBLE}>
        <Text style={[CSTYLE.WHITE, CSTYLE.FS_28]}>{G.LANG.audio_guide_tips}</Text>
      </LinearGradient>
      <View style={POINTER} />
    </View>
  </Pressable>
);

const KINDS = [Picture, CircleTip, VoiceTip];

/** A hint about something new, over the whole screen. */
export function GuideModal(props: GuideProps): ReactNode {
  const { visible, type = 0, onClose } = props;
  useEffect(() => {
    if (!visible) return;
    return onBackPress(() => {
      onClose();
      return true;
    });
  }, [visible, onClose]);
  const Kind = KINDS[type];
  return visible && Kind ? <Kind {...props} /> : null;
}
const DARK = { backgroundColor: 'rgba(0,0,0,0.65)' };
const CORNER = { position: 'absolute', right: 30 } as const;
const BUBBLE = {
  width: du(360),
  height: du(90),
  borderRadius: 12,
  alignItems: 'center',
  justifyContent: 'center',
} as const;
const POINTER = {
  marginLeft: du(80),
  width: 0,
  height: 0,
  borderLeftWidth: 5,
  borderRightWidth: 5,
  borderTopWidth: 8,
  borderLeftColor: 'transparent',
  borderRightColor: 'transparent',
  borderTopColor: VIOLET,
} as const;
