import type { ReactNode, Ref } from 'react';
import type { FlatListProps, FlatList as List } from 'react-native';
import { FlatList, type StyleInput } from '../../framework/rx';

export interface CFlashListProps<Row> extends Omit<FlatListProps<Row>, 'style'> {
  listRef?: Ref<List<Row>>;
  style?: StyleInput;
}

/** The list of conversations and other long lists, with settings that suit them. */
export const CFlashList = <Row,>({ listRef, ...props }: CFlashListProps<Row>): ReactNode => (
  <FlatList
    scrollsToTop={false}
    initialNumToRender={10}
    maxToRenderPerBatch={10}
    scrollEventThrottle={16}
    showsVerticalScrollIndicator={false}
    nestedScrollEnabled
    onEndReachedThreshold={0.1}
    automaticallyAdjustContentInsets={false}
    {...props}
    ref={listRef}
  />
);
