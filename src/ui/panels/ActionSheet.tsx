import { Fragment, type ReactNode } from 'react';
import { G } from '../../framework';
import { type Drawer, Text, TouchableOpacity, View } from '../../framework/rx';
import { DANGER, GREY_550, GREY_900, VIOLET_TEXT } from '../colours';
import { du } from '../design';
import { centred } from '../layout';
import { openDrawer } from './open';

export interface SheetAction {
  title: string;
  onPress?: () => void;
  /** What applies at the moment, in a sheet that offers values. */
  isChosen?: boolean;
  /** Whether it deletes something. */
  isDestructive?: boolean;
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
interface RowsProps extends GroupsProps {
  take: (action: SheetAction) => void;
  /** The sheets of the account pages have larger rows. */
  isTall?: boolean;
}

/** The white box of a sheet of actions. */
export const ACTION_BOX = 'CUserPhone_Modal';
export const ACTION_SHADE = 'rgba(0,0,0,0.3)';

/** What every sheet of actions contains. */
export const ActionRows = ({ title, actionGroups, take, isTall = false }: RowsProps): ReactNode => (
  <>
    {!!title && (
      <>
        <View style={isTall ? 'CPopup_item' : TITLE_ROW}>
          <Text style={[{ color: GREY_550, fontSize: du(isTall ? 32 : 26) }, 'CPopup_title_text']}>{title}</Text>
        </View>
        <View style="CPopup_line" />
      </>
    )}
    {actionGroups.map((group, at) => (
      <Fragment key={group[0]?.title ?? ''}>
        {at > 0 && <View style="CPopup_Seperator" />}
        {group.map((action, index) => (
          <Fragment key={action.title}>
            {index > 0 && <View style="CDraActionSheet_ActionItem_Seperator" />}
            <TouchableOpacity
              role="button"
              aria-pressed={action.isChosen}
              activeOpacity={1}
              style={isTall ? 'CDraActionSheet_ActionItem' : ROW}
              onPress={() => take(action)}
            >
              <Text
                style={[isTall ? 'CPopup_text' : TEXT, action.isChosen && CHOSEN, action.isDestructive && DESTRUCTIVE]}
              >
                {action.title}
              </Text>
            </TouchableOpacity>
          </Fragment>
        ))}
      </Fragment>
    ))}
    <View style="CPopup_bot" />
  </>
);
const TITLE_ROW = { ...centred, paddingVertical: 14, paddingHorizontal: du(40) } as const;
/** In points. */
const ROW = { ...centred, minHeight: 50, paddingVertical: 12, paddingHorizontal: du(40) } as const;
const TEXT = { fontSize: du(30), color: GREY_900, textAlign: 'center' } as const;
const CHOSEN = { color: VIOLET_TEXT, fontWeight: '600' } as const;
const DESTRUCTIVE = { color: DANGER };

function Groups({ drawer, ...rows }: Omit<RowsProps, 'take'> & { drawer: Drawer }): ReactNode {
  const take = ({ onPress, closeOnPress = true }: SheetAction) => {
    // It can still be pressed while it is closing.
    if (!drawer.isOpen) return;
    // Closes first, since the action may open another sheet.
    if (closeOnPress) drawer.close();
    onPress?.();
  };
  return (
    <View style={ACTION_BOX}>
      <ActionRows {...rows} take={take} />
    </View>
  );
}

type SheetProps = ActionSheetProps & { drawer: Drawer };
const withCancel = ({ actions, cancelTitle = G.LANG.cancel, ...sheet }: SheetProps) => ({
  ...sheet,
  actionGroups: [actions, [{ title: cancelTitle }]],
});
const Actions = (props: SheetProps): ReactNode => <Groups {...withCancel(props)} />;
const TallActions = (props: SheetProps): ReactNode => <Groups isTall {...withCancel(props)} />;
const TallGroups = (props: GroupsProps & { drawer: Drawer }): ReactNode => <Groups isTall {...props} />;

const SETTINGS = { isOnce: true, bgColor: ACTION_SHADE };
/** A list of actions at the bottom of the screen, with a cancel button. */
export const ActionSheet = Object.assign(Actions, {
  show: (props: ActionSheetProps): Drawer => openDrawer(Actions, props, SETTINGS),
});
/** The same with the larger rows of the account pages. */
export const TallActionSheet = Object.assign(TallActions, {
  show: (props: ActionSheetProps): Drawer => openDrawer(TallActions, props, SETTINGS),
});
/** Groups of actions at the bottom of the screen; an entry without an action only closes the sheet. */
export const GroupedActionSheet = Object.assign(TallGroups, {
  show: (props: GroupsProps): Drawer => openDrawer(TallGroups, props, SETTINGS),
});
