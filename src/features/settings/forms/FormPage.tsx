import { Children, type ReactNode, useRef } from 'react';
import { Keyboard, Pressable } from 'react-native';
import { Text, View } from '../../../framework/rx';
import { du, getBottomSpace, OnEnter, PageHeader } from '../../../ui';
import { GREY_550, GREY_900, VIOLET_TEXT } from '../../../ui/colours';
import { FormScroll } from '../../../ui/kit/FormScroll';
import { PaleGround } from '../../../ui/kit/PaleGround';

export interface FormPageProps {
  header?: string;
  title?: string;
  desc?: string | false;
  /** Highlighted wherever it occurs in the description. */
  highlightTextInDesc?: string;
  children?: ReactNode;
}

/** The layout of a form about the user's account. */
export const FormPage = ({ header, title, desc, highlightTextInDesc, children }: FormPageProps): ReactNode => (
  <View style={{ flex: 1 }}>
    <PaleGround />
    <PageHeader navTitle={header} />
    <FormBody>
      <Text role="heading" style={TITLE}>
        {title}
      </Text>
      {desc ? <Description text={desc} accent={highlightTextInDesc} /> : <View style={{ height: du(48) }} />}
      {children}
    </FormBody>
  </View>
);

/** Touching the background closes the keyboard; the content scrolls if there isn't enough space. */
export const FormBody = ({ children }: { children: ReactNode }): ReactNode => (
  <OnEnter value={useRef(undefined)}>
    <FormScroll style={{ flex: 1 }} contentContainerStyle={{ flexGrow: 1 }} showsVerticalScrollIndicator={false}>
      <Pressable accessible={false} tabIndex={-1} style={FORM} onPress={Keyboard.dismiss}>
        {children}
      </Pressable>
    </FormScroll>
  </OnEnter>
);

/** The white card around a form's fields; it is as wide as the groups of the settings. */
export const Fields = ({ children }: { children: ReactNode }): ReactNode => <View style={FIELDS}>{children}</View>;

const Description = ({ text, accent }: { text: string; accent?: string }): ReactNode => {
  const parts = accent ? text.split(accent) : [text];
  return (
    <Text style={DESC}>
      {Children.toArray(parts.flatMap((part, at) => (at ? [<Accent key="">{accent}</Accent>, part] : [part])))}
    </Text>
  );
};
const Accent = ({ children }: { children: ReactNode }): ReactNode => (
  <Text style={{ color: VIOLET_TEXT }}>{children}</Text>
);

const MARGIN = du(64);
const GROUP_MARGIN = 16;
const FORM = {
  flexGrow: 1,
  paddingHorizontal: MARGIN,
  paddingBottom: getBottomSpace() + du(48),
  cursor: 'auto',
} as const;
const TITLE = { marginTop: du(32), fontSize: du(48), lineHeight: du(64), fontWeight: 'bold', color: GREY_900 } as const;
const DESC = { marginTop: du(20), marginBottom: du(48), fontSize: du(28), lineHeight: du(42), color: GREY_550 };
const FIELDS = {
  // An error message fits below each field.
  gap: du(48),
  paddingTop: du(20),
  paddingBottom: du(44),
  marginHorizontal: GROUP_MARGIN - MARGIN,
  paddingHorizontal: MARGIN - GROUP_MARGIN,
  borderRadius: 16,
  backgroundColor: '#FFF',
};
