import type { ReactNode } from 'react';
import { Keyboard, Pressable } from 'react-native';
import { G } from '../../../framework';
import { Image, ImageBackground, screen, Text, View } from '../../../framework/rx';
import { du, getBottomSpace, getStatusBarHeight } from '../../../ui';
import { GREY_550, GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import { FormScroll } from '../../../ui/kit/FormScroll';

interface LoginFormProps {
  /** By default a greeting. */
  title?: string;
  subtitle: string;
  header?: ReactNode;
  /** Called when the user touches the background. */
  onRest?: () => void;
  children: ReactNode;
}

/** The layout of login pages: a greeting with the form below. */
export const LoginForm = ({ title, subtitle, header, onRest, children }: LoginFormProps): ReactNode => (
  <FormScroll style={FILL} contentContainerStyle={{ flexGrow: 1 }} showsVerticalScrollIndicator={false}>
    <Pressable
      accessible={false}
      tabIndex={-1}
      style={BODY}
      onPress={() => {
        Keyboard.dismiss();
        onRest?.();
      }}
    >
      <View style={HEADER}>{header}</View>
      {title ? (
        <View style={ABOVE} />
      ) : (
        <Image accessible={false} source="login_hero" resizeMode="contain" style={HERO} />
      )}
      <Text role="heading" style={[TITLE, !title && CENTRED]}>
        {title ?? G.LANG.hello}
      </Text>
      <Text style={[SUBTITLE, !title && CENTRED]}>{subtitle}</Text>
      {children}
    </Pressable>
  </FormScroll>
);

export const LoginGround = ({ children }: { children: ReactNode }): ReactNode => (
  <ImageBackground source="login_bg" resizeMode="cover" style={FILL}>
    {children}
  </ImageBackground>
);

export const FILL = { flex: 1, width: '100%' } as const;
const BODY = {
  flexGrow: 1,
  paddingTop: getStatusBarHeight(),
  paddingHorizontal: du(60),
  paddingBottom: du(24) + getBottomSpace(),
  cursor: 'auto',
} as const;
/** Over the empty space above the greeting. */
const HEADER = { position: 'absolute', top: getStatusBarHeight(), left: 0, zIndex: 1 } as const;
const ABOVE = { flexGrow: 1, flexShrink: 1, maxHeight: du(300), minHeight: du(60) };
/** The height of the greeting and the form. */
const FORM = du(1112) + getStatusBarHeight() + getBottomSpace();
/** The app's logo and picture, as large as they allow. */
const HERO = {
  alignSelf: 'center',
  width: screen.width,
  height: Math.min(du(560), Math.max(du(180), screen.height - FORM)),
} as const;
const CENTRED = { textAlign: 'center' } as const;
const TITLE = { fontSize: du(60), fontWeight: 'bold', color: GREY_900 } as const;
const SUBTITLE = { fontSize: du(36), color: GREY_550, marginTop: du(8), marginBottom: du(44) } as const;

export const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  height: du(104),
  marginBottom: du(36),
  paddingHorizontal: du(36),
  borderRadius: du(52),
  backgroundColor: '#FFF',
  boxShadow: '0 6px 20px rgba(127,118,226,0.12)',
} as const;
export const INPUT = { flex: 1, height: '100%', borderBottomWidth: 0 } as const;
export const INPUT_TEXT = { fontSize: du(30), marginLeft: 0 };
export const SUBMIT = { width: '100%', height: du(104), marginTop: du(28) } as const;
export const QUIET_LINK = { fontSize: du(26), color: VIOLET_TEXT };
export const HELP = { alignSelf: 'center', padding: du(16) } as const;
