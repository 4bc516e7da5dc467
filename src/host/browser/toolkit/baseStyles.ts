import StyleSheet from 'react-native-web/dist/exports/StyleSheet';

const BARE = {
  backgroundColor: 'transparent',
  border: '0 solid black',
  boxSizing: 'border-box',
  listStyle: 'none',
  margin: 0,
  padding: 0,
  position: 'relative',
  textDecoration: 'none',
};
const TEXT = {
  ...BARE,
  color: 'black',
  display: 'inline',
  font: '14px System',
  // Also names from the right stand beside their face.
  textAlign: 'left',
  // Each line has the direction of its own script.
  unicodeBidi: 'plaintext',
  whiteSpace: 'pre-wrap',
  wordWrap: 'break-word',
};
const SHORTENED = { maxWidth: '100%', textOverflow: 'ellipsis' };

/**
 * Default styles of views and texts, copied from the toolkit, which doesn't export them. Names with `$raw` create one
 * class instead of many.
 */
export const baseStyles = StyleSheet.create({
  view$raw: {
    ...BARE,
    alignContent: 'flex-start',
    alignItems: 'stretch',
    display: 'flex',
    flexBasis: 'auto',
    flexDirection: 'column',
    flexShrink: 0,
    minHeight: 0,
    minWidth: 0,
    zIndex: 0,
  },
  viewInText: { display: 'inline-flex' },
  text$raw: TEXT,
  textInText$raw: {
    ...TEXT,
    color: 'inherit',
    font: 'inherit',
    textAlign: 'inherit',
    unicodeBidi: 'normal',
    whiteSpace: 'inherit',
  },
  oneLine: { ...SHORTENED, overflow: 'hidden', whiteSpace: 'nowrap', wordWrap: 'normal' },
  // The ellipsis of a centred line extends beyond its edge.
  fewLines: {
    ...SHORTENED,
    display: '-webkit-box',
    overflowX: 'visible',
    overflowY: 'clip',
    WebkitBoxOrient: 'vertical',
  },
  selectable: { userSelect: 'text' },
  notSelectable: { userSelect: 'none' },
  pressable: { cursor: 'pointer' },
});
