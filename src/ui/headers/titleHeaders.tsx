/*
 * Draws two page headers whose background and title fade in while their buttons change from white
 * to black. Both reduce to one animated number from 0 to 1, which drives the opacities without
 * rendering again. `TitleHeader` gets that number from an emitter, `PersonHeader` derives it from
 * the scroll position. The latter also keeps two booleans in React state, for what an opacity
 * can't express: whether the edit button can be pressed and whether the light status bar is
 * mounted.
 */
import { type ReactNode, useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { G, type ke } from '../../framework';
import { Image, type StyleInput, styleMgr, Text, useListener, View } from '../../framework/rx';
import { ARROW, BackButton } from '../buttons/icons';
import { ButtonShell } from '../buttons/press';
import { du } from '../design';
import { getStatusBarHeight } from '../device/insets';
import { LightStatusBar } from '../device/LightStatusBar';
import { centred, liftedText } from '../layout';

interface TitleHeaderProps {
  /** Its `aniValue` goes from 0 (transparent) to 1. */
  operCtrl: ke.Emitter<{ aniValue: number }>;
  /**
   * A single line; longer titles are cut off.
   */
  title?: string;
  bgColor?: string;
  /**
   * Without it there is no such button.
   */
  onPress_more?: () => void;
  style?: StyleInput;
}

/**
 * The animated views come straight from React Native, which takes style objects, not the style
 * names that the framework's views accept.
 */
const plain = (name: StyleInput): object => styleMgr.read(name);

/**
 * `TitleHeader` passes a value that it sets itself, `PersonHeader` one computed from the scroll
 * position.
 */
type Shown = Animated.Value | Animated.AnimatedInterpolation<number>;
/** Fades between two versions: white over the picture at the top of the page, black over the text below. */
const Faded = ({ shown, children }: { shown: Shown; children: (color: string) => ReactNode }) => (
  <>
    <Animated.View style={[StyleSheet.absoluteFill, CENTRE, { opacity: Animated.subtract(1, shown) }]}>
      {children('#FFF')}
    </Animated.View>
    <Animated.View style={[StyleSheet.absoluteFill, CENTRE, { opacity: shown }]}>{children('#000000')}</Animated.View>
  </>
);
/**
 * The two layers lie on top of each other inside a button, so they let touches through to it.
 */
const CENTRE = { ...centred, pointerEvents: 'none' } as const;

/**
 * The box of `ARROW` gives the icon its size: the faded layers are positioned absolutely and take
 * up no space themselves.
 */
const FadedBackButton = ({ shown }: { shown: Shown }) => (
  <BackButton
    icoRender={() => (
      <View style={ARROW}>
        <Faded shown={shown}>{(color) => <Image source="icon_header_back" tintColor={color} style={ARROW} />}</Faded>
      </View>
    )}
  />
);

/** A header that fades in while its page scrolls. */
export function TitleHeader({ operCtrl, title, bgColor, onPress_more, style }: TitleHeaderProps): ReactNode {
  // Created once per mounted header. It starts from the emitter's present value, so that a header
  // mounted halfway through a scroll doesn't begin transparent.
  const [shown] = useState(() => new Animated.Value(operCtrl.data.aniValue ?? 0));
  useListener(operCtrl, ['aniValue'], (value: number) => shown.setValue(value));
  // The title is inside this ground and fades with it; the buttons are outside and stay visible.
  const ground = [
    plain('CTitleHeader-bg'),
    !!bgColor && { backgroundColor: bgColor },
    // Keeps the title below the status bar, between the buttons.
    { paddingTop: getStatusBarHeight() + du(17), opacity: shown },
  ];
  return (
    <View style={['CTitleHeader-root', style]}>
      <Animated.View style={ground}>
        <Text role="heading" numberOfLines={1} style="CTitleHeader-text">
          {title}
        </Text>
      </Animated.View>
      <View style="CTitleHeader-btnContainer">
        <FadedBackButton shown={shown} />
        {onPress_more && (
          <ButtonShell aria-label={G.LANG.more} style="CTitleHeader-btn-more" onPress={onPress_more}>
            <Faded shown={shown}>{moreIcon}</Faded>
          </ButtonShell>
        )}
      </View>
    </View>
  );
}
/**
 * Called once for each colour by `Faded`, in both headers.
 */
const moreIcon = (color: string): ReactNode => <Image source="more_operation" tintColor={color} />;

/**
 * The scroll position at which the header is opaque. Halfway, at 100, `shown` is 0.5 and the light
 * status bar is about to go.
 */
const FADED_IN_AT = 200;
/** The edit button fades out at the top of the page; beyond this scroll position it counts as invisible. */
const EDIT_UNTIL = 50;

interface PersonHeaderProps {
  /** The page's scroll position, in points. */
  scrollTrans?: Animated.Value;
  title?: string;
  /** Whether this is the user's own page. */
  isMine?: boolean;
  onPress_more?: () => void;
}

/** The header of a profile, which fades in while the page scrolls. */
export function PersonHeader({ scrollTrans, title, isMine, onPress_more }: PersonHeaderProps): ReactNode {
  // Used if the page passes no scroll position. Nothing changes it, so `shown` stays at 1 / 200 =
  // 0.005 and the header looks as at the top of the page.
  const [still] = useState(() => new Animated.Value(1));
  const offset = scrollTrans ?? still;
  // Clamping keeps the opacity in range: pulling the page to -40 gives 0, scrolling to 500 gives
  // 1.
  const shown = offset.interpolate({ inputRange: [0, FADED_IN_AT], outputRange: [0, 1], extrapolate: 'clamp' });
  const hidden = Animated.subtract(1, shown);
  // A transparent button could still be pressed, so it is also disabled by state.
  const [canEdit, setCanEdit] = useState(true);
  const [isDark, setDark] = useState(true);
  useEffect(() => {
    // Runs for each reported position, but the booleans change only when a limit is crossed: at
    // 100 the light status bar stays, at 101 it goes.
    const id = offset.addListener(({ value }) => {
      setCanEdit(value <= EDIT_UNTIL);
      setDark(value <= FADED_IN_AT / 2);
    });
    // The value may belong to the page and outlive this header, so the listener has to be removed.
    return () => offset.removeListener(id);
  }, [offset]);
  // With `box-none` the header itself takes no touches, so the page below can be scrolled through
  // it, while the buttons still react.
  return (
    <View style={['CTitleHeader_New_Ani_content', { pointerEvents: 'box-none' }]}>
      {isDark && <LightStatusBar />}
      <Animated.View
        style={[StyleSheet.absoluteFill, { backgroundColor: '#FFF', opacity: shown, pointerEvents: 'none' }]}
      />
      <View style="CTitleHeader_New_content">
        <FadedBackButton shown={shown} />
        <Animated.View style={[plain('CTitleHeader_content_title_content'), { opacity: shown, pointerEvents: 'none' }]}>
          <Text role="heading" numberOfLines={1} style="CTitleHeader-text">
            {title}
          </Text>
        </Animated.View>
        <View style="com_row">
          {isMine && (
            <Animated.View style={[plain('CTitleHeader_edit_content'), { opacity: hidden }]}>
              <ButtonShell
                activeOpacity={0.3}
                disabled={!canEdit}
                style="CTitleHeader_edit_border"
                onPress={() => G.moduleMgr.push('InfoEdit')}
              >
                <Text style={['fs_24', 'c_#ffffff', liftedText]}>{G.LANG.edit_info}</Text>
              </ButtonShell>
            </Animated.View>
          )}
          {onPress_more && (
            <ButtonShell
              aria-label={G.LANG.more}
              hitSlop={{ left: du(12), right: du(40) }}
              style="CTitleHeader_right_more_content"
              onPress={onPress_more}
            >
              <Faded shown={shown}>{moreIcon}</Faded>
            </ButtonShell>
          )}
        </View>
      </View>
    </View>
  );
}
