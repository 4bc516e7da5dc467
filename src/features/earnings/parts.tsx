import type { ReactNode } from 'react';
import { ScrollView, Text, View } from '../../framework/rx';
import { Button, type ButtonProps, PageHeader, TextField, type TextFieldProps, TextTicker } from '../../ui';
import { formFamily } from './sheets';

const COLOURS = ['#8195FF', '#B79DFF', '#E5ADFF', '#FF9BE9'];
const PASS_MS = 5000;
const { names: S } = formFamily;

/** The main button of a page or dialog about earnings. */
export const MainButton = ({ style, ...props }: ButtonProps): ReactNode => (
  <Button {...props} colors={COLOURS} angle={45} style={[S.Button, style]} />
);

interface FormPageProps {
  title: string;
  /** The scrolling text under the title; every second part is highlighted. */
  notice: readonly string[];
  onGoback?: () => void;
  children: ReactNode;
}
/** A form; touching the background closes the keyboard. */
export const FormPage = ({ title, notice, onGoback, children }: FormPageProps): ReactNode => (
  <View style={S.Page}>
    <PageHeader navTitle={title} onGoback={onGoback} />
    <View style={S.Notice}>
      <TextTicker duration={PASS_MS} repeatSpacer={50} label={notice.join('')} style={S.Notice_Text}>
        {notice.map((part, index) => (
          <Text key={part} style={index % 2 === 1 && S.Notice_Name}>
            {part}
          </Text>
        ))}
      </TextTicker>
    </View>
    <ScrollView keyboardShouldPersistTaps="handled">{children}</ScrollView>
  </View>
);

export const FormInput = (props: TextFieldProps): ReactNode => (
  <TextField
    autoCapitalize="none"
    keyboardType="numbers-and-punctuation"
    {...props}
    style={S.Box}
    inputStyle={S.Box_Text}
  />
);
