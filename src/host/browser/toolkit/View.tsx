import { type ReactNode, type Ref, useContext } from 'react';
import type { ViewProps } from 'react-native-web';
import StyleSheet from 'react-native-web/dist/exports/StyleSheet';
import TextAncestorContext from 'react-native-web/dist/exports/Text/TextAncestorContext';
import { type Ground, useElement } from './element';

/** What the toolkit's own views have too, word for word: the page keeps one rule for both. */
const { view$raw, inText } = StyleSheet.create({
  view$raw: {
    alignContent: 'flex-start',
    alignItems: 'stretch',
    backgroundColor: 'transparent',
    border: '0 solid black',
    boxSizing: 'border-box',
    display: 'flex',
    flexBasis: 'auto',
    flexDirection: 'column',
    flexShrink: 0,
    listStyle: 'none',
    margin: 0,
    minHeight: 0,
    minWidth: 0,
    padding: 0,
    position: 'relative',
    textDecoration: 'none',
    zIndex: 0,
  },
  inText: { display: 'inline-flex' },
});
const GROUND: Ground = [view$raw];
const GROUND_IN_TEXT: Ground = [view$raw, inText];

export function View(props: ViewProps & { ref?: Ref<unknown> }): ReactNode {
  return useElement('div', useContext(TextAncestorContext) ? GROUND_IN_TEXT : GROUND, props);
}
