/** Android's, by React Native's ReactAccessibilityDelegate.kt. */
import type { Created } from '../screen/created';
import type { Screen } from '../screen/Screen';
import { isField, isSwitch, isText } from '../screen/view';
import { fieldName, join, linksIn, type Stop, stopAt, textOf } from './stops';

export function talkBack(screen: Screen, views: readonly Created[]): Stop[] {
  const isOff = ({ box }: Created): boolean => {
    const { importantForAccessibility, opacity } = screen.propsOf(box);
    return importantForAccessibility === 'no-hide-descendants' || Number(opacity ?? 1) <= 0;
  };
  /** What reacts to the user is a stop of its own, also within another. */
  const isActive = ({ box }: Created): boolean => {
    const { accessible, focusable, importantForAccessibility } = screen.propsOf(box);
    return (
      (!!accessible || !!focusable || isField(box.view) || isSwitch(box.view)) && importantForAccessibility !== 'no'
    );
  };
  const ownName = ({ box }: Created): string =>
    String(screen.propsOf(box).accessibilityLabel || (isText(box.view) ? textOf(box) : ''));
  const nameOf = (one: Created): string =>
    ownName(one) || join(one.kids.map((kid) => (isOff(kid) || isActive(kid) ? '' : nameOf(kid))));
  const walk = (beside: readonly Created[], isInActive: boolean): Stop[] =>
    beside.flatMap((one): Stop[] => {
      const { box, kids } = one;
      if (isOff(one)) return [];
      if (isField(box.view)) return [stopAt(screen, box, fieldName(box, screen.propsOf(box)))];
      const links = isText(box.view) ? linksIn(box) : [];
      if (isActive(one)) {
        const inner = walk(kids, true);
        // A pressable ground without words of its own is passed over if there is something in it.
        const own = nameOf(one) || !inner.length ? [stopAt(screen, box, nameOf(one))] : [];
        return [...own, ...links, ...inner];
      }
      const own = !isInActive && ownName(one) ? [stopAt(screen, box, ownName(one))] : [];
      return [...own, ...links, ...walk(kids, isInActive)];
    });
  return walk(views, false);
}
