import { Fragment, type ReactNode } from 'react';
import { type Drawer, Text, TouchableOpacity, View } from '../../../framework/rx';
import type { SheetAction } from '../../../ui';
import { openDrawer } from '../../../ui/panels';

interface ActionSheetProps {
  actionGroups: readonly (readonly SheetAction[])[];
}

/** Choices in groups at the bottom of the screen; a choice that does nothing just closes them. */
export const ActionSheet = Object.assign(
  ({ drawer, actionGroups }: ActionSheetProps & { drawer: Drawer }): ReactNode => (
    <View style="CDraActionSheet_Modal">
      {actionGroups.map((group, at) => (
        <Fragment key={group[0]?.title}>
          {at > 0 && <View style="CDraActionSheet_ActionGroup_Seperator" />}
          {group.map(({ title, onPress, closeOnPress = true }, index) => (
            <Fragment key={title}>
              {index > 0 && <View style="CDraActionSheet_ActionItem_Seperator" />}
              <TouchableOpacity
                role="button"
                style="CDraActionSheet_ActionItem"
                onPress={() => {
                  onPress?.();
                  if (closeOnPress) drawer.close();
                }}
              >
                <Text style="CDraActionSheet_ActionItem_Title">{title}</Text>
              </TouchableOpacity>
            </Fragment>
          ))}
        </Fragment>
      ))}
    </View>
  ),
  {
    show(props: ActionSheetProps): Drawer {
      return openDrawer(ActionSheet, props, { isOnce: true });
    },
  },
);
