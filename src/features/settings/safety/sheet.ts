import { du, sheet } from '../../../ui';
import { GREY_550, RED, VIOLET_TEXT } from '../../../ui/colours';

/** Callers choose the style of a row's value by these names. */
export const accountRowSheet = sheet(() => ({
  // Without a minimum width, a long name breaks; else it would push the arrow out of the row.
  CUserAccSafe_Item_Content: { flexShrink: 1, minWidth: 0, fontSize: du(26), color: GREY_550, textAlign: 'right' },
  CUserAccSafe_Item_Content__Red: { color: RED },
  CUserAccSafe_Item_Content__Blue: { color: VIOLET_TEXT },
}));
