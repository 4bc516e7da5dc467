import type { ComponentProps, ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView } from '../../framework/rx';

/** The body of a form: all of it can be scrolled above the keyboard. */
export const FormScroll = (props: ComponentProps<typeof ScrollView>): ReactNode => (
  <KeyboardAvoidingView behavior="padding" style={{ flex: 1, width: '100%' }}>
    <ScrollView {...props} />
  </KeyboardAvoidingView>
);
