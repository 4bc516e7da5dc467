import { type ComponentPropsWithRef, type ReactNode, useState } from 'react';
import * as toolkit from 'react-native';
import { charactersOf, fitting, host, SYS, send } from '../core';
import { styleMgr } from './elements';
import type { StyleInput } from './styles';

type Props = Omit<ComponentPropsWithRef<typeof toolkit.TextInput>, 'style'> & { style?: StyleInput };

/** Placeholders have one colour, which is readable on white. */
const HINT = '#6E6E86';
/** Android's own fields have a padding, which would move the text off the line of what surrounds it. */
const BARE = { padding: 0 } as const;
/** More than somebody types at once, so it was pasted. */
const TYPED_AT_ONCE = 8;

const isWeb = toolkit.Platform.OS === 'web';
/** How many letters a word may have on iPhones before it becomes Chinese: there they count from the first on. */
const ROOM_TO_COMPOSE = 60;
/** Somebody whose phone speaks another language shows by the text so far that they have such a keyboard. */
const composes = (text = ''): boolean =>
  SYS.isIOS &&
  (/^(zh|ja|ko)/.test(host().launch.sysLanguage ?? '') || /[\u3040-\u30ff\u3400-\u9fff\uac00-\ud7af]/.test(text));
/** Words that wait for their Chinese signs have no capitals, while a name or sentence in Latin letters begins with one. */
function isComposed(text: string, fits: string): boolean {
  const letters = /[a-zü' ]*$/i.exec(text)?.[0] ?? '';
  return letters.length >= text.length - fits.length && !/[A-Z]/.test(letters);
}

/** Half of an emoji that Android or a browser has cut at the limit: of two signs, a flag or a family. */
function withoutCut(text: string, longest: number, before: string): string {
  if (text.length < longest) return text;
  const last = charactersOf(text).at(-1) ?? '';
  const isHalf = /[\u200d\ud800-\udbff]$/.test(last) || /^\p{RI}$/u.test(last);
  const isNewFamily = last.includes('\u200d') && !before.endsWith(last);
  return isHalf || isNewFamily ? text.slice(0, -last.length).replace(/\u200d$/, '') : text;
}

/**
 * A text field. Its limit counts what will be sent: words that are still composed may be longer, emoji stay whole, and who
 * pastes too much is told. In a field with one line, pasted line breaks become blanks.
 */
export function TextInput({ style, value, onChangeText, onBlur, ...props }: Props): ReactNode {
  const { maxLength: longest, multiline, placeholderTextColor = HINT } = props;
  /** With the letters that don't fit yet. */
  const [composed, setComposed] = useState<string>();
  const hear = (typed: string): void => {
    const text = multiline ? typed : typed.replace(/\s*\n\s*/g, ' ');
    if (longest === undefined) return onChangeText?.(text);
    const before = value ?? '';
    const fits = text.length > longest ? fitting(text, longest) : withoutCut(text, longest, before);
    const isOver = text.length > longest && isComposed(text, fits);
    setComposed(isOver ? text : undefined);
    const isPasted = !isOver && text.length >= longest && text.length - before.length > TYPED_AT_ONCE;
    // Browsers tell of a paste by themselves.
    if (isPasted && !isWeb) send('INPUT_CUT', { longest });
    onChangeText?.(fits);
  };
  const isStill = composed !== undefined && longest !== undefined && fitting(composed, longest) === value;
  return (
    <toolkit.TextInput
      allowFontScaling={false}
      {...props}
      {...(longest !== undefined && composes(value) && { maxLength: longest + ROOM_TO_COMPOSE })}
      value={isStill ? composed : value}
      placeholderTextColor={placeholderTextColor}
      onChangeText={hear}
      onBlur={(event) => {
        // These letters were words after all.
        if (isStill) send('INPUT_CUT', { longest });
        setComposed(undefined);
        onBlur?.(event);
      }}
      style={[BARE, styleMgr.read(style)]}
    />
  );
}
