import { Fragment, type ReactNode } from 'react';
import { G } from '../framework';
import { type Drawer, Text, TouchableOpacity, View } from '../framework/rx';
import { PALE } from './colours';
import { openDrawer } from './panels';

export interface SheetAction {
  title: string;
  onPress?: () => void;
  /** False leaves the list open. */
  closeOnPress?: boolean;
}
export interface ActionSheetProps {
  title?: string;
  actions: readonly SheetAction[];
  cancelTitle?: string;
}

const Row = ({ title, onPress }: { title: string; onPress: () => void }): ReactNode => (
  <TouchableOpacity role="button" activeOpacity={1} style="CDraActionSheet_ActionItem" onPress={onPress}>
    <Text style="CPopup_text">{title}</Text>
  </TouchableOpacity>
);

function Actions({
  drawer,
  actions,
  cancelTitle = G.LANG.cancel,
  title,
}: ActionSheetProps & { drawer: Drawer }): ReactNode {
  return (
    <View style="CUserPhone_Modal">
      {!!title && (
        <>
          <View style="CPopup_item">
            <Text style={[{ color: PALE }, 'fs_32, CPopup_title_text']}>{title}</Text>
          </View>
          <View style="CPopup_line" />
        </>
      )}
      {actions.map(({ title: name, onPress, closeOnPress = true }, index) => (
        <Fragment key={name}>
          {index > 0 && <View style="CDraActionSheet_ActionItem_Seperator" />}
          <Row
            title={name}
            onPress={() => {
              // First, since the action may open a list of its own.
              if (closeOnPress) drawer.close();
              onPress?.();
            }}
          />
        </Fragment>
      ))}
      <View style="CPopup_Seperator" />
      <Row title={cancelTitle} onPress={() => drawer.close()} />
      <View style="CPopup_bot" />
    </View>
  );
}

/** A list of actions at the bottom of the screen. */
export const ActionSheet = Object.assign(Actions, {
  show: (props: ActionSheetProps): Drawer => openDrawer(Actions, props, { isOnce: true }),
});
