/** An iPhone's, by React Native's RCTViewComponentView.mm and RCTParagraphComponentAccessibilityProvider.mm. */
import type { Created } from '../screen/created';
import type { Screen } from '../screen/Screen';
import { isField, isSwitch, isText } from '../screen/view';
import { fieldName, join, linksIn, type Stop, stopAt, textOf } from './stops';

export function voiceOver(screen: Screen, views: readonly Created[]): Stop[] {
  const isOff = ({ box }: Created): boolean => {
    const { accessibilityElementsHidden, opacity } = screen.propsOf(box);
    return !!accessibilityElementsHidden || Number(opacity ?? 1) < 0.01;
  };
  const labelOf = ({ box, kids }: Created): string => {
    const { accessibilityLabel, placeholder } = screen.propsOf(box);
    if (accessibilityLabel) return String(accessibilityLabel);
    if (isText(box.view)) return textOf(box);
    return isField(box.view) ? String(placeholder ?? '') : within(kids);
  };
  // Invisible words count here, too.
  const within = (kids: readonly Created[]): string =>
    join(kids.map((kid) => (screen.propsOf(kid.box).accessibilityElementsHidden ? '' : labelOf(kid))));
  const walk = (beside: readonly Created[]): Stop[] => {
    const open = beside.filter((one) => !isOff(one));
    const modal = open.findLast(({ box }) => screen.propsOf(box).accessibilityViewIsModal);
    return (modal ? [modal] : open).flatMap((one): Stop[] => {
      const { box, kids } = one;
      const props = screen.propsOf(box);
      if (isField(box.view)) return [stopAt(screen, box, fieldName(box, props))];
      if (isSwitch(box.view)) return [stopAt(screen, box, String(props.accessibilityLabel ?? ''))];
      if (isText(box.view)) {
        const own =
          props.accessible !== false && labelOf(one) ? [stopAt(screen, box, labelOf(one)), ...linksIn(box)] : [];
        return [...own, ...walk(kids)];
      }
      // Whatever is in an element belongs to it, buttons as well.
      return props.accessible ? [stopAt(screen, box, labelOf(one))] : walk(kids);
    });
  };
  return walk(views);
}
