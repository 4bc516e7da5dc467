import type { ComponentProps, ReactNode } from 'react';
import { KeyboardAvoidingView } from '../../framework/rx';
import { getBottomSpace } from '../device/insets';

/** Lifts a bar at the foot of the screen above the keyboard; the bar's margin for the phone's edge stays behind it. */
export const AboveKeyboard = (props: ComponentProps<typeof KeyboardAvoidingView>): ReactNode => (
  <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={-getBottomSpace()} {...props} />
);
