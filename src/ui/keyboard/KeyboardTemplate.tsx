import { type ComponentType, type ReactNode, useEffect } from 'react';
import { Keyboard, Pressable, StyleSheet } from 'react-native';
import { LABELS } from '../../data/lang/labels';
import { G, type ke } from '../../framework';
import { useData, View } from '../../framework/rx';
import { heightOf } from '../inputPanel/keyboardSpace';
import type { TextFieldData } from '../inputs/TextField';

export interface KeyboardData extends TextFieldData {
  /** The phone's keyboard is open. */
  kbShown: boolean;
  /** The sticker panel is open instead. */
  panelShown: boolean;
  kbHeight: number;
  placeholder: string;
}
export type KeyboardCtrl = ke.Emitter<KeyboardData>;

interface KeyboardTemplateProps {
  ctrl: KeyboardCtrl;
  InputComp: ComponentType<{ ctrl: KeyboardCtrl }>;
  PanelComp: ComponentType<{ ctrl: KeyboardCtrl }>;
  kbHeightOffset?: number;
}

const USUAL_HEIGHT = 320;
/** The previous screen may change the keyboard mode while it closes. */
const SETTLED_MS = 1000;
const keepLayout = () => G.NativeUtil.inputResize(1);

/** An input at the bottom of the screen that stays above the keyboard, or above a panel of the same height. */
export function KeyboardTemplate({ ctrl, InputComp, PanelComp, kbHeightOffset = 0 }: KeyboardTemplateProps): ReactNode {
  useEffect(keepLayout);
  useEffect(() => {
    const timer = setTimeout(keepLayout, SETTLED_MS);
    const shown = Keyboard.addListener('keyboardDidShow', (keyboard) =>
      ctrl.setData({ panelShown: false, kbShown: true, kbHeight: heightOf(keyboard) + kbHeightOffset }),
    );
    const hidden = Keyboard.addListener('keyboardDidHide', () => ctrl.setData({ kbShown: false }));
    return () => {
      clearTimeout(timer);
      shown.remove();
      hidden.remove();
    };
  }, [ctrl, kbHeightOffset]);
  return (
    <View style={[StyleSheet.absoluteFill as object, { pointerEvents: 'box-none' }]}>
      <View style={{ flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' }}>
        <EmptyArea ctrl={ctrl} />
        <InputComp ctrl={ctrl} />
      </View>
      <PanelContainer ctrl={ctrl}>
        <PanelComp ctrl={ctrl} />
      </PanelContainer>
    </View>
  );
}

function useIsOpen(ctrl: KeyboardCtrl): boolean {
  useData(ctrl, ['kbShown', 'panelShown']);
  return !!ctrl.data.kbShown || !!ctrl.data.panelShown;
}

/** A press outside the input closes the keyboard or panel. */
export function EmptyArea({ ctrl }: { ctrl: KeyboardCtrl }): ReactNode {
  if (!useIsOpen(ctrl)) return null;
  const close = () => {
    ctrl.setData({ kbShown: false, panelShown: false });
    Keyboard.dismiss();
  };
  return <Pressable role="button" aria-label={LABELS.close} style={StyleSheet.absoluteFill} onPress={close} />;
}

export function PanelContainer({ ctrl, children }: { ctrl: KeyboardCtrl; children: ReactNode }): ReactNode {
  const isOpen = useIsOpen(ctrl);
  useData(ctrl, ['kbHeight']);
  return isOpen && <View style={{ width: '100%', height: ctrl.data.kbHeight || USUAL_HEIGHT }}>{children}</View>;
}
