import type { ComponentProps, ReactNode } from 'react';
import { Platform } from 'react-native';
import { ke } from '../../framework';
import { KeyboardAvoidingView, ScrollView } from '../../framework/rx';

/**
 * The body of a form: all of it can be scrolled above the keyboard. iPhones make room in the scroll view itself, and only
 * then scroll to the field that is being filled in.
 */
export const FormScroll = (props: ComponentProps<typeof ScrollView>): ReactNode => (
  <KeyboardAvoidingView behavior="padding" enabled={!ke.SYS.isIOS} style={{ flex: 1, width: '100%' }}>
    <ScrollView automaticallyAdjustKeyboardInsets {...props} />
  </KeyboardAvoidingView>
);

/**
 * For a field of several lines in such a form: an iPhone scrolls the form to the cursor only if the field itself can't be
 * scrolled. So it mustn't have a greatest height, or its last lines would be cut off.
 */
export const GROWING = Platform.OS === 'ios' && { scrollEnabled: false };
