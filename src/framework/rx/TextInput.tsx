import { type ComponentPropsWithRef, type ReactNode, useRef, useState } from 'react';
import * as toolkit from 'react-native';
import { fitting, insertionInto, send } from '../core';
import { isUnfinished } from './composing';
import { styleMgr } from './elements';
import type { StyleInput } from './styles';

type Props = Omit<ComponentPropsWithRef<typeof toolkit.TextInput>, 'onChange' | 'style'> & { style?: StyleInput };

/** Placeholders have one colour, which is readable on white. */
const HINT = '#6E6E86';
/** Android's own fields have a padding, which would move the text off the line of what surrounds it. */
const BARE = { padding: 0 } as const;
/** More than somebody types at once, so it was pasted. */
const TYPED_AT_ONCE = 8;
/** What the platform's own field takes beyond the limit, so that emoji aren't cut in two, and words can be finished. */
const SPARE = 60;

interface SelectionChange {
  touchHistory: { numberActiveTouches: number };
  stopPropagation(): void;
}
/**
 * After two fingers have zoomed a picture, React Native believes that one is still there. An iPhone's field would then take
 * each letter for a touch, and with it the user's next press, wherever that is.
 */
const UNTOUCHED = toolkit.Platform.OS === 'ios' && {
  onSelectionChangeShouldSetResponderCapture: (event: SelectionChange): void => {
    if (!event.touchHistory.numberActiveTouches) event.stopPropagation();
  },
};

/** A text with a word that the keyboard may still replace, and what fits of it. */
interface Unfinished {
  text: string;
  fits: string;
}

/**
 * A text field. Its limit counts what will be sent: words that are still composed may be longer, emoji stay whole, and who
 * pastes too much is told. In a field with one line, pasted line breaks become blanks.
 */
export function TextInput({
  style,
  value,
  onChangeText,
  onSubmitEditing,
  onBlur,
  onPressIn,
  ...props
}: Props): ReactNode {
  const { maxLength: longest = Number.POSITIVE_INFINITY, multiline, placeholderTextColor = HINT } = props;
  const [unfinished, setUnfinished] = useState<Unfinished>();
  const composed = unfinished?.fits === value ? unfinished?.text : undefined;
  const isOver = !!composed && composed.length > longest;
  const tellCut = (): void => send('INPUT_CUT', { longest });
  /** Since the last change, on a phone: its menu for pasting opens by a touch. */
  const [isTouched, setTouched] = useState(false);

  /** An iPhone may correct the last word at the same moment: the app has to render it first. */
  const submit = useRef(onSubmitEditing);
  submit.current = onSubmitEditing;

  const hear = (event: toolkit.TextInputChangeEventData): void => {
    const text = multiline ? event.text : event.text.replace(/\s*\n\s*/g, ' ');
    setUnfinished(undefined);
    setTouched(false);
    if (text.length < longest || value === undefined) return onChangeText?.(text);
    const [before, inserted, behind] = insertionInto(value, text);
    const fits = before + fitting(inserted, longest - before.length - behind.length) + behind;
    // No word begins in a full field.
    const isRefused = isTouched && fits === value;
    if (!isRefused && isUnfinished(event, before + inserted)) setUnfinished({ text, fits });
    else if (fits !== text && (isOver || inserted.length > (isTouched ? 1 : TYPED_AT_ONCE))) tellCut();
    onChangeText?.(fits);
  };
  /**
   * A full field refuses further letters by itself, so that none flashes up, but not those of a word that will become
   * shorter. It would refuse a pasted text without telling the app.
   */
  const isFull =
    value === undefined || (value.length >= longest && !isTouched && !(composed && toolkit.Platform.OS === 'ios'));
  return (
    <toolkit.TextInput
      allowFontScaling={false}
      {...UNTOUCHED}
      {...props}
      {...(props.maxLength && { maxLength: isFull ? Math.max(longest, value?.length ?? 0) : longest + SPARE })}
      value={composed ?? value}
      placeholderTextColor={placeholderTextColor}
      onChange={({ nativeEvent }) => hear(nativeEvent)}
      onPressIn={(event) => {
        setTouched(true);
        onPressIn?.(event);
      }}
      onSubmitEditing={onSubmitEditing && ((event) => queueMicrotask(() => submit.current?.(event)))}
      onBlur={(event) => {
        // These letters were words after all.
        if (isOver) tellCut();
        setUnfinished(undefined);
        onBlur?.(event);
      }}
      style={[BARE, styleMgr.read(style)]}
    />
  );
}
