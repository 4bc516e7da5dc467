import type { ReactNode } from 'react';
import { Text, View } from '../../framework/rx';
import { Button, type ButtonProps } from '../buttons/Button';
import { BACKGROUND, GREY_300, GREY_550, GREY_900 } from '../colours';
import { du } from '../design';
import { getBottomSpace } from '../device/insets';
import { PageHeader } from '../headers';
import { TextField, type TextFieldProps } from '../inputs';
import { box, centred, row } from '../layout';
import { TextTicker } from '../toolkit/TextTicker';
import { FormScroll } from './FormScroll';
import { PaleGround } from './PaleGround';

const PASS_MS = 5000;

interface BoxedFormProps {
  title: string;
  /** The scrolling text under the title; every second part is highlighted. */
  notice: readonly string[];
  onGoback?: () => void;
  children: ReactNode;
}
/** A form about the user's identity or money, with its fields in boxes; touching the background closes the keyboard. */
export const BoxedForm = ({ title, notice, onGoback, children }: BoxedFormProps): ReactNode => (
  <View style={{ flex: 1 }}>
    <PaleGround />
    <PageHeader navTitle={title} onGoback={onGoback} />
    <View style={NOTICE}>
      <TextTicker duration={PASS_MS} repeatSpacer={50} label={notice.join('')} style={NOTICE_TEXT}>
        {notice.map((part, index) => (
          <Text key={part} style={index % 2 === 1 && NOTICE_NAME}>
            {part}
          </Text>
        ))}
      </TextTicker>
    </View>
    <FormScroll contentContainerStyle={{ paddingBottom: getBottomSpace() + du(40) }}>{children}</FormScroll>
  </View>
);

export const BoxedField = (props: TextFieldProps): ReactNode => (
  <TextField
    autoCapitalize="none"
    keyboardType="numbers-and-punctuation"
    {...props}
    style={FIELD_BOX}
    inputStyle={FIELD_TEXT}
  />
);

/** As wide as the fields. */
export const FormButton = ({ style, ...props }: ButtonProps): ReactNode => (
  <Button {...props} style={[BUTTON, style]} />
);

/** What the user should know, below the button. */
export const FormHints = ({ texts, isSmall }: { texts: readonly string[]; isSmall?: boolean }): ReactNode => (
  <View style={HINTS}>
    {texts.map((text) => (
      <Text key={text} style={isSmall ? SMALL_HINT : HINT}>
        {text}
      </Text>
    ))}
  </View>
);

const WIDTH = 630;
const NOTICE = { width: '100%', height: du(92), backgroundColor: BACKGROUND, ...centred } as const;
const NOTICE_TEXT = { color: GREY_550, fontSize: du(28), width: du(680) };
const NOTICE_NAME = { fontWeight: '500', fontSize: du(28), color: GREY_550 } as const;
export const FIELD_BOX = {
  ...row,
  ...box(WIDTH, 96),
  borderRadius: du(16),
  backgroundColor: '#FFF',
  paddingHorizontal: du(12),
  borderWidth: du(1.5),
  borderColor: GREY_300,
  borderBottomWidth: du(1.5),
  borderBottomColor: GREY_300,
} as const;
const FIELD_TEXT = {
  fontSize: du(32),
  color: GREY_900,
  flex: 1,
  height: '100%',
  paddingVertical: 0,
  marginLeft: du(20),
} as const;
const BUTTON = { ...box(WIDTH, 100), alignSelf: 'center' } as const;
const HINTS = { width: du(WIDTH), alignSelf: 'center', marginTop: du(40), gap: du(12) } as const;
const HINT = { color: GREY_550, fontSize: du(28), lineHeight: du(40) };
const SMALL_HINT = { color: GREY_550, fontSize: du(24), lineHeight: du(36) };
