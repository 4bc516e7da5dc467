import { type ReactNode, useState } from 'react';
import type { ke } from '../../../framework';
import { Text, useData, View } from '../../../framework/rx';
import { BackButton, ButtonShell, createEmitter, du, HelpIcon } from '../../../ui';
import { LightStatusBar } from '../../../ui/device/LightStatusBar';

type TopNavOper = ke.Emitter<{ selectTapIndex: number }>;

interface TabsProps {
  tapBtnArr?: readonly string[];
  headerTapOperCtrl: TopNavOper;
  onPressFunction?: (index: number) => void;
}
interface TopBarProps extends Omit<TabsProps, 'headerTapOperCtrl'> {
  initIndex?: number;
  /** Set by callers that change the highlighted tab themselves, after a swipe. */
  headerTapOperCtrl?: TopNavOper;
  /** Replaces the tabs. */
  centerChildren?: ReactNode;
  onPress_GoBack?: () => void;
  onPress_Help?: () => void;
}

/** The back button, a few tabs as text, and the help button. */
export function TopBar({ initIndex = 0, headerTapOperCtrl, centerChildren, ...props }: TopBarProps): ReactNode {
  const [own] = useState(() => headerTapOperCtrl ?? createEmitter({ selectTapIndex: initIndex }));
  return (
    <View style="CTopNav_Root">
      <LightStatusBar />
      <BackButton onPress={props.onPress_GoBack} />
      {centerChildren ?? <TopTabs {...props} headerTapOperCtrl={own} />}
      <HelpIcon size={du(38)} style="CTopNav_Help" onPress={props.onPress_Help} />
    </View>
  );
}

export const TopTabs = ({ tapBtnArr = [], ...props }: TabsProps): ReactNode => (
  <View role="tablist" style="CTopNav_Center">
    {tapBtnArr.map((title, index) => (
      <TopTab key={title} {...props} index={index} btnTitle={title} />
    ))}
  </View>
);

interface TabProps extends Omit<TabsProps, 'tapBtnArr'> {
  index: number;
  btnTitle: string;
}
export function TopTab({ index, btnTitle, headerTapOperCtrl, onPressFunction }: TabProps): ReactNode {
  useData(headerTapOperCtrl, ['selectTapIndex']);
  const isOn = headerTapOperCtrl.data.selectTapIndex === index;
  return (
    <ButtonShell
      role="tab"
      aria-selected={isOn}
      style="CTopNav_TapBtn"
      onPress={() => {
        headerTapOperCtrl.setData({ selectTapIndex: index });
        onPressFunction?.(index);
      }}
    >
      <Text numberOfLines={2} style={['CTopNav_TapBtnText', isOn && 'CTopNav_TapBtnText_Select']}>
        {btnTitle}
      </Text>
      {isOn && <View style="CTopNav_TapBtn_Line" />}
    </ButtonShell>
  );
}
