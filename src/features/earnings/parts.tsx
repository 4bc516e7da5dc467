import type { ReactNode } from 'react';
import { Text, View } from '../../framework/rx';
import {
  Button,
  type ButtonProps,
  du,
  getBottomSpace,
  PageHeader,
  TextField,
  type TextFieldProps,
  TextTicker,
} from '../../ui';
import { FormScroll } from '../../ui/kit/FormScroll';
import { PaleGround } from '../../ui/kit/PaleGround';
import { formStyles as S } from './sheets';

const PASS_MS = 5000;

/** The main button of a page or dialog about earnings. */
export const MainButton = ({ style, ...props }: ButtonProps): ReactNode => (
  <Button {...props} style={[S.button, style]} />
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
  <View style={{ flex: 1 }}>
    <PaleGround />
    <PageHeader navTitle={title} onGoback={onGoback} />
    <View style={S.notice}>
      <TextTicker duration={PASS_MS} repeatSpacer={50} label={notice.join('')} style={S.noticeText}>
        {notice.map((part, index) => (
          <Text key={part} style={index % 2 === 1 && S.noticeName}>
            {part}
          </Text>
        ))}
      </TextTicker>
    </View>
    <FormScroll contentContainerStyle={{ paddingBottom: getBottomSpace() + du(40) }}>{children}</FormScroll>
  </View>
);

export const FormInput = (props: TextFieldProps): ReactNode => (
  <TextField
    autoCapitalize="none"
    keyboardType="numbers-and-punctuation"
    {...props}
    style={S.box}
    inputStyle={S.boxText}
  />
);
