import type { ReactNode } from 'react';
import { G } from '../../framework';
import { type StyleInput, Text, TouchableOpacity, View } from '../../framework/rx';
import { BackButton } from '../buttons/icons';
import { GREY_800 } from '../colours';
import { du } from '../design';
import { getStatusBarHeight } from '../device/insets';
import { LightStatusBar } from '../device/LightStatusBar';
import { BAR, BAR_GROUND, BAR_TITLE } from './bar';

interface SlotProps {
  /** Undefined shows the back button, false leaves the space empty. */
  left?: ReactNode;
  center?: ReactNode;
  right?: ReactNode;
  sideWidth?: number;
  /** The width of what stands on the right, if the title isn't a text: the title keeps to the middle as far as it fits. */
  rightWidth?: number;
  /** Makes both sides as wide as a standard button. */
  defalutLeftSideWidth?: boolean;
  titleStyle?: StyleInput;
  bgColor?: string;
}

interface SlotsProps extends SlotProps {
  backColor: string;
  leave?: () => void;
  /** Padding around the left and right content. */
  leftSpace: number;
  rightSpace: number;
  centerStyle?: StyleInput;
  /** Makes the right side only as wide as its content. */
  isRightTight?: boolean;
}

const WIDE_SIDE = 80;
/** Both sides share what the title leaves, which keeps it in the middle of the page. */
const HALF = { flexGrow: 1, flexBasis: 0 } as const;
/** Keeps buttons away from the edge of the page. */
const EDGE = 8;
const FROM_EDGE = { marginRight: EDGE } as const;
const TO_EDGE = { alignItems: 'flex-end' } as const;
const Empty = (): ReactNode => <View style={{ width: du(56), height: '100%' }} />;
const Content = ({ children, style }: { children: ReactNode; style?: StyleInput }): ReactNode =>
  typeof children === 'string' ? (
    <Text numberOfLines={1} style={style}>
      {children}
    </Text>
  ) : (
    children
  );

function Slots(props: SlotsProps): ReactNode {
  const { left = true, center, right, rightWidth, leave, leftSpace } = props;
  // Large text needs more space, which the title gives up.
  const side = { minWidth: props.defalutLeftSideWidth ? WIDE_SIDE : props.sideWidth };
  const isTitle = typeof center === 'string' || rightWidth !== undefined;
  const hasRight = right !== undefined && right !== false;
  const rightPlace = { paddingHorizontal: props.isRightTight ? 0 : props.rightSpace };
  return (
    <>
      <View style={[side, isTitle && HALF]}>
        {left === true && <BackButton icoColor={props.backColor} onPress={leave} />}
        {left === false && <Empty />}
        {typeof left !== 'boolean' && (
          <TouchableOpacity role="button" style={{ paddingHorizontal: leftSpace }} onPress={leave}>
            <Content>{left}</Content>
          </TouchableOpacity>
        )}
      </View>
      <View role="heading" style={['flex_center', isTitle ? { flexShrink: 1 } : { flex: 1 }, props.centerStyle]}>
        <Content style={props.titleStyle}>{center}</Content>
      </View>
      <View
        style={[TO_EDGE, !props.isRightTight && side, isTitle && HALF, !!rightWidth && { minWidth: rightWidth + EDGE }]}
      >
        {hasRight && (
          <View style={[FROM_EDGE, rightPlace]}>
            <Content>{right}</Content>
          </View>
        )}
      </View>
    </>
  );
}

export interface SlotHeaderProps extends SlotProps {
  centerStyle?: StyleInput;
  style?: StyleInput;
  darkTheme?: boolean;
  isChat?: boolean;
  onpress_LeftGoBack?: () => void;
  /** For a header inside a drawer: its back button closes the drawer. */
  isDrawer?: boolean;
  close?: () => void;
  /** Height in design units, including the status bar. */
  fixHeight?: number;
}

/** A header with a left, a middle and a right slot. */
export function SlotHeader({
  style,
  bgColor,
  darkTheme,
  isChat,
  isDrawer,
  close,
  fixHeight,
  onpress_LeftGoBack = () => G.moduleMgr.goBack(),
  ...slots
}: SlotHeaderProps): ReactNode {
  const place = fixHeight
    ? ({ height: du(fixHeight), justifyContent: 'flex-end' } as const)
    : { paddingTop: getStatusBarHeight() };
  return (
    <View style={!isDrawer && [bgColor ? { backgroundColor: bgColor } : BAR_GROUND, place]}>
      {darkTheme && !isDrawer && <LightStatusBar />}
      <View style={[BAR, isDrawer && IN_DRAWER, isDrawer && { backgroundColor: bgColor ?? '#FFF' }, style]}>
        <Slots
          sideWidth={du(100)}
          {...slots}
          backColor={darkTheme ? '#FFF' : GREY_800}
          leave={isDrawer ? close : onpress_LeftGoBack}
          leftSpace={du(20)}
          rightSpace={du(10)}
          isRightTight={isChat}
          titleStyle={[BAR_TITLE, slots.titleStyle]}
          centerStyle={[{ maxWidth: du(350) }, slots.centerStyle]}
        />
      </View>
    </View>
  );
}

const IN_DRAWER = { height: du(116), borderTopLeftRadius: du(32), borderTopRightRadius: du(32) };

export interface NavHeaderProps extends SlotProps {
  navigation: { goBack(): void };
  leftOnPress?: () => void;
}

/** The same for pages that pass their navigation object. */
export const NavHeader = ({
  navigation,
  leftOnPress = () => navigation.goBack(),
  bgColor,
  ...slots
}: NavHeaderProps): ReactNode => (
  <View
    style={[
      bgColor ? { backgroundColor: bgColor } : BAR_GROUND,
      { paddingTop: getStatusBarHeight() },
      slots.defalutLeftSideWidth && WIDE,
    ]}
  >
    <View style={BAR}>
      <Slots
        sideWidth={50}
        {...slots}
        backColor={GREY_800}
        leave={leftOnPress}
        leftSpace={10}
        rightSpace={5}
        titleStyle={[BAR_TITLE, slots.titleStyle]}
      />
    </View>
  </View>
);
const WIDE = { paddingLeft: du(16), paddingRight: du(24) };
