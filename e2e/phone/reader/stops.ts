import type { Rect } from '../screen/geometry';
import type { Box } from '../screen/Layout';
import { piecesOf, type Screen } from '../screen/Screen';
import { isField, isSwitch, type Props, type View } from '../screen/view';

/** Where a screen reader stops, and what it says there. */
export interface Stop {
  box: Box;
  /** Gets the press. */
  view: View;
  name: string;
  role: string;
  state: string;
  /** Of a link in a text. */
  part?: Rect;
}

export const textOf = ({ pieces = [] }: Box): string =>
  pieces
    .map(({ text }) => text)
    .join('')
    .replaceAll('\ufffc', '')
    .trim();
export const join = (names: readonly (string | undefined)[]): string => names.filter(Boolean).join(', ');

function roleOf({ view }: Box, { role, accessibilityRole }: Props): string {
  if (isField(view)) return 'field';
  if (isSwitch(view)) return 'switch';
  return String((role === 'none' ? undefined : role) ?? accessibilityRole ?? '');
}
function stateOf({ view }: Box, { accessibilityState, accessibilityValue, value, on }: Props): string {
  if (isSwitch(view)) return value || on ? 'on' : 'off';
  const { checked, expanded, selected, disabled, busy } = Object(accessibilityState) as Props;
  const { text, now } = Object(accessibilityValue) as Props;
  return join([
    checked === undefined || checked === null ? '' : checked ? 'checked' : 'not checked',
    expanded === undefined || expanded === null ? '' : expanded ? 'expanded' : 'collapsed',
    selected ? 'selected' : '',
    disabled ? 'disabled' : '',
    busy ? 'busy' : '',
    String(text ?? now ?? ''),
  ]);
}

export function stopAt(screen: Screen, box: Box, name: string): Stop {
  const props = screen.propsOf(box);
  return { box, view: box.view, name, role: roleOf(box, props), state: stateOf(box, props) };
}
/** A field says its name and what it contains. */
export const fieldName = (box: Box, { accessibilityLabel, placeholder }: Props): string =>
  join([...new Set([String(accessibilityLabel ?? ''), box.typed || String(placeholder ?? '')])]);

/** The links of a text follow it, unless one is the whole text. */
export function linksIn(box: Box): Stop[] {
  const links = new Map<View, Stop>();
  for (const { view, place: part } of piecesOf(box)) {
    const role = String(view.props.accessibilityRole ?? view.props.role ?? '');
    if (view === box.view || links.has(view) || !['link', 'button'].includes(role)) continue;
    const name = (box.pieces ?? []).flatMap(({ owner, text }) => (owner === view ? text : [])).join('');
    if (name.trim() !== textOf(box)) links.set(view, { box, view, name, role, state: '', part });
  }
  return [...links.values()];
}
