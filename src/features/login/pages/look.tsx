import type { ReactNode } from 'react';
import { Keyboard, Pressable } from 'react-native';
import { G } from '../../../framework';
import { ImageBackground, ScrollView, Text, View } from '../../../framework/rx';
import { transformSize as du, getBottomSpace, getStatusBarHeight } from '../../../ui';
import { INK, MUTED, VIOLET } from '../../../ui/colours';

interface LoginFormProps {
  /** A greeting unless given. */
  title?: string;
  subtitle: string;
  header?: ReactNode;
  /** Runs when the user taps beside everything. */
  onRest?: () => void;
  children: ReactNode;
}

/** A page for users who are not logged in: a greeting, and below it whatever lets them in. */
export const LoginForm = ({ title, subtitle, header, onRest, children }: LoginFormProps): ReactNode => (
  <ScrollView
    style={FILL}
    contentContainerStyle={{ flexGrow: 1 }}
    keyboardShouldPersistTaps="handled"
    showsVerticalScrollIndicator={false}
  >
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
      <View style={ABOVE} />
      <Text role="heading" style={TITLE}>
        {title ?? G.LANG.hello}
      </Text>
      <Text style={SUBTITLE}>{subtitle}</Text>
      {children}
    </Pressable>
  </ScrollView>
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
/** Over the room that the greeting keeps above itself. */
const HEADER = { position: 'absolute', top: getStatusBarHeight(), left: 0, zIndex: 1 } as const;
const ABOVE = { flexGrow: 1, flexShrink: 1, maxHeight: du(300), minHeight: du(60) };
const TITLE = { fontSize: du(60), fontWeight: 'bold', color: INK } as const;
const SUBTITLE = { fontSize: du(36), color: MUTED, marginTop: du(8), marginBottom: du(60) } as const;

export const ROW = {
  flexDirection: 'row',
  alignItems: 'center',
  height: du(108),
  marginBottom: du(44),
  paddingHorizontal: du(36),
  borderRadius: du(54),
  backgroundColor: '#FFF',
} as const;
export const INPUT = { flex: 1, height: '100%', borderBottomWidth: 0 } as const;
export const INPUT_TEXT = 'CLoginPhoneChangePsw-font-size-30-1';
export const SUBMIT = { width: '100%', height: du(108), marginTop: du(14) } as const;
export const QUIET_LINK = { fontSize: du(26), color: VIOLET };
export const HELP = { alignSelf: 'center', padding: du(16) } as const;
