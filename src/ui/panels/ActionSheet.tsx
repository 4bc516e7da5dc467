import { Fragment, type ReactNode } from 'react';
import { G } from '../../framework';
import { type Drawer, Text, TouchableOpacity, View } from '../../framework/rx';
import { GREY_550, VIOLET_TEXT } from '../colours';
import { openDrawer } from './open';

export interface SheetAction {
  title: string;
  onPress?: () => void;
  /** What applies at the moment, in a sheet that offers values. */
  isChosen?: boolean;
  /** False keeps the sheet open. */
  closeOnPress?: boolean;
}
interface GroupsProps {
  title?: string;
  actionGroups: readonly (readonly SheetAction[])[];
}
export interface ActionSheetProps {
  title?: string;
  actions: readonly SheetAction[];
  cancelTitle?: string;
}

function Groups({ drawer, title, actionGroups }: GroupsProps & { drawer: Drawer }): ReactNode {
  const take = ({ onPress, closeOnPress = true }: SheetAction) => {
    // It can still be pressed while it is closing.
    if (!drawer.isOpen) return;
    // Closes first, since the action may open another sheet.
    if (closeOnPress) drawer.close();
    onPress?.();
  };
  return (
    <View style="CUserPhone_Modal">
      {!!title && (
        <>
          <View style="CPopup_item">
            <Text style={[{ color: GREY_550 }, 'fs_32', 'CPopup_title_text']}>{title}</Text>
          </View>
          <View style="CPopup_line" />
        </>
      )}
      {actionGroups.map((group, at) => (
        <Fragment key={group[0]?.title}>
          {at > 0 && <View style="CPopup_Seperator" />}
          {group.map((action, index) => (
            <Fragment key={action.title}>
              {index > 0 && <View style="CDraActionSheet_ActionItem_Seperator" />}
              <TouchableOpacity
                role="button"
                aria-pressed={action.isChosen}
                activeOpacity={1}
                style="CDraActionSheet_ActionItem"
                onPress={() => take(action)}
              >
                <Text style={['CPopup_text', action.isChosen && CHOSEN]}>{action.title}</Text>
              </TouchableOpacity>
            </Fragment>
          ))}
        </Fragment>
      ))}
      <View style="CPopup_bot" />
    </View>
  );
}

const CHOSEN = { color: VIOLET_TEXT, fontWeight: '600' } as const;

const Actions = ({
  actions,
  cancelTitle = G.LANG.cancel,
  ...sheet
}: ActionSheetProps & { drawer: Drawer }): ReactNode => (
  <Groups {...sheet} actionGroups={[actions, [{ title: cancelTitle }]]} />
);

/** Groups of actions at the bottom of the screen; an entry without an action only closes the sheet. */
export const GroupedActionSheet = Object.assign(Groups, {
  show: (props: GroupsProps): Drawer => openDrawer(Groups, props, { isOnce: true }),
});
/** A list of actions at the bottom of the screen, with a cancel button. */
export const ActionSheet = Object.assign(Actions, {
  show: (props: ActionSheetProps): Drawer => openDrawer(Actions, props, { isOnce: true }),
});
