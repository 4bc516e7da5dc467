/*
 * Renders a text as a single element: a div when it stands alone, a span inside another text,
 * which it learns from a context that it also sets for its children. The props that change the
 * built-in look select a shared list of styles, and `useElement` puts the caller's style on top
 * and builds the element. These lists are kept for good, since `useElement` remembers resolved
 * styles by the identity of the list.
 */
import { type ReactNode, type Ref, useContext } from 'react';
import type { GestureResponderEvent, TextProps } from 'react-native-web';
import StyleSheet from 'react-native-web/dist/exports/StyleSheet';
import TextAncestorContext from 'react-native-web/dist/exports/Text/TextAncestorContext';
import { type Ground, useElement } from './element';

const PLAIN = {
  backgroundColor: 'transparent',
  border: '0 solid black',
  boxSizing: 'border-box',
  color: 'black',
  display: 'inline',
  font: '14px System',
  listStyle: 'none',
  margin: 0,
  padding: 0,
  position: 'relative',
  textAlign: 'start',
  textDecoration: 'none',
  whiteSpace: 'pre-wrap',
  wordWrap: 'break-word',
};
/**
 * Spread after `PLAIN`, so a nested text takes these four from the text around it instead of
 * returning to black 14px.
 */
const INHERITED = { color: 'inherit', font: 'inherit', textAlign: 'inherit', whiteSpace: 'inherit' };
const CUT = { maxWidth: '100%', textOverflow: 'ellipsis' };
/** What the toolkit's own texts have too, word for word: the page keeps one rule for both. */
const styles = StyleSheet.create({
  text$raw: PLAIN,
  textHasAncestor$raw: { ...PLAIN, ...INHERITED },
  oneLine: { ...CUT, overflow: 'hidden', whiteSpace: 'nowrap', wordWrap: 'normal' },
  lines: { ...CUT, display: '-webkit-box', overflow: 'clip', WebkitBoxOrient: 'vertical' },
  selectable: { userSelect: 'text' },
  fixed: { userSelect: 'none' },
  pressable: { cursor: 'pointer' },
});

const grounds = new Map<string, Ground>();
function groundOf({ numberOfLines: lines = 0, selectable, onPress }: TextProps, isInText: boolean): Ground {
  // Must contain everything the list below depends on, or texts would share a wrong look. Two
  // lines with `onPress` alone give `false2undefinedtrue`; an unset `selectable` differs from
  // `false`, which adds `fixed`.
  const key = `${isInText}${lines}${selectable}${!!onPress}`;
  const known = grounds.get(key);
  if (known) return known;
  // 0 lines means no limit, 1 cuts without wrapping, and 3 adds `lines` with a clamp of 3.
  const ground = [
    isInText ? styles.textHasAncestor$raw : styles.text$raw,
    lines === 1 ? styles.oneLine : undefined,
    ...(lines > 1 ? [styles.lines, { WebkitLineClamp: lines }] : []),
    selectable ? styles.selectable : undefined,
    selectable === false ? styles.fixed : undefined,
    onPress && styles.pressable,
  ];
  grounds.set(key, ground);
  return ground;
}

interface WebTextProps extends TextProps {
  ref?: Ref<unknown>;
  onClick?: (event: unknown) => void;
}
export function Text({ onPress, onClick, children, ...props }: WebTextProps): ReactNode {
  const isInText = useContext(TextAncestorContext);
  const press = (event: GestureResponderEvent): void => {
    // Otherwise a pressable text or view around this one would be pressed too.
    event.stopPropagation();
    onPress?.(event);
  };
  // A given `onClick` replaces `press`, so `onPress` then only affects the cursor.
  return useElement(isInText ? 'span' : 'div', groundOf({ ...props, onPress }, isInText), {
    ...props,
    // Each paragraph runs the way its first letter does.
    dir: isInText ? undefined : 'auto',
    ...(onClick || onPress ? { onClick: onClick ?? press } : {}),
    // What a text is within another only a view or a text can ask.
    children:
      isInText || typeof children === 'string' ? (
        children
      ) : (
        <TextAncestorContext value={true}>{children}</TextAncestorContext>
      ),
  } as object);
}
