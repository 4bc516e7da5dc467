import { ScrollView, type ScrollViewProps, View } from 'react-native';
import { du } from '../design';

export const FROM_FIRST = { minIndexForVisible: 0 };

/**
 * For chats, whose lists start at the bottom with the newest row: new rows don't move the one that is being read. Phones
 * hold the first visible view of the list in place; at the newest row this is the margin below it, so that a chat goes
 * on there. Browsers do the same by themselves.
 */
export const keepPlace = (margin: number) => ({
  ListHeaderComponent: <View style={{ height: du(margin) }} />,
  renderScrollComponent: (props: ScrollViewProps) => (
    <ScrollView {...props} maintainVisibleContentPosition={FROM_FIRST} />
  ),
});
